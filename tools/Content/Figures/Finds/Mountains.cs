/*
 * Builds the finds of the mountains in two ways. Some methods return a figure with its feet at the
 * origin, which the workshop renders; the others paint straight into their place, measured in
 * pixels from its edges, and may render figures of their own on the way. The step is 0 or 1, but
 * runs from 0 to 5 for a find with HasSides or TurnsRound, so those methods take it modulo 2 where
 * they move. OnMountains joins them to the names, and its order counts: numbers are dealt along
 * it, so an entry put in between can change those after it.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds on the mountains, and on the way to them.</summary>
    static Find[] OnMountains =>
    [
        Painted("water-uphill", WaterUphill),
        Painted("kitten-row", KittenRow),
        Painted("small-prints", SmallPrints),
        new("reminder-wort", step => ReminderWort(step)), new("snow-izayoi", _ => SnowIzayoi(), 62, 6),
        Painted("block-of-ice", (canvas, place) => Frozen(canvas, place)),
        Painted("ice-with-mittens", (canvas, step, place) => Frozen(canvas, place, Mittens(step))),
        Painted("ice-with-song", (canvas, place) => Frozen(canvas, place, Song())),
        Painted("ice-with-pudding", (canvas, place) => Frozen(canvas, place, FrozenPudding())),
        new("fount-scarf", _ => FountScarf(), 76, 10),
        new("ice-door", _ => IceDoor()), new("mouse-on-duty", MouseOnDuty, 46), new("poker", _ => Poker()),
        new("folded-umbrella", _ => Folded(), 62, 12),
        // Half of a bath that was a floor; facing right it is the other half.
        new("half-bath", _ => null) { Paint = Bath, HasSides = true },
        new("empty-armour", _ => Armour(sits: false), 62) { TurnsRound = true, Walker = 233 }, new("armour-at-rest", _ => Armour(sits: true), 62, 12),
        new("pouring-pot", PouringPot, 80, 32),
        // The same priestess on her way: with one sleeve, with two, and as she bows.
        new("priestess-in-one-sleeve", step => StoneWoman(step, 1), 84) { HasSides = true },
        new("priestess-in-two-sleeves", step => StoneWoman(step, 2), 84) { TurnsRound = true },
        new("bowing-priestess", step => StoneWoman(step, 2, true), 84, 20) { HasSides = true },
        new("held-cup", _ => Cup(-0.72f)),
        Painted("knitted-shut", KnittedShut), Painted("runner-gap", RunnerGap),
        // In its puddle, and in a brazier.
        Painted("warm-stone", WarmStone), new("stone-in-brazier", _ => StoneInBowl(), 76, 10),
        new("kittens-on-book", _ => KittensOnBook(), 62, 8),
    ];

    /// <summary>A cell of a brook on the ground, which runs away from whoever looks at it.</summary>
    static void WaterUphill(SKCanvas canvas, int step, SKRect place)
    {
        // The brook repeats every 120 pixels: the bend fits in once and the ripple of 40 three
        // times. So the upper edge of one cell meets the lower edge of the next without a step.
        const int cell = 120;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(place.Left, place.Bottom - cell, place.Width, cell));
        using var paint = new SKPaint { IsAntialias = true };
        // From the widest to the narrowest, since each covers the middle of the one before. The
        // first lets the ground through, as a wet edge.
        foreach (var (wide, color) in ((float, SKColor)[])[(23, new(0x3C, 0x78, 0xA8, 120)), (19, new(0x5C, 0xB4, 0xD8)), (12, new(0x84, 0xD0, 0xEC))])
        {
            paint.Color = color;
            // y counts upwards from the lower edge. The ripple shifts the whole row, as its width
            // stays the same. Rows are 1.2 high and overlap a little, so that no seams show
            // between them.
            for (var y = 0; y < cell; y++) canvas.DrawRect(place.MidX + 6 * MathF.Sin(y * MathF.Tau / cell) - wide - 2 * MathF.Sin(y * MathF.Tau / 40), place.Bottom - y - 1, 2 * wide, 1.2f, paint);
        }
        paint.Color = SKColors.White.WithAlpha(220);
        for (var i = -1; i < 5; i++)
        {
            // The second moment is 15 higher, half the way to the next fleck, so the water seems
            // to climb. At the first, the flecks at 0 and 120 are halved by the clip; both have an
            // even i and lie on the same side, so they make a whole one where two cells meet.
            var y = i * 30 + step % 2 * 15;
            canvas.DrawOval(place.MidX + 6 * MathF.Sin(y * MathF.Tau / cell) + (i % 2 == 0 ? -7 : 7), place.Bottom - y, 2, 7, paint);
        }
        canvas.Restore();
    }

    /// <summary>The middle row of a bookshelf: four volumes on humility, and who lives behind them.</summary>
    static void KittenRow(SKCanvas canvas, int step, SKRect place)
    {
        var row = SKRect.Create(place.MidX - 46, place.Top + 35, 92, 38);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x3A, 0x20, 0x24) };
        canvas.DrawRect(row, paint);
        const int kittens = 5;
        for (var i = 0; i < kittens; i++)
        {
            // They sit 18 pixels apart, (92 - 20) / 4, with 10 left at either end of the row.
            var (x, y) = (row.Left + 10 + i * (row.Width - 20) / (kittens - 1), row.Top + 15);
            paint.Color = i switch { 1 => new(0xF0, 0xB8, 0x78), 2 => new(0xFF, 0xFA, 0xEE), 3 => new(0xC4, 0xC0, 0xD0), _ => new(0xF8, 0xE4, 0xC8) };
            canvas.DrawOval(x, y, 9.5f, 8.5f, paint);
            foreach (var side in (int[])[-1, 1])
            {
                using var ear = new SKPath();
                // The tips are 14 above the middle of the head, which leaves one pixel of the dark
                // shelf over them.
                ear.AddPoly([new(x + side * 9.5f, y - 1), new(x + side * 8, y - 14), new(x + side * 1, y - 7)]);
                canvas.DrawPath(ear, paint);
            }
            paint.Color = new(0x2A, 0x24, 0x40);
            foreach (var side in (int[])[-1, 1]) canvas.DrawOval(x + side * 3.8f, y, 1.7f, 2.4f, paint);
        }
        // The books come after the kittens because they stand before them: they begin 21 pixels
        // below the top of the row, and a head reaches down to 23.5. The last one ends at 90 of
        // 92, so the margin is 2 on both sides.
        for (var i = 0; i < 4; i++)
        {
            var book = SKRect.Create(row.Left + 2 + i * 22.5f, row.Bottom - 17, 20.5f, 17);
            paint.Color = new(0x8C, 0x4C, 0x5C);
            canvas.DrawRect(book, paint);
            paint.Color = new(0xF2, 0xC4, 0x5A);
            canvas.DrawRect(SKRect.Create(book.Left, book.Top + 4, book.Width, 3), paint);
        }
    }

    /// <summary>Three china kittens, on a book that lies on the floor.</summary>
    static Figure KittensOnBook()
    {
        const string ink = "#3A3048";
        var f = new Figure();
        f.Box(new(0, 0.1f, 0), new(0.5f, 0.1f, 0.32f), 0.04f, "#7C4C98", Finish.Leather);
        // The paper is moved 0.03 to the front and so looks out 0.02 beyond the cover, which still
        // shows above and below it.
        f.Body().Box(new(0.03f, 0.1f, 0.03f), new(0.47f, 0.06f, 0.31f), 0.02f, "#FFF4DC");
        string[] china = ["#F8E4C8", "#F0B878", "#FFFAEE"];
        for (var i = 0; i < 3; i++)
        {
            // At -0.32, 0 and 0.32. A head is 0.16 in radius, so neighbours just touch; bigger
            // heads would run into each other.
            var x = 0.32f * (i - 1);
            f.Body().Ball(new(x, 0.32f, 0), new Vector3(0.13f, 0.15f, 0.12f), china[i]);
            f.Body().Ball(new(x, 0.54f, 0.02f), new Vector3(0.16f, 0.14f, 0.13f), china[i]);
            foreach (var side in (int[])[-1, 1])
            {
                f.Body().Stick(new(x + side * 0.09f, 0.62f, 0.02f), new(x + side * 0.12f, 0.76f, 0.02f), 0.05f, 0.015f, china[i]);
                f.Body().Ball(new(x + side * 0.06f, 0.55f, 0.14f), 0.025f, ink);
            }
        }
        return f;
    }

    /// <summary>In the sand, of a child who has looked to all sides.</summary>
    static void SmallPrints(SKCanvas canvas, int step, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true, Color = new SKColor(0x9C, 0x74, 0x54, 190) };
        // In the order of walking, from the middle of the lower edge. A turn of 0 points up and 90
        // to the right: the child comes down on the left, crosses over at about 90, and goes up
        // again on the right.
        foreach (var (x, y, turn) in ((int, int, int)[])[(-40, -112, 172), (-22, -92, 180), (-40, -62, 184), (-20, -42, 190), (10, -30, 96), (12, -52, 90), (40, -72, 14), (22, -96, 350)])
        {
            canvas.Save();
            // Move first, then turn: the other way round, the print would swing about the corner
            // of the sheet instead of its own middle.
            canvas.Translate(place.MidX + x, place.Bottom + y);
            canvas.RotateDegrees(turn);
            canvas.DrawOval(0, -5, 7, 10, fill);
            // The heel. It starts where the sole ends, half a pixel inside it, so the two read as
            // one print.
            canvas.DrawOval(0, 10, 5.5f, 5.5f, fill);
            canvas.Restore();
        }
    }

    /// <summary>It is vain, and has done its lashes.</summary>
    static Figure IceDoor()
    {
        const string ice = "#8CDCF4", light = "#D8F6FF", ink = "#2C4C88";
        var f = new Figure();
        f.Box(new(0, 0.88f, 0), new(0.54f, 0.9f, 0.12f), 0.06f, ice, Finish.Glass);
        // A flat ball on top of the straight slab makes the round arch. It is as wide and as deep
        // as the slab, so the sides go on without a ledge.
        f.Ball(new(0, 1.72f, 0), new Vector3(0.54f, 0.42f, 0.12f), ice, Finish.Glass);
        // Icicles along the arch. The squares let the outer ones start lower and grow longer, by
        // 0.22 + x * x: at 0.1 from 2.01 to 1.78, at -0.34 from about 1.90 to 1.57.
        foreach (var x in (float[])[-0.34f, -0.12f, 0.1f, 0.32f]) f.Body().Drum(new(x, 2.02f - x * x, 0.14f), new(x, 1.8f - x * x * 2, 0.16f), 0.08f, 0.02f, 0.01f, light, Finish.Glass);
        f.Body().Ball(new(0.38f, 0.7f, 0.14f), 0.07f, "#F2C45A", Finish.Metal);
        foreach (var side in (int[])[-1, 1])
        {
            // Eyes shut, so that one can admire them.
            f.Body().Lock(new(side * 0.09f, 1.32f, 0.15f), new(side * 0.22f, 1.16f, 0.17f), new(side * 0.37f, 1.33f, 0.15f), 0.035f, 0.035f, ink, new(0, 0, 9), 1, Finish.Cloth);
            f.Body().Stick(new(side * 0.33f, 1.27f, 0.16f), new(side * 0.45f, 1.24f, 0.17f), 0.025f, 0.014f, ink);
            f.Body().Ball(new(side * 0.31f, 1.05f, 0.13f), new Vector3(0.09f, 0.06f, 0.02f), "#F4A8C8");
        }
        // Two balls whose middles are 0.09 apart, each 0.07 to the side, overlap to a mouth with
        // two lobes.
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.045f, 0.92f, 0.13f), new Vector3(0.07f, 0.055f, 0.04f), "#E0607C");
        return f;
    }

    /// <summary>With a clipboard, in front of what is guarded.</summary>
    static Figure MouseOnDuty(int step)
    {
        var f = Mouse(step);
        // All that follows is measured from the middle of the board and tilts with it, until Back.
        f.At(new(0.34f, 0.34f, 0.62f), -12, -14);
        f.Box(Vector3.Zero, new(0.24f, 0.3f, 0.025f), 0.02f, "#A8683C");
        f.Body().Box(new(0, -0.02f, 0.035f), new(0.19f, 0.24f, 0.01f), 0.005f, "#FFFAEC");
        // Each layer lies further to the front than the last, the paper at 0.035 and the writing
        // at 0.055. At the same depth the writing would sink into the paper.
        for (var line = 0; line < 3; line++) f.Body().Box(new(0, 0.1f - line * 0.1f, 0.055f), new(0.13f, 0.018f, 0.006f), 0.004f, "#8A7CA8");
        f.Body().Box(new(0, 0.27f, 0.05f), new(0.09f, 0.04f, 0.03f), 0.01f, "#F2C45A", Finish.Metal);
        return f.Back();
    }

    /// <summary>Stuck into the ground beside a fire, with a label: "Put it back, please."</summary>
    static Figure Poker()
    {
        var f = new Figure();
        // All of it keeps to the left of -0.5, so that the middle of the cell stays free for the
        // fire.
        f.Stick(new(-0.66f, 0.02f, 0.2f), new(-0.78f, 1.16f, 0.1f), 0.05f, 0.045f, "#8C5C3C");
        // The dark end follows the same line as the stick but is 0.005 thicker, or the wood would
        // hide it.
        f.Body().Stick(new(-0.66f, 0.02f, 0.2f), new(-0.68f, 0.2f, 0.18f), 0.055f, 0.055f, "#3A2C34");
        f.At(new(-0.74f, 0.78f, 0.2f), turnZ: -9);
        f.Body().Box(Vector3.Zero, new(0.19f, 0.12f, 0.015f), 0.01f, "#FFFAEC");
        for (var line = 0; line < 2; line++) f.Body().Box(new(0, 0.04f - line * 0.08f, 0.02f), new(0.13f, 0.016f, 0.006f), 0.004f, "#8A7CA8");
        return f.Back();
    }

    /// <summary>It stands very upright, and has a word on the tip of its tongue.</summary>
    static Figure ReminderWort(int step)
    {
        const string green = "#6CA878", blue = "#8CB8E8";
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0, 0.95f, 0), 0.06f, 0.05f, green);
        // Only the middle of the bend sways with the step, from 0.06 to 0.08. Its end stays where
        // it is, and so the drop below can have a fixed place.
        f.Lock(new(0, 0.95f, 0), new(0.06f + step * 0.02f, 1.6f, 0), new(0.36f, 1.24f, 0), 0.055f, 0.035f, green, new(0, 0, 9), 1, Finish.Leaf);
        f.Body().Ball(new(0.37f, 1.16f, 0.02f), 0.09f, "#FFE07C");
        // Four leaves, with no 0 as that is where the stem is. The inner ones are green and reach
        // up to 0.80, the outer ones blue and bend down to 0.62, as the square of i takes more
        // from them.
        foreach (var i in (int[])[-2, -1, 1, 2]) f.Body().Lock(new(i * 0.04f, 0.04f, 0.06f), new(i * 0.13f, 0.5f, 0.1f), new(i * 0.25f, 0.86f - i * i * 0.06f, 0.06f), 0.12f, 0.02f, i % 2 == 0 ? blue : green, new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
        return f;
    }

    /// <summary>A snowman who is very like somebody.</summary>
    static Figure SnowIzayoi()
    {
        const string snow = "#F4F8FF", hair = "#3C50A4", coat = "#2C4488";
        var f = new Figure { Join = 0.05f };
        f.Ball(new(0, 0.4f, 0), new Vector3(0.5f, 0.44f, 0.46f), snow);
        f.Ball(new(0, 1.14f, 0), new Vector3(0.42f, 0.4f, 0.4f), snow);
        // The collar goes round the place where the two balls of snow meet, between 0.74 and 0.84.
        f.Body().Ring(new(0, 0.78f, 0), Vector3.UnitY, 0.3f, 0.08f, coat);
        for (var i = 0; i < 2; i++) f.Body().Ball(new(0, 0.58f - i * 0.22f, 0.45f), 0.05f, "#F2C45A", Finish.Metal);
        f.Body(0.06f).Ball(new(0, 1.42f, -0.14f), new Vector3(0.45f, 0.27f, 0.38f), hair, Finish.Hair);
        // Each lock starts nearer to the middle than it bends, so the fringe spreads. The tips
        // hang lower towards the sides: 1.32 at 0.06, but 1.16 at -0.34.
        foreach (var x in (float[])[-0.34f, -0.14f, 0.06f, 0.26f, 0.4f]) f.Lock(new(x * 0.8f, 1.56f, 0.12f), new(x, 1.48f, 0.32f), new(x * 1.1f - 0.04f, 1.36f - MathF.Abs(x) * 0.6f, 0.3f), 0.1f, 0.03f, hair, new(0, 0, 9), 0.6f, Finish.Hair);
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.15f, 1.06f, 0.38f), new Vector3(0.05f, 0.075f, 0.03f), "#2A2440");
        f.Body().Box(new(0, 0.9f, 0.34f), new(0.07f, 0.012f, 0.02f), 0.008f, "#2A2440");
        return f;
    }

    /// <summary>A block of ice, and what one sees in it.</summary>
    static void Frozen(SKCanvas canvas, SKRect place, Figure? inside = null)
    {
        const string ice = "#70C4EC";
        var block = new Figure();
        block.Box(new(0, 0.62f, 0), new(0.56f, 0.62f, 0.34f), 0.1f, ice, Finish.Glass);
        block.Body().Drum(new(-0.44f, 0, 0.3f), new(-0.5f, 0.34f, 0.3f), 0.15f, 0.02f, 0.02f, "#D8F6FF", Finish.Glass);
        block.Body().Drum(new(0.42f, 0, 0.3f), new(0.5f, 0.44f, 0.28f), 0.17f, 0.02f, 0.02f, "#D8F6FF", Finish.Glass);
        // The ice is finished as a picture of its own before anything is put into it, because
        // pictures only cover one another and know no depth.
        using var drawn = ClayRenderer.Render(block, FieldCells.View(84, 0) with { FootY = FieldCells.Height - 20 });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
        if (inside != null)
        {
            // Its origin is 42 pixels above the foot of the block, about half of the ice. So what
            // is frozen must be built round the origin and not upwards from it, as Mittens, Song
            // and FrozenPudding do.
            using var thing = ClayRenderer.Render(inside, FieldCells.View(88, 0) with { FootY = FieldCells.Height - 62 });
            // About four fifths of its strength: the ice shines through, and it seems to be inside
            // though it is painted on top.
            using var dim = new SKPaint { Color = SKColors.White.WithAlpha(205) };
            canvas.DrawBitmap(thing, place.Left, place.Top, dim);
        }
        // The glints come last, over the thing as well, which puts it behind the surface.
        using var glint = new SKPaint { IsAntialias = true, StrokeWidth = 4, StrokeCap = SKStrokeCap.Round, Color = SKColors.White.WithAlpha(190) };
        canvas.DrawLine(place.MidX - 36, place.Bottom - 76, place.MidX - 14, place.Bottom - 106, glint);
        canvas.DrawLine(place.MidX - 34, place.Bottom - 58, place.MidX - 24, place.Bottom - 71, glint);
    }

    static Figure Mittens(int step)
    {
        var f = new Figure();
        foreach (var side in (int[])[-1, 1])
        {
            // The side mirrors the angle, so both lean the same way towards or from each other: 20
            // degrees one way at the first moment, 6 the other way at the second.
            f.At(new(side * 0.22f, 0, 0), turnZ: side * (step * 26 - 20));
            f.Body(0.05f).Ball(new(0, 0.16f, 0), new Vector3(0.15f, 0.2f, 0.08f), "#E0503C", Finish.Wool);
            // The minus puts the thumbs on the inner sides, where they face each other.
            f.Ball(new(-side * 0.15f, 0.1f, 0), new Vector3(0.07f, 0.1f, 0.06f), "#E0503C", Finish.Wool);
            f.Body().Box(new(0, -0.1f, 0), new(0.13f, 0.06f, 0.07f), 0.03f, "#FFF4DC", Finish.Wool);
            f.Back();
        }
        return f;
    }

    /// <summary>Two notes that hold on to each other.</summary>
    static Figure Song()
    {
        const string ink = "#4A3A88";
        var f = new Figure();
        foreach (var x in (float[])[-0.2f, 0.22f])
        {
            f.Body().Ball(new(x - 0.07f, -0.12f, 0), new Vector3(0.12f, 0.09f, 0.06f), ink);
            // The stems stand 0.03 beside x, at -0.17 and 0.25. The beam below has these numbers
            // as its ends, so move them together.
            f.Body().Stick(new(x + 0.03f, -0.1f, 0), new(x + 0.03f, 0.38f, 0), 0.03f, 0.03f, ink);
        }
        f.Body().Stick(new(-0.17f, 0.36f, 0), new(0.25f, 0.4f, 0), 0.06f, 0.06f, ink);
        return f;
    }

    static Figure FrozenPudding()
    {
        var f = new Figure();
        f.Drum(new(0, -0.14f, 0), new(0, -0.1f, 0), 0.36f, 0.4f, 0.02f, "#F4F0FF");
        f.Body().Drum(new(0, -0.1f, 0), new(0, 0.26f, 0), 0.32f, 0.22f, 0.04f, "#FFDC74");
        // The sauce begins a little below the top of the pudding and is 0.03 wider than it there,
        // so it runs over the rim and leaves no gap.
        f.Body().Drum(new(0, 0.24f, 0), new(0, 0.31f, 0), 0.25f, 0.21f, 0.03f, "#A8501C", Finish.Glass);
        return f;
    }

    /// <summary>Round a small fount, which was cold.</summary>
    static Figure FountScarf()
    {
        const string red = "#D8483C";
        var f = new Figure();
        // Its other half is behind the water.
        static Vector3 Around(int i) => new(0.56f * MathF.Sin(i * 0.32f), 0.2f + 0.02f * MathF.Cos(i * 1.7f), 0.56f * MathF.Cos(i * 0.32f));
        // Ten pieces, each beginning where the last one ended. At 0.32 radians a step they go from
        // -1.6 to 1.6, a little more than the front half of the circle, with 0 nearest to whoever
        // looks.
        for (var i = -5; i < 5; i++) f.Stick(Around(i), Around(i + 1), 0.1f, 0.1f, red, Finish.Wool);
        // The loose end hangs down just outside the ring, and its pale fringe sits before its
        // lower edge.
        f.Body(0.04f).Box(new(0.34f, 0.14f, 0.54f), new(0.1f, 0.13f, 0.04f), 0.03f, red, Finish.Wool);
        f.Body().Box(new(0.34f, 0.06f, 0.59f), new(0.1f, 0.025f, 0.02f), 0.01f, "#FFF4DC", Finish.Wool);
        return f;
    }

    /// <summary>The left half of a bath that was a floor, sunk into it, with a kerb and steam. Facing right it is the other half.</summary>
    static void Bath(SKCanvas canvas, int step, SKRect place)
    {
        canvas.Save();
        canvas.ClipRect(place);
        using var fill = new SKPaint { IsAntialias = true };
        // It goes on beyond the middle, so that the halves join.
        void Basin(float inset, float lower, SKColor color)
        {
            fill.Color = color;
            // The inset draws in the left, top and bottom and takes as much from the rounding, so
            // the rims stay parallel. The right edge is 80 pixels outside and its corners are 58
            // at most, so only straight edges reach the seam.
            canvas.DrawRoundRect(new SKRect(place.Left + 4 + inset, place.Top + 18 + inset + lower, place.Right + 80, place.Bottom - 6 - inset), 58 - inset, 58 - inset, fill);
        }
        // From the outside in, each covering the last: the edge of the kerb, the kerb, the wall,
        // and two tones of water. Lower moves just the top edge, so 10 pixels of the wall show at
        // the back above the water.
        Basin(0, 0, new SKColor(0x5A, 0x62, 0x8C));
        Basin(2.5f, 0, new SKColor(0xF2, 0xF6, 0xFF));
        Basin(14, 0, new SKColor(0x7C, 0x88, 0xB4));
        Basin(16, 8, new SKColor(0x6C, 0xC0, 0xDC));
        Basin(20, 16, new SKColor(0x84, 0xD0, 0xE6));
        var b = new Brush(canvas, FieldCells.Width * FieldCells.Steps, FieldCells.Height);
        // The remainder scatters the ripples without chance: they lie 0, 41 and 30 pixels down,
        // the same in each run, and 4 lower at the second moment.
        for (var i = 0; i < 3; i++) b.Stroke(Brush.Oval(place.Left + 46 + i * 27, place.Top + 70 + i * 41 % 52 + step % 2 * 4, 8, 2.5f), SKColors.White.WithAlpha(170), 2);
        // Steam, scattered in the same way at 0, 31 and 12. It rises by 7 while the ripples sink.
        for (var i = 0; i < 3; i++) b.Glow(place.Left + 44 + i * 30, place.Top + 40 + i * 31 % 50 - step % 2 * 7, 30, 26, SKColors.White.WithAlpha(120), 0.1f);
        canvas.Restore();
    }

    /// <summary>Nobody is in it. It stands guard, or may rest at last: legs stretched out, the visor on its chest.</summary>
    static Figure Armour(bool sits)
    {
        const string steel = "#A8B4CC", dark = "#6C7894";
        var f = new Figure();
        // What belongs to the trunk has this added to its height, and sinks by 0.45 as one piece
        // when it sits. A new part of the trunk needs it too; the feet have heights of their own.
        var up = sits ? 0 : 0.45f;
        f.Body(0.05f).Ball(new(0, 0.5f + up, -0.1f), new Vector3(0.36f, 0.42f, 0.28f), steel, Finish.Metal);
        f.Body().Ring(new(0, 0.3f + up, -0.08f), Vector3.UnitY, 0.3f, 0.05f, dark, Finish.Metal);
        foreach (var side in (int[])[-1, 1])
        {
            // The upper end stays at the hip. The lower one is under it when the armour stands,
            // and 0.62 to the front when it sits, which is why the list gives the resting one some
            // depth.
            f.Body(0.04f).Stick(new(side * 0.18f, 0.16f + up, sits ? 0.1f : -0.08f), sits ? new(side * 0.3f, 0.12f, 0.62f) : new(side * 0.2f, 0.15f, -0.05f), 0.13f, 0.11f, steel, Finish.Metal);
            // Standing, the foot is long to the front; sitting, it is long upwards, with its toes
            // in the air.
            f.Body().Ball(sits ? new(side * 0.32f, 0.2f, 0.7f) : new(side * 0.21f, 0.1f, 0.03f), sits ? new Vector3(0.12f, 0.2f, 0.1f) : new(0.13f, 0.1f, 0.2f), dark, Finish.Metal);
            f.Body().Ball(new(side * 0.4f, 0.72f + up, -0.05f), new Vector3(0.17f, 0.15f, 0.16f), dark, Finish.Metal);
            f.Stick(new(side * 0.42f, 0.66f + up, 0), new(side * 0.46f, 0.16f + up, 0.16f), 0.1f, 0.08f, steel, Finish.Metal);
        }
        f.Body().Ball(new(0.05f, 1.0f + up, 0.06f), new Vector3(0.25f, 0.25f, 0.25f), steel, Finish.Metal);
        f.Body().Box(new(0.06f, 0.94f + up, 0.29f), new(0.17f, 0.035f, 0.03f), 0.01f, "#2A2438");
        f.Body().Lock(new(0.03f, 1.22f + up, 0), new(-0.05f, 1.5f + up, -0.1f), new(-0.3f, 1.3f + up, -0.14f), 0.07f, 0.03f, "#D8504A", new(0, 0, 9), 0.6f, Finish.Cloth);
        return f;
    }

    /// <summary>A priestess of stone who has stepped down, and walks in stone shoes. She bows as a whole.</summary>
    public static Figure StoneWoman(int step, int sleeves, bool bows = false)
    {
        const string stone = "#C8CCD8", dark = "#B4B8C8";
        var f = new Figure();
        // She rocks from -4 to 4 degrees only with two sleeves and while she does not bow. The
        // rest of her, shoes too, is drawn inside this turn, so a bow tips her over from the
        // ground.
        f.At(Vector3.Zero, bows ? 34 : 0, 0, sleeves < 2 || bows ? 0 : step % 2 * 8 - 4);
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.14f, 0.05f, 0.2f), new Vector3(0.11f, 0.07f, 0.17f), dark);
        // Lowers the body onto the shoes, which are drawn already: its hem at 0.26 comes to 0.06.
        // Numbers from here on are 0.2 higher than what one sees.
        f.At(new(0, -0.2f, 0));
        f.Body(0.05f).Drum(new(0, 0.26f, 0), new(0, 1.05f, 0), 0.32f, 0.16f, 0.04f, stone);
        f.Ball(new(0, 1.26f, 0.02f), 0.23f, stone);
        f.Ball(new(0, 1.25f, -0.07f), new Vector3(0.28f, 0.3f, 0.24f), dark);
        foreach (var side in (int[])[-1, 1])
        {
            f.Stick(new(side * 0.18f, 0.98f, 0.02f), new(side * 0.03f, 0.82f, 0.24f), 0.075f, 0.06f, stone);
            f.Body().Box(new(side * 0.08f, 1.25f, 0.24f), new(0.035f, 0.008f, 0.01f), 0, "#5A5A70");
        }
        // It has to come before the two Backs, while the lowered and tilted measure of the body
        // still holds.
        Knitwear.Jumper(f, sleeves);
        // One Back for each At above.
        return f.Back().Back();
    }

    /// <summary>A mouth of a cave, knitted shut in moss stitch.</summary>
    public static void KnittedShut(SKCanvas canvas, SKRect place)
    {
        const float half = 39, high = 140, stitch = 13;
        SKColor moss = new(0x86, 0xB0, 0x58), cream = new(0xF4, 0xEA, 0xCC), shade = new(0x4E, 0x6C, 0x3C);
        using var fill = new SKPaint { IsAntialias = true, Color = shade };
        using var arch = new SKPath();
        // The shape is 39 pixels longer than the mouth, so its lower round corners fall below the
        // cell and are clipped. What is left is straight at the foot and a half circle on top.
        arch.AddRoundRect(new SKRoundRect(SKRect.Create(place.MidX - half, place.Bottom - high, half * 2, high + half), half, half));
        canvas.Save();
        canvas.ClipRect(place);
        canvas.ClipPath(arch, antialias: true);
        canvas.DrawRect(place, fill);
        // Twelve rows, the last at 143: it goes a little beyond the arch of 140, so that no gap
        // remains at the top.
        for (var row = 0; row * stitch < high + stitch; row++)
            for (var i = -3; i <= 3; i++)
            {
                // Row and column are added before the last bit is taken, so the colours change
                // places in each row, as on a chessboard.
                fill.Color = (row + i & 1) == 0 ? moss : cream;
                // A stitch is 13.5 pixels wide in a grid of 13 and touches its neighbours, but
                // only 11.4 high, so the dark wool shows between the rows.
                canvas.DrawOval(place.MidX + i * stitch, place.Bottom - row * stitch - 4, stitch * 0.52f, stitch * 0.44f, fill);
            }
        canvas.Restore();
    }

    /// <summary>A fir through which somebody has run. One sees her shoulders, her sword and her ponytail.</summary>
    public static void RunnerGap(SKCanvas canvas, SKRect place)
    {
        const string snow = "#F4F8FF", inside = "#1E5444";
        // Shadow and tree both stand this far above the lower edge. The number is used for both,
        // so that they stay together.
        const int up = 20;
        using var shade = new SKPaint { IsAntialias = true, Color = new SKColor(0x28, 0x2C, 0x50, 84) };
        canvas.DrawOval(place.MidX, place.Bottom - up, 54, 10, shade);
        var f = new Figure();
        f.Body(0.05f);
        f.Drum(Vector3.Zero, new(0, 0.6f, 0), 0.13f, 0.11f, 0.03f, "#6B4634");
        // Each tier starts 0.48 above the last but is 0.74 high, so they overlap. The upper radius
        // shrinks from 0.34 to 0.04; a fifth tier would bring it below zero.
        for (var tier = 0; tier < 4; tier++)
        {
            var (y, wide) = (0.26f + tier * 0.48f, 0.84f - tier * 0.15f);
            f.Drum(new(0, y, 0), new(0, y + 0.74f, 0), wide, 0.34f - tier * 0.1f, 0.05f, tier % 2 == 0 ? "#3F8F5A" : "#55A468", Finish.Leaf).Squash(1, 1, 0.5f).Rough(0.045f, 10);
            foreach (var side in (int[])[-1, 1]) f.Ball(new(side * wide * 0.72f, y + 0.26f, 0.14f), new Vector3(wide * 0.2f, 0.1f, 0.14f), snow, Finish.Leaf).Rough(0.02f, 11);
        }
        // From here on shapes are taken away: head, trunk, legs, ponytail and sword. They reach 2
        // to the front and back, far more than the flattened tree is deep, so each goes right
        // through.
        f.Ball(new(0, 1.28f, 0), new Vector3(0.22f, 0.22f, 2), inside).Cut();
        f.Box(new(0, 0.84f, 0), new(0.29f, 0.26f, 2), 0.08f, inside).Cut();
        foreach (var side in (int[])[-1, 1]) f.Box(new(side * 0.18f, 0.3f, 0), new(0.1f, 0.4f, 2), 0.04f, inside).Cut();
        // Four balls in a falling bow, close enough to overlap, make one ponytail that thins from
        // 0.11 to 0.08.
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.24f, 1.38f, 0.11f), (-0.36f, 1.34f, 0.11f), (-0.45f, 1.2f, 0.1f), (-0.49f, 1.06f, 0.08f)]) f.Ball(new(x, y, 0), new Vector3(size, size, 2), inside).Cut();
        // The sword is cut in a turned measure of its own; the Back in the call of the renderer
        // ends it.
        f.At(new(0.42f, 0.58f, 0), 0, 0, -28);
        f.Box(Vector3.Zero, new(0.32f, 0.055f, 2), 0.01f, inside).Cut();
        using var fir = ClayRenderer.Render(f.Back(), FieldCells.View(52, 0) with { FootY = FieldCells.Height - up });
        canvas.DrawBitmap(fir, place.Left, place.Top);
    }

    /// <summary>A pot that bows to whoever looks at it, and pours.</summary>
    public static Figure PouringPot(int step)
    {
        const string water = "#6CC4E8", foam = "#D8F2FC";
        var f = new Figure();
        // Only the pot is tilted. After Back the measure is that of the ground again, so the water
        // lies level.
        f.At(new(0, 0.12f, -0.24f), turnX: 74, turnZ: 16);
        Things.Thing.Draw(f, "pot");
        f.Back();
        // It begins at the mouth of the tilted pot, but nothing ties it there: whoever changes the
        // place or the angles of the pot must move this start too.
        f.Body(0.06f).Lock(new(-0.12f, 0.36f, 0.34f), new(-0.16f, 0.4f, 0.6f), new(-0.2f, 0.02f, 0.74f), 0.13f, 0.17f, water, new(0, 9, 0), 0.7f, Finish.Glass);
        // The puddle spreads a little at the second moment. It reaches 1.13 to the front then, and
        // so the list gives this find 32 pixels of depth.
        f.Ball(new(-0.2f, 0.02f, 0.84f), new Vector3(0.44f + 0.05f * step, 0.03f, 0.26f + 0.03f * step), water, Finish.Glass);
        // Neighbours are at 0.07 and 0.14 by turns, and the step swaps them, so the foam seems to
        // bob.
        for (var i = 0; i < 4; i++) f.Body().Ball(new(-0.44f + i * 0.17f, 0.07f + (i + step) % 2 * 0.07f, 0.94f), 0.05f, foam);
        return f;
    }

    /// <summary>A warm stone in the water that it has melted.</summary>
    public static void WarmStone(SKCanvas canvas, SKRect place)
    {
        var f = new Figure();
        // Two flat discs that overlap, so that the puddle is not an even oval. They are 0.02 thick
        // to either side, and the stone sinks into them a little.
        f.Ball(new(0, 0.01f, 0), new Vector3(0.74f, 0.02f, 0.56f), "#7CCBEC", Finish.Glass);
        f.Ball(new(0.4f, 0.01f, 0.3f), new Vector3(0.34f, 0.02f, 0.2f), "#7CCBEC", Finish.Glass);
        Ember(f, new(0, 0.2f, 0), 0.34f);
        Lay(canvas, f, place, 72, 50, 50);
    }

    /// <summary>The same in the bowl of a brazier, whose place it shares.</summary>
    public static Figure StoneInBowl()
    {
        var f = new Figure();
        // Its lower side is at about 0.25, in the air, because the bowl belongs to the map and is
        // not drawn here.
        Ember(f, new(0, 0.4f, 0), 0.2f);
        return f;
    }

    static void Ember(Figure f, Vector3 at, float size)
    {
        // All measures come from the size, so the same stone serves for the puddle at 0.34 and for
        // the bowl at 0.2.
        f.Body().Ball(at, new Vector3(size, size * 0.74f, size * 0.86f), "#F07A34", Finish.Glow).Rough(0.03f, 6);
        // The bright heart reaches as far to the front as the whole size, while the stone ends at
        // 0.86 of it. So it breaks through the surface, up and to the left, instead of being
        // hidden inside.
        f.Ball(at + new Vector3(-size * 0.2f, size * 0.3f, size * 0.5f), size * 0.5f, "#FFC65C", Finish.Glow);
    }
}
