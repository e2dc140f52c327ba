namespace Velmoria;

// Tables of conditions and actions: who stands on the map, what a touched character starts, which message fits.
public sealed partial class GameLib
{
    /// <summary>People of the last character table, in its order: position of the entry when it holds, else 0.</summary>
    public int[] makFlgIdx = new int[FieldSlots];
    public short makFlgCnt;

    /// <summary>The same for warps.</summary>
    public int[] makWorpIdx = new int[120];
    public int makWorpCnt;

    /// <summary>Lists of further kinds that no table fills.</summary>
    public int[] makMstIdx = new int[10];
    public int[] makObjIdx = new int[60];
    public int[] makMedalIdx = new int[1];
    public int makMstCnt, makObjCnt;

    /// <summary>Parameters that the last matching entry gave.</summary>
    public int[] makParDat = new int[64];
    public int makParCnt;

    /// <summary>1 when the last evaluation took parameters.</summary>
    public int set_par_flg;

    /// <summary>Which one of an entry's characters was touched, -1 for none.</summary>
    public int chkChrHit = -1;

    /// <summary>Slots that the character table describes.</summary>
    public int eveChrCnt;
}

public sealed partial class gameSystem
{
    const int NormalEntry = 255, WarpEntry = 230, TableEnd = 254;

    /// <summary>
    /// Evaluates a table. makFlg 0: first entry that holds, from start_idx; 1: all entries, for the characters of the
    /// map; 2: next event, from where the last search ended. A chk_mode other than 0 tests without acting.
    /// </summary>
    public int scr_action_chk_sub(GameLib app, int start_idx, int base_size, int makFlg, int chk_mode)
    {
        app.set_par_flg = 0;
        app.makFlgCnt = 0;
        app.makWorpCnt = app.makObjCnt = app.makMstCnt = 0;
        var entry = start_idx & 0xFFFF;
        var toPerson = false;
        if (makFlg == 2)
        {
            entry = (ushort)app.scr_hensu[SV_MAKE_EVE_NEXT];
            app.scr_hensu[SV_EVENT_CODE] = 0;
            toPerson = app.scr_hensu[SV_TALK_CHR] != GameLib.NoCharacter && app.scr_hensu[SV_TALK_CHR] != app.plyIdx;
            if (get_byte_code(app, entry) == TableEnd)
            {
                app.scr_hensu[SV_MAKE_EVE_NEXT] = 0;
                return -1;
            }
        }
        while (true)
        {
            var skip = chk_mode != 0 || get_byte_code(app, entry + 1) == 13 && app.scr_flg[SF_ITEM_STATE] != 0;
            var next = EvaluateEntry(app, entry + base_size, skip, chk_mode != 0, out var holds, out var forPerson);
            if (toPerson && !forPerson) holds = false;
            var ends = get_byte_code(app, next) == TableEnd || next >= app.scr_data.Length;
            if (makFlg == 1)
            {
                ListEntry(app, entry, holds);
                if (ends) return 0;
            }
            else if (holds || ends)
            {
                if (makFlg == 2) app.scr_hensu[SV_MAKE_EVE_NEXT] = (short)next;
                return holds ? entry : -1;
            }
            entry = next;
        }
    }

    void ListEntry(GameLib app, int entry, bool holds)
    {
        var position = holds ? entry : 0;
        if (get_byte_code(app, entry) != WarpEntry)
        {
            if (app.makFlgCnt < app.makFlgIdx.Length) app.makFlgIdx[app.makFlgCnt++] = position;
        }
        else if (get_byte_code(app, entry + 3) is >= 208 and <= 223 && app.makWorpCnt < app.makWorpIdx.Length)
            app.makWorpIdx[app.makWorpCnt++] = position;
    }

