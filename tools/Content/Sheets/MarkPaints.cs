/*
 * Fills a table of named painters, which draw the small signs laid over the game's pictures:
 * digits, words, arrows, balloons, locks and the like. Register stores a delegate under each name;
 * SheetWorkshop.Make later looks one up by an entry's Picture and runs it on a brush of that
 * entry's size. A painter reads its colours and variants from the entry's words or Index, then
 * draws by itself or through a method below. Entries are painted in parallel, and the class holds
 * no fields, so a new painter must not keep state between calls either.
 */
using SkiaSharp;

namespace Velmoria.Content.Sheets;

/// <summary>Digits, words, cursors, arrows, balloons and map marks.</summary>
static class MarkPaints
{
    /// <summary>
    /// Names are set through the indexer, so a name that is already in the table takes the painter
    /// given last instead of throwing.
    /// </summary>
    public static void Register(Dictionary<string, Action<Brush, Entry>> paints)
    {
        paints["digit"] = (b, e) => Letters.Draw(b.Canvas, e.Index.ToString(System.Globalization.CultureInfo.InvariantCulture), new SKRect(0, 0, b.Width, b.Height), 5.4f,
            Brush.Hex(e.Word(0)), Brush.Hex(e.Word(1)), Brush.Ink);
        // Index counts from zero but the number shown counts from one: Index 0 paints "1".
        paints["number"] = (b, e) =>
        {
            b.Solid(Brush.Oval(b.Width / 2f, b.Height / 2f, b.Width / 2f - 2, b.Height / 2f - 2), Brush.Hex(e.Word(0)), 1.5f);
            Letters.Draw(b.Canvas, (e.Index + 1).ToString(System.Globalization.CultureInfo.InvariantCulture),
                new SKRect(5, 4, b.Width - 5, b.Height - 4), 2.6f, SKColors.White, Brush.Cream, Brush.Ink);
        };
        // Each Index turns the star by 15 degrees from upright, so Index 2 starts at -60. With
        // four rays the picture comes round again after 90 degrees, at Index 6.
        paints["dot"] = (b, e) => b.Solid(Brush.Star(5, 5, 4, 4, 1.8f, -90 + e.Index * 15), Brush.Gold, 0.7f);
        // Underscores stand for blanks, so that one word of the entry can hold a phrase. The
        // fourth word picks the style: at a height of 50, "small" gets a box 33 high and a weight
        // of 5, "thin" the full box and 5, and anything else the full box and 8; "slant" also
        // passes 0.18 as the last argument.
        paints["word"] = (b, e) => Letters.Draw(b.Canvas, e.Word(0).Replace('_', ' '), new SKRect(0, 0, b.Width, b.Height * (e.Word(3) == "small" ? 0.66f : 1)),
            b.Height * (e.Word(3) is "thin" or "small" ? 0.1f : 0.16f), Brush.Hex(e.Word(1)), Brush.Hex(e.Word(2)), Brush.Ink, e.Word(3) == "slant" ? 0.18f : 0);
        paints["arrow"] = (b, e) => Arrow(b, e.Word(0), Brush.Hex(e.Word(1, "#F2C45A")));
        paints["return"] = (b, _) => Return(b);
        paints["drum"] = (b, e) => Drum(b, e.Word(0) == "left");
        paints["drumline"] = (b, _) => b.Fill(Brush.Box(0, 0, b.Width, b.Height), new SKColor(0xFF, 0xD8, 0x60, 90), new SKColor(0xFF, 0xA0, 0x30, 60));
        paints["target"] = (b, _) => Target(b);
        paints["shadow"] = (b, _) => b.Glow(b.Width / 2f, b.Height / 2f, b.Width / 2f, b.Height / 2f, new SKColor(0x18, 0x10, 0x30, 120), 0.7f);
        paints["balloon"] = (b, e) => Balloon(b, e.Index);
        paints["talk"] = (b, e) => Talk(b, e.Word(0));
        paints["knob"] = (b, _) => Knob(b);
        paints["toggle"] = (b, e) => Toggle(b, e.Word(0) == "busy");
        paints["cross"] = (b, _) => Cross(b);
        paints["lock"] = (b, _) => Lock(b);
        paints["heart"] = (b, _) => b.Solid(Heart(b.Width / 2f, b.Height / 2f, b.Height * 0.42f), new SKColor(0xF0, 0x5C, 0x80), 1.6f);
        paints["spot"] = (b, e) => Spot(b, e.Word(0), e.Index);
        paints["burst"] = (b, _) => Burst(b);
        // A ray count that is not a number throws a FormatException, which SheetWorkshop.Make
        // reports as a problem at the entry's line.
        paints["spark"] = (b, e) => Spark(b, Brush.Hex(e.Word(0)), int.Parse(e.Word(1), System.Globalization.CultureInfo.InvariantCulture));
        paints["pointer"] = (b, e) => b.Solid(Brush.Shape(2, 2, b.Width - 2, 2, b.Width / 2f, b.Height - 2), Brush.Hex(e.Word(0)), 1.5f);
        // Shaft and head are centred on x = 6 by fixed numbers, and only the length follows the
        // picture's height. A picture of another width needs new numbers in all three shapes.
        paints["needle"] = (b, _) =>
        {
            b.Fill(Brush.Box(4, 4, 4, b.Height - 8, 2), Brush.Ink);
            b.Fill(Brush.Box(5, 5, 2, b.Height - 10, 1), new SKColor(0xFF, 0x70, 0x60));
            b.Solid(Brush.Shape(1, 1.5f, 11, 1.5f, 6, 11), new SKColor(0xFF, 0x70, 0x60), 1);
        };
    }

