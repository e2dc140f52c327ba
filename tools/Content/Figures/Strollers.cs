/*
 * Draws two strollers, a cat and a handcart, cell by cell for their walking sheets. A table
 * couples each name with a look number, a scale and a modelling method; Look reads the number from
 * it, and Plan turns each row into one build step. When such a step runs, FieldCells.Write gets a
 * callback that models a fresh figure in one of two poses, renders it from one of three
 * directions, reports cut edges and draws the result into its place. The modelling methods only
 * add shapes to the figure handed to them and keep nothing between calls.
 */
using System.Numerics;
using Velmoria.Content.Building;

namespace Velmoria.Content.Figures;

/// <summary>What walks about in the towns without being a person, each on a small sheet like that of a person with clothes of his own.</summary>
public sealed class Strollers : IWorkshop
{
    /// <summary>
    /// The number goes to FieldCells.Write and is also what Look() hands out, so rows must not
    /// share one. 0 has to stay free: an unknown name yields the default tuple, whose Look is 0.
    /// </summary>
    static readonly (string Name, int Look, float Scale, Action<Figure, int> Make)[] all =
        [("street-cat", 249, 50, StreetCat), ("handcart", 250, 50, Handcart)];

    /// <summary>The number of such a picture for maps and scripts, 0 for another name.</summary>
    public static int Look(string name) => all.FirstOrDefault(s => s.Name == name).Look;

    public IEnumerable<Step> Plan(Source source, Problems problems) => all.Select(s =>
        new Step("walker " + s.Name, [], ["Figures/Clay", "Figures/FieldCells.cs", "Figures/Frame.cs", "Figures/Strollers.cs", "Sheets/Png.cs"], bench => FieldCells.Write(bench, s.Look, (canvas, step, place) =>
        {
            var figure = new Figure();
            // The cell number holds pose and direction together: its remainder by 2 is the pose,
            // its half picks the yaw. Cell 3 is pose 1 at yaw 72. With three yaws only cells 0 to
            // 5 fit; 6 would run past the array.
            s.Make(figure, step % 2);
            int[] yaws = [12, 72, 180]; // down, left, up
            using var cell = ClayRenderer.Render(figure, FieldCells.View(s.Scale, yaws[step / 2]) with { Pitch = 24, FootY = FieldCells.Height - 22 });
            // A cut edge is reported as a problem, one per side, but the cell is drawn all the
            // same.
            foreach (var side in Frame.Cut(cell, cell.Info.Rect)) bench.Problems.Add("Figures/Strollers.cs", 0, $"{s.Name} is cut off at its {side}: show it smaller");
            canvas.DrawBitmap(cell, place.Left, place.Top);
        })));

