/*
 * Goes through music, tile, script and painted sources line by line and adds what is wrong to
 * Problems, then reads on, so one mistake doesn't hide the next. Run takes the numbers of the maps
 * from their file names first, because tile sets and scripts are checked against them. Apart from
 * the colours, the checks share one reader that drops blank lines and remarks.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Velmoria.Content.Building;

/// <summary>Looks at sources before anything reads them: what is alike in many kinds of files is checked here, once.</summary>
public static partial class SourceChecks
{
    static readonly string[] painted = ["*.people", "*.dyes", "*.tiles", "*.things", "*.stages", "*.sheet", "*.cells", "*.objects"];

    /// <summary>
    /// Takes letters beyond F too, so that a mistyped #12G45F is caught whole and Hex can refuse
    /// it.
    /// </summary>
    [GeneratedRegex(@"(?<=[\s=>])#([0-9A-Za-z]+)")]
    private static partial Regex Colour();

    [GeneratedRegex("^([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})$")]
    private static partial Regex Hex();

    public static void Run(Source source, Problems problems)
    {
        Colours(source, problems);
        Music(source, problems);
        var maps = source.Find("maps", "*.map").Select(NumberOf).ToHashSet();
        TileSets(source, maps, problems);
        Scripts(source, maps, problems);
    }

    /// <summary>
    /// "06-harbour.map" gives 6. Without a hyphen the ending stays on, so "06.map" is no number and
    /// gives -1.
    /// </summary>
    static int NumberOf(string file) => int.TryParse(Path.GetFileName(file).Split('-')[0], out var number) ? number : -1;

    static IEnumerable<(string File, int Line, string Text, string[] Words)> Lines(Source source, string folder, string pattern)
    {
        foreach (var file in source.Find(folder, pattern))
        {
            var lines = source.Lines(file);
            // Skipped lines still count in i, so the number reported is the one in the file.
            for (var i = 0; i < lines.Length; i++)
                if (lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var first, ..] words && first[0] != '#') yield return (file, i + 1, lines[i], words);
        }
    }

    /// <summary>A piece that never moves on has no end.</summary>
    static void Music(Source source, Problems problems)
    {
        // Only numbers are judged: "tempo 0" is reported, "meter 3/4" doesn't parse and passes.
        foreach (var (file, line, _, words) in Lines(source, "sound", "*.music"))
            if (words is ["tempo" or "meter", var text, ..] && double.TryParse(text, CultureInfo.InvariantCulture, out var value) && (value < 1 || value > 400))
                problems.Add(file, line, $"{words[0]} {text} can't be played");
    }

    static void TileSets(Source source, HashSet<int> maps, Problems problems)
    {
        foreach (var (file, line, _, words) in Lines(source, "tiles", "*.tiles"))
            if (words is ["maps", ..])
            {
                // A lone # begins a remark: "maps 3 7 # old" checks 3 and 7.
                foreach (var word in words[1..].TakeWhile(w => w != "#"))
                    if (!int.TryParse(word, out var map) || !maps.Contains(map)) problems.Add(file, line, $"there is no map {word}");
            }
            else if (words is ["like", var other, ..] && !File.Exists(source.FullPath("tiles/" + other))) problems.Add(file, line, $"there is no tiles/{other}");
    }

    /// <summary>Scripts are ordered by indentation, and lead to other maps by number.</summary>
    static void Scripts(Source source, HashSet<int> maps, Problems problems)
    {
        const int step = 4, wherePartyIs = 99;
        if (source.Find("scripts", "*.script").Length > 0)
            foreach (var needed in (string[])["scripts/common.script", "scripts/words.txt"])
                if (!File.Exists(source.FullPath(needed))) problems.Add(needed, 0, "is missing");
        var (last, depth) = ("", 0);
        foreach (var (file, line, text, words) in Lines(source, "scripts", "*.script"))
        {
            // Each file starts again at depth 0, whatever the last line of the one before.
            if (file != last) (last, depth) = (file, 0);
            var indent = text.Length - text.TrimStart(' ', '\t').Length;
            // After a line at 4, 8 is right, 12 is too deep and 6 fits no step; going back any
            // number of steps is allowed.
            if (text.AsSpan(0, indent).Contains('\t')) problems.Add(file, line, "is indented with a tab; blanks are wanted");
            else if (indent % step != 0 || indent > depth + step) problems.Add(file, line, $"is indented by {indent} blanks; what belongs to a line stands {step} further right");
            // Kept even from a wrong line, so that one slip isn't reported again for all that
            // stands below it.
            depth = indent;
            var target = words switch
            {
                ["map", var own, ..] when indent == 0 => own,
                ["door", _, "to", var to, ..] => to,
                ["warp", var to, ..] => to,
                _ => null,
            };
            // Without a number in target, map is 0 and the first test is passed over; a heading
            // "map x" is then still compared, as 0, with the file name.
            if (int.TryParse(target, out var map) && map != wherePartyIs && !maps.Contains(map)) problems.Add(file, line, $"there is no map {map}");
            else if (words[0] == "map" && indent == 0 && map != NumberOf(file)) problems.Add(file, line, $"the name of this file says map {NumberOf(file)}");
        }
    }

    /// <summary>A colour is # and six digits, or eight with its alpha in front. A remark has a blank behind its #.</summary>
    static void Colours(Source source, Problems problems)
    {
        foreach (var file in painted.SelectMany(pattern => source.Find("", pattern)))
        {
            var lines = source.Lines(file);
            for (var i = 0; i < lines.Length; i++)
            {
                // Only a # in the first column counts as a remark here; Lines would also drop an
                // indented line that begins with a colour.
                if (lines[i].StartsWith('#')) continue;
                foreach (Match colour in Colour().Matches(lines[i]))
                    if (!Hex().IsMatch(colour.Groups[1].Value)) problems.Add(file, i + 1, $"{colour.Value} is no colour: # and six digits from 0 to F");
            }
        }
    }
}
