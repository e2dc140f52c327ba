namespace Velmoria;

// Every weapon is one piece with a record of its own: experience, plus level, and four effects.
// The bag is a list of 150 entries: record number in the high byte, weapon item - 60 in the low one, -1 empty.
// A weapon that is worn is not in the bag; SV_EQ_WEAPON_REC leads to its record. Record numbers start at 1.
public sealed partial class gameSystem
{
    public const int WeaponsMost = 150;
    const int RecordWords = 8;

    /// <summary>List places from here on stand for the weapon that character place - 150 wears.</summary>
    public const int WornWeapon = 150;

    static int WeaponEntry(int item, int record) => (short)((record << 8) | (item - 60));
    static bool IsRecord(int record) => record is >= 1 and <= WeaponsMost;
    static int RecordAt(int record) => SV_WEP_WORK + RecordWords * (record - 1);

    /// <summary>Item and record of a place in the bag, or of a worn weapon.</summary>
    static (int Item, int Record) WeaponAt(GameLib app, int list_idx)
    {
        var v = app.scr_hensu;
        var chr = list_idx - WornWeapon;
        if (chr >= 0) return (v[SV_EQ_WEAPON + chr], chr <= 3 ? v[SV_EQ_WEAPON_REC + chr] : 0); // a guest's weapon has no record
        int entry = v[SV_HAVE_WEP_LIST + list_idx];
        return entry == -1 ? (0, -1) : ((entry & 0xFF) + 60, (entry >> 8) & 0xFF);
    }

    public void wep_work_init(GameLib app)
    {
        for (var record = 1; record <= WeaponsMost; record++) wep_work_clr(app, record);
        Array.Fill(app.scr_hensu, (short)-1, SV_HAVE_WEP_LIST, WeaponsMost);
    }

    /// <summary>Place of a free record, from 0; -1 when all are used.</summary>
    public int get_empty_wep_work(GameLib app)
    {
        for (var i = 0; i < WeaponsMost; i++)
            if (app.scr_hensu[RecordAt(i + 1)] == -1) return i;
        return -1;
    }

    public void wep_work_clr(GameLib app, int param_idx)
    {
        if (!IsRecord(param_idx)) return;
        Array.Clear(app.scr_hensu, RecordAt(param_idx), RecordWords);
        app.scr_hensu[RecordAt(param_idx)] = -1;
    }

    /// <summary>Frees records that no weapon refers to.</summary>
    public void wep_work_err_chk(GameLib app)
    {
        var v = app.scr_hensu;
        Span<bool> used = stackalloc bool[256];
        used.Clear();
        for (var chr = 0; chr < 4; chr++)
            if (IsWeapon(v[SV_EQ_WEAPON + chr]) && IsRecord(v[SV_EQ_WEAPON_REC + chr])) used[v[SV_EQ_WEAPON_REC + chr]] = true;
        for (var i = 0; i < WeaponsMost; i++)
            if (v[SV_HAVE_WEP_LIST + i] != -1) used[(v[SV_HAVE_WEP_LIST + i] >> 8) & 0xFF] = true;
        for (var record = 1; record <= WeaponsMost; record++)
            if (v[RecordAt(record)] != -1 && !used[record]) wep_work_clr(app, record);
    }

    /// <summary>
    /// Puts a weapon into the bag; answers its place, -1 when there is no room. Mode 0 makes a new record from para
    /// (plus level, then type and level of each effect); mode 1 takes a weapon back, its record in the high bits of item.
    /// What somebody wore was held before, so there is always room for it.
    /// </summary>
    public int add_have_wep_item(GameLib app, int item, int mode, short[] para)
    {
        var at = get_have_wep_list_top(app);
        if (at >= WeaponsMost || (mode == 0 && get_have_wep_num(app) >= weapon_capacity(app))) return -1;
        var record = mode == 0 ? NewRecord(app, para) : item >> 16;
        if (record == 0) return -1;
        app.scr_hensu[SV_HAVE_WEP_LIST + at] = (short)WeaponEntry(item & 0xFFFF, record);
        return at;
    }

