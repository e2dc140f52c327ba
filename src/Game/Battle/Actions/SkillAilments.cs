/*
 * Applies the effects a skill has on its target apart from damage: lowered parameters, ailments,
 * swooning, shrinking, countdowns and the like. TryEffect takes one effect code and sends it to
 * ChangeBySkill, AfflictBySkill or ApplyRareEffect, while AddHitStatus and AddLateEffect read the
 * codes from the hit themselves. Success is reported through the shared attack_hit_flg, so a
 * helper that runs several attempts has to preserve an earlier success. SkillHit carries the rest:
 * Over ends the resolution, Missed records a failure, and Step and Wait hold timing.
 */
namespace Velmoria;

// What offensive skills do to their targets besides the damage.
public sealed partial class gameSystem
{
    /// <summary>Applies one of the skill's two effects; some show a miss when they fail.</summary>
    void TryEffect(GameLib app, ref SkillHit hit, int code)
    {
        // Cleared first because the methods below report success by setting it; a value left from
        // an earlier effect would hide a miss.
        app.attack_hit_flg = false;
        // The last test binds the skill type to both codes before it: rage and shrinking can show
        // a miss just for a weakening skill, since with other types they are not attempted here.
        var missShows = code is StatusPoison or StatusParalysis or StatusSleep or StatusFatigue or StatusVirus or StatusConfusion or Does.Swoon
            or Does.RandomAilment or Does.ManyAilments or Does.TireAndEnrage or Does.DrainToOne or Does.HpOrMpToOne or Does.FellLight
            or Does.IdleAndPoison or Does.ConfuseAndTire || code is StatusRage or Does.Shrink && hit.Type == TypeWeaken;
        // Order matters for codes that could fit two groups: parameter changes are tested first,
        // then the ailment range, and what remains is left to ApplyRareEffect, which ignores codes
        // it does not list.
        if (code is >= Does.LowerAgility and <= Does.LowerMind || code is Does.RaiseDefence or Does.LowerAll or Does.LowerMindAndAgility)
            ChangeBySkill(app, ref hit, code);
        else if (code is >= StatusPoison and <= StatusRage) AfflictBySkill(app, hit, code);
        else ApplyRareEffect(app, ref hit, code);
        // The target has been felled or blown away, so neither a reaction nor a miss may follow.
        if (hit.Over) return;
        if (app.attack_hit_flg)
        {
            if (hit.Type == TypeWeaken) ReactToWeakening(app, hit.Target);
        }
        else if (missShows)
        {
            // A blow that lands has not missed, even if it does nothing else.
            if (hit.Type == TypeWeaken) Miss(app, hit.Target, 14, hit.Wait);
            // Recorded for other skill types too, although no miss is drawn for them. BlockUnison
            // reads it and then does nothing.
            hit.Missed = true;
            app.btl_pha = BTLPHA_AFTERMATH;
            hit.Step = 8;
        }
    }

    void ReactToWeakening(GameLib app, int idx)
    {
        if (!IsParty(app, idx))
        {
            BossSpeaks(app, idx, VoiceHurt);
            return;
        }
        var character = CharacterOf(app, idx);
        PlayHurt(app, character);
        CharacterSpeaks(app, character, VoiceHurt);
    }

    const int ClipHurt = 2;

    /// <summary>The member winces and goes on as before.</summary>
    void PlayHurt(GameLib app, int character)
    {
        // Must be read before the wince is requested, because the second request uses it to bring
        // back the clip that was playing.
        var before = cobj_ani_type[character];
        btl_animation_req(character, ClipHurt, 0, 0);
        btl_animation_req2(app, character, before, 0, 0, 15);
    }

