/*
 * Models animals and woolly Moomies out of simple shapes and enters them by name in a table of
 * modelling methods. Register adds the entries; a caller then looks one up and runs it with an
 * empty figure and a step, which picks the pose. Moomie and Beast each serve several names through
 * flags, colours and sizes, while the other entries have a method of their own. Eyes, CatsEars and
 * Stripes are parts that work in whatever frame the figure has at the moment, so a caller moves to
 * the head or back first, or passes positions that already allow for it. Frames opened with At
 * must be closed with Back in the same method.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.Things;

/// <summary>Animals, Moomies and what else moves without being a person. One unit is half their height or so.</summary>
static class Creatures
{
    const string eye = "#2A1C28";

    /// <summary>
    /// Entries are set by index, so a name that is already in the table is replaced without an
    /// error. Methods that need more than figure and step are wrapped in a lambda that fixes the
    /// rest.
    /// </summary>
    public static void Register(Dictionary<string, Action<Figure, int>> all)
    {
        all["moomie"] = (f, step) => Moomie(f, step, false, false);
        all["moomie-wings"] = (f, step) => Moomie(f, step, true, false);
        all["moomie-king"] = (f, step) => Moomie(f, step, false, true);
        all["moomie-asleep"] = Asleep;
        all["cat"] = (f, step) => Beast(f, step, "#E89848", "#FFF4E0", 0.8f, true);
        all["wolf"] = (f, step) => Beast(f, step, "#7C8498", "#E8ECF4", 1.15f, false);
        all["parrot"] = Parrot;
        all["snowman"] = Snowman;
        all["hen"] = Hen;
        all["bird"] = Bird;
    }

    /// <summary>
    /// The eyes sit at middle plus and minus apart, so apart is half the distance between them. All
    /// else scales with size: at 0.1 the highlight has radius 0.036 and lies 0.03 to the left,
    /// 0.045 up and 0.05 in front of its eye.
    /// </summary>
    public static void Eyes(Figure f, Vector3 middle, float apart, float size, bool closed = false)
    {
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            var at = middle + new Vector3(side * apart, 0, 0);
            if (closed)
            {
                // A closed eye is one curved lock from corner to corner; its middle point hangs
                // 1.1 times size lower, which bends the lid downwards.
                f.Lock(at + new Vector3(-size, 0, 0), at + new Vector3(0, -size * 1.1f, size * 0.3f), at + new Vector3(size, 0, 0), size * 0.28f,
                    size * 0.22f, eye, at - new Vector3(0, 0, 9), 1, Finish.Cloth);
                continue;
            }
            f.Ball(at, new Vector3(size, size * 1.25f, size * 0.6f), eye, Finish.Cloth);
            f.Body();
            // The highlight is shifted to the same side on both eyes, not mirrored, as if one
            // light fell on them.
            f.Ball(at + new Vector3(-size * 0.3f, size * 0.45f, size * 0.5f), size * 0.36f, "#FFFFFF", Finish.Glow);
        }
    }

    /// <summary>Round, soft, woolly.</summary>
    static void Moomie(Figure f, int step, bool wings, bool king)
    {
        // Even steps give -1 and odd ones 1, so any step number works and the walk repeats after
        // two.
        var lean = step % 2 == 0 ? -1 : 1;
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            // The legs come before At(), so they stay on the ground while the body rocks. In step
            // 0 the foot at side -1 stands at depth 0.22 and the other at 0.02; step 1 swaps them.
            f.Stick(new(side * 0.36f, 0.16f, 0.12f + side * lean * 0.1f), new(side * 0.36f, 0.5f, 0), 0.17f, 0.17f, "#6C4C50");
        }
        f.Body(0.16f);
        // The body rises by 0 or 0.08 and tilts by 2.5 degrees to either side. Wool, face, wings
        // and crown all follow, since they are placed before Back().
        f.At(new(0, 0.04f * (lean + 1), 0), turnZ: lean * 2.5f);
        f.Ball(new(0, 1.05f, -0.05f), new Vector3(0.96f, 0.86f, 0.9f), "#FFF6E6", Finish.Leaf).Rough(0.05f, 7);
        // Seven tufts go round the back and sides, 0.9 radians apart, beginning at the very back
        // because the cosine is negated. Their heights run 0.72, 1.08, 1.44 and start over, which
        // keeps them from forming a ring.
        for (var i = 0; i < 7; i++) f.Ball(new(MathF.Sin(i * 0.9f) * 0.74f, 0.72f + i % 3 * 0.36f, MathF.Cos(i * 0.9f) * -0.6f), 0.34f, "#FFF6E6", Finish.Leaf).Rough(0.05f, 7);
        f.Body(0.08f);
        f.Ball(new(0, 1.22f, 0.58f), new Vector3(0.56f, 0.48f, 0.42f), "#F0C8B0", Finish.Skin);
        f.Ball(new(0, 1.06f, 0.9f), new Vector3(0.24f, 0.17f, 0.16f), "#F8DCCC", Finish.Skin);
        Eyes(f, new(0, 1.3f, 0.93f), 0.26f, 0.075f);
        f.Body();
        f.Ball(new(0, 1.12f, 1.05f), new Vector3(0.07f, 0.045f, 0.04f), "#B05C60");
        f.Body(0.06f);
        // The fringe is an arch of five curls: the middle one lies at 1.74, the outer two at 1.64.
        for (var i = -2; i <= 2; i++) f.Ball(new(i * 0.17f, 1.74f - Math.Abs(i) * 0.05f, 0.42f), 0.2f, "#FFFBF2", Finish.Leaf).Rough(0.03f, 9);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            f.Lock(new(side * 0.5f, 1.5f, 0.45f), new(side * 0.86f, 1.6f, 0.4f), new(side * 0.94f, 1.18f, 0.42f), 0.15f, 0.1f, "#E0A898", new(0, 1.2f, 0), 0.5f, Finish.Skin);
            f.Body();
            f.Ball(new(side * 0.4f, 1.12f, 0.86f), new Vector3(0.11f, 0.07f, 0.05f), "#F49C94", Finish.Skin);
            // Only wings may follow in this loop; whatever is added below this line is skipped for
            // a Moomie without them.
            if (!wings) continue;
            for (var i = 0; i < 3; i++)
            {
                f.Body();
                // The tips beat further than the middle points, by 0.35 against 0.2, so the wing
                // bends as it flaps. The uppermost tip goes from 1.15 to 1.85, and each further
                // feather is a little shorter and lower.
                f.Lock(new(side * 0.7f, 1.4f, -0.4f), new(side * 1.3f, 1.9f - i * 0.2f + lean * 0.2f, -0.5f),
                    new(side * (1.75f - i * 0.12f), 1.5f - i * 0.3f + lean * 0.35f, -0.5f), 0.16f, 0.05f, "#DDF0FF", new(0, 1, 9), 0.5f,
                    Finish.Cloth);
            }
        }
        if (king)
        {
            f.Body(0.02f);
            f.Drum(new(0, 1.86f, 0.28f), new(0, 2.06f, 0.28f), 0.34f, 0.36f, 0.02f, "#F4C040", Finish.Metal);
            for (var i = 0; i < 5; i++)
            {
                // Five spikes share the full turn, 72 degrees each, around the crown's own middle
                // at depth 0.28. They lean outwards, from radius 0.34 at the foot to 0.38 at the
                // tip.
                var a = i * MathF.Tau / 5;
                f.Stick(new(MathF.Sin(a) * 0.34f, 2.02f, 0.28f + MathF.Cos(a) * 0.34f), new(MathF.Sin(a) * 0.38f, 2.26f, 0.28f + MathF.Cos(a) * 0.38f), 0.08f, 0.03f, "#F4C040", Finish.Metal);
            }
            f.Body();
            f.Ball(new(0, 1.98f, 0.64f), 0.07f, "#E04858", Finish.Glass);
        }
        f.Back();
    }

    static void Asleep(Figure f, int step)
    {
        // Breathing: step 0 gives 1 and step 2 gives 1.06. The large ball swells in height only
        // and the smaller one on all sides, while the face keeps still.
        var swell = 1 + 0.03f * step;
        f.Body(0.2f);
        f.Ball(new(0, 0.62f, 0), new Vector3(1.1f, 0.68f * swell, 0.8f), "#FFF6E6", Finish.Leaf).Rough(0.05f, 7);
        f.Ball(new(0.45f, 0.8f, -0.1f), 0.5f * swell, "#FFF6E6", Finish.Leaf).Rough(0.05f, 7);
        f.Body(0.06f);
        f.Ball(new(-0.66f, 0.46f, 0.5f), new Vector3(0.46f, 0.38f, 0.36f), "#F0C8B0", Finish.Skin);
        Eyes(f, new(-0.68f, 0.5f, 0.86f), 0.2f, 0.1f, true);
        f.Body();
        f.Ball(new(-0.7f, 0.32f, 0.86f), new Vector3(0.1f, 0.06f, 0.05f), "#E09890", Finish.Skin);
        f.Lock(new(-1.0f, 0.7f, 0.42f), new(-1.25f, 0.7f, 0.4f), new(-1.24f, 0.34f, 0.42f), 0.13f, 0.09f, "#E0A898", new(-0.6f, 0.5f, 0), 0.5f, Finish.Skin);
    }

    static void Beast(Figure f, int step, string fur, string light, float size, bool cat)
    {
        // This frame turns the whole animal; the head opens a second one inside it, which is why
        // two Back() calls end the method.
        f.At(Vector3.Zero, turnY: -48);
        f.Body(0.14f * size);
        f.Stick(new(0, 0.62f * size, -0.5f * size), new(0, 0.7f * size, 0.32f * size), 0.36f * size, 0.34f * size, fur);
        foreach (var side in new[] { -1, 1 })
            foreach (var end in new[] { -0.52f, 0.36f })
                f.Stick(new(side * 0.2f * size, 0.5f * size, end * size), new(side * 0.2f * size, 0.1f * size, (end + 0.05f) * size), 0.13f * size, 0.1f * size, fur);
        // The patch is a stain, so it colours the chest where the ball meets the fur and adds no
        // bulk.
        f.Ball(new(0, 0.1f, 0.4f * size), new Vector3(0.5f, 0.12f, 0.14f) * size, light).Stain();
        if (cat) Stripes(f, new(0, 0.98f * size, -0.1f * size), new(0, 0, 0.2f * size), new(0.6f, 0.22f, 0.045f));
        f.Body(0.08f * size);
        // Steps 0, 1 and 2 give -0.25, 0 and 0.25. The tail's tip moves 1.6 times as far as its
        // middle, up to 0.4 before size is applied.
        var sway = (step - 1) * 0.25f;
        f.Lock(new(0, 0.8f * size, -0.76f * size), new(sway * size, 1.1f * size, -1.25f * size),
            new(sway * 1.6f * size, (cat ? 1.62f : 0.7f) * size, -1.2f * size), (cat ? 0.1f : 0.2f) * size, 0.07f * size, fur, new(0, 0, 9), 1);
        f.Body(0.12f * size);
        var head = new Vector3(0, 1.06f * size, 0.62f * size);
        // Head parts count from the middle of the head from here on. CatsEars relies on this
        // frame.
        f.At(head, turnY: 26);
        f.Ball(Vector3.Zero, new Vector3(0.47f, 0.41f, 0.4f) * size, fur);
        f.Ball(new(0, -0.13f * size, 0.32f * size), new Vector3(0.22f, 0.16f, cat ? 0.14f : 0.3f) * size, light);
        if (cat) CatsEars(f, fur, size);
        // For a cat the list is empty, since CatsEars has already given it ears; only the wolf
        // gets the long pointed ones.
        foreach (var side in cat ? [] : new[] { -1, 1 })
        {
            f.Body(0.05f);
            f.Lock(new(side * 0.26f * size, 0.24f * size, 0), new(side * 0.33f * size, 0.48f * size, 0),
                new(side * 0.36f * size, 0.72f * size, -0.02f * size), 0.15f * size, 0.02f, fur, new(0, 0.2f, -9), 0.6f);
        }
        Eyes(f, new Vector3(0, 0.05f, 0.36f) * size, 0.19f * size, 0.07f * size);
        f.Body();
        // The nose sits exactly at the front of the muzzle: 0.32 plus its half depth of 0.14 makes
        // 0.46 for the cat, plus 0.3 makes 0.62 for the wolf. Change both together.
        f.Ball(new Vector3(0, -0.07f, cat ? 0.46f : 0.62f) * size, new Vector3(0.06f, 0.045f, 0.04f) * size, "#4C3038");
        f.Back().Back();
    }

    /// <summary>Short, broad and far apart: long ones make a fox of it. Between them the forehead is striped.</summary>
    public static void CatsEars(Figure f, string fur, float size)
    {
        // These marks colour the head, so they must come before the ears begin a body of their
        // own.
        foreach (var x in (float[])[-0.13f, 0, 0.13f]) f.Box(new(x * size, 0.36f * size, 0.2f * size), new Vector3(0.028f, 0.13f, 0.3f) * size, 0, tabby).Stain();
        foreach (var side in new[] { -1, 1 })
        {
            f.Body(0.04f);
            f.Lock(new Vector3(side * 0.27f, 0.2f, 0) * size, new Vector3(side * 0.32f, 0.38f, 0) * size, new Vector3(side * 0.38f, 0.54f, -0.02f) * size, 0.19f * size, 0.02f, fur, new(0, 0.2f, -9), 0.6f);
        }
    }

    const string tabby = "#B4622C";

    /// <summary>Three stripes across a back, one behind the other.</summary>
    public static void Stripes(Figure f, Vector3 middle, Vector3 apart, Vector3 half)
    {
        // The stripes lie at middle minus apart, at middle and at middle plus apart. They are
        // stains on the current body, so call this after the back is shaped and before the next
        // Body().
        for (var i = -1; i <= 1; i++) f.Box(middle + i * apart, half, 0, tabby).Stain();
    }

    static void Parrot(Figure f, int step)
    {
        f.Stick(new(0, 0, 0), new(0, 1.0f, 0), 0.08f, 0.08f, "#8A5A38");
        f.Drum(new(0, 0, 0), new(0, 0.1f, 0), 0.42f, 0.36f, 0.03f, "#6C4428");
        f.Body();
        f.Stick(new(-0.42f, 1.02f, 0), new(0.42f, 1.02f, 0), 0.08f, 0.08f, "#8A5A38");
        // The new origin lies on top of the bar (1.02 plus its radius 0.08), so the bird rocks
        // about its feet, by -7, 0 and 7 degrees, while the perch stays still.
        f.At(new(0, 1.1f, 0), turnY: -32, turnZ: (step - 1) * 7);
        f.Body(0.15f);
        f.Ball(new(0, 0.36f, 0), new Vector3(0.32f, 0.44f, 0.32f), "#E04848");
        f.Ball(new(0, 0.86f, 0.06f), 0.3f, "#E04848");
        f.Body();
        f.Lock(new(0, 0.2f, -0.2f), new(0, -0.2f, -0.45f), new(0, -0.7f, -0.42f), 0.13f, 0.04f, "#3C78D0", new(0, 0, 9), 0.6f, Finish.Cloth);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            f.Lock(new(side * 0.28f, 0.58f, 0), new(side * 0.48f, 0.3f, -0.08f), new(side * 0.28f, -0.1f, -0.22f), 0.17f, 0.04f, "#F0B838", Vector3.Zero, 0.5f, Finish.Cloth);
        }
        f.Body();
        f.Lock(new(0, 0.9f, 0.3f), new(0, 0.96f, 0.56f), new(0, 0.68f, 0.48f), 0.12f, 0.03f, "#F4D8A0", new(0, 0.8f, -9), 1, Finish.Cloth);
        Eyes(f, new(0, 0.95f, 0.25f), 0.18f, 0.055f);
        f.Back();
    }

    static void Snowman(Figure f, int step)
    {
        f.Body(0.08f);
        f.Ball(new(0, 0.55f, 0), new Vector3(0.76f, 0.66f, 0.72f), "#F4F8FF", Finish.Leaf);
        f.Ball(new(0, 1.42f, 0), 0.54f, "#F4F8FF", Finish.Leaf);
        f.Body();
        f.Ring(new(0, 1.02f, 0), Vector3.UnitY, 0.42f, 0.13f, "#D84A48");
        f.Stick(new(0, 1.4f, 0.5f), new(0.04f, 1.36f, 0.95f), 0.1f, 0.03f, "#F08838");
        Eyes(f, new(0, 1.55f, 0.5f), 0.19f, 0.06f);
        for (var i = 0; i < 2; i++)
        {
            f.Body();
            f.Ball(new(0, 0.44f + i * 0.3f, 0.72f - i * 0.03f), 0.07f, eye);
        }
        // The side is a factor in the lift too, so one hand rises as the other sinks: in step 0
        // they end at 1.04 and 1.16, in step 1 both at 1.1.
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.6f, 0.8f, 0), new(side * 1.1f, 1.1f + (step - 1) * side * 0.06f, 0.1f), 0.05f, 0.035f, "#6C4830");
        f.Body(0.04f);
        f.Drum(new(0, 1.82f, 0), new(0, 1.9f, 0), 0.56f, 0.52f, 0.02f, "#4C5C8C");
        f.Drum(new(0, 1.86f, 0), new(0, 2.26f, 0), 0.36f, 0.4f, 0.04f, "#4C5C8C");
    }

    static void Hen(Figure f, int step)
    {
        f.At(Vector3.Zero, turnY: -42);
        f.Body(0.14f);
        f.Ball(new(0, 0.62f, -0.05f), new Vector3(0.4f, 0.42f, 0.54f), "#FFF8EC");
        f.Ball(new(0, 0.92f, -0.5f), 0.2f, "#FFF8EC");
        // A frame for the head alone, turned about the ground below the hen. Only step 1 holds it
        // upright; the others tip it forward by 12 degrees.
        f.At(new(0, 0, 0), turnX: step == 1 ? 0 : 12);
        f.Ball(new(0, 1.12f, 0.36f), 0.25f, "#FFF8EC");
        f.Body();
        f.Stick(new(0, 1.1f, 0.56f), new(0, 1.06f, 0.78f), 0.08f, 0.02f, "#F0A838");
        for (var i = 0; i < 3; i++) f.Ball(new(0, 1.4f - i * 0.015f, 0.46f - i * 0.13f), 0.085f, "#E04848");
        f.Ball(new(0, 0.92f, 0.6f), new Vector3(0.05f, 0.1f, 0.06f), "#E04848");
        Eyes(f, new(0, 1.18f, 0.5f), 0.16f, 0.045f);
        // Closes the head's frame only, so wings and legs keep the hen's turn but do not nod.
        f.Back();
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            f.Lock(new(side * 0.36f, 0.72f, 0.2f), new(side * 0.52f, 0.56f, -0.1f), new(side * 0.34f, 0.6f, -0.5f), 0.2f, 0.06f, "#F0E4D0", new(0, 0.6f, 0), 0.4f, Finish.Cloth);
            f.Stick(new(side * 0.14f, 0.3f, 0), new(side * 0.14f, 0.05f, 0.04f), 0.045f, 0.045f, "#F0A838");
        }
        f.Back();
    }

    static void Bird(Figure f, int step)
    {
        f.At(new(0, 0.7f, 0), turnY: -60);
        f.Body(0.1f);
        f.Ball(Vector3.Zero, new Vector3(0.2f, 0.2f, 0.42f), "#F4F8FF");
        f.Ball(new(0, 0.1f, 0.4f), 0.16f, "#F4F8FF");
        f.Body();
        f.Stick(new(0, 0.08f, 0.52f), new(0, 0.04f, 0.7f), 0.05f, 0.02f, "#F0A838");
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            // The factor 1 - step runs through 1, 0 and -1: the tips stand at 0.42, 0 and -0.42,
            // and the middle of the wing at 0.8, 0.3 and -0.2, which gives up, level and down.
            f.Lock(new(side * 0.12f, 0.08f, 0.05f), new(side * 0.5f, 0.3f + 0.5f * (1 - step), 0), new(side * 0.95f, 0.42f * (1 - step), -0.2f), 0.2f,
                0.04f, "#C8D8EC", new(0, -9, 0), 0.35f, Finish.Cloth);
        }
        f.Back();
    }
}
