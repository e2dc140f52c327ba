/*
 * Turns a running attack or item into damage and moves the battle on to the aftermath.
 * btl_efe_draw picks the case by btl_effect; for an attack, ResolveAttack settles who strikes
 * whom, Strike runs through the strikes, and OneStrike works out each one and queues its number.
 * The roll for a strike is made beforehand and waits in nor_atk_hit_flg, so RollAgain prepares the
 * next strike after the one before. The wait is handed on by reference and grows, which spaces the
 * numbers of one attack.
 */
namespace Velmoria;

// A normal attack reaches its target. Its clip sets the pace: as long as further strikes are to be seen, the state stays as it is.
public sealed partial class gameSystem
{
    const int ShowsMemberAttack = 13, ShowsItem = 14, ShowsEnemyAttack = 20, MissSound = 38;

    /// <summary>Resolves the running attack or item on target idx; called for every target in every step until the action is over.</summary>
    public void btl_efe_draw(GameLib app, int idx)
    {
        int actor = app.btl_act_que_tbl[0];
        // While effects are shown, an enemy's action on a fallen enemy is held back until
        // btlemyTime has run out.
        if (app.btlemyTime != 0 && !IsParty(app, actor) && !IsParty(app, idx) && !IsAlive(app, idx) && ShowsEffects(app)) return;
        if (app.btl_effect is ShowsMemberAttack or ShowsEnemyAttack) ResolveAttack(app, actor, idx);
        else if (app.btl_effect == ShowsItem && app.btlaniTime == 0 && !EffectRuns(app)) ResolveItem(app, idx);
    }

    void ResolveAttack(GameLib app, int attacker, int target)
    {
        const int flashBeforeBlow = 6;
        // During a counter the front of the queue is the one being answered. If member 0 struck
        // enemy 5, Attack_Target is 5 and the pair becomes (5, 0), whatever target was passed in.
        // Strike then writes 0 to Attack_Target, and as long as that stays, calls for further
        // targets return here.
        if ((app.other_flg & CounterRuns) != 0)
        {
            if (app.Attack_Target != app.btl_counter_use_idx) return;
            (attacker, target) = (app.Attack_Target, attacker);
        }
        // An enemy's critical counter-attack flashes before it lands, a member's blow as it does.
        if (!IsParty(app, attacker) && app.btlaniTime == flashBeforeBlow && (app.other_flg & CriticalStrike) != 0) FlashOfCritical(app);
        // atk_hit_draw_flg2 lets a strike land while the clip still runs; the phase moves on only
        // once btlaniTime is 0.
        if (app.btlaniTime == 0 || app.atk_hit_draw_flg2) Strike(app, attacker, target);
        if (app.btlaniTime != 0) return;
        if (app.btl_effect == ShowsEnemyAttack)
        {
            if (app.nor_atk_hit_flg[target]) app.dam_ani_time = 4;
            else snd_req_sub(app, MissSound, 1);
        }
        app.btl_pha = BTLPHA_AFTERMATH;
    }

    void FlashOfCritical(GameLib app)
    {
        const int pulse = 3;
        app.other_flg |= FlashBit;
        vib_time_set(app, pulse);
    }

    void Strike(GameLib app, int attacker, int target)
    {
        int strikes = IsWearing(app, attacker, Gear.Estoc) ? 2 : app.nor_atk_num, wait = app.keep_atk_wait;
        bool landed = false;
        for (var strike = 0; strike < strikes; strike++)
        {
            landed |= OneStrike(app, attacker, target, strike, ref wait);
            // The first strike uses the roll made before this call, so only the gaps need one: two
            // strikes, one roll.
            if (strike + 1 < strikes) RollAgain(app, attacker, target);
        }
        if (IsAlive(app, target))
        {
            if (landed && IsReal(app, target) && IsParty(app, attacker)) app.attack_hit_flg = false;
            app.dam_draw_position = 0;
        }
        // While the clip runs another strike is to come and gets its roll now. Linked damage waits
        // for the end of the clip.
        if (app.btlaniTime != 0)
        {
            app.dam_draw_position = 1;
            RollAgain(app, attacker, target);
        }
        else if ((app.btl_chr_flg2[attacker] & LinkedActor) != 0) renkei_dam_set(app, target);
        app.Attack_Target = (short)target;
        if (!IsParty(app, target)) app.selUse = target - app.btl_ply_max;
    }

