namespace Velmoria;

// How touching a character starts an event, which story event a map has, and whether events hold the player.
public sealed partial class GameLib
{
    /// <summary>Field character whose event runs.</summary>
    public int eve_chr_num;

    /// <summary>Map event picked last, 9999 for none.</summary>
    public int map_msg_eve = 9999;
}

public sealed partial class gameSystem
{
    const short NoEvent = 9999;

    /// <summary>
    /// Codes of events (SV_EVENT_CODE) that the engine knows. Those of a map's table come with their row there; the others it posts by
    /// itself, and a script answers them. While EventHoldsLeader waits, the leader neither walks nor falls.
    /// </summary>
    const int EventTalk = 4, EventMap = 22, EventShop = 24, EventShopLeft = 25, EventBoardShip = 26, EventLeaveShip = 27, EventBoardAirship = 28,
        EventAirshipLanded = 29, EventExchangeLeft = 32, EventEscape = 33, EventMonstersKeptAway = 37, EventEffectEnded = 38, EventBoardGlider = 39,
        EventGliderLanded = 40, EventFloorsShown = 42, EventHoldsLeader = 46, EventSteppedOn = 58, EventWeaponWaits = 60, EventGiftWaits = 61, EventGiftComesIn = 62,
        EventSeeksRing = 63, EventSeeksGround = 64, EventFell = 65, EventThingFell = 66;

    /// <summary>Looks for the event of a touched character. Mode 0 also asks the script to run it.</summary>
    public bool Scr_event_go_chk_sub(GameLib app, int ev_num, int mode)
    {
        var chr = (short)ev_num;
        if ((uint)chr >= (uint)app.gchr_flg.Length) return false;
        if ((app.gchr_flg[chr] & ChrFlag.RefusesEvents) != 0 || app.scr_flg[SF_EVENT_RUN] != 0
            || app.scr_hensu[SV_EVENT_CODE] != 0 || app.gchr_char_type[chr] == ChrKind.Monster) return false;
        app.scr_hensu[SV_EVENT_CHR] = (short)(ev_num & 0xFF);
        app.scr_hensu[SV_MAKE_EVE_NEXT] = app.scr_hensu[SV_MAKE_EVE_POS];
        app.scr_hensu[SV_QSAVE_X] = app.gchr_object_x[app.plyIdx];
        app.scr_hensu[SV_QSAVE_Y] = app.gchr_object_y[app.plyIdx];

        var entry = scr_action_chk_sub(app, app.scr_hensu[SV_MAKE_EVE_POS], 2, 2, mode);
        if (entry < 0) return false;
        var kind = get_byte_code(app, entry + 1);
        if (kind == 0) return false;
        if (kind == EventTalk && app.set_par_flg == 0) app.makParCnt = 0;
        if (kind == EventMap && !eve_msg_go_chk(app)) return false;
        if (mode == 1) return true;

        if (kind == EventBoardShip) AppearsAfterPresses(); // who pressed on until he is aboard doesn't get off again
        app.movKey = 0;
        app.eve_chr_num = chr;
        app.scr_hensu[SV_EVENT_CODE] = (short)kind;
        app.scr_hensu[SV_EVENT_REQ] = 2;
        app.scr_flg[SF_EVENT_RUN] = 1;
        return true;
    }

    /// <summary>The story event that a map has now: the first one that is not done and whose conditions hold; 9999 for none.</summary>
    public short chk_event(GameLib app, int place, int chk_num)
    {
        if ((uint)chk_num >= (uint)eve_field_map_tbl.Length) return NoEvent;
        foreach (var row in eve_field_map_tbl[chk_num])
        {
            if (row[0] < 0) return NoEvent;
            if (app.scr_flg[SF_EVENT + row[0]] == 0 && ConditionsHold(app, row)) return row[0];
        }
        return NoEvent;
    }

    bool ConditionsHold(GameLib app, short[] row)
    {
        for (var i = 1; i < row.Length; i++)
        {
            int word = (ushort)row[i], number = word & 0x1FF, value = 0;
            if ((word & 0x4E00) != 0 && i + 1 < row.Length) value = row[++i];
            var holds = (word & 0xFE00) switch
            {
                0x0200 => app.scr_hensu[number] >= value,
                0x0400 => app.scr_hensu[number] == value,
                0x0800 => app.scr_hensu[number] <= value,
                0x1000 => app.scr_flg[number] == 0,
                0x2000 => app.scr_flg[number] != 0,
                0x4000 => get_have_item_num(app, number, 0) >= value,
                _ => true,
            };
            if (!holds) return false;
        }
        return true;
    }

    /// <summary>Picks the story event of the present map; true when its message exists.</summary>
    public bool eve_msg_go_chk(GameLib app)
    {
        app.map_msg_eve = app.scr_hensu[SV_MAP_EVENT] = chk_event(app, 0, app.scr_hensu[SV_MAP_NO]);
        return eve_msg_go_chk_sub(app, app.scr_hensu[SV_MAP_EVENT]);
    }

    public bool eve_msg_go_chk_sub(GameLib app, int ev_num)
    {
        app.scr_hensu[SV_MAP_EVENT_MSG] = NoEvent;
        var message = 10000 + ev_num;
        if ((short)ev_num == NoEvent || chk_scr_msg(app, (ushort)app.scr_hensu[SV_MAP_EVENT_BLOCK], message) == -1) return false;
        app.scr_hensu[SV_MAP_EVENT_MSG] = (short)message;
        scr_msg_clr(app);
        return true;
    }

    /// <summary>True while an event, a message or a scripted walk holds the player.</summary>
    public bool Scr_lock_chk(GameLib app)
    {
        if (app.npc_eve_req != -1 && app.player_walk_end_flg != 7)
        {
            shared_data.sys_window_flg |= 0x100;
            return true;
        }
        var wait = app.scr_msg_wait;
        if (wait == 3 && !app.mov_next_chk) return false; // only its closing moves still run
        if (app.scr_flg[SF_EVENT_RUN] == 0 && app.scr_hensu[SV_EVENT_CODE] == 0 && app.chr_mov_flg == 0
            && wait == 0 && app.scr_msg_idx == -1) return false;
        if (wait == 2) shared_data.sys_window_flg &= ~0x100; // an answer is tapped on the window
        else shared_data.sys_window_flg |= 0x100;
        return true;
    }
}
