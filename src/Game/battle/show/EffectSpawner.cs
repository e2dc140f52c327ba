using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Effects come to life.
public sealed partial class gameSystem
{
    // TODO(build): starts an effect now
    public void efe_particle_set(int no, float x, float y, float z, float rot_y, float z_vec, float size, float wait, Vector3 tag, Vector3 tag2, string par_name) { }

    // TODO(build): starts an effect now
    public void efe_particle_set_sub(int no, float x, float y, float z, float rot_y, float z_vec, float size, float wait, Vector3 tag, Vector3 tag2, string par_name, int mode, bool mo_flg) { }

    // TODO(build): the living effect object of this name, null when there is none
    public Node? FindEffect(string name) => null;

    // TODO(build): ends an effect that stays on an actor, and forgets it
    public void EndKeptEffect(ref Node? effect) => effect = null;
}
