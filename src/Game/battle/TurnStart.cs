namespace Velmoria;

// What happens to an actor before it may act.
public sealed partial class gameSystem
{
    // TODO(build): wear-off, ailments and damage at the start of a turn
    public void RunTurnStart(GameLib app) { }
}
