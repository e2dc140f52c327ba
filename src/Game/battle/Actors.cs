namespace Velmoria;

// The rows of a battle's actors.
public sealed partial class gameSystem
{
    // TODO(build): clears all battle work
    public void btl_init(GameLib app) { }

    // TODO(build): creates the next actor
    public void btl_chr_make(GameLib app, int chr_flg, int hpmax, int hp, int spmax, int sp, int str, int str2, int def, int vit, int mnd, int mdef, int agl, int img, int ptn, int stat, int size, int area, int lv, int flg) { }

    // TODO(build): clears the temporary state of an actor
    public void btl_chr_clear(GameLib app, int idx) { }

    // TODO(build): fills the places of all actors
    public void btl_chr_pos_set(GameLib app) { }

    // TODO(build): copies a monster record for a called enemy
    public void monster_data_copy(GameLib app, int idx, int tag, int mode) { }

    // TODO(build): forgets the learned skills
    public void get_skill_tbl_clear(GameLib app) { }
}
