using Velmoria.Engine;

namespace Velmoria;

// The outermost shell: starts the game, runs its logic steps inside frames, and carries it through pauses and losses of focus.
// Owns the pause and focus words of GSYS; nobody else writes them.
public sealed partial class GSYS(Platform platform) : IGame
{
    /// <summary>The running shell.</summary>
    public static GSYS? get;

    /// <summary>Logic steps per second.</summary>
    public static int fps = Def.FPS;

    /// <summary>Copy of <see cref="gameSystem.japan"/>, taken at the start of each frame.</summary>
    public static bool japan = true;

    /// <summary>Asks to drop resources that nothing refers to any more; cleared after every step.</summary>
    public static byte res_unload_req_flg;

    /// <summary>0 running, 1 paused: the window is minimised.</summary>
    public static int pause_render_flg;

    /// <summary>Frames in which only the dimmed picture is shown before the logic goes on.</summary>
    public static int pause_draw_cnt;

    /// <summary>1 while the window has no focus.</summary>
    public static int focus_pause;

    /// <summary>Frames to wait after the focus came back before music starts again.</summary>
    public static int focus_pause_bgm_wait;

    /// <summary>0 nothing, 1 sound released by a loss of focus, 2 focus is back and sound waits.</summary>
    public static int focus_pause_snd_req;

    /// <summary>Music to go on with after a loss of focus, -1 none.</summary>
    public static int back_bgm = -1;

    /// <summary>1: go on with <see cref="back_bgm"/> in the next frame.</summary>
    public static int next_bgm_fukki;

    /// <summary>The picture of a paused game is dimmed already.</summary>
    bool dimmed;

    /// <summary>The loading task that runs beside the logic: one step a frame, after the logic.</summary>
    map_res_read_step? task;

    /// <summary>The same for a task that asks a server; maps are loaded meanwhile as ever.</summary>
    IEnumerator<int>? download;

    Task<gameSystem>? prepared;

    /// <summary>Says how the window begins, and makes all of the game's state while the caller opens it.</summary>
    public GSYS Prepare()
    {
        Wk.platform = platform;
        platform.FullScreen = gameSystem.ChoseFullScreen(platform.PrivateFolder);
        prepared = Task.Run(() => new gameSystem());
        return this;
    }

    public void Boot()
    {
        Wk.platform = platform;
        Wk.sys_error_flg = 0;
        Wk.GameMode = En.GameModeinit;
        SndDrv.snd_init();
        SndDrv.snd_table_set(GTbl.sample_table, 0, 0, 0);
        SndDrv.snd_table_trans();
        var game = prepared?.GetAwaiter().GetResult() ?? new gameSystem();
        // The window may have another shape than was known before.
        if (prepared != null) game.set_screen_size();
        prepared = null;
        Wk.game_system = game;
        game.game_sys_init();
        InitAds();
        get = this;
    }

    public void Frame()
    {
        if (Wk.game_system is not { } game || platform.Stage.Holds) return;
        platform.Stage.Rests = true;
        if (game.map_img_set_flg == ReleaseAsked) Release(game);
        if (game.map_img_set_flg < 0 || pause_render_flg != 0 || focus_pause != 0 || focus_pause_snd_req == 1)
        {
            PauseFrame(game);
            return;
        }
        if (focus_pause_snd_req == 2)
        {
            if (focus_pause_bgm_wait >= 1) focus_pause_bgm_wait--;
            else
            {
                RestoreSound();
                return;
            }
        }
        if (pause_draw_cnt >= 1)
        {
            pause_draw_cnt--;
            PauseFrame(game);
            return;
        }
        if (next_bgm_fukki != 0)
        {
            next_bgm_fukki = 0;
            back_bgm = SndDrv.MusicAfterPause(back_bgm);
            if (back_bgm != -1) SndDrv.snd_resume(back_bgm, 5);
        }
        if (game.map_img_set_flg != 0)
        {
            Reload(game);
            PauseFrame(game);
            return;
        }
        Run(game);
    }

    /// <summary>Values of map_img_set_flg.</summary>
    const int ReleaseAsked = -1, Released = -2, Reloading = 1;

    static void Release(gameSystem game)
    {
        game.btl_fbx_tex_release(game.gameLibWork);
        game.map_img_free(game.gameLibWork);
        game.map_img_set_flg = Released;
    }

    /// <summary>
    /// One step of coming back in each frame: models and textures of battles first, then the groups of sheets. The game goes on
    /// when all of them can be seen.
    /// </summary>
    void Reload(gameSystem game)
    {
        if (game.map_img_set_cnt < Def.IMG_MAP_SET_MAX)
        {
            if (game.map_img_set_cnt == Def.IMG_MAP_SET_BTL) game.btl_fbx_tex_reset(game.gameLibWork);
            else if (!game.map_img_set(game.gameLibWork)) return;
            game.map_img_set_cnt++;
        }
        if (game.map_img_set_cnt < Def.IMG_MAP_SET_MAX || platform.Stage.Textures.Awaited) return;
        game.map_img_set_flg = 0;
        pause_draw_cnt += 2;
    }

