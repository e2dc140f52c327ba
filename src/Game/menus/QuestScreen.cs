namespace Velmoria;

// Memo and quests.
public sealed partial class gameSystem
{
    public void menu_memo_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_memo_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_memo_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_memo_ret(GameLib app) => kill_menu();
}
