namespace Velmoria.Content.Maps;

// Fronts of walls and cliffs, which follow the foot of the rock, and what would look wrong there.
sealed partial class AreaComposer
{
    /// <summary>
    /// The part of a cliff that a cell shows. Where the cliff's foot steps up or down by a cell it slants, and so the front
    /// also covers a part of the ground below it (row -1) and of its top.
    /// </summary>
    FrontLook? CliffFront(int x, int y)
    {
        if (grounds[x, y] < 0) return null;
        var row = -1;
        while (row < 8 && IsWall(x, y + row + 1)) row++;
        if (row == 8 || !Inside(x, y + row) || walls[x, y + row] is not { } wall || WallPaints.FillsCell(wall) || row > wall.Height) return null;
        int foot = y + row + 1, left = Side(x, foot, -1), right = Side(x, foot, 1);
        if (IsNotch(x, foot)) return null;
        if (row == -1 && left is 0 or FrontLook.Nook && right is 0 or FrontLook.Nook) return null;
        if (row == wall.Height && left is not (-1 or FrontLook.Corner) && right is not (-1 or FrontLook.Corner)) return null;
        return new FrontLook(wall.Name, row, left, right, (area.X + x) % 4);
    }

    /// <summary>A single step in the side of a height: a front of one cell would stand there like a cut-off block.</summary>
    bool IsNotch(int x, int foot)
    {
        if (!HasFoot(x, foot, out var canSlant) || !canSlant || IsWall(x - 1, foot) == IsWall(x + 1, foot)) return false;
        for (var d = -1; d <= 1; d++)
            if (HasFoot(x - 1, foot + d, out _) || HasFoot(x + 1, foot + d, out _)) return false;
        return true;
    }

    /// <summary>Is there the foot of a natural wall above a cell, in a column where it can slant?</summary>
    bool HasFoot(int x, int y, out bool canSlant)
    {
        canSlant = false;
        if (!Inside(x, y) || !Inside(x, y - 1) || IsWall(x, y) || walls[x, y - 1] is not { } wall || WallPaints.FillsCell(wall)) return false;
        canSlant = !owner.IsThriftiest && !IsHard(GroundAt(x, y));
        for (var row = 1; row <= wall.Height; row++) canSlant &= !onWalls.Contains((x, y - row));
        return true;
    }

    /// <summary>How a cliff's foot goes on beside a column: half a cell lower (1) or higher (-1), level, or round a corner.</summary>
    int Side(int x, int foot, int step)
    {
        // At the edge of the area it goes on out of sight.
        if (HasFoot(x + step, foot, out _) || !Inside(x + step, foot)) return 0;
        HasFoot(x, foot, out var canSlant);
        foreach (var d in (int[])[-1, 1])
            if (HasFoot(x + step, foot + d, out var too)) return canSlant && too ? d : d < 0 ? FrontLook.Corner : FrontLook.Nook;
        return IsWall(x + step, foot - 1) ? IsWall(x + step, foot) ? FrontLook.Nook : 0 : FrontLook.Corner;
    }

    /// <summary>Row of the wall's front that a cell shows, 0 lowest; -1 for its top.</summary>
    int FrontRow(int x, int y, Wall wall)
    {
        for (var row = 0; row < wall.Height; row++)
        {
            if (!Inside(x, y + row + 1)) return -1;
            if (!IsWall(x, y + row + 1)) return IsHidden(x, y + row + 1) ? -1 : row;
        }
        return -1;
    }

    bool IsHidden(int x, int y) => Inside(x, y) && grounds[x, y] >= 0 && GroundAt(x, y).Hidden;

    /// <summary>Where a natural wall is lower than its own front, that would be cut off straight.</summary>
    void FindThinRock()
    {
        for (var y = 0; y < area.Height; y++)
            for (var x = 0; x < area.Width; x++)
            {
                if (!HasFoot(x, y, out _) || IsNotch(x, y) || walls[x, y - 1] is not { } wall) continue;
                var deep = 0;
                while (deep < wall.Height && IsWall(x, y - 1 - deep)) deep++;
                if (deep < wall.Height) owner.Problem(area.Line + y - 1, $"{wall.Name} needs {wall.Height} rows at character {x + 1} of the line: fill the row above, or open this one");
            }
    }

    /// <summary>A way that ends between rocks shows the front behind it as a lump that stands on the height, and nobody takes that for a way out.</summary>
    void FindLumps()
    {
        for (var y = 1; y < area.Height; y++)
            for (var x = 1; x < area.Width; x++)
            {
                if (!HasFoot(x, y, out _) || !IsWall(x - 1, y)) continue;
                var wide = 1;
                while (HasFoot(x + wide, y, out _)) wide++;
                if (wide < 3 && IsWall(x + wide, y)) owner.Problem(area.Line + y, $"the way that ends at character {x + 1} of the line is too narrow for the rock behind it: make it three wide, or fill it up to a mouth");
            }
    }
}
