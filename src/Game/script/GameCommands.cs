namespace Velmoria;

// Settings that a message hands to the game: which facility or battle runs next, and how a scripted battle goes.
public sealed partial class GameLib
{
    /// <summary>Key and value of the setting read last.</summary>
    public string get_cmd = "";
    public int get_dat;

    /// <summary>Battlefield of the next scripted battle.</summary>
    public int scr_btl_field;

    /// <summary>Wait conditions of a scripted battle: the last one, -1 for none; their kind, data, actor and label.</summary>
    public short scr_btl_wait_idx = -1;
    public short[] scr_btl_wait = new short[4];
    public int[] scr_btl_wait_dat = new int[4];
    public short[] scr_btl_wait_chr = new short[4];
    public int[] scr_btl_wait_label = new int[4];

    /// <summary>Command icons that stay usable, one bit each.</summary>
    public short btl_act_ring_ico;

    /// <summary>1 locks the tactics; 1 in a lesson; 5 or 6 in the last battle; 1 locks the places in the queue.</summary>
    public short scr_btl_sakusen_lock, btl_tut_flg, btl_last_flg;
    public sbyte que_irekae_lock;

    /// <summary>Skill that the actor must use, -1 for none.</summary>
    public short btl_skl_use_select = -1;

    /// <summary>Actors that cannot fall, that fall once, and that the menu offers, one bit each.</summary>
    public int btl_chr_no_death, btl_chr_one_death, btl_menu_sel_chr;

    /// <summary>Actor whose fall ends the battle, and the target of the next act; -1 for none.</summary>
    public int btl_end_chr = -1;
    public short btl_eve_target = -1;
    public short btl_skl_exe_sel;
    public short btl_toki_end_ok;
}

public sealed partial class gameSystem
{
    // TODO(build): clears all settings of scripted battles
    public void btl_wait_jyoken_reset(GameLib app) { }

    // TODO(build): battle actor of a character code: 210 + party character, 220 + enemy
    public int btl_chr_idx_get(GameLib app, int num) => 0;
}
