using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>A kind of ground as a tile set describes it.</summary>
/// <param name="Paint">name of the paint</param>
/// <param name="Rank">higher grounds lie over lower ones where they meet</param>
/// <param name="Class">terrain class of its cells</param>
/// <param name="From">first and last number of its tiles: some rules ask for ranges</param>
/// <param name="Bank">pixels that its surface lies below the ground around it</param>
/// <param name="Shallows">pixels over which water grows deep</param>
/// <param name="Colors">from light to dark; the last one is the rim where it meets lower ground</param>
public sealed record Ground(string Name, string Paint, int Rank, int Class, Vector3[] Colors, float Wobble, float Reach, int Shades, int From = 1, int To = 589, float Bank = 0, float Shallows = 24)
{
    /// <summary>Colour of its depths, which the light on the map lays over it away from all shores.</summary>
    public Vector3? Deep { get; init; }

    /// <summary>A floor that looks like the dark behind the walls: no wall is seen above it.</summary>
    public bool Hidden { get; init; }

    /// <summary>Whether one can stand on it, and not in a pit or in the water.</summary>
    public bool Carries => Class is not (MapComposer.Solid or 3);

    public bool Moves => Paint.StartsWith("belt-", StringComparison.Ordinal) || Paint.StartsWith("mat-", StringComparison.Ordinal);

    /// <summary>Nothing is there on which light could fall.</summary>
    public bool IsVoid => Class != 0 && Paint is "plain" or "stars" or "clouds";

    /// <summary>
    /// Its colours with less contrast: speckles, stones and joints lie quietly below people and things. Rims and flowers take the others.
    /// </summary>
    public Vector3[] Calm { get; } = Quieten(Paint, Colors);

    static Vector3[] Quieten(string paint, Vector3[] colors)
    {
        // How many of the colours make the surface, and how much of their contrast stays.
        var (count, keep) = paint switch
        {
            "meadow" or "rock" => (4, 0.5f),
            "earth" => (2, 0.5f),
            "cobble" or "slabs" or "sand" or "checker" or "crystal" => (3, 0.5f),
            "boards" or "parquet" => (3, 0.6f),
            "carpet" or "mosaic" => (2, 0.6f),
            _ => (0, 1f),
        };
        if (count == 0 || colors.Length < 2) return colors;
        // Most of a ground shows its first two or three colours; the last ones are lines.
        var middle = paint is "meadow" or "rock" or "sand" ? colors[1] : paint is "carpet" or "mosaic" ? colors[0] : (colors[0] + colors[1]) / 2;
        return [.. colors.Select((color, i) => i < count ? Vector3.Lerp(middle, color, keep) : color)];
    }
}

/// <summary>The surfaces of the world: each gives the colour of a point of a tile.</summary>
public static class GroundPaints
{
    delegate Vector3 Paint(Ground ground, GroundNoise noise, float x, float y, int phase);

    static readonly Dictionary<string, Paint> paints = new()
    {
        ["meadow"] = Meadow, ["earth"] = Earth, ["cobble"] = Cobble, ["slabs"] = Slabs, ["boards"] = Boards,
        ["water"] = Water, ["sand"] = Sand, ["plain"] = (g, _, _, _, _) => g.Colors[0], ["rock"] = Rock, ["carpet"] = Carpet, ["mosaic"] = Mosaic, ["ruled"] = Ruled,
        ["parquet"] = Parquet, ["checker"] = Checker, ["crystal"] = Crystal, ["stars"] = Stars, ["ice"] = Ice,
        ["belt-right"] = (g, n, x, y, p) => Belt(g, x, y), ["belt-left"] = (g, n, x, y, p) => Belt(g, 60 - x, y),
        ["belt-up"] = (g, n, x, y, p) => Belt(g, 60 - y, x), ["belt-down"] = (g, n, x, y, p) => Belt(g, y, x), ["ember"] = Ember,
        ["mat-right"] = (g, n, x, y, p) => Mat(g, x, y), ["mat-left"] = (g, n, x, y, p) => Mat(g, 60 - x, y),
        ["mat-up"] = (g, n, x, y, p) => Mat(g, 60 - y, x), ["mat-down"] = (g, n, x, y, p) => Mat(g, y, x),
        ["ember-grate"] = Grate,
        ["parapet"] = Parapet, ["steps"] = Treads, ["bark"] = Bark, ["clouds"] = Clouds,
    };

    public static bool Knows(string paint) => paints.ContainsKey(paint);

