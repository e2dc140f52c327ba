using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>A connected part of one ground, for pictures that take its shape. Points are cells around its middle.</summary>
/// <param name="Area">the area in which it lies</param>
/// <param name="Holds">whether a cell of the map bears something that lies on it</param>
sealed record Patch(HashSet<(int X, int Y)> Cells, Area Area, Func<int, int, bool> Holds)
{
    const int Margin = 1;

    public int Left { get; } = Cells.Min(c => c.X) - Margin;
    public int Top { get; } = Cells.Min(c => c.Y) - Margin;
    public int Right { get; } = Cells.Max(c => c.X) + 1 + Margin;
    public int Bottom { get; } = Cells.Max(c => c.Y) + 1 + Margin;

    public float MidX => (Left + Right) / 2f;
    public float MidY => (Top + Bottom) / 2f;

    public Flat Flat(Action<FlatBrush> draw) => new(Right - Left, Bottom - Top, b =>
    {
        b.Canvas.Translate(-MidX, -MidY);
        draw(b);
    });

    static (int X, int Y) CellOf(float x, float y) => ((int)MathF.Floor(x), (int)MathF.Floor(y));

    public bool Has(float x, float y) => Cells.Contains(CellOf(x, y));

    public bool IsHeld(float x, float y) => CellOf(x, y) is var (column, row) && Holds(column, row);

    /// <summary>All around it that bears something, for what throws a shadow.</summary>
    public SKPath Held() => CellShapes.Outline([.. CellShapes.Cells(new SKRectI(Left, Top, Right, Bottom)).Where(c => Holds(c.X, c.Y))]);

    /// <summary>How much of the surroundings of a point belong to it: 0.5 along a straight edge.</summary>
    public float Share(float x, float y, float far)
    {
        const int count = 12;
        var sum = Has(x, y) ? 1 : 0;
        for (var i = 0; i < count; i++)
        {
            var (dx, dy) = FlatBrush.Round(i / (float)count, far);
            if (Has(x + dx, y + dy)) sum++;
            if (Has(x + dx / 2, y + dy / 2)) sum++;
        }
        return sum / (2f * count + 1);
    }
}
