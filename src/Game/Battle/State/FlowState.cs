using System.Numerics;

namespace Velmoria;

// The course of a battle: entry, states, victory and the way back.
public sealed partial class GameLib
{
    /// <summary>The state that the battle is in: one of BTLPHA_...</summary>
    public int btl_pha;

    /// <summary>Background of the running battle, and the arrangement of its layers.</summary>
    public short keep_btl_field;
    public sbyte btbg_kousei_tbl_idx;

    /// <summary>0 up to three members; with four, 1 + the character in front.</summary>
    public short btl_jinkei_type;

    /// <summary>How far the party outclasses the enemies; 16 and more skips the fight.</summary>
    public int btl_short_cut_num;

    /// <summary>Average level of the party, and the highest of the enemies.</summary>
    public int btl_chr_lv_ave, btl_emy_max_lv;

    /// <summary>The models still slide in, and the steps left.</summary>
    public bool btl_start_mov;
    public sbyte btl_start_mov_wait, btl_start_mov_time;

    /// <summary>The opening voice was played, and which it is.</summary>
    public bool btl_in_voi_req_flg, btl_in_boss_voi_flg;
    public short btl_in_voi_idx;

    /// <summary>Music of the battle, and of the field before it.</summary>
    public sbyte keep_bgm_no;
    public int bk_bgm2;

    /// <summary>Steps until waiting music begins.</summary>
    public sbyte keep_bgm_wait;

    /// <summary>Numbers of actors: all, enemies, living enemies, the fallen of both sides, fallen members.</summary>
    public short btl_chr_max, btl_emy_max, btl_mst_max, btl_chr_death, btl_ply_death;

    /// <summary>Enemies at the start, and crates and rocks among the living.</summary>
    public sbyte fast_emy_num, takara_num;

    /// <summary>Variants in this battle: the last one a titan, any at all, a leader, crates or rocks.</summary>
    public bool big_emy_flg, emy_heni_flg, leader_emy_flg, emy_taru_iwa_flg;

    /// <summary>What the enemies' leader does for them, 0 to 18; -1 none.</summary>
    public sbyte leader_kouka = -1;

    /// <summary>The party struck first; the party was caught off guard.</summary>
    public bool sensei_flg, fuiuchi_flg;

    /// <summary>Mean agility of the fastest and the slowest: the unit of the time queue.</summary>
    public short btl_act_stn_time;

    /// <summary>An actor is ready; the actor that ended its turn last.</summary>
    public bool act_chr_flg;
    public sbyte atc_end_idx;

    /// <summary>Automatic battle for this turn, for the next, and whether the player just changed it.</summary>
    public bool btl_auto_flg, btl_auto_flg_keep, btl_auto_flg_chg_chk_flg;

    /// <summary>Steps for which automatic battle cannot be switched off.</summary>
    public sbyte auto_chg_wait;

    /// <summary>The battle is decided; it ends by force.</summary>
    public bool battle_end_flg, battle_kyousei_end_flg;

    /// <summary>Bits of the messages, and the steps left for the current one.</summary>
    public int btl_moji_flg, moji_time;

    /// <summary>Clocks of the running state, and the start value of the first.</summary>
    public sbyte btlaniTime, btlaniTime2, startbtlaniTime;

    /// <summary>A model still moves; the cycle waits.</summary>
    public bool chr_move_flg, kakure_end_flg;

    /// <summary>Page of the result screen: 1 skill points, 2 loot, 4 learned skills, 32 closing.</summary>
    public sbyte result_phase;

    /// <summary>Steps spent before the result screen counts, and left before its loot can be closed.</summary>
    public sbyte result_wait, get_item_wait;

    /// <summary>The result screen opens.</summary>
    public bool result_start_flg;

    /// <summary>Experience, gold and skill points won, and the bonus on each.</summary>
    public int btl_get_exp, btl_get_exp_bonus, btl_get_gold, btl_get_gold_bonus, btl_get_skill_point, btl_get_skill_point_bonus;

    /// <summary>Experience and skill points as they were before the result screen counted them into the party.</summary>
    internal Won won;

    internal readonly record struct Won(int Exp, int ExpBonus, int Points, int PointsBonus);

