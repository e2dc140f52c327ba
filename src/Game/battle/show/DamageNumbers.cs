namespace Velmoria;

// Numbers that fly off an actor.
public sealed partial class gameSystem
{
    // TODO(build): draws the damage numbers
    public void dam_draw(GameLib app) { }

    // TODO(build): splits a number into digits
    public int damage_bunkai_set(GameLib app, int idx, int dam) => 0;

    // TODO(build): draws a number
    public void draw_btl_kazu_img(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int ofs_size) { }

    // TODO(build): draws a bouncing number
    public void btl_kazu_ani_draw(GameLib app, int idx, int psX, int psY, int keta, int col, int img_no) { }

    // TODO(build): 1 while an actor's damage shows
    public int dam_draw_now_chk(GameLib app, int idx, int mode) => 0;

    // TODO(build): frames before a hit shows
    public int skill_draw_dam_wait_get(GameLib app, int skl_idx, int wait_idx, int max) => 0;

    // TODO(build): number of digits
    public int kazu_keta_get(GameLib app, int num) => 0;

    /// <summary>The place itself.</summary>
    public int pos_x_get(GameLib app, int idx, int x) => x;

    /// <summary>The place itself.</summary>
    public int pos_y_get(GameLib app, int idx, int y) => y;

    /// <summary>Nothing to hide.</summary>
    public void chr_non_draw_req(GameLib app, int skl_no, int chr_no) { }

    /// <summary>Effects bring their own sounds.</summary>
    public void dam_sound_req(GameLib app, int skl_idx, int num, int wait) { }
}
