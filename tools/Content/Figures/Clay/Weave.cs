using System.Numerics;

namespace Velmoria.Content.Figures;

/// <summary>The fine pattern of cloth and leather, which only portraits are large enough to show.</summary>
static class Weave
{
    /// <summary>How much lighter (or darker, below 0) a place is than the plain colour. Units are those of the figure.</summary>
    public static float At(float x, float y, Vector3 normal, Finish finish)
    {
        // The pattern follows the form a little instead of lying flat on the picture.
        x += normal.X * 0.11f;
        y += normal.Y * 0.08f;
        switch (finish)
        {
            case Finish.Wool:
                // Columns of small V shapes.
                var column = x * 12.5f;
                var across = MathF.Abs(column - MathF.Floor(column) - 0.5f) * 2;
                var row = y * 11.5f + across * 0.62f;
                var up = MathF.Abs(row - MathF.Floor(row) - 0.5f) * 2;
                return 0.05f - 0.17f * up * up * up - 0.13f * MathF.Pow(across, 6) - 0.07f * MathF.Pow(1 - across, 6);
            case Finish.Silk:
                // Light runs along every bend.
                var wave = MathF.Sin(normal.X * 7.5f + normal.Y * 4 + x * 0.6f);
                return 0.13f * wave * wave * wave * wave - 0.03f;
            case Finish.Leather:
                return 0.05f * MathF.Sin(x * 61 + MathF.Sin(y * 47) * 2) * MathF.Sin(y * 57 + MathF.Sin(x * 43) * 2) - 0.02f;
            default:
                // Twill: slanted ribs.
                var rib = (x + y * 0.8f) * 26;
                return MathF.Abs(rib - MathF.Floor(rib) - 0.5f) < 0.17f ? -0.045f : 0.01f;
        }
    }
}
