namespace Velmoria;

// Whether a battle runs, for everyone who is not part of it. Written by the battle's phases.
public sealed partial class GameLib
{
    /// <summary>1 while a battle runs.</summary>
    public short battle_flg;

    /// <summary>1 while a menu of the battle is open in its place.</summary>
    public sbyte btl_jump;
}
