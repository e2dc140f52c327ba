/*
 * Translates the conditions of scripts into tests that carry two forms: a text code, and bytes for
 * a table of people, which are null where the table can't express the test. Read splits a
 * condition at "or", then each group at "and", and ReadTest turns every piece into a test, with
 * Compare for counters. ForTable builds on Read and joins the bytes into entries, using Opposite
 * to keep them from overlapping. Mistakes go to the report callback and still give a test, so
 * reading goes on.
 */
namespace Velmoria.Content.Scripts;

/// <summary>
/// "met-poppy and not lamp and step >= 3 or has Heal Gummy": one test of a condition, as texts and as tables write it.
/// </summary>
public sealed record Test(string Text, byte[]? Table);

public sealed class Conditions(Words words, Action<Line?, string> report)
{
    const int PartyVariable = 91;

    /// <summary>Groups of tests: a condition holds when all tests of one group hold.</summary>
    public List<List<Test>> Read(string text, Line line) =>
        [.. Split(text, " or ").Select(group => Split(group, " and ").Select(test => ReadTest(test.Trim(), line)).ToList())];

    static string[] Split(string text, string word) => text.Split(word, StringSplitOptions.TrimEntries);

    /// <summary>
    /// A leading "not" is cut off first, and each case has to deal with it by itself. Names of
    /// flags, counters and tallies are tried before the keywords.
    /// </summary>
    Test ReadTest(string text, Line line)
    {
        var no = text.StartsWith("not ", StringComparison.Ordinal);
        if (no) text = text[4..];
        var w = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (w.Length == 0) return Wrong("has an empty condition", line);
        // The table has one byte for the number, so a flag from 256 up exists only as text.
        if (w.Length == 1 && words.Find("flag", w[0], out var flag))
            return new Test(no ? $"FOF={flag}" : $"FON={flag}", flag < 256 ? [(byte)(no ? 252 : 253), (byte)flag] : null);
        if (w.Length == 3 && words.Find("counter", w[0], out var counter) && int.TryParse(w[2], out var value)) return Compare(counter, w[1], value, no, line);
        // The text limit is inclusive, the byte limit is not: "< 3" gives 2 in the text but keeps
        // 3 behind code 242.
        if (w.Length == 3 && words.Find("tally", w[0], out var tally) && int.TryParse(w[2], out value) && (w[1] is ">=" or "<") && !no)
            return w[1] == ">=" ? new Test($"FDE={tally},{value}", [245, (byte)tally, (byte)value]) : new Test($"FSE={tally},{value - 1}", [242, (byte)tally, (byte)value]);
        switch (w[0])
        {
            case "has":
                var count = w.Length > 2 && int.TryParse(w[^1], out var n) ? n : 1;
                // The last word is cut from the name only if it is a number; the second parse
                // tells a written 1 from the default count. "has Heal Gummy 3" looks for "Heal
                // Gummy" with count 3.
                var item = string.Join(' ', w[1..(count == 1 && !int.TryParse(w[^1], out _) ? w.Length : w.Length - 1)]);
                if (!words.FindItem(item, out var category, out var index)) return Wrong($"knows no item {item}", line);
                var worn = category is > 0 and < 4 ? "2" : ""; // what somebody wears is not in the bag
                return new Test(no ? $"ISE{worn}={category},{index},{count - 1}" : $"IDE{worn}={category},{index},{count}", [239, (byte)category, (byte)index, (byte)(no ? 0 : 1), (byte)count]);
            case "with" when w.Length == 2 && words.People.TryGetValue(w[1], out var person) && person.Speaker < 8:
                return new Test($"{(no ? "HNE" : "HEQ")}={PartyVariable},{person.Speaker}", [(byte)(no ? 246 : 247), PartyVariable, (byte)person.Speaker]);
            case "gold" when w.Length == 3 && w[1] is ">=" or "<" && int.TryParse(w[2], out var gold):
                // A "not" swaps the two codes: "not gold < 100" gives GDE=100, as "gold >= 100"
                // does.
                return w[1] == ">=" != no ? new Test($"GDE={gold}", null) : new Test($"GSE={gold - 1}", null);
            case "quest" when w.Length >= 3 && w[^1] is "new" or "open" or "done" && words.FindQuest(string.Join(' ', w[1..^1]), out var quest):
                var state = Array.IndexOf(["new", "open", "done"], w[^1]);
                if (!no) return new Test($"FEQ={400 + quest},{state}", null);
                // States run from 0 to 2, so "not new" is at least 1 and "not done" at most 1.
                // "Not open" would be 0 or 2, which no single range covers.
                return state switch { 0 => new Test($"FDE={400 + quest},1", null), 2 => new Test($"FSE={400 + quest},1", null), _ => Wrong("can't say \"not open\"; ask for new or done", line) };
        }
        return Wrong($"has a condition that nobody understands: {text}", line);
    }

