/*
 * Closes a turn: raises the time count of the actor at the head of the queue by what its action
 * cost and puts it back among the others. RunTurnEnd calls SetTurnCost as its last step, which
 * tries the cases in order: a skill still being cast, a second action, a repeated command, then a
 * plain finished turn. The result says whether the queue may change; zero leaves it alone. The
 * turn's flags are cleared afterwards, because the cases and MoveInQueue read them.
 */
namespace Velmoria;

// What a turn costs in time, who acts twice, and where the actor goes in the queue. The last step of a turn.
public sealed partial class gameSystem
{
    /// <summary>Marks of one action: turned away, confused, put to sleep.</summary>
    const int ActionMarks = StaysTurned | StaysConfused | StaysAsleep;

    /// <summary>
    /// Compared with the SkillEffect of a skill, not with its index.
    /// </summary>
    const int AnnouncedSkill = 243;

    void SetTurnCost(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0];
        var acted = (app.other_flg & NoAction) == 0;
        var twice = false;
        var charged = PreparesSkill(app, actor, acted) ? ChargeCast(app, actor)
            : StaysForSecondAction(app, actor, acted, ref twice) || RepeatsAction(app, actor, acted) ? 1
            : ChargeTurn(app, actor, acted);

        app.atc_end_idx = (sbyte)actor;
        // ChargeTurn returns a full turn even when nobody acted, so acted has to be asked here as
        // well. The lock holds for one turn end and is taken off just below.
        if (charged != 0 && acted && app.que_irekae_lock == 0) MoveInQueue(app, actor, twice);

