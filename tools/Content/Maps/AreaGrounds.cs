namespace Velmoria.Content.Maps;

// Grounds and how they meet: in corners that turn softly, or with the edges of cut stone.
sealed partial class AreaComposer
{
    void LayGround(int x, int y)
    {
        var cell = At(x, y);
        var ground = GroundAt(x, y);
        cell.Empty = false;
        (cell.Own, cell.Wall, cell.Wooded) = (grounds[x, y], walls[x, y], groves[x, y] is { } grove && set.Groves.ContainsKey(grove));
        cell.GroundClass = cell.Class = ground.Class;
        if (walls[x, y] is { } wall)
        {
            cell.GroundClass = cell.Class = MapComposer.Solid;
            if (WallPaints.FillsCell(wall) && FrontRow(x, y, wall) is >= 0 and var row) cell.Front = new FrontLook(wall.Name, row, 0, 0, 0);
        }
        cell.Front ??= fronts[x, y];
        cell.Ground = IsHard(ground) ? HardLook(x, y) : SoftLook(x, y);
        // Where the next front begins right beside the upper edge of this one, no ground shows between them.
        if (walls[x, y] is { } rock && Inside(x, y + 1) && fronts[x, y + 1]?.Row == rock.Height - 1 && !IsHard(ground))
        {
            if (IsWall(x - 1, y) && !IsWall(x - 1, y + 1)) cell.Ground = cell.Ground with { C = grounds[x, y] };
            if (IsWall(x + 1, y) && !IsWall(x + 1, y + 1)) cell.Ground = cell.Ground with { D = grounds[x, y] };
        }
        // Too narrow to be seen, it stops nobody.
        if (walls[x, y] == null && ground.Class == MapComposer.Solid && !IsHard(ground) && !Shows(cell.Ground, grounds[x, y])) cell.GroundClass = cell.Class = 0;
        if (walls[x, y] != null || !Inside(x, y - 1) || walls[x, y - 1] == null || cell.Front != null || IsNotch(x, y) || IsHidden(x, y)) return;
        // One shade over all soft grounds saves painting each of them twice.
        if (IsHard(ground) && !set.FixedBase.Values.Any(own => own.Ground == ground.Name)) cell.Ground = cell.Ground with { Shaded = true };
        else cell.Under.Add(MapComposer.WallShade);
    }

    static bool Shows(GroundLook look, int ground) => look.A == ground || look.B == ground || look.C == ground || look.D == ground;

    GroundLook HardLook(int x, int y)
    {
        var own = grounds[x, y];
        bool same(int i, int j) => !Inside(i, j) || IsHidden(i, j) || grounds[i, j] == own && (walls[i, j] == null || FrontRow(i, j, walls[i, j]!) < 0);
        // Without an edge to draw, all sides are alike.
        var edges = GroundAt(x, y).Wobble == 0 ? 0 : (same(x, y - 1) ? 0 : 1) | (same(x + 1, y) ? 0 : 2) | (same(x, y + 1) ? 0 : 4) | (same(x - 1, y) ? 0 : 8);
        if (GroundAt(x, y).Wobble > 0 && (edges & 3) == 0 && !same(x + 1, y - 1)) edges |= 16;
        if (GroundAt(x, y).Wobble > 0 && (edges & 6) == 0 && !same(x + 1, y + 1)) edges |= 32;
        if (GroundAt(x, y).Wobble > 0 && (edges & 12) == 0 && !same(x - 1, y + 1)) edges |= 64;
        if (GroundAt(x, y).Wobble > 0 && (edges & 9) == 0 && !same(x - 1, y - 1)) edges |= 128;
        return new GroundLook(own, own, own, own, 0, 0, 0, 0,
            (int)(Chance(x, y, 1) * (edges == 0 ? set.Variants.GetValueOrDefault(GroundAt(x, y).Name, GroundAt(x, y).Shades)
            : GroundAt(x, y).Shades)), 0, edges);
    }