    void RollAgain(GameLib app, int attacker, int target)
    {
        atk_hit_chk(app, attacker, target, 1);
        app.nor_atk_hit_flg[target] = app.attack_hit_flg;
    }

    /// <summary>True when the strike connects.</summary>
    bool OneStrike(GameLib app, int attacker, int target, int strike, ref int wait)
    {
        var party = IsParty(app, attacker);
        var damage = btl_damage_get(app, attacker, target, 0);
        app.atk_dam_late = 1;
        // Reset for each strike, because ApplyWeapon below runs only if this strike brought
        // damage.
        app.all_damage_point = 0;
        // A hidden or frozen target is missed even after a good roll. A miss deals 0 and a hit at
        // least 1; ThirtyStone then makes a hit 30, whatever was worked out.
        var hits = app.nor_atk_hit_flg[target] && (app.btl_chr_flg[target] & (HiddenActor | FrozenActor)) == 0;
        if (!hits) damage = 0;
        else
        {
            damage = damage <= 1 ? 1 : nor_atk_dam_chk_chk(app, attacker, target, damage);
            if (IsWearing(app, attacker, Gear.ThirtyStone)) damage = 30;
        }
        app.btl_damage_point = damage;
        var critical = IsCritical(app, attacker, target);
        if (critical) wait += 8;
        if (critical && hits && party) FlashOfCritical(app);

        var swoon = 0;
        // The weapon's stealing and felling are tried only on the first strike and only by a
        // member who did damage; otherwise swoon stays 0.
        if (strike == 0 && party && damage >= 1)
        {
            if (Rolls(app, WeaponEffect(app, attacker, WeaponSteals))) StealByWeapon(app, target);
            swoon = WeaponEffect(app, attacker, WeaponFells);
        }
        // A target felled at once gets no queued strike and no added magic.
        if (!FellsAtOnce(app, attacker, target, strike, swoon))
        {
            QueueStrike(app, attacker, target, damage, critical ? RowCriticalStrike : RowStrike, ref wait);
            if (app.fa_tuika_dam_flg && target == app.extra_strike_target) StrikeOnceMore(app, attacker, target, ref wait);
            NextNumberPlace(app);
        }
        if (app.btl_com_dat == CommandAttack && app.all_damage_point != 0) ApplyWeapon(app, attacker, target, strike, ref wait);
        return hits;
    }

    /// <summary>The steal effect of a weapon; the skill, or the magic that the weapon adds, gets its own number back.</summary>
    void StealByWeapon(GameLib app, int target)
    {
        const int stealOfWeapons = 32;
        var skill = app.skillIdxSta;
        // The slot is noted before the attempt. The message follows only if steal_msg_idx has
        // passed it and it holds something other than -1.
        int slot = app.steal_msg_idx;
        app.skillIdxSta = stealOfWeapons;
        skill_steal_set(app, target, 1);
        app.skillIdxSta = skill;
        if (slot < app.steal_msg_idx && app.steal_item_no[slot] != -1) btl_msg_log_set2(app, Say("battle.stole"), 28);
    }

    /// <summary>Two ways to fell a target with the first strike. Both draw a number for every strike.</summary>
    bool FellsAtOnce(GameLib app, int attacker, int target, int strike, int swoon)
    {
        // Joined last in both conditions below: placed earlier, && would skip a draw and shift the
        // random numbers that follow.
        var may = strike == 0 && IsVulnerable(app, target) && IsReal(app, target);
        if (IsWearing(app, attacker, Gear.CacklingDoll) && Rolls(app, 15) && may)
        {
            btl_death_set(app, target, 0);
            item_kouka_msg_set(app, Gear.CacklingDoll, 0);
            return true;
        }
        if (!Rolls(app, swoon) || !may) return false;
        btl_death_set(app, target, 0);
        TellSwoon(app, 28);
        return true;
    }

    void TellSwoon(GameLib app, int time) => btl_msg_log_set(app, Say("battle.swoon"), "", time);

