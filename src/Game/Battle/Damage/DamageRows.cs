namespace Velmoria;

// Whatever an action does to HP, MP and the battle gauge waits in rows: the presentation shows them one by one, and the
// end of the action applies them. Protection and reflection are decided when a row is written.
public sealed partial class gameSystem
{
    const int MostDamageAtOnce = 999_999;

    /// <summary>
    /// Queues a change of actor idx: damage is negative, recovery positive, 0 a mere mark. flg is the kind of the row, time the steps
    /// for which it shows, wait those before. Gives the amount that was written.
    /// </summary>
    public int dam_draw_req(GameLib app, int idx, int damage, int flg, int time, int wait)
    {
        int source = (app.other_flg & CounterRuns) != 0 ? app.Attack_Target : app.btl_act_que_tbl[0];
        if (damage > 0) damage = Recovery(app, idx, source, damage, flg);
        else if (damage < 0 && flg is not (RowLeavesOne or RowSure))
        {
            damage = -HurtAfterProtection(app, idx, source, Math.Clamp(-(long)damage, 1, MostDamageAtOnce), flg, time, wait);
            if (damage < 0 && IsWearing(app, idx, Gear.GuildHeadband)) dam_draw_req(app, idx, Math.Max(-damage / 10, 1), RowMp, 14, wait + 10);
        }
        WriteRow(app, idx, source, damage, flg, time, wait);
        return damage;
    }

    int Recovery(GameLib app, int idx, int source, long amount, int kind)
    {
        if (kind == RowHp)
        {
            if (app.btl_com_dat == CommandMagic && IsWearing(app, source, Gear.GrannyDoll)) amount *= 2;
            if (IsWearing(app, idx, Gear.HealStone)) amount *= 2;
        }
        else if (kind != RowMp) return (int)amount;
        else if (IsWearing(app, idx, Gear.InvigorateStone)) amount *= 2;
        return (int)Math.Min(amount, MostDamageAtOnce);
    }

    int HurtAfterProtection(GameLib app, int idx, int source, long size, int kind, int time, int wait)
    {
        var hurt = (int)size;
        if (!IsParty(app, idx) && (app.btl_chr_flg[idx] & GuardingActor) != 0) hurt = 1;
        var own = kind == RowReturned;
        var flags = app.btl_chr_flg2[idx];
        if (app.btl_com_dat is CommandAttack or CommandSkill)
        {
            if ((flags & ReturnsStrikes) != 0 && !own) hurt = GoesBack(time, wait);
            else if (app.leader_kouka == LeaderNoPhysical && !IsParty(app, idx)) hurt = 0;
            else if ((flags & PhysicalWard) != 0) hurt = 1;
            else if (app.btl_com_dat == CommandAttack && !own && IsWearing(app, idx, Gear.SteelWoolDress))
                dam_draw_req(app, source, -hurt, RowReturned, time, wait + 19);
        }
        else if (app.btl_com_dat == CommandMagic)
        {
            if (app.leader_kouka == LeaderNoMagic && !IsParty(app, idx)) hurt = 0;
            else if ((flags & MagicWard) != 0) hurt = 1;
            else if ((flags & ReturnsMagic) != 0 && !own && !app.bcombo_ply_flg) hurt = GoesBack(time, wait);
            var element = skill_data_tbl[app.skillIdxSta][SkillElement];
            if ((element & 1) != 0 && IsWearing(app, idx, Gear.IvoryCap) || (element & 2) != 0 && IsWearing(app, idx, Gear.ShadowBreastplate)) hurt = 0;
        }
        return (app.btl_chr_flg[idx] & (UnhurtActor | UntouchedActor)) != 0 ? 0 : hurt;

        int GoesBack(int showTime, int delay)
        {
            dam_draw_req(app, source, -hurt, RowReturned, showTime, delay);
            return 0;
        }
    }

    void WriteRow(GameLib app, int idx, int source, int damage, int kind, int time, int wait)
    {
        var number = 0;
        while (number < app.req_dam_tbl.Length && app.req_dam_tbl[number][HitTarget] != -1) number++;
        if (number == app.req_dam_tbl.Length) return;
        var delay = app.btl_req_wait_time[idx] + wait;
        if (app.btl_auto_flg)
        {
            time -= 2;
            delay = (delay < 0 ? -delay / 2 : 0) + app.btl_hurried_blow;
        }
        else
        {
            delay = Math.Abs(delay);
            // Long numbers bounce digit by digit.
            if (damage_bunkai_set(app, number, damage) is >= 4 and var digits) time += digits - 2;
        }
        var row = app.req_dam_tbl[number];
        (row[HitTarget], row[HitSource], row[HitKind], row[HitTime]) = ((short)idx, (short)source, (short)kind, (short)time);
        (row[HitDelay], row[HitPlace], row[HitFullTime], row[HitShown]) = ((short)delay, app.dam_draw_position, (short)time, 0);
        app.req_dam_tbl_num[number] = damage;
        app.dam_req_idx_max = Math.Max(app.dam_req_idx_max, (short)(number + 1));
    }

    /// <summary>Queues a hit: here dam is positive for damage and negative for recovery. Gives the amount as it was written.</summary>
    public int dam_draw_req_sub(GameLib app, int idx, int dam, int wait, int dam_flg)
    {
        var kind = dam_flg == 0 ? RowDamage : dam_flg;
        if (dam >= 1 && app.over_kill_num[idx] != 0 && !IsParty(app, idx) && app.scr_hensu[SV_EVENT_ARG] != DamageChallenge && !IsUnmoved(app, idx))
        {
            dam_draw_req(app, idx, 0, RowOverkill, 10, wait);
            return dam_draw_req(app, idx, -dam, kind, 14, wait + 4);
        }
        return dam_draw_req(app, idx, -dam, dam < 0 && kind != RowSilent ? RowHp : kind, 14, wait);
    }

    /// <summary>Notes queued damage, so that later strikes of the action know when the target is already beaten; counts the hit.</summary>
    void BookHit(GameLib app, int target, int attacker, int damage)
    {
        if (damage == 0) return;
        BookDamage(app, target, damage);
        skl_combo_num_add(app, attacker);
    }

    static void BookDamage(GameLib app, int target, int damage)
    {
        app.dam_keep_tbl[target] += damage;
        if (damage != 0 && app.dam_keep_tbl[target] >= app.btl_chr_hp[target]) app.over_kill_num[target]++;
    }

    /// <summary>Counts a hit that connects; two weapons count more.</summary>
    public void skl_combo_num_add(GameLib app, int idx)
    {
        app.skl_combo_num = Math.Min(app.skl_combo_num + 1 + ExtraHits(app, idx), 999);
    }

    int ExtraHits(GameLib app, int idx) =>
        app.btl_com_dat == CommandSkill && !app.brave_skill_flg && IsWearing(app, idx, Gear.MechanicalKatana) ? 2
        : app.btl_com_dat == CommandAttack && IsWearing(app, idx, Gear.PomponDoll) ? 9 : 0;

    public void tag_req_wait_reset(GameLib app) => Array.Clear(app.btl_req_wait_time);
}
