using Velmoria.Engine;

namespace Velmoria;

// The effect started last, and effects that stay on the models until something ends them.
public sealed partial class GameLib
{
    /// <summary>Slot of the effect that was started last, -1 for none.</summary>
    public short battle_efe_idx = -1;

    /// <summary>Charging of a prepared skill: by character, and by enemy.</summary>
    public Node?[] btl_efe_obj_id = new Node?[8], btl_efe_obj_id_emy = new Node?[6];

    /// <summary>Lasting effects of members' statuses, by party slot.</summary>
    public Node?[] btl_efe_obj_id_ijou = new Node?[8];

    /// <summary>Effects on the targets.</summary>
    public Node?[] btl_efe_obj_id_tag = new Node?[10];
}

// The 100 effect requests, by slot.
public sealed partial class SHARED_DATA
{
    /// <summary>Number of the effect, -1 when the slot is free.</summary>
    public short[] efe_buff_data_efe_no = new short[100];

    /// <summary>Place of the effect in the scene, in hundredths.</summary>
    public short[] efe_buff_data_x = new short[100], efe_buff_data_y = new short[100], efe_buff_data_z = new short[100];

    /// <summary>Slot from which the next request looks for a free one; each request sets it back to 0.</summary>
    public int efe_req_idx_start;

    /// <summary>Requests that have not ended yet.</summary>
    public int effect_req_cnt;

    /// <summary>Chain entries already played in this action: five pairs of effect number and delay, -1 free.</summary>
    public short[] one_draw_efe_idx = new short[10];

    /// <summary>Steps by which all damage of a skill shows later.</summary>
    public int wait_ofs;

    // Without a use in the game; declared because tools read and write the state by name.
    public short[] efe_buff_data_flg = new short[100];
    public int efe_pri, effect_data_num, now_effect_draw_flg, efe_chr_draw_flg, eve_skip_adr, kyu_timer;
}

// The part of the 100 effect requests that is not in SHARED_DATA, and what a party model shows during each clip.
public sealed partial class gameSystem
{
    /// <summary>Effect file still to be launched, -1 for none.</summary>
    public static short[] efe_buff_data_efe_file_no = new short[100];

    /// <summary>1 + the battle character to which the effect is bound; below 1 none.</summary>
    public static sbyte[] efe_buff_data_mode = new sbyte[100];

    /// <summary>Launch passes to wait; below 0 a start delay in 1/100 seconds.</summary>
    public static short[] efe_buff_data_mk_wait = new short[100];

    /// <summary>Non-zero: launched on behalf of the second acting object.</summary>
    public static sbyte[] efe_buff_data_act_mode = new sbyte[100];

    /// <summary>Scale of the effect.</summary>
    public static float[] efe_buff_data_size = new float[100];

    /// <summary>The attached part (0 to 10) that party model 0 to 3 shows during clip 0 to 21: clip x 4 + model.</summary>
    public static byte[] anime_on_obj =
    [
        0, 0, 0, 0,  0, 0, 0, 0,  6, 6, 6, 6,  5, 5, 5, 5,  3, 3, 3, 3,  4, 4, 4, 4,  4, 4, 4, 4,  8, 8, 8, 8,
        9, 9, 9, 9,  3, 7, 7, 7,  1, 1, 1, 1,  2, 2, 2, 2,  2, 2, 2, 2,  1, 1, 1, 1,  1, 1, 1, 1,  2, 2, 2, 2,
        2, 2, 2, 2,  10, 10, 10, 10,  10, 10, 10, 10,  4, 4, 4, 4,  4, 4, 4, 4,  2, 2, 2, 2,
    ];

    /// <summary>Powers of ten by number of digits; 0 for no digits.</summary>
    public static int[] num_keta_tbl = [0, 10, 100, 1000, 10000, 100000, 1000000, 10000000];
}

// Waiting visual effects; a slot is free while its effect number is -1.
public sealed partial class gameSystem
{
    public void efe_kill(int buff_no)
    {
        if (buff_no == -1) return;
        efe_init(buff_no);
        if (shared_data.effect_req_cnt > 0) shared_data.effect_req_cnt--;
    }

    /// <summary>A screen flash runs on channel 0 to 2.</summary>
    public bool[] cam_flush_flg = new bool[3];

    /// <summary>Forgets what a slot holds.</summary>
    public void efe_init(int idx)
    {
        var shared = shared_data;
        shared.efe_buff_data_efe_no[idx] = efe_buff_data_efe_file_no[idx] = -1;
        shared.efe_buff_data_x[idx] = shared.efe_buff_data_y[idx] = shared.efe_buff_data_z[idx] = shared.efe_buff_data_flg[idx] = 0;
        efe_buff_data_mode[idx] = efe_buff_data_act_mode[idx] = 0;
        efe_buff_data_size[idx] = 1f;
    }

    /// <summary>Forgets all that wait and ends those that run: nobody would count them any more.</summary>
    public void efe_all_reset(GameLib app)
    {
        EndAllEffects();
        for (var i = 0; i < shared_data.efe_buff_data_efe_no.Length; i++) efe_init(i);
        shared_data.efe_req_idx_start = 0;
        shared_data.effect_req_cnt = 0;
    }
}
