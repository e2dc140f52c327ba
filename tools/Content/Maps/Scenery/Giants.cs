/*
 * Builds four large set pieces: a kneeling walking city, a picture frame to pass through, a sunken
 * bell and a faceless statue. Each method fills a fresh Figure body by body and returns it in a
 * Thing, whose rows of cells have to agree with the shape. Shapes added without a new Body belong
 * to the one before, so the order of calls decides what joins and what a cut touches. Limb serves
 * the city's legs, and Chance scatters the weed on the bell.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What fills half a screen and more, so that a place is known at first sight.</summary>
static class Giants
{
    const string Soot = "#3A2E38", Rust = "#A65E48", Copper = "#D88A50", Brass = "#F0C05A", Steel = "#7E7488", Red = "#FF5A40", Lit = "#FFE2A0";

    /// <summary>A city that walks has gone down on one knee, and in the knee is the kitchen door.</summary>
    public static Thing Cityknee(Traits t)
    {
        var f = new Figure { Join = 0.08f };
        // The leg that stands: hip, knee, ankle, and a foot with three toes.
        Limb(f, new(3.0f, 4.7f, -1.6f), new(4.6f, 2.9f, -1.0f), 0.62f);
        // Starts at the very point where the thigh ends; the drum that follows has a radius of
        // 0.85 and hides the joint. Move all three together.
        Limb(f, new(4.6f, 2.9f, -1.0f), new(3.9f, 0.7f, -1.2f), 0.54f);
        f.Body().Drum(new(4.6f, 2.9f, -1.5f), new(4.6f, 2.9f, -0.4f), 0.85f, 0.85f, 0.06f, Rust, Finish.Metal);
        f.Body().Ring(new(4.6f, 2.9f, -0.38f), Vector3.UnitZ, 0.62f, 0.09f, Copper, Finish.Metal);
        f.Body().Box(new(3.9f, 0.42f, -1.0f), new(1.05f, 0.42f, 0.8f), 0.14f, Rust, Finish.Metal);
        for (var i = 0; i < 3; i++) f.Body().Box(new(3.1f + i * 0.8f, 0.24f, 0.0f), new(0.32f, 0.24f, 0.42f), 0.1f, Steel, Finish.Metal);
        // The leg that kneels, its shin along the ground.
        Limb(f, new(-2.2f, 1.2f, -1.2f), new(-5.3f, 0.8f, -1.8f), 0.6f);
        f.Body().Box(new(-5.7f, 0.7f, -1.7f), new(0.5f, 0.7f, 0.7f), 0.14f, Rust, Finish.Metal);
        Limb(f, new(-2.2f, 1.8f, -1.1f), new(-2.0f, 4.7f, -1.8f), 0.85f);
        // The door, its lamp, the ring and the rivets all sit on this disc and repeat its x of
        // -2.2, as does the pool below.
        f.Body().Drum(new(-2.2f, 1.72f, -1.6f), new(-2.2f, 1.72f, 0.05f), 1.85f, 1.85f, 0.1f, Rust, Finish.Metal);
        f.Body().Ring(new(-2.2f, 1.72f, 0.08f), Vector3.UnitZ, 1.55f, 0.14f, Copper, Finish.Metal);
        for (var i = 0; i < 14; i++)
        {
            var a = i * MathF.Tau / 14;
            f.Body().Ball(new(-2.2f + MathF.Cos(a) * 1.24f, 1.72f + MathF.Sin(a) * 1.24f, 0.1f), 0.09f, Brass, Finish.Metal);
        }
        // A door with a lamp over it, and steam from the soup.
        f.Body().Box(new(-2.2f, 0.86f, 0.1f), new(0.62f, 0.9f, 0.08f), 0.2f, Soot);
        f.Body().Box(new(-2.2f, 0.82f, 0.17f), new(0.46f, 0.8f, 0.05f), 0.16f, Lit, Finish.Glow);
        f.Body().Ball(new(-2.2f, 2.06f, 0.2f), 0.17f, Red, Finish.Glow);
        // Her hull, with two rows of windows, guns that hold up the washing, and a street of houses on her back.
        f.Body().Box(new(0.3f, 5.2f, -2.0f), new(5.7f, 0.9f, 1.5f), 0.3f, "#8E4E40", Finish.Metal);
        f.Body().Box(new(0.3f, 4.4f, -1.9f), new(4.7f, 0.4f, 1.3f), 0.2f, Soot, Finish.Metal);
        f.Body().Box(new(0.3f, 6.1f, -2.0f), new(5.9f, 0.13f, 1.6f), 0.05f, Copper, Finish.Metal);
        for (var i = 0; i < 13; i++)
        {
            var x = -4.7f + i * 0.83f;
            // Windows 2, 6 and 10 of the thirteen stay dark; the others glow.
            f.Body().Box(new(x, 5.38f, -0.48f), new(0.2f, 0.24f, 0.06f), 0.07f, i % 4 == 2 ? "#5A4050" : Lit, i % 4 == 2 ? Finish.Cloth : Finish.Glow);
            if (i % 2 == 0) f.Body().Ball(new(x + 0.4f, 4.72f, -0.42f), 0.12f, Red, Finish.Glow);
        }
        foreach (var (x, way) in ((float, float)[])[(-5.2f, -1f), (5.9f, 1f)])
        {
            f.Body().Ball(new(x, 5.3f, -1.4f), 0.6f, Steel, Finish.Metal);
            // No new Body here, so the barrel grows out of its ball; way points it outwards at
            // either end of the hull.
            f.Stick(new(x, 5.3f, -1.4f), new(x + way * 1.1f, 5.7f, -1.1f), 0.24f, 0.2f, Steel, Finish.Metal);
        }
        string[] roofs = ["#C8503C", "#5E6E9A", "#D08A3C", "#7A5A8A", "#B84848", "#5A8A80"];
        for (var i = 0; i < 6; i++)
        {
            // Since 7 leaves 1 when divided by 3, i * 7 % 3 runs 0, 1, 2, 0, 1, 2 and high is 0.5,
            // 0.72 or 0.94. It is half the height of the house: the walls end at 6.2 + 2 * high,
            // and the roof begins 0.05 lower to leave no gap.
            float x = -4.0f + i * 1.72f, high = 0.5f + i * 7 % 3 * 0.22f;
            f.Body().Box(new(x, 6.2f + high, -2.1f), new(0.62f, high, 0.6f), 0.04f, "#D8B490");
            f.Body().Drum(new(x, 6.15f + high * 2, -2.1f), new(x, 6.85f + high * 2, -2.1f), 0.95f, 0.08f, 0.04f, roofs[i]);
            f.Body().Box(new(x, 6.3f + high, -1.46f), new(0.17f, 0.2f, 0.04f), 0.05f, Lit, Finish.Glow);
            // A chimney stands midway between a house and the next, 0.86 being half of 1.72, so
            // the last house has none.
            if (i == 5) continue;
            f.Body().Drum(new(x + 0.86f, 6.1f, -2.4f), new(x + 0.86f, 7.5f + i % 2 * 0.4f, -2.4f), 0.2f, 0.17f, 0.03f, Soot, Finish.Metal);
            // The three puffs share one body with a wide join, so that they run together into a
            // single cloud.
            f.Body(0.2f);
            for (var puff = 0; puff < 3; puff++)
                f.Ball(new(x + 0.95f + puff * 0.22f, 7.8f + i % 2 * 0.4f + puff * 0.22f, -2.4f), 0.22f + puff * 0.08f, "#B8A4B0", Finish.Leaf);
        }
        // The shift of 2.2 brings the door from x = -2.2 to 0, over the key in the bottom row.
        // Whoever moves the knee has to change the shift, the pool and these rows as well.
        return new Thing(f, [.. Enumerable.Repeat(new string('o', 15), 8), "oo######oo###oo", ".####a##..###.."], 12, 0, 16)
        {
            Facade = true, ShiftX = 2.2f, Pools = [(-2.2f, 0.3f, 1.9f, "#FFC878")],
        };
    }

    /// <summary>
    /// A tapering steel tube, 0.82 as thick at its end as at its start, with rings at a quarter,
    /// half and three quarters of its length. The rings keep to 0.95 of the first thickness, so
    /// they stand out more towards the thin end. The two points must differ, or the direction
    /// cannot be normalized.
    /// </summary>
    static void Limb(Figure f, Vector3 from, Vector3 to, float thick)
    {
        f.Body().Stick(from, to, thick, thick * 0.82f, Steel, Finish.Metal);
        var along = Vector3.Normalize(to - from);
        for (var i = 1; i < 4; i++) f.Body().Ring(Vector3.Lerp(from, to, i / 4f), along, thick * 0.95f, 0.09f, Rust, Finish.Metal);
    }

    /// <summary>An empty frame as wide as a street, through which one walks into the gallery.</summary>
    public static Thing Greatframe(Traits t)
    {
        var f = new Figure { Join = 0.04f };
        string rim = t.Text("rim", "#E8BE5C"), deep = "#B8863A";
        foreach (var side in (float[])[-1, 1])
        {
            f.Body().Box(new(side * 2.5f, 2.1f, 0), new(0.34f, 2.1f, 0.2f), 0.1f, rim, Finish.Metal);
            f.Body().Box(new(side * 2.22f, 2.0f, 0.1f), new(0.08f, 2.0f, 0.14f), 0.03f, deep, Finish.Metal);
            f.Body().Box(new(side * 2.5f, 0.14f, 0.05f), new(0.5f, 0.14f, 0.32f), 0.05f, deep, Finish.Metal);
            for (var i = 0; i < 5; i++) f.Body().Ball(new(side * 2.56f, 0.6f + i * 0.8f, 0.22f), new Vector3(0.16f, 0.24f, 0.08f), "#FFE9A8", Finish.Metal);
        }
        // Half the width is 2.84, that is 2.5 + 0.34, which makes the beam end flush with the
        // outer sides of the posts.
        f.Body().Box(new(0, 4.2f, 0), new(2.84f, 0.34f, 0.2f), 0.1f, rim, Finish.Metal);
        f.Body().Box(new(0, 3.9f, 0.1f), new(2.3f, 0.08f, 0.14f), 0.03f, deep, Finish.Metal);
        for (var i = -3; i <= 3; i++) f.Body().Ball(new(i * 0.72f, 4.24f, 0.22f), new Vector3(0.24f, 0.16f, 0.08f), "#FFE9A8", Finish.Metal);
        // Curls at its corners, and a plate on which no name stands.
        foreach (var side in (float[])[-1, 1])
        {
            f.Body().Ring(new(side * 2.6f, 4.36f, 0.1f), Vector3.UnitZ, 0.34f, 0.13f, rim, Finish.Metal);
            f.Body().Ring(new(side * 1.9f, 4.7f, 0.08f), Vector3.UnitZ, 0.2f, 0.1f, rim, Finish.Metal);
        }
        f.Body().Box(new(0, 4.72f, 0.12f), new(0.8f, 0.24f, 0.08f), 0.05f, "#FFF3C8", Finish.Metal);
        f.Body().Stick(new(-1.7f, 3.85f, 0.12f), new(-2.15f, 3.2f, 0.12f), 0.03f, 0.02f, "#7FA352");
        for (var i = 0; i < 9; i++) f.Body().Ball(new(-2.3f + 0.1f * (i % 3), 4.0f - i * 0.32f, 0.3f), new Vector3(0.15f, 0.12f, 0.05f), i % 2 == 0 ? "#7FA352" : "#9CBC64", Finish.Leaf);
        // The three middle columns of the two lowest rows stay free of posts, as in the figure,
        // where the opening reaches from -2.14 to 2.14.
        return new Thing(f, ["ooooooo", "ooooooo", "ooooooo", "ooooooo", "oo...oo", "##.a.##"], 14, 0, 14) { Facade = true };
    }

    /// <summary>A bell as large as a boat, half under water, with weed on her shoulder and rings that never come to rest.</summary>
    public static Thing Sunkenbell(Traits t)
    {
        var f = new Figure { Join = 0.05f };
        const string bronze = "#C98F3E", green = "#5FA08C";
        // Leans the bell by 13 degrees. The same numbers come again after the cut and must stay
        // equal to these, or bands, loop and weed would no longer fit the bell.
        f.At(new(0, -0.1f, -0.7f), 0, 0, -13);
        f.Body(0.08f).Drum(new(0, -0.2f, 0), new(0, 0.75f, 0), 1.62f, 1.22f, 0.04f, bronze, Finish.Metal);
        f.Drum(new(0, 0.7f, 0), new(0, 1.9f, 0), 1.22f, 0.95f, 0.2f, bronze, Finish.Metal);
        f.Ball(new(0, 1.95f, 0), new Vector3(0.95f, 0.42f, 0.95f), bronze, Finish.Metal);
        // What is under water stays there.
        f.Back();
        // Made after leaving the leaning space, so that the cut is level: its top lies at y = 0,
        // the water line. It has to come before another Body, while the bell is still the body
        // being worked on.
        f.Box(new(0, -1, -0.7f), new(2.4f, 1, 2.4f), 0, bronze).Cut();
        f.At(new(0, -0.1f, -0.7f), 0, 0, -13);
        // Each radius is a little more than the bell's own at that height: 1.34 against about
        // 1.30, and 1.06 against 1.04. A change to the drums needs new values here.
        foreach (var (y, r) in ((float, float)[])[(0.55f, 1.34f), (1.5f, 1.06f)]) f.Body().Ring(new(0, y, 0), Vector3.UnitY, r, 0.075f, "#F4D488", Finish.Metal);
        f.Body().Ring(new(0, 2.56f, 0), Vector3.UnitZ, 0.26f, 0.1f, bronze, Finish.Metal);
        for (var i = 0; i < 26; i++)
        {
            // For draws from 0 to 1 the angle runs from 0.4 to 2.8 rad, where the sine is
            // positive, which keeps the weed on the front. The radius shrinks with height to
            // follow the wall: 1.43 at y = 0.2 and 0.94 at 1.7.
            float a = 0.4f + Chance(i, 31) * 2.4f, y = 0.2f + Chance(i, 32) * 1.5f, r = 1.5f - y * 0.33f;
            f.Body(0.02f).Ball(new(MathF.Cos(a) * r, y, MathF.Sin(a) * r), new Vector3(0.16f, 0.1f + 0.1f * Chance(i, 33), 0.08f), i % 3 == 0 ? "#8CC8A8" : green, Finish.Leaf);
        }
        f.Back();
        // Drawn after Back, so the rings lie flat on the water and do not lean with the bell.
        for (var i = 0; i < 2; i++) f.Body().Ring(new(0, 0.02f, -0.7f), Vector3.UnitY, 1.75f + i * 0.34f, 0.035f, "#E4FFFA", Finish.Glow);
        return new Thing(f, ["ooooo", "OOOOO", "#####", "##A##"], 42, 0, 26) { Facade = true };
    }

    /// <summary>Somebody of stone whom the sculptor was to finish when he remembered the face.</summary>
    public static Thing Blankstatue(Traits t)
    {
        var f = new Figure();
        string stone = t.Text("stone", "#D8D6B8"), dark = "#8E8C6A";
        f.Box(new(0, 0.2f, 0), new(0.46f, 0.2f, 0.36f), 0.04f, dark);
        f.Body().Box(new(0, 0.44f, 0), new(0.38f, 0.08f, 0.3f), 0.03f, stone);
        f.Body(0.08f).Drum(new(0, 0.5f, 0), new(0, 1.45f, 0), 0.36f, 0.2f, 0.05f, stone);
        f.Ball(new(0, 1.5f, 0), new Vector3(0.33f, 0.18f, 0.2f), stone);
        foreach (var s in (float[])[-1, 1]) f.Stick(new(s * 0.28f, 1.48f, 0), new(s * 0.1f, 1.02f, 0.3f), 0.09f, 0.07f, stone);
        // An egg where a face should be.
        f.Body().Ball(new(0, 2.02f, 0.03f), new Vector3(0.3f, 0.38f, 0.29f), "#F2F0DC");
        // The hood is wider and higher than the egg but set back: its front ends at z = 0.16 and
        // the egg's at 0.32, so the blank face looks out of it.
        f.Body(0.05f).Ball(new(0, 2.14f, -0.1f), new Vector3(0.34f, 0.36f, 0.26f), stone);
        f.Body().Ball(new(0.3f, 0.52f, 0.2f), new Vector3(0.16f, 0.06f, 0.1f), "#7FA352", Finish.Leaf);
        return new Thing(f, ["o", "o", "A"], 16, 0.5f, 26, 0.2f);
    }

    /// <summary>
    /// Draws by number instead of in sequence: i names the item and salt the property. Weed 5 asks
    /// with 31, 32 and 33 for angle, height and length, so a further property needs only a new salt
    /// and leaves the others as they were.
    /// </summary>
    internal static float Chance(int i, int salt) => GroundNoise.Unit(GroundNoise.Mix((uint)i, (uint)(salt + 700)));
}
