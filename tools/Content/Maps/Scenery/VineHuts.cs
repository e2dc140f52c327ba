/*
 * Builds a round hut under a crooked thatched cap, with vines that cling to both. VineHut places
 * everything around the origin in the door's cell, while the hut's own axis lies at middle and
 * back. Wall, cap, windows and vines are separate solids that repeat the same radii and
 * flattening, so a change to one shape has to be carried into the formulas of the others. Joinery
 * adds the door and the sign and works out the cells.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Round huts with deep thatched caps, held together by what climbs over them.</summary>
static class VineHuts
{
    public static Thing VineHut(Traits t)
    {
        int width = t.Number("width", 4), door = t.Number("door", width / 2);
        string roof = t.Text("roof", "#5C6BB0"), walls = t.Text("walls", "#D8D2E8"), vine = t.Text("vine", "#4E8F5C"), bloom = t.Text("bloom", "#FFFFFF");
        var joinery = new Joinery(t, "#5A4638", "#7FA0E0");
        var f = new Figure();
        // Width 4 and door 2 put the axis at x = -0.5, half a cell left of the door, with a half
        // width of 1.58.
        float middle = width / 2f - door - 0.5f, half = width / 2f - 0.42f;
        const float low = 1.5f;
        var back = -half * 0.55f;
        f.Drum(new(middle, 0, back), new(middle, low, back), half * 0.92f, half * 0.86f, 0.05f, walls).Squash(1, 1, 0.62f);
        f.Body();
        f.Drum(new(middle, 0, back), new(middle, 0.16f, back), half * 0.97f, half * 0.94f, 0.04f, "#8A84A0").Squash(1, 1, 0.62f);
        // The cap: layers of thatch, drawn up to a crooked tip.
        const int layers = 7;
        var rise = 0.7f + half * 0.8f;
        for (var i = 0; i < layers; i++)
        {
            // Each layer reaches 0.35 of a layer into the next, so no gap opens between them. The
            // last one ends at 1.05, past the tip.
            float a = i / (float)layers, b = (i + 1.35f) / layers;
            // The maximum is needed because b exceeds 1 at the top, and a negative base with this
            // exponent would give NaN.
            float wide(float at) => (half + 0.24f) * MathF.Pow(MathF.Max(0, 1 - at), 0.72f) + 0.05f;
            var lean = 0.22f * a * a;
            f.Body(0.02f);
            f.Drum(new(middle + lean, low - 0.16f + rise * a, back), new(middle + lean + 0.04f, low - 0.16f + rise * MathF.Min(b, 1.05f), back),
                wide(a), wide(b), 0.06f, i % 2 == 0 ? roof : Houses.Mixed(roof, "#2A1E50", 0.2f)).Squash(1, 1, 0.66f).Rough(0.018f, 9);
        }
        var tip = new Vector3(middle + 0.26f, low - 0.1f + rise, back);
        f.Body(0.05f);
        f.Lock(tip - new Vector3(0.02f, 0.1f, 0), tip + new Vector3(0.06f, 0.3f, 0), tip + new Vector3(0.36f, 0.26f, 0), 0.13f, 0.02f, roof, tip - new Vector3(0, 1, 0), 1, Finish.Leaf);
        // The front of the wall: its lower radius of 0.92 times the flattening of 0.62 is about
        // 0.57.
        var face = back + half * 0.57f;
        joinery.Door(f, 0, face, 0.96f, 0.28f);
        f.Body();
        f.Ball(new(0, 0.96f, face), new Vector3(0.35f, 0.2f, 0.06f), joinery.Wood);
        // Narrow huts have a window on the right only.
        foreach (var x in width > 3 ? (float[])[-1, 1] : [1f])
        {
            var wx = x * MathF.Min(1, half * 0.7f) + (width % 2 == 0 ? middle * 0.4f : 0);
            // A window this near to the middle would run into the door, so it is left out.
            if (MathF.Abs(wx) < 0.55f) continue;
            // Follows the oval wall backwards as the window moves sideways. In the default hut the
            // right one is at x = 0.8, 1.3 from the axis, and gets z = -0.46. The lower bound of
            // 0.1 keeps the root real beyond the wall's edge.
            var wz = back + half * 0.57f * MathF.Sqrt(MathF.Max(0.1f, 1 - (wx - middle) * (wx - middle) / (half * half * 0.85f)));
            f.Body();
            f.Ring(new(wx, 0.78f, wz + 0.02f), Vector3.UnitZ, 0.2f, 0.04f, joinery.Wood);
            f.Body();
            f.Ball(new(wx, 0.78f, wz), new Vector3(0.19f, 0.19f, 0.05f), joinery.Lit ? t.Text("lamp", "#9FC0FF") : "#7FA0E0", joinery.Lit ? Finish.Glow : Finish.Glass);
        }
        // Vines climb from the left foot over the cap to the right.
        for (var k = 0; k < 3; k++)
        {
            // Turns s from 0 to 1 into a point on the hut's surface, where angle 0 faces the
            // viewer. Vine 0 climbs from the foot; the other two wave around the cap at different
            // heights.
            Vector3 along(float s)
            {
                var angle = (-0.86f + 1.6f * s + k * 0.12f) * 1.2f;
                var high = k == 0 ? 0.1f + s * (low + rise * 0.8f) : k == 1 ? low + rise * 0.12f + 0.2f * MathF.Sin(s * 9) : low + rise * (0.42f + 0.06f * MathF.Sin(s * 7));
                var at = Math.Clamp((high - low + 0.16f) / rise, 0, 1);
                // Below the eaves it follows the wall, above them the curve of the thatch with
                // slightly more radius, so that the vine lies on the straw and not in it.
                var radius = high < low - 0.1f ? half * 0.95f : (half + 0.28f) * MathF.Pow(1 - at, 0.72f) + 0.07f;
                return new(middle + MathF.Sin(angle) * radius + 0.2f * at * at, high, back + MathF.Cos(angle) * radius * 0.66f);
            }
            const int steps = 13;
            f.Body(0.02f);
            for (var i = 0; i < steps; i++) f.Stick(along(i / (float)steps), along((i + 1f) / steps), 0.035f, 0.035f, vine);
            for (var i = 0; i <= steps; i++)
            {
                var p = along(i / (float)steps);
                f.Body(0.01f);
                f.Ball(p + new Vector3(0.06f, 0.05f, 0.03f), new Vector3(0.11f, 0.07f, 0.06f), i % 2 == 0 ? vine : Houses.Mixed(vine, "#C8F08A", 0.3f), Finish.Leaf);
                // Every third leaf bears a blossom, starting one leaf later on each vine, so they
                // do not line up.
                if (i % 3 != k) continue;
                for (var petal = 0; petal < 5; petal++)
                {
                    var a = petal * MathF.Tau / 5;
                    f.Ball(p + new Vector3(MathF.Cos(a) * 0.06f, 0.03f + MathF.Sin(a) * 0.06f, 0.08f), new Vector3(0.05f, 0.05f, 0.02f), bloom);
                }
                f.Ball(p + new Vector3(0, 0.03f, 0.1f), 0.03f, "#FFE58A", Finish.Glow);
            }
        }
        joinery.Sign(f, 0.56f, 0.95f, face + 0.12f);
        return new Thing(f, joinery.Cells(width, door, (low + rise + 0.4f) * 0.85f + half * 0.3f + 0.2f, y => half + 0.4f - MathF.Max(0, y - 1.6f) * half / (rise + 0.5f)), 12, half + 0.1f, 32, 0.26f)
        { Facade = true, Pools = joinery.Lit ? [(0, 0.25f, 1.1f, "#A8B8FF")] : [] };
    }
}
