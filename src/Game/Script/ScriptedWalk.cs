/*
 * Runs a list of one-byte walk commands from the script buffer, one order at a time. chr_mov_ctrl
 * is called again and again with the same start position; it returns false while the walk goes on
 * and true at its end. chr_mov_flg hands control back and forth: at 2 the next command is read and
 * turned into code, distance, speed and perhaps a target point, then 1 blocks further reading
 * until the flag is 2 again. Select and facing commands give no order, so they are used up within
 * the same call.
 */
namespace Velmoria;

// One walk at a time that the script orders; the field step carries each order out.
public sealed partial class GameLib
{
    /// <summary>0 idle, 2 ready for the next command, 1 an order waits for the field step.</summary>
    public sbyte chr_mov_flg;

    /// <summary>Field character that walks.</summary>
    public sbyte chr_mov_num;

    /// <summary>Offset of the next command from the start of the list.</summary>
    public int chr_mov_idx;

    /// <summary>Order: step code, distance in pixels, speed in pixels a step.</summary>
    public sbyte chr_mov_cod;
    public short chr_mov_dis;
    public sbyte chr_mov_spd;

    /// <summary>Point to walk to, -1 for none.</summary>
    public short chr_mov_x = -1, chr_mov_y = -1;

    /// <summary>1 once the player's character got an order.</summary>
    public sbyte chr_mov_ply;
}

public sealed partial class gameSystem
{
    const int MoveEnd = 0x80, MoveSelect = 0x81, MoveFacingHold = 0x82, MoveFacingFree = 0x83, MoveOffScreen = 0x84, MoveShip = 0x85;
    /// <summary>
    /// Bits of gchr_flg; FacingHeld is a pair that is set and cleared together.
    /// </summary>
    const int WalkMark = 0x40000, FacingHeld = 0xC0;

    /// <summary>Reads the next command of a walk and leaves it as an order for the field step; true once the walk has ended.</summary>
    public bool chr_mov_ctrl(GameLib app, int idx)
    {
        if (app.chr_mov_flg == 0) BeginWalk(app);
        if (app.chr_mov_flg != 2) return false;
        while (true)
        {
            var command = get_byte_code(app, idx + app.chr_mov_idx);
            // Taken anew each round, because a select command changes chr_mov_num; that command
            // clears the old walker's bits before it switches.
            ref var walker = ref app.gchr_flg[app.chr_mov_num];
            switch (command)
            {
                case MoveSelect:
                    walker &= ~(WalkMark | FacingHeld);
                    // The number is in the byte after the command, hence the advance by two. With
                    // the bytes 81 05 02 80, the first call selects character 5, leaves step code
                    // 2 as the order and stops at offset 3, where a later call finds the end.
                    app.chr_mov_num = (sbyte)(get_byte_code(app, idx + app.chr_mov_idx + 1) & 127);
                    app.gchr_flg[app.chr_mov_num] |= WalkMark;
                    app.chr_mov_idx += 2;
                    continue;
                case MoveFacingHold:
                    walker |= FacingHeld;
                    app.chr_mov_idx++;
                    continue;
                case MoveFacingFree:
                    walker &= ~FacingHeld;
                    app.chr_mov_idx++;
                    continue;
                case MoveEnd:
                    // The offset stays on the end command, so it is read again on each call until
                    // the walker has arrived.
                    return EndWalk(app);
                case MoveOffScreen:
                    WalkOffScreen(app);
                    if (app.chr_mov_num == app.plyIdx) app.chr_mov_ply = 1;
                    break;
                case MoveShip:
                    StepToShip(app);
                    break;
                case 0x86 or 0x87:
                    StepToVehicle(app);
                    break;
                default:
                    app.chr_mov_cod = (sbyte)command;
                    if (app.chr_mov_num == app.plyIdx) app.chr_mov_ply = 1;
                    break;
            }
            app.map_rewrite_flg = 1;
            app.chr_mov_flg = 1;
            app.chr_mov_idx++;
            return false;
        }
    }

    static void BeginWalk(GameLib app)
    {
        app.chr_mov_ply = 0;
        app.chr_mov_idx = 0;
        app.chr_mov_flg = 2;
        app.chr_mov_num = (sbyte)app.plyIdx;
        // A cell is 60 pixels, crossed in cel_move_cnt steps; the division drops any remainder.
        // Even the doubled speed used elsewhere is at most 120, which fits an sbyte.
        app.chr_mov_spd = (sbyte)(60 / cel_move_cnt);
        app.chr_mov_dis = 60;
        app.gchr_flg[app.plyIdx] |= WalkMark;
        app.chr_mov_x = app.chr_mov_y = -1;
    }

    static bool EndWalk(GameLib app)
    {
        var walker = app.chr_mov_num;
        // Arrival is tested only for the character selected last; others that were ordered earlier
        // aren't waited for.
        if (app.gchr_x[walker] != app.gchr_object_x[walker] || app.gchr_y[walker] != app.gchr_object_y[walker])
        {
            app.map_rewrite_flg = 1;
            return false;
        }
        app.gchr_flg[walker] &= ~(WalkMark | FacingHeld);
        if (app.chr_mov_ply != 0) app.player_walk_end_flg = 7;
        app.chr_mov_flg = 0;
        return true;
    }

