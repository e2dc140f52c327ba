namespace Velmoria;

// On-screen keys. A screen registers a rectangle for each of its controls in every step; touches are matched against the
// rectangles of the step before, and a key that is not registered again is released by itself.
public sealed partial class gameSystem
{
    /// <summary>Registers on-screen key key_dir with this rectangle for this step; keeps sides at 64 points or more.</summary>
    public void sys_key_req(int key_dir, int x, int y, int szx, int szy, int draw_prog, int proc_prog)
    {
        // TODO(build): register, release or mark keys
    }

    /// <summary>Gives the next registration its cursor number and tag.</summary>
    public void sys_key_req_num_tag(int num, int tag)
    {
        // TODO(build): remember number and tag
    }

    public void sys_key_init(int width, int height)
    {
        // TODO(build): reset cursor, gamepad, touches, keys and drag areas
    }

    public void sys_key_req_init()
    {
        // TODO(build): release everything at the start of the game
    }

    public void sys_key_work_init()
    {
        // TODO(build): empty the key table
    }

    /// <summary>Replays the touches of this step onto the keys.</summary>
    public void sys_touch_ctrl()
    {
        // TODO(build): press, move and release keys
    }

    /// <summary>Ends the step: keys released in it are no longer held.</summary>
    public void sys_key_ctrl_end()
    {
        // TODO(build): drop the released keys
    }

    /// <summary>The lowest key whose rectangle holds the point, -1 for none.</summary>
    public int touch_posi_key_chk(int x, int y)
    {
        // TODO(build): hit test
        return -1;
    }
}