    GroundLook SoftLook(int x, int y)
    {
        var look = new GroundLook(Corner(x, y), Corner(x + 1, y), Corner(x, y + 1), Corner(x + 1, y + 1),
            Color(x, y), Color(x + 1, y), Color(x, y + 1), Color(x + 1, y + 1));
        // Water that was let into a paved floor has a kerb.
        if (GroundAt(x, y).Paint == "water")
        {
            bool paved(int i, int j) => Inside(i, j) && grounds[i, j] >= 0 && walls[i, j] == null && IsHard(GroundAt(i, j));
            look = look with { Edges = (paved(x, y - 1) ? 1 : 0) | (paved(x + 1, y) ? 2 : 0) | (paved(x, y + 1) ? 4 : 0) | (paved(x - 1, y) ? 8 : 0) };
        }
        if (!look.IsPure) return look;
        if (set.Variants.TryGetValue(set.Grounds[look.A].Name, out var variants)) return look with { Variant = (int)(Chance(x, y, 6) * variants) };
        // Alike at their edges, different inside: a wide plain of one shade still shows no pattern.
        return look is { ColorA: 0, ColorB: 0, ColorC: 0, ColorD: 0 } && fronts[x, y] == null && set.Grounds[look.A].Paint != "plain" ? look with { Variant = (int)(Chance(x, y, 6) * 4) } : look;
    }

    /// <summary>
    /// The ground at a corner: the highest one that holds enough of the four cells around it. Grounds that block
    /// want all four, so that nobody seems to stand in the water or the sky; roads are content with three and so turn smoothly.
    /// </summary>
    int Corner(int x, int y)
    {
        if (area.RoundX > 0) (x, y) = (WrapX(x), WrapY(y));
        if (corners[x, y] is > 0 and var known) return known - 2;
        Span<int> around = stackalloc int[4];
        var count = 0;
        for (var j = y - 1; j <= y; j++)
            for (var i = x - 1; i <= x; i++)
            {
                var here = grounds[WrapX(i), WrapY(j)];
                if (here >= 0 && !IsHard(set.Grounds[here])) around[count++] = here;
            }
        var lowest = int.MaxValue;
        for (var k = 0; k < count; k++)
            if (set.Grounds[around[k]].Carries) lowest = Math.Min(lowest, set.Grounds[around[k]].Rank);
        var best = -1;
        for (var k = 0; k < count; k++)
        {
            var ground = set.Grounds[around[k]];
            var holds = 0;
            for (var m = 0; m < count; m++)
                if (set.Grounds[around[m]] is var other && other.Rank >= ground.Rank && (ground.Carries || !other.Carries)) holds++;
            if (holds < (ground.Class == 0 ? Math.Min(3, count) : count) && !(ground.Carries && ground.Rank == lowest)) continue;
            if (best < 0 || (ground.Rank, around[k]).CompareTo((set.Grounds[best].Rank, best)) > 0) best = around[k];
        }
        corners[x, y] = best + 2;
        return best;
    }

    /// <summary>The corner's colour. Where grounds meet, fewer colours keep the number of tiles within the sheet.</summary>
    int Color(int x, int y)
    {
        var own = Corner(x, y);
        if (owner.ShadesOf(set.Grounds[own]) < 2) return 0;
        var meets = false;
        for (var j = y - 1; j <= y + 1 && !meets; j++)
            for (var i = x - 1; i <= x + 1 && !meets; i++)
                meets = (area.RoundX > 0 || (i >= 0 && j >= 0 && i <= area.Width && j <= area.Height)) && Corner(i, j) is >= 0 and var near && near != own;
        // A pattern of four cells is enough beside a border, and needs far fewer tiles than chance would.
        if (meets && set.IsWorld) return 0; // worlds have many kinds of borders
        for (var j = y - 1; j <= y; j++)
            for (var i = x - 1; i <= x; i++)
                if (Inside(i, j) && fronts[i, j] is { } front && front.Row >= 0 && front.Row < set.Walls[front.Wall].Height) return 0;
        if (meets) return (area.X + (area.RoundX > 0 ? x % area.RoundX : x) + area.Y + (area.RoundY > 0 ? y % area.RoundY : y)) / 2 % 2 * 2;
        return owner.ShadesOf(set.Grounds[own]) == 2 ? (int)(Chance(x, y, 2) * 2) * 2 : (int)(Chance(x, y, 2) * 3);
    }
}
