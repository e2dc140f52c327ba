using Velmoria.Engine;

namespace Velmoria;

/// <summary>A sound that the game knows by number: its file and its kind.</summary>
public sealed class AudioTable(string name, int flg)
{
    public const int CH_BGM = 0, CH_SE = 1, CH_SE_MAX = 3, CH_ZIN = 4;
    public const int AFLG_NULL = 0, AFLG_SE = 1, AFLG_BGM = 2, AFLG_VOI = 3;

    public string name = name;
    public int flg = flg;
}

public static class GTbl
{
    /// <summary>All sounds: 0 to 8 music, 9 to 12 jingles, 13 to 40 effects, 41 to 139 battle voices.</summary>
    public static AudioTable[] sample_table =
    [
        .. Enumerable.Range(1, 9).Select(i => new AudioTable($"bgm_{i:D2}", AudioTable.AFLG_BGM)),
        .. Enumerable.Range(1, 4).Select(i => new AudioTable($"jin_{i:D2}", AudioTable.AFLG_SE)),
        .. Enumerable.Range(1, 28).Select(i => new AudioTable($"se_{i:D2}", AudioTable.AFLG_SE)),
        .. Enumerable.Range(0, 99).Select(i => new AudioTable($"voi_{i:D3}", AudioTable.AFLG_VOI)),
    ];
}

/// <summary>Music, effects and voices over the three sources of the platform.</summary>
public static class SndDrv
{
    /// <summary>Music that plays or waits, -1 for none; the frame resumes it after a loss of the focus.</summary>
    public static int old_bgm_no = -1;

    /// <summary>Set while the game has lost the focus: no sound starts.</summary>
    public static int pause_flg;

    /// <summary>1 once the driver runs.</summary>
    public static int init_flg;

    public static void snd_init()
    {
        // TODO(build): start the driver
    }

    public static void snd_table_set(AudioTable[] tbl, int record_start, int st, int ed)
    {
        // TODO(build): register sounds
    }

    public static void snd_table_trans()
    {
        // TODO(build): load jingles and effects
    }

    public static void snd_table_release(int mode)
    {
        // TODO(build): unload, or only remember the music
    }

    public static void snd_resume(int bgm_no, int wait)
    {
        // TODO(build): music after a wait
    }

    /// <summary>Once a logic step.</summary>
    public static void snd_drv_ctrl()
    {
        // TODO(build): waiting music
    }

    /// <summary>Stops channel ch (0 music, else effects); ~ch does it even without the focus.</summary>
    public static void se_stop(int ch)
    {
        // TODO(build): stop
    }

    public static void voi_table_set(AudioTable[] tbl, int idx, int num)
    {
        // TODO(build): register voices
    }

    public static void voi_trans()
    {
        // TODO(build): load the registered voices
    }
}
