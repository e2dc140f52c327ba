using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds among the roots, where lost things go.</summary>
    static Find[] AmongRoots =>
    [
    ];
}
