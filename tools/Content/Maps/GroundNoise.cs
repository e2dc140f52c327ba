using System.Numerics;

namespace Velmoria.Content.Maps;

/// <summary>
/// Chance for painting one tile that still fits its neighbours: every corner of the map has a colour, what lies on an
/// edge depends only on the colours at its two ends, and what lies inside is the tile's own. So any tiles that agree
/// in their corners join without a seam, and no pattern repeats in rows.
/// </summary>
public sealed class GroundNoise(int topLeft, int topRight, int bottomLeft, int bottomRight, int variant = 0)
{
    public const int Size = 60;

    readonly uint inside = Mix(Mix(Mix(Mix((uint)topLeft, (uint)topRight), (uint)bottomLeft), (uint)bottomRight), (uint)variant + 77);

    /// <summary>How far the corner colours lift a point, 0 to 1: patches larger than a tile.</summary>
    public float Swell(float x, float y)
    {
        float u = Ease(x / Size), v = Ease(y / Size);
        return Lerp(Lerp(Lift(topLeft), Lift(topRight), u), Lerp(Lift(bottomLeft), Lift(bottomRight), u), v);
    }

    static float Lift(int color) => color switch { 0 => 0.5f, 1 => 0.12f, _ => 0.88f };

    /// <summary>Smooth noise, 0 to 1, with a number of waves along a tile.</summary>
    public float Value(int layer, int waves, float x, float y)
    {
        float u = Math.Clamp(x / Size, 0, 1) * waves, v = Math.Clamp(y / Size, 0, 1) * waves;
        int i = Math.Min((int)u, waves - 1), j = Math.Min((int)v, waves - 1);
        float s = Ease(u - i), t = Ease(v - j);
        var nodes = Nodes(layer, waves);
        var at = j * (waves + 1) + i;
        return Lerp(Lerp(nodes[at], nodes[at + 1], s), Lerp(nodes[at + waves + 1], nodes[at + waves + 2], s), t);
    }

    /// <summary>PERF: a tile asks for each node some hundred times. Layers have numbers below 512, and one number of waves each.</summary>
    readonly float[]?[] known = new float[]?[512];

    float[] Nodes(int layer, int waves)
    {
        if (known[layer] is { } nodes && nodes.Length == (waves + 1) * (waves + 1)) return nodes;
        nodes = new float[(waves + 1) * (waves + 1)];
        var within = Mix(Mix((uint)layer, (uint)waves), inside);
        for (int j = 0, at = 0; j <= waves; j++)
            for (var i = 0; i <= waves; i++) nodes[at++] = i == 0 || j == 0 || i == waves || j == waves ? Rim(layer, waves, i, j) : Unit(Mix(Mix(within, (uint)i), (uint)j + 50));
        return known[layer] = nodes;
    }

    /// <summary>A node on an edge or corner, which the neighbours have too.</summary>
    float Rim(int layer, int waves, int i, int j)
    {
        var seed = Mix((uint)layer, (uint)waves);
        bool left = i == 0, right = i == waves, top = j == 0, bottom = j == waves;
        if ((left || right) && (top || bottom)) return Unit(Mix(seed, (uint)(top ? left ? topLeft : topRight : left ? bottomLeft : bottomRight) + 11));
        if (top || bottom) return Unit(Mix(Mix(seed, (uint)(top ? topLeft * 9 + topRight : bottomLeft * 9 + bottomRight) + 1000), (uint)i));
        return Unit(Mix(Mix(seed, (uint)(left ? topLeft * 9 + bottomLeft : topRight * 9 + bottomRight) + 2000), (uint)j));
    }

    /// <summary>The tile's own random number, 0 to 1.</summary>
    public float Own(int index) => Unit(Mix(inside, (uint)index + 900));

    /// <summary>A random place inside the tile, off its edges.</summary>
    public Vector2 Place(int index, float margin) =>
        new(margin + Own(index * 2) * (Size - 2 * margin), margin + Own(index * 2 + 1) * (Size - 2 * margin));

    public static uint Mix(uint a, uint b)
    {
        var h = a * 0x9E3779B1u ^ b * 0x85EBCA77u + 0x165667B1u;
        h ^= h >> 15;
        h *= 0x2C1B3C6Du;
        h ^= h >> 12;
        h *= 0x297A2D39u;
        return h ^ h >> 15;
    }

    public static float Unit(uint hash) => (hash >> 8) / 16777216f;

    public static float Ease(float t) => t * t * (3 - 2 * t);

    static float Lerp(float a, float b, float t) => a + (b - a) * t;
}
