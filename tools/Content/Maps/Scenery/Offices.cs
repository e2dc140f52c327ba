/*
 * Builds office furniture: a filing cabinet, a rope on posts, towers of crockery, a roll of
 * numbers, a stamp, an inkwell and a wall of pigeonholes. Each method stacks its shapes in a new
 * Figure, mostly from the ground up and with a small overlap where parts meet, and returns it in a
 * Thing with its cells. Five colours are shared by all of them, and Traits may replace some or
 * choose a detail, such as which drawer is open.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Furniture of an office that has forgotten what it is for: chalk, ink, and one red.</summary>
static class Offices
{
    const string Ink = "#2A2C4A", Chalk = "#F6F4EE", Grey = "#B9B8CC", Red = "#D8404A", Brass = "#E0B050";

    /// <summary>Drawers up to above one's head. One of them never quite shuts.</summary>
    public static Thing Filecabinet(Traits t)
    {
        var f = new Figure();
        var body = t.Text("body", "#5A5E88");
        f.Box(new(0, 0.86f, -0.14f), new(0.45f, 0.86f, 0.26f), 0.04f, body);
        for (var i = 0; i < 4; i++)
        {
            // How far this drawer stands out. Drawers count from 0 at the bottom, and a number
            // outside 0 to 3 leaves them all shut.
            float y = 0.24f + i * 0.41f, open = i == t.Number("open", 2) ? 0.2f : 0;
            // Half of the way out goes to the centre and half to the depth, so the back stays at z
            // = 0.09 while the front moves from 0.15 to 0.35. The drawer grows forwards and
            // doesn't leave the cabinet.
            f.Body().Box(new(0, y, 0.12f + open / 2), new(0.39f, 0.17f, 0.03f + open / 2), 0.02f, Houses.Mixed(body, Chalk, 0.18f));
            f.Body().Box(new(0, y + 0.05f, 0.16f + open), new(0.13f, 0.045f, 0.012f), 0.01f, Chalk);
            f.Body().Stick(new(-0.09f, y - 0.06f, 0.19f + open), new(0.09f, y - 0.06f, 0.19f + open), 0.022f, 0.022f, Brass, Finish.Metal);
            // The exact comparison holds, because the value is set to 0 or 0.2 above and isn't
            // calculated. Papers are put only into the open drawer.
            if (open == 0) continue;
            for (var k = 0; k < 4; k++) f.Body().Box(new(-0.22f + k * 0.14f, y + 0.2f, 0.16f), new(0.05f, 0.09f, 0.05f), 0.01f, k == 2 ? Red : Chalk);
        }
        f.Body().Box(new(0.1f, 1.8f, -0.1f), new(0.24f, 0.08f, 0.18f), 0.02f, Chalk);
        f.Body().Box(new(0.04f, 1.92f, -0.1f), new(0.2f, 0.05f, 0.16f), 0.02f, Grey);
        return new Thing(f, ["o", "O", "A"], 14, 0.46f, 28, 0.18f) { Facade = true };
    }

    /// <summary>A rope between two posts. Nobody is behind it, but they queue correctly.</summary>
    public static Thing Queuerope(Traits t)
    {
        var f = new Figure();
        foreach (var x in (float[])[-0.34f, 0.34f])
        {
            f.Body().Drum(new(x, 0, 0), new(x, 0.06f, 0), 0.16f, 0.14f, 0.02f, Ink);
            f.Body().Stick(new(x, 0.05f, 0), new(x, 0.72f, 0), 0.045f, 0.04f, Brass, Finish.Metal);
            f.Body().Ball(new(x, 0.76f, 0), 0.075f, Brass, Finish.Metal);
        }
        // The ends lie at the posts' x of 0.34 to either side and must move with them.
        f.Body().Lock(new(-0.34f, 0.64f, 0), new(0, 0.22f, 0.06f), new(0.34f, 0.64f, 0), 0.05f, 0.05f, t.Text("rope", Red), new(0, 2, 0), 1, Finish.Cloth);
        return new Thing(f, ["A"], 18, 0.5f, 30, 0.16f);
    }

    /// <summary>Towers of plates and bowls that wait to be washed up.</summary>
    public static Thing Crockery(Traits t)
    {
        var f = new Figure();
        (float X, float Z, int Plates)[] towers = [(-0.22f, -0.12f, 17), (0.23f, -0.16f, 12), (0.02f, 0.16f, 7)];
        foreach (var (x, z, plates) in towers)
        {
            for (var i = 0; i < plates; i++)
            {
                // A plate strays at most 0.05 from its tower's middle. The term with x shifts the
                // wave, so the towers don't sway alike: the lowest plate is off by about -0.046 at
                // x = -0.22 and by 0.044 at x = 0.23.
                var lean = 0.05f * MathF.Sin(i * 0.7f + x * 9);
                f.Body().Drum(new(x + lean, i * 0.1f, z), new(x + lean, i * 0.1f + 0.07f, z), 0.15f, 0.22f, 0.02f, i % 4 == 2 ? "#7FA6C8" : Chalk);
            }
            // The bowl follows the count of plates: for 17 the last one ends at 1.67, and the
            // bowl's underside is at 1.66. It ignores the lean, which is small enough for it to
            // rest on the plate still.
            f.Body().Ball(new(x, plates * 0.1f + 0.06f, z), new Vector3(0.14f, 0.1f, 0.14f), Red);
        }
        return new Thing(f, ["o", "O", "A"], 14, 0.46f, 28, 0.18f);
    }

    /// <summary>Numbers for those who wait, on a roll, with the next one hanging out.</summary>
    public static Thing Numberroll(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.08f, 0), 0.26f, 0.22f, 0.03f, "#6E5A86");
        f.Body().Stick(new(0, 0.06f, 0), new(0, 0.72f, 0), 0.06f, 0.05f, Brass, Finish.Metal);
        f.Body().Drum(new(0, 1.0f, -0.14f), new(0, 1.0f, 0.14f), 0.34f, 0.34f, 0.03f, Chalk);
        f.Body().Ring(new(0, 1.0f, 0.15f), Vector3.UnitZ, 0.23f, 0.014f, Grey);
        f.Body().Drum(new(0, 1.0f, -0.17f), new(0, 1.0f, 0.18f), 0.11f, 0.11f, 0.02f, Brass, Finish.Metal);
        // The strip that one pulls says "1".
        f.Body().Box(new(0.27f, 0.66f, 0.16f), new(0.12f, 0.3f, 0.012f), 0.01f, Chalk);
        // The digit's front is at z = 0.188 and the strip's at 0.172, so the ink isn't buried. The
        // short stroke after it starts at 0.61, the top of this one.
        f.Body().Box(new(0.27f, 0.52f, 0.18f), new(0.022f, 0.09f, 0.008f), 0, Ink);
        f.Body().Stick(new(0.27f, 0.61f, 0.18f), new(0.22f, 0.56f, 0.18f), 0.018f, 0.018f, Ink);
        return new Thing(f, ["o", "A"], 14, 0.32f, 24, 0.2f);
    }

    /// <summary>A stamp as tall as a clerk. It says "NO" on the other side.</summary>
    public static Thing Greatstamp(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.05f, 0), new(0.48f, 0.05f, 0.36f), 0.03f, Red);
        f.Body().Box(new(0, 0.2f, 0), new(0.46f, 0.12f, 0.34f), 0.05f, "#8C5A3C");
        f.Body(0.1f).Drum(new(0, 0.3f, 0), new(0, 0.95f, 0), 0.2f, 0.13f, 0.05f, Ink);
        f.Ball(new(0, 1.24f, 0), new Vector3(0.3f, 0.34f, 0.3f), Ink);
        // The handle is about 0.18 thick in radius at this height, so the ring stands half out of
        // it. A handle of another shape needs another radius here.
        f.Body().Ring(new(0, 0.5f, 0), Vector3.UnitY, 0.19f, 0.03f, Brass, Finish.Metal);
        return new Thing(f, ["o", "A"], 14, 0.5f, 30, 0.22f);
    }

    /// <summary>Ink by the barrel, with a feather from something large.</summary>
    public static Thing Inkwell(Traits t)
    {
        var f = new Figure();
        f.Body(0.05f).Drum(new(0, 0, 0), new(0, 0.44f, 0), 0.42f, 0.36f, 0.08f, "#7C88C0", Finish.Glass);
        f.Drum(new(0, 0.42f, 0), new(0, 0.6f, 0), 0.19f, 0.22f, 0.03f, "#7C88C0", Finish.Glass);
        // The ink ends at 0.61, a hair above the rim at 0.6, so that it can be seen from above.
        // The feather's shaft starts at 0.55 and so dips into it.
        f.Body().Drum(new(0, 0.56f, 0), new(0, 0.61f, 0), 0.16f, 0.16f, 0, Ink);
        f.Body().Box(new(0, 0.24f, 0.4f), new(0.2f, 0.11f, 0.02f), 0.02f, Chalk);
        f.Body().Stick(new(0.02f, 0.55f, 0), new(0.34f, 1.6f, -0.05f), 0.022f, 0.012f, Chalk);
        f.Body().Lock(new(0.1f, 0.82f, 0.01f), new(0.4f, 1.16f, 0), new(0.4f, 1.74f, -0.05f), 0.13f, 0.02f, t.Text("feather", Chalk), new(0, 1, -9), 0.3f, Finish.Cloth).Leaf();
        f.Body().Lock(new(0.09f, 0.86f, 0), new(0.08f, 1.24f, 0), new(0.36f, 1.7f, -0.05f), 0.08f, 0.02f, Grey, new(0, 1, -9), 0.3f, Finish.Cloth).Leaf();
        // Somebody has been careless.
        f.Body().Ball(new(-0.36f, 0, 0.24f), new Vector3(0.15f, 0.012f, 0.1f), Ink);
        return new Thing(f, ["o", "A"], 16, 0.44f, 30, 0.22f);
    }

    /// <summary>Pigeonholes for a wall: most are full, one has a pigeon.</summary>
    public static Thing Pigeonholes(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.5f, 0), new(0.47f, 0.44f, 0.05f), 0.02f, "#8C5A3C");
        // The seed fixes the filling, so the same traits give the same wall again. That also
        // depends on the order of the draws: one more call to Next anywhere in the loop changes
        // what comes after it.
        var chance = new Random(t.Number("seed", 5));
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 4; i++)
            {
                float x = -0.33f + i * 0.22f, y = 0.22f + row * 0.28f;
                f.Body().Box(new(x, y, 0.04f), new(0.09f, 0.115f, 0.02f), 0.01f, Ink);
                // The pigeon lives in the middle row only, and a number outside 0 to 3 leaves it
                // out. Its hole makes no draw, so moving it can change the papers in holes that
                // come later.
                if (row == 1 && i == t.Number("pigeon", 2))
                {
                    f.Body().Ball(new(x, y - 0.03f, 0.08f), new Vector3(0.07f, 0.07f, 0.04f), Grey);
                    f.Body().Ball(new(x + 0.02f, y + 0.05f, 0.1f), 0.04f, Grey);
                    f.Body().Ball(new(x + 0.035f, y + 0.06f, 0.14f), 0.01f, Ink);
                }
                else if (chance.Next(5) > 0) f.Body().Box(new(x, y - 0.05f, 0.06f), new(0.075f, 0.05f + 0.03f * chance.Next(2), 0.02f), 0.01f, chance.Next(6) == 0 ? Red : Chalk);
            }
        return new Thing(f, ["A"], 4, 0, 0) { Facade = true };
    }
}
