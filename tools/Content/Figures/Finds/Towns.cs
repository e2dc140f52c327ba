using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in the towns.</summary>
    static Find[] InTowns =>
    [
        // The hands of the great clock, in its works and on its tower. It has stopped at ten to seven.
        new("stopped-works", _ => Hands(6.83f, 50, true), 120) { FootY = 62 }, new("clock-works", _ => Hands(7, 0, false), 120) { FootY = 62 },
        new("stopped-dial", _ => Hands(6.83f, 50, false), 186) { FootY = 105 }, new("clock-dial", _ => Hands(7, 0, false), 186) { FootY = 105 },
        new("hatted-moth", step => Moth(step, false)), new("greeting-moth", step => Moth(step, true)), new("framed-needle", _ => FramedNeedle()),
        new("loom-with-gap", _ => Loom(null, false), 66), new("loom", _ => Loom("#D8483C", false), 66),
        new("loom-with-grey-thread", _ => Loom("#D8483C", true), 66),
        // On a desk, at its two ends.
        new("left-plate", _ => DeskPlate(-0.42f)), new("right-plate", _ => DeskPlate(0.34f)),
        Painted("book-gap", BookGap),
        new("post-cart", _ => PostCart(), 58, 14),
        // On the left crate of a stall; facing right on the other one.
        new("bottles-for-sale", _ => BottlesForSale(), 34) { HasSides = true },
        // For one of two sisters. Facing left and right its candle is out.
        new("half-cake", step => HalfCake(step is < 2 or >= 4, step), 54) { HasSides = true },
        // For some of forty missed birthdays.
        .. ((int[])[10, 17, 24, 26, 27, 41, 45, 49]).Select(age => new Find($"lantern-for-{age}", _ => BirthdayLantern(age))),
        new("airship-wheel", _ => Scrap(0), 72, 24), new("airship-planks", _ => Scrap(1), 72, 24), new("airship-hoop", _ => Scrap(2), 72, 24),
        Painted("crumbs", (canvas, place) => Crumbs(canvas, place, false)),
        Painted("last-crumbs", (canvas, place) => Crumbs(canvas, place, true)),
        // On a chair of the First Garden, as high as its seat; the apple lies on the other one. The cup stands on a table.
        new("cushion", _ => Cushion()), new("apple", _ => Apple()), new("cup", _ => Cup()),
        // An evening that somebody gets back: what is left of the cake, and a plate with a slice.
        new("rest-of-cake", step => BirthdayCake(false, step), 54), new("slice-of-cake", _ => Plate(), 54),
        new("snow-cloud", SnowCloud, 56) { HasSides = true },
        // A hole in the ice with a boot in it, then with both.
        Painted("ice-hole", (canvas, place) => IceHole(canvas, place, 1)),
        Painted("ice-hole-with-both", (canvas, place) => IceHole(canvas, place, 2)),
        Painted("half-an-eight", HalfAnEight),
        new("sled", _ => Sled(), 60, 16), Painted("thrown-letters", ThrownLetters),
        new("hung-sword", _ => HungSword(), 54), Painted("sunken-page", SunkenPage),
        new("swan", _ => null) { Paint = (canvas, step, place) => Float(canvas, Swan(), 66, 8, step, place), HasSides = true },
        new("red-bench-cushion", _ => BenchCushion(0.12f, "#D8645C"), 70, 24), new("blue-bench-cushion", _ => BenchCushion(-0.12f, "#6E86D0"), 70, 24),
        new("statue-in-scarves", _ => ScarvedStatue(), 89, 6),
        new("fourth-bowl", _ => Bowls(3)), new("white-page", _ => WhitePage()), new("wedge", _ => Wedge()),
        new("letters", _ => Letters()),
        new("fallen-ladle", _ => Ladle()), new("framed-plate", _ => FramedPlate()),
        // The blanket has room for a cat.
        new("hung-photograph", _ => HungPhotograph()), new("grey-blanket", _ => Blanket()),
        new("carved-friend", _ => Carving(true), 62, 12), new("half-carved-friend", _ => Carving(false), 62, 12), new("small-mimosa", _ => Mimosa(), 62, 12),
        Painted("boot-print", BootPrint),
        new("clock-wreath", _ => Wreath(), 62, 12),
        // On the right chair of the First Garden, as high as its seat, with the hollow that a coat has left; and a letter on the tree beside it.
        Painted("chair-dust", ChairDust), new("pegged-letter", _ => PeggedLetter()),
        new("watering-can", _ => WateringCan(), 46),
        new("open-shed", _ => OpenShed(false)) { FootY = 152 }, new("open-shed-with-finds", _ => OpenShed(true)) { FootY = 152 },
        // They reach into the next cell.
        Painted("lit-panes", (canvas, place) => LitPanes(canvas, place.Left, place.Top)),
        Painted("lit-panes-right", (canvas, place) => LitPanes(canvas, place.Left - place.Width, place.Top)),
        // It hops about, and looks the same from everywhere.
        new("lighthouse-lamp", _ => LighthouseLamp(), 58, 12) { TurnsRound = true },
    ];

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

    /// <summary>Three of them on the left crate of a stall; facing right on the other one.</summary>
    public static Figure BottlesForSale()
    {
        var f = new Figure();
        foreach (var x in (float[])[-0.2f, 0.55f, 1.3f])
        {
            f.At(new(x, 1.7f, 0));
            Bottle(f);
            f.Back();
        }
        return f;
    }

    /// <summary>Crumbs in a straight line; it can also stop.</summary>
    public static void Crumbs(SKCanvas canvas, SKRect place, bool stop)
    {
        var f = new Figure();
        for (var i = 0; i < (stop ? 2 : 4); i++)
            for (var part = 0; part < 2; part++)
                f.Body().Ball(new(-0.75f + i * 0.5f + part * 0.11f, 0.06f, (i * 3 % 4 - 1.5f) * 0.04f + part * 0.09f), new Vector3(0.1f, 0.07f, 0.08f) * (1 - 0.35f * part), part == 0 ? "#F2C878" : "#FFE8B8").Rough(0.02f, 14);
        Lay(canvas, f, place, 60, 50, 34);
    }

    /// <summary>What lies about of an airship that flew for a while: a wheel, planks with some of the balloon, a hoop of the hull.</summary>
    public static Figure Scrap(int piece)
    {
        const string brass = "#C88C3C";
        var f = new Figure();
        // They lie tilted towards whoever looks.
        f.At(new(0, 0.3f, 0), 34);
        if (piece == 1)
        {
            foreach (var (y, turn) in ((float, float)[])[(0, 24), (0.1f, -38)])
            {
                f.At(new(0, y, 0), 0, turn);
                f.Body().Box(Vector3.Zero, new(0.66f, 0.05f, 0.13f), 0.02f, y > 0 ? "#B0703C" : Wood);
                f.Back();
            }
            f.Body(0.04f).Ball(new(0.2f, 0.16f, 0.1f), new Vector3(0.36f, 0.08f, 0.26f), "#F2B83C", Finish.Cloth).Rough(0.04f, 6);
            return f.Back();
        }
        f.Body().Ring(Vector3.Zero, Vector3.UnitY, piece == 0 ? 0.36f : 0.5f, piece == 0 ? 0.1f : 0.055f, brass, Finish.Metal);
        for (var i = 0; i < 8 && piece == 0; i++) f.Ball(new(MathF.Sin(i * MathF.Tau / 8) * 0.5f, 0, MathF.Cos(i * MathF.Tau / 8) * 0.5f), 0.085f, brass, Finish.Metal);
        return f.Back();
    }

    /// <summary>Beside the worn one of the First Garden this one is new.</summary>
    public static Figure BenchCushion(float x, string color)
    {
        var f = new Figure();
        f.Ball(new(x, 0.04f, 0), new Vector3(0.42f, 0.19f, 0.3f), color, Finish.Wool);
        f.Body().Ball(new(x, 0.21f, 0.08f), new Vector3(0.06f, 0.03f, 0.06f), "#F2C45A", Finish.Silk);
        return f;
    }

    /// <summary>Exactly a thumb thick, below the leg of a table: a book or a brick.</summary>
    public static Figure Wedge()
    {
        var f = new Figure();
        f.Body().Box(new(-0.27f, 0.02f, 0), new(0.2f, 0.06f, 0.13f), 0.015f, "#C0553F");
        return f;
    }

    /// <summary>A book about snow, so far.</summary>
    public static Figure WhitePage()
    {
        var f = new Figure();
        f.At(new(0, 0.74f, 0.04f), turnY: -8);
        f.Body().Box(Vector3.Zero, new(0.4f, 0.02f, 0.26f), 0.01f, "#5C78B8");
        foreach (var side in (int[])[-1, 1]) f.Body().Box(new(side * 0.18f, 0.04f, 0), new(0.18f, 0.025f, 0.23f), 0.02f, "#FFFFFF");
        return f.Back();
    }

    /// <summary>Everybody has remembered her, all by themselves: she looks like a wardrobe.</summary>
    public static Figure ScarvedStatue()
    {
        string[] wool = ["#D8483C", "#F4EEDC", "#4E86C6", "#E8B648", "#6AA84F", "#B06AC0", "#F08A4A", "#3E9A9A"];
        var f = Knitwear.Make("statue-in-jumper", 0);
        for (var i = 0; i < 8; i++)
        {
            float low = 0.42f + i * 0.1f, tilt = (i % 3 - 1) * 0.16f;
            f.Body().Ring(new(0, low, 0.02f), new(tilt, 1, 0.05f), 0.4f - i * 0.022f, 0.075f, wool[i * 3 % wool.Length], Finish.Wool);
        }
        // Ends hang down where there was room, striped and with a fringe.
        foreach (var (x, high, low, color) in ((float, float, float, int)[])[(-0.3f, 1.02f, 0.5f, 2), (-0.08f, 0.86f, 0.26f, 4), (0.16f, 1.06f, 0.62f, 5), (0.36f, 0.8f, 0.3f, 0)])
        {
            var front = 0.52f - x * x * 0.9f;
            for (var i = 0; i < 4; i++)
                f.Body().Box(new(x, high + (low - high) * (i + 0.5f) / 4, front), new(0.085f, (high - low) / 8, 0.035f), 0.02f, wool[i % 2 == 0 ? color : color + 1], Finish.Wool);
            for (var i = -1; i <= 1; i++) f.Body().Stick(new(x + i * 0.055f, low, front), new(x + i * 0.065f, low - 0.08f, front), 0.02f, 0.016f, wool[color], Finish.Wool);
        }
        // One goes round her head, so that her ears are warm, too.
        f.Body().Ring(new(0, 1.36f, 0.01f), new(0.1f, 1, -0.25f), 0.23f, 0.045f, wool[0], Finish.Wool);
        return f;
    }

    /// <summary>Half a cake on half a plate, the cut side in front, with a candle that burns or smokes.</summary>
    public static Figure HalfCake(bool lit, int step)
    {
        const string cream = "#FFF6E4", sponge = "#D8944C", jam = "#E0506C";
        var f = new Figure();
        f.At(new(0, 1.12f, -0.1f));
        f.Drum(Vector3.Zero, new(0, 0.05f, 0), 0.66f, 0.72f, 0.02f, "#DCE4F8", Finish.Silk);
        f.Box(new(0, 0, 1.1f), new(1, 0.3f, 1), 0, cream).Cut();
        f.Body(0.02f).Drum(new(0, 0.05f, 0), new(0, 0.36f, 0), 0.54f, 0.54f, 0.03f, sponge);
        f.Drum(new(0, 0.34f, 0), new(0, 0.46f, 0), 0.57f, 0.55f, 0.05f, cream, Finish.Silk);
        f.Box(new(0, 0.2f, 1), new(1, 0.5f, 1), 0, sponge).Cut();
        f.Body().Box(new(0, 0.2f, 0), new(0.51f, 0.03f, 0.02f), 0.01f, jam);
        f.Body().Stick(new(0, 0.4f, -0.2f), new(0, 0.76f, -0.2f), 0.06f, 0.06f, "#68A8E0");
        if (lit) f.Body().Lock(new(0, 0.8f, -0.2f), new(0, 0.9f, -0.2f), new(step % 2 * 0.08f - 0.04f, 1.08f, -0.2f), 0.1f, 0.01f, "#FFD860", new(0, 0, 9), 1, Finish.Glow);
        else
            for (var i = 0; i < 5; i++) f.Body().Ball(new((i + step) % 2 * 0.12f - 0.06f, 0.86f + i * 0.14f, -0.2f), 0.05f + i * 0.014f, "#F4F4FF", Finish.Wool);
        return f.Back();
    }

    /// <summary>Of paper, one for each birthday that was missed.</summary>
    public static Figure BirthdayLantern(int age)
    {
        const string ink = "#5A2C3C";
        // How a pen goes through each digit, two fields wide and four high.
        string[] ways = ["00 20 24 04 00", "03 14 10", "04 24 22 02 00 20", "04 24 22 02 22 20 00", "04 02 22 24 20", "24 04 02 22 20 00", "24 04 00 20 22 02", "04 24 10", "02 00 20 24 04 02 22", "00 20 24 04 02 22"];
        var f = new Figure();
        f.At(new(0, 1.2f, 0));
        f.Ball(Vector3.Zero, new Vector3(0.72f, 0.62f, 0.4f), age % 2 == 0 ? "#FFD9A0" : "#B8F0DC", Finish.Glow);
        foreach (var side in (int[])[-1, 1]) f.Body().Drum(new(0, side * 0.6f - 0.05f, 0), new(0, side * 0.6f + 0.05f, 0), 0.26f, 0.26f, 0.02f, ink);
        f.Body().Stick(new(0, 0.64f, 0), new(0, 0.9f, 0), 0.03f, 0.03f, ink);
        for (var i = 0; i < 2; i++)
        {
            var points = ways[i == 0 ? age / 10 : age % 10].Split(' ').Select(at => new Vector3((at[0] - '1') * 0.13f + i * 0.5f - 0.25f, (at[1] - '2') * 0.13f, 0.42f)).ToArray();
            f.Body();
            for (var k = 1; k < points.Length; k++) f.Stick(points[k - 1], points[k], 0.045f, 0.045f, ink);
        }
        return f.Back();
    }

    /// <summary>With a slice of it.</summary>
    public static Figure Plate()
    {
        var f = new Figure();
        f.At(new(0, 1.12f, 0));
        f.Drum(Vector3.Zero, new(0, 0.05f, 0), 0.26f, 0.36f, 0.02f, "#F4F4FF", Finish.Silk);
        f.Body().Box(new(0, 0.14f, 0.02f), new(0.18f, 0.09f, 0.1f), 0.02f, "#D8944C");
        f.Box(new(0, 0.24f, 0.02f), new(0.19f, 0.035f, 0.11f), 0.02f, "#FFF6E4", Finish.Silk);
        f.Body().Ball(new(0.05f, 0.31f, 0.04f), 0.06f, "#E0506C");
        return f.Back();
    }

    /// <summary>Whirled up behind somebody who runs to the left; to the right the game mirrors it.</summary>
    public static Figure SnowCloud(int step)
    {
        var f = new Figure { Join = 0.12f };
        for (var i = 0; i < 6; i++)
        {
            var size = 0.4f - i * 0.05f;
            f.Ball(new(-0.42f + i * 0.22f, size * 0.8f + (i + step) % 2 * 0.18f, 0.2f - i % 3 * 0.14f), size, i % 2 == 0 ? "#FFFFFF" : "#E4F0FF", Finish.Wool);
        }
        return f;
    }

    /// <summary>A little tree with yellow pompoms, for somebody who only plants white and black.</summary>
    public static Figure Mimosa()
    {
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0.04f, 0.7f, 0), 0.07f, 0.05f, "#8A6644");
        for (var i = 0; i < 9; i++)
        {
            var turn = i * 2.4f;
            var tip = new Vector3(MathF.Cos(turn) * 0.5f, 0.78f + i * 0.075f, MathF.Sin(turn) * 0.36f);
            f.Body().Lock(new(0.02f, 0.5f + i * 0.05f, 0), tip * new Vector3(0.5f, 1.05f, 0.5f), tip, 0.1f, 0.03f, i % 2 == 0 ? "#7DB070" : "#5E9A62", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
            for (var part = 0; part < 3; part++)
                f.Body().Ball(tip + new Vector3((part - 1) * 0.15f, 0.07f + part % 2 * 0.1f, 0.1f), 0.1f, part == 1 ? "#FFE05C" : "#F8C830", Finish.Wool);
        }
        return f;
    }

    /// <summary>A friend with moss on his shoulders, who is being carved out of grey stone.</summary>
    public static Figure Carving(bool done)
    {
        const string stone = "#C2C4D0", shade = "#9EA2B4", moss = "#8CB654";
        var f = new Figure();
        f.Box(new(0, 0.14f, 0), new(0.42f, 0.14f, 0.34f), 0.03f, shade).Rough(0.02f, 6);
        if (done)
        {
            f.Body(0.07f).Drum(new(0, 0.3f, 0), new(0, 0.92f, 0), 0.3f, 0.2f, 0.06f, stone);
            foreach (var side in (int[])[-1, 1]) f.Stick(new(side * 0.24f, 0.86f, 0), new(side * 0.3f, 0.5f, 0.1f), 0.085f, 0.07f, stone);
        }
        else f.Body().Box(new(0, 0.6f, 0), new(0.38f, 0.34f, 0.3f), 0.04f, stone).Rough(0.04f, 5);
        f.Body(0.05f).Ball(new(0, 1.16f, 0.02f), new Vector3(0.25f, 0.24f, 0.23f), stone);
        for (var i = 0; i < 7; i++)
        {
            var x = (i - 3) * 0.075f;
            f.Body(0.02f).Lock(new(x * 0.6f, 1.4f, 0.04f), new(x * 1.5f, 1.36f, 0.2f), new(x * 1.55f, 1.2f - MathF.Abs(x) * 0.5f, 0.22f), 0.08f, 0.02f, shade, new(0, 0, 9), 0.5f);
        }
        // He is asleep, of course.
        foreach (var side in (int[])[-1, 1]) f.Body().Box(new(side * 0.095f, 1.1f, 0.25f), new(0.05f, 0.012f, 0.01f), 0, "#5C6074");
        if (!done) return f;
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.26f, 0.93f, 0.04f), (0.27f, 0.93f, 0.02f), (0.1f, 1.41f, -0.02f), (0.3f, 0.3f, 0.22f)])
            f.Body().Ball(new(x, y, z), new Vector3(0.13f, 0.065f, 0.12f), moss, Finish.Wool).Rough(0.02f, 10);
        return f;
    }

    /// <summary>The print of one large boot in snow. A child can stand in it with both feet.</summary>
    public static void BootPrint(SKCanvas canvas, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true };
        canvas.Save();
        canvas.Translate(place.MidX - 2, place.Bottom - 30);
        canvas.RotateDegrees(82);
        canvas.Scale(1.1f, 1.28f);
        foreach (var (grow, y, color) in ((float, float, SKColor)[])[(3, 2.5f, new(0xF4, 0xF8, 0xFF, 200)), (0, 0, new(0x7C, 0x92, 0xC4, 235))])
        {
            fill.Color = color;
            canvas.DrawOval(0, -14 + y, 19 + grow, 26 + grow, fill);
            canvas.DrawRoundRect(SKRect.Create(-13 - grow, 15 + y - grow, 26 + 2 * grow, 20 + 2 * grow), 9, 9, fill);
        }
        fill.Color = new SKColor(0x5E, 0x74, 0xA8, 200);
        for (var i = 0; i < 4; i++) canvas.DrawRoundRect(SKRect.Create(-13, -32 + i * 10, 26, 4), 2, 2, fill);
        for (var i = 0; i < 2; i++) canvas.DrawRoundRect(SKRect.Create(-9, 19 + i * 8, 18, 4), 2, 2, fill);
        canvas.Restore();
    }

    /// <summary>A wreath of laurel that hangs over the case of a standing clock.</summary>
    public static Figure Wreath()
    {
        var f = new Figure();
        for (var i = 0; i < 16; i++)
        {
            var turn = i * MathF.Tau / 16;
            var at = new Vector3(MathF.Cos(turn) * 0.5f, 1.15f + MathF.Sin(turn) * 0.13f, MathF.Sin(turn) * -0.1f);
            f.Body().Lock(at, at + new Vector3(-MathF.Sin(turn) * 0.1f, 0.09f, 0.05f), at + new Vector3(-MathF.Sin(turn) * 0.2f, 0.12f, 0), 0.07f, 0.02f, i % 2 == 0 ? "#5CA04C" : "#7FC064", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
            if (i % 4 == 1) f.Body().Ball(at + new Vector3(0, 0.05f, 0.08f), 0.045f, "#D8504A");
        }
        return f;
    }

    /// <summary>It stands at a wall, with a row for each day; of one there are only the threads.</summary>
    public static Figure Loom(string? tuesday, bool greyThread)
    {
        var f = new Figure();
        string?[] rows = ["#F2B63C", "#4C78C8", tuesday, "#5CA04C", "#A06CC0"];
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.66f, 0, 0), new(side * 0.66f, 1.72f, 0), 0.06f, 0.06f, "#8C5C3C");
        foreach (var y in (float[])[0.28f, 1.62f]) f.Body().Stick(new(-0.74f, y, 0.02f), new(0.74f, y, 0.02f), 0.065f, 0.065f, "#B07A48");
        for (var i = -4; i <= 4; i++) f.Body().Stick(new(i * 0.125f, 0.3f, 0.04f), new(i * 0.125f, 1.6f, 0.04f), 0.014f, 0.014f, "#FFF4DC");
        for (var i = 0; i < rows.Length; i++)
            if (rows[i] is { } color) f.Body().Box(new(0, 0.45f + i * 0.2f, 0.07f), new(0.54f, 0.095f, 0.03f), 0.02f, color, Finish.Wool);
        if (greyThread) f.Body().Stick(new(-0.6f, 0.85f, 0.13f), new(0.6f, 0.85f, 0.13f), 0.03f, 0.03f, "#A9A4BC");
        return f;
    }

    /// <summary>Letters in front, parcels behind; its shafts rest on the ground to the left.</summary>
    public static Figure PostCart()
    {
        const string blue = "#4E7FC0", gold = "#F2C45A", wood = "#8C5C3C", paper = "#FFF4DC";
        var f = new Figure();
        f.At(new(0.14f, 0, 0), 14);
        f.Body().Box(new(0, 0.6f, 0), new(0.56f, 0.2f, 0.36f), 0.03f, blue);
        f.Body().Box(new(0, 0.62f, 0.36f), new(0.5f, 0.03f, 0.02f), 0.01f, gold);
        f.Body().Box(new(0.26f, 0.98f, -0.06f), new(0.24f, 0.2f, 0.22f), 0.02f, "#D4A468");
        f.Body().Box(new(0.26f, 0.98f, -0.06f), new(0.05f, 0.21f, 0.23f), 0.01f, "#D8504A");
        for (var i = 0; i < 3; i++) f.Body().Box(new(-0.38f + i * 0.15f, 0.86f + i % 2 * 0.06f, 0.08f), new(0.12f, 0.14f, 0.02f), 0.01f, paper);
        f.Body().Ring(new(0.06f, 0.32f, 0.42f), Vector3.UnitZ, 0.27f, 0.05f, "#5C5868");
        for (var i = 0; i < 3; i++)
        {
            Vector3 hub = new(0.06f, 0.32f, 0.42f), reach = new(MathF.Cos(i * MathF.PI / 3) * 0.26f, MathF.Sin(i * MathF.PI / 3) * 0.26f, 0);
            f.Body().Stick(hub - reach, hub + reach, 0.028f, 0.028f, wood);
        }
        foreach (var z in (float[])[-0.26f, 0.26f]) f.Body().Stick(new(-0.5f, 0.5f, z), new(-0.94f, 0.1f, z), 0.045f, 0.04f, wood);
        return f.Back();
    }

    /// <summary>On a desk, beside what lies there.</summary>
    public static Figure DeskPlate(float aside)
    {
        var f = new Figure();
        f.At(new(aside, 0.88f, 0), 24);
        f.Drum(Vector3.Zero, new(0, 0.04f, 0), 0.2f, 0.27f, 0.02f, "#FBF6EA", Finish.Silk);
        f.Body().Ring(new(0, 0.05f, 0), Vector3.UnitY, 0.24f, 0.02f, "#7C9CD8");
        return f.Back();
    }

    /// <summary>In the middle row of a bookshelf.</summary>
    public static void BookGap(SKCanvas canvas, SKRect place)
    {
        using var dark = new SKPaint { Color = new SKColor(0x3A, 0x20, 0x24) };
        canvas.DrawRect(SKRect.Create(place.MidX, place.Top + 35, 15, 38), dark);
    }

    /// <summary>Of a thousand years. Somebody got up from it and took his coat.</summary>
    public static void ChairDust(SKCanvas canvas, SKRect place)
    {
        // A film without an outline: whatever is thicker looks like a second cushion.
        var (x, y) = (place.MidX + 6, place.Bottom - 75);
        using var dust = new SKPaint { Color = new SKColor(0x9C, 0x92, 0x88, 0xE0), IsAntialias = true };
        using var film = new SKPath();
        for (var i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.4488f);
            var far = 0.86f + i * 5 % 7 * 0.03f;
            var at = new SKPoint(x + cos * 50 * far, y + sin * 22 * far);
            if (i == 0) film.MoveTo(at);
            else film.LineTo(at);
        }
        film.Close();
        canvas.DrawPath(film, dust);
        dust.Color = new SKColor(0xCE, 0xC4, 0xB6);
        canvas.DrawOval(x, y + 2, 29, 11, dust);
    }

    /// <summary>The shed of the First Garden with its door open: a rake and two cups, which lean against each other once both have been used.</summary>
    public static Figure OpenShed(bool washedUp)
    {
        const string wood = "#B07840", iron = "#A8B0C0";
        var f = new Figure();
        f.Body().Box(new(0, 1.04f, -0.2f), new(0.75f, 1.02f, 0.02f), 0.01f, "#4C3640");
        f.Body().Box(new(-0.66f, 1.04f, -0.1f), new(0.1f, 1.02f, 0.04f), 0.01f, wood);
        f.Body().Stick(new(-0.3f, 0.08f, 0), new(-0.2f, 1.5f, 0), 0.04f, 0.04f, "#D8A468");
        f.Body().Stick(new(-0.42f, 1.5f, 0), new(0.02f, 1.54f, 0), 0.05f, 0.05f, iron, Finish.Metal);
        for (var i = 0; i < 4; i++) f.Body().Stick(new(-0.4f + i * 0.13f, 1.52f, 0), new(-0.42f + i * 0.13f, 1.74f, 0), 0.03f, 0.025f, iron, Finish.Metal);
        f.Body().Box(new(0.36f, 0.84f, 0), new(0.36f, 0.04f, 0.1f), 0.01f, wood);
        foreach (var side in (int[])[-1, 1])
        {
            f.At(new(0.35f + side * 0.17f, 0.9f, 0.02f), 0, 0, washedUp ? side * 18 : 0);
            f.Body().Drum(Vector3.Zero, new(0, 0.24f, 0), 0.1f, 0.14f, 0.02f, "#FBF6EA", Finish.Silk);
            f.Body().Ring(new(0, 0.19f, 0), Vector3.UnitY, 0.135f, 0.018f, "#C8605A");
            f.Back();
        }
        return f;
    }

    /// <summary>In the hand of somebody who stands to the right of it.</summary>
    public static Figure WateringCan()
    {
        var f = new Figure();
        f.At(new(0, 1.1f, 0));
        const string tin = "#7CB4C8";
        f.Body().Drum(new(0.12f, -0.4f, 0), new(0.12f, 0.16f, 0), 0.38f, 0.34f, 0.05f, tin, Finish.Metal);
        f.Body().Stick(new(-0.16f, -0.24f, 0), new(-0.66f, 0.3f, 0), 0.09f, 0.06f, tin, Finish.Metal);
        f.Body().Ball(new(-0.7f, 0.34f, 0), new Vector3(0.14f, 0.1f, 0.14f), "#A8D4E0", Finish.Metal);
        f.Body().Ring(new(0.2f, 0.2f, 0), Vector3.UnitZ, 0.3f, 0.05f, tin, Finish.Metal);
        foreach (var (x, y) in ((float, float)[])[(-0.84f, 0.12f), (-0.74f, -0.06f), (-0.9f, -0.2f)]) f.Body().Ball(new(x, y, 0), new Vector3(0.05f, 0.08f, 0.05f), "#6CC4E8", Finish.Glass);
        f.Back();
        return f;
    }

    /// <summary>On a clothes peg.</summary>
    public static Figure PeggedLetter()
    {
        const string paper = "#FFF6E0", fold = "#C8A878", peg = "#C88848";
        var f = new Figure();
        f.At(new(0, 1.5f, 0), 0, 0, -6);
        f.Body().Box(Vector3.Zero, new(0.3f, 0.2f, 0.02f), 0.02f, paper);
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.28f, 0.18f, 0.03f), new(0, -0.03f, 0.03f), 0.018f, 0.018f, fold);
        f.Body().Ball(new(0, -0.04f, 0.04f), new Vector3(0.06f, 0.06f, 0.02f), "#D8504A");
        f.Body().Box(new(0, 0.24f, 0.06f), new(0.05f, 0.14f, 0.04f), 0.02f, peg);
        f.Back();
        return f;
    }

    /// <summary>No larger than a drop of light, with a spoon and a top hat, which it can lift.</summary>
    public static Figure Moth(int step, bool greets)
    {
        const string wing = "#FFE9A0", dark = "#4A3A58";
        var f = new Figure();
        f.At(new(0, 0.95f + step % 2 * 0.07f, 0));
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(side * 0.25f, 0.09f - step % 2 * 0.05f, 0), new Vector3(0.22f, 0.2f, 0.05f), wing, Finish.Glow);
            f.Body().Ball(new(side * 0.18f, -0.17f, 0), new Vector3(0.14f, 0.15f, 0.05f), "#FFC860", Finish.Glow);
            f.Body().Ball(new(side * 0.06f, 0.22f, 0.15f), 0.035f, dark);
        }
        f.Body().Ball(new(0, -0.06f, 0.06f), new Vector3(0.09f, 0.22f, 0.09f), "#F4E4C8", Finish.Wool);
        f.Body().Ball(new(0, 0.2f, 0.06f), 0.13f, "#F4E4C8", Finish.Wool);
        f.Body().Stick(new(-0.08f, -0.02f, 0.16f), new(-0.32f, -0.24f, 0.16f), 0.025f, 0.025f, "#C8CCDC", Finish.Metal);
        f.Body().Ball(new(-0.36f, -0.28f, 0.16f), new Vector3(0.08f, 0.08f, 0.03f), "#C8CCDC", Finish.Metal);
        f.At(greets ? new(0.26f, 0.62f, 0.06f) : new(0, 0.32f, 0.06f), 0, 0, greets ? -28 : 0);
        f.Body().Drum(Vector3.Zero, new(0, 0.04f, 0), 0.2f, 0.2f, 0.01f, dark);
        f.Body().Drum(new(0, 0.03f, 0), new(0, 0.28f, 0), 0.12f, 0.135f, 0.01f, dark);
        f.Body().Ring(new(0, 0.08f, 0), Vector3.UnitY, 0.12f, 0.025f, "#E0503C");
        return f.Back().Back();
    }

    /// <summary>It has held up the great clock for eleven years, and hangs on the wall beside it.</summary>
    public static Figure FramedNeedle()
    {
        var f = new Figure();
        f.Box(new(0, 1, 0), new(0.4f, 0.62f, 0.05f), 0.03f, "#E0AC52", Finish.Metal);
        f.Body().Box(new(0, 1, 0.04f), new(0.3f, 0.52f, 0.03f), 0.01f, "#5A3A58");
        f.Body().Stick(new(-0.15f, 0.62f, 0.1f), new(0.14f, 1.3f, 0.1f), 0.02f, 0.04f, "#F4F0FF", Finish.Metal);
        f.Body().Ball(new(0.15f, 1.33f, 0.1f), 0.085f, "#E0503C");
        return f;
    }

    /// <summary>Somebody fishes here, and so do the fish: for boots. It lies at the right edge of its place, by his feet.</summary>
    public static void IceHole(SKCanvas canvas, SKRect place, int boots)
    {
        const string leather = "#9A5C34", sole = "#4C3428";
        var f = new Figure();
        f.At(new(0.42f, 0, 0));
        f.Ball(new(0, 0.01f, 0), new Vector3(0.5f, 0.03f, 0.44f), "#F4FAFF");
        f.Body().Ball(new(0, 0.03f, 0), new Vector3(0.4f, 0.025f, 0.34f), "#24507C", Finish.Glass);
        for (var i = 0; i < boots; i++)
        {
            f.At(new(boots == 1 ? 0 : i * 0.36f - 0.18f, 0, i * 0.1f), 0, 20 - i * 50, 8 - i * 14);
            f.Body(0.04f).Drum(new(0, 0, 0), new(0, 0.34f, 0), 0.13f, 0.1f, 0.03f, leather);
            f.Ball(new(-0.09f, 0.42f, 0), new Vector3(0.21f, 0.1f, 0.11f), leather);
            f.Body().Ball(new(-0.09f, 0.5f, 0), new Vector3(0.21f, 0.04f, 0.11f), sole);
            f.Back();
        }
        f.Back();
        Lay(canvas, f, place, 60, 46, 32);
    }

    /// <summary>What skates have drawn on the ice: a loop, and where it was to go on.</summary>
    public static void HalfAnEight(SKCanvas canvas, SKRect place)
    {
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        using var path = new SKPath();
        float x = place.MidX, foot = place.Bottom;
        path.MoveTo(x - 26, foot - 12);
        path.CubicTo(x + 10, foot - 32, x + 62, foot - 50, x + 40, foot - 72);
        path.CubicTo(x + 24, foot - 88, x - 24, foot - 88, x - 40, foot - 72);
        path.CubicTo(x - 62, foot - 50, x - 10, foot - 32, x + 26, foot - 12);
        foreach (var (y, wide, color) in ((float, float, SKColor)[])[(2, 5, new(0x5C, 0x94, 0xB4, 190)), (0, 3.5f, new(0xFF, 0xFF, 0xFF, 245))])
        {
            (line.StrokeWidth, line.Color) = (wide, color);
            canvas.Save();
            canvas.Translate(0, y);
            canvas.DrawPath(path, line);
            canvas.Restore();
        }
    }

    /// <summary>The only thing in a shop that is meant for outside.</summary>
    public static Figure Sled()
    {
        const string wood = "#B87C48", red = "#D8504A";
        var f = new Figure();
        f.At(Vector3.Zero, 0, 24);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.03f).Stick(new(-0.62f, 0.05f, side * 0.26f), new(0.42f, 0.05f, side * 0.26f), 0.05f, 0.05f, wood);
            f.Lock(new(0.42f, 0.05f, side * 0.26f), new(0.84f, 0.06f, side * 0.26f), new(0.66f, 0.5f, side * 0.26f), 0.05f, 0.05f, wood, new(0, 0, 9), 1);
            foreach (var x in (float[])[-0.4f, 0.3f]) f.Stick(new(x, 0.05f, side * 0.26f), new(x, 0.34f, side * 0.26f), 0.045f, 0.045f, wood);
        }
        for (var i = -1; i <= 1; i++) f.Body().Box(new(-0.06f, 0.38f, i * 0.22f), new(0.58f, 0.04f, 0.09f), 0.02f, red);
        f.Back();
        return f;
    }

    /// <summary>Three of those that didn't get as high as the window.</summary>
    public static void ThrownLetters(SKCanvas canvas, SKRect place)
    {
        var f = new Figure();
        foreach (var (x, z, turn) in ((float, float, float)[])[(-0.56f, 0.1f, 24), (0.06f, -0.42f, -16), (0.5f, 0.34f, 50)])
        {
            f.At(new(x, 0.05f, z), turnY: turn);
            f.Body().Box(Vector3.Zero, new(0.29f, 0.03f, 0.19f), 0.01f, "#FFF4DC");
            foreach (var side in (int[])[-1, 1]) f.Stick(new(side * 0.27f, 0.035f, -0.17f), new(0, 0.035f, 0.03f), 0.014f, 0.014f, "#A08868");
            f.Body().Ball(new(0, 0.04f, 0.03f), new Vector3(0.06f, 0.025f, 0.06f), "#D8483E");
            f.Back();
        }
        Lay(canvas, f, place, 58, 52, 42);
    }

    /// <summary>It has fallen down from laughter.</summary>
    public static Figure Ladle()
    {
        const string steel = "#D4DAE8";
        var f = new Figure();
        f.At(new(0, 0.12f, -0.5f), turnY: 24);
        f.Stick(new(-0.66f, 0.02f, 0), new(0.26f, 0, 0), 0.075f, 0.055f, "#A8683C");
        f.Body().Ball(new(0.44f, 0.04f, 0), new Vector3(0.27f, 0.16f, 0.24f), steel, Finish.Metal);
        f.Ball(new(0.44f, 0.16f, 0), new Vector3(0.21f, 0.15f, 0.18f), "#8C94AC", Finish.Metal).Cut();
        return f.Back();
    }

    /// <summary>It came back empty, for once.</summary>
    public static Figure FramedPlate()
    {
        var f = new Figure();
        f.Box(new(0, 0.9f, 0), new(0.52f, 0.52f, 0.05f), 0.03f, "#E0AC52", Finish.Metal);
        f.Body().Box(new(0, 0.9f, 0.04f), new(0.42f, 0.42f, 0.03f), 0.01f, "#8A4660");
        f.Body().Ball(new(0, 0.9f, 0.07f), new Vector3(0.35f, 0.35f, 0.04f), "#FFFCF2", Finish.Silk);
        f.Body().Ring(new(0, 0.9f, 0.1f), Vector3.UnitZ, 0.22f, 0.02f, "#6E9AD0");
        return f;
    }

    /// <summary>Beside the window by which somebody has waited.</summary>
    public static Figure HungPhotograph()
    {
        var f = new Figure();
        f.Box(new(0, 0.9f, -0.03f), new(0.7f, 0.58f, 0.04f), 0.03f, "#8C5C3C");
        f.Body().Box(new(0, 0.9f, 0.02f), new(0.6f, 0.48f, 0.02f), 0.01f, "#F4E8CC");
        f.Body().Box(new(0, 0.92f, 0.05f), new(0.5f, 0.36f, 0.02f), 0.01f, "#C8A474");
        f.Body().Box(new(0, 0.72f, 0.08f), new(0.42f, 0.05f, 0.02f), 0.01f, "#6E4A2E");
        // A girl, and a doll on her arm.
        foreach (var (x, size) in ((float, float)[])[(-0.1f, 1), (0.16f, 0.66f)])
        {
            f.Body().Ball(new(x, 0.72f + 0.12f * size, 0.09f), new Vector3(0.14f, 0.16f, 0.03f) * size, "#8C6A44");
            f.Body().Ball(new(x, 0.72f + 0.36f * size, 0.1f), new Vector3(0.15f, 0.15f, 0.03f) * size, "#5C4028");
            f.Body().Ball(new(x, 0.72f + 0.32f * size, 0.12f), new Vector3(0.1f, 0.1f, 0.03f) * size, "#F2DCB4");
        }
        return f;
    }

    /// <summary>Whoever covers up a whole village forgets nobody.</summary>
    public static Figure Blanket()
    {
        var f = new Figure();
        f.At(new(0, 0.05f, -0.62f), turnY: 10);
        f.Box(Vector3.Zero, new(0.84f, 0.06f, 0.68f), 0.06f, "#A9A4BC", Finish.Wool).Rough(0.05f, 5);
        for (var i = -1; i <= 1; i += 2) f.Body().Stick(new(i * 0.64f, 0.08f, -0.6f), new(i * 0.64f, 0.08f, 0.6f), 0.04f, 0.04f, "#DAD6E8", Finish.Wool);
        return f.Back();
    }

    /// <summary>It hangs on two pegs, and waits for its chapter.</summary>
    public static Figure HungSword()
    {
        const string steel = "#C4D0E8", gold = "#F2C45A", peg = "#8C5C3C";
        var f = new Figure();
        foreach (var x in (float[])[-0.5f, 0.4f]) f.Body().Stick(new(x, 0.52f, 0), new(x, 0.58f, 0.2f), 0.06f, 0.07f, peg);
        f.At(new(0, 0.7f, 0.12f));
        f.Body().Box(new(-0.3f, 0, 0), new(0.6f, 0.1f, 0.04f), 0.02f, steel, Finish.Metal);
        f.Stick(new(-0.88f, 0, 0), new(-1.02f, 0, 0), 0.08f, 0.02f, steel, Finish.Metal);
        f.Body().Box(new(0.34f, 0, 0), new(0.06f, 0.26f, 0.08f), 0.03f, gold, Finish.Metal);
        f.Body().Stick(new(0.4f, 0, 0), new(0.76f, 0, 0), 0.07f, 0.07f, "#B8403C", Finish.Leather);
        f.Body().Ball(new(0.84f, 0, 0), 0.11f, gold, Finish.Metal);
        return f.Back();
    }

    /// <summary>In the basin of the fountain of Lilium City, between two of its jets.</summary>
    public static void SunkenPage(SKCanvas canvas, SKRect place)
    {
        var f = new Figure();
        f.At(new(-0.2f, 0.02f, 0), turnY: 18);
        f.Body().Box(Vector3.Zero, new(0.2f, 0.02f, 0.27f), 0.01f, "#FFF4DC");
        for (var i = 0; i < 4; i++) f.Body().Box(new(i == 3 ? -0.05f : 0, 0.025f, -0.17f + i * 0.1f), new(i == 3 ? 0.08f : 0.14f, 0.01f, 0.018f), 0, "#7A6C84");
        Lay(canvas, f.Back(), place, 60, 52, 62);
    }

    /// <summary>It swims to the left, and holds its head high.</summary>
    public static Figure Swan()
    {
        const string white = "#FFFFFF", shade = "#E4EAF6";
        var f = new Figure();
        f.Body(0.1f).Ball(new(0.1f, 0.3f, 0), new Vector3(0.56f, 0.3f, 0.34f), white);
        f.Lock(new(0.5f, 0.36f, 0), new(0.72f, 0.46f, 0), new(0.86f, 0.66f, 0), 0.17f, 0.05f, white, new(0, 0, 9), 0.7f, Finish.Cloth);
        f.Lock(new(-0.3f, 0.36f, 0), new(-0.8f, 0.78f, 0), new(-0.42f, 1.2f, 0), 0.15f, 0.1f, white, new(0, 0, 9), 1, Finish.Cloth);
        f.Ball(new(-0.48f, 1.24f, 0), new Vector3(0.17f, 0.14f, 0.14f), white);
        f.Body().Ball(new(0.2f, 0.44f, 0.2f), new Vector3(0.42f, 0.2f, 0.16f), shade);
        f.Body().Stick(new(-0.62f, 1.22f, 0), new(-0.84f, 1.14f, 0), 0.08f, 0.045f, "#F08A3C");
        f.Body().Ball(new(-0.63f, 1.28f, 0.02f), 0.05f, "#3A3244");
        f.Body().Ball(new(-0.53f, 1.27f, 0.13f), 0.035f, "#2A2438");
        return f;
    }

    /// <summary>A flame in a thick lens, whose rings throw its light far out to sea.</summary>
    static Figure LighthouseLamp()
    {
        const string brass = "#C98A3E", light = "#FFDC5E";
        var f = new Figure();
        for (var i = 0; i < 3; i++)
        {
            var a = i * MathF.Tau / 3 + MathF.PI / 6;
            f.Body().Ball(new(MathF.Cos(a) * 0.46f, 0.1f, MathF.Sin(a) * 0.46f), 0.15f, brass, Finish.Metal);
        }
        f.Body().Drum(new(0, 0.16f, 0), new(0, 0.38f, 0), 0.6f, 0.52f, 0.05f, brass, Finish.Metal);
        f.Body().Ball(new(0, 0.92f, 0), new Vector3(0.56f, 0.6f, 0.56f), light, Finish.Glow);
        // The eye of the lens is the same on all four sides.
        for (var i = 0; i < 4; i++)
        {
            var (x, z) = (MathF.Sin(i * MathF.PI / 2), MathF.Cos(i * MathF.PI / 2));
            f.Body().Ball(new(x * 0.48f, 0.92f, z * 0.48f), new Vector3(0.18f, 0.18f, 0.18f), "#FFFDF0", Finish.Glow);
            f.Body().Ring(new(x * 0.5f, 0.92f, z * 0.5f), new(x, 0, z), 0.28f, 0.04f, brass, Finish.Metal);
        }
        f.Body().Drum(new(0, 1.44f, 0), new(0, 1.76f, 0), 0.54f, 0.12f, 0.04f, brass, Finish.Metal);
        f.Body().Ball(new(0, 1.82f, 0), 0.1f, brass, Finish.Metal);
        return f;
    }

    /// <summary>Of a lighthouse whose lamp has come home.</summary>
    static void LitPanes(SKCanvas canvas, float left, float top)
    {
        // They end at the roof and at the railing, which are round.
        const string panes = "M55,8 L78,13 L100,17 L98,60 L71,55 L58,51 L52,47 Z M111,17 L132,15 L151,11 L149,55 L133,58 L109,60 Z";
        using var light = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF, 0xF0, 0xA0) };
        using var path = SKPath.ParseSvgPathData(panes);
        path.Offset(left, top);
        canvas.DrawPath(path, light);
    }

    /// <summary>What a lighthouse across the water lays on the floor of a room: four panes, warmer than those of the day.</summary>
    static void WindowLight(SKCanvas canvas, SKRect place)
    {
        const float high = 30, wide = 36, gap = 5, slant = 0.4f;
        var top = place.Bottom - 92;
        using var light = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xB8, 0x50, 90), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9) };
        canvas.DrawOval(place.MidX, top + high, 46, 34, light);
        light.Color = new(0xFF, 0xC4, 0x58, 180);
        light.MaskFilter = null;
        for (var pane = 0; pane < 4; pane++)
        {
            var (y, x) = (top + pane / 2 * (high + gap), place.MidX - 52 + pane % 2 * (wide + gap) + pane / 2 * (high + gap) * slant);
            using var path = new SKPath();
            path.AddPoly([new(x, y), new(x + wide, y), new(x + wide + high * slant, y + high), new(x + high * slant, y + high)]);
            canvas.DrawPath(path, light);
        }
    }
}
