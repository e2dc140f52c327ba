namespace Velmoria;

// May a character's box stand at, or move to, a place of the map?
public sealed partial class GameLib
{
    /// <summary>1: the leader ran into a field monster.</summary>
    public int ply_hit_mst;
}

public sealed partial class gameSystem
{
    /// <summary>Terrain code of a cell as this character meets it.</summary>
    public int map_hit_get(GameLib app, int num, int mx, int my) =>
        map_data_get(app, mx, my); // TODO(build): floors and vehicles of the leader
}
