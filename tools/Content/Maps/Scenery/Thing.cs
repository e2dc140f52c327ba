using System.Globalization;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Words after a thing's recipe: "width=5 roof=#D95B43".</summary>
public sealed class Traits(IEnumerable<string> words)
{
    readonly Dictionary<string, string> values = words.Select(w => w.Split('=', 2)).Where(w => w.Length == 2).ToDictionary(w => w[0], w => w[1]);

    public string Text(string name, string otherwise) => values.GetValueOrDefault(name, otherwise);
    public int Number(string name, int otherwise) => values.TryGetValue(name, out var v) ? int.Parse(v, CultureInfo.InvariantCulture) : otherwise;
    public float Size(string name, float otherwise) => values.TryGetValue(name, out var v) ? float.Parse(v, CultureInfo.InvariantCulture) : otherwise;
}

/// <summary>
/// Something that stands on a map: a figure (one unit is one cell) and what its cells are. Rows of <paramref name="Cells"/>
/// run from top to bottom; the figure's origin is the middle of the lower edge of the cell marked A or a.
/// </summary>
/// <param name="Cells">
/// o over people, walkable; O over people, solid; # solid; . walkable; _ nothing; A the key's cell, solid; a the key's cell, walkable;
/// b the key's cell, walkable whatever lies below it
/// </param>
/// <param name="Lift">how far the origin lies above the cell's lower edge, in pixels</param>
/// <param name="Shadow">half width of the soft shadow in cells, 0 for none</param>
public sealed record Thing(Figure Figure, string[] Cells, float Lift = 8, float Shadow = 0, float Pitch = 32, float ShadowDepth = 0.32f)
{
    /// <summary>Moves the picture against the key's cell, in cells.</summary>
    public float ShiftX { get; init; }

    /// <summary>The way in which it joins neighbours of its kind to a row: there its picture may end with its cells.</summary>
    public (int X, int Y) Joins { get; init; }

    /// <summary>Pools of light on the ground: place before the origin and radius, in cells. Cells marked . show them.</summary>
    public (float X, float Z, float Radius, string Color)[] Pools { get; init; } = [];

    /// <summary>Light that falls from the upper left and ends in a pool, or in the shape of a window.</summary>
    public Shaft? Shaft { get; init; }

    /// <summary>Width of its dark outline in pixels. What is small and many has none: it would lie on the ground like spilled beads.</summary>
    public float Ink { get; init; } = 1.3f;

    /// <summary>How clearly it is seen; what lies within ice is dim.</summary>
    public float Clear { get; init; } = 1;

    /// <summary>Lit more from the front, so that a wall under its roof is not dark.</summary>
    public bool Facade { get; init; }
}

/// <summary>A shaft of light, in cells from the origin of its thing: where it comes in, where it meets the ground, how wide it is.</summary>
public sealed record Shaft(float FromX, float FromY, float X, float Y, float Wide, string Color, bool Window = false);
