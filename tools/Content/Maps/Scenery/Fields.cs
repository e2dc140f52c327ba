/*
 * Builds a clump of three tall flowers as one Figure and returns it as a Thing, with colours and
 * height taken from the traits. Each stalk stands in the figure's own space, while its head is
 * made in a tilted space, entered and left within the same round.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Flowers as high as people, for fields that one walks through.</summary>
static class Fields
{
    public static Thing TallFlower(Traits t)
    {
        var f = new Figure();
        string petal = t.Text("petal", "#FFC83A"), heart = t.Text("heart", "#7A4A2C"), leaf = t.Text("leaf", "#5E9A3E");
        var high = t.Size("high", 1.15f);
        (float X, float Z, float Tall, float Size)[] stalks = [(-0.24f, -0.3f, 1.05f, 0.92f), (0.25f, -0.12f, 0.9f, 1), (-0.08f, 0.22f, 0.74f, 0.84f)];
        foreach (var (x, z, tall, size) in stalks)
        {
            // Only the height follows the trait: at 1.15 the first stalk ends at 1.05 * 1.15 =
            // 1.2075, while spread and heads keep their size.
            var top = new Vector3(x + 0.03f, tall * high, z);
            f.Body(0.02f).Stick(new(x, 0, z), top, 0.035f, 0.028f, leaf);
            foreach (var side in (float[])[-1, 1]) f.Ball(new(x + side * 0.1f, tall * high * (side < 0 ? 0.36f : 0.5f), z), new Vector3(0.12f, 0.03f, 0.07f), leaf, Finish.Leaf);
            // The heads look towards us, a little upward.
            f.At(top + new Vector3(0, 0, 0.05f), turnX: -24);
            f.Body(0.01f);
            for (var i = 0; i < 11; i++)
            {
                var a = i * MathF.Tau / 11;
                f.Ball(new(MathF.Cos(a) * 0.165f * size, MathF.Sin(a) * 0.165f * size, 0), new Vector3(0.062f, 0.062f, 0.022f) * size, petal);
            }
            f.Body().Ball(new(0, 0, 0.03f), new Vector3(0.115f, 0.115f, 0.05f) * size, heart).Rough(0.012f, 22);
            // Without this the next stalk would be placed in the tilted space of this head.
            f.Back();
        }
        return new Thing(f, ["o", "a"], 18, 0.34f, 24, 0.14f);
    }
}
