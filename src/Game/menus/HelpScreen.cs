namespace Velmoria;

// The help pages.
public sealed partial class gameSystem
{
    public void menu_help_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_help_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_help_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_help_ret(GameLib app) => kill_menu();
}
