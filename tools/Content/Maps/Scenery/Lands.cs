using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Woods and mountains as a traveller sees them from far above. Seeds give neighbours that are not twins.</summary>
static class Lands
{
    static float Chance(int seed, int index) => GroundNoise.Unit(GroundNoise.Mix((uint)(seed * 131 + index), 29));

    /// <summary>Two or three small trees in one cell, through which one walks.</summary>
    public static Thing Copse(Traits t)
    {
        var f = new Figure();
        string[] leaves = t.Text("leaf", "#3F8F46,#4C9F4C,#5CAE52").Split(',');
        string bark = t.Text("bark", "#6A4A38"), snow = t.Text("snow", "");
        int seed = t.Number("seed", 1), count = t.Number("count", 2 + seed % 2);
        bool pines = t.Text("kind", "round") == "pine", wide = t.Number("wide", 1) > 1;
        if (t.Text("kind", "") == "palm") return SmallPalm(f, seed, leaves[0]);
        for (var i = 0; i < count; i++)
        {
            var x = count == 1 ? (Chance(seed, 3) - 0.5f) * 0.3f : (i - (count - 1) / 2f) * (count == 2 ? 0.4f : 0.24f) + (Chance(seed, i) - 0.5f) * 0.08f;
            var z = (Chance(seed, 10 + i) - 0.5f) * 0.62f;
            var s = 0.86f + 0.34f * Chance(seed, 20 + i);
            if (wide)
            {
                (x, z) = Scattered(seed, i);
                (x, z, s) = (x * 1.5f, z * 1.5f, s * 0.8f);
            }
            var leaf = leaves[(int)(Chance(seed, 30 + i) * leaves.Length * 0.999f)];
            f.Body();
            f.Stick(new(x, 0, z), new(x, 0.2f * s, z), 0.05f, 0.04f, bark);
            if (pines || (t.Text("kind", "") == "mixed" && i == seed % 3))
                for (var k = 0; k < 3; k++)
                {
                    f.Body(0.02f);
                    f.Drum(new(x, (0.12f + k * 0.19f) * s, z), new(x, (0.46f + k * 0.2f) * s, z), (0.24f - k * 0.055f) * s, 0.015f, 0.02f, leaf, Finish.Leaf).Rough(0.015f, 13);
                    if (snow.Length > 0) f.Drum(new(x, (0.25f + k * 0.19f) * s, z), new(x, (0.49f + k * 0.2f) * s, z), (0.14f - k * 0.03f) * s, 0.012f, 0.02f, snow, Finish.Leaf).Rough(0.012f, 12);
                }
            else
            {
                f.Body(0.07f);
                // In woods one crown leans on the next.
                var full = wide ? s * 1.3f : s;
                f.Ball(new(x, 0.38f * s, z), new Vector3(0.235f, 0.22f, 0.2f) * full, leaf, Finish.Leaf).Rough(0.02f, 13);
                f.Ball(new(x - 0.06f, 0.5f * s, z), new Vector3(0.15f, 0.14f, 0.14f) * full, Houses.Mixed(leaf, "#D8F08A", 0.22f), Finish.Leaf).Rough(0.015f, 13);
            }
        }
        // Two cells wide, they stand like bricks, and nobody sees where one ends.
        if (wide) return new Thing(f, ["oo", "a."], 28, 0.8f, 30, 0.3f) { ShiftX = 0.5f };
        // Some stand a little further back than their neighbours, so that woods have no rows.
        return new Thing(f, ["o", "a"], 15 + seed * 5 % 3 * 11, 0.36f, 30, 0.2f);
    }

    /// <summary>Places between -0.5 and 0.5 that lie apart from each other without standing in rows.</summary>
    static (float X, float Z) Scattered(int seed, int index)
    {
        float x = Chance(seed, 5) + index * 0.7549f, z = Chance(seed, 6) + index * 0.5698f;
        return (x - MathF.Floor(x) - 0.5f, z - MathF.Floor(z) - 0.5f);
    }

