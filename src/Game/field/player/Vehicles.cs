namespace Velmoria;

// Ship, airship and the third vehicle: where they are parked, where one may get off, what confirm does.
public sealed partial class GameLib
{
    /// <summary>1 while a get-off test looks at the ground as on foot.</summary>
    public int ship_chk_cancel;

    /// <summary>What confirm offers on a world map: 0 nothing, 1 get off, 2 board at a landing point, 3 board.</summary>
    public int ship_btn_ctrl_typ;

    /// <summary>Height of the flying vehicle in pixels, 0 landed, 18 in the air; its change per step.</summary>
    public short air_ship_ofy;
    public sbyte air_ship_addy;

    /// <summary>Point to which a landing vehicle glides first, pixels, 0 none.</summary>
    public short air_ship_obj_x;
    public short air_ship_obj_y;
}

public sealed partial class gameSystem
{
    /// <summary>Stores where a vehicle (0 ship, 1 third vehicle) is parked in this world: pos_mode 0 x, 1 y, 2 facing.</summary>
    public void world_ride_pos_set(GameLib app, int mode, int pos_mode, int value)
    {
        // TODO(build): store the parking place
    }

    public int world_flg_ride_map_get(GameLib app, int mode) =>
        0; // TODO(build): read the world's vehicle flag

    public void world_flg_ride_map_set(GameLib app, int mode, int value)
    {
        // TODO(build): write the world's vehicle flag
    }

    /// <summary>The vehicle state of the airship.</summary>
    public int airship_typ_get(GameLib app) => 2;
}
