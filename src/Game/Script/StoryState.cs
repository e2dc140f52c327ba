namespace Velmoria;

// The guarded ways in which texts and people change flags and variables, and the tests on both.
public sealed partial class GameLib
{
    /// <summary>1 lets texts write flags and variables outside the ranges that are theirs.</summary>
    public sbyte scr_unprotect_flg;
}

public sealed partial class gameSystem
{
    const int EventCount = 170, LiftGuard = 9999, StoryMilestone = 80;

    /// <summary>Writes a flag that texts may write. Flags of vehicles take their world along.</summary>
    public void scr_flg_set(GameLib app, int idx, int data)
    {
        var open = idx is SF_RETURN_PLACE or >= SF_ESCAPE and <= 599 || app.scr_unprotect_flg == 1;
        if (!open || (uint)idx >= (uint)app.scr_flg.Length) return;
        app.scr_flg[idx] = (sbyte)data;
        switch (idx)
        {
            case SF_SHIP_PARKED:
                world_flg_ride_map_set(app, 1, data);
                break;
            case SF_GLIDER_PARKED:
                world_flg_ride_map_set(app, 2, data);
                if (data == 1) app.scr_flg[SF_GLIDER_DIR] = 2;
                break;
            case SF_AIRSHIP_CALL when app.scr_flg[idx] == 2 && app.scr_hensu[SV_MAP_NO] <= 3:
                app.air_ship_ofy = 18;
                app.scr_flg[SF_AIRSHIP_CALL] = 0;
                app.scr_flg[SF_VEHICLE] = 2;
                app.scr_flg[SF_AIRSHIP_PARKED] = 0;
                break;
        }
    }

    /// <summary>Writes a variable that texts may write; number 9999 lifts the guard (1) or puts it back (0).</summary>
    public void scr_hensu_set(GameLib app, int idx, int data)
    {
        if (idx == LiftGuard)
        {
            app.scr_unprotect_flg = (sbyte)data;
            return;
        }
        var open = idx is >= SV_ARENA_CUP and <= SV_LAST_WARP_BIT || app.scr_unprotect_flg == 1;
        if (!open || (uint)idx >= (uint)app.scr_hensu.Length) return;
        if (idx is > SV_GIFT_GAUGE and < SV_GIFT_GAUGE + Heroes) data = Math.Clamp(data, 0, 100); // scenes please who trusts completely, too
        app.scr_hensu[idx] = (short)data;
        if (app.scr_hensu[SV_CHAPTER_STEP] < StoryMilestone || app.sys_save[SYS_MILESTONE] != 0) return;
        app.sys_save[SYS_MILESTONE] = 1;
        setRecord(app, 0, app.sys_save, 256);
    }

    public void flg_eve_sys_set(GameLib app, int eve)
    {
        if (flg_eve_sys_set_chk(app, eve)) app.scr_flg[SF_EVENT + eve] = 1;
    }

    /// <summary>Whether a map event may be marked as done: some stay available for ever.</summary>
    public bool flg_eve_sys_set_chk(GameLib app, int eve) =>
        eve is >= 0 and < EventCount && Array.IndexOf(flg_eve_sys_set_cancel_tbl, (short)eve) < 0;

    /// <summary>
    /// Stores a random value 0 to rmax - 1 in a flag (typ 0) or variable, but not rnot; -2 excludes the present value.
    /// </summary>
    public void flg_hen_rnd_set(GameLib app, int typ, int ridx, int rmax, int rnot)
    {
        if (ridx < 0 || ridx >= (typ == 0 ? app.scr_flg.Length : app.scr_hensu.Length)) return;
        var range = Math.Max(rmax, 1);
        var excluded = rnot != 0 || rmax >= 2 ? rnot : -1;
        if (excluded == -2) excluded = typ == 0 ? (byte)app.scr_flg[ridx] : (ushort)app.scr_hensu[ridx];
        var value = srnd(app) % range;
        while (value == excluded && range > 1) value = srnd(app) % range;
        if (typ == 0) app.scr_flg[ridx] = (sbyte)value;
        else app.scr_hensu[ridx] = (short)value;
    }

