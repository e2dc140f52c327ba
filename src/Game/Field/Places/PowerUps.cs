namespace Velmoria;

// Things that lie on a map and make whoever walks over them strong or fast for half a minute, or change a gauge at once.
public sealed partial class GameLib
{
    /// <summary>The power-up in force, -1 none; its steps left, and in all.</summary>
    public short bosWarItemGetNum, bosWarItemGetTim, bosWarItemGetTimMax;
}

public sealed partial class gameSystem
{
    /// <summary>Which power-up a thing on the map is, -1 none.</summary>
    static int PowerUp(GameLib app, int num) =>
        app.gchr_spc[num] is >= SpecialKind.FirstPowerUp and <= SpecialKind.LastPowerUp and var kind ? kind - SpecialKind.FirstPowerUp : -1;

    void TakePowerUp(GameLib app, int num)
    {
        app.gchr_flg[num] |= ChrFlag.Hidden;
        var which = PowerUp(app, num);
        var row = bos_war_item_stat_tbl[which];
        app.bosWarItemGetNum = (short)(row[9] > 0 ? which : -1);
        app.bosWarItemGetTim = app.bosWarItemGetTimMax = Math.Max(row[9], (short)0);

        int member = app.scr_hensu[SV_PARTY + app.plyIdx];
        if (member is not (0 or 1)) return;
        if (row[7] > 0)
        {
            var most = chr_para_get(app, member, ParaMaxHp);
            SetCurrentHp(app, member, Math.Min(CurrentHp(app, member) + most * row[7] / 100, most));
            snd_req_sub(app, 22, 1);
        }
        if (row[8] == 0) return;
        var full = chr_para_get(app, member, ParaMaxMp);
        ref var mp = ref app.scr_hensu[SV_CHR_MP + member];
        mp = (short)Math.Clamp(mp + full * row[8] / 100, 0, full);
        snd_req_sub(app, 22, 1);
    }

    /// <summary>Another game begins: what the last party picked up is not its own.</summary>
    static void EndPowerUp(GameLib app) => (app.bosWarItemGetNum, app.bosWarItemGetTim) = (-1, 0);

    void PowerUpStep(GameLib app)
    {
        if (app.bosWarItemGetTim <= 0 || app.scr_msg_wait == Page.Closes || Scr_lock_chk(app)) return;
        if (--app.bosWarItemGetTim == 0) EndPowerUp(app);
    }

    /// <summary>The bonus of a column of the power-up in force, 0 none.</summary>
    public int bos_war_item_spc_chk(GameLib app, int chk_item_work) =>
        app.bosWarItemGetNum is >= 0 and <= 4 ? bos_war_item_stat_tbl[app.bosWarItemGetNum][chk_item_work] : 0;

    /// <summary>Icons are made for the menus, and drawn here at 36 points.</summary>
    const int PowerUpIconZoom = 57;

    /// <summary>What lies on the ground, hovering a little.</summary>
    void DrawPowerUp(GameLib app, int which, int x, int y)
    {
        var up = app.sysTim / 8 % 4 is 1 or 2 ? 2 : 0;
        DrawShadow(app, ShadowPattern, x + 6, y + 38);
        draw_ptn_sub2(app, bos_war_item_stat_tbl[which][11], x + 12, y + 6 - up, PowerUpIconZoom, PowerUpIconZoom, 0, 100, 100, 0, 0, 0, 0, 0);
    }

    /// <summary>Icon, name and a bar that runs out, below the small map.</summary>
    void DrawPowerUpTime(GameLib app)
    {
        if (app.bosWarItemGetTim <= 0 || app.bosWarItemGetNum < 0 || app.mnuFlg != 0 || app.gamPha != GAMPHA_FIELD) return;
        const int width = 64, letters = 20, opaque = 0xFF << 24;
        var row = bos_war_item_stat_tbl[app.bosWarItemGetNum];
        var (x, y) = (16 - screen_ofx, 136 - screen_ofy);
        setColor(0);
        fillRect_half(x - 6, y - 6, 160, 50, 70);
        draw_ptn_sub2(app, row[10], x, y, PowerUpIconZoom, PowerUpIconZoom, 0, 100, 100, 0, 0, 0, 0, 0);
        set_font_type2(letters);
        text(app, bos_war_item_name_tbl[row[12]], x + 46, y - 2, White);
        set_font_type2(24);
        fillRectRGB(x + 45, y + 25, width + 2, 10, opaque);
        fillRectRGB(x + 46, y + 26, Math.Max(app.bosWarItemGetTim * width / app.bosWarItemGetTimMax, 1), 8, opaque | 0xFFC840);
    }
}