    /// <summary>Conditions and actions of one entry from its first item on. Returns where the entry ends.</summary>
    int EvaluateEntry(GameLib app, int item, bool skip, bool testOnly, out bool holds, out bool forPerson)
    {
        holds = true;
        forPerson = false;
        while (item < app.scr_data.Length)
        {
            var code = get_byte_code(app, item);
            if (code is WarpEntry or TableEnd or NormalEntry) break;
            int a = get_byte_code(app, item + 1), b = get_byte_code(app, item + 2);
            var length = 3;
            switch (code)
            {
                case 231:
                    length = (a & 15) == 1 ? 6 : 4;
                    holds &= LeaderStandsAt(app, item, length == 6);
                    break;
                case 232:
                    length = 2 + ListLength(app, item + 2);
                    if (!holds || skip) break;
                    ShowCharacters(app, a, item + 2, length - 2);
                    forPerson |= a == 0;
                    break;
                case 233:
                    if (holds && !skip) item_chk(app, a, b);
                    break;
                case 234:
                    if (!holds || skip) break;
                    app.scr_hensu[a] = (short)b;
                    app.chrMakChk = true;
                    break;
                case 235:
                    if (!holds || skip) break;
                    SetTableFlag(app, a, b);
                    app.chrMakChk = true;
                    break;
                case 236:
                    length = 1 + ListLength(app, item + 1);
                    if (holds) TakeParameters(app, item + 1, length - 1, testOnly);
                    break;
                case 237:
                case 238:
                    length = 1 + ListLength(app, item + 1);
                    holds &= FindCharacter(app, item + 1, length - 1, app.scr_hensu[code == 237 ? SV_EVENT_CHR : SV_TALK_CHR]);
                    forPerson |= code == 238;
                    break;
                case 239:
                    var count = get_byte_code(app, item + 4);
                    length = count < WarpEntry ? 5 : 4;
                    holds &= chk_data(app, item_base_tbl[Math.Min(a, item_base_tbl.Length - 1)] + b, get_byte_code(app, item + 3), length == 5 ? count : 1) != 0;
                    break;
                case >= 240 and <= 245:
                    holds &= chk_flg(app, a, b, code) != 0;
                    break;
                case >= 246 and <= 251:
                    holds &= chk_hensu(app, a, b, code) != 0;
                    break;
                case 252:
                    length = 1 + ListLength(app, item + 1);
                    for (var i = 1; i < length; i++) holds &= TableFlag(app, get_byte_code(app, item + i)) == 0;
                    break;
                case 253:
                    length = 1 + ListLength(app, item + 1);
                    for (var i = 1; i < length; i++) holds &= IsSet(app, get_byte_code(app, item + i));
                    break;
                default:
                    length = 1; // no table has such a byte here; the next one may make sense
                    break;
            }
            item += length;
        }
        return item;
    }

    int ListLength(GameLib app, int position)
    {
        var length = 0;
        while (get_byte_code(app, position + length) < WarpEntry && position + length < app.scr_data.Length) length++;
        return length;
    }

    bool LeaderStandsAt(GameLib app, int item, bool area)
    {
        int x = app.scr_hensu[SV_QSAVE_X] - 60 * get_byte_code(app, item + 2);
        int y = app.scr_hensu[SV_QSAVE_Y] - 60 * get_byte_code(app, item + 3);
        if (!area) return x == 0 && y == 0;
        return x >= 0 && y >= 0 && x <= 60 * get_byte_code(app, item + 4) && y <= 60 * get_byte_code(app, item + 5);
    }

