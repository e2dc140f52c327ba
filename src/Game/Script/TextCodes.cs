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

    public int scr_font_size = -1;

    /// <summary>Kind of treasure message being shown.</summary>
    public int scr_tbox_msg_flg;
}

public sealed partial class gameSystem
{
    /// <summary>Font size that size codes are relative to.</summary>
    public int old_font_size = -1;

    const int HereMapKey = 207, NoName = 999;

    /// <summary>Carries out the code at the pass's place; returns where the text goes on.</summary>
    int RunTextCode(GameLib app, TextPass t) => t.Char(1) switch
    {
        '@' => MarkAnswer(app, t),
        'A' => AddToVariable(app, t),
        'B' => ChangeStyle(app, t),
        'C' => ChangeColour(app, t),
        'D' => WriteFlag(app, t, 0),
        'E' => StartEffect(app, t),
        'F' => WriteFlag(app, t, -1),
        'G' => CentreLine(app, t),
        'H' => WriteVariable(app, t),
        'I' => ChangeItems(app, t, 0),
        'J' => AskJump(app, t, 1),
        'K' => AddCoins(app, t),
        'M' => RequestSound(app, t),
        'N' => NameSpeaker(app, t),
        'O' => ChangeFontSize(app, t),
        'R' => AskJump(app, t, 2),
        'T' => ShowTopMessage(app, t),
        'U' => WriteFlag(app, t, 1),
        'V' => Vibrate(app, t),
        'W' => InsertNumber(app, t),
        'X' => ChangeViews(app, t),
        'c' => RunCommands(app, t),
        'd' => BackToTitle(app, t),
        'e' => LockEffect(app, t),
        'f' => AddToFlag(app, t),
        'h' => ShowPortrait(app, t),
        'i' => ChangeItems(app, t, 1),
        'j' => RunConditions(app, t),
        'l' => ShowPortraitWithFace(app, t),
        'm' => RunMoveCode(app, t),
        'o' => PlayVoice(app, t),
        'p' => PlaceText(app, t),
        't' => AskWarp(app, t),
        'w' => InsertName(app, t),
        'y' => AddGold(app, t),
        '~' => t.At + 5,
        _ => t.At + 3,
    };

    /// <summary>A number with a fixed number of digits: filled with zeros up to 9 digits, with blanks from 10 on.</summary>
    public string NumKeta(GameLib app, int num, int keta)
    {
        var digits = keta % 10;
        if (keta >= 10) return new string(' ', num < 0 ? digits : digits + 1) + num;
        if (num >= 0) return digits == 0 ? TextOfNumber(num) : ((long)num + num_keta_tbl[digits]).ToString()[1..];
        return digits == 0 ? TextOfNumber(num) : "-" + (num_keta_tbl[digits - 1] - (long)num).ToString()[1..];
    }

    string TextOfNumber(int number)
    {
        Span<char> digits = stackalloc char[12];
        number.TryFormat(digits, out var length);
        return TextOf(digits[..length]);
    }

    /// <summary>A text filled up with blanks: on the left below 10, on the right from 10 on.</summary>
    public string StrKeta(GameLib app, string str, int keta) =>
        keta < 10 ? str.PadLeft(keta % 10) : str.PadRight(keta % 10);

    /// <summary>First free row of the top messages, -1 for none.</summary>
    public int get_top_msg_idx(GameLib app) => Array.FindIndex(app.top_msg_tbl, row => row[0] == FreeRow);
}
