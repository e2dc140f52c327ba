using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Light that falls into a place: through leaves, broken roofs, and holes of caves.</summary>
static class Sunlight
{
    /// <summary>A slanting shaft over the heads of people, with its pool on the ground.</summary>
    public static Thing Shaft(Traits t)
    {
        int high = t.Number("high", 4);
        float wide = t.Size("width", 1.6f), lean = t.Size("lean", 0.42f);
        var columns = 1 + 2 * (int)MathF.Ceiling(Math.Max(wide * 0.7f, lean * high) - 0.5f + 0.35f);
        int middle = columns / 2;
        var cells = new string[high + 1];
        for (var row = 0; row <= high; row++)
        {
            var cell = new char[columns];
            for (var column = 0; column < columns; column++)
            {
                // The light's left and right edge where it crosses this row.
                float up = high - 1 - row, left = -lean * (up + 1) - wide / 2, right = -lean * up + wide / 2;
                var lit = column - middle + 0.5f > left && column - middle - 0.5f < right;
                cell[column] = row >= high - 1 ? MathF.Abs(column - middle) < wide * 0.7f + 0.4f ? '.' : '_' : lit ? 'o' : '_';
            }
            if (row == high - 1) cell[middle] = 'a';
            cells[row] = new string(cell);
        }
        return new Thing(new Figure(), cells, 22, 0, 32) { Shaft = new(-lean * high, 0.4f - high, 0, 0, wide, t.Text("color", "#FFF2B8")) };
    }
}
