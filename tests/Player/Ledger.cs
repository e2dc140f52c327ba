using System.Globalization;

namespace Velmoria.Player;

/// <summary>What one or many parties have gone through: a row for each chapter, boss and hero, and how often each skill and item served.</summary>
public sealed class Ledger
{
    /// <summary>Minutes of game time, levels and gold at the end of a chapter, and how its battles went.</summary>
    public sealed class Chapter(string name)
    {
        public string Name => name;
        public double Minutes, Level, Still;
        public int Gold, Wish, Won, Fled, LostToBosses, LostToOthers, Items, Broken;
        public string StillAt = "";

        /// <summary>How far the party was above the level of the place, for each battle that it met by chance.</summary>
        public readonly List<double> Ahead = [];

        /// <summary>Seconds that each battle of the wayside took.</summary>
        public readonly List<double> Fights = [];

        /// <summary>The battle of the wayside with the most turns, however it ended.</summary>
        public (int Turns, string Against) Longest = (0, "-");
    }

    public sealed class Hero
    {
        public int Turns, Knockouts, Falls;
        public long Damage;
    }

    public readonly List<Chapter> Chapters = [];

    /// <summary>Each battle of the story: the turns of the victory, and of the longest of all attempts.</summary>
    public readonly List<(string Name, double Level, int MadeFor, int Defeats, int Turns, int Longest)> Bosses = [];
    public readonly Dictionary<string, Hero> Heroes = [];
    public readonly Dictionary<string, (int Uses, long Damage)> Skills = [];
    public readonly Dictionary<string, int> Items = [];
    public readonly Dictionary<string, int> Killers = [];

    /// <summary>Each arrival at a better smith: gold in the purse, the cheapest thing better than what is worn, and how many were bought.</summary>
    public readonly List<(string Place, int Gold, int Cheapest, int Bought)> Smiths = [];

    /// <summary>Each wound of a great battle: who, with what, in which turn, and how much of a hero's life it took in percent.</summary>
    public readonly List<(string Boss, string With, int Turn, int Share)> Blows = [];

    /// <summary>Each victory on the way: the party's level, its turns, those of the enemies, how many of them were skills, and the share of all life that it cost.</summary>
    public readonly List<(int Level, int Own, int Foes, int Skills, double Lost)> Fights = [];

    /// <summary>
    /// Each word that stood below an enemy as somebody chose, and what it did with its next turn: what the word says, or something else because the last
    /// blow hurt it, felled a friend or took its magic, or else the word was a lie.
    /// </summary>
    public readonly List<(string Word, string Monster, string Deed, bool Kept, bool Changed)> Words = [];

    /// <summary>The largest share of his life, in percent, that a member lost in a great battle before his first turn.</summary>
    public readonly Dictionary<string, int> Early = [];

    public static void Count(Dictionary<string, int> table, string name, int more = 1) => table[name] = table.GetValueOrDefault(name) + more;

    public Hero Of(string hero) => Heroes.TryGetValue(hero, out var row) ? row : Heroes[hero] = new();

