/*
 * Runs the formation screen, whose two tabs lead to the places of the party and to the tactics of
 * its members. menu_senryaku_init registers the control, draw and return handlers, which pass
 * their work on to the open page. selEqu holds the open page, selOpt the tab under the cursor, and
 * selOptSta is 1 while the keys belong to the page and 0 while they belong to the tabs. On the
 * formation page selCurPos is the slot of the member picked up, or -1; keys, taps and drags all
 * end in formation_confirm, which alone writes the new order.
 */
namespace Velmoria;

// Two pages behind two tabs: who stands where, and how each member fights by itself.
public sealed partial class gameSystem
{
    const int PageFormation = 0, PageTactics = 1, FormationTabs = KEY_DIR_20;

    public void menu_senryaku_init(GameLib app)
    {
        app.selGrp = app.selEqu = app.genCnt = app.selOpt = 0;
        app.sftKeyChg = 3;
        app.selMnu = EntryFormationOpen;
        menu_narabi_init(app);
        // Whoever taps wants the page, whoever presses a key sees the tabs first.
        app.selOptSta = (app.joyTrg & _KEY_DIR_SELECT) != 0 ? 0 : 1;
        add_menu(menu_senryaku_ctrl, menu_senryaku_draw, menu_senryaku_ret);
    }

