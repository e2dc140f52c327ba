namespace Velmoria;

// Items held and gold. Items are counted by number, at most 99 each; weapons are held one by one (see WeaponRecords).
// A list remembers in which order goods and key items came.
public sealed partial class GameLib
{
    /// <summary>Pieces that the next item_chk adds, removes or asks for; every call sets it back to 1.</summary>
    public int item_chk_cnt;

    /// <summary>The next weapon given: 1 when the rest counts, plus level, then type and level of each effect.</summary>
    public short[] tbox_wep_param = new short[10];
}

public sealed partial class gameSystem
{
    public const int ItemMost = 99, GoldMost = 99_999_999;

    /// <summary>Bits of the first column of an item that put it on the ordered list.</summary>
    const int ItemListed = 0xB0;

    /// <summary>First item of each kind; goods begin with 0. A weapon's type is counted from the first weapon.</summary>
    const int FirstWeapon = 60, FirstArmour = 180, FirstAccessory = 240, FirstKeyItem = 300;

    static bool IsWeapon(int item) => item is >= FirstWeapon and < FirstArmour;
    static bool IsArmour(int item) => item is >= FirstArmour and < FirstAccessory;

    static ref sbyte ItemCount(GameLib app, int item) =>
        ref app.scr_flg[item < FirstKeyItem ? SF_ITEM_CNT + item : SF_KEY_ITEM_CNT + item - FirstKeyItem];

    /// <summary>
    /// Adds (1), removes (0) or looks for (2) item_chk_cnt pieces, or asks for room for them (3). Answers 1 when the item
    /// is held; SF_ITEM_STATE then tells 0 none, 1 some, 2 full.
    /// </summary>
    public int item_chk(GameLib app, int num, int flg)
    {
        var count = app.item_chk_cnt;
        app.item_chk_cnt = 1;
        var item = num;
        if (num == 0 && flg == 1 && app.scr_hensu[SV_GIVE_ITEM] != 0)
        {
            item = app.scr_hensu[SV_GIVE_ITEM];
            app.scr_hensu[SV_GIVE_ITEM] = 0;
        }
        var test = flg is 2 or 3;
        if (!test)
        {
            var weaponAt = -1;
            if (flg == 1 && count >= 1) weaponAt = AddItems(app, item, count);
            else if (flg == 0 && count >= 1 && !IsWeapon(item)) RemoveItems(app, item, count);
            app.chrMakChk = true;
            if (!IsWeapon(item)) app.code_put_work_str[0] = ItemName(item);
            else if (weaponAt >= 0) app.code_put_work_str[0] = get_have_wep_name_code(app, weaponAt, 1);
            var category = 4;
            while (item < item_base_tbl[category]) category--;
            app.scr_hensu[SV_GOT_ITEM] = (short)((item - item_base_tbl[category]) | (category << 8));
        }
        return LookUp(app, item, count, flg, test);
    }

    int LookUp(GameLib app, int item, int count, int flg, bool test)
    {
        int held, state;
        if (IsWeapon(item))
        {
            held = get_have_wep_num(app);
            state = held >= weapon_capacity(app) ? 2 : held > 0 ? 1 : 0;
        }
        else
        {
            held = ItemCount(app, item);
            state = held >= ItemMost || (flg == 3 && held + count > ItemMost) ? 2 : held > 0 ? 1 : 0;
            test = flg == 2;
        }
        app.scr_flg[SF_ITEM_STATE] = (sbyte)state;
        return held > 0 && (!test || held >= count) ? 1 : 0;
    }

    /// <summary>Answers the bag place of the last weapon added, -1 for other items.</summary>
    int AddItems(GameLib app, int item, int count)
    {
        if (IsWeapon(item))
        {
            var param = app.tbox_wep_param[0] != 0 ? app.tbox_wep_param[1..] : no_param;
            var at = -1;
            for (var left = Math.Min(count, weapon_capacity(app) - get_have_wep_num(app)); left > 0; left--) at = add_have_wep_item(app, item, 0, param);
            app.tbox_wep_param[0] = 0;
            app.tbox_wep_idx = (short)(at + 1);
            return at;
        }
        ref var held = ref ItemCount(app, item);
        if (item is < FirstWeapon or >= FirstKeyItem && (held == 0 || have_item_list_chk(app, item) == 0)) have_item_list_add(app, item);
        held = (sbyte)Math.Min(held + count, ItemMost);
        return -1;
    }

