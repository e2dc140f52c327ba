/*
 * Turns the raw damage of a hit into what status, gear, kinds, leaders, combo and spreading make
 * of it. btl_damage_get enters through add_para_hosei_dam_get, CorrectFor runs the chain and
 * clamps its end, and zoku_hosei_chk follows as a separate call. The count in dam_req_num carries
 * over from one hit to the next. renkei_set stands apart: it decides who joins a normal attack and
 * leaves marks in the renkei_ arrays, which IsCritical and renkei_dam_set read later.
 */
using System.Numerics;

namespace Velmoria;

// What changes a hit's damage in percent and multiples, in one fixed order: every step works on what the one before left,
// cut off to a whole number.
public sealed partial class gameSystem
{
    /// <summary>
    /// Values looked for in the skill row. SpreadsOut, StrikesFloating and WeakAgainstBack work
    /// from either effect column, IgnoresRaisedDefence and IgnoresRaisedMind only from the first,
    /// the others only from the second.
    /// </summary>
    const int SpreadsOut = 187, IgnoresRaisedDefence = 174, IgnoresRaisedMind = 220, StrikesFloating = 124, StrikesGrounded = 179,
        HalfAgainstGreat = 160, WeakAgainstBack = 189, SpreadShared = 192, SpreadSpares = 197, SpreadGrows = 226;

    /// <summary>Corrected damage of a hit, at least 1; mode 0 physical, 1 magic. Of a unison it is the mean of what each partner makes of the same damage.</summary>
    public int add_para_hosei_dam_get(GameLib app, int use_idx, int target_idx, int dam, int mode)
    {
        int partner = app.brave_target_idx[use_idx];
        if (!app.brave_skill_flg || partner < 0) return CorrectFor(app, use_idx, target_idx, dam, mode);
        var counted = app.dam_req_num;
        // Both partners start from the same count, since it is put back in between. Their mean is
        // cut off: 301 and 200 give 250.
        var partners = CorrectFor(app, partner, target_idx, dam, mode);
        app.dam_req_num = counted; // One hit counts once.
        return (CorrectFor(app, use_idx, target_idx, dam, mode) + partners) / 2;
    }

    int CorrectFor(GameLib app, int use_idx, int target_idx, int dam, int mode)
    {
        var row = skill_data_tbl[app.skillIdxSta];
        long damage = dam;
        if (mode == 0) damage = CorrectStrike(app, use_idx, target_idx, damage, row);
        else if (mode == 1) damage = CorrectMagic(app, use_idx, target_idx, damage, row);
        damage = CorrectForKinds(app, use_idx, target_idx, damage, mode, row);
        damage = CorrectForStates(app, use_idx, target_idx, damage, row);
        damage = CorrectForGear(app, use_idx, target_idx, damage, row);
        if (app.bcombo_ply_flg) damage /= 2;
        // Spreading comes last, so it works on the fully corrected damage; a result of 0 or below
        // is lifted to 1 by the clamp.
        if (row[SkillEffect] == SpreadsOut || row[SkillEffect2] == SpreadsOut) damage = SpreadOverTargets(app, target_idx, damage, row);
        return (int)Math.Clamp(damage, 1, MostDamageAtOnce);
    }

    /// <summary>A raise by status counts double, a cut once; the second set of changes always counts once.</summary>
    static long ByAttackChange(long damage, int change, int change2) =>
        change + change2 == 0 ? damage : damage + damage * (change + change2 >= 1 ? change2 + 2 * change : change + change2) / 100;

    long CorrectStrike(GameLib app, int attacker, int target, long damage, short[] row)
    {
        // The sum of both changes chooses the rule: 20 and 10 add 50 percent (2 * 20 + 10), -20
        // and 10 take 10 off, 30 and -20 add 40.
        damage = ByAttackChange(damage, app.btl_chr_add_str[attacker], app.btl_chr_add_str2[attacker]);
        // The sum is signed: 30 takes 30 percent off, -20 adds 20. IgnoresRaisedDefence skips only
        // sums of 0 and above, so a lowered defence still helps the attacker.
        var defence = app.btl_chr_add_def[target] + app.btl_chr_add_def2[target];
        if (row[SkillEffect] != IgnoresRaisedDefence || defence < 0) damage -= damage * defence / 100;
        if (app.btl_com_dat == CommandSkill)
        {
            if (IsWearing(app, attacker, Gear.SavageDoll) && app.scr_flg[SF_ARENA_BATTLE] != 0) damage += damage / 2;
            if (HasFullWeapon(app, attacker, Gear.HalfSewnDoll)) damage += damage / 2;
        }
        damage = ByLeader(app, attacker, target, damage, LeaderPhysicalAttack, LeaderPhysicalDefence);
        // Cold places make clumsy.
        if (IsCold(app) && IsParty(app, attacker) && !IsWearing(app, attacker, Gear.HotWaterVest))
            damage -= damage / 5;
        return damage;
    }