    /// <summary>
    /// Parameters are 0 agility, 1 strength, 2 defence and 3 mind, and adding 4 gives the matching
    /// status number, so defence is sent as 6. The amount's sign does not matter: 25 and -25 both
    /// lower by 25.
    /// </summary>
    void Lower(GameLib app, in SkillHit hit, int parameter, int amount, int later) =>
        kyoutuu_stat_set(app, hit.Target, 4 + parameter, -Math.Abs(amount), 0, hit.Wait + later, hit.Type == TypeWeaken ? 1 : 0);

    void ChangeBySkill(GameLib app, ref SkillHit hit, int code)
    {
        // These Value3 codes add a second parameter to the first: 97 adds mind and 98 defence to
        // lowered strength, 99 adds defence to lowered agility. Other combinations lower one
        // parameter.
        const int withMind = 97, withDefence = 98, slower = 99;
        switch (code)
        {
            case Does.RaiseDefence:
                RaiseParameter(app, hit.Target, 2, hit.Value1, hit.Wait);
                break;
            case Does.LowerAll:
                para_all_down_set(app, hit.Target, hit.Value1, 100, hit.Start, hit.Value2);
                break;
            case Does.LowerMindAndAgility:
                Lower(app, hit, 3, hit.Value3, 0);
                Lower(app, hit, 0, hit.Value3, 8);
                break;
            default:
                var second = (code, hit.Value3) switch
                {
                    (Does.LowerAgility, slower) or (Does.LowerStrength, withDefence) => 2,
                    (Does.LowerStrength, withMind) => 3,
                    _ => -1,
                };
                Lower(app, hit, code - 4, hit.Value1, 0);
                // The second attempt reports through the same flag, so the first result is kept
                // and joined afterwards; one success out of two is enough.
                var took = app.attack_hit_flg;
                if (second >= 0) Lower(app, hit, second, hit.Value1, 18);
                app.attack_hit_flg |= took;
                // Leaves time for the numbers drawn: 16 for two parameters, 8 for one.
                hit.Step += second >= 0 ? 16 : 8;
                break;
        }
    }

    /// <summary>
    /// Sends a status without an amount; later is added to the hit's own wait, so that several can
    /// follow one another.
    /// </summary>
    void Afflict(GameLib app, in SkillHit hit, int status, int chance, int later = 0) =>
        kyoutuu_stat_set(app, hit.Target, status, 0, chance, hit.Wait + later, 0);

    /// <summary>An ailment that brings others along, which are then certain.</summary>
    void AfflictInTurn(GameLib app, in SkillHit hit, int chance, int apart, int first, int second, int third = -1)
    {
        // The first ailment alone decides. If it fails, the others are not tried; if it takes,
        // they follow at SureChance, with apart 8 meaning 8 and 16 later.
        Afflict(app, hit, first, chance);
        if (!app.attack_hit_flg) return;
        Afflict(app, hit, second, SureChance, apart);
        if (third >= 0) Afflict(app, hit, third, SureChance, 2 * apart);
        // Set again because a follower that does not take must not turn the first success into a
        // miss.
        app.attack_hit_flg = true;
    }

    void AfflictBySkill(GameLib app, in SkillHit hit, int status)
    {
        // Value3 of 98 makes sleep bring idleness 10 later, and 99 makes paralysis take its chance
        // from Value2 instead of Value1. Rage passes just for weakening skills; for other types
        // AddLateEffect handles it as a second effect.
        const int withIdle = 98, bySecond = 99;
        if (status == StatusSleep && hit.Value3 == withIdle) AfflictInTurn(app, hit, hit.Value1, 10, StatusSleep, StatusIdle);
        else if (status != StatusRage || hit.Type == TypeWeaken)
            Afflict(app, hit, status, status == StatusParalysis && hit.Value3 == bySecond ? hit.Value2 : hit.Value1);
    }

