using System.Numerics;

namespace Velmoria.Content.Figures;

/// <summary>What scenes tell of.</summary>
static class ToldThings
{
    const string Wood = "#8C5C3C";

    /// <summary>It is in tune.</summary>
    public static Figure Piano()
    {
        const string body = "#6E3A2C", dark = "#4A2420";
        var f = new Figure();
        f.At(Vector3.Zero, 0, -24, 0);
        f.Box(new(0, 0.62f, -0.16f), new(0.68f, 0.6f, 0.16f), 0.03f, body, Finish.Glass);
        f.Body().Box(new(0, 1.24f, -0.14f), new(0.74f, 0.045f, 0.22f), 0.02f, dark, Finish.Glass);
        f.Body().Box(new(0, 0.6f, 0.2f), new(0.7f, 0.07f, 0.26f), 0.02f, dark, Finish.Glass);
        f.At(new(0, 0.7f, 0.22f), 12);
        f.Body().Box(Vector3.Zero, new(0.6f, 0.03f, 0.2f), 0.01f, "#FFFDF2");
        for (var i = 0; i < 7; i++)
            if (i != 3) f.Body().Box(new(-0.48f + i * 0.16f, 0.05f, -0.06f), new(0.045f, 0.03f, 0.12f), 0.01f, "#241A30");
        f.Back();
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Stick(new(side * 0.6f, 0.02f, 0.36f), new(side * 0.6f, 0.55f, 0.36f), 0.05f, 0.065f, dark);
            f.Body().Stick(new(side * 0.46f, 0.98f, 0.04f), new(side * 0.46f, 1.08f, 0.12f), 0.04f, 0.04f, "#F2C45A", Finish.Metal);
        }
        f.Body().Box(new(0, 0.98f, 0.04f), new(0.22f, 0.16f, 0.02f), 0.01f, "#FFF6DC");
        f.Back();
        return f;
    }

    /// <summary>A rowing boat, thrown on the sand with one oar.</summary>
    public static Figure Boat()
    {
        const string hull = "#D8584A", inside = "#E8C490";
        var f = new Figure();
        f.At(new(0, 0.36f, 0), 22, 0, 9);
        f.Ball(new(0, 0, 0), new Vector3(0.95f, 0.36f, 0.42f), hull);
        f.Ball(new(0, 0.2f, 0), new Vector3(0.84f, 0.34f, 0.34f), inside).Cut();
        f.Box(new(0, 0.5f, 0), new(1.2f, 0.36f, 0.8f), 0, inside).Cut();
        f.Body().Ring(new(0, 0.13f, 0), Vector3.UnitY, 0.38f, 0.035f, "#FFF6DC").Squash(2.25f, 1, 1);
        foreach (var x in (float[])[-0.34f, 0.3f]) f.Body().Box(new(x, 0.06f, 0), new(0.1f, 0.03f, 0.36f), 0.01f, Wood);
        f.Body().Stick(new(-0.5f, 0.16f, 0.1f), new(0.6f, 0.4f, 0.34f), 0.035f, 0.035f, Wood);
        f.Body().Ball(new(0.74f, 0.43f, 0.37f), new Vector3(0.2f, 0.09f, 0.05f), inside);
        f.Back();
        return f;
    }

    /// <summary>The propeller of an airship, with a little seaweed.</summary>
    public static Figure Propeller()
    {
        const string brass = "#E0AC52";
        var f = new Figure();
        f.At(new(0, 0.72f, 0), -14, 0, 12);
        for (var i = 0; i < 3; i++)
        {
            f.At(Vector3.Zero, 0, 0, i * 120);
            f.Body().Ball(new(0, 0.42f, 0), new Vector3(0.2f, 0.4f, 0.05f), i == 1 ? "#F0C878" : brass, Finish.Metal).Twist(24);
            f.Back();
        }
        f.Body().Ball(new(0, 0, 0.06f), 0.16f, "#B4783C", Finish.Metal);
        f.Back();
        f.Body().Lock(new(-0.3f, 0.5f, 0.16f), new(0.1f, 0.9f, 0.3f), new(0.36f, 0.3f, 0.2f), 0.04f, 0.03f, "#4E8C4A", new(0, 0, 9), 0.6f, Finish.Leaf);
        return f;
    }
}
