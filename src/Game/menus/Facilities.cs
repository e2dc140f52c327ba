namespace Velmoria;

// Shops, name entry, the arena and scripted battles that a message starts and waits for.
public sealed partial class GameLib
{
    /// <summary>Kind of the last scripted battle.</summary>
    public short bk_HenMsgGamNum;
}

public sealed partial class gameSystem
{
    /// <summary>One step of the running facility; 0 when the field must not draw its effects in this step.</summary>
    public int msg_game_ctrl(GameLib app)
    {
        // TODO(build): set up and run the requested facility.
        return 1;
    }
}
