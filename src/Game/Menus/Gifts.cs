/*
 * Carries one present from the choice of hero to the stored trust. gift_start checks hero and
 * gauge, takes the item and sets the state up in app; gift_ctrl, called step by step, lets a pause
 * pass, counts genCnt to the change and waits for an answer; gift_end then writes the trust. Until
 * then the stored trust keeps its old value. genFlg holds the hero and also marks that a present
 * is under way, so gift_end clears it only after using it as an index.
 */
namespace Velmoria;

// Giving a present: the hero is pleased or not, and a gauge counts to the new trust.
public sealed partial class gameSystem
{
    /// <summary>In selEqu: the gauge has settled and waits for a key.</summary>
    const int GiftSettled = 9999;

    /// <summary>What heroes 1 to 3 say to each of the four presents, two lines each.</summary>
    public string[][] pre_response_tbl =
    [
        [
            "恋愛小説ですか！　勉強のために、読みますね。", "ええ、勉強です。今夜、ひと晩かけて。",
            "ダンベル……。お気持ちが、とても重いです。", "いえ、本当に、重いんです。",
            "クッキーですね。みんなで分けましょう。", "……一枚だけ、先にいただきました。",
            "四葉です！　本物の四葉！", "しおりにして、毎日ながめます。「かわいい」より上です。",
        ],
        [
            "小説か。走る場面はあるのか？", "ある？　では読もう。",
            "もっと重いのがあるのか！　申込書もか！", "礼を言う。さっそく走ってくる。",
            "菓子は体を重くする。", "気持ちだけ、もらっておく。……気持ちだけだ。",
            "四葉か。立ち止まらないと、見つからないものだ。", "私は、いつも通りすぎていた。ありがとう。",
        ],
        [
            "えほんじゃ、ない……。", "えが、いちまいも、ない……。",
            "おもーい！　でも、おにんぎょうの、いすになる！", "ふたつあるから、おともだちのも！",
            "クッキー！　ほんとに、クッキー！", "いとじゃ、なかった！　るーみ、しあわせ！",
            "はっぱが、よっつ。るーみたちも、よにん。", "これ、ずーっと、もってる。わすれない。",
        ],
    ];

    /// <summary>
    /// Laid out like pre_response_tbl: the pair for present p stands at 2p and 2p + 1, so the
    /// cookies, p = 2, are at 4 and 5. Both tables must keep the same order.
    /// </summary>
    public string[][] e_pre_response_tbl =
    [
        [
            "A romance novel! I shall read it. For study.", "Yes, study. All night, if study demands it.",
            "Dumbbells. That is a very heavy kindness.", "I mean heavy as in heavy.",
            "Cookies! Let us share them with everyone.", "I may have begun already. With one. With two.",
            "Four leaves! I counted them twice!", "I will press it and look at it daily. Beyond cute.",
        ],
        [
            "A novel. Does anybody run in it?", "They do? Then I'll read it.",
            "There's a heavier set? And a form to order it?", "Thank you. I'm off for a run. Now.",
            "Sweets slow you down.", "I'll take the thought. Only the thought.",
            "You have to stand still to find one of these.", "I always ran past them. Thank you.",
        ],
        [
            "No pictures. Lulu looked at every page.", "Not even a small one at the end.",
            "Heavy! But it's a good chair for a doll.", "And there are two, so a friend can sit!",
            "Cookies! Real ones! Not buttons!", "Lulu is the happiest in four worlds.",
            "Four leaves. And there are four of us.", "Lulu keeps this one. Lulu won't forget.",
        ],
    ];

    /// <summary>A guest would take a seed or a present away, and his weapons are his own.</summary>
    bool IsKeptFrom(GameLib app, int chr) => !IsHero(chr) && (app.selMnu == EntryCustomise
        || app.item_use_mode == 1 && app.use_item_num >= 0 && item_dat_tbl[app.use_item_num][ItemUse] is var kind && (kind == 70 || IsSeed(kind)));

    void refuse_guest(GameLib app) => refuse(app, Say("gifts.cannot-use-on-guests"));

    void gift_start(GameLib app, int item, int chr)
    {
        // Hero 0 must stop here: column 0 of the change table holds the item number, not a change,
        // and genFlg 0 means that no present is under way.
        if (chr == 0)
        {
            refuse(app, Say("gifts.cannot-use-on-main"));
            return;
        }
        if (!IsHero(chr))
        {
            refuse_guest(app);
            return;
        }
        int row = 0, change = 0;
        // The item number finds the row, and the hero's own column gives the change; without a
        // match both stay 0.
        for (var i = 0; i < pre_item_para_chg_tbl.GetLength(0); i++)
            if (pre_item_para_chg_tbl[i, 0] == item) (row, change) = (i, pre_item_para_chg_tbl[i, chr]);
        // Nobody trusts more than completely.
        if (change > 0 && app.scr_hensu[SV_GIFT_GAUGE + chr] >= 100)
        {
            // Only a rise is refused at 100; a present whose change is 0 or less still goes
            // through.
            refuse_full(app);
            return;
        }
        // The refusals come before this, so a refused present is not used up.
        if (!item_consume(app, item, 1)) return;
        sound(app, SoundConfirm);
        app.selEqu = 10;
        app.genFlg = (sbyte)chr;
        app.genCnt = 0;
        (app.selOptSta, app.selOpt) = (row, change);
    }

    void gift_ctrl(GameLib app, bool answered)
    {
        // With a change of -2, ten calls bring selEqu from 10 to 0, two bring genCnt to -2 and one
        // sets GiftSettled; an answer counts only from the next call on.
        if (app.selEqu != GiftSettled)
        {
            if (app.selEqu > 0) app.selEqu--;
            else if (app.genCnt != app.selOpt) app.genCnt += Math.Sign(app.selOpt - app.genCnt);
            else app.selEqu = GiftSettled;
            return;
        }
        if (!answered) return;
        sound(app, SoundConfirm);
        gift_end(app);
        // The present was already taken in gift_start, so this asks whether another of the same
        // kind is left to give.
        if (get_have_item_num(app, app.use_item_num, 1) >= 1)
        {
            Appears(); // the question for whom
            return;
        }
        AppearsAfterPresses(); // another item lies in its place
        app.mnuFlg &= ~MenuGiftTarget;
        app.item_use_mode = 0;
        app.use_item_num = -1;
        if (app.have_item_list_max < 1) item_tabs_focus(app);
    }

    static bool gift_runs(GameLib app) => (app.mnuFlg & MenuGiftTarget) != 0 && app.genFlg != 0;

    static void gift_end(GameLib app)
    {
        ref var trust = ref app.scr_hensu[SV_GIFT_GAUGE + app.genFlg];
        // A trust of 95 with a change of 10 ends at 100, not 105.
        trust = (short)Math.Clamp(trust + app.selOpt, 0, 100);
        app.genFlg = 0;
        app.selEqu = app.genCnt = 0;
    }
}
