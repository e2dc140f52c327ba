namespace Velmoria;

// Launches the waiting visual effects, in battles and on the field.
public sealed partial class gameSystem
{
    // TODO(build): forgets all waiting effects and their objects
    public void effect_work_init() { }

    // TODO(build): the control pass over running effects, once a step
    public void efe_control() { }

    // TODO(build): launches the effects whose wait is over
    public void draw_req_effect(int mode, int z_mode) { }
}
