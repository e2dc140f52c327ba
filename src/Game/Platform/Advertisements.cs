namespace Velmoria;

// Moments at which an advertisement may be due: every n-th save, battle, warp or return to the title. The counts stand in
// the last bytes of the system record. Online an advertising network's is shown, else one of the house. While one covers the game
// no screen sees keys and no map is loaded. Without an advertiser nothing is shown, and the game never waits.
public sealed partial class GSYS
{
    public enum TypeAds { Save, BattleResult, MapWarp, TitleRet }

    public enum PhaseAds { Stop, Active, Create, RequestShow, WaitShow }

    public enum ErrorAds { None, Create, AdUpdate, Adload, Show }

    /// <summary>One kind of moment: where it is counted, and how many make one due, early and late in the story.</summary>
    public sealed record AdsData(TypeAds Type, int SaveIdx, int CntOnline, int CntOffline, int CntOnline2, int CntOffline2)
    {
        /// <summary>The network's advertisement for this moment; null without one.</summary>
        public IAdvertisement? Interstialad;
    }

    public static readonly AdsData[] m_NetworkAdDataTbl =
    [
        new(TypeAds.Save, 252, 1, 1, 1, 1),
        new(TypeAds.BattleResult, 253, 5, 5, 3, 3),
        new(TypeAds.MapWarp, 254, 10, 10, 6, 6),
        new(TypeAds.TitleRet, 255, 1, 1, 1, 1),
    ];

    /// <summary>From this step of the story on, the later counts hold.</summary>
    const int LateStory = 156;

    public static PhaseAds m_PhaseAds;

    /// <summary>What went wrong last. The game goes on as if there had been no advertisement.</summary>
    public static ErrorAds m_ErrorAds;
    static TypeAds m_TypeAds;
    static bool m_IsEnableAds, m_IsCreateAds, m_IsShowingAds, m_IsOnlineAds;
    static IAdvertisement? houseAd;

    public static void InitAds()
    {
        m_PhaseAds = PhaseAds.Stop;
        m_IsEnableAds = m_IsCreateAds = m_IsShowingAds = m_IsOnlineAds = false;
    }

    /// <summary>Begins to count; the first title of a run does it.</summary>
    public static void CreateAds()
    {
        if (m_IsCreateAds) return;
        m_PhaseAds = PhaseAds.Create;
        m_IsEnableAds = m_IsCreateAds = true;
    }

    /// <summary>Once a step.</summary>
    public static void UpdateAds()
    {
        if (!m_IsEnableAds) return;
        switch (m_PhaseAds)
        {
            case PhaseAds.Create:
                MakeAds();
                Try(ErrorAds.AdUpdate, static () => houseAd?.Update());
                m_PhaseAds = PhaseAds.Active;
                break;
            case PhaseAds.RequestShow:
                Try(ErrorAds.Show, ShowAd);
                m_IsShowingAds = true;
                m_PhaseAds = PhaseAds.WaitShow;
                break;
            // The network's stops the program itself for as long as it shows.
            case PhaseAds.WaitShow when m_IsOnlineAds || !HouseAdShows():
                m_IsShowingAds = false;
                m_PhaseAds = PhaseAds.Active;
                break;
        }
        if (Wk.game_system is not { } game) return;
        game.adnet1_show_interstitial_flg = m_IsShowingAds && m_IsOnlineAds ? 1 : 0;
        game.adnet2_show_interstitial_flg = m_IsShowingAds && !m_IsOnlineAds && HouseAdShows() ? 1 : 0;
    }

    static void MakeAds()
    {
        foreach (var moment in m_NetworkAdDataTbl)
        {
            moment.Interstialad = null;
            Try(ErrorAds.Create, () => moment.Interstialad = Binding.services.MakeInterstitial(moment.Type));
        }
        houseAd = null;
        Try(ErrorAds.Create, static () => houseAd = Binding.services.MakeHouseAdvertisement());
    }

    static void ShowAd()
    {
        if (!m_IsOnlineAds && !HouseAdShows()) houseAd?.Show();
        else if (m_IsOnlineAds && IsAdloadNetwork(m_TypeAds)) m_NetworkAdDataTbl[(int)m_TypeAds].Interstialad!.Show();
    }

    static bool HouseAdShows()
    {
        var shows = false;
        Try(ErrorAds.Show, () => shows = houseAd is { Shows: true });
        return shows;
    }

    static bool IsAdloadNetwork(TypeAds type)
    {
        var loaded = false;
        Try(ErrorAds.Adload, () => loaded = m_NetworkAdDataTbl[(int)type].Interstialad is { Loaded: true });
        return loaded;
    }

    /// <summary>Advertisers are others' code: whatever goes wrong there must not end the game.</summary>
    static void Try(ErrorAds problem, Action act)
    {
        try
        {
            act();
        }
        catch (Exception e)
        {
            m_ErrorAds = problem;
            Wk.platform.Log.Once($"advertisement: {problem}: {e.Message}");
        }
    }

    // Each answers whether the moment was counted: the system record must then be written.

    public static bool SaveRequestShowAds() => RequestShowAds(TypeAds.Save);

    public static bool BattleResultRequestShowAds() => RequestShowAds(TypeAds.BattleResult);

    public static bool MapWarpRequestShowAds() => RequestShowAds(TypeAds.MapWarp);

    public static void TitleRequestShowAds() => RequestShowAds(TypeAds.TitleRet);

    public static bool RequestShowAds(TypeAds type)
    {
        if (!m_IsEnableAds) return false;
        var online = Binding.netWorkCheck() && IsAdloadNetwork(type);
        if (IsShowAds(type, online)) (m_TypeAds, m_IsOnlineAds, m_PhaseAds) = (type, online, PhaseAds.RequestShow);
        return true;
    }

    /// <summary>Counts the moment and says whether an advertisement is due.</summary>
    static bool IsShowAds(TypeAds type, bool isOnline)
    {
        var app = Wk.game_system!.gameLibWork;
        var data = m_NetworkAdDataTbl[(int)type];
        var late = app.scr_hensu[gameSystem.SV_STORY_STEP] >= LateStory;
        var interval = (isOnline, late) switch
        {
            (true, false) => data.CntOnline,
            (true, true) => data.CntOnline2,
            (false, false) => data.CntOffline,
            _ => data.CntOffline2,
        };
        if (interval <= 0 || ++app.sys_save[data.SaveIdx] < interval) return false;
        app.sys_save[data.SaveIdx] = 0;
        return true;
    }
}

public sealed partial class gameSystem
{
    /// <summary>Non-zero while a full-screen advertisement shows; with 9999 a tap closes it through the end flag.</summary>
    public int adnet1_show_interstitial_flg, adnet2_show_interstitial_flg, show_interstitial_end_flg;

    /// <summary>True while an advertisement covers the game: nothing else may see keys.</summary>
    internal bool InterstitialShows => (adnet1_show_interstitial_flg | adnet2_show_interstitial_flg) != 0;
}
