namespace Velmoria;

// Conveyors carry, ice slides. Both act on at most two characters, the riders.
public sealed partial class GameLib
{
    /// <summary>The two riders: slot (NoCharacter for none) and push in pixels per cell step.</summary>
    public short[] mov_yuka_chk_chr = [NoCharacter, NoCharacter];
    public short[] mov_yuka_x = new short[2];
    public short[] mov_yuka_y = new short[2];
}

public sealed partial class gameSystem
{
    /// <summary>Empties both places and gives the first to the leader.</summary>
    public void mov_yuka_chk_init(GameLib app)
    {
        Array.Fill(app.mov_yuka_chk_chr, GameLib.NoCharacter);
        Array.Clear(app.mov_yuka_x);
        Array.Clear(app.mov_yuka_y);
        app.mov_yuka_chk_chr[0] = (short)app.plyIdx;
    }

    /// <summary>The rider place of a character, -1 none.</summary>
    public int mov_yuka_ctrl_idx_get(GameLib app, int cidx) => Array.IndexOf(app.mov_yuka_chk_chr, (short)cidx);

    /// <summary>Makes a character a rider; -1 when both places are taken.</summary>
    public int mov_yuka_ctrl_chr_set(GameLib app, int cidx)
    {
        var place = mov_yuka_ctrl_idx_get(app, cidx);
        if (place >= 0) return place;
        place = mov_yuka_ctrl_idx_get(app, GameLib.NoCharacter);
        if (place >= 0) app.mov_yuka_chk_chr[place] = (short)cidx;
        return place;
    }

    public int mov_yuka_ctrl_chr_clr(GameLib app, int cidx)
    {
        var place = mov_yuka_ctrl_idx_get(app, cidx);
        if (place < 0) return -1;
        app.mov_yuka_chk_chr[place] = GameLib.NoCharacter;
        app.mov_yuka_x[place] = app.mov_yuka_y[place] = 0;
        return place;
    }

    static bool Rests(GameLib app, int num) => app.gchr_x[num] == app.gchr_object_x[num] && app.gchr_y[num] == app.gchr_object_y[num];

    static short NearestCell(int v) => (short)((v + 30) / 60 * 60);

    /// <summary>Row of the floor tables for this map, -1 when its tile set has none.</summary>
    int FloorSet(GameLib app) => gctrl_map_png_idx_get(app) is >= 0 and var set && set < MyukaTbl.Length ? set : -1;

    /// <summary>Conveyors: a rider that rests on a belt is sent on to the next cell.</summary>
    public void jidou_yuka_mov_chk(GameLib app)
    {
        var set = FloorSet(app);
        if (set < 0 || (MyukaTbl[set][0] == -1 && app.mov_yuka_x[0] == 0 && app.mov_yuka_y[0] == 0 && app.mov_yuka_x[1] == 0 && app.mov_yuka_y[1] == 0)) return;
        for (var i = 0; i < 2; i++)
        {
            int rider = app.mov_yuka_chk_chr[i];
            if (rider == GameLib.NoCharacter || !Rests(app, rider) || (i == app.plyIdx && all_chr_soubi_chk(app, Gear.HeavyRing, 0) != 0)) continue;
            Convey(app, i, rider, MyukaTbl[set]);
        }
    }

    /// <summary>The belts of this map's tiles; null when there are none, or none that carries the leader.</summary>
    internal short[]? BeltsHere(GameLib app) =>
        app.scr_hensu[SV_MAP_NO] >= 4 && FloorSet(app) is >= 0 and var set && MyukaTbl[set][0] != -1 && all_chr_soubi_chk(app, Gear.HeavyRing, 0) == 0
            ? MyukaTbl[set] : null;

    /// <summary>Where the belt of a cell runs: 0 right, 1 up, 2 left, 3 down, -1 nowhere.</summary>
    internal int BeltWay(GameLib app, short[]? belt, int mx, int my)
    {
        if (belt == null || mx < 0 || my < 0 || mx >= app.map_size_x || my >= app.map_size_y) return -1;
        var way = map_ptn_no_get(app, 60 * mx + 30, 60 * my + 30, belt[2]) - belt[0];
        return way >= 0 && way <= Math.Min(3, belt[1] - belt[0]) ? way : -1;
    }

