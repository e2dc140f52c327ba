/*
 * Looks for the first event rule that holds and carries out its action before the turn starts.
 * RunEventRules searches and leaves the enemy and the rule's place in keep_ev_chr and keep_ev_no,
 * from which RunEventAction reads the rule again in each step, since a speech lasts several. A
 * finished action leads back to the search, so events can follow one another, but a forced skill
 * goes straight to the start of the turn. Fired rules are marked in btl_mon_ev_chk, without which
 * the search would find them again, until RearmEventRules releases them.
 */
namespace Velmoria;

// Before each turn the routines of all enemies are asked for events: a forced skill, a second action, a flight, a word.
// A routine is a list: the way it aims, then rules of six numbers up to a -1 (condition, its number, action, only when
// weakened, value of the action, how often). Actions up to 100 belong to the ordinary choice.
public sealed partial class gameSystem
{
    /// <summary>
    /// Index 0 holds the way of aiming, so rule r fills the places 6r + 1 to 6r + 6: rule 2 lies at
    /// 13 to 18.
    /// </summary>
    const int RuleLength = 6, RulesOfRoutine = 20, AlwaysAgain = 100, FirstEventAction = 101;
    const int EventSkill = 107, EventSecondAction = 112, EventFlight = 103;

    void RunEventRules(GameLib app)
    {
        if (app.emy_heni_flg && btl_chart_draw_chk(app, 4) != 0) return;
        if (app.btl_pha != BTLPHA_CHART && app.emy_taru_iwa_flg && btl_chart_draw_chk(app, 3) != 0) return;
        // RunEventAction begins a speech only while this is 0; without the reset, a second speech
        // would not start after a first.
        app.startbtlaniTime = 0;
        app.btl_effect = 0;
        for (var enemy = 0; enemy < app.btl_emy_max; enemy++)
        {
            var idx = app.btl_ply_max + enemy;
            // An enemy that is down or already has its action prepared is not asked.
            if (!IsAlive(app, idx) || (app.btl_chr_flg[idx] & PreparedActor) != 0) continue;
            var routine = btl_mon_thk_tbl[app.btl_mst_thk[enemy]];
            // The length test makes sure that a rule's sixth number exists: a routine of 13
            // numbers has rules 0 and 1, since rule 2 would need index 18.
            for (var rule = 0; rule < RulesOfRoutine && RuleLength * (rule + 1) < routine.Length && routine[RuleLength * rule + 1] != -1; rule++)
            {
                var at = RuleLength * rule + 1;
                if (routine[at + 2] < FirstEventAction || app.btl_mon_ev_chk[enemy][rule] || !EventHolds(app, enemy, routine[at], routine[at + 1])) continue;
                app.keep_ev_chr = (sbyte)enemy;
                // The highest place is 6 * 19 + 1 = 115, which still fits an sbyte.
                app.keep_ev_no = (sbyte)at;
                RunEventAction(app);
                return;
            }
        }
        app.dcounter_end_flg = app.dcounter_chk_flg = false;
        // No rule fires any more. If the whole party is down, the turn is not started but ended.
        app.btl_pha = FallenMembers(app, -1) == app.btl_ply_max ? BTLPHA_TURN_END : BTLPHA_TURN_START;
    }