    /// <summary>
    /// Takes its direction from chr_mov_cod, so the step code of an earlier order decides which
    /// edge is crossed. The view is pinned where it is, or it could follow the walker.
    /// </summary>
    void WalkOffScreen(GameLib app)
    {
        app.scr_flg[SF_VIEW_HOLD] = 1;
        app.view_x = app.view_object_x = (short)app.scr_x;
        app.view_y = app.view_object_y = (short)app.scr_y;
        app.chr_mov_spd = (sbyte)(2 * (60 / cel_move_cnt));
        int x = app.gchr_x[app.chr_mov_num], y = app.gchr_y[app.chr_mov_num];
        // Rounded up to whole cells: a height of 640 counts as 660.
        int width = (screen_width + 59) / 60 * 60, height = (screen_height + 59) / 60 * 60;
        // Ends just past the edge. Going left (2) from x 600 with scr_x 300 gives 360 pixels, to x
        // 240, one cell outside. Codes other than 0 to 3 keep the former distance.
        app.chr_mov_dis = (short)(app.chr_mov_cod switch
        {
            0 => app.scr_x + width - x,
            1 => y - app.scr_y + 60,
            2 => x - app.scr_x + 60,
            3 => app.scr_y + height - y,
            _ => app.chr_mov_dis,
        });
    }

    /// <summary>
    /// Each case settles the walker's facing first, since StepAhead turns it into the step code.
    /// </summary>
    void StepToShip(GameLib app)
    {
        const int ship = 1;
        var walker = app.chr_mov_num;
        var player = app.plyIdx;
        switch (app.scr_hensu[SV_EVENT_CODE])
        {
            case 41:
                app.gchr_muki[walker] = 2;
                if ((app.sys_save[SYS_FAST_SCENES] & 15) != 0) app.chr_mov_spd = (sbyte)(2 * (60 / cel_move_cnt));
                app.ply_old_x = app.gchr_x[player];
                app.ply_old_y = app.gchr_y[player];
                break;
            case EventLeaveShip:
                app.scr_flg[SF_SHIP_DIR] = app.gchr_muki[ship] = app.gchr_muki[walker];
                world_ride_pos_set(app, 0, 2, app.scr_flg[SF_SHIP_DIR]);
                break;
            default:
                TurnTowards(app, walker, ship);
                app.chr_mov_x = app.gchr_object_x[ship];
                app.chr_mov_y = app.gchr_object_y[ship];
                break;
        }
        StepAhead(app, walker);
    }

    void StepToVehicle(GameLib app)
    {
        const int airship = 2, glider = 3;
        var walker = app.chr_mov_num;
        switch (app.scr_hensu[SV_EVENT_CODE])
        {
            case EventGliderLanded:
                app.scr_flg[SF_GLIDER_DIR] = app.gchr_muki[glider] = app.gchr_muki[walker];
                world_ride_pos_set(app, 1, 2, app.scr_flg[SF_GLIDER_DIR]);
                break;
            case EventAirshipLanded:
                app.scr_flg[SF_AIRSHIP_DIR] = app.gchr_muki[airship] = app.gchr_muki[walker];
                break;
            default:
                WalkToNeighbour(app, walker);
                break;
        }
        StepAhead(app, walker);
    }

    void WalkToNeighbour(GameLib app, int walker)
    {
        int x = app.gchr_x[walker], y = app.gchr_y[walker];
        var other = talk_chk(app, app.plyIdx, x, y, app.gchr_move_muki[walker], 256);
        if (other < 0) return; // nobody there: a plain step ahead
        TurnTowards(app, walker, other);
        // Centres the walker on the other's width: sizes 120 and 60 shift the target by 30.
        // Vertically only boarding the glider centres; otherwise the target is one cell below the
        // other's top.
        app.chr_mov_x = (short)(app.gchr_object_x[other] + (app.gchr_atr_size_x[other] - app.gchr_atr_size_x[walker]) / 2);
        app.chr_mov_y = (short)(app.gchr_object_y[other] + (app.scr_hensu[SV_EVENT_CODE] == EventBoardGlider
            ? (app.gchr_atr_size_y[other] - app.gchr_atr_size_y[walker]) / 2 : 60));
        int dx = app.chr_mov_x - x, dy = app.chr_mov_y - y;
        // Already at the target, there is no direction to work out, so the facing stays.
        if (dx == 0 && dy == 0) return;
        app.gchr_muki[walker] = move_muki_get(app, x, y, app.chr_mov_x, app.chr_mov_y);
    }

    /// <summary>
    /// Does nothing while the walker faces the way it moves. Otherwise the direction is measured
    /// from the player's position, even if another character walks.
    /// </summary>
    void TurnTowards(GameLib app, int walker, int other)
    {
        if (app.gchr_move_muki[walker] == app.gchr_muki[walker]) return;
        app.gchr_muki[walker] = move_muki_get(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], app.gchr_x[other], app.gchr_y[other]);
    }

    static void StepAhead(GameLib app, int walker)
    {
        // Set whoever walks, unlike for plain steps, so EndWalk raises player_walk_end_flg after
        // any ship or vehicle step.
        app.chr_mov_ply = 1;
        app.chr_mov_dis = 60;
        app.chr_mov_cod = app.gchr_muki[walker];
    }
}
