namespace Velmoria;

// From nothing to the first step: the object itself, the shape of the screen, and the first values of all state.
public sealed partial class gameSystem
{
    /// <summary>Logical screen with its side areas, in points.</summary>
    public int screen_width, screen_height;

    /// <summary>Where the 960 x 640 game area lies in it, in points.</summary>
    public int screen_ofx, screen_ofy;

    /// <summary>Inset at which controls are placed from the left and right edge.</summary>
    public int disp_size_ofs;

    /// <summary>Added to the rectangle of every on-screen key.</summary>
    public float draw_ofx, draw_ofy;

    /// <summary>0 upright, else the screen stands on its head.</summary>
    public byte screen_rotate;

    public gameSystem()
    {
        japan = Wk.platform.Japanese;
        set_screen_size();
        load_master_tables(Wk.platform.ContentFolder);
    }

    /// <summary>Chooses the logical width for the shape of the window; later changes of size only move the black bars.</summary>
    public void set_screen_size()
    {
        var ratio = (float)Wk.platform.Width / Wk.platform.Height;
        var width = ratio * 640f;
        (screen_width, screen_height, screen_ofx, screen_ofy, disp_size_ofs) = (960, 640, 0, 0, 0);
        if (width < 960) disp_size_ofs = 30;
        // In single precision: 1136 x 640 itself is exactly on this threshold and counts as wide.
        else if (ratio >= 1.775f) (screen_width, screen_ofx, disp_size_ofs) = (1136, 88, 80);
        else
        {
            screen_width = ((int)width + 1) & ~1;
            screen_ofx = disp_size_ofs = (screen_width - 960) / 2;
        }
        draw_ofx = screen_ofx;
        draw_ofy = 0;
        screen_rotate = 0;
    }

    /// <summary>Everything that must be set once before the first step.</summary>
    public void game_sys_init()
    {
        backKeyOnFlg = backKeyPadFlg = 0;
        backKeyTrg = menuKeyTrg = 0;
        cam_shake_time = 0;
        cam_shake_flg = false;
        Array.Clear(cam_flush_flg);
        shared_data.menuKeyChk = 0;
        key_old_posi_work_init();
        sys_key_init(640, 960);
        sys_key_req_init();
        obj_del_flg_ini();
        gameLibWork.vib_cnt = 0;
        sjis_tbl_set();
        appCanvas(gameLibWork);
        menu_init();
        pinch_flg = 0;
    }

    /// <summary>First values of the game's state and defaults of the system record.</summary>
    public void appCanvas(GameLib app)
    {
        app.init_flg = 0;
        efe_all_reset(app);
        shared_data.offwidth = shared_data.offheight = 0;

        app.sftKeyChg = app.sftKeyChg2 = -1;
        app.sftKeyNum = app.sftKeyNum2 = 0;
        _setSoftLabel(app, 0, "");
        _setSoftLabel(app, 1, "");
        ClearKeyWords(app);
        set_seed(app, 0, 123456789, 362436069, 521288629, 88675123);

        app.sysTim = app.gamPha = app.gamMod = app.errNum = app.datIni = app.get_res_mode = app.get_res_mode_idx = app.huti_col = 0;
        app.fontHeight = 15;
        app.fonty = 0;
        old_font_size = 24;
        set_font_type2(24);
        app.scrn_width = screen_width;
        app.scrn_height = screen_height;
        app.color_kye_mode = 1;
        app.sync_time = 90;
        Array.Clear(app.img_type_tbl);

        SystemRecordDefaults(app.sys_save);
        keypad_btn_data_init();

        app.draw_tex_scale = app.draw_req_alpha = 100;
        app._init_flg = app.item_chk_cnt = 1;
        app.map_reload_flg = app.enco_chk_flg = app.keep_data_chk_start = app.gage_disp_flg = app.map_op_del_flg = app.gamPhaMem = 0;
        Array.Fill(shared_data.all_img, -1);
        Array.Clear(img_load_type);
        set_font_type(0);
        app.shadow_use_flg = 0;
        app.efe_end_next_pha = 0;
        for (var i = 0; i < 7; i++) app.ply_name_tbl[i] = (japan ? chr_name_tbl : e_chr_name_tbl)[i];
        app.menu_stat_img_set_flg = 0;
        back_draw_cnt = 0;
        mem_path = Wk.platform.PrivateFolder;
        g2d_init(screen_width, screen_height);
        app.alt_flg = 0;
        news_flg = otoiawase_wait = 0;
    }

    /// <summary>A fresh installation: middle volumes, tap control, all display options on.</summary>
    public static void SystemRecordDefaults(sbyte[] record)
    {
        Array.Clear(record);
        (record[SYS_MUSIC], record[SYS_EFFECTS], record[SYS_VOICES], record[SYS_CONTROL_ALPHA]) = (50, 50, 75, 100);
        ReadOnlySpan<int> ones =
        [
            SYS_VIBRATION, SYS_TEXT_SPEED, SYS_BATTLE_EFFECTS, SYS_DIFFICULTY, SYS_HEAL_BUTTON, SYS_TAP_EFFECTS, SYS_ENCOUNTERS, SYS_SAVE_BUTTON,
            SYS_MAP_BUTTON, SYS_MINI_MAP, 21, 61, 72, // the last three belong to options that no screen offers
        ];
        foreach (var on in ones) record[on] = 1;
    }

    /// <summary>No key held before this moment acts after it.</summary>
    static void ClearKeyWords(GameLib app)
    {
        app.joyNowTrg = app.joy_mem = app.joyCntPad = app.joyCntPadCnt = app.joyCnt = app.joy = app.joyTrg = app.joyOld = 0;
        app.joy_wait = 0;
    }
}
