/*
 * Supplies the finds of villages and woods, which InVillages lists by name. Some methods return a
 * Figure put together from balls, sticks, drums and boxes; others draw into a rectangle of an
 * SKCanvas, with flat shapes or by rendering a Figure first. Figures are built in nested frames:
 * At opens one, Back closes it, and Body starts a new piece that the shapes after it join. Pillow
 * borrows its shape from HeldThings, and Needle its dial from Maps.Weights.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in villages and woods.</summary>
    static Find[] InVillages =>
    [
        new("bread-scales", _ => BreadScales()), new("wool-tuft", _ => WoolTuft()), new("moss-twig", _ => MossTwig()),
        Painted("ivy-hatch", IvyHatch),
        Painted("ducks", (canvas, step, place) => Float(canvas, Ducks(), 58, 6, step, place)),
        new("cat-bowl", _ => CatBowl(false)), new("full-cat-bowl", _ => CatBowl(true)),
        Painted("paw-prints", PawPrints),
        Painted("footprint", Footprint),
        new("millstone", _ => Millstone(), 56, 8),
        new("tuba", _ => Tuba(), 78), new("left-behind", _ => LeftBehind(), 86),
        new("desk-moss", _ => DeskMoss()), new("thanks-sign", _ => ThanksSign()),
        new("loaf", _ => Loaf()), new("counter-soup", _ => Bowls(0, 1.12f)), new("beard-pen", _ => BeardPen()),
        Painted("moss-pillow", Pillow),
        // On the dial of the Guild's scales: facing down it rests on nothing, facing left it trembles, facing up somebody weighs as much as two apples.
        new("scale-needle", _ => null) { Paint = (canvas, step, place) => Needle(canvas, place, step < 2 ? 0 : step < 4 ? 0.2f : 0.6f), HasSides = true },
    ];

    /// <summary>On a counter, with a pan that is wide enough for a cat.</summary>
    static Figure BreadScales()
    {
        const string red = "#C8473F", brass = "#E0B050";
        var f = new Figure();
        f.At(new(0, 1.12f, 0));
        f.Body(0.03f).Box(new(0, 0.05f, 0), new(0.36f, 0.05f, 0.22f), 0.03f, red);
        f.Body().Stick(new(0, 0.3f, 0), new(0, 0.66f, 0), 0.07f, 0.07f, red);
        f.Body().Ball(new(0, 0.3f, 0.06f), new Vector3(0.29f, 0.27f, 0.16f), red);
        // The pale face shows because it stands out of the red case: the case ends at z 0.06 +
        // 0.16 = 0.22, the face at 0.16 + 0.1 = 0.26, and the pointer lies before both at about
        // 0.27.
        f.Body().Ball(new(0, 0.3f, 0.16f), new Vector3(0.21f, 0.2f, 0.1f), "#FFF6E0");
        f.Body().Stick(new(0, 0.27f, 0.27f), new(0.09f, 0.41f, 0.26f), 0.03f, 0.015f, "#3A2A34");
        f.Body().Drum(new(0, 0.66f, -0.04f), new(0, 0.72f, -0.04f), 0.34f, 0.5f, 0.02f, brass, Finish.Metal);
        return f.Back();
    }

    /// <summary>In a bush, where somebody large and woolly went through.</summary>
    static Figure WoolTuft()
    {
        var f = new Figure();
        f.At(new(0.1f, 0.62f, 0.4f));
        f.Body(0.06f).Ball(Vector3.Zero, new Vector3(0.24f, 0.17f, 0.14f), "#FBF3E6", Finish.Wool).Rough(0.04f, 8);
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.2f, -0.04f, 0.13f), (0.2f, 0.03f, 0.14f), (0.03f, 0.13f, 0.13f)]) f.Ball(new(x, y, 0.02f), size, "#FBF3E6", Finish.Wool).Rough(0.04f, 8);
        return f.Back();
    }

    /// <summary>Green, and upright in moss, beside whoever stands before it.</summary>
    static Figure MossTwig()
    {
        var f = new Figure();
        f.At(new(-0.4f, 0.3f, 0));
        f.Stick(new(0, 0, 0), new(0.06f, 0.62f, 0), 0.04f, 0.025f, "#8C5C3C");
        // side mirrors a leaf and y sets where it leaves the stem. The first runs from (0.04, 0.3)
        // over (0.18, 0.43) to (0.34, 0.4), so it rises and then droops by 0.03.
        foreach (var (y, side) in ((float, int)[])[(0.3f, 1), (0.44f, -1), (0.6f, 1)])
            f.Body().Lock(new(0.04f, y, 0), new(0.04f + side * 0.14f, y + 0.13f, 0.03f), new(0.04f + side * 0.3f, y + 0.1f, 0), 0.08f, 0.02f, "#8CDC5C", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
        return f.Back();
    }

    /// <summary>Three of them, close together.</summary>
    static Figure Ducks()
    {
        var f = new Figure();
        foreach (var (x, z, body, head) in ((float, float, string, string)[])[(-0.42f, 0.1f, "#C8A070", "#8C6444"), (0.36f, -0.1f, "#B8B4BC", "#3E8C5C"), (0.02f, 0.34f, "#C8A070", "#8C6444")])
        {
            f.At(new(x, 0.1f, z));
            f.Body(0.04f).Ball(new(0, 0.12f, 0), new Vector3(0.28f, 0.17f, 0.18f), body);
            f.Ball(new(0.24f, 0.2f, 0), new Vector3(0.1f, 0.07f, 0.08f), body);
            f.Body().Ball(new(-0.2f, 0.42f, 0), 0.14f, head);
            f.Body().Stick(new(-0.31f, 0.4f, 0), new(-0.44f, 0.38f, 0), 0.05f, 0.04f, "#F0A03C");
            f.Body().Ball(new(-0.24f, 0.46f, 0.12f), 0.032f, "#2A2438");
            // Closed inside the loop. Otherwise the second duck would be placed within the frame
            // of the first, at x -0.42 + 0.36 = -0.06 instead of 0.36.
            f.Back();
        }
        return f;
    }

    static Figure CatBowl(bool full)
    {
        var f = new Figure();
        f.Body().Drum(Vector3.Zero, new(0, 0.16f, 0), 0.34f, 0.27f, 0.03f, "#5C8CD0", Finish.Silk);
        // The contents are a flat disc whose top, at 0.165 + 0.02 = 0.185, stands just above the
        // rim at 0.16; further down the bowl would cover it.
        f.Body().Ball(new(0, 0.165f, 0), new Vector3(0.22f, 0.02f, 0.22f), full ? "#C88A5C" : "#3E62A0");
        if (!full) return f;
        f.Body().Ball(new(-0.04f, 0.25f, 0.02f), new Vector3(0.2f, 0.08f, 0.1f), "#F0A05C", Finish.Silk);
        f.Body().Ball(new(0.2f, 0.28f, 0.02f), new Vector3(0.07f, 0.1f, 0.05f), "#E08A48", Finish.Silk);
        return f;
    }

    /// <summary>On a road, in a straight line to the left.</summary>
    static void PawPrints(SKCanvas canvas, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true, Color = new SKColor(0x84, 0x62, 0x4A, 230) };
        for (var i = 0; i < 3; i++)
        {
            // The pads stand at MidX - 34, + 6 and + 46, the middle one 17 lower. Toes reach 18 to
            // the left of a pad's centre and the pad 8 to the right, so the trail spans MidX - 52
            // to MidX + 54 and is about centred.
            var (x, y) = (place.MidX - 34 + i * 40, place.Bottom - 38 + i % 2 * 17);
            canvas.DrawOval(x, y, 8, 8, fill);
            foreach (var (dx, dy) in ((float, float)[])[(-9, -9), (-14, 0), (-9, 9)]) canvas.DrawCircle(x + dx, y + dy, 4, fill);
        }
    }

    /// <summary>A trapdoor as large as a cell. Nobody has opened it for a long time.</summary>
    static void IvyHatch(SKCanvas canvas, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true };
        void box(float x, float y, float w, float h, uint color)
        {
            fill.Color = new SKColor(color);
            canvas.DrawRoundRect(SKRect.Create(x, y, w, h), 4, 4, fill);
        }
        canvas.Save();
        // From here on the hatch is drawn round its own middle. Translate comes before Scale, so
        // the 56 stays unscaled: half the frame is 43 * 1.34 = 57.6, which puts the lower edge
        // about 1.6 below place.Bottom.
        canvas.Translate(place.MidX, place.Bottom - 56);
        canvas.Scale(1.34f);
        box(-43, -43, 86, 86, 0xFF3A2634);
        box(-39, -39, 78, 78, 0xFF6B4632);
        // Planks begin at -37, -18, 1 and 20 and are 17 wide: gaps of 2 show the brown below, and
        // the last one ends at 37.
        for (var i = 0; i < 4; i++) box(-37 + i * 19, -37, 17, 74, i % 2 == 0 ? 0xFFA8744A : 0xFF9A6842);
        box(-37, -26, 74, 8, 0xFF7A5238);
        box(-37, 18, 74, 8, 0xFF7A5238);
        // Ivy from two corners, each leaf dark below and light above.
        for (var i = 0; i < 30; i++)
        {
            // along runs from 0 to 1 for leaves 0 to 14 and again for 15 to 29. off scatters them
            // by up to 11 through a sine of the index, not by chance, so the ivy looks the same
            // each time it is painted.
            var (along, off) = (i % 15 / 14f, MathF.Sin(i * 2.4f) * 11);
            var (x, y) = i < 15 ? (-38 + along * 74, -32 + along * along * 50 + off) : (34 - along * 60 + off * 0.5f, 34 - along * 18 + off * 0.5f);
            var size = 7 + i * 5 % 4;
            // The dark oval has to come first. Being 2 lower and 1.5 larger, it peeps out 3.5
            // below the leaf, while at the top it ends 0.5 inside and stays hidden.
            foreach (var (down, grow, color) in ((float, float, uint)[])[(2, 1.5f, 0xFF2E5A34), (0, 0, i % 3 == 0 ? 0xFF7CC058u : 0xFF529A48u)])
            {
                fill.Color = new SKColor(color);
                canvas.DrawOval(x, y + down, size + grow, size * 0.8f + grow, fill);
            }
        }
        canvas.Restore();
    }

    /// <summary>In the earth, long, narrow and not very deep: somebody has gone to the right.</summary>
    static void Footprint(SKCanvas canvas, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true };
        canvas.Save();
        canvas.Translate(place.MidX, place.Bottom - 26);
        // The light pair comes first and 2.5 lower, so that a bright rim is left below the dark
        // one, like the lit edge of a hollow.
        foreach (var (y, color) in ((float, SKColor)[])[(2.5f, new(0xE6, 0xCC, 0xA0, 190)), (0, new(0x8E, 0x6A, 0x48, 170))])
        {
            fill.Color = color;
            // The sole spans x -9 to 25 and the heel -28 to -10: a gap of 1 keeps them apart, and
            // the longer part in front points to the right.
            canvas.DrawOval(8, y, 17, 7, fill);
            canvas.DrawOval(-19, y, 9, 5.5f, fill);
        }
        canvas.Restore();
    }

    /// <summary>A pair of them, on a tub for the flour, and the shaft that comes down from the sails.</summary>
    static Figure Millstone()
    {
        const string stone = "#B8B0A8", oak = "#9A6A42", iron = "#5C5868";
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.4f, 0), 0.74f, 0.78f, 0.05f, oak);
        f.Body().Ring(new(0, 0.22f, 0), Vector3.UnitY, 0.78f, 0.045f, iron, Finish.Metal);
        // Both stones are 0.22 high, from 0.42 to 0.64 and from 0.68 to 0.9, which leaves a gap of
        // 0.04. The iron hub starts at 0.9 on the upper one, and the shaft at 0.95, inside the
        // hub.
        foreach (var (y, size) in ((float, float)[])[(0.42f, 0.7f), (0.68f, 0.64f)]) f.Body().Drum(new(0, y, 0), new(0, y + 0.22f, 0), size, size, 0.05f, stone).Rough(0.012f, 9);
        f.Body().Drum(new(0, 0.9f, 0), new(0, 1.0f, 0), 0.2f, 0.16f, 0.03f, iron, Finish.Metal);
        f.Body().Stick(new(0, 0.95f, 0), new(0, 2.1f, 0), 0.085f, 0.085f, oak);
        f.Body().Ball(new(0.3f, 0.42f, 0.68f), new Vector3(0.2f, 0.06f, 0.12f), "#FFF8EA");
        return f;
    }

    /// <summary>The whole dial lies over that of the map, whose needle can't move.</summary>
    static void Needle(SKCanvas canvas, SKRect place, float turned)
    {
        var f = new Figure();
        f.At(new(0.056f, -1.16f, 0));
        Maps.Weights.Dial(f, "#C8473F", turned);
        // with copies the view and changes three of its values; the cell is then drawn at its own
        // size from the corner of place. using frees the bitmap only at the end of the method,
        // after it has been drawn.
        using var cell = ClayRenderer.Render(f, FieldCells.View(120, 0) with { FootY = 34, Pitch = 32, Ground = 0 });
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }

    /// <summary>The Moss Pillow in its bed; somebody who takes it holds up the same one.</summary>
    public static void Pillow(SKCanvas canvas, SKRect place)
    {
        var f = new Figure();
        // Two frames, one inside the other: a point of the pillow is turned by -90 in the inner
        // one first, then turned by 90 and shifted in the outer one. Both have to be closed, hence
        // the two calls of Back.
        f.At(new(0.14f, 0.26f, 0), 0, 90).At(Vector3.Zero, -90);
        HeldThings.Pillow(f);
        f.Back().Back();
        Lay(canvas, f, place, 46, 52, 30);
    }

    /// <summary>It stands on its bow, on a counter, with its bell upwards.</summary>
    public static Figure Tuba()
    {
        const string brass = "#F0B840";
        var f = new Figure();
        f.At(new(0, 0.66f, 0), 0, 0, 4);
        // One long pipe, down from the bell, round the bow and up again.
        Vector3[] pipe = [new(-0.17f, 0.72f, 0), new(-0.17f, 0.2f, 0), new(-0.1f, 0.09f, 0), new(0.04f, 0.06f, 0), new(0.17f, 0.1f, 0), new(0.24f, 0.22f, 0),
            new(0.24f, 0.62f, 0), new(0.18f, 0.7f, 0), new(0.08f, 0.7f, 0), new(0.03f, 0.62f, 0), new(0.03f, 0.26f, 0)];
        // Each piece starts with the radius at which the last one ended, so the pipe narrows
        // without steps: ten pieces of 0.006 each take it from 0.095 down to 0.035.
        for (var i = 1; i < pipe.Length; i++) f.Body().Stick(pipe[i - 1], pipe[i], 0.095f - 0.006f * (i - 1), 0.095f - 0.006f * i, brass, Finish.Metal);
        f.Body().Drum(new(-0.17f, 0.66f, 0), new(-0.17f, 0.92f, 0), 0.09f, 0.16f, 0.02f, brass, Finish.Metal);
        f.Body().Drum(new(-0.17f, 0.9f, 0), new(-0.17f, 1.1f, 0), 0.16f, 0.31f, 0.02f, brass, Finish.Metal);
        f.Body().Ball(new(-0.17f, 1.1f, 0), new Vector3(0.24f, 0.02f, 0.24f), "#8A5230");
        for (var i = 0; i < 3; i++) f.Body().Stick(new(0.05f + i * 0.085f, 0.34f, 0.12f), new(0.05f + i * 0.085f, 0.54f, 0.12f), 0.03f, 0.035f, "#FBF6EA", Finish.Metal);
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

    public static Figure Loaf()
    {
        var f = new Figure();
        f.At(new(0, 1.12f, 0));
        f.Box(new(0, 0.03f, 0), new(0.6f, 0.03f, 0.3f), 0.02f, "#8A5230");
        f.Body().Ball(new(0, 0.2f, 0), new Vector3(0.5f, 0.2f, 0.24f), "#D8944C");
        // x * x lowers the outer cuts to follow the round crust: the middle one runs from height
        // 0.38 to 0.3, those at -0.24 and 0.24 lie 0.058 lower.
        foreach (var x in (float[])[-0.24f, 0, 0.24f]) f.Body().Stick(new(x - 0.05f, 0.38f - x * x, 0.08f), new(x + 0.05f, 0.3f - x * x, 0.2f), 0.035f, 0.035f, "#FFE4AC");
        return f.Back();
    }

    /// <summary>On a saucer, at the right end of a desk.</summary>
    public static Figure DeskMoss()
    {
        var f = new Figure();
        f.At(new(0.16f, 0.9f, 0));
        f.Drum(Vector3.Zero, new(0, 0.05f, 0), 0.3f, 0.4f, 0.02f, "#FBF6EA", Finish.Silk);
        f.Body(0.08f);
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.18f, 0.12f, 0.18f), (0.02f, 0.18f, 0.24f), (0.2f, 0.12f, 0.17f)]) f.Ball(new(x, y, 0), new Vector3(size, size * 0.8f, 0.2f), "#5CA03C", Finish.Wool).Rough(0.05f, 9);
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
        // half is half a line's length, and adding it to -0.3 lets both lines begin at the same
        // margin: the first ends at 0.3, the second at 0.1, which leaves room for the red ball
        // from 0.16 on.
        foreach (var (y, half) in ((float, float)[])[(0.42f, 0.3f), (0.28f, 0.2f)]) f.Body().Box(new(-0.3f + half, y, 0.07f), new(half, 0.03f, 0.01f), 0.005f, "#5C4A68");
        f.Body().Ball(new(0.24f, 0.25f, 0.07f), new Vector3(0.08f, 0.08f, 0.02f), "#E0506C");
        return f.Back();
    }
}
