using System.Runtime.InteropServices;
using Velmoria.Engine;

namespace Velmoria;

// The numbered record files in the player's private folder: 0 settings, 2 to 5 and 7 saved games.
// A record is written whole or not at all, and one that can't be read is put aside before anything takes its place.
public sealed partial class GameLib
{
    /// <summary>True on the first start, until the data of a game exists.</summary>
    public bool datLodFlg;
}

public sealed partial class gameSystem
{
    /// <summary>The private folder, ending in "/".</summary>
    public string mem_path = "";

    const int Attempts = 5, SettingsSize = 256;

    /// <summary>The settings exist but could not be read: the game runs on defaults and leaves the file alone at the start.</summary>
    bool settingsUnread;

    /// <summary>The settings as this run has last written them.</summary>
    sbyte[] writtenSettings = [];

    /// <summary>The player knows that saving fails; set back by the next write that works.</summary>
    bool writeFailureTold;

    string RecordPath(int num) => $"{mem_path}savedata{num}";

    /// <summary>Writes the first len bytes of data as record num; len, or -1 when that failed.</summary>
    public int setRecord(GameLib app, int num, sbyte[] data, int len)
    {
        if (num == 0 && settingsUnread && app.gamPha == GAMPHA_BOOT) return len;
        // Each automatic save writes the settings too, and they seldom change: a flush to the disk costs a good part of a step.
        if (num == 0 && len == SettingsSize && writtenSettings.AsSpan().SequenceEqual(data.AsSpan(0, len)) && File.Exists(RecordPath(0))) return len;
        var result = setRecordName(app, $"savedata{num}", data, len);
        if (num == 0) writtenSettings = result == SettingsSize ? data[..len] : [];
        if (result >= 0) writeFailureTold = false;
        else TellWriteFailure(app);
        return result;
    }

    public int setRecordName(GameLib app, string name, sbyte[] data, int len)
    {
        var path = mem_path + name;
        return Try(name, "written", () =>
        {
            WholeFile.Write(path, WithOldTail(path, MemoryMarshal.AsBytes(data.AsSpan(0, len))));
            return len;
        });
    }

