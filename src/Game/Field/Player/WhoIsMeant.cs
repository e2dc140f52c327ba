namespace Velmoria;

// Whom the confirm key means where nobody is in the leader's way: what lies nearest to the line of sight, as long as it has an answer.
// Walking stops at quarters of a cell, so somebody may be up to half a cell too far away, or stand at the leader's shoulder.
public sealed partial class gameSystem
{
    /// <summary>The two facings between which a diagonal way lies.</summary>
    static readonly (int, int)[] besideDiagonal = [(0, 1), (2, 1), (2, 3), (0, 3)];

    /// <summary>The character that is spoken to, opened or lifted, -1 nobody.</summary>
    int MeantByKey(GameLib app)
    {
        // Who has slid along a corner still means the way in which he was pressed.
        int facing = app.gchr_muki[app.plyIdx] & 3, way = app.gchr_move_muki[app.plyIdx];
        var (first, second) = way <= 3 ? (way, facing) : besideDiagonal[way - 4];
        // A button that lifts, throws or boards does so also beside somebody.
        var buttonActs = select_btn_typ_get(app) > 1;
        var found = NearestToSight(app, first, false, buttonActs);
        if (found < 0 && second != first) found = NearestToSight(app, second, false, buttonActs);
        if (found < 0 && !buttonActs) found = NearestToSight(app, first, true, false);
        if (found < 0 && !buttonActs && second != first) found = NearestToSight(app, second, true, false);
        return found < 0 && !buttonActs ? ChestBeside(app) : found;
    }

    /// <summary>The one whom the leader squeezes past, or the only person who touches him, wherever he looks. -1 nobody, or two of whom either may be meant.</summary>
    int PersonBeside(GameLib app)
    {
        const int everySide = 8;
        if (select_btn_typ_get(app) > 1) return -1;
        if (app.lets_by >= 0) return app.lets_by;
        var found = -1;
        for (var j = 2; j < app.eveChrCnt; j++)
        {
            if (!char_atr_chk(app, app.plyIdx, everySide, j) || !HasWords(app, j)) continue;
            if (found >= 0) return -1;
            found = j;
        }
        return found;
    }

    /// <summary>Somebody who stands in the leader's way and can be spoken to.</summary>
    bool HasWords(GameLib app, int j) =>
        app.gchr_image_num[j] is > 0 and < ChrImage.Chest && MayBlock(app, app.plyIdx, j, 0, 0, -1) && KindBlocks(app, app.plyIdx, j, 0) && Scr_event_go_chk_sub(app, j, 1);

    /// <summary>Who stands at a chest means to open it, wherever he looks. -1 none.</summary>
    int ChestBeside(GameLib app)
    {
        for (var facing = 0; facing < 4; facing++)
            if (NearestToSight(app, facing, false, false) is >= 0 and var found && ChrImage.IsClosedChest(app.gchr_image_num[found])) return found;
        return -1;
    }

    /// <summary>
    /// Looks from the leader's middle in a direction; atShoulder takes those whom he only passes. Of two who lie equally near to the line of sight,
    /// a person or a chest is meant rather than furniture.
    /// </summary>
    int NearestToSight(GameLib app, int facing, bool atShoulder, bool touching)
    {
        var leader = app.plyIdx;
        var (best, nearest) = (-1, (int.MaxValue, false, 0));
        for (var j = 1; j < app.eveChrCnt; j++)
        {
            var (ahead, gap, aside) = SeenFrom(app, leader, j, facing);
            if (!ahead || (atShoulder ? gap > 0 || aside > 30 : gap > 30 || aside >= 30)) continue;
            var nearness = (aside, app.gchr_image_num[j] == 0, gap);
            if (nearness.CompareTo(nearest) >= 0) continue;
            if ((gap >= StepUnit || atShoulder) && (touching || app.gchr_char_type[j] != ChrKind.Person)) continue;
            if (!MayBlock(app, leader, j, 0, 0, -1) || !KindBlocks(app, leader, j, 0) || app.scr_hensu[SV_MAP_NO] <= 3 && app.gchr_image_num[j] == ParkedAirship) continue;
            if (!(leader == 0 && CanLift(app, j)) && !Scr_event_go_chk_sub(app, j, 1)) continue;
            (best, nearest) = (j, nearness);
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
