/*
 * Fills one row at a time: list_row_content is called for each row that has an entry and picks the
 * method for its kind, which places everything relative to row.X and row.Y so that a sliding page
 * moves as a whole. Index is the position in the list and Entry the value stored there, and what
 * Entry means depends on the kind: an item, a place in the weapon bag, or a skill packed with its
 * owner. Tables such as shop_price_list go by Index, so the two must not be mixed. Text colour and
 * font size are shared drawing state; a method that changes them has to put them back for whatever
 * is drawn next.
 */
namespace Velmoria;

// What stands in the rows of the shared list. The row's window is drawn already and the text colour is set.
public sealed partial class gameSystem
{
    /// <summary>
    /// A kind without a case keeps just its window.
    /// </summary>
    void list_row_content(GameLib app, ListRow row, int draw_type)
    {
        switch (draw_type)
        {
            case RowItem or RowEquipment: item_row(app, row); break;
            case RowWeaponSkill or RowMagic or RowSkill: skill_row(app, row); break;
            case RowShop: shop_row(app, row); break;
            // The list itself holds items here, as item_chosen shows; the place in the bag, needed
            // for the weapon's own effects and attack, comes from shop_item_list at the same
            // index.
            case RowWeapon: weapon_row(app, row, app.shop_item_list[row.Index]); break;
            case RowUnison or RowUnisonUse: unison_row(app, row); break;
            case RowPartnerSkill or RowPartner: partner_row(app, row, draw_type == RowPartner); break;
            case RowBase or RowMaterial or RowResult: custom_row(app, row, draw_type); break;
        }
    }

    /// <summary>
    /// A negative icon means none and draws nothing. Greyed rows pass an alpha of 50, since the
    /// text colour does not reach the picture.
    /// </summary>
    void row_icon(GameLib app, int icon, ListRow row, int x, int y)
    {
        if (icon >= 0) draw_ptn_sub2(app, icon, row.X + x, row.Y + y, 60, 60, 0, 100, row.Alpha, 0, 0, 0, 0, 0);
    }

    void row_text(GameLib app, ListRow row, string str, int x, int y) => drawString_sub(app, str, row.X + x, row.Y + y, Shadow);

    void row_name(GameLib app, ListRow row, string str, int x, int y) => drawString_sub(app, str, row.X + x, row.Y + y, Shadow | Strong);

    /// <summary>What a number of the row tells; with a pitch, Japanese has the same step between all characters.</summary>
    void row_label(GameLib app, ListRow row, string str, int x, int y, int pitch = 0)
    {
        // The label is muted only for the moment: the number and name after it rely on the row's
        // colour, grey, golden or white. A greyed row keeps its grey in the label too.
        var colour = shared_data.now_col;
        if (!row.Greyed) __setColor(app, Muted);
        label(app, str, row.X + x, row.Y + y, Shadow, pitch);
        __setColor(app, colour);
    }

    /// <summary>
    /// x is where the number ends, so longer numbers grow to the left, towards their label.
    /// </summary>
    void row_number(GameLib app, ListRow row, int number, int x, int y) => draw_kazu_str_sub(app, number, 1, row.X + x, row.Y + y, 1, Shadow, 16);

    void row_sign(GameLib app, ListRow row, string sign, int x, int number, int right, int y) =>
        sign_number(app, sign, row.X + x, number, row.X + right, row.Y + y);

    void item_row(GameLib app, ListRow row)
    {
        var item = row.Entry;
        // RowNone is no item and must be caught before it is used as an index into the names or
        // the bag.
        if (item == RowNone)
        {
            row_text(app, row, Say("list.unequip"), 60, 25);
            return;
        }
        // In the weapon slot of the equipment screen the entries are places in the weapon bag.
        if (app.selMnu == EntryEquipment && app.selEqu == 0 && !app.battle_flg)
        {
            row_icon(app, get_item_icon(bag_item(app, item)), row, 13, 17);
            wep_name_draw(app, item, row.X + 60, row.Y + 10, row.Greyed ? 1 : 0, Shadow);
            wep_option_draw(app, row.X + 58, row.Y + 38, bag_record(app, item), 0);
            return;
        }
        row_icon(app, get_item_icon(item), row, 13, 17);
        // Armour needs two lines, name and count at 10 and defence at 42; other items have one
        // line in the middle, at 25.
        if (IsArmour(item))
        {
            row_number(app, row, get_have_item_num(app, item, 1), 341, 10);
            row_name(app, row, row.Names[item], 60, 10);
            row_label(app, row, Say("common.def"), 228, 42);
            row_number(app, row, get_soubi_dat(item), 341, 42);
            return;
        }
        row_number(app, row, get_have_item_num(app, item, 1), 344, 25);
        row_name(app, row, row.Names[item], 60, 25);
    }

