/*
 * Picks and starts what follows a normal attack. FindFollowUp looks at one target per call and
 * leaves its choice in followUp; btl_tuigeki_chk, given an index, begins that actor's counter or
 * the attacker's pursuit of it. The queue stays as it is during a counter: CounterRuns in
 * other_flg marks the swapped roles, and CanCounter refuses while it is set, so a counter isn't
 * answered by another. PursuitRuns likewise keeps one pursuit from starting the next until a new
 * choice clears it.
 */
namespace Velmoria;

// Answers to a normal attack: the victim strikes back, or the attacker goes on to the next enemy.
public sealed partial class gameSystem
{
    /// <summary>
    /// Any one of these statuses prevents a counter, whatever stance, rage or stone would allow it.
    /// </summary>
    const int NoCounter = 1 << StatusIdle | 1 << StatusParalysis | 1 << StatusSleep;

    /// <summary>Looks at one hit: after a wide attack an enraged survivor goes before the fallen.</summary>
    void FindFollowUp(GameLib app, int target, ref int followUp, ref bool counters)
    {
        // Masked with this, a status must equal the rage bit alone: enraged, and free of the three
        // that forbid a counter.
        const int temper = NoCounter | 1 << StatusRage;
        int actor = app.btl_act_que_tbl[0];
        if (chr_grp_chk(app, actor, target) != 0 && !app.atk_tuigeki_flg) return;
        // Without a wide attack the first target is taken. With one, say 5 falls and 6 survives
        // enraged: 5 becomes followUp and is noted in keep_tuigeki_idx, then 6 replaces it and
        // sets counters. A later round that starts with followUp negative finds the noted 5 and
        // drops the note.
        if (atk_hani_chg_soubi_chk(app, actor, -1) == 0)
        {
            if (followUp < 0) Choose(app, target, ref followUp);
        }
        else if (followUp < 0 && app.atk_tuigeki_flg)
        {
            Choose(app, app.keep_tuigeki_idx, ref followUp);
            app.atk_tuigeki_flg = false;
        }
        else if (IsDown(app, target))
        {
            if (followUp < 0) Choose(app, target, ref followUp);
            app.keep_tuigeki_idx = (sbyte)target;
            app.atk_tuigeki_flg = true;
        }
        else if (!counters && (app.other_flg & CounterRuns) == 0 && (app.btl_chr_stat[target] & temper) == 1 << StatusRage)
        {
            // ResolveAttack carries out a counter only while Attack_Target is the one who
            // counters, so it has to name the enraged target.
            app.Attack_Target = (short)target;
            Choose(app, target, ref followUp);
            counters = true;
        }

        static void Choose(GameLib app, int idx, ref int followUp)
        {
            followUp = idx;
            // btl_tuigeki_chk refuses a pursuit while this bit is set, so a new choice must clear
            // it.
            app.other_flg &= ~PursuitRuns;
        }
    }

    /// <summary>Lets idx strike back if it lives and can, or its attacker pursue if it fell.</summary>
    public void btl_tuigeki_chk(GameLib app, int idx)
    {
        // The roll stands behind the plain tests, so its number is drawn only if idx is down and
        // no pursuit runs yet.
        if (CanCounter(app, idx)) BeginCounter(app, idx);
        else if (IsDown(app, idx) && (app.other_flg & (NoAction | PursuitRuns)) == 0 && Rolls(app, datk_rand_get(app, app.btl_act_que_tbl[0]))
            && EnemiesLeft(app) > 0) BeginPursuit(app, idx);
    }

    bool CanCounter(GameLib app, int idx) =>
        IsAlive(app, idx) && (app.other_flg & (NoAction | CounterRuns)) == 0 && app.btl_chr_vector[idx] == 0 && (app.btl_chr_stat[idx] & NoCounter) == 0
        && ((app.btl_chr_flg[idx] & (CounterStance | SkilledCounterStance)) != 0 || Has(app, idx, StatusRage) || IsWearing(app, idx, Gear.CounterStone));

    void BeginCounter(GameLib app, int idx)
    {
        int attacker = app.btl_act_que_tbl[0];
        app.skl_combo_num = app.skl_combo_draw_num = app.skl_combo_draw_num_sub = 0;
        app.btl_pha = BTLPHA_RUN;
        app.other_flg |= CounterRuns;
        app.btl_com_dat = CommandAttack;
        // keep_Target remembers who was struck, so that BeginPursuit can return to it after the
        // counter.
        app.keep_Target = app.btl_act_chr_idx = app.Attack_Target;
        app.moji_time = 6;
        // Must come before MemberCounters, which reads nor_atk_hit_flg to see which enemies get an
        // effect.
        var wide = RollCounterHits(app, idx, attacker);
        app.startbtlaniTime = 8;
        app.btlaniTime = (sbyte)(app.btl_auto_flg ? 4 : 8);
        app.atk_btl_wait = (sbyte)(app.btl_auto_flg ? 0 : 10);
        if (IsParty(app, idx)) MemberCounters(app, idx, attacker, wide);
        else EnemyCounters(app, idx, attacker);
        app.act_chr_idx = (short)idx;
        app.btl_counter_use_idx = (short)idx;
    }