    /// <summary>
    /// What the number means depends on the condition: a percentage, a turn, a character, a monster
    /// or a count. Conditions 1, 6, 7, 8 and 16 can hold in anyone's turn; the others need this
    /// enemy at the head of the queue. An unknown condition is false, so its rule never fires.
    /// </summary>
    bool EventHolds(GameLib app, int enemy, int condition, int number)
    {
        var idx = app.btl_ply_max + enemy;
        var ownTurn = app.btl_act_que_tbl[0] == idx;
        // Condition 2 holds at multiples: number 3 fits the turn counts 0, 3 and 6, and the test
        // for 0 prevents a division by zero. Condition 7 wants all but the named character down,
        // so three others in a party of four.
        return condition switch
        {
            1 => HpAtMost(),
            2 => ownTurn && number != 0 && app.btl_chr_turn[idx] % number == 0,
            6 => number == 4 ? FallenMembers(app, -1) == app.btl_ply_max : FallenMembers(app, -1) > 0,
            7 => FallenMembers(app, number) == app.btl_ply_max - 1,
            8 => app.scr_hensu.AsSpan(SV_PARTY, app.btl_ply_max).Contains((short)number),
            9 => ownTurn && HpAtMost(),
            10 => ownTurn && FallenMembers(app, number) == app.btl_ply_max - 1,
            11 => ownTurn && app.btl_chr_turn[idx] == number,
            12 => ownTurn && SomeoneLies(),
            13 => ownTurn && Reflecting() >= number,
            16 => HasActiveMonster(),
            17 => ownTurn && living_chr_get(app, 1) <= number,
            18 => ownTurn && app.skl_count[idx] == number,
            _ => false,
        };

        // The division drops the fraction: with 999 HP at most and number 50 the limit is 499, so
        // 500 HP doesn't hold yet. The long keeps the product from overflowing.
        bool HpAtMost() => (long)number * app.btl_chr_hp_max[idx] / 100 >= app.btl_chr_hp[idx];

        bool SomeoneLies()
        {
            // An enemy that has left has a count below 0, so a positive number doesn't find it.
            for (var k = 0; k < app.btl_emy_max; k++)
                if (app.btl_chr_death_turn[k] >= number) return true;
            return false;
        }

        int Reflecting()
        {
            var count = 0;
            for (var i = 0; i < app.btl_ply_max; i++)
                if (IsAlive(app, i) && (app.btl_chr_flg[i] & ReflectsMagic) != 0) count++;
            return count;
        }

        bool HasActiveMonster()
        {
            for (var k = 0; k < app.btl_emy_max; k++)
                if (app.btl_emy_no[k] == number && IsAlive(app, app.btl_ply_max + k) && (app.btl_chr_stat[app.btl_ply_max + k] & UnableStatuses) == 0) return true;
            return false;
        }
    }

    /// <summary>Members that are down, but for one character.</summary>
    static int FallenMembers(GameLib app, int exceptCharacter)
    {
        // With -1 as the exception, every fallen member counts.
        var fallen = 0;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (!IsAlive(app, idx) && CharacterOf(app, idx) != exceptCharacter) fallen++;
        return fallen;
    }

    void RunEventAction(GameLib app)
    {
        app.btl_pha = BTLPHA_EVENT_ACTION;
        int enemy = app.keep_ev_chr, at = app.keep_ev_no, actor = app.btl_act_que_tbl[0];
        var routine = btl_mon_thk_tbl[app.btl_mst_thk[enemy]];
        int action = routine[at + 2], value = routine[at + 4];
        var speaks = action is 102 or 109 or 111;
        switch (action)
        {
            // The guard lets the speech begin only once; later steps pass the switch and wait
            // below for btlaniTime to reach 0.
            case 102 or 109 or 111 when app.startbtlaniTime == 0:
                BeginSpeech(app, app.btl_ply_max + enemy, value);
                break;
            case EventFlight:
                app.btl_ranaway_flg = true;
                app.btlaniTime = 0;
                break;
            case EventSkill:
                // The skill goes to the actor at the head of the queue, which need not be the
                // enemy whose rule fired. The early return keeps the state that ForceSkill has
                // set, which the lines below would overwrite.
                ForceSkill(app, actor, value);
                MarkRule(app, enemy, at / RuleLength);
                return;
            case EventSecondAction:
                app.btl_chr_flg2[actor] |= DoubleActionBit;
                break;
        }
        if (app.btlaniTime != 0) return;
        app.btl_pha = BTLPHA_EVENT_RULES;
        // Action 110 does nothing in the switch but ends as a speech does, marking the whole
        // group.
        if (!speaks && action != 110)
        {
            MarkRule(app, enemy, at / RuleLength);
            return;
        }
        app.kaiwa_flg = false;
        btl_msg_log_clear(app);
        LetCameraGo(); // who has read on wants to see the fight
        // A group says it once.
        for (var k = 0; k < app.btl_emy_max; k++)
            if (app.btl_emy_no[k] == app.btl_emy_no[enemy]) MarkRule(app, k, at / RuleLength);
    }

    static void MarkRule(GameLib app, int enemy, int rule)
    {
        app.btl_mon_ev_chk[enemy][rule] = true;
        // The count stops at 127, because a wrap to a negative number would put it below its limit
        // again.
        if (app.btl_mon_ev_cnt[enemy][rule] < sbyte.MaxValue) app.btl_mon_ev_cnt[enemy][rule]++;
    }

