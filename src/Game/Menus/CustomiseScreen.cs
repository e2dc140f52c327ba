/*
 * Runs the weapon customising menu as a state machine: selEqu is the step (member, base weapon,
 * materials), selGrp the way (upgrade or transfer) and selSys whatever lies over the list of
 * materials. menu_custom_init registers the control, draw and return handlers, and
 * menu_custom_ctrl passes control to the handler of the current step. The materials keep their
 * cursor in menu_csr, menu_idx_start and mnuMax, which custom_lists_swap exchanges with the shared
 * list fields while the list widgets run. A confirmed question only leads to a message; the
 * weapons change in custom_message_end, when that message closes.
 */
namespace Velmoria;

// Making a weapon better with other weapons: who and how, the weapon, its materials, a question and a message.
public sealed partial class gameSystem
{
    // Steps (selEqu), ways (selGrp), and what lies over the list of materials (selSys).
    const int CustomMember = 0, CustomBase = 1, CustomMaterials = 2;
    const int CustomUpgrade = 0, CustomTransfer = 1;
    /// <summary>
    /// The order counts: menu_custom_ctrl treats CustomDone and the values above it as messages to
    /// dismiss, and the two between it and CustomList as questions.
    /// </summary>
    const int CustomList = 0, CustomAskUpgrade = 1, CustomAskTransfer = 2, CustomDone = 3, CustomNoSlot = 4, CustomNothingToDelete = 5;

    const int CustomPage = 6, CustomTabsY = 174, CustomButton = 6, FilterNotOffered = 22;

    public void menu_custom_init(GameLib app)
    {
        open_on_members(app);
        app.selEqu = CustomMember;
        app.selGrp = CustomUpgrade;
        app.selSys = CustomList;
        app.selOptSta = 1;
        sel_ctrl_init(app, 1, 0, app.player_max);
        slide_init(app);
        app.sub_cock_draw_cancel_flg = 1;
        add_menu(menu_custom_ctrl, menu_custom_draw, menu_custom_ret);
    }

    public void menu_custom_ctrl(GameLib app)
    {
        var tapped = tapped_button(app);
        var before = (app.selEqu, app.selSys);
        switch (app.selEqu)
        {
            case CustomMember: custom_member_ctrl(app, tapped); break;
            case CustomBase: custom_base_ctrl(app); break;
            default:
                if (app.selSys == CustomList) custom_materials_ctrl(app, tapped);
                else if (app.selSys >= CustomDone) custom_message_ctrl(app, tapped);
                else if (answer_ctrl(app))
                {
                    sound(app, SoundConfirm);
                    app.selSys = app.selAsk == 1 ? CustomDone : CustomList;
                }
                break;
        }
        // A weapon or an effect is gone for good: the question has to be read, by keys, too.
        if ((app.selEqu, app.selSys) != before) Appears(byItself: app.selSys is CustomAskUpgrade or CustomAskTransfer);
    }

