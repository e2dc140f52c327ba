namespace Velmoria;

// What a click on the map means. Control type 0 walks round obstacles, 1 straight on; 2 and above have a pad instead.
public sealed partial class GameLib
{
    /// <summary>The walk to the clicked place.</summary>
    public readonly ClickedWalk walk = new();

    /// <summary>Where the finger or the button went down, -1 none, and for how many steps it has been held there.</summary>
    public int press_x = -1, press_y = -1, press_cnt;
}

public sealed partial class gameSystem
{
    /// <summary>The point of the map that was clicked on an enlarged picture, -1 none: the leader goes there once that has its own size again.</summary>
    public int zoom_tx = -1, zoom_ty = -1;

    /// <summary>The last click on the map.</summary>
    int clickedIn;
    float clickedX, clickedY;

    /// <summary>Ends the clicked walk, and the one that waits for the picture's size.</summary>
    void ForgetClicks(GameLib app)
    {
        app.walk.Stop();
        zoom_tx = zoom_ty = -1;
    }

    /// <summary>A click on the ground, or on somebody, begins a walk.</summary>
    void TakeClicks(GameLib app)
    {
        var zoomed = layer_zoom[1] != 1;
        var clicked = ClickedPoint(app, out var x, out var y);
        if (!clicked) app.press_x = -1;
        else if (app.walk.RefusesClicks)
        {
            touch_pos_x[0] = touch_pos_y[0] = last_touch_pos_x[0] = last_touch_pos_y[0] = -1;
            app.walk.RefusePress();
            clicked = false;
        }
        // The second half of a double click means what the first one did, though the picture has scrolled on since.
        if (clicked && !IsSamePress(app) && !(app.press_cnt == 0 && app.walk.IsOn && StepsSince(clickedIn) <= Unseen && HandIsAt(clickedX, clickedY)))
        {
            (clickedIn, clickedX, clickedY) = (app.sysTim, handX, handY);
            (zoom_tx, zoom_ty) = zoomed ? (x, y) : (-1, -1);
            if (!zoomed) WalkTo(app, x, y);
        }
        else if (!clicked && !zoomed && zoom_tx != -1)
        {
            WalkTo(app, zoom_tx, zoom_ty);
            zoom_tx = zoom_ty = -1;
        }
    }

    /// <summary>The direction keys of the walk; those of the player end it. A walk that Confirm began at a door needs no clicks.</summary>
    long FollowWalk(GameLib app, long pressed, int speed)
    {
        if (pressed != 0)
        {
            if (app.walk.IsOn) app.walk.Stop(8);
            return pressed;
        }
        app.walk.GoOn(this, app);
        return layer_zoom[1] != 1 ? 0 : app.walk.Step(this, app, speed);
    }

    /// <summary>
    /// A click lasts several steps, in which the picture already scrolls along with the leader: it means what lay under it at
    /// first. Only who holds on over open ground leads the leader on.
    /// </summary>
    bool IsSamePress(GameLib app)
    {
        const int slack = 24, click = 12;
        var same = app.press_x >= 0 && Math.Abs(touch_pos_x[0] - app.press_x) < slack && Math.Abs(touch_pos_y[0] - app.press_y) < slack;
        if (!same) (app.press_x, app.press_y, app.press_cnt) = (touch_pos_x[0], touch_pos_y[0], 0);
        return same && (app.press_cnt++ < click || app.walk.HasGoal);
    }

    /// <summary>The clicked point of the map in pixels. The end of a flick counts as a click.</summary>
    bool ClickedPoint(GameLib app, out int x, out int y)
    {
        (x, y) = (0, 0);
        if (flick_end_flg != 0 && touch_pos_x[0] == -1 && last_touch_pos_x[0] != -1) (touch_pos_x[0], touch_pos_y[0]) = (last_touch_pos_x[0], last_touch_pos_y[0]);
        if (touch_pos_x[0] == -1 || flick_start_x[0] != -1) return false;
        // Touches count from the left edge of the picture, side areas included; the zoom keeps its middle.
        var (middleX, middleY, zoom) = (480 + screen_ofx, 320 + screen_ofy, layer_zoom[1]);
        x = app.scr_x + (int)((touch_pos_x[0] - middleX) / zoom + middleX);
        y = app.scr_y + (int)((touch_pos_y[0] - middleY) / zoom + middleY);
        return true;
    }