        app.que_irekae_lock = 0;
        // Toggled after MoveInQueue, which still needs the old value: the first action sets it,
        // the second clears it.
        if (twice) app.action_two_flg[actor] = !app.action_two_flg[actor];
        // que_tbl_move_chk stands still while this is set, so the clock can run again from here.
        app.act_chr_flg = false;
        app.other_flg &= ~NoAction;
        RearmEventRules(app);
        app.ply_stat_draw_flg = 1;
        app.bcombo_ply_flg = false;
    }

    static bool PreparesSkill(GameLib app, int actor, bool acted) => (app.btl_chr_flg[actor] & PreparedActor) != 0 && !app.mahi_sleep_flg && acted;

    /// <summary>A tenth of a turn for each point of the skill's cast time.</summary>
    int ChargeCast(GameLib app, int actor)
    {
        var enemyWithoutDelay = !IsParty(app, actor) && (app.monster_dat_tbl[actor - app.btl_ply_max][MonsterFlags] & TraitCastsAtOnce) != 0;
        if (app.bcombo_ply_flg || enemyWithoutDelay || IsWearing(app, actor, Gear.CastingStone)) return 0;
        // A value of 10 means no delay. With SkillCharge 15 and a TurnTime of 200, points is 5 and
        // the count grows by 5 * 200 / 10 = 100, half a turn. Dividing first would give 0.
        var points = skill_data_tbl[app.skillIdxSta][SkillCharge] - 10;
        app.btl_act_que_time_cnt[actor] += points * TurnTime(app) / 10;
        return points;
    }

    static int TurnTime(GameLib app) => app.btl_act_stn_time * GaugeTimes;

    bool StaysForSecondAction(GameLib app, int actor, bool acted, ref bool twice)
    {
        if ((app.btl_chr_flg2[actor] & DoubleActionBit) == 0 && !app.two_active_flg)
        {
            // An extra action that a blow has won is over, too: the next blow may win another.
            app.action_two_flg[actor] = false;
            return false;
        }
        twice = acted;
        if (app.action_two_flg[actor] || !acted || (app.btl_chr_stat[actor] & 1 << StatusIdle) != 0)
        {
            // What can't be used now goes to nobody else.
            app.two_active_flg = false;
            return false;
        }
        ClearActionMarks(app);
        if (skill_data_tbl[app.btl_chr_skill[actor]][SkillEffect] == AnnouncedSkill) ForgetPreparation(app, actor);
        if (app.two_active_flg) btl_msg_log_set(app, Say("battle.punishments-effects-were-unleashed"), "", 30);
        app.two_active_flg = false;
        // Left set, it would make ChargeTurn take the second action for a skill and charge
        // recovery for it.
        app.other_flg &= ~SkillWasUsed;
        return true;
    }

    /// <summary>The Repeat Arkstone lets the same command run once more.</summary>
    bool RepeatsAction(GameLib app, int actor, bool acted)
    {
        var may = !app.bcombo_ply_flg && (app.other_flg & SkillWasUsed) != 0 && IsWearing(app, actor, Gear.RepeatStone) && !app.repeat_flg && !app.mahi_sleep_flg
            && !app.repeat_end_flg && !app.non_act_flg && acted && app.btl_com_dat != CommandFlee
            && skill_data_tbl[app.skillIdxSta][SkillEffect]
                is not (Does.Barrier or Does.ReviveOnce or Does.Hasten or Does.ReviveToo or Does.Countdown or Does.Speed or Does.CureWeakness);
        // The roll comes last, so it is made only when the conditions allow a repeat. repeat_flg
        // then bars another one until ChargeTurn clears it.
        if (!may || !Rolls(app, 33)) return false;
        app.repeat_flg = true;
        item_kouka_msg_set(app, Gear.RepeatStone, 0);
        app.btl_chr_flg[actor] |= PreparedActor;
        ClearActionMarks(app);
        return true;
    }

    static void ClearActionMarks(GameLib app)
    {
        for (var place = 0; place < app.btl_chr_max - app.btl_chr_death; place++) app.btl_chr_flg[app.btl_act_que_tbl[place]] &= ~ActionMarks;
    }

    int ChargeTurn(GameLib app, int actor, bool acted)
    {
        if (app.repeat_flg) app.repeat_flg = app.repeat_end_flg = false;
        ClearActionMarks(app);
        if (acted)
        {
            if (!app.chr_hanten_reset_flg) ForgetPreparation(app, actor);
            app.btl_act_que_time_cnt[actor] += TurnTime(app);
        }
        if (app.skill_act_flg) btl_skl_motion_reset(app);
        if ((app.other_flg & SkillWasUsed) != 0 && acted) ChargeSkill(app, actor);
        else if (acted && app.brave_skill_flg) EndUnison(app, actor);
        // Without its leader, who has fallen, the pair has parted already, and the actor is somebody else.
        app.brave_skill_flg = false;
        return TurnTime(app);
    }

    void ChargeSkill(GameLib app, int actor)
    {
        var recovery = skill_data_tbl[app.skillIdxSta][SkillRecovery] - 10;
        // Comes on top of the turn that ChargeTurn has added: with SkillRecovery 13 and a TurnTime
        // of 200 it is 3 * 200 / 10 = 60, so 260 in all. A value below 10 shortens the turn.
        app.btl_act_que_time_cnt[actor] += (RecoversAtOnce(app, actor) ? 0 : recovery) * TurnTime(app) / 10;
        if (app.brave_skill_flg)
        {
            // The partner pays a full turn plus the recovery, even where the actor recovers at
            // once. EndUnison has to follow, since it wipes brave_target_idx.
            if (app.brave_target_idx[actor] is >= 0 and var partner) app.btl_act_que_time_cnt[partner] += TurnTime(app) + TurnTime(app) * recovery / 10;
            EndUnison(app, actor);
        }
        app.other_flg &= ~SkillWasUsed;
    }

    bool RecoversAtOnce(GameLib app, int actor)
    {
        if (!IsParty(app, actor)) return false;
        var skill = app.skillIdxSta;
        return app.btl_com_dat == CommandSkill && skill < FirstHeroSkill
            && (chr_soubi_chk(app, actor, Gear.SecondWindRod) != 0 || chr_soubi_chk(app, actor, Gear.AntibacterialCoat) != 0)
            || app.btl_com_dat == CommandMagic && skill < FirstWeaponSkill && chr_soubi_chk(app, actor, Gear.LectureRobe) != 0
            || !app.brave_skill_flg && chr_soubi_chk(app, actor, Gear.RollerSkates) != 0;
    }

    static void EndUnison(GameLib app, int actor)
    {
        app.brave_skill_flg = false;
        app.btl_chr_flg2[actor] &= ~UnisonLeader;
        if (app.brave_target_idx[actor] is >= 0 and var partner) app.btl_chr_flg2[partner] &= ~UnisonPartner;
        app.brave_target_idx[actor] = -1;
    }

    /// <summary>Puts the actor behind the last of those whose time comes sooner.</summary>
    void MoveInQueue(GameLib app, int actor, bool twice)
    {
        ref var second = ref app.action_two_flg[actor];
        // An idle actor forfeits its second action: second becomes true so that the check below
        // lets it move, and SetTurnCost then toggles it back to false for the next turn.
        if (twice && (app.btl_chr_stat[actor] & 1 << StatusIdle) != 0 && !app.ev_atk_flg && !second)
        {
            second = true;
            var (name, what) = IsParty(app, actor)
                ? (get_chr_name(app, CharacterOf(app, actor)), Say("battle.has-no-will-to"))
                : (emy_name_get(app, actor), Say("battle.is-being-lazy"));
            btl_msg_log_set(app, name, what, 12);
        }
        var actsAgain = (app.btl_chr_flg2[actor] & DoubleActionBit) != 0 || app.two_active_flg;
        if (actsAgain && !second && !PreparesSkill(app, actor, true)) return;

        var queue = app.btl_act_que_tbl;
        // Walks back from the last living actor and stops at the first whose time is sooner. With
        // 200 for the actor and 50, 120, 200, 300 behind it, place goes from 4 to 2: the two
        // sooner ones move up, and the actor stands ahead of the other 200.
        var place = app.btl_chr_max - app.btl_chr_death - 1;
        while (place >= 1 && app.btl_act_que_time_cnt[queue[place]] >= app.btl_act_que_time_cnt[actor]) place--;
        if (place < 1) return;
        Array.Copy(queue, 1, queue, 0, place);
        queue[place] = (short)actor;
        app.btlaniTime = 0;
    }
}
