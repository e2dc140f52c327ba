namespace Velmoria;

// The controlled leader's step: finish what is running, look at the ground it arrived on, then read the keys.
public sealed partial class GameLib
{
    /// <summary>What the leader stood on when a script started: character and warp, -1 none. Its event stays quiet.</summary>
    public short now_hit_chr_num = -1;
    public short now_hit_worp_idx = -1;

    /// <summary>Last step-on character whose event was tried, -1 none.</summary>
    public int bk_talk_id = -1;

    /// <summary>1: confirm was pressed while the leader was still walking.</summary>
    public sbyte magTrg;

    /// <summary>1 a step was taken; +2 pushed or forced; +4 it arrived; 7 a scripted walk has ended.</summary>
    public int player_walk_end_flg;
    public int player_walk_end_flg_bk;

    /// <summary>Steps in which the ground ahead is not probed after meeting something to step on.</summary>
    public short scr_move_flg;

    /// <summary>1..3: a notice is due that nothing can be carried through here.</summary>
    public sbyte not_worp_dialog_flg;

    /// <summary>A script has just started: note what the leader already stands on.</summary>
    public bool ply_atr_now_eve_set_flg;
    public int ply_atr_now_eve = -1;

    /// <summary>Keeps the asked step size; 2 also while the partner follows.</summary>
    public int move_masu_flg;

    /// <summary>Speed and direction that the partner repeats, 0 none.</summary>
    public int chr_ind_spd;
    public sbyte chr_ind_muki;

    /// <summary>1 or 2: look for a damage floor at the end of this step.</summary>
    public sbyte dmg_yuka_chk;

    /// <summary>Arrivals since the last slippery floor.</summary>
    public int not_srip_cnt;

    /// <summary>Key word to replay in the next acting step, -1 none.</summary>
    public long next_key_trg = -1;

    /// <summary>Non-zero: the leader is held in place.</summary>
    public sbyte play_lock_cnt;
    public int last_sepa_cnt;

    /// <summary>Ask for a quick snapshot at the next free step.</summary>
    public int q_save_flg;
}

public sealed partial class gameSystem
{
    public int gctrl_player_main(GameLib app) =>
        0; // TODO(build): the controlled leader's step
}
