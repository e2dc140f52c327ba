/*
 * Runs the equipment screen and, opened from it, the list of pieces for one slot. menu_soubi_ctrl
 * moves between the boxes (selEqu 0 to 5) and the portraits (selOptSta 0), and equipment_open
 * leads either to the list or to the question about the strongest pieces. In the list,
 * menu_soubi_sub_ctrl passes the chosen row to equipment_chosen, which puts the piece on and
 * closes the list. Both levels mark their question with MenuEquipmentQuestion and test it before
 * other input. They also share have_item_list, itemIdx and selAsk, so the list is built anew
 * whenever it opens.
 */
namespace Velmoria;

// What the members wear: four slots each, the list of pieces for a slot, and the strongest pieces at one press.
public sealed partial class gameSystem
{
    const int SlotWeapon = 0, StrongestMember = 4, StrongestParty = 5;

    // What the strongest equipment answers (selAsk); 1 asks.
    const int StrongestWorn = 2, NothingStronger = 3;
    const int EquipmentPage = 8, EquipmentTabsY = 561;

    /// <summary>Where a key leads from each box (up, down, left, right); to the row of portraits below.</summary>
    const int ToPortraits = 9;
    /// <summary>
    /// Read as [selEqu, way]: from box 3, up leads to 2, down to the portraits, left to 5 and right
    /// to 4. ToPortraits is no box; equipment_cursor turns it into selOptSta 0 and leaves selEqu
    /// alone.
    /// </summary>
    static readonly int[,] equipment_way_tbl =
    {
        { ToPortraits, 4, 1, 1 }, { ToPortraits, 2, 0, 0 }, { 1, 3, 0, 0 }, { 2, ToPortraits, 5, 4 }, { 0, ToPortraits, 3, 5 }, { 0, ToPortraits, 4, 3 },
    };

    /// <summary>
    /// show_chr is a place in the party; this gives the character number by which the worn items
    /// are looked up.
    /// </summary>
    static int shown_chr(GameLib app) => app.scr_hensu[SV_PARTY + app.show_chr];

    public void menu_soubi_init(GameLib app)
    {
        open_on_members(app);
        app.show_equ_sel = 0;
        app.selEqu = app.selAsk = app.genCnt = 0;
        app.selOptSta = 1;
        app.sub_cock_draw_cancel_flg = 1;
        menu_stat_img_req(app, shown_chr(app));
        app.itemIdx = app.itemIdxSta = 0;
        soubi_list_set(app, shown_chr(app), app.selEqu);
        add_menu(menu_soubi_ctrl, menu_soubi_draw, menu_soubi_ret);
    }

    public void menu_soubi_ctrl(GameLib app)
    {
        var tapped = tapped_button(app);
        if ((app.mnuFlg & MenuEquipmentQuestion) != 0)
        {
            var before = (app.mnuFlg, app.selAsk);
            strongest_ctrl(app, tapped);
            if ((app.mnuFlg, app.selAsk) != before) Appears();
            app.cptDrw |= LayerParty;
            return;
        }
        if (app.dialogFlg != 0) return;
        if ((app.joyTrg & (_KEY_DIR_SC_UP | _KEY_DIR_SC_DN)) != 0)
        {
            // Adding player_max - 1 steps back without going below zero: in a party of 4, place 0
            // gives 3 % 4 = 3.
            app.show_chr = (sbyte)((app.show_chr + ((app.joyTrg & _KEY_DIR_SC_DN) != 0 ? 1 : app.player_max - 1)) % app.player_max);
            sound(app, SoundCursor);
            return;
        }
        tapped = tapped_or_pointed(tapped, app.selEqu, 0, StrongestMember);
        if (tapped is >= 10 and < 14 && tapped - 10 < app.player_max)
        {
            if (tapped - 10 == app.show_chr) return;
            app.show_chr = (sbyte)(tapped - 10);
            app.selOptSta = 1;
            sound(app, SoundCursor);
        }
        else if (tapped is >= 0 and <= StrongestParty && (tapped != app.selEqu || tapped >= StrongestMember))
        {
            // A slot that isn't selected only takes the cursor; the one already selected falls
            // through to equipment_open below. The strongest buttons open at once, selected or
            // not.
            app.selEqu = tapped;
            app.selOptSta = 1;
            if (tapped >= StrongestMember) equipment_open(app);
            else sound(app, SoundCursor);
        }
        else if (app.selOptSta == 0 && tapped == -1) portraits_ctrl(app, StrongestMember, 0);
        else if (tapped == app.selEqu || (app.joyTrg & _KEY_DIR_SELECT) != 0) equipment_open(app);
        else equipment_cursor(app);
    }

