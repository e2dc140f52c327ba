namespace Velmoria;

// Who acts when.
public sealed partial class gameSystem
{
    // TODO(build): builds the first order
    public void btl_que_tbl_set(GameLib app, int mode) { }

    // TODO(build): sorts actors by agility
    public void que_tbl_fset(GameLib app, int str_idx, int min_idx, int max) { }

    // TODO(build): adjusts the counts of a side
    public void act_time_ini(GameLib app, int mode) { }

    // TODO(build): the clock of the battle
    public void que_tbl_move_chk(GameLib app) { }

    // TODO(build): finds the actor that becomes ready
    public bool act_que_time_cnt_zero_chk(GameLib app) => false;

    // TODO(build): rebuilds the queue from the counts
    public void que_tbl_reset(GameLib app) { }

    // TODO(build): place of an actor in the queue, 12 none
    public int que_tbl_pos_get(GameLib app, int idx) => 0;

    // TODO(build): the same in the kept queue
    public int que_tbl_pos_get2(GameLib app, int idx) => 0;

    // TODO(build): the member whose unison partner is idx
    public int brave_hatudou_chr_get(GameLib app, int idx) => 0;

    // TODO(build): 1 while the gauge still differs from the queue
    public int keep_act_tbl_chk(GameLib app, int mode) => 0;

    // TODO(build): place of an actor in the gauge, 12 none
    public int keep_act_tbl_idx_get(GameLib app, int dat) => 0;

    // TODO(build): forgets the scripted places
    public void btl_que_chr_pos_ini_init(GameLib app) { }

    // TODO(build): moves actors to their scripted places
    public void btl_que_chr_pos_ini_chk(GameLib app) { }

    // TODO(build): staggers the reactions of the targets
    public void tag_req_wait_set(GameLib app, int tag) { }
}
