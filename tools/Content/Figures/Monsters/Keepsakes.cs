/*
 * Builds four monsters out of simple shapes, each by one public method that fills the Puppet it is
 * given and returns nothing. A call to p.Part opens a named, moving part, and the shapes that
 * follow go into it until the next part is opened. Inside a part, Body() sets the next shapes
 * apart from those before them. The two stacks start from Foot, whose "body" part also carries
 * their lowest piece. Faces come from Face and must follow the first shape of their part, because
 * a shut eye takes its colour from that shape.
 */
using System.Numerics;
using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Things that were put down for a moment, years ago, and a Moomie that flew.</summary>
static class Keepsakes
{
    const string Wood = "#D0985C", DarkWood = "#94643C", China = "#FBF6EC", Blue = "#5C8CD0", Silver = "#B8C0D0";

    public static void WingedMoomie(Puppet p)
    {
        // The whole Moomie is built first, and the wings are then added to the same puppet as two
        // more parts.
        SmallOnes.Moomie(p);
        foreach (var side in new[] { -1, 1 })
        {
            var f = p.Part(side < 0 ? "wing_l" : "wing_r", new(side * 0.55f, 1.35f, -0.2f), side < 0 ? 12 : 6, sway: side * 14);
            // Four feathers fan out from one root: from i = 0 to 3 the tip sinks from y 2.15 to
            // 1.13, in two alternating colours.
            for (var i = 0; i < 4; i++)
                f.Lock(new(side * 0.55f, 1.35f, -0.2f), new(side * 0.72f, 2.1f - i * 0.2f, -0.45f - i * 0.06f), new(side * 0.8f, 2.15f - i * 0.34f, -1.25f + i * 0.04f),
                    0.2f, 0.07f, i % 2 == 0 ? "#FFFFFF" : "#E4ECFF", new(side * 9, 1, 0), 0.3f, Finish.Cloth);
        }
    }

