using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds on the mountains, and on the way to them.</summary>
    static Find[] OnMountains =>
    [
    ];
}
