namespace Velmoria;

// The leaders' slide over slippery ground: the keys held when it began, the steps left and its speed.
public sealed partial class GameLib
{
    /// <summary>Steps in which a full slide makes no further sound.</summary>
    public sbyte first_suberi_flg;
}

public sealed partial class gameSystem
{
    /// <summary>The slide in entry 0: key, steps left, presses in another direction, last key.</summary>
    public long[][] spc_key_buff = Rows.Of<long>(8, 6);

    /// <summary>Current entry and one past the last; equal = no slide.</summary>
    public int spc_key_st;
    public int spc_key_ed;

    const int FullSlide = 24;

    bool Sliding => spc_key_st != spc_key_ed;

    /// <summary>Feeds the slide: 0 starts one, 1 adds a key press, 4 lets it end after one more step, 2 ends it.</summary>
    public void spc_key_set(GameLib app, long key, int cnt, int mode)
    {
        if (mode == 2 || (app.chr_mov_flg != 0 && app.chr_mov_num == app.plyIdx))
        {
            spc_key_init(app);
            return;
        }
        if (mode == 4 && !Sliding) return;
        if (mode is 1 or 4 && Sliding)
        {
            var slide = spc_key_buff[spc_key_st];
            if (mode == 4) slide[1] = 1;
            var follows = PartnerFollows(app) && app.ply_sub_num <= 1;
            var speed = app.scr_hensu[SV_SPEED_UP] > 0 ? 2 * StepUnit : StepUnit;
            SetSlideSpeed(app, slide[1] < FullSlide - 2 ? speed / 2 : speed, follows);
            var pressed = key & DEF_KEY_MOVE;
            if (pressed == 0) return;
            if (pressed == (slide[0] & DEF_KEY_MOVE))
            {
                LengthenSlide(app, slide, pressed);
                return;
            }
            if (!SteerAgainst(app, slide, pressed, follows, ref cnt)) return;
        }
        spc_key_init(app);
        spc_key_buff[0][0] = spc_key_buff[0][3] = key;
        spc_key_buff[0][1] = cnt;
        spc_key_buff[0][2] = 0;
        spc_key_ed = 1;
    }

    static void SetSlideSpeed(GameLib app, int speed, bool follows)
    {
        app.ply_spd_chg[app.plyIdx] = (short)speed;
        if (follows) app.ply_spd_chg[app.ply_sub_num] = (short)speed;
    }

    void LengthenSlide(GameLib app, long[] slide, long pressed)
    {
        slide[1] += 60 / StepUnit;
        if (slide[1] > FullSlide)
        {
            slide[1] = FullSlide;
            if (app.first_suberi_flg == 0) sound(app, SoundConfirm);
            app.first_suberi_flg = 4;
        }
        slide[2] = 0;
        slide[3] = pressed;
    }

    /// <summary>A press in another direction brakes; true when the slide starts anew that way.</summary>
    static bool SteerAgainst(GameLib app, long[] slide, long pressed, bool follows, ref int cnt)
    {
        SetSlideSpeed(app, StepUnit / 2, follows);
        if (follows)
        {
            app.gchr_spd[app.ply_sub_num] = (short)(StepUnit / 2);
            slide[1] = Math.Max(slide[1] - 2, 1);
        }
        slide[2] = pressed == slide[3] ? slide[2] + 1 : 0;
        slide[3] = pressed;
        if (slide[2] > 9)
        {
            cnt /= 2;
            return true;
        }
        return slide[1] <= 0;
    }

    /// <summary>1 while a slide has steps left.</summary>
    public int spc_key_info(GameLib app) => Sliding && spc_key_buff[spc_key_st][1] > 0 ? 1 : 0;

    /// <summary>Takes one step of the slide: its key, -2 when that was the last one, -1 without a slide.</summary>
    public long spc_key_chk(GameLib app)
    {
        if (spc_key_info(app) == 0) return -1;
        var slide = spc_key_buff[spc_key_st];
        if (--slide[1] != 0) return slide[0];
        spc_key_st = (spc_key_st + 1) % 8;
        return Sliding ? slide[0] : -2;
    }

    public void spc_key_init(GameLib app)
    {
        spc_key_st = spc_key_ed = 0;
        Array.Clear(app.ply_spd_chg);
    }

    /// <summary>Five steps without slippery ground end the slide.</summary>
    void CountFirmStep(GameLib app)
    {
        if (++app.not_srip_cnt < 5) return;
        app.not_srip_cnt = 0;
        spc_key_set(app, 0, 0, 2);
    }

    /// <summary>A leader is on slippery ground: count the arrivals without a slide anew.</summary>
    public void srip_spc_key_set(GameLib app) => app.not_srip_cnt = 0;

    /// <summary>1 when both are the same floor switch in its two states.</summary>
    public int swt_on_off_chr_chk(GameLib app, int talk_id, int bk_talk_id) =>
        talk_id != -1 && bk_talk_id != -1 &&
        (app.gchr_image_num[talk_id], app.gchr_image_num[bk_talk_id]) is (61, 60) or (60, 61) &&
        app.gchr_x[talk_id] == app.gchr_x[bk_talk_id] && app.gchr_y[talk_id] == app.gchr_y[bk_talk_id] ? 1 : 0;

    /// <summary>Gives a character a flight speed in a direction (whole degrees), 1/32 pixel per step.</summary>
    public void chr_spd_set(GameLib app, int num, int deg, int spd) => (app.gchr_spd_x[num], app.gchr_spd_y[num]) = FlightSpeed(deg, spd);

    (int X, int Y) FlightSpeed(int deg, int spd) => (fixmul(sin_get(deg > 90 ? 450 - deg : 90 - deg), spd), -fixmul(sin_get(deg), spd));
}