    /// <summary>
    /// Cases that leave attack_hit_flg untouched count as failed in TryEffect, but a miss appears
    /// just for the codes listed there. Some cases set the flag even when nothing changed, so that
    /// the skill still counts as a hit.
    /// </summary>
    void ApplyRareEffect(GameLib app, ref SkillHit hit, int code)
    {
        var target = hit.Target;
        var vulnerable = IsVulnerable(app, target);
        switch (code)
        {
            case Does.Swoon:
                SwoonBySkill(app, ref hit, hit.Value1);
                break;
            case Does.FellLight:
                // Works on enemies whose btl_mst_zoku is 1. The party test comes first because
                // members have no entry there, and SwoonBySkill still spares a target that is not
                // vulnerable.
                if (!IsParty(app, target) && app.btl_mst_zoku[target - app.btl_ply_max] == 1) SwoonBySkill(app, ref hit, 100);
                break;
            case Does.Shrink:
                if (hit.Type == TypeWeaken) ShrinkBySkill(app, hit);
                break;
            case Does.CancelRaises:
                CancelRaises(app, target);
                btl_msg_log_set(app, RaisesEnded, "", 45);
                app.btl_pha = BTLPHA_SKILL_FOLLOW;
                break;
            case Does.CancelRaisesToo:
                CancelRaises(app, target);
                btl_msg_log_set(app, RaisesEnded, "", 30);
                break;
            case Does.BlowAway:
                // Needs both jyogai_flg and a vulnerable target. Setting Over then ends the
                // resolution.
                if (!app.jyogai_flg || !vulnerable) break;
                jyogai_set(app, target);
                hit.Over = true;
                break;
            case Does.DelayTurn:
                if (IsUnmoved(app, target)) break;
                const int longer = 99;
                // A Value3 of 99 doubles both arguments of the delay, from 10 and 20 to 20 and 40.
                if (hit.Value3 == longer) DelayTurn(app, target, 20, 40);
                else DelayTurn(app, target, 10, 20);
                TellDelay(app, target);
                app.attack_hit_flg = true;
                break;
            case Does.Countdown:
                BeginCountdown(app, hit);
                break;
            case Does.RestartCountdown:
                // Restarts a countdown that is already running and does not begin one;
                // BeginCountdown does the reverse.
                if (vulnerable && (app.btl_chr_flg[target] & CountdownBit) != 0) dcount_dat_set(app, target, hit.Value1, 0);
                app.attack_hit_flg = true;
                break;
            case Does.RandomAilment:
                if (Rolls(app, bskill_pw_get(app, app.skillIdxSta, hit.Value1, 1))) rand_ijyou_set(app, target, hit.Value2);
                break;
            case Does.ManyAilments:
                // A Value3 of 99 fixes the first argument at 2, otherwise Value1 gives it; Value2
                // is passed on in both cases.
                all_stat_set(app, target, hit.Value3 == 99 ? 2 : hit.Value1, hit.Value2, hit.Wait);
                break;
            case Does.TireAndEnrage:
                AfflictInTurn(app, hit, hit.Value2, 8, StatusFatigue, StatusPoison, StatusRage);
                break;
            case Does.IdleAndPoison:
                AfflictInTurn(app, hit, hit.Value1, 8, StatusIdle, StatusPoison);
                break;
            case Does.ConfuseAndTire:
                AfflictInTurn(app, hit, hit.Value1, 8, StatusConfusion, StatusFatigue);
                break;
            case Does.DrainToOne:
                if (vulnerable) ReduceToOne(app, target, hit.Power);
                break;
            case Does.HpOrMpToOne:
                if (vulnerable) ReduceOneToOne(app, target);
                break;
            case Does.ActTwice:
                // A failed roll gives no second action, yet the skill is still reported as a hit.
                if (Rolls(app, hit.Value2)) app.two_active_flg = true;
                app.attack_hit_flg = true;
                break;
            case Does.GrowOnce:
                GrowOnce(app, hit.Actor);
                break;
            case Does.BlockUnison:
                // An earlier miss on this hit also stops the block. Enemies are left out, as the
                // wait is stored per character; its length is the hit's Power.
                if (hit.Missed || !IsParty(app, target)) break;
                app.scr_hensu[SV_UNISON_WAIT + CharacterOf(app, target)] = (short)hit.Power;
                btl_msg_log_set(app, Say("battle.temporarily-unable-to-use"), "", 30);
                break;
        }
    }

