using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Stages;

/// <summary>
/// The picture that fills the screen behind a battle, 512 wide and the same at its left and right edge, since it is
/// shown side by side. The ground stays quiet where people stand.
/// </summary>
static class Backdrop
{
    public const int Width = 512, Height = 640, Horizon = 236;

    public static void Paint(SKCanvas canvas, Stage stage, int seed)
    {
        var b = new Brush(canvas, Width, Height);
        b.Fill(Brush.Box(0, 0, Width, Horizon + 30), stage.Top, stage.Bottom);
        Far(b, stage, seed);
        Ground(b, stage, seed);
    }

    /// <summary>Draws something at x, and again one width further, so that it runs over the edge.</summary>
    static void Around(Brush b, Action draw)
    {
        foreach (var shift in new[] { -Width, 0, Width })
        {
            b.Canvas.Save();
            b.Canvas.Translate(shift, 0);
            draw();
            b.Canvas.Restore();
        }
    }

    static void Ridge(Brush b, float y, float high, int waves, float phase, SKColor top, SKColor bottom, bool sharp)
    {
        using var path = new SKPath();
        path.MoveTo(0, Horizon + 30);
        for (var x = 0; x <= Width; x += 4)
        {
            // Whole waves over the width, so that both edges meet.
            var t = x * MathF.Tau / Width;
            var wave = MathF.Sin(t * waves + phase) * 0.6f + MathF.Sin(t * (waves + 1) * 2 + phase * 2) * 0.3f;
            if (sharp) wave = MathF.Abs(MathF.Asin(MathF.Sin(t * waves + phase))) * 0.9f - 0.4f + MathF.Abs(MathF.Asin(MathF.Sin(t * waves * 3 + phase))) * 0.2f;
            path.LineTo(x, y - wave * high);
        }
        path.LineTo(Width, Horizon + 30);
        path.Close();
        b.Fill(path, top, bottom);
    }

    static void Far(Brush b, Stage stage, int seed)
    {
        if (stage.FarColors.Length < 2) return;
        SKColor near = stage.FarColors[1], far = stage.FarColors[0], air = stage.Bottom;
        switch (stage.Far)
        {
            case "hills" or "dunes":
                Ridge(b, 176, 22, 1, seed, Brush.Mix(far, air, 0.4f), far, false);
                Ridge(b, 206, 16, 2, seed * 2, far, near, false);
                break;
            case "peaks":
                Ridge(b, 150, 62, 2, seed, Brush.Mix(far, SKColors.White, 0.5f), far, true);
                Ridge(b, 190, 40, 3, seed * 2, far, near, true);
                break;
            case "sea":
                b.Fill(Brush.Box(0, 176, Width, 80), far, near);
                for (var i = 0; i < 26; i++)
                {
                    float x = i * 71 % Width, y = 182 + i * 37 % 56;
                    Around(b, () => b.Fill(Brush.Box(x, y, 10 + y * 0.09f, 1.6f, 1), SKColors.White.WithAlpha(110)));
                }
                break;
            case "wall":
                var chance = new Random(seed + 5);
                for (var i = 0; i < 46; i++)
                {
                    float x = chance.Next(Width), y = chance.Next(Horizon), r = 24 + chance.Next(38);
                    var tone = Brush.Mix(far, near, (float)chance.NextDouble());
                    Around(b, () =>
                    {
                        b.Fill(Brush.Oval(x, y, r, r * 0.8f), tone);
                        b.Fill(Brush.Oval(x - r * 0.2f, y - r * 0.22f, r * 0.6f, r * 0.44f), Brush.Mix(tone, SKColors.White, 0.09f));
                    });
                }
                break;
            case "arches":
                for (var i = 0; i < 4; i++)
                {
                    float x = i * 128 + 14;
                    using var arch = new SKPath();
                    arch.MoveTo(x, Horizon + 20);
                    arch.LineTo(x, 110);
                    arch.ArcTo(new SKRect(x, 60, x + 100, 160), 180, 180, false);
                    arch.LineTo(x + 100, Horizon + 20);
                    arch.Close();
                    b.Stroke(arch, Brush.Mix(far, SKColors.White, 0.3f), 9);
                    b.Fill(arch, near, Brush.Mix(near, SKColors.Black, 0.25f));
                    b.Fill(Brush.Box(x - 22, 24, 16, Horizon), Brush.Mix(far, SKColors.White, 0.2f), far);
                }
                b.Fill(Brush.Box(0, 22, Width, 12), Brush.Mix(far, SKColors.White, 0.35f), far);
                break;
        }
    }

