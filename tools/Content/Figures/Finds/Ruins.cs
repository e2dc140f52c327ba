using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in ruins and workshops.</summary>
    static Find[] InRuins =>
    [
    ];
}
