using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

/// <summary>A step of an effect's script: when it begins and how long it takes, in seconds.</summary>
public abstract class EffectStep
{
    public float wait, time;
    internal bool Begun, Ended;
}

/// <summary>A place to go to. mode tells the spawner what it is relative to.</summary>
public sealed class MoveData : EffectStep
{
    public int mode;
    public Vector3 Goal;
}

/// <summary>A turn by an angle in degrees about an axis; without an axis back to rest.</summary>
public sealed class RotData : EffectStep
{
    public Vector3 Axis;
    public float angle;
    internal byte plus_cnt;
}

/// <summary>A clip to play, "end" for the one that played before.</summary>
public sealed class MotionData : EffectStep
{
    public string mo_name = "";
    public float fade_time, ply_spd = 1;
}

/// <summary>A colour for all that the effect shows.</summary>
public sealed class ColSet : EffectStep
{
    public Colour Goal;
    internal Colour[] Start = [];
}

/// <summary>Carries out timed steps in their order; several may run side by side.</summary>
public abstract class StepScript<T> : Behaviour where T : EffectStep
{
    readonly float delay;

    public readonly List<T> Steps = [];
    public float act_time;

    /// <param name="delay">seconds by which all steps begin later than written</param>
    protected StepScript(float delay, T[] steps)
    {
        this.delay = delay;
        foreach (var step in steps) Add(step);
    }

    public void Add(T step)
    {
        step.wait += delay;
        Steps.Add(step);
    }

    protected override void Frame(float seconds)
    {
        foreach (var step in Steps)
            if (step.wait <= act_time && !step.Ended) Run(step);
        act_time += seconds;
    }

    protected abstract void Run(T step);

    /// <summary>How far a step has come; one without length is done at once.</summary>
    protected float Progress(T step) => step.time == 0 ? 1 : (act_time - step.wait) / step.time;
}

/// <summary>Moves a model.</summary>
public abstract class ModelMover : StepScript<MoveData>
{
    readonly Node? kp_act_obj;
    readonly Vector3 kp_pos;
    Vector3 now_pos;

    public List<MoveData> mv_dat => Steps;

    protected ModelMover(gameSystem game, Node? model, Vector3 place, MoveData[] steps) : base(game.req_efe_delay, steps) => (kp_act_obj, kp_pos) = (model, place);

    protected override void Run(MoveData step)
    {
        if (!step.Begun) now_pos = step.wait == 0 || kp_act_obj == null ? kp_pos : kp_act_obj.WorldPosition;
        step.Begun = true;
        var p = Progress(step);
        step.Ended = p >= 1;
        if (kp_act_obj != null) kp_act_obj.WorldPosition = Vector3.Lerp(now_pos, step.Goal, Math.Clamp(p, 0, 1));
    }
}

public sealed class chr_mov(gameSystem game, MoveData[] steps) : ModelMover(game, game.now_act_ply_obj, game.now_act_ply_pos, steps);

public sealed class tag_mov(gameSystem game, MoveData[] steps) : ModelMover(game, game.now_tag_obj, game.now_tag_pos, steps);

/// <summary>Turns a model about the part called "body".</summary>
public abstract class ModelTurner : StepScript<RotData>
{
    readonly Node? kp_act_obj;
    Quaternion? kp_qua;
    Quaternion now_qua;
    Vector3 body_pos;

    protected ModelTurner(gameSystem game, Node? model, RotData[] steps) : base(game.req_efe_delay, steps) => kp_act_obj = model;

    protected override void Run(RotData step)
    {
        if (kp_act_obj is not { } model) return;
        // A way back needs no turn before it: then the model rests already.
        var rest = kp_qua ??= model.Rotation;
        if (step.Axis == Vector3.Zero) Return(step, model, rest);
        else Turn(step, model, rest);
    }

    void Return(RotData step, Node model, Quaternion rest)
    {
        if (!step.Begun) now_qua = step.wait == 0 ? rest : model.Rotation;
        step.Begun = true;
        var p = Progress(step);
        step.Ended = p >= 1;
        model.Rotation = step.Ended ? rest : Quaternion.Normalize(Quaternion.Lerp(now_qua, rest, Math.Max(p, 0)));
    }

