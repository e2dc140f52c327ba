using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>A wall that shows its front where open ground lies south of it, and its top elsewhere.</summary>
/// <param name="Top">ground that covers the wall's top</param>
/// <param name="Height">rows of front</param>
/// <param name="Woods">grove that grows on its top, away from the edges</param>
public sealed record Wall(string Name, string Paint, string Top, int Height, Vector3[] Colors, string Woods = "");

/// <summary>A thing as a tile set names it. Pins are the tile numbers of an animated thing's phases.</summary>
public sealed record ThingSource(string Name, string Recipe, string[] Traits, int[] Pins, int Line)
{
    /// <summary>The same thing while the leaves fall; null when they leave it as it is.</summary>
    public ThingSource? Bare => Traits.Contains("sheds") ? this with { Traits = [.. Traits, "bare=1"] } : null;
}

/// <summary>One file of content/tiles: grounds, walls, things and common keys of a tile set. The format is told in content/tiles/README.md.</summary>
public sealed class TileSetSource
{
    public required string File { get; init; }
    public required string Name { get; init; }
    public List<Ground> Grounds { get; } = [];
    public Dictionary<string, Wall> Walls { get; } = [];
    public Dictionary<string, ThingSource> Things { get; } = [];
    public Dictionary<char, Key> Keys { get; } = [];

    /// <summary>Dense woods: the tree that fills them, what stands where no tree has room, and whether one can walk through.</summary>
    public Dictionary<string, (string[] Trees, string Gap, bool Open, string[] Edge)> Groves { get; } = [];

    /// <summary>Mountains that fill a key, widest first, and what lies scattered before them.</summary>
    public Dictionary<string, (string[] Things, string Stray)> Ranges { get; } = [];

    /// <summary>Light that falls into areas on these grounds, once for so many open cells.</summary>
    public List<(string Thing, int Every, string[] Grounds)> Shafts { get; } = [];

    /// <summary>Flat pictures that lie about: one for so many cells of some grounds, or below some things.</summary>
    public List<Strewn> Strewn { get; } = [];

    /// <summary>Pictures that cover grounds in their own shape.</summary>
    public List<(string Recipe, string Ground, string[] Traits)> Spread { get; } = [];

    /// <summary>Grounds on which people's daily ways are seen.</summary>
    public List<(string Ground, string[] Traits)> Walked { get; } = [];

    /// <summary>Base tiles with fixed numbers: an animated ground's phases, or a ground that the game asks for by number.</summary>
    public Dictionary<int, (string Ground, int Phase, int Variant)> FixedBase { get; } = [];

    /// <summary>How many different animated tiles a ground has.</summary>
    public Dictionary<string, int> Variants { get; } = [];
    public HashSet<int> AvoidBase { get; } = [];
    public HashSet<int> AvoidOverlay { get; } = [];

    /// <summary>Overlay tiles below this number lie under people on every map of the set.</summary>
    public int Cover { get; private set; } = 102;

    /// <summary>A light that turns the colours of the whole sheet towards it.</summary>
    public SKColor? Light { get; private set; }

    /// <summary>Grounds that the rooms of a map have in turn, in place of the first one: no two houses beside each other look alike within.</summary>
    public string[] Floors { get; private set; } = [];

    /// <summary>Figures that are laid into grounds, with their colours.</summary>
    public Dictionary<string, (string Figure, System.Numerics.Vector3[] Colors)> Inlays { get; } = [];

    /// <summary>What glows in the rock around caves, once for so many of its cells.</summary>
    public (string[] Things, int Every)? Seams { get; private set; }

    /// <summary>Light that has come through water or leaves, in areas on these grounds.</summary>
    public Dictionary<string, (string Kind, System.Numerics.Vector3 Color)> Dapples { get; } = [];

    /// <summary>The figure of the place, which its carpets bear, too.</summary>
    public string Figure { get; private set; } = "rose";

    /// <summary>The light under the open sky.</summary>
    public string Sky { get; private set; } = "day";

    /// <summary>The world kind has sea and mountains in place of walls and pits.</summary>
    public bool IsWorld { get; private set; }

