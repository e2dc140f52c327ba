using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>
/// Small things that lie, stand or hang on the maps, one picture each: scripts say "look NAME". The files of this folder have them by
/// the places where one finds them. They lie on sheets of other pictures, three to a form, and nobody needs to know where.
/// </summary>
static partial class Finds
{
    /// <param name="Make">the figure, its feet at the origin, at one of two moments that take turns; what has none is painted</param>
    /// <param name="Scale">pixels of a unit; a person is two units high</param>
    /// <param name="Deep">pixels that it needs before its middle, more than a person's feet do</param>
    public sealed record Find(string Name, Func<int, Figure?> Make, float Scale = 60, int Deep = 0)
    {
        /// <summary>Paints it at one of the two moments into its place.</summary>
        public Action<SKCanvas, int, SKRect>? Paint { get; init; }
    }

    static readonly Find[] all = [.. InVillages, .. OnMountains, .. BySea, .. InGrottoes, .. InTemples, .. AmongRoots, .. InRuins, .. Everywhere];

    /// <summary>Pictures with room for them, and the first form that is free. The last one is 31 on each.</summary>
    static readonly (int Look, int FirstForm)[] rooms = [(255, 14), (253, 17), (254, 19)];

    const int LastForm = 31;

    public static IEnumerable<string> Names => all.Select(find => find.Name);

    /// <summary>
    /// The number of a find for scripts: its picture, from bit 8 on the form, and from bit 16 on the facing with which it is drawn, 1 more
    /// than usual. 0 for another name.
    /// </summary>
    public static int Look(string name)
    {
        var place = Array.FindIndex(all, find => find.Name == name);
        if (place < 0) return 0;
        foreach (var (look, first) in rooms)
        {
            var here = 3 * (LastForm + 1 - first);
            if (place < here) return look | first + place / 3 << 8 | 4 - place % 3 << 16;
            place -= here;
        }
        throw new InvalidOperationException($"there is no room for {name}: give the finds another sheet");
    }

    /// <summary>What lies on the sheet of a picture, by the number that <see cref="Look"/> gives it.</summary>
    public static Dictionary<int, Find> On(int look) => all.Select(find => (Look: Look(find.Name), Find: find)).Where(one => (one.Look & 255) == look).ToDictionary(one => one.Look, one => one.Find);
}
