namespace Velmoria;

/// <summary>
/// Looks at a saved game before anything uses it. Its numbers are places, persons and items: one that names none would
/// lead the game outside its tables. Where and with whom the game goes on must be right, or the record is refused; any
/// other wrong number becomes "none".
/// </summary>
static class SavedGameCheck
{
    /// <summary>Words first to first + count - 1 (every step-th) hold least to most; others become usual.</summary>
    readonly record struct Range(int First, int Count, int Least, int Most, int Usual = 0, int Step = 1);

    const int LastMap = 40, MapPixels = 256 * 60, Characters = 8;

    static readonly Range[] flags =
    [
        new(gameSystem.SF_VEHICLE, 1, 0, 5),
        new(gameSystem.SF_SHIP_DIR, 2, 0, 7),
        new(gameSystem.SF_GLIDER_DIR, 1, 0, 7),
        new(gameSystem.SF_KEY_ITEM_CNT, 44, 0, 99),
        new(gameSystem.SF_ITEM_CNT, 300, 0, 99),
    ];

    static readonly Range[] words =
    [
        // Places and positions.
        new(gameSystem.SV_MAP_BGM, 1, -1, 99, -1),
        new(gameSystem.SV_MAP_NAME_IDX, 1, 0, 41),
        new(gameSystem.SV_TOWN_NAME_IDX, 1, 0, 41),
        new(gameSystem.SV_NOW_QUEST, 1, -1, 133, -1),
        new(gameSystem.SV_WORLD_DEST, 1, -1, 41, -1),
        new(gameSystem.SV_AIRSHIP_X, 4, -1, MapPixels - 1),
        new(gameSystem.SV_WORLD_X, 4, -1, MapPixels - 1),
        new(gameSystem.SV_RETURN_X, 2, -1, MapPixels - 1),
        new(gameSystem.SV_RETURN_X + 2, 1, 0, 7),
        new(gameSystem.SV_ENTRY_DIR, 1, 0, 7),
        new(gameSystem.SV_ENTRY_X, 2, -1, MapPixels - 1),
        new(gameSystem.SV_LEADER_DIR, 1, 0, 7),
        new(gameSystem.SV_LEADER, 1, 0, 1),
        new(gameSystem.SV_LEADER_MAP, 2, -1, LastMap, -1),
        new(gameSystem.SV_LEADER_X, 8, -1, MapPixels - 1),
        new(gameSystem.SV_SPC_CNT, 1, 0, 20),
        new(gameSystem.SV_SPC_X, 40, -1, MapPixels - 1),
        new(gameSystem.SV_SPC_CHR, 20, 0, 179),
        new(gameSystem.SV_SPC_DIR, 20, 0, 7),

        // Characters.
        new(gameSystem.SV_CHR_LEVEL, Characters, 0, 998),
        new(gameSystem.SV_CHR_HP_HIGH, Characters, 0, 1),
        new(gameSystem.SV_CHR_HP_BASE_HIGH, Characters, 0, 1),
        new(gameSystem.SV_CHR_MP, 2 * Characters, 0, 9999),
        new(gameSystem.SV_STR_BASE, Characters, 0, 9999),
        new(gameSystem.SV_VIT_BASE, 3 * Characters, 0, 9999),
        new(gameSystem.SV_EQ_WEAPON, Characters, 60, 179, -1),
        new(gameSystem.SV_EQ_ARMOUR, Characters, 180, 239, -1),
        new(gameSystem.SV_EQ_ACC1, Characters, 240, 299, -1),
        new(gameSystem.SV_EQ_ACC2, Characters, 240, 299, -1),
        new(gameSystem.SV_EQ_WEAPON_REC, 4, 0, 150),
        new(gameSystem.SV_FORMATION, Characters, 0, 2),
        new(gameSystem.SV_TACTICS, Characters, 0, 4, 2),
        new(gameSystem.SV_CHR_ELEMS, 3 * Characters, -1, 2, -1),
        new(gameSystem.SV_ELEM_LEVEL, 3 * Characters, 0, 98),
        new(gameSystem.SV_ELEM_CAP, 2 * Characters, 0, 99),
        new(gameSystem.SV_SKILL_POS, Characters, 0, 403),
        new(gameSystem.SV_CHR_BP_MAX, 2 * Characters, 0, 999),
        new(gameSystem.SV_SEMI_AUTO_ACT, Characters, 0, 8),
        new(gameSystem.SV_SEMI_AUTO_DAT, Characters, -1, 403, -1),
        new(gameSystem.SV_BSKILL_LV, 40, 0, 98),

        // Bags.
        new(gameSystem.SV_GOLD + 1, 1, 0, 1525),
        new(gameSystem.SV_ITEM_ORDER_CNT, 1, 0, 450),
        new(gameSystem.SV_ITEM_ORDER, 450, 0, 343),
        new(gameSystem.SV_WEP_WORK, 150, -1, short.MaxValue, -1, 8),
        new(gameSystem.SV_WEP_WORK + 1, 150, 0, 999, 0, 8),
    ];

