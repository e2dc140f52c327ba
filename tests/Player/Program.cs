/*
 * Chooses what to run by the first argument: a special mode with its own way of reading the rest,
 * or else a single play file. The branches are tried in order and return at once, so the code
 * after them sees only calls without a complete mode. The exit code is 0 for success, 1 when a run
 * failed or found something, and 2 when there is no file to play. RangeIn and DifficultyIn pick
 * their words out of the arguments for several modes.
 */
using System.Globalization;
using Velmoria.Player;

if (args is ["--wander", .. var numbers])
{
    // The first argument that is an existing folder holds the saves; the others must be numbers:
    // steps, seed, then maps. "500 7 3 4" means 500 steps with seed 7 on maps 3 and 4. Maps are
    // ignored when there are saves.
    var saves = numbers.FirstOrDefault(Directory.Exists);
    var given = numbers.Where(n => n != saves).Select(n => int.Parse(n, CultureInfo.InvariantCulture)).ToArray();
    var (steps, seed) = (given.ElementAtOrDefault(0) is > 0 and var s ? s : 108_000, given.ElementAtOrDefault(1));
    int[] maps = given.Length > 2 ? given[2..] : [Wanderer.NewGame, .. Wanderer.Chapter.Keys];
    var wanderers = saves == null ? maps.Select(map => new Wanderer(seed, map, Console.Out)) : Wanderer.From(saves, seed, Console.Out);
    var found = wanderers.Count(wanderer => !wanderer.Play(steps));
    Console.WriteLine($"{found} found something.");
    return found == 0 ? 0 : 1;
}
if (args is ["--curious", .. var played])
{
    var folders = played.Where(Directory.Exists).ToList();
    var others = played.Except(folders).ToList();
    var (from, to) = RangeIn(others);
    // The range has to come before the other numbers, because Skip drops the first of them as the
    // range.
    return Curious.PlayAll(Enumerable.Range(from, to - from + 1), folders, [.. others.Skip(1).Select(a => int.Parse(a, CultureInfo.InvariantCulture))], Console.Out) ? 0 : 1;
}
if (args is ["--answers", .. var asked])
{
    // Fights stand before the difficulty, groups behind it.
    var word = Array.FindIndex(asked, a => !char.IsDigit(a[0]));
    // Here word is the place of the first argument that doesn't start with a digit, or -1. "3 hard
    // 5-7" gives 3 fights and groups 5, 6 and 7; "5 7" has no such word, so both are groups and
    // the usual number of fights applies.
    var groups = asked[(word + 1)..].SelectMany(a => RangeIn([a]) is var (low, high) ? Enumerable.Range(low, high - low + 1) : []);
    Answers.Print(word > 0 ? int.Parse(asked[0], CultureInfo.InvariantCulture) : Answers.Usual, DifficultyIn(asked), [.. groups], Console.Out);
    return 0;
}
if (args is ["--faces", var folder, ..]) return Faces.Take(folder, Console.Out) ? 0 : 1;
if (args is ["--journey", .. var words])
{
    var chapter = words.FirstOrDefault(a => a.EndsWith(".play", StringComparison.Ordinal));
    // The first number from 0 up is the seed, 1 if there is none.
    var journeySeed = words.Select(a => int.TryParse(a, out var n) ? n : -1).FirstOrDefault(n => n >= 0, 1);
    var journey = new Journey(journeySeed, Console.Out)
    {
        Before = chapter == null ? ["begin"] : [.. File.ReadLines(chapter)],
        Difficulty = words.Contains("strong") ? null : DifficultyIn(words),
    };
    var arrived = journey.Play(40 * 60 * 1800);
    if (journey.Ledger != null) Ledger.Print([journey.Ledger], Console.Out);
    return arrived ? 0 : 1;
}
if (args is ["--fairly", .. var party])
{
    var difficulty = DifficultyIn(party);
    var (first, last) = RangeIn(party);
    var files = party.Where(a => a.EndsWith(".play", StringComparison.Ordinal)).ToList();
    if (files.Count == 0) files = [.. Journey.Chapters];
    // Seeds run side by side, each in a PlayFile of its own, so their messages may mix; AsOrdered
    // keeps the ledgers in the order of the seeds.
    var ledgers = Enumerable.Range(first, last - first + 1).AsParallel().AsOrdered().WithDegreeOfParallelism(Math.Max(2, Environment.ProcessorCount / 2))
        .Select(seed => PlayFile.RunFairly(seed, difficulty, files, Console.Out)).ToList();
    // A party that lost the way says nothing about the battles it never saw.
    const int lost = 3;
    var whole = ledgers.Where(ledger => ledger.Chapters.TrueForAll(c => c.Broken < lost)).ToList();
    if (whole.Count < ledgers.Count) Console.WriteLine($"{ledgers.Count - whole.Count} of {ledgers.Count} journeys lost the way and are left out below.");
    if (whole.Count > 0) Ledger.Print(whole, Console.Out);
    // Stricter than the choice above: a journey with 2 broken lines in a chapter is still printed,
    // but the exit code is 1.
    return ledgers.TrueForAll(ledger => ledger.Chapters.TrueForAll(c => c.Broken == 0)) ? 0 : 1;
}
var file = args.FirstOrDefault(a => !a.StartsWith("--"));
if (file == null)
{
    Console.Error.WriteLine("Usage: tests/play FILE [--window | --flashes], or with --wander, --curious, --journey, --fairly, --answers or --faces: see tests/Player/README.md");
    return 2;
}
if (!File.Exists(file))
{
    Console.Error.WriteLine($"There is no {file}");
    return 2;
}
// Comes before the plain run, since RunMeasured opens a window with or without --window.
if (args.Contains("--flashes")) return PlayFile.RunMeasured(file, File.ReadLines(file), Console.Out) ? 0 : 1;
return PlayFile.Run(file, File.ReadLines(file), Console.Out, args.Contains("--window")) ? 0 : 1;

// The first number or range of numbers; else 1.
static (int First, int Last) RangeIn(IEnumerable<string> words) =>
    words.Where(a => char.IsDigit(a[0])).Select(a => a.Split('-')).Select(a => (int.Parse(a[0], CultureInfo.InvariantCulture), int.Parse(a[^1], CultureInfo.InvariantCulture))).FirstOrDefault((1, 1));

// The place in the list is the number of the difficulty, so the order matters: easy is 0, expert
// 3.
static int DifficultyIn(string[] words)
{
    const int normal = 1;
    string[] difficulties = ["easy", "normal", "hard", "expert"];
    return words.Select(a => Array.IndexOf(difficulties, a)).FirstOrDefault(d => d >= 0, normal);
}
