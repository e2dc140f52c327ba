namespace Velmoria;

// Screen transitions: one full-screen picture that runs for some steps over whatever the phase draws.
// Scripts and warps start them; scr_flg[SF_SCREEN_FILL] tells the field whether the screen is covered.
public sealed partial class GameLib
{
    /// <summary>Kind of the transition, 1 to 22; with 0x80 when it has ended, 0 none.</summary>
    public int efe_draw_flg;

    /// <summary>Steps left, and steps in all.</summary>
    public int efe_draw_time, efe_draw_st_time;

    /// <summary>Two values that depend on the kind: speed, x or percent; colour, y or height.</summary>
    public int efe_draw_spd, efe_draw_next_bg;

    /// <summary>Given by the script that waits for the end.</summary>
    public int efe_draw_key_wait;

    /// <summary>Sliding bands: where they start, in points, and their speed in points (1/32 points for 4 and 5) a step.</summary>
    public short[] efe_draw_slide_x = new short[32], efe_draw_slide_spd = new short[32];

    /// <summary>A warp behind a wipe: 0 none, 1 closing before it, 2 moved, 3 opening after it.</summary>
    public int efe_wait_pha;

    /// <summary>Fixed-point steps of the iris (20.12), or the zoom at the start (16.16).</summary>
    public int[] efe_para_fix = new int[4];

    /// <summary>Phase to enter when the transition ends: 0 none, -1 in the step in which it switched.</summary>
    public int efe_end_next_pha;
}

public sealed partial class gameSystem
{
    /// <summary>Set when the field is back at its normal zoom.</summary>
    public byte zoom_normal_flg;

    /// <summary>Bit of efe_draw_flg: the transition has ended.</summary>
    const int TransitionEnded = 0x80;

    static bool Opens(int kind) => kind is 2 or 4 or 8 or 11 or 13 or 15 or 19;
    static bool Closes(int kind) => kind is 3 or 5 or 6 or 9 or 12 or 14 or 16 or 20 or 22;

    static bool TransitionRuns(GameLib app) => app.efe_draw_flg != 0 && (app.efe_draw_flg & TransitionEnded) == 0;

    /// <summary>Starts transition <paramref name="flg"/> for twice <paramref name="time"/> steps.</summary>
    public void efe_set(GameLib app, int flg, int time, int spd, int bg, int key_wait)
    {
        if (flg is 11 or 12)
        {
            if (spd == 9999) spd = 480;
            if (bg == 9999) bg = 320;
        }
        // A transition without steps would never end.
        var steps = Math.Max(2 * time, 1);
        app.efe_draw_flg = flg;
        app.efe_draw_spd = spd;
        app.efe_draw_time = app.efe_draw_st_time = steps;
        app.efe_draw_next_bg = bg == 9 ? app.scr_hensu[SV_MAP_DEFAULT] : bg;
        app.efe_draw_key_wait = key_wait;
        switch (flg)
        {
            case 4 or 5:
                for (var i = 0; i < 32; i++)
                {
                    var start = -(srnd(app) % 30) * 5 - 40;
                    app.efe_draw_slide_x[i] = (short)start;
                    app.efe_draw_slide_spd[i] = (short)((33536 - 32 * start) / steps);
                }
                break;
            case 11 or 12:
                SetIris(app, spd, bg, steps);
                break;
            case 19 or 20:
                for (var i = 0; i < 32; i++)
                {
                    app.efe_draw_slide_x[i] = (short)(i < 16 ? -8 * i : 8 * (i - 16) - 128);
                    app.efe_draw_slide_spd[i] = (short)(1440 / steps);
                }
                break;
            case 21:
                app.efe_para_fix[0] = (int)(layer_zoom[1] * 65536);
                app.efe_draw_next_bg = (int)((spd / 100f - layer_zoom[1]) * 65536 / steps);
                break;
        }
    }

    /// <summary>How far each edge travels towards the point in a step.</summary>
    void SetIris(GameLib app, int x, int y, int steps)
    {
        var below = screen_ofy != 0 ? screen_height - y - screen_ofy : 640 - y;
        var right = screen_ofx != 0 ? screen_width - x - screen_ofx : 960 - x;
        app.efe_draw_spd = app.efe_draw_next_bg = 0;
        app.efe_para_fix[0] = (y + screen_ofy) * 4096 / steps;
        app.efe_para_fix[1] = below * 4096 / steps;
        app.efe_para_fix[2] = (x + screen_ofx) * 4096 / steps;
        app.efe_para_fix[3] = right * 4096 / steps;
    }

    /// <summary>Starts a fade for exactly this many steps.</summary>
    void StartFade(GameLib app, int kind, int steps)
    {
        app.efe_draw_time = app.efe_draw_st_time = steps;
        app.efe_draw_flg = kind;
        app.efe_draw_spd = app.efe_draw_next_bg = app.efe_draw_key_wait = 0;
    }

    /// <summary>Advances the transition by a step; true in the step in which it ends.</summary>
    public bool disp_efe_ctrl(GameLib app)
    {
        var kind = app.efe_draw_flg & 0x7F;
        if (app.efe_draw_time == app.efe_draw_st_time && Opens(kind)) app.scr_flg[SF_SCREEN_FILL] = 0;
        if (--app.efe_draw_time > 0) return false;
        if (Closes(kind))
        {
            app.not_flip_cnt = 1;
            app.scr_flg[SF_SCREEN_FILL] = (sbyte)(kind == 16 ? 3 : 1);
        }
        else if (kind == 21)
        {
            layer_zoom[1] = app.efe_draw_spd / 100f;
            if (app.efe_draw_spd == 100) zoom_normal_flg = 1;
        }
        app.efe_draw_flg |= TransitionEnded;
        if (app.game_end_flg >= 2) return true;
        FinishWarpWipe(app);
        if (app.efe_end_next_pha != 0)
        {
            app.gamPha = app.efe_end_next_pha;
            app.efe_end_next_pha = -1;
            if (kind == 14) StartFade(app, 13, 10);
        }
        return true;
    }

    /// <summary>A warp closes the picture, moves the player, and opens it again.</summary>
    void FinishWarpWipe(GameLib app)
    {
        if (app.efe_wait_pha == 3) app.efe_wait_pha = app.efe_draw_flg = 0;
        if (app.efe_wait_pha != 1) return;
        app.efe_wait_pha = 2;
        if (app.efe_wait_worp_x != -1)
        {
            chara_worp(app, app.efe_wait_worp_x, app.efe_wait_worp_y, app.efe_wait_worp_muki);
            app.efe_wait_worp_x = -1;
        }
        if (app.scr_hensu[SV_TRANSFER_REQ] == 0) efe_wait_set(app, 3);
    }
}
