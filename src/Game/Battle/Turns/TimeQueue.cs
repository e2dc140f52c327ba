namespace Velmoria;

// Who acts when. Each living actor has a time count that its agility wears down; the first to reach 0 acts.
// The display calls the clock once a step, so the battle goes at the pace in which it is shown.
public sealed partial class gameSystem
{
    /// <summary>A full gauge is 20 standard times long; on the screen it is that wide without the extra width of the view.</summary>
    const int GaugeTimes = 20, GaugeWidth = 526, GaugeStep = 13;

    /// <summary>Ticks of one step in automatic battle.</summary>
    const int MostTicks = 201;

    /// <summary>Steps for which the gauge keeps an old place.</summary>
    const int GaugeLag = 6;

    /// <summary>Builds the first order. Mode 1: the party strikes first; 2: the enemies do.</summary>
    public void btl_que_tbl_set(GameLib app, int mode)
    {
        var queue = app.btl_act_que_tbl;
        int party = app.btl_ply_max, enemies = app.btl_emy_max;
        app.moji_time = 6;
        switch (mode)
        {
            case 1:
                app.btl_moji_flg |= PartyStrikesFirst;
                queue[0] = 0;
                que_tbl_fset(app, 0, 0, party);
                queue[party] = (short)party;
                que_tbl_fset(app, party, party, enemies);
                act_time_ini(app, 2);
                for (var idx = party; idx < app.btl_chr_max; idx++) TurnAway(app, idx);
                break;
            case 2:
                app.btl_moji_flg |= EnemiesStrikeFirst;
                queue[0] = (short)party;
                que_tbl_fset(app, 0, party, enemies);
                queue[enemies] = 0;
                que_tbl_fset(app, enemies, 0, party);
                for (var idx = 0; idx < party; idx++)
                {
                    app.btl_chr_pos[idx] = (short)(app.btl_chr_pos[idx] == 0 ? 1 : 0);
                    btl_chr_pos_reset(app, idx, 0, app.btl_chr_pos[idx] != 0 ? -0.5f : 0, 1.5f, 1.5f, 1.5f);
                    TurnAway(app, idx);
                }
                act_time_ini(app, 3);
                break;
            default:
                app.btlaniTime = 0;
                app.moji_time = 0;
                queue[0] = 0;
                que_tbl_fset(app, 0, 0, app.btl_chr_max);
                act_time_ini(app, 0);
                act_time_ini(app, 1);
                break;
        }
    }

    void TurnAway(GameLib app, int idx)
    {
        app.btl_chr_vector[idx] = 1;
        ShowSize(app, idx, app.btl_chr_scale[idx, 0], app.btl_chr_scale[idx, 1]);
    }

    /// <summary>Shows an actor so wide and high; whoever has turned away stays so.</summary>
    void ShowSize(GameLib app, int idx, float width, float height) =>
        M_postScale(ModelSlot(app, idx), app.btl_chr_vector[idx] != 0 ? -width : width, height, app.btl_chr_scale[idx, 2]);

    /// <summary>Sorts actors by agility into the queue from str_idx on; the first of them stands there already.</summary>
    public void que_tbl_fset(GameLib app, int str_idx, int min_idx, int max)
    {
        var queue = app.btl_act_que_tbl;
        for (var i = 1; i < max; i++)
        {
            var idx = min_idx + i;
            var at = str_idx + i;
            for (; at > str_idx && app.btl_chr_agl[queue[at - 1]] < app.btl_chr_agl[idx]; at--) queue[at] = queue[at - 1];
            queue[at] = (short)idx;
        }
    }

    /// <summary>
    /// Sets a side's first counts. Modes 0 and 1 bring party and enemies closer in steps of the gauge; modes 2 and 3 let that
    /// side begin, one step apart.
    /// </summary>
    public void act_time_ini(GameLib app, int mode)
    {
        var width = screen_ofx + GaugeWidth;
        int party = app.btl_ply_max, enemies = app.btl_emy_max;
        if (mode is 0 or 1)
        {
            BringCloser(mode == 0, Math.Max(party, enemies) - 1);
            return;
        }
        var first = mode == 2;
        var place = 0;
        for (var i = 0; i < app.btl_chr_max; i++)
            if (IsParty(app, app.btl_act_que_tbl[i]) == first)
                app.btl_act_que_time_cnt[app.btl_act_que_tbl[i]] = place++ * app.btl_act_stn_time * GaugeTimes * GaugeStep / width;
        BringCloser(!first, (first ? enemies : party) - 1);

        void BringCloser(bool ofParty, int steps)
        {
            for (var i = 0; i < app.btl_chr_max; i++)
            {
                var idx = app.btl_act_que_tbl[i];
                if (IsParty(app, idx) != ofParty) continue;
                var percent = (width - GaugeStep * steps--) * 100 / width;
                app.btl_act_que_time_cnt[idx] = percent * app.btl_act_que_time_cnt[idx] / 100;
            }
        }
    }

    /// <summary>The clock: one tick a step, or in automatic battle as many as it takes.</summary>
    public void que_tbl_move_chk(GameLib app)
    {
        if (app.act_chr_flg || app.kakure_end_flg) return;
        for (var ticks = 1; ; ticks++)
        {
            var ready = act_que_time_cnt_zero_chk(app);
            if (!ready)
            {
                for (var idx = 0; idx < app.btl_chr_max; idx++)
                    if (IsAlive(app, idx) && (app.btl_chr_flg[idx] & FrozenActor) == 0)
                        app.btl_act_que_time_cnt[idx] = Math.Max(0, app.btl_act_que_time_cnt[idx] - SpeedOf(app, idx));
                act_que_time_cnt_zero_chk(app);
            }
            que_tbl_reset(app);
            if (app.act_chr_flg || ready || !app.btl_auto_flg) return;
            if (ticks < MostTicks) continue;
            app.act_chr_flg = true;
            return;
        }
    }