    void equipment_open(GameLib app)
    {
        sound(app, SoundConfirm);
        if (app.selEqu < StrongestMember)
        {
            menu_soubi_sub_init(app);
            return;
        }
        question_open(app, 1);
        // 0 is no, so confirming without moving equips nothing.
        app.selOdr = 0;
        app.mnuFlg |= MenuEquipmentQuestion;
    }

    void equipment_cursor(GameLib app)
    {
        var way = (app.joyCnt & _KEY_DIR_UP) != 0 ? 0 : (app.joyCnt & _KEY_DIR_DOWN) != 0 ? 1 : (app.joyCnt & _KEY_DIR_LEFT) != 0 ? 2
            : (app.joyCnt & _KEY_DIR_RIGHT) != 0 ? 3 : -1;
        if (way == -1) return;
        sound(app, SoundCursor);
        var to = equipment_way_tbl[app.selEqu, way];
        if (to == ToPortraits) app.selOptSta = 0;
        else app.selEqu = to;
    }

    /// <summary>The row of portraits: left and right change the member, up and down go back to a box.</summary>
    void portraits_ctrl(GameLib app, int above, int below)
    {
        var old = app.show_chr;
        if ((app.joyTrg & _KEY_DIR_LEFT) != 0) app.show_chr = (sbyte)((old + app.player_max - 1) % app.player_max);
        else if ((app.joyTrg & _KEY_DIR_RIGHT) != 0) app.show_chr = (sbyte)((old + 1) % app.player_max);
        else if ((app.joyTrg & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            app.selOptSta = 1;
            // menu_soubi_ctrl passes 4 and 0, so up leads to the member's strongest button and
            // down to the weapon.
            app.selEqu = (app.joyTrg & _KEY_DIR_UP) != 0 ? above : below;
            sound(app, SoundCursor);
        }
        // In a party of one the place can't change, so left and right stay silent.
        if (app.show_chr != old) sound(app, SoundCursor);
    }

    /// <summary>"Equip the strongest?" and the message that it was done.</summary>
    void strongest_ctrl(GameLib app, int tapped)
    {
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (app.selAsk >= StrongestWorn)
        {
            if (!confirmed && tapped != 9) return;
            sound(app, SoundConfirm);
            app.selAsk = app.selOdr = 0;
            app.mnuFlg &= ~MenuEquipmentQuestion;
            return;
        }
        if (tapped is 7 or 8)
        {
            // A tap on an answer chooses and confirms in one: 7 gives 0 (no), 8 gives 1 (yes).
            app.selOdr = tapped - 7;
            confirmed = true;
        }
        if (!confirmed)
        {
            if ((app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) == 0) return;
            app.selOdr ^= 1;
            sound(app, SoundCursor);
            return;
        }
        sound(app, SoundConfirm);
        if (app.selOdr == 0)
        {
            app.mnuFlg &= ~MenuEquipmentQuestion;
            return;
        }
        // In the party's loop, |= calls saikyou_soubi_set for each member even after one has
        // changed; a short-circuit || would stop at the first.
        var changed = false;
        if (app.selEqu == StrongestMember) changed = saikyou_soubi_set(app, shown_chr(app), 0);
        else
            for (var slot = 0; slot < app.player_max; slot++) changed |= saikyou_soubi_set(app, app.scr_hensu[SV_PARTY + slot], 0);
        // The question flag stays set, so strongest_draw now shows the outcome until it is
        // confirmed.
        app.selAsk = changed ? StrongestWorn : NothingStronger;
    }

    public void menu_soubi_ret(GameLib app)
    {
        // With the question open, going back drops only the question and leaves the screen
        // standing.
        if ((app.mnuFlg & MenuEquipmentQuestion) != 0)
        {
            app.mnuFlg &= ~MenuEquipmentQuestion;
            return;
        }
        member_screen_end(app);
    }

    /// <summary>Closes a screen that showed one member with a large portrait.</summary>
    void member_screen_end(GameLib app)
    {
        app.sftKeyChg2 = 0;
        app.genCnt = 0;
        app.genFlg = 0;
        app.selOpt = 0;
        app.show_chr_sel = 0;
        app.sub_cock_draw_cancel_flg = 0;
        app.menu_stat_img_set_flg = 0;
        image_delete(app, 4);
        menu_grid_cursor(app);
        kill_menu();
    }

    public void menu_soubi_sub_init(GameLib app)
    {
        app.genCnt = 0;
        app.joy_wait = 5;
        // Turns on the comparison in soubi_param_draw, which reads have_item_list at itemIdx. The
        // list may still hold another slot's pieces or those of the search for the strongest, so
        // it is rebuilt and the cursor reset before the menu is added.
        app.show_equ_sel = 1;
        soubi_list_set(app, shown_chr(app), app.selEqu);
        app.itemIdx = app.itemIdxSta = 0;
        slide_init(app);
        add_menu(menu_soubi_sub_ctrl, menu_soubi_sub_draw, menu_soubi_sub_ret);
    }

    public void menu_soubi_sub_ctrl(GameLib app)
    {
        if ((app.mnuFlg & MenuEquipmentQuestion) != 0)
        {
            take_off_ctrl(app);
            return;
        }
        switch (paged_list_ctrl(app, EquipmentPage / 2, 0))
        {
            // Taking off asks first only when HandRests() is true; otherwise the row falls to the
            // next case and acts at once.
            case ListAnswer.Chosen when app.have_item_list[app.itemIdx] == RowNone && HandRests(): take_off_ask(app); break;
            case ListAnswer.Chosen: equipment_chosen(app, app.have_item_list[app.itemIdx]); break;
            case ListAnswer.Above: list_wrap(app, EquipmentPage, ListAnswer.Above); break;
            case ListAnswer.Below: list_wrap(app, EquipmentPage, ListAnswer.Below); break;
        }
    }

    void take_off_ask(GameLib app)
    {
        sound(app, SoundConfirm);
        question_open(app);
        app.mnuFlg |= MenuEquipmentQuestion;
    }

    /// <summary>"Take it off?", for whoever hasn't pointed at that row.</summary>
    void take_off_ctrl(GameLib app)
    {
        app.cptDrw |= LayerParty;
        if (!answer_ctrl(app)) return;
        app.mnuFlg &= ~MenuEquipmentQuestion;
        // equipment_chosen plays the confirming sound itself, so only a no needs it here.
        if (app.selAsk != 0) equipment_chosen(app, RowNone);
        else sound(app, SoundConfirm);
        app.selAsk = 0;
    }

    void equipment_chosen(GameLib app, int entry)
    {
        int slot = app.selEqu, chr = shown_chr(app);
        // A refused accessory leaves the list open and the equipment as it was.
        if (accessory_refused(app, entry)) return;
        sound(app, SoundConfirm);
        // A weapon's entry is a place in the bag and has to become item and record first.
        // Equipping changes what is worn and held, so the list is made again afterwards.
        item_soubi_sub(app, slot, entry == RowNone ? RowNone : slot == SlotWeapon ? bag_weapon(app, entry) : entry, chr, -1, 0, 0);
        soubi_list_set(app, chr, slot);
        app.itemIdx = app.itemIdxSta = 0;
        app.show_equ_sel = 0;
        app.joy_wait = 5;
        kill_menu();
    }

    /// <summary>The same ring cannot be worn twice, and rings of elements have rules of their own.</summary>
    bool accessory_refused(GameLib app, int entry)
    {
        if (app.selEqu < 2 || entry == RowNone) return false;
        var worn = app.scr_hensu[worn_word_tbl[app.selEqu] + shown_chr(app)];
        // Two separate grounds to refuse: an item with ItemUse 0 that the member already wears,
        // unless it is the one in this very slot; or a ring in the given range that
        // ring_soubi_ok_chk turns down for accessory place 0 or 1. Both checks take the place in
        // the party, not the character number.
        return item_dat_tbl[entry][ItemUse] == 0 && chr_soubi_chk(app, app.show_chr, entry) != 0 && entry != worn
            || entry is >= FirstAccessory and <= Gear.RainbowRing && ring_soubi_ok_chk(app, app.show_chr, app.selEqu - 2, entry) == 0;
    }

    public void menu_soubi_sub_ret(GameLib app)
    {
        if ((app.mnuFlg & MenuEquipmentQuestion) != 0)
        {
            app.mnuFlg &= ~MenuEquipmentQuestion;
            return;
        }
        // Left at 1, this would keep soubi_param_draw comparing pieces on the equipment screen.
        app.show_equ_sel = 0;
        kill_menu();
    }
}
