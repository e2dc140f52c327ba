/*
 * Runs the screen on which a hero's unison is put together and stored. The way leads from the
 * slots to the hero's own spells, then to the partners' spells that combine with the chosen one,
 * then to a summary, and after confirmation back to the slots. menu_brave_ctrl picks the handler
 * by selGrp and selOpt, and menu_brave_ret walks the same way back, rebuilding each list with the
 * cursor on the earlier choice. skill_gousei holds the two chosen entries, 0 meaning none, and
 * menu_csr keeps the slot while itemIdx serves the spell lists. Nearly all methods share
 * have_item_list and itemIdx, so a list has to be refilled whenever the page changes.
 */
namespace Velmoria;

// Registering unisons: a slot of a hero, one of his spells, a partner's spell of the same rank.
// An entry of its lists is the spell's owner x 4096 + spell + 1.
public sealed partial class gameSystem
{
    // Pages (selGrp), and whose spell is chosen (selAsk).
    const int UnisonSlots = 0, UnisonSummary = 1, UnisonSpells = 2;
    /// <summary>
    /// While the slots ask about replacing, selAsk holds the marked answer instead;
    /// unison_slots_open therefore sets it back to 0.
    /// </summary>
    const int SpellOwn = 0, SpellPartner = 1, SpellsChosen = 2;

    // What lies over the page (selOpt).
    const int UnisonReplace = 1, UnisonAdded = 2;

    /// <summary>
    /// The lists have two columns, so a page of 8 is four rows and one of 10 is five.
    /// </summary>
    const int UnisonTabsY = 104, OwnPage = 8, PartnerPage = 10;

    /// <summary>
    /// Owner 2 with spell 5 is 2 * 4096 + 6 = 8198: shifted by 12 bits it gives 2, and its low bits
    /// 6 - 1 = 5.
    /// </summary>
    static int spell_owner(int entry) => entry >> 12;
    /// <summary>
    /// The added 1 leaves 0 free for an empty entry. For that this returns -1, so callers must test
    /// for 0 before they use the number as an index.
    /// </summary>
    static int spell_number(int entry) => (entry & 0xFFF) - 1;

    public void menu_brave_init(GameLib app)
    {
        open_on_members(app);
        // Starting at the last slot with a step of 1 makes slot 0 the first to be tried.
        app.show_chr = (sbyte)next_hero(app, app.player_max - 1, 1);
        app.selOptSta = 0;
        unison_member_open(app);
        add_menu(menu_brave_ctrl, menu_brave_draw, menu_brave_ret);
    }

    void unison_member_open(GameLib app)
    {
        app.selPos = 1;
        app.selUse = 0;
        app.selAsk = app.selEqu = 0;
        slide_init(app);
        unison_slots_open(app, 0);
    }

    /// <summary>
    /// Returns to the slots with the cursor on the given one, drops whatever question or notice was
    /// open, and refills the list, which still holds spells when coming from a spell page.
    /// </summary>
    void unison_slots_open(GameLib app, int slot)
    {
        Appears();
        app.selGrp = UnisonSlots;
        app.selOpt = 0;
        app.itemIdx = slot;
        app.itemIdxSta = 0;
        app.sub_cock_draw_cancel_flg = 0;
        app.selAsk = app.selEqu = 0;
        use_skill_list_set(app, 0, shown_chr(app), 7);
    }

    /// <summary>
    /// Nothing is handled while a dialog is open. The question about replacing has to be tested
    /// before the plain slots, since both have the same selGrp.
    /// </summary>
    public void menu_brave_ctrl(GameLib app)
    {
        if (app.dialogFlg != 0) return;
        var tapped = tapped_button(app);
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (app.selGrp == UnisonSpells) unison_spells_ctrl(app, tapped);
        else if (app.selGrp == UnisonSlots && app.selOpt == UnisonReplace)
        {
            if (!answer_ctrl(app)) return;
            sound(app, SoundConfirm);
            app.selOpt = 0;
            // Answer 0 closes the question and leaves the slot as it was.
            if (app.selAsk == 0) return;
            // The slot is emptied before the new spells are picked, so whoever backs out after
            // this finds it empty. A hero has six places: character 2, slot 3 is at 6 * 2 + 3 =
            // 15.
            app.scr_hensu[SV_UNISON + 6 * shown_chr(app) + app.itemIdx] = 0;
            unison_create(app);
        }
        else if (app.selGrp == UnisonSlots) unison_slots_ctrl(app, tapped, confirmed);
        else if (app.selOpt == UnisonAdded)
        {
            if (!confirmed && tapped != 0) return;
            sound(app, SoundConfirm);
            // The cursor comes from menu_csr, as itemIdx has since been moved through the spell
            // lists.
            unison_slots_open(app, app.menu_csr);
        }
        else if ((confirmed || tapped == 2) && app.skill_gousei[1] != 0)
        {
            sound(app, SoundConfirm);
            unison_register(app);
        }
    }

