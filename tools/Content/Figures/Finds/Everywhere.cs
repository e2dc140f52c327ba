using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What belongs to no one place.</summary>
    static Find[] Everywhere =>
    [
    ];
}
