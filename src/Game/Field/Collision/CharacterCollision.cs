namespace Velmoria;

// Which character is in the way of a point or a box. Non-solid kinds are walked over, the partner never stops
// the leader, and what the leader carries stops nobody.
public sealed partial class GameLib
{
    /// <summary>Characters that overlapped the box in the last counting search.</summary>
    public int squ_hit_cnt;
}

public sealed partial class gameSystem
{
    static bool InBox(GameLib app, int slot, int x, int y) =>
        x >= app.gchr_x[slot] && x < app.gchr_x[slot] + app.gchr_atr_size_x[slot] &&
        y >= app.gchr_y[slot] && y < app.gchr_y[slot] + app.gchr_atr_size_y[slot];

    /// <summary>
    /// The first character that blocks a point for num, -1 none. mod 2 also lets monsters stop at things to step on;
    /// chk_mode 1 searches from the highest slot and ignores big movers.
    /// </summary>
    public int chr_hit_chk_sub(GameLib app, int num, int x, int y, int mod, int chk_mode, int not_chk)
    {
        int moveKind = app.gchr_move_type[num];
        var leadersOnly = moveKind == MoveKind.TurnsBack;
        var downward = leadersOnly || chk_mode != 0;
        var count = leadersOnly ? Math.Min(2, app.eveChrCnt) : app.eveChrCnt;
        for (var i = 0; i < count; i++)
        {
            var j = downward ? count - 1 - i : i;
            // The box decides nearly every case, so it is looked at before the costlier rules.
            if (moveKind != MoveKind.Big && !InBox(app, j, x, y)) continue;
            if (!MayBlock(app, num, j, mod, chk_mode, not_chk)) continue;
            if (moveKind == MoveKind.Big && BigMoverMeets(app, num, j, x, y)) return j;
            if (InBox(app, j, x, y) && KindBlocks(app, num, j, mod)) return FlyingOver(app, num, j) ? -1 : j;
        }
        return -1;
    }

    bool MayBlock(GameLib app, int num, int j, int mod, int chk_mode, int not_chk)
    {
        if (j == num || j == not_chk || j == app.ply_act_num || SqueezePast(app, num, j)) return false;
        if ((app.gchr_flg[num] & ChrFlag.NoHitPair) != 0 && j == app.gchr_bur_chr[num]) return false;
        if (chk_mode != 0 && app.gchr_move_type[j] == MoveKind.Big) return false;
        if (num == app.ply_sub_num && j == app.plyIdx) return false;
        int moveKind = app.gchr_move_type[num];
        if ((moveKind == MoveKind.TurnsBack || app.gchr_move_type[j] == MoveKind.TurnsBack) && StandsInside(app, num, j)) return false;
        if (j == app.ply_sub_num && moveKind != MoveKind.Floor && app.gchr_char_type[num] != ChrKind.Block &&
            (mod is 0 or 2 || (app.scr_hensu[SV_PLY_STATE] & LeaderState.Apart) == 0)) return false;
        if (!gchr_chk_life(app, j) || (app.gchr_flg[j] & ChrFlag.NotDrawn) != 0) return false;
        return moveKind == MoveKind.TurnsBack || app.eveChrCnt == 2 || chk_scr_area(app, j, app.gchr_x[j], app.gchr_y[j], 120, 0);
    }

    /// <summary>Who comes out of a door may appear inside somebody who walks past it: both can only walk on.</summary>
    static bool StandsInside(GameLib app, int num, int j) =>
        Math.Abs(app.gchr_x[num] - app.gchr_x[j]) < 60 - StepUnit && Math.Abs(app.gchr_y[num] - app.gchr_y[j]) < 60 - StepUnit;

    bool BigMoverMeets(GameLib app, int num, int j, int x, int y)
    {
        var shifted = bos_correc_pos(app, num, 0, x);
        if (shifted != 0) return InBox(app, j, shifted, y);
        shifted = bos_correc_pos(app, num, 1, y);
        return shifted != 0 && InBox(app, j, x, shifted);
    }