    /// <summary>It stands alone, so one walks around it, while woods of many trees let a traveller in.</summary>
    static Thing SmallPalm(Figure f, int seed, string leaf)
    {
        Vector3 foot = new((Chance(seed, 1) - 0.5f) * 0.3f, 0, 0), top = foot + new Vector3(0.12f, 0.62f + 0.12f * Chance(seed, 2), 0);
        f.Stick(foot, top, 0.05f, 0.035f, "#A87C50");
        for (var i = 0; i < 7; i++)
        {
            var a = i * MathF.Tau / 7 + seed;
            Vector3 way = new(MathF.Cos(a), 0, MathF.Sin(a));
            f.Body(0.01f);
            f.Lock(top, top + way * 0.2f + new Vector3(0, 0.14f, 0), top + way * 0.36f - new Vector3(0, 0.08f, 0), 0.06f, 0.01f,
                i % 2 == 0 ? leaf : Houses.Mixed(leaf, "#D8F08A", 0.25f), top - new Vector3(0, 1, 0), 0.35f, Finish.Leaf);
        }
        return new Thing(f, ["o", "A"], 18 + seed * 5 % 3 * 9, 0.2f, 30, 0.12f);
    }

    /// <summary>Flowers on a world's meadow, in tufts of one colour each.</summary>
    public static Thing Drift(Traits t)
    {
        var f = new Figure();
        int seed = t.Number("seed", 1);
        string[] colors = t.Text("petal", "#FFD83E,#FFE98A,#FFF6C8").Split(',');
        // The thin ones stand at the edge of a field, and keep away from the corners of their cell: it would end in a line.
        var thin = t.Number("thin", 0) > 0;
        for (var i = 0; i < (thin ? 1 : 1 + seed * 5 % 4); i++)
        {
            // The tufts of all kinds together fill a cell evenly, so that no height repeats from cell to cell.
            var (x, z) = Scattered(0, seed * 4 + i);
            if (thin) (x, z) = (x * 0.5f, z * 0.5f);
            var color = colors[(i + seed) % colors.Length];
            for (var k = 0; k < 4 + (int)(3 * Chance(seed, 60 + i)); k++)
            {
                // Each flower turns on by the golden angle, so that none hides another.
                var (sin, cos) = MathF.SinCos(k * 2.4f + seed + i);
                var far = 0.085f * MathF.Sqrt(k);
                Vector3 at = new(x + cos * far, 0.05f, z + sin * far * 1.15f);
                // What would leave the cell is missing; pushed back, it would stand in line.
                if (Math.Abs(at.X) > 0.45f || at.Z is < -0.45f or > 0.6f) continue;
                var size = 0.05f - 0.004f * k;
                f.Body();
                f.Ball(at - new Vector3(0, 0.03f, 0), new Vector3(size * 1.25f, 0.02f, size * 1.2f), t.Text("leaf", "#5E9C44"));
                f.Ball(at, new Vector3(size, 0.03f, size * 0.9f), color, Finish.Glow);
            }
        }
        return new Thing(f, ["a"], 30, 0, 50) { Ink = 0 };
    }

