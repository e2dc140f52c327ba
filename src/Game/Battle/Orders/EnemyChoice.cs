/*
 * Runs an enemy's turn from ChooseEnemyAction, which settles a target, takes the first fitting
 * rule of the routine, draws an action from the list it names, and ends in EnemyFlees,
 * EnemyPrepares or EnemyAttacks. The target comes first because testing a rule can move
 * Attack_Target. EnemyPrepares turns to EnemyAttacks when the skill can't be used, else it stores
 * skill and target and marks the actor as prepared. NextActions, NextForcedSkill and SkillBy
 * foretell a turn from the same data without counting rules as used or stepping the order of
 * skills. Some arrays go by actor index, others by that index less btl_ply_max.
 */
using System.Runtime.InteropServices;

namespace Velmoria;

// What an enemy does with its turn: its routine names a list of actions by its state, chance picks one of them, and the way it aims
// gives the target. An action that can't be done becomes a normal attack.
public sealed partial class gameSystem
{
    const int ShowsFlight = 21, ActionAttack = 0, ActionFlight = 1, NoSkill = -120, FirstMonsterSkill = 214;

    /// <summary>Helpless with paralysis, sleep or worse.</summary>
    const int UnableStatuses = 1 << StatusParalysis | 1 << StatusSleep | 1 << StatusHelpless;

    void ChooseEnemyAction(GameLib app, int actor)
    {
        var enemy = actor - app.btl_ply_max;
        app.btlaniTime = 0;
        app.btl_pha = BTLPHA_RUN;
        // Comes before the choice, since AnnounceCharge and EnemyAttacks change flags in the same
        // field afterwards.
        app.btl_chr_flg[actor] &= KeptByChoice;
        app.sftKeyChg = 0;
        if (app.c_menu_return[1] == 6) app.sftKeyChg2 = 0;

        // Each later line outranks the one before: first member 0 by a roll of 5 or the way of
        // aiming, then this enemy's lock, then btl_eve_target, which is used up by going back to
        // -1.
        int target = IsAlive(app, 0) && Rolls(app, 5) ? 0 : AimAtParty(app, app.btl_mst_tag_thk[enemy]);
        if (app.tag_lock_idx[enemy] != -1) target = app.tag_lock_idx[enemy];
        if (app.btl_eve_target != -1) (target, app.btl_eve_target) = (app.btl_eve_target, -1);
        // The aim can point at a fallen member; target_reset swaps that for the first usable one.
        app.Attack_Target = target_reset(app, target, 0);
        app.btl_chr_skill_tag[actor] = (sbyte)app.Attack_Target;

        // Has to follow the aiming: a rule with condition 12 writes a fallen enemy into
        // Attack_Target, which the lines above would overwrite.
        var action = DrawAction(app, btl_mon_act_tbl[ChooseRule(app, actor, enemy)]);
        app.btl_effect = action switch
        {
            ActionAttack => ShowsEnemyAttack,
            ActionFlight => app.btl_esc_flg && !app.non_escape_flg ? ShowsFlight : ShowsEnemyAttack,
            _ => ShowsSkill,
        };
        // The checks go from weak to strong. Fleeing replaces what was drawn, and OnlyStrikes
        // replaces both, so a confused enemy stays and strikes.
        if (WantsToFlee(app, actor)) app.btl_effect = ShowsFlight;
        if (OnlyStrikes(app, actor))
        {
            app.btl_effect = ShowsEnemyAttack;
            if (Has(app, actor, StatusConfusion)) SayOutcome(app, emy_name_get(app, actor) + Say("battle.is-confused"));
        }
        switch (app.btl_effect)
        {
            case ShowsFlight: EnemyFlees(app, actor); break;
            case ShowsSkill: EnemyPrepares(app, actor, enemy, action); break;
            default: EnemyAttacks(app, actor); break;
        }
    }

    /// <summary>Out of its mind, an enemy gives plain blows.</summary>
    static bool OnlyStrikes(GameLib app, int actor) =>
        Has(app, actor, StatusConfusion) || (app.btl_chr_flg2[actor] & (BerserkActor | FrenziedActor | IgnoresRows)) != 0;