    public void menu_senryaku_ctrl(GameLib app)
    {
        var button = tapped_button(app);
        var tab = button + KEY_DIR_0 - FormationTabs;
        // A click takes over from the keys, and so does the mouse when it comes to the page.
        if (button >= 0 || pointedButton >= 0 && pointedButton < FormationTabs - KEY_DIR_0) app.selOptSta = 1;
        // A tap on a tab opens its page at once, while the keys only move selOpt until select
        // confirms it.
        if (tab is 0 or 1)
        {
            app.selOpt = tab;
            formation_page_open(app);
        }
        else if (app.selOptSta == 1)
        {
            if (app.selEqu == PageFormation) menu_narabi_ctrl(app);
            else menu_tactics_ctrl(app);
        }
        else if ((app.joyTrg & _KEY_DIR_SELECT) != 0) formation_page_open(app);
        else if ((app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            sound(app, SoundCursor);
            app.selOpt ^= 1;
        }
        else if ((app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            sound(app, SoundCursor);
            app.selOptSta = 1;
            // Up enters the page from below and down from above: with four members, up lands on
            // row 3 and down on row 0. The tactics page has one row more, hence player_max without
            // the -1.
            var last = (app.joyCnt & _KEY_DIR_UP) != 0;
            if (app.selEqu == PageFormation) formation_cursor(app, last ? app.player_max - 1 : 0);
            else tactics_row(app, last ? app.player_max : 0);
        }
    }

    void formation_page_open(GameLib app)
    {
        // Opening the page again would run its init, which resets the cursor and forgets a member
        // picked up.
        if (app.selEqu == app.selOpt) return;
        sound(app, SoundConfirm);
        app.sub_cock_draw_cancel_flg = 0;
        app.selMnu = EntryFormationOpen + app.selOpt;
        app.selEqu = app.selOpt;
        if (app.selEqu == PageFormation) menu_narabi_init(app);
        else menu_tactics_init(app);
    }

    public void menu_senryaku_draw(GameLib app)
    {
        app.shadow_col = 0;
        screen_tabs_draw(app, AskFormation, app.selEqu, FormationTabs, room: app.selEqu == PageFormation);
        if (app.selEqu == PageFormation) menu_narabi_draw(app);
        else menu_tactics_draw(app);
    }

    public void menu_senryaku_ret(GameLib app)
    {
        if (return_is_taken(app)) return;
        app.menu_title = "Menu";
        if (app.btl_jump != 0)
        {
            battle_menu_return(app);
            kill_menu();
            return;
        }
        // A page may use the return for itself, as menu_narabi_ret does to cancel a pick-up. Only
        // a changed delegate_idx shows that the screen was closed, and only then is the cursor of
        // the main menu restored.
        var depth = delegate_idx;
        if (app.selEqu == PageFormation) menu_narabi_ret(app);
        else menu_tactics_ret(app);
        if (delegate_idx == depth) return;
        leader_walks(app);
        app.selMnu = EntryFormation;
        menu_grid_cursor(app);
        app.sftKeyChg2 = 0;
        app.selSys = app.selGrp = app.selOpt = 0;
    }

    /// <summary>The field shows the leader.</summary>
    static void leader_walks(GameLib app) => app.image_ptn[1] = (short)(app.scr_hensu[SV_PARTY] + 53);

    public void menu_narabi_init(GameLib app)
    {
        app.sftKeyChg = 3;
        app.selCurPos = -1;
        narabi_chk(app);
        formation_cursor(app, 0);
        app.menu_title = "Formation";
    }

    /// <summary>
    /// The column is stored by character, not by slot, so it follows a member whose slot changes.
    /// It comes back by reference, and callers write through it.
    /// </summary>
    static ref short formation_column(GameLib app, int slot) => ref app.scr_hensu[SV_FORMATION + app.scr_hensu[SV_PARTY + slot]];

    void formation_cursor(GameLib app, int row)
    {
        app.selPos = (short)row;
        app.selSubPos = formation_column(app, row);
        sel_ctrl_init(app, 2, row, app.player_max);
    }

    /// <summary>The member on whom the mouse or a finger went down, -1 none yet, -2 beside them all; and the place over which it is held.</summary>
    int heldMember = -1, heldOver = -1;

    /// <summary>Stands in heldMember once somebody has gone back while he dragged: letting go then picks up nobody else.</summary>
    const int DragGivenUp = -3;

    /// <summary>Who is dragged off his place is picked up, and put down where the mouse lets go; true while that is under way.</summary>
    bool formation_drag(GameLib app)
    {
        // While the pointer is down, heldOver is renewed in each step, because the release is
        // judged by the last place seen.
        if (touch_pos_x[0] >= 0)
        {
            heldOver = formation_place_at(app, key_newx[0] - screen_ofx, key_newy[0] - screen_ofy);
            // Decided once, when the press begins. Places count as 2 * slot + column, so 5 is slot
            // 2, column 1. A press on an empty place, or while somebody is already picked up,
            // gives -2, and sliding onto a member later starts no drag.
            if (heldMember == -1) heldMember = app.selCurPos == -1 && heldOver >= 0 && heldOver % 2 == formation_column(app, heldOver / 2) ? heldOver / 2 : -2;
            if (heldMember < 0) return false;
            // The pick-up waits until the pointer reaches a different place, so a plain tap is
            // left to menu_narabi_ctrl. Leaving the places altogether gives -1 and doesn't count.
            if (app.selCurPos == -1 && heldOver >= 0 && heldOver != 2 * heldMember + formation_column(app, heldMember)) pick_up_or_put_down(2 * heldMember + formation_column(app, heldMember));
            return app.selCurPos != -1;
        }
        // Released beside the places, the member stays picked up and can still be put down by key
        // or tap.
        var dropped = heldMember >= 0 && app.selCurPos == heldMember ? heldOver : -1;
        // After a cancelled drag the release counts as handled too; otherwise it could be read as
        // a tap and pick somebody up.
        var ends = dropped >= 0 || heldMember == DragGivenUp;
        heldMember = -1;
        if (dropped >= 0) pick_up_or_put_down(dropped);
        return ends;

        void pick_up_or_put_down(int place)
        {
            (app.selPos, app.selSubPos) = ((short)(place / 2), (short)(place % 2));
            formation_confirm(app);
        }
    }

    /// <summary>
    /// Uses the same areas as the buttons in menu_narabi_draw, 78 by 87 with the top at 98 - 21 =
    /// 77, so both must change together. For x 770 and y 260, row 2 begins at y 251 and its column
    /// 1 at x 766, which gives place 5.
    /// </summary>
    static int formation_place_at(GameLib app, int x, int y)
    {
        for (var place = 0; place < 2 * app.player_max; place++)
            if (x - 626 - 5 * (place / 2) - 130 * (place % 2) is >= 0 and < 78 && y - 77 - 87 * (place / 2) is >= 0 and < 87) return place;
        return -1;
    }

    public void menu_narabi_ctrl(GameLib app)
    {
        // The drag goes first, so that a release which ends it isn't also handled as a tap in the
        // same step.
        if (formation_drag(app)) return;
        var cell = tapped_button(app);
        var picked = app.selCurPos != -1;
        if (cell >= 0 && cell / 2 < app.player_max)
        {
            app.selPos = (short)(cell / 2);
            app.selSubPos = picked ? (short)(cell % 2) : formation_column(app, cell / 2);
            formation_confirm(app);
        }
        else if ((app.joyTrg & _KEY_DIR_SELECT) != 0) formation_confirm(app);
        else if ((app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            var row = app.selPos + ((app.joyCnt & _KEY_DIR_UP) != 0 ? -1 : 1);
            sound(app, SoundCursor);
            // Past either end the keys go back to the tabs, with the cursor on the tactics tab. A
            // member picked up stays so.
            if (row < 0 || row >= app.player_max)
            {
                app.selOpt = PageTactics;
                app.selOptSta = 0;
                return;
            }
            app.selPos = (short)row;
            // With nobody picked up the cursor can only rest on members, so it jumps to the column
            // of the one in this row.
            if (!picked) app.selSubPos = formation_column(app, row);
        }
        else if (picked && (app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            app.selSubPos ^= 1;
            sound(app, SoundCursor);
        }
    }

    /// <summary>Picks a member up, or puts it down: on another's own place the two change places entirely.</summary>
    void formation_confirm(GameLib app)
    {
        int row = app.selPos, from = app.selCurPos;
        // While the party walks in two halves, both who lead them keep their rows.
        if (PartyIsApart(app) && from != -1 && from != row && Math.Min(from, row) < 2)
        {
            // Slots 0 and 1 are the leaders: changing 1 with 3 is refused, 2 with 3 is allowed,
            // and so is a new column in the own row. The member stays picked up after a refusal.
            refuse(app, Say("formation.halves-are-led"));
            return;
        }
        sound(app, SoundConfirm);
        if (from == -1)
        {
            app.selCurPos = row;
            app.selCurSubPos = formation_column(app, row);
            return;
        }
        // Both references are taken before the slots change and go on pointing at the same two
        // characters.
        ref var moved = ref formation_column(app, from);
        ref var met = ref formation_column(app, row);
        // If A in slot 0, column 0 is put on C in slot 2, column 1, they trade columns here and
        // slots below, so each stands exactly where the other stood. Put on the empty place beside
        // C, A takes that column and C keeps its own in slot 0.
        if (row != from && app.selSubPos == met) (moved, met) = (met, moved);
        else moved = app.selSubPos;
        (app.scr_hensu[SV_PARTY + from], app.scr_hensu[SV_PARTY + row]) = (app.scr_hensu[SV_PARTY + row], app.scr_hensu[SV_PARTY + from]);
        app.selCurPos = -1;
    }

    public void menu_narabi_ret(GameLib app)
    {
        // Nothing is written to the party before a member is put down, so cancelling only moves
        // the cursor back and forgets the pick-up.
        if (app.selCurPos != -1)
        {
            formation_cursor(app, app.selCurPos);
            app.selCurPos = -1;
            if (heldMember >= 0) heldMember = DragGivenUp;
            return;
        }
        leader_walks(app);
        app.selSys = app.genCnt = 0;
        app.sub_cock_draw_cancel_flg = 0;
        kill_menu();
    }

    public void menu_narabi_draw(GameLib app)
    {
        var picked = app.selCurPos != -1;
        int leader = app.scr_hensu[SV_PARTY];
        window_draw(app, 6, 12, 948, 43, WindowBand, 1, 100);
        window_draw(app, 71, 94, 529, 84, WindowBand, 4, 100);
        window_draw(app, 71, 203, 529, 120, WindowBand, 4, 100);
        window_draw(app, 71, 348, 529, 84, WindowBand, 4, 100);
        text(app, picked ? Say("formation.select-a-space-to") : Say("formation.select-a-character-to"),
            480, 20, Soft, CentredShadow);
        text(app, Say("formation.leader"), 335, 106, Golden, CentredShadow);
        text(app, get_chr_name(app, leader), 335, 142, White, CentredShadow | Strong);
        text(app, Say("formation.leader-ability"), 335, 215, Golden, CentredShadow);
        var ability = (japan ? jinkei_setumei_tbl : e_jinkei_setumei_tbl)[leader];
        text(app, ability, 335, 251, White, CentredShadow);
        text(app, Say("formation.vanguard-damage-dealt-and"), 335, 360, White, CentredShadow);
        text(app, Say("formation.rearguard-damage-dealt-and"), 335, 396, White, CentredShadow);
        if (app.player_max < 4 && ability != "") text(app, Say("formation.needs-four"), 335, 287, White, CentredShadow);
        for (var row = 0; row < app.player_max; row++)
        {
            for (var column = 0; column < 2; column++)
            {
                int x = 626 + 5 * row + 130 * column, y = 98 + 87 * row, mode = row == 0 ? WindowBlock : WindowButton;
                // Two places can be lit at once: the one under the cursor, if the page has the
                // keys, and the one the picked-up member came from.
                var lit = row == app.selPos && column == app.selSubPos && app.selOptSta == 1 && focus_shown(app)
                    || picked && row == app.selCurPos && column == app.selCurSubPos;
                window_draw(app, x, y, 78, 66, lit ? mode | WindowPulse : mode, lit ? 4 : 0, 100);
                // Whoever stands there is taller than the place.
                if (picked || column == formation_column(app, row)) sys_key_req(KEY_DIR_0 + 2 * row + column, x, y - 21, 78, 87, KEY_DRAW_PROC, KEY_ON_PROC);
            }
            // Drawn after both places of the row, so that their windows don't cover the member.
            formation_member_draw(app, row, picked && row == app.selCurPos);
        }
    }

    /// <summary>A member walks on the spot, towards the player when it was picked up.</summary>
    void formation_member_draw(GameLib app, int row, bool picked)
    {
        int chr = app.scr_hensu[SV_PARTY + row], x = 638 + 5 * row + 130 * formation_column(app, row);
        var cut = chr_ptn.AsSpan(chr_pat_get_sub(app, 53 + chr, picked ? 3 : 2, app.sysTim % 24) * 6, 6);
        // The flag is shared by other drawing, so it is set for this one call only.
        chr_draw_scale_half_flg = 1;
        IdrawImageNumCut(0, x, 98 + 88 * row - cut[5], cut[0], cut[1], cut[2], cut[3]);
        chr_draw_scale_half_flg = 0;
    }
}