    /// <summary>A mountain as wide as its trait says, with ridges, gullies, and snow where it is high enough.</summary>
    public static Thing Mountain(Traits t)
    {
        int width = t.Number("width", 3), seed = t.Number("seed", 1), deep = t.Number("deep", width > 2 ? 2 : 1);
        string stone = t.Text("stone", "#A98F7C"), dark = Houses.Mixed(stone, "#4A3450", 0.32f), light = Houses.Mixed(stone, "#FFF0D8", 0.3f),
            snow = t.Text("snow", "#F7FAFF"), foot = t.Text("foot", "#7CBD5D");
        var f = new Figure();
        var middle = (width - 1) / 2f - (width - 1) / 2;
        var high = 0.42f + width * 0.46f + Chance(seed, 1) * 0.25f;
        var back = width > 4 ? -0.62f : -(deep - 1) * 0.5f;
        // A summit leans on crags, and those on smaller ones: so it gets faces in light and in shade.
        void summit(float x, float z, float top, float wide, int salt)
        {
            f.Body(0.035f);
            void crag(float cx, float cz, float height, float radius, int number)
            {
                var tint = number % 4 == 0 ? light : number % 4 == 2 ? dark : stone;
                f.Drum(new(cx, -0.03f, cz), new(cx + (Chance(seed, salt + number) - 0.5f) * 0.1f, height, cz), radius, 0.012f, 0.01f, tint).Rough(0.03f, 3.5f);
            }
            crag(x, z, top, wide * 0.78f, 1);
            for (var ring = 1; ring <= 2; ring++)
            {
                var count = ring == 1 ? 6 : 9;
                for (var i = 0; i < count; i++)
                {
                    var a = (i + 0.8f * Chance(seed, salt + ring * 30 + i)) * MathF.Tau / count;
                    var r = wide * (ring == 1 ? 0.34f : 0.68f) * (0.85f + 0.3f * Chance(seed, salt + 60 + ring * 10 + i));
                    var height = top * (ring == 1 ? 0.62f + 0.16f * Chance(seed, salt + 90 + i) : 0.24f + 0.2f * Chance(seed, salt + 110 + i));
                    crag(x + MathF.Cos(a) * r, z + MathF.Sin(a) * r * 0.62f, height, wide * (ring == 1 ? 0.44f : 0.36f), i + ring * 3);
                }
            }
            if (snow != "none" && top > 0.95f) f.Box(new(x, top * 1.58f, z), new(wide * 2, top, wide * 2), 0.01f, snow).Stain().Rough(0.07f, 9);
        }
        var off = (Chance(seed, 2) - 0.5f) * 0.3f * width;
        if (width > 2)
        {
            summit(middle - width * 0.27f, back - 0.1f, high * (0.6f + 0.12f * Chance(seed, 3)), width * 0.21f, 100);
            summit(middle + width * 0.27f, back + 0.05f, high * (0.56f + 0.16f * Chance(seed, 4)), width * 0.21f, 200);
        }
        summit(middle + off * 0.5f, back, high, width * 0.33f, 300);
        // Boulders and tufts at its foot, never in a row.
        for (var i = 0; i < width * 2; i++)
        {
            var x = middle + (Chance(seed, 60 + i) - 0.5f) * width * 0.82f;
            var z = MathF.Min(back + width * 0.2f + 0.16f, 0.3f) + 0.14f * Chance(seed, 80 + i);
            f.Body(0.03f);
            f.Ball(new(x, 0, z), new Vector3(0.1f + 0.09f * Chance(seed, 90 + i), 0.07f + 0.07f * Chance(seed, 70 + i), 0.09f), i % 3 == 0 ? foot : i % 3 == 1 ? dark : stone).Rough(0.015f, 9);
        }
        var rows = (int)MathF.Ceiling(high * 0.88f + deep * 0.5f + 0.2f);
        var cells = new List<string>();
        for (var i = 0; i < rows - deep; i++) cells.Add(i == 0 && width > 3 ? "_" + new string('o', width - 2) + "_" : new string('o', width));
        for (var i = 1; i < deep; i++) cells.Add(new string('#', width));
        var door = (width - 1) / 2;
        cells.Add(new string('#', door) + "A" + new string('#', width - door - 1));
        return new Thing(f, [.. cells], 21, 0, 28);
    }

    /// <summary>A few stones, or none, and what grows between them; one walks past.</summary>
    public static Thing Boulders(Traits t)
    {
        var f = new Figure();
        int seed = t.Number("seed", 1), count = 2 + seed % 3;
        string stone = t.Text("stone", "#A98F7C"), moss = t.Text("grass", "#84C564");
        for (var i = 0; i < count; i++)
        {
            var size = 0.07f + 0.1f * Chance(seed, i);
            Vector3 at = new((Chance(seed, 10 + i) - 0.5f) * 0.62f, 0, (Chance(seed, 20 + i) - 0.5f) * 0.5f);
            f.Body(0.02f);
            f.Ball(at, new Vector3(size * 1.3f, size * 1.2f, size), i == 1 ? Houses.Mixed(stone, "#4A3450", 0.2f) : stone).Rough(0.02f, 8);
            f.Ball(at + new Vector3(0, size * 1.3f, 0), new Vector3(size, size * 0.5f, size), moss).Stain();
        }
        return new Thing(f, ["a"], 26, 0.3f, 34, 0.2f);
    }
}
