namespace Velmoria;

// Texts and timings of the start: logo, title and the notice of the first start.
public sealed partial class gameSystem
{
    /// <summary>Steps for which start-up logo 0 is shown, its fades included.</summary>
    public int[] logo_cnt_tim = [45];

    /// <summary>Game phase after logo 0.</summary>
    public int[] logo_pha_chg = [5];

    /// <summary>Heights and leftward speeds (in 1/65,535 points a step) from which a cloud of the title draws its own.</summary>
    public short[] title_bg_y_tbl = [0, 150, 300, 450];
    public int[] title_bg_spd_tbl = [32767, 16383, 49150];

    public string[] title_str_tbl = ["ニューゲーム", "コンティニュー", "ロードゲーム", "オプション", "ヘルプ"];
    public string[] e_title_str_tbl = ["New Game", "Continue", "Load Game", "Option", "Help"];

    /// <summary>The notice of the first start; the last three lines stand below its window.</summary>
    public string[] shokai_msg_str =
    [
        "※　はじめに　※", "",
        "ようこそ、ヴェルモリアへ。",
        "マウス：行きたい所、話したい人、開けたい物をクリック。",
        "キー：矢印で移動、Ｚで決定、Ｘで戻る、Ｍでメニュー。",
        "パッド：左スティックで移動、Ａで決定、Ｂで戻る、STARTでメニュー。",
        "立ち止まるたびに、ゲームは自動で記録されます。",
        "大事な場面の前には、右のディスクでもセーブを。",
        "それでは、よい旅を。", "",
        "いつ閉じても大丈夫です。「コンティニュー」で、最後にいた所から再開できます。",
        "ウィンドウの大きさは、自由に変えられます。F11で全画面になります。",
        "こまったときは、タイトル右上の「お問い合わせ」をご覧ください。",
    ];
    public string[] e_shokai_msg_str =
    [
        "※　Notice　※", "",
        "Welcome to Velmoria.",
        "Mouse: click where to go, whom to talk to and what to open.",
        "Keys: arrows walk, Z confirms, X goes back and M opens the menu.",
        "Gamepad: the stick walks, A confirms, B goes back, Start opens the menu.",
        "The game remembers your journey by itself whenever you stop.",
        "Before anything big, save a file, too: the disk at the right.",
        "We wish you a good journey.", "",
        "You can close the window at any time: Continue goes on from your last steps.",
        "Make the window as large as you like: F11 fills the screen.",
        "If anything goes wrong, see Help/Contact at the top of the title.",
    ];
}
