namespace Velmoria;

// Draws the running message: band, lines, answers, name plate.
public sealed partial class GameLib
{
    /// <summary>Text origin that the page chose, x -1 for the usual one.</summary>
    public int scr_msg_user_x = -1, scr_msg_user_y;

    /// <summary>1 raises the text.</summary>
    public sbyte scr_msg_up_flg;

    /// <summary>Place of the window; shop page; inn page (1 with the keeper's question); band without a page.</summary>
    public sbyte scr_msg_disp_up_flg, scr_msg_shop_msg_flg, yad_plate_flg, scr_msg_win_put_flg;

    /// <summary>Speech balloon: 1 hides its tail; place of the tail.</summary>
    public sbyte scr_msg_fuki_cancel_flg;
    public int scr_msg_fuki_pos_x;

    /// <summary>Speaker of the name plate; code 999 hides it.</summary>
    public short name_win_idx, name_win_cod = 999;
}

public sealed partial class gameSystem
{
    // TODO(build): draws the message band
    public void msg_window_draw(GameLib app, int x, int y, int mode) { }

    // TODO(build): runs the codes of the page for this step
    public void scr_msg_code_set(GameLib app) { }

    // TODO(build): draws the page
    public void scr_msg_draw(GameLib app) { }

    // TODO(build): draws the speaker's name
    public void scr_name_draw(GameLib app) { }
}
