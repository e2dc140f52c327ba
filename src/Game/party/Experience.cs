namespace Velmoria;

// Experience and level-up.
public sealed partial class gameSystem
{
    // TODO(build): experience and level-up
    public int exp_dat_set(GameLib app, int i, int num) => default;
    // TODO(build): experience and level-up
    public void lvup_dat_set(GameLib app, int idx, int exp_flg) { }
}
