/*
 * Builds the small props and ground marks of single scenes out of simple solids and strokes. Some
 * methods return a Figure for the caller to place and render; the others take a canvas and a place
 * and draw at once, either through SmallFinds.Lay, which renders a figure seen from above, or with
 * plain Skia strokes and fills. Nothing is kept between calls: the look follows from the arguments
 * alone, such as a step that moves a thing or a flag that changes it. Coordinates run to the right
 * in x, up in y and towards the viewer in z. Each At opens a local frame that one Back has to
 * close before the figure is handed on.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>Things of which people speak when most of the story has been told, and the rope that is heard all through it.</summary>
static class SpokenThings
{
    /// <summary>A small fount that has something to say: it leaps in its bowl.</summary>
    public static Figure Fount(int step)
    {
        const string stone = "#B4B8CC", rim = "#DADEEC", water = "#62C0EE", foam = "#F4FDFF";
        var f = new Figure();
        f.Drum(new(0, 0.02f, 0), new(0, 0.3f, 0), 0.42f, 0.62f, 0.05f, stone);
        f.Body().Ring(new(0, 0.34f, 0), Vector3.UnitY, 0.6f, 0.075f, rim);
        f.Body().Ball(new(0, 0.34f, 0), new Vector3(0.55f, 0.045f, 0.55f), water, Finish.Glass);
        // An even step leaves the top of the jet at 0.86 and an odd one lifts it to 1.02. The
        // strands and drops below are measured from this value, so the whole leap follows it.
        var up = 0.86f + step % 2 * 0.16f;
        f.Body(0.05f).Stick(new(0, 0.32f, 0), new(0, up, 0), 0.13f, 0.07f, water, Finish.Glass);
        for (var i = 0; i < 5; i++)
        {
            // Runs from -0.3 to 0.3 in five strands. Its size also sets how low a strand falls:
            // the middle one ends at up - 0.1, the outermost at up - 0.28 and 0.63 to the side.
            var x = (i - 2) * 0.15f;
            f.Body(0.04f).Lock(new(x * 0.1f, up - 0.06f, 0.04f), new(x, up + 0.26f - MathF.Abs(x) * 0.4f, 0.07f), new(x * 2.1f, up - 0.1f - MathF.Abs(x) * 0.6f, 0.12f), 0.06f, 0.04f, i % 2 == 0 ? foam : water, new(0, 0, -9), 1, Finish.Glass);
            // The drops lose 0.1 of the jet's lift on an odd step. The middle one therefore goes
            // from 0.56 to only 0.62 while the jet gains 0.16, which pulls water and drops apart
            // as it leaps.
            f.Body().Ball(new(x * 2.4f, up - 0.3f - MathF.Abs(x) - step % 2 * 0.1f, 0.14f), new Vector3(0.045f, 0.075f, 0.045f), foam, Finish.Glass);
        }
        return f;
    }

    /// <summary>A warm stone in the water that it has melted.</summary>
    public static void WarmStone(SKCanvas canvas, SKRect place)
    {
        var f = new Figure();
        // Both pools are balls pressed to a height of 0.02. They overlap, so that together they
        // make one puddle with an uneven edge.
        f.Ball(new(0, 0.01f, 0), new Vector3(0.74f, 0.02f, 0.56f), "#7CCBEC", Finish.Glass);
        f.Ball(new(0.4f, 0.01f, 0.3f), new Vector3(0.34f, 0.02f, 0.2f), "#7CCBEC", Finish.Glass);
        // With size 0.34 the stone is 0.25 high to either side of its centre, so at a height of
        // 0.2 its underside reaches about 0.05 below the ground and it sits in the water instead
        // of on it.
        Ember(f, new(0, 0.2f, 0), 0.34f);
        SmallFinds.Lay(canvas, f, place, 72, 50, 50);
    }

    /// <summary>The same in the bowl of a brazier, whose place it shares.</summary>
    public static Figure StoneInBowl()
    {
        var f = new Figure();
        // Only the stone is built, without a bowl. Its underside is at 0.4 - 0.2 * 0.74 = 0.252,
        // which has to suit the brazier it is drawn with.
        Ember(f, new(0, 0.4f, 0), 0.2f);
        return f;
    }

    /// <summary>
    /// WarmStone and StoneInBowl share this stone, so a change here shows in both. All radii and
    /// offsets grow with size; the roughness of 0.03 does not, and so marks a small stone more
    /// strongly than a large one.
    /// </summary>
    static void Ember(Figure f, Vector3 at, float size)
    {
        f.Body().Ball(at, new Vector3(size, size * 0.74f, size * 0.86f), "#F07A34", Finish.Glow).Rough(0.03f, 6);
        // The bright spot reaches 0.5 + 0.5 = 1 size forward, the stone itself only 0.86. That is
        // why it shows on the front, a little up and to the left, while the rest of it is hidden
        // inside.
        f.Ball(at + new Vector3(-size * 0.2f, size * 0.3f, size * 0.5f), size * 0.5f, "#FFC65C", Finish.Glow);
    }

    /// <summary>A little tree with yellow pompoms, for somebody who only plants white and black.</summary>
    public static Figure Mimosa()
    {
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0.04f, 0.7f, 0), 0.07f, 0.05f, "#8A6644");
        for (var i = 0; i < 9; i++)
        {
            // 2.4 radians are close to the golden angle of 137.5 degrees, so the nine branches
            // spread around the trunk without one standing right above another.
            var turn = i * 2.4f;
            // The tips lie on an oval, 0.5 wide and 0.36 deep, and climb from 0.78 to 1.38, so
            // later branches end higher.
            var tip = new Vector3(MathF.Cos(turn) * 0.5f, 0.78f + i * 0.075f, MathF.Sin(turn) * 0.36f);
            // The middle point is halfway out but already 1.05 times as high as the tip. The
            // branch therefore rises first and then bends over under its flowers.
            f.Body().Lock(new(0.02f, 0.5f + i * 0.05f, 0), tip * new Vector3(0.5f, 1.05f, 0.5f), tip, 0.1f, 0.03f, i % 2 == 0 ? "#7DB070" : "#5E9A62", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
            // Three pompoms to a tip, 0.15 apart. The middle one has an odd number and is raised
            // by 0.1, which makes a small triangle; all are 0.1 in front of the tip so that the
            // leaf doesn't cover them.
            for (var part = 0; part < 3; part++)
                f.Body().Ball(tip + new Vector3((part - 1) * 0.15f, 0.07f + part % 2 * 0.1f, 0.1f), 0.1f, part == 1 ? "#FFE05C" : "#F8C830", Finish.Wool);
        }
        return f;
    }

    /// <summary>A friend with moss on his shoulders, who is being carved out of grey stone.</summary>
    public static Figure Carving()
    {
        const string stone = "#C2C4D0", shade = "#9EA2B4", moss = "#8CB654";
        var f = new Figure();
        f.Box(new(0, 0.14f, 0), new(0.42f, 0.14f, 0.34f), 0.03f, shade).Rough(0.02f, 6);
        f.Body(0.07f).Drum(new(0, 0.3f, 0), new(0, 0.92f, 0), 0.3f, 0.2f, 0.06f, stone);
        // The arms are added without a Body call of their own, directly after the trunk and in its
        // colour. A Body call between the two would part them from it.
        foreach (var side in (int[])[-1, 1]) f.Stick(new(side * 0.24f, 0.86f, 0), new(side * 0.3f, 0.5f, 0.1f), 0.085f, 0.07f, stone);
        f.Body(0.05f).Ball(new(0, 1.16f, 0.02f), new Vector3(0.25f, 0.24f, 0.23f), stone);
        for (var i = 0; i < 7; i++)
        {
            // Seven strands from -0.225 to 0.225. They end at 1.2 in the middle and at about 1.09
            // on the outside, so the hair frames the face and leaves the closed eyes at 1.1
            // uncovered.
            var x = (i - 3) * 0.075f;
            f.Body(0.02f).Lock(new(x * 0.6f, 1.4f, 0.04f), new(x * 1.5f, 1.36f, 0.2f), new(x * 1.55f, 1.2f - MathF.Abs(x) * 0.5f, 0.22f), 0.08f, 0.02f, shade, new(0, 0, 9), 0.5f);
        }
        // He is asleep, of course.
        foreach (var side in (int[])[-1, 1]) f.Body().Box(new(side * 0.095f, 1.1f, 0.25f), new(0.05f, 0.012f, 0.01f), 0, "#5C6074");
        // Two cushions for the shoulders, one for the crown of the head at 1.41 and one for the
        // plinth, whose top is at 0.28. Whoever changes the height of trunk, head or plinth has to
        // move them too.
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.26f, 0.93f, 0.04f), (0.27f, 0.93f, 0.02f), (0.1f, 1.41f, -0.02f), (0.3f, 0.3f, 0.22f)])
            f.Body().Ball(new(x, y, z), new Vector3(0.13f, 0.065f, 0.12f), moss, Finish.Wool).Rough(0.02f, 10);
        return f;
    }

    /// <summary>The print of one large boot in snow. A child can stand in it with both feet.</summary>
    public static void BootPrint(SKCanvas canvas, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true };
        canvas.Save();
        // Skia applies these three to the shapes in reverse: they are stretched, then turned, then
        // moved. Below, the boot stands upright around zero with its toes at -y; the turn by 82
        // degrees lays it down with the toes to the right.
        canvas.Translate(place.MidX - 2, place.Bottom - 30);
        canvas.RotateDegrees(82);
        canvas.Scale(1.1f, 1.28f);
        // The pale print comes first, 3 larger all round and moved 2.5 towards the heel, so that
        // it remains as a lit edge of snow around the dark one. In the other order it would lie
        // over the hollow.
        foreach (var (grow, y, color) in ((float, float, SKColor)[])[(3, 2.5f, new(0xF4, 0xF8, 0xFF, 200)), (0, 0, new(0x7C, 0x92, 0xC4, 235))])
        {
            fill.Color = color;
            canvas.DrawOval(0, -14 + y, 19 + grow, 26 + grow, fill);
            // The heel begins at 15 and the sole ends at -14 + 26 = 12, which leaves a bridge of 3
            // between them. Growing moves the corner by grow and widens the box by twice as much,
            // so it stays centred.
            canvas.DrawRoundRect(SKRect.Create(-13 - grow, 15 + y - grow, 26 + 2 * grow, 20 + 2 * grow), 9, 9, fill);
        }
        fill.Color = new SKColor(0x5E, 0x74, 0xA8, 200);
        // Four ribs at -32, -22, -12 and -2 for the sole, and after them two shorter ones at 19
        // and 27, inside the heel, which reaches from 15 to 35. They move with the boot because
        // the canvas is still turned.
        for (var i = 0; i < 4; i++) canvas.DrawRoundRect(SKRect.Create(-13, -32 + i * 10, 26, 4), 2, 2, fill);
        for (var i = 0; i < 2; i++) canvas.DrawRoundRect(SKRect.Create(-9, 19 + i * 8, 18, 4), 2, 2, fill);
        canvas.Restore();
    }

    /// <summary>Drawn on the ground by a child. It points down.</summary>
    public static Figure ChalkArrow()
    {
        var f = new Figure();
        f.At(new(0, 0.24f, 0), 40);
        // All three strokes end in the same point at z = 0.34, the tip. The first is the shaft and
        // the other two are the barbs; as z grows towards the viewer, the tip is seen lowest.
        foreach (var (x, z) in ((float, float)[])[(-0.05f, -0.36f), (-0.24f, 0.1f), (0.26f, 0.08f)]) f.Stick(new(x, 0, z), new(0.03f, 0, 0.34f), 0.045f, 0.045f, "#3C62CC");
        return f.Back();
    }

    /// <summary>A skipping rope around whoever stands in its place: over the head or under the feet.</summary>
    public static void Rope(SKCanvas canvas, int step, SKRect place)
    {
        // The feet are 12 points above the bottom of the place and the hands 46 above the feet.
        // Rope and handles are measured from these two, so they have to fit the height of whoever
        // is drawn there.
        float foot = place.Bottom - 12, hand = foot - 46;
        using var line = new SKPath();
        // Steps 0 and 1 swing the rope overhead, from 2 on it is underfoot; step is not wrapped
        // here, so the caller passes one within the round. This is the height of the control
        // points, and the curve gets only three quarters of the way there from the hands: 137.5
        // above the feet, or 5.75 below them.
        var far = step < 2 ? foot - 168 : foot + 23;
        line.MoveTo(place.MidX - 33, hand);
        line.CubicTo(place.MidX - 62, far, place.MidX + 62, far, place.MidX + 33, hand);
        canvas.Save();
        // The rope overhead rises to about 150 points above the bottom of the place, and half its
        // outline is added to that. In a lower place the clip cuts it off, so it cannot spill into
        // a neighbour.
        canvas.ClipRect(place);
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        // The dark stroke of 8 lies under the light one of 4.5 and leaves an outline of 1.75 on
        // either side. The handles do the same with 13 and 9.
        foreach (var (width, color) in ((float, SKColor)[])[(8, new(0x3A, 0x24, 0x38)), (4.5f, new(0xF2, 0xD8, 0x98))])
        {
            (pen.StrokeWidth, pen.Color) = (width, color);
            canvas.DrawPath(line, pen);
        }
        // Drawn after the rope to cover its ends. The 33 to either side is the same as at the
        // start and end of the curve; if one changes, so must the other.
        foreach (var side in (int[])[-1, 1])
            foreach (var (width, color) in ((float, SKColor)[])[(13, new(0x3A, 0x24, 0x38)), (9, new(0xD8, 0x50, 0x4A))])
            {
                (pen.StrokeWidth, pen.Color) = (width, color);
                canvas.DrawLine(place.MidX + side * 33, hand - 4, place.MidX + side * 33, hand + 5, pen);
            }
        canvas.Restore();
    }

    /// <summary>One of the four stamps of the deep cellar, on its pad.</summary>
    public static Figure Stamp()
    {
        const string ink = "#2C2638", red = "#C84A44";
        var f = new Figure();
        f.Box(new(0, 0.3f, 0), new(0.44f, 0.3f, 0.32f), 0.03f, "#F2F0F6");
        f.Body().Box(new(0, 0.62f, 0), new(0.48f, 0.035f, 0.36f), 0.02f, red);
        f.Body().Box(new(0, 0.3f, 0.32f), new(0.2f, 0.13f, 0.02f), 0.02f, red);
        // Just above the top of the pad, which is at 0.62 + 0.035 = 0.655. The stamp is stacked
        // from here, and its handle starts 0.02 inside the base so that no gap shows.
        const float up = 0.66f;
        f.Body().Drum(new(0, up, 0), new(0, up + 0.14f, 0), 0.24f, 0.22f, 0.03f, ink);
        f.Body(0.04f).Stick(new(0, up + 0.12f, 0), new(0, up + 0.4f, 0), 0.06f, 0.07f, "#8C5C3C");
        f.Ball(new(0, up + 0.48f, 0), 0.15f, "#8C5C3C");
        return f;
    }

    /// <summary>A wreath of laurel that hangs over the case of a standing clock.</summary>
    public static Figure Wreath()
    {
        var f = new Figure();
        for (var i = 0; i < 16; i++)
        {
            var turn = i * MathF.Tau / 16;
            // A flat oval, tipped over: the lower half comes forward and the upper half goes back.
            // At i = 12 the sine is -1, which gives a height of 1.02 and z = 0.1, the point
            // nearest to the viewer.
            var at = new Vector3(MathF.Cos(turn) * 0.5f, 1.15f + MathF.Sin(turn) * 0.13f, MathF.Sin(turn) * -0.1f);
            // The sine makes the leaves follow the circle: at the top they point left, at the
            // bottom right, and at both sides straight up.
            f.Body().Lock(at, at + new Vector3(-MathF.Sin(turn) * 0.1f, 0.09f, 0.05f), at + new Vector3(-MathF.Sin(turn) * 0.2f, 0.12f, 0), 0.07f, 0.02f, i % 2 == 0 ? "#5CA04C" : "#7FC064", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
            // Berries at 1, 5, 9 and 13, a quarter of the circle apart.
            if (i % 4 == 1) f.Body().Ball(at + new Vector3(0, 0.05f, 0.08f), 0.045f, "#D8504A");
        }
        return f;
    }

    /// <summary>It stands at a wall, with a row for each day; of one there are only the threads.</summary>
    public static Figure Loom(string? tuesday, bool greyThread)
    {
        var f = new Figure();
        // Counted from the bottom, so the given colour belongs to the middle row. With null that
        // row is left out, and the warp threads behind it can be seen.
        string?[] rows = ["#F2B63C", "#4C78C8", tuesday, "#5CA04C", "#A06CC0"];
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.66f, 0, 0), new(side * 0.66f, 1.72f, 0), 0.06f, 0.06f, "#8C5C3C");
        foreach (var y in (float[])[0.28f, 1.62f]) f.Body().Stick(new(-0.74f, y, 0.02f), new(0.74f, y, 0.02f), 0.065f, 0.065f, "#B07A48");
        for (var i = -4; i <= 4; i++) f.Body().Stick(new(i * 0.125f, 0.3f, 0.04f), new(i * 0.125f, 1.6f, 0.04f), 0.014f, 0.014f, "#FFF4DC");
        // Rows are 0.2 apart and 0.19 high, which leaves a thin line between them. The index also
        // counts a missing row, so those above it keep their height.
        for (var i = 0; i < rows.Length; i++)
            if (rows[i] is { } color) f.Body().Box(new(0, 0.45f + i * 0.2f, 0.07f), new(0.54f, 0.095f, 0.03f), 0.02f, color, Finish.Wool);
        // The height 0.85 is that of the middle row, 0.45 + 2 * 0.2. At z = 0.13 the thread lies
        // in front of the cloth, whose face is at 0.1, and is seen whether that row is woven or
        // not.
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
        // The ribbon has the same centre as the parcel but is 0.01 larger in height and depth.
        // With equal sizes their faces would coincide and the ribbon could not stand out.
        f.Body().Box(new(0.26f, 0.98f, -0.06f), new(0.05f, 0.21f, 0.23f), 0.01f, "#D8504A");
        // The letters end below the top of the cart at 0.8, so they seem to be stuck into it. The
        // middle one is 0.06 higher.
        for (var i = 0; i < 3; i++) f.Body().Box(new(-0.38f + i * 0.15f, 0.86f + i % 2 * 0.06f, 0.08f), new(0.12f, 0.14f, 0.02f), 0.01f, paper);
        // The wheel just touches the ground: 0.32 - 0.27 - 0.05 = 0. A larger one needs a higher
        // hub, here and in the spokes.
        f.Body().Ring(new(0.06f, 0.32f, 0.42f), Vector3.UnitZ, 0.27f, 0.05f, "#5C5868");
        for (var i = 0; i < 3; i++)
        {
            // Each stick runs right through the hub, so three of them, 60 degrees apart, make six
            // spokes.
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
        // The caller can move the plate sideways only. The height of the desk, 0.88, is fixed
        // here.
        f.At(new(aside, 0.88f, 0), 24);
        f.Drum(Vector3.Zero, new(0, 0.04f, 0), 0.2f, 0.27f, 0.02f, "#FBF6EA", Finish.Silk);
        f.Body().Ring(new(0, 0.05f, 0), Vector3.UnitY, 0.24f, 0.02f, "#7C9CD8");
        return f.Back();
    }

    /// <summary>It stands on its bow, on a counter.</summary>
    public static Figure Tuba()
    {
        const string brass = "#F0B840";
        var f = new Figure();
        f.At(new(0, 0.66f, 0), 0, 0, 6);
        f.Body().Ring(new(0.06f, 0.34f, 0), Vector3.UnitZ, 0.25f, 0.075f, brass, Finish.Metal);
        f.Body().Ring(new(0.06f, 0.34f, 0.06f), Vector3.UnitZ, 0.11f, 0.045f, brass, Finish.Metal);
        // The pipe goes up from the left edge of the large ring, 0.06 - 0.25 = -0.19. The bell
        // continues it with the same radius of 0.13 and starts 0.02 lower, so that the two
        // overlap.
        f.Body().Drum(new(-0.19f, 0.34f, 0), new(-0.19f, 0.72f, 0), 0.075f, 0.13f, 0.02f, brass, Finish.Metal);
        f.Body().Drum(new(-0.19f, 0.7f, 0), new(-0.19f, 0.94f, 0), 0.13f, 0.32f, 0.02f, brass, Finish.Metal);
        f.Body().Ball(new(-0.19f, 0.94f, 0), new Vector3(0.25f, 0.02f, 0.25f), "#8A5230");
        f.Body().Stick(new(0.3f, 0.4f, 0), new(0.32f, 0.78f, 0.04f), 0.04f, 0.03f, brass, Finish.Metal);
        for (var i = 0; i < 3; i++) f.Body().Stick(new(0.02f + i * 0.09f, 0.42f, 0.12f), new(0.02f + i * 0.09f, 0.62f, 0.12f), 0.03f, 0.035f, "#FBF6EA", Finish.Metal);
        return f.Back();
    }

    /// <summary>On top of a shelf: a hat, a left shoe and a diary.</summary>
    public static Figure LeftBehind()
    {
        const string felt = "#5C6CA8", leather = "#8A4A30";
        var f = new Figure();
        f.At(new(0, 0.72f, 0));
        f.Body().Drum(new(-0.24f, 0, 0), new(-0.24f, 0.05f, 0), 0.25f, 0.25f, 0.02f, felt, Finish.Wool);
        f.Body().Drum(new(-0.24f, 0.04f, 0), new(-0.24f, 0.32f, 0), 0.16f, 0.14f, 0.04f, felt, Finish.Wool);
        f.Body().Ring(new(-0.24f, 0.09f, 0), Vector3.UnitY, 0.16f, 0.03f, "#D8483C");
        f.Body(0.05f).Ball(new(0.1f, 0.07f, 0.08f), new Vector3(0.13f, 0.075f, 0.09f), leather, Finish.Leather);
        f.Stick(new(0.19f, 0.08f, 0.06f), new(0.19f, 0.22f, 0.06f), 0.065f, 0.075f, leather, Finish.Leather);
        f.Body().Box(new(0.4f, 0.17f, 0), new(0.075f, 0.17f, 0.12f), 0.02f, "#D86C8C", Finish.Leather);
        f.Body().Box(new(0.4f, 0.24f, 0.12f), new(0.05f, 0.04f, 0.01f), 0.005f, "#FBF6EA");
        return f.Back();
    }

    /// <summary>Its owner lies below it, asleep.</summary>
    public static Figure BeardPen()
    {
        var f = new Figure();
        f.At(new(0.06f, 0.5f, 0.1f), 0, 0, -24);
        f.Stick(new(0, 0, 0), new(0, 1, 0), 0.035f, 0.03f, "#5C4A68");
        f.Body().Ball(new(0.05f, 0.74f, 0), new Vector3(0.15f, 0.4f, 0.04f), "#7CA8E4", Finish.Silk);
        return f.Back();
    }

    /// <summary>
    /// A loaf on a board. The frame lifts both by 1.12, and the measures inside count from the
    /// underside of the board.
    /// </summary>
    public static Figure Loaf()
    {
        var f = new Figure();
        f.At(new(0, 1.12f, 0));
        f.Box(new(0, 0.03f, 0), new(0.6f, 0.03f, 0.3f), 0.02f, "#8A5230");
        f.Body().Ball(new(0, 0.2f, 0), new Vector3(0.5f, 0.2f, 0.24f), "#D8944C");
        // Taking off x * x lowers the outer cuts by about 0.06, so they follow the curve of the
        // crust instead of floating above its ends.
        foreach (var x in (float[])[-0.24f, 0, 0.24f]) f.Body().Stick(new(x - 0.05f, 0.38f - x * x, 0.08f), new(x + 0.05f, 0.3f - x * x, 0.2f), 0.035f, 0.035f, "#FFE4AC");
        return f.Back();
    }

    /// <summary>On a saucer, at the right end of a desk.</summary>
    public static Figure DeskMoss()
    {
        var f = new Figure();
        f.At(new(0.16f, 0.9f, 0));
        f.Drum(Vector3.Zero, new(0, 0.05f, 0), 0.3f, 0.4f, 0.02f, "#FBF6EA", Finish.Silk);
        // Called once before the loop, so that the three cushions go into one body. Inside the
        // loop it would start a new one for each.
        f.Body(0.08f);
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.18f, 0.12f, 0.18f), (0.02f, 0.18f, 0.24f), (0.2f, 0.12f, 0.17f)]) f.Ball(new(x, y, 0), new Vector3(size, size * 0.8f, 0.2f), "#5CA03C", Finish.Wool).Rough(0.05f, 9);
        // The stalks start at 0.3, inside the moss, and lean outwards because the upper x is 1.5
        // times the lower.
        foreach (var x in (float[])[-0.1f, 0.12f]) f.Body().Stick(new(x, 0.3f, 0.06f), new(x * 1.5f, 0.56f, 0.06f), 0.03f, 0.045f, "#A8D060");
        return f.Back();
    }

    /// <summary>"One thank-you each, please."</summary>
    public static Figure ThanksSign()
    {
        var f = new Figure();
        f.At(new(0.1f, 0.9f, 0), -8);
        f.Box(new(0, 0.32f, 0), new(0.46f, 0.3f, 0.04f), 0.03f, "#A8683C");
        f.Body().Box(new(0, 0.32f, 0.05f), new(0.4f, 0.24f, 0.01f), 0.005f, "#FBF6EA");
        // Adding half the width to -0.3 lets both lines begin at the same left edge. The second
        // ends at 0.1 and leaves room for the red spot, which starts at 0.16.
        foreach (var (y, half) in ((float, float)[])[(0.42f, 0.3f), (0.28f, 0.2f)]) f.Body().Box(new(-0.3f + half, y, 0.07f), new(half, 0.03f, 0.01f), 0.005f, "#5C4A68");
        f.Body().Ball(new(0.24f, 0.25f, 0.07f), new Vector3(0.08f, 0.08f, 0.02f), "#E0506C");
        return f.Back();
    }

    /// <summary>In the middle row of a bookshelf.</summary>
    public static void BookGap(SKCanvas canvas, SKRect place)
    {
        using var dark = new SKPaint { Color = new SKColor(0x3A, 0x20, 0x24) };
        // Measured in points to fit the picture of one shelf, and drawn over it; the shelf has to
        // be on the canvas first.
        canvas.DrawRect(SKRect.Create(place.MidX, place.Top + 35, 15, 38), dark);
    }

    /// <summary>Of a thousand years. Somebody got up from it and took his coat.</summary>
    public static void ChairDust(SKCanvas canvas, SKRect place)
    {
        var f = new Figure();
        f.Body(0.1f).Ball(new(0.06f, 0, 0), new Vector3(0.7f, 0.2f, 0.42f), "#D0C6B8", Finish.Wool).Rough(0.03f, 9);
        f.Ball(new(0.06f, 0.2f, 0), new Vector3(0.44f, 0.16f, 0.24f), "#8C8078", Finish.Wool).Stain();
        // The foot line is 80 points up, higher than for what lies on the ground, since the dust
        // belongs on a seat.
        SmallFinds.Lay(canvas, f, place, 60, 44, 80);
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
            // The signs are opposite, so the cups tip towards the middle. Upright, their rims are
            // 0.34 - 2 * 0.14 = 0.06 apart; a tilt of 18 moves each by about 0.07, which closes
            // the gap.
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
        // Zero is at the height of the hand. The can hangs from there down to -0.4, and the drops
        // fall to the left of it, from below the spout.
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

    /// <summary>It ties two people together.</summary>
    public static Figure Sash()
    {
        var f = new Figure();
        // Both ends are 0.72 from the middle and the cloth sags to 0.46 between them, so the two
        // people have to stand about that far to either side.
        f.Body().Lock(new(-0.72f, 0.92f, 0), new(0, 0.46f, 0.1f), new(0.72f, 0.86f, 0), 0.09f, 0.09f, "#F8EEF0", new(0, 0, 9), 0.5f, Finish.Cloth);
        f.Body().Ball(new(-0.7f, 0.92f, 0.06f), 0.13f, "#F8EEF0");
        foreach (var x in (float[])[-0.82f, -0.58f]) f.Body().Stick(new(-0.7f, 0.88f, 0.08f), new(x, 0.62f, 0.08f), 0.05f, 0.07f, "#F8EEF0");
        return f;
    }

    /// <summary>For somebody who sits beside it.</summary>
    public static Figure SupperBowl(bool lid)
    {
        const string clay = "#6E9CC8";
        var f = new Figure();
        f.Body().Drum(new(0, 0.06f, 0), new(0, 0.34f, 0), 0.2f, 0.36f, 0.04f, clay, Finish.Silk);
        f.Body().Ball(new(0, 0.36f, 0), new Vector3(0.3f, 0.03f, 0.3f), "#F0B050");
        // The lid is 0.4 wide to each side and the mouth of the bowl 0.36, so it hides the supper
        // completely when it is on.
        if (!lid) return f;
        f.Body().Ball(new(0, 0.38f, 0), new Vector3(0.4f, 0.16f, 0.4f), "#F4E4C8", Finish.Silk);
        f.Body().Ball(new(0, 0.58f, 0), 0.08f, clay, Finish.Silk);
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
        // The peg reaches from 0.1 to 0.38 and the paper ends at 0.2, so it grips the upper edge.
        // It is inside the tilted frame and hangs askew together with the letter.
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
            // On an odd step the body rises by 0.07 while the upper wings drop by 0.05 against it.
            // They nearly keep their height, and this looks like a wingbeat.
            f.Body().Ball(new(side * 0.25f, 0.09f - step % 2 * 0.05f, 0), new Vector3(0.22f, 0.2f, 0.05f), wing, Finish.Glow);
            f.Body().Ball(new(side * 0.18f, -0.17f, 0), new Vector3(0.14f, 0.15f, 0.05f), "#FFC860", Finish.Glow);
            f.Body().Ball(new(side * 0.06f, 0.22f, 0.15f), 0.035f, dark);
        }
        f.Body().Ball(new(0, -0.06f, 0.06f), new Vector3(0.09f, 0.22f, 0.09f), "#F4E4C8", Finish.Wool);
        f.Body().Ball(new(0, 0.2f, 0.06f), 0.13f, "#F4E4C8", Finish.Wool);
        f.Body().Stick(new(-0.08f, -0.02f, 0.16f), new(-0.32f, -0.24f, 0.16f), 0.025f, 0.025f, "#C8CCDC", Finish.Metal);
        f.Body().Ball(new(-0.36f, -0.28f, 0.16f), new Vector3(0.08f, 0.08f, 0.03f), "#C8CCDC", Finish.Metal);
        // This frame lies inside that of the moth, so the hat bobs along with it. At rest it sits
        // at 0.32, just under the top of the head at 0.33; for a greeting it is lifted to the
        // right and tipped.
        f.At(greets ? new(0.26f, 0.62f, 0.06f) : new(0, 0.32f, 0.06f), 0, 0, greets ? -28 : 0);
        f.Body().Drum(Vector3.Zero, new(0, 0.04f, 0), 0.2f, 0.2f, 0.01f, dark);
        f.Body().Drum(new(0, 0.03f, 0), new(0, 0.28f, 0), 0.12f, 0.135f, 0.01f, dark);
        f.Body().Ring(new(0, 0.08f, 0), Vector3.UnitY, 0.12f, 0.025f, "#E0503C");
        // The first Back closes the frame of the hat, the second that of the moth.
        return f.Back().Back();
    }

    /// <summary>It has held up the great clock for eleven years, and hangs on the wall beside it.</summary>
    public static Figure FramedNeedle()
    {
        var f = new Figure();
        f.Box(new(0, 1, 0), new(0.4f, 0.62f, 0.05f), 0.03f, "#E0AC52", Finish.Metal);
        // Frame, ground and needle each lie a little nearer to the viewer than the one before.
        // Without these steps in z the larger piece behind would swallow the smaller; the framed
        // plate and the photograph are layered in the same way.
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
            // A single boot stands in the middle, two at -0.18 and 0.18, turned and tilted
            // differently. The spacing suits no more than two: a third would be at 0.54, outside
            // the water, which ends at 0.4. With 0 the hole stays empty.
            f.At(new(boots == 1 ? 0 : i * 0.36f - 0.18f, 0, i * 0.1f), 0, 20 - i * 50, 8 - i * 14);
            f.Body(0.04f).Drum(new(0, 0, 0), new(0, 0.34f, 0), 0.13f, 0.1f, 0.03f, leather);
            f.Ball(new(-0.09f, 0.42f, 0), new Vector3(0.21f, 0.1f, 0.11f), leather);
            // The sole is above the foot, and the shaft goes down into the water: the boots come
            // up upside down.
            f.Body().Ball(new(-0.09f, 0.5f, 0), new Vector3(0.21f, 0.04f, 0.11f), sole);
            f.Back();
        }
        f.Back();
        SmallFinds.Lay(canvas, f, place, 60, 46, 32);
    }

    /// <summary>What skates have drawn on the ice: a loop, and where it was to go on.</summary>
    public static void HalfAnEight(SKCanvas canvas, SKRect place)
    {
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        using var path = new SKPath();
        float x = place.MidX, foot = place.Bottom;
        path.MoveTo(x - 26, foot - 12);
        // The first and the last curve mirror each other around the middle of the place. They
        // cross about 26 points above its bottom and then end 52 apart, which leaves the second
        // loop open.
        path.CubicTo(x + 10, foot - 32, x + 62, foot - 50, x + 40, foot - 72);
        path.CubicTo(x + 24, foot - 88, x - 24, foot - 88, x - 40, foot - 72);
        path.CubicTo(x - 62, foot - 50, x - 10, foot - 32, x + 26, foot - 12);
        foreach (var (y, wide, color) in ((float, float, SKColor)[])[(2, 5, new(0x5C, 0x94, 0xB4, 190)), (0, 3.5f, new(0xFF, 0xFF, 0xFF, 245))])
        {
            (line.StrokeWidth, line.Color) = (wide, color);
            // Saved and restored in each round, so that the shift of 2 for the bluish groove
            // doesn't carry over to the white line, which is drawn on top of it.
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
            // One body for each side: the curl in front and the two posts follow without a Body
            // call and join the runner. The posts end at 0.34, exactly where the slats of the seat
            // begin.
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
            // The folds lie at 0.035, just above the paper's face at 0.03, and meet at the point
            // where the seal is set.
            foreach (var side in (int[])[-1, 1]) f.Stick(new(side * 0.27f, 0.035f, -0.17f), new(0, 0.035f, 0.03f), 0.014f, 0.014f, "#A08868");
            f.Body().Ball(new(0, 0.04f, 0.03f), new Vector3(0.06f, 0.025f, 0.06f), "#D8483E");
            f.Back();
        }
        SmallFinds.Lay(canvas, f, place, 58, 52, 42);
    }

    /// <summary>It has fallen down from laughter.</summary>
    public static Figure Ladle()
    {
        const string steel = "#D4DAE8";
        var f = new Figure();
        f.At(new(0, 0.12f, -0.5f), turnY: 24);
        f.Stick(new(-0.66f, 0.02f, 0), new(0.26f, 0, 0), 0.075f, 0.055f, "#A8683C");
        f.Body().Ball(new(0.44f, 0.04f, 0), new Vector3(0.27f, 0.16f, 0.24f), steel, Finish.Metal);
        // Cut takes this ball out of the bowl before it, so no Body call may come between them. It
        // is smaller and sits 0.12 higher, which hollows the bowl from above and leaves its bottom
        // closed.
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

    /// <summary>For Lulumi, on a signpost.</summary>
    public static Figure Note(float x = 0)
    {
        var f = new Figure();
        f.At(new(x, 0.92f, 0.2f), turnZ: 6);
        f.Box(Vector3.Zero, new(0.2f, 0.2f, 0.015f), 0.01f, "#FFFAEC");
        for (var line = 0; line < 3; line++) f.Body().Box(new(0, 0.05f - line * 0.08f, 0.02f), new(0.13f, 0.014f, 0.006f), 0.004f, "#8A7CA8");
        f.Body().Ball(new(0, 0.16f, 0.03f), 0.035f, "#D8504A");
        return f.Back();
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
            // Both stand on the line at 0.72, and size shrinks heights and widths alike: the
            // girl's hair is centred at 1.08, the doll's at about 0.96. The face is smaller than
            // the hair, slightly lower and nearer to the viewer, so the hair frames it.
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
        // Steps by two, so there is one stripe on each side and none in the middle.
        for (var i = -1; i <= 1; i += 2) f.Body().Stick(new(i * 0.64f, 0.08f, -0.6f), new(i * 0.64f, 0.08f, 0.6f), 0.04f, 0.04f, "#DAD6E8", Finish.Wool);
        return f.Back();
    }

    /// <summary>It hangs on two pegs, and waits for its chapter.</summary>
    public static Figure HungSword()
    {
        const string steel = "#C4D0E8", gold = "#F2C45A", peg = "#8C5C3C";
        var f = new Figure();
        // The pegs are set before the frame is opened. Moving the sword leaves them where they
        // are, so both have to be changed together.
        foreach (var x in (float[])[-0.5f, 0.4f]) f.Body().Stick(new(x, 0.52f, 0), new(x, 0.58f, 0.2f), 0.06f, 0.07f, peg);
        f.At(new(0, 0.7f, 0.12f));
        f.Body().Box(new(-0.3f, 0, 0), new(0.6f, 0.1f, 0.04f), 0.02f, steel, Finish.Metal);
        // The point starts at -0.88, inside the blade, which ends at -0.9, and narrows from 0.08
        // to 0.02 towards the left.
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
        // The last line of writing is shorter and moved 0.05 to the left, so it begins at -0.13,
        // almost level with the others at -0.14, and breaks off early like the end of a paragraph.
        for (var i = 0; i < 4; i++) f.Body().Box(new(i == 3 ? -0.05f : 0, 0.025f, -0.17f + i * 0.1f), new(i == 3 ? 0.08f : 0.14f, 0.01f, 0.018f), 0, "#7A6C84");
        SmallFinds.Lay(canvas, f.Back(), place, 60, 52, 62);
    }

    /// <summary>It swims to the left, and holds its head high.</summary>
    public static Figure Swan()
    {
        const string white = "#FFFFFF", shade = "#E4EAF6";
        var f = new Figure();
        f.Body(0.1f).Ball(new(0.1f, 0.3f, 0), new Vector3(0.56f, 0.3f, 0.34f), white);
        f.Lock(new(0.5f, 0.36f, 0), new(0.72f, 0.46f, 0), new(0.86f, 0.66f, 0), 0.17f, 0.05f, white, new(0, 0, 9), 0.7f, Finish.Cloth);
        // The neck leaves the breast, swings out to the left and comes back to end just beside the
        // head. Tail, neck and head have no Body call of their own and belong to the white body;
        // moving the head means moving this end too.
        f.Lock(new(-0.3f, 0.36f, 0), new(-0.8f, 0.78f, 0), new(-0.42f, 1.2f, 0), 0.15f, 0.1f, white, new(0, 0, 9), 1, Finish.Cloth);
        f.Ball(new(-0.48f, 1.24f, 0), new Vector3(0.17f, 0.14f, 0.14f), white);
        f.Body().Ball(new(0.2f, 0.44f, 0.2f), new Vector3(0.42f, 0.2f, 0.16f), shade);
        f.Body().Stick(new(-0.62f, 1.22f, 0), new(-0.84f, 1.14f, 0), 0.08f, 0.045f, "#F08A3C");
        f.Body().Ball(new(-0.63f, 1.28f, 0.02f), 0.05f, "#3A3244");
        // One eye is enough, on the side turned to the viewer, because the swan is shown from the
        // side.
        f.Body().Ball(new(-0.53f, 1.27f, 0.13f), 0.035f, "#2A2438");
        return f;
    }
}
