/*
 * Builds the scenery of a distillery cave: pipes, a bottle rack, a still, a heap of corks and
 * glowing mushrooms. Every method stands alone and can be called in any order: it starts a fresh
 * Figure, adds shapes to it one after another, and wraps it in a Thing together with rows of
 * cells. Options come from Traits by name, each with a default, so a call without them still gives
 * a whole piece. The methods share just the colour constants and the list of glasses, which they
 * only read.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What stands about in a cave where forgetting is made and filled into bottles.</summary>
static class Distillery
{
    const string Copper = "#C9744A", Old = "#5FA394", Wood = "#8A5E40", Cork = "#C89058";

    static readonly string[] glasses = ["#5AC0A8", "#F26A5A", "#7FA8F2", "#F2B04A", "#B58CF0", "#8FD468"];

    /// <summary>Copper pipes on trestles, with a wheel to turn and a joint that drips; the key's cell is the left end.</summary>
    public static Thing Copperpipes(Traits t)
    {
        var f = new Figure();
        // The length counts cells and has to be at least 1, because the lower row is built from
        // length - 1 hash signs and a negative count throws.
        var length = t.Number("length", 4);
        float left = -0.34f, right = length - 0.66f;
        // Trestles stand only at the two ends: length 4 steps by 3 and gives 0 and 3. Math.Max
        // keeps the step at 1 for a length of 1, where a step of 0 would never end the loop.
        for (var i = 0; i < length; i += Math.Max(1, length - 1))
        {
            f.Body().Box(new(i, 0.32f, -0.1f), new(0.06f, 0.34f, 0.22f), 0.02f, Wood);
            f.Body().Box(new(i, 0.05f, -0.05f), new(0.16f, 0.05f, 0.3f), 0.02f, Wood);
        }
        foreach (var (y, z, r, color) in ((float, float, float, string)[])[(0.5f, 0.06f, 0.13f, Copper), (0.86f, -0.18f, 0.1f, Old)])
        {
            f.Body().Stick(new(left, y, z), new(right, y, z), r, r, color, Finish.Metal);
            // Cuffs are spread by their share of the pipe: length 4 starts them at x -0.22, 1.5
            // and 3.22, the last just short of the right end at 3.34. An odd length has none at
            // that end.
            for (var i = 0; i <= length; i += 2)
                f.Body().Drum(new(left + 0.12f + i * (right - left - 0.24f) / length, y, z),
                    new(left + 0.22f + i * (right - left - 0.24f) / length, y, z), r * 1.4f, r * 1.4f, 0.02f, color, Finish.Metal);
        }
        var wheel = (length - 1) / 2f;
        f.Body().Stick(new(wheel, 0.5f, 0.1f), new(wheel, 0.72f, 0.3f), 0.05f, 0.05f, Copper, Finish.Metal);
        f.Body().Ring(new(wheel, 0.74f, 0.32f), new(0, 0.6f, 0.8f), 0.17f, 0.04f, "#D8483C", Finish.Metal);
        f.Body().Ball(new(wheel, 0.74f, 0.32f), 0.06f, "#D8483C", Finish.Metal);
        return new Thing(f, [new string('o', length), "A" + new string('#', length - 1)], 14, 0, 30) { Facade = true };
    }

    /// <summary>A rack as high as a man, full of what people no longer remember; roof=1: with a board above. No corks are seen: one day all of them fly.</summary>
    public static Thing Bottlerack(Traits t)
    {
        var f = new Figure();
        // One colour or several, parted by commas; a blank after a comma stays in the colour.
        // Split gives at least one entry, so the modulo below cannot divide by zero.
        var glass = t.Text("glass", string.Join(',', glasses)).Split(',');
        var roof = t.Number("roof", 0) > 0;
        foreach (var x in (float[])[-1.36f, 1.36f]) f.Body().Box(new(x, 0.78f, -0.1f), new(0.07f, 0.8f, 0.26f), 0.03f, Wood);
        for (var shelf = 0; shelf < 3; shelf++)
        {
            var y = 0.1f + shelf * 0.52f;
            f.Body().Box(new(0, y, -0.1f), new(1.4f, 0.045f, 0.28f), 0.02f, "#A87A50");
            // The test leaves one gap on each shelf, two places further left with each shelf up:
            // places 6, 4 and 2, so 21 bottles stand.
            for (var i = 0; i < 8; i++)
            {
                // Somebody has helped himself here and there.
                if ((i * 5 + shelf * 3) % 7 == 2) continue;
                var (x, color) = (-1.12f + i * 0.32f, glass[(i + shelf * 2) % glass.Length]);
                f.Body(0.03f).Drum(new(x, y + 0.05f, 0), new(x, y + 0.24f, 0), 0.11f, 0.1f, 0.03f, color, Finish.Glass);
                f.Stick(new(x, y + 0.24f, 0), new(x, y + 0.35f, 0), 0.05f, 0.035f, color, Finish.Glass);
            }
        }
        if (roof)
        {
            // 1.66 is where a fourth shelf would come, 0.1 + 3 * 0.52. The side posts end at 1.58,
            // so short pieces carry them up to the board.
            f.Body().Box(new(0, 1.66f, -0.1f), new(1.4f, 0.045f, 0.28f), 0.02f, "#A87A50");
            foreach (var x in (float[])[-1.36f, 1.36f]) f.Body().Box(new(x, 1.6f, -0.1f), new(0.07f, 0.12f, 0.26f), 0.03f, Wood);
        }
        return new Thing(f, ["ooo", "ooo", "#A#"], 14, 1.45f, 24, 0.3f) { Facade = true };
    }

    /// <summary>A copper still: a pot, a swan's neck, and a coil that drips into a bottle.</summary>
    public static Thing Still(Traits t)
    {
        var f = new Figure();
        var glass = t.Text("glass", "#8FD468");
        f.Drum(new(-0.5f, 0, -0.1f), new(-0.5f, 0.3f, -0.1f), 0.5f, 0.46f, 0.04f, "#6E6674");
        f.Body().Ball(new(-0.5f, 0.16f, 0.37f), new Vector3(0.17f, 0.1f, 0.05f), "#FFB04A", Finish.Glow);
        f.Body(0.1f).Ball(new(-0.5f, 0.72f, -0.1f), new Vector3(0.54f, 0.48f, 0.5f), Copper, Finish.Metal);
        f.Lock(new(-0.5f, 1.1f, -0.1f), new(-0.45f, 2.0f, -0.1f), new(0.62f, 1.3f, -0.05f), 0.22f, 0.08f, Copper, new(0, 0, 9), 1, Finish.Metal);
        f.Body().Ring(new(-0.5f, 0.72f, -0.1f), Vector3.UnitY, 0.54f, 0.04f, "#8E4E36", Finish.Metal);
        for (var i = 0; i < 5; i++) f.Body().Ring(new(0.66f, 0.5f + i * 0.17f, -0.05f), Vector3.UnitY, 0.26f, 0.055f, Copper, Finish.Metal);
        f.Body().Drum(new(0.66f, 0, -0.05f), new(0.66f, 0.4f, -0.05f), 0.36f, 0.38f, 0.03f, Wood);
        f.Body(0.03f).Drum(new(1.1f, 0, 0.2f), new(1.1f, 0.32f, 0.2f), 0.13f, 0.12f, 0.03f, glass, Finish.Glass);
        f.Stick(new(1.1f, 0.3f, 0.2f), new(1.1f, 0.5f, 0.2f), 0.06f, 0.045f, glass, Finish.Glass);
        return new Thing(f, ["ooo", "ooo", "#A#", "..."], 14, 1.1f, 28, 0.34f) { Pools = [(-0.5f, 0.45f, 0.9f, "#FFB04A")] };
    }

    /// <summary>Corks, by the shovel.</summary>
    public static Thing Corks(Traits t)
    {
        var f = new Figure { Join = 0.02f };
        f.Ball(new(0, 0.02f, 0), new Vector3(0.78f, 0.34f, 0.4f), "#A8743F").Rough(0.05f, 9);
        for (var i = 0; i < 44; i++)
        {
            // 2.4 radians is close to the golden angle, and the square root spreads the corks
            // evenly over the oval instead of crowding the middle. The height falls with r * r,
            // from 0.4 in the middle to about 0.05 at the rim.
            float a = i * 2.4f, r = MathF.Sqrt(i / 44f), x = MathF.Cos(a) * r * 0.86f, z = MathF.Sin(a) * r * 0.46f, y = 0.36f * (1 - r * r) + 0.04f;
            var way = new Vector3(MathF.Cos(i * 1.7f), i % 3 * 0.4f, MathF.Sin(i * 1.7f)) * 0.06f;
            f.Body().Stick(new Vector3(x, y, z) - way, new Vector3(x, y, z) + way, 0.05f, 0.06f, i % 4 == 0 ? "#E0B078" : i % 4 == 1 ? "#B87E4C" : Cork);
        }
        f.Body().Stick(new(0.35f, 0.2f, 0.1f), new(0.75f, 1.0f, -0.1f), 0.035f, 0.035f, Wood);
        return new Thing(f, ["oo", "A#"], 24, 0.8f, 30, 0.3f) { ShiftX = 0.5f };
    }

    /// <summary>Mushrooms that drank what was spilt, and shine with somebody's afternoon.</summary>
    public static Thing Glowcaps(Traits t)
    {
        var f = new Figure();
        var light = t.Text("light", "#7FE0D0");
        foreach (var (x, z, s) in ((float, float, float)[])[(-0.16f, -0.1f, 1.5f), (0.2f, 0, 1.05f), (-0.02f, 0.2f, 0.7f), (-0.33f, 0.14f, 0.55f)])
        {
            f.Body(0.02f).Stick(new(x, 0, z), new(x + 0.03f * s, 0.3f * s, z), 0.05f * s, 0.035f * s, "#E8F0F4");
            f.Body().Ball(new(x + 0.03f * s, 0.33f * s, z), new Vector3(0.18f, 0.11f, 0.17f) * s, light, Finish.Glow);
            // The underside is mixed from the same light, so one trait recolours caps, undersides
            // and pool together.
            f.Ball(new(x + 0.03f * s, 0.25f * s, z), new Vector3(0.2f, 0.05f, 0.19f) * s, Houses.Mixed(light, "#203048", 0.45f)).Stain();
        }
        return new Thing(f, ["_o_", ".A.", "..."], 15, 0.35f, 30, 0.2f) { Pools = [(0, 0.1f, 1.0f, light)] };
    }
}
