/*
 * Resolves the running skill on its targets. skill_effect_draw_end is entered for each target in
 * each step; while btl_pha is BTLPHA_RUN it waits for the effect, and once one target has moved
 * the phase on, the rest go through without waiting. Each target gets a fresh SkillHit that
 * carries its delays and outcome from method to method, while the phase, hit flags and damage_wait
 * live in app and carry over from target to target. Reach is checked first, then the skill's type
 * leads to Offend, HealBySkill or Support. Offend settles effects before weapon statuses, theft
 * and damage.
 */
namespace Velmoria;

// A skill reaches its targets, all of them in the step in which its effect has played: who is reached, then statuses, damage
// and what follows from it.
public sealed partial class gameSystem
{
    /// <summary>One skill on one target while it is resolved. Delays are steps.</summary>
    struct SkillHit
    {
        /// <summary>
        /// The hit is a mutable struct: methods that move Step or set Over must take it by ref,
        /// since a change to a copy would be lost to the caller.
        /// </summary>
        public int Actor, Target;
        public short[] Row;

        /// <summary>Start of everything on this target, and how far its messages and marks have come.</summary>
        public int Start, Step;

        /// <summary>The target is gone, or the turn ends at once: nothing more happens.</summary>
        public bool Over, TurnEnds;

        /// <summary>A first effect that shows a miss has missed: what hangs on it doesn't come about either.</summary>
        public bool Missed;

        /// <summary>
        /// With Start 5 and Step 7 the next number is due at 12. The readonly members let methods
        /// read a hit passed with "in" without a defensive copy.
        /// </summary>
        public readonly int Wait => Start + Step;
        public readonly int Type => Row[SkillType];
        public readonly int Code => Row[SkillEffect];
        public readonly int Code2 => Row[SkillEffect2];
        public readonly int Power => Row[SkillPower];
        public readonly int Value1 => Row[SkillValue1];
        public readonly int Value2 => Row[SkillValue2];
        public readonly int Value3 => Row[SkillValue3];

        /// <summary>Its hits were dealt while it was carried out; here it only adds its statuses.</summary>
        public readonly bool DealtBefore => Row[SkillType] is 1 or 2 || Row[SkillRange] is 11 or 13;

        /// <summary>
        /// Matches either effect column; rules that depend on which column holds the code compare
        /// Code or Code2 directly.
        /// </summary>
        public readonly bool Does(int code) => Code == code || Code2 == code;
    }

    /// <summary>
    /// The order of the numbers matters: types below TypeHealing go to Offend, so weakening (9)
    /// runs with the attacks although it deals no damage.
    /// </summary>
    const int TypeWeaken = 9, TypeHealing = 10, TypeSupport = 11;

    /// <summary>Resolves the running skill on target idx; called for every target in every step until the action is over.</summary>
    public int skill_effect_draw_end(GameLib app, int idx)
    {
        int actor = app.btl_act_que_tbl[0];
        if (app.btlemyTime != 0 && !IsParty(app, actor)) return 0;
        var row = skill_data_tbl[app.skillIdxSta];
        var revives = row[SkillEffect] is Does.Revive or Does.ReviveToo;
        var fallen = !IsAlive(app, idx) && !revives;
        // A fallen enemy is passed over without touching the phase while another target lives.
        // When none lives, it goes on, so that the wait and the end of the action still take
        // place.
        if (fallen && !IsParty(app, idx) && AnyTargetLives(app)) return 0;
        // The first target waits for the effect; the others follow in the same step.
        if (app.btl_pha == BTLPHA_RUN)
        {
            if (WaitsForSkill(app)) return 0;
            app.battle_efe_idx = -1;
            app.efe_chk_cnt = 0;
        }
        if (fallen)
        {
            app.btl_pha = BTLPHA_AFTERMATH;
            app.Attack_Target = (short)idx;
            return 0;
        }

        var hit = new SkillHit { Actor = actor, Target = idx, Row = row };
        // Hits thrown back at the actor are spaced 5 steps apart. With reflect_cnt 10 and
        // reflect_cnt_keep 5, two of them start at 5 and 10; then 15 exceeds the count and Start
        // stays 0.
        if (idx == actor && app.reflect_cnt != 0 && app.reflect_cnt >= app.reflect_cnt_keep)
        {
            hit.Start = app.reflect_cnt_keep;
            app.reflect_cnt_keep += 5;
        }
        if (IsOutOfReach(app, hit)) MissTarget(app, hit);
        else
        {
            if (hit.Type < TypeHealing) Offend(app, ref hit);
            else if (hit.Type == TypeHealing) HealBySkill(app, hit);
            else if (hit.Type == TypeSupport) Support(app, ref hit);
            else app.btl_pha = BTLPHA_AFTERMATH;
            // An Over hit leaves phase and Attack_Target as the effect set them; going on would
            // overwrite them.
            if (hit.Over) return 0;
            ref_dam_set(app, idx);
        }
        // Flags that end an action by themselves must not skip its aftermath.
        if (app.btl_pha == BTLPHA_TURN_END && !hit.TurnEnds) app.btl_pha = BTLPHA_AFTERMATH;
        app.Attack_Target = (short)idx;
        return 0;
    }

