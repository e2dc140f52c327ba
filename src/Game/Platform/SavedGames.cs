namespace Velmoria;

// Saving and loading. A saved game is the flags and variables of GameLib, 10,000 bytes in one record.
public sealed partial class gameSystem
{
    const int SlotSize = 10000, FlagBytes = 2000, SlotWords = 4000, MostNamed = 12;

    /// <summary>The game that saves itself, behind the player's own.</summary>
    const int QuickSlot = 3;

    /// <summary>What a record on disk holds, until it has been looked at.</summary>
    readonly sbyte[] slotFlags = new sbyte[FlagBytes];
    readonly short[] slotWords = new short[SlotWords];

    /// <summary>Records that this run has read without a fault or written itself: they can be written over.</summary>
    readonly bool[] soundRecord = new bool[8];

    /// <summary>What the last record read had wrong.</summary>
    readonly List<string> mended = [];

    static int RecordOf(int slot) => slot < 4 ? slot + 2 : slot + 3;

    /// <summary>Saves into slot save_no (0 to 2 the player's files, 3 the quick save) with this play time; -1 on failure.</summary>
    public int game_save(GameLib app, long timew, int save_no)
    {
        var quick = save_no == QuickSlot;
        app.startGameTime = currentTimeMillis();
        sint_set2(app.scr_hensu, SV_PLAY_TIME, SV_PLAY_TIME + 1, SV_PLAY_TIME + 2, SV_PLAY_TIME + 3, timew);
        var hours = timew / 3_600_000;
        app.scr_hensu[SV_PLAY_HOURS] = (short)hours;
        app.scr_hensu[SV_PLAY_SECS] = (short)(timew / 1000 - hours * 3600);
        sp_chr_save(app, app.scr_hensu[SV_MAP_NO], app.scr_hensu[SV_PLACE_NO]);
        if (app.yuka_dam_ptn != -1)
            (app.scr_hensu[SV_DMG_TILE], app.scr_hensu[SV_DMG_TILE + 1], app.scr_hensu[SV_DMG_TILE + 2]) = (app.yuka_dam_ptn, app.yuka_dam_posx, app.yuka_dam_posy);
        if (!quick) (app.scr_hensu[SV_NOW_QUEST], app.scr_hensu[SV_OWN_FILE]) = (get_now_quest(app, app.scr_flg, 0), (short)(save_no + 1));
        else if (app.clr_save_flg == 0)
            (app.scr_hensu[SV_QSAVE_X], app.scr_hensu[SV_QSAVE_Y], app.scr_hensu[SV_QSAVE_DIR]) =
                (app.gchr_object_x[app.plyIdx], app.gchr_object_y[app.plyIdx], app.gchr_muki[app.plyIdx]);
        RememberGame(app);

        var record = RecordOf(save_no);
        if (!KeepDamagedRecord(record)) return -1;
        data_move_byte2byte(app.any_buff, app.scr_flg, 0, 0, FlagBytes);
        data_move_short2byte(app.any_buff, app.scr_hensu, FlagBytes, 0, SlotWords);
        var result = setRecord(app, record, app.any_buff, SlotSize);
        if (result >= 0) soundRecord[record] = true;
        if (!quick) app.sys_save[SYS_LAST_FILE] = (sbyte)(save_no > 2 ? save_no - 1 : save_no);
        else if (result >= 0) app.sys_save[SYS_QUICK_SAVED] = 1;
        if (!quick || result >= 0) setRecord(app, 0, app.sys_save, SettingsSize);
        return result;
    }

