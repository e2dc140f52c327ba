namespace Velmoria;

// What the overlays draw of a battle.
public sealed partial class gameSystem
{
    // TODO(build): draws the skill or item window of the battle
    public void btl_skill_item_menu(GameLib app) { }

    /// <summary>Draws the party's panels in a row from xx: mode 1 in battle, 7 in a shop.</summary>
    public void ply_stat_one_draw_sub(GameLib app, int xx, int yy, int mode)
    {
        // TODO(build): in battle the acting member and the targets are lit, and the numbers lie on a second pass.
        for (var slot = 0; slot < 4; slot++)
            if (app.scr_hensu[SV_PARTY + slot] >= 0) ply_stat_one_draw(app, xx + (mode == PanelShop ? 230 : 210) * slot, yy, slot, mode, 0);
    }

    // TODO(build): shows all actors at their places after a battle menu
    public void btl_alpha_pos_reset(GameLib app) { }
}
