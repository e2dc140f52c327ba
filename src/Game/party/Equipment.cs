namespace Velmoria;

// What characters wear.
public sealed partial class gameSystem
{
    // TODO(build): what characters wear
    public void item_soubi_sub(GameLib app, int mode, int item_no, int soubi_chr, int ini_soubi, int hp_mode, int list_mode) { }
    // TODO(build): what characters wear
    public int chr_wep_chk(GameLib app, int idx, int wep_no) => default;
    // TODO(build): what characters wear
    public int chr_amr_chk(GameLib app, int idx, int amr_no) => default;
    // TODO(build): what characters wear
    public int ace_soubi_chk(GameLib app, int idx, int item_no) => default;
    // TODO(build): what characters wear
    public int chr_soubi_chk(GameLib app, int idx, int item_no) => default;
    // TODO(build): what characters wear
    public int all_chr_soubi_chk(GameLib app, int item_no, int mode) => default;
    // TODO(build): what characters wear
    public int get_soubi_dat(int item_no) => default;
    // TODO(build): what characters wear
    public int ring_soubi_ok_chk(GameLib app, int chr_idx, int soubi_idx, int soubi_item) => default;
    // TODO(build): what characters wear
    public void chr_skl_pos_dat_reset(GameLib app, int chr) { }
    // TODO(build): what characters wear
    public void chr_soubi_keep(GameLib app) { }
    // TODO(build): what characters wear
    public void ijyou_soubi_chk(GameLib app) { }
}
