/*
 * Holds the display texts of the option values in two jagged tables, Japanese and English, read as
 * [option][value]. Position is the only link between a stored value and its text, so rows and
 * values must keep their order; rows 0 to 26 line up in both tables.
 */
namespace Velmoria;

// Names of the option values, by option and value.
public sealed partial class gameSystem
{
    /// <summary>
    /// Rows differ in length, so a value has to be checked against its own row: [19][1] is the
    /// normal size, while row 9 has only value 0.
    /// </summary>
    public static string[][] opt_dat_str =
    [
        [""], [""], [""], ["ボリュームの初期化"],
        ["タップ操作(通常)", "タップ操作(シンプル)", "パッド操作", "パッド操作(大)"],
        ["設定する"], ["表示しない", "表示する"], ["ピンチ操作", "パッド操作"], ["使用しない", "使用する"],
        ["１～４ページの設定を初期化"], ["日本語", "ENGLISH"], ["ＥＡＳＹ", "ＮＯＲＭＡＬ", "ＨＡＲＤ", "ＨＥＬＬ"],
        ["安定重視", "高速化１", "高速化２", "高速化３", "高速化４"],
        ["表示しない", "表示する"], ["使用しない", "使用する"], ["表示しない", "表示する"], ["使用しない", "使用する"],
        ["右", "左"], ["右", "左"], ["通常の半分", "通常", "通常の２倍"],
        ["表示しない", "表示する"], ["表示しない", "表示する"], ["表示しない", "表示する"],
        ["透過する", "透過しない"], ["記憶しない", "記憶する"],
        ["表示しない", "表示する(小)", "表示する(大)", "", "", ""], ["----------", "----------"],
    ];

    /// <summary>
    /// Value 0 is not "off" in every row: [23][0] is "On", matching 透過する in the Japanese table.
    /// </summary>
    public static string[][] e_opt_dat_str =
    [
        [""], [""], [""], ["Resets volume settings."],
        ["Tap Controls (Normal)", "Tap Controls (Simple)", "Pad Controls", "Pad Controls (Large)"],
        ["Set"], ["Off", "On"], ["Pinch Controls", "Pad Controls"], ["Off", "On"],
        ["Reset settings for pages 1-4"], ["Japanese", "English"], ["Easy", "Normal", "Hard", "Expert"],
        ["Stabilize", "Accelerate 1", "Accelerate 2", "Accelerate 3", "Accelerate 4"],
        ["Off", "On"], ["Off", "On"], ["Off", "On"], ["Off", "On"],
        ["Right", "Left"], ["Right", "Left"], ["Half", "Normal", "Double"],
        ["Off", "On"], ["Off", "On"], ["Off", "On"],
        ["On", "Off"], ["Default", "Memory"],
        ["Off", "On (Small)", "On (Large)", "", "", ""], ["----------", "----------"], ["Do not use", "Use"],
    ];
}
