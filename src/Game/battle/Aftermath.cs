namespace Velmoria;

// What an action leaves behind before the turn ends.
public sealed partial class gameSystem
{
    // TODO(build): effects on the acting side after an action
    public void RunAftermath(GameLib app) { }
}
