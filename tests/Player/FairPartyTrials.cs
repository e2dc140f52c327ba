using static Velmoria.gameSystem;

namespace Velmoria.Player;

// The party as it comes to a place, without the way there: for trials of single fights.
public sealed partial class FairParty
{
    /// <summary>
    /// Levels at which friends join, and at which the party wears what each smith sells, whether bought or found: read from the diaries of
    /// journeys on Normal. There it is about a level ahead of the monsters it meets.
    /// </summary>
    static readonly int[] friends = [8, 19, 26], smiths = [0, 8, 16, 20, 31, 37, 41, 46, 49, 53, 58];

    /// <summary>Becomes what it is when it meets a group: grows, learns, and wears what it has by then. Gives its level.</summary>
    public int Become(int group)
    {
        var neighbours = Enumerable.Range(0, 63).Select(region => session().Fields.Numbers($"map_monster_group_tbl[{region}]")).FirstOrDefault(groups => groups.Contains(group), [group]);
        var level = (int)Math.Round(neighbours.Distinct().SelectMany(g => Dwellers[g]).Average(name => levels[name])) + 1;
        if (difficulty >= 2) level += 4 * (difficulty - 1); // who fights on Hard and Expert stays until he is strong enough
        smith = smiths.Count(from => from <= level) - 1;
        for (var who = 1; who <= friends.Count(from => from <= level); who++) Ask("JoinParty", who);
        foreach (var (slot, who) in Members.ToList().Index())
        {
            Ask("SetLevel", who, 2, level);
            Ask("bskill_master_chk", who, 2);
            var element = Saved(SV_CHR_ELEMS + 3 * who);
            Put(SV_ELEM_LEVEL + who + 8 * element, level / 2);
            Ask("magic_master_chk", slot, element);
            Put(SV_TACTICS + who, who == Ratona ? LifeWatcher : Balanced);
            Wear(0, who, Enumerable.Range(60 + 30 * who, 30));
            Wear(1, who, Enumerable.Range(180, 60).Where(item => (Read($"item_dat_tbl[{item}][3]") >> who & 1) != 0));
        }
        Purse = int.MaxValue;
        Provide();
        return level;

        void Wear(int slot, int who, IEnumerable<int> goods)
        {
            var best = goods.Where(item => (Read($"item_shop_tbl[{item}]") & (2 << smith) - 1) != 0).MaxBy(Worth);
            Ask("item_soubi_sub", slot, -1, who, slot == 0 ? 0x1000 + best : best, 0, slot == 0 ? 2 : 1);
        }
    }
}
