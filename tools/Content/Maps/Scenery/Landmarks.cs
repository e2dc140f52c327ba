/*
 * Builds the large single sights of the maps, one public method for each, from boxes, balls,
 * sticks and drums laid out by hand. Each method starts its own figure, reads what colours or
 * choices it allows from the traits, and returns a Thing with rows of cells, top row first, and
 * sometimes pools of light. In those rows the a or A marks the column around x 0, as the door does
 * for houses. Parts placed with At are drawn in turned coordinates until Back, so the two must
 * stay paired. Chance supplies small irregularities from a counter instead of a running random
 * generator.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>The one large thing by which a place is known: half a screen wide, and clear on the small map.</summary>
static class Landmarks
{
    const string Gold = "#F2C45A", Brass = "#D0A050", Wood = "#8A5A38", Dark = "#3A2C40";

    /// <summary>
    /// Callers scale the result as a share from 0 to 1. The salt keeps choices for the same i
    /// apart: LostHeap takes 11, 12 and 13 for three angles, so an item is not turned alike about
    /// each axis.
    /// </summary>
    static float Chance(int i, int salt) => GroundNoise.Unit(GroundNoise.Mix((uint)i, (uint)salt));

    /// <summary>Two stone chairs under one small tree. The cushion is somebody of its own, since it can be taken along.</summary>
    public static Thing TwoChairs(Traits t)
    {
        var f = new Figure { Join = 0.05f };
        const string stone = "#E6E0CE", shade = "#B4AC98";
        f.Stick(new(0, 0, -0.5f), new(0.06f, 1.3f, -0.5f), 0.12f, 0.08f, Wood);
        f.Body(0.14f);
        // The balls are flattened to 0.82 of their width, and only the one above y 2 gets the
        // paler yellow, as if lit from above.
        foreach (var (x, y, r) in ((float, float, float)[])[(0, 1.9f, 0.56f), (-0.55f, 1.66f, 0.4f), (0.6f, 1.7f, 0.42f), (0.1f, 2.3f, 0.4f)])
            f.Ball(new(x, y, -0.5f), new Vector3(r, r * 0.82f, r), y > 2 ? "#F4DC8A" : "#E8C46A", Finish.Leaf).Rough(0.04f, 7);
        // The fruit must stay at the front of the crown: the largest ball reaches z 0.06, and
        // fruit at 0.02 with a radius of 0.11 shows up to 0.13.
        foreach (var (x, y) in ((float, float)[])[(-0.66f, 1.5f), (-0.3f, 1.94f), (0.08f, 1.58f), (0.4f, 2.02f), (0.74f, 1.56f), (0.02f, 2.4f)])
            f.Body().Ball(new(x, y, 0.02f), 0.11f, "#D8483C", Finish.Silk);
        // Both chairs come from the same numbers, mirrored by side. Only the moss uses side a
        // second time, which puts it on the outer shoulder of each chair.
        foreach (var side in (float[])[-1, 1])
        {
            var x = side * 1.05f;
            // Dark below the seat, so that it stands out; a high round back, and arms that end in a knob.
            f.Body(0.02f);
            f.Box(new(x, 0.2f, 0.02f), new(0.4f, 0.2f, 0.3f), 0.02f, shade);
            f.Body(0.02f);
            f.Box(new(x, 0.46f, 0.08f), new(0.46f, 0.07f, 0.4f), 0.04f, stone);
            f.Body(0.03f);
            f.Box(new(x, 0.9f, -0.32f), new(0.44f, 0.46f, 0.08f), 0.06f, shade);
            f.Ball(new(x, 1.36f, -0.32f), new Vector3(0.42f, 0.24f, 0.08f), shade);
            foreach (var arm in (float[])[-1, 1])
            {
                f.Body(0.02f);
                // The rest and the post below it meet near z 0.4, and both have their thick end
                // towards the front, which gives the knob and the heavy foot.
                f.Stick(new(x + arm * 0.44f, 0.82f, -0.28f), new(x + arm * 0.46f, 0.78f, 0.4f), 0.075f, 0.085f, stone);
                f.Stick(new(x + arm * 0.46f, 0.74f, 0.4f), new(x + arm * 0.46f, 0.05f, 0.42f), 0.07f, 0.08f, stone);
            }
            f.Body().Ball(new(x + side * 0.26f, 1.52f, -0.28f), new Vector3(0.2f, 0.07f, 0.1f), "#8FB06A", Finish.Leaf);
        }
        return new Thing(f, ["_ooo_", "OOOOO", "#####", "##A##"], 24, 1.5f, 30, 0.3f) { Facade = true };
    }

    /// <summary>A flower of ice that fills a hall.</summary>
    public static Thing IceFlower(Traits t)
    {
        var f = new Figure();
        string ice = t.Text("ice", "#BFE8F8"), edge = t.Text("edge", "#FFFFFF"), heart = t.Text("heart", "#E8485C");
        // Three rings of 9, 7 and 5 petals, from the outside in. The outer ring reaches 2.1 and
        // rises to 0.5, the inner one reaches 1.0 and rises to 2.0, so the flower closes towards
        // its heart.
        for (var ring = 0; ring < 3; ring++)
            for (var i = 0; i < 9 - ring * 2; i++)
            {
                // Each ring is turned by half a petal against the one before, so that its petals
                // look through the gaps.
                var a = (i + ring * 0.5f) * MathF.Tau / (9 - ring * 2);
                Vector3 way = new(MathF.Cos(a), 0, MathF.Sin(a) * 0.8f);
                float far = 2.1f - ring * 0.55f, high = 0.5f + ring * 0.75f;
                f.Body(0.01f);
                // The middle point lies at three quarters of the reach but 15 per cent higher than
                // the tip, so each petal arches and then droops.
                f.Lock(way * 0.2f + new Vector3(0, 0.2f, 0), way * far * 0.75f + new Vector3(0, high * 1.15f, 0), way * far + new Vector3(0, high, 0),
                    0.46f - ring * 0.07f, 0.03f, (i + ring) % 2 == 0 ? ice : Houses.Mixed(ice, edge, 0.5f), new(0, 3, 0), 0.22f, Finish.Glass).Leaf();
            }
        f.Body();
        f.Ball(new(0, 1.1f, 0.1f), new Vector3(0.34f, 0.5f, 0.3f), heart, Finish.Glow);
        f.Ball(new(-0.07f, 1.26f, 0.3f), new Vector3(0.12f, 0.17f, 0.1f), "#FFD8DC", Finish.Glow);
        return new Thing(f, ["_ooo_", "oOOOo", "#####", "#####", "##A##", "....."], 40, 2.0f, 34, 0.5f) { Pools = [(0, 0.2f, 2.3f, "#FFC8D8")] };
    }

    /// <summary>A telescope as long as a nave.</summary>
    public static Thing GreatScope(Traits t)
    {
        var f = new Figure();
        var tube = t.Text("tube", "#3F4A8A");
        f.Drum(new(0, 0, 0), new(0, 0.4f, 0), 1.1f, 1.0f, 0.05f, "#8E97C4");
        f.Body();
        f.Drum(new(0, 0.36f, 0), new(0, 0.6f, 0), 0.7f, 0.6f, 0.03f, Brass, Finish.Metal);
        foreach (var x in (float[])[-0.55f, 0.55f]) f.Body().Stick(new(x, 0.5f, 0), new(x * 0.8f, 1.7f, 0), 0.11f, 0.09f, Brass, Finish.Metal);
        // Everything on the tube is measured from low along this line, which is about 3.93 long.
        // The first two sections have fixed ends at 1.5 and 2.8, and only the last one stretches
        // to high. If either point moves, check the rings and lights too.
        Vector3 low = new(-1.3f, 0.9f, 0.2f), high = new(1.6f, 3.5f, -0.3f);
        var along = Vector3.Normalize(high - low);
        f.Body().Drum(low, low + along * 1.5f, 0.2f, 0.3f, 0.02f, Brass, Finish.Metal);
        // Sections overlap by 0.1, from 1.4 to 1.5 and from 2.7 to 2.8, so no gap shows where the
        // width jumps.
        f.Body().Drum(low + along * 1.4f, low + along * 2.8f, 0.36f, 0.42f, 0.02f, tube);
        f.Body().Drum(low + along * 2.7f, high, 0.48f, 0.56f, 0.02f, tube);
        // The rings cover the two joints and the mouth, and each radius is chosen to fit the
        // section it sits on: 0.36, 0.47 and 0.55.
        foreach (var at in (float[])[1.4f, 2.75f, 3.85f]) f.Body().Ring(low + along * at, along, at < 2 ? 0.36f : at < 3 ? 0.47f : 0.55f, 0.06f, Gold, Finish.Metal);
        // The lights run from 1.7 to 3.68 along the tube, moved 0.46 towards the viewer to lie on
        // its near side. Chance shifts each by up to 0.1 to the left or right, so they look like
        // stars and not like a row of rivets.
        for (var i = 0; i < 7; i++) f.Body().Ball(low + along * (1.7f + i * 0.33f) + new Vector3(-0.1f + 0.2f * Chance(i, 7), 0.05f, 0.46f), 0.045f, "#FFF3B0", Finish.Glow);
        f.Body().Ring(new(0.9f, 0.75f, 0.5f), Vector3.UnitZ, 0.3f, 0.05f, Gold, Finish.Metal);
        // The upper rows begin only at the third column because the tube climbs to the right.
        return new Thing(f, ["__ooo", "__OOo", "oOOOo", "_###_", "_#A#_"], 34, 1.2f, 28, 0.36f) { Facade = true };
    }

    /// <summary>Ribs of a whale like the arches of a nave; its lantern still burns.</summary>
    public static Thing WhaleRibs(Traits t)
    {
        var f = new Figure { Join = 0.04f };
        var bone = t.Text("bone", "#DDE4D0");
        for (var i = 0; i < 4; i++)
        {
            var z = -0.9f + i * 0.55f;
            // The sizes are 1.61, 1.85, 1.71 and 1.47 from back to front. The second rib is the
            // largest, and the ribcage tapers both ways from it.
            var size = 1.9f - MathF.Abs(i - 1.2f) * 0.24f;
            foreach (var side in (float[])[-1, 1])
            {
                f.Body(0.03f);
                // A rib runs from the spine out to 1.3 times its size and comes back in to 0.88 at
                // the ground, which bends it like an arch.
                f.Lock(new(0, size * 1.2f, z), new(side * size * 1.3f, size * 1.25f, z), new(side * size * 0.88f, 0, z), 0.17f, 0.08f,
                    i % 2 == 0 ? bone : Houses.Mixed(bone, "#5A8A80", 0.25f), new(0, 0, z), 0.8f, Finish.Cloth);
            }
            f.Body().Ball(new(0, size * 1.22f, z), new Vector3(0.24f, 0.2f, 0.24f), bone);
        }
        // The cord starts inside the third joint of the spine, which also stands at z 0.2, and
        // ends at 1.66, just inside the lantern, whose top is at 1.70. Change the ribs' spacing
        // and the cord hangs from nothing.
        f.Body().Stick(new(0, 2.2f, 0.2f), new(0, 1.66f, 0.3f), 0.025f, 0.025f, Dark);
        f.Body().Ball(new(0, 1.42f, 0.3f), new Vector3(0.24f, 0.28f, 0.24f), "#FFD87A", Finish.Glow);
        f.Ball(new(0, 1.38f, 0.46f), new Vector3(0.1f, 0.14f, 0.1f), "#FFFBE0", Finish.Glow);
        // The # marks stand only in the outer columns, where the ribs come down; the three columns
        // between them carry none.
        return new Thing(f, ["ooooo", "ooooo", "ooooo", "#ooo#", "#.a.#", "....."], 24, 0, 26) { Pools = [(0, 0, 2.0f, "#FFD890")], Facade = true };
    }

    /// <summary>A hill with a signpost to everywhere and a lantern on top.</summary>
    public static Thing LanternHill(Traits t)
    {
        var f = new Figure { Join = 0.2f };
        string grass = t.Text("grass", "#B07A4A");
        f.Ball(new(0, 0, 0), new Vector3(1.9f, 0.9f, 0.8f), grass).Rough(0.03f, 4);
        f.Ball(new(0.2f, 0.6f, -0.1f), new Vector3(1.0f, 0.7f, 0.5f), Houses.Mixed(grass, "#FFD08A", 0.22f)).Rough(0.03f, 5);
        f.Body();
        f.Stick(new(0.15f, 1.1f, 0), new(0.15f, 3.1f, 0), 0.08f, 0.06f, Wood);
        // The second number is both side and reach: 1 and 0.85 put a board to the right of the
        // post, -1 to the left. It also sets the tilt, 4, 3.4 or -4 degrees, while the board's
        // length stays the same.
        foreach (var (y, s, c) in ((float, float, string)[])[(2.7f, 1f, "#C58B4E"), (2.3f, -1f, "#B57C44"), (1.92f, 0.85f, "#D09A5C")])
        {
            f.Body().At(new(0.15f + s * 0.42f, y, 0.08f), 0, 0, s * 4);
            f.Box(new(0, 0, 0), new(0.42f, 0.14f, 0.03f), 0.03f, c);
            f.Wedge(new(s * 0.42f, 0, 0), 0.01f, 0.01f, 0.03f, 0, c);
            f.Box(new(0, 0.02f, 0.035f), new(0.28f, 0.018f, 0.006f), 0.004f, "#5A3828");
            f.Back();
        }
        f.Body().Ball(new(0.15f, 3.34f, 0), new Vector3(0.2f, 0.26f, 0.2f), "#FFA03E", Finish.Glow);
        f.Ball(new(0.15f, 3.3f, 0.14f), new Vector3(0.1f, 0.15f, 0.09f), "#FFE9A8", Finish.Glow);
        f.Body().Drum(new(0.15f, 3.54f, 0), new(0.15f, 3.7f, 0), 0.16f, 0.02f, 0.01f, Dark);
        // The sine runs through almost exactly half a turn, 0 to 3.15, so the row of flowers
        // starts at y 0.32, climbs to about 0.72 over the middle of the hill and comes down again.
        for (var i = 0; i < 8; i++)
            f.Body().Ball(new(-1.5f + i * 0.42f, 0.32f + 0.4f * MathF.Sin(i * 0.45f), 0.66f), new Vector3(0.11f, 0.09f, 0.06f),
                i % 2 == 0 ? "#A8709A" : "#C890B8", Finish.Leaf);
        return new Thing(f, ["_ooo_", "_oOo_", "oOOOo", "#####", "##A##", "....."], 24, 1.9f, 28, 0.3f) { Pools = [(0, 0.1f, 2.2f, "#FFB04A")] };
    }

    /// <summary>A bowl on a peak; the wind plays its pipes.</summary>
    public static Thing SingingFount(Traits t)
    {
        var f = new Figure { Join = 0.06f };
        string stone = t.Text("stone", "#C08A6A");
        f.Drum(new(0, 0, 0), new(0, 1.0f, 0), 0.9f, 0.5f, 0.06f, stone).Rough(0.05f, 4);
        f.Body().Drum(new(0, 0.95f, 0), new(0, 1.4f, 0), 0.42f, 1.1f, 0.05f, Houses.Mixed(stone, "#FFFFFF", 0.2f));
        // The water ends at 1.43, a little above the bowl's rim at 1.4, or it could not be seen
        // from the front.
        f.Body().Drum(new(0, 1.34f, 0), new(0, 1.43f, 0), 0.98f, 0.98f, 0.01f, "#7CD8E8", Finish.Glass);
        for (var i = 0; i < 9; i++)
        {
            // Nine even steps through half a circle, from 10 to 170 degrees. The minus before the
            // sine below puts the pipes along the back of the bowl.
            var a = MathF.PI * (i + 0.5f) / 9;
            Vector3 at = new(MathF.Cos(a) * 1.02f, 1.3f, -MathF.Sin(a) * 0.7f);
            // Pipes in the middle are the tallest, 1.7 against 1.04 at the ends, so the row has
            // the outline of an organ.
            f.Body().Drum(at, at + new Vector3(0, 0.9f + 0.8f * MathF.Sin(a), 0), 0.1f, 0.1f, 0.02f, Brass, Finish.Metal);
        }
        string[] flags = ["#D8504A", "#F2C45A", "#5CA8C8", "#8CC06A"];
        for (var i = 0; i < 9; i++)
        {
            // Prayer flags hang round its rim.
            var a = MathF.PI * (i + 0.5f) / 9;
            // Here the sine is positive, so the flags take the front half of the rim. The turn
            // goes from 80 through 0 to -80 degrees, which makes each flag face outward. Every
            // other one hangs 0.06 lower.
            f.Body().At(new(MathF.Cos(a) * 1.08f, 1.2f - 0.06f * (i % 2), MathF.Sin(a) * 1.08f), turnY: 90 - a * 180 / MathF.PI);
            f.Box(Vector3.Zero, new(0.13f, 0.13f, 0.01f), 0.005f, flags[i % 4]);
            f.Back();
        }
        // The steam is drawn behind the pipes: it comes out of them.
        return new Thing(f, ["_ooo_", "_oOo_", "oOOOo", "_###_", "_#A#_"], 30, 1.2f, 30, 0.3f) { Facade = true,
            Pools = [.. Ramah.Steam(-0.4f, -2.3f, 4, 0.3f), .. Ramah.Steam(0.3f, -2.5f, 5, 0.36f)] };
    }

    /// <summary>A ship that stands upright in the ice.</summary>
    public static Thing FrozenShip(Traits t)
    {
        // Seen from her side: a full hull, three masts, sails that froze while they were full. Her bow rises out of the ice.
        var f = new Figure { Join = 0.05f };
        string hull = t.Text("hull", "#7A5240"), rail = "#C8925A", sail = "#F4F8FC", rope = "#5A4038";
        // From here to Back the ship is drawn as if level, and the 13 degrees lift her bow at the
        // right. Parts that belong to her must stay before Back, and the ice has to come after it
        // to stand upright.
        f.At(new(0.1f, 0.9f, -0.6f), 0, 0, 13);
        f.Body(0.12f);
        for (var i = 0; i <= 16; i++)
        {
            // Ribs of the hull: deep amidships, drawn up to stem and stern.
            float along = i / 8f - 1, x = along * 2.9f, deep = 0.95f * MathF.Sqrt(MathF.Max(0.02f, 1 - along * along * 0.85f)), sheer = 0.5f * along * along;
            // Balls stand 0.36 apart and are 0.84 wide, so they merge into one hull. Amidships
            // deep is 0.95 and there is no sheer; at the ends deep falls to 0.37 and the sheer
            // lifts them by 0.5.
            f.Ball(new(x, 0.35f + sheer - deep * 0.45f, 0), new Vector3(0.42f, deep * 0.62f, 0.62f), i % 2 == 0 ? hull : Houses.Mixed(hull, "#2A1A20", 0.12f));
        }
        f.Lock(new(2.5f, 0.8f, 0), new(3.1f, 1.1f, 0), new(4.0f, 1.8f, 0), 0.11f, 0.05f, rope, new(0, 5, 0), 1, Finish.Cloth);
        for (var i = 0; i < 12; i++)
        {
            // Each piece ends where the next begins, so twelve straight sticks read as a curve.
            // The 0.5 in the heights below is the hull's sheer and has to change with it.
            float a = i / 6f - 1, b = (i + 1) / 6f - 1;
            f.Body().Stick(new(a * 2.95f, 0.72f + 0.5f * a * a, 0.46f), new(b * 2.95f, 0.72f + 0.5f * b * b, 0.46f), 0.09f, 0.09f, rail);
            f.Stick(new(a * 2.7f, 0.25f + 0.5f * a * a, 0.62f), new(b * 2.7f, 0.25f + 0.5f * b * b, 0.62f), 0.05f, 0.05f, Gold, Finish.Metal);
        }
        f.Body().Box(new(-2.3f, 1.35f, 0), new(0.62f, 0.42f, 0.46f), 0.06f, hull);
        f.Body().Box(new(-2.3f, 1.8f, 0), new(0.7f, 0.07f, 0.52f), 0.03f, rail);
        foreach (var x in (float[])[-2.55f, -2.05f]) f.Body().Box(new(x, 1.36f, 0.47f), new(0.14f, 0.16f, 0.03f), 0.04f, "#FFE08A", Finish.Glow);
        for (var i = 0; i < 5; i++) f.Body().Ball(new(-1.3f + i * 0.75f, 0.42f, 0.66f), new Vector3(0.11f, 0.11f, 0.05f), "#3A2A30");
        foreach (var (x, high) in ((float, float)[])[(-1.5f, 3.9f), (0.1f, 4.7f), (1.6f, 3.9f)])
        {
            f.Body().Stick(new(x, 0.6f, 0), new(x, high, 0), 0.1f, 0.05f, rope);
            for (var k = 0; k < 2; k++)
            {
                // The second sail hangs 1.45 lower and is wider by 0.14 on either side. A mast of
                // 3.9 carries them at 3.65 and 2.2.
                float top = high - 0.25f - k * 1.45f, half = 0.62f + k * 0.14f;
                // A sail that would hang below 0.9 is left out to keep the deck clear. The masts
                // of 3.9 and 4.7 keep both of theirs, since 2.2 - 1.1 is 1.1; a mast of 3.6 would
                // lose the lower one.
                if (top - 1.1f < 0.9f) continue;
                f.Body().Stick(new(x - half, top, 0.06f), new(x + half, top, 0.06f), 0.05f, 0.05f, rope);
                f.Body(0.1f).Box(new(x + 0.05f, top - 0.58f, 0.16f), new(half * 0.94f, 0.52f, 0.06f), 0.05f, sail);
                // The ball bulges through the flat sail towards the viewer, which gives the look
                // of full cloth.
                f.Ball(new(x + 0.12f, top - 0.66f, 0.24f), new Vector3(half * 0.8f, 0.42f, 0.2f), sail);
                for (var drop = 0; drop < 4; drop++)
                    f.Body().Drum(new(x - half * 0.8f + drop * half * 0.52f, top - 1.08f, 0.2f), new(x - half * 0.8f + drop * half * 0.52f, top - 1.32f - drop % 2 * 0.12f, 0.2f), 0.06f, 0.01f, 0.01f, "#A8E4F8", Finish.Glass);
            }
            f.Body().Box(new(x + 0.22f, high + 0.04f, 0), new(0.22f, 0.1f, 0.02f), 0.02f, "#D8504A");
        }
        f.Back();
        string[] ice = ["#A8E4F8", "#D4F4FC", "#88D0EE"];
        // Nineteen cones from x -3.3 to 3.36 whose feet overlap, being 0.72 wide at steps of 0.37.
        // They stand at z 0.45, before the hull, and hide where it goes into the ice. Their tips
        // are between 0.45 and 1.2 high.
        for (var i = 0; i < 19; i++)
        {
            var x = -3.3f + i * 0.37f;
            f.Body().Drum(new(x, -0.1f, 0.45f), new(x * 1.05f + 0.06f, 0.45f + 0.75f * Chance(i, 5), 0.3f), 0.36f, 0.05f, 0.02f, ice[i % 3], Finish.Glass);
        }
        return new Thing(f, ["_ooooooo_", "ooooooooo", "ooooooooo", "ooooooooo", "ooooooooo", "o#######o", ".###A###."], 22, 3.0f, 20, 0.3f) { Facade = true };
    }

    /// <summary>Lost things in a heap: gloves, keys, teddies, each in its own colour.</summary>
    public static Thing LostHeap(Traits t)
    {
        var f = new Figure { Join = 0.02f };
        var seed = t.Number("seed", 1);
        // The trait picks only the palette: a heap of keys still contains all five shapes below.
        // The word buttons has no palette of its own, so it gets the mixed one, and the loop gives
        // it its own shape.
        string[] colors = t.Text("of", "all") switch
        {
            "gloves" => ["#D8504A", "#E8806A", "#C83C5C"], "keys" => [Gold, Brass, "#E8D08A"], "letters" => ["#FBF3DC", "#F0E4C8", "#E8F0F4"],
            "toys" => ["#C98A5C", "#E8A0B0", "#8CC4E0"], _ => ["#D8504A", Gold, "#5CA8C8", "#8CC06A", "#B08AC8", "#F4E4C8"],
        };
        // A dark, flattened core fills the heap, so that gaps between the things show shadow and
        // not the ground behind.
        f.Drum(new(0, 0, 0), new(0, 0.66f, 0), 1.34f, 0.5f, 0.2f, Houses.Mixed(colors[0], "#2A1E40", 0.55f)).Squash(1, 1, 0.42f);
        for (var i = 0; i < 64; i++)
        {
            // Turning by the golden angle, about 137.5 degrees, with the square root below spreads
            // the 64 things evenly over the disc without visible rows. The radius goes from 0.09
            // to almost 1.
            var a = i * 2.39996f;
            var r = MathF.Sqrt((i + 0.5f) / 64);
            var x = MathF.Cos(a) * r * 1.32f;
            // The height follows a dome: about 0.9 in the middle and 0.08 at the rim.
            var up = MathF.Sqrt(MathF.Max(0, 1 - r * r)) * 0.9f;
            Vector3 at = new(x, up * (0.75f + 0.25f * MathF.Abs(MathF.Sin(a))), MathF.Sin(a) * r * 0.5f + 0.12f);
            // 7 leaves a remainder of 1 for palettes of three and of six, so one thing and the
            // next differ in colour. The seed only shifts where the palette starts, and it must
            // not be negative, or the index could be too.
            var color = colors[(i * 7 + seed) % colors.Length];
            if (t.Text("of", "all") == "buttons")
            {
                // Buttons lean by 45 to 80 degrees, so that their faces and holes can be seen from
                // the front.
                f.Body().At(at, 45 + Chance(i, 11) * 35, 0, Chance(i, 13) * 50 - 25);
                f.Drum(new(0, -0.025f, 0), new(0, 0.025f, 0), 0.17f, 0.17f, 0.02f, color);
                foreach (var side in (int[])[-1, 1]) f.Ball(new(side * 0.055f, 0.03f, 0), 0.032f, "#2A1E40").Stain();
                // This path leaves the loop early and needs its own Back, or the next thing would
                // be placed relative to this button.
                f.Back();
                continue;
            }
            f.Body().At(at, Chance(i, 11) * 70 - 35, Chance(i, 12) * 90, Chance(i, 13) * 180 + seed * 40);
            // The shape depends on the place in the heap alone, so two heaps with different seeds
            // differ in colours and turns but not in what lies where.
            switch (i % 5)
            {
                case 0:
                    f.Box(new(0, 0, 0), new(0.14f, 0.1f, 0.05f), 0.04f, color);
                    for (var k = 0; k < 4; k++) f.Stick(new(-0.1f + k * 0.066f, 0.08f, 0), new(-0.11f + k * 0.07f, 0.22f, 0), 0.035f, 0.03f, color);
                    break;
                case 1:
                    f.Ring(new(0, 0.1f, 0), Vector3.UnitZ, 0.09f, 0.03f, color, Finish.Metal);
                    f.Stick(new(0, 0, 0), new(0, -0.22f, 0), 0.026f, 0.026f, color, Finish.Metal);
                    break;
                case 2:
                    f.Ball(new(0, 0, 0), 0.14f, color);
                    f.Ball(new(-0.1f, 0.12f, 0), 0.055f, color);
                    f.Ball(new(0.1f, 0.12f, 0), 0.055f, color);
                    break;
                case 3:
                    f.Box(new(0, 0, 0), new(0.17f, 0.12f, 0.02f), 0.01f, color);
                    break;
                default:
                    f.Drum(new(0, -0.2f, 0), new(0, 0.2f, 0), 0.03f, 0.1f, 0.02f, color);
                    f.Stick(new(0, 0.2f, 0), new(0, 0.36f, 0), 0.02f, 0.02f, Wood);
                    break;
            }
            f.Back();
        }
        return new Thing(f, ["ooo", "ooo", "#A#"], 30, 1.4f, 30, 0.3f);
    }

    /// <summary>An open umbrella that floats upside down like a boat; somebody's lamp is in it.</summary>
    public static Thing UmbrellaBoat(Traits t)
    {
        var f = new Figure();
        string cloth = t.Text("cloth", "#C8504A"), light = Houses.Mixed(cloth, "#FFFFFF", 0.3f);
        // Ten panels, an even number, so the two colours alternate all the way round without two
        // alike side by side.
        for (var i = 0; i < 10; i++)
        {
            var a = i * MathF.Tau / 10;
            f.Body().Lock(new(0, 0.02f, 0), new(MathF.Cos(a) * 0.52f, 0.06f, MathF.Sin(a) * 0.46f),
                new(MathF.Cos(a) * 0.77f, 0.4f, MathF.Sin(a) * 0.66f), 0.2f, 0.24f, i % 2 == 0 ? cloth : light, new(0, 2, 0), 0.16f, Finish.Cloth);
        }
        f.Body().Stick(new(0, 0.05f, 0), new(0, 1.25f, 0), 0.03f, 0.03f, Wood);
        // Two short sticks bend the handle into a crook. Its end at y 1.2 is just above the lamp,
        // whose top is at 1.18.
        f.Stick(new(0, 1.25f, 0), new(0.14f, 1.36f, 0), 0.03f, 0.03f, Wood);
        f.Stick(new(0.14f, 1.36f, 0), new(0.22f, 1.2f, 0), 0.03f, 0.03f, Wood);
        f.Body().Ball(new(0.22f, 1.04f, 0), new Vector3(0.11f, 0.14f, 0.11f), "#FFF3B0", Finish.Glow);
        if (t.Text("patch", "") is { Length: > 0 } patch)
        {
            // The patch and its six stitches share one tilted frame, so they can be moved together
            // by this line. The dust comes after Back because it lies level under the boat.
            f.At(new(-0.3f, 0.4f, -0.42f), -28, 18, 8);
            f.Body().Box(Vector3.Zero, new(0.15f, 0.13f, 0.03f), 0.03f, patch, Finish.Cloth);
            foreach (var side in (int[])[-1, 1]) for (var i = -1; i <= 1; i++) f.Body().Box(new(i * 0.09f, side * 0.12f, 0.03f), new(0.018f, 0.04f, 0.015f), 0, "#FFF6E0");
            f.Back();
            // Dust from where it was before.
            for (var i = 0; i < 5; i++) f.Body().Ball(new(-0.5f + i * 0.2f, 0.12f + i % 2 * 0.05f, 0.42f - MathF.Abs(i - 2) * 0.05f), new Vector3(0.07f, 0.03f, 0.05f), "#D8B070");
        }
        // With only two columns the A is left of the middle, and the shift of half a cell makes up
        // for it.
        return new Thing(f, ["oo", "A#"], 24, 0.9f, 34, 0.3f) { ShiftX = 0.5f };
    }

    /// <summary>Steps for two into a trunk; the left side is worn.</summary>
    public static Thing TreeStair(Traits t)
    {
        var f = new Figure { Join = 0.08f };
        const string bark = "#9A6E48";
        // The trunks lean towards each other, from 1.55 at the ground to 1.2 at the top, and the
        // arch below ends inside them at 1.3, so the three read as one tree with an opening.
        foreach (var side in (float[])[-1, 1])
        {
            f.Body(0.1f);
            f.Drum(new(side * 1.55f, 0, -0.3f), new(side * 1.2f, 3.1f, -0.5f), 0.66f, 0.5f, 0.06f, bark).Rough(0.05f, 4);
            f.Stick(new(side * 1.5f, 0.3f, 0), new(side * 2.2f, 0, 0.4f), 0.26f, 0.08f, bark);
        }
        f.Body(0.1f).Lock(new(-1.3f, 2.8f, -0.4f), new(0, 3.7f, -0.4f), new(1.3f, 2.8f, -0.4f), 0.5f, 0.42f, bark, new(0, 0, -0.4f), 0.9f, Finish.Cloth);
        // The glowing wall stands behind the steps at z -0.7, so the light seems to come from
        // inside the trunk.
        f.Body().Box(new(0, 1.4f, -0.7f), new(0.9f, 1.4f, 0.05f), 0.1f, "#FFE9A8", Finish.Glow);
        for (var i = 0; i < 7; i++)
        {
            // Each step is 0.19 higher and 0.17 further back than the last. The seventh, at y 1.24
            // and z -0.6, runs into the glowing wall.
            var y = 0.1f + i * 0.19f;
            f.Body().Box(new(0.45f, y, 0.42f - i * 0.17f), new(0.44f, 0.08f, 0.14f), 0.01f, "#D8B484");
            // The left half is lower, thinner and much rounder at its edges. Its top is 0.02 below
            // the right one's, which makes it look worn.
            f.Body().Box(new(-0.45f, y - 0.015f, 0.42f - i * 0.17f), new(0.44f, 0.075f, 0.14f), 0.06f, "#C89C6C");
        }
        // Leaves from x -2 to 2 cover the arch and the tops of both trunks; Chance varies their
        // height by up to 0.35.
        for (var i = 0; i < 9; i++)
            f.Body().Ball(new(-2 + i * 0.5f, 3.2f + 0.35f * Chance(i, 9), -0.1f), new Vector3(0.4f, 0.27f, 0.25f), i % 2 == 0 ? "#8CC85C" : "#F0D46A",
                Finish.Leaf).Rough(0.03f, 8);
        // The middle column has no # in it, so the way up the steps is marked differently from the
        // trunks on both sides.
        return new Thing(f, ["ooooo", "ooooo", "OO_OO", "##.##", "##a##", "....."], 24, 0, 28) { Pools = [(0, 0.1f, 1.7f, "#FFE08A")], Facade = true };
    }
}
