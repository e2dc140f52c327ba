using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>
/// Whatever takes a hero a quarter of his life or more is prepared first, for a turn of each hero: then a player can guard, or break it off.
/// Worked out for an ordinary party on Normal; who lives far beyond the story's end is left out.
/// </summary>
static class GreatBlows
{
    const int Great = 25, LongEnough = 18, LastParty = 104;
    const int Percent = 38, Hits = 120, AnybodyAtRandom = 13, Blows = 2, Blow = 4, LastAttack = 8;

    // Of skill rows: what it does, whom it strikes, how long it is prepared, strength, and both kinds with the first number.
    const int Action = 2, Target = 3, Charge = 4, Power = 7, Kind = 8, SecondKind = 9, First = 11, Spread = 13;
    const int Attack = 2, Mind = 4;

    public static void Check(Row row, int[] monster, int party, IEnumerable<short> own, Skills skills)
    {
        if (party > LastParty) return;
        if ((int)AreaSheet.Hurts(monster[Attack], party) is >= Great and var blow) row.Error($"build: a plain blow takes a hero {blow} % of his life, and nothing can warn of it");
        foreach (var skill in own.Distinct())
            if (skills[skill] is { } data && data[Charge] < LongEnough && Takes(monster, data, party) is >= Great and var share)
                row.Error($"skills: {skills.NameOf(skill)} takes a hero {share} % of his life without a warning; give it a charge time (c20, and r2 if its user is to act as often)");
    }

    /// <summary>Percent of a hero's life that a skill of a monster takes.</summary>
    static int Takes(int[] monster, short[] skill, int party)
    {
        if (skill[Action] > LastAttack) return 0;
        if (skill[Kind] == Percent) return skill[First];
        var hits = skill[Kind] == Hits || skill[SecondKind] == Hits ? skill[First] + skill[Spread] / 2.0 : 1;
        if (skill[Target] == AnybodyAtRandom) hits /= 2.5;
        // Heroes stand magic worse than blows.
        var plain = skill[Action] is Blows or Blow ? AreaSheet.Hurts(monster[Attack], party) : AreaSheet.Hurts(monster[Mind], party) / 0.42;
        return (int)(plain * skill[Power] / 100 * hits);
    }
}
