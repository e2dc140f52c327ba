using System.Numerics;

namespace Velmoria;

// Inflicting ailments, changing the four parameters by ranks of 25, and curing both.
public sealed partial class gameSystem
{
    const int SureChance = 200;

    /// <summary>Counters and effects of the statuses from Idle to Rage; Float is never inflicted this way.</summary>
    static readonly (int Counter, int Effect)[] statusWork =
        [(StateCounter.Idle, 296), (StateCounter.Poison, 277), (StateCounter.Paralysis, 278), (StateCounter.Sleep, 293), (StateCounter.Fatigue, 300),
            (StateCounter.Virus, 294), default, (StateCounter.Confusion, 295), (StateCounter.Rage, 301)];

    /// <summary>Counters of agility, strength, defence and mind.</summary>
    static readonly int[] parameterCounters = [StateCounter.Agility, StateCounter.Strength, StateCounter.Defence, StateCounter.Mind];

    /// <summary>The chance in percent that is left of rnd after the actor's resistances; 200 is sure.</summary>
    public int btl_status_rnd_get(GameLib app, int idx, int status_idx, int rnd)
    {
        const int storyLimit = 10;
        if (status_idx == StatusVirus && IsWearing(app, idx, Gear.AntibacterialCoat)) return 0;
        if (rnd != SureChance)
        {
            if (IsWearing(app, idx, Gear.WholesomeRingBeta)) rnd >>= 1;
            if (IsWearing(app, idx, Gear.HolyRod) || IsWearing(app, idx, Gear.WholesomeRingAlpha)) rnd = 0;
        }
        if (IsParty(app, idx)) return rnd;
        var enemy = idx - app.btl_ply_max;
        var thing = (app.monster_dat_tbl[enemy][MonsterFlags] & TraitTreasure) != 0 && !IsBarrel(app.btl_emy_no[enemy]);
        if (thing || IsUnmoved(app, idx) || app.leader_kouka == LeaderNoAilments) return 0;
        return app.btl_esc_flg || rnd == SureChance ? rnd : Math.Min(rnd, storyLimit);
    }

    /// <summary>Rolls for a status; attack_hit_flg is set when it takes.</summary>
    public void btl_status_set(GameLib app, int idx, int status_idx, int rnd)
    {
        if (!Rolls(app, btl_status_rnd_get(app, idx, status_idx, rnd))) return;
        btl_stat_flg_set(app, idx, 1 << status_idx, 0);
        app.attack_hit_flg = true;
    }

