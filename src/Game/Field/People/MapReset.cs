/*
 * Readies the shared GameLib state for a map build. Both gctrl_gchr_init and gchr_init go through
 * ClearSlots, which also frees the scripted moves by way of move_chr_init, so a character created
 * before the second reset is lost. The first reset also puts the leaders' counters back through
 * ResetLeaders and reads the script variables for the floor index and a pending damage tile.
 * Neither reset calls sp_chr_init, so the list of special objects in the script variables outlives
 * both.
 */
namespace Velmoria;

// Clears everything that belonged to the map that was left, in two parts. The map loader runs both before the event
// script creates the new characters.
public sealed partial class GameLib
{
    /// <summary>Sink and zoom of characters that fall, by leader: pixels and percent.</summary>
    public int draw_chr_zoom = 100;
    public int draw_chr_line;
    public int draw_fall_line;
    public int[] draw_chr_line_fall = new int[2];
    /// <summary>
    /// Starts at 0 percent, unlike draw_chr_zoom; gctrl_gchr_init has to fill it with 100 first.
    /// </summary>
    public int[] draw_chr_zoom_fall = new int[2];
    public int[] draw_chr_zoom_idx_fall = new int[2];
    public int[] draw_fall_line_fall = new int[2];
}

public sealed partial class gameSystem
{
    /// <summary>First reset of a map build: slots, leaders, warps, floors and the scroll.</summary>
    public void gctrl_gchr_init(GameLib app)
    {
        EndTalk(app);
        ClearSlots(app);
        // Only bit 0x2000 goes; the low byte, which hit_chk2 reads as terrain, stays. The loop
        // covers the map size that is set at the time of the call.
        for (var x = 0; x < app.map_size_x; x++)
            for (var y = 0; y < app.map_size_y; y++) app.map_data[x][y] &= ~0x2000;

        app.draw_chr_zoom = 100;
        // Rounded up to whole cells: a height of 1000 gives 1059 / 60 = 17, hence 1020.
        app.draw_chr_line = (screen_height + 59) / 60 * 60;
        app.draw_fall_line = 0;
        Array.Fill(app.draw_chr_line_fall, app.draw_chr_line);
        Array.Fill(app.draw_chr_zoom_fall, 100);
        Array.Clear(app.draw_fall_line_fall);
        app.scr_x = app.scr_y = -9999;
        app.add_scr_x = app.add_scr_y = 0;
        app.next_sroll_init = 2;

        ResetLeaders(app);
        app.item_chk_cnt = 1;
        app.selEqu = app.selSys = app.mnuFlg = app.selMnu = app.selItm = 0;
        app.now_hit_worp_idx = app.now_hit_chr_num = -1;
        app.worpMukiSub = -1;
        app.worpPosXSub = app.worpPosYSub = -1;
        app.worp_name_bk = -1;
        app.not_worp_dialog_flg = 0;
        app.flo_idx_max = 0;
        Array.Clear(app.brk_hit_cnt);
        Array.Clear(app.tama_flg);
        // Map and place number must be set before this reset runs, as the index is counted from
        // them.
        app.flo_start_idx = get_map_item_num2(app, app.scr_hensu[SV_MAP_NO], app.scr_hensu[SV_PLACE_NO], 0);
        app.scr_flg[SF_NO_SAVE] = 0;
        app.scr_hensu[SV_SPARE_84] = -1;
        app.bk_talk_id = -1;
        app.ply_npc_num = app.ply_npc_img = 0;
        app.ply_npc_muki = 3;
        app.izayoi_is_told_of = false;

        // The span writes through to the script variables. Kind and position are copied first,
        // then the kind is zeroed, so the tile is handed over just once; the position left behind
        // counts for nothing without a kind.
        var hurt = app.scr_hensu.AsSpan(SV_DMG_TILE, 3);
        (app.yuka_dam_ptn, app.yuka_dam_posx, app.yuka_dam_posy) = hurt[0] >= 1 ? (hurt[0], hurt[1], hurt[2]) : ((short)-1, (short)-1, (short)-1);
        if (hurt[0] >= 1) hurt[0] = 0;
    }

    void ClearSlots(GameLib app)
    {
        // Zero flag words are enough to free the slots, as gchr_chk_life asks for InUse. Pictures,
        // positions and the rest keep their old values, so whoever searches by them must check for
        // life too.
        Array.Clear(app.gchr_flg);
        Array.Clear(app.gchr_flg2);
        Array.Clear(app.worp_flg);
        app.eveChrCnt = 0;
        // Not 0, which is the slot of a leader.
        app.worp_chr_idx = app.tboxIdx = app.pshChr = app.pshCnt = -1;
        move_chr_init(app);
    }

