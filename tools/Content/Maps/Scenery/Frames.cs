using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Frames whose pictures have gone, and what hangs down to be pulled.</summary>
static class Frames
{
    const string Gold = "#C9A24E", Dark = "#3A4030", Nail = "#5A5046";

    /// <summary>An oval frame with a paler place in it and a nail above; size=3 is as high as a door.</summary>
    public static Thing Emptyframe(Traits t)
    {
        var f = new Figure { Join = 0.02f };
        var door = t.Number("size", 1) > 1;
        Vector2 half = door ? new(0.62f, 1.1f) : new(0.42f, 0.5f);
        var middle = door ? 1.12f : 0.56f;
        string rim = t.Text("rim", Gold), back = t.Text("back", Dark);
        f.Box(new(0, middle, 0), new(half.X, half.Y, 0.05f), 0.08f, rim, Finish.Metal);
        f.Body();
        f.Box(new(0, middle, 0.055f), new(half.X - 0.1f, half.Y - 0.1f, 0.01f), 0.04f, back);
        f.Body();
        // Where a face has hung the wall has stayed pale.
        f.Ball(new(0, middle + 0.02f, 0.068f), new Vector3(half.X * 0.5f, half.Y * 0.56f, 0.006f), "#6E7458");
        foreach (var x in (float[])[-1, 1])
            foreach (var y in (float[])[-1, 1]) f.Body().Ball(new(x * (half.X - 0.04f), middle + y * (half.Y - 0.04f), 0.06f), 0.075f, rim, Finish.Metal);
        f.Body().Ball(new(0, middle + half.Y * 0.62f, 0.09f), 0.035f, Nail, Finish.Metal);
        return new Thing(f, door ? ["OOO", "OOO", "OAO"] : ["O", "A"], 4, 0, 0) { Facade = true };
    }

    /// <summary>A cord from somewhere above, with a tassel to take hold of.</summary>
    public static Thing Pullcord(Traits t)
    {
        var f = new Figure { Join = 0.02f };
        string cord = t.Text("cord", "#D8B060"), tassel = t.Text("tassel", "#C8505A");
        for (var i = 0; i < 8; i++)
            f.Body().Stick(new(i % 2 * 0.03f, 0.75f + i * 0.3f, 0), new((i + 1) % 2 * 0.03f, 1.06f + i * 0.3f, 0), 0.045f, 0.045f,
                i % 2 == 0 ? cord : Houses.Mixed(cord, "#8A6030", 0.35f));
        f.Body().Ball(new(0, 0.72f, 0), 0.11f, Gold, Finish.Metal);
        f.Body().Drum(new(0, 0.26f, 0), new(0, 0.64f, 0), 0.17f, 0.09f, 0.03f, tassel);
        return new Thing(f, ["o", "o", "o", "A"], 10, 0.3f, 10, 0.25f);
    }
}
