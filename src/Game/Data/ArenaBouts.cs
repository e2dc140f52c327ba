/*
 * Holds the arena's bouts as parallel tables, so one bout number picks the level and fee, rule,
 * prize and icon, and the e_ twin of a text table takes the same index as the Japanese one. The
 * team names are the exception: they also need the round, and EachLevel builds them when the
 * object is created. Reordering bouts therefore means moving rows in all these tables together.
 */
namespace Velmoria;

// The battle arena: four cups of three bouts each. A bout's number is cup x 3 + level.
public sealed partial class gameSystem
{
    /// <summary>
    /// Indexed by cup, which is bout / 3 in whole numbers.
    /// </summary>
    public string[] tougijyou_cup_tbl = ["ＢＲＯＮＺＥ", "ＳＩＬＶＥＲ", "ＧＯＬＤ", "ＭＡＩＤ"], e_tougijyou_cup_tbl = ["Bronze", "Silver", "Gold", "Maid"];
    /// <summary>
    /// Indexed by bout % 3. Bout 7 is cup 2, level 1: Gold, Normal, suggested level 61, fee 15000.
    /// </summary>
    public string[] tougijyou_level_tbl = ["ＥＡＳＹ", "ＮＯＲＭＡＬ", "ＨＡＲＤ"], e_tougijyou_level_tbl = ["Easy", "Normal", "Hard"];

    /// <summary>Suggested level and fee of each bout.</summary>
    public int[,] tougijyou_info_tbl =
    {
        { 15, 1000 }, { 16, 1500 }, { 17, 2000 }, { 40, 5000 }, { 41, 6500 }, { 42, 8000 }, { 60, 10000 }, { 61, 15000 }, { 62, 20000 },
        { 80, 30000 }, { 81, 40000 }, { 82, 50000 },
    };

    /// <summary>Opposing teams, index cup x 12 + level x 4 + round; the levels of a cup share them.</summary>
    public string[] tougijyou_emy_grp_name = EachLevel(
        ["俺と泳がなイカ", "うららかな昼下がり", "はじける磯の香り", "めちめち"],
        ["探し物は何ですか", "ファンタスティック", "ふらいあうぇ～", "アケルンジャーリターンズ"],
        ["しばるしばれる", "甲羅突撃隊", "サーチアンドもぐもぐ", "キューンパラダイス"],
        ["セブンセンス", "ガッバチッフンフン！", "ブチましまし", "首が長いのね"]);
    /// <summary>
    /// Keep teams in the Japanese order, since position alone pairs the two names.
    /// </summary>
    public string[] e_tougijyou_emy_grp_name = EachLevel(
        ["Our Pet Squid", "Pollinators", "Scent of Sea Breeze", "Odd Couple"],
        ["Army of Doom", "Double Vision", "Airborne Squad", "Lid Popper Returns"],
        ["Love Is Blind", "Precious Claws", "Devouring Scourge", "Royal Munchkin"],
        ["Woodlanders", "Bannerets and Brutes", "Twinkle Winkle", "Long Neck"]);

    /// <summary>
    /// Repeats a cup's teams three times in a row, once per level, then joins the cups: 4 x 3 x 4 =
    /// 48 names. Cup 2, level 1, round 3 gives 24 + 4 + 3 = 31, "Royal Munchkin". A cup with more
    /// or fewer than four teams would shift the names of the cups after it.
    /// </summary>
    static string[] EachLevel(params string[][] cups) => [.. cups.SelectMany(teams => Enumerable.Repeat(teams, 3).SelectMany(t => t))];

    /// <summary>Special rule of each bout.</summary>
    public string[] tougijyou_jyouken_list =
    [
        "特に無し", "味方全体睡眠効果付与された状態から戦闘開始。", "味方全体全ステータスが２段階ダウンから戦闘開始。",
        "特に無し", "味方全体怠惰効果付与された状態から戦闘開始。", "味方全体混乱効果付与された状態から戦闘開始。",
        "特に無し", "味方の魔法が一切使えない状態で戦闘。", "味方全体ウィルス効果付与された状態から戦闘開始。",
        "特に無し", "味方全体ユニゾン禁止状態で戦闘。", "味方全体カウントダウン５付与状態から戦闘開始。",
    ];
    /// <summary>
    /// Bouts 0, 3, 6 and 9, the Easy ones, have no rule but keep an entry so that later indexes
    /// hold.
    /// </summary>
    public string[] e_tougijyou_jyouken_list =
    [
        "None", "AA: Sleep at start of battle.", "AA: All parameters 2 ranks down at start of battle.",
        "None", "AA: Idle at start of battle.", "AA: Confusion at start of battle.",
        "None", "AA: Magic cannot be used during battle.", "AA: Virus at start of battle.",
        "None", "AA: Cannot use unisons during battle.", "AA: Countdown from 5 at start of battle.",
    ];

    /// <summary>Prize of each bout in column 0.</summary>
    public string[,] tougijyou_syouhin_list =
    {
        { "ＩＮＴシード５個", "" }, { "ビートプリン１６個", "" }, { "ギルドコイン６０枚", "" }, { "ＳＰＤシード８個", "" }, { "マイティソルト１０個", "" },
        { "ギルドコイン１００枚", "" }, { "アルトヒールプリン８個", "" }, { "四葉のクローバー", "" }, { "ギルドコイン１５０枚", "" }, { "ライフシード５個", "" },
        { "アビリティシード５個", "" }, { "ギルドコイン２５０枚", "" },
    };
    /// <summary>
    /// The quantity is part of the text. Rows 2, 5, 8 and 11, the coin prizes, are those with icon
    /// -1.
    /// </summary>
    public string[,] e_tougijyou_syouhin_list =
    {
        { "INT Seed x5", "" }, { "Charge Pudding x16", "" }, { "Battle Coin x60", "" }, { "SPD Seed x8", "" }, { "Mighty Salt x10", "" },
        { "Battle Coin x100", "" }, { "Alto Heal Pudding x8", "" }, { "Four-Leaf Clover", "" }, { "Battle Coin x150", "" }, { "Life Seed x5", "" },
        { "Ability Seed x5", "" }, { "Battle Coin x250", "" },
    };
    /// <summary>Icon of each prize; -1 none.</summary>
    public int[] tougijyou_syouhin_icon_tbl = [98, 98, -1, 98, 98, -1, 98, 98, -1, 98, 98, -1];
}
