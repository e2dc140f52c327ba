/*
 * Loading a map is cut into numbered states: each call of Step runs one method, and that method
 * returns the number of the state to run next. Normally they run upward from 2 to 15, but Begin
 * can leave out the encounter and font steps for a map and place already loaded, or go straight to
 * the characters. The order matters: the map script is read behind the common one, the scroll
 * limits come from the layers, and the views take those limits. task_pha tells the rest of the
 * game how far the load has come.
 */
namespace Velmoria;

// Loads everything that a map needs, one state a frame, while the loading picture goes on.
public sealed partial class GameLib
{
    /// <summary>Map and place whose tile set and encounter cells are loaded; -1 forces a full load.</summary>
    public int fldNum, plaNum;
    /// <summary>Map number x 4 + place, now and at the last change of layers.</summary>
    public int mapNum, OldmapNum;
    /// <summary>Set when a map is ready, so that the first view is corrected.</summary>
    public int map_scroll_hosei_flg;
}

public sealed partial class gameSystem
{
    /// <summary>1 while a map is loaded, 2 from the character step on, 0 when all is there.</summary>
    public sbyte task_pha;

    /// <summary>Begins loading; the frame calls Step of the result once a frame until it answers false.</summary>
    public map_res_read_step map_res_read_task(GameLib app) => new(this, app);
}

/// <summary>A running map load.</summary>
public sealed class map_res_read_step(gameSystem game, GameLib app)
{
    const int Finished = -1;

    int state;
    /// <summary>
    /// Bytes of script in scr_data so far: the offset at which the map script is read, then the
    /// total given to scr_init.
    /// </summary>
    int scriptBytes;
    /// <summary>
    /// Low four bits of the place word, so 18 gives 2. ReadLayers sets it, and the height, stop and
    /// warp steps use it later.
    /// </summary>
    int place;

    short MapNo => app.scr_hensu[gameSystem.SV_MAP_NO];
    int FieldSheets => MapNo < 4 ? 32 : 64;

    /// <summary>Does the work of one state; false when the map is loaded.</summary>
    public bool Step()
    {
        var current = state;
        // Set before the work is done: if a step throws, the next call falls to the last arm and
        // answers false instead of repeating the step.
        state = Finished;
        state = current switch
        {
            0 or 1 => game.InterstitialShows ? 1 : 2,
            2 => Begin(),
            3 => ReadEncounters(),
            4 => LoadFieldSheets(),
            5 => LoadSheet("set", 0, 2, 6),
            6 => LoadSheet("set1", 12, 20, 7),
            7 => LoadSprites(),
            8 => MakeCharacters(),
            9 => ReadCommonScript(),
            10 => ReadMapScript(),
            11 => ResetEncounters(),
            12 => ReadLayers(),
            13 => SetViews(),
            14 => ReadAreasAndWarps(),
            15 => Finish(),
            _ => Finished,
        };
        GSYS.res_unload_req_flg = 1;
        return state != Finished;
    }

    int Begin()
    {
        // With task_pha other than 1, no tile set, sheet or encounter table is read, and the load
        // goes on from state 9.
        if (game.task_pha != 1) return MakeCharacters();
        if (app.fldNum == MapNo && app.plaNum == app.scr_hensu[gameSystem.SV_PLACE_NO])
        {
            // Called only for its effect, since the next state is 5 either way; the two "set"
            // sheets are loaded even for the same map.
            if (app.map_op_del_flg != 0) LoadFieldSheets();
            return 5;
        }
        app.map_put_size_x = app.map_cel_line_x = Columns;
        app.map_put_size_y = Lines;
        app.map_cel_size = 60;
        app.mini_map_put_size_x = app.mini_map_put_size_y = MapNo < 4 ? 24 : 48;
        game.mov_yuka_chk_init(app);
        app.enco_chk_flg = 0;
        game.gctrl_map_png_set(app, MapNo, app.scr_hensu[gameSystem.SV_PLACE_NO]);
        return 3;
    }

    /// <summary>
    /// Rounded up, so that a partly visible cell counts: a width of 960 gives 16 columns, 961 gives
    /// 17.
    /// </summary>
    int Columns => (game.screen_width + 59) / 60;
    int Lines => (game.screen_height + 59) / 60;

