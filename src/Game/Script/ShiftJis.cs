namespace Velmoria;

// Texts of the script files are Shift-JIS; one table turns them into characters.
public sealed partial class gameSystem
{
    /// <summary>Character of each Shift-JIS code.</summary>
    public Dictionary<int, char> uni = [];

    /// <summary>Reads the table, once at boot: pairs of hexadecimal numbers, a code and its character.</summary>
    public void sjis_tbl_set()
    {
        var bytes = sysFile.fread_buff("sjis", out var length, japan);
        int waiting = -1, number = 0, digits = 0;
        for (var i = 0; i <= length; i++)
        {
            var b = i < length ? bytes[i] : (byte)'\n';
            if (b is not (9 or 10 or 13))
            {
                number = number << 4 | Convert.ToInt32(((char)b).ToString(), 16);
                digits++;
                continue;
            }
            if (digits == 0) continue;
            if (waiting < 0) waiting = number;
            else
            {
                uni.TryAdd(waiting, (char)number);
                waiting = -1;
            }
            number = digits = 0;
        }
    }

    static bool IsLead(int b) => b >= 0x80 && b is < 0xA0 or > 0xDF;

    /// <summary>The text of length bytes; characters that the table doesn't know are left out.</summary>
    public string sjis_to_unicode(sbyte[] buff, int start, int length)
    {
        var text = new System.Text.StringBuilder();
        for (var i = start; i < start + length && i < buff.Length; i++)
        {
            int code = (byte)buff[i];
            if (IsLead(code)) code = code << 8 | (++i < buff.Length ? (byte)buff[i] : 0);
            if (uni.TryGetValue(code, out var character)) text.Append(character);
        }
        return text.ToString();
    }
}
