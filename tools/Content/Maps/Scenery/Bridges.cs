using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Wooden bridges of one piece.</summary>
static class Bridges
{
    const string Plank = "#C58B4E", Worn = "#B57C44", Beam = "#7A5233", Rail = "#9A6A3E";

    /// <summary>How far something reaches towards us that covers one cell from top to bottom, seen at the pitch of things.</summary>
    static readonly float cell = 1 / MathF.Sin(Pitch * MathF.PI / 180);
    const float Pitch = 32;

    /// <summary>The deck rises a little towards its middle.</summary>
    static float Rise(float x, float half) => 0.13f * (1 - x * x / (half * half));

    static void Handrail(Figure f, float half, float z)
    {
        var posts = (int)MathF.Round(half * 2) + 1;
        Vector3 top(int i)
        {
            var x = (half - 0.1f) * (2f * i / (posts - 1) - 1);
            return new(x, 0.52f + Rise(x, half), z);
        }
        for (var i = 0; i < posts; i++)
        {
            f.Body();
            f.Box(top(i) with { Y = top(i).Y - 0.3f }, new(0.055f, 0.36f, 0.06f), 0.02f, Beam);
            if (i == 0) continue;
            f.Body();
            f.Stick(top(i - 1), top(i), 0.05f, 0.05f, Rail);
            f.Body();
            f.Stick(top(i - 1) - new Vector3(0, 0.23f, 0), top(i) - new Vector3(0, 0.23f, 0), 0.034f, 0.034f, Rail);
        }
    }

    /// <summary>
    /// Deck, far rail and the shadow on the water. Its key is the upper left cell of the deck; "long" and "deep" say how many cells
    /// one walks on, "over" how far it rests on the banks, for roads that end before the water does.
    /// </summary>
    public static Thing Footbridge(Traits t)
    {
        int wide = t.Number("long", 3), deep = t.Number("deep", 2);
        float over = t.Size("over", 0), half = wide / 2f + over, reach = deep * cell / 2, middle = reach - cell;
        var f = new Figure();
        foreach (var z in (float[])[middle - reach + 0.12f, middle + reach - 0.1f])
            for (var i = 0; i < wide * 2; i++)
            {
                // Beams below the planks, bent as the deck is.
                float x = -half + i * half / wide, next = x + half / wide;
                f.Body();
                f.Stick(new(MathF.Max(x, 0.09f - half), Rise(x, half) - 0.11f, z), new(MathF.Min(next, half - 0.09f), Rise(next, half) - 0.11f, z), 0.09f, 0.09f, Beam);
            }
        var chance = new Random(5);
        var planks = (int)MathF.Round(half * 10);
        for (var i = 0; i < planks; i++)
        {
            var x = -half + (i + 0.5f) * 2 * half / planks;
            var spare = 0.1f * (float)chance.NextDouble();
            f.Body();
            f.Box(new(x, Rise(x, half), middle), new(half / planks - 0.008f, 0.035f, reach - spare), 0.02f, chance.Next(3) == 0 ? Worn : Plank);
        }
        Handrail(f, half, middle - reach + 0.1f);
        var bank = over > 0 ? "." : "";
        var row = bank + new string('.', wide) + bank;
        return new Thing(f, [row, .. Enumerable.Repeat(bank + new string('b', wide) + bank, deep), row], 0, wide * 0.47f, Pitch, deep * 0.5f + 0.42f) { ShiftX = wide / 2f - 0.5f };
    }

    /// <summary>
    /// A bridge that one crosses from top to bottom, or with "pier=1" one that ends in the water. Its key is the upper left cell
    /// of the deck; "wide" and "deep" say how many cells one walks on.
    /// </summary>
    public static Thing Crossbridge(Traits t)
    {
        int wide = t.Number("wide", 3), deep = t.Number("deep", 2);
        var pier = t.Number("pier", 0) == 1;
        float half = wide / 2f, middle = (deep / 2f - 1) * cell, reach = (deep / 2f + (pier ? 0 : t.Size("over", 0))) * cell;
        float rise(float z) => pier ? 0 : 0.1f * (1 - (z - middle) * (z - middle) / (reach * reach));
        var f = new Figure();
        var chance = new Random(7);
        var planks = deep * 4;
        foreach (var x in (float[])[-half + 0.14f, half - 0.14f])
            f.Body().Stick(new(x, -0.12f, middle - reach + 0.1f), new(x, -0.12f, middle + reach - 0.06f), 0.08f, 0.08f, Beam);
        for (var i = 0; i < planks; i++)
        {
            var z = middle - reach + (i + 0.5f) * 2 * reach / planks;
            var spare = 0.06f * (float)chance.NextDouble();
            f.Body().Box(new(0, rise(z), z), new(half - 0.02f - spare, 0.035f, reach / planks - 0.012f), 0.02f, chance.Next(3) == 0 ? Worn : Plank);
        }
        // Posts on both sides; a pier ends between two thick ones, tied up with rope.
        var posts = deep + 1;
        foreach (var side in (float[])[-half + 0.07f, half - 0.07f])
            for (var i = 0; i < posts; i++)
            {
                Vector3 foot(int n)
                {
                    var z = middle - reach + 0.12f + n * (2 * reach - 0.22f) / (posts - 1);
                    return new(side, rise(z), z);
                }
                var top = pier ? 0.3f : 0.5f;
                if (pier && i == 0) continue;
                f.Body().Stick(foot(i) - new Vector3(0, 0.24f, 0), foot(i) + new Vector3(0, top, 0), pier ? 0.085f : 0.06f, pier ? 0.08f : 0.055f, Beam);
                if (pier) f.Body().Ring(foot(i) + new Vector3(0, 0.17f, 0), Vector3.UnitY, 0.08f, 0.03f, "#F0DCA8");
                if (pier || i == 0) continue;
                f.Body().Stick(foot(i - 1) + new Vector3(0, top, 0), foot(i) + new Vector3(0, top, 0), 0.05f, 0.05f, Rail);
                f.Body().Stick(foot(i - 1) + new Vector3(0, top - 0.22f, 0), foot(i) + new Vector3(0, top - 0.22f, 0), 0.032f, 0.032f, Rail);
            }
        return new Thing(f, [new('.', wide), .. Enumerable.Repeat(new string('b', wide), deep), new('.', wide)], 0, pier ? 0 : wide * 0.57f, Pitch, deep * 0.45f) { ShiftX = half - 0.5f };
    }

    /// <summary>The near rail, which hides the feet of whoever walks behind it. Its key lies in the water below the deck's second cell.</summary>
    public static Thing Bridgerail(Traits t)
    {
        var wide = t.Number("long", 3);
        var over = t.Size("over", 0);
        var bank = over > 0 ? 1 : 0;
        var f = new Figure();
        Handrail(f, wide / 2f + over, -0.08f);
        return new Thing(f, [new('o', wide + 2 * bank), new string('.', 1 + bank) + "A" + new string('.', wide - 2 + bank)], 60, 0, Pitch) { ShiftX = wide / 2f - 1.5f };
    }
}