    void WalkTo(GameLib app, int pointX, int pointY)
    {
        var (x, y) = (CellOrigin(pointX), CellOrigin(pointY));
        var somebody = ClickedSomebody(app, x, y, pointX, pointY);
        var way = -1;
        if (somebody < 0 && app.scr_flg[SF_VEHICLE] == 0)
        {
            way = ClickedWay(app, x, y, pointX, pointY);
            if (way < 0) somebody = JustGone(app, pointX, pointY);
            if (way < 0 && somebody < 0) somebody = AtTheFeet(app, pointX, pointY);
            if (way < 0 && somebody < 0 && ShutPlace(app, x, y, pointX, pointY) is >= 0 and var mouth) (x, y) = (app.gchr_x[mouth], app.gchr_y[mouth]);
        }
        if (somebody >= 0) (x, y) = (CellOrigin(app.gchr_x[somebody] + 30), CellOrigin(app.gchr_y[somebody] + 30));
        app.walk.Start(app, x, y, somebody, way);
    }

    /// <summary>Whose picture lies under a point: who walks is between two cells, and people are taller than theirs.</summary>
    int ClickedSomebody(GameLib app, int x, int y, int pointX, int pointY)
    {
        const int head = 29; // who clicks the middle of a cell means the cell
        if (SomebodyAt(app, pointX, pointY) is >= 0 and var there)
            // A head may hide the shelf behind it.
            return app.gchr_image_num[there] == 0 && SomebodyAt(app, pointX, pointY + head) is > 1 and var before && app.gchr_image_num[before] != 0 ? before : there;
        if (SomebodyAt(app, x, y) is >= 0 and var onCell) return onCell;
        if (app.gchr_image_num[Ship] == MooredShip && OffShore(app, Ship) is var off && SomebodyAt(app, pointX - off.X, pointY - off.Y) == Ship) return Ship;
        if (SomebodyAt(app, pointX, pointY + head) is >= 0 and var below) return below;
        if (ClickedLargeOne(app, pointX, pointY) is >= 0 and var large) return large;
        return ClickedThing(app, x, y);
    }

    /// <summary>A shelf reaches into the cell above it, a throne over several: a thing to which the picture on the clicked cell leads down.</summary>
    int ClickedThing(GameLib app, int x, int y)
    {
        const int tall = 3, wide = 2;
        bool Pictured(int px, int py) => px >= 0 && py >= 0 && px / 60 < app.map_size_x && py / 60 < app.map_size_y
            && app.map_ex_data[px / 60][py / 60] != NoOverlay;
        bool Solid(int px, int py) => WalkableQuarters(app, px / 60, py / 60, out _, out _) == 0;
        for (var down = 0; down <= tall * 60 && Pictured(x, y + down); down += 60)
        {
            if (SomebodyAt(app, x, y + down + 60) is >= 0 and var below && app.gchr_image_num[below] == 0) return below;
            // On open ground the picture may be a sunbeam or a treetop, which has nothing to do with what stands farther down.
            if (!Solid(x, y + down)) return -1;
            foreach (var side in (ReadOnlySpan<int>)[-60, 60])
                for (var across = side; Math.Abs(across) <= wide * 60; across += side)
                {
                    if (SomebodyAt(app, x + across, y + down) is >= 0 and var beside && app.gchr_image_num[beside] == 0) return beside;
                    if (!Pictured(x + across, y + down) || !Solid(x + across, y + down)) break;
                }
        }
        return -1;
    }

    /// <summary>A large figure's picture reaches half a cell to both sides, where two halves meet, and more than a cell up.</summary>
    int ClickedLargeOne(GameLib app, int x, int y)
    {
        if (app.scr_flg[SF_VEHICLE] != 0) return -1;
        for (var i = 2; i < app.eveChrCnt; i++)
            if (IsLargeLook(app.gchr_own_look[i]) && gchr_chk_life(app, i) && (app.gchr_flg[i] & ChrFlag.NotDrawn) == 0 &&
                Math.Abs(x - app.gchr_x[i] - 30) <= 60 && y >= app.gchr_y[i] - 72 && y < app.gchr_y[i] + 60) return i;
        return -1;
    }

    /// <summary>A shadow falls a little below the cell on which somebody stands. Who means the ground there clicks farther down.</summary>
    int AtTheFeet(GameLib app, int x, int y)
    {
        const int shadow = 16, beside = 6;
        return SomebodyAt(app, x, y - shadow) is > 1 and var above && app.gchr_char_type[above] == ChrKind.Person && app.gchr_image_num[above] != 0
            && !IsLargeLook(app.gchr_own_look[above]) && x - app.gchr_x[above] is >= beside and < 60 - beside ? above : -1;
    }

    internal int SomebodyAt(GameLib app, int x, int y)
    {
        if (app.scr_flg[SF_VEHICLE] != 0) return -1;
        var slot = chr_box_hit_chk(app, app.plyIdx, CellOrigin(x), CellOrigin(y)); // the ground beside a chest is not the chest
        // A plate in the floor is ground: who clicks it means to stand on it, not beside it.
        if (slot < 0 || ChrKind.NonSolid(app.gchr_char_type[slot])) slot = chr_hit_chk_sub(app, app.plyIdx, x, y, 0, 0, -1);
        // On the world's maps the second leader is not there; a moored ship has that place.
        return slot == 1 && app.scr_hensu[SV_MAP_NO] <= 3 && app.gchr_image_num[slot] != MooredShip ? -1 : slot;
    }

