/*
 * Reads and runs the command list of a "%c(" code. RunCommands walks the list, msg_cmd_get parses
 * one item at a time, and RunCommand picks the action by name. They pass the item along in GameLib
 * fields: msg_cmd_str, msg_num and msg_num_cnt hold its content, str_num_idx and str_end_cod say
 * where and why reading stopped. The list is parsed on each pass over the text, so that the text
 * goes on at the same place, but commands act only when the pass runs them.
 */
namespace Velmoria;

// Named commands and conditions inside texts.
public sealed partial class GameLib
{
    /// <summary>Name and numbers of the item read last.</summary>
    public string msg_cmd_str = "";
    /// <summary>
    /// Not cleared between items: entries from msg_num_cnt on still hold numbers of earlier ones.
    /// </summary>
    public int[] msg_num = new int[10];
    public int msg_num_cnt;
}

public sealed partial class gameSystem
{
    /// <summary>Reads one item, NAME=number,number..., up to a character of end other than ",".</summary>
    public void msg_cmd_get(GameLib app, string str, int idx, string end)
    {
        // In "CON=3,VCHAR=1,0)" the first call stores CON and 3, moves str_num_idx behind the
        // comma, reads on and returns at the second "=". The next call then starts at VCHAR.
        app.str_end_cod = '\0';
        app.msg_num_cnt = 0;
        var from = idx;
        var named = false;
        for (var i = idx; i < str.Length; i++)
        {
            var c = str[i];
            if (c == '=')
            {
                if (named) return; // the next item of the list begins here
                named = true;
                // The name is stored only at "=", so even a command that uses no number, such as
                // YAD, is written with one.
                app.msg_cmd_str = TextOf(str.AsSpan(from, i - from));
                from = i + 1;
                continue;
            }
            if (!end.Contains(c)) continue;
            // Numbers after the tenth are passed over without being stored.
            if (app.msg_num_cnt < app.msg_num.Length) app.msg_num[app.msg_num_cnt++] = NumberOf(str.AsSpan(from, i - from), false);
            app.str_num_idx = i + 1;
            app.str_end_cod = c;
            if (c != ',') return;
            from = i + 1;
        }
        // Reporting a closing bracket ends the loop in RunCommands.
        app.str_num_idx = str.Length; // the list never closes
        app.str_end_cod = ')';
    }

    int RunCommands(GameLib app, TextPass t)
    {
        if (t.Char(2) != '(') return t.At + 3;
        app.str_num_idx = t.At + 3;
        // An earlier list may have left ")" here, which would keep the loop from starting.
        app.str_end_cod = '\0';
        while (app.str_end_cod != ')')
        {
            msg_cmd_get(app, t.Text, app.str_num_idx, ",)");
            // Both are kept aside because a command may itself use the shared reading fields.
            int next = app.str_num_idx;
            var end = app.str_end_cod;
            if (t.Runs && app.msg_num_cnt > 0) RunCommand(app, app.msg_cmd_str);
            (app.str_num_idx, app.str_end_cod) = (next, end);
        }
        return app.str_num_idx;
    }

