/*
 * Builds the things that stand in the rooms of Mount Ramah, from a stone goat to a sleeping face
 * in the rock. Each method fills a new Figure with fixed shapes, without reading its Traits, and
 * returns it in a Thing with its rows of cells and, for some, Pools. Hollows follow one order: the
 * solid shapes, the Cut in the same body, and then a new Body for what fills the hole. Soupbowl
 * and Sleepingface get their pools from Ramah.Steam, and the goat's wreath, the horn and the mast
 * share the colours in paper.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What people have built on Mount Ramah out of things that they heard it say: one for each of its rooms.</summary>
static class Echoes
{
    const string Stone = "#D8A284", Dark = "#8E5648", Pale = "#F2D2B0", Shade = "#4A2A2C";

    /// <summary>
    /// The code below counts on five entries: indexes are taken modulo a written 5, or run from 0
    /// to 4. With fewer entries they would run out of range, and further ones would never be used.
    /// </summary>
    static readonly string[] paper = ["#E8604C", "#FFF2D8", "#4E8FC8", "#F2C23E", "#5FA86A"];

    /// <summary>Nobody's goat, larger than life, with a wreath of paper flowers.</summary>
    public static Thing Stonegoat(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.16f, 0), new(1.3f, 0.16f, 0.5f), 0.06f, Dark).Rough(0.02f, 7);
        // The legs lean in, to 0.94 of x and 0.8 of z, and end at 0.95, well inside the belly,
        // which reaches down to 0.73.
        foreach (var (x, z) in ((float, float)[])[(-0.62f, -0.16f), (-0.55f, 0.22f), (0.5f, -0.16f), (0.58f, 0.22f)])
            f.Body(0.05f).Stick(new(x, 0.3f, z), new(x * 0.94f, 0.95f, z * 0.8f), 0.1f, 0.15f, Stone);
        f.Body(0.12f);
        f.Ball(new(0, 1.15f, 0), new Vector3(0.82f, 0.42f, 0.36f), Stone).Rough(0.015f, 7);
        f.Stick(new(-0.6f, 1.25f, 0.02f), new(-0.92f, 1.75f, 0.1f), 0.25f, 0.18f, Stone);
        f.Ball(new(-1.08f, 1.85f, 0.14f), new Vector3(0.32f, 0.2f, 0.2f), Stone);
        f.Stick(new(0.76f, 1.3f, 0), new(0.98f, 1.55f, 0), 0.09f, 0.04f, Stone);
        f.Body().Stick(new(-1.24f, 1.72f, 0.2f), new(-1.2f, 1.4f, 0.22f), 0.08f, 0.015f, Pale);
        foreach (var s in (float[])[-1, 1])
        {
            f.Body(0.03f).Stick(new(-0.94f, 2.0f, 0.12f + s * 0.09f), new(-0.8f, 2.36f, 0.1f + s * 0.13f), 0.07f, 0.055f, Pale);
            f.Stick(new(-0.8f, 2.36f, 0.1f + s * 0.13f), new(-0.48f, 2.42f, 0.08f + s * 0.18f), 0.055f, 0.015f, Pale);
        }
        f.Body(0.02f).Stick(new(-0.86f, 1.9f, 0.3f), new(-0.62f, 1.8f, 0.42f), 0.07f, 0.03f, Dark);
        f.Body().Ball(new(-1.14f, 1.92f, 0.31f), new Vector3(0.05f, 0.06f, 0.03f), Shade);
        for (var i = 0; i < 8; i++)
        {
            // The wreath circles a point close to the middle of the neck; if the neck moves, it
            // has to follow. Eight flowers take five colours, so the first three come twice, yet
            // no neighbours match.
            var a = i * MathF.Tau / 8;
            f.Body().Ball(new Vector3(-0.72f, 1.46f, 0.04f) + new Vector3(0.2f * MathF.Cos(a), -0.1f * MathF.Cos(a) + 0.05f * MathF.Sin(a), 0.3f * MathF.Sin(a)), 0.085f, paper[i % 5]);
        }
        return new Thing(f, ["ooo", "ooo", "#A#"], 16, 1.3f, 24, 0.3f);
    }

    /// <summary>A bowl for whoever said "before the soup", with its spoon. The spring below keeps it hot.</summary>
    public static Thing Soupbowl(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.22f, 0), 0.7f, 0.62f, 0.05f, Dark).Rough(0.015f, 8);
        f.Body(0.04f).Drum(new(0, 0.2f, 0), new(0, 0.95f, 0), 0.72f, 1.36f, 0.05f, "#F0DCC0").Rough(0.01f, 8);
        // The hollow goes up to 1.2, past the rim at 0.95, so that the bowl is open at the top. At
        // the soup's surface, 0.84, its radius of 1.24 lies between the hollow's, about 1.14, and
        // the outer wall's, about 1.27, and so leaves no gap.
        f.Drum(new(0, 0.72f, 0), new(0, 1.2f, 0), 1.1f, 1.25f, 0.02f, "#F0DCC0").Cut();
        f.Body().Drum(new(0, 0.7f, 0), new(0, 0.84f, 0), 1.24f, 1.24f, 0, "#F0A04A", Finish.Glass);
        f.Body().Ring(new(0, 0.72f, 0), Vector3.UnitY, 1.24f, 0.05f, "#5F8FB8");
        foreach (var (x, z, colour) in ((float, float, string)[])[(-0.5f, 0.2f, "#E8604C"), (-0.15f, -0.4f, "#7CB05A"), (0.1f, 0.45f, "#E8604C"), (-0.75f, -0.2f, "#FFF2D8"), (0.3f, 0, "#7CB05A")])
            f.Body().Ball(new(x, 0.86f, z), new Vector3(0.14f, 0.06f, 0.12f), colour);
        f.Body(0.04f).Stick(new(0.5f, 0.9f, -0.2f), new(1.5f, 1.95f, -0.5f), 0.09f, 0.11f, "#A87C58");
        f.Ball(new(1.54f, 2.0f, -0.52f), 0.16f, "#A87C58");
        return new Thing(f, ["oooo", "oooo", "####", "#A##"], 20, 1.4f, 32, 0.5f) { ShiftX = 0.3f, Pools = [.. Ramah.Steam(-0.4f, -1.5f, 5, 0.3f), .. Ramah.Steam(0.35f, -1.3f, 4, 0.24f)] };
    }

    /// <summary>The ear of the mountain: as high as a house, and lit so that it can hear in the dark.</summary>
    public static Thing Greatear(Traits t)
    {
        var f = new Figure();
        const string stone = "#E6B090", inner = "#B0705C";
        f.Ball(new(0, 0.1f, 0), new Vector3(1.5f, 0.2f, 0.5f), Dark).Rough(0.04f, 5);
        // Until Back, heights count from 0.3 above the ground. The candles come after it and so
        // stand at their true heights.
        f.At(new(0, 0.3f, 0));
        f.Body(0.2f);
        f.Ball(new(0.12f, 1.9f, 0), new Vector3(1.12f, 1.2f, 0.34f), stone);
        f.Ball(new(-0.08f, 1.0f, 0), new Vector3(0.8f, 0.8f, 0.3f), stone);
        f.Ball(new(-0.36f, 0.42f, 0.04f), new Vector3(0.44f, 0.44f, 0.3f), stone);
        f.Body(0.1f).Ball(new(0.16f, 1.92f, 0.24f), new Vector3(0.82f, 0.9f, 0.18f), inner);
        f.Ball(new(-0.04f, 1.22f, 0.22f), new Vector3(0.52f, 0.6f, 0.16f), inner);
        f.Body(0.12f);
        f.Stick(new(-0.66f, 1.75f, 0.3f), new(-0.5f, 1.28f, 0.42f), 0.14f, 0.2f, stone);
        f.Stick(new(0.34f, 1.02f, 0.36f), new(0.6f, 1.6f, 0.4f), 0.11f, 0.13f, stone);
        f.Stick(new(0.6f, 1.6f, 0.4f), new(0.46f, 2.16f, 0.4f), 0.13f, 0.12f, stone);
        f.Stick(new(0.46f, 2.16f, 0.4f), new(0.0f, 2.42f, 0.38f), 0.12f, 0.08f, stone);
        f.Body().Ball(new(-0.08f, 1.4f, 0.36f), new Vector3(0.24f, 0.34f, 0.1f), Shade);
        f.Body().Ring(new(-0.42f, 0.24f, 0.36f), Vector3.UnitZ, 0.2f, 0.05f, "#F2C23E", Finish.Metal);
        f.Back();
        for (var i = 0; i < 10; i++)
        {
            var x = -1.35f + i * 0.3f;
            // Seven of ten candles remain: those at x -0.75, -0.45 and -0.15 are left out, which
            // keeps the lobe and its ring in view.
            if (x is > -0.8f and < 0) continue;
            var high = 0.3f + 0.16f * (i * 7 % 3);
            f.Body().Drum(new(x, 0.05f, 0.62f), new(x, high, 0.62f), 0.07f, 0.06f, 0.01f, "#FFF6E4");
            f.Body().Ball(new(x, high + 0.1f, 0.62f), new Vector3(0.04f, 0.085f, 0.04f), "#FFC850", Finish.Glow);
        }
        return new Thing(f, ["_ooo_", "_ooo_", "_ooo_", "_OOO_", ".#A#.", "....."], 18, 0, 24) { Pools = [(0, 0.3f, 2.3f, "#FFB85A")] };
    }

    /// <summary>Amber that has grown higher than people, and hums.</summary>
    public static Thing Ambergrove(Traits t)
    {
        var f = new Figure();
        string[] amber = ["#FFC66A", "#FFB04E", "#FFE0A0", "#F2924A"];
        (float X, float Z, float High, float Lean, float R)[] all =
        [
            (0, -0.25f, 2.7f, 0.12f, 0.36f), (-0.62f, -0.1f, 1.9f, -0.3f, 0.3f), (0.66f, -0.12f, 2.1f, 0.36f, 0.3f), (-1.15f, 0.1f, 1.15f, -0.42f, 0.22f),
            (1.2f, 0.1f, 1.2f, 0.46f, 0.22f), (-0.28f, 0.3f, 1.1f, -0.1f, 0.2f), (0.36f, 0.34f, 0.85f, 0.2f, 0.18f), (-0.75f, 0.4f, 0.6f, -0.2f, 0.14f), (0.9f, 0.42f, 0.55f, 0.24f, 0.13f),
        ];
        f.Ball(new(0, 0, 0), new Vector3(1.45f, 0.16f, 0.5f), Dark).Rough(0.05f, 6);
        for (var i = 0; i < all.Length; i++)
        {
            var (x, z, high, lean, r) = all[i];
            // A crystal widens from 0.8 r at the foot to r at the shoulder, at 0.78 of its height,
            // then runs to a point. The first, 2.7 high, has its shoulder at 2.106. Both parts
            // share that point and the radius r there, or a step would show.
            Vector3 foot = new(x, 0, z), shoulder = foot + new Vector3(lean * 0.8f, high * 0.78f, 0), tip = foot + new Vector3(lean, high, 0);
            f.Body(0.01f).Drum(foot, shoulder, r * 0.8f, r, 0, amber[i % 4], Finish.Glass);
            f.Drum(shoulder, tip, r, 0.02f, 0, amber[(i + 2) % 4], Finish.Glass);
            // The streak lies 0.95 r in front of the shoulder, almost on the glass: at 0.3 r to
            // the side, the surface is at about 0.954 r.
            f.Body().Stick(foot + new Vector3(-r * 0.3f, 0.1f, r * 0.9f), shoulder + new Vector3(-r * 0.3f, 0, r * 0.95f), 0.025f, 0.02f, "#FFF6DC", Finish.Glow);
        }
        return new Thing(f, ["_ooo_", "_ooo_", "ooooo", "##A##", "....."], 18, 0, 26) { Pools = [(0, 0.2f, 2.2f, "#FFC060")] };
    }

    /// <summary>A horn so long that its far end rests on the ground. One blows into it and waits.</summary>
    public static Thing Longhorn(Traits t)
    {
        var f = new Figure();
        const string wood = "#B8784A", brass = "#F2C45A";
        f.Body(0.03f);
        // way and thick belong together, one thickness for each point, listed from the mouthpiece
        // to the bell. Five points make four pieces, hence the test on i + 1 in the loop.
        Vector3[] way = [new(2.1f, 1.3f, -0.3f), new(1.0f, 0.92f, -0.1f), new(-0.5f, 0.48f, 0.05f), new(-1.45f, 0.36f, 0.1f), new(-1.86f, 0.62f, 0.12f)];
        float[] thick = [0.05f, 0.08f, 0.13f, 0.19f, 0.3f];
        for (var i = 0; i + 1 < way.Length; i++) f.Stick(way[i], way[i + 1], thick[i], thick[i + 1], wood);
        f.Body().Drum(new(-1.84f, 0.62f, 0.12f), new(-2.12f, 0.92f, 0.14f), 0.32f, 0.48f, 0.02f, brass, Finish.Metal);
        // The cut starts inside the bell and ends beyond its mouth, at x -2.32 against -2.12, so
        // no skin is left over the opening. The dark ball then fills the hollow from a body of its
        // own.
        f.Drum(new(-1.94f, 0.74f, 0.13f), new(-2.32f, 1.1f, 0.15f), 0.26f, 0.48f, 0, brass).Cut();
        f.Body().Ball(new(-1.98f, 0.78f, 0.13f), 0.27f, Shade);
        // Each band faces along the line between the points before and after it, so the two ends,
        // which lack one of them, get none.
        for (var i = 1; i < 4; i++) f.Body().Ring(way[i], Vector3.Normalize(way[i + 1] - way[i - 1]), thick[i] + 0.02f, 0.045f, brass, Finish.Metal);
        f.Body().Drum(way[0], way[0] + new Vector3(0.14f, 0.05f, -0.02f), 0.05f, 0.1f, 0.01f, brass, Finish.Metal);
        foreach (var x in (float[])[0.95f, 1.9f])
        {
            var high = x > 1.5f ? 1.2f : 0.88f;
            // The two sticks cross at about three quarters of their height, and the horn rests in
            // the fork above.
            foreach (var s in (float[])[-1, 1]) f.Body().Stick(new(x + s * 0.26f, 0, 0.14f), new(x - s * 0.08f, high + 0.12f, -0.2f), 0.05f, 0.04f, Dark);
        }
        for (var i = 0; i < 5; i++) f.Body().Box(new(-0.1f + i * 0.2f, 0.38f + i * 0.055f, 0.2f), new(0.07f, 0.12f, 0.01f), 0.01f, paper[i]);
        return new Thing(f, ["ooooo", "##A##"], 14, 2.0f, 24, 0.22f) { ShiftX = 0.08f };
    }

    /// <summary>A mast from which strings of flags run down to the ground on all sides.</summary>
    public static Thing Flagmast(Traits t)
    {
        var f = new Figure();
        Vector3 top = new(0, 4.1f, -0.1f);
        f.Drum(new(0, 0, -0.1f), new(0, 0.3f, -0.1f), 0.5f, 0.36f, 0.05f, Pale).Rough(0.02f, 8);
        f.Body().Stick(new(0, 0.2f, -0.1f), top, 0.09f, 0.06f, "#A8543E");
        f.Body().Ball(top + new Vector3(0, 0.12f, 0), 0.17f, "#F2C45A", Finish.Metal);
        foreach (var (x, z, salt) in ((float, float, int)[])[(-2.25f, 0.1f, 0), (2.25f, 0.1f, 2), (-1.25f, 0.45f, 3), (1.25f, 0.45f, 1)])
        {
            Vector3 foot = new(x, 0.05f, z), last = top;
            f.Body().Ball(foot, new Vector3(0.14f, 0.1f, 0.12f), Dark);
            for (var i = 1; i <= 9; i++)
            {
                var at = i / 9f;
                // The sag comes to at * (1 - at): nothing at both ends, so the string still meets
                // mast and foot, and 0.25 at its deepest. For i = 3, at is 1/3 and the point hangs
                // 0.22 below the straight line.
                var next = Vector3.Lerp(top, foot, at) - new Vector3(0, 0.5f * at * (1 - at) * 2, 0);
                f.Body().Stick(last, next, 0.016f, 0.016f, "#6A4038");
                // Eight flags hang on nine pieces; the last piece, which runs to the ground, stays
                // bare. salt shifts the colours, so that the four strings do not start alike.
                if (i < 9)
                {
                    var middle = (last + next) / 2;
                    f.Body().Box(middle - new Vector3(0, 0.17f, -0.02f), new(0.13f, 0.15f, 0.012f), 0.01f, paper[(i + salt) % 5]);
                }
                last = next;
            }
        }
        return new Thing(f, ["__o__", "_ooo_", "_ooo_", "ooooo", "#.A.#"], 14, 0.5f, 22, 0.2f);
    }

    /// <summary>The mountain itself, asleep with its mouth open. What it breathes out is warm.</summary>
    public static Thing Sleepingface(Traits t)
    {
        var f = new Figure();
        const string stone = "#DDA98C";
        f.Body(0.2f);
        f.Ball(new(0, 1.1f, -0.2f), new Vector3(1.42f, 1.45f, 0.6f), stone).Rough(0.02f, 5);
        f.Ball(new(0, 0.2f, 0), new Vector3(1.3f, 0.5f, 0.55f), stone);
        // The cut follows both stone shapes, so the mouth goes through both of them. The dark ball
        // behind it starts a new body and comes forward to z 0.36.
        f.Ball(new(0, 0.52f, 0.5f), new Vector3(0.5f, 0.36f, 0.5f), stone).Cut();
        f.Body().Ball(new(0, 0.52f, 0.2f), new Vector3(0.52f, 0.4f, 0.16f), Shade);
        f.Body(0.08f).Ball(new(0, 1.2f, 0.46f), new Vector3(0.24f, 0.36f, 0.26f), "#E8B89A");
        f.Ball(new(0, 1.0f, 0.52f), new Vector3(0.34f, 0.2f, 0.24f), "#E8B89A");
        foreach (var s in (float[])[-1, 1])
        {
            // Each closed eye is two strokes that fall towards s * 0.64 and rise again; s mirrors
            // them to the other side.
            f.Body(0.04f).Stick(new(s * 0.4f, 1.5f, 0.42f), new(s * 0.64f, 1.42f, 0.42f), 0.05f, 0.05f, Shade);
            f.Stick(new(s * 0.64f, 1.4f, 0.42f), new(s * 0.9f, 1.46f, 0.32f), 0.05f, 0.04f, Shade);
            f.Body(0.06f).Stick(new(s * 0.3f, 1.96f, 0.38f), new(s * 0.95f, 1.78f, 0.26f), 0.12f, 0.07f, "#A8B070").Rough(0.02f, 12);
            f.Body().Ball(new(s * 0.86f, 1.0f, 0.3f), new Vector3(0.24f, 0.15f, 0.1f), "#E8907A");
        }
        // A nightcap of moss, which somebody waters.
        f.Body(0.1f).Ball(new(0, 2.32f, -0.2f), new Vector3(1.1f, 0.42f, 0.55f), "#94A05C").Rough(0.04f, 8);
        f.Stick(new(0.5f, 2.6f, -0.15f), new(1.4f, 2.3f, 0.1f), 0.3f, 0.1f, "#94A05C");
        f.Body().Ball(new(1.46f, 2.2f, 0.12f), 0.17f, Pale);
        return new Thing(f, ["ooooo", "ooooo", "oOOOo", "_#A#_"], 24, 1.5f, 22, 0.26f) { Pools = Ramah.Steam(0, -0.5f, 5, 0.26f) };
    }
}
