using System.Globalization;
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Maps;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Stages;

/// <summary>
/// Battle backgrounds set_050 to set_083: a backdrop and things to stand around, and the layouts that put them up.
/// The numbers of pictures on each sheet and of entries in each layout are those for which the game has room.
/// </summary>
public sealed class StageWorkshop : IWorkshop
{
    const string file = "sheets/battle.stages";
    const int firstPattern = 1191, voidStage = 11, caveStage = 5;

    /// <summary>To the game the cave is also number 16, so later stages count on from 17.</summary>
    const int secondCave = 16;

    /// <summary>The game's tables give maps one of the first so many backgrounds.</summary>
    const int Replaceable = 16;

    /// <summary>Rows above the floor between the worlds that show what floats beyond it.</summary>
    const int Beyond = 130;

    static readonly int[] pictures = [26, 8, 7, 16, 21, 11, 10, 10, 21, 21, 13, 8, 7, 18, 8, 12, 10, 10, 10, 10, 10, 11, 10, 10, 10, 10, 10, 10, 10, 10, 10, 10, 10];
    static readonly int[] entries =
    [
        14, 18, 19, 10, 10, 9, 7, 8, 8, 13, 14, 16, 19, 20, 20, 7, 7, 20, 20, 7, 10, 7, 10, 18, 20, 14, 17, 6, 9, 8, 10, 10, 8, 8, 16, 14, 18, 9, 11,
        11, 12, 11, 12, 13, 14, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13, 12, 13,
    ];

    /// <summary>The stage that each layout belongs to.</summary>
    static readonly int[] stageOf = [0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 3, 3, 4, 4, 4, 5, 5, 5, 5, 6, 6, 7, 7, 8, 8, 9, 9, 10, 10, 10, 11, 11, 12, 12, 13, 13, 13, 14, 15, 16, 16, 17, 17, 18, 18, 19, 19, 20, 20, 21, 21, 22, 22, 23, 23, 24, 24, 25, 25, 26, 26, 27, 27, 28, 28, 29, 29, 30, 30, 31, 31, 32, 32];

