namespace Velmoria;

// The commands of a member.
public sealed partial class gameSystem
{
    // TODO(build): draws the command panel
    public void btl_cock_draw(GameLib app) { }

    // TODO(build): draws the buttons of a limit break
    public void btl_burst_button_draw(GameLib app, int x, int y) { }
}