    /// <summary>It stands on its point, and has opinions about your footwork.</summary>
    public static void WoodenSword(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 5, stretch: 0.02f);
        f.Box(new(0, 0.98f, 0), new(0.21f, 0.7f, 0.07f), 0.05f, Wood);
        f.Body(0.04f).Stick(new(0, 0.34f, 0), new(0, 0.06f, 0), 0.17f, 0.04f, Wood).Flat(0.4f);
        f.Body().Box(new(0, 1.7f, 0), new(0.44f, 0.08f, 0.12f), 0.05f, DarkWood);
        f.Body().Stick(new(0, 1.76f, 0), new(0, 2.14f, 0), 0.085f, 0.085f, "#A83C40");
        for (var i = 0; i < 3; i++) f.Body().Ring(new(0, 1.84f + i * 0.11f, 0), Vector3.UnitY, 0.085f, 0.018f, "#F0D8A8");
        f.Body().Ball(new(0, 2.22f, 0), 0.12f, DarkWood);
        Face.Eyes(f, new(0, 1.36f, 0.08f), 0.12f, 0.1f, DarkWood);
        // The negative bend makes a frown: Face.Line lifts the middle of the mouth by twice 0.03.
        Face.Line(f, new(0, 1.1f, 0.1f), 0.09f, -0.03f);
        // Notches of ten years' practice.
        foreach (var (x, y) in new[] { (0.2f, 0.8f), (-0.2f, 0.66f), (0.2f, 0.52f) }) f.Body().Ball(new(x, y, 0.05f), 0.035f, DarkWood);
    }

    public static void Teacups(Puppet p)
    {
        var f = Foot(p);
        for (var i = 0; i < 5; i++)
        {
            // A cup is 0.44 high, the same as the step, so each foot starts at the rim below:
            // 0.16, 0.6, 1.04, 1.48, 1.92. Change one and the other must follow.
            var y = 0.16f + i * 0.44f;
            // The lowest cup stays in the part with the slippers; the others sway more and later
            // the higher they stand.
            f = i == 0 ? f : p.Part("cup" + i, new(0, y, 0), 10 + i, sway: 1.2f + i * 0.5f, phase: i * 0.12f);
            var x = MathF.Sin(i * 2.1f) * 0.08f;
            f.Body(0.02f).Drum(new(x, y, 0), new(x, y + 0.1f, 0), 0.26f, 0.34f, 0.03f, China);
            f.Drum(new(x, y + 0.08f, 0), new(x, y + 0.44f, 0), 0.36f, 0.5f, 0.04f, China);
            f.Drum(new(x, y + 0.28f, 0), new(x, y + 0.34f, 0), 0.8f, 0.8f, 0, i % 2 == 0 ? Blue : "#E07C8C").Stain();
            var side = i % 2 == 0 ? 1 : -1;
            f.Body().Ring(new(x + side * 0.5f, y + 0.27f, 0), Vector3.UnitZ, 0.13f, 0.04f, China);
            if (i != 3) continue;
            Face.Eyes(f, new(x, y + 0.3f, 0.44f), 0.19f, 0.13f, Blue);
            Face.Open(f, new(x, y + 0.06f, 0.42f), 0.17f, 0.07f, 4);
        }
        // The part is still that of the top cup, so the tea moves with it; its surface at 2.36 is
        // that cup's rim, 1.92 + 0.44.
        f.Body().Drum(new(0, 2.3f, 0), new(0, 2.36f, 0), 0.42f, 0.42f, 0.01f, "#B8743C", Finish.Glass);
    }

    public static void Trays(Puppet p)
    {
        var f = Foot(p);
        for (var i = 0; i < 6; i++)
        {
            var y = 0.2f + i * 0.36f;
            f = i == 0 ? f : p.Part("tray" + i, new(0, y, 0), 10 + i, sway: 1 + i * 0.4f, phase: i * 0.1f);
            float x = MathF.Sin(i * 1.7f) * 0.1f, wide = 0.82f - i * 0.04f;
            f.Body().Drum(new(x, y, 0), new(x, y + 0.13f, 0), wide - 0.1f, wide + 0.05f, 0.03f, Silver, Finish.Metal);
            f.Drum(new(x, y + 0.1f, 0), new(x, y + 0.3f, 0), wide - 0.06f, wide - 0.06f, 0, "#8C94A8").Cut();
            if (i == 5)
            {
                // What is served is under the bell, and looks back.
                f.Body().Ball(new(x, y + 0.1f, 0), new Vector3(0.5f, 0.5f, 0.48f), Silver, Finish.Metal);
                f.Body().Ball(new(x, y + 0.66f, 0), 0.09f, "#F0C050", Finish.Metal);
                Face.Eyes(f, new(x, y + 0.32f, 0.4f), 0.18f, 0.12f, "#7C8498");
                Face.Line(f, new(x, y + 0.12f, 0.48f), 0.12f, -0.04f);
                continue;
            }
            // Adding i to the angle turns the crockery by one radian per tray, so that it does not
            // stand in columns. It ends at y + 0.32, just under the next tray at y + 0.36.
            foreach (var (a, colour) in new[] { (0.5f, "#E07C8C"), (2.6f, China), (4.6f, Blue) })
                f.Body().Drum(new(x + MathF.Sin(a + i) * 0.48f, y + 0.06f, MathF.Cos(a + i) * 0.44f), new(x + MathF.Sin(a + i) * 0.48f, y + 0.32f, MathF.Cos(a + i) * 0.44f), 0.12f, 0.16f, 0.02f, colour);
        }
    }

    /// <summary>Two slippers that somebody lent to the crockery.</summary>
    static Figure Foot(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 1);
        foreach (var side in new[] { -1, 1 }) f.Body().Ball(new(side * 0.22f, 0.09f, 0.14f), new Vector3(0.18f, 0.1f, 0.26f), "#8C4C5C");
        return f;
    }
}