    /// <summary>Other programs may hold a file for a moment. After the last attempt the answer is -1.</summary>
    static int Try(string name, string what, Func<int> work)
    {
        var failure = "";
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            try
            {
                return work();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                failure = e.Message;
            }
        }
        Wk.platform.Log.Write($"{name} could not be {what}: {failure}");
        return -1;
    }

    /// <summary>What an older, longer file holds beyond the record stays there.</summary>
    ReadOnlySpan<byte> WithOldTail(string path, ReadOnlySpan<byte> record)
    {
        var old = new FileInfo(path);
        if (!old.Exists || old.Length <= record.Length) return record;
        if (old.Length > gameLibWork.any_buff.Length)
        {
            // No record of ours is that long.
            KeepAside(path);
            return record;
        }
        var whole = WholeFile.Read(path, gameLibWork.any_buff.Length)!;
        record.CopyTo(whole);
        return whole;
    }

    /// <summary>Reads record num into data; the number of bytes, or -1 when there is none.</summary>
    public int getRecord(GameLib app, int num, sbyte[] data, int len)
    {
        var count = getRecordName(app, $"savedata{num}", data, len);
        if (num == 0 && count > 0 && data == app.sys_save) RepairSettings(data);
        return count;
    }

    public int getRecordName(GameLib app, string name, sbyte[] data, int len)
    {
        var path = mem_path + name;
        return File.Exists(path) ? Try(name, "read", () => WholeFile.ReadStart(path, MemoryMarshal.AsBytes(data.AsSpan(0, len)))) : -1;
    }

    /// <summary>1 when the settings can be read.</summary>
    public int initRecordStore(GameLib app) => getRecord(app, 0, app.any_buff, SettingsSize) > 0 ? 1 : 0;

    /// <summary>Finds out whether this is the first start. Settings that exist but can't be read don't make it one.</summary>
    public void _initRecordStore(GameLib app)
    {
        var readable = initRecordStore(app) != 0;
        var exists = File.Exists(RecordPath(0)) && new FileInfo(RecordPath(0)).Length > 0;
        settingsUnread = !readable && exists;
        app.datLodFlg = app.gamIniFlg = app.gamIniFlg2 = !readable && !exists;
    }

    public int data_idx_save(GameLib app, sbyte[] datap, int id, int pos, int size) => setRecord(app, id, datap, size);

    public int data_idx_load(GameLib app, sbyte[] datap, int id, int size) => getRecord(app, id, datap, size);

    /// <summary>Writes size words from pos on as a record.</summary>
    public int data_idx_save_short(GameLib app, short[] datap, int id, int pos, int size)
    {
        data_move_short2byte(app.any_buff, datap, 0, pos, size);
        return setRecord(app, id, app.any_buff, size * 2);
    }

    /// <summary>Reads a record of at most size bytes into words; the number of words.</summary>
    public int data_idx_load_short(GameLib app, short[] datap, int id, int size)
    {
        var count = getRecord(app, id, app.any_buff, size);
        if (count > 1) data_move_byte2short(datap, app.any_buff, 0, 0, count / 2);
        return count / 2;
    }

    public static void data_move_byte2byte(sbyte[] dbuf, sbyte[] sbuf, int dofs, int sofs, int size) =>
        Array.Copy(sbuf, sofs, dbuf, dofs, size);

    /// <summary>Words to bytes, low byte first.</summary>
    public static void data_move_short2byte(sbyte[] bbuf, short[] sbuf, int bofs, int sofs, int size)
    {
        for (var i = 0; i < size; i++)
        {
            bbuf[bofs + 2 * i] = (sbyte)sbuf[sofs + i];
            bbuf[bofs + 2 * i + 1] = (sbyte)(sbuf[sofs + i] >> 8);
        }
    }

    /// <summary>Bytes to words, low byte first.</summary>
    public static void data_move_byte2short(short[] sbuf, sbyte[] bbuf, int sofs, int bofs, int size)
    {
        for (var i = 0; i < size; i++)
            sbuf[sofs + i] = (short)((byte)bbuf[bofs + 2 * i] | bbuf[bofs + 2 * i + 1] << 8);
    }

    /// <summary>Keeps the bytes of a file that is about to be written over, under another name. The file itself stays until then.</summary>
    void KeepAside(string path)
    {
        var number = 1;
        while (File.Exists($"{path}.damaged{number}")) number++;
        var aside = $"{path}.damaged{number}";
        File.Copy(path, aside);
        Wk.platform.Log.Write($"{Path.GetFileName(path)} is damaged and was kept as {Path.GetFileName(aside)}");
    }

    /// <summary>
    /// Says once that saving does not work. The automatic save and the settings have no screen that could; the save screen
    /// has its own message.
    /// </summary>
    void TellWriteFailure(GameLib app)
    {
        if (writeFailureTold || app.mnuFlg != 0 || app.dialogFlg != 0 || app.gamPha is not (GAMPHA_FIELD or GAMPHA_TITLE)) return;
        writeFailureTold = true;
        app.diaSubStr = Say("common.please-check-available-space");
        dialog(app, Say("records.the-game-could-not"));
    }

    /// <summary>Stored settings choose buttons, models and texts: what lies outside its range gets its first value back.</summary>
    void RepairSettings(sbyte[] settings)
    {
        var first = new sbyte[SettingsSize];
        SystemRecordDefaults(first);
        for (var option = 0; option < sys_sav_tbl.Length; option++)
            if (sys_sav_tbl[option] >= 0) Keep(settings, first, sys_sav_tbl[option], 0, opt_idx_cnt[option] - 1);
        Keep(settings, first, SYS_LAST_FILE, 0, 3);
        Keep(settings, first, SYS_TEXT_SPEED, 0, 2);
        Keep(settings, first, SYS_NEAREST_FINGER, 0, 1);
        Keep(settings, first, SYS_LAST_PAD, 0, 1);
        Keep(settings, first, SYS_CONTROL_ALPHA, 10, 100);
        Keep(settings, first, SYS_LAST_TAP, 0, 1);
        Keep(settings, first, SYS_SPOILS, 0, 5);
        Keep(settings, first, SYS_SPOILS2, 0, 6);
        Keep(settings, first, SYS_CONTROLLER, 0, 1);
        Keep(settings, first, SYS_FULL_SCREEN, 0, 1);
        for (var count = SYS_AD_COUNTS; count < SettingsSize; count++) Keep(settings, first, count, 0, 9);
        for (var slot = SYS_BUTTONS; slot < SYS_BUTTONS + Slots; slot++)
            if (settings[slot] is < 4 or > 11) Array.Clear(settings, SYS_BUTTONS, Slots);
        KeepPadOnScreen(settings, SYS_PAD_X, -14, 170);
        KeepPadOnScreen(settings, SYS_PAD_Y, -170, 14);
    }

    static void Keep(sbyte[] settings, sbyte[] first, int at, int least, int most)
    {
        if (settings[at] < least || settings[at] > most) settings[at] = first[at];
    }

    static void KeepPadOnScreen(sbyte[] settings, int at, int least, int most)
    {
        var offset = (short)((byte)settings[at] | settings[at + 1] << 8);
        if (offset < least || offset > most) settings[at] = settings[at + 1] = 0;
    }
}
