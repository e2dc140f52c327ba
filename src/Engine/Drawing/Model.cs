using System.Numerics;

namespace Velmoria.Engine;

/// <summary>A model as loaded; what stands in the view are copies of it.</summary>
public sealed class Model
{
    internal sealed record Joint(string Name, int Parent, Vector3 Position, float Angle, float ScaleX, float ScaleY)
    {
        public Box? Shape { get; set; }
        public Box Cut { get; set; }
        public int Order { get; set; }
    }

    internal readonly List<Joint> Joints = [];
    internal readonly List<Motion> Clips = [];

    public required string Name { get; init; }

    /// <summary>The picture of all parts.</summary>
    public Texture? Texture { get; internal set; }

    /// <summary>The room that its parts take at rest, in its own units.</summary>
    internal Box Room()
    {
        var places = new Matrix3x2[Joints.Count];
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        for (var i = 0; i < places.Length; i++)
        {
            var joint = Joints[i];
            places[i] = Matrix3x2.CreateScale(joint.ScaleX, joint.ScaleY) * Matrix3x2.CreateRotation(joint.Angle * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(joint.Position.X, joint.Position.Y) * (joint.Parent < 0 ? Matrix3x2.Identity : places[joint.Parent]);
            if (joint.Shape is not { } shape) continue;
            for (var corner = 0; corner < 4; corner++)
            {
                var point = Vector2.Transform(new(shape.X + corner % 2 * shape.Width, shape.Y + corner / 2 * shape.Height), places[i]);
                (least, most) = (Vector2.Min(least, point), Vector2.Max(most, point));
            }
        }
        return least.X > most.X ? default : new Box(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    /// <summary>A new tree of nodes in the pose of rest. The caller puts it into the stage.</summary>
    public Node Copy()
    {
        var root = new Node(Name);
        var nodes = new Node[Joints.Count];
        for (var i = 0; i < nodes.Length; i++)
        {
            var joint = Joints[i];
            var node = nodes[i] = new Node(joint.Name);
            (joint.Parent < 0 ? root : nodes[joint.Parent]).Attach(node);
            if (joint.Shape is { } shape) node.Sheet = new Sheet { Texture = Texture, Shape = shape, Cut = joint.Cut, Order = joint.Order };
        }
        root.Clips = new ClipPlayer(this, nodes);
        return root;
    }
}

/// <summary>A movement of a model's parts.</summary>
internal sealed record Motion(string Name, int Layer, Wrap Wrap, float Length)
{
    public readonly List<Track> Tracks = [];

    /// <summary>What the clip adds to one joint over time.</summary>
    internal sealed record Track(int Joint)
    {
        public readonly List<Key> Keys = [];

        public Pose At(float time, bool loop, float length)
        {
            var next = 0;
            while (next < Keys.Count && Keys[next].Time <= time) next++;
            if (!loop && next == 0) return Keys[0].Pose;
            if (!loop && next == Keys.Count) return Keys[^1].Pose;
            // A loop goes on from the last key to the first.
            Key from = Keys[next == 0 ? ^1 : next - 1], to = Keys[next == Keys.Count ? 0 : next];
            var start = next == 0 ? from.Time - length : from.Time;
            var end = next == Keys.Count ? to.Time + length : to.Time;
            return end <= start ? to.Pose : Pose.Between(from.Pose, to.Pose, Ease(to.Way, (time - start) / (end - start)));
        }

        static float Ease(Way way, float t) => way switch
        {
            Way.Ease => t * t * (3 - 2 * t),
            Way.In => t * t,
            Way.Out => t * (2 - t),
            Way.Step => 0,
            _ => t,
        };
    }

    internal enum Way { Ease, In, Out, Line, Step }

    internal readonly record struct Key(float Time, Pose Pose, Way Way);
}

/// <summary>What is added to a joint at rest: place, angle in degrees; and what multiplies its scale and opacity.</summary>
internal readonly record struct Pose(float X, float Y, float Angle, float ScaleX, float ScaleY, float Opacity)
{
    public static readonly Pose Rest = new(0, 0, 0, 1, 1, 1);

    public static Pose Between(in Pose a, in Pose b, float t) => new(
        a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t, a.Angle + (b.Angle - a.Angle) * t,
        a.ScaleX + (b.ScaleX - a.ScaleX) * t, a.ScaleY + (b.ScaleY - a.ScaleY) * t, a.Opacity + (b.Opacity - a.Opacity) * t);
}
