namespace Velmoria;

// The 3D figures of the party.
public sealed partial class gameSystem
{
    // TODO(build): set up the battle model of party position idx; read_mode 2 loads it first
    public void btl_chr_fbx_road_idx(GameLib app, int mode, int idx, int read_mode) { }
}
