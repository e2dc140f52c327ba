namespace Velmoria;

// How a view follows its character, slides after it, or obeys a scripted camera.
public sealed partial class GameLib
{
    /// <summary>Pixels by which the current view slides in this step.</summary>
    public int add_scr_x, add_scr_y;

    /// <summary>Top left map pixel of the held camera, the point it moves to, and its speed in pixels a step.</summary>
    public int view_x, view_y, view_object_x, view_object_y, view_spd;
    /// <summary>1 on the world maps that go round.</summary>
    public int scr_loop_flg;
    /// <summary>1 from the scroll step until the overlays are drawn: the layers may be drawn.</summary>
    public int map_rewrite_flg;
}

public sealed partial class gameSystem
{
    // TODO(build): how a view follows its character, slides after it, or obeys a scripted camera.
    public void gctrl_scroll_map(GameLib app, int xpos, int ypos, int sofsx, int sofsy, int ssizex, int ssizey, int mode) { }

    // TODO(build): how a view follows its character, slides after it, or obeys a scripted camera.
    public void view_scrl_ctrl(GameLib app) { }

    // TODO(build): how a view follows its character, slides after it, or obeys a scripted camera.
    public int scroll_base_x_get(GameLib app, int xpos, int siz) { return 0; }

    // TODO(build): how a view follows its character, slides after it, or obeys a scripted camera.
    public int scroll_base_y_get(GameLib app, int ypos, int siz) { return 0; }
}
