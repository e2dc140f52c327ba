namespace Velmoria;

// The party's bags: five tabs of items, their use and the discarding of weapons.
public sealed partial class gameSystem
{
    public void menu_item_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_item_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_item_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_item_ret(GameLib app) => kill_menu();
}
