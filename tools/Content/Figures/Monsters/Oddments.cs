/*
 * Builds monsters from household things, a few creatures and a water spirit, one method to each. A
 * method adds named parts to the puppet it is given and fills them with simple forms, keeping
 * nothing between calls. MonsterWorkshop moves the parts by their names and by the sway, lift and
 * stretch set here: each puppet needs a "body", and parts ending in "_l" and "_r" are treated as a
 * pair. Since its Draw calls a method twice, positions follow from fixed numbers and loop counters
 * alone.
 */
using System.Numerics;
using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Things of the household that have been left alone for too long, and a few that flew in.</summary>
static class Oddments
{
    /// <summary>
    /// Shared colours: a new Brass changes the clock, the abacus and the cogwheel together.
    /// </summary>
    const string Brass = "#D8A850", Wood = "#8C5C3C", DarkWood = "#6A4030";

    /// <summary>
    /// The dial is layered by depth: disc at z 0.28, rim at 0.3, eyes at 0.33 and hands at 0.36.
    /// Moving one of them back would hide it behind its neighbour.
    /// </summary>
    public static void Clock(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 2, join: 0.02f);
        f.Box(new(0, 0.86f, 0), new(0.34f, 0.66f, 0.24f), 0.04f, Wood);
        f.Body().Box(new(0, 1.72f, 0), new(0.46f, 0.36f, 0.28f), 0.08f, Wood);
        f.Body().Wedge(new(0, 2.04f, 0), 0.5f, 0.34f, 0.3f, 0.02f, DarkWood);
        f.Body().Ball(new(0, 2.42f, 0), 0.08f, Brass, Finish.Metal);
        f.Body().Ball(new(0, 1.72f, 0.28f), new Vector3(0.34f, 0.34f, 0.05f), "#FFF4D4");
        f.Body().Ring(new(0, 1.72f, 0.3f), Vector3.UnitZ, 0.34f, 0.035f, Brass, Finish.Metal);
        Face.Eyes(f, new(0, 1.76f, 0.33f), 0.14f, 0.08f, DarkWood);
        f.Body().Stick(new(0, 1.64f, 0.36f), new(-0.16f, 1.54f, 0.36f), 0.022f, 0.015f, "#2A1C28");
        f.Body().Stick(new(0, 1.64f, 0.36f), new(0.2f, 1.58f, 0.36f), 0.022f, 0.015f, "#2A1C28");
        f.Body().Box(new(0, 0.84f, 0.24f), new(0.22f, 0.44f, 0.02f), 0.04f, "#3A2430");
        foreach (var side in new[] { -1, 1 }) f.Body().Box(new(side * 0.24f, 0.1f, 0.1f), new(0.14f, 0.12f, 0.2f), 0.05f, DarkWood);
        // The pendulum is a part of its own, with its joint at the upper end of the rod, so that
        // its sway of 16 swings it from there while the case sways by 2. Order 14 against 10 puts
        // it before the case.
        f = p.Part("pendulum", new(0, 1.2f, 0.3f), 14, sway: 16);
        f.Stick(new(0, 1.2f, 0.3f), new(0, 0.68f, 0.3f), 0.02f, 0.02f, Brass, Finish.Metal);
        f.Ball(new(0, 0.6f, 0.3f), new Vector3(0.13f, 0.13f, 0.04f), Brass, Finish.Metal);
    }

    public static void Abacus(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 2, stretch: 0.02f);
        foreach (var x in new[] { -0.78f, 0.78f }) f.Box(new(x, 0.94f, 0), new(0.08f, 0.7f, 0.12f), 0.03f, Wood);
        foreach (var y in new[] { 0.26f, 1.62f }) f.Box(new(0, y, 0), new(0.86f, 0.08f, 0.12f), 0.03f, Wood);
        string[] beads = ["#D8504A", "#F0C050", "#5C9CD0", "#6CB05C"];
        for (var row = 0; row < 4; row++)
        {
            // The rods lie at 0.52, 0.8, 1.08 and 1.36, between the frame's bars at 0.26 and 1.62.
            var y = 0.52f + row * 0.28f;
            f.Body().Stick(new(-0.74f, y, 0), new(0.74f, y, 0), 0.018f, 0.018f, Brass, Finish.Metal);
            for (var i = 0; i < 5; i++)
            {
                // Two rows part in the middle, so that it can look out.
                var x = row is 2 or 1 ? (i < 2 ? -0.64f + i * 0.15f : 0.64f - (i - 2) * 0.15f) : -0.5f + i * 0.2f + row * 0.06f;
                // In the two parted rows, beads 0 and 1 sit at -0.64 and -0.49 and the other three
                // at 0.64, 0.49 and 0.34. Each row starts one colour further on, and the fifth
                // bead repeats the first one's colour.
                f.Body().Ball(new(x, y, 0), new Vector3(0.07f, 0.12f, 0.12f), beads[(row + i) % 4]);
            }
        }
        // Eyes and mouth sit at the heights of rows 2 and 1, in the gap that these leave. Whoever
        // moves the rows must move the face too.
        Face.Eyes(f, new(0, 1.08f, 0.08f), 0.17f, 0.12f, Wood);
        Face.Line(f, new(0, 0.8f, 0.12f), 0.12f, -0.03f);
        foreach (var side in new[] { -1, 1 }) f.Body().Stick(new(side * 0.4f, 0.22f, 0), new(side * 0.46f, 0.04f, 0.12f), 0.08f, 0.09f, DarkWood);
    }

    public static void Cogwheel(Puppet p)
    {
        // Nothing is drawn on this part, but the hop, the blow and the sleep in MonsterWorkshop's
        // Idle all bend a joint called "body".
        p.Part("body", Vector3.Zero, 8, lift: 0.02f);
        var f = p.Part("wheel", new(0, 0.86f, 0), 10, sway: 14);
        f.Ring(new(0, 0.86f, 0), Vector3.UnitZ, 0.5f, 0.17f, Brass, Finish.Metal);
        for (var i = 0; i < 10; i++)
        {
            // Moves the origin to the hub and turns it, so one box serves for all ten teeth, 36
            // degrees apart. Tooth 0 stands at y 0.86 + 0.72 = 1.58, tooth 5 at 0.14. The box
            // reaches from 0.61 to 0.83 and so is rooted in the rim, which ends at 0.67.
            f.At(new(0, 0.86f, 0), 0, 0, i * 36);
            f.Box(new(0, 0.72f, 0), new(0.1f, 0.11f, 0.12f), 0.03f, Brass, Finish.Metal);
            // Each At has its Back, so the next tooth is measured from the unturned frame.
            f.Back();
        }
        // The face is a part apart from the wheel, so it is not given the wheel's sway of 14, and
        // its order of 14 keeps it in front.
        f = p.Part("face", new(0, 0.86f, 0), 14);
        f.Ball(new(0, 0.86f, 0.02f), new Vector3(0.36f, 0.36f, 0.14f), "#A87838", Finish.Metal);
        Face.Eyes(f, new(0, 0.94f, 0.16f), 0.14f, 0.1f, "#A87838");
        Face.Open(f, new(0, 0.7f, 0.16f), 0.12f, 0.06f, 3);
    }

    public static void Tram(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 1.5f, stretch: 0.02f);
        f.Box(new(0, 0.78f, 0), new(0.5f, 0.5f, 0.8f), 0.12f, "#F0B83C");
        // The box is far wider and deeper than the tram, so only its height matters: it colours
        // the band from 0.28 to 0.56 all the way round.
        f.Box(new(0, 0.42f, 0), new(2, 0.14f, 2), 0, "#FFF4DC").Stain();
        f.Body().Box(new(0, 1.36f, 0), new(0.46f, 0.08f, 0.74f), 0.07f, "#C8503C");
        // At 0.51 the panes stand just outside the walls, which end at 0.5. Three on each side, at
        // z -0.48, 0 and 0.48.
        foreach (var x in new[] { -0.51f, 0.51f })
            for (var i = 0; i < 3; i++) f.Body().Box(new(x, 0.94f, -0.48f + i * 0.48f), new(0.02f, 0.17f, 0.17f), 0.03f, "#8CD0E8", Finish.Glass);
        // Its headlamps look where it is going, which is late.
        Face.Eyes(f, new(0, 1.0f, 0.78f), 0.22f, 0.14f, "#F0B83C");
        Face.Open(f, new(0, 0.62f, 0.82f), 0.26f, 0.1f, 5);
        f.Body().Box(new(0, 0.28f, 0.86f), new(0.46f, 0.06f, 0.06f), 0.03f, "#5A5A68", Finish.Metal);
        // The pole leans back to a knee at 1.78, -0.36, where the next stick starts forwards. Both
        // lines repeat that point and must change together.
        f.Body().Stick(new(0, 1.42f, -0.1f), new(0, 1.78f, -0.36f), 0.03f, 0.03f, "#5A5A68", Finish.Metal);
        f.Stick(new(0, 1.78f, -0.36f), new(0, 1.94f, 0.06f), 0.03f, 0.03f, "#5A5A68", Finish.Metal);
        // The axles lie at the height of the wheels' radius, 0.2, so that the wheels just touch
        // the ground.
        foreach (var x in new[] { -0.42f, 0.42f })
            foreach (var z in new[] { -0.46f, 0.46f }) f.Body().Drum(new(x - 0.06f, 0.2f, z), new(x + 0.06f, 0.2f, z), 0.2f, 0.2f, 0.03f, "#4A4454", Finish.Metal);
    }

    public static void Suitcase(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 8, stretch: 0.03f);
        f.Box(new(0, 0.4f, 0), new(0.62f, 0.26f, 0.34f), 0.09f, "#A85C3C");
        foreach (var x in new[] { -0.36f, 0.36f }) f.Body().Box(new(x, 0.4f, 0), new(0.05f, 0.27f, 0.35f), 0.02f, "#6A3A2C");
        foreach (var x in new[] { -0.42f, 0.42f }) f.Body().Drum(new(x, 0.08f, 0.16f), new(x + 0.08f, 0.08f, 0.16f), 0.09f, 0.09f, 0.02f, "#3A3440");
        f.Body().Ball(new(0.02f, 0.62f, 0.1f), new Vector3(0.5f, 0.1f, 0.24f), "#6A2434", Finish.Glow);
        // A shirt hangs out like a tongue.
        f.Body().Lock(new(-0.05f, 0.62f, 0.3f), new(-0.02f, 0.6f, 0.62f), new(0.02f, 0.22f, 0.52f), 0.15f, 0.13f, "#F4A0A8", new(0, 0, -2), 0.3f, Finish.Cloth);
        // The joint is at the upper back edge of the case, where the hinge would be, so the sway
        // of 7 opens and shuts the lid.
        f = p.Part("lid", new(0, 0.66f, -0.3f), 14, sway: 7);
        // From here to Back, places are measured from the hinge and tilted with the lid by 16. The
        // box at 0.18, 0.34 would be at y 0.84 and z 0.04 without the tilt.
        f.At(new(0, 0.66f, -0.3f), -16);
        f.Box(new(0, 0.18f, 0.34f), new(0.62f, 0.16f, 0.34f), 0.09f, "#B86844");
        foreach (var x in new[] { -0.36f, 0.36f }) f.Body().Box(new(x, 0.18f, 0.34f), new(0.05f, 0.17f, 0.35f), 0.02f, "#6A3A2C");
        f.Body().Ring(new(0, 0.38f, 0.34f), Vector3.UnitZ, 0.13f, 0.04f, "#6A3A2C");
        Face.Eyes(f, new(0, 0.2f, 0.68f), 0.2f, 0.11f, "#B86844");
        // Five teeth from x -0.36 to 0.36 in steps of 0.18, tapering downwards to a little below
        // the hinge.
        for (var i = 0; i < 5; i++) f.Body().Drum(new(-0.36f + i * 0.18f, 0.04f, 0.66f), new(-0.36f + i * 0.18f, -0.09f, 0.68f), 0.05f, 0.01f, 0.005f, "#FFFFFF", Finish.Glow);
        f.Back();
    }

    public static void Bun(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.06f, join: 0.05f);
        f.Ball(new(0, 0.46f, 0), new Vector3(0.74f, 0.46f, 0.56f), "#D8924C").Rough(0.012f, 7);
        f.Ball(new(0, 0.98f, 0), new Vector3(0.66f, 0.34f, 0.5f), "#B8682E").Stain();
        // Three stripes of icing, each running from the front over the top to the back.
        for (var i = 0; i < 3; i++)
            f.Body().Lock(new(-0.34f + i * 0.26f, 0.84f, 0.26f), new(-0.28f + i * 0.28f, 0.98f, 0), new(-0.2f + i * 0.26f, 0.84f, -0.26f), 0.05f,
                0.05f, "#F4D8A0", new(0, 0, 0), 0.6f, Finish.Cloth);
        // A step of 2.4 radians, close to the golden angle, keeps the grains from lining up. Their
        // height falls from 0.87 to 0.694 while their spread to the sides grows with i.
        for (var i = 0; i < 9; i++)
            f.Body().Ball(new(MathF.Cos(i * 2.4f) * 0.12f * (i + 1) * 0.42f, 0.87f - i * 0.022f, 0.1f + MathF.Sin(i * 2.4f) * 0.3f),
                new Vector3(0.035f, 0.02f, 0.025f), "#FFF4DC");
        Face.Eyes(f, new(0, 0.5f, 0.5f), 0.2f, 0.12f, "#B8682E");
        Face.Line(f, new(0, 0.26f, 0.54f), 0.12f, -0.04f);
        foreach (var side in new[] { -1, 1 })
        {
            // From here f is the foot, so everything on the body has to be drawn before this loop.
            // The sign of side gives the feet opposite sways, 4 and -4, and order 6 puts them
            // behind the body.
            f = p.Part(side < 0 ? "foot_l" : "foot_r", new(side * 0.3f, 0.06f, 0.2f), 6, sway: side * 4);
            f.Ball(new(side * 0.3f, 0.06f, 0.2f), new Vector3(0.16f, 0.09f, 0.2f), "#A85C2C");
        }
    }

    public static void Fount(Puppet p)
    {
        const string stone = "#B8C4C8";
        var f = p.Part("body", Vector3.Zero, 8);
        f.Drum(new(0, 0, 0), new(0, 0.34f, 0), 0.5f, 0.36f, 0.05f, stone);
        f.Drum(new(0, 0.3f, 0), new(0, 0.62f, 0), 0.24f, 0.62f, 0.05f, stone);
        f.Body().Drum(new(0, 0.56f, 0), new(0, 0.64f, 0), 0.56f, 0.56f, 0.01f, "#5CB8E0", Finish.Glass);
        // The spirit starts at 0.6, within the water that reaches from 0.56 to 0.64, so no gap
        // shows below it. Its joint is there as well, and it sways from the surface.
        f = p.Part("spirit", new(0, 0.6f, 0), 14, sway: 3, stretch: 0.08f, join: 0.12f);
        f.Drum(new(0, 0.6f, 0), new(0, 1.2f, 0), 0.3f, 0.26f, 0.05f, "#7CCCF0", Finish.Glass);
        f.Ball(new(0, 1.34f, 0), new Vector3(0.4f, 0.36f, 0.34f), "#7CCCF0", Finish.Glass);
        f.Lock(new(0, 1.58f, 0), new(0.06f, 1.92f, 0), new(0.3f, 1.86f, 0), 0.14f, 0.02f, "#A8E4FA", new(0, 1, -3), 1, Finish.Glass);
        Face.Eyes(f, new(0, 1.38f, 0.3f), 0.16f, 0.1f);
        Face.Open(f, new(0, 1.14f, 0.3f), 0.09f, 0.08f);
        foreach (var side in new[] { -1, 1 })
        {
            // One arm lies behind the spirit's 14 and one before it. The orders are given as seen
            // from the front; NearSideFirst exchanges them for a monster that looks to the right.
            f = p.Part(side < 0 ? "arm_l" : "arm_r", new(side * 0.3f, 1.1f, 0), side < 0 ? 6 : 16, sway: side * 10);
            f.Lock(new(side * 0.26f, 1.08f, 0), new(side * 0.66f, 1.2f, 0.1f), new(side * 0.76f, 0.8f, 0.16f), 0.11f, 0.08f, "#8CD8F4", new(0, 0, -9), 1, Finish.Glass);
        }
    }

    public static void Moth(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, lift: 0.05f, join: 0.08f);
        f.Ball(new(0, 0.72f, 0), new Vector3(0.24f, 0.42f, 0.24f), "#C8A8D8").Rough(0.02f, 14);
        // Bands at 0.44, 0.6 and 0.76, each 0.06 high. Their radius of 0.6 is well beyond the
        // body's 0.24, so they go round it entirely.
        for (var i = 0; i < 3; i++) f.Drum(new(0, 0.44f + i * 0.16f, 0), new(0, 0.5f + i * 0.16f, 0), 0.6f, 0.6f, 0, "#8C6CA8").Stain();
        f.Ball(new(0, 1.2f, 0.04f), new Vector3(0.28f, 0.26f, 0.26f), "#E4D0EC").Rough(0.02f, 16);
        f.Body().Ring(new(0, 1.0f, 0.02f), Vector3.UnitY, 0.22f, 0.1f, "#FFF4E4");
        // Each feeler is a row of five balls, climbing from y 1.44 to 1.8 and outwards from 0.12
        // to 0.36, with alternating colours.
        foreach (var side in new[] { -1, 1 })
            for (var i = 0; i < 5; i++)
                f.Body().Ball(new(side * (0.12f + i * 0.06f), 1.44f + i * 0.09f, 0.04f), new Vector3(0.05f - i * 0.004f, 0.05f, 0.03f), i % 2 == 0 ? "#8C6CA8" : "#C8A8D8");
        Face.Eyes(f, new(0, 1.22f, 0.24f), 0.13f, 0.11f, null, "#FFF0B0");
        foreach (var side in new[] { -1, 1 })
        {
            // Both wings stay behind the body's 10 whichever is nearer. Sways of 18 and -18 make
            // them beat as mirror images.
            f = p.Part(side < 0 ? "wing_l" : "wing_r", new(side * 0.12f, 0.9f, -0.06f), side < 0 ? 6 : 4, sway: side * 18, join: 0.03f);
            f.Lock(new(side * 0.12f, 0.9f, -0.08f), new(side * 0.8f, 1.5f, -0.1f), new(side * 1.16f, 1.02f, -0.12f), 0.36f, 0.16f, "#E8B8C8", new(0, 1, 9), 0.14f, Finish.Cloth);
            f.Lock(new(side * 0.12f, 0.76f, -0.08f), new(side * 0.6f, 0.66f, -0.1f), new(side * 0.78f, 0.26f, -0.12f), 0.26f, 0.12f, "#D89CB8", new(0, 1, 9), 0.14f, Finish.Cloth);
            // The spot is deeper than the wing is thick, so it shows on both faces. The dark one,
            // half as wide and at the same centre, must follow it to lie within it.
            f.Ball(new(side * 0.82f, 1.14f, -0.08f), new Vector3(0.18f, 0.18f, 0.2f), "#FFF0C0").Stain();
            f.Ball(new(side * 0.82f, 1.14f, -0.08f), new Vector3(0.09f, 0.09f, 0.22f), "#6C4C88").Stain();
        }
    }

    public static void Shrimp(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 2, join: 0.05f);
        Vector3 at = new(0, 0.98f, 0.3f);
        // Seven pieces along an arc, each starting where the last one ended. The first ends near y
        // 1.01, z -0.17, behind the head, and the last near y 0.18, z 0.03, so the back curls down
        // and under. The thickness falls from 0.3 to 0.112.
        for (var i = 0; i < 7; i++)
        {
            var a = 0.5f + i * 0.42f;
            Vector3 next = new(0, 0.62f + MathF.Cos(a) * 0.44f, 0.1f - MathF.Sin(a) * 0.56f);
            f.Stick(at, next, 0.3f - i * 0.026f, 0.28f - i * 0.028f, i % 2 == 0 ? "#F08868" : "#F8A888");
            at = next;
        }
        // The tail fins hang on the point where the loop stopped, so they must come after it and
        // follow any change to the arc.
        f.Body().Lock(at, at + new Vector3(0.3f, -0.06f, 0.16f), at + new Vector3(0.34f, 0.06f, 0.4f), 0.13f, 0.05f, "#E86C50", new(0, 9, 0), 0.4f, Finish.Cloth);
        f.Lock(at, at + new Vector3(-0.3f, -0.06f, 0.16f), at + new Vector3(-0.34f, 0.06f, 0.4f), 0.13f, 0.05f, "#E86C50", new(0, 9, 0), 0.4f, Finish.Cloth);
        // Four pairs of legs, from z 0.28 backwards in steps of 0.14.
        for (var i = 0; i < 4; i++)
            foreach (var side in new[] { -1, 1 }) f.Body().Stick(new(side * 0.12f, 0.6f, 0.28f - i * 0.14f), new(side * 0.22f, 0.2f, 0.34f - i * 0.12f), 0.035f, 0.02f, "#D8583C");
        f = p.Part("head", new(0, 1.0f, 0.3f), 14, sway: 4, join: 0.06f);
        f.Ball(new(0, 1.1f, 0.42f), new Vector3(0.34f, 0.34f, 0.4f), "#F08868");
        f.Lock(new(0, 1.3f, 0.5f), new(0, 1.5f, 0.8f), new(0, 1.34f, 1.1f), 0.09f, 0.015f, "#E86C50", new(0, 0, 0), 1, Finish.Cloth);
        foreach (var side in new[] { -1, 1 })
            f.Body().Lock(new(side * 0.14f, 1.2f, 0.7f), new(side * 0.4f, 1.8f, 0.9f), new(side * 0.7f, 1.5f, 0.3f), 0.028f, 0.012f, "#D8583C",
                new(0, 0, 0), 1, Finish.Cloth);
        Face.Eyes(f, new(0, 1.2f, 0.72f), 0.2f, 0.12f, "#F08868");
        Face.Line(f, new(0, 0.92f, 0.78f), 0.1f, 0.03f);
    }

    /// <summary>Threads, buttons and marbles that found each other.</summary>
    public static void Bundle(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.04f, join: 0.02f);
        f.Ball(new(0, 0.62f, 0), 0.5f, "#B85C84");
        string[] thread = ["#E87CA0", "#F4C05C", "#6CB0D8", "#8CC86C", "#D85C6C"];
        for (var i = 0; i < 11; i++)
        {
            // Three unequal steps tilt each thread another way, looking random but coming out the
            // same at every call. The axis is brought to length 1; thread 0 starts from 0, 1, 0.2.
            var axis = Vector3.Normalize(new Vector3(MathF.Sin(i * 1.9f), MathF.Cos(i * 1.3f), MathF.Sin(i * 0.8f) + 0.2f));
            // Eleven threads share five colours, so the first colour appears three times and the
            // others twice.
            f.Body().Ring(new(0, 0.62f, 0), axis, 0.5f, 0.045f, thread[i % 5]);
        }
        f.Body().Drum(new(-0.34f, 0.98f, 0.3f), new(-0.36f, 1.03f, 0.34f), 0.14f, 0.14f, 0.02f, "#F4ECD8");
        f.Body().Ball(new(0.42f, 0.3f, 0.32f), 0.12f, "#5CD0C8", Finish.Glass);
        f.Body().Lock(new(0.3f, 1.0f, 0), new(0.7f, 1.4f, 0), new(0.86f, 0.9f, 0.2f), 0.03f, 0.02f, "#F4C05C", new(0, 0, -9), 1, Finish.Cloth);
        Face.Eyes(f, new(0, 0.7f, 0.5f), 0.18f, 0.13f, "#B85C84");
        Face.Line(f, new(0, 0.44f, 0.54f), 0.1f, -0.03f);
        foreach (var side in new[] { -1, 1 })
        {
            // As with the bun, the feet take over f and sway against each other, so the body's
            // forms and face come first.
            f = p.Part(side < 0 ? "foot_l" : "foot_r", new(side * 0.2f, 0.06f, 0.12f), 6, sway: side * 5);
            f.Ball(new(side * 0.2f, 0.07f, 0.14f), new Vector3(0.14f, 0.08f, 0.19f), "#6C3C5C");
        }
    }
}
