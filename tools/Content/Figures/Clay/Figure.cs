using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>What a surface is made of: how it takes the light.</summary>
public enum Finish { Cloth, Skin, Hair, Metal, Glass, Glow, Leaf, Wool, Silk, Leather }

/// <summary>
/// A figure modelled once from simple shapes and seen from any side. Units are free; y points up, z towards the
/// viewer at yaw 0, x to the viewer's right. A typical use:
/// <code>
/// var tree = new Figure();
/// tree.Stick(new(0, 0, 0), new(0, 2, 0), 0.3f, 0.2f, "#6B4630");
/// tree.Body();                                     // the crown only touches the trunk
/// tree.Ball(new(0, 3, 0), new(1.2f), "#4FA64A", Finish.Leaf).Rough(0.12f, 5);
/// var picture = ClayRenderer.Render(tree, new View { Width = 120, Height = 160, Scale = 34, FootY = 150 });
/// </code>
/// Shapes added after each other belong to one body and melt together over <see cref="Join"/>; <see cref="Body"/>
/// starts the next one. <see cref="Part"/> names what follows, so that a view can show only some parts.
/// </summary>
public sealed class Figure
{
    internal readonly List<Shape> Shapes = [];
    internal readonly List<(Vector3 Color, Finish Finish)> Clays = [];
    internal readonly List<string> Parts = [""];
    internal readonly List<Decal> Decals = [];
    readonly Dictionary<(string, Finish), short> clayNumbers = [];
    readonly Stack<Matrix4x4> kept = new();
    Matrix4x4 place = Matrix4x4.Identity;
    short body, part;

    /// <summary>Width over which the next shapes melt into their body.</summary>
    public float Join { get; set; }

    /// <summary>Starts a new body that only touches the others.</summary>
    public Figure Body(float join = 0)
    {
        body++;
        Join = join;
        return this;
    }

    /// <summary>Names the part to which the next shapes belong, and starts a new body.</summary>
    public Figure Part(string name, float join = 0)
    {
        var number = Parts.IndexOf(name);
        if (number < 0)
        {
            number = Parts.Count;
            Parts.Add(name);
        }
        part = (short)number;
        return Body(join);
    }

    /// <summary>Moves and turns (degrees) all shapes until <see cref="Back"/>. Later frames lie inside earlier ones.</summary>
    public Figure At(Vector3 origin, float turnX = 0, float turnY = 0, float turnZ = 0)
    {
        const float degree = MathF.PI / 180;
        kept.Push(place);
        place = Matrix4x4.CreateRotationZ(turnZ * degree) * Matrix4x4.CreateRotationX(turnX * degree) * Matrix4x4.CreateRotationY(turnY * degree)
            * Matrix4x4.CreateTranslation(origin) * place;
        return this;
    }

    public Figure Back()
    {
        place = kept.Pop();
        return this;
    }

    /// <summary>Where a point of the present frame lies in the whole figure.</summary>
    public Vector3 Where(Vector3 point) => Vector3.Transform(point, place);

    public ShapeRef Ball(Vector3 center, Vector3 radii, string color, Finish finish = Finish.Cloth) =>
        Add(Form.Ball, center, Vector3.UnitY, radii, color, finish);

    public ShapeRef Ball(Vector3 center, float radius, string color, Finish finish = Finish.Cloth) => Ball(center, new Vector3(radius), color, finish);

    /// <summary>A limb from one point to another, with its radius at both ends.</summary>
    public ShapeRef Stick(Vector3 from, Vector3 to, float fromRadius, float toRadius, string color, Finish finish = Finish.Cloth) =>
        Add(Form.Stick, from, to - from, new Vector3((to - from).Length(), fromRadius, toRadius), color, finish);

    /// <summary>A box by its centre and half sizes.</summary>
    public ShapeRef Box(Vector3 center, Vector3 half, float round, string color, Finish finish = Finish.Cloth) =>
        Add(Form.Box, center, Vector3.UnitY, half, color, finish, round);

    /// <summary>A cylinder or cut cone with flat ends.</summary>
    public ShapeRef Drum(Vector3 from, Vector3 to, float fromRadius, float toRadius, float round, string color, Finish finish = Finish.Cloth) =>
        Add(Form.Drum, from, to - from, new Vector3((to - from).Length(), fromRadius, toRadius), color, finish, round);