    public int GroundNumber(string name) => Grounds.FindIndex(g => g.Name == name);

    /// <summary>How many of a cell's four corners hang over nothing.</summary>
    public int Voids(GroundLook look) => ((int[])[look.A, look.B, look.C, look.D]).Count(IsVoid);

    public bool IsVoid(int ground) => ground >= 0 && Grounds[ground].IsVoid;

    /// <summary>The set of a map: the file that begins with the map's number, or else the one that lists the map.</summary>
    public static string? FileOf(Source source, int map)
    {
        var files = source.Find("tiles", "*.tiles");
        return files.FirstOrDefault(f => Path.GetFileName(f).StartsWith($"{map:D3}-", StringComparison.Ordinal))
            ?? files.FirstOrDefault(f => source.Lines(f).Any(l => l.StartsWith("maps ", StringComparison.Ordinal) && l.Split(' ').Contains(map.ToString(CultureInfo.InvariantCulture))));
    }

    public static TileSetSource Read(Source source, string file, Problems problems)
    {
        var set = new TileSetSource { File = file, Name = Path.GetFileNameWithoutExtension(file) };
        set.Take(source, file, problems);
        foreach (var wall in set.Walls.Values)
        {
            if (set.GroundNumber(wall.Top) < 0) problems.Add(file, 0, $"wall {wall.Name}: no ground {wall.Top}");
            if (wall.Woods.Length > 0 && !set.Groves.ContainsKey(wall.Woods)) problems.Add(file, 0, $"wall {wall.Name}: no grove {wall.Woods}");
        }
        foreach (var (name, (trees, gap, _, edge)) in set.Groves)
            foreach (var plant in trees.Append(gap).Concat(edge).Distinct())
                if (plant != "-" && !set.Things.ContainsKey(plant)) problems.Add(file, 0, $"grove {name}: no thing {plant}, so that nothing would show where it bars the way");
        return set;
    }

    /// <summary>Files that a set is built from: its own, and those it names with "like".</summary>
    public static string[] Parts(Source source, string file) =>
        [file, .. source.Lines(file).Where(l => l.StartsWith("like ", StringComparison.Ordinal)).SelectMany(l => Parts(source, $"tiles/{l[5..].Trim()}"))];