    // --- Aiming ---

    /// <summary>The member at which a way of aiming points.</summary>
    int AimAtParty(GameLib app, int way)
    {
        const int weakest = 1, softest = 2, nextCaster = 3, next = 4, front = 6, leader = 7, back = 8, firstCharacter = 10;
        // At least 1, so that the modulo at the end can't divide by zero.
        var members = Math.Max((int)app.btl_ply_max, 1);
        switch (way)
        {
            // Compares percentages, multiplied as long so that large HP can't overflow: 45 of 60
            // is 75 and 80 of 200 is 40, so the second is weaker. On a tie the lower index stays.
            case weakest: return Least(member => (int)(100L * app.btl_chr_hp[member] / Math.Max(app.btl_chr_hp_max[member], 1)));
            case softest: return Least(member => app.btl_chr_def[member]);
            case nextCaster or next:
                // Walks the queue from its head over as many places as there are fighters not
                // counted in btl_chr_death. Without a match the random pick at the end decides.
                for (var place = 0; place < app.btl_chr_max - app.btl_chr_death; place++)
                    if (IsParty(app, app.btl_act_que_tbl[place]) && (way == next || (app.btl_chr_flg[app.btl_act_que_tbl[place]] & PreparedActor) != 0))
                        return app.btl_act_que_tbl[place];
                break;
            case front: return DrawFromFront(app);
            case leader: return 0;
            case back: return DrawFromBack(app);
            case >= firstCharacter:
                // A way of 12 looks for character 2; if nobody in the party is that one, the
                // random pick decides.
                for (var member = 0; member < app.btl_ply_max; member++)
                    if (CharacterOf(app, member) == way - firstCharacter) return member;
                break;
        }
        // Also serves the ways not named above. It doesn't look at who is alive, which is left to
        // target_reset in the caller.
        return srnd(app) % members;

        int Least(Func<int, int> value)
        {
            var best = -1;
            for (var member = 0; member < app.btl_ply_max; member++)
                if (IsAlive(app, member) && (best < 0 || value(member) < value(best))) best = member;
            return Math.Max(best, 0);
        }
    }

    int DrawFromFront(GameLib app)
    {
        // The loop below ends only on a member in front, so one has to be there. Whether that
        // member lives isn't checked here.
        var anybody = false;
        for (var member = 0; member < app.btl_ply_max; member++) anybody |= app.btl_chr_pos[member] == 0;
        if (!anybody) return target_reset(app, 0, 0);
        for (var member = 0; ; member = (member + 1) % app.btl_ply_max)
            if (app.btl_chr_pos[member] == 0 && Rolls(app, 50)) return member;
    }

    int DrawFromBack(GameLib app)
    {
        var count = 0;
        for (var member = 0; member < app.btl_ply_max; member++)
            if (app.btl_chr_pos[member] != 0) count++;
        if (count == 0) return target_reset(app, 0, 0);
        // Gives even odds, unlike the rounds in DrawFromFront. drawn goes down only at members in
        // the back: with 1 and 3 there and drawn at 1, member 1 lowers it to 0 and member 3 is
        // returned. As drawn is below count, the loop ends within the party.
        var drawn = srnd(app) % count;
        for (var member = 0; ; member++)
            if (app.btl_chr_pos[member] != 0 && drawn-- == 0) return member;
    }

    // --- The routine ---

    /// <summary>A rule as it lies in a routine: when it holds, what it does then, and at most how often, 0 always.</summary>
    readonly record struct TemperRule(short When, short Number, short Action, short OnlyWeakened, short Value, short Times);

    /// <summary>
    /// Skips the first short and views the rest as rules of six shorts, without copying, so the
    /// field order of TemperRule is the layout of the data. A remainder too short for a rule is
    /// left out: 14 shorts give 2 rules.
    /// </summary>
    ReadOnlySpan<TemperRule> RulesOf(GameLib app, int enemy) => MemoryMarshal.Cast<short, TemperRule>(btl_mon_thk_tbl[app.btl_mst_thk[enemy]].AsSpan(1));

