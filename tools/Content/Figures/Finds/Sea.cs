/*
 * Builds the pictures of things found by the sea, on it and below it, and lists them in BySea by
 * name. Most are Figures put together from solids, with each At closed by a Back; others are
 * painted on a canvas, either wholly, like the two floors, or around a figure, like the evening
 * below and the letter. BenchOfTwo is used twice, as a find of its own and as the scene that
 * EveningBelow shows through water. Things that move have two poses, chosen by whether the step is
 * even or odd, and the rest ignore the step.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds by the sea, on it and below it.</summary>
    static Find[] BySea =>
    [
        new("bench-of-two", _ => BenchOfTwo(), 67), Laid("wet-sandal", WetSandal, 52, 56, 46),
        // Deep down in a pool, and not one's own.
        Painted("evening-below", EveningBelow),
        // They sing, or believe so.
        Painted("little-fish", (canvas, step, place) => Float(canvas, LittleFish(step % 2 == 0), 78, 0, step, place)), new("choir-kettle", ChoirKettle, 56),
        new("mop", _ => Mop(), 56), new("crab-on-keys", CrabOnKeys, 56, 12),
        // As tall as the ghosts with whom they travel.
        new("cross-hands", _ => Hands(4, 0, false), 210) { FootY = 84 },
        // A piece of floor that is there only while a lantern shines on it.
        Painted("lit-floor", LitFloor), Painted("no-floor", NoFloor),
        Painted("letter-bottle", Letter),
        // Sneezed out by a whale.
        new("beached-piano", _ => Piano(), 56, 12), new("beached-boat", _ => Boat(), 56, 12) { HasSides = true }, new("propeller", _ => Propeller(), 56, 12),
        new("spring-awake", Spring, 58),
    ];

    /// <summary>A bench of bent willow in which a doll sits up very straight, on the right.</summary>
    static Figure BenchOfTwo()
    {
        const string skin = "#FBDCCB", hair = "#F08CA8";
        // The doll is added to the figure of the willow bench itself. Her parts are set round x =
        // 0.36, with the legs at 0.36 - 0.07 and 0.36 + 0.07, so to move her one has to change
        // them all.
        var f = Maps.Willow.Willowbench(new([])).Figure;
        f.Body(0.03f).Ball(new(0.36f, 0.44f, 0.06f), new Vector3(0.11f, 0.14f, 0.1f), "#7C5CC0");
        foreach (var x in (float[])[0.29f, 0.43f]) f.Stick(new(x, 0.36f, 0.14f), new(x, 0.32f, 0.3f), 0.045f, 0.045f, skin);
        f.Body().Ball(new(0.36f, 0.7f, 0.08f), 0.15f, skin, Finish.Skin);
        // The hair is a larger ball than the head but sits further back: it ends in front at 0.175
        // and the head at 0.23, which leaves the face free. The eyes, at 0.225, lie just on that
        // front.
        f.Ball(new(0.36f, 0.745f, 0.01f), 0.165f, hair, Finish.Hair);
        foreach (var side in (int[])[-1, 1])
            f.Lock(new(0.36f + side * 0.13f, 0.8f, 0.04f), new(0.36f + side * 0.34f, 0.82f, 0.06f), new(0.36f + side * 0.28f, 0.53f, 0.1f), 0.06f, 0.02f, hair, new(0.36f, 0.7f, 0));
        Creatures.Eyes(f, new(0.36f, 0.69f, 0.225f), 0.06f, 0.022f);
        return f;
    }

    /// <summary>A lamp and the bench of two, as one sees them through much water.</summary>
    static void EveningBelow(SKCanvas canvas, int step, SKRect place)
    {
        // Glow and figure both hang on this distance from the top of the place, so they move
        // together when it changes.
        const float middle = 82;
        using var glow = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xB0, 0x60, 170), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 11) };
        canvas.DrawOval(place.MidX, place.Top + middle, 44, 34, glow);
        var f = BenchOfTwo();
        f.Body().Stick(new(1.15f, 0, -0.1f), new(1.15f, 1.5f, -0.1f), 0.06f, 0.05f, "#5A4A68");
        f.Body().Ball(new(1.15f, 1.6f, -0.1f), 0.19f, "#FFE8A0", Finish.Glow);
        // The scene is rendered to a bitmap of its own first, so that it can be faded as a whole.
        // Parts faded one by one would show through each other.
        using var drawn = ClayRenderer.Render(f, FieldCells.View(36, 0) with { FootX = 50, FootY = middle + 22, Ground = 0 });
        // The alpha goes from 150 to 130 of 255, about 59 and 51 percent, and so the picture
        // shimmers from step to step.
        using var dim = new SKPaint { Color = SKColors.White.WithAlpha((byte)(step % 2 == 0 ? 150 : 130)) };
        canvas.DrawBitmap(drawn, place.Left, place.Top, dim);
    }

    /// <summary>The left one. It drips.</summary>
    static void WetSandal(Figure f)
    {
        const string sole = "#D09858", strap = "#E2504C";
        f.At(new(0, 0.05f, 0), turnY: 50);
        f.Body(0.12f).Ball(new(0, 0, 0.22f), new Vector3(0.23f, 0.05f, 0.26f), sole, Finish.Leather);
        // There is no new Body here, so ball and heel grow together into one sole, narrower at the
        // back.
        f.Ball(new(0, 0, -0.2f), new Vector3(0.18f, 0.05f, 0.28f), sole, Finish.Leather);
        // Two straps that meet between the toes.
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(0, 0.07f, 0.34f), new(side * 0.21f, 0.08f, 0.02f), 0.035f, 0.04f, strap, Finish.Leather);
        // The turn ends with the sandal. The drops after it are placed straight on the floor: they
        // are 0.02 high at the centre and 0.02 thick either way.
        f.Back();
        foreach (var (x, z) in ((float, float)[])[(-0.5f, 0.2f), (0.42f, -0.3f), (0.5f, 0.22f)]) f.Body().Ball(new(x, 0.02f, z), new Vector3(0.08f, 0.02f, 0.06f), "#58B4F8", Finish.Silk);
    }

    /// <summary>Three of them look out of the water, and two open their mouths.</summary>
    static Figure LittleFish(bool sings)
    {
        var f = new Figure();
        // The outer two sing while the middle one is silent, and the other way round, so there are
        // two open mouths on one step and one on the next.
        foreach (var (x, color, open) in ((float, string, bool)[])[(-0.42f, "#F6A23C", sings), (0.02f, "#F27A8C", !sings), (0.44f, "#F8D04C", sings)])
        {
            // The lean comes from the place: at -0.42 it is 12.6, at 0.02 nearly nothing, at 0.44
            // it is -13.2. The outer two lean away from the middle.
            f.At(new(x, 0.2f, 0), turnZ: x * -30);
            f.Body(0.06f).Ball(Vector3.Zero, new Vector3(0.16f, 0.3f, 0.15f), color, Finish.Silk);
            foreach (var side in (int[])[-1, 1]) f.Lock(new(side * 0.12f, 0, 0), new(side * 0.24f, 0.02f, 0), new(side * 0.27f, -0.08f, 0), 0.06f, 0.02f, color, new(0, 0, 9));
            f.Body().Ball(new(0, 0.2f, 0.1f), open ? new Vector3(0.075f, 0.085f, 0.06f) : new Vector3(0.07f, 0.018f, 0.05f), "#6A2438");
            foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.085f, 0.08f, 0.13f), 0.035f, "#2A2438");
            f.Back();
        }
        return f;
    }

    /// <summary>A kettle that whistles, its lid a little higher at each second moment.</summary>
    static Figure ChoirKettle(int step)
    {
        const string copper = "#D88A4C", brass = "#F2C45A";
        var f = new Figure();
        f.Body(0.06f).Ball(new(0, 0.3f, 0), new Vector3(0.42f, 0.32f, 0.38f), copper, Finish.Metal);
        f.Stick(new(0.3f, 0.26f, 0.04f), new(0.62f, 0.58f, 0.04f), 0.09f, 0.05f, copper, Finish.Metal);
        // Lid and knob both use this height, so they rise together; body, spout and handle stay.
        var lid = 0.6f + step % 2 * 0.06f;
        f.Body().Ball(new(0, lid, 0), new Vector3(0.22f, 0.06f, 0.2f), brass, Finish.Metal);
        f.Body().Ball(new(0, lid + 0.09f, 0), 0.06f, brass, Finish.Metal);
        f.Body().Ring(new(0, 0.62f, 0), Vector3.UnitZ, 0.36f, 0.035f, "#5A3A34");
        // Two puffs beyond the end of the spout, the second further out, higher and larger (0.11
        // against 0.08). They rise by 0.04 on the same steps as the lid.
        for (var i = 0; i < 2; i++) f.Body().Ball(new(0.7f + i * 0.1f, 0.74f + i * 0.16f + step % 2 * 0.04f, 0.04f), 0.08f + i * 0.03f, "#FFFFFF", Finish.Glow);
        return f;
    }

    /// <summary>In its bucket.</summary>
    static Figure Mop()
    {
        var f = new Figure();
        f.Body().Drum(new(0, 0, 0), new(0, 0.42f, 0), 0.26f, 0.34f, 0.02f, "#6E9CC8", Finish.Metal);
        // The hollow must follow the bucket directly, for it is cut from that body. It starts at
        // 0.3 and goes past the rim at 0.42, so the bucket is open, and the strands begin above
        // that rim and hang down in front.
        f.Drum(new(0, 0.3f, 0), new(0, 0.5f, 0), 0.28f, 0.3f, 0.01f, "#4A6A94").Cut();
        f.Body().Stick(new(-0.04f, 0.2f, 0), new(0.24f, 1.5f, -0.1f), 0.04f, 0.04f, "#B8804C");
        for (var i = -2; i <= 2; i++) f.Body().Stick(new(i * 0.05f, 0.46f, 0.1f), new(i * 0.11f, 0.28f - MathF.Abs(i) * 0.02f, 0.36f), 0.05f, 0.045f, i % 2 == 0 ? "#FFF6E4" : "#E6DCCB", Finish.Wool);
        return f;
    }

    /// <summary>It plays the beached piano, one claw after the other.</summary>
    static Figure CrabOnKeys(int step)
    {
        const string shell = "#F07048", claw = "#F8946C";
        var f = new Figure();
        // No piano is part of this figure. The placement lifts the crab to about the height of the
        // keys, which Piano has at 0.7, so the two belong together when one is moved.
        f.At(new(0.1f, 0.86f, 0.5f));
        f.Body().Ball(Vector3.Zero, new Vector3(0.24f, 0.16f, 0.16f), shell, Finish.Silk);
        foreach (var side in (int[])[-1, 1])
        {
            // The two comparisons agree for exactly one side at a time: on even steps the right
            // claw is down, on odd ones the left. Arm and claw both use the value, so they stay
            // joined.
            var down = (side > 0) == (step % 2 == 0) ? -0.1f : 0.08f;
            f.Body(0.03f).Stick(new(side * 0.2f, 0, 0.04f), new(side * 0.36f, down + 0.04f, 0.1f), 0.05f, 0.05f, claw);
            f.Ball(new(side * 0.4f, down, 0.12f), 0.1f, claw);
            f.Body().Stick(new(side * 0.09f, 0.1f, 0.06f), new(side * 0.1f, 0.24f, 0.08f), 0.025f, 0.025f, shell);
            f.Body().Ball(new(side * 0.1f, 0.26f, 0.09f), 0.055f, "#FFFFFF");
            f.Body().Ball(new(side * 0.1f, 0.26f, 0.14f), 0.028f, "#2A2438");
        }
        return f.Back();
    }

    /// <summary>A pool of light, as large as its cell.</summary>
    static void LitFloor(SKCanvas canvas, SKRect place)
    {
        using var light = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xD8, 0x7C, 140), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7) };
        // The light keeps 10 from the left and from the bottom, which leaves some room for its
        // blurred edge.
        canvas.DrawRoundRect(SKRect.Create(place.Left + 10, place.Bottom - 110, 100, 100), 38, 38, light);
    }

    /// <summary>The dark in its place, and the edge of the floor behind it.</summary>
    static void NoFloor(SKCanvas canvas, SKRect place)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(0x4E, 0x7C, 0x78) };
        canvas.DrawRect(SKRect.Create(place.Left, place.Bottom - 120, place.Width, 120), paint);
        // The same paint serves twice, so the order counts: first the floor over 120 of height,
        // then the dark on top of it. The dark leaves 4 free at the sides, 2 below and 20 above,
        // and that wide strip is the edge of the floor behind.
        paint.Color = new(0x08, 0x1A, 0x22);
        canvas.DrawRect(SKRect.Create(place.Left + 4, place.Bottom - 100, place.Width - 8, 98), paint);
    }

    /// <summary>A letter that the sea has brought back, and now and then a glint on the glass.</summary>
    public static void Letter(SKCanvas canvas, int step, SKRect place)
    {
        var f = new Figure();
        f.At(new(-0.78f, 0.26f, 0.1f), 0, 0, -76);
        Glass(f, "#4CB0C4", 0.72f);
        f.Body().Drum(new(0, 0.16f, 0.17f), new(0, 0.66f, 0.17f), 0.13f, 0.13f, 0.02f, Paper);
        // The band goes round the middle of the roll, at 0.41 between 0.16 and 0.66, and is
        // slightly wider than the paper so that it shows.
        f.Body().Ring(new(0, 0.41f, 0.17f), Vector3.UnitY, 0.135f, 0.025f, "#D8504A");
        f.Back();
        Lay(canvas, f, place, 62, 34, 34);
        // Even steps end here. On odd ones the star is painted after the figure, so that it lies
        // on the glass.
        if (step % 2 == 0) return;
        using var star = Brush.Star(place.Left + 30, place.Bottom - 66, 4, 17, 4);
        using var light = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(star, light);
    }

    /// <summary>A spring that is awake leaps out of whatever held it.</summary>
    public static Figure Spring(int step)
    {
        const string water = "#7CCCF0", foam = "#F2FDFF";
        // Join is set on the figure itself because the first two shapes, foot and jet, come
        // without a call of Body that could carry it.
        var f = new Figure { Join = 0.08f };
        var up = 1.25f + step % 2 * 0.14f;
        f.Ball(new(0, 0.04f, 0), new Vector3(0.3f, 0.12f, 0.2f), foam, Finish.Glass);
        f.Stick(new(0, 0.02f, 0), new(0, up, 0), 0.13f, 0.08f, water, Finish.Glass);
        for (var i = 0; i < 5; i++)
        {
            // Drops, not strings: they fly apart at the top.
            var x = (i - 2) * 0.2f;
            // The further out, the lower: the outermost streams (x = -0.4 and 0.4) end at 0.36
            // below the top of the jet, the middle one level with it. Heights are counted from up,
            // so the crown rises with the jet.
            f.Body(0.05f).Lock(new(x * 0.1f, up - 0.1f, 0.04f), new(x * 0.8f, up + 0.34f - MathF.Abs(x) * 0.4f, 0.06f), new(x * 2, up - MathF.Abs(x) * 0.9f, 0.1f), 0.075f, 0.05f, i % 2 == 0 ? foam : water, new(0, 0, -9), 1, Finish.Glass);
            f.Body().Ball(new(x * 2.2f, up - 0.22f - MathF.Abs(x) * 1.3f - step % 2 * 0.1f, 0.12f), new Vector3(0.05f, 0.085f, 0.05f), foam, Finish.Glass);
        }
        return f;
    }

    /// <summary>It is in tune.</summary>
    public static Figure Piano()
    {
        const string body = "#6E3A2C", dark = "#4A2420";
        var f = new Figure();
        f.At(Vector3.Zero, 0, -24, 0);
        f.Box(new(0, 0.62f, -0.16f), new(0.68f, 0.6f, 0.16f), 0.03f, body, Finish.Glass);
        f.Body().Box(new(0, 1.24f, -0.14f), new(0.74f, 0.045f, 0.22f), 0.02f, dark, Finish.Glass);
        f.Body().Box(new(0, 0.6f, 0.2f), new(0.7f, 0.07f, 0.26f), 0.02f, dark, Finish.Glass);
        // A second placement inside the first tilts only the keys, on top of the turn of the whole
        // piano. The next Back closes this one, and the last Back the outer one.
        f.At(new(0, 0.7f, 0.22f), 12);
        f.Body().Box(Vector3.Zero, new(0.6f, 0.03f, 0.2f), 0.01f, "#FFFDF2");
        // Six dark keys in two groups of three: the fourth place, at x = 0, is left empty.
        for (var i = 0; i < 7; i++)
            if (i != 3) f.Body().Box(new(-0.48f + i * 0.16f, 0.05f, -0.06f), new(0.045f, 0.03f, 0.12f), 0.01f, "#241A30");
        f.Back();
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Stick(new(side * 0.6f, 0.02f, 0.36f), new(side * 0.6f, 0.55f, 0.36f), 0.05f, 0.065f, dark);
            f.Body().Stick(new(side * 0.46f, 0.98f, 0.04f), new(side * 0.46f, 1.08f, 0.12f), 0.04f, 0.04f, "#F2C45A", Finish.Metal);
        }
        f.Body().Box(new(0, 0.98f, 0.04f), new(0.22f, 0.16f, 0.02f), 0.01f, "#FFF6DC");
        f.Back();
        return f;
    }

    /// <summary>A rowing boat, thrown on the sand with one oar.</summary>
    public static Figure Boat()
    {
        const string hull = "#D8584A", inside = "#E8C490";
        var f = new Figure();
        f.At(new(0, 0.36f, 0), 22, 0, 9);
        f.Ball(new(0, 0, 0), new Vector3(0.95f, 0.36f, 0.42f), hull);
        f.Ball(new(0, 0.2f, 0), new Vector3(0.84f, 0.34f, 0.34f), inside).Cut();
        // The second cut takes off what is above 0.5 - 0.36 = 0.14 and so makes the level edge of
        // the boat. Both cuts have to come before the next Body, while the hull is still the body
        // they work on.
        f.Box(new(0, 0.5f, 0), new(1.2f, 0.36f, 0.8f), 0, inside).Cut();
        // A round ring stretched to the long shape of the hull, 0.38 * 2.25 = 0.855 along x, which
        // covers the cut edge.
        f.Body().Ring(new(0, 0.13f, 0), Vector3.UnitY, 0.38f, 0.035f, "#FFF6DC").Squash(2.25f, 1, 1);
        foreach (var x in (float[])[-0.34f, 0.3f]) f.Body().Box(new(x, 0.06f, 0), new(0.1f, 0.03f, 0.36f), 0.01f, Wood);
        f.Body().Stick(new(-0.5f, 0.16f, 0.1f), new(0.6f, 0.4f, 0.34f), 0.035f, 0.035f, Wood);
        // The blade lies on the line of the oar, a little beyond its end at (0.6, 0.4, 0.34), so a
        // change of the shaft's direction has to be carried over to it.
        f.Body().Ball(new(0.74f, 0.43f, 0.37f), new Vector3(0.2f, 0.09f, 0.05f), inside);
        f.Back();
        return f;
    }

    /// <summary>The propeller of an airship, with a little seaweed.</summary>
    public static Figure Propeller()
    {
        const string brass = "#E0AC52";
        var f = new Figure();
        f.At(new(0, 0.72f, 0), -14, 0, 12);
        for (var i = 0; i < 3; i++)
        {
            // Each blade is built upright and turned about the hub by 0, 120 or 240, within the
            // tilt of the whole propeller.
            f.At(Vector3.Zero, 0, 0, i * 120);
            f.Body().Ball(new(0, 0.42f, 0), new Vector3(0.2f, 0.4f, 0.05f), i == 1 ? "#F0C878" : brass, Finish.Metal).Twist(24);
            f.Back();
        }
        f.Body().Ball(new(0, 0, 0.06f), 0.16f, "#B4783C", Finish.Metal);
        f.Back();
        // The weed is added after the last Back, so it hangs straight and doesn't share the tilt.
        f.Body().Lock(new(-0.3f, 0.5f, 0.16f), new(0.1f, 0.9f, 0.3f), new(0.36f, 0.3f, 0.2f), 0.04f, 0.03f, "#4E8C4A", new(0, 0, 9), 0.6f, Finish.Leaf);
        return f;
    }
}
