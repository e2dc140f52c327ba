using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

// Shapes that came later. They lie apart from the others, so that a new one draws nothing but itself.
static partial class Bestiary
{
    /// <summary>
    /// A shape that stands in battle like another one: it takes over its tap area, bars and place. One row is all that a new shape
    /// needs, or a person's name in place of the shape; content/tables/monsters.txt calls it by its name.
    /// </summary>
    /// <param name="Nth">which sister of that one it is, 1 to 3</param>
    public sealed record Sister(string Name, int Of, int Nth, int Points, Action<Puppet>? Make, string Person = "");

    public static readonly Sister[] Sisters =
    [
        new("clock", 34, 1, 150, Oddments.Clock), new("abacus", 34, 2, 118, Oddments.Abacus), new("cogwheel", 30, 1, 104, Oddments.Cogwheel),
        new("tram", 30, 2, 118, Oddments.Tram), new("suitcase", 33, 1, 92, Oddments.Suitcase), new("bun", 2, 1, 74, Oddments.Bun),
        new("fount", 9, 1, 126, Oddments.Fount), new("moth", 3, 1, 112, Oddments.Moth), new("shrimp", 24, 1, 100, Oddments.Shrimp), new("bundle", 10, 1, 92, Oddments.Bundle),
        new("bather", 29, 1, 340, Majesties.Bather),
        new("gull", 14, 1, 112, Seabirds.Gull), new("swan", 14, 2, 140, Seabirds.Swan), new("pelican", 14, 3, 128, Seabirds.Pelican),
        new("winged-moomie", 4, 1, 104, Keepsakes.WingedMoomie), new("wooden-sword", 32, 1, 150, Keepsakes.WoodenSword),
        new("teacups", 31, 1, 140, Keepsakes.Teacups), new("trays", 31, 2, 140, Keepsakes.Trays),
        new("dash", 16, 1, 160, null, "dash"), new("unit-seven", 16, 2, 164, null, "unit-seven"),
        new("deep-guardian", 16, 3, 300, null, "deep-guardian"), new("star-guardian", 13, 1, 300, null, "star-guardian"),
        new("past-izayoi", 13, 2, 180, null, "izayoi"), new("poppy", 13, 3, 164, null, "poppy"), new("teacher", 15, 1, 176, null, "teacher"),
        new("sorrel", 15, 2, 164, null, "sorrel"), new("head-maid-at-ease", 15, 3, 168, null, "martha-at-ease"),
    ];
}
