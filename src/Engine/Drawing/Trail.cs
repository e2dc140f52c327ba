using System.Numerics;

namespace Velmoria.Engine;

/// <summary>The way that a node has come in the last moments, seen as a band that is pointed in front and grows thin behind.</summary>
public sealed class Trail(float seconds, float width)
{
    readonly (Vector3 Place, float Born)[] way = new (Vector3, float)[32];
    int newest = -1, known;
    float clock;

    /// <summary>Off, it forgets where the node has been.</summary>
    public bool Playing { get; set; } = true;

    /// <summary>Points of the band, the nearest to the node first.</summary>
    public int Count { get; private set; }

    internal void Advance(Vector3 place, float passed)
    {
        clock += passed;
        if (!Playing)
        {
            Count = known = 0;
            return;
        }
        newest = (newest + 1) % way.Length;
        way[newest] = (place, clock);
        known = Math.Min(known + 1, way.Length);
        for (Count = 0; Count < known && Left(Count) > 0; Count++) { }
    }

    float Left(int point) => 1 - (clock - way[(newest - point + way.Length) % way.Length].Born) / seconds;

    /// <summary>A point's place, and half the band's width there; it fades as it narrows.</summary>
    internal (Vector3 Place, float Half, float Opacity) this[int point] =>
        (way[(newest - point + way.Length) % way.Length].Place, width / 2 * Left(point) * Math.Min(4 * (1 - Left(point)), 1), Left(point));
}
