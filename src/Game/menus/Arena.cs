namespace Velmoria;

// The arena's cups and bouts.
public sealed partial class gameSystem
{
    public void tougijyou_ctrl(GameLib app)
    {
        // TODO(build): one step of the arena's screen.
    }

    public void tougijyou_draw(GameLib app)
    {
        // TODO(build): draw the arena's screen.
    }
}
