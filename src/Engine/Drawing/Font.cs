using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmoria.Engine;

/// <summary>A glyph at size 32: its rectangle from the pen (y upward, height downward negative) and how far the pen moves on.</summary>
public readonly record struct GlyphShape(float X, float Y, float Width, float Height, float Advance);

/// <summary>A drawn glyph: the place of its top left from the pen (y downward) and its cut of the atlas, all in pixels.</summary>
public readonly record struct GlyphPicture(int Left, int Top, int X, int Y, int Width, int Height);

/// <summary>What a font is taken for.</summary>
[Flags]
internal enum FontUse
{
    Latin = 1,
    Japanese = 2,

    /// <summary>No font comes after it: for a letter that it lacks it shows one that looks alike.</summary>
    Last = 4,
}

/// <summary>
/// A font whose glyphs are drawn into an atlas at exactly the size in which they are shown, so that text is sharp
/// in every window. Latin letters take half a cell, Japanese ones a whole cell.
/// </summary>
public sealed class Font
{
    public const int MetricsSize = 32;
    const int AtlasWidth = 2048, FirstHeight = 512, LastHeight = 2048;

    /// <summary>Most fonts set its dots on the baseline, some in half a cell. Japanese wants them across the middle of a whole one.</summary>
    const char Ellipsis = '…';

    /// <summary>Many fonts give it half a cell, so that two of them look like one. Two whole ones must join.</summary>
    const char Dash = '―';

    /// <summary>Signs that many fonts lack, and below each what can stand for it.</summary>
    const string Rare = "〜※【】･①②③④",
        Alike = "~*[]·1234";

    readonly SKTypeface face;
    readonly SKFont font;
    readonly float squeeze;
    readonly FontUse use;
    readonly Dictionary<char, GlyphShape?> shapes = [];
    readonly Dictionary<(char, int, bool), GlyphPicture> pictures = [];
    readonly SKPaint paint = new() { Color = SKColors.White, IsAntialias = true };

    /// <summary>Bold letters are the plain ones with a line around them: any font has them, and they take no more room.</summary>
    readonly SKPaint boldPaint = new() { Color = SKColors.White, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>Width of that line, in parts of the letters' size.</summary>
    const float BoldLine = 0.045f;

    SKBitmap? bitmap;
    SKCanvas? canvas;
    int x = 1, y = 1, rowHeight;
    bool full;

    internal Font(SKTypeface face, FontUse use)
    {
        this.use = use;
        this.face = face;
        font = new SKFont(face, MetricsSize) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true, Edging = SKFontEdging.Antialias };
        // Fonts with wide Latin letters are narrowed: the game's texts and windows are laid out in half cells.
        var latin = font.MeasureText("0");
        squeeze = latin > MetricsSize / 2f ? MetricsSize / 2f / latin : 1;
        Atlas = new Texture("glyphs of " + face.FamilyName, AtlasWidth, FirstHeight, null);
    }

    public string Name => face.FamilyName;

    /// <summary>All glyphs drawn so far, white.</summary>
    public Texture Atlas { get; }

    /// <summary>Rows of the atlas that have changed since the presenter last took them.</summary>
    internal int DirtyTop = FirstHeight, DirtyBottom;

    /// <summary>All rows with glyphs count as changed.</summary>
    internal void RenewAll() => (DirtyTop, DirtyBottom) = (0, bitmap == null ? 0 : Math.Min(y + rowHeight + 1, Atlas.Height));

    /// <summary>Copies rows of the atlas, four bytes a pixel. It keeps only how much a glyph covers of each.</summary>
    internal unsafe void CopyRows(int top, int count, Span<byte> into)
    {
        var covered = new ReadOnlySpan<byte>((byte*)bitmap!.GetPixels() + top * AtlasWidth, count * AtlasWidth);
        var white = MemoryMarshal.Cast<byte, uint>(into);
        for (var i = 0; i < covered.Length; i++) white[i] = covered[i] * 0x01010101u;
    }

    public bool Has(char c) => Find(c) != null;

    public bool TryGetShape(char c, out GlyphShape shape)
    {
        var found = Find(c);
        shape = found.GetValueOrDefault();
        return found != null;
    }

