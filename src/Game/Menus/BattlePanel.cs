/*
 * Draws one fighter's panel from its battle flags and the values passed in. battle_panel_draw
 * counts ailments and stat changes, decides whether icons and changes fit together or must
 * alternate by app.sysTim, and then takes one of two layouts. PanelBattle has a portrait with a
 * face, gauges and ailments; the other modes have numbers, state icons and, in rows below them,
 * the stat changes.
 */
namespace Velmoria;

// The character panel as battles show it: the face follows the fight, and icons take turns when there are many.
public sealed partial class gameSystem
{
    void battle_panel_draw(GameLib app, int x, int y, int slot, int chr, int mode, int act_flg, PanelValues values)
    {
        if ((app.btl_chr_flg[slot] & HiddenActor) != 0) return;
        // Only the copy made here gets 0, not the fighter's own value; the face and the darkening
        // below then treat the fighter as fallen.
        if ((app.btl_chr_flg2[slot] & HpHidden) != 0) values = values with { Hp = 0 };
        int ailments = 0, changes = 0;
        foreach (var bit in stat_darw_list)
            if ((values.Status & bit) != 0) ailments++;
        // A stat counts once even if both its up and down bits are set, so changes is at most 4.
        for (var i = 0; i < 4; i++)
            if ((values.Status & (stat_up_flg_list[i] | stat_down_flg_list[i])) != 0) changes++;
        var countdown = (app.btl_chr_flg[slot] & CountdownBit) != 0;
        // Few icons show together, many take turns each second.
        var together = changes < 3 && ailments < 5 && !countdown;
        // Four ailments and two changes show together; a fifth ailment, a third change or a
        // countdown splits each 60 counts of sysTim into 30 for the icons and 30 for the changes.
        bool showIcons = together || app.sysTim % 60 < 30, showChanges = together || !showIcons;

        if (mode == PanelBattle)
        {
            draw_ptn_sub(app, 251, x, y, 2230, 100, 0);
            menu_bup_draw_sub(app, x, y, chr, 0, battle_face(app, slot, values), values.Hp < 1 ? 1 : 0, 0, -2);
            if (act_flg != 0) FramePortrait(x, y);
            panel_gauges(app, x + 103, y, values);
            if (showIcons) panel_ailments(app, x, y, values.Status, 40, 25);
            return;
        }
        panel_numbers(app, x + 101, x + 179, y, values);
        var icons = showIcons ? battle_state_icons(app, x, y, slot, ailments, countdown) : 0;
        // Icons stand four to a row, 25 high: five icons push the changes down by 50, none by 0.
        // On the changes' own turn icons is 0, so they start at the top.
        if (showChanges) battle_stat_changes(app, x, y + 25 * ((icons + 3) / 4), slot, values.Status);
    }

    /// <summary>Whoever acts has a golden frame: only the fallen are dark.</summary>
    void FramePortrait(int x, int y)
    {
        const int wide = 100, high = 95, line = 4;
        // The drawing colour is shared, so it is kept here and put back at the end for whatever is
        // drawn next.
        var colour = shared_data.now_col;
        setColor(0xFFD850);
        fillRect_half(x, y, wide, line, 100);
        fillRect_half(x, y + high - line, wide, line, 100);
        fillRect_half(x, y, line, high, 100);
        fillRect_half(x + wide - line, y, line, high, 100);
        setColor(colour);
    }

    /// <summary>0 calm, 1 acting, 2 hurt or down, 3 victorious, 4 asleep, 5 confused.</summary>
    static int battle_face(GameLib app, int slot, PanelValues values)
    {
        // The order of these tests is the priority: a fallen fighter never looks victorious, and
        // one who acts shows that before sleep or confusion.
        if (values.Hp < 1) return 2;
        if ((app.btl_pha is BTLPHA_RUN or BTLPHA_AFTERMATH || app.bcombo_ply_flg) && app.btl_act_que_tbl[0] == slot) return 1;
        if (app.btl_end_flg) return 3;
        if ((values.Status & 1 << StatusSleep) != 0) return FaceAsleep;
        if ((values.Status & 1 << StatusConfusion) != 0) return FaceConfused;
        // The fifth is a whole-number division: with HpMax 104 the limit is 20, so 20 is still
        // calm and 19 is hurt. Any status bit in the mask gives the hurt face at full health too.
        return (values.Status & 0x9F00) == 0 && values.Hp >= values.HpMax / 5 ? 0 : 2;
    }

    /// <summary>Guards, mirrors and returns from the dead stand behind n ailments; returns how many icons there are now.</summary>
    int battle_state_icons(GameLib app, int x, int y, int slot, int n, bool countdown)
    {
        int flag = app.btl_chr_flg[slot], flag2 = app.btl_chr_flg2[slot], flag3 = app.btl_chr_flg3[slot];
        // Guards and returned strikes share one icon, and the mirror shows only without them, so
        // at most two icons are added to n.
        if ((flag & ShieldMarks) != 0 || (flag2 & ReturnsStrikes) != 0) panel_icon(app, 278, x, y, n++, 40, 25);
        else if ((flag & ReflectsMagic) != 0 || (flag2 & ReturnsMagic) != 0) panel_icon(app, 279, x, y, n++, 40, 25);
        if ((flag & RevivesOnce) != 0 || (flag3 & ReviveMarks) != 0) panel_icon(app, 280, x, y, n++, 40, 25);
        if (!countdown) return n;
        draw_ptn_sub(app, 144, x + 58, y + 65, 40, 40, 0);
        // Shows what is left, the limit minus the count so far. It has a fixed place on the
        // portrait and so is not counted in n.
        draw_kazu_img_sub(app, app.btl_stat_chk_max_cnt[slot][CountdownStatus] - app.btl_chr_stat_counter[slot][CountdownStatus], 1,
            x + 82, y + 65, 59, 59, 0, 0, 14);
        return n;
    }

    /// <summary>Place of the countdown among the counters of an actor's states.</summary>
    const int CountdownStatus = 16;

    void battle_stat_changes(GameLib app, int x, int y, int slot, int status)
    {
        for (var i = 0; i < 4; i++)
        {
            bool up = (status & stat_up_flg_list[i]) != 0, down = (status & stat_down_flg_list[i]) != 0;
            if (!up && !down) continue;
            // The order speed, strength, defence, mind must match that of the up, down and icon
            // tables.
            var change = i switch { 0 => app.btl_chr_add_agl, 1 => app.btl_chr_add_str, 2 => app.btl_chr_add_def, _ => app.btl_chr_add_mnd };
            draw_ptn_sub(app, stat_icon_list[i], x, y, 100, 100, 0);
            // One step for each 25 points either way, cut off at 9: -60 gives 2, 400 gives 9. The
            // arrow drawn next tells the direction.
            draw_ptn_sub(app, Math.Min(Math.Abs(change[slot]) / 25, 9), x + 21, y, 59, 59, 0);
            draw_ptn_sub(app, up ? 282 : 283, x + 36, y, 100, 100, 0);
            y += 21;
        }
    }
}
