namespace Velmoria;

// What a click on the map means. Control type 0 walks round obstacles, 1 straight on; 2 and above have a pad instead.

/// <summary>
/// What sends the leader on his way, by how much it means: a key; a hand at rest, below which the picture scrolls, with its button held or clicking on;
/// a hand that has come to the place, with its button held or for a click.
/// </summary>
enum Hand { Key, Holds, ClicksOn, Drags, Clicks }

public sealed partial class GameLib
{
    /// <summary>The walk to the clicked place.</summary>
    public readonly ClickedWalk walk = new();

    /// <summary>Which thing one sees where, as the builder writes it: behind four bytes of size column and row of its own cell for each quarter of a cell, 0 and 0 without one.</summary>
    public readonly sbyte[] map_things = new sbyte[4 + 2 * 512 * 512];
}

public sealed partial class gameSystem
{
    internal void ReadThings(GameLib app, int row)
    {
        if (file_read(mapStems[row] + "_th_mp", app.map_things, 0, app.map_things.Length) != 4 + 8 * app.map_size_x * app.map_size_y) Array.Clear(app.map_things);
    }

    /// <summary>Sends the leader to what the hand means.</summary>
    void TakeClick(GameLib app)
    {
        if (zoom_tx == -1 || layer_zoom[1] != 1) return;
        WalkTo(app, zoom_tx, zoom_ty, clickedBy);
        zoom_tx = zoom_ty = -1;
    }

    /// <summary>The point of the map that is seen at one of the picture, which counts from the left edge, side areas included. The zoom keeps the middle.</summary>
    (int X, int Y) OnMap(GameLib app, int x, int y)
    {
        var (middleX, middleY, zoom) = (480 + screen_ofx, 320 + screen_ofy, layer_zoom[1]);
        return (app.scr_x + (int)((x - middleX) / zoom + middleX), app.scr_y + (int)((y - middleY) / zoom + middleY));
    }

    /// <summary>The direction keys of the walk; those of the player end it. A walk that Confirm began at a door needs no clicks.</summary>
    long FollowWalk(GameLib app, long pressed, int speed)
    {
        if (pressed != 0)
        {
            app.walk.Stop();
            return pressed;
        }
        app.walk.GoOn(this, app);
        return layer_zoom[1] != 1 ? 0 : app.walk.Step(this, app, speed);
    }

    void WalkTo(GameLib app, int x, int y, Hand hand)
    {
        var what = Clicked(app, x, y);
        // Whoever steers with the button held, or clicks on at one place, comes past many a roof: only a click that has come to a house means it.
        if (what.Way >= 0 && hand != Hand.Clicks) what = BeforePictures(app, x, y);
        if (what == Ground && app.scr_flg[SF_VEHICLE] == 1 && hand == Hand.Clicks) (x, y) = OnShore(app, x, y);
        app.walk.Start(app, x, y, what, hand);
        // The picture scrolls on under a double click, or a door opens. But a stone beside the leader is pushed on by each of several quick ones.
        var (cellX, cellY) = (CellOrigin(x), CellOrigin(y));
        var vehicle = app.scr_hensu[SV_MAP_NO] <= 3 && squ_hit_chk(app, app.plyIdx, cellX, cellY, 1) >= 0;
        if (what.Way >= 0 || vehicle || Math.Abs(cellX - app.gchr_x[app.plyIdx]) + Math.Abs(cellY - app.gchr_y[app.plyIdx]) > 90) Appears();
    }

    /// <summary>From the airship nobody answers, but whoever clicks a town means to come down there.</summary>
    internal bool IsTownBelow(GameLib app, int x, int y)
    {
        var riding = app.scr_flg[SF_VEHICLE];
        if (riding != 2) return false;
        app.scr_flg[SF_VEHICLE] = 0;
        var answers = Clicked(app, x, y) != Ground;
        app.scr_flg[SF_VEHICLE] = riding;
        return answers;
    }

    /// <summary>Land is painted half a cell into the sea: whoever clicks there from the ship means to go ashore.</summary>
    (int X, int Y) OnShore(GameLib app, int x, int y)
    {
        const int painted = 30;
        if (WalkableQuarters(app, x / 60, y / 60, out _, out _) != 15) return (x, y);
        foreach (var (dx, dy) in Toward.AsSpan(0, 4))
            if (LandsOn(app, CellOrigin(x + painted * dx), CellOrigin(y + painted * dy))) return (x + painted * dx, y + painted * dy);
        return (x, y);
    }

