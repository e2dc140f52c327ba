
namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in ruins and workshops.</summary>
    static Find[] InRuins =>
    [
        new("floor-mouse", Mouse, 46) { TurnsRound = true },
        new("small-stamp", _ => Stamp(), 62, 12),
    ];

    /// <summary>One of the four stamps of the deep cellar, on its pad.</summary>
    public static Figure Stamp()
    {
        const string ink = "#2C2638", red = "#C84A44";
        var f = new Figure();
        f.Box(new(0, 0.3f, 0), new(0.44f, 0.3f, 0.32f), 0.03f, "#F2F0F6");
        f.Body().Box(new(0, 0.62f, 0), new(0.48f, 0.035f, 0.36f), 0.02f, red);
        f.Body().Box(new(0, 0.3f, 0.32f), new(0.2f, 0.13f, 0.02f), 0.02f, red);
        const float up = 0.66f;
        f.Body().Drum(new(0, up, 0), new(0, up + 0.14f, 0), 0.24f, 0.22f, 0.03f, ink);
        f.Body(0.04f).Stick(new(0, up + 0.12f, 0), new(0, up + 0.4f, 0), 0.06f, 0.07f, "#8C5C3C");
        f.Ball(new(0, up + 0.48f, 0), 0.15f, "#8C5C3C");
        return f;
    }
}
