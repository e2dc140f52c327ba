/*
 * Reads five sheets into parallel arrays indexed by item number and writes them as the tables of
 * the game. The number decides the kind: 0 to 59 consumables, 60 to 179 weapons, 180 to 239
 * armour, 240 to 299 accessories, 300 to 343 key items. A method for each of the first four kinds
 * calls Common for names, price and texts, then fills the data row and its own tables. Tables for
 * one kind are shorter and start at its first number, so the offset must be taken off. Monsters
 * looks up its drops through ByName once all sheets are read.
 */
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>The 344 items: consumables, weapons, armour, accessories, key items.</summary>
public sealed class Items
{
    public const int Count = 344;
    static readonly string[] bonuses = ["HP", "MP", "STR", "VIT", "INT", "SPD", "ATK", "DEF"];
    static readonly Dictionary<string, int> elements = new() { ["light"] = 0, ["shadow"] = 1, ["void"] = 2 };
    /// <summary>
    /// A bit for each wearer: "0" is bit 0, "123" is bits 1 to 3 (2 + 4 + 8 = 14), and "all" is
    /// bits 0 to 5.
    /// </summary>
    static readonly Dictionary<string, int> wearers = new() { ["0"] = 1, ["123"] = 14, ["all"] = 63 };
    /// <summary>
    /// Bit 0x80 allows battle and 0x10 the field, so "both" is their sum; Consumable tests 0x80
    /// against the battle cell.
    /// </summary>
    static readonly Dictionary<string, int> places = new() { ["both"] = 0x90, ["battle"] = 0x80, ["field"] = 0x10, ["-"] = 0x20 };

    readonly int[][] data = new int[Count][];
    readonly int[] price = new int[Count], shops = new int[Count];
    readonly int[][] battle = new int[60][];
    readonly short[] asked = new short[60], attack = new short[120], defence = new short[60];
    /// <summary>
    /// Percentages for items 60 to 299, in the order of bonuses. The rows exist from the start, so
    /// an item without a bonus has zeros and not null.
    /// </summary>
    readonly short[][] up = [.. Enumerable.Range(0, 240).Select(_ => new short[8])];
    readonly string[] japanese = new string[Count], english = new string[Count];
    /// <summary>
    /// Two lines for each item: item 7 has its text at 14 and 15.
    /// </summary>
    readonly string[] japaneseText = new string[2 * Count], englishText = new string[2 * Count];

    public Items(Source source, Problems problems)
    {
        Sheet open(string name) => new(source, problems, $"tables/{name}.txt");
        foreach (var row in open("consumables").Numbered(0, 59)) Consumable(row);
        foreach (var row in open("weapons").Numbered(60, 179)) Weapon(row);
        foreach (var row in open("armour").Numbered(180, 239)) Armour(row);
        foreach (var row in open("accessories").Numbered(240, 299)) Accessory(row);
        foreach (var row in open("key-items").Numbered(300, 343))
        {
            Common(row);
            data[row.Int("no")] = [0x20, -1, 0];
        }
    }

    /// <summary>Number of an item by its English name; used by drops and prizes.</summary>
    public NamedThings ByName => byName ??= new("item", english.Select((name, no) => (name, no)));
    /// <summary>
    /// Built at the first use of ByName, which must wait until the constructor has filled the
    /// English names.
    /// </summary>
    NamedThings? byName;

    /// <summary>Names of all items, with a bit for each shop that sells them, and what a grateful enemy leaves.</summary>
    public IEnumerable<(int No, string Name, int Shops)> Sold => english.Select((name, no) => (no, name, shops[no]));
    /// <summary>
    /// One number for each consumable, with -1 where the row names no item.
    /// </summary>
    public IEnumerable<short> Left => asked;

    void Common(Row row)
    {
        var no = row.Int("no");
        Texts.CheckName(row, 20, 10);
        (english[no], japanese[no], price[no]) = (row["en"], row["ja"], row.Int("price"));
        var (en, ja) = Texts.Description(row, 78, 39);
        (englishText[2 * no], englishText[2 * no + 1], japaneseText[2 * no], japaneseText[2 * no + 1]) = (en[0], en[1], ja[0], ja[1]);
        // A % is a code only before P and a digit; anywhere else it would eat a letter.
        foreach (var line in ja)
            for (var at = line.IndexOf('%'); at >= 0; at = line.IndexOf('%', at + 1))
                if (at + 2 >= line.Length || line[at + 1] != 'P' || line[at + 2] is < '0' or > '3') row.Error($"text ja: % stands for nothing here, write ％: {line}");
    }

