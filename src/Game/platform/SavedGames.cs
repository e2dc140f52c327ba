namespace Velmoria;

// Saving and loading. A saved game is the flags and variables of GameLib, 10,000 bytes in one record.
public sealed partial class gameSystem
{
    /// <summary>Saves into slot save_no (0 to 2 the player's files, 3 the quick save) with this play time; -1 on failure.</summary>
    public int game_save(GameLib app, long timew, int save_no)
    {
        // TODO(build): write the slot
        return -1;
    }

    /// <summary>Loads slot load_no and goes to its map; false, with nothing changed, when it holds no sound game.</summary>
    public bool game_load(GameLib app, int load_no)
    {
        // TODO(build): read the slot
        return false;
    }

    /// <summary>What every load ends with: names, clock, map change.</summary>
    public void load_set(GameLib app, bool qflg)
    {
        // TODO(build): common end of a load
    }

    /// <summary>Reads what the save and load screens show of files 1 to 3.</summary>
    public void save_item_make(GameLib app)
    {
        // TODO(build): summaries
    }

    /// <summary>1 when there is a quick save to continue from.</summary>
    public int quick_save_chk()
    {
        // TODO(build): look for the file
        return 0;
    }

    /// <summary>Turns the finished game into one that can be started again with its progress.</summary>
    public void clear_save_make(GameLib app)
    {
        // TODO(build): clear data
    }
}
