using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

/// <summary>The cells in which people and creatures stand on their sheets, 120 x 156 with some room around each.</summary>
static class FieldCells
{
    public const int Width = 120, Height = 156, Steps = 6;
    const int Across = Width + 4, Down = Height + 4, Edge = 2;

    public static SKRect At(int column, int row = 0) => SKRect.Create(Edge + Across * column, Edge + Down * row, Width, Height);

    public static int HeightOf(int rows) => Edge + Down * rows;

    /// <summary>How a figure is seen on the field, its feet near the lower edge of the cell.</summary>
    public static View View(float scale, float yaw) => new()
    {
        Width = Width, Height = Height, Scale = scale, Yaw = yaw, Pitch = 16, FootX = Width / 2, FootY = Height - 10, Outline = 1.5f,
    };

    /// <summary>A small sheet of its own for somebody's six steps, and perhaps for forms of six pictures each; draw puts one of them into its place.</summary>
    public static void Write(Bench bench, int look, Action<SKCanvas, int, SKRect> draw, int forms = 0) => WriteSheet(bench, look + 100, draw, forms);

    public static void WriteSheet(Bench bench, int sheet, Action<SKCanvas, int, SKRect> draw, int forms)
    {
        const int columns = 16;
        var count = Steps * (1 + forms);
        using var picture = Png.Blank(Edge + Across * Math.Min(count, columns), HeightOf((count + columns - 1) / columns) - Edge);
        using var canvas = new SKCanvas(picture);
        for (var cell = 0; cell < count; cell++) draw(canvas, cell, At(cell % columns, cell / columns));
        canvas.Flush();
        bench.Write($"textures/set1_{sheet}.png", Png.Encode(picture));
    }
}
