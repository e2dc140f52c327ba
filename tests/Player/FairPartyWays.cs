using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Content.Tables;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

// Where the party goes beside the way: it knows dangerous ground, opens chests and strays.
public sealed partial class FairParty
{
    /// <summary>Maps of wind, chutes and trams: whoever leaves the way there does not come back to it.</summary>
    static readonly int[] oneWay = [29, 33, 35, 39];

    /// <summary>Maps of floats, gates and doors that close: nobody strolls about there, though a chest is worth a few steps.</summary>
    static readonly int[] tangled = [27, 31, 32, 34];

    readonly Source source = new(Folders.Repository);

    /// <summary>Party level for which the monsters of a cell were made; 0 where none live.</summary>
    int MadeFor((int X, int Y) cell)
    {
        if (Read("map_emy_flg") == 0 || Region(cell) is not (>= 0 and < 63 and var region)) return 0;
        if (regionLevels.TryGetValue(region, out var level)) return level;
        var groups = session().Fields.Numbers($"map_monster_group_tbl[{region}]").Distinct();
        return regionLevels[region] = (int)Math.Round(groups.SelectMany(g => Dwellers.GetValueOrDefault(g, [])).Select(name => levels[name]).DefaultIfEmpty(0).Average());
    }

    readonly Dictionary<int, int> regionLevels = [];

    /// <summary>Monsters of each group of the wayside, and the party level for which each monster was made.</summary>
    public static Dictionary<int, string[]> Dwellers { get; } = Rows("groups").Where(row => row.Length > 4 && row[0].All(char.IsDigit)).ToDictionary(row => Number(row[0]), row => row[1..5].Where(name => name != "").ToArray());
    readonly Dictionary<string, int> levels = Rows("monsters").Where(row => row.Length > 8 && int.TryParse(row[6], out _)).GroupBy(row => row[1]).ToDictionary(row => row.Key, row => Balance.PartyLevel(Number(row.First()[6])));

    static IEnumerable<string[]> Rows(string table) =>
        File.ReadLines(Path.Combine(Folders.Repository, $"content/tables/{table}.txt")).Where(line => line.Length > 0 && line[0] != '#').Select(line => line.Split('|', StringSplitOptions.TrimEntries));

    bool IsNew(int region)
    {
        regions.TryAdd(region, chapter);
        return regions[region] == chapter;
    }

    int Region((int X, int Y) cell) => Read($"map_emy_data[{cell.X}][{cell.Y}]");

    /// <summary>The chapter in which each region was entered first: later it may be easy.</summary>
    readonly Dictionary<int, Ledger.Chapter> regions = [];

    /// <summary>Ground that one leaves for later.</summary>
    bool Dangerous((int X, int Y) cell) => difficulty < 2 ? MadeFor(cell) > Average + 6 : MadeFor(cell) > Average + 2;

    /// <summary>Opens the chests that stand near the way, as everybody does.</summary>
    public void Explore()
    {
        if (oneWay.Contains(player.Map) || player.Busy) return;
        Practise();
        Stray();
        const int near = 50, closed = 56, alsoClosed = 58;
        for (var tries = 0; tries < 12; tries++)
        {
            var map = player.Map;
            var ways = player.Reach();
            var chests = Enumerable.Range(2, Math.Max(0, Read("eveChrCnt") - 2)).Where(slot => (Read($"gchr_flg[{slot}]") & 0x11) == 1 && Read($"gchr_image_num[{slot}]") is closed or alsoClosed)
                .Select(slot => (X: Read($"gchr_x[{slot}]") / 60, Y: Read($"gchr_y[{slot}]") / 60)).Where(c => !opened.Contains((map, c.X, c.Y)) && !Dangerous(c))
                .Select(c => (At: c, Far: ((int X, int Y)[])[(c.X, c.Y), (c.X + 1, c.Y), (c.X - 1, c.Y), (c.X, c.Y + 1), (c.X, c.Y - 1)]))
                .Select(c => (c.At, Far: c.Far.Min(w => ways.GetValueOrDefault(w, int.MaxValue)))).Where(c => c.Far < near).ToList();
            if (chests.Count == 0) return;
            var (x, y) = chests.MinBy(c => c.Far).At;
            opened.Add((map, x, y));
            try
            {
                player.Address((x, y));
                player.Read([]);
            }
            catch (PlayError)
            {
                // Not every chest can be reached from where one sees it.
            }
            if (player.Map != map) return;
        }
    }

    /// <summary>Nobody knows the shortest way: where monsters live, every other way leads past some other place first.</summary>
    void Stray()
    {
        if (chance.Next(2) == 0) Wander();
    }

    /// <summary>Where fights are hard, the party stays in a place until it has the level for it.</summary>
    void Practise()
    {
        const int mostWalks = 12;
        if (difficulty < 2) return;
        var map = player.Map;
        for (var walk = 0; walk < mostWalks && player.Map == map && Average < MadeFor(player.Here); walk++) Wander();
    }

    /// <summary>To some other place near by, and whoever lives on the way.</summary>
    void Wander()
    {
        const int astray = 30;
        if (Read("map_emy_flg") == 0 || Flag(SF_VEHICLE) != 0 || tangled.Contains(player.Map)) return;
        var map = player.Map;
        var doors = player.Doors();
        var ways = player.Reach().Where(w => w.Value is > 5 and <= astray && !doors.ContainsKey(w.Key) && !Dangerous(w.Key) && player.Opens(w.Key, 0, 0)).Select(w => w.Key).ToList();
        if (ways.Count == 0) return;
        try
        {
            player.Go(ways[chance.Next(ways.Count)], 0, "somewhere");
        }
        catch (PlayError) when (map == player.Map)
        {
            // Somebody in the way.
        }
    }

    readonly HashSet<(int Map, int X, int Y)> opened = [];

    /// <summary>Where a play file jumps to a place, this party walks some of the way that leads there over the world.</summary>
    public void Approach(int map)
    {
        const int far = 45;
        var name = PlaceName(map);
        for (var world = 0; world < 4 && map > 3; world++)
        {
            if (!MapPlaces.Of(source, world).TryGetValue(name, out var door)) continue;
            foreach (var (dx, dy) in ((int, int)[])[(0, 2), (0, -2), (2, 0), (-2, 0), (0, 3), (3, 0), (-3, 0)])
            {
                // Nobody stands in the sea.
                if (player.Map == world && !player.Ground()((door.X + dx, door.Y + dy))) continue;
                player.Appear(world, $"{door.X + dx},{door.Y + dy}");
                player.Read([]);
                var ways = player.Reach();
                if (ways.Count < 100) continue;
                var back = player.Here;
                var away = ways.Where(w => w.Value <= far && !Dangerous(w.Key)).DefaultIfEmpty(new(back, 0)).MaxBy(w => w.Value).Key;
                player.Go(away, 0, "a walk");
                if (player.Map == world) player.Go(back, 0, "a walk");
                return;
            }
        }
    }
}
