namespace Velmoria;

// Status bits and how they wear off, ailments that come several at a time, reflected damage, and what actors bring into a battle.
public sealed partial class gameSystem
{
    /// <summary>Mode 0 sets status bits, any other mode clears them.</summary>
    public void btl_stat_flg_set(GameLib app, int idx, int flg, int mode)
    {
        if (mode != 0)
        {
            app.btl_chr_stat[idx] &= ~flg;
            return;
        }
        app.btl_chr_stat[idx] |= flg;
        if (!IsParty(app, idx)) app.stat_icon_draw_time[idx - app.btl_ply_max] = 40;
    }

    /// <summary>Removes what lowers the parameters. Raises stay.</summary>
    public void bad_stat_del(GameLib app, int idx)
    {
        for (var parameter = 0; parameter < 4; parameter++)
        {
            ref var change = ref ChangesOf(app, parameter)[idx];
            if (change < 0) change = 0;
        }
        app.btl_chr_add_mdef[idx] = app.btl_chr_add_mnd[idx];
        btl_stat_flg_set(app, idx, 0xF0, 1);
    }

    /// <summary>
    /// One turn of a timed state: 1 when it wears off, more likely from turn to turn. stat_flg are its bits: mode 0 statuses,
    /// 1 to 3 the flag words.
    /// </summary>
    public int stat_counter_reset(GameLib app, int idx, int cnt_flg, int stat_flg, int mode)
    {
        int start = app.btl_stat_chk_start_cnt[idx][cnt_flg], last = app.btl_stat_chk_max_cnt[idx][cnt_flg];
        ref var count = ref app.btl_chr_stat_counter[idx][cnt_flg];
        if (last != NeverEnds) count++;
        if (count < start) return 0;
        var chance = (count - start + 1) * Div(100, last - start + 1);
        var roll = srnd(app) % 100;
        if (chance <= 5 || roll < 100 - chance) return 0;
        switch (mode)
        {
            case 0: btl_statu_reset(app, idx, stat_flg); break;
            case 1: app.btl_chr_flg[idx] &= ~stat_flg; break;
            case 2: app.btl_chr_flg2[idx] &= ~stat_flg; break;
            case 3: app.btl_chr_flg3[idx] &= ~stat_flg; break;
        }
        stat_counter_set(app, idx, cnt_flg, 0, 0);
        return 1;
    }

    /// <summary>What the Virus brings out, in the order of its names.</summary>
    static readonly int[] virusKinds = [StatusConfusion, StatusParalysis, StatusSleep, StatusPoison, StatusFatigue, StatusIdle, StatusVirus];

    /// <summary>Random ailments: mode 1 one of the first three kinds, 2 of four, 3 two of all, else one of all but the Virus itself.</summary>
    public void rand_ijyou_set(GameLib app, int idx, int mode)
    {
        var (count, kinds) = mode switch { 1 => (1, 3), 2 => (1, 4), 3 => (2, 7), _ => (1, 6) };
        int had = 0, kind = 0;
        for (; count > 0; count--)
        {
            do kind = srnd(app) % kinds;
            while ((had & 1 << kind) != 0);
            had |= 1 << kind;
            app.attack_hit_flg = false;
            var status = virusKinds[kind];
            if (status == StatusIdle) ClearTemper(app, idx);
            btl_status_set(app, idx, status, 100);
            if (!app.attack_hit_flg) continue;
            stat_counter_set(app, idx, statusWork[status - StatusIdle].Counter, 5, 5);
            if (status == StatusConfusion) app.btl_chr_flg[idx] |= StaysConfused;
            if (status == StatusSleep) app.btl_chr_flg[idx] |= StaysAsleep;
        }
        if (app.btl_pha != BTLPHA_TURN_START || !app.attack_hit_flg || kind >= ran_ijyou_str.Length) return;
        btl_msg_log_set2(app, Say("battle.virus-brings", (japan ? ran_ijyou_str : e_ran_ijyou_str)[kind]), 30);
        app.virus_msg_set = true;
    }

    void ClearTemper(GameLib app, int idx) => btl_stat_flg_set(app, idx, 1 << StatusIdle | 1 << StatusRage, 1);

    /// <summary>The ailment that must take, and those that come with it.</summary>
    static readonly int[][] ailmentSets =
    [
        [StatusParalysis, StatusPoison, StatusFatigue, StatusIdle, StatusSleep],
        [StatusSleep, StatusFatigue, StatusIdle],
        [StatusParalysis, StatusPoison, StatusFatigue, StatusConfusion, StatusVirus, StatusIdle, StatusSleep],
        [StatusParalysis, StatusPoison, StatusFatigue, StatusConfusion, StatusSleep],
        [StatusVirus, StatusPoison],
    ];

    /// <summary>Several ailments at once: when the first one takes, with chance rnd, the others follow.</summary>
    public void all_stat_set(GameLib app, int idx, int mode, int rnd, int wait)
    {
        app.attack_hit_flg = false;
        if ((uint)mode >= (uint)ailmentSets.Length) return;
        var set = ailmentSets[mode];
        btl_status_set(app, idx, set[0], rnd);
        var sleeps = set[0] == StatusSleep;
        if (sleeps) app.btl_chr_flg[idx] |= StaysAsleep;
        if (!app.attack_hit_flg) return;
        // Sleep as the first one keeps its old counter: it is a short nap.
        if (!sleeps) stat_counter_set(app, idx, statusWork[set[0] - StatusIdle].Counter, 5, 5);
        for (var i = 1; i < set.Length; i++)
        {
            if (set[i] == StatusIdle) ClearTemper(app, idx);
            btl_status_set(app, idx, set[i], SureChance);
            stat_counter_set(app, idx, statusWork[set[i] - StatusIdle].Counter, 5, 5);
            if (set[i] == StatusSleep) app.btl_chr_flg[idx] |= StaysAsleep;
        }
        app.attack_hit_flg = true;
    }

