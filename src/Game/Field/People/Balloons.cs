namespace Velmoria;

// Speech balloons over the characters' heads.
public sealed partial class GameLib
{
    /// <summary>Kind of balloon, -1 none; its lifetime in steps or the event that ends it; pop-in counter 12..0.</summary>
    public sbyte[] gchr_fuk = new sbyte[FieldSlots];
    public sbyte[] gchr_fuk_mode = new sbyte[FieldSlots];
    public sbyte[] gchr_fuk_move_cnt = new sbyte[FieldSlots];

    /// <summary>What somebody has received and holds up, in place of a balloon: an item, or from 1000 on a picture of its own.</summary>
    public int held_up_item;
}

public sealed partial class gameSystem
{
    /// <summary>100 = one step older; -1 = remove all; 254, 253 = remove those of a message.</summary>
    public void fukidasi_ctrl(GameLib app, int mode)
    {
        for (var i = 0; i < GameLib.FieldSlots; i++)
        {
            if (mode == -1 || (sbyte)mode == app.gchr_fuk_mode[i])
            {
                app.gchr_fuk[i] = -1;
                app.gchr_fuk_move_cnt[i] = 0;
            }
            else if (mode == 100 && app.gchr_fuk[i] != -1 && app.gchr_fuk_mode[i] <= 99)
            {
                if (app.gchr_fuk_mode[i] is not (-2 or -3) && --app.gchr_fuk_mode[i] < 0) app.gchr_fuk_mode[i] = app.gchr_fuk[i] = -1;
                if (app.gchr_fuk_move_cnt[i] > 0) app.gchr_fuk_move_cnt[i]--;
            }
        }
    }

    /// <summary>Kind of balloon over a character: its own, or the lasting one of its event; -1 none.</summary>
    public int check_up_ptn(GameLib app, int chr_num)
    {
        if (chr_num < 0) return -1;
        if (app.gchr_fuk[chr_num] != -1) return app.gchr_fuk[chr_num];
        var lasting = app.gchr_eve[chr_num] > 0 ? app.scr_hensu[SV_EVENT_BALLOON + app.gchr_eve[chr_num]] : 0;
        return lasting != 0 ? lasting : -1;
    }

