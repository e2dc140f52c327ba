namespace Velmoria;

// Clears everything that belonged to the map that was left. Run twice by the map loader, before the event
// script creates the new characters.
public sealed partial class GameLib
{
    /// <summary>Sink and zoom of characters that fall, by leader: pixels and percent.</summary>
    public int draw_chr_zoom = 100;
    public int draw_chr_line;
    public int draw_fall_line;
    public int[] draw_chr_line_fall = new int[2];
    public int[] draw_chr_zoom_fall = new int[2];
    public int[] draw_chr_zoom_idx_fall = new int[2];
    public int[] draw_fall_line_fall = new int[2];
}

public sealed partial class gameSystem
{
    /// <summary>First reset of a map build: slots, leaders, warps, floors and the scroll.</summary>
    public void gctrl_gchr_init(GameLib app)
    {
        // TODO(build): first reset of a map build
    }

    /// <summary>Second reset of a map build: keys, menus, balloons and chest totals.</summary>
    public void gchr_init(GameLib app)
    {
        // TODO(build): second reset of a map build
    }

    /// <summary>Frees the 16 scripted move lists.</summary>
    public void move_chr_init(GameLib app)
    {
        // TODO(build): free all move lists
    }

    /// <summary>Forgets the saved special objects; run when a map is entered afresh.</summary>
    public void sp_chr_init(GameLib app)
    {
        // TODO(build): empty the special-object table
    }
}