    static void ResetLeaders(GameLib app)
    {
        app.ply_sub_num = 0;
        app.ply_jmp_cnt = app.ply_chg_flg = app.ply_srp_cnt = app.ply_hit_mst = app.squ_hit_cnt = app.move_masu_flg = 0;
        app.ply_ent_flg = app.ply_srp_flg = app.play_lock_cnt = app.movKey = app.lif_thw_flg = 0;
        app.mov_vec = app.mov_joy_old = app.magSelFlg = 0;
        app.chr_eve_fal_siz = 0;
        app.ply_act_flg = app.ply_act_num = app.old_ply_act_num = -1;
        // Effect 5 runs on across the reset with its count.
        if (app.ply_efe_num != 5) app.ply_efe_num = app.ply_efe_cnt = -1;
        // The kept flags are passed on and emptied, so a second call without new ones yields 0.
        app.player_walk_end_flg = app.player_walk_end_flg_bk;
        app.player_walk_end_flg_bk = 0;
    }

    /// <summary>Moving floors in the places before this one.</summary>
    public int get_map_item_num2(GameLib app, int map, int pla, int mod)
    {
        // Negative entries count as 0: with a row of 2, -1, 3, place 2 gives 2 and place 3 gives
        // 5. An unknown map or a mod other than 0 gives 0, and a place beyond the row gives the
        // sum of the whole row.
        var sum = 0;
        if (mod == 0 && map >= 0 && map < map_flo_max_tbl.Length)
            for (var i = 0; i < pla && i < map_flo_max_tbl[map].Length; i++) sum += Math.Max((int)map_flo_max_tbl[map][i], 0);
        return sum;
    }

    /// <summary>Second reset of a map build: keys, menus, balloons and chest totals.</summary>
    public void gchr_init(GameLib app)
    {
        ClearSlots(app);
        app.ply_atr_now_eve = -1;
        app.quick_save_flg = 0;
        app.movKey = 0;
        app.scr_flg[SF_NO_SAVE] = 0;
        app.selMnu = app.selItm = app.selSys = app.cptDrw = app.mnuFlg = 0;
        // Row by row, since clearing the outer array would leave null in place of the rows.
        foreach (var row in app.map_item_max_keep_tbl) Array.Clear(row);
        Array.Clear(app.tbox_map_idx_tbl);
        app.player_walk_end_flg = app.mov_vec = app.mov_joy_old = 0;
        // One past the last slot means that there is no spawn range.
        app.obj_chr_idx = app.mst_chr_idx = GameLib.FieldSlots;
        app.scr_hensu[SV_SPARE_84] = -1;
        fukidasi_ctrl(app, -1);
        Array.Fill(app.mimic_idx_tbl, (short)-1);
        kotei_flo_init(app);
        app.ship_btn_ctrl_typ = 0;
        app.jidou_muki = -1;
        app.heal_auto_pha = 0;
        eat_data_init(app);
        app.tbox_wep_param[0] = 0;
        app.tbox_wep_idx = 0;
        app.efe_end_next_pha = 0;
    }

    /// <summary>Frees the 16 scripted move lists.</summary>
    public void move_chr_init(GameLib app)
    {
        // -1 marks a free list, as move_chr_kill does; 0 would bind it to a leader.
        Array.Fill(app.MoveChr, -1);
        Array.Clear(app.move_pos_idx);
        Array.Clear(app.move_pos_cnt);
        Array.Clear(app.move_lop_flg);
        Array.Clear(app.move_wait_time);
        Array.Clear(app.move_alpha_spd);
        Array.Clear(app.move_blend_add_spd);
        app.move_chr_cnt = app.move_act_flg = 0;
        // A request left standing would name a slot number that somebody else may get on the new
        // map.
        app.move_lop_chr = app.move_aft_eve = app.npc_eve_req = -1;
    }

    /// <summary>Forgets the saved special objects; run when a map is entered afresh.</summary>
    public void sp_chr_init(GameLib app)
    {
        // PlaceStones skips entries of 0 and 1, so a cleared entry moves nothing.
        app.scr_hensu.AsSpan(SV_SPC_CHR, 20).Clear();
        app.scr_hensu[SV_SPC_CNT] = 0;
    }
}
