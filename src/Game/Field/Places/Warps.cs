namespace Velmoria;

// Rectangles that send the leader elsewhere. The map's event script owns most of them, the map's warp layer the rest.
public sealed partial class GameLib
{
    /// <summary>Warp records in use, script warps first.</summary>
    public int worp_chr_cnt;

    /// <summary>0 inactive, 1 from the script, 8 from the map layer.</summary>
    public sbyte[] worp_flg = new sbyte[120];

    /// <summary>Picture (0 none), facing 0..3 or 4..7 for one that stops a clicked walk, ground height 0..15.</summary>
    public sbyte[] worp_image_num = new sbyte[120];
    public sbyte[] worp_muki = new sbyte[120];
    public sbyte[] worp_height = new sbyte[120];

    /// <summary>Area, pixels.</summary>
    public short[] worp_x = new short[120];
    public short[] worp_y = new short[120];
    public int[] worp_atr_size_x = new int[120];
    public int[] worp_atr_size_y = new int[120];

    /// <summary>Size of the target area, pixels.</summary>
    public int[] worp_target_atr_size_x = new int[120];
    public int[] worp_target_atr_size_y = new int[120];
    public int[] worp_x_ofs = new int[120];
    public int[] worp_y_ofs = new int[120];

    /// <summary>Target x, y, facing and map code; 3 of them in use on the same map, 4 for another.</summary>
    public int[][] worp_para = Rows.Of<int>(120, 4);
    public sbyte[] worp_para_cnt = new sbyte[120];

    /// <summary>Place name + 1 shown on arrival, and the warp place that becomes known; 0 none.</summary>
    public sbyte[] worp_map_name = new sbyte[120];
    public sbyte[] worp_bit_num = new sbyte[120];

    /// <summary>Slot of the invisible character that carries a warp's event, -1 none.</summary>
    public int worp_chr_idx = -1;

    /// <summary>Warp met last, and whether the last search met one.</summary>
    public int worp_hit_idx;
    public int worp_ret;

    /// <summary>Place name and warp place of the last warp to another map, -1 none.</summary>
    public sbyte worp_name_bk = -1;
    public sbyte worp_bit_bk = -1;

    /// <summary>1: the leader began its step inside a warp that stops clicked walks.</summary>
    public int now_worp_hit;
}

public sealed partial class gameSystem
{
    /// <summary>Map code of a script warp that stays on its map.</summary>
    const int SameMap = -49;

    /// <summary>Builds the warps from the map's layer and from the table entries that hold now.</summary>
    public void worp_make_ctrl(GameLib app)
    {
        var scripted = Math.Min(app.makWorpCnt, 120);
        var layered = Math.Clamp(app.map_worp_cnt, 0, 120 - scripted);
        app.worp_chr_cnt = scripted + layered;
        for (var i = 0; i < scripted; i++)
        {
            var entry = app.makWorpIdx[i];
            if (app.worp_flg[i] != 0 && entry == 0)
            {
                app.worp_flg[i] = 0;
                if (app.worp_image_num[i] != 0) app.map_rewrite_flg = 1;
            }
            else if (app.worp_flg[i] == 0 && entry != 0) MakeScriptWarp(app, i, entry);
        }
        if (app.map_worp_make_flg != 0) return;
        for (var k = 0; k < layered; k++) MakeLayerWarp(app, scripted + k, app.map_worp[k]);
        app.map_worp_make_flg = 1;
    }

    void MakeScriptWarp(GameLib app, int i, int entry)
    {
        int At(int offset) => get_byte_code(app, entry + offset);
        app.worp_flg[i] = 1;
        SetWarpArea(app, i, At(4), At(5), At(6), At(7), CellHeight(app, At(4), At(5)));
        app.worp_image_num[i] = (sbyte)At(1);
        app.worp_muki[i] = (sbyte)At(2);
        var map = (sbyte)At(11);
        var target = app.worp_para[i];
        (target[0], target[1], target[2], target[3]) = (At(8) * 60 + RoundDown(At(12)), At(9) * 60 + RoundDown(At(13)), (sbyte)At(10), map);
        app.worp_para_cnt[i] = (sbyte)(map == SameMap ? 3 : 4);
        app.worp_map_name[i] = (sbyte)At(14);
        app.worp_bit_num[i] = (sbyte)At(15);
        app.worp_target_atr_size_x[i] = app.worp_target_atr_size_y[i] = 60;
    }