    int ReadEncounters()
    {
        game.map_emy_tbl_get(app, MapNo, app.scr_hensu[gameSystem.SV_PLACE_NO]);
        // Noted only once the encounter table is read, as Begin takes a match as leave to skip
        // that step.
        app.fldNum = (sbyte)MapNo;
        app.plaNum = (sbyte)app.scr_hensu[gameSystem.SV_PLACE_NO];
        return 4;
    }

    int LoadFieldSheets()
    {
        game.char_font_set(app, FieldSheets);
        app.map_op_del_flg = 0;
        return 5;
    }

    int LoadSheet(string name, int slot, int number, int next)
    {
        game.image_ptn_set_name_png(app, name, slot, null, -1, number, 120);
        return next;
    }

    int LoadSprites()
    {
        game.map_chr_img_set2(app, MapNo);
        return 8;
    }

    int MakeCharacters()
    {
        game.task_pha = 2;
        // Four numbers for each map: map 5 with place 2 gives 22.
        app.mapNum = MapNo * 4 + app.scr_hensu[gameSystem.SV_PLACE_NO];
        game.gctrl_gchr_init(app);
        game.gchr_init(app);
        return 9;
    }

    int ReadCommonScript()
    {
        scriptBytes = ReadScript(0, 0);
        return 10;
    }

    /// <summary>Reads an event script behind the bytes already there; a missing one is logged and adds nothing.</summary>
    int ReadScript(int number, int at)
    {
        var name = $"{(gameSystem.japan ? "mstr" : "emstr")}_{number:D3}";
        var read = game.file_read(name, app.scr_data, at, app.scr_data.Length - at);
        if (read > 0) return read;
        Wk.platform.Log.Write($"Map: {name} is missing");
        return 0;
    }

    int ReadMapScript()
    {
        // Number 0 is the common script, so map 0 reads number 1. With 1200 common bytes, the
        // map's 800 land at offset 1200 and scr_init gets 2000.
        scriptBytes += ReadScript(MapNo + 1, scriptBytes);
        game.scr_init(app, 0, scriptBytes);
        app.scr_hensu[gameSystem.SV_EVENT_REQ] = MapEntered;
        game.effect_work_init();
        app.air_ship_ofy = app.air_ship_obj_x = app.air_ship_obj_y = 0;
        app.air_ship_addy = 0;
        if (app.scr_flg[gameSystem.SF_AIRSHIP_CALL] != 0 && MapNo <= 3)
        {
            app.air_ship_ofy = AirshipHeight;
            app.scr_flg[gameSystem.SF_AIRSHIP_CALL] = 0;
            app.scr_flg[gameSystem.SF_VEHICLE] = (sbyte)game.airship_typ_get(app);
            app.scr_flg[gameSystem.SF_AIRSHIP_PARKED] = 0;
            // OpenWipe clears SF_ESCAPE, so Finish does not start the wipe a second time.
            if (app.scr_flg[gameSystem.SF_ESCAPE] == 3) OpenWipe();
        }
        if (app.continue_flg != 0)
        {
            if (app.scr_flg[gameSystem.SF_VEHICLE] is 5 or 2) app.air_ship_ofy = AirshipHeight;
            // Keeps map_name_chk in Finish from starting the banner.
            if (app.scr_flg[gameSystem.SF_NEW_GAME_PLUS] != 0) app.map_name_cancel = 1;
        }
        return 11;
    }

    const short MapEntered = 3;
    const short AirshipHeight = 18;

    void OpenWipe()
    {
        game.efe_set(app, 11, 4, 480, 320, 0);
        app.scr_flg[gameSystem.SF_ESCAPE] = 0;
    }

    int ResetEncounters()
    {
        var words = app.scr_hensu;
        game.ArrangeLeaders(app, app.continue_flg != 0);
        if (app.continue_flg != 0)
        {
            // The cast makes a negative trigger large, so only 0 to 3 pass. The new count is the
            // remainder plus 1: a remainder of 3 gives 4.
            if (words[gameSystem.SV_ENC_FREE] == 0 && words[gameSystem.SV_ENC_GUARD] == 0 && (ushort)words[gameSystem.SV_ENC_TRIGGER] <= 3)
                words[gameSystem.SV_ENC_FREE] = (short)(game.srnd(app) % 4 + 1);
            return 12;
        }
        // Clears words 100 to 119, or spares 100 and 101 while the flag is set; Finish drops the
        // flag, so it holds for one load.
        var first = app.niku_reset_cancel_flg != 0 ? 102 : 100;
        Array.Clear(words, first, 120 - first);
        app.encounter_init_flg = 1;
        words[763] = 0;
        game.sp_chr_init(app);
        return 12;
    }

