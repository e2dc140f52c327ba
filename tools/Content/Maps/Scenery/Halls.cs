/*
 * Builds a small arched garden door and a columned hall as figures. The hall is laid out in bays
 * one unit wide, counted so that the bay with the door is centred on x = 0; left, right, middle
 * and half follow from that and place walls, columns, roof and ornaments alike. One Joinery draws
 * the door, windows and sign and then supplies the cells and pools for the Thing, so it must be
 * given the same width and door as the walls.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Marble houses: steps, columns, and a gable that somebody has thought about for a long time.</summary>
static class Halls
{
    /// <summary>A small door in a wall of two rows, behind which something green grows.</summary>
    public static Thing GardenDoor(Traits t)
    {
        string gold = t.Text("trim", "#E2B45A"), wood = t.Text("door", "#3F8F5A"), leaf = t.Text("leaf", "#86C665");
        var f = new Figure();
        f.Box(new(0, 0.62f, 0), new(0.46f, 0.62f, 0.05f), 0.03f, gold, Finish.Metal);
        // A drum lying along z on top of the box rounds the frame into an arch. The wood repeats
        // this with radius 0.35 against 0.46, which leaves a gold rim 0.11 wide.
        f.Drum(new(0, 1.2f, -0.05f), new(0, 1.2f, 0.05f), 0.46f, 0.46f, 0.03f, gold, Finish.Metal);
        f.Body().Box(new(0, 0.6f, 0.04f), new(0.35f, 0.6f, 0.05f), 0.01f, wood);
        f.Drum(new(0, 1.18f, -0.01f), new(0, 1.18f, 0.09f), 0.35f, 0.35f, 0.01f, wood);
        foreach (var x in (float[])[-0.13f, 0.13f]) f.Box(new(x, 0.8f, 0.09f), new(0.014f, 0.8f, 0.02f), 0, Houses.Mixed(wood, "#1E3028", 0.5f)).Stain();
        f.Body().Ball(new(0.24f, 0.62f, 0.13f), 0.055f, gold, Finish.Metal);
        // It has found its way in below, and over the lintel.
        foreach (var (x, y) in ((float, float)[])[(-0.36f, 0.08f), (-0.22f, 0.05f), (-0.05f, 0.07f), (0.14f, 0.05f), (0.32f, 0.09f), (-0.4f, 0.24f), (-0.41f, 0.42f), (0.39f, 1.3f), (0.34f, 1.5f), (0.41f, 1.12f)])
            f.Body().Ball(new(x, y, 0.14f), new Vector3(0.09f, 0.06f, 0.04f), leaf);
        return new Thing(f, ["#", "b"], 0, 0, 0) { Facade = true };
    }

    /// <summary>
    /// width must be at least 1, since with 0 the limits for the columns cross and Math.Clamp
    /// throws; door is a bay index from 0 to width - 1.
    /// </summary>
    public static Thing Hall(Traits t)
    {
        int width = t.Number("width", 5), door = t.Number("door", width / 2);
        string stone = t.Text("walls", "#F3EFE6"), dark = t.Text("dark", "#4A4658"), roof = t.Text("roof", "#5E6A9A"), gold = t.Text("trim", "#E2B45A");
        var joinery = new Joinery(t, dark, "#A8C8E8");
        var f = new Figure();
        // Each side stops 0.2 short of the outer bay's edge. Width 5 and door 2 give left -2.3,
        // right 2.3 and middle 0; door 1 gives -1.3, 3.3 and 1.
        float left = -door - 0.5f + 0.2f, right = width - door - 0.5f - 0.2f, middle = (left + right) / 2, half = (right - left) / 2;
        const float low = 1.75f, deep = 0.56f;
        var rise = 0.28f + half * 0.32f;
        for (var i = 0; i < 2; i++)
        {
            f.Body();
            f.Box(new(middle, 0.05f + i * 0.09f, -deep + 0.1f), new(half + 0.14f - i * 0.07f, 0.05f, deep + 0.26f - i * 0.1f), 0.01f, i == 0 ? Houses.Mixed(stone, dark, 0.25f) : stone);
        }
        f.Body();
        f.Box(new(middle, low / 2 + 0.1f, -deep - 0.18f), new(half - 0.08f, low / 2, deep - 0.1f), 0.01f, Houses.Mixed(stone, dark, t.Number("black", 0) > 0 ? 0.92f : 0.1f));
        joinery.Door(f, 0, -0.2f, 1.32f, 0.32f);
        for (var i = 0; i < width; i++)
            if (i != door) joinery.Window(f, i - door + (i == 0 ? 0.06f : i == width - 1 ? -0.06f : 0), 1.0f, -0.2f, i, 0.16f, 0.4f);
        // Columns stand between the bays.
        for (var i = 0; i <= width; i++)
        {
            var x = Math.Clamp(i - door - 0.5f, left + 0.1f, right - 0.1f);
            f.Body();
            f.Drum(new(x, 0.2f, 0.1f), new(x, low, 0.1f), 0.11f, 0.09f, 0.01f, stone);
            f.Body();
            f.Box(new(x, 0.22f, 0.1f), new(0.14f, 0.05f, 0.13f), 0.01f, stone);
            f.Box(new(x, low - 0.02f, 0.1f), new(0.14f, 0.05f, 0.13f), 0.01f, gold);
        }
        f.Body();
        f.Box(new(middle, low + 0.11f, -deep + 0.1f), new(half + 0.06f, 0.1f, deep + 0.12f), 0.01f, stone);
        f.Body();
        f.Box(new(middle, low + 0.11f, 0.23f), new(half - 0.02f, 0.025f, 0.02f), 0.005f, gold);
        f.Body();
        f.Wedge(new(middle, low + 0.2f, -deep + 0.1f), half + 0.04f, rise, deep + 0.06f, 0.01f, stone);
        // Each slope runs over half + 0.1 and climbs by rise: for width 5 that is 2.4 and 1.016,
        // so about 23 degrees and a length of 2.6.
        var angle = MathF.Atan2(rise, half + 0.1f) * 180 / MathF.PI;
        var length = MathF.Sqrt(rise * rise + (half + 0.1f) * (half + 0.1f));
        foreach (var s in (float[])[-1, 1])
            for (var i = 0; i < 6; i++)
            {
                // at is the middle of strip i on the way from eaves to ridge, 1/12 to 11/12. Box
                // sizes count from the centre, so length / 12 is half a strip, and the extra 0.01
                // makes neighbours overlap.
                var at = (i + 0.5f) / 6;
                f.Body();
                f.At(new(middle + s * (half + 0.1f) * (1 - at), low + 0.26f + rise * at, -deep + 0.1f), 0, 0, -s * angle);
                f.Box(new(0, 0, 0), new(length / 12 + 0.01f, 0.045f, deep + 0.14f), 0.01f, i % 2 == 0 ? roof : Houses.Mixed(roof, "#1E1838", 0.2f));
                f.Back();
            }
        f.Body();
        f.Ball(new(middle, low + 0.24f + rise * 0.38f, 0.18f), new Vector3(0.16f, 0.16f, 0.03f), gold, Finish.Metal);
        foreach (var a in (float[])[-50, -25, 0, 25, 50])
        {
            f.At(new(middle, low + 0.2f + rise * 0.3f, 0.2f), 0, 0, a);
            f.Ball(new(0, 0.2f, 0), new Vector3(0.05f, 0.13f, 0.02f), stone);
            f.Back();
        }
        foreach (var (x, y) in ((float, float)[])[(middle, low + 0.34f + rise), (left - 0.02f, low + 0.34f), (right + 0.02f, low + 0.34f)])
        {
            f.Body();
            f.Ball(new(x, y, 0.18f), new Vector3(0.06f, 0.1f, 0.06f), gold, Finish.Metal);
        }
        joinery.Sign(f, 0.5f, 1.12f, 0.2f);
        return new Thing(f, joinery.Cells(width, door, (low + rise + 0.3f) * 0.85f + deep * 0.9f, y => half + 0.4f), 16, half + 0.2f, 32, 0.18f) { Facade = true, Pools = joinery.Pools(left, right) };
    }
}
