namespace Velmoria;

// The numbered record files in the player's private folder: 0 settings, 2 to 5 and 7 saved games.
public sealed partial class gameSystem
{
    /// <summary>The private folder, ending in "/".</summary>
    public string mem_path = "";

    /// <summary>Writes the first len bytes of data as record num; len, or -1 when that failed.</summary>
    public int setRecord(GameLib app, int num, sbyte[] data, int len)
    {
        // TODO(build): write whole or not at all
        return -1;
    }

    /// <summary>Reads record num into data; the number of bytes, or -1 when there is none.</summary>
    public int getRecord(GameLib app, int num, sbyte[] data, int len)
    {
        // TODO(build): read the file
        return -1;
    }

    /// <summary>1 when the settings can be read.</summary>
    public int initRecordStore(GameLib app) => getRecord(app, 0, app.any_buff, 256) > 0 ? 1 : 0;

    /// <summary>Finds out whether this is the first start.</summary>
    public void _initRecordStore(GameLib app)
    {
        // TODO(build): set the first-start marks
    }

    public int data_idx_save(GameLib app, sbyte[] datap, int id, int pos, int size) => setRecord(app, id, datap, size);

    public int data_idx_load(GameLib app, sbyte[] datap, int id, int size) => getRecord(app, id, datap, size);
}