    /// <summary>
    /// The path is drawn once, pointing down around the origin, and the canvas is turned for the
    /// other directions. A positive angle turns clockwise, so 90 makes it point left; any word
    /// besides up, down and left points right.
    /// </summary>
    static void Arrow(Brush b, string direction, SKColor color)
    {
        var angle = direction switch { "up" => 180, "down" => 0, "left" => 90, _ => -90 };
        // Sides are measured before the turn, so they swap for a sideways arrow: "left" in a
        // picture 40 wide and 20 high gives across 20 and along 40.
        float across = angle % 180 == 0 ? b.Width : b.Height, along = angle % 180 == 0 ? b.Height : b.Width;
        var rim = Math.Max(1.2f, Math.Min(across, along) * 0.06f);
        b.Canvas.Save();
        b.Canvas.Translate(b.Width / 2f, b.Height / 2f);
        b.Canvas.RotateDegrees(angle);
        // Half the size, less room for the outline: 40 across with a rim of 2.4 leaves x = 16.16.
        // Control points at 1.1 x and 1.05 y lie outside that, but the curves themselves reach
        // just 0.98 x and 0.985 y.
        float x = across / 2 - rim * 1.6f, y = along / 2 - rim * 1.6f;
        using var arrow = new SKPath();
        arrow.MoveTo(-x * 0.86f, -y * 0.8f);
        arrow.QuadTo(0, -y * 0.35f, x * 0.86f, -y * 0.8f);
        arrow.QuadTo(x * 1.1f, -y * 0.75f, x * 0.86f, -y * 0.25f);
        arrow.LineTo(x * 0.12f, y * 0.92f);
        arrow.QuadTo(0, y * 1.05f, -x * 0.12f, y * 0.92f);
        arrow.LineTo(-x * 0.86f, -y * 0.25f);
        arrow.QuadTo(-x * 1.1f, -y * 0.75f, -x * 0.86f, -y * 0.8f);
        arrow.Close();
        b.Solid(arrow, color, rim);
        b.Canvas.Restore();
    }

    static void Return(Brush b)
    {
        float w = b.Width, h = b.Height;
        using var ring = Brush.Oval(w / 2, h / 2, w * 0.45f, h * 0.45f);
        b.Fill(ring, new SKColor(0x3C, 0x46, 0x78, 235), new SKColor(0x1A, 0x1E, 0x3C, 235));
        b.Stroke(ring, Brush.Ink, 5);
        b.Stroke(ring, Brush.Gold, 2.6f);
        using var arrow = new SKPath();
        arrow.MoveTo(w * 0.66f, h * 0.68f);
        arrow.CubicTo(w * 0.84f, h * 0.56f, w * 0.76f, h * 0.38f, w * 0.6f, h * 0.38f);
        arrow.LineTo(w * 0.3f, h * 0.38f);
        // Both ink strokes come before both cream shapes. The shaft ends inside the head, so
        // inking the head after the cream shaft would draw a dark seam where the two meet.
        b.Stroke(arrow, Brush.Ink, w * 0.16f);
        using var head = Brush.Shape(w * 0.42f, h * 0.22f, w * 0.24f, h * 0.38f, w * 0.42f, h * 0.54f);
        b.Stroke(head, Brush.Ink, w * 0.09f);
        b.Fill(head, Brush.Cream);
        b.Stroke(arrow, Brush.Cream, w * 0.085f);
    }

