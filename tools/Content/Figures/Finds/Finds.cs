using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>
/// Small things that lie, stand, hang or fly about on the maps: scripts say "look NAME". The files of this folder have them by the places
/// where one finds them. They share the sheets of a few pictures, and nobody needs to know where on them.
/// </summary>
static partial class Finds
{
    /// <param name="Make">the figure, its feet at the origin, at one of two moments that take turns; what has none is painted</param>
    /// <param name="Scale">pixels of a unit; a person is two units high</param>
    /// <param name="Deep">pixels that it needs before its middle, more than a person's feet do</param>
    public sealed record Find(string Name, Func<int, Figure?> Make, float Scale = 60, int Deep = 0)
    {
        /// <summary>Paints it at one of the moments into its place.</summary>
        public Action<SKCanvas, int, SKRect>? Paint { get; init; }

        /// <summary>It has six moments: two facing down, left and up each. To the right it is mirrored. Scenes turn it.</summary>
        public bool HasSides { get; init; }

        /// <summary>Its sides are the same figure, seen from there.</summary>
        public bool TurnsRound { get; init; }

        /// <summary>Where the origin lies in the cell, for what is seen straight from the front; 0 for what stands on the ground.</summary>
        public int FootY { get; init; }

        /// <summary>The number of a picture for it alone: it casts a shadow and walks as people do.</summary>
        public int Walker { get; init; }

        public bool NeedsForm => HasSides || TurnsRound;
    }

    /// <summary>It has no figure of its own.</summary>
    static Find Painted(string name, Action<SKCanvas, int, SKRect> paint) => new(name, _ => null) { Paint = paint };

    static Find Painted(string name, Action<SKCanvas, SKRect> paint) => Painted(name, (canvas, _, place) => paint(canvas, place));

    /// <summary>Something that one sees from higher up than people, with its shadow.</summary>
    static Find Laid(string name, Action<Figure> make, float scale, float pitch, int up) => Painted(name, (canvas, place) =>
    {
        var f = new Figure();
        make(f);
        Lay(canvas, f, place, scale, pitch, up);
    });

    static readonly Find[] all = [.. InVillages, .. InTowns, .. OnMountains, .. BySea, .. InGrottoes, .. InTemples, .. AmongRoots, .. InRuins, .. Everywhere];

    /// <summary>Pictures whose forms from 1 to 31 have room for them.</summary>
    static readonly int[] rooms = [109, 253, 254, 255];

    const int LastForm = 31, Sides = 3;

    /// <summary>All with their numbers: the picture, from bit 8 on its form, and from bit 16 on the facing with which it is drawn, 1 more than usual, unless it has sides.</summary>
    static readonly Dictionary<string, int> numbers = Deal();

    static Dictionary<string, int> Deal()
    {
        var dealt = new Dictionary<string, int>();
        int form = 0, side = Sides;
        foreach (var find in all)
        {
            if (find.Walker > 0)
            {
                dealt.Add(find.Name, find.Walker);
                continue;
            }
            if (find.NeedsForm || side == Sides) (form, side) = (form + 1, 0);
            if (form > LastForm * rooms.Length) throw new InvalidOperationException($"there is no room for {find.Name}: give the finds another picture");
            var number = rooms[(form - 1) / LastForm] | (form - 1) % LastForm + 1 << 8;
            dealt.Add(find.Name, find.NeedsForm ? number : number | 4 - side << 16);
            side = find.NeedsForm ? Sides : side + 1;
        }
        return dealt;
    }

    /// <summary>The number of a picture for scripts, 0 for another name.</summary>
    public static int Look(string name) => numbers.GetValueOrDefault(name);

    public static IEnumerable<string> Numbers => numbers.Select(one => $"{one.Key} {one.Value}");

    /// <summary>Whether it becomes something else when it turns: a scene may do that, but not whoever talks to it.</summary>
    public static bool ChangesByTurning(int look) => all.Any(find => find.HasSides && Look(find.Name) == look);

    /// <summary>The pictures with their sheets, also those that still have room only, and what lies on each by its form and side.</summary>
    public static IEnumerable<(int Picture, (int Form, int Side, Find Find)[] Finds)> Sheets =>
        rooms.Concat(all.Where(find => find.Walker > 0).Select(find => find.Walker)).Select(picture => (picture, (from find in all
            let number = Look(find.Name)
            where (number & 255) == picture
            select (number >> 8 & 255, number >> 16 is > 0 and var facing ? 4 - facing : 0, find)).ToArray()));
}
