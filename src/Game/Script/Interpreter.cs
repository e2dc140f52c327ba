namespace Velmoria;

// Runs the event script: once per field step, either bytecode until an opcode ends the step, or the message half.
public sealed partial class GameLib
{
    /// <summary>Open calls, 0 to 7, and where they return to.</summary>
    public int ret_cnt;
    public int[] ret_idx = new int[8];

    /// <summary>Message number of 65,536 or more, kept for the next message opcode; 0 when none.</summary>
    public int scr_work32;

    /// <summary>A flag or variable changed since the people of the map were last checked.</summary>
    public bool chrMakChk;
}

public sealed partial class gameSystem
{
    const int MaxCalls = 7, MaxOpcodesOfStep = 100_000;

    /// <summary>One step of the event script. Keys are hidden from it while a message comes up, so that they don't skip its text.</summary>
    public int scr_go(GameLib app, int mode)
    {
        if (app.scr_msg_draw_cnt_old == 0 && app.scr_msg_draw_cnt != 0) app.spc_key_zero_cnt_time = 3;
        long trigger = app.joyTrg, repeat = app.joyCnt;
        HideKeysWhileMessageComesUp(app);

        var typed = app.scr_msg_put_cnt;
        var result = scr_go_sub(app, mode);

        var whole = app.scr_msg_cnt_max;
        if (typed != whole && app.scr_msg_put_cnt == whole) msg_skip_wait += 2;
        if (!(typed == whole && app.scr_msg_record != 0)
            && app.scr_msg_put_cnt != 0 && app.scr_msg_put_cnt == whole && app.scr_msg_draw_chk == 0)
        {
            app.scr_msg_draw_chk = 999;
            app.scr_msg_record = 1;
        }
        app.joyTrg = trigger;
        app.joyCnt = repeat;
        app.scr_msg_draw_cnt_old = app.scr_msg_draw_cnt;
        app.scr_msg_draw_cnt = 0;
        return result;
    }

    void HideKeysWhileMessageComesUp(GameLib app)
    {
        var count = app.not_key_zero_cnt_time;
        if (count >= 1)
        {
            count = app.scr_msg_draw_cnt_old == 0 && count >= 12 ? 10 : count - 1;
            app.not_key_zero_cnt_time = count;
        }
        if (app.scr_msg_draw_cnt_old != 0) app.not_scr_msg_draw_cnt = 0;
        else if (app.not_scr_msg_draw_cnt <= 1) app.not_scr_msg_draw_cnt++;
        if (count == 0 && app.scr_msg_put_cnt <= 0 && app.not_scr_msg_draw_cnt <= 1) app.key_zero_cnt_time = 2;

        var hide = false;
        if (app.key_zero_cnt_time >= 1)
        {
            if (app.scr_msg_draw_flg_cnt_max >= 1) app.scr_msg_draw_flg_cnt_max--;
            app.key_zero_cnt_time--;
            hide = true;
        }
        else if (app.scr_msg_draw_flg_cnt != 0 && app.scr_msg_draw_flg_cnt_max >= 1)
        {
            app.scr_msg_draw_flg_cnt_max--;
            app.key_zero_cnt_time--;
            hide = true;
        }
        if (app.spc_key_zero_cnt_time >= 1)
        {
            app.spc_key_zero_cnt_time--;
            hide = true;
        }
        if (app.msg_null_flg == 0 && msg_skip_wait >= 1)
        {
            msg_skip_wait--;
            hide = true;
        }
        if (!hide) return;
        app.joyTrg = 0;
        app.joyCnt &= app.scr_msg_wait == Page.Asks ? DEF_KEY_MOVE : 0; // who knows a question may point at its answer
    }

