using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Scripts;

/// <summary>Shelves, pianos and globes look as if they had something to tell; those that a script says nothing of take a line from here.</summary>
public static class Furniture
{
    public const string File = "scripts/furniture.txt";

    public static IEnumerable<string> Names(Source source) => source.Lines(File).Where(l => l.Length > 0 && l[0] is not (' ' or '#')).Select(l => l.Split(' ')[0]);

    /// <summary>How each kind is called in the plans, and how many cells it takes beside each other.</summary>
    public static IEnumerable<(string Name, int Wide)> Kinds(Source source) =>
        ScriptFile.Read(source, File, new Problems()).Select(kind => (kind.Words[0], WidthOf(kind)));

    public static bool IsPicture(Spot piece) => piece.Name is "landscape" or "seascape" or "likeness";

    /// <summary>On a high wall a picture hangs above eye level: whoever speaks to the wall below means it.</summary>
    public static int Deep(Spot piece, bool aboveFloor) => IsPicture(piece) && !aboveFloor ? 2 : 1;

    /// <summary>All cells of a piece, or of a row of them: the plan names the middle one, of an even number the one left of the middle.</summary>
    public static Spot Whole(Spot piece, int wide) => piece with { X = piece.X - (wide - 1) / 2, Width = piece.Width + wide - 1 };

    static int WidthOf(Line kind) => kind.Words is [_, "wide", var cells] ? int.Parse(cells) : 1;

    /// <summary>A "thing" for each piece of a map, as its script would write it. Neighbours get different lines.</summary>
    public static IEnumerable<Line> Of(Source source, int map)
    {
        foreach (var kind in ScriptFile.Read(source, File, new Problems()))
        {
            var (next, remarks) = (map, Remarks(kind.Children).ToList());
            var wide = WidthOf(kind);
            foreach (var piece in MapPlaces.Unnamed(source, map, kind.Words[0]))
            {
                var whole = Whole(piece, wide);
                var deep = Deep(piece, MapPlaces.IsBare(source, map, piece.X, piece.Y + 1));
                yield return kind with { Text = $"thing at {whole.X},{whole.Y} wide {whole.Width} deep {deep}", Children = remarks[next++ % remarks.Count] };
            }
        }
    }

    /// <summary>Each page with the sound above it.</summary>
    static IEnumerable<List<Line>> Remarks(IReadOnlyList<Line> lines)
    {
        for (var i = 0; i < lines.Count; i++)
            if (lines[i].Words[0] != "sound") yield return i > 0 && lines[i - 1].Words[0] == "sound" ? [lines[i - 1], lines[i]] : [lines[i]];
    }
}
