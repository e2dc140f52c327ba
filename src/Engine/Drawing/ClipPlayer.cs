using System.Numerics;

namespace Velmoria.Engine;

public enum Wrap
{
    /// <summary>Ends, and lets the clips below show again.</summary>
    Once,
    Loop,
    /// <summary>Keeps its last pose until it is stopped.</summary>
    Hold,
}

/// <summary>
/// Plays the named clips of one model. Clips on a higher layer win while they play; when nothing plays,
/// the last pose stays. Unknown names do nothing.
/// </summary>
public sealed class ClipPlayer
{
    sealed class State(Motion clip)
    {
        public readonly Motion Clip = clip;
        public int Layer = clip.Layer;
        public bool Playing, Queued;
        public float Time, Speed = 1;

        /// <summary>Its share of the pose, moving to a goal at so much a second.</summary>
        public float Weight, Goal, Fade;
    }

    readonly Model model;
    readonly Node[] nodes;
    readonly State[] states;
    readonly Pose[] pose;
    readonly float[] open;
    bool moved = true;

    internal ClipPlayer(Model model, Node[] nodes)
    {
        this.model = model;
        this.nodes = nodes;
        Room = model.Room();
        states = [.. model.Clips.Select(clip => new State(clip))];
        pose = new Pose[nodes.Length];
        open = new float[nodes.Length];
        Array.Fill(pose, Pose.Rest);
        // What the first clip hides is not seen before it plays either.
        if (states.Length > 0)
            foreach (var track in states[0].Clip.Tracks) pose[track.Joint] = Pose.Rest with { Opacity = track.Keys[0].Pose.Opacity };
        Apply();
    }

    /// <summary>The room that the model takes at rest, in its own units: left, lower edge, width and height.</summary>
    public Box Room { get; }

    /// <summary>The first clip of the model; "" when it has none.</summary>
    public string DefaultClip => states.Length > 0 ? states[0].Clip.Name : "";

    State? Find(string clip)
    {
        foreach (var state in states)
            if (state.Clip.Name == clip) return state;
        return null;
    }

    public bool Has(string clip) => Find(clip) != null;

    /// <summary>Starts it at once; other clips on its layer stop. One that plays already goes on.</summary>
    public void Play(string clip) => CrossFade(clip, 0);

    /// <summary>Fades it in while the others on its layer fade out.</summary>
    public void CrossFade(string clip, float seconds)
    {
        if (Find(clip) is not { } wanted) return;
        foreach (var state in states)
            if (state != wanted && state.Layer == wanted.Layer)
            {
                state.Queued = false;
                if (state.Playing) FadeTo(state, 0, seconds);
            }
        Start(wanted, seconds);
    }

    /// <summary>Starts it when all other clips have ended.</summary>
    public void PlayQueued(string clip)
    {
        if (Find(clip) is { Playing: false } state) state.Queued = true;
    }

    /// <summary>Brings its share of the pose to the full and leaves other clips alone.</summary>
    public void Blend(string clip, float seconds)
    {
        if (Find(clip) is { } state) Start(state, seconds);
    }

    void Start(State state, float seconds)
    {
        if (!state.Playing) state.Weight = 0;
        state.Playing = true;
        state.Queued = false;
        FadeTo(state, 1, seconds);
    }

    void FadeTo(State state, float goal, float seconds)
    {
        state.Goal = goal;
        state.Fade = seconds > 0 ? 1 / seconds : 0;
        moved = true;
        if (seconds > 0) return;
        state.Weight = goal;
        if (goal == 0) End(state);
    }

    static void End(State state)
    {
        state.Playing = state.Queued = false;
        state.Time = state.Weight = 0;
    }

    public void Rewind(string clip) => SetTime(clip, 0);

    public void Stop(string clip)
    {
        if (Find(clip) is { } state) End(state);
    }

    public bool IsPlaying(string clip) => Find(clip)?.Playing ?? false;

    /// <summary>Seconds since it started; keeps growing past the length while it loops.</summary>
    public float Time(string clip) => Find(clip)?.Time ?? 0;

    /// <summary>Moves within the clip; one that doesn't play will start there.</summary>
    public void SetTime(string clip, float seconds)
    {
        if (Find(clip) is not { } state) return;
        state.Time = Math.Max(seconds, 0);
        moved = true;
    }

