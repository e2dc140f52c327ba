/*
 * Turns text into strokes and paints it without any font. Path looks up each character's line
 * drawing, sets them side by side and scales the whole to the wanted height. Draw calls it,
 * narrows and slants the result to suit a box, then runs a pen along the same path three times:
 * rim, body and light edge. The glyphs are centre lines without thickness, so all weight comes
 * from the pen, and measurements have to allow for it.
 */
using SkiaSharp;

namespace Velmoria.Content.Sheets;

/// <summary>
/// The lettering painted on sheets: one round-ended stroke alphabet of our own, so that pictures do not depend on
/// the fonts of the machine that builds them. Capital height is 10 units.
/// </summary>
public static class Letters
{
    /// <summary>
    /// Width is how far the next letter moves on, before spacing; the path is SVG data with y 0 at
    /// the top of a capital and 10 at its foot. Keys must be capitals, since Path raises the text
    /// first. Dots are strokes 0.1 long that the round pen swells into points.
    /// </summary>
    static readonly Dictionary<char, (float Width, string Path)> glyphs = new()
    {
        ['A'] = (7, "M0,10 L3.5,0 L7,10 M1.3,6.6 H5.7"),
        ['B'] = (6, "M0,4.8 H3.2 M0,0 V10 H3.3 A2.6,2.6 0 0 0 3.3,4.8 M0,0 H3.2 A2.4,2.4 0 0 1 3.2,4.8"),
        ['C'] = (6.8f, "M6.7,1.9 A3.9,5 0 1 0 6.7,8.1"),
        ['D'] = (6.6f, "M0,0 V10 H2 A4.6,5 0 0 0 2,0 Z"),
        ['E'] = (5, "M5,0 H0 V10 H5 M0,4.8 H4.2"),
        ['F'] = (5, "M5,0 H0 V10 M0,4.8 H4.2"),
        ['G'] = (7, "M6.7,1.9 A3.9,5 0 1 0 7,7.4 V5.6 H4.2"),
        ['H'] = (6, "M0,0 V10 M6,0 V10 M0,4.8 H6"),
        ['I'] = (0.4f, "M0.2,0 V10"),
        ['J'] = (4, "M4,0 V7.4 A2.1,2.6 0 0 1 0,8"),
        ['K'] = (6, "M0,0 V10 M5.6,0 L0,6 M2.2,3.8 L6,10"),
        ['L'] = (4.8f, "M0,0 V10 H4.8"),
        ['M'] = (7.6f, "M0,10 V0 L3.8,6 L7.6,0 V10"),
        ['N'] = (6.4f, "M0,10 V0 L6.4,10 V0"),
        ['O'] = (7.6f, "M3.8,0 A3.8,5 0 1 0 3.8,10 A3.8,5 0 1 0 3.8,0 Z"),
        ['P'] = (6, "M0,10 V0 H3.2 A2.8,2.8 0 0 1 3.2,5.6 H0"),
        ['Q'] = (7.6f, "M3.8,0 A3.8,5 0 1 0 3.8,10 A3.8,5 0 1 0 3.8,0 Z M5,7.2 L7.8,10.4"),
        ['R'] = (6, "M0,10 V0 H3.2 A2.8,2.8 0 0 1 3.2,5.6 H0 M3,5.6 L6,10"),
        ['S'] = (6, "M5.6,1.6 C4.8,-0.4 0.4,-0.6 0.4,2.5 C0.4,5.6 6,4.3 6,7.4 C6,10.8 0.8,10.6 0,8.2"),
        ['T'] = (6.4f, "M0,0 H6.4 M3.2,0 V10"),
        ['U'] = (6.2f, "M0,0 V6.6 A3.1,3.4 0 0 0 6.2,6.6 V0"),
        ['V'] = (7, "M0,0 L3.5,10 L7,0"),
        ['W'] = (10, "M0,0 L2.5,10 L5,2 L7.5,10 L10,0"),
        ['X'] = (6.4f, "M0,0 L6.4,10 M6.4,0 L0,10"),
        ['Y'] = (6.4f, "M0,0 L3.2,5 L6.4,0 M3.2,5 V10"),
        ['Z'] = (6, "M0,0 H6 L0,10 H6"),
        ['0'] = (6, "M3,0 A3,5 0 1 0 3,10 A3,5 0 1 0 3,0 Z"),
        ['1'] = (3.6f, "M0.4,2.2 L2.8,0 V10"),
        ['2'] = (6, "M0.2,2.4 C0.6,-0.8 6,-0.8 5.8,2.8 C5.6,5.4 1,7.4 0,10 H6"),
        ['3'] = (6, "M0.4,1.2 C2,-0.7 5.6,-0.3 5.4,2.5 C5.3,4.4 3.6,4.8 2.2,4.8 C4.4,4.8 6,5.6 6,7.4 C6,10.5 1.6,10.9 0,8.7"),
        ['4'] = (6, "M4.4,10 V0 L0,7 H6.2"),
        ['5'] = (6, "M5.4,0 H1 L0.6,4.6 C2,3.4 6,3.4 6,6.8 C6,10.6 1.6,10.8 0,8.7"),
        ['6'] = (6, "M4.8,0 C2,1.6 0.1,4.2 0.1,6.9 A2.95,3.1 0 1 0 3,3.8 C1.7,3.8 0.6,4.7 0.2,6"),
        ['7'] = (6, "M0,0 H6 C4,3 2.6,6 2.2,10"),
        ['8'] = (6, "M3,0 A2.5,2.35 0 1 0 3,4.7 A2.5,2.35 0 1 0 3,0 Z M3,4.7 A3,2.65 0 1 0 3,10 A3,2.65 0 1 0 3,4.7 Z"),
        ['9'] = (6, "M1.2,10 C4,8.4 5.9,5.8 5.9,3.1 A2.95,3.1 0 1 0 3,6.2 C4.3,6.2 5.4,5.3 5.8,4"),
        ['!'] = (0.4f, "M0.2,0 V6.6 M0.2,9.9 V10"),
        ['?'] = (5.6f, "M0.2,2.2 C0.8,-0.8 5.6,-0.6 5.4,2.6 C5.2,4.8 2.8,4.6 2.8,7 M2.8,9.9 V10"),
        ['.'] = (0.4f, "M0.2,9.9 V10"),
        ['-'] = (4, "M0,5.4 H4"),
        ['+'] = (5, "M0,5.4 H5 M2.5,2.9 V7.9"),
        [' '] = (3, ""),
    };