    /// <summary>Feeds and shows the running message (1), or runs bytecode (0).</summary>
    public int scr_go_sub(GameLib app, int mode)
    {
        if (MessageRuns(app))
        {
            MessageStep(app);
            return 1;
        }
        RunBytecode(app);
        // How people are found is told in the step that brings them: nobody sees them shut their eyes, and the picture opens undisturbed.
        const int longest = 100;
        for (var i = 0; i < longest && app.scr_flg[SF_TELLS_FOUND] != 0 && MessageRuns(app); i++) MessageStep(app);
        return 0;
    }

    static bool MessageRuns(GameLib app) => app.scr_msg_idx != -1 || app.scr_msg_wait != 0;

    void RunBytecode(GameLib app)
    {
        app.uin_sindo = 0;
        var count = 0;
        bool ends;
        do
        {
            if (++count > MaxOpcodesOfStep)
            {
                AbandonScript(app);
                break;
            }
            var op = get_scr_code(app, app.scr_idx++, 0);
            ends = RunOpcode(app, op);
        } while (!ends && app.scr_msg_idx == -1);
        KeepTreasure(app);
        app.scr_flg[SF_SCRIPT_STEP] = 0;
    }

    /// <summary>A script that never ends its step would stop the game. Its event is given up, and the player set free.</summary>
    void AbandonScript(GameLib app)
    {
        Wk.platform.Log.Once($"script: stopped, it ran without end at {ScriptPlaces.Describe(app, app.scr_idx)}");
        app.ret_cnt = 0;
        app.scr_idx = FirstOpcode(app);
        app.scr_hensu[SV_EVENT_REQ] = app.scr_hensu[SV_EVENT_CODE] = 0;
        app.scr_flg[SF_EVENT_RUN] = 0;
    }

    static int FirstOpcode(GameLib app)
    {
        for (var i = 0; i < app.scr_data.Length - 3; i++)
            if ((byte)app.scr_data[i] == LabelMark && (byte)app.scr_data[i + 1] == LabelMark2)
                return i + 3;
        return 0;
    }

    /// <summary>Word value of operand k, counted from 0; scr_idx stands on the first operand.</summary>
    int Value(GameLib app, int k) => get_scr_code(app, app.scr_idx + 2 * k, 1);

    /// <summary>Position that operand k names.</summary>
    int Position(GameLib app, int k) => get_scr_code(app, app.scr_idx + 2 * k, 2);

    /// <summary>Entry of a jump table: its position is operand k, the cell with the index the operand behind it.</summary>
    int TableEntry(GameLib app, int k) =>
        get_scr_code(app, Position(app, k) + 2 * get_scr_code(app, Position(app, k + 1), 1), 2);

