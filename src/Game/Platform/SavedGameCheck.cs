namespace Velmoria;

/// <summary>
/// Looks at a saved game before anything uses it. Its numbers are places, persons, items and amounts: one that names nothing
/// would lead the game outside its tables. Where and with whom the game goes on must be right, or the record is refused.
/// Any other wrong number becomes the nearest right one, or "none" where near means nothing.
/// <para>Numbers that only scripts use have no row here: a story may count as far as it likes.</para>
/// </summary>
static class SavedGameCheck
{
    /// <summary>Numbers first to first + count - 1 (every step-th) hold least to most; others become usual, or the nearest.</summary>
    readonly record struct Range(int First, int Count, int Least, int Most, int? Usual = null, int Step = 1);

    /// <summary>An amount in two words: first + i the low one, high + i the high one.</summary>
    readonly record struct Amount(int First, int High, int Count, int Least, int Most, int Step = 1);

    const int LastMap = 40, MapPixels = 256 * 60, Characters = 8, Heroes = 4, Slots = GameLib.FieldSlots, Items = 344, Skills = 404, Quests = 134;
    const int MostHp = gameSystem.HpCap, MostStat = gameSystem.StatCap, MostExperience = 999_999_999;

    static readonly Range[] flags =
    [
        new(gameSystem.SF_VEHICLE, 1, 0, 5, 0),
        new(gameSystem.SF_SHIP_DIR, 2, 0, 7, 0),
        new(gameSystem.SF_GLIDER_DIR, 1, 0, 7, 0),
        new(gameSystem.SF_KEPT_PARTY + 6, 6, 0, 2, 0),
        new(gameSystem.SF_TINT_ALPHA, 1, 0, 100),
        new(gameSystem.SF_KEY_ITEM_CNT, 44, 0, 99),
        new(gameSystem.SF_ITEM_CNT, 300, 0, 99),
    ];

