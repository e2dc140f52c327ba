/*
 * Lists a member's skills for the button chosen on the status screen, which selSys still names.
 * Button 0 has element tabs and a list for each, the other two a single list. selPos tells whether
 * the party's panels, the list or the tabs have the cursor, and menu_stat_skill_ctrl passes the
 * input on accordingly. Changing the member or the tab refills the list and moves selPos, so the
 * key handlers set it again afterwards to stay where they were.
 */
namespace Velmoria;

// The skill lists behind the three buttons of the status screen. They only show.
public sealed partial class gameSystem
{
    // Which part has the cursor (selPos).
    const int OnPanels = 0, OnList = 1, OnElements = 2;

    static int status_skill_page(GameLib app) => app.selSys == 2 ? 6 : 8;

    public void menu_stat_skill_init(GameLib app)
    {
        // selGrp becomes the element tab from here on, so the page waits in selEqu for
        // menu_stat_skill_ret. selOpt keeps the member for the same method, which has to know
        // whether another portrait is needed.
        app.selEqu = app.selGrp;
        app.selUse = 0;
        app.selOpt = app.show_chr;
        slide_init(app);
        status_skills_list(app);
        add_menu(menu_stat_skill_ctrl, menu_stat_skill_draw, menu_stat_skill_ret);
    }

    /// <summary>Lists the skills of the member shown, from the first element on.</summary>
    void status_skills_list(GameLib app)
    {
        var chr = shown_chr(app);
        // After a change from a hero to a guest the button may no longer exist: 2 becomes 0, and
        // the element tabs open instead.
        app.selSys = Math.Min(app.selSys, status_buttons(app) - 1);
        app.selGrp = 0;
        if (app.selSys == 0)
        {
            use_zoku_set(app, chr, 1);
            status_element_open(app, 0);
            return;
        }
        app.itemIdx = app.itemIdxSta = 0;
        use_skill_list_set(app, 0, chr, app.selSys == 1 ? 3 : 7);
        // The cursor does not start in an empty list; it goes to the panels, from where another
        // member can be chosen.
        app.selPos = (short)(app.have_item_list_max > 0 ? OnList : OnPanels);
    }

    void status_element_open(GameLib app, int tab)
    {
        app.selGrp = tab;
        app.itemIdx = app.itemIdxSta = 0;
        use_skill_list_set(app, 1 << app.use_zoku_tbl[tab], shown_chr(app), 2);
        sel_ctrl_init(app, 1, tab, app.use_zoku_max);
        app.selPos = (short)(app.have_item_list_max > 0 ? OnList : OnElements);
    }

    public void menu_stat_skill_ctrl(GameLib app)
    {
        var tapped = app.menu_pos_spd_x == 0 ? tapped_button(app) : -1;
        if (app.selSys == 0 && tapped >= 0 && tapped < app.use_zoku_max)
        {
            if (tapped == app.selGrp) return;
            sound(app, SoundCursor);
            status_element_open(app, tapped);
        }
        else if (tapped is >= 13 and < 17 && tapped - 13 < app.player_max && tapped - 13 != app.show_chr) status_member_change(app, tapped - 13);
        else
        {
            var page = status_skill_page(app);
            var rowTapped = tapped >= RowsBelowIcons && tapped < RowsBelowIcons + page;
            // The focus moves before the input is handed on, so that the tap or key that called
            // for the list is handled by status_list_ctrl in this same call.
            if (app.selPos != OnList && app.have_item_list_max > 0 && (rowTapped || list_takes_over(app, page, RowsBelowIcons))) app.selPos = OnList;
            if (app.selPos == OnElements) status_elements_ctrl(app);
            else if (app.selPos == OnPanels) status_panels_ctrl(app);
            else status_list_ctrl(app);
        }
    }

    void status_member_change(GameLib app, int slot)
    {
        sound(app, SoundCursor);
        app.show_chr = (sbyte)slot;
        slide_init(app);
        status_skills_list(app);
    }

    void status_focus(GameLib app, int part)
    {
        sound(app, SoundCursor);
        app.selPos = (short)part;
    }

