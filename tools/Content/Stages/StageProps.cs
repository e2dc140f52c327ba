/*
 * Builds and renders the clay picture of a named prop. A name is looked for first among the
 * figures made here, then in ThingPainter, then in Things.Thing; Exists asks the same three, which
 * lets Stage.Read reject unknown names before Paint is called. Paint then fits the figure to its
 * box and moves it down to the lower edge. StageWorkshop calls Paint from parallel loops, so the
 * shared table must only be read.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.Puppets;
using Velmoria.Content.Maps;
using Things = Velmoria.Content.Figures.Things;

namespace Velmoria.Content.Stages;

/// <summary>What stands around a battle: things of the maps, of the field sheets, and a few of its own.</summary>
static class StageProps
{
    /// <summary>
    /// Each entry draws into a Figure handed to it, so no two pictures share one. Paint scales the
    /// result to its box, so proportions matter here more than absolute sizes.
    /// </summary>
    static readonly Dictionary<string, Action<Figure>> own = new()
    {
        ["mast"] = f =>
        {
            f.Stick(Vector3.Zero, new(0, 4, 0), 0.17f, 0.13f, "#8C5C3C");
            f.Body().Stick(new(-0.9f, 3.3f, 0), new(0.9f, 3.3f, 0), 0.08f, 0.08f, "#7C4C2C");
            f.Body(0.1f).Box(new(0, 2.55f, 0.06f), new(0.84f, 0.68f, 0.05f), 0.05f, "#FFFAEC");
            f.Ball(new(0, 2.4f, 0.08f), new Vector3(0.7f, 0.5f, 0.2f), "#FFFAEC");
            foreach (var y in new[] { 2.2f, 2.75f }) f.Box(new(0, y, 0.3f), new(2, 0.09f, 0.4f), 0, "#D8604A").Stain();
            f.Body().Stick(new(-0.8f, 1.8f, 0), new(0.8f, 1.8f, 0), 0.06f, 0.06f, "#7C4C2C");
        },
        ["glowcaps"] = f =>
        {
            // Mushrooms as tall as people, by whose light one sees the cave.
            (float X, float Z, float Tall, float Wide, string Cap)[] caps =
                [(0, 0, 1.9f, 1.05f, "#7CE0E8"), (-1.15f, 0.3f, 1.15f, 0.68f, "#9CECD8"), (1.1f, 0.35f, 1.3f, 0.74f, "#78C8F4"),
                (0.45f, 0.9f, 0.55f, 0.4f, "#B8F4E0")];
            foreach (var (x, z, tall, wide, cap) in caps)
            {
                // Stems lean towards the middle: a foot at -1.15 carries its cap at -1.081.
                f.Body(0.04f).Stick(new(x, 0, z), new(x * 0.94f, tall, z), wide * 0.24f, wide * 0.15f, "#E4E0F0");
                f.Body(0.05f).Ball(new(x * 0.94f, tall, z), new Vector3(wide, wide * 0.52f, wide), cap, Finish.Glow);
                f.Ball(new(x * 0.94f, tall - wide * 0.46f, z), new Vector3(wide * 1.1f, wide * 0.4f, wide * 1.1f), cap).Cut();
                // Offsets are multiplied by the cap's width, so the spots sit alike on large and
                // small caps.
                foreach (var (dx, dy) in ((float, float)[])[(-0.45f, 0.3f), (0.25f, 0.36f), (0.62f, 0.14f), (-0.08f, 0.42f)])
                    f.Ball(new(x * 0.94f + dx * wide, tall + dy * wide, z + wide * 0.72f), new Vector3(0.1f * wide, 0.09f * wide, 0.3f * wide), "#FFFFFF", Finish.Glow).Stain();
            }
        },
        ["railing"] = f =>
        {
            f.Box(new(0, 0.9f, 0), new(4, 0.09f, 0.12f), 0.04f, "#8C5C3C");
            for (var i = -7; i <= 7; i++) f.Body().Drum(new(i * 0.54f, 0, 0), new(i * 0.54f, 0.84f, 0), 0.09f, 0.07f, 0.02f, "#B07C4C");
        },
        ["helm"] = f =>
        {
            f.Drum(Vector3.Zero, new(0, 0.9f, 0), 0.2f, 0.13f, 0.03f, "#8C5C3C");
            f.Body().Ring(new(0, 1.3f, 0.1f), Vector3.UnitZ, 0.46f, 0.07f, "#B07C4C");
            for (var i = 0; i < 4; i++)
            {
                // Steps of 0.785 are about 45 degrees. Each stick runs through the hub to both
                // sides, so four make eight spokes, and at 0.68 they reach past the ring's 0.46.
                var way = new Vector3(MathF.Cos(i * 0.785f), MathF.Sin(i * 0.785f), 0) * 0.68f;
                f.Body().Stick(new Vector3(0, 1.3f, 0.1f) - way, new Vector3(0, 1.3f, 0.1f) + way, 0.045f, 0.045f, "#7C4C2C");
            }
        },
    };

    public static bool Exists(string name) => own.ContainsKey(name) || ThingPainter.Knows(name) || Things.Thing.Exists(name);

    /// <summary>The thing as large as its box allows, standing on the box's lower edge.</summary>
    public static SKBitmap Paint(string name, string[] traits, int width, int height)
    {
        Figure figure;
        var pitch = 12f;
        // Traits reach only ThingPainter; the other two kinds ignore them.
        if (own.TryGetValue(name, out var make)) make(figure = new Figure());
        else if (ThingPainter.Knows(name))
        {
            var thing = ThingPainter.Make(name, traits);
            figure = thing.Figure;
            pitch = thing.Facade ? 20 : 14;
        }
        else figure = Things.Thing.Make(name);
        var view = Framing.Fit(figure, new View { Pitch = pitch, Yaw = 6, Outline = 1.8f }, width, height, 2);
        var box = Framing.Of(figure, view, 0);
        // The lowest point comes to lie two rows above the picture's edge: with a height of 200
        // and a Bottom of 10, FootY is 188. StageWorkshop.Shadow searches the lowest rows for the
        // feet, so this must hold.
        return ClayRenderer.Render(figure, view with { FootY = height - 2 - box.Bottom });
    }
}
