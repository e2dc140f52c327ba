using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// What the presentation of a battle remembers.
public sealed partial class GameLib
{
    /// <summary>The scene is darkened for a skill; steps of the change.</summary>
    public bool skl_effect_on;
    public sbyte ambient_light_chg_tim;

    /// <summary>Steps of the attacker's approach, and of an item's gesture.</summary>
    public sbyte atk_btl_wait, btl_acm_mov_wait;

    /// <summary>The attack's clip has reached its hits.</summary>
    public bool atk_hit_draw_flg_chk, atk_hit_draw_flg_chk2;

    /// <summary>Voice to come, -1 none, and its wait.</summary>
    public short voice_req_dat = -1;
    public sbyte voice_req_wait;

    /// <summary>Voices of the enemy that acted or was hurt last, -1 none.</summary>
    public sbyte btl_voi_boss_idx = -1;

    /// <summary>Effects play in their plain form; a charge begins; the camera frames floating actors.</summary>
    public bool effect_set_flg, skill_eisyou_flg, cam_fuyuu_flg;

    /// <summary>Actors keep their places after the action.</summary>
    public bool non_pos_reset_flg;

    /// <summary>Steps until a critical's flash, 0 none.</summary>
    public sbyte ran_critical_flash_wait;

    /// <summary>The message log: two lines and their steps; below 0 until cleared. Line 1 is a skill's.</summary>
    public string btl_msg_log_tbl = "", btl_msg_log_tbl2 = "";
    public short btl_msg_log_time, btl_msg_log_time2;
    public bool btl_skl_msg_flg, auto_moji_non_kasoku_flg;

    /// <summary>Steps until a chart is open, and the state it returns to.</summary>
    public sbyte btl_chart_draw_cnt;
    public int kepp_btl_pha;

    /// <summary>A boss is here: a pause leaves the enemies' pictures alone. Turn of a boss's ring.</summary>
    public bool non_tex_load_flg;
    public float boss_ring_roll_num = 1f, boss_ring_roll_num2 = 1f;
    public Node? lboss_gokou_id;
}

public sealed partial class gameSystem
{
    /// <summary>The next effect: delay in seconds, speed, size; and the number of those that live.</summary>
    public float req_efe_delay, req_efe_speed = 1f, req_efe_size = 1f;
    public int req_efe_idx;

    /// <summary>The acting actor for effects: model, its slot and clip; the same of a unison's partner.</summary>
    public Node? now_act_ply_obj, now_act_ply_obj2, now_tag_obj;
    public int now_act_ply_obj_idx, now_act_ply_obj_idx2;
    public string now_ply_motion_name = "", now_ply_motion_name2 = "", del_motion_name = "";

    /// <summary>Flashes of the screen on three channels: colour, number, and step.</summary>
    public Vector4[] cam_flush_col = new Vector4[3];
    public byte[] cam_flush_num = new byte[3], cam_flush_tim = new byte[3];

    /// <summary>Effect that shakes the camera, -1 none.</summary>
    public int cam_shake_set_id = -1;

    /// <summary>The battle's camera: field of view in degrees, and preset.</summary>
    public float field_of_view = 20f;
    public sbyte btl_gcam_type;
}
