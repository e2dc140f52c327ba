/*
 * Models the props of the snow world, from flat ground cells such as thread, footprints and wind
 * up to two houses and a giant in his chair. Each method stands alone: it fills a new Figure with
 * simple shapes and returns it in a Thing with its cell rows, and only the colours below are
 * shared. A ground cell runs from -0.5 to 0.5, with x to the east, z to the south and y upwards,
 * and box sizes are measured from the middle to the face. At moves and turns the shapes that
 * follow it until Back is called.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Wool, soup, wind and steam: what stands about in the snow world.</summary>
static class Snow
{
    const string White = "#F6FAFF", Wood = "#8C5A38", DarkWood = "#5E3B28", Iron = "#6A6F84", Lit = "#FFD98A";

    /// <summary>One cell of a thread on the ground, seen from above. along: h, v, loop (a stitch has been dropped), the two sides it joins, such as ne, or one from which it runs in and ends.
    /// north, south: how far to the right of the middle it crosses those sides, for two threads that run beside each other.</summary>
    public static Thing Yarn(Traits t)
    {
        var f = new Figure();
        string color = t.Text("color", "#D8484F"), along = t.Text("along", "h");
        float north = t.Size("north", 0), south = t.Size("south", 0);
        // Gives the point in which the thread crosses a side. Only the north and south sides can
        // be shifted, and any letter other than n, s and e counts as west.
        Vector3 End(char side) => side switch { 'n' => new(north, 0.03f, -0.5f), 's' => new(south, 0.03f, 0.5f), 'e' => new(0.5f, 0.03f, 0), _ => new(-0.5f, 0.03f, 0) };
        // Pulls the corner curves. A corner such as ne crosses just one of the two shifted sides,
        // so with the other shift left at 0 the sum puts this point straight in line with that
        // crossing.
        var middle = new Vector3(north + south, 0.03f, 0);
        // The order of the cases matters: h and v are single letters too and must be caught before
        // the case for length 1. That case stops 60 percent of the way to the middle, so n runs
        // from z = -0.5 to -0.2. Everything else is read as two sides, so along must not be empty.
        var (from, to) = along switch { "h" => (End('w'), End('e')), "v" or "loop" => (End('n'), End('s')), { Length: 1 } => (End(along[0]), Vector3.Lerp(End(along[0]), middle, 0.6f)), _ => (End(along[0]), End(along[1])) };
        // A thread lies in a lazy curve, but meets its neighbours in the middle of each side.
        var pieces = along == "loop" ? 24 : 8;
        var last = from;
        for (var i = 1; i <= pieces; i++)
        {
            // The cast keeps the division from being done in whole numbers, which would give 0 for
            // each piece but the last.
            var at = i / (float)pieces;
            // One full wave over the cell: 0 at both ends and in the middle, 0.075 to one side at
            // a quarter and to the other at three quarters. Because it is 0 at the ends,
            // neighbouring cells still meet.
            var wave = MathF.Sin(at * MathF.Tau) * 0.075f;
            // The loop adds a circular swing to the straight line. At a quarter of the way it is
            // already at z = 0.25, at three quarters it is back at -0.25, and so it crosses itself
            // before it leaves in the south. The last case is a quadratic Bézier curve drawn
            // towards middle: ne without shifts passes through x = 0.125, z = -0.125 halfway and
            // meets both sides at right angles.
            var next = along == "loop" ? Vector3.Lerp(from, to, at) + new Vector3(0.2f - 0.2f * MathF.Cos(at * MathF.Tau), 0, MathF.Sin(at * MathF.Tau) * 0.5f)
                : along is "h" or "v"
                ? Vector3.Lerp(from, to, at) + (along == "h" ? new Vector3(0, 0, wave) : new Vector3(wave, 0, 0))
                : along.Length == 1 ? Vector3.Lerp(from, to, at)
                : (1 - at) * (1 - at) * from + 2 * at * (1 - at) * middle + at * at * to;
            // Paler and plain pieces take turns like twisted strands. The number of pieces is
            // even, so a cell starts pale and ends plain, and the pattern runs on through a row of
            // h cells.
            f.Stick(last, next, 0.045f, 0.045f, i % 2 == 0 ? color : Houses.Mixed(color, "#FFFFFF", 0.16f));
            last = next;
        }
        return new Thing(f, ["a"], 30, 0, 90);
    }

    /// <summary>A ball of wool, as high as a knee.</summary>
    public static Thing Woolball(Traits t)
    {
        var f = new Figure();
        var color = t.Text("color", "#D8484F");
        f.Ball(new(0, 0.27f, 0), 0.29f, color);
        f.Body();
        for (var i = 0; i < 5; i++)
        {
            // Each strand is a ring round the middle of the ball, tilted further about all three
            // axes than the one before; the first lies level. Its radius of 0.275 is just under
            // the ball's 0.29, which beds the strands in the wool.
            f.At(new(0, 0.27f, 0), 35 * i, 20 * i, 28 * i);
            f.Ring(Vector3.Zero, Vector3.UnitY, 0.275f, 0.03f, Houses.Mixed(color, i % 2 == 0 ? "#FFFFFF" : "#3A2040", 0.2f));
            f.Back();
        }
        return new Thing(f, ["A"], 14, 0.34f, 32, 0.2f);
    }

    /// <summary>A chair of ice with three legs and half a back, begun anew every winter.</summary>
    public static Thing IceChair(Traits t)
    {
        var f = new Figure();
        const string ice = "#BFE6F7", light = "#EAF8FF";
        // Two legs in front and one behind. They end at 0.42, a little above the underside of the
        // seat at 0.41, so no gap shows.
        foreach (var (x, z) in ((float, float)[])[(-0.24f, 0.2f), (0.24f, 0.2f), (0, -0.24f)]) f.Stick(new(x, 0, z), new(x, 0.42f, z), 0.05f, 0.06f, ice, Finish.Glass);
        f.Body();
        f.Box(new(0, 0.46f, 0), new(0.32f, 0.05f, 0.28f), 0.03f, light, Finish.Glass);
        f.Body();
        // The back runs from x = -0.3 to 0.04 while the seat spans -0.32 to 0.32, so only the left
        // half has something to lean on.
        f.Box(new(-0.13f, 0.82f, -0.25f), new(0.17f, 0.36f, 0.045f), 0.04f, ice, Finish.Glass);
        return new Thing(f, ["#", "A"], 14, 0.4f, 32, 0.2f);
    }

    /// <summary>Prints of stone shoes in the snow, very tidy. turn: degrees from north. bare: of large feet without shoes.</summary>
    public static Thing StoneSteps(Traits t)
    {
        var f = new Figure();
        // The prints are modelled with the toes to the north. A positive turn goes anticlockwise
        // seen from above, so the sign is changed to make 90 point east. Both ways out of the
        // method must call Back.
        f.At(Vector3.Zero, 0, -t.Number("turn", 0));
        var color = t.Text("color", "#7F8DB0");
        if (t.Number("bare", 0) > 0)
        {
            foreach (var (x, z) in ((float, float)[])[(-0.16f, 0.2f), (0.16f, -0.12f)])
            {
                f.Body(0.05f).Ball(new(x, 0.01f, z - 0.05f), new Vector3(0.12f, 0.015f, 0.11f), color);
                f.Ball(new(x, 0.01f, z + 0.1f), new Vector3(0.09f, 0.015f, 0.1f), color);
                // The toes lie on a shallow arc: the middle one is furthest forward, and the outer
                // two, with toe * toe = 4, sit 0.048 further back.
                for (var toe = -2; toe <= 2; toe++) f.Body().Ball(new(x + toe * 0.055f, 0.01f, z - 0.2f + toe * toe * 0.012f), new Vector3(0.03f, 0.015f, 0.035f), color);
            }
            f.Back();
            return new Thing(f, ["a"], 30, 0, 90);
        }
        // Sole and heel are separate bodies here and leave 0.01 of snow between them, from z +
        // 0.04 to z + 0.05. The bare foot above overlaps its two parts instead.
        foreach (var (x, z) in ((float, float)[])[(-0.13f, 0.28f), (0.13f, -0.12f)])
        {
            f.Body();
            f.Ball(new(x, 0.01f, z - 0.07f), new Vector3(0.075f, 0.015f, 0.11f), color);
            f.Body();
            f.Ball(new(x, 0.01f, z + 0.11f), new Vector3(0.055f, 0.015f, 0.06f), color);
        }
        f.Back();
        return new Thing(f, ["a"], 30, 0, 90);
    }

    /// <summary>Fish under the ice, which know where spring is.</summary>
    public static Thing IceFish(Traits t)
    {
        const string fish = "#4C9CD4";
        var f = new Figure();
        f.At(Vector3.Zero, 0, 24);
        foreach (var (x, z) in ((float, float)[])[(-0.12f, -0.18f), (0.14f, 0.14f)])
        {
            f.Body(0.04f).Ball(new(x, 0.01f, z), new Vector3(0.17f, 0.012f, 0.07f), fish);
            // Two small lobes make the tail fin. They reach 0.03 into the rear end of the body, so
            // the fish stays in one piece and looks towards positive x before the turn.
            foreach (var side in (int[])[-1, 1]) f.Ball(new(x - 0.2f, 0.01f, z + side * 0.05f), new Vector3(0.06f, 0.012f, 0.04f), fish);
        }
        f.Back();
        return new Thing(f, ["a"], 30, 0, 90);
    }

    /// <summary>One cell of a finishing line, seen from above.</summary>
    public static Thing Checker(Traits t)
    {
        var f = new Figure();
        for (var i = 0; i < 16; i++)
        {
            f.Body();
            // Column is i % 4 and row is i / 4. Adding the row shifts the colours by one tile per
            // row; without it the even row length would give stripes. Tile 4, below the light tile
            // 0, gives 5 and is dark. Four tiles to a side also let the pattern run on into the
            // next cell.
            f.Box(new(i % 4 * 0.25f - 0.375f, 0, i / 4 * 0.25f - 0.375f), new(0.125f, 0.01f, 0.125f), 0, (i + i / 4) % 2 == 0 ? "#FBFBF6" : "#4A4658");
        }
        return new Thing(f, ["a"], 30, 0, 90);
    }

    /// <summary>What a statue stands on when it is at home.</summary>
    public static Thing Pedestal(Traits t)
    {
        var f = new Figure();
        var stone = t.Text("stone", "#B9C2D2");
        f.Box(new(0, 0.1f, 0), new(0.44f, 0.1f, 0.32f), 0.03f, Houses.Mixed(stone, "#3A4060", 0.2f));
        f.Body();
        f.Box(new(0, 0.27f, 0), new(0.36f, 0.1f, 0.26f), 0.03f, stone);
        f.Body();
        // The plate ends at z = 0.33, just in front of the lower slab at 0.32, or it would vanish
        // in the stone.
        f.Box(new(0, 0.17f, 0.3f), new(0.2f, 0.06f, 0.03f), 0.01f, "#D9B25C", Finish.Metal);
        return new Thing(f, ["A"], 16, 0.46f, 32, 0.26f);
    }

    /// <summary>Wind that one can see: streaks of driven snow over one cell, seen from above. way: right, up, left, down.</summary>
    public static Thing Gust(Traits t)
    {
        var f = new Figure();
        // Everything is modelled blowing to the right and turned as a whole. An unknown way is
        // treated as right.
        f.At(new(0, 0, 0), 0, t.Text("way", "right") switch { "up" => 90, "left" => 180, "down" => 270, _ => 0 });
        foreach (var (x, z, length) in ((float, float, float)[])[(-0.32f, -0.33f, 0.42f), (-0.02f, -0.12f, 0.46f), (-0.42f, 0.1f, 0.38f), (-0.1f, 0.32f, 0.44f)])
        {
            f.Body();
            // Thin at the tail and thicker at the head, so that a streak shows which way it is
            // driven.
            f.Stick(new(x, 0.02f, z), new(x + length, 0.02f, z), 0.006f, 0.034f, White, Finish.Glow);
        }
        foreach (var z in (float[])[-0.1f, 0.1f])
        {
            f.Body();
            // The two strokes start at z = -0.16 and 0.16 and meet at x = 0.4, which makes an
            // arrowhead.
            f.Stick(new(0.2f, 0.05f, z * 1.6f), new(0.4f, 0.05f, 0), 0.03f, 0.035f, "#FFE9A0", Finish.Glow);
        }
        f.Back();
        return new Thing(f, ["b"], 30, 0, 90);
    }

    /// <summary>Snow Uncle in his chair: very large, very hairy, and knitting.</summary>
    public static Thing Uncle(Traits t)
    {
        var f = new Figure { Join = 0.1f };
        const string curl = "#F4F8FF", shade = "#D3DEEC", chair = "#3F6F74", fur = "#E2EAF6", skin = "#C9A79C";
        f.Box(new(0, 1.5f, -0.75f), new(1.55f, 1.5f, 0.3f), 0.3f, chair);
        f.Body(0.05f);
        foreach (var s in (float[])[-1, 1])
        {
            f.Box(new(1.5f * s, 0.7f, -0.2f), new(0.32f, 0.7f, 0.75f), 0.25f, "#4E858A");
            f.Ball(new(1.5f * s, 1.4f, 0.35f), new Vector3(0.36f, 0.2f, 0.3f), "#68A0A4");
        }
        f.Body(0.12f).Ball(new(0, 1.2f, 0), new Vector3(1.12f, 1.1f, 0.7f), fur);
        foreach (var s in (float[])[-1, 1])
        {
            f.Ball(new(1.0f * s, 1.45f, 0.3f), new Vector3(0.36f, 0.52f, 0.36f), fur);
            f.Body().Ball(new(0.5f * s, 0.18f, 0.75f), new Vector3(0.42f, 0.26f, 0.42f), shade);
        }
        f.Body(0.04f).Ball(new(0, 2.45f, 0.15f), new Vector3(0.66f, 0.62f, 0.5f), skin);
        // White curls all round, and a beard down to the needles.
        for (var i = 0; i < 15; i++)
        {
            // Fifteen curls have fourteen gaps between them. The angle runs from -0.5 to pi + 0.5,
            // a little more than half a circle, so the hair comes down past the temples; curl 7
            // sits exactly on top.
            var a = -0.5f + i * (MathF.PI + 1) / 14;
            f.Body(0.03f).Ball(new(MathF.Cos(a) * 0.8f, 2.55f + MathF.Sin(a) * 0.6f, 0.12f + i % 2 * 0.14f), 0.27f, curl);
        }
        for (var i = 0; i < 6; i++) f.Body(0.03f).Ball(new(-0.5f + i * 0.2f, 2.86f + (i is 0 or 5 ? -0.06f : 0), 0.52f), 0.17f, curl);
        // The rows hold 5, 4, 3 and 2 curls, each row lower and further forward than the last.
        // Dividing by 2f keeps the halves, which centre the rows of even length: four curls stand
        // at -0.435, -0.145, 0.145 and 0.435.
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 5 - row; i++)
                f.Body(0.04f).Ball(new((i - (4 - row) / 2f) * 0.29f, 2.14f - row * 0.2f, 0.6f + row * 0.06f), new Vector3(0.2f, 0.21f, 0.17f), row % 2 == 0 ? curl : "#E6EDF8");
        foreach (var s in (float[])[-1, 1]) f.Body(0.03f).Ball(new(0.15f * s, 2.27f, 0.76f), new Vector3(0.19f, 0.08f, 0.08f), curl);
        f.Body().Ball(new(0, 2.4f, 0.76f), new Vector3(0.13f, 0.11f, 0.1f), "#B98A80");
        foreach (var s in (float[])[-1, 1])
        {
            // White, iris and spectacle rim are set one in front of the other, at z = 0.64, 0.69
            // and 0.72, so that none hides the next.
            f.Body().Ball(new(0.25f * s, 2.55f, 0.64f), new Vector3(0.14f, 0.15f, 0.04f), "#FFFFFF");
            f.Body().Ball(new(0.24f * s, 2.54f, 0.69f), new Vector3(0.08f, 0.1f, 0.03f), "#4A4078");
            f.Body().Ring(new(0.25f * s, 2.54f, 0.72f), Vector3.UnitZ, 0.2f, 0.032f, "#E0B04C", Finish.Metal);
        }
        // What he knits lies over his knees and hangs down to the floor, with stripes in three colours of wool.
        string[] wool = ["#D8484F", "#4E86C6", "#E8B648"];
        for (var i = 0; i < 8; i++)
        {
            f.Body(0.02f);
            // Stripes are 0.15 high but only 0.12 apart, so they overlap without gaps. Each one is
            // wider and further forward than the one above, as cloth falls over knees.
            f.Box(new(0, 1.02f - i * 0.12f, 0.86f + i * 0.05f), new(0.92f + i * 0.05f, 0.075f, 0.09f), 0.05f, wool[i % 3]);
        }
        foreach (var s in (float[])[-1, 1])
        {
            f.Body();
            // Each needle runs from its own side to 0.12 beyond the middle, so the two cross. It
            // passes through the hand on its side, which has to move along with it.
            f.Stick(new(0.85f * s, 1.15f, 0.95f), new(-0.12f * s, 1.55f, 1.0f), 0.035f, 0.02f, "#E9D6A8", Finish.Metal);
            f.Body(0.05f);
            f.Ball(new(0.6f * s, 1.2f, 0.95f), new Vector3(0.22f, 0.19f, 0.18f), skin);
        }
        return new Thing(f, ["ooooo", "oOOOo", "o###o", "#####", "##A##"], 36, 1.9f, 30, 0.5f);
    }

    /// <summary>A kettle for giants with a door in its belly: the soup kitchen.</summary>
    public static Thing Kettle(Traits t)
    {
        var f = new Figure();
        string iron = t.Text("iron", "#7C7488"), copper = t.Text("copper", "#C98A56");
        // Middle of the belly from front to back. With a depth of 1.35 its front reaches z = 0.05,
        // which is where the door is set.
        const float z = -1.3f;
        f.Ball(new(0, 1.45f, z), new Vector3(2.25f, 1.55f, 1.35f), iron, Finish.Metal);
        // Hollows out the top of the belly, and therefore has to follow it before the next body is
        // begun.
        f.Ball(new(0, 3.1f, z), new Vector3(2.6f, 0.95f, 1.8f), iron).Cut();
        f.Body();
        // At this height the belly is about 1.9 wide from the middle, and the squash makes the
        // ring follow its oval shape. Change the belly and this radius has to change too.
        f.Ring(new(0, 2.28f, z), Vector3.UnitY, 1.9f, 0.13f, copper, Finish.Metal).Squash(1, 1, 0.62f);
        f.Body(0.1f);
        f.Ball(new(0, 2.3f, z), new Vector3(1.86f, 0.5f, 1.1f), White).Rough(0.05f, 4);
        f.Ball(new(-0.7f, 2.72f, z), new Vector3(0.5f, 0.3f, 0.4f), White);
        f.Body();
        f.Ball(new(-0.4f, 3.0f, z + 0.2f), 0.26f, White);
        f.Ball(new(-0.4f, 3.36f, z + 0.2f), 0.18f, White);
        f.Body();
        f.Stick(new(0.9f, 2.4f, z), new(1.7f, 3.7f, z - 0.2f), 0.11f, 0.09f, Wood);
        foreach (var s in (float[])[-1, 1])
        {
            f.Body();
            f.At(new(2.2f * s, 1.75f, z), 0, 0, 0);
            f.Ring(Vector3.Zero, Vector3.UnitZ, 0.36f, 0.085f, copper, Finish.Metal);
            f.Back();
            for (var i = 0; i < 2; i++)
            {
                // The outer window of each pair is set back by 0.3 because the belly curves away:
                // at x = 1.53 its surface is about 0.99 in front of the middle, and the frame sits
                // at 0.98.
                var x = s * (0.85f + i * 0.68f);
                f.Body(0.01f);
                f.Ball(new(x, 1.35f, z + 1.28f - i * 0.3f), new Vector3(0.24f, 0.24f, 0.07f), DarkWood);
                f.Body();
                f.Ball(new(x, 1.35f, z + 1.33f - i * 0.3f), new Vector3(0.18f, 0.18f, 0.06f), Lit, Finish.Glow);
            }
        }
        // The door, and the drift in which the kettle sits.
        f.Body(0.01f);
        f.Box(new(0, 0.66f, 0.05f), new(0.46f, 0.7f, 0.14f), 0.08f, copper);
        f.Body();
        f.Box(new(0, 0.6f, 0.19f), new(0.34f, 0.6f, 0.03f), 0.05f, "#A5673A");
        f.Body();
        f.Ball(new(0, 0.92f, 0.23f), new Vector3(0.12f, 0.12f, 0.03f), Lit, Finish.Glow);
        f.Body(0.1f);
        f.Ball(new(0, 0.03f, -0.95f), new Vector3(2.35f, 0.2f, 0.95f), White).Rough(0.04f, 4);
        return new Thing(f, ["ooooooo", "ooooooo", "ooooooo", "oOOOOOo", "#######", "###a###"], 12, 2.5f, 32, 0.5f) { Facade = true };
    }

    /// <summary>A bath house under the dome of a camomile flower.</summary>
    public static Thing Bathhouse(Traits t)
    {
        var f = new Figure();
        const float z = -1.5f;
        const string wall = "#F4EBD8", trim = "#C9A36B";
        f.Drum(new(0, 0, z), new(0, 1.7f, z), 2.35f, 2.35f, 0.05f, wall).Squash(1, 1, 0.66f);
        f.Body(0.01f);
        f.Drum(new(0, 1.62f, z), new(0, 1.8f, z), 2.5f, 2.5f, 0.04f, trim).Squash(1, 1, 0.66f);
        // Petals hang over the eaves, the yellow heart is the dome.
        for (var i = 0; i < 16; i++)
        {
            var a = i * MathF.Tau / 16;
            f.Body();
            // Petals start under the dome and end 0.2 beyond the eaves at the sides. Their number
            // is even, so the two whites alternate all the way round.
            f.Stick(new(MathF.Cos(a) * 1.3f, 2.35f, z + MathF.Sin(a) * 0.85f), new(MathF.Cos(a) * 2.7f, 1.8f, z + MathF.Sin(a) * 1.75f), 0.3f, 0.34f, i % 2 == 0 ? "#FFFFFF" : "#ECF1F8").Flat(0.5f);
        }
        f.Body();
        f.Ball(new(0, 2.3f, z), new Vector3(1.5f, 1.15f, 1.0f), "#F2C23E").Rough(0.05f, 14);
        for (var i = -2; i <= 2; i++)
        {
            if (i == 0) continue;
            var x = i * 0.82f;
            // Depth of the oval wall at this x, so that the windows sit on its surface: 5.6 is
            // close to the square of the radius 2.35, and 1.55 is that radius after the squash. At
            // x = 1.64 the front is at about -0.38. The lower limit keeps the root from a negative
            // number if a window is moved too far out.
            var front = z + 1.55f * MathF.Sqrt(MathF.Max(0.1f, 1 - x * x / 5.6f));
            f.Body(0.01f);
            f.Box(new(x, 0.95f, front), new(0.24f, 0.34f, 0.05f), 0.12f, trim);
            f.Body();
            f.Box(new(x, 0.95f, front + 0.05f), new(0.17f, 0.27f, 0.03f), 0.1f, Lit, Finish.Glow);
        }
        f.Body(0.01f);
        f.Box(new(0, 0.7f, 0.05f), new(0.48f, 0.72f, 0.1f), 0.1f, trim);
        f.Body();
        f.Box(new(0, 0.62f, 0.15f), new(0.36f, 0.62f, 0.03f), 0.05f, "#4F86B8");
        f.Body();
        foreach (var s in (float[])[-1, 1]) f.Stick(new(0.36f * s, 1.2f, 0.19f), new(0.02f * s, 0.75f, 0.2f), 0.05f, 0.1f, "#6FA3D0").Flat(0.3f);
        return new Thing(f, ["ooooooo", "ooooooo", "ooooooo", "OOOOOOO", "#######", "###a###"], 12, 2.6f, 32, 0.5f) { Facade = true };
    }

    /// <summary>A harp that the wind plays, with yellow flags at its neck.</summary>
    public static Thing WindHarp(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.08f, 0), new(0.62f, 0.09f, 0.2f), 0.03f, "#8A93A8");
        f.Body(0.02f);
        f.Stick(new(-0.5f, 0.1f, 0), new(-0.42f, 1.95f, 0), 0.075f, 0.06f, Wood);
        f.Stick(new(0.5f, 0.1f, 0), new(0.3f, 1.35f, 0), 0.07f, 0.055f, Wood);
        f.Stick(new(0.3f, 1.35f, 0), new(-0.42f, 1.95f, 0), 0.055f, 0.07f, "#A87448");
        for (var i = 0; i < 6; i++)
        {
            // Sevenths from 1 to 6 leave a space beside both posts. The upper ends fall by 0.52
            // over the full width, which keeps them on the sloping neck.
            var at = (i + 1) / 7f;
            f.Body();
            f.Stick(new(-0.46f + at * 0.92f, 0.16f, 0), new(-0.4f + at * 0.68f, 1.9f - at * 0.52f, 0), 0.013f, 0.013f, "#EAF6FF", Finish.Glow);
        }
        f.Body();
        f.Stick(new(-0.42f, 1.95f, 0), new(-0.42f, 2.4f, 0), 0.03f, 0.02f, Iron, Finish.Metal);
        for (var i = 0; i < 3; i++)
        {
            f.Body();
            f.Stick(new(-0.42f, 2.34f - i * 0.13f, 0), new(0.1f, 2.38f - i * 0.17f, 0.05f), 0.06f, 0.02f, i % 2 == 0 ? "#F2C23E" : "#FFE08A").Flat(0.3f);
        }
        return new Thing(f, ["oo", "OO", "OO", "A#"], 16, 0.7f, 32, 0.2f) { ShiftX = 0.5f };
    }

    /// <summary>A table laid for a guest who is ninety years late, under ice.</summary>
    public static Thing Feast(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.52f, 0), new(2.3f, 0.07f, 0.46f), 0.03f, "#F2F7FD");
        f.Box(new(0, 0.36f, 0.44f), new(2.3f, 0.17f, 0.03f), 0.02f, "#C9DAEE");
        foreach (var x in (float[])[-2.1f, 2.1f]) f.Box(new(x, 0.22f, 0.2f), new(0.09f, 0.25f, 0.09f), 0.02f, "#8A93A8");
        for (var i = 0; i < 5; i++)
        {
            var x = -1.8f + i * 0.9f;
            f.Body();
            // Plates and cups stand at 0.59, the upper face of the table, so they must be moved
            // with it.
            f.Drum(new(x, 0.59f, 0.16f), new(x, 0.62f, 0.16f), 0.2f, 0.22f, 0.01f, "#7FA8D6");
            f.Body();
            f.Drum(new(x + 0.3f, 0.59f, 0), new(x + 0.3f, 0.82f, 0), 0.05f, 0.09f, 0.01f, "#BFE3F2", Finish.Glass);
        }
        f.Body(0.05f);
        // The soup, and the ladle in it.
        f.Drum(new(0, 0.6f, -0.12f), new(0, 0.9f, -0.12f), 0.2f, 0.4f, 0.04f, "#E79AAE");
        foreach (var x in (float[])[-0.42f, 0.42f]) f.Ball(new(x, 0.82f, -0.12f), new Vector3(0.1f, 0.05f, 0.08f), "#E79AAE");
        f.Body();
        // The soup is a flat disc of 0.33 inside a rim of 0.4, so the edge of the bowl stays
        // visible.
        f.Ball(new(0, 0.92f, -0.12f), new Vector3(0.33f, 0.035f, 0.33f), "#B4CC6C");
        f.Body();
        f.Stick(new(0.08f, 0.92f, -0.16f), new(0.3f, 1.26f, -0.3f), 0.03f, 0.035f, "#8A93A8", Finish.Metal);
        foreach (var x in (float[])[-1.25f, 1.25f])
        {
            f.Body();
            f.Stick(new(x, 0.6f, -0.2f), new(x, 1.05f, -0.2f), 0.05f, 0.045f, "#E9E2F4");
            f.Body();
            f.Ball(new(x, 1.14f, -0.2f), new Vector3(0.05f, 0.1f, 0.05f), "#7FD6F2", Finish.Glow);
        }
        f.Body(0.02f);
        // Icicles hang in front of the cloth in three lengths by turns, with tips at 0.3, 0.22 and
        // 0.14.
        for (var i = 0; i < 13; i++) f.Stick(new(-2.2f + i * 0.365f, 0.48f, 0.47f), new(-2.2f + i * 0.365f, 0.3f - i % 3 * 0.08f, 0.47f), 0.04f, 0.005f, "#DDF3FF", Finish.Glass);
        return new Thing(f, ["ooooo", "##A##"], 16, 2.3f, 32, 0.3f);
    }
}
