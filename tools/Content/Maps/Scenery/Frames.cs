using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Frames whose pictures have gone.</summary>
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
}