    long CorrectMagic(GameLib app, int attacker, int target, long damage, short[] row)
    {
        damage = ByAttackChange(damage, app.btl_chr_add_mnd[attacker], app.btl_chr_add_mnd2[attacker]);
        // Here it is a sum below 0 that counts the first change double: -20 and 5 add 35 percent,
        // while 20 and 5 take 25 off.
        int change = app.btl_chr_add_mdef[target], change2 = app.btl_chr_add_mdef2[target];
        if (change + change2 < 0) damage -= damage * (change2 + 2 * change) / 100;
        else if (row[SkillEffect] != IgnoresRaisedMind) damage -= damage * (change + change2) / 100;
        if (app.btl_com_dat != CommandItem)
        {
            if (IsWearing(app, attacker, Gear.InkbrushKatana)) damage += damage / 2;
            if (IsWearing(app, attacker, Gear.StagelightKatana) && app.scr_flg[SF_ARENA_BATTLE] != 0) damage += damage * 75 / 100;
        }
        return ByLeader(app, attacker, target, damage, LeaderMagicAttack, LeaderMagicDefence);
    }

    /// <summary>The enemies' leader strengthens its own.</summary>
    static long ByLeader(GameLib app, int attacker, int target, long damage, int attackEffect, int defenceEffect)
    {
        if (app.leader_kouka == defenceEffect && !IsParty(app, target)) damage -= damage / 4;
        if (app.leader_kouka == attackEffect && !IsParty(app, attacker)) damage += damage / 4;
        return damage;
    }

    /// <summary>
    /// Wearing the weapon is not enough, its record must also show four slots. IsWearing is asked
    /// first, so the slots are looked up only for a wearer.
    /// </summary>
    bool HasFullWeapon(GameLib app, int idx, int weapon) =>
        IsWearing(app, idx, weapon) && get_wep_slot_num(app, app.scr_hensu[SV_EQ_WEAPON_REC + CharacterOf(app, idx)]) == 4;

    /// <summary>Shells, kinds of enemies, and actors off the ground.</summary>
    long CorrectForKinds(GameLib app, int attacker, int target, long damage, int mode, short[] row)
    {
        if (!IsParty(app, target))
        {
            // Both bits are masked and only ShelledActor may remain, so a broken shell no longer
            // halves strikes.
            if (mode == 0 && (app.btl_chr_flg2[target] & (ShelledActor | BrokenShell)) == ShelledActor) damage -= damage >> 1;
            // Enemies follow the party in the actor numbers, so taking btl_ply_max off gives the
            // enemy's own index.
            var enemy = target - app.btl_ply_max;
            var kind = app.btl_mst_zoku[enemy];
            var dragon = (app.monster_dat_tbl[enemy][MonsterFlags] & TraitDragon) != 0;
            // One chain, so at most one of these bonuses counts; the dragon weapons are reached
            // only when no line above matched.
            if (kind == 1 && IsWearing(app, attacker, Gear.EclipseRod) || kind == 2 && IsWearing(app, attacker, Gear.SunriseRod)
                || kind == 1 && IsWearing(app, attacker, Gear.BlackoutKatana)) damage += damage / 2;
            else if (kind == 1 && IsWearing(app, attacker, Gear.ShadeKatana)) damage *= 2;
            else if (kind == 2 && IsWearing(app, attacker, Gear.LanternKatana)) damage += damage * 6 / 10;
            else if (dragon && (IsWearing(app, attacker, Gear.FairyTaleKatana) || IsWearing(app, attacker, Gear.KnightMouse))) damage *= 2;
        }
        if (!IsParty(app, attacker) && (app.monster_dat_tbl[attacker - app.btl_ply_max][MonsterFlags] & TraitDragon) != 0
            && IsWearing(app, target, Gear.StorybookDress)) damage -= damage * 8 / 10;
        // On the ground only StrikesGrounded matters, with its percent from the row: 150 makes 300
        // into 450. Off the ground StrikesFloating adds 60 percent, so 300 becomes 480.
        if ((app.btl_chr_flg2[target] & FloatingActor) == 0) return row[SkillEffect2] == StrikesGrounded ? damage * row[SkillValue2] / 100 : damage;
        return row[SkillEffect] == StrikesFloating || row[SkillEffect2] == StrikesFloating ? damage + damage * 6 / 10 : damage;
    }

