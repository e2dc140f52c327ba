namespace Velmoria;

// The key words that every screen reads: held, pressed, triggered, repeated. Built once a step.
public sealed partial class gameSystem
{
    /// <summary>1 in a step whose back trigger came from the back key.</summary>
    public static byte backKeyOnFlg;

    public void key_ctrl()
    {
        // TODO(build): build joy, joyTrg and the others
    }

    /// <summary>Auto-repeat, before the running screen reads the keys.</summary>
    public void key_proc(GameLib app)
    {
        // TODO(build): build joyCnt
    }

    /// <summary>Forgets every press and every registered key.</summary>
    public void key_buf_clear()
    {
        // TODO(build): clear all input state
    }

    /// <summary>Sets the label of soft key 1 (mode 0) or 2, and the number by which the controls know it.</summary>
    public void _setSoftLabel(GameLib app, int mode, string msg)
    {
        var labels = japan ? sftKeyTbl : e_sftKeyTbl;
        var key = mode == 0 ? 0 : 1;
        app.soft_label[key] = msg;
        var number = Array.IndexOf(labels, msg);
        if (number >= 0) app.c_menu_return[key] = (sbyte)number;
    }

    /// <summary>True while both soft keys are about to change.</summary>
    public bool soft_all_chg_chk(GameLib app) =>
        app.sftKeyChg != -1 && app.sftKeyChg != app.sftKeyNum && app.sftKeyChg2 != -1 && app.sftKeyChg2 != app.sftKeyNum2;

    /// <summary>The lowest numbered button (0 to 31) in key, -1 for none.</summary>
    public int get_sc_key_idx(long key)
    {
        for (var i = 0; i < sc_key_tbl.Length; i++)
            if ((key & sc_key_tbl[i]) != 0) return i;
        return -1;
    }
}
