namespace Velmoria;

// Carrying out the command that an actor has prepared.
public sealed partial class gameSystem
{
    // TODO(build): the ready actor acts: prepared command, enemy choice, party menu or tactics
    public void RunActState(GameLib app) { }

    // TODO(build): the item and skill menus of a battle
    public void RunBattleMenus(GameLib app) { }
}
