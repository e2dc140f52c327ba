namespace Velmoria;

// Runs the event script: once per field step, either bytecode until an opcode ends the step, or the message half.
public sealed partial class GameLib
{
    /// <summary>Open calls, 0 to 7, and where they return to.</summary>
    public int ret_cnt;

    /// <summary>Message number of 65,536 or more, kept for the next message opcode; 0 when none.</summary>
    public int scr_work32;

    /// <summary>A flag or variable changed since the people of the map were last checked.</summary>
    public bool chrMakChk;
}

public sealed partial class gameSystem
{
    // TODO(build): one step of the event script, with the keys hidden while a message comes up
    public int scr_go(GameLib app, int mode) => 0;

    // TODO(build): runs the message half (1) or the bytecode (0)
    public int scr_go_sub(GameLib app, int mode) => 0;
}
