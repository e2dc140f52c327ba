namespace Velmoria;

/// <summary>
/// The leader's walk to a clicked place: what was clicked, the way there, and the direction keys that follow it. It looks
/// anew when somebody stands in the way or the clicked person walks on, and ends by itself.
/// </summary>
public sealed class ClickedWalk
{
    enum Aim { Nothing, Ground, Vehicle, Somebody, Way }

    /// <summary>What was clicked: the slot of a character or the number of a way, and its cell in pixels.</summary>
    readonly record struct Goal(Aim Aim, int Whom, int X, int Y);

    const int StepsHeldUp = 5, MostHeldUp = 6, MostLooks = 12, MostWaits = 150;

    static readonly long[] KeyOf = [gameSystem._KEY_DIR_RIGHT, gameSystem._KEY_DIR_UP, gameSystem._KEY_DIR_LEFT, gameSystem._KEY_DIR_DOWN];

    readonly WayField field = new();

    /// <summary>From aboard the ship: the ways on land.</summary>
    readonly WayField land = new();

    Goal goal;

    /// <summary>Where the leader will stand, or whom he will reach. Who goes straight on doesn't come to a place in a wall: no marker lies there.</summary>
    (int X, int Y)? marker;

    /// <summary>The marker lies on a shore, on which the ship puts the party down.</summary>
    bool lands;

    /// <summary>The leader carries a bomb, and was sent to what only that can break: it throws, from a safe place.</summary>
    bool throws;

    /// <summary>What the leader goes on to once he has landed, or has read the text in a slot, unless that has moved him from where he was.</summary>
    (Goal Goal, int Text, int X, int Y)? afterwards;
    const int Landing = -1;

    /// <summary>The way has to be looked for. Somebody strolled by the leader or the clicked place when it was: there may be a better one by now.</summary>
    bool lost, wasCrowded;

    /// <summary>The last step's direction and place, and for how many steps the leader has stood there.</summary>
    int way, heldUp;
    (int X, int Y) last;

    /// <summary>How often the way was looked for, and for how many steps the walk has stood still for people who stroll.</summary>
    int looks, waits;

    /// <summary>How far it still was when a belt took the leader.</summary>
    int belted;

    /// <summary>What has sent the leader there.</summary>
    internal Hand By { get; private set; }

    /// <summary>True while the leader is on its way to a clicked place.</summary>
    public bool IsOn => goal.Aim != Aim.Nothing;

    /// <summary>The leader looks for his way. With the simple control only a key makes him: a click leads straight on.</summary>
    public bool FollowsRoute(GameLib app) => IsOn && (app.sys_save[gameSystem.SYS_CONTROL] != 1 || By == Hand.Key);

    /// <summary>The leader goes to somebody, through a way or ashore, not just to a place.</summary>
    public bool HasGoal => goal.Aim >= Aim.Somebody || IsOn && lands;

    /// <summary>He does, or comes aboard or down from the air: a hand at rest doesn't lead him away from that.</summary>
    internal bool IsMeant => HasGoal || goal.Aim == Aim.Vehicle;

    /// <summary>The leader goes to this character, to talk.</summary>
    public bool GoesTo(int slot) => goal.Aim == Aim.Somebody && goal.Whom == slot;

    /// <summary>The way through which the leader goes to another place, -1 none.</summary>
    public int WayOut => goal.Aim == Aim.Way ? goal.Whom : -1;

    /// <summary>Of two in one place, such as a sleeper and his bed or a table and what lies on it, the one to whom the leader goes.</summary>
    internal int Meant(gameSystem game, GameLib app, int front) =>
        front >= 0 && goal.Aim == Aim.Somebody && game.IsInTheWay(app, goal.Whom) && game.chr_wid_range_chk(app, app.plyIdx, goal.Whom, app.gchr_move_muki[app.plyIdx], 8) == 1
            ? goal.Whom : front;

    /// <summary>Place of the marker in pixels.</summary>
    public bool Marker(out int markX, out int markY)
    {
        (markX, markY) = marker ?? default;
        return IsOn && marker != null;
    }

