namespace Velmoria;

/// <summary>Finds room for names on a map, so that none lies over another or over a place, nor seems to belong to the wrong one.</summary>
public sealed class NamePlates
{
    /// <summary>Plates keep away from the edges of the screen.</summary>
    const int Left = 80, Right = 880, Top = 52, Bottom = 626;

    /// <summary>What a point that lies over something costs, and each place to which a name is as near as to its own.</summary>
    const int Covers = 1000, Misleads = 60;

    readonly record struct Box(int X, int Y, int Width, int Height)
    {
        public int Shared(Box other)
        {
            int across = Math.Min(X + Width, other.X + other.Width) - Math.Max(X, other.X), down = Math.Min(Y + Height, other.Y + other.Height) - Math.Max(Y, other.Y);
            return across > 0 && down > 0 ? across * down : 0;
        }

        /// <summary>How far a point lies from it.</summary>
        public int Away(int x, int y) => Math.Max(0, Math.Max(X - x, x - X - Width)) + Math.Max(0, Math.Max(Y - y, y - Y - Height));
    }

    /// <summary>A place, and where its name would like to stand beside it.</summary>
    readonly record struct Wish(int X, int Y, int OffX, int OffY);

    readonly Box[] taken = new Box[48];
    readonly Wish[] wishes = new Wish[48];
    readonly (string Name, int Left, int Top, int Width, int Height)[] plates = new (string, int, int, int, int)[48];
    int takenCount, count;

    public void Clear() => takenCount = count = 0;

    public void Keep(int x, int y, int width, int height)
    {
        if (takenCount < taken.Length) taken[takenCount++] = new Box(x, y, width, height);
    }

    /// <summary>Wants a plate for the name of a place at (x, y).</summary>
    public void Add(string name, int x, int y, int offX, int offY, int width, int height)
    {
        if (count >= plates.Length) return;
        wishes[count] = new Wish(x, y, offX, offY);
        plates[count++] = (name, -width, -height, width, height); // nowhere yet
    }

    public ReadOnlySpan<(string Name, int Left, int Top, int Width, int Height)> Plates => plates.AsSpan(0, count);

    /// <summary>Each name takes the best place that the others leave it, and again after they have taken theirs.</summary>
    public void Arrange()
    {
        const int rounds = 4;
        for (var round = 0; round < rounds; round++)
            for (var i = 0; i < count; i++) Place(i);
    }

    void Place(int name)
    {
        // Beside the place itself, and beside somebody's mark on it.
        const int beside = 12, further = 24;
        var (x, y, offX, offY) = wishes[name];
        var (text, _, _, width, height) = plates[name];
        Box best = default;
        int least = int.MaxValue, late = 0;
        Try(x + offX - width / 2, offY < 0 ? y - beside - height : y + beside);
        for (var gap = beside; gap <= further; gap += further - beside)
        {
            int below = y + gap, above = y - gap - height, level = y - height / 2, right = x + gap, left = x - gap - width, middle = x - width / 2;
            Try(middle, offY < 0 ? above : below);
            Try(middle, offY < 0 ? below : above);
            Try(right, level);
            Try(left, level);
            Try(right, above);
            Try(right, below);
            Try(left, above);
            Try(left, below);
        }
        // In a crowd it moves away step by step.
        for (var away = further + 8; least >= Covers && away <= 140; away += 8)
            for (var side = 0; side < 6; side++)
                Try((side / 2) switch { 0 => x - width / 2, 1 => x + beside, _ => x - beside - width }, side % 2 == 0 ? y - away - height : y + away);
        plates[name] = (text, best.X, best.Y, width, height);

        void Try(int left, int top)
        {
            var plate = new Box(Math.Clamp(left, Left, Math.Max(Right - width, Left)), Math.Clamp(top, Top, Bottom - height), width, height);
            var cost = Cost(name, plate) + late++;
            if (cost < least) (best, least) = (plate, cost);
        }
    }

    int Cost(int name, Box plate)
    {
        var own = plate.Away(wishes[name].X, wishes[name].Y);
        var cost = own;
        for (var i = 0; i < takenCount; i++) cost += Covers * plate.Shared(taken[i]);
        for (var i = 0; i < count; i++)
        {
            if (i == name) continue;
            var (_, left, top, width, height) = plates[i];
            cost += Covers * plate.Shared(new Box(left, top, width, height));
            if (plate.Away(wishes[i].X, wishes[i].Y) <= own) cost += Misleads;
        }
        return cost;
    }
}
