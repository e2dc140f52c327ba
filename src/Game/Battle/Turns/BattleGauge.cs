namespace Velmoria;

// The battle gauge (BP) of the members, and what battles remember of their last commands.
public sealed partial class gameSystem
{
    /// <summary>Equipment that doubles what the gauge gains. The Courage Rapier does, too, after them.</summary>
    static readonly int[] gaugeWeapons = [Gear.CheeringRod, Gear.BattleCryKatana, Gear.PepTalkPenguin],
        gaugeArmour = [Gear.HerosCoat, Gear.HeroinesDress, Gear.NarratorsRobe];

    /// <summary>Party slot 0 to 3 of a character, 0 when it isn't there.</summary>
    public int btl_narabi_idx_get(GameLib app, int chr) => Math.Max(btl_narabi_idx_get2(app, chr), 0);

    /// <summary>The same, -1 when it isn't there.</summary>
    public int btl_narabi_idx_get2(GameLib app, int chr) => Array.IndexOf(app.scr_hensu, (short)chr, SV_PARTY, 4) is >= 0 and var at ? at - SV_PARTY : -1;

    /// <summary>Adds to a character's saved gauge.</summary>
    public void chr_bskill_gauge_add(GameLib app, int chr, int num)
    {
        ref var gauge = ref app.scr_hensu[SV_CHR_BP + chr];
        gauge = (short)WithinGauge(app, chr, gauge + GaugeGain(app, btl_narabi_idx_get(app, chr), num));
    }

    /// <summary>Adds to a member's gauge in battle.</summary>
    public void bpw_gauge_add(GameLib app, int idx, int num)
    {
        if (!IsParty(app, idx)) return;
        ref var gauge = ref app.btl_chr_bp_write[idx];
        gauge = WithinGauge(app, CharacterOf(app, idx), gauge + GaugeGain(app, idx, num));
    }

    static int WithinGauge(GameLib app, int chr, int gauge) => Math.Clamp(gauge, 0, Math.Max((int)app.scr_hensu[SV_CHR_BP_MAX + chr], 0));

    int GaugeGain(GameLib app, int member, int amount)
    {
        if (amount <= 0) return amount;
        foreach (var weapon in gaugeWeapons)
            if (chr_wep_chk(app, member, weapon) != 0) amount *= 2;
        foreach (var armour in gaugeArmour)
            if (chr_amr_chk(app, member, armour) != 0) amount *= 2;
        return chr_wep_chk(app, member, Gear.CourageRapier) != 0 ? 2 * amount : amount;
    }

    /// <summary>Remembers a member's command, for the button that repeats it.</summary>
    public void semi_auto_dat_set(GameLib app, int idx, int koudou, int dat)
    {
        app.scr_hensu[SV_SEMI_AUTO_ACT + CharacterOf(app, idx)] = (short)koudou;
        app.scr_hensu[SV_SEMI_AUTO_DAT + CharacterOf(app, idx)] = (short)dat;
    }

    /// <summary>Remembers the cursor in a member's skill list.</summary>
    public void skl_pos_dat_set(GameLib app, int idx, int itemidx) => app.scr_hensu[SV_SKILL_POS + CharacterOf(app, idx)] = (short)itemidx;

    public int skl_pos_dat_get(GameLib app, int idx) => app.scr_hensu[SV_SKILL_POS + CharacterOf(app, idx)];

    /// <summary>First entry of the page under the list cursor.</summary>
    public int bitem_idx_start_get(GameLib app, int mode) => app.itemIdx < SkillPage ? 0 : app.itemIdx & ~(SkillPage - 1);

    /// <summary>1 for an enemy that doesn't count as evil.</summary>
    public int non_jaaku_mon_chk(GameLib app, int idx) =>
        !IsParty(app, idx) && Array.IndexOf(non_jaaku_mon_tbl, (int)app.btl_emy_no[idx - app.btl_ply_max]) >= 0 ? 1 : 0;
}
