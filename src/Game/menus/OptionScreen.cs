namespace Velmoria;

// The options and the position of the on-screen pad.
public sealed partial class gameSystem
{
    public void menu_option_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_option_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_option_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_option_ret(GameLib app) => kill_menu();

    public void menu_setting_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_setting_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_setting_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_setting_ret(GameLib app) => kill_menu();
}
