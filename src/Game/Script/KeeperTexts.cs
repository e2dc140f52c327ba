/*
 * Keeps the closing lines of keepers in English and in Japanese, as two tables of twelve rows by
 * four columns with no logic of their own. A line is found only by its position, and the same pair
 * of indexes gives the same keeper and subject in both tables. So a row or column that is added,
 * removed or moved in one table needs the same change in the other.
 */
namespace Velmoria;

// What keepers of inns and shops ask under their question: one row a keeper, then inn, goods, equipment, anything else.
public sealed partial class gameSystem
{
    /// <summary>
    /// English lines. Row 4, column 0 is "So you stayin' or not?", the inn line of the fifth
    /// keeper. Texts repeat (rows 0 and 3 share their inn line), so a text doesn't identify its
    /// keeper. The rows are separate arrays, and the compiler doesn't check that each has four
    /// entries.
    /// </summary>
    public static string[][] e_shop_sel_msg_tbl =
    [
        ["Will that work for you?", "Let me know if there's anything you need, alright?", "You can bet I have the best around!", "What can I help you with?"],
        ["So will you be staying this evening?", "Now what'll it be?", "What can I help you find today?", "How can I help you?"],
        ["Of course, that is if you would like to stay?", "So what do you need?", "Let me know your sizes, will you?", "Is there something I can do for you?"],
        ["Will that work for you?", "Hmm hmm hmm. I'm ready to help you with anything!", "Tee-hee! So what'll it be?", "Is there anything you need right now?"],
        ["So you stayin' or not?", "Be sure to buy a lot!", "I don't carry anything but the best!", "What do you need me to help you with?"],
        ["Does that sound fair?", "What are you looking for?", "Ho ho ho. Is there anything you need?", "What can I do for you?"],
        ["So will you be overnighting?", "What are you after today?", "So what's on your mind?", "Is there anything you're in need of?"],
        ["What do you think?", "Take a gander, will you?", "So what's on your list today?", "How can I help you?"],
        ["If that will suit your finances, anyway?", "Now what are you in the market for today?", "Don't just stare, get what you want!", "Anything catch your eye?"],
        ["So what do you think?", "Now what's on your list of stuff to buy?", "I know it's fate you're here to buy something!", "Anything looking good?"],
        ["So what do you say?", "Be sure to buy a ton!", "Now let's get you suited up!", "You here to shop for real?"],
        ["So do you want in or not?", " ", " ", " "],
    ];

    /// <summary>
    /// Japanese lines, in the row order of the English ones. The last row has only an inn line; its
    /// single spaces keep columns 1 to 3 present, so that [11][2] gives a blank text instead of an
    /// index out of range.
    /// </summary>
    public static string[][] shop_sel_msg_tbl =
    [
        ["それでいいかい？", "入り用のものがあったら言っとくれ。", "品ぞろえなら、このへんで一番さ！", "何か、手伝おうか？"],
        ["今夜はお泊まりですか？", "さあ、何にします？", "今日は何をおさがしですか？", "ご用件をどうぞ。"],
        ["お泊まりになりますか？", "何がご入り用で？", "まずは寸法を教えてくださいな。", "何かお手伝いしましょうか？"],
        ["それでいいですかぁ？", "ふんふんふ～ん♪　何でもお手伝いしますよ！", "うふふっ。どれにします？", "何か、ほしいものあります？"],
        ["で、泊まるのか、泊まらねえのか。", "どっさり買ってってくれよ！", "うちは一級品しか置かない主義でね。", "何か用かい？"],
        ["そんなところで、いかがかな？", "何をおさがしかな？", "ほっほっほ。入り用のものはあるかの？", "わしにできることがあるかの？"],
        ["ひと晩、泊まっていくかい？", "今日のお目当ては？", "さてさて、どれにするか、お悩みかい？", "何か、足りないものがあるのかい？"],
        ["どうだろう？", "まあ、のぞいていきなよ。", "今日は、何を買いに来たんだい？", "用があるなら聞くよ。"],
        ["ふところ具合と相談して、どうだい？", "今日は何をさがしてるんだい？", "眺めてないで、欲しいものを持ってきな！", "気になるもの、あったかい？"],
        ["いかがでしょう？", "何でもそろってますよ♪", "ここで会ったのも何かのご縁。買っちゃいましょう！", "気になるもの、ありました？"],
        ["どうする？", "山ほど買ってってよね！", "さあ、頭からつま先までそろえよう！", "見るだけじゃなくて、買うんだよね？"],
        ["で、乗るのか、降りるのか？", " ", " ", " "],
    ];
}
