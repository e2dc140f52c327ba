namespace Velmoria;

// What the status screen says about the four heroes, and the order of the quest log.
public sealed partial class gameSystem
{
    public string[] personal_data_idx = ["◆趣味", "◆好きなもの", "◆苦手なもの"], e_personal_data_idx = ["◆Hobbies: ", "◆Likes: ", "◆Dislikes: "];
    /// <summary>Per hero: hobby, likes, dislikes, height in cm, weight.</summary>
    public string[,] personal_data =
    {
        { "人間観察", "自然と生命", "精神攻撃", "１８７", "結構軽め" },
        { "おまじない", "カワイイもの", "くすぐり攻撃", "１５８", "秘密です！" },
        { "世界一周マラソン", "刀の手入れ", "ある生物", "１７０", "斬るぞ！" },
        { "あそぶこと！", "ごはん！", "イタイの･･", "１４８", "かる～い" },
    };
    public string[,] e_personal_data =
    {
        { "Watching humans", "Nature and life", "Mental attacks", "187", "Quite light" },
        { "Making wishes", "Cutesy things", "Being tickled", "158", "None of your business!" },
        { "World marathons", "Sharpening swords", "A certain creature", "170", "I will cut you down!" },
        { "Playing!", "Food!", "Boo-boos...", "148", "Feather light!" },
    };

    /// <summary>Order of the quest log: 0..95 the story, 96..133 subquests.</summary>
    public short[] quest_narabi_tbl = [.. ((int[])
    [
        .. Enumerable.Range(0, 11), 110, 111, .. Enumerable.Range(11, 44), 112, .. Enumerable.Range(55, 21), .. Enumerable.Range(77, 17),
        .. Enumerable.Range(120, 10), .. Enumerable.Range(94, 16), 76, .. Enumerable.Range(113, 7), .. Enumerable.Range(130, 4),
    ]).Select(quest => (short)quest)];
    /// <summary>Hunting quests {quest, flag of its state, kills needed, flag that counts them, monster}.</summary>
    public short[,] sub_quest_mon_cnt = { { 123, 523, 6, 94, 238 }, { 126, 526, 12, 95, 286 } };

    /// <summary>Headings of the help topics.</summary>
    public static string[] help_head =
    [
        "基本操作", "ステータス", "魔法・ビートスキル", "武器、効果強化・付与効果移植", "戦闘説明 １", "戦闘説明 ２", "ブレイク", "ユニゾン", "戦闘結果", "その他",
    ];
    public static string[] e_help_head =
    [
        "Basic Controls", "Parameters", "Magic & Skills", "Weapons", "Battle 1", "Battle 2", "Limit Breaks", "Unisons", "Battle Results", "Other",
    ];

    /// <summary>Lines of the ending crawl {colour number, text}: two blank ones.</summary>
    public static string[][] prologue2_str = [["0", "　"], ["0", "　"]], e_prologue2_str = [["0", "　"], ["0", "　"]];
}