    /// <summary>
    /// Returned by reference, so that ChooseRule can count in place. Rules numbered RulesOfRoutine
    /// or higher share the last counter.
    /// </summary>
    static ref sbyte UsesOf(GameLib app, int enemy, int rule) => ref app.btl_mon_ev_cnt[enemy][Math.Min(rule, RulesOfRoutine - 1)];

    /// <summary>The list of actions that the first fitting rule names.</summary>
    int ChooseRule(GameLib app, int actor, int enemy)
    {
        var rules = RulesOf(app, enemy);
        for (var number = 0; number < rules.Length; number++)
        {
            // Actions from FirstEventAction on stand for events, not for lists, so such rules are
            // passed over here.
            if (!Fits(app, actor, number, app.btl_chr_turn[actor]) || rules[number].Action >= FirstEventAction) continue;
            // A rule with Times 2 fits twice, and from then on the search goes past it to later
            // rules.
            if (rules[number].Times != 0) UsesOf(app, enemy, number)++;
            return rules[number].Action;
        }
        // When nothing fits, the first rule's list is used although its condition fails, or list 0
        // if its action is no list. A routine therefore needs at least one rule.
        return rules[0].Action < btl_mon_act_tbl.Length ? rules[0].Action : 0;
    }

    /// <summary>Whether a rule may be used in an enemy's turn of that number.</summary>
    bool Fits(GameLib app, int actor, int number, int turn)
    {
        var enemy = actor - app.btl_ply_max;
        var rule = RulesOf(app, enemy)[number];
        // A used-up rule is turned down before its condition is tested, which matters because
        // RuleHolds can move Attack_Target. The turn is handed in so that NextActions can ask
        // about the one to come.
        return (rule.Times == 0 || UsesOf(app, enemy, number) < rule.Times) && RuleHolds(app, actor, rule.When, rule.Number, turn) && (rule.OnlyWeakened != 1 || IsWeakened(app, actor));
    }

    /// <summary>What an enemy will choose from with its next turn, unless something changes until then.</summary>
    short[] NextActions(GameLib app, int actor)
    {
        var rules = RulesOf(app, actor - app.btl_ply_max);
        // Searches in the order of ChooseRule with the turn one higher, but counts no use. List 0
        // serves when no rule fits.
        for (var number = 0; number < rules.Length; number++)
            if (rules[number].Action < btl_mon_act_tbl.Length && Fits(app, actor, number, app.btl_chr_turn[actor] + 1)) return btl_mon_act_tbl[rules[number].Action];
        return btl_mon_act_tbl[ActionAttack];
    }

    /// <summary>The skill that its routine will force on an enemy's next turn; NoSkill for none.</summary>
    int NextForcedSkill(GameLib app, int actor)
    {
        const int longFallen = 12;
        var enemy = actor - app.btl_ply_max;
        var rules = RulesOf(app, enemy);
        // Looks at skill events not yet marked in btl_mon_ev_chk and gives the Value of the first
        // whose condition holds next turn. Rules about the long fallen are left out; testing one
        // would move Attack_Target.
        for (var number = 0; number < Math.Min(rules.Length, RulesOfRoutine); number++)
            if (rules[number] is { Action: EventSkill, When: not longFallen } rule && !app.btl_mon_ev_chk[enemy][number]
                && RuleHolds(app, actor, rule.When, rule.Number, app.btl_chr_turn[actor] + 1)) return rule.Value;
        return NoSkill;
    }