    /// <summary>Runs one opcode; true when it ends the step.</summary>
    bool RunOpcode(GameLib app, int op)
    {
        switch (op)
        {
            case 0: YieldStep(app); return true;
            case 1: JumpTo(app, Position(app, 0)); return false;
            case 2: StartMessage(app); return false;
            case 3:
                if (Position(app, 1) >= 0) set_scr_work(app, Position(app, 1), Math.Max(1, Value(app, 0)));
                break;
            case 4: JumpTo(app, TableEntry(app, 0)); return false;
            case 6: MakeCharacters(app, Position(app, 0)); break;
            case 7: return NextEvent(app);
            case 8: PickMessage(app); break;
            case >= 9 and <= 14: JumpWhen(app, Compare(op, Value(app, 0), Value(app, 1)), 2); return false;
            case >= 15 and <= 19: set_scr_work(app, Position(app, 0), Calculate(op, Value(app, 0), Value(app, 1))); break;
            case 21: set_scr_work(app, Position(app, 0), Value(app, 1)); break;
            case 22: StartNumberedMessage(app, Position(app, 0)); return false;
            case 23: SetFlag(app, Value(app, 0), Value(app, 1)); break;
            case 24: SetVariable(app, Value(app, 0), Value(app, 1)); break;
            case 25: JumpWhen(app, Flag(app, Value(app, 0)) == Value(app, 1), 2); return false;
            case 26: JumpWhen(app, chk_hensu(app, Value(app, 1), Value(app, 2), Value(app, 0)) != 0, 3); return false;
            case 27: set_scr_work(app, Position(app, 0), Flag(app, Value(app, 1))); break;
            case 28: set_scr_work(app, Position(app, 0), Variable(app, Value(app, 1))); break;
            case 29: Call(app, Position(app, 0), 1); return false;
            case 30: Call(app, Value(app, 0), 1); return false;
            case 31:
                if (app.ret_cnt > 0) app.scr_idx = app.ret_idx[--app.ret_cnt];
                return false;
            case 32: set_scr_work(app, Position(app, 0), Position(app, 1)); break;
            case 33: StartWarp(app, Value(app, 0)); break;
            case 34:
                if (chr_mov_ctrl(app, Position(app, 0))) break;
                app.scr_idx--;
                return true;
            case 35: Call(app, TableEntry(app, 0), 2); return false;
            case 36: HandleItem(app); break;
            case 37: StartNumberedMessage(app, Value(app, 0)); return false;
            case 38: FindMessageNumber(app, Position(app, 0)); break;
            case 39: OpenTreasure(app, Position(app, 0)); break;
            case 40: set_scr_work(app, Position(app, 0), TableEntry(app, 1)); break;
            case 41:
                if (Value(app, 0) < app.makParCnt) set_scr_work(app, Position(app, 1), app.makParDat[Value(app, 0)]);
                break;
            case 42: return PlayScreenEffect(app);
            case 43: PlayMusic(app, Value(app, 0)); break;
            case 45: PlaySound(app, Value(app, 0)); break;
        }
        app.scr_idx += OperandBytes(op);
        return false;
    }

    /// <summary>How long the operands of an instruction are.</summary>
    public static int OperandBytes(int op) => op switch
    {
        0 or 5 or 20 or 31 => 0,
        1 or 2 or 6 or 7 or 8 or 29 or 30 or 33 or 34 or 38 or 39 or 43 or 44 or 45 => 2,
        3 or 4 or 15 or 16 or 17 or 18 or 19 or 21 or 22 or 23 or 24 or 27 or 28 or 32 or 35 or 37 or 41 => 4,
        9 or 10 or 11 or 12 or 13 or 14 or 25 or 36 or 40 => 6,
        26 => 8,
        42 => 10,
        LabelMark => 2,
        _ => 0,
    };

    void JumpTo(GameLib app, int position)
    {
        if (position >= 0)
        {
            app.scr_idx = position;
            return;
        }
        Wk.platform.Log.Once($"script: a jump to nowhere at {ScriptPlaces.Describe(app, app.scr_idx)}");
        app.scr_idx += 2;
    }

    /// <summary>Jumps to the label behind the compared operands when the test holds, else goes on behind it.</summary>
    void JumpWhen(GameLib app, bool holds, int operands)
    {
        if (holds) JumpTo(app, Position(app, operands));
        else app.scr_idx += 2 * operands + 2;
    }

    void Call(GameLib app, int target, int operands)
    {
        app.scr_idx += 2 * operands;
        if (app.ret_cnt >= MaxCalls || target < 0) return;
        app.ret_idx[app.ret_cnt++] = app.scr_idx;
        app.scr_idx = target;
    }

    static bool Compare(int op, int a, int b) => op switch
    {
        9 => a == b,
        10 => a != b,
        11 => a < b,
        12 => a > b,
        13 => a <= b,
        _ => a >= b,
    };

    static int Calculate(int op, int a, int b) => op switch
    {
        15 => a + b,
        16 => a - b,
        17 => a * b,
        18 => b == 0 ? 0 : a / b,
        _ => b == 0 ? 0 : a % b,
    };

    static int Flag(GameLib app, int number) => (uint)number < (uint)app.scr_flg.Length ? app.scr_flg[number] : 0;
    static int Variable(GameLib app, int number) => (uint)number < (uint)app.scr_hensu.Length ? app.scr_hensu[number] : 0;
}
