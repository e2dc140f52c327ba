using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds by the sea, on it and below it.</summary>
    static Find[] BySea =>
    [
    ];
}
