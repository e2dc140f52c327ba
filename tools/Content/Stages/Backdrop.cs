/*
 * Draws the scenery behind a battle from the colours and kinds of a Stage and a seed, and apart
 * from that a night sky that repeats. Paint works from back to front, so that the ground hides the
 * lower ends of what stands behind it. For the seam between right and left edge, waves run a whole
 * number of times over the width, and Around repeats things that reach over an edge. Chance comes
 * from seeded Random objects, so the same input gives the same picture.
 */
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Stages;

/// <summary>
/// The picture that fills the screen behind a battle, 512 wide and the same at its left and right edge, since it is
/// shown side by side. The ground stays quiet where people stand.
/// </summary>
static class Backdrop
{
    /// <summary>
    /// The ground fills the 404 rows below Horizon. Many heights above it, such as 176 for the sea,
    /// are plain numbers and do not move along when Horizon changes.
    /// </summary>
    public const int Width = 512, Height = 640, Horizon = 236;

    /// <summary>So wide that nothing in it is ever seen twice.</summary>
    public const int Whole = 3 * Width;

    /// <summary>How often a backdrop of this width repeats what a narrow one shows once.</summary>
    static int Times(Brush b) => b.Width / Width;

    /// <summary>
    /// The width is expected to be a multiple of Width, since Times divides whole numbers and the
    /// counts of things follow it: 1536 gives three times the trees of 512. GroundColors needs
    /// three entries, while fewer than two in MiddleColors or BandColors leave that part out.
    /// </summary>
    public static void Paint(SKCanvas canvas, Stage stage, int seed, int width = Width, Action<Brush>? floor = null)
    {
        var b = new Brush(canvas, width, Height);
        b.Fill(Brush.Box(0, 0, b.Width, Horizon + 30), stage.Top, stage.Bottom);
        // Clouds come before the far view, so that hills and peaks stand in front of them.
        if (!stage.Indoors && width > Width) Heaps(b, stage, seed);
        Far(b, stage, seed);
        if (stage.MiddleColors.Length > 1) Middle(b, stage, seed);
        Ground(b, stage, seed, floor);
        if (stage.BandColors.Length > 1) Band(b, stage, seed);
        // A stage with shafts of its own shows them at full strength. Without them, only a wide
        // outdoor picture with a bright lower sky gets the softer ones.
        if (stage.Shafts is { } light) Shafts(b, light, seed);
        else if (!stage.Indoors && width > Width && stage.Bottom.Green > 200)
        {
            // The sun breaks through the clouds, softer than through leaves.
            using var soft = new SKPaint { Color = SKColors.White.WithAlpha(130) };
            // The layer fades the finished shafts as a whole: an alpha of 74 in a beam ends near
            // 38.
            canvas.SaveLayer(soft);
            Shafts(b, new SKColor(0xFF, 0xF8, 0xD8), seed);
            canvas.Restore();
        }
    }

    /// <summary>Clouds tower behind the horizon, lit by a low sun.</summary>
    static void Heaps(Brush b, Stage stage, int seed)
    {
        SKColor lit = Brush.Mix(stage.Bottom, new SKColor(0xFF, 0xFA, 0xE8), 0.75f), shade = Brush.Mix(stage.Top, stage.Bottom, 0.55f);
        for (var i = 0; i < 5; i++)
        {
            // The remainders vary the five clouds without Random; the widths come out as 230, 283,
            // 246, 299 and 262.
            float x = 130 + i * b.Width / 5f, wide = 230 + i * 53 % 90, high = 120 + i * 37 % 70;
            Around(b, () => Pictures.Air.Heap(b, x, 206, wide, high, seed * 5 + i, lit, shade, 200));
        }
    }

    /// <summary>Slanting light that ends in pools on the ground, above the actors.</summary>
    static void Shafts(Brush b, SKColor light, int seed)
    {
        var chance = new Random(seed + 60);
        for (var i = 0; i < 3 * Times(b); i++)
        {
            // The numbers are taken outside the lambda because Around runs it three times, and the
            // copies have to be equal for the seam to close.
            float x = 60 + i * 170 + chance.Next(60), wide = 26 + chance.Next(26), foot = Horizon + 46 + chance.Next(40), lean = 96;
            Around(b, () =>
            {
                // The beam comes from 96 further right and widens on its way down: with wide = 26
                // from about 29 at the top to 56 at the foot.
                using var beam = Brush.Shape(x + lean, 0, x + lean + wide * 1.1f, 0, x + wide * 1.25f, foot, x - wide * 0.9f, foot);
                b.Fill(beam, light.WithAlpha(74), light.WithAlpha(26));
                using var core = Brush.Shape(x + lean + wide * 0.3f, 0, x + lean + wide * 0.7f, 0, x + wide * 0.6f, foot, x - wide * 0.2f, foot);
                b.Fill(core, light.WithAlpha(48), light.WithAlpha(20));
                b.Glow(x + wide * 0.18f, foot, wide * 1.7f, wide * 0.42f, light.WithAlpha(120), 0.3f);
            });
        }
    }

    /// <summary>Draws something at x, and again one width further, so that it runs over the edge.</summary>
    static void Around(Brush b, Action draw)
    {
        // A stone at x = 1530 in a picture 1536 wide is cut off at the right; its copy shifted by
        // -1536 sits at -6 and shows the rest on the left. Since draw runs three times, it must
        // not take random numbers or change what its next run reads. Save and Restore also undo
        // what draw does to the matrix, on which Pool relies.
        foreach (var shift in new[] { -b.Width, 0, b.Width })
        {
            b.Canvas.Save();
            b.Canvas.Translate(shift, 0);
            draw();
            b.Canvas.Restore();
        }
    }

