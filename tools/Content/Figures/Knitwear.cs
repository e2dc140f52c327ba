using System.Numerics;
using Velmoria.Content.Figures.Things;

namespace Velmoria.Content.Figures;

/// <summary>Things of the field that wear something: "moomie-in-scarf", "statue-in-jumper".</summary>
static class Knitwear
{
    const string inScarf = "-in-scarf", inJumper = "-in-jumper", red = "#D8483C", blue = "#4E86C6", gold = "#E8B648", cream = "#FFE8C8";

    static string Bare(string name) => name.Replace(inScarf, "", StringComparison.Ordinal).Replace(inJumper, "", StringComparison.Ordinal);

    public static bool Exists(string name) => Thing.Exists(Bare(name));

    public static Figure Make(string name, int step)
    {
        var figure = Thing.Make(Bare(name), step);
        if (name.EndsWith(inScarf, StringComparison.Ordinal)) Scarf(figure);
        if (name.EndsWith(inJumper, StringComparison.Ordinal)) Jumper(figure);
        return figure;
    }

    /// <summary>For a priestess of stone, in the three colours that the herd had to give. One sleeve is longer, for waving.</summary>
    public static void Jumper(Figure f, int sleeves = 2)
    {
        string[] wool = [blue, gold, red, gold, blue, red];
        for (var i = 0; i < wool.Length; i++)
        {
            float low = 0.5f + i * 0.092f, wide = 0.315f - i * 0.018f;
            f.Body().Ring(new(0, low, 0), new(0, 1, 0), wide - 0.035f, 0.062f, wool[i]);
        }
        f.Body().Ring(new(0, 1.05f, 0.01f), new(0, 1, 0), 0.15f, 0.06f, red);
        foreach (var side in ((int[])[-1, 1])[..sleeves])
        {
            Vector3 shoulder = new(side * 0.2f, 0.99f, 0.03f), hand = side < 0 ? new(side * 0.06f, 0.82f, 0.25f) : new(side * 0.42f, 0.52f, 0.2f);
            for (var i = 0; i < 4; i++)
                f.Body().Stick(Vector3.Lerp(shoulder, hand, i / 4f), Vector3.Lerp(shoulder, hand, (i + 1) / 4f), 0.1f, 0.1f, wool[(i + 1) % 3]);
        }
    }

    /// <summary>Round the neck of a Moomie, low under its chin and high behind, with an end on its chest and one down its back: a plain band in front looked like a ribbon that has caught it.</summary>
    public static void Scarf(Figure f)
    {
        const int stitches = 18;
        Vector3 Round(int i)
        {
            var a = i * MathF.Tau / stitches;
            return new(MathF.Sin(a) * 0.84f, 1.12f - MathF.Cos(a) * 0.34f, MathF.Cos(a) * (MathF.Cos(a) > 0 ? 0.88f : 0.82f));
        }
        f.Body(0.04f);
        for (var i = 0; i < stitches; i++) f.Stick(Round(i), Round(i + 1), 0.16f, 0.16f, red, Finish.Wool);
        // Its wool bulges over the scarf: round the outside, that looked like the rim of a bowl.
        f.Body(0.05f);
        foreach (var i in (int[])[3, 5, 13, 15])
            foreach (var side in (int[])[-1, 1]) f.Ball(Round(i) * new Vector3(0.9f, 1, 0.9f) + new Vector3(0, side * 0.25f, 0), new Vector3(0.26f, 0.2f, 0.26f), "#FFF6E6", Finish.Leaf).Rough(0.05f, 7);
        foreach (var (x, top, z, tilt) in ((float, float, float, float)[])[(0.46f, 0.7f, 0.92f, 0.05f), (-0.3f, 1.34f, -1.0f, -0.04f)])
        {
            var front = MathF.Sign(z);
            string[] stripes = front > 0 ? [red, cream, red, cream] : [red, cream, red, cream, red, cream];
            for (var i = 0; i < stripes.Length; i++)
                f.Body().Box(new(x + tilt * i, top - i * 0.115f, z + front * 0.08f), new(0.19f, 0.07f, 0.07f), 0.05f, stripes[i], Finish.Wool);
            var low = top - stripes.Length * 0.115f;
            for (var i = -1; i <= 1; i++)
                f.Body().Stick(new(x + tilt * 4 + i * 0.12f, low + 0.04f, z + front * 0.08f), new(x + tilt * 4.6f + i * 0.14f, low - 0.06f, z + front * 0.08f), 0.045f, 0.035f, cream);
        }
    }
}
