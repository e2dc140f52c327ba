/*
 * Lets the player set the tactic by which the members fight, in a column of rows on the left and a
 * list of five tactics on the right. selSys is the chosen row, selGrp tells whether the cursor is
 * on the rows (0) or in the list (1), and itemIdx is the marked tactic. menu_tactics_init has to
 * run first, because the control and drawing methods read the list and the cursor it sets up. Each
 * pass of menu_tactics_ctrl moves the cursor or hands over to tactics_take, which writes the
 * tactic number to scr_hensu at SV_TACTICS plus the character's number. menu_tactics_draw reads
 * the same state and changes none of it, and menu_tactics_ret steps back from the list to the
 * rows, then out of the menu.
 */
namespace Velmoria;

// How the members fight by themselves: one of five tactics for each, or for all at once.
public sealed partial class gameSystem
{
    /// <summary>
    /// Both the number of tactics and the number of list rows in view, so the whole list fits
    /// without scrolling.
    /// </summary>
    const int TacticsShown = 5;

    /// <summary>Per tactic: name, what it does, and how often what is done.</summary>
    public string[] tactics_tbl =
    [
        "全力で戦え！", "魔法を多用し戦う。", "攻撃：○　魔法・ビート：◎　アイテム：×",
        "バランス重視で！", "攻守バランス良く戦う。", "攻撃：○　魔法・ビート：○　アイテム：△",
        "殴りに専念しろ！", "物理攻撃のみで戦う。", "攻撃：◎　魔法・ビート：×　アイテム：×",
        "体力に気をつけろ！", "ＨＰを良くみて、戦う。", "攻撃：△　魔法・ビート：○　アイテム：○",
        "防御に徹せよ！", "攻撃せず、防御・回復に徹する。", "攻撃：×　魔法：○　ビート：×　アイテム：○",
    ];

    /// <summary>
    /// Same order and layout as tactics_tbl, since one index serves both: tactic t has its name at
    /// 3 * t, its description at 3 * t + 1 and its rates at 3 * t + 2.
    /// </summary>
    public string[] e_tactics_tbl =
    [
        "Onslaught", "Goes all out with using magic.", "Attack: ○　Magic/Skill: ◎　Item: ×",
        "Balanced Strike", "Balances attack and defense.", "Attack: ○　Magic/Skill: ○　Item: △",
        "Pulverize", "Uses only physical attacks.", "Attack: ◎　Magic/Skill: ×　Item: ×",
        "Life Watcher", "Fights while watching HP.", "Attack: △　Magic/Skill: ○　Item: ○",
        "Defender", "Manages recovery and defense.", "Attack: ×　Magic: ○　Skill: ×　Item: ○",
    ];

    /// <summary>
    /// Fills the list with the tactic numbers 0 to 4 and sets its length before tactics_row is
    /// called, because tactics_cur_init hands that length to the drag control.
    /// </summary>
    public void menu_tactics_init(GameLib app)
    {
        app.selGrp = 0;
        app.sftKeyChg = 3;
        app.sub_cock_draw_cancel_flg = 1;
        for (short i = 0; i < TacticsShown; i++) app.have_item_list[i] = i;
        app.have_item_list_max = TacticsShown;
        app.itemIdxSta = 0;
        tactics_row(app, 0);
    }

    /// <summary>Goes to a row of the party: 0 all, then the members.</summary>
    void tactics_row(GameLib app, int row)
    {
        // The row has to be set before tactics_cur_init, which looks up the tactic through selSys.
        // There is one row more than there are members, for the row that stands for all.
        app.selSys = row;
        sel_ctrl_sub_init(app, 0, row, app.player_max + 1, 1, 1);
        tactics_cur_init(app);
    }

    /// <summary>Puts the list on the tactic of the chosen row.</summary>
    public void tactics_cur_init(GameLib app)
    {
        // Goes from row to party slot (row - 1), from there to the character's number, and from
        // that to the tactic. Row 0 stands for nobody in particular and starts on the first
        // tactic. The clamp keeps a stored number outside 0 to 4 from pointing past the table.
        app.itemIdx = app.selSys == 0 ? 0 : Math.Clamp((int)app.scr_hensu[SV_TACTICS + app.scr_hensu[SV_PARTY + app.selSys - 1]], 0, TacticsShown - 1);
        // Moves the first shown entry just far enough that the marked one is in view. With itemIdx
        // 3 the lower bound is max(3 - 5 + 1, 0) = 0 and the upper bound 3, so a start of 0 stays.
        app.itemIdxSta = Math.Clamp(app.itemIdxSta, Math.Max(app.itemIdx - TacticsShown + 1, 0), app.itemIdx);
        drag_button_init(0, 1, 524, 100, app.have_item_list_max, TacticsShown, 1, app.itemIdxSta);
    }