    /// <summary>True when the game can go on from here; wrong numbers elsewhere are mended in place.</summary>
    public static bool Mend(sbyte[] flg, short[] v, int letters)
    {
        if (!Within(v[gameSystem.SV_MAP_NO], 0, LastMap) || v[gameSystem.SV_PLACE_NO] != 0) return false;
        if (!Within(flg[gameSystem.SF_DIFFICULTY], 0, 3)) return false;
        if (!Within(v[gameSystem.SV_QSAVE_X], -1, MapPixels - 1) || !Within(v[gameSystem.SV_QSAVE_Y], -1, MapPixels - 1)) return false;
        if (!Within(v[gameSystem.SV_QSAVE_DIR], 0, 7) || !SoundParty(v.AsSpan(gameSystem.SV_PARTY, 6))) return false;
        foreach (var range in flags)
            for (var (i, at) = (0, range.First); i < range.Count; i++, at += range.Step)
                if (!Within(flg[at], range.Least, range.Most)) flg[at] = (sbyte)range.Usual;
        foreach (var range in words)
            for (var (i, at) = (0, range.First); i < range.Count; i++, at += range.Step)
                if (!Within(v[at], range.Least, range.Most)) v[at] = (short)range.Usual;
        MendNames(flg, letters);
        MendPlayTime(v);
        MendWeapons(v);
        MendUnisons(v);
        return true;
    }

    static bool Within(int value, int least, int most) => value >= least && value <= most;

    /// <summary>Each character at most once, the empty slots behind them.</summary>
    static bool SoundParty(ReadOnlySpan<short> party)
    {
        for (var slot = 0; slot < party.Length; slot++)
        {
            if (!Within(party[slot], -1, Characters - 1)) return false;
            if (party[slot] == -1 && slot + 1 < party.Length && party[slot + 1] != -1) return false;
            if (party[slot] != -1 && party[..slot].Contains(party[slot])) return false;
        }
        return party[0] != -1;
    }

    /// <summary>A name's letters are places in the alphabet; 0xFFFF ends it.</summary>
    static void MendNames(sbyte[] flg, int letters)
    {
        for (var at = gameSystem.SF_NAME; at < gameSystem.SF_NAME + 4 * 20; at += 2)
            if (((byte)flg[at] | (byte)flg[at + 1] << 8) >= letters) flg[at] = flg[at + 1] = -1;
    }

    /// <summary>A unison names a partner (0 to 7) and a magic (from 1), and beside it the two magics it is made of.</summary>
    static void MendUnisons(short[] v)
    {
        const int count = 24;
        for (var at = gameSystem.SV_UNISON; at < gameSystem.SV_UNISON + count; at++)
        {
            int pair = (ushort)v[at], magics = (ushort)v[at + count];
            if (pair >> 12 >= Characters || (pair & 0xFFF) > 214 || magics >> 8 >= 30 || (magics & 255) >= 30) v[at] = v[at + count] = 0;
        }
    }

    static void MendPlayTime(short[] v)
    {
        const long longest = 3_599_999_000;
        var time = gameSystem.sint_get2(v, gameSystem.SV_PLAY_TIME, gameSystem.SV_PLAY_TIME + 1, gameSystem.SV_PLAY_TIME + 2, gameSystem.SV_PLAY_TIME + 3);
        if (time is >= 0 and <= longest) return;
        gameSystem.sint_set2(v, gameSystem.SV_PLAY_TIME, gameSystem.SV_PLAY_TIME + 1, gameSystem.SV_PLAY_TIME + 2, gameSystem.SV_PLAY_TIME + 3, 0);
    }

    /// <summary>The bag's entries name a record (1 to 150) and a kind of weapon (0 to 119); the first empty one ends the bag.</summary>
    static void MendWeapons(short[] v)
    {
        const int places = 150;
        var free = gameSystem.SV_HAVE_WEP_LIST;
        for (var at = free; at < gameSystem.SV_HAVE_WEP_LIST + places; at++)
        {
            var entry = (ushort)v[at];
            if (!Within(entry >> 8, 1, places) || (entry & 255) >= 120) continue;
            v[free++] = (short)entry;
        }
        Array.Fill(v, (short)-1, free, gameSystem.SV_HAVE_WEP_LIST + places - free);
        for (var record = 0; record < places; record++)
            for (var type = 0; type < 2; type++)
            {
                ref var word = ref v[gameSystem.SV_WEP_WORK + 8 * record + 6 + type];
                if ((word & 255) > 25 || (word >> 8 & 255) > 25) word = 0;
            }
    }
}
