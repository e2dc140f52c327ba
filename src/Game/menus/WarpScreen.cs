namespace Velmoria;

// Choosing where a warp goes, on the world map.
public sealed partial class gameSystem
{
    /// <summary>Opens the choice over the screen that func_draw draws.</summary>
    public void menu_item_warp_init(GameLib app, Delegate func_draw)
    {
        // TODO(build): list the towns that were visited and open the world map.
        app.mnuFlg &= ~MenuWarp;
    }
}
