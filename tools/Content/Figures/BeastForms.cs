/*
 * Draws a sheet of pictures for either of two animals, with a row for each pose and columns that
 * run through three directions in pairs of steps. Render looks up the animal's scale and modelling
 * method, has that method build a fresh figure for each cell, and copies the rendered cell into
 * place. Both modelling methods pick offsets and turns by the pose's name, and a name they do not
 * single out gets the plain pose. Each frame they open with At must be closed by Back.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

/// <summary>The cat and the Moomie with the scarf act in scenes like people, and turn to whom they mean as long as they do.</summary>
static class BeastForms
{
    /// <summary>
    /// The scale goes into the view of each cell. A name that is not a key here makes Render throw,
    /// so ask Exists first.
    /// </summary>
    static readonly Dictionary<string, (float Scale, Func<string, int, Figure> Make)> all = new() { ["cat"] = (52, Cat), ["moomie-in-scarf"] = (44, Moomie) };

    public static readonly string[] Code = ["Figures/BeastForms.cs", "Figures/Knitwear.cs", "Figures/Things/Creatures.cs"];

    public static bool Exists(string name) => all.ContainsKey(name);

    /// <summary>All forms of one of them, a row for each, like those of people.</summary>
    public static SKBitmap Render(string name, Problems problems)
    {
        int[] yaws = [0, 64, 180]; // down, left, up
        var (scale, make) = all[name];
        var sheet = Png.Blank(FieldCells.Steps * FieldCells.Width, FieldForms.Names.Length * FieldCells.Height);
        using var canvas = new SKCanvas(sheet);
        for (var i = 0; i < FieldForms.Names.Length * FieldCells.Steps; i++)
        {
            var (form, step) = (FieldForms.Names[i / FieldCells.Steps], i % FieldCells.Steps);
            // Two columns share a yaw: step 3 takes yaws[1] = 64 and, below, pose 3 % 2 = 1. Three
            // yaws therefore allow at most six steps. A lying animal keeps yaw 0, so its row
            // repeats the same two pictures.
            var view = FieldCells.View(scale, form == "lies" ? 0 : yaws[step / 2]);
            using var cell = ClayRenderer.Render(make(form, step % 2), view with { FootY = view.FootY - 12 });
            foreach (var side in Frame.Cut(cell, cell.Info.Rect)) problems.Add("Figures/BeastForms.cs", 0, $"{name} {form} and is cut off at its {side}: show it smaller");
            canvas.DrawBitmap(cell, step * FieldCells.Width, i / FieldCells.Steps * FieldCells.Height);
        }
        canvas.Flush();
        return sheet;
    }

    /// <summary>It has no hands: to raise one is to look up at somebody, to offer one is to sniff at his.</summary>
    static Figure Moomie(string form, int step)
    {
        var sits = form is "sits" or "kneels";
        var f = new Figure();
        // The sleeping model stands for the whole animal, so this branch closes its own frame and
        // returns before the scarf is added.
        if (form is "lies" or "dozes")
        {
            f.At(new(0.1f, 0, 0));
            Thing.Draw(f, "moomie-asleep", step);
            return f.Back();
        }
        // These limbs are added before At, so they keep their height while the body sinks by 0.16.
        if (sits)
            foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.38f, 0.16f, 0.5f), new(side * 0.42f, 0.18f, 0.84f), 0.17f, 0.18f, "#6C4C50");
        // The front faces +z: a negative turnX lifts it and a positive one lowers it, so "raises"
        // tips up by 24 degrees.
        f.At(new(0, sits ? -0.16f : 0, form switch { "raises" => 0.3f, "bows" => -0.2f, _ => 0 }), turnX: form switch { "raises" => -24, "offers" => 6, "bows" => 12, _ => 0 });
        Thing.Draw(f, "moomie", step);
        Knitwear.Scarf(f);
        return f.Back();
    }

    /// <summary>Upright, with its tail round its feet. To offer a paw is to wash it.</summary>
    static Figure Cat(string form, int step)
    {
        const string fur = "#E89848", light = "#FFF4E0", dark = "#4C3038";
        var f = new Figure();
        var lies = form == "lies";
        f.Body(0.12f);
        // Step 1 raises the half height from 0.3 to 0.32, so the body swells a little between the
        // two pictures.
        if (lies) f.Ball(new(0, 0.3f, -0.1f), new Vector3(0.62f, 0.3f + 0.02f * step, 0.46f), fur);
        else
        {
            f.Ball(new(0, 0.34f, -0.16f), new Vector3(0.4f, 0.36f, 0.4f), fur);
            f.Stick(new(0, 0.42f, -0.04f), new(0, 0.8f, 0.08f), 0.3f, 0.22f, fur);
            // A stain adds no volume and colours only its own body, so it must come before the
            // next call of Body.
            f.Ball(new(0, 0.62f, 0.3f), new Vector3(0.17f, 0.24f, 0.1f), light).Stain();
            foreach (var side in (int[])[-1, 1])
            {
                // One paw stays on the ground.
                if (form == "offers" && side > 0) f.Stick(new(0.16f, 0.62f, 0.2f), new(0.13f, 0.8f + 0.06f * step, 0.5f), 0.09f, 0.1f, fur);
                else f.Stick(new(side * 0.15f, 0.56f, 0.2f), new(side * 0.15f, 0.08f, 0.3f), 0.1f, 0.09f, fur);
                f.Ball(new(side * 0.34f, 0.1f, 0.12f), new Vector3(0.12f, 0.1f, 0.2f), fur);
            }
        }
        if (lies) Creatures.Stripes(f, new(0.24f, 0.5f, -0.1f), new(0.2f, 0, 0), new(0.04f, 0.2f, 0.6f));
        else Creatures.Stripes(f, new(0, 0.5f, -0.4f), new(0, 0.15f, 0), new(0.5f, 0.035f, 0.22f));
        // The tail is a body of its own, or it would melt into the trunk; its tip rises from 0.1
        // to 0.13 at step 1.
        f.Body(0.05f).Lock(new(0.2f, 0.12f, -0.5f), new(0.66f, 0.1f, -0.16f), new(0.5f, 0.1f + 0.03f * step, 0.34f), 0.1f, 0.07f, fur, new(0, 9, 0), 1);
        // Until Back, positions count from the middle of the head, so the face and ears follow its
        // tilt.
        f.At(lies ? new(-0.3f, 0.36f, 0.34f) : new(0, 1.06f, 0.16f), form switch { "raises" => -24, "offers" or "bows" or "dozes" => 20, _ => 0 });
        f.Body(0.1f).Ball(Vector3.Zero, new Vector3(0.38f, 0.33f, 0.32f), fur);
        f.Ball(new(0, -0.1f, 0.25f), new Vector3(0.18f, 0.13f, 0.11f), light);
        Creatures.CatsEars(f, fur, 0.8f);
        Creatures.Eyes(f, new(0, 0.04f, 0.29f), 0.15f, 0.058f, lies || form is "offers" or "dozes");
        f.Body().Ball(new(0, -0.055f, 0.37f), new Vector3(0.05f, 0.035f, 0.03f), dark);
        return f.Back();
    }
}
