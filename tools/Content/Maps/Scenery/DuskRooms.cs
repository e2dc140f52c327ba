/*
 * Builds two pieces for scenes of Umbrelia: the wheels and dial of a tower clock in a wooden
 * frame, and a frog. Clockworks hands its Figure to Wheel three times, and Wheel adds a toothed
 * wheel to it in place, returning nothing. Frog makes only the Figure and PondFrog puts it into a
 * Thing, so the animal can also be used without one. Each call builds anew and no state is kept.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What scenes of Umbrelia turn on: the works of the great clock, and a frog that sits on an arrow.</summary>
static class DuskRooms
{
    const string Brass = "#E0AC52", Copper = "#C9764A", Teal = "#6FA08E", Wood = "#6E4638";

    /// <summary>The works of a tower clock in their frame: three wheels and a white dial, whose hands are a picture of the field.</summary>
    public static Thing Clockworks(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.12f, -0.1f), new(1.42f, 0.12f, 0.3f), 0.04f, Wood);
        foreach (var x in (float[])[-1.34f, 1.34f]) f.Body().Box(new(x, 1.2f, -0.16f), new(0.08f, 1.16f, 0.1f), 0.03f, Wood);
        f.Body().Box(new(0, 2.36f, -0.16f), new(1.46f, 0.09f, 0.14f), 0.03f, Wood);
        Wheel(f, new(-0.7f, 1.5f, 0), 0.5f, 12, Copper);
        Wheel(f, new(0.62f, 1.66f, 0.02f), 0.42f, 10, Teal);
        // The teeth go with the radius, about 24 for each unit (0.5 has 12, 0.64 has 15), so that
        // they are nearly equally far apart on all three wheels. Dial and hour marks below use
        // this wheel's centre, 0 and 0.76, and must move with it.
        Wheel(f, new(0, 0.76f, -0.02f), 0.64f, 15, Brass);
        f.Body().Drum(new(0, 0.76f, 0.02f), new(0, 0.76f, 0.1f), 0.46f, 0.46f, 0.02f, "#FFF2CC", Finish.Glow);
        for (var hour = 0; hour < 12; hour++)
        {
            Vector3 way = new(MathF.Sin(hour * MathF.Tau / 12), MathF.Cos(hour * MathF.Tau / 12), 0), middle = new(0, 0.76f, 0.12f);
            f.Body().Stick(middle + way * (hour % 3 == 0 ? 0.32f : 0.36f), middle + way * 0.41f, 0.024f, 0.024f, "#3A2A3E");
        }
        return new Thing(f, ["ooo", "###", "#A#"], 14, 1.4f, 14, 0.2f) { Facade = true };
    }

    static void Wheel(Figure f, Vector3 at, float radius, int teeth, string metal)
    {
        f.Body().Ring(at, Vector3.UnitZ, radius - 0.08f, 0.075f, metal, Finish.Metal);
        for (var i = 0; i < teeth; i++)
        {
            var a = i * MathF.Tau / teeth;
            f.Ball(at + new Vector3(MathF.Cos(a), MathF.Sin(a), 0) * radius, 0.065f, metal, Finish.Metal);
        }
        for (var i = 0; i < 3; i++)
        {
            // Each stick runs right through the centre, so three of them, 60 degrees apart, make
            // six spokes. They end 0.02 short of the rim's middle line.
            var a = i * MathF.PI / 3 + 0.3f;
            var spoke = new Vector3(MathF.Cos(a), MathF.Sin(a), 0) * (radius - 0.1f);
            f.Body().Stick(at - spoke, at + spoke, 0.04f, 0.04f, metal, Finish.Metal);
        }
    }

    /// <summary>Sits and looks at whoever comes, without surprise.</summary>
    public static Thing PondFrog(Traits t) => new(Frog(), ["A"], 18, 0.3f, 24, 0.14f);

    public static Figure Frog()
    {
        const string green = "#6CBC50";
        var f = new Figure();
        f.Ball(new(0, 0.22f, 0), new Vector3(0.3f, 0.2f, 0.26f), green);
        f.Ball(new(0, 0.36f, 0.06f), new Vector3(0.26f, 0.15f, 0.2f), green);
        f.Ball(new(0, 0.16f, 0.22f), new Vector3(0.2f, 0.16f, 0.12f), "#F0F0B0").Stain();
        foreach (var side in (int[])[-1, 1])
        {
            f.Ball(new(side * 0.14f, 0.5f, 0.09f), 0.09f, green);
            f.Ball(new(side * 0.27f, 0.1f, 0), new Vector3(0.12f, 0.1f, 0.18f), green);
            f.Stick(new(side * 0.17f, 0.2f, 0.18f), new(side * 0.2f, 0.03f, 0.28f), 0.05f, 0.045f, green);
        }
        // The eyes wait for a loop of their own: a Body call in the loop above would part the
        // second side's green shapes from the rest of the frog.
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(side * 0.14f, 0.52f, 0.15f), new Vector3(0.062f, 0.066f, 0.04f), "#FFFFFF");
            f.Body().Ball(new(side * 0.14f, 0.52f, 0.19f), new Vector3(0.03f, 0.042f, 0.02f), "#2A2030");
        }
        f.Body().Stick(new(-0.1f, 0.36f, 0.27f), new(0.1f, 0.36f, 0.27f), 0.012f, 0.012f, "#3A6A34");
        return f;
    }
}