    public static Vector3 Color(Ground ground, GroundNoise noise, float x, float y, int phase) => paints[ground.Paint](ground, noise, x, y, phase);

    static Vector3 Steps(Vector3[] colors, int count, float value, float softness = 0.012f)
    {
        var color = colors[0];
        for (var i = 1; i < count; i++)
        {
            var edge = i / (float)count;
            color = Vector3.Lerp(color, colors[i], Math.Clamp((value - edge) / softness + 0.5f, 0, 1));
        }
        return color;
    }

    static float Cloudy(GroundNoise noise, float x, float y, int layer) =>
        0.42f * noise.Swell(x, y) + 0.30f * noise.Value(layer, 2, x, y) + 0.20f * noise.Value(layer + 1, 4, x, y) + 0.10f * noise.Value(layer + 2, 10, x, y) - 0.01f;

    /// <summary>Three greens in soft patches, with single blades and a rare flower.</summary>
    static Vector3 Meadow(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var color = Steps(g.Calm, 3, 0.5f + (Cloudy(noise, x, y, 1) - 0.5f) * 1.5f);
        var blade = g.Calm[3];
        for (var i = 0; i < 3; i++)
        {
            if (noise.Own(100 + i) > 0.62f) continue;
            var p = noise.Place(i, 8);
            float dx = MathF.Abs(x - p.X), dy = p.Y - y;
            // A small v: two strokes that part upwards.
            if (dy is > 0 and < 6.5f && MathF.Abs(dx - dy * 0.42f) < 0.95f) color = Vector3.Lerp(color, blade, 0.8f);
        }
        if (noise.Own(140) < 0.10f && g.Calm.Length > 5)
        {
            var p = noise.Place(9, 8);
            var d = Vector2.Distance(p, new Vector2(x, y));
            var petal = noise.Own(141) < 0.5f ? g.Calm[4] : g.Calm[5];
            if (d < 2.6f) color = d < 1 ? Vector3.Lerp(petal, Vector3.One, 0.6f) : petal;
        }
        return color;
    }

