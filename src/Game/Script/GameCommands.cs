namespace Velmoria;

// Settings that a message hands to the game: which facility or battle runs next, and how a scripted battle goes.
public sealed partial class GameLib
{
    /// <summary>Key and value of the setting read last.</summary>
    public string get_cmd = "";
    public int get_dat;

    /// <summary>Battlefield of the next scripted battle.</summary>
    public int scr_btl_field;

    /// <summary>Wait conditions of a scripted battle: the last one, -1 for none; their kind, data, actor and label.</summary>
    public short scr_btl_wait_idx = -1;
    public short[] scr_btl_wait = new short[4];
    public int[] scr_btl_wait_dat = new int[4];
    public short[] scr_btl_wait_chr = new short[4];
    public int[] scr_btl_wait_label = new int[4];

    /// <summary>Command icons that stay usable, one bit each.</summary>
    public short btl_act_ring_ico;

    /// <summary>1 locks the tactics; 1 in a lesson; 5 or 6 in the last battle; 1 locks the places in the queue.</summary>
    public short scr_btl_sakusen_lock, btl_tut_flg, btl_last_flg;
    public sbyte que_irekae_lock;

    /// <summary>Skill that the actor must use, -1 for none.</summary>
    public short btl_skl_use_select = -1;

    /// <summary>Actors that cannot fall, that fall once, and that the menu offers, one bit each.</summary>
    public int btl_chr_no_death, btl_chr_one_death, btl_menu_sel_chr;

    /// <summary>Actor whose fall ends the battle, and the target of the next act; -1 for none.</summary>
    public int btl_end_chr = -1;
    public short btl_eve_target = -1;
    public short btl_skl_exe_sel;
    public short btl_toki_end_ok;
}

public sealed partial class gameSystem
{
    const int FirstPartyCode = 210, FirstEnemyCode = 220;

    /// <summary>Reads the settings behind the G at scr_msg_idx, applies them, and leaves scr_msg_idx behind them.</summary>
    public void msg_game_set(GameLib app)
    {
        btl_wait_jyoken_reset(app);
        app.scr_msg_idx++;
        app.scr_hensu[SV_FACILITY_PHASE] = 2;
        if (Hurries(app)) app.scr_flg[SF_MSG_SKIP] = 0;
        int ended;
        do
        {
            ended = cmd_dat_get(app, app.scr_data, app.scr_msg_idx);
            ApplyGameSetting(app, app.get_cmd, app.get_dat);
            app.scr_msg_idx = app.str_num_idx;
        } while (ended == 0);
        switch (get_byte_code(app, app.str_num_idx + 1))
        {
            case 'E':
                app.scr_msg_idx_mem = app.str_num_idx;
                app.scr_msg_idx = -1;
                break;
            case 'K':
                app.scr_msg_idx = app.str_num_idx + 2;
                break;
        }
        if (app.scr_hensu[SV_FACILITY_KIND] != 5) app.name_win_cod = NoName;
        bup_set(app, 0, 3);
        app.sftKeyChg = app.sftKeyChg2 = 0;
    }

    /// <summary>Reads one setting into get_cmd and get_dat; 1 when it was the last one.</summary>
    public int cmd_dat_get(GameLib app, sbyte[] str, int idx)
    {
        app.get_cmd = "";
        app.get_dat = 0;
        app.str_end_cod = '\0';
        app.str_num_idx = idx;
        int state = 0, from = idx;
        for (var i = idx; i < str.Length; i++)
        {
            var c = (char)(byte)str[i];
            switch (state)
            {
                case 0 when c is ',' or '(':
                    from = i + 1;
                    state = 1;
                    break;
                case 1 when c == '=':
                    app.get_cmd = sjis_to_unicode(str, from, i - from);
                    from = i + 1;
                    state = 2;
                    break;
                case 2 when c is ',' or ')':
                    app.get_dat = str_num_get(app, sjis_to_unicode(str, from, i + 1 - from), 0, ",)");
                    app.str_num_idx = i;
                    if (c == ',') return 0;
                    state = 3;
                    break;
                case 3 when c is '(' or '\\':
                    app.str_num_idx = i;
                    return c == '(' ? 0 : 1;
            }
        }
        app.str_num_idx = str.Length;
        return 1;
    }

