using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Looks at the people of a map where they stand: whoever has something to say must be reached, and nobody may bar the only way. Nor may furniture
/// that answers. Those who come and go with the story bar nothing here; they only have to be reached.
/// </summary>
public static class WhoCanBeReached
{
    public static void Check(Bench bench, string mapFile, string scriptFile)
    {
        var map = MapSource.Read(bench.Source, mapFile, new Problems());
        var classes = bench.Read(mapFile, MapWorkshop.Classes);
        var script = ScriptFile.Read(bench.Source, scriptFile, new Problems());
        var furniture = Furniture.Names(bench.Source).ToList();
        int classOf(int x, int y) => classes[4 + y * map.Width + x];
        (int Line, int Column) inPlan(int x, int y) => map.Areas.First(a => a.Has(x, y)) is var area ? (area.Line + y - area.Y, x - area.X + 1) : default;
        foreach (var (line, spot) in Missed(map, classOf, script, furniture))
            bench.Problems.Add(scriptFile, line.Number, $"nobody can reach whoever stands at {spot}: something is in the way on all sides");
        foreach (var (kind, piece) in MissedFurniture(map, classOf, script, furniture, piece => MapPlaces.Whole(bench.Source, map.Number, piece)))
        {
            var (line, column) = inPlan(piece.X, piece.Y);
            bench.Problems.Add(mapFile, line, $"nobody can reach the {kind} in column {column}, which has something to say");
        }
        foreach (var (x, y) in ShutGround(map, classOf, script, furniture))
        {
            var (line, column) = inPlan(x, y);
            bench.Problems.Add(mapFile, line, $"nobody can reach the open ground from column {column} on: something shuts it off");
        }
        foreach (var (line, other) in SecondDoors(map, script))
            bench.Problems.Add(scriptFile, line.Number, $"a way leads on from here already, {other}: a click would open only one of the two");
    }

    /// <summary>Doors on cells from which another way leads. Two of a script may take turns, each with a condition of its own.</summary>
    public static IEnumerable<(Line Line, string Other)> SecondDoors(MapSource map, IEnumerable<Line> script)
    {
        var ways = map.Warps.SelectMany(w => w.Back ? new[] { (w.From, w.Line), (w.To, w.Line) } : [(w.From, w.Line)]).Where(w => map.Spots.ContainsKey(w.Item1))
            .Select(w => (Cells: Cells(map.Spots[w.Item1]).ToHashSet(), Always: true, Name: $"line {w.Line} of the map")).ToList();
        foreach (var line in script.Where(l => l.Words is ["door", _, ..] && map.Spots.ContainsKey(l.Words[1])))
        {
            var (cells, always) = (Cells(map.Spots[line.Words[1]]).ToHashSet(), !line.Words.Contains("when"));
            if (ways.Find(w => (w.Always || always) && w.Cells.Overlaps(cells)).Name is { } other) yield return (line, other);
            ways.Add((cells, always, $"line {line.Number}"));
        }
    }

    /// <summary>Everybody with something to say to whom no way leads.</summary>
    /// <param name="classOf">terrain class of a cell</param>
    /// <param name="furniture">the kinds of it that answer</param>
    public static IEnumerable<(Line Line, string Spot)> Missed(MapSource map, Func<int, int, int> classOf, IEnumerable<Line> script, IEnumerable<string> furniture)
    {
        var people = PeopleOf(map, script);
        var reach = new Reach(map, classOf).From(Solid(map, people, furniture));
        return people.Where(p => p.Line.Children.Count > 0 && !reach.Near(p.Spot!, p.Line.Text.Contains(" behind counter", StringComparison.Ordinal) ? 2 : 1)).Select(p => (p.Line, p.Spot!.Name));
    }

    /// <summary>Shelves and clocks behind which the room has no way round: whoever clicks one would only be led to the nearest place.</summary>
    public static IEnumerable<(string Kind, Spot Piece)> MissedFurniture(MapSource map, Func<int, int, int> classOf, IEnumerable<Line> script, IReadOnlyList<string> furniture, Func<Spot, Spot> whole)
    {
        // Two who take turns behind a counter bar the way as one does who never leaves.
        var reach = new Reach(map, classOf).From(Solid(map, PeopleOf(map, script), furniture, always: false));
        // Outside, much is only there to be looked at from afar.
        var rooms = map.Areas.Where(a => a.Plan.Any(row => row.Any(c => map.Keys.TryGetValue(c, out var key) && key.Parts.Contains("room")))).ToList();
        return from kind in furniture
               from piece in map.Unnamed(kind)
               where rooms.Exists(room => room.Has(piece.X, piece.Y)) && !Furniture.IsWindow(piece) // a bed may stand below it
                   && !(Furniture.Hangs(piece) ? reach.Seen(piece.X, piece.Y + Furniture.Deep(reach.IsFloor(piece.X, piece.Y + 1))) : reach.Near(whole(piece)))
               select (kind, piece);
    }

    /// <summary>Open ground to which no way leads, each piece of it by its first cell. Nobody misses a corner behind a tree.</summary>
    public static IEnumerable<(int X, int Y)> ShutGround(MapSource map, Func<int, int, int> classOf, IEnumerable<Line> script, IEnumerable<string> furniture)
    {
        const int corner = 8;
        if (map.Number < 4) yield break; // on the worlds a ship and an airship lead on, and much is only to be seen
        var solid = Solid(map, PeopleOf(map, script), furniture).ToHashSet();
        var reach = new Reach(map, classOf).From(solid);
        var shut = (from y in Enumerable.Range(0, map.Height)
                    from x in Enumerable.Range(0, map.Width)
                    where Reach.Walkable(classOf(x, y)) && !reach.Seen(x, y) && !solid.Contains((x, y))
                    select (X: x, Y: y)).ToHashSet();
        foreach (var first in shut.ToList())
        {
            if (!shut.Remove(first)) continue;
            var ground = new List<(int X, int Y)> { first };
            for (var i = 0; i < ground.Count; i++) ground.AddRange(MapChecks.Steps.Select(s => (ground[i].X + s.X, ground[i].Y + s.Y)).Where(shut.Remove));
            if (ground.Count > corner) yield return first;
        }
    }

    static List<(Line Line, Spot? Spot)> PeopleOf(MapSource map, IEnumerable<Line> script) =>
        [.. script.Where(l => l.Words[0] is "person" or "thing").Select(l => (Line: l, Spot: SpotOf(map, l.Words))).Where(p => p.Spot != null)];

    static IEnumerable<(int X, int Y)> Solid(MapSource map, List<(Line Line, Spot? Spot)> people, IEnumerable<string> furniture, bool always = true) =>
        people.Where(p => Stands(p.Line.Words, always)).Select(p => p.Spot!).Concat(furniture.SelectMany(map.Unnamed)).SelectMany(Cells).Concat(Reach.Boxes(map));

    /// <summary>Solid, and never moved by a push; with "always" also never gone.</summary>
    static bool Stands(string[] w, bool always) => (w[0] == "person" || w.Contains("look")) && !w.Any(word => always && word == "when" || word is "walks" or "pushed" or "floats" or "light" or "heavy" or "die" or "bomb" or "breaks");

    static Spot? SpotOf(MapSource map, string[] w) => Array.IndexOf(w, "at") is > 0 and var at && at + 1 < w.Length ? map.Spots.GetValueOrDefault(w[at + 1]) : null;

    static IEnumerable<(int X, int Y)> Cells(Spot spot) =>
        from x in Enumerable.Range(spot.X, spot.Width) from y in Enumerable.Range(spot.Y, spot.Height) select (x, y);
}
