namespace Velmoria;

// What an action costs in time.
public sealed partial class gameSystem
{
    // TODO(build): charges the actor's time and sorts the queue
    public void SetTurnCost(GameLib app) { }
}
