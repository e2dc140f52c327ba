/*
 * Adds painters for window frames, panels, gauges and the bar of turns to the table that
 * SheetWorkshop.Make draws from. Frame pieces take one path: Window, or the table directly, hands
 * Piece a method that draws a whole frame with Rings, and Piece shows the part its entry names.
 * The others paint straight onto the brush, mostly dark shapes first and narrower bright ones
 * above. No state is kept between calls, which the parallel painting relies on.
 */
using SkiaSharp;

namespace Velmoria.Content.Sheets;

/// <summary>Window frames and fills, panels, plates and gauges.</summary>
static class WindowPaints
{
    public static void Register(Dictionary<string, Action<Brush, Entry>> paints)
    {
        paints["frame"] = (b, e) => Piece(b, e, Ornate);
        paints["marked"] = (b, e) => Piece(b, e, Marked);
        paints["window"] = (b, e) => Window(b, e);
        paints["inside"] = (b, e) => b.Fill(Brush.Box(0, 0, b.Width, b.Height), Brush.Hex(e.Word(0)), Brush.Hex(e.Word(1)));
        paints["panel"] = (b, _) => Panel(b);
        paints["line"] = (b, e) => Line(b, Brush.Hex(e.Word(0)));
        paints["plate"] = (b, e) => Plate(b, e.Word(0) == "right");
        paints["gauge"] = (b, _) => Gauge(b);
        paints["level"] = (b, e) => Level(b, Brush.Hex(e.Word(0)), Brush.Hex(e.Word(1)));
        paints["volume"] = (b, _) => Volume(b);
        paints["tab"] = (b, _) => Tab(b);
        paints["portrait"] = (b, _) => PortraitFrame(b);
        paints["timeline"] = (b, e) => Timeline(b, e.Word(0));
        paints["lane"] = (b, e) => Lane(b, Brush.Hex(e.Word(0)));
        paints["lanemark"] = (b, e) => LaneMark(b, Brush.Hex(e.Word(0)), e.Word(1) == "aimed");
        paints["backing"] = (b, _) => Backing(b);
        paints["tile"] = (b, _) => Tile(b);
    }

    /// <summary>
    /// Paints a whole frame and shows one of its nine pieces: top, left, topleft ... The pieces on the sides
    /// are the same along their length, because the game stretches them.
    /// </summary>
    static void Piece(Brush b, Entry e, Action<SKCanvas, float> frame)
    {
        // Corner names hold two words, so "topleft" matches both tests, and a direction not named
        // falls to the middle of the frame, 80. A "right" piece 28 wide starts at x = 132, y = 80.
        var piece = e.Word(0);
        const float size = 160;
        var x = piece.Contains("left") ? 0 : piece.Contains("right") ? size - b.Width : size / 2;
        var y = piece.Contains("top") ? 0 : piece.Contains("bottom") ? size - b.Height : size / 2;
        b.Canvas.Save();
        // The clip is set before the shift, so it is measured in the picture's own coordinates;
        // set afterwards, it would move away with the frame.
        b.Canvas.ClipRect(new SKRect(0, 0, b.Width, b.Height));
        b.Canvas.Translate(-x, -y);
        frame(b.Canvas, size);
        if (e.Word(1) == "gem")
        {
            // A second brush on the same canvas takes the whole frame's size, so the gem is placed
            // in frame coordinates, around (9, 9). In pieces other than the top left one it falls
            // outside the clip.
            var gem = new Brush(b.Canvas, (int)size, (int)size);
            gem.Solid(Brush.Shape(9, 2.5f, 15.5f, 9, 9, 15.5f, 2.5f, 9), new SKColor(0x58, 0xD0, 0xE8), 1.4f);
        }
        b.Canvas.Restore();
    }

