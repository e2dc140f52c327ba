/*
 * Registers drawing recipes for floor pieces and glowing effects by name; nothing is drawn until a
 * stored delegate runs with a Figure and a step. Some recipes use the step to pick colour, size or
 * turn, the others ignore it. Boards and Circle each serve two names. The Figure carries the
 * state: Body starts a new group of shapes, and At places what follows until its matching Back, so
 * the order of calls matters.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.Things;

/// <summary>Flat things that lie on the ground and things made of light.</summary>
static class Grounds
{
    /// <summary>
    /// Assigning by key replaces an entry already stored under that name instead of throwing.
    /// </summary>
    public static void Register(Dictionary<string, Action<Figure, int>> all)
    {
        all["planks"] = (f, _) => Boards(f, "#B98552", "#A37040", 4);
        all["raft"] = (f, _) => Logs(f);
        all["carpet"] = (f, step) => Carpet(f, step == 0 ? "#B83848" : "#3C64A8");
        // Step 0 gives the grey cloth-finished slab; other steps share the pale glass one.
        all["slab"] = (f, step) =>
        {
            f.Box(new(0, -0.1f, 0), new(0.6f, 0.1f, 0.6f), 0, step == 0 ? "#9C9CA8" : "#A8D8EC");
            f.Body();
            f.Box(Vector3.Zero, new(0.47f, 0.03f, 0.47f), 0.025f, step == 0 ? "#B4B4C0" : "#CCEEF8", step == 0 ? Finish.Cloth : Finish.Glass);
        };
        all["shadow"] = (f, _) => Shadow(f, 0, 1, 0.85f);
        all["gearbridge"] = (f, _) => GearBridge(f);
        all["circle"] = (f, _) => Circle(f, "#8CE0F0");
        all["landing"] = (f, _) => Circle(f, "#FFD060");
        all["sparkle"] = Sparkle;
        all["steam"] = (f, step) =>
        {
            // What glitters in it; the sheet paints the steam itself.
            for (var i = 0; i < 4 + 4 * step; i++)
                f.Body().Ball(new(0.4f * MathF.Sin(i * 2.4f), 0.1f + i * (step > 0 ? 0.14f : 0.24f), 0.3f), 0.07f, i % 3 == 0 ? "#7CF4EA" : "#FFE060", Finish.Glow);
        };
        all["light"] = (f, step) =>
        {
            var lift = 0.5f + 0.08f * step;
            f.Ball(new(0, lift, 0), 0.17f + 0.02f * step, "#FFF8C0", Finish.Glow);
            f.Body();
            // 1.57 radians is about a quarter turn, so four sparks circle the ball, and each step
            // turns them 0.5 radians further.
            for (var i = 0; i < 4; i++) f.Ball(new(MathF.Sin(i * 1.57f + step * 0.5f) * 0.3f, lift + MathF.Cos(i * 1.57f + step * 0.5f) * 0.3f, 0), 0.04f, "#FFE890", Finish.Glow);
        };
    }

    internal const string Shade = "#4E3A56";

    /// <summary>A shadow on the floor of the Temple of Dusk: somebody in a coat, hands on the hips. Head, hair, arms and legs tell whose it is.</summary>
    /// <param name="held">the side on which somebody else holds the hand, and draws the arm: -1 left, 1 right</param>
    internal static void Shadow(Figure f, float x, float size, float wide = 1, int held = 0)
    {
        f.Body(0.03f);
        // Only sideways measures are multiplied by wide; x, z and length are not, so a narrow
        // shadow keeps its place and height.
        void Spot(float aside, float z, float half, float length, float turn)
        {
            f.At(new(x + aside * wide, 0.01f, z), turnY: turn).Ball(Vector3.Zero, new Vector3(half * wide, 0.012f, length), Shade);
            f.Back();
        }
        // Lays a standing height down along negative z: at size 1, up 0.72 lands at z -0.82.
        void Part(float aside, float up, float half, float length, float turn = 0) => Spot(aside, -0.1f - size * up, half, size * length, turn);
        Part(0, 0.72f, 0.15f, 0.17f);
        Part(0, 0.47f, 0.2f, 0.2f);
        var head = -0.1f - size * 0.88f - 0.12f;
        Spot(0, head, 0.17f, 0.15f, 0);
        foreach (var side in new[] { -1, 1 })
        {
            // Hair hangs to the chin: standing up it would be a crown.
            Spot(side * 0.15f, head + 0.07f, 0.05f, 0.12f, side * 16);
            Part(side * 0.1f, 0.17f, 0.06f, 0.18f);
            // Leaves out the arm on the held side, after its hair and leg are drawn. The default 0
            // matches neither side, so both arms appear.
            if (side == held) continue;
            Part(side * 0.25f, 0.72f, 0.05f, 0.11f, side * 38);
            Part(side * 0.26f, 0.58f, 0.045f, 0.1f, side * -42);
        }
    }

    static void Boards(Figure f, string a, string b, int count)
    {
        for (var i = 0; i < count; i++)
        {
            f.Body();
            // Half the width of a board. With count 4 it is 0.125, which puts the centres at
            // -0.375, -0.125, 0.125 and 0.375; the factor 0.96 below leaves the seams.
            var wide = 0.5f / count;
            f.Box(new(0, -0.1f, -0.5f + wide * (2 * i + 1)), new(0.7f, 0.1f, wide * 0.96f), 0.015f, i % 2 == 0 ? a : b);
        }
        f.Body();
        f.Box(new(0, -0.15f, 0), new(0.7f, 0.08f, 0.7f), 0, "#5C3820");
    }

    /// <summary>Boards on a brass wheel whose teeth reach to the next one.</summary>
    static void GearBridge(Figure f)
    {
        Boards(f, "#A8743E", "#96643A", 5);
        f.Body().Ring(new(0, 0.02f, 0), Vector3.UnitY, 0.36f, 0.07f, "#E0B04C", Finish.Metal);
        for (var i = 0; i < 8; i++)
        {
            // Teeth span 0.40 to 0.52 from the centre, so their roots sit in the ring, whose outer
            // edge is at 0.43.
            f.At(Vector3.Zero, turnY: i * 45).Box(new(0, 0.02f, 0.46f), new(0.075f, 0.05f, 0.06f), 0.015f, "#E0B04C", Finish.Metal);
            f.Back();
        }
        f.Body().Drum(new(0, -0.02f, 0), new(0, 0.07f, 0), 0.13f, 0.11f, 0.02f, "#6FA08E", Finish.Metal);
        f.Body().Ball(new(0, 0.09f, 0), new Vector3(0.05f), "#F4D488", Finish.Metal);
    }

    static void Logs(Figure f)
    {
        // Six logs 0.25 apart with radius 0.127, just over half the spacing, so neighbours touch
        // without a gap.
        for (var i = -1; i <= 4; i++) f.Body().Stick(new(-0.7f, -0.1f, -0.375f + i * 0.25f), new(0.7f, -0.1f, -0.375f + i * 0.25f), 0.127f, 0.127f, "#B07C4C");
        foreach (var x in new[] { -0.3f, 0.3f })
            for (var i = -1; i <= 4; i++) f.Body().Ring(new(x, -0.1f, -0.375f + i * 0.25f), Vector3.UnitX, 0.125f, 0.022f, "#E8D0A0");
    }

    static void Carpet(Figure f, string color)
    {
        f.Box(new(0, -0.1f, 0), new(0.7f, 0.1f, 0.7f), 0, color);
        // Stains are laid from largest to smallest, since a later one covers an earlier one. All
        // three share this 45 degree turn until Back.
        f.At(new(0, 0, 0), turnY: 45).Box(Vector3.Zero, new(0.24f, 0.2f, 0.24f), 0, "#F0C860").Stain();
        f.Box(Vector3.Zero, new(0.17f, 0.2f, 0.17f), 0, color).Stain();
        f.Box(Vector3.Zero, new(0.08f, 0.2f, 0.08f), 0, "#F8E8B8").Stain();
        f.Back();
    }

    static void Circle(Figure f, string color)
    {
        f.Ring(Vector3.Zero, Vector3.UnitY, 0.44f, 0.028f, color, Finish.Glow);
        f.Ring(Vector3.Zero, Vector3.UnitY, 0.33f, 0.018f, color, Finish.Glow);
        for (var i = 0; i < 3; i++)
        {
            // 2.094 radians is a third of a turn. The second stick mirrors the first through the
            // centre, giving two opposed triangles with corners on the inner ring.
            float a = i * 2.094f, b = a + 2.094f;
            f.Stick(new(MathF.Sin(a) * 0.33f, 0, MathF.Cos(a) * 0.33f), new(MathF.Sin(b) * 0.33f, 0, MathF.Cos(b) * 0.33f), 0.016f, 0.016f, color, Finish.Glow);
            f.Stick(new(-MathF.Sin(a) * 0.33f, 0, -MathF.Cos(a) * 0.33f), new(-MathF.Sin(b) * 0.33f, 0, -MathF.Cos(b) * 0.33f), 0.016f, 0.016f, color, Finish.Glow);
        }
    }

    static void Sparkle(Figure f, int step)
    {
        // Step 1 is the large flash. Four arms repeat every 90 degrees, so step 3 looks like step
        // 0.
        float size = step == 1 ? 0.3f : 0.2f, turn = step * 30;
        f.At(new(0, 0.32f, 0), turnZ: turn);
        for (var i = 0; i < 4; i++)
        {
            var a = i * MathF.PI / 2;
            f.Body().Stick(Vector3.Zero, new(MathF.Sin(a) * size, MathF.Cos(a) * size, 0), 0.06f, 0.008f, "#FFF4B0", Finish.Glow);
        }
        f.Back();
    }
}