    /// <summary>A record for a new weapon, 0 when all are used.</summary>
    int NewRecord(GameLib app, short[] para)
    {
        wep_work_err_chk(app);
        var record = get_empty_wep_work(app) + 1;
        if (record == 0) return 0;
        Array.Clear(app.scr_hensu, RecordAt(record), RecordWords);
        if (para.Length > 0) set_wep_param(app, record, WeaponPlus, para[0]);
        for (var i = 0; i < 4 && 1 + 2 * i < para.Length; i++)
        {
            set_wep_param(app, record, WeaponEffectType + i, para[1 + 2 * i]);
            set_wep_param(app, record, WeaponEffectLevel + i, 2 + 2 * i < para.Length ? para[2 + 2 * i] : 0);
        }
        return record;
    }

    /// <summary>Takes a weapon out of the bag; mode 0 frees its record, 1 keeps it for the character who wears it.</summary>
    public void del_have_wep_item(GameLib app, int list_idx, int mode)
    {
        if (list_idx is < 0 or >= WeaponsMost || app.scr_hensu[SV_HAVE_WEP_LIST + list_idx] == -1) return;
        if (mode == 0) wep_work_clr(app, WeaponAt(app, list_idx).Record);
        app.scr_hensu[SV_HAVE_WEP_LIST + list_idx] = -1;
        CloseBagGaps(app);
    }

    /// <summary>To remove several weapons: mode 0 for each, which moves nothing, then mode 1 once to close the gaps.</summary>
    public void del_have_wep_item_list(GameLib app, int list_idx, int mode)
    {
        if (mode == 1)
        {
            CloseBagGaps(app);
            return;
        }
        if (list_idx is < 0 or >= WeaponsMost) return;
        wep_work_clr(app, WeaponAt(app, list_idx).Record);
        app.scr_hensu[SV_HAVE_WEP_LIST + list_idx] = -1;
    }

    static void CloseBagGaps(GameLib app)
    {
        var bag = app.scr_hensu.AsSpan(SV_HAVE_WEP_LIST, WeaponsMost);
        var kept = 0;
        foreach (var entry in bag)
            if (entry != -1) bag[kept++] = entry;
        bag[kept..].Fill(-1);
    }

    /// <summary>Place of an entry (record and weapon), -1 when it is not in the bag.</summary>
    public int get_have_wep_list_idx(GameLib app, int item) =>
        Array.IndexOf(app.scr_hensu, (short)item, SV_HAVE_WEP_LIST, WeaponsMost) is >= 0 and var at ? at - SV_HAVE_WEP_LIST : -1;

    /// <summary>Weapons in the bag, and so the place of the next one.</summary>
    public int get_have_wep_list_top(GameLib app) =>
        Array.IndexOf(app.scr_hensu, (short)-1, SV_HAVE_WEP_LIST, WeaponsMost) is >= 0 and var at ? at - SV_HAVE_WEP_LIST : WeaponsMost;

    /// <summary>All weapons held: in the bag and worn.</summary>
    public int get_have_wep_num(GameLib app)
    {
        var v = app.scr_hensu;
        var count = 0;
        for (var chr = 0; chr < 4; chr++)
            if (v[SV_EQ_WEAPON + chr] != -1 && v[SV_EQ_WEAPON_REC + chr] > 0) count++;
        for (var i = 0; i < WeaponsMost; i++)
            if (v[SV_HAVE_WEP_LIST + i] != -1) count++;
        return count;
    }

    /// <summary>Copies of one weapon; mode 0 counts worn ones too.</summary>
    public int get_have_wep_num(GameLib app, int item_no, int mode)
    {
        var v = app.scr_hensu;
        var count = 0;
        for (var i = get_have_wep_list_top(app) - 1; i >= 0; i--)
            if (WeaponAt(app, i).Item == item_no) count++;
        for (var chr = 0; chr < 4 && mode == 0; chr++)
            if (v[SV_EQ_WEAPON + chr] == item_no && v[SV_EQ_WEAPON_REC + chr] > 0) count++;
        return count;
    }
}