    /// <summary>
    /// Fills the land from a crest line down to 30 rows below the horizon, where Ground later
    /// covers it. A larger wave means a higher crest, since y grows downwards.
    /// </summary>
    static void Ridge(Brush b, float y, float high, int waves, float phase, SKColor top, SKColor bottom, bool sharp)
    {
        using var path = new SKPath();
        // In a picture of three widths, 1, 2 and 3 waves become 5, 8 and 11. None of these divides
        // by three, so the line does not repeat every 512. At one width the number stays as given.
        waves = waves * Times(b) + Times(b) - 1;
        path.MoveTo(0, Horizon + 30);
        for (var x = 0; x <= b.Width; x += 4)
        {
            // Whole waves over the width, so that both edges meet.
            var t = x * MathF.Tau / b.Width;
            var wave = MathF.Sin(t * waves + phase) * 0.6f + MathF.Sin(t * (waves + 1) * 2 + phase * 2) * 0.3f;
            // The absolute arcsine of a sine is a zigzag with straight sides. The sum lies between
            // -0.4 and about 1.33, so the back peaks, at 150 with high = 62, reach up to row 68 at
            // most.
            if (sharp) wave = MathF.Abs(MathF.Asin(MathF.Sin(t * waves + phase))) * 0.9f - 0.4f + MathF.Abs(MathF.Asin(MathF.Sin(t * waves * 3 + phase))) * 0.2f;
            path.LineTo(x, y - wave * high);
        }
        path.LineTo(b.Width, Horizon + 30);
        path.Close();
        b.Fill(path, top, bottom);
    }

    static void Far(Brush b, Stage stage, int seed)
    {
        // With fewer than two colours, or a name that has no case below, the sky stays as it is.
        if (stage.FarColors.Length < 2) return;
        SKColor near = stage.FarColors[1], far = stage.FarColors[0], air = stage.Bottom;
        switch (stage.Far)
        {
            case "hills" or "dunes":
                // The back ridge comes first and is mixed with the colour of the air, which sets
                // it further away. The seed serves as phase and so moves the crests.
                Ridge(b, 176, 22, 1, seed, Brush.Mix(far, air, 0.4f), far, false);
                Ridge(b, 206, 16, 2, seed * 2, far, near, false);
                break;
            case "peaks":
                Ridge(b, 150, 62, 2, seed, Brush.Mix(far, SKColors.White, 0.5f), far, true);
                Ridge(b, 190, 40, 3, seed * 2, far, near, true);
                break;
            case "sea":
                b.Fill(Brush.Box(0, 176, b.Width, 80), far, near);
                for (var i = 0; i < 26 * Times(b); i++)
                {
                    // Remainders scatter the glints over rows 182 to 237 without Random. Nearer
                    // ones are longer, from about 26 to 31.
                    float x = i * 71 % b.Width, y = 182 + i * 37 % 56;
                    Around(b, () => b.Fill(Brush.Box(x, y, 10 + y * 0.09f, 1.6f, 1), SKColors.White.WithAlpha(110)));
                }
                break;
            case "wall":
                var chance = new Random(seed + 5);
                for (var i = 0; i < 46 * Times(b); i++)
                {
                    float x = chance.Next(b.Width), y = chance.Next(Horizon), r = 24 + chance.Next(38);
                    var tone = Brush.Mix(far, near, (float)chance.NextDouble());
                    Around(b, () =>
                    {
                        b.Fill(Brush.Oval(x, y, r, r * 0.8f), tone);
                        // The lighter patch sits up and to the left, the side from which trees and
                        // stones are lit too.
                        b.Fill(Brush.Oval(x - r * 0.2f, y - r * 0.22f, r * 0.6f, r * 0.44f), Brush.Mix(tone, SKColors.White, 0.09f));
                    });
                }
                break;
            case "cavern":
                // Rows of hanging stone, darker and larger towards us.
                for (var row = 0; row < 3; row++)
                    for (var i = 0; i < 9 * Times(b); i++)
                    {
                        var drip = new Random(seed * 31 + row * 9 + i);
                        // Nine stones to 512, with every second row moved by half a step. In row 0
                        // they hang down to between 44 and 113, in row 2 to between 68 and 137.
                        float x = (i + 0.5f * (row % 2)) * Width / 9f + drip.Next(-14, 14), half = 15 + row * 6 + drip.Next(12), deep = 44 + row * 12 + drip.Next(70);
                        var tone = Brush.Mix(far, near, row / 2f);
                        Around(b, () =>
                        {
                            b.Fill(Brush.Box(0, 0, b.Width, 22 + row * 5), tone);
                            using var stone = Brush.Shape(x - half * 1.8f, 12, x + half * 1.8f, 12, x + half * 0.5f, deep * 0.55f, x, deep, x - half * 0.5f, deep * 0.5f);
                            b.Fill(stone, tone, Brush.Mix(tone, SKColors.Black, 0.16f));
                            using var lit = Brush.Shape(x - half * 1.3f, 14, x - half * 0.3f, 14, x - 1, deep * 0.9f, x - half * 0.42f, deep * 0.48f);
                            b.Fill(lit, Brush.Mix(tone, SKColors.White, 0.13f));
                        });
                    }
                break;
            case "panels":
                // Boards above a wainscot, and two windows.
                for (var x = 0; x < b.Width; x += 32) b.Fill(Brush.Box(x, 0, 2, Horizon), near.WithAlpha(70));
                b.Fill(Brush.Box(0, 150, b.Width, Horizon - 150), far, near);
                b.Fill(Brush.Box(0, 146, b.Width, 8), near, Brush.Mix(near, SKColors.Black, 0.3f));
                // Two windows to 512, 256 apart. The six places serve a width of up to Whole; a
                // wider picture would need more of them.
                foreach (var x in ((int[])[44, 300, 556, 812, 1068, 1324]).Take(2 * Times(b)))
                {
                    b.Fill(Brush.Box(x - 5, 37, 86, 86, 4), near);
                    b.Fill(Brush.Box(x, 42, 76, 76, 2), new SKColor(0xB8, 0xE4, 0xF8), new SKColor(0xF4, 0xFC, 0xF4));
                    b.Fill(Brush.Box(x + 35, 42, 6, 76), near);
                    b.Fill(Brush.Box(x, 77, 76, 6), near);
                }
                break;
            case "arches":
                for (var i = 0; i < 4 * Times(b); i++)
                {
                    float x = i * 128 + 14;
                    using var arch = new SKPath();
                    arch.MoveTo(x, Horizon + 20);
                    arch.LineTo(x, 110);
                    // The box from 60 to 160 has its middle at 110, where the left side ended, so
                    // the half circle joins both sides without a step.
                    arch.ArcTo(new SKRect(x, 60, x + 100, 160), 180, 180, false);
                    arch.LineTo(x + 100, Horizon + 20);
                    arch.Close();
                    // Stroked before it is filled, so that the dark opening covers the inner half
                    // of the line and the outer half remains as a rim.
                    b.Stroke(arch, Brush.Mix(far, SKColors.White, 0.3f), 9);
                    b.Fill(arch, near, Brush.Mix(near, SKColors.Black, 0.25f));
                    b.Fill(Brush.Box(x - 22, 24, 16, Horizon), Brush.Mix(far, SKColors.White, 0.2f), far);
                }
                b.Fill(Brush.Box(0, 22, b.Width, 12), Brush.Mix(far, SKColors.White, 0.35f), far);
                break;
            case "stands":
                Stands(b, far, near, stage.FarColors[2..], seed);
                break;
        }
    }

