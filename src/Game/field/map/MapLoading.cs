namespace Velmoria;

// Loads everything that a map needs, one state a frame, while the loading picture goes on.
public sealed partial class GameLib
{
    /// <summary>Map and place whose tile set and encounter cells are loaded; -1 forces a full load.</summary>
    public int fldNum, plaNum;
    /// <summary>Map number x 4 + place, now and before the last change.</summary>
    public int mapNum, OldmapNum;
}

public sealed partial class gameSystem
{
    /// <summary>1 while a map is loaded, 2 from the character step on, 0 when all is there.</summary>
    public sbyte task_pha;

    /// <summary>Begins loading; the frame calls Step of the result once a frame until it answers false.</summary>
    public map_res_read_step map_res_read_task(GameLib app) => new(this, app);
}

/// <summary>A running map load.</summary>
public sealed class map_res_read_step(gameSystem game, GameLib app)
{
    // TODO(build): does the work of one state; false when the map is loaded
    public bool Step() { game.task_pha = 0; _ = app; return false; }
}