    /// <summary>As play files see it.</summary>
    public override string ToString() => IsOn ? "on" : "over";

    public void Stop() => goal = default;

    /// <summary>The leader has stepped on something with a text: once that is read, the walk goes on.</summary>
    internal void KeepFor(GameLib app, int text)
    {
        if (IsOn) afterwards = (goal, text, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
    }

    /// <summary>The text has asked something or led elsewhere, or a direction key was taken: the player goes on by himself.</summary>
    public void TurnAway() => afterwards = null;

    /// <summary>Goes on after a landing to what was clicked, and after a text, unless it has moved the leader or was there only once: then something has happened.</summary>
    internal void GoOn(gameSystem game, GameLib app)
    {
        if (IsOn || afterwards is not var (to, text, atX, atY) || text == Landing && app.scr_flg[gameSystem.SF_VEHICLE] != 0) return;
        afterwards = null;
        if (text == Landing) Start(app, to.X, to.Y, game.Clicked(app, to.X + 30, to.Y + 30), By);
        else if (game.gchr_chk_life(app, text) && app.gchr_read[text] && (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]) == (atX, atY)
            && (to.Aim >= Aim.Somebody || (to.X, to.Y) != (atX, atY))) Start(app, to);
    }

    /// <summary>A belt takes the leader, or lets him go: the walk goes on behind it where that is nearer, unless it was to end on a belt.</summary>
    internal void Ride(GameLib app, bool begins)
    {
        var left = field.DistanceFrom(app.gchr_x[app.plyIdx] / 30, app.gchr_y[app.plyIdx] / 30);
        if (begins) belted = left;
        if (!FollowsRoute(app) || field.EndsOnBelt || !begins && (left == 0 || left >= belted)) Stop();
    }

    /// <summary>A looping world has moved the leader to its other side.</summary>
    public void Shift(int dx, int dy)
    {
        (goal, lost) = (goal with { X = goal.X + dx, Y = goal.Y + dy }, true);
        if (marker is var (x, y)) marker = (x + dx, y + dy);
        if (afterwards is var (to, text, atX, atY)) afterwards = (to with { X = to.X + dx, Y = to.Y + dy }, text, atX + dx, atY + dy);
    }

    /// <summary>Goes to what answers at a point of the map: somebody, a way to another place, or else the ground.</summary>
    internal void Start(GameLib app, int x, int y, (int Somebody, int Way) what, Hand by)
    {
        (By, afterwards) = (by, null);
        var (cellX, cellY) = what.Somebody >= 0 ? CellOf(app, what.Somebody) : (gameSystem.CellOrigin(x), gameSystem.CellOrigin(y));
        // A clicked roof means the door, and while somebody strolls past that, he waits for him there.
        if (what.Way is >= 0 and var gate)
        {
            cellX = Math.Clamp(cellX, app.worp_x[gate], app.worp_x[gate] + app.worp_atr_size_x[gate] - 60);
            cellY = Math.Clamp(cellY, app.worp_y[gate], app.worp_y[gate] + app.worp_atr_size_y[gate] - 60);
        }
        // The parked airship hangs a cell below its landing point.
        if (OnFootOrFlying(app) && cellX == app.scr_hensu[gameSystem.SV_AIRSHIP_X] && cellY == app.scr_hensu[gameSystem.SV_AIRSHIP_Y]) cellY -= 60;
        var (offX, offY) = (Math.Abs(cellX - app.gchr_x[app.plyIdx]), Math.Abs(cellY - app.gchr_y[app.plyIdx]));
        var clicks = by is Hand.Clicks or Hand.ClicksOn;
        // The cell on which the leader stands means his vehicle, and a town below the airship a landing.
        var vehicle = clicks && offX < 60 && offY < 60 || by == Hand.Clicks && Wk.game_system!.IsTownBelow(app, x, y);
        // On what is stepped on one stands, not before it.
        var (aim, whom) = what.Somebody >= 0 && !ChrKind.NonSolid(app.gchr_char_type[what.Somebody]) ? (Aim.Somebody, what.Somebody)
            : what.Way >= 0 ? (Aim.Way, what.Way) : (vehicle ? Aim.Vehicle : Aim.Ground, -1);
        Goal to = new(aim, whom, cellX, cellY);
        if (to == goal) return;
        if (aim >= Aim.Somebody || offX + offY > 0) Start(app, to);
        else if (clicks) Board(Wk.game_system!, app, meant: true);
    }

