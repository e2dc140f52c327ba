using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in villages and woods.</summary>
    static Find[] InVillages =>
    [
    ];
}
