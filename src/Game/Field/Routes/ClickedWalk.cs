namespace Velmoria;

/// <summary>
/// The leader's walk to a clicked place: what was clicked, the way there, and the direction keys that follow it. It looks
/// anew when somebody stands in the way or the clicked person walks on, and ends by itself.
/// </summary>
public sealed class ClickedWalk
{
    enum Aim { Nothing, Ground, Somebody, Way }

    const int StepsHeldUp = 5, MostHeldUp = 6, MostLooks = 12, MostWaits = 150;

    static readonly long[] KeyOf = [gameSystem._KEY_DIR_RIGHT, gameSystem._KEY_DIR_UP, gameSystem._KEY_DIR_LEFT, gameSystem._KEY_DIR_DOWN];

    readonly WayField field = new();
    Aim aim;

    /// <summary>Slot of the clicked character, or number of the clicked way.</summary>
    int whom;

    /// <summary>The clicked cell in pixels, and where the marker lies.</summary>
    int x, y, markerX, markerY;

    /// <summary>Where the clicked character stood when the way was looked for.</summary>
    int whomX, whomY;

    /// <summary>Who goes straight on doesn't come to a place in a wall: no marker lies there.</summary>
    bool marked;

    bool lost;

    /// <summary>The clicked cell is a shore on which the ship puts the party down.</summary>
    bool lands;

    /// <summary>The cell that was clicked on land, from the ship; and once the party has landed for its sake, the one to which it goes on. -1 none.</summary>
    (int X, int Y) inland = (-1, -1), ashore = (-1, -1);

    /// <summary>The leader was clicked, or the vehicle: at most it squares up to its cell.</summary>
    bool self;

    /// <summary>The leader carries a bomb, and was sent to what only that can break: it throws, from a safe place.</summary>
    bool throws;
    int way = -1, looks, heldUp, lastX, lastY;

    /// <summary>Steps that the walk has stood still for people who stroll.</summary>
    int waits;

    /// <summary>Somebody strolled by the leader or the clicked place when the way was looked for: there may be a better one by now.</summary>
    bool wasCrowded;

    /// <summary>Steps in which clicks are refused.</summary>
    int refuses;

    /// <summary>What a text on the way has kept the leader from, and where it was then; the text's slot, -1 none.</summary>
    (Aim Aim, int Whom, int X, int Y, int AtX, int AtY) kept;
    int keptBy = -1;

    /// <summary>True while the leader is on its way to a clicked place.</summary>
    public bool IsOn => aim != Aim.Nothing;

    /// <summary>What has sent the leader there.</summary>
    internal Hand By { get; private set; }

    /// <summary>The leader is on its way, and doesn't just go straight on.</summary>
    public bool FollowsRoute(GameLib app) => IsOn && !GoesStraight(app);

    /// <summary>The leader goes to somebody, through a way or ashore, not just to a place.</summary>
    public bool HasGoal => aim is Aim.Somebody or Aim.Way || IsOn && lands;

    /// <summary>The leader goes to this character, to talk.</summary>
    public bool GoesTo(int slot) => aim == Aim.Somebody && whom == slot;

    /// <summary>Of two in one place, such as a sleeper and his bed or a table and what lies on it, the one to whom the leader goes.</summary>
    internal int Meant(gameSystem game, GameLib app, int front) =>
        aim == Aim.Somebody && front >= 0 && game.IsInTheWay(app, whom) && game.chr_wid_range_chk(app, app.plyIdx, whom, app.gchr_move_muki[app.plyIdx], 8) == 1 ? whom : front;

    /// <summary>The way through which the leader goes to another place, -1 none.</summary>
    public int WayOut => aim == Aim.Way ? whom : -1;

    /// <summary>Place of the marker in pixels.</summary>
    public bool Marker(out int markX, out int markY)
    {
        (markX, markY) = (markerX, markerY);
        return IsOn && marked;
    }

    public bool RefusesClicks => refuses > 0;

    /// <summary>As play files see it.</summary>
    public override string ToString() => IsOn ? "on" : "over";

    public void Stop() => aim = Aim.Nothing;

    /// <summary>The field is held: the walk ends, and a press that is still down begins none.</summary>
    public void Hold() => (aim, refuses) = (Aim.Nothing, 8);

