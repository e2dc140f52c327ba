/*
 * Applies up to two effect codes of one skill hit to its target, the second only if the first has
 * not ended the turn. Support sets the phase and the animation time, then hands each code to
 * SupportBy, which picks one of four handlers: parameters, restoring, protection or other states.
 * The handlers work by writing flags and counters in GameLib or by requesting rows through
 * dam_draw_req. They report back through the hit itself, in Step and TurnEnds, and some through
 * attack_hit_flg, which is cleared before each code.
 */
namespace Velmoria;

// What supporting skills do for their targets.
public sealed partial class gameSystem
{
    void Support(GameLib app, ref SkillHit hit)
    {
        // Phase and time are set before the effects because some of these replace them: a call
        // moves on to the end of the turn, and a call, a revival or Hasten cuts the time to 0.
        app.btl_pha = BTLPHA_AFTERMATH;
        app.btlaniTime = app.startbtlaniTime = 7;
        ForgetPreparation(app, hit.Actor);
        // Calls are let through because they do not act on the target. Only the first code is
        // looked at here, so a call in Code2 does not save a hit whose target is not real.
        if (!IsReal(app, hit.Target) && hit.Code is not (Does.CallOnce or Does.Call)) return;
        app.attack_hit_flg = false;
        SupportBy(app, ref hit, hit.Code);
        if (hit.TurnEnds) return;
        app.attack_hit_flg = false;
        SupportBy(app, ref hit, hit.Code2);
    }

    /// <summary>
    /// The hit goes by reference to RaiseBySkill and GrantState because they write Step and
    /// TurnEnds into it; the other two only read it. Codes that no branch names fall to GrantState,
    /// whose switch ignores what it does not know.
    /// </summary>
    void SupportBy(GameLib app, ref SkillHit hit, int code)
    {
        if (code is >= Does.RaiseAgility and <= Does.RaiseMind or Does.RaiseAll or Does.StrengthAndAgility) RaiseBySkill(app, ref hit, code);
        else if (code is Does.CureAll or Does.CureSome or Does.HealOrHarm or Does.Revive or Does.HealShare or Does.CureWeakness or Does.HealByShare or Does.GivePower)
            RestoreBySkill(app, hit, code);
        else if (code is Does.Reflect or Does.Barrier or Does.MagicReturn or Does.StrikeReturn or Does.Resist) Protect(app, hit, code);
        else GrantState(app, ref hit, code);
    }

    void RaiseBySkill(GameLib app, ref SkillHit hit, int code)
    {
        // These are meanings of Value3, and they depend on the code: 98 adds agility to a strength
        // skill but leaves agility out when all four parameters are raised.
        const int byValue = 50, withAgility = 98, withDefence = 99, withoutAgility = 98, andMore = 99;
        int target = hit.Target, wait = hit.Wait, power = hit.Power;
        switch (code)
        {
            case Does.RaiseStrength:
                // With Value3 at 50 the amount comes from Value1 instead of Power. The values 98
                // and 99 exclude that case, so the second parameter they add rises by Power too.
                power = hit.Value3 == byValue ? hit.Value1 : power;
                RaiseParameter(app, target, 1, power, wait);
                if (hit.Value3 == withAgility) RaiseParameter(app, target, 0, power, wait + 8);
                if (hit.Value3 == withDefence) RaiseParameter(app, target, 2, power, wait + 8);
                // Step grows by 8 for each parameter raised, matching the delay of 8 between the
                // two requests.
                hit.Step += hit.Value3 is withAgility or withDefence ? 16 : 8;
                break;
            case Does.StrengthAndAgility:
                RaiseParameter(app, target, 1, hit.Value1, wait);
                RaiseParameter(app, target, 0, hit.Value1, wait + 8);
                hit.Step += 16;
                break;
            case Does.RaiseAll:
                // Parameters 0 to 3 are agility, strength, defence and mind. Each has its own
                // delay: with Value3 at 98 the loop starts at 1, and the delays are 6, 12 and 18
                // after wait.
                for (var parameter = hit.Value3 == withoutAgility ? 1 : 0; parameter < 4; parameter++)
                    RaiseParameter(app, target, parameter, power, wait + 6 * parameter);
                if (hit.Value3 == andMore) FillForHalfTheHp(app, target, wait);
                break;
            default:
                // The code itself serves as the parameter number here, so the codes from
                // RaiseAgility to RaiseMind have to keep the numbering of the parameters.
                RaiseParameter(app, target, code, power, wait);
                hit.Step += 8;
                break;
        }
    }

