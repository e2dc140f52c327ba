using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>The edges of a picture, where a figure that is too large for it would end in a straight line.</summary>
static class Frame
{
    static readonly (string Name, int X, int Y)[] sides = [("top", 1, 0), ("foot", 1, 0), ("left", 0, 1), ("right", 0, 1)];

    /// <summary>The sides at which a figure is cut off; a lock of hair or a shadow that touches them doesn't count.</summary>
    public static IEnumerable<string> Cut(SKBitmap picture, SKRectI part)
    {
        const int seen = 4;
        foreach (var (name, dx, dy) in sides)
        {
            int x = name == "right" ? part.Right - 1 : part.Left, y = name == "foot" ? part.Bottom - 1 : part.Top, run = 0;
            for (; x < part.Right && y < part.Bottom && run < seen; x += dx, y += dy) run = picture.GetPixel(x, y).Alpha > 200 ? run + 1 : 0;
            if (run == seen) yield return name;
        }
    }
}
