namespace Velmoria;

// The codes after "%" in a text: what each one shows or does.
public sealed partial class GameLib
{
    /// <summary>Numbers and names that texts insert.</summary>
    public int[] code_put_work = new int[10];
    public string[] code_put_work_str = Rows.Texts(10);

    /// <summary>Colour and icon of the item named last.</summary>
    public int item_col_idx, item_col_idx2 = -1;

    /// <summary>Weapon of the last treasure in the held list, from 1; 0 for none.</summary>
    public short tbox_wep_idx;

    /// <summary>Effects that a message keeps, -1 for a free place, and their number.</summary>
    public short[] tefe_lock_tbl = new short[100];
    public int tefe_lock_cnt;

    /// <summary>Font size that size codes are relative to.</summary>
    public int old_font_size;
    public int scr_font_size = -1;

    /// <summary>Kind of treasure message being shown.</summary>
    public int scr_tbox_msg_flg;
}

public sealed partial class gameSystem
{
    // TODO(build): a number with a fixed number of digits
    public string NumKeta(GameLib app, int num, int keta) => "";

    // TODO(build): a text filled up with blanks
    public string StrKeta(GameLib app, string str, int keta) => "";
}