    static readonly (int Somebody, int Way) Ground = (-1, -1);

    /// <summary>
    /// What a click on a point of the map means: the character or the way to another place that answers there, else the ground. A house is seen on many cells
    /// and stands on that of its door, and so does all that is painted on the map: a click on its picture means who answers on that cell.
    /// </summary>
    public (int Somebody, int Way) Clicked(GameLib app, int x, int y)
    {
        var found = BeforePictures(app, x, y);
        if (found != Ground && !IsHidden(app, found.Somebody) || StandsAt(app, x, y) is not var (thingX, thingY)) return found;
        var thing = InFront(app, new(thingX, thingY, 1, 1), asPicture: true);
        return thing != Ground ? thing : found;
    }

    /// <summary>Does somebody stroll behind a house or a mill, so that nothing is seen of him?</summary>
    static bool IsHidden(GameLib app, int somebody)
    {
        if (somebody < 0 || app.gchr_image_num[somebody] == 0) return false;
        for (var quarter = 0; quarter < 4; quarter++)
            if (StandsAt(app, app.gchr_x[somebody] + 15 + 30 * (quarter & 1), app.gchr_y[somebody] + 15 + 30 * (quarter >> 1)) is not var (_, y) || y < app.gchr_y[somebody] + 60) return false;
        return true;
    }

    /// <summary>Who or which gate answers at a point of the map itself: a balloon over somebody's head hangs before the house behind him.</summary>
    (int Somebody, int Way) BeforePictures(GameLib app, int x, int y)
    {
        var found = InFront(app, new(x, y, 1, 1));
        return found == Ground && app.scr_flg[SF_VEHICLE] == 0 ? (BalloonAt(app, x, y), -1) : found;
    }

    /// <summary>Of the thing that one sees at a point of the map the middle of the cell on which it stands; null without one, or where one sees the leader.</summary>
    static (int X, int Y)? StandsAt(GameLib app, int x, int y)
    {
        if (x < 0 || y < 0 || x >= 60 * app.map_size_x || y >= 60 * app.map_size_y) return null;
        var at = 4 + 2 * (y / 30 * 2 * app.map_size_x + x / 30);
        var (column, row) = ((byte)app.map_things[at], (byte)app.map_things[at + 1]);
        // Whoever stands before a house hides a part of it.
        var (right, down) = (x - app.gchr_x[app.plyIdx], y - app.gchr_y[app.plyIdx]);
        if (60 * row < app.gchr_y[app.plyIdx] && right is >= 0 and < 60 && down is >= -Head and < 60) return null;
        return (column, row) == (0, 0) ? null : (60 * column + 30, 60 * row + 30);
    }

    /// <summary>Of all whose boxes lie in a part of the map the one in front.</summary>
    (int Somebody, int Way) InFront(GameLib app, PixelArea at, bool asPicture = false)
    {
        var (found, front) = (Ground, (int.MinValue, 0));
        for (var i = 1; i < app.eveChrCnt + app.worp_chr_cnt && app.scr_flg[SF_VEHICLE] == 0; i++)
        {
            var (somebody, way) = i < app.eveChrCnt ? (i, -1) : (-1, i - app.eveChrCnt);
            var box = way < 0 ? ClickBox(app, somebody, at, asPicture) : WayBox(app, way, at);
            if (box.X + box.Width <= at.X || box.X >= at.X + at.Width || box.Y + box.Height <= at.Y || box.Y >= at.Y + at.Height) continue;
            // Of two side by side the one that is nearer as a whole.
            var place = (box.Y + box.Height, -Math.Max(at.X - box.X, box.X + box.Width - at.X));
            if (place.CompareTo(front) > 0) (found, front) = ((somebody, way), place);
        }
        return found;
    }

    /// <summary>
    /// Where a way to another place answers a click besides its picture: around a gate, but not on the ground beside a stair; and of a way out the ground
    /// behind it means it.
    /// </summary>
    PixelArea WayBox(GameLib app, int way, PixelArea at)
    {
        const int behind = 120;
        // Behind a way out may lie the next room of the map, with doors of its own.
        if (app.worp_flg[way] == 0 || map_over_chk(app, app.plyIdx, app.worp_x[way] / 60, app.worp_y[way] / 60)) return default;
        var cells = new PixelArea(app.worp_x[way], app.worp_y[way], app.worp_atr_size_x[way], app.worp_atr_size_y[way]);
        var facing = WayFacing(app, way);
        if (app.scr_hensu[SV_MAP_NO] <= 3) return cells.Reach(36, 66, 36, 0);
        if (facing == 1) return WalkableQuarters(app, at.X / 60, at.Y / 60, out _, out _) == 15 ? cells : cells.Reach(29, 66, 29, 0);
        return cells.Reach(facing == 2 ? behind : 0, 0, facing == 0 ? behind : 0, facing == 3 ? behind : 0);
    }