    /// <summary>Trodden earth or sand with darker crumbs.</summary>
    static Vector3 Earth(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var n = Cloudy(noise, x, y, 11);
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], Math.Clamp((n - 0.5f) * 1.2f + 0.3f, 0, 1) * 0.5f);
        var crumbs = 0.6f * noise.Value(15, 6, x, y) + 0.4f * noise.Value(16, 12, x, y);
        return Vector3.Lerp(color, g.Calm[1], Math.Clamp((crumbs - 0.64f) / 0.02f, 0, 1) * 0.85f);
    }

    static Vector3 Sand(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var wave = MathF.Sin((y + 9 * noise.Value(21, 2, x, y)) * MathF.Tau / 15);
        var color = Steps(g.Calm, 3, Cloudy(noise, x, y, 22), 0.05f);
        return Vector3.Lerp(color, g.Calm[2], Math.Clamp((wave - 0.86f) / 0.08f, 0, 1) * 0.35f * noise.Value(24, 3, x, y));
    }

    /// <summary>Rounded stones in mortar. Stones that touch an edge belong to the edge, so they continue in the next tile.</summary>
    static Vector3 Cobble(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        const int across = 4;
        const float cell = GroundNoise.Size / (float)across;
        float near = 99, next = 99, tone = 0;
        int i0 = (int)MathF.Floor(x / cell), j0 = (int)MathF.Floor(y / cell);
        for (var j = j0 - 1; j <= j0 + 1; j++)
            for (var i = i0 - 1; i <= i0 + 1; i++)
            {
                // Stones in the outer ring stand alike in all tiles; the inner ones move freely.
                int wi = (i + across) % across, wj = (j + across) % across;
                var ring = wi is 0 or across - 1 || wj is 0 or across - 1;
                var hash = GroundNoise.Mix((uint)(wi * 31 + wj), 5);
                var free = ring || i != wi || j != wj;
                float rx = free ? GroundNoise.Unit(hash) : noise.Own(wi * 7 + wj), ry = free ? GroundNoise.Unit(GroundNoise.Mix(hash, 3)) : noise.Own(wi * 7 + wj + 40);
                var at = new Vector2((i + 0.5f + (rx - 0.5f) * 0.5f + (wj % 2) * 0.5f - 0.25f) * cell, (j + 0.5f + (ry - 0.5f) * 0.4f) * cell);
                var d = Vector2.Distance(at, new Vector2(x, y) );
                if (d < near) (next, near, tone) = (near, d, free ? GroundNoise.Unit(GroundNoise.Mix(hash, 9)) : noise.Own(wi * 7 + wj + 80));
                else if (d < next) next = d;
            }
        var gap = next - near;
        var stone = Vector3.Lerp(g.Calm[0], g.Calm[1], tone);
        stone = Vector3.Lerp(stone * 0.88f, stone, Math.Clamp((gap - 2.5f) / 2, 0, 1));
        return Vector3.Lerp(g.Calm[2], stone, Math.Clamp((gap - 1.2f) / 1.2f, 0, 1));
    }

    /// <summary>Cut stone laid on its corners, as on the grounds of battles: in rows it would look like the wall behind it.</summary>
    static Vector3 Slabs(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        // Each stone lies across an edge between two tiles, and takes its tone from there.
        float dx = x - 30, dy = y - 30, off = MathF.Abs(MathF.Abs(dx) - MathF.Abs(dy)) * 0.7071f;
        var upright = MathF.Abs(dy) > MathF.Abs(dx);
        var tone = upright ? noise.Value(33, 2, 30, dy < 0 ? 0 : 60) : noise.Value(33, 2, dx < 0 ? 0 : 60, 30);
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], 0.6f * tone + (upright ? 0.7f : 0));
        var grain = noise.Value(31, 6, x, y) * 0.6f + noise.Value(32, 15, x, y) * 0.4f;
        color = Vector3.Lerp(color, g.Calm[1], Math.Clamp((grain - 0.62f) / 0.03f, 0, 1) * 0.45f);
        // A stone's upper edges catch the light.
        if (off < 2.6f && upright == dy > 0) color = Vector3.Lerp(color, Vector3.One, 0.08f);
        return Vector3.Lerp(Vector3.Lerp(color, g.Calm[2], 0.75f), color, Math.Clamp((off - 0.5f) / 0.8f, 0, 1));
    }

    /// <summary>
    /// The bark of a bough on which one walks. Its grain follows the heights of an uneven surface, as lines do on a map: it swings,
    /// never runs straight for long, and closes round knots.
    /// </summary>
    static Vector3 Bark(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var high = 2 * x / 60 + 3.4f * noise.Value(61, 1, x, y) + 1.5f * noise.Value(62, 2, x, y);
        if (noise.Own(150) < 0.16f)
        {
            var at = noise.Place(5, 24);
            var far = new Vector2((at.X - x) * 1.25f, at.Y - y).Length();
            var near = Math.Clamp(1 - far / 24, 0, 1);
            high += 3.2f * near * near * (3 - 2 * near);
            if (far < 5) return Vector3.Lerp(g.Colors[2], g.Colors[1], far is > 2.2f and < 3.6f ? 0.7f : 0.1f);
        }
        var color = Vector3.Lerp(g.Colors[0], g.Colors[1], Math.Clamp((noise.Value(63, 3, x, y) - 0.3f) * 1.4f, 0, 1) * 0.7f);
        // Each ridge is lit on one side and falls into a furrow on the other; furrows break off now and then.
        var ridge = high - MathF.Floor(high);
        color = Vector3.Lerp(color, Vector3.One, 0.10f * Math.Clamp(1 - MathF.Abs(ridge - 0.3f) / 0.16f, 0, 1));
        var furrow = Math.Clamp(1 - MathF.Abs(ridge - 0.9f) / 0.1f, 0, 1) * Math.Clamp((noise.Value(64, 5, x, y) - 0.3f) / 0.12f, 0, 1);
        return Vector3.Lerp(color, g.Colors[2], furrow * 0.5f);
    }

    /// <summary>Sky far below, with clouds in it.</summary>
    static Vector3 Clouds(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var puff = 0.62f * noise.Value(66, 2, x, y) + 0.38f * noise.Value(67, 5, x, y);
        var color = Vector3.Lerp(g.Colors[0], g.Colors[1], Math.Clamp((puff - 0.4f) / 0.16f, 0, 1));
        return Vector3.Lerp(color, g.Colors[2], Math.Clamp((puff - 0.55f) / 0.14f, 0, 1));
    }

    /// <summary>Planks along the room, four a tile, with grain and a joint here and there.</summary>
    static Vector3 Boards(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var board = Math.Min((int)(y / 15), 3);
        var ly = y - board * 15;
        var tone = GroundNoise.Unit(GroundNoise.Mix((uint)board, 41));
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], tone * 0.6f);
        var grain = MathF.Sin((ly + 3 * noise.Value(42 + board, 3, x, y)) * 1.5f);
        color = Vector3.Lerp(color, g.Calm[1], Math.Clamp((grain - 0.75f) / 0.2f, 0, 1) * 0.35f);
        var joint = noise.Own(board + 3) < 0.3f ? 10 + noise.Own(board + 9) * 40 : -9;
        if (ly < 1.9f) color = Vector3.Lerp(color, Vector3.One, 0.10f);
        if (ly > 13.7f || MathF.Abs(x - joint) < 0.7f) color = g.Calm[2];
        return color;
    }

    /// <summary>Short boards laid in a herringbone.</summary>
    static Vector3 Parquet(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        // Blocks of 15 by 15 hold three boards each, turned by quarters.
        int column = (int)(x / 15), row = (int)(y / 15);
        var level = (column + row) % 2 == 0;
        float across = (level ? y : x) % 15, along = (level ? x : y) % 15;
        var board = (int)(across / 5);
        var tone = GroundNoise.Unit(GroundNoise.Mix((uint)(column % 4 * 16 + row % 4 * 4 + board), 47));
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], tone);
        return across % 5 < 0.7f || along < 0.7f ? g.Calm[2] : color;
    }

    /// <summary>Tiles in two colours; the third is the joint.</summary>
    static Vector3 Checker(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        float u = x % 30, v = y % 30;
        var color = (int)(x / 30) == (int)(y / 30) ? g.Calm[0] : g.Calm[1];
        color = Vector3.Lerp(color, Vector3.One, 0.1f * Math.Clamp((noise.Value(45, 3, x, y) - 0.5f) * 4, 0, 1));
        if (u < 1 || v < 1) return g.Calm[2];
        return u < 2.6f || v < 2.6f ? Vector3.Lerp(color, Vector3.One, 0.14f) : color;
    }

    /// <summary>Calm water: darker depths in patches, and glints that come and go with the phase.</summary>
    static Vector3 Water(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var n = 0.6f * noise.Value(51, 1, x, y) + 0.4f * noise.Value(52, 2, x, y);
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], Math.Clamp((n - 0.42f) / 0.3f, 0, 1));
        for (var i = 0; i < 3; i++)
        {
            if (noise.Own(67 + i) < 0.45f) continue;
            var p = new Vector2(12 + noise.Own(71 + i) * 34, 10 + i * 18 + noise.Own(75 + i) * 12);
            var life = (phase + i) % 4;
            var half = life switch { 0 => 4f, 1 => 8f, 2 => 6f, _ => 2f };
            float dx = x - p.X - life * 1.2f, dy = y - p.Y + dx * dx * 0.02f;
            if (MathF.Abs(dx) < half && MathF.Abs(dy) < 1.3f * (1 - dx * dx / (half * half)) + 0.2f) color = Vector3.Lerp(color, g.Calm[3], 0.7f);
        }
        return color;
    }

    /// <summary>Rock from above: facets between cracks.</summary>
    static Vector3 Rock(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var n = Cloudy(noise, x, y, 71);
        var color = Steps(g.Calm, 3, 0.5f + (n - 0.5f) * 1.4f, 0.02f);
        var crack = MathF.Abs(0.55f * noise.Value(75, 3, x, y) + 0.45f * noise.Value(76, 6, x, y) - 0.5f);
        // Cracks run only here and there; all of them together would look like a maze.
        var open = Math.Clamp((noise.Value(77, 2, x, y) - 0.60f) / 0.08f, 0, 1);
        color = Vector3.Lerp(color, g.Calm[3], open * (1 - Math.Clamp((crack - 0.006f) / 0.012f, 0, 1)));
        for (var i = 0; i < 2; i++)
        {
            if (noise.Own(110 + i) < 0.5f) continue;
            var p = noise.Place(50 + i, 9) - new Vector2(x, y);
            var size = 2.2f + 2.6f * noise.Own(112 + i);
            var d = new Vector2(p.X, p.Y * 1.5f).Length();
            if (d < size) color = p.X + p.Y > -0.4f ? Vector3.Lerp(g.Calm[0], Vector3.One, 0.12f) : g.Calm[2];
            else if (d < size + 1.1f) color = Vector3.Lerp(color, g.Calm[3], 0.7f);
        }
        return color;
    }

    /// <summary>A floor for clerks: paper as large as a room, with lines to write on.</summary>
    static Vector3 Ruled(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var paper = Vector3.Lerp(g.Calm[0], g.Calm[1], Math.Clamp(0.7f * noise.Value(141, 2, x, y) + 0.3f * noise.Value(142, 15, x, y), 0, 1));
        return Vector3.Lerp(paper, g.Calm[2], 0.6f * Math.Clamp(1.5f - MathF.Abs(y % 20 - 10), 0, 1));
    }

    /// <summary>Plain cloth, in which a pattern is hardly seen: what is woven into a carpet depends on its shape, see Inlays.</summary>
    static Vector3 Carpet(Ground g, GroundNoise noise, float x, float y, int phase) => Vector3.Lerp(Mosaic(g, noise, x, y, phase), g.Calm[0], 0.78f);

    static Vector3 Mosaic(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        float u = MathF.Abs(x % 30 - 15), v = MathF.Abs(y % 30 - 15);
        var color = u + v is > 8.2f and < 10.4f || u + v < 2.6f ? g.Calm[1] : g.Calm[0];
        var weave = ((int)(x * 0.5f) + (int)(y * 0.5f)) % 2 == 0 ? 0.98f : 1.02f;
        return color * weave;
    }

    /// <summary>Polished plates with a faint light in their joints.</summary>
    static Vector3 Crystal(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        float u = x % 30, v = y % 30, edge = MathF.Min(MathF.Min(u, 30 - u), MathF.Min(v, 30 - v));
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], 0.5f * noise.Value(81, 2, x, y) + 0.5f * ((u + v) / 60));
        if (MathF.Abs(u - v) < 1.2f && u is > 6 and < 20) color = Vector3.Lerp(color, Vector3.One, 0.16f);
        return Vector3.Lerp(g.Calm[2], color, Math.Clamp((edge - 0.6f) / 1.1f, 0, 1));
    }

    /// <summary>Night between the worlds: slow clouds of colour and a few stars.</summary>
    static Vector3 Stars(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], 0.5f * noise.Value(91, 1, x, y) + 0.5f * noise.Value(92, 2, x, y));
        for (var i = 0; i < 4; i++)
        {
            if (noise.Own(90 + i) < 0.35f) continue;
            var d = Vector2.Distance(noise.Place(30 + i, 6), new Vector2(x, y));
            var size = 0.7f + noise.Own(95 + i) * 0.9f;
            if (d < size * 3) color = Vector3.Lerp(color, g.Calm[2], d < size ? 0.95f : 0.18f * (1 - d / (size * 3)));
        }
        return color;
    }

    /// <summary>Ice: broad pale patches, slanting gleams and a rare crack.</summary>
    static Vector3 Ice(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        var n = 0.6f * noise.Value(101, 1, x, y) + 0.4f * noise.Value(102, 3, x, y);
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], Math.Clamp((n - 0.35f) / 0.3f, 0, 1));
        for (var i = 0; i < 2; i++)
        {
            if (noise.Own(100 + i) < 0.4f) continue;
            var p = noise.Place(40 + i, 16) - new Vector2(x, y);
            float along = (p.X - p.Y) * 0.707f, across = MathF.Abs(p.X + p.Y) * 0.707f;
            if (across < 1.6f && MathF.Abs(along) < 5 + 8 * noise.Own(104 + i)) color = Vector3.Lerp(color, Vector3.One, 0.7f);
        }
        var crack = MathF.Abs(noise.Value(103, 3, x, y) - 0.5f);
        return crack < 0.006f && noise.Own(106) < 0.4f ? Vector3.Lerp(color, g.Calm[2], 0.8f) : color;
    }

    /// <summary>A moving floor: plates between rails, with arrows that point along it.</summary>
    static Vector3 Belt(Ground g, float along, float across)
    {
        if (across is < 5 or > 55) return across is < 1.5f or > 58.5f ? g.Calm[2] : Vector3.Lerp(g.Calm[1], Vector3.One, across is < 3 or > 57 ? 0.2f : 0);
        var plate = along % 20;
        var arrow = (along + MathF.Abs(across - 30) * 0.6f + 60) % 20;
        if (MathF.Abs(across - 30) < 15 && arrow is > 7 and < 12) return g.Calm[3];
        return plate < 1.3f ? g.Calm[2] : Vector3.Lerp(g.Calm[0], g.Calm[1], plate / 30);
    }

    /// <summary>A moving floor as wide as a room: ribbed rubber without rails between its cells, and one large arrow in each.</summary>
    static Vector3 Mat(Ground g, float along, float across)
    {
        var rib = along % 7.5f;
        var color = Vector3.Lerp(g.Calm[0], g.Calm[1], rib < 1.2f ? 1 : rib < 2.4f ? -0.25f : 0.12f);
        var off = MathF.Abs(across - 30);
        var arrow = along + off * 0.8f;
        if (off > 19 || arrow is < 30 or > 47) return color;
        return off > 17 || arrow is < 32 or > 45 ? g.Calm[2] : Vector3.Lerp(g.Calm[3], g.Calm[0], rib < 1.2f ? 0.16f : 0);
    }

    /// <summary>Ground that hurts: glowing veins under a dark crust.</summary>
    static Vector3 Ember(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        // One tile has to join itself on all sides, so its veins are waves that end where they began.
        float u = x * MathF.Tau / 60, v = y * MathF.Tau / 60;
        var wave = MathF.Sin(u + 1.5f * MathF.Sin(v + 0.6f)) + MathF.Sin(v - u + 1.2f * MathF.Sin(2 * u + 0.9f));
        var vein = MathF.Abs(wave + 0.35f * MathF.Sin(2 * v + 3 * u));
        var crust = Vector3.Lerp(g.Calm[2], g.Calm[3], 0.5f + 0.5f * MathF.Sin(2 * u + v + MathF.Sin(3 * v)));
        return vein < 0.2f ? g.Calm[0] : vein < 0.42f ? g.Calm[1] : vein < 0.75f ? Vector3.Lerp(crust, g.Calm[1], 0.4f) : crust;
    }

    /// <summary>Embers below an iron grate: a frame round each cell, and bars across it.</summary>
    static Vector3 Grate(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        const float frame = 3, bar = 1.7f;
        float edge = Math.Min(Math.Min(x, 60 - x), Math.Min(y, 60 - y)), across = Math.Min(MathF.Abs(x % 20 - 10), MathF.Abs(y % 20 - 10));
        if (edge < frame) return Vector3.Lerp(g.Calm[^1], g.Calm[^2], edge < 1.2f ? 0 : 0.35f);
        return across < bar ? g.Calm[^1] : Ember(g, noise, x, y, phase);
    }

    /// <summary>A low wall on slabs. It stands where the movement rules stop a walker, so its class gives its shape.</summary>
    static Vector3 Parapet(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        const float front = 9;
        // What ends with its cell shows its front inside it.
        var endsBelow = g.Class is 9 or 14 or 15 or 18 or 19 && y > 60 - front;
        if (Stands(g.Class, x, y) && !endsBelow)
        {
            var rim = !Stands(g.Class, x - 1.6f, y) || !Stands(g.Class, x + 1.6f, y) || !Stands(g.Class, x, y - 1.6f) || !Stands(g.Class, x, y + 1.6f);
            return rim ? Vector3.Lerp(g.Calm[3], Vector3.One, 0.45f) : g.Calm[3] * (0.97f + 0.06f * noise.Value(131, 6, x, y));
        }
        if (endsBelow ? Stands(g.Class, x, y) : Stands(g.Class, x, y - front))
            return y < 60 - front + 1.4f && endsBelow || Stands(g.Class, x, y - front + 1.4f) && !endsBelow
                ? Vector3.Lerp(g.Calm[4], Vector3.Zero, 0.25f) : g.Calm[4];
        var floor = Slabs(g, noise, x, y, phase);
        return Stands(g.Class, x, y - front - 5) ? floor * 0.82f : floor;
    }

    /// <summary>Is a point of a cell covered by the partial wall of a terrain class? Beyond the cell the wall goes on.</summary>
    static bool Stands(int isClass, float x, float y)
    {
        bool top = y < 16, bottom = y >= 30, left = x < 16, right = x >= 30;
        return isClass switch
        {
            8 => top, 9 => bottom, 10 => left, 11 => right,
            12 => top || left, 13 => top || right, 14 => bottom || left, 15 => bottom || right,
            16 => top && left, 17 => top && right, 18 => bottom && left, 19 => bottom && right,
            _ => y < 44,
        };
    }

    /// <summary>Steps that lead up: each a light tread over a dark riser.</summary>
    static Vector3 Treads(Ground g, GroundNoise noise, float x, float y, int phase)
    {
        if (x is < 3 or > 57) return g.Calm[2];
        var at = y % 15;
        return at < 1.5f ? Vector3.Lerp(g.Calm[0], Vector3.One, 0.4f) : at < 9 ? g.Calm[0] : at < 13.5f ? g.Calm[1] : g.Calm[2];
    }
}
