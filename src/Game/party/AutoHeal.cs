namespace Velmoria;

// Quick healing in the field.
public sealed partial class GameLib
{
    /// <summary>Step of the running healing sequence, 0 none.</summary>
    public int heal_auto_pha;
}
