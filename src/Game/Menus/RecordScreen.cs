/*
 * Shows running counters from app.scr_hensu on two sliding pages. menu_rireki_init sets up the
 * screen and hands add_menu its control, draw and return handlers. Control changes app.selGrp, the
 * settled page, and draw combines it with the slide offset to place one or both pages. app.genCnt
 * carries the chest total from opening until the return handler clears it.
 */
namespace Velmoria;

// The play record: fourteen counters on two pages.
public sealed partial class gameSystem
{
    /// <summary>
    /// RecordChests is an index into recordLines, whose order must also match both label tables.
    /// </summary>
    const int RecordPages = 2, RecordTabsY = 43, RecordsOnFirstPage = 11, RecordChests = 13;

    /// <summary>Where each line's number is kept, and in how many words (low word first).</summary>
    static readonly (int Index, int Words)[] recordLines =
    [
        (SV_CNT_STEPS, 2), (SV_CNT_DEFEATED, 2), (SV_CNT_SKILLS, 2), (SV_CNT_MAGIC, 2), (SV_CNT_UNISONS, 2), (SV_CNT_DAMAGE_DEALT, 2),
        (SV_CNT_DAMAGE_TAKEN, 2), (SV_CNT_COMBO, 1), (SV_CNT_OVERKILL, 1), (SV_CNT_GOLD_SPENT, 2),
        (SV_CNT_GAZILLION_DMG, 3), (SV_CNT_SYNTH_LV, 1), (SV_CNT_WEAPONS_DROPPED, 2), (SV_CNT_CHESTS, 1),
    ];

    public void menu_rireki_init(GameLib app)
    {
        app.menu_title = "Record";
        app.sub_cock_draw_cancel_flg = 1;
        app.selGrp = 0;
        app.genCnt = ChestsOnAllMaps();
        slide_init(app);
        add_menu(menu_rireki_ctrl, menu_rireki_draw, menu_rireki_ret);
    }

    public void menu_rireki_ctrl(GameLib app)
    {
        if (!page_turn_ctrl(app, app.selGrp, 1, RecordPages))
        {
            var back = (app.joyCnt & _KEY_DIR_LEFT) != 0 || (app.joyTrg & _KEY_DIR_SC_UP) != 0;
            if (back || (app.joyCnt & _KEY_DIR_RIGHT) != 0 || (app.joyTrg & _KEY_DIR_SC_DN) != 0)
            {
                sound(app, SoundCursor);
                // With two pages, ^ 1 gives the other one in either direction, so turning wraps
                // around.
                slide_start(app, back ? 1 : -1, app.selGrp ^ 1);
            }
        }
        // A slide's explicit target becomes the page only when menu_flick_ctrl returns nonzero; it
        // is then reset to -1.
        if (menu_flick_ctrl(app, ref app.selGrp, 1) == 0 || app.menu_flick_jump_idx < 0) return;
        app.selGrp = app.menu_flick_jump_idx;
        app.menu_flick_jump_idx = -1;
    }

    public void menu_rireki_ret(GameLib app)
    {
        app.sub_cock_draw_cancel_flg = 0;
        // save_button_draw requests its key only while genCnt is 0, and menu_load_init doesn't
        // clear it.
        app.genCnt = 0;
        app.menu_title = "System";
        app.selMnu = EntrySystem;
        kill_menu();
    }

    public void menu_rireki_draw(GameLib app)
    {
        int offset = app.menu_pos_add_x, jump = app.menu_flick_jump_idx;
        app.shadow_col = 0;
        page_window_draw(app, 480, RecordTabsY, TabWidth, TabStep, RecordPages, jump >= 0 ? jump : app.selGrp, jump >= 0 ? 0 : offset, SlideDistance);
        screen_name_draw(app, menu_name(SystemButtons + SystemRecords), 34);
        window_draw(app, 6, 84, 948, 460, WindowBand, 1, 100);
        drag_area_whole_screen();
        record_page_draw(app, app.selGrp, offset);
        // The other page follows one SlideDistance behind: to the left when offset is positive, to
        // the right when negative.
        if (offset != 0) record_page_draw(app, app.selGrp ^ 1, offset - Math.Sign(offset) * SlideDistance);
        page_arrows_draw(app);
    }

    void record_page_draw(GameLib app, int page, int x)
    {
        var (first, end) = page == 0 ? (0, RecordsOnFirstPage) : (RecordsOnFirstPage, recordLines.Length);
        for (var line = first; line < end; line++)
        {
            var y = 110 + 38 * (line - first);
            text(app, (japan ? rireki_str_tbl : e_rireki_str_tbl)[line], x + 156, y, Muted);
            __setColor(app, White);
            long value = 0;
            var (index, words) = recordLines[line];
            // Joins the words from the highest down; the ushort cast keeps a negative short from
            // filling the upper bits. Low word 5 and high word 1 give 65541.
            for (var word = words - 1; word >= 0; word--) value = value << 16 | (ushort)app.scr_hensu[index + word];
            if (line != RecordChests)
            {
                draw_kazu_str_sub(app, value, 1, x + 787, y + 3, 1, Shadow, 16);
                continue;
            }
            var (opened, slash) = japan ? (715, 735) : (743, 759); // narrower digits end with the column, too
            draw_kazu_str_sub(app, value, 1, x + opened, y + 3, 1, Shadow, 16);
            sign_number(app, "／", x + slash, app.genCnt, x + 787, y + 3);
        }
    }
}
