namespace Velmoria;

// The state of the running battle that menus and overlays look at.
public sealed partial class GameLib
{
    /// <summary>States to go back to when a battle menu is cancelled.</summary>
    public int ret_btl_pha_idx;

    /// <summary>A victory was decided; the result screen shows.</summary>
    public bool btl_end_flg, btl_result_flg;

    /// <summary>A chain of limit breaks runs.</summary>
    public bool bcombo_ply_flg;

    /// <summary>Party actors.</summary>
    public short btl_ply_max;

    /// <summary>Steps until the party's panels have slid in.</summary>
    public short command_ini_wait_time;

    /// <summary>Steps for which changed parameters still show.</summary>
    public sbyte draw_stat_str_chg_tim;

    /// <summary>Kind of the command being carried out: CommandAttack, CommandMagic and so on; 0 before the first.</summary>
    public int btl_com_dat;

    /// <summary>Skill being carried out.</summary>
    public int skillIdxSta;

    /// <summary>The area under the target cursor, and whether its targets are shown.</summary>
    public sbyte area_check;
    public bool tag_set_flg;

    /// <summary>Not 0: the party's panels are drawn again.</summary>
    public sbyte ply_stat_draw_flg;

    /// <summary>Changes of agility, strength, defence and mind per actor; one rank is 25.</summary>
    public short[] btl_chr_add_agl = new short[12], btl_chr_add_str = new short[12], btl_chr_add_def = new short[12], btl_chr_add_mnd = new short[12];
}
