namespace Velmoria;

// Where everybody and everything stands when a saved game goes on. Maps are drawn anew now and then, and a record can be
// damaged: what stands where it could not have got to is put on the nearest place that is sound. All else stays as it is.
public sealed partial class GameLib
{
    /// <summary>Worlds, one bit each, whose parked vehicles nobody has looked at since a game was loaded or a warp called them.</summary>
    public int unseen_rides;

    /// <summary>The world in which the party was last, -1 none. The airship follows it from world to world.</summary>
    public int last_world = -1;
}

public sealed partial class gameSystem
{
    const int AllWorlds = 15, Ship = 1, Airship = 2, House = 3;

    /// <summary>Runs once everybody is on the map. Loading a game, a warp that called vehicles and, for the airship, another world give it something to do.</summary>
    public void StandOnSoundGround(GameLib app)
    {
        var world = app.scr_hensu[SV_MAP_NO];
        var rides = world <= 3 ? app.unseen_rides & 1 << world : 0;
        if (rides != 0 || world <= 3 && world != app.last_world)
        {
            PlaceAirship(app);
            app.last_world = world;
        }
        if (rides != 0) PlaceRides(app, new Footing(this, app));
        app.unseen_rides &= ~rides;
        if (app.con_mst_flg == 0) return;
        BringRidesRound(app);
        var footing = new Footing(this, app); // anew: the rides may have moved
        PlaceStones(app);
        PlaceParty(app, footing);
        ClearBrokenWall(app, footing);
    }

    /// <summary>
    /// Crates that a bomb had broken stand again in a game that is loaded, but not where the party has got to meanwhile, nor all around it.
    /// </summary>
    void ClearBrokenWall(GameLib app, Footing footing)
    {
        var leader = app.plyIdx;
        var (x, y) = Middle(app, leader);
        var shutIn = !Toward[..4].Any(way => footing.Carries(x + way.X, y + way.Y) && chr_hit_chk3(app, leader, 60 * (x + way.X), 60 * (y + way.Y)) < 0);
        var near = shutIn ? 61 : 60;
        for (var i = 2; i < app.eveChrCnt; i++)
            if (app.gchr_weight[i] == BreaksOnly && gchr_chk_life(app, i) && Math.Abs(app.gchr_x[i] - app.gchr_x[leader]) < near
                && Math.Abs(app.gchr_y[i] - app.gchr_y[leader]) < near) app.gchr_flg[i] |= ChrFlag.Hidden;
    }

    void PlaceParty(GameLib app, Footing footing)
    {
        var leader = app.plyIdx;
        var aboard = app.scr_flg[SF_VEHICLE];
        var (x, y) = Middle(app, leader);
        if (aboard == 2 || aboard == 5 && (footing.Floats(x, y) || footing.Carries(x, y))) return;
        if (aboard == 1)
        {
            if (!footing.Floats(x, y) && footing.Nearest(x, y, footing.IsMooring) is { } water) PutLeader(app, water);
            return;
        }
        if (!CanGoOn(leader)) PutLeader(app, footing.NearestGround(x, y) ?? Entrance(app, footing));
        var other = app.ply_sub_num;
        if (!PartyIsApart(app) || other > 1) return;
        if (other == app.ply_act_num)
        {
            CarryOnHead(app, leader);
            return;
        }
        if (CanGoOn(other)) return;
        (x, y) = Middle(app, other);
        if (footing.NearestGround(x, y) is not { } ground) ground = Middle(app, leader);
        SetSpawn(app, other, 60 * ground.X, 60 * ground.Y, 3, 0);
        SetFinePosition(app, other);
        chr_height_set(app, other);

        // The halves of a party may wait for each other where neither gets out alone.
        bool CanGoOn(int num)
        {
            var (mx, my) = Middle(app, num);
            if (IsSolid(app, mx, my) && !footing.HasFloor(mx, my)) return false;
            if (map_fal_chk(app, num) && mov_flo_dis_chk(app, num, 0, 0) < 0) return false;
            return PartyIsApart(app) || footing.LeadsOn(mx, my);
        }
    }