    /// <summary>Variants, temper, places and the combo.</summary>
    long CorrectForStates(GameLib app, int attacker, int target, long damage, short[] row)
    {
        // Each factor works on the result so far, so they pile up: a frenzied and berserk attacker
        // makes 100 into 130 and then 650.
        int own = app.btl_chr_flg2[attacker], others = app.btl_chr_flg2[target];
        if ((own & FrenziedActor) != 0) damage += damage * 30 / 100;
        if ((own & BerserkActor) != 0) damage *= 5;
        damage = ByLeader(app, attacker, target, damage, LeaderAttack, LeaderDefence);
        if ((app.btl_chr_flg3[attacker] & DealsDouble) != 0) damage *= 2;
        if ((app.btl_chr_flg3[attacker] & DealsTriple) != 0) damage *= 3;
        if ((others & BerserkActor) != 0) damage *= 5;
        if ((others & BigActor) != 0 && IsWearing(app, attacker, Gear.TitanStone)) damage *= 2;
        if ((others & LeadingActor) != 0 && IsWearing(app, attacker, Gear.LeaderStone)) damage += damage / 2;
        if (Has(app, attacker, StatusRage)) damage += damage * 30 / 100;
        else if (Has(app, attacker, StatusIdle)) damage -= damage >> 2;
        if (Has(app, target, StatusRage)) damage += damage * 30 / 100;
        if (chr_grp_chk(app, attacker, target) == 0 && app.btl_chr_vector[target] != 0) damage *= 2;
        if (app.nakama_kougeki_flg) damage >>= 1;
        // Each full five hits add 5 percent, up to 200 hits: 12 / 5 = 2 gives 10 percent, fewer
        // than 5 give nothing, 200 give threefold damage.
        if (app.skl_combo_num >= 1) damage += damage * (Math.Min(app.skl_combo_num, 200) / 5) / 20;
        if (app.btl_com_dat is CommandSkill or CommandMagic && row[SkillEffect2] == HalfAgainstGreat && !app.btl_esc_flg) damage >>= 1;
        if ((row[SkillEffect] == WeakAgainstBack || row[SkillEffect2] == WeakAgainstBack) && app.btl_chr_pos[target] != 0) damage >>= 1;
        if ((app.btl_chr_flg[attacker] & DoubledDamage) != 0) damage *= 2;
        if ((own & ShrunkActor) != 0) damage /= 2;
        if ((others & ShrunkActor) != 0) damage *= 2;
        return damage;
    }

    long CorrectForGear(GameLib app, int attacker, int target, long damage, short[] row)
    {
        if (HasFullWeapon(app, attacker, Gear.FourSeasons)) damage *= 2;
        if (app.sensei_flg && IsWearing(app, attacker, Gear.AmbushRod)) damage += damage / 2;
        if (app.btl_com_dat == CommandMagic)
        {
            if ((row[SkillElement] & 1) != 0 && HasFullWeapon(app, attacker, Gear.DaybreakRod)) damage = damage * 25 / 10;
            if ((row[SkillElement] & 2) != 0 && HasFullWeapon(app, attacker, Gear.MidnightKatana)) damage *= 2;
        }
        damage += damage * app.btl_up_damage[attacker] / 100;
        // One percent for each hit of the combo, on top of the bonus in CorrectForStates: 100 hits
        // double the damage, 500 or more make it sixfold.
        if (IsWearing(app, attacker, Gear.CrescendoStone)) damage += damage * Math.Min(app.skl_combo_num, 500) / 100;
        if (IsWearing(app, target, Gear.QuiltedJacket)) damage -= damage / 4;
        else if (IsWearing(app, target, Gear.GlassCloak)) damage *= 2;
        // Attacker and target are asked apart, so when both wear the stone the damage is fourfold.
        if (IsWearing(app, attacker, Gear.TwoEdgedStone)) damage *= 2;
        if (IsWearing(app, target, Gear.TwoEdgedStone)) damage *= 2;
        return damage;
    }

    /// <summary>Skills that hit many are weaker, or stronger, from target to target.</summary>
    static long SpreadOverTargets(GameLib app, int target, long damage, short[] row)
    {
        var manyHits = row[SkillType] is 1 or 2;
        if (!manyHits && row[SkillRange] is not (6 or 8 or 11 or 13 or 15)) return damage;
        // The count before this hit. The common rule at the end takes 5 percent off for each:
        // 1000, then 950, then 900.
        var counted = app.dam_req_num;
        switch (row[SkillEffect2])
        {
            case SpreadShared:
                // The count goes up before the division: starting from 0, the first target takes
                // all, the second a half, the third a third.
                return damage / ++app.dam_req_num;
            case SpreadGrows:
                // The count is read here but not raised: at 1 the damage stays, at 2 it is half
                // more, at 3 double.
                return damage + (damage >> 1) * (counted - 1);
        }
        // For these skills the count rises only on the target in dam_req_idx, so the others of the
        // round are weakened by the same count; elsewhere it rises with each hit.
        var oncePerRound = row[SkillEffect2] == SpreadSpares || row[SkillRange] != 0 && manyHits;
        if (!oncePerRound || target == app.dam_req_idx) app.dam_req_num = counted + 1;
        return damage - damage * counted * 5 / 100;
    }

