namespace Velmoria;

// The party and its characters live in the save variables; this file finds them there.
// Members come first in the six slots, -1 after the last.
public sealed partial class GameLib
{
    /// <summary>Names of the characters as texts show them; heroes 0 to 3 can be renamed.</summary>
    public string[] ply_name_tbl = Rows.Texts(8);
}

public sealed partial class gameSystem
{
    /// <summary>Units of a stored name, two bytes each.</summary>
    const int NameUnits = 10;

    /// <summary>Codes of the name alphabet above this one are full-width and take two units.</summary>
    const int LastHalfWidthCode = 66;

    /// <summary>Filled party slots, 0 to 6.</summary>
    public int player_num_get(GameLib app)
    {
        var members = 0;
        for (var slot = 0; slot < 6; slot++)
            if (app.scr_hensu[SV_PARTY + slot] >= 0) members++;
        return members;
    }

    /// <summary>The slot of a character, -1 when it does not travel along.</summary>
    public int get_party_idx(GameLib app, int chr) => Array.IndexOf(app.scr_hensu, (short)chr, SV_PARTY, 6) is >= 0 and var at ? at - SV_PARTY : -1;

    /// <summary>Brings the rows of the members into their range.</summary>
    public void narabi_chk(GameLib app)
    {
        for (var slot = 0; slot < 4 && app.scr_hensu[SV_PARTY + slot] >= 0; slot++)
        {
            ref var row = ref app.scr_hensu[SV_FORMATION + app.scr_hensu[SV_PARTY + slot]];
            if (row > 2) row = 2;
        }
    }

    public string get_chr_name(GameLib app, int chr_no) =>
        chr_no <= 5 ? app.ply_name_tbl[chr_no] : get_pname_chg(app, (japan ? chr_name_tbl : e_chr_name_tbl)[chr_no]);

    /// <summary>Notes in the bestiary that a monster was seen.</summary>
    public void mon_zukan_set(GameLib app, int mon_num, int flg) => byte_bit_set(app.scr_flg, SF_BESTIARY, 100, 2 * mon_num, 1);

    /// <summary>Stores the name of hero 0 to 3 as codes of the name alphabet; characters outside it are left out.</summary>
    public void name_data_set(GameLib app, string name, int chr_no)
    {
        if (chr_no is < 0 or > 3) return;
        var at = SF_NAME + 2 * NameUnits * chr_no;
        Array.Fill(app.scr_flg, (sbyte)-1, at, 2 * NameUnits);
        var unit = 0;
        foreach (var letter in name)
        {
            var code = name_str_tbl.IndexOf(letter);
            if (code < 0) continue;
            if (unit >= NameUnits) break;
            bdat_set(app.scr_flg, at + 2 * unit, code, 2);
            unit += code > LastHalfWidthCode ? 2 : 1;
        }
    }
}
