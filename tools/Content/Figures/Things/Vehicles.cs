/*
 * Builds the figures of three vehicles out of simple solids, in a pose chosen by a step number.
 * Register puts the drawing methods into the table it is handed, and a lookup there by name later
 * runs one with a figure and a step. Each drawing keeps no state of its own: it adds to the figure
 * in call order, passes At an offset and ends with one Back, so an early return between the two
 * would leave them unpaired. Ship and Airship share Hull, while the house places its legs before
 * At.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.Things;

/// <summary>What carries the party over the worlds. They look along z, like people.</summary>
static class Vehicles
{
    public static void Register(Dictionary<string, Action<Figure, int>> all)
    {
        // Assigning by index means a name that is already in the table is replaced without an
        // error, so the last registration wins.
        all["ship"] = Ship;
        all["airship"] = Airship;
        all["walking-house"] = WalkingHouse;
    }

    /// <summary>
    /// Both ships call this after At and then start a new Body for their own parts, so a change of
    /// shape here alters the two of them. The bow points to +z, where the second stick climbs from
    /// y 0.4 to 0.52.
    /// </summary>
    static void Hull(Figure f, string color, string rail)
    {
        f.Body(0.12f);
        f.Stick(new(0, 0.32f, -0.5f), new(0, 0.34f, 0.42f), 0.34f, 0.3f, color);
        f.Stick(new(0, 0.4f, 0.4f), new(0, 0.52f, 0.86f), 0.26f, 0.08f, color);
        f.Box(new(0, 0.98f, 0), new(1, 0.5f, 2), 0, color).Cut();
        f.Box(new(0, 0.44f, 0), new(1, 0.06f, 2), 0, rail).Stain();
        f.Body();
        f.Box(new(0, 0.54f, -0.52f), new(0.24f, 0.14f, 0.2f), 0.03f, rail);
    }

    static void Ship(Figure f, int step)
    {
        // Step 0 tilts by -3 with no rise and step 1 by 3 with a rise of 0.03. Higher steps keep
        // the tilt of 3 but go on rising, so the motion does not loop by itself.
        f.At(new(0, 0.03f * step, 0), turnZ: step == 0 ? -3 : 3);
        Hull(f, "#A86438", "#F0D8A0");
        f.Body();
        f.Stick(new(0, 0.4f, 0.05f), new(0, 1.6f, 0.05f), 0.045f, 0.035f, "#7C4C2C");
        f.Body();
        // A square sail, full of wind, between two yards.
        f.Body(0.12f);
        f.Box(new(0, 1.02f, 0.06f), new(0.44f, 0.34f, 0.04f), 0.04f, "#FFFAEC");
        f.Ball(new(0, 0.98f, 0.06f), new Vector3(0.38f, 0.3f, 0.2f), "#FFFAEC");
        f.Box(new(0, 1.0f, -0.3f), new(1, 1, 0.3f), 0, "#FFFAEC").Cut();
        f.Ball(new(0, 1.02f, 0.28f), new Vector3(0.17f, 0.2f, 0.2f), "#4CA070").Stain();
        f.Body();
        foreach (var y in (float[])[0.68f, 1.38f]) f.Stick(new(-0.52f, y, 0.06f), new(0.52f, y, 0.06f), 0.035f, 0.035f, "#7C4C2C");
        f.Body();
        // The middle point of the pennant swings in x from -0.02 at step 0 to 0.02 at step 1.
        f.Lock(new(0, 1.58f, 0.04f), new(0.04f * (step - 0.5f), 1.6f, -0.2f), new(0, 1.5f, -0.42f), 0.07f, 0.02f, "#E04848", new(9, 1.5f, 0), 0.4f, Finish.Cloth);
        f.Back();
    }

    static void Airship(Figure f, int step)
    {
        f.At(new(0, 0.1f, 0));
        Hull(f, "#8C5C9C", "#F0C860");
        f.Body(0.06f);
        f.Ball(new(0, 1.22f, 0), new Vector3(0.42f, 0.38f, 0.78f), "#F4E8C8");
        for (var i = -1; i <= 1; i++) f.Box(new(0, 1.2f, i * 0.42f), new(1, 1, 0.06f), 0, "#E07848").Stain();
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            f.Stick(new(side * 0.22f, 0.5f, 0.2f), new(side * 0.26f, 0.98f, 0.2f), 0.018f, 0.018f, "#6C4C38");
            f.Stick(new(side * 0.22f, 0.5f, -0.3f), new(side * 0.26f, 0.98f, -0.3f), 0.018f, 0.018f, "#6C4C38");
            f.Body();
            f.Ball(new(side * 0.42f, 0.42f, -0.1f), 0.09f, "#F0C860", Finish.Metal);
            for (var blade = 0; blade < 2; blade++)
            {
                // The angle is in radians: a step turns the propeller by about 60 degrees, and the
                // two blades lie half a turn apart. Three steps give 3.15, close to pi, so the
                // blades then nearly swap places and the cycle looks closed.
                var a = step * 1.05f + blade * MathF.PI;
                f.Stick(new(side * 0.44f, 0.42f, -0.1f), new(side * 0.46f, 0.42f + MathF.Sin(a) * 0.26f, -0.1f + MathF.Cos(a) * 0.26f), 0.035f, 0.045f, "#C8D0E0", Finish.Metal);
            }
        }
        f.Body();
        f.Lock(new(0, 1.24f, -0.7f), new(0, 1.5f, -0.95f), new(0, 1.62f, -1.05f), 0.14f, 0.1f, "#E07848", new(9, 1.2f, 0), 0.3f, Finish.Cloth);
        f.Back();
    }

    /// <summary>A little house that got up and went.</summary>
    static void WalkingHouse(Figure f, int step)
    {
        // Only the parity of the step counts, so the walk repeats after two steps.
        var lean = step % 2 == 0 ? -1 : 1;
        foreach (var side in new[] { -1, 1 })
        {
            f.Body(0.05f);
            // Multiplying side by lean puts the legs in opposite phase. At step 0 lean is -1, so
            // the foot at +x stands at z -0.32 and the other at 0.32, with knees at -0.15 and
            // 0.35.
            var knee = new Vector3(side * 0.62f, 0.55f, 0.1f + side * lean * 0.25f);
            f.Stick(new(side * 0.42f, 0.9f, 0), knee, 0.12f, 0.1f, "#F0A838");
            f.Stick(knee, new(side * 0.55f, 0.12f, side * lean * 0.32f), 0.1f, 0.08f, "#F0A838");
            // The toes reach 0.26 towards +z whichever way the leg swings, so the feet keep facing
            // forward.
            for (var toe = -1; toe <= 1; toe++) f.Stick(new(side * 0.55f, 0.1f, side * lean * 0.32f), new(side * 0.55f + toe * 0.15f, 0.06f, side * lean * 0.32f + 0.26f), 0.07f, 0.045f, "#F0A838");
        }
        // Coming after the legs, this lift and sway is meant for the house alone, and the feet
        // keep their heights.
        f.At(new(0, 0.85f, 0), turnZ: lean * 3);
        f.Body();
        f.Box(new(0, 0.5f, 0), new(0.68f, 0.5f, 0.56f), 0.04f, "#F4E4C4");
        f.Body();
        f.Box(new(0, 0.34f, 0.57f), new(0.17f, 0.32f, 0.03f), 0.02f, "#8C5434");
        foreach (var side in new[] { -1, 1 }) f.Box(new(side * 0.42f, 0.56f, 0.57f), new(0.13f, 0.14f, 0.03f), 0.02f, "#78C4F0", Finish.Glass);
        f.Box(new(0.69f, 0.54f, 0), new(0.03f, 0.15f, 0.16f), 0.02f, "#78C4F0", Finish.Glass);
        f.Box(new(-0.69f, 0.54f, 0), new(0.03f, 0.15f, 0.16f), 0.02f, "#78C4F0", Finish.Glass);
        f.Body();
        f.Wedge(new(0, 0.94f, 0), 0.9f, 0.72f, 0.72f, 0.03f, "#D85848");
        f.Body();
        f.Box(new(0.4f, 1.4f, -0.2f), new(0.11f, 0.24f, 0.11f), 0.02f, "#9C8C98");
        f.Back();
    }
}