    GlyphShape? Find(char c)
    {
        if (shapes.TryGetValue(c, out var known)) return known;
        var glyph = GlyphOf(c, out var whole);
        GlyphShape? shape = null;
        if (glyph != 0 || c is Ellipsis or Dash)
        {
            var b = Measure(c, glyph, whole, MetricsSize, out var advance);
            // Fonts of half and whole cells miss them by a hair, which adds up over a line.
            shape = new(b.Left, -b.Top, b.Width, -b.Height, MathF.Round(advance * 8) / 8);
        }
        shapes[c] = shape;
        return shape;
    }

    /// <summary>Sets the font to a size; the rectangle of a letter from the pen, y downward.</summary>
    SKRect Measure(char c, ushort glyph, bool whole, float size, out float advance)
    {
        font.Size = advance = size;
        font.ScaleX = ScaleOf(c);
        if (c == Ellipsis) return new(0.1f * size, -0.45f * size, 0.9f * size, -0.31f * size);
        if (c == Dash) return new(-0.02f * size, -0.41f * size, 1.02f * size, -0.34f * size);
        Span<float> widths = stackalloc float[1];
        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths([glyph], widths, bounds);
        if (whole) bounds[0].Offset(size / 4, 0);
        else advance = widths[0];
        return bounds[0];
    }

    float ScaleOf(char c) => c < 0x2000 || !use.HasFlag(FontUse.Japanese) ? squeeze : 1;

    /// <summary>
    /// Fonts with even letters put a dot or a stroke into their zero, as programmers like it. Bold, or small, it fills the whole figure: the
    /// outline of a zero with its middle left open; null where it is so already.
    /// </summary>
    SKPath? OpenZero(ushort glyph)
    {
        using var outline = font.GetGlyphPath(glyph);
        if (outline == null) return null;
        var rings = new List<SKPath>();
        using var parts = outline.CreateRawIterator();
        var p = new SKPoint[4];
        for (var verb = parts.Next(p); verb != SKPathVerb.Done; verb = parts.Next(p))
        {
            if (verb == SKPathVerb.Move) rings.Add(new SKPath());
            var ring = rings[^1];
            switch (verb)
            {
                case SKPathVerb.Move: ring.MoveTo(p[0]); break;
                case SKPathVerb.Line: ring.LineTo(p[1]); break;
                case SKPathVerb.Quad: ring.QuadTo(p[1], p[2]); break;
                case SKPathVerb.Conic: ring.ConicTo(p[1], p[2], parts.ConicWeight()); break;
                case SKPathVerb.Cubic: ring.CubicTo(p[1], p[2], p[3]); break;
                case SKPathVerb.Close: ring.Close(); break;
            }
        }
        rings.Sort((one, other) => other.Bounds.Height.CompareTo(one.Bounds.Height));
        SKPath? zero = null;
        if (rings.Count == 3)
        {
            zero = new SKPath();
            zero.AddPath(rings[0]);
            SKRect around = rings[0].Bounds, middle = rings[1].Bounds;
            if (middle.Contains(rings[2].Bounds)) zero.AddPath(rings[1]);
            else
            {
                // A stroke from side to side leaves two halves of the middle, whose whole has the shape of the outline.
                middle.Union(rings[2].Bounds);
                float wide = middle.Width / around.Width, high = middle.Height / around.Height;
                using var hole = new SKPath(rings[0]);
                hole.Transform(SKMatrix.CreateScaleTranslation(wide, high, middle.Left - around.Left * wide, middle.Top - around.Top * high));
                zero.AddPathReverse(hole);
            }
        }
        rings.ForEach(ring => ring.Dispose());
        return zero;
    }

    /// <summary>whole: a half-width letter stands in the middle of a whole cell, as Latin ones do for their full-width forms: numbers use those.</summary>
    ushort GlyphOf(char c, out bool whole)
    {
        const int fullWidth = '！' - '!';
        whole = false;
        if (c < 0x2000 && !use.HasFlag(FontUse.Latin)) return 0;
        var glyph = face.GetGlyph(c);
        if (glyph != 0) return glyph;
        // Some fonts leave the blank of a whole cell to those who set the text.
        if (c == '\u3000') (c, whole) = (' ', true);
        else if (!use.HasFlag(FontUse.Last)) return 0;
        else if (c is >= '！' and <= '～') (c, whole) = ((char)(c - fullWidth), true);
        else if (Rare.IndexOf(c) is >= 0 and var rare) (c, whole) = (Alike[rare], true);
        return face.GetGlyph(c);
    }

