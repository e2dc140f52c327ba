namespace Velmoria;

// Quick healing in the field.
public sealed partial class GameLib
{
    /// <summary>Step of the running healing sequence, 0 none.</summary>
    public int heal_auto_pha;
}

public sealed partial class gameSystem
{
    /// <summary>Heals the party with its healing skills: 0 all healed, 1 nobody was hurt, 2 nobody can, 3 stopped short.</summary>
    public int hp_auto_heal(GameLib app)
    {
        // TODO(build): let the healers heal
        return 2;
    }
}
