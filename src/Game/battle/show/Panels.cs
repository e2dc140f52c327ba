namespace Velmoria;

// Windows and icons.
public sealed partial class gameSystem
{
    // TODO(build): number of status icons
    public int st_icon_draw_num_get(GameLib app, int stat, int mode) => 0;

    // TODO(build): icon of a skill
    public int get_skill_icon2(int skill_no) => -1;

    /// <summary>Nothing to draw.</summary>
    public void stat_icon_draw(GameLib app, int idx, int stat, int x, int y) { }

    // TODO(build): palette of a boss
    public int bos_pal_num_get(GameLib app, int img_no, int pal_ofs) => -1;

    /// <summary>Lines of loot.</summary>
    public int get_item_draw_height(GameLib app) => app.get_item_cnt > 0 ? app.get_item_cnt + 1 : 0;
}
