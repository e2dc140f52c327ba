/*
 * Carries out script opcodes that choose events and messages, set flags and variables, start
 * warps, handle items and play effects, music and sound. Operands are read relative to scr_idx, so
 * a method that moves it reads its operands first. makParDat and makParCnt hold the parameters
 * that an entry gave, and the count decides how a warp or a message number is built from them. A
 * message number too large for a script cell travels from FindMessageNumber to
 * StartNumberedMessage in scr_work32.
 */
namespace Velmoria;

// The opcodes that do more than count and jump. scr_idx stands on the first operand when they are called.
public sealed partial class gameSystem
{
    const int CharacterTable = 0, EventTable = 1, MessageTable = 2;

    /// <summary>
    /// The kind picks both the base and the flags for the search. Callers take a negative result as
    /// no fitting entry.
    /// </summary>
    int EvaluateTable(GameLib app, int kind, int position) =>
        scr_action_chk_sub(app, position, tbl_make_base[kind], tbl_make_makFlg[kind], 0);

    void YieldStep(GameLib app) => mes_chr_make_chk(app);

    void MakeCharacters(GameLib app, int table)
    {
        if (EvaluateTable(app, CharacterTable, table) >= 0) char_make_ctrl(app);
    }

    /// <summary>Looks for the next event that fits; true when the step ends with it.</summary>
    bool NextEvent(GameLib app)
    {
        // The operand is passed before the search, so the script goes on behind it even when no
        // event fits.
        app.scr_idx += 2;
        var entry = EvaluateTable(app, EventTable, 0);
        if (entry < 0) return false;
        var kind = get_byte_code(app, entry + 1);
        // The kind is stored even where the next test returns false and makes no characters.
        app.scr_hensu[SV_EVENT_CODE] = (short)kind;
        if (app.gchr_flg[app.plyIdx] != 0 || kind is not (EventMap or EventTalk)) return false;
        char_make_ctrl(app);
        return true;
    }

    void PickMessage(GameLib app)
    {
        var entry = EvaluateTable(app, MessageTable, Position(app, 0));
        // Without a fitting entry scr_msg_idx keeps its value.
        if (entry >= 0) app.scr_msg_idx = get_scr_code(app, entry + 1, 2);
    }

    void StartMessage(GameLib app)
    {
        app.joy_wait = 3;
        app.scr_msg_idx = Position(app, 0);
        app.scr_idx += 2;
        scr_msg_clr(app);
    }

    void StartNumberedMessage(GameLib app, int block)
    {
        app.joy_wait = 3;
        // A waiting number in scr_work32 goes before the operand. It is cleared at once so that it
        // serves one message only.
        var number = app.scr_work32 != 0 ? app.scr_work32 : Value(app, 1);
        app.scr_work32 = 0;
        app.scr_idx += 4;
        app.scr_msg_idx = chk_scr_msg(app, block, number);
        // A number that is not found leaves scr_msg_idx at -1, and no page is cleared for it.
        if (app.scr_msg_idx != -1) scr_msg_clr(app);
    }

