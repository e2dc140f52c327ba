/*
 * Fills and empties the parallel arrays that hold each actor under one index. btl_init resets
 * rows, requests, counters and flags through its Clear helpers; after that btl_chr_make appends
 * one actor per call at btl_chr_max, so the clearing has to come first and the party has to enter
 * before the enemies. For an enemy it also prepares the model, and for a member it restores
 * ailments from the saved variables. btl_chr_clear strips a row down to lasting traits and base
 * values, both during the clearing and for a new actor. btl_retry_flg decides what a repeated
 * battle keeps.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// The actors of a battle: rows of parallel arrays, party first, then the enemies in the order in which they appeared.
// A row is filled when its actor enters and stays until the next battle; the dead keep theirs.
public sealed partial class gameSystem
{
    /// <summary>
    /// MostPoints stays below 32,767, the highest value of the short columns that take the points;
    /// HP is kept in wider columns and has a limit of its own.
    /// </summary>
    const int Actors = 12, Enemies = 6, MostHp = 99_999_999, MostPoints = 32_000;

    /// <summary>Treasures kept in reserve: no fight that is fought again holds one.</summary>
    const int FirstSpareOrb = 333, ThirdSpareOrb = 342;

    /// <summary>Clears all work of the battle. A battle fought again keeps what the first attempt rolled.</summary>
    public void btl_init(GameLib app)
    {
        // Goes over the full 12 rows and not just those in use, so a small battle leaves nothing
        // behind from a bigger one.
        for (var idx = 0; idx < Actors; idx++) ClearActorRow(app, idx);
        ClearPartyRows(app);
        ClearEnemyRows(app);
        ClearRequests(app);
        get_skill_tbl_clear(app);
        mov_rol_req_reset(app);
        btl_msg_log_clear(app);
        efe_all_reset(app);
        ClearCourse(app);
        ClearAction(app);
        ClearShow(app);
    }

    void ClearActorRow(GameLib app, int idx)
    {
        app.btl_blow_word[idx] = default;
        // The mark for none is -1, because 0 is a real index: as a target it would name the first
        // actor. btl_chr_pos_set also passes over an enemy whose btl_chr_ptn is below 0.
        app.btl_chr_ptn[idx] = app.brave_target_idx[idx] = app.btl_chr_ptn_chg[idx] = -1;
        app.btl_chr_ptn_chg_req[idx] = -1;
        for (var i = 0; i < 3; i++) app.btl_chr_col[idx, i] = 1f;
        app.btl_chr_hp[idx] = app.btl_chr_hp_max[idx] = app.btl_chr_hp_write[idx] = 0;
        app.btl_chr_sp[idx] = app.btl_chr_sp_max[idx] = app.btl_chr_sp_write[idx] = app.btl_chr_bp_write[idx] = 0;
        app.btl_chr_def2[idx] = app.btl_chr_agl2[idx] = app.btl_chr_turn[idx] = 0;
        app.btl_chr_vector[idx] = 0;
        app.btl_act_que_tbl[idx] = 0;
        app.btl_act_que_time_cnt[idx] = app.btl_chr_drain_damage[idx] = 0;
        app.over_kill_num[idx] = 0;
        app.dam_keep_tbl[idx] = 0;
        app.btl_req_wait_time[idx] = app.btl_ref_draw_time[idx] = app.skl_count[idx] = app.renkei_atk_chr_idx[idx] = 0;
        app.btl_chr_rijene_per[idx] = app.btl_chr_mrijene_per[idx] = app.btl_chr_nor_atk_plus[idx] = 0;
        app.nor_atk_hit_flg[idx] = app.nor_atk_cri_flg[idx] = app.renkei_atk_hit_flg[idx] = app.renkei_atk_clr_flg[idx] = false;
        app.action_two_flg[idx] = app.buki_kouka_chk_flg[idx] = false;
        btl_chr_clear(app, idx);
        // Has to follow btl_chr_clear, which only masks these two. Without this line the lasting
        // traits and the NoRevival bit of the row's last owner would pass to the next actor.
        app.btl_chr_flg2[idx] = app.btl_chr_flg3[idx] = 0;
    }

    static void ClearPartyRows(GameLib app)
    {
        for (var slot = 0; slot < 4; slot++)
        {
            for (var row = 0; row < 3; row++) app.lvup_cnt[row][slot] = app.lvup_ani[row][slot] = 0;
            // A copy and not a clearing: it notes the line-up with which the party goes into the
            // battle.
            app.keep_chr_narabi[slot] = (sbyte)app.scr_hensu[SV_PARTY + slot];
            app.btl_chr_ofs_x[slot] = app.btl_chr_ofs_y[slot] = app.btl_chr_ptn_cancel_cnt[slot] = 0;
            app.death_dam_req_flg[slot] = false;
            app.brain_action_time[slot] = app.auto_brain_hosei_chk[slot] = app.kabaware_chr_idx[slot] = 0;
        }
    }

    static void ClearEnemyRows(GameLib app)
    {
        // On a repeated battle the kept treasures stay as they were rolled, apart from the two
        // spare orbs, which turn into 0. On a first attempt each enemy starts with -1, no
        // treasure, and an unset empty flag.
        var again = app.btl_retry_flg != 0;
        for (var k = 0; k < Enemies; k++)
        {
            // The inner arrays are emptied in place, so the record of an enemy remains the same
            // array object from battle to battle.
            Array.Clear(app.monster_dat_tbl[k]);
            Array.Fill(app.btl_emy_skill[k], (short)-120);
            Array.Clear(app.steal_end_chk[k]);
            Array.Clear(app.btl_mon_ev_cnt[k]);
            Array.Clear(app.btl_mon_ev_chk[k]);
            if (!again)
            {
                app.takara_item_idx_kp[k] = -1;
                app.takara_kara_flg_kp[k] = false;
            }
            else if (app.takara_item_idx_kp[k] is FirstSpareOrb or ThirdSpareOrb) app.takara_item_idx_kp[k] = 0;
        }
        Array.Clear(app.btl_mst_skl_tbl_no);
        Array.Fill(app.emy_req_use_item, (short)-1);
        Array.Clear(app.btl_chr_death_turn);
        Array.Clear(app.skill_fore_use_flg);
        Array.Fill(app.tag_lock_idx, (sbyte)-1);
        Array.Clear(app.btl_emy_atk_tag);
        Array.Clear(app.takara_spd);
        // Item, tag and actor numbers are filled with -1 in this method, since 0 could be taken
        // for a real entry; times, counts and flags can simply be cleared.
        Array.Fill(app.takara_item_idx, (short)-1);
        Array.Clear(app.takara_kara_flg);
        Array.Clear(app.btl_bar_time);
        Array.Clear(app.kibako_open_chr_flg);
        // Clearing an array of strings would leave null in it, so the names are filled instead.
        Array.Fill(app.btl_mon_name, "");
        Array.Clear(app.stat_icon_draw_time);
        Array.Fill(app.tokkou_exec_idx, (short)-1);
        Array.Fill(app.area_emy_idx_tbl, (sbyte)-1);
    }

    void ClearRequests(GameLib app)
    {
        for (var i = 0; i < app.req_dam_tbl.Length; i++)
        {
            var row = app.req_dam_tbl[i];
            Array.Clear(row);
            // Must come after the clearing of the row, which would turn these marks back into 0.
            // The matching count in req_dam_tbl_num goes to 0 as well, so that table and count
            // agree.
            row[HitTarget] = row[HitTime] = row[HitFullTime] = -1;
            app.req_dam_tbl_num[i] = 0;
            foreach (var digit in app.btl_dam_moji[i]) (digit[0], digit[1], digit[2]) = (-1, -1, 0);
        }
        Array.Fill(app.btl_tag_set_tbl, (short)-1);
        // The request objects are reused and only their fields are reset; code that holds on to
        // one sees it become empty.
        foreach (var request in app.btl_obj_ani_req)
        {
            request.obj_idx = -1;
            request.mode = request.wait = 0;
            request.fade_time = 0;
            request.ani_name = "";
        }
        // The length of btl_obj_ani_req also bounds the three tables of finished animations, so
        // each of them needs at least as many rows. Whoever lengthens the requests has to lengthen
        // those too.
        for (var i = 0; i < app.btl_obj_ani_req.Length; i++)
        {
            (app.obj_ani_end_req_dat[i, 0], app.obj_ani_end_req_dat[i, 1]) = (-1, 0);
            app.obj_ani_end_req_name[i] = "";
            (app.chr_ani_end_req[i, 0], app.chr_ani_end_req[i, 1], app.chr_ani_end_req[i, 2]) = (-1, 0, 0);
        }
        FillAll(app.btl_chr_alpha_req);
        FillAll(app.btl_chr_color_req);
        FillAll(app.btl_chr_scale_req);
        foreach (var row in app.draw_2d_req_efe_tbl) (row[0], row[1], row[2], row[3]) = (-1, -1, -1, 0);
        Array.Clear(app.btbg_act_koma);
        (app.req_sound[0], app.req_sound[1]) = (-1, 0);
        Array.Clear(app.stan_skill_no);
        EndKeptEffects(app.btl_efe_obj_id);
        EndKeptEffects(app.btl_efe_obj_id_ijou);
        EndKeptEffects(app.btl_efe_obj_id_emy);
        // What stands below is skipped when the battle is fought again, so the tag effects and
        // lboss_gokou_id live on into the new attempt. A reset that must happen each time belongs
        // above this line.
        if (app.btl_retry_flg != 0) return;
        EndKeptEffects(app.btl_efe_obj_id_tag);
        EndKeptEffect(ref app.lboss_gokou_id);

        // Array.Fill takes only arrays of one dimension, so these tables are filled cell by cell.
        static void FillAll(short[,] table)
        {
            for (var i = 0; i < table.GetLength(0); i++)
                for (var k = 0; k < table.GetLength(1); k++) table[i, k] = -1;
        }
    }

    void EndKeptEffects(Node?[] effects)
    {
        // Passed by reference, so that EndKeptEffect can change the array's own element and not
        // just a copy of it.
        for (var i = 0; i < effects.Length; i++) EndKeptEffect(ref effects[i]);
    }

    void ClearCourse(GameLib app)
    {
        app.battle_flg = true;
        // Holds 1 only until SetFirstOrder puts the mean agility of the queue's two ends here.
        app.btl_act_stn_time = 1;
        // btl_chr_make takes btl_chr_max as its next free row and enemies are numbered from
        // btl_ply_max, so these must be 0 before the first actor enters. A leftover count would
        // shift each row that follows.
        app.btl_ply_max = app.btl_emy_max = app.btl_chr_max = app.btl_mst_max = app.btl_chr_death = app.btl_ply_death = 0;
        app.btl_get_exp = app.btl_get_gold = app.btl_get_exp_bonus = app.btl_get_gold_bonus = 0;
        app.btl_get_skill_point = app.btl_get_skill_point_bonus = app.loop_exp_point = 0;
        app.rare_percentage_up = app.btl_toppa_klv = app.btl_all_trun = 0;
        standing_numbers.Clear();
        app.btl_total_dam = app.btl_total_dam2 = app.btl_high_total_dam2 = 0;
        app.result_phase = app.result_wait = app.get_item_wait = app.get_item_cnt = 0;
        app.btl_esc_flg = app.btl_end_flg = app.battle_end_flg = app.btl_result_flg = app.battle_kyousei_end_flg = false;
        app.btl_auto_flg = app.btl_auto_flg_keep = app.btl_auto_flg_chg_chk_flg = false;
        app.auto_chg_wait = 0;
        app.btl_ranaway_flg = app.non_escape_flg = app.act_chr_flg = app.kaiwa_flg = false;
        app.eizoku_doku_flg = app.eizoku_virus_flg = app.eizoku_taida_flg = app.eizoku_hirou_flg = false;
        app.eizoku_doku_msg_flg = app.eizoku_virus_msg_flg = app.eizoku_taida_msg_flg = app.eizoku_hirou_msg_flg = app.kiri_msg_draw_flg = false;
        app.llboss_death_flg = app.chr_hanten_reset_flg = app.virus_msg_set = app.btl_tw_flg_set = false;
        // Who struck first outlives a retry: SetFirstOrder reads both flags then and gives the
        // same side the start again instead of rolling.
        if (app.btl_retry_flg == 0) app.sensei_flg = app.fuiuchi_flg = false;
    }

    static void ClearAction(GameLib app)
    {
        app.Attack_Target = 0;
        // -1 stands for nobody, as 0 is the row of the first member.
        app.btl_act_chr_idx = app.btl_skill_idx_bak = app.btl_counter_use_idx = -1;
        // other_flg holds the CounterRuns and NoAction bits by which FelledWith picks the actor to
        // credit. A bit left over from the last battle would make it look at the wrong one.
        app.btl_moji_flg = app.moji_time = app.other_flg = app.btl_damage_point = 0;
        app.btlemyTime = app.btlaniTime = 0;
        app.btl_hint_time = 0;
        app.btldeathTime = app.dam_req_idx_max = app.tag_set_idx_max = app.motion_chg_wait = 0;
        app.skl_combo_num = app.skl_combo_draw_num = app.skl_combo_draw_num_sub = app.skl_combo_draw_num_max = 0;
        app.bcombo_num_idx = app.dam_draw_position = app.reflect_cnt = app.reflect_cnt_keep = 0;
        app.atk_dam_late = 1;
        app.bcombo_ply_flg = app.btl_menu_flg = app.ncall_flg = app.attack_hit_flg = app.atk_critical_flg = false;
        app.repeat_flg = app.repeat_end_flg = app.hoshoku_flg = app.two_active_flg = app.brave_skill_flg = false;
        app.stan_skill_idx = app.stan_button_draw_time = 0;
        app.stan_button_draw_flg = app.stan_moji_draw_flg = false;
    }

    void ClearShow(GameLib app)
    {
        app.battle_efe_idx = app.voice_req_dat = -1;
        app.boss_ring_roll_num = app.boss_ring_roll_num2 = 1f;
        app.command_ini_wait_time = 0;
        app.b_menu_act_time = app.b_menu_act_time_now = 0;
        app.draw_dam_num_chk = app.btl_skl_msg_flg = app.auto_moji_non_kasoku_flg = app.skill_eisyou_flg = false;
        app.efe_draw_flg = 0;
        app.keep_bgm_wait = app.takara_op_ani_wait = app.ambient_light_chg_tim = app.draw_stat_str_chg_tim = 0;
        app.chr_move_flg = app.takara_op_end = app.skl_effect_on = app.effect_set_flg = app.non_tex_load_flg = false;
        var shared = shared_data;
        // These belong to shared_data and not to app, so clearing app alone would miss them.
        // SkipFight sets the three scroll offsets back once more.
        shared.alpha_mode = shared.btl_scr_ofs_spd = shared.btl_scr_ofs_x = shared.btl_scr_ofs_x_sub = shared.back_shake = shared.now_effect_draw_flg = 0;
    }

    /// <summary>Enters the next actor; an enemy whose model can't be prepared fights unseen.</summary>
    public void btl_chr_make(GameLib app, int chr_flg, int hpmax, int hp, int spmax, int sp, int str, int str2, int def, int vit, int mnd,
        int mdef, int agl, int img, int ptn, int stat, int size, int area, int lv, int flg)
    {
        // The new row is the first free one. Members have to come first: IsParty, CharacterOf and
        // the enemy numbers are used on rows that begin with the party, and an enemy's number is
        // idx - btl_ply_max.
        var idx = app.btl_chr_max;
        if (chr_flg == 0) app.btl_ply_max++;
        else app.btl_emy_max++;

        app.btl_chr_ptn[idx] = ptn;
        app.btl_chr_hp_max[idx] = Math.Min(hpmax, MostHp);
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = Math.Min(hp, MostHp);
        app.btl_chr_sp_max[idx] = Math.Min(spmax, MostPoints);
        app.btl_chr_sp[idx] = app.btl_chr_sp_write[idx] = Math.Min(sp, MostPoints);
        // The keep columns must be written before btl_chr_clear runs below, because it copies them
        // back over the working values. With the order turned round, the actor would fight with
        // the base values of the row's last owner.
        app.btl_chr_str[idx] = app.btl_chr_str_keep[idx] = Points(str);
        app.btl_chr_str2[idx] = (short)str2;
        // Below 0 marks a thing: a crate, a rock, or an enemy of metal.
        app.btl_chr_def[idx] = app.btl_chr_def_keep[idx] = def < 0 ? (short)def : Points(def);
        app.btl_chr_vit[idx] = Points(vit);
        app.btl_chr_mnd[idx] = app.btl_chr_mnd_keep[idx] = Points(mnd);
        app.btl_chr_mdef[idx] = app.btl_chr_mdef_keep[idx] = Points(mdef);
        app.btl_chr_agl[idx] = app.btl_chr_agl_keep[idx] = Points(agl);
        (app.btl_chr_size[idx], app.btl_chr_area[idx], app.btl_chr_lv[idx]) = ((short)size, (short)area, (sbyte)lv);
        btl_chr_clear(app, idx);
        // Set after btl_chr_clear, which empties the status. RestoreAilments comes later still,
        // since it goes by the bits stored here.
        app.btl_chr_stat[idx] = (short)stat;
        if (chr_flg == 0) RestoreAilments(app, idx);

        // The low byte of img is the image and the next byte its colour: 561 = 2 * 256 + 49 means
        // image 49 in colour 2. A negative img means no image; members arrive that way, as
        // ~character.
        app.btl_chr_img_no[idx] = (short)(img < 0 ? -1 : img & 0xFF);
        app.btl_chr_col_no[idx] = (short)(img >> 8 & 0xFF);
        app.btl_chr_img_idx[idx] = -1;
        // From 16 on the fight is skipped, so no model is loaded for it. The 15 here has to move
        // together with OutclassedFrom.
        if (img >= 0 && app.btl_short_cut_num <= 15)
            try
            {
                PrepareEnemyModel(app, idx, area, flg);
            }
            catch (Exception problem) when (problem is IOException or InvalidDataException or IndexOutOfRangeException or NullReferenceException)
            {
                // The actor is still placed and counted after this, so the rows stay without gaps.
                // Exceptions of other kinds leave the method before btl_chr_max has been raised.
                Wk.platform.Log.Write($"## btl_chr_make app.btl_chr_max={idx}: {problem.Message}");
            }
        PlaceOnScreen(app, idx, chr_flg != 0, area);
        app.btl_chr_max++;

        // Clamped before the cast, so that a big value can't wrap round to a negative one: 40,000
        // becomes 32,000 and 0 becomes 1.
        static short Points(int value) => (short)Math.Clamp(value, 1, MostPoints);
    }

    /// <summary>Ailments of the last battle go on where they stopped.</summary>
    void RestoreAilments(GameLib app, int idx)
    {
        // Saved variables are ordered by character and not by place in the party, so idx alone
        // would read those of somebody else.
        var character = CharacterOf(app, idx);
        Go(StatusPoison, StateCounter.Poison, 8, SV_CHR_KEEP_POISON);
        Go(StatusParalysis, StateCounter.Paralysis, 8, SV_CHR_BTL_KEEP);
        Go(StatusVirus, StateCounter.Virus, 8, SV_CHR_KEEP_VIRUS);
        // The status bit alone doesn't set the trait, so a member that comes in floating gets
        // both.
        if ((app.btl_chr_stat[idx] & 1 << StatusFloat) != 0) app.btl_chr_flg2[idx] |= FloatingActor;
        Go(StatusFloat, StateCounter.Float, 5, SV_CHR_KEEP_FLOAT);

        void Go(int status, int counter, int last, int kept)
        {
            // A status is the number of a bit, not a mask: status 3 is tested with 1 << 3 = 8.
            // Without the bit the counter stays at the 0 that btl_chr_clear gave it.
            if ((app.btl_chr_stat[idx] & 1 << status) == 0) return;
            stat_counter_set(app, idx, counter, 5, last);
            // Written after stat_counter_set, so that the saved count has the last word over the 5
            // passed there.
            app.btl_chr_stat_counter[idx][counter] = (sbyte)app.scr_hensu[kept + character];
        }
    }

    void PrepareEnemyModel(GameLib app, int idx, int area, int traits)
    {
        var enemy = idx - app.btl_ply_max;
        var slot = COBJ_EMY_TOP + enemy;
        // Comes first, because the pattern is built on its result: a model index of 2 gives
        // pattern 462.
        app.btl_chr_img_idx[idx] = btl_chr_img_set(app, app.btl_chr_img_no[idx], 0, idx);
        app.btl_chr_ptn[idx] = app.btl_chr_img_idx[idx] + 460;
        // Members take areas 0 to 3 by their slot, so an enemy in area 4 is handed over as 0.
        btl_mon_fbx_road(app, app.btl_chr_img_no[idx], ColourOfEnemy(app, idx), enemy, area - 4);
        LoadEnemyShadow(enemy);
        g3d_col_set_chr(app, idx, app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2], 1f, 0);

        // A model without clips is kept and just doesn't move; this is no failure and nothing is
        // logged.
        if (GSYS.cobj_data_obj[slot]?.Clips is not { } clips) return;
        for (var clip = 0; clip < 2; clip++) clips.SetLayer(emy_anime_name_tbl[clip], emy_anime_layer_tbl[clip]);
        // Enemies that appear or carry treasure have two more clips, which share the layer of the
        // second one.
        if ((traits & (TraitAppears | TraitTreasure)) != 0)
            for (var clip = 2; clip < 4; clip++) clips.SetLayer(emy_anime_name_tbl[clip], emy_anime_layer_tbl[1]);
        clips.Stop(anime_name_tbl[0]);
        clips.Play(emy_anime_name_tbl[0]);
        // A group doesn't breathe in step.
        clips.SetTime(emy_anime_name_tbl[0], srnd(app) % 20 / 100f);
    }

    void PlaceOnScreen(GameLib app, int idx, bool enemy, int area)
    {
        var (width, height) = enemy ? (80, 150) : (70, 114);
        (app.btl_chr_width[idx], app.btl_chr_height[idx]) = ((short)width, (short)height);
        app.btl_chr_pos_ofsz[idx] = 0;
        // Only members have saved BP. For an enemy the model size moves the area to another
        // stretch of the anchor table: area 5 with size 2 reads row 5 + 18 = 23. An image number
        // beyond the size table takes its last entry.
        if (!enemy) app.btl_chr_bp_write[idx] = app.scr_hensu[SV_CHR_BP + CharacterOf(app, idx)];
        else
            area += btl_mon_model_size[Math.Clamp((int)app.btl_chr_img_no[idx], 0, btl_mon_model_size.Length - 1)] switch
            {
                1 => 9,
                2 or 4 or 6 => 18,
                8 => 36,
                _ => 0,
            };
        var anchor = btl_chr_cen_pos_tbl[area];
        app.btl_chr_cen_x[idx] = app.btl_chr_down_x[idx] = anchor[0];
        app.btl_chr_cen_y[idx] = anchor[1];
        // The lower point lies half a height under the centre: for an enemy with its centre at 300
        // that is 300 + 75 = 375.
        app.btl_chr_down_y[idx] = (short)(anchor[1] + height / 2);
    }

    /// <summary>Takes everything from an actor that doesn't outlast its death.</summary>
    public void btl_chr_clear(GameLib app, int idx)
    {
        // HP and SP aren't touched here, so a caller that needs them changed has to do it itself.
        app.btl_chr_flg[idx] = 0;
        app.btl_chr_flg2[idx] &= LastingTraits;
        app.btl_chr_flg3[idx] &= NoRevival;
        app.btl_chr_stat[idx] = 0;
        app.btl_chr_add_str[idx] = app.btl_chr_add_def[idx] = app.btl_chr_add_agl[idx] = app.btl_chr_add_mnd[idx] = app.btl_chr_add_mdef[idx] = 0;
        app.btl_chr_add_str2[idx] = app.btl_chr_add_def2[idx] = app.btl_chr_add_agl2[idx] = app.btl_chr_add_mnd2[idx] = app.btl_chr_add_mdef2[idx] = 0;
        app.btl_chr_atk2[idx] = app.btl_chr_mnd2[idx] = app.btl_chr_mdef2[idx] = 0;
        app.btl_chr_alpha[idx] = 100;
        app.btl_chr_alpha_now[idx] = 1f;
        // Whatever raised or lowered these five during the fight is undone by taking the kept base
        // value. Vitality and btl_chr_str2 have no kept copy and stay as they are.
        app.btl_chr_str[idx] = app.btl_chr_str_keep[idx];
        app.btl_chr_def[idx] = app.btl_chr_def_keep[idx];
        app.btl_chr_mnd[idx] = app.btl_chr_mnd_keep[idx];
        app.btl_chr_mdef[idx] = app.btl_chr_mdef_keep[idx];
        app.btl_chr_agl[idx] = app.btl_chr_agl_keep[idx];
        app.kp_add_fuyuu_ofs_y[idx] = 0;
        app.btl_up_damage[idx] = 0;
        for (var counter = 0; counter < StateCounter.Count; counter++) stat_counter_set(app, idx, counter, 0, 0);
    }

    /// <summary>Rows: the party's by its formation, the enemies' by their areas.</summary>
    public void btl_chr_pos_set(GameLib app)
    {
        // Runs once the actors have entered, as it reads their areas: area 5 gives row 0, area 8
        // row 1 and area 10 row 2. Any formation value but 0 puts a member in row 1.
        for (var idx = 0; idx < app.btl_chr_max; idx++)
            if (IsParty(app, idx)) app.btl_chr_pos[idx] = (short)(app.scr_hensu[SV_FORMATION + CharacterOf(app, idx)] != 0 ? 1 : 0);
            else if (app.btl_chr_ptn[idx] >= 0) app.btl_chr_pos[idx] = (short)(app.btl_chr_area[idx] switch { <= 6 => 0, <= 9 => 1, _ => 2 });
    }

    /// <summary>Ends the rules that an event script set for its battle.</summary>
    public void btl_eve_work_init(GameLib app)
    {
        app.btl_tut_flg = app.btl_last_flg = app.scr_btl_sakusen_lock = 0;
        app.que_irekae_lock = 0;
        btl_que_chr_pos_ini_init(app);
    }

    /// <summary>Gives enemy idx the record of its caller tag, or, in another mode than 0, that of the called monster.</summary>
    public void monster_data_copy(GameLib app, int idx, int tag, int mode) =>
        (mode == 0 ? app.monster_dat_tbl[tag] : app.monster_dat_tbl_uni).CopyTo(app.monster_dat_tbl[idx], 0);

    public void get_skill_tbl_clear(GameLib app)
    {
        // Both parts go together: the write positions return to 0 and the lists they point into
        // are emptied in place.
        Array.Clear(app.get_skill_tbl_idx);
        foreach (var skills in app.btl_get_skill) Array.Clear(skills);
    }
}
