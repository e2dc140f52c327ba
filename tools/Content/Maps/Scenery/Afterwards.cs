using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Places that open once everything came home: a mountain that sings, a city that walks, a cellar without a purpose.</summary>
static class Afterwards
{
    const string Rust = "#A8563C", Soot = "#3E3440", Red = "#FF6A4A", Brass = "#C9A45A", Paper = "#F7F2E6", Ink = "#2E2C44";

    /// <summary>A pole with small flags on a cord, each asking the wind for something.</summary>
    public static Thing PrayerFlags(Traits t)
    {
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0.03f, 1.95f, 0), 0.05f, 0.035f, "#7A4E38");
        string[] colours = ["#4E8FD0", "#FFF6E6", "#E0503E", "#5FA858", "#F2C23E"];
        for (var i = 0; i < 5; i++)
        {
            f.Body();
            var y = 1.82f - i * 0.3f;
            f.Box(new(0.19f + i % 2 * 0.03f, y, 0.05f), new(0.16f, 0.115f, 0.012f), 0.01f, colours[i]);
        }
        return new Thing(f, ["o", "A"], 12, 0.2f, 26, 0.12f);
    }

    /// <summary>A chimney of stone that the mountain grew itself, with a mouth. The larger its "song", the more of it shimmers.</summary>
    public static Thing Vent(Traits t)
    {
        var f = new Figure();
        var stone = t.Text("stone", "#C98468");
        f.Drum(new(0, 0, 0), new(0, 0.74f, 0), 0.46f, 0.28f, 0.06f, stone).Rough(0.03f, 7);
        f.Drum(new(0, 0.5f, 0), new(0, 0.9f, 0), 0.19f, 0.19f, 0.01f, "#3A2226").Cut();
        f.Body();
        f.Ring(new(0, 0.74f, 0), Vector3.UnitY, 0.25f, 0.055f, "#E8B48C");
        // One that can be plugged gets its steam and glitter from the map's script.
        if (t.Number("plain", 0) > 0) return new Thing(f, ["o", "A"], 17, 0.46f, 32, 0.24f);
        var song = t.Number("song", 0);
        for (var i = 0; i < song * 2; i++)
            f.Body().Ball(new(0.5f * MathF.Sin(i * 2.4f), 0.8f + i * 0.14f, 0.3f), new Vector3(0.075f), i % 3 == 0 ? "#7CF4EA" : "#FFE060", Finish.Glow);
        (float, float, float, string)[] light = song > 0 ? [(0, 0.1f, 0.7f + 0.13f * song, "#FFD050")] : [];
        return new Thing(f, song > 0 ? [".o.", ".o.", ".A.", "..."] : ["o", "o", "A"], 17, 0.46f, 32, 0.24f) { Pools = [.. light, .. light, .. Ramah.Steam(0, -0.72f, 5, 0.24f)] };
    }

    /// <summary>A crack in the ground that breathes out; one can walk over it.</summary>
    public static Thing SteamCrack(Traits t)
    {
        var f = new Figure();
        f.Stick(new(-0.36f, 0.0f, 0.05f), new(0.02f, 0.0f, -0.06f), 0.04f, 0.07f, "#4A2A2C");
        f.Stick(new(0.02f, 0.0f, -0.06f), new(0.38f, 0.0f, 0.1f), 0.07f, 0.03f, "#4A2A2C");
        return new Thing(f, ["o", "a"], 22, 0, 40) { Pools = Ramah.Steam(0, -0.08f, 4, 0.2f) };
    }

    /// <summary>A tram stop: a post, a bell, and a timetable on which every line says "soon".</summary>
    public static Thing TramStop(Traits t)
    {
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0, 1.7f, 0), 0.06f, 0.05f, Soot, Finish.Metal);
        f.Body();
        f.Drum(new(0, 1.62f, 0.03f), new(0, 1.62f, 0.1f), 0.34f, 0.34f, 0.02f, "#F2C23E");
        f.Body();
        f.Box(new(0, 1.62f, 0.13f), new(0.17f, 0.09f, 0.02f), 0.03f, "#D9503E");
        f.Body();
        f.Box(new(0, 0.95f, 0.06f), new(0.2f, 0.26f, 0.02f), 0.02f, Paper);
        for (var i = 0; i < 3; i++)
        {
            f.Body();
            f.Box(new(0, 1.08f - i * 0.12f, 0.09f), new(0.13f, 0.018f, 0.01f), 0, Ink);
        }
        return new Thing(f, ["o", "A"], 12, 0.2f, 26, 0.14f);
    }

    /// <summary>A tram that was never built: a model as large as a cupboard, with its bell.</summary>
    public static Thing Tram(Traits t)
    {
        var f = new Figure();
        var paint = t.Text("paint", "#F2C23E");
        foreach (var x in (float[])[-0.95f, 0.95f])
        {
            f.Body();
            f.Drum(new(x, 0.2f, 0.02f), new(x, 0.2f, 0.14f), 0.2f, 0.2f, 0.02f, Soot, Finish.Metal);
        }
        f.Body();
        f.Box(new(0, 0.75f, -0.5f), new(1.55f, 0.5f, 0.5f), 0.12f, paint);
        f.Body();
        f.Box(new(0, 0.42f, -0.5f), new(1.6f, 0.07f, 0.54f), 0.03f, "#FFF6E6");
        f.Body();
        f.Box(new(0, 1.32f, -0.5f), new(1.6f, 0.1f, 0.56f), 0.06f, "#B84A3A");
        for (var i = -2; i <= 2; i++)
        {
            f.Body();
            f.Box(new(i * 0.58f, 0.92f, 0.0f), new(0.2f, 0.2f, 0.02f), 0.04f, "#FFE2A0", Finish.Glow);
        }
        f.Body();
        f.Ball(new(-1.42f, 1.52f, -0.4f), 0.12f, Brass, Finish.Metal);
        return new Thing(f, ["ooooo", "OOOOO", "##A##"], 12, 1.7f, 28, 0.5f) { Facade = true, Pools = [(0, 0.6f, 1.5f, "#FFC050")] };
    }

    /// <summary>A red lamp on a bracket: in this city it means "wait", and it always burned.</summary>
    public static Thing RedLamp(Traits t)
    {
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0, 1.45f, 0), 0.09f, 0.06f, Soot, Finish.Metal);
        f.Body();
        f.Box(new(0, 1.62f, 0), new(0.17f, 0.2f, 0.17f), 0.05f, Rust, Finish.Metal);
        f.Body();
        f.Ball(new(0, 1.62f, 0.12f), 0.13f, t.Text("light", Red), Finish.Glow);
        return new Thing(f, ["o", "A"], 12, 0.25f, 28, 0.16f) { Pools = [(0, 0.5f, 1.9f, t.Text("light", Red))] };
    }

    /// <summary>A gun that is longer than its room. Somebody hung washing on it.</summary>
    public static Thing Cannon(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.3f, -0.4f), new(0.7f, 0.3f, 0.5f), 0.08f, Soot, Finish.Metal);
        f.Body();
        f.Drum(new(-0.9f, 0.85f, -0.4f), new(1.9f, 1.3f, -0.4f), 0.42f, 0.3f, 0.05f, Rust, Finish.Metal);
        f.Body();
        f.Ring(new(1.9f, 1.3f, -0.4f), new(1, 0.15f, 0), 0.3f, 0.07f, Brass, Finish.Metal);
        for (var i = 0; i < 3; i++)
        {
            f.Body();
            f.Box(new(0.3f + i * 0.5f, 0.78f + i * 0.08f, 0.02f), new(0.17f, 0.2f, 0.015f), 0.03f, i == 1 ? "#E9A5B4" : Paper);
        }
        return new Thing(f, ["oooo", "####", ".A#."], 10, 1.2f, 28, 0.4f) { ShiftX = 0 };
    }

    /// <summary>A desk at which nothing is done but stamping.</summary>
    public static Thing StampDesk(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.32f, -0.3f), new(1.35f, 0.32f, 0.3f), 0.05f, "#8C8FA8");
        f.Body();
        f.Box(new(0, 0.68f, -0.3f), new(1.45f, 0.06f, 0.38f), 0.03f, Paper);
        f.Body();
        f.Drum(new(-0.2f, 0.74f, -0.2f), new(-0.2f, 0.84f, -0.2f), 0.2f, 0.2f, 0.02f, "#C8504A");
        f.Stick(new(-0.2f, 0.84f, -0.2f), new(-0.2f, 1.08f, -0.2f), 0.05f, 0.09f, Ink);
        for (var i = 0; i < 3; i++)
        {
            f.Body();
            f.Box(new(0.75f + i * 0.02f, 0.78f + i * 0.07f, -0.3f), new(0.28f, 0.03f, 0.2f), 0.01f, i % 2 == 0 ? "#FFFFFF" : "#DAD6E6");
        }
        return new Thing(f, ["ooo", "#A#"], 14, 1.5f, 30, 0.3f);
    }

    /// <summary>It throws the points of a tram line.</summary>
    public static Thing PointLever(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.1f, 0), new(0.34f, 0.1f, 0.24f), 0.04f, Soot, Finish.Metal);
        f.Body().Drum(new(0, 0.2f, -0.1f), new(0, 0.2f, 0.1f), 0.17f, 0.17f, 0.03f, Brass, Finish.Metal);
        f.Body().Stick(new(0, 0.24f, 0), new(0.26f, 1.0f, 0), 0.055f, 0.045f, "#C9CCD8", Finish.Metal);
        f.Body().Stick(new(0.26f, 1.0f, 0), new(0.32f, 1.18f, 0), 0.1f, 0.11f, Red);
        return new Thing(f, ["o", "A"], 13, 0.34f, 26, 0.18f);
    }

    /// <summary>Washing on a line between two posts.</summary>
    public static Thing Washing(Traits t)
    {
        var f = new Figure();
        foreach (var x in (float[])[-0.92f, 0.92f])
        {
            f.Body();
            f.Stick(new(x, 0, 0), new(x, 1.4f, 0), 0.06f, 0.045f, Soot, Finish.Metal);
        }
        f.Body();
        f.Stick(new(-0.92f, 1.34f, 0), new(0.92f, 1.34f, 0), 0.02f, 0.02f, Paper);
        // Two sheets and a pillow case: from afar one takes them for something else.
        foreach (var (x, wide, high) in ((float, float, float)[])[(-0.5f, 0.32f, 0.42f), (0.18f, 0.3f, 0.38f), (0.68f, 0.14f, 0.2f)])
        {
            f.Body().Box(new(x, 1.34f - high, 0.04f), new(wide, high, 0.02f), 0.03f, "#FDFBF4", Finish.Cloth);
            f.Body().Box(new(x, 1.4f - high * 2, 0.065f), new(wide * 0.94f, 0.014f, 0.01f), 0, "#C9C3D6");
            foreach (var side in (int[])[-1, 1]) f.Body().Box(new(x + side * wide * 0.7f, 1.34f, 0.07f), new(0.025f, 0.06f, 0.02f), 0.01f, Brass);
        }
        return new Thing(f, ["ooo", "#A#"], 12, 1.0f, 28, 0.14f);
    }

    /// <summary>The heart of the city: a boiler with a face that nobody meant to give it.</summary>
    public static Thing HeartBoiler(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, -0.8f), new(0, 2.3f, -0.8f), 1.25f, 1.15f, 0.15f, Rust, Finish.Metal);
        f.Ball(new(0, 2.3f, -0.8f), new Vector3(1.15f, 0.5f, 1.1f), "#8A4A3A", Finish.Metal);
        foreach (var y in (float[])[0.35f, 2.05f])
        {
            f.Body();
            f.Ring(new(0, y, -0.8f), Vector3.UnitY, 1.22f, 0.07f, Brass, Finish.Metal);
        }
        foreach (var x in (float[])[-0.45f, 0.45f])
        {
            f.Body();
            f.Ball(new(x, 1.6f, 0.34f), 0.2f, "#FFE2A0", Finish.Glow);
            f.Body();
            f.Ball(new(x, 1.58f, 0.52f), 0.08f, Soot);
        }
        f.Body();
        f.Box(new(0, 0.95f, 0.42f), new(0.55f, 0.18f, 0.06f), 0.1f, Soot, Finish.Metal);
        for (var i = -2; i <= 2; i++)
        {
            f.Body();
            f.Box(new(i * 0.19f, 0.95f, 0.49f), new(0.07f, 0.12f, 0.02f), 0.02f, Red, Finish.Glow);
        }
        foreach (var x in (float[])[-1.5f, 1.5f])
        {
            f.Body(0.05f);
            f.Stick(new(x * 0.7f, 1.3f, -0.7f), new(x, 1.1f, -0.6f), 0.14f, 0.14f, Soot, Finish.Metal);
            f.Stick(new(x, 1.1f, -0.6f), new(x, 0, -0.5f), 0.14f, 0.16f, Soot, Finish.Metal);
        }
        return new Thing(f, ["ooooo", "oOOOo", "#####", "##A##"], 10, 1.6f, 30, 0.5f) { Pools = [(0, 0.9f, 2.2f, Red)], Facade = true };
    }
}
