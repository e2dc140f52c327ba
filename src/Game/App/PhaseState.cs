namespace Velmoria;

// The game phase and the clocks that every screen shares. What belongs to one screen is declared beside its rules.
public sealed partial class GameLib
{
    /// <summary>The running phase, one of GAMPHA_. Any screen may write it; the next step runs the new one.</summary>
    public int gamPha;

    /// <summary>Step within the phase of the start: 0, 20, 3, 1, 2.</summary>
    public int gamMod;

    /// <summary>Phase to go back to from a view over the field or the title.</summary>
    public int bk_gamPha;

    /// <summary>Logic steps so far, 30 a second. Stands still while a dialog is open or resources are loaded.</summary>
    public int sysTim;

    /// <summary>Slow clocks of animations, 0 to 2: they advance every 2 and every 4 steps. While resources are loaded,
    /// curTim counts the steps of that instead.</summary>
    public int curTim, curTim2;

    /// <summary>1 once the first step has drawn the splash.</summary>
    public int init_flg;

    /// <summary>1 once this record has its first values; nothing is drawn before.</summary>
    public int _init_flg;

    /// <summary>1 while a phase runs: it is not entered a second time.</summary>
    public int paint_sub_flg;

    /// <summary>What is being loaded in stages: 0 nothing, 1 the start, 2 a map; and the place in its list of stages.</summary>
    public int get_res_mode, get_res_mode_idx;

    /// <summary>1 once the sheets that always stay are loaded.</summary>
    public int datIni;

    /// <summary>1 while the settings are read at the start.</summary>
    public int gage_disp_flg;

    /// <summary>1: the system sheets made room for a battle and must be loaded again.</summary>
    public int map_op_del_flg;

    /// <summary>1: the next warp loads its map anew, even the one that is open.</summary>
    public int map_reload_flg;

    /// <summary>1: characters have no shadows of their own models.</summary>
    public int shadow_use_flg;

    /// <summary>Pace of the scene that runs: 90 talk, 80 battle, 55 the way back. Kept for tools; nothing depends on it.</summary>
    public int sync_time;

    /// <summary>The system record was missing at the start; the notice of a first start is still to be shown.</summary>
    public bool gamIniFlg, gamIniFlg2;

    /// <summary>1 when a game was loaded during the step.</summary>
    public byte game_load_flg;

    /// <summary>Save file that a quick save belongs to, -1 none.</summary>
    public int game_q_save_data;

    /// <summary>1: the store page was offered.</summary>
    public int review_flg;

    /// <summary>1: the running reload keeps lasting conditions of the place.</summary>
    public int niku_reset_cancel_flg;

    // Without a use in the game; declared because tools read and write the state by name.
    public int gamPhaMem, errNum, scrn_width, scrn_height, cut_cancel_flg, intFlg, _intEve, enco_chk_flg, alt_flg;
}
