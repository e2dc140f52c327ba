namespace Velmoria;

// Puts all actors back in their colours, opacities and places.
public sealed partial class gameSystem
{
    int ShownActors(GameLib app) => app.btl_short_cut_num < OutclassedFrom ? app.btl_chr_max : app.btl_ply_max;

    /// <summary>At the end of a turn; mode 1 leaves camera and opacities as they are.</summary>
    public void btl_cam_alpha_tra_reset(GameLib app, int mode)
    {
        for (var idx = 0; idx < ShownActors(app); idx++)
        {
            var gone = (app.btl_chr_flg[idx] & HiddenActor) != 0 || !IsParty(app, idx) && !IsAlive(app, idx);
            btl_chr_alpha_req_set(app, idx, gone ? 0 : mode == 1 ? app.btl_chr_alpha[idx] : 100, 1, 0);
        }
        PlaceParty(app);
        for (int idx = app.btl_ply_max; idx < app.btl_chr_max && app.btl_short_cut_num < OutclassedFrom; idx++)
        {
            PutEnemy(app, idx, IsAlive(app, idx) ? 0 : 7);
            app.stat_icon_draw_time[idx - app.btl_ply_max] = 0;
        }
        if (mode != 1) set_3d_camera(app, 0, 0, 0, 0);
        if (app.skl_effect_on) app.ambient_light_chg_tim = 10;
        app.skl_effect_on = false;
    }

    void PlaceParty(GameLib app)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (app.btl_chr_alpha[idx] != 0 && (app.btl_chr_flg[idx] & FrozenActor) == 0)
                btl_chr_pos_reset(app, idx, 0, app.btl_chr_pos[idx] * -0.5f, app.btl_chr_scale[idx, 0], app.btl_chr_scale[idx, 1], app.btl_chr_scale[idx, 2]);
    }

    /// <summary>Full opacity for the party (0), the enemies (1) or all (2).</summary>
    public void btl_cha_alpha_reset(GameLib app, int mode)
    {
        for (int idx = mode == 1 ? app.btl_ply_max : 0; idx < (mode is 1 or 2 ? app.btl_chr_max : app.btl_ply_max); idx++)
        {
            if ((app.btl_chr_flg[idx] & HiddenActor) != 0 || !IsParty(app, idx) && !IsAlive(app, idx) && non_jaaku_mon_chk(app, idx) == 0) continue;
            Tint(app, idx, 1);
            app.btl_chr_alpha[idx] = 100;
        }
    }

    /// <summary>Shows an actor in its own colours.</summary>
    void Tint(GameLib app, int idx, float alpha) =>
        g3d_col_set_chr(app, idx, app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2], alpha, 0);

    /// <summary>Shows the party at its places when one of it is chosen.</summary>
    public void btl_alpha_pos_reset(GameLib app)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++) btl_chr_alpha_req_set(app, idx, (app.btl_chr_flg[idx] & HiddenActor) != 0 ? 0 : 100, 1, 0);
        PlaceParty(app);
    }

    /// <summary>The same at once, for models that were loaded again.</summary>
    public void btl_alpha_pos_rreset(GameLib app)
    {
        if (app.btl_pha != BTLPHA_ALLY_TARGET) return;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (app.btl_chr_alpha[idx] != 0) Tint(app, idx, (app.btl_chr_flg[idx] & HiddenActor) != 0 ? 0 : 1);
        PlaceParty(app);
    }

    /// <summary>Applies colours and opacities again.</summary>
    public void btl_chr_keypad_reset(GameLib app)
    {
        for (var idx = 0; idx < ShownActors(app); idx++) Tint(app, idx, app.btl_chr_alpha_now[idx]);
    }
}
