namespace Velmoria;

// The alphabet of the heroes' names and the keypad that types them; English players see only its first three pages.
// A name is stored as codes (index into the alphabet); a code above 66 takes two of the ten cells.
public sealed partial class gameSystem
{
    const string kana = "かきくけこさしすせそたちつてとなにぬねのはひふへほまみむめもやゆよらりるれろわをん";
    const string voicedKana = "がぎぐげござじずぜぞだぢづでどばびぶべぼぱぴぷぺぽ";

    /// <summary>The 337 letters a name can hold.</summary>
    public string name_str_tbl = alphabet;

    static readonly string alphabet =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZ" + "abcdefghijklmnopqrstuvwxyz" + "1234567890*-+/=" +
        "あいうえお" + kana + voicedKana + "ぁぃぅぇぉっゃゅょ" + "ー" +
        "アイウエオ" + Katakana(kana) + Katakana(voicedKana) + "ァィゥェォッャュョヴ" +
        "ΑΒΓΔΕΖΗΘΙΚΛΜΝΞΟΠΡΣΤΥΦΧΨΩ" + "αβγδεζηθικλμνξοπρστυφχψω" + kanji;

    // "目" stands twice, and "2" and "3" are narrow: names of saved games count on these positions.
    const string kanji = "愛暁悪嵐家犬狗壱王男女改風神雷漢旧氷号参式様鹿小真新邪聖精零空大罪巴弐猫美光姫古炎魔水無目目闇霊０１23４５６７８９一二";

    static string Katakana(string hiragana) => string.Concat(hiragana.Select(c => (char)(c + ('ア' - 'あ'))));

    /// <summary>Letters behind each key, by page: capitals, small letters, digits, hiragana, katakana, kanji.</summary>
    static readonly string[][] keypad =
    [
        ["ABC", "DEF", "GHI", "JKL", "MNO", "PQRS", "TUV", "WXYZ", "ΑΒΓ", "ΔΕΖ", "ΗΘΙ", "ΚΛΜ", "ΝΠΡ", "ΣΥΦ", "ΧΨΩ"],
        ["abc", "def", "ghi", "jkl", "mno", "pqrs", "tuv", "wxyz", "αβγ", "δεζ", "ηθι", "κλμ", "νπρ", "συφ", "χψω"],
        ["1", "2", "3", "4", "5", "6", "7", "8", "9", "*", "0", "-", "+", "/", "="],
        [
            "あいうえおぁぃぅぇぉ", "かきくけこ", "さしすせそ", "たちつてとっ", "なにぬねの", "はひふへほ", "まみむめも", "やゆよゃゅょ",
            "らりるれろ", "わをんー", "がぎぐげご", "ざじずぜぞ", "だぢづでど", "ばびぶべぼ", "ぱぴぷぺぽ",
        ],
        [
            "アイウエオァィゥェォヴ", "カキクケコ", "サシスセソ", "タチツテトッ", "ナニヌネノ", "ハヒフヘホ", "マミムメモ", "ヤユヨャュョ",
            "ラリルレロ", "ワヲンー", "ガギグゲゴ", "ザジズゼゾ", "ダヂヅデド", "バビブベボ", "パピプペポ",
        ],
    ];

    /// <summary>Codes that repeated taps on a key cycle through, by page and key; pages 6..19 are empty.</summary>
    public short[][][] name_input_btn_tbl = KeypadCodes();
    /// <summary>Label of each key.</summary>
    public string[][] name_input_btn_str_tbl = KeypadLabels();

    static short[][][] KeypadCodes()
    {
        return [.. Enumerable.Range(0, 20).Select(page => page switch
        {
            < 5 => (short[][])[.. keypad[page].Select(key => (short[])[.. key.Select(c => (short)alphabet.IndexOf(c))])],
            5 => [.. Enumerable.Range(277, 60).Select(code => (short[])[(short)code])],
            _ => [],
        })];
    }

    static string[][] KeypadLabels() => [.. Enumerable.Range(0, 20).Select(page => page switch
    {
        < 3 => (string[])[.. keypad[page]],
        3 or 4 => [.. keypad[page].Select(key => key[0] + "行")],
        5 => [.. kanji.Select(c => c switch { '2' => "２", '3' => "３", _ => c.ToString() })],
        _ => [],
    })];

    /// <summary>Labels of the three rows of mode and command buttons.</summary>
    public string[] name_input_str_tbl = ["英大", "英小", "数字", "ret"], name_input_str2_tbl = ["かな", "カナ", "漢字", "決定"];
    public string[] e_name_input_str_tbl = ["A-Z", "a-z", "0-9", "ret"], e_name_input_str2_tbl = ["かな", "カナ", "漢字", "OK"];
    public string[] name_input_str3_tbl = ["前頁", "次頁", "閉じる", "削除"];
}