    /// <summary>A ring that lies flat around its centre; turn it with an axis.</summary>
    public ShapeRef Ring(Vector3 center, Vector3 axis, float radius, float thickness, string color, Finish finish = Finish.Cloth) =>
        Add(Form.Ring, center, axis, new Vector3(radius, thickness, 0), color, finish);

    /// <summary>A gable roof that stands on its bottom line: half width, height, half length along z.</summary>
    public ShapeRef Wedge(Vector3 bottom, float halfWidth, float height, float halfLength, float round, string color, Finish finish = Finish.Cloth) =>
        Add(Form.Wedge, bottom + new Vector3(0, height / 2, 0), Vector3.UnitY, new Vector3(halfWidth, height, halfLength), color, finish, round);

    /// <summary>
    /// A curved, pointed lock from root to tip. Flat presses it into a blade (1 is round) that lies against the
    /// point "about", such as the middle of a head.
    /// </summary>
    public ShapeRef Lock(Vector3 root, Vector3 bend, Vector3 tip, float rootRadius, float tipRadius, string color, Vector3 about, float flat = 1, Finish finish = Finish.Hair)
    {
        var lockShape = Add(Form.Lock, root, Vector3.UnitY, new Vector3(rootRadius, tipRadius, 0), color, finish, flat);
        Shapes[^1] = Shapes[^1] with { Bend = bend - root, Tip = tip - root, About = about - root };
        return lockShape;
    }

    /// <summary>How many shapes there are; the number of the next one.</summary>
    public int Count => Shapes.Count;

    /// <summary>Enlarges all shapes from one number on about a point of the present frame.</summary>
    public void Enlarge(int first, Vector3 about, float times)
    {
        var middle = Where(about);
        for (var i = first; i < Shapes.Count; i++)
        {
            var s = Shapes[i];
            var isLock = s.Form == Form.Lock;
            Shapes[i] = s with
            {
                Center = middle + (s.Center - middle) * times, Bend = s.Bend * times, Tip = s.Tip * times, About = s.About * times,
                // The third size of a lock is its kind, and its roundness a share.
                Size = isLock ? new(s.Size.X * times, s.Size.Y * times, s.Size.Z) : s.Size * times, Round = isLock ? s.Round : s.Round * times, Join = s.Join * times,
            };
        }
    }

    /// <summary>Lays a painted picture on surfaces of one finish, seen along the frame's z axis.</summary>
    public void Paint(SKBitmap picture, Vector3 center, float width, float height, Finish onto)
    {
        Matrix4x4.Decompose(place, out _, out var turn, out _);
        Decals.Add(new Decal(picture, Where(center), Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn), Vector3.Transform(Vector3.UnitZ, turn), width, height, onto, part));
    }

    internal Vector3 Turned(Vector3 direction) => Vector3.TransformNormal(direction, place);

    ShapeRef Add(Form form, Vector3 center, Vector3 along, Vector3 size, string color, Finish finish, float round = 0)
    {
        Matrix4x4.Decompose(place, out _, out var turn, out _);
        var y = along.LengthSquared() < 1e-10f ? Vector3.UnitY : Vector3.Normalize(along);
        // Boxes keep the frame's own x and z; sticks take any pair across their axis, with x as level as it can be.
        var x = MathF.Abs(y.Y) > 0.999f ? Vector3.UnitX : Vector3.Normalize(Vector3.Cross(y, Vector3.UnitZ) is var c && c.LengthSquared() > 1e-6f ? c : Vector3.UnitX);
        var z = Vector3.Cross(x, y);
        Shapes.Add(new Shape
        {
            Form = form, Body = body, Part = part, Clay = Clay(color, finish), Join = Join,
            Center = Where(center), X = Vector3.Transform(x, turn), Y = Vector3.Transform(y, turn), Z = Vector3.Transform(z, turn),
            Size = size, Round = round, Squash = Vector3.One,
        });
        return new ShapeRef(this, Shapes.Count - 1);
    }

    /// <summary>From now on cloth of this colour is wool, silk or leather.</summary>
    public void Make(string color, Finish cloth) => cloths[color] = cloth;

    readonly Dictionary<string, Finish> cloths = [];

    short Clay(string color, Finish finish)
    {
        if (finish == Finish.Cloth) finish = cloths.GetValueOrDefault(color, finish);
        if (clayNumbers.TryGetValue((color, finish), out var number)) return number;
        var c = SKColor.Parse(color);
        Clays.Add((new Vector3(c.Red, c.Green, c.Blue) / 255, finish));
        return clayNumbers[(color, finish)] = (short)(Clays.Count - 1);
    }
}

