/*
 * Builds three still models of one walking city: as a war machine, as an overgrown hill and as a
 * tram. Each method starts a new figure, adds its shapes from the large ones to the small and
 * returns it; they share only the colours. Body() begins a separate piece, and a cut works on the
 * current piece alone, which decides where the calls must stand.
 */
namespace Velmoria.Content.Figures.Things;

/// <summary>The walking city as it stands on the Lantern Road: with its guns, and as what it wished to be.</summary>
static class Dravex
{
    const string Rust = "#A8563C", Soot = "#3E3440", Red = "#FF6A4A", Light = "#FFE2A0", Yellow = "#F2C23E", Cream = "#FFF6E6", Brass = "#C9A45A";

    /// <summary>Boilers, chimneys and two tired legs.</summary>
    public static Figure AtWar()
    {
        var f = new Figure();
        foreach (var x in (float[])[-0.75f, 0.75f])
        {
            f.Body(0.05f);
            // The upper end is moved out by a fifth, from 0.75 to 0.9, so the legs stand closer at
            // the feet than at the hull.
            f.Stick(new(x, 0.12f, 0.1f), new(x * 1.2f, 0.75f, -0.1f), 0.16f, 0.13f, Soot, Finish.Metal);
            f.Ball(new(x, 0.1f, 0.2f), new System.Numerics.Vector3(0.3f, 0.12f, 0.3f), Rust, Finish.Metal);
        }
        // Somebody is at home in its left knee.
        f.Body().Ball(new(0.84f, 0.5f, 0.16f), 0.09f, Light, Finish.Glow);
        f.Body();
        f.Box(new(0, 1.05f, -0.3f), new(1.25f, 0.36f, 0.55f), 0.12f, Rust, Finish.Metal);
        f.Body();
        f.Box(new(-0.2f, 1.6f, -0.35f), new(0.8f, 0.28f, 0.42f), 0.08f, "#8A4A3A", Finish.Metal);
        // The chimneys begin at 1.4, just inside the lower hull, whose top is at 1.41. Three of
        // them rise through the upper block; the one at 0.85 stands beside it.
        foreach (var (x, top) in new[] { (-0.75f, 2.2f), (-0.25f, 2.45f), (0.3f, 2.1f), (0.85f, 1.9f) })
        {
            f.Body();
            f.Stick(new(x, 1.4f, -0.4f), new(x, top, -0.4f), 0.12f, 0.1f, Soot, Finish.Metal);
        }
        for (var i = 0; i < 6; i++)
        {
            f.Body();
            // Six lights in even steps from -0.95 to 0.95, half sunk into the front wall at 0.25.
            // Only the last one has the warm colour of the lit knee.
            f.Ball(new(-0.95f + i * 0.38f, 1.08f, 0.26f), 0.085f, i == 5 ? Light : Red, Finish.Glow);
        }
        return f;
    }

    /// <summary>Asleep, for so long that heather grows on it: one takes it for a hill.</summary>
    public static Figure AsHill()
    {
        const string earth = "#8E6650", heather = "#84507C";
        var f = new Figure();
        // Takes away whatever the current piece has below the ground: the box reaches from height
        // -2 to 0. It has to run after the piece's balls and before the next Body().
        void LieFlat() => f.Box(new(0, -1, 0), new(3, 1, 3), 0, earth).Cut();
        f.Body(0.25f).Ball(new(0, 0, -0.4f), new System.Numerics.Vector3(1.72f, 0.86f, 0.7f), earth).Rough(0.05f, 4);
        f.Ball(new(-0.6f, 0.3f, -0.5f), new System.Numerics.Vector3(0.8f, 0.9f, 0.5f), earth).Rough(0.05f, 4);
        LieFlat();
        // What one sees of its roofs and chimneys, between earth and heather.
        f.Body().Box(new(0.3f, 0.66f, -0.2f), new(0.78f, 0.26f, 0.5f), 0.1f, Rust, Finish.Metal);
        f.Body().Box(new(-0.2f, 1.08f, -0.4f), new(0.6f, 0.24f, 0.36f), 0.08f, "#8A4A3A", Finish.Metal);
        foreach (var (x, top) in new[] { (-0.6f, 1.56f), (-0.15f, 1.74f), (0.3f, 1.5f), (0.85f, 1.2f) }) f.Body().Stick(new(x, 0.7f, -0.4f), new(x, top, -0.4f), 0.11f, 0.09f, Soot, Finish.Metal);
        // The front mounds are a new piece, laid before the roofs to bury their lower parts, so
        // they need a LieFlat() of their own.
        f.Body(0.25f);
        foreach (var (x, y, r) in new[] { (-1.0f, 0.1f, 0.62f), (-0.3f, 0.16f, 0.6f), (0.45f, 0, 0.56f), (1.1f, 0.1f, 0.56f) })
            f.Ball(new(x, y, 0.1f), new System.Numerics.Vector3(r, r * 0.8f, r * 0.7f), earth).Rough(0.04f, 5);
        LieFlat();
        f.Body(0.1f);
        foreach (var (x, y, z, r) in new[] { (-0.66f, 1.28f, -0.25f, 0.24f), (0.1f, 1.34f, -0.25f, 0.18f), (0.95f, 0.9f, -0.1f, 0.24f), (-1.05f, 0.66f, 0.2f, 0.24f), (-0.3f, 0.62f, 0.4f, 0.2f), (1.2f, 0.5f, 0.3f, 0.2f) })
            f.Ball(new(x, y, z), new System.Numerics.Vector3(r * 1.3f, r * 0.5f, r), heather, Finish.Leaf).Rough(0.05f, 7);
        return f;
    }

