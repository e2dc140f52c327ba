/*
 * Holds the plain values for colours and rectangles that drawing code passes about by copy.
 * Channels are stored as given, without clamping; Rgb divides bytes by 255, so 0xFF8000 becomes
 * about (1, 0.502, 0).
 */
namespace Velmoria.Engine;

/// <summary>Red, green, blue and alpha, each 0 to 1, not premultiplied.</summary>
public struct Colour(float r, float g, float b, float a) : IEquatable<Colour>
{
    public float r = r, g = g, b = b, a = a;

    public static readonly Colour White = new(1, 1, 1, 1);

    /// <summary>From 0xRRGGBB.</summary>
    public static Colour Rgb(int rgb, float alpha = 1) =>
        new(((rgb >> 16) & 255) / 255f, ((rgb >> 8) & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>
    /// Compares exactly, without tolerance: colours that print alike, rounded to three decimals,
    /// can still differ.
    /// </summary>
    public readonly bool Equals(Colour other) => r == other.r && g == other.g && b == other.b && a == other.a;
    public override readonly bool Equals(object? other) => other is Colour colour && Equals(colour);
    public override readonly int GetHashCode() => HashCode.Combine(r, g, b, a);
    public override readonly string ToString() => $"({r:0.###}, {g:0.###}, {b:0.###}, {a:0.###})";
}

/// <summary>A rectangle from its top left corner.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    /// <summary>
    /// Where Y is a lower edge, as in ClipPlayer.Room, this is the upper one.
    /// </summary>
    public float Bottom => Y + Height;
}
