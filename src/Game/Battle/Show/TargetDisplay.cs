/*
 * Keeps the target list in step with the cursor and shows it on the stage. In each step
 * tag_sel_draw picks the work by phase: while a target is chosen, the list is reset, filled by
 * skl_target_set and then drawn, and in the other phases that draw, the list is taken as it
 * stands. Drawing goes through tag_area_draw, which decides whether a target is marked, records it
 * in Attack_Target and brings it back to full brightness.
 */
using System.Numerics;

namespace Velmoria;

// Marks the targets. While one is chosen, the target list is built anew from the cursor in every step, and enemies out of reach
// are dimmed.
public sealed partial class gameSystem
{
    const int WatchesTargets = 23;

    public void tag_sel_draw(GameLib app)
    {
        switch (app.btl_pha)
        {
            case BTLPHA_RUN or WatchesTargets: tag_area_draw_sub(app); break;
            case BTLPHA_ALLY_TARGET: btl_pha_com_sel_chr_set(app); break;
            case BTLPHA_ENEMY_TARGET: btl_pha_com_sel_emy_set(app); break;
        }
        app.tag_set_flg = true;
    }

    int RangeOfCommand(GameLib app) =>
        app.btl_com_dat == CommandItem ? item_effect_no_tbl[ChosenItem(app)][ItemRange] : skill_data_tbl[app.skillIdxSta][SkillRange];

    public void btl_pha_com_sel_chr_set(GameLib app)
    {
        btl_target_reset(app);
        btl_chr_keypad_reset(app);
        skl_target_set(app, app.selUse, RangeOfCommand(app));
        tag_area_draw_sub(app);
    }

    /// <summary>
    /// Dimming must come before the drawing, which sets the marked targets back to full brightness.
    /// The cursor counts from the first enemy: with btl_ply_max at 4, selUse 1 means actor 5.
    /// </summary>
    public void btl_pha_com_sel_emy_set(GameLib app)
    {
        btl_target_reset(app);
        btl_chr_keypad_reset(app);
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (!CommandReaches(app, idx)) TintTarget(app, idx, 0.5f);
        skl_target_set(app, app.selUse + app.btl_ply_max, RangeOfCommand(app));
        tag_area_draw_sub(app);
    }

    /// <summary>Shows an actor at a part of its own brightness. The last boss is one model; each enemy is a part of it.</summary>
    void TintTarget(GameLib app, int idx, float brightness)
    {
        // Scales the stored colour without changing it, so 0.8 at half brightness shows as 0.4 and
        // repeated calls don't add up. The opacity passed on is the one last shown.
        float red = app.btl_chr_col[idx, 0] * brightness, green = app.btl_chr_col[idx, 1] * brightness, blue = app.btl_chr_col[idx, 2] * brightness;
        var part = idx - app.btl_ply_max;
        if (app.scr_hensu[SV_EVENT_ARG] == FinalFight && part >= 0 && part < e_anime_obj_name2.Length)
            g3d_col_set_chr_sub(app, app.btl_ply_max + BodyOfFinalFight, red, green, blue, app.btl_chr_alpha_now[idx], 0, -1, e_anime_obj_name2[part]);
        else g3d_col_set_chr(app, idx, red, green, blue, app.btl_chr_alpha_now[idx], 0);
    }

    public void tag_area_draw_sub(GameLib app)
    {
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is >= 0 and var target) tag_area_draw(app, target);
    }

    /// <summary>
    /// An unmarked target leaves before Attack_Target is written. With several marked, the last one
    /// drawn stays in it, and VoiceOfSkill compares that with the caster.
    /// </summary>
    public void tag_area_draw(GameLib app, int idx)
    {
        const int marker = 319;
        var row = skill_data_tbl[app.skillIdxSta];
        var marked = app.btl_pha switch
        {
            BTLPHA_RUN => (app.btl_moji_flg & SkillNameCaption) != 0,
            BTLPHA_ALLY_TARGET => row[SkillValue1] != ForUser && row[SkillRange] != RangeSelf,
            BTLPHA_ENEMY_TARGET or WatchesTargets => true,
            _ => false,
        };
        if (!marked) return;
        app.Attack_Target = (short)idx;
        if (app.btl_pha != BTLPHA_RUN)
        {
            // The caption stays away while a refusal is showing, and in the phase that only
            // watches.
            if (app.btl_pha != WatchesTargets && (app.btl_moji_flg & RefusalShows) == 0)
            {
                app.btl_moji_flg |= TargetCaption;
                app.moji_time = 1;
            }
            var place = MarkerOver(app, idx);
            // The anchors count from the corner of the whole screen.
            var (ofx, ofy) = (draw_ofx, draw_ofy);
            draw_ofx = draw_ofy = 0;
            // The height is limited before 30 is added, so the marker never lies above 115: a
            // place at 60 gives 115, one at 200 gives 230.
            draw_ptn_sub(app, marker, (int)place.X - 6, Math.Max((int)place.Y, 85) + 30, 100, 100, 0);
            (draw_ofx, draw_ofy) = (ofx, ofy);
        }
        TintTarget(app, idx, 1f);
    }

    /// <summary>
    /// A living member is marked 70 above the head: with the feet at 400 and a height of 120 that
    /// is 210. For an enemy the place is 62 above its bar.
    /// </summary>
    Vector2 MarkerOver(GameLib app, int idx)
    {
        int x = app.btl_chr_down_x[idx], y = app.btl_chr_down_y[idx], height = app.btl_chr_height[idx];
        // Over somebody who lies there it would else mark whoever stands behind.
        if (IsParty(app, idx)) return IsAlive(app, idx) ? new Vector2(x, y - height - 70) : new Vector2(MiddleOf(app, idx).X, app.btl_chr_body[idx].Y - 70);
        const int overBar = 62;
        var bar = app.btl_bar_at[idx - app.btl_ply_max];
        return new Vector2(bar.X, bar.Y - overBar);
    }
}