    static void Ground(Brush b, Stage stage, int seed)
    {
        SKColor light = stage.GroundColors[0], middle = stage.GroundColors[1], dark = stage.GroundColors[2];
        b.Fill(Brush.Box(0, Horizon, Width, Height - Horizon), Brush.Mix(middle, stage.Bottom, 0.18f), middle);
        var chance = new Random(seed);
        // Perspective: rows grow towards the viewer.
        float Size(float y) => 0.35f + (y - Horizon) / (Height - Horizon) * 0.9f;
        switch (stage.Ground)
        {
            case "slabs":
                Slabs(b, light, middle, dark, chance);
                break;
            case "planks" or "iron":
                var y0 = (float)Horizon;
                for (var row = 0; y0 < Height; row++)
                {
                    var high = 13 + row * 5.2f;
                    var pieces = stage.Ground == "planks" ? 2 : 3;
                    var wide = Width / (float)pieces;
                    for (var i = 0; i < pieces; i++)
                    {
                        float x = i * wide + row % 2 * wide / 2, top = y0;
                        var tone = Brush.Mix(light, middle, (float)chance.NextDouble());
                        Around(b, () =>
                        {
                            b.Fill(Brush.Box(x, top, wide, high), dark);
                            b.Fill(Brush.Box(x + 1, top + 1, wide - 2.5f, high - 2.5f, 2), tone, Brush.Mix(tone, middle, 0.5f));
                            if (stage.Ground == "iron")
                                foreach (var corner in new[] { 7f, wide - 9 }) b.Fill(Brush.Oval(x + corner, top + high / 2, 2.4f, 2), dark);
                        });
                    }
                    y0 += high;
                }
                break;
            default:
                for (var i = 0; i < 90; i++)
                {
                    float x = chance.Next(Width), y = Horizon + 8 + chance.Next(Height - Horizon), s = Size(y);
                    var tone = (i % 3 == 0 ? dark : light).WithAlpha((byte)(i % 3 == 0 ? 42 : 70));
                    float w = (20 + chance.Next(44)) * s, h = w * 0.24f;
                    Around(b, () => b.Fill(Brush.Oval(x, y, w, h), tone));
                }
                for (var i = 0; i < (stage.Ground == "grass" ? 260 : 60); i++)
                {
                    float x = chance.Next(Width), y = Horizon + 6 + chance.Next(Height - Horizon), s = Size(y);
                    var flower = chance.Next(9) == 0;
                    Around(b, () =>
                    {
                        if (stage.Ground == "grass")
                        {
                            using var blades = Brush.Shape(x - 4 * s, y - 8 * s, x - 1 * s, y, x, y - 11 * s, x + 1 * s, y, x + 4 * s, y - 8 * s, x + 2 * s, y + 1, x - 2 * s, y + 1);
                            b.Fill(blades, dark.WithAlpha(120));
                            if (flower) b.Fill(Brush.Oval(x, y - 11 * s, 2.6f * s, 2.6f * s), new SKColor(0xFF, 0xF4, 0xC0));
                        }
                        else
                        {
                            b.Fill(Brush.Oval(x, y, 5 * s, 2.8f * s), dark.WithAlpha(90));
                            b.Fill(Brush.Oval(x - s, y - s, 4 * s, 2 * s), light.WithAlpha(190));
                        }
                    });
                }
                break;
        }
        // A soft line where the ground begins.
        using var shade = SKShader.CreateLinearGradient(new(0, Horizon), new(0, Horizon + 26), [dark.WithAlpha(120), dark.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        b.Canvas.DrawRect(0, Horizon, Width, 26, paint);
    }

    /// <summary>A floor of diamonds that grow towards the viewer; laid like that, it cannot be taken for a wall.</summary>
    static void Slabs(Brush b, SKColor light, SKColor middle, SKColor dark, Random chance)
    {
        b.Fill(Brush.Box(0, Horizon, Width, Height - Horizon), dark);
        b.Canvas.Save();
        b.Canvas.ClipRect(new SKRect(0, Horizon, Width, Height));
        const int across = 6;
        const float wide = Width / (float)across;
        float y = Horizon - 6, high = 11;
        for (var row = 0; y < Height + high; row++)
        {
            // Each row reaches half into the next, which is a little taller.
            var below = high * 1.16f;
            for (var i = 0; i < across; i++)
            {
                float x = (i + row % 2 * 0.5f) * wide + wide / 2, top = y, tall = high, foot = below;
                var tone = Brush.Mix(light, middle, (row % 2 == 0 ? 0.15f : 0.7f) + 0.3f * (float)chance.NextDouble());
                Around(b, () =>
                {
                    using var slab = Brush.Shape(x, top - tall + 1, x + wide / 2 - 1.4f, top, x, top + foot - 1, x - wide / 2 + 1.4f, top);
                    b.Fill(slab, Brush.Mix(tone, SKColors.White, 0.12f), tone);
                });
            }
            y += below;
            high = below;
        }
        b.Canvas.Restore();
    }

    /// <summary>Night between the worlds: 256 wide and the same again every 256 rows, because it drifts both ways.</summary>
    public static void Stars(SKCanvas canvas, Stage stage)
    {
        var b = new Brush(canvas, 256, 896);
        b.Fill(Brush.Box(0, 0, 256, 896), stage.Top);
        var chance = new Random(77);
        for (var i = 0; i < 70; i++)
        {
            float x = chance.Next(256), y = chance.Next(256), r = 0.7f + (float)chance.NextDouble() * 1.7f;
            var color = stage.FarColors[i % 2];
            var cloud = i < 9;
            for (var row = -1; row <= 4; row++)
                for (var column = -1; column <= 1; column++)
                {
                    float px = x + column * 256, py = y + row * 256;
                    if (cloud) b.Glow(px, py, 88, 60, stage.Bottom.WithAlpha(90));
                    else
                    {
                        b.Glow(px, py, r * 4, r * 4, color.WithAlpha(90));
                        b.Fill(Brush.Oval(px, py, r, r), color);
                    }
                }
        }
    }
}
