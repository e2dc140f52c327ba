namespace Velmoria;

// The drawing half of a step: the running phase, the question of the back key, and the black bars around the picture.
public sealed partial class GameLib
{
    /// <summary>Movement of the loading mark: 1 sideways, 2 up and down, 3 turning; 0 to be chosen.</summary>
    public int now_loading_type;
}

public sealed partial class gameSystem
{
    /// <summary>Steps that still show only black.</summary>
    public byte back_draw_cnt;

    public void paint()
    {
        var app = gameLibWork;
        CorrectClockAfterPause(app);
        if (app.game_end_flg >= 2)
        {
            FillScreen(0);
            req_flush(1);
            g2d_req_init(layer_zoom[cam_layer]);
            draw_end_dialog();
            return;
        }
        if (app._init_flg == 0) return;
        var midStep = app.gamPha == GAMPHA_FIELD && (LeaderIsWalking(app, app.plyIdx) || IsCarriedOff(app));
        if (app.paint_sub_flg == 0)
        {
            app.paint_sub_flg = 1;
            paint_sub();
            app.paint_sub_flg = 0;
        }
        // In mid-step the question waits for its end: only from there the game can go on.
        if (app.game_end_flg == 1 && !midStep)
        {
            app.game_end_flg = MayLeave(app) ? 2 : 0; // something may have begun there
            if (app.game_end_flg == 2) fillRectRGB(0, 0, 960, 640, unchecked((int)0x80000000));
        }
        DrawBars();
    }

    /// <summary>The leader comes in through a door, jumps, lifts or throws, or rides on a belt. A fall ends elsewhere.</summary>
    static bool IsCarriedOff(GameLib app) =>
        app.worpWalk != 0 || app.ply_act_flg is >= 1 and not LeaderAct.Fall || (app.gchr_flg[app.plyIdx] & ChrFlag.Carried) != 0;

    /// <summary>Moves the start of play time forward by the time away, and forgets keys held before.</summary>
    void CorrectClockAfterPause(GameLib app)
    {
        if (app.startGameTime == 0 || app.suspendTime == 0) return;
        var away = Math.Max(currentTimeMillis() - app.suspendTime, 0);
        app.startGameTime += away;
        app.suspendTime = 0;
        key_buf_clear();
        ClearKeyWords(app);
    }

    /// <summary>Nothing shows outside the game area of a wider or taller window.</summary>
    void DrawBars()
    {
        clip_enable_flg = false;
        setColor(0);
        _fillRect(-screen_ofx - 10, -screen_ofy - 10, screen_width + 20, 10);
        _fillRect(-screen_ofx - 10, screen_ofy + 640, screen_width + 20, 10);
        _fillRect(-screen_ofx - 10, -screen_ofy, 10, screen_height);
        _fillRect(screen_ofx + 960, -screen_ofy, 10, screen_height);
        clip_enable_flg = true;
    }

    /// <summary>The mark and caption of a loading picture; one of three movements, by the clock.</summary>
    public void draw_now_loading(GameLib app, int time, int alpha)
    {
        if (app.now_loading_type == 0) app.now_loading_type = Wk.platform.Clock.Wall.Second / 10 % 3 + 1;
        draw_ptn_sub2(app, 406, 685, 608 + screen_ofy, 100, 100, 0, alpha, 100, 0, 0, 0, 0, 0);
        var (x, y, turn) = app.now_loading_type switch
        {
            1 => ((time & 1) != 0 ? 575 : 580, 550, 0),
            2 => (580, (time & 1) != 0 ? 545 : 550, 0),
            _ => (580, 540, time % 8 * 45),
        };
        draw_ptn_sub2(app, 387, x, y + screen_ofy, 100, 100, 0, 100, 100, 0, 0, 0, 0, turn);
    }
}
