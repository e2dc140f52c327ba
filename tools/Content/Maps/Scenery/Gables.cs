/*
 * Builds a row of houses with stepped gables, and a rowing boat, each as a Figure wrapped in a
 * Thing. GableHouse divides its width into parts and has Part raise wall, roof and gable for each;
 * the greatest height returned goes into the cells of the Thing. One Joinery adds windows, door
 * and sign at places counted from the door, whose column has its middle at x = 0.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>
/// Harbour houses with stepped gables, several under one number. Over the door hangs half a shell: the other half hangs
/// across the canal.
/// </summary>
static class Gables
{
    public static Thing GableHouse(Traits t)
    {
        int width = t.Number("width", 5), door = t.Number("door", width / 2);
        string roof = t.Text("roof", "#C9604E"), trim = t.Text("trim", "#FFF8EA"), half = t.Text("half", "left");
        string[] walls = t.Text("walls", "#F5A48C,#FFE3D0").Split(',');
        // Widths in cells, from left to right. They must add up to width, because the walls follow
        // the parts while cells and pools follow width; "3+2" suits a width of 5.
        int[] parts = [.. t.Text("parts", "5").Split('+').Select(int.Parse)];
        var joinery = new Joinery(t, "#6A4A4A");
        var f = new Figure();
        float left = -door - 0.5f, top = 0;
        for (int i = 0, from = 0; i < parts.Length; from += parts[i++])
        {
            // The part with the door is the tallest.
            var mine = door >= from && door < from + parts[i];
            // The maximum is needed because a gable rises with the width of its part: for "2+5"
            // with the door at 0, the door's part returns 3.40 and the other, with its lower wall,
            // 3.68.
            top = MathF.Max(top, Part(f, left + from + 0.04f, left + from + parts[i] - 0.04f, mine ? 2.3f : 1.95f, walls[i % walls.Length], roof, trim, mine ? half : ""));
            // Each column gets a window on both floors, save the door's at ground level. Windows
            // at the ends of a part move 0.07 inwards, away from the corner strips, and x * 2 +
            // floor gives each a number of its own.
            for (var x = from; x < from + parts[i]; x++)
                for (var floor = 0; floor < 2; floor++)
                    if (floor > 0 || x != door)
                        joinery.Window(f, x - door + (x == from ? 0.07f : x == from + parts[i] - 1 ? -0.07f : 0), 0.72f + floor * 0.94f, 0.03f,
                            x * 2 + floor, 0.17f, 0.24f, floor == 1 ? roof : "", floor == 0);
        }
        joinery.Door(f, 0, 0.03f, 1.04f, 0.29f);
        // A canopy in the colour of the shore.
        if (t.Text("awning", "") is { Length: > 0 } cloth) Joinery.Awning(f, 0, 1.28f, 0.06f, 0.72f, cloth);
        joinery.Sign(f, 0.66f, 1.0f, 0.05f);
        return new Thing(f, joinery.Cells(width, door, top * 0.85f + 0.55f, _ => width), 11, width / 2f, 32, 0.15f) { Facade = true, Pools = joinery.Pools(left, left + width) };
    }

    /// <summary>A rowing boat at its rope, seen from above the bank.</summary>
    public static Thing Rowboat(Traits t)
    {
        var f = new Figure();
        string paint = t.Text("paint", "#E0614E"), wood = "#B8804C";
        f.At(new(0, 0, 0), 0, t.Number("turn", 8));
        f.Body(0.05f).Ball(new(0, 0.1f, 0), new Vector3(0.92f, 0.3f, 0.44f), paint);
        // Hollows the hull just made; the next cut takes off what lies above 0.25, the lower face
        // of its box. Both come before the next Body, since the oars reach 0.27 and have to stay
        // whole.
        f.Ball(new(0, 0.3f, 0), new Vector3(0.82f, 0.28f, 0.35f), paint).Cut();
        f.Box(new(0, 0.55f, 0), new(2, 0.3f, 2), 0, paint).Cut();
        f.Box(new(0, 0.22f, 0), new(2, 0.035f, 2), 0, "#FFF8EA").Stain();
        f.Body().Ball(new(0, 0.08f, 0), new Vector3(0.74f, 0.05f, 0.3f), wood);
        foreach (var x in (float[])[-0.34f, 0.28f]) f.Body().Box(new(x, 0.2f, 0), new(0.09f, 0.025f, 0.36f), 0.01f, wood);
        foreach (var s in (float[])[-1, 1])
        {
            f.Body().Stick(new(-0.1f, 0.25f, s * 0.12f), new(0.62f, 0.27f, s * 0.2f), 0.025f, 0.025f, "#E0B878");
            f.Body().Ball(new(0.68f, 0.27f, s * 0.21f), new Vector3(0.13f, 0.02f, 0.06f), "#E0B878");
        }
        f.Back();
        // The key is the left of two cells, so half a cell of shift sets the boat over the middle
        // of both.
        return new Thing(f, ["A#"], 18, 0.9f, 42, 0.34f) { ShiftX = 0.5f };
    }

    /// <summary>One house of the row; its height.</summary>
    static float Part(Figure f, float left, float right, float high, string wall, string roof, string trim, string shell)
    {
        const float deep = 0.62f;
        float middle = (left + right) / 2, half = (right - left) / 2, rise = 0.5f + half * 0.42f;
        f.Body().Box(new(middle, high / 2, -deep), new(half, high / 2, deep), 0.02f, wall);
        f.Body().Box(new(middle, 0.1f, -deep), new(half + 0.02f, 0.11f, deep + 0.04f), 0.02f, "#A9A0A4");
        // Tiles behind the gable, in courses.
        const int courses = 6;
        for (var i = 0; i < courses; i++)
        {
            var at = i / (float)courses;
            // Each course is a little higher than its share, so that it overlaps the next, and its
            // front stays at z = -0.18, behind the gable's back at -0.14.
            f.Body().Box(new(middle, high + rise * (at + 0.5f / courses) - 0.06f, -deep - 0.12f),
                new((half + 0.02f) * (1 - at * 0.86f), rise / courses / 2 + 0.012f, deep - 0.06f), 0.02f,
                i % 2 == 0 ? roof : Houses.Mixed(roof, "#2A1838", 0.2f));
        }
        var steps = half > 1.2f ? 5 : 4;
        for (var i = 0; i < steps; i++)
        {
            // The extra 0.4 keeps the top step from shrinking away: the last of five still has
            // 0.26 of the half width.
            float wide = half * (1 - i / (steps + 0.4f)), step = (rise + 0.16f) / steps, y = high + step * (i + 0.5f);
            f.Body().Box(new(middle, y, -0.06f), new(wide, step / 2 + 0.01f, 0.08f), 0.01f, wall);
            // Zero marks the top step, which takes one cap across. The others take two, each over
            // the ledge that the narrower step above leaves free: with half = 2.46 and five steps
            // the first ledges are 0.456 wide.
            var next = i == steps - 1 ? 0 : half * (1 - (i + 1) / (steps + 0.4f));
            foreach (var s in next == 0 ? (float[])[0] : [-1, 1])
            {
                var cap = next == 0 ? wide : (wide - next) / 2;
                f.Body().Box(new(middle + s * (wide - cap), y + step / 2 + 0.02f, -0.05f), new(cap + 0.03f, 0.035f, 0.12f), 0.015f, trim);
            }
        }
        foreach (var y in (float[])[1.18f, high - 0.02f]) f.Body().Box(new(middle, y, 0.01f), new(half + 0.01f, 0.035f, 0.04f), 0.01f, trim);
        foreach (var x in (float[])[left + 0.05f, right - 0.05f]) f.Body().Box(new(x, high / 2 + 0.1f, 0), new(0.05f, high / 2 - 0.1f, 0.03f), 0.01f, trim);
        var eye = high + rise * 0.36f;
        if (shell.Length == 0)
        {
            f.Body().Ring(new(middle, eye, 0.03f), Vector3.UnitZ, 0.15f, 0.03f, trim);
            f.Body().Ball(new(middle, eye, 0.03f), new Vector3(0.135f, 0.135f, 0.02f), "#7CC3E8", Finish.Glass);
            return high + rise + 0.2f;
        }
        // Half a scallop, gilded.
        var side = shell == "left" ? -1 : 1;
        for (var i = 0; i < 4; i++)
        {
            // Four ribs fan out from nearly upright, 0.12 rad, to nearly level, 1.38 rad, and side
            // mirrors them. Any text but "left" gives the right half.
            var a = (0.12f + i * 0.42f) * side;
            Vector3 foot = new(middle - side * 0.16f, eye - 0.16f, 0.06f);
            f.Body(0.02f).Lock(foot, foot + new Vector3(MathF.Sin(a) * 0.24f, MathF.Cos(a) * 0.24f, 0.06f),
                foot + new Vector3(MathF.Sin(a) * 0.46f, MathF.Cos(a) * 0.46f, 0), 0.05f, 0.1f, i % 2 == 0 ? "#FFD873" : "#F2B84A",
                new(middle, eye, -9), 0.7f, Finish.Metal);
        }
        return high + rise + 0.2f;
    }
}
