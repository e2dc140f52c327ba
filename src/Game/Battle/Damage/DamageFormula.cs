/*
 * Works out the damage of one hit, and of the members who join a normal attack. btl_damage_get
 * settles armour and shares of HP first, since both leave before the formula and its corrections.
 * nor_atk_dam_chk_chk then applies weapon, counter and stance to normal attacks. renkei_dam_set
 * must run after renkei_set, whose marks it reads, and hands each result to the damage rows.
 */
namespace Velmoria;

// The damage of one hit: attack squared by defence, then corrections, rows, elements, chance, guarding.
public sealed partial class gameSystem
{
    const int ArmourLetsThrough = 30;

    /// <summary>Damage of one hit of the running command; mode 0 by strength, else by mind. 0 is a miss.</summary>
    public int btl_damage_get(GameLib app, int use_idx, int target_idx, int mode)
    {
        // From FirstHeroSkill on the command decides and the caller's mode is dropped: magic gives
        // 1, a skill 0.
        if (app.btl_com_dat is CommandMagic or CommandSkill && app.skillIdxSta >= FirstHeroSkill) mode = app.btl_com_dat == CommandMagic ? 1 : 0;
        var magic = mode != 0;
        var critical = IsCritical(app, use_idx, target_idx);
        var armour = app.btl_chr_def[target_idx];
        var armoured = magic ? armour == -1 : armour < 0;
        // Strikes fail on any armour below 0 unless critical, magic only on exactly -1. A roll of
        // 70 to 99 still does 1; otherwise attack_hit_flg is cleared and the hit is a miss.
        if (armoured && (magic || !critical))
        {
            if (srnd(app) % 100 >= 100 - ArmourLetsThrough) return 1;
            app.attack_hit_flg = false;
            return 0;
        }
        var row = skill_data_tbl[app.skillIdxSta];
        if (row[SkillEffect] == Does.ShareOfHp && IsVulnerable(app, target_idx)) return ShareOfHp(app, target_idx, row[SkillValue1]);

        long attack = Attack(app, use_idx, magic);
        // A critical strike against negative armour reckons with a defence of 100.
        var defence = magic ? app.btl_chr_mdef[target_idx] + app.btl_chr_mdef2[target_idx] : armoured ? 100 : armour + app.btl_chr_def2[target_idx];
        // Attack 200 against defence 80 gives 40000 / 80 = 500; long keeps the square from
        // overflowing. A defence of 0 gives 0, which the corrections lift to 1.
        var strength = defence == 0 ? 0 : attack * attack / defence;
        var damage = add_para_hosei_dam_get(app, use_idx, target_idx, (int)Math.Clamp(strength, int.MinValue, int.MaxValue), magic ? 1 : 0);
        if (!magic) damage = WeakenByRows(app, use_idx, target_idx, damage);
        else if (row[SkillRange] == RangeEverybody && chr_grp_chk(app, use_idx, target_idx) != 0) damage /= 10; // Friends know when to duck.
        if (magic || app.btl_com_dat is CommandMagic or CommandSkill) damage = zoku_hosei_chk(app, use_idx, target_idx, damage);

        if (critical) damage += damage / 2;
        // Up to a tenth either way: 500 gets a roll of 0 to 100 less 50, so 450 to 550. Below 10
        // nothing changes.
        damage += srnd(app) % (2 * (damage / 10) + 1) - damage / 10;
        // Guarding enemies are not treated here: HurtAfterProtection brings their damage down to 1
        // when the row is written.
        if (IsParty(app, target_idx))
        {
            damage -= app.btl_chr_vit[target_idx] / (critical ? 4 : 5);
            if ((app.btl_chr_flg[target_idx] & GuardingActor) != 0) damage >>= 1;
        }
        if (critical) dam_draw_req(app, target_idx, 0, RowCritical, 4, 0);
        return Math.Clamp(damage, 1, MostDamageAtOnce);
    }

    /// <summary>Where several strike together, each has a mark of his own.</summary>
    static bool IsCritical(GameLib app, int attacker, int target) =>
        (app.other_flg & CriticalStrike) != 0 || app.renkei_atk_clr_flg[attacker] || app.nor_atk_cri_flg[target];

    int Attack(GameLib app, int idx, bool magic)
    {
        var attack = Own(idx);
        // In a unison half of the partner's value is added: 200 with a partner of 100 gives 250.
        if (app.brave_skill_flg && app.brave_target_idx[idx] is >= 0 and var partner) attack += Own(partner) / 2;
        return attack;

        int Own(int actor) => magic ? app.btl_chr_mnd[actor] + app.btl_chr_mnd2[actor] : app.btl_chr_str[actor] + app.btl_chr_atk2[actor];
    }

    static int ShareOfHp(GameLib app, int target, int percent)
    {
        var damage = (int)Math.Clamp((long)app.btl_chr_hp_write[target] * percent / 100, 1, MostDamageAtOnce);
        return IsParty(app, target) && (app.btl_chr_flg[target] & GuardingActor) != 0 ? damage / 2 : damage;
    }

