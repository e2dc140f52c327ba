namespace Velmoria;

// Texts of the dialog and the title of the open screen.
public sealed partial class GameLib
{
    public string[] dia_sub_str = Rows.Texts(5);
    public string diaStr = "";
    public string diaSubStr = "";
    public string menu_title = "";
}