    static void SetWarpArea(GameLib app, int i, int column, int row, int width, int height, int level)
    {
        (app.worp_x[i], app.worp_y[i]) = ((short)(column * 60), (short)(row * 60));
        (app.worp_atr_size_x[i], app.worp_atr_size_y[i]) = (width * 60, height * 60);
        app.worp_height[i] = (sbyte)level;
    }

    static void MakeLayerWarp(GameLib app, int i, sbyte[] record)
    {
        int At(int offset) => (byte)record[offset];
        static int Centred(int cells) => cells > 0 ? (cells * 60 - 60) / 2 : 0;
        app.worp_flg[i] = 8;
        SetWarpArea(app, i, At(0), At(1), At(3), At(4), At(5));
        app.worp_image_num[i] = app.worp_map_name[i] = app.worp_bit_num[i] = 0;
        app.worp_muki[i] = record[2];
        var target = app.worp_para[i];
        (target[0], target[1], target[2], target[3]) = (At(6) * 60 + Centred(At(9)), At(7) * 60 + Centred(At(10)), record[2], 0);
        app.worp_para_cnt[i] = 3;
        (app.worp_target_atr_size_x[i], app.worp_target_atr_size_y[i]) = (At(9) * 60, At(10) * 60);
    }

    /// <summary>Hides the warp character.</summary>
    public void worp_chr_clr(GameLib app)
    {
        if (app.worp_chr_idx is >= 1 and < GameLib.FieldSlots) app.gchr_flg[app.worp_chr_idx] |= ChrFlag.Hidden;
    }

    static void HideWarpCharacter(GameLib app)
    {
        if (IsFieldCharacter(app.worp_chr_idx)) app.gchr_flg[app.worp_chr_idx] = ChrFlag.InUse | ChrFlag.Hidden;
    }

    static bool InWarp(GameLib app, int i, int x, int y) =>
        x >= app.worp_x[i] && x < app.worp_x[i] + app.worp_atr_size_x[i] && y >= app.worp_y[i] && y < app.worp_y[i] + app.worp_atr_size_y[i];

    /// <summary>The way in which the leader stands at least half, looking where it leads; -1 none: a stair or a door that stands free, or the edge of an exit.</summary>
    int HalfEntered(GameLib app)
    {
        var (x, y) = (app.gchr_x[app.plyIdx] + 30, app.gchr_y[app.plyIdx] + 30);
        for (var i = 0; i < app.worp_chr_cnt; i++)
            if (app.worp_flg[i] != 0 && ((app.worp_muki[i] ^ app.gchr_muki[app.plyIdx]) & 3) == 0 && x >= app.worp_x[i] && x <= app.worp_x[i] + app.worp_atr_size_x[i]
                && y >= app.worp_y[i] && y <= app.worp_y[i] + app.worp_atr_size_y[i]) return i;
        return -1;
    }

    /// <summary>Does the leader walk where a way leads, but beside its middle? Going straight on he would come off it again. Who crosses it only walks past.</summary>
    bool MissesWay(GameLib app)
    {
        if (HalfEntered(app) is not (>= 0 and var way)) return false;
        var (aside, size) = (app.worp_muki[way] & 1) != 0
            ? (app.gchr_x[app.plyIdx] - app.worp_x[way], app.worp_atr_size_x[way]) : (app.gchr_y[app.plyIdx] - app.worp_y[way], app.worp_atr_size_y[way]);
        return aside < 0 || aside + 60 > size;
    }

