using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// How actors leave the fight: by death, with what that means for unison pairs, quests and the whole battle, or blown away.
public sealed partial class gameSystem
{
    const int VoicePause = 45;

    /// <summary>Bits of btl_chr_flg3 that promise a revival and outlast the death.</summary>
    const int RevivalPromises = FullRevivalMark | HalfRevivalMark | LateRevivalMark;

    /// <summary>Actor idx falls. Crates and rocks open instead, except in mode 1, which ends a battle that isn't fought.</summary>
    public void btl_death_set(GameLib app, int idx, int mode)
    {
        int flags = app.btl_chr_flg[idx], flags2 = app.btl_chr_flg2[idx], flags3 = app.btl_chr_flg3[idx];
        var party = IsParty(app, idx);
        if (party && (flags2 & FloatingActor) != 0) btl_fuyuu_pos_reset(app, idx);
        if (idx == app.btl_act_que_tbl[0])
        {
            app.bcombo_ply_flg = false;
            app.other_flg |= NoAction;
        }
        if ((flags2 & LeadingActor) != 0) LeaderFalls(app);
        if (!party && mode == 0 && OpensInstead(app, idx)) return;
        if ((flags2 & BerserkActor) != 0 || (flags & DoubledDamage) != 0)
        {
            var red = (flags2 & SmallActor) != 0 ? 102 : 255;
            btl_chr_color_req_set(app, idx, red, red, 255, 30, 0);
        }
        if (party) PartUnison(app, idx);

        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = 0;
        btl_chr_clear(app, idx);
        btl_que_chr_del(app, idx);
        app.btl_chr_death++;
        // Who alone could be chosen lies: now anybody can.
        app.btl_menu_sel_chr &= ~(1 << idx);
        if (party) MemberFalls(app, idx, (flags2 & ShrunkActor) != 0);
        else
        {
            ShowEnemyDeath(app, idx);
            if (!app.hoshoku_flg) PayRewards(app, idx);
            EnemyIsGone(app, idx);
        }
        app.btl_chr_flg[idx] |= flags & RevivesOnce;
        app.btl_chr_flg3[idx] |= flags3 & RevivalPromises;
        if (!party && (flags2 & FloatingActor) != 0)
        {
            app.btl_chr_flg2[idx] |= FloatingActor;
            app.btl_chr_stat[idx] |= 1 << StatusFloat;
        }
        if (!party && app.over_kill_num[idx] >= 2) Update_Counter(app, SV_CNT_OVERKILL, app.over_kill_num[idx] - 1);
        app.over_kill_num[idx] = 0;
    }

    /// <summary>Without their leader the enemies lose its help; some are glad.</summary>
    void LeaderFalls(GameLib app)
    {
        if (app.leader_kouka == LeaderIsAvenged)
            for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            {
                if (app.btl_chr_hp_write[idx] < 1) continue;
                for (var parameter = 0; parameter < 4; parameter++) RaiseParameter(app, idx, parameter, 50, 10 + 6 * parameter);
                btl_msg_log_set(app, Say("battle.bad-leader-fell"), "", 40);
            }
        app.leader_kouka = -1;
    }

    /// <summary>True for a crate or rock that opens now. Barrels wake up and die like anybody.</summary>
    bool OpensInstead(GameLib app, int idx)
    {
        var enemy = idx - app.btl_ply_max;
        if ((app.monster_dat_tbl[enemy][MonsterFlags] & TraitTreasure) == 0) return false;
        if (IsBarrel(app.btl_emy_no[enemy]))
        {
            hako_break_chk(app, idx);
            return false;
        }
        if (app.kibako_open_chr_flg[enemy]) return false;
        get_takara_set(app, idx, 0);
        app.btl_chr_hp[idx] = 1;
        app.kibako_open_flg = app.kibako_open_chr_flg[enemy] = true;
        app.kibako_set_flg = false;
        app.kibako_idx = (sbyte)enemy;
        app.takara_num--;
        btl_obj_animation_req(COBJ_EMY_TOP + enemy, emy_anime_name_tbl[1], 0, 0);
        return true;
    }

    /// <summary>Ends the unison that an actor prepares or has been asked for.</summary>
    void PartUnison(GameLib app, int idx)
    {
        int partner = app.brave_target_idx[idx];
        if ((app.btl_chr_flg2[idx] & UnisonLeader) != 0)
        {
            if (partner >= 0) app.btl_chr_flg2[partner] &= ~UnisonPartner;
            return;
        }
        if ((app.btl_chr_flg2[idx] & UnisonPartner) == 0) return;
        for (var leader = 0; leader < app.btl_ply_max; leader++)
        {
            if ((app.btl_chr_flg2[leader] & UnisonLeader) == 0 || app.brave_target_idx[leader] != idx) continue;
            app.btl_chr_flg2[leader] &= ~(ChargingActor | UnisonLeader);
            app.btl_chr_flg[leader] &= ~PreparedActor;
            EndCharge(app, leader);
            app.brave_target_idx[leader] = -1;
            return;
        }
    }

