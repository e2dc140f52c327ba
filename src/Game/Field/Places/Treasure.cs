namespace Velmoria;

// Chests stay open and pushed objects stay where they are: what is kept of a map in the saved game.
public sealed partial class GameLib
{
    /// <summary>Slot of the first chest of the map, -1 none; chests stand in consecutive slots.</summary>
    public int tboxIdx = -1;

    /// <summary>Chests by place name: rows {name, count}; and the name under which each chest was counted.</summary>
    public sbyte[][] map_item_max_keep_tbl = Rows.Of<sbyte>(4, 2);
    public sbyte[] tbox_map_idx_tbl = new sbyte[32];
}

public sealed partial class gameSystem
{
    /// <summary>Number of the first chest of a place of the map.</summary>
    public int get_map_item_num(GameLib app, int map, int pla)
    {
        var sum = 0;
        for (var i = 0; i < pla; i++) sum += get_map_item_cnt(app, map, i);
        return sum;
    }

    /// <summary>Number of chests of a place.</summary>
    public int get_map_item_cnt(GameLib app, int map, int pla) =>
        map >= 0 && map < map_item_max_tbl.Length && pla >= 0 && pla < map_item_max_tbl[map].Length ? Math.Max((int)map_item_max_tbl[map][pla], 0) : 0;

    static int ChestBits(int map) => (map < 37 ? SV_TBOX_BITS : SV_TBOX_BITS_HIGH) + 2 * map;

    /// <summary>The opened chests of a map, one bit each.</summary>
    public int tbx_bit_data_get(GameLib app, int mapNum) => sint_get(app.scr_hensu, ChestBits(mapNum));

    /// <summary>Shows a chest as open; it then refuses events.</summary>
    public void tbx_open_set(GameLib app, int num)
    {
        app.gchr_image_num[num] = (sbyte)(ChrImage.IsClosedChest(app.gchr_image_num[num]) ? app.gchr_image_num[num] + 1 : 0);
        app.gchr_flg[num] |= ChrFlag.RefusesEvents;
    }

    /// <summary>A new chest takes its number, its place name, and stands open when it was opened before.</summary>
    void RegisterChest(GameLib app, int num, int char_dam)
    {
        if (app.tboxIdx == -1) app.tboxIdx = num;
        var (map, place, order) = (app.scr_hensu[SV_MAP_NO], app.scr_hensu[SV_PLACE_NO], num - app.tboxIdx);
        if (order < 0)
        {
            Wk.platform?.Log.Once($"Map {map}: chest in slot {num} stands before the first chest, {app.tboxIdx}. It will not stay open.");
            return;
        }
        var k = order + get_map_item_num(app, map, place);
        if (k > 31) return;
        if (order < get_map_item_cnt(app, map, place) && sint_bit_get(app.scr_hensu, ChestBits(map), 2, k + 1) != 0) tbx_open_set(app, num);
        map_item_max_add(app, char_dam - 1, k);
    }

    /// <summary>Counts a chest under a place name, -1 the current one.</summary>
    public void map_item_max_add(GameLib app, int tbox_pla_no, int tbox_idx)
    {
        var row = tbox_pla_no == -1 ? 0 : Array.FindIndex(app.map_item_max_keep_tbl, r => r[0] == 0 || r[0] == tbox_pla_no);
        if (row < 0) return;
        var name = (sbyte)(tbox_pla_no == -1 ? app.scr_hensu[SV_MAP_NAME_IDX] : tbox_pla_no);
        app.tbox_map_idx_tbl[tbox_idx] = app.map_item_max_keep_tbl[row][0] = name;
        app.map_item_max_keep_tbl[row][1]++;
    }

    /// <summary>Chests counted under a place name on this map.</summary>
    public int map_item_max_get(GameLib app, int sav_pla_no)
    {
        foreach (var row in app.map_item_max_keep_tbl)
            if (row[0] == sav_pla_no) return row[1];
        return 0;
    }

    static int SpecialCount(GameLib app) => Math.Clamp((int)app.scr_hensu[SV_SPC_CNT], 0, 20);

    /// <summary>The saved entry of a special object, -1 none; slot 0 is never one.</summary>
    public int sp_chr_idx_get(GameLib app, int num) => num == 0 ? -1 : app.scr_hensu.AsSpan(SV_SPC_CHR, SpecialCount(app)).IndexOf((short)num);

