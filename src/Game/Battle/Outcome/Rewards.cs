/*
 * Turns a fallen enemy's record into additions to the running sums of the battle. PayRewards
 * scales experience and gold through Reward, puts overkill bonuses into sums of their own and gets
 * the skill points from SkillPoints. DropLoot then appends at most one item to the getItem lists,
 * which share the index get_item_cnt. The sums start from zero in ClearCourse, so the battle has
 * to be set up before the first enemy pays.
 */
namespace Velmoria;

// What a fallen enemy pays: experience, gold, skill points and loot. The results hand it out after the victory.
public sealed partial class gameSystem
{
    const int MostDrops = 12;

    void PayRewards(GameLib app, int idx)
    {
        // The row must be an enemy's: records count from the first enemy, so a member's idx would
        // give a negative index.
        var record = app.monster_dat_tbl[idx - app.btl_ply_max];
        int overkill = app.over_kill_num[idx];
        long exp = Reward(app, idx, record, MonsterExp), gold = Reward(app, idx, record, MonsterGold);
        if (overkill >= 2)
        {
            app.btl_get_exp_bonus = Total(app.btl_get_exp_bonus, OverkillBonus(exp, overkill));
            app.btl_get_gold_bonus = Total(app.btl_get_gold_bonus, OverkillBonus(gold, overkill));
        }
        app.btl_get_exp = Total(app.btl_get_exp, exp);
        app.btl_get_gold = Total(app.btl_get_gold, gold);
        if (overkill >= 1) app.btl_get_skill_point_bonus = Math.Min(app.btl_get_skill_point_bonus + overkill - 1, MostSkillPoints);
        app.btl_get_skill_point = Math.Min(app.btl_get_skill_point + SkillPoints(app, idx, record), MostSkillPoints);
        // One check is enough for the limit, since DropLoot adds one item at most.
        if (app.get_item_cnt >= MostDrops) return;
        DropLoot(app, idx, record, overkill);
        Update_Counter(app, SV_CNT_DEFEATED, 1);
        app.rare_percentage_up = 0;

        // The sum is made in long, so it can't overflow before it is cut to the range from 0 to
        // MostReward.
        static int Total(int sum, long more) => (int)Math.Clamp(sum + more, 0, MostReward);
    }

    /// <summary>
    /// Each strike past the first is worth 5 percent: 3 strikes on 150 give 150 * 10 / 100 = 15. A
    /// reward too small for that still gives 1.
    /// </summary>
    static long OverkillBonus(long reward, int strikes) => Math.Max(1, reward * (5 * strikes - 5) / 100);

    static long Reward(GameLib app, int idx, int[] record, int word)
    {
        long reward = record[word];
        var flags = app.btl_chr_flg2[idx];
        if ((record[MonsterFlags] & TraitRichRewards) != 0) reward *= 10;
        if (app.btl_esc_flg && (flags & BigActor) != 0) reward *= 3;
        // Each step drops its fraction, so the order counts: at difficulty 2 a leader's 5 becomes
        // 7 and then 10, where 5 * 2.25 would give 11.
        reward = ByDifficulty(app, reward);
        if ((flags & LeadingActor) != 0) reward = reward * 150 / 100;
        return (flags & MetalActor) != 0 ? reward * 40 : reward;
    }

    static long ByDifficulty(GameLib app, long reward) => app.scr_flg[SF_DIFFICULTY] switch { 3 => reward * 2, 2 => reward * 150 / 100, _ => reward };

    /// <summary>Quick enemies teach more.</summary>
    int SkillPoints(GameLib app, int idx, int[] record)
    {
        int flags = app.btl_chr_flg2[idx], band = app.btl_chr_agl[idx] switch { > 249 => 5, > 189 => 4, > 129 => 3, >= 70 => 2, _ => 1 };
        long points;
        if ((record[MonsterFlags] & TraitTeaches) != 0) points = 10 * band;
        else if ((record[MonsterFlags] & TraitTeachesMuch) != 0 || app.btl_emy_no[idx - app.btl_ply_max] <= 29) points = 10 * band + 20;
        else if (!app.btl_esc_flg) points = 15;
        else points = band * (app.btl_chr_size[idx] switch { SizeGiant => 5, SizeTall or 6 => 3, _ => 1 });

        if (app.btl_esc_flg && (flags & BigActor) != 0) points *= 8;
        if ((flags & LeadingActor) != 0) points *= 3;
        if ((flags & MetalActor) != 0) points *= 40;
        points = ByDifficulty(app, points);
        // Added after the multipliers but before the last half more, so a single point becomes 2
        // and then 3; without it, 1 * 150 / 100 would stay 1.
        if ((flags & ShelledActor) != 0) points++;
        return (int)Math.Min(points * 150 / 100, MostSkillPoints);
    }

    void DropLoot(GameLib app, int idx, int[] record, int overkill)
    {
        if (!app.btl_esc_flg)
        {
            // The great ones always leave their rare piece, or else the usual one.
            if (Drops(RareItem, false) || Drops(NormalItem, false)) return;
        }
        else if (Rolls(app, overkill >= 2 ? overkill + 19 : 20))
        {
            var fine = !Rolls(app, 50);
            var luck = srnd(app) % 100;
            if (fine ? Drops(luck < 5 ? UltraRareItem : NormalItem, true) : luck < 10 && Drops(RareItem, true)) return;
        }
        if (Rolls(app, 9 * all_chr_soubi_chk(app, Gear.UltraRareRing, 1)) && Drops(Rolls(app, 66) ? RareItem : UltraRareItem, true)) return;
        if (!Rolls(app, DropLuck(app))) return;
        var kind = srnd(app) % 100;
        // A tier without an item passes on to the next rarer one: a kind of 30 tries normal, rare
        // and ultra rare in turn, 80 starts at rare, and 95 or more goes straight to ultra rare.
        if (kind <= 69 && Drops(NormalItem, true) || kind <= 94 && Drops(RareItem, true)) return;
        Drops(UltraRareItem, true);

        bool Drops(int tier, bool shown)
        {
            var item = record[MonsterDrop + tier];
            // -1 marks an empty place in the record; the false lets the caller try another tier.
            if (item == -1) return false;
            app.getItem[app.get_item_cnt] = (short)item;
            app.getItemRareLv[app.get_item_cnt] = (short)tier;
            app.getItemEmyLv[app.get_item_cnt] = app.btl_emy_lv[idx - app.btl_ply_max];
            app.get_item_cnt++;
            if (shown) ShowBag(app, idx, tier, 0);
            return true;
        }
    }

    /// <summary>
    /// The parts add up: a LuckRing count of 1 and the saber give 20 + 30 = 50 on top of
    /// rare_percentage_up. The orb counts once, however many are held.
    /// </summary>
    int DropLuck(GameLib app) =>
        app.rare_percentage_up + 20 * all_chr_soubi_chk(app, Gear.LuckRing, 1) + (FelledWith(app, Gear.SnatchingSaber) ? 30 : 0)
        + (get_have_item_num(app, Gear.ThiefOrb, 0) > 0 ? 50 : 0);

    /// <summary>Whether somebody who wears the item fells the enemy. One that falls in its own turn has left the queue already.</summary>
    bool FelledWith(GameLib app, int item) =>
        (app.other_flg & CounterRuns) != 0 ? IsWearing(app, app.btl_counter_use_idx, item)
        : (app.other_flg & NoAction) == 0 && IsWearing(app, app.btl_act_que_tbl[0], item);
}
