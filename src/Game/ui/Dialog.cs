namespace Velmoria;

// The one modal message box of the game. Openers write the further lines and, for dimming, dialogFlg
// before they call; the game-phase machine draws the open dialog and closes it.
public sealed partial class GameLib
{
    /// <summary>0 closed; 1 open; 2 open over the field menu, 3 over a shop: both dim what lies above the bottom strip.</summary>
    public int dialogFlg;

    /// <summary>Colour of the third and fourth line: 0 gold, -1 as it is, else white.</summary>
    public int dia_sub_str_col_num;

    /// <summary>The dialog's own step counter.</summary>
    public int diaTim;
}

public sealed partial class gameSystem
{
    /// <summary>Opens the dialog with a text, or draws the open one when the text is "rewrite".</summary>
    public void dialog(GameLib app, string bstr)
    {
        // TODO(build): open the modal box, or draw it for this step.
    }
}
