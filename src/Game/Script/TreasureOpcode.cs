/*
 * Reads the kind, number and count of the touched box from makParDat, lets the method for that
 * kind prepare the name, icon and colour for the message, and then marks the box opened. The item
 * number, -1 for gold, is passed on through set_scr_work. Taking a box sets treasureTaken, which a
 * later KeepTreasure turns into a quick save.
 */
namespace Velmoria;

// The treasure of a touched box: looks at it, names it for the message, and opens the box.
public sealed partial class gameSystem
{
    const int Gold = 5, Weapon = 1, LookOnly = 99;

    /// <summary>The item itself is handed over by the script afterwards; gold is added here.</summary>
    void OpenTreasure(GameLib app, int cell)
    {
        if (app.chkChrHit < 0) return;
        var first = app.chkChrHit * 3;
        if (first + 2 >= app.makParDat.Length) return;
        int kind = (byte)app.makParDat[first], number = (byte)app.makParDat[first + 1], count = (byte)app.makParDat[first + 2];
        // Must be read before the same flag is overwritten with the kind below.
        var lookOnly = (byte)app.scr_flg[SF_TREASURE_KIND] == LookOnly;
        var item = kind switch
        {
            Gold => TakeGold(app, number * count),
            Weapon => NameWeapon(app, number, first),
            _ => NameItem(app, kind, number, count),
        };
        // Gold counts as one, since its amount, such as 50 * 4 = 200, is already in the text.
        app.code_put_work[0] = kind == Gold ? 1 : count;
        app.scr_hensu[SV_TREASURE_COUNT] = (short)app.code_put_work[0];
        app.scr_flg[SF_TREASURE_KIND] = (sbyte)kind;
        app.scr_tbox_msg_flg = 1;
        if (lookOnly || kind == Gold && app.scr_flg[SF_ITEM_STATE] == 2) return; // gold for which the purse has no room stays there
        snd_req_sub(app, 10, 3);
        MarkBoxOpened(app);
        set_scr_work(app, cell, item);
        treasureTaken = true;
    }

    /// <summary>A chest was emptied in this run of the script. Its message may stay open for long: what it tells is kept at once.</summary>
    bool treasureTaken;

    void KeepTreasure(GameLib app)
    {
        if (!treasureTaken) return;
        // Cleared before the lock is looked at, so a save barred by SV_SAVE_LOCK isn't made up for
        // later.
        treasureTaken = false;
        if (app.scr_hensu[SV_SAVE_LOCK] == 0) game_save(app, now_get_game_time(), QuickSlot);
    }

    int TakeGold(GameLib app, int amount)
    {
        var gold = sint_get(app.scr_hensu, SV_GOLD) + amount;
        // All or nothing: an amount that would pass GoldMost isn't added in part, and state 2
        // makes OpenTreasure leave the box shut.
        var fits = gold <= GoldMost;
        if (fits) sint_set(app.scr_hensu, SV_GOLD, gold);
        app.scr_flg[SF_ITEM_STATE] = (sbyte)(fits ? 1 : 2);
        app.item_col_idx = 6;
        app.item_col_idx2 = -1; // gold has no icon
        app.code_put_work_str[0] = Say("treasure.gold", amount);
        return -1;
    }

    int NameWeapon(GameLib app, int number, int first)
    {
        Array.Clear(app.tbox_wep_param);
        if (app.makParCnt >= 4)
        {
            app.tbox_wep_param[0] = 1;
            // Values after the first three belong to the weapon and go to index 1 onwards, as far
            // as both tables reach.
            for (var i = 0; i < app.makParCnt - 3 && i + 1 < app.tbox_wep_param.Length && first + 3 + i < app.makParDat.Length; i++)
                app.tbox_wep_param[i + 1] = (byte)app.makParDat[first + 3 + i];
        }
        // The fourth value stands alone and the rest come in pairs, one per slot: 8 values give (8
        // - 4) / 2 = 2 slots.
        var slots = app.makParCnt >= 5 ? (app.makParCnt - 4) / 2 : 0;
        var item = number + item_base_tbl[Weapon];
        app.item_col_idx2 = get_item_icon(item);
        app.item_col_idx = col_idx_tbl[Math.Min(slots, col_idx_tbl.Length - 1)];
        item_chk(app, item, 2);
        app.code_put_work_str[0] = get_wep_name_code(app, item, app.tbox_wep_param[1], slots, 1);
        return item;
    }

    int NameItem(GameLib app, int kind, int number, int count)
    {
        var item = number + item_base_tbl[Math.Min(kind, item_base_tbl.Length - 1)];
        app.item_col_idx2 = get_item_icon(item);
        app.item_col_idx = kind + 10;
        app.item_chk_cnt = count;
        item_chk(app, item, 3);
        app.code_put_work_str[0] = japan ? item_nam_tbl[item] : e_item_nam_tbl[item];
        return item;
    }

    void MarkBoxOpened(GameLib app)
    {
        int map = app.scr_hensu[SV_MAP_NO], place = app.scr_hensu[SV_PLACE_NO];
        var box = app.eve_chr_num - app.tboxIdx;
        // The boxes of a map share 32 bits: box 2 with an offset of 3 has bit 5, passed on as 6.
        var bit = box + get_map_item_num(app, map, place);
        var boxes = get_map_item_cnt(app, map, place);
        if (bit > 31 || boxes < 1 || box >= boxes || box < 0) return;
        // Each map has two variables; from map 37 on they are counted from another base, still by
        // the full map number.
        var word = map < 37 ? SV_TBOX_BITS + 2 * map : SV_TBOX_BITS_HIGH + 2 * map;
        sint_bit_set(app.scr_hensu, word, 2, bit + 1, 1);
        Update_Counter(app, SV_CNT_CHESTS, 1);
        tbx_open_set(app, app.eve_chr_num);
    }
}