    static string RaisesEnded => Say("battle.parameter-up-effects-nullified");

    /// <summary>Fells the target if it can be felled so; the resolution then ends.</summary>
    void SwoonBySkill(GameLib app, ref SkillHit hit, int chance)
    {
        // Vulnerability is tested first, so no roll is made for a target that can't be felled. On
        // failure nothing has been changed, and TryEffect can treat it as a miss.
        if (!IsVulnerable(app, hit.Target) || !Rolls(app, chance)) return;
        app.btlaniTime = 0;
        app.dam_ani_time = 0;
        btl_death_set(app, hit.Target, 0);
        app.btl_pha = BTLPHA_AFTERMATH;
        app.skl_death_set_flg = app.attack_hit_flg = true;
        btl_msg_log_clear(app);
        TellSwoon(app, 30);
        // Moves a running party combo to its end, so that no further hits are counted against the
        // felled target.
        if (app.bcombo_ply_flg) app.bcombo_num_idx = app.bcombo_num_max;
        hit.Over = true;
    }

    void CancelRaises(GameLib app, int idx)
    {
        for (var parameter = 0; parameter < 4; parameter++)
        {
            // Bits 0 to 3 of btl_chr_stat mark the raised parameters. One whose bit is clear keeps
            // its change, so a lowered value is not undone here.
            if ((app.btl_chr_stat[idx] & 1 << parameter) == 0) continue;
            ChangesOf(app, parameter)[idx] = 0;
            // Mind has a second value, the mind defence, which has to be cleared along with it.
            if (parameter == 3) app.btl_chr_add_mdef[idx] = 0;
            app.btl_chr_stat[idx] &= ~(1 << parameter);
            stat_counter_set(app, idx, parameterCounters[parameter], 0, 0);
        }
    }

    void ShrinkBySkill(GameLib app, in SkillHit hit)
    {
        const int asSmall = 26, bySecond = 99;
        var target = hit.Target;
        // A target that is small by nature is refused before the roll. One that is already shrunk
        // is refused after it, so Shrink is not applied twice.
        var may = IsVulnerable(app, target) && (app.btl_chr_flg2[target] & SmallActor) == 0;
        if (may && Rolls(app, btl_status_rnd_get(app, target, asSmall, hit.Value3 == bySecond ? hit.Value2 : hit.Value1))
            && (app.btl_chr_flg2[target] & ShrunkActor) == 0) Shrink(app, target);
    }

    void BeginCountdown(GameLib app, in SkillHit hit)
    {
        const int onlyFloating = 99;
        var target = hit.Target;
        var counts = (app.btl_chr_flg[target] & CountdownBit) != 0;
        var turns = hit.Value1;
        // Here counts comes to mean that the target is to be left alone: with a Value3 of 99, one
        // that does not float is treated as if it were already counting.
        if (hit.Value3 == onlyFloating) counts |= (app.btl_chr_flg2[target] & FloatingActor) == 0;
        else if (!counts && hit.Value3 is not (0 or -1)) turns += srnd(app) % (hit.Value3 + 1);
        // A countdown that is already running keeps its turns. With Value1 3 and Value3 2, a new
        // one gets 3 plus 0 to 2, so 3 to 5 turns; a Value3 of -1 is kept out above because it
        // would divide by zero.
        if (!counts) dcount_dat_set(app, target, turns, 0);
        app.attack_hit_flg = true;
    }

    /// <summary>
    /// Writes the value to both battle fields and, for a party member, to the character's own
    /// record, so that the three stay equal. Nothing is drawn and no death is checked.
    /// </summary>
    void SetHp(GameLib app, int idx, int hp)
    {
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = hp;
        if (IsParty(app, idx)) SetCurrentHp(app, CharacterOf(app, idx), hp);
    }