    /// <summary>Everything comes back, but for half of the HP.</summary>
    void FillForHalfTheHp(GameLib app, int idx, int wait)
    {
        EndShrinking(app, idx);
        btl_statu_reset(app, idx, CurableStatuses);
        dam_draw_req(app, idx, app.btl_chr_sp_max[idx], RowMp, 14, wait);
        if (IsParty(app, idx)) dam_draw_req(app, idx, app.scr_hensu[SV_CHR_BP_MAX + CharacterOf(app, idx)], RowPower, 14, wait + 14);
        // The minus applies before the division, which drops the fraction: 101 HP cost 50, and 1
        // HP costs nothing. The delays of 0, 14 and 28 let the rows follow one another.
        dam_draw_req(app, idx, -app.btl_chr_hp_write[idx] / 2, RowLeavesOne, 14, wait + 28);
    }

    void RestoreBySkill(GameLib app, in SkillHit hit, int code)
    {
        int target = hit.Target, wait = hit.Wait, most = app.btl_chr_hp_max[target];
        switch (code)
        {
            case Does.CureAll:
                EndShrinking(app, target);
                btl_statu_reset(app, target, CurableStatuses);
                btl_msg_log_set(app, Cured, "", 30);
                break;
            case Does.CureSome:
                // Value1 is the highest number of ailments to cure. CureNext removes one per call,
                // gravest first, and the loop stops early when nothing is left; without a cure
                // there is no message.
                var cured = 0;
                while (cured < hit.Value1 && CureNext(app, target)) cured++;
                if (cured > 0) btl_msg_log_set(app, Cured, "", 30);
                break;
            case Does.HealOrHarm:
                const int risky = 99;
                // With Value3 at 99 the skill may fail, with Value2 as the chance in percent. A
                // target with 120 HP then loses 119, and one with 1 HP loses nothing.
                if (hit.Value3 == risky && Rolls(app, hit.Value2))
                {
                    if (app.btl_chr_hp_write[target] > 1) dam_draw_req_sub(app, target, app.btl_chr_hp_write[target] - 1, wait, RowSilent);
                    btl_msg_log_set(app, Say("battle.recovery-failed-and-hp"), "", 30);
                }
                else dam_draw_req(app, target, HealingOf(app, hit), RowHp, 20, wait);
                break;
            case Does.Revive:
                ReviveBySkill(app, hit);
                break;
            case Does.HealShare:
                dam_draw_req(app, target, ShareOf(most, hit.Value1), RowHp, 20, wait);
                break;
            case Does.HealByShare:
                const int mpToo = 99;
                // The last argument of bskill_pw_get selects what is looked up: 1 gives a
                // percentage here, 0 the amount for GivePower and 2 the turns for Reflect.
                var percent = bskill_pw_get(app, app.skillIdxSta, hit.Power, 1);
                dam_draw_req(app, target, ShareOf(most, percent), RowHp, 20, wait);
                if (hit.Value3 == mpToo) dam_draw_req(app, target, ShareOf(app.btl_chr_sp_max[target], percent), RowMp, 20, wait + 20);
                break;
            case Does.GivePower:
                if (!IsParty(app, target)) break;
                var power = bskill_pw_get(app, app.skillIdxSta, hit.Power, 0);
                // The amount for Value3 is the base and the one for Power the spread: 5 and 10
                // give 5 plus a remainder below 10, so 14 at most. The test for 0 avoids a
                // division by zero.
                if (hit.Value3 != 0) power = bskill_pw_get(app, app.skillIdxSta, hit.Value3, 0) + (power == 0 ? 0 : srnd(app) % power);
                dam_draw_req(app, target, power, RowPower, 14, wait);
                break;
            case Does.CureWeakness:
                CureWeakness(app, hit);
                break;
        }
    }

    static string Cured => Say("battle.cured-abnormal-status");

    /// <summary>Cures the gravest ailment; false when there is none.</summary>
    bool CureNext(GameLib app, int idx)
    {
        // The order of the two lists and of the shrinking between them decides what goes first
        // when Value1 is small. Rage and floating are not in the lists, so they are not cured
        // here.
        foreach (var status in (ReadOnlySpan<int>)[StatusVirus, StatusParalysis, StatusSleep, StatusConfusion])
            if (Cure(status)) return true;
        if ((app.btl_chr_flg2[idx] & ShrunkActor) != 0)
        {
            EndShrinking(app, idx);
            return true;
        }
        foreach (var status in (ReadOnlySpan<int>)[StatusIdle, StatusPoison, StatusFatigue])
            if (Cure(status)) return true;
        return false;

        bool Cure(int status)
        {
            if (!Has(app, idx, status)) return false;
            btl_stat_flg_set(app, idx, 1 << status, 1);
            // The counter has to go along with the status bit. statusWork begins at StatusIdle,
            // hence the subtraction.
            stat_counter_set(app, idx, statusWork[status - StatusIdle].Counter, 0, 0);
            return true;
        }
    }

