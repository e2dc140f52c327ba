using System.Numerics;

namespace Velmoria;

// Launches the waiting visual effects, in battles and on the field.
public sealed partial class gameSystem
{
    /// <summary>Forgets all waiting effects and ends those that run.</summary>
    public void effect_work_init() => efe_all_reset(gameLibWork);

    /// <summary>Once a step: frees all slots together when no counted effect lives any more.</summary>
    public void efe_control()
    {
        for (var i = 0; i < shared_data.efe_buff_data_efe_no.Length; i++)
        {
            if (shared_data.efe_buff_data_efe_no[i] == -1 || req_efe_idx >= 1) continue;
            efe_kill(i);
            req_efe_idx = 0;
        }
    }

    /// <summary>Starts the effects whose wait is over.</summary>
    public void draw_req_effect(int mode, int z_mode)
    {
        for (var i = 0; i < shared_data.efe_buff_data_efe_no.Length; i++)
        {
            if (shared_data.efe_buff_data_efe_no[i] == -1 || efe_buff_data_efe_file_no[i] == -1) continue;
            if (efe_buff_data_mk_wait[i] >= 1) efe_buff_data_mk_wait[i]--;
            else Launch(gameLibWork, i);
        }
    }

    void Launch(GameLib app, int slot)
    {
        int actor = efe_buff_data_mode[slot];
        var forPartner = efe_buff_data_act_mode[slot] != 0;
        var (model, index, motion, place) = (now_act_ply_obj, now_act_ply_obj_idx, now_ply_motion_name, now_act_ply_pos);
        if (forPartner)
            (now_act_ply_obj, now_act_ply_obj_idx, now_ply_motion_name, now_act_ply_pos) =
                (now_act_ply_obj2, now_act_ply_obj_idx2, now_ply_motion_name2, now_act_ply_pos2);

        // Of several targets that are struck one after another, only the first is heard and moves models.
        var moves = actor < 1 || app.btl_req_wait_time[actor - 1] == 0;
        var onEnemy = actor > app.btl_ply_max;
        efe_particle_set_sub(shared_data.efe_buff_data_efe_no[slot],
            shared_data.efe_buff_data_x[slot] / 100f, shared_data.efe_buff_data_y[slot] / 100f, shared_data.efe_buff_data_z[slot] / 100f,
            onEnemy ? 180 : 0, onEnemy ? -1 : 1, efe_buff_data_size[slot], efe_buff_data_mk_wait[slot] / -100f,
            efe_buff_hatudou_pos[slot], efe_buff_target_pos[slot], "", actor, moves);
        efe_buff_data_efe_file_no[slot] = -1;

        if (forPartner) (now_act_ply_obj, now_act_ply_obj_idx, now_ply_motion_name, now_act_ply_pos) = (model, index, motion, place);
    }
}
