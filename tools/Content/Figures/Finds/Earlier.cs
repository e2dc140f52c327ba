using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    static Find[] Earlier =>
    [
        new("folded-umbrella", _ => Folded(), 62, 12), new("floor-mouse", Mouse, 46) { TurnsRound = true },
        // Half of a bath that was a floor; facing right it is the other half.
        new("half-bath", _ => null) { Paint = Bath, HasSides = true },
        new("empty-armour", _ => Armour(sits: false), 62) { TurnsRound = true, Walker = 233 }, new("armour-at-rest", _ => Armour(sits: true), 62, 12),
        // The hands of the great clock, in its works and on its tower. It has stopped at ten to seven.
        new("stopped-works", _ => Hands(6.83f, 50, true), 120) { FootY = 62 }, new("clock-works", _ => Hands(7, 0, false), 120) { FootY = 62 },
        new("stopped-dial", _ => Hands(6.83f, 50, false), 186) { FootY = 105 }, new("clock-dial", _ => Hands(7, 0, false), 186) { FootY = 105 },
        // Pieces of an old wall; the second one was a door once.
        new("old-wall", _ => null) { Paint = (canvas, _, place) => Masonry(canvas, place, false) }, new("old-door", _ => null) { Paint = (canvas, _, place) => Masonry(canvas, place, true) },
        new("hatted-moth", step => SpokenThings.Moth(step, false)), new("greeting-moth", step => SpokenThings.Moth(step, true)), new("framed-needle", _ => SpokenThings.FramedNeedle()),
        new("loom-with-gap", _ => SpokenThings.Loom(null, false), 66), new("loom", _ => SpokenThings.Loom("#D8483C", false), 66), new("loom-with-grey-thread", _ => SpokenThings.Loom("#D8483C", true), 66),
        // On a desk, at its two ends.
        new("left-plate", _ => SpokenThings.DeskPlate(-0.42f)), new("right-plate", _ => SpokenThings.DeskPlate(0.34f)),
        new("book-gap", _ => null) { Paint = (canvas, _, place) => SpokenThings.BookGap(canvas, place) },
        new("post-cart", _ => SpokenThings.PostCart(), 58, 14),
        new("tuba", _ => SpokenThings.Tuba(), 86), new("left-behind", _ => SpokenThings.LeftBehind(), 86),
        new("desk-moss", _ => SpokenThings.DeskMoss()), new("thanks-sign", _ => SpokenThings.ThanksSign()),
        new("loaf", _ => SpokenThings.Loaf()), new("counter-soup", _ => ToldThings.Bowls(0, 1.12f)), new("beard-pen", _ => SpokenThings.BeardPen()),
        new("green-bottle", _ => SmallFinds.Bottle(), 56, 14), new("bottle-afloat", _ => null) { Paint = SmallFinds.Afloat },
        new("letter-bottle", _ => null) { Paint = SmallFinds.Letter }, new("driftwood-cross", _ => null) { Paint = (canvas, _, place) => SmallFinds.Cross(canvas, place) },
        // On the left crate of a stall; facing right on the other one.
        new("bottles-for-sale", _ => SmallFinds.BottlesForSale(), 34) { HasSides = true },
        // For one of two sisters. Facing left and right its candle is out.
        new("half-cake", step => ToldThings.HalfCake(step is < 2 or >= 4, step), 54) { HasSides = true },
        // For some of forty missed birthdays.
        .. ((int[])[10, 17, 24, 26, 27, 41, 45, 49]).Select(age => new Find($"lantern-for-{age}", _ => ToldThings.BirthdayLantern(age))),
        new("airship-wheel", _ => ToldThings.Scrap(0), 72, 24), new("airship-planks", _ => ToldThings.Scrap(1), 72, 24), new("airship-hoop", _ => ToldThings.Scrap(2), 72, 24),
        new("crumbs", _ => null) { Paint = (canvas, _, place) => SmallFinds.Crumbs(canvas, place, false) }, new("last-crumbs", _ => null) { Paint = (canvas, _, place) => SmallFinds.Crumbs(canvas, place, true) },
        new("half-bun", _ => SmallFinds.HalfBun(), 46),
        new("moss-pillow", _ => null) { Paint = (canvas, _, place) => SmallFinds.Pillow(canvas, place) }, new("small-shadow", _ => null) { Paint = (canvas, _, place) => SmallFinds.SmallShadow(canvas, place) },
        // It tumbles; another one has stopped in the air.
        new("falling-leaf", step => Leaf(new(-0.78f, 1.4f, 0), step == 0 ? 44 : -8), 34), new("stopped-leaf", _ => null) { Paint = HungLeaf, HasSides = true },
        // It stands by itself; facing left and right it has sunk to the ground.
        new("old-coat", step => ToldThings.Coat(step is < 2 or >= 4), 58, 14) { HasSides = true },
        // On a chair of the First Garden, as high as its seat; the apple lies on the other one. The cup stands on a table.
        new("cushion", _ => Cushion()), new("apple", _ => Apple()), new("cup", _ => Cup()),
        new("pouring-pot", ToldThings.PouringPot, 80, 32),
        // An evening that somebody gets back: a cake with candles, the rest of it, and a plate with a slice.
        new("birthday-cake", step => ToldThings.BirthdayCake(true, step), 54), new("rest-of-cake", step => ToldThings.BirthdayCake(false, step), 54), new("slice-of-cake", _ => ToldThings.Plate(), 54),
        new("snow-cloud", ToldThings.SnowCloud, 56) { HasSides = true },
        // A hole in the ice with a boot in it, then with both.
        new("ice-hole", _ => null) { Paint = (canvas, _, place) => SpokenThings.IceHole(canvas, place, 1) }, new("ice-hole-with-both", _ => null) { Paint = (canvas, _, place) => SpokenThings.IceHole(canvas, place, 2) },
        new("half-an-eight", _ => null) { Paint = (canvas, _, place) => SpokenThings.HalfAnEight(canvas, place) },
        new("sled", _ => SpokenThings.Sled(), 60, 16), new("thrown-letters", _ => null) { Paint = (canvas, _, place) => SpokenThings.ThrownLetters(canvas, place) },
        new("hung-sword", _ => SpokenThings.HungSword(), 54), new("sunken-page", _ => null) { Paint = (canvas, _, place) => SpokenThings.SunkenPage(canvas, place) },
        new("swan", _ => null) { Paint = (canvas, step, place) => SmallFinds.Float(canvas, SpokenThings.Swan(), 66, 8, step, place), HasSides = true },
        // On the dial of the Guild's scales: facing down it rests on nothing, facing left it trembles, facing up somebody weighs as much as two apples.
        new("scale-needle", _ => null) { Paint = (canvas, step, place) => Needle(canvas, place, step < 2 ? 0 : step < 4 ? 0.2f : 0.6f), HasSides = true },
        // Sneezed out by a whale.
        new("beached-piano", _ => ToldThings.Piano(), 56, 12), new("beached-boat", _ => ToldThings.Boat(), 56, 12) { HasSides = true }, new("propeller", _ => ToldThings.Propeller(), 56, 12),
        // A grey ribbon that runs straight up, and water in its place.
        new("ribbon-up", _ => null) { Paint = (canvas, _, place) => ToldThings.RibbonUp(canvas, place) }, new("water-up", _ => null) { Paint = ToldThings.WaterUp },
        new("spring-awake", ToldThings.Spring, 58),
        // Two cushions for a bench, and a twig with new leaves.
        new("red-bench-cushion", _ => ToldThings.BenchCushion(0.12f, "#D8645C"), 70, 24), new("blue-bench-cushion", _ => ToldThings.BenchCushion(-0.12f, "#6E86D0"), 70, 24),
        new("new-leaves", ToldThings.NewLeaves, 70, 24) { HasSides = true },
        new("peg-with-shawl", _ => ToldThings.Peg("#A9A4BC"), 70), new("bare-peg", _ => ToldThings.Peg(null), 70), new("peg-with-scarf", _ => ToldThings.Peg("#D8483C"), 70),
        new("statue-in-scarves", _ => ToldThings.ScarvedStatue(), 89, 6),
        // The same priestess on her way: with one sleeve, with two, and as she bows.
        new("priestess-in-one-sleeve", step => ToldThings.StoneWoman(step, 1), 84) { HasSides = true }, new("priestess-in-two-sleeves", step => ToldThings.StoneWoman(step, 2), 84) { TurnsRound = true },
        new("bowing-priestess", step => ToldThings.StoneWoman(step, 2, true), 84, 20) { HasSides = true },
        // On tables.
        new("soup-bowl", _ => ToldThings.Bowls(0)), new("fourth-bowl", _ => ToldThings.Bowls(3)), new("white-page", _ => ToldThings.WhitePage()), new("wedge", _ => ToldThings.Wedge()),
        new("letters", _ => Letters()), new("held-cup", _ => Cup(-0.72f)),
        new("knitted-shut", _ => null) { Paint = (canvas, _, place) => ToldThings.KnittedShut(canvas, place) }, new("runner-gap", _ => ToldThings.RunnerGap(), 58),
        new("fallen-leaf", _ => Leaf(new(0, 0.3f, 0), 12), 34),
        // It sits on an arrow of chalk, until it swims.
        new("pond-frog", _ => Maps.DuskRooms.Frog(), 118, 22), new("chalk-arrow", _ => SpokenThings.ChalkArrow(), 118, 22),
        new("swimming-frog", _ => null) { Paint = (canvas, step, place) => SmallFinds.Float(canvas, Maps.DuskRooms.Frog(), 118, 18, step, place) },
        new("fallen-ladle", _ => SpokenThings.Ladle()), new("framed-plate", _ => SpokenThings.FramedPlate()), new("pinned-note", _ => SpokenThings.Note()),
        // The blanket has room for a cat.
        new("hung-photograph", _ => SpokenThings.HungPhotograph()), new("grey-blanket", _ => SpokenThings.Blanket()),
        // A fount that has something to say. A warm stone lies in its puddle, or in a brazier.
        new("small-fount", SpokenThings.Fount, 76, 10), new("warm-stone", _ => null) { Paint = (canvas, _, place) => SpokenThings.WarmStone(canvas, place) }, new("stone-in-brazier", _ => SpokenThings.StoneInBowl(), 76, 10),
        new("carved-friend", _ => SpokenThings.Carving(), 62, 12), new("small-mimosa", _ => SpokenThings.Mimosa(), 62, 12), new("boot-print", _ => null) { Paint = (canvas, _, place) => SpokenThings.BootPrint(canvas, place) },
        // Facing down it is over somebody's head, facing left under his feet.
        new("skipping-rope", _ => null) { Paint = SpokenThings.Rope, HasSides = true },
        new("small-stamp", _ => SpokenThings.Stamp(), 62, 12), new("clock-wreath", _ => SpokenThings.Wreath(), 62, 12),
        // On the right chair of the First Garden, as high as its seat, with the hollow that a coat has left; and a letter on the tree beside it.
        new("chair-dust", _ => null) { Paint = (canvas, _, place) => SpokenThings.ChairDust(canvas, place) }, new("pegged-letter", _ => SpokenThings.PeggedLetter()),
        // From the hand of somebody to that of his neighbour.
        new("sash", _ => SpokenThings.Sash()),
        new("supper-bowl", _ => SpokenThings.SupperBowl(false), 68), new("covered-bowl", _ => SpokenThings.SupperBowl(true), 68), new("watering-can", _ => SpokenThings.WateringCan(), 46),
        new("open-shed", _ => SpokenThings.OpenShed(false)) { FootY = 152 }, new("open-shed-with-finds", _ => SpokenThings.OpenShed(true)) { FootY = 152 },
    ];

    /// <summary>The whole dial lies over that of the map, whose needle can't move.</summary>
    static void Needle(SKCanvas canvas, SKRect place, float turned)
    {
        var f = new Figure();
        f.At(new(0.056f, -1.16f, 0));
        Maps.Weights.Dial(f, "#C8473F", turned);
        using var cell = ClayRenderer.Render(f, FieldCells.View(120, 0) with { FootY = 34, Pitch = 32, Ground = 0 });
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }

    /// <summary>Both of its sides are the worn one.</summary>
    static Figure Cushion()
    {
        var f = new Figure();
        f.Ball(new(-0.1f, 1.5f, 0), new Vector3(0.62f, 0.2f, 0.5f), "#C8605A", Finish.Wool);
        f.Body().Ball(new(-0.1f, 1.68f, 0.12f), new Vector3(0.07f, 0.03f, 0.07f), "#F2C45A", Finish.Silk);
        return f;
    }

    /// <summary>Polished on a sleeve.</summary>
    static Figure Apple()
    {
        var f = new Figure();
        f.Ball(new(0.1f, 1.52f, 0), new Vector3(0.25f, 0.23f, 0.25f), "#D8483C", Finish.Silk);
        f.Body().Drum(new(0.1f, 1.7f, 0), new(0.14f, 1.86f, 0), 0.035f, 0.03f, 0.01f, "#6E4A2E");
        f.Body().Ball(new(0.24f, 1.82f, 0), new Vector3(0.11f, 0.04f, 0.06f), "#6FA84A");
        return f;
    }

    /// <summary>The second one, for somebody whose name has gone.</summary>
    static Figure Cup(float higher = 0)
    {
        var f = new Figure();
        f.At(new(0, higher, 0));
        const string white = "#FBF6EA", line = "#C8605A";
        f.Drum(new(0, 1.1f, 0), new(0, 1.42f, 0), 0.15f, 0.2f, 0.02f, white, Finish.Silk);
        f.Drum(new(0, 1.24f, 0), new(0, 1.46f, 0), 0.12f, 0.16f, 0.01f, white).Cut();
        f.Body().Ring(new(0.22f, 1.28f, 0), Vector3.UnitZ, 0.09f, 0.03f, white, Finish.Silk);
        f.Body().Ring(new(0, 1.35f, 0), Vector3.UnitY, 0.19f, 0.016f, line);
        f.Body().Ball(new(0, 1.34f, 0), new Vector3(0.14f, 0.02f, 0.14f), "#8A5A38");
        f.Back();
        return f;
    }

    /// <summary>Folded small for three hundred years, on a low table; one of them lies open.</summary>
    static Figure Letters()
    {
        var f = new Figure();
        string[] paper = ["#E4CFA0", "#F2E2BC", "#FFF4D8"];
        for (var i = 0; i < paper.Length; i++)
        {
            f.At(new(-0.34f + i * 0.03f, 0.74f + i * 0.09f, 0), turnY: i * 16 - 18);
            f.Body().Box(Vector3.Zero, new(0.27f, 0.035f, 0.2f), 0.01f, paper[i]);
            f.Back();
        }
        f.Body().Ball(new(-0.27f, 0.98f, 0.03f), new Vector3(0.07f, 0.03f, 0.07f), "#D8483E");
        f.At(new(0.34f, 0.74f, 0.06f), turnY: -12);
        f.Body().Box(Vector3.Zero, new(0.27f, 0.015f, 0.36f), 0.01f, "#FFFAEC");
        for (var line = -1; line <= 1; line++) f.Box(new(0, 0.014f, line * 0.17f), new(0.18f, 0.006f, 0.022f), 0.004f, "#B8A488");
        f.Back();
        return f;
    }

    /// <summary>It hangs at the height of a face, and its shadow lies on the ground.</summary>
    static void HungLeaf(SKCanvas canvas, int step, SKRect place)
    {
        new Brush(canvas, FieldCells.Width * FieldCells.Steps, FieldCells.Height).Glow(place.MidX, place.Bottom - 14, 26, 9, new SKColor(0x18, 0x10, 0x30, 110), 0.4f);
        using var cell = ClayRenderer.Render(Leaf(new(0, 1.45f, 0), 38), FieldCells.View(58, 0) with { Ground = 0 });
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }

    public static Figure Leaf(Vector3 at, float turn)
    {
        var f = new Figure();
        const string gold = "#EFB23C", vein = "#B0702C";
        f.At(at, 24, -20, turn);
        f.Lock(new(-0.62f, 0, 0), new(0, 0.16f, 0.1f), new(0.62f, -0.04f, 0), 0.3f, 0.03f, gold, new(0, 0, 9), 0.16f, Finish.Leaf).Leaf();
        f.Body().Stick(new(-0.84f, -0.1f, 0), new(0.4f, 0.06f, 0.1f), 0.03f, 0.018f, vein);
        for (var i = -1; i <= 1; i++)
            foreach (var side in (int[])[-1, 1]) f.Stick(new(i * 0.24f, 0.06f, 0.09f), new(i * 0.24f + 0.16f, 0.05f + side * 0.17f, 0.07f), 0.016f, 0.01f, vein);
        return f.Back();
    }

    /// <summary>The two hands of a clock, around their axis; a knitting needle has stopped one as large as a room.</summary>
    static Figure Hands(float hour, int minute, bool needle)
    {
        const string ink = "#3A2A3E";
        var f = new Figure();
        Vector3 Way(float turn) => new(MathF.Sin(turn * MathF.Tau), MathF.Cos(turn * MathF.Tau), 0);
        f.Stick(Vector3.Zero, Way(hour / 12) * 0.21f, 0.034f, 0.026f, ink);
        f.Stick(Vector3.Zero, Way(minute / 60f) * 0.3f, 0.026f, 0.018f, ink);
        f.Ball(Vector3.Zero, 0.045f, "#E0AC52", Finish.Metal);
        if (!needle) return f;
        f.Body().Stick(new(-0.4f, 0.24f, 0.1f), new(0.36f, -0.3f, 0.1f), 0.034f, 0.022f, "#F4F0FF", Finish.Metal);
        f.Body().Ball(new(-0.41f, 0.25f, 0.1f), 0.075f, "#E0503C");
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
            canvas.DrawRoundRect(new SKRect(place.Left + 4 + inset, place.Top + 18 + inset + lower, place.Right + 80, place.Bottom - 6 - inset), 58 - inset, 58 - inset, fill);
        }
        Basin(0, 0, new SKColor(0x5A, 0x62, 0x8C));
        Basin(2.5f, 0, new SKColor(0xF2, 0xF6, 0xFF));
        Basin(14, 0, new SKColor(0x7C, 0x88, 0xB4));
        Basin(16, 8, new SKColor(0x6C, 0xC0, 0xDC));
        Basin(20, 16, new SKColor(0x84, 0xD0, 0xE6));
        var b = new Brush(canvas, FieldCells.Width * FieldCells.Steps, FieldCells.Height);
        for (var i = 0; i < 3; i++) b.Stroke(Brush.Oval(place.Left + 46 + i * 27, place.Top + 70 + i * 41 % 52 + step % 2 * 4, 8, 2.5f), SKColors.White.WithAlpha(170), 2);
        for (var i = 0; i < 3; i++) b.Glow(place.Left + 44 + i * 30, place.Top + 40 + i * 31 % 50 - step % 2 * 7, 30, 26, SKColors.White.WithAlpha(120), 0.1f);
        canvas.Restore();
    }

    /// <summary>Old stones that fill their cell and join the wall above it. Of a door they remember the arch and the knob.</summary>
    static void Masonry(SKCanvas canvas, SKRect place, bool door)
    {
        SKColor light = new(0xA4, 0xAA, 0x86), dark = new(0x88, 0x8F, 0x6E), joint = new(0x5E, 0x64, 0x48), warm = new(0xB4, 0xA0, 0x78);
        const int row = 30, foot = FieldCells.Height;
        canvas.Save();
        canvas.Translate(place.Left, place.Top);
        canvas.ClipRect(SKRect.Create(0, 0, FieldCells.Width, foot));
        using var fill = new SKPaint { Color = joint };
        canvas.DrawRect(0, 0, FieldCells.Width, foot, fill);
        fill.IsAntialias = true;
        void Stones(int width, int high, SKColor one, SKColor other)
        {
            for (var y = 0; y < foot / high + 1; y++)
                for (var x = -1; x <= FieldCells.Width / width; x++)
                {
                    fill.Color = Brush.Mix(one, other, (x * 5 + y * 3 & 3) / 3f);
                    canvas.DrawRoundRect(x * width + y % 2 * width / 2 + 1.5f, foot - (y + 1) * high + 1.5f, width - 3, high - 3, 3, 3, fill);
                }
        }
        Stones(60, row, light, dark);
        if (door)
        {
            using var arch = new SKPath();
            arch.AddRoundRect(new SKRoundRect(SKRect.Create(24, foot - 104, 72, 150), 36, 36));
            canvas.Save();
            canvas.ClipPath(arch, antialias: true);
            fill.Color = joint;
            canvas.DrawRect(0, 0, FieldCells.Width, foot, fill);
            Stones(26, 15, warm, Brush.Mix(warm, dark, 0.6f));
            canvas.Restore();
            using var rim = new SKPaint { Color = new SKColor(0xD0, 0xCC, 0xA6), Style = SKPaintStyle.Stroke, StrokeWidth = 9, IsAntialias = true };
            canvas.DrawPath(arch, rim);
            (rim.Color, rim.StrokeWidth) = (joint, 2.5f);
            using var outer = new SKPath();
            outer.AddRoundRect(new SKRoundRect(SKRect.Create(19, foot - 109, 82, 160), 41, 41));
            canvas.DrawPath(outer, rim);
            fill.Color = joint;
            canvas.DrawCircle(81, foot - 46, 8, fill);
            fill.Color = new SKColor(0xE8, 0xC0, 0x58);
            canvas.DrawCircle(80, foot - 48, 6.5f, fill);
        }
        canvas.Restore();
    }

    /// <summary>Nobody is in it. It stands guard, or may rest at last: legs stretched out, the visor on its chest.</summary>
    static Figure Armour(bool sits)
    {
        const string steel = "#A8B4CC", dark = "#6C7894";
        var f = new Figure();
        var up = sits ? 0 : 0.45f;
        f.Body(0.05f).Ball(new(0, 0.5f + up, -0.1f), new Vector3(0.36f, 0.42f, 0.28f), steel, Finish.Metal);
        f.Body().Ring(new(0, 0.3f + up, -0.08f), Vector3.UnitY, 0.3f, 0.05f, dark, Finish.Metal);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.04f).Stick(new(side * 0.18f, 0.16f + up, sits ? 0.1f : -0.08f), sits ? new(side * 0.3f, 0.12f, 0.62f) : new(side * 0.2f, 0.15f, -0.05f), 0.13f, 0.11f, steel, Finish.Metal);
            f.Body().Ball(sits ? new(side * 0.32f, 0.2f, 0.7f) : new(side * 0.21f, 0.1f, 0.03f), sits ? new Vector3(0.12f, 0.2f, 0.1f) : new(0.13f, 0.1f, 0.2f), dark, Finish.Metal);
            f.Body().Ball(new(side * 0.4f, 0.72f + up, -0.05f), new Vector3(0.17f, 0.15f, 0.16f), dark, Finish.Metal);
            f.Stick(new(side * 0.42f, 0.66f + up, 0), new(side * 0.46f, 0.16f + up, 0.16f), 0.1f, 0.08f, steel, Finish.Metal);
        }
        f.Body().Ball(new(0.05f, 1.0f + up, 0.06f), new Vector3(0.25f, 0.25f, 0.25f), steel, Finish.Metal);
        f.Body().Box(new(0.06f, 0.94f + up, 0.29f), new(0.17f, 0.035f, 0.03f), 0.01f, "#2A2438");
        f.Body().Lock(new(0.03f, 1.22f + up, 0), new(-0.05f, 1.5f + up, -0.1f), new(-0.3f, 1.3f + up, -0.14f), 0.07f, 0.03f, "#D8504A", new(0, 0, 9), 0.6f, Finish.Cloth);
        return f;
    }

    static Figure Mouse(int step)
    {
        const string fur = "#A8A0AC", pink = "#F0B4B8";
        var f = new Figure { Join = 0.08f };
        f.Ball(new(0, 0.36f, -0.1f), new Vector3(0.36f, 0.34f, 0.48f), fur);
        f.Ball(new(0, 0.5f, 0.4f), new Vector3(0.27f, 0.26f, 0.32f), fur);
        f.Body().Ball(new(0, 0.46f, 0.74f), 0.06f, pink);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(side * 0.25f, 0.82f, 0.28f), new Vector3(0.2f, 0.21f, 0.07f), fur);
            f.Ball(new(side * 0.25f, 0.82f, 0.34f), new Vector3(0.13f, 0.14f, 0.05f), pink);
            f.Body().Ball(new(side * 0.14f, 0.58f, 0.64f), 0.055f, "#2A1C28");
            f.Body().Ball(new(side * 0.2f, 0.06f, 0.16f + side * (step % 2 - 0.5f) * 0.16f), new Vector3(0.1f, 0.06f, 0.13f), pink);
        }
        f.Body().Lock(new(0, 0.24f, -0.5f), new(0.3f, 0.1f, -0.9f), new(0.1f, 0.5f, -1.1f), 0.05f, 0.025f, pink, new(9, 0, 0), 1, Finish.Skin);
        return f;
    }

    /// <summary>As tall as a door, and quite at ease.</summary>
    static Figure Folded()
    {
        var f = new Figure();
        f.Ball(new(0, 0, 0), new Vector3(0.5f, 0.16f, 0.3f), "#B8946C").Rough(0.03f, 6);
        f.Body().Drum(new(0, 0.1f, 0), new(0, 0.9f, 0), 0.06f, 0.28f, 0.03f, "#3C3450");
        f.Drum(new(0, 0.9f, 0), new(0, 1.6f, 0), 0.28f, 0.1f, 0.03f, "#54486C");
        for (var i = 0; i < 4; i++) f.Body().Stick(new(-0.14f + i * 0.09f, 0.4f, 0.13f), new(-0.2f + i * 0.13f, 0.95f, 0.2f), 0.018f, 0.022f, "#2A2440");
        f.Body().Ring(new(0, 0.98f, 0), Vector3.UnitY, 0.27f, 0.035f, "#F2C45A");
        f.Body().Stick(new(0, 1.6f, 0), new(0, 1.95f, 0), 0.04f, 0.04f, "#8C5C3C");
        f.Lock(new(0, 1.95f, 0), new(0.05f, 2.2f, 0), new(0.26f, 1.98f, 0), 0.04f, 0.04f, "#8C5C3C", new(0, 0, -9), 1, Finish.Cloth);
        return f;
    }
}
