namespace Velmoria;

// What a party member does in automatic battle.
public sealed partial class gameSystem
{
    // TODO(build): copies the brains of the party
    public void btl_brain_set(GameLib app) { }

    // TODO(build): chooses and sets up a member's command
    public void auto_brain_set(GameLib app, int chr_idx) { }

    // TODO(build): a number of the member's tactics
    public int sakusen_num_chg_get(GameLib app, int dat, int mode, int chr_idx) => 0;
}