    /// <summary>Draws the random variable once a text has set its range.</summary>
    public void hen_calc_chk(GameLib app, int idx)
    {
        if (idx != SV_RANDOM_DRAWN || app.scr_hensu[SV_RANDOM_WAIT] == 0) return;
        app.scr_hensu[SV_RANDOM_DRAWN] = (short)(srnd(app) % app.scr_hensu[SV_RANDOM_WAIT]);
        app.scr_hensu[SV_RANDOM_WAIT] = 0;
    }

    /// <summary>A variable as conditions see it: some are worked out on the spot.</summary>
    public int hensu_chk_data_get(GameLib app, int hensu_no, int num) => hensu_no switch
    {
        34 => get_have_wep_num(app) >= weapon_capacity(app) ? 1 : 0,
        43 => MostTrusted(app),
        91 => Array.IndexOf(app.scr_hensu, (short)num, SV_PARTY, 6) >= 0 ? num : -1,
        SV_LEADER_DIR => (byte)app.gchr_muki[app.plyIdx],
        _ => Variable(app, hensu_no),
    };

    /// <summary>Which of three companions trusts the hero most, 99 when none does yet.</summary>
    static int MostTrusted(GameLib app)
    {
        var best = 0;
        for (var i = 1; i < 3; i++)
            if (app.scr_hensu[SV_GIFT_GAUGE + 1 + i] > app.scr_hensu[SV_GIFT_GAUGE + 1 + best]) best = i;
        var enough = app.scr_flg[SF_FRIENDS_ENOUGH] != 0 ? 100 : 85;
        return app.scr_hensu[SV_GIFT_GAUGE + 1 + best] < enough ? 99 : best;
    }

    public int chk_hensu(GameLib app, int hensu_no, int num, int mode) =>
        Holds(mode - 246, hensu_chk_data_get(app, hensu_no, num), num) ? 1 : 0;

    public int chk_flg(GameLib app, int flg_no, int num, int mode) =>
        Holds(mode - 240, Flag(app, flg_no), num) ? 1 : 0;

    static bool Holds(int test, int value, int num) => test switch
    {
        0 => value != num,
        1 => value == num,
        2 => value < num,
        3 => value > num,
        4 => value <= num,
        5 => value >= num,
        _ => false,
    };

    /// <summary>1 when "at least cnt pieces of the item are held" (1 or 0) equals param. What is worn counts.</summary>
    public int chk_data(GameLib app, int chk_code, int param, int cnt)
    {
        if (chk_code is >= FirstWeapon and < FirstKeyItem) return (Owned(app, chk_code) >= cnt ? 1 : 0) == param ? 1 : 0;
        app.item_chk_cnt = cnt;
        return item_chk(app, chk_code, 2) == param ? 1 : 0;
    }

    /// <summary>Music (track 0; 99 stops it, 98 brings back what was heard before) and sound effects of a text.</summary>
    public void scr_snd_req(GameLib app, int track, int num)
    {
        if (track == 1 && Hurries(app)) return; // all at once they would only rattle
        if (track != 0)
        {
            // Two digits can't name the effects behind the voices, and a scene has no use for battle calls: it counts on as if there were none.
            if (num >= Def.SeMax) num += Def.BVoiMax;
            snd_req_sub(app, num, track == 1 ? 1 : 3);
            return;
        }
        switch (num)
        {
            case 98:
                ChooseMusic(app, app.bk_bgm >= 0 ? app.bk_bgm : MusicOfMap(app));
                break;
            case 99:
                app.bk_bgm = shared_data.bgm_no;
                ChooseMusic(app, -1);
                break;
            default:
                app.bk_bgm = shared_data.bgm_no;
                ChooseMusic(app, num);
                if (app.gamPha == 10) app.scr_hensu[SV_TITLE_MUSIC] = 99;
                break;
        }
    }
}