    /// <summary>Whether its routine will yet bring a fallen friend back: without the second enemy, by whose turns they lie, only who has lain long enough.</summary>
    bool StillRaisesOthers(GameLib app, int actor)
    {
        var enemy = actor - app.btl_ply_max;
        var rules = RulesOf(app, enemy);
        // The first revival not yet marked decides. While the second enemy lives that is enough;
        // otherwise some btl_chr_death_turn has to lie from Number to 127, both included, so
        // Number 3 needs 3 or more. Unlike SomebodyIsLongDead, this leaves Attack_Target alone.
        for (var number = 0; number < Math.Min(rules.Length, RulesOfRoutine); number++)
            if (rules[number].Action == EventSkill && !app.btl_mon_ev_chk[enemy][number] && skill_data_tbl[rules[number].Value][SkillEffect] == Does.Revive)
                return IsAlive(app, app.btl_ply_max + 1) || app.btl_chr_death_turn.AsSpan().ContainsAnyInRange((sbyte)rules[number].Number, sbyte.MaxValue);
        return false;
    }

    static bool IsWeakened(GameLib app, int actor)
    {
        const int ailments = 1 << StatusPoison | 1 << StatusParalysis | 1 << StatusSleep | 1 << StatusFatigue | 1 << StatusConfusion;
        var weakened = (app.btl_chr_stat[actor] & ailments) != 0;
        // One lowered parameter is enough, even if others are raised.
        for (var parameter = 0; parameter < 4; parameter++) weakened |= ChangesOf(app, parameter)[actor] < 0;
        return weakened;
    }

    bool RuleHolds(GameLib app, int actor, int condition, int value, int turn)
    {
        switch (condition)
        {
            case 0: return true;
            // The limit is rounded down: with a maximum of 250 and value 33 it is 82, so 83 HP
            // doesn't fit yet. The long keeps the product from overflowing.
            case 1 or 9: return app.btl_chr_hp[actor] <= (long)app.btl_chr_hp_max[actor] * value / 100;
            // Turn 0 fits with any value. Value 3 adds turns 3, 6, 9 and so on; value 0 adds none,
            // and testing it first avoids a division by zero.
            case 2: return turn == 0 || value != 0 && turn % value == 0;
            case 4: return living_chr_get(app, 1) <= value;
            // Counts the actor's own kind, itself included while it is able, so value 2 asks for
            // one more like it.
            case 5: return AbleEnemies(app, app.btl_emy_no[actor - app.btl_ply_max]) >= value;
            case 11: return turn == value;
            // This condition also changes state: it moves Attack_Target, and AimEnemySkill then
            // revives whoever it points at.
            case 12: return SomebodyIsLongDead(app, value);
            case 15: return living_chr_get(app, 1) >= value;
            case 16: return AbleEnemies(app, value) > 0;
            case 18: return app.skl_count[actor] == value;
            // A number not listed makes the rule unfit, so the search goes on to the next.
            default: return false;
        }
    }

    static int AbleEnemies(GameLib app, int monster)
    {
        var able = 0;
        // btl_emy_no goes by the place among the enemies, btl_chr_stat by fighter index: with 4
        // members, index 5 is place 1.
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (app.btl_emy_no[idx - app.btl_ply_max] == monster && IsAlive(app, idx) && (app.btl_chr_stat[idx] & UnableStatuses) == 0) able++;
        return able;
    }

    /// <summary>Aims at the last enemy that fell so many turns ago.</summary>
    static bool SomebodyIsLongDead(GameLib app, int turns)
    {
        var found = false;
        for (var enemy = 0; enemy < app.btl_chr_max - app.btl_ply_max; enemy++)
        {
            // The loop doesn't stop at a match, so a later one replaces an earlier one; without
            // any, Attack_Target stays as it was.
            if (app.btl_chr_death_turn[enemy] < turns) continue;
            app.Attack_Target = (short)(app.btl_ply_max + enemy);
            found = true;
        }
        return found;
    }

    /// <summary>The first action whose chance comes up, else the first of the list.</summary>
    int DrawAction(GameLib app, short[] actions)
    {
        // The list holds pairs of chance and action, rolled in order, so a later chance works on
        // what is left. With chances of 30 and 50 percent the second comes up in 35 of 100 cases;
        // the other 35 fall back to the first, which then has 65.
        for (var i = 0; i + 1 < actions.Length; i += 2)
            if (Rolls(app, actions[i])) return actions[i + 1] & 0xFF;
        return actions[1] & 0xFF;
    }

