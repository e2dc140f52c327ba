using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Places, rotations and colours of the two large objects stand in classes of their own below them. A class that holds both
// hundreds of references and such a value can't be compiled ahead: its methods would be compiled anew at every start.
public abstract class ViewState
{
    /// <summary>The current colour of shapes and text.</summary>
    public Colour req_col2 = Colour.White;

    /// <summary>The battle's camera: place, upwards, and rotation.</summary>
    public Vector3 _cam, _up = Vector3.UnitY;
    public Quaternion _rot = Quaternion.Identity;

    /// <summary>Middle of the battle's view in points from the middle of the stage.</summary>
    private protected Vector2 view_shift;

    /// <summary>Places of the acting actor, a unison's partner, and the target, for effects.</summary>
    public Vector3 now_act_ply_pos, now_act_ply_pos2, now_tag_pos;
}

public abstract class LibPlaces
{
    /// <summary>Where the blow fell towards which the camera leans.</summary>
    public Vector2 btl_push_at;

    /// <summary>The default camera of the battle.</summary>
    public Vector3 def_cam_pos;
    public Quaternion def_cam_rot = Quaternion.Identity;
}

public sealed partial class gameSystem : ViewState;

public sealed partial class GameLib : LibPlaces;