    static void Drum(Brush b, bool left)
    {
        b.Canvas.Save();
        // The tip points right for "left"; any other side is mirrored about the middle, so that x
        // = 2 lands on w - 2.
        if (!left) b.Canvas.Scale(-1, 1, b.Width / 2f, 0);
        float w = b.Width, h = b.Height;
        using var point = new SKPath();
        point.MoveTo(2, h * 0.16f);
        point.LineTo(w - 3, h / 2);
        point.LineTo(2, h * 0.84f);
        point.QuadTo(w * 0.35f, h / 2, 2, h * 0.16f);
        point.Close();
        b.Solid(point, Brush.Gold, 1.8f);
        b.Canvas.Restore();
    }

    static void Target(Brush b)
    {
        float x = b.Width / 2f, y = b.Height / 2f;
        using var ring = Brush.Oval(x, y, x * 0.8f, y * 0.62f);
        b.Stroke(ring, Brush.Ink.WithAlpha(160), 7);
        b.Stroke(ring, new SKColor(0xFF, 0xD2, 0x50), 4);
        using var inner = Brush.Oval(x, y, x * 0.42f, y * 0.32f);
        b.Stroke(inner, new SKColor(0xFF, 0xF6, 0xC8, 230), 2.5f);
        b.Glow(x, y, x * 0.5f, y * 0.4f, new SKColor(0xFF, 0xE0, 0x80, 130));
    }

    /// <summary>
    /// Frames 0 to 2 grow to 1.08, a little too large, and later ones settle at 1. Frame 4 is also
    /// pressed flatter, 0.89 against 0.92, and sits 0.75 lower.
    /// </summary>
    static void Balloon(Brush b, int frame)
    {
        float size = frame switch { 0 => 0.35f, 1 => 0.65f, 2 => 1.08f, _ => 1 };
        float drop = frame == 4 ? 1.5f : 0;
        b.Canvas.Save();
        // The origin is the tip of the tail, so scaling makes the balloon grow out of that point
        // while the tip stays where it is.
        b.Canvas.Translate(b.Width / 2f, b.Height - 3 + drop * 0.5f);
        b.Canvas.Scale(size * 0.92f, size * (frame == 4 ? 0.89f : 0.92f));
        using var bubble = Brush.Box(-27, -56, 54, 42, 17);
        using var tail = new SKPath();
        tail.MoveTo(-8, -18);
        tail.QuadTo(-3, -8, -1, 0);
        tail.QuadTo(6, -8, 8, -18);
        tail.Close();
        // The tail starts at -18, four units above the bubble's lower edge at -14. Joined into one
        // path, the two get a single outline with no line across the neck.
        using var whole = bubble.Op(tail, SKPathOp.Union);
        // The fill comes second and covers the inner half of the stroke, leaving 2.2 units of ink
        // outside, before scaling.
        b.Stroke(whole, Brush.Ink, 4.4f);
        b.Fill(whole, SKColors.White, new SKColor(0xE4, 0xE8, 0xF8));
        b.Canvas.Restore();
    }

    /// <summary>What a balloon holds; the balloon's middle lies at the middle of the upper 42 rows.</summary>
    static void Talk(Brush b, string what)
    {
        // The height is fixed at 24 whatever the picture's size; the dots of the default case use
        // half the picture's height instead.
        float x = b.Width / 2f, y = 24;
        switch (what)
        {
            case "call":
                Letters.Draw(b.Canvas, "!", new SKRect(x - 14, 6, x + 14, 42), 7, new SKColor(0xFF, 0x8A, 0x40), new SKColor(0xE8, 0x40, 0x40), Brush.Ink);
                break;
            case "ask":
                Letters.Draw(b.Canvas, "?", new SKRect(x - 16, 7, x + 16, 41), 6, new SKColor(0x60, 0xB0, 0xF8), new SKColor(0x30, 0x60, 0xD0), Brush.Ink);
                break;
            case "note1" or "note2":
                // The two notes differ in their tilt alone, 8 degrees to either side about the
                // same point, so shown in turn they rock.
                var lean = what == "note1" ? -8 : 8;
                b.Canvas.Save();
                b.Canvas.RotateDegrees(lean, x, y);
                // Heads, stems and beam share one path, so one Fill colours them as a single
                // shape. Stems and beam list their corners in the same turning direction; under
                // the path's winding rule a reversed one could cut holes where parts overlap.
                using (var note = new SKPath())
                {
                    note.AddPath(Brush.Oval(x - 7, y + 9, 6, 4.6f));
                    note.AddPath(Brush.Oval(x + 9, y + 6, 6, 4.6f));
                    note.AddPath(Brush.Shape(x - 4, y - 11, x - 1, y - 12, x - 1, y + 9, x - 4, y + 9));
                    note.AddPath(Brush.Shape(x + 12, y - 15, x + 15, y - 16, x + 15, y + 6, x + 12, y + 6));
                    note.AddPath(Brush.Shape(x - 4, y - 12, x + 15, y - 16, x + 15, y - 10, x - 4, y - 6));
                    b.Fill(note, new SKColor(0x7C, 0x58, 0xD8), new SKColor(0x50, 0x34, 0xA8));
                }
                b.Canvas.Restore();
                break;
            case "heart":
                b.Solid(Heart(x, y, 13), new SKColor(0xF4, 0x5C, 0x84), 1.4f);
                break;
            default:
                // Any other word ends here and gives three dots, at x - 7, x and x + 7.
                for (var i = -1; i <= 1; i++) b.Fill(Brush.Oval(x + i * 7, b.Height / 2f, 2.6f, 2.6f), Brush.Ink);
                break;
        }
    }

