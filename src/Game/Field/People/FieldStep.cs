namespace Velmoria;

// One logic step of the field. Exactly one of menu, screen effect, shop and player control has the step;
// then every character moves.
public sealed partial class gameSystem
{
    /// <summary>One step of the field, in a fixed order: presses, script, wipe, floors, events, balloons, the player, everybody.</summary>
    public void run_scr(GameLib app)
    {
        // Let go and pressed again, a key means the place that has opened, also before what happens on arrival is over.
        app.led_in &= ~chk_real_ana_key_trg;
        if (SomethingElseRuns(app) || Closes(app.efe_draw_flg)) ForgetPresses(app);
        else KeepPresses(app);
        run_scr_work_clr(app);
        scr_go(app, 0);
        BringMusicBack(app);
        PlayWhatIsDue(app);
        if (app.eveChrCnt == 0) return;
        if (app.efe_wait_pha != 0)
        {
            if (app.efe_wait_pha == 2) efe_wait_set(app, 3);
            disp_efe_ctrl(app);
            app.map_rewrite_flg = 1;
            return;
        }
        if (!MessageRuns(app) && app.mnuFlg == 0)
        {
            jidou_yuka_mov_chk(app);
            ice_yuka_mov_chk(app);
        }
        TakePersonsEvent(app);
        fukidasi_ctrl(app, 100);
        FadeSparks(app);
        PowerUpStep(app);

        var locked = Scr_lock_chk(app);
        if (locked) DropEncounter(app);
        if (!locked && app.mnuFlg == 0) BlastStep(app);
        if (!locked && !FreeStep(app)) return;
        if (app.mnuFlg != 0) return;
        app.map_rewrite_flg = 1;
        locked = Scr_lock_chk(app);
        view_scrl_ctrl(app);
        for (var num = 0; num < app.eveChrCnt; num++)
            if (app.gchr_flg[num] != 0) CharacterStep(app, num, locked);
        WeighPlates(app);
    }

    /// <summary>Cells that nobody has marked since the last step are free again.</summary>
    public void run_scr_work_clr(GameLib app)
    {
        for (var x = 0; x < app.map_size_x; x++)
        {
            var (marks, cells) = (app.map_atr_cnt[x], app.map_data[x]);
            for (var y = 0; y < app.map_size_y; y++)
            {
                if (marks[y] == 0) cells[y] &= ~0x2000;
                else marks[y] = 0;
            }
        }
        app.ship_btn_ctrl_typ = 0;
        if (app.scr_move_flg > 0) app.scr_move_flg--;
    }

    /// <summary>A person that asked for its own event gets it once the leader stands still.</summary>
    static void TakePersonsEvent(GameLib app)
    {
        if (app.npc_eve_req == -1 || app.scr_hensu[SV_EVENT_REQ] != 0 || app.player_walk_end_flg == 7 || !Rests(app, app.plyIdx)) return;
        app.scr_hensu[SV_EVENT_CODE] = 0;
        app.scr_hensu[SV_EVENT_CHR] = GameLib.NoCharacter;
        app.scr_hensu[SV_TALK_CHR] = (short)app.npc_eve_req;
        app.scr_hensu[SV_EVENT_REQ] = 4;
        app.scr_flg[SF_EVENT_RUN] = 1;
        app.npc_eve_req = -1;
    }

    /// <summary>Menu, screen effect, shop or the leader; false when that was the whole step.</summary>
    bool FreeStep(GameLib app)
    {
        if (app.encounter_init_flg != 0)
        {
            if (app.map_emy_flg != 0) encounter_init(app);
            app.encounter_init_flg = 0;
        }
        if (app.mnuFlg != 0)
        {
            for (var i = 0; i < app.eveChrCnt; i++) Animate(app, i);
            if (app.mnuFlg == MenuMain) app.map_rewrite_flg = 1;
            menu_ctrl(app);
            return false;
        }
        if (app.scr_msg_wait == 0 && app.efe_draw_flg != 0 && (app.efe_draw_flg & 0x80) == 0)
        {
            disp_efe_ctrl(app);
            app.map_rewrite_flg = 1;
            app.cptDrw &= ~LayerMessageWindow;
            if ((app.efe_draw_flg & 0x80) == 0) return false;
            if (app.map_effect_mode == 1) app.gamPha = GAMPHA_BTL_INI;
            app.map_effect_mode = app.efe_draw_flg = 0;
            return false;
        }
        if (app.scr_hensu[SV_SHOP_KIND] != 0)
        {
            if (app.shop_sel_flg <= 20) app.sftKeyChg = 3;
            select_shop_item(app, 0);
            return false;
        }
        gctrl_player_main(app);
        return true;
    }

    void Animate(GameLib app, int num)
    {
        if (app.gchr_flg[num] != 0 && (app.gchr_flg[num] & (ChrFlag.Hidden | ChrFlag.NotDrawn)) == 0) gchr_cnt_ctrl(app, num);
    }

    void CharacterStep(GameLib app, int num, bool locked)
    {
        // Free, the leader is moved by its own step; under a script it moves like everybody else.
        var own = num == app.plyIdx && !locked && !move_play_chk(app, num);
        var idle = own;
        if (!own && (move_char_chk(app, num) || !MessageRuns(app)))
        {
            idle = gchr_think(app, num, 0) == 0;
            if (num == app.plyIdx) app.map_rewrite_flg = 1;
            CarryOnHead(app, num);
        }
        if (idle && chr_mov_code_get(app, num))
        {
            if (app.chr_mov_x == -1 || app.chr_mov_y == -1) gchr_move(app, num, app.chr_mov_cod, app.chr_mov_dis, 2, app.chr_mov_spd, 1);
            else
            {
                (app.gchr_object_x[num], app.gchr_object_y[num]) = (app.chr_mov_x, app.chr_mov_y);
                app.gchr_spd[num] = app.chr_mov_spd;
            }
        }
        Animate(app, num);
        (app.gchr_old_x[num], app.gchr_old_y[num]) = (app.gchr_object_x[num], app.gchr_object_y[num]);
    }

    static bool MovesRun(GameLib app) => app.scr_msg_wait == Page.Closes || app.mov_next_flg;

    /// <summary>True while scripted moves drive the leader.</summary>
    public bool move_play_chk(GameLib app, int num) =>
        MovesRun(app) && (app.move_act_flg == 0 || (num == app.plyIdx && move_chr_chk(app, app.plyIdx) >= 0));

    /// <summary>True while scripted moves drive a character.</summary>
    public bool move_char_chk(GameLib app, int num) => MovesRun(app) && (app.move_act_flg != 0 || move_chr_chk(app, num) >= 0);

    /// <summary>True when the script orders a move of this character now.</summary>
    public bool chr_mov_code_get(GameLib app, int num)
    {
        if (app.chr_mov_flg != 1 || app.chr_mov_num != num) return false;
        if (app.chr_mov_x == -1 || app.chr_mov_y == -1 || (app.gchr_x[num] == app.chr_mov_x && app.gchr_y[num] == app.chr_mov_y)) app.chr_mov_flg = 2;
        return true;
    }
}
