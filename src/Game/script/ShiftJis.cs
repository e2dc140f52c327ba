using System.Collections;

namespace Velmoria;

// Texts of the script files are Shift-JIS; one table turns them into characters.
public sealed partial class gameSystem
{
    /// <summary>Character of each Shift-JIS code.</summary>
    public Hashtable uni = [];

    // TODO(build): reads the table, once at boot
    public void sjis_tbl_set() { }

    // TODO(build): the text of length bytes
    public string sjis_to_unicode(sbyte[] buff, int start, int length) => "";
}