    void ReviveBySkill(GameLib app, in SkillHit hit)
    {
        const int fullMp = 99;
        var target = hit.Target;
        if (IsAlive(app, target) || (app.btl_chr_flg3[target] & NoRevival) != 0) return;
        revival_set(app, target, hit.Power);
        // A revived enemy has to be entered again in the area it stands in; party members skip
        // this.
        if (!IsParty(app, target)) area_emy_idx_set(app, app.btl_chr_area[target], target, app.btl_chr_size[target]);
        app.btl_pha = BTLPHA_AFTERMATH;
        if (ShowsEffects(app)) btl_msg_log_clear(app);
        app.btlaniTime = 0;
        app.attack_hit_flg = true;
        if (IsParty(app, target) && target != hit.Actor && hit.Value3 == fullMp) SetMp(app, target, app.btl_chr_sp_max[target]);
    }

    /// <summary>Ends lowered parameters; value 2 says what else.</summary>
    void CureWeakness(GameLib app, in SkillHit hit)
    {
        const int endsCountdown = 1, healsToo = 2, onlyParameters = 3, raisesDefence = 4;
        var target = hit.Target;
        bad_stat_del(app, target);
        // Values 3 and 4 stop after the lowered parameters, and 4 also raises defence by Value3.
        // Smaller values go on to cure ailments and shrinking.
        if (hit.Value2 >= onlyParameters)
        {
            if (hit.Value2 == raisesDefence) RaiseParameter(app, target, 2, hit.Value3, hit.Wait);
            btl_msg_log_set(app, Say("battle.cured-parameter-reducing-effects"), "", 30);
            return;
        }
        btl_statu_reset(app, target, CurableStatuses);
        if (hit.Power == 0) Heal(hit);
        if (hit.Value2 == endsCountdown)
        {
            app.btl_chr_flg[target] &= ~CountdownBit;
            stat_counter_set(app, target, StateCounter.Countdown, 0, 0);
        }
        EndShrinking(app, target);
        if (hit.Value2 == healsToo) Heal(hit);
        btl_msg_log_set(app, Say("battle.cured-abnormal-status-and"), "", 30);

        void Heal(in SkillHit hit) => dam_draw_req(app, hit.Target, app.btl_chr_hp_max[hit.Target], RowHp, 14, hit.Wait);
    }

    /// <summary>Barriers: a new one takes the place of the old.</summary>
    void Protect(GameLib app, in SkillHit hit, int code)
    {
        const int longer = 99;
        var target = hit.Target;
        // The old barrier is removed before the switch sets the new flags. Resist leaves it
        // standing, since a ward is kept in flags and a counter of its own.
        if (code != Does.Resist) ref_ere_del(app, target);
        switch (code)
        {
            case Does.Reflect:
                app.btl_chr_flg[target] |= ReflectsMagic;
                var turns = hit.Value3 == longer ? 5 : bskill_pw_get(app, app.skillIdxSta, hit.Power, 2);
                // The two numbers are the earliest and the latest turn of the end, as in
                // para_chg_dat_set; equal ones fix the length.
                stat_counter_set(app, target, StateCounter.Reflect, turns, turns);
                break;
            case Does.Barrier:
                app.btl_chr_flg[target] |= hit.Power != 0 ? SkillShade : MagicShade;
                stat_counter_set(app, target, StateCounter.Shade, 5, 5);
                break;
            case Does.MagicReturn:
                app.btl_chr_flg2[target] = app.btl_chr_flg2[target] & ~ReturnsStrikes | ReturnsMagic;
                stat_counter_set(app, target, StateCounter.Return, 3, 4);
                TellReturn(app, Say("battle.magical-damage"));
                break;
            case Does.StrikeReturn:
                app.btl_chr_flg2[target] |= ReturnsStrikes;
                stat_counter_set(app, target, StateCounter.Return, 3, 4);
                TellReturn(app, Say("battle.physical-damage"));
                break;
            case Does.Resist:
                Resist(app, hit);
                break;
        }
        app.attack_hit_flg = true;
    }

    void TellReturn(GameLib app, string what)
    {
        btl_msg_log_set(app, what, "", 30);
        btl_msg_log_set2(app, Say("battle.will-be-temporarily-reflected"), 30);
    }

