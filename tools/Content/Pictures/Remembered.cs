/*
 * Paints remembered scenes, one static method for each, onto the canvas and brush of the Kit it is
 * given. A scene works from back to front: a backdrop by name or plain fills, often a colour wash,
 * then figures set down with Stand, then whatever lies before them, so the order of calls is the
 * depth of the picture. InWater and Bubble take a scene as an action, clip the canvas to an oval
 * while it runs, and draw their rims afterwards. Such an action must undo each canvas Save it
 * makes, or the clip would outlast it. Scattered details come from fixed seeds or plain
 * arithmetic, so they fall in the same places each time.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Maps;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>What somebody remembers, and what a spring or a bottle has kept: evenings that nobody in the scene could walk into.</summary>
public sealed partial class EventPictures
{
    /// <summary>It snows leaves, and somebody small knows who is coldest.</summary>
    static void WhoIsColdest(Kit k, Source source)
    {
        k.Place("woods", 0.9f, 90);
        // Multiply tints what is already on the canvas and nothing later, so the wash goes after
        // the backdrop and before the figures, which keep their own colours.
        Wash(k, new SKColor(0xD8, 0xDC, 0xF4), SKBlendMode.Multiply);
        MossBed(k, 280, 336, 262, 78, 500);
        Stand(k, Somebody(source, "izayoi", Pose.Lie, Eyes.Closed, Mouth.Calm), 300, 350, 84, 0, 20);
        // Round his neck and over his arm; she still has the other end.
        using (var scarf = new SKPath())
        {
            // The scarf runs from his neck at (312, 312) up over a bend and down to (470, 296),
            // where she is drawn over it later. Moving either of them means moving these points.
            scarf.MoveTo(312, 312);
            scarf.CubicTo(296, 262, 306, 224, 338, 230);
            scarf.CubicTo(384, 240, 400, 286, 470, 296);
            using var fringe = new SKPath();
            for (var i = 0; i < 5; i++)
            {
                // Five threads start 6 apart, from x 302 to 326, and end at y 340 and 336 in turn,
                // so that the edge looks uneven.
                fringe.MoveTo(302 + i * 6, 318);
                fringe.LineTo(305 + i * 6, 340 - i % 2 * 4);
            }
            // Ink 6 wide under red 3 wide leaves an outline of 1.5 on each side. The fringe comes
            // before the scarf, which then lies on top where they meet.
            k.Brush.Stroke(fringe, Brush.Ink, 6);
            k.Brush.Stroke(fringe, new SKColor(0xE0, 0x40, 0x3C), 3);
            Knitted(k, scarf, 31, new SKColor(0xE0, 0x40, 0x3C), new SKColor(0xA8, 0x20, 0x30));
        }
        Stand(k, Somebody(source, "nell", Pose.Offer with { HeadNod = 12 }, Eyes.Happy, Mouth.Small), 498, 360, 66, 52);
        foreach (var (x, y, turn) in ((float, float, float)[])[(60, 60, 40), (150, 110, -30), (236, 46, 80), (330, 92, 20), (404, 42, -60), (572, 70, 30), (606, 190, -20), (46, 214, 70), (92, 366, 110), (246, 392, 60), (420, 386, -70), (590, 346, 50)])
            GoldenLeaf(k, x, y, turn, 0.15f);
    }

    /// <summary>
    /// Strokes a path as a thick knitted band: outline, dark wool, a lighter stripe, then ribs
    /// across it. The path should be one unbroken line, because SKPathMeasure starts on the first
    /// contour and is not moved on to another, so further contours would get no ribs.
    /// </summary>
    static void Knitted(Kit k, SKPath way, float thick, SKColor light, SKColor dark)
    {
        // The ink is 5 wider than the wool, which shows as 2.5 on each side.
        k.Brush.Stroke(way, Brush.Ink, thick + 5);
        k.Brush.Stroke(way, dark, thick);
        k.Canvas.Save();
        // The lighter stripe is narrower and pushed up and to the left, so the dark wool stays
        // visible as shade below and to the right. At thickness 31 the stripe is about 23 wide.
        k.Canvas.Translate(-1.5f, -3);
        k.Brush.Stroke(way, light, thick * 0.74f);
        k.Canvas.Restore();
        using var measure = new SKPathMeasure(way);
        // Ribs start 6 along the path and follow every 11, whatever the thickness. A path of
        // length 6 or less gets none.
        for (var at = 6f; at < measure.Length; at += 11)
        {
            if (!measure.GetPositionAndTangent(at, out var here, out var along)) continue;
            using var rib = new SKPath();
            // Turning the tangent (x, y) by a right angle gives (-y, x), so the rib crosses the
            // band. It reaches 0.4 of the thickness to each side: at 31 it is 24.8 long and stays
            // inside the outline.
            rib.MoveTo(here.X - along.Y * thick * 0.4f, here.Y + along.X * thick * 0.4f);
            rib.LineTo(here.X + along.Y * thick * 0.4f, here.Y - along.X * thick * 0.4f);
            k.Brush.Stroke(rib, dark.WithAlpha(150), 2.4f);
        }
    }

    /// <summary>What a spring shows: an evening with water all round it.</summary>
    static void InWater(Kit k, Action draw)
    {
        // Deep water covers the whole picture first; what lies outside the pool stays visible
        // round the scene.
        using (var deep = Brush.Box(0, 0, wide, high)) k.Brush.Fill(deep, new SKColor(0x3C, 0x7C, 0xB0), new SKColor(0x18, 0x34, 0x6C));
        using var pool = Brush.Oval(320, 206, 300, 188);
        k.Canvas.Save();
        // The scene keeps the coordinates of the whole picture; the clip only hides what falls
        // outside the oval, it moves and scales nothing.
        k.Canvas.ClipPath(pool, SKClipOperation.Intersect, true);
        draw();
        k.Canvas.Restore();
        // The first ring follows the clip's own edge and covers the cut. Each further ring is 26
        // wider, 19 higher, thinner and fainter, with alpha going from 210 down to 34. A sixth
        // would come to -10, which no byte can hold, so the fading step has to change with the
        // count.
        for (var i = 0; i < 5; i++) k.Brush.Stroke(Brush.Oval(320, 206, 300 + i * 26, 188 + i * 19), new SKColor(0xD0, 0xF0, 0xFF, (byte)(210 - i * 44)), 6 - i);
        // The fixed seed repeats the same glints. Each one draws its numbers in the order x, y,
        // length, alpha, so an extra call in between would shift all that follow.
        var chance = new Random(2);
        for (var i = 0; i < 20; i++)
        {
            float x = chance.Next(wide), y = 346 + chance.Next(66);
            // Upper bounds of Next are exclusive: glints are 18 to 63 long, with alpha from 50 to
            // 139.
            k.Brush.Fill(Brush.Box(x, y, 18 + chance.Next(46), 3, 1.5f), new SKColor(0xE8, 0xF8, 0xFF, (byte)chance.Next(50, 140)));
        }
    }

    /// <summary>Two plates, and a lid with a ribbon for the one that gets cold.</summary>
    static void KeptWarm(Kit k, Source source) => InWater(k, () =>
    {
        k.Place("meadow", 0.9f, 60);
        Wash(k, new SKColor(0xFF, 0xD4, 0x9C), SKBlendMode.Multiply);
        k.Brush.Glow(320, 60, 420, 160, new SKColor(0xFF, 0xE0, 0xA0, 150));
        // His chair: she has turned it a little, so that he needn't.
        var chair = new Figure();
        foreach (var x in (float[])[-0.42f, 0.42f])
        {
            // The rear posts rise to 1.7 and carry the back, while the front legs end at 0.7, just
            // under the seat at 0.72.
            chair.Body().Stick(new(x, 0, -0.3f), new(x, 1.7f, -0.36f), 0.075f, 0.07f, "#8C5C3C");
            chair.Body().Ball(new(x, 1.76f, -0.36f), 0.1f, "#8C5C3C");
            chair.Body().Stick(new(x, 0, 0.34f), new(x, 0.7f, 0.34f), 0.07f, 0.07f, "#8C5C3C");
        }
        // Three slats sit at heights 0.98, 1.26 and 1.54, between the seat and the knobs on the
        // posts.
        for (var i = 0; i < 3; i++) chair.Body().Box(new(0, 0.98f + i * 0.28f, -0.34f), new(0.42f, 0.08f, 0.035f), 0.03f, "#B8804C");
        chair.Body().Box(new(0, 0.72f, 0), new(0.5f, 0.06f, 0.42f), 0.04f, "#B8804C");
        chair.Body().Ball(new(0, 0.82f, 0), new Vector3(0.42f, 0.1f, 0.36f), "#4C74B8");
        Stand(k, chair, 484, 340, 104, 28, 14);
        // She is drawn after the chair and before the table, so the table hides whatever of her it
        // overlaps.
        Stand(k, Somebody(source, "past-nemesis", Pose.Offer with { Arm = new(58, 92), Elbow = new(16, 6) }, Eyes.Gentle, Mouth.Happy), 266, 372, 64, -38);
        const string cloth = "#FFFBF0", red = "#D0504A";
        var table = new Figure();
        // The table's zero height lies close under its top and not at the floor: the legs go down
        // to -1.2. The y given to Stand below therefore belongs to the table top.
        foreach (var x in (float[])[-1.7f, 1.7f]) table.Body().Stick(new(x, -1.2f, 0.5f), new(x, 0.1f, 0.5f), 0.12f, 0.12f, "#9C6840");
        table.Body().Box(new(0, 0.14f, 0), new(1.95f, 0.08f, 0.8f), 0.04f, "#C08A54");
        table.Body().Box(new(0, 0.22f, 0), new(1.6f, 0.04f, 0.82f), 0.03f, cloth);
        table.Body().Box(new(0, 0.04f, 0.82f), new(1.6f, 0.2f, 0.03f), 0.02f, cloth);
        // Both plates get the same meal, and their positions in the figure are the only difference
        // between them.
        foreach (var x in (float[])[-0.8f, 0.72f])
        {
            table.Body().Drum(new(x, 0.26f, 0.24f), new(x, 0.32f, 0.24f), 0.38f, 0.48f, 0.02f, "#B8D0F0", Finish.Silk);
            table.Body(0.04f).Ball(new(x, 0.34f, 0.24f), new Vector3(0.32f, 0.14f, 0.3f), "#E8A050");
            table.Ball(new(x + 0.12f, 0.44f, 0.28f), 0.09f, "#8CC152");
            table.Ball(new(x - 0.12f, 0.42f, 0.34f), 0.08f, "#D86048");
        }
        Stand(k, table, 326, 356, 92, 0, 24);
        Steam(k, 434, 326);
        var lid = new Figure();
        lid.Drum(new(0, 0, 0), new(0, 0.34f, 0), 0.5f, 0.24f, 0.12f, "#DCE4F4", Finish.Metal);
        lid.Body().Ring(new(0, 0.03f, 0), Vector3.UnitY, 0.49f, 0.05f, red);
        // Side is -1 and then 1, which mirrors the loop and the tail of the bow about the middle
        // of the lid.
        foreach (var side in (int[])[-1, 1])
        {
            lid.Body().Ring(new(side * 0.2f, 0.5f, 0.06f), new(side * 0.2f, 0.1f, 1), 0.13f, 0.055f, red, Finish.Silk);
            lid.Body().Lock(new(side * 0.04f, 0.44f, 0.12f), new(side * 0.2f, 0.34f, 0.34f), new(side * 0.26f, 0.12f, 0.5f), 0.05f, 0.06f, red, new(0, 0, 9), 0.5f, Finish.Silk);
        }
        lid.Body().Ball(new(0, 0.44f, 0.1f), 0.09f, red);
        // The lid comes last, so it lies over the table and the steam.
        Stand(k, lid, 374, 266, 86, 0, 16, -10);
    });

    /// <summary>At the garden gate, in the first snow, with a coat for somebody who wears his.</summary>
    static void CoatAtTheGate(Kit k, Source source) => InWater(k, () =>
    {
        k.Place("snow", 0.9f, 60);
        Wash(k, new SKColor(0xB8, 0xAC, 0xE0), SKBlendMode.Multiply);
        // Behind her a door stands open, and will for a thousand years.
        Stand(k, ThingPainter.Make("house", ["width=3", "door=1", "roof=#A88C5A", "walls=#E4D8B4", "chimney=0"]).Figure, 160, 268, 78, 0, 8);
        // The lit doorway, the door leaf and the light on the ground are painted flat over the
        // finished house in picture coordinates. If the house moves or changes size, all three
        // have to follow.
        k.Brush.Fill(Brush.Box(122, 140, 64, 96, 3), new SKColor(0xFF, 0xF0, 0xB0), new SKColor(0xF8, 0xB8, 0x58));
        using (var leaf = Brush.Shape(122, 140, 96, 150, 96, 248, 122, 236)) k.Brush.Solid(leaf, new SKColor(0xC8, 0x8C, 0x50), 2.4f);
        // The light starts as wide as the doorway, 64 at y 238, spreads to 132 at y 330 and loses
        // all its alpha on the way.
        using (var path = Brush.Shape(122, 238, 186, 238, 236, 330, 104, 330)) k.Brush.Fill(path, new SKColor(0xFF, 0xD8, 0x80, 190), new SKColor(0xFF, 0xD8, 0x80, 0));
        Stand(k, Somebody(source, "past-nemesis", Pose.Offer with { Elbow = new(34, 34), Inward = new(36, 36) }, Eyes.Worried, Mouth.Small), 320, 350, 66, -24);
        const string rose = "#D86078", fur = "#FFF4E4";
        var coat = new Figure();
        coat.At(new(0, 1.5f, 0));
        // Heights on the coat run down from the shoulders: the collar is at -0.04, the hem at
        // -1.32. The round body is squashed in depth, and the trimmings below are placed to suit
        // that flatter front.
        coat.Body(0.07f).Drum(new(0, -1.3f, 0), new(0, -0.06f, 0), 0.62f, 0.34f, 0.06f, rose).Squash(1, 1, 0.5f);
        foreach (var side in (int[])[-1, 1])
        {
            coat.Stick(new(side * 0.3f, -0.14f, 0), new(side * 0.7f, -0.74f, 0.1f), 0.16f, 0.16f, rose);
            coat.Body(0.07f).Ball(new(side * 0.74f, -0.82f, 0.11f), new Vector3(0.21f, 0.13f, 0.18f), fur, Finish.Wool);
        }
        coat.Body(0.05f);
        // Nine tufts follow the curve of the hem: the middle one is at depth 0.3, the outer ones
        // at x -0.6 and 0.6 lie back at 0.18. The collar does the same with five.
        for (var i = -4; i <= 4; i++) coat.Ball(new(i * 0.15f, -1.32f, 0.3f - Math.Abs(i) * 0.03f), 0.12f, fur, Finish.Wool);
        coat.Body(0.05f);
        for (var i = -2; i <= 2; i++) coat.Ball(new(i * 0.13f, -0.04f, 0.16f - Math.Abs(i) * 0.02f), 0.14f, fur, Finish.Wool);
        // Each button sits 0.03 further forward than the one above, because the coat widens
        // towards the hem and would otherwise swallow the lower ones.
        for (var i = 0; i < 3; i++) coat.Body().Ball(new(0, -0.4f - i * 0.28f, 0.26f + i * 0.03f), 0.06f, "#F0C860", Finish.Metal);
        // The coat follows her, so that it lies over her arms, and the gate follows both, so that
        // it stands in front.
        Stand(k, coat, 342, 359, 62, -20, 6);
        var gate = new Figure();
        gate.Body().Box(new(-1.5f, 0.6f, 0), new(0.13f, 0.7f, 0.13f), 0.04f, "#8C6444");
        gate.Body().Ball(new(-1.5f, 1.36f, 0), new Vector3(0.22f, 0.1f, 0.2f), "#FFFFFF");
        // Nine pickets run from x -1.14 to 1.9, and the two rails behind them from -1.4 to 2.6.
        for (var i = -3; i <= 5; i++) gate.Body().Box(new(i * 0.38f, 0.5f, 0.04f), new(0.12f, 0.5f, 0.04f), 0.04f, "#C89C6C");
        foreach (var y in (float[])[0.28f, 0.72f]) gate.Body().Box(new(0.6f, y, 0), new(2, 0.07f, 0.04f), 0.02f, "#A87C50");
        Stand(k, gate, 512, 378, 74, 0, 8);
        // Snow goes last to fall before everything else; the pool's clip still holds, so none of
        // it lands outside the water.
        Snow(k);
    });

    /// <summary>A hundred winters later: a counter where nobody has come to fetch anything.</summary>
    static void Collections(Kit k, Source source) => InWater(k, () =>
    {
        k.Place("hall", 0.9f, 90);
        Wash(k, new SKColor(0x8C, 0x88, 0xC0), SKBlendMode.Multiply);
        using (var hatch = Brush.Box(186, 66, 268, 220, 6))
        {
            k.Brush.Solid(hatch, new SKColor(0x54, 0x44, 0x60), 4);
            // The glow is drawn before the clip is set, so a little of it spills past the hatch
            // onto the wall.
            k.Brush.Glow(320, 180, 150, 130, new SKColor(0xFF, 0xD8, 0x90, 210));
            k.Canvas.Save();
            k.Canvas.ClipPath(hatch, SKClipOperation.Intersect, true);
            // Her foot point at y 346 lies below the hatch, which ends at 286. The clip cuts her
            // off there, so she seems to stand behind the counter.
            Stand(k, Somebody(source, "past-nemesis", Pose.Stand with { HeadTilt = 6 }, Eyes.Sad, Mouth.Small), 320, 346, 62);
            k.Canvas.Restore();
            // The frame waits until the clip is gone, because half of a stroke lies outside its
            // path and would be cut away.
            k.Brush.Stroke(hatch, Brush.Ink, 13);
            k.Brush.Stroke(hatch, new SKColor(0x9C, 0x68, 0x44), 8);
        }
        // The shutter, rolled up as on every morning.
        for (var i = 0; i < 3; i++) k.Brush.Solid(Brush.Box(176, 50 + i * 13, 288, 14, 5), new SKColor(0xC8, 0x9C, 0x6C), 2.4f);
        // The counter begins at y 278 and the slab drawn later covers 264 to 288, which hides both
        // the lower edge of the hatch at 286 and the seam.
        using (var counter = Brush.Box(130, 278, 380, 150, 6)) k.Brush.Solid(counter, new SKColor(0xA0, 0x70, 0x50), 4);
        // Four panels, 88 apart and 78 wide, run from x 148 to 490, within the counter's 130 to
        // 510.
        for (var i = 0; i < 4; i++) k.Brush.Stroke(Brush.Box(148 + i * 88, 304, 78, 130, 4), new SKColor(0x6C, 0x48, 0x3C), 4);
        k.Brush.Solid(Brush.Box(116, 264, 408, 24, 6), new SKColor(0xD8, 0xA8, 0x70), 4);
        // What she would give back, and a bell that nobody has rung.
        k.Canvas.Save();
        // Moving before scaling keeps (178, 246) as the fixed point. At half size the envelope's
        // lower edge comes to 246 + 36 / 2 = 264, exactly the top of the slab.
        k.Canvas.Translate(178, 246);
        k.Canvas.Scale(0.5f);
        Envelope(k, -64, -40, 128, 76, "#F6E8C8");
        k.Canvas.Restore();
        var bell = new Figure();
        bell.Drum(new(0, 0, 0), new(0, 0.1f, 0), 0.6f, 0.6f, 0.03f, "#5C4450");
        bell.Body().Drum(new(0, 0.12f, 0), new(0, 0.44f, 0), 0.5f, 0.3f, 0.14f, "#F0C860", Finish.Metal);
        bell.Body().Ball(new(0, 0.56f, 0), 0.15f, "#C8503C");
        Stand(k, bell, 466, 272, 46, 0, 14);
    });

    /// <summary>
    /// Draws three wisps that rise 70 from the given point, each bending left and then right. They
    /// start 20 apart and end 24 apart, so the steam opens a little on its way up.
    /// </summary>
    static void Steam(Kit k, float x, float y)
    {
        for (var i = -1; i <= 1; i++)
        {
            using var steam = new SKPath();
            steam.MoveTo(x + i * 20, y);
            steam.CubicTo(x + i * 20 - 16, y - 24, x + i * 22 + 18, y - 40, x + i * 24, y - 70);
            k.Brush.Stroke(steam, SKColors.White.WithAlpha(150), 7);
        }
    }

    /// <summary>Rain that falls upwards: a cork from each bottle, and after it what was kept there.</summary>
    static void TenThousandCorks(Kit k, Source source)
    {
        k.Place("bottles", 0.9f, 90);
        Wash(k, new SKColor(0x70, 0x70, 0xB0), SKBlendMode.Multiply);
        var chance = new Random(7);
        SKColor[] glass = [new(0xF2, 0x6A, 0x5A), new(0x5A, 0x8F, 0xF2), new(0x5A, 0xC0, 0xA8), new(0xF2, 0xB0, 0x4A), new(0xB5, 0x8C, 0xF0)];
        for (var i = 0; i < 11; i++)
        {
            var x = 30 + i * 58;
            // Each beam is 18 wide at the bottom and 92 at the top. With only 58 from one to the
            // next, neighbours overlap towards the top and their colours mix.
            using var light = Brush.Shape(x - 9, 350, x - 46, -10, x + 46, -10, x + 9, 350);
            k.Brush.Fill(light, glass[i % 5].WithAlpha(20), glass[i % 5].WithAlpha(120));
        }
        for (var i = 0; i < 90; i++)
        {
            // Small ones are far away.
            var near = i / 90f;
            // Size grows with the square of near: 0.35 for the first cork, about 0.58 halfway,
            // 1.23 for the last. Small ones are drawn first, so the near ones cover them.
            float x = chance.Next(wide), y = chance.Next(320), size = 0.35f + near * near * 0.9f;
            // The trail is drawn before the canvas turns, so it stays upright while its cork
            // tumbles. It begins just under the cork, whose half height is 11 times the size.
            k.Brush.Fill(Brush.Box(x - 2 * size, y + 12 * size, 4 * size, 46 * size, 2), new SKColor(0xFF, 0xF4, 0xD0, 70));
            k.Canvas.Save();
            k.Canvas.Translate(x, y);
            k.Canvas.RotateDegrees(chance.Next(-40, 40));
            k.Brush.Solid(Brush.Box(-7 * size, -11 * size, 14 * size, 22 * size, 4 * size), new SKColor(0xD8, 0xA4, 0x68), 2 * size);
            k.Canvas.Restore();
        }
        // Bubble shifts nothing, so what is inside is placed in picture coordinates: when a bubble
        // moves, the figures in it must be moved by the same amount.
        Bubble(k, 112, 150, 66, glass[3], () =>
        {
            Stand(k, Somebody(source, "maiden", Pose.Raise, Eyes.Happy, Mouth.Laugh), 88, 204, 24, -40);
            Stand(k, Somebody(source, "youth", Pose.Raise, Eyes.Happy, Mouth.Laugh), 138, 204, 24, 40);
        });
        Bubble(k, 250, 92, 50, glass[2], () => Stand(k, ThingPainter.Make("stove", []).Figure, 250, 122, 52, 0, 10));
        Bubble(k, 392, 152, 62, glass[0], () =>
        {
            k.Canvas.Save();
            // Within this block (0, 0) means (392, 176), and all is drawn at 0.4 of its size; the
            // Restore below ends that before Bubble draws its rim.
            k.Canvas.Translate(392, 176);
            k.Canvas.Scale(0.4f);
            Stand(k, Cake(), 0, 0, 92, 0, 24);
            k.Canvas.Restore();
        });
        Bubble(k, 534, 108, 56, glass[1], () => Stand(k, Umbrella("#4C84E0"), 534, 134, 40, 0, 6, -8));
        // The back row has 10 bottles, from x 32 to 608; the front row has 11, shifted by half a
        // gap, from 0 to 640. Drawing it second puts it in front.
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 10 + row; i++)
            {
                var bottle = new Figure();
                // SKColor writes itself as #aarrggbb, and figures are given #rrggbb here. Dropping
                // three characters removes the hash and the alpha: #fff26a5a becomes #f26a5a. The
                // row shifts the colours by two, so the rows do not repeat each other.
                var color = "#" + glass[(i + row * 2) % 5].ToString()[3..];
                bottle.Body(0.16f).Drum(new(0, 0, 0), new(0, 0.6f, 0), 0.32f, 0.32f, 0.1f, color, Finish.Glass);
                bottle.Stick(new(0, 0.6f, 0), new(0, 1.06f, 0), 0.1f, 0.09f, color, Finish.Glass);
                bottle.Body().Ring(new(0, 1.1f, 0), Vector3.UnitY, 0.11f, 0.045f, color, Finish.Glass);
                bottle.Body().Box(new(0, 0.3f, 0.3f), new(0.2f, 0.14f, 0.05f), 0.03f, "#FFF4DC");
                Stand(k, bottle, 32 + i * 64 - row * 32, 376 + row * 40, 74, 0, 14);
            }
    }

    /// <summary>What comes out of a bottle, and goes home.</summary>
    static void Bubble(Kit k, float x, float y, float size, SKColor color, Action draw)
    {
        // The halo comes first and reaches half as far again as the bubble; the round fill then
        // covers its middle.
        k.Brush.Glow(x, y, size * 1.5f, size * 1.5f, color.WithAlpha(200), 0.4f);
        using var round = Brush.Oval(x, y, size, size);
        k.Brush.Fill(round, new SKColor(0xFF, 0xF8, 0xE4, 220), Brush.Mix(color, SKColors.White, 0.5f).WithAlpha(220));
        k.Canvas.Save();
        k.Canvas.ClipPath(round, SKClipOperation.Intersect, true);
        draw();
        k.Canvas.Restore();
        // Rim and highlight come after the clip has ended, so they lie over the contents and the
        // rim keeps its full width.
        k.Brush.Stroke(round, SKColors.White, 4);
        k.Brush.Fill(Brush.Oval(x - size * 0.52f, y - size * 0.58f, size * 0.16f, size * 0.1f), SKColors.White);
    }

    static Figure Umbrella(string color)
    {
        var f = new Figure();
        f.Body(0.02f).Ball(new(0, 0.9f, 0), new Vector3(1, 0.72f, 1), color, Finish.Silk);
        // The box reaches 0.5 up from 0.4, to 0.9, which is the middle of the ball. Cutting it
        // away takes the lower half and leaves a dome; at 1.2 to each side it is wider than the
        // ball, so no rim remains.
        f.Box(new(0, 0.4f, 0), new(1.2f, 0.5f, 1.2f), 0, color).Cut();
        f.Body().Stick(new(0, -0.4f, 0), new(0, 1.76f, 0), 0.05f, 0.05f, "#8C5C3C");
        f.Body().Ring(new(0.14f, -0.4f, 0), Vector3.UnitZ, 0.14f, 0.05f, "#8C5C3C");
        return f;
    }

    /// <summary>A kitchen, an apple cake, and a laugh that runs in the family.</summary>
    static void HerLaugh(Kit k, Source source)
    {
        k.Place("hall", 0.9f, 90);
        Wash(k, new SKColor(0xFF, 0xE4, 0xB8), SKBlendMode.Multiply);
        Stand(k, ThingPainter.Make("stove", []).Figure, 530, 270, 120, 0, 10);
        Stand(k, Somebody(source, "woman", Pose.Raise, Eyes.Happy, Mouth.Laugh), 200, 366, 72, -24);
        Stand(k, Somebody(source, "snow-boy", Pose.Raise, Eyes.Happy, Mouth.Laugh), 440, 370, 66, 24);
        // The table top follows the two people and hides them from y 318 down. It starts at -10
        // and is 20 wider than the picture, so its outline does not show at the sides.
        using (var top = Brush.Box(-10, 318, wide + 20, 66)) k.Brush.Solid(top, new SKColor(0xD8, 0xA0, 0x64), 3);
        using (var front = Brush.Box(-10, 384, wide + 20, 60)) k.Brush.Solid(front, new SKColor(0xA0, 0x6C, 0x48), 3);
        var cake = new Figure();
        cake.Body().Drum(new(0, 0.1f, 0), new(0, 0.16f, 0), 0.9f, 0.98f, 0.02f, "#E8F0FC", Finish.Silk);
        cake.Body(0.03f).Drum(new(0, 0.16f, 0), new(0, 0.5f, 0), 0.74f, 0.78f, 0.06f, "#D08C44");
        for (var i = 0; i < 9; i++)
        {
            // Nine slices of apple stand 40 degrees apart on a circle of 0.48. The colours
            // alternate, and since nine is odd, the first and the last are alike.
            var a = i * MathF.Tau / 9;
            cake.Body().Ball(new(MathF.Cos(a) * 0.48f, 0.54f, MathF.Sin(a) * 0.48f), new Vector3(0.2f, 0.07f, 0.14f), i % 2 == 0 ? "#F8D878" : "#F0B858");
        }
        cake.Body().Ball(new(0, 0.58f, 0), 0.15f, "#E04838");
        Stand(k, cake, 320, 366, 88, 0, 26);
        Steam(k, 320, 300);
        // It is the mist of a bottle that has burst.
        foreach (var (x, y) in ((float, float)[])[(0, 0), (150, -20), (330, -30), (500, -20), (640, 0), (650, 150), (650, 300), (-10, 150), (-10, 300)])
            k.Brush.Glow(x, y, 130, 90, new SKColor(0xC8, 0xF8, 0xD8, 190));
    }

    /// <summary>From the airship: the great tree lets one root down behind a white palace.</summary>
    static void RootFromTheSky(Kit k, Source source)
    {
        using (var sky = Brush.Box(0, 0, wide, high)) k.Brush.Fill(sky, new SKColor(0x58, 0xA0, 0xE0), new SKColor(0xE8, 0xF4, 0xE8));
        using (var sea = Brush.Box(0, 318, wide, 110)) k.Brush.Fill(sea, new SKColor(0x58, 0xC0, 0xD0), new SKColor(0x28, 0x80, 0xB0));
        k.Brush.Solid(Brush.Oval(260, 372, 260, 46), new SKColor(0x84, 0xC8, 0x68), 3);
        var root = new Figure();
        const string bark = "#94623F", groove = "#6E4632";
        // The root comes in from high on the left and ends near the ground at 0.4. A thinner
        // branch leaves it on the right, and the grooves that follow lie further forward, at depth
        // -0.9 against -2, so that they show on the bark.
        root.Body(0.3f).Lock(new(-3.2f, 7.2f, -2), new(0.6f, 5.4f, -2), new(-0.9f, 0.4f, -2), 1.1f, 0.5f, bark, new(0, 0, -9), 1, Finish.Cloth).Rough(0.06f, 3);
        root.Lock(new(-0.2f, 4.4f, -1.8f), new(2.4f, 3.8f, -1.6f), new(3.5f, 0.2f, -1.6f), 0.5f, 0.2f, bark, new(0, 0, -9), 1, Finish.Cloth).Rough(0.05f, 3);
        for (var i = 0; i < 5; i++) root.Lock(new(-2.6f - i * 0.3f, 6.8f + i * 0.3f, -0.9f), new(1 - i * 0.32f, 5 + i * 0.2f, -0.9f), new(-0.5f - i * 0.2f, 0.4f, -1.4f), 0.06f, 0.04f, groove, new(0, 0, -9)).Stain();
        Stand(k, root, 250, 372, 56, 0, 0);
        // Three ovals make a cloud: for size 62 the outer two sit 49.6 to each side, about 10
        // lower and a quarter narrower. Coming after the root, the clouds at the top left cover
        // its upper end.
        foreach (var (x, y, size) in ((float, float, float)[])[(80, 30, 62), (170, 14, 54), (20, 70, 50), (240, 4, 40), (600, 280, 40), (550, 290, 30), (44, 262, 34)])
            for (var i = -1; i <= 1; i++) k.Brush.Fill(Brush.Oval(x + i * size * 0.8f, y + Math.Abs(i) * size * 0.16f, size * (1 - Math.Abs(i) * 0.25f), size * 0.4f), SKColors.White.WithAlpha(235));
        k.Brush.Stroke(Brush.Oval(390, 398, 34, 9), Brush.Ink, 8);
        k.Brush.Stroke(Brush.Oval(390, 398, 34, 9), Brush.Gold, 5);
        // The palace is drawn after the root, which therefore seems to come down behind it.
        Stand(k, ThingPainter.Make("lilypalace", []).Figure, 260, 386, 30, 0, 10);
        Stand(k, Figures.Things.Thing.Make("airship"), 530, 190, 90, 60, 6);
    }

    /// <summary>A city that wanted to be a tram, and somebody at the stop.</summary>
    static void NextStop(Kit k, Source source)
    {
        k.Place("lanterns", 0.9f, 90);
        foreach (var y in (float[])[344, 366]) k.Brush.Solid(Brush.Box(-10, y, wide + 20, 6, 2), new SKColor(0xB0, 0xB4, 0xC8), 2);
        // The one on top is drawn before the tram, which covers the place where they meet. The
        // lamp and the two at the stop come later and stand in front of it.
        Stand(k, Somebody(source, "rust", Pose.Raise, Eyes.Happy, Mouth.Shout), 276, 164, 33, 0);
        Stand(k, Dravex.AsTram(), 206, 364, 100, -14, 10);
        Stand(k, Figures.Things.Thing.Make("lamp"), 424, 384, 130);
        Stand(k, Somebody(source, "grandfather", Pose.Raise, Eyes.Happy, Mouth.Happy), 494, 392, 46, 40);
        Stand(k, Somebody(source, "girl", Pose.Raise, Eyes.Happy, Mouth.Laugh), 580, 396, 44, 40);
    }

    /// <summary>Everybody at one counter, and somebody woolly on the chair of whoever came first.</summary>
    static void Supper(Kit k, Source source)
    {
        k.Place("hall", 0.9f, 90);
        k.Brush.Glow(320, 150, 420, 240, new SKColor(0xFF, 0xD8, 0x90, 170));
        (string Name, float X, float Foot, Eyes Eyes, Mouth Mouth)[] guests =
        [
            ("thyme", 84, 326, Eyes.Wink, Mouth.Happy), ("poppy", 226, 322, Eyes.Happy, Mouth.Laugh), ("mimosa", 368, 326, Eyes.Happy, Mouth.Happy), ("kazane", 540, 284, Eyes.Surprised, Mouth.Round),
            ("izayoi", 154, 404, Eyes.Gentle, Mouth.Happy), ("ratona", 298, 396, Eyes.Happy, Mouth.Laugh), ("lulumi", 430, 372, Eyes.Happy, Mouth.Cat),
        ];
        // The last value depends on the distance from the middle at x 320: 11.8 for the guest at
        // 84, -11 for the one at 540. A null pose is passed on for all guests.
        foreach (var (name, x, foot, eyes, mouth) in guests) Stand(k, Somebody(source, name, null, eyes, mouth), x, foot, 52, (320 - x) * 0.05f);
        Stand(k, Figures.Things.Thing.Make("moomie"), 556, 330, 84);
        // The counter covers guests from y 314 down, so foot points such as 404 only set how far
        // somebody looks out above it.
        using (var top = Brush.Box(-10, 314, wide + 20, 62)) k.Brush.Solid(top, new SKColor(0xD8, 0xA0, 0x64), 3);
        using (var front = Brush.Box(-10, 376, wide + 20, 80)) k.Brush.Solid(front, new SKColor(0xA0, 0x6C, 0x48), 3);
        for (var i = 0; i < 8; i++)
        {
            var bowl = new Figure();
            bowl.Body().Drum(new(0, 0, 0), new(0, 0.3f, 0), 0.3f, 0.5f, 0.05f, i % 2 == 0 ? "#F4F0FF" : "#A8D0F0", Finish.Silk);
            bowl.Body().Drum(new(0, 0.27f, 0), new(0, 0.31f, 0), 0.44f, 0.44f, 0.02f, "#E88C3C");
            // Eight bowls stand 78 apart, from x 48 to 594, with their foot at y 360 on the
            // counter top, which spans 314 to 376.
            Stand(k, bowl, 48 + i * 78, 360, 50, 0, 26);
        }
    }

    /// <summary>A ship without a soul, where the sand runs into the water.</summary>
    static void StolenShip(Kit k, Source source)
    {
        using (var sky = Brush.Box(0, 0, wide, high)) k.Brush.Fill(sky, new SKColor(0x60, 0xB0, 0xE8), new SKColor(0xF0, 0xF4, 0xE0));
        using (var sea = Brush.Box(0, 236, wide, 190)) k.Brush.Fill(sea, new SKColor(0x58, 0xC8, 0xD8), new SKColor(0x28, 0x88, 0xB8));
        // Multiplication and remainder scatter the glints without a random source: for i = 4, x is
        // 692 % 620 = 72 and y is 254 + 164 % 120 = 298. They stay below the horizon at 236.
        for (var i = 0; i < 14; i++) k.Brush.Fill(Brush.Box(i * 173 % 620, 254 + i * 41 % 120, 44, 3, 1.5f), SKColors.White.WithAlpha(120));
        foreach (var (x, y, size) in ((float, float, float)[])[(90, 60, 50), (560, 90, 60)])
            for (var i = -1; i <= 1; i++) k.Brush.Fill(Brush.Oval(x + i * size * 0.8f, y + Math.Abs(i) * size * 0.16f, size * (1 - Math.Abs(i) * 0.25f), size * 0.4f), SKColors.White.WithAlpha(235));
        Stand(k, Figures.Things.Thing.Make("ship"), 330, 350, 190, -38, 8);
        // A glow in the colour of the sea covers the lower hull, so the ship seems to lie in the
        // water. It has to follow the ship, and the white ripples have to follow it.
        k.Brush.Glow(330, 352, 210, 44, new SKColor(0x44, 0xB0, 0xCC, 255), 0.8f);
        foreach (var (x, y, long_) in ((float, float, float)[])[(226, 336, 70), (360, 340, 90), (290, 350, 60)]) k.Brush.Fill(Brush.Box(x, y, long_, 5, 2.5f), SKColors.White.WithAlpha(200));
        // The sand comes last, so it covers the water in the lower left corner; most of the oval
        // lies below y 350 and only its upper curve forms the shore.
        k.Brush.Solid(Brush.Oval(70, 440, 260, 90), new SKColor(0xF0, 0xD8, 0x9C), 3);
    }
}
