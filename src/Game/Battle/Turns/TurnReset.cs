/*
 * Clears what the last action left behind and books the new turn before the actor at the head of
 * btl_act_que_tbl does anything. btl_data_ini drives it: CountTurn settles the books of the
 * previous actor, ForgetAction then wipes the work fields in app and shared_data, and a party
 * member gets a fresh command cursor. The order matters, because CountTurn still needs the old
 * keep_act_chr_idx and skl_combo_num_flg, which the later steps overwrite. While bcombo_ply_flg is
 * set, a chain is running: no turn is counted and the chain's damage tables are kept. The last
 * methods answer small questions about skills, deaths and damage limits.
 */
using System.Numerics;

namespace Velmoria;

// Every turn begins anew: the turn is counted, the member gathers battle power, and the work of the last action goes.
public sealed partial class gameSystem
{
    public void btl_data_ini(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0];
        // With other_flg at 0, the turn start sees neither healing nor hurt as shown, so its first
        // pass can run again.
        app.ret_btl_pha_idx = app.skillIdxSta = app.moji_time = app.btl_moji_flg = app.other_flg = app.itemIdx = 0;
        app.btl_auto_flg = app.btl_auto_flg_keep;
        app.selBtl = app.selBtlBk = 0;
        app.nor_atk_num = 1;
        app.btlemyTime = 0;

