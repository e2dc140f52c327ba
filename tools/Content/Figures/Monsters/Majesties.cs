using System.Numerics;
using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Those who are so large that one sees them on the map before the battle, too.</summary>
static class Majesties
{
    const string Cream = "#FFF8EA", Caramel = "#8A4420", Custard = "#E8A850", Cherry = "#E03C50";

    /// <summary>A caramel pudding with a crown of whipped cream.</summary>
    public static void Emperor(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.07f, join: 0.2f);
        f.Drum(new(0, 0, 0), new(0, 0.98f, 0), 1.06f, 0.74f, 0.24f, Custard);
        f.Ball(new(0, 0.98f, 0), new Vector3(0.76f, 0.26f, 0.76f), Custard);
        f.Drum(new(0, 0.92f, 0), new(0, 2, 0), 2, 2, 0, Caramel).Stain();
        foreach (var (x, y, z) in new[] { (-0.62f, 0.8f, 0.5f), (-0.2f, 0.84f, 0.8f), (0.3f, 0.78f, 0.7f), (0.7f, 0.84f, 0.35f) })
            f.Ball(new(x, y, z), new Vector3(0.15f, 0.24f, 0.4f), Caramel).Stain();
        Face.Eyes(f, new(0, 0.58f, 0.88f), 0.28f, 0.15f, Caramel);
        // A moustache of caramel, and what is below it.
        foreach (var side in new[] { -1, 1 })
            f.Body().Lock(new(0, 0.36f, 1.02f), new(side * 0.26f, 0.26f, 1.04f), new(side * 0.46f, 0.44f, 0.92f), 0.085f, 0.03f, Caramel, new(0, 0, 9), 1, Finish.Cloth);
        Face.Line(f, new(0, 0.22f, 1.05f), 0.12f, -0.03f, 0.028f);
        Crown(p);
        f = p.Part("cherry", new(0, 1.2f, 0), 12);
        f.Body().Ball(new(0, 1.34f, 0), new Vector3(0.36f, 0.3f, 0.36f), Cherry, Finish.Glass);
        f.Body().Stick(new(0, 1.6f, 0), new(0.14f, 1.86f, 0), 0.035f, 0.028f, "#5C8C3C");
    }

    /// <summary>Whipped cream, set with cherries. The puddings of battles have one too, which shows on the emperor alone.</summary>
    public static void Crown(Puppet p)
    {
        var f = p.Part("crown", new(0, 1.16f, 0), 11, sway: 4, join: 0.06f);
        for (var i = 0; i < 9; i++)
        {
            var a = i * MathF.Tau / 9;
            var at = new Vector3(MathF.Sin(a) * 0.52f, 1.22f, MathF.Cos(a) * 0.52f);
            f.Ball(at, new Vector3(0.24f, 0.17f, 0.24f), Cream);
            f.Drum(at + new Vector3(0, 0.05f, 0), at + new Vector3(MathF.Sin(a) * 0.06f, 0.42f, MathF.Cos(a) * 0.06f), 0.17f, 0.015f, 0.02f, Cream);
        }
        for (var i = 0; i < 9; i += 2)
        {
            var a = (i + 0.5f) * MathF.Tau / 9;
            f.Body().Ball(new(MathF.Sin(a) * 0.7f, 1.24f, MathF.Cos(a) * 0.7f), 0.085f, Cherry, Finish.Glass);
        }
    }

    /// <summary>Somebody who got into the fount on Thursday: all one sees is a contented head with a towel on it.</summary>
    public static void Bather(Puppet p)
    {
        const string hide = "#7C94C4", belly = "#F4ECE4";
        var f = p.Part("body", Vector3.Zero, 10, sway: 1.5f, stretch: 0.02f, join: 0.2f);
        f.Ball(new(0, 0.62f, -0.1f), new Vector3(1.08f, 1.1f, 0.94f), hide);
        f.Ball(new(0, 0.36f, 0.62f), new Vector3(0.72f, 0.52f, 0.5f), hide);
        f.Ball(new(0, 0.16f, 0.9f), new Vector3(0.66f, 0.62f, 0.6f), belly).Stain();
        f.Box(new(0, -1.0f, 0), new(3, 1, 3), 0, hide).Cut();
        Things.Creatures.Eyes(f, new(0, 0.96f, 0.82f), 0.42f, 0.13f, true);
        Face.Line(f, new(0, 0.42f, 1.12f), 0.36f, 0.06f, 0.032f);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Ball(new(side * 0.66f, 0.66f, 0.74f), new Vector3(0.17f, 0.1f, 0.06f), "#F0A0A8", Finish.Skin);
            f.Body().Ball(new(side * 0.12f, 0.66f, 1.08f), new Vector3(0.05f, 0.035f, 0.03f), "#2A1C28");
            // Both elbows rest on the water.
            f.Body(0.1f).Ball(new(side * 1.14f, 0.12f, 0.5f), new Vector3(0.3f, 0.2f, 0.26f), hide);
        }
        f.Body().Ring(new(0, 0.03f, 0.1f), Vector3.UnitY, 1.2f, 0.09f, "#A8E4F4", Finish.Glass);
        // Folded once and laid on the head, as one does.
        f = p.Part("towel", new(0, 1.66f, 0), 12, sway: 2);
        f.At(new(0, 1.7f, 0.02f), 6, 8, -3);
        f.Box(new(0, 0, 0), new(0.62f, 0.09f, 0.42f), 0.08f, Cream);
        f.Box(new(-0.36f, 0, 0), new(0.06f, 0.3f, 0.6f), 0, "#E05A54").Stain();
        f.Box(new(0.36f, 0, 0), new(0.06f, 0.3f, 0.6f), 0, "#E05A54").Stain();
        f.Body().Box(new(0.02f, 0.15f, 0.01f), new(0.6f, 0.07f, 0.4f), 0.07f, "#FFFFFF");
        f.Box(new(-0.36f, 0.15f, 0), new(0.06f, 0.3f, 0.6f), 0, "#E05A54").Stain();
        f.Box(new(0.36f, 0.15f, 0), new(0.06f, 0.3f, 0.6f), 0, "#E05A54").Stain();
        f.Back();
    }
}
