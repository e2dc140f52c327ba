/*
 * Draws the things that lie about in the temples and in the ice, each entered by name in the list
 * InTemples. An entry either hands back a Figure, which is rendered for it, or paints straight
 * onto the canvas inside the rectangle it is given. What lies flat, such as shadows and star
 * signs, is built as a Figure too, but its painter renders it from straight above and copies the
 * bitmap to the corner of its place. Ribbon, water and masonry are drawn with plain canvas calls,
 * and put clip and transform back when they are done.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in the temples of dusk and stars, and in the ice.</summary>
    static Find[] InTemples =>
    [
        Painted("short-shadow", ShortShadow),
        Painted("dial-knitting", (canvas, place) => Lay(canvas, DialKnitting(), place, 62, 46, 40)),
        // Signs that a telescope throws on the dark, a cell each: one walks on them.
        StarSign("star-kettle", [(.34f, .9f), (.66f, .9f), (.76f, .56f), (.5f, .42f), (.24f, .56f)], [(0, 1), (1, 2), (2, 3), (3, 4), (4, 0), (2, 5), (4, 6), (6, 7), (7, 2)], [(.91f, .36f), (.3f, .18f), (.7f, .18f)]),
        StarSign("star-steam", [(.84f, .9f), (.6f, .68f), (.8f, .44f), (.56f, .2f)], [(0, 1), (1, 2), (2, 3)], []),
        StarSign("star-cuff", [(.3f, .88f), (.68f, .88f), (.68f, .56f), (.9f, .34f), (.82f, .12f)], [(0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (0, 6)], [(.68f, .26f), (.3f, .2f)]),
        StarSign("star-fingers", [(.3f, .84f), (.32f, .4f), (.5f, .2f), (.68f, .42f), (.68f, .9f)], [(0, 1), (1, 2), (2, 3), (3, 4)], []),
        StarSign("star-chair", [(.3f, .1f), (.3f, .52f), (.3f, .9f), (.74f, .52f), (.74f, .9f)], [(0, 1), (1, 2), (1, 3), (3, 4)], []),
        StarSign("faint-chair", [(.7f, .1f), (.7f, .52f), (.7f, .9f), (.26f, .52f), (.26f, .9f)], [(0, 1), (1, 2), (1, 3), (3, 4)], [], faint: true),
        Painted("spectacles", (canvas, place) => Lay(canvas, Spectacles(), place, 58, 40, 66)),
        new("neck-sign", _ => NeckSign()),
        new("flour-face", _ => PlasterFace(0), 100), new("waiting-face", _ => PlasterFace(1), 100), new("laughing-face", _ => PlasterFace(2), 100),
        Painted("steam-boulder", SteamBoulder), new("plug", _ => Boulder(), 96, 66),
        // Pieces of an old wall; the second one was a door once.
        Painted("old-wall", (canvas, place) => Masonry(canvas, place, false)), Painted("old-door", (canvas, place) => Masonry(canvas, place, true)),
        Painted("small-shadow", SmallShadow),
        // A grey ribbon that runs straight up, and water in its place.
        Painted("ribbon-up", RibbonUp), Painted("water-up", WaterUp),
    ];

    /// <summary>Stars and the lines between them, in parts of a cell of the map.</summary>
    static Find StarSign(string name, (float X, float Y)[] stars, (int From, int To)[] lines, (float X, float Y)[] more, bool faint = false) => new(name, _ => null)
    {
        Paint = (canvas, _, place) =>
        {
            (float X, float Y)[] all = [.. stars, .. more];
            // One cell is 120 points wide and high, and 100 points make one unit of the figure.
            // The view below takes the same scale, so both have to change together.
            const float cell = 120, scale = 100;
            // The glow goes onto the canvas first, since the stars are laid over it. It is
            // measured from the lower edge of the place, as the stars are.
            using (var glow = new SKPaint { Color = new SKColor(0x6C, 0x98, 0xF0, 120), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7) })
                canvas.DrawRoundRect(SKRect.Create(place.Left + 10, place.Bottom - cell + 4, cell - 20, cell - 8), 18, 18, glow);
            // Turns parts of a cell into the ground plane: x counts from the middle, y from the
            // lower edge, and up in the picture is negative z. The star (.3, .1) comes to x =
            // -0.24 and z = -1.08, which is 24 points left of the middle and 108 above the foot.
            Vector3 At(int star) => new((all[star].X - 0.5f) * cell / scale, 0.02f, (all[star].Y - 1) * cell / scale);
            var f = new Figure();
            // The numbers in lines count through stars and then on through more. With the five
            // stars of the kettle, 5 is the first of its three extra ones, so a star added to the
            // first list shifts them all. A number past the end throws.
            foreach (var (from, to) in lines) f.Body().Stick(At(from), At(to), 0.018f, 0.018f, faint ? "#7E96D8" : "#CFE2FF", Finish.Glow);
            // Even numbers get the larger ball, so the order of the stars also decides their
            // sizes; faint signs have one size for all.
            for (var star = 0; star < all.Length; star++) f.Body().Ball(At(star), faint ? 0.045f : star % 2 == 0 ? 0.085f : 0.065f, faint ? "#9CB0E4" : "#FFF0B0", Finish.Glow);
            using var drawn = ClayRenderer.Render(f, FieldCells.View(scale, 0) with { Pitch = 90, FootY = FieldCells.Height, Outline = 0, Ground = 0 });
            canvas.DrawBitmap(drawn, place.Left, place.Top);
        },
    };

    /// <summary>Somebody up there may want to read.</summary>
    static Figure Spectacles()
    {
        const string gold = "#E8B84C";
        var f = new Figure();
        foreach (var side in (int[])[-1, 1])
        {
            // The middles lie at x = 0.27 and 0.57. With a radius of 0.12 the rims leave a gap
            // from 0.39 to 0.45, which the bridge below spans with 0.01 to spare at each end.
            f.Body().Ring(new(0.42f + side * 0.15f, 0.1f, 0), Vector3.UnitY, 0.12f, 0.03f, gold, Finish.Metal);
            f.Body().Drum(new(0.42f + side * 0.15f, 0.08f, 0), new(0.42f + side * 0.15f, 0.1f, 0), 0.11f, 0.11f, 0.01f, "#CFE8F8", Finish.Glass);
            // Each arm starts at the outer edge of its rim, x = 0.15 or 0.69, and leans inwards by
            // 0.03 on its way back.
            f.Body().Stick(new(0.42f + side * 0.27f, 0.1f, 0), new(0.42f + side * 0.24f, 0.1f, -0.3f), 0.02f, 0.02f, gold, Finish.Metal);
        }
        f.Body().Stick(new(0.38f, 0.1f, -0.02f), new(0.46f, 0.1f, -0.02f), 0.025f, 0.025f, gold, Finish.Metal);
        return f;
    }

    /// <summary>On a string round the neck of somebody who sleeps on her feet.</summary>
    static Figure NeckSign()
    {
        var f = new Figure();
        // A box is given by its middle and half its size: the board reaches from y = 0.37 to 0.63
        // and its front lies at z = 0.42. The writing at 0.43 therefore just stands out of it.
        f.Body().Box(new(0, 0.5f, 0.4f), new(0.24f, 0.13f, 0.02f), 0.03f, "#FFF6DC");
        for (var line = 0; line < 2; line++) f.Body().Stick(new(-0.14f, 0.54f - line * 0.09f, 0.43f), new(0.14f - line * 0.08f, 0.54f - line * 0.09f, 0.43f), 0.017f, 0.017f, "#8A4E5E");
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.2f, 0.61f, 0.4f), new(side * 0.12f, 0.84f, 0.34f), 0.016f, 0.016f, "#D8B070");
        return f;
    }

    /// <summary>It falls to the right of somebody tall who stands in the shade, and would suit a child.</summary>
    static void ShortShadow(SKCanvas canvas, SKRect place)
    {
        const string shade = "#4E3A56";
        var f = new Figure();
        f.Body().Box(new(-0.42f, 0.01f, -0.22f), new(0.25f, 0.01f, 0.13f), 0.01f, shade);
        // The head reaches 0.07 into the body. With one colour and no outline the two become a
        // single shape; an outline would show the seam.
        f.Body().Ball(new(-0.06f, 0.01f, -0.22f), new Vector3(0.18f, 0.012f, 0.17f), shade);
        using var drawn = ClayRenderer.Render(f, FieldCells.View(70, 0) with { Pitch = 90, FootY = FieldCells.Height - 2, Outline = 0, Ground = 0 });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
    }

    /// <summary>A scarf that has been begun, on its two needles, and the wool beside it.</summary>
    static Figure DialKnitting()
    {
        var f = new Figure();
        // Rows lie 0.15 apart and are 0.17 thick, so that no floor shows between them. Each is
        // moved 0.02 to the right, which makes the edge slant.
        for (var row = 0; row < 5; row++)
            f.Body().Stick(new(-0.42f + row * 0.02f, 0.06f, 0.3f - row * 0.15f), new(0.1f + row * 0.02f, 0.06f, 0.3f - row * 0.15f), 0.085f, 0.085f, row % 2 == 0 ? "#F08A4A" : "#8A5AA8", Finish.Wool);
        foreach (var lean in (int[])[-1, 1])
        {
            // The two needles run in opposite directions, from x = 0.34 to -0.54 and from -0.58 to
            // 0.3, and cross over the middle of the scarf at -0.12. The knob sits 0.02 beyond the
            // thick end.
            f.Body().Stick(new(-0.12f - lean * 0.46f, 0.14f, -0.34f), new(-0.12f + lean * 0.42f, 0.34f, -0.46f), 0.032f, 0.026f, "#F6E2B4");
            f.Body().Ball(new(-0.12f - lean * 0.48f, 0.13f, -0.34f), 0.06f, "#D8483C");
        }
        f.Body().Ball(new(0.5f, 0.2f, 0.08f), 0.21f, "#F08A4A", Finish.Wool);
        // The rings have nearly the radius of the ball, 0.2 against 0.21, and only their thickness
        // of 0.025 lets them show as strands.
        for (var turn = 0; turn < 3; turn++) f.Body().Ring(new(0.5f, 0.2f, 0.08f), Vector3.Normalize(new(turn - 1, 1.2f, 0.6f - turn * 0.4f)), 0.2f, 0.025f, "#D86C34", Finish.Wool);
        // The loose thread ends inside the first row, whose right end is at x = 0.1 and z = 0.3.
        // Whoever moves the scarf or the ball has to move it as well.
        f.Body().Lock(new(0.36f, 0.04f, 0.2f), new(0.2f, 0.03f, 0.36f), new(0.08f, 0.05f, 0.3f), 0.03f, 0.03f, "#F08A4A", new(0, 9, 0), 1, Finish.Wool);
        return f;
    }

    /// <summary>It dances on the steam that comes out of its hole.</summary>
    static void SteamBoulder(SKCanvas canvas, int step, SKRect place)
    {
        // The boulder hangs 30 points above its hole on even steps and 42 on odd ones; the hole
        // itself stays where it is.
        var (foot, lift) = (place.Bottom - 12, step % 2 == 0 ? 30 : 42);
        using (var hole = new SKPaint { Color = new SKColor(0x4A, 0x2C, 0x30), IsAntialias = true }) canvas.DrawOval(place.MidX, foot, 34, 9, hole);
        // Puffs stand 6 points left or right of the middle by turns, and change sides with each
        // step. They are drawn after the hole and before the boulder, so they rise out of the one
        // and vanish behind the other.
        using (var steam = new SKPaint { Color = SKColors.White.WithAlpha(190), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5) })
            for (var puff = 0; puff < 5; puff++) canvas.DrawOval(place.MidX + (puff + step) % 2 * 12 - 6, foot - 4 - puff * 11, 17 + puff * 4, 12, steam);
        using var drawn = ClayRenderer.Render(Boulder(), FieldCells.View(100, 0) with { FootY = FieldCells.Height - 12 - lift, Ground = 0 });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
    }

    /// <summary>
    /// Serves both as the plug and as the stone that dances on the steam, so a change shows in
    /// both. Its lowest point is at y = -0.02, a little below the ground.
    /// </summary>
    static Figure Boulder()
    {
        var f = new Figure();
        f.Ball(new(0, 0.36f, 0), new Vector3(0.43f, 0.38f, 0.4f), "#A8A4A8", Finish.Leaf).Rough(0.035f, 6);
        return f;
    }

    /// <summary>
    /// Lifts the face by half a unit, which is its own half height, so that the chin rests on the
    /// ground. The other overload builds round the origin and leaves the placing to its caller;
    /// Back ends what At began.
    /// </summary>
    static Figure PlasterFace(int whose)
    {
        var f = new Figure();
        f.At(new(0, 0.5f, 0));
        PlasterFace(f, whose);
        return f.Back();
    }

    /// <summary>What has fallen out of a painted portrait: 0 has flour on her nose, 1 looks down the road, 2 is about to laugh.</summary>
    public static void PlasterFace(Figure f, int whose)
    {
        const string ink = "#4A3540", lips = "#B04A50", white = "#FFFFFF";
        // Anything but 0 and 1 gets the colours of 2, and shut eyes as well, but the large cheeks
        // and the mouth ask for exactly 2. A fourth face needs a case of its own in all these
        // places.
        string skin = whose switch { 0 => "#F6D2AC", 1 => "#EAD9BE", _ => "#FBE6CC" }, brows = whose switch { 0 => "#9A6A48", 1 => "#8E8C96", _ => "#B8552E" };
        // The head is a flat oval, and the depths of the features follow its curve. At the cheeks
        // its surface lies at about z = 0.087, and the cheeks are centred at 0.085, half sunk in.
        f.Ball(Vector3.Zero, new Vector3(0.42f, 0.5f, 0.12f), skin);
        f.Body(0.03f).Ball(new(0, -0.05f, 0.12f), whose == 0 ? new Vector3(0.085f, 0.1f, 0.06f) : new(0.06f, 0.11f, 0.05f), whose == 0 ? white : "#E8BE98");
        if (whose == 0) foreach (var (x, y) in ((float, float)[])[(-0.13f, -0.02f), (0.12f, -0.1f), (0.06f, 0.1f)]) f.Body().Ball(new(x, y, 0.115f), new Vector3(0.05f, 0.04f, 0.02f), white);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(side * 0.27f, -0.12f, 0.085f), whose == 2 ? new Vector3(0.11f, 0.09f, 0.05f) : new(0.08f, 0.05f, 0.03f), "#F09484");
            f.Body().Stick(new(side * 0.09f, whose == 1 ? 0.3f : 0.25f, 0.09f), new(side * 0.26f, whose == 1 ? 0.26f : 0.22f, 0.07f), 0.028f, 0.02f, brows);
            if (whose == 1)
            {
                f.Body().Ball(new(side * 0.17f, 0.1f, 0.1f), new Vector3(0.095f, 0.09f, 0.03f), white);
                // The shift of 0.055 is not multiplied by side, so both pupils move the same way
                // and the eyes look in one direction. Mirrored, they would look apart.
                f.Body().Ball(new(side * 0.17f + 0.055f, 0.1f, 0.125f), new Vector3(0.045f, 0.065f, 0.02f), ink);
                // Two locks in the colour of the brows run from under the nose to both sides. They
                // take the place of a mouth, which only the other two faces get below.
                f.Body().Lock(new(0, -0.17f, 0.13f), new(side * 0.12f, -0.18f, 0.13f), new(side * 0.22f, -0.26f, 0.11f), 0.055f, 0.02f, brows, new(0, 0, 9), 1);
            }
            else if (whose == 0) f.Body().Ball(new(side * 0.17f, 0.09f, 0.11f), new Vector3(0.055f, 0.085f, 0.03f), ink);
            else // shut tight
            {
                // Both strokes start at the same inner point and part towards the temple, so the
                // two eyes look like > and <.
                f.Body().Stick(new(side * 0.09f, 0.08f, 0.12f), new(side * 0.24f, 0.13f, 0.1f), 0.024f, 0.02f, ink);
                f.Body().Stick(new(side * 0.09f, 0.08f, 0.12f), new(side * 0.24f, 0.03f, 0.1f), 0.024f, 0.02f, ink);
            }
        }
        if (whose == 0) f.Body().Lock(new(-0.13f, -0.22f, 0.11f), new(0, -0.32f, 0.12f), new(0.13f, -0.22f, 0.11f), 0.028f, 0.028f, lips, new(0, 0, 9), 1);
        if (whose == 2) f.Body().Lock(new(-0.1f, -0.27f, 0.12f), new(0.02f, -0.22f, 0.13f), new(0.1f, -0.29f, 0.12f), 0.036f, 0.03f, lips, new(0, 0, 9), 1);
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
        // Lays courses from the foot upwards, with every second one moved by half a stone; x
        // starts at -1 to fill the gap this leaves on the left. Each stone is 3 points smaller
        // than its field, and the joint colour painted before shows between them.
        void Stones(int width, int high, SKColor one, SKColor other)
        {
            for (var y = 0; y < foot / high + 1; y++)
                for (var x = -1; x <= FieldCells.Width / width; x++)
                {
                    // The sum is taken before the &, which yields 0 to 3 for negative x too: x =
                    // -1 and y = 0 give -5 & 3 = 3, the full second colour. A % would give a
                    // negative share there.
                    fill.Color = Brush.Mix(one, other, (x * 5 + y * 3 & 3) / 3f);
                    canvas.DrawRoundRect(x * width + y % 2 * width / 2 + 1.5f, foot - (y + 1) * high + 1.5f, width - 3, high - 3, 3, 3, fill);
                }
        }
        Stones(60, row, light, dark);
        if (door)
        {
            using var arch = new SKPath();
            // The radius of 36 is half the width, so the top is a half circle. The shape goes 46
            // points below the foot, where the clip cuts off its lower round corners.
            arch.AddRoundRect(new SKRoundRect(SKRect.Create(24, foot - 104, 72, 150), 36, 36));
            canvas.Save();
            canvas.ClipPath(arch, antialias: true);
            fill.Color = joint;
            canvas.DrawRect(0, 0, FieldCells.Width, foot, fill);
            Stones(26, 15, warm, Brush.Mix(warm, dark, 0.6f));
            canvas.Restore();
            using var rim = new SKPaint { Color = new SKColor(0xD0, 0xCC, 0xA6), Style = SKPaintStyle.Stroke, StrokeWidth = 9, IsAntialias = true };
            // Drawn after the inner Restore, because half of this stroke lies outside the arch and
            // the door's clip would cut it away. The thin dark line that follows runs 5 points
            // further out and covers its outer edge.
            canvas.DrawPath(arch, rim);
            (rim.Color, rim.StrokeWidth) = (joint, 2.5f);
            using var outer = new SKPath();
            outer.AddRoundRect(new SKRoundRect(SKRect.Create(19, foot - 109, 82, 160), 41, 41));
            canvas.DrawPath(outer, rim);
            fill.Color = joint;
            // The dark disc lies a little lower and further right than the bright one, and stays
            // visible as a shaded edge there.
            canvas.DrawCircle(81, foot - 46, 8, fill);
            fill.Color = new SKColor(0xE8, 0xC0, 0x58);
            canvas.DrawCircle(80, foot - 48, 6.5f, fill);
        }
        canvas.Restore();
    }

    /// <summary>The shadow of a child with a doll on its arm, like those that lie before the doors of the Temple of Dusk.</summary>
    public static void SmallShadow(SKCanvas canvas, SKRect place)
    {
        const string shade = "#4E3A56";
        var f = new Figure();
        // Measures upwards from foot: a body as high as tall, then a head that overlaps it by 0.45
        // of wide. For the doll the body spans z = -0.24 to -0.44 and the head is centred at
        // -0.488.
        void Somebody(float x, float foot, float wide, float tall)
        {
            f.Body().Box(new(x, 0.01f, -foot - tall / 2), new(wide, 0.01f, tall / 2), 0.01f, shade);
            f.Body().Ball(new(x, 0.01f, -foot - tall - wide * 0.8f), new Vector3(wide * 1.25f, 0.012f, wide * 1.25f), shade);
        }
        Things.Grounds.Shadow(f, -0.16f, 0.5f, 0.75f, 1);
        // The arm ends at x = 0.2, inside the doll's body, which spans 0.16 to 0.28; move one and
        // the other has to follow.
        f.Body().Stick(new(-0.1f, 0.01f, -0.42f), new(0.2f, 0.01f, -0.34f), 0.035f, 0.035f, shade);
        Somebody(0.22f, 0.24f, 0.06f, 0.2f);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(0.22f + side * 0.065f, 0.01f, -0.57f), 0.035f, shade);
            f.Body().Stick(new(0.22f, 0.01f, -0.38f), new(0.22f + side * 0.11f, 0.01f, -0.33f), 0.025f, 0.025f, shade);
        }
        using var drawn = ClayRenderer.Render(f, FieldCells.View(120, 0) with { Pitch = 90, FootY = FieldCells.Height - 2, Outline = 0, Ground = 0 });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
    }

    /// <summary>A ribbon that runs straight up; one picture goes on in the next above it.</summary>
    public static void RibbonUp(SKCanvas canvas, SKRect place) => Band(canvas, place, 9, [new(0x6E, 0x68, 0x88), new(0xCF, 0xCB, 0xDD), new(0xF0, 0xEE, 0xF8), new(0xA3, 0x9E, 0xBB)]);

    /// <summary>Water that runs upwards in the same place.</summary>
    public static void WaterUp(SKCanvas canvas, int step, SKRect place)
    {
        Band(canvas, place, 17, [new(0x3C, 0x88, 0xC8, 220), new(0x8C, 0xD8, 0xF4, 220), new(0xE8, 0xFB, 0xFF, 235), new(0x6C, 0xC0, 0xEC, 220)]);
        canvas.Save();
        canvas.ClipRect(place);
        using var drop = new SKPaint { Color = SKColors.White.WithAlpha(230), IsAntialias = true };
        // Drops are 30 points apart and change sides, so four of them fill the 120 points of a
        // cell and the pattern goes on in the next. Odd steps lift them all by half that distance.
        for (var y = -1; y < 7; y++) canvas.DrawOval(place.MidX + (y % 2 == 0 ? -6 : 7), place.Bottom - y * 30 - step % 2 * 15, 2.5f, 8, drop);
        canvas.Restore();
    }

    /// <summary>A winding band from top to bottom. It repeats with each cell of the map, which is 120 points high here.</summary>
    static void Band(SKCanvas canvas, SKRect place, float half, SKColor[] colors)
    {
        const int cell = 120;
        canvas.Save();
        canvas.ClipRect(place);
        // The gradient stays still while the band swings over it. Its 5 points on each side are
        // the width of the swing, so the outer colours are just reached at the turns.
        using var shader = SKShader.CreateLinearGradient(new(place.MidX - half - 5, 0), new(place.MidX + half + 5, 0), colors, SKShaderTileMode.Clamp);
        using var fill = new SKPaint { Shader = shader, IsAntialias = true };
        using var rim = new SKPaint { Color = new SKColor(0x2A, 0x24, 0x40, 190), IsAntialias = true };
        // The whole rim comes before the whole filling. Strips are 1.2 high at a distance of 1 so
        // that no gaps show, and in a single pass each new strip of rim would darken the filling
        // above it.
        for (var pass = 0; pass < 2; pass++)
            for (var y = 0; y <= place.Height; y++)
            {
                // The height counts from the lower edge, where the sine is 0, as it is again 120
                // points higher; there the next picture joins on. At 30 points the band is 5 to
                // the right, at 90 it is 5 to the left.
                var at = place.MidX + 5 * MathF.Sin((place.Height - y) * MathF.Tau / cell);
                var wide = half + (pass == 0 ? 3 : 0);
                canvas.DrawRect(at - wide, place.Top + y, wide * 2, 1.2f, pass == 0 ? rim : fill);
            }
        canvas.Restore();
    }
}
