namespace Velmoria;

// Moments at which an advertisement may be due. They are counted as ever; with no advertiser nothing is shown.
public sealed partial class GSYS
{
    public enum TypeAds { Save, BattleResult, MapWarp, TitleRet }

    public static void InitAds()
    {
        // TODO(build): stopped
    }

    public static void CreateAds()
    {
        // TODO(build): enable on the first title
    }

    /// <summary>Once a step.</summary>
    public static void UpdateAds()
    {
        // TODO(build): step
    }

    /// <summary>Each answers whether the system record has changed and must be written.</summary>
    public static bool SaveRequestShowAds() => false; // TODO(build): count

    public static bool BattleResultRequestShowAds() => false; // TODO(build): count

    public static bool MapWarpRequestShowAds() => false; // TODO(build): count

    public static void TitleRequestShowAds()
    {
        // TODO(build): count
    }
}

public sealed partial class gameSystem
{
    /// <summary>Non-zero while a full-screen advertisement shows; with 9999 a tap closes it through the end flag.</summary>
    public int adnet1_show_interstitial_flg, adnet2_show_interstitial_flg, show_interstitial_end_flg;

    /// <summary>True while an advertisement covers the game: nothing else may see keys.</summary>
    bool InterstitialShows => (adnet1_show_interstitial_flg | adnet2_show_interstitial_flg) != 0;
}
