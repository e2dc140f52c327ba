namespace Velmoria;

// Lines that enemies speak and hints for the next command.
public sealed partial class gameSystem
{
    // TODO(build): an enemy speaks
    public void btl_msg_set(GameLib app, int sp_idx, int time) { }

    // TODO(build): the member's last command as text
    public void semi_auto_msg_get(GameLib app, int idx) { }
}
