namespace Velmoria;

// The screens that save and load one of three files, from the field menu, the title and after clearing the game.
public sealed partial class GameLib
{
    /// <summary>21 load list, 22 load question, 25 save list, 26 save question, 27 saved, 28 could not save.</summary>
    public short sys_menu_pha;

    /// <summary>File page shown, 0 to 2.</summary>
    public int menu_csr;

    /// <summary>The settled page; differs from menu_csr only while pages slide.</summary>
    public int menu_idx_start;

    /// <summary>The file chosen in this step, -1 none.</summary>
    public int menu_sel;

    /// <summary>1 while the game that was just cleared is saved.</summary>
    public sbyte clr_save_flg;
}

public sealed partial class gameSystem
{
    public void menu_load_init(GameLib app)
    {
        // TODO(build): open the load screen.
    }

    public void menu_load_ctrl(GameLib app)
    {
        // TODO(build): one step of the load screen.
    }

    public void menu_load_draw(GameLib app)
    {
        // TODO(build): draw the load screen.
    }

    public void menu_load_ret(GameLib app) => kill_menu();

    public void menu_save_init(GameLib app)
    {
        // TODO(build): open the save screen.
    }

    public void menu_save_ctrl(GameLib app)
    {
        // TODO(build): one step of the save screen.
    }

    public void menu_save_draw(GameLib app)
    {
        // TODO(build): draw the save screen.
    }

    public void menu_save_ret(GameLib app) => kill_menu();
}
