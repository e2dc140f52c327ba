using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in the temples of dusk and stars, and in the ice.</summary>
    static Find[] InTemples =>
    [
    ];
}
