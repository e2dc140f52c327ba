namespace Velmoria;

// News, support, store page and the like. On a desktop they answer at once and never hold the game.
public sealed partial class gameSystem
{
    /// <summary>"Ver:" and the version.</summary>
    public string ver_str = "";
    public string pack_name = "";
    public string? sdcard_path;
    public string model_name = "";

    /// <summary>1 while the title shows the news.</summary>
    public int news_flg;

    /// <summary>Steps in which the title ignores keys after the support view was opened.</summary>
    public int otoiawase_wait;

    public void news_window_ctrl()
    {
        // TODO(build): news once per visit of the title
    }

    public void news_window_release()
    {
        // TODO(build): hide the news
    }

    public void otoiawase_req()
    {
        // TODO(build): support contact
    }

    /// <summary>Opens the game's store page and notes that it was seen.</summary>
    public void review_jump_set(GameLib app)
    {
        // TODO(build): store page
    }

    public bool network_act_chk(int mode)
    {
        // TODO(build): network answer
        return false;
    }
}

/// <summary>Answers of the device.</summary>
public static class Binding
{
    public static string ver_str_get() => "1.0.0"; // TODO(build): version of the program
    public static string model_name_get() => "Desktop";
    public static string get_mem_path() => Wk.platform.PrivateFolder;
    public static string get_package_name() => "velmoria";
    public static int extpad_chk() => 0;
    public static int extpad_key_chk() => 0;
}

public sealed partial class GSYS
{
    // TODO(build): the agreement page: licences
    public static void eulaView() { }
}
