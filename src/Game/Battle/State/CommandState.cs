namespace Velmoria;

// What is being commanded, by whom and at whom.
public sealed partial class GameLib
{
    /// <summary>Main target, -1 none; its copy for pursuits.</summary>
    public short Attack_Target = -1, keep_Target = -1;

    /// <summary>Target list: actors at which the command is aimed, -1 free.</summary>
    public short[] btl_tag_set_tbl = new short[4000];

    /// <summary>Entries used in the target list, and the first of them in front.</summary>
    public short tag_set_idx_max;
    public sbyte top_tag_idx = -1;

    /// <summary>What the presentation shows: 13 a member's attack, 14 an item, 15 a skill, 20 an enemy's attack, 21 flight, 24 charging.</summary>
    public int btl_effect;

    /// <summary>MP and BP before the skill was paid.</summary>
    public int btl_keep_sp, btl_keep_bp;

    /// <summary>No MP has been paid in this turn.</summary>
    public bool non_ep_use_flg;

    /// <summary>The command is a unison; a skill was begun; a strike or status took hold.</summary>
    public bool brave_skill_flg, skill_act_flg, attack_hit_flg;

    /// <summary>Order taken last, and the one under the cursor; a turn begins with the attack.</summary>
    public short selBtl, selBtlBk;

    /// <summary>Part of the command menu: 0 the grid, 1 the flee button.</summary>
    public sbyte btl_com_pha;

    /// <summary>The command repeats the last one; a member chooses.</summary>
    public bool semi_auto_flg, btl_menu_flg;

    /// <summary>Slides of the command panel and its lists, in steps.</summary>
    public short btl_menu_move_time;
    public sbyte btl_menu_move_set_time, b_menu_act_time, b_menu_act_time_now;
    public bool btl_menu_move_set_flg;

    /// <summary>The target cursor changed side; the command is aimed at the party; a member aims at an enemy.</summary>
    public bool tag_chg_flg, nakama_kougeki_flg, emy_attack_flg;

    /// <summary>List positions that a cancel restores.</summary>
    public int itemIdxKeep, itemIdxStaKeep;

    /// <summary>Skill being prepared; candidates found by the tactics.</summary>
    public int k_skl_idx, bh_item_list_max;

    /// <summary>Reflections of the command.</summary>
    public sbyte reflect_cnt, reflect_cnt_keep;

    /// <summary>Steps before the actor begins.</summary>
    public short motion_chg_wait;
    public sbyte btlemyTime;

    /// <summary>Steps until a tap can choose a target.</summary>
    public sbyte tag_area_draw_wait;

    /// <summary>An enemy is being called into the battle.</summary>
    public bool ncall_flg;

    /// <summary>The automatic button was touched; repeat button.</summary>
    public bool btl_auto_chg_flg;
    public int battle_semi_auto_trg;

    /// <summary>Items used in this battle, counted to 4.</summary>
    public sbyte btl_item_use_cnt;

    /// <summary>The attack was begun in automatic battle.</summary>
    public bool atk_auto_flg;

    /// <summary>Caption of the repeated command.</summary>
    public string semi_auto_msg = "";
}
