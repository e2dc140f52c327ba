/*
 * Sorts floor characters into resting ones, whose covered cells go into a list of 16 places, and
 * travelling ones, which get an axis, a heading and a turning point from a table row.
 * mov_flor_init makes that choice, and kotei_flo_req and kotei_flo_free keep the list.
 * kotei_flo_init must run before the first request: new arrays hold 0, while a free place is
 * marked -1. mov_flo_dis_chk ignores the list and compares current positions, so it also finds
 * floors under way.
 */
namespace Velmoria;

// Rafts and bridges: characters to stand on. The leader may walk on the cells that they cover.
public sealed partial class GameLib
{
    /// <summary>Up to 16 floors: slot (-1 free), first cell and size in cells.</summary>
    public short[] kotei_flo_num = new short[16];
    public short[] kotei_flo_x = new short[16];
    public short[] kotei_flo_y = new short[16];
    public short[] kotei_flo_sx = new short[16];
    public short[] kotei_flo_sy = new short[16];
    public short kotei_flo_cnt;

    /// <summary>Moving floors set up on this map, and the place's first save index.</summary>
    public short flo_idx_max;
    public int flo_start_idx;
}

public sealed partial class gameSystem
{
    /// <summary>Sets up a floor character: at rest unless the table of moving floors knows it.</summary>
    public void mov_flor_init(GameLib app, int num)
    {
        // Map 5, place 2 gives 5 << 2 | 2 = 22. The second column is matched with the count of
        // moving floors so far, so the order of set-up decides which row a character gets.
        var key = (app.scr_hensu[SV_MAP_NO] & 0x3F) << 2 | (ushort)app.scr_hensu[SV_PLACE_NO];
        var row = Array.FindIndex(flo_thk_tbl, r => r[0] == -1 || (r[0] == key && r[1] == app.flo_idx_max));
        if (row < 0 || flo_thk_tbl[row][0] == -1)
        {
            kotei_flo_req(app, num);
            return;
        }
        var floor = flo_thk_tbl[row];
        var (vertical, from, to) = ((floor[2] & 1) != 0, floor[3], floor[4]);
        app.gchr_think_val[num] = (short)row;
        app.gchr_think_cnt[num] = (sbyte)floor[5];
        app.gchr_bas_spd[num] = app.gchr_spd[num] = (short)(2 * floor[6]);
        app.gchr_flg[num] |= ChrFlag.FixedFacing;
        // 999 means no condition. Otherwise the floor stands still while the flag is 0, and
        // gchr_bas_spd still holds its speed.
        if (floor[7] != 999 && app.scr_flg[floor[7]] == 0) app.gchr_spd[num] = 0;
        var direction = vertical ? from > to ? 1 : 3 : from > to ? 2 : 0;
        app.gchr_move_muki[num] = (sbyte)direction;
        var turn = to * 60;

        var save = SV_FLOOR_SAVE + app.flo_start_idx + app.flo_idx_max;
        var s = app.scr_hensu;
        // A third value below 256 or an x of -1 means nothing is saved yet, so the starting place
        // is recorded.
        if ((ushort)s[save + 2] < 256 || s[save] == -1) (s[save], s[save + 1]) = (app.gchr_object_x[num], app.gchr_object_y[num]);
        else
        {
            app.gchr_x[num] = app.gchr_object_x[num] = s[save];
            app.gchr_y[num] = app.gchr_object_y[num] = s[save + 1];
            app.gchr_move_muki[num] = (sbyte)(s[save + 2] & 3);
            app.gchr_think_cnt[num] = 0;
            // Saved while heading back, the floor turns at the other end: from 5 to 9 it normally
            // turns at 540, on the way back at 300.
            if (app.gchr_move_muki[num] != direction) turn = from * 60;
        }
        if (floor[2] != 0) app.gchr_bef_y[num] = (short)turn;
        else app.gchr_bef_x[num] = (short)turn;
        app.flo_idx_max++;
    }

    public void kotei_flo_init(GameLib app)
    {
        app.kotei_flo_cnt = 0;
        Array.Fill(app.kotei_flo_num, (short)-1);
    }

    /// <summary>Lets the leader walk on the cells that a character covers.</summary>
    public void kotei_flo_req(GameLib app, int num)
    {
        // A second request changes nothing, and a full list drops the request silently. The cells
        // are those covered now; they don't follow a later move.
        if (Array.IndexOf(app.kotei_flo_num, (short)num) >= 0) return;
        var free = Array.IndexOf(app.kotei_flo_num, (short)-1);
        if (free < 0) return;
        app.kotei_flo_num[free] = (short)num;
        (app.kotei_flo_x[free], app.kotei_flo_y[free]) = ((short)(app.gchr_x[num] / 60), (short)(app.gchr_y[num] / 60));
        (app.kotei_flo_sx[free], app.kotei_flo_sy[free]) = ((short)(app.gchr_atr_size_x[num] / 60), (short)(app.gchr_atr_size_y[num] / 60));
        app.kotei_flo_cnt++;
    }

    /// <summary>Forgets the floor of a character that leaves the map.</summary>
    public void kotei_flo_free(GameLib app, int num)
    {
        var place = Array.IndexOf(app.kotei_flo_num, (short)num);
        if (place < 0) return;
        // Only the slot is reset; the old cells stay in the arrays, so a place counts only while
        // its slot isn't -1.
        app.kotei_flo_num[place] = -1;
        if (--app.kotei_flo_cnt < 0) kotei_flo_init(app);
    }

    /// <summary>The floor character on which a character stands, -1 none.</summary>
    public int mov_flo_dis_chk(GameLib app, int num, int ofsx, int ofsy)
    {
        var px = app.gchr_x[num] + ofsx + app.gchr_atr_size_x[num] / 2;
        // Going up, the top edge is tested, otherwise a point one StepUnit above the bottom edge.
        var py = app.gchr_y[num] + ofsy + (ofsy >= 0 ? app.gchr_atr_size_y[num] - StepUnit : 0);
        for (var n = app.eveChrCnt - 1; n >= 0; n--)
        {
            if (app.gchr_move_type[n] != MoveKind.Floor || !gchr_chk_life(app, n)) continue;
            if (num != app.plyIdx && app.lif_thw_flg != 0 && app.gchr_char_type[num] != ChrKind.Person) return -1;
            var (fx, fy, fw, fh) = (app.gchr_x[n], app.gchr_y[n], app.gchr_atr_size_x[n], app.gchr_atr_size_y[n]);
            var across = px >= fx && px <= fx + fw;
            if (num == app.plyIdx)
            {
                if (across && py >= fy && py <= fy + fh) return n;
            }
            else if (app.lif_thw_flg != 0)
            {
                if (px > fx && px < fx + fw && py > fy && py < fy + fh) return n;
            }
            else if (across)
            {
                // With a floor at y 600 and 120 high, the partner counts as below past 660, and is
                // still on it up to 660 + 3 * StepUnit.
                var partnerBelow = num == app.ply_sub_num && ofsx == 0 && ofsy == 0 && py > fy + fh / 2;
                if (partnerBelow ? py - StepUnit >= fy && py - StepUnit <= fy + fh / 2 + 2 * StepUnit : py + StepUnit >= fy && py + StepUnit <= fy + fh) return n;
            }
        }
        return -1;
    }
}
