using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmoria.Engine;

/// <summary>A glyph at size 32: its rectangle from the pen (y upward, height downward negative) and how far the pen moves on.</summary>
public readonly record struct GlyphShape(float X, float Y, float Width, float Height, float Advance);

/// <summary>A drawn glyph: the place of its top left from the pen (y downward) and its cut of the atlas, all in pixels.</summary>
public readonly record struct GlyphPicture(int Left, int Top, int X, int Y, int Width, int Height);

/// <summary>
/// A font whose glyphs are drawn into an atlas at exactly the size in which they are shown, so that text is sharp
/// in every window. Latin letters take half a cell, Japanese ones a whole cell.
/// </summary>
public sealed class Font
{
    public const int MetricsSize = 32;
    const int AtlasWidth = 2048, FirstHeight = 512, LastHeight = 2048;

    readonly SKTypeface face;
    readonly SKFont font;
    readonly float squeeze;
    readonly bool latinOnly;
    readonly Dictionary<char, GlyphShape?> shapes = [];
    readonly Dictionary<(char, int), GlyphPicture> pictures = [];
    readonly SKPaint paint = new() { Color = SKColors.White, IsAntialias = true };
    SKBitmap? bitmap;
    SKCanvas? canvas;
    int x = 1, y = 1, rowHeight;
    bool full;

    /// <summary>A font without Japanese letters lends its half-width ones for the full-width forms of Latin: numbers use those.</summary>
    internal Font(SKTypeface face, bool latinOnly)
    {
        this.latinOnly = latinOnly;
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
        if (glyph != 0)
        {
            font.Size = MetricsSize;
            font.ScaleX = ScaleOf(c);
            Span<float> widths = stackalloc float[1];
            Span<SKRect> bounds = stackalloc SKRect[1];
            font.GetGlyphWidths([glyph], widths, bounds);
            var b = bounds[0];
            // Fonts of half and whole cells miss them by a hair, which adds up over a line.
            var advance = whole ? MetricsSize : MathF.Round(widths[0] * 8) / 8;
            shape = new(b.Left + (whole ? MetricsSize / 4f : 0), -b.Top, b.Width, -b.Height, advance);
        }
        shapes[c] = shape;
        return shape;
    }

    float ScaleOf(char c) => c < 0x2000 || latinOnly ? squeeze : 1;

    /// <summary>whole: a half-width letter stands in the middle of a whole cell.</summary>
    ushort GlyphOf(char c, out bool whole)
    {
        const int fullWidth = '！' - '!';
        var glyph = face.GetGlyph(c);
        if (glyph == 0 && c == '\u3000')
        {
            // Some fonts leave the blank of a whole cell to those who set the text.
            whole = true;
            return face.GetGlyph(' ');
        }
        whole = glyph == 0 && latinOnly && c is >= '！' and <= '～';
        return whole ? face.GetGlyph(c - fullWidth) : glyph;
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
    public bool Draw(char c, float size, out GlyphPicture picture)
    {
        // Sizes are told apart to a quarter of a pixel: a zooming layer would otherwise fill the atlas at once.
        var quarters = Math.Clamp((int)MathF.Round(size * 4), 8, 1600);
        if (pictures.TryGetValue((c, quarters), out picture)) return picture.Width > 0;
        picture = default;
        if (full || !Has(c)) return false;
        font.Size = quarters / 4f;
        font.ScaleX = ScaleOf(c);
        var glyph = GlyphOf(c, out var whole);
        Span<float> widths = stackalloc float[1];
        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths([glyph], widths, bounds);
        var b = bounds[0];
        if (whole) b.Offset(font.Size / 4, 0);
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
        pictures[(c, quarters)] = picture;
        if (width == 0) return false;

        using (var text = SKTextBlob.Create(MemoryMarshal.AsBytes(new ReadOnlySpan<ushort>(in glyph)), SKTextEncoding.GlyphId, font))
            canvas!.DrawText(text, x - left + (whole ? font.Size / 4 : 0), y - top, paint);
        DirtyTop = Math.Min(DirtyTop, y);
        DirtyBottom = Math.Max(DirtyBottom, y + height);
        x += width + 1;
        rowHeight = Math.Max(rowHeight, height);
        return true;
    }
}

/// <summary>Finds installed fonts that hold Japanese and Latin letters in whole and half cells.</summary>
public sealed class Fonts(Log log)
{
    /// <summary>In the order of preference: family, and the files that hold it.</summary>
    static readonly (string Family, string[] Files)[] Wanted =
    [
        ("M+ 1m", ["mplus-1m-regular.ttf", "mplus-1m-medium.ttf", "Mplus1Code-Regular.otf"]),
        ("Noto Sans Mono CJK JP", ["NotoSansCJK-Regular.ttc", "NotoSansMonoCJKjp-Regular.otf", "NotoSansCJKjp-Regular.otf"]),
        ("MS Gothic", ["msgothic.ttc"]),
        ("Osaka-Mono", ["Osaka.ttf", "OsakaMono.ttf", "Osaka-Mono.ttf"]),
        ("IPAGothic", ["ipag.ttf", "ipag.ttc", "fonts-japanese-gothic.ttf"]),
    ];

