using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>
/// Looks at a figure and paints it: warm light from the upper left in two tones, violet shade, a faint rim of light,
/// and a dark outline where depth jumps. One picture runs on one core; builds run many pictures at once.
/// </summary>
public static class ClayRenderer
{
    /// <summary>The picture, RGBA premultiplied; the caller disposes it.</summary>
    public static SKBitmap Render(Figure figure, View view) => new Photograph(figure, view).Develop(figure);
}
