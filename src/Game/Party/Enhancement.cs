namespace Velmoria;

// A weapon grows by using up others: synthesis raises its plus level and shared effects, transfer copies effects that it
// lacks. The customise screen prepares a choice here; custom_end carries it out.
public sealed partial class GameLib
{
    /// <summary>The base weapon when it was chosen: experience and plus level.</summary>
    public int custom_base_exp;
    public short custom_base_lv;

    /// <summary>Experience of the chosen materials, what the pending levels cost of it, and their number.</summary>
    public int custom_add_exp, custom_sub_exp;
    public short custom_add_lv;

    /// <summary>Experience that each material is worth.</summary>
    public int[] custom_exp_list = new int[150];

    /// <summary>
    /// By effect slot of the base weapon: levels that the chosen materials add. In a transfer: slots of the material to
    /// copy, -1 after the last. For a weapon that is found: levels of its effects, and their types.
    /// </summary>
    public short[] slot_param_lv = new short[4], slot_param_mode = new short[4];

    /// <summary>Entries of the second list of a screen: goods of a shop, materials of an enhancement.</summary>
    public int mnuMax;
}

public sealed partial class gameSystem
{
    /// <summary>Key item that deletes an effect, and its entry in a material list.</summary>
    const int DeletionFossil = 303, DeletionEntry = 9999;

    const int PlusMost = 999, TransferLevel = 30;

    static int CustomTarget(GameLib app) => app.have_item_list[app.itemIdx];
    static int CustomCharacter(GameLib app) => app.scr_hensu[SV_PARTY + app.show_chr];

    bool CanWear(GameLib app, int chr, int list_idx) => (item_dat_tbl[WeaponAt(app, list_idx).Item][3] >> chr & 1) != 0;

    /// <summary>Weapons that a character can wear, the worn one first.</summary>
    public void wep_list_set(GameLib app, int chr)
    {
        app.have_item_list_max = 0;
        if (IsWeapon(app.scr_hensu[SV_EQ_WEAPON + chr])) app.have_item_list[app.have_item_list_max++] = (short)(WornWeapon + chr);
        int first = app.have_item_list_max;
        for (var i = 0; i < get_have_wep_list_top(app); i++)
            if (CanWear(app, chr, i)) app.have_item_list[app.have_item_list_max++] = (short)i;
        wep_sort_list(app, app.have_item_list, first, app.have_item_list_max);
    }

    /// <summary>Materials for a weapon: all for -1, else those with an effect (of a type, or any for 0) that it lacks and that is strong enough to be moved.</summary>
    public void wep_list_set2(GameLib app, int chr, int sel_list_idx, int mode)
    {
        app.mnuMax = 0;
        void Add(int entry)
        {
            app.shop_price_list[app.mnuMax] = 0;
            app.shop_item_list[app.mnuMax++] = (short)entry;
        }
        bool Useful(int entry) => mode == -1 || chk_wep_slot_lv(app, entry, mode, TransferLevel, sel_list_idx);

        if (mode >= 0 && get_have_item_num(app, DeletionFossil, 0) >= 1) Add(DeletionEntry);
        if (sel_list_idx < WornWeapon && IsWeapon(app.scr_hensu[SV_EQ_WEAPON + chr]) && Useful(WornWeapon + chr)) Add(WornWeapon + chr);
        int first = app.mnuMax;
        for (var i = 0; i < get_have_wep_list_top(app); i++)
            if (i != sel_list_idx && Useful(i) && CanWear(app, chr, i)) Add(i);
        wep_sort_list(app, app.shop_item_list, first, app.mnuMax);
    }

    /// <summary>Where a weapon stands among the thirty of its character; -1 for another character's.</summary>
    int WeaponRank(int chr, int item) => Array.IndexOf(wep_atk_upper_idx, item - (60 + 30 * chr));

