using System.Reflection;
using SkiaSharp;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Recipes by name, and their pictures in whole cells.</summary>
public static class ThingPainter
{
    const int Cell = GroundNoise.Size;

    /// <summary>Every public method of a scenery class that makes a thing is a recipe by its own name: Harbour.Lighthouse is "lighthouse".</summary>
    static readonly Dictionary<string, (string File, Func<Traits, Thing> Make)> recipes = typeof(ThingPainter).Assembly.GetTypes()
        .Where(type => type.Namespace == typeof(ThingPainter).Namespace && type.IsAbstract && type.IsSealed)
        .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
        .Where(method => method.ReturnType == typeof(Thing) && method.GetParameters() is [{ ParameterType: var given }] && given == typeof(Traits))
        .ToDictionary(method => method.Name.ToLowerInvariant(), method => (method.DeclaringType!.Name, method.CreateDelegate<Func<Traits, Thing>>()));

    public static bool Knows(string recipe) => recipes.ContainsKey(recipe);

    /// <summary>The code that decides how a recipe looks, so that only its own pictures are made again.</summary>
    public static string[] CodeOf(string recipe) => ["Figures/Clay", $"Maps/Scenery/{recipes[recipe].File}.cs", "Maps/Scenery/Joinery.cs", "Maps/Scenery/Thing.cs", "Maps/Scenery/ThingPainter.cs"];

    /// <summary>A thing of any recipe; "dim=0.4" puts it into the ice or rock below its cells, where nobody bumps into it.</summary>
    public static Thing Make(string recipe, IEnumerable<string> words)
    {
        var traits = new Traits(words);
        var thing = recipes[recipe].Make(traits);
        var clear = traits.Size("dim", 1);
        return clear == 1 ? thing : thing with { Clear = clear, Shadow = 0, Pools = [],
            Cells = [.. thing.Cells.Select(row => row.Replace('o', '.').Replace('O', '.').Replace('#', '.').Replace('A', 'a'))] };
    }

    /// <summary>Column and row of the key's cell in the thing's cells.</summary>
    public static (int X, int Y) Anchor(Thing thing) => Anchor(thing.Cells);

    public static (int X, int Y) Anchor(string[] cells)
    {
        for (var y = 0; y < cells.Length; y++)
        {
            var x = cells[y].IndexOfAny(['A', 'a', 'b']);
            if (x >= 0) return (x, y);
        }
        throw new FormatException("a thing without its own cell");
    }

    /// <summary>How a thing is seen: its cells are the frame of the picture.</summary>
    public static View ViewOf(Thing thing)
    {
        var (anchorX, anchorY) = Anchor(thing);
        return new View
        {
            Width = thing.Cells[0].Length * Cell, Height = thing.Cells.Length * Cell, Scale = Cell, Pitch = thing.Pitch, Outline = thing.Ink,
            FootX = (anchorX + 0.5f + thing.ShiftX) * Cell, FootY = (anchorY + 1) * Cell - thing.Lift,
            Light = thing.Facade ? new(-0.34f, 0.40f, 0.85f) : new(-0.5f, 0.72f, 0.62f),
        };
    }

    public static SKBitmap Paint(Thing thing, int samples = 2)
    {
        var view = ViewOf(thing) with { Samples = samples };
        int width = view.Width, height = view.Height;
        float footX = view.FootX, footY = view.FootY;
        using var figure = ClayRenderer.Render(thing.Figure, view);
        var picture = Sheets.Png.Blank(width, height);
        using var canvas = new SKCanvas(picture);
        if (thing.Shadow > 0)
        {
            var middle = thing.Cells[0].Length > 2 ? width / 2f : footX;
            var depth = thing.ShadowDepth * Cell;
            // A deep one lies further back, so that the lower edge of the cells does not cut it.
            new Sheets.Brush(canvas, width, height).Glow(middle, Math.Min(footY - 1, height - depth), Math.Min(thing.Shadow * Cell, Math.Min(middle, width - middle)), depth, new SKColor(0x1E, 0x2C, 0x38, 0x66), 0.72f);
        }
        foreach (var (x, z, radius, color) in thing.Pools)
        {
            // Light on the ground before a lamp or a lit window. What finds no room in the cells comes from the light of the map.
            const float flat = 0.6f;
            var (light, px, py) = (SKColor.Parse(color), footX + x * Cell, footY + z * Cell);
            var wide = Math.Min(radius * Cell, Math.Min(Math.Min(px, width - px), (height - py) / flat));
            if (wide > 0) new Sheets.Brush(canvas, width, height).Glow(px, py, wide, wide * flat, light.WithAlpha(105), 0.12f);
        }
        using var veil = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * thing.Clear)) };
        canvas.DrawBitmap(figure, 0, 0, veil);
        if (thing.Shaft is { } shaft) Light(canvas, width, height, footX, footY, shaft);
        return picture;
    }

    static void Light(SKCanvas canvas, int width, int height, float footX, float footY, Shaft shaft)
    {
        var b = new Sheets.Brush(canvas, width, height);
        var light = SKColor.Parse(shaft.Color);
        float x0 = footX + shaft.FromX * Cell, y0 = footY + shaft.FromY * Cell, x1 = footX + shaft.X * Cell, y1 = footY + shaft.Y * Cell, half = shaft.Wide * Cell / 2;
        if (shaft.Window)
        {
            using var beam = Sheets.Brush.Shape(x0 - half * 0.8f, y0, x0 + half * 0.8f, y0, x1 + half * 1.25f, y1 - 16, x1 - half * 0.85f, y1 - 16);
            b.Fill(beam, light.WithAlpha(34), light.WithAlpha(14));
            // Four panes, drawn out on the floor.
            for (var i = 0; i < 4; i++)
            {
                float left = (i % 2 - 1) * half + 1.5f, right = left + half - 3, top = (i / 2 - 1) * 21 + 1.5f, bottom = top + 18, lean = 0.42f;
                using var pane = Sheets.Brush.Shape(x1 + left + top * lean, y1 + top, x1 + right + top * lean, y1 + top, x1 + right + bottom * lean,
                    y1 + bottom, x1 + left + bottom * lean, y1 + bottom);
                b.Fill(pane, light.WithAlpha(112));
            }
            return;
        }
        b.Glow(x1, y1, half * 1.35f, half * 0.62f, light.WithAlpha(120), 0.35f);
        foreach (var (from, to, alpha) in ((float, float, byte)[])[(-1, 1, 44), (-0.72f, -0.1f, 34), (0.18f, 0.62f, 40)])
        {
            using var beam = Sheets.Brush.Shape(x0 + from * half * 0.7f, y0, x0 + to * half * 0.7f, y0, x1 + to * half, y1 + 12, x1 + from * half, y1 + 12);
            using var fade = SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1),
                [light.WithAlpha(0), light.WithAlpha(alpha), light.WithAlpha(alpha), light.WithAlpha(0)], [0, 0.3f, 0.75f, 1],
                SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = fade, IsAntialias = true };
            canvas.DrawPath(beam, paint);
        }
    }
}
