namespace Velmoria;

// Events that a monster's routine holds for turns and numbers of living enemies.
public sealed partial class gameSystem
{
    // TODO(build): looks for an event rule that fires
    public void RunEventRules(GameLib app) { }

    // TODO(build): carries the fired event out
    public void RunEventAction(GameLib app) { }
}