    /// <summary>
    /// Works as SetHp does; the character's record is a short, so mp must fit into one.
    /// </summary>
    void SetMp(GameLib app, int idx, int mp)
    {
        app.btl_chr_sp[idx] = app.btl_chr_sp_write[idx] = mp;
        if (IsParty(app, idx)) app.scr_hensu[SV_CHR_MP + CharacterOf(app, idx)] = (short)mp;
    }

    /// <summary>Way 1 takes HP and MP, 2 the battle gauge too, 3 heals for MP and gauge.</summary>
    void ReduceToOne(GameLib app, int idx, int way)
    {
        const int heals = 3;
        // The way comes from the hit's Power. Outside 1 to 3 nothing changes and attack_hit_flg
        // stays false, which TryEffect shows as a miss.
        if (way is < 1 or > heals) return;
        // Way 3 requests healing up to full HP, while the other two set HP to 1 directly. MP falls
        // to 1 in each of the three.
        if (way == heals) dam_draw_req(app, idx, app.btl_chr_hp_max[idx], RowHp, 20, 0);
        else SetHp(app, idx, 1);
        SetMp(app, idx, 1);
        if (way >= 2)
        {
            app.btl_chr_bp_write[idx] = 1;
            if (IsParty(app, idx)) app.scr_hensu[SV_CHR_BP + CharacterOf(app, idx)] = 1;
        }
        btl_msg_log_set2(app, way switch
        {
            1 => Say("battle.hp-mp-reduced-to"),
            2 => Say("battle.hp-mp-bp-reduced"),
            _ => Say("battle.hp-restored-but-mp"),
        }, 30);
        app.attack_hit_flg = true;
    }

    void ReduceOneToOne(GameLib app, int idx)
    {
        // An even chance decides between HP and MP, so exactly one of them falls to 1.
        if (Rolls(app, 50))
        {
            SetHp(app, idx, 1);
            btl_msg_log_set(app, Say("battle.hp-is-1"), "", 30);
        }
        else
        {
            SetMp(app, idx, 1);
            btl_msg_log_set2(app, Say("battle.mp-reduced-to-1"), 30);
        }
        app.attack_hit_flg = true;
    }

    void GrowOnce(GameLib app, int actor)
    {
        // inferno_flg is the memory of this effect: a skill with several targets or hits gets here
        // repeatedly, but the actor grows the first time.
        if (app.inferno_flg) return;
        app.inferno_flg = true;
        var shrunk = (app.btl_chr_flg2[actor] & ShrunkActor) != 0;
        // The request takes percent, so a kept scale of 1.5 asks for 150, or for 45 if the actor
        // is shrunk.
        btl_chr_scale_req_set(app, actor, (int)(app.btl_chr_scale_kp[actor, 0] * (shrunk ? 30 : 100)), 30, shrunk ? 0 : 10);
    }

