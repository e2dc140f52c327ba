namespace Velmoria;

// Messages found by number, and jumps from one to another.
public sealed partial class GameLib
{
    /// <summary>Number of the message found last, -1 for none.</summary>
    public int scr_now_chk_msg = -1;

    /// <summary>Jump at the end of the page: 0 none, 1 forward in this block, 2 in the map's events, 3 to a position.</summary>
    public sbyte msg_jmp_flg;
    public int msg_jmp_lavel, msg_jmp_map, msg_jmp_x = -1, msg_jmp_y = -1, msg_jmp_muki = -1;

    /// <summary>Target that a condition chose, -1 for none, and the targets that it had.</summary>
    public int msg_if_jyoken = -1;
    public int msg_if_jmp_cnt;
    public int[] msg_if_jmp_map = new int[2];
    public int[] msg_if_jmp_lavel = new int[2];
    public int[] msg_if_jmp_x = new int[2];
    public int[] msg_if_jmp_y = new int[2];
    public int[] msg_if_jmp_muki = new int[2];
    public short[] msg_if_jmp_lavel_adr = new short[2];
}

public sealed partial class gameSystem
{
    const int Backslash = 0x5C, AnyMessage = 9999;

    /// <summary>First position of a byte value at or after start_idx; -1 when a label comes first.</summary>
    public int chk_scr_dat(GameLib app, int start_idx, int chk_dat)
    {
        for (var i = start_idx; i < app.scr_data.Length; i++)
        {
            var value = get_scr_code(app, i, 0);
            if (value == LabelMark && get_byte_code(app, i + 1) == LabelMark2) return -1;
            if (value == (chk_dat & 0xFF)) return i;
        }
        return -1;
    }

    /// <summary>Where the text of a numbered message begins: behind "\number" and a 0. -1 when it is missing.</summary>
    public int chk_scr_msg(GameLib app, int start, int chknum)
    {
        app.scr_now_chk_msg = -1;
        var position = start < 0 ? start & 0xFFFF : start;
        while ((position = chk_scr_dat(app, position, Backslash)) >= 0)
        {
            var number = 0L;
            for (position++; get_byte_code(app, position) is >= '0' and <= '9' and var digit; position++)
                number = Math.Min(number * 10 + digit - '0', 1L << 40);
            if (get_byte_code(app, position) != 0) continue;
            if (number > int.MaxValue) number = 0;
            if (number != chknum && number != AnyMessage) continue;
            app.scr_now_chk_msg = (int)number;
            return position + 1;
        }
        return -1;
    }

    const int JumpToAddress = 3;

    /// <summary>At the end of a page: goes on at the message that a text asked for.</summary>
    public void msg_jmp_chk(GameLib app)
    {
        if (app.msg_if_jyoken != -1) TakeConditionalJump(app);
        if (app.msg_jmp_flg == 0) return;
        var target = app.msg_jmp_lavel;
        // A jump to an address may have such a number, too, and means no event.
        if (app.msg_jmp_flg != JumpToAddress && target is >= 10000 and < 10000 + EventCount)
        {
            flg_eve_sys_set(app, app.scr_hensu[SV_MAP_EVENT]);
            app.scr_hensu[SV_MAP_EVENT] = (short)(target - 10000);
            app.map_msg_eve = target - 10000;
        }
        app.scr_hensu[SV_MSG_JUMP_NO] = (short)target;
        if (app.msg_jmp_map == app.scr_hensu[SV_MAP_NO]) JumpWithinMap(app, target);
        else JumpToOtherMap(app);
        app.msg_jmp_flg = 0;
        app.uin_cnt_max = app.uin_sindo = app.uin_cnt = app.sel_idx = 0;
    }

    static void TakeConditionalJump(GameLib app)
    {
        var k = app.msg_if_jyoken;
        if (k is 0 or 1 && k < app.msg_if_jmp_cnt && app.msg_if_jmp_lavel[k] >= 1)
        {
            app.msg_jmp_flg = (sbyte)(app.msg_if_jmp_lavel_adr[k] != 0 ? JumpToAddress : 1);
            app.msg_jmp_lavel = app.msg_if_jmp_lavel[k];
            app.msg_jmp_map = app.msg_if_jmp_map[k];
            app.msg_jmp_x = app.msg_if_jmp_x[k];
            app.msg_jmp_y = app.msg_if_jmp_y[k];
            app.msg_jmp_muki = app.msg_if_jmp_muki[k];
        }
        app.uin_cnt = app.uin_cnt_max = app.uin_sindo = app.sel_idx = 0;
        app.msg_if_jyoken = -1;
    }

    void JumpWithinMap(GameLib app, int target)
    {
        if (app.scr_msg_idx == -1) app.scr_msg_idx = app.scr_msg_idx_mem;
        app.scr_msg_idx = app.msg_jmp_flg switch
        {
            JumpToAddress => target,
            2 => chk_scr_msg(app, (ushort)app.scr_hensu[SV_MAP_EVENT_BLOCK], target),
            _ => chk_scr_msg(app, app.scr_msg_idx, target),
        };
        if (app.msg_jmp_x >= 0)
        {
            chara_worp(app, app.msg_jmp_x * 60, (short)(app.msg_jmp_y * 60), app.msg_jmp_muki);
            app.msg_jmp_x = -1;
        }
        app.scr_hensu[SV_MSG_JUMP_NO] = NoEvent;
    }

    static void JumpToOtherMap(GameLib app)
    {
        app.scr_hensu[SV_TRANSFER_REQ] = TransferWarp;
        app.worpPosX = app.msg_jmp_x * 60;
        app.worpPosY = app.msg_jmp_y * 60;
        app.worpMap = app.msg_jmp_map;
        app.worpMuki = (short)app.msg_jmp_muki;
        app.worpFlg = 2;
        app.mes_worp_flg = 1;
    }

    /// <summary>At the end of a page: carries out the warp that a text asked for.</summary>
    public void mes_worp_chk(GameLib app)
    {
        if (app.mes_worp_flg != 1) return;
        if (app.worpMap != HereMapKey && app.worpMap != app.mapNum || app.scr_flg[SF_WARP_ANYWAY] != 0)
        {
            set_map_pos(app, app.worpMap == HereMapKey ? app.scr_hensu[SV_MAP_NO] : app.worpMap >> 2 & 0x3F);
            app.scr_hensu[SV_TRANSFER_REQ] = TransferWarp;
            if (app.scr_flg[SF_MAP_NAME_DELAY] == 0) app.map_name_cancel = 1;
            // The dark in which a scene has ended lasts until the next one opens the picture.
            if (app.scr_flg[SF_SCREEN_FILL] != 0) app.scr_flg[SF_NEW_GAME_PLUS] = 1;
            app.worp_name_bk = -1;
        }
        else
        {
            if (app.scr_flg[SF_ESCAPE] == 2) MeetAgain(app);
            chara_worp(app, app.worpPosX, app.worpPosY, app.worpMuki);
            if (app.scr_flg[SF_ESCAPE] == 2)
            {
                efe_set(app, 11, 4, 480, 320, 0);
                app.scr_flg[SF_ESCAPE] = 0;
            }
        }
        app.mes_worp_flg = 0;
    }
}