    public void Refuse() => refuses = Math.Max(refuses, 2);

    /// <summary>Who takes a direction key after the talk has turned to something else.</summary>
    public void TurnAway() => (keptBy, ashore) = (-1, (-1, -1));

    /// <summary>Once a step of the field.</summary>
    public void CountDown() => refuses = Math.Max(refuses - 1, 0);

    /// <summary>The leader has stepped on something with a text: once that is read, the walk goes on.</summary>
    internal void KeepFor(GameLib app, int text)
    {
        if (!IsOn) return;
        (kept, keptBy) = ((aim, whom, x, y, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]), text);
    }

    /// <summary>The text has asked something, or led elsewhere: the player goes on by himself.</summary>
    public void ForgetKept() => keptBy = -1;

    /// <summary>Goes on after a landing to whatever was clicked, and after a text, unless it has moved the leader or was there only once: then something has happened.</summary>
    internal void GoOn(gameSystem game, GameLib app)
    {
        if (ashore.X >= 0 && !IsOn && app.scr_flg[gameSystem.SF_VEHICLE] == 0)
        {
            var (landX, landY) = ashore;
            ashore = (-1, -1);
            if (game.Clicked(app, landX + 30, landY + 30) is (>= 0 and var there, _)) Start(app, landX, landY, there, -1, By);
        }
        if (keptBy < 0 || IsOn) return;
        var (what, who, toX, toY, atX, atY) = kept;
        var stays = game.gchr_chk_life(app, keptBy) && app.gchr_read[keptBy] && app.gchr_x[app.plyIdx] == atX && app.gchr_y[app.plyIdx] == atY;
        keptBy = -1;
        if (!stays || what == Aim.Ground && toX == atX && toY == atY) return;
        Start(app, toX, toY, what == Aim.Somebody ? who : -1, what == Aim.Way ? who : -1, By);
    }

    /// <summary>A looping world has moved the leader to its other side.</summary>
    public void Shift(int dx, int dy)
    {
        (x, y, markerX, markerY, lost) = (x + dx, y + dy, markerX + dx, markerY + dy, true);
    }

    /// <summary>Goes to somebody, through a way to another place, or to a cell of the ground, given in pixels.</summary>
    internal void Start(GameLib app, int cellX, int cellY, int somebody, int wayOut, Hand by)
    {
        By = by;
        if (somebody >= 0)
        {
            (cellX, cellY) = ((app.gchr_x[somebody] + 30) / 60 * 60, (app.gchr_y[somebody] + 30) / 60 * 60);
            if (ChrKind.NonSolid(app.gchr_char_type[somebody])) somebody = -1; // one stands on it, not before it
        }
        // The parked airship hangs a cell below its landing point.
        if (OnFootOrFlying(app) && cellX == app.scr_hensu[gameSystem.SV_AIRSHIP_X] && cellY == app.scr_hensu[gameSystem.SV_AIRSHIP_Y]) cellY -= 60;
        var (what, who) = somebody >= 0 ? (Aim.Somebody, somebody) : wayOut >= 0 ? (Aim.Way, wayOut) : (Aim.Ground, -1);
        keptBy = -1;
        if (what == aim && who == whom && cellX == x && cellY == y) return;
        if (what == Aim.Ground && cellX == app.gchr_x[app.plyIdx] && cellY == app.gchr_y[app.plyIdx])
        {
            if (by is Hand.Clicks or Hand.ClicksOn) Board(Wk.game_system!, app, meant: true);
            return;
        }
        (aim, whom, x, y, markerX, markerY) = (what, who, cellX, cellY, cellX, cellY);
        (inland, ashore, lands) = ((-1, -1), (-1, -1), false);
        marked = what != Aim.Ground || !GoesStraight(app) || Wk.game_system!.map_hit_get(app, app.plyIdx, x / 60, y / 60) < app.atrWlk[Terrain.Blocked];
        self = by is Hand.Clicks or Hand.ClicksOn && Math.Abs(cellX - app.gchr_x[app.plyIdx]) < 60 && Math.Abs(cellY - app.gchr_y[app.plyIdx]) < 60;
        (lost, wasCrowded, way, looks, heldUp, waits, lastX, lastY) = (true, false, -1, 0, 0, 0, -1, -1);
    }

    /// <summary>The direction keys of this step; 0 when the walk is over.</summary>
    internal long Step(gameSystem game, GameLib app, int speed)
    {
        if (!IsOn) return 0;
        var (px, py) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        heldUp = px == lastX && py == lastY ? heldUp + 1 : 0;
        (lastX, lastY) = (px, py);
        var routed = !GoesStraight(app);
        // Who strolls will be out of the way soon, or on his cell: looking again for his sake is not counted.
        var crowded = routed && (StrollerHinders(game, app, px, py) || StrollerHinders(game, app, x, y));
        var patient = (crowded || wasCrowded) && waits < MostWaits && (aim != Aim.Ground || px != x || py != y);
        if (patient && heldUp > 0) waits++;
        if (!routed && heldUp >= MostHeldUp)
        {
            Stop();
            return 0;
        }
        if (routed && heldUp >= StepsHeldUp)
        {
            heldUp = 0;
            lost = true;
            if (!patient) looks += HasGoal && field.DistanceFrom(px / 30, py / 30) > 1 ? 1 : 4;
        }
        if (routed && aim == Aim.Somebody && (app.gchr_x[whom] != whomX || app.gchr_y[whom] != whomY) && IsOnCell(app, whom)) lost = true;
        if (looks >= MostLooks) Stop();
        else if (lost)
        {
            (lost, wasCrowded) = (false, crowded);
            if (!patient) looks++;
            if (routed) Look(game, app, px / 30, py / 30);
        }
        var keys = Keys(game, app, speed);
        if (keys != 0 || patient && IsOn) return keys;
        if (lands && Math.Abs(px - x) + Math.Abs(py - y) == 60)
        {
            Face(game, app, px, py);
            game.VehicleCommand(app);
            ashore = inland;
        }
        // Whoever clicks a landing point, or the airship on it, means to board it, or to come down there.
        if (aim == Aim.Ground && px == x && py == y) Board(game, app, meant: self);
        if (throws && field.DistanceFrom(px / 30, py / 30) == 1)
        {
            Face(game, app, px, py);
            game.ThrowLoad(app);
        }
        // Whoever carries something means to throw it there.
        if (aim == Aim.Ground && (px != x || py != y) && game.ply_status_chk(app, 0)) Face(game, app, px, py);
        Stop();
        return 0;
    }

    /// <summary>The simple control looks for no way round anything.</summary>
    bool GoesStraight(GameLib app) => app.sys_save[gameSystem.SYS_CONTROL] == 1 && By != Hand.Key;

    internal static bool IsOnCell(GameLib app, int who) => app.gchr_x[who] % 60 == 0 && app.gchr_y[who] % 60 == 0;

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

    void Face(gameSystem game, GameLib app, int px, int py) =>
        app.gchr_muki[app.plyIdx] = app.gchr_move_muki[app.plyIdx] = game.move_muki_get(app, px, py, x, y);

    /// <summary>The direction keys that lead on from where the leader is.</summary>
    internal long Keys(gameSystem game, GameLib app, int speed)
    {
        if (!IsOn) return 0;
        int px = app.gchr_x[app.plyIdx], py = app.gchr_y[app.plyIdx];
        if (GoesStraight(app)) return Straight(x - px, speed, 2, 0) | Straight(y - py, speed, 1, 3);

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
        int wide = 60, high = 60, goalX = x, goalY = y;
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
        field.Look(game, app, hx, hy, aim == Aim.Way ? whom : -1);
        Span<(int, int)> goals = stackalloc (int, int)[64];
        throws = aim == Aim.Somebody && game.BreaksByThrow(app, whom);
        var count = throws ? Before(app, goals) : 0;
        throws = count > 0;
        if (!throws) count = aim switch { Aim.Somebody => Beside(app, goals), Aim.Way => Within(app, goals), _ => 0 };
        if (count == 0) goals[count++] = (x / 30, y / 30);
        lands = aim == Aim.Ground && By != Hand.Holds && app.scr_flg[gameSystem.SF_VEHICLE] == 1 && FindShore(game, app, hx, hy, goals);
        (markerX, markerY) = (x, y);
        if (lands) return;
        field.Measure(goals[..count]);
        if (field.DistanceFrom(hx, hy) == 0)
        {
            // Rather the same text once more than a burn.
            field.Rereads = true;
            field.Measure(goals[..count]);
        }
        if (field.DistanceFrom(hx, hy) == 0)
        {
            field.Braves = true;
            field.Measure(goals[..count]);
            field.Rereads = field.Braves = field.DistanceFrom(hx, hy) > 0;
        }
        if (field.DistanceFrom(hx, hy) > 0 && (aim != Aim.Ground || field.Fits(x / 30, y / 30))) return;

        // No way leads there: the nearest place that can be reached.
        field.Measure([(hx, hy)], fromThere: true);
        var (nx, ny) = field.NearestTo(x / 30, y / 30, aim == Aim.Ground ? LongestFor(hx, hy) : int.MaxValue);
        if (aim == Aim.Ground) (markerX, markerY) = (30 * nx, 30 * ny);
        field.Measure([(nx, ny)]);
    }

    /// <summary>Who clicks a tree or a roof means to go there, and not round the whole wood to its other side.</summary>
    int LongestFor(int hx, int hy) => 2 * (Math.Abs(x / 30 - hx) + Math.Abs(y / 30 - hy)) + 8;

    /// <summary>From the ship, a click on land means to go there: looks for the shore next to it and measures the way to that.</summary>
    bool FindShore(gameSystem game, GameLib app, int hx, int hy, Span<(int, int)> goals)
    {
        const int near = 2;
        if (field.Fits(x / 30, y / 30)) return false;
        for (var far = 0; far <= near; far++)
            for (var dx = -far; dx <= far; dx++)
                foreach (var dy in (ReadOnlySpan<int>)[far - Math.Abs(dx), Math.Abs(dx) - far])
                {
                    var (landX, landY) = (x + 60 * dx, y + 60 * dy);
                    if (!game.LandsOn(app, landX, landY)) continue;
                    var (cx, cy) = (landX / 30, landY / 30);
                    var count = Add(cx - 2, cy, goals, Add(cx + 2, cy, goals, Add(cx, cy - 2, goals, Add(cx, cy + 2, goals, 0))));
                    if (count == 0) continue;
                    field.Measure(goals[..count]);
                    if (field.DistanceFrom(hx, hy) == 0) continue;
                    if (far > 0) inland = (x, y);
                    (x, y) = (landX, landY);
                    return true;
                }
        return false;
    }

    /// <summary>A thing that lies where it came down, between the cells.</summary>
    internal static bool IsThrown(GameLib app, int who) =>
        app.gchr_char_type[who] != ChrKind.Person && app.gchr_weight[who] % 10 > 0 && (app.gchr_x[who] % 60 != 0 || app.gchr_y[who] % 60 != 0);

    /// <summary>The free places beside somebody. The box of a shopkeeper includes the counter, so that they lie before it.</summary>
    int Beside(GameLib app, Span<(int, int)> goals)
    {
        (whomX, whomY) = (app.gchr_x[whom], app.gchr_y[whom]);
        var (left, up) = ((whomX + 30) / 60 * 2, (whomY + 30) / 60 * 2);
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
        (whomX, whomY) = (app.gchr_x[whom], app.gchr_y[whom]);
        var count = 0;
        for (var side = 0; side < 4; side++)
        {
            var (dx, dy) = gameSystem.Toward[side];
            for (var half = 2; half <= 8 && field.Fits(whomX / 30 + half * dx, whomY / 30 + half * dy); half++)
                if (half is 6 or 8) count = Add(whomX / 30 + half * dx, whomY / 30 + half * dy, goals, count);
        }
        return count;
    }

    /// <summary>The places in a way where the leader is far enough inside it.</summary>
    int Within(GameLib app, Span<(int, int)> goals)
    {
        var (left, up) = (app.worp_x[whom] / 30, app.worp_y[whom] / 30);
        var (right, down) = (left + app.worp_atr_size_x[whom] / 30 - 2, up + app.worp_atr_size_y[whom] / 30 - 2);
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
