/*
 * Builds very large scenery: a sleeping or bathing Moomie, a boat of paper, a washing line and a
 * bed with a lamp. Each method draws into a new Figure and returns it in a Thing with its cells.
 * Groups that are tilted or moved are drawn between At and Back, and the two must stay paired,
 * since what follows is measured from the figure's own origin again. Where Enlarge is used it
 * comes last, so that one factor goes for the whole drawing.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>One thing that has no business to be there, and is as large as a house: for water and woods in which nobody walks.</summary>
static class Oddities
{
    const string Wood = "#8A5A38", Rope = "#F4E8D0";

    /// <summary>A Moomie as high as the trees. It has slept here so long that a wood has grown around it.</summary>
    public static Thing GreatMoomie(Traits t)
    {
        var f = new Figure();
        // Any number but 0 makes it bathe, a negative one too.
        var bathes = t.Number("bathing", 0) != 0;
        Figures.Things.Thing.Draw(f, bathes ? "moomie" : "moomie-asleep");
        if (bathes)
        {
            // A ring to swim with, and a cap against wet wool.
            string one = t.Text("ring", "#E8504A"), other = "#FFF8EC";
            for (var i = 0; i < 12; i++)
            {
                // Each piece ends at the angle where the next begins, and the twelfth ends at a
                // full turn, which closes the ring. The count has to stay even, or two pieces of
                // one colour would meet at the seam.
                float a = i * MathF.Tau / 12, b = (i + 1) * MathF.Tau / 12;
                f.Body(0.02f).Stick(new(MathF.Cos(a) * 1.12f, 0.42f, MathF.Sin(a) * 1.12f), new(MathF.Cos(b) * 1.12f, 0.42f, MathF.Sin(b) * 1.12f), 0.26f, 0.26f, i % 2 == 0 ? one : other, Finish.Silk);
            }
            f.Body().Ball(new(0, 1.72f, 0.28f), new Vector3(0.62f, 0.36f, 0.6f), t.Text("cap", "#F2C040"), Finish.Silk);
            f.Body().Ball(new(0, 2.1f, 0.26f), 0.13f, "#FFFFFF", Finish.Silk);
        }
        var times = t.Size("size", 1.55f);
        f.Enlarge(0, Vector3.Zero, times);
        // There are just two sets of cells, and they don't grow with the size: 1.55 takes the
        // broad one, and 1.4 itself still takes the narrow one.
        return times > 1.4f
            ? new Thing(f, ["_OO__", "OOOO_", "OOOOO", "##A##"], 34, 1.5f, 28, 0.34f) { Facade = true, ShiftX = -0.2f }
            : new Thing(f, ["_O_", "OOO", "#A#"], 26, 0, 30) { Facade = true };
    }

    /// <summary>Letters for the whole town, in a boat that is folded from a newspaper.</summary>
    public static Thing PaperBoat(Traits t)
    {
        var f = new Figure();
        string paper = t.Text("paper", "#FFFDF2"), ink = t.Text("ink", "#9AA4BC"), fold = "#D8DCE8";
        // The sail is the middle fold.
        f.At(new(0, 0.42f, -0.16f));
        f.Wedge(Vector3.Zero, 0.82f, 1.5f, 0.1f, 0.01f, paper);
        f.Back();
        foreach (var (x, y, turn, seal) in ((float, float, float, string)[])[(-0.86f, 0.86f, -14, "#D8483C"), (-0.5f, 0.98f, 9, "#4E7FC0"), (0.58f, 0.94f, -8, "#D8483C"), (0.94f, 0.84f, 16, "#E8A83C"), (0.1f, 0.8f, -3, "#5FA36A")])
        {
            // Letters further out lie a little nearer. The two on the left overlap, and their
            // depths of 0.077 and 0.07 keep them out of one plane.
            f.At(new(x, y, 0.06f + MathF.Abs(x) * 0.02f), -8, 0, turn);
            f.Body().Box(Vector3.Zero, new(0.27f, 0.2f, 0.025f), 0.01f, "#FFEFC8");
            foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.25f, 0.18f, 0.03f), new(0, -0.02f, 0.035f), 0.012f, 0.012f, "#C8A878");
            f.Body().Ball(new(0, -0.02f, 0.035f), new Vector3(0.06f, 0.06f, 0.025f), seal, Finish.Silk);
            f.Back();
        }
        // Near side: a sheet that rises to both ends.
        f.Body();
        f.At(new(0, 1.16f, 0.3f), 0, 0, 180);
        f.Wedge(Vector3.Zero, 1.42f, 2.3f, 0.06f, 0.01f, paper);
        // Turned by 180 degrees, the sheet has its broad edge on top, and this takes a shallower
        // wedge out of that edge, so that the middle dips and the ends stay high. It begins 0.02
        // outside the edge, so that no skin is left there.
        f.Wedge(new(0, -0.02f, 0), 1.4f, 0.5f, 1, 0, paper).Cut();
        // Seen upright, this box begins at 1.16 - 1.16 = 0 and goes down from there: it takes off
        // the point of the hull below the ground line.
        f.Box(new(0, 2.16f, 0), new(2, 1, 1), 0, paper).Cut();
        // The half turn swaps the sides as well: a box at negative x shades the right half of the
        // boat.
        f.Box(new(-1, 1, 0), new(1, 2, 1), 0, fold).Stain();
        f.Back();
        for (var row = 0; row < 3; row++)
            foreach (var side in (int[])[-1, 1])
                f.Body().Stick(new(side * 0.14f, 0.16f + row * 0.15f, 0.4f), new(side * (0.86f + row * 0.08f), 0.16f + row * 0.15f, 0.34f), 0.018f, 0.018f, ink);
        return new Thing(f, ["_o_", "OOO", "#A#"], 34, 1.3f, 24, 0.3f) { Facade = true };
    }

    /// <summary>Socks for a giant, hung out to dry over the water.</summary>
    public static Thing WashingLine(Traits t)
    {
        var f = new Figure();
        // One sock is hung for each part between commas. Parts aren't trimmed, so a space after a
        // comma would end up in the colour.
        string[] colors = t.Text("socks", "#E0504A,#F2B83C,#3F9A9A,#E88AA8").Split(',');
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Stick(new(side * 2.1f, -0.1f, 0), new(side * 2.14f, 2.5f, 0), 0.085f, 0.065f, Wood);
            f.Body().Stick(new(side * 2.14f - 0.22f, 2.3f, 0), new(side * 2.14f + 0.22f, 2.36f, 0), 0.05f, 0.05f, Wood);
        }
        // A parabola for the sag: 2.1 in the middle and about 2.3 at x = 2.12, where the rope
        // ends. Rope and socks both ask it for their height, so they stay together when it
        // changes.
        static float hang(float x) => 2.32f - 0.22f * (1 - x * x / 5);
        f.Body();
        for (var i = 0; i < 8; i++)
        {
            float x = -2.12f + i * 0.53f;
            f.Stick(new(x, hang(x), 0.04f), new(x + 0.53f, hang(x + 0.53f), 0.04f), 0.025f, 0.025f, Rope);
        }
        for (var i = 0; i < colors.Length; i++)
        {
            // Dividing by 2f keeps the half for an even count, so the row is centred before it
            // moves 0.12 to the left. Four socks hang at -1.65, -0.63, 0.39 and 1.41.
            var x = (i - (colors.Length - 1) / 2f) * 1.02f - 0.12f;
            f.At(new(x, hang(x), 0.06f), 0, 0, i % 2 == 0 ? 4 : -3);
            f.Body(0.12f);
            f.Stick(new(0, -0.1f, 0), new(0, -1.02f, 0), 0.2f, 0.19f, colors[i]).Flat(0.5f);
            f.Stick(new(0, -1.12f, 0), new(0.36f, -1.2f, 0), 0.2f, 0.18f, colors[i]).Flat(0.5f);
            // The stripes are boxes twice as wide as the leg. They are stained on, so they colour
            // the sock and don't stick out of it.
            for (var k = 0; k < 3; k++) f.Box(new(0, -0.24f - k * 0.27f, 0), new(0.4f, 0.065f, 0.4f), 0, "#FFF8EC").Stain();
            f.Ball(new(0.5f, -1.22f, 0), 0.2f, "#FFF8EC").Stain();
            f.Ball(new(-0.14f, -1.24f, 0), 0.17f, "#FFF8EC").Stain();
            f.Body().Box(new(0, 0.02f, 0.1f), new(0.035f, 0.11f, 0.03f), 0.01f, "#C8945A");
            f.Back();
        }
        return new Thing(f, ["ooooo", "ooooo", "#oAo#"], 12, 0, 22) { Facade = true };
    }

    /// <summary>A bed that has drifted off with its light on.</summary>
    public static Thing DriftingBed(Traits t)
    {
        var f = new Figure();
        string[] patches = ["#E0605A", "#F2C054", "#5E9AD0", "#F4F0E4", "#7CB86A", "#C88AD0"];
        f.At(new(0, 0.1f, 0), 0, -24, 3);
        f.Box(new(0, 0.12f, 0), new(1.3f, 0.16f, 0.72f), 0.05f, Wood);
        f.Body().Box(new(-1.34f, 0.56f, 0), new(0.09f, 0.66f, 0.78f), 0.06f, Wood);
        f.Ball(new(-1.34f, 1.2f, 0), new Vector3(0.09f, 0.26f, 0.6f), Wood);
        f.Body().Box(new(1.34f, 0.3f, 0), new(0.08f, 0.4f, 0.76f), 0.06f, Wood);
        f.Body().Box(new(0, 0.36f, 0), new(1.24f, 0.14f, 0.7f), 0.08f, "#FFFDF6");
        f.Body().Ball(new(-0.9f, 0.58f, 0), new Vector3(0.3f, 0.15f, 0.5f), "#FFFFFF");
        // Patches lie 0.37 apart and are 0.36 wide, which leaves a narrow seam. The remainder
        // keeps the index inside the six colours: i = 2, k = 3 gives 25 % 6 = 1.
        for (var i = 0; i < 5; i++)
            for (var k = 0; k < 4; k++)
                f.Body().Box(new(-0.36f + i * 0.37f, 0.54f, -0.56f + k * 0.37f), new(0.18f, 0.07f, 0.18f), 0.04f, patches[(i * 2 + k * 5 + i * k) % patches.Length]);
        for (var i = 0; i < 5; i++) f.Body().Box(new(-0.36f + i * 0.37f, 0.36f, 0.75f), new(0.18f, 0.17f, 0.04f), 0.03f, patches[(i * 3 + 1) % patches.Length]);
        f.Body().Stick(new(-1.34f, 1.3f, -0.5f), new(-1.34f, 1.9f, -0.5f), 0.035f, 0.035f, "#D0A050");
        f.Stick(new(-1.34f, 1.9f, -0.5f), new(-0.96f, 1.96f, -0.5f), 0.035f, 0.035f, "#D0A050");
        f.Body().Ball(new(-0.94f, 1.72f, -0.5f), new Vector3(0.2f, 0.22f, 0.2f), "#FFF0B0", Finish.Glow);
        f.Back();
        f.Enlarge(0, Vector3.Zero, 0.9f);
        return new Thing(f, ["OO_", "OOO", "#A#"], 44, 1.3f, 30, 0.36f);
    }
}