    /// <summary>Name, effects and attack of a weapon in the bag, and the mark that chooses it.</summary>
    void weapon_row(GameLib app, ListRow row, int place)
    {
        // The bonus is drawn apart from the weapon's base attack, and only when it is above zero.
        int item = bag_item(app, place), record = bag_record(app, place), plus = get_have_wep_atk(app, place, 2);
        row_icon(app, get_item_icon(item), row, 13, 31);
        wep_name_draw(app, place, row.X + 60, row.Y + 10, row.Greyed ? 1 : 0, Shadow);
        wep_option_draw(app, row.X + 58, row.Y + 38, record, 0);
        row_label(app, row, Say("common.atk"), 173, 72);
        row_number(app, row, get_soubi_dat(item), 286, 72);
        if (plus > 0) row_sign(app, row, "＋", 308, plus, 366, 72);
        row_mark(app, row, app.shop_price_list[row.Index] != 0);
    }

    /// <summary>A box at the right edge, red and ticked when the row is chosen.</summary>
    void row_mark(GameLib app, ListRow row, bool chosen)
    {
        if (chosen)
        {
            // unchecked is needed because these colours, with their top bit set, don't fit an int
            // as constants.
            fillRectRGB(row.X + 396, row.Y + 43, 16, 16, unchecked((int)0xFFFF0700));
            // In columns: lines would pass the edge of a page that slides out.
            for (var i = 0; i < 11; i++) fillRectRGB(row.X + 399 + i, row.Y + 49 + (i < 4 ? i : 7 - i), 1, 4, unchecked((int)0xFFFFFFFF));
        }
        // Drawn last and in both cases, so the box lies over the red filling and an unchosen row
        // shows it empty.
        draw_ptn_sub(app, 238, row.X + 390, row.Y + 37, 100, 100, 0);
    }

    void skill_row(GameLib app, ListRow row)
    {
        var skill = row.Entry;
        var cost = ace_shouhi_sp_get(app, app.show_chr, skill_data_tbl[skill][SkillCost], skill);
        row_icon(app, get_skill_icon(skill), row, 13, 17);
        // Skills below 30 cost MP and have no level, so one line is enough. The others cost BP and
        // use the second line for level and experience.
        if (skill < 30)
        {
            row_label(app, row, "ＭＰ", 275, 25, 20);
            row_number(app, row, cost, 348, 25);
            row_name(app, row, row.Names[skill], 52, 25);
            return;
        }
        row_label(app, row, "ＢＰ", 275, 11, 20);
        row_number(app, row, cost, 348, 11);
        row_name(app, row, row.Names[skill], 52, 11);
        // Three skills in a row share one level and one experience count: 30, 31 and 32 are family
        // 0, 149 is family 39. From 150 on there is no family, and the return keeps the tables
        // from being read past their families.
        var family = (skill - 30) / 3;
        if (family >= 40) return;
        int level = app.scr_hensu[SV_BSKILL_LV + family];
        row_label(app, row, "ＬＶ", 52, 39, 20);
        // Levels are stored from 0 and shown from 1.
        row_number(app, row, level + 1, 110, 39);
        row_label(app, row, Say("list.exp"), 196, 39);
        // A stored 98 is shown as level 99, the last one; both experience figures then give way to
        // signs.
        if (level >= 98)
        {
            row_text(app, row, "／", 312, 39);
            minus_draw_str(app, row.X + 292, row.Y + 39, 2, 1, Shadow, 16);
            minus_draw_str(app, row.X + 348, row.Y + 39, 2, 1, Shadow, 16);
            return;
        }
        row_number(app, row, app.scr_hensu[SV_BSKILL_EXP + family], 292, 39);
        // The amount needed depends on the family alone, not on the level.
        row_sign(app, row, "／", 312, skl_next_exp_tbl[family], 348, 39);
    }

