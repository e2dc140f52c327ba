/*
 * Shows the journal by filling the shared list record with the quests of one tab and paging
 * through it one entry at a time. selOpt is the tab under the cursor, selSys the tab that is
 * loaded, and selOptSta tells whether the keys act on the page (1) or on the tabs (0).
 * menu_memo_ctrl passes each step to the tabs or to menu_quest_ctrl, and calls menu_quest_init
 * when the two tab values differ. Drawing reads the same list, the slide offset and the jump
 * target, so during a slide two pages are drawn side by side.
 */
namespace Velmoria;

// The journal: two tabs (main story, extra quests), one quest a page.
public sealed partial class GameLib
{
    /// <summary>The tab whose quests are listed.</summary>
    public int show_quest;
}

public sealed partial class gameSystem
{
    /// <summary>
    /// The values serve as tab positions and also as the mode for set_quest_list and get_now_quest,
    /// where 0 means the main quests.
    /// </summary>
    const int MainStory = 0, ExtraQuests = 1;
    const int QuestTabsY = 94, QuestsPerTab = 10;

    public void menu_memo_init(GameLib app)
    {
        // Set before menu_quest_init, which takes the tab to load from selSys.
        app.selSys = MainStory;
        app.selOptSta = 1;
        memo_tab_cursor(app, MainStory);
        menu_quest_init(app);
        add_menu(menu_memo_ctrl, menu_memo_draw, menu_memo_ret);
    }

    void memo_tab_cursor(GameLib app, int tab)
    {
        app.selOpt = tab;
        sel_ctrl_sub_init(app, 1, tab, 2, 1, 1);
    }

