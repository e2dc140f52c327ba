namespace Velmoria;

// The panel of one party member (portrait, gauges, ailments) and the menu portraits.
public sealed partial class GameLib
{
    /// <summary>A large portrait to be loaded: steps to wait in the high half, character in the low half.</summary>
    public sbyte menu_stat_img_set_flg;

    /// <summary>The save file's party slot whose panel is being drawn.</summary>
    public short save_item_chr_idx;
}

public sealed partial class gameSystem
{
    public void ply_stat_one_draw(GameLib app, int x, int y, int party_idx, int mode, int act_flg)
    {
        // TODO(build): the panel of one party slot.
    }

    public void menu_bup_draw_sub(GameLib app, int x, int y, int chr, int mode, int hyoujyou, int gray_flg, int ofs_w, int sin)
    {
        // TODO(build): a small portrait with its expression.
    }

    public void menu_bup_draw(GameLib app, int x, int y, int chr, int hyoujyou, int tere, int alpha)
    {
        // TODO(build): a large portrait with its expression.
    }

    public void menu_bup_img_set(GameLib app)
    {
        // TODO(build): load the sheets of the small portraits.
    }

    /// <summary>The small portraits stay loaded; nothing is to be reset.</summary>
    public void menu_bup_img_reset(GameLib app)
    {
    }
}
