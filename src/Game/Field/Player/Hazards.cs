namespace Velmoria;

// Floors that act on the leader: holes, slippery and damaging ground; and the speed of a dash.
public sealed partial class GameLib
{
    /// <summary>The damage floor that hurt last: tile, column and row; -1 none.</summary>
    public short yuka_dam_ptn = -1;
    public short yuka_dam_posx = -1;
    public short yuka_dam_posy = -1;

    /// <summary>Steps of pushing toward a hole ahead.</summary>
    public int ply_hit_mv_cnt;
    public int now_mov_flg;
}

public sealed partial class gameSystem
{
    /// <summary>The leader has run up to a hole: a key that is held down from before leads him no further. Who wants the fall presses again.</summary>
    bool ranUp;

    /// <summary>True when the character's middle and feet are over a hole.</summary>
    public bool map_fal_chk(GameLib app, int num)
    {
        if (app.scr_hensu[SV_EVENT_CODE] == EventHoldsLeader || app.ply_ent_flg != 0 || app.atrWlk[Terrain.LastPit] < 1) return false;
        var h = app.gchr_atr_size_y[num];
        var (cx, cy) = ((app.gchr_x[num] + app.gchr_atr_size_x[num] / 2) / 60, (app.gchr_y[num] + h / 2) / 60);
        return IsVoid(app, map_hit_get(app, num, cx, cy)) &&
               IsVoid(app, map_hit_get(app, num, cx, (app.gchr_y[num] + h * 3 / 4) / 60)) &&
               cobweb_pos_chk(app, cx * 60, cy * 60) == -1;
    }

    /// <summary>Puts a character back on a grid of so many pixels.</summary>
    static void SnapToGrid(GameLib app, int num, int unit)
    {
        app.gchr_object_x[num] -= (short)(app.gchr_x[num] % unit);
        app.gchr_object_y[num] -= (short)(app.gchr_y[num] % unit);
        if (app.gchr_x[num] % unit != 0) app.gchr_x[num] = app.gchr_object_x[num];
        if (app.gchr_y[num] % unit != 0) app.gchr_y[num] = app.gchr_object_y[num];
        if (num <= 1) SetFinePosition(app, num);
    }

