namespace Velmoria;

// Items held and gold.
public sealed partial class gameSystem
{
    // TODO(build): items held and gold
    public int item_chk(GameLib app, int num, int flg) => default;
    // TODO(build): items held and gold
    public int get_have_item_num(GameLib app, int item_no, int flg = 0) => default;
    // TODO(build): items held and gold
    public void have_item_list_init(GameLib app) { }
    // TODO(build): items held and gold
    public int have_item_list_chk(GameLib app, int item_no) => default;
    // TODO(build): items held and gold
    public void have_item_list_add(GameLib app, int item_no) { }
    // TODO(build): items held and gold
    public void have_item_list_reset(GameLib app) { }
    // TODO(build): items held and gold
    public int have_item_list_idx_get(GameLib app, int item_idx, int mode) => default;
    // TODO(build): items held and gold
    public void hen_gold_add(GameLib app, int gold) { }
}
