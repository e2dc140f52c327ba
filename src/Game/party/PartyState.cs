namespace Velmoria;

// The party and its characters live in the save variables; this file finds them there.
public sealed partial class gameSystem
{
    // TODO(build): the party and its characters live in the
    public int get_party_idx(GameLib app, int chr) => default;
    // TODO(build): the party and its characters live in the
    public void narabi_chk(GameLib app) { }
    // TODO(build): the party and its characters live in the
    public string get_chr_name(GameLib app, int chr_no) => "";
    // TODO(build): the party and its characters live in the
    public void mon_zukan_set(GameLib app, int mon_num, int flg) { }
    // TODO(build): the party and its characters live in the
    public void name_data_set(GameLib app, int chr, string name) { }
}
