/*
 * Turns two sheets into one table of monster groups, which Monsters.FindHomes reads through the
 * indexer and Write hands to the table file. Rows 0 to 149 go through Rolled and become eight
 * numbers; rows 150 to 217 go through Formation and become the six places of the field. Row 218,
 * the last resort, is stored as a single monster. Mistakes are reported on their row and reading
 * goes on. Names, sizes and dozing come from Monsters, which must be built first.
 */
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>Which monsters come together: 150 rolled groups, 68 formations and the last resort.</summary>
public sealed class Groups
{
    public const int Count = 219, Fixed = 150;
    const int FirstOfScenes = 125;
    static readonly string[] bands = ["often", "sometimes", "now and then", "rarely"];
    static readonly string[] places = ["front l", "front r", "middle l", "middle r", "back l", "back r"];

    readonly short[][] groups = new short[Count][];

    public Groups(Source source, Problems problems, Monsters monsters)
    {
        foreach (var row in new Sheet(source, problems, "tables/groups.txt").Numbered(0, Fixed - 1)) Rolled(row, monsters);
        foreach (var row in new Sheet(source, problems, "tables/formations.txt").Numbered(Fixed, Count - 1)) Formation(row, monsters);
    }

    public short[] this[int group] => groups[group];

    /// <summary>
    /// An empty cell becomes -1, the sign for nobody that the checks below and FindHomes filter
    /// out.
    /// </summary>
    static short Monster(Row row, string column, string name, Monsters monsters) =>
        name == "" ? (short)-1 : (short)monsters.ByName.Find(row, column, name, -1);

    void Rolled(Row row, Monsters monsters)
    {
        var candidates = bands.Select(band => Monster(row, band, row[band], monsters)).ToArray();
        var count = row["count"].Split('-');
        short least = 1, most = 1;
        // "2-4" gives 2 and 4; a plain "3" splits into one part, which is both first and last, so
        // least and most are both 3.
        if (count.Length > 2 || !short.TryParse(count[0], out least) || !short.TryParse(count[^1], out most) || least < 1 || most < least || most > 6)
            row.Error("count: how many come, from 1 to 6, like 2-4");
        var cap = row["most"].Split('=', StringSplitOptions.TrimEntries);
        short special = -1, limit = -1;
        if (cap.Length == 2)
        {
            special = Monster(row, "most", cap[0], monsters);
            if (!short.TryParse(cap[1], out limit) || limit < 1 || !candidates.Contains(special)) row.Error("most: one of the monsters and how many of it may come, like Moomie = 1");
        }
        else if (row["most"] != "") row.Error("most: write Moomie = 1");

        // Without the empty bands and without repeats, so a monster that stands in two bands is
        // checked once.
        var here = candidates.Where(m => m >= 0).Distinct().ToArray();
        if (here.Length == 0) row.Error("a group has at least one monster");
        foreach (var m in here)
        {
            // The later rolled groups belong to scenes and get the same check as the formations.
            if (row.Int("no") >= FirstOfScenes) MayLeave(row, m, monsters);
            if (m < 30) row.Error($"{monsters.NameOf(m)} only appears in formations");
            if (m is >= 211 and <= 216 or >= 225 and <= 230) row.Error($"{monsters.NameOf(m)} is added by the battle itself");
            // What finds no place on the field is dropped without a word.
            var room = monsters.SizeOf(m) switch { 2 => 1, 4 => 2, 8 => 0, _ => 6 };
            // A size of 4 with a count of 1-3 is reported, since 3 is more than 2; a size of 8 has
            // room 0 and so fits no valid count.
            if (most > room) row.Error($"{monsters.NameOf(m)} is so large that at most {room} monsters fit beside it");
        }
        // When every allowed monster is limited, the roll runs out and ends in the last resort.
        if (limit > 0 && here.All(m => m == special) && most > limit) row.Error("most: with this limit the group can never be filled");
        // The four candidates come first, in the order of the bands; FindHomes cuts out exactly
        // these.
        groups[row.Int("no")] = [.. candidates, least, most, special, limit];
    }

    /// <summary>From fights that a scene begins nobody goes away.</summary>
    static void MayLeave(Row row, int monster, Monsters monsters)
    {
        if (monsters.Dozes(monster)) row.Error($"{monsters.NameOf(monster)} dozes and then goes away, but nobody leaves a fight of the story or the arena");
    }

    void Formation(Row row, Monsters monsters)
    {
        var no = row.Int("no");
        var members = places.Select(place => Monster(row, place, row[place], monsters)).ToArray();
        if (members.All(m => m < 0)) row.Error("a formation has at least one monster");
        // The last resort keeps just the monster of "front l" and skips the checks of size and
        // place.
        if (no == Count - 1)
        {
            groups[no] = [members[0]];
            return;
        }
        for (var place = 0; place < 6; place++)
        {
            if (members[place] < 0) continue;
            MayLeave(row, members[place], monsters);
            var size = monsters.SizeOf(members[place]);
            if (size == 2 && members.Count(m => m >= 0) > 1) row.Error($"{monsters.NameOf(members[place])} fills the field alone");
            // Places run in pairs from front to back, so the one behind is two further on: front l
            // is 0, middle l is 2. The test for the back row must come first, or the index would
            // run past the sixth place.
            if (size == 4 && (place > 3 || members[place + 2] >= 0)) row.Error($"{monsters.NameOf(members[place])} needs the place behind it, too");
        }
        groups[no] = members;
    }

    public void Write(TableFile file) => file.Add("monster_group_tbl", groups);
}
