namespace Velmoria;

// General-purpose cursors and counters of the open screen. Each screen gives them its own meaning, sets them when it
// opens and restores those of the screen beneath when it returns.
public sealed partial class GameLib
{
    /// <summary>Answer under the cursor of an open question.</summary>
    public int selAsk;

    /// <summary>Tab or group of the screen.</summary>
    public int selGrp;

    /// <summary>Which part of the screen has the cursor.</summary>
    public int selSys;

    public int selEqu;
    public int selOpt;
    public int selOptSta;
    public int selSubMnu;
    public int selItm;
    public int selOdr;
    public int selCurPos;
    public int selCurSubPos;
    public int show_item_sel;

    /// <summary>Row and column under a screen's own cursor, or the part that has the cursor.</summary>
    public short selPos, selSubPos;

    /// <summary>The kind of list that a battle command opened: 1 items, 2 magic, 3 skills, 4 limit breaks, 5 unisons.</summary>
    public sbyte item_show_mode;

    /// <summary>1 while the list of pieces for a slot is open on the equipment screen.</summary>
    public int show_equ_sel;

    /// <summary>A counter or sub-state of the screen.</summary>
    public int genCnt;
    public sbyte genFlg;

    /// <summary>The current colour of message text, and what it was before a question.</summary>
    public int cur_col;
    public int last_cur_col;

    /// <summary>1 while the items screen exchanges entries.</summary>
    public int item_chg_flg;

    /// <summary>1 when one of the files 1 to 3 holds a game, if only a damaged one.</summary>
    public int ttlDsp;

    /// <summary>Music to return to from a screen.</summary>
    public int bk_bgm;

    /// <summary>1 while a screen draws its own party strip.</summary>
    public int sub_cock_draw_cancel_flg;

    /// <summary>1 when a screen was opened from the title or after clearing the game: nothing lies beneath it.</summary>
    public sbyte title_jump;

    /// <summary>1 in the step in which a screen closes towards the title.</summary>
    public sbyte title_menu_end_flg;
}

public sealed partial class GameLib
{
    /// <summary>1: a save for a later edition is being made.</summary>
    public sbyte taiken_save_flg;

    /// <summary>The world, counted from 1, on whose map the bestiary shows where a monster lives; 0 none.</summary>
    public int zukan_jump_flg;

    /// <summary>Soft-key layouts behind a screen, -1 none.</summary>
    public int bk_sftKeyChg, bk_sftKeyChg2;
}
