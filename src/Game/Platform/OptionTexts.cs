/*
 * Supplies the wording of the options in Japanese and, in the arrays that begin with e_, in
 * English. There is no logic here: the arrays run parallel to each other and to sys_sav_tbl and
 * opt_idx_cnt, and the number of the option ties them together. A row of the screen becomes such a
 * number through opt_dat_idx: row 4 holds option 15, which leads to "Tap Effects", to its
 * explanation and to its "Off" and "On". Rows can therefore be reordered in opt_dat_idx alone,
 * while moving a text here gives it to another option.
 */
namespace Velmoria;

// Names and explanations of the options, and the names of their values.
public sealed partial class gameSystem
{
    /// <summary>Names of the options.</summary>
    public string[] opt_idx_str =
    [
        "ＢＧＭボリューム", "ＳＥボリューム", "戦闘音声ボリューム", "ボリューム初期化",
        "移動キーモード", "移動キー位置", "ＨＰ回復ショートカット", "ズームモード",
        "振動機能", "設定の初期化", "言語設定", "難易度",
        "戦闘ロード時間短縮", "戦闘エフェクトの表示", "戦闘ショートカット", "タップエフェクトの表示",
        "自動移動", "メニュー位置", "戦闘メニュー位置", "エンカウント調整",
        "セーブショートカット", "世界地図ボタン", "エンカウント警告表示", "メニューの透過",
        "戦闘コマンドの記憶", "ミニマップの表示", "自動サインイン",
    ];

    /// <summary>
    /// The position is the option number, not the row on the screen: "Difficulty" stands at 11,
    /// where sys_sav_tbl has SYS_DIFFICULTY and opt_idx_cnt has 4 values, though opt_dat_idx shows
    /// it on row 7. Names of options without a row, such as 7 and 10, must stay, since they hold
    /// the places of those behind them. The last name, "Share", is option 27; the Japanese names
    /// end at 26, which is also the highest number in opt_dat_idx, so a row for 27 would need a
    /// Japanese name first.
    /// </summary>
    public string[] e_opt_idx_str =
    [
        "Music Volume", "Sound Effect Volume", "Battle Voice Volume", "Reset Volume",
        "Control Mode", "Gamepad Settings", "HP Restore Button", "Zoom Mode",
        "Vibration", "Default Settings", "Language Settings", "Difficulty",
        "Battle Loading", "Battle Effects", "Battle Shortcut", "Tap Effects",
        "Auto Move", "Menu Settings", "Battle Menu Settings", "Encounter Rate",
        "Save Shortcut", "World Map Button", "Encounter Warning", "Menu Transparency",
        "Battle Commands", "Mini-map", "Auto Sign In", "Share",
    ];

    /// <summary>Three lines that explain each option; those that no screen offers have none.</summary>
    public string[] opt_setumei_tbl =
    [
        "ゲーム中に流れるＢＧＭのボリュームを調整します。", "左が小さく、右が大きくなります。", "",
        "効果音とジングルのボリュームを調整します。", "左が小さく、右が大きくなります。", "",
        "戦闘中の音声のボリュームを調整します。", "左が小さく、右が大きくなります。", "",
        "ＢＧＭ・ＳＥ・音声のボリュームを、はじめの設定に戻します。", "", "",
        "フィールドでの移動方法を選びます。タップ操作(通常)は障害物をよけて歩き、", "タップ操作(シンプル)はまっすぐ進みます。", "パッド操作では、画面上のパッドで移動します。",
        "画面上のパッドの位置と濃さを変更します。", "ゲームパッドを使うときは、ボタンの役割を選びます。", "",
        "フィールドに、全員のＨＰを回復するボタンを表示します。", "「表示しない」にすると、キーやゲームパッドでも使えません。", "",
        "", "", "",
        "ゲームパッドを振動させます。", "", "",
        "オプションの１～４ページの設定を、はじめの状態に戻します。", "", "",
        "", "", "",
        "ＥＡＳＹは、初心者向けで敵が弱めです。ＮＯＲＭＡＬは、敵の強さのバランスが良く", "オススメの設定です。ＨＡＲＤは若干敵が強く、ＨＥＬＬはものすごく敵が強く、", "クリアが難しい難易度です。",
        "「高速化」は、戦闘前の読み込みを短くします。数字が大きいほど速いですが、", "メモリも多く使います。「安定重視」は、メモリを節約します。", "",
        "戦闘中の魔法やスキルの演出を表示します。", "「表示しない」にすると、戦闘が早く進みます。", "",
        "明らかに弱い敵との戦闘を省略し、すぐに結果を表示します。", "", "",
        "画面に触れた場所に光を表示します。", "", "",
        "キーやパッドで一度押した方向へ、決定するまで歩き続けます。", "", "",
        "", "", "",
        "", "", "",
        "敵と出会う回数を変更します。", "", "",
        "フィールドに、セーブ画面を開くボタンを表示します。", "「表示しない」にすると、キーやゲームパッドでも使えません。", "",
        "フィールドに、世界地図を開くボタンを表示します。", "「表示しない」にすると、キーやゲームパッドでも使えません。", "",
        "", "", "",
        "", "", "",
        "", "", "",
        "フィールドにミニマップを表示します。", "", "",
        "※本アプリは、この機能のサポートを終了しました。", " ", " ",
        "", "", "",
    ];

