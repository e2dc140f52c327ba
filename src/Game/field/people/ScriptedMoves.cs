namespace Velmoria;

// Moves that the event script orders, and the life of the 16 scripted move lists.
public sealed partial class GameLib
{
    /// <summary>Move lists in use; 1 = a message lets all characters move.</summary>
    public int move_chr_cnt;
    public int move_act_flg;

    /// <summary>Character with a looping list, character whose event follows its list, character whose event is next; -1 none.</summary>
    public int move_lop_chr = -1;
    public int move_aft_eve = -1;
    public int npc_eve_req = -1;

    /// <summary>Top-left pixel of the cell probed last.</summary>
    public short hitX;
    public short hitY;
}

public sealed partial class gameSystem
{
    /// <summary>One ordered move of a character; walls do not stop it.</summary>
    public void gchr_move(GameLib app, int num, int code, int movesize, int flg, int speed, int chrSiz)
    {
        // TODO(build): carry out the ordered move
    }

    /// <summary>The character that stands at a place, -1 none, 256 a monster on a warp.</summary>
    public int chr_idx_search(GameLib app, int my, int x, int y, int mode) =>
        -1; // TODO(build): search the slots

    /// <summary>Ends the move lists of a character.</summary>
    public void move_chr_kill(GameLib app, int num)
    {
        // TODO(build): free the lists of the character
    }
}