    static readonly Range[] words =
    [
        // Places and positions.
        new(gameSystem.SV_MAP_BGM, 1, -1, 99, -1),
        new(gameSystem.SV_MAP_NAME_IDX, 1, 0, 40, 0),
        new(gameSystem.SV_TOWN_NAME_IDX, 1, 0, 40, 0),
        new(gameSystem.SV_NOW_QUEST, 1, -1, Quests - 1, -1),
        new(gameSystem.SV_WORLD_DEST, 1, -1, 41, -1),
        new(gameSystem.SV_AIRSHIP_X, 4, -1, MapPixels - 1),
        new(gameSystem.SV_WORLD_X, 2, -60, MapPixels - 1), // -60: a place that lies on no world map
        new(gameSystem.SV_WORLD_X + 2, 2, -1, MapPixels - 1),
        new(gameSystem.SV_RETURN_X, 2, -1, MapPixels - 1),
        new(gameSystem.SV_RETURN_X + 2, 1, 0, 7, 0),
        new(gameSystem.SV_ENTRY_DIR, 1, 0, 7, 0),
        new(gameSystem.SV_ENTRY_X, 2, -1, MapPixels - 1),
        new(gameSystem.SV_LEADER_DIR, 1, 0, 7, 0),
        new(gameSystem.SV_SPLIT_VIEW, 1, 0, 1, 0),
        new(gameSystem.SV_VIEW_CHR, 2, 0, Slots - 1, 0),
        new(gameSystem.SV_PLY_STATE, 1, 0, 0x1FFF, 0),
        new(gameSystem.SV_CTRL_LEADER, 1, 0, 1, 0),
        new(gameSystem.SV_LEADER_MAP, 2, -1, LastMap << 2 | 3, -1),
        new(gameSystem.SV_LEADER_X, 8, -1, MapPixels - 1),
        new(gameSystem.SV_QSAVE_MAKE_X, 2, -1, MapPixels - 1),
        new(gameSystem.SV_SPC_CNT, 1, 0, 20, 0),
        new(gameSystem.SV_SPC_X, 40, -1, MapPixels - 1),
        new(gameSystem.SV_SPC_CHR, 20, 0, Slots - 1, 0),
        new(gameSystem.SV_SPC_IMG, 20, 0, 255, 0),
        new(gameSystem.SV_SPC_DIR, 20, 0, 255, 0),

        // What a script had in hand.
        new(gameSystem.SV_RANDOM_RANGE, 1, 0, short.MaxValue, 0),
        new(gameSystem.SV_GIVE_ITEM, 1, 0, Items - 1, 0),
        new(gameSystem.SV_SHOP_KIND, 1, 0, 0, 0),
        new(gameSystem.SV_FACILITY_PHASE, 1, 0, 1, 0),
        new(gameSystem.SV_EVENT_ARG, 1, -1, 999, -1),

        // Characters.
        new(gameSystem.SV_CHR_LEVEL, Characters, 0, 998),
        new(gameSystem.SV_CHR_MP, Characters, 0, MostStat),
        new(gameSystem.SV_CHR_MP_BASE, Characters, 0, MostStat),
        new(gameSystem.SV_STR_BASE, Characters, 0, MostStat),
        new(gameSystem.SV_VIT_BASE, 3 * Characters, 0, MostStat),
        new(gameSystem.SV_CHR_BONUS + Characters, 5 * Characters, 0, MostStat),
        new(gameSystem.SV_CHR_BONUS2_MP, Characters, -MostStat, MostStat),
        new(gameSystem.SV_CHR_BONUS2_STR, 4 * Characters, -MostStat, MostStat),
        new(gameSystem.SV_EQ_WEAPON, Characters, 60, 179, -1),
        new(gameSystem.SV_EQ_ARMOUR, Characters, 180, 239, -1),
        new(gameSystem.SV_EQ_ACC1, Characters, 240, 299, -1),
        new(gameSystem.SV_EQ_ACC2, Characters, 240, 299, -1),
        new(gameSystem.SV_EQ_WEAPON_REC, Heroes, 0, gameSystem.WeaponsMost, 0),
        new(gameSystem.SV_FORMATION, Characters, 0, 2, 0),
        new(gameSystem.SV_TACTICS, Characters, 0, 4, 2),
        new(gameSystem.SV_CHR_ELEMS, 3 * Characters, -1, 2, -1),
        new(gameSystem.SV_ELEM_LEVEL, 3 * Characters, 0, 98),
        new(gameSystem.SV_ELEM_POINTS, 3 * Characters, 0, MostStat),
        new(gameSystem.SV_ELEM_CAP, 2 * Characters, 0, 99),
        new(gameSystem.SV_SKILL_POS, Characters, 0, Skills - 1, 0),
        new(gameSystem.SV_CHR_BP_MAX, 2 * Characters, 0, 999),
        new(gameSystem.SV_UNISON_WAIT, Characters, 0, 99),
        new(gameSystem.SV_SEMI_AUTO_ACT, Characters, 0, 8, 0),
        new(gameSystem.SV_SEMI_AUTO_DAT, Characters, -1, Skills - 1, -1),
        new(gameSystem.SV_BSKILL_LV, 40, 0, 98),
        new(gameSystem.SV_BSKILL_EXP, 40, 0, MostStat),

        // Bags.
        new(gameSystem.SV_COINS, 1, 0, 9_999),
        new(gameSystem.SV_GIFTS, Items + 1, -short.MaxValue, short.MaxValue),
        // Each item once; the places behind them hold the opened chests of the last maps.
        new(gameSystem.SV_ITEM_ORDER_CNT, 1, 0, Items, 0),
        new(gameSystem.SV_ITEM_ORDER, Items, 0, Items - 1, 0),
        new(gameSystem.SV_WEP_WORK, gameSystem.WeaponsMost, -1, MostStat, Step: 8),
        new(gameSystem.SV_WEP_WORK + 1, gameSystem.WeaponsMost, 0, 999, Step: 8),
    ];

