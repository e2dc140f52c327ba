using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in grottoes, mangroves and the heath above.</summary>
    static Find[] InGrottoes =>
    [
        new("fire-kettle", _ => FireKettle(), 100, Deep: 8), new("biscuit-dough", _ => BiscuitDough(), 92, Deep: 26),
        new("loose-corks", _ => LooseCorks(), 84, Deep: 26), new("dial-at-six", _ => DialAtSix(), 120) { FootY = 102 },
        Painted("three-corks", ThreeCorks), Painted("bottle-afloat", Afloat),
        // It sits on an arrow of chalk, until it swims.
        new("pond-frog", _ => Maps.DuskRooms.Frog(), 118, 22), new("chalk-arrow", _ => ChalkArrow(), 118, 22),
        Painted("swimming-frog", (canvas, step, place) => Float(canvas, Maps.DuskRooms.Frog(), 118, 18, step, place)),
    ];

    /// <summary>It hangs over a fire of the map, from three sticks.</summary>
    static Figure FireKettle()
    {
        const string stick = "#8A5C3C", copper = "#C8744A";
        var f = new Figure();
        Vector3 top = new(0, 1.12f, 0);
        foreach (var (x, z) in ((float, float)[])[(-0.46f, 0.1f), (0.46f, 0.1f), (0.04f, -0.4f)]) f.Body().Stick(new(x, 0, z), top + new Vector3(x * -0.12f, 0.05f, 0), 0.04f, 0.03f, stick);
        f.Body().Stick(top, new(0, 0.86f, 0), 0.018f, 0.018f, "#4A3A58");
        f.Body(0.04f).Ball(new(0, 0.64f, 0), new Vector3(0.21f, 0.17f, 0.2f), copper, Finish.Metal);
        f.Stick(new(0.16f, 0.6f, 0.03f), new(0.33f, 0.76f, 0.03f), 0.05f, 0.03f, copper, Finish.Metal);
        f.Body().Ball(new(0, 0.81f, 0), new Vector3(0.12f, 0.04f, 0.11f), "#F2C45A", Finish.Metal);
        return f;
    }

    /// <summary>A lump of mud, and three biscuits that were part of it.</summary>
    static Figure BiscuitDough()
    {
        const string mud = "#7C5236", baked = "#DDA35E", crumb = "#6B3E2A";
        var f = new Figure { Join = 0.08f };
        f.Ball(new(-0.14f, 0.06f, -0.1f), new Vector3(0.34f, 0.2f, 0.26f), mud).Rough(0.02f, 6);
        f.Ball(new(0.06f, 0.08f, -0.16f), new Vector3(0.22f, 0.2f, 0.2f), mud);
        foreach (var (x, z) in ((float, float)[])[(-0.22f, 0.38f), (0.14f, 0.3f), (0.36f, 0.02f)])
        {
            f.Body().Drum(new(x, 0.02f, z), new(x, 0.08f, z), 0.16f, 0.15f, 0.02f, baked).Rough(0.008f, 14);
            foreach (var (dx, dz) in ((float, float)[])[(-0.06f, 0.02f), (0.05f, 0.05f), (0.03f, -0.06f)]) f.Body().Ball(new(x + dx, 0.09f, z + dz), new Vector3(0.022f, 0.012f, 0.022f), crumb);
        }
        return f;
    }

    /// <summary>They have just popped.</summary>
    static Figure LooseCorks()
    {
        var f = new Figure();
        foreach (var (x, z, turn) in ((float, float, float)[])[(-0.36f, 0.1f, 20), (0.02f, 0.42f, -50), (0.1f, -0.2f, 75), (0.42f, 0.16f, -15)])
        {
            f.At(new(x, 0.08f, z), 0, turn);
            f.Body().Drum(new(-0.1f, 0, 0), new(0.1f, 0, 0), 0.06f, 0.085f, 0.015f, "#C8924E").Rough(0.008f, 16);
            f.Back();
        }
        return f;
    }

    /// <summary>They are still in three bottles that stand on the map.</summary>
    static void ThreeCorks(SKCanvas canvas, SKRect place)
    {
        var f = new Figure();
        Maps.Harbour.CorkRow(f, 3);
        using var drawn = ClayRenderer.Render(f, FieldCells.View(FieldCells.Width, 0) with { Pitch = Maps.Harbour.BottlePitch, FootY = FieldCells.Height - 8 });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
    }

    /// <summary>It covers that of a clock on the map, which says five to six.</summary>
    static Figure DialAtSix()
    {
        const string ink = "#2E2430";
        var f = new Figure();
        f.Ball(Vector3.Zero, new Vector3(0.19f, 0.18f, 0.02f), "#FFF3D0");
        f.Body().Stick(new(0, 0, 0.03f), new(0, 0.15f, 0.03f), 0.014f, 0.01f, ink);
        f.Stick(new(0, 0, 0.03f), new(0, -0.1f, 0.03f), 0.014f, 0.01f, ink);
        return f;
    }

    /// <summary>One of the trees of the Mangrove Maze. It has stood here for ages, and is at a good place in its book.</summary>
    public static Figure ReadingTree()
    {
        const string bark = "#6E4A40", cover = "#D8504A", paper = "#FFF4DC";
        var f = Maps.Plants.Mangrove(new([])).Figure;
        // Wet mud that came along, in place of a shadow.
        f.Body().Ball(new(0.06f, -0.03f, 0.02f), new Vector3(0.66f, 0.04f, 0.36f), "#A08462").Rough(0.03f, 5);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.04f).Stick(new(side * 0.06f, 0.72f, 0.06f), new(side * 0.42f, 0.62f, 0.36f), 0.05f, 0.04f, bark);
            f.Stick(new(side * 0.42f, 0.62f, 0.36f), new(side * 0.3f, 0.74f, 0.56f), 0.04f, 0.035f, bark);
            f.At(new(side * 0.15f, 0.78f, 0.52f), -22, side * -24);
            f.Body().Box(Vector3.Zero, new(0.17f, 0.2f, 0.02f), 0.01f, cover, Finish.Leather);
            f.Body().Box(new(0, 0.01f, -0.03f), new(0.15f, 0.19f, 0.02f), 0.01f, paper);
            f.Back();
        }
        return f;
    }

    /// <summary>Another one in a lake, with a bench for a label.</summary>
    public static void Afloat(SKCanvas canvas, int step, SKRect place)
    {
        var f = new Figure();
        f.At(Vector3.Zero, 0, 0, step % 2 == 0 ? 11 : 15);
        Glass(f, Green, 0.58f);
        Label(f);
        f.Body().Box(new(0, 0.36f, 0.31f), new(0.12f, 0.02f, 0.01f), 0, "#B05A2C");
        foreach (var x in (float[])[-0.08f, 0.08f]) f.Box(new(x, 0.32f, 0.31f), new(0.02f, 0.05f, 0.01f), 0, "#B05A2C");
        Float(canvas, f.Back(), 62, 4, step, place);
    }

    /// <summary>Drawn on the ground by a child. It points down.</summary>
    public static Figure ChalkArrow()
    {
        var f = new Figure();
        f.At(new(0, 0.24f, 0), 40);
        foreach (var (x, z) in ((float, float)[])[(-0.05f, -0.36f), (-0.24f, 0.1f), (0.26f, 0.08f)]) f.Stick(new(x, 0, z), new(0.03f, 0, 0.34f), 0.045f, 0.045f, "#3C62CC");
        return f.Back();
    }
}
