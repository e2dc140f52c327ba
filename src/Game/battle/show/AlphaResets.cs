namespace Velmoria;

// Everybody visible and in place again.
public sealed partial class gameSystem
{
    // TODO(build): reset at the end of a turn
    public void btl_cam_alpha_tra_reset(GameLib app, int mode) { }

    // TODO(build): full opacity for a side
    public void btl_cha_alpha_reset(GameLib app, int mode) { }

    // TODO(build): the same after a pause
    public void btl_alpha_pos_rreset(GameLib app) { }

    // TODO(build): applies tints and opacities again
    public void btl_chr_keypad_reset(GameLib app) { }
}
