namespace Velmoria;

// What characters wear: slot 0 weapon, 1 armour, 2 and 3 accessories. Accessories can open element slots 1 and 2.
public sealed partial class GameLib
{
    /// <summary>1 while a game runs: what is worn is watched in every step.</summary>
    public int keep_data_chk_start;

    /// <summary>Weapon, armour and first accessory of characters 0 to 5 at the start of the step.</summary>
    public short[] keep_wep_tbl = new short[6], keep_amr_tbl = new short[6], keep_ace_tbl = new short[6];
}

public sealed partial class gameSystem
{
    /// <summary>Stands for taking a piece off.</summary>
    public const int NoItem = 9999;

    static readonly short[] no_param = [];

    /// <summary>
    /// Puts an item into a slot or takes it off. item_no has the item in its low 16 bits and a weapon's record above.
    /// ini_soubi, from 0 on, is worn without taking it from the bag; with a bit of 0xF000 it gets a new record.
    /// list_mode: 0 moves the pieces from and to the bag, 1 only tries on, 2 uses the old weapon up.
    /// </summary>
    public void item_soubi_sub(GameLib app, int mode, int item_no, int soubi_chr, int ini_soubi, int hp_mode, int list_mode)
    {
        var v = app.scr_hensu;
        // Whoever joins brings a weapon of his own, however many the party holds.
        if (ini_soubi >= 0) item_no = (ini_soubi & 0xF000) != 0 ? ini_soubi & 0xFFF | NewRecord(app, no_param) << 16 : ini_soubi;
        var weapon = mode == 0;
        var hasRecord = weapon && soubi_chr <= 3;
        ref var worn = ref v[soubi_idx_tbl[mode] + soubi_chr];
        int old = worn, oldRecord = hasRecord ? v[SV_EQ_WEAPON_REC + soubi_chr] : 0;
        var takesOff = (item_no & 0xFFFF) == NoItem;
        worn = (short)(takesOff ? -1 : item_no & 0xFFFF);
        if (hasRecord) v[SV_EQ_WEAPON_REC + soubi_chr] = (short)(takesOff ? 0 : item_no >> 16);
        if (mode >= 2) OpenElements(app, soubi_chr, mode - 1);
        all_stat_add(app, soubi_chr, hp_mode);

        var fromBag = ini_soubi < 0 && !takesOff;
        if (list_mode == 2 && weapon && old >= 0) wep_work_clr(app, oldRecord);
        if (list_mode != 0) return;
        if (weapon)
        {
            if (fromBag) del_have_wep_item(app, get_have_wep_list_idx(app, WeaponEntry(item_no & 0xFFFF, (item_no >> 16) & 0xFF)), 1);
            if (old >= 0 && oldRecord >= 1) add_have_wep_item(app, old | (oldRecord << 16), 1, no_param);
            else if (old >= 0 && hasRecord) Receive(app, old, 1); // it had come when no record was free
        }
        else
        {
            if (fromBag) app.scr_flg[SF_ITEM_CNT + item_no]--;
            if (old >= 0 && app.scr_flg[SF_ITEM_CNT + old] < ItemMost) app.scr_flg[SF_ITEM_CNT + old]++;
            else if (old >= 0) Receive(app, old, 1); // older saved games may hold 99 beside those that are worn
        }
    }

    /// <summary>Element slots 1 and 2 follow from the two accessories; the second one wins.</summary>
    void OpenElements(GameLib app, int chr, int changedSlot)
    {
        var v = app.scr_hensu;
        var elements = SV_CHR_ELEMS + 3 * chr;
        if (v[elements + changedSlot] != -1) chr_skl_pos_dat_reset(app, chr);
        v[elements + 1] = v[elements + 2] = -1;
        v[SV_ELEM_CAP + chr] = v[SV_ELEM_CAP2 + chr] = 0;
        OpenElement(app, chr, 1, v[SV_EQ_ACC1 + chr]);
        OpenElement(app, chr, 2, v[SV_EQ_ACC2 + chr]);
    }

    void OpenElement(GameLib app, int chr, int slot, int accessory)
    {
        if (accessory is < FirstAccessory or > Gear.PrismRingAlpha) return;
        var v = app.scr_hensu;
        var elements = SV_CHR_ELEMS + 3 * chr;
        var row = item_dat_tbl[accessory];
        if (accessory is not (Gear.PrismRingBeta or Gear.PrismRingAlpha))
        {
            v[elements + slot] = (short)row[1];
            v[(slot == 1 ? SV_ELEM_CAP : SV_ELEM_CAP2) + chr] = (short)row[2];
            return;
        }
        int own = v[elements];
        if (own < 0) return; // Three elements don't fit into two slots.
        v[elements + 1] = (short)(own == 0 ? 1 : 0);
        v[elements + 2] = (short)(own == 2 ? 1 : 2);
        v[SV_ELEM_CAP + chr] = v[SV_ELEM_CAP2 + chr] = (short)row[2];
    }

