namespace Velmoria;

// Weapons are held one by one: a list, and a record for each with its level and effects.
public sealed partial class gameSystem
{
    // TODO(build): weapons are held one by one: a list, and
    public void wep_work_init(GameLib app) { }
    // TODO(build): weapons are held one by one: a list, and
    public int get_empty_wep_work(GameLib app) => default;
    // TODO(build): weapons are held one by one: a list, and
    public void wep_work_clr(GameLib app, int param_idx) { }
    // TODO(build): weapons are held one by one: a list, and
    public void wep_work_err_chk(GameLib app) { }
    // TODO(build): weapons are held one by one: a list, and
    public int add_have_wep_item(GameLib app, int item, int mode, short[] para) => default;
    // TODO(build): weapons are held one by one: a list, and
    public void del_have_wep_item(GameLib app, int list_idx, int mode) { }
    // TODO(build): weapons are held one by one: a list, and
    public void del_have_wep_item_list(GameLib app, int list_idx, int mode) { }
    // TODO(build): weapons are held one by one: a list, and
    public int get_have_wep_list_idx(GameLib app, int item) => default;
    // TODO(build): weapons are held one by one: a list, and
    public int get_have_wep_list_top(GameLib app) => default;
    // TODO(build): weapons are held one by one: a list, and
    public int get_have_wep_num(GameLib app) => default;
    // TODO(build): weapons are held one by one: a list, and
    public int get_have_wep_num(GameLib app, int item_no, int mode) => default;
}
