using System.Text;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Scripts;

/// <summary>Who stands where on a map, and how scenes move people about and send the party away.</summary>
public sealed class StageDirections(Source source, int map, IReadOnlyDictionary<string, int> slots, Action<Line?, string> report)
{
    static readonly string[] facings = ["right", "up", "left", "down"];
    const string Letters = "RULD";

    readonly IReadOnlyDictionary<string, Spot> spots = MapPlaces.Of(source, map);

    /// <summary>Slot of somebody whose condition has an "or": there are several of him.</summary>
    public const int SeveralSlots = -2;

    /// <summary>Slots of everybody who stands here, by person. He may stand in several places, each under its condition.</summary>
    public ILookup<string, int> People { get; set; } = Enumerable.Empty<int>().ToLookup(_ => "");

    /// <summary>Values of all-here with which heroes stand on the map who else are behind the leader.</summary>
    public HashSet<string> Companies { get; set; } = [];

    public int Map => map;

    /// <summary>The picture of whoever stands in a slot; the leader's is that of whoever leads.</summary>
    public Dictionary<int, int> Looks { get; } = new() { [0] = 1 };

    /// <summary>Cell of a place on any map, in pixels.</summary>
    public (int X, int Y) Pixels(int target, string name, Line line)
    {
        var spot = (target == map ? this : new StageDirections(source, target, slots, report)).Spot(name, line);
        return (60 * spot.X, 60 * spot.Y);
    }

    public static int Facing(string word) => Array.IndexOf(facings, word);

    public int Slot(string name, Line line)
    {
        if (name is "leader" or "izayoi" && !slots.ContainsKey(name)) return 0;
        if (slots.TryGetValue(name, out var slot))
        {
            if (slot != SeveralSlots) return slot;
            report(line, $"{name} stands here under several conditions and can't be moved; write one person for each, with \"as OTHER-NAME\"");
            return 0;
        }
        report(line, $"nobody on this map is called {name}");
        return 0;
    }

    /// <summary>Who gives the wrong number of a map wants to know the right one.</summary>
    string Elsewhere(string name)
    {
        var maps = MapSource.Files(source).Select(file => int.Parse(Path.GetFileName(file)[..3])).Where(other => other != map && MapPlaces.Of(source, other).ContainsKey(name)).ToList();
        return maps.Count is > 0 and < 4 ? $"; map {string.Join(" and ", maps)} has" : "";
    }

    public Spot Spot(string name, Line? line)
    {
        if (spots.TryGetValue(name, out var spot)) return spot;
        var parts = name.Split(',');
        if (parts.Length == 2 && int.TryParse(parts[0], out var x) && int.TryParse(parts[1], out var y)) return new Spot(name, x, y, 1, 1, -1);
        // A script may be written before its map: its people then stand in rows.
        if (spots.Count > 0) report(line, $"map {map} has no place called {name}{Elsewhere(name)}");
        var place = name.Sum(c => c);
        return new Spot(name, 3 + place % 12, 3 + place / 12 % 8, 1, 1, -1);
    }

    /// <summary>
    /// "poppy left 3, up 1, face down, wait 20": one point after another. Words: left right up down N, to SPOT, at SPOT (at once), to leader, at leader,
    /// face DIRECTION, wait N, speed N, hop N, shake N, spin, fade PERCENT, hide, show.
    /// </summary>
    public string Move(string text, Line line)
    {
        var space = text.IndexOf(' ');
        if (space < 0)
        {
            report(line, "is written \"move NAME left 3, up 1\"");
            return "%C0%";
        }
        var result = new StringBuilder("%m").Append(text[..space] == "view" ? 200 : Slot(text[..space], line));
        var first = true;
        var speed = "";
        foreach (var part in text[space..].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var w = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var n = w.Length > 1 && int.TryParse(w[1], out var number) ? number : 1;
            if (w[0] == "speed")
            {
                speed = $",S{n}";
                continue;
            }
            result.Append(first ? "(" : "+(").Append(Point(w, n, line)).Append(speed).Append(')');
            first = false;
        }
        return result.Append('%').ToString();
    }

    string Point(string[] w, int n, Line line)
    {
        var direction = Facing(w[0]);
        // On a seat for two one sits a third of a cell beside its middle.
        if (direction >= 0) return $"{Letters[direction]}{(w.Length > 1 && w[1].Contains('.') ? w[1] : n)}";
        switch (w[0])
        {
            // 255 is where the leader stands.
            case "to" or "at" when w.Length > 1 && w[1] == "leader": return "X255,Y255" + (w[0] == "at" ? ",J" : "");
            case "to" or "at" when w.Length > 1:
                var spot = Spot(w[1], line);
                var facing = w.Length > 2 ? Facing(w[2]) : w[0] == "at" ? spot.Facing : -1;
                return $"X{spot.X},Y{spot.Y}" + (facing >= 0 ? $",{Letters[facing]}" : "") + (w[0] == "at" ? ",J" : "");
            case "face" when w.Length > 1 && Facing(w[1]) >= 0: return $"{Letters[Facing(w[1])]}";
            case "wait": return $"W{n}";
            case "hop": return $"P{20 + n}";
            case "shake": return $"PR{n}";
            case "spin": return "K1";
            case "fade": return $"AL{n},AS15";
            case "hide": return "C1";
            case "show": return "C0";
        }
        report(line, $"{w[0]} is no way to move");
        return "W1";
    }

    /// <summary>"SPOT" on this map, or "MAP SPOT" on another one.</summary>
    public string Warp(string text, Line line)
    {
        var w = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var away = w.Length > 1 && int.TryParse(w[0], out var other);
        var target = away ? int.Parse(w[0]) : map;
        var (x, y, _, _, facing) = Arrival(source, target, w[away ? 1 : 0], line);
        return $"%t({(away ? $"0x{target * 4:X}," : "")}X{x},Y{y},{Letters[facing]})%";
    }

    /// <summary>
    /// Where somebody arrives who comes through a spot: one cell in front of it, looking away from it. A spot without a
    /// facing is arrived at itself. The offsets centre the arrival before a wide spot.
    /// </summary>
    public (int X, int Y, int OffsetX, int OffsetY, int Facing) Arrival(Source source, int target, string name, Line line)
    {
        var there = target == map ? this : new StageDirections(source, target, slots, report);
        var spot = there.Spot(name, line);
        var facing = spot.Facing < 0 ? 3 : (spot.Facing + 2) & 3;
        int x = spot.X + (spot.Width - 1) / 2, y = spot.Y + (spot.Height - 1) / 2;
        int offsetX = (spot.Width - 1) % 2 * 30, offsetY = (spot.Height - 1) % 2 * 30;
        if (spot.Facing >= 0)
            (x, y) = facing switch { 0 => (spot.X + spot.Width, y), 1 => (x, spot.Y - 1), 2 => (spot.X - 1, y), _ => (x, spot.Y + spot.Height) };
        if (facing is 0 or 2) offsetX = 0;
        else offsetY = 0;
        return (x, y, offsetX, offsetY, facing);
    }
}