    bool KindBlocks(GameLib app, int num, int j, int mod)
    {
        int kind = app.gchr_char_type[j];
        if (ChrKind.NonSolid(kind)) return mod == 2 && app.gchr_char_type[num] == ChrKind.Monster;
        // A tall clock stands on its lowest cell; those above it may be seen against a pit.
        return app.gchr_image_num[j] != 0 || kind is 3 or 10 || nul_floor_chk(app, app.gchr_x[j], app.gchr_y[j] + app.gchr_atr_size_y[j] - 60);
    }

    static bool FlyingOver(GameLib app, int num, int j) =>
        num == app.plyIdx && app.scr_flg[SF_VEHICLE] == 2 && app.air_ship_ofy >= 1 && app.gchr_char_type[j] != 10;

    /// <summary>The highest slot whose box overlaps num's box at a place, -1 none; mod 0 only solid ones, mod 2 also counts them.</summary>
    public int squ_hit_chk(GameLib app, int num, int x, int y, int mod)
    {
        var found = -1;
        app.squ_hit_cnt = 0;
        for (var j = app.eveChrCnt - 1; j >= 0; j--)
        {
            if (!CanBeMet(app, num, j)) continue;
            var flat = ChrKind.NonSolid(app.gchr_char_type[j]);
            if (flat && mod == 0) continue;
            // What is thrown meets a plate of several cells on each of them.
            var (w, h) = flat && mod != 2 ? (60, 60) : (app.gchr_atr_size_x[j], app.gchr_atr_size_y[j]);
            // The asking box is one pixel smaller on each side, so that boxes side by side do not touch.
            if (x + 1 >= app.gchr_x[j] + w || x + app.gchr_atr_size_x[num] - 2 < app.gchr_x[j] ||
                y + 1 >= app.gchr_y[j] + h || y + app.gchr_atr_size_y[num] - 2 < app.gchr_y[j]) continue;
            if (!chk_scr_area(app, j, app.gchr_x[j], app.gchr_y[j], 0, 0)) continue;
            if (mod != 2) return j;
            app.squ_hit_cnt++;
            if (found < 0) found = j;
        }
        return found;
    }

    bool CanBeMet(GameLib app, int num, int j) =>
        j != num && j != app.ply_act_num && j != app.ply_sub_num && gchr_chk_life(app, j) && (app.gchr_flg[j] & ChrFlag.NotDrawn) == 0;

    /// <summary>Is this somebody or something that the leader walks round?</summary>
    internal bool IsInTheWay(GameLib app, int num) => CanBeMet(app, app.plyIdx, num) && !ChrKind.NonSolid(app.gchr_char_type[num]);

    static bool CellsOverlap(GameLib app, int j, int x, int y) =>
        x < app.gchr_x[j] + 60 && app.gchr_x[j] < x + 60 && y < app.gchr_y[j] + 60 && app.gchr_y[j] < y + 60;

    /// <summary>The chest or switch over a cell, -1 none.</summary>
    public int chr_box_hit_chk(GameLib app, int num, int x, int y)
    {
        for (var j = app.eveChrCnt - 1; j >= 0; j--)
            if (app.gchr_image_num[j] is >= ChrImage.Chest and <= ChrImage.LastTouchable && j != num && j != app.ply_act_num && j != app.ply_sub_num &&
                gchr_chk_life(app, j) && CellsOverlap(app, j, x, y)) return j;
        return -1;
    }

    /// <summary>The solid character over a cell, -1 none.</summary>
    public int chr_hit_chk3(GameLib app, int num, int x, int y)
    {
        for (var j = app.eveChrCnt - 1; j >= 0; j--)
            if (CellsOverlap(app, j, x, y) && CanBeMet(app, num, j) && !ChrKind.NonSolid(app.gchr_char_type[j])) return j;
        return -1;
    }

    /// <summary>True when the ground at a point is neither pit nor sea.</summary>
    public bool nul_floor_chk(GameLib app, int x, int y) => !IsVoid(app, CellCode(app, x / 60, y / 60));

    /// <summary>Probe points of a big mover lie one cell nearer on its far side; 0 = no change.</summary>
    public int bos_correc_pos(GameLib app, int num, int cod, int pos)
    {
        var vertical = (app.gchr_move_muki[num] & 1) != 0;
        if (cod == 0) return vertical && pos > app.gchr_x[num] ? pos - 60 : 0;
        return !vertical && pos > app.gchr_y[num] ? pos - 60 : 0;
    }
}
