namespace Velmoria.Content.Maps;

/// <summary>
/// Turns the small plan of a world into all its cells: coasts and woods get their natural edges, and a world that goes
/// round repeats itself in a border as wide as the view, so that nobody sees where the player is taken back.
/// </summary>
public static class WorldPlan
{
    /// <summary>Cells that a round world repeats at its right and lower edge.</summary>
    public const int Border = 20;

    /// <summary>A line of one key along cells, or a single cell when its width is 0.</summary>
    public sealed record Stroke(char Key, int Width, (int X, int Y)[] Points);

    /// <param name="beach">key of the shore, where the sea is shallow; 0 for steep coasts everywhere</param>
    /// <param name="wild">keys that break up wide plains: each gets its own patches</param>
    public static Area Enlarge(Area small, int scale, bool round, char beach = '\0', string wild = "")
    {
        int width = small.Width * scale, height = small.Height * scale;
        var rows = new string[height + (round ? Border : 0)];
        for (var y = 0; y < rows.Length; y++)
        {
            var row = new char[width + (round ? Border : 0)];
            for (var x = 0; x < row.Length; x++)
            {
                int wx = x % width, wy = y % height;
                row[x] = Nearest(small, wx, wy, width, height, scale, round);
            }
            rows[y] = new string(row);
        }
        // Beaches and small woods follow the finished coast.
        char at(int x, int y) => round ? rows[(y % height + height) % height][(x % width + width) % width] : rows[Math.Clamp(y, 0, height - 1)][Math.Clamp(x, 0, width - 1)];
        var finished = new string[rows.Length];
        for (var y = 0; y < rows.Length; y++)
        {
            var row = rows[y].ToCharArray();
            for (var x = 0; x < row.Length; x++)
            {
                int wx = x % width, wy = y % height;
                if (row[x] != '.') continue;
                var sea = false;
                for (var j = -2; j <= 2 && !sea; j++)
                    for (var i = -2; i <= 2 && !sea; i++) sea = i * i + j * j < 7 && at(wx + i, wy + j) == '~';
                if (sea && beach != '\0' && Wave(9, wx, wy, width, height, 12) > 0.47f) row[x] = beach;
                else if (!sea)
                    for (var k = 0; k < wild.Length; k++)
                        if (0.7f * Wave(20 + k, wx, wy, width, height, 11) + 0.3f * Wave(40 + k, wx, wy, width, height, 3) > 0.66f) row[x] = wild[k];
            }
            finished[y] = new string(row);
        }
        rows = finished;
        return small with { Plan = rows, RoundX = round ? width : 0, RoundY = round ? height : 0 };
    }

    /// <summary>
    /// What a cell of the large plan is: the marks of the small plan around it vote by their nearness, and a little chance of
    /// their own makes bays, headlands and clearings.
    /// </summary>
    static char Nearest(Area small, int x, int y, int width, int height, int scale, bool round)
    {
        var u = (x + 0.5f) / scale + 0.9f * (Wave(1, x, y, width, height, scale) - 0.5f) + 0.55f * (Wave(2, x, y, width, height, 3) - 0.5f);
        var v = (y + 0.5f) / scale + 0.9f * (Wave(3, x, y, width, height, scale) - 0.5f) + 0.55f * (Wave(4, x, y, width, height, 3) - 0.5f);
        int i0 = (int)MathF.Floor(u), j0 = (int)MathF.Floor(v);
        Span<char> keys = stackalloc char[9];
        Span<float> votes = stackalloc float[9];
        var count = 0;
        for (var j = j0 - 1; j <= j0 + 1; j++)
            for (var i = i0 - 1; i <= i0 + 1; i++)
            {
                var key = round ? small.At((i + small.Width) % small.Width, (j + small.Height) % small.Height) : small.At(Math.Clamp(i, 0, small.Width - 1), Math.Clamp(j, 0, small.Height - 1));
                float dx = i + 0.5f - u, dy = j + 0.5f - v;
                var at = keys[..count].IndexOf(key);
                if (at < 0) (keys[at = count++], votes[at]) = (key, 0);
                votes[at] += MathF.Exp(-(dx * dx + dy * dy) * 2.2f);
            }
        var best = 0;
        for (var k = 1; k < count; k++)
            if (votes[k] > votes[best]) best = k;
        return keys[best];
    }

    static float Wave(int layer, int x, int y, int width, int height, int cell)
    {
        float u = x / (float)cell, v = y / (float)cell;
        int i = (int)u, j = (int)v, across = (width + cell - 1) / cell, down = (height + cell - 1) / cell;
        float s = GroundNoise.Ease(u - i), t = GroundNoise.Ease(v - j);
        float node(int a, int b) => GroundNoise.Unit(GroundNoise.Mix(GroundNoise.Mix((uint)((i + a) % across), (uint)((j + b) % down)), (uint)(layer + 70)));
        return (node(0, 0) * (1 - s) + node(1, 0) * s) * (1 - t) + (node(0, 1) * (1 - s) + node(1, 1) * s) * t;
    }

    public static Area Draw(Area area, IEnumerable<Stroke> strokes)
    {
        var rows = area.Plan.Select(row => row.PadRight(area.Width).ToCharArray()).ToArray();
        void set(int x, int y, char key)
        {
            // A round world has each of its border cells twice or more.
            int stepX = area.RoundX > 0 ? area.RoundX : area.Width, stepY = area.RoundY > 0 ? area.RoundY : area.Height;
            for (var cy = (y % stepY + stepY) % stepY; cy < rows.Length; cy += stepY)
                for (var cx = (x % stepX + stepX) % stepX; cx < rows[cy].Length; cx += stepX) rows[cy][cx] = key;
        }
        foreach (var stroke in strokes)
            for (var p = 0; p < stroke.Points.Length; p++)
            {
                var (x0, y0) = stroke.Points[Math.Max(0, p - 1)];
                var (x1, y1) = stroke.Points[p];
                var steps = Math.Max(1, Math.Max(Math.Abs(x1 - x0), Math.Abs(y1 - y0)));
                for (var k = 0; k <= steps; k++)
                {
                    float cx = x0 + (x1 - x0) * k / (float)steps, cy = y0 + (y1 - y0) * k / (float)steps, radius = stroke.Width / 2f;
                    // Broad land grows over its line here and there; nothing is ever narrower than it was drawn.
                    var rough = stroke.Width >= 7 && stroke.Key != '~' ? 2 : 0;
                    for (var y = (int)MathF.Floor(cy - radius) - rough; y <= cy + radius + rough; y++)
                        for (var x = (int)MathF.Floor(cx - radius) - rough; x <= cx + radius + rough; x++)
                        {
                            var far = MathF.Max(Math.Abs(x - cx + 0.01f), Math.Abs(y - cy + 0.01f)) - radius;
                            if (stroke.Width == 0 ? x == (int)cx && y == (int)cy : far <= 0 || rough > 0 && far < 4.6f * Wave(50, (x + 256) % 256, (y + 256) % 256, 256, 256, 4) - 1.9f) set(x, y, stroke.Key);
                        }
                }
            }
        return area with { Plan = [.. rows.Select(row => new string(row))] };
    }
}