    /// <summary>
    /// Text codes know only inclusive limits, so "&gt; 3" is written as HDE with 4, while the bytes
    /// keep 3 and have a code for each sign.
    /// </summary>
    Test Compare(int counter, string sign, int value, bool no, Line line)
    {
        if (no) return Wrong("turn the sign round in place of \"not\"", line);
        var (text, code) = sign switch
        {
            "=" => ($"HEQ={counter},{value}", 247),
            "!=" => ($"HNE={counter},{value}", 246),
            ">=" => ($"HDE={counter},{value}", 251),
            "<=" => ($"HSE={counter},{value}", 250),
            ">" => ($"HDE={counter},{value + 1}", 249),
            "<" => ($"HSE={counter},{value - 1}", 248),
            _ => ("", 0),
        };
        if (code == 0) return Wrong($"{sign} is no comparison", line);
        return new Test(text, counter < 256 && value is >= 0 and < 256 ? [(byte)code, (byte)counter, (byte)value] : null);
    }

    /// <summary>
    /// The bytes are empty rather than null, so ForTable gives up on the condition without
    /// reporting it a second time.
    /// </summary>
    Test Wrong(string text, Line line)
    {
        report(line, text);
        return new Test("FOF=0", []);
    }

    /// <summary>
    /// A condition for a table of people: tests on low numbers that all must hold. An "or" gives several entries, of which
    /// only one holds at a time, so that nobody stands there twice.
    /// </summary>
    public List<byte[]> ForTable(string text, Line line)
    {
        var groups = Read(text, line);
        foreach (var test in groups.SelectMany(g => g))
            if (test.Table == null) report(line, "can't decide about people by gold, quests or late flags; use a flag below 256");
        if (groups.Any(g => g.Any(t => t.Table is null or []))) return [[]];
        var entries = new List<byte[]>();
        for (var i = 0; i < groups.Count; i++)
        {
            List<List<byte[]>> ways = [[.. groups[i].Select(t => t.Table!)]];
            // An earlier group fails at its first failing test, so each of its tests gives one
            // way: those before it hold and it is reversed. "a and b or c" becomes a b, then c
            // with not a, then c with a and not b.
            foreach (var earlier in groups[..i])
                ways = [.. ways.SelectMany(way => earlier.Select((test, k) => (List<byte[]>)[.. way, .. earlier[..k].Select(t => t.Table!), Opposite(test.Table!)]))];
            entries.AddRange(ways.Select(way => way.SelectMany(t => t).ToArray()));
        }
        return entries;
    }

    /// <summary>
    /// Works on a copy, because the same test goes into several entries. Needs at least the code
    /// byte, which ForTable ensures by returning early on empty tests.
    /// </summary>
    static byte[] Opposite(byte[] test)
    {
        byte[] result = [.. test];
        // An item test keeps its code and flips its fourth byte; the others swap codes in pairs,
        // such as 248 for "<" with 251 for ">=", and keep their operands.
        if (test[0] == 239) result[3] ^= 1;
        else result[0] = test[0] switch { 242 => 245, 245 => 242, 246 => 247, 247 => 246, 248 => 251, 251 => 248, 249 => 250, 250 => 249, 252 => 253, _ => 252 };
        return result;
    }
}