    /// <summary>The ground at the end of a step; true when the leader starts to fall.</summary>
    bool ArriveOnGround(GameLib app)
    {
        var leader = app.plyIdx;
        var ground = talk_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader], 3);
        app.gchr_flg[leader] &= ~ChrFlag.OnFloor;
        if (ground < 0) return false;
        if (app.atrWlk[Terrain.LastPit] >= 1 && ground <= app.atrWlk[Terrain.LastPit])
        {
            // Whose feet touch no more than the corner of a hole has walked past it.
            if (app.gchr_move_muki[leader] > 3 && !map_fal_chk(app, leader)) return false;
            ply_act_init(app, leader, LeaderAct.Fall);
            return true;
        }
        if (app.atrWlk[Terrain.LastSlippery] >= 1 && ground <= app.atrWlk[Terrain.LastSlippery] && !spike_chk(app)) srip_spc_key_set(app);
        return false;
    }

    /// <summary>
    /// Looks at the ground ahead after a step from (x0, y0): a hole holds the leader back until it has pushed long
    /// enough to want the fall, slippery ground starts a slide.
    /// </summary>
    void ProbeGroundAhead(GameLib app, int direction, short x0, short y0)
    {
        var leader = app.plyIdx;
        var reach = app.move_add_muki is 6 or 7 ? 3 * StepUnit : 2 * StepUnit;
        var ground = GroundAt(app, leader, app.gchr_object_x[leader], app.gchr_object_y[leader], direction);

        if (ground >= 0 && app.atrWlk[Terrain.LastPit] >= 1 && ground <= app.atrWlk[Terrain.LastPit])
        {
            PushTowardHole(app, direction, reach, x0, y0);
            return;
        }
        if (ground < 0) app.mini_map_wait = 16;
        else if (app.atrWlk[Terrain.LastSlippery] >= 1 && ground <= app.atrWlk[Terrain.LastSlippery] && !spike_chk(app))
            spc_key_set(app, app.joy & DEF_KEY_MOVE, 120 / StepUnit, 1);
        app.ply_hit_mv_cnt = 0;
    }

    /// <summary>The ground below a character once it stands at (x, y): a floor that it leaves with that step holds it no longer.</summary>
    int GroundAt(GameLib app, int num, int x, int y, int direction)
    {
        var (x0, y0) = (app.gchr_x[num], app.gchr_y[num]);
        (app.gchr_x[num], app.gchr_y[num]) = ((short)x, (short)y);
        var ground = talk_chk_sub(app, num, x, y, direction, 99, -1, -1);
        (app.gchr_x[num], app.gchr_y[num]) = (x0, y0);
        return ground;
    }

    void PushTowardHole(GameLib app, int direction, int reach, short x0, short y0)
    {
        var leader = app.plyIdx;
        (app.gchr_x[leader], app.gchr_y[leader]) = (x0, y0);
        (app.gchr_object_x[leader], app.gchr_object_y[leader]) = (x0, y0);
        SetFinePosition(app, leader);
        // The step is taken back, and with it the heights that it took over. Nor do monsters count it.
        chr_height_set(app, leader);
        app.player_walk_end_flg &= ~4;
        if ((app.joy & DEF_KEY_MOVE) == 0) app.jidou_muki = -1; // Auto Move ends at the edge: only who keeps pushing wants to fall
        if (KeepToGround(app, direction)) return;
        // Who pushes against something means to get past it, not into the pit beside it.
        if (direction <= 3 && app.move_add_muki != direction)
        {
            app.gchr_muki[leader] = FacingOf[direction];
            app.ply_hit_mv_cnt = 0;
            return;
        }
        if (ranUp && (app.joy & DEF_KEY_MOVE) != 0 && app.now_mov_flg < 1 && spc_key_info(app) == 0)
        {
            app.ply_hit_mv_cnt = 1;
            return;
        }
        const int longer = 30;
        var aims = ply_status_chk(app, 0); // at the other side, with what he carries
        var limit = (app.now_mov_flg >= 1 ? 2 : japan ? 12 : 14) + (spc_key_info(app) == 1 ? 20 : aims && app.now_mov_flg < 1 ? longer : 0);
        if (app.ply_hit_mv_cnt >= limit)
        {
            var kept = app.move_masu_flg;
            app.move_masu_flg = 1;
            gctrl_gchr_move(app, leader, direction, 2 * reach, 0, StepUnit);
            app.move_masu_flg = kept;
            app.ply_hit_mv_cnt = 0;
            return;
        }
        app.ply_hit_mv_cnt++;
        var slides = spc_key_info(app) == 1;
        if (app.ply_hit_mv_cnt >= 13 && (srnd(app) & 15) == 0)
        {
            if (!slides) return;
            spc_key_set(app, 0, 0, 4);
        }
        else if (app.ply_hit_mv_cnt >= 7 && slides) spc_key_chk(app);
        else return;
        if (spc_key_info(app) == 0) app.ply_hit_mv_cnt = Math.Max(app.ply_hit_mv_cnt - 10, 0);
    }

    /// <summary>Who comes off a bridge and turns along the edge, his feet on the ground already, steps up to it instead of falling.</summary>
    bool KeepToGround(GameLib app, int direction)
    {
        var leader = app.plyIdx;
        if (app.now_mov_flg >= 1 || spc_key_info(app) != 0 || app.walk.IsOn || PartnerFollows(app)) return false;
        if (direction > 3)
        {
            GoAlongEdge(app, direction);
            return true;
        }
        var (dx, dy) = Toward[direction];
        int x = app.gchr_x[leader], y = app.gchr_y[leader];
        var belts = BeltsHere(app);
        // Who comes over firm ground and pushes against a hole half beside him means it.
        var most = StandsOnGround(app, leader, x - 2 * StepUnit * dx, y - 2 * StepUnit * dy) ? StepUnit : 2 * StepUnit;
        for (var far = StepUnit; far <= most; far += StepUnit)
            for (var sign = -1; sign <= 1; sign += 2)
            {
                var (sx, sy) = (dx == 0 ? sign * far : 0, dy == 0 ? sign * far : 0);
                if (!IsPlain(x + sx, y + sy) || !IsPlain(x + sx + 60 * dx, y + sy + 60 * dy)) continue;
                gctrl_gchr_move(app, leader, Array.IndexOf(Toward, (Math.Sign(sx), Math.Sign(sy))), StepUnit, 0, StepUnit);
                if (app.gchr_x[leader] == x && app.gchr_y[leader] == y) return false;
                app.ply_hit_mv_cnt = 0;
                return true;
            }
        return false;

        // Neither ice nor a belt, which would carry him off.
        bool IsPlain(int px, int py)
        {
            if (!StandsOnGround(app, leader, px, py)) return false;
            for (var corner = 0; corner < 4; corner++)
            {
                var (cx, cy) = Corner(app, leader, corner, px, py);
                if (IsSlippery(app, CellCode(app, cx / 60, cy / 60)) || BeltWay(app, belts, cx / 60, cy / 60) >= 0) return false;
            }
            return true;
        }
    }

    /// <summary>Who walks at a slant doesn't mean the hole that he meets: he goes on along its edge, as along a wall.</summary>
    void GoAlongEdge(GameLib app, int direction)
    {
        var leader = app.plyIdx;
        var (x, y) = (app.gchr_x[leader], app.gchr_y[leader]);
        app.ply_hit_mv_cnt = 0;
        foreach (var way in (ReadOnlySpan<int>)[FacingOf[direction], direction is 4 or 5 ? 1 : 3])
        {
            var (nextX, nextY) = (x + StepUnit * Toward[way].X, y + StepUnit * Toward[way].Y);
            if (GroundAt(app, leader, nextX, nextY, way) >= 0) continue;
            gctrl_gchr_move(app, leader, way, StepUnit, 0, StepUnit);
            if (app.gchr_x[leader] == nextX && app.gchr_y[leader] == nextY) return;
            // What is in the way there would lead him round it, into the hole.
            Place(app, leader, x, y);
            chr_height_set(app, leader);
        }
    }

    /// <summary>The tiles of this map that hurt whoever walks onto them; First is -1 where there are none.</summary>
    internal (int First, int Last, int Layer) DamageFloorsHere(GameLib app) =>
        gctrl_map_png_idx_get(app) is >= 0 and var set ? (map_dmg_ptn_tbl[set, 0], map_dmg_ptn_tbl[set, 1], map_dmg_ptn_tbl[set, 2]) : (-1, -1, 0);

    /// <summary>The damage floor at a point of the map, -1 none.</summary>
    internal int DamageFloor(GameLib app, (int First, int Last, int Layer) floors, int x, int y) =>
        floors.First >= 0 && map_ptn_no_get(app, x, y, floors.Layer) is var tile && tile >= floors.First && tile <= floors.Last ? tile : -1;

    /// <summary>Hurts the party once for each damage floor that the leader walks onto.</summary>
    void CheckDamageFloor(GameLib app)
    {
        if (app.dmg_yuka_chk == 0) return;
        app.dmg_yuka_chk = 0;
        var floors = DamageFloorsHere(app);
        var (tile, tileX, tileY, stillThere) = (-1, 0, 0, false);
        for (var k = 0; k < 4; k++)
        {
            var (x, y) = (app.gchr_x[app.plyIdx] + (k & 1) * 29 + 15, app.gchr_y[app.plyIdx] + (k >> 1) * 20 + 35);
            if (x / 60 == app.yuka_dam_posx && y / 60 == app.yuka_dam_posy) stillThere = true;
            if (tile == -1 && DamageFloor(app, floors, x, y) is >= 0 and var found) (tile, tileX, tileY) = (found, x / 60, y / 60);
        }
        if (tile != -1 && app.yuka_dam_ptn != -1 && stillThere) return;
        if (tile == -1 || app.yuka_dam_ptn != -1)
        {
            app.yuka_dam_ptn = app.yuka_dam_posx = app.yuka_dam_posy = -1;
            return;
        }
        if (party_dmg(app, -1, 15) == 0) return;
        snd_req_sub(app, 14, 1);
        if (app.map_effect_mode == 0 && MayFlash()) efe_set(app, 1, 1, 1, 2, 0); // else a battle begins
        (app.yuka_dam_ptn, app.yuka_dam_posx, app.yuka_dam_posy) = ((short)tile, (short)tileX, (short)tileY);
    }

    /// <summary>Hurts the party by dmg percent of the full hit points, never to death; idx -1 = everybody. Gives the number hurt.</summary>
    public int party_dmg(GameLib app, int idx, int dmg)
    {
        var hurt = 0;
        for (var i = 0; i < 6; i++)
        {
            int chr = app.scr_hensu[SV_PARTY + i];
            if (chr < 0 || (idx >= 0 && idx != chr) || (app.scr_hensu[SV_CHR_STATUS + chr] & 0x4000) != 0) continue;
            var share = dmg * chr_para_get(app, chr, 8);
            var left = sint_get2(app.scr_hensu, SV_CHR_HP + chr, SV_CHR_HP_HIGH + chr) - (Math.Abs(share) >= 100 ? share / 100 : 1);
            sint_set2(app.scr_hensu, SV_CHR_HP + chr, SV_CHR_HP_HIGH + chr, Math.Max(left, 1));
            hurt++;
        }
        return hurt;
    }

    /// <summary>Steps left of a field ability of leader pidx.</summary>
    public int chk_ply_spc(GameLib app, int pidx, int zokusei) =>
        (ushort)app.scr_hensu[SV_PARTY + pidx] > 1 ? 0 : Math.Max((int)app.scr_hensu[SV_ABILITY + 2 * zokusei + pidx], 0);

    /// <summary>Lets the field abilities run out; a leader without hit points loses them.</summary>
    public void chk_ply_spc_ctrl(GameLib app)
    {
        for (var j = 0; j < 2; j++)
        {
            int chr = app.scr_hensu[SV_PARTY + j];
            if (chr < 0) continue;
            // Only characters 0 and 1 have field hit points of their own.
            var alive = chr > 1 || app.scr_hensu[SV_LEADER_HP + chr] >= 1;
            for (var k = 0; k <= 8; k++)
            {
                ref var left = ref app.scr_hensu[SV_ABILITY + 2 * k + j];
                if (!alive) left = 0;
                else if (left > 0) left--;
            }
        }
    }

    /// <summary>True while the leader does not slide.</summary>
    public bool spike_chk(GameLib app) => chk_ply_spc(app, app.plyIdx, 6) != 0;

    public bool boots_chk(GameLib app)
    {
        int chr = app.scr_hensu[SV_PARTY + app.plyIdx];
        return chr is 0 or 1 && app.scr_hensu[SV_BOOTS + chr] >= 1 && chk_ply_spc(app, app.plyIdx, 8) != 0 && app.scr_msg_wait != Page.Closes && !Scr_lock_chk(app);
    }

    /// <summary>True while the leader walks at double speed.</summary>
    public bool speed_max_chk(GameLib app) => app.sys_save[SYS_ALWAYS_DASH] != 0 || boots_chk(app) || bos_war_item_spc_chk(app, 2) > 0;

    /// <summary>Speed of a slide step; mod not 0: to the end of the slippery ground ahead.</summary>
    public int mov_srp_chk(GameLib app, int num, int spd, int mod)
    {
        int d = mod != 0 ? app.gchr_muki[num] : app.gchr_move_muki[num];
        var (dx, dy) = Toward[d];
        var (nx, ny) = (app.gchr_x[num] + dx * spd, app.gchr_y[num] + dy * spd);
        var (w, h) = (app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
        if (mod == 0)
        {
            if (d is 1 or 4 or 5) ny--;
            if (d is 2 or 5 or 6) nx--;
            if (d == 4) nx++;
            var ground = CellCode(app, (nx + w / 2) / 60, (ny + h / 2) / 60);
            return IsSlippery(app, ground) ? spd : spd / 2;
        }
        var (px, py) = (d & 1) != 0 ? (nx + w / 2, d == 3 ? ny + h - 1 : ny) : (d == 0 ? nx + w - 1 : nx, ny + h / 2);
        var ahead = CellCode(app, px / 60, py / 60) & 0xFF | OccupiedBit(app, px / 60, py / 60);
        if (ahead <= app.atrWlk[Terrain.LastPit]) return spd;
        var into = Math.Abs(((d & 1) == 0 ? app.gchr_x[num] : app.gchr_y[num]) % 60);
        return d is 0 or 3 ? into > 0 ? 60 - into : 0 : into;
    }

    static int OccupiedBit(GameLib app, int mx, int my) =>
        mx >= 0 && my >= 0 && mx < app.map_size_x && my < app.map_size_y ? app.map_data[mx][my] & 0x2000 : 0;

    /// <summary>flg 2: 1 when a box stands on ground that keeps step-on events quiet.</summary>
    public int map_floor_chk(GameLib app, int num, int x, int y, int vec, int flg)
    {
        if (flg != 2 || (app.atrWlk[Terrain.LastQuiet] & 0xFF) == 0xFF) return 0;
        foreach (int corner in move_point_tbl2[vec & 3])
        {
            var (px, py) = Corner(app, num, corner, x, y);
            var code = CellCode(app, px / 60, py / 60);
            if (code >= app.atrWlk[Terrain.FirstPit] && code > app.atrWlk[Terrain.LastPit] && code > app.atrWlk[Terrain.LastSlippery]
                && code <= app.atrWlk[Terrain.LastQuiet]) return 1;
        }
        return 0;
    }
}
