/*
 * Walks the game through the phases around a battle: each step does its share and sets app.gamPha
 * to the next phase. A new battle starts at pha_btl_ini and runs on through pha_btl_retry_ini,
 * which is also where a repeated one begins. Then come the choice of background, the reset of
 * battle state, the loading count, and pha_btl_ini3, which starts the fight. pha_btl_end_ini and
 * pha_btl_end lead back out. btl_retry_flg runs through the steps as a shared switch: when it is
 * set, pictures and voices already loaded are left alone.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// From the field into a battle and back: one step for each part of the way, each showing the loading picture once.
public sealed partial class gameSystem
{
    /// <summary>
    /// LastBackdrop caps the background an event may ask for; the others are the image numbers
    /// freed on leaving the field.
    /// </summary>
    const int LastBackdrop = 33, FieldImages = 39, WorldImages = 11, CloudImages = 49;

    void ShowBattleLoading(GameLib app)
    {
        FillScreen(0);
        draw_now_loading(app, app.sysTim, keypad_col_par_get());
    }

    /// <summary>Leaves the field, keeps what a retry restores, and loads the party's models.</summary>
    void pha_btl_ini(GameLib app)
    {
        btl_chr_obj_layer_reset();
        app.journal_news_time = 0; // after the fight it would be no news
        shared_data.key_spr_not_draw = 1;
        shared_data.sys_window_flg |= 0x20;
        btl_retry_data_init(app);
        ctl_img_free(app);
        map_chr_img_free(app);
        keep_read_tex_name_reset();
        image_delete(app, WorldImages);
        image_delete(app, CloudImages);
        image_delete(app, FieldImages);
        app_image_delate(app);
        app.map_op_del_flg = 1;
        GSYS.res_unload_req_flg = 1;
        // The zoom is saved only when it differs from 1, so a neutral value never overwrites the
        // one in bk_layer_zoom.
        if (layer_zoom[1] != 1f) (app.bk_layer_zoom, layer_zoom[1]) = (layer_zoom[1], 1f);
        app.gamPha = GAMPHA_BTL_RETRY_INI;
        LoadHeroModels(app);
        ShowBattleLoading(app);
    }

    /// <summary>Keeps as many heroes' models as the settings ask for.</summary>
    void LoadHeroModels(GameLib app)
    {
        // Only one of the two loops does anything. Going from 4 models to 2 drops numbers 2 and 3;
        // going from 2 to 4 loads them.
        int wanted = app.sys_save[SYS_KEPT_MODELS];
        for (var character = wanted; character < app.def_chr_obj_num; character++)
        {
            btl_animation_gobj_clear(character);
            deleteSceneObjectRec(character);
            // Shadow models exist only while shadow_use_flg is 0, so they are dropped and loaded
            // under the same condition.
            if (app.shadow_use_flg == 0) deleteSceneObjectRec(COBJ_SHADOW_TOP + character);
        }
        for (var character = app.def_chr_obj_num; character < wanted; character++)
        {
            GSYS.fbx_data_read(character, "cha/cha0" + character);
            btl_animation_gobj_set(character);
            if (app.shadow_use_flg != 0) continue;
            GSYS.fbx_data_read(COBJ_SHADOW_TOP + character, "cha/S");
            GSYS.obj_parent_set(character, COBJ_SHADOW_TOP + character, "shadow");
        }
        // Remembered so that the next battle loads or drops just the difference.
        app.def_chr_obj_num = wanted;
    }

    /// <summary>Where a battle begins that is fought again: everything loaded stays.</summary>
    void pha_btl_retry_ini(GameLib app)
    {
        app.jidou_muki = -1;
        // Only an unset lock becomes 2; a value that is already there stays.
        if (app.scr_hensu[SV_SAVE_LOCK] == 0) app.scr_hensu[SV_SAVE_LOCK] = 2;
        app.scr_flg[SF_SCREEN_FILL] = 0;
        app.gamPha = GAMPHA_BTL_INI_MAP;
        app.sftKeyChg = 0;
        app.ply_stat_draw_flg = 1;
        if (app.btl_retry_flg == 0) ReleaseBattle(app);
        // Models kept from earlier still have their last pose and rotation, so both are reset
        // before they are used again. Slots without a model are skipped.
        for (var character = 0; character < Math.Min(6, (int)app.sys_save[SYS_KEPT_MODELS]); character++)
        {
            if (GSYS.cobj_data_obj[character] is not { } model) continue;
            chr_btl_animation_all_stop(app, character, -1);
            model.Rotation = Quaternion.Identity;
            g3d_del_req(model);
        }
        ShowBattleLoading(app);
    }

    /// <summary>
    /// Drops actor pictures and voices. The steps into a battle call it only when it isn't a retry,
    /// which needs both again; pha_btl_end calls it every time.
    /// </summary>
    void ReleaseBattle(GameLib app)
    {
        btl_chr_img_init(app);
        btl_voi_all_release();
    }

    /// <summary>Chooses the place: an event's own, else by map, region or terrain.</summary>
    void pha_btl_ini_map(GameLib app)
    {
        app.sftKeyChg2 = 0;
        // Must be read before ChooseBackground, which sets scr_btl_field back to -1. A place named
        // by an event is then spared the replacement in OwnGround.
        var named = app.scr_btl_field >= 0;
        var (background, layouts) = ChooseBackground(app);
        if (!named) (background, layouts) = OwnGround(app, background, layouts);
        app.keep_btl_field = (short)background;
        // A single layout is taken without calling srnd, so it uses up no random number.
        app.btbg_kousei_tbl_idx = layouts.Length == 1 ? layouts[0] : layouts[srnd(app) % layouts.Length];
        if (app.btl_retry_flg == 0)
        {
            ReleaseBattle(app);
            btl_map_png_set(app, background);
            ExpectEffects();
        }
        app.gamPha = GAMPHA_BTL_INI_MAP2;
        ShowBattleLoading(app);
    }

    /// <summary>Some maps look unlike the others that share their background. Where one layout was certain, one still is: chance isn't asked more often.</summary>
    (int Background, sbyte[] Layouts) OwnGround(GameLib app, int background, sbyte[] layouts)
    {
        // An own of 0 means that nothing special was found, so background 0 can't be chosen
        // through these tables.
        int map = app.scr_hensu[SV_MAP_NO], x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx], own = 0;
        const int lastWorld = 3;
        var grounds = btl_own_ground_tbl.AsSpan(CommonBackgrounds * map, CommonBackgrounds);
        // Goes from the particular to the general: first the area the leader stands in, then the
        // map's replacement for this background. Backgrounds from CommonBackgrounds up have no
        // entry in that row.
        if (map > lastWorld)
        {
            if (FindStopArea(app, x, y) is >= 0 and < AreasOfMap and var area) own = btl_area_ground_tbl[AreasOfMap * map + area];
            if (own == 0 && background < CommonBackgrounds) own = grounds[background];
        }
        else if (!OnShip(app))
        {
            // The tile under the leader comes first; failing that, the first entry of the map's
            // row that isn't 0. On a ship neither is asked, and the sea stays.
            if (MapTile(app, x, y) is >= 0 and < TilesOfWorld and var tile) own = btl_tile_ground_tbl[TilesOfWorld * map + tile];
            // A world looks like itself everywhere, but for its sea.
            if (own == 0 && grounds.IndexOfAnyExcept((short)0) is >= 0 and var any) own = grounds[any];
        }
        // Returns the layouts it was given, which may be the map's own set rather than the
        // background's general one.
        if (own == 0 || own == background) return (background, layouts);
        var there = bt_map_kousei_dat_sub[own];
        // Keeps the number of draws the same. If several layouts were expected and the new ground
        // has only one, say 5, it is doubled to 5, 5: the caller still draws once and gets 5
        // either way.
        return (own, layouts.Length == 1 ? [there[0]] : there.Length == 1 ? [there[0], there[0]] : there);
    }

    (int Background, sbyte[] Layouts) ChooseBackground(GameLib app)
    {
        const int otherWorld = 13, sea = 4, forest = 2, grass = 3, rough = 1;
        if (app.scr_btl_field >= 0)
        {
            // The event's wish holds for one battle only, so it is cleared as it is read. Values
            // above 33 become 33, and only the first layout is used.
            var chosen = Math.Min(app.scr_btl_field, LastBackdrop);
            app.scr_btl_field = -1;
            return (chosen, [bt_map_kousei_dat_sub[chosen][0]]);
        }
        int map = app.scr_hensu[SV_MAP_NO];
        if (map > 3)
        {
            // Tables for these maps start at map 4, hence the offset. The map's own layouts apply
            // only while btl_map_num_set returns its usual background; any other brings its
            // general layouts.
            var background = btl_map_num_set(app, map - 4);
            return (background, background == btl_btbg_tbl[map - 4] ? bt_map_kousei_dat_sub2[map - 4] : bt_map_kousei_dat_sub[background]);
        }
        // The map is tested before the ship, so map 1 always gives 13, even at sea. Among tiles,
        // 22 to 32 and those above 56 count as rough, and a negative one falls under grass.
        var ground = map == 1 ? otherWorld : OnShip(app) ? sea : MapTile(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]) switch
        {
            < 22 => grass,
            >= 33 and <= 56 => forest,
            _ => rough,
        };
        return (ground, bt_map_kousei_dat_sub[ground]);
    }

    /// <summary>Clears the work of the last battle.</summary>
    void pha_btl_ini_map2(GameLib app)
    {
        req_efe_idx = 0;
        req_efe_speed = req_efe_size = 1f;
        req_efe_delay = 0;
        cam_shake_flg = false;
        app.selMnu = app.mnuFlg = app.btl_pha = 0;
        app.selBtl = 0;
        app.map_rewrite_flg = 1;
        app.joy_wait = 2;
        app.worpWalk = app.worpWalkOld = 0;
        app.player_max = (sbyte)player_num_get(app);
        // Formations count only from four members on; they are stored one higher, so that 0 can
        // stand for none.
        app.btl_jinkei_type = (short)(app.player_max >= 4 ? app.scr_hensu[SV_PARTY] + 1 : 0);
        btl_init(app);
        // False only while a scene is running and its kind is 0 or 2. MakeVariants reads this too,
        // so titans, dwarfs, leaders and metal enemies appear only where the party may flee.
        app.btl_esc_flg = app.scr_hensu[SV_FACILITY_PHASE] == 0 || app.scr_hensu[SV_FACILITY_KIND] is not (0 or 2);
        // Four fight, however many travel.
        var formation = btl_chr_pos_dat_sub[Math.Clamp((int)app.player_max, 1, 4) - 1];
        for (var slot = 0; slot < formation.Length; slot++)
            for (var i = 0; i < 6; i++) app.btl_chr_pos_dat[slot, i] = formation[slot][i];
        // Has to be 0 before the enemies are placed, because their variants subtract from
        // btl_short_cut_num.
        app.btl_short_cut_num = app.btl_chr_lv_ave = app.btl_emy_max_lv = 0;
        app.emy_iwa_num = app.emy_takara_num = 0;
        app.ply_fbx_load_idx = 0;
        app.gamPha = GAMPHA_BTL_LOADING;
        ShowBattleLoading(app);
    }

    /// <summary>One party model a step.</summary>
    void RunBattleLoading(GameLib app)
    {
        // The step itself only counts: calls one to five return early, and the sixth resets the
        // counter and moves on.
        const int members = 6;
        char_font_set(app, 16);
        ShowBattleLoading(app);
        if (++app.ply_fbx_load_idx < members) return;
        app.ply_fbx_load_idx = 0;
        app.gamPha = GAMPHA_BTL_INI2;
    }

    /// <summary>Camera, music, and both sides sliding in.</summary>
    void pha_btl_ini3(GameLib app)
    {
        const int slideSteps = 8;
        app.gamPha = GAMPHA_BTL;
        app.btl_start_mov_wait = 0;
        // From OutclassedFrom on, nobody slides in and the wait stays 0.
        if (app.btl_short_cut_num < OutclassedFrom)
        {
            app.btl_start_mov_wait = slideSteps;
            for (var idx = 0; idx < app.btl_chr_max; idx++)
            {
                // In these two battles the enemies stand in place from the start, while the party
                // still slides in.
                if (GSYS.cobj_data_obj[ModelSlot(app, idx)] is not { } model || !IsParty(app, idx) && app.scr_hensu[SV_EVENT_ARG] is 175 or FinalFight) continue;
                // The model already stands where it belongs, so its place is the goal: it is moved
                // 5 aside, the party towards the negative side and enemies towards the positive,
                // and sent back in eight steps.
                var place = model.Position;
                model.Position = place + new Vector3(IsParty(app, idx) ? -5 : 5, 0, 0);
                btl_chr_trans_req_set(app, idx, place, 20, slideSteps, 0);
            }
        }
        if (app.btl_retry_flg == 0) btl_voi_data_set(app, app.scr_hensu[SV_EVENT_ARG]);
        btl_gcam_type = -1;
        app.btl_in_voi_req_flg = app.fuiuchi_flg;
        _up = Vector3.UnitY;
        set_3d_camera(app, 0, 0, 0, 0);
        app.btl_start_mov = true;
        app.chr_move_flg = false;
        GSYS.game_btl_flg = true;
        GSYS.btl_release_tex_flg2 = false;
        app.player_move_flg = 0;
        btl_chr_keypad_reset(app);
        GSYS.res_unload_req_flg = 1;
        StartBattleMusic(app);
        // Comes after the slide is set up, since a boss replaces the wait of 8 steps with 42.
        IntroduceBoss(app);
        ShowBattleLoading(app);
        // Reset only after the loading picture has been drawn for the last time, as drawing it may
        // still depend on the type.
        app.now_loading_type = 0;
    }

    /// <summary>The camera looks at an enemy with a name when it enters, and the log tells it, and that nobody can leave.</summary>
    void IntroduceBoss(GameLib app)
    {
        // The message in the log and the wait share the value in watched, so the fight holds off
        // for as long as the text is given.
        const int bossEnters = 477, slidesIn = 10, watched = 42;
        var noWayOut = app.btl_esc_flg || app.btl_retry_flg != 0 ? "" : Say("battle.no-way-out");
        if (noWayOut.Length > 0) btl_msg_log_set2(app, noWayOut, watched);
        for (int idx = app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            // Only the first named enemy is introduced, as the loop returns after it. On a retry,
            // or with battle effects turned off, each one is passed over.
            if (!IsNamed(app, idx) || app.btl_retry_flg != 0 || app.sys_save[SYS_BATTLE_EFFECTS] == 0) continue;
            var place = tag_pos_vec_get(app, idx);
            efe_pos_set(app, idx, 0);
            effect_request(bossEnters, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], idx + 1, slidesIn, 1f, place, place);
            btl_msg_log_set(app, emy_name_get(app, idx), "", watched);
            app.btl_start_mov_wait = watched;
            return;
        }
    }

    /// <summary>
    /// The music now playing is noted in bk_bgm2 before the new request replaces it. The first row
    /// for this battle wins; without one, number 2 plays.
    /// </summary>
    void StartBattleMusic(GameLib app)
    {
        const int ordinary = 2;
        app.bk_bgm2 = SndDrv.play_snd_no[AudioTable.CH_BGM];
        var music = ordinary;
        for (var row = 0; row < btl_bgm_bos_tbl.GetLength(0); row++)
            if (btl_bgm_bos_tbl[row, 0] == app.scr_hensu[SV_EVENT_ARG])
            {
                music = btl_bgm_bos_tbl[row, 1];
                break;
            }
        app.keep_bgm_no = (sbyte)music;
        Arrangements.EnterBattle(app.scr_hensu[SV_EVENT_ARG], app.scr_hensu[SV_MAP_NO]);
        bgm_req(app, music);
    }

    /// <summary>
    /// Clears the battle flag that pha_btl_ini3 set and leaves the rest of the work to pha_btl_end,
    /// one step later.
    /// </summary>
    void pha_btl_end_ini(GameLib app)
    {
        app.gamPha = GAMPHA_BTL_END;
        GSYS.game_btl_flg = false;
        ShowBattleLoading(app);
    }

    /// <summary>The party goes on as the battle left it; nobody stays down.</summary>
    void pha_btl_end(GameLib app)
    {
        app.sync_time = 55;
        Arrangements.EnterMap(app.scr_hensu[SV_MAP_NO]);
        snd_stop(app, 1);
        app.result_start_flg = false;
        // A fight within a scene goes back to phase 1 without asking for the map's music;
        // otherwise the field's keys and music return at once.
        if (app.scr_hensu[SV_FACILITY_PHASE] != 0)
        {
            app.scr_hensu[SV_FACILITY_PHASE] = 1;
            // What the scene wanted of this fight must not bind the next one.
            btl_wait_jyoken_reset(app);
            FallSilentAfterBattle(app);
        }
        else
        {
            app.sftKeyChg = 2;
            app.sftKeyChg2 = world_flg_ride_map_get(app, 0) != 0 ? 5 : 0;
            map_bgm_req_set(app);
            app.joy_wait = 6;
        }
        EndKeptEffects(app.btl_efe_obj_id_emy);
        var v = app.scr_hensu;
        for (var slot = 0; slot < app.btl_ply_max; slot++)
        {
            var character = CharacterOf(app, slot);
            // A fallen hero gets up with 1 HP. The inner Max matters because Math.Clamp throws
            // when its upper bound is below the lower one, as a maximum of 0 would be.
            SetCurrentHp(app, character, Math.Clamp(CurrentHp(app, character), 1, Math.Max(1, chr_para_get(app, character, ParaMaxHp))));
            v[SV_CHR_MP + character] = (short)Math.Min((int)v[SV_CHR_MP + character], StatSum(app, character, StatMp));
        }
        // Restores the kept party order in a loop of its own, so that HP and MP are settled for
        // every slot before any entry changes.
        for (var slot = 0; slot < app.btl_ply_max; slot++) v[SV_PARTY + slot] = app.keep_chr_narabi[slot];
        GSYS.res_unload_req_flg = 1;
        ReleaseBattle(app);
        app.gamPha = GAMPHA_BTL_RETURN;
        app.genCnt = 5;
        ShowBattleLoading(app);
    }
}
