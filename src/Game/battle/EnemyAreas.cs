namespace Velmoria;

// Where enemies stand: nine areas, 4 to 12, in three lanes.
public sealed partial class gameSystem
{
    // TODO(build): records an enemy in its area
    public void area_emy_idx_set(GameLib app, int area, int idx, int size) { }

    // TODO(build): frees the areas of an enemy, -1 all
    public void area_data_del(GameLib app, int idx) { }

    // TODO(build): 1 when an enemy of this size has room
    public int area_free_chk(GameLib app, int size) => 0;

    // TODO(build): 1 when the area is not free
    public int area_chr_chk(GameLib app, int area) => 0;

    // TODO(build): actor in an area, -1 none
    public int area_chr_idx_get(GameLib app, int area) => 0;

    // TODO(build): actor in an area, btl_ply_max none
    public int area_emy_idx_get(GameLib app, int area) => 0;
}
