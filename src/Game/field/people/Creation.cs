namespace Velmoria;

// Turns the entries of a map's character table into slots and places the leader, the vehicles, the chests
// and the invisible markers. The event script calls it whenever the table's conditions have changed.
public sealed partial class GameLib
{
    /// <summary>1 or 2: the leader is created where a warp sends it; 2 also skips the walk-in.</summary>
    public sbyte worpFlg;

    /// <summary>Target of a warp in pixels (negative = the table's own place), facing and map code (map x 4 + place).</summary>
    public int worpPosX;
    public int worpPosY;
    public short worpMuki;
    public int worpMap;

    /// <summary>1 while a warp within the map is a jump; 2 once it has been made.</summary>
    public int scr_tobi_flg;

    /// <summary>Steps of the walk-in after entering a map, and its value one step ago.</summary>
    public sbyte worpWalk;
    public sbyte worpWalkOld;

    /// <summary>Non-zero: the leader is created where the quick snapshot left it.</summary>
    public int continue_flg;
    public int con_mst_flg;
    public int quick_save_flg;
    public int quick_save_cansel;

    /// <summary>1: the next map build creates the leader at the warp target.</summary>
    public short chr_make_pos_typ;

    /// <summary>Field notices waiting to be shown, at most 6.</summary>
    public int eat_keep_max;

    /// <summary>1 while a switch of leaders leads to another map.</summary>
    public int ply_chg_flg;
}

public sealed partial class gameSystem
{
    /// <summary>Creates a character from one table entry; positions and sizes are cells.</summary>
    public void gchr_Chara(GameLib app, int num, int x, int y, int image_num, int muki, int char_type, int move_type,
        int char_hp, int char_str, int char_def1, int char_def2, int char_spd, int char_think, int char_dam,
        int char_alp, int char_eve, int char_ang)
    {
        // TODO(build): create the slot from its table entry
    }

    /// <summary>Fills the monster and object spawn ranges from the table entries that hold now.</summary>
    public void sub_mst_make_ctrl(GameLib app)
    {
        // TODO(build): fill the monster range
    }

    public void sub_obj_make_ctrl(GameLib app)
    {
        // TODO(build): fill the object range
    }

    /// <summary>Hands control to the other party leader.</summary>
    public void ply_main_chg(GameLib app)
    {
        // TODO(build): switch the controlled leader
    }

    /// <summary>Queues a field notice about an item (mode 0) or a skill.</summary>
    public void set_eat_data(GameLib app, int mode, int idx)
    {
        // TODO(build): queue the notice
    }

    /// <summary>Takes the ground height under each corner of the box at its step target.</summary>
    public void chr_height_set(GameLib app, int num)
    {
        // TODO(build): read the four corner heights
    }
}
