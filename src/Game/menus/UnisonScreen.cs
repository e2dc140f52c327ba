namespace Velmoria;

// Combining magic.
public sealed partial class gameSystem
{
    public void menu_brave_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_brave_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_brave_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_brave_ret(GameLib app) => kill_menu();
}