    /// <summary>Companions run under a leader that lets them, metal runs by nature, and some skills frighten.</summary>
    bool WantsToFlee(GameLib app, int actor)
    {
        const int companionsFlee = 17;
        bool flees;
        // If the roll of 50 is won, nature isn't asked: all but a LeadingActor flee. If it is
        // lost, the metal check still follows, so, in percent, a metal companion flees in 50 + 30
        // = 80 cases and a metal leader in 30.
        if (app.leader_kouka == companionsFlee && Rolls(app, 50)) flees = (app.btl_chr_flg2[actor] & LeadingActor) == 0;
        else flees = (app.btl_chr_flg2[actor] & MetalActor) != 0 && Rolls(app, 60);
        // The flag works for one enemy: asking clears it, so this method should be called just
        // once per choice.
        flees |= app.btl_ranaway_flg;
        app.btl_ranaway_flg = false;
        return flees;
    }

    void EnemyFlees(GameLib app, int actor)
    {
        app.Attack_Target = 0;
        app.btlaniTime = 20;
        app.btlemyTime = 0;
        btl_msg_log_set(app, emy_name_get(app, actor), Say("battle.enemy-fled"), 30);
        app.btl_lingers = emy_name_get(app, actor) + Say("battle.enemy-fled");
        if (app.btl_chr_vector[actor] == 0) TurnAway(app, actor);
    }

    // --- Skills ---

    void EnemyPrepares(GameLib app, int actor, int enemy, int action)
    {
        var skill = app.monster_dat_tbl[enemy][MonsterSkills] == 0 ? NoSkill : ChooseSkill(app, enemy, action);
        if (skill == NoSkill)
        {
            EnemyAttacks(app, actor);
            return;
        }
        var row = skill_data_tbl[skill];
        app.btl_chr_skill[actor] = (short)skill;
        // Written before the checks below. Each check that fails goes to EnemyAttacks, which sets
        // skillIdxSta and btl_com_dat anew, so the normal attack doesn't run under this skill.
        app.skillIdxSta = skill;
        // && binds before ||: a weapon skill is a blow whatever its number, while one from
        // FirstMonsterSkill on also needs type 2 or 4.
        var blow = IsWeaponSkill(skill) || skill >= FirstMonsterSkill && row[SkillType] is 2 or 4;
        app.btl_com_dat = blow ? CommandSkill : CommandMagic;
        // A shrunk enemy can't give blows but may still cast. The cost is compared here for both,
        // not taken off.
        if (blow && (app.btl_chr_flg2[actor] & ShrunkActor) != 0 || app.btl_chr_sp_write[actor] < row[SkillCost])
        {
            EnemyAttacks(app, actor);
            return;
        }
        var target = AimEnemySkill(app, actor, row);
        // The raising effects share their numbers with the statuses they give, so Has can be asked
        // with the effect itself. A raise that the target already has becomes a normal attack.
        if (target < 0 || row[SkillEffect] is >= Does.RaiseAgility and <= Does.RaiseMind && Has(app, target, row[SkillEffect]))
        {
            EnemyAttacks(app, actor);
            return;
        }
        // Cancelling needs something to cancel, so the aim moves on to a raised member before the
        // target is stored.
        if (row[SkillEffect] is Does.CancelRaises or Does.CancelRaisesToo) target = RaisedMember(app, target);
        AnnounceCharge(app, actor, target, row);
    }