    /// <summary>Without any of the above, English can still be read.</summary>
    static readonly string[] LatinOnly =
    [
        "DejaVuSansMono.ttf", "LiberationMono-Regular.ttf", "consola.ttf", "Menlo.ttc", "cour.ttf", "Courier New.ttf",
        "UbuntuMono-R.ttf", "NotoSansMono-Regular.ttf", "FreeMono.ttf", "DejaVuSans.ttf", "arial.ttf", "Arial.ttf",
    ];

    Task<List<Font>>? search;

    /// <summary>The main font, and one for the letters that it lacks; fewer where fewer are installed.</summary>
    public IReadOnlyList<Font> Found
    {
        get
        {
            Prepare();
            return search!.Result;
        }
    }

    /// <summary>The same without waiting: none while the search goes on.</summary>
    internal IReadOnlyList<Font> FoundSoFar => search is { IsCompletedSuccessfully: true } ? search.Result : [];

    /// <summary>Starts the search beside whatever the caller does next. The library reads all fonts of the machine for it.</summary>
    internal void Prepare() => search ??= Task.Run(Search);

    List<Font> Search()
    {
        var files = InstalledFiles();
        var fonts = new List<Font>();
        foreach (var (family, names) in Wanted)
            foreach (var name in names)
                if (fonts.Count < 2 && files.TryGetValue(name, out var file) && Open(file, family) is { } face)
                {
                    fonts.Add(new Font(face, false));
                    break;
                }
        if (fonts.Count == 0)
            log.Once("No Japanese font is installed; Japanese letters stay blank. One of these helps: "
                + string.Join(", ", Wanted.Select(w => w.Family)));
        foreach (var name in LatinOnly)
            if (fonts.Count < 2 && files.TryGetValue(name, out var file) && SKTypeface.FromFile(file) is { } face)
            {
                fonts.Add(new Font(face, true));
                break;
            }
        if (fonts.Count == 0) log.Once("No font was found: no text can be shown.");
        return fonts;
    }

    /// <summary>A collection holds several faces: the one of the family is taken, else the first.</summary>
    static SKTypeface? Open(string file, string family)
    {
        var first = SKTypeface.FromFile(file);
        if (first == null || first.FamilyName == family || !file.EndsWith(".ttc", StringComparison.OrdinalIgnoreCase)) return first;
        for (var index = 1; SKTypeface.FromFile(file, index) is { } face; index++)
            if (face.FamilyName == family) return face;
        return first;
    }

    static Dictionary<string, string> InstalledFiles()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders = OperatingSystem.IsWindows()
            ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
                Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Microsoft/Windows/Fonts")]
            : ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts"),
               "/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts")];
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        var all = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (var folder in folders)
            if (Directory.Exists(folder))
                foreach (var file in Directory.EnumerateFiles(folder, "*", all).Order(StringComparer.Ordinal))
                    files.TryAdd(Path.GetFileName(file), file);
        return files;
    }
}
