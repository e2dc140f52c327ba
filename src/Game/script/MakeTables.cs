namespace Velmoria;

// Tables of conditions and actions: who stands on the map, what a touched character starts, which message fits.
public sealed partial class GameLib
{
    /// <summary>People of the last character table, in its order: position of the entry when it holds, else 0.</summary>
    public int[] makFlgIdx = new int[180];
    public short makFlgCnt;

    /// <summary>The same for warps.</summary>
    public int[] makWorpIdx = new int[120];
    public int makWorpCnt;

    /// <summary>Lists of further kinds that no table fills.</summary>
    public int[] makMstIdx = new int[10];
    public int[] makObjIdx = new int[60];
    public int[] makMedalIdx = new int[1];
    public int makMstCnt, makObjCnt;

    /// <summary>Parameters that the last matching entry gave.</summary>
    public int[] makParDat = new int[64];
    public int makParCnt;

    /// <summary>1 when the last evaluation took parameters.</summary>
    public int set_par_flg;

    /// <summary>Which one of an entry's characters was touched, -1 for none.</summary>
    public int chkChrHit = -1;

    /// <summary>Slots that the character table describes.</summary>
    public int eveChrCnt;
}

public sealed partial class gameSystem
{
    // TODO(build): evaluates the table: 0 first match, 1 all characters, 2 next event
    public int scr_action_chk_sub(GameLib app, int start_idx, int base_size, int makFlg, int chk_mode) => -1;

    // TODO(build): creates and removes field characters after the table
    public void char_make_ctrl(GameLib app) { }

    // TODO(build): applies the character table again when a flag or variable changed
    public void mes_chr_make_chk(GameLib app) { }
}
