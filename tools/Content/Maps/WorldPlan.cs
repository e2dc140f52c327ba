using System.Numerics;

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
    /// <param name="Bank">key of a river's banks near its mouth; 0 for what is no river</param>
    public sealed record Stroke(char Key, int Width, (int X, int Y)[] Points, char Bank = '\0');

    /// <param name="beach">key of the shore, where the sea is shallow; 0 for steep coasts everywhere</param>
    /// <param name="wild">keys that break up wide plains: each gets its own patches</param>
    /// <param name="bays">how far, in marks of the small plan, bays and headlands reach</param>
    public static Area Enlarge(Area small, int scale, bool round, char beach = '\0', string wild = "", float bays = 0)
    {
        int width = small.Width * scale, height = small.Height * scale;
        var rows = new string[height + (round ? Border : 0)];
        for (var y = 0; y < rows.Length; y++)
        {
            var row = new char[width + (round ? Border : 0)];
            for (var x = 0; x < row.Length; x++)
            {
                int wx = x % width, wy = y % height;
                row[x] = Nearest(small, wx, wy, width, height, scale, round, bays);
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
    static char Nearest(Area small, int x, int y, int width, int height, int scale, bool round, float bays)
    {
        var u = (x + 0.5f) / scale + 0.9f * (Wave(1, x, y, width, height, scale) - 0.5f) + 0.55f * (Wave(2, x, y, width, height, 3) - 0.5f);
        var v = (y + 0.5f) / scale + 0.9f * (Wave(3, x, y, width, height, scale) - 0.5f) + 0.55f * (Wave(4, x, y, width, height, 3) - 0.5f);
        u += bays * (Wave(5, x, y, width, height, 13) - 0.5f + 0.5f * (Wave(7, x, y, width, height, 7) - 0.5f));
        v += bays * (Wave(6, x, y, width, height, 13) - 0.5f + 0.5f * (Wave(8, x, y, width, height, 7) - 0.5f));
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
        char at(int x, int y) => rows[(y % rows.Length + rows.Length) % rows.Length][(x % rows[0].Length + rows[0].Length) % rows[0].Length];
        foreach (var stroke in strokes)
            if (stroke.Bank != '\0') Flow(stroke, at, set);
            else for (var p = 0; p < stroke.Points.Length; p++)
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
                            if (stroke.Width == 0 ? x == (int)cx && y == (int)cy
                                : far <= 0 || rough > 0 && far < 4.6f * Wave(50, (x + 256) % 256, (y + 256) % 256, 256, 256, 4) - 1.9f)
                                set(x, y, stroke.Key);
                        }
                }
            }
        return area with { Plan = [.. rows.Select(row => new string(row))] };
    }

    /// <summary>A river from its source to the sea: it swings a little, grows wide at its mouth, and leaves sand beside it and one bank within.</summary>
    static void Flow(Stroke river, Func<int, int, char> at, Action<int, int, char> set)
    {
        var course = new List<Vector2>();
        for (var p = 1; p < river.Points.Length; p++)
        {
            Vector2 from = new(river.Points[p - 1].X, river.Points[p - 1].Y), to = new(river.Points[p].X, river.Points[p].Y);
            var steps = Math.Max(1, (int)MathF.Ceiling(2 * Vector2.Distance(from, to)));
            for (var k = 0; k < steps; k++) course.Add(Vector2.Lerp(from, to, k / (float)steps));
        }
        if (course.Count < 2) return;
        void spot(Vector2 middle, float radius, Action<int, int, float> paint)
        {
            for (var y = (int)MathF.Floor(middle.Y - radius); y <= middle.Y + radius; y++)
                for (var x = (int)MathF.Floor(middle.X - radius); x <= middle.X + radius; x++)
                    if (Vector2.Distance(new(x, y), middle) is var far && far <= radius) paint(x, y, far);
        }
        float half(float t) => river.Width / 2f * (1 + 1.3f * MathF.Pow(Math.Clamp((t - 0.45f) / 0.55f, 0, 1), 2));
        for (var i = 0; i < course.Count; i++)
            if (i > course.Count * 0.6f) spot(course[i], half(i / (float)course.Count) + 1.8f, (x, y, _) => { if (at(x, y) != river.Key) set(x, y, river.Bank); });
        for (var i = 0; i < course.Count; i++) spot(course[i], half(i / (float)course.Count), (x, y, _) => set(x, y, river.Key));
        // The sandbank lies to one side, so that a ship gets past it.
        Vector2 mouth = course[(int)(course.Count * 0.92f)], ahead = Vector2.Normalize(course[^1] - course[Math.Max(0, course.Count - 8)]);
        var shift = new Vector2(-ahead.Y, ahead.X) * (half(0.92f) - 0.4f);
        for (var k = -1; k <= 1; k++) spot(mouth + shift + ahead * k, 0.9f, (x, y, _) => set(x, y, river.Bank));
    }

    /// <summary>Bays and roads leave a few cells of the sea on land, puddles with a surf, and inlets too narrow to be seen. They become land.</summary>
    public static Area Drain(Area area, char sea)
    {
        const int puddle = 12;
        int wide = area.RoundX > 0 ? area.RoundX : area.Width, high = area.RoundY > 0 ? area.RoundY : area.Height;
        var rows = area.Plan.Select(row => row.PadRight(area.Width).ToCharArray()).ToArray();
        for (var filled = true; filled;)
        {
            filled = false;
            for (var y = 0; y < high; y++)
                for (var x = 0; x < wide; x++)
                {
                    if (rows[y][x] != sea || Silted(x, y) is not { } land) continue;
                    filled = true;
                    Fill(x, y, land);
                }
        }
        var seen = new bool[wide, high];
        for (var top = 0; top < high; top++)
            for (var left = 0; left < wide; left++)
            {
                if (seen[left, top] || rows[top][left] != sea) continue;
                var water = new List<(int X, int Y)> { (left, top) };
                seen[left, top] = true;
                for (var i = 0; i < water.Count; i++)
                    foreach (var (dx, dy) in MapChecks.Steps)
                    {
                        int x = (water[i].X + dx + wide) % wide, y = (water[i].Y + dy + high) % high;
                        if (seen[x, y] || rows[y][x] != sea) continue;
                        seen[x, y] = true;
                        water.Add((x, y));
                    }
                if (water.Count > puddle) continue;
                foreach (var (x, y) in water.OrderBy(w => w.X)) Fill(x, y, rows[y][(x + wide - 1) % wide]);
            }
        return area with { Plan = [.. rows.Select(row => new string(row))] };

        // Round worlds show some cells again at their far sides.
        void Fill(int x, int y, char land)
        {
            for (var cy = y; cy < rows.Length; cy += high)
                for (var cx = x; cx < rows[cy].Length; cx += wide) rows[cy][cx] = land;
        }

        // An inlet of one cell shows no water, and would be a wall that nobody sees. A strait stays, so that no isles are joined.
        char? Silted(int x, int y)
        {
            Span<char> around = stackalloc char[8];
            for (var i = 0; i < 8; i++) around[i] = rows[(y + ring[i].Y + high) % high][(x + ring[i].X + wide) % wide];
            var coasts = 0;
            for (var i = 0; i < 8; i += 2)
            {
                if (around[i] == sea && around[i + 1] == sea && around[(i + 2) % 8] == sea) return null;
                if (around[i] != sea && (around[i + 1] == sea || around[(i + 2) % 8] == sea)) coasts++;
            }
            return coasts == 1 ? around.ToArray().Where(c => c != sea).GroupBy(c => c).MaxBy(g => g.Count())!.Key : null;
        }
    }

    /// <summary>The cells around one, beginning above it.</summary>
    static readonly (int X, int Y)[] ring = [(0, -1), (1, -1), (1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0), (-1, -1)];

    /// <summary>Lighter water along all coasts, and so in rivers and before their mouths. It touches the land everywhere, which saves tiles.</summary>
    public static Area Shallows(Area area, char sea, char shallow)
    {
        int wide = area.RoundX > 0 ? area.RoundX : area.Width, high = area.RoundY > 0 ? area.RoundY : area.Height;
        var depth = new int[wide, high];
        var next = new Queue<(int X, int Y)>();
        for (var y = 0; y < high; y++)
            for (var x = 0; x < wide; x++)
                if (area.At(x, y) != sea) next.Enqueue((x, y));
                else depth[x, y] = int.MaxValue;
        Spread(depth, next, area.RoundX > 0);
        var rows = new string[area.Height];
        for (var y = 0; y < area.Height; y++)
        {
            var row = area.Plan[y].PadRight(area.Width).ToCharArray();
            for (var x = 0; x < row.Length; x++)
            {
                int wx = x % wide, wy = y % high;
                if (row[x] == sea && depth[wx, wy] <= Step * (2.8f + 1.6f * Wave(30, wx, wy, wide, high, 9) + 1.2f * Wave(31, wx, wy, wide, high, 4))) row[x] = shallow;
            }
            rows[y] = new string(row);
        }
        return area with { Plan = rows };
    }

    /// <summary>Length of a step to the next cell; a slanting one is 7 long.</summary>
    const int Step = 5;

    /// <summary>The way from the cells in the queue to all others.</summary>
    static void Spread(int[,] steps, Queue<(int X, int Y)> next, bool round)
    {
        int wide = steps.GetLength(0), high = steps.GetLength(1);
        while (next.TryDequeue(out var cell))
            for (var j = -1; j <= 1; j++)
                for (var i = -1; i <= 1; i++)
                {
                    int x = cell.X + i, y = cell.Y + j;
                    if (round) (x, y) = ((x + wide) % wide, (y + high) % high);
                    var far = x < 0 || y < 0 || x >= wide || y >= high ? 0 : steps[cell.X, cell.Y] + (i != 0 && j != 0 ? 7 : Step);
                    if (far == 0 || steps[x, y] <= far) continue;
                    steps[x, y] = far;
                    next.Enqueue((x, y));
                }
    }
}