    /// <summary>Two floors, curtains, a bell, and the old feet on wheels.</summary>
    public static Figure AsTram()
    {
        var f = new Figure();
        foreach (var x in (float[])[-1.15f, -0.45f, 0.45f, 1.15f])
        {
            f.Body();
            // Height and radius are both 0.22, so the wheels just touch the ground.
            f.Drum(new(x, 0.22f, 0.1f), new(x, 0.22f, 0.24f), 0.22f, 0.22f, 0.03f, Soot, Finish.Metal);
            f.Body();
            f.Ball(new(x, 0.22f, 0.26f), 0.07f, Brass, Finish.Metal);
        }
        f.Body();
        f.Box(new(0, 0.78f, -0.3f), new(1.6f, 0.46f, 0.5f), 0.12f, Yellow);
        f.Body();
        f.Box(new(0, 0.45f, -0.3f), new(1.64f, 0.06f, 0.55f), 0.03f, Cream);
        f.Body();
        f.Box(new(0, 1.27f, -0.3f), new(1.64f, 0.06f, 0.55f), 0.03f, Cream);
        f.Body();
        f.Box(new(0, 1.6f, -0.35f), new(1.35f, 0.3f, 0.42f), 0.1f, Yellow);
        f.Body();
        f.Box(new(0, 1.95f, -0.35f), new(1.42f, 0.09f, 0.5f), 0.06f, "#B84A3A");
        // Five windows below and four above.
        for (var floor = 0; floor < 2; floor++)
            for (var i = 0; i < 5 - floor; i++)
            {
                // The row is centred by taking off half the last index: x runs from -1.16 to 1.16
                // below and from -0.87 to 0.87 above. The divisor must stay a float; whole numbers
                // would turn 3 / 2 into 1 and push the upper row aside. The depths lie 0.01 in
                // front of each floor's wall.
                var (x, y, z) = ((i - (4 - floor) / 2f) * 0.58f, floor == 0 ? 0.88f : 1.62f, floor == 0 ? 0.21f : 0.08f);
                f.Body();
                f.Box(new(x, y, z), new(0.2f, 0.19f, 0.02f), 0.04f, Light, Finish.Glow);
                foreach (var side in new[] { -1, 1 })
                {
                    f.Body();
                    f.Box(new(x + side * 0.15f, y, z + 0.03f), new(0.05f, 0.18f, 0.01f), 0.01f, Cream);
                }
            }
        // One chimney may stay. It carries the bell.
        f.Body();
        f.Stick(new(-0.9f, 2, -0.35f), new(-0.9f, 2.4f, -0.35f), 0.08f, 0.07f, Soot, Finish.Metal);
        f.Body();
        // The wider end, 0.17 against 0.09, is the lower one, which gives the bell its flare.
        f.Drum(new(-0.65f, 2.08f, -0.3f), new(-0.65f, 2.32f, -0.3f), 0.17f, 0.09f, 0.04f, Brass, Finish.Metal);
        return f;
    }
}