    public void SetSpeed(string clip, float speed)
    {
        if (Find(clip) is { } state) state.Speed = speed;
    }

    public float Length(string clip) => Find(clip)?.Clip.Length ?? 0;

    public Wrap WrapOf(string clip) => Find(clip)?.Clip.Wrap ?? Wrap.Once;

    public void SetLayer(string clip, int layer)
    {
        if (Find(clip) is { } state) state.Layer = layer;
    }

    internal void Advance(float seconds)
    {
        var playing = false;
        foreach (var state in states)
        {
            if (!state.Playing) continue;
            state.Time += seconds * state.Speed;
            if (state.Weight != state.Goal)
            {
                var step = state.Fade * seconds;
                state.Weight = state.Weight < state.Goal ? Math.Min(state.Weight + step, state.Goal) : Math.Max(state.Weight - step, state.Goal);
                if (state.Weight == 0) End(state);
            }
            // The end of a clip still shows: what plays once holds its last pose until something else moves the parts.
            if (state.Playing && state.Clip.Wrap == Wrap.Once && state.Time >= state.Clip.Length) Finish(state);
            playing |= state.Playing;
        }
        if (!playing)
            foreach (var state in states)
                if (state.Queued)
                {
                    Start(state, 0);
                    playing = true;
                    break;
                }
        if (!playing && !moved) return;
        moved = false;
        if (playing) Mix();
        Apply();
    }

    void Finish(State state)
    {
        var others = false;
        foreach (var other in states) others |= other != state && other.Playing;
        if (!others)
        {
            state.Time = state.Clip.Length;
            Mix();
            moved = true;
        }
        End(state);
    }

    /// <summary>Higher layers take their share of each joint first, the lower ones share what is left, rest fills up.</summary>
    void Mix()
    {
        Array.Fill(open, 1);
        Array.Fill(pose, default);
        var below = int.MaxValue;
        while (NextLayer(below) is { } layer)
        {
            below = layer;
            var sum = 0f;
            foreach (var state in states)
                if (state.Playing && state.Layer == layer) sum += state.Weight;
            if (sum <= 0) continue;
            foreach (var state in states)
                if (state.Playing && state.Layer == layer && state.Weight > 0) Add(state, state.Weight / Math.Max(sum, 1));
            for (var i = 0; i < taken.Length; i++)
            {
                open[i] -= taken[i];
                taken[i] = 0;
            }
        }
        for (var i = 0; i < pose.Length; i++) pose[i] = Plus(pose[i], Pose.Rest, Math.Max(open[i], 0));
    }

    float[] taken = [];

    int? NextLayer(int below)
    {
        int? next = null;
        foreach (var state in states)
            if (state.Playing && state.Layer < below && (next == null || state.Layer > next)) next = state.Layer;
        if (taken.Length != nodes.Length) taken = new float[nodes.Length];
        return next;
    }

    void Add(State state, float share)
    {
        var clip = state.Clip;
        var time = clip.Wrap == Wrap.Loop ? state.Time % clip.Length : Math.Min(state.Time, clip.Length);
        foreach (var track in clip.Tracks)
        {
            var part = open[track.Joint] * share;
            pose[track.Joint] = Plus(pose[track.Joint], track.At(time, clip.Wrap == Wrap.Loop, clip.Length), part);
            taken[track.Joint] += part;
        }
    }

    static Pose Plus(in Pose a, in Pose b, float w) => new(
        a.X + b.X * w, a.Y + b.Y * w, a.Angle + b.Angle * w, a.ScaleX + b.ScaleX * w, a.ScaleY + b.ScaleY * w, a.Opacity + b.Opacity * w);

    void Apply()
    {
        for (var i = 0; i < nodes.Length; i++)
        {
            var joint = model.Joints[i];
            var p = pose[i];
            nodes[i].Position = joint.Position + new Vector3(p.X, p.Y, 0);
            nodes[i].Rotation = Node.Euler(0, 0, joint.Angle + p.Angle);
            nodes[i].Scale = new Vector3(joint.ScaleX * p.ScaleX, joint.ScaleY * p.ScaleY, 1);
            if (nodes[i].Sheet is { } sheet) sheet.Fade = p.Opacity;
        }
    }
}