    void EndCharge(GameLib app, int member)
    {
        ref var effect = ref app.btl_efe_obj_id[CharacterOf(app, member)];
        if (effect == null) return;
        EndKeptEffect(ref effect);
        GSYS.res_unload_req_flg = 1;
    }

    void MemberFalls(GameLib app, int idx, bool wasShrunk)
    {
        const int maxHp = 8;
        var v = app.scr_hensu;
        var character = CharacterOf(app, idx);
        app.btl_ply_death++;
        app.btl_chr_bp_write[idx] = v[SV_CHR_BP + character] = 0;
        app.brave_target_idx[idx] = -1;
        for (var enemy = 0; enemy < Enemies; enemy++)
            if (app.tag_lock_idx[enemy] == idx) app.tag_lock_idx[enemy] = -1;

        btl_animation_req(character, ClipDeath, 0, 0);
        if (!app.btl_auto_flg || app.btl_ply_death >= app.btl_ply_max) CharacterSpeaks(app, character, VoiceDeath);
        app.death_voi_wait = VoicePause;
        EndKeptEffect(ref app.btl_efe_obj_id[character]);
        EndKeptEffect(ref app.btl_efe_obj_id_ijou[idx]);

        // What raised the maxima for this battle ends.
        app.btl_chr_hp_max[idx] = Math.Min(app.btl_chr_hp_max[idx], chr_para_get(app, character, maxHp));
        app.btl_chr_sp_max[idx] = Math.Min(app.btl_chr_sp_max[idx], v[SV_CHR_MP_BASE + character] + v[SV_CHR_BONUS + 8 + character] + v[SV_CHR_BONUS2_MP + character]);
        app.btl_chr_sp[idx] = app.btl_chr_sp_write[idx] = Math.Min(app.btl_chr_sp_write[idx], app.btl_chr_sp_max[idx]);
        app.non_dam_flg = false;
        if (wasShrunk) GrowBack(app, idx);
        SetCurrentHp(app, character, 0);
    }

    static bool IsLastBoss(GameLib app, int idx) => app.btl_chr_img_no[idx] is 36 or 37;

    /// <summary>Monsters below this number have a name and a story.</summary>
    const int FirstNameless = 30;

    /// <summary>An enemy with a name and a story; its coming and going is watched.</summary>
    static bool IsNamed(GameLib app, int idx)
    {
        return !app.btl_esc_flg && !IsParty(app, idx) && app.btl_emy_no[idx - app.btl_ply_max] is >= 0 and < FirstNameless;
    }

    /// <summary>Steps in which a beaten enemy fades.</summary>
    static int FadeSteps(GameLib app, int idx) => IsLastBoss(app, idx) || IsNamed(app, idx) ? 42 : 21;

    void ShowEnemyDeath(GameLib app, int idx)
    {
        var enemy = idx - app.btl_ply_max;
        // Luggage and boulders only vanish, and so does what is hardly more than a thread (217).
        if (non_jaaku_mon_chk(app, idx) == 0 && app.btl_emy_no[enemy] is not (>= 211 and <= 217 or >= 225 and <= 230))
        {
            efe_pos_set(app, idx, 0);
            Burst(0, 0, 0);
            const int namedFalls = 504;
            if (IsNamed(app, idx) && ShowsEffects(app))
                effect_request(namedFalls, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], idx + 1, 0, 1f, tag_pos_vec_get(app, idx), tag_pos_vec_get(app, idx));
            if (IsLastBoss(app, idx) || IsNamed(app, idx))
            {
                Burst(0, 0, 10);
                Burst(20, 0, 10);
                Burst(10, -20, 20);
                Burst(0, 0, 20);
                Burst(-10, 20, 30);
            }
        }
        BossSpeaks(app, idx, VoiceDeath);
        if (app.btl_voi_boss_idx >= 0) app.death_voi_wait = VoicePause;
        app.btl_mst_max--;
        area_data_del(app, idx);