    /// <summary>With chance rnd lowers agility and strength by dat, and defence (mode 2), mind (mode 1) or both.</summary>
    public void para_all_down_set(GameLib app, int idx, int dat, int rnd, int wait, int mode)
    {
        if (!Rolls(app, rnd)) return;
        Lower(0, 0);
        Lower(1, 6);
        if (mode != 2) Lower(3, 12);
        if (mode != 1) Lower(2, mode == 2 ? 12 : 18);
        app.attack_hit_flg = true;

        void Lower(int parameter, int later) =>
            para_chg_dat_set(app, idx, -Math.Abs(dat), wait + later, parameter + 4, 5, 8, RowLowered + parameter, LowestChange(app, idx), 1);
    }

    public void para_all_up_set(GameLib app, int idx, int dat, int wait)
    {
        for (var parameter = 0; parameter < 4; parameter++) RaiseParameter(app, idx, parameter, dat, wait + 6 * parameter);
    }

    void RaiseParameter(GameLib app, int idx, int parameter, int amount, int wait) =>
        para_chg_dat_set(app, idx, amount, wait, parameter, 5, 8, RowRaised + parameter, 50, 1);

    /// <summary>Rolls whether the skill of idx hits tag critically, into atk_critical_flg. The party is spared.</summary>
    public void skl_critical_chk(GameLib app, int idx, int tag)
    {
        app.atk_critical_flg = false;
        if (IsParty(app, tag) || app.btl_chr_def[tag] < 0) return;
        app.atk_critical_flg = Rolls(app, 3 + Math.Max(WeaponEffect(app, idx, WeaponStrikesCritically), 0));
    }

    /// <summary>Reflected damage reaches the acting actor once an action, and leaves it standing.</summary>
    public void ref_dam_set(GameLib app, int idx)
    {
        if (app.dam_ref_flg || app.ref_dam_pt == 0) return;
        dam_draw_req(app, app.btl_act_que_tbl[0], -(int)Math.Clamp(Math.Abs((long)app.ref_dam_pt), 1, MostDamageAtOnce), RowLeavesOne, 14, 3);
        app.dam_ref_flg = true;
        app.ref_dam_pt = 0;
    }

    /// <summary>A new barrier replaces the old ones.</summary>
    public void ref_ere_del(GameLib app, int idx)
    {
        app.btl_chr_flg[idx] &= ~(ReflectsMagic | MagicShade | SkillShade);
        app.btl_chr_flg2[idx] &= ~ReturnsMagic;
    }

    /// <summary>A barrel that is hit turns out to be alive.</summary>
    public void hako_break_chk(GameLib app, int idx)
    {
        if (IsParty(app, idx)) return;
        var enemy = idx - app.btl_ply_max;
        if ((app.monster_dat_tbl[enemy][MonsterFlags] & TraitTreasure) == 0 || app.kibako_open_chr_flg[enemy]
            || !IsBarrel(app.btl_emy_no[enemy]) || app.btl_chr_agl[idx] != 0) return;
        btl_obj_animation_req(COBJ_EMY_TOP + enemy, emy_anime_name_tbl[2], 0, 0);
        app.btl_chr_agl[idx] = app.takara_spd[enemy];
        app.takara_op_ani_wait = 30;
        app.takara_num--;
        app.kibako_open_chr_flg[enemy] = true;
    }

    /// <summary>What an actor is from the start of a battle, and again after a revival.</summary>
    public void jskill_chk(GameLib app, int idx)
    {
        const int tickingBout = 11;
        app.jskl_set_flg = true;
        if (IsParty(app, idx))
        {
            if (ArenaBout(app) == tickingBout)
                dcount_dat_set(app, idx, 5, 0);
        }
        else
        {
            var traits = app.monster_dat_tbl[idx - app.btl_ply_max][MonsterFlags];
            if ((traits & TraitActsTwice) != 0) app.btl_chr_flg2[idx] |= DoubleActionBit;
            if ((traits & TraitFloats) != 0)
            {
                app.btl_chr_flg2[idx] |= FloatingActor;
                app.btl_chr_stat[idx] |= 1 << StatusFloat;
                stat_counter_set(app, idx, StateCounter.Float, NeverEnds, NeverEnds);
                if (app.emy_heni_flg) app.cam_fuyuu_flg = true;
            }
            if ((traits & TraitReflects) != 0)
            {
                app.btl_chr_flg[idx] |= ReflectsMagic;
                stat_counter_set(app, idx, StateCounter.Reflect, 5, 5);
            }
        }
        app.jskl_set_flg = false;
    }

    /// <summary>1 for an actor out of its senses.</summary>
    public int berserker_chk(GameLib app, int idx) =>
        (app.btl_chr_flg2[idx] & (BerserkActor | FrenziedActor)) != 0 || IsWearing(app, idx, Gear.Fragarach) || IsWearing(app, idx, Gear.BerserkerRod)
        || IsWearing(app, idx, Gear.FrenzyStone) || Has(app, idx, StatusConfusion) ? 1 : 0;
}