    /// <summary>
    /// Unknown names do nothing, and neither does a name whose "when" test fails.
    /// </summary>
    void RunCommand(GameLib app, string command)
    {
        var n = app.msg_num;
        switch (command)
        {
            case "YAD": RestParty(app); break;
            case "COF": LeaveParty(app, n[0]); break;
            case "CON": JoinParty(app, n[0]); break;
            case "PSAV": KeepParty(app, n[0]); break;
            case "PART": PartParty(app, n[0], n[1]); break;
            case "MEET": MeetAgain(app); break;
            case "TELLS": app.izayoi_is_told_of = get_party_idx(app, Izayoi) >= 0; break;
            // Numbers from 8 on mean whoever holds the first place of the party.
            case "CSET": app.image_ptn[1] = (short)(53 + (n[0] >= 8 ? app.scr_hensu[SV_PARTY] : n[0])); break;
            case "VLOCK": LockView(app, n[0]); break;
            // The count decides whether n[1] belongs to this item, and the mask keeps the view at
            // 0 or 1.
            case "VCHAR": FollowCharacter(app, n[0], app.msg_num_cnt > 1 ? n[1] & 1 : 0); break;
            case "LSET": SetLevel(app, n[0], n[1], n[2]); break;
            case "YDPLT": app.yad_plate_flg = (sbyte)n[0]; break;
            case "MWIN": app.scr_msg_disp_up_flg = (sbyte)n[0]; break;
            case "MBIT": sint_bit_set(app.scr_hensu, SV_WARP_BITS, 3, n[0], 1); break;
            case "MBITCLR": sint_bit_set(app.scr_hensu, SV_WARP_BITS, 3, n[0], 0); break;
            // The place is in pixels: 6000, 3780 is cell 100, 63 at 60 pixels a cell.
            case "CLRSAV": PrepareSave(app, true, 6000, 3780, 1); break;
            case "TKSAV": PrepareSave(app, false, 1620, 1380, 0); break;
            // Each of eight blocks has 15 variables: 2,4 sets bit 5 in the block that starts 30
            // variables on. The unsigned test refuses negative numbers too.
            case "SKLSET" when (uint)n[0] < 8: sint_bit_set(app.scr_hensu, SV_SKILL_BITS + 15 * n[0], 15, n[1] + 1, 1); break;
            case "EQU_SET": Equip(app, n[0], n[1], n[2]); break;
            case "MSG_UP": app.scr_msg_up_flg = 1; break;
            case "HALF": TintScreen(app); break;
            case "WIN_PUT": app.scr_msg_win_put_flg = (sbyte)n[0]; break;
            case "SH_MSG": ShowShopPage(app, n[0]); break;
            case "ENC_LOK": app.scr_hensu[SV_ENC_LOCK] = (short)n[0]; break;
            case "TRE_LOK": app.scr_hensu[SV_CHEST_LOCK] = (short)n[0]; break;
            case "ESCNUM": app.scr_hensu[SV_LAST_WARP_BIT] = (short)n[0]; break;
            case "B_OFF": LeaveVehicle(app); break;
            case "FUKI": ShowBalloon(app, n[0], n[1], n[2], n[3]); break;
            case "MCKL": EndScriptedMove(app, n[0]); break;
            case "MYCS":
                // Adds the character only if it has no entry yet; MYCC likewise removes only an
                // existing one.
                if (mov_yuka_ctrl_idx_get(app, n[0]) < 0) mov_yuka_ctrl_chr_set(app, n[0]);
                break;
            case "MYCC":
                if (mov_yuka_ctrl_idx_get(app, n[0]) >= 0) mov_yuka_ctrl_chr_clr(app, n[0]);
                break;
            case "MSG_F_POS":
                // A number above 240 sets the cancel flag and keeps the old position; any other
                // clears the flag and becomes the position.
                app.scr_msg_fuki_cancel_flg = (sbyte)(n[0] > 240 ? 1 : 0);
                if (n[0] <= 240) app.scr_msg_fuki_pos_x = (short)n[0];
                break;
            case "PTRST" when IsFieldCharacter(n[0]) && IsFieldCharacter(n[1]): app.gchr_ptn_cnt[n[0]] = app.gchr_ptn_cnt[n[1]]; break;
            // Cut to the numbers of this item, so that Speaks gets no leftovers.
            case "SAYS": Speaks(app, n.AsSpan(0, app.msg_num_cnt)); break;
            case "ICH" when IsFieldCharacter(n[0]): set_character_picture(app, n[0], n[1]); break;
            case "FRND": SetRandom(app, 0); break;
            case "HRND": SetRandom(app, 1); break;
            case "ENC_RESET": app.encounter_init_flg = 1; break;
            case "SAVPOS": KeepPlace(app); break;
            case "MAPOBJCLR": map_top_obj_init(app); break;
        }
    }

    /// <summary>
    /// Guards the indexing of the gchr_ arrays: 0 is valid, FieldSlots is already outside.
    /// </summary>
    static bool IsFieldCharacter(int number) => number is >= 0 and < GameLib.FieldSlots;
}
