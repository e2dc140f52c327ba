namespace Velmoria;

// The heroes' names: as they are stored, and where their letters are on the keypad.
public sealed partial class gameSystem
{
    /// <summary>Rebuilds a hero's display name from the saved name units.</summary>
    public void name_str_set(GameLib app, int chr_no)
    {
        Span<char> name = stackalloc char[NameUnits];
        var length = 0;
        for (var unit = 0; unit < NameUnits; unit++)
        {
            int code = get_s_data_buff(app.scr_flg, SF_NAME + 2 * (NameUnits * chr_no + unit));
            if (code < 0 || code >= name_str_tbl.Length) continue;
            name[length++] = name_str_tbl[code];
            if (code > LastHalfWidthCode) unit++;
        }
        app.ply_name_tbl[chr_no] = new string(name[..length]);
    }

    /// <summary>The keypad page a letter's code is on, and its key there; -1 on the pages with one letter a key.</summary>
    public int get_input_info(GameLib app, int moji_idx, out int btn_pos)
    {
        var page = moji_idx switch
        {
            < 26 or (>= 229 and <= 252) => 0,
            < 52 or (>= 253 and <= 276) => 1,
            < 67 => 2,
            < 148 => 3,
            < 277 => 4,
            _ => 5,
        };
        btn_pos = page is 2 or 5 ? -1 : Array.FindIndex(name_input_btn_tbl[page], key => Array.IndexOf(key, (short)moji_idx) >= 0);
        return page;
    }
}
