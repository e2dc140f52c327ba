namespace Velmoria;

// Spider webs over the ground: they hold a walker up over a pit and slow it down. No map has any yet, and nothing
// spins them, so every lookup answers none.

/// <summary>Where a map has a web; pixels.</summary>
public sealed class COBWEB_DAT(int typ, int ini, int posX, int posY, int sizX, int sizY, int ptntyp)
{
    /// <summary>Kind (2 gives way after a time) and state at the start.</summary>
    public sbyte typ = (sbyte)typ, ini = (sbyte)ini;
    public short posX = (short)posX, posY = (short)posY, sizX = (short)sizX, sizY = (short)sizY;

    /// <summary>Kind of picture.</summary>
    public short ptntyp = (short)ptntyp;
}

/// <summary>The webs of one map.</summary>
public sealed class COBWEB_TBL(COBWEB_DAT[] adr, int mapNum)
{
    public COBWEB_DAT[] adr = adr;
    public short mapNum = (short)mapNum;
}

/// <summary>One cell of a web.</summary>
public sealed class COBWEB_TCB
{
    /// <summary>1 holds, 2 shrinks away.</summary>
    public sbyte act;

    /// <summary>Picture shown and remembered, -1 none; size in percent while shrinking.</summary>
    public sbyte ptn, ptn_mem, par;

    /// <summary>0 still; above 3 the cell shakes.</summary>
    public short timer;
}

/// <summary>A web that is there: its box in pixels, its first cell and size in cells, and the cells row by row.</summary>
public sealed class COBWEB_CTRL
{
    public COBWEB_TCB[]? tcb;
    public sbyte typ, ini;
    public short ptntyp, posX, posY, sizX, sizY, mapX, mapY, cntX, cntY;
}

public sealed partial class gameSystem
{
    /// <summary>The webs that are there, and their number.</summary>
    public COBWEB_CTRL[] cobweb_ctrl_work = Rows.Made<COBWEB_CTRL>(10);
    public sbyte cobweb_ctrl_cnt;

    /// <summary>The cell that slows the leader down now.</summary>
    public COBWEB_TCB? cobweb_mag_lock;

    public COBWEB_DAT[] cobweb_tbl_m02fb_01 =
    [
        new(2, 0, 1260, 1620, 360, 420, 12), new(2, 0, 1800, 1620, 360, 420, 12),
        new(2, 0, 1260, 2220, 360, 420, 12), new(2, 0, 1800, 2220, 360, 420, 12), new(-1, -1, -1, -1, -1, -1, -1),
    ];
    public COBWEB_TBL[] cobweb_data_tbl = [];

    /// <summary>Offsets of a shaking cell, pixels.</summary>
    public short[] cobweb_yure_tbl = [-2, 2];

    /// <summary>The first web over a point.</summary>
    public COBWEB_CTRL? pos_cobweb_ctrl_get(GameLib app, int x, int y)
    {
        for (var i = 0; i < cobweb_ctrl_cnt; i++)
        {
            var web = cobweb_ctrl_work[i];
            if (x >= web.posX && x < web.posX + web.sizX && y >= web.posY && y < web.posY + web.sizY) return web;
        }
        return null;
    }

    public COBWEB_TCB? cobweb_tcb_get(GameLib app, COBWEB_CTRL _p_wctrl, int mx, int my)
    {
        var (dx, dy) = (mx - _p_wctrl.mapX, my - _p_wctrl.mapY);
        return _p_wctrl.tcb != null && dx >= 0 && dy >= 0 && dx < _p_wctrl.cntX && dy < _p_wctrl.cntY ? _p_wctrl.tcb[_p_wctrl.cntX * dy + dx] : null;
    }

    public COBWEB_TCB? pos_cobweb_tcb_get(GameLib app, int x, int y) =>
        pos_cobweb_ctrl_get(app, x, y) is { } web ? cobweb_tcb_get(app, web, x / 60, y / 60) : null;

    /// <summary>0 when a web holds a character at a place, else -1; its feet decide.</summary>
    public int cobweb_pos_chk(GameLib app, int x, int y) => pos_cobweb_tcb_get(app, x + 30, y + 59) is { act: 1, ptn: not -1 } ? 0 : -1;

    /// <summary>Lets a web begin to give way; 0 when it does.</summary>
    public int cobweb_timer_chk(GameLib app, int x, int y)
    {
        if (pos_cobweb_ctrl_get(app, x, y) is not { typ: 2 } web || cobweb_tcb_get(app, web, x / 60, y / 60) is not { ptn: not -1 } cell) return -1;
        cell.timer = 1;
        return 0;
    }

    /// <summary>0 when a sticky web slows a character down.</summary>
    public int cobweb_speed_down_chk(GameLib app, int x, int y)
    {
        cobweb_mag_lock = null;
        if (pos_cobweb_ctrl_get(app, x + 30, y + 59) is not { ptntyp: 1 } web ||
            cobweb_tcb_get(app, web, (x + 30) / 60, (y + 59) / 60) is not { act: 1, ptn: not -1 } cell) return -1;
        cobweb_mag_lock = cell;
        return 0;
    }

    /// <summary>A field monster stops at a web that shows. One that is hidden shows as soon as a monster runs into it.</summary>
    bool MonsterMeetsWeb(GameLib app, int x, int y)
    {
        if (pos_cobweb_tcb_get(app, x, y) is not { act: 1 } cell) return false;
        if (cell.ptn == -1) cell.ptn = cell.ptn_mem;
        return cell.ptn != -1;
    }

    /// <summary>Draws the webs of the view.</summary>
    public void cobweb_draw(GameLib app)
    {
        for (var i = 0; i < cobweb_ctrl_cnt; i++)
        {
            var web = cobweb_ctrl_work[i];
            if (web.posX >= app.scr_max_x || web.posX + web.sizX <= app.scr_min_x || web.posY >= app.scr_max_y || web.posY + web.sizY <= app.scr_min_y) continue;
            var (left, top) = OnScreen(app, web.posX, web.posY);
            for (var cell = 0; cell < web.cntX * web.cntY; cell++)
                if (web.tcb?[cell] is { ptn: not -1 } piece) DrawWebCell(app, web, piece, left + 60 * (cell % web.cntX), top + 60 * (cell / web.cntX));
        }
    }

    void DrawWebCell(GameLib app, COBWEB_CTRL web, COBWEB_TCB cell, int x, int y)
    {
        if (web.ptntyp != 0 || x <= -60 - screen_ofx || x >= screen_width - screen_ofx || y <= -60 - screen_ofy || y >= screen_height - screen_ofy) return;
        var zoom = 100;
        if (cell.act == 2)
        {
            zoom = cell.par;
            (x, y) = (x + (100 - zoom) * 60 / 200, y + (100 - zoom) * 60 / 100);
        }
        else if (cell.timer > 3) x += cobweb_yure_tbl[app.sysTim & 1];
        var picture = cell.ptn - 3;
        SprReq(shared_data.all_img[32], x, y, 60 * (picture % 3), 60 * (picture / 3), 60, 60, 0, 0, zoom, zoom);
    }
}