    /// <summary>The player chose the base weapon of a synthesis: what is each other weapon worth to it?</summary>
    public void PrepareSynthesis(GameLib app)
    {
        int chr = CustomCharacter(app), target = CustomTarget(app);
        var (item, record) = WeaponAt(app, target);
        wep_list_set2(app, chr, target, -1);
        app.custom_base_exp = get_wep_param(app, record, WeaponExperience);
        app.custom_base_lv = (short)get_wep_param(app, record, WeaponPlus);
        app.custom_add_exp = app.custom_sub_exp = app.shop_all_price = 0;
        app.custom_add_lv = 0;
        Array.Clear(app.slot_param_lv);
        for (var i = 0; i < app.mnuMax; i++)
        {
            int material = app.shop_item_list[i];
            var (materialItem, materialRecord) = WeaponAt(app, material);
            app.shop_buy_num_list[i] = 0;
            app.shop_price_list[i] = app.custom_exp_list[i] = 0;
            var plus = get_wep_param(app, materialRecord, WeaponPlus);
            if (plus < 0) continue;
            var value = 70 * (plus + 1) * WeaponNextLevel(get_have_wep_atk(app, material, 3)) / 100;
            var apart = abs(WeaponRank(chr, item) - WeaponRank(chr, materialItem));
            app.custom_exp_list[i] = Math.Max(value * (100 - 3 * apart) / 100, 1);
            for (var slot = 0; slot < 4; slot++)
            {
                var type = EffectType(app, record, slot);
                if (IsEffect(type) && chk_have_wep_slot_pos(app, material, type) is >= 0 and var at && EffectLevel(app, materialRecord, at) is >= 5 and var level) app.shop_price_list[i] |= level / 5 << (8 * slot);
            }
        }
    }

    /// <summary>Chooses a material of a synthesis, or leaves it out again.</summary>
    public void ToggleMaterial(GameLib app, int i)
    {
        var sign = app.shop_buy_num_list[i] != 0 ? -1 : 1;
        app.shop_buy_num_list[i] = (short)(sign > 0 ? 1 : 0);
        app.shop_all_price += sign;
        app.custom_add_exp += sign * app.custom_exp_list[i];
        for (var slot = 0; slot < 4; slot++) app.slot_param_lv[slot] += (short)(sign * ((app.shop_price_list[i] >> (8 * slot)) & 0xFF));

        var target = CustomTarget(app);
        app.custom_add_lv = 0;
        app.custom_sub_exp = 0;
        if (app.custom_add_exp <= 0) return;
        var cost = WeaponNextLevel(get_have_wep_atk(app, target, 3));
        while (app.custom_base_exp + app.custom_add_exp - app.custom_sub_exp >= cost && app.custom_base_lv + app.custom_add_lv < PlusMost)
        {
            app.custom_sub_exp += cost;
            app.custom_add_lv++;
            cost = WeaponNextLevel(get_have_wep_atk(app, target, 3, app.custom_add_lv));
        }
    }

    /// <summary>Chooses the material of a transfer. 0 all is set, 1 there is nothing to delete, 2 no slot is free.</summary>
    public int ChooseTransfer(GameLib app)
    {
        int target = CustomTarget(app), material = app.shop_item_list[app.menu_csr];
        var record = WeaponAt(app, target).Record;
        Array.Fill(app.slot_param_lv, (short)-1);
        if (material == DeletionEntry)
        {
            for (var slot = 3; slot >= 0; slot--)
            {
                if (!IsEffect(EffectType(app, record, slot))) continue;
                app.slot_param_lv[0] = (short)slot;
                app.shop_all_price = slot;
                return 0;
            }
            return 1;
        }
        if (get_wep_slot_num(app, record) == 4) return 2;
        var empty = 0;
        for (var slot = 0; slot < 4; slot++)
            if (EffectType(app, record, slot) == 0) empty++;
        var materialRecord = WeaponAt(app, material).Record;
        for (int slot = 0, chosen = 0; slot < 4 && chosen < empty; slot++)
        {
            var type = EffectType(app, materialRecord, slot);
            if (IsEffect(type) && EffectLevel(app, materialRecord, slot) >= TransferLevel && !chk_have_wep_slot(app, target, type))
                app.slot_param_lv[chosen++] = (short)slot;
        }
        app.shop_all_price = chk_have_wep_slot_pos(app, target, 0);
        return 0;
    }