    /// <summary>A new special object takes its saved place, or a new entry.</summary>
    public void sp_chr_req(GameLib app, int num)
    {
        var i = sp_chr_idx_get(app, num);
        if (i >= 0 && app.con_mst_flg != 0 && app.gchr_spc[num] is not (5 or 6) && app.scr_hensu[SV_SPC_IMG + i] != (byte)app.gchr_image_num[num])
        {
            // The game was saved when something else had this slot.
            SaveSpecial(app, i, num);
            return;
        }
        if (i >= 0)
        {
            app.gchr_x[num] = app.gchr_object_x[num] = app.scr_hensu[SV_SPC_X + i];
            app.gchr_y[num] = app.gchr_object_y[num] = app.scr_hensu[SV_SPC_Y + i];
            app.gchr_image_num[num] = (sbyte)app.scr_hensu[SV_SPC_IMG + i];
            app.gchr_muki[num] = app.gchr_move_muki[num] = (sbyte)(app.scr_hensu[SV_SPC_DIR + i] & 3);
            if (app.gchr_weight[num] != 0) CarryOn(app, num);
            return;
        }
        i = SpecialCount(app);
        if (i >= 20) return;
        app.scr_hensu[SV_SPC_CHR + i] = (short)num;
        SaveSpecial(app, i, num);
        app.scr_hensu[SV_SPC_CNT] = (short)(i + 1);
    }

    /// <summary>In a game that is loaded, what lies at the leader's feet was on its head.</summary>
    static void CarryOn(GameLib app, int num)
    {
        if (app.plyIdx != 0 || app.ply_act_num != -1 || Math.Abs(app.gchr_x[num] - app.gchr_x[0]) + Math.Abs(app.gchr_y[num] - app.gchr_y[0]) >= 30) return;
        app.ply_act_num = num;
        app.scr_hensu[SV_PLY_STATE] |= LeaderState.CarriesObject;
        CarryOnHead(app, 0);
    }

    /// <summary>Where an object counts as standing: what the leader carries is kept as lying at its feet.</summary>
    static (short X, short Y) PlaceToKeep(GameLib app, int num)
    {
        var carried = num == app.ply_act_num && (app.scr_hensu[SV_PLY_STATE] & LeaderState.CarriesObject) != 0;
        return carried ? (app.gchr_object_x[app.plyIdx], app.gchr_object_y[app.plyIdx]) : (app.gchr_x[num], app.gchr_y[num]);
    }

    static void SaveSpecial(GameLib app, int i, int num)
    {
        (app.scr_hensu[SV_SPC_X + i], app.scr_hensu[SV_SPC_Y + i]) = PlaceToKeep(app, num);
        app.scr_hensu[SV_SPC_IMG + i] = (byte)app.gchr_image_num[num];
        app.scr_hensu[SV_SPC_DIR + i] = (byte)app.gchr_muki[num];
    }

    /// <summary>Stores where and how a special object stands now.</summary>
    public void sp_chr_hensu_set(GameLib app, int num)
    {
        if (sp_chr_idx_get(app, num) is >= 0 and var i) SaveSpecial(app, i, num);
    }

    /// <summary>The moving floors of a place that are kept, in spawn order: slot and first save variable.</summary>
    IEnumerable<(int Slot, int Save)> KeptFloors(GameLib app, int map, int pla)
    {
        if (map < 0 || map >= map_flo_max_tbl.Length || pla < 0 || pla >= map_flo_max_tbl[map].Length || map_flo_max_tbl[map][pla] <= 0) yield break;
        var left = (int)app.flo_idx_max;
        for (var i = 2; i < app.eveChrCnt && left > 0; i++)
        {
            if (!gchr_chk_life(app, i) || app.gchr_move_type[i] != MoveKind.Floor) continue;
            left--;
            yield return (i, SV_FLOOR_SAVE + app.flo_start_idx + flo_thk_tbl[app.gchr_think_val[i]][1]);
        }
    }

    /// <summary>Stores the floors and special objects of the current place in the saved game.</summary>
    public void sp_chr_save(GameLib app, int map, int pla)
    {
        foreach (var (slot, save) in KeptFloors(app, map, pla))
        {
            app.scr_hensu[save] = app.gchr_x[slot];
            app.scr_hensu[save + 1] = app.gchr_y[slot];
            app.scr_hensu[save + 2] = (short)((byte)app.gchr_muki[slot] | app.gchr_spd[slot] << 8);
        }
        chr_lift_save(app, map, pla, 0, 0);
    }

    /// <summary>1 when one of them stands elsewhere than saved.</summary>
    public int sp_chr_save_chk(GameLib app)
    {
        var s = app.scr_hensu;
        foreach (var (slot, save) in KeptFloors(app, s[SV_MAP_NO], s[SV_PLACE_NO]))
            if (s[save] != app.gchr_x[slot] || s[save + 1] != app.gchr_y[slot]
                || s[save + 2] != (short)((byte)app.gchr_muki[slot] | app.gchr_spd[slot] << 8)) return 1;
        for (var i = 0; i < SpecialCount(app); i++)
            if (s[SV_SPC_CHR + i] is > 0 and < GameLib.FieldSlots and var slot &&
                ((s[SV_SPC_X + i], s[SV_SPC_Y + i]) != PlaceToKeep(app, slot) ||
                 s[SV_SPC_IMG + i] != (byte)app.gchr_image_num[slot] || s[SV_SPC_DIR + i] != (byte)app.gchr_muki[slot])) return 1;
        return 0;
    }
}
