namespace Velmoria;

// Formation and tactics.
public sealed partial class gameSystem
{
    public void menu_senryaku_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_senryaku_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_senryaku_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_senryaku_ret(GameLib app) => kill_menu();
}