    /// <summary>An arena from within: people in rows below awnings, stairs between them, and the wall that keeps them off the sand.</summary>
    static void Stands(Brush b, SKColor light, SKColor dark, SKColor[] cloths, int seed)
    {
        // Five rows share the 106 pixels between top and wall, 21.2 each. Awnings and pennants
        // alternate between cloths[0] and cloths[1], so a stage with stands needs at least four
        // FarColors.
        const int rows = 5, top = 88, wall = 194, block = Width / 4;
        const float high = (wall - top) / (float)rows;
        var chance = new Random(seed + 80);
        b.Fill(Brush.Box(0, top - 34, b.Width, wall - top + 34), Brush.Mix(dark, SKColors.Black, 0.34f), dark);
        for (var row = 0; row < rows; row++)
        {
            // The rows go from back to front, so that nearer heads cover the bench behind them;
            // people grow from 0.8 to 1.12.
            float y = top + (row + 1) * high, size = 0.8f + row * 0.08f;
            b.Fill(Brush.Box(0, y - 5, b.Width, 5), Brush.Mix(light, SKColors.White, 0.3f), light);
            b.Fill(Brush.Box(0, y, b.Width, high - 5), Brush.Mix(dark, light, 0.35f), dark);
            // Spectators do not pass through Around. The start at 9 or 15 and the end 4 before the
            // edge keep everybody whole inside the picture.
            for (var x = 9f + row % 2 * 6; x < b.Width - 4; x += 12.8f)
            {
                // A few seats are free.
                if (chance.Next(9) == 0) continue;
                var from = y - 4 - chance.Next(3);
                Spectator(b, x + chance.Next(-1, 2), from, size, cloths[chance.Next(cloths.Length)], chance);
            }
        }
        // Four blocks to 512 are an even number, so the two cloths also alternate where the right
        // edge meets the left.
        for (var i = 0; i < 4 * Times(b); i++)
        {
            float x = i * block;
            var cloth = cloths[i % 2];
            // Awnings in stripes between their poles.
            for (var stripe = 0; stripe < 8; stripe++)
            {
                float from = x + stripe * block / 8f, wide = block / 8f;
                var tone = stripe % 2 == 0 ? cloth : Brush.Cream;
                using var sail = new SKPath();
                sail.MoveTo(from, 42);
                sail.LineTo(from + wide, 42);
                sail.LineTo(from + wide, 74);
                // The control point at 88 pulls the hem down to 81 in the middle of the stripe.
                sail.QuadTo(from + wide / 2, 88, from, 74);
                sail.Close();
                b.Fill(sail, Brush.Mix(tone, SKColors.White, 0.2f), Brush.Mix(tone, dark, 0.3f));
            }
            // Stairs and pole are centred on x, so those of the first block lie half beyond the
            // left edge. The awning starts at x and needs no copy.
            Around(b, () =>
            {
                for (var step = 0; step < rows * 2; step++)
                    b.Fill(Brush.Box(x - 11, top + step * high / 2, 22, high / 2), Brush.Mix(light, SKColors.White, 0.45f), light);
                b.Fill(Brush.Box(x - 2, 28, 4, wall - 28), Brush.Mix(dark, SKColors.Black, 0.3f));
            });
            using var pennant = Brush.Shape(x + 2, 28, x + 24, 34, x + 2, 41);
            b.Fill(pennant, cloths[(i + 1) % 2]);
        }
        b.Fill(Brush.Box(0, wall, b.Width, Horizon + 4 - wall), Brush.Mix(light, SKColors.White, 0.25f), Brush.Mix(light, dark, 0.6f));
        b.Fill(Brush.Box(0, wall - 4, b.Width, 8), Brush.Mix(light, SKColors.White, 0.6f), light);
        for (var i = 0; i < 8 * Times(b); i++)
        {
            // x is the middle of a panel 64 wide. The sixth of every eight holds the gate, which
            // puts it at 352 in the first 512.
            var x = i * Width / 8f + Width / 16f;
            b.Fill(Brush.Box(x - Width / 16f - 1, wall + 4, 2, Horizon - wall), Brush.Mix(dark, SKColors.Black, 0.2f).WithAlpha(120));
            if (i % 8 == 5) Gate(b, x, dark);
            else Sunflower(b, x, wall + 23, cloths[0]);
        }
    }