    /// <summary>Strikes from and into the rows behind lose a quarter or a third.</summary>
    static int WeakenByRows(GameLib app, int attacker, int target, int damage)
    {
        var party = IsParty(app, attacker);
        var reaches = party && app.scr_hensu[SV_EQ_WEAPON + CharacterOf(app, attacker)] >= 0 && (app.btl_chr_flg2[attacker] & IgnoresRows) != 0;
        if (!reaches)
        {
            // Only the enemies' unison skills leave the attacker's row out. Both rows work one
            // after the other: attacker in row 1 and target in row 2 turn 1200 into 900, then 600.
            if (party || !app.brave_skill_flg) damage = Behind(damage, app.btl_chr_pos[attacker]);
            damage = Behind(damage, app.btl_chr_pos[target]);
        }
        return party && IsParty(app, target) ? damage / 4 : damage;

        static int Behind(int damage, int row) => row switch { 1 => damage - damage / 4, 2 => damage - damage / 3, _ => damage };
    }

    /// <summary>What equipment and stances make of the damage of a normal attack of idx.</summary>
    public int nor_atk_dam_chk_chk(GameLib app, int idx, int tag, int damage)
    {
        long result = damage;
        if ((app.btl_chr_flg2[idx] & FourfoldAttacks) != 0) result *= 4;
        var weapon = IsParty(app, idx) ? app.scr_hensu[SV_EQ_WEAPON + CharacterOf(app, idx)] : -1;
        var arena = app.scr_flg[SF_ARENA_BATTLE] != 0;
        // Claymore lives on the combo: 35 hits make it threefold, 50 or more fivefold, and fewer
        // than 10 give 0, which the clamp at the end lifts to 1.
        result = weapon switch
        {
            Gear.MapelBringer => IsCritical(app, idx, tag) ? result * 4 : result / 2,
            Gear.Claymore => result * Math.Min(app.skl_combo_num / 10, 5),
            Gear.Fragarach => result * 6,
            Gear.BerserkerRod => result * 4,
            Gear.DynamicRod when arena => result * 3,
            Gear.SavageDoll when arena => result + result / 2,
            _ => result,
        };
        if ((app.other_flg & CounterRuns) != 0)
        {
            if (IsWearing(app, idx, Gear.CounterStone)) result *= 3;
            if ((app.btl_chr_flg[idx] & SkilledCounterStance) != 0) result = result * StanceStrength(app, idx) / 100;
        }
        // The last digit of the HP multiplies: 347 gives sevenfold damage, 340 gives 0 and
        // therefore 1.
        if (IsWearing(app, idx, Gear.MagnifyStone)) result = Math.Max(result * (app.btl_chr_hp_write[idx] % 10), 1);
        return (int)Math.Clamp(result, 1, MostDamageAtOnce);
    }

    /// <summary>Percent with which idx strikes back out of the stance: an enemy's own skill says it, else the party's.</summary>
    int StanceStrength(GameLib app, int idx)
    {
        const int partySkill = 105;
        // Array.Find gives 0 when no skill fits, so such an enemy falls back on the party's skill
        // below.
        var own = IsParty(app, idx) ? 0 : Array.Find(app.btl_emy_skill[idx - app.btl_ply_max], skill => skill > 0 && skill_data_tbl[skill][SkillEffect] == Does.CounterStance);
        return own > 0 ? skill_data_tbl[own][SkillPower] : bskill_pw_get(app, partySkill, skill_data_tbl[partySkill][SkillPower], 0);
    }

    /// <summary>Queues the hits of all members who join the attack on tag; 1 when one of them connects.</summary>
    public int renkei_dam_set(GameLib app, int tag)
    {
        var slow = app.sys_save[SYS_BATTLE_EFFECTS] == 1 && !app.btl_auto_flg && !app.btl_auto_flg_chg_chk_flg;
        var (wait, step) = slow ? (8, 12) : (12, 8);
        app.dam_draw_position = 1;
        var result = 0;
        for (var member = 0; member < app.btl_ply_max; member++)
        {
            // renkei_set marks the opener as linked too, but its blow is not queued here.
            if ((app.btl_chr_flg2[member] & LinkedActor) == 0 || app.renkei_atk_chr_idx[member] != tag || member == app.btl_act_que_tbl[0]) continue;
            var damage = nor_atk_dam_chk_chk(app, member, tag, btl_damage_get(app, member, tag, 0) >> 1);
            // The clamp in nor_atk_dam_chk_chk makes even a miss 1, so the hit flag decides here.
            if (!app.renkei_atk_hit_flg[member]) damage = 0;
            else result = 1;
            var written = dam_draw_req_sub(app, tag, damage, wait, app.renkei_atk_clr_flg[member] ? RowCriticalStrike : RowStrike);
            // Damage comes back negative, hence the minus. It is what protection left, so a blow
            // that came to 0 is neither booked nor counted in the combo.
            if (!IsWearing(app, tag, Gear.ImperviousStone)) BookHit(app, tag, member, -written);
            if (app.renkei_atk_clr_flg[member] && damage > 0) ran_critical_flash_req(app, wait);
            wait += step;
            NextNumberPlace(app);
        }
        return result;
    }

    /// <summary>Numbers of one target are spread over seven places.</summary>
    static void NextNumberPlace(GameLib app) => app.dam_draw_position = (sbyte)((app.dam_draw_position + 1) % 7);
}
