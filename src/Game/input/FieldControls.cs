namespace Velmoria;

// The touch controls over the map: pad, buttons, the skip hint and the quick heal. They fade while the player walks.
public sealed partial class gameSystem
{
    /// <summary>Draws and registers the controls; mode 1 is the short set for battles and some menus.</summary>
    public void cock_waku_draw(GameLib app, int mode)
    {
        // TODO(build): controls of the field
    }

    /// <summary>Draws control menu_item and registers it as key key_req (0 for none).</summary>
    public void menu_ckpt_item_draw(GameLib app, int menu_item, int x, int y, int menu_item_type, int menu_item_sel, int key_req)
    {
        // TODO(build): one control
    }

    /// <summary>0 no select button, 1 the plain one, others show a vehicle.</summary>
    public int select_btn_typ_get(GameLib app)
    {
        // TODO(build): choose by vehicle and control mode
        return 0;
    }

    /// <summary>Starts the fade anew: dim while the player moves, full after a while without a step.</summary>
    public void cock_half_wait_init(GameLib app)
    {
        // TODO(build): fade
    }

    /// <summary>The button that switches between tapping and the pad; asked once a step.</summary>
    public void pad_chg_chk(GameLib app)
    {
        // TODO(build): switch the control mode
    }

    /// <summary>Moves the on-screen pad; 9999 keeps a coordinate.</summary>
    public void key_pos_chg(int ofx, int ofy)
    {
        var pad = shared_data.key_disp_ofs[0];
        if (ofx != 9999) pad.ofsX = (short)ofx;
        if (ofy != 9999) pad.ofsY = (short)ofy;
    }

    /// <summary>Stores the place of the pad in the system record.</summary>
    public void key_pos_save(GameLib app, int x, int y)
    {
        // TODO(build): bytes 200 to 203
    }
}
