/*
 * Builds the big boss monsters from simple solids, one method to a boss. Nameless, Can, Door,
 * Knot, Machine and City stand in the table of Bestiary, which hands each a fresh Puppet and
 * afterwards reads the puppet's Figure. Within a method, Part names a moving piece with its pivot
 * and gives back the Figure to draw on; shapes are placed in coordinates of the whole monster, not
 * counted from that pivot. LeafWings differs, as it adds to a puppet that already has a chest.
 * Nothing is kept between calls, and the random numbers have fixed seeds, so a boss comes out
 * alike each time.
 */
using System.Numerics;
using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>The great ones that are no persons; persons among them come from the people's files.</summary>
static class Bosses
{
    /// <summary>
    /// The carrier of all lost things, hooded, with her eyes shut: two wings of leaves that nobody fetched, and two hands full. They hang in
    /// the air; each can be beaten, and she stands in the middle.
    /// </summary>
    public static void Nameless(Puppet p)
    {
        // Added straight to Joints with an empty Shows list, unlike the pieces made through Part
        // below: her shapes are all drawn on boss01_A to boss01_E.
        p.Joints.Add(new("body", "-", new Vector3(0, 1.4f, 0), 10, Sway: 1, Lift: 0.02f) { Shows = [] });
        const string cloth = "#7E7890", dark = "#5C566E", skin = "#F3E4DC", gold = "#F2C45A";

        var she = p.Part("boss01_A", new(0, 1.3f, 0.2f), 14, sway: 1.5f, lift: 0.03f, join: 0.08f);
        she.Drum(new(0, 0.25f, 0), new(0, 1.75f, 0), 0.78f, 0.3f, 0.1f, cloth);
        she.Ball(new(0, 1.72f, 0), new Vector3(0.46f, 0.26f, 0.34f), cloth);
        // Seven folds that run together upwards: their feet span x -0.6 to 0.6, their tops only
        // about -0.2 to 0.2. The middle foot stands at z 0.4 and the outer ones at 0.16, so the
        // row follows the round of the robe.
        for (var i = 0; i < 7; i++) she.Body().Stick(new(-0.6f + i * 0.2f, 0.22f, 0.4f - MathF.Abs(i - 3) * 0.08f), new(-0.2f + i * 0.066f, 1.5f, 0.28f), 0.07f, 0.03f, i % 2 == 0 ? dark : cloth);
        she.Body().Ball(new(0, 2.2f, 0), new Vector3(0.5f, 0.52f, 0.46f), dark);
        she.Ball(new(0, 2.62f, -0.16f), new Vector3(0.2f, 0.26f, 0.2f), dark);
        she.Body().Ball(new(0, 2.14f, 0.2f), new Vector3(0.37f, 0.38f, 0.3f), skin);
        foreach (var side in (float[])[-1, 1])
        {
            she.Body().Ball(new(side * 0.33f, 1.96f, 0.26f), new Vector3(0.1f, 0.46f, 0.15f), "#C9C6D8");
            // A shut eye is a thin, nearly level stick; the other bosses take theirs from
            // Face.Eyes.
            she.Body().Stick(new(side * 0.08f, 2.1f, 0.5f), new(side * 0.2f, 2.09f, 0.47f), 0.022f, 0.022f, "#4A4258");
            she.Body().Ball(new(side * 0.15f, 1.98f, 0.47f), new Vector3(0.028f, 0.05f, 0.03f), "#A8D8F4", Finish.Glass);
        }
        // What was a yellow flower once, and a label without a name.
        for (var i = 0; i < 5; i++) she.Body().Ball(new(0.36f + MathF.Cos(i * 1.257f) * 0.07f, 2.5f + MathF.Sin(i * 1.257f) * 0.07f, 0.3f), 0.055f, "#C9BC8A");
        she.Body().Box(new(0, 1.5f, 0.38f), new(0.2f, 0.12f, 0.02f), 0.02f, "#FFF8E6");
        she.Body().Ball(new(-0.14f, 1.5f, 0.41f), 0.025f, gold, Finish.Metal);

        (string Name, float Side, string[] Leaves)[] wings = [("boss01_D", -1, ["#D9963C", "#B8743C", "#E8B860"]), ("boss01_E", 1, ["#A8783C", "#C98A4A", "#8C8478"])];
        foreach (var (name, side, leaves) in wings)
        {
            var root = new Vector3(side * 0.35f, 1.75f, -0.3f);
            // The phases of wings and hands are 0, 0.15, 0.3 and 0.45, so no two of the four move
            // in step.
            var wing = p.Part(name, root, side < 0 ? 9 : 10, sway: 5, lift: 0.02f, phase: side < 0 ? 0 : 0.3f, join: 0.02f);
            for (var i = 0; i < 9; i++)
            {
                // Nine leaves fan out in steps of 15 degrees, from -12 to 108.
                var turn = -12 + i * 15f;
                // Leaves are longest in the middle of the fan: 1.31 for i 4 and 5, against 0.99
                // for the first and 1.07 for the last.
                var length = 1.35f - MathF.Abs(i - 4.5f) * 0.08f;
                // A leaf is drawn upright and then turned, with opposite signs for the two sides
                // so that the wings mirror: the first gets -102 on the right and 102 on the left,
                // the last 18 and -18. Each lies 0.02 further back than the one before, which
                // keeps overlapping leaves off the same plane.
                wing.At(root + new Vector3(0, 0, -i * 0.02f), turnZ: side > 0 ? turn - 90 : 90 - turn);
                wing.Body().Ball(new(0, length * 0.62f, 0), new Vector3(0.2f, length * 0.45f, 0.05f), leaves[i % 3], Finish.Leaf);
                wing.Body().Stick(new(0, 0.1f, 0.04f), new(0, length, 0.04f), 0.025f, 0.012f, "#FFE9B8");
                // Leaves 1, 4 and 7 carry a label near the tip.
                if (i % 3 == 1) wing.Body().Box(new(0.02f, length * 0.95f, 0.08f), new(0.1f, 0.06f, 0.015f), 0.01f, "#FFF8E6");
                wing.Back();
            }
        }

        (string Name, float Side, string[] Things)[] hands = [("boss01_B", -1, ["vase", "lamp", "telescope"]), ("boss01_C", 1, ["sign", "mailbox", "chest"])];
        foreach (var (name, side, things) in hands)
        {
            var at = new Vector3(side * 1.2f, 0.95f, 0.35f);
            var hand = p.Part(name, at, 16, sway: 3, lift: 0.05f, phase: side < 0 ? 0.15f : 0.45f, join: 0.07f);
            // The sleeve starts nearer the body, hence the minus before side, and ends at the
            // middle of the hand.
            hand.Stick(at + new Vector3(-side * 0.3f, -0.3f, -0.2f), at, 0.2f, 0.26f, dark);
            hand.Ball(at, new Vector3(0.4f, 0.2f, 0.34f), skin);
            for (var i = 0; i < 4; i++)
            {
                var finger = at + new Vector3(-0.27f + i * 0.18f, 0.02f, 0.26f);
                hand.Stick(finger, finger + new Vector3(0, 0.26f, 0.1f), 0.085f, 0.065f, skin);
            }
            for (var i = 0; i < things.Length; i++)
            {
                // The three things spread like a fan, at x -0.24, 0 and 0.24 with turns of 24, 0
                // and -24 degrees.
                hand.At(at + new Vector3(-0.24f + i * 0.24f, 0.16f, -0.02f), turnZ: 24 - i * 24);
                // Small neither sets a place nor starts a body, so both must be done before it is
                // called; otherwise the thing would go on in the body of the fingers.
                hand.Body();
                Small(hand, things[i], 0.62f);
                hand.Back();
            }
        }
    }