    /// <summary>The strokes of a text with its capitals between y 0 and height, starting at x 0.</summary>
    public static SKPath Path(string text, float height, float spacing, out float width)
    {
        var path = new SKPath();
        var x = 0f;
        // The invariant form keeps the result the same whatever language the building machine is
        // set to.
        foreach (var letter in text.ToUpperInvariant())
        {
            // A character without a glyph throws KeyNotFoundException; add it to the table before
            // using it in a text.
            var (glyphWidth, strokes) = glyphs[letter];
            using var glyph = SKPath.ParseSvgPathData(strokes);
            // A space has no strokes and only moves x on.
            if (strokes.Length > 0) path.AddPath(glyph, x, 0);
            x += glyphWidth + spacing;
        }
        // Takes off the spacing behind the last letter. "HI" with spacing 3.2 at height 20: 6 +
        // 3.2 + 0.4 + 3.2 - 3.2 = 9.6 units, so 19.2 wide. The pen's thickness isn't counted, and
        // an empty text gives a negative width.
        width = (x - spacing) * height / 10;
        path.Transform(SKMatrix.CreateScale(height / 10, height / 10));
        return path;
    }

    /// <summary>Paints a text into a box: dark rim, shaded fill, a light edge above; shrinks to fit.</summary>
    public static void Draw(SKCanvas canvas, string text, SKRect box, float weight, SKColor top, SKColor bottom, SKColor rim, float slant = 0, float spacing = 3.2f)
    {
        // The rim pen is 2.1 weights wide and sticks out by half of that above and below. A box 40
        // high with weight 5 leaves letters of 28, which measure 38.5 with their rim. The box must
        // be higher than 2.4 weights.
        var height = box.Height - weight * 2.4f;
        using var path = Path(text, height, spacing, out var width);
        var room = box.Width - weight * 2.6f - Math.Abs(slant) * height;
        // Only the width shrinks, never the height, and short texts aren't stretched. The lower
        // bound of 1 keeps an empty text from dividing by zero or less.
        var squeeze = Math.Min(1, room / Math.Max(1, width));
        canvas.Save();
        // The slant moves the feet left by slant * height while the tops stay, so half of that is
        // added to centre the leaning text.
        canvas.Translate(box.MidX - width * squeeze / 2 + slant * height / 2, box.MidY - height / 2);
        // Applied to the path and not to the canvas, so that the pen keeps its even thickness in
        // squeezed text.
        path.Transform(new SKMatrix(squeeze, -slant, 0, 0, 1, 0, 0, 0, 1));
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        pen.Color = rim;
        pen.StrokeWidth = weight * 2.1f;
        canvas.DrawPath(path, pen);
        pen.StrokeWidth = weight;
        using var shade = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [top, bottom], SKShaderTileMode.Clamp);
        // The shader takes the place of the pen's colour, though the alpha of rim still counts. It
        // has to be removed again below, or the white of the light edge would not show.
        pen.Shader = shade;
        canvas.DrawPath(path, pen);
        pen.Shader = null;
        pen.Color = SKColors.White.WithAlpha(150);
        pen.StrokeWidth = weight * 0.22f;
        // Moves the thin line up and to the left, little enough that it stays within the body: the
        // body reaches 0.5 weights from its middle, this line about 0.34.
        canvas.Translate(-weight * 0.12f, -weight * 0.2f);
        canvas.DrawPath(path, pen);
        canvas.Restore();
    }
}
