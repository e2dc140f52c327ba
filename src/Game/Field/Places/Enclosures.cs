namespace Velmoria;

// Walled-in places of the world maps, from which a parked airship takes off by itself. No map has any.
public sealed partial class gameSystem
{
    /// <summary>The enclosure that holds a character, -1 none.</summary>
    public int kakoi_hit_chk(GameLib app, int num) => -1;
}