    void Convey(GameLib app, int i, int rider, short[] belt)
    {
        ref var pushX = ref app.mov_yuka_x[i];
        ref var pushY = ref app.mov_yuka_y[i];
        var direction = map_ptn_no_get(app, app.gchr_x[rider] + 30, app.gchr_y[rider] + 30, belt[2]) - belt[0];
        var onBelt = belt[0] != -1 && direction >= 0 && direction <= belt[1] - belt[0];
        var keeps = false;
        if (onBelt || pushX != 0 || pushY != 0)
        {
            if (rider != app.plyIdx) app.walk.Stop();
            var starts = true;
            if (pushX == 0 && pushY == 0)
            {
                // The rider first walks onto the line of cells along the belt.
                if ((direction & 1) == 0) app.gchr_object_y[rider] = NearestCell(app.gchr_y[rider]);
                else app.gchr_object_x[rider] = NearestCell(app.gchr_x[rider]);
                starts = ((direction & 1) == 0 ? app.gchr_y[rider] : app.gchr_x[rider]) % 60 == 0;
            }
            if (starts && onBelt && direction <= 3)
            {
                if (rider == app.plyIdx && (pushX, pushY) == (0, 0)) app.walk.Ride(app, begins: true);
                var (dx, dy) = Toward[direction];
                (pushX, pushY) = ((short)(60 * dx), (short)(60 * dy));
                app.gchr_move_muki[rider] = (sbyte)direction;
                keeps = (app.gchr_flg[rider] & ChrFlag.Sliding) != 0;
            }
            else if (starts && (app.gchr_flg[rider] & ChrFlag.Carried) != 0)
            {
                pushX = pushY = 0;
                app.gchr_flg[rider] &= ~(ChrFlag.Carried | ChrFlag.Frozen);
                if (rider == app.plyIdx) app.walk.Ride(app, begins: false);
            }
        }
        if ((!keeps && (app.gchr_flg[rider] & ChrFlag.Sliding) != 0) || (pushX == 0 && pushY == 0)) return;
        app.gchr_object_x[rider] = NearestCell(app.gchr_object_x[rider] + pushX);
        app.gchr_object_y[rider] = NearestCell(app.gchr_object_y[rider] + pushY);
        app.gchr_spd[rider] = (short)(2 * StepUnit);
        app.gchr_flg[rider] |= ChrFlag.Carried | ChrFlag.Frozen;
        if (rider != app.plyIdx) return;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.jidou_muki = -1;
    }

    /// <summary>Ice: a rider that rests on it slides on in its last direction until something stops it.</summary>
    public void ice_yuka_mov_chk(GameLib app)
    {
        var set = FloorSet(app);
        if (set < 0 || app.scr_hensu[SV_MAP_NO] < 4 || (app.mnuFlg & MenuMain) != 0) return;
        for (var i = 0; i < 2; i++)
        {
            int rider = app.mov_yuka_chk_chr[i];
            if (rider == GameLib.NoCharacter || !Rests(app, rider) || (i == app.plyIdx && FloorsOff(app))) continue;
            Slide(app, i, rider, KyukaTbl[set]);
        }
    }

    static bool FloorsOff(GameLib app) => app.scr_hensu[SV_FLOOR_OFF] != 0 || app.scr_hensu[SV_BELTS_OFF] != 0;

