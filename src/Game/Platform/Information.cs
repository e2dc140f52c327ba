namespace Velmoria;

// What the two buttons at the top of the title tell: how to report a problem, and whose work the game uses.
public sealed partial class gameSystem
{
    /// <summary>Says where saved games and log lie, for a player who wants to report a problem.</summary>
    public void show_support(GameLib app) => ShowLines(app,
        Say("information.to-report-a-problem"),
        Say("information.and-your-saved-games"),
        Shortened(Path.GetFullPath(mem_path.Length == 0 ? "." : mem_path)));

    /// <summary>Names the libraries and their licences.</summary>
    public void show_licences(GameLib app) => ShowLines(app,
        Say("information.this-game-is-built"),
        "MonoGame (Ms-PL), SkiaSharp (MIT), .NET (MIT)",
        Say("information.their-licences-are-in"));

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

    public static void eulaReset() => Binding.services.ResetConsent();
    public static string eulaVer() => Binding.services.AgreementVersion;
    public static bool eulaCheck() => Binding.services.AgreementIsNew;
    public static void eulaCheckOK() => Binding.services.AcceptAgreement();
}
