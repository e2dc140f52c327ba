namespace Velmoria;

// The monster guide.
public sealed partial class gameSystem
{
    public void menu_zukan_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_zukan_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_zukan_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_zukan_ret(GameLib app) => kill_menu();
}
