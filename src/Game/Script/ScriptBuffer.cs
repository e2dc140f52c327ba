namespace Velmoria;

// The event script in memory: the common file and the map's file back to back, their labels, and the reading of
// operands. The loading step fills the buffer; afterwards only the storing opcodes write into it.
public sealed partial class GameLib
{
    /// <summary>Bytes of both script files, read as 0 to 255.</summary>
    public sbyte[] scr_data = new sbyte[129950];

    /// <summary>Position of each label in the buffer; 0 when nothing defines it.</summary>
    public int[] scr_label = new int[200];

    /// <summary>Position of the next opcode; -1 until the first label is found.</summary>
    public int scr_idx = -1;
}

public sealed partial class gameSystem
{
    const int LabelMark = 0xFF, LabelMark2 = 0xFC, FirstLabelReference = 252;

    /// <summary>Begins the script of a map: clears what the last map left and finds the labels of the loaded bytes.</summary>
    public void scr_init(GameLib app, int datIdx, int scr_size)
    {
        ClearMessageState(app);
        ClearTopMessages(app);
        app.mini_map_wait = 0;
        txt_spd_chg(app);
        Array.Fill(app.now_scr_msg, "");
        Array.Fill(app.save_now_scr_msg, "");
        Array.Clear(app.scr_keep_msg_line);
        app.scr_keep_msg_idx2 = 0;
        FindLabels(app, Math.Min(scr_size, app.scr_data.Length));
        ClearEventState(app);
    }

    /// <summary>Data file of a script: number 0 is the common one, N + 1 that of map N.</summary>
    public static string ScriptName(int number) => $"{(japan ? "mstr" : "emstr")}_{number:D3}";

    static void FindLabels(GameLib app, int size)
    {
        Array.Clear(app.scr_label);
        for (var i = 0; i < size - 3; i++)
        {
            if ((byte)app.scr_data[i] != LabelMark || (byte)app.scr_data[i + 1] != LabelMark2) continue;
            var label = (byte)app.scr_data[i + 2];
            i += 3;
            if (label < app.scr_label.Length) app.scr_label[label] = i;
            if (app.scr_idx == -1) app.scr_idx = i;
            i--; // the label's first byte may begin the next mark
        }
    }

    void ClearEventState(GameLib app)
    {
        hasTalked = false; // a battle that is lost ends its scene in the middle of a talk
        app.ret_cnt = 0;
        app.chrMakChk = app.mov_next_chk = app.mov_next_flg = app.bup_not_clr = false;
        ReadOnlySpan<int> flags = [0, 6, 7, 8, 9, SF_VIEW_HOLD, 16, 17, SF_EVENT_RUN];
        foreach (var flag in flags) app.scr_flg[flag] = 0;
        ReadOnlySpan<int> variables = [SV_EVENT_REQ, SV_TRANSFER_REQ, SV_MSG_STYLE, SV_SHOPKEEPER, SV_TREASURE_COUNT];
        foreach (var variable in variables) app.scr_hensu[variable] = 0;
        app.scr_hensu[SV_MAP_EVENT_MSG] = NoEvent;
        app.name_win_cod = NoName;
        app.makParCnt = app.set_par_flg = 0;
        app.yad_plate_flg = app.scr_msg_disp_up_flg = app.scr_msg_win_put_flg = 0;
        app.msg_jmp_flg = app.scr_msg_fuki_cancel_flg = app.scr_unprotect_flg = 0;
        app.scr_msg_fuki_pos_x = 0;
        app.scr_work32 = 0;
        app.data_FlgHalfDrawAlphaWait = 0;
        app.rireki_disp_flg = 0;
        app.msg_if_jyoken = app.msg_jmp_muki = app.msg_jmp_x = app.msg_jmp_y = -1;
        app.ply_atr_now_eve_set_flg = true;
    }

    /// <summary>Reads an operand: as a byte (0), as a position (2, -1 for a number), else as a word.</summary>
    public int get_scr_code(GameLib app, int idx, int mode)
    {
        int first = get_byte_code(app, idx), second = get_byte_code(app, idx + 1);
        var literal = first is LabelMark or < FirstLabelReference;
        if (literal)
            return mode switch { 0 => first, 2 => -1, _ => first | second << 8 };
        var label = (first & 3) << 8 | second;
        var position = label < app.scr_label.Length ? app.scr_label[label] : 0;
        return mode switch
        {
            0 => get_byte_code(app, position),
            2 => position,
            _ => get_byte_code(app, position) | get_byte_code(app, position + 1) << 8,
        };
    }

    /// <summary>Stores 16 bits in the script's own bytes.</summary>
    public void set_scr_work(GameLib app, int idx, int num)
    {
        if (idx < 0 || idx >= app.scr_data.Length - 1)
        {
            Wk.platform.Log.Once($"script: a value was stored outside the script, at {idx}");
            return;
        }
        app.scr_data[idx] = (sbyte)num;
        app.scr_data[idx + 1] = (sbyte)(num >> 8);
    }

    /// <summary>The raw byte at a position, 0 to 255; 0 outside the buffer.</summary>
    public int get_byte_code(GameLib app, int idx) =>
        (uint)idx < (uint)app.scr_data.Length ? (byte)app.scr_data[idx] : 0;
}
