namespace Velmoria;

// Ailments by chance, criticals, and what an actor brings along.
public sealed partial class gameSystem
{
    // TODO(build): sets or clears status bits
    public void btl_stat_flg_set(GameLib app, int idx, int flg, int mode) { }

    // TODO(build): removes lowered parameters
    public void bad_stat_del(GameLib app, int idx) { }

    // TODO(build): rolls whether a state wears off
    public int stat_counter_reset(GameLib app, int idx, int cnt_flg, int stat_flg, int mode) => 0;

    // TODO(build): ailments of the Virus
    public void rand_ijyou_set(GameLib app, int idx, int mode) { }

    // TODO(build): several ailments at once
    public void all_stat_set(GameLib app, int idx, int mode, int rnd, int wait) { }

    // TODO(build): lowers several parameters
    public void para_all_down_set(GameLib app, int idx, int dat, int rnd, int wait, int mode) { }

    // TODO(build): raises all parameters
    public void para_all_up_set(GameLib app, int idx, int dat, int wait) { }

    // TODO(build): critical roll of a skill
    public void skl_critical_chk(GameLib app, int idx, int tag) { }

    // TODO(build): queues reflected damage on the acting actor
    public void ref_dam_set(GameLib app, int idx) { }

    // TODO(build): removes reflection and barriers
    public void ref_ere_del(GameLib app, int idx) { }

    // TODO(build): wakes a mimic
    public void hako_break_chk(GameLib app, int idx) { }

    // TODO(build): traits at the start of a battle
    public void jskill_chk(GameLib app, int idx) { }

    // TODO(build): 1 for a berserk actor
    public int berserker_chk(GameLib app, int idx) => 0;

    // TODO(build): bit 6 of btl_chr_flg3
    public int fusegu_chk(GameLib app, int idx) => 0;
}
