namespace Velmoria;

// The place of the battle.
public sealed partial class gameSystem
{
    // TODO(build): background of the leader's place
    public int btl_map_num_set(GameLib app, int map_num) => 0;

    // TODO(build): loads a background
    public void btl_map_png_set(GameLib app, int field_num) { }

    // TODO(build): draws the back or the front layers
    public void btl_map_draw(GameLib app, int ofs_x, int ab_col, int mode) { }

    /// <summary>Backgrounds are pictures.</summary>
    public void btl_3d_map_read(int field_num, int mode) { }
}