    /// <summary>Statuses of skills whose hits have been dealt before.</summary>
    void AddHitStatus(GameLib app, ref SkillHit hit)
    {
        const int more = 99;
        // The first code is dealt with here for sleep and delay alone, whatever the second code
        // is. Sleep takes its chance from Value2, as the second effects do.
        if (hit.Code == StatusSleep)
        {
            Afflict(app, hit, StatusSleep, hit.Value2);
            hit.Step += 8;
        }
        else if (hit.Code == Does.DelayTurn) DelayTurn(app, hit.Target, 10, 20);
        // One case runs for the second code. Where a case also looks at hit.Code, the pair of
        // codes has a combined effect.
        switch (hit.Code2)
        {
            case Does.LowerAgility:
                SlowDown(hit);
                break;
            case Does.LowerStrength:
                Lower(app, hit, 1, hit.Value2, 10);
                break;
            case Does.LowerDefence:
                Lower(app, hit, 2, hit.Value2, 0);
                hit.Step += 8;
                break;
            case Does.LowerMind:
                Lower(app, hit, 3, hit.Value2, 0);
                break;
            case StatusPoison or StatusVirus or StatusConfusion or StatusRage:
                Afflict(app, hit, hit.Code2, hit.Value2);
                break;
            case StatusParalysis:
                if (hit.Value3 == more) AfflictInTurn(app, hit, hit.Value2, 10, StatusParalysis, StatusConfusion);
                else Afflict(app, hit, StatusParalysis, hit.Value2);
                // Paralysis paired with lowered defence takes a fixed 25 off defence, 18 later,
                // whether or not the paralysis took.
                if (hit.Code == Does.LowerDefence) Lower(app, hit, 2, 25, 18);
                break;
            case Does.Swoon:
                SwoonBySkill(app, ref hit, hit.Value2);
                break;
            case Does.VirusAndIdle:
                AfflictInTurn(app, hit, hit.Value2, 6, StatusVirus, StatusIdle);
                break;
            case Does.LowerAll:
                para_all_down_set(app, hit.Target, hit.Value3, 100, hit.Start, hit.Value2);
                break;
            case Does.ManyAilments:
                all_stat_set(app, hit.Target, hit.Value2, 33, hit.Wait);
                break;
            case Does.CancelRaisesToo:
                CancelRaises(app, hit.Target);
                btl_msg_log_set(app, RaisesEnded, "", 30);
                break;
            case Does.ConfuseTireIdle:
                AfflictInTurn(app, hit, hit.Value2, 6, StatusConfusion, StatusFatigue, StatusIdle);
                break;
            default:
                // Reached when the second code has no case above. Confusion or lowered agility as
                // the first code is then applied; with a listed second code it is not.
                if (hit.Code == StatusConfusion) Afflict(app, hit, StatusConfusion, hit.Value2);
                else if (hit.Code == Does.LowerAgility) SlowDown(hit);
                break;
        }

        // Takes the hit as an argument because a local function can't capture a ref parameter. A
        // Value3 of 99 lowers defence too, 18 after agility.
        void SlowDown(in SkillHit hit)
        {
            Lower(app, hit, 0, hit.Value2, 0);
            if (hit.Value3 == more) Lower(app, hit, 2, hit.Value2, 18);
        }
    }

    /// <summary>Second effects that come after the damage.</summary>
    void AddLateEffect(GameLib app, in SkillHit hit)
    {
        var target = hit.Target;
        // For weakening skills idleness is the sole second effect handled here; rage and shrinking
        // reach them through TryEffect instead.
        if (hit.Type == TypeWeaken)
        {
            if (hit.Code2 == StatusIdle) Afflict(app, hit, StatusIdle, hit.Value2);
            return;
        }
        switch (hit.Code2)
        {
            case StatusIdle or StatusRage:
                Afflict(app, hit, hit.Code2, hit.Value2);
                break;
            case Does.Shrink:
                ShrinkBySkill(app, hit);
                break;
            case Does.Float:
                ToggleFloating(app, hit);
                break;
            case Does.TurnAway:
                if (IsVulnerable(app, target))
                {
                    // A target that already faces away is not turned again, but it still receives
                    // StaysTurned.
                    if (app.btl_chr_vector[target] == 0) TurnAway(app, target);
                    app.btl_chr_flg[target] |= StaysTurned;
                }
                break;
        }
    }

    void ToggleFloating(GameLib app, in SkillHit hit)
    {
        const int staysUp = 98, comesDown = 99;
        var floats = (app.btl_chr_flg2[hit.Target] & FloatingActor) != 0;
        // 98 makes the target float and 99 brings it down, whatever its state. Other values switch
        // it, so a floating target lands and a standing one rises.
        SetFloating(app, hit.Target, hit.Value3 == staysUp || !floats && hit.Value3 != comesDown);
    }
}
