/*
 * Sorts the monsters under headings, by row of kana in Japanese and by first letter in English.
 * Guide builds two tables for each language: the whole order with its headings mixed in, and where
 * each heading stands in it. CheckHeadings compares the headings of the present names with the
 * known ones, because the number of monsters under each is fixed. Monsters calls it once all rows
 * are read, and Write later when the tables are made. The arrays belong to Monsters and are
 * indexed by monster number.
 */
namespace Velmoria.Content.Tables;

/// <summary>Order and headings of the monster guide in both languages.</summary>
sealed class MonsterGuide(Row[] rows, string[] english, string[] reading)
{
    static readonly string[] kanaRows =
    [
        "あいうえおぁぃぅぇぉゔ", "かきくけこがぎぐげご", "さしすせそざじずぜぞ", "たちつてとだぢづでどっ", "なにぬねの",
        "はひふへほばびぶべぼぱぴぷぺぽ", "まみむめも", "やゆよゃゅょ", "らりるれろ", "わをん",
    ];

    /// <summary>
    /// There is no X here, so Y is 23 and Z 24. A name that begins with X, a small letter or a sign
    /// gets -1.
    /// </summary>
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWYZ";

    /// <summary>The game knows how many monsters stand under each heading. These are the letters of all, and their rows of kana, a for none.</summary>
    const string KnownLetters =
        "NNNGAGCPOTAWDKVVMVGFDSBDHDQUPHSWDABAGMRLOGSFDSMGOMABCDMIGREWPIACPIHBBAGODASBLHDMRRPIMCIJRARHAAFLGTTTWLMERLSMDGMUCMMMMABCLNHNFP" +
        "DTLMSSBSDJAKMMMMMWMMMMMMMMIMAMMMMMMAIABGMOHBBBCBAAZPSSSSDOHSWMWWAWWDHAEOSPAPMIJWJMCEOCUWWCBTLBBLLLRPMSRRRMRHHHHSBSSSSSSGDSFFGF" +
        "JRLSMKPPFSISSEGSAWFFDFAFCCCCCCGCCCLCCCBBBBBBFGGGGGGGGTDGRSSSOSMSPSYSDBRRGRRYHODAPBDOMLLDLGAMASSAAFFDDDDTPWTTTTTT",
        KnownRows =
        "fefdbdcgdfehcbbbhbjgdgbehejfcbdgcgbechbdcbgcdhdbgfcgcbhdgbeggeedcegbcgbbecgdfgdidahjecdgbbgjgekbkdejdfecdjfhfbceegecghbgdcbheg" +
        "gejedcedhbgchchhhghhehhhhhdhgchihgdgbggdceghccehbgebcbigbkgghgbeehfgggcjjeecbgceececddhdidcebgbbbcgdcdbfhbccfhbggkcgggggigghhc" +
        "efceghddbigfkbgcbgbbcbehbcjfccbdhbedgdbebggbbgccbccdbjegfcbchheedbececfbdcjjgfdcckgcjdjcdgbhbeheekkfbaaeggcebjeh";

    /// <summary>Kana of both kinds sort alike; a long vowel counts as nothing.</summary>
    static string Hiragana(string text) => string.Concat(text.Where(c => c != 'ー').Select(c => c is >= 'ァ' and <= 'ヶ' ? (char)(c - 96) : c));

    /// <summary>
    /// Headings count from 1, and 0 is left for a reading that begins with no kana. "ガーゴイル" becomes
    /// "がごいる" and falls into row 2. The reading needs at least one character other than ー, as the
    /// first one left is taken.
    /// </summary>
    int KanaRow(int monster) => 1 + Array.FindIndex(kanaRows, row => row.Contains(Hiragana(reading[monster])[0]));

    static readonly List<int> all = [.. Enumerable.Range(0, Monsters.Sets)];

    /// <summary>The last opponents are no entries of their own in Japanese.</summary>
    static readonly List<int> japanese = all.FindAll(m => m is not (2 or 337 or >= 349 and <= 354));

    public void CheckHeadings()
    {
        // The letters of KnownRows give the same numbers as KanaRow: a is 0, b is 1 and so on.
        Check(japanese, KanaRow, m => KnownRows[m] - 'a', m => $"reading: begin it with one of {(KnownRows[m] == 'a' ? "no kana" : kanaRows[KnownRows[m] - 'b'])}");
        Check(all, m => Letters.IndexOf(english[m][0]), m => Letters.IndexOf(KnownLetters[m]), m => $"en: begin it with {KnownLetters[m]}");
    }

    public void Write(TableFile file)
    {
        var (order, heads) = Guide(japanese, KanaRow, m => Hiragana(reading[m]));
        file.Add("mon_zukan_narabi_tbl", order);
        file.Add("mon_zukan_atama_tbl", heads);
        (order, heads) = Guide(all, m => Letters.IndexOf(english[m][0]), m => english[m].ToUpperInvariant());
        file.Add("e_mon_zukan_narabi_tbl", order);
        file.Add("e_mon_zukan_atama_tbl", heads);
    }

    /// <summary>Whoever replaces another monster stands under its heading, or changes places with somebody else's.</summary>
    void Check(List<int> monsters, Func<int, int> heading, Func<int, int> known, Func<int, string> advice)
    {
        // How many monsters each heading has room for; one that is not in the known list has none.
        var room = monsters.CountBy(known).ToDictionary();
        // Two monsters that swap headings leave the counts as they were and pass. Too few under a
        // heading needs no check: the total is fixed, so another heading is then too full, and its
        // newcomers are reported.
        foreach (var crowded in monsters.GroupBy(heading).Where(section => section.Count() > room.GetValueOrDefault(section.Key)))
            foreach (var newcomer in crowded.Where(m => known(m) != crowded.Key))
                rows[newcomer].Error($"{advice(newcomer)}, as this row always did: {english[newcomer]} finds no room under its heading in the monster guide");
    }

    static (short[] Order, short[] Heads) Guide(IEnumerable<int> monsters, Func<int, int> heading, Func<int, string> key)
    {
        List<short> order = [], heads = [];
        foreach (var section in monsters.GroupBy(heading).OrderBy(g => g.Key))
        {
            // Taken before the heading is added, so it is the index of the heading itself and not
            // of its first monster.
            heads.Add((short)order.Count);
            // Headings are negative to tell them from monsters: 0 becomes -2 and 3 becomes -5.
            // With monsters 5 and 9 under heading 0, order begins -2, 5, 9 and the next head is 3.
            order.Add((short)(-2 - section.Key));
            // Equal names go by monster number, so the order is the same at every run.
            order.AddRange(section.OrderBy(key, StringComparer.Ordinal).ThenBy(m => m).Select(m => (short)m));
        }
        return ([.. order], [.. heads]);
    }
}
