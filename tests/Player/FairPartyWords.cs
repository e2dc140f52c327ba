using static Velmoria.gameSystem;

namespace Velmoria.Player;

// Whoever chooses an order reads a word below each enemy. Here each is held against what the enemy does with its next turn.
public sealed partial class FairParty
{
    const int PreparedActor = 1 << 2, ShrunkActor = 1 << 25, MetalActor = 1 << 27, Unable = 1 << 10 | 1 << 11 | 1 << 15 | 1 << 18;
    const int Flees = 21, LastVolley = 1, Weakens = 9, Revives = 22, LongFallen = 2;

    /// <summary>The effects of a skill that keeps a word.</summary>
    public static readonly IReadOnlyDictionary<string, int[]> Promises = new Dictionary<string, int[]>
    {
        ["Heals others"] = [221], ["Heals itself"] = [221], ["Calls others"] = [45, 47], ["Grows each turn"] = [241], ["Soon hits back"] = [83], ["Soon reflects blows"] = [227],
        ["Sends to sleep"] = [11], ["Paralyses"] = [10], ["Confuses"] = [15, 212], ["Poisonous"] = [9], ["Tires you out"] = [12], ["Shrinks you"] = [26],
        ["Raises the fallen"] = [Revives], ["Dozing: let it be"] = [243],
    };

    /// <summary>Below each enemy, as somebody chose last: the word, the turn for which it holds, the life, what it prepared, and what else might change its mind.</summary>
    readonly (string? Word, int Turn, int Life, int Skill, (int Magic, int Living) Others)[] read = new (string?, int, int, int, (int, int))[12];

    /// <summary>Life of each member as the battle began; 0 once his turn has come.</summary>
    readonly int[] unasked = new int[4];

    /// <summary>The enemy whose turn begins, 0 for none, and whether it has prepared something.</summary>
    (int Foe, bool Prepared) begins;

    /// <summary>Looks at each step of a battle.</summary>
    void HoldWords()
    {
        if (Read("gamPha") != GAMPHA_BTL) return;
        var (heroes, actor, phase) = (Read("btl_ply_max"), Read("btl_act_que_tbl[0]"), Read("btl_pha"));
        if (phase == BTLPHA_START)
        {
            Array.Clear(read);
            for (var hero = 0; hero < heroes; hero++) unasked[hero] = Read("btl_esc_flg") == 0 ? Read($"btl_chr_hp[{hero}]") : 0;
        }
        if (begins.Foe > 0 && phase != BTLPHA_ACT)
        {
            Hold(begins.Foe, begins.Foe - heroes, begins.Prepared);
            begins = default;
        }
        for (var hero = 0; hero < heroes; hero++)
            if (Read($"btl_chr_turn[{hero}]") > 0) unasked[hero] = 0;
            else if (unasked[hero] - Read($"btl_chr_hp[{hero}]") is > 0 and var lost)
            {
                var master = Name(Read("btl_emy_no[0]"));
                Ledger.Early[master] = Math.Max(Ledger.Early.GetValueOrDefault(master), 100 * lost / Math.Max(1, Read($"btl_chr_hp_max[{hero}]")));
            }
        if (phase != BTLPHA_ACT) return;
        var prepared = Prepares(actor);
        if (actor >= heroes) begins = (actor, prepared);
        else if (!prepared)
            for (var foe = heroes; foe < Read("btl_chr_max"); foe++)
                read[foe] = Read($"btl_chr_hp[{foe}]") <= 0 ? default
                    : (session().Fields.Words("WordBelow", foe), Read($"btl_chr_turn[{foe}]") + (Prepares(foe) ? 0 : 1), Read($"btl_chr_hp[{foe}]"), Read($"btl_chr_skill[{foe}]"), RestOf(foe));
    }

    bool Prepares(int actor) => (Read($"btl_chr_flg[{actor}]") & PreparedActor) != 0;

    (int Magic, int Living) RestOf(int foe) => (Read($"btl_chr_sp_write[{foe}]"), Read("btl_mst_max"));

    void Hold(int foe, int place, bool prepared)
    {
        var (word, turn, life, planned, rest) = read[foe];
        read[foe] = default;
        if (word is null or "" || turn < Read($"btl_chr_turn[{foe}]")) return; // it slept through that turn
        var (flees, struck, skill) = (Read("btl_effect") == Flees, Read($"btl_chr_hp[{foe}]") < life, Read("skillIdxSta"));
        int of(int column) => skill > 0 && !flees ? Read($"skill_data_tbl[{skill}][{column}]") : -1;
        // Who can't do what he would has not lied, nor who waits for somebody to fall.
        if ((Read($"btl_chr_stat[{foe}]") & Unable) != 0 || (Read($"btl_chr_flg2[{foe}]") & ShrunkActor) != 0 || flees && (Read($"btl_chr_flg2[{foe}]") & MetalActor) != 0) return;
        if (word == "Raises the fallen" && session().Fields.Numbers("btl_chr_death_turn").Max() < LongFallen) return;
        var does = prepared && skill == planned;
        word = word.Split(" at ")[0]; // whoever is meant
        var kept = word switch
        {
            "Dozing: let it be" when flees || struck => true,
            "Wide open: hit it!" => does != struck,
            "Winding up: guard!" or "Winding up..." or "Aiming" => does && of(SkillType) is > LastVolley and < Weakens,
            "Magic coming: guard!" or "Casting..." or "Casting" => does && of(SkillType) is >= 0 and <= LastVolley,
            "Up to something..." => does && of(SkillType) >= Weakens,
            _ => Promises.TryGetValue(word, out var effects) && effects.Contains(of(SkillEffect)),
        };
        var deed = flees ? "leaves" : skill <= 0 ? "strikes" : session().Fields.Read($"e_skill_name_tbl[{skill}]");
        var changed = !kept && (struck || rest != RestOf(foe));
        if (!kept) Tell($"{Name(Read($"btl_emy_no[{place}]"))}: \"{word}\", {(changed ? "then a blow, and" : "but")} {deed}");
        Ledger.Words.Add((word, Name(Read($"btl_emy_no[{place}]")), deed, kept, changed));
    }
}