    void Take(Source source, string file, Problems problems)
    {
        var lines = source.Lines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "#") continue;
            try
            {
                if (words[0] == "like") Take(source, $"tiles/{words[1]}", problems);
                else if (!Take(words, i + 1)) problems.Add(file, i + 1, $"not understood: {lines[i]}");
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException or IOException)
            {
                problems.Add(file, i + 1, e.Message);
            }
        }
    }

    bool Take(string[] words, int line)
    {
        switch (words[0])
        {
            case "grove":
                Groves[words[1]] = (words[2].Split(','), words[3], words.Contains("open"), new Traits(words).Text("edge", "").Split(',', StringSplitOptions.RemoveEmptyEntries));
                return true;
            case "range":
                Ranges[words[1]] = (words[2].Split(','), new Traits(words).Text("stray", ""));
                return true;
            case "inlay":
                Figure = words[1];
                foreach (var ground in words[2..].Where(w => w[0] != '#')) Inlays[ground] = (Figure, Colors(words));
                return InlayFigures.Knows(Figure);
            case "seams":
                Seams = (words[1].Split(','), int.Parse(words[2], CultureInfo.InvariantCulture));
                return Seams.Value.Things.All(Things.ContainsKey);
            case "dapples":
                foreach (var ground in words[3..]) Dapples[ground] = (words[1], Maps.Sky.Read(words[2]));
                return Maps.Dapples.Knows(words[1]);
            case "shafts":
                Shafts.Add((words[1], int.Parse(words[2], CultureInfo.InvariantCulture), words[3..]));
                return words.Length > 3 && Things.ContainsKey(words[1]);
            case "strew" or "fallen":
                Strewn.Add(new Strewn(words[1], words[2].Split(','), int.Parse(words[3], CultureInfo.InvariantCulture), words[4..], words[0] == "fallen"));
                return GroundPictures.Knows(words[1]) && words[2].Split(',').All(on => words[0] == "fallen" ? Things.ContainsKey(on) : GroundNumber(on) >= 0);
            case "spread":
                foreach (var ground in words[2].Split(',')) Spread.Add((words[1], ground, words[3..]));
                return GroundPictures.Spreads(words[1]) && words[2].Split(',').All(on => GroundNumber(on) >= 0);
            case "walked":
                Walked.Add((words[1], words[2..]));
                return GroundNumber(words[1]) >= 0;
            case "clean":
                // What the family strews doesn't suit this place.
                Strewn.RemoveAll(strewn => words.Length == 1 || words[1..].Contains(strewn.Recipe));
                return true;
            case "maps":
                return words[1..].All(w => int.TryParse(w, out _));
            case "cover":
                Cover = int.Parse(words[1], CultureInfo.InvariantCulture);
                return true;
            case "light":
                Light = SKColor.Parse(words[1]);
                return true;
            case "floors":
                Floors = words[1..];
                return Floors.All(floor => GroundNumber(floor) >= 0);
            case "sky":
                Sky = words[1];
                return Maps.Sky.Knows(Sky);
            case "world":
                IsWorld = true;
                return true;
            case "ground":
                var known = GroundNumber(words[1]);
                if (known >= 0) Grounds[known] = ReadGround(words);
                else Grounds.Add(ReadGround(words));
                return GroundPaints.Knows(words[2]);
            case "wall":
                Walls[words[1]] = new Wall(words[1], words[2], new Traits(words).Text("top", "top"), new Traits(words).Number("height", 2), Colors(words), new Traits(words).Text("woods", ""));
                return WallPaints.Knows(words[2]);
            case "thing":
                var pins = new Traits(words).Text("pin", "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(w => int.Parse(w, CultureInfo.InvariantCulture)).ToArray();
                Things[words[1]] = new ThingSource(words[1], words[2], [.. words[3..].Where(w => !w.StartsWith("pin=", StringComparison.Ordinal))], pins, line);
                return ThingPainter.Knows(words[2]);
            case "key":
                Keys[words[1][0]] = MapSource.ReadKey(string.Join(' ', words[2..]), line, _ => throw new FormatException("key not understood"));
                return words[1].Length == 1;
            case "base":
                FixedBase[int.Parse(words[1], CultureInfo.InvariantCulture)] = (words[2], 0, 0);
                return true;
            case "animate":
                Variants[words[1]] = words.Length - 2;
                for (var variant = 0; variant < words.Length - 2; variant++)
                {
                    var frames = words[variant + 2].Split(',');
                    for (var phase = 0; phase < frames.Length; phase++) FixedBase[int.Parse(frames[phase], CultureInfo.InvariantCulture)] = (words[1], phase, variant);
                }
                return true;
            case "avoid":
                foreach (var word in words[2..]) (words[1] == "base" ? AvoidBase : AvoidOverlay).Add(int.Parse(word, CultureInfo.InvariantCulture));
                return words[1] is "base" or "overlay";
            default:
                return false;
        }
    }

    static Ground ReadGround(string[] words)
    {
        var traits = new Traits(words);
        return new Ground(words[1], words[2], traits.Number("rank", 0), traits.Number("class", 0), Colors(words),
            traits.Size("wobble", 10), traits.Size("reach", 0.7f), traits.Number("shades", 3), traits.Number("from", 1), traits.Number("to", 589),
            traits.Size("bank", words[2] switch { "water" => 10, "ice" => 5, "earth" or "sand" or "cobble" => 3,
                "plain" when traits.Number("class", 0) != 0 => 22, _ => 0 }), traits.Size("shallows", 24))
            { Deep = traits.Text("deep", "") is { Length: > 0 } deep ? Maps.Sky.Read(deep) : null, Hidden = traits.Number("hidden", 0) != 0 };
    }

    static Vector3[] Colors(string[] words) => [.. words.Where(w => w.StartsWith('#')).Select(w =>
    {
        var color = SKColor.Parse(w);
        return new Vector3(color.Red, color.Green, color.Blue) / 255;
    })];
}