    /// <summary>
    /// Where a leader who falls comes back to. Older saved games remember where they were continued instead of where the party had
    /// come in: on a bridge that is gone, or an isle without one. From there the fall leads to the map's own entrance.
    /// </summary>
    void CheckReturn(GameLib app, int num)
    {
        ref var x = ref app.scr_hensu[SV_LEADER_X + num];
        ref var y = ref app.scr_hensu[SV_LEADER_Y + num];
        var footing = new Footing(this, app);
        if (footing.LeadsAway((x + 30) / 60, (y + 30) / 60)) return;
        var start = Entrance(app, footing);
        if (footing.LeadsAway(start.X, start.Y)) (x, y) = ((short)(60 * start.X), (short)(60 * start.Y));
    }

    static (int X, int Y) Middle(GameLib app, int num) => ((app.gchr_x[num] + 30) / 60, (app.gchr_y[num] + 30) / 60);

    /// <summary>Where the map's own table puts the leader, or the nearest ground to it.</summary>
    (int X, int Y) Entrance(GameLib app, Footing footing)
    {
        var entry = app.makFlgIdx[0];
        var (x, y) = (get_byte_code(app, entry + 4), get_byte_code(app, entry + 5));
        return footing.IsGround(x, y) ? (x, y) : footing.Nearest(x, y, footing.IsGround) ?? (x, y);
    }

    /// <summary>How the log begins to tell that a saved game had to be moved. Tools look for it.</summary>
    public const string NobodyCanGoOn = "Nobody can go on";

    void PutLeader(GameLib app, (int X, int Y) cell)
    {
        var leader = app.plyIdx;
        var (x, y) = Middle(app, leader);
        Wk.platform.Log.Write($"{NobodyCanGoOn} from {x},{y} of map {app.scr_hensu[SV_MAP_NO]}: the party stands at {cell.X},{cell.Y}");
        SetSpawn(app, leader, 60 * cell.X, 60 * cell.Y, app.gchr_muki[leader], 0);
        (app.ply_old_x, app.ply_old_y) = (app.gchr_x[leader], app.gchr_y[leader]);
        SettleLeader(app, leader);
    }

    /// <summary>What was pushed or thrown to where a wall is now lies where it did at first.</summary>
    void PlaceStones(GameLib app)
    {
        for (var i = 0; i < SpecialCount(app); i++)
        {
            int num = app.scr_hensu[SV_SPC_CHR + i];
            if (num is <= 1 or >= GameLib.FieldSlots || num == app.ply_act_num || !gchr_chk_life(app, num)
                || app.gchr_char_type[num] != ChrKind.Block && app.gchr_weight[num] == 0) continue;
            var (x, y) = Middle(app, num);
            if (!IsSolid(app, x, y)) continue;
            SetPosition(app, num, app.gchr_make_x[num], app.gchr_make_y[num]);
            chr_height_set(app, num);
            SaveSpecial(app, i, num);
        }
    }

    void PlaceRides(GameLib app, Footing footing)
    {
        foreach (var ride in (ReadOnlySpan<int>)[Ship, House])
        {
            if (ride >= app.eveChrCnt || !gchr_chk_life(app, ride)) continue;
            var (x, y) = Middle(app, ride);
            // Here lies what a town has no place for.
            if ((x, y) == (10, 10)) continue;
            var sound = ride == Ship ? footing.Floats(x, y) && footing.HasShore(x, y) : footing.Carries(x, y);
            if (sound || footing.Nearest(x, y, ride == Ship ? footing.IsMooring : footing.IsGround) is not { } cell) continue;
            PutRide(app, ride, cell, ride == Ship ? SV_SHIP_X : SV_VEHICLE5_X);
            Wk.platform.Log.Write($"Vehicle {ride} can't stay at {x},{y} of world {app.scr_hensu[SV_MAP_NO]}: it is at {cell.X},{cell.Y} now");
            world_ride_pos_set(app, ride == Ship ? 0 : 1, 0, app.gchr_x[ride]);
            world_ride_pos_set(app, ride == Ship ? 0 : 1, 1, app.gchr_y[ride]);
        }
    }

    static void PutRide(GameLib app, int ride, (int X, int Y) cell, int save)
    {
        SetPosition(app, ride, 60 * cell.X, 60 * cell.Y);
        (app.scr_hensu[save], app.scr_hensu[save + 1]) = (app.gchr_x[ride], app.gchr_y[ride]);
    }

