namespace Velmoria;

// Waiting damage and recovery, and the message log.
public sealed partial class gameSystem
{
    // TODO(build): queues a row; the amount written
    public int dam_draw_req(GameLib app, int idx, int damage, int flg, int time, int wait) => 0;

    // TODO(build): queues a hit; the amount written
    public int dam_draw_req_sub(GameLib app, int idx, int dam, int wait, int dam_flg) => 0;

    // TODO(build): counts a connecting hit
    public void skl_combo_num_add(GameLib app, int idx) { }

    // TODO(build): clears the staggered waits
    public void tag_req_wait_reset(GameLib app) { }

    // TODO(build): writes line 1 of the message log
    public void btl_msg_log_set(GameLib app, string msg, string msg2, int time) { }

    // TODO(build): writes line 2 of the message log
    public void btl_msg_log_set2(GameLib app, string msg, int time) { }

    // TODO(build): announces the effect of equipment
    public void item_kouka_msg_set(GameLib app, int item_no, int mode) { }
}
