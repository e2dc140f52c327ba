namespace Velmoria;

// The pieces that a member could put into a slot, and the choice of the strongest.
public sealed partial class gameSystem
{
    /// <summary>Kind bit of the items for each slot.</summary>
    static readonly int[] slot_kind_tbl = [1, 2, 4, 4];

    /// <summary>Guests go as they came: what they wear is theirs, and what the party lent them would leave with them.</summary>
    static bool dresses_himself(int chr) => !IsHero(chr);

    bool fits_slot(int item, int chr, int slot) =>
        !dresses_himself(chr) && (item_dat_tbl[item][ItemFlags] & slot_kind_tbl[slot]) != 0 && (item_dat_tbl[item][3] >> chr & 1) != 0;

    /// <summary>The list that the player browses: first "take it off", then what is held and fits. Weapons are in order.</summary>
    public void soubi_list_set(GameLib app, int soubi_chr, int mode)
    {
        app.have_item_list_max = 0;
        if (app.scr_hensu[worn_word_tbl[mode] + soubi_chr] != -1 && !dresses_himself(soubi_chr)) app.have_item_list[app.have_item_list_max++] = RowNone;
        int first = app.have_item_list_max;
        slot_pieces_add(app, soubi_chr, mode);
        if (mode == SlotWeapon) wep_sort_list(app, app.have_item_list, first, app.have_item_list_max);
    }

    void slot_pieces_add(GameLib app, int chr, int slot)
    {
        if (slot == SlotWeapon)
        {
            for (var place = 0; place < WeaponsMost; place++)
                if (app.scr_hensu[SV_HAVE_WEP_LIST + place] != -1 && fits_slot(bag_item(app, place), chr, slot))
                    app.have_item_list[app.have_item_list_max++] = (short)place;
            return;
        }
        for (var item = 180; item < 300; item++)
            if (app.scr_flg[SF_ITEM_CNT + item] >= 1 && fits_slot(item, chr, slot)) app.have_item_list[app.have_item_list_max++] = (short)item;
    }

    /// <summary>The list in which the strongest piece is sought: weapons only of the kind that is worn.</summary>
    public void soubi_list_set_sub(GameLib app, int soubi_chr, int mode)
    {
        app.have_item_list[0] = RowNone;
        app.have_item_list_max = 1;
        slot_pieces_add(app, soubi_chr, mode);
        int worn = app.scr_hensu[worn_word_tbl[mode] + soubi_chr];
        if (mode != SlotWeapon || worn < FirstWeapon) return;
        var kept = 1;
        for (var i = 1; i < app.have_item_list_max; i++)
            if (item_dat_tbl[bag_item(app, app.have_item_list[i])][1] == item_dat_tbl[worn][1]) app.have_item_list[kept++] = app.have_item_list[i];
        app.have_item_list_max = (short)kept;
    }

    /// <summary>Puts the strongest held weapon and armour on a character, when they are better than what is worn; true when one was.</summary>
    public bool saikyou_soubi_set(GameLib app, int chr, int mode)
    {
        var changed = false;
        if (chr < 0) return changed;
        for (var slot = SlotWeapon; slot <= 1; slot++)
        {
            soubi_list_set_sub(app, chr, slot);
            if (stronger_row(app, chr, slot) is not (var row and >= 0)) continue;
            int winner = app.have_item_list[row];
            item_soubi_sub(app, slot, slot == SlotWeapon ? bag_weapon(app, winner) : winner, chr, -1, 0, 0);
            changed = true;
        }
        return changed;
    }

    /// <summary>Row of the strongest weapon or armour on the list that is better than what is worn; -1 without one.</summary>
    int stronger_row(GameLib app, int chr, int slot)
    {
        var weapon = slot == SlotWeapon;
        int worn = app.scr_hensu[worn_word_tbl[slot] + chr], best = weapon ? get_equ_wep_atk(app, chr, 3) : get_soubi_dat(worn), winner = -1;
        for (var row = 0; row < app.have_item_list_max; row++)
        {
            int entry = app.have_item_list[row];
            if (entry == RowNone) continue;
            var value = weapon ? get_have_wep_atk(app, entry, 3) : get_soubi_dat(entry);
            if (value > best) (best, winner) = (value, row);
        }
        return winner;
    }
}
