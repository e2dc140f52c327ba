using System.Globalization;
using System.Text.RegularExpressions;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Nobody gets anything without being told: what a scene gives and does not speak of, the narrator names as soon as the giving
/// is done. A scene tells it by itself with "Received ..." or its name, on the page before or behind it. Of what exists once, the last word is enough.
/// The fanfare of gifts sounds with the page that speaks of them, unless a "sound" stands beside the gift or it was received a page ago.
/// </summary>
sealed partial class Gifts(Words words, IReadOnlyList<Line> lines)
{
    const string received = "received";

    /// <summary>What may stand between two gifts, or between a gift and what is said of it.</summary>
    static readonly string[] quiet = ["set", "clear", "add", "quest", "sound", "goal", "known", "give", "take", "gold", "coins", "balloon"];

    readonly List<(string Name, string English, string Japanese)> open = [];
    int first;
    bool sounds;

    /// <summary>Gifts want their fanfare now.</summary>
    public bool Unheard { get; private set; }

    /// <summary>The item that is held up on the page that speaks of it, by its name.</summary>
    public string? HeldUp { get; private set; }
    string? given;

    /// <summary>To be called before line <paramref name="at"/> is written: the page that is missing there, if any.</summary>
    public Line? Untold(int at)
    {
        Unheard = false;
        HeldUp = null;
        var line = at < lines.Count ? lines[at] : null;
        if (line != null && quiet.Contains(line.Words[0]) && !IsSpeech(line))
        {
            sounds |= line.Words[0] == "sound";
            if (Gift(line) is { } gift)
            {
                if (open.Count == 0) first = at;
                open.Add(gift);
                if (line.Words[0] == "give") given = ItemOf(line);
            }
            return null;
        }
        var heard = sounds;
        sounds = false;
        if (open.Count == 0)
        {
            given = null;
            if (line != null && IsHandedOver(at))
            {
                Unheard = sounds = !heard;
                HeldUp = lines.Skip(at + 1).Where(l => l.Words[0] == "give").Select(ItemOf).FirstOrDefault();
            }
            return null;
        }
        var gifts = open.ToList();
        open.Clear();
        string before = Said(lines.Take(first).LastOrDefault(IsSpeech)), behind = Said(lines.Skip(at).FirstOrDefault(IsSpeech));
        bool Told(string name) => Names(before, name) || Names(behind, name);
        Unheard = !heard && (!Names(before, received) || Names(behind, received));
        var shown = first > 0 && IsHandedOver(first - 1);
        if (!shown && line != null && IsSpeech(line)) HeldUp = given;
        // A question must stay right behind what is asked.
        if (line?.Words[0] == "ask" || Told(received) || gifts.All(g => Told(g.Name))) return null;
        HeldUp = given;
        var english = gifts.Count == 1 ? gifts[0].English : $"{string.Join(", ", gifts.SkipLast(1).Select(g => g.English))} and {gifts[^1].English}";
        var where = lines[first];
        return new Line(where.File, where.Number, $"narrator: Received {english}.", [new Line(where.File, where.Number, $"{string.Join("と、", gifts.Select(g => g.Japanese))}を手に入れた。", [])]);
    }

    /// <summary>"Here, take this honey", and only then the honey: a fanfare behind the page would belong to whatever is said next.</summary>
    bool IsHandedOver(int at)
    {
        if (!IsSpeech(lines[at])) return false;
        var beside = lines.Skip(at + 1).TakeWhile(l => quiet.Contains(l.Words[0]) && !IsSpeech(l)).ToList();
        var gifts = beside.Select(Gift).OfType<(string Name, string English, string Japanese)>().ToList();
        string page = Said(lines[at]), behind = Said(lines.Skip(at + 1 + beside.Count).FirstOrDefault(IsSpeech));
        return gifts.Count > 0 && beside.All(l => l.Words[0] != "sound") && gifts.All(g => Names(page, g.Name))
            && !Names(behind, received) && !gifts.All(g => Names(behind, g.Name));
    }

    /// <summary>Codes that change the bags, or the counters of coins and gold.</summary>
    [GeneratedRegex(@"%[iIyK]|%[AH]\((255|308|309),")]
    private static partial Regex Bags();

    public static bool GoesRound(string codes) => Bags().IsMatch(codes);

    /// <summary>An apron, an HP Seed.</summary>
    [GeneratedRegex("^([AEIO]|[FHLMNRSX][A-Z])")]
    private static partial Regex Vowel();

    public static bool IsSpeech(Line line) => line.Children.Count > 0 && line.Text.Contains(':') && line.Children[0].IsJapanese;

    /// <summary>Whole words, or their beginning: what "brings luck" is no ring.</summary>
    static bool Names(string page, string what) => Regex.IsMatch(page, @"\b" + Regex.Escape(what), RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    static string Said(Line? line) => line == null ? "" : line.Text[(line.Text.IndexOf(':') + 1)..];

    static string ItemOf(Line give) => string.Join(' ', give.Words[1..(int.TryParse(give.Words[^1], out _) ? ^1 : ^0)]);

    (string Name, string English, string Japanese)? Gift(Line line)
    {
        var w = line.Words;
        var count = int.TryParse(w[^1], out var n) ? n : 1;
        var wide = string.Concat(count.ToString(CultureInfo.InvariantCulture).Select(digit => (char)(digit - '0' + '０')));
        switch (w[0])
        {
            case "gold" when count > 0: return ("gold", $"{count.ToString("N0", CultureInfo.InvariantCulture)} gold", $"{wide}ゴールド");
            // The Banker's Orb doubles them: the game knows how many it has given.
            case "coins" when count > 0: return ("coin", count == 1 ? "a Battle Coin" : "{count} Battle Coins", count == 1 ? "ギルドコイン１枚" : "ギルドコイン{count}枚");
            case "give":
                var name = ItemOf(line);
                var article = words.IsUnique(name) ? "the" : Vowel().IsMatch(name) ? "an" : "a";
                return (words.IsUnique(name) ? name.Split(' ')[^1] : name, count == 1 ? $"{article} {name}" : $"{name} x{count}", words.JapaneseItem(name) + (count == 1 ? "" : $"{wide}個"));
            default: return null;
        }
    }
}