    /// <summary>An airship that is not on a ring of this world waits on the one nearest to the party.</summary>
    void PlaceAirship(GameLib app)
    {
        if (Airship >= app.eveChrCnt || !gchr_chk_life(app, Airship)) return;
        var place = Middle(app, Airship);
        if (NearestLanding(app, place) != place && NearestLanding(app, Middle(app, app.plyIdx)) is { } ring) PutRide(app, Airship, ring, SV_AIRSHIP_X);
    }

    /// <summary>Where an airship stands on the ring that is nearest to a place: one cell below its middle. Nobody can board it elsewhere.</summary>
    (int X, int Y)? NearestLanding(GameLib app, (int X, int Y) place)
    {
        (int X, int Y)? best = null;
        for (var i = 0; i < app.eveChrCnt; i++)
        {
            // A free slot still has the picture of the world before.
            if (app.gchr_image_num[i] != LandingPoint || !gchr_chk_life(app, i)) continue;
            var at = (X: app.gchr_x[i] / 60, Y: app.gchr_y[i] / 60 + 1);
            if (best is not { } b || Distance(at, place) < Distance(b, place)) best = at;
        }
        return best;
    }

    static int Distance((int X, int Y) a, (int X, int Y) b) => (a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y);

    /// <summary>Ground that never carries anybody. Holes, ice and partial walls are none: floors and stairs lead over them.</summary>
    bool IsSolid(GameLib app, int mx, int my)
    {
        if (mx < 0 || my < 0 || mx >= app.map_size_x || my >= app.map_size_y) return true;
        var code = map_data_get(app, mx, my);
        return code >= app.atrWlk[Terrain.Blocked] && code <= app.atrWlk[Terrain.LastWall] || code > app.atrWlk[..24].Max();
    }

    /// <summary>The cells of a map, and which of them hang together. A place from which no way, nobody and nothing can be reached is a gap between trees.</summary>
    sealed class Footing
    {
        /// <summary>Cells that a party needs around it, and a ship.</summary>
        const int Room = 12, Sea = 100;

        static readonly (int X, int Y)[] sides = Toward[..4];

        readonly gameSystem game;
        readonly GameLib app;
        readonly int width, height;
        readonly bool[,] ends, exits;
        readonly short[,] part;
        readonly List<(int Size, bool LeadsOn, bool LeadsAway)> parts = [(0, false, false)];

        public Footing(gameSystem game, GameLib app)
        {
            (this.game, this.app, width, height) = (game, app, app.map_size_x, app.map_size_y);
            (ends, exits, part) = (new bool[width, height], new bool[width, height], new short[width, height]);
            for (var w = 0; w < app.worp_chr_cnt; w++)
                if (app.worp_flg[w] != 0) Mark(exits, app.worp_x[w], app.worp_y[w], app.worp_atr_size_x[w], app.worp_atr_size_y[w]);
            for (var i = 1; i < app.eveChrCnt; i++)
                if (i != app.plyIdx && i != app.ply_sub_num && i != app.worp_chr_idx && game.gchr_chk_life(app, i))
                    Mark(ends, app.gchr_x[i], app.gchr_y[i], app.gchr_atr_size_x[i], app.gchr_atr_size_y[i]);
        }

        /// <summary>One can go to, or speak to, what is in a rectangle from the cells around it.</summary>
        void Mark(bool[,] ends, int x, int y, int sizeX, int sizeY)
        {
            for (var mx = Math.Max(x / 60 - 1, 0); mx <= (x + sizeX - 1) / 60 + 1 && mx < width; mx++)
                for (var my = Math.Max(y / 60 - 1, 0); my <= (y + sizeY - 1) / 60 + 1 && my < height; my++) ends[mx, my] = true;
        }

        bool Inside(int mx, int my) => mx >= 0 && my >= 0 && mx < width && my < height;

        public bool HasFloor(int mx, int my) => game.kotei_flo_chk(app, mx, my) == 1;

        /// <summary>Can somebody stand there?</summary>
        public bool Carries(int mx, int my) =>
            Inside(mx, my) && (HasFloor(mx, my) || !game.IsSolid(app, mx, my) && !IsVoid(app, game.map_data_get(app, mx, my)) && CellHeight(app, mx, my) != 14);

