/*
 * Builds the fittings inside a walking city: pipes, a porthole, a furnace, a steam grating and a
 * pile of shot. Each method is a recipe of its own that ThingPainter finds by its signature, and
 * they share nothing but the metal colours. Figures are layered towards the viewer by small steps
 * in z, so a detail with too small a z vanishes behind its plate. Light on the floor is not part
 * of the figure: it goes into the Thing as a shaft or as pools, which need cells of their own to
 * be seen.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Inside a city that walks: pipes, fire, and portholes in which the country sways.</summary>
static class Warworks
{
    const string Soot = "#3A2E38", Rust = "#A65E48", Copper = "#D88A50", Brass = "#F0C05A", Steel = "#8A8296";

    /// <summary>Pipes along a wall, one cell of them; "valve=1" has a wheel.</summary>
    public static Thing Wallpipes(Traits t)
    {
        var f = new Figure();
        foreach (var (y, r, color) in new[] { (0.78f, 0.085f, Copper), (0.5f, 0.065f, Steel), (0.28f, 0.05f, Rust) })
        {
            // Runs 0.1 past the cell on both sides; the frame of the picture cuts it there, so
            // neighbouring pieces meet without a gap.
            f.Body().Stick(new(-0.6f, y, 0.05f), new(0.6f, y, 0.05f), r, r, color, Finish.Metal);
            f.Body().Ring(new(-0.18f, y, 0.05f), Vector3.UnitX, r + 0.005f, 0.025f, Soot);
        }
        // Plain and valved pieces return the same cells, lift and joining, which lets them stand
        // in one row.
        if (t.Number("valve", 0) == 0) return new Thing(f, ["A"], 4, 0, 0) { Facade = true, Joins = (1, 0) };
        f.Body().Ring(new(0.14f, 0.52f, 0.22f), Vector3.UnitZ, 0.19f, 0.035f, "#D8404A");
        for (var i = 0; i < 3; i++)
        {
            // Three bars through the hub, 60 degrees apart, look like six spokes, so half a turn
            // is enough.
            var a = i * MathF.PI / 3;
            Vector3 way = new(MathF.Cos(a) * 0.19f, MathF.Sin(a) * 0.19f, 0), middle = new(0.14f, 0.52f, 0.22f);
            f.Body().Stick(middle - way, middle + way, 0.02f, 0.02f, "#D8404A");
        }
        f.Body().Ball(new(0.14f, 0.52f, 0.24f), 0.05f, Brass, Finish.Metal);
        return new Thing(f, ["A"], 4, 0, 0) { Facade = true, Joins = (1, 0) };
    }

    /// <summary>A round window in iron. Whoever looks out long enough sees a hill go by.</summary>
    public static Thing Porthole(Traits t)
    {
        var f = new Figure();
        f.Body().Ball(new(0, 0.54f, 0), new Vector3(0.4f, 0.4f, 0.06f), Soot);
        f.Body().Ring(new(0, 0.54f, 0.05f), Vector3.UnitZ, 0.33f, 0.055f, Copper, Finish.Metal);
        f.Body().Ball(new(0, 0.54f, 0.05f), new Vector3(0.29f, 0.29f, 0.03f), t.Text("sky", "#F2A878"), Finish.Glow);
        // The hills reach lower than the pane, which ends at 0.25; they are stained onto it and
        // are no bodies of their own.
        f.Ball(new(-0.12f, 0.28f, 0.06f), new Vector3(0.26f, 0.17f, 0.05f), "#7A5A78").Stain();
        f.Ball(new(0.2f, 0.24f, 0.06f), new Vector3(0.22f, 0.14f, 0.05f), "#5A4468").Stain();
        f.Body().Ball(new(0.1f, 0.64f, 0.08f), new Vector3(0.055f, 0.055f, 0.01f), "#FFF0C0", Finish.Glow);
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8;
            f.Body().Ball(new(MathF.Cos(a) * 0.34f, 0.54f + MathF.Sin(a) * 0.34f, 0.1f), 0.028f, Brass, Finish.Metal);
        }
        // The empty and walkable cells give the beam room in the picture: it comes in at the
        // window and lands 0.62 to the right and 1.5 further down.
        return new Thing(f, ["A_", "..", ".."], 4, 0, 0) { Facade = true, Shaft = new(0, -0.5f, 0.62f, 1.5f, 0.62f, t.Text("light", "#FFB070")) };
    }

    /// <summary>A furnace with its door open.</summary>
    public static Thing Furnace(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.14f, -0.3f), new(0.94f, 0.14f, 0.5f), 0.04f, Soot);
        f.Body(0.04f).Drum(new(0, 0.2f, -0.3f), new(0, 1.35f, -0.3f), 0.82f, 0.7f, 0.1f, Rust);
        f.Drum(new(0, 1.3f, -0.3f), new(0, 1.95f, -0.3f), 0.34f, 0.27f, 0.04f, Soot);
        // The radii follow the narrowing boiler, which measures about 0.803 and 0.711 at these
        // heights, and stand out a little.
        foreach (var (y, r) in new[] { (0.36f, 0.815f), (1.24f, 0.715f) }) f.Body().Ring(new(0, y, -0.3f), Vector3.UnitY, r, 0.05f, Copper, Finish.Metal);
        f.Body().Ball(new(0, 0.72f, 0.42f), new Vector3(0.42f, 0.34f, 0.1f), Soot);
        f.Body().Ball(new(0, 0.7f, 0.48f), new Vector3(0.33f, 0.26f, 0.07f), "#FF8A3C", Finish.Glow);
        // Three tongues, the middle one highest, each bent sideways by 0.06 at 60% of its height.
        foreach (var (x, high) in new[] { (-0.17f, 0.2f), (0, 0.32f), (0.16f, 0.22f) })
            f.Body().Lock(new(x, 0.52f, 0.54f), new(x + 0.06f, 0.52f + high * 0.6f, 0.57f), new(x, 0.52f + high, 0.54f), 0.075f, 0.01f, "#FFE08A", new(0, 0, -9), 0.6f, Finish.Glow);
        f.Body().Ball(new(0.52f, 1.02f, 0.34f), new Vector3(0.13f, 0.13f, 0.05f), "#FFF6E0");
        f.Body().Stick(new(0.52f, 1.02f, 0.4f), new(0.58f, 1.09f, 0.4f), 0.015f, 0.01f, "#D8404A");
        // The boiler fills the two left columns, and the shift centres it on them. The row marked
        // O is solid too, as the body reaches back there, while the cells marked . carry the glow
        // on the floor.
        return new Thing(f, ["oo_", "OO_", "A#.", "..."], 16, 0.98f, 30, 0.3f) { ShiftX = 0.5f, Pools = [(0, 0.55f, 1.5f, "#FF9A4A")] };
    }

    /// <summary>A grating in the floor through which the city breathes. One can walk on it.</summary>
    public static Thing Steamgrate(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0, 0), new(0.42f, 0.02f, 0.4f), 0.03f, Soot);
        for (var i = 0; i < 5; i++) f.Body().Box(new(-0.3f + i * 0.15f, 0.03f, 0), new(0.035f, 0.015f, 0.34f), 0.01f, Steel);
        // The steam is given as pools, which are painted before the figure and so lie beneath the
        // slats. The upper cell gives it room.
        return new Thing(f, ["o", "a"], 28, 0, 62) { Pools = Ramah.Steam(0, -0.06f, 4, 0.2f) };
    }

    /// <summary>Shot for the guns, stacked as one stacks oranges. Some of it is oranges.</summary>
    public static Thing Shotpile(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.03f, 0), new(0.44f, 0.03f, 0.34f), 0.01f, "#8A5A3C");
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 3 - row; i++)
                for (var k = 0; k < 2 - row / 2; k++)
                    f.Body().Ball(new((i - (2 - row) / 2f) * 0.27f, 0.19f + row * 0.21f, 0.1f - k * 0.24f + row * 0.02f), 0.135f, (row * 3 + i + k) % 5 == 3 ? "#F2A03E" : Soot, Finish.Metal);
        return new Thing(f, ["A"], 16, 0.44f, 32, 0.26f);
    }
}