    int ReadLayers()
    {
        app.scr_hensu[gameSystem.SV_SAVE_LOCK] = 0;
        app.mnuFlg = 0;
        app.selMnu = 0;
        app.map_rewrite_flg = 1;
        app.joy_wait = 8;
        app.map_effect_mode = 0;
        app.null_parts_map_num = MapNo;
        app.OldmapNum = app.mapNum;
        place = app.scr_hensu[gameSystem.SV_PLACE_NO] & 15;
        game.gctrl_map_ptn_tbl_get(app, MapNo, place);
        game.map_ex_ptn_tbl_get(app, MapNo, place);
        app.scr_min_x = app.scr_min_y = 0;
        // Limits are in pixels: 40 cells give 2400. Drawing divides them by 60 again.
        app.scr_max_x = app.map_size_x * 60;
        app.scr_max_y = app.map_size_y * 60;
        return 13;
    }

    int SetViews()
    {
        if (app.scr_hensu[gameSystem.SV_SPLIT_VIEW] != 0)
        {
            game.v2_scr_cnt_set(app, 1);
            // Both halves round their columns up: 17 columns give 9 each, and the second view
            // starts at half the width.
            SetView(0, 0, 0, (Columns + 1) / 2, game.screen_width / 2);
            SetView(1, 1, game.screen_width / 2, (Columns + 1) / 2, game.screen_width / 2);
        }
        else SetView(0, app.scr_hensu[gameSystem.SV_CTRL_LEADER], 0, Columns, game.screen_width);
        game.gctrl_v2_scr_push(app, 0);
        game.gctrl_map_height_get(app, MapNo, place);
        // The shade is accepted only if its file length fits map_size_x times map_size_y, so the
        // size must be known by now.
        game.ReadShade(app, MapNo);
        game.ReadGroundPictures(app, MapNo);
        game.ReadThings(app, MapNo);
        return 14;
    }

    void SetView(int view, int character, int x, int columns, int width)
    {
        game.gctrl_v2_scr_data_set(app, view, character, x, 0, columns, Lines, width, game.screen_height);
        game.gctrl_v2_scr_stop_set(app, view, app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
    }

    int ReadAreasAndWarps()
    {
        game.gctrl_map_stop_get(app, MapNo, place);
        game.gctrl_map_worp_get(app, MapNo, place);
        app.map_scroll_hosei_flg = 1;
        var covered = app.scr_flg[gameSystem.SF_NEW_GAME_PLUS];
        // 0 and 1 are kept, and all else becomes 3. The source flag is cleared only here because
        // ReadMapScript still tests it.
        app.scr_flg[gameSystem.SF_SCREEN_FILL] = (sbyte)(covered is 0 or 1 ? covered : 3);
        app.scr_flg[gameSystem.SF_NEW_GAME_PLUS] = 0;
        return 15;
    }

    int Finish()
    {
        int name = app.scr_hensu[gameSystem.SV_MAP_NAME_IDX];
        app.scr_btl_field = -1;
        game.map_name_chk(app, name);
        // Catches what ReadMapScript left: a value of 2, or 3 when no airship was called.
        if (app.scr_flg[gameSystem.SF_ESCAPE] >= 2) OpenWipe();
        // A first entry of 9999 leaves the word as it was.
        if (game.map_escape_tbl[name][0] != 9999) app.scr_hensu[gameSystem.SV_LAST_WARP_BIT] = 0;
        app.niku_reset_cancel_flg = 0;
        game.btl_wait_jyoken_reset(app);
        game.btl_eve_work_init(app);
        game.cock_half_wait_init(app);
        game.map_top_obj_init(app);
        game.task_pha = 0;
        // Negative counters are raised to 0, so -3 becomes 0 while 5 stays.
        foreach (var counter in (ReadOnlySpan<int>)[gameSystem.SV_ENC_GUARD, gameSystem.SV_REVEAL_STEPS])
            app.scr_hensu[counter] = Math.Max((short)0, app.scr_hensu[counter]);
        return Finished;
    }
}
