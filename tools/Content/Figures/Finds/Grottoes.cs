using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in grottoes, mangroves and the heath above.</summary>
    static Find[] InGrottoes =>
    [
    ];
}
