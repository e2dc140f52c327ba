using System.Numerics;
using System.Runtime.Intrinsics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>
/// The shadow that the sun throws behind a thing: one byte a texel, laid over the thing's cells, with room to the right and below.
/// The sun stands at the upper left of every map.
/// </summary>
public sealed class ThingShade
{
    /// <summary>Texels of a cell.</summary>
    public const int Fine = 12;

    /// <summary>How far the shadow of something one cell high falls to the right and down, in cells; and the height that counts at most.</summary>
    public const float Right = 0.72f, Down = 0.26f, Highest = 4.2f;

    const int MoreRight = 3, MoreDown = 1;

    public int Width { get; private init; }
    public int Height { get; private init; }
    public byte[] Dark { get; private init; } = [];

    /// <summary>Does it stand up from the ground, so that it can throw a shadow?</summary>
    public static bool IsThrownBy(Thing thing) =>
        thing.Pitch is >= 16 and <= 60 && thing.Clear == 1 && thing.Figure.Shapes.Count > 0 && thing.Cells.Any(row => row.IndexOfAny(['A', '#', 'O']) >= 0);

    public static byte[] Paint(Thing thing)
    {
        var (anchorX, anchorY) = ThingPainter.Anchor(thing);
        int width = (thing.Cells[0].Length + MoreRight) * Fine, height = (thing.Cells.Length + MoreDown) * Fine;
        float footX = (anchorX + 0.5f + thing.ShiftX) * Fine, footY = (anchorY + 1 - thing.Lift / GroundNoise.Size) * Fine;
        var view = new View { Pitch = thing.Pitch };
        // The ground is seen aslant: what falls a little down the picture falls far towards the viewer.
        var sun = new Vector3(-Right, 1, -Down / MathF.Sin(thing.Pitch * MathF.PI / 180));
        var scene = new Scene(thing.Figure, view with { Light = Vector3.Transform(sun, view.Turn) });
        var dark = new byte[width * height];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x += Vector256<float>.Count)
            {
                var across = (Vector256.Create(x + 0.5f - footX) + Vector256.CreateSequence(0f, 1f)) / Fine;
                var shade = scene.GroundShade(across, Vector256.Create((footY - y - 0.5f) / Fine));
                for (var i = 0; i < Vector256<float>.Count && x + i < width; i++)
                {
                    // Very high things end softly.
                    var end = Math.Clamp((width - x - i - 0.5f) / (0.8f * Fine), 0, 1) * Math.Clamp((height - y - 0.5f) / (0.4f * Fine), 0, 1);
                    dark[y * width + x + i] = (byte)(255 * end * Math.Clamp(shade[i], 0, 1));
                }
            }
        return [(byte)(width / Fine), (byte)(height / Fine), .. dark];
    }

    public static ThingShade Read(byte[] file) => new() { Width = file[0] * Fine, Height = file[1] * Fine, Dark = file[2..] };
}
