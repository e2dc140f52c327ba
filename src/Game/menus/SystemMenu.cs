namespace Velmoria;

// Save, load, records, options and the way back to the title.
public sealed partial class gameSystem
{
    public void menu_sys_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_sys_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_sys_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_sys_ret(GameLib app) => kill_menu();
}