    /// <summary>Carries out the prepared synthesis (0) or transfer.</summary>
    public void custom_end(GameLib app, int mode)
    {
        int chr = CustomCharacter(app), target = CustomTarget(app);
        var (item, record) = WeaponAt(app, target);
        var worn = target >= WornWeapon;
        var deletes = mode != 0 && app.shop_item_list[app.menu_csr] == DeletionEntry;
        // Off and on again, so that the wearer's statistics follow.
        if (worn) item_soubi_sub(app, 0, NoItem, chr, -1, 1, 1);
        if (mode == 0) Synthesise(app, record);
        else Transfer(app, record);
        if (worn) item_soubi_sub(app, 0, item | ((record & 0xFF) << 16), chr, -1, 1, 1);
        if (mode == 0)
        {
            UseUpMaterials(app);
            app.selEqu = 1;
            app.selOpt = 0;
        }
        else if (!deletes)
        {
            UseUp(app, app.shop_item_list[app.menu_csr]);
            del_have_wep_item_list(app, -1, 1);
        }
        // Who deletes one effect after another finds the list as it was.
        if (!deletes) wep_list_set(app, chr);
        LowerHp(app, chr);
        LowerMp(app, chr);
        StayWithWeapon(app, item, record);
    }

    void Synthesise(GameLib app, int record)
    {
        var plus = app.custom_base_lv + app.custom_add_lv;
        var left = plus >= PlusMost ? 0 : app.custom_base_exp + app.custom_add_exp - app.custom_sub_exp;
        set_wep_param(app, record, WeaponPlus, plus);
        set_wep_param(app, record, WeaponExperience, left);
        if (app.scr_hensu[SV_CNT_SYNTH_LV] < plus)
        {
            app.scr_hensu[SV_CNT_SYNTH_LV] = (short)plus;
            trophy_data_chk(app, SV_CNT_SYNTH_LV);
        }
        for (var slot = 0; slot < 4; slot++)
        {
            int level = EffectLevel(app, record, slot), cap = EffectCap(EffectType(app, record, slot));
            if (level < cap && app.slot_param_lv[slot] >= 1) set_wep_param(app, record, WeaponEffectLevel + slot, Math.Min(cap, level + app.slot_param_lv[slot]));
        }
    }

    void Transfer(GameLib app, int record)
    {
        int material = app.shop_item_list[app.menu_csr];
        if (material == DeletionEntry)
        {
            set_wep_param(app, record, WeaponEffectType + app.slot_param_lv[0], 0);
            set_wep_param(app, record, WeaponEffectLevel + app.slot_param_lv[0], 0);
            item_chk(app, DeletionFossil, 0);
            return;
        }
        var from = WeaponAt(app, material).Record;
        foreach (var slot in app.slot_param_lv)
        {
            if (slot < 0) continue;
            // Into the next empty slot: a gap between effects must not cost the one behind it.
            var free = 0;
            while (free < 4 && EffectType(app, record, free) != 0) free++;
            if (free == 4) return;
            set_wep_param(app, record, WeaponEffectType + free, EffectType(app, from, slot));
            set_wep_param(app, record, WeaponEffectLevel + free, EffectLevel(app, from, slot));
        }
    }

    void UseUpMaterials(GameLib app)
    {
        for (var i = 0; i < app.mnuMax; i++)
            if (app.shop_buy_num_list[i] != 0) UseUp(app, app.shop_item_list[i]);
        del_have_wep_item_list(app, -1, 1);
    }

    void UseUp(GameLib app, int list_idx)
    {
        if (list_idx < WornWeapon) del_have_wep_item_list(app, list_idx, 0);
        else item_soubi_sub(app, 0, NoItem, list_idx - WornWeapon, -1, 1, 2);
    }

    /// <summary>Materials have left the list, and it is sorted anew: whoever presses on means the weapon that was improved, wherever it stands now.</summary>
    static void StayWithWeapon(GameLib app, int item, int record)
    {
        for (var i = 0; i < app.have_item_list_max; i++)
            if (WeaponAt(app, app.have_item_list[i]) == (item, record)) app.itemIdx = i;
        app.itemIdxSta = app.itemIdx / 6 * 6;
    }
}
