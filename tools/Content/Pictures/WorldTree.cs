using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Figures;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>The tree on which the worlds hang, as large as a picture: a clay trunk under a crown of single painted leaves.</summary>
static class WorldTree
{
    const string Bark = "#94623F", Groove = "#6E4632";

    /// <summary>Colours of the leaves from the shade to the sun.</summary>
    public static readonly SKColor[] Gold = [new(0x8A, 0x44, 0x3C), new(0xB8, 0x64, 0x34), new(0xE0, 0x92, 0x34), new(0xF6, 0xBC, 0x48), new(0xFF, 0xDE, 0x7C), new(0xFF, 0xF4, 0xBC)],
        Spring = [new(0x2C, 0x6C, 0x58), new(0x3C, 0x8C, 0x54), new(0x5C, 0xAC, 0x50), new(0x8C, 0xC8, 0x58), new(0xC8, 0xDC, 0x68), new(0xF8, 0xEC, 0x98)];

    /// <summary>Draws it with its foot at a point; one unit of the figure is so many pixels, and it is nine units high. It keeps this part of its leaves.</summary>
    public static void Paint(SKCanvas canvas, int width, int height, float footX, float footY, float unit, SKColor[] leaves, float kept = 1)
    {
        var b = new Brush(canvas, width, height);
        var chance = new Random(21);
        var tufts = Tufts(chance);
        // Far tufts lie in the shade behind the boughs, near ones before them.
        foreach (var tuft in tufts.Where(t => t.Depth < 0.35f)) Tuft(b, chance, footX, footY, unit, tuft, leaves, 1.3f, kept);
        using (var trunk = ClayRenderer.Render(Trunk(), new View { Width = width, Height = height, Scale = unit, Pitch = 2, FootX = footX, FootY = footY, Outline = 0, Samples = 2 }))
            canvas.DrawBitmap(trunk, 0, 0);
        foreach (var tuft in tufts.Where(t => t.Depth >= 0.35f)) Tuft(b, chance, footX, footY, unit, tuft, leaves, 0, kept);
    }

    readonly record struct Cluster(float X, float Y, float Size, float Depth);

    /// <summary>A wide crown of round tufts with gaps in which sky and boughs show.</summary>
    static Cluster[] Tufts(Random chance)
    {
        var found = new List<Cluster>();
        for (var i = 0; i < 74; i++)
        {
            float a = i * 2.39996f, far = MathF.Sqrt((i + 0.5f) / 74);
            var (x, y) = (MathF.Cos(a) * far * 4.7f, 6.1f + MathF.Sin(a) * far * 2.3f);
            // The outline hangs down at the sides like a cap.
            y -= x * x * 0.045f;
            found.Add(new Cluster(x + 0.3f * (chance.NextSingle() - 0.5f), y, 0.62f + 0.4f * chance.NextSingle() - far * 0.12f, chance.NextSingle() * 0.7f + 0.3f * (1 - far)));
        }
        return [.. found.OrderBy(t => t.Depth).ThenByDescending(t => t.Y)];
    }

    static void Tuft(Brush b, Random chance, float footX, float footY, float unit, Cluster tuft, SKColor[] leaves, float shade, float kept)
    {
        float cx = footX + tuft.X * unit, cy = footY - tuft.Y * unit, r = tuft.Size * unit;
        // What lies high and to the left of the whole crown is nearer to the sun.
        var sun = (tuft.Y - 6f) * 0.42f - tuft.X * 0.1f + tuft.Depth * 1.4f - shade;
        if (kept == 1) b.Glow(cx, cy, r * 0.95f, r * 0.8f, Tone(leaves, sun + 0.4f), 0.7f);
        var count = (int)(150 * kept);
        for (var i = 0; i < count; i++)
        {
            // From below upwards: bright leaves lie over dark ones.
            var (a, far) = (chance.NextSingle() * MathF.Tau, MathF.Sqrt(chance.NextSingle()));
            var lift = i / (float)count;
            float x = MathF.Cos(a) * far, y = MathF.Sin(a) * far * 0.7f + 0.42f - lift * 0.72f;
            var tone = sun + 1.5f - y * 1.35f - x * 0.5f + (chance.NextSingle() - 0.5f) * 0.9f;
            Leaf(b, cx + x * r, cy + y * r, unit * (0.085f + 0.05f * chance.NextSingle()), a * 57 + 40 * (chance.NextSingle() - 0.5f), Tone(leaves, tone));
        }
    }

    static SKColor Tone(SKColor[] leaves, float tone)
    {
        tone = Math.Clamp(tone, 0, leaves.Length - 1.001f);
        return Brush.Mix(leaves[(int)tone], leaves[(int)tone + 1], tone - (int)tone);
    }

    public static void Leaf(Brush b, float x, float y, float size, float degrees, SKColor color)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        SKPoint At(float along, float across) => new(x + (along * cos - across * sin) * size, y + (along * sin + across * cos) * size);
        using var leaf = new SKPath();
        leaf.MoveTo(At(-1, 0));
        leaf.QuadTo(At(0, -0.85f), At(1.15f, 0));
        leaf.QuadTo(At(0, 0.85f), At(-1, 0));
        b.Fill(leaf, color);
    }

    static Figure Trunk()
    {
        var f = new Figure();
        f.Body(0.4f);
        f.Stick(new(0, 0, 0), new(0.1f, 3.6f, 0), 0.95f, 0.6f, Bark).Rough(0.05f, 3);
        foreach (var (x, z, reach) in ((float, float, float)[])[(-1f, 0.3f, 2.2f), (1f, 0.2f, 2.3f), (-0.4f, 1f, 1.6f), (0.5f, 1f, 1.5f)])
            f.Lock(new(x * 0.4f, 1.0f, z * 0.3f), new(x * 0.8f, 0.2f, z * 0.9f), new(x * reach, -0.2f, z * 1.5f), 0.42f, 0.1f, Bark, new(0, 5, 0), 1, Finish.Cloth);
        foreach (var (x, y, thick) in ((float, float, float)[])[(-3.1f, 5.2f, 0.14f), (3.2f, 5.1f, 0.14f), (-1.5f, 6.4f, 0.16f), (1.6f, 6.5f, 0.16f), (0, 7f, 0.14f)])
            f.Lock(new(0.05f, 3.1f, 0), new(x * 0.35f, 4.4f, 0), new(x, y, 0), 0.46f, thick, Bark, new(0, 0, -5), 1, Finish.Cloth);
        // Grooves run up the bark and part where the boughs do.
        for (var i = 0; i < 7; i++)
        {
            var x = -0.66f + i * 0.22f;
            f.Stick(new(x * 1.5f, 0.1f, 1.1f), new(x * 0.8f + 0.08f, 3.9f, 0.7f), 0.035f, 0.02f, Groove).Stain();
        }
        return f;
    }
}
