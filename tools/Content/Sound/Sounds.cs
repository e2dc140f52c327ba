namespace Velmoria.Content.Sound;

/// <summary>What the numbers are by which the game asks for music and sounds.</summary>
public static class Sounds
{
    /// <summary>The fanfare of gifts and chests.</summary>
    public const int Treasure = 10;

    public static bool IsMusic(int number) => number is >= 0 and <= 8;

    /// <summary>Short tunes for which the music falls silent.</summary>
    public static bool IsJingle(int number) => number is >= 9 and <= 12;

    /// <summary>Between the effects lie the voices.</summary>
    public static bool IsEffect(int number) => number is >= 13 and <= 40 or >= 140;

    /// <summary>Pages name a sound by two digits, and so leave out the 99 voices.</summary>
    public static int OnPage(int number) => number < 140 ? number : number - 99;
}
