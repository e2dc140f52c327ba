namespace Velmoria;

// Places of the actors: in the party's formation, in the time queue, and on the screen.
public sealed partial class GameLib
{
    /// <summary>Centre of each actor on the logical screen.</summary>
    public short[] btl_chr_cen_x = new short[12];
    public short[] btl_chr_cen_y = new short[12];

    /// <summary>What the battle is doing.</summary>
    public int btl_pha;

    /// <summary>Command under the cursor of the battle menu, and the one kept for the next turn.</summary>
    public short selBtl, selBtlBk;

    /// <summary>Damage of the whole battle.</summary>
    public long btl_total_dam;

    /// <summary>How often monsters were called in this battle.</summary>
    public short btl_toppa_klv;
}