    void ApplyGameSetting(GameLib app, string key, int value)
    {
        var wait = app.scr_btl_wait_idx;
        var waits = wait is >= 0 and < 4;
        switch (key)
        {
            case "G": app.scr_hensu[SV_FACILITY_KIND] = (short)value; break;
            case "P": app.scr_hensu[SV_EVENT_ARG] = (short)value; break;
            case "F": app.scr_btl_field = (short)value; break;
            case "W" when wait < 3:
                app.scr_btl_wait[++app.scr_btl_wait_idx] = (short)value;
                break;
            case "D" when waits: app.scr_btl_wait_dat[wait] = value; break;
            case "C" when waits: app.scr_btl_wait_chr[wait] = (short)btl_chr_idx_get(app, value); break;
            case "L" when waits: app.scr_btl_wait_label[wait] = value; break;
            case "I": KeepCommandIcon(app, value); break;
            case "K" or "TOP": PutIntoQueue(app, value, 0); break;
            case "NXT": PutIntoQueue(app, value, 1); break;
            case "COM": LimitBattle(app, value); break;
            case "US": app.btl_skl_use_select = (short)value; break;
            case "ND": app.btl_chr_no_death |= 1 << btl_chr_idx_get(app, value); break;
            case "OD": app.btl_chr_one_death |= 1 << btl_chr_idx_get(app, value); break;
            case "EC": app.btl_end_chr = (short)btl_chr_idx_get(app, value); break;
            case "TGT": app.btl_eve_target = (short)btl_chr_idx_get(app, value); break;
            case "SC": app.btl_menu_sel_chr |= 1 << btl_chr_idx_get(app, value); break;
            case "EX": app.btl_skl_exe_sel |= (short)(1 << (value & 15)); break;
            case "TK0US": app.toki_btl_skl_use_select[0] = (short)value; break;
            case "TK1US": app.toki_btl_skl_use_select[1] = (short)value; break;
        }
    }

    /// <summary>Leaves an icon of the command ring usable, and puts the cursor on the first one that is.</summary>
    static void KeepCommandIcon(GameLib app, int icon)
    {
        app.btl_act_ring_ico |= (short)(1 << (icon & 15));
        for (var i = 0; i <= 8; i++)
        {
            if ((app.btl_act_ring_ico & 1 << i) == 0) continue;
            app.selBtl = app.selBtlBk = (short)i;
            app.selNum = (short)(i == 8 ? 0 : i);
            app.selVec = 2;
            app.selMax = 8;
            app.selXlen = 2;
            app.selLoopMode = 1;
            return;
        }
    }

    void PutIntoQueue(GameLib app, int code, int place)
    {
        if (code is < FirstPartyCode or > 223) return;
        var actor = btl_chr_idx_get(app, code);
        if (app.btl_pha == BTLPHA_TURN_END) place++;
        app.btl_que_chr_pos_ini[place] = actor;
        btl_que_chr_pos_set(app, actor, place);
    }

    static void LimitBattle(GameLib app, int value)
    {
        switch (value)
        {
            case 2: app.scr_btl_sakusen_lock = 1; break;
            case 3: app.scr_btl_sakusen_lock = 0; break;
            case 4: app.btl_tut_flg = app.scr_btl_sakusen_lock = 1; break;
            case 5 or 6: app.btl_last_flg = (short)value; break;
            case 7: app.que_irekae_lock = 1; break;
            case 9: app.btl_tut_flg = app.scr_btl_sakusen_lock = 0; break;
        }
    }

    /// <summary>Clears the settings of a scripted battle; what COM has locked stays.</summary>
    public void btl_wait_jyoken_reset(GameLib app)
    {
        app.scr_btl_wait_idx = -1;
        Array.Clear(app.scr_btl_wait);
        Array.Clear(app.scr_btl_wait_dat);
        Array.Clear(app.scr_btl_wait_chr);
        Array.Fill(app.scr_btl_wait_label, -1);
        app.btl_act_ring_ico = 0;
        app.btl_menu_sel_chr = app.btl_chr_no_death = app.btl_chr_one_death = 0;
        app.btl_skl_use_select = app.btl_eve_target = -1;
        app.btl_end_chr = -1;
        app.btl_toki_end_ok = 0;
        app.btl_skl_exe_sel = 0;
        Array.Clear(app.toki_btl_act_ring_ico);
        Array.Fill(app.toki_btl_skl_use_select, (short)-1);
    }

    /// <summary>Battle actor of a character code: 210 + character of the party, 220 + enemy.</summary>
    public int btl_chr_idx_get(GameLib app, int num)
    {
        if (num < FirstPartyCode) return 0;
        for (var slot = 0; slot < 4; slot++)
        {
            var member = app.scr_hensu[SV_PARTY + slot];
            if (num >= FirstEnemyCode ? member < 0 : member == num - FirstPartyCode)
                return num >= FirstEnemyCode ? slot + num - FirstEnemyCode : slot;
        }
        return num >= FirstEnemyCode ? 4 + num - FirstEnemyCode : 0;
    }
}
