namespace Velmoria.Content.DeadEnds;

/// <summary>Feathers, ships and the airship: where they take the party, whatever stands in the way on foot.</summary>
public static class Travel
{
    public const int Worlds = 4;

    /// <summary>
    /// Where a Flight Feather leads, by world and in the order of its menu: the place that must be known, the party's cell, and the
    /// water to which a ship of that world comes along.
    /// </summary>
    public static readonly (int Place, (int X, int Y) Party, (int X, int Y) Ship)[][] Flights =
    [
        [(4, (129, 77), (123, 74)), (5, (95, 89), (97, 89)), (15, (130, 58), (131, 55)), (16, (104, 56), (104, 59))],
        [(6, (135, 89), (10, 10)), (7, (138, 26), (10, 10)), (10, (50, 79), (10, 10)), (17, (202, 128), (101, 81))],
        [(8, (76, 77), (78, 78)), (9, (172, 46), (178, 45)), (12, (154, 100), (151, 103)), (19, (104, 81), (101, 81))],
        [(11, (128, 51), (131, 53)), (13, (127, 84), (139, 87)), (21, (177, 52), (169, 56))],
    ];

    /// <summary>Whether a ship lies on a world, or the walking house, which crosses the sea as well.</summary>
    internal static Fact Ship(int world) => new('S', world);

    /// <summary>The cell of water on which it lies. Where that is not followed, it waits at every shore.</summary>
    internal static Fact Mooring(int world) => new('M', world);

    internal static readonly Fact Airship = new('S', Worlds);

    /// <summary>The entrance by which the party came into a place with several, and to which an Exit Feather leads back; 0 is the first.</summary>
    internal static readonly Fact Entrance = new('S', Worlds + 1);
}
