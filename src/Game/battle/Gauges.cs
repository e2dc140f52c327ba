namespace Velmoria;

// Gauges of the party and small look-ups by formation.
public sealed partial class gameSystem
{
    // TODO(build): party slot of a character, -1 when none
    public int btl_narabi_idx_get2(GameLib app, int chr) => 0;

    // TODO(build): adds to a character's saved battle gauge
    public void chr_bskill_gauge_add(GameLib app, int chr, int num) { }

    // TODO(build): adds to an actor's battle gauge
    public void bpw_gauge_add(GameLib app, int idx, int num) { }

    // TODO(build): remembers an actor's last command
    public void semi_auto_dat_set(GameLib app, int idx, int koudou, int dat) { }

    // TODO(build): remembers the place in the skill list
    public void skl_pos_dat_set(GameLib app, int idx, int itemidx) { }

    // TODO(build): place in the skill list
    public int skl_pos_dat_get(GameLib app, int idx) => 0;

    // TODO(build): first entry of the page under the cursor
    public int bitem_idx_start_get(GameLib app, int mode) => 0;

    // TODO(build): 1 for an enemy that cannot be slain as evil
    public int non_jaaku_mon_chk(GameLib app, int idx) => 0;
}