    /// <summary>
    /// y is the seat. Raised arms, which one in six has, come first, then body, hair and face, so
    /// that the face leaves a rim of hair. The chance is that of Stands: one number more or less
    /// taken here changes everybody who follows.
    /// </summary>
    static void Spectator(Brush b, float x, float y, float size, SKColor cloth, Random chance)
    {
        SKColor[] skins = [new(0xF8, 0xD8, 0xB8), new(0xE8, 0xB8, 0x8C), new(0xA8, 0x70, 0x4C)], hairs = [new(0x4C, 0x34, 0x2C), new(0xC8, 0x7C, 0x3C), new(0xF0, 0xD0, 0x78), new(0x50, 0x58, 0x80), new(0xE0, 0xE0, 0xE8)];
        SKColor skin = skins[chance.Next(skins.Length)], hair = hairs[chance.Next(hairs.Length)];
        if (chance.Next(6) == 0)
            foreach (var side in (float[])[-1, 1]) b.Fill(Brush.Box(x + side * 5 * size - 1, y - 17 * size, 2.4f, 12 * size, 1), skin);
        b.Fill(Brush.Oval(x, y - 1, 5.4f * size, 6.4f * size), Brush.Mix(cloth, SKColors.White, 0.12f), Brush.Mix(cloth, SKColors.Black, 0.2f));
        b.Fill(Brush.Oval(x, y - 9.4f * size, 4.6f * size, 4.6f * size), hair);
        b.Fill(Brush.Oval(x, y - 8.2f * size, 3.7f * size, 3.4f * size), skin);
    }

    /// <summary>The way by which one comes in to fight.</summary>
    static void Gate(Brush b, float x, SKColor stone)
    {
        using var arch = new SKPath();
        arch.MoveTo(x - 17, Horizon + 4);
        arch.LineTo(x - 17, 216);
        arch.ArcTo(new SKRect(x - 17, 201, x + 17, 231), 180, 180, false);
        arch.LineTo(x + 17, Horizon + 4);
        arch.Close();
        b.Stroke(arch, Brush.Mix(stone, SKColors.White, 0.5f), 6);
        b.Fill(arch, new SKColor(0x4C, 0x34, 0x30), new SKColor(0x2C, 0x20, 0x28));
        // At 11 from the middle the round top lies near 204.6, so bars that start at 204 hardly
        // pass beyond it.
        for (var bar = -11; bar <= 11; bar += 11) b.Fill(Brush.Box(x + bar - 1, 204, 2.4f, Horizon - 200), new SKColor(0x9C, 0x88, 0x78));
    }

