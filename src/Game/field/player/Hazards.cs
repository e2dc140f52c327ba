namespace Velmoria;

// Floors that act on the leader: holes, slippery and damaging ground; and the speed of a dash.
public sealed partial class GameLib
{
    /// <summary>The damage floor that hurt last: tile, column and row; -1 none.</summary>
    public short yuka_dam_ptn = -1;
    public short yuka_dam_posx = -1;
    public short yuka_dam_posy = -1;

    /// <summary>Steps of pushing toward a hole ahead.</summary>
    public int ply_hit_mv_cnt;
}

public sealed partial class gameSystem
{
    /// <summary>Hurts the party by a share of its hit points; idx -1 = everybody. Gives the number hurt.</summary>
    public int party_dmg(GameLib app, int idx, int dmg) =>
        0; // TODO(build): take the damage, leave one point
}
