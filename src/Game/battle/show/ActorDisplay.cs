namespace Velmoria;

// Shows the actors; its pace drives the rules.
public sealed partial class gameSystem
{
    // TODO(build): shows the actors and runs the current action
    public void btl_char_disp(GameLib app) { }

    // TODO(build): marks a member's attack sound
    public void btl_atk_snd_flg_set(GameLib app, int idx) { }
}
