/*
 * Darkens the stone of an area a little and lays a net of light over it, if the set names dapples
 * for the area's ground. Fall finds the pattern in the table of kinds, weakens it near walls and,
 * for one kind, away from water, and has Lay blend it into the picture's memory. Patterns depend
 * only on map coordinates and repeatable chance, so the same place gets the same light each time.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>Light that has come through water, which throws a net of it on stone.</summary>
static class Dapples
{
    delegate float Light(float x, float y);

    /// <summary>
    /// Both kinds share one pattern and shade; what sets them apart is that Fall keeps "ripples"
    /// near water.
    /// </summary>
    static readonly Dictionary<string, (Light Light, float Shade)> kinds = new() { ["ripples"] = (Ripples, 0.10f), ["deep"] = (Ripples, 0.10f) };

    /// <summary>
    /// Fall looks its kind up without a test and would throw on an unknown one.
    /// </summary>
    public static bool Knows(string name) => kinds.ContainsKey(name);

    public static unsafe void Fall(SKBitmap picture, int fine, TileSetSource set, MapCell[,] cells, Area area)
    {
        if (!set.Dapples.TryGetValue(area.Ground, out var fall)) return;
        var (light, shade) = kinds[fall.Kind];
        bool isLit(MapCell cell) => cell is { Empty: false, Wall: null, Front: null } && set.Grounds[cell.Own] is { Carries: true, Hidden: false, IsVoid: false, Paint: not ("carpet" or "sand") } && set.Voids(cell.Ground) == 0;
        var edges = new SoftField(area.Width, area.Height, (x, y) => x < 0 || y < 0 || x >= area.Width || y >= area.Height || !isLit(cells[area.X + x, area.Y + y]) ? 1 : 0, 1.2f);
        // Its net lies beside the water, and in the depths everywhere.
        var water = fall.Kind != "ripples" ? null : new SoftField(area.Width, area.Height, (x, y) => x >= 0 && y >= 0 && x < area.Width && y < area.Height
            && set.Grounds[cells[area.X + x, area.Y + y].Own].Paint == "water" ? 1 : 0, 3.5f);
        // Each row of cells writes only its own lines of pixels, so the rows can run side by side
        // without a lock.
        Parallel.For(0, area.Height, row =>
        {
            for (var column = 0; column < area.Width; column++)
            {
                if (!isLit(cells[area.X + column, area.Y + row])) continue;
                for (var j = 0; j < fine; j++)
                    for (var i = 0; i < fine; i++)
                    {
                        float x = column + (i + 0.5f) / fine, y = row + (j + 0.5f) / fine;
                        // Along the walls it is dusk.
                        var open = Math.Clamp(1.1f - 2.2f * edges.At(x, y), 0, 1) * (water == null ? 1 : Math.Clamp(4 * water.At(x, y), 0, 1));
                        // By the formula above, open falls from 1 to 0 while edges rises from
                        // about 0.05 to 0.5.
                        var bright = open * light(area.X + x, area.Y + y);
                        var to = (byte*)picture.GetPixels() + ((area.Y + row) * fine + j) * picture.RowBytes + ((area.X + column) * fine + i) * 4;
                        // Shade goes first and light over it. On open ground the darkest spot gets
                        // a tenth of black, while a line of full brightness gets no black but 42
                        // percent of the colour.
                        Lay(to, Vector3.Zero, open * shade * (1 - bright));
                        Lay(to, fall.Color, 0.42f * bright);
                    }
            }
        });
    }

    static unsafe void Lay(byte* to, Vector3 color, float alpha)
    {
        for (var k = 0; k < 3; k++) to[k] = (byte)(to[k] * (1 - alpha) + color[k] * alpha * 255 + 0.5f);
        to[3] = (byte)(to[3] * (1 - alpha) + alpha * 255 + 0.5f);
    }

    static float Noise(float x, float y, uint salt)
    {
        int i = (int)MathF.Floor(x), j = (int)MathF.Floor(y);
        float u = GroundNoise.Ease(x - i), v = GroundNoise.Ease(y - j);
        return float.Lerp(float.Lerp(Chance(i, j, salt), Chance(i + 1, j, salt), u), float.Lerp(Chance(i, j + 1, salt), Chance(i + 1, j + 1, salt), u), v);
    }

    /// <summary>
    /// The same cell and salt give the same number; the salts 1 to 5 keep the five uses in Ripples
    /// apart.
    /// </summary>
    static float Chance(int x, int y, uint salt) => GroundNoise.Unit(GroundNoise.Mix(GroundNoise.Mix((uint)x, (uint)y), salt));

    /// <summary>The net that sunlight draws through waves: bright where two of its meshes meet.</summary>
    static float Ripples(float x, float y)
    {
        float px = 1.25f * x + 0.9f * Noise(0.8f * x, 0.8f * y, 1), py = 1.7f * y + 0.9f * Noise(0.8f * x, 0.8f * y, 2);
        // 9 is more than any distance within the nine cells searched, which stays below 3.
        float near = 9, next = 9;
        int i0 = (int)MathF.Floor(px), j0 = (int)MathF.Floor(py);
        for (var j = j0 - 1; j <= j0 + 1; j++)
            for (var i = i0 - 1; i <= i0 + 1; i++)
            {
                float dx = i + Chance(i, j, 3) - px, dy = j + Chance(i, j, 4) - py, far = MathF.Sqrt(dx * dx + dy * dy);
                if (far < near) (next, near) = (near, far);
                else if (far < next) next = far;
            }
        // On the border of two meshes both distances are equal and line is 1; at a difference of
        // 0.1 it is 0.5, and from 0.2 on it is 0.
        var line = Math.Clamp(1 - (next - near) / 0.2f, 0, 1);
        return (0.12f + 0.88f * line * line) * Math.Clamp(Noise(0.3f * x, 0.4f * y, 5) * 2.2f - 0.5f, 0, 1);
    }
}
