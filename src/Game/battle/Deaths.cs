namespace Velmoria;

// Death, its rewards, and revival.
public sealed partial class gameSystem
{
    // TODO(build): an actor falls
    public void btl_death_set(GameLib app, int idx, int mode) { }

    // TODO(build): revives an actor with a percentage of its HP
    public void revival_set(GameLib app, int idx, int dat) { }

    // TODO(build): removes an actor from the battle
    public void jyogai_set(GameLib app, int idx) { }

    // TODO(build): removes an actor from the queue
    public void btl_que_chr_del(GameLib app, int idx) { }

    // TODO(build): empties both lines of the message log
    public void btl_msg_log_clear(GameLib app) { }
}
