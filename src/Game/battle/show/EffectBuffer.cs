using System.Numerics;

namespace Velmoria;

// Waiting effects.
public sealed partial class gameSystem
{
    // TODO(build): takes a slot
    public int efe_req(int efe_file_no, int efe_no, int x, int y, int z, int mode, int wait, int pal, float size, Vector3 tag, Vector3 tag2) => -1;

    // TODO(build): records an effect of this action
    public void one_draw_efe_no_set(int no, int wait) { }

    // TODO(build): 1 when it is recorded
    public int one_draw_efe_chk(int no, int wait) => 0;
}