    static readonly Amount[] amounts =
    [
        new(gameSystem.SV_GOLD, gameSystem.SV_GOLD + 1, 1, 0, gameSystem.GoldMost),
        new(gameSystem.SV_GIFTS + Items + 1, gameSystem.SV_GIFTS + Items + 2, 1, -gameSystem.GoldMost, gameSystem.GoldMost),
        new(gameSystem.SV_CHR_HP, gameSystem.SV_CHR_HP_HIGH, Characters, 0, MostHp),
        new(gameSystem.SV_CHR_HP_BASE, gameSystem.SV_CHR_HP_BASE_HIGH, Characters, 0, MostHp),
        new(gameSystem.SV_CHR_BONUS, gameSystem.SV_CHR_BONUS_HIGH, Characters, 0, MostHp),
        new(gameSystem.SV_CHR_BONUS2, gameSystem.SV_CHR_BONUS2_HIGH, Characters, -MostHp, MostHp),
        new(gameSystem.SV_CHR_NEXT_EXP, gameSystem.SV_CHR_NEXT_EXP + 1, Characters, 0, MostExperience, 2),
        new(gameSystem.SV_CHR_TOTAL_EXP, gameSystem.SV_CHR_TOTAL_EXP + 1, Characters, 0, MostExperience, 2),
    ];