    void Resist(GameLib app, in SkillHit hit)
    {
        const int always = 98, never = 99;
        var coin = !Rolls(app, 50);
        // Value3 at 98 forces the magic ward and 99 the physical one; otherwise an even roll
        // decides. Both bits are cleared before one is set, so a target has only one ward at a
        // time.
        var magic = hit.Value3 == always || coin && hit.Value3 != never;
        ref var flags = ref app.btl_chr_flg2[hit.Target];
        flags = flags & ~(PhysicalWard | MagicWard) | (magic ? MagicWard : PhysicalWard);
        stat_counter_set(app, hit.Target, StateCounter.Ward, NeverEnds, NeverEnds);
        btl_msg_log_set(app, magic
            ? Say("battle.strengthened-against-magical-attacks")
            : Say("battle.strengthened-against-physical-attacks"), "", 30);
        app.moji_time = 30;
    }

    void GrantState(GameLib app, ref SkillHit hit, int code)
    {
        const int callMessages = NobodyCame | SomebodyCame;
        var target = hit.Target;
        switch (code)
        {
            case Does.ActAtOnce:
                app.btl_chr_flg2[target] |= PartnerFollowsAtOnce;
                break;
            case Does.CallOnce or Does.Call:
                // CallOnce works only while NewcomerStands is set and uses that flag up; Call
                // needs no flag. TurnEnds then keeps Support from applying Code2.
                if (code == Does.Call || (app.other_flg & NewcomerStands) != 0)
                {
                    if (code == Does.CallOnce) app.other_flg &= ~NewcomerStands;
                    app.btlaniTime = 0;
                    app.btl_pha = BTLPHA_TURN_END; // which waits while one reads who has come
                    hit.TurnEnds = true;
                }
                app.btl_moji_flg &= ~callMessages;
                break;
            case Does.ReviveOnce:
                app.btl_chr_flg[target] |= RevivesOnce;
                break;
            case Does.CounterStance:
                app.btl_chr_flg[target] = app.btl_chr_flg[target] & ~CounterStance | SkilledCounterStance;
                stat_counter_set(app, target, StateCounter.CounterStance, hit.Value1, hit.Value1);
                break;
            case Does.Hasten:
                if (target == hit.Actor)
                {
                    btl_msg_log_set(app, Say("battle.ineffective-on-self"), "", 30);
                    break;
                }
                ref var count = ref app.btl_act_que_time_cnt[target];
                // Each point of Power takes off a fifth of btl_act_stn_time: with 100 and Power 2,
                // a count of 70 falls to 30, and one of 30 stops at 0.
                count = Math.Max(count - app.btl_act_stn_time * hit.Power * 20 / 100, 0);
                app.btlaniTime = 0;
                break;
            case Does.Float:
                ToggleFloating(app, hit);
                break;
            case Does.Speed:
                app.btl_chr_flg[target] = app.btl_chr_flg[target] & ~(FastActor | HurriedActor) | (hit.Power != 0 ? FastActor : HurriedActor);
                stat_counter_set(app, target, StateCounter.Speed, 4, 4);
                break;
            case Does.OpenBarrel:
                hako_break_chk(app, target);
                break;
            case Does.Wish:
                MakeWish(app, target);
                break;
            case Does.Grow:
                var width = app.btl_chr_scale[target, 0];
                // The width can be negative, so the 0.2 takes its sign and the actor grows either
                // way: 1 becomes 120 percent and -1 becomes -120.
                btl_chr_scale_req_set(app, target, (int)((width + MathF.CopySign(0.2f, width)) * 100), 20, 0);
                btl_msg_log_set(app, Say("battle.grew-in-size"), "", 20);
                break;
        }
    }

    /// <summary>An enemy takes a fancy to something that the party may carry.</summary>
    void MakeWish(GameLib app, int idx)
    {
        if (IsParty(app, idx)) return;
        ref var wish = ref app.emy_req_use_item[idx - app.btl_ply_max];
        // A wish of -1 means none yet, and an earlier wish is kept. The search for a usable entry
        // comes first because the loop below would not end if all were -1.
        if (wish == -1 && Array.Exists(choudai_get_item_tbl, static gift => gift != -1))
            do wish = (short)(srnd(app) % choudai_get_item_tbl.Length);
            while (choudai_get_item_tbl[wish] == -1);
        if (wish < 0) return;
        btl_msg_log_set(app, Say("battle.is-being-eyed", ItemName(wish)), "", 60);
    }
}