    /// <summary>
    /// The order of the branches decides what an input means: a tap on another row comes first,
    /// even while the cursor is in the list, then the list if it has the cursor, then a click on a
    /// tactic, then confirming the row, and last the direction keys.
    /// </summary>
    public void menu_tactics_ctrl(GameLib app)
    {
        var row = tapped_button(app);
        // On its way to the list the mouse passes other members.
        if (app.selGrp == 0) row = tapped_or_pointed(row, app.selSys, 0, app.player_max + 1);
        // Button numbers above the last row belong to something else and count as no row. With
        // three members the rows are 0 to 3, so button 4 becomes -1.
        if (row > app.player_max) row = -1;
        if (row >= 0 && row != app.selSys)
        {
            sound(app, SoundCursor);
            tactics_row(app, row);
        }
        else if (app.selGrp == 1)
        {
            // A tap on the row that is already chosen does nothing here, as the cursor is in its
            // list already.
            if (row == -1) tactics_choose(app);
        }
        else if (row == -1 && drag_button_ctrl(0, ref app.itemIdxSta, ref app.itemIdx, true) is >= 0 and var cell)
        {
            // A tactic that is clicked at once is for the member who is marked. The row for all is marked by itself as the page
            // opens: there the click only leads into the list, for it would take everybody's own tactic away.
            app.itemIdx = app.itemIdxSta + cell;
            if (app.selSys != 0) tactics_take(app);
            else
            {
                sound(app, SoundCursor);
                app.selGrp = 1;
            }
        }
        else if (row >= 0 || (app.joyTrg & _KEY_DIR_SELECT) != 0)
        {
            // Reached by tapping the marked row again or by the select key; the cursor enters the
            // list on the tactic this row has now.
            sound(app, SoundConfirm);
            app.selGrp = 1;
            tactics_cur_init(app);
        }
        else tactics_rows_ctrl(app);
    }

    /// <summary>
    /// Moves between the rows with the keys and tells a step from a jump round the ends.
    /// </summary>
    void tactics_rows_ctrl(GameLib app)
    {
        var old = app.selSys;
        app.selSys = sel_ctrl(app);
        if (app.selSys == old) return;
        // A jump round the ends changes the row by player_max: with three members 0 to 3 is a
        // jump, 0 to 1 a step. With a single member both differ by 1, so the key decides: from 0
        // to 1 with down held is a step, with up held a jump.
        if (Math.Abs(app.selSys - old) < app.player_max || app.player_max == 1 && (app.joyCnt & (app.selSys > old ? _KEY_DIR_DOWN : _KEY_DIR_UP)) != 0)
        {
            tactics_cur_init(app);
            return;
        }
        // Past the ends of the rows lie the tabs.
        app.selOpt = PageFormation;
        app.selOptSta = 0;
    }

    /// <summary>
    /// Moves the cursor inside the list until the select key is pressed, then stores the marked
    /// tactic.
    /// </summary>
    void tactics_choose(GameLib app)
    {
        app.itemIdx = item_list_ctrl(app, app.itemIdx, app.itemIdxSta, 0, 0, 0);
        if ((app.joyTrg & _KEY_DIR_SELECT) == 0)
        {
            item_csr_ctrl(app, TacticsShown, app.have_item_list_max, 1);
            drag_button_idx_chk(0, app.itemIdxSta);
            return;
        }
        tactics_take(app);
    }

    /// <summary>
    /// Writes the marked tactic to every party slot when row 0 is chosen, otherwise to slot selSys
    /// - 1 alone: row 2 changes slot 1. The cursor then goes back to the rows.
    /// </summary>
    void tactics_take(GameLib app)
    {
        sound(app, SoundConfirm);
        for (var slot = 0; slot < app.player_max; slot++)
            if (app.selSys == 0 || slot == app.selSys - 1) app.scr_hensu[SV_TACTICS + app.scr_hensu[SV_PARTY + slot]] = (short)app.itemIdx;
        app.selGrp = 0;
    }