    void unison_row(GameLib app, ListRow row)
    {
        // 0 is an empty place. Skills are stored one higher for that reason, which is why 1 is
        // taken off below.
        if (row.Entry == 0)
        {
            row_text(app, row, Say("list.unused"), 60, 25);
            return;
        }
        // The low 12 bits hold the skill plus one, the bits above them a character: 0x3065 is
        // skill 100 of character 3.
        var skill = (row.Entry & 0xFFF) - 1;
        row_icon(app, get_skill_icon(skill), row, 13, 17);
        if (skill <= 213) row_label(app, row, "ＭＰ", 287, 25, 20);
        row_number(app, row, ace_shouhi_sp_get(app, app.show_chr, skill_data_tbl[skill][SkillCost], skill), 364, 25);
        row_name(app, row, row.Names[skill], 60, 25);
        // Six places for each character: character 2, row 3 reads word 15 of the table.
        int pair = app.scr_hensu[SV_UNISON_PAIR + 6 * app.scr_hensu[SV_PARTY + app.show_chr] + row.Index];
        var names = japan ? skill_name_tbl : e_skill_name_tbl;
        // The two skills of the pair are packed in one word, the first in the high byte: 0x0512
        // names skills 5 and 18.
        string first = names[pair >> 8 & 255], second = names[pair & 255];
        set_font_type2(18);
        drawString_sub(app, Say("unison.pair", first, second), row.X + 200, row.Y + 65, CentredShadow);
        // Back to the size the other rows are drawn in.
        set_font_type2(24);
    }

    void partner_row(GameLib app, ListRow row, bool withPortrait)
    {
        var skill = (row.Entry & 0xFFF) - 1;
        row_icon(app, get_skill_icon(skill), row, 13, 17);
        // The portrait is that of the character in the bits above the skill.
        if (withPortrait) menu_bup_draw_sub(app, row.X + 209, row.Y + 8, row.Entry >> 12, 6, 0, row.Greyed ? 1 : 0, 0, -1);
        row_name(app, row, row.Names[skill], 60, 25);
    }

    void custom_row(GameLib app, ListRow row, int draw_type)
    {
        // A base row carries the place in its entry; materials and results look it up in
        // shop_item_list by position.
        int place = draw_type == RowBase ? row.Entry : app.shop_item_list[row.Index];
        // Stands for item 303 here, which is counted like any other item and has no weapon record.
        if (place == RowNone)
        {
            row_icon(app, get_item_icon(303), row, 13, 31);
            row_number(app, row, get_have_item_num(app, 303, 1), 360, 38);
            row_name(app, row, row.Names[303], 60, 38);
            return;
        }
        // Places from WornWeapon on are weapons in use, not in the bag. The distance from
        // WornWeapon selects the item and its record, which are kept in two separate runs of
        // scr_hensu.
        var worn = place >= WornWeapon;
        int item = worn ? app.scr_hensu[SV_EQ_WEAPON + place - WornWeapon] : bag_item(app, place);
        int record = worn ? app.scr_hensu[SV_EQ_WEAPON_REC + place - WornWeapon] : bag_record(app, place);
        // Below FirstWeapon there is no weapon in that place, and the row stays a bare window.
        if (item < FirstWeapon) return;
        row_icon(app, get_item_icon(item), row, 13, 31);
        if (worn) row_text(app, row, "Ｅ", 30, 10);
        // Never greyed: list_row_greyed returns false for the three kinds that come here.
        wep_name_draw(app, place, row.X + 60, row.Y + 10, 0, Shadow);
        wep_option_draw(app, row.X + 58, row.Y + 38, record, 0);
        row_label(app, row, Say("common.atk"), 173, 72);
        row_number(app, row, get_soubi_dat(item), 286, 72);
        if (get_have_wep_atk(app, place, 2) is var plus and > 0) row_sign(app, row, "＋", 306, plus, 366, 72);
        draw_ptn_sub(app, row.Lit ? 350 : 349, row.X + 41, row.Y + 76, 100, 100, 0);
        row_number(app, row, get_wep_param(app, record, 0), 115, 72);
        if (draw_type == RowMaterial) row_mark(app, row, app.shop_buy_num_list[row.Index] != 0);
    }

