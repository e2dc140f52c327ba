namespace Velmoria;

// Victory, defeat, revivals and chains at the end of a turn.
public sealed partial class gameSystem
{
    // TODO(build): tests and messages at the end of a turn
    public void RunTurnEnd(GameLib app) { }
}
