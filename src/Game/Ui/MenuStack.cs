namespace Velmoria;

// The stack of open menu screens. A screen is pushed by its _init method and popped by its _ret method;
// only the top screen runs. Screens set the two flags, nobody else writes the stack.
public sealed partial class gameSystem
{
    /// <summary>What a screen does in one step: its input, its drawing or its closing.</summary>
    public delegate void Delegate(GameLib app);

    /// <summary>The open screens, one row each: control, draw, return.</summary>
    public Delegate?[][] menu_func_tbl = Rows.Of<Delegate?>(10, 3);

    /// <summary>Number of open screens.</summary>
    public int delegate_idx;

    /// <summary>1 while the back key must not close the top screen.</summary>
    public int menu_ret_cancel_flg;

    /// <summary>1 when the return that just ran wants no chime.</summary>
    public int menu_ret_snd_cancel_flg;

    public void menu_init()
    {
        for (var i = 0; i < menu_func_tbl.Length; i++) menu_func_tbl[i] = new Delegate?[3];
        delegate_idx = 0;
        menu_ret_cancel_flg = 0;
        menu_ret_snd_cancel_flg = 0;
        menu_ret_req_flg = 0;
    }

    /// <summary>Empties the stack when the game returns to the title.</summary>
    public void menu_work_init()
    {
        foreach (var row in menu_func_tbl) Array.Clear(row);
        delegate_idx = 0;
        menu_ret_cancel_flg = 0;
        menu_ret_snd_cancel_flg = 0;
        menu_ret_req_flg = 0;
    }

    public void add_menu(Delegate func_ctrl, Delegate func_draw, Delegate func_ret)
    {
        if (delegate_idx >= menu_func_tbl.Length || menu_func_tbl[delegate_idx][0] != null) return;
        var row = menu_func_tbl[delegate_idx++];
        row[0] = func_ctrl;
        row[1] = func_draw;
        row[2] = func_ret;
        Appears();
    }

    public void kill_menu()
    {
        if (delegate_idx > 0) Array.Clear(menu_func_tbl[--delegate_idx]);
        Appears();
    }

    /// <summary>Runs the top screen's control (0), draw (1) or return (2).</summary>
    public void menu_exec(GameLib app, int idx)
    {
        if (delegate_idx > 0) menu_func_tbl[delegate_idx - 1][idx]?.Invoke(app);
    }

    /// <summary>Closes all screens, each through its own return, which may need two calls to give way.</summary>
    public void kill_menu_ret_all(GameLib app)
    {
        while (delegate_idx > 0) menu_exec(app, 2);
        app.sftKeyChg = 0;
        app.sftKeyChg2 = 0;
        app.map_rewrite_flg = 1;
        app.mnuFlg &= ~MenuScreen;
    }
}
