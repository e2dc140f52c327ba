namespace Velmoria;

// Magic and weapon skills.
public sealed partial class gameSystem
{
    public void menu_skill_init(GameLib app)
    {
        // TODO(build): open the screen.
    }

    public void menu_skill_ctrl(GameLib app)
    {
        // TODO(build): one step of the screen.
    }

    public void menu_skill_draw(GameLib app)
    {
        // TODO(build): draw the screen.
    }

    public void menu_skill_ret(GameLib app) => kill_menu();
}