    void Start(GameLib app, Goal to)
    {
        (goal, lands, marker) = (to, false, (to.X, to.Y));
        if (!HasGoal && !FollowsRoute(app) && Wk.game_system!.map_hit_get(app, app.plyIdx, to.X / 60, to.Y / 60) >= app.atrWlk[Terrain.Blocked]) marker = null;
        (lost, wasCrowded, way, looks, heldUp, waits, last) = (true, false, -1, 0, 0, 0, (-1, -1));
    }

    /// <summary>The direction keys of this step; 0 when the walk is over.</summary>
    internal long Step(gameSystem game, GameLib app, int speed)
    {
        if (!IsOn) return 0;
        var (px, py) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        var there = !HasGoal && (px, py) == (goal.X, goal.Y);
        (last, heldUp) = ((px, py), last == (px, py) ? heldUp + 1 : 0);
        var routed = FollowsRoute(app);
        // Who strolls will be out of the way soon, or on his cell: looking again for his sake is not counted.
        var crowded = routed && (StrollerHinders(game, app, px, py) || StrollerHinders(game, app, goal.X, goal.Y));
        var patient = (crowded || wasCrowded) && waits < MostWaits && !there;
        if (patient && heldUp > 0) waits++;
        if (routed && heldUp >= StepsHeldUp)
        {
            heldUp = 0;
            lost = true;
            if (!patient) looks += HasGoal && field.DistanceFrom(px / 30, py / 30) > 1 ? 1 : 4;
        }
        if (routed && goal.Aim == Aim.Somebody && IsOnCell(app, goal.Whom) && CellOf(app, goal.Whom) != (goal.X, goal.Y)) lost = true;
        if (looks >= MostLooks || heldUp >= MostHeldUp)
        {
            Stop();
            return 0;
        }
        if (lost)
        {
            (lost, wasCrowded) = (false, crowded);
            if (!patient) looks++;
            if (routed) Look(game, app, px / 30, py / 30);
        }
        var keys = Keys(game, app, speed);
        if (keys != 0 || patient) return keys;
        // The small map shows more than the field does: he looks on from where that ends.
        if (routed && !field.Shows(goal.X / 30, goal.Y / 30))
        {
            lost = true;
            return 0;
        }
        // Whoever clicks a landing point, or the airship on it, means to board it, or to come down there.
        if (there) Board(game, app, meant: goal.Aim == Aim.Vehicle);
        else if (lands && marker is var (shoreX, shoreY) && Math.Abs(px - shoreX) + Math.Abs(py - shoreY) == 60)
        {
            Face(game, app, shoreX, shoreY);
            game.VehicleCommand(app);
            if (marker != (goal.X, goal.Y)) afterwards = (goal, Landing, px, py);
        }
        else if (throws && field.DistanceFrom(px / 30, py / 30) == 1)
        {
            Face(game, app, goal.X, goal.Y);
            game.ThrowLoad(app);
        }
        // Whoever carries something means to throw it there.
        else if (!HasGoal && game.ply_status_chk(app, 0)) Face(game, app, goal.X, goal.Y);
        Stop();
        return 0;
    }

    internal static bool IsOnCell(GameLib app, int who) => app.gchr_x[who] % 60 == 0 && app.gchr_y[who] % 60 == 0;

    static (int X, int Y) CellOf(GameLib app, int who) => ((app.gchr_x[who] + 30) / 60 * 60, (app.gchr_y[who] + 30) / 60 * 60);