    void custom_member_ctrl(GameLib app, int tapped)
    {
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (tapped is 0 or 1)
        {
            if (tapped != app.selGrp) sound(app, SoundCursor);
            app.selGrp = tapped;
        }
        else if (tapped >= 2 && tapped - 2 < app.player_max)
        {
            // Buttons 0 and 1 are the ways, so the first member answers to button 2. selNum and
            // show_chr are set together, and the tap also confirms.
            app.show_chr = (sbyte)(app.selNum = tapped - 2);
            app.selOptSta = 1;
            confirmed = true;
        }
        var across = (app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0;
        if (app.selOptSta == 0)
        {
            // On the ways, left and right swap 0 and 1, and up or down returns to the members; the
            // select key does nothing here.
            if (!across && (app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) == 0) return;
            sound(app, SoundCursor);
            if (across) app.selOptSta = 1;
            else app.selGrp ^= 1;
        }
        else if (confirmed && !IsHero(shown_chr(app))) refuse_guest(app);
        else if (confirmed)
        {
            sound(app, SoundConfirm);
            app.itemIdx = app.itemIdxSta = 0;
            app.selEqu = CustomBase;
            app.selSys = CustomList;
            app.selOpt = 0;
            wep_list_set(app, shown_chr(app));
        }
        else
        {
            var old = app.show_chr;
            app.show_chr = (sbyte)sel_ctrl(app);
            // Up or down leaves for the ways only when sel_ctrl hasn't already used the key to
            // move to another member.
            if (app.show_chr != old || !across) return;
            sound(app, SoundCursor);
            app.selOptSta = 0;
        }
    }

    void custom_base_ctrl(GameLib app)
    {
        var answer = paged_list_ctrl(app, CustomPage / 2, 0);
        if (answer is ListAnswer.Above or ListAnswer.Below) list_wrap(app, CustomPage, answer);
        if (answer != ListAnswer.Chosen) return;
        sound(app, SoundConfirm);
        // The shared cursor stays on the chosen base weapon; the materials start at the top in
        // fields of their own, with no filter and a sum of 0.
        app.menu_csr = 0;
        app.menu_idx_start = 0;
        app.selEqu = CustomMaterials;
        app.selOpt = app.selUse = 0;
        app.shop_all_price = 0;
        if (app.selGrp == CustomUpgrade) PrepareSynthesis(app);
        else wep_list_set2(app, shown_chr(app), CustomTarget(app), 0);
    }

    /// <summary>The materials have their own cursor; the list widgets work on the shared one.</summary>
    static void custom_lists_swap(GameLib app)
    {
        (app.itemIdx, app.menu_csr) = (app.menu_csr, app.itemIdx);
        (app.itemIdxSta, app.menu_idx_start) = (app.menu_idx_start, app.itemIdxSta);
        (app.have_item_list_max, app.mnuMax) = ((short)app.mnuMax, app.have_item_list_max);
    }

    void custom_materials_ctrl(GameLib app, int tapped)
    {
        var answer = ListAnswer.None;
        var pressed = false;
        var some = app.mnuMax > 0;
        // From here to the second swap, itemIdx, itemIdxSta and have_item_list_max describe the
        // materials. Both swaps must run on every path: leaving in between would give the base
        // list the cursor of the materials.
        custom_lists_swap(app);
        if (!page_turn_ctrl(app, app.itemIdxSta, CustomPage, app.have_item_list_max))
        {
            if ((tapped is >= 0 and < CustomPage || pointedButton is >= 0 and < CustomPage) && some) app.selOpt = 0;
            // With a filter on, the button stays reachable even when nothing is listed, or the
            // player couldn't move on to the next effect.
            if (tapped == CustomButton && (some || app.selUse != 0)) app.selOpt = 1;
            if (app.selOpt == 0) answer = paged_list_keys(app, CustomPage / 2, 0);
            else
            {
                pressed = tapped == CustomButton || (app.joyTrg & _KEY_DIR_SELECT) != 0;
                if (!pressed && some) custom_leave_button(app);
            }
        }
        page_slide_end(app, CustomPage, app.have_item_list_max);
        custom_lists_swap(app);

        // These handlers run after the swap back, because they use the materials' cursor as
        // menu_csr.
        if (pressed) custom_button(app);
        else if (answer == ListAnswer.Chosen) custom_material_chosen(app);
        else if (answer is ListAnswer.Above or ListAnswer.Below && some)
        {
            sound(app, SoundCursor);
            app.selOpt = 1;
        }
    }

    void custom_leave_button(GameLib app)
    {
        var up = (app.joyCnt & _KEY_DIR_UP) != 0;
        if (!up && (app.joyCnt & _KEY_DIR_DOWN) == 0) return;
        sound(app, SoundCursor);
        app.selOpt = 0;
        // Runs between the swaps, so itemIdx is the materials' cursor. The column is kept: from
        // index 3 (column 1), down on a page that starts at 6 aims at 7, but with only 7 entries
        // the last index, 6, is taken.
        var column = app.itemIdx % 2;
        app.itemIdx = up ? list_bottom(app, CustomPage, column) : Math.Min(app.itemIdxSta + column, app.have_item_list_max - 1);
    }

    /// <summary>Upgrade: asks whether the marked weapons are used. Transfer: lists the weapons with the next effect.</summary>
    void custom_button(GameLib app)
    {
        if (app.selGrp == CustomUpgrade)
        {
            if (app.shop_all_price <= 0) return;
            sound(app, SoundConfirm);
            app.selSys = CustomAskUpgrade;
            question_open(app, 1);
            return;
        }
        sound(app, SoundConfirm);
        // Goes round the filters and skips those not offered. With a table of 3 entries selUse
        // runs 1, 2, 3, 0. The loop is sure to end, since selUse 0 makes custom_filter return 0,
        // which isn't FilterNotOffered.
        do app.selUse = (short)((app.selUse + 1) % (wep_para_use_tbl.Length + 1));
        while (custom_filter(app) == FilterNotOffered);
        app.menu_csr = 0;
        app.menu_idx_start = 0;
        wep_list_set2(app, shown_chr(app), CustomTarget(app), custom_filter(app));
    }

    /// <summary>Effect that the listed materials must have, 0 any.</summary>
    int custom_filter(GameLib app) => app.selUse == 0 ? 0 : wep_para_use_tbl[app.selUse - 1];

    void custom_material_chosen(GameLib app)
    {
        sound(app, SoundConfirm);
        if (app.selGrp == CustomUpgrade)
        {
            ToggleMaterial(app, app.menu_csr);
            return;
        }
        question_open(app, 1);
        // Only result 0 asks for the transfer. The other two open a message that changes nothing
        // when dismissed, since custom_message_end acts on CustomDone alone.
        app.selSys = ChooseTransfer(app) switch { 0 => CustomAskTransfer, 1 => CustomNothingToDelete, _ => CustomNoSlot };
    }

    void custom_message_ctrl(GameLib app, int tapped)
    {
        if ((app.joyTrg & _KEY_DIR_SELECT) == 0 && tapped != 0) return;
        sound(app, SoundConfirm);
        custom_message_end(app);
    }

    /// <summary>The weapons change when the message that tells of it is dismissed.</summary>
    void custom_message_end(GameLib app)
    {
        if (app.selSys == CustomDone)
        {
            app.selEqu = CustomBase;
            app.selOpt = 0;
            custom_end(app, app.selGrp);
        }
        app.selSys = CustomList;
    }

    public void menu_custom_ret(GameLib app)
    {
        // Going back from the CustomDone message still carries out the change, whereas going back
        // from a question only returns to the list.
        if (app.selSys != CustomList) custom_message_end(app);
        else if (app.selEqu != CustomMember)
        {
            app.selEqu--;
            app.selOpt = 0;
        }
        else
        {
            app.sftKeyChg2 = 0;
            app.genCnt = 0;
            app.show_chr_sel = 0;
            menu_grid_cursor(app);
            app.sub_cock_draw_cancel_flg = 0;
            kill_menu();
        }
    }
}