    /// <summary>Draws the balloons of the current view.</summary>
    public void fukidasi_draw(GameLib app)
    {
        // Nobody calls while a scene is told: it would look like his own surprise, or like that of whoever speaks beside him.
        var isTold = app.scr_flg[SF_EVENT_RUN] != 0 || app.scr_hensu[SV_EVENT_CODE] != 0 || MessageRuns(app);
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (!gchr_chk_life(app, i) || (app.gchr_flg[i] & ChrFlag.NotDrawn) != 0 || !chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0)) continue;
            var x = app.gchr_x[i] - app.scr_x + app.map_write_ofx + app.map_stop_err_ofx - screen_ofx;
            var y = app.gchr_y[i] - app.scr_y + app.map_write_ofy - screen_ofy - app.gchr_z[i] / 4096;
            var isHeard = app.gchr_fuk[i] == -1 && (isTold || move_chr_chk(app, i) >= 0);
            if (app.gchr_image_num[i] != 0 && !isHeard && check_up_ptn(app, i) is not -1 and var kind) DrawBalloon(app, i, x, y, kind);
            if ((app.gchr_flg[i] & ChrFlag.NearMark) != 0 && app.gchr_fuk[i] == -1 && !isHeard && LeaderIsNear(app, i)) DrawBalloon(app, i, x, y, 1);
        }
    }

    /// <summary>Kind of balloon that is what somebody holds up.</summary>
    const int HeldUp = 100;

    /// <summary>What sticks to somebody's forehead, such as a stamp.</summary>
    const int Stuck = 101;

    /// <summary>What is carried in both hands, such as a parcel, also by whoever can't raise them.</summary>
    const int Carried = 102;

    /// <summary>Balloons hang above the hair: people are half a cell taller than their place.</summary>
    const int AboveHead = 22;

    void DrawBalloon(GameLib app, int num, int x, int y, int kind)
    {
        y -= AboveHead;
        var (form, popIn, facing) = (app.gchr_form[num], app.gchr_fuk_move_cnt[num], SeenFacing(app, num) & 3);
        // What is in a raised hand stays there.
        if (kind < HeldUp || form is > 0 and < LiesDown) x += AsideOfLeader(app, num);
        var isLow = form is > 0 and < LiesDown;
        if ((kind == Carried || kind == HeldUp && (isLow || form == HoldsOut)) && facing != 1)
        {
            // It lies in both hands, and in the lap of those who sit or kneel.
            DrawHeldUp(app, x + facing switch { 0 => 16, 2 => -16, _ => 2 }, y + (facing == 3 ? 28 : 25) + popIn);
            return;
        }
        if (kind is HeldUp or Carried)
        {
            // Beside the head, over the raised hand: somebody else may stand right behind it. Lower for those who sit or kneel.
            // Who lies has his head on the right when he faces right or up, else on the left.
            var (aside, lower) = form == LiesDown ? (facing < 2 ? 16 : -16, 30)
                : (facing switch { 0 => 16, 1 => -30, 2 => -16, _ => 30 }, ((facing & 1) != 0 ? 20 : 8) + (isLow ? 16 : 0));
            DrawHeldUp(app, x + aside, y - 42 + lower + 2 * popIn);
            return;
        }
        if (kind == Stuck)
        {
            var ahead = facing switch { 0 => 7, 2 => -7, _ => 0 };
            if (facing != 1) DrawHeldUp(app, x + ahead, y - 1 - popIn);
            return;
        }
        var bob = app.sysTim / 4 % 2;
        var frame = popIn >= 1 ? 3 - popIn / 4 : 3 + bob;
        draw_ptn_sub(app, 162 + frame, x, y - (frame == 2 ? 64 : 60), 100, 100, 0);
        if (popIn >= 1 && frame <= 2) return;
        // The three dots are smaller than the other signs.
        var sign = kind == 3 ? 169 + bob : kind < 3 ? 166 + kind : 167 + kind;
        draw_ptn_sub(app, sign, x + (60 - get_ptn_width(app, sign)) / 2, y - 60 + (45 - get_ptn_height(app, sign)) / 2, 100, 100, 0);
    }

    void DrawHeldUp(GameLib app, int x, int y)
    {
        const int size = 75, firstPicture = 1000, pictures = 251;
        if (app.held_up_item < firstPicture)
        {
            var icon = get_item_icon(app.held_up_item);
            draw_ptn_sub(app, icon, x + (60 - get_ptn_width(app, icon) * size / 100) / 2, y, size, size, 0);
            return;
        }
        var picture = app.held_up_item - firstPicture;
        chr_draw_scale_half_flg = 1;
        gchr_draw_chr(app, FormSheet(app, pictures), x, y, chr_pat_get(app, FirstTownsperson, picture % 4, 0) + FormCells * (picture / 4), 100, 100, 0, 0);
        chr_draw_scale_half_flg = 0;
    }

    /// <summary>Who has a balloon over a point of the map, -1 nobody.</summary>
    int BalloonAt(GameLib app, int x, int y)
    {
        const int size = 60;
        for (var i = 1; i < app.eveChrCnt; i++)
        {
            int left = app.gchr_x[i] + AsideOfLeader(app, i), bottom = app.gchr_y[i] - AboveHead;
            if (x >= left && x < left + size && y >= bottom - size && y < bottom && app.gchr_image_num[i] != 0 && (check_up_ptn(app, i) != -1 || Notices(app, i))
                && IsInTheWay(app, i) && chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0)) return i;
        }
        return -1;
    }

    static int AsideOfLeader(GameLib app, int num)
    {
        const int aside = 46;
        return !HidesLeader(app, num) ? 0 : app.gchr_x[app.plyIdx] > app.gchr_x[num] ? -aside : aside;
    }

    /// <summary>The leader stands right behind somebody, with the face where the balloon would be.</summary>
    static bool HidesLeader(GameLib app, int num) =>
        num != app.plyIdx && Math.Abs(app.gchr_x[num] - app.gchr_x[app.plyIdx]) < 60 && app.gchr_y[num] - app.gchr_y[app.plyIdx] is > 20 and < 110;

    /// <summary>Does somebody show the mark that pops up when the leader comes near?</summary>
    static bool Notices(GameLib app, int num) => (app.gchr_flg[num] & ChrFlag.NearMark) != 0 && app.gchr_fuk_move_cnt[num] != 0;

    /// <summary>A mark pops up while the leader is within 120 pixels, and stays until it leaves.</summary>
    static bool LeaderIsNear(GameLib app, int num)
    {
        int dx = app.gchr_x[num] - app.gchr_x[app.plyIdx], dy = app.gchr_y[num] - app.gchr_y[app.plyIdx];
        ref var popIn = ref app.gchr_fuk_move_cnt[num];
        if (dx * dx + dy * dy >= 120 * 120)
        {
            popIn = 0;
            return false;
        }
        if (popIn == 0) popIn = 12;
        else if (popIn > 0 && --popIn == 0) popIn = -1;
        return true;
    }
}
