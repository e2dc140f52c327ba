namespace Velmoria;

/// <summary>
/// What a phone offers beside the game: news, support, store, agreement, films, advertisements. Here there is none of it, which is
/// answered at once. A build for a device that has them sets its own in <see cref="Binding.services"/>.
/// </summary>
public interface IOutsideServices
{
    /// <summary>Shows or hides the news at a point of the window.</summary>
    void ShowNews(bool visible, int x, int y)
    {
    }

    /// <summary>Begins a mail to those who help with this product.</summary>
    void OpenSupport(string product)
    {
    }

    /// <summary>Opens an address with whatever the device has for its kind.</summary>
    void OpenAddress(string address)
    {
    }

    /// <summary>Shows the agreement, and asks for the consent.</summary>
    void ShowAgreement()
    {
    }

    /// <summary>Asks whether to take the consent back.</summary>
    void ResetConsent()
    {
    }

    /// <summary>Version of the agreement; empty without one.</summary>
    string AgreementVersion => "";

    /// <summary>True while the player has yet to accept a newer agreement.</summary>
    bool AgreementIsNew => false;

    void AcceptAgreement()
    {
    }

    /// <summary>Plays a film over the whole screen until it ends or is touched.</summary>
    void PlayFilm(string name)
    {
    }

    /// <summary>The advertisement that a network has for this moment.</summary>
    IAdvertisement? MakeInterstitial(GSYS.TypeAds moment) => null;

    /// <summary>The one that is shown when the network has none.</summary>
    IAdvertisement? MakeHouseAdvertisement() => null;
}

/// <summary>A picture or film that covers the game until the player closes it.</summary>
public interface IAdvertisement
{
    /// <summary>Fetches what will be shown.</summary>
    void Update()
    {
    }

    bool Loaded { get; }

    void Show();

    /// <summary>True while it covers the game.</summary>
    bool Shows { get; }
}

/// <summary>Answers of the device.</summary>
public static class Binding
{
    sealed class NoServices : IOutsideServices;

    public static IOutsideServices services = new NoServices();

    /// <summary>True while the news are shown.</summary>
    public static bool IsAdOpen;

    /// <summary>The version in one number: 105 is 1.0.5.</summary>
    public const int VersionCode = 100;

    public static string ver_str_get() => ver_str_get(VersionCode);

    public static string ver_str_get(int code) => $"{code / 100}.{code % 100 / 10}.{code % 10}";

    /// <summary>When this program was built.</summary>
    public static string build_str_get() => File.GetLastWriteTimeUtc(Environment.GetCommandLineArgs()[0]).ToString("yyyy-MM-dd HH:mm");

    public static string model_name_get() => "Desktop";

    public static string get_mem_path() => Wk.platform.PrivateFolder;

    public static string get_package_name() => "velmoria";

    public static bool netWorkCheck() => true;

    /// <summary>How the names of the device's own gamepad buttons begin; null where the window tells of gamepads.</summary>
    public static string? GetPlatformPrefix() => null;

    // There is no other controller than the gamepad.
    public static int extpad_chk() => 0;
    public static int extpad_key_chk() => 0;

    /// <summary>Shows the news, or hides them when they are shown.</summary>
    public static void news_req(int x, int y)
    {
        const int height = 74;
        IsAdOpen = !IsAdOpen;
        services.ShowNews(IsAdOpen, x, y - height);
    }

    public static void news_release()
    {
        IsAdOpen = false;
        services.ShowNews(false, 0, 0);
    }

    public static void otoiawase_req(string appId) => services.OpenSupport(appId);
}

// News, support mail and store page, as the screens ask for them.
public sealed partial class gameSystem
{
    /// <summary>"Ver:" and the version.</summary>
    public string ver_str = "";
    public string pack_name = Binding.get_package_name();
    public string? sdcard_path;
    public string model_name = "";

    /// <summary>1 while the title shows the news.</summary>
    public int news_flg;

    /// <summary>Steps in which the title ignores keys after the support view was opened.</summary>
    public int otoiawase_wait;

    /// <summary>The last answer of the network check.</summary>
    public int network_act;

    /// <summary>Shows the news once for each visit of the title.</summary>
    public void news_window_ctrl()
    {
        if (news_flg != 0) return;
        news_flg = 1;
        Binding.news_req((int)(view_x + 4), Wk.platform.Height - 100);
    }

    public void news_window_release()
    {
        if (news_flg == 0) return;
        news_flg = 0;
        Binding.news_release();
    }

    /// <summary>Tells how to report a problem.</summary>
    public void otoiawase_req()
    {
        Binding.otoiawase_req(pack_name);
        show_support(gameLibWork);
    }

    /// <summary>Opens the game's store page and notes that it was seen.</summary>
    public void review_jump_set(GameLib app)
    {
        Binding.services.OpenAddress("market://details?id=" + pack_name);
        app.review_flg = 0;
        back_draw_cnt = 3;
        if (app.title_jump == 0) app.scr_flg[SF_REVIEW_DONE] = 1;
        app.sys_save[SYS_STORE_SEEN] = 1;
        setRecord(app, 0, app.sys_save, SettingsSize);
        const int reviewFacility = 9;
        if (app.title_jump != 0 || app.scr_hensu[SV_FACILITY_KIND] != reviewFacility) return;
        app.scr_hensu[SV_FACILITY_PHASE] = 1;
        app.scr_hensu[SV_FACILITY_KIND] = 0;
    }

    /// <summary>Plays a film over the whole screen. Music begins again after it.</summary>
    public void play_movie(string fname)
    {
        Wk.mv_req_flg = 1;
        Binding.services.PlayFilm(fname);
    }

    /// <summary>True when the network can be reached; mode 0 looks anew.</summary>
    public bool network_act_chk(int mode)
    {
        if (mode == 0) network_act = Binding.netWorkCheck() ? 1 : 0;
        return network_act != 0;
    }
}