/// <summary>The shape just added, for the finer touches.</summary>
public readonly struct ShapeRef(Figure figure, int index)
{
    ShapeRef With(Func<Shape, Shape> change)
    {
        figure.Shapes[index] = change(figure.Shapes[index]);
        return this;
    }

    /// <summary>Back to the figure, to go on with its next shape.</summary>
    public Figure Done() => figure;

    /// <summary>Takes volume away from its body instead.</summary>
    public ShapeRef Cut() => With(s => s with { Role = Role.Cut });

    /// <summary>Only colours what of its body lies inside.</summary>
    public ShapeRef Stain() => With(s => s with { Role = Role.Stain });

    /// <summary>Presses the shape flat across its length, along its own depth.</summary>
    public ShapeRef Flat(float depth) => depth == 1 ? this : With(s => s with { Squash = s.Squash with { Z = depth } });

    /// <summary>Presses the shape along its own three directions.</summary>
    public ShapeRef Squash(float x, float y, float z) => With(s => s with { Squash = new Vector3(x, y, z) });

    /// <summary>Turns the shape about its own axis until its depth points along the given direction of the frame.</summary>
    public ShapeRef Facing(Vector3 direction)
    {
        var toward = figure.Turned(direction);
        return With(s =>
        {
            var z = toward - s.Y * Vector3.Dot(toward, s.Y);
            if (z.LengthSquared() < 1e-6f) return s;
            z = Vector3.Normalize(z);
            return s with { Z = z, X = Vector3.Cross(s.Y, z) };
        });
    }

    /// <summary>Lumps of the given depth; a larger scale makes them finer.</summary>
    public ShapeRef Rough(float depth, float scale) => With(s => s with { Rough = depth, RoughScale = scale });

    /// <summary>Makes a lock thin at both ends, like a leaf.</summary>
    public ShapeRef Leaf() => With(s => s with { Size = s.Size with { Z = 1 } });

    /// <summary>Makes a lock run evenly to a sharp point.</summary>
    public ShapeRef Thorn() => With(s => s with { Size = s.Size with { Z = 2 } });

    /// <summary>Keeps a lock broad, and cuts its end to a point.</summary>
    public ShapeRef Strand() => With(s => s with { Size = s.Size with { Z = 3 } });

    /// <summary>Turns the shape about its own axis, in degrees.</summary>
    public ShapeRef Twist(float degrees) => With(s =>
    {
        var turn = Quaternion.CreateFromAxisAngle(s.Y, degrees * MathF.PI / 180);
        return s with { X = Vector3.Transform(s.X, turn), Z = Vector3.Transform(s.Z, turn) };
    });
}

/// <summary>A painted picture on a surface.</summary>
sealed class Decal(SKBitmap picture, Vector3 center, Vector3 x, Vector3 y, Vector3 z, float width, float height, Finish onto, short part)
{
    readonly byte[] pixels = picture.Bytes;
    readonly int wide = picture.Width, high = picture.Height;

    public Vector3 Center = center, X = x, Y = y, Z = z;
    public short Part => part;
    public Finish Onto => onto;

    public Decal Turned(Quaternion turn)
    {
        var copy = (Decal)MemberwiseClone();
        (copy.Center, copy.X, copy.Y, copy.Z) = (Vector3.Transform(Center, turn), Vector3.Transform(X, turn), Vector3.Transform(Y, turn), Vector3.Transform(Z, turn));
        return copy;
    }

    /// <summary>Premultiplied colour at a surface point, zero outside and on the far side.</summary>
    public Vector4 At(Vector3 point, Vector3 normal)
    {
        if (Vector3.Dot(normal, Z) < 0.05f) return default;
        var q = point - Center;
        var u = (Vector3.Dot(q, X) / width + 0.5f) * wide - 0.5f;
        var v = (0.5f - Vector3.Dot(q, Y) / height) * high - 0.5f;
        if (u < 0 || v < 0 || u >= wide - 1 || v >= high - 1) return default;
        int i = (int)u, j = (int)v;
        float s = u - i, t = v - j;
        return Vector4.Lerp(Vector4.Lerp(Pixel(i, j), Pixel(i + 1, j), s), Vector4.Lerp(Pixel(i, j + 1), Pixel(i + 1, j + 1), s), t);
    }

    Vector4 Pixel(int x, int y)
    {
        var at = (y * wide + x) * 4;
        return new Vector4(pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) / 255;
    }
}
