using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Clover so high that somebody small disappears in it.</summary>
static class Clover
{
    /// <summary>Its key lies below the cell in which somebody stands up to the chin.</summary>
    public static Thing Highclover(Traits t)
    {
        var f = new Figure();
        var chance = new Random(11);
        for (var i = 0; i < 130; i++)
        {
            float x = -1.25f + 2.5f * i / 129, z = -0.22f + 0.6f * (float)chance.NextDouble();
            // Higher at both sides, so that a face looks out of the middle, and low where the patch ends.
            var top = 0.07f + 0.27f * MathF.Min(1, MathF.Abs(x) / 0.45f) * MathF.Min(1, (1.4f - MathF.Abs(x)) / 0.6f);
            var tall = top * (0.15f + 0.85f * MathF.Sqrt((float)chance.NextDouble()));
            if (i % 16 == 5)
            {
                f.Body().Ball(new(x, top + 0.03f, z), 0.06f, "#FFE4F0").Rough(0.02f, 14);
                continue;
            }
            f.At(new(x, tall, z), 24, 360 * (float)chance.NextDouble()).Body(0.01f);
            for (var leaf = 0; leaf < 3; leaf++)
            {
                var a = leaf * MathF.Tau / 3;
                f.Ball(new(MathF.Sin(a) * 0.08f, 0, MathF.Cos(a) * 0.08f), new Vector3(0.08f, 0.035f, 0.08f), tall > top * 0.75f ? "#74C860" : i % 3 == 0 ? "#5CB050" : "#459848", Finish.Leaf);
            }
            f.Back();
        }
        // Only the middle hides anybody, and nobody walks there: whoever stands before the patch would wear it like a wig.
        return new Thing(f, [".o.", ".A."], 60, 0, 32);
    }
}
