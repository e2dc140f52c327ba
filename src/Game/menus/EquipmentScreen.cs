namespace Velmoria;

// What the members wear.
public sealed partial class gameSystem
{
    public void menu_soubi_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_soubi_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_soubi_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_soubi_ret(GameLib app) => kill_menu();
}
