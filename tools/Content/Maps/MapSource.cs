using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>A named place of a map in cells. Facing: 0 right, 1 up, 2 left, 3 down, -1 none given.</summary>
public sealed record Spot(string Name, int X, int Y, int Width, int Height, int Facing)
{
    /// <summary>The character of the plan that marks it.</summary>
    public char Key { get; init; }
}

/// <summary>What one character of a plan stands for.</summary>
/// <param name="Parts">ground and things, in the order written</param>
/// <param name="Spot">name of a place, or null</param>
/// <param name="Encounters">area of monsters, -1 that of the map's area, 255 none</param>
public sealed record Key(string[] Parts, string? Spot, int Facing, int Level, int Encounters, int Line)
{
    /// <summary>What stands here is the place's landmark: warm light lies around it.</summary>
    public bool Shines { get; init; }

    /// <summary>Whether its place lies within a thing on purpose, as a dial in its tower.</summary>
    public bool Within { get; init; }
}

/// <summary>One scroll area: a plan drawn with characters, and its corner on the whole map.</summary>
public sealed record Area(string Name, string Ground, int X, int Y, string[] Plan, int Line, int Encounters, int RoundX = 0, int RoundY = 0)
{
    /// <summary>Name of the light that lies on it, "" for that of its grounds.</summary>
    public string Sky { get; init; } = "";

    /// <summary>A scene comes here at night: no shafts of sunlight stand on the ground.</summary>
    public bool Nightfall { get; init; }

    public int Width => Plan.Length == 0 ? 0 : Plan.Max(row => row.Length);
    public int Height => Plan.Length;
    public char At(int x, int y) => x < Plan[y].Length ? Plan[y][x] : ' ';

    /// <summary>Does a cell of the whole map lie in it?</summary>
    public bool Has(int x, int y) => x >= X && y >= Y && x < X + Width && y < Y + Height;
}

/// <summary>A way between two spots of one map.</summary>
public sealed record Warp(string From, string To, bool Back, int Line);

/// <summary>
/// A map as its author wrote it: content/maps/NNN-name.map. The format is told in content/maps/README.md.
/// Areas without a given corner are laid side by side, so that coordinates never have to be counted by hand.
/// </summary>
public sealed class MapSource
{
    public required string File { get; init; }
    public int Number { get; private set; } = -1;
    public string Title { get; private set; } = "";
    public Dictionary<char, Key> Keys { get; } = [];
    public List<Area> Areas { get; } = [];
    public List<Warp> Warps { get; } = [];

    /// <summary>Pictures that lie on the ground, the lowest first.</summary>
    public List<Laid> Laid { get; } = [];

    /// <summary>Spots to which scripts take the party, beside its ways in.</summary>
    public List<string> Arrivals { get; } = [];
    readonly List<WorldPlan.Stroke> strokes = [];

    /// <summary>Keys of the sea and of its light water near the coasts.</summary>
    string shallows = "";

    /// <summary>Rectangles with monsters of their own; later ones win.</summary>
    public List<(int Area, int Left, int Top, int Right, int Bottom)> Zones { get; } = [];
    public Dictionary<string, Spot> Spots { get; } = [];
    public int Width => Areas.Max(a => a.X + a.Width);
    public int Height => Areas.Max(a => a.Y + a.Height);

    const int WidestRow = 200;

    public static string[] Files(Source source) => source.Find("maps", "*.map");

    /// <summary>The source file of a map number, by the digits that open its name.</summary>
    public static string? FileOf(Source source, int map) => Files(source).FirstOrDefault(f => Path.GetFileName(f).StartsWith($"{map:D3}-", StringComparison.Ordinal));

    public static MapSource Read(Source source, string file, Problems problems)
    {
        var map = new MapSource { File = file };
        map.Parse(source.Lines(file), problems);
        map.LayOut(problems);
        map.FindSpots(problems);
        return map;
    }