    /// <summary>
    /// Two mirrored curves run from the lower tip up to the notch and back. With y = 24 and size 13
    /// the tip lies at 36.35 and the notch at 18.8. The path is new on each call and belongs to the
    /// caller.
    /// </summary>
    static SKPath Heart(float x, float y, float size)
    {
        var path = new SKPath();
        path.MoveTo(x, y + size * 0.95f);
        path.CubicTo(x - size * 1.7f, y - size * 0.1f, x - size * 0.8f, y - size * 1.3f, x, y - size * 0.4f);
        path.CubicTo(x + size * 0.8f, y - size * 1.3f, x + size * 1.7f, y - size * 0.1f, x, y + size * 0.95f);
        path.Close();
        return path;
    }

    static void Knob(Brush b)
    {
        using var body = Brush.Box(6, 6, b.Width - 12, b.Height - 12, 12);
        b.Solid(body, new SKColor(0xE8, 0xEC, 0xFA), 2.6f);
        // Three bars lie 8 apart about the middle; taking off 1.5, half a bar's height, centres
        // each on its row.
        for (var i = -1; i <= 1; i++) b.Fill(Brush.Box(b.Width / 2f - 12, b.Height / 2f + i * 8 - 1.5f, 24, 3, 1.5f), new SKColor(0x78, 0x80, 0xA8));
    }

    static void Toggle(Brush b, bool busy)
    {
        // x serves as the middle in both directions and the height is never read, so the picture
        // has to be square. The ink stroke of 12 reaches 6 beyond r, which leaves 2 units to the
        // edge.
        float x = b.Width / 2f, r = b.Width / 2f - 8;
        using var disc = Brush.Oval(x, x, r, r);
        b.Fill(disc, busy ? new SKColor(0x80, 0x84, 0x98, 230) : new SKColor(0x4A, 0x90, 0xD8, 235), busy ? new SKColor(0x40, 0x44, 0x58, 230) : new SKColor(0x20, 0x48, 0x98, 235));
        b.Stroke(disc, Brush.Ink, 12);
        b.Stroke(disc, busy ? new SKColor(0xB8, 0xBC, 0xCC) : Brush.Gold, 6);
        foreach (var turn in new[] { 0, 90, 180, 270 })
        {
            b.Canvas.Save();
            // The arrowhead is drawn at the top and turned about the middle to point up, right,
            // down and left. Without Save and Restore the turns would add up: 0, 90, 270, 540.
            b.Canvas.RotateDegrees(turn, x, x);
            b.Solid(Brush.Shape(x, 24, x + 14, 44, x - 14, 44), busy ? new SKColor(0xC8, 0xCC, 0xD8) : Brush.Cream, 2);
            b.Canvas.Restore();
        }
        b.Solid(Brush.Oval(x, x, 13, 13), busy ? new SKColor(0xC8, 0xCC, 0xD8) : Brush.Gold, 2);
    }

    static void Cross(Brush b)
    {
        float w = b.Width, h = b.Height;
        using var ring = Brush.Oval(w / 2, h / 2, w * 0.36f, h * 0.36f);
        using var bar = new SKPath();
        bar.MoveTo(w * 0.26f, h * 0.26f);
        bar.LineTo(w * 0.74f, h * 0.74f);
        // Ring and bar are both inked before either is coloured; finishing one first would lay the
        // other's ink across its red. At a width of 100 the weights are 17 and 10, so 3.5 of ink
        // shows on each side.
        foreach (var (color, weight) in new[] { (Brush.Ink, w * 0.17f), (new SKColor(0xE8, 0x44, 0x48), w * 0.1f) })
        {
            b.Stroke(ring, color, weight);
            b.Stroke(bar, color, weight);
        }
    }

