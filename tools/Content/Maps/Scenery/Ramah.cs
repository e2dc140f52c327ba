/*
 * Builds the scenery of one map: stone pipes, a stone ear, stepped hot pools, a cairn and candles.
 * Each builder reads its options from Traits with a fallback value, adds primitives to a fresh
 * Figure and wraps that in a Thing, together with rows of cell marks and placement numbers. Order
 * matters inside a builder, because Body(), Cut(), At() and Back() act on the figure as it stands
 * at that point. Nothing is kept between calls, and uneven shapes come from a seeded Random, so
 * the same traits give the same shape. Steam makes light tuples, which Terracepool puts into
 * Pools.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What stands in a mountain that listens, and hums when nobody does.</summary>
static class Ramah
{
    const string Rust = "#C98468", Dark = "#8E5648", Pale = "#F2D2B0";

    /// <summary>Steam that rises from a point, thinner and wider the higher it gets: soft light, not clay.</summary>
    public static (float X, float Z, float Radius, string Color)[] Steam(float x, float z, int puffs, float radius) =>
        [.. Enumerable.Range(0, puffs * 2).Select(i => (x + 0.07f * MathF.Sin(i * 1.9f) * (1 + i * 0.2f), z - i * radius * 0.42f, radius * (0.8f + i * 0.09f), "#FFFFFF"))];

    /// <summary>Stone columns of many lengths, hollow on top: the wind plays on them.</summary>
    public static Thing Organpipes(Traits t)
    {
        var f = new Figure();
        string stone = t.Text("stone", Rust), mouth = "#3A2226";
        // Each pipe draws twice, first for its height and then for its radius. One more draw in
        // between would reshape every later pipe of a seed.
        var chance = new Random(t.Number("seed", 3));
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 9; i++)
            {
                var x = -1.28f + i * 0.32f + row * 0.04f;
                // A bell curve over x makes the middle tallest. In the back row the pipe at x = 0
                // gets 1.05 + 1.15 = 2.2 plus up to 0.34, and the outermost ones about 1.19 plus
                // the same chance. The front row starts lower and swells less, so the back row
                // shows above it.
                var high = (row == 0 ? 1.05f : 0.35f) + 1.15f * MathF.Exp(-x * x * 1.3f) * (row == 0 ? 1 : 0.62f) + 0.34f * (float)chance.NextDouble();
                // The radius is at least 0.165 and the pipes stand 0.32 apart, so neighbours in a
                // row touch and leave no gap.
                float z = row * 0.26f - 0.1f, r = 0.165f + 0.02f * (float)chance.NextDouble();
                f.Body().Drum(new(x, 0, z), new(x, high, z), r + 0.02f, r, 0.03f,
                    i % 3 == 1 ? Houses.Mixed(stone, "#FFFFFF", 0.12f) : i % 3 == 2 ? Houses.Mixed(stone, Dark, 0.3f) : stone).Rough(0.012f, 9);
                // The bore runs 0.1 past the top, so that the cut opens the rim instead of leaving
                // a skin over it.
                f.Drum(new(x, high - 0.1f, z), new(x, high + 0.1f, z), r * 0.6f, r * 0.6f, 0, mouth).Cut();
                // Slightly wider than the bore, 0.62 against 0.6 of r, so the dark disc meets the
                // wall all round.
                f.Body().Ball(new(x, high - 0.02f, z), new Vector3(r * 0.62f, 0.02f, r * 0.62f), mouth);
                // The lip on which each one sounds.
                f.Body().Box(new(x, high * 0.42f, z + r), new(r * 0.5f, 0.055f, 0.02f), 0.01f, mouth);
                f.Body().Box(new(x, high * 0.42f + 0.075f, z + r + 0.01f), new(r * 0.6f, 0.02f, 0.025f), 0.01f, Pale);
            }
        return new Thing(f, ["ooo", "OOO", "#A#"], 16, 1.35f, 32, 0.28f);
    }

    /// <summary>An ear of stone, as tall as a person. Pilgrims have worn its lobe smooth.</summary>
    public static Thing Earstone(Traits t)
    {
        var f = new Figure();
        string stone = t.Text("stone", "#E0A684"), inner = t.Text("inner", "#B0705C");
        f.Drum(new(0, 0, 0), new(0, 0.18f, 0), 0.42f, 0.34f, 0.05f, Dark).Rough(0.02f, 8);
        // All up to Back() is placed from the top of the plinth and shares the ear's turn.
        f.At(new(0, 0.14f, 0), 0, t.Number("turn", 14));
        f.Body(0.08f);
        f.Ball(new(0, 0.74f, 0), new Vector3(0.4f, 0.62f, 0.17f), stone);
        f.Ball(new(-0.1f, 0.2f, 0.03f), new Vector3(0.2f, 0.2f, 0.15f), stone);
        f.Body();
        // Reaches z = 0.21 where the stone behind ends at 0.17, so the inner colour shows in
        // front.
        f.Ball(new(0.02f, 0.74f, 0.13f), new Vector3(0.27f, 0.46f, 0.08f), inner);
        f.Body(0.04f);
        f.Lock(new(-0.2f, 0.42f, 0.2f), new(0.26f, 0.96f, 0.24f), new(-0.12f, 1.06f, 0.2f), 0.06f, 0.05f, stone, new(0, 0.7f, -9), 1, Finish.Cloth);
        f.Ball(new(-0.16f, 0.62f, 0.2f), new Vector3(0.1f, 0.13f, 0.08f), stone);
        f.Body().Ball(new(-0.02f, 0.6f, 0.2f), new Vector3(0.08f, 0.11f, 0.04f), "#4A2A2C");
        f.Back();
        // Somebody has hung a wreath of paper flowers on it.
        for (var i = 0; i < 7; i++)
        {
            var x = -0.3f + i * 0.1f;
            // The cosine lets the wreath sag: the middle flower, i = 3, hangs at 0.2 and the outer
            // two at about 0.29. It comes after Back(), so it keeps straight when the ear turns.
            f.Body().Ball(new(x, 0.3f - 0.1f * MathF.Cos((i - 3) * 0.5f), 0.27f), 0.055f, ((string[])["#E8604C", "#FFF2D8", "#4E8FC8", "#F2C23E"])[i % 4]);
        }
        return new Thing(f, ["o", "A"], 12, 0.44f, 28, 0.24f);
    }

    /// <summary>Hot water that comes down in steps and has built its own basins.</summary>
    public static Thing Terracepool(Traits t)
    {
        var f = new Figure();
        string lime = t.Text("lime", "#FBE8CC"), water = t.Text("water", "#4FAEB8");
        (float X, float Y, float Z, float R)[] basins = [(-0.3f, 0.62f, -0.7f, 0.62f), (0.62f, 0.4f, -0.35f, 0.56f), (-0.62f, 0.28f, 0.12f, 0.62f), (0.36f, 0.12f, 0.55f, 0.78f)];
        // The basins go from the highest at the back to the lowest in front, so each stands clear
        // of the one behind.
        foreach (var (x, y, z, r) in basins)
        {
            f.Body(0.05f).Drum(new(x, -0.1f, z), new(x, y, z), r * 0.86f, r, 0.06f, lime).Rough(0.02f, 8);
            // Hollows the top 0.09 of the basin and leaves a rim of 0.16 r. It has to come before
            // the next Body(), which begins the water.
            f.Drum(new(x, y - 0.09f, z), new(x, y + 0.2f, z), r * 0.84f, r * 0.84f, 0.02f, lime).Cut();
            // The water is a little wider than the hollow and starts below its floor, so no slit
            // shows at the edge. Its surface stays 0.03 under the rim.
            f.Body().Drum(new(x, y - 0.12f, z), new(x, y - 0.03f, z), r * 0.86f, r * 0.86f, 0, water, Finish.Glass);
            // Where it runs over, it leaves stripes.
            for (var i = -2; i <= 2; i++)
            {
                var a = i * 0.42f + 0.2f;
                Vector3 rim = new(x + MathF.Sin(a) * r, y - 0.02f, z + MathF.Cos(a) * r);
                // A stripe falls 0.24 but stops at the ground: the lowest basin, at 0.12, would
                // otherwise send its stripes down to -0.12.
                f.Body().Stick(rim, rim with { Y = MathF.Max(0, y - 0.24f) }, 0.035f, 0.02f, i % 2 == 0 ? "#B8ECEC" : "#F2C79C");
            }
        }
        // Steam gives two entries per puff, so these are eight and six soft lights.
        return new Thing(f, ["ooo", "###", "#A#", "..."], 22, 0, 36) { Pools = [.. Steam(-0.35f, -1.2f, 4, 0.26f), .. Steam(0.65f, -0.75f, 3, 0.2f)] };
    }

    /// <summary>Pebbles that people have laid one on the other, a wish each.</summary>
    public static Thing Cairn(Traits t)
    {
        var f = new Figure();
        var y = 0f;
        var chance = new Random(t.Number("seed", 2));
        string[] stones = ["#B87860", "#E0B090", "#9A6054", "#D89878", "#F2D2B0"];
        // The count must not exceed the number of colours in stones, which i indexes.
        for (var i = 0; i < 5; i++)
        {
            float r = 0.34f - i * 0.055f, high = 0.11f - i * 0.008f;
            f.Body().Ball(new(0.07f * ((float)chance.NextDouble() - 0.5f), y + high, 0), new Vector3(r, high, r * 0.8f), stones[i]).Rough(0.015f, 6);
            // Less than the full height of 2 * high, so each stone sinks a little into the one
            // below: the first ends at 0.22 and the second begins at 0.1925.
            y += high * 1.75f;
        }
        return new Thing(f, ["A"], 16, 0.34f, 30, 0.22f);
    }

    /// <summary>Candles on a ledge of their own wax.</summary>
    public static Thing Candles(Traits t)
    {
        var f = new Figure();
        f.Ball(new(0, 0.02f, 0), new Vector3(0.38f, 0.07f, 0.26f), "#F2E2C8");
        (float X, float Z, float High)[] all = [(-0.22f, -0.04f, 0.34f), (-0.04f, -0.1f, 0.5f), (0.16f, -0.03f, 0.28f), (0.04f, 0.12f, 0.2f), (-0.15f, 0.13f, 0.16f), (0.27f, 0.08f, 0.15f)];
        foreach (var (x, z, high) in all)
        {
            // The foot at 0.03 lies inside the wax ledge, which rises to 0.09 in its middle.
            f.Body(0.02f).Drum(new(x, 0.03f, z), new(x, high, z), 0.065f, 0.055f, 0.015f, "#FFF6E4");
            f.Body().Ball(new(x, high + 0.09f, z), new Vector3(0.035f, 0.075f, 0.035f), "#FFC850", Finish.Glow);
            // Set forward by 0.03, so the bright core comes out of the front of the flame and is
            // not swallowed by it.
            f.Body().Ball(new(x, high + 0.07f, z + 0.03f), new Vector3(0.016f, 0.036f, 0.016f), "#FFFFE8", Finish.Glow);
        }
        return new Thing(f, ["...", ".A.", "..."], 24, 0, 30) { Pools = [(0, 0.05f, 1.25f, t.Text("pool", "#FFB85A"))] };
    }
}
