/*
 * Turns a set of traits into a timbered house with a stepped, shingled roof, and holds two
 * helpers, Emblem and Mixed, that other scenery uses too. House works out the walls' extent around
 * the door at x 0 and hands it to the private methods, which each add their part to the same
 * figure. The front wall's face is at z 0 and larger z is nearer to the viewer, so whatever must
 * be seen on the wall needs a positive z. Wall and Deep tie the parts together: roof, gable,
 * chimney and the hole in the roof are all measured from them.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Buildings seen from the front, a little from above. The key's cell is the door.</summary>
static class Houses
{
    /// <summary>
    /// Deep is half the depth of the walls: their box is centred at -Deep and so reaches from z -2
    /// to z 0. Moving the front off 0 would bury or detach the door, windows and timber, whose
    /// depths are plain numbers.
    /// </summary>
    const float Wall = 1.62f, Deep = 1.0f;

    public static Thing House(Traits t)
    {
        // The door is a column counted from 0 at the left, and it must be less than the width,
        // because the row of cells below is built from width - door - 1 marks and a negative count
        // throws.
        int width = t.Number("width", 5), door = t.Number("door", width / 2);
        string roof = t.Text("roof", "#DE5F45"), walls = t.Text("walls", "#F3E4C6"), wood = t.Text("wood", "#8C5A38"), trim = t.Text("trim", "#B98552");
        var f = new Figure();
        // The door stands at x 0; the walls reach from left to right around it.
        float left = -door - 0.5f + 0.2f, right = width - door - 0.5f - 0.2f, middle = (left + right) / 2, half = (right - left) / 2;
        f.Box(new(middle, Wall / 2, -Deep), new(half, Wall / 2, Deep), 0.03f, walls);
        f.Body();
        f.Box(new(middle, 0.07f, -Deep), new(half + 0.035f, 0.08f, Deep + 0.035f), 0.02f, t.Text("base", "#A79C8E"));
        Timber(f, left, right, wood, door, width);
        Door(f, 0, wood, t.Text("panel", "#A5673A"));
        for (var i = 0; i < width; i++)
        {
            var x = i - door;
            // Column x 0 is the door. Houses wider than 5 also leave out the windows beside it
            // when those columns are even: width 6 with door 3 skips columns 2 and 4, while width
            // 8 with door 4 keeps 3 and 5. Both neighbours are alike in this, so the front stays
            // even-sided around the door.
            if (x != 0 && !(width > 5 && Math.Abs(x) == 1 && i % 2 == 0)) Window(f, x, wood, t.Text("box", "#E3657F"));
        }
        Roof(f, left - 0.16f, right + 0.16f, roof, t.Text("roof2", ""), trim, t.Number("snow", 0) > 0);
        if (t.Number("gable", 0) is > 0 and var gable) Gable(f, gable, roof, walls, wood, trim);
        // This is the second column from the right: width 5 with door 2 gives x 1, the middle of
        // column 3.
        if (t.Number("chimney", 1) > 0) Chimney(f, width - door - 2);
        if (t.Text("sign", "") is { Length: > 0 } sign) Sign(f, 0.62f, sign);
        if (t.Number("mending", 0) > 0) Mending(f, 1.5f);
        // Five rows whatever the roof carries, the top one first. Width 5 with door 2 ends in
        // ##a##, with the mark for the door in the column that stands at x 0.
        var cells = new List<string> { new('o', width), new('O', width), new('O', width), new('#', width) };
        cells.Add(new string('#', door) + "a" + new string('#', width - door - 1));
        return new Thing(f, [.. cells], 11, half + 0.12f, 32, 0.16f) { Facade = true };
    }

    /// <summary>Somebody is at work on the roof: it has a hole, and a ladder leads up to it.</summary>
    static void Mending(Figure f, float x)
    {
        // The holes follow the courses laid by Roof: 0.156 is its rise of 1.25 over 8 rows, and
        // Deep + 0.17 is its depth with the eaves. They lie 0.015 nearer to the viewer than the
        // shingles, so that they cover them. Change rows, rise or front in Roof and these numbers
        // must change as well.
        const string ash = "#E8C27C", dark = "#33222C";
        // Shingles are missing in three courses; below them one sees a rafter.
        foreach (var (row, from, to) in ((int, float, float)[])[(3, -0.12f, 0.38f), (4, -0.25f, 0.38f), (5, -0.12f, 0.25f)])
            f.Body().Box(new(x + (from + to) / 2, Wall - 0.02f + 0.156f * (row + 0.5f), 0.2f - (Deep + 0.17f) * (row + 0.5f) / 8), new((to - from) / 2, 0.082f, 0.09f), 0.01f, dark);
        f.Body().Stick(new(x + 0.06f, Wall + 0.5f, -0.13f), new(x + 0.06f, Wall + 0.84f, -0.46f), 0.035f, 0.035f, "#8C5A38");
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(x + side * 0.17f, 0.03f, 0.3f), new(x + side * 0.14f, Wall + 0.36f, 0.2f), 0.035f, 0.03f, ash);
        for (var i = 0; i < 7; i++)
        {
            // Rungs sit at 0.1 to 0.96 of the climb, and z goes back by 0.1 over it just as the
            // side poles do, so the rungs stay between the poles.
            var at = (i + 0.7f) / 7;
            f.Body().Stick(new(x - 0.16f, at * (Wall + 0.3f), 0.3f - at * 0.1f), new(x + 0.16f, at * (Wall + 0.3f), 0.3f - at * 0.1f), 0.026f, 0.026f, ash);
        }
    }

    static void Timber(Figure f, float left, float right, string wood, int door, int width)
    {
        f.Body(0.01f);
        foreach (var x in (float[])[left + 0.04f, right - 0.04f]) f.Box(new(x, Wall / 2, 0.01f), new(0.055f, Wall / 2, 0.035f), 0.015f, wood);
        f.Box(new((left + right) / 2, Wall - 0.08f, 0.01f), new((right - left) / 2, 0.05f, 0.04f), 0.015f, wood);
        for (var i = 1; i < width; i++)
        {
            var x = i - door - 0.5f;
            // Posts stand on the borders between cells, but the two at -0.5 and 0.5 are left out
            // because the door's frame needs the room. Width 5 with door 2 keeps the posts at -1.5
            // and 1.5.
            if (MathF.Abs(x) > 0.6f) f.Box(new(x, Wall / 2, 0.005f), new(0.035f, Wall / 2, 0.03f), 0.012f, wood);
        }
    }

    /// <summary>
    /// Each layer must end nearer to the viewer than the one below it or it vanishes: the frame's
    /// face is at 0.07, the panel's at 0.09 and the grooves' at 0.099.
    /// </summary>
    static void Door(Figure f, float x, string wood, string panel)
    {
        f.Body(0.01f);
        f.Box(new(x, 0.62f, 0.02f), new(0.39f, 0.64f, 0.05f), 0.04f, wood);
        f.Body();
        f.Box(new(x, 0.59f, 0.06f), new(0.31f, 0.57f, 0.03f), 0.03f, panel);
        for (var i = -1; i <= 1; i++) f.Box(new(x + i * 0.15f, 0.59f, 0.093f), new(0.008f, 0.54f, 0.006f), 0.002f, "#5E3822");
        f.Body();
        f.Ball(new(x + 0.22f, 0.55f, 0.12f), 0.04f, "#F2C45A", Finish.Metal);
        f.Box(new(x, 0.03f, 0.17f), new(0.42f, 0.035f, 0.12f), 0.02f, "#B5AA9B");
    }

    /// <summary>
    /// Built in layers like the door: glass up to 0.08, bars up to 0.093. The word none in place of
    /// a colour leaves out the box and its flowers.
    /// </summary>
    static void Window(Figure f, float x, string wood, string flowers)
    {
        f.Body(0.01f);
        f.Box(new(x, 0.90f, 0.02f), new(0.235f, 0.235f, 0.045f), 0.03f, wood);
        f.Body();
        f.Box(new(x, 0.90f, 0.05f), new(0.185f, 0.185f, 0.03f), 0.01f, "#7CC3E8", Finish.Glass);
        f.Body();
        f.Box(new(x, 0.90f, 0.085f), new(0.014f, 0.185f, 0.008f), 0.004f, wood);
        f.Box(new(x, 0.90f, 0.085f), new(0.185f, 0.014f, 0.008f), 0.004f, wood);
        if (flowers == "none") return;
        f.Body();
        f.Box(new(x, 0.62f, 0.10f), new(0.24f, 0.05f, 0.06f), 0.02f, wood);
        f.Body(0.03f);
        // Balls 1 and 4 are green leaves, the other four take the flowers' colour.
        for (var i = 0; i < 6; i++) f.Ball(new(x - 0.2f + i * 0.08f, 0.70f + i % 2 * 0.02f, 0.12f), 0.052f, i % 3 == 1 ? "#6DB852" : flowers, Finish.Leaf);
    }

    /// <summary>A hipped roof of stepped courses, with shingles on the slope towards the viewer.</summary>
    static void Roof(Figure f, float left, float right, string color, string color2, string trim, bool snow)
    {
        const int rows = 8;
        const float rise = 1.25f, bottom = Wall - 0.06f, front = 0.17f, hip = 0.75f;
        // Half the roof's depth is 1.17, from the ridge at -Deep to the eaves at 0.17. With a rise
        // of 1.25 this gives a slope of about 47 degrees, at which Shingles tilts its tiles.
        float middle = (left + right) / 2, half = (right - left) / 2, deep = Deep + front;
        var slope = MathF.Atan2(rise, deep) * 180 / MathF.PI;
        var dark = color2.Length > 0 ? color2 : Mixed(color, "#7A2F45", 0.22f);
        f.Body();
        f.Box(new(middle, bottom - 0.03f, -Deep), new(half + 0.03f, 0.05f, deep + 0.03f), 0.03f, trim);
        for (var row = 0; row < rows; row++)
        {
            // Each course is narrower than the one below by hip / rows at either end, about 0.09,
            // which makes the hipped ends. For width 5, half is 2.46 at the eaves, and the ridge
            // runs from -1.71 to 1.71.
            float at = row / (float)rows, next = (row + 1f) / rows, halfHere = half - hip * at, y = bottom + rise * at;
            f.Body();
            // The step is kept 0.01 narrower and 0.03 shallower than the slope so that it stays
            // behind the shingles, and 0.01 taller each way so that courses overlap. Snow covers
            // courses 3 to 7; the lowest three keep their colour.
            f.Box(new(middle, y + rise / rows / 2, -Deep), new(halfHere - 0.01f, rise / rows / 2 + 0.01f, deep * (1 - at) - 0.03f), 0.015f, snow && row >= 3 ? Snow : row % 2 == 0 ? color : dark);
            var snowed = snow && row >= 3;
            Shingles(f, middle - halfHere, middle + halfHere, bottom + rise * (at + next) / 2 + 0.02f, front - deep * (at + next) / 2 + 0.015f, slope, row,
                snowed ? Snow : color, snowed ? "#DCE6F4" : dark);
        }
        f.Body();
        f.Stick(new(middle - half + hip, bottom + rise + 0.01f, -Deep), new(middle + half - hip, bottom + rise + 0.01f, -Deep), 0.085f, 0.085f, snow ? Snow : dark);
    }

    const string Snow = "#F6FAFF";

    /// <summary>One course of shingles, four a cell and alike in every cell, so that roofs of any width share their tiles.</summary>
    static void Shingles(Figure f, float left, float right, float y, float z, float slope, int row, string color, string dark)
    {
        const float step = 0.25f;
        f.Body(0.012f);
        // Odd courses move by half a shingle, 0.125, so that joints do not line up from row to
        // row.
        var shift = row % 2 * step / 2;
        for (var i = (int)MathF.Floor((left - shift) / step); i * step + shift < right; i++)
        {
            // Shingles lie on a fixed grid and only the outer ones are trimmed. With left at -2.46
            // the first would begin at -2.5 and is cut to run from -2.46 to -2.25. Remnants under
            // 0.03 are dropped.
            float from = MathF.Max(left, i * step + shift), to = MathF.Min(right, (i + 1) * step + shift);
            if (to - from < 0.03f) continue;
            // Columns left of the door are negative, and adding 4 before the second remainder
            // brings them back to 0 to 3: -1 becomes 3. The factor 13 is larger than the number of
            // rows, so no two places of the pattern share a number.
            var shade = GroundNoise.Unit(GroundNoise.Mix((uint)((i % 4 + 4) % 4 * 13 + row), 7));
            f.At(new((from + to) / 2, y, z), slope);
            f.Box(new(0, 0, 0), new((to - from) / 2 + 0.003f, 0.026f, 0.125f), 0.025f, shade < 0.2f ? dark : color);
            f.Back();
        }
    }

    /// <summary>A gable over the door that looks to the front, with a round window.</summary>
    static void Gable(Figure f, int width, string roof, string walls, string wood, string trim)
    {
        // The width is in cells and the gable is centred on the door. Width 2 gives half 0.92 and
        // a height of 0.94 over a foot at 1.5.
        float half = width / 2f - 0.08f, bottom = Wall - 0.12f, high = 0.62f + width * 0.16f, front = 0.22f;
        f.Body();
        f.Wedge(new(0, bottom, front - 0.75f), half, high, 0.75f, 0.01f, walls);
        f.Body(0.01f);
        foreach (var s in (float[])[-1, 1])
        {
            var angle = MathF.Atan2(high, half) * 180 / MathF.PI;
            f.Body(0.01f);
            for (var row = 0; row < 5; row++)
            {
                var at = (row + 0.5f) / 5;
                f.At(new(s * half * (1 - at) * 1.03f, bottom + high * at + 0.05f, front - 0.62f), 0, 0, -s * angle);
                // Five courses share each slope, so half a course is a tenth of the slope's
                // length; the extra 0.02 makes them overlap. They reach forward to front + 0.24,
                // where the trim below covers their ends.
                f.Box(new(0, 0, 0), new(MathF.Sqrt(half * half + high * high) / 10 + 0.02f, 0.045f, 0.86f), 0.025f, row % 2 == 0 ? roof : Mixed(roof, "#7A2F45", 0.22f));
                f.Back();
            }
            f.Body(0.01f);
            f.Stick(new(s * (half + 0.05f), bottom, front + 0.24f), new(0, bottom + high + 0.05f, front + 0.24f), 0.05f, 0.05f, trim);
        }
        f.Body();
        f.Box(new(0, bottom + 0.03f, front + 0.02f), new(half - 0.04f, 0.045f, 0.03f), 0.01f, wood);
        f.Body();
        f.Ring(new(0, bottom + high * 0.42f, front + 0.02f), Vector3.UnitZ, 0.19f, 0.035f, wood);
        f.Body();
        f.Ball(new(0, bottom + high * 0.42f, front), new Vector3(0.17f, 0.17f, 0.03f), "#FFE9A0", Finish.Glow);
    }

    static void Chimney(Figure f, float x)
    {
        f.Body();
        // The shaft starts at Wall + 0.38, well inside the roof, whose surface at this depth is
        // near Wall + 0.78, so no gap opens along the slope.
        f.Box(new(x, Wall + 0.80f, -0.62f), new(0.17f, 0.42f, 0.16f), 0.02f, "#B08A78").Rough(0.01f, 18);
        f.Body();
        f.Box(new(x, Wall + 1.20f, -0.62f), new(0.21f, 0.06f, 0.20f), 0.02f, "#8F6C60");
        f.Body();
        // The dark opening rises only 0.012 above the cap, enough to be seen from above.
        f.Box(new(x, Wall + 1.26f, -0.62f), new(0.12f, 0.012f, 0.11f), 0.005f, "#3A2A2E");
    }

    /// <summary>A hanging board that tells the trade.</summary>
    static void Sign(Figure f, float x, string trade)
    {
        f.Body(0.01f);
        f.Stick(new(x, 1.36f, 0.04f), new(x, 1.36f, 0.36f), 0.025f, 0.025f, "#4A3A3A", Finish.Metal);
        f.Body();
        f.Box(new(x, 1.12f, 0.34f), new(0.2f, 0.19f, 0.03f), 0.06f, "#C58B4E");
        f.Body();
        f.Ring(new(x, 1.12f, 0.365f), Vector3.UnitZ, 0.15f, 0.015f, "#F2D08A");
        Emblem(f, new(x, 1.12f, 0.385f), trade);
    }

    /// <summary>
    /// Draws the sign of a trade flat around the given point, which the caller must place just
    /// before its board. Joinery.Sign uses it as well. A word that has no case here gets the plain
    /// four-pointed star.
    /// </summary>
    public static void Emblem(Figure f, Vector3 at, string trade)
    {
        f.Body(0.01f);
        switch (trade)
        {
            case "inn":
                f.Ball(at + new Vector3(0.01f, 0, 0), new Vector3(0.095f, 0.095f, 0.015f), "#FFE9A0");
                // This disc has the colour of the board and covers the right of the pale one, so a
                // crescent is left. It has to follow if the board changes colour, here or in
                // Joinery.
                f.Ball(at + new Vector3(0.055f, 0.03f, 0.01f), new Vector3(0.08f, 0.08f, 0.02f), "#C58B4E");
                break;
            case "item":
                f.Ball(at + new Vector3(0, -0.03f, 0), new Vector3(0.075f, 0.07f, 0.02f), "#E4566E");
                f.Box(at + new Vector3(0, 0.06f, 0), new(0.025f, 0.04f, 0.015f), 0.01f, "#F7E9D0");
                break;
            case "arms":
                f.Stick(at + new Vector3(-0.08f, -0.08f, 0), at + new Vector3(0.09f, 0.09f, 0), 0.016f, 0.01f, "#EDF2F8", Finish.Metal);
                f.Stick(at + new Vector3(0.08f, -0.08f, 0), at + new Vector3(-0.09f, 0.09f, 0), 0.016f, 0.01f, "#EDF2F8", Finish.Metal);
                break;
            case "cake":
                f.Box(at + new Vector3(0, -0.045f, 0), new(0.085f, 0.04f, 0.015f), 0.01f, "#C9774A");
                f.Box(at + new Vector3(0, 0.005f, 0), new(0.09f, 0.02f, 0.02f), 0.01f, "#FFF6E4");
                f.Ball(at + new Vector3(0, 0.055f, 0.005f), new Vector3(0.035f, 0.035f, 0.02f), "#E0483E");
                break;
            case "doctor":
                foreach (var side in (float[])[-1, 1]) f.Stick(at + new Vector3(0, -0.08f, 0), at + new Vector3(side * 0.075f, 0.05f, 0), 0.02f, 0.05f, "#6FBF5A", Finish.Leaf);
                break;
            // Each of two town halls has one half.
            case "left-seal" or "right-seal":
                f.Ball(at, new Vector3(0.12f, 0.12f, 0.025f), "#FFD766", Finish.Metal);
                // The box begins at the disc's middle and takes away one side: for left-seal it
                // spans 0 to 0.4 and leaves the left half.
                f.Box(at + new Vector3(trade == "left-seal" ? 0.2f : -0.2f, 0, 0), new(0.2f, 0.2f, 0.1f), 0, "#FFD766").Cut();
                break;
            default:
                f.Ball(at, new Vector3(0.05f, 0.09f, 0.015f), "#7FD6F2");
                f.Ball(at, new Vector3(0.09f, 0.035f, 0.015f), "#7FD6F2");
                break;
        }
    }

    /// <summary>
    /// The higher t is, the more of b is in the result. A text that is no colour makes Parse throw.
    /// </summary>
    internal static string Mixed(string a, string b, float t)
    {
        var (x, y) = (SkiaSharp.SKColor.Parse(a), SkiaSharp.SKColor.Parse(b));
        // SkiaSharp writes the alpha first, so an opaque #ffaabbcc is shortened to #aabbcc, the
        // form used for colours elsewhere here.
        return Sheets.Brush.Mix(x, y, t).ToString().Replace("#ff", "#", StringComparison.OrdinalIgnoreCase);
    }
}
