/*
 * Paints small scenes with a Kit and packs them into PNG sheets of two columns and three rows.
 * Plan turns each entry of the table of sheets into a Step, whose action calls Help with the Bench
 * it is given. Help lets Framed paint the scenes in parallel, each with a bitmap and a Kit of its
 * own, and copies them one at a time onto the shared canvas. The scene methods are lists of
 * drawing orders in which later things cover earlier ones, so the ground from Place comes first.
 */
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>
/// The illustrations of the help pages: six of 450 x 300 on each sheet, cut into strips by the game. What each shows
/// is written beside its place in content/tables/help-en.txt.
/// </summary>
public sealed class HelpPictures : IWorkshop
{
    /// <summary>
    /// Size of one picture in pixels. Help multiplies it by column and row, and its canvas of 900 x
    /// 900 holds just 2 x 450 by 3 x 300, so a change here must change that canvas too.
    /// </summary>
    const int wide = 450, high = 300;
    static readonly SKColor green = new(0x58, 0xB8, 0x58), blue = new(0x48, 0x88, 0xE0), orange = new(0xF0, 0x90, 0x38), red = new(0xE0, 0x50, 0x50);

    /// <summary>
    /// The order in an array fixes the place on the sheet, counted down the first column and then
    /// down the second. Five pictures leave the last place undrawn, and a seventh would fall to the
    /// right of the canvas.
    /// </summary>
    static readonly Dictionary<string, Action<Kit>[]> sheets = new()
    {
        ["set_004"] = [Walking, Talking, Buttons, Parameters, Magic, Skills],
        ["set_012"] = [Weapon, Forge, Transfer, Battle, Targets],
        ["set_013"] = [Ailments, Variants, Break, Together, UnisonMenu],
        ["set_014"] = [Spoils, Quests, Vehicles, Arena, Results],
    };

    static readonly string[] code = ["Pictures/HelpPictures.cs", "Pictures/Kit.cs", .. Figures.Monsters.Bestiary.Code, "Stages/Backdrop.cs", "Sheets/Brush.cs", "Sheets/Letters.cs"];

