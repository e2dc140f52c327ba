namespace Velmoria;

// The cursor with which a gamepad or keyboard walks over the on-screen keys and presses them.
public sealed partial class gameSystem
{
    /// <summary>Number and tag for the next registered key; -1 and 0 for none.</summary>
    public int sys_key_req_num = -1, sys_key_req_tag;

    /// <summary>1 when the screen registered keys for the cursor (tag 1).</summary>
    public int dim_key_flg;

    /// <summary>Bit t is set when the screen registered a key with tag t.</summary>
    public long tag_typ_flg;

    /// <summary>Cell of the cursor in the grid of keys.</summary>
    public int check_dim_key_csr_x, check_dim_key_csr_y;

    /// <summary>Key number on which the cursor shall be put, -1 for none, and the steps until then (-1 at once).</summary>
    public int check_dim_key_csr_num = -1, check_dim_key_csr_num_chg_wait;

    /// <summary>99999 while buttons are in use; counts down to 0 after a touch.</summary>
    public int keypad_btn_on_cnt;

    public void dim_key_work_init()
    {
        // TODO(build): empty grid
    }

    public void check_dim_key_get()
    {
        // TODO(build): sort the numbered keys into the grid
    }

    public void dim_key_move_ctrl()
    {
        // TODO(build): apply the buttons
    }

    /// <summary>Number of the key in cell (x, y) of the grid, -1 when it is empty.</summary>
    public int keypad_pos_num_get(int x, int y)
    {
        // TODO(build): look up
        return -1;
    }

    /// <summary>Selects the key in cell (x, y), with the cursor sound if snd is set.</summary>
    public void keypad_csr_move_num_set(int x, int y, bool snd)
    {
        // TODO(build): select
    }
}
