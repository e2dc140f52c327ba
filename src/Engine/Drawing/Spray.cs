using System.Numerics;

namespace Velmoria.Engine;

/// <summary>From and to; where one value is given, both are the same.</summary>
public readonly record struct FromTo(float From, float To)
{
    public FromTo(float both) : this(both, both) { }

    public float At(float t) => From + (To - From) * t;
}

/// <summary>
/// How particles are born, move and fade, seen as on the screen: x to the right, y upward, in units and seconds, angles in
/// degrees counter-clockwise from the right. Where a particle is follows from its number and the time alone, so nothing is
/// stored for it.
/// </summary>
public sealed class Spray
{
    /// <summary>Number of particles, and the time over which they are born one after another.</summary>
    public int Count;
    public float Over;

    /// <summary>Time before the first one, and how long each one lives.</summary>
    public float Delay;
    public FromTo Life = new(0.5f);

    /// <summary>Each particle comes again and again.</summary>
    public bool Endless;

    /// <summary>Middle and half axes of the ellipse in which they are born; on its rim only, and at even distances.</summary>
    public Vector2 Middle, Area;
    public bool Rim, Even;

    /// <summary>Degrees a second by which their places go round the middle.</summary>
    public float Swirl;

    /// <summary>Speed and direction at birth; outward means away from the middle.</summary>
    public FromTo Speed, Way = new(0, 360);
    public bool Outward;

    /// <summary>Share of the speed that is lost in a second, and a steady pull.</summary>
    public float Drag;
    public Vector2 Pull;

    /// <summary>Width over the life, how much it differs from one to the next (0 to 1), and height in widths over the life.</summary>
    public FromTo Size = new(0.3f), Tall = new(1);
    public float Vary;

    /// <summary>Angle at birth and turn in degrees a second; an aimed one points to where it goes.</summary>
    public FromTo Angle, Spin;
    public bool Aimed;

    /// <summary>Stands on its place instead of having it in the middle.</summary>
    public bool Standing;

    /// <summary>Is never mirrored: letters and faces.</summary>
    public bool Upright;

    /// <summary>Colour over the life; opacity, and the shares of the life in which it appears and vanishes.</summary>
    public Colour First = Colour.White, Last = Colour.White;
    public float Opacity = 1, In = 0.1f, Out = 0.5f;

    /// <summary>Changes of brightness a second, 0 for a steady light.</summary>
    public float Flicker;

    /// <summary>Seconds from the start until the last particle is gone.</summary>
    public float Length => Over + Life.To;

    /// <summary>One particle as it is drawn.</summary>
    public struct Particle
    {
        public Vector2 Place, Size;
        public float Angle;
        public Colour Colour;
    }

    /// <summary>The state of a particle at a time; false when it doesn't exist then.</summary>
    public bool Find(int number, float time, uint seed, out Particle p)
    {
        p = default;
        var age = time - (Count > 1 ? Over * number / Count : 0);
        var round = 0;
        if (Endless && age >= 0)
        {
            var period = Math.Max(Over, Life.To);
            round = (int)(age / period);
            age -= round * period;
        }
        var chance = new Chance(seed * 7919 + (uint)number * 104729 + (uint)round * 1299709);
        var life = Life.At(chance.Next());
        if (age < 0 || age >= life) return false;
        var t = age / life;

        var share = (number + 0.5f) / Count;
        var around = (Even ? share : chance.Next()) * MathF.Tau;
        var reach = Rim ? 1 : MathF.Sqrt(chance.Next());
        var born = around + Swirl * age * Degree;
        var place = new Vector2(MathF.Cos(born) * Area.X, MathF.Sin(born) * Area.Y) * reach;
        var way = Outward ? born : Way.At(Even ? share : chance.Next()) * Degree;
        var start = new Vector2(MathF.Cos(way), MathF.Sin(way)) * Speed.At(chance.Next());
        var slowed = Drag > 0 ? MathF.Exp(-Drag * age) : 1;
        p.Place = Middle + place + start * (Drag > 0 ? (1 - slowed) / Drag : age) + Pull * (age * age / 2);

        var eased = 1 - (1 - t) * (1 - t);
        var width = Size.At(eased) * (1 + Vary * (chance.Next() * 2 - 1));
        p.Size = new(width, width * Tall.At(eased));
        p.Angle = Angle.At(chance.Next()) * Degree + Spin.At(chance.Next()) * Degree * age;
        if (Aimed)
        {
            var going = start * slowed + Pull * age;
            p.Angle += MathF.Atan2(going.Y, going.X);
        }
        var seen = Opacity * (In > 0 ? Math.Min(t / In, 1) : 1) * (Out > 0 ? Math.Min((1 - t) / Out, 1) : 1);
        if (Flicker > 0) seen *= 0.35f + 0.65f * new Chance(seed + (uint)(age * Flicker) * 31337 + (uint)number).Next();
        p.Colour = new(First.r + (Last.r - First.r) * t, First.g + (Last.g - First.g) * t, First.b + (Last.b - First.b) * t, seen);
        return true;
    }

    const float Degree = MathF.PI / 180;

    /// <summary>Numbers that look random and follow from a seed.</summary>
    struct Chance(uint seed)
    {
        uint state = seed * 2654435761 + 0x9E3779B9;

        public float Next()
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            var mixed = (state ^ state >> 15) * 0x2C1B3C6D;
            return ((mixed ^ mixed >> 12) >> 8) / 16777216f;
        }
    }
}

/// <summary>A running spray at a node; the node's sheet says what a particle looks like.</summary>
public sealed class Particles(Spray spray)
{
    static uint seeds;

    readonly uint seed = ++seeds;
    float clock;

    public Spray Spray { get; } = spray;
    public bool Playing { get; set; } = true;
    public float Speed { get; set; } = 1;

    /// <summary>Multiplied with the size of every particle. Sprays that only tell a number tell it here.</summary>
    public float StartSize { get; set; } = 1;
    public Colour StartColour { get; set; } = Colour.White;

    /// <summary>Seconds since the first particle, 0 before it.</summary>
    public float Time => Math.Max(clock - Spray.Delay, 0);

    /// <summary>From the step that shows the first particle, when Time is still 0.</summary>
    public bool Begun => clock > 0 && clock >= Spray.Delay;

    public bool Alive => Spray.Endless || clock < Spray.Delay + Spray.Length;

    internal void Advance(float seconds)
    {
        if (Playing) clock += seconds * Speed;
    }

    internal bool Find(int number, out Spray.Particle particle)
    {
        particle = default;
        if (!Begun || !Spray.Find(number, clock - Spray.Delay, seed, out particle)) return false;
        particle.Size *= StartSize;
        return particle.Colour.a > 0.004f;
    }
}