    /// <summary>What a tick takes from an actor's count.</summary>
    int SpeedOf(GameLib app, int idx)
    {
        const int fasterEnemies = 8;
        int speed = app.btl_chr_agl[idx];
        speed += app.btl_chr_agl2[idx] + speed * (app.btl_chr_add_agl[idx] + app.btl_chr_add_agl2[idx]) / 100;
        if ((app.btl_chr_flg[idx] & HurriedActor) != 0) speed += speed * 6 / 10;
        else if ((app.btl_chr_flg[idx] & FastActor) != 0) speed *= 2;
        if (app.leader_kouka == fasterEnemies && !IsParty(app, idx)) speed += speed * 15 / 100;
        return speed;
    }

    /// <summary>Finds the actor whose count has run down. Partners of a unison wait for each other.</summary>
    public bool act_que_time_cnt_zero_chk(GameLib app)
    {
        var counts = app.btl_act_que_time_cnt;
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            if (!IsAlive(app, idx) || counts[idx] >= 1) continue;
            counts[idx] = 0;
            if ((app.btl_chr_flg2[idx] & UnisonLeader) != 0 && app.brave_target_idx[idx] >= 0)
            {
                if (counts[app.brave_target_idx[idx]] >= 1)
                {
                    counts[idx] = 1;
                    return false;
                }
            }
            else if ((app.btl_chr_flg2[idx] & UnisonPartner) != 0)
            {
                var leader = brave_hatudou_chr_get(app, idx);
                counts[idx] = 1;
                if (counts[leader] > 1) return false;
                counts[leader] = 0;
            }
            que_tbl_reset(app);
            return app.act_chr_flg = true;
        }
        return false;
    }

    /// <summary>A scene has said who acts after whom.</summary>
    static bool OrderIsGiven(GameLib app) => app.scr_btl_wait_idx != -1 && app.btl_tut_flg != 0;

    /// <summary>Sorts the living by their counts; of equal ones the party goes first.</summary>
    public void que_tbl_reset(GameLib app)
    {
        if (OrderIsGiven(app)) return;
        var queue = app.btl_act_que_tbl;
        var counts = app.btl_act_que_time_cnt;
        var living = 0;
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            if (!IsAlive(app, idx)) continue;
            var at = living++;
            for (; at > 0 && counts[queue[at - 1]] > counts[idx]; at--) queue[at] = queue[at - 1];
            queue[at] = (short)idx;
        }
    }

    public int que_tbl_pos_get(GameLib app, int idx) => PlaceIn(app.btl_act_que_tbl, idx);

    /// <summary>The same in the kept queue.</summary>
    public int que_tbl_pos_get2(GameLib app, int idx) => PlaceIn(app.btl_act_que_tbl_back, idx);

    static int PlaceIn(short[] queue, int idx) => Array.IndexOf(queue, (short)idx) is >= 0 and var place ? place : queue.Length;

    /// <summary>The member whose unison partner is idx; 0 when there is none.</summary>
    public int brave_hatudou_chr_get(GameLib app, int idx) => Math.Max(0, Array.IndexOf(app.brave_target_idx, (short)idx, 0, app.btl_ply_max));

    /// <summary>1 while the gauge still shows another order than the queue. Mode 1 lets it follow.</summary>
    public int keep_act_tbl_chk(GameLib app, int mode)
    {
        if (app.btl_auto_flg)
        {
            act_tbl_copy(app);
            return 0;
        }
        var differs = 0;
        for (var place = 0; place < app.btl_act_que_tbl.Length; place++)
        {
            if (app.keep_act_que_tbl[place, 0] == app.btl_act_que_tbl[place]) continue;
            differs = 1;
            if (mode != 1 || ++app.keep_act_que_tbl[place, 1] < GaugeLag) continue;
            app.keep_act_que_tbl[place, 0] = app.btl_act_que_tbl[place];
            app.keep_act_que_tbl[place, 1] = 0;
        }
        return differs;
    }

    /// <summary>Place at which the gauge shows an actor, 12 for none.</summary>
    public int keep_act_tbl_idx_get(GameLib app, int dat)
    {
        var place = 0;
        while (place < Actors && app.keep_act_que_tbl[place, 0] != dat) place++;
        return place;
    }

    public void btl_que_chr_pos_ini_init(GameLib app) => Array.Fill(app.btl_que_chr_pos_ini, -1);

    /// <summary>Puts the actors where an event script wants them.</summary>
    public void btl_que_chr_pos_ini_chk(GameLib app)
    {
        for (var place = 0; place < Actors; place++)
            if (app.btl_que_chr_pos_ini[place] != -1) btl_que_chr_pos_set(app, app.btl_que_chr_pos_ini[place], place);
    }

    /// <summary>Lets the targets of an action react one after the other.</summary>
    public void tag_req_wait_set(GameLib app, int tag)
    {
        const int apart = 6;
        if (!PlaysInFull(app)) return;
        Array.Clear(app.btl_req_wait_time_chk);
        var party = IsParty(app, tag);
        var (first, end) = party ? (0, app.btl_ply_max) : (4, 10);
        var wait = 0;
        for (var area = first; area < end; area++)
        {
            var idx = area_emy_idx_get(app, area);
            if ((uint)idx >= Actors || app.btl_req_wait_time_chk[idx] || Array.IndexOf(app.btl_tag_set_tbl, (short)idx, 0, app.tag_set_idx_max) < 0) continue;
            app.btl_req_wait_time[idx] = (sbyte)wait;
            app.btl_req_wait_time_chk[idx] = true;
            wait += apart;
        }
    }
}