    /// <summary>The tables of several journeys as one: means, and between brackets the lowest and the highest.</summary>
    public static void Print(IReadOnlyList<Ledger> journeys, TextWriter output)
    {
        void line(FormattableString text) => output.WriteLine(text.ToString(CultureInfo.InvariantCulture));
        static string spread(IEnumerable<double> values, string format = "0") =>
            values.ToList() is { Count: > 0 } v ? v.Count == 1 ? v[0].ToString(format, CultureInfo.InvariantCulture)
                : string.Create(CultureInfo.InvariantCulture, $"{v.Average().ToString(format, CultureInfo.InvariantCulture)} ({v.Min().ToString(format, CultureInfo.InvariantCulture)} to {v.Max().ToString(format, CultureInfo.InvariantCulture)})") : "-";
        static double median(int[] sorted) => (sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2.0;

        line($"\n{"chapter",-10} {"minutes",-16} {"level at the end",-18} {"ahead of places",-20} {"gold",-24} {"cheapest wish",-22} {"won",-13} {"seconds each",-13} {"fled",-13} {"lost: bosses",-15} {"elsewhere",-13} {"items",-14} {"stood still",-14} broke");
        foreach (var chapter in journeys.SelectMany(j => j.Chapters).GroupBy(c => c.Name))
        {
            string of(Func<Chapter, double> value, string format = "0") => spread(chapter.Select(value), format);
            var longest = chapter.MaxBy(c => c.Still)!;
            line($"{chapter.Key,-10} {of(c => c.Minutes),-16} {of(c => c.Level),-18} {spread(chapter.Where(c => c.Ahead.Count > 0).Select(c => c.Ahead.Average()), "0.0"),-20} {of(c => c.Gold),-24} {of(c => c.Wish),-22} {of(c => c.Won),-13} {spread(chapter.Where(c => c.Fights.Count > 0).Select(c => c.Fights.Average())),-13} {of(c => c.Fled),-13} {of(c => c.LostToBosses, "0.0"),-15} {of(c => c.LostToOthers, "0.0"),-13} {of(c => c.Items),-14} {of(c => c.Still),-14} {chapter.Sum(c => c.Broken)}; longest at {longest.StillAt}");
        }
        line($"\n{"chapter",-10} {"turns of the longest ordinary fight",-36} against");
        foreach (var chapter in journeys.SelectMany(j => j.Chapters).GroupBy(c => c.Name))
            line($"{chapter.Key,-10} {spread(chapter.Select(c => (double)c.Longest.Turns)),-36} {string.Join(", ", chapter.Select(c => c.Longest).OrderDescending().DistinctBy(f => f.Against).Take(3).Select(f => $"{f.Against} {f.Turns}"))}");
        line($"\n{"level",-6} {"fights",7} {"own turns",10} {"enemies act",12} {"with a skill",13} {"life lost",10} {"no enemy acted",15} {"under a tenth lost",19}");
        foreach (var ten in journeys.SelectMany(j => j.Fights).GroupBy(f => Math.Min(f.Level / 10, 6)).OrderBy(t => t.Key))
        {
            double share(Func<(int Level, int Own, int Foes, int Skills, double Lost), bool> counts) => 100.0 * ten.Count(counts) / ten.Count();
            line($"{10 * ten.Key}-{10 * ten.Key + 9,-3} {ten.Count(),7} {ten.Average(f => f.Own),10:0.0} {ten.Average(f => f.Foes),12:0.0} {ten.Average(f => f.Skills),13:0.0} {100 * ten.Average(f => f.Lost),8:0} % {share(f => f.Foes == 0),13:0} % {share(f => f.Lost < 0.1),17:0} %");
        }
        static string often(IEnumerable<string> things) => string.Join(", ", things.GroupBy(t => t).OrderByDescending(t => t.Count()).Select(t => $"{t.Key} {t.Count()}"));
        line($"\n{"word below an enemy",-22} {"kept",5} {"changed by a blow",18} {"belied",7}  what it did next");
        foreach (var word in journeys.SelectMany(j => j.Words).GroupBy(w => w.Word).OrderBy(w => w.Key))
        {
            line($"{word.Key,-22} {word.Count(w => w.Kept),5} {word.Count(w => w.Changed),18} {word.Count(w => !w.Kept && !w.Changed),7}  {often(word.Where(w => w.Kept).Select(w => w.Deed))}");
            if (word.Any(w => !w.Kept)) line($"{"",57}but {often(word.Where(w => !w.Kept).Select(w => $"{w.Monster}: {w.Deed}"))}");
        }
        line($"\nMost life that masters took before somebody's first turn: {string.Join(", ", journeys.SelectMany(j => j.Early).GroupBy(e => e.Key).Select(e => (e.Key, Most: e.Max(f => f.Value))).OrderByDescending(e => e.Most).Take(8).Select(e => $"{e.Key} {e.Most} %").DefaultIfEmpty("none"))}");
        line($"\n{"smith",-10} {"gold on arrival",-26} {"cheapest step",-24} bought");
        foreach (var smith in journeys.SelectMany(j => j.Smiths).GroupBy(s => s.Place))
            line($"{smith.Key,-10} {spread(smith.Select(s => (double)s.Gold)),-26} {spread(smith.Select(s => (double)s.Cheapest)),-24} {spread(smith.Select(s => (double)s.Bought), "0.0")}");
        line($"\n{"boss",-24} {"made for",8}  {"level",-20} {"defeats",-18} {"turns: median",13}  {"of victories",-18} longest attempt");
        foreach (var boss in journeys.SelectMany(j => j.Bosses).GroupBy(b => b.Name))
            line($"{boss.Key,-24} {boss.First().MadeFor,8}  {spread(boss.Select(b => b.Level), "0.0"),-20} {spread(boss.Select(b => (double)b.Defeats), "0.0"),-18} {median([.. boss.Select(b => b.Turns).Order()]),13:0}  {spread(boss.Select(b => (double)b.Turns)),-18} {boss.Max(b => b.Longest)}");
        if (journeys.Any(j => j.Killers.Count > 0))
            line($"\nLost elsewhere to: {string.Join(", ", journeys.SelectMany(j => j.Killers).GroupBy(k => k.Key).Select(k => (k.Key, Times: k.Sum(t => t.Value))).OrderByDescending(k => k.Times).Select(k => $"{k.Key} {k.Times}"))}");
        line($"\nWounds by bosses, with their number and mean share of a hero's life:");
        foreach (var boss in journeys.SelectMany(j => j.Blows).GroupBy(b => b.Boss))
            line($"{boss.Key,-24} {string.Join(", ", boss.GroupBy(b => b.With).OrderByDescending(b => b.Sum(w => w.Share)).Select(b => $"{b.Key} {b.Count()}/{b.Average(w => w.Share):0}%"))}");
        var damage = Math.Max(1, journeys.Sum(j => j.Heroes.Values.Sum(h => h.Damage)));
        line($"\n{"hero",-10} {"turns",8} {"damage",7} {"a turn",7} {"knockouts",10} {"falls",6}");
        foreach (var hero in journeys.SelectMany(j => j.Heroes).GroupBy(h => h.Key))
        {
            var (turns, dealt) = (Math.Max(1, hero.Sum(h => h.Value.Turns)), hero.Sum(h => h.Value.Damage));
            line($"{hero.Key,-10} {turns,8} {100.0 * dealt / damage,6:0.0}% {dealt / turns,7} {hero.Sum(h => h.Value.Knockouts),10} {hero.Sum(h => h.Value.Falls),6}");
        }
        var skills = journeys.SelectMany(j => j.Skills).GroupBy(s => s.Key).Select(s => (s.Key, Uses: s.Sum(u => u.Value.Uses), Damage: s.Sum(u => u.Value.Damage))).OrderByDescending(s => s.Uses).ToList();
        line($"\nSkills, with uses and share of all damage: {string.Join(", ", skills.Select(s => $"{s.Key} {s.Uses}/{100.0 * s.Damage / damage:0.0}%"))}");
        line($"Items: {string.Join(", ", journeys.SelectMany(j => j.Items).GroupBy(s => s.Key).Select(s => (s.Key, Uses: s.Sum(u => u.Value))).OrderByDescending(s => s.Uses).Select(s => $"{s.Key} {s.Uses}"))}");
    }
}
