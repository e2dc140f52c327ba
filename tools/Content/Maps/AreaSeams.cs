namespace Velmoria.Content.Maps;

// What glows in the rock around caves: their pictures are half rock, in which there would be nothing to look at.
sealed partial class AreaComposer
{
    const int SeamWide = 2, SeamHigh = 3, Nearest = 1, Farthest = 4;

    /// <summary>Lays a thing into the rock for so many of its cells: near enough to be seen from the cave, and never where a floor is hidden.</summary>
    void GrowSeams(string[] seams, int every)
    {
        if (Enumerable.Range(0, area.Width * area.Height).Any(i => grounds[i % area.Width, i / area.Width] is >= 0 and var own && set.Grounds[own].Hidden)) return;
        bool isRock(int x, int y) => Inside(x, y) && walls[x, y] is { Paint: "cliff" } && fronts[x, y] == null && !onWalls.Contains((x, y));
        IEnumerable<(int X, int Y)> around(int x, int y, int far) => from j in Enumerable.Range(y + 1 - SeamHigh - far, SeamHigh + 2 * far) from i in Enumerable.Range(x - far, SeamWide + 2 * far) select (i, j);
        var rock = Enumerable.Range(0, area.Width * area.Height).Select(i => (X: i % area.Width, Y: i / area.Width))
            .Where(c => around(c.X, c.Y, Nearest).All(r => isRock(r.X, r.Y)) && around(c.X, c.Y, Farthest).Any(r => !IsWall(r.X, r.Y))).ToList();
        var grown = new List<(int X, int Y)>();
        foreach (var (x, y) in rock.OrderBy(c => Chance(c.X, c.Y, 41)))
        {
            if (grown.Count >= rock.Count / every) break;
            if (grown.Any(g => Math.Abs(g.X - x) < 5 && Math.Abs(g.Y - y) < 4)) continue;
            things.Add((seams[grown.Count % seams.Length], x, y));
            grown.Add((x, y));
            foreach (var (i, j) in around(x, y, Nearest)) groves[i, j] = null;
        }
    }
}