    void Consumable(Row row)
    {
        Common(row);
        var no = row.Int("no");
        data[no] = [row.Word("where", places), -1, row.Int("use")];
        // A "-" becomes the single number -1, so a length above 1 means that there is an effect.
        battle[no] = row["battle"] == "-" ? [-1] : row.Ints("battle");
        if (battle[no].Length is not (1 or 4 or 5)) row.Error("battle: needs effect, target, flags and amount");
        // Both sides are yes or no: "battle" with "-" is reported, and so is "field" with four
        // numbers.
        if ((data[no][0] & 0x80) != 0 != (battle[no].Length > 1)) row.Error("an item has a battle effect exactly when it can be used in battle");
        shops[no] = Shops(row);
        asked[no] = (short)row.Int("asked", -1);
        if (asked[no] >= Count) row.Error($"asked: there is no item {asked[no]}");
    }

    static int Shops(Row row)
    {
        var cell = row["shops"];
        if (cell == "") return 0;
        if (cell == "all") return 0xFFFFF;
        // A piece that is no shop number becomes -1, so "3-" and "5-25" both end in the error
        // below.
        var ends = cell.Split('-').Select(e => int.TryParse(e, out var n) && n is >= 0 and < 20 ? n : -1).ToArray();
        if (ends.Length > 2 || ends.Contains(-1) || ends[0] > ends[^1])
        {
            row.Error($"shops: \"{cell}\" is no range of shops 0 to 19");
            return 0;
        }
        // Bit n stands for shop n: "3-5" gives 8 + 16 + 32 = 56, and a single "7" gives 128.
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1).Sum(shop => 1 << shop);
    }

    void Weapon(Row row)
    {
        Common(row);
        var no = row.Int("no");
        // Each type has thirty weapons in a row: item 95 is type 1, rank 5. It gets wearer bit 2
        // and is sold in shop 5; ranks 11 to 29 are sold nowhere.
        var (type, rank) = ((no - 60) / 30, (no - 60) % 30);
        data[no] = [1, type, -1, 1 << type];
        attack[no - 60] = (short)row.Int("attack");
        if (rank <= 10) shops[no] = 1 << rank;
        Bonus(row);
    }

    void Armour(Row row)
    {
        Common(row);
        var no = row.Int("no");
        data[no] = [2, -1, 0, row.Word("for", wearers)];
        defence[no - 180] = (short)row.Int("defence");
        // The first seven shops have four pieces each, 180 to 183 in shop 0 up to 204 to 207 in
        // shop 6. Shops 7 to 10 have three or four, and from 222 on none is for sale.
        shops[no] = no switch { < 208 => 1 << (no - 180) / 4, < 211 => 1 << 7, < 215 => 1 << 8, < 218 => 1 << 9, < 222 => 1 << 10, _ => 0 };
        Bonus(row);
    }

    void Accessory(Row row)
    {
        Common(row);
        var kind = row["kind"].Split(' ');
        // Two words are an element and its cap: "void 20" becomes 4, 2, 20, 63. "twice" becomes 4,
        // -1, 1, 63, and an empty cell has 0 in the third place.
        data[row.Int("no")] = kind is [var element, var cap]
            ? [4, row.Word("kind", element, elements), int.TryParse(cap, out var level) ? level : 0, 63]
            : [4, -1, row["kind"] == "twice" ? 1 : 0, 63];
        if (kind.Length == 1 && row["kind"] is not ("" or "twice")) row.Error($"kind: \"{row["kind"]}\" is neither \"twice\" nor an element with its cap");
        Bonus(row);
    }

    void Bonus(Row row)
    {
        foreach (var part in row["bonus"].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // Digits go first and then the sign, so "STR+10" leaves "STR" and the rest, "+10", is
            // read as 10. Anything shorter than three letters can't hold a stat and a number.
            var at = Array.IndexOf(bonuses, part.Length > 2 ? part.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9').TrimEnd('+', '-') : "");
            // The test for at stands first because bonuses[at] would fail at -1. If a stat is
            // named twice, the last one counts.
            if (at < 0 || !short.TryParse(part.AsSpan(bonuses[at].Length), out var percent)) row.Error($"bonus: \"{part}\" is not like STR+10");
            else up[row.Int("no") - 60][at] = percent;
        }
    }

    public void Write(TableFile file)
    {
        file.Add("item_dat_tbl", data);
        file.Add("item_effect_no_tbl", battle);
        file.Add("item_shop_tbl", shops);
        file.Add("item_price_tbl", price);
        file.Add("choudai_get_item_tbl", asked);
        file.Add("wep_str_tbl", attack);
        file.Add("amr_def_tbl", defence);
        file.Add("equ_up_stat_tbl", up);
        file.Add("item_nam_tbl", japanese);
        file.Add("e_item_nam_tbl", english);
        file.Add("item_setumei_tbl", japaneseText);
        file.Add("e_item_setumei_tbl", englishText);
    }
}