    /// <summary>The character in a party slot; -1 for a slot that takes no part in the running battle.</summary>
    int Member(GameLib app, int slot) =>
        app.battle_flg && slot >= app.btl_ply_max ? -1 : app.scr_hensu[SV_PARTY + slot];

    int Wears(GameLib app, int slot, int word, int item) =>
        Member(app, slot) is >= 0 and var chr && app.scr_hensu[word + chr] == item ? 1 : 0;

    public int chr_wep_chk(GameLib app, int idx, int wep_no) => Wears(app, idx, SV_EQ_WEAPON, wep_no);
    public int chr_amr_chk(GameLib app, int idx, int amr_no) => Wears(app, idx, SV_EQ_ARMOUR, amr_no);

    /// <summary>How many of a member's two accessories are this one.</summary>
    public int ace_soubi_chk(GameLib app, int idx, int item_no) =>
        Wears(app, idx, SV_EQ_ACC1, item_no) + Wears(app, idx, SV_EQ_ACC2, item_no);

    public int chr_soubi_chk(GameLib app, int idx, int item_no) => item_no switch
    {
        < FirstArmour => chr_wep_chk(app, idx, item_no),
        < FirstAccessory => chr_amr_chk(app, idx, item_no),
        _ => ace_soubi_chk(app, idx, item_no),
    };

    /// <summary>Pieces of an item that the party wears; mode 0 outside battle.</summary>
    public int all_chr_soubi_chk(GameLib app, int item_no, int mode)
    {
        var count = 0;
        for (var slot = (mode != 0 ? app.btl_ply_max : player_num_get(app)) - 1; slot >= 0; slot--) count += chr_soubi_chk(app, slot, item_no);
        return count;
    }

    /// <summary>Attack of a weapon or defence of an armour.</summary>
    public int get_soubi_dat(int item_no) => item_no switch
    {
        >= FirstWeapon and < FirstArmour => wep_str_tbl[item_no - FirstWeapon],
        >= FirstArmour and < FirstAccessory => amr_def_tbl[item_no - FirstArmour],
        _ => 0,
    };

    /// <summary>1 when an accessory may stand beside the other one of the member.</summary>
    public int ring_soubi_ok_chk(GameLib app, int chr_idx, int soubi_idx, int soubi_item)
    {
        int chr = app.scr_hensu[SV_PARTY + chr_idx];
        int other = app.scr_hensu[(soubi_idx == 0 ? SV_EQ_ACC2 : SV_EQ_ACC1) + chr];
        static bool Both(int item) => item is Gear.PrismRingBeta or Gear.PrismRingAlpha;
        static bool Element(int item) => item is >= FirstAccessory and <= Gear.RainbowRing;
        return (Both(soubi_item) && Element(other)) || (Both(other) && Element(soubi_item)) ? 0 : 1;
    }

    public void chr_skl_pos_dat_reset(GameLib app, int chr) => app.scr_hensu[SV_SKILL_POS + chr] = 0;

    /// <summary>Remembers what is worn at the start of a step.</summary>
    public void chr_soubi_keep(GameLib app)
    {
        Array.Copy(app.scr_hensu, SV_EQ_WEAPON, app.keep_wep_tbl, 0, 6);
        Array.Copy(app.scr_hensu, SV_EQ_ARMOUR, app.keep_amr_tbl, 0, 6);
        Array.Copy(app.scr_hensu, SV_EQ_ACC1, app.keep_ace_tbl, 0, 6);
    }

    /// <summary>Mends slots that hold a piece of another kind at the end of a step.</summary>
    public void ijyou_soubi_chk(GameLib app)
    {
        Mend(app, SV_EQ_WEAPON, app.keep_wep_tbl, 60, 179);
        Mend(app, SV_EQ_ARMOUR, app.keep_amr_tbl, 180, 239);
        Mend(app, SV_EQ_ACC1, app.keep_ace_tbl, 240, 299);
    }

    static void Mend(GameLib app, int word, short[] kept, int first, int last)
    {
        for (var chr = 0; chr < kept.Length; chr++)
        {
            ref var worn = ref app.scr_hensu[word + chr];
            if (worn < 0 || (worn >= first && worn <= last)) continue;
            worn = kept[chr] >= first && kept[chr] <= last ? kept[chr] : (short)-1;
        }
    }
}