    /// <summary>
    /// Makes the atlas higher when half of it is used, and starts it anew when the highest has run full.
    /// Only between two steps: cuts given out before are then void.
    /// </summary>
    public void Tidy()
    {
        if (Atlas.Height < LastHeight && y + rowHeight > Atlas.Height / 2) Grow(Atlas.Height * 2);
        if (!full) return;
        full = false;
        pictures.Clear();
        (x, y, rowHeight) = (1, 1, 0);
        bitmap!.Erase(SKColors.Transparent);
        (DirtyTop, DirtyBottom) = (0, Atlas.Height);
    }

    void Grow(int height)
    {
        var higher = new SKBitmap(new SKImageInfo(AtlasWidth, height, SKColorType.Alpha8, SKAlphaType.Premul));
        higher.Erase(SKColors.Transparent);
        if (bitmap != null) bitmap.GetPixelSpan().CopyTo(higher.GetPixelSpan());
        canvas?.Dispose();
        bitmap?.Dispose();
        bitmap = higher;
        canvas = new SKCanvas(bitmap);
        Atlas.Height = height;
        full = false;
    }

    /// <summary>Draws the glyph into the atlas unless it is there already. False when it shows nothing.</summary>
    public bool Draw(char c, float size, bool bold, out GlyphPicture picture)
    {
        // Sizes are told apart to a quarter of a pixel: a zooming layer would otherwise fill the atlas at once.
        var quarters = Math.Clamp((int)MathF.Round(size * 4), 8, 1600);
        if (pictures.TryGetValue((c, quarters, bold), out picture)) return picture.Width > 0;
        picture = default;
        if (full || !Has(c)) return false;
        var glyph = GlyphOf(c, out var whole);
        var b = Measure(c, glyph, whole, quarters / 4f, out _);
        var ink = bold ? boldPaint : paint;
        if (bold && b.Width > 0)
        {
            boldPaint.StrokeWidth = BoldLine * font.Size;
            b.Inflate(boldPaint.StrokeWidth / 2, boldPaint.StrokeWidth / 2);
        }
        int left = (int)MathF.Floor(b.Left), top = (int)MathF.Floor(b.Top);
        int width = (int)MathF.Ceiling(b.Right) - left + 1, height = (int)MathF.Ceiling(b.Bottom) - top + 1;
        if (b.Width <= 0 || b.Height <= 0) width = height = 0;
        // Large letters would fill a low atlas within a step.
        if (canvas == null) Grow(size > 40 ? LastHeight : FirstHeight);
        if (x + width + 1 > AtlasWidth)
        {
            x = 1;
            y += rowHeight + 1;
            rowHeight = 0;
        }
        if (y + height + 1 > Atlas.Height)
        {
            full = true;
            return false;
        }
        picture = new(left, top, x, y, width, height);
        pictures[(c, quarters, bold)] = picture;
        if (width == 0) return false;

        if (c == Ellipsis)
            for (var dot = -1; dot <= 1; dot++) canvas!.DrawCircle(x - left + b.MidX + dot * (b.Width - b.Height) / 2, y - top + b.MidY, b.Height / 2, paint);
        else if (c == Dash) canvas!.DrawRect(x - left + b.Left, y - top + b.Top, b.Width, b.Height, paint);
        else if (c is '0' or '０' && OpenZero(glyph) is { } zero)
            using (zero)
            {
                zero.Offset(x - left + (whole ? font.Size / 4 : 0), y - top);
                canvas!.DrawPath(zero, ink);
            }
        else
            using (var text = SKTextBlob.Create(MemoryMarshal.AsBytes(new ReadOnlySpan<ushort>(in glyph)), SKTextEncoding.GlyphId, font))
                canvas!.DrawText(text, x - left + (whole ? font.Size / 4 : 0), y - top, ink);
        DirtyTop = Math.Min(DirtyTop, y);
        DirtyBottom = Math.Max(DirtyBottom, y + height);
        x += width + 1;
        rowHeight = Math.Max(rowHeight, height);
        return true;
    }
}
