namespace Velmoria;

// What is said of each help topic, and the picture strips that a help line can show.
public sealed partial class gameSystem
{
    /// <summary>Two lines for each of the ten help topics.</summary>
    public string[] help_head_setumei =
    [
        "基本となる移動やメニューの操作方法の説明", "",
        "キャラクターたちのステータスの説明", "",
        "魔法・ビートスキルの説明", "",
        "所持している武器の強化、付与効果の強化や移植の説明", "",
        "戦闘の流れの説明", "",
        "戦闘に関するその他の説明", "",
        "魔法やスキルで大ダメージを与えたときに稀に発生する", "ブレイクの説明",
        "２人で協力して魔法を使用するユニゾンの説明", "",
        "戦闘結果画面の説明", "",
        "その他のヒントなどの説明", "",
    ];

    public string[] e_help_head_setumei =
    [
        "An explanation about the basic controls & menu.", "",
        "An explanation about character status & parameters.", "",
        "An explanation about magic & skills.", "",
        "An explanation about how to upgrade weapons & attach effects.", "",
        "An explanation about battle flow.", "",
        "An explanation about various battle tips & tricks", "",
        "An explanation about limit breaks resulting from magic & skill use.", "",
        "An explanation about unisons.", "",
        "An explanation about the battle result screen.", "",
        "An explanation about other useful hints.", "",
    ];

    /// <summary>Per picture code of a help line: pattern, x, and y from the line.</summary>
    public int[][] help_ptn_tbl = [.. Enumerable.Range(0, 60).Select(code => new[] { 1221 + code, 22, 0 })];
}
