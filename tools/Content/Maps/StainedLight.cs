using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>Windows of coloured glass lay their panes on the floor before them, as the sun does that stands behind.</summary>
static class StainedLight
{
    const int Panes = 4;

    /// <summary>How far the light reaches into the room, how far it leans, and how wide it is at both ends, in cells.</summary>
    const float Near = 0.45f, Far = 2.5f, Lean = 0.3f, Narrow = 1, Wide = 1.5f;

    public static void Fall(SKCanvas canvas, BuiltTileSet built, MapCell[,] cells, Area area)
    {
        foreach (var stood in built.Things.Where(t => t.Thing.Length > 0 && area.Has(t.X, t.Y)))
        {
            var made = built.Made[stood.Thing];
            if (made.Shaft == null || !made.Facade) continue;
            Vector3[] glass = [.. made.Figure.Clays.Where(c => c.Finish == Figures.Finish.Glow).Select(c => c.Color).Distinct().Take(Panes)];
            if (glass.Length < Panes) continue;
            var foot = stood.Y;
            while (area.Has(stood.X, foot) && cells[stood.X, foot].Wall != null) foot++;
            if (!area.Has(stood.X, foot + 2)) continue;
            canvas.Save();
            canvas.ClipRect(new SKRect(area.X, foot, area.X + area.Width, area.Y + area.Height));
            for (var i = 0; i < Panes; i++) Lay(canvas, stood.X + 0.5f, foot, i, glass[i]);
            canvas.Restore();
        }
    }

    static void Lay(SKCanvas canvas, float x, float y, int pane, Vector3 color)
    {
        static SKPoint at(float x, float y, float across, float down) => new(x + Lean * down + (across - 0.5f) * float.Lerp(Narrow, Wide, down / Far), y + down);
        const float lead = 0.03f;
        float left = pane / (float)Panes + lead, right = (pane + 1f) / Panes - lead;
        // The window's arch lies farthest from it.
        static float end(float across) => Far - 0.55f * MathF.Pow(MathF.Abs(across * 2 - 1), 2.2f);
        using var shape = new SKPath();
        shape.AddPoly([at(x, y, left, Near), at(x, y, left, end(left)), at(x, y, (left + right) / 2, end((left + right) / 2)), at(x, y, right, end(right)), at(x, y, right, Near)]);
        using var light = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(x, y + Near), new(x, y + Far), [Inks.Color(color, 0.45f), Inks.Color(color, 0.8f), Inks.Color(color, 0.7f)], [0, 0.5f, 1], SKShaderTileMode.Clamp),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.02f),
        };
        canvas.DrawPath(shape, light);
    }
}
