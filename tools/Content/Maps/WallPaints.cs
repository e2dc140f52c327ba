using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>
/// One cell of a wall's front: its row from below, and how its foot goes on at the left and right: half a cell lower (1),
/// higher (-1), level (0), round a corner, or into a nook where the wall turns towards the viewer.
/// </summary>
public readonly record struct FrontLook(string Wall, int Row, int Left, int Right, int Variant)
{
    public const int Corner = -9, Nook = 9;

    public bool HasCorner => Left == Corner || Right == Corner;
}

/// <summary>The fronts of walls, painted so that any cells of a row join.</summary>
public static class WallPaints
{
    const int Size = GroundNoise.Size, Samples = 3;

    delegate Vector4 Paint(Wall wall, GroundNoise noise, float x, float y, float height);

    static readonly Dictionary<string, Paint> paints = new() { ["plaster"] = Plaster, ["cliff"] = Cliff, ["masonry"] = Masonry, ["panel"] = Panel,
        ["logs"] = Logs, ["paper"] = Paper, ["marble"] = Marble, ["tiled"] = Tiled };

    public static bool Knows(string paint) => paints.ContainsKey(paint);

    /// <summary>Natural walls end in rounded corners with the ground behind them; built ones fill their cells.</summary>
    public static bool FillsCell(Wall wall) => wall.Paint != "cliff";

