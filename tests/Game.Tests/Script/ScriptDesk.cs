using Velmoria.Content.Building;
using Velmoria.Content.Scripts;

namespace Velmoria.Tests.Script;

/// <summary>Writes small scripts as their authors do and runs them in the real game.</summary>
sealed class ScriptDesk : IDisposable
{
    public Game Game { get; } = new();
    public gameSystem System => Game.System;
    public GameLib App => Game.App;

    public void Dispose() => Game.Dispose();

    /// <summary>Assembles plain instructions; mistakes fail the test.</summary>
    public static byte[] Assemble(string source, Assembler? common = null) => Assemble(source, common, out _);

    public static byte[] Assemble(string source, Assembler? common, out Assembler code)
    {
        code = new Assembler((line, text) => Assert.Fail($"line {line?.Number}: {text}"), common);
        var problems = new Problems();
        new Machine(code, (line, text) => Assert.Fail($"line {line?.Number}: {text}")).Run(ScriptFile.Read("test", source.Split('\n'), problems));
        return code.ToBytes();
    }

    public void Load(params byte[][] files)
    {
        var at = 0;
        Array.Clear(App.scr_data);
        foreach (var b in files.SelectMany(f => f)) App.scr_data[at++] = (sbyte)b;
        System.scr_init(App, 0, at);
    }

    /// <summary>Compiles a map's script, with the real common script before it, and loads both.</summary>
    public void LoadMap(string script, bool japanese = false)
    {
        var (common, map) = Compile(script, japanese);
        Load(common, map);
        gameSystem.japan = japanese;
        App.scr_hensu[gameSystem.SV_EVENT_REQ] = 3;
    }

    /// <summary>The common script and a map's one; mistakes fail the test.</summary>
    public static (byte[] Common, byte[] Map) Compile(string script, bool japanese = false)
    {
        var problems = new Problems();
        var source = new Source(Path.GetFullPath(Path.Combine(Game.Content, "..", "..")));
        void Report(Line? line, string text) => Assert.Fail($"{line?.File}:{line?.Number}: {text}");
        var words = new Words(source, problems);
        var commonLines = ScriptFile.Read(source, "scripts/common.script", problems);
        var macros = commonLines.Where(l => l.Words[0] == "macro").ToDictionary(l => l.Words[1]);
        var common = new Assembler(Report);
        new CommonScript(source, words, Report, macros).Compile(commonLines, common, japanese);
        var commonBytes = common.Finish();
        var code = new Assembler(Report, common);
        new MapScript(source, words, Report, macros).Compile(ScriptFile.Read("map.script", script.Split('\n'), problems), code, japanese);
        Assert.Empty(problems.Lines);
        return (commonBytes, code.Finish());
    }

    /// <summary>Script steps as the field makes them, with the page drawn after each.</summary>
    public void Step(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            App.sysTim++;
            if (App.not_flip_cnt > 0) App.not_flip_cnt--;
            System.scr_go(App, 0);
            if ((App.cptDrw & 0x400) == 0) continue;
            System.scr_msg_code_set(App);
            System.scr_msg_draw(App);
            System.scr_name_draw(App);
        }
    }

    /// <summary>Lets the page type out, then confirms once, after a moment to read a question.</summary>
    public void Confirm()
    {
        for (var i = 0; i < 400 && !(App.scr_msg_wait is 1 or 2 && App.scr_msg_put_cnt >= App.scr_msg_cnt_max && App.scr_msg_draw_chk == 0); i++) Step();
        Step(16);
        App.joyTrg = App.joyCnt = 0x400;
        Step();
        App.joyTrg = App.joyCnt = 0;
        Step(2);
    }

    public string Page => string.Join("/", App.a_msg.Select(l => l.ToString()).Where(l => l.Length > 0));

    public void Touch(int slot)
    {
        Assert.True(System.Scr_event_go_chk_sub(App, slot, 0), $"nothing starts at {slot}");
        Step(3);
    }
}
