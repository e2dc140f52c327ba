/*
 * Adds a weapon's extras to a normal attack: lowered parameters, statuses and delay for the
 * target, MP or HP for the attacker. ApplyWeapon sends the target through AfflictByWeapon, and
 * from there to InflictWeaponStatuses, before it settles what the attacker gets back. IsWearing is
 * false for enemies, so only a party attacker sets anything off. wait is passed by reference and
 * grows on the way, which moves later effects behind earlier ones.
 */
namespace Velmoria;

// What weapons do beside the damage, once a normal attack has hurt.
public sealed partial class gameSystem
{
    void ApplyWeapon(GameLib app, int attacker, int target, int strike, ref int wait)
    {
        // Snowballs take the place of the afflictions, but only while btlaniTime is 0; otherwise
        // the doll's wearer goes through AfflictByWeapon like the others.
        if (app.btlaniTime == 0 && IsWearing(app, attacker, Gear.SnowDoll)) RollSnowballs(app);
        else if (IsReal(app, target)) AfflictByWeapon(app, attacker, target, ref wait);

        int damage = app.all_damage_point, most = app.btl_chr_hp_max[attacker];
        if (IsWearing(app, attacker, Gear.AstralRod))
        {
            if (app.btlaniTime == 0) wait += 14;
            dam_draw_req(app, attacker, Math.Max(damage / 10, 1), RowMp, 14, wait + 1);
        }
        else if (IsWearing(app, attacker, Gear.BloodSaber)) Heal(damage / 2, wait);
        else if (IsWearing(app, attacker, Gear.BellyfulRod)) Heal((int)(most * 3L / 4), wait);
        else if (IsWearing(app, attacker, Gear.HotCrossKatana)) Heal(most, wait);
        else if (IsWearing(app, attacker, Gear.GourdDoll))
        {
            DelayTurn(app, target, 20, 40);
            TellDelay(app, target);
        }

        // Even a halved damage of 1, which rounds to 0, heals 1. Each further strike shows its
        // healing 9 later: with later 10, strike 2 waits 29.
        void Heal(int amount, int later) => dam_draw_req(app, attacker, Math.Max(amount, 1), RowHp, 14, later + 9 * strike + 1);
    }

    /// <summary>Snow sticks: the tens of the damage count twice for the combo.</summary>
    void RollSnowballs(GameLib app)
    {
        // Damage of 1234 leaves 34, which has three tens and adds 6; 1205 has no tens and adds
        // nothing.
        var more = app.all_damage_point % 100 / 10 * 2;
        if (more == 0) return;
        app.skl_combo_draw_num_sub = Math.Min(app.skl_combo_draw_num_sub + more, 999);
        app.skl_combo_num = Math.Min(app.skl_combo_num + more, 999);
        btl_msg_log_set2(app, Say("battle.more-hits", ItemName(Gear.SnowDoll), more), 25);
        app.attack_hit_flg = app.skl_combo_num_flg = true;
    }

    void AfflictByWeapon(GameLib app, int attacker, int target, ref int wait)
    {
        var floor = LowestChange(app, target);
        if (IsWearing(app, attacker, Gear.MaidMoomie))
        {
            // The four changes wait 1, 8, 16 and 24 beyond wait, and the 32 added afterwards puts
            // what follows behind them.
            for (var parameter = 0; parameter < 4; parameter++)
                para_chg_dat_set(app, target, -25, wait + Math.Max(8 * parameter, 1), 4 + parameter, 5, 5, RowLowered + parameter, floor, 1);
            wait += 32;
        }
        else if (IsWearing(app, attacker, Gear.StunnedDoll)) para_chg_dat_set(app, target, -25, wait + 1, 6, 5, 5, RowLowered + 2, floor, 1);
        if (IsParty(app, attacker)) InflictWeaponStatuses(app, attacker, target);

        if (IsWearing(app, attacker, Gear.Ashura))
        {
            kyoutuu_stat_set(app, target, StatusConfusion, 0, 60, 0, 0);
            if (!app.attack_hit_flg) return;
            kyoutuu_stat_set(app, target, StatusRage, 0, SureChance, 10, 0);
            item_kouka_msg_set(app, Gear.Ashura, 1);
        }
        else if (IsWearing(app, attacker, Gear.FilthyTeddy))
        {
            kyoutuu_stat_set(app, target, StatusVirus, 0, 33, 0, 0);
            if (app.attack_hit_flg) item_kouka_msg_set(app, Gear.FilthyTeddy, 1);
        }
    }

    /// <summary>Tries the statuses that a member's weapon carries.</summary>
    void InflictWeaponStatuses(GameLib app, int attacker, int target)
    {
        Try(WeaponPoisons, StatusPoison);
        Try(WeaponConfuses, StatusConfusion);
        Try(WeaponParalyses, StatusParalysis);
        Try(WeaponLullsAsleep, StatusSleep);
        Try(WeaponTires, StatusFatigue);
        if (WeaponEffect(app, attacker, WeaponShrinks) is not -1 and var shrinks) ShrinkByWeapon(app, target, shrinks);
        if (WeaponEffect(app, attacker, WeaponCountsDown) is not -1 and var counts && IsVulnerable(app, target)
            && (app.btl_chr_flg[target] & CountdownBit) == 0 && Rolls(app, counts))
        {
            dcount_dat_set(app, target, srnd(app) % 3 + 3, 0);
            RequestEffectAt(app, target, 302, 0);
        }
        var enraged = Try(WeaponEnrages, StatusRage);
        // Idleness would drive the rage out again.
        if (WeaponEffect(app, attacker, WeaponIdles) != -1 && (!enraged || Rolls(app, 50))) Try(WeaponIdles, StatusIdle);

        bool Try(int effect, int status)
        {
            var level = WeaponEffect(app, attacker, effect);
            if (level == -1) return false;
            // Level 0 still gets a try, with 1; only -1 means that the weapon lacks the effect.
            kyoutuu_stat_set(app, target, status, 0, level + 1, 0, 0);
            return app.attack_hit_flg;
        }
    }

    void ShrinkByWeapon(GameLib app, int target, int level)
    {
        const int asSmall = 26;
        // The percentage comes from btl_status_rnd_get. The check for ShrunkActor stands behind
        // the roll, so a target that is already shrunk still uses up a random number; moving it
        // forward would change the sequence that later rolls see.
        if (!IsVulnerable(app, target) || (app.btl_chr_flg2[target] & SmallActor) != 0 || !Rolls(app, btl_status_rnd_get(app, target, asSmall, level))
            || (app.btl_chr_flg2[target] & ShrunkActor) != 0) return;
        RequestEffectAt(app, target, 279, 0);
        Shrink(app, target);
    }
}
