using System.Globalization;
using Velmoria.Content.Building;
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// Writes down what a player hears, between the pages that are read meanwhile: somebody can then read the two side by side.
/// </summary>
sealed class Heard(string file, Clock clock)
{
    readonly Dictionary<string, string> names = Names(new Source(Folders.Repository));
    string page = "", told = "";
    int map = -1;
    bool fighting;

    /// <summary>A listener for the file that VELMORIA_HEARD names, if any.</summary>
    public static Heard? Wanted(Clock clock) => Environment.GetEnvironmentVariable("VELMORIA_HEARD") is { Length: > 0 } file ? new Heard(file, clock) : null;

    public void Tell(string what, string clip)
    {
        var name = names.GetValueOrDefault(clip, "");
        Write($"        {(clip.StartsWith("jin_", StringComparison.Ordinal) && what == "sound" ? "jingle" : what),-8}{clip} {name}");
    }

    /// <summary>Once a step: a new place, a battle, a page.</summary>
    public void Look(Fields fields)
    {
        var phase = fields.Number("gamPha");
        if (phase == GAMPHA_BTL != fighting) Write((fighting = !fighting) ? $"    battle {fields.Number($"scr_hensu[{SV_EVENT_ARG}]")} begins" : "    the battle is over");
        if (phase == GAMPHA_FIELD && fields.Number($"scr_hensu[{SV_MAP_NO}]") is var here && here != map) Write($"map {map = here}");
        var text = string.Join(' ', Enumerable.Range(0, 4).Select(i => fields.Read($"now_scr_msg[{i}]").Trim()).Where(l => l.Length > 0));
        // A page is told as soon as it has been written; the name above it is drawn first, and once.
        if (text.Length > 0 && text == page && !told.EndsWith(text, StringComparison.Ordinal)) Write($"    {told = text}");
        page = text;
    }

    void Write(string line) => File.AppendAllText(file, string.Create(CultureInfo.InvariantCulture, $"{clock.Seconds,8:0.0} {line.TrimEnd()}\n"));

    /// <summary>What music and sounds are called where they are written.</summary>
    static Dictionary<string, string> Names(Source source)
    {
        var names = new Dictionary<string, string>();
        foreach (var music in source.Find("sound", "*.music"))
            names[Path.GetFileNameWithoutExtension(music)] = source.Lines(music).First(l => l.StartsWith("title ", StringComparison.Ordinal))[6..].Split('#')[0].Trim();
        foreach (var line in source.Lines("sound/effects.sounds"))
            if (line.Split('#') is [var sound, var use] && sound.Split(' ') is ["sound", var name, ..]) names[name] = use.Trim();
        foreach (var line in source.Lines("sound/battle.voices"))
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is ["speaker", var who, .. var words] && Array.IndexOf(words, "from") is > 0 and var from)
                foreach (var (call, i) in words[(from + 2)..].Select((call, i) => (call, i)))
                    names[$"voi_{int.Parse(words[from + 1], CultureInfo.InvariantCulture) + i:000}"] = $"{who} {call}";
        return names;
    }
}