    public void menu_tactics_draw(GameLib app)
    {
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        for (var row = 0; row <= app.player_max; row++)
        {
            var y = 87 + 92 * row;
            var lit = row == app.selSys && app.selOptSta == 1;
            // The marked row pulses while the rows have the cursor and stays lit without pulsing
            // while the list has it. The key carries the row number, which menu_tactics_ctrl
            // compares with selSys.
            draw_win_cur_area(app, 25, y, 280, 86, lit && app.selGrp == 0 ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, 100, KEY_DIR_0 + row);
            __setColor(app, lit ? Golden : White);
            if (row == 0)
            {
                drawString_sub(app, Say("tactics.collective-settings"), 45, y + 14, Shadow | Strong);
                // The row for all shows no current tactic, as the members may differ.
                continue;
            }
            int chr = app.scr_hensu[SV_PARTY + row - 1];
            drawString_sub(app, get_chr_name(app, chr), 45, y + 14, Shadow | Strong);
            text(app, (japan ? tactics_tbl : e_tactics_tbl)[3 * Math.Clamp((int)app.scr_hensu[SV_TACTICS + chr], 0, 4)], 45, y + 50, Muted);
        }
        text(app, Say("tactics.choose-a-tactic-for"), 480, 16, Soft, CentredShadow);
        text(app, Say("tactics.action-rate-high-low"), 480, 46, Soft, CentredShadow);
        drag_area_set_sub(0, 335, 37, 600, 530, 335, 37, 600, 530, 0, 50, TacticsShown, 1, 600, 86, 0, 92);
        item_list_draw(app, 335, 87, 600, 86, 0, 92, app.have_item_list, japan ? tactics_tbl : e_tactics_tbl, app.itemIdxSta, TacticsShown,
            app.have_item_list_max, 1, app.itemIdx, app.selGrp == 1 ? -1 : -2, 0, -1);
        // Darkens the list after it is drawn, as a sign that the cursor is still on the rows.
        if (app.selGrp == 0) fillRectRGB(335, 87, 600, 458, Dim);
    }

    /// <summary>A list that follows the finger, with three texts in each entry; stop_sel -2 lights no entry.</summary>
    public void item_list_draw(GameLib app, int x, int y, int wh, int ht, int xwh, int wht, short[] list, string[] draw_str_tbl, int draw_idx_sta,
        int draw_dip_max, int list_max, int x_line, int now_sel, int stop_sel, int draw_type, int sys_key_st)
    {
        // The drag control may shift top and first, while the clip below keeps using the unshifted
        // y, so entries slide beneath a fixed frame.
        int top = y, first = draw_idx_sta;
        var moving = drag_button_draw_ctrl(0, ref x, ref top, ref first) != 0;
        setClipPush();
        setClip(x, y, wh, ht + (draw_dip_max - 1) * wht);
        // While the list moves, one more entry is drawn, as the first and the last can both be cut
        // off by the clip. The second condition stops at the end of the list.
        for (var i = 0; i < draw_dip_max + (moving ? 1 : 0) && first + i < list_max; i++)
        {
            int entry = list[first + i], at = top + i * wht;
            // No entry is marked while the list moves. With stop_sel -2 the current entry keeps
            // its colour scheme 4 but neither pulses nor turns golden.
            var current = first + i == now_sel && !moving;
            var lit = current && stop_sel != -2;
            window_draw(app, x, at, wh, ht, lit ? WindowPattern | WindowPulse : WindowPattern, current ? 4 : 0, 100);
            __setColor(app, lit ? Golden : White);
            drawString_sub(app, draw_str_tbl[3 * entry], x + 24, at + 14, Shadow | Strong);
            text(app, draw_str_tbl[3 * entry + 2], x + 24, at + 50, Muted);
            text(app, draw_str_tbl[3 * entry + 1], x + (japan ? 424 : 404), at + 14, Soft, CentredShadow);
        }
        setClipPop();
    }

    /// <summary>
    /// From the list, goes back to the rows without storing the marked tactic, and sets the row
    /// control up again on the same row; from the rows, closes the menu.
    /// </summary>
    public void menu_tactics_ret(GameLib app)
    {
        if (app.selGrp != 0)
        {
            app.selGrp = 0;
            sel_ctrl_sub_init(app, 0, app.selSys, app.player_max + 1, 1, 1);
            return;
        }
        app.sftKeyChg2 = 0;
        app.sub_cock_draw_cancel_flg = 0;
        kill_menu();
    }
}