    /// <summary>A saved game with any fault stays beside the new one: it may be all that a player has.</summary>
    bool KeepDamagedRecord(int record)
    {
        var path = RecordPath(record);
        try
        {
            if (soundRecord[record] || !File.Exists(path) || new FileInfo(path).Length == 0 || (ReadSlot(record) && soundRecord[record])) return true;
            KeepAside(path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Wk.platform.Log.Write($"savedata{record} can't be used and could not be kept: {e.Message}");
            return false;
        }
    }

    /// <summary>Reads a record into the scratch arrays; true when it holds a game that can go on.</summary>
    bool ReadSlot(int record)
    {
        var app = gameLibWork;
        soundRecord[record] = false;
        if (getRecord(app, record, app.any_buff, SlotSize) != SlotSize) return false;
        data_move_byte2byte(slotFlags, app.any_buff, 0, 0, FlagBytes);
        data_move_byte2short(slotWords, app.any_buff, 0, FlagBytes, SlotWords);
        mended.Clear();
        var playable = SavedGameCheck.Mend(slotFlags, slotWords, name_str_tbl.Length, mended);
        soundRecord[record] = playable && mended.Count == 0;
        if (!playable) Wk.platform.Log.Once($"savedata{record} holds no game that could go on");
        else if (mended.Count > 0)
            Wk.platform.Log.Once($"savedata{record} is damaged; {mended.Count} wrong numbers were mended: {string.Join(", ", mended.Take(MostNamed))}");
        return playable;
    }

    static void RememberGame(GameLib app)
    {
        app.scr_flg.CopyTo(app.mem_flg, 0);
        app.scr_hensu.CopyTo(app.mem_hensu, 0);
    }

    /// <summary>Loads slot load_no and goes to its map; false, with nothing changed, when it holds no sound game.</summary>
    public bool game_load(GameLib app, int load_no)
    {
        if (!ReadSlot(RecordOf(load_no))) return false;
        slotFlags.CopyTo(app.scr_flg, 0);
        slotWords.CopyTo(app.scr_hensu, 0);
        if (load_no != QuickSlot) app.scr_hensu[SV_OWN_FILE] = (short)(load_no + 1); // also when somebody has copied the file
        BeginJournal(app, null);
        EndPowerUp(app);
        ForgetFalls(app);
        if (mended.Count > 0) RestoreStatistics(app);
        app.scr_hensu[SV_SPARE_59] = 0;
        app.scr_flg[SF_MSG_SKIP] = 0; // saved in a skipped event
        foreach (ref var trust in app.scr_hensu.AsSpan(SV_GIFT_GAUGE + 1, Heroes - 1)) trust = Math.Min(trust, (short)100); // older games counted on
        app.scr_flg[SF_REVIEW_DONE] = (sbyte)(app.sys_save[SYS_STORE_SEEN] != 0 ? 1 : 0);
        load_set(app, load_no == QuickSlot);
        game_q_save_flg = 1;
        app.bk_layer_zoom = 0;
        app.game_load_flg = 1;
        trophy_data_chk(app, -1);
        return true;
    }

    /// <summary>What levels and equipment give can be worked out again, whatever a damaged record says of it.</summary>
    void RestoreStatistics(GameLib app)
    {
        for (var character = 0; character < 8; character++)
        {
            for (var stat = StatHp; stat <= StatSpd; stat++)
            {
                SetLayer(app, stat_base_idx, SV_CHR_HP_BASE_HIGH, character, stat, lv_base_data_get(stat, character, app.scr_hensu[SV_CHR_LEVEL + character]));
                stat_add_set(app, character, stat, 0, 1);
            }
        }
    }

    /// <summary>What every load ends with: names, clock, map change.</summary>
    public void load_set(GameLib app, bool qflg)
    {
        for (var character = 0; character < 4; character++) name_str_set(app, character);
        app.fldNum = app.plaNum = -1;
        app.continue_flg = 1;
        app.unseen_rides = AllWorlds;
        app.gamPha = GAMPHA_MAP_CHANGE;
        mini_map_pos = 255;
        app.mini_map_wait = 0;
        RememberGame(app);
        app.sftKeyChg = 0;
        app.title_jump = app.btl_jump = 0;
        app.image_ptn[1] = (short)(app.scr_hensu[SV_PARTY] + 53);
        app.suspendTime = 0;
        app.map_name_idx = -1;
        app.startGameTime = currentTimeMillis();
        app.map_name_cancel = 0;
        app.battle_flg = false;
        if (!qflg)
        {
            if (app.menu_sel is >= 0 and <= 2)
            {
                app.sys_save[SYS_LAST_FILE] = (sbyte)app.menu_sel;
                setRecord(app, 0, app.sys_save, SettingsSize);
            }
            if (app.bk_gamPha == GAMPHA_BTL) app.bk_gamPha = GAMPHA_LOAD_RUN;
        }
        app.sys_save[SYS_DIFFICULTY] = app.scr_flg[SF_DIFFICULTY];
        app.keep_data_chk_start = 1;
        msg_rireki_init(app);
    }

    /// <summary>Reads what the save and load screens show of files 1 to 3.</summary>
    public void save_item_make(GameLib app)
    {
        for (var file = 0; file < 3; file++)
        {
            app.menu_one_page_data[file] = Say("saved-games.file-0", get_str_large_num(app, file + 1, 1));
            var row = app.sav_tmp_dat[file];
            var exists = File.Exists(RecordPath(file + 2));
            if (exists && ReadSlot(file + 2)) Summarise(row, app.sav_tmp_dat_name[file]);
            else (row[0], row[1], row[5], row[64]) = (0, 41, (short)(exists ? 1 : 0), 1);
        }
    }

    void Summarise(short[] row, string[] names)
    {
        var v = slotWords;
        row[0] = (short)((v[SV_CLEAR] & 3) * 2 + 1);
        row[1] = (sbyte)v[SV_MAP_NAME_IDX];
        row[2] = v[SV_PLAY_HOURS];
        row[3] = (short)(v[SV_PLAY_SECS] / 60 << 8 | v[SV_PLAY_SECS] % 60);
        row[4] = v[SV_NOW_QUEST];
        row[5] = 0;
        (row[6], row[7]) = (v[SV_GOLD], v[SV_GOLD + 1]);
        row[64] = slotFlags[SF_DIFFICULTY];
        for (var member = 0; member < 6; member++)
        {
            var c = row[8 + member] = v[SV_PARTY + member];
            if (c is >= 0 and < 8) SummariseMember(row, names, member, c);
        }
    }

    void SummariseMember(short[] row, string[] names, int member, int c)
    {
        var v = slotWords;
        row[16 + member] = v[SV_CHR_LEVEL + c];
        (row[24 + member], row[89 + member]) = (v[SV_CHR_HP + c], v[SV_CHR_HP_HIGH + c]);
        row[32 + member] = v[SV_CHR_MP + c];
        row[40 + member] = v[SV_CHR_STATUS + c];
        var hp = sint_get2(v, SV_CHR_HP_BASE + c, SV_CHR_HP_BASE_HIGH + c) + sint_get2(v, SV_CHR_BONUS + c, SV_CHR_BONUS_HIGH + c)
            + sint_get2(v, SV_CHR_BONUS2 + c, SV_CHR_BONUS2_HIGH + c);
        sint_set2(row, 48 + member, 97 + member, hp);
        row[56 + member] = (short)(v[SV_CHR_MP_BASE + c] + v[SV_CHR_BONUS + 8 + c] + v[SV_CHR_BONUS2_MP + c]);
        row[65 + member] = c == 0 ? (short)0 : v[SV_GIFT_GAUGE + c];
        row[105 + member] = v[SV_CHR_BP + c];
        row[113 + member] = v[SV_CHR_BP_MAX + c];
        names[member] = StoredName(slotFlags, c);
    }

    /// <summary>The name of a character as the record spells it: ten cells, each a place in the alphabet.</summary>
    string StoredName(sbyte[] flg, int character)
    {
        Span<char> name = stackalloc char[10];
        var length = 0;
        for (var cell = 0; cell < 10; cell++)
        {
            var at = SF_NAME + 20 * character + 2 * cell;
            if (at + 1 >= flg.Length) break;
            var letter = (byte)flg[at] | (byte)flg[at + 1] << 8;
            if (letter < name_str_tbl.Length) name[length++] = name_str_tbl[letter];
        }
        return new string(name[..length]);
    }

    /// <summary>1 when there is a quick save to continue from.</summary>
    public int quick_save_chk() => File.Exists(RecordPath(RecordOf(QuickSlot))) ? 1 : 0;

    /// <summary>Turns the finished game into one that can be started again with its progress.</summary>
    public void clear_save_make(GameLib app)
    {
        app.mem_flg.CopyTo(app.scr_flg, 0);
        app.mem_hensu.CopyTo(app.scr_hensu, 0);
        mon_zukan_set(app, 0, 0);
        app.scr_flg[SF_NEW_GAME_PLUS] = 1;
        var v = app.scr_hensu;
        v[SV_MAP_BGM] = 99;
        (v[SV_QSAVE_X], v[SV_QSAVE_Y], v[SV_QSAVE_DIR]) = (9240, 9600, 1);
        (v[SV_MAP_NO], v[SV_PLACE_NO], v[SV_MAP_NAME_IDX]) = (38, 0, 38);
        v[SV_CLEAR] = 1;
    }

    /// <summary>Keeps a quick snapshot of the running game with the player's place and facing.</summary>
    public void q_save(GameLib app, int x, int y, int muki)
    {
        app.scr_flg.CopyTo(app.mem_flg_q, 0);
        app.scr_hensu.CopyTo(app.mem_hensu_q, 0);
        (app.mem_hensu_q[SV_QSAVE_X], app.mem_hensu_q[SV_QSAVE_Y], app.mem_hensu_q[SV_QSAVE_DIR]) = ((short)x, (short)y, (short)muki);
    }
}
