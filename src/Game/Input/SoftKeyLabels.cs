namespace Velmoria;

// Labels of the two soft keys, of the yes and no buttons, and of the controller screen, in both languages.
public sealed partial class gameSystem
{
    /// <summary>Soft-key labels by number; the controls over the map draw a button by this number.</summary>
    public static string[] sftKeyTbl =
    [
        "", "", "ﾒﾆｭｰ", "戻る", "やめる", "ﾏｯﾌﾟ", "ｵｰﾄ", "新着", "", "戻る", "", "", "限界使用", "単独使用",
        "", "", "解除", "ｽｷｯﾌﾟ", "次へ", "", "ｾｰﾌﾞ", "最強", "捨てる", "", "", "", "", "", "", "",
        "購入", "", "", "", "", "", "", "", "", "", "", "履歴",
    ];

    public static string[] e_sftKeyTbl =
    [
        "", "", "Menu", "Return", "Leave", "Map", "Auto", "Message", "", "Return", "", "", "Maximum Use", "Single Use",
        "", "", "Stop", "Skip", "Next", "", "Save", "Strongest", "Discard", "", "", "", "", "", "", "",
        "Buy", "", "", "", "", "", "", "", "", "", "", "History",
    ];

    public static string[] ask_str = ["いいえ", "は　い"], e_ask_str = ["No", "Yes"];

    public static string[] esc_ask_str = ["離脱しない", "離脱する"], e_esc_ask_str = ["Stay", "Leave"];

    public static string[] keypad_opt_str = ["Keypad 使用", "決定/攻撃", "戻る/メニュー"];
    public static string[] e_keypad_opt_str = ["Use Keypad", "Confirm/Attack", "Return/Menu"];

    public static string[] keypad_opt_btn_str =
        ["ボタンＡ", "ボタンＢ", "ボタンＣ", "ボタンＤ", "ボタンＥ", "ボタンＦ", "ボタンＧ", "ボタンＨ"];
    public static string[] e_keypad_opt_btn_str =
        ["Button A", "Button B", "Button C", "Button D", "Button E", "Button F", "Button G", "Button H"];
}
