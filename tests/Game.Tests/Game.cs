using Velmoria.Content.Building;
using Velmoria.Engine;

namespace Velmoria.Tests;

/// <summary>A booted game, without a window and sound device unless asked for, with a private folder that disappears with it.</summary>
public sealed class Game : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-test-").FullName;
    readonly HeadlessHost? host;

    public Game(int width = 1136, int height = 640, bool japanese = false, Action<string>? prepare = null, string? content = null, string server = "", bool window = false, Action<string, string>? heard = null)
    {
        prepare?.Invoke(folder);
        ResetStatics();
        var clock = new Clock();
        Platform = new Platform
        {
            Clock = clock,
            PrivateFolder = folder + "/",
            ContentFolder = content ?? Content,
            Japanese = japanese,
            DownloadServer = server,
            Width = width,
            Height = height,
            OpeningSound = window ? DeviceOutput.BeginToOpen(new Clock(), new Log(null)) : Task.FromResult<SoundOutput>(new SilentOutput(clock, heard)),
        };
        if (window) Window = new WindowHost(Platform, new GSYS(Platform), "test", width, height);
        else host = new HeadlessHost(Platform, new GSYS(Platform));
        Step();
    }

    /// <summary>The built content, ending in "/".</summary>
    public static string Content { get; } = Folders.BuiltContent + "/";

    public Platform Platform { get; }
    public WindowHost? Window { get; }
    public string Folder => folder;
    public gameSystem System => Wk.game_system!;
    public GameLib App => System.gameLibWork;

    public void Step(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            host?.Step();
            Window?.Step(present: Window.Frames % 15 == 0);
        }
    }

    /// <summary>Steps until it is true; fails after the given number of steps.</summary>
    public void Until(Func<bool> reached, int most)
    {
        for (var i = 0; !reached(); i++)
        {
            Assert.True(i < most, $"not reached in {most} steps, phase {App.gamPha}");
            Step();
        }
    }

    /// <summary>From the start to the title, past the notice of a first start.</summary>
    public void ToTitle()
    {
        Until(() => App.gamPha is gameSystem.GAMPHA_NOTICE or gameSystem.GAMPHA_TITLE, 100);
        if (App.gamPha == gameSystem.GAMPHA_NOTICE)
        {
            Step(91);
            Tap(480, 320);
        }
        Until(() => App.gamPha == gameSystem.GAMPHA_TITLE, 100);
    }

    /// <summary>A new game that begins on a map, without the opening and without random battles; the story can be set before.</summary>
    public void ToField(int map, Action? prepare = null)
    {
        ToTitle();
        System.game_data_init(App);
        App.scr_flg[gameSystem.SF_EVENT] = App.scr_flg[gameSystem.SF_ENC_OFF] = 1;
        prepare?.Invoke();
        App.scr_hensu[gameSystem.SV_MAP_NO] = (short)map;
        App.gamPha = gameSystem.GAMPHA_MAP_CHANGE;
        Step(5);
        Until(() => App.gamPha == gameSystem.GAMPHA_FIELD && App.eveChrCnt > 3, 600);
        Step(30);
        for (var presses = 0; System.Scr_lock_chk(App) || App.scr_msg_wait != 0; presses++)
        {
            Assert.True(presses < 1000, "the scene at the entrance has no end");
            Press(Button.A);
        }
        Step(30);
    }

    /// <summary>Taps a pixel of the map.</summary>
    public void TapMap(int x, int y) => Tap(x - App.scr_x - System.screen_ofx, y - App.scr_y - System.screen_ofy);

    /// <summary>Touches a point of the 960 x 640 picture and lifts again; ends with the step that sees it.</summary>
    public void Tap(float x, float y)
    {
        var scale = Math.Min((float)Platform.Width / System.screen_width, (float)Platform.Height / System.screen_height);
        var px = (Platform.Width - System.screen_width * scale) / 2 + (x + System.screen_ofx) * scale;
        var py = (Platform.Height - System.screen_height * scale) / 2 + (y + System.screen_ofy) * scale;
        Platform.Input.Pointers.Press(0, px, py);
        Step(2);
        Platform.Input.Pointers.Lift(0, px, py);
        Step();
    }

    public void Press(Button button)
    {
        Platform.Input.Press(button);
        Step(2);
        Platform.Input.Release(button);
        Step(2);
    }

    public void Dispose()
    {
        Window?.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>The few statics that the start of the program sets and nothing sets again.</summary>
    static void ResetStatics()
    {
        gameSystem.gameWork = new GameWork();
        Wk.game_system = null;
        Wk.rnd_num = 13;
        GSYS.pause_render_flg = GSYS.pause_draw_cnt = GSYS.focus_pause = GSYS.focus_pause_snd_req = GSYS.next_bgm_fukki = 0;
        GSYS.back_bgm = -1;
    }
}
