namespace Velmoria.Content.DeadEnds;

/// <summary>Feathers, ships and the airship: where they take the party, whatever stands in the way on foot.</summary>
public static class Travel
{
    public const int Worlds = 4;

    /// <summary>Cells to which a Flight Feather leads, by world and in the order of its menu, with the map of the place that must be known.</summary>
    public static readonly (int Place, int X, int Y)[][] Flights =
    [
        [(4, 129, 77), (5, 95, 89), (15, 130, 58), (16, 104, 56)],
        [(6, 135, 89), (7, 138, 26), (10, 50, 79), (17, 202, 128)],
        [(8, 76, 77), (9, 172, 46), (12, 154, 100), (19, 104, 81)],
        [(11, 128, 51), (13, 127, 84), (21, 177, 52)],
    ];

    /// <summary>Whether a ship or the walking house lies on a world, which sails wherever its sea does.</summary>
    internal static Fact Ship(int world) => new('S', world);

    internal static readonly Fact Airship = new('S', Worlds);

    /// <summary>The entrance by which the party came into a place with several, and to which an Exit Feather leads back; 0 is the first.</summary>
    internal static readonly Fact Entrance = new('S', Worlds + 1);
}
