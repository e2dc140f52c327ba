namespace Velmoria.Content.Tables;

/// <summary>
/// How strong a monster has to be for a party of a level: it falls after about three actions and takes about a tenth of
/// a hero's life with a blow. Opponents of the story count their life in Might, which
/// grows faster: there a party spends what it has saved on the way.
/// </summary>
public static class Balance
{
    public readonly record struct Strength(int Life, int Might, int Attack, int Defence, int Speed, int Experience, int Gold);

    // Two fights teach a level, of those that lie on a party's way; whoever seeks more finds that places behind teach little.
    // Who arrives in a town has earned one step of what its smith sells.
    // Party level, then life, might, attack, defence, speed, experience, gold of an ordinary monster.
    static readonly int[][] steps =
    [
        [3, 100, 130, 22, 32, 15, 8, 12], [7, 180, 210, 28, 46, 28, 20, 22], [12, 300, 360, 55, 78, 43, 36, 25], [17, 390, 560, 84, 110, 58, 56, 45],
        [20, 440, 755, 101, 127, 67, 115, 65], [23, 600, 950, 119, 145, 76, 240, 120], [29, 830, 1500, 158, 180, 94, 760, 420], [36, 1060, 2200, 212, 218, 115, 2100, 950],
        [45, 1500, 3200, 290, 263, 142, 6800, 1900], [55, 2200, 4200, 383, 311, 172, 17500, 2100], [65, 3300, 5600, 466, 359, 202, 17500, 2400],
        [80, 9500, 11500, 608, 471, 247, 32000, 3000], [100, 19000, 24000, 710, 540, 305, 50000, 4000],
        // Beyond the end no smith sells anything better, so a party of that level stands less than its numbers say.
        [150, 22000, 42000, 930, 720, 362, 55000, 5000], [200, 25000, 60000, 940, 900, 420, 60000, 6000],
        [400, 38000, 130000, 1200, 1500, 800, 110000, 9000], [600, 65000, 210000, 1750, 2050, 1150, 150000, 13000], [800, 80000, 300000, 2000, 2600, 1500, 190000, 18000],
        [999, 105000, 400000, 2400, 3100, 1850, 220000, 24000],
    ];

    public static Strength For(int partyLevel)
    {
        var level = Math.Clamp(partyLevel, steps[0][0], steps[^1][0]);
        var i = Array.FindIndex(steps, s => s[0] >= level);
        var (high, low) = (steps[i], steps[Math.Max(0, i - 1)]);
        int at(int column) => high[0] == low[0] ? high[column] : low[column] + (high[column] - low[column]) * (level - low[0]) / (high[0] - low[0]);
        return new(at(1), at(2), at(3), at(4), at(5), at(6), at(7));
    }

    /// <summary>The level a party has when it meets monsters of an area's level: it arrives a little weaker.</summary>
    public static int PartyLevel(int level) => level <= 57 ? Math.Max(3, level - 4) : level < 110 ? level * 93 / 100 : level;

    /// <summary>
    /// How much harder ordinary monsters strike, in percent: a party soon has two more heroes, and later heals and fells whole rows
    /// at a time. Without this, fights would cost ever less. Round Galanth and Velle, where there are still only two of them, they have enough to do.
    /// </summary>
    public static int Edge(int party) => party switch { < 8 => 0, < 13 => 20, < 17 => 23, < 22 => 20, < 27 => 29, < 35 => 30, < 40 => 18, < 50 => 24, < 58 => 14, _ => 25 };

    /// <summary>
    /// From chapter 4 on a party fells whole rows, and beats by chance whoever it should have struck first, or left alone. So there whoever asks
    /// lives longer than his friends and strikes harder, in percent: what a fight costs is what he does unanswered.
    /// Who heals leaves time to strike him first; clocks and callers don't wait, and who was woken strikes back soon.
    /// Before, few heroes beat one monster at a time: there all of them only act a little more often.
    /// </summary>
    public static (int Life, int Attack, int Speed) Late(int party, string build) => build switch
    {
        _ when Build(build) == null => (100, 0, 0),
        "dragon" or "giant" or "towering" => (100, 0, 0),
        _ when party < 40 => (100, 0, party < 12 ? 0 : party < 22 ? 18 : 8),
        "fierce" => (120, 2, party < 50 ? -10 : -20),
        "keen" => (140, party < 50 ? 10 : 9, party < 50 ? 50 : 35),
        "poised" => (120, party < 50 ? 16 : 9, party < 50 ? 35 : 15),
        "drowsy" => (130, party < 50 ? 10 : 6, party < 50 ? 50 : 32),
        "braced" => (120, party < 50 ? 8 : 4, 0),
        "small" => (100, party < 50 ? 52 : 34, party < 50 ? 12 : -5),
        _ => (78, party < 46 ? -5 : 0, party < 50 ? 38 : 18),
    };

    /// <summary>Percent of life, attack, defence, mind and speed, and how often the reward counts.</summary>
    public static readonly Dictionary<string, int[]> Builds = new()
    {
        ["plain"] = [100, 97, 100, 97, 100, 100], ["soft"] = [85, 89, 80, 92, 95, 90], ["tough"] = [130, 102, 112, 82, 78, 115],
        ["quick"] = [80, 93, 90, 93, 138, 100], ["strong"] = [110, 114, 100, 76, 92, 112], ["guarded"] = [85, 92, 145, 92, 78, 110],
        ["caster"] = [90, 82, 90, 108, 102, 110], ["dragon"] = [260, 120, 112, 112, 95, 320], ["giant"] = [560, 128, 108, 98, 82, 650],
        ["towering"] = [560, 128, 108, 98, 125, 650],
        // Who asks something of a player is ready for it soon: who wants to be struck first hurts most, who prepares a blow stands it for a
        // while, who had better be left alone is hard, who sleeps is strong once woken, and a swarm is many who hurt little.
        ["fierce"] = [105, 122, 100, 118, 130, 125], ["keen"] = [105, 112, 100, 108, 130, 120], ["poised"] = [115, 95, 100, 95, 130, 115],
        ["braced"] = [120, 85, 115, 85, 145, 115], ["drowsy"] = [125, 108, 100, 112, 95, 120], ["small"] = [50, 85, 85, 85, 108, 60],
        // Who falls soon if struck first, and is worth it.
        ["tender"] = [90, 128, 90, 118, 100, 125],
    };

    /// <summary>
    /// The strengths that a build's name means, null for none. "meek" behind it: stands longer and strikes more softly. That is for
    /// who asks nothing, or whose plain blows aren't what matters, so that the answer decides what a fight costs.
    /// </summary>
    public static int[]? Build(string name)
    {
        var words = name.Split(' ');
        if (words.Length > 2 || words is [_, not "meek"] || !Builds.TryGetValue(words[0], out var build)) return null;
        return words.Length == 1 ? build : [build[0] * 106 / 100, build[1] * 76 / 100, build[2], build[3] * 76 / 100, build[4], build[5]];
    }
}