    public static unsafe SKBitmap Front(Wall wall, Ground top, FrontLook look)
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
                        var color = FillsCell(wall) ? paints[wall.Paint](wall, noise, px, py, (look.Row + 1) * Size - py) : Natural(wall, top, noise, look, px, py);
                        sum += new Vector4(Vector3.Clamp(new(color.X, color.Y, color.Z), Vector3.Zero, Vector3.One), 1) * color.W;
                    }
                sum = sum / (Samples * Samples) * 255 + new Vector4(0.5f);
                var to = pixels + y * bitmap.RowBytes + x * 4;
                (to[0], to[1], to[2], to[3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        return bitmap;
    }

    /// <summary>How much of a point in a cell belongs to the front; shade below it is none of it.</summary>
    public static float Covers(Wall wall, Ground top, FrontLook look, float x, float y)
    {
        if (FillsCell(wall)) return 1;
        var color = Natural(wall, top, new GroundNoise(0, 0, 0, 0, look.Variant + 10 * look.Row), look, x, y);
        return color.W > 0.9f ? 1 : 0;
    }

    /// <summary>A cliff with its slants and corners, the shade at its foot, and turf that hangs over its upper edge.</summary>
    static Vector4 Natural(Wall wall, Ground top, GroundNoise noise, FrontLook look, float x, float y)
    {
        float lift(int side) => side is 1 or -1 ? side * Size / 2f : 0;
        var drop = lift(look.Left) + (lift(look.Right) - lift(look.Left)) * x / Size;
        // At a corner the foot bends back like the rim of a drum, and the side is never quite straight.
        const float bend = 30;
        float fromCorner = MathF.Min(look.Left == FrontLook.Corner ? x : Size, look.Right == FrontLook.Corner ? Size - x : Size);
        var side = 5 + 5 * (Wave(5, 0, y + look.Row * 40 + 200, 20, 16) - 0.5f);
        // Its upper edge runs on level, or it would end in a horn.
        float total = wall.Height * Size, level = Math.Clamp(((look.Row + 1) * Size - y + drop) / total, 0, 1);
        if (fromCorner < bend) drop -= 20 * (1 - level) * (1 - MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(1 - (fromCorner - side) / (bend - side), 2))));
        float along = x + look.Variant * Size, height = (look.Row + 1) * Size - y + drop;
        if (fromCorner < side) return Vector4.Zero;
        if (height < 0) return new Vector4(0, 0, 0, GroundPainter.ShadeAt(-height));
        var turf = top.Paint is "meadow" or "sand";
        var under = total - height;
        if (under < 0) return Vector4.Zero;
        // In a nook the wall beside it stands nearer, and its edge covers the stones.
        var nook = MathF.Min(look.Left == FrontLook.Nook ? x : Size, look.Right == FrontLook.Nook ? Size - x : Size);
        // Its rim is ragged, and it bulges over the front above and at the foot, so that no corner is square.
        float rim = height + look.Variant * 37 + 200, above = Math.Clamp(1 - (under - 4) / 46, 0, 1), below = Math.Clamp(1 - height / 30, 0, 1);
        var beside = 3 + 9 * Wave(11, 0, rim, 20, 13) + 3 * Wave(12, 0, rim, 20, 5) + 24 * above * above + 9 * below * below;
        // The middle one of its three shades: most of a height looks so.
        var ground = top.Colors[turf || top.Paint == "rock" ? 1 : 0];
        if (nook < beside) return Solid(nook > beside - 2 ? wall.Colors[3] : nook > beside - 6 ? Vector3.Lerp(ground, Vector3.One, 0.12f) : ground);
        var hang = turf ? 5 + 9 * MathF.Pow(Wave(8, along, 0, 6, 20), 1.5f) + 5 * Wave(9, along, 0, 20, 20) : 4 + 3 * Wave(8, along, 0, 12, 20);
        if (under < hang)
        {
            var blades = turf ? top.Colors[under < hang * 0.45f ? 0 : Wave(10, along, 0, 5, 20) > 0.5f ? 1 : 2] : Vector3.Lerp(wall.Colors[0], Vector3.One, 0.12f);
            return Solid(under > hang - 1.6f ? Vector3.Lerp(blades, wall.Colors[3], 0.6f) : blades);
        }
        if (fromCorner < side + 1.8f) return Solid(wall.Colors[3]);
        var rock = Cliff(wall, noise, along, y, height);
        var shade = 1 - (turf ? 0.34f : 0.2f) * Math.Clamp(1 - (under - hang) / 9, 0, 1);
        if (nook < Size) shade *= 1 - 0.35f * Math.Clamp(1 - (nook - beside) / 16, 0, 1);
        // The stones turn away towards a corner.
        if (fromCorner < bend) shade *= 0.78f + 0.22f * fromCorner / bend;
        return new Vector4(rock.X * shade, rock.Y * shade, rock.Z * shade, rock.W);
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

    /// <summary>Living rock: leaning boulders, lit from the upper left, with rubble at the foot. Colours: light, middle, dark, cleft.</summary>
    static Vector4 Cliff(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        var c = wall.Colors;
        float total = wall.Height * Size, top = total - height;
        var foot = 4 + 8 * Wave(1, x, 0, 20, 20);
        if (height < foot - 3) return new Vector4(0.1f, 0.08f, 0.16f, 0.30f);
        if (height < foot) return Solid(c[3]);
        const float wide = 40, high = 36;
        float px = x + 7 * (Wave(2, x, height, 15, 15) - 0.5f), py = height + 7 * (Wave(3, x, height, 15, 15) - 0.5f);
        float near = 99, next = 99, fx = 0, fy = 0, tone = 0;
        int i0 = (int)MathF.Floor(px / wide), j0 = (int)MathF.Floor(py / high);
        for (var j = j0 - 1; j <= j0 + 1; j++)
            for (var i = i0 - 1; i <= i0 + 1; i++)
            {
                var hash = GroundNoise.Mix((uint)((i + 60) % (int)(Around / wide)), (uint)(j + 20));
                float cx = (i + 0.5f + (j & 1) * 0.5f - 0.25f + (GroundNoise.Unit(hash) - 0.5f) * 0.6f) * wide, cy = (j + 0.5f + (GroundNoise.Unit(GroundNoise.Mix(hash, 3)) - 0.5f) * 0.5f) * high;
                float dx = (px - cx) / wide, dy = (py - cy) / high, d = MathF.Sqrt(dx * dx + dy * dy);
                if (d < near) (next, near, fx, fy, tone) = (near, d, dx, dy, GroundNoise.Unit(GroundNoise.Mix(hash, 7)));
                else if (d < next) next = d;
            }
        var gap = next - near;
        if (gap < 0.055f) return Solid(c[3]);
        var light = fy * 0.9f - fx * 0.75f + (tone - 0.5f) * 0.35f + 0.10f * (Wave(4, x, height, 8, 8) - 0.5f);
        var color = light > 0.16f ? c[0] : light > -0.16f ? c[1] : c[2];
        if (gap < 0.12f && light > 0.05f) color = Vector3.Lerp(color, Vector3.One, 0.16f);
        color = Vector3.Lerp(color, c[3], Math.Clamp(1 - height / 46, 0, 1) * 0.4f);
        return Solid(color);
    }

    /// <summary>Width after which natural fronts repeat: four cells, one for each variant.</summary>
    const float Around = 240;

    /// <summary>Smooth noise, 0 to 1, that closes after <see cref="Around"/>.</summary>
    static float Wave(int layer, float x, float y, float wide, float high)
    {
        float u = x / wide, v = y / high + 50;
        int i = (int)MathF.Floor(u), j = (int)MathF.Floor(v), round = (int)(Around / wide);
        float s = GroundNoise.Ease(u - i), t = GroundNoise.Ease(v - j);
        float node(int a, int b) => GroundNoise.Unit(GroundNoise.Mix(GroundNoise.Mix((uint)(((i + a) % round + round) % round), (uint)(j + b)), (uint)layer));
        return (node(0, 0) * (1 - s) + node(1, 0) * s) * (1 - t) + (node(0, 1) * (1 - s) + node(1, 1) * s) * t;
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

    /// <summary>The upper rim and the skirting that all rooms have, or nothing between them.</summary>
    static Vector4? Frame(Wall wall, float height)
    {
        var top = wall.Height * Size - height;
        if (height < 5 || top < 1.8f) return Solid(wall.Colors[3]);
        return top < 7 ? Solid(wall.Colors[2]) : top < 8.4f ? Solid(wall.Colors[3]) : null;
    }

    /// <summary>Round logs with moss in their joints. Colours: light log, dark log, beam, joint.</summary>
    static Vector4 Logs(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        if (Frame(wall, height) is { } frame) return frame;
        var c = wall.Colors;
        float at = height % 17, row = MathF.Floor(height / 17);
        var round = MathF.Sin(at / 17 * MathF.PI);
        var grain = noise.Value(341 + (int)row % 3, 5, x, y * 0.3f);
        var color = Vector3.Lerp(c[1], c[0], round * 0.9f + (grain - 0.5f) * 0.25f);
        if (at is > 12 and < 14 && grain > 0.4f) color = Vector3.Lerp(color, Vector3.One, 0.14f);
        return Solid(at < 1.6f ? c[3] : color);
    }

    /// <summary>Wallpaper with stripes and small flowers over a wooden dado. Colours: paper, stripe, wood, dark wood.</summary>
    static Vector4 Paper(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        if (Frame(wall, height) is { } frame) return frame;
        var c = wall.Colors;
        if (height < 34) return Solid(height > 30 ? Vector3.Lerp(c[2], Vector3.One, 0.2f) : x % 20 < 1.3f ? c[3] : c[2]);
        if (height < 36) return Solid(c[3]);
        var stripe = x % 20 < 10;
        float u = x % 20 - 15, v = (height + (int)(x / 20) % 2 * 11) % 22 - 11;
        var flower = !stripe && u * u + v * v < 8;
        return Solid(flower ? Vector3.Lerp(c[2], Vector3.One, 0.25f) : stripe ? c[0] : Vector3.Lerp(c[0], c[1], 0.6f));
    }

    /// <summary>Polished stone with veins and a gilded line. Colours: stone, vein, line, joint.</summary>
    static Vector4 Marble(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        if (Frame(wall, height) is { } frame) return frame;
        var c = wall.Colors;
        if (MathF.Abs(height - 38) < 1.6f) return Solid(c[2]);
        var vein = MathF.Abs(0.6f * noise.Value(351, 3, x, y) + 0.4f * noise.Value(352, 7, x, y) - 0.5f);
        var color = Vector3.Lerp(c[1], c[0], Math.Clamp(0.45f + vein * 9, 0, 1));
        var below = height < 38;
        if (below) color = Vector3.Lerp(color, c[3], 0.28f);
        var edge = (below ? x : x + 30) % 60;
        return Solid(edge < 1.2f ? Vector3.Lerp(color, c[3], 0.6f) : edge < 3 ? Vector3.Lerp(color, Vector3.One, 0.3f) : color);
    }

    /// <summary>Whitewash over painted tiles. Colours: wash, tile, pattern, joint.</summary>
    static Vector4 Tiled(Wall wall, GroundNoise noise, float x, float y, float height)
    {
        if (Frame(wall, height) is { } frame) return frame;
        var c = wall.Colors;
        if (height > 52) return Solid(Vector3.Lerp(c[0], c[3], 0.10f * Math.Clamp((noise.Value(361, 4, x, y) - 0.55f) * 8, 0, 1)));
        if (height > 49) return Solid(c[2]);
        float u = MathF.Abs(x % 15 - 7.5f), v = MathF.Abs((height - 4) % 15 - 7.5f);
        if (u > 6.9f || v > 6.9f) return Solid(c[3]);
        return Solid(u + v is > 4 and < 6 || u + v < 1.8f ? c[2] : c[1]);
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
