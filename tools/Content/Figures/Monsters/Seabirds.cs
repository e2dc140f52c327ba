/*
 * Draws three coastal birds as puppets, with y up and the beak towards +z. Each bird first calls
 * Body, which lays down the legs, trunk and wings and hands back the head; the bird then adds its
 * own skull, beak and eyes to that. So Body has to run first, and the neck point it receives
 * becomes the pivot of the head.
 */
using System.Numerics;
using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Birds of the coast: short legs, webbed feet, and an eye on somebody else's lunch.</summary>
static class Seabirds
{
    const string White = "#FBFCFF", Grey = "#9CB0C8", Tip = "#38405A", Yellow = "#F4B83C";

    public static void Gull(Puppet p)
    {
        // Body compares the wing colour with Grey to choose the wing tips, so this bird gets dark
        // ones. Another grey would leave the tips in the wing's own colour.
        var head = Body(p, White, Grey, new(0, 1.42f, 0.5f));
        head.Ball(new(0, 1.5f, 0.52f), new Vector3(0.32f, 0.31f, 0.33f), White);
        // A hooked beak with the red spot at which the young ones knock.
        head.Body().Lock(new(0, 1.46f, 0.8f), new(0, 1.48f, 1.16f), new(0, 1.28f, 1.26f), 0.13f, 0.05f, Yellow, new(0, 0, 0.5f), 0.8f, Finish.Skin);
        head.Ball(new(0.03f, 1.34f, 1.1f), new Vector3(0.07f, 0.045f, 0.06f), "#E0503C").Stain();
        Face.Eyes(head, new(0, 1.58f, 0.76f), 0.19f, 0.1f, Grey);
    }

    /// <summary>A swan, and in brown a goose.</summary>
    public static void Swan(Puppet p)
    {
        var head = Body(p, White, "#E4EAF6", new(0, 1.2f, 0.5f));
        head.Lock(new(0, 1.0f, 0.5f), new(0, 1.7f, 1.25f), new(0, 2.3f, 0.5f), 0.2f, 0.15f, White, new(0, 1.6f, -3), 1, Finish.Cloth);
        head.Ball(new(0, 2.32f, 0.58f), new Vector3(0.24f, 0.22f, 0.28f), White);
        head.Body().Drum(new(0, 2.3f, 0.78f), new(0, 2.2f, 1.16f), 0.13f, 0.07f, 0.03f, "#F08A3C");
        head.Body().Ball(new(0, 2.39f, 0.84f), new Vector3(0.1f, 0.08f, 0.08f), Tip);
        Face.Eyes(head, new(0, 2.38f, 0.78f), 0.13f, 0.075f, Grey);
    }

    public static void Pelican(Puppet p)
    {
        var head = Body(p, White, "#D8DCE8", new(0, 1.4f, 0.5f));
        head.Lock(new(0, 1.1f, 0.45f), new(0, 1.5f, 0.85f), new(0, 1.84f, 0.5f), 0.2f, 0.17f, White, new(0, 1.6f, -3), 1, Finish.Cloth);
        head.Ball(new(0, 1.9f, 0.56f), new Vector3(0.27f, 0.25f, 0.29f), White);
        // The pouch is full of post.
        head.Body().Lock(new(0, 1.86f, 0.78f), new(0, 1.84f, 1.3f), new(0, 1.5f, 1.72f), 0.12f, 0.04f, Yellow, new(0, 0, 0.5f), 0.6f, Finish.Skin);
        head.Body(0.08f).Ball(new(0, 1.52f, 1.12f), new Vector3(0.2f, 0.27f, 0.4f), "#F08A4C", Finish.Skin);
        // From here to Back the coordinates belong to a tilted frame on the beak, which is why the
        // letter can sit at zero. Without Back the eyes below would land in that frame too.
        head.Body().At(new(0.05f, 1.8f, 1.2f), 10, 0, 18);
        head.Box(Vector3.Zero, new(0.16f, 0.13f, 0.02f), 0.01f, "#FFF3D0");
        head.Back();
        Face.Eyes(head, new(0, 1.98f, 0.78f), 0.15f, 0.09f, Grey);
    }

    static Figure Body(Puppet p, string down, string wing, Vector3 neck)
    {
        p.Part("body", Vector3.Zero, 10, stretch: 0.02f);
        foreach (var side in new[] { -1, 1 })
        {
            var leg = p.Part(side < 0 ? "leg_l" : "leg_r", new(side * 0.2f, 0.5f, 0), 5);
            leg.Stick(new(side * 0.2f, 0.5f, 0), new(side * 0.22f, 0.07f, 0.05f), 0.055f, 0.05f, Yellow);
            for (var i = -1; i <= 1; i++) leg.Stick(new(side * 0.22f, 0.05f, 0.05f), new(side * 0.22f + i * 0.13f, 0.04f, 0.34f), 0.06f, 0.05f, Yellow);
        }
        // The legs were opened in between, so the trunk has to be made current again before its
        // shapes are added.
        var f = p.Figure.Part("body", 0.1f);
        f.Ball(new(0, 0.86f, -0.05f), new Vector3(0.5f, 0.48f, 0.74f), down);
        f.Lock(new(0, 0.95f, -0.5f), new(0, 1.05f, -0.95f), new(0, 1.12f, -1.25f), 0.26f, 0.1f, down, new(0, 0, 0), 0.4f, Finish.Cloth);
        foreach (var side in new[] { -1, 1 })
        {
            var arm = p.Part(side < 0 ? "wing_l" : "wing_r", new(side * 0.42f, 1.06f, 0.2f), side < 0 ? 4 : 14, sway: side * 5);
            arm.Lock(new(side * 0.42f, 1.08f, 0.3f), new(side * 0.62f, 0.98f, -0.3f), new(side * 0.44f, 1.04f, -1.05f), 0.32f, 0.07f, wing, new(0, 0.9f, 0), 0.3f, Finish.Cloth);
            // The tip starts at z -0.6, well inside a wing that runs back to -1.05, so no gap
            // shows where the two colours meet.
            arm.Body().Lock(new(side * 0.5f, 1.0f, -0.6f), new(side * 0.5f, 1.02f, -0.95f), new(side * 0.4f, 1.1f, -1.4f), 0.12f, 0.03f, wing == Grey ? Tip : wing, new(0, 0.9f, 0), 0.3f, Finish.Cloth);
        }
        // Opened last, so that what the caller draws next goes to the head.
        return p.Part("head", neck, 12, sway: 4, join: 0.08f);
    }
}
