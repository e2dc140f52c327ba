using Velmoria.Engine;

namespace Velmoria.Tests;

/// <summary>A booted game without a window, with a private folder that disappears with it.</summary>
public sealed class Game : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-test-").FullName;
    readonly HeadlessHost host;

    public Game(int width = 1136, int height = 640, bool japanese = false, Action<string>? prepare = null)
    {
        prepare?.Invoke(folder);
        ResetStatics();
        Platform = new Platform
        {
            PrivateFolder = folder + "/",
            ContentFolder = Content,
            Japanese = japanese,
            Width = width,
            Height = height,
        };
        host = new HeadlessHost(Platform, new GSYS(Platform));
        host.Step();
    }

    /// <summary>The built content, ending in "/".</summary>
    public static string Content { get; } = FindContent();

    public Platform Platform { get; }
    public string Folder => folder;
    public gameSystem System => Wk.game_system!;
    public GameLib App => System.gameLibWork;

    public void Step(int count = 1)
    {
        for (var i = 0; i < count; i++) host.Step();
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

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>The few statics that the start of the program sets and nothing sets again.</summary>
    static void ResetStatics()
    {
        gameSystem.gameWork = new GameWork();
        Wk.game_system = null;
        Wk.rnd_num = 13;
        GSYS.pause_render_flg = GSYS.pause_draw_cnt = GSYS.focus_pause = GSYS.focus_pause_snd_req = GSYS.next_bgm_fukki = 0;
        GSYS.back_bgm = -1;
    }

    static string FindContent()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (at != null && !File.Exists(Path.Combine(at.FullName, "Velmoria.slnx"))) at = at.Parent;
        return Path.Combine(at!.FullName, "artifacts", "content") + "/";
    }
}