    static bool AnyTargetLives(GameLib app)
    {
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is >= 0 and var target && IsAlive(app, target)) return true;
        return false;
    }

    /// <summary>Waits for the skill's effect, but not for one that never ends.</summary>
    bool WaitsForSkill(GameLib app)
    {
        // The counter rises once per call, not per step. Three waiting targets add 3 in a step, so
        // the limit is multiplied by the number of targets and still means about MostWait steps.
        if (!EffectRuns(app) || app.efe_chk_cnt >= MostWait * Math.Clamp((int)app.tag_set_idx_max, 1, 100)) return false;
        app.efe_chk_cnt++;
        return true;
    }

    /// <summary>
    /// The shade check is waived only when the first effect is CancelRaises or Pierce; the same
    /// code in the second column doesn't help. The other grounds hold for those skills too.
    /// </summary>
    bool IsOutOfReach(GameLib app, in SkillHit hit)
    {
        const int spared = 98;
        var flags2 = app.btl_chr_flg2[hit.Target];
        return (app.btl_chr_flg[hit.Target] & (HiddenActor | FrozenActor)) != 0
            || (flags2 & FloatingActor) != 0 && hit.Does(Does.MissFloating)
            || (flags2 & ShelledActor) != 0 && hit.Code == Does.Drain && hit.Value3 == spared
            || hit.Code is not (Does.CancelRaises or Does.Pierce) && ace_shade_chk(app, hit.Target) != 0;
    }

    void MissTarget(GameLib app, in SkillHit hit)
    {
        ref_dam_set(app, hit.Target);
        // Strikes dealt earlier show no second miss here, unless the skill weakens or supports.
        if (!hit.DealtBefore || hit.Type is TypeWeaken or TypeSupport) Miss(app, hit.Target, 10, hit.Start);
        // BTLPHA_SKILL_FOLLOW is kept because a drain on an earlier target may have set it, and
        // its follow-up must still run.
        if (app.btl_pha != BTLPHA_SKILL_FOLLOW) app.btl_pha = BTLPHA_AFTERMATH;
        app.attack_hit_flg = false;
    }

    void Offend(GameLib app, ref SkillHit hit)
    {
        app.dam_ani_time = 4;
        app.btlaniTime = app.startbtlaniTime = 7;
        ForgetPreparation(app, hit.Actor);
        hit.Step = hit.Type == TypeWeaken ? 0 : 7;
        var target = hit.Target;
        var open = IsReal(app, target) && (app.btl_chr_flg[target] & UntouchedActor) == 0;
        app.btl_pha = BTLPHA_AFTERMATH;
        // Skills dealt before only add their statuses; the others try the second effect only if
        // the first hasn't ended the hit.
        if (hit.DealtBefore) AddHitStatus(app, ref hit);
        else if (open)
        {
            app.attack_hit_flg = false;
            TryEffect(app, ref hit, hit.Code);
            if (!hit.Over) TryEffect(app, ref hit, hit.Code2);
        }
        else
        {
            // An untouched target refuses the effects only: damage is still worked out below, its
            // number one step later than usual (8 instead of 7).
            if (hit.Code != Does.Steal) Miss(app, target, 10, hit.Wait);
            hit.Step = 8;
        }
        if (hit.Over) return;

        if (open && IsParty(app, hit.Actor) && !app.buki_kouka_chk_flg[target])
        {
            // Weapon statuses are tried once per target, as the flag records. The phase is put
            // back afterwards so that they can't redirect the skill's own course.
            var state = app.btl_pha;
            InflictWeaponStatuses(app, hit.Actor, target);
            app.btl_pha = state;
            app.buki_kouka_chk_flg[target] = true;
        }
        StealBySkill(app, hit);
        app.btl_damage_point = 0;
        if (hit.Type != TypeWeaken)
        {
            app.attack_hit_flg = true;
            if (!hit.DealtBefore) DealDamage(app, ref hit);
        }
        if (IsReal(app, target)) AddLateEffect(app, hit);
        if (hit.DealtBefore && (hit.Does(StatusConfusion) || hit.Code2 is Does.VirusAndIdle or Does.ManyAilments or Does.ConfuseTireIdle))
            app.attack_hit_flg = false;
    }

    void StealBySkill(GameLib app, in SkillHit hit)
    {
        if (hit.Does(Does.Steal)) skill_steal_set(app, hit.Target, 0);
        // Theft by the weapon comes on top of the skill's, except where the skill steals with
        // StealAll. It needs a party member acting on an enemy.
        if (hit.Code == Does.Steal && hit.Value2 == StealAll || !IsParty(app, hit.Actor) || IsParty(app, hit.Target)) return;
        if (WeaponEffect(app, hit.Actor, WeaponSteals) is not -1 and var level && Rolls(app, level)) StealByWeapon(app, hit.Target);
    }

    void DealDamage(GameLib app, ref SkillHit hit)
    {
        int actor = hit.Actor, target = hit.Target;
        var share = hit.Code == Does.ShareOfHp;
        var damage = btl_damage_get(app, actor, target, hit.Type == 0 || share ? 1 : 0);
        // Damage below 2 and shares of HP skip the power. Otherwise 250 at 150 % gives 375; the
        // product is a long so that it can't overflow, and the result is at least 1.
        if (damage >= 2 && !share) damage = (int)Math.Clamp((long)damage * PowerOf(app, hit) / 100, 1, MostDamageAtOnce);
        if (damage > 0 && app.btl_com_dat == CommandMagic && (app.btl_chr_flg2[target] & ShelledActor) != 0)
        {
            app.btl_chr_flg2[target] |= BrokenShell;
            stat_counter_set(app, target, StateCounter.BrokenShell, 5, 8);
        }
        int kind = RowHp, wait = hit.Wait;
        if (!app.half_dam_hit_flg)
        {
            skl_critical_chk(app, actor, target);
            if (app.atk_critical_flg)
            {
                dam_draw_req(app, target, 0, RowCritical, 4, 0);
                // A critical adds half, rounded down: 101 becomes 151. Its number waits 8 more
                // steps, after the critical mark.
                damage += damage / 2;
                kind = RowCriticalStrike;
                wait += 8;
            }
        }
        app.btlaniTime = 8;
        if (hit.Code == Does.Drain)
        {
            DrainTarget(app, hit, damage, kind, wait);
            app.btl_pha = BTLPHA_SKILL_FOLLOW;
            app.btlaniTime = app.startbtlaniTime = 6;
            return;
        }
        // The sign turns after the critical, so healing that comes of it is enlarged as well.
        if (hit.Code2 == Does.DamageOrHealing && Rolls(app, 33)) damage = -damage;
        if (app.half_dam_hit_flg) kind = RowSilent;
        app.half_dam_hit_flg = false;
        BookSkillHit(app, hit, dam_draw_req_sub(app, target, damage, wait, kind));
    }

    void BookSkillHit(GameLib app, in SkillHit hit, int written)
    {
        // Damage to a wearer of the stone isn't booked, but it still counts for the combo. Written
        // is negative for a loss, hence the sign.
        if (!IsWearing(app, hit.Target, Gear.ImperviousStone)) BookDamage(app, hit.Target, -written);
        if (written != 0) skl_combo_num_add(app, hit.Actor);
    }

    /// <summary>Power of the skill in percent: some depend on level, MP, luck or the target.</summary>
    int PowerOf(GameLib app, in SkillHit hit)
    {
        // Lucky rolls and writes a message, so this must be called once per hit. GrowWithLevel
        // with power 100, value 1 of 2 and level 30 gives 160, capped at value 3 times 100; for
        // enemies only the cap applies.
        int actor = hit.Actor, power = hit.Power;
        switch (hit.Code)
        {
            case Does.GrowWithLevel:
                if (IsParty(app, actor)) power += hit.Value1 * app.scr_hensu[SV_CHR_LEVEL + CharacterOf(app, actor)];
                power = Math.Min(power, hit.Value3 * 100);
                break;
            case Does.ByMp:
                power = Div(power * app.btl_chr_sp_write[actor], app.btl_chr_sp_max[actor]);
                break;
            case Does.Lucky:
                if (!Rolls(app, hit.Value2)) break;
                power = hit.Value3;
                btl_msg_log_set(app, Say("battle.damage-up"), "", 30);
                break;
            case Does.StrongOnMarked:
                if (hit.Target == app.dam_up_tag_idx) power = hit.Value3;
                break;
        }
        // Checked after the switch, so a full actor's value 3 replaces whatever the first effect
        // worked out.
        if (hit.Code2 == Does.StrongWhenFull && app.btl_chr_hp_write[actor] == app.btl_chr_hp_max[actor]
            && app.btl_chr_sp_write[actor] == app.btl_chr_sp_max[actor]) power = hit.Value3;
        // Weapon skills grow last: 160 at family level 4 becomes 160 + 4 * 160 / 20 = 192.
        return bskill_pw_get(app, app.skillIdxSta, power, 0);
    }

    /// <summary>The actor gains what the target loses: value 1 says what; above 3 the whole side shares it afterwards.</summary>
    void DrainTarget(GameLib app, in SkillHit hit, int damage, int kind, int wait)
    {
        const int ofMp = 1, ofPower = 2, both = 3, fixedAmount = 98, everything = 99;
        int actor = hit.Actor, target = hit.Target;
        var refused = ace_shade_chk(app, actor) != 0;
        if (hit.Value1 == ofMp)
        {
            // The actor gains no more MP than the target's sp_write holds, or 0 when its shade
            // refuses. Each drain raises damage_wait by 14, so the next gain shows that much
            // later.
            var taken = Math.Min(-dam_draw_req(app, target, -damage, RowMp, 14, wait), app.btl_chr_sp_write[target]);
            dam_draw_req(app, actor, refused ? 0 : taken, RowMp, 20, app.damage_wait + 34);
            app.damage_wait += 14;
            return;
        }
        if (hit.Value1 == ofPower)
        {
            if (IsParty(app, target))
                dam_draw_req(app, target, -app.scr_hensu[SV_CHR_BP_MAX + CharacterOf(app, target)] * PowerOf(app, hit) / 100, RowPower, 14, wait);
            return;
        }
        // An actor struck by its own drain would lose and regain at once, so nothing happens.
        // Drains shared by the side go on, as their gain is only kept in btl_chr_drain_damage.
        if (hit.Value1 <= both && target == actor) return;
        if (hit.Value1 <= both) damage = hit.Value3 switch { fixedAmount => 20_000, everything => app.btl_chr_hp_write[target], _ => damage };
        var written = dam_draw_req_sub(app, target, damage, wait, kind);
        BookSkillHit(app, hit, written);
        if (hit.Value1 > both)
        {
            app.btl_chr_drain_damage[target] = written;
            return;
        }
        // Value 2 counts in tenths: 200 HP lost with value 2 of 5 returns 100. The long product
        // guards against overflow.
        dam_draw_req(app, actor, refused ? 0 : (int)Math.Min(-(long)written * hit.Value2 / 10, MostDamageAtOnce), RowHp, 20, app.damage_wait + 24);
        // Value 3 is now the divisor for MP: 200 lost with value 3 of 10 gives 20, and at least 1
        // unless refused.
        if (hit.Value1 == both)
            dam_draw_req(app, actor, refused ? 0 : Math.Max(Div(-written, hit.Value3), 1), refused ? RowHp : RowMp, 20, app.damage_wait + 39);
        app.damage_wait += 14;
    }

    /// <summary>Healing by the mind of the caster, or of both partners.</summary>
    int HealingOf(GameLib app, in SkillHit hit)
    {
        var mind = MindOf(hit.Actor);
        // In a unison the two minds are averaged, rounded down: 120 and 81 give 100.
        if (app.brave_skill_flg && app.brave_target_idx[hit.Actor] is >= 0 and var partner) mind = (mind + MindOf(partner)) / 2;
        return heel_hp_damage_get(app, mind, app.skillIdxSta, hit.Actor);

        int MindOf(int idx) => app.btl_chr_mnd[idx] + app.btl_chr_mnd2[idx];
    }

    void HealBySkill(GameLib app, in SkillHit hit)
    {
        app.btl_pha = BTLPHA_AFTERMATH;
        app.btlaniTime = app.startbtlaniTime = 7;
        // The phase is already set above, so a skill without power, or a target that isn't real,
        // still ends the action.
        if (!IsReal(app, hit.Target) && hit.Code is not (Does.CallOnce or Does.Call) || hit.Power == 0) return;
        var amount = hit.Code == Does.HealShare ? ShareOf(app.btl_chr_hp_max[hit.Target], hit.Power) : HealingOf(app, hit);
        dam_draw_req(app, hit.Target, amount, RowHp, 20, hit.Start);
    }

    /// <summary>
    /// 25 % of 900 is 225; the long keeps large products from overflowing before the cap at MostHp.
    /// </summary>
    static int ShareOf(int whole, int percent) => (int)Math.Min((long)whole * percent / 100, MostHp);
}
