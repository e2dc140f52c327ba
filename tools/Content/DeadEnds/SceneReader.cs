/*
 * Turns the lines of a map's script into the deeds that ScenePlayer plays. Site.Read passes in the
 * children of each line that begins a scene; the list form of Read joins an if and its else lines
 * into one Fork and gives other lines to the single-line form, which calls back for what is
 * nested. Names become numbers here: flags and counters through Words, spots through the stage
 * directions and the Site they lie on. So a Site must be in the dictionary before a line that
 * leads to it is read.
 */
using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>Finds in the lines of a scene what it does to the story and to the party's place.</summary>
sealed class SceneReader(Source source, int map, Words words, IReadOnlyDictionary<string, Line> macros, IReadOnlyDictionary<int, Site> sites)
{
    // What is wrong in a script, its own step reports.
    static readonly Action<Line?, string> quiet = (_, _) => { };

    readonly Conditions conditions = new(words, quiet);
    readonly StageDirections stage = new(source, map, new Dictionary<string, int>(), quiet);

    public Spot Spot(string name, Line line) => stage.Spot(name, line);

    /// <summary>The cell on which the party stands that comes to a place of a map.</summary>
    public int Arrival(int target, string spot, Line line) => stage.Arrival(source, target, spot, line) is var at ? sites[target].Cell(at.X, at.Y) : 0;

    public When When(string text, Line line) => DeadEnds.When.Read(conditions, text, line);

    /// <summary>What follows "when" in a line; null for a line without.</summary>
    public When? WhenOf(Line line) => line.Text.IndexOf(" when ", StringComparison.Ordinal) is > 0 and var at ? When(line.Text[(at + 6)..], line) : null;

    public List<Deed> Read(IReadOnlyList<Line> lines)
    {
        var deeds = new List<Deed>();
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if (line.Words[0] != "if") deeds.AddRange(Read(line));
            else
            {
                // The 3 skips "if ". The ways keep the script's order, which matters: ScenePlayer
                // stops at the first one that surely holds.
                var ways = new List<(When?, List<Deed>)> { (When(line.Text[3..], line), Read(line.Children)) };
                while (i + 1 < lines.Count && lines[i + 1].Words[0] == "else")
                {
                    // Moving i on here keeps the else line from being read again as a line of its
                    // own.
                    var other = lines[++i];
                    // A plain else gets null, which ScenePlayer takes as always holding, so ways
                    // after it are not reached.
                    ways.Add((other.Text.StartsWith("else if ", StringComparison.Ordinal) ? When(other.Text[8..], other) : null, Read(other.Children)));
                }
                deeds.Add(new Fork(line, ways));
            }
        }
        return deeds;
    }

    IEnumerable<Deed> Read(Line line)
    {
        var w = line.Words;
        switch (w)
        {
            // Each child is one way to go on; only the lines below it are read, not its own words.
            case ["ask", ..] or ["one", "of"]: return [new Choice(line, [.. line.Children.Select(c => Read(c.Children))])];
            case ["use", var name, ..] when macros.TryGetValue(name, out var macro) && macro.Words.Length == w.Length: return Read(Macro.Spread(macro, w));
            case ["set", var flag]: return Note(line, "flag", flag, 1);
            case ["clear", var flag]: return Note(line, "flag", flag, 0);
            case ["set", var counter, "=", var to] when int.TryParse(to, out var value): return Note(line, "counter", counter, value);
            case ["add", var counter, var by] when int.TryParse(by, out var more): return Note(line, "counter", counter, more, true);
            case ["known", var place, ..] when int.TryParse(place, out var known): return [new Showing(line, known)];
            // Two facts come of it: that the ship is there, and the cell where it lies. Pixels are
            // divided by 60 to get cells, so x = 150 is column 2.
            case ["ship" or "house", var world, _] when int.TryParse(world, out var sea):
                var (x, y) = stage.Pixels(sea, w[2], line);
                return [new Noting(line, Travel.Ship(sea), 1), new Noting(line, Travel.Mooring(sea), sites[sea].Cell(x / 60, y / 60))];
            case ["airship", ..]: return [new Noting(line, Travel.Airship, 1)];
            case ["warp", var to, var spot] when int.TryParse(to, out var target): return [new Leaving(line, target, Arrival(target, spot, line))];
            case ["warp", var spot]: return [new Leaving(line, map, Arrival(map, spot, line))];
            case ["party", "apart", var spot]: return [new Parting(line, Spot(spot, line) is var half ? sites[map].Cell(half.X, half.Y) : 0)];
            case ["party", "together"]: return [new Meeting(line)];
            case ["ending"]: return [new Ending(line)];
            case ["end"] or ["shop", ..]: return [new Closing(line)];
            // A battle with "lost" or "lesson" among its words yields no deed, so it is not told
            // as a fight that has to be won.
            case ["battle", ..] when !w.Contains("lost") && !w.Contains("lesson"): return [new Fight(line)];
            case ["move", "leader", ..]: return Moves(line, line.Text["move leader".Length..]);
            case ["together"]: return line.Children.Where(c => c.Words is ["leader", ..] or ["move", "leader", ..]).SelectMany(c => Moves(line, c.Text[(c.Text.IndexOf("leader", StringComparison.Ordinal) + 6)..]));
            // Lines that match no case, also those whose number can't be parsed, leave the scene
            // as it is.
            default: return [];
        }
    }

    /// <summary>
    /// A name that Words doesn't find gives an empty array, and the change is left out.
    /// </summary>
    Noting[] Note(Line line, string kind, string name, int value, bool adds = false) =>
        words.Find(kind, name, out var number) ? [new Noting(line, new Fact(kind == "flag" ? 'F' : 'H', number), value, adds)] : [];

    /// <summary>
    /// Points are separated by commas. "to" or "at" gives a fixed cell; a direction gives an offset
    /// from where the party stands, one step long without a number. ScenePlayer adds it as a cell
    /// number: on a map 20 wide, an offset of (0, 2) adds 40.
    /// </summary>
    IEnumerable<Deed> Moves(Line line, string points)
    {
        foreach (var point in points.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var w = point.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (w is ["to" or "at", var name, ..]) yield return Spot(name, line) is var spot ? new Moving(line, spot.X, spot.Y, false) : default!;
            else if (StageDirections.Facing(w[0]) is >= 0 and var way && (w.Length > 1 && int.TryParse(w[1], out var n) ? n : 1) is var far)
                yield return new Moving(line, far * MapChecks.Steps[way].X, far * MapChecks.Steps[way].Y, true);
        }
    }
}