    /// <summary>One of the enemy's five skills; NoSkill when it has none.</summary>
    int ChooseSkill(GameLib app, int enemy, int action)
    {
        // The list is shared with the commands of the party and has to be emptied first. Unusable
        // skills are not entered, so the places below count usable ones only.
        app.have_item_list_max = 0;
        foreach (var skill in app.btl_emy_skill[enemy])
            if (IsUsable(app, skill)) ListSkill(app, skill);

        // Asked before skill_fore_use_flg is cleared, because a set flag makes it answer 4, the
        // fifth skill.
        var entry = PlaceOf(app, enemy, action);
        if (app.skill_fore_use_flg[enemy] != 0) app.skill_fore_use_flg[enemy] = 0;
        else
        {
            // Of ten rolls five give place 0, two each give 1 and 2, and one each 3 and 4. It
            // counts only when the action names no place.
            var drawn = (srnd(app) % 10) switch { 0 or 1 => 1, 2 or 3 => 2, 4 => 3, 5 => 4, _ => 0 };
            if (entry < 0) entry = drawn;
            // Steps to the next place and from the last back to 0: in turn of four, place 3 is
            // followed by 0.
            if (action is InTurnOfFive or InTurnOfFour) app.btl_mst_skl_tbl_no[enemy] = (sbyte)(entry + 1 >= (action == InTurnOfFive ? 5 : 4) ? 0 : entry + 1);
            // The fourth skill is used now; the flag makes the next choice the fifth, whichever
            // skill action is drawn then.
            if (action == FourthThenFifth) app.skill_fore_use_flg[enemy] = 1;
        }
        var count = app.have_item_list_max;
        // A place beyond the usable skills falls back to the first: place 4 of 3 skills gives
        // place 0.
        return count == 0 ? NoSkill : app.have_item_list[entry < count ? entry : 0];
    }

    const int InTurnOfFive = 8, InTurnOfFour = 9, FourthThenFifth = 10;

    /// <summary>Which of its skills an enemy uses by an action of its lists, counted from 0; -1 when chance decides.</summary>
    static int PlaceOf(GameLib app, int enemy, int action) => app.skill_fore_use_flg[enemy] != 0 ? 4 : action switch
    {
        >= 3 and <= 7 => action - 3,
        InTurnOfFive or InTurnOfFour => app.btl_mst_skl_tbl_no[enemy],
        FourthThenFifth => 3,
        _ => -1,
    };

    /// <summary>What forbids unisons waits until the party has some.</summary>
    bool IsUsable(GameLib app, int skill) =>
        skill >= 0 && skill_data_tbl[skill] is var row && row[SkillType] <= TypeSupport && (row[SkillEffect2] != Does.BlockUnison || PartyHasUnisons(app));

    /// <summary>The skill that an enemy would use by an action of its lists; NoSkill for none.</summary>
    int SkillBy(GameLib app, int enemy, int action)
    {
        if (action is ActionAttack or ActionFlight) return NoSkill;
        int left = PlaceOf(app, enemy, action), first = NoSkill;
        foreach (var skill in app.btl_emy_skill[enemy])
        {
            if (!IsUsable(app, skill)) continue;
            // Counts down over the usable skills. From -1, when chance decides, it never meets 0,
            // so the first usable skill is given, which is also the likeliest draw; a place past
            // the end gives the same.
            if (left-- == 0) return skill;
            if (first == NoSkill) first = skill;
        }
        return first;
    }

    /// <summary>Whom the skill is for, -1 when nobody needs it.</summary>
    int AimEnemySkill(GameLib app, int actor, short[] row)
    {
        const int othersOnly = -6, fullField = 4;
        var (first, end) = SideOf(app, actor);
        // Takes the first wounded by index, not the weakest. With nobody wounded the -1 leads to a
        // normal attack.
        if (row[SkillType] == TypeHealing) return Find(idx => IsAlive(app, idx) && app.btl_chr_hp[idx] < app.btl_chr_hp_max[idx]);
        if (row[SkillType] != TypeSupport) return app.Attack_Target;
        if (row[SkillRange] == RangeSelf) return actor;
        if (row[SkillValue1] == othersOnly) return Find(idx => idx != actor && IsAlive(app, idx));
        // Revival prefers Attack_Target if it has fallen, which is how a rule with condition 12
        // passes on its choice. CallOnce needs btl_mst_max below 4. Other support starts from a
        // random place on the side, and target_reset swaps one that can't be aimed at.
        return row[SkillEffect] switch
        {
            Does.Revive when !IsAlive(app, app.Attack_Target) => app.Attack_Target,
            Does.Revive => Find(idx => CanBeRevived(app, idx)),
            Does.CallOnce => app.btl_mst_max < fullField ? actor : -1,
            Does.Call => actor,
            _ => target_reset(app, first + srnd(app) % Math.Max((int)app.btl_emy_max, 1), 1),
        };

        int Find(Func<int, bool> suits)
        {
            for (var idx = first; idx < end; idx++)
                if (suits(idx)) return idx;
            return -1;
        }
    }

