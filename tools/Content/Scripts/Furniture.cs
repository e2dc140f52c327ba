using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Scripts;

/// <summary>Shelves, pianos and globes look as if they had something to tell; those that a script says nothing of take a line from here.</summary>
public static class Furniture
{
    public const string File = "scripts/furniture.txt";

    public static IEnumerable<string> Names(Source source) => source.Lines(File).Where(l => l.Length > 0 && l[0] is not (' ' or '#')).Select(l => l.Split(' ')[0]);

    public static bool Hangs(Spot piece) => piece.Name is "landscape" or "seascape" or "likeness" or "herbs" or "pans" || IsWindow(piece);

    public static bool IsWindow(Spot piece) => piece.Name.EndsWith("window", StringComparison.Ordinal);

    /// <summary>On a high wall a picture hangs above eye level: whoever speaks to the wall below means it.</summary>
    public static int Deep(bool aboveFloor) => aboveFloor ? 1 : 2;

    /// <summary>A "thing" for each piece of a map, as its script would write it, and the piece itself. Neighbours get different lines.</summary>
    public static IEnumerable<(Line Line, Spot Piece)> Of(Source source, int map)
    {
        foreach (var kind in ScriptFile.Read(source, File, new Problems()))
        {
            var (next, remarks) = (map, Remarks(kind.Children).ToList());
            foreach (var piece in MapPlaces.Unnamed(source, map, kind.Words[0]))
            {
                // A picture hangs as high as its wall; what stands on the ground takes up as much of it as it needs.
                var size = Hangs(piece) ? $" wide {piece.Width} deep {Deep(MapPlaces.IsBare(source, map, piece.X, piece.Y + 1))}" : "";
                yield return (kind with { Text = $"thing at {piece.X},{piece.Y}{size}", Children = remarks[next++ % remarks.Count] }, piece);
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