    void Parse(string[] lines, Problems problems)
    {
        for (var i = 0; i < lines.Length; i++)
        {
            var line = WithoutRemark(lines[i]).TrimEnd();
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "#") continue;
            switch (words[0])
            {
                case "map" when words.Length > 2 && int.TryParse(words[1], out var number):
                    Number = number;
                    Title = string.Join(' ', words[2..]);
                    break;
                case "key" when words.Length > 2 && words[1].Length == 1:
                    if (!Keys.TryAdd(words[1][0], ParseKey(string.Join(' ', words[2..]), i + 1, problems))) problems.Add(File, i + 1, $"key {words[1]} has a meaning already");
                    break;
                case "area" when words.Length > 2:
                    i = ParseArea(words, lines, i, problems);
                    break;
                case "warp" when words.Length is 3 or 4:
                    Warps.Add(new Warp(words[1], words[2], words.Length == 3, i + 1));
                    break;
                case "arrive" when words.Length > 1:
                    Arrivals.AddRange(words[1..]);
                    break;
                case "lay" when words.Length > 3:
                    Laid.Add(ReadLaid(words, i + 1, problems));
                    break;
                case "draw" when words.Length > 3 && words[1].Length == 1 && int.TryParse(words[2], out var wide):
                    strokes.Add(new WorldPlan.Stroke(words[1][0], wide, [.. words[3..].Select(w => Point(w, i + 1, problems))]));
                    break;
                case "river" when words.Length > 4 && words[1].Length == 2 && int.TryParse(words[2], out var broad):
                    strokes.Add(new WorldPlan.Stroke(words[1][0], broad, [.. words[3..].Select(w => Point(w, i + 1, problems))], words[1][1]));
                    break;
                case "zone" when words.Length == 4 && int.TryParse(words[1], out var monsters):
                    var (from, to) = (Point(words[2], i + 1, problems), Point(words[3], i + 1, problems));
                    Zones.Add((monsters, from.X, from.Y, to.X, to.Y));
                    break;
                case "put" when words.Length > 2 && words[1].Length == 1:
                    strokes.AddRange(words[2..].Select(w => new WorldPlan.Stroke(words[1][0], 0, [Point(w, i + 1, problems)])));
                    break;
                default:
                    problems.Add(File, i + 1, $"not understood: {line}");
                    break;
            }
        }
        if (strokes.Count > 0 && Areas.Count > 0) Areas[0] = WorldPlan.Draw(Areas[0], strokes);
        if (shallows.Length == 2 && Areas.Count > 0) Areas[0] = WorldPlan.Shallows(WorldPlan.Drain(Areas[0], shallows[0]), shallows[0], shallows[1]);
        if (Number < 0) problems.Add(File, 1, "starts without \"map NUMBER TITLE\"");
        if (Areas.Count == 0) problems.Add(File, 1, "has no area");
    }

    /// <summary>A remark starts with a # that stands alone, behind at least two words.</summary>
    static string WithoutRemark(string line)
    {
        var at = line.IndexOf(" # ", StringComparison.Ordinal);
        return at > 5 ? line[..at] : line;
    }

    (int X, int Y) Point(string word, int line, Problems problems)
    {
        if (word.Split(',') is [var left, var top] && int.TryParse(left, out var x) && int.TryParse(top, out var y)) return (x, y);
        problems.Add(File, line, $"{word} is no cell");
        return (0, 0);
    }

    /// <summary>"lay sunflower start 0,-2.5": two and a half cells above a spot.</summary>
    Laid ReadLaid(string[] words, int line, Problems problems)
    {
        float x = 0, y = 0;
        var culture = System.Globalization.CultureInfo.InvariantCulture;
        if (!(words[3].Split(',') is [var right, var down] && float.TryParse(right, culture, out x) && float.TryParse(down, culture, out y)))
            problems.Add(File, line, $"{words[3]} is no place beside a spot");
        if (!GroundPictures.Knows(words[1])) problems.Add(File, line, $"no picture on the ground is called {words[1]}");
        return new Laid(words[1], words[2], x, y, words[4..], line);
    }

    Key ParseKey(string text, int line, Problems problems) => ReadKey(text, line, mistake => problems.Add(File, line, mistake));

    public static Key ReadKey(string text, int line, Action<string> report)
    {
        var parts = new List<string>();
        string? spot = null;
        int facing = -1, level = 1;
        var encounters = -1;
        bool shines = false, within = false;
        foreach (var part in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] == "spot" && words.Length is 2 or 3)
            {
                spot = words[1];
                if (words.Length == 3) facing = Array.IndexOf(facings, words[2]);
                if (words.Length == 3 && facing < 0) report($"{words[2]} is no direction");
            }
            else if (words[0] == "chest") spot = "chest.";
            else if (words[0] == "level" && words.Length == 2 && int.TryParse(words[1], out level)) continue;
            else if (words[0] == "safe") encounters = 255;
            else if (words[0] == "shines") shines = true;
            else if (words[0] == "within") within = true;
            else if (words[0] == "encounters" && words.Length == 2 && int.TryParse(words[1], out encounters)) continue;
            else if (words.Length == 1) parts.Add(words[0]);
            else report($"not understood: {part}");
        }
        return new Key([.. parts], spot, facing, level, encounters, line) { Shines = shines, Within = within };
    }

    static readonly string[] facings = ["right", "up", "left", "down"];

    int ParseArea(string[] words, string[] lines, int at, Problems problems)
    {
        int x = -1, y = -1, encounters = -1, scale = 1;
        var beach = '\0';
        var bays = 0f;
        string wild = "", sky = "";
        for (var w = 3; w < words.Length; w++)
        {
            var value = words[w].Split('=');
            if (value[0] == "at" && value.Length == 2 && value[1].Split(',') is [var left, var top] && int.TryParse(left, out x) && int.TryParse(top, out y)) continue;
            if (value[0] == "encounters" && value.Length == 2 && int.TryParse(value[1], out encounters)) continue;
            if (value[0] == "scale" && value.Length == 2 && int.TryParse(value[1], out scale)) continue;
            if (value[0] is "round" or "nightfall") continue;
            if (value[0] == "sky" && value.Length == 2 && Sky.Knows(value[1])) { sky = value[1]; continue; }
            if (value[0] == "beach" && value.Length == 2 && value[1].Length == 1) { beach = value[1][0]; continue; }
            if (value[0] == "bays" && value.Length == 2 && float.TryParse(value[1], System.Globalization.CultureInfo.InvariantCulture, out bays)) continue;
            if (value[0] == "shallows" && value.Length == 2 && value[1].Length == 2) { shallows = value[1]; continue; }
            if (value[0] == "wild" && value.Length == 2) { wild = value[1]; continue; }
            problems.Add(File, at + 1, $"not understood: {words[w]}");
        }
        var plan = new List<string>();
        var first = at + 1;
        for (at = first; at < lines.Length && lines[at].TrimEnd() != "end"; at++) plan.Add(lines[at].TrimEnd());
        if (at == lines.Length) problems.Add(File, first, "area without \"end\"");
        var ragged = scale > 1 ? -1 : plan.FindIndex(row => row.Length != plan.Max(other => other.Length));
        if (ragged >= 0) problems.Add(File, first + ragged + 1, $"this row of {words[1]} is shorter than others: the view would show nothing beside it");
        if (plan.Count == 0) problems.Add(File, first, "area without a plan");
        else
        {
            var area = new Area(words[1], words[2], x, y, [.. plan], first + 1, encounters) { Sky = sky, Nightfall = words.Contains("nightfall") };
            Areas.Add(scale == 1 ? area : WorldPlan.Enlarge(area, scale, words.Contains("round"), beach, wild, bays));
        }
        return at;
    }

    /// <summary>Gives every area without a corner a free place, in rows below the first one.</summary>
    void LayOut(Problems problems)
    {
        for (var i = 0; i < Areas.Count; i++)
            if (i == 0 && Areas[0].X < 0) Areas[0] = Areas[0] with { X = 0, Y = 0 };
        if (Areas.Count == 0) return;
        int x = 0, y = Areas.Where(a => a.X >= 0).Max(a => a.Y + a.Height) + 1, deepest = 0;
        var limit = Math.Max(WidestRow, Areas.Max(a => a.X + a.Width)) / 2;
        for (var i = 0; i < Areas.Count; i++)
        {
            var area = Areas[i];
            if (area.X >= 0) continue;
            if (x > 0 && x + area.Width > limit)
            {
                x = 0;
                y += deepest + 1;
                deepest = 0;
            }
            Areas[i] = area with { X = x, Y = y };
            x += area.Width + 1;
            deepest = Math.Max(deepest, area.Height);
        }
        if (Width > 255 || Height > 255) problems.Add(File, 1, $"{Width} x {Height} cells are too many, 255 x 255 is the limit");
        foreach (var a in Areas)
            foreach (var b in Areas)
                if (a != b && a.X < b.X + b.Width && b.X < a.X + a.Width && a.Y < b.Y + b.Height && b.Y < a.Y + a.Height)
                    problems.Add(File, b.Line, $"area {b.Name} lies over area {a.Name}");
    }

    /// <summary>The character of a cell of the whole map.</summary>
    public char At(int x, int y) => Areas.Find(a => a.Has(x, y)) is { } area ? area.At(x - area.X, y - area.Y) : ' ';

    /// <summary>The spot, or else the first thing, by which a laid picture lies.</summary>
    public Spot? PlaceOf(Laid laid) => Spots.GetValueOrDefault(laid.Spot) ?? Unnamed(laid.Spot).FirstOrDefault();

    /// <summary>Where a thing stands that has no name here, in the order of reading; a row of them counts as one.</summary>
    public IEnumerable<Spot> Unnamed(string thing)
    {
        foreach (var area in Areas)
            for (var y = 0; y < area.Height; y++)
                for (int x = 0, width; x < area.Plan[y].Length; x += width)
                {
                    var c = area.Plan[y][x];
                    width = area.Plan[y].AsSpan(x).IndexOfAnyExcept(c) is > 0 and var run ? run : area.Plan[y].Length - x;
                    if (Keys.TryGetValue(c, out var key) && key.Spot == null && key.Parts.Contains(thing))
                        yield return new Spot(thing, area.X + x, area.Y + y, width, 1, -1) { Key = c };
                }
    }

    /// <summary>Cells with the same spot in one area form its rectangle, also under several keys. A key can name a spot in several areas: the later ones get "area.spot".</summary>
    void FindSpots(Problems problems)
    {
        var chests = 0;
        foreach (var area in Areas)
        {
            var boxes = new Dictionary<string, (char Key, int Left, int Top, int Right, int Bottom, int Count)>();
            for (var y = 0; y < area.Height; y++)
                for (var x = 0; x < area.Plan[y].Length; x++)
                {
                    var c = area.Plan[y][x];
                    if (!Keys.TryGetValue(c, out var key) || key.Spot == null) continue;
                    if (key.Spot == "chest.") Spots.Add($"chest.{++chests}", new Spot($"chest.{chests}", area.X + x, area.Y + y, 1, 1, -1) { Key = c });
                    else if (!boxes.TryGetValue(key.Spot, out var box)) boxes[key.Spot] = (c, x, y, x, y, 1);
                    else boxes[key.Spot] = (box.Key, Math.Min(box.Left, x), Math.Min(box.Top, y), Math.Max(box.Right, x), Math.Max(box.Bottom, y), box.Count + 1);
                }
            foreach (var (spot, box) in boxes.OrderBy(b => b.Value.Key))
            {
                int width = box.Right - box.Left + 1, height = box.Bottom - box.Top + 1;
                if (width * height != box.Count) problems.Add(File, area.Line, $"{box.Key} ({spot}) is no rectangle in area {area.Name}");
                var name = Spots.ContainsKey(spot) ? $"{area.Name}.{spot}" : spot;
                if (!Spots.TryAdd(name, new Spot(name, area.X + box.Left, area.Y + box.Top, width, height, Keys[box.Key].Facing) { Key = box.Key }))
                    problems.Add(File, area.Line, $"two spots are called {name}");
            }
        }
    }
}