    /// <summary>
    /// What a character meets at a place: a slot, the warp character, 256 for a monster on a warp, -1 nothing.
    /// mode 0x80 tests a point in place of the box, 0x100 leaves warps out, 1 searches from the lowest slot.
    /// </summary>
    public int gctrl_chr_idx_search_sub(GameLib app, int num, int x, int y, int mode, int sub)
    {
        if (sub == 0 && (mode & 0x100) == 0)
        {
            var warp = gctrl_worp_hit_chk(app, num, x, y, 0);
            if (warp >= 0)
            {
                app.worp_ret = 1;
                return app.gchr_char_type[num] == ChrKind.Monster ? 256 : warp;
            }
        }
        var point = (mode & 0x80) != 0;
        var (w, h) = point ? (0, 0) : (app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
        var middleX = app.gchr_x[num] + 30 + ((sub & 1) != 0 ? 1 : 0) - ((sub & 2) != 0 ? 1 : 0);
        var middleY = app.gchr_y[num] + 30 + ((sub & 4) != 0 ? 1 : 0) - ((sub & 8) != 0 ? 1 : 0);
        var upward = (mode & ~0x180) == 1;
        for (var i = 0; i < app.eveChrCnt; i++)
        {
            var j = upward ? i : app.eveChrCnt - 1 - i;
            if (j == num || j == app.ply_act_num || j == app.worp_chr_idx || !gchr_chk_life(app, j) || (app.gchr_flg[j] & ChrFlag.NotDrawn) != 0) continue;
            if (sub == 0 && app.gchr_move_type[j] == MoveKind.Floor &&
                EdgeInBox(app, j, app.gchr_x[num] + app.gchr_atr_size_x[num] / 2, app.gchr_y[num] + app.gchr_atr_size_y[num] / 2, 0, 0)) return j;
            if (!ChrKind.NonSolid(app.gchr_char_type[j]))
            {
                if (sub == 0 && EdgeInBox(app, j, x, y, w, h)) return j;
            }
            else if (num <= 1)
            {
                var found = StepOnFound(app, num, j, x, y, mode, sub, middleX, middleY);
                if (found >= 0) return found;
            }
            else if (sub == 0 && EdgeInBox(app, j, middleX, middleY, 0, 0)) return j;
        }
        return -1;
    }

    /// <summary>Overlap with a slot's box, its edges included.</summary>
    static bool EdgeInBox(GameLib app, int j, int x, int y, int w, int h) =>
        x <= app.gchr_x[j] + app.gchr_atr_size_x[j] && x + w >= app.gchr_x[j] && y <= app.gchr_y[j] + app.gchr_atr_size_y[j] && y + h >= app.gchr_y[j];

    /// <summary>A leader whose middle lies exactly between two squares gets the one on the other side of the line.</summary>
    int StepOnFound(GameLib app, int num, int j, int x, int y, int mode, int sub, int middleX, int middleY)
    {
        var (left, top) = ((int)app.gchr_x[j], (int)app.gchr_y[j]);
        var (right, bottom) = (left + app.gchr_atr_size_x[j], top + app.gchr_atr_size_y[j]);
        if (middleX < left || middleX > right || middleY < top || middleY > bottom) return -1;
        if (middleX > left && middleX < right && middleY > top && middleY < bottom) return j;
        if (sub != 0) return -1;
        var beyond = (middleX == left ? 2 : middleX == right ? 1 : 0) | (middleY == top ? 8 : middleY == bottom ? 4 : 0);
        var other = gctrl_chr_idx_search_sub(app, num, x, y, mode, beyond);
        return other == j ? -1 : other;
    }

    /// <summary>The warp at a point: the warp character for the leader, the warp's index for a monster, -1 none.</summary>
    public int gctrl_worp_hit_chk(GameLib app, int num, int x, int y, int mode)
    {
        var monster = app.gchr_char_type[num] == ChrKind.Monster;
        if (num != app.plyIdx && !monster)
        {
            HideWarpCharacter(app);
            return -1;
        }
        var (hit, any) = (-1, false);
        for (var i = app.worp_chr_cnt - 1; i >= 0 && hit < 0; i--)
        {
            if (app.worp_flg[i] == 0) continue;
            any = true;
            if (!InWarp(app, i, x, y)) continue;
            if (app.worp_para_cnt[i] == 3 || monster || (app.scr_hensu[SV_PLY_STATE] & LeaderState.CarriesObject) == 0) hit = i;
            else if (app.not_worp_dialog_flg == 0) app.not_worp_dialog_flg = 1;
        }
        if (hit < 0)
        {
            if (!any && app.not_worp_dialog_flg >= 4) app.not_worp_dialog_flg = 0;
            return -1;
        }
        if (monster) return hit;
        if (worp_area_in_chk(app, num, hit) == 0 || GateRefuses(app, num, x, y)) return -1;
        if (app.worp_chr_idx < 0)
        {
            Wk.platform?.Log.Once($"Map {app.scr_hensu[SV_MAP_NO]} has warps but no warp character in its character table: nobody can leave.");
            return -1;
        }
        TakeWarp(app, hit);
        return app.worp_chr_idx;
    }

    /// <summary>While everything is fast, some warps can only be ridden into from one side.</summary>
    bool GateRefuses(GameLib app, int num, int x, int y)
    {
        if (app.scr_flg[SF_VEHICLE] == 0 || app.scr_hensu[SV_SPEED_UP] < 1) return false;
        for (var j = app.eveChrCnt - 1; j >= 2; j--)
        {
            if (app.gchr_spc[j] != 2 || !gchr_chk_life(app, j) || (app.gchr_flg[j] & ChrFlag.NotDrawn) != 0 || !InBox(app, j, x, y)) continue;
            var (gateX, gateY) = Toward[app.gchr_muki[j] & 3];
            var (moveX, moveY) = Toward[app.gchr_move_muki[num] & 7];
            return gateX * moveX + gateY * moveY < 0;
        }
        return false;
    }

    void TakeWarp(GameLib app, int i)
    {
        var layer = app.worp_flg[i] == 8;
        app.worp_hit_idx = i;
        ShowWarpCharacter(app, i, app.worp_muki[i] & 3);
        Array.Fill(app.gchr_height[app.worp_chr_idx], app.worp_height[i]);
        app.makParCnt = app.worp_para_cnt[i];
        for (var k = 0; k < app.makParCnt; k++) app.makParDat[k] = app.worp_para[i][k];
        if (app.makParDat[2] >= 4) app.makParDat[2] -= 4;
        if (layer)
        {
            // The leader arrives beside the target area, not on it: otherwise it would go straight back.
            var facing = app.makParDat[2] & 3;
            var (dx, dy) = Toward[facing];
            var size = (facing & 1) == 0 ? app.worp_target_atr_size_x[i] : app.worp_target_atr_size_y[i];
            var way = size > 60 ? (size + 60) / 2 : 60;
            app.makParDat[0] += dx * way;
            app.makParDat[1] += dy * way;
        }
        if (app.worp_map_name[i] >= 1) app.worp_name_bk = (sbyte)(app.worp_map_name[i] - 1);
        if (app.worp_bit_num[i] >= 1) app.worp_bit_bk = app.worp_bit_num[i];
    }

    static void ShowWarpCharacter(GameLib app, int i, int facing)
    {
        var slot = app.worp_chr_idx;
        app.gchr_flg[slot] = ChrFlag.InUse;
        app.gchr_x[slot] = app.gchr_object_x[slot] = app.gchr_old_x[slot] = app.gchr_make_x[slot] = app.worp_x[i];
        app.gchr_y[slot] = app.gchr_object_y[slot] = app.gchr_old_y[slot] = app.gchr_make_y[slot] = app.worp_y[i];
        app.gchr_muki[slot] = (sbyte)facing;
        (app.gchr_atr_size_x[slot], app.gchr_atr_size_y[slot]) = (app.worp_atr_size_x[i], app.worp_atr_size_y[i]);
    }

    /// <summary>1 when the leader is far enough inside a warp.</summary>
    public int worp_area_in_chk(GameLib app, int num, int i)
    {
        var (right, bottom) = (app.gchr_x[num] + app.gchr_atr_size_x[num], app.gchr_y[num] + app.gchr_atr_size_y[num]);
        if (right - 60 < app.worp_x[i] || right > app.worp_x[i] + app.worp_atr_size_x[i]) return 0;
        if (bottom - 60 >= app.worp_y[i] && bottom <= app.worp_y[i] + app.worp_atr_size_y[i]) return 1;
        // A wall over the lower half of the cell keeps the leader from going further in.
        if (bottom - 30 != app.worp_y[i]) return 0;
        var code = map_hit_get(app, num, (right - 60) / 60, (bottom - 1) / 60);
        return code > app.atrWlk[Terrain.LastWall] && WallClass(app, code, 8, 11) == 9 ? 1 : 0;
    }

    /// <summary>The warp under the whole box of the leader on foot, or of a monster: the warp character, or for a monster the warp's index; -1 none.</summary>
    public int worp_hit_chk(GameLib app, int num, int x, int y, int mode)
    {
        var monster = app.gchr_char_type[num] == ChrKind.Monster;
        if (!monster && (num != app.plyIdx || app.scr_flg[SF_VEHICLE] != 0))
        {
            HideWarpCharacter(app);
            return -1;
        }
        for (var i = 0; i < app.worp_chr_cnt; i++)
        {
            if (app.worp_flg[i] == 0) continue;
            var inside = app.worp_x[i] <= x && x + app.gchr_atr_size_x[num] <= app.worp_x[i] + app.worp_atr_size_x[i] &&
                         app.worp_y[i] <= y && y + app.gchr_atr_size_y[num] <= app.worp_y[i] + app.worp_atr_size_y[i];
            if (!inside && !(mode == 1 && worp_hani_chk(app, x, y, i))) continue;
            if (monster) return i;
            app.worp_hit_idx = i;
            return app.worp_chr_idx;
        }
        return -1;
    }

    public bool worp_hani_chk(GameLib app, int x, int y, int i) => Math.Abs(app.worp_x[i] - x) <= 23 && Math.Abs(app.worp_y[i] - y) <= 23;

    /// <summary>Shows the warp character on the warp met last and takes over its target.</summary>
    public void worp_hit_para_set(GameLib app)
    {
        var i = app.worp_hit_idx;
        if (app.worp_chr_idx < 0) return;
        ShowWarpCharacter(app, i, app.worp_muki[i] & 3);
        app.makParCnt = app.worp_para_cnt[i];
        for (var k = 0; k < app.makParCnt; k++) app.makParDat[k] = app.worp_para[i][k];
        if (app.worp_map_name[i] >= 1) EnterPlace(app, app.worp_map_name[i] - 1);
        if (app.worp_bit_num[i] < 1) return;
        app.scr_hensu[SV_LAST_WARP_BIT] = app.worp_bit_num[i];
        sint_bit_set(app.scr_hensu, SV_WARP_BITS, 3, app.worp_bit_num[i], 1);
    }

    /// <summary>0 when a warp beside the way stops a clicked walk, else -1. Held keys walk into it.</summary>
    public int gctrl_ex_worp_hit_chk(GameLib app, int num, int x, int y)
    {
        if (app.now_worp_hit != 0) return -1;
        var i = gctrl_worp_idx_search(app, num, x, y);
        if (i == -1 || app.worp_muki[i] < 4 || (app.joy & DEF_KEY_MOVE) != 0 || app.walk.WayOut == i) return -1;
        return 0;
    }

    /// <summary>The highest warp that num's box meets at a place, -1 none.</summary>
    public int gctrl_worp_idx_search(GameLib app, int num, int x, int y)
    {
        for (var w = app.worp_chr_cnt - 1; w >= 0; w--)
            if (app.worp_flg[w] != 0 &&
                x + app.gchr_atr_size_x[num] >= app.worp_x[w] && x < app.worp_x[w] + app.worp_atr_size_x[w] &&
                y + app.gchr_atr_size_y[num] >= app.worp_y[w] && y < app.worp_y[w] + app.worp_atr_size_y[w]) return w;
        return -1;
    }
}
