/*
 * Pairs the name of each find with the code that makes its picture, and builds that list anew
 * whenever Everywhere is read. Solid finds are Figures put together from drums, balls, boxes and
 * sticks, with y pointing up; flat ones are painted with SkiaSharp into an SKRect, measured from
 * its middle and bottom edge, with y pointing down. HungLeaf, Float and Lay join the two ways:
 * ClayRenderer turns a Figure into a bitmap, which they copy into the cell and dispose of. Where a
 * step is used it picks the pose or the movement, and no method here remembers anything between
 * steps. A method that calls At pairs it with Back before it hands the figure on.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What belongs to no one place.</summary>
    static Find[] Everywhere =>
    [
        new("hand-bell", _ => HandBell()), Painted("chalk-words", ChalkWords),
        Painted("water-to-the-chest", WaterToTheChest),
        Painted("white-picture", (canvas, place) => WhitePicture(canvas, place, false)),
        Painted("picture-of-a-horse", (canvas, place) => WhitePicture(canvas, place, true)),
        new("crooked-ice", _ => CrookedIce(), 72),
        new("green-bottle", _ => Bottle(), 56, 14),
        Painted("driftwood-cross", Cross),
        new("half-bun", _ => HalfBun(), 46),
        // It tumbles; another one has stopped in the air.
        new("falling-leaf", step => Leaf(new(-0.78f, 1.4f, 0), step == 0 ? 44 : -8), 34), new("stopped-leaf", _ => null) { Paint = HungLeaf, HasSides = true },
        // It stands by itself; facing left and right it has sunk to the ground.
        new("old-coat", step => Coat(step is < 2 or >= 4), 58, 14) { HasSides = true },
        new("birthday-cake", step => BirthdayCake(true, step), 54),
        new("soup-bowl", _ => Bowls(0)),
        new("fallen-leaf", _ => Leaf(new(0, 0.3f, 0), 12), 34),
        new("pinned-note", _ => Note()),
        // It has something to say.
        new("small-fount", Fount, 76, 10),
        // Facing down it is over somebody's head, facing left under his feet.
        new("skipping-rope", _ => null) { Paint = Rope, HasSides = true },
        Painted("window-light", WindowLight),
    ];

    /// <summary>It stands on a gravestone, and waits to be rung.</summary>
    static Figure HandBell()
    {
        var f = new Figure();
        // Lifts the whole bell, so the heights below count from 1.5. The handle starts at 0.2,
        // just where the drum ends; change one and the other must follow.
        f.At(new(0, 1.5f, 0));
        f.Drum(new(0, 0, 0), new(0, 0.2f, 0), 0.17f, 0.09f, 0.03f, "#F2C45A", Finish.Metal);
        f.Body().Stick(new(0, 0.2f, 0), new(0, 0.42f, 0), 0.04f, 0.05f, "#8C5C3C");
        return f.Back();
    }

    /// <summary>A crystal like others, but for somebody who has leant on it for a long time.</summary>
    static Figure CrookedIce()
    {
        var f = new Figure();
        foreach (var (x, z, high, lean, wide) in ((float, float, float, float, float)[])[(0.2f, 0, 1.15f, 30, 0.18f), (-0.08f, 0.05f, 0.5f, 50, 0.1f), (0.34f, 0.08f, 0.72f, 22, 0.13f)])
        {
            // At and Back stand inside the loop, so each crystal leans about its own foot and not
            // about that of its neighbour.
            f.At(new(x, 0.08f, z), turnZ: lean);
            // The box is given by its centre and half its size, so it reaches from 0 to 0.8 of the
            // height. The twist comes from x, which turns each crystal differently: 63 degrees for
            // x = 0.2, about 38 for x = -0.08.
            f.Body().Box(new(0, high * 0.4f, 0), new(wide, high * 0.4f, wide), 0.01f, "#60C0F0", Finish.Glass).Twist(45 + x * 90);
            // The point starts at 0.78 of the height, a little inside the box that ends at 0.8, so
            // no gap shows between them.
            f.Drum(new(0, high * 0.78f, 0), new(0, high, 0), wide * 1.1f, 0.015f, 0.004f, "#60C0F0", Finish.Glass);
            f.Back();
        }
        return f;
    }

    /// <summary>The water of a bath in front of whoever sits in it: one dimly sees the rest of him.</summary>
    static void WaterToTheChest(SKCanvas canvas, int step, SKRect place)
    {
        const float half = 44, surface = 48;
        using var line = new SKPath();
        line.MoveTo(place.MidX - half, place.Bottom - surface);
        // A quadratic curve goes half the way to its control point: 22 points down here lets the
        // surface sag by 11 in the middle, to 37 above the bottom edge.
        line.QuadTo(place.MidX, place.Bottom - surface + 22, place.MidX + half, place.Bottom - surface);
        // The fill needs the two lower corners, the bright rim must not have them. Hence a copy is
        // extended, and the open curve is kept for the stroke at the end.
        using var below = new SKPath(line);
        below.LineTo(place.MidX + half, place.Bottom);
        below.LineTo(place.MidX - half, place.Bottom);
        SKColor water = new(0x97, 0xCD, 0xC6);
        // The gradient is laid out in canvas coordinates, so it has to start from this place's own
        // bottom edge. Alpha falls from 215 at the surface to 110 at the bottom.
        using var deeper = SKShader.CreateLinearGradient(new(0, place.Bottom - surface), new(0, place.Bottom), [water.WithAlpha(215), water.WithAlpha(110)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = deeper, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2) };
        canvas.DrawPath(below, paint);
        // The rim grows by one point with each step, which makes the water move. It is drawn last
        // and without the blur, so it stays sharp over the soft edge.
        using var ring = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 3 + step, StrokeCap = SKStrokeCap.Round, IsAntialias = true, Color = new SKColor(0xD2, 0xEE, 0xF0, 200) };
        canvas.DrawPath(line, ring);
    }

    /// <summary>What somebody has painted who had forgotten it, on an easel; later a horse has come home to it.</summary>
    static void WhitePicture(SKCanvas canvas, SKRect place, bool horse)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xFC, 0xFA, 0xF2) };
        // The sheet is 80 wide and 58 high; whatever is painted on it must stay between 61 and 119
        // points above the bottom edge.
        canvas.DrawRect(new(place.MidX - 40, place.Bottom - 119, place.MidX + 40, place.Bottom - 61), paint);
        if (!horse) return;
        paint.Color = new SKColor(0x9C, 0x60, 0x38);
        canvas.Save();
        // From here on the numbers count from the middle of the horse's body, two points below the
        // middle of the sheet. The hooves end at 20, with their round caps at 22, which is 66
        // above the bottom edge and so still on the sheet.
        canvas.Translate(place.MidX, place.Bottom - 88);
        canvas.DrawOval(0, 0, 17, 9, paint);
        paint.StrokeCap = SKStrokeCap.Round;
        // Four legs, then neck, head and tail, as lines with a width each. The head begins where
        // the neck ends, at (20, -17), and the round caps close the bend.
        foreach (var (x1, y1, x2, y2, wide) in ((float, float, float, float, float)[])[(-12, 4, -13, 20, 4), (-6, 5, -5, 20, 4), (7, 5, 6, 20, 4), (12, 4, 14, 20, 4), (12, -4, 20, -17, 8), (20, -17, 28, -13, 7), (-16, -3, -23, 9, 4)])
        {
            paint.StrokeWidth = wide;
            canvas.DrawLine(x1, y1, x2, y2, paint);
        }
        canvas.Restore();
    }

    /// <summary>Two lines of red chalk on the floor, too worn to spell.</summary>
    static void ChalkWords(SKCanvas canvas, SKRect place)
    {
        using var chalk = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 5, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round, IsAntialias = true, Color = new SKColor(0xD8, 0x50, 0x4A, 220) };
        // Each entry is a word: where it starts from the middle, how many letters it has, and its
        // baseline. A letter is 10 wide, so the lower line runs from -48 to -18, -10 to 10 and 18
        // to 48, with gaps of 8.
        foreach (var (from, letters, y) in ((float, int, float)[])[(-44, 4, -52), (-48, 3, -24), (-10, 2, -24), (18, 3, -24)])
        {
            using var word = new SKPath();
            word.MoveTo(place.MidX + from, place.Bottom + y);
            for (var i = 0; i < letters; i++)
            {
                // One stroke up, one down, both relative to where the pen is. Together they move
                // it by (2 + 8, 0), back to the baseline, so letters can follow each other without
                // any sum kept. The first letter rises 20, the others 14.
                word.RCubicTo(12, -4, 9, i == 0 ? -26 : -20, 2, i == 0 ? -20 : -14);
                word.RCubicTo(-5, 6, 2, i == 0 ? 20 : 14, 8, i == 0 ? 20 : 14);
            }
            // A word is drawn as one path, so its translucent chalk does not grow darker where
            // letters meet.
            canvas.DrawPath(word, chalk);
        }
    }

    /// <summary>The second one, for somebody whose name has gone.</summary>
    static Figure Cup(float higher = 0)
    {
        var f = new Figure();
        f.At(new(0, higher, 0));
        const string white = "#FBF6EA", line = "#C8605A";
        f.Drum(new(0, 1.1f, 0), new(0, 1.42f, 0), 0.15f, 0.2f, 0.02f, white, Finish.Silk);
        // The hollow reaches 0.04 above the rim, so that the cut opens the cup at the top, and
        // stops at 1.24, which leaves a bottom 0.14 thick.
        f.Drum(new(0, 1.24f, 0), new(0, 1.46f, 0), 0.12f, 0.16f, 0.01f, white).Cut();
        f.Body().Ring(new(0.22f, 1.28f, 0), Vector3.UnitZ, 0.09f, 0.03f, white, Finish.Silk);
        f.Body().Ring(new(0, 1.35f, 0), Vector3.UnitY, 0.19f, 0.016f, line);
        // The drink lies at 1.34, where the hollow is about 0.138 wide from its axis; 0.14 lets it
        // touch the wall all round. A different height needs a different width.
        f.Body().Ball(new(0, 1.34f, 0), new Vector3(0.14f, 0.02f, 0.14f), "#8A5A38");
        f.Back();
        return f;
    }

    /// <summary>It hangs at the height of a face, and its shadow lies on the ground.</summary>
    static void HungLeaf(SKCanvas canvas, int step, SKRect place)
    {
        // The shadow is painted first, so the leaf comes to lie over it, and Ground is set to 0
        // for the leaf itself. The step is not read: the same picture at each step is what keeps
        // the leaf still.
        new Brush(canvas, FieldCells.Width * FieldCells.Steps, FieldCells.Height).Glow(place.MidX, place.Bottom - 14, 26, 9, new SKColor(0x18, 0x10, 0x30, 110), 0.4f);
        using var cell = ClayRenderer.Render(Leaf(new(0, 1.45f, 0), 38), FieldCells.View(58, 0) with { Ground = 0 });
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }

    /// <summary>
    /// Builds the leaf around its own middle and then relies on At for place and slant; turn is the
    /// last of the three angles, the one a caller changes to let it rock, as from 44 to -8 for the
    /// falling leaf.
    /// </summary>
    public static Figure Leaf(Vector3 at, float turn)
    {
        var f = new Figure();
        const string gold = "#EFB23C", vein = "#B0702C";
        f.At(at, 24, -20, turn);
        f.Lock(new(-0.62f, 0, 0), new(0, 0.16f, 0.1f), new(0.62f, -0.04f, 0), 0.3f, 0.03f, gold, new(0, 0, 9), 0.16f, Finish.Leaf).Leaf();
        // The rib starts at -0.84, the blade at -0.62; the piece between them is the stalk.
        f.Body().Stick(new(-0.84f, -0.1f, 0), new(0.4f, 0.06f, 0.1f), 0.03f, 0.018f, vein);
        // Three pairs of side veins, each slanting towards the tip: for i = 1 they run from x =
        // 0.24 to 0.40, one up to 0.22 and one down to -0.12.
        for (var i = -1; i <= 1; i++)
            foreach (var side in (int[])[-1, 1]) f.Stick(new(i * 0.24f, 0.06f, 0.09f), new(i * 0.24f + 0.16f, 0.05f + side * 0.17f, 0.07f), 0.016f, 0.01f, vein);
        return f.Back();
    }

    /// <summary>The two hands of a clock, around their axis; a knitting needle has stopped one as large as a room.</summary>
    static Figure Hands(float hour, int minute, bool needle)
    {
        const string ink = "#3A2A3E";
        var f = new Figure();
        // Takes a part of a full turn, clockwise from the top: 0 points up, 0.25 to the right, as
        // at three. Sine gives x and cosine y for that reason.
        Vector3 Way(float turn) => new(MathF.Sin(turn * MathF.Tau), MathF.Cos(turn * MathF.Tau), 0);
        // The hour hand does not look at the minute. For half past three a caller passes 3.5,
        // which gives 105 degrees; with 3 the hand would stand exactly on the three.
        f.Stick(Vector3.Zero, Way(hour / 12) * 0.21f, 0.034f, 0.026f, ink);
        // The f matters: with whole numbers each minute from 0 to 59 would divide to 0 and the
        // hand would always point up.
        f.Stick(Vector3.Zero, Way(minute / 60f) * 0.3f, 0.026f, 0.018f, ink);
        f.Ball(Vector3.Zero, 0.045f, "#E0AC52", Finish.Metal);
        if (!needle) return f;
        // The needle lies 0.1 in front of the hands and crosses just below the axis, so it is seen
        // to bar them.
        f.Body().Stick(new(-0.4f, 0.24f, 0.1f), new(0.36f, -0.3f, 0.1f), 0.034f, 0.022f, "#F4F0FF", Finish.Metal);
        f.Body().Ball(new(-0.41f, 0.25f, 0.1f), 0.075f, "#E0503C");
        return f;
    }

    /// <summary>
    /// Body and head share one body and the wide Join; ears, eyes, feet and tail come after further
    /// calls of Body. The step moves nothing but the feet.
    /// </summary>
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
            // The feet change places with each step: at an even step the left one (side -1) is at
            // z 0.24 and the right one at 0.08, at an odd step the other way round.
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
        // Both drums are 0.28 wide where they meet at 0.9, so the outline has no ledge there; keep
        // the two numbers equal.
        f.Drum(new(0, 0.9f, 0), new(0, 1.6f, 0), 0.28f, 0.1f, 0.03f, "#54486C");
        // The four folds spread from 0.09 apart to 0.13 apart, because the drum beneath them
        // widens upwards.
        for (var i = 0; i < 4; i++) f.Body().Stick(new(-0.14f + i * 0.09f, 0.4f, 0.13f), new(-0.2f + i * 0.13f, 0.95f, 0.2f), 0.018f, 0.022f, "#2A2440");
        f.Body().Ring(new(0, 0.98f, 0), Vector3.UnitY, 0.27f, 0.035f, "#F2C45A");
        f.Body().Stick(new(0, 1.6f, 0), new(0, 1.95f, 0), 0.04f, 0.04f, "#8C5C3C");
        f.Lock(new(0, 1.95f, 0), new(0.05f, 2.2f, 0), new(0.26f, 1.98f, 0), 0.04f, 0.04f, "#8C5C3C", new(0, 0, -9), 1, Finish.Cloth);
        return f;
    }

    internal const string Green = "#3FB868", Paper = "#FFF4DC", Ink = "#5A4A68";

    /// <summary>VolcAway, for every worry.</summary>
    public static Figure Bottle(Figure? into = null)
    {
        // Given a figure, the bottle is added to it and the same figure comes back; placing it
        // with At is then up to the caller. Without one it starts a new figure.
        var f = into ?? new Figure();
        Glass(f, Green, 0.58f);
        Label(f);
        // The label's front is at z 0.30 and the writing reaches 0.32, so it stands out instead of
        // vanishing in the paper.
        foreach (var y in (float[])[0.31f, 0.38f]) f.Body().Box(new(0, y, 0.31f), new(0.11f, 0.018f, 0.01f), 0, Ink);
        return f;
    }

    /// <summary>A bottle with a cork, so high up to its shoulders.</summary>
    static void Glass(Figure f, string color, float shoulders)
    {
        // All heights follow from the shoulders. With 0.58 the neck goes from 0.62 to 1.02 and the
        // cork from there to 1.16.
        f.Body(0.12f).Drum(new(0, 0.04f, 0), new(0, shoulders, 0), 0.27f, 0.27f, 0.07f, color, Finish.Glass);
        f.Drum(new(0, shoulders + 0.04f, 0), new(0, shoulders + 0.44f, 0), 0.1f, 0.085f, 0.02f, color, Finish.Glass);
        f.Body().Ring(new(0, shoulders + 0.4f, 0), Vector3.UnitY, 0.09f, 0.035f, color, Finish.Glass);
        f.Body().Drum(new(0, shoulders + 0.44f, 0), new(0, shoulders + 0.58f, 0), 0.065f, 0.08f, 0.02f, "#C08A50");
    }

    /// <summary>
    /// The height is fixed and does not follow the shoulders: the label ends at 0.47, so a bottle
    /// with lower shoulders would have it sticking up past its body.
    /// </summary>
    static void Label(Figure f) => f.Body().Box(new(0, 0.34f, 0.25f), new(0.17f, 0.13f, 0.05f), 0.02f, Paper);

    /// <summary>Something in the water, so many points deep, with rings around it.</summary>
    public static void Float(SKCanvas canvas, Figure f, float scale, int deep, int step, SKRect place)
    {
        const int water = 44;
        // FootY counts downwards, so deep pushes the foot below the water line, and an odd step
        // sinks it by 2 more. With deep = 10 the foot is 34 above the bottom of the cell, then 32.
        using var drawn = ClayRenderer.Render(f, FieldCells.View(scale, 0) with { FootY = FieldCells.Height - water + deep + step % 2 * 2 });
        canvas.Save();
        // Cuts away what is under water. The water line stays fixed while the figure bobs, so the
        // part that shows changes with it. The rings come after Restore, since they reach below
        // this line.
        canvas.ClipRect(SKRect.Create(place.Left, place.Top, place.Width, place.Height - water));
        canvas.DrawBitmap(drawn, place.Left, place.Top);
        canvas.Restore();
        using var ring = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, Color = SKColors.White.WithAlpha(210) };
        for (var i = 0; i < 2; i++)
        {
            canvas.DrawOval(place.MidX, place.Bottom - water, 25 + i * 15 + step % 2 * 3, 7 + i * 5, ring);
            // Set after the first oval is drawn, so the inner ring has alpha 210 and the outer one
            // 110.
            ring.Color = SKColors.White.WithAlpha(110);
        }
    }

    /// <summary>Two planks nailed over each other, half in the sand.</summary>
    public static void Cross(SKCanvas canvas, SKRect place)
    {
        const string wood = "#A8784C", pale = "#C4966A";
        var f = new Figure();
        foreach (var side in (int[])[-1, 1])
        {
            // The planks are 0.14 thick and their middles 0.11 apart, so the upper one rests in
            // the lower by 0.03 and no light shows between them. The lower is laid first.
            f.At(new(0, side > 0 ? 0.17f : 0.06f, 0), 0, side * 45);
            f.Body().Box(Vector3.Zero, new(0.86f, 0.07f, 0.15f), 0.03f, side > 0 ? pale : wood).Rough(0.02f, 9);
            foreach (var z in (float[])[-0.05f, 0.06f]) f.Body().Box(new(0.1f * z, 0.075f, z), new(0.7f, 0.008f, 0.008f), 0, "#6C4A34");
            f.Back();
        }
        // The nails come after Back, in the untilted space of the whole cross. The upper plank
        // ends at 0.24, so about half of each head stands out.
        foreach (var x in (float[])[-0.06f, 0.06f]) f.Body().Ball(new(x, 0.26f, 0), 0.035f, "#4A4454", Finish.Metal);
        Lay(canvas, f, place, 62, 56, 48);
    }

    /// <summary>Half a bun, the soft side up.</summary>
    public static Figure HalfBun()
    {
        var f = new Figure();
        f.At(new(0, 0.82f, 0.2f), 20, 40);
        f.Body().Ball(Vector3.Zero, new Vector3(0.42f, 0.3f, 0.36f), "#D08A42");
        // The box reaches from x = -0.94 to -0.06, so slightly more than half the bun is left.
        f.Box(new(-0.5f, 0, 0), new(0.44f, 0.5f, 0.5f), 0, "#FFF0CC").Cut();
        // The crumb bulges 0.02 out of the cut face and is smaller than it, which leaves a rim of
        // crust around it.
        f.Body().Ball(new(-0.05f, -0.02f, 0), new Vector3(0.03f, 0.23f, 0.29f), "#FFF0CC");
        f.Back();
        return f;
    }

    /// <summary>What lies on the ground, seen from higher up than people are.</summary>
    public static void Lay(SKCanvas canvas, Figure f, SKRect place, float scale, float pitch, int up)
    {
        // Seen from above, a lying thing also spreads downwards in the picture from its foot; up
        // lifts the foot off the lower edge of the cell to make room for that.
        using var drawn = ClayRenderer.Render(f, FieldCells.View(scale, 0) with { Pitch = pitch, FootY = FieldCells.Height - up, Ground = 0.3f, Outline = 2.2f });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
    }

    internal const string Silk = "#CFCBDD", SilkShade = "#A39EBB", Wood = "#8C5C3C";

    /// <summary>What is left of the first warden: his coat, with nobody in it. It stands by itself, or has sunk to the ground.</summary>
    public static Figure Coat(bool stands)
    {
        const string cloth = "#2E4C86", shade = "#1C2E56", gold = "#F0C24E";
        var f = new Figure();
        // The heap shares no parts with the standing coat and returns early; a change to one pose
        // does not reach the other.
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
        foreach (var side in (int[])[-1, 1]) f.Stick(new(side * 0.3f, 1.08f, 0), new(side * 0.62f, 0.54f, 0.1f), 0.13f, 0.13f, cloth, Finish.Cloth);
        f.Body().Ball(new(0, 0.6f, 0.3f), new Vector3(0.16f, 0.56f, 0.1f), shade);
        f.Body().Ball(new(0, 1.18f, 0.02f), new Vector3(0.2f, 0.06f, 0.15f), shade);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Stick(new(side * 0.13f, 1.16f, 0.24f), new(side * 0.2f, 0.14f, 0.42f), 0.045f, 0.045f, gold);
            // The cuff sits on the sleeve's end, and its axis is the sleeve's own direction,
            // (0.32, -0.54, 0.1) brought to length one. Move the sleeve and both must be worked
            // out again.
            f.Body().Ring(new(side * 0.62f, 0.54f, 0.1f), new(side * 0.5f, -0.85f, 0.15f), 0.12f, 0.045f, gold);
            f.Body().Ball(new(side * 0.34f, 1.18f, 0), new Vector3(0.16f, 0.07f, 0.15f), gold);
        }
        f.Body().Ring(new(0, 1.2f, 0), Vector3.UnitY, 0.2f, 0.05f, gold).Squash(1, 1, 0.8f);
        return f;
    }

    /// <summary>Soup on a table: one bowl, or the fourth beside the first three.</summary>
    public static Figure Bowls(int eaten, float high = 0.74f)
    {
        var f = new Figure();
        // Counts up to and including eaten, so there is one bowl more than were eaten, and the
        // last is the full one. With 0 it stands alone in the middle.
        for (var i = 0; i <= eaten; i++)
        {
            var full = i == eaten;
            // Empty bowls are stacked 0.1 apart though each is 0.17 high, so they sit in one
            // another. For eaten = 3 they stand at 0.74, 0.84 and 0.94, with the full one beside
            // them at 0.74.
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
        // Takes out the quarter where x and z are both above 0. The box goes out to 0.64 and 0.8,
        // past the cream's 0.57, so no crust is left standing.
        if (!whole) f.Box(new(0.32f, 0.3f, 0.4f), new(0.32f, 0.36f, 0.4f), 0.01f, sponge).Cut();
        for (var i = 0; i < 7; i++)
        {
            // The 0.2 turns the ring of candles a little; without it the first would stand at x =
            // 0, right on the edge of the cut.
            var a = i * MathF.Tau / 7 + 0.2f;
            Vector3 at = new(MathF.Sin(a) * 0.4f, 0.4f, MathF.Cos(a) * 0.38f);
            // Must match the quarter cut out above, or candles would hang in the air. It drops the
            // first two, at about 11 and 63 degrees, and five stay.
            if (!whole && at is { X: > 0, Z: > 0 }) continue;
            f.Body().Stick(at, at + new Vector3(0, 0.26f, 0), 0.05f, 0.05f, i % 2 == 0 ? "#E86070" : "#68A8E0");
            // The tip leans 0.03 to one side or the other by whether i + step is odd, so the
            // flames sway with each step. Without flames the step changes nothing.
            if (whole) f.Body().Lock(at + new Vector3(0, 0.3f, 0), at + new Vector3(0, 0.38f, 0), at + new Vector3((i + step) % 2 * 0.06f - 0.03f, 0.54f, 0), 0.085f, 0.01f, "#FFD860", new(0, 0, 9), 1, Finish.Glow);
        }
        return f.Back();
    }

    /// <summary>A small fount that has something to say: it leaps in its bowl.</summary>
    public static Figure Fount(int step)
    {
        const string stone = "#B4B8CC", rim = "#DADEEC", water = "#62C0EE", foam = "#F4FDFF";
        var f = new Figure();
        f.Drum(new(0, 0.02f, 0), new(0, 0.3f, 0), 0.42f, 0.62f, 0.05f, stone);
        f.Body().Ring(new(0, 0.34f, 0), Vector3.UnitY, 0.6f, 0.075f, rim);
        f.Body().Ball(new(0, 0.34f, 0), new Vector3(0.55f, 0.045f, 0.55f), water, Finish.Glass);
        // The column is 0.86 high at even steps and 1.02 at odd ones; jets and drops are measured
        // from it and leap along.
        var up = 0.86f + step % 2 * 0.16f;
        f.Body(0.05f).Stick(new(0, 0.32f, 0), new(0, up, 0), 0.13f, 0.07f, water, Finish.Glass);
        for (var i = 0; i < 5; i++)
        {
            var x = (i - 2) * 0.15f;
            // The further out a jet starts, the lower its arch and its end: the middle one peaks
            // at up + 0.26, the outermost, with x = 0.3, at up + 0.14 and ends at up - 0.28.
            f.Body(0.04f).Lock(new(x * 0.1f, up - 0.06f, 0.04f), new(x, up + 0.26f - MathF.Abs(x) * 0.4f, 0.07f), new(x * 2.1f, up - 0.1f - MathF.Abs(x) * 0.6f, 0.12f), 0.06f, 0.04f, i % 2 == 0 ? foam : water, new(0, 0, -9), 1, Finish.Glass);
            // The extra 0.1 at odd steps holds the drops back: they rise by 0.06 while the column
            // rises by 0.16.
            f.Body().Ball(new(x * 2.4f, up - 0.3f - MathF.Abs(x) - step % 2 * 0.1f, 0.14f), new Vector3(0.045f, 0.075f, 0.045f), foam, Finish.Glass);
        }
        return f;
    }

    /// <summary>A skipping rope around whoever stands in its place: over the head or under the feet.</summary>
    public static void Rope(SKCanvas canvas, int step, SKRect place)
    {
        float foot = place.Bottom - 12, hand = foot - 46;
        using var line = new SKPath();
        // Both control points lie at this height, and the curve goes three quarters of the way
        // there from the hands. So the rope passes about 137 points above the feet, or 6 below
        // them.
        var far = step < 2 ? foot - 168 : foot + 23;
        line.MoveTo(place.MidX - 33, hand);
        line.CubicTo(place.MidX - 62, far, place.MidX + 62, far, place.MidX + 33, hand);
        canvas.Save();
        canvas.ClipRect(place);
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        // The dark, wider stroke has to come first; what the lighter one leaves uncovered is the
        // outline. The handles are done likewise, after the rope, to cover its ends.
        foreach (var (width, color) in ((float, SKColor)[])[(8, new(0x3A, 0x24, 0x38)), (4.5f, new(0xF2, 0xD8, 0x98))])
        {
            (pen.StrokeWidth, pen.Color) = (width, color);
            canvas.DrawPath(line, pen);
        }
        foreach (var side in (int[])[-1, 1])
            foreach (var (width, color) in ((float, SKColor)[])[(13, new(0x3A, 0x24, 0x38)), (9, new(0xD8, 0x50, 0x4A))])
            {
                (pen.StrokeWidth, pen.Color) = (width, color);
                canvas.DrawLine(place.MidX + side * 33, hand - 4, place.MidX + side * 33, hand + 5, pen);
            }
        canvas.Restore();
    }

    /// <summary>For Lulumi, on a signpost.</summary>
    public static Figure Note(float x = 0)
    {
        var f = new Figure();
        f.At(new(x, 0.92f, 0.2f), turnZ: 6);
        f.Box(Vector3.Zero, new(0.2f, 0.2f, 0.015f), 0.01f, "#FFFAEC");
        // Lines at 0.05, -0.03 and -0.11, just in front of the paper's face at 0.015; a fourth, at
        // -0.19, would run into its lower edge.
        for (var line = 0; line < 3; line++) f.Body().Box(new(0, 0.05f - line * 0.08f, 0.02f), new(0.13f, 0.014f, 0.006f), 0.004f, "#8A7CA8");
        f.Body().Ball(new(0, 0.16f, 0.03f), 0.035f, "#D8504A");
        return f.Back();
    }
}
