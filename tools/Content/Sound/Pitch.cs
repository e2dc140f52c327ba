namespace Velmoria.Content.Sound;

/// <summary>Names of notes and chords as numbers: middle c is 60, a half tone is 1.</summary>
static class Pitch
{
    public static double Hertz(double note) => 440 * Math.Pow(2, (note - 69) / 12);

    /// <summary>"c4", "f#5", "bb3"; false for anything else.</summary>
    public static bool TryNote(ReadOnlySpan<char> text, out int note)
    {
        note = 0;
        if (!TryClass(text, char.ToLowerInvariant, out var tone, out var used) || !int.TryParse(text[used..], out var octave)) return false;
        note = 12 * (octave + 1) + tone;
        return octave is >= 0 and <= 8;
    }

    /// <summary>A letter from a to g with any number of # and b behind it.</summary>
    public static bool TryClass(ReadOnlySpan<char> text, Func<char, char> fold, out int tone, out int used)
    {
        used = tone = 0;
        if (text.Length == 0) return false;
        var place = "c d ef g a b".IndexOf(fold(text[0]));
        if (place < 0 || text[0] == ' ') return false;
        tone = place;
        for (used = 1; used < text.Length && text[used] is '#' or 'b'; used++) tone += text[used] == '#' ? 1 : -1;
        return true;
    }
}

/// <summary>A chord: which of the twelve tones belong to it, its root, and its lowest tone.</summary>
sealed class Chord
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["mmaj7"] = [0, 3, 7, 11],
        ["9"] = [0, 4, 7, 10, 2], ["add9"] = [0, 4, 7, 2], ["madd9"] = [0, 3, 7, 2], ["maj9"] = [0, 4, 7, 11, 2],
        ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["7sus4"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["aug"] = [0, 4, 8], ["7b9"] = [0, 4, 7, 10, 1],
    };

    public required int Root { get; init; }
    public required int Bass { get; init; }
    public required bool[] Tones { get; init; }

    public static Chord? Parse(string text)
    {
        var slash = text.IndexOf('/');
        var upper = slash < 0 ? text : text[..slash];
        if (!Pitch.TryClass(upper, Upper, out var root, out var used) || !kinds.TryGetValue(upper[used..], out var steps)) return null;
        var bass = root;
        if (slash >= 0 && (!Pitch.TryClass(text.AsSpan(slash + 1), Upper, out bass, out used) || used != text.Length - slash - 1)) return null;
        var tones = new bool[12];
        foreach (var step in steps) tones[(root + step + 12) % 12] = true;
        return new Chord { Root = (root + 12) % 12, Bass = (bass + 12) % 12, Tones = tones };
    }

    // Chords are written with capitals, so that "bb" and "Bb" can't be mixed up.
    static char Upper(char c) => char.IsAsciiLetterUpper(c) ? char.ToLowerInvariant(c) : '?';

    /// <summary>The number-th chord tone (from 1) at or above a note: neighbouring chords then lie close to each other.</summary>
    public int ToneAbove(int lowest, int number)
    {
        for (var note = lowest; ; note++)
            if (Tones[note % 12] && --number == 0) return note;
    }

    public static int Above(int lowest, int tone) => lowest + (tone - lowest % 12 + 12) % 12;
}