    /// <summary>Light is strong against shadow and the other way round: a quarter more.</summary>
    public int zoku_hosei_chk(GameLib app, int use_idx, int target_idx, int damage)
    {
        // btl_mst_zoku is indexed from the first enemy, so party members must leave before it is
        // read. The quarter is cut off: 101 becomes 126.
        if (IsParty(app, target_idx)) return damage;
        var element = skill_data_tbl[app.skillIdxSta][SkillElement];
        return app.btl_mst_zoku[target_idx - app.btl_ply_max] switch
        {
            2 when (element & 1) != 0 => damage + (damage >> 2),
            1 when (element & 2) != 0 => damage + (damage >> 2),
            _ => damage,
        };
    }

    /// <summary>Members with the Follow Arkstone may join the normal attack on enemy tag; gives how many do.</summary>
    public int renkei_set(GameLib app, int tag)
    {
        const int cannotJoin = 1 << StatusIdle | 1 << StatusParalysis | 1 << StatusSleep | 1 << StatusConfusion;
        // The hit checks in the loop change the critical mark and attack_hit_flg. The opening
        // attack's flags are kept here and put back afterwards, as is atk_btl_wait.
        int actor = app.btl_act_que_tbl[0], marks = app.other_flg;
        var attackWait = app.atk_btl_wait;
        var shown = !app.btl_auto_flg_chg_chk_flg && app.sys_save[SYS_BATTLE_EFFECTS] == 1 && !app.btl_auto_flg;
        app.atk_btl_wait = 5;
        int joined = 0, wait = 6;
        for (var member = 0; member < app.btl_ply_max; member++)
        {
            // The roll stands last, so a random number is drawn only for members who pass every
            // other test.
            if (member == actor || member == tag || !IsAlive(app, member) || (app.btl_chr_stat[member] & cannotJoin) != 0
                || !IsWearing(app, member, Gear.FollowStone) || (app.btl_chr_flg2[member] & (LinkedActor | IgnoresRows)) != 0
                || app.btl_chr_vector[member] != 0 || (app.btl_chr_flg[member] & (BlownOff | HiddenActor | FrozenActor)) != 0
                || !Rolls(app, 50)) continue;
            app.btl_chr_flg2[member] |= LinkedActor;
            // Cleared before each check, so that the critical mark read afterwards is this
            // member's own.
            app.other_flg &= ~CriticalStrike;
            atk_hit_chk(app, member, tag, 2);
            app.renkei_atk_hit_flg[member] = app.attack_hit_flg;
            app.renkei_atk_clr_flg[member] = (app.other_flg & CriticalStrike) != 0;
            app.renkei_atk_chr_idx[member] = (sbyte)tag;
            if (shown && app.attack_hit_flg) LeapAt(app, member, tag, wait);
            var character = CharacterOf(app, member);
            btl_animation_req2(app, character, ClipBlow, 0, 0, wait);
            btl_animation_req2(app, character, ClipFollowThrough, 0, 0, wait + 3);
            btl_animation_req2(app, character, ClipIdle, 0, 0, wait + 10);
            joined++;
            // Blows follow 6 steps apart: the first member's clips start at 6, 9 and 16, the
            // second's at 12, 15 and 22. Who misses has joined all the same.
            wait += 6;
        }
        app.other_flg = marks;
        app.attack_hit_flg = true;
        if (joined > 0)
        {
            // The opener becomes one of the linked. Its critical mark moves from other_flg to its
            // own entry, for IsCritical would otherwise take every partner's blow as critical.
            app.btl_chr_flg[actor] &= ~StrikingActor;
            app.btl_chr_flg2[actor] |= LinkedActor;
            app.renkei_atk_clr_flg[actor] = (marks & CriticalStrike) != 0;
            if (shown) app.battle_efe_idx = (short)btl_nor_atk_efe_set(app, actor, tag + 1, 0);
            app.other_flg &= ~CriticalStrike;
        }
        app.atk_btl_wait = attackWait;
        return joined;
    }

    const int ClipBlow = 11, ClipFollowThrough = 12;

    void LeapAt(GameLib app, int member, int target, int wait)
    {
        const int there = 30;
        // The way back leads to the position read now, before the leap, and starts 30 steps after
        // it. Without a place or a model only the effect is set.
        if (PlaceBeside(app, target) is { } place && GSYS.cobj_data_obj[ModelSlot(app, member)] is { } model)
        {
            btl_chr_trans_req_set(app, member, place, 10, app.atk_btl_wait, wait);
            btl_chr_trans_req_set(app, member, model.WorldPosition, 10, app.atk_btl_wait, wait + there);
        }
        app.battle_efe_idx = (short)btl_nor_atk_efe_set(app, member, target + 1, wait);
    }
}