    void SetFlag(GameLib app, int flag, int value)
    {
        // As unsigned, a negative number becomes a huge one, so a single comparison covers both
        // ends of the array.
        if ((uint)flag >= (uint)app.scr_flg.Length)
        {
            Wk.platform.Log.Once($"script: flag {flag} does not exist");
            return;
        }
        if (flag != SF_EVENT_RUN) app.chrMakChk = true;
        // Setting an event flag needs the consent of flg_eve_sys_set_chk; clearing it does not.
        // After a refusal chrMakChk stays set.
        if (flag is >= SF_EVENT and < SF_EVENT + EventCount && value != 0 && !flg_eve_sys_set_chk(app, flag - SF_EVENT)) return;
        app.scr_flg[flag] = (sbyte)value;
        var facing = app.gchr_muki[app.plyIdx];
        switch (flag)
        {
            case SF_ITEM_RESULT:
                ref var turned = ref app.gchr_muki[app.eve_chr_num];
                // Steps the facing down by one and wraps: 2 becomes 1, 0 becomes 3. The value
                // written to the flag plays no part.
                turned = (sbyte)(turned == 0 ? 3 : turned - 1);
                break;
            case SF_VEHICLE when value == 2 && kakoi_hit_chk(app, 2) >= 1:
                app.air_ship_ofy = 0;
                app.air_ship_addy = 4;
                break;
            case SF_SHIP_PARKED:
                scr_flg_set(app, flag, value);
                // The facing is kept only while SF_VEHICLE is still 1, so a script must set this
                // flag before it changes the vehicle.
                if (value != 1 || app.scr_flg[SF_VEHICLE] != 1) break;
                app.scr_flg[SF_SHIP_DIR] = facing;
                world_ride_pos_set(app, 0, 2, facing);
                break;
            case SF_GLIDER_PARKED:
                scr_flg_set(app, flag, value);
                if (value != 1 || app.scr_flg[SF_VEHICLE] != 5) break;
                app.scr_flg[SF_GLIDER_DIR] = facing;
                world_ride_pos_set(app, 1, 2, facing);
                break;
            case SF_AIRSHIP_PARKED when value == 1 && app.scr_flg[SF_VEHICLE] == 2:
                app.scr_flg[SF_AIRSHIP_DIR] = facing;
                break;
        }
    }

    void SetVariable(GameLib app, int variable, int value)
    {
        if ((uint)variable >= (uint)app.scr_hensu.Length)
        {
            Wk.platform.Log.Once($"script: variable {variable} does not exist");
            return;
        }
        // Here the value selects a source instead of being stored as it is. With 3 and a range of
        // 4, the remainder by 5 is taken, so 4 itself can come up.
        if (variable == SV_BUMP_CHR)
            value = value switch
            {
                2 => 2,
                14 => app.makParDat[0] + 30000,
                3 => srnd(app) % (app.scr_hensu[SV_RANDOM_RANGE] + 1),
                _ => 0,
            };
        // Only the low 16 bits are stored: 40000 becomes -25536. The cases below still test the
        // full value.
        app.scr_hensu[variable] = (short)value;
        app.chrMakChk = true;
        switch (variable)
        {
            case SV_MAP_EVENT when value == 9998:
                app.scr_hensu[SV_MAP_EVENT] = chk_event(app, 0, app.scr_hensu[SV_MAP_DEFAULT]);
                break;
            case SV_SHOP_KIND:
                shop_menu_make(app, app.scr_hensu[SV_SHOP_KIND], app.makParDat[0]);
                break;
            case SV_MAP_EVENT_MSG when value == 2:
                eve_msg_go_chk_sub(app, app.scr_hensu[SV_MAP_EVENT]);
                break;
            case SV_MAP_EVENT_MSG when value == 1:
                eve_msg_go_chk(app);
                break;
            // SV_MAP_EVENT is overwritten first, so the event for flg_eve_sys_set has to come from
            // map_msg_eve.
            case SV_MAP_EVENT_MSG when value == 0:
                app.scr_hensu[SV_MAP_EVENT] = NoEvent;
                eve_msg_go_chk_sub(app, NoEvent);
                flg_eve_sys_set(app, app.map_msg_eve);
                break;
        }
    }

    void StartWarp(GameLib app, int mode)
    {
        worp_chr_clr(app);
        if (app.gchr_hp[app.plyIdx] == 0) return;
        efe_wait_set(app, 1);
        // Stays -1 unless four or more parameters name a position.
        app.worpPosX = -1;
        app.worpFlg = (sbyte)(mode == 99 ? 1 : 2);
        if (mode == 99 && app.makParCnt >= 3) SoundOfDoor(app);
        var p = app.makParDat;
        switch (app.makParCnt)
        {
            case 0:
                // Packs map and place into one number: map 5, place 2 gives 22, and mes_worp_chk
                // gets the map back by shifting right by 2.
                app.worpMap = app.scr_hensu[SV_MAP_NO] * 4 + app.scr_hensu[SV_PLACE_NO];
                app.scr_hensu[SV_TRANSFER_REQ] = TransferWarp;
                break;
            // Must stand before the general case of one parameter. These numbers are no
            // destination, so worpMap is left alone.
            case 1 when p[0] is >= 192 and <= 196:
                app.scr_hensu[SV_TRANSFER_REQ] = TransferHeld;
                break;
            case 1:
                app.worpMap = p[0];
                app.scr_hensu[SV_TRANSFER_REQ] = TransferWarp;
                break;
            case 2:
                break;
            case 3:
                // Three parameters move the player at once within the map, without a transfer
                // request.
                chara_worp(app, p[0], p[1], p[2]);
                if (mode == 99) app.led_in |= app.joy & keyBack[p[2] & 3]; // where both ends are entered downwards, it would lead out again
                if (app.scr_tobi_flg != 0) app.scr_tobi_flg = 2;
                break;
            default:
                (app.worpPosX, app.worpPosY, app.worpMuki, app.worpMap) = (p[0], p[1], (short)p[2], p[3]);
                app.scr_hensu[SV_TRANSFER_REQ] = TransferWarp;
                break;
        }
    }