        void Burst(int x, int y, int wait) => app.battle_efe_idx = (short)effect_request(2, app.efe_pos[0] + x, app.efe_pos[1] + y, app.efe_pos[2],
            idx + 1, wait, 1f, default, default);
    }

    void EnemyIsGone(GameLib app, int idx)
    {
        var enemy = idx - app.btl_ply_max;
        var last = IsLastBoss(app, idx);
        app.btl_chr_flg[idx] |= DyingActor;
        app.btl_lingers = ""; // what else the blow has done to it explains nothing now
        app.btldeathTime = Math.Max(app.btldeathTime, (short)FadeSteps(app, idx)); // a great one takes its time, whoever falls with it
        if (Array.IndexOf(app.tokkou_exec_idx, (short)idx) is >= 0 and var attack) app.tokkou_exec_idx[attack] = -1;
        if (last)
        {
            for (var other = (int)app.btl_ply_max; other < app.btl_chr_max; other++)
                if (other != idx && IsAlive(app, other)) btl_death_set(app, other, 0);
            if (app.btl_chr_img_no[idx] == 37) app.llboss_death_flg = true;
        }
        else if (app.scr_hensu[SV_EVENT_ARG] == EndlessFight) app.btl_act_que_time_cnt[app.btl_ply_max + 1] = 0;

        CountHunted(app, app.btl_emy_no[enemy]);
        ShowBossPart(app, enemy, false);
        switch (app.btl_emy_no[enemy])
        {
            case 351: app.eizoku_doku_flg = app.eizoku_doku_msg_flg = true; break;
            case 352: app.eizoku_virus_flg = app.eizoku_virus_msg_flg = true; break;
            case 353: app.eizoku_taida_flg = app.eizoku_taida_msg_flg = true; break;
            case 354: app.eizoku_hirou_flg = app.eizoku_hirou_msg_flg = true; break;
        }
        EndKeptEffect(ref app.btl_efe_obj_id_emy[enemy]);
        EndKeptEffect(ref app.lboss_gokou_id);
    }

    /// <summary>Hunting quests count their monsters.</summary>
    void CountHunted(GameLib app, int monster)
    {
        for (var quest = 0; quest < sub_quest_mon_cnt.GetLength(0); quest++)
        {
            if (sub_quest_mon_cnt[quest, 4] != monster || app.scr_flg[sub_quest_mon_cnt[quest, 1]] != 1) continue;
            ref var killed = ref app.scr_flg[sub_quest_mon_cnt[quest, 3]];
            if (killed < sub_quest_mon_cnt[quest, 2]) killed++;
            return;
        }
    }

    /// <summary>The enemies of the final fight are parts of one body.</summary>
    void ShowBossPart(GameLib app, int enemy, bool shown)
    {
        if (PartOfBoss(app, app.btl_ply_max + enemy) is { } part) part.Active = shown;
    }

    /// <summary>The part of the last body that an enemy of the final fight is; nothing in other fights.</summary>
    Node? PartOfBoss(GameLib app, int idx)
    {
        var enemy = idx - app.btl_ply_max;
        return app.scr_hensu[SV_EVENT_ARG] == FinalFight && enemy >= 0 && enemy < e_anime_obj_name2.Length
            ? GSYS.cobj_data_obj[COBJ_EMY_TOP + BodyOfFinalFight]?.Find(e_anime_obj_name2[enemy]) : null;
    }

    /// <summary>Where an actor is seen to stand, null without a model.</summary>
    Vector3? StandsAt(GameLib app, int idx) =>
        PartOfBoss(app, idx) is { } part ? part.WorldPosition - new Vector3(0, 0.5f, 0) : GSYS.cobj_data_obj[ModelSlot(app, idx)]?.WorldPosition;

    /// <summary>Blows an actor out of the battle; it is neither dead nor beaten.</summary>
    public void jyogai_set(GameLib app, int idx)
    {
        const int lasting = 1 << 12 | BlownOff | HiddenActor | SkilledCounterStance | DoubledDamage | FrozenActor | CountdownBit | FastActor | HurriedActor;
        PartUnison(app, idx);
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = 0;
        btl_que_chr_del(app, idx);
        app.btl_chr_death++;
        if (IsParty(app, idx))
        {
            app.btl_jinkei_type = 0;
            app.btl_ply_death++;
            app.brave_target_idx[idx] = -1;
            EndCharge(app, idx);
            btl_chr_alpha_req_set(app, idx, 0, 10, 0); // an enemy flies out of the picture
        }
        else app.btl_mst_max--;
        app.btl_chr_flg[idx] = app.btl_chr_flg[idx] & lasting | HiddenActor;
        app.btl_chr_flg2[idx] &= ~(BerserkActor | FrenziedActor | ReturnsMagic);
        app.bcombo_ply_flg = false;
        btl_msg_log_set2(app, IsParty(app, app.btl_act_que_tbl[0]) ? Say("battle.deflected") : Say("battle.was-deflected"), 30);
    }

    /// <summary>Takes an actor out of the queue; those behind move up. Call it before the actor counts as dead.</summary>
    public void btl_que_chr_del(GameLib app, int idx)
    {
        var length = app.btl_chr_max - app.btl_chr_death;
        Close(app.btl_act_que_tbl, que_tbl_pos_get(app, idx));
        Close(app.btl_act_que_tbl_back, que_tbl_pos_get2(app, idx));

        void Close(short[] queue, int place)
        {
            for (; place < length - 1; place++) queue[place] = queue[place + 1];
        }
    }
}
