/*
 * Builds the figure of one flat-roofed cube house from its traits, together with the cells it
 * covers and, when it is lit, its pools of light. Cube sets the ground floor around the door at x
 * 0, adds an upper storey, dome or washing as the traits ask, and leaves door, windows, awning and
 * sign to Joinery. The height of what was added then decides how many rows of cells the house
 * gets.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>White houses of warm coasts: cubes with flat roofs, awnings, and somebody's washing.</summary>
static class HarbourHouses
{
    public static Thing Cube(Traits t)
    {
        int width = t.Number("width", 4), door = t.Number("door", width / 2);
        string walls = t.Text("walls", "#FBF7EE"), trim = t.Text("trim", "#3F8FB0"), shade = Houses.Mixed(walls, "#8FA8D6", 0.3f);
        var joinery = new Joinery(t, trim, "#8FD0E8");
        var f = new Figure();
        // A cell is one unit wide, and the walls stop 0.12 short of the outer cells' edges. Width
        // 4 with door 2 gives left -2.38, right 1.38, middle -0.5 and half 1.88.
        float left = -door - 0.5f + 0.12f, right = width - door - 0.5f - 0.12f, middle = (left + right) / 2, half = (right - left) / 2;
        const float low = 1.5f, deep = 0.95f;
        f.Box(new(middle, low / 2, -deep), new(half, low / 2, deep), 0.05f, walls);
        // A parapet around the flat roof.
        f.Box(new(middle, low + 0.1f, -deep), new(half - 0.1f, 0.14f, deep - 0.1f), 0.02f, shade).Cut();
        f.Body();
        // The plate's top at 1.49 lies between the carved floor at 1.46 and the rim at 1.5. Its
        // edges run into the rim, so they leave no gap.
        f.Box(new(middle, low - 0.06f, -deep), new(half - 0.06f, 0.05f, deep - 0.06f), 0.01f, t.Text("roof", "#E8C9A0"));
        f.Body();
        f.Box(new(middle, 0.09f, -deep), new(half + 0.03f, 0.1f, deep + 0.03f), 0.03f, trim);
        var upper = t.Text("upper", width > 3 ? "right" : "none");
        var at = upper == "left" ? left + half * 0.62f : right - half * 0.62f;
        if (upper != "none")
        {
            f.Body();
            f.Box(new(at, low + 0.52f, -deep - 0.24f), new(half * 0.56f, 0.56f, deep - 0.3f), 0.05f, walls);
            // The upper wall's face is at -1.19 + 0.65 = -0.54, so the window must sit at -0.53 to
            // show. The number 40 only helps to choose which panes of a lit house are dark.
            joinery.Window(f, at, low + 0.55f, -0.53f, 40, 0.17f, 0.22f, trim);
            if (t.Text("dome", "") is { Length: > 0 } dome)
            {
                f.Body();
                f.Ball(new(at, low + 1.06f, -deep - 0.24f), new Vector3(half * 0.44f, half * 0.42f, 0.55f), dome);
                f.Body();
                f.Stick(new(at, low + 1.0f + half * 0.42f, -deep - 0.24f), new(at, low + 1.3f + half * 0.42f, -deep - 0.24f), 0.03f, 0.02f, "#F2C45A", Finish.Metal);
            }
            else
            {
                f.Body();
                f.Box(new(at, low + 1.09f, -deep - 0.24f), new(half * 0.5f, 0.03f, deep - 0.36f), 0.01f, t.Text("roof", "#E8C9A0"));
            }
        }
        var free = upper == "left" ? right - half * 0.45f : left + half * 0.45f;
        if (upper != "none" && t.Number("washing", 1) > 0) Washing(f, free, low, half * 0.4f, -deep * 0.9f);
        joinery.Door(f, 0, 0.03f, 1.06f, 0.3f);
        for (var i = 0; i < width; i++)
            if (i != door) joinery.Window(f, i - door, 0.84f, 0.02f, i, 0.18f, 0.24f, trim, t.Text("awning", "").Length == 0);
        if (t.Text("awning", "") is { Length: > 0 } awning) Joinery.Awning(f, middle, 1.36f, 0.03f, half - 0.14f, awning);
        // Joinery hangs the board 0.3 before z. With an awning that makes 0.6, beyond the cloth's
        // edge at about 0.46; at 0.05 the board would hang inside the cloth.
        joinery.Sign(f, 0.62f, 0.98f, t.Text("awning", "").Length > 0 ? 0.3f : 0.05f);
        // A pot with something that blooms.
        f.Body();
        f.Drum(new(right - 0.16f, 0, 0.24f), new(right - 0.16f, 0.2f, 0.24f), 0.1f, 0.14f, 0.02f, "#C96F4A");
        f.Body(0.04f);
        for (var i = 0; i < 7; i++) f.Ball(new(right - 0.16f + (i % 3 - 1) * 0.1f, 0.3f + i / 3 * 0.09f, 0.26f), 0.085f, i % 3 == 1 ? joinery.Box : "#5FA84A", Finish.Leaf);
        // For the default house this is 1.5 + 1.1 = 2.6, and the height passed to Cells is 2.21 +
        // 1.007 + 0.15 = 3.37, which rounds up to four rows.
        var high = upper == "none" ? low + 0.1f : low + 1.1f + (t.Text("dome", "").Length > 0 ? half * 0.42f + 0.2f : 0);
        return new Thing(f, joinery.Cells(width, door, high * 0.85f + deep * 1.06f + 0.15f, _ => half + 0.5f), 11, half + 0.1f, 32, 0.16f) { Facade = true, Pools = joinery.Pools(left, right) };
    }

    static void Washing(Figure f, float x, float y, float half, float z)
    {
        foreach (var s in (float[])[-1, 1])
        {
            f.Body();
            f.Stick(new(x + s * half, y, z), new(x + s * half, y + 0.62f, z), 0.025f, 0.025f, "#8A6A4A");
        }
        f.Body();
        f.Stick(new(x - half, y + 0.58f, z), new(x + half, y + 0.58f, z), 0.01f, 0.01f, "#5A4A4A");
        string[] cloth = ["#E3657F", "#FFFFFF", "#5FA8D6", "#F2C45A"];
        for (var i = 0; i < 4; i++)
        {
            f.Body();
            // Odd pieces are 0.03 longer and hang 0.03 lower, so all four keep their upper edge at
            // y + 0.57, just under the line at 0.58.
            f.Box(new(x + half * (-0.72f + i * 0.48f), y + 0.42f - i % 2 * 0.03f, z + 0.02f), new(half * 0.19f, 0.15f + i % 2 * 0.03f, 0.012f), 0.01f, cloth[i]);
        }
    }
}