    /// <summary>Is the clicked stroller still between two cells, or another one next to a place?</summary>
    bool StrollerHinders(gameSystem game, GameLib app, int px, int py)
    {
        const int near = 90;
        for (var i = 2; i < app.eveChrCnt; i++)
        {
            if (app.gchr_move_type[i] != MoveKind.TurnsBack || !game.gchr_chk_life(app, i)) continue;
            if (GoesTo(i) ? !IsOnCell(app, i) : Math.Abs(app.gchr_x[i] - px) <= near && Math.Abs(app.gchr_y[i] - py) <= near) return true;
        }
        return false;
    }

    static bool OnFootOrFlying(GameLib app) => app.scr_hensu[gameSystem.SV_MAP_NO] <= 3 && app.scr_flg[gameSystem.SF_VEHICLE] is (0 or 2);

    static void Board(gameSystem game, GameLib app, bool meant)
    {
        // The walking house comes down nearly everywhere, so it has to be clicked itself.
        if (OnFootOrFlying(app) || meant && app.scr_flg[gameSystem.SF_VEHICLE] == 5) game.VehicleCommand(app, meant);
    }

    static void Face(gameSystem game, GameLib app, int x, int y) =>
        app.gchr_muki[app.plyIdx] = app.gchr_move_muki[app.plyIdx] = game.move_muki_get(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], x, y);

    /// <summary>The direction keys that lead on from where the leader is.</summary>
    internal long Keys(gameSystem game, GameLib app, int speed)
    {
        if (!IsOn) return 0;
        int px = app.gchr_x[app.plyIdx], py = app.gchr_y[app.plyIdx];
        if (!FollowsRoute(app)) return Straight(goal.X - px, speed, 2, 0) | Straight(goal.Y - py, speed, 1, 3);

        // Steps end on half cells; whoever stands between two goes on to the next one first.
        var (hx, hy) = (px / 30, py / 30);
        if (px % 30 != 0 && field.Fits(hx + 1, hy)) return KeyOf[0];
        if (py % 30 != 0 && field.Fits(hx, hy + 1)) return KeyOf[3];
        if (field.DistanceFrom(hx, hy) == 0)
        {
            lost = true;
            return way >= 0 ? KeyOf[way] : 0;
        }
        var next = field.Nearer(hx, hy, way);
        if (next < 0) next = LastStep(game, app, px, py);
        if (next < 0) return 0;
        way = next;
        return KeyOf[next];
    }

    static long Straight(int distance, int speed, int back, int forward) => distance <= -speed ? KeyOf[back] : distance >= speed ? KeyOf[forward] : 0;

    /// <summary>At the end of the way: toward the one who was clicked, or over a ledge that keeps the leader from the clicked place.</summary>
    int LastStep(gameSystem game, GameLib app, int px, int py)
    {
        var (aim, whom, goalX, goalY) = goal;
        var (wide, high) = (60, 60);
        if (aim == Aim.Somebody) (goalX, goalY, wide, high) = (app.gchr_x[whom], app.gchr_y[whom], app.gchr_atr_size_x[whom], app.gchr_atr_size_y[whom]);
        var across = px + 60 <= goalX ? goalX - px - 59 : px >= goalX + wide ? goalX + wide - px - 1 : 0;
        var along = py + 60 <= goalY ? goalY - py - 59 : py >= goalY + high ? goalY + high - py - 1 : 0;
        if (across == 0 && along == 0) return -1;
        var toward = Math.Abs(across) > Math.Abs(along) ? across > 0 ? 0 : 2 : along > 0 ? 3 : 1;
        if (aim == Aim.Somebody && (across == 0 || along == 0) && Math.Abs(across + along) <= (IsThrown(app, whom) ? 60 : 1)) return toward;
        return game.ply_jump_chk_sub(app, px + (toward == 0 ? 1 : 0), py + (toward == 3 ? 1 : 0), toward, 1) >= 1 ? toward : -1;
    }

    void Look(gameSystem game, GameLib app, int hx, int hy)
    {
        field.Look(game, app, hx, hy, WayOut);
        if (goal.Aim == Aim.Somebody && CellOf(app, goal.Whom) is var (atX, atY)) goal = goal with { X = atX, Y = atY };
        var (aim, whom, x, y) = goal;
        Span<(int, int)> goals = stackalloc (int, int)[64];
        var count = aim == Aim.Somebody && game.BreaksByThrow(app, whom) ? Before(app, goals) : 0;
        throws = count > 0;
        if (!throws) count = aim switch { Aim.Somebody => Beside(app, goals), Aim.Way => Within(app, goals), _ => 0 };
        if (count == 0) goals[count++] = (x / 30, y / 30);
        marker = (x, y);
        lands = aim < Aim.Somebody && By != Hand.Holds && app.scr_flg[gameSystem.SF_VEHICLE] == 1 && FindShore(game, app, hx, hy, goals);
        if (lands || aim == Aim.Somebody && !throws && GoesBefore(app, goals[..count], hx, hy)) return;
        // Rather the same text once more than a burn.
        do field.Measure(goals[..count]);
        while (field.DistanceFrom(hx, hy) == 0 && ++field.Dares <= WayField.Burn);
        if (field.DistanceFrom(hx, hy) > 0 && (HasGoal || field.Fits(x / 30, y / 30))) return;

        // No way leads there: the nearest place that can be reached.
        field.Dares = 0;
        field.Measure([(hx, hy)], fromThere: true);
        var (nx, ny) = field.NearestTo(x / 30, y / 30, HasGoal ? int.MaxValue : LongestFor(hx, hy));
        if (!HasGoal) marker = (30 * nx, 30 * ny);
        field.Measure([(nx, ny)]);
    }

    /// <summary>Who clicks a tree or a roof means to go there, and not round the whole wood to its other side.</summary>
    int LongestFor(int hx, int hy) => 2 * StraightFrom(hx, hy) + 8;

    int StraightFrom(int hx, int hy) => Math.Abs(goal.X / 30 - hx) + Math.Abs(goal.Y / 30 - hy);

    /// <summary>Signs, shelves and whatever else is painted on the map are not read from behind, where it isn't far round.</summary>
    bool GoesBefore(GameLib app, ReadOnlySpan<(int X, int Y)> beside, int hx, int hy)
    {
        if (app.gchr_image_num[goal.Whom] != 0) return false;
        Span<(int, int)> before = stackalloc (int, int)[beside.Length];
        var count = 0;
        foreach (var place in beside)
            if (place.Y >= goal.Y / 30) before[count++] = place;
        if (count == 0) return false;
        field.Measure(before[..count]);
        // The same few steps more from near and far: whoever looks again on his way doesn't turn back.
        return field.DistanceFrom(hx, hy) is > 0 and var steps && steps <= StraightFrom(hx, hy) + 8;
    }

    /// <summary>From the ship, a click on land means to go there: looks for the shore from which a way leads there, and measures the way to that.</summary>
    bool FindShore(gameSystem game, GameLib app, int hx, int hy, Span<(int, int)> goals)
    {
        const int near = 2, inSight = 60;
        var (goalX, goalY) = (goal.X / 30, goal.Y / 30);
        if (field.Fits(goalX, goalY)) return false;
        var riding = app.scr_flg[gameSystem.SF_VEHICLE];
        app.scr_flg[gameSystem.SF_VEHICLE] = 0;
        land.Look(game, app, hx, hy, -1);
        app.scr_flg[gameSystem.SF_VEHICLE] = riding;
        land.Dares = WayField.Burn;
        // Whoever clicks a tree or a roof means the ground next to it.
        var count = 0;
        for (var far = 0; far <= near && count == 0; far++)
            for (var dx = -far; dx <= far; dx++)
                for (var dy = -far; dy <= far; dy++)
                    if (land.Fits(goalX + 2 * dx, goalY + 2 * dy)) goals[count++] = (goalX + 2 * dx, goalY + 2 * dy);
        if (count == 0) return false;
        land.Measure(goals[..count]);
        field.Measure([(hx, hy)], fromThere: true);
        var (best, shore) = (int.MaxValue, (X: 0, Y: 0));
        for (var x = (hx & ~1) - inSight; x <= hx + inSight; x += 2)
            for (var y = (hy & ~1) - inSight; y <= hy + inSight; y += 2)
                foreach (var (dx, dy) in gameSystem.Toward.AsSpan(0, 4))
                    if (land.DistanceFrom(x, y) is > 0 and var walked && field.DistanceFrom(x + 2 * dx, y + 2 * dy) is > 0 and var sailed
                        && sailed + 2 * walked < best && game.LandsOn(app, 30 * x, 30 * y)) (best, shore) = (sailed + 2 * walked, (30 * x, 30 * y));
        if (best == int.MaxValue) return false;
        var (cx, cy) = (shore.X / 30, shore.Y / 30);
        field.Measure(goals[..Add(cx - 2, cy, goals, Add(cx + 2, cy, goals, Add(cx, cy - 2, goals, Add(cx, cy + 2, goals, 0))))]);
        marker = shore;
        return true;
    }

    /// <summary>A thing that lies where it came down, between the cells.</summary>
    internal static bool IsThrown(GameLib app, int who) =>
        app.gchr_char_type[who] != ChrKind.Person && app.gchr_weight[who] % 10 > 0 && (app.gchr_x[who] % 60 != 0 || app.gchr_y[who] % 60 != 0);

    /// <summary>The free places beside somebody. The box of a shopkeeper includes the counter, so that they lie before it.</summary>
    int Beside(GameLib app, Span<(int, int)> goals)
    {
        var (whom, whomX, whomY) = (goal.Whom, app.gchr_x[goal.Whom], app.gchr_y[goal.Whom]);
        var (left, up) = (goal.X / 30, goal.Y / 30);
        var (right, down) = (left + app.gchr_atr_size_x[whom] / 60 * 2 - 2, up + app.gchr_atr_size_y[whom] / 60 * 2 - 2);
        var count = 0;
        if (IsThrown(app, whom))
        {
            (left, up, right, down) = (whomX / 60 * 2, whomY / 60 * 2, (whomX + 59) / 60 * 2, (whomY + 59) / 60 * 2);
            var (hx, hy) = ((whomX + 15) / 30, (whomY + 15) / 30);
            count = Add(hx, up - 2, goals, Add(hx, down + 2, goals, count));
            return Add(left - 2, hy, goals, Add(right + 2, hy, goals, count));
        }
        for (var cx = left; cx <= right; cx += 2) count = Add(cx, up - 2, goals, Add(cx, down + 2, goals, count));
        for (var cy = up; cy <= down; cy += 2) count = Add(left - 2, cy, goals, Add(right + 2, cy, goals, count));
        return count;
    }

    /// <summary>The places from which a bomb flies straight to a crate: three and four cells before it, with nothing between.</summary>
    int Before(GameLib app, Span<(int, int)> goals)
    {
        var (hx, hy, count) = (app.gchr_x[goal.Whom] / 30, app.gchr_y[goal.Whom] / 30, 0);
        for (var side = 0; side < 4; side++)
        {
            var (dx, dy) = gameSystem.Toward[side];
            for (var half = 2; half <= 8 && field.Fits(hx + half * dx, hy + half * dy); half++)
                if (half is 6 or 8) count = Add(hx + half * dx, hy + half * dy, goals, count);
        }
        return count;
    }

    /// <summary>The places in a way where the leader is far enough inside it.</summary>
    int Within(GameLib app, Span<(int, int)> goals)
    {
        var (left, up) = (app.worp_x[WayOut] / 30, app.worp_y[WayOut] / 30);
        var (right, down) = (left + app.worp_atr_size_x[WayOut] / 30 - 2, up + app.worp_atr_size_y[WayOut] / 30 - 2);
        var count = 0;
        for (var hy = up; hy <= down; hy++)
            for (var hx = left; hx <= right; hx++) count = Add(hx, hy, goals, count);
        // A wall over the lower half of a doorway ends the walk half a cell higher.
        for (var hx = left; count == 0 && hx <= right; hx++) count = Add(hx, up - 1, goals, count);
        return count;
    }

    int Add(int hx, int hy, Span<(int, int)> goals, int count)
    {
        if (count < goals.Length && field.Fits(hx, hy)) goals[count++] = (hx, hy);
        return count;
    }
}
