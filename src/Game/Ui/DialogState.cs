namespace Velmoria;

// Texts of the dialog and the title of the open screen.
public sealed partial class GameLib
{
    /// <summary>Text of the dialog, and a second one below it.</summary>
    public string diaStr = "", diaSubStr = "";

    /// <summary>Further lines of the dialog, in a colour of their own.</summary>
    public string[] dia_sub_str = Rows.Texts(5);

    /// <summary>Title over the open screen.</summary>
    public string menu_title = "";
}