    void Turn(RotData step, Node model, Quaternion rest)
    {
        if (model.Find("body") is { } body) body_pos = body.WorldPosition;
        var angle = step.angle;
        if (step.time > 0)
        {
            var p = Progress(step);
            if (p < 1) angle *= p;
            model.Rotation = rest;
        }
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(step.Axis), angle * MathF.PI / 180);
        if (step.Axis is { X: 0, Z: 0 }) model.Rotation = Quaternion.Normalize(model.Rotation * turn);
        else
        {
            model.WorldPosition = body_pos + Vector3.Transform(model.WorldPosition - body_pos, turn);
            model.Rotation = Quaternion.Normalize(turn * model.Rotation);
        }
        if (step.time > 0) step.Ended = step.time + step.wait < act_time;
        else step.Ended = -step.time <= ++step.plus_cnt;
    }
}

public sealed class chr_rot(gameSystem game, RotData[] steps) : ModelTurner(game, game.now_act_ply_obj, steps);

public sealed class tag_rot(gameSystem game, RotData[] steps) : ModelTurner(game, game.now_tag_obj, steps);

/// <summary>Plays clips of the acting actor.</summary>
public sealed class motion : StepScript<MotionData>
{
    readonly gameSystem game;
    readonly Node? kp_act_obj;
    readonly int kp_act_obj_idx;
    readonly string kp_motion_name;

    public motion(gameSystem game, MotionData[] steps) : base(game.req_efe_delay, steps)
    {
        this.game = game;
        (kp_act_obj, kp_act_obj_idx, kp_motion_name) = (game.now_act_ply_obj, game.now_act_ply_obj_idx, game.now_ply_motion_name);
    }

    protected override void Run(MotionData step)
    {
        // Not everybody can do everything.
        var clips = kp_act_obj?.Clips is { } own && (step.mo_name == "end" || own.Has(step.mo_name)) ? own : null;
        var faded = step.fade_time <= act_time - step.wait;
        if (faded && clips != null)
        {
            var stopped = game.del_motion_name == "" ? kp_motion_name : game.del_motion_name;
            clips.SetSpeed(stopped, 1);
            clips.Stop(stopped);
        }
        if (!step.Begun) Begin(step, clips);
        step.Begun = true;
        step.Ended = faded;
    }

    void Begin(MotionData step, ClipPlayer? clips)
    {
        var clip = step.mo_name == "end" ? kp_motion_name : game.del_motion_name = step.mo_name;
        if (clips == null) return;
        game.btl_animation_obj_chg_sub(kp_act_obj_idx, clip);
        if (step.fade_time == 0) clips.Play(clip);
        else if (step.ply_spd < 0) clips.Rewind(clip);
        else if (clip == kp_motion_name) clips.Blend(clip, step.fade_time);
        else clips.CrossFade(clip, step.fade_time);
        if (step.ply_spd != 0) clips.SetSpeed(clip, Math.Abs(step.ply_spd));
    }
}

/// <summary>Changes the colours of the effect itself; its times run from the start, whatever the effect's delay is.</summary>
public sealed class col_set(ColSet[] steps) : StepScript<ColSet>(0, steps)
{
    readonly List<Sheet> ren = [];

    protected override void Start() => Owner.ForAll(ren, static (node, found) => { if (node.Sheet != null) found.Add(node.Sheet); });

    protected override void Run(ColSet step)
    {
        if (!step.Begun) step.Start = [.. ren.Select(sheet => sheet.Colour)];
        step.Begun = true;
        var p = Progress(step);
        step.Ended = p >= 1;
        p = Math.Clamp(p, 0, 1);
        for (var i = 0; i < ren.Count; i++)
        {
            Colour from = step.Start[i], to = step.Goal;
            ren[i].Colour = new(from.r + (to.r - from.r) * p, from.g + (to.g - from.g) * p, from.b + (to.b - from.b) * p, from.a + (to.a - from.a) * p);
        }
    }
}