    /// <summary>Rolls the hits of the counter-attack; true when the weapon makes it a wide one.</summary>
    bool RollCounterHits(GameLib app, int idx, int attacker)
    {
        bool all = atk_hani_chg_soubi_chk(app, idx, 1) != 0, lane = atk_hani_chg_soubi_chk(app, idx, 0) != 0, row = atk_hani_chg_soubi_chk(app, idx, 2) != 0;
        if (!all && !lane && !row)
        {
            RollHit(attacker);
            return false;
        }
        for (var enemy = (int)app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
        {
            // Reaching all goes before the lane, and the lane before the row. Both are measured
            // from the attacker who is being answered, not from idx.
            var reached = all || (lane ? LaneOf(app.btl_chr_area[enemy]) == LaneOf(app.btl_chr_area[attacker]) : app.btl_chr_pos[enemy] == app.btl_chr_pos[attacker]);
            if (reached && zen_tag_chk(app, enemy) != 0) RollHit(enemy);
        }
        return true;

        void RollHit(int target)
        {
            atk_hit_chk(app, idx, target, 1);
            // atk_hit_chk answers through the one attack_hit_flg, which the next roll overwrites,
            // so the result is copied for each target at once.
            app.nor_atk_hit_flg[target] = app.attack_hit_flg;
        }
    }

    void MemberCounters(GameLib app, int idx, int attacker, bool wide)
    {
        const int sooner = -7; // an answer is shorter than an attack, and its blow, too, lands before the number
        var character = CharacterOf(app, idx);
        app.btl_chr_flg[idx] |= StrikingActor;
        app.btl_effect = ShowsMemberAttack;
        if (!wide) app.battle_efe_idx = (short)btl_nor_atk_efe_set(app, idx, attacker + 1, sooner);
        else
            for (var enemy = (int)app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                if (app.nor_atk_hit_flg[enemy]) app.battle_efe_idx = (short)btl_nor_atk_efe_set(app, idx, enemy + 1, sooner);
        app.btl_keep_sp = app.btl_chr_sp_write[idx];
        TellCounter(app, idx);
        CharacterSpeaks(app, character, VoiceAttack);
        app.non_pos_reset_flg = false;
        // The running clip is read before the blow is requested and is queued last, so that the
        // member returns to it.
        var before = cobj_ani_type[character];
        btl_animation_req(character, ClipBlow, 0, 0);
        btl_animation_req2(app, character, ClipFollowThrough, 0, 0, 3);
        btl_animation_req2(app, character, before, 0, 0, 10);
    }

    void EnemyCounters(GameLib app, int idx, int attacker)
    {
        app.btl_effect = ShowsEnemyAttack;
        app.btl_chr_flg[attacker] &= ~StrikingActor;
        app.btlemyTime = (sbyte)(app.btl_auto_flg ? 2 : 4);
        app.battle_efe_idx = (short)btl_nor_atk_efe_set(app, idx, attacker + 1, 0);
        TellCounter(app, idx);
        BossSpeaks(app, idx, VoiceAttack);
    }

    void TellCounter(GameLib app, int idx) =>
        btl_msg_log_set(app, NameOf(app, idx), Say("battle.countered"), 20);

    /// <summary>Living enemies without the crates and rocks that lie open.</summary>
    int EnemiesLeft(GameLib app)
    {
        var left = living_chr_get(app, 1);
        if (!app.kibako_open_flg) return left;
        // An opened barrel is taken off only while its btl_chr_agl is 0: from 3 living, an opened
        // crate and an opened barrel with 5 leave 2.
        for (var enemy = 0; enemy < app.btl_emy_max; enemy++)
            if (app.kibako_open_chr_flg[enemy] && (!IsBarrel(app.btl_emy_no[enemy]) || app.btl_chr_agl[app.btl_ply_max + enemy] == 0)) left--;
        return left;
    }

    void BeginPursuit(GameLib app, int fallen)
    {
        int actor = app.btl_act_que_tbl[0];
        Array.Clear(app.dam_keep_tbl);
        Array.Clear(app.over_kill_num);
        Array.Clear(app.renkei_atk_chr_idx);
        Array.Clear(app.renkei_atk_clr_flg);
        for (var idx = 0; idx < Actors; idx++) app.btl_chr_flg2[idx] &= ~LinkedActor;
        btl_attack_dat_set(app);

        // keep_Target has to be read before it is reset below. After a counter it names the one
        // first struck; otherwise the pursuit starts from the fallen.
        int target = app.keep_Target >= 0 ? app.keep_Target : fallen;
        app.atk_tuigeki_flg = false;
        app.atk_btl_wait = app.damage_wait = 0;
        // Clearing CounterRuns gives the roles back, so that ResolveAttack takes the front of the
        // queue as the attacker again.
        app.other_flg = app.other_flg & ~CounterRuns | PursuitRuns;
        app.keep_Target = -1;
        if (IsDown(app, target))
        {
            var side = IsParty(app, target) ? 0 : 1;
            fast_tag_set(app, side);
            // The new pick is read from selUse, which counts within a side: with btl_ply_max 4, a
            // selUse of 2 is slot 6 among enemies and slot 2 in the party.
            target = app.selUse + side * app.btl_ply_max;
        }
        app.btl_chr_flg[actor] |= StrikingActor;
        app.Attack_Target = (short)nor_atk_tag_set(app, actor, target);
    }
}
