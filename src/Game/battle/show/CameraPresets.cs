using System.Numerics;

namespace Velmoria;

// The camera of a battle.
public sealed partial class gameSystem
{
    // TODO(build): sets a preset
    public void set_3d_camera(GameLib app, int type, int mode, int time, int wait) { }

    // TODO(build): sets a preset
    public void set_3d_camera_sub(GameLib app, int type, int mode, int time, int wait, Vector3 ofs_tvec) { }

    // TODO(build): preset to return to
    public int btl_default_cam_type_get(GameLib app, int mode) => 0;

    // TODO(build): scrolls the screen sideways
    public void camera_ofs_set(int ofs_x, int spd) { }
}