    /// <summary>Experience counted per step of the result screen.</summary>
    public int loop_exp_point;

    /// <summary>Entries of the loot.</summary>
    public sbyte get_item_cnt;

    /// <summary>Hint on the result screen, and how long learned skills show.</summary>
    public short mamechisiki_idx, result_skill_get_time;

    /// <summary>Suggested limit break 0 or 1, and the steps left to choose.</summary>
    public sbyte stan_skill_idx, stan_button_draw_time;

    /// <summary>"Limit break!" shows; its buttons show; a scripted message holds the turn.</summary>
    public bool stan_moji_draw_flg, stan_button_draw_flg, btl_code_msg_draw_flg;

    /// <summary>Skill from before a limit break replaced it, -1 none.</summary>
    public short btl_skill_idx_bak = -1;

    /// <summary>Links of the chain of limit breaks: done and allowed.</summary>
    public sbyte bcombo_num_idx, bcombo_num_max;

    /// <summary>Bits of the turn (ActorBits.cs).</summary>
    public int other_flg;

    /// <summary>The turn is lost; nothing was done in it; the actor falls after it.</summary>
    public bool mahi_sleep_flg, non_act_flg, death_set_flg;

    /// <summary>A message of the turn's start stays; marks of the countdown; the mist was dealt with.</summary>
    public bool virus_msg_set, dcounter_chk_flg, dcounter_end_flg, kiri_kouka_set_flg;

    /// <summary>Mists over the battle: poison, virus, idleness, fatigue; and their messages still to show.</summary>
    public bool eizoku_doku_flg, eizoku_virus_flg, eizoku_taida_flg, eizoku_hirou_flg;
    public bool eizoku_doku_msg_flg, eizoku_virus_msg_flg, eizoku_taida_msg_flg, eizoku_hirou_msg_flg, kiri_msg_draw_flg;

    /// <summary>The turn was spent turning round a mirrored model.</summary>
    public bool chr_hanten_reset_flg;

    /// <summary>A crate shows what it holds; crates wait to be opened; which one.</summary>
    public bool kibako_set_flg, kibako_open_flg;
    public sbyte kibako_idx;

    /// <summary>The crate has finished opening, and the steps until then.</summary>
    public bool takara_op_end;
    public sbyte takara_op_ani_wait;

    /// <summary>Messages about stolen things: written, shown, and the pause between them.</summary>
    public sbyte steal_msg_idx, steal_msg_draw_idx;
    public bool steal_msg_flg;

    /// <summary>Steps spent waiting for an effect, and for numbers and moves.</summary>
    public short efe_chk_cnt;
    public sbyte mov_chk_cnt;

    /// <summary>An effect still waits for its start.</summary>
    public bool efe_req_wait_chk;

    /// <summary>Fade clock of the dying, and the voice that others wait for.</summary>
    public short btldeathTime;
    public sbyte death_voi_wait;

    /// <summary>The last enemy of the story has fallen.</summary>
    public bool llboss_death_flg;

    /// <summary>Enemy and place in its routine of the event that fired; the line it speaks.</summary>
    public sbyte keep_ev_chr, keep_ev_no;
    public short speak_tbl_idx;

    /// <summary>A conversation shows; the enemies flee; nobody may flee.</summary>
    public bool kaiwa_flg, btl_ranaway_flg, non_escape_flg;

    /// <summary>One more action; the action repeats; it may not repeat again.</summary>
    public bool two_active_flg, repeat_flg, repeat_end_flg;

    /// <summary>The action is one that an event ordered.</summary>
    public bool ev_atk_flg;

    /// <summary>Turns of the whole battle.</summary>
    public short btl_all_trun;

    /// <summary>Damage of the whole battle, of the action, and the highest of an action.</summary>
    public long btl_total_dam, btl_total_dam2, btl_high_total_dam2;

    /// <summary>Damage rows parked while the cycle starts.</summary>
    public short dam_req_idx_max_kp;

    /// <summary>Actor of the current turn and of the one before; a change of side ends the combo.</summary>
    public short act_chr_idx;
    public sbyte keep_act_chr_idx;
}
