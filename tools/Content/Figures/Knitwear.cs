using System.Numerics;
using Velmoria.Content.Figures.Things;

namespace Velmoria.Content.Figures;

/// <summary>Things of the field that wear something: "moomie-in-scarf", "statue-in-jumper".</summary>
static class Knitwear
{
    const string inScarf = "-in-scarf", inJumper = "-in-jumper", red = "#D8483C", blue = "#4E86C6", gold = "#E8B648";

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
    static void Jumper(Figure f)
    {
        string[] wool = [blue, gold, red, gold, blue, red];
        for (var i = 0; i < wool.Length; i++)
        {
            float low = 0.5f + i * 0.092f, wide = 0.315f - i * 0.018f;
            f.Body().Ring(new(0, low, 0), new(0, 1, 0), wide - 0.035f, 0.062f, wool[i]);
        }
        f.Body().Ring(new(0, 1.05f, 0.01f), new(0, 1, 0), 0.15f, 0.06f, red);
        foreach (var side in (int[])[-1, 1])
        {
            Vector3 shoulder = new(side * 0.2f, 0.99f, 0.03f), hand = side < 0 ? new(side * 0.06f, 0.82f, 0.25f) : new(side * 0.42f, 0.52f, 0.2f);
            for (var i = 0; i < 4; i++)
                f.Body().Stick(Vector3.Lerp(shoulder, hand, i / 4f), Vector3.Lerp(shoulder, hand, (i + 1) / 4f), 0.1f, 0.1f, wool[(i + 1) % 3]);
        }
    }

    /// <summary>Wound once round a Moomie, with one end hanging out of the wool.</summary>
    public static void Scarf(Figure f)
    {
        f.Body();
        f.Lock(new(-0.86f, 1.0f, 0.42f), new(0, 0.62f, 1.5f), new(0.86f, 1.0f, 0.42f), 0.17f, 0.17f, red, new(0, 1, 0), 0.7f, Finish.Cloth);
        f.Body();
        f.Lock(new(0.4f, 0.82f, 0.98f), new(0.62f, 0.62f, 1.1f), new(0.56f, 0.4f, 1.06f), 0.15f, 0.14f, red, new(0, 1, 0), 0.5f, Finish.Cloth);
        for (var i = -1; i <= 1; i++) f.Body().Stick(new(0.56f + i * 0.09f, 0.38f, 1.06f), new(0.57f + i * 0.13f, 0.16f, 1.06f), 0.05f, 0.04f, "#F07058");
    }
}
