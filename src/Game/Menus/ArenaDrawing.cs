/*
 * Paints the arena's choice from the state that the control methods keep in selGrp, selEqu and
 * selMnu. While a cup is being chosen it shows the list of cups above a message window. From then
 * on it shows the chosen cup's teams, prize and rules with the three levels below, and the
 * question or the notice about money goes over that picture once it is dimmed.
 */
namespace Velmoria;

// The look of the arena's choice.
public sealed partial class gameSystem
{
    /// <summary>
    /// The icons are indexed by cup, the colours by round.
    /// </summary>
    static readonly int[] arena_cup_icon_tbl = [326, 327, 113, 325], arena_round_col_tbl = [0xA8ECF4, 0x8CE4F0, 0x70D8EC, 0xFF6A58];

    public void tougijyou_draw(GameLib app)
    {
        var choosing = app.selGrp == ArenaCups;
        app.shadow_col = 0;
        // While cups are chosen the gradient starts at -screen_ofy and is 480 + 2 * screen_ofy
        // high, so it ends at 480 + screen_ofy, just where the message window begins.
        fillRectGradationRGB(-screen_ofx, -screen_ofy, screen_width, choosing ? 480 + 2 * screen_ofy : screen_height, 0x00007F, 0, 75, 75, 0);
        if (choosing)
        {
            msg_window_draw(app, -screen_ofx, 480 + screen_ofy, 0);
            set_font_type2(32);
            text(app, Say("arena.so-which-will-it"), 25, 504 + screen_ofy, White, 0);
        }
        set_font_type2(24);
        text(app, Say("arena.gold"), 639, 9, Muted);
        __setColor(app, White);
        draw_kazu_str_sub(app, sint_get(app.scr_hensu, SV_GOLD), 1, 842, 9, 1, Shadow, 16);
        text(app, Say("arena.gold-unit"), 863, 9, Muted);
        if (choosing)
        {
            for (var cup = 0; cup < arena_cups(app); cup++) arena_cup_draw(app, cup);
            return;
        }
        arena_teams_draw(app);
        for (var level = 0; level < 3; level++) arena_level_draw(app, level);
        if (app.selGrp == ArenaLevels) return;

        // Drawn after the teams and levels so that it darkens them, and before the question or
        // notice so that those stay bright.
        fillRectRGB(0, 0, 960, 640, Dim);
        if (app.selGrp == ArenaAsk)
        {
            sel_window_draw_sub(app, 8, 205, SayLines("arena.challenge-this-difficulty"), japan ? ask_str : e_ask_str, null, 2, app.selAsk, KEY_DIR_0, 0);
            return;
        }
        notice_draw(app, Say("arena.not-enough-money"), 860);
    }

    void arena_cup_draw(GameLib app, int cup)
    {
        // The same test as in arena_cups_ctrl, so a cup looks open just when it can be entered.
        var open = bout_open(app, cup * 3);
        var lit = cup == app.selEqu && focus_shown(app);
        // The fourth cup starts at 385 and ends at 465, still above the message window.
        int y = 115 + 90 * cup, alpha = open ? 100 : 50;
        draw_win_cur_area(app, 138, y, 684, 80, lit ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, alpha, open ? KEY_DIR_0 + cup : 0);
        // The window of a closed cup has only half the opacity, so its frame is drawn once more at
        // full strength to keep the cursor visible.
        if (lit && !open) window_draw(app, 138, y, 684, 80, WindowFrameOnly, SchemeFrameOnly, 100);
        text(app, SayLines("arena.cups")[cup], 480, y + 28, !open ? Grey : lit ? Golden : White, CentredShadow | Strong);
        for (var side = 0; side < 2; side++)
            draw_ptn_sub2(app, arena_cup_icon_tbl[cup], 284 + 324 * side, y + 5, 100, 100, 0, alpha, 100, 0, 0, 0, 0, 0);
    }

    void arena_teams_draw(GameLib app)
    {
        // The bout includes the level under the cursor, so teams, prize and rules change as the
        // cursor moves between levels.
        int cup = app.selEqu, bout = arena_bout(app);
        window_draw(app, 0, 40, 960, 328, WindowBand, 1, 100);
        for (var side = 0; side < 2; side++) draw_ptn_sub(app, arena_cup_icon_tbl[cup], 64 + 764 * side, 48, 100, 100, 0);
        set_font_type2(36);
        text(app, Say("arena.cup", (japan ? tougijyou_cup_tbl : e_tougijyou_cup_tbl)[cup]), 480, 64, Golden, CentredShadow);
        set_font_type2(24);
        for (var round = 0; round < 4; round++)
        {
            var y = 119 + 34 * round;
            text(app, SayLines("arena.rounds")[round], 192, y, arena_round_col_tbl[round], round == 3 ? Bold : Shadow); // its deep red is dark to some eyes
            // Four teams to a bout in one flat list: round 2 of bout 7 is entry 30.
            text(app, (japan ? tougijyou_emy_grp_name : e_tougijyou_emy_grp_name)[4 * bout + round], 288, y, White);
            text(app, Say("arena.team-battle"), 672, y, White);
        }
        text(app, Say("arena.prize"), 192, 272, Muted);
        // A negative entry means the prize has no icon; its name is still written.
        if (tougijyou_syouhin_icon_tbl[bout] is >= 0 and var icon) draw_ptn_sub(app, icon, 272, 267, 50, 50, 0);
        text(app, (japan ? tougijyou_syouhin_list : e_tougijyou_syouhin_list)[bout, 0], 312, 272, White);
        text(app, Say("arena.rules"), 192, 306, Muted);
        text(app, (japan ? tougijyou_jyouken_list : e_tougijyou_jyouken_list)[bout], 336, 306, White);
        text(app, Say("arena.please-select-a-difficulty"), 480, 380, White, CentredShadow);
    }

    void arena_level_draw(GameLib app, int level)
    {
        // Boxes start at 1, 322 and 643, each 316 wide with a gap of 5. The bout is worked out
        // from level, not by arena_bout, because all three are drawn and not just the selected
        // one.
        int x = 1 + 321 * level, bout = app.selEqu * 3 + level;
        var open = bout_open(app, bout);
        // Under the question or the notice no level is lit, and below none is given its key
        // either.
        var lit = level == app.selMnu && app.selGrp == ArenaLevels;
        draw_win_cur_area(app, x, 414, 316, 144, lit ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, open ? 100 : 50,
            open && app.selGrp == ArenaLevels ? KEY_DIR_0 + level : 0);
        // A closed one is dark with the cursor on it, too: only the frame tells.
        if (lit) window_draw(app, x, 414, 316, 144, WindowFrameOnly, SchemeFrameOnly, 100);
        var colour = !open ? Grey : lit ? Golden : White;
        set_font_type2(36);
        text(app, (japan ? tougijyou_level_tbl : e_tougijyou_level_tbl)[level], x + 158, 431, colour, CentredShadow);
        set_font_type2(24);
        // Column 0 holds the suggested level, column 1 the fee, the same entry that arena_start
        // charges.
        var suggested = get_str_large_num(app, tougijyou_info_tbl[bout, 0], 1);
        text(app, Say("arena.level", suggested), x + 158, 483, colour, CentredShadow);
        text(app, Say("arena.fee"), x + 38, 516, colour);
        draw_kazu_str_sub(app, tougijyou_info_tbl[bout, 1], 1, x + (japan ? 230 : 206), 516, 1, Shadow, -1);
        text(app, Say("arena.prize-gold"), x + (japan ? 254 : 230), 516, colour);
    }
}
