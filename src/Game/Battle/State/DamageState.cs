namespace Velmoria;

// Statistics of the actors in battle, and what strikes leave behind until the action ends.
public sealed partial class GameLib
{
    /// <summary>Statistics of each actor.</summary>
    public short[] btl_chr_str = new short[12], btl_chr_str2 = new short[12], btl_chr_def = new short[12], btl_chr_vit = new short[12],
        btl_chr_mnd = new short[12], btl_chr_mdef = new short[12], btl_chr_agl = new short[12];

    /// <summary>Bonuses of the battle on them.</summary>
    public short[] btl_chr_atk2 = new short[12], btl_chr_def2 = new short[12], btl_chr_mnd2 = new short[12], btl_chr_mdef2 = new short[12], btl_chr_agl2 = new short[12];

    /// <summary>The statistics at the start.</summary>
    public short[] btl_chr_str_keep = new short[12], btl_chr_def_keep = new short[12], btl_chr_mnd_keep = new short[12],
        btl_chr_mdef_keep = new short[12], btl_chr_agl_keep = new short[12];

    /// <summary>Change of the mind defence.</summary>
    public short[] btl_chr_add_mdef = new short[12];

    /// <summary>Second set of changes in percent, added to the first.</summary>
    public short[] btl_chr_add_str2 = new short[12], btl_chr_add_def2 = new short[12], btl_chr_add_agl2 = new short[12],
        btl_chr_add_mnd2 = new short[12], btl_chr_add_mdef2 = new short[12];

    /// <summary>Size, place on the grid, row, and turns taken.</summary>
    public short[] btl_chr_size = new short[12], btl_chr_area = new short[12], btl_chr_pos = new short[12], btl_chr_turn = new short[12];

    /// <summary>Prepared skill of each actor.</summary>
    public short[] btl_chr_skill = new short[12];

    /// <summary>Picture, its colours, and its opacity in percent.</summary>
    public short[] btl_chr_img_no = new short[12], btl_chr_col_no = new short[12], btl_chr_img_idx = new short[12], btl_chr_alpha = new short[12];

    /// <summary>Centre on the logical screen.</summary>
    public short[] btl_chr_cen_x = new short[12], btl_chr_cen_y = new short[12];

    /// <summary>Size and lower anchor on the screen.</summary>
    public short[] btl_chr_width = new short[12], btl_chr_height = new short[12], btl_chr_down_x = new short[12], btl_chr_down_y = new short[12];

    /// <summary>Combo: its hits, what the counter shows, the battle's most, and what the counter goes up to; whether the next turn adds to it.</summary>
    public int skl_combo_num, skl_combo_draw_num, skl_combo_draw_num_max, skl_combo_draw_num_sub;
    public bool skl_combo_num_flg;

    /// <summary>Damage rows: target (-1 free), source, kind, steps left to show (-1 shown), steps to wait, place in a row of hits,
    /// steps to show in all, steps shown, and its shelf above the target.</summary>
    public short[][] req_dam_tbl = Rows.Of<short>(4000, 9);

    /// <summary>Amount of each row: below 0 damage, above 0 recovery, 0 only a word.</summary>
    public int[] req_dam_tbl_num = new int[4000];

    /// <summary>Digits of each row from the units on: digit (-1 none), step of its bounce, steps until it bounces.</summary>
    public sbyte[][][] btl_dam_moji = Rows.Of<sbyte>(4000, 6, 3);

    /// <summary>Damage rows used; the last that the stun check looked at.</summary>
    public short dam_req_idx_max, stan_chk_dam_idx = -1;

    /// <summary>Damage rows counted for the present strike, and shown numbers.</summary>
    public int dam_req_num, dam_draw_num;

    /// <summary>Numbers still show.</summary>
    public bool draw_dam_num_chk;

    /// <summary>Damage of the strike, all damage queued by it, and the highest.</summary>
    public int btl_damage_point, all_damage_point, btl_damage_max;

    /// <summary>Place of the next number in a row of hits; last target.</summary>
    public sbyte dam_draw_position, dam_req_idx;

    /// <summary>A skill's hit dealt 2 or more; such a hit is being queued; the last check gave a critical hit.</summary>
    public bool ran_dam_flg, rand_dam_req_flg, atk_critical_flg;

    /// <summary>The strikes of a normal attack, and an extra one by the weapon, with its target.</summary>
    public short nor_atk_num;
    public bool fa_tuika_dam_flg;
    public int extra_strike_target;

    /// <summary>Hits of the extra strike; 1 once damage was computed.</summary>
    public sbyte tuika_dam_num, atk_dam_late;

    /// <summary>Steps of the reaction to a hit.</summary>
    public int dam_ani_time;

    /// <summary>Steps at which the numbers and sounds of the target go on.</summary>
    public sbyte keep_atk_wait, keep_snd_wait, damage_wait;

    /// <summary>A strike is seen in this step; a further one of the same attack.</summary>
    public bool atk_hit_draw_flg, atk_hit_draw_flg2;

    /// <summary>Counter-attacks and pursuits: who strikes back, at whom.</summary>
    public short btl_counter_use_idx = -1, btl_act_chr_idx = -1;

    /// <summary>An enemy that went down is remembered for a pursuit, and which.</summary>
    public bool atk_tuigeki_flg;
    public sbyte keep_tuigeki_idx;

    /// <summary>Percent more for the next drop; a rock was broken by pickaxe; the enemy is eaten.</summary>
    public short rare_percentage_up;
    public bool turuhasi_flg, hoshoku_flg;

    /// <summary>Nobody of the party was hurt.</summary>
    public bool non_dam_flg;

    /// <summary>Skill that began a chain of limit breaks.</summary>
    public int keep_skl_no;

    /// <summary>Results of skills: actor removed, actor with raised damage, locked target.</summary>
    public bool jyogai_flg;
    public short dam_up_tag_idx = -1;
    public sbyte kp_tag_lock_idx = -1;

    /// <summary>Marks of the skill's resolution.</summary>
    public bool half_dam_hit_flg, inferno_flg, skl_death_set_flg;

    /// <summary>Reflected damage, waiting and queued.</summary>
    public int ref_dam_pt;
    public bool dam_ref_flg;

    /// <summary>The traits that work from the start of a battle are being applied.</summary>
    public bool jskl_set_flg;
}