    void BeginSpeech(GameLib app, int speaker, int line)
    {
        // The message lasts for these steps plus the wait from ShowTurn: 40 + 35 = 75, or 15 + 35
        // = 50 with btl_esc_flg.
        var steps = app.btl_esc_flg ? 15 : 40;
        app.startbtlaniTime = 40;
        app.btlaniTime = (sbyte)steps;
        app.Attack_Target = -1;
        app.speak_tbl_idx = (short)line;
        app.btl_moji_flg |= SpeechCaption;
        app.kaiwa_flg = true;
        app.atk_btl_wait = (sbyte)ShowTurn(app, speaker, line);
        btl_msg_set(app, line, steps + app.atk_btl_wait);
        app.btl_said = app.btl_msg_log_tbl;
        app.moji_time = steps + app.atk_btl_wait;
        Appears(byItself: true); // it is said once
    }

    /// <summary>The fight turns: the speaker changes colour for good, and the camera watches. The steps for which the line waits.</summary>
    int ShowTurn(GameLib app, int speaker, int line)
    {
        const int watched = 35, changes = 20;
        if (line <= 0 || line >= btl_speech_look_tbl.Length) return 0;
        var look = btl_speech_look_tbl[line];
        // The colour changes even when effects are off. Only an effect that is really requested
        // makes the line wait.
        btl_chr_color_req_set(app, speaker, look[1], look[2], look[3], changes, 0);
        if (!ShowsEffects(app) || look[0] < 0) return 0;
        efe_pos_set(app, speaker, 0);
        var place = tag_pos_vec_get(app, speaker);
        effect_request(look[0], app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], speaker + 1, 0, 1f, place, place);
        return watched;
    }

    /// <summary>The acting actor uses a skill at once, whatever it meant to do.</summary>
    void ForceSkill(GameLib app, int actor, int skill)
    {
        const int revival = 22, onSelf = 2, onPartner = -8;
        var row = skill_data_tbl[skill];
        // Actor 0, the first party slot, stays the target unless the skill's type or range says
        // otherwise below.
        var target = 0;
        if (row[SkillType] is 10 or 11)
        {
            target = actor;
            // Takes the first enemy that can be revived; if there is none, the actor itself
            // remains the target.
            if (row[SkillEffect] == revival)
                for (var idx = app.btl_ply_max; idx < app.btl_chr_max; idx++)
                    if (CanBeRevived(app, idx))
                    {
                        target = idx;
                        break;
                    }
        }
        if (row[SkillRange] == onSelf)
        {
            target = actor;
            // The actor may be a party member, as it comes from the queue. The partner is aimed at
            // only if the member isn't character 0 and has one.
            if (row[SkillValue1] == onPartner && IsParty(app, actor) && CharacterOf(app, actor) != 0 && app.brave_target_idx[actor] >= 0)
                target = app.brave_target_idx[actor];
        }
        app.btl_chr_skill[actor] = (short)skill;
        app.btl_chr_skill_tag[actor] = (sbyte)target;
        app.btl_chr_flg[actor] |= PreparedActor;
        app.btlaniTime = 0;
        app.dcounter_end_flg = app.dcounter_chk_flg = false;
        app.btl_pha = BTLPHA_TURN_START;
        BeginComboOf(app, actor);
    }

    /// <summary>The combo ends when the other side acts.</summary>
    static void BeginComboOf(GameLib app, int actor)
    {
        // Compares with the previous actor, so it must run before act_chr_idx is overwritten.
        if (IsParty(app, actor) != IsParty(app, app.act_chr_idx)) app.skl_combo_num = app.skl_combo_draw_num = app.skl_combo_draw_num_sub = 0;
        app.act_chr_idx = (short)actor;
    }

    /// <summary>At the end of a turn, rules that may fire again are made ready.</summary>
    void RearmEventRules(GameLib app)
    {
        for (var enemy = 0; enemy < app.btl_emy_max; enemy++)
        {
            var routine = btl_mon_thk_tbl[app.btl_mst_thk[enemy]];
            for (var rule = 0; rule < RulesOfRoutine && RuleLength * (rule + 1) < routine.Length; rule++)
            {
                int limit = routine[RuleLength * (rule + 1)];
                // With limit 2 a rule is released after its first firing (1 < 2) but not after its
                // second; with limit 1 it stays marked after the first.
                if (app.btl_mon_ev_chk[enemy][rule] && (limit == AlwaysAgain || app.btl_mon_ev_cnt[enemy][rule] < limit)) app.btl_mon_ev_chk[enemy][rule] = false;
            }
        }
    }
}
