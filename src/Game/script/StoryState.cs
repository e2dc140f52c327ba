namespace Velmoria;

// The guarded ways in which texts and people change flags and variables, and the tests on both.
public sealed partial class GameLib
{
    /// <summary>1 lets texts write flags and variables outside the ranges that are theirs.</summary>
    public sbyte scr_unprotect_flg;
}

public sealed partial class gameSystem
{
    // TODO(build): writes a flag that texts may write, with the effects on vehicles
    public void scr_flg_set(GameLib app, int idx, int data) { }

    // TODO(build): writes a variable that texts may write; 9999 lifts the guard
    public void scr_hensu_set(GameLib app, int idx, int data) { }

    // TODO(build): marks a map event as done
    public void flg_eve_sys_set(GameLib app, int eve) { }

    // TODO(build): whether a map event may be marked as done
    public bool flg_eve_sys_set_chk(GameLib app, int eve) => false;

    // TODO(build): stores a random value in a flag (0) or variable (1)
    public void flg_hen_rnd_set(GameLib app, int typ, int ridx, int rmax, int rnot) { }

    // TODO(build): draws the random variable when a range waits
    public void hen_calc_chk(GameLib app, int idx) { }

    // TODO(build): a variable as conditions see it
    public int hensu_chk_data_get(GameLib app, int hensu_no, int num) => 0;

    // TODO(build): compares a variable, code 246 to 251
    public int chk_hensu(GameLib app, int hensu_no, int num, int mode) => 0;

    // TODO(build): compares a flag, code 240 to 245
    public int chk_flg(GameLib app, int flg_no, int num, int mode) => 0;

    // TODO(build): whether holding cnt pieces of an item equals param
    public int chk_data(GameLib app, int chk_code, int param, int cnt) => 0;

    // TODO(build): music, sound effects and the music kept for later
    public void scr_snd_req(GameLib app, int track, int num) { }
}
