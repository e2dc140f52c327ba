using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>
/// What decides the look of a ground tile: the ground and the colour at each corner (top left, top right, bottom left,
/// bottom right); for cut grounds the sides (1 top, 2 right, 4 bottom, 8 left) and corners (16 top right, then clockwise) with an edge.
/// </summary>
public readonly record struct GroundLook(int A, int B, int C, int D, int ColorA, int ColorB, int ColorC, int ColorD, int Variant = 0, int Phase = 0, int Edges = 0, bool Shaded = false)
{
    public bool IsPure => A == B && B == C && C == D;
}

/// <summary>Paints ground tiles. Soft grounds flow into each other at the corners; cut ones (reach 1) fill their cell, with an edge as wide as their wobble. Paints tiles in which up to four grounds meet in curved, slightly rough borders.</summary>
public sealed class GroundPainter(IEnumerable<Ground> all)
{
    readonly Ground[] grounds = [.. all];

    const int Size = GroundNoise.Size, Samples = 3;

    public unsafe SKBitmap Paint(GroundLook look)
    {
        var bitmap = Sheets.Png.Blank(Size, Size);
        var noise = new GroundNoise(look.ColorA, look.ColorB, look.ColorC, look.ColorD, look.Variant);
        var present = new[] { look.A, look.B, look.C, look.D }.Distinct().OrderBy(i => grounds[i].Rank).ThenBy(i => i).ToArray();
        var pixels = (byte*)bitmap.GetPixels();
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
            {
                Vector3 sample(int i, int j) => Color(look, noise, present, x + (i + 0.5f) / Samples, y + (j + 0.5f) / Samples);
                // PERF: between four like corners of a pixel nothing else is found.
                Vector3 a = sample(0, 0), b = sample(Samples - 1, 0), c = sample(0, Samples - 1), d = sample(Samples - 1, Samples - 1), sum = a + b + c + d;
                if (Alike(a, d) && Alike(b, c) && Alike(a, b)) sum *= Samples * Samples / 4f;
                else
                    for (var j = 0; j < Samples; j++)
                        for (var i = 0; i < Samples; i++)
                            if (i % (Samples - 1) != 0 || j % (Samples - 1) != 0) sum += sample(i, j);
                // A wall to the north throws a soft shade on the ground.
                if (look.Shaded) sum *= 1 - ShadeAt(y + 0.5f);
                var color = Vector3.Clamp(sum / (Samples * Samples), Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);
                var to = pixels + y * bitmap.RowBytes + x * 4;
                (to[0], to[1], to[2], to[3]) = ((byte)color.X, (byte)color.Y, (byte)color.Z, 255);
            }
        return bitmap;
    }

