using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>Clouds, mist, and the cracks through which a battle begins.</summary>
static class Air
{
    /// <summary>A heap of soft balls on a flat base, lit from the upper left.</summary>
    public static void Heap(Brush b, float x, float y, float width, float height, int seed, SKColor light, SKColor shade, byte strength)
    {
        var chance = new Random(seed);
        var puffs = new List<(float X, float Y, float R)>();
        for (var i = 0; i < 34; i++)
        {
            var across = (float)chance.NextDouble() * 2 - 1;
            var rise = MathF.Sqrt(1 - across * across) * (float)chance.NextDouble();
            puffs.Add((x + across * width * 0.42f, y - rise * height * 0.62f, height * (0.16f + 0.2f * (1 - Math.Abs(across)) * (0.5f + (float)chance.NextDouble()))));
        }
        foreach (var (px, py, r) in puffs) b.Glow(px, py + r * 0.25f, r * 1.15f, r, shade.WithAlpha((byte)(strength * 0.5f)), 0.35f);
        foreach (var (px, py, r) in puffs.OrderBy(p => p.Y)) b.Glow(px - r * 0.12f, py - r * 0.15f, r, r * 0.88f, light.WithAlpha((byte)(strength * 0.6f)), 0.3f);
    }

    public static void Cloud(SKCanvas canvas)
    {
        var b = new Brush(canvas, 512, 512);
        // In the upper half and thin: it drifts over the people on the title too.
        Heap(b, 256, 170, 400, 170, 7, new SKColor(0xFF, 0xFC, 0xF4), new SKColor(0xC4, 0xD0, 0xEC), 105);
    }

    public static void Shadows(SKCanvas canvas)
    {
        var b = new Brush(canvas, 512, 512);
        var dark = new SKColor(0x28, 0x38, 0x70);
        Thin(canvas, 0.11f); // denser ones look like soot on a light ground
        foreach (var (x, y, w, h, seed) in new[] { (4, 63, 302, 225, 3), (9, 353, 163, 128, 4), (311, 69, 173, 185, 5) }) Blot(b, SKRect.Create(x, y, w, h), seed, dark, 60);
        canvas.Restore();
    }

    public static void Clouds(SKCanvas canvas)
    {
        var b = new Brush(canvas, 512, 512);
        Thin(canvas, 0.6f);
        foreach (var (x, y, w, h, seed) in new[] { (2, 1, 301, 276, 11), (305, 2, 176, 249, 12), (16, 277, 169, 201, 13) })
        {
            // The outermost puffs stay within the picture, which would cut them off.
            var tall = h * 0.6f;
            Heap(b, x + w / 2f, y + h * 0.66f, (w / 2f - tall * 0.28f) / 0.42f, tall, seed, SKColors.White, new SKColor(0xC0, 0xD0, 0xF0), 150);
        }
        canvas.Restore();
    }

    /// <summary>What follows until Restore is no denser than this: people must be seen below it.</summary>
    static void Thin(SKCanvas canvas, float density)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(density * 255)) };
        canvas.SaveLayer(paint);
    }

    static void Blot(Brush b, SKRect box, int seed, SKColor color, byte strength)
    {
        var chance = new Random(seed);
        for (var i = 0; i < 26; i++)
        {
            float a = (float)chance.NextDouble() * MathF.Tau, far = MathF.Sqrt((float)chance.NextDouble()) * 0.6f, r = Math.Min(box.Width, box.Height) * (0.16f + 0.1f * (float)chance.NextDouble());
            b.Glow(box.MidX + MathF.Cos(a) * far * (box.Width / 2 - r), box.MidY + MathF.Sin(a) * far * (box.Height / 2 - r), r * 1.3f, r, color.WithAlpha(strength), 0.5f);
        }
    }

    public static void Mist(SKCanvas canvas)
    {
        var b = new Brush(canvas, 512, 512);
        Blot(b, new SKRect(0, 90, 512, 422), 21, SKColors.White, 20);
        Blot(b, new SKRect(0, 130, 512, 382), 22, SKColors.White, 16);
    }

    /// <summary>
    /// Eight frames of 256 x 128: cracks run out from the middle, the panes between them go dark, and the last
    /// frame is black. Were it white, the way into a battle would flash too often.
    /// </summary>
    public static void Shatter(SKCanvas canvas)
    {
        var chance = new Random(5);
        var rays = Enumerable.Range(0, 13).Select(i =>
            (Angle: i * MathF.Tau / 13 + (float)chance.NextDouble() * 0.3f, Bend: (float)chance.NextDouble() - 0.5f,
            Glow: (float)chance.NextDouble())).ToArray();
        for (var frame = 0; frame < 8; frame++)
        {
            canvas.Save();
            canvas.Translate(frame % 2 * 256, frame / 2 * 128);
            canvas.ClipRect(new SKRect(0, 0, 256, 128));
            var b = new Brush(canvas, 256, 128);
            var grown = (frame + 1) / 7f;
            SKPoint At(int ray, float ring)
            {
                var (angle, bend, _) = rays[ray % rays.Length];
                angle += bend * ring * 0.35f;
                ring *= 0.78f + 0.5f * rays[(ray * 5 + (int)(ring * 7)) % rays.Length].Glow;
                return new SKPoint(128 + MathF.Cos(angle) * ring * 160, 64 + MathF.Sin(angle) * ring * 84);
            }
            float[] rings = [0, 0.2f, 0.46f, 0.8f, 1.3f];
            for (var ring = 1; ring < rings.Length; ring++)
            {
                if (rings[ring - 1] > grown) continue;
                for (var ray = 0; ray < rays.Length; ray++)
                {
                    SKPoint a = At(ray, rings[ring - 1]), c = At(ray + 1, rings[ring]), d = At(ray, rings[ring]), e = At(ray + 1, rings[ring - 1]);
                    using var pane = Brush.Shape(a.X, a.Y, d.X, d.Y, c.X, c.Y, e.X, e.Y);
                    var gone = Math.Clamp((grown - rings[ring - 1]) * (0.5f + 1.5f * rays[(ray + ring * 3) % rays.Length].Glow), 0, 1);
                    b.Fill(pane, Brush.Night.WithAlpha((byte)(gone * 255)), SKColors.Black.WithAlpha((byte)(gone * 255)));
                    b.Stroke(pane, SKColors.White.WithAlpha(230), 0.6f);
                }
            }
            if (frame >= 6) canvas.DrawColor(SKColors.Black.WithAlpha((byte)(frame == 6 ? 150 : 255)), SKBlendMode.SrcOver);
            canvas.Restore();
        }
    }
}
