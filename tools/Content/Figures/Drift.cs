/*
 * Builds a heap of leaves as one figure: three rough balls melted into a core, then single leaves
 * strewn over its front and along its foot. The core comes first, because the local Leaf function
 * opens a new body for each leaf.
 */
using System.Numerics;

namespace Velmoria.Content.Figures;

/// <summary>Dry leaves that nobody has swept: whatever people forgot, as high as a house.</summary>
static class Drift
{
    static readonly string[] colors = ["#D08A3C", "#E4AC4C", "#B4662E", "#C87838", "#EAC468", "#9C5A32"];

    public static Figure Make()
    {
        // The fixed seed gives the same heap on each run; adding or reordering a draw changes the
        // leaves after it.
        var chance = new Random(7);
        float Between(float low, float high) => low + (high - low) * chance.NextSingle();
        var f = new Figure();
        (Vector3 At, Vector3 Size)[] heaps = [(new(0.05f, 0, -0.1f), new(1.28f, 1.56f, 0.6f)), (new(-0.85f, 0, 0.1f), new(0.8f, 0.95f, 0.5f)), (new(0.95f, 0, 0.12f), new(0.75f, 0.78f, 0.48f))];
        f.Body(0.06f);
        foreach (var (at, size) in heaps) f.Ball(at, size, "#A86430", Finish.Leaf).Rough(0.05f, 5);
        // Cuts only the core's body, whose balls are centred at ground height.
        f.Box(new(0, -1.02f, 0), new(3, 1, 3), 0, "#A86430").Cut();
        foreach (var (at, size) in heaps)
            for (var i = 0; i < (int)(size.X * size.Y * 105); i++)
            {
                // Staying within 1.5 radians, just under a quarter turn, keeps Z positive; the
                // arcsine of an even height spreads leaves evenly instead of crowding the top.
                float across = Between(-1.5f, 1.5f), up = MathF.Asin(Between(0.02f, 1));
                var way = new Vector3(MathF.Sin(across) * MathF.Cos(up), MathF.Sin(up), MathF.Cos(across) * MathF.Cos(up));
                Leaf(at + way * size * 1.015f, Between(0.8f, 1.25f), Between(-50, 10), across * 40, Between(0, 360));
            }
        for (var i = 0; i < 16; i++) Leaf(new(Between(-1.75f, 1.8f), 0.03f, Between(0.4f, 0.6f)), 0.9f, -70, 0, Between(0, 360));
        return f;

        void Leaf(Vector3 at, float size, float lean, float side, float turn)
        {
            var color = colors[chance.Next(colors.Length)];
            f.At(at, lean, side).At(Vector3.Zero, 0, 0, turn);
            f.Body().Lock(new Vector3(-0.12f, 0, 0) * size, new Vector3(0, 0.03f, 0.02f) * size, new Vector3(0.14f, 0, 0) * size, 0.075f * size, 0.01f, color, new(0, 0, 9), 0.25f, Finish.Leaf).Leaf();
            // Undoes both At calls, so the next leaf starts from the figure's own frame.
            f.Back().Back();
        }
    }
}