    static bool Alike(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 0.0006f;

    /// <summary>How much a wall darkens the ground some pixels below its foot.</summary>
    internal static float ShadeAt(float y) => 0.34f * MathF.Pow(Math.Clamp(1 - y / 22f, 0, 1), 1.5f);

    /// <summary>The same shade as a piece of its own, to lie over any ground.</summary>
    public static SKBitmap WallShade()
    {
        var picture = Sheets.Png.Blank(Size, Size);
        using var canvas = new SKCanvas(picture);
        for (var y = 0; y < 22; y++)
        {
            using var paint = new SKPaint { Color = new SKColor(0, 0, 0, (byte)(255 * ShadeAt(y + 0.5f))) };
            canvas.DrawRect(0, y, Size, 1, paint);
        }
        return picture;
    }

    Vector3 Color(GroundLook look, GroundNoise noise, int[] present, float x, float y)
    {
        var lowest = grounds[present[0]];
        var highest = grounds[present[^1]];
        // Where water meets paving and grass in one cell, its kerb ends with the water.
        if (look.Edges != 0 && highest.Wobble > 0 && EdgeDistance(look.Edges, x, y) is var edge && edge < highest.Wobble
            && (present.Length == 1 || highest.Paint == "water" && Depth(look, noise, present.AsSpan(present.Length - 1), highest, x, y, out _) > 0))
            return highest.Reach >= 1 || edge < highest.Wobble - 1.6f ? highest.Colors[^1] : highest.Colors[^1] * 0.7f;
        if (present.Length == 1 && highest is { Class: Pit or MapComposer.Solid, Paint: "plain" } && (look.Edges & 1) != 0 && y < FarWall) return Chasm(highest, x, y);
        var color = GroundPaints.Color(lowest, noise, x, y, look.Phase);
        for (var k = 1; k < present.Length; k++)
        {
            var ground = grounds[present[k]];
            // What differs only by what lies on it has no edge.
            if (IsLike(ground, grounds[present[k - 1]])) continue;
            var depth = Depth(look, noise, present.AsSpan(k), ground, x, y, out var north);
            if (k + 1 < present.Length) depth = DrawnIn(look, noise, present.AsSpan(k), depth, x, y);
            if (depth <= -7) continue;
            if (ground.Paint == "water" && grounds[present[k - 1]].Paint == "water")
            {
                // Light water and deep water have no edge between them.
                var shore = k > 1 ? 16 : 0;
                color = Vector3.Lerp(color, GroundPaints.Color(ground, noise, x, y, look.Phase), GroundNoise.Ease(Math.Clamp((depth + 7 - shore) / 36, 0, 1)));
                continue;
            }
            color = ground.Bank > 0 ? Sunken(ground, look, noise, depth, north, color, x, y) : Raised(ground, look, noise, depth, color, x, y);
        }
        return color;
    }

    static bool IsLike(Ground one, Ground other) => one.Class == 0 && other.Class == 0 && one.Paint == other.Paint && one.Colors.AsSpan().SequenceEqual(other.Colors);

    const int Pit = 3;

    /// <summary>How far one sees down the far side of a pit, in pixels.</summary>
    const float FarWall = 54;

    /// <summary>Below its northern rim the floor's stones go on down into the dark: so nobody takes a pit for a wall.</summary>
    static Vector3 Chasm(Ground ground, float x, float y)
    {
        const int course = 11, stone = 30;
        var row = (int)(y / course);
        var joint = y % course < 1.4f || (x + row % 2 * stone / 2) % stone < 1.4f;
        return Vector3.Lerp(ground.Colors[^1] * (joint ? 0.62f : 0.9f), ground.Colors[0], y / FarWall);
    }

    static Vector3 Raised(Ground ground, GroundLook look, GroundNoise noise, float depth, Vector3 below, float x, float y)
    {
        if (ground.Class == MapComposer.Solid)
        {
            // The back of a height: turf or stone that ends in a fine dark line.
            var rough = depth + 3 * (noise.Value(221, 15, x, y) - 0.5f);
            if (rough <= 0) return below * (1 - 0.2f * Math.Clamp(1 + rough / 7, 0, 1));
            if (rough < 1.8f) return ground.Colors[^1];
            return Vector3.Lerp(GroundPaints.Color(ground, noise, x, y, look.Phase), Vector3.One, 0.14f * Math.Clamp(1 - (rough - 4) / 3, 0, 1));
        }
        if (depth <= -4) return below;
        // A thin shade on the lower ground makes the border sit.
        if (depth <= 0) return ground.Wobble > 0 ? below * 0.9f : below;
        return depth < 4.5f ? ground.Colors[^1] : GroundPaints.Color(ground, noise, x, y, look.Phase);
    }

    /// <summary>
    /// Ground that lies lower than what is around it: its bank is seen where the land lies north of it, and little of it elsewhere.
    /// On water follow foam, shallows, and a second broken line of foam.
    /// </summary>
    static Vector3 Sunken(Ground ground, GroundLook look, GroundNoise noise, float depth, float north, Vector3 around, float x, float y)
    {
        // Turf hangs over the edge in tufts.
        var wet = ground.Paint == "water";
        var tuft = 3.4f * (wet ? noise.Value(211, 15, x, y) - 0.5f : noise.Value(217, 7, x, y) - 0.5f) + 1.5f;
        var edge = depth - MathF.Min(ground.Bank, 3) * 0.5f * tuft;
        if (edge <= 0) return edge > -1.6f ? Vector3.Lerp(around, Vector3.One, 0.18f) : around;
        // Where tiles meet one above the other nobody knows how the border runs on, so the bank is of middling height there.
        var sure = Math.Clamp(MathF.Min(y, Size - y) / 16, 0, 1);
        var high = ground.Bank * (0.34f + 0.66f * GroundNoise.Ease(sure) * Math.Clamp(north * 1.3f, 0, 1)) * (0.85f + 0.3f * noise.Value(212, 5, x, y));
        var soil = ground.Colors[^1];
        if (edge < 1.5f) return wet ? Vector3.Lerp(soil * 0.55f, around, 0.25f) : Vector3.Lerp(soil, around, 0.6f) * 0.62f;
        if (edge < high)
        {
            var down = edge / high;
            var layer = noise.Value(213, 12, x, y) * 0.5f + noise.Value(214, 6, x, y) * 0.5f;
            return soil * (1.02f - 0.42f * down) * (layer > 0.56f ? 1.1f : layer < 0.40f ? 0.88f : 1);
        }
        var off = edge - high;
        var color = GroundPaints.Color(ground, noise, x, y, look.Phase);
        if (ground.Paint != "water") return color * (1 - 0.22f * MathF.Pow(Math.Clamp(1 - off / (3 + ground.Bank * 0.7f), 0, 1), 1.5f) * (0.4f + 0.6f * Math.Clamp(north, 0, 1)));
        var swell = 2.2f * (noise.Value(215, 6, x, y) - 0.5f);
        var foam = ground.Colors[Math.Min(3, ground.Colors.Length - 1)];
        if (off < 2.4f + swell) return Vector3.Lerp(color, foam, 0.85f);
        color = Vector3.Lerp(color, Vector3.Lerp(ground.Colors[0], foam, 0.46f) * new Vector3(0.94f, 1.04f, 0.98f), 0.75f * MathF.Pow(Math.Clamp(1 - (off + swell) / ground.Shallows, 0, 1), 0.8f));
        var second = MathF.Abs(off + 2 * swell - 9.5f);
        return second < 1.1f && noise.Value(216, 4, x, y) > 0.42f ? Vector3.Lerp(color, foam, 0.62f) : color;
    }

    static float EdgeDistance(int edges, float x, float y)
    {
        float right = Size - x, bottom = Size - y, nearest = Size;
        if ((edges & 1) != 0) nearest = MathF.Min(nearest, y);
        if ((edges & 2) != 0) nearest = MathF.Min(nearest, right);
        if ((edges & 4) != 0) nearest = MathF.Min(nearest, bottom);
        if ((edges & 8) != 0) nearest = MathF.Min(nearest, x);
        if ((edges & 16) != 0) nearest = MathF.Min(nearest, MathF.Max(right, y));
        if ((edges & 32) != 0) nearest = MathF.Min(nearest, MathF.Max(right, bottom));
        if ((edges & 64) != 0) nearest = MathF.Min(nearest, MathF.Max(x, bottom));
        if ((edges & 128) != 0) nearest = MathF.Min(nearest, MathF.Max(x, y));
        return nearest;
    }

    /// <summary>Roughly how many pixels a point lies inside a ground; below zero outside. North is 1 where other ground lies right above it, -1 where it lies below.</summary>
    float Depth(GroundLook look, GroundNoise noise, ReadOnlySpan<int> higher, Ground ground, float x, float y, out float north)
    {
        float a = higher.Contains(look.A) ? 1 : 0, b = higher.Contains(look.B) ? 1 : 0, c = higher.Contains(look.C) ? 1 : 0, d = higher.Contains(look.D) ? 1 : 0;
        float u = x / Size, v = y / Size;
        var field = (a * (1 - u) + b * u) * (1 - v) + (c * (1 - u) + d * u) * v;
        north = (c - a) * (1 - u) + (d - b) * u;
        var slope = new Vector2((b - a) * (1 - v) + (d - c) * v, (c - a) * (1 - u) + (d - b) * u).Length() / Size;
        // Only water gnaws at its shore: other grounds have soft edges.
        var (large, small) = ground.Paint == "water" ? (0.65f, 0.35f) : (0.55f, 0.05f);
        var rough = (large * (noise.Value(201, 4, x, y) - 0.5f) + small * (noise.Value(202, 10, x, y) - 0.5f)) * ground.Wobble
            + (noise.Swell(x, y) - 0.6f) * ground.Wobble * 1.6f;
        return (field - 1 + Reach(look, higher, ground, u, v)) / MathF.Max(slope, 0.35f / Size) + rough;
    }

    /// <summary>
    /// Where a road has woods on one side and grass on the other, the woods end below its rim: the next tile along the road knows nothing of them.
    /// </summary>
    float DrawnIn(GroundLook look, GroundNoise noise, ReadOnlySpan<int> higher, float depth, float x, float y)
    {
        const float soon = 0.2f, hidden = 8;
        float u = x / Size, v = y / Size;
        var own = (look.A == higher[0] ? (1 - u) * (1 - v) : 0) + (look.B == higher[0] ? u * (1 - v) : 0)
            + (look.C == higher[0] ? (1 - u) * v : 0) + (look.D == higher[0] ? u * v : 0);
        if (own >= soon) return depth;
        var above = Depth(look, noise, higher[1..], grounds[higher[1]], x, y, out _);
        return float.Lerp(MathF.Min(above - hidden, depth), depth, GroundNoise.Ease(own / soon));
    }

    /// <summary>How far beyond its cells land hangs over water or sky that lies below it: enough for everybody's feet.</summary>
    const float Overhang = 0.25f;

    /// <summary>A ground's reach; each corner outside it counts as much as it is near, so that tiles that share two corners agree between them.</summary>
    float Reach(GroundLook look, ReadOnlySpan<int> higher, Ground ground, float u, float v)
    {
        if (!ground.Carries || ground.Reach >= 1) return ground.Reach;
        float sum = 0, weights = 0;
        foreach (var (corner, weight) in (ReadOnlySpan<(int, float)>)[(look.A, (1 - u) * (1 - v)), (look.B, u * (1 - v)), (look.C, (1 - u) * v), (look.D, u * v)])
            if (!higher.Contains(corner))
            {
                sum += weight * (grounds[corner].Carries ? ground.Reach : Overhang);
                weights += weight;
            }
        return weights > 0 ? sum / weights : ground.Reach;
    }
}