    static void Lock(Brush b)
    {
        float w = b.Width, h = b.Height;
        using var bow = new SKPath();
        // The arc starts at the left, 180 degrees, and sweeps 180 over the top, giving the upper
        // half of the oval.
        bow.AddArc(new SKRect(w * 0.25f, 4, w * 0.75f, h * 0.62f), 180, 180);
        b.Stroke(bow, Brush.Ink, 6.5f);
        b.Stroke(bow, new SKColor(0xC8, 0xD0, 0xE4), 3.2f);
        b.Solid(Brush.Box(3, h * 0.42f, w - 6, h * 0.53f, 4), Brush.Gold, 1.5f);
        b.Fill(Brush.Oval(w / 2, h * 0.63f, 2.6f, 2.6f), Brush.Ink);
        b.Fill(Brush.Box(w / 2 - 1.2f, h * 0.63f, 2.4f, 7), Brush.Ink);
    }

    /// <summary>
    /// Index matters to "goal" alone. An unknown word draws nothing and reports nothing, so the
    /// picture stays clear.
    /// </summary>
    static void Spot(Brush b, string what, int index)
    {
        float x = b.Width / 2f, y = b.Height / 2f;
        switch (what)
        {
            case "town":
                b.Solid(Brush.Shape(x, 1.5f, b.Width - 1.5f, y, b.Width - 4, y, b.Width - 4, b.Height - 2, 4, b.Height - 2, 4, y, 1.5f, y), new SKColor(0xF0, 0x78, 0x50), 1.2f);
                break;
            case "cave":
                b.Solid(Brush.Star(x, y, 4, x - 1.5f, x * 0.5f), new SKColor(0x9C, 0x7C, 0xE8), 1.2f);
                break;
            case "goal":
                // The ring grows with the frame: 0.5 of the half size at Index 0, 0.95 at Index 3.
                // Index 4 would pass the edge.
                var size = 0.5f + 0.15f * index;
                using (var ring = Brush.Oval(x, y, x * size, y * size))
                {
                    b.Stroke(ring, SKColors.White, 8); // red on green land is one olive to some
                    b.Stroke(ring, Brush.Ink, 5);
                    b.Stroke(ring, new SKColor(0xFF, 0x60, 0x58), 3.4f);
                }
                b.Solid(Brush.Oval(x, y, 5, 5), new SKColor(0xFF, 0xE0, 0x60), 1.4f);
                break;
        }
    }

    /// <summary>A flash of jagged rays around a white middle.</summary>
    static void Spark(Brush b, SKColor color, int rays)
    {
        float x = b.Width / 2f, y = b.Height / 2f, radius = Math.Min(x, y) - 5;
        b.Canvas.Save();
        b.Canvas.Translate(x, y);
        // Shapes are drawn round and then stretched to the picture: 100 by 60 gives a radius of 25
        // and scales of 1.8 and 1. Both sides must be over 10, because the radius is a divisor
        // here.
        b.Canvas.Scale((x - 5) / radius, (y - 5) / radius);
        b.Glow(0, 0, radius, radius, color.WithAlpha(150), 0.2f);
        using var outer = Brush.Star(0, 0, rays, radius * 0.94f, radius * 0.5f, -80);
        b.Solid(outer, color, 2);
        // Half a step of turn puts the inner points between the outer ones; 12 rays make it 15
        // degrees.
        using var inner = Brush.Star(0, 0, rays, radius * 0.62f, radius * 0.34f, -80 + 180f / rays);
        b.Fill(inner, new SKColor(0xFF, 0xF4, 0xB8), Brush.Mix(color, SKColors.White, 0.6f));
        b.Glow(0, 0, radius * 0.36f, radius * 0.36f, SKColors.White, 0.4f);
        b.Canvas.Restore();
    }

    static void Burst(Brush b)
    {
        // All numbers here are fixed and the brush's size is not read. The glow spans 1 to 233
        // across and 1 to 141 down, so the picture should be about 234 by 142.
        float x = 117, y = 71;
        b.Glow(x, y, 116, 70, new SKColor(0xFF, 0x80, 0x30, 160), 0.3f);
        using var ring = Brush.Oval(x, y, 68, 66);
        b.Stroke(ring, Brush.Ink, 9);
        b.Stroke(ring, Brush.Gold, 5);
        using var rays = Brush.Star(x, y, 16, 62, 44);
        b.Fill(rays, new SKColor(0xFF, 0xE0, 0x80, 90));
    }
}
