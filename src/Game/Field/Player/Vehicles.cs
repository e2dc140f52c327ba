namespace Velmoria;

// Ship, airship and the third vehicle: where they are parked, where one may get off, what confirm does, and the
// glide, rise and descent that take over the leader's step.
public sealed partial class GameLib
{
    /// <summary>1 while a get-off test looks at the ground as on foot.</summary>
    public int ship_chk_cancel;

    /// <summary>What confirm offers on a world map: 0 nothing, 1 get off, 2 board at a landing point, 3 board.</summary>
    public int ship_btn_ctrl_typ;

    /// <summary>Height of the flying vehicle in pixels, 0 landed, 18 in the air; its change per step.</summary>
    public short air_ship_ofy;
    public sbyte air_ship_addy;

    /// <summary>Point to which a landing vehicle glides first, pixels, 0 none.</summary>
    public short air_ship_obj_x;
    public short air_ship_obj_y;

    /// <summary>Steps for which the player isn't told again where a flying vehicle can come down.</summary>
    public short landing_told;
}

public sealed partial class gameSystem
{
    /// <summary>Pictures of a landing point and of what waits on the maps of the worlds.</summary>
    const int LandingPoint = 104, MooredShip = 106, ParkedAirship = 107, WalkingHouse = 36;

    int RideIndex(GameLib app, int mode, int pos_mode)
    {
        var world = get_now_world(app);
        return world > 3 ? -1 : world_ride_pos_idx_tbl[pos_mode == 2 ? 4 + mode : pos_mode + 2 * mode, world];
    }

    int RideFlag(GameLib app, int mode)
    {
        var world = get_now_world(app);
        return world > 3 ? -1 : world_ride_map_flg_idx_tbl[mode, world];
    }

    /// <summary>Stores where a vehicle (0 ship, 1 third vehicle) is parked in this world: pos_mode 0 x, 1 y, 2 facing.</summary>
    public void world_ride_pos_set(GameLib app, int mode, int pos_mode, int value)
    {
        var idx = RideIndex(app, mode, pos_mode);
        if (idx < 0) return;
        if (pos_mode == 2) app.scr_flg[idx] = (sbyte)value;
        else app.scr_hensu[idx] = (short)value;
    }

    public int world_flg_ride_map_get(GameLib app, int mode) => RideFlag(app, mode) is >= 0 and var idx ? app.scr_flg[idx] : 0;

    public void world_flg_ride_map_set(GameLib app, int mode, int value)
    {
        if (RideFlag(app, mode) is >= 0 and var idx) app.scr_flg[idx] = (sbyte)value;
    }

    /// <summary>The vehicle state of the airship.</summary>
    public int airship_typ_get(GameLib app) => 2;

    static int MapTile(GameLib app, int x, int y)
    {
        var (mx, my) = (x / 60, y / 60);
        return x >= 0 && y >= 0 && mx < app.map_size_x && my < app.map_size_y ? app.map_data_put[mx][my] & 0xFFFF : -1;
    }

    /// <summary>
    /// How far from its place a ship is seen, in pixels. The coasts of the worlds are painted up to the middle of the first
    /// cell of water, where it would lie on the grass. Between cells it glides from one distance to the next.
    /// </summary>
    (int X, int Y) OffShore(GameLib app, int num)
    {
        const int away = 28;
        if (app.scr_hensu[SV_MAP_NO] > 3) return (0, 0);
        int px = app.gchr_x[num], py = app.gchr_y[num], x = 0, y = 0;
        for (var corner = 0; corner < 4; corner++)
        {
            var (mx, my) = (px / 60 + (corner & 1), py / 60 + (corner >> 1));
            var share = (60 - Math.Abs(px - 60 * mx)) * (60 - Math.Abs(py - 60 * my));
            x += share * (Land(mx - 1, my) - Land(mx + 1, my));
            y += share * (Land(mx, my - 1) - Land(mx, my + 1));
        }
        return (away * x / 3600, away * y / 3600);

        int Land(int mx, int my) => MapTile(app, 60 * mx, 60 * my) >= 0 && !IsVoid(app, map_data_get(app, mx, my)) ? 1 : 0;
    }

    /// <summary>1 when the leader may step from the ship onto the cell ahead.</summary>
    public int ship_oriru_chk(GameLib app)
    {
        var leader = app.plyIdx;
        var (dx, dy) = Toward[app.gchr_muki[leader] & 3];
        return LandsOn(app, app.gchr_x[leader] + 60 * dx, app.gchr_y[leader] + 60 * dy) ? 1 : 0;
    }