    /// <summary>False when the game can't go on from here. Wrong numbers elsewhere are mended in place, and named.</summary>
    public static bool Mend(sbyte[] flg, short[] v, int letters, List<string> mended)
    {
        if (!Within(v[gameSystem.SV_MAP_NO], 0, LastMap) || v[gameSystem.SV_PLACE_NO] != 0) return false;
        if (!Within(flg[gameSystem.SF_DIFFICULTY], 0, 3)) return false;
        // From outside the map the party finds its way back to safe ground.
        foreach (var at in (ReadOnlySpan<int>)[gameSystem.SV_QSAVE_X, gameSystem.SV_QSAVE_Y]) v[at] = Math.Clamp(v[at], (short)-1, (short)(MapPixels - 1));
        if (!Within(v[gameSystem.SV_QSAVE_DIR], 0, 7) || !SoundParty(v.AsSpan(gameSystem.SV_PARTY, 6))) return false;
        foreach (var range in flags)
            for (var (i, at) = (0, range.First); i < range.Count; i++, at += range.Step)
            {
                if (Within(flg[at], range.Least, range.Most)) continue;
                mended.Add($"flag {at} = {flg[at]}");
                flg[at] = (sbyte)(range.Usual ?? Math.Clamp(flg[at], range.Least, range.Most));
            }
        foreach (var range in words)
            for (var (i, at) = (0, range.First); i < range.Count; i++, at += range.Step)
            {
                if (Within(v[at], range.Least, range.Most) || v[at] == range.Usual) continue;
                mended.Add($"variable {at} = {v[at]}");
                v[at] = (short)(range.Usual ?? Math.Clamp(v[at], range.Least, range.Most));
            }
        foreach (var amount in amounts)
            for (var i = 0; i < amount.Count * amount.Step; i += amount.Step)
            {
                var value = gameSystem.sint_get2(v, amount.First + i, amount.High + i);
                if (Within(value, amount.Least, amount.Most)) continue;
                mended.Add($"amount {amount.First + i} = {value}");
                gameSystem.sint_set2(v, amount.First + i, amount.High + i, Math.Clamp(value, amount.Least, amount.Most));
            }
        MendNames(flg, letters, mended);
        MendPlayTime(v, mended);
        MendWeapons(v, mended);
        MendUnisons(v, mended);
        if (!KeptPartyIsSound(flg, v)) mended.Add("party kept for later");
        if (!SomebodyLives(v)) mended.Add("nobody alive");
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

    /// <summary>Somebody must be alive to walk on; if need be the leader is.</summary>
    static bool SomebodyLives(short[] v)
    {
        for (var slot = 0; slot < Heroes && v[gameSystem.SV_PARTY + slot] >= 0; slot++)
            if (HpOf(v[gameSystem.SV_PARTY + slot]) > 0) return true;
        var leader = v[gameSystem.SV_PARTY];
        gameSystem.sint_set2(v, gameSystem.SV_CHR_HP + leader, gameSystem.SV_CHR_HP_HIGH + leader, 1);
        return false;

        int HpOf(int character) => gameSystem.sint_get2(v, gameSystem.SV_CHR_HP + character, gameSystem.SV_CHR_HP_HIGH + character);
    }

    /// <summary>The party that waits while a scene has another one; all 0 when none ever did.</summary>
    static bool KeptPartyIsSound(sbyte[] flg, short[] v)
    {
        Span<short> kept = stackalloc short[6];
        for (var slot = 0; slot < kept.Length; slot++) kept[slot] = flg[gameSystem.SF_KEPT_PARTY + slot];
        if (!kept.ContainsAnyExcept((short)0) || SoundParty(kept)) return true;
        for (var slot = 0; slot < kept.Length; slot++) flg[gameSystem.SF_KEPT_PARTY + slot] = (sbyte)v[gameSystem.SV_PARTY + slot];
        return false;
    }

    /// <summary>A name's letters are places in the alphabet; 0xFFFF ends it.</summary>
    static void MendNames(sbyte[] flg, int letters, List<string> mended)
    {
        for (var at = gameSystem.SF_NAME; at < gameSystem.SF_NAME + 4 * 20; at += 2)
        {
            var letter = (byte)flg[at] | (byte)flg[at + 1] << 8;
            if (letter < letters || letter == 0xFFFF) continue;
            mended.Add($"letter {at} = {letter}");
            flg[at] = flg[at + 1] = -1;
        }
    }

    /// <summary>A unison names a partner and a magic (from 1), and beside it the two magics it is made of; 0 is none.</summary>
    static void MendUnisons(short[] v, List<string> mended)
    {
        const int count = 24;
        for (var at = gameSystem.SV_UNISON; at < gameSystem.SV_UNISON + count; at++)
        {
            int pair = (ushort)v[at], magics = (ushort)v[at + count];
            if (pair == 0 || pair >> 12 < Heroes && Within(pair & 0xFFF, 1, 214) && magics >> 8 < 30 && (magics & 255) < 30) continue;
            mended.Add($"unison {at} = {pair:x}, {magics:x}");
            v[at] = v[at + count] = 0;
        }
    }

    static void MendPlayTime(short[] v, List<string> mended)
    {
        var time = gameSystem.sint_get2(v, gameSystem.SV_PLAY_TIME, gameSystem.SV_PLAY_TIME + 1, gameSystem.SV_PLAY_TIME + 2, gameSystem.SV_PLAY_TIME + 3);
        if (time is >= 0 and <= gameSystem.LongestPlayTime) return;
        mended.Add($"play time {time}");
        gameSystem.sint_set2(v, gameSystem.SV_PLAY_TIME, gameSystem.SV_PLAY_TIME + 1, gameSystem.SV_PLAY_TIME + 2, gameSystem.SV_PLAY_TIME + 3, 0);
    }

    /// <summary>The bag's entries name a record (1 to 150) and a kind of weapon (0 to 119); the first empty one ends the bag.</summary>
    static void MendWeapons(short[] v, List<string> mended)
    {
        var free = gameSystem.SV_HAVE_WEP_LIST;
        for (var at = free; at < gameSystem.SV_HAVE_WEP_LIST + gameSystem.WeaponsMost; at++)
        {
            var entry = (ushort)v[at];
            if (Within(entry >> 8, 1, gameSystem.WeaponsMost) && (entry & 255) < 120) v[free++] = (short)entry;
            else if (v[at] != -1) mended.Add($"weapon {at} = {entry:x}");
        }
        Array.Fill(v, (short)-1, free, gameSystem.SV_HAVE_WEP_LIST + gameSystem.WeaponsMost - free);
        for (var record = 0; record < gameSystem.WeaponsMost; record++)
            for (var type = 0; type < 2; type++)
            {
                ref var word = ref v[gameSystem.SV_WEP_WORK + 8 * record + 6 + type];
                if ((word & 255) <= 25 && (word >> 8 & 255) <= 25) continue;
                mended.Add($"weapon {record + 1} with effects {word:x}");
                word = 0;
            }
    }
}
