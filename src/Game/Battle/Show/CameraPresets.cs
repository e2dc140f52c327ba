using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Where the battle's camera rests.
public sealed partial class gameSystem
{
    public void set_3d_camera(GameLib app, int type, int mode, int time, int wait) => set_3d_camera_sub(app, type, mode, time, wait, Vector3.Zero);

    /// <summary>Sets a preset at once, unless it was the last one set.</summary>
    public void set_3d_camera_sub(GameLib app, int type, int mode, int time, int wait, Vector3 ofs_tvec)
    {
        if (type == btl_gcam_type) return;
        _cam = new(btl_cam_dat[type, 0], btl_cam_dat[type, 1], btl_cam_dat[type, 2]);
        _rot = Node.Euler(btl_cam_dat[type, 3], btl_cam_dat[type, 4], btl_cam_dat[type, 5]);
        field_of_view = btl_cam_dat[type, 6];
        btl_gcam_type = (sbyte)type;
    }

    /// <summary>The preset to which the battle returns.</summary>
    public int btl_default_cam_type_get(GameLib app, int mode) => 0;

    /// <summary>Scrolls the battle sideways, spd points a step.</summary>
    public void camera_ofs_set(int ofs_x, int spd)
    {
        shared_data.btl_scr_ofs_x_sub = ofs_x;
        shared_data.btl_scr_ofs_spd = spd == 0 ? 1 : spd;
    }
}
