namespace Velmoria;

// Builds a battle: party, enemies with their variants, queue and first strike.
public sealed partial class gameSystem
{
    // TODO(build): builds the battle
    public void pha_btl_ini2(GameLib app) { }
}
