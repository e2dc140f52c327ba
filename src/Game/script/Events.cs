namespace Velmoria;

// How touching a character starts an event, which story event a map has, and whether events hold the player.
public sealed partial class GameLib
{
    /// <summary>Field character whose event runs.</summary>
    public int eve_chr_num;

    /// <summary>Map event picked last, 9999 for none.</summary>
    public int map_msg_eve = 9999;
}

public sealed partial class gameSystem
{
    // TODO(build): looks for the event of a touched character; mode 0 also starts it
    public bool Scr_event_go_chk_sub(GameLib app, int ev_num, int mode) => false;

    // TODO(build): the story event that a map has now, 9999 for none
    public short chk_event(GameLib app, int place, int chk_num) => 9999;

    // TODO(build): picks the current map's event and its message
    public bool eve_msg_go_chk(GameLib app) => false;

    // TODO(build): whether a map event has its message
    public bool eve_msg_go_chk_sub(GameLib app, int ev_num) => false;

    // TODO(build): true while an event, a message or a scripted walk holds the player
    public bool Scr_lock_chk(GameLib app) => false;
}
