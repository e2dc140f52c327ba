namespace Velmoria;

// Marks on the chosen targets.
public sealed partial class gameSystem
{
    // TODO(build): marks the targets
    public void tag_sel_draw(GameLib app) { }

    // TODO(build): targets on the party side
    public void btl_pha_com_sel_chr_set(GameLib app) { }

    // TODO(build): targets on the enemy side
    public void btl_pha_com_sel_emy_set(GameLib app) { }

    // TODO(build): marks all targets
    public void tag_area_draw_sub(GameLib app) { }

    // TODO(build): marks an actor
    public void tag_area_draw(GameLib app, int idx) { }
}