    /// <summary>
    /// Handles taps on slots and members first, then the keys, which go to the members when
    /// selOptSta is not 0 and to the slots otherwise.
    /// </summary>
    void unison_slots_ctrl(GameLib app, int tapped, bool confirmed)
    {
        var n = app.have_item_list_max;
        tapped = tapped_or_pointed(tapped, RowsBelowIcons + app.itemIdx, RowsBelowIcons, n);
        if (tapped >= RowsBelowIcons && tapped - RowsBelowIcons < n)
        {
            app.selOptSta = 0;
            // A tap on the marked slot confirms it; a tap on another one just moves the cursor
            // there.
            confirmed = tapped - RowsBelowIcons == app.itemIdx;
            if (!confirmed) sound(app, SoundCursor);
            app.itemIdx = tapped - RowsBelowIcons;
            if (!confirmed) return;
        }
        else if (tapped is >= 13 and < 17 && tapped - 13 < app.player_max)
        {
            app.selOptSta = 0;
            unison_member_change(app, tapped - 13);
            return;
        }
        bool up = (app.joyCnt & _KEY_DIR_UP) != 0, down = (app.joyCnt & _KEY_DIR_DOWN) != 0;
        if (app.selOptSta != 0)
        {
            // Going left is player_max - 1 steps forward round the party: from slot 1 of three, (1
            // + 2) % 3 = 0.
            if ((app.joyTrg & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
                unison_member_change(app, next_hero(app, app.show_chr, (app.joyTrg & _KEY_DIR_RIGHT) != 0 ? 1 : app.player_max - 1));
            else if (up || down)
            {
                sound(app, SoundCursor);
                app.selOptSta = 0;
                // Up enters the slots at the left end of their last row: with six slots (6 - 1) /
                // 2 * 2 = 4. Down enters at the first.
                app.itemIdx = up ? (n - 1) / 2 * 2 : 0;
            }
            return;
        }
        if (confirmed)
        {
            sound(app, SoundConfirm);
            // An empty slot is filled without asking; a used one first needs the player's consent.
            if (app.have_item_list[app.itemIdx] == 0) unison_create(app);
            else
            {
                app.selOpt = UnisonReplace;
                question_open(app);
            }
            return;
        }
        var old = app.itemIdx;
        item_csr_ctrl3(app, 4, n, 2);
        // If up or down was pressed and the cursor did not move, it stood at the edge and goes
        // over to the members.
        if (app.itemIdx != old || !up && !down) return;
        sound(app, SoundCursor);
        app.selOptSta = 1;
    }

    /// <summary>The next hero on the way through the party, -1 without one.</summary>
    int next_hero(GameLib app, int slot, int way)
    {
        // Tries each slot at most once and the starting slot last, so a lone hero gets his own
        // slot back, which unison_member_change ignores.
        var members = player_num_get(app);
        for (var i = 0; i < members; i++)
        {
            slot = (slot + way) % members;
            if (IsHero(app.scr_hensu[SV_PARTY + slot])) return slot;
        }
        return -1;
    }

    void unison_member_change(GameLib app, int slot)
    {
        if (slot == app.show_chr || !IsHero(app.scr_hensu[SV_PARTY + slot])) return;
        sound(app, SoundCursor);
        app.show_chr = (sbyte)slot;
        unison_member_open(app);
    }

    /// <summary>
    /// Begins a new unison for the marked slot. The slot must be saved in menu_csr before
    /// unison_own_open sets itemIdx to 0.
    /// </summary>
    void unison_create(GameLib app)
    {
        app.sub_cock_draw_cancel_flg = 1;
        app.menu_csr = app.itemIdx;
        app.skill_gousei[0] = app.skill_gousei[1] = 0;
        unison_own_open(app, 0);
        Appears();
    }

    /// <summary>The hero's spells; the list starts at the tab's element.</summary>
    void unison_own_open(GameLib app, int tab)
    {
        app.selGrp = UnisonSpells;
        app.selAsk = SpellOwn;
        use_zoku_set(app, shown_chr(app), 0);
        unison_element_open(app, tab);
    }

    /// <summary>
    /// Fills the list with the hero's spells of one element and puts the cursor in it, or on the
    /// tabs if there are none.
    /// </summary>
    void unison_element_open(GameLib app, int tab)
    {
        int chr = shown_chr(app);
        app.selUse = tab;
        app.itemIdx = app.itemIdxSta = 0;
        // Emptied first, because a hero without any tab skips the call that would fill the list.
        app.have_item_list_max = 0;
        if (app.use_zoku_max > 0) use_skill_list_set(app, 1 << app.use_zoku_tbl[tab], chr, 1);
        // Turns plain spell numbers into entries in place, so it must run exactly once after each
        // filling. Character 2 with spell 5 gives 8198.
        for (var i = 0; i < app.have_item_list_max; i++) app.have_item_list[i] = (short)(chr << 12 | app.have_item_list[i] + 1);
        app.selEqu = app.have_item_list_max > 0 ? 1 : 0;
        sel_ctrl_init(app, 1, tab, app.use_zoku_max);
    }

    /// <summary>Spells of the others that combine with the hero's.</summary>
    void unison_partners_open(GameLib app)
    {
        // The hero's spell must already be in skill_gousei, because it picks the row of the table
        // of combinations.
        var own = spell_number(app.skill_gousei[0]);
        app.selGrp = UnisonSpells;
        app.selAsk = SpellPartner;
        app.selEqu = 1;
        app.itemIdx = app.itemIdxSta = 0;
        app.have_item_list_max = 0;
        for (var slot = 0; slot < app.player_max; slot++)
        {
            int chr = app.scr_hensu[SV_PARTY + slot];
            // Leaves out the hero himself and characters whose number is not 0 to 3.
            if (slot == app.show_chr || chr is < 0 or > 3) continue;
            // Takes spells 0 to 29 that this character knows and that have a result with the
            // hero's spell; -1 in the table means there is none. The entries follow the order of
            // the party, then of the spells.
            for (var spell = 0; spell < 30; spell++)
                if (magic_gousei_tbl[own, spell] != -1 && KnowsSkill(app, chr, spell)) app.have_item_list[app.have_item_list_max++] = (short)(chr << 12 | spell + 1);
        }
    }

    void unison_spells_ctrl(GameLib app, int tapped)
    {
        var own = app.selAsk == SpellOwn;
        var page = own ? OwnPage : PartnerPage;
        if (own && tapped >= 0 && tapped < app.use_zoku_max && app.menu_pos_spd_x == 0)
        {
            // A tap on another tab opens its list, a tap on the open tab moves the cursor into the
            // list if that has entries.
            if (tapped != app.selUse)
            {
                sound(app, SoundCursor);
                unison_element_open(app, tapped);
            }
            else if (app.have_item_list_max > 0) app.selEqu = 1;
            return;
        }
        // When the list takes over, selEqu is 1 from here on, so the tabs are passed by and the
        // list handles the same input. A tap on a list row passes them by as well.
        if (own && app.selEqu == 0 && tapped < RowsBelowIcons && list_takes_over(app, page, RowsBelowIcons)) app.selEqu = 1;
        if (own && app.selEqu == 0 && tapped < RowsBelowIcons)
        {
            unison_tabs_ctrl(app);
            return;
        }
        var answer = paged_list_ctrl(app, page / 2, RowsBelowIcons);
        if (answer is ListAnswer.Tapped or ListAnswer.Chosen) app.selEqu = 1;
        if (answer == ListAnswer.Chosen) unison_spell_chosen(app, app.have_item_list[app.itemIdx]);
        else if (answer is ListAnswer.Above or ListAnswer.Below)
        {
            // The partners' list has no tabs above it, so its cursor wraps round; from the hero's
            // own list it leaves for the tabs.
            if (!own) list_wrap(app, page, answer);
            else
            {
                sound(app, SoundCursor);
                app.selEqu = 0;
            }
        }
    }

    void unison_tabs_ctrl(GameLib app)
    {
        var tab = sel_ctrl(app);
        bool up = (app.joyCnt & _KEY_DIR_UP) != 0, down = (app.joyCnt & _KEY_DIR_DOWN) != 0;
        if (tab != app.selUse)
        {
            unison_element_open(app, tab);
            // unison_element_open has just moved the cursor into the list; with the keys it has to
            // stay on the tabs so that the next one can be reached.
            app.selEqu = 0;
        }
        else if (app.have_item_list_max > 0 && (up || down))
        {
            sound(app, SoundCursor);
            app.selEqu = 1;
            // Up enters the list from its bottom, down at the first entry in view.
            app.itemIdx = up ? list_bottom(app, OwnPage, 0) : app.itemIdxSta;
        }
    }

    /// <summary>
    /// The hero's spell leads on to the partners' list, the partner's spell to the summary. A
    /// partner's spell that fails chr_zoku_chk brings up a dialog and is not stored, so the list
    /// stays open.
    /// </summary>
    void unison_spell_chosen(GameLib app, int entry)
    {
        sound(app, SoundConfirm);
        Appears();
        if (app.selAsk == SpellOwn)
        {
            // Has to be stored before unison_partners_open, which builds its list from it.
            app.skill_gousei[0] = (short)entry;
            app.skill_gousei[1] = 0;
            unison_partners_open(app);
        }
        else if (chr_zoku_chk(app, spell_owner(entry), spell_number(entry)) == 0)
            menu_dialog(app, Say("unison.this-skill-needs-another"),
                Say("unison.or-a-higher-rank"));
        else
        {
            app.skill_gousei[1] = (short)entry;
            app.selGrp = UnisonSummary;
            app.selAsk = SpellsChosen;
        }
    }

    /// <summary>The skill that the two chosen spells make together.</summary>
    int unison_result(GameLib app) => magic_gousei_tbl[spell_number(app.skill_gousei[0]), spell_number(app.skill_gousei[1])];

    void unison_register(GameLib app)
    {
        // The slot comes from menu_csr, as itemIdx now points into the partners' list.
        int at = 6 * shown_chr(app) + app.menu_csr;
        // Built like a list entry: the partner's owner bits with the result plus 1. Owner 2 and
        // result 40 give 8192 + 41 = 8233, so a registered slot is never 0, the mark of an empty
        // one.
        app.scr_hensu[SV_UNISON + at] = (short)(app.skill_gousei[1] & 0xF000 | unison_result(app) + 1);
        // Keeps both spells in one number, the hero's in the high byte: spells 3 and 5 give 3 *
        // 256 + 5 = 773.
        app.scr_hensu[SV_UNISON_PAIR + at] = (short)(spell_number(app.skill_gousei[0]) << 8 | spell_number(app.skill_gousei[1]));
        app.selOpt = UnisonAdded;
        Appears();
    }

    /// <summary>One step back; a choice that was already made has the cursor again.</summary>
    public void menu_brave_ret(GameLib app)
    {
        // On the slots an open question is closed before the screen is. From the hero's own list,
        // and from the notice after registering, the last branch leads back to the slots.
        if (app.selGrp == UnisonSlots)
        {
            if (app.selOpt != 0) app.selOpt = 0;
            else unison_close(app);
        }
        else if (app.selGrp == UnisonSummary && app.selOpt == 0)
        {
            // The partner's entry is remembered before it is cleared, to find it again in the
            // rebuilt list. The hero's spell stays, since that list depends on it.
            int partner = app.skill_gousei[1];
            app.skill_gousei[1] = 0;
            unison_partners_open(app);
            unison_cursor_to(app, partner, PartnerPage);
        }
        else if (app.selGrp == UnisonSpells && app.selAsk == SpellPartner)
        {
            int own = app.skill_gousei[0], spell = spell_number(own);
            app.skill_gousei[0] = 0;
            use_zoku_set(app, shown_chr(app), 0);
            // Finds the tab of the spell chosen before. It is -1 if the check fails or no tab has
            // that element; then the first tab opens with the cursor at its start.
            var tab = chr_zoku_chk(app, shown_chr(app), spell) == 0 ? -1 : Array.IndexOf(app.use_zoku_tbl, (short)skill_zoku_get(spell), 0, app.use_zoku_max);
            unison_own_open(app, Math.Max(tab, 0));
            if (tab >= 0) unison_cursor_to(app, own, OwnPage);
        }
        else unison_slots_open(app, app.menu_csr);
    }

    /// <summary>
    /// Must run after the list is filled. An entry that is not found puts the cursor on the first
    /// one. The view starts at a page boundary: index 13 with pages of 10 starts at 10, with pages
    /// of 8 at 8.
    /// </summary>
    static void unison_cursor_to(GameLib app, int entry, int page)
    {
        app.itemIdx = Math.Max(Array.IndexOf(app.have_item_list, (short)entry, 0, app.have_item_list_max), 0);
        app.itemIdxSta = app.itemIdx / page * page;
    }

    /// <summary>
    /// Clears the cursor state this screen has used before the menu's grid gets its cursor back and
    /// the screen is taken off.
    /// </summary>
    void unison_close(GameLib app)
    {
        app.selPos = 0;
        app.selUse = 0;
        app.selSys = 0;
        app.show_chr_sel = 0;
        app.sub_cock_draw_cancel_flg = 0;
        menu_grid_cursor(app);
        app.menu_title = "Menu";
        kill_menu();
    }
}
