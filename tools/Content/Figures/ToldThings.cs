/*
 * Builds props for scenes, nearly all as a Figure put together from simple shapes, and a few as
 * bands or stitches painted straight on an SKCanvas. A figure method fills one Figure by chained
 * calls and returns it; a few let Knitwear or Things start it or draw on it. At opens a local
 * frame and Back closes it, so the two must balance on each path out. Shapes that follow a Body
 * call belong together, which decides what a later Cut goes through. No state is kept between
 * calls: step, where there is one, picks the frame of an animation.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>What scenes tell of: the springs that the lady in grey has put to sleep, what a whale sneezes out, scarves and new leaves.</summary>
static class ToldThings
{
    /// <summary>
    /// RibbonUp spells out Silk and SilkShade again as bytes (CF CB DD and A3 9E BB), because it
    /// paints with SKColor. Change them in both places, or the painted ribbon no longer matches the
    /// bows.
    /// </summary>
    const string Silk = "#CFCBDD", SilkShade = "#A39EBB", Wood = "#8C5C3C";

    /// <summary>A ribbon's bow around a point, with two long ends.</summary>
    static void Bow(Figure f, Vector3 at, float size)
    {
        // From here on, coordinates count from the knot, so the caller places the bow with one
        // point. The Back at the end gives the caller its own frame again.
        f.At(at);
        // A factor of -1 or 1 on x mirrors the same three strands to the left and to the right.
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.02f);
            // This strand and the next end at the same outer point, (size, 0.12 size). One goes
            // there by way of a point above and the other by way of a point below, and together
            // they close into a loop. Move both end points together.
            f.Lock(new(side * 0.04f, 0.03f, 0), new(side * size * 0.55f, size * 0.62f, 0.05f), new(side * size, size * 0.12f, 0.04f), size * 0.13f, size * 0.15f, Silk, new(0, 0, -9), 0.5f, Finish.Silk);
            f.Lock(new(side * 0.04f, -0.01f, 0.02f), new(side * size * 0.6f, -size * 0.3f, 0.1f), new(side * size, size * 0.12f, 0.04f), size * 0.13f, size * 0.15f, Silk, new(0, 0, -9), 0.5f, Finish.Silk);
            // The long end hangs to 0.62 size sideways and 0.95 size down. With the 0.62 of
            // TiedFlower that is about 0.38 to the side and 0.59 below the knot, so a bigger bow
            // needs a higher place.
            f.Body().Lock(new(side * 0.05f, -0.06f, 0.02f), new(side * size * 0.2f, -size * 0.5f, 0.12f), new(side * size * 0.62f, -size * 0.95f, 0.1f), size * 0.12f, size * 0.17f, SilkShade, new(0, 0, -9), 0.4f, Finish.Silk);
        }
        // Comes last and further forward than where the strands begin, so it covers the spot where
        // all six meet.
        f.Body().Ball(new(0, 0.01f, 0.08f), new Vector3(size * 0.2f, size * 0.17f, size * 0.13f), Silk, Finish.Silk);
        f.Back();
    }

    /// <summary>Round the petals of the flower of ice, as it stands on its map.</summary>
    public static Figure TiedFlower()
    {
        var f = new Figure();
        f.Lock(new(-0.86f, 1.0f, 0.1f), new(0, 0.62f, 1.1f), new(0.86f, 1.0f, 0.1f), 0.07f, 0.07f, SilkShade, new(0, 0.8f, 0), 0.6f, Finish.Silk);
        // At x = 0 the bow sits in the middle of the band, whose ends lie at -0.86 and 0.86.
        Bow(f, new(0, 0.84f, 0.72f), 0.62f);
        return f;
    }

    /// <summary>A piece of the ribbon round the trunk of the tree; the next one goes on at its sides.</summary>
    public static Figure RibbonRound()
    {
        var f = new Figure();
        f.Box(new(0, 0.92f, 0), new(1.5f, 0.15f, 0.04f), 0.02f, Silk, Finish.Silk);
        // The strips have the same width of 1.5 as the ribbon itself, so that edges and middle
        // line go on without a step in the next piece. The outer two lie 0.11 below and above the
        // middle at 0.92.
        foreach (var (y, color) in ((float, string)[])[(0.81f, SilkShade), (1.03f, SilkShade), (0.92f, "#E6E3F0")]) f.Box(new(0, y, 0.04f), new(1.5f, 0.022f, 0.02f), 0, color, Finish.Silk).Stain();
        return f;
    }

    /// <summary>Round what stands on an altar; from there it goes on upwards.</summary>
    public static Figure TiedAltar()
    {
        var f = new Figure();
        Bow(f, new(0, 1.0f, 0.2f), 0.56f);
        return f;
    }

    /// <summary>A shawl over an altar, tucked in like a blanket, and what sleeps under it.</summary>
    public static Figure ShawlOverAltar()
    {
        const string wool = "#A9A4BC", fringe = "#D4D0E2";
        var f = new Figure { Join = 0.12f };
        f.Box(new(0, 0.66f, 0), new(0.9f, 0.1f, 0.4f), 0.08f, wool, Finish.Wool);
        f.Ball(new(0.05f, 0.78f, -0.02f), new Vector3(0.62f, 0.26f, 0.3f), wool, Finish.Wool).Rough(0.02f, 5);
        f.Box(new(0, 0.52f, 0.36f), new(0.88f, 0.16f, 0.05f), 0.04f, wool, Finish.Wool);
        // Three loops of fringe lie 0.5 apart. The i * i term lowers the outer two alike: their
        // middle point is at 0.88, that of the centre loop at 0.98, which follows the rounded back
        // of the sleeper.
        for (var i = -1; i <= 1; i++) f.Body().Lock(new(i * 0.5f - 0.14f, 0.7f, 0.42f), new(i * 0.5f, 0.98f - i * i * 0.1f, 0.3f), new(i * 0.5f + 0.16f, 0.74f, 0.4f), 0.018f, 0.018f, fringe, new(0, 0, -9), 1, Finish.Wool);
        // Twelve tassels at steps of 0.151 run from -0.83 to 0.831, just inside the 0.88 of the
        // cloth that hangs in front. Another count needs another step.
        for (var i = 0; i < 12; i++) f.Body().Stick(new(-0.83f + i * 0.151f, 0.4f, 0.42f), new(-0.83f + i * 0.151f, 0.31f, 0.43f), 0.035f, 0.025f, fringe, Finish.Wool);
        return f;
    }

    /// <summary>A ribbon that runs straight up; one picture goes on in the next above it.</summary>
    public static void RibbonUp(SKCanvas canvas, SKRect place) => Band(canvas, place, 9, [new(0x6E, 0x68, 0x88), new(0xCF, 0xCB, 0xDD), new(0xF0, 0xEE, 0xF8), new(0xA3, 0x9E, 0xBB)]);

    /// <summary>Water that runs upwards in the same place.</summary>
    public static void WaterUp(SKCanvas canvas, int step, SKRect place)
    {
        // The stream goes first, so that the drops lie on top of it.
        Band(canvas, place, 17, [new(0x3C, 0x88, 0xC8, 220), new(0x8C, 0xD8, 0xF4, 220), new(0xE8, 0xFB, 0xFF, 235), new(0x6C, 0xC0, 0xEC, 220)]);
        // Band has already taken back its own clip, so it is set again here; otherwise drops would
        // spill over the edge of the place.
        canvas.Save();
        canvas.ClipRect(place);
        using var drop = new SKPaint { Color = SKColors.White.WithAlpha(230), IsAntialias = true };
        // Drops are 30 apart and an odd step lifts them by 15, half a gap, so going from odd to
        // even again looks like the next rise. In 120 points there are four, an even number, so
        // left and right also match where cells meet. The count starts at -1 to let one come in
        // from below; y % 2 is -1 there, which still picks the right side.
        for (var y = -1; y < 7; y++) canvas.DrawOval(place.MidX + (y % 2 == 0 ? -6 : 7), place.Bottom - y * 30 - step % 2 * 15, 2.5f, 8, drop);
        canvas.Restore();
    }

    /// <summary>A winding band from top to bottom. It repeats with each cell of the map, which is 120 points high here.</summary>
    static void Band(SKCanvas canvas, SKRect place, float half, SKColor[] colors)
    {
        // One full wave fits into this height. Another cell size on the map needs the same number
        // here, or the band breaks where two cells meet.
        const int cell = 120;
        canvas.Save();
        canvas.ClipRect(place);
        // The gradient stays fixed across the place while the band swings over it. It reaches half
        // + 5 to each side, and 5 is the swing used in the loop below: for the ribbon, with half =
        // 9, that is 14. Change both numbers together.
        using var shader = SKShader.CreateLinearGradient(new(place.MidX - half - 5, 0), new(place.MidX + half + 5, 0), colors, SKShaderTileMode.Clamp);
        using var fill = new SKPaint { Shader = shader, IsAntialias = true };
        using var rim = new SKPaint { Color = new SKColor(0x2A, 0x24, 0x40, 190), IsAntialias = true };
        // The whole rim is drawn before any of the fill. Were both drawn row by row, the wider rim
        // of one row would darken the edge of the row before it.
        for (var pass = 0; pass < 2; pass++)
            for (var y = 0; y <= place.Height; y++)
            {
                // The wave is measured from the bottom. There the sine is 0 and the band is in the
                // middle; 30 points higher it is 5 to the right, and 120 points higher it is in
                // the middle again, with the same slope. So a piece 120 high fits on top of
                // another.
                var at = place.MidX + 5 * MathF.Sin((place.Height - y) * MathF.Tau / cell);
                // The rim stands out by 3 on either side: 24 wide behind a ribbon of 18.
                var wide = half + (pass == 0 ? 3 : 0);
                // Strips are 1.2 high but only 1 apart. The overlap closes the fine gaps that
                // smoothing would leave between rows.
                canvas.DrawRect(at - wide, place.Top + y, wide * 2, 1.2f, pass == 0 ? rim : fill);
            }
        canvas.Restore();
    }

    /// <summary>A spring that is awake leaps out of whatever held it.</summary>
    public static Figure Spring(int step)
    {
        const string water = "#7CCCF0", foam = "#F2FDFF";
        var f = new Figure { Join = 0.08f };
        // The height of the jet, 1.25 on even steps and 1.39 on odd ones. Everything at the top is
        // placed from it, so the crown moves along with the jet.
        var up = 1.25f + step % 2 * 0.14f;
        f.Ball(new(0, 0.04f, 0), new Vector3(0.3f, 0.12f, 0.2f), foam, Finish.Glass);
        f.Stick(new(0, 0.02f, 0), new(0, up, 0), 0.13f, 0.08f, water, Finish.Glass);
        for (var i = 0; i < 5; i++)
        {
            // Drops, not strings: they fly apart at the top.
            var x = (i - 2) * 0.2f;
            // Here x is -0.4, -0.2, 0, 0.2 or 0.4. The strands fan out to twice that, and those
            // further out stay lower through the Abs terms: the outermost end 0.36 below the top,
            // the middle one level with it.
            f.Body(0.05f).Lock(new(x * 0.1f, up - 0.1f, 0.04f), new(x * 0.8f, up + 0.34f - MathF.Abs(x) * 0.4f, 0.06f), new(x * 2, up - MathF.Abs(x) * 0.9f, 0.1f), 0.075f, 0.05f, i % 2 == 0 ? foam : water, new(0, 0, -9), 1, Finish.Glass);
            // Takes 0.1 off again on odd steps, so a drop rises by only 0.04 while the jet rises
            // by 0.14. The outermost goes from 0.51 to 0.55.
            f.Body().Ball(new(x * 2.2f, up - 0.22f - MathF.Abs(x) * 1.3f - step % 2 * 0.1f, 0.12f), new Vector3(0.05f, 0.085f, 0.05f), foam, Finish.Glass);
        }
        return f;
    }

    /// <summary>The same in the flower of ice, which holds a pool of it.</summary>
    public static Figure FloweringSpring()
    {
        const string water = "#5CC0F0", foam = "#F6FEFF";
        var f = new Figure { Join = 0.06f };
        f.Ball(new(0, 0.8f, 0.62f), new Vector3(0.78f, 0.1f, 0.34f), water, Finish.Glass);
        f.Body().Ring(new(0, 0.84f, 0.62f), Vector3.UnitY, 0.34f, 0.03f, foam).Squash(1.2f, 1, 0.5f);
        f.Body(0.06f).Stick(new(0, 0.82f, 0.6f), new(0, 1.86f, 0.6f), 0.12f, 0.05f, water, Finish.Glass);
        for (var i = 0; i < 6; i++)
        {
            // With six strands around 2.5, x becomes ±0.1, ±0.3 and ±0.5. None stands in the
            // middle, so the fountain parts evenly to both sides.
            var x = (i - 2.5f) * 0.2f;
            f.Body().Lock(new(x * 0.1f, 1.8f, 0.62f), new(x, 2.0f - MathF.Abs(x) * 0.5f, 0.66f), new(x * 1.6f, 1.45f - MathF.Abs(x) * 0.3f, 0.7f), 0.05f, 0.03f, i % 2 == 0 ? foam : water, new(0, 0, -9), 1, Finish.Glass);
            // Each drop hangs a little further out than the end of its strand, 1.72 x against 1.6
            // x, and lower, as if it had just come off.
            f.Body().Ball(new(x * 1.72f, 1.2f - MathF.Abs(x) * 0.35f, 0.7f), new Vector3(0.04f, 0.075f, 0.04f), foam, Finish.Glass);
        }
        return f;
    }

    /// <summary>It is in tune.</summary>
    public static Figure Piano()
    {
        const string body = "#6E3A2C", dark = "#4A2420";
        var f = new Figure();
        // Turns the whole instrument about the upright axis. This frame stays open until the last
        // Back, so every part below is written as if the piano faced straight ahead.
        f.At(Vector3.Zero, 0, -24, 0);
        f.Box(new(0, 0.62f, -0.16f), new(0.68f, 0.6f, 0.16f), 0.03f, body, Finish.Glass);
        f.Body().Box(new(0, 1.24f, -0.14f), new(0.74f, 0.045f, 0.22f), 0.02f, dark, Finish.Glass);
        f.Body().Box(new(0, 0.6f, 0.2f), new(0.7f, 0.07f, 0.26f), 0.02f, dark, Finish.Glass);
        // A second frame inside the first, for the keyboard alone, which slopes by 12 degrees. The
        // keys are placed relative to it, and the next Back closes only this one.
        f.At(new(0, 0.7f, 0.22f), 12);
        f.Body().Box(Vector3.Zero, new(0.6f, 0.03f, 0.2f), 0.01f, "#FFFDF2");
        // The black keys stand 0.16 apart, from -0.48 to 0.48. Leaving out i = 3, which would be
        // at 0, makes two groups of three.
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
        // Hull, benches and oar are all tilted by this frame, so they stay together however the
        // boat lies.
        f.At(new(0, 0.36f, 0), 22, 0, 9);
        f.Ball(new(0, 0, 0), new Vector3(0.95f, 0.36f, 0.42f), hull);
        // The two cuts come before the next Body call, while the hull is still the current piece.
        // Benches, rim and oar come after it and stay whole.
        f.Ball(new(0, 0.2f, 0), new Vector3(0.84f, 0.34f, 0.34f), inside).Cut();
        // Takes off the top of the hull. Its lower face is at 0.5 - 0.36 = 0.14, and the rim lies
        // at 0.13, so the two heights must change together.
        f.Box(new(0, 0.5f, 0), new(1.2f, 0.36f, 0.8f), 0, inside).Cut();
        // The stretch of 2.25 makes a radius of 0.38 into 0.855 lengthwise, which follows the long
        // shape of the hull at that height.
        f.Body().Ring(new(0, 0.13f, 0), Vector3.UnitY, 0.38f, 0.035f, "#FFF6DC").Squash(2.25f, 1, 1);
        foreach (var x in (float[])[-0.34f, 0.3f]) f.Body().Box(new(x, 0.06f, 0), new(0.1f, 0.03f, 0.36f), 0.01f, Wood);
        f.Body().Stick(new(-0.5f, 0.16f, 0.1f), new(0.6f, 0.4f, 0.34f), 0.035f, 0.035f, Wood);
        // The blade lies on the line of the shaft, a little beyond its end: 0.14 further in x adds
        // about 0.03 to both y and z. If the shaft moves, work this point out again.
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
            // A blade is always drawn pointing up and turned into place, to 0, 120 and 240
            // degrees. Without the Back in the loop the turns would add up.
            f.At(Vector3.Zero, 0, 0, i * 120);
            f.Body().Ball(new(0, 0.42f, 0), new Vector3(0.2f, 0.4f, 0.05f), i == 1 ? "#F0C878" : brass, Finish.Metal).Twist(24);
            f.Back();
        }
        f.Body().Ball(new(0, 0, 0.06f), 0.16f, "#B4783C", Finish.Metal);
        f.Back();
        // Comes after the frame is closed, so the weed hangs by the upright axes and does not tilt
        // with the propeller.
        f.Body().Lock(new(-0.3f, 0.5f, 0.16f), new(0.1f, 0.9f, 0.3f), new(0.36f, 0.3f, 0.2f), 0.04f, 0.03f, "#4E8C4A", new(0, 0, 9), 0.6f, Finish.Leaf);
        return f;
    }

    /// <summary>What lies about of an airship that flew for a while: a wheel, planks with some of the balloon, a hoop of the hull.</summary>
    public static Figure Scrap(int piece)
    {
        const string brass = "#C88C3C";
        var f = new Figure();
        // They lie tilted towards whoever looks.
        f.At(new(0, 0.3f, 0), 34);
        // Piece 1 is the planks, 0 the wheel, and any other number the plain hoop.
        if (piece == 1)
        {
            // The second plank lies 0.1 higher and is turned the other way, so they cross. The
            // test for y > 0 below gives the upper one its own colour.
            foreach (var (y, turn) in ((float, float)[])[(0, 24), (0.1f, -38)])
            {
                f.At(new(0, y, 0), 0, turn);
                f.Body().Box(Vector3.Zero, new(0.66f, 0.05f, 0.13f), 0.02f, y > 0 ? "#B0703C" : Wood);
                f.Back();
            }
            f.Body(0.04f).Ball(new(0.2f, 0.16f, 0.1f), new Vector3(0.36f, 0.08f, 0.26f), "#F2B83C", Finish.Cloth).Rough(0.04f, 6);
            // This way out skips the Back at the end, so it needs one of its own.
            return f.Back();
        }
        f.Body().Ring(Vector3.Zero, Vector3.UnitY, piece == 0 ? 0.36f : 0.5f, piece == 0 ? 0.1f : 0.055f, brass, Finish.Metal);
        // Eight knobs at steps of 45 degrees: i = 0 is at z = 0.5, i = 2 at x = 0.5. Their circle
        // of 0.5 lies just outside the ring, which reaches 0.36 + 0.1. The piece == 0 in the
        // condition keeps them off the hoop.
        for (var i = 0; i < 8 && piece == 0; i++) f.Ball(new(MathF.Sin(i * MathF.Tau / 8) * 0.5f, 0, MathF.Cos(i * MathF.Tau / 8) * 0.5f), 0.085f, brass, Finish.Metal);
        return f.Back();
    }

    /// <summary>The table of the First Garden: bare, laid for two, and with one cup taken away again.</summary>
    public static Figure Table(int cups)
    {
        const string white = "#FFFBF0", red = "#D0605A";
        var f = new Figure();
        // The legs lean in slightly: the feet are at 0.6 and the tops at 0.564.
        foreach (var (x, z) in ((float, float)[])[(-0.6f, 0.3f), (0.6f, 0.3f), (-0.6f, -0.3f), (0.6f, -0.3f)]) f.Body().Stick(new(x, 0, z), new(x * 0.94f, 0.6f, z), 0.055f, 0.065f, Wood);
        f.Body().Box(new(0, 0.64f, 0), new(0.8f, 0.05f, 0.46f), 0.03f, "#C08A54");
        // A bare table ends here, so cloth, pot and plates come only with at least one cup.
        if (cups == 0) return f;
        f.Body().Box(new(0, 0.7f, 0), new(0.66f, 0.025f, 0.48f), 0.02f, white, Finish.Cloth);
        f.Body().Box(new(0, 0.6f, 0.49f), new(0.66f, 0.11f, 0.02f), 0.01f, white, Finish.Cloth);
        f.Body().Box(new(0, 0.52f, 0.51f), new(0.66f, 0.025f, 0.01f), 0, red);
        // Between them stands the pot with the soup.
        f.Body().Drum(new(0, 0.74f, -0.14f), new(0, 0.96f, -0.14f), 0.17f, 0.2f, 0.05f, red, Finish.Glass);
        f.Body().Ball(new(0, 0.98f, -0.14f), new Vector3(0.19f, 0.08f, 0.19f), "#E88078", Finish.Glass);
        f.Body().Ball(new(0, 1.08f, -0.14f), 0.05f, "#F2C45A", Finish.Metal);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Drum(new(side * 0.42f, 0.73f, 0.18f), new(side * 0.42f, 0.76f, 0.18f), 0.2f, 0.22f, 0.01f, "#C8DCF0", Finish.Silk);
            // Both plates stay, and only the right-hand cup depends on the number. With 1 the left
            // one is there alone; with 2 or more there are both.
            if (side > 0 && cups < 2) continue;
            f.Body().Drum(new(side * 0.42f, 0.78f, 0.16f), new(side * 0.42f, 1.02f, 0.16f), 0.11f, 0.15f, 0.02f, "#F6B84A", Finish.Silk);
            f.Body().Ball(new(side * 0.42f, 1.02f, 0.16f), new Vector3(0.11f, 0.02f, 0.11f), "#7A4A30");
        }
        return f;
    }

    /// <summary>What is left of the first warden: his coat, with nobody in it. It stands by itself, or has sunk to the ground.</summary>
    public static Figure Coat(bool stands)
    {
        const string cloth = "#2E4C86", shade = "#1C2E56", gold = "#F0C24E";
        var f = new Figure();
        // The two poses share only their colours. The fallen coat is finished in this block, so a
        // change to one pose needs a look at the other.
        if (!stands)
        {
            f.Body(0.12f).Ball(new(0, 0.14f, 0), new Vector3(0.8f, 0.2f, 0.4f), cloth, Finish.Cloth).Rough(0.04f, 5);
            f.Ball(new(-0.2f, 0.3f, -0.06f), new Vector3(0.4f, 0.16f, 0.26f), cloth, Finish.Cloth).Rough(0.03f, 6);
            f.Body(0.05f).Lock(new(0.3f, 0.3f, 0.14f), new(0.6f, 0.24f, 0.3f), new(0.76f, 0.12f, 0.42f), 0.14f, 0.13f, cloth, new(0, 0, -9), 0.8f, Finish.Cloth);
            f.Body().Ring(new(0.76f, 0.13f, 0.44f), new(0.8f, -0.4f, 0.4f), 0.1f, 0.05f, gold);
            f.Body().Lock(new(-0.6f, 0.24f, 0.28f), new(-0.1f, 0.4f, 0.36f), new(0.34f, 0.2f, 0.42f), 0.05f, 0.05f, gold, new(0, 0, -9));
            f.Body().Ring(new(-0.34f, 0.44f, 0.02f), new(0.1f, 1, 0.3f), 0.17f, 0.055f, gold);
            return f;
        }
        f.Body(0.06f).Drum(new(0, 0.12f, 0), new(0, 1.16f, 0), 0.56f, 0.32f, 0.08f, cloth, Finish.Cloth).Squash(1, 1, 0.7f);
        // No Body call here: the sleeves belong to the same piece as the coat, with its join of
        // 0.06, and grow out of the shoulders.
        foreach (var side in (int[])[-1, 1]) f.Stick(new(side * 0.3f, 1.08f, 0), new(side * 0.62f, 0.54f, 0.1f), 0.13f, 0.13f, cloth, Finish.Cloth);
        // The dark shape down the front and the one in the collar show the empty inside.
        f.Body().Ball(new(0, 0.6f, 0.3f), new Vector3(0.16f, 0.56f, 0.1f), shade);
        f.Body().Ball(new(0, 1.18f, 0.02f), new Vector3(0.2f, 0.06f, 0.15f), shade);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Stick(new(side * 0.13f, 1.16f, 0.24f), new(side * 0.2f, 0.14f, 0.42f), 0.045f, 0.045f, gold);
            // The cuff sits exactly where the sleeve ends, and its axis runs almost along the
            // sleeve, which goes by (0.32, -0.54, 0.1). Move the sleeve and both have to follow.
            f.Body().Ring(new(side * 0.62f, 0.54f, 0.1f), new(side * 0.5f, -0.85f, 0.15f), 0.12f, 0.045f, gold);
            f.Body().Ball(new(side * 0.34f, 1.18f, 0), new Vector3(0.16f, 0.07f, 0.15f), gold);
        }
        f.Body().Ring(new(0, 1.2f, 0), Vector3.UnitY, 0.2f, 0.05f, gold).Squash(1, 1, 0.8f);
        return f;
    }

    /// <summary>A twig with new leaves that has come up through the old ones.</summary>
    public static Figure NewLeaves(int step)
    {
        string[] green = ["#58C84A", "#86E060", "#3FAE46"];
        var f = new Figure();
        var sway = step % 2 * 0.03f;
        (float X, float Y, float Turn, float Long)[] leaves = [(0, 0.5f, 0, 0.52f), (-0.16f, 0.32f, 58, 0.5f), (0.18f, 0.36f, -54, 0.5f), (-0.1f, 0.12f, 82, 0.42f), (0.12f, 0.14f, -80, 0.44f)];
        // Only the tip takes part in the swaying; the foot stays at 0, so the twig bends and does
        // not slide.
        f.Lock(new(0, 0, 0), new(0.05f, 0.3f, 0), new(sway, 0.6f, 0), 0.05f, 0.03f, "#6E8C3C", new(0, 0, 9));
        for (var i = 0; i < leaves.Length; i++)
        {
            var (x, y, turn, length) = leaves[i];
            // The frame moves to the foot of the leaf and turns there, so leaf and vein are drawn
            // upright from zero. Each leaf lies 0.02 further forward than the last, from 0.06 to
            // 0.14, which settles which one covers which.
            f.At(new(x + sway, y, 0.06f + i * 0.02f), 0, 0, turn);
            f.Body().Lock(Vector3.Zero, new(0.03f, length * 0.5f, 0.1f), new(0, length, 0), 0.17f, 0.02f, green[i % 3], new(0, 0, -9), 0.25f, Finish.Leaf).Leaf();
            // The vein stops at 0.72 of the length, so it keeps clear of the tip whatever the size
            // of the leaf.
            f.Body().Stick(new(0.01f, 0.04f, 0.06f), new(0.01f, length * 0.72f, 0.1f), 0.016f, 0.01f, "#D8F8A8");
            f.Back();
        }
        return f;
    }

    /// <summary>Beside the worn one of the First Garden this one is new.</summary>
    public static Figure BenchCushion(float x, string color)
    {
        var f = new Figure();
        // Both shapes take x, so cushions can be set side by side on one bench without a frame.
        f.Ball(new(x, 0.04f, 0), new Vector3(0.42f, 0.19f, 0.3f), color, Finish.Wool);
        f.Body().Ball(new(x, 0.21f, 0.08f), new Vector3(0.06f, 0.03f, 0.06f), "#F2C45A", Finish.Silk);
        return f;
    }

    /// <summary>A priestess of stone who has stepped down, and walks in stone shoes. She bows as a whole.</summary>
    public static Figure StoneWoman(int step, int sleeves, bool bows = false)
    {
        const string stone = "#C8CCD8", dark = "#B4B8C8";
        var f = new Figure();
        // The first turn is the bow. The last is a sway of -4 degrees on even steps and 4 on odd
        // ones, only with two sleeves or more; bowing switches it off, so that she does not rock
        // while bent.
        f.At(Vector3.Zero, bows ? 34 : 0, 0, sleeves < 2 || bows ? 0 : step % 2 * 8 - 4);
        // The shoes are drawn before the next frame opens and so are not lowered with the rest.
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.14f, 0.05f, 0.2f), new Vector3(0.11f, 0.07f, 0.17f), dark);
        // Lowers the body by 0.2: the hem comes from 0.26 to 0.06, just above the shoes. Two
        // frames are open now, hence two Backs at the end.
        f.At(new(0, -0.2f, 0));
        f.Body(0.05f).Drum(new(0, 0.26f, 0), new(0, 1.05f, 0), 0.32f, 0.16f, 0.04f, stone);
        f.Ball(new(0, 1.26f, 0.02f), 0.23f, stone);
        f.Ball(new(0, 1.25f, -0.07f), new Vector3(0.28f, 0.3f, 0.24f), dark);
        foreach (var side in (int[])[-1, 1])
        {
            f.Stick(new(side * 0.18f, 0.98f, 0.02f), new(side * 0.03f, 0.82f, 0.24f), 0.075f, 0.06f, stone);
            f.Body().Box(new(side * 0.08f, 1.25f, 0.24f), new(0.035f, 0.008f, 0.01f), 0, "#5A5A70");
        }
        // Drawn while both frames are open, so the jumper bends, sways and sits lower together
        // with her.
        Knitwear.Jumper(f, sleeves);
        return f.Back().Back();
    }

    /// <summary>A mouth of a cave, knitted shut in moss stitch.</summary>
    public static void KnittedShut(SKCanvas canvas, SKRect place)
    {
        const float half = 39, high = 140, stitch = 13;
        SKColor moss = new(0x86, 0xB0, 0x58), cream = new(0xF4, 0xEA, 0xCC), shade = new(0x4E, 0x6C, 0x3C);
        using var fill = new SKPaint { IsAntialias = true, Color = shade };
        using var arch = new SKPath();
        // The corner radius equals half the width, so the top is a half circle. The shape is made
        // 39 longer and reaches below the place, where the clip cuts off its lower corners and
        // leaves straight sides down to the ground.
        arch.AddRoundRect(new SKRoundRect(SKRect.Create(place.MidX - half, place.Bottom - high, half * 2, high + half), half, half));
        canvas.Save();
        canvas.ClipRect(place);
        canvas.ClipPath(arch, antialias: true);
        // The dark ground shows between the rows: a stitch is 11.4 high in a row of 13. Sideways
        // it is 13.5 wide, so neighbours touch.
        canvas.DrawRect(place, fill);
        // Goes one row beyond the arch: rows 0 to 11, the last one 143 above the first. Columns -3
        // to 3 reach 39 to either side, so the outer stitches lie on the edge and are halved by
        // the clip.
        for (var row = 0; row * stitch < high + stitch; row++)
            for (var i = -3; i <= 3; i++)
            {
                // The plus binds before the &, so this asks whether row and column together are
                // even, and gives a chequered pattern. The & also works for negative sums, where %
                // 2 could give -1.
                fill.Color = (row + i & 1) == 0 ? moss : cream;
                canvas.DrawOval(place.MidX + i * stitch, place.Bottom - row * stitch - 4, stitch * 0.52f, stitch * 0.44f, fill);
            }
        canvas.Restore();
    }

    /// <summary>A fir through which somebody has run. One sees her shoulders, her sword and her ponytail.</summary>
    public static Figure RunnerGap()
    {
        const string green = "#2F8458", snow = "#F4F8FF", inside = "#1E5444";
        var f = new Figure();
        // The one Body call for the whole fir. Tiers and snow belong together, so the cuts below
        // go through all of them.
        f.Body(0.05f);
        for (var tier = 0; tier < 4; tier++)
        {
            // Each tier is narrower than the one below. The fourth has a top radius of 0.04; a
            // fifth would come to -0.08, so more tiers need a gentler taper.
            f.Drum(new(0, 0.12f + tier * 0.5f, 0), new(0, 0.84f + tier * 0.5f, 0), 0.94f - tier * 0.17f, 0.4f - tier * 0.12f, 0.05f, green).Squash(1, 1, 0.3f);
            f.Ball(new(0, 0.62f + tier * 0.52f, 0), new Vector3(0.5f - tier * 0.1f, 0.1f, 0.22f), snow);
        }
        // The cuts have a depth of 2, far more than the flattened tree, so they open it from front
        // to back: first the head, then the shoulders and the legs.
        f.Ball(new(0, 1.24f, 0), new Vector3(0.2f, 0.2f, 2), inside).Cut();
        f.Box(new(0, 0.82f, 0), new(0.27f, 0.24f, 2), 0.08f, inside).Cut();
        foreach (var side in (int[])[-1, 1]) f.Box(new(side * 0.14f, 0.36f, 0), new(0.09f, 0.3f, 2), 0.04f, inside).Cut();
        // The ponytail is four overlapping holes that go outwards, sink and get smaller.
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.24f, 1.34f, 0.1f), (-0.36f, 1.3f, 0.1f), (-0.44f, 1.18f, 0.09f), (-0.47f, 1.05f, 0.07f)]) f.Ball(new(x, y, 0), new Vector3(size, size, 2), inside).Cut();
        // The slanting frame is for the sword alone; its hole must be cut before the Back.
        f.At(new(0.42f, 0.56f, 0), 0, 0, -28);
        f.Box(Vector3.Zero, new(0.32f, 0.045f, 2), 0.01f, inside).Cut();
        return f.Back();
    }

    /// <summary>Exactly a thumb thick, below the leg of a table: a book or a brick.</summary>
    public static Figure Wedge()
    {
        var f = new Figure();
        f.Body().Box(new(0, 0.05f, 0), new(0.2f, 0.06f, 0.13f), 0.015f, "#C0553F");
        return f;
    }

    /// <summary>A book about snow, so far.</summary>
    public static Figure WhitePage()
    {
        var f = new Figure();
        f.At(new(0, 0.74f, 0.04f), turnY: -8);
        f.Body().Box(Vector3.Zero, new(0.4f, 0.02f, 0.26f), 0.01f, "#5C78B8");
        // Each page is 0.18 to either side of its middle at ±0.18, so the two meet at x = 0 and
        // leave a margin of the cover free, which reaches to 0.4.
        foreach (var side in (int[])[-1, 1]) f.Body().Box(new(side * 0.18f, 0.04f, 0), new(0.18f, 0.025f, 0.23f), 0.02f, "#FFFFFF");
        return f.Back();
    }

    /// <summary>Soup on a table: one bowl, or the fourth beside the first three.</summary>
    public static Figure Bowls(int eaten, float high = 0.74f)
    {
        var f = new Figure();
        // Goes up to and including eaten, so there is one bowl more than were eaten, and the last
        // is the full one. With 0 it stands alone in the middle; with 3 the empty ones are stacked
        // on the left and the full one stands on the right.
        for (var i = 0; i <= eaten; i++)
        {
            var full = i == eaten;
            // Stacked bowls are 0.1 apart though each is 0.17 high, so they sit inside one
            // another.
            f.At(full ? new(eaten > 0 ? 0.25f : 0, high, 0.05f) : new(-0.3f, high + i * 0.1f, 0));
            f.Body().Drum(Vector3.Zero, new(0, 0.17f, 0), 0.12f, 0.24f, 0.02f, "#4E86C6", Finish.Silk);
            f.Body().Ring(new(0, 0.18f, 0), Vector3.UnitY, 0.22f, 0.025f, "#FBF6EA", Finish.Silk);
            f.Body().Ball(new(0, 0.17f, 0), new Vector3(0.2f, 0.02f, 0.2f), full ? "#F4C860" : "#FBF6EA");
            if (full)
                foreach (var x in (float[])[-0.08f, 0.08f]) f.Body().Lock(new(x, 0.28f, 0), new(x + 0.07f, 0.42f, 0), new(x - 0.02f, 0.58f, 0), 0.03f, 0.015f, "#FFFFFF", new(0, 0, -9), 1, Finish.Silk);
            f.Back();
        }
        return f;
    }

    /// <summary>Everybody has remembered her, all by themselves: she looks like a wardrobe.</summary>
    public static Figure ScarvedStatue()
    {
        string[] wool = ["#D8483C", "#F4EEDC", "#4E86C6", "#E8B648", "#6AA84F", "#B06AC0", "#F08A4A", "#3E9A9A"];
        // The statue comes ready made from Knitwear, and the scarves are added to that same
        // figure.
        var f = Knitwear.Make("statue-in-jumper", 0);
        for (var i = 0; i < 8; i++)
        {
            // The tilt goes through -0.16, 0 and 0.16 again and again, so that neighbouring
            // scarves do not lie parallel. Steps of 3 through eight colours give 0, 3, 6, 1, 4, 7,
            // 2, 5: every colour once. With a number of colours that 3 divides, some would repeat.
            float low = 0.42f + i * 0.1f, tilt = (i % 3 - 1) * 0.16f;
            f.Body().Ring(new(0, low, 0.02f), new(tilt, 1, 0.05f), 0.4f - i * 0.022f, 0.075f, wool[i * 3 % wool.Length], Finish.Wool);
        }
        // Ends hang down where there was room, striped and with a fringe.
        foreach (var (x, high, low, color) in ((float, float, float, int)[])[(-0.3f, 1.02f, 0.5f, 2), (-0.08f, 0.86f, 0.26f, 4), (0.16f, 1.06f, 0.62f, 5), (0.36f, 0.8f, 0.3f, 0)])
        {
            // The further from the middle, the further back, as she is round: about 0.51 at x =
            // -0.08 and 0.40 at x = 0.36.
            var front = 0.52f - x * x * 0.9f;
            // Four stripes fill the length without a gap, each an eighth of it up and down from
            // its centre. From 1.02 to 0.5 the centres are 0.955, 0.825, 0.695 and 0.565. The
            // stripes take turns between color and color + 1, so the last entry of wool cannot be
            // a first colour.
            for (var i = 0; i < 4; i++)
                f.Body().Box(new(x, high + (low - high) * (i + 0.5f) / 4, front), new(0.085f, (high - low) / 8, 0.035f), 0.02f, wool[i % 2 == 0 ? color : color + 1], Finish.Wool);
            for (var i = -1; i <= 1; i++) f.Body().Stick(new(x + i * 0.055f, low, front), new(x + i * 0.065f, low - 0.08f, front), 0.02f, 0.016f, wool[color], Finish.Wool);
        }
        // One goes round her head, so that her ears are warm, too.
        f.Body().Ring(new(0, 1.36f, 0.01f), new(0.1f, 1, -0.25f), 0.23f, 0.045f, wool[0], Finish.Wool);
        return f;
    }

    /// <summary>A peg in the bark: with a shawl, bare, and with a scarf.</summary>
    public static Figure Peg(string? cloth)
    {
        var f = new Figure();
        f.Stick(new(0, 1.2f, 0), new(0, 1.28f, 0.26f), 0.06f, 0.05f, "#E0AC6A");
        f.Ball(new(0, 1.29f, 0.28f), 0.085f, "#F0C88A");
        // Null means a bare peg. Any other value goes on as the colour of the cloth.
        if (cloth == null) return f;
        f.Body(0.05f);
        for (var i = -1; i <= 1; i++) f.Lock(new(i * 0.05f, 1.24f, 0.2f), new(i * 0.2f, 0.9f, 0.3f), new(i * 0.24f, 0.3f + i * i * 0.1f, 0.22f), 0.1f, 0.15f, cloth, new(0, 0, -9), 0.6f, Finish.Wool);
        // The i * i term raises the outer tassels, as the cloth above is shorter at its sides: 0.3
        // in the middle, 0.38 at the ends. Their colour does not depend on the cloth.
        for (var i = -2; i <= 2; i++) f.Body().Stick(new(i * 0.14f, 0.3f + i * i * 0.02f, 0.24f), new(i * 0.15f, 0.18f + i * i * 0.02f, 0.24f), 0.035f, 0.025f, "#E4E0F0", Finish.Wool);
        return f;
    }

    /// <summary>The knot of the tree has come open, and what was put off until tomorrow is being written: a hollow with a light, strands of bark that hang out of it, and letters.</summary>
    public static Figure OpenKnot()
    {
        const string bark = "#B98E5C", dark = "#5E422C";
        var f = new Figure();
        // Three flat shapes lie one before the other, at z = 0.24, 0.3 and 0.36, each smaller than
        // the last, so that an edge of the one behind stays visible: bark, hollow and light.
        f.Ball(new(0.05f, 1.25f, 0.24f), new Vector3(0.86f, 0.72f, 0.1f), dark);
        f.Body().Ball(new(0.05f, 1.24f, 0.3f), new Vector3(0.72f, 0.58f, 0.08f), "#2A1A1C");
        f.Body().Ball(new(0.05f, 1.02f, 0.36f), new Vector3(0.5f, 0.3f, 0.04f), "#F0A040", Finish.Glow);
        // What was wound so tightly hangs out of it, in curls.
        foreach (var (x, y, far, low) in ((float, float, float, float)[])[(-0.7f, 1.2f, -0.8f, 0.5f), (-0.45f, 0.8f, -0.5f, 0.34f), (0.55f, 0.8f, 0.6f, 0.36f), (0.74f, 1.2f, 0.8f, 0.55f)])
        {
            f.Body().Lock(new(x, y, 0.36f), new((x + far) / 2, (y + low) / 2 - 0.1f, 0.62f), new(far, low, 0.5f), 0.07f, 0.06f, bark, new(0, 0, -9), 0.6f);
            // The curl is shifted by 0.07 towards the middle, whichever side the strand hangs on,
            // so that it rolls inwards: at the far left from -0.8 to -0.73.
            f.Body().Ring(new(far + (x > 0 ? -0.07f : 0.07f), low, 0.52f), Vector3.UnitZ, 0.1f, 0.045f, bark);
        }
        f.Body().Box(new(0.05f, 0.8f, 0.5f), new(0.52f, 0.05f, 0.16f), 0.02f, "#C68A54");
        // The sheet and its three lines of writing share a slanting frame. The quill comes after
        // the Back and is placed in the coordinates of the tree.
        f.At(new(-0.12f, 0.95f, 0.56f), -30, 0, 6);
        f.Body().Box(Vector3.Zero, new(0.24f, 0.17f, 0.015f), 0.01f, "#FFFBF0");
        for (var i = 0; i < 3; i++) f.Body().Box(new(0, 0.08f - i * 0.07f, 0.025f), new(0.17f, 0.013f, 0.01f), 0, "#8A7A9A");
        f.Back();
        f.Body().Lock(new(0.14f, 1.06f, 0.66f), new(0.2f, 1.34f, 0.64f), new(0.44f, 1.56f, 0.6f), 0.12f, 0.02f, "#F4F0FF", new(0, 0, -9), 0.3f).Leaf();
        f.Body().Stick(new(0.06f, 0.9f, 0.7f), new(0.3f, 1.42f, 0.72f), 0.02f, 0.012f, "#8C7AA8");
        for (var i = 0; i < 3; i++) f.Body().Box(new(0.4f, 0.87f + i * 0.045f, 0.54f), new(0.13f, 0.015f, 0.1f), 0.005f, i == 1 ? "#F7D9D0" : "#FFF8E6");
        return f;
    }

    /// <summary>A pot that bows to whoever looks at it, and pours.</summary>
    public static Figure PouringPot(int step)
    {
        const string water = "#6CC4E8", foam = "#D8F2FC";
        var f = new Figure();
        // Tips only the pot. The water is drawn after the Back, so it falls straight down; if the
        // tilt changes, its first point has to be moved to the rim by hand.
        f.At(new(0, 0.12f, -0.24f), turnX: 74, turnZ: 16);
        Things.Thing.Draw(f, "pot");
        f.Back();
        f.Body(0.06f).Lock(new(-0.12f, 0.36f, 0.34f), new(-0.16f, 0.4f, 0.6f), new(-0.2f, 0.02f, 0.74f), 0.13f, 0.17f, water, new(0, 9, 0), 0.7f, Finish.Glass);
        // Here step counts in full, not just as odd or even as elsewhere in this class: the puddle
        // grows by 0.05 and 0.03 with each one. The caller must keep step small.
        f.Ball(new(-0.2f, 0.02f, 0.84f), new Vector3(0.44f + 0.05f * step, 0.03f, 0.26f + 0.03f * step), water, Finish.Glass);
        for (var i = 0; i < 4; i++) f.Body().Ball(new(-0.44f + i * 0.17f, 0.07f + (i + step) % 2 * 0.07f, 0.94f), 0.05f, foam);
        return f;
    }

    /// <summary>A cake on a table, with the seven candles for which there was room. Once a visitor has had two slices they are out.</summary>
    public static Figure BirthdayCake(bool whole, int step)
    {
        const string cream = "#FFF6E4", sponge = "#D8944C", jam = "#E0506C";
        var f = new Figure();
        f.At(new(0, 1.12f, 0));
        f.Drum(new(0, 0, 0), new(0, 0.05f, 0), 0.66f, 0.72f, 0.02f, "#DCE4F8", Finish.Silk);
        f.Body(0.02f).Drum(new(0, 0.05f, 0), new(0, 0.34f, 0), 0.54f, 0.54f, 0.04f, sponge);
        f.Ring(new(0, 0.2f, 0), Vector3.UnitY, 0.53f, 0.03f, jam);
        f.Drum(new(0, 0.3f, 0), new(0, 0.44f, 0), 0.57f, 0.55f, 0.05f, cream, Finish.Silk);
        // The box is as far from the centre as its own half size, so it starts at x = 0 and z = 0
        // and takes out the front right quarter. The plate was drawn before the Body call and
        // stays whole.
        if (!whole) f.Box(new(0.32f, 0.3f, 0.4f), new(0.32f, 0.36f, 0.4f), 0.01f, sponge).Cut();
        for (var i = 0; i < 7; i++)
        {
            // The extra 0.2 turns the circle a little. Without it the first candle would stand at
            // x = 0, right on the edge of the cut.
            var a = i * MathF.Tau / 7 + 0.2f;
            Vector3 at = new(MathF.Sin(a) * 0.4f, 0.4f, MathF.Cos(a) * 0.38f);
            // Must name the same quarter as the cut, or candles would hang in the air. It leaves
            // out i = 0 and 1, so five remain.
            if (!whole && at is { X: > 0, Z: > 0 }) continue;
            f.Body().Stick(at, at + new Vector3(0, 0.26f, 0), 0.05f, 0.05f, i % 2 == 0 ? "#E86070" : "#68A8E0");
            // Flames lean by 0.03 to either side, and i + step makes neighbours lean in opposite
            // ways and change over with each step.
            if (whole) f.Body().Lock(at + new Vector3(0, 0.3f, 0), at + new Vector3(0, 0.38f, 0), at + new Vector3((i + step) % 2 * 0.06f - 0.03f, 0.54f, 0), 0.085f, 0.01f, "#FFD860", new(0, 0, 9), 1, Finish.Glow);
        }
        return f.Back();
    }

    /// <summary>Half a cake on half a plate, the cut side in front, with a candle that burns or smokes.</summary>
    public static Figure HalfCake(bool lit, int step)
    {
        const string cream = "#FFF6E4", sponge = "#D8944C", jam = "#E0506C";
        var f = new Figure();
        f.At(new(0, 1.12f, -0.1f));
        f.Drum(Vector3.Zero, new(0, 0.05f, 0), 0.66f, 0.72f, 0.02f, "#DCE4F8", Finish.Silk);
        // Plate and cake are separate pieces, so each needs its own cut. This one starts at z =
        // 0.1 and that of the cake at 0, so a strip of plate shows in front.
        f.Box(new(0, 0, 1.1f), new(1, 0.3f, 1), 0, cream).Cut();
        f.Body(0.02f).Drum(new(0, 0.05f, 0), new(0, 0.36f, 0), 0.54f, 0.54f, 0.03f, sponge);
        f.Drum(new(0, 0.34f, 0), new(0, 0.46f, 0), 0.57f, 0.55f, 0.05f, cream, Finish.Silk);
        f.Box(new(0, 0.2f, 1), new(1, 0.5f, 1), 0, sponge).Cut();
        // Lies right on the cut face at z = 0, and has to come after the cut, as a piece of its
        // own, to be seen there.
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
        // Two digits, tens first, 0.5 apart. Both pick from the ten ways above, so age has to be
        // from 0 to 99; below ten it gets a leading 0.
        for (var i = 0; i < 2; i++)
        {
            // The first character of a pair is the column, 0 to 2, and the second the row, 0 to 4
            // from the bottom; taking off '1' and '2' centres them. The tens of 12 are "03 14 10":
            // x is -0.38, -0.25, -0.25 and y is 0.13, 0.26, -0.26. A z of 0.42 lies just in front
            // of the paper, which reaches 0.4.
            var points = ways[i == 0 ? age / 10 : age % 10].Split(' ').Select(at => new Vector3((at[0] - '1') * 0.13f + i * 0.5f - 0.25f, (at[1] - '2') * 0.13f, 0.42f)).ToArray();
            f.Body();
            // Each point is joined to the one before it, so the pen never lifts; a 3 therefore
            // goes back over its middle bar.
            for (var k = 1; k < points.Length; k++) f.Stick(points[k - 1], points[k], 0.045f, 0.045f, ink);
        }
        return f.Back();
    }

    /// <summary>With a slice of it.</summary>
    public static Figure Plate()
    {
        var f = new Figure();
        // The same height as in BirthdayCake and HalfCake, so that the slice stands on the same
        // table.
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
            // The balls shrink from 0.4 to 0.15 as they trail off to the right. At i = 8 the size
            // would be 0, so a longer trail needs a smaller step.
            var size = 0.4f - i * 0.05f;
            // The height follows the size, so that small balls stay near the ground as well. Every
            // second one is 0.18 higher, and they change places with each step.
            f.Ball(new(-0.42f + i * 0.22f, size * 0.8f + (i + step) % 2 * 0.18f, 0.2f - i % 3 * 0.14f), size, i % 2 == 0 ? "#FFFFFF" : "#E4F0FF", Finish.Wool);
        }
        return f;
    }
}
