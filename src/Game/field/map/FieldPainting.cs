namespace Velmoria;

// The order in which a step of the field is drawn.
public sealed partial class gameSystem
{
    // TODO(build): the order in which a step of the field is drawn.
    public void paint_scr(GameLib app) { }

    // TODO(build): the order in which a step of the field is drawn.
    public void gctrl_v2_ctrl_draw(GameLib app) { }

    // TODO(build): the order in which a step of the field is drawn.
    public void cock_disp(GameLib app) { }

    // TODO(build): the order in which a step of the field is drawn.
    public void efe_wait_set(GameLib app, int pha) { }
}