    static void Sunflower(Brush b, float x, float y, SKColor petals)
    {
        // Ten petals on a circle of 8 stand about 5 apart and overlap into a ring. The disc comes
        // last and covers their inner ends.
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            b.Fill(Brush.Oval(x + 8 * cos, y + 8 * sin, 3.6f, 3.6f), petals);
        }
        b.Fill(Brush.Oval(x, y, 6, 6), new SKColor(0x8C, 0x58, 0x34));
    }

    /// <summary>A fringe of woods, roofs, rocks or columns along the horizon, paler than what stands before it.</summary>
    static void Middle(Brush b, Stage stage, int seed)
    {
        var chance = new Random(seed * 7 + 3);
        SKColor light = stage.MiddleColors[0], dark = stage.MiddleColors[1];
        var count = (stage.Middle is "roofs" or "columns" ? 9 : stage.Middle == "masts" ? 7 : 26) * Times(b);
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < count; i++)
            {
                // Each thing keeps between 0.2 and 0.8 of its own slot, so chance can neither heap
                // them up nor open a wide gap.
                var x = (i + 0.2f + 0.6f * (float)chance.NextDouble()) * b.Width / count;
                // The back row stands 12 higher than the front one, whose foot at Horizon + 4
                // disappears below the ground.
                float size = (float)chance.NextDouble(), foot = Horizon + 4 - (1 - row) * 12;
                // Woods stand in groups with open land between them.
                if (b.Width > Width && stage.Middle is "trees" or "pines" or "rocks") size = size * 0.7f + 0.9f * MathF.Pow((1 + MathF.Sin(x * 7 * MathF.Tau / b.Width + seed + row * 2)) / 2, 2);
                // First a tone between light and dark, then haze: the back row takes 42 percent of
                // the lower sky colour, the front row 12.
                var tone = Brush.Mix(Brush.Mix(light, dark, 0.25f + 0.5f * (float)chance.NextDouble()), stage.Bottom, row == 0 ? 0.42f : 0.12f);
                // The pattern covers both names, so the back row loses every second roof or mast:
                // of nine roofs, 1, 3, 5 and 7 remain. The skip comes after the random numbers are
                // taken, so the others keep their places.
                if (row == 0 && stage.Middle is "roofs" or "masts" && i % 2 == 0) continue;
                Around(b, () => Fringe(b, stage.Middle, x, foot, size, tone, dark));
            }
    }

    /// <summary>
    /// Draws one thing that stands on foot, centred on x. size lies between 0 and 1, but reaches up
    /// to 1.6 for trees, pines and rocks in a wide picture. An unknown kind draws nothing.
    /// </summary>
    static void Fringe(Brush b, string kind, float x, float foot, float size, SKColor tone, SKColor dark)
    {
        SKColor lit = Brush.Mix(tone, SKColors.White, 0.16f), shade = Brush.Mix(tone, dark, 0.45f);
        switch (kind)
        {
            case "trees":
                var r = 13 + 13 * size;
                b.Fill(Brush.Box(x - 2, foot - r, 4, r), shade);
                b.Fill(Brush.Oval(x, foot - r * 1.25f, r, r * 0.92f), shade);
                b.Fill(Brush.Oval(x - r * 0.1f, foot - r * 1.36f, r * 0.88f, r * 0.78f), tone);
                b.Fill(Brush.Oval(x - r * 0.26f, foot - r * 1.6f, r * 0.5f, r * 0.4f), lit);
                break;
            case "pines":
                var high = 34 + 30 * size;
                for (var k = 0; k < 3; k++)
                {
                    // Each bough starts 0.26 of the height above the last and is narrower, so the
                    // tip ends about 0.94 of high above the lowest one.
                    float y = foot - 4 - k * high * 0.26f, half = high * (0.27f - k * 0.06f);
                    using var bough = Brush.Shape(x - half, y, x, y - high * 0.42f, x + half, y);
                    b.Fill(bough, shade);
                    // The front ends at a quarter of the right half, which leaves a strip of shade
                    // on that side.
                    using var front = Brush.Shape(x - half, y, x, y - high * 0.42f, x + half * 0.25f, y);
                    b.Fill(front, k == 2 ? lit : tone);
                }
                break;
            case "roofs":
                float wide = 20 + 16 * size, wall = 14 + 10 * size;
                b.Fill(Brush.Box(x - wide / 2, foot - wall, wide, wall), Brush.Mix(lit, SKColors.White, 0.45f));
                using (var roof = Brush.Shape(x - wide * 0.62f, foot - wall, x - wide * 0.3f, foot - wall - wide * 0.44f, x + wide * 0.3f,
                    foot - wall - wide * 0.44f, x + wide * 0.62f, foot - wall)) b.Fill(roof, tone, shade);
                b.Fill(Brush.Box(x - 6, foot - wall + 5, 4, 5), new SKColor(0xFF, 0xE0, 0x90));
                b.Fill(Brush.Box(x + 3, foot - wall + 5, 4, 5), new SKColor(0xFF, 0xE0, 0x90));
                break;
            case "columns":
                float tall = 60 + 60 * size;
                b.Fill(Brush.Box(x - 8, foot - tall, 16, tall), lit, shade);
                b.Fill(Brush.Box(x - 12, foot - tall - 5, 24, 7, 2), lit);
                b.Fill(Brush.Box(x - 12, foot - 6, 24, 8, 2), tone);
                break;
            case "rocks":
                var w = 22 + 26 * size;
                // Larger rocks are also steeper: the top lies at 0.7 of w for size 0 and at 1.2 of
                // w for size 1.
                using (var rock = Brush.Shape(x - w, foot + 3, x - w * 0.72f, foot - w * 0.5f, x - w * 0.12f, foot - w * (0.7f + 0.5f * size),
                    x + w * 0.5f, foot - w * 0.52f, x + w, foot + 3)) b.Fill(rock, tone, shade);
                using (var face = Brush.Shape(x - w * 0.72f, foot - w * 0.5f, x - w * 0.12f, foot - w * (0.7f + 0.5f * size), x - w * 0.02f, foot + 2, x - w * 0.6f, foot + 2)) b.Fill(face, lit, tone);
                break;
            case "crystals":
                var t = 26 + 40 * size;
                // The tallest shard comes last and so stands in front of the two that lean away
                // from it.
                foreach (var (at, lean, part) in new[] { (-7f, -9f, 0.6f), (6f, 8f, 0.74f), (0f, 0f, 1f) })
                {
                    using var shard = Brush.Shape(x + at - 6, foot, x + at - 7 + lean, foot - t * part * 0.8f, x + at + lean, foot - t * part,
                        x + at + 7 + lean, foot - t * part * 0.76f, x + at + 6, foot);
                    b.Fill(shard, lit, shade);
                }
                break;
            case "masts":
                var m = 70 + 50 * size;
                b.Fill(Brush.Box(x - 1.5f, foot - m, 3, m), shade);
                using (var sail = Brush.Shape(x + 3, foot - m * 0.94f, x + 26, foot - m * 0.3f, x + 3, foot - m * 0.24f)) b.Fill(sail, SKColors.White, tone);
                using (var hull = Brush.Shape(x - 24, foot - 12, x + 30, foot - 12, x + 20, foot + 2, x - 16, foot + 2)) b.Fill(hull, tone, dark);
                break;
            case "pipes":
                var p = 50 + 80 * size;
                b.Fill(Brush.Box(x - 7, foot - p, 14, p, 3), lit, shade);
                for (var y = 14f; y < p; y += 26) b.Fill(Brush.Box(x - 10, foot - y, 20, 5, 2), shade);
                // A size above 0.6 means that only pipes taller than 98 glow at the mouth.
                if (size > 0.6f) b.Fill(Brush.Oval(x, foot - p, 9, 5), new SKColor(0xFF, 0x9A, 0x60));
                break;
        }
    }

    /// <summary>A path or a stream in long bends across the ground, above the heads' shadow of the actors.</summary>
    static void Band(Brush b, Stage stage, int seed)
    {
        // One long bend and a smaller one at three times the pace, both whole over the width.
        // Together they stray by at most 1.35 * bend, which is 9.45 for a bend of 7.
        float Edge(float x, float phase, float y, float bend) => y + bend * MathF.Sin(x * MathF.Tau / b.Width + phase + seed) + bend * 0.35f * MathF.Sin(3 * x * MathF.Tau / b.Width + phase * 2);
        // Goes right along the upper edge and back along the lower one, which is shifted by 0.5
        // and bends a quarter more, so the breadth varies. The edges cannot cross: in the inner
        // strip the upper one stays above Horizon + 40 and the lower one below Horizon + 47. The
        // caller disposes of the path.
        SKPath Strip(float top, float bottom, float bend)
        {
            var path = new SKPath();
            path.MoveTo(0, Edge(0, 0, top, bend));
            for (var x = 8; x <= b.Width; x += 8) path.LineTo(x, Edge(x, 0, top, bend));
            for (var x = b.Width; x >= 0; x -= 8) path.LineTo(x, Edge(x, 0.5f, bottom, bend * 1.25f));
            path.Close();
            return path;
        }
        SKColor light = stage.BandColors[0], dark = stage.BandColors[1];
        using (var rim = Strip(Horizon + 27, Horizon + 62, 7)) b.Fill(rim, Brush.Mix(dark, stage.GroundColors[2], 0.4f).WithAlpha(200));
        using var inner = Strip(Horizon + 30, Horizon + 59, 7);
        b.Fill(inner, light, dark);
        var chance = new Random(seed + 40);
        for (var i = 0; i < 34 * Times(b); i++)
        {
            // The marks follow the bends of the upper edge, 7 to 22 below it.
            float x = chance.Next(b.Width), y = Edge(x, 0, Horizon + 37 + chance.Next(16), 7);
            var wide = 5 + chance.Next(16);
            var tone = stage.Band == "stream" ? SKColors.White.WithAlpha(150) : i % 2 == 0 ? dark.WithAlpha(130) : Brush.Mix(light, SKColors.White, 0.3f).WithAlpha(150);
            Around(b, () => b.Fill(stage.Band == "stream" ? Brush.Box(x, y, wide, 1.6f, 1) : Brush.Oval(x, y, wide * 0.4f, 1.6f), tone));
        }
    }

    /// <summary>
    /// Needs three GroundColors. The order counts: pattern, floor, strewn things, shade, then floor
    /// again, and last the line at the horizon.
    /// </summary>
    static void Ground(Brush b, Stage stage, int seed, Action<Brush>? floor)
    {
        SKColor light = stage.GroundColors[0], middle = stage.GroundColors[1], dark = stage.GroundColors[2];
        b.Fill(Brush.Box(0, Horizon, b.Width, Height - Horizon), Brush.Mix(middle, stage.Bottom, 0.18f), middle);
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
                    // Rows grow by 5.2 each from 13, so the eleventh runs out of the picture at
                    // the bottom.
                    var high = 13 + row * 5.2f;
                    var pieces = (stage.Ground == "planks" ? 2 : 3) * Times(b);
                    var wide = b.Width / (float)pieces;
                    for (var i = 0; i < pieces; i++)
                    {
                        // Odd rows move by half a piece. Their last piece runs over the right
                        // edge, and Around brings the other half in on the left.
                        float x = i * wide + row % 2 * wide / 2, top = y0;
                        var tone = Brush.Mix(light, middle, (float)chance.NextDouble());
                        Around(b, () =>
                        {
                            b.Fill(Brush.Box(x, top, wide, high), dark);
                            // What stays visible of the dark box is the joint: 1 at the left and
                            // top, 1.5 at the right and bottom.
                            b.Fill(Brush.Box(x + 1, top + 1, wide - 2.5f, high - 2.5f, 2), tone, Brush.Mix(tone, middle, 0.5f));
                            if (stage.Ground == "iron")
                                foreach (var corner in new[] { 7f, wide - 9 }) b.Fill(Brush.Oval(x + corner, top + high / 2, 2.4f, 2), dark);
                        });
                    }
                    y0 += high;
                }
                break;
            default:
                for (var i = 0; i < 90 * Times(b); i++)
                {
                    // Starting 8 below the horizon keeps the flat patches out of the view behind.
                    // s is about 0.37 there and about 1.27 just below the picture.
                    float x = chance.Next(b.Width), y = Horizon + 8 + chance.Next(Height - Horizon), s = Size(y);
                    var tone = (i % 3 == 0 ? dark : light).WithAlpha((byte)(i % 3 == 0 ? 42 : 70));
                    float w = (20 + chance.Next(44)) * s, h = w * 0.24f;
                    Around(b, () => b.Fill(Brush.Oval(x, y, w, h), tone));
                }
                for (var i = 0; i < (stage.Ground == "grass" ? 260 : 60) * Times(b); i++)
                {
                    float x = chance.Next(b.Width), y = Horizon + 6 + chance.Next(Height - Horizon), s = Size(y);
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
        // floor runs here and once more after Light, so it has to draw the same both times and
        // leave the canvas state as it found it. The second run, at half strength, also passes
        // over the strewn things.
        floor?.Invoke(b);
        Strew(b, stage, seed, floor != null);
        Light(b, stage);
        if (floor != null)
        {
            // Its colours would drown in the shade.
            using var half = new SKPaint { Color = SKColors.White.WithAlpha(128) };
            b.Canvas.SaveLayer(half);
            floor(b);
            b.Canvas.Restore();
        }
        // A soft line where the ground begins.
        using var shade = SKShader.CreateLinearGradient(new(0, Horizon), new(0, Horizon + 26), [dark.WithAlpha(120), dark.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        b.Canvas.DrawRect(0, Horizon, b.Width, 26, paint);
    }

    /// <summary>What lies about, larger towards the viewer: tufts and stones outdoors, petals, chips and drops elsewhere.</summary>
    static void Strew(Brush b, Stage stage, int seed, bool aside)
    {
        SKColor light = stage.GroundColors[0], dark = stage.GroundColors[2];
        var chance = new Random(seed * 13 + 1);
        var laid = stage.Ground is "slabs" or "planks" or "iron";
        // i * 7 % count takes each slot once, because 7 shares no factor with 9 or 22, nor with 27
        // or 66 in the wide picture. A count divisible by 7 would leave slots empty.
        var count = (laid ? 9 : 22) * Times(b);
        for (var i = 0; i < count; i++)
        {
            // One after the other across the width, so that no corner stays empty.
            float x = (i * 7 % count + (float)chance.NextDouble()) * b.Width / count, y = Horizon + 74 + (float)chance.NextDouble() * (Height - Horizon - 80);
            // All random numbers are taken before the skip below, so what lies outside a laid
            // floor lies the same with and without one. The ellipse kept free spans 70 to 990
            // across and 270 to 590 down.
            float size = 0.5f + (y - Horizon) / (Height - Horizon), turn = (float)chance.NextDouble();
            var kind = laid ? 2 : i % 3;
            // Nothing lies on what somebody has laid here.
            if (aside && MathF.Pow((x - 530) / 460, 2) + MathF.Pow((y - 430) / 160, 2) < 1) continue;
            Around(b, () =>
            {
                // The shadow falls to the lower right, away from the lit sides, and is drawn first
                // so that the thing stands on it.
                b.Fill(Brush.Oval(x + 2 * size, y + 1.5f * size, (kind == 2 ? 7 : 15) * size, 3.4f * size), dark.WithAlpha(90));
                if (kind == 2) Pebbles(b, x, y, size, turn, light, dark);
                else if (stage.Ground == "grass") Tuft(b, x, y, size, turn, light, dark, kind == 1);
                else Stone(b, x, y, size, turn, light, dark);
            });
        }
    }

    static void Tuft(Brush b, float x, float y, float size, float turn, SKColor light, SKColor dark, bool flowers)
    {
        for (var blade = -3; blade <= 3; blade++)
        {
            // The middle blade is the tallest, 19 before chance against 7.3 for the outer ones.
            // turn leans the whole tuft by up to 2 to either side.
            float foot = x + blade * 3.4f * size, tip = foot + (blade * 2.6f + turn * 4 - 2) * size, high = (19 - blade * blade * 1.3f + turn * 4) * size;
            using var leaf = Brush.Shape(foot - 2.4f * size, y, tip, y - high, foot + 2.4f * size, y);
            b.Fill(leaf, Brush.Mix(light, SKColors.White, 0.12f), Brush.Mix(light, dark, 0.7f));
        }
        if (!flowers) return;
        // The same turn that leans the tuft picks the colour, so tufts leaning left bear pale
        // flowers and those leaning right yellow ones.
        var petals = turn < 0.5f ? new SKColor(0xFF, 0xF6, 0xE0) : new SKColor(0xFF, 0xD6, 0x70);
        foreach (var side in (float[])[-1, 0.2f, 1.1f])
        {
            b.Fill(Brush.Oval(x + side * 9 * size, y - (15 + side * side * 3) * size, 3.4f * size, 3 * size), petals);
            b.Fill(Brush.Oval(x + side * 9 * size, y - (15 + side * side * 3) * size, 1.3f * size, 1.2f * size), new SKColor(0xE0, 0x90, 0x40));
        }
    }

    static void Stone(Brush b, float x, float y, float size, float turn, SKColor light, SKColor dark)
    {
        float wide = (9 + 6 * turn) * size, high = wide * 0.72f;
        using var stone = Brush.Shape(x - wide, y, x - wide * 0.8f, y - high * 0.7f, x - wide * 0.1f, y - high, x + wide * 0.7f, y - high * 0.75f, x + wide, y);
        b.Fill(stone, Brush.Mix(light, dark, 0.45f), Brush.Mix(light, dark, 0.9f));
        // The lit face shares its upper left edge with the outline of the stone, so both have to
        // change together.
        using var lit = Brush.Shape(x - wide * 0.8f, y - high * 0.7f, x - wide * 0.1f, y - high, x + wide * 0.2f, y - high * 0.5f, x - wide * 0.6f, y - high * 0.3f);
        b.Fill(lit, Brush.Mix(light, SKColors.White, 0.3f));
    }

    static void Pebbles(Brush b, float x, float y, float size, float turn, SKColor light, SKColor dark)
    {
        for (var i = 0; i < 3; i++)
        {
            // The remainder makes the middle pebble one larger than the others: with turn = 0.5
            // the radii are 2.5, 3.5 and 2.5 times size.
            float px = x + (i * 7 - 7 + turn * 5) * size, py = y + (i % 2 * 4 - 2) * size, r = (2 + (i + turn) % 2) * size;
            b.Fill(Brush.Oval(px, py, r * 1.3f, r), Brush.Mix(light, dark, 0.7f));
            b.Fill(Brush.Oval(px - r * 0.3f, py - r * 0.3f, r * 0.7f, r * 0.45f), Brush.Mix(light, SKColors.White, 0.35f));
        }
    }

    /// <summary>
    /// A broad pool of light lies where people fight, and the ground around it, most of all at the viewer's feet, in shade.
    /// </summary>
    static void Light(Brush b, Stage stage)
    {
        const int from = Horizon + 20;
        var shade = Brush.Mix(stage.GroundColors[2], Brush.Night, 0.38f);
        (float At, byte Much)[] stops = [(0, 0), (0.2f, 58), (0.55f, 104), (0.76f, 140), (1, 196)];
        // The shade grows from nothing at Horizon + 20 to an alpha of 196 at the lower edge; at
        // 0.55, near row 467, it is 104.
        using var shader = SKShader.CreateLinearGradient(new(0, from), new(0, Height), [.. stops.Select(s => shade.WithAlpha(s.Much))], [.. stops.Select(s => s.At)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        b.Canvas.Save();
        // In a wide picture the pool reaches from row 191 to 605. The clip keeps its light off the
        // view behind the ground.
        b.Canvas.ClipRect(new SKRect(0, from, b.Width, Height));
        // The shade gets a layer of its own because DstOut erases what lies in the current layer.
        // Without it the pool would cut a hole into the ground and not only into the shade.
        b.Canvas.SaveLayer();
        b.Canvas.DrawRect(0, from, b.Width, Height - from, paint);
        Pool(b, SKBlendMode.DstOut, SKColors.White);
        b.Canvas.Restore();
        // The layer is merged by now, so this pool and the next fall on the ground itself and
        // brighten it.
        Pool(b, SKBlendMode.SoftLight, SKColors.White.WithAlpha(120));
        Pool(b, SKBlendMode.SrcOver, Brush.Mix(stage.GroundColors[0], SKColors.White, 0.4f).WithAlpha(84));
        b.Canvas.Restore();
    }

    /// <summary>Light without a core or a rim.</summary>
    static void Pool(Brush b, SKBlendMode mode, SKColor light)
    {
        const float x = 510, y = 398, deep = 0.37f;
        // At 1536 a radius of 560 keeps the copies of the pool apart. At 512 the centre lies
        // almost on the seam and copies of 390 overlap, so the light spans the whole width.
        var wide = b.Width == Width ? 390f : 560;
        var stops = Enumerable.Range(0, 13).Select(i => i / 12f).ToArray();
        // The alpha follows half a cosine, flat at both ends: an alpha of 120 is 120 in the
        // middle, 60 halfway and 0 at the rim.
        using var shader = SKShader.CreateRadialGradient(new(0, 0), wide, [.. stops.Select(at => light.WithAlpha((byte)(light.Alpha * (1 + MathF.Cos(at * MathF.PI)) / 2)))], stops, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        Around(b, () =>
        {
            // The circle is flattened first and moved afterwards, so y stays 398 and is not
            // scaled: a radius of 560 becomes 207 up and down.
            b.Canvas.Translate(x, y);
            b.Canvas.Scale(1, deep);
            b.Canvas.DrawCircle(0, 0, wide, paint);
        });
    }

    /// <summary>A floor of diamonds that grow towards the viewer; laid like that, it cannot be taken for a wall.</summary>
    static void Slabs(Brush b, SKColor light, SKColor middle, SKColor dark, Random chance)
    {
        // This dark base shows between the slabs as their joints.
        b.Fill(Brush.Box(0, Horizon, b.Width, Height - Horizon), dark);
        b.Canvas.Save();
        // The first row has its middle 6 above the horizon; the clip cuts off what would stand in
        // the view behind.
        b.Canvas.ClipRect(new SKRect(0, Horizon, b.Width, Height));
        var across = 6 * Times(b);
        var wide = b.Width / (float)across;
        float y = Horizon - 6, high = 11;
        // y is the middle of a row, so the loop goes on until even its upper tip, at y - high,
        // lies below the picture.
        for (var row = 0; y < Height + high; row++)
        {
            // Each row reaches half into the next, which is a little taller.
            var below = high * 1.16f;
            for (var i = 0; i < across; i++)
            {
                float x = (i + row % 2 * 0.5f) * wide + wide / 2, top = y, tall = high, foot = below;
                // Even rows go 0.15 to 0.45 of the way to middle, odd rows 0.7 to 1, so that light
                // and dark rows alternate in spite of chance.
                var tone = Brush.Mix(light, middle, (row % 2 == 0 ? 0.15f : 0.7f) + 0.3f * (float)chance.NextDouble());
                Around(b, () =>
                {
                    using var slab = Brush.Shape(x, top - tall + 1, x + wide / 2 - 1.4f, top, x, top + foot - 1, x - wide / 2 + 1.4f, top);
                    b.Fill(slab, Brush.Mix(tone, SKColors.White, 0.12f), tone);
                });
            }
            // The lower half of a row is the upper half of the next: row 0 has its middle at 230,
            // row 1 at 242.76, and its tips touch the middle line of row 0.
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
        // The seed is fixed, so the stars stand alike for all stages and only the colours differ.
        var chance = new Random(77);
        for (var i = 0; i < 70; i++)
        {
            float x = chance.Next(256), y = chance.Next(256), r = 0.7f + (float)chance.NextDouble() * 1.7f;
            // FarColors needs two entries here; unlike Far, this does not check.
            var color = stage.FarColors[i % 2];
            // The first nine are clouds, and so they lie behind all the stars.
            var cloud = i < 9;
            for (var row = -1; row <= 4; row++)
                for (var column = -1; column <= 1; column++)
                {
                    // Copies on the neighbouring tiles carry a glow over the border of its own
                    // tile, which makes the pattern repeat every 256 in both directions.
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