    /// <summary>The first member from the target on that has a raised parameter; the target when nobody has.</summary>
    static int RaisedMember(GameLib app, int target)
    {
        const int raised = 0xF;
        // Starts at the target and wraps round: from member 2 of 4 the order is 2, 3, 0, 1.
        for (var i = 0; i < app.btl_ply_max; i++)
            if ((app.btl_chr_stat[(target + i) % app.btl_ply_max] & raised) != 0) return (target + i) % app.btl_ply_max;
        return target;
    }

    void AnnounceCharge(GameLib app, int actor, int target, short[] row)
    {
        app.btl_chr_skill_tag[actor] = (sbyte)target;
        app.btl_effect = ShowsCharge;
        app.btlaniTime = 12;
        app.btl_chr_flg[actor] |= PreparedActor;
        if (CanBeBrokenOff(row)) app.btl_chr_flg2[actor] |= ChargingActor;
        app.have_item_list_max = 0;
        btl_target_reset(app);
        skl_target_set(app, target, row[SkillRange]);
        // Relies on skillIdxSta as EnemyPrepares has set it. An instant skill gets no messages and
        // no glow, only the caption below.
        if (!IsInstant(app.skillIdxSta))
        {
            btl_msg_log_set(app, Say("battle.preparing-to-cast"), "", 20);
            var who = Say("battle.enemy-prepares", emy_name_get(app, actor), SkillName(app.skillIdxSta));
            if (app.btl_auto_flg) ReadOut(app, who);
            else btl_msg_log_set2(app, who, 20);
            app.btl_announced = actor;
            BeginCharge(app, actor, 0.4f);
        }
        app.btl_moji_flg |= SkillNameCaption;
        app.moji_time = 11;
    }

    // --- Normal attack ---

    /// <summary>Strikes the chosen member, or anybody of the party when the action it replaces was aimed at an enemy.</summary>
    void EnemyAttacks(GameLib app, int actor)
    {
        var enemy = actor - app.btl_ply_max;
        int target = app.Attack_Target;
        app.skillIdxSta = 0;
        app.btl_effect = ShowsEnemyAttack;
        app.btl_pha = BTLPHA_RUN;
        // An enemy that gives a plain blow must not stay marked as having a skill ready.
        app.btl_chr_flg[actor] &= ~PreparedActor;
        app.btl_com_dat = CommandAttack;
        btl_target_reset(app);
        // The aim can be on the enemies' side after a rule with condition 12. A member is then
        // drawn anew, and a lock outranks the draw, as in ChooseEnemyAction.
        if (!IsParty(app, target))
        {
            target = target_reset(app, 0, 1);
            if (app.tag_lock_idx[enemy] != -1) target = app.tag_lock_idx[enemy];
        }
        app.Attack_Target = (short)btl_target_set(app, target);
        Lunge(app, actor, app.Attack_Target);
        atk_hit_chk(app, actor, target, 0);
        // attack_hit_flg is shared by all checks, so the result is kept by target at once.
        app.nor_atk_hit_flg[target] = app.attack_hit_flg;
        app.battle_efe_idx = (short)btl_nor_atk_efe_set(app, actor, target + 1, 0);
        BossSpeaks(app, actor, VoiceAttack);
        // Auto mode logs each attack; otherwise effects must be shown and no message may have time
        // left.
        if (app.btl_auto_flg || ShowsEffects(app) && app.btl_msg_log_time == 0) btl_msg_log_set(app, emy_name_get(app, actor), Say("battle.attacks"), 20);
    }
}