    /// <summary>A tabby with somewhere to be.</summary>
    static void StreetCat(Figure f, int step)
    {
        const string fur = "#8C8FA6", stripe = "#64677E", light = "#F6F1EA", eye = "#2A1C28";
        var swing = step == 0 ? 0.14f : -0.14f;
        f.Body(0.1f);
        f.Stick(new(0, 0.5f, -0.4f), new(0, 0.54f, 0.28f), 0.25f, 0.23f, fur);
        foreach (var side in (int[])[-1, 1])
        {
            // Hind and fore paws take the swing with opposite signs, so diagonal pairs move
            // together. In step 0 the paws at side -1 stand at -0.28 behind and 0.16 in front,
            // those at side 1 at -0.56 and 0.44; step 1 mirrors this.
            f.Stick(new(side * 0.14f, 0.42f, -0.42f), new(side * 0.15f, 0.08f, -0.42f - side * swing), 0.1f, 0.075f, fur);
            f.Stick(new(side * 0.14f, 0.42f, 0.26f), new(side * 0.15f, 0.08f, 0.3f + side * swing), 0.1f, 0.075f, fur);
        }
        for (var i = 0; i < 3; i++) f.Box(new(0, 0.78f, -0.4f + i * 0.24f), new(0.5f, 0.14f, 0.045f), 0, stripe).Stain();
        f.Body(0.05f);
        f.Lock(new(0, 0.62f, -0.6f), new(swing * 1.2f, 0.9f, -0.92f), new(swing * 1.8f, 1.36f, -0.84f), 0.09f, 0.06f, fur, new(0, 0, 9), 1);
        f.Body(0.08f);
        // From here to Back() positions count from the middle of the head, so the whole face bobs
        // by 0.03 with this one value.
        f.At(new(0, 0.82f + 0.03f * step, 0.46f));
        f.Ball(Vector3.Zero, new Vector3(0.33f, 0.29f, 0.28f), fur);
        f.Ball(new(0, -0.1f, 0.2f), new Vector3(0.17f, 0.12f, 0.11f), light);
        f.Box(new(0, 0.26f, 0.06f), new(0.05f, 0.14f, 0.3f), 0, stripe).Stain();
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.04f);
            f.Lock(new(side * 0.18f, 0.18f, 0), new(side * 0.23f, 0.34f, 0), new(side * 0.26f, 0.5f, 0), 0.11f, 0.02f, fur, new(0, 0.2f, -9), 0.6f);
            f.Body();
            f.Ball(new(side * 0.13f, 0.04f, 0.255f), new Vector3(0.05f, 0.065f, 0.03f), eye);
        }
        f.Body();
        f.Ball(new(0, -0.05f, 0.31f), new Vector3(0.04f, 0.03f, 0.03f), "#D88890");
        f.Back();
    }

    /// <summary>Somebody left it standing, so it has taken up its round by itself.</summary>
    internal static void Handcart(Figure f, int step)
    {
        const string wood = "#B87C48", dark = "#7C4C2C", iron = "#5C5868";
        f.At(new(0, 0.02f * step, 0), turnX: step == 0 ? -2 : 2);
        f.Body();
        f.Box(new(0, 0.62f, -0.05f), new(0.44f, 0.2f, 0.56f), 0.03f, wood);
        // The cut reaches above the rim (0.96 against 0.82) to open the top, and ends at 0.64,
        // which leaves a floor and walls 0.07 thick.
        f.Box(new(0, 0.8f, -0.05f), new(0.37f, 0.16f, 0.49f), 0.02f, wood).Cut();
        foreach (var z in (float[])[-0.42f, -0.05f, 0.32f]) f.Box(new(0, 0.62f, z), new(0.6f, 0.3f, 0.02f), 0, dark).Stain();
        string[] load = ["#7CC05C", "#F0A040", "#6CB050", "#E86048", "#8CCC64"];
        for (var i = 0; i < 5; i++)
        {
            f.Body();
            f.Ball(new((i % 2 - 0.5f) * 0.4f, 0.82f + i % 3 * 0.05f, -0.4f + i * 0.17f), new Vector3(0.2f, 0.18f, 0.19f), load[i], Finish.Leaf).Rough(0.03f, 9);
        }
        foreach (var side in (int[])[-1, 1])
        {
            f.Body();
            f.Ring(new(side * 0.52f, 0.36f, -0.1f), Vector3.UnitX, 0.31f, 0.055f, iron);
            for (var spoke = 0; spoke < 4; spoke++)
            {
                // Each stick crosses the whole wheel, so four make eight spokes, 45 degrees apart.
                // Step 1 turns them by 22.5 degrees, half a gap; a whole gap would look like no
                // turn at all.
                var a = (spoke + step * 0.5f) * MathF.PI / 4;
                Vector3 reach = new(0, MathF.Sin(a) * 0.3f, MathF.Cos(a) * 0.3f), hub = new(side * 0.52f, 0.36f, -0.1f);
                f.Stick(hub - reach, hub + reach, 0.028f, 0.028f, wood);
            }
            f.Body();
            f.Stick(new(side * 0.34f, 0.56f, 0.5f), new(side * 0.3f, 0.74f, 0.98f), 0.045f, 0.04f, dark);
            // Eyes, as everything has that was forgotten long enough, and boots: from every side one sees that it walks by itself.
            var swing = side * (step == 0 ? 0.16f : -0.16f);
            f.Body();
            // Leg and boot share the swing, and its sign changes with the side, so one foot is
            // forward while the other is back.
            f.Stick(new(side * 0.2f, 0.46f, -0.62f), new(side * 0.2f, 0.14f, -0.64f + swing), 0.06f, 0.06f, dark);
            f.Ball(new(side * 0.2f, 0.09f, -0.58f + swing), new Vector3(0.12f, 0.1f, 0.19f), "#C8484A");
            f.Body();
            f.Stick(new(side * 0.2f, 0.8f, 0.5f), new(side * 0.22f, 1.08f, 0.56f), 0.045f, 0.045f, wood);
            f.Body();
            f.Ball(new(side * 0.22f, 1.18f, 0.58f), new Vector3(0.16f, 0.17f, 0.14f), "#FFFFFF");
            f.Body();
            f.Ball(new(side * 0.23f, 1.17f, 0.71f), new Vector3(0.075f, 0.09f, 0.05f), "#2A1C28");
        }
        f.Body();
        f.Stick(new(-0.32f, 0.74f, 0.98f), new(0.32f, 0.74f, 0.98f), 0.045f, 0.045f, dark);
        f.Back();
    }
}
