namespace Velmoria;

/// <summary>
/// The same track can sound otherwise in some places: harbours have an accordion, the last battle the whole orchestra.
/// The builder lists such arrangements; where there is none, the track plays as it is.
/// </summary>
public static class Arrangements
{
    static readonly Dictionary<(string Track, string Place), string> known = [];
    static string[] places = [];

    /// <summary>True on a map: the music of maps goes on where it stopped, that of battles and of the title begins anew.</summary>
    public static bool OnMap { get; private set; }

    /// <summary>Reads lines of a track, a place, and the piece that plays there.</summary>
    public static void Load(string file)
    {
        known.Clear();
        Leave();
        if (!File.Exists(file)) return;
        foreach (var line in File.ReadLines(file))
            if (line.Split(' ') is [var track, var place, var piece]) known[(track, place)] = piece;
    }

    public static void EnterMap(int map) => (places, OnMap) = ([$"map{map}"], true);

    /// <summary>What the battle has no arrangement for, sounds as on the map around it.</summary>
    public static void EnterBattle(int group, int map) => (places, OnMap) = ([$"battle{group}", "battle", $"map{map}"], false);

    /// <summary>Title and ending lie nowhere.</summary>
    public static void Leave() => (places, OnMap) = ([], false);

    public static string PieceFor(string track)
    {
        foreach (var place in places)
            if (known.TryGetValue((track, place), out var piece)) return piece;
        return track;
    }
}
