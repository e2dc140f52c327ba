namespace Velmoria;

// The field menu: its opening and closing, the grid of entries, and the stack of screens behind them.
// The field opens it by setting mnuFlg; every screen may write its own bit there.
public sealed partial class GameLib
{
    /// <summary>State bits of the field menu, 0 closed. The same values ask the overlays to draw.</summary>
    public int mnuFlg;

    /// <summary>Below 0 while the menu opens, above 0 while it closes, in steps.</summary>
    public sbyte menu_act_time;

    /// <summary>Position in the main grid, 0 to 11.</summary>
    public int selMnu;

    /// <summary>1 while the menu asks for a party member.</summary>
    public sbyte show_chr_sel;

    /// <summary>The party slot chosen there.</summary>
    public sbyte show_chr;

    public sbyte show_stat_sel;

    /// <summary>Party members when the menu opened.</summary>
    public sbyte player_max;

    /// <summary>1 when the save screen was opened straight from the field.</summary>
    public sbyte scut_save_flg;
}

public sealed partial class gameSystem
{
    /// <summary>Set by a screen to go one step back.</summary>
    public int menu_ret_req_flg;

    /// <summary>One step of the field menu.</summary>
    public void menu_ctrl(GameLib app)
    {
        // TODO(build): animate, choose an entry, run the top screen or a target panel.
        app.cptDrw |= app.mnuFlg;
    }
}
