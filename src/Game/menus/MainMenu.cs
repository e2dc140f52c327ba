namespace Velmoria;

// The look of the field menu: its two blocks of icons, the description, the gold and the party strip.
public sealed partial class gameSystem
{
    public void menu_main_draw(GameLib app, int mode, int flg)
    {
        // TODO(build): draw the main menu.
    }

    public void time_gold_draw(GameLib app, int x, int y)
    {
        // TODO(build): the gold held, right-aligned at x.
    }

    public void party_stat_draw(GameLib app, int cur, int @lock, int mode, int key_req, int ofs_y)
    {
        // TODO(build): the strip of party panels at the bottom.
    }
}