    /// <summary>The cave's pictures have fixed places.</summary>
    static readonly SKRectI[] cave =
    [
        SKRectI.Create(0, 0, 512, 640), SKRectI.Create(0, 640, 233, 206), SKRectI.Create(237, 640, 275, 190), SKRectI.Create(0, 853, 368, 84), SKRectI.Create(0, 939, 368, 85),
        SKRectI.Create(360, 970, 45, 54), SKRectI.Create(400, 994, 30, 30), SKRectI.Create(372, 842, 139, 23), SKRectI.Create(372, 929, 139, 29),
        SKRectI.Create(411, 832, 57, 158), SKRectI.Create(470, 832, 42, 158),
    ];

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var stages = Stage.Read(source, file, problems);
        if (stages.Count != pictures.Length)
        {
            problems.Add(file, 0, $"{pictures.Length} stages are needed, there are {stages.Count}");
            yield break;
        }
        var lines = source.Lines(file);
        var names = stages.ConvertAll(s => s.Name);
        CheckBattles(source, stages, problems);
        yield return Parts(source, stages, problems);
        for (var i = 0; i < stages.Count; i++)
        {
            var (stage, number) = (stages[i], i);
            var own = string.Join('\n', lines.Skip(stage.Line - 1).TakeWhile((l, at) => at == 0 || !l.StartsWith("stage", StringComparison.Ordinal)));
            yield return new Step("stage " + stage.Name, [],
                ["Stages", "Figures/Clay", "Figures/Things", "Maps/Scenery", "Pictures/Air.cs", "Sheets/Brush.cs", "Sheets/Png.cs"], bench =>
                Make(bench, stage, number, names)) { Recipe = own };
        }
    }

    /// <summary>Where both sides meet on the backdrop, which begins 100 points left of the screen.</summary>
    const int MiddleOfFight = 530;

    /// <summary>Where no button of a battle's orders lies any more.</summary>
    const int RightOfButtons = 944;

    static Action<Brush>? Floor(Stage stage, int seed) => stage.Floor == "none" ? null : b => Floors.Lay(b, stage.Floor, stage.FloorColors, MiddleOfFight, seed);

    static int NumberOf(int stage) => stage < secondCave ? stage : stage + 1;

    const string partsStep = "stages of areas and grounds";

    /// <summary>So many areas of a map can have a stage of their own, and so many tiles a world has.</summary>
    const int areasOfMap = 16, tilesOfWorld = 590, worlds = 4;

    /// <summary>Rows that give scroll areas their stages, and the tiles of a world's ground.</summary>
    static Step Parts(Source source, List<Stage> stages, Problems problems)
    {
        var files = source.Find("maps", "*.map").ToDictionary(map => int.Parse(Path.GetFileName(map).Split('-')[0], CultureInfo.InvariantCulture));
        var areas = new StringBuilder();
        var grounds = new List<(int Line, string Map, int World, string Ground, int Stage)>();
        for (var i = 0; i < stages.Count; i++)
            foreach (var (line, map, part) in stages[i].Parts)
            {
                if (map < worlds) grounds.Add((line, files[map], map, part, NumberOf(i)));
                else if (MapSource.Read(source, files[map], problems).Areas.FindIndex(area => area.Name == part) is >= 0 and < areasOfMap and var area)
                    areas.Append(CultureInfo.InvariantCulture, $"btl_area_ground_tbl {areasOfMap * map + area} {NumberOf(i)}\n");
                else problems.Add(file, line, $"map {map} has no area {part}");
            }
        return new Step(partsStep, [], ["Stages/StageWorkshop.cs"], bench =>
        {
            var text = new StringBuilder(areas.ToString());
            foreach (var (line, map, world, ground, stage) in grounds)
            {
                var tiles = Encoding.UTF8.GetString(bench.Read(map, MapWorkshop.Grounds)).Split('\n').Select(row => row.Split(' ')).Where(row => row[^1] == ground).ToList();
                if (tiles.Count == 0) bench.Problems.Add(file, line, $"world {world} has no {ground}");
                foreach (var tile in tiles) text.Append(CultureInfo.InvariantCulture, $"btl_tile_ground_tbl {tilesOfWorld * world + int.Parse(tile[0], CultureInfo.InvariantCulture)} {stage}\n");
            }
            bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(text.ToString()));
        })
        { After = [.. grounds.Select(g => g.Map).Distinct()], Recipe = $"{areas} {string.Join(' ', grounds)}" };
    }

    /// <summary>Battles of a scene happen where the scene does: a town that has any names its ground, once or for each.</summary>
    static void CheckBattles(Source source, List<Stage> stages, Problems problems)
    {
        const int firstTown = 4, lastTown = 15;
        foreach (var at in stages.SelectMany(s => s.At.Select(a => (s.Line, a.Instead))).Where(a => stages.Take(Replaceable).All(s => s.Name != a.Instead)))
            problems.Add(file, at.Line, $"no stage that can be replaced is called {at.Instead}");
        foreach (var script in source.Find("scripts", "*.script"))
        {
            if (!int.TryParse(Path.GetFileName(script).Split('-')[0], out var map) || map is < firstTown or > lastTown || stages.Any(s => s.At.Any(a => a.Map == map))) continue;
            var row = Array.FindIndex([.. source.Lines(script)], line => line.Trim().Split(' ') is ["battle", ..] words && !words.Contains("ground"));
            if (row >= 0) problems.Add(script, row + 1, $"this battle needs a \"ground\", or its map a stage in content/{file}");
        }
    }

    public static IEnumerable<string> StepNames(Source source) => Stage.Read(source, file, new Problems()).Select(s => "stage " + s.Name).Append(partsStep);

    sealed record Picture(SKRectI At, Stage.Prop? Prop, bool Mirrored, int Frame = 0);

    static void Make(Bench bench, Stage stage, int number, List<string> names)
    {
        var set = Plan(stage, number, out var height);
        using var sheet = Png.Blank(set.Max(p => p.At.Right) > 1024 ? Backdrop.Whole : 1024, height);
        using var canvas = new SKCanvas(sheet);
        Parallel.For(0, set.Count, i =>
        {
            var (at, prop, mirrored, frame) = set[i];
            using var picture = Png.Blank(at.Width, at.Height);
            using (var own = new SKCanvas(picture))
            {
                if (number == voidStage) Between(own, stage, i, at, frame);
                else if (i == 0) Backdrop.Paint(own, stage, number + 1, at.Width, Floor(stage, number));
                else if (prop == null) Cloud(own, at);
                else if (prop.Thing == Serpent) Floors.Serpent(new Brush(own, at.Width, at.Height), [.. prop.Traits.Select(Brush.Hex)], i == FirstOf(set, Serpent));
                else
                {
                    // Some of the cave's places overlap; what is small keeps to the left.
                    var free = number == caveStage ? set.Where(p => p.At.Left > at.Left && p.At.IntersectsWith(at)).Select(p => p.At.Left - at.Left).Append(at.Width).Min() : at.Width;
                    // The serpent's lower half reaches a little into the next place, whose picture keeps off it.
                    var left = set.Where(p => p.Prop?.Thing == Serpent && p.At.Left < at.Left && p.At.IntersectsWith(at)).Select(p => p.At.Right - at.Left).Append(0).Max();
                    // In the distance things stand before a wall or a hedge, on which their shadow would be a stain.
                    var ground = prop.Front || mirrored ? 0 : Math.Min(9, at.Height / 10);
                    using var thing = StageProps.Paint(prop.Thing, prop.Traits, free - left, at.Height - ground);
                    own.ClipRect(new SKRect(left, 0, at.Width, at.Height));
                    own.Translate(left, 0);
                    if (mirrored) own.Scale(-1, 1, at.Width / 2f, 0);
                    if (ground > 0) Shadow(new Brush(own, at.Width, at.Height), thing, ground);
                    using var soft = SKImageFilter.CreateBlur(2.2f, 2.2f);
                    using var air = new SKPaint { ColorFilter = prop.Front ? Near(stage) : Air(stage, 0.1f), ImageFilter = prop.Front ? soft : null };
                    own.DrawBitmap(thing, 0, 0, air);
                }
                own.Flush();
            }
            lock (canvas) canvas.DrawBitmap(picture, at.Left, at.Top);
        });
        canvas.Flush();
        var png = Png.Encode(sheet);
        var known = NumberOf(number);
        bench.Write($"textures/set_{50 + known:D3}.png", png);

        var text = new StringBuilder();
        for (var i = 0; i < set.Count; i++)
            text.Append(CultureInfo.InvariantCulture, $"btbg{known:D2}_ptn {i * 4} {set[i].At.Left} {set[i].At.Top} {set[i].At.Width} {set[i].At.Height}\n");
        for (var layout = 0; layout < entries.Length; layout++)
        {
            if (stageOf[layout] != number) continue;
            var rows = number == voidStage ? Drifting(entries[layout]) : Layout(stage, set, layout);
            text.Append(CultureInfo.InvariantCulture, $"bt_map_kousei_dat.{layout} 0 {rows.Count} {string.Join(' ', rows.SelectMany(r => r))}\n");
            bench.Write($"look/stage-{number:D2}-{layout:D2}.png", LookAt(sheet, set, rows));
        }
        // A map's own stage, by the one that it replaces there.
        foreach (var (map, instead) in stage.At)
            text.Append(CultureInfo.InvariantCulture, $"btl_own_ground_tbl {Replaceable * map + NumberOf(names.IndexOf(instead))} {known}\n");
        bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(text.ToString()));
    }

    /// <summary>Air lies between the actors and what stands behind them: it lifts dark colours and the ink, while lamps stay bright.</summary>
    static SKColorFilter Air(Stage stage, float much)
    {
        var air = Brush.Mix(stage.Bottom, stage.FarColors.Length > 0 ? stage.FarColors[0] : stage.Top, 0.5f);
        float r = much * air.Red / 255, g = much * air.Green / 255, b = much * air.Blue / 255;
        return SKColorFilter.CreateColorMatrix([1 - r, 0, 0, 0, r, 0, 1 - g, 0, 0, g, 0, 0, 1 - b, 0, b, 0, 0, 0, 1, 0]);
    }

    /// <summary>Next to the viewer things are in the shade, and no eye rests on them.</summary>
    static SKColorFilter Near(Stage stage)
    {
        const float left = 0.42f;
        var shade = Brush.Mix(stage.GroundColors[2], Brush.Night, 0.72f);
        float r = 0.6f * shade.Red / 255, g = 0.6f * shade.Green / 255, b = 0.6f * shade.Blue / 255;
        return SKColorFilter.CreateColorMatrix([left, 0, 0, 0, r, 0, left, 0, 0, g, 0, 0, left, 0, b, 0, 0, 0, 1, 0]);
    }

    /// <summary>Where a thing touches the ground, a soft shadow holds it there.</summary>
    static void Shadow(Brush b, SKBitmap thing, int deep)
    {
        int left = thing.Width, right = 0;
        for (var y = thing.Height - 2 - deep; y < thing.Height; y++)
            for (var x = 0; x < thing.Width; x++)
                if (thing.GetPixel(x, y).Alpha > 128) (left, right) = (Math.Min(left, x), Math.Max(right, x));
        if (right > left) b.Glow((left + right) / 2f, thing.Height - 1, (right - left) / 2f + deep, deep, Brush.Ink.WithAlpha(130), 0.6f);
    }

    /// <summary>The pictures of a sheet: backdrop, things, a cloud; things again in the mirror until the sheet is full.</summary>
    static List<Picture> Plan(Stage stage, int number, out int height)
    {
        var set = new List<Picture>();
        if (number == caveStage)
        {
            height = 1024;
            for (var i = 0; i < cave.Length; i++) set.Add(new Picture(cave[i], i == 0 ? null : stage.Props[i - 1], false));
            return set;
        }
        var wanted = new List<(int Width, int Height, Stage.Prop? Prop, bool Mirrored, int Frame)>();
        if (number == voidStage)
        {
            wanted.AddRange([(256, 896, null, false, 0), (Backdrop.Whole, 420 + Beyond, null, false, 0), (300, 270, null, false, 0), (210, 200, null, false, 0)]);
            for (var frame = 0; frame < 4; frame++) wanted.Add((120, 120, null, false, frame));
        }
        else
        {
            wanted.Add((Backdrop.Whole, Backdrop.Height, null, false, 0));
            foreach (var prop in stage.Props) wanted.Add((prop.Width, prop.Height, prop, false, 0));
            if (stage.Clouds) wanted.Add((300, 110, null, false, 0));
            for (var i = 0; wanted.Count < pictures[number]; i++)
            {
                // What is left over shows the same things again, further away.
                var prop = stage.Props.Where(p => !p.Front && !p.Landmark).ElementAt(i % Math.Max(1, stage.Props.Count(p => !p.Front && !p.Landmark)));
                wanted.Add((prop.Width * 5 / 8, prop.Height * 5 / 8, prop, true, 0));
            }
            wanted.RemoveRange(pictures[number], wanted.Count - pictures[number]);
        }
        int x = 0, y = 0, row = 0;
        foreach (var (width, high, prop, mirrored, frame) in wanted)
        {
            if (x + width > Backdrop.Whole) (x, y, row) = (0, y + row + 2, 0);
            set.Add(new Picture(SKRectI.Create(x, y, width, high), prop, mirrored, frame));
            x += width + 2;
            row = Math.Max(row, high);
        }
        height = (set.Max(p => p.At.Bottom) + 5) / 4 * 4;
        return set;
    }

    static void Cloud(SKCanvas canvas, SKRectI at)
    {
        Pictures.Air.Heap(new Brush(canvas, at.Width, at.Height), at.Width / 2f, at.Height * 0.72f, at.Width * 0.94f, at.Height * 0.8f, 19, SKColors.White, new SKColor(0xC8, 0xD8, 0xF0), 190);
    }

    /// <summary>Below the tree: night, a floor of old stone, heaps of what was lost, and leaves that fall through it.</summary>
    static void Between(SKCanvas canvas, Stage stage, int picture, SKRectI at, int frame)
    {
        var b = new Brush(canvas, at.Width, at.Height);
        switch (picture)
        {
            case 0:
                Backdrop.Stars(canvas, stage);
                break;
            case 1:
                canvas.Translate(0, Beyond - Backdrop.Horizon + 16);
                Backdrop.Paint(canvas, stage, 12, at.Width, Floor(stage, 12));
                canvas.ResetMatrix();
                using (var clear = new SKPaint { BlendMode = SKBlendMode.Clear }) canvas.DrawRect(0, 0, at.Width, Beyond + 16, clear);
                for (var i = 0; i < 3; i++)
                {
                    canvas.SetMatrix(SKMatrix.CreateTranslation(i * Backdrop.Width, 0));
                    Islands(b);
                }
                canvas.ResetMatrix();
                b.Fill(Brush.Box(0, Beyond + 12, at.Width, 5), new SKColor(0xE8, 0xD0, 0x90), new SKColor(0x8C, 0x6C, 0x50));
                break;
            case 2 or 3:
                using (var thing = StageProps.Paint(picture == 2 ? "lostpeak" : "lostheap", [], at.Width, at.Height)) canvas.DrawBitmap(thing, 0, 0);
                break;
            default:
                canvas.RotateDegrees(frame * 45 + 20, 60, 60);
                b.Glow(60, 60, 56, 56, new SKColor(0xFF, 0xF0, 0xA0, 90));
                using (var leaf = new SKPath())
                {
                    leaf.MoveTo(22, 60);
                    leaf.QuadTo(60, 26 + frame * 6, 98, 60);
                    leaf.QuadTo(60, 94 - frame * 6, 22, 60);
                    leaf.Close();
                    b.Solid(leaf, new SKColor(0xF0, 0xC8, 0x58), 2);
                }
                break;
        }
    }

    /// <summary>Other islands of the night, each with its own door's light, hung on roots that run up out of sight.</summary>
    static void Islands(Brush b)
    {
        (float X, float Y, float Wide, uint Light)[] islands = [(70, 78, 44, 0xFF86E07C), (214, 52, 34, 0xFFA8DCFF), (338, 86, 50, 0xFF5CE0D8), (462, 58, 36, 0xFFFFB050)];
        SKColor stone = new(0x4C, 0x40, 0x74), root = new(0x3A, 0x2E, 0x58);
        foreach (var (x, y, wide, light) in islands)
        {
            using (var line = new SKPath())
            {
                line.MoveTo(x + wide * 0.5f, y);
                line.CubicTo(x + wide * 0.9f, y - 30, x + wide * 0.2f, y - 50, x + wide * 0.7f, -4);
                b.Stroke(line, root, 7);
                b.Stroke(line, stone, 3);
            }
            using (var rock = Brush.Shape(x - wide, y, x + wide, y, x + wide * 0.5f, y + wide * 0.42f, x - wide * 0.1f, y + wide * 0.7f, x - wide * 0.6f, y + wide * 0.34f)) b.Fill(rock, stone, root);
            b.Fill(Brush.Oval(x, y, wide, 5), Brush.Mix(stone, new SKColor(light), 0.45f));
            b.Glow(x - wide * 0.2f, y - 9, 26, 24, new SKColor(light).WithAlpha(150));
            b.Fill(Brush.Box(x - wide * 0.2f - 5, y - 18, 10, 18, 4), new SKColor(light));
        }
    }

    static List<int[]> Drifting(int count)
    {
        var door = count % 2 == 0 ? 560 : 180;
        var rows = new List<int[]>
        {
            new[] { 500, firstPattern, -100, -256, -356, 0, 6, 1, 0 },
            new[] { 700, firstPattern + 4, 1500, -500, -100, 700, 1, 4, 4 },
            new[] { 1, firstPattern + 1, -100, 220 - Beyond, -100, 220 - Beyond, 3, 1, 0 },
            new[] { 1, firstPattern + 2, door, -16, door, -16, 1, 1, 0 },
            new[] { -1, firstPattern + 3, -60, 500, -60, 500, 1, 1, 0 },
        };
        var chance = new Random(count);
        while (rows.Count < count)
            rows.Add([rows.Count % 2 == 0 ? 420 + chance.Next(300) : -(500 + chance.Next(300)), firstPattern + 4, 300 + chance.Next(1100), -160,
                chance.Next(700) - 300, 700, 1, 4, 5]);
        return rows;
    }

    /// <summary>Things in two rows at the edge of the ground, some before the actors at the lower right, clouds on their way.</summary>
    static List<int[]> Layout(Stage stage, List<Picture> set, int layout)
    {
        var chance = new Random(layout * 31 + 7);
        var rows = new List<int[]> { new[] { 1, firstPattern, -100, 0, -100, 0, 3, 1, 0 } };
        if (layout == 0)
            for (var i = 1; i <= 3; i++)
            {
                var x = new[] { -13, 400, 812 }[i - 1];
                rows.Add([1, firstPattern + i, x, 0, x, 0, 1, 1, 0]);
            }
        // It lies across the whole cave, and nobody has seen its ends.
        var serpent = FirstOf(set, Serpent);
        for (var half = 0; half < 2 && serpent > 0; half++)
        {
            var y = SerpentY + half * set[serpent].At.Height;
            rows.Add([1, firstPattern + serpent + half, -160, y, -160, y, 5, 1, 0]);
        }
        var count = entries[layout];
        int Index(Predicate<Picture> wanted, int nth)
        {
            var found = Enumerable.Range(1, set.Count - 1).Where(i => set[i].Prop?.Thing != Serpent && wanted(set[i])).ToArray();
            return found.Length == 0 ? -1 : found[nth % found.Length];
        }
        var clouds = stage.Clouds && set.Any(p => p.Prop == null && p.At.Width == 300) ? Math.Min(2, count / 5) : 0;
        var fronts = Math.Min(set.Count(p => p.Prop?.Front == true), Math.Max(0, (count - rows.Count - clouds) / 4));
        for (var i = 0; i < clouds; i++)
        {
            var cloud = Index(p => p.Prop == null && p.At.Width == 300, 0);
            int steps = 1500 + i * 700, y = 14 + i * 46;
            rows.Add([steps, firstPattern + cloud, 1060, y, -420, y, 1, 1, 0]);
        }
        var things = new List<(int X, int Foot, int Picture)>();
        // The place's landmark stands off the middle, behind everything else.
        var landmark = Index(p => p.Prop?.Landmark == true, layout);
        int landmarkX = new[] { 560, 210, 660, 300 }[layout % 4], back = count - rows.Count - fronts;
        if (landmark > 0 && back > 0)
        {
            things.Add((landmarkX - set[landmark].At.Width / 2, Backdrop.Horizon + 10, landmark));
            back--;
        }
        for (var i = 0; i < back; i++)
        {
            var picture = Index(p => p.Prop is { Front: false, Landmark: false }, i + layout * 3 + (layout == 0 ? 3 : 0));
            var (size, far) = (set[picture].At, set[picture].Mirrored);
            // Near the sides things come forward; in the middle they leave room for the actors. Small ones stand far back.
            var middle = -60 + (int)((i + 0.1f + 0.8f * (float)chance.NextDouble()) * 1080 / back);
            var aside = Math.Clamp((Math.Abs(middle - 480) - 230) / 250f, 0, 1);
            var forward = far ? 2 + chance.Next(10) : size.Height > 230 ? 6 + chance.Next(16) : 14 + chance.Next(30) + (int)(aside * chance.Next(76));
            if (landmark > 0 && !far && Math.Abs(middle - landmarkX) < (set[landmark].At.Width + size.Width) / 3) middle += middle < landmarkX ? -size.Width * 2 / 3 : size.Width * 2 / 3;
            things.Add((BesideHero(middle - size.Width / 2, size), Backdrop.Horizon + forward, picture));
        }
        foreach (var (x, foot, picture) in things.OrderBy(t => t.Foot)) rows.Add([1, firstPattern + picture, x, foot - set[picture].At.Height, x, foot - set[picture].At.Height, 1, 1, 0]);
        // What is next to the viewer frames the picture. Below lie the bar of turns and the buttons, so it keeps to the corner beside them.
        for (var i = 1; i < fronts; i += 2)
        {
            var picture = Index(p => p.Prop?.Front == true, i + layout);
            int x = RightOfButtons, y = 640 - set[picture].At.Height * 3 / 5;
            rows.Add([-1, firstPattern + picture, x, y, x, y, 1, 1, 0]);
        }
        return rows;
    }

    /// <summary>The hindmost hero stands against the horizon: flowers and vases behind him would seem to grow out of him, walls and trees don't.</summary>
    static int BesideHero(int x, SKRectI size)
    {
        const int left = 650, right = 760, small = 150;
        if (size.Height > small || x >= right || x + size.Width <= left) return x;
        return x + size.Width / 2 < (left + right) / 2 ? left - size.Width : right;
    }

    /// <summary>Bones in two halves, the upper and the lower ribs.</summary>
    internal const string Serpent = "serpent";
    const int SerpentY = 338;

    static int FirstOf(List<Picture> set, string thing) => set.FindIndex(p => p.Prop?.Thing == thing);

    static byte[] LookAt(SKBitmap sheet, List<Picture> set, List<int[]> rows)
    {
        using var look = Png.Blank(960, 640);
        using var canvas = new SKCanvas(look);
        foreach (var r in rows.OrderBy(r => r[0] < 0))
            for (var copy = 0; copy < r[6]; copy++)
            {
                var at = set[r[1] - firstPattern].At;
                // Half way along, so that what moves is in sight.
                int x = (r[2] + r[4]) / 2 + copy * at.Width, y = (r[3] + r[5]) / 2;
                canvas.DrawBitmap(sheet, at, SKRect.Create(x, y, at.Width, at.Height));
            }
        canvas.Flush();
        return Png.Encode(look);
    }
}
