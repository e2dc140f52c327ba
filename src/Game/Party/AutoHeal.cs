namespace Velmoria;

// Quick healing in the field: everyone who knows a healing spell casts it, the most efficient first, until all are well
// or nobody can pay.
public sealed partial class GameLib
{
    /// <summary>Step of the running healing sequence, 0 none.</summary>
    public int heal_auto_pha;
}

public sealed partial class gameSystem
{
    /// <summary>Answers of <see cref="hp_auto_heal"/>.</summary>
    public const int HealedAll = 0, HealNotNeeded = 1, HealNobodyCan = 2, HealOutOfMp = 3;

    /// <summary>Spells for quick healing, the preferred first.</summary>
    static readonly int[] quick_heal_skills = [0];

    const int CannotCast = 0x400;

    /// <summary>Casters by efficiency: character, cost and HP of a cast.</summary>
    readonly (int Chr, int Cost, int Amount)[] healers = new (int, int, int)[6];

    /// <summary>What stands in the way of quick healing, <see cref="HealedAll"/> when nothing does.</summary>
    int WhyNotHeal(GameLib app, out int healers)
    {
        healers = 0;
        if (FirstHurt(app) < 0) return HealNotNeeded;
        healers = FindHealers(app);
        return healers == 0 ? HealNobodyCan : HealedAll;
    }

    public int hp_auto_heal(GameLib app)
    {
        if (WhyNotHeal(app, out var count) is not HealedAll and var why) return why;
        var at = 0;
        while (count > 0)
        {
            var hurt = FirstHurt(app);
            if (hurt < 0) return HealedAll;
            var (chr, cost, amount) = healers[at];
            SetCurrentHp(app, hurt, Math.Min(CurrentHp(app, hurt) + amount, chr_para_get(app, hurt, ParaMaxHp)));
            Update_Counter(app, SV_CNT_MAGIC, 1);
            ref var mp = ref app.scr_hensu[SV_CHR_MP + chr];
            mp -= (short)cost;
            if (mp < cost)
            {
                count--;
                Array.Copy(healers, at + 1, healers, at, count - at);
            }
            else at++;
            if (at >= count) at = 0;
        }
        return FirstHurt(app) < 0 ? HealedAll : HealOutOfMp;
    }

    const int VirusLeft = 0x2000, PoisonOrParalysisLeft = 0x600;

    /// <summary>What a battle has left on the party, in bits.</summary>
    static int AilmentsLeft(GameLib app)
    {
        var ailments = 0;
        for (var slot = 0; slot < 6; slot++)
            if (app.scr_hensu[SV_PARTY + slot] is >= 0 and var chr) ailments |= (ushort)app.scr_hensu[SV_CHR_STATUS + chr];
        return ailments & (VirusLeft | PoisonOrParalysisLeft);
    }

    /// <summary>The item that takes such ailments away, poison and paralysis first; null without any.</summary>
    static int? RemedyFor(int ailments)
    {
        const int cureMatter = 21, virusRemedy = 22;
        return (ailments & PoisonOrParalysisLeft) != 0 ? cureMatter : ailments != 0 ? virusRemedy : null;
    }

    /// <summary>Whoever has no MP left, is paralysed or has fallen still knows his spells.</summary>
    static bool SomebodyKnowsHealing(GameLib app)
    {
        for (var slot = 0; slot < 6; slot++)
            if (app.scr_hensu[SV_PARTY + slot] is >= 0 and var chr && Array.Exists(quick_heal_skills, skill => KnowsSkill(app, chr, skill))) return true;
        return false;
    }

    static bool HasHealingFood(GameLib app) => app.scr_flg.AsSpan(SF_ITEM_CNT, 4).ContainsAnyExcept((sbyte)0);

    /// <summary>First living member that lacks HP. The fallen can't be healed, so no cast is spent on them.</summary>
    int FirstHurt(GameLib app)
    {
        for (var slot = 0; slot < 6; slot++)
        {
            int chr = app.scr_hensu[SV_PARTY + slot];
            if (chr >= 0 && CurrentHp(app, chr) is >= 1 and var hp && hp < chr_para_get(app, chr, ParaMaxHp)) return chr;
        }
        return -1;
    }

    int FindHealers(GameLib app)
    {
        var v = app.scr_hensu;
        var count = 0;
        for (var slot = 0; slot < 6; slot++)
        {
            int chr = v[SV_PARTY + slot];
            if (chr < 0 || CurrentHp(app, chr) < 1 || (v[SV_CHR_STATUS + chr] & CannotCast) != 0) continue;
            use_skill_list_set(app, 7, chr, 0);
            foreach (var skill in quick_heal_skills)
            {
                if (have_item_list_idx_get(app, skill, 0) < 0) continue;
                var cost = ace_shouhi_sp_get(app, slot, skill_data_tbl[skill][SkillCost], skill);
                var amount = heel_hp_damage_get(app, StatSum(app, chr, StatInt), skill, 0);
                if (cost < 0 || cost > v[SV_CHR_MP + chr] || amount < 1) break;
                // In order of HP for each MP; equal ones stay in party order.
                var at = count++;
                for (; at > 0 && (float)healers[at - 1].Amount / healers[at - 1].Cost < (float)amount / cost; at--) healers[at] = healers[at - 1];
                healers[at] = (chr, cost, amount);
                break;
            }
        }
        return count;
    }
}
