/*
 * Measures how much less a party loses in a fight when the questions asked in it are answered.
 * Print picks the groups and runs them in parallel; each worker borrows an Answers, which holds
 * one running game with its party and trial, and puts it back for the next group. Of rewinds that
 * game, fits the party to the group, and fights each seed first without answers and then with
 * them. Print then compares the paired outcomes by group and by kind of question.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Velmoria.Content.Building;
using Velmoria.Content.Tables;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>What it is worth to a player to answer the questions of groups.txt: the same fights by the tactics alone, and with the answer.</summary>
public sealed class Answers : IDisposable
{
    /// <summary>So many seeds are tried for each fight in which somebody asks.</summary>
    const int Patience = 5;

    readonly PlayFile play = new(TextWriter.Null, false);
    readonly FairParty party;
    readonly Trial trial;
    /// <summary>
    /// Read at the end of the constructor, so that going back to them keeps the difficulty and the
    /// finished lessons.
    /// </summary>
    readonly int[] variables, flags;

    Answers(int difficulty, Questions questions)
    {
        play.Do("begin");
        play.Do("read");
        party = new FairParty(0, play.Traveller, () => play.Game, difficulty);
        var diary = Environment.GetEnvironmentVariable("VELMORIA_JOURNEY_DIARY");
        // The thread's number is added to the path for each line, so fights running side by side
        // write to different files.
        trial = new(play.Game, questions.Of) { Diary = diary is { Length: > 0 } ? line => File.AppendAllText($"{diary}{Environment.CurrentManagedThreadId}", line + "\n") : null };
        play.Game.Fields.Write($"scr_flg[{SF_DIFFICULTY}]", difficulty.ToString(CultureInfo.InvariantCulture));
        for (var chart = 0; chart < 5; chart++) play.Game.Fields.Write($"scr_flg[{play.Game.Fields.Read($"chart_chk_tbl[{chart}][0]")}]", "1"); // the lessons are over
        (variables, flags) = (Row("scr_hensu"), Row("scr_flg"));
    }

    int[] Row(string name) => play.Game.Fields.Numbers(name);

    void Restore(string name, int[] values)
    {
        // Writes only the entries that differ; values needs an entry for each one in the row.
        foreach (var (i, now) in Row(name).Index())
            if (now != values[i]) play.Game.Fields.Write($"{name}[{i}]", values[i].ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Fights of each kind, where nobody says how many.</summary>
    public const int Usual = 12;

    /// <summary>Tries: fights that were begun until so many had somebody who asks.</summary>
    sealed record Result(int Group, int Level, int Tries, List<Trial.Outcome> Alone, List<Trial.Outcome> Answered);

    Result Of(int group, int fights)
    {
        Restore("scr_hensu", variables);
        Restore("scr_flg", flags);
        var level = party.Become(group);
        // Taken after Become, so each fight starts with what it set for this group.
        var (before, bag) = (Row("scr_hensu"), Row("scr_flg"));
        List<Trial.Outcome> alone = [], answered = [];
        var seed = 0;
        // With 12 fights wanted, at most 60 seeds are tried; the lists may end up shorter, or
        // empty.
        while (alone.Count < fights && seed < Patience * fights)
        {
            // The fight without answers decides whether a seed counts. A skipped seed still raises
            // the number of tries, and a counted one is fought again below, so both lists pair up
            // by index.
            if (Fight(++seed, false) is not { Asked: not "" } fight) continue;
            alone.Add(fight);
            answered.Add(Fight(seed, true));
        }
        return new(group, level, seed, alone, answered);

        Trial.Outcome Fight(int seed, bool answers)
        {
            Restore("scr_hensu", before);
            Restore("scr_flg", bag);
            return trial.Fight(group, seed, answers);
        }
    }

    public void Dispose() => play.Dispose();

    /// <summary>Fights some groups, or all that ask something, on all cores, and prints a line for each as soon as it and those before it are done.</summary>
    public static void Print(int fights, int difficulty, int[] groups, TextWriter output)
    {
        var source = new Source(Folders.Repository);
        var questions = new Questions(source, new Problems());
        var members = FairParty.Dwellers;
        string asks(int group) => string.Join(", ", members[group].Distinct().Where(questions.Of.ContainsKey).GroupBy(name => questions.Of[name]).Select(key => $"{key.Key} ({string.Join(", ", key)})"));
        if (groups.Length == 0) groups = [.. members.Keys.Order().Where(group => asks(group) != "")];
        foreach (var group in groups.Where(group => asks(group) == "")) output.WriteLine($"Group {group} asks nothing: see \"asks\" in content/tables/README.md.");

        output.WriteLine($"{"group",5} {"level",5}  {"there",5}  {"alone: life",11} {"turns",5} {"won",4}  {"answered: life",14} {"turns",5} {"won",4}  {"share",5}  asks");
        var ready = new ConcurrentBag<Answers>();
        var shares = new List<double>();
        var fought = new List<(Trial.Outcome Alone, Trial.Outcome Answered)>();
        // Try runs on the workers, but this body runs on the calling thread in group order, so the
        // two lists need no lock.
        foreach (var r in groups.Where(group => asks(group) != "").AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(Try))
        {
            // Nobody asked in any try; the averages below would throw on empty lists.
            if (r.Alone.Count == 0) continue;
            var (alone, answered) = (r.Alone.Average(f => f.Lost), r.Answered.Average(f => f.Lost));
            // Losing 0.4 alone and 0.2 answered gives 0.5. A negative answered mean counts as 0,
            // and the floor of 0.001 prevents division by zero.
            shares.Add(Math.Max(0, answered) / Math.Max(0.001, alone));
            fought.AddRange(r.Alone.Zip(r.Answered));
            output.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{r.Group,5} {r.Level,5} {100 * r.Alone.Count / r.Tries,4} %  {100 * alone,9:0} % {r.Alone.Average(f => f.Turns),5:0} {100 * r.Alone.Count(f => f.Won) / r.Alone.Count,3}%  {100 * answered,12:0} % {r.Answered.Average(f => f.Turns),5:0} {100 * r.Answered.Count(f => f.Won) / r.Alone.Count,3}%  {shares[^1],5:0.0}  {asks(r.Group)}"));
        }
        output.WriteLine($"{shares.Count(s => s <= 0.5)} of {shares.Count} groups cost half or less when they are answered, {shares.Count(s => s >= 1)} as much or more.");
        // Fights with several questions are left out, as their gain belongs to no single one; the
        // smallest remaining loss comes first.
        foreach (var kind in fought.GroupBy(fight => fight.Alone.Asked).Where(kind => !kind.Key.Contains(',')).OrderBy(Share))
            output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{kind.Key,10}: {Share(kind),4:0.00} of the loss remains, in {kind.Count()} fights in which nobody asks anything else"));
        foreach (var answers in ready) answers.Dispose();

        // Divides the sums, so costly fights weigh more: 0.1 to 0.1 and 0.9 to 0.1 give 0.2, not
        // the mean ratio of 0.56.
        static double Share(IEnumerable<(Trial.Outcome Alone, Trial.Outcome Answered)> fights) => fights.Sum(f => f.Answered.Lost) / Math.Max(0.001, fights.Sum(f => f.Alone.Lost));

        Result Try(int group)
        {
            // Taking it out of the bag keeps a game to one thread at a time; a new one is made
            // only when none is idle.
            if (!ready.TryTake(out var answers)) answers = new Answers(difficulty, questions);
            var result = answers.Of(group, fights);
            ready.Add(answers);
            return result;
        }
    }
}
