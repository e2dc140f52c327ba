namespace Velmoria;

// Enhancing weapons.
public sealed partial class gameSystem
{
    public void menu_custom_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_custom_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_custom_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_custom_ret(GameLib app) => kill_menu();
}