        CountTurn(app, actor);
        if (app.btl_code_msg_draw_flg) btl_msg_log_clear(app);
        // Must follow CountTurn, which compares the new actor with the old index and credits the
        // damage sum to it.
        app.keep_act_chr_idx = (sbyte)actor;
        Array.Clear(app.renkei_atk_clr_flg);
        Array.Clear(app.btl_chr_ptn_cancel_cnt);
        Array.Clear(app.btl_chr_drain_damage);
        Array.Clear(app.btl_req_wait_time);
        Array.Clear(app.buki_kouka_chk_flg);
        if (app.bcombo_ply_flg)
        {
            // The chain's caption stands for a second.
            app.btlaniTime = 30;
            app.moji_time = 30;
        }
        else
        {
            // Only outside a chain: the hits of a chain go on using these tables and the running
            // bcombo_num_idx.
            Array.Clear(app.dam_keep_tbl);
            Array.Clear(app.over_kill_num);
            app.btl_auto_flg_chg_chk_flg = app.skill_act_flg = app.skl_death_set_flg = false;
            app.bcombo_num_idx = 0;
            app.stan_chk_dam_idx = -1;
        }
        ForgetAction(app);
        if (IsParty(app, actor)) ResetCommandCursor(app, actor);
        if (app.btl_msg_log_time < 0 && !app.bcombo_ply_flg) btl_msg_log_clear(app);
        if (app.btl_all_trun >= 2) btl_voi_all_release();
    }

    void CountTurn(GameLib app, int actor)
    {
        // A prepared actor is finishing what it began on an earlier turn, so no turn is counted
        // and no power gained. If it also acted last, its damage sum and combo simply run on.
        if ((app.btl_chr_flg[actor] & PreparedActor) != 0)
        {
            if (actor == app.keep_act_chr_idx) return;
            CloseDamageSum(app);
            EndCombo(app);
            return;
        }
        if (!app.bcombo_ply_flg)
        {
            app.btl_chr_turn[actor]++;
            // A party member gains power on its own turn. The fallen enemies age only on a counted
            // turn of the slot btl_ply_max + 1, not on each turn.
            if (IsParty(app, actor)) GainTurnPower(app, actor);
            else if (actor == app.btl_ply_max + 1) AgeTheFallen(app);
            app.btl_all_trun++;
            CloseDamageSum(app);
        }
        EndCombo(app);
    }

    /// <summary>The sum belongs to whoever acted last; the party's best is kept.</summary>
    static void CloseDamageSum(GameLib app)
    {
        if (IsParty(app, app.keep_act_chr_idx)) app.btl_high_total_dam2 = Math.Max(app.btl_high_total_dam2, app.btl_total_dam2);
        app.btl_total_dam2 = 0;
    }

    static void EndCombo(GameLib app)
    {
        // skl_combo_num_flg carries the combo over this change of turn only, since ForgetAction
        // lowers it afterwards.
        if (!app.skl_combo_num_flg) app.skl_combo_num = app.skl_combo_draw_num = app.skl_combo_draw_num_sub = 0;
    }

    void GainTurnPower(GameLib app, int actor)
    {
        var character = CharacterOf(app, actor);
        // Level 10 gives 11 / 3 + 5 = 8, level 50 gives 22. The cap of 100 comes before the
        // doubling, so the rolling pin can bring 200.
        var gain = Math.Min((app.scr_hensu[SV_CHR_LEVEL + character] + 1) / 3 + 5, 100);
        if (chr_wep_chk(app, actor, Gear.MothersRollingPin) != 0) gain *= 2;
        chr_bskill_gauge_add(app, character, gain);
        bpw_gauge_add(app, actor, gain);
        // A reference into scr_hensu, so the decrement is stored there; it stops at 0.
        ref var unisonWait = ref app.scr_hensu[SV_UNISON_WAIT + character];
        if (unisonWait >= 1) unisonWait--;
    }

    /// <summary>An enemy that lies there, and hasn't fled.</summary>
    static bool CanBeRevived(GameLib app, int idx) => !IsAlive(app, idx) && app.btl_chr_death_turn[idx - app.btl_ply_max] >= 0
        && (app.monster_dat_tbl[idx - app.btl_ply_max][MonsterFlags] & TraitNeverRevived) == 0;

    /// <summary>Enemies that lie long enough may be revived by their kind.</summary>
    static void AgeTheFallen(GameLib app)
    {
        // The count stops at 127. One more would wrap to -128, and CanBeRevived takes a negative
        // count for an enemy that can't be revived.
        for (var enemy = 0; enemy < app.btl_emy_max; enemy++)
            if (CanBeRevived(app, app.btl_ply_max + enemy) && app.btl_chr_death_turn[enemy] < sbyte.MaxValue) app.btl_chr_death_turn[enemy]++;
    }

    void ForgetAction(GameLib app)
    {
        app.damage_wait = app.reflect_cnt = app.reflect_cnt_keep = app.mov_chk_cnt = app.tuika_dam_num = 0;
        app.steal_msg_idx = app.steal_msg_draw_idx = app.stan_button_draw_time = app.ran_critical_flash_wait = 0;
        app.keep_atk_wait = app.keep_snd_wait = app.btl_com_pha = app.btl_menu_move_set_time = app.tag_area_draw_wait = 0;
        app.btl_acm_mov_wait = app.death_voi_wait = app.kibako_idx = 0;
        app.efe_chk_cnt = 0;
        app.btl_damage_point = app.selUse = app.dam_req_num = app.ref_dam_pt = app.btl_keep_sp = app.btl_damage_max = app.dam_draw_num = 0;
        app.item_show_mode = 0;
        app.emy_attack_flg = app.btl_menu_move_set_flg = app.fa_tuika_dam_flg = app.btl_menu_flg = app.kaiwa_flg = app.inferno_flg = false;
        app.death_set_flg = app.non_act_flg = app.mahi_sleep_flg = app.rand_dam_req_flg = app.dam_ref_flg = app.non_pos_reset_flg = false;
        app.ran_dam_flg = app.tag_set_flg = app.nakama_kougeki_flg = app.steal_msg_flg = app.semi_auto_flg = app.jyogai_flg = false;
        app.atk_tuigeki_flg = app.atk_critical_flg = app.hoshoku_flg = app.half_dam_hit_flg = false;
        app.atk_hit_draw_flg = app.atk_hit_draw_flg2 = app.atk_hit_draw_flg_chk = app.atk_hit_draw_flg_chk2 = false;
        // dcounter_chk_flg and kiri_kouka_set_flg let the countdown and the mist work once in a
        // turn, so they have to be lowered here.
        app.tag_chg_flg = app.chr_hanten_reset_flg = app.dcounter_end_flg = app.dcounter_chk_flg = app.skl_combo_num_flg = app.kiri_kouka_set_flg = false;
        app.blvup_efe_req_flg = 0;
        // These are set to -1 rather than 0, as 0 is a usable index.
        app.battle_efe_idx = app.btl_counter_use_idx = app.btl_skill_idx_bak = app.voice_req_dat = -1;
        app.btlaniTime2 = app.top_tag_idx = app.dam_req_idx = app.kp_tag_lock_idx = -1;
        app.ply_stat_draw_flg = 1;
        app.non_dam_flg = app.non_ep_use_flg = true;
        shared_data.effect_data_num = shared_data.wait_ofs = shared_data.efe_chr_draw_flg = 0;
        Array.Fill(shared_data.one_draw_efe_idx, (short)-1);
        Array.Fill(app.steal_item_no, (short)-1);
        Array.Fill(app.steal_msg, "");
        now_tag_obj = now_act_ply_obj = null;
        now_tag_pos = now_act_ply_pos = Vector3.Zero;
        del_motion_name = now_ply_motion_name = "";
    }

    static void ResetCommandCursor(GameLib app, int actor)
    {
        // A locked actor gets a single cell without wrapping, others 8 entries in rows of 4.
        var locked = (app.btl_chr_flg2[actor] & IgnoresRows) != 0;
        app.selNum = 0;
        app.selMax = locked ? 1 : 8;
        app.selXlen = locked ? 1 : 4;
        app.selVec = 2;
        app.selLoopMode = locked ? 0 : 1;
    }

    /// <summary>Number of skills a member has learned in this battle.</summary>
    public int now_get_skill_max(GameLib app, int idx) => Array.IndexOf(app.btl_get_skill[idx], (short)0) is >= 0 and var end ? end : app.btl_get_skill[idx].Length;

    /// <summary>0 while the character fights and lives.</summary>
    public int chr_death_get(GameLib app, int chr)
    {
        // Compares characters, not slots. A character that stands in no party slot also yields 1.
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (IsAlive(app, idx) && CharacterOf(app, idx) == chr) return 0;
        return 1;
    }

    /// <summary>
    /// Zero and negative damage become 1, and 1,500,000 becomes 999,999.
    /// </summary>
    public long long_damage_counter_stop(GameLib app, long damage) => Math.Clamp(damage, 1, 999_999);

    /// <summary>Chance of a double attack in percent.</summary>
    public int datk_rand_get(GameLib app, int idx) => ace_soubi_chk(app, idx, Gear.PursuitStone) != 0 ? 100 : 0;

    /// <summary>Enemies keep their places.</summary>
    public void btl_emy_pos_chg_chk(GameLib app) { }
}
