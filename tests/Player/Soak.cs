using System.Globalization;

namespace Velmoria.Player;

/// <summary>What a long play tells about the program itself: how long its steps take, how much it keeps in memory, and what it writes into its log.</summary>
public sealed class Soak
{
    const int Parts = 50, Longest = 100, Hour = 108_000; // columns for each millisecond, milliseconds, steps

    /// <summary>Milliseconds that one step in a hundred may take longer than.</summary>
    const double SlowStep = 3;

    /// <summary>How much more than at the beginning may be kept. The player itself remembers about 1 MB an hour.</summary>
    const long Growth = 10_000_000;

    /// <param name="Start">which start of the game it ended in: the earlier ones stay in memory</param>
    sealed record Part(string Name, int Steps, double Usual, double Slow, long Heap, int Start);

    readonly List<Part> parts = [];
    readonly int[] times = new int[Parts * Longest + 1];
    readonly List<List<string>> logs = [];

    /// <summary>False: the times are only told, and none is a fault.</summary>
    public bool Timed { get; init; } = true;

    /// <summary>A start of the game; every restart is one.</summary>
    public void Watch(Session session)
    {
        logs.Add(session.Platform.Log.Lines);
        session.Took = time => times[(int)Math.Min(Parts * time.TotalMilliseconds, times.Length - 1)]++;
    }

    /// <summary>A part of the play is over.</summary>
    public void Close(string name)
    {
        if (times.Sum() is > 0 and var steps) parts.Add(new(name, steps, Share(0.5), Share(0.99), GC.GetTotalMemory(true), logs.Count));
        Array.Clear(times);
    }

    /// <summary>Milliseconds that this share of the steps did not exceed.</summary>
    double Share(double share)
    {
        var (left, column) = (share * times.Sum(), 0);
        while (column < times.Length - 1 && (left -= times[column]) > 0) column++;
        return (column + 1) / (double)Parts;
    }

    /// <summary>What no player should have to bear; nothing when all was well.</summary>
    public string Fault =>
        parts.Find(p => Timed && p.Slow > SlowStep) is { } slow ? $"The steps of {slow.Name} are slow. "
        : parts.GroupBy(p => p.Start).Any(start => start.Last().Heap - start.First().Heap > Growth) ? "The heap grows. " : "";

    public void Print(TextWriter output)
    {
        void line(FormattableString text) => output.WriteLine(text.ToString(CultureInfo.InvariantCulture));
        line($"\n{"part",-10} {"hours",6} {"half of all steps",18} {"99 %",8} {"heap",9}");
        foreach (var part in parts) line($"{part.Name,-10} {part.Steps / (double)Hour,6:0.0} {part.Usual,15:0.00} ms {part.Slow,5:0.00} ms {part.Heap / 1e6,6:0.0} MB");
        var said = logs.SelectMany(log => log).GroupBy(text => text).ToList();
        line($"Log: {said.Count} different lines");
        foreach (var text in said.Take(20)) line($"  {text.Count()} x {text.Key}");
    }
}