    void Slide(GameLib app, int i, int rider, sbyte[] ice)
    {
        ref var pushX = ref app.mov_yuka_x[i];
        ref var pushY = ref app.mov_yuka_y[i];
        if (ice[0] != -1 || pushX != 0 || pushY != 0)
        {
            if (ice[0] != -1 && map_ptn_no_get(app, app.gchr_x[rider] + 30, app.gchr_y[rider] + 30, ice[1]) == ice[0])
            {
                app.walk.Stop();
                (pushX, pushY) = SlideWay(app, rider);
                if (pushX == 0 && pushY == 0) app.gchr_flg[rider] &= ~(ChrFlag.Sliding | ChrFlag.Frozen);
            }
            else if ((app.gchr_flg[rider] & ChrFlag.Sliding) != 0)
            {
                pushX = pushY = 0;
                app.gchr_flg[rider] &= ~(ChrFlag.Sliding | ChrFlag.Frozen);
                (app.ply_old_x, app.ply_old_y) = (app.gchr_object_x[rider], app.gchr_object_y[rider]);
            }
        }
        if ((app.gchr_flg[rider] & ChrFlag.Carried) != 0 || (pushX == 0 && pushY == 0)) return;
        var (x, y) = (app.gchr_object_x[rider] + pushX, app.gchr_object_y[rider] + pushY);
        if (app.gchr_move_muki[rider] is 0 or 2) x = NearestCell(x);
        if (app.gchr_move_muki[rider] is 1 or 3) y = NearestCell(y);
        if (x == app.gchr_x[rider] && y == app.gchr_y[rider])
        {
            // Less than half a cell is left: the slide ends here instead of beginning anew for ever.
            pushX = pushY = 0;
            app.gchr_flg[rider] &= ~(ChrFlag.Sliding | ChrFlag.Frozen);
            return;
        }
        (app.gchr_object_x[rider], app.gchr_object_y[rider]) = ((short)x, (short)y);
        app.gchr_flg[rider] |= ChrFlag.Sliding | ChrFlag.Frozen;
        app.sftKeyChg = app.sftKeyChg2 = 0;
    }

    /// <summary>How far the rider slides now; a diagonal slide against a wall goes on along the free axis.</summary>
    (short X, short Y) SlideWay(GameLib app, int rider)
    {
        int direction = app.gchr_move_muki[rider];
        if (direction is < 0 or > 7) return (0, 0);
        var way = LongestSlide(app, rider, direction);
        if (way != (0, 0) || direction < 4) return way;
        var (dx, dy) = Toward[direction];
        bool Open(int ofsX, int ofsY) =>
            !Blocked(app, mov_hit_chk(app, rider, app.gchr_x[rider] + ofsX, app.gchr_y[rider] + ofsY,
                ofsX > 0 ? 0 : ofsX < 0 ? 2 : ofsY < 0 ? 1 : 3, 1));
        if (Open(dx * StepUnit, 0)) direction = dx > 0 ? 0 : 2;
        else if (Open(0, dy * StepUnit)) direction = dy < 0 ? 1 : 3;
        else return (0, 0);
        app.gchr_move_muki[rider] = (sbyte)direction;
        return LongestSlide(app, rider, direction);
    }

    (short X, short Y) LongestSlide(GameLib app, int rider, int direction)
    {
        var (dx, dy) = Toward[direction];
        for (var length = 60; length > 0; length -= StepUnit)
            if (!Blocked(app, mov_hit_chk(app, rider, app.gchr_x[rider] + dx * length, app.gchr_y[rider] + dy * length, direction, 0)))
                return ((short)(dx * length), (short)(dy * length));
        return (0, 0);
    }

    /// <summary>1 while a conveyor or ice moves a character or is about to.</summary>
    public int mov_yuka_chk(GameLib app, int cidx)
    {
        var leader = cidx == app.plyIdx;
        var place = leader ? 0 : mov_yuka_ctrl_idx_get(app, cidx);
        if (place < 0 || app.scr_hensu[SV_MAP_NO] < 4 || (leader && (FloorsOff(app) || all_chr_soubi_chk(app, Gear.HeavyRing, 0) != 0))) return 0;
        var set = FloorSet(app);
        var (x, y) = (app.gchr_x[cidx], app.gchr_y[cidx]);
        if (set >= 0 && x % 60 == 0 && y % 60 == 0)
        {
            var (belt, ice) = (MyukaTbl[set], KyukaTbl[set]);
            if (belt[0] != -1 && map_ptn_no_get(app, x, y, belt[2]) is var tile && tile >= belt[0] && tile <= belt[1]) return 1;
            if (ice[0] != -1 && map_ptn_no_get(app, x, y, ice[1]) == ice[0]) return 1;
        }
        return app.mov_yuka_x[place] != 0 || app.mov_yuka_y[place] != 0 || !Rests(app, cidx) ? 1 : 0;
    }
}