    /// <summary>
    /// An iterator: its body runs while the caller walks through the result. The lambda keeps its
    /// own sheet, since foreach makes a new variable on each round, so a step that runs later still
    /// draws the right one.
    /// </summary>
    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        string[] inputs = [.. source.Find("figures", "*.people"), "sheets/battle.stages"];
        foreach (var sheet in sheets) yield return new Step("help " + sheet.Key, inputs, code, bench => Help(bench, sheet.Key, sheet.Value));
    }

    /// <summary>
    /// The caller owns the bitmap that comes back and must dispose of it.
    /// </summary>
    static SKBitmap Framed(Source source, Action<Kit> draw)
    {
        var one = Png.Blank(wide, high);
        using var own = new SKCanvas(one);
        using var frame = Brush.Box(5, 5, wide - 10, high - 10, 14);
        // Kit keeps its canvas and brush as changeable state, so pictures painted at the same time
        // can't share one. The price is that people and stages are read again for each picture.
        var kit = new Kit(source);
        kit.On(own, wide, high);
        own.Save();
        own.ClipPath(frame, SKClipOperation.Intersect, true);
        draw(kit);
        // The clip has to go before the edge is drawn, or it would cut off the outer half of both
        // strokes. Gold of 3.4 over ink of 7 leaves a dark rim of 1.8 on either side.
        own.Restore();
        kit.Brush.Stroke(frame, Brush.Ink, 7);
        kit.Brush.Stroke(frame, Brush.Gold, 3.4f);
        own.Flush();
        return one;
    }

    static void Help(Bench bench, string name, Action<Kit>[] pictures)
    {
        using var picture = Png.Blank(900, 900);
        using var canvas = new SKCanvas(picture);
        // The pictures may finish in any order, as each takes its place from its index and not
        // from its turn.
        Parallel.For(0, pictures.Length, i =>
        {
            using var one = Framed(bench.Source, pictures[i]);
            // An SKCanvas must not be used by two threads at once, so the copying is locked while
            // the slow painting above runs freely. Index 4 gives column 4 / 3 = 1 and row 4 % 3 =
            // 1, so it lands at (450, 300).
            lock (canvas) canvas.DrawBitmap(one, i / 3 * wide, i % 3 * high);
        });
        canvas.Flush();
        // Encoded once and written twice, so both files hold the same bytes.
        var png = Png.Encode(picture);
        bench.Write($"textures/{name}.png", png);
        bench.Write($"look/{name}.png", png);
    }

    static void Walking(Kit k)
    {
        k.Place("town", 0.7f, 60);
        k.Thing("stall", 360, 150, 40);
        k.Thing("lamp", 60, 150, 44);
        k.Person("izayoi", 130, 236, 32, -50, Pose.StepLeft);
        // Four white dots lead from the feet towards the ring: x goes 180, 214, 248, 282 while y
        // sinks from 238 to 250.
        for (var i = 0; i < 4; i++) k.Brush.Fill(Brush.Oval(180 + i * 34, 238 + i * 4, 5, 3), SKColors.White.WithAlpha(220));
        k.Ring(330, 250, 30);
        k.Pointer(334, 246);
    }

    static void Talking(Kit k)
    {
        k.Place("meadow", 0.7f, 60);
        k.Person("izayoi", 150, 262, 40, -40);
        k.Person("maiden", 300, 262, 40, 36, Pose.Breathe, Eyes.Happy, Mouth.Happy);
        k.Balloon(300, 84, "!");
        k.Pointer(316, 180);
    }

    static void Buttons(Kit k)
    {
        k.Place("meadow", 0.7f, 60);
        k.Person("izayoi", 190, 250, 34);
        var i = 0;
        // The counter rises inside the argument, so the icons stand at y 38, 93, 148, 203 and 258.
        // The pointer below is aimed at the first of them.
        foreach (var icon in new[] { "save", "menu", "map", "log", "heal" }) k.Icon(icon, 396, 38 + i++ * 55, 46, 1);
        k.Pointer(402, 44);
    }

    static void Parameters(Kit k)
    {
        k.Place("temple", 0.7f, 20);
        k.Person("izayoi", 110, 272, 50, -14);
        k.Window(210, 28, 216, 244);
        var i = 0;
        foreach (var (icon, length) in new[] { ("strength", 86), ("defence", 70), ("mind", 60), ("speed", 92), ("hp", 110), ("mp", 76) })
        {
            k.Icon(icon, 236, 56 + i * 38, 30);
            // Arguments are evaluated from left to right, so the colour already sees the raised
            // counter. The first four gauges see 1 to 4 and turn orange, hp sees 5 and turns
            // green, mp sees 6 and turns blue. Lengths are shares of 116: 86 fills about 0.74 of
            // the gauge.
            k.Gauge(264, 51 + i++ * 38, 140, length / 116f, i < 5 ? orange : i == 5 ? green : blue);
        }
    }

    static void Magic(Kit k)
    {
        k.Place("temple", 0.7f, 20);
        var i = 0;
        foreach (var icon in new[] { "light", "shadow", "void" })
        {
            // The counter is still the old one here and rises in the Icon call, so the first
            // window is the marked one. The icon's x of 67 is the window's left edge of 30 plus
            // half its width of 74.
            k.Window(30 + i * 84, 22, 74, 62, i == 0);
            k.Icon(icon, 67 + i++ * 84, 53, 50);
        }
        k.Window(30, 96, 244, 176);
        for (var row = 0; row < 4; row++)
        {
            k.Icon("light", 54, 124 + row * 40, 28);
            k.Line(78, 124 + row * 40, 110 - row * 14);
            // The rows read 4, 10, 16 and 22, while the lines beside them shrink from 110 to 68.
            k.Word((4 + row * 6).ToString(System.Globalization.CultureInfo.InvariantCulture), 226, 113 + row * 40, 34, 22, new SKColor(0x90, 0xC8, 0xFF));
        }
        k.Person("ratona", 356, 274, 46, 16, new Pose { Arm = new(20, 70), Elbow = new(20, 40) }, Eyes.Happy, Mouth.Happy);
    }

    static void Skills(Kit k)
    {
        k.Place("meadow", 0.7f, 60);
        k.Window(26, 26, 250, 246);
        for (var row = 0; row < 4; row++)
        {
            k.Icon("katana", 56, 62 + row * 56, 38);
            k.Line(84, 54 + row * 56, 120 - row * 10);
            // The array needs one share for each row of the loop; a fifth row would run past its
            // end.
            k.Gauge(84, 66 + row * 56, 168, new[] { 0.95f, 0.6f, 0.4f, 0.15f }[row], orange);
        }
        k.Person("kazane", 356, 274, 46, 20, new Pose { Arm = new(10, 100), Elbow = new(10, 20) }, Eyes.Firm, Mouth.Firm);
    }

    /// <summary>
    /// Draws four slots from the left, of which the first ones, as many as filled says, are marked
    /// and get an icon. Slots are 44 wide and 50 apart, which leaves a gap of 6. Zero leaves all
    /// four empty, and more than four looks like four.
    /// </summary>
    static void Slots(Kit k, float x, float y, int filled)
    {
        string[] effects = ["strength", "hp", "speed", "critical"];
        for (var i = 0; i < 4; i++)
        {
            k.Window(x + i * 50, y, 44, 44, i < filled);
            if (i < filled) k.Icon(effects[i], x + 22 + i * 50, y + 22, 34);
        }
    }

    static void Weapon(Kit k)
    {
        k.Place("desert", 0.7f, 20);
        k.Window(40, 30, 370, 240);
        k.Icon("sword", 120, 110, 130, 0.7f);
        k.Line(200, 76, 160, new SKColor(0xE1, 0x77, 0xFF));
        k.Word("+7", 200, 94, 80, 46);
        Slots(k, 196, 176, 3);
    }

    static void Forge(Kit k)
    {
        k.Place("cave", 0.7f, 20);
        k.Icon("sword", 96, 92, 96);
        k.Word("+3", 62, 140, 64, 36);
        k.Icon("sword", 96, 222, 84);
        k.Arrow(160, 100, 234, 138);
        k.Arrow(160, 214, 234, 176);
        k.Icon("sword", 326, 128, 150, 1);
        k.Word("+5", 286, 206, 90, 50);
        // Drawn through Thing and not through Icon, so y is the foot and not the middle, and it
        // gets a shadow on the ground. Hence the full name with "icon-", which Icon would put in
        // front by itself.
        k.Thing("icon-upgrade", 200, 280, 18);
    }

    static void Transfer(Kit k)
    {
        k.Place("cave", 0.7f, 20);
        k.Window(24, 40, 190, 110);
        k.Icon("sword", 66, 94, 70);
        k.Icon("hp", 150, 94, 56, 0.8f);
        k.Window(236, 150, 190, 110, true);
        k.Icon("sword", 278, 204, 70);
        // The empty frame has the same place in its window as the hp icon has in the other: both
        // centres lie 126 right of and 54 below the window's corner. Move one and the other must
        // follow, and the arrow's end with it.
        k.Brush.Stroke(Brush.Box(336, 178, 52, 52, 8), new SKColor(0xFF, 0xF0, 0xB0), 3);
        k.Arrow(186, 116, 338, 190);
    }

    static void Battle(Kit k)
    {
        k.Place("meadow", 0.7f, 60);
        k.Monster(0, 90, 170, 28);
        k.Monster(1, 130, 226, 28);
        k.Monster(10, 200, 178, 28);
        k.Person("izayoi", 310, 172, 22, 50);
        k.Person("ratona", 340, 226, 22, 50);
        k.Window(14, 256, 300, 32);
        var i = 0;
        // The square in the formula widens the gaps to the right: x is 40, 84, 164 and 280. The
        // first two uses of the counter come before it rises.
        foreach (var icon in new[] { "sword", "poison", "rod", "monsters" }) k.Icon(icon, 40 + i * i * 18 + i++ * 26, 272, 26);
        i = 0;
        // Here the counter rises in y, before the glow is worked out, so i == 1 means the first
        // icon, "attack".
        foreach (var icon in new[] { "attack", "magic", "guard", "flee" }) k.Icon(icon, 412, 48 + i++ * 58, 46, i == 1 ? 1 : 0);
    }

    static void Targets(Kit k)
    {
        k.Place("meadow", 0.7f, 60);
        for (var i = 0; i < 6; i++)
        {
            // Three columns and two rows. Index 4 gives x = 60 + 1 * 116 = 176 and y = 60 + 1 *
            // 104 = 164, and the pointer at (244, 214) falls into that marked window.
            float x = 60 + i % 3 * 116, y = 60 + i / 3 * 104;
            k.Window(x, y, 102, 92, i == 4);
            if (i is 0 or 2 or 4) k.Monster(i == 0 ? 0 : i == 2 ? 3 : 7, x + 51, y + (i == 2 ? 92 : 78), 27);
        }
        k.Pointer(244, 214);
    }

    static void Ailments(Kit k)
    {
        k.Place("grotto", 0.7f, 20);
        k.Person("lulumi", 225, 236, 42, 0, Pose.Stand, Eyes.Dizzy, Mouth.Wavy);
        var i = 0;
        foreach (var icon in new[] { "poison", "paralysis", "sleep", "confusion", "rage", "idle", "fatigue", "virus" })
        {
            // Eight icons on an arc above the head. As y grows downwards, angles between pi and
            // two pi lie above the centre: the first, at 1.12 pi, comes to about (60, 160) and the
            // last, at 1.876 pi, to about (390, 158).
            var a = MathF.PI * (1.12f + i++ * 0.108f * 1.0f);
            k.Icon(icon, 225 + MathF.Cos(a) * 178, 222 + MathF.Sin(a) * 168, 46);
        }
    }

    static void Variants(Kit k)
    {
        k.Place("meadow", 0.7f, 60);
        k.Monster(0, 94, 252, 62);
        k.Monster(0, 200, 252, 19);
        k.Icon("dwarf", 200, 190, 26);
        // What is drawn up to Restore goes through this matrix as one layer, so one monster turns
        // a pale, bluish grey while the meadow behind it keeps its colours. The last row leaves
        // alpha as it is.
        k.Canvas.SaveLayer(new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([0.45f, 0.55f, 0.2f, 0, 0, 0.45f, 0.56f, 0.22f, 0, 0, 0.5f, 0.6f, 0.3f, 0, 0, 0, 0, 0, 1, 0]) });
        k.Monster(0, 282, 252, 34);
        k.Canvas.Restore();
        k.Monster(0, 378, 252, 36);
        k.Icon("boss-1", 378, 150, 44, 0.6f);
    }

    static void Break(Kit k)
    {
        k.Place("lanterns", 0.7f, 30);
        k.Monster(12, 250, 262, 64);
        // The fixed seed gives the same cracks on each build.
        var chance = new Random(4);
        for (var i = 0; i < 15; i++)
        {
            var a = i * MathF.Tau / 15;
            using var crack = new SKPath();
            crack.MoveTo(250, 150);
            // Each crack has six corners, at distances 40 to 290. Two random numbers are drawn for
            // each corner, one for x and one for y, so changing the number or order of calls
            // changes all cracks after it.
            for (var far = 40; far < 340; far += 50) crack.LineTo(250 + MathF.Cos(a + (float)chance.NextDouble() * 0.2f) * far, 150 + MathF.Sin(a + (float)chance.NextDouble() * 0.2f) * far);
            k.Brush.Stroke(crack, new SKColor(0x20, 0x24, 0x50, 190), 5);
            k.Brush.Stroke(crack, SKColors.White.WithAlpha(240), 2.4f);
        }
        k.Icon("swoon", 250, 92, 90);
        k.Word("BREAK!", 20, 20, 170, 56, red);
    }

    static void Together(Kit k)
    {
        k.Place("temple", 0.7f, 20);
        // The light must come before the two figures, or it would lie over them. Their poses
        // mirror each other: yaw changes its sign and the pairs for arm and elbow are swapped.
        k.Brush.Glow(225, 130, 150, 120, new SKColor(0xFF, 0xF4, 0xC0, 230), 0.2f);
        k.Person("ratona", 120, 272, 46, -36, new Pose { Arm = new(20, 120), Elbow = new(20, 10) }, Eyes.Firm, Mouth.Shout);
        k.Person("kazane", 330, 272, 46, 36, new Pose { Arm = new(120, 20), Elbow = new(10, 20) }, Eyes.Firm, Mouth.Shout);
        k.Icon("light", 186, 84, 70, 0.7f);
        k.Icon("shadow", 266, 84, 70, 0.7f);
        k.Icon("unison-magic", 226, 160, 72, 1);
    }

    static void UnisonMenu(Kit k)
    {
        k.Place("temple", 0.7f, 20);
        k.Window(22, 30, 180, 240, true);
        k.Window(248, 30, 180, 240);
        k.Person("izayoi", 112, 262, 44, -16);
        k.Person("lulumi", 338, 262, 44, 16, Pose.Stand, Eyes.Sparkling, Mouth.Happy);
        // Drawn after both windows, since it bridges the gap from 202 to 248 and overlaps an edge
        // of each.
        k.Arrow(196, 150, 256, 150);
        k.Icon("unison", 224, 96, 54, 1);
    }

    static void Results(Kit k)
    {
        k.Place("meadow", 0.7f, 60);
        k.Person("lulumi", 90, 264, 40, -10, new Pose { Arm = new(170, 165), Elbow = new(5, 5), Out = new(20, 20) }, Eyes.Happy, Mouth.Laugh);
        k.Window(170, 34, 256, 232);
        var i = 0;
        foreach (var (icon, number) in new[] { ("exp", "1240"), ("points", "36"), ("gold", "580") })
        {
            k.Icon(icon, 210, 80 + i * 72, 54);
            // A height of 42 from 58 puts the middle of the number at 79, level with its icon at
            // 80.
            k.Word(number, 256, 58 + i++ * 72, 150, 42);
        }
    }

    static void Spoils(Kit k)
    {
        k.Place("meadow", 0.7f, 60);
        k.Thing("chest", 86, 250, 92, -16, 1);
        k.Window(180, 30, 246, 240);
        var i = 0;
        foreach (var (icon, length, color) in new[] { ("potion", 120, "#E0E6F8"), ("sword", 150, "#FF9C00"), ("ring", 100, "#E0E6F8"), ("stone", 126, "#E0E6F8") })
        {
            k.Icon(icon, 212, 66 + i * 56, 42);
            k.Line(244, 66 + i++ * 56, length, Brush.Hex(color));
        }
    }

    static void Quests(Kit k)
    {
        k.Place("town", 0.7f, 60);
        k.Thing("board", 96, 262, 76);
        k.Window(190, 30, 236, 112, true);
        k.Icon("quest", 226, 86, 56);
        k.Line(262, 66, 140, new SKColor(0xFF, 0xE8, 0x80));
        k.Line(262, 90, 116);
        k.Line(262, 110, 90);
        k.Window(190, 158, 236, 112);
        k.Icon("bag", 226, 214, 50);
        k.Line(262, 196, 120, new SKColor(0xA0, 0xE8, 0xA0));
        k.Line(262, 218, 136);
        k.Line(262, 238, 70);
    }

    static void Vehicles(Kit k)
    {
        k.Place("deck", 0.5f, 0);
        // The water covers the stage from y 116 down, so just the strip above it is seen as sky
        // and distance. It ends at 306, below the picture's edge.
        k.Brush.Fill(Brush.Box(0, 116, 450, 190), new SKColor(0x5C, 0xA8, 0xDC), new SKColor(0x30, 0x70, 0xB0));
        // The remainders scatter the glints without a random number: i = 5 gives x = 485 % 450 =
        // 35 and y = 128 + 265 % 160 = 233.
        for (var i = 0; i < 20; i++) k.Brush.Fill(Brush.Box(i * 97 % 450, 128 + i * 53 % 160, 26, 3, 1), SKColors.White.WithAlpha(130));
        k.Brush.Fill(Brush.Box(-10, 196, 130, 18, 3), new SKColor(0xC0, 0x8C, 0x54), new SKColor(0x8C, 0x5C, 0x38));
        k.Person("izayoi", 62, 200, 24, -50);
        k.Thing("ship", 216, 262, 82, 62);
        k.Thing("airship", 350, 156, 62, 66);
    }

    static void Arena(Kit k)
    {
        k.Place("temple", 0.7f, 20);
        for (var i = 0; i < 4; i++) k.Thing("banner", 50 + i * 116, 150, 56);
        k.Icon("cup-gold", 225, 64, 70, 1);
        string[] names = ["izayoi", "maid", "guard", "sailor"];
        // Places are 104 apart from x 70. The first stands in another pose and the second has
        // another look than the rest.
        for (var i = 0; i < 4; i++) k.Person(names[i], 70 + i * 104, 270, 32, 0, i == 0 ? Pose.Stand : Pose.Breathe, i == 1 ? Eyes.Happy : Eyes.Firm);
    }
}
