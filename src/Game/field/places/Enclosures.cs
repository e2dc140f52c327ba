namespace Velmoria;

// Walled-in places of the world maps, in which an airship behaves differently.
public sealed partial class gameSystem
{
    // TODO(build): list index of the enclosure that holds a field character, -1 for none
    public int kakoi_hit_chk(GameLib app, int num) => -1;
}
