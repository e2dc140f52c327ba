/*
 * Lays out two starfish and three shells as one flat piece of scenery. Both starfish come from the
 * same loop, which takes place, size, turn and colour from a short list, and only their colours
 * can be set through the traits.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What the tide leaves on the sand.</summary>
static class Strand
{
    /// <summary>Two starfish and a few shells; nobody stumbles over them.</summary>
    public static Thing Tideline(Traits t)
    {
        var f = new Figure();
        string color = t.Text("color", "#F08A6A"), other = t.Text("other", "#F2C46A");
        foreach (var (x, z, size, turn, skin) in ((float, float, float, float, string)[])[(0.1f, 0, 0.42f, 0.3f, color), (0.95f, 0.3f, 0.26f, 1.1f, other)])
        {
            f.Body(0.05f);
            for (var i = 0; i < 5; i++)
            {
                // The turn is in radians, and the five arms stand 72 degrees apart.
                var a = turn + i * MathF.Tau / 5;
                f.Stick(new(x, 0.05f, z), new(x + MathF.Cos(a) * size, 0.02f, z + MathF.Sin(a) * size), size * 0.3f, size * 0.1f, skin);
            }
            for (var i = 0; i < 5; i++)
            {
                var a = turn + i * MathF.Tau / 5;
                // Three pale dots per arm, at 24, 48 and 72 percent of its length, which leaves
                // the tip bare.
                for (var k = 1; k < 4; k++) f.Ball(new(x + MathF.Cos(a) * size * k * 0.24f, 0.05f + size * 0.2f, z + MathF.Sin(a) * size * k * 0.24f), size * 0.05f, Houses.Mixed(skin, "#FFFFFF", 0.6f)).Stain();
            }
        }
        foreach (var (x, z, r) in ((float, float, float)[])[(0.75f, -0.32f, 0.12f), (0.55f, 0.42f, 0.09f), (1.28f, -0.1f, 0.1f)])
            f.Body().Ball(new(x, 0.04f, z), new Vector3(r * 1.2f, 0.07f, r), "#FFF2E4");
        return new Thing(f, ["..", "a."], 44, 0, 58);
    }
}
