namespace Velmoria;

// Who travels together: the party slots of the save variables and the members' names.
public sealed partial class gameSystem
{
    /// <summary>Filled party slots, 0 to 6.</summary>
    public int player_num_get(GameLib app)
    {
        var members = 0;
        for (var slot = 0; slot < 6; slot++)
            if (app.scr_hensu[SV_PARTY + slot] >= 0) members++;
        return members;
    }
}