    /// <summary>Lost things in her hands.</summary>
    static void Small(Figure f, string thing, float size)
    {
        string[] colors = ["#E05858", "#F0C050", "#58A0E0", "#68B860", "#C078D8"];
        var color = colors[thing.Length % colors.Length];
        // Only the length of the name picks shape and colour, not its meaning. "vase" has 4
        // letters: 4 % 4 gives the box and 4 % 5 the last colour. "chest" has 5: the ball on a
        // stick, in the first colour. Renaming a thing can therefore change its look.
        switch (thing.Length % 4)
        {
            case 0:
                f.Box(new(0, size * 0.3f, 0), new(size * 0.2f, size * 0.26f, size * 0.07f), 0.02f, color);
                break;
            case 1:
                f.Stick(Vector3.Zero, new(0, size * 0.7f, 0), size * 0.05f, size * 0.05f, "#8C5C3C");
                f.Ball(new(0, size * 0.76f, 0), size * 0.17f, color);
                break;
            case 2:
                f.Drum(new(0, size * 0.1f, 0), new(0, size * 0.5f, 0), size * 0.16f, size * 0.24f, 0.02f, color);
                break;
            default:
                // The ring, as for "mailbox" with 7 letters, keeps its own gold and ignores the
                // colour picked above.
                f.Ring(new(0, size * 0.4f, 0), Vector3.UnitZ, size * 0.19f, size * 0.06f, "#F0C050", Finish.Metal);
                break;
        }
    }

