using System.Globalization;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>A condition of a script, for a search that knows some facts of a game and not others.</summary>
sealed class When
{
    /// <param name="Sign">=, ! for "is not", &gt; for "at least", &lt; for "at most"</param>
    readonly record struct Asked(Fact Fact, char Sign, int Value);

    /// <summary>The tests as texts write them. What a bag or a purse holds and who is in the party is null: it can always be had.</summary>
    readonly List<List<Asked?>> groups;

    When(List<List<Asked?>> groups) => this.groups = groups;

    public static When Read(Conditions conditions, string text, Line line) => new([.. conditions.Read(text, line).Select(group => group.Select(test => Read(test.Text)).ToList())]);

    public static When Is(Fact fact, int value) => new([[new Asked(fact, '=', value)]]);

    public When And(Fact fact, int value) => new([.. groups.Select(group => group.Append(new Asked(fact, '=', value)).ToList())]);

    public IEnumerable<Fact> Facts => Values.Select(v => v.Fact);

    /// <summary>What it asks for, with the value that it compares.</summary>
    public IEnumerable<(Fact Fact, int Value)> Values => groups.SelectMany(g => g).OfType<Asked>().Select(a => (a.Fact, a.Sign == '<' ? a.Value + 1 : a.Value));

    const int PartyMember = 91;

    static Asked? Read(string code)
    {
        var numbers = code[(code.IndexOf('=') + 1)..].Split(',');
        if (code[0] is not ('F' or 'H') || !int.TryParse(numbers[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) || code[0] == 'H' && number == PartyMember) return null;
        var fact = new Fact(code[0], number);
        if (numbers.Length == 1) return code[..3] switch { "FON" => new Asked(fact, '!', 0), "FOF" => new Asked(fact, '=', 0), _ => null };
        var value = int.Parse(numbers[1], CultureInfo.InvariantCulture);
        return code[1..3] switch { "EQ" => new Asked(fact, '=', value), "NE" => new Asked(fact, '!', value), "DE" => new Asked(fact, '>', value), "SE" => new Asked(fact, '<', value), _ => null };
    }

    /// <summary>Null when it depends on what is not known.</summary>
    public bool? Holds(Memory memory, UInt128 game)
    {
        bool? any = false;
        foreach (var group in groups)
        {
            bool? all = true;
            foreach (var asked in group)
            {
                bool? one = asked is { } a ? memory.Holds(game, a.Fact, now => a.Sign switch { '=' => now == a.Value, '!' => now != a.Value, '>' => now >= a.Value, _ => now <= a.Value }) : null;
                if (one == false) { all = false; break; }
                all &= one;
            }
            if (all == true) return true;
            any |= all;
        }
        return any;
    }
}
