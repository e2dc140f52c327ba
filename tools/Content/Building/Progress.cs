using System.Diagnostics;
using System.Globalization;

namespace Velmoria.Content.Building;

/// <summary>
/// Tells those who wait what is being built, how far it is and how long it will still take: one line that stays where it is
/// in a terminal, and a few lines in all in a file.
/// </summary>
public sealed class Progress(TextWriter log, bool stays) : IDisposable
{
    /// <summary>
    /// Seconds that steps take whose names begin so; all others a tenth. Only the order of the steps and the estimate depend on them,
    /// so rough ones will do.
    /// </summary>
    static readonly (string Name, double Seconds)[] known =
    [
        ("maps/00", 5), ("maps/", 2.5), ("music", 4), ("guest portrait", 1.5), ("portrait", 2), ("monster", 1), ("body", 1), ("stage", 1), ("walker", 0.5), ("thing", 0.2), ("set", 1),
    ];

    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly Dictionary<string, double> waiting = [];
    readonly List<string> running = [];
    int all, told;
    double cost, left;
    TimeSpan shown;
    int width;

    public static double CostOf(Step step) => Array.Find(known, k => step.Name.StartsWith(k.Name, StringComparison.Ordinal)) is { Name: not null } found ? found.Seconds : 0.1;

    public void Expect(IReadOnlyCollection<Step> steps)
    {
        all = steps.Count;
        foreach (var step in steps) waiting[step.Name] = CostOf(step);
        cost = left = waiting.Values.Sum();
        clock.Restart();
    }

    public void Begin(Step step)
    {
        lock (running)
        {
            running.Add(step.Name);
            Show();
        }
    }

    public void End(Step step)
    {
        lock (running)
        {
            running.Remove(step.Name);
            if (waiting.Remove(step.Name, out var seconds)) left -= seconds;
            Show();
        }
    }

    void Show()
    {
        var done = all - waiting.Count;
        if (stays)
        {
            if (clock.Elapsed - shown < TimeSpan.FromSeconds(0.2)) return;
            shown = clock.Elapsed;
            var text = $"Building the world: {done} of {all}{Remaining()}{(running.Count > 0 ? $" ({running[^1]})" : "")}";
            var room = Room();
            if (text.Length > room) text = text[..room];
            log.Write($"\r{text.PadRight(width)}");
            width = text.Length;
            return;
        }
        // Without a terminal: one line for each quarter of a long build.
        var quarter = (int)(4 * (1 - left / cost));
        if (quarter <= told || quarter >= 4 || clock.Elapsed.TotalSeconds < 5) return;
        told = quarter;
        log.WriteLine($"Building the world: {done} of {all}{Remaining()}");
    }

    static int Room()
    {
        try
        {
            return Console.WindowWidth is > 20 and var wide ? wide - 1 : 79;
        }
        catch (IOException)
        {
            return 79;
        }
    }

    string Remaining()
    {
        // The first steps say nothing yet.
        if (clock.Elapsed.TotalSeconds < 3 || left > cost * 0.98) return "";
        var seconds = clock.Elapsed.TotalSeconds * left / (cost - left);
        return seconds < 55 ? string.Create(CultureInfo.InvariantCulture, $", {Math.Max(5, Math.Ceiling(seconds / 5) * 5)} s left") : string.Create(CultureInfo.InvariantCulture, $", {Math.Ceiling(seconds / 60)} min left");
    }

    /// <summary>Clears the line, for whatever comes next.</summary>
    public void Dispose()
    {
        if (width > 0) log.Write($"\r{new string(' ', width)}\r");
        width = 0;
    }
}
