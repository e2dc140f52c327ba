/*
 * Makes flat pictures of small things on the ground from traits with defaults. Each recipe returns
 * a Flat whose drawing runs only when it is handed a brush, in cells around the middle with y
 * growing downwards. Near scatters the parts and Leaf draws a single leaf. Every choice takes the
 * next number from the brush's one row of chance, so one more or one fewer call changes all that
 * is drawn after it in the same picture.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>What falls, grows and gathers on the ground: leaves below their tree, flowers in clumps, puddles, shells.</summary>
static class Drifts
{
    /// <summary>
    /// Takes the trait if it is there, else the default; Parse throws on a text that is no colour.
    /// </summary>
    static SKColor Color(Traits t, string name, string otherwise) => SKColor.Parse(t.Text(name, otherwise));

    /// <summary>A place that lies the nearer to the middle the more there are.</summary>
    static (float X, float Y) Near(FlatBrush b, float wide, float high)
    {
        // The mean of two chances gathers around 0.5, and squaring draws it inwards: 0.5 gives
        // 0.325 plus at most 0.1. At the far end it comes close to 1.4, so wide and high are a
        // scale and not a limit.
        float turn = b.Chance() * MathF.Tau, far = (b.Chance() + b.Chance()) / 2;
        far = far * far * 1.3f + 0.1f * b.Chance();
        return (MathF.Cos(turn) * far * wide, MathF.Sin(turn) * far * high);
    }

    /// <summary>Leaves that have come down from the tree above them.</summary>
    public static Flat Leaves(Traits t) => new(4, 2.4f, b =>
    {
        SKColor one = Color(t, "leaf", "#E8915A"), other = Color(t, "leaf2", "#F2B05E");
        var size = t.Size("size", 0.11f);
        b.Spot(0, 0, 1.5f, 0.8f, FlatBrush.Toned(one, 0.7f).WithAlpha(40), 0.1f);
        for (var i = t.Number("count", 52); i > 0; i--)
        {
            var (x, y) = Near(b, 1.85f, 1.05f);
            Leaf(b, x, y, size * b.Between(0.75f, 1.25f), FlatBrush.Toned(b.Chance() < 0.5f ? one : other, b.Between(0.86f, 1.08f)));
        }
    }) { Loose = true };

    internal static void Leaf(FlatBrush b, float x, float y, float size, SKColor color)
    {
        b.Canvas.Save();
        b.Canvas.Translate(x, y);
        b.Canvas.Scale(1, 0.8f);
        // Canvas steps act on the shape in reverse order: the leaf is turned first and squashed
        // afterwards, so it looks flat on the ground whichever way it points.
        b.Canvas.RotateDegrees(b.Chance() * 360);
        using var leaf = new SKPath();
        leaf.MoveTo(-size, 0);
        leaf.QuadTo(-size * 0.1f, -size * 0.95f, size, 0);
        leaf.QuadTo(-size * 0.1f, size * 0.95f, -size, 0);
        leaf.Close();
        b.Canvas.Translate(0.012f, 0.03f);
        b.Fill(leaf, new SKColor(0x20, 0x18, 0x30, 0x48));
        // Goes back by the shadow's offset, so that the leaf itself lies at its own place.
        b.Canvas.Translate(-0.012f, -0.03f);
        b.Fill(leaf, color);
        b.Canvas.Restore();
    }

    /// <summary>Flowers that stand together in a darker green: many in the middle, a few around.</summary>
    public static Flat Bloom(Traits t) => new(t.Size("wide", 3), t.Size("wide", 3) * 0.62f, b =>
    {
        SKColor petal = Color(t, "petal", "#FFFDF2"), eye = Color(t, "eye", "#F4C84A"), green = Color(t, "green", "#3E8A3E");
        float size = t.Size("size", 0.085f), half = t.Size("wide", 3) * 0.44f, deep = half * 0.5f, tilt = b.Between(-0.25f, 0.25f);
        (float X, float Y) place(float much)
        {
            // The tilt slants the whole clump: at 0.2 a flower one cell to the right lies 0.1
            // lower, one to the left 0.1 higher.
            var (x, y) = Near(b, half * much, deep * much);
            return (x, y + tilt * x * 0.5f);
        }
        for (var i = 0; i < 5; i++)
        {
            var (x, y) = place(0.6f);
            b.Spot(x, y + 0.06f, half * b.Between(0.35f, 0.5f), deep * b.Between(0.4f, 0.55f), green.WithAlpha(64), 0.3f);
        }
        // Grows with the square of the width, as the area does, so wide clumps are as dense as
        // narrow ones. At the default width of 3, half is 1.32 and count about 19.2, which gives
        // 25 blades and 19 flowers.
        var count = half * half * 11;
        for (var i = 0; i < count * 1.3f; i++)
        {
            var (x, y) = place(0.96f);
            using var blade = new SKPath();
            blade.MoveTo(x, y);
            blade.LineTo(x + b.Between(-0.06f, 0.06f), y - b.Between(0.1f, 0.17f));
            b.Line(blade, FlatBrush.Toned(green, b.Between(0.8f, 1.25f)).WithAlpha(200), 0.032f);
        }
        // Sorted from top to bottom, so that a flower further down covers those behind it. The
        // sort needs all places first, so these are drawn from chance before any flower's size.
        foreach (var (x, y) in Enumerable.Range(0, (int)count).Select(_ => place(1)).OrderBy(p => p.Y).ToList())
        {
            var r = size * b.Between(0.65f, 1.25f);
            using var flower = new SKPath();
            flower.AddOval(new SKRect(x - r, y - r * 0.8f + 0.04f, x + r, y + r * 0.8f + 0.04f));
            b.Fill(flower, new SKColor(0x18, 0x30, 0x28, 0x58));
            flower.Reset();
            for (var k = 0; k < 5; k++)
            {
                var (u, v) = FlatBrush.Round(k / 5f, r * 0.6f);
                flower.AddCircle(x + u, y + v * 0.85f, r * 0.48f);
            }
            b.Fill(flower, FlatBrush.Toned(petal, b.Between(0.9f, 1)));
            flower.Reset();
            flower.AddCircle(x, y, r * 0.34f);
            b.Fill(flower, eye);
        }
    }) { Loose = true };

    /// <summary>Rain that has stayed, and the sky and the trees behind it, upside down. Two in one view are enough: more look copied.</summary>
    public static Flat Puddle(Traits t) => new(4, 2, b =>
    {
        SKColor sky = Color(t, "sky", "#8FC4EC"), wet = Color(t, "wet", "#7A5A3C"), tree = Color(t, "tree", "#2E5A50");
        // Water runs together from two or three hollows.
        using var water = new SKPath();
        water.AddOval(new SKRect(-0.85f, -0.42f, 0.75f, 0.4f));
        float x = 0, y = 0;
        // A second hollow, if there is one, goes to the left and the last one to the right, so two
        // never pile up on the same side.
        for (var i = b.Chance() < 0.4f ? 1 : 2; i > 0; i--)
        {
            x = (i == 1 ? 1 : -1) * b.Between(0.55f, 1);
            y = b.Between(-0.3f, 0.34f);
            float wide = b.Between(0.32f, 0.62f), high = wide * b.Between(0.42f, 0.58f);
            using var more = new SKPath();
            more.AddOval(new SKRect(x - wide, y - high, x + wide, y + high));
            using var neck = FlatBrush.Shape((0, -0.3f), (x, y - high * 0.8f), (x, y + high * 0.8f), (0, 0.3f));
            more.AddPath(neck);
            // Op gives a new path, which is copied back into water so that the next hollow joins
            // what is there already.
            using var both = water.Op(more, SKPathOp.Union);
            water.Reset();
            water.AddPath(both);
        }
        // Mud has no corners.
        using var shore = new SKPath();
        using (var measure = new SKPathMeasure(water, true))
        {
            const int points = 22;
            // Each point on the outline only bends the curve, which runs through the middles
            // between points; that rounds the corners. The first step just sets the start, and
            // step 22 bends around point 0 again and ends at that start, so the ring closes
            // without a kink.
            for (var i = 0; i <= points; i++)
            {
                measure.GetPosition(i % points * measure.Length / points, out var from);
                measure.GetPosition((i + 0.5f) % points * measure.Length / points, out var to);
                if (i == 0) shore.MoveTo(to);
                else shore.QuadTo(from, to);
            }
            shore.Close();
        }
        // The wide, faint band goes first and the narrow, stronger one over it. Both are also
        // filled, and the water drawn next covers their inside.
        foreach (var (far, soft, alpha) in ((float, float, byte)[])[(0.34f, 0.11f, 70), (0.14f, 0.05f, 120)])
        {
            using var mud = new SKPaint { Color = wet.WithAlpha(alpha), IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = far, StrokeJoin = SKStrokeJoin.Round, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft) };
            b.Canvas.DrawPath(shore, mud);
        }
        var lies = shore.TightBounds;
        b.Canvas.Save();
        // Until Restore, sky, gleams, wood and rim are all kept within the shore.
        b.Canvas.ClipPath(shore, antialias: true);
        using (var depth = SKShader.CreateLinearGradient(new(0, lies.Top), new(0, lies.Bottom), [FlatBrush.Toned(sky, 0.74f), sky, FlatBrush.Toned(sky, 1.22f)], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = depth }) b.Canvas.DrawRect(lies, paint);
        for (var i = 0; i < 3; i++) b.Spot(b.Between(lies.Left, lies.Right), b.Between(lies.MidY, lies.Bottom), 0.5f, 0.09f, SKColors.White.WithAlpha(130), 0.2f);
        // The wood on the far side hangs from its rim, with a gap in which one sees far.
        using var wood = new SKPath();
        float gap = b.Between(lies.Left + 0.3f, lies.Right - 0.3f), rim = lies.Top + lies.Height * 0.06f;
        // The crowns overlap at uneven steps of 0.13 to 0.24 and start and end a little outside
        // the water, so the row has no visible end.
        for (var at = lies.Left - 0.1f; at < lies.Right + 0.2f; at += b.Between(0.13f, 0.24f))
        {
            if (MathF.Abs(at - gap) < 0.24f) continue;
            float r = b.Between(0.12f, 0.2f), deep = lies.Height * b.Between(0.02f, 0.2f);
            wood.AddOval(new SKRect(at - r, rim - r, at + r, rim + r * 0.8f + deep));
        }
        using (var dim = new SKPaint { Color = tree.WithAlpha(165), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.025f) })
        {
            // All crowns are drawn as one shape in one go; drawn singly, their half-clear colour
            // would grow darker wherever two overlap.
            using var one = wood.Simplify();
            b.Canvas.DrawPath(one, dim);
        }
        // Moves the rim line down under the clip. It shows along the upper shore, while at the
        // lowest edge it falls outside, since 0.05 is more than half its width of 0.07. Restore
        // undoes this move as well.
        b.Canvas.Translate(0, 0.05f);
        b.Line(shore, FlatBrush.Toned(wet, 0.6f).WithAlpha(110), 0.07f);
        b.Canvas.Restore();
    }) { Apart = 14 };

    /// <summary>Shells and a starfish where the tide left them.</summary>
    public static Flat Shells(Traits t) => new(2, 1.4f, b =>
    {
        SKColor[] colors = [Color(t, "one", "#FFF2E6"), Color(t, "two", "#F6B6A6"), Color(t, "three", "#E8D0A8")];
        for (var i = 0; i < 6; i++)
        {
            var (x, y) = Near(b, 0.85f, 0.55f);
            var r = b.Between(0.07f, 0.12f);
            b.Canvas.Save();
            b.Canvas.Translate(x, y);
            b.Canvas.RotateDegrees(b.Between(-70, 70));
            b.Spot(0.02f, 0.05f, r * 1.4f, r, new SKColor(0x50, 0x38, 0x40, 0x70), 0.5f);
            using var fan = new SKPath();
            fan.MoveTo(0, r * 0.8f);
            fan.CubicTo(-r * 1.6f, -r * 0.2f, -r * 0.8f, -r, 0, -r);
            fan.CubicTo(r * 0.8f, -r, r * 1.6f, -r * 0.2f, 0, r * 0.8f);
            fan.Close();
            var color = colors[i % 3];
            b.Fill(fan, color);
            for (var k = -1; k <= 1; k++)
            {
                using var rib = new SKPath();
                rib.MoveTo(0, r * 0.7f);
                rib.LineTo(k * r * 0.6f, -r * 0.7f);
                b.Line(rib, FlatBrush.Toned(color, 0.78f), 0.014f);
            }
            b.Canvas.Restore();
        }
        // The starfish comes last, so whether it is there changes nothing about the shells.
        if (b.Chance() < 0.6f)
        {
            using var star = new SKPath();
            var (x, y) = Near(b, 0.5f, 0.3f);
            var turn = b.Chance();
            // Ten corners at tenths of a turn, by turns 0.2 and 0.075 from the middle, make five
            // arms.
            for (var i = 0; i < 10; i++)
            {
                var (u, v) = FlatBrush.Round(turn + i / 10f, i % 2 == 0 ? 0.2f : 0.075f);
                if (i == 0) star.MoveTo(x + u, y + v * 0.8f);
                else star.LineTo(x + u, y + v * 0.8f);
            }
            star.Close();
            b.Spot(x + 0.02f, y + 0.05f, 0.2f, 0.14f, new SKColor(0x50, 0x38, 0x40, 0x60), 0.4f);
            // The line has the colour of the filling and round joins, so it thickens the arms by
            // 0.025 and blunts their tips.
            b.Line(star, Color(t, "star", "#E8785C"), 0.05f);
            b.Fill(star, Color(t, "star", "#E8785C"));
        }
    });

    /// <summary>A shoal below the surface.</summary>
    public static Flat Shoal(Traits t) => new(4, 2.4f, b =>
    {
        var dark = Color(t, "color", "#1E4A7A").WithAlpha(84);
        // One direction for the whole shoal, from which each fish strays by 9 degrees at most.
        var turn = b.Between(-25, 25);
        for (var i = t.Number("count", 13); i > 0; i--)
        {
            var (x, y) = Near(b, 1.6f, 0.8f);
            var r = b.Between(0.13f, 0.2f);
            b.Canvas.Save();
            b.Canvas.Translate(x, y);
            b.Canvas.RotateDegrees(turn + b.Between(-9, 9));
            using var fish = new SKPath();
            // The nose is at r and the body narrows to a point at -0.8 r, where the tail begins;
            // its tips reach -1.3 r, with a notch between them at -1.15 r.
            fish.MoveTo(r, 0);
            fish.QuadTo(0, -r * 0.62f, -r * 0.8f, 0);
            fish.LineTo(-r * 1.3f, -r * 0.36f);
            fish.LineTo(-r * 1.15f, 0);
            fish.LineTo(-r * 1.3f, r * 0.36f);
            fish.LineTo(-r * 0.8f, 0);
            fish.QuadTo(0, r * 0.62f, r, 0);
            fish.Close();
            b.Fill(fish, dark);
            b.Canvas.Restore();
        }
    });
}
