/*
 * Builds the picture of a round paved place: one callback lays a soft dark spot, a bed in a darker
 * tone of the stone, and then rings of slabs from the rim inwards. With gravel, the inside is
 * filled with fine grains and the ring loop ends after the rim. The canvas is first squashed by
 * Flat.Slant, so all that follows is worked out as true circles and comes out as ovals that fit
 * the slanted height of the picture.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>Round places that people have paved around a sign of stone.</summary>
static class Places
{
    const float Rim = 0.62f;

    /// <summary>Flat stones in rings. What is laid of pebbles lies on fine gravel instead: among slabs nobody would find it.</summary>
    public static Flat Round(float radius, SKColor stone, bool gravel) => new(2 * (radius + Rim) + 0.5f, (2 * (radius + Rim) + 0.5f) * Flat.Slant, b =>
    {
        b.Canvas.Scale(1, Flat.Slant);
        var outer = radius + Rim;
        b.Spot(0.04f, 0.1f, outer + 0.2f, outer + 0.2f, new SKColor(0x2A, 0x20, 0x34, 0x90), 0.86f);
        using var bed = new SKPath();
        bed.AddCircle(0, 0, outer - 0.03f);
        b.Fill(bed, FlatBrush.Toned(stone, 0.66f));
        if (gravel)
        {
            using var fine = new SKPath();
            fine.AddCircle(0, 0, outer - 0.4f);
            b.Fill(fine, FlatBrush.Toned(stone, 1.1f));
            for (var i = 0; i < radius * radius * 60; i++)
            {
                // The square root spreads the grains evenly over the disc; a plain random radius
                // would crowd them in the middle.
                var (x, y) = FlatBrush.Round(b.Chance(), (outer - 0.46f) * MathF.Sqrt(b.Chance()));
                using var grain = new SKPath();
                grain.AddCircle(x, y, b.Between(0.015f, 0.035f));
                b.Fill(grain, FlatBrush.Toned(stone, b.Between(0.9f, 1.2f)));
            }
        }
        float deep;
        // The body sets deep before the loop subtracts it. With gravel the second pass would begin
        // at outer - 0.4, already below the limit of outer - 0.1, so only the rim is laid.
        for (var at = outer; at > (gravel ? outer - 0.1f : 0.25f); at -= deep)
        {
            var first = at == outer;
            deep = first ? 0.4f : 0.34f;
            var turned = b.Chance();
            // The count follows the length round the ring: radius 2 gives an outer of 2.62, so
            // 2.62 * 6.283 / 0.62 = 26.6, hence 27 slabs.
            var count = Math.Max(5, (int)MathF.Round(at * MathF.Tau / (first ? 0.62f : 0.5f)));
            for (var i = 0; i < count; i++)
            {
                float from = (i + turned + b.Between(-0.12f, 0.12f)) / count, to = from + 0.94f / count, edge = at + (first ? b.Between(-0.05f, 0.03f) : 0), inner = Math.Max(0.05f, at - deep + 0.04f);
                using var slab = new SKPath();
                for (var k = 0; k <= 4; k++)
                {
                    var (x, y) = FlatBrush.Round(from + (to - from) * k / 4, edge);
                    if (k == 0) slab.MoveTo(x, y);
                    else slab.LineTo(x, y);
                }
                for (var k = 4; k >= 0; k--)
                {
                    var (x, y) = FlatBrush.Round(from + (to - from) * k / 4, inner);
                    slab.LineTo(x, y);
                }
                slab.Close();
                using var soft = new SKPaint { Color = FlatBrush.Toned(stone, b.Between(0.93f, 1.07f) * (first ? 1.06f : 1)), IsAntialias = true, PathEffect = SKPathEffect.CreateCorner(0.09f) };
                b.Canvas.DrawPath(slab, soft);
            }
        }
    }) { Stone = radius };
}
