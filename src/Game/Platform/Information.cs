namespace Velmoria;

// What the two buttons at the top of the title tell: how to report a problem, and whose work the game uses.
public sealed partial class gameSystem
{
    /// <summary>Says where saved games and log lie, for a player who wants to report a problem.</summary>
    public void show_support(GameLib app) => ShowLines(app,
        japan ? "不具合のご報告には、下のフォルダの log.txt と" : "To report a problem, add log.txt",
        japan ? "セーブデータを添えてください。" : "and your saved games from this folder:",
        Shortened(Path.GetFullPath(mem_path.Length == 0 ? "." : mem_path)));

    /// <summary>Names the libraries and their licences.</summary>
    public void show_licences(GameLib app) => ShowLines(app,
        japan ? "このゲームは次のソフトウェアを使用しています。" : "This game is built with",
        "MonoGame (Ms-PL), SkiaSharp (MIT), .NET (MIT)",
        japan ? "ライセンス全文：LICENCES.md" : "Their licences are in LICENCES.md.");

    void ShowLines(GameLib app, string first, string second, string third)
    {
        app.diaSubStr = second;
        app.dia_sub_str[0] = third;
        app.dia_sub_str_col_num = 1;
        dialog(app, first);
        app.diaCalm = true;
    }

    /// <summary>A long path loses its middle, so that its beginning and its end stay readable.</summary>
    static string Shortened(string path)
    {
        const int longest = 54;
        return path.Length <= longest ? path : $"{path[..(longest / 2 - 2)]}...{path[^(longest / 2 - 1)..]}";
    }
}

public sealed partial class GSYS
{
    /// <summary>The button "Agreement &amp; Consent" of the title.</summary>
    public static void eulaView()
    {
        Binding.services.ShowAgreement();
        if (Wk.game_system is { } game) game.show_licences(game.gameLibWork);
    }
}
