namespace Velmoria;

// Whom the confirm key means: who lies nearest to the line of sight, as long as he has an answer, else the only one who touches the leader or is a step away, but not at his back.
// Walking stops at quarters of a cell, so somebody may be up to half a cell too far away.
public sealed partial class gameSystem
{
    /// <summary>The two facings between which a diagonal way lies.</summary>
    static readonly (int, int)[] besideDiagonal = [(0, 1), (2, 1), (2, 3), (0, 3)];

    /// <summary>The character that is spoken to, opened or lifted, -1 nobody.</summary>
    int MeantByKey(GameLib app)
    {
        var (first, second) = Facings(app);
        var found = NearestToSight(app, first, ButtonActs(app));
        if (found < 0 && second != first) found = NearestToSight(app, second, ButtonActs(app));
        return found < 0 ? OnlyOneBeside(app) : found;
    }

    /// <summary>Where the leader looks: who has slid along a corner still means the way in which he was pressed, too, and a diagonal way lies between two.</summary>
    static (int First, int Second) Facings(GameLib app) =>
        app.gchr_move_muki[app.plyIdx] is <= 3 and var way ? (way, app.gchr_muki[app.plyIdx] & 3) : besideDiagonal[app.gchr_move_muki[app.plyIdx] - 4];

    /// <summary>A button that lifts, throws or boards acts on what is right ahead.</summary>
    bool ButtonActs(GameLib app) => select_btn_typ_get(app) > 1;

    /// <summary>
    /// The only person or chest, or the only piece of furniture, that touches the leader, unless it lies at his back; without one, the only one a step away,
    /// where he may have stopped. -1 none, or two of which either may be meant.
    /// </summary>
    int OnlyOneBeside(GameLib app, bool furniture = false)
    {
        if (ButtonActs(app)) return -1;
        var found = OnlyOneWithin(app, 0, furniture);
        return found < 0 ? OnlyOneWithin(app, StepUnit, furniture) : found;
    }

    int OnlyOneWithin(GameLib app, int gap, bool furniture)
    {
        const int everySide = 8, anyDistance = 9999, touching = 2;
        var found = -1;
        for (var j = 1; j < app.eveChrCnt; j++)
        {
            if (app.gchr_image_num[j] == 0 != furniture || !char_atr_chk(app, app.plyIdx, anyDistance, j)
                || chr_wid_range_chk(app, app.plyIdx, j, everySide, gap + touching) == 0 || IsBehind(app, j) || !HasAnswer(app, j)) continue;
            if (found >= 0) return -1;
            found = j;
        }
        return found;
    }

    /// <summary>Whoever looks at a window doesn't mean the table at his back.</summary>
    static bool IsBehind(GameLib app, int j)
    {
        var (first, second) = Facings(app);
        return Behind(first) && Behind(second);

        bool Behind(int facing) => SeenFrom(app, app.plyIdx, j, (facing + 2) & 3) is { Ahead: true, Gap: >= 0 };
    }

    bool HasAnswer(GameLib app, int j) => IsInTheWay(app, j) && KindBlocks(app, app.plyIdx, j, 0) && Scr_event_go_chk_sub(app, j, 1);

    /// <summary>Looks from the leader's middle in a direction. Of two who lie equally near to the line of sight, a person or a chest is meant rather than furniture.</summary>
    int NearestToSight(GameLib app, int facing, bool touching = false)
    {
        var (best, nearest) = (-1, (int.MaxValue, false, 0));
        for (var j = 1; j < app.eveChrCnt; j++)
        {
            var (ahead, gap, aside) = SeenFrom(app, app.plyIdx, j, facing);
            if (!ahead || aside >= 30 || gap > 30 || gap >= StepUnit && (touching || app.gchr_image_num[j] == 0 || app.gchr_char_type[j] != ChrKind.Person)) continue;
            var nearness = (aside, app.gchr_image_num[j] == 0, gap);
            if (nearness.CompareTo(nearest) < 0 && (HasAnswer(app, j) || app.plyIdx == 0 && CanLift(app, j) && IsInTheWay(app, j))) (best, nearest) = (j, nearness);
        }
        return best;
    }

    /// <summary>
    /// Whether a character lies farther on than the leader, with both of its ends: who walks along a shelf doesn't mean it. Then the gap
    /// between the two, and how far the character is from the line of sight.
    /// </summary>
    static (bool Ahead, int Gap, int Aside) SeenFrom(GameLib app, int leader, int num, int facing)
    {
        int x = app.gchr_x[num] - app.gchr_x[leader], y = app.gchr_y[num] - app.gchr_y[leader], w = app.gchr_atr_size_x[num], h = app.gchr_atr_size_y[num];
        var (near, far, left, right) = facing switch
        {
            0 => (x, x + w - 60, y, y + h),
            1 => (60 - y - h, -y, x, x + w),
            2 => (60 - x - w, -x, y, y + h),
            _ => (y, y + h - 60, x, x + w),
        };
        return (near > 0 && far > 0, near - 60, Math.Max(Math.Max(left - 30, 30 - right), 0));
    }
}
