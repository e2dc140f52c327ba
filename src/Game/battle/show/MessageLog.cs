namespace Velmoria;

// Messages and captions.
public sealed partial class gameSystem
{
    // TODO(build): draws the messages
    public void btl_moji_disp(GameLib app) { }

    // TODO(build): draws the band and its lines
    public void btl_msg_log_draw(GameLib app) { }

    // TODO(build): counts the lines down
    public void btl_msg_log_ctrl(GameLib app) { }

    // TODO(build): draws the name of a range
    public void skill_target_name_draw(GameLib app, int target) { }
}