    public static void Can(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.035f, join: 0.05f);
        f.Drum(new(0, 0.06f, 0), new(0, 1.1f, 0), 0.7f, 0.56f, 0.1f, "#4CA468", Finish.Metal);
        foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.46f, 0.46f, 0.4f), 0.26f, "#5CB878", Finish.Metal);
        // The spout ends hardly above the rim: the bar of life stands over whatever is highest.
        f.Body().Lock(new(0.5f, 0.3f, 0), new(1.1f, 0.36f, 0), new(1.36f, 0.88f, 0), 0.15f, 0.1f, "#4CA468", new(0, 0, -9), 1, Finish.Metal);
        f.Body().Drum(new(1.34f, 0.85f, 0), new(1.47f, 1.0f, 0), 0.12f, 0.3f, 0.02f, "#F0C050", Finish.Metal);
        f.Body().Lock(new(-0.5f, 1.0f, 0), new(-1.3f, 1.2f, 0), new(-0.56f, 0.26f, 0), 0.07f, 0.07f, "#3C8454", new(0, 0, -9), 1, Finish.Metal);
        Face.Eyes(f, new(0, 0.78f, 0.56f), 0.22f, 0.15f, "#3C8454");
        Face.Open(f, new(0, 0.42f, 0.7f), 0.09f, 0.08f);
        // From here f draws on the drops, a part of their own, so that they can lift while the can
        // stretches.
        f = p.Part("drops", new(1.6f, 0.9f, 0), 14, lift: 0.05f);
        // The drops fall in a zigzag: x changes between 1.78 and 1.9 while y sinks by 0.15 each
        // time.
        for (var i = 0; i < 4; i++) f.Ball(new(1.78f + i % 2 * 0.12f, 0.86f - i * 0.15f, 0), 0.06f, "#8CD0F8", Finish.Glass);
    }

    public static void Door(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 0.6f, stretch: 0.01f);
        f.Box(new(0, 1.0f, -0.05f), new(0.94f, 1.0f, 0.16f), 0.06f, "#8CB8D8", Finish.Glass);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Box(new(side * 0.4f, 0.94f, 0.1f), new(0.37f, 0.86f, 0.07f), 0.04f, "#C8ECFC", Finish.Glass);
            f.Body().Ring(new(side * 0.12f, 0.86f, 0.2f), Vector3.UnitZ, 0.08f, 0.025f, "#F0C050", Finish.Metal);
            // The distance between the eyes is 0 because each wing of the door has its own call,
            // which puts one eye at its middle.
            Face.Eyes(f, new(side * 0.4f, 1.34f, 0.17f), 0, 0.15f, null, "#FFFFFF");
        }
        // The keyhole frowns.
        f.Body().Ball(new(0, 0.66f, 0.2f), 0.08f, "#2C3C5C", Finish.Glow);
        f.Body().Drum(new(0, 0.4f, 0.2f), new(0, 0.64f, 0.2f), 0.1f, 0.04f, 0.01f, "#2C3C5C", Finish.Glow).Flat(0.4f);
        // The fixed seed keeps the icicles the same in each run. One number is drawn per icicle,
        // from left to right, so a further draw in between would change all that follow.
        var chance = new Random(6);
        for (var i = 0; i < 9; i++)
        {
            var x = -0.9f + i * 0.225f;
            // Each icicle hangs from y 1.98 and narrows to a tip between 1.66 and 1.46.
            f.Body().Drum(new(x, 1.98f, 0.06f), new(x, 1.66f - (float)chance.NextDouble() * 0.2f, 0.16f), 0.1f, 0.01f, 0.005f, "#E8F8FF", Finish.Glass);
        }
    }

    public static void Knot(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 1.5f, stretch: 0.02f, join: 0.2f);
        for (var i = 0; i < 3; i++)
        {
            // The axes of the three rings are about 60 degrees apart and lean upwards. No Body
            // call parts them, so the join of 0.2 melts them into one knot.
            f.Ring(new(0, 1.05f, 0), new Vector3(MathF.Sin(i * 1.05f), 0.5f, MathF.Cos(i * 1.05f)), 0.62f, 0.27f, "#8C6444").Rough(0.02f, 7);
        }
        foreach (var side in new[] { -1, 1 }) f.Lock(new(side * 0.4f, 0.5f, 0), new(side * 0.7f, 0.1f, 0.1f), new(side * 1.1f, 0.06f, 0.2f), 0.24f, 0.07f, "#8C6444", new(0, 9, 0), 1, Finish.Cloth);
        var chance = new Random(9);
        for (var i = 0; i < 26; i++)
        {
            // Steps of 2.399 radians, the golden angle, together with the root in the next line
            // spread the notes evenly over a disc without visible rows.
            var a = i * 2.399f;
            var far = MathF.Sqrt(i / 26f) * 0.86f;
            // Leaves the middle free for the face: i 0 to 3 fall out, since 3 gives 0.292 and 4
            // gives 0.337. That makes 22 notes.
            if (far < 0.3f) continue;
            // Depth drops with the square of the distance, from 0.86 in the middle to about 0.42
            // at the rim, and the turns about X and Y tilt each note outwards, so they lie on the
            // bulge of the knot.
            f.At(new(MathF.Cos(a) * far, 1.05f + MathF.Sin(a) * far, 0.86f - far * far * 0.62f), turnX: MathF.Sin(a) * -30, turnY: MathF.Cos(a) * 36, turnZ: chance.Next(-30, 30));
            // The test for 4 comes first, so notes 12 and 24 are yellow although 3 divides them
            // too.
            f.Body().Box(Vector3.Zero, new(0.12f, 0.15f, 0.01f), 0.005f, i % 4 == 0 ? "#FFE890" : i % 3 == 0 ? "#D8ECFF" : "#FFFAEC");
            f.Back();
        }
        Face.Eyes(f, new(0, 1.18f, 0.84f), 0.25f, 0.15f, "#6C4830");
        Face.Line(f, new(0, 0.86f, 0.92f), 0.16f, -0.04f);
    }

    public static void Machine(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 0.8f, stretch: 0.015f);
        f.Box(new(0, 0.72f, 0), new(0.84f, 0.56f, 0.5f), 0.1f, "#7C88A0", Finish.Metal);
        foreach (var side in new[] { -1, 1 }) f.Body().Drum(new(side * 0.5f, 0.2f, -0.5f), new(side * 0.5f, 0.2f, 0.5f), 0.2f, 0.2f, 0.04f, "#3C4054");
        f.Body().Drum(new(0, 0.94f, 0.44f), new(0, 0.94f, 0.56f), 0.3f, 0.3f, 0.03f, "#F0C050", Finish.Metal);
        Face.Eyes(f, new(0, 0.96f, 0.58f), 0.13f, 0.11f, "#C89838");
        Face.Open(f, new(0, 0.5f, 0.5f), 0.44f, 0.1f, 8);
        string[] bottles = ["#F06880", "#68C8F0", "#88D868"];
        for (var i = 0; i < 3; i++)
        {
            // The neck in the next line has no Body call of its own, so it blends with this bulb
            // by 0.05.
            f.Body(0.05f).Ball(new(-0.52f + i * 0.36f, 1.46f, 0.1f), 0.17f, bottles[i], Finish.Glass);
            f.Drum(new(-0.52f + i * 0.36f, 1.56f, 0.1f), new(-0.52f + i * 0.36f, 1.8f, 0.1f), 0.06f, 0.07f, 0.01f, "#E8F4F8", Finish.Glass);
        }
        f.Body().Lock(new(0.8f, 0.8f, -0.1f), new(1.3f, 0.9f, -0.1f), new(1.2f, 1.9f, -0.1f), 0.13f, 0.13f, "#B87848", new(0, 0, -9), 1, Finish.Metal);
        // The pivot is the foot of the stick, so the lever swings from there and its knob goes
        // along.
        f = p.Part("lever", new(0.7f, 1.2f, 0.3f), 14, sway: 12);
        f.Stick(new(0.7f, 1.2f, 0.3f), new(0.78f, 1.8f, 0.3f), 0.06f, 0.06f, "#C8D0E0", Finish.Metal);
        f.Body().Ball(new(0.79f, 1.88f, 0.3f), 0.16f, "#E83C40", Finish.Glass);
        // Begins just above the mouth of the pipe, which ends at y 1.9; a change to the pipe has
        // to move pivot and puffs too.
        f = p.Part("smoke", new(1.2f, 2.0f, -0.1f), 3, sway: 6, lift: 0.04f);
        foreach (var (x, y, r) in new[] { (1.2f, 2.06f, 0.14f), (1.3f, 2.28f, 0.19f), (1.16f, 2.5f, 0.22f) }) f.Ball(new(x, y, -0.1f), r, "#D8D0E4", Finish.Glow);
    }

    /// <summary>A war city: houses on legs, chimneys as guns, windows as eyes.</summary>
    public static void City(Puppet p)
    {
        // Names the body before the legs; the drawing on it waits until line-up of the legs is
        // done, when it is fetched again by name.
        p.Part("body", new(0, 0.8f, 0), 10, sway: 0.7f, lift: 0.012f);
        foreach (var side in new[] { -1, 1 })
            foreach (var back in new[] { 0, 1 })
            {
                var leg = p.Part($"leg{side}{back}", new(side * 0.6f, 0.8f, 0.2f - back * 0.5f), back == 0 ? 12 : 5);
                // Upper and lower leg share the knee as end and start. If one is moved, the other
                // must follow, or the leg comes apart.
                leg.Stick(new(side * 0.6f, 0.8f, 0.2f - back * 0.5f), new(side * (1.0f + back * 0.2f), 0.62f, 0.3f - back * 0.5f), 0.11f, 0.1f, "#6C6470", Finish.Metal);
                leg.Stick(new(side * (1.0f + back * 0.2f), 0.62f, 0.3f - back * 0.5f), new(side * (0.98f + back * 0.2f), 0.08f, 0.4f - back * 0.5f), 0.1f, 0.15f, "#6C6470", Finish.Metal);
            }
        var f = p.Figure.Part("body");
        f.Box(new(0, 0.9f, 0), new(0.86f, 0.2f, 0.5f), 0.06f, "#5C5464", Finish.Metal);
        var chance = new Random(2);
        for (var i = 0; i < 7; i++)
        {
            // The skyline peaks in the middle: tall is 0.8 for i 3 and about 0.36 at both ends.
            // Odd houses stand 0.2 further back.
            float x = -0.72f + i * 0.24f, tall = 0.3f + 0.5f * (1 - Math.Abs(i - 3) / 3.4f), z = i % 2 * -0.2f + 0.12f;
            // Box takes its middle and half its size, so tall / 2 appears twice: the house reaches
            // from 1.06 to 1.06 + tall, and the roof sits 0.01 lower to leave no gap.
            f.Body().Box(new(x, 1.06f + tall / 2, z), new(0.15f, tall / 2, 0.17f), 0.02f, i % 2 == 0 ? "#B09C90" : "#948898");
            f.Body().Wedge(new(x, 1.05f + tall, z), 0.2f, 0.24f, 0.2f, 0.01f, i % 3 == 0 ? "#A84840" : "#6C5C84");
            f.Body().Box(new(x, 1.2f + tall * 0.4f, z + 0.18f), new(0.06f, 0.07f, 0.02f), 0.01f, "#FFE070", Finish.Glow);
            if (i % 2 == 1) f.Body().Drum(new(x + 0.08f, 1.2f + tall, z), new(x + 0.3f, 1.56f + tall, z + 0.1f), 0.05f, 0.075f, 0.01f, "#4C4858", Finish.Metal);
        }
        Face.Open(f, new(0, 0.9f, 0.52f), 0.4f, 0.1f, 7);
        Face.Eyes(f, new(0, 1.2f, 0.42f), 0.26f, 0.13f, "#5C5464", "#FFE070");
    }

    /// <summary>Wings of leaves for a person who has been set free.</summary>
    public static void LeafWings(Puppet p, float height)
    {
        foreach (var side in new[] { -1, 1 })
        {
            var root = new Vector3(side * 0.3f, height, -0.35f);
            // Hangs on the joint "chest", which is not made here, so the puppet must bring it.
            var f = p.Part(side < 0 ? "wing_l" : "wing_r", root, 2, parent: "chest");
            for (var i = 0; i < 9; i++)
            {
                // The angle runs from about 68 degrees above the level to 47 below it, in radians.
                var a = (0.95f - i * 0.2f) * 1.25f;
                var way = new Vector3(side * MathF.Cos(a), MathF.Sin(a), -0.25f);
                // The fourth leaf from the top is the longest with 2.3; the top one has 1.7 and
                // the lowest 1.3.
                var reach = 2.3f - MathF.Abs(i - 3) * 0.2f;
                f.Body().Lock(root + way * 0.3f, root + way * reach * 0.6f + new Vector3(0, 0.2f, 0), root + way * reach, 0.3f, 0.02f,
                    i % 2 == 0 ? "#E0A840" : "#B8C058", root + new Vector3(0, 0, 9), 0.25f, Finish.Leaf).Leaf();
            }
        }
    }
}
