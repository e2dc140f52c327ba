namespace Velmoria;

// Attack, effects and names of weapons.
public sealed partial class gameSystem
{
    // TODO(build): attack, effects and names of weapons
    public int get_wep_param(GameLib app, int param_idx, int mode) => default;
    // TODO(build): attack, effects and names of weapons
    public void set_wep_param(GameLib app, int param_idx, int mode, int value) { }
    // TODO(build): attack, effects and names of weapons
    public int get_wep_param_chk(GameLib app, int param_idx, int type) => default;
    // TODO(build): attack, effects and names of weapons
    public int get_wep_slot_num(GameLib app, int param_idx) => default;
    // TODO(build): attack, effects and names of weapons
    public int get_have_wep_col_num(GameLib app, int param_idx) => default;
    // TODO(build): attack, effects and names of weapons
    public bool chk_have_wep_slot(GameLib app, int idx, int slot_type) => default;
    // TODO(build): attack, effects and names of weapons
    public int chk_have_wep_slot_pos(GameLib app, int idx, int slot_type) => default;
    // TODO(build): attack, effects and names of weapons
    public bool chk_wep_slot_lv(GameLib app, int list_idx, int slot_type, int lv, int sel_list_idx) => default;
    // TODO(build): attack, effects and names of weapons
    public int get_wep_atk(GameLib app, int wep, int param, int mode, int add_lv) => default;
    // TODO(build): attack, effects and names of weapons
    public int get_have_wep_atk(GameLib app, int list_idx, int mode, int add_lv = 0) => default;
    // TODO(build): attack, effects and names of weapons
    public int get_equ_wep_atk(GameLib app, int chr, int mode, int add_lv = 0) => default;
    // TODO(build): attack, effects and names of weapons
    public int get_wep_type(GameLib app, int chr, int mode) => default;
    // TODO(build): attack, effects and names of weapons
    public string get_wep_name_code(GameLib app, int item_no, int atk_lv, int slot_num, int mode) => "";
    // TODO(build): attack, effects and names of weapons
    public string get_have_wep_name_code(GameLib app, int list_idx, int mode) => "";
    // TODO(build): attack, effects and names of weapons
    public void wep_name_draw(GameLib app, int list_idx, int x, int y, int col_mode, int mode) { }
    // TODO(build): attack, effects and names of weapons
    public void wep_option_draw(GameLib app, int x, int y, int param_idx, int mode) { }
}