    void RemoveItems(GameLib app, int item, int count)
    {
        ref var held = ref ItemCount(app, item);
        held = (sbyte)Math.Clamp(held - count, 0, ItemMost);
        if (held == 0 && item is < FirstWeapon or >= FirstKeyItem) have_item_list_reset(app);
    }

    /// <summary>Pieces in the bag; flg 0 adds those that the party wears.</summary>
    public int get_have_item_num(GameLib app, int item_no, int flg = 0)
    {
        if (item_no < 0) return 0;
        int count = ItemCount(app, item_no);
        var kind = item_dat_tbl[item_no][0];
        if (flg != 0 || (kind & 0x107) == 0) return count;
        var v = app.scr_hensu;
        for (var slot = 0; slot < 6 && v[SV_PARTY + slot] >= 0; slot++)
        {
            int chr = v[SV_PARTY + slot];
            int Worn(int word) => v[word + chr] == item_no ? 1 : 0;
            count += (kind & 2) != 0 ? Worn(SV_EQ_ARMOUR)
                : (kind & 4) != 0 ? Worn(SV_EQ_ACC1) + Worn(SV_EQ_ACC2)
                : (kind & 0x100) != 0 ? Worn(SV_EQ_ACC2) : Worn(SV_EQ_WEAPON);
        }
        return count;
    }

    /// <summary>Pieces that the party has, in the bags, worn, or waiting for room; weapons, too.</summary>
    int Owned(GameLib app, int item) =>
        (IsWeapon(item) ? get_have_wep_num(app, item, 0) : get_have_item_num(app, item, 0)) + Math.Abs(Waiting(app, item));

    /// <summary>Makes the ordered list anew, by number.</summary>
    public void have_item_list_init(GameLib app)
    {
        app.scr_hensu[SV_ITEM_ORDER_CNT] = 0;
        for (var item = 0; item < item_dat_tbl.Length; item++)
            if (ItemCount(app, item) != 0 && (item >= 300 || (item_dat_tbl[item][0] & ItemListed) != 0)) have_item_list_add(app, item);
    }

    public int have_item_list_chk(GameLib app, int item_no) =>
        Array.IndexOf(app.scr_hensu, (short)item_no, SV_ITEM_ORDER, app.scr_hensu[SV_ITEM_ORDER_CNT]) >= 0 ? 1 : 0;

    public void have_item_list_add(GameLib app, int item_no)
    {
        ref var count = ref app.scr_hensu[SV_ITEM_ORDER_CNT];
        if (count < 450) app.scr_hensu[SV_ITEM_ORDER + count++] = (short)item_no;
    }

    /// <summary>Takes items that are used up off the ordered list.</summary>
    public void have_item_list_reset(GameLib app)
    {
        var v = app.scr_hensu;
        var kept = 0;
        for (var i = 0; i < v[SV_ITEM_ORDER_CNT]; i++)
            if (ItemCount(app, v[SV_ITEM_ORDER + i]) > 0) v[SV_ITEM_ORDER + kept++] = v[SV_ITEM_ORDER + i];
        v[SV_ITEM_ORDER_CNT] = (short)kept;
    }

    /// <summary>Place of an item or skill in the list that a window shows, -1 when it is not there.</summary>
    public int have_item_list_idx_get(GameLib app, int item_idx, int mode) =>
        Array.IndexOf(app.have_item_list, (short)item_idx, 0, Math.Max((int)app.have_item_list_max, 0));

    /// <summary>Earns gold, or spends it when negative; spending is counted for the records.</summary>
    public void hen_gold_add(GameLib app, int gold)
    {
        var v = app.scr_hensu;
        var held = sint_get(v, SV_GOLD);
        var sum = (long)held + gold;
        if (gold < 0)
        {
            var spent = (long)sint_get(v, SV_CNT_GOLD_SPENT) + (sum <= 0 ? held : -(long)gold);
            sint_set(v, SV_CNT_GOLD_SPENT, (int)Math.Min(spent, GoldMost));
            trophy_data_chk(app, SV_CNT_GOLD_SPENT);
        }
        sint_set(v, SV_GOLD, (int)Math.Clamp(sum, 0, GoldMost));
    }
}