    /// <summary>Runs logic steps until one is to be presented, then a step of the loading task.</summary>
    void Run(gameSystem game)
    {
        dimmed = platform.Stage.Rests = false;
        japan = gameSystem.japan;
        do
        {
            OpenLayers(game);
            Wk.GameMode = system_exec(Wk.GameMode);
            res_unload_req_flg = 0;
            game.not_flip_cnt_ctrl();
            game.req_flush(1);
            game.req_end();
        }
        while (game.not_render_flg != 0);

        if (download != null && !download.MoveNext()) download = null;
        if (game.task_make_flg != 0)
        {
            task_make(game);
            game.task_make_flg = 0;
        }
        else if (task != null && !task.Step()) task = null;
    }

    static void OpenLayers(gameSystem game)
    {
        deleteSceneObject(0, -1);
        game.req_init();
        game.g2d_req_init(game.layer_zoom[game.cam_layer]);
    }

    /// <summary>The last picture stays as it is, under one more layer that dims it: no logic runs.</summary>
    void PauseFrame(gameSystem game)
    {
        // What the pause has stopped still dies away.
        platform.Sound.Advance();
        game.FitWindow();
        if (dimmed) return;
        dimmed = true;
        game.g2d_req_init(1);
        game.fillRectRGB(-game.screen_ofx, -game.screen_ofy, game.screen_width, game.screen_height, unchecked((int)0x80000000), 0, 1);
        game.req_flush(1);
    }

    /// <summary>One step in the given mode; answers the mode of the next.</summary>
    public int system_exec(int mode)
    {
        var game = Wk.game_system!;
        switch (mode)
        {
            case En.GameModeStart:
                game.game_exec();
                break;
            case En.GameModeinit:
                game.image_set_tbl(11);
                game.init_start_draw();
                mode = En.GameModeStart;
                break;
        }
        UpdateAds();
        return mode;
    }

    /// <summary>Starts the task that the last step asked for. 1 loads a new map, 2 the same map again, 3 and 4 ask a server.</summary>
    void task_make(gameSystem game)
    {
        if (game.task_make_flg is 3 or 4)
        {
            game.data_download_end_flg = 0;
            download = game.task_make_flg == 3 ? game.data_download_task(game.gameLibWork) : game.data_chk_task(game.gameLibWork);
        }
        if (game.task_make_flg is not (1 or 2)) return;
        game.task_pha = game.task_make_flg;
        task = game.map_res_read_task(game.gameLibWork);
    }

    public void FocusChanged(bool focused) => app_focus(focused);

    public void PauseChanged(bool paused) => app_pause(paused);

    /// <summary>What the way to the title keeps is kept here, too: a walk, and what was changed in the menu; and a fight that is won.</summary>
    public void Closing()
    {
        const int longest = 600; // through the spoils of a great fight; a ride into a town that first shows its name takes 120
        if (Wk.game_system is not { } game) return;
        for (var i = 0; i < longest && !game.KeepJourney(); i++) Run(game);
    }

    /// <summary>Nobody sees the game: it gives back textures and models, and loads them again when the window returns.</summary>
    public void app_pause(bool pause)
    {
        if (Wk.game_system is not { } game) return;
        if (pause)
        {
            pause_render_flg = 1;
            // What was still coming back has to come anew, however soon the window returns.
            if (game.map_img_set_flg == Reloading) Release(game);
            else game.map_img_set_flg = ReleaseAsked;
            app_focus(false);
            PauseFrame(game);
        }
        else
        {
            app_focus(true);
            // A window that is back within the same frame has lost nothing.
            (game.map_img_set_flg, game.map_img_set_cnt) = (game.map_img_set_flg == Released ? Reloading : 0, Def.IMG_MAP_SET_BTL);
            pause_render_flg = 0;
        }
        pause_draw_cnt = 3;
    }

    /// <summary>Stops play time, music and logic while the keys go to another window.</summary>
    public void app_focus(bool focused)
    {
        if (Wk.game_system is not { } game) return;
        var app = game.gameLibWork;
        if (focused)
        {
            if (focus_pause == 0) return;
            focus_pause = 0;
            if (app.startGameTime == 0) app.suspendTime = 0;
            focus_pause_bgm_wait = 5;
            if (focus_pause_snd_req == 1) focus_pause_snd_req = 2;
            return;
        }
        if (focus_pause != 0) return;
        focus_pause = 1;
        if (app.suspendTime == 0) app.suspendTime = game.currentTimeMillis();
        if (focus_pause_snd_req == 0)
        {
            SndDrv.pause_flg = 1;
            if (next_bgm_fukki != 0) next_bgm_fukki = 0;
            else back_bgm = SndDrv.PresentMusic;
            SndDrv.snd_table_release(1);
            if (SndDrv.init_flg != 0) SndDrv.se_stop(-1);
            SndDrv.snd_table_release(0);
        }
        focus_pause_snd_req = 1;
    }

    static void RestoreSound()
    {
        focus_pause_snd_req = 0;
        if (SndDrv.init_flg == 0) return;
        SndDrv.snd_table_trans();
        SndDrv.pause_flg = 0;
        next_bgm_fukki = 1;
        Wk.mv_req_flg = 0;
    }
}
