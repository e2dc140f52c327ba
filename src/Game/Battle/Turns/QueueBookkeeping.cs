namespace Velmoria;

// Small changes of queue, status counters and numbers of the living that turns and skills share.
public sealed partial class gameSystem
{
    /// <summary>A counter that goes on to this turn never ends.</summary>
    public const int NeverEnds = 99;

    /// <summary>Moves an actor to a place in the queue, or to its end.</summary>
    public void btl_que_chr_pos_set(GameLib app, int idx, int set_idx)
    {
        if (app.btl_chr_hp[idx] < 0 || que_tbl_pos_get(app, idx) == Actors) return;
        btl_que_chr_del(app, idx);
        var queue = app.btl_act_que_tbl;
        var last = app.btl_chr_max - app.btl_chr_death - 1;
        if (last >= 0)
        {
            var place = Math.Min(set_idx, last);
            for (var i = last; i > place; i--) queue[i] = queue[i - 1];
            queue[place] = (short)idx;
        }
        if (app.btl_tut_flg != 0) Array.Clear(app.btl_act_que_time_cnt);
    }

    /// <summary>Sets bits of btl_chr_flg; an action that does no more than that is over.</summary>
    public void btl_chr_flg_set(GameLib app, int idx, int flg)
    {
        app.btl_chr_flg[idx] |= flg;
        EndFlagAction(app);
    }

    /// <summary>Sets bits of btl_chr_flg3 in the same way.</summary>
    public void btl_chr_flg_set3(GameLib app, int idx, int flg)
    {
        app.btl_chr_flg3[idx] |= flg;
        EndFlagAction(app);
    }

    /// <summary>A status took hold; without damage to wait for, the turn ends.</summary>
    public void EndFlagAction(GameLib app)
    {
        app.attack_hit_flg = true;
        if (app.req_dam_tbl[0][HitTarget] != -1) return;
        app.btlaniTime = 0;
        if (app.blvup_efe_req_flg == 0) app.btl_pha = BTLPHA_TURN_END;
    }

    /// <summary>Sets the turns from which a state may end and at which it does. Enemies shake ailments off sooner.</summary>
    public void stat_counter_set(GameLib app, int idx, int cnt_idx, int chk_start_time, int chk_end_time)
    {
        var limit = 0;
        if (!IsParty(app, idx) && cnt_idx <= StateCounter.Fatigue)
            limit = !app.btl_esc_flg ? 2 : (app.btl_chr_flg2[idx] & BigActor) != 0 ? 3 : 0;
        app.btl_chr_stat_counter[idx][cnt_idx] = 0;
        app.btl_stat_chk_start_cnt[idx][cnt_idx] = Bound(chk_start_time);
        app.btl_stat_chk_max_cnt[idx][cnt_idx] = Bound(chk_end_time);

        sbyte Bound(int turns) => (sbyte)(turns != 0 && limit != 0 ? limit : turns);
    }

    /// <summary>Starts a countdown of num turns; the actor falls at its end.</summary>
    public void dcount_dat_set(GameLib app, int idx, int num, int wait)
    {
        btl_chr_flg_set(app, idx, CountdownBit);
        stat_counter_set(app, idx, StateCounter.Countdown, num, num);
    }

    /// <summary>Counts the living enemies again; 1 when that changed something and one of them is no mere crate or rock.</summary>
    public int emy_zenmetu_chk(GameLib app)
    {
        int fallen = 0, living = 0, things = 0;
        for (var idx = 0; idx < app.btl_chr_max; idx++)
            if (!IsAlive(app, idx)) fallen++;
            else if (!IsParty(app, idx))
            {
                living++;
                if (IsThing(app, idx)) things++;
            }
        var changed = living != app.btl_mst_max || things != app.takara_num;
        if (living != app.btl_mst_max)
        {
            app.btl_mst_max = (short)living;
            app.btl_chr_death = (short)fallen;
        }
        app.takara_num = (sbyte)things;
        return changed && things < living ? 1 : 0;
    }

    /// <summary>A crate or a rock, or a barrel that still sleeps.</summary>
    public bool IsThing(GameLib app, int idx)
    {
        var enemy = idx - app.btl_ply_max;
        return (app.monster_dat_tbl[enemy][MonsterFlags] & TraitTreasure) != 0 && (!IsBarrel(app.btl_emy_no[enemy]) || app.btl_chr_agl[idx] == 0);
    }

    /// <summary>The first actor of the party's or, in another mode than 0, the enemies' areas; with chk_mode the last that the command reaches.</summary>
    public int get_fast_chr_idx(GameLib app, int idx_mode, int chk_mode)
    {
        var (first, last) = idx_mode != 0 ? (4, 17) : (0, 3);
        if (chk_mode == 0)
        {
            for (var area = first; area <= last; area++)
                if (area_chr_idx_get(app, area) is >= 0 and var idx) return idx;
            return -1;
        }
        for (var area = last; area >= first; area--)
            if (area_chr_idx_get(app, area) is >= 0 and var idx && CommandTakes(app, idx)) return idx;
        return -1;
    }

    bool CommandTakes(GameLib app, int idx)
    {
        if (app.btl_com_dat == CommandItem) return true;
        if (app.btl_com_dat == CommandAttack) return btl_atk_chk(app, idx) != 0;
        var range = skill_data_tbl[app.skillIdxSta][SkillRange];
        if (range == 5 && btl_atk_chk(app, idx) == 0) return false;
        return app.btl_chr_size[idx] == SizeGiant || range is not (4 or 6) || app.btl_chr_pos[idx] == 0;
    }
}