    /// <summary>
    /// The array is flat, so the lines of an option begin at three times its number: Difficulty,
    /// option 11, has 33 to 35. The empty strings fill each group up to three; without one of them,
    /// all later options would show lines of their neighbours. Line breaks in this source don't
    /// mark the groups, as those of options 4 and 11 run over two lines. Some texts quote value
    /// names, such as "Accelerate" and "Stabilize", and have to change together with e_opt_dat_str.
    /// </summary>
    public string[] e_opt_setumei_tbl =
    [
        "Adjusts the volume of the background music.", "Left is low and right is high.", "",
        "Adjusts the volume of sound effects and jingles.", "Left is low and right is high.", "",
        "Adjusts the volume of voices in battle.", "Left is low and right is high.", "",
        "Returns music, sound effects and voices to their first volume.", "", "",
        "Chooses how to walk. Tap Controls (Normal) finds a way around obstacles,",
        "Tap Controls (Simple) walks straight ahead, and Pad Controls show", "a pad on the screen.",
        "Changes the place and the opacity of the on-screen pad.", "With a gamepad in hand: what its buttons do.", "",
        "Shows a button on the field that restores the party's HP.", "Without it, its key does nothing, either.", "",
        "", "", "",
        "Lets the gamepad vibrate.", "", "",
        "Returns the options of pages 1 to 4 to their first settings.", "", "",
        "", "", "",
        "Easy is suited to players new to the RPG genre. Normal provides", "a good balance and challenge. Hard is for RPG veterans.",
        "Expert caters to the hardcore gamer and is not for the faint of heart.",
        "Accelerate shortens the loading before battles: 4 is the fastest, but", "uses the most memory. Stabilize saves memory.", "",
        "Shows the effects of magic and skills in battle.", "Battles go faster without them.", "",
        "Skips battles against clearly weaker enemies", "and shows their result at once.", "",
        "Shows a sparkle where the screen is touched.", "", "",
        "Keeps walking in the direction of a key or the pad until you confirm.", "", "",
        "", "", "",
        "", "", "",
        "Changes how often enemies appear.", "", "",
        "Shows a button on the field that opens the save screen.", "Without it, its key does nothing, either.", "",
        "Shows a button on the field that opens the world map.", "Without it, its key does nothing, either.", "",
        "", "", "",
        "", "", "",
        "", "", "",
        "Shows a small map of the surroundings on the field.", "", "",
        "This service is no longer available.", "", "",
        "", "", "",
    ];

    /// <summary>Names of the values, by option and value.</summary>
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
    /// The second index is the value as stored in the system record, so reordering names changes
    /// what existing settings appear to say. Mind option 23: its 0 is "On" and its 1 "Off", because
    /// the byte, SYS_SOLID_MENUS, counts solid menus. An option with named values needs at least as
    /// many names as opt_idx_cnt allows, the range to which RepairSettings holds stored bytes. The
    /// mini-map has 3 values, so its last three strings lie beyond that range. Volumes run from 0
    /// to 100 but have a single empty name, so their value can't serve as an index here.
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
