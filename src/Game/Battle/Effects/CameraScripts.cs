/*
 * Moves, turns and zooms the battle camera through timed steps, and leads it back to the battle's
 * own view. CameraScript does the shared work: Start turns relative points into world points, and
 * Run blends from the view held when a step began to the step's goal. The two scripts below differ
 * in how they work out the rotation, one from a point to look at and one from angles. The view is
 * kept in the game's _cam, _rot and field_of_view, which later steps start from.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

/// <summary>
/// A step of the camera. The modes say what a point is relative to: "act" the acting actor, "tag" the target, "" the world;
/// "end" goes back to the battle's own view, "off" leaves this part alone.
/// </summary>
public sealed class CamData : EffectStep
{
    public string PosMode = "", LookMode = "";
    public Vector3 Position;

    /// <summary>The point to look at, or angles in degrees.</summary>
    public Vector3 Look;
    public float camFov = 20;

    /// <summary>
    /// One "end" makes the whole step a way back; the other part joins in unless it is "off".
    /// </summary>
    internal bool Returns => PosMode == "end" || LookMode == "end";
}

/// <summary>Drives the battle's camera while an effect plays.</summary>
public abstract class CameraScript : StepScript<CamData>
{
    protected const float UnchangedView = 20;

    protected readonly gameSystem game;
    /// <summary>
    /// Home for the way back, taken when the script is made and not when a step begins.
    /// </summary>
    readonly Vector3 kp_pos;
    readonly Quaternion kp_rot;
    protected readonly float kp_fov;
    /// <summary>
    /// The view at the beginning of the step that began last, from which Run blends.
    /// </summary>
    Vector3 now_pos;
    protected Quaternion now_rot;
    protected float now_fov;

    /// <summary>Places of the acting actor and the target, and the camera: the spawner tells them.</summary>
    public Vector3 act_ver, tag_ver;
    public Camera? now_cam_obj;

    protected CameraScript(gameSystem game, CamData[] steps) : base(game.req_efe_delay, steps)
    {
        this.game = game;
        (kp_pos, kp_rot, kp_fov) = (game.gameLibWork.def_cam_pos, game.gameLibWork.def_cam_rot, game.field_of_view);
    }

    protected Vector3 PlaceOf(string mode) => mode switch { "act" => act_ver, "tag" => tag_ver, _ => Vector3.Zero };

    /// <summary>
    /// The places must be known before this runs. Points are fixed here, so they do not follow an
    /// actor that moves later, and a step added afterwards would not be shifted.
    /// </summary>
    protected override void Start()
    {
        foreach (var step in Steps) step.Position += PlaceOf(step.PosMode);
    }

    protected override void Frame(float seconds)
    {
        // Without a camera act_time stands still too, so the steps wait for it instead of running
        // out.
        if (now_cam_obj == null) return;
        game.camera_is_driven = true;
        base.Frame(seconds);
    }

    protected override void Run(CamData step)
    {
        // A step at 0 starts from home, a later one from the current view. The wait already
        // contains the effect's delay, so a step written at 0 in a delayed effect counts as later.
        if (!step.Begun)
        {
            (now_pos, now_rot, now_fov) = step.wait == 0 ? (kp_pos, kp_rot, kp_fov) : (game._cam, game._rot, game.field_of_view);
            BeginStep();
            step.Begun = true;
        }
        var p = Progress(step);
        step.Ended = p >= 1;
        p = Math.Clamp(p, 0, 1);
        // Going back writes the place and rotation to the game's fields only, not to the camera
        // object.
        if (step.Returns)
        {
            if (step.LookMode != "off") game._rot = Blend(now_rot, kp_rot, p);
            if (step.PosMode != "off") game._cam = Vector3.Lerp(now_pos, kp_pos, p);
            ReturnView(step, p);
            return;
        }
        if (step.PosMode != "off")
        {
            // The place comes before the rotation, because cam_set aims from the camera's new
            // position. The field of view belongs to this part, so a step with position "off"
            // leaves it alone.
            now_cam_obj!.Position = game._cam = Vector3.Lerp(now_pos, step.Position, p);
            now_cam_obj.FieldOfView = game.field_of_view = now_fov + (step.camFov - now_fov) * p;
        }
        if (step.LookMode != "off") now_cam_obj!.Rotation = game._rot = Turned(step, p);
    }

    /// <summary>
    /// The end is returned exactly; in between, a linear blend is not of unit length and must be
    /// normalized.
    /// </summary>
    protected static Quaternion Blend(Quaternion from, Quaternion to, float p) => p >= 1 ? to : Quaternion.Normalize(Quaternion.Lerp(from, to, p));

    protected virtual void BeginStep() { }

    protected abstract Quaternion Turned(CamData step, float p);

    protected virtual void ReturnView(CamData step, float p) => game.field_of_view = now_fov + (kp_fov - now_fov) * p;
}

/// <summary>The camera looks at points.</summary>
public sealed class cam_set(gameSystem game, CamData[] steps) : CameraScript(game, steps)
{
    const float SightLength = 10;

    Vector3 now_look_pos;

    protected override void Start()
    {
        base.Start();
        foreach (var step in Steps) step.Look += PlaceOf(step.LookMode);
    }

    /// <summary>
    /// The gaze starts at a point 10 ahead of the camera, so that it can slide to the goal as a
    /// point.
    /// </summary>
    protected override void BeginStep() => now_look_pos = now_cam_obj!.Position + Vector3.Transform(new(0, 0, SightLength), now_cam_obj.Rotation);

    protected override Quaternion Turned(CamData step, float p) => LookAt.Towards(Vector3.Lerp(now_look_pos, step.Look, p) - now_cam_obj!.Position);

    protected override void ReturnView(CamData step, float p)
    {
        // 0 and 20 mean that no view was asked for on the way back; going forward, 20 is a real
        // goal.
        if (step.camFov is 0 or UnchangedView)
        {
            base.ReturnView(step, p);
            return;
        }
        // Another view is zoomed to during the way back: from 40 to 10 it is 25 halfway. At the
        // end the game's field takes the home value if the step began with a different one.
        now_cam_obj!.FieldOfView = game.field_of_view = now_fov + (step.camFov - now_fov) * p;
        if (p >= 1 && kp_fov != now_fov) game.field_of_view = kp_fov;
    }
}

/// <summary>The camera turns to angles.</summary>
public sealed class cam_set2(gameSystem game, CamData[] steps) : CameraScript(game, steps)
{
    protected override Quaternion Turned(CamData step, float p) => Blend(now_rot, Node.Euler(step.Look.X, step.Look.Y, step.Look.Z), p);
}
