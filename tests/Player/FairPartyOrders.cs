using static Velmoria.gameSystem;

namespace Velmoria.Player;

// What a party does where fights are hard: it wears what it has found, and in great battles it orders its turns as a player would.
public sealed partial class FairParty
{
    const int Reckless = 0, Help = 2, WeaponSkill = 3;

    /// <summary>Who has chosen Hard or Expert doesn't leave great battles to the tactics.</summary>
    bool Orders => difficulty >= 2 && story;

    /// <summary>Accessories worth wearing in every fight, the best first.</summary>
    static readonly int[] finery = [260, 274, 259, 258, 290, 278, 291, 250, 275, 262, 249, 251, 268, 270, 269, 276, 257, 254];

    void Dress()
    {
        foreach (var who in Members.Where(who => who < 4))
            for (var slot = 0; slot < 2; slot++)
            {
                if (Saved((slot == 0 ? SV_EQ_ACC1 : SV_EQ_ACC2) + who) >= 0) continue;
                var other = Saved((slot == 0 ? SV_EQ_ACC2 : SV_EQ_ACC1) + who);
                if (finery.FirstOrDefault(item => Has(item) && item != other) is > 0 and var found) Ask("item_soubi_sub", 2 + slot, found, who, -1, 0, 0);
            }
    }

    /// <summary>
    /// Gives the member whose turn it is its order, true when there was one to give: help for who is hurt or fallen comes first, then the
    /// strongest skill that can be paid. What needs no choice of a player's is left to the tactics, for this one turn.
    /// </summary>
    bool Order()
    {
        const int hurt = 60, nearDeath = 35, tired = 15;
        var (heroes, hero) = (Read("btl_ply_max"), Read("btl_act_que_tbl[0]"));
        int share(string points, int of) => 100 * Math.Max(0, Read($"btl_chr_{points}_write[{of}]")) / Math.Max(1, Read($"btl_chr_{points}_max[{of}]"));
        var lives = Enumerable.Range(0, heroes).Select(i => share("hp", i)).ToList();
        if (lives.Max() == 0) return false;
        if (Read("btl_pha") != BTLPHA_ACT || hero < 0 || hero >= heroes)
        {
            Write("btl_auto_flg_keep", 0);
            return false;
        }
        // A lesson wants its own orders, and a chart wants to be read.
        const int patience = 10;
        waited = Read("btl_all_trun") == orderedIn ? waited + 1 : 0;
        orderedIn = Read("btl_all_trun");
        if (Read("scr_btl_sakusen_lock") != 0 || waited > patience) return false;
        var fallen = lives.IndexOf(0);
        var weakest = Enumerable.Range(0, heroes).Where(i => lives[i] > 0).MinBy(i => lives[i]);
        var who = Saved(SV_PARTY + hero);
        var heals = who == Ratona && share("sp", hero) >= tired && 7 * BestCure >= Read($"btl_chr_hp_max[{weakest}]");
        if (lives[weakest] <= nearDeath && !heals && Give(healing, weakest)) return true;
        if (fallen >= 0 && lives[weakest] > nearDeath && Give([(RevivePudding, 0)], fallen)) return true;
        if (share("sp", hero) < tired && Give(magic, hero)) return true;
        if (lives[weakest] <= hurt && !heals && who == Ratona && Give(healing, weakest)) return true;

        if (who < 4)
        {
            // The healer supports in every other quiet turn, and strikes in the others.
            var wish = who == Ratona && (lives.Min() <= hurt || Read($"btl_chr_turn[{hero}]") % 2 == 1) ? Help : WeaponSkill;
            Put(SV_TACTICS + who, wish == Help ? LifeWatcher : Reckless);
            Write($"job_brain_tbl[{who}][0]", 100);
            Write($"job_brain_tbl[{who}][1]", wish);
        }
        Write("btl_auto_flg_keep", 1);
        return true;
    }

    /// <summary>Strength of the healer's best magic; what it restores is a little more than twice as much.</summary>
    int BestCure => Ask("KnowsSkill", Ratona, 7) != 0 ? 2500 : Ask("KnowsSkill", Ratona, 4) != 0 ? 900 : 300;

    int orderedIn, waited;

    /// <summary>Uses the first of these items that is there.</summary>
    bool Give((int Item, int Amount)[] items, int member)
    {
        var item = items.Select(i => i.Item).FirstOrDefault(Has, -1);
        if (item < 0) return false;
        Write("have_item_list_max", 0);
        Ask("btl_item_list_set", Consumables, 1, 27);
        var place = Enumerable.Range(0, Read("have_item_list_max")).FirstOrDefault(i => Read($"have_item_list[{i}]") == item, -1);
        if (place < 0) return false;
        Write("skillIdxSta", 0);
        Write("itemIdx", place);
        Write("selUse", member);
        Ask("btl_target_set", member);
        Ask("btl_item_use_dat_set", place, 1, member);
        return true;
    }
}