    void HandleItem(GameLib app)
    {
        var item = Value(app, 0);
        // 0xFFFF stands for no item, and the other operands are then not read.
        if (item != 0xFFFF) GiveOrTake(app, item, Value(app, 1), Value(app, 2));
    }

    /// <summary>The number of the message that fits the running event, from what its entry gave.</summary>
    void FindMessageNumber(GameLib app, int cell)
    {
        if (Value(app, 0) == 6666)
        {
            int got = app.scr_hensu[SV_GOT_ITEM];
            // High byte times 1000, plus low byte, plus 20000: 0x0205 gives 22005.
            set_scr_work(app, cell, (got >> 8) * 1000 + (got & 0xFF) + 20000);
            return;
        }
        int chr = app.scr_hensu[SV_EVENT_CHR];
        if (chr == GameLib.NoCharacter) chr = 0;
        var p = app.makParDat;
        // Parameters 1, 2, 3 give 40203. It is worked out for any count, but used only from three
        // parameters on.
        var ofThree = p[0] * 10000 + p[1] * 100 + p[2] % 100 + 30000;
        int number;
        switch (app.makParCnt)
        {
            case 0: number = chr % 1000; break;
            case 1: number = p[0] * 1000 + chr % 1000; break;
            case 2: number = p[0] * 1000 + p[1] % 1000; break;
            case 3: number = ofThree; break;
            default:
                var flag = (byte)Flag(app, p[2]);
                // The fourth parameter says which state of the flag is wanted: 0 for clear,
                // otherwise 1, 2 or 4. If the flag differs, message 8888 is taken.
                var first = p[3] == 0 ? flag == 0 : flag is 1 or 2 or 4;
                number = first ? ofThree : 8888;
                break;
        }
        // From 65536 on a number does not fit 16 bits: a first parameter of 4 already gives at
        // least 70000 with three parameters. It then waits in scr_work32 and the cell stays as it
        // was. Smaller numbers reset scr_work32, or an old one would override them.
        app.scr_work32 = number >= 65536 ? number : 0;
        if (number < 65536) set_scr_work(app, cell, number);
    }

    /// <summary>Starts a screen effect and waits for its end; true while it waits.</summary>
    bool PlayScreenEffect(GameLib app)
    {
        if (app.efe_draw_flg == 0)
            efe_set(app, Value(app, 0), Value(app, 1), Value(app, 2), Value(app, 3), Value(app, 4));
        else if (disp_efe_ctrl(app))
        {
            // Passes the five operands of two bytes each, which had to stay readable until the
            // effect ended.
            app.scr_idx += 10;
            app.efe_draw_flg = 0;
            return false;
        }
        // Steps back onto the opcode, so the next step runs it again and finds the effect under
        // way.
        app.scr_idx--;
        return true;
    }

    void PlayMusic(GameLib app, int number)
    {
        if (number == 9999) snd_stop(app, 0);
        else bgm_req(app, number);
    }

    void PlaySound(GameLib app, int number)
    {
        // 5555 takes the number from the entry's first parameter, low byte only: 261 gives 5. The
        // limit of 40 applies to the result, and higher numbers stay silent.
        if (number == 5555) number = (byte)app.makParDat[0];
        if (number <= 40) snd_req_sub(app, number, 1);
    }
}