    /// <summary>Inflicts effect flg: 4 to 7 lower a parameter by the negative num, 8 to 16 are ailments with chance rnd. Sets attack_hit_flg.</summary>
    public void kyoutuu_stat_set(GameLib app, int tag, int flg, int num, int rnd, int wait, int miss_flg)
    {
        app.attack_hit_flg = false;
        var atTurnStart = app.btl_com_dat == CommandNone;
        if (flg is >= 4 and <= 7)
        {
            para_chg_dat_set(app, tag, num, wait, flg, 5, atTurnStart ? 5 : 8, flg - 4 + RowLowered, LowestChange(app, tag), miss_flg);
            app.ply_stat_draw_flg = 1;
            return;
        }
        if (flg is < StatusIdle or > StatusRage or StatusFloat) return;

        btl_status_set(app, tag, flg, rnd);
        if (!app.attack_hit_flg) return;
        if (flg == StatusIdle && Has(app, tag, StatusRage) || flg == StatusRage && Has(app, tag, StatusIdle))
        {
            // One drives the other out.
            btl_stat_flg_set(app, tag, 1 << StatusIdle | 1 << StatusRage, 1);
            return;
        }
        if (flg == StatusSleep) app.btl_chr_flg[tag] |= StaysAsleep;
        if (flg == StatusConfusion) app.btl_chr_flg[tag] |= StaysConfused;
        var (counter, effect) = statusWork[flg - StatusIdle];
        var shortWindow = atTurnStart && flg is StatusParalysis or StatusRage;
        stat_counter_set(app, tag, counter, shortWindow ? 4 : 5, shortWindow ? 4 : 8);
        efe_pos_set(app, tag, IsParty(app, tag) && app.brave_skill_flg ? 2 : 0);
        effect_request_sub(effect, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], tag + 1, wait, 1f, 0, Vector3.Zero, Vector3.Zero);
        ExplainStatus(app, tag, flg);
    }

    /// <summary>Statuses whose meaning the player has been told since the start of the game. Bit 0: of an enemy's idleness, which nobody wants to cure.</summary>
    int explained_statuses;

    void ExplainStatus(GameLib app, int idx, int status)
    {
        const int readable = 70;
        var enemy = !IsParty(app, idx);
        var told = enemy ? 1 : 1 << status;
        if (enemy && status != StatusIdle || !ShowsEffects(app) || (explained_statuses & told) != 0) return;
        explained_statuses |= told;
        app.btl_lingers = enemy ? Say("ailment.idle-enemy") : MeaningOf(app, status);
        btl_msg_log_set2(app, app.btl_lingers, readable);
    }

    string CureOf(GameLib app, int status)
    {
        const int indignator = 26; // rage drives idleness out
        return HelpBy(app, status == StatusIdle ? indignator : heel_item_tbl[Array.IndexOf(ijyou_tbl, 1 << status)]);
    }

    /// <summary>Names the item that helps, or a friend's spell against all ailments if the bag holds none.</summary>
    string HelpBy(GameLib app, int item) => get_have_item_num(app, item) == 0 && CuringSpell(app) is >= 0 and var spell ? SkillName(spell) : ItemName(item);

    /// <summary>A spell against all ailments that somebody can cast in his next turn; -1 for none.</summary>
    int CuringSpell(GameLib app)
    {
        if (ArenaBout(app) == BoutWithoutMagic) return -1;
        for (var spell = 0; spell < FirstWeaponSkill; spell++)
            for (var member = 0; member < app.btl_ply_max && skill_data_tbl[spell][SkillEffect] == Does.CureAll; member++)
            {
                var character = CharacterOf(app, member);
                if (WillChoose(app, member) && KnowsSkill(app, character, spell) && chr_zoku_chk(app, character, spell) != 0
                    && skill_use_chk(app, character, spell, app.btl_chr_sp_write[member], 1) == 0) return spell;
            }
        return -1;
    }

    string MeaningOf(GameLib app, int status) => status switch
    {
        StatusIdle => Say("ailment.idle", CureOf(app, status)),
        StatusPoison => Say("ailment.poison", CureOf(app, status)),
        StatusParalysis => Say("ailment.paralysis", CureOf(app, status)),
        StatusSleep => Say("ailment.sleep", CureOf(app, status)),
        StatusFatigue => Say("ailment.fatigue", CureOf(app, status)),
        StatusVirus => Say("ailment.virus", CureOf(app, status)),
        StatusConfusion => Say("ailment.confusion", CureOf(app, status)),
        _ => Say("ailment.rage"), // it is half a blessing, and over soon
    };

    /// <summary>How far a parameter can fall.</summary>
    static int LowestChange(GameLib app, int idx) => IsVulnerable(app, idx) ? -50 : -25;

    static short[] ChangesOf(GameLib app, int parameter) => parameter switch
    {
        0 => app.btl_chr_add_agl,
        1 => app.btl_chr_add_str,
        2 => app.btl_chr_add_def,
        _ => app.btl_chr_add_mnd,
    };

    /// <summary>
    /// Changes a parameter: mode 0 to 3 raises and 4 to 7 lowers agility, strength, defence, mind by chg_num, no further than max.
    /// The change may end from its turn s_tim on and does at e_tim; d_flg is the kind of the row that shows it.
    /// </summary>
    public void para_chg_dat_set(GameLib app, int idx, int chg_num, int wait, int mode, int s_tim, int e_tim, int d_flg, int max, int miss_flg)
    {
        app.attack_hit_flg = false;
        if (IsReal(app, idx) && !IsWearing(app, idx, Gear.Bathrobe) && !(chg_num < 0 && IsWearing(app, idx, Gear.MaintenanceRing)))
            ChangeParameter(app, idx, chg_num, mode, s_tim, e_tim, max);
        if (app.attack_hit_flg)
        {
            dam_draw_req(app, idx, 0, d_flg, 10, wait);
            if (!IsParty(app, idx)) app.stat_icon_draw_time[idx - app.btl_ply_max] = 50;
        }
        else if (mode >= 4 && miss_flg != 0) dam_draw_req(app, idx, 0, RowHp, 10, wait);
    }

    void ChangeParameter(GameLib app, int idx, int amount, int mode, int start, int end, int limit)
    {
        var parameter = mode & 3;
        var lowers = mode >= 4;
        ref var change = ref ChangesOf(app, parameter)[idx];
        amount = lowers ? Math.Max(amount, limit - change) : Math.Min(amount, limit - change);
        if (lowers ? amount < 0 : amount > 0)
        {
            change += (short)amount;
            app.attack_hit_flg = true;
            MarkChange(app, idx, parameter, change);
            // In a fight without a way out all recover sooner.
            if (lowers && !app.btl_esc_flg) (start, end) = (start / 3 + 1, end / 3 + 1);
            stat_counter_set(app, idx, parameterCounters[parameter], start, end);
        }
        if (parameter == 3) app.btl_chr_add_mdef[idx] = app.btl_chr_add_mnd[idx];
    }

    static void MarkChange(GameLib app, int idx, int parameter, int change)
    {
        int raised = 1 << parameter, lowered = raised << 4;
        app.btl_chr_stat[idx] = app.btl_chr_stat[idx] & ~(raised | lowered) | (change > 0 ? raised : change < 0 ? lowered : 0);
    }

    /// <summary>Cures the status bits flg with their counters and changes.</summary>
    public void btl_statu_reset(GameLib app, int idx, int flg)
    {
        btl_stat_flg_set(app, idx, flg, 1);
        for (var status = StatusPoison; status <= StatusConfusion; status++)
            if (status != StatusFloat && (flg & 1 << status) != 0) stat_counter_set(app, idx, statusWork[status - StatusIdle].Counter, 0, 0);
        for (var parameter = 0; parameter < 4; parameter++)
            if ((flg & ChangedParameter << parameter) != 0) ChangesOf(app, parameter)[idx] = 0;
        app.btl_chr_add_mdef[idx] = app.btl_chr_add_mnd[idx];
    }

    /// <summary>Sets bits of btl_chr_flg2; an action that does no more than that is over.</summary>
    public void btl_chr_flg_set2(GameLib app, int idx, int flg)
    {
        app.btl_chr_flg2[idx] |= flg;
        EndFlagAction(app);
    }

    /// <summary>Makes an actor small for some turns, with less strength and thinner skin.</summary>
    void Shrink(GameLib app, int idx)
    {
        btl_chr_scale_req_set(app, idx, (int)(app.btl_chr_scale_kp[idx, 0] * 30), 30, 0);
        btl_msg_log_set(app, IsParty(app, idx) ? Say("battle.shrunk-member") : Say("battle.shrunk-enemy"), "", 30);
        stat_counter_set(app, idx, StateCounter.Shrinking, 5, 8);
        btl_chr_flg_set2(app, idx, ShrunkActor);
    }

    void EndShrinking(GameLib app, int idx)
    {
        if ((app.btl_chr_flg2[idx] & ShrunkActor) == 0) return;
        app.btl_chr_flg2[idx] &= ~ShrunkActor;
        GrowBack(app, idx);
    }

    /// <summary>Lifts an actor off the ground, or sets it down.</summary>
    void SetFloating(GameLib app, int idx, bool floats)
    {
        if (floats)
        {
            app.btl_chr_flg2[idx] |= FloatingActor;
            btl_stat_flg_set(app, idx, 1 << StatusFloat, 0);
            stat_counter_set(app, idx, StateCounter.Float, 5, 5);
            return;
        }
        if ((app.btl_chr_flg2[idx] & FloatingActor) != 0) btl_fuyuu_pos_reset(app, idx);
        app.btl_chr_flg2[idx] &= ~FloatingActor;
        btl_stat_flg_set(app, idx, 1 << StatusFloat, 1);
    }

    /// <summary>Puts off the target's next turn by so many units, half as many for the great ones, and never beyond the limit.</summary>
    static void DelayTurn(GameLib app, int idx, int units, int limit)
    {
        ref var count = ref app.btl_act_que_time_cnt[idx];
        if (IsUnmoved(app, idx) || count >= limit * app.btl_act_stn_time) return;
        if (!IsVulnerable(app, idx)) units /= 2;
        count = Math.Min(count + units * app.btl_act_stn_time, limit * app.btl_act_stn_time);
    }

    void TellDelay(GameLib app, int idx)
    {
        btl_msg_log_set(app, IsParty(app, idx) ? Say("battle.turn-delayed") : Say("battle.delayed-turn"), "", 30);
        SayState(idx, Say("state.delayed"), BadWord);
    }
}