    /// <summary>The way to another place that a click means, -1 none: also a click on the wall, the roof or the rock around it.</summary>
    int ClickedWay(GameLib app, int x, int y, int pointX, int pointY)
    {
        for (var w = 0; w < app.worp_chr_cnt; w++)
            if (app.worp_flg[w] != 0 && WayMeets(app, w, x, y, 0)) return w;
        for (var w = 0; w < app.worp_chr_cnt && app.scr_hensu[SV_MAP_NO] <= 3; w++)
            if (app.worp_flg[w] != 0 && SurroundsMouth(pointX - app.worp_x[w], pointY - app.worp_y[w])) return w;
        // So is a door that one meets from below, standing free or not.
        for (var w = 0; w < app.worp_chr_cnt; w++)
            if (app.worp_flg[w] != 0 && (app.worp_muki[w] & 3) == 1 && pointX - app.worp_x[w] + 30 is > 0 and var along && along < app.worp_atr_size_x[w] + 60 &&
                pointY - app.worp_y[w] > -90 && pointY - app.worp_y[w] < app.worp_atr_size_y[w]) return w;
        if (WalkableQuarters(app, x / 60, y / 60, out _, out _) == 15) return -1;
        // Around a door lies its wall; of a way out at the edge only what lies beyond it means it, not the pit beside the bridge.
        for (var w = 0; w < app.worp_chr_cnt; w++)
        {
            var facing = app.worp_muki[w] & 3;
            var (dx, dy) = Toward[facing];
            if (app.worp_flg[w] != 0 && (facing == 1 ? WayMeets(app, w, x, y, 60) : WayMeets(app, w, x - 60 * dx, y - 60 * dy, 0))) return w;
        }
        return -1;
    }

    /// <summary>A town or a cave of a world that can't be entered yet says why at its mouth: whoever clicks its houses or its rock is led there. -1 none.</summary>
    int ShutPlace(GameLib app, int x, int y, int pointX, int pointY)
    {
        if (app.scr_hensu[SV_MAP_NO] > 3 || WalkableQuarters(app, x / 60, y / 60, out _, out _) != 0) return -1;
        for (var i = 2; i < app.eveChrCnt; i++)
            if (app.gchr_char_type[i] == ChrKind.StepOn && gchr_chk_life(app, i) && SurroundsMouth(pointX - app.gchr_x[i], pointY - app.gchr_y[i])) return i;
        return -1;
    }

    /// <summary>The towns and caves of a world are larger than the cell that leads into them.</summary>
    static bool SurroundsMouth(int dx, int dy) => Math.Abs(dx - 30) < 66 && dy is > -66 and < 60;

    /// <summary>Does anything that answers a click lie in a part of the picture? It counts from its left edge, side areas included.</summary>
    bool LiesAnything(GameLib app, int x, int y, int width, int height, bool furniture = true)
    {
        const int head = 30, beside = 20;
        var (left, top) = (app.scr_x + x, app.scr_y + y);
        for (var i = 2; i < app.eveChrCnt; i++)
            if (i != app.worp_chr_idx && gchr_chk_life(app, i) && (app.gchr_flg[i] & ChrFlag.NotDrawn) == 0 && (furniture || app.gchr_image_num[i] != 0)
                && Meets(app.gchr_x[i], app.gchr_y[i] - head, app.gchr_atr_size_x[i], app.gchr_atr_size_y[i] + head)) return true;
        for (var w = 0; w < app.worp_chr_cnt; w++)
            if (app.worp_flg[w] != 0 && Meets(app.worp_x[w] - beside, app.worp_y[w] - beside, app.worp_atr_size_x[w] + 2 * beside, app.worp_atr_size_y[w] + 2 * beside)) return true;
        return false;

        bool Meets(int cx, int cy, int wide, int high) => cx + wide > left && cx < left + width && cy + high > top && cy < top + height;
    }

    /// <summary>First pixel of the cell at a point; also left of and above the map, where looping worlds go on.</summary>
    static int CellOrigin(int v) => (int)Math.Floor(v / 60.0) * 60;

    /// <summary>Does a way to another place lie under the cell at a point, or within a margin around it?</summary>
    internal static bool WayMeets(GameLib app, int way, int x, int y, int margin) =>
        x + 60 + margin > app.worp_x[way] && x - margin < app.worp_x[way] + app.worp_atr_size_x[way] &&
        y + 60 + margin > app.worp_y[way] && y - margin < app.worp_y[way] + app.worp_atr_size_y[way];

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
