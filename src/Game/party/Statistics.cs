namespace Velmoria;

// Statistics of a character: by level, lasting bonus, and what equipment and skills add.
public sealed partial class gameSystem
{
    // TODO(build): statistics of a character: by level, las
    public int lv_base_data_get(int get_stat, int idx, int lv) => default;
    // TODO(build): statistics of a character: by level, las
    public int chr_para_get(GameLib app, int chr, int mode) => default;
    // TODO(build): statistics of a character: by level, las
    public int get_stat(GameLib app, int chr, int idx, int mode) => default;
    // TODO(build): statistics of a character: by level, las
    public void stat_add_set(GameLib app, int chr, int idx, int num, int mode) { }
    // TODO(build): statistics of a character: by level, las
    public void all_stat_add(GameLib app, int chr, int hp_mode) { }
    // TODO(build): statistics of a character: by level, las
    public void get_skill_per_up(GameLib app, int chr, int[] base_per) { }
}
