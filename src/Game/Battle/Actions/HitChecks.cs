namespace Velmoria;

// Whether a strike connects, and strikes that fall apart into several hits.
public sealed partial class gameSystem
{
    /// <summary>Weapon effects in battle, as get_wep_param_chk knows them.</summary>
    const int WeaponPoisons = 12, WeaponParalyses = 13, WeaponLullsAsleep = 14, WeaponTires = 15, WeaponEnrages = 16, WeaponIdles = 17, WeaponConfuses = 18,
        WeaponShrinks = 19, WeaponCountsDown = 20, WeaponStuns = 21, WeaponFells = 22, WeaponSteals = 23, WeaponStrikesCritically = 24;

    /// <summary>
    /// Rolls a normal strike of idx on target into attack_hit_flg and the critical bit of other_flg. Mode 0, the first strike, may
    /// bring others to join.
    /// </summary>
    public void atk_hit_chk(GameLib app, int idx, int target, int mode)
    {
        const int helpless = 1 << StatusIdle | 1 << StatusParalysis | 1 << StatusSleep;
        var critical = (app.btl_chr_flg2[idx] & SureCriticals) != 0 ? 100 : 3;
        critical += Math.Max(WeaponEffect(app, idx, WeaponStrikesCritically), 0);
        var evasion = IsWearing(app, target, Gear.Durandal) || IsWearing(app, target, Gear.EvasiveWear) ? 100 : 2;
        if (app.leader_kouka == LeaderCriticals && !IsParty(app, idx)) critical += 50;
        if (app.leader_kouka == LeaderEvades && !IsParty(app, target)) evasion += 50;
        if ((app.btl_chr_flg2[target] & MetalActor) != 0 && IsWearing(app, idx, Gear.MetalStone)) critical += 30;

        app.other_flg &= ~CriticalStrike;
        app.nor_atk_hit_flg[target] = app.nor_atk_cri_flg[target] = false;
        app.attack_hit_flg = true;
        if (app.btl_tut_flg != 0) return;
        if (Rolls(app, evasion)) app.attack_hit_flg = (app.btl_chr_stat[target] & helpless) != 0;
        else if (Rolls(app, critical)) app.other_flg |= CriticalStrike;

        if (mode == 0 && app.attack_hit_flg && IsParty(app, idx) && !IsParty(app, target) && (app.other_flg & CounterRuns) == 0
            && renkei_set(app, target) != 0) item_kouka_msg_set(app, Gear.FollowStone, 0);
    }

    /// <summary>
    /// Queues max hits on idx that share dam; with mode 0 each has the half. use_idx gets the hits counted, flg is their kind;
    /// 99 only sets when sounds go on.
    /// </summary>
    public void plu_hit_dam_set(GameLib app, int idx, int dam, int wait, int max, int mode, int use_idx, int flg)
    {
        const int onlyTiming = 99;
        var goesOn = (sbyte)(wait + 2 * max - 2);
        if (flg == onlyTiming)
        {
            app.keep_snd_wait = goesOn;
            return;
        }
        app.all_damage_point = 0;
        for (var hit = 0; hit < max; hit++)
        {
            var part = dam == 0 ? 0 : Math.Max(Div(dam, mode != 0 ? max : 2), 1);
            if (!IsReal(app, idx) && flg != RowCriticalStrike && Rolls(app, 50)) part = 0;
            var written = dam_draw_req_sub(app, idx, part, wait + hit, flg);
            app.all_damage_point -= written;
            if (!IsWearing(app, idx, Gear.ImperviousStone)) BookHit(app, idx, use_idx, -written);
            NextNumberPlace(app);
        }
        app.keep_atk_wait = goesOn;
    }

    /// <summary>The acting actor.</summary>
    public int btl_skl_act_cha_get(GameLib app) => app.btl_act_que_tbl[0];
}
