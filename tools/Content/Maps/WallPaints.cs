using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>One cell of a wall's front: its row from below, and whether the wall ends at its left or right.</summary>
public readonly record struct FrontLook(string Wall, int Row, bool LeftEnd, bool RightEnd, int Variant);

/// <summary>The fronts of walls, painted so that any cells of a row join.</summary>
public static class WallPaints
{
    const int Size = GroundNoise.Size, Samples = 3;

    delegate Vector4 Paint(Wall wall, GroundNoise noise, float x, float y, float height);

    static readonly Dictionary<string, Paint> paints = new() { ["plaster"] = Plaster, ["cliff"] = Cliff, ["masonry"] = Masonry, ["panel"] = Panel };

    public static bool Knows(string paint) => paints.ContainsKey(paint);

    /// <summary>Natural walls end in rounded corners with the ground behind them; built ones fill their cells.</summary>
    public static bool FillsCell(Wall wall) => wall.Paint != "cliff";

    public static unsafe SKBitmap Front(Wall wall, FrontLook look)
    {
        var bitmap = Sheets.Png.Blank(Size, Size);
        var noise = new GroundNoise(0, 0, 0, 0, look.Variant + 10 * look.Row);
        var pixels = (byte*)bitmap.GetPixels();
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
            {
                var sum = Vector4.Zero;
                for (var j = 0; j < Samples; j++)
                    for (var i = 0; i < Samples; i++)
                    {
                        float px = x + (i + 0.5f) / Samples, py = y + (j + 0.5f) / Samples;
                        var color = paints[wall.Paint](wall, noise, px, py, (look.Row + 1) * Size - py);
                        if (!FillsCell(wall)) color *= Ends(look, noise, px, py, wall);
                        sum += new Vector4(Vector3.Clamp(new(color.X, color.Y, color.Z), Vector3.Zero, Vector3.One), 1) * color.W;
                    }
                sum = sum / (Samples * Samples) * 255 + new Vector4(0.5f);
                var to = pixels + y * bitmap.RowBytes + x * 4;
                (to[0], to[1], to[2], to[3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        return bitmap;
    }

    static Vector4 Ends(FrontLook look, GroundNoise noise, float x, float y, Wall wall)
    {
        var inset = 14 + 5 * (noise.Value(301, 4, 30, y) - 0.5f);
        var gone = (look.LeftEnd && x < inset) || (look.RightEnd && x > Size - inset);
        if (gone) return Vector4.Zero;
        var rim = (look.LeftEnd && x < inset + 3.5f) || (look.RightEnd && x > Size - inset - 3.5f);
        return rim ? new Vector4(0.5f, 0.5f, 0.55f, 1) : Vector4.One;
    }

    static Vector4 Solid(Vector3 color) => new(color, 1);

    /// <summary>A room's wall: plaster above, wood below, a moulding between. Colours: plaster, its shade, wood, dark wood.</summary>
    static Vector4 Plaster(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        var c = wall.Colors;
        if (height < 5) return Solid(c[3]);
        if (height < 38)
        {
            var plank = x % 15;
            var wood = plank < 1.2f ? c[3] : Vector3.Lerp(c[2], Vector3.One, plank < 2.8f ? 0.14f : 0);
            return Solid(height > 33 ? Vector3.Lerp(c[2], Vector3.One, 0.22f) : wood);
        }
        if (height < 40) return Solid(c[3]);
        var top = wall.Height * Size - height;
        if (top < 7) return Solid(top < 5.2f ? c[2] : c[3]);
        var stain = 0.6f * noise.Value(311, 3, x, y) + 0.4f * noise.Value(312, 8, x, y);
        var color = Vector3.Lerp(c[0], c[1], Math.Clamp((stain - 0.6f) / 0.03f, 0, 1) * 0.35f);
        return Solid(Vector3.Lerp(color, c[1], Math.Clamp(1 - (top - 7) / 16, 0, 1) * 0.8f));
    }

    /// <summary>Living rock: leaning blocks with lit shoulders and dark clefts, rubble at its foot. Colours: light, middle, dark, cleft.</summary>
    static Vector4 Cliff(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        var c = wall.Colors;
        var foot = 3 + 7 * noise.Value(321, 5, x, 30);
        if (height < foot) return height < foot - 4 ? new Vector4(0.1f, 0.08f, 0.16f, 0.28f) : Solid(c[3]);
        var lean = x + 6 * (noise.Value(322, 2, 20, y) - 0.5f) + height * 0.06f;
        var column = noise.Value(323, 4, (lean % Size + Size) % Size, 30);
        var strata = MathF.Sin((height + 16 * column) * MathF.Tau / 34);
        var value = 0.45f * column + 0.25f * noise.Value(324, 6, x, y) + 0.3f * (0.5f + 0.5f * strata);
        var color = value < 0.40f ? c[2] : value < 0.58f ? c[1] : c[0];
        var cleft = MathF.Abs(0.7f * noise.Value(325, 4, x, y * 0.5f + 15) + 0.3f * noise.Value(326, 9, x, y) - 0.5f);
        if (cleft < 0.014f) color = c[3];
        else if (cleft < 0.034f) color = Vector3.Lerp(color, Vector3.One, 0.12f);
        var top = wall.Height * Size - height;
        if (top < 4 + 4 * noise.Value(327, 5, x, 10)) color = Vector3.Lerp(c[0], Vector3.One, 0.25f);
        return Solid(Vector3.Lerp(color, c[3], Math.Clamp(1 - height / 34, 0, 1) * 0.35f));
    }

    /// <summary>Cut stones in courses. Colours: stone, its darker brother, joint, capstone.</summary>
    static Vector4 Masonry(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        var c = wall.Colors;
        var top = wall.Height * Size - height;
        if (top < 14) return Solid(top > 12 ? c[2] : Vector3.Lerp(c[3], Vector3.One, top < 2.5f ? 0.3f : 0));
        var course = (int)(height / 20);
        float ly = height % 20, lx = (x + course % 2 * 15) % 30;
        var tone = GroundNoise.Unit(GroundNoise.Mix((uint)(course * 3 + (int)((x + course % 2 * 15) % 60 / 30)), 331));
        var color = Vector3.Lerp(c[0], c[1], tone * 0.8f);
        var grain = noise.Value(332, 12, x, y);
        if (grain > 0.8f) color = Vector3.Lerp(color, c[1], 0.6f);
        if (ly > 16.5f || lx < 2.6f) color = Vector3.Lerp(color, Vector3.One, 0.16f);
        if (ly < 1.3f || lx > 28.8f) color = c[2];
        return Solid(Vector3.Lerp(color, c[2], Math.Clamp(1 - height / 16, 0, 1) * 0.4f));
    }

    /// <summary>Smooth plates with a line of light. Colours: plate, shade, joint, light.</summary>
    static Vector4 Panel(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        var c = wall.Colors;
        var color = Vector3.Lerp(c[0], c[1], 0.5f + 0.5f * MathF.Cos(height * MathF.PI / (wall.Height * Size)));
        if (x is < 1.4f or > 58.6f) color = c[2];
        else if (x < 3.2f) color = Vector3.Lerp(color, Vector3.One, 0.2f);
        var line = MathF.Abs(height - 44);
        if (line < 1.6f) return Solid(c[3]);
        if (line < 7) color = Vector3.Lerp(color, c[3], 0.35f * (1 - (line - 1.6f) / 5.4f));
        return Solid(height < 6 ? c[2] : color);
    }
}
