/*
 * Turns the stage sheet into Stage records, one line at a time. A "stage" line opens a record and
 * the lines after it fill that one, so their order in the sheet matters. StageWorkshop numbers
 * stages by their place in the returned list, picks layouts and picture counts by that number, and
 * uses Line to find a stage's own text again. Lines that fail to parse go to Problems with their
 * row, and reading goes on.
 */
using System.Globalization;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Stages;

/// <summary>One place of battle as content/sheets/battle.stages describes it.</summary>
sealed record Stage(string Name, int Line)
{
    /// <summary>
    /// Width and Height are the size of the picture on the sheet, except in the cave stage, whose
    /// places are fixed. Traits are the words after the thing's name; for the serpent they are
    /// colours.
    /// </summary>
    public sealed record Prop(int Line, int Width, int Height, string Thing, string[] Traits, bool Front, bool Landmark = false);

    /// <summary>Without a sky, the two colours are those of the wall.</summary>
    public bool Indoors { get; set; }
    public SKColor Top { get; set; }
    public SKColor Bottom { get; set; }
    public string Far { get; set; } = "none";
    public SKColor[] FarColors { get; set; } = [];

    /// <summary>What stands between the horizon and the ground, and a path or stream that crosses behind the actors.</summary>
    public string Middle { get; set; } = "none";
    public SKColor[] MiddleColors { get; set; } = [];
    public string Band { get; set; } = "none";
    public SKColor[] BandColors { get; set; } = [];

    /// <summary>Daylight or moonlight that falls through windows, leaves or a hole in the roof.</summary>
    public SKColor? Shafts { get; set; }

    public string Ground { get; set; } = "grass";
    /// <summary>
    /// A stage with a prop in front needs at least three, since StageWorkshop.Near takes its shade
    /// from the third.
    /// </summary>
    public SKColor[] GroundColors { get; set; } = [];

    /// <summary>The one large thing on which one fights here: see Floors.</summary>
    public string Floor { get; set; } = "none";
    public SKColor[] FloorColors { get; set; } = [];
    /// <summary>
    /// Order counts: the cave's places are filled in turn, and a serpent's second half must
    /// directly follow its first.
    /// </summary>
    public List<Prop> Props { get; } = [];
    public bool Clouds { get; set; }

    /// <summary>Maps that fight here, and the stage that the game's tables would give them.</summary>
    public List<(int Map, string Instead)> At { get; } = [];

    /// <summary>Areas of maps, and grounds of worlds, on which one fights here.</summary>
    public List<(int Line, int Map, string Part)> Parts { get; } = [];

    public static List<Stage> Read(Source source, string file, Problems problems)
    {
        var stages = new List<Stage>();
        var row = 0;
        foreach (var raw in source.Lines(file))
        {
            row++;
            // Only a hash with a space after it opens a remark, so a word like #8C5C3C survives. A
            // line that begins with a hash is dropped whole.
            var comment = raw.IndexOf("# ", StringComparison.Ordinal);
            var words = (comment < 0 || raw.TrimStart().StartsWith('#') ? raw.TrimStart().StartsWith('#') ? "" : raw : raw[..comment]).Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                // Added before its colours are read, so a stage with a bad colour still keeps its
                // number and the lines below it.
                if (words[0] == "stage") stages.Add(new Stage(words[1], row));
                // Before the first stage this throws an ArgumentOutOfRangeException, which the
                // catch below reports as a line not understood.
                var stage = stages[^1];
                switch (words[0])
                {
                    case "stage":
                        // "stage cellar none A B" has its colours at words 3 and 4; without "none"
                        // they are at 2 and 3.
                        stage.Indoors = words[2] == "none";
                        (stage.Top, stage.Bottom) = (Brush.Hex(words[stage.Indoors ? 3 : 2]), Brush.Hex(words[stage.Indoors ? 4 : 3]));
                        break;
                    case "far":
                        (stage.Far, stage.FarColors) = (words[1], [.. words[2..].Select(Brush.Hex)]);
                        break;
                    case "ground":
                        (stage.Ground, stage.GroundColors) = (words[1], [.. words[2..].Select(Brush.Hex)]);
                        break;
                    case "floor":
                        (stage.Floor, stage.FloorColors) = (words[1], [.. words[2..].Select(Brush.Hex)]);
                        if (!Floors.Exists(stage.Floor)) problems.Add(file, row, $"no floor is called {stage.Floor}");
                        break;
                    case "middle":
                        (stage.Middle, stage.MiddleColors) = (words[1], [.. words[2..].Select(Brush.Hex)]);
                        break;
                    case "band":
                        (stage.Band, stage.BandColors) = (words[1], [.. words[2..].Select(Brush.Hex)]);
                        break;
                    case "shafts":
                        stage.Shafts = Brush.Hex(words[1]);
                        break;
                    // "at 31 32 in cellar" adds two Parts. This case must precede the plain "at",
                    // which would take the line otherwise.
                    case "at" when words is [_, .. var maps, "in" or "on", var part]:
                        foreach (var map in maps) stage.Parts.Add((row, int.Parse(map, CultureInfo.InvariantCulture), part));
                        break;
                    case "at":
                        // "at 12 13 for cave" finds "for" at 3, so words 1 and 2 are maps and word
                        // 4 is the stage replaced.
                        var instead = Array.IndexOf(words, "for");
                        foreach (var map in words[1..(instead < 0 ? words.Length : instead)])
                            stage.At.Add((int.Parse(map, CultureInfo.InvariantCulture), instead < 0 ? "town" : words[instead + 1]));
                        break;
                    case "clouds":
                        stage.Clouds = true;
                        break;
                    default:
                        // Any other first word describes a prop, sized like 120x200, so a misspelt
                        // keyword lands here too. The serpent is let through by name because
                        // Floors paints it, not StageProps.
                        var size = words[1].Split('x').Select(int.Parse).ToArray();
                        if (words[2] != StageWorkshop.Serpent && !StageProps.Exists(words[2])) problems.Add(file, row, $"nothing is called {words[2]}");
                        else stage.Props.Add(new Prop(row, size[0], size[1], words[2], words[3..], words[0] == "front", words[0] == "landmark"));
                        break;
                }
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                // What the line stored before it failed stays: "at 12 x" keeps map 12.
                problems.Add(file, row, "not understood: " + e.Message);
            }
        }
        return stages;
    }
}
