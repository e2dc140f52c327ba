namespace Velmoria;

// Enemies, their bars, and places on the screen.
public sealed partial class gameSystem
{
    // TODO(build): writes the anchors of an actor
    public void btl_chr_2d_pos_set(GameLib app, int idx, int obj_idx) { }

    // TODO(build): shows an enemy
    public void emy_draw_ptn_sub(GameLib app, int idx, int ptn, int ptn2, int x, int y, int flg, int kage_flg) { }

    // TODO(build): draws an enemy's HP
    public void emy_hp_bar_draw(GameLib app, int idx, int x, int y) { }

    // TODO(build): draws the element and the gauge
    public void stat_emy_hp_draw(GameLib app, int num, int num_max, int zoku, int x, int y, int idx) { }

    // TODO(build): draws an enemy's statuses
    public void btl_stat_ptn_draw(GameLib app, int idx, int x, int y) { }

    /// <summary>Size in percent.</summary>
    public int emy_draw_rate_get(GameLib app, int idx) => 100;
}