    /// <summary>
    /// Where a ship that touches a shore can lie so that the party gets off: it need not point there with its bow, nor lie exactly before a cell.
    /// </summary>
    bool FindsShore(GameLib app, out int x, out int y, out int facing)
    {
        var leader = app.plyIdx;
        int px = app.gchr_x[leader], py = app.gchr_y[leader], bow = app.gchr_muki[leader] & 3;
        (x, y, facing) = (px, py, bow);
        if (ship_oriru_chk(app) == 1) return true;
        foreach (var turn in (ReadOnlySpan<int>)[0, 1, 3, 2])
            for (var berth = 0; berth < 4; berth++)
            {
                // The nearest cell comes first.
                (x, y, facing) = (Berth(px, berth & 1), Berth(py, berth >> 1), (bow + turn) & 3);
                var (dx, dy) = Toward[facing];
                if (Math.Abs(x - px) <= 30 && Math.Abs(y - py) <= 30 && land_hit_chk(app, leader, x, y) == 1 && LandsOn(app, x + 60 * dx, y + 60 * dy)) return true;
            }
        return false;

        static int Berth(int at, int other) => (at + 30 - other) / 60 * 60;
    }

    /// <summary>May the leader step from the ship onto a cell?</summary>
    internal bool LandsOn(GameLib app, int tx, int ty)
    {
        var leader = app.plyIdx;
        app.ship_chk_cancel = 1;
        var free = land_hit_chk(app, leader, tx, ty) == 1;
        if (free)
        {
            var met = chr_idx_search(app, leader, tx, ty, 1);
            free = (met == -1 || app.gchr_char_type[met] == 11 || app.gchr_image_num[met] == WalkingHouse) && MapTile(app, tx, ty) != 59
                && chr_hit_chk2(app, leader, tx, ty) == -1;
        }
        app.ship_chk_cancel = 0;
        return free;
    }

    /// <summary>1 when the leader may leave the third vehicle; mode 2 looks at the cell under its middle.</summary>
    public int rikka_oriru_chk(GameLib app, int mode)
    {
        var leader = app.plyIdx;
        var (px, py) = mode == 2 ? CellUnderMiddle(app, leader) : (app.gchr_x[leader], app.gchr_y[leader]);
        var riding = app.scr_flg[SF_VEHICLE];
        app.scr_flg[SF_VEHICLE] = 0;
        var free = land_hit_chk(app, leader, px, py) == 1 && chr_hit_chk2(app, leader, px, py) == -1 &&
                   talk_chk(app, leader, px, py, app.gchr_move_muki[leader], 0) == -1 &&
                   MapTile(app, px, py) is not (48 or 50 or 53 or 55 or 59 or (>= 110 and <= 115)) &&
                   worp_hit_chk(app, leader, px, py, 0) == -1 && SideToGetOff(app, px, py) >= 0;
        app.scr_flg[SF_VEHICLE] = riding;
        return free ? 1 : 0;
    }

    /// <summary>The side on which the party gets off the third vehicle, rather ahead: never into the sea, a wall or a door, nor onto somebody's feet. -1 none.</summary>
    int SideToGetOff(GameLib app, int x, int y)
    {
        foreach (var turn in (ReadOnlySpan<int>)[0, 1, 3, 2])
        {
            var side = (app.gchr_muki[app.plyIdx] + turn) & 3;
            var (tx, ty) = (x + 60 * Toward[side].X, y + 60 * Toward[side].Y);
            if (!InDoorway(app, tx, ty) && nul_floor_chk(app, tx, ty) && LandsOn(app, tx, ty)) return side;
        }
        return -1;
    }

    static bool InDoorway(GameLib app, int x, int y)
    {
        for (var way = 0; way < app.worp_chr_cnt; way++)
            if (app.worp_flg[way] != 0 && WayMeets(app, way, x, y)) return true;
        return false;
    }

    static (int X, int Y) CellUnderMiddle(GameLib app, int num) =>
        ((app.gchr_x[num] + app.gchr_atr_size_x[num] / 2) / 60 * 60, (app.gchr_y[num] + app.gchr_atr_size_y[num] / 2) / 60 * 60);

    /// <summary>The solid character that overlaps num's box at a place, -1 none.</summary>
    public int chr_hit_chk2(GameLib app, int num, int x, int y)
    {
        for (var j = app.eveChrCnt - 1; j >= 0; j--)
            if (x < app.gchr_x[j] + app.gchr_atr_size_x[j] && app.gchr_x[j] < x + app.gchr_atr_size_x[num] &&
                y < app.gchr_y[j] + app.gchr_atr_size_y[j] && app.gchr_y[j] < y + app.gchr_atr_size_y[num] &&
                CanBeMet(app, num, j) && !ChrKind.NonSolid(app.gchr_char_type[j])) return j;
        return -1;
    }

