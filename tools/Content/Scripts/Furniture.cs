using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Scripts;

/// <summary>Shelves, pianos and globes look as if they had something to tell; those that a script says nothing of take a line from here.</summary>
public static class Furniture
{
    public const string File = "scripts/furniture.txt";

    public static IEnumerable<string> Names(Source source) => source.Lines(File).Where(l => l.Length > 0 && l[0] is not (' ' or '#')).Select(l => l.Split(' ')[0]);

    /// <summary>A "thing" for each piece of a map, as its script would write it. Neighbours get different lines.</summary>
    public static IEnumerable<Line> Of(Source source, int map)
    {
        foreach (var kind in ScriptFile.Read(source, File, new Problems()))
        {
            var (next, remarks) = (map, Remarks(kind.Children).ToList());
            var wide = kind.Words is [_, "wide", var cells] ? int.Parse(cells) : 1;
            foreach (var piece in MapPlaces.Unnamed(source, map, kind.Words[0]))
                yield return kind with { Text = $"thing at {piece.X},{piece.Y} wide {piece.Width + wide - 1}", Children = remarks[next++ % remarks.Count] };
        }
    }

    /// <summary>Each page with the sound above it.</summary>
    static IEnumerable<List<Line>> Remarks(IReadOnlyList<Line> lines)
    {
        for (var i = 0; i < lines.Count; i++)
            if (lines[i].Words[0] != "sound") yield return i > 0 && lines[i - 1].Words[0] == "sound" ? [lines[i - 1], lines[i]] : [lines[i]];
    }
}