    /// <summary>Shows characters at their own place (0), freezes them (1) or sets them free (2).</summary>
    void ShowCharacters(GameLib app, int how, int list, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var chr = get_byte_code(app, list + i);
            if (chr >= app.gchr_flg.Length) continue;
            if (how == 0)
            {
                app.gchr_flg[chr] &= ~ChrFlag.Hidden;
                gchr_Reset(app, chr);
                chr_idx_search(app, chr, app.gchr_x[chr], app.gchr_y[chr], 1);
                app.map_rewrite_flg = 1;
            }
            else if (how == 1) app.gchr_flg[chr] |= ChrFlag.NoArrival | ChrFlag.Frozen | ChrFlag.FixedFacing;
            else app.gchr_flg[chr] &= ~(ChrFlag.NoArrival | ChrFlag.Frozen | ChrFlag.FixedFacing);
        }
    }

    /// <summary>Flags 6 to 9 hold one bit for each number that flag 10 can have.</summary>
    static void SetTableFlag(GameLib app, int flag, int value)
    {
        if (flag is < 6 or > 9) app.scr_flg[flag] = (sbyte)value;
        else if (value != 0) app.scr_flg[flag] |= (sbyte)(1 << app.scr_flg[SF_TABLE_BIT]);
        else app.scr_flg[flag] &= (sbyte)~(1 << app.scr_flg[SF_TABLE_BIT]);
    }

    bool IsSet(GameLib app, int flag) =>
        flag is >= 6 and <= 9 ? (app.scr_flg[flag] & 1 << app.scr_flg[SF_TABLE_BIT]) != 0 : TableFlag(app, flag) == 1;

    /// <summary>A whole flag; each world has its own vehicles.</summary>
    int TableFlag(GameLib app, int flag) => flag switch
    {
        SF_SHIP_PARKED => world_flg_ride_map_get(app, 1),
        SF_GLIDER_PARKED => world_flg_ride_map_get(app, 2),
        _ => app.scr_flg[flag],
    };

    void TakeParameters(GameLib app, int list, int count, bool testOnly)
    {
        app.makParCnt = 0;
        app.set_par_flg = 1;
        if (testOnly) return;
        app.makParCnt = Math.Min(count, app.makParDat.Length);
        for (var i = 0; i < app.makParCnt; i++) app.makParDat[i] = (sbyte)get_byte_code(app, list + i);
    }

    bool FindCharacter(GameLib app, int list, int count, int chr)
    {
        app.chkChrHit = -1;
        for (var i = 0; i < count; i++)
            if (get_byte_code(app, list + i) == chr) app.chkChrHit = i;
        return app.chkChrHit >= 0;
    }

    /// <summary>Brings the field characters in line with the table evaluated last: entry k is slot k.</summary>
    public void char_make_ctrl(GameLib app)
    {
        app.eveChrCnt = app.makFlgCnt;
        if (app.eveChrCnt <= 0)
        {
            app.con_mst_flg = 0;
            return;
        }
        for (var k = 0; k < app.eveChrCnt; k++)
        {
            var exists = (app.gchr_flg[k] & 1) != 0;
            var entry = app.makFlgIdx[k];
            if (exists && entry == 0)
            {
                app.gchr_flg[k] = 0;
                app.map_rewrite_flg = 1;
                if (app.gchr_move_type[k] == 5) kotei_flo_free(app, k);
            }
            else if (!exists && entry != 0) MakeCharacter(app, k, entry);
        }
        worp_make_ctrl(app);
        sub_mst_make_ctrl(app);
        sub_obj_make_ctrl(app);
        DropEncounter(app);
        StandOnSoundGround(app);
        app.con_mst_flg = 0;
    }

    void MakeCharacter(GameLib app, int slot, int entry)
    {
        int At(int offset) => get_byte_code(app, entry + offset);
        gchr_Chara(app, slot, (short)At(4), (short)At(5), (sbyte)At(1), (sbyte)At(2), (sbyte)(At(3) >> 4), (sbyte)(At(3) & 15),
            (short)At(6), (short)At(7), (short)At(8), (short)At(9), (short)At(10), (sbyte)At(11), (sbyte)At(12), (sbyte)At(14), (short)At(13), (sbyte)At(15));
    }

    /// <summary>Applies the character table again when a flag or variable has changed, so that people come and go at once.</summary>
    public void mes_chr_make_chk(GameLib app)
    {
        if (!app.chrMakChk || app.scr_hensu[SV_MAKE_CHR_POS] == 0) return;
        MakeCharacters(app, app.scr_hensu[SV_MAKE_CHR_POS]);
        app.chrMakChk = false;
    }
}
