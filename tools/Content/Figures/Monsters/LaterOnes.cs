/*
 * Builds the monsters from named parts that move on their own, such as a tail, a head or an arm,
 * each filled with balls, sticks, drums and bent Locks. Every method works only on the Puppet it
 * receives, and no state is kept between calls. Opening a part redirects the shapes that follow,
 * so the order of statements decides what moves with what; p.Figure.Part("body", ...) goes back to
 * a body that was opened earlier. Body() begins a separate body within the part, while shapes
 * without it stay together with the ones before. Wolf and the two whales only hand colours and
 * options to a shared builder, and Snowman borrows a finished thing.
 */
using System.Numerics;
using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Monsters 22 to 34: animals with manners, and things that got up.</summary>
static class LaterOnes
{
    public static void Mouse(Puppet p)
    {
        // The body is only opened here, with its movement; its shapes are added after the tail,
        // when p.Figure.Part returns to it by name.
        p.Part("body", Vector3.Zero, 10, stretch: 0.03f, join: 0.1f);
        var f = p.Part("tail", new(0, 0.4f, -0.3f), 4, sway: 9);
        f.Lock(new(0, 0.4f, -0.3f), new(0, 0.0f, -1.0f), new(0, 0.9f, -1.0f), 0.07f, 0.04f, "#F0B0A8", new(9, 0, 0), 1, Finish.Cloth);
        f = p.Figure.Part("body", 0.1f);
        f.Ball(new(0, 0.58f, 0), new Vector3(0.4f, 0.54f, 0.38f), "#A8A0AC");
        // The shirt is a drum of radius 0.6 round a belly of 0.4, so it reaches past the fur on
        // all sides and only its height, 0.36 to 0.92, sets where the colour ends.
        f.Drum(new(0, 0.36f, 0), new(0, 0.92f, 0), 0.6f, 0.6f, 0, "#A83C48").Stain();
        // The collar is placed at zero inside a frame that At has moved and turned upside down.
        // Back has to follow before the feet, or they would be placed in that frame too.
        f.At(new(0, 1.0f, 0.5f), turnZ: 180).Wedge(Vector3.Zero, 0.2f, 0.5f, 0.4f, 0, "#FFF4E0").Stain();
        f.Back();
        foreach (var side in new[] { -1, 1 })
        {
            f.Ball(new(side * 0.2f, 0.07f, 0.14f), new Vector3(0.14f, 0.07f, 0.24f), "#F0B0A8");
            f.Stick(new(side * 0.32f, 0.82f, 0.05f), new(side * 0.26f, 0.58f, 0.36f), 0.09f, 0.08f, "#A8A0AC");
            f.Body().Ball(new(side * 0.09f, 0.5f, 0.38f), 0.035f, "#F8D048", Finish.Metal);
        }
        // From here on shapes belong to the head, so ears, nose and eyes sway with it and not with
        // the body.
        f = p.Part("head", new(0, 1.0f, 0.05f), 14, sway: 4, join: 0.08f);
        f.Ball(new(0, 1.24f, 0.08f), new Vector3(0.36f, 0.33f, 0.36f), "#A8A0AC");
        f.Stick(new(0, 1.18f, 0.3f), new(0, 1.14f, 0.58f), 0.17f, 0.07f, "#A8A0AC");
        f.Body().Ball(new(0, 1.15f, 0.65f), 0.06f, "#F08890");
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Ball(new(side * 0.34f, 1.58f, 0), new Vector3(0.27f, 0.27f, 0.08f), "#A8A0AC");
            // The pink sits 0.08 in front of the ear's middle and is smaller than the ear, which
            // leaves a rim of fur.
            f.Ball(new(side * 0.34f, 1.58f, 0.08f), new Vector3(0.17f, 0.17f, 0.07f), "#F0B0A8").Stain();
        }
        Face.Dots(f, new(0, 1.3f, 0.4f), 0.16f, 0.06f);
    }

    public static void Cat(Puppet p)
    {
        p.Part("body", Vector3.Zero, 10, stretch: 0.02f);
        var f = p.Part("tail", new(0, 0.2f, -0.35f), 13, sway: 9);
        // The tail starts behind the cat and curls round its side to the front, from z -0.3 to
        // 0.56, to lie beside the paws.
        f.Lock(new(0.2f, 0.16f, -0.3f), new(0.8f, 0.1f, -0.1f), new(0.5f, 0.2f, 0.56f), 0.13f, 0.1f, "#4C4458", new(0, -9, 0), 1, Finish.Cloth);
        f = p.Figure.Part("body", 0.14f);
        f.Ball(new(0, 0.44f, -0.05f), new Vector3(0.42f, 0.46f, 0.44f), "#4C4458");
        f.Ball(new(0, 0.8f, 0.08f), new Vector3(0.29f, 0.34f, 0.28f), "#4C4458");
        f.Ball(new(0, 0.78f, 0.36f), new Vector3(0.17f, 0.28f, 0.16f), "#F4F0F4").Stain();
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.14f, 0.56f, 0.24f), new(side * 0.15f, 0.1f, 0.36f), 0.11f, 0.1f, "#4C4458");
        // One white box covers the ends of both front legs, which stand at x -0.15 and 0.15, so a
        // single stain makes two socks.
        f.Box(new(0, 0.04f, 0.4f), new(0.4f, 0.1f, 0.14f), 0, "#F4F0F4").Stain();
        f = p.Part("head", new(0, 1.0f, 0.1f), 14, sway: 3, join: 0.06f);
        f.Ball(new(0, 1.26f, 0.1f), new Vector3(0.42f, 0.36f, 0.36f), "#4C4458");
        f.Ball(new(0, 1.12f, 0.42f), new Vector3(0.16f, 0.1f, 0.1f), "#F4F0F4");
        foreach (var side in new[] { -1, 1 })
            f.Lock(new(side * 0.25f, 1.46f, 0.05f), new(side * 0.33f, 1.68f, 0.05f), new(side * 0.36f, 1.88f, 0), 0.14f, 0.015f, "#4C4458",
                new(0, 1, -9), 0.5f, Finish.Cloth);
        // The last colour replaces the white of the eyes with yellow. When the cat sleeps, the
        // shut eyes take the fur of the head ball, the first shape of this part.
        Face.Eyes(f, new(0, 1.3f, 0.38f), 0.19f, 0.1f, "#342C40", "#F8E070");
        f.Body().Ball(new(0, 1.17f, 0.52f), new Vector3(0.045f, 0.03f, 0.03f), "#F08890");
    }

    public static void Crab(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.03f, join: 0.05f);
        f.Ball(new(0, 0.46f, 0), new Vector3(0.82f, 0.4f, 0.56f), "#E8643C");
        f.Ball(new(0, 0.24f, 0.1f), new Vector3(0.66f, 0.2f, 0.5f), "#F8D0A0");
        foreach (var side in new[] { -1, 1 })
        {
            // The stalks end at y 1.0, and the eyes below are set at 1.08 and the same x of 0.26,
            // so the two must be moved together.
            f.Body().Stick(new(side * 0.24f, 0.74f, 0.3f), new(side * 0.26f, 1.0f, 0.36f), 0.06f, 0.06f, "#E8643C");
            // Three legs a side, each 0.22 behind the last. The knee at y 0.64 is higher than the
            // hip at 0.34, which gives the crab its crouch, and the foot comes down to 0.02.
            for (var i = 0; i < 3; i++)
                f.Body(0.03f).Lock(new(side * 0.6f, 0.34f, 0.2f - i * 0.22f), new(side * 1.06f, 0.64f, 0.2f - i * 0.24f),
                    new(side * 1.04f, 0.02f, 0.24f - i * 0.26f), 0.1f, 0.035f, "#D8502C", new(0, 0, -9), 1, Finish.Cloth);
        }
        // The face has to be drawn before the claws, since opening a claw would make it part of
        // that claw.
        Face.Eyes(f, new(0, 1.08f, 0.42f), 0.26f, 0.13f);
        Face.Line(f, new(0, 0.44f, 0.58f), 0.14f, 0.04f);
        foreach (var side in new[] { -1, 1 })
        {
            // One claw is much larger than the other, and this factor scales its palm and pincers
            // but not the arm that carries it.
            var size = side < 0 ? 1.5f : 0.85f;
            f = p.Part(side < 0 ? "claw_l" : "claw_r", new(side * 0.66f, 0.5f, 0.4f), side < 0 ? 8 : 14, sway: side * 8, join: 0.04f);
            f.Stick(new(side * 0.66f, 0.5f, 0.36f), new(side * 0.92f, 0.66f, 0.6f), 0.12f, 0.12f, "#E8643C");
            f.Ball(new(side * 0.98f, 0.82f, 0.66f), new Vector3(0.22f, 0.22f, 0.16f) * size, "#E8643C");
            // The two halves bow outwards and meet again at the top: at size 1.5 the tips are at y
            // 1.5, at 0.85 at y 1.24. The sideways 0.03 is not scaled, so the tips stay 0.06 apart
            // on both claws.
            foreach (var half in new[] { -1, 1 })
                f.Body().Lock(new(side * 0.98f + half * 0.09f * size, 0.9f, 0.66f),
                    new(side * 0.98f + half * 0.26f * size, 0.9f + 0.2f * size, 0.68f), new(side * 0.98f + half * 0.03f, 0.9f + 0.4f * size, 0.7f),
                    0.11f * size, 0.02f, "#E8643C", new(0, 0, -9), 0.8f, Finish.Cloth);
        }
    }

    public static void Tree(Puppet p)
    {
        p.Part("body", Vector3.Zero, 10, sway: 1.2f);
        var f = p.Part("crown", new(0, 1.6f, 0), 14, sway: 3, join: 0.12f);
        for (var i = 0; i < 26; i++)
        {
            // Leaves are laid in a sunflower spiral: 2.399 radians is the golden angle, and the
            // square root keeps them evenly dense out to about 0.84. The height is squeezed to
            // 0.55 of that, and cos(i) scatters them in depth so that the crown is not a disc.
            float a = i * 2.399f, far = MathF.Sqrt(i / 26f) * 0.86f;
            f.Ball(new(MathF.Cos(a) * far, 1.98f + MathF.Sin(a) * far * 0.55f, 0.3f * MathF.Cos(i)), 0.32f, "#5C9C48", Finish.Leaf).Rough(0.02f, 10);
        }
        f = p.Figure.Part("body", 0.16f);
        f.Drum(new(0, 0, 0), new(0, 1.66f, 0), 0.46f, 0.36f, 0.06f, "#8C6444").Rough(0.015f, 9);
        // Roots go left, right and forward; none goes straight back. Each pair is a direction on
        // the floor, scaled for the start, middle and end of the root.
        foreach (var (x, z) in new[] { (-1f, 0.3f), (1f, 0.3f), (0.2f, 1f) })
            f.Lock(new(x * 0.2f, 0.34f, z * 0.2f), new(x * 0.5f, 0.06f, z * 0.5f), new(x * 0.86f, 0.04f, z * 0.7f), 0.17f, 0.05f, "#8C6444",
                new(0, 9, 0), 1, Finish.Cloth);
        // Tired eyes with heavy lids.
        Face.Eyes(f, new(0, 1.12f, 0.4f), 0.17f, 0.11f, "#6C4830", "#FFF0C0");
        f.Body().Stick(new(0, 0.98f, 0.42f), new(0, 0.9f, 0.6f), 0.08f, 0.06f, "#8C6444");
        f.Body().Ball(new(0, 0.66f, 0.42f), new Vector3(0.17f, 0.09f, 0.08f), "#3C2420", Finish.Glow);
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "arm_l" : "arm_r", new(side * 0.36f, 1.2f, 0), side < 0 ? 7 : 16, sway: side * 6, join: 0.04f);
            f.Lock(new(side * 0.32f, 1.2f, 0.05f), new(side * 0.86f, 1.2f, 0.2f), new(side * 1.02f, 0.72f, 0.4f), 0.12f, 0.07f, "#8C6444", new(0, 0, -9), 1, Finish.Cloth);
            // Three twigs leave the end of the branch at y 0.74 and spread by 0.15 to either side
            // of the middle one.
            for (var i = -1; i <= 1; i++) f.Stick(new(side * 1.02f, 0.74f, 0.4f), new(side * 1.04f + i * 0.15f, 0.5f, 0.48f), 0.05f, 0.02f, "#8C6444");
        }
    }

    public static void Wolf(Puppet p) => Hound(p, "#6C7488", "#DCE4F0", 1);

    /// <summary>
    /// Builds a four-legged hound in two colours, standing along z with its head at the front. The
    /// tail comes first, then the shapes of the body, then the head with all that has to turn with
    /// it.
    /// </summary>
    static void Hound(Puppet p, string fur, string light, float size)
    {
        p.Part("body", Vector3.Zero, 10, stretch: 0.02f);
        var f = p.Part("tail", new(0, 0.9f * size, -0.75f), 5, sway: 10);
        f.Lock(new(0, 0.9f, -0.7f), new(0, 1.1f, -1.2f), new(0, 0.7f, -1.5f), 0.2f, 0.05f, fur, new(9, 0, 0), 1, Finish.Cloth);
        f = p.Figure.Part("body", 0.16f);
        f.Stick(new(0, 0.84f, -0.6f), new(0, 0.92f, 0.34f), 0.3f, 0.4f, fur);
        f.Ball(new(0, 0.66f, 0.2f), new Vector3(0.26f, 0.26f, 0.6f), light).Stain();
        foreach (var side in new[] { -1, 1 })
            foreach (var z in new[] { -0.62f, 0.36f })
            {
                f.Stick(new(side * 0.2f, 0.66f, z), new(side * 0.22f, 0.36f, z - 0.06f), 0.16f, 0.09f, fur);
                f.Stick(new(side * 0.22f, 0.36f, z - 0.06f), new(side * 0.22f, 0.08f, z + 0.05f), 0.09f, 0.09f, fur);
            }
        f = p.Part("head", new(0, 1.1f, 0.46f), 14, sway: 4, join: 0.08f);
        f.Stick(new(0, 1.0f, 0.4f), new(0, 1.26f, 0.72f), 0.3f, 0.24f, fur);
        f.Ball(new(0, 1.3f, 0.78f), new Vector3(0.33f, 0.29f, 0.32f), fur);
        f.Stick(new(0, 1.22f, 1.0f), new(0, 1.14f, 1.36f), 0.18f, 0.11f, light);
        // The nose sits where the snout ends: its last point at z 1.36 plus its radius of 0.11 is
        // 1.47.
        f.Body().Ball(new(0, 1.2f, 1.47f), 0.07f, "#2C2430", Finish.Glass);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Lock(new(side * 0.18f, 1.5f, 0.72f), new(side * 0.24f, 1.72f, 0.7f), new(side * 0.26f, 1.94f, 0.62f), 0.12f, 0.015f, fur, new(0, 1, -9), 0.5f, Finish.Cloth);
            // The fangs start at y 1.06, inside the snout, whose underside is near 1.03, so they
            // show no gap at the root.
            f.Body().Drum(new(side * 0.08f, 1.06f, 1.36f), new(side * 0.08f, 0.96f, 1.36f), 0.03f, 0.01f, 0.005f, "#FFFFFF", Finish.Glow);
        }
        Face.Eyes(f, new(0, 1.36f, 1.02f), 0.16f, 0.08f, "#4C5468", "#FFE880");
    }

    public static void Lizard(Puppet p)
    {
        const string hide = "#5CA89C", belly = "#F0E0B0";
        p.Part("body", Vector3.Zero, 10, stretch: 0.02f);
        var f = p.Part("tail", new(0, 0.5f, -0.35f), 4, sway: 8);
        f.Lock(new(0, 0.5f, -0.25f), new(0, 0.0f, -1.1f), new(0, 0.4f, -1.7f), 0.22f, 0.03f, hide, new(9, 0, 0), 1, Finish.Cloth);
        f = p.Figure.Part("body", 0.14f);
        f.Stick(new(0, 0.56f, -0.16f), new(0, 1.16f, 0.1f), 0.32f, 0.27f, hide);
        f.Ball(new(0, 0.84f, 0.34f), new Vector3(0.24f, 0.5f, 0.2f), belly).Stain();
        foreach (var side in new[] { -1, 1 })
        {
            f.Stick(new(side * 0.24f, 0.48f, -0.1f), new(side * 0.32f, 0.12f, 0.12f), 0.18f, 0.1f, hide);
            f.Stick(new(side * 0.32f, 0.08f, 0.1f), new(side * 0.34f, 0.07f, 0.34f), 0.09f, 0.08f, hide);
        }
        f = p.Part("head", new(0, 1.26f, 0.12f), 14, sway: 4, join: 0.1f);
        f.Ball(new(0, 1.46f, 0.22f), new Vector3(0.29f, 0.26f, 0.32f), hide);
        f.Stick(new(0, 1.4f, 0.4f), new(0, 1.34f, 0.76f), 0.2f, 0.13f, hide);
        // Four spines run down the back, each base 0.12 lower and 0.1 further behind than the
        // last, with the tips swept back. They are added while the head is open, so the whole
        // crest sways with the head.
        for (var i = 0; i < 4; i++) f.Body().Drum(new(0, 1.66f - i * 0.12f, 0.14f - i * 0.1f), new(0, 1.86f - i * 0.13f, -0.04f - i * 0.14f), 0.08f, 0.01f, 0.005f, "#F08848");
        Face.Eyes(f, new(0, 1.54f, 0.44f), 0.19f, 0.1f, "#3C8074", "#FFE880");
        Face.Line(f, new(0, 1.28f, 0.84f), 0.1f, 0.03f, 0.02f);
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "arm_l" : "arm_r", new(side * 0.25f, 1.08f, 0.1f), side < 0 ? 7 : 16, sway: side * 7, join: 0.03f);
            // Upper and lower arm share the elbow point at y 0.8, z 0.3 and its radius of 0.08;
            // move one end and the other must go with it.
            f.Stick(new(side * 0.25f, 1.08f, 0.1f), new(side * 0.4f, 0.8f, 0.3f), 0.1f, 0.08f, hide);
            f.Stick(new(side * 0.4f, 0.8f, 0.3f), new(side * 0.38f, 0.92f, 0.58f), 0.08f, 0.08f, hide);
        }
    }

    /// <summary>
    /// The shape is the thing that Thing.Draw knows as "snowman", so its looks are changed there;
    /// only its swaying and stretching are set here.
    /// </summary>
    public static void Snowman(Puppet p) => Things.Thing.Draw(p.Part("body", Vector3.Zero, 10, sway: 2, stretch: 0.02f), "snowman");

    public static void Whale(Puppet p) => WhaleOf(p, "#4C7CB0", false);

    public static void AncientWhale(Puppet p) => WhaleOf(p, "#3C5480", true);

    /// <summary>
    /// Builds both whales. The lantern flag decides what the "spout" part holds: a stalk with a
    /// light, or two jets of water. The part is opened in either case, so both whales have the same
    /// part names.
    /// </summary>
    static void WhaleOf(Puppet p, string hide, bool lantern)
    {
        // It rises from the floor as from water.
        var f = p.Part("body", Vector3.Zero, 10, sway: 1.5f, stretch: 0.02f, join: 0.2f);
        f.Ball(new(0, 0.7f, -0.1f), new Vector3(0.98f, 1.2f, 0.94f), hide);
        f.Ball(new(0, 0.3f, 0.7f), new Vector3(0.86f, 1.0f, 0.6f), "#F0F0F4").Stain();
        // The hull reaches down to y -0.5 and the belly to -0.7. This box fills the space below
        // the floor and is cut away, so it must come after both and before the next Body().
        f.Box(new(0, -1.0f, 0), new(3, 1, 3), 0, hide).Cut();
        // Five grooves follow the round belly: the outer ones lie further back, with i = 0
        // starting at z 0.84 and i = 2 or -2 at 0.7.
        for (var i = -2; i <= 2; i++)
            f.Body().Lock(new(i * 0.22f, 0.72f, 0.84f - Math.Abs(i) * 0.07f), new(i * 0.25f, 0.4f, 1.0f - Math.Abs(i) * 0.07f),
                new(i * 0.24f, 0.06f, 0.8f - Math.Abs(i) * 0.07f), 0.025f, 0.02f, "#A8B4C8", Vector3.Zero, 1, Finish.Cloth);
        Face.Line(f, new(0, 0.94f, 0.88f), 0.5f, -0.08f, 0.035f);
        Face.Dots(f, new(0, 1.16f, 0.74f), 0.52f, 0.08f);
        f.Body();
        // The water ring has a radius of 1.08, a little more than the hull's 0.98, so it lies
        // round the whale at floor level.
        f.Ring(new(0, 0.05f, 0), Vector3.UnitY, 1.08f, 0.1f, "#8CC8F0", Finish.Glass);
        f = p.Part("spout", new(0, 1.86f, -0.1f), 6, lift: 0.04f, stretch: 0.1f);
        if (lantern)
        {
            f.Lock(new(0, 1.7f, 0.2f), new(0, 2.5f, 0.5f), new(0, 2.1f, 1.3f), 0.07f, 0.04f, hide, new(9, 1, 0), 1, Finish.Cloth);
            // The light is set 0.14 below the end of the stalk and has a radius of 0.19, so it
            // swallows the tip.
            f.Body().Ball(new(0, 1.96f, 1.34f), 0.19f, "#FFF0A0", Finish.Glow);
            return;
        }
        foreach (var side in new[] { -1, 1 })
            f.Body().Lock(new(0, 1.84f, -0.1f), new(side * 0.1f, 2.5f, -0.1f), new(side * 0.44f, 2.16f, -0.1f), 0.1f, 0.1f, "#A8DCF8", new(0, 2, -9),
                1, Finish.Glass);
    }

    public static void Lantern(Puppet p)
    {
        // The part is anchored at y 1.5, near the ring on top, and not at the floor as other
        // bodies here are, because this one hangs in the air.
        var f = p.Part("body", new(0, 1.5f, 0), 10, sway: 5, lift: 0.06f, join: 0.02f);
        f.Drum(new(0, 0.62f, 0), new(0, 0.74f, 0), 0.42f, 0.38f, 0.03f, "#6C5038", Finish.Metal);
        f.Drum(new(0, 1.3f, 0), new(0, 1.56f, 0), 0.46f, 0.14f, 0.03f, "#6C5038", Finish.Metal);
        f.Ring(new(0, 1.68f, 0), Vector3.UnitZ, 0.12f, 0.035f, "#6C5038", Finish.Metal);
        // Four posts a quarter turn apart (1.57 radians) start at an eighth (0.78), so they stand
        // at the corners and leave the front free for the face. They run from 0.72 to 1.32,
        // slightly into the base and the roof.
        for (var i = 0; i < 4; i++)
            f.Body().Stick(new(MathF.Sin(i * 1.57f + 0.78f) * 0.36f, 0.72f, MathF.Cos(i * 1.57f + 0.78f) * 0.36f),
                new(MathF.Sin(i * 1.57f + 0.78f) * 0.36f, 1.32f, MathF.Cos(i * 1.57f + 0.78f) * 0.36f), 0.035f, 0.035f, "#6C5038", Finish.Metal);
        f.Body().Ball(new(0, 1.02f, 0), new Vector3(0.29f, 0.3f, 0.29f), "#FFD860", Finish.Glow);
        foreach (var side in new[] { -1, 1 }) f.Body().Ball(new(side * 0.11f, 1.06f, 0.27f), new Vector3(0.045f, 0.075f, 0.04f), "#5C3020", Finish.Glow);
        Face.Line(f, new(0, 0.93f, 0.3f), 0.07f, 0.03f, 0.02f);
    }

    public static void Golem(Puppet p)
    {
        const string stone = "#A49C90";
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.012f);
        // The local function uses the variable f itself, so after f is set to another part, the
        // stones go there. Each stone begins its own body, which keeps the blocks from melting
        // into one another.
        void Stone(Vector3 at, Vector3 size) => f.Body().Box(at, size, 0.09f, stone).Rough(0.02f, 6);
        Stone(new(0, 1.16f, 0), new(0.6f, 0.42f, 0.4f));
        Stone(new(0, 0.66f, 0), new(0.36f, 0.2f, 0.3f));
        foreach (var side in new[] { -1, 1 }) Stone(new(side * 0.28f, 0.24f, 0.05f), new(0.19f, 0.25f, 0.24f));
        f.Body().Ball(new(-0.3f, 1.52f, 0.1f), new Vector3(0.3f, 0.12f, 0.3f), "#6CA850", Finish.Leaf).Rough(0.02f, 12);
        // The chest stone ends at z 0.4 and the glowing heart is centred at 0.42, so about half of
        // it stands out.
        f.Body().Ball(new(0, 1.16f, 0.42f), 0.13f, "#70D8F0", Finish.Glow);
        f = p.Part("head", new(0, 1.56f, 0.05f), 14, sway: 3);
        Stone(new(0, 1.78f, 0.1f), new(0.3f, 0.23f, 0.27f));
        foreach (var side in new[] { -1, 1 }) f.Body().Ball(new(side * 0.13f, 1.8f, 0.37f), new Vector3(0.06f, 0.05f, 0.03f), "#70D8F0", Finish.Glow);
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "arm_l" : "arm_r", new(side * 0.66f, 1.4f, 0), side < 0 ? 7 : 16, sway: side * 4);
            // The arm is three loose stones, at y 1.3, 0.86 and 0.38, each a little further out
            // and forward than the one above; the last and largest is the fist.
            Stone(new(side * 0.82f, 1.3f, 0.02f), new(0.2f, 0.22f, 0.22f));
            Stone(new(side * 0.9f, 0.86f, 0.08f), new(0.16f, 0.2f, 0.17f));
            Stone(new(side * 0.92f, 0.38f, 0.14f), new(0.24f, 0.26f, 0.25f));
        }
    }

    public static void Scarecrow(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 3, join: 0.05f);
        f.Stick(new(0, 0, 0), new(0, 1.3f, 0), 0.06f, 0.06f, "#8C5C3C");
        f.Body(0.06f).Drum(new(0, 0.6f, 0), new(0, 1.3f, 0), 0.34f, 0.27f, 0.06f, "#4C5C94");
        f.At(new(0, 1.34f, 0.5f), turnZ: 180).Wedge(Vector3.Zero, 0.15f, 0.5f, 0.4f, 0, "#F4ECDC").Stain();
        // Back leaves the upturned frame of the collar first, so that the patch is placed in the
        // figure's own coordinates again.
        f.Back().Body().Box(new(0.13f, 0.82f, 0.3f), new(0.08f, 0.08f, 0.02f), 0.01f, "#E0A848");
        f = p.Part("head", new(0, 1.36f, 0), 14, sway: 6, join: 0.05f);
        f.Ball(new(0, 1.62f, 0), new Vector3(0.32f, 0.32f, 0.3f), "#E8C888");
        f.Body().Ring(new(0, 1.36f, 0), Vector3.UnitY, 0.2f, 0.07f, "#C84848");
        foreach (var side in new[] { -1, 1 })
        {
            // Each eye is a stitched cross: the two sticks run along opposite diagonals and meet
            // at y 1.67.
            f.Body().Stick(new(side * 0.13f - 0.05f, 1.72f, 0.3f), new(side * 0.13f + 0.05f, 1.62f, 0.31f), 0.025f, 0.025f, "#3C2830");
            f.Body().Stick(new(side * 0.13f + 0.05f, 1.72f, 0.3f), new(side * 0.13f - 0.05f, 1.62f, 0.31f), 0.025f, 0.025f, "#3C2830");
        }
        Face.Line(f, new(0, 1.5f, 0.3f), 0.13f, 0.04f, 0.025f);
        f.Body().Drum(new(0, 1.8f, 0), new(0, 1.87f, 0), 0.62f, 0.58f, 0.02f, "#C89848");
        f.Body(0.05f).Drum(new(0, 1.84f, 0), new(0, 2.3f, -0.06f), 0.33f, 0.08f, 0.06f, "#C89848");
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "arm_l" : "arm_r", new(side * 0.22f, 1.2f, 0), side < 0 ? 7 : 13, sway: side * 7, join: 0.03f);
            f.Stick(new(side * 0.2f, 1.2f, 0), new(side * 0.74f, 1.16f, 0.1f), 0.11f, 0.13f, "#4C5C94");
            // Five straws start at x 0.8, still inside the end of the sleeve, and fan from y 1.26
            // down to 0.94. Every second one lies 0.06 further forward, so that they do not form a
            // flat comb.
            for (var i = 0; i < 5; i++) f.Body().Stick(new(side * 0.8f, 1.16f, 0.1f), new(side * 1.02f, 1.26f - i * 0.08f, 0.12f + i % 2 * 0.06f), 0.025f, 0.015f, "#F0CC70");
        }
    }

    public static void Glove(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.04f, join: 0.12f);
        f.Box(new(0, 0.86f, 0), new(0.5f, 0.42f, 0.27f), 0.22f, "#D86C54");
        f.Body(0.03f).Drum(new(0, 0.26f, 0), new(0, 0.52f, 0), 0.48f, 0.46f, 0.08f, "#F4E4C8").Flat(0.66f);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body(0.03f).Stick(new(side * 0.24f, 0.3f, 0), new(side * 0.24f, 0.08f, 0.02f), 0.07f, 0.08f, "#6C4048");
            f.Stick(new(side * 0.24f, 0.07f, 0), new(side * 0.24f, 0.07f, 0.18f), 0.09f, 0.09f, "#6C4048");
        }
        // No lid colour is given, so no brows are drawn. In sleep the shut eyes take the red of
        // the palm, the first shape of the body.
        Face.Eyes(f, new(0, 1.0f, 0.28f), 0.18f, 0.12f);
        Face.Open(f, new(0, 0.72f, 0.27f), 0.17f, 0.09f);
        for (var i = 0; i < 4; i++)
        {
            f = p.Part("finger" + i, new(-0.36f + i * 0.24f, 1.2f, 0), 8, sway: 9, phase: i * 0.2f);
            // The fingers spread towards their tips, and the two inner ones are longer: they end
            // at y 1.56, the outer ones at 1.48. Each has its own part with a phase 0.2 after its
            // neighbour's, so they move in a wave.
            f.Stick(new(-0.36f + i * 0.24f, 1.14f, 0), new(-0.44f + i * 0.29f, 1.6f - MathF.Abs(i - 1.5f) * 0.08f, 0), 0.13f, 0.12f, "#D86C54");
        }
        f = p.Part("thumb", new(0.44f, 0.8f, 0.05f), 9, sway: 12);
        f.Stick(new(0.42f, 0.8f, 0.05f), new(0.78f, 1.0f, 0.12f), 0.14f, 0.12f, "#D86C54");
    }

    public static void Kettle(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, sway: 2, stretch: 0.025f, join: 0.04f);
        // Three legs stand a third of a turn apart (2.09 radians), the first straight to the
        // front, and flare from 0.4 to 0.52 so that the kettle stands wide. As the first shape of
        // the body they also give shut eyes their colour, not the paler pot.
        for (var i = 0; i < 3; i++)
            f.Stick(new(MathF.Sin(i * 2.09f) * 0.4f, 0.34f, MathF.Cos(i * 2.09f) * 0.36f),
                new(MathF.Sin(i * 2.09f) * 0.52f, 0.05f, MathF.Cos(i * 2.09f) * 0.46f), 0.09f, 0.08f, "#4C5064", Finish.Metal);
        f.Ball(new(0, 0.76f, 0), new Vector3(0.7f, 0.58f, 0.66f), "#5C6078", Finish.Metal);
        f.Body(0.04f).Lock(new(0.5f, 0.62f, 0.2f), new(0.98f, 0.7f, 0.36f), new(1.1f, 1.16f, 0.4f), 0.16f, 0.08f, "#5C6078", new(0, 0, -9), 1, Finish.Metal);
        f.Body().Lock(new(-0.5f, 1.1f, 0), new(0, 2.3f, 0), new(0.5f, 1.1f, 0), 0.05f, 0.05f, "#B88450", new(0, 0, -9), 1, Finish.Cloth);
        Face.Eyes(f, new(0, 0.9f, 0.6f), 0.24f, 0.14f, "#3C4054", "#FFE890");
        Face.Open(f, new(0, 0.58f, 0.66f), 0.22f, 0.1f, 4);
        // The lid is anchored at x -0.3, near its left edge, although its shapes are centred on 0,
        // so it tips from one side like a lid that rattles.
        f = p.Part("lid", new(-0.3f, 1.24f, 0), 14, sway: 9, lift: 0.02f);
        f.Ball(new(0, 1.2f, 0), new Vector3(0.42f, 0.16f, 0.4f), "#70748C", Finish.Metal);
        f.Body().Ball(new(0, 1.4f, 0), 0.09f, "#F0C050", Finish.Metal);
        f = p.Part("steam", new(1.1f, 1.2f, 0.4f), 3, sway: 8, lift: 0.03f);
        // Three puffs rise from just above the end of the spout at y 1.16, growing from 0.1 to
        // 0.16. They share one body and so drift as a single cloud.
        foreach (var (x, y, r) in new[] { (1.14f, 1.3f, 0.1f), (1.22f, 1.48f, 0.13f), (1.14f, 1.68f, 0.16f) }) f.Ball(new(x, y, 0.4f), r, "#F0F4FF", Finish.Glow);
    }
}
