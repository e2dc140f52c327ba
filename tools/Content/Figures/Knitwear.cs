using System.Numerics;
using Velmoria.Content.Figures.Things;

namespace Velmoria.Content.Figures;

/// <summary>Things of the field that wear something: "moomie-in-scarf".</summary>
static class Knitwear
{
    const string inScarf = "-in-scarf", red = "#D8483C";

    static string Bare(string name) => name.EndsWith(inScarf, StringComparison.Ordinal) ? name[..^inScarf.Length] : name;

    public static bool Exists(string name) => Thing.Exists(Bare(name));

    public static Figure Make(string name, int step)
    {
        var figure = Thing.Make(Bare(name), step);
        if (name != Bare(name)) Scarf(figure);
        return figure;
    }

    /// <summary>Wound once round a Moomie, with one end hanging out of the wool.</summary>
    static void Scarf(Figure f)
    {
        f.Body();
        f.Lock(new(-0.86f, 1.0f, 0.42f), new(0, 0.62f, 1.5f), new(0.86f, 1.0f, 0.42f), 0.17f, 0.17f, red, new(0, 1, 0), 0.7f, Finish.Cloth);
        f.Body();
        f.Lock(new(0.4f, 0.82f, 0.98f), new(0.62f, 0.62f, 1.1f), new(0.56f, 0.4f, 1.06f), 0.15f, 0.14f, red, new(0, 1, 0), 0.5f, Finish.Cloth);
        for (var i = -1; i <= 1; i++) f.Body().Stick(new(0.56f + i * 0.09f, 0.38f, 1.06f), new(0.57f + i * 0.13f, 0.16f, 1.06f), 0.05f, 0.04f, "#F07058");
    }
}
