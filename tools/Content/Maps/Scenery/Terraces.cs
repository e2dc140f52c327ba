/*
 * Builds a gabled town house of any width and number of floors. Terrace derives the edges, wall
 * height and gable from its words, then sets walls, trim, roof, windows and chimney around an
 * origin in the middle of the door's cell. The front wall stands at z = 0 and the house reaches
 * back from there, so what hangs on the front has a small positive z. Roof covers the gable with
 * the same measures, while Joinery supplies windows, door, awning and sign as well as the cells
 * and pools that match them.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Tall narrow town houses that stand shoulder to shoulder, each with its own colour and gable.</summary>
static class Terraces
{
    public static Thing Terrace(Traits t)
    {
        // The door is a column counted from 0 at the left; by default it is the middle one, or the
        // right one of the middle two.
        int width = t.Number("width", 3), door = t.Number("door", width / 2), floors = t.Number("floors", 3);
        string roof = t.Text("roof", "#7A5A9A"), walls = t.Text("walls", "#E0A57E"), trim = t.Text("trim", "#F7E4C2");
        var joinery = new Joinery(t, "#5A3A48");
        var f = new Figure();
        // Edges as seen from the door, with 0.04 left free at each side. Width 3 and door 1 give
        // -1.46 and 1.46; door 0 gives -0.46 and 2.46, so middle becomes 1.
        float left = -door - 0.5f + 0.04f, right = width - door - 0.5f - 0.04f, middle = (left + right) / 2, half = (right - left) / 2;
        const float storey = 0.98f, deep = 0.5f;
        float high = 0.2f + floors * storey, rise = 0.35f + half * 0.85f;
        f.Box(new(middle, high / 2, -deep), new(half - 0.03f, high / 2, deep), 0.02f, walls);
        f.Body();
        f.Box(new(middle, 0.1f, -deep), new(half, 0.12f, deep + 0.04f), 0.02f, "#8E8494");
        f.Body();
        f.Wedge(new(middle, high - 0.02f, -deep), half - 0.03f, rise, deep, 0.01f, walls);
        for (var i = 1; i <= floors; i++)
        {
            f.Body();
            // A ledge on top of each storey; the last is thicker and ends level with the wall.
            f.Box(new(middle, 0.14f + i * storey, 0.01f), new(half, i == floors ? 0.06f : 0.04f, 0.06f), 0.01f, trim);
        }
        // Corner stones.
        foreach (var x in (float[])[left + 0.07f, right - 0.07f])
            for (var i = 0; i < floors * 4; i++)
            {
                f.Body();
                // Four stones to a storey, long and short in turn, each a little lower than its
                // share so that a joint shows.
                f.Box(new(x, 0.32f + i * storey / 4, 0), new(i % 2 == 0 ? 0.1f : 0.07f, storey / 8 - 0.012f, 0.025f), 0.01f, trim);
            }
        Roof(f, middle, half, high, rise, deep, roof, trim);
        var shop = t.Text("awning", "");
        for (var floor = 0; floor < floors; floor++)
            for (var i = 0; i < width; i++)
            {
                if (floor == 0 && i == door) continue;
                // The outer windows move 0.08 inwards, clear of the corner stones. In the last
                // argument | binds before &&: the ground floor gets false, the first floor true
                // only without an awning, and higher floors true.
                joinery.Window(f, i - door + (i == 0 ? 0.08f : i == width - 1 ? -0.08f : 0), 0.72f + floor * storey, 0.02f,
                    floor * 11 + i + width * 3 + t.Number("seed", 0), 0.19f, 0.26f, "", floor > 0 && shop.Length == 0 | floor > 1);
            }
        f.Body();
        f.Ring(new(middle, high + rise * 0.38f, 0.01f), Vector3.UnitZ, 0.19f, 0.035f, trim);
        f.Body();
        f.Ball(new(middle, high + rise * 0.38f, 0.01f), new Vector3(0.17f, 0.17f, 0.03f), joinery.Lit ? "#FFE08A" : "#8CC4E0", joinery.Lit ? Finish.Glow : Finish.Glass);
        joinery.Door(f, 0, 0.03f, 1.02f, 0.28f);
        if (t.Number("note", 0) > 0) f.Body().Box(new(-0.02f, 0.66f, 0.12f), new(0.13f, 0.1f, 0.01f), 0.005f, "#F4DC8C");
        if (shop.Length > 0) Joinery.Awning(f, middle, 1.2f, 0.05f, half - 0.1f, shop);
        joinery.Sign(f, right - 0.2f, shop.Length > 0 ? 1.62f : 0.98f, 0.04f);
        f.Body();
        f.Box(new(middle + half * 0.55f, high + rise * 0.72f, -deep), new(0.13f, 0.42f, 0.13f), 0.02f, "#A5604E").Rough(0.008f, 18);
        f.Body();
        f.Drum(new(middle + half * 0.55f, high + rise * 0.72f + 0.42f, -deep), new(middle + half * 0.55f, high + rise * 0.72f + 0.58f, -deep), 0.07f, 0.08f, 0.01f, "#C9745C");
        // The function gives half the outline's width at a height: full up to the eaves, then
        // shrinking by half / rise per cell, as the gable does.
        return new Thing(f, joinery.Cells(width, door, (high + rise) * 0.85f + deep + 0.15f, y => half + 0.2f - MathF.Max(0, y - (high + 0.3f) * 0.85f) * half / rise), 11, half, 32, 0.14f)
        { Facade = true, Pools = joinery.Pools(left, right) };
    }

    /// <summary>
    /// Lays eight overlapping courses on each slope, from eaves to ridge. Half 1.46 and rise 1.59
    /// give a slope about 2.16 long at 47.5 degrees.
    /// </summary>
    static void Roof(Figure f, float middle, float half, float high, float rise, float deep, string roof, string trim)
    {
        var length = MathF.Sqrt(half * half + rise * rise);
        var angle = MathF.Atan2(rise, half) * 180 / MathF.PI;
        var dark = Houses.Mixed(roof, "#2A1838", 0.25f);
        const int courses = 8;
        foreach (var s in (float[])[-1, 1])
        {
            for (var i = 0; i < courses; i++)
            {
                var at = (i + 0.5f) / courses;
                f.Body(0.01f);
                // Each course has its own frame on the slope, tilted the opposite way on the other
                // side, and must be closed by Back before the next one.
                f.At(new(middle + s * half * (1 - at), high + rise * at + 0.05f, -deep - 0.02f), 0, 0, -s * angle);
                f.Box(new(0, 0, 0), new(length / courses / 2 + 0.02f, 0.045f, deep + 0.05f), 0.02f, i % 2 == 0 ? roof : dark);
                f.Back();
            }
            f.Body();
            // The trim runs in front of the courses and covers their ends.
            f.Stick(new(middle + s * (half + 0.02f), high + 0.02f, 0.06f), new(middle, high + rise + 0.06f, 0.06f), 0.05f, 0.05f, trim);
        }
        f.Body();
        f.Ball(new(middle, high + rise + 0.16f, 0.05f), 0.08f, "#F2C45A", Finish.Metal);
    }
}