    static int WayFacing(GameLib app, int way) => app.scr_hensu[SV_MAP_NO] <= 3 ? 1 : app.worp_muki[way] & 3;

    /// <summary>Does the leader only have to go straight on to come through this way?</summary>
    static bool LiesAhead(GameLib app, int way)
    {
        var (dx, dy) = Toward[WayFacing(app, way)];
        var (x, y) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        var far = dx * (app.worp_x[way] - x) + dy * (app.worp_y[way] - y);
        return far >= 0 && WayMeets(app, way, x + dx * far, y + dy * far);
    }

    /// <summary>How far a head stands out above its cell.</summary>
    const int Head = 29;

    /// <summary>Where a character answers a click: from the head to the shadow.</summary>
    PixelArea ClickBox(GameLib app, int num, PixelArea at, bool asPicture)
    {
        const int shadow = 15;
        if (!CanBeMet(app, app.plyIdx, num) || map_over_chk(app, app.plyIdx, app.gchr_x[num] / 60, app.gchr_y[num] / 60)) return default;
        var (image, cells) = (app.gchr_image_num[num], new PixelArea(app.gchr_x[num], app.gchr_y[num], app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]));
        // What is stepped on is ground; but a town of a world that is still shut says so at its gate.
        if (ChrKind.NonSolid(app.gchr_char_type[num])) return asPicture && image == 0 ? cells : default;
        if (image == 0) return cells;
        // A ship lies off the shore, and who is between two cells walks on while the hand comes down.
        var aside = !ClickedWalk.IsOnCell(app, num) || IsLargeLook(app.gchr_own_look[num]) || image == MooredShip ? 30 : 0;
        // A chest, a pot or a crate is no higher than its cell: right above it answers who stands behind, and it only where nobody does.
        var picture = LightPattern(image) is not 0 and var light ? light : chr_pat_get(app, image, app.gchr_muki[num] & 3, app.gchr_ptn_cnt[num]);
        var low = image >= ChrImage.Chest && chr_ptn[6 * picture + 5] == 0;
        return low && at.Y < cells.Y ? cells.Reach(aside, Head, aside, -cells.Height - 1) : cells.Reach(aside, Head, aside, shadow);
    }

    /// <summary>First pixel of the cell at a point; also left of and above the map, where looping worlds go on.</summary>
    internal static int CellOrigin(int v) => (int)Math.Floor(v / 60.0) * 60;

    /// <summary>Does a way to another place lie under a box of one cell?</summary>
    internal static bool WayMeets(GameLib app, int way, int x, int y) =>
        x + 60 > app.worp_x[way] && x < app.worp_x[way] + app.worp_atr_size_x[way] && y + 60 > app.worp_y[way] && y < app.worp_y[way] + app.worp_atr_size_y[way];

    /// <summary>What each shape of a wall leaves free: 1 top left, 2 top right, 4 bottom left, 8 bottom right.</summary>
    static readonly byte[] freeQuarters = [12, 3, 10, 5, 8, 4, 2, 1, 14, 13, 11, 7];

    /// <summary>Quarters of a cell on which a clicked walk may lead: it keeps out of walls, holes and the sea.</summary>
    internal int WalkableQuarters(GameLib app, int mx, int my, out sbyte height, out bool stairs)
    {
        (height, stairs) = ((sbyte)CellHeight(app, mx, my), false);
        if (mx < 0 || my < 0 || map_over_chk(app, app.plyIdx, mx, my)) return 0;
        var code = map_hit_get(app, app.plyIdx, mx, my);
        stairs = toti_kaidan_chk(app, code);
        var onFoot = app.scr_flg[SF_VEHICLE] == 0;
        if (onFoot && (IsVoid(app, code) || height == 14 && kotei_flo_chk(app, mx, my) == 0)) return 0;
        if (code < app.atrWlk[Terrain.Blocked]) return 15;
        return map_hit_grp_chk(app, code) is >= 0 and var shape ? freeQuarters[shape] : 0;
    }
}