    void QueueStrike(GameLib app, int attacker, int target, int damage, int kind, ref int wait)
    {
        const int hurriedBlow = 13, hurriedAnswer = 9;
        // With both stones, five hits win over three. The hits share the damage: 50 gives 10 each,
        // while 5 or less becomes 0, since plu_hit_dam_set would otherwise raise each hit to at
        // least 1.
        var hits = IsWearing(app, attacker, Gear.QuintupleStone) ? 5 : IsWearing(app, attacker, Gear.TripleStone) ? 3 : 1;
        if (hits > 1)
        {
            plu_hit_dam_set(app, target, damage <= hits ? 0 : damage, wait, hits, 1, attacker, kind);
            return;
        }
        // An enemy's attack is worked out as it sets out, its answer to one as the blow lands.
        var setsOut = !IsParty(app, attacker) && (app.other_flg & CounterRuns) == 0;
        app.btl_hurried_blow = IsParty(app, attacker) ? 0 : setsOut ? hurriedBlow : hurriedAnswer;
        var written = dam_draw_req_sub(app, target, damage, setsOut ? wait + 15 : wait, kind);
        app.btl_hurried_blow = 0;
        wait += 5;
        // What dam_draw_req_sub returned, with its sign turned, counts from here on, and not the
        // damage asked for.
        app.btl_damage_point = app.all_damage_point = -written;
        BookHit(app, target, attacker, -written);
    }

    /// <summary>The magic that some weapons add to the first strike.</summary>
    void StrikeOnceMore(GameLib app, int attacker, int target, ref int wait)
    {
        const int stormOfHits = 24;
        // Cleared before anything else, so that the magic is added once.
        app.fa_tuika_dam_flg = false;
        if (app.btl_damage_point == 0 && (app.btl_chr_flg2[target] & ReturnsStrikes) == 0) return;
        // The blow's own damage is set aside and put back at the end, so that the added magic
        // doesn't take its place.
        var own = app.btl_damage_point;
        app.other_flg &= ~CriticalStrike;
        app.renkei_atk_clr_flg[attacker] = false;
        var hits = 1;
        switch (app.skillIdxSta)
        {
            case 1 or 5 or 13 or 16 or 18 or 22:
                wait += 30;
                break;
            case stormOfHits:
                wait += 20;
                hits = app.tuika_dam_num;
                break;
        }
        var row = skill_data_tbl[app.skillIdxSta];
        for (; hits > 0; hits--, wait += 5)
        {
            var damage = btl_damage_get(app, attacker, target, 1);
            if (damage >= 2)
            {
                // Multiplied as long, so that the product can't overflow: 40 at power 150 gives
                // 60, and a floating target hit by a StrikesFloating skill takes six tenths more,
                // 96. Damage of 0 or 1 isn't scaled.
                damage = (int)((long)damage * row[SkillPower] / 100);
                if ((app.btl_chr_flg2[target] & FloatingActor) != 0 && row[SkillEffect] == StrikesFloating) damage += (int)(damage * 6L / 10);
            }
            NextNumberPlace(app);
            dam_draw_req_sub(app, target, damage, wait, 0);
            // A 0 has its number requested but isn't booked, brings no ailment and doesn't raise
            // the combo; the loop still adds 5 to wait.
            if (damage == 0) continue;
            BookDamage(app, target, damage);
            if (IsReal(app, target)) AddAilment(app, target, row, wait);
            skl_combo_num_add(app, attacker);
        }
        app.attack_hit_flg = true;
        app.btl_damage_point = own;
    }

    void AddAilment(GameLib app, int target, short[] row, int wait)
    {
        int effect = row[SkillEffect], effect2 = row[SkillEffect2], value = row[SkillValue1];
        // The first three cases exclude one another, paralysis first. An effect2 of 4 is tested on
        // its own and comes 8 later. Cases 6 and 4 pass the value negated, 20 as -20.
        if (effect == StatusParalysis || effect2 == StatusParalysis) kyoutuu_stat_set(app, target, StatusParalysis, 0, value, wait, 0);
        else if (effect == 6) kyoutuu_stat_set(app, target, 6, -value, 0, wait, 1);
        else if (effect == StatusConfusion) kyoutuu_stat_set(app, target, StatusConfusion, 0, value, wait, 0);
        if (effect2 == 4) kyoutuu_stat_set(app, target, 4, -value, 0, wait + 8, 1);
    }
}
