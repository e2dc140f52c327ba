using System.Numerics;

namespace Velmoria;

// Waiting effects.
public sealed partial class gameSystem
{
    /// <summary>Effects below this number are counted: actions wait until they have ended.</summary>
    const int FirstUncountedEffect = 500;

    /// <summary>Places of the acting actor and of the target, by slot.</summary>
    public Vector3[] efe_buff_hatudou_pos = new Vector3[100], efe_buff_target_pos = new Vector3[100];

    /// <summary>Takes a slot for an effect; -1 when none is free from the start slot on.</summary>
    public int efe_req(int efe_file_no, int efe_no, int x, int y, int z, int mode, int wait, int pal, float size, Vector3 tag, Vector3 tag2)
    {
        var slots = shared_data.efe_buff_data_efe_no;
        var slot = shared_data.efe_req_idx_start;
        shared_data.efe_req_idx_start = 0;
        while (slot < slots.Length && slots[slot] != -1) slot++;
        if (slot >= slots.Length) return -1;
        efe_init(slot);
        slots[slot] = (short)efe_no;
        (shared_data.efe_buff_data_x[slot], shared_data.efe_buff_data_y[slot], shared_data.efe_buff_data_z[slot]) = ((short)x, (short)y, (short)z);
        efe_buff_data_mode[slot] = (sbyte)mode;
        efe_buff_data_efe_file_no[slot] = (short)efe_file_no;
        efe_buff_data_mk_wait[slot] = (short)wait;
        efe_buff_data_act_mode[slot] = (sbyte)pal;
        efe_buff_data_size[slot] = size;
        (efe_buff_hatudou_pos[slot], efe_buff_target_pos[slot]) = (tag, tag2);
        shared_data.effect_req_cnt++;
        if (efe_no < FirstUncountedEffect) req_efe_idx++;
        return slot;
    }

    /// <summary>Remembers that an entry of a chain has played in this action; a sixth one is not remembered.</summary>
    public void one_draw_efe_no_set(int no, int wait)
    {
        var played = shared_data.one_draw_efe_idx;
        for (var i = 0; i < played.Length; i += 2)
        {
            if (played[i] != -1) continue;
            (played[i], played[i + 1]) = ((short)no, (short)wait);
            return;
        }
    }

    /// <summary>1 when the entry has played in this action.</summary>
    public int one_draw_efe_chk(int no, int wait)
    {
        var played = shared_data.one_draw_efe_idx;
        for (var i = 0; i < played.Length; i += 2)
            if (played[i] == no && played[i + 1] == wait) return 1;
        return 0;
    }
}