    void status_elements_ctrl(GameLib app)
    {
        var tab = sel_ctrl(app);
        if (tab != app.selGrp)
        {
            status_element_open(app, tab);
            // status_element_open puts the cursor on a list with entries; it returns to the tabs
            // so that left and right can go on through the elements.
            app.selPos = OnElements;
        }
        else if ((app.joyTrg & _KEY_DIR_UP) != 0) status_focus(app, OnPanels);
        else if ((app.joyTrg & _KEY_DIR_DOWN) != 0)
        {
            status_focus(app, app.have_item_list_max > 0 ? OnList : OnPanels);
            app.itemIdx = app.itemIdxSta;
        }
    }

    void status_list_ctrl(GameLib app)
    {
        // Answers for a tapped or chosen row are left without a case, so confirming a skill here
        // casts nothing.
        switch (paged_list_ctrl(app, status_skill_page(app) / 2, RowsBelowIcons))
        {
            case ListAnswer.Above: status_focus(app, app.selSys == 0 ? OnElements : OnPanels); break;
            case ListAnswer.Below: status_focus(app, OnPanels); break;
        }
    }

    /// <summary>
    /// The skill's number without its last digit selects the rank to compare: skill 37 asks
    /// CastableRank for 3. A rank equal to the skill's own is enough.
    /// </summary>
    bool can_cast(GameLib app, int chr, int skill) => CastableRank(app, chr, skill / 10) >= skill_data_tbl[skill][SkillRank];

    void status_panels_ctrl(GameLib app)
    {
        var step = (app.joyTrg & _KEY_DIR_LEFT) != 0 ? app.player_max - 1 : (app.joyTrg & _KEY_DIR_RIGHT) != 0 ? 1 : 0;
        if (step != 0)
        {
            var slot = (app.show_chr + step) % app.player_max;
            // In a party of one both directions lead back to slot 0, and the list stays as it is.
            if (slot == app.show_chr) return;
            status_member_change(app, slot);
            app.selPos = OnPanels;
        }
        else if ((app.joyTrg & _KEY_DIR_UP) != 0)
        {
            if (app.have_item_list_max > 0)
            {
                status_focus(app, OnList);
                app.itemIdx = list_bottom(app, status_skill_page(app), 0);
            }
            else if (app.selSys == 0) status_focus(app, OnElements);
        }
        else if ((app.joyTrg & _KEY_DIR_DOWN) != 0)
        {
            if (app.selSys == 0) status_focus(app, OnElements);
            else if (app.have_item_list_max > 0)
            {
                status_focus(app, OnList);
                app.itemIdx = app.itemIdxSta;
            }
        }
    }

    public void menu_stat_skill_draw(GameLib app)
    {
        if (app.battle_flg)
        {
            chr_skill_draw(app, SkillsBattle);
            return;
        }
        chr_skill_draw(app, SkillsStatus);
        // The strip gives way while a target is being chosen. A cursor of -1 matches no slot, so
        // no panel is lit when the focus is elsewhere.
        if ((app.mnuFlg & MenuSkillTarget) == 0) member_strip_draw(app, app.selPos == OnPanels && focus_shown(app) ? app.show_chr : -1);
    }

    /// <summary>The party's panels as keys, with the member shown framed.</summary>
    void member_strip_draw(GameLib app, int cursor)
    {
        // Panels lie 200 apart and the row is centred on 480: four start at 80, three at 180. The
        // limit of four matches the keys 13 to 16 that the control method accepts.
        var x = 480 - 100 * Math.Min((int)app.player_max, 4);
        for (var slot = 0; slot < Math.Min((int)app.player_max, 4); slot++, x += 200)
        {
            draw_ptn_sub(app, 251, x, StripTop, 2112, 100, 0);
            ply_stat_one_draw(app, x, StripTop, slot, 5, slot == cursor ? 1 : 0);
            if (slot == app.show_chr) portrait_frame_draw(app, x, StripTop);
            sys_key_req(KEY_DIR_13 + slot, x, StripTop, 190, 90, KEY_DRAW_PROC, KEY_ON_PROC);
        }
    }

    public void menu_stat_skill_ret(GameLib app)
    {
        app.selPos = OnPanels;
        // The member may be a guest by now, who has fewer pages.
        app.selGrp = Math.Min(app.selEqu, status_pages(app) - 1);
        // The element tabs may have used the cursor of sel_ctrl, so it is set up anew for the
        // buttons, on the one whose list was shown last.
        status_buttons_cursor(app, app.selSys);
        if (app.selOpt != app.show_chr) menu_stat_img_req(app, shown_chr(app));
        kill_menu();
    }
}
