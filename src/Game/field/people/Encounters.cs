namespace Velmoria;

// Random battles: two meters in the saved game run down while the leader walks.
public sealed partial class GameLib
{
    /// <summary>Position of the leader before its last step, pixels.</summary>
    public short ply_old_x;
    public short ply_old_y;

    /// <summary>What follows the running screen effect: 1 = a battle.</summary>
    public int map_effect_mode;

    /// <summary>Non-zero: no battles, for trying things out.</summary>
    public int debBtlFlg;
}

public sealed partial class gameSystem
{
    /// <summary>Counts a finished walking step and starts a battle when one is due.</summary>
    public void encounter_chk(GameLib app)
    {
        // TODO(build): count the step, start the battle
    }

    /// <summary>Rolls both meters anew.</summary>
    public void encounter_init(GameLib app)
    {
        // TODO(build): roll the meters
    }

    /// <summary>Encounter area of the sea at a cell, -1 where no ship sails.</summary>
    public int sea_monster_group_get(GameLib app, int emx, int emy) =>
        -1; // TODO(build): sea area by world and cell
}