    /// <summary>Rings drawn from outside inwards: distance from the edge, weight, colour.</summary>
    static void Rings(SKCanvas canvas, float size, float radius, params (float Inset, float Weight, SKColor Color)[] rings)
    {
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };
        foreach (var (inset, weight, color) in rings)
        {
            pen.StrokeWidth = weight;
            pen.Color = color;
            // A stroke lies half on each side of its line, so the line runs half a weight further
            // in: inset 0.5 and weight 5.5 give 3.25, and the ring covers 0.5 to 6. The corner
            // radius shrinks by the same distance, which keeps the rings parallel, but not below
            // 0.5.
            var middle = inset + weight / 2;
            var round = Math.Max(0.5f, radius - middle);
            canvas.DrawRoundRect(new SKRect(middle, middle, size - middle, size - middle), round, round, pen);
        }
    }

    // Edges run a little way below the corners: clear colours would show twice there, so all of these are solid.
    static void Ornate(SKCanvas canvas, float size) => Rings(canvas, size, 7,
        (0.5f, 5.5f, Brush.Ink), (1.5f, 3.4f, new SKColor(0xC8, 0x8C, 0x3C)), (1.6f, 1.7f, new SKColor(0xFF, 0xE2, 0x96)));

    /// <summary>
    /// The rings cover 1 to 10, 2.2 to 8.8 and 2.8 to 6.8 from the edge. Later ones lie on top, so
    /// their order matters, and 1.2 of ink stays visible on both sides.
    /// </summary>
    static void Marked(SKCanvas canvas, float size) => Rings(canvas, size, 12,
        (1, 9, Brush.Ink), (2.2f, 6.6f, new SKColor(0xFF, 0xB8, 0x2C)), (2.8f, 4, new SKColor(0xFF, 0xF8, 0xD4)));

    /// <summary>The second window style: frames in two colours whose pieces are 28 wide.</summary>
    static void Window(Brush b, Entry e)
    {
        var bright = e.Word(0) == "bright";
        // The style word is cut off a copy of the entry, because Piece expects the piece's name
        // first and "gem" second: "bright topleft gem" becomes "topleft gem".
        Piece(b, e with { Words = e.Words[1..] }, (canvas, size) =>
        {
            if (bright)
                Rings(canvas, size, 14, (0, 8, new SKColor(0xFF, 0xC8, 0x40, 70)), (1.5f, 6.5f, Brush.Ink), (3, 4, new SKColor(0xFF, 0xB4, 0x30)), (3.2f, 1.8f, new SKColor(0xFF, 0xF2, 0xB0)));
            else
                Rings(canvas, size, 14, (1.5f, 6.5f, Brush.Ink), (3, 4, new SKColor(0x6C, 0x78, 0xA4)), (3.2f, 1.6f, new SKColor(0xB8, 0xC6, 0xEA)));
        });
    }

    static void Panel(Brush b)
    {
        b.Fill(Brush.Box(0, 0, b.Width, b.Height), new SKColor(0x26, 0x2C, 0x4E, 225), new SKColor(0x12, 0x14, 0x28, 225));
        b.Fill(Brush.Box(0, 0, b.Width, 2), new SKColor(0x8E, 0x9C, 0xD0, 210));
        b.Fill(Brush.Box(0, b.Height - 2, b.Width, 2), new SKColor(0x08, 0x08, 0x14, 230));
    }

    static void Line(Brush b, SKColor color)
    {
        // At a width of 200 the colour is full from 24 to 176 and palest at 100. The ends use the
        // same colour with alpha 0, so the hue holds while it fades.
        using var shader = SKShader.CreateLinearGradient(new(0, 0), new(b.Width, 0),
            [color.WithAlpha(0), color, Brush.Mix(color, SKColors.White, 0.6f), color, color.WithAlpha(0)], [0, 0.12f, 0.5f, 0.88f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        b.Canvas.DrawRect(0, 1, b.Width, 2, paint);
    }

    static void Plate(Brush b, bool right)
    {
        var ink = Brush.Night;
        // The right plate fades in from its left side and the other is its mirror, so colours and
        // stops must be turned round together: 0, 0.3, 1 against 0, 0.7, 1. At a width of 100 the
        // right one reaches alpha 215 at x = 30.
        SKColor[] colors = right ? [ink.WithAlpha(0), ink.WithAlpha(215), ink.WithAlpha(225)] : [ink.WithAlpha(225), ink.WithAlpha(215), ink.WithAlpha(0)];
        using var shader = SKShader.CreateLinearGradient(new(0, 0), new(b.Width, 0), colors, right ? [0, 0.3f, 1] : [0, 0.7f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        b.Canvas.DrawRect(0, 0, b.Width, b.Height, paint);
        var gold = Brush.Gold;
        using var trim = SKShader.CreateLinearGradient(new(0, 0), new(b.Width, 0), right ? [gold.WithAlpha(0), gold] : [gold, gold.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var pen = new SKPaint { Shader = trim };
        b.Canvas.DrawRect(0, b.Height - 2, b.Width, 2, pen);
    }

    static void Gauge(Brush b)
    {
        // The radius is half of what remains below the free rows, which makes the ends half
        // circles. At a height of 15, three rows stay free and the radius is 6; the dark inside is
        // 1.5 smaller all round, with 4.5, so the rim keeps an even width.
        float top = RoomAbove(b), radius = (b.Height - top) / 2;
        b.Fill(Brush.Box(0, top, b.Width, b.Height - top, radius), new SKColor(0xD8, 0xDE, 0xF0), new SKColor(0x74, 0x7C, 0x9C));
        b.Fill(Brush.Box(1.5f, top + 1.5f, b.Width - 3, b.Height - top - 3, radius - 1.5f), new SKColor(0x10, 0x10, 0x1E), new SKColor(0x2A, 0x2C, 0x44));
    }

    /// <summary>The feet of a number reach into the picture of the low gauge below it.</summary>
    static int RoomAbove(Brush b) => b.Height > 16 ? 0 : 3;

    static void Level(Brush b, SKColor light, SKColor deep)
    {
        // A high one is cut, not stretched, and has to keep within the round ends of its gauge by itself.
        var (inset, side, round) = b.Height > 16 ? (5f, 5f, 7f) : (2f, 0f, 2.5f);
        // RoomAbove must match the gauge's, or the level would sit off its groove. The inset is
        // taken off above and below: a height of 15 gives top 5 and height 8, a height of 24 gives
        // 5 and 14, whose half is the round of 7.
        float top = RoomAbove(b) + inset, height = b.Height - top - inset;
        b.Fill(Brush.Box(side, top, b.Width - 2 * side, height, round), light, deep);
        // A pale strip over the upper 30 percent, drawn in by half the rounding at each end to
        // stay clear of the corners.
        b.Fill(Brush.Box(side + round / 2, top + 0.6f, b.Width - 2 * side - round, height * 0.3f, 1), SKColors.White.WithAlpha(130));
    }

    static void Volume(Brush b)
    {
        const int steps = 25;
        // The cast keeps the fraction of the pitch, so the bars spread over the full width. Each
        // loses 2 on either side: 250 wide gives a pitch of 10 and bars of 6, and a width of 100
        // or less would leave none.
        var pitch = b.Width / (float)steps;
        for (var i = 0; i < steps; i++)
        {
            // t runs from 0 at the first bar to exactly 1 at the last, and the height from a
            // quarter to full. The colour turns from green to gold up to 0.6 and then to red; bar
            // 15 has t = 0.625, a sixteenth of the way from gold to red.
            var t = i / (steps - 1f);
            var height = b.Height * (0.25f + 0.75f * t);
            var color = t < 0.6f ? Brush.Mix(new SKColor(0x44, 0xC8, 0xA0), Brush.Gold, t / 0.6f) : Brush.Mix(Brush.Gold, new SKColor(0xF0, 0x70, 0x50), (t - 0.6f) / 0.4f);
            b.Fill(Brush.Box(i * pitch + 2, b.Height - height, pitch - 4, height, 3), Brush.Mix(color, SKColors.White, 0.3f), color);
        }
    }

    static void Tab(Brush b)
    {
        // Nothing fills the ring, so its middle stays clear. The ink reaches 2.75 out from a line
        // at 3.5 and so stops 0.75 short of the edge.
        using var ring = Brush.Box(3.5f, 3.5f, b.Width - 7, b.Height - 7, 4);
        b.Stroke(ring, Brush.Ink, 5.5f);
        b.Stroke(ring, Brush.Gold, 3);
    }

    static void PortraitFrame(Brush b)
    {
        using var card = Brush.Box(2, 2, b.Width - 4, b.Height - 4, 8);
        b.Fill(card, new SKColor(0x86, 0xA8, 0xD8), new SKColor(0x38, 0x44, 0x80));
        b.Canvas.Save();
        // The clip keeps the glow inside the rounded card. It is lifted before the strokes, whose
        // outer halves lie beyond the card and would be cut off.
        b.Canvas.ClipPath(card, SKClipOperation.Intersect, true);
        b.Glow(b.Width / 2f, b.Height * 0.42f, b.Width * 0.5f, b.Height * 0.5f, SKColors.White.WithAlpha(90));
        b.Canvas.Restore();
        b.Stroke(card, Brush.Ink, 4);
        b.Stroke(card, Brush.Gold, 2);
    }

    static void Timeline(Brush b, string piece)
    {
        SKColor gold = Brush.Gold, ink = Brush.Ink;
        // A band is five rows of ink with three of gold inside, leaving one dark row above and
        // below. Calls with y = 3 and Height - 8 leave three rows free at both edges.
        void Band(float y, float x, float width)
        {
            b.Fill(Brush.Box(x, y, width, 5), ink);
            b.Fill(Brush.Box(x, y + 1, width, 3), Brush.Mix(gold, SKColors.White, 0.3f), Brush.DeepGold);
        }
        if (piece == "body")
        {
            Band(3, 0, b.Width);
            // This row and the arrow point further down are fixed around row 39, while the lower
            // band follows the height. A picture of another height needs these numbers changed
            // too.
            b.Fill(Brush.Box(0, 39, b.Width, 2), new SKColor(0xA0, 0xA8, 0xD0, 120));
            Band(b.Height - 8, 0, b.Width);
        }
        else if (piece == "cap")
            b.Solid(Brush.Box(1.5f, 2, b.Width - 3, b.Height - 5, 3), gold, 1.3f);
        else
        {
            // Any word besides "body" and "cap" gives this lit piece, with its arrow near the
            // right end.
            b.Fill(Brush.Box(0, 6, b.Width, b.Height - 12), new SKColor(0xFF, 0xD0, 0x60, 110), new SKColor(0xFF, 0x90, 0x40, 90));
            Band(3, 0, b.Width);
            Band(b.Height - 8, 0, b.Width);
            using var point = Brush.Shape(b.Width - 20, 30, b.Width - 8, 39, b.Width - 20, 48);
            b.Solid(point, gold, 1.5f);
        }
    }

    static void Lane(Brush b, SKColor color) => b.Solid(Brush.Box(2, 2, b.Width - 4, b.Height - 4, 7), color, 1.5f);

    /// <summary>A frame around a face on the bar of turns; a target's has the arrow that also points at its body.</summary>
    static void LaneMark(Brush b, SKColor color, bool aimed)
    {
        // All three strokes follow this one line, 3 from the edge, so the widest, 6, just reaches
        // the border. The narrower ones leave 1.3 of ink on each side of the colour.
        using var ring = Brush.Box(3, 3, b.Width - 6, b.Height - 6, 8);
        b.Stroke(ring, Brush.Ink.WithAlpha(180), 6);
        b.Stroke(ring, color, 3.4f);
        b.Stroke(ring, SKColors.White.WithAlpha(170), 1.1f);
        if (aimed) b.Solid(Brush.Shape(b.Width / 2 - 9, 2, b.Width / 2 + 9, 2, b.Width / 2, 13), color, 1.5f);
    }

    /// <summary>The panel behind the buttons of a battle; the game shows it four times as large.</summary>
    static void Backing(Brush b)
    {
        // It fades towards the party, who stand at its left edge, and softly above and below.
        SKColor night = new(0x16, 0x1C, 0x38), clear = night.WithAlpha(0);
        using var across = SKShader.CreateLinearGradient(new(0, 0), new(b.Width, 0), [clear, night.WithAlpha(14), night.WithAlpha(58), night.WithAlpha(120)], [0, 0.25f, 0.6f, 1], SKShaderTileMode.Clamp);
        using var down = SKShader.CreateLinearGradient(new(0, 0), new(0, b.Height), [clear, SKColors.Black, SKColors.Black], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        // SrcIn keeps the colour of across and multiplies it by the alpha of down, whose own
        // colour is lost. At the right edge a fifth of the way down, 120 is halved to about 60;
        // from 0.4 on it is full. Swapping the two would paint black instead.
        using var both = SKShader.CreateCompose(down, across, SKBlendMode.SrcIn);
        using var paint = new SKPaint { Shader = both };
        b.Canvas.DrawRect(0, 0, b.Width, b.Height, paint);
    }

    /// <summary>Lies behind each order of a battle, where the golden frame of the chosen one comes.</summary>
    static void Tile(Brush b)
    {
        SKColor night = new(0x14, 0x1C, 0x40), steel = new(0x8C, 0x9C, 0xC8);
        // The shape is an oval, 5 short of the picture on all sides. Fill and stroke are both
        // translucent, so what lies behind shows through.
        using var box = Brush.Oval(b.Width / 2f, b.Height / 2f, b.Width / 2f - 5, b.Height / 2f - 5);
        b.Fill(box, Brush.Mix(night, SKColors.White, 0.1f).WithAlpha(140), night.WithAlpha(170));
        b.Stroke(box, steel.WithAlpha(170), 1.6f);
    }
}
