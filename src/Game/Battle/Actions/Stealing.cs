/*
 * Turns one use of a stealing skill into lines in steal_msg and puts the loot into the party's
 * stores on the way. skill_steal_set works out the chance and runs one attempt or three; StealOnce
 * rolls it, lets ChooseTier pick one of the enemy's three drop slots, shows a bag and hands the
 * item to Pocket. Message, item number and weapon slot share the index steal_msg_idx, which moves
 * on only after StealOnce has returned.
 */
using System.Numerics;

namespace Velmoria;

// Stealing: an enemy carries up to three things, each of which can be taken once a battle. The messages wait for the end of the turn.
public sealed partial class gameSystem
{
    const int NormalItem = 0, RareItem = 1, UltraRareItem = 2;

    /// <summary>Column 12 of a skill that steals.</summary>
    const int StealFine = 2, StealByTrade = 3, StealAll = 4;

    /// <summary>Column 8 of the illusion that makes enemies drop things in fright.</summary>
    const int EffectFrightens = 204;

    /// <summary>Steals from idx as the skill skillIdxSta does; mode 1 for the effect of a weapon.</summary>
    public void skill_steal_set(GameLib app, int idx, int mode)
    {
        var row = skill_data_tbl[app.skillIdxSta];
        var all = row[SkillValue2] == StealAll;
        // For a weapon's effect or a trade, SkillValue3 is no percentage here: 99 makes the theft
        // certain, anything else gives 80. Other skills ask bskill_pw_get, and StealAll replaces
        // the result with 100 below.
        var chance = mode != 0 || row[SkillValue2] == StealByTrade ? row[SkillValue3] == 99 ? 100 : 80 : bskill_pw_get(app, app.skillIdxSta, row[SkillValue3], 1);
        for (var attempt = 0; attempt < (all ? 3 : 1); attempt++)
        {
            if (app.steal_msg_idx >= app.steal_msg.Length) return;
            var message = IsParty(app, idx)
                ? Say("battle.what-kind-of-dolt")
                : StealOnce(app, idx, attempt, all ? 100 : chance, row);
            app.steal_msg[app.steal_msg_idx++] = message;
        }
    }

    string StealOnce(GameLib app, int idx, int attempt, int chance, short[] row)
    {
        var enemy = idx - app.btl_ply_max;
        var record = app.monster_dat_tbl[enemy];
        var taken = app.steal_end_chk[enemy];
        var drops = row[SkillEffect] == EffectFrightens;
        var name = emy_name_get(app, idx);
        // An empty third slot is set back to untaken, so the early answer below comes only when
        // the enemy had a third thing and it is gone too.
        if (record[MonsterDrop + UltraRareItem] == -1) taken[UltraRareItem] = false;
        if (taken[NormalItem] && taken[RareItem] && taken[UltraRareItem]) return NothingThere();

        var hasItems = record[MonsterDrop] != -1 || record[MonsterDrop + 1] != -1 || record[MonsterDrop + 2] != -1;
        if (!Rolls(app, chance))
        {
            if (!hasItems) Array.Fill(taken, true);
            return hasItems ? Failed() : NothingThere();
        }
        var tier = ChooseTier(app, attempt, row);
        app.steal_item_no[app.steal_msg_idx] = -1;
        if (tier < 0 || taken[tier] || record[MonsterDrop + tier] == -1)
        {
            if (row[SkillValue2] == StealAll) return Say("stealing.no-more", name);
            return hasItems ? Failed() : NothingThere();
        }
        // Marked before Pocket runs: when the party has no room, the thing is gone all the same.
        taken[tier] = true;
        var item = record[MonsterDrop + tier];
        app.steal_item_no[app.steal_msg_idx] = (short)item;
        // Only StealAll has attempts beyond 0, and there the tier equals the attempt, so its bags
        // wait 0, 5 and 10.
        ShowBag(app, idx, tier, tier == NormalItem ? 0 : 5 * attempt);
        return Pocket(app, item, app.btl_emy_lv[enemy], tier, drops);

        string NothingThere() => drops ? Say("stealing.nothing-to-drop", name) : Say("stealing.nothing-to-steal", name);

        string Failed() => drops ? Say("stealing.nothing-dropped", name) : Say("stealing.failed", name);
    }

    /// <summary>Which of the three things the thief gets hold of, -1 none.</summary>
    int ChooseTier(GameLib app, int attempt, short[] row)
    {
        int way = row[SkillValue2], roll = srnd(app) % 100;
        bool rare = false, ultra = false;
        if (row[SkillValue1] == 2)
        {
            ultra = Rolls(app, 15);
            rare = !ultra && Rolls(app, 25);
        }
        else if (row[SkillValue1] == 1) rare = Rolls(app, 25);
        if (way == StealByTrade && Rolls(app, row[SkillValue3])) rare = true;
        if (way == StealAll) return attempt;

        // Without luck from the rolls above, roll alone decides. For way 1, 0 to 79 gives the
        // normal item, 80 to 94 the rare one and 95 to 99 the ultra rare one; for StealFine, 0 to
        // 90 is rare and the rest ultra rare.
        var upper = ultra || rare || (roll >= 80 ? way != 0 : way >= StealFine);
        if (!upper) return NormalItem;
        if (!ultra && (rare || roll < (way == StealFine ? 91 : 95))) return RareItem;
        // A trade never brings the ultra rare thing: ultra luck, or a roll from 95 up without rare
        // luck, ends with empty hands.
        return way == StealByTrade ? -1 : UltraRareItem;
    }

    /// <summary>A bag hops up from the enemy, the finer the better its content.</summary>
    void ShowBag(GameLib app, int idx, int tier, int wait)
    {
        const int bags = 254;
        efe_pos_set(app, idx, 0);
        var place = tag_pos_vec_get(app, idx);
        effect_request(bags + tier, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], idx + 1, wait, 1f, place, place);
    }

    string Pocket(GameLib app, int item, int level, int tier, bool drops)
    {
        var name = ItemName(item);
        if (IsWeapon(item))
        {
            if (get_have_wep_num(app) >= weapon_capacity(app)) return Full(false);
            var at = btl_wep_get(app, item, level, tier);
            app.steal_wep_set_idx[app.steal_msg_idx] = (short)at;
            Update_Counter(app, SV_CNT_WEAPONS_DROPPED, 1);
            // With a negative slot the plain item name stays in the message.
            if (at >= 0) name = get_have_wep_name_code(app, at, 0);
            return Say("stealing.stole", name);
        }
        if (get_have_item_num(app, item, 0) >= ItemMost) return Full(drops);
        item_chk(app, item, 1);
        if (drops) return Say("stealing.dropped", name);
        return Say("stealing.stole", name);

        string Full(bool dropped) => dropped ? Say("stealing.dropped-too-much", name) : Say("stealing.stole-too-much", name);
    }
}
