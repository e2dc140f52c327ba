/*
 * Builds a log house with a timbered gable, a balcony and, if wanted, snow. Chalet reads the
 * traits, works out the wall edges and the height of the gable, and passes these measures to Roof
 * and Balcony, which add to the same Figure. A Joinery made from the same traits supplies windows,
 * door and sign, and later the cells and pools of light for the finished Thing. The door's cell is
 * x = 0 and the front wall stands near z = 0, so every part must be measured from there.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Log houses of cold lands: logs below, timber above, a steep roof with its gable to the street.</summary>
static class Chalets
{
    const string SnowWhite = "#F6FAFF";

    public static Thing Chalet(Traits t)
    {
        int width = t.Number("width", 5), door = t.Number("door", width / 2);
        string roof = t.Text("roof", "#B8483E"), log = t.Text("log", "#9A6238"), walls = t.Text("walls", "#F1DFBC"), trim = t.Text("trim", "#7A4A2C");
        var snow = t.Number("snow", 1) > 0;
        var joinery = new Joinery(t, "#6E4228");
        var f = new Figure();
        // Cells are centred on whole numbers counted from the door, and the walls stand 0.4 inside
        // the outer cell edges. Width 5 with door 2 gives -2.1 to 2.1, so middle is 0 and half
        // 2.1.
        float left = -door - 0.5f + 0.4f, right = width - door - 0.5f - 0.4f, middle = (left + right) / 2, half = (right - left) / 2;
        const float low = 1.28f, deep = 0.8f;
        float rise = 0.55f + half * 0.72f;
        f.Box(new(middle, low / 2, -deep), new(half - 0.04f, low / 2, deep), 0.02f, Houses.Mixed(log, "#2A1420", 0.4f));
        // Logs 0.18 apart with a radius of 0.095 overlap slightly, and the seventh ends at 1.275,
        // just under low. A change to low needs another count or spacing here.
        for (var i = 0; i < 7; i++)
        {
            f.Body();
            f.Stick(new(left, 0.1f + i * 0.18f, 0.01f), new(right, 0.1f + i * 0.18f, 0.01f), 0.095f, 0.095f, i % 2 == 0 ? log : Houses.Mixed(log, "#5A3020", 0.18f));
            foreach (var x in (float[])[left - 0.06f, right + 0.06f])
            {
                f.Body();
                f.Stick(new(x, 0.1f + i * 0.18f, -0.2f), new(x, 0.1f + i * 0.18f, 0.1f), 0.085f, 0.085f, log);
                f.Ball(new(x, 0.1f + i * 0.18f, 0.18f), new Vector3(0.06f, 0.06f, 0.02f), "#E2C08D");
            }
        }
        // The upper storey fills the gable.
        f.Body();
        f.Wedge(new(middle, low - 0.02f, -deep), half + 0.02f, rise, deep - 0.02f, 0.01f, walls);
        f.Body(0.01f);
        f.Box(new(middle, low + 0.02f, 0.03f), new(half + 0.02f, 0.06f, 0.06f), 0.02f, trim);
        f.Stick(new(middle, low, 0), new(middle, low + rise - 0.25f, 0), 0.05f, 0.05f, trim);
        foreach (var s in (float[])[-1, 1])
        {
            // Halfway out the gable is only 0.5 of rise high, so the post stops at 0.46 to stay
            // below the slope.
            f.Stick(new(middle + s * half * 0.5f, low, 0), new(middle + s * half * 0.5f, low + rise * 0.46f, 0), 0.045f, 0.045f, trim);
            f.Stick(new(middle + s * half * 0.92f, low + 0.03f, 0), new(middle, low + rise * 0.55f, 0), 0.04f, 0.04f, trim);
        }
        Roof(f, middle, half, low, rise, deep, roof, trim, snow);
        joinery.Window(f, middle, low + rise * 0.36f, 0.03f, 50, 0.17f, 0.2f, t.Text("shutter", "#B8483E"));
        if (width > 5)
            foreach (var s in (float[])[-1, 1]) joinery.Window(f, middle + s * half * 0.36f, low + 0.34f, 0.03f, 51 + (int)s, 0.15f, 0.17f, t.Text("shutter", "#B8483E"));
        Balcony(f, middle, half, low, trim, snow);
        joinery.Door(f, 0, 0.09f, 1.06f, 0.3f);
        // A window needs 0.34 of wall on both sides, which the two end cells never have. Width 5
        // with door 2 therefore gets windows in cells 1 and 3 only.
        for (var i = 0; i < width; i++)
            if (i != door && i - door + 0.34f < right && i - door - 0.34f > left) joinery.Window(f, i - door, 0.62f, 0.1f, i, 0.17f, 0.2f);
        joinery.Sign(f, 0.64f, 0.86f, 0.12f);
        // Smoke rises from somewhere.
        f.Body();
        f.Box(new(middle + half * 0.45f, low + rise * 0.72f, -deep), new(0.16f, 0.5f, 0.15f), 0.02f, "#8E8A96").Rough(0.01f, 18);
        f.Body();
        f.Box(new(middle + half * 0.45f, low + rise * 0.72f + 0.52f, -deep), new(0.2f, 0.06f, 0.19f), 0.04f, snow ? SnowWhite : "#6E6A78");
        if (snow)
        {
            f.Body(0.1f);
            // The snow leaves a gap of 0.5 on both sides of the door. With the door in cell 0 the
            // left stretch would run from -0.2 to -0.5, backwards, and is skipped.
            foreach (var (from, to) in ((float, float)[])[(left - 0.1f, -0.5f), (0.5f, right + 0.1f)])
                if (to > from) f.Stick(new(from, 0, 0.14f), new(to, 0, 0.14f), 0.1f, 0.1f, SnowWhite).Rough(0.03f, 7);
        }
        // The function gives half the house's width at height y: constant up to 2.4, then
        // narrowing with the gable. At width 5 it falls from 2.4 to about 0.9 at the full height
        // of 4.06.
        return new Thing(f, joinery.Cells(width, door, (low + rise) * 0.85f + deep * 0.9f + 0.5f, y => half + 0.3f - MathF.Max(0, y - 2.4f) * half / (rise * 0.85f + 0.6f)), 12, half + 0.2f, 32, 0.18f)
        { Facade = true, Pools = joinery.Pools(left, right) };
    }

    static void Roof(Figure f, float middle, float half, float low, float rise, float deep, string roof, string trim, bool snow)
    {
        const float over = 0.24f, front = 0.34f;
        // Height grows in step with the overhang, so the slope still meets the gable: the eaves
        // drop by over * rise / half and the ridge stays at low + rise. With half 2.1 and rise
        // 2.06, high is about 2.3 and the angle about 44 degrees.
        float wide = half + over, high = rise * wide / half;
        var length = MathF.Sqrt(wide * wide + high * high);
        var angle = MathF.Atan2(high, wide) * 180 / MathF.PI;
        var dark = Houses.Mixed(roof, "#4A2036", 0.3f);
        foreach (var s in (float[])[-1, 1])
        {
            const int courses = 9;
            for (var i = 0; i < courses; i++)
            {
                var at = (i + 0.5f) / courses;
                f.Body(0.01f);
                f.At(new(middle + s * wide * (1 - at), low - over * rise / half + high * at + 0.06f, front - deep - 0.1f), 0, 0, -s * angle);
                // Half a course plus 0.03 makes neighbouring courses overlap by 0.06, so no gap
                // opens between them.
                f.Box(new(0, 0, 0), new(length / courses / 2 + 0.03f, 0.05f, deep + front / 2), 0.02f, i % 2 == 0 ? roof : dark);
                // Snow lies on the slopes and leaves the lowest tiles free.
                f.Back();
            }
            if (snow)
            {
                f.Body();
                f.At(new(middle + s * wide * 0.44f, low - over * rise / half + high * 0.56f + 0.12f, front - deep - 0.14f), 0, 0, -s * angle);
                // Centred 0.56 of the way up and reaching 0.46 either way, the slab runs from 0.10
                // to just past the ridge, where both sides meet.
                f.Box(new(0, 0, 0), new(length * 0.46f, 0.1f, deep + front / 2 - 0.02f), 0.09f, SnowWhite).Rough(0.035f, 2.6f);
                f.Back();
            }
            f.Body();
            f.Stick(new(middle + s * (wide + 0.03f), low - over * rise / half, front + 0.05f), new(middle, low + rise + 0.08f, front + 0.05f), 0.06f, 0.06f, trim);
        }
        // What follows is snow only; parts that every roof needs belong above this line.
        if (!snow) return;
        f.Body(0.08f);
        foreach (var s in (float[])[-1, 1])
            for (var i = 0; i <= 10; i++)
            {
                var at = i / 10f;
                f.Ball(new(middle + s * (wide + 0.02f) * (1 - at), low - over * rise / half + (high + 0.06f) * at + 0.13f, front + 0.02f),
                    new Vector3(0.17f, 0.11f + i % 3 * 0.015f, 0.12f), SnowWhite);
            }
    }

    static void Balcony(Figure f, float middle, float half, float low, string wood, bool snow)
    {
        f.Body();
        f.Box(new(middle, low - 0.02f, 0.2f), new(half - 0.12f, 0.035f, 0.14f), 0.01f, wood);
        f.Body();
        f.Box(new(middle, low + 0.22f, 0.32f), new(half - 0.1f, 0.035f, 0.03f), 0.01f, wood);
        // The loop includes both ends, so there is one more bar than this count: half 2.1 gives 18
        // and thus 19 bars. They reach from inside the floor into the rail.
        var bars = (int)(half * 9);
        for (var i = 0; i <= bars; i++)
        {
            f.Body();
            f.Box(new(middle + (half - 0.14f) * (2f * i / bars - 1), low + 0.1f, 0.32f), new(0.03f, 0.11f, 0.015f), 0.005f, Houses.Mixed(wood, "#C98A50", 0.4f));
        }
        if (!snow) return;
        f.Body(0.05f);
        f.Stick(new(middle - half + 0.12f, low + 0.27f, 0.32f), new(middle + half - 0.12f, low + 0.27f, 0.32f), 0.05f, 0.05f, SnowWhite);
    }
}
