namespace Velmoria;

// The one list record that every screen of items, weapons or skills fills and draws.
// Each builder discards what was there; only the first have_item_list_max entries count.
public sealed partial class GameLib
{
    /// <summary>Valid entries of have_item_list.</summary>
    public short have_item_list_max;
}

public sealed partial class gameSystem
{
    // Groups of the items screen, which are its tabs too.
    const int GroupGoods = 0, GroupWeapons = 1, GroupArmour = 2, GroupAccessories = 3, GroupKeyItems = 4;

    /// <summary>First item of each group, and the end of the last.</summary>
    static readonly int[] group_start_tbl = [0, FirstWeapon, FirstArmour, FirstAccessory, FirstKeyItem, 344];

    /// <summary>Key item that makes room for ten more weapons.</summary>
    const int StockOrb = 339;

    /// <summary>Weapons that the party may hold.</summary>
    public int weapon_capacity(GameLib app) => Math.Min(100 + 10 * get_have_item_num(app, StockOrb, 0), WeaponsMost);

    /// <summary>Item of a place in the weapon bag.</summary>
    static int bag_item(GameLib app, int place) => FirstWeapon + (app.scr_hensu[SV_HAVE_WEP_LIST + place] & 255);

    /// <summary>Record of the weapon at a place in the bag.</summary>
    static int bag_record(GameLib app, int place) => app.scr_hensu[SV_HAVE_WEP_LIST + place] >> 8 & 255;

    /// <summary>Fills the list with a group: 0 consumables, 1 weapons, 2 armour, 3 accessories, 4 key items.</summary>
    public void item_list_make(GameLib app, int item_grp)
    {
        app.have_item_list_max = 0;
        if (item_grp == GroupWeapons)
        {
            weapon_list_make(app);
            return;
        }
        for (var item = group_start_tbl[item_grp]; item < group_start_tbl[item_grp + 1]; item++)
            if (get_have_item_num(app, item, 1) >= 1) app.have_item_list[app.have_item_list_max++] = (short)item;
    }

    /// <summary>Fills the list with the weapons of the bag, in order, without discard marks.</summary>
    void weapon_list_make(GameLib app)
    {
        app.have_item_list_max = 0;
        for (var place = 0; place < WeaponsMost; place++)
            if (app.scr_hensu[SV_HAVE_WEP_LIST + place] != -1) app.shop_item_list[app.have_item_list_max++] = (short)place;
        wep_sort_list(app, app.shop_item_list, 0, app.have_item_list_max);
        for (var i = 0; i < app.have_item_list_max; i++)
        {
            app.have_item_list[i] = (short)bag_item(app, app.shop_item_list[i]);
            app.shop_price_list[i] = 0;
        }
    }

    /// <summary>Refills the list after a use and keeps the cursor inside it; mode 1 keeps pages, 0 scrolls by rows.</summary>
    public void item_reset(GameLib app, int dsp, int retu, int mode)
    {
        item_list_make(app, item_grp_tbl[app.selGrp]);
        int n = app.have_item_list_max, page = dsp * retu;
        if (mode == 1)
        {
            list_keep_cursor(app, page);
            return;
        }
        var whole = whole_rows(n, retu);
        if (whole < page)
        {
            if (app.itemIdx >= 1 && app.itemIdx == n) app.itemIdx = n - 1;
            return;
        }
        if (app.itemIdxSta + page < whole) return;
        if (app.itemIdxSta + page > whole && n % retu == 0)
        {
            app.itemIdxSta -= retu;
            app.itemIdx -= retu;
        }
        if (app.itemIdx >= 1 && app.itemIdx >= n) app.itemIdx--;
    }

    /// <summary>Brings page and cursor back inside a list that became shorter.</summary>
    static void list_keep_cursor(GameLib app, int page)
    {
        int n = app.have_item_list_max;
        if (page >= n) app.itemIdxSta = 0;
        else if (app.itemIdxSta + page > n) app.itemIdxSta = (n - 1) / page * page;
        app.itemIdx = Math.Max(Math.Min(app.itemIdx, n - 1), 0);
    }

    /// <summary>
    /// Orders places of the weapon bag by kind, then by filled effect slots, then by plus level.
    /// Of equal weapons the one that came later stands first.
    /// </summary>
    public void wep_sort_list(GameLib app, short[] list, int start_idx, int sort_max)
    {
        for (var i = start_idx + 1; i < sort_max; i++)
        {
            var place = list[i];
            var j = i;
            while (j > start_idx && Before(place, list[j - 1]))
            {
                list[j] = list[j - 1];
                j--;
            }
            list[j] = place;
        }

        bool Before(int a, int b)
        {
            int kindA = bag_item(app, a), kindB = bag_item(app, b);
            if (kindA != kindB) return kindA < kindB;
            int slotsA = get_wep_slot_num(app, bag_record(app, a)), slotsB = get_wep_slot_num(app, bag_record(app, b));
            if (slotsA != slotsB) return slotsA < slotsB;
            return get_wep_param(app, bag_record(app, a), 1) <= get_wep_param(app, bag_record(app, b), 1);
        }
    }
}
