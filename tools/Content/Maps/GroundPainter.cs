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
public sealed class GroundPainter(IReadOnlyList<Ground> grounds)
{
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
                var sum = Vector3.Zero;
                for (var j = 0; j < Samples; j++)
                    for (var i = 0; i < Samples; i++)
                        sum += Color(look, noise, present, x + (i + 0.5f) / Samples, y + (j + 0.5f) / Samples);
                // A wall to the north throws a soft shade on the ground.
                if (look.Shaded) sum *= 1 - ShadeAt(y + 0.5f);
                var color = Vector3.Clamp(sum / (Samples * Samples), Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);
                var to = pixels + y * bitmap.RowBytes + x * 4;
                (to[0], to[1], to[2], to[3]) = ((byte)color.X, (byte)color.Y, (byte)color.Z, 255);
            }
        return bitmap;
    }

    static float ShadeAt(float y) => 0.34f * MathF.Pow(Math.Clamp(1 - y / 22f, 0, 1), 1.5f);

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
        if (look.Edges != 0 && lowest.Wobble > 0 && EdgeDistance(look.Edges, x, y) < lowest.Wobble) return lowest.Colors[^1];
        var color = GroundPaints.Color(lowest, noise, x, y, look.Phase);
        for (var k = 1; k < present.Length; k++)
        {
            var ground = grounds[present[k]];
            var depth = Depth(look, noise, present.AsSpan(k), ground, x, y);
            if (depth <= -4) continue;
            var rim = ground.Colors[^1];
            if (depth <= 0)
            {
                // A thin shade on the lower ground makes the border sit.
                if (ground.Wobble > 0) color *= 0.9f;
                continue;
            }
            var width = 4.5f;
            color = depth < width ? rim : GroundPaints.Color(ground, noise, x, y, look.Phase);
        }
        return color;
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

    /// <summary>Roughly how many pixels a point lies inside a ground; below zero outside.</summary>
    static float Depth(GroundLook look, GroundNoise noise, ReadOnlySpan<int> higher, Ground ground, float x, float y)
    {
        float a = higher.Contains(look.A) ? 1 : 0, b = higher.Contains(look.B) ? 1 : 0, c = higher.Contains(look.C) ? 1 : 0, d = higher.Contains(look.D) ? 1 : 0;
        float u = x / Size, v = y / Size;
        var field = (a * (1 - u) + b * u) * (1 - v) + (c * (1 - u) + d * u) * v;
        var slope = new Vector2((b - a) * (1 - v) + (d - c) * v, (c - a) * (1 - u) + (d - b) * u).Length() / Size;
        var rough = (0.65f * noise.Value(201, 4, x, y) + 0.35f * noise.Value(202, 10, x, y) - 0.5f) * ground.Wobble
            + (noise.Swell(x, y) - 0.6f) * ground.Wobble * 1.6f;
        return (field - 1 + ground.Reach) / MathF.Max(slope, 0.35f / Size) + rough;
    }
}