    /// <summary>Chooses the point over which a flying vehicle comes down.</summary>
    public void airship_ori_pos_hosei(GameLib app)
    {
        var leader = app.plyIdx;
        var point = PointBelow(app);
        if (point >= 1)
        {
            app.air_ship_obj_x = (short)(app.gchr_x[point] + (app.gchr_atr_size_x[point] - app.gchr_atr_size_x[leader]) / 2);
            app.air_ship_obj_y = (short)(app.gchr_y[point] + 60);
        }
        else if (app.scr_flg[SF_VEHICLE] == 5)
        {
            var (x, y) = CellUnderMiddle(app, leader);
            (app.air_ship_obj_x, app.air_ship_obj_y) = ((short)x, (short)y);
        }
    }

    int UnderLeader(GameLib app) => talk_chk(app, app.plyIdx, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], app.gchr_move_muki[app.plyIdx], 256);

    /// <summary>The landing point over which the airship hangs, -1 none. It flies half a cell a step and glides the rest, so it need not hang there exactly.</summary>
    int RingBelow(GameLib app)
    {
        const int near = 45;
        for (var ring = 1; ring < app.eveChrCnt; ring++)
            if (app.gchr_image_num[ring] == LandingPoint && gchr_chk_life(app, ring)
                && Math.Abs(app.gchr_x[ring] - app.gchr_x[app.plyIdx]) <= near && Math.Abs(app.gchr_y[ring] - app.gchr_y[app.plyIdx]) <= near) return ring;
        return -1;
    }

    /// <summary>What a landing or a start goes by: the ring below the airship, else what the leader stands on.</summary>
    int PointBelow(GameLib app) => app.scr_flg[SF_VEHICLE] == 2 ? RingBelow(app) : UnderLeader(app);

    /// <summary>Decides what confirm offers, given who is in front of or under the leader.</summary>
    public void ship_btn_ctrl(GameLib app, int tid)
    {
        app.ship_btn_ctrl_typ = 0;
        if (app.scr_hensu[SV_MAP_NO] > 3) return;
        var landing = tid != -1 && app.gchr_image_num[tid] == LandingPoint;
        app.ship_btn_ctrl_typ = app.scr_flg[SF_VEHICLE] switch
        {
            0 => landing ? 2 : tid is 1 or 3 ? 3 : 0,
            1 => FindsShore(app, out _, out _, out _) ? 1 : 0,
            2 => RingBelow(app) >= 0 ? 1 : 0,
            5 => rikka_oriru_chk(app, 2),
            _ => 0,
        };
    }

    static void PostEvent(GameLib app, int code)
    {
        app.scr_hensu[SV_EVENT_CODE] = (short)code;
        app.scr_hensu[SV_EVENT_REQ] = 1;
    }

    /// <summary>Confirm on a world map: boards, leaves or lands a vehicle.</summary>
    /// <param name="meant">the player wants just that, and isn't only on his way somewhere</param>
    internal void VehicleCommand(GameLib app, bool meant = true)
    {
        var (leader, vehicle) = (app.plyIdx, app.scr_flg[SF_VEHICLE]);
        if (vehicle == 1)
        {
            if (!FindsShore(app, out var x, out var y, out var facing)) return;
            if (x != app.gchr_x[leader] || y != app.gchr_y[leader]) SetPosition(app, leader, x, y);
            app.gchr_muki[leader] = app.gchr_move_muki[leader] = (sbyte)facing;
            PostEvent(app, EventLeaveShip);
            Park(app, 1, SV_SHIP_X, SV_SHIP_Y);
            world_ride_pos_set(app, 0, 0, app.gchr_x[leader]);
            world_ride_pos_set(app, 0, 1, app.gchr_y[leader]);
        }
        else if (vehicle == 5)
        {
            if (rikka_oriru_chk(app, 2) == 0)
            {
                if (meant) TellWhereToLand(app);
                return;
            }
            airship_ori_pos_hosei(app);
            app.air_ship_addy = -4;
        }
        else if (vehicle is 0 or 2)
        {
            var under = PointBelow(app);
            var landing = under != -1 && app.gchr_image_num[under] == LandingPoint;
            if (vehicle == 2 && !landing && meant) TellWhereToLand(app);
            if (under == -1) return;
            if (vehicle == 2 && landing)
            {
                airship_ori_pos_hosei(app);
                app.air_ship_addy = -4;
            }
            else if (vehicle == 0 && (landing || (under == 3 && world_flg_ride_map_get(app, 2) != 0)))
            {
                PostEvent(app, landing ? EventBoardAirship : EventBoardGlider);
                app.air_ship_ofy = 0;
                app.air_ship_addy = 4;
                AppearsAfterPresses(); // who pressed on until it rose doesn't land again
            }
            else return;
        }
        else return;
        app.jidou_muki = -1;
        game_q_save_flg = Math.Max(game_q_save_flg, 1); // kept with the next free step
    }

    /// <summary>Who wants to land where nothing can, learns where: now and then, for he may only be trying.</summary>
    void TellWhereToLand(GameLib app)
    {
        const int quiet = 150;
        if (app.landing_told > 0) return;
        if (app.scr_flg[SF_VEHICLE] == 2)
        {
            if (WayToRing(app) is not (>= 0 and var way)) return;
            app.code_put_work_str[0] = SayLines("field.ways")[way];
        }
        PostEvent(app, app.scr_flg[SF_VEHICLE] == 2 ? EventSeeksRing : EventSeeksGround);
        app.landing_told = quiet;
    }

    /// <summary>Where the nearest landing point lies, in eighths of a circle from the east to the north; -1 without one.</summary>
    int WayToRing(GameLib app)
    {
        var (leader, nearest, way) = (app.plyIdx, long.MaxValue, -1);
        var (roundX, roundY) = WayRound(app);
        for (var ring = 0; ring < app.eveChrCnt; ring++)
        {
            if (app.gchr_image_num[ring] != LandingPoint || !gchr_chk_life(app, ring)) continue;
            int dx = app.gchr_x[ring] - app.gchr_x[leader], dy = app.gchr_y[ring] - app.gchr_y[leader];
            // On a round world the other way round may be shorter.
            if (app.scr_loop_flg != 0) (dx, dy) = (Shorter(dx, roundX), Shorter(dy, roundY));
            if ((long)dx * dx + (long)dy * dy is var far && far >= nearest) continue;
            (nearest, way) = (far, (sub_deg_get(app, 0, 0, dx, dy) + 22) / 45 % 8);
        }
        return way;

        static int Shorter(int way, int round) => Math.Abs(way) * 2 <= round ? way : way - Math.Sign(way) * round;
    }

    /// <summary>Leaves a vehicle's character and its saved place where the leader is.</summary>
    static void Park(GameLib app, int slot, int saveX, int saveY)
    {
        (app.scr_hensu[saveX], app.scr_hensu[saveY]) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        SetPosition(app, slot, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
    }

    /// <summary>One step of gliding to the landing point, rising or coming down.</summary>
    void FlightStep(GameLib app)
    {
        var leader = app.plyIdx;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        if (app.air_ship_obj_x != 0) Glide(app, app.gchr_x, app.gchr_object_x, ref app.air_ship_obj_x, 0, 2);
        if (app.air_ship_obj_y != 0) Glide(app, app.gchr_y, app.gchr_object_y, ref app.air_ship_obj_y, 3, 1);
        SetFinePosition(app, leader);
        if (app.air_ship_obj_x != 0 || app.air_ship_obj_y != 0) return;

        app.air_ship_ofy += app.air_ship_addy;
        if (app.air_ship_ofy >= 18)
        {
            app.air_ship_ofy = 18;
            app.air_ship_addy = 0;
        }
        else if (app.air_ship_ofy <= 0) Land(app);
    }

    static void Glide(GameLib app, short[] position, short[] target, ref short goal, int forward, int back)
    {
        var leader = app.plyIdx;
        var way = goal - position[leader];
        if (way != 0) app.gchr_muki[leader] = (sbyte)(way > 0 ? forward : back);
        position[leader] += (short)Math.Clamp(way, -StepUnit, StepUnit);
        target[leader] = position[leader];
        if (position[leader] == goal) goal = 0;
    }

    void Land(GameLib app)
    {
        app.air_ship_ofy = app.air_ship_addy = 0;
        if (app.scr_flg[SF_VEHICLE] == 5)
        {
            var leader = app.plyIdx;
            if (SideToGetOff(app, app.gchr_x[leader], app.gchr_y[leader]) is >= 0 and var side) app.gchr_muki[leader] = app.gchr_move_muki[leader] = (sbyte)side;
            PostEvent(app, EventGliderLanded);
            Park(app, 3, SV_VEHICLE5_X, SV_VEHICLE5_Y);
            world_ride_pos_set(app, 1, 0, app.scr_hensu[SV_VEHICLE5_X]);
            world_ride_pos_set(app, 1, 1, app.scr_hensu[SV_VEHICLE5_Y]);
        }
        else
        {
            PostEvent(app, EventAirshipLanded);
            Park(app, 2, SV_AIRSHIP_X, SV_AIRSHIP_Y);
            map_bgm_req_set(app);
        }
        encounter_init(app);
    }
}