    /// <summary>How many the party has. What somebody wears can't be sold.</summary>
    int shop_owned(GameLib app, int item)
    {
        var worn = app.shop_mode == ShopSell ? 1 : 0;
        // Weapons and other items are counted by different methods, but both take the same flag
        // for worn pieces.
        return IsWeapon(item) ? get_have_wep_num(app, item, worn) : get_have_item_num(app, item, worn);
    }

    /// <summary>Cannot be paid, sold or carried any more.</summary>
    bool shop_row_greyed(GameLib app, int item, int index)
    {
        int price = app.shop_price_list[index], basket = app.shop_buy_num_list[index];
        // A negative price greys the row in every mode; shop_price shows signs in place of such a
        // price.
        if (price < 0) return true;
        // Only modes 0 and 4 spend something, gold in the one and coins in the other; the limits
        // below are for them.
        if (app.shop_mode is not (0 or 4)) return false;
        var money = app.shop_mode == 0 ? sint_get(app.scr_hensu, SV_GOLD) : app.scr_hensu[SV_COINS];
        // Asks whether one more piece can be paid on top of the basket: with 100 held and 80 in
        // the basket, a price of 20 still passes and 30 is greyed.
        if (money < app.shop_all_price + price) return true;
        return basket >= RoomFor(app, item);
    }

    void shop_row(GameLib app, ListRow row)
    {
        // Mode 1 with sell type 0 lists the party's own weapons, so Entry is a place in the bag
        // and the item has to be looked up. In other cases Entry is the item itself.
        var bag = app.shop_mode == 1 && app.shop_sell_type == 0;
        int item = bag ? bag_item(app, row.Entry) : row.Entry, price = app.shop_price_list[row.Index];
        row_icon(app, get_item_icon(item), row, 13, 31);
        if (bag)
        {
            wep_name_draw(app, row.Entry, row.X + 60, row.Y + 10, row.Greyed ? 1 : 0, Shadow);
            wep_option_draw(app, row.X + 58, row.Y + 38, bag_record(app, row.Entry), 0);
            row_label(app, row, Say("common.atk"), 47, 72);
            row_number(app, row, get_soubi_dat(item), 160, 72);
            if (get_have_wep_atk(app, row.Entry, 2) is var plus and > 0) row_sign(app, row, "＋", 181, plus, 236, 72);
            shop_price(app, row, price, 71, "Ｇ", 393);
            row_mark(app, row, app.shop_buy_num_list[row.Index] != 0);
            return;
        }
        // In the shop the names run parallel to the list and go by Index, unlike item_row, where
        // the item number selects the name.
        row_name(app, row, row.Names[row.Index], 60, 23);
        var weapon = IsWeapon(item);
        if (weapon || IsArmour(item))
        {
            row_label(app, row, weapon ? "ATK" : "DEF", 274, 60); // in narrow letters: the number held stands close to it
            row_number(app, row, get_soubi_dat(item), 372, 60);
        }
        row_label(app, row, Say("common.stock"), weapon ? 61 : 84, 60);
        row_number(app, row, shop_owned(app, item), 240, 60);
        shop_price(app, row, price, 27, app.shop_mode == ShopExchange ? Say("shop.coin-unit") : "Ｇ", app.shop_mode == 4 ? 395 : 393);
    }

    void shop_price(GameLib app, ListRow row, int price, int y, string unit, int unitX)
    {
        // The signs stand in for the number only; the unit is drawn either way.
        if (price < 0) minus_draw_str(app, row.X + 372, row.Y + y, 5, 1, Shadow, 16);
        else row_number(app, row, price, 372, y);
        row_label(app, row, unit, unitX, y);
    }
}