    public void menu_memo_ctrl(GameLib app)
    {
        var button = tapped_button(app);
        // Button 0 is the jump button and the tabs are keyed from 1 on, so tab is 0 or 1 for a tab
        // and negative without a tap.
        var tab = button - 1;
        // A click, or a key that turns pages, takes over from the arrows, wherever they are.
        var turns = app.have_item_list_max > 1 && (app.joyTrg & (_KEY_DIR_SC_UP | _KEY_DIR_SC_DN)) != 0;
        if (app.selOptSta == 0 && (button >= 0 || turns || quest_page_turns(app))) app.selOptSta = 1;
        if (tab is 0 or 1 && tab != app.selOpt)
        {
            sound(app, SoundConfirm);
            memo_tab_cursor(app, tab);
        }
        else if (app.selOptSta != 0)
        {
            // A tap on the tab already open also ends up here. selOpt still equals selSys, so
            // there is nothing to reload.
            menu_quest_ctrl(app);
            return;
        }
        else if ((app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            sound(app, SoundCursor);
            app.selOptSta = 1;
        }
        else app.selOpt = sel_ctrl(app);
        // Reloading would put the reader back on the opening page, so it happens on a real change
        // of tab alone.
        if (app.selOpt == app.selSys) return;
        app.selSys = app.selOpt;
        menu_quest_init(app);
    }

    public void menu_memo_ret(GameLib app)
    {
        menu_grid_cursor(app);
        app.menu_title = "Menu";
        app.sub_cock_draw_cancel_flg = 0;
        // The pad screen uses the same field as an offset, so the count of open quests is not left
        // behind in it.
        app.genCnt = 0;
        kill_menu();
    }

    /// <summary>Lists the quests of the tab and opens the one that matters most.</summary>
    public void menu_quest_init(GameLib app)
    {
        app.show_quest = app.selSys;
        app.sftKeyChg = 3;
        app.sftKeyChg2 = 0;
        app.selCurPos = -1;
        set_quest_list(app, app.show_quest);
        // Needs the list and show_quest set above. An empty list gives -1, which becomes 0;
        // readers of the list must still check its length. Both indices are equal because a page
        // holds one quest.
        app.itemIdx = app.itemIdxSta = Math.Max(get_top_quest_no(app), 0);
        app.menu_title = app.show_quest == MainStory ? "Story" : "Quest";
        app.genCnt = 0;
        // Counted for the extra quests alone, as quest_jump_open judges the main story by
        // position.
        if (app.show_quest == ExtraQuests)
            for (var i = 0; i < app.have_item_list_max; i++)
                if (quest_state(app, i) == QuestOpen) app.genCnt++;
        slide_init(app);
        app.sub_cock_draw_cancel_flg = 1;
    }

    /// <summary>
    /// Takes an index into the list, not a quest number; quest_page_draw has the number and reads
    /// the flag directly.
    /// </summary>
    static int quest_state(GameLib app, int entry) => app.scr_flg[SF_QUEST + app.have_item_list[entry]];

    /// <summary>Is there another open quest to jump to?</summary>
    static bool quest_jump_open(GameLib app)
    {
        if (app.have_item_list_max == 0) return false;
        if (app.show_quest == MainStory) return app.itemIdx < app.have_item_list_max - 1;
        // With two open quests there is always another one. With a single open quest the jump is
        // offered just from the other pages, since it would otherwise lead to the page already
        // shown.
        return app.genCnt > 1 || app.genCnt == 1 && quest_state(app, app.itemIdx) != QuestOpen;
    }

    public void menu_quest_ctrl(GameLib app)
    {
        var n = app.have_item_list_max;
        // Keys are ignored in a step that turns the page, while page_slide_end runs either way.
        if (!quest_page_turns(app)) quest_keys(app, n);
        page_slide_end(app, 1, n);
    }

    /// <summary>
    /// The page size is 1. For the main story the last argument is the ten quests that
    /// quest_tabs_draw puts under one tab.
    /// </summary>
    bool quest_page_turns(GameLib app) => page_turn_ctrl(app, app.itemIdxSta, 1, app.have_item_list_max, app.show_quest == MainStory ? QuestsPerTab : 1);

    void quest_keys(GameLib app, int n)
    {
        // Tapped or scrolling keys count just when none of KeysHeld is down; the select key works
        // regardless.
        var quiet = (app.joyCnt & KeysHeld) == 0;
        if (quiet && get_sc_key_idx(app.joyTrg) == 0 || (app.joyTrg & _KEY_DIR_SELECT) != 0)
        {
            if (!quest_jump_open(app)) return;
            // Searches forwards from the entry after this one and wraps round: with four entries,
            // index 2 shown and only 0 open, it tries 3 and then finds 0.
            var target = get_quest_no_end_num(app, app.scr_flg, app.itemIdx, 1);
            if (target < 0) target = n - 1; // all is told
            sound(app, SoundConfirm);
            slide_start(app, -1, target);
        }
        else if ((app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            sound(app, SoundCursor);
            app.selOptSta = 0;
            memo_tab_cursor(app, app.selSys);
        }
        else if (n > 1 && ((app.joyCnt & _KEY_DIR_LEFT) != 0 || quiet && (app.joyTrg & _KEY_DIR_SC_UP) != 0))
        {
            sound(app, SoundCursor);
            // The last argument is the page to jump to, -1 meaning the neighbour. From the first
            // page this wraps to the last, and the right key does the reverse.
            slide_start(app, 1, app.itemIdxSta == 0 ? n - 1 : -1);
        }
        else if (n > 1 && ((app.joyCnt & _KEY_DIR_RIGHT) != 0 || quiet && (app.joyTrg & _KEY_DIR_SC_DN) != 0))
        {
            sound(app, SoundCursor);
            slide_start(app, -1, app.itemIdxSta == n - 1 ? 0 : -1);
        }
    }

    public void menu_memo_draw(GameLib app)
    {
        app.shadow_col = 0;
        screen_name_draw(app, menu_name(EntryMemo), 34);
        menu_quest_draw(app);
        app.shadow_col = 0;
        screen_tabs_draw(app, AskMemo, app.selSys, KEY_DIR_1);
        if (app.selOptSta != 0) into_list_draw(app, 480, 506, ArrowDown); // the keys are in the page: the frame only tells which tab is open
    }

    public void menu_quest_draw(GameLib app)
    {
        int n = app.have_item_list_max, offset = app.menu_pos_add_x, jump = app.menu_flick_jump_idx;
        window_draw(app, 24, 130, 916, 410, WindowBand, 1, 100);
        if (n == 0)
        {
            text(app, app.show_quest == MainStory ? Say("quest.the-story-has-yet")
                : Say("quest.no-subquests-available"), 480, 329, White, CentredShadow);
            return;
        }
        // The second page in view: the jump target, or the neighbour on the side being uncovered.
        // A negative offset at index 3 gives 4, and the clamp keeps the ends inside the list.
        var other = jump >= 0 ? jump : Math.Clamp(app.itemIdxSta - Math.Sign(offset), 0, n - 1);
        quest_tabs_draw(app, n, other);
        setClipPush();
        if (offset != 0) setClip(28, 130, 908, 410);
        quest_page_draw(app, app.have_item_list[app.itemIdxSta], 24 + offset);
        // Lies one SlideDistance from the first page, against the direction of the shift: at
        // offset -200 it stands at 24 - 200 + SlideDistance.
        if (offset != 0) quest_page_draw(app, app.have_item_list[other], 24 + offset - Math.Sign(offset) * SlideDistance);
        // Balances setClipPush before any return below, so the clip does not reach later drawing.
        setClipPop();
        if (n < 2) return;
        drag_area_whole_screen();
        if (quest_jump_open(app)) quest_jump_draw(app);
        page_arrows_draw(app);
    }

    /// <summary>Tabs above the page; the many main quests share one for every ten.</summary>
    void quest_tabs_draw(GameLib app, int n, int other)
    {
        var offset = app.menu_pos_add_x;
        var jumps = app.menu_flick_jump_idx >= 0;
        if (app.show_quest == ExtraQuests)
        {
            page_window_draw(app, 480, QuestTabsY, TabWidth, TabStep, n, jumps ? other : app.itemIdxSta, jumps ? 0 : offset, SlideDistance);
            return;
        }
        int tab = app.itemIdxSta / QuestsPerTab, next = other / QuestsPerTab;
        // Rounds the tab count up: 23 quests need (23 + 9) / 10 = 3 tabs. The tabs slide only when
        // the neighbour lies under another one, as from index 9 to 10; a jump shows its goal at
        // once.
        page_window_draw(app, 480, QuestTabsY, TabWidth, TabStep, (n + QuestsPerTab - 1) / QuestsPerTab, jumps ? next : tab,
            jumps || next == tab ? 0 : offset, SlideDistance);
        __setColor(app, White);
        draw_kazu_str_sub(app, (jumps ? other : app.itemIdxSta) + 1, 1, 776, QuestTabsY, 1, Shadow, 16);
        sign_number(app, "／", 800, n, 864, QuestTabsY);
    }

    void quest_jump_draw(GameLib app)
    {
        var lit = app.selOptSta != 0 && focus_shown(app);
        var str = app.show_quest == MainStory ? Say("quest.current") : Say("quest.current-subquests");
        window_draw(app, 640, 15, 300, 60, lit ? WindowButton | WindowPulse : WindowButton, lit ? 4 : 0, 100);
        text(app, str, 790, 33, lit ? Golden : White, CentredShadow | Strong);
        // Registers key 0, which quest_keys answers in the same way as the select key.
        sys_key_req(KEY_DIR_0, 640, 15, 300, 60, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    void quest_page_draw(GameLib app, int quest, int x)
    {
        var main = app.show_quest == MainStory;
        var lines = quest_text(app, quest);
        var place = Array.IndexOf(quest_narabi_tbl, (short)quest);
        // Both kinds count from 1. The extra quests follow the 96 main ones in the table, so place
        // 96 is number 1.
        var number = get_str_large_num(app, main ? place + 1 : place - MainQuests + 1, 2);
        Centre((main ? Say("quest.main-quest") : Say("quest.subquest")) + number, 18, Muted);
        Centre((japan ? quest_name_tbl : e_quest_name_tbl)[quest], 63, Golden);
        if (main)
        {
            for (var i = 0; i < lines.Length; i++) Line(i, 109 + 30 * i);
            // Of the main quests just the first open one shows the way. get_now_quest also mends
            // the quest states, so this drawing step can write to scr_flg.
            if (quest == get_now_quest(app, app.scr_flg, MainStory)) way_draw(app, x + 168, 370);
            return;
        }

        switch (app.scr_flg[SF_QUEST + quest])
        {
            case QuestAgain: text(app, Say("quest.available"), x + 86, 143, 0x00FF00, CentredShadow); break;
            case QuestResolved: text(app, Say("quest.resolved"), x + 86, 143, Cyan, CentredShadow); break;
        }
        // The text of an extra quest has fixed places: 0 client, 1 location, 2 to 4 description, 5
        // and 6 reward. The length checks keep a shorter text from being read past its end.
        if (lines.Length > 1)
        {
            var width = str_getWidth(Say("quest.location"));
            text(app, Say("quest.client"), x + 168, 239, Muted);
            text(app, Say("quest.location-heading"), x + 168, 269, Cyan);
            for (var i = 0; i < 2; i++) text(app, (japan ? "：" : ":") + get_pname_chg(app, lines[i]), x + 168 + width, 239 + 30 * i, White);
        }
        if (lines.Length > 4)
            for (var i = 2; i < 5; i++) Line(i, 109 + 30 * i);
        Centre(Say("quest.reward"), 258, Muted);
        if (lines.Length > 7)
            for (var i = 5; i < 7; i++) Centre(lines[i], 138 + 30 * i, White);
        hunt_draw(app, quest, x + 168, 479);

        // Heights count from the top of the frame at 130, and x + 456 is the middle of the screen
        // when the page rests at 24. Line differs in that it also fills in %P0 to %P3.
        void Centre(string str, int y, int colour) => text(app, get_pname_chg(app, str), x + 456, 130 + y, colour, CentredShadow);
        void Line(int line, int y) => text(app, get_quest_setumei_chg(app, lines[line]), x + 168, 130 + y, White);
    }

    /// <summary>Where the story goes on, for whoever has never been there or has not played for a month.</summary>
    void way_draw(GameLib app, int x, int y)
    {
        int goal = app.scr_hensu[SV_WORLD_DEST];
        // way_text uses the goal as a table index, so one outside the table draws nothing.
        if (goal < 0 || goal >= point_place_tbl.Length) return;
        text(app, Say("quest.location-heading"), x, y, Cyan);
        text(app, (japan ? "：" : ": ") + PlaceName(goal), x + str_getWidth(Say("quest.location-heading")), y, White);
        var lines = way_text(app, goal);
        for (var i = 0; i < lines.Length; i++) text(app, lines[i], x, y + 30 * (i + 1), White);
    }

    /// <summary>How many monsters an accepted hunt still asks for.</summary>
    void hunt_draw(GameLib app, int quest, int x, int y)
    {
        for (var hunt = 0; hunt < sub_quest_mon_cnt.GetLength(0); hunt++)
        {
            // Columns are the quest, the flag that must be above 0, the number wanted and the flag
            // with the number done. The first row that fits is drawn.
            if (sub_quest_mon_cnt[hunt, 0] != quest || app.scr_flg[sub_quest_mon_cnt[hunt, 1]] <= 0) continue;
            // Wanted 5 and done 2 leaves 3; done 7 gives 0 rather than -2.
            var left = Math.Max(sub_quest_mon_cnt[hunt, 2] - app.scr_flg[sub_quest_mon_cnt[hunt, 3]], 0);
            text(app, Say("quest.left-to-kill") + get_str_large_num(app, left, 1), x, y, White);
            return;
        }
    }
}
