/*
 * Supplies fixed data for the status screen, the quest log, the help headings and the ending
 * rolls; there are no methods, only fields filled by their initialisers. Texts come in pairs,
 * Japanese under the plain name and English under the same name with e_, and both halves must keep
 * the same order because an index means the same thing in each. The quest order is a permutation
 * of 0..133, so a quest may move but not be lost or repeated. Its story and subquest ranges are
 * positions, not quest numbers: position 11 holds quest 110, position 96 holds quest 120, and
 * hunting quest 123 lies at position 99.
 */
namespace Velmoria;

// What the status screen says about the four heroes, and the order of the quest log.
public sealed partial class gameSystem
{
    /// <summary>
    /// The three headings match columns 0 to 2 of the profile tables; height and weight, columns 3
    /// and 4, have none here. The English ones end in a colon and a space, so a value can follow
    /// directly, while the Japanese ones carry no separator.
    /// </summary>
    public string[] personal_data_idx = ["◆趣味", "◆好きなもの", "◆苦手なもの"], e_personal_data_idx = ["◆Hobbies: ", "◆Likes: ", "◆Dislikes: "];
    /// <summary>Per hero: hobby, likes, dislikes, height in cm, weight.</summary>
    public string[,] personal_data =
    {
        { "人間観察", "自然と生命", "精神攻撃", "１８７", "結構軽め" },
        { "おまじない", "カワイイもの", "くすぐり攻撃", "１５８", "秘密です！" },
        { "世界一周マラソン", "刀の手入れ", "ある生物", "１７０", "斬るぞ！" },
        { "あそぶこと！", "ごはん！", "イタイの･･", "１４８", "かる～い" },
    };
    /// <summary>
    /// Rows and columns run as in the Japanese table, so [2, 3] is the third hero's height in both,
    /// "１７０" there and "170" here. Heights are text, and the Japanese ones use full-width digits
    /// that int.Parse rejects. The array is rectangular, so a row without exactly five entries does
    /// not compile.
    /// </summary>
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
        .. Enumerable.Range(120, 14), .. Enumerable.Range(94, 16), 76, .. Enumerable.Range(113, 7),
    ]).Select(quest => (short)quest)];
    /// <summary>Hunting quests {quest, flag of its state, kills needed, flag that counts them, monster}.</summary>
    public short[,] sub_quest_mon_cnt = { { 123, 523, 6, 94, 238 }, { 126, 526, 12, 95, 286 } };

    /// <summary>Headings of the help topics.</summary>
    public static string[] help_head =
    [
        "基本操作", "ステータス", "魔法・ビートスキル", "武器、効果強化・付与効果移植", "戦闘説明 １", "戦闘説明 ２", "ブレイク", "ユニゾン", "戦闘結果", "その他",
    ];
    /// <summary>
    /// Ten headings in the order of the Japanese ones: index 6 is "ブレイク" there and "Limit Breaks"
    /// here. Nothing checks that the lengths agree, so a topic has to be added or moved in both
    /// arrays.
    /// </summary>
    public static string[] e_help_head =
    [
        "Basic Controls", "Parameters", "Magic & Skills", "Weapons", "Battle 1", "Battle 2", "Limit Breaks", "Unisons", "Battle Results", "Other",
    ];

    /// <summary>Lines that roll over the first ending {colour number, text}: the tree was saved, and somebody is missing.</summary>
    public static string[][] prologue2_str =
    [
        ["6", "世界樹は、立っている。"],
        ["0", "　"],
        ["0", "　"],
        ["0", "クローバー村では、ひさしの葉をはらいながら、"],
        ["0", "風の強い一週間だった、と話している。"],
        ["0", "　"],
        ["0", "　"],
        ["0", "スノードロップ村には、スープがある。"],
        ["0", "　"],
        ["0", "ジェミニでは、姉妹が砂糖のことでもめている。"],
        ["0", "　"],
        ["0", "ほおずきの街では、だれも通らない道に明かりがつく。"],
        ["0", "　"],
        ["0", "　"],
        ["0", "ローレルでは、ふたつ目のカップのお茶が、"],
        ["0", "なかなか冷めようとしない。"],
        ["0", "　"],
        ["0", "　"],
        ["0", "四人の仲間は、遠まわりをして帰る。"],
        ["0", "曲がり角のたびに、人数を数える。"],
        ["0", "　"],
        ["0", "　"],
        ["0", "四人。何度数えても、四人。"],
        ["0", "　"],
        ["0", "　"],
        ["0", "　"],
        ["6", "五人のような気がする。"],
    ];
    /// <summary>
    /// Matches the Japanese roll row for row, 27 each, so the pauses fall at the same places. A
    /// pause is a row holding one full-width space, not an empty string. The colour number is kept
    /// as text; only the first and last rows use 6.
    /// </summary>
    public static string[][] e_prologue2_str =
    [
        ["6", "The tree stands."],
        ["0", "　"],
        ["0", "　"],
        ["0", "In Klaver they shake the leaves out of the awnings"],
        ["0", "and say that it has been a windy week."],
        ["0", "　"],
        ["0", "　"],
        ["0", "In Galanth there is soup."],
        ["0", "　"],
        ["0", "In Gemini two sisters quarrel about sugar."],
        ["0", "　"],
        ["0", "In Physalis a lamp is lit where nobody walks."],
        ["0", "　"],
        ["0", "　"],
        ["0", "In Laurus the tea in a second cup"],
        ["0", "takes its time going cold."],
        ["0", "　"],
        ["0", "　"],
        ["0", "Four friends go home the long way round."],
        ["0", "At every corner they count themselves."],
        ["0", "　"],
        ["0", "　"],
        ["0", "Four. It is always four."],
        ["0", "　"],
        ["0", "　"],
        ["0", "　"],
        ["6", "It feels like five."],
    ];

    /// <summary>The same for every later ending: who was there, and what they did. %P0 to %P3 are the heroes, as the player calls them.</summary>
    public static string[][] later_ending_str =
    [
        ["6", "葉は、みんな帰っていった。"],
        ["0", "　"],
        ["0", "たいていの人は「こんなところに」と言った。"],
        ["0", "何も言わずに、お湯をわかした人もいる。"],
        ["0", "　"],
        ["0", "　"],
        ["6", "%P0"],
        ["0", "夕食に遅刻（でも、戻った）"],
        ["0", "　"],
        ["6", "%P1"],
        ["0", "作戦・ばんそうこう・かわいいもの"],
        ["0", "　"],
        ["6", "%P2"],
        ["0", "全距離"],
        ["0", "　"],
        ["6", "%P3"],
        ["0", "お弁当（完食）"],
        ["0", "　"],
        ["6", "ミモザ"],
        ["0", "そのほか、ぜんぶ。千年ぶん"],
        ["0", "　"],
        ["0", "タイムが、立ちあがりました。"],
        ["0", "ネルが、なわを回しました。"],
        ["0", "オルガが、おかわりはあると言っています。"],
        ["0", "　"],
        ["0", "ビスケットは、扉の両側にいました。"],
        ["0", "ムームーは一匹もおびえず、剣士がひとり、おびえました。"],
        ["0", "　"],
        ["6", "そして、戻ってきてくれた、あなた。"],
        ["6", "おぼえていてくれて、ありがとう。"],
        ["0", "　"],
        ["0", "　"],
        ["0", "「それから？」"],
        ["0", "　"],
        ["6", "「まだ、わからない」"],
    ];
    /// <summary>
    /// Has 35 rows like its Japanese partner, with the hero markers at indexes 6, 9, 12 and 15 in
    /// both. Each marker is the whole text of its row, so a long name pushes no other words aside.
    /// The table keeps the bare markers, so they have to be replaced before a row is shown. Colour
    /// 6 sets off the names as well as the opening and closing lines.
    /// </summary>
    public static string[][] e_later_ending_str =
    [
        ["6", "The leaves went home."],
        ["0", "　"],
        ["0", "Most people said: \"So that is where I left it.\""],
        ["0", "Some said nothing, and put the kettle on."],
        ["0", "　"],
        ["0", "　"],
        ["6", "%P0"],
        ["0", "late for supper (but back)"],
        ["0", "　"],
        ["6", "%P1"],
        ["0", "plans, plasters, cute things"],
        ["0", "　"],
        ["6", "%P2"],
        ["0", "all distances"],
        ["0", "　"],
        ["6", "%P3"],
        ["0", "catering (eaten)"],
        ["0", "　"],
        ["6", "MIMOSA"],
        ["0", "everything else, for a thousand years"],
        ["0", "　"],
        ["0", "THYME stood up."],
        ["0", "NELL turned the rope."],
        ["0", "OLGA says there is more."],
        ["0", "　"],
        ["0", "BISCUIT was at the door, on both sides."],
        ["0", "No Moomie was frightened. One swordswoman was."],
        ["0", "　"],
        ["6", "And you, who came back."],
        ["6", "Thank you for remembering."],
        ["0", "　"],
        ["0", "　"],
        ["0", "\"And then?\""],
        ["0", "　"],
        ["6", "\"I do not know yet.\""],
    ];
}
