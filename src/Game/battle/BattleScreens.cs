namespace Velmoria;

// What the overlays draw of a battle.
public sealed partial class gameSystem
{
    // TODO(build): draws the result screen
    public void btl_draw_result(GameLib app) { }

    // TODO(build): draws the skill or item window of the battle
    public void btl_skill_item_menu(GameLib app) { }

    // TODO(build): draws the party's panels in a row from xx
    public void ply_stat_one_draw_sub(GameLib app, int xx, int yy, int mode) { }

    // TODO(build): sets the usual target of the chosen item
    public void fast_tag_set_sub(GameLib app, int mode, int sel_mode, int tag_kind) { }

    // TODO(build): shows all actors at their places after a battle menu
    public void btl_alpha_pos_reset(GameLib app) { }
}
