using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>A stone of a map that lies elsewhere once somebody has moved it; also bombs, and the crates that these break.</summary>
/// <param name="Flies">how many cells it can be thrown; one of the next two when it can't</param>
sealed record Stone(Line Line, When? When, int Cell, int Flies, bool Bursts)
{
    public const int Pushed = 0, Breaks = -1;

    /// <summary>Cells that a friend flies, and a bomb; what is light and what is heavy.</summary>
    public const int Friend = 3, Light = 4, Heavy = 2;

    /// <summary>Null for what stays where it is.</summary>
    public static Stone? Read(string[] words, Line line, When? when, int cell)
    {
        foreach (var word in words)
            if (word switch { "pushed" or "die" => Pushed, "light" => Light, "heavy" => Heavy, "bomb" => Friend, "breaks" => Breaks, _ => (int?)null } is { } flies) return new Stone(line, when, cell, flies, word == "bomb");
        return null;
    }
}

/// <summary>A plate in the floor, with the flag that is set as long as somebody or a stone is on it.</summary>
sealed record Plate(Fact Held, int[] Cells);