        /// <summary>Can a ship lie there?</summary>
        public bool Floats(int mx, int my) => Inside(mx, my) && (IsVoid(app, game.map_data_get(app, mx, my)) || app.map_hit_umi == 1);

        public bool HasShore(int mx, int my)
        {
            for (var dx = -1; dx <= 1; dx++)
                for (var dy = -1; dy <= 1; dy++)
                    if (Carries(mx + dx, my + dy)) return true;
            return false;
        }

        /// <summary>Open water from which one steps onto land that leads on.</summary>
        public bool IsMooring(int mx, int my) =>
            Floats(mx, my) && sides.Any(way => IsGround(mx + way.X, my + way.Y)) && parts[PartOf(mx, my)].Size >= Sea;

        /// <summary>Free ground with room to walk, away from doors.</summary>
        public bool IsGround(int mx, int my) =>
            Carries(mx, my) && game.map_data_get(app, mx, my) < app.atrWlk[Terrain.Blocked] && LeadsOn(mx, my) && parts[PartOf(mx, my)].Size >= Room &&
            game.gctrl_worp_idx_search(app, app.plyIdx, 60 * mx, 60 * my) < 0 && game.chr_hit_chk3(app, app.plyIdx, 60 * mx, 60 * my) < 0;

        public bool LeadsOn(int mx, int my) => parts[PartOf(mx, my)].LeadsOn;

        /// <summary>Can somebody stand there and walk to a way out?</summary>
        public bool LeadsAway(int mx, int my) => Carries(mx, my) && parts[PartOf(mx, my)].LeadsAway;

        /// <summary>Cells that hang together, by land or by water, have one number.</summary>
        int PartOf(int mx, int my)
        {
            if (!Inside(mx, my)) return 0;
            if (part[mx, my] != 0) return part[mx, my];
            var (number, size, leadsOn, leadsAway) = ((short)parts.Count, 0, false, false);
            var kind = KindOf(mx, my);
            var open = new Queue<(int X, int Y)>([(mx, my)]);
            part[mx, my] = number;
            while (open.TryDequeue(out var at))
            {
                size++;
                leadsAway |= exits[at.X, at.Y];
                leadsOn |= ends[at.X, at.Y] || app.scr_loop_flg != 0 && (at.X == 0 || at.Y == 0 || at.X == width - 1 || at.Y == height - 1);
                foreach (var way in sides)
                {
                    var (nx, ny) = (at.X + way.X, at.Y + way.Y);
                    if (!Inside(nx, ny) || part[nx, ny] != 0 || KindOf(nx, ny) != kind) continue;
                    part[nx, ny] = number;
                    open.Enqueue((nx, ny));
                }
            }
            parts.Add((size, leadsOn || leadsAway, leadsAway));
            return number;
        }

        /// <summary>1 ground, also ledges that one jumps over; 2 water and holes; 0 walls.</summary>
        int KindOf(int mx, int my)
        {
            if (Carries(mx, my)) return 1;
            var code = game.map_data_get(app, mx, my);
            if (IsVoid(app, code)) return 2;
            return app.atrWlkCnt[20] > 0 && code <= app.atrWlk[Terrain.LastLedge] && code > app.atrWlk[Terrain.LastLedge] - app.atrWlkCnt[20] ? 1 : 0;
        }

        /// <summary>The nearest ground of the place that holds a cell.</summary>
        public (int X, int Y)? NearestGround(int x, int y)
        {
            var area = FindStopArea(app, 60 * x, 60 * y);
            return area < 0 && app.scr_stop_cnt > 0 ? null
                : Nearest(x, y, (mx, my) => (area < 0 || FindStopArea(app, 60 * mx, 60 * my) == area) && IsGround(mx, my));
        }

        public (int X, int Y)? Nearest(int x, int y, Func<int, int, bool> fits)
        {
            (int X, int Y)? best = null;
            for (var mx = 0; mx < width; mx++)
                for (var my = 0; my < height; my++)
                    if ((best is not { } b || Distance((mx, my), (x, y)) < Distance(b, (x, y))) && fits(mx, my)) best = (mx, my);
            return best;
        }
    }
}
