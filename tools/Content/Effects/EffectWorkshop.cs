/*
 * Turns the written battle effects into one file per effect for the game, and has the sheet of
 * small pictures painted that they use. Plan hands out these two steps. Build first reads all the
 * files into patterns and effects and only then writes, so a pattern may stand after its use or in
 * another file. Write goes through an effect line by line, calling itself for patterns and
 * carrying the delay along, while Statement checks each filled line against the table of
 * statements and adds the cut of its picture. A line that fails is reported and left out; the rest
 * is still written.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using Velmoria.Content.Sound;

namespace Velmoria.Content.Effects;

/// <summary>Effects of the battles from content/effects: fills in the patterns and names the cuts of the pictures.</summary>
public sealed partial class EffectWorkshop : IWorkshop
{
    const string folder = "effects";

    /// <summary>What a value must look like.</summary>
    enum Shape { Flag, Number, Range, Change, Tint, Word }

    /// <summary>
    /// The values that each statement accepts, with the form of each; any other name makes
    /// Statement refuse the whole line. 'cut' and 'kinds' are not listed, so nobody can write them
    /// by hand: Statement works them out. 'after' and 'use' are missing because Write handles them
    /// first. Listing 'at' also decides whether a delay reaches the statement.
    /// </summary>
    static readonly Dictionary<string, Dictionary<string, Shape>> statements = new()
    {
        ["spray"] = new()
        {
            ["n"] = Shape.Number, ["over"] = Shape.Number, ["at"] = Shape.Number, ["life"] = Shape.Range, ["endless"] = Shape.Flag,
            ["x"] = Shape.Number, ["y"] = Shape.Number, ["wide"] = Shape.Number, ["high"] = Shape.Number, ["rim"] = Shape.Flag, ["even"] = Shape.Flag, ["swirl"] = Shape.Number,
            ["speed"] = Shape.Range, ["way"] = Shape.Range, ["out"] = Shape.Flag, ["drag"] = Shape.Number, ["wind"] = Shape.Number, ["fall"] = Shape.Number,
            ["size"] = Shape.Change, ["tall"] = Shape.Change, ["vary"] = Shape.Number, ["angle"] = Shape.Range, ["spin"] = Shape.Range, ["aimed"] = Shape.Flag,
            ["standing"] = Shape.Flag, ["upright"] = Shape.Flag, ["tint"] = Shape.Tint, ["alpha"] = Shape.Number, ["in"] = Shape.Number, ["fade"] = Shape.Number,
            ["flicker"] = Shape.Number, ["columns"] = Shape.Number, ["rows"] = Shape.Number, ["rate"] = Shape.Number, ["once"] = Shape.Flag, ["solid"] = Shape.Flag, ["light"] = Shape.Flag,
            ["surroundings"] = Shape.Flag, ["thrown"] = Shape.Flag,
        },
        ["sound"] = new() { ["no"] = Shape.Number, ["at"] = Shape.Number },
        ["shake"] = new() { ["at"] = Shape.Number, ["for"] = Shape.Number },
        ["flash"] = new() { ["at"] = Shape.Number, ["tint"] = Shape.Tint },
        ["blow"] = new() { ["at"] = Shape.Number },
        ["time"] = new() { ["for"] = Shape.Number },
        ["move"] = new()
        {
            ["at"] = Shape.Number, ["for"] = Shape.Number, ["x"] = Shape.Number, ["y"] = Shape.Number, ["z"] = Shape.Number,
            ["tox"] = Shape.Number, ["toy"] = Shape.Number, ["toz"] = Shape.Number, ["back"] = Shape.Flag, ["there"] = Shape.Flag,
        },
        ["trail"] = new(Place()) { ["for"] = Shape.Number, ["wide"] = Shape.Number, ["tint"] = Shape.Tint },
        ["actor-goes"] = Steps("mode"), ["target-goes"] = Steps("mode"), ["actor-turns"] = Steps("angle"), ["target-turns"] = Steps("angle"),
        ["clip"] = new() { ["at"] = Shape.Number, ["name"] = Shape.Word, ["fade"] = Shape.Number, ["speed"] = Shape.Number },
        ["colour"] = new() { ["at"] = Shape.Number, ["for"] = Shape.Number, ["tint"] = Shape.Tint, ["alpha"] = Shape.Number },
        ["follow-actor"] = [], ["face-target"] = new() { ["angle"] = Shape.Number },
        ["begin-at-part"] = new() { ["name"] = Shape.Word }, ["stay-at-part"] = new() { ["name"] = Shape.Word },
        ["scatter"] = Place(), ["drift"] = Place(),
        ["camera"] = Views(), ["turn-camera"] = Views(),
    };

    static Dictionary<string, Shape> Place() => new() { ["x"] = Shape.Number, ["y"] = Shape.Number, ["z"] = Shape.Number };

    /// <summary>
    /// The two kinds of movement differ in one value: Steps("mode") accepts mode and refuses angle,
    /// Steps("angle") the reverse.
    /// </summary>
    static Dictionary<string, Shape> Steps(string own) => new()
    {
        ["at"] = Shape.Number, ["for"] = Shape.Number, ["x"] = Shape.Number, ["y"] = Shape.Number, ["z"] = Shape.Number, [own] = Shape.Number,
    };

    static Dictionary<string, Shape> Views() => new()
    {
        ["at"] = Shape.Number, ["for"] = Shape.Number, ["from"] = Shape.Word, ["x"] = Shape.Number, ["y"] = Shape.Number, ["z"] = Shape.Number,
        ["look"] = Shape.Word, ["lookx"] = Shape.Number, ["looky"] = Shape.Number, ["lookz"] = Shape.Number, ["view"] = Shape.Number,
    };

    /// <summary>
    /// Keeps the place a text came from, because mistakes show only once the values are filled in.
    /// A problem inside a pattern thus points at the line of the pattern, not at its use.
    /// </summary>
    sealed record Line(string File, int Number, string Text);

    /// <summary>
    /// Defaults does two jobs: it gives the values that a use leaves out, and its names are the
    /// ones a use may set, besides 'at'.
    /// </summary>
    sealed record Pattern(Dictionary<string, string> Defaults, List<Line> Lines);

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var files = source.Find(folder, "*.effects");
        yield return new Step("effect pictures", [], ["Effects/Bits.cs", "Effects/ClayBits.cs", "Effects/MonsterBits.cs", .. ClayBits.Code, "Sheets/Brush.cs", "Sheets/Png.cs"], bench => bench.Write("textures/efe/bits.png", Bits.Paint()));
        yield return new Step("effects", files, ["Effects"], bench => Build(bench, files));
    }

    static void Build(Bench bench, string[] files)
    {
        var patterns = new Dictionary<string, Pattern>();
        var effects = new SortedDictionary<int, List<Line>>();
        foreach (var file in files)
        {
            List<Line>? into = null;
            var number = 0;
            foreach (var raw in bench.Source.Lines(file))
            {
                number++;
                // A remark may begin anywhere in a line, so colours are written without the sign:
                // 'tint=#FFCC00' would shrink to 'tint=' and be refused.
                var text = raw.Split('#')[0].Trim();
                if (text == "") continue;
                var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                // The pattern is stored while still empty; 'into' is its own list, so the lines
                // that follow fill it. A second pattern of the same name replaces the first.
                if (words[0] == "pattern" && words.Length > 1) into = (patterns[words[1]] = new(Values(words.Skip(2)), [])).Lines;
                else if (words[0] == "effect" && words.Length > 1 && int.TryParse(words[1], out var no))
                {
                    // 'into' gets a new list even when the number is taken. The lines below a
                    // repeated effect therefore land in a list that is not written, and do not mix
                    // with the first effect or with the one above.
                    if (!effects.TryAdd(no, into = [])) bench.Problems.Add(file, number, $"effect {no} exists already");
                }
                else if (into == null) bench.Problems.Add(file, number, "a statement needs an effect or a pattern before it");
                else into.Add(new(file, number, text));
            }
        }
        foreach (var (no, lines) in effects)
        {
            var text = new StringBuilder();
            Write(lines, [], 0);
            bench.Write($"effects/ef{no:D3}.effect", Encoding.UTF8.GetBytes(text.ToString()));

            // 'later' belongs to one call, so an 'after' inside a pattern delays the rest of that
            // pattern and not the lines behind its use.
            void Write(List<Line> from, Dictionary<string, string> values, float later, int depth = 0)
            {
                foreach (var line in from)
                {
                    // A variable without a value stays as it is, so '$size' in place of a number
                    // fails the check and shows up in the report.
                    var filled = Variable().Replace(line.Text, m => values.GetValueOrDefault(m.Groups[1].Value, m.Value));
                    var words = filled.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                    // What follows begins later.
                    if (words is ["after", var seconds] && float.TryParse(seconds, CultureInfo.InvariantCulture, out var more)) later += more;
                    else if (words[0] == "use")
                    {
                        // The depth ends a pattern that uses itself, which would otherwise never
                        // return. Uses are followed at depths 0 to 5; one met at depth 6 is
                        // reported like an unknown pattern.
                        if (words.Length < 2 || depth > 5 || !patterns.TryGetValue(words[1], out var pattern))
                        {
                            bench.Problems.Add(line.File, line.Number, $"no pattern '{words.ElementAtOrDefault(1)}'");
                            continue;
                        }
                        // A copy, since the defaults must stay unchanged for the next use.
                        var given = new Dictionary<string, string>(pattern.Defaults);
                        foreach (var (name, value) in Values(words.Skip(2)))
                            if (given.ContainsKey(name) || name == "at") given[name] = value;
                            else bench.Problems.Add(line.File, line.Number, $"pattern {words[1]} has no '{name}'");
                        // 'at' moves the whole pattern: used with at=0.5 after a delay of 1, its
                        // lines start from 1.5. Without 'at', or with one that is no number, the
                        // start is 0.
                        float.TryParse(given.GetValueOrDefault("at", "0"), CultureInfo.InvariantCulture, out var start);
                        Write(pattern.Lines, given, later + start, depth + 1);
                    }
                    else if (Statement(words, later) is { } built) text.Append(built).Append('\n');
                    else bench.Problems.Add(line.File, line.Number, $"not understood: {filled}");
                }
            }
        }
    }

    /// <summary>
    /// Splits at the first '=' only; a bare name gets an empty value, which is how flags are
    /// written. A name may occur once in a line, as ToDictionary throws on a second.
    /// </summary>
    static Dictionary<string, string> Values(IEnumerable<string> words) =>
        words.Select(w => w.Split('=', 2)).ToDictionary(w => w[0], w => w.ElementAtOrDefault(1) ?? "");

    /// <summary>A statement as the game reads it; null when something about it is wrong.</summary>
    static string? Statement(string[] words, float later)
    {
        // A spray is called by the name of its picture, which is why the word 'spray' itself is
        // refused below.
        var bit = Array.Find(Bits.All, b => b.Name == words[0]);
        var kind = bit != null ? "spray" : words[0];
        if (words[0] == "spray" || !statements.TryGetValue(kind, out var known)) return null;
        var values = Values(words.Skip(1));
        foreach (var (name, value) in values)
            if (!known.TryGetValue(name, out var shape) || !Fits(shape, value)) return null;
        if (kind == "sound" && int.TryParse(values.GetValueOrDefault("no"), out var sound) && !Sounds.IsEffect(sound)) return null;
        // Values have passed Fits by now, so Parse cannot fail here. A delay of 0.5 and at=0.25
        // give at=0.75.
        if (later != 0 && known.ContainsKey("at"))
            values["at"] = (later + float.Parse(values.GetValueOrDefault("at", "0"), CultureInfo.InvariantCulture)).ToString("0.###", CultureInfo.InvariantCulture);
        if (bit != null)
        {
            // Kinds stand side by side, so the cut covers the first of them. 'tall' is then scaled
            // by height over width: for a cut of 128 by 256, tall=1>0.5 becomes tall=2>1, and a
            // missing 'tall' becomes 2.
            var width = bit.Width / bit.Kinds;
            values["cut"] = string.Create(CultureInfo.InvariantCulture, $"{bit.At.Left},{bit.At.Top},{width},{bit.At.Height}");
            if (bit.Kinds > 1) values["kinds"] = bit.Kinds.ToString(CultureInfo.InvariantCulture);
            // Heights are written in widths of a square picture.
            if (width != bit.Height) values["tall"] = string.Join('>', values.GetValueOrDefault("tall", "1").Split('>')
                .Select(t => (float.Parse(t, CultureInfo.InvariantCulture) * bit.Height / width).ToString("0.###", CultureInfo.InvariantCulture)));
            // For a solid picture 'light' is an order to leave 'solid' off; it is used up here and
            // not written. For other pictures it passes through.
            if (bit.Solid && !values.Remove("light")) values["solid"] = "";
        }
        if (kind == "trail")
        {
            // A slice through the middle of a glow is bright inside and soft at both edges.
            var glow = Bits.All.Single(b => b.Name == "glow").At;
            values["cut"] = string.Create(CultureInfo.InvariantCulture, $"{glow.Left + glow.Width / 2},{glow.Top},1,{glow.Height}");
        }
        return kind + string.Concat(values.Select(v => v.Value == "" ? " " + v.Key : $" {v.Key}={v.Value}"));
    }

    /// <summary>
    /// A single number serves as a range or a change too: '2', '1..2' and '1&gt;2' are fine, a
    /// third end is not.
    /// </summary>
    static bool Fits(Shape shape, string value) => shape switch
    {
        Shape.Flag => value == "",
        Shape.Word => value != "",
        Shape.Tint => TintForm().IsMatch(value),
        Shape.Range => value.Split("..") is { Length: 1 or 2 } ends && ends.All(IsNumber),
        Shape.Change => value.Split('>') is { Length: 1 or 2 } ends && ends.All(IsNumber),
        _ => IsNumber(value),
    };

    /// <summary>
    /// The number style allows no thousands sign, so '1,5' is refused instead of being read as 15.
    /// Infinity and NaN are refused as well.
    /// </summary>
    static bool IsNumber(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number);

    [GeneratedRegex(@"\$(\w+)")]
    private static partial Regex Variable();

    [GeneratedRegex("^[0-9A-Fa-f]{6}(>[0-9A-Fa-f]{6})?$")]
    private static partial Regex TintForm();
}
