namespace Velmoria;

// A member's statistics, profile and equipment.
public sealed partial class gameSystem
{
    public void menu_stat_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_stat_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_stat_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_stat_ret(GameLib app) => kill_menu();
}
