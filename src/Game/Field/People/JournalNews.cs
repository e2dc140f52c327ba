namespace Velmoria;

// Says above the field which quest has just begun: the journal often turns its page without a word. What helps against an ailment stands there, too.
public sealed partial class GameLib
{
    /// <summary>States of the quests when the player could last walk; null until the game has begun or been loaded.</summary>
    public sbyte[]? journal_known;

    /// <summary>What stands above the field, and for how many steps still.</summary>
    public string journal_news = "";
    public short journal_news_time;
}

public sealed partial class gameSystem
{
    /// <summary>Another game begins: what the last one still had to tell is no news in it.</summary>
    static void BeginJournal(GameLib app, sbyte[]? known) => (app.journal_known, app.journal_news_time) = (known, 0);

    void DrawJournalNews(GameLib app)
    {
        const int letters = 24, y = 14;
        if (app.gamPha != GAMPHA_FIELD || app.mnuFlg != 0 || app.scr_msg_wait != 0 || Scr_lock_chk(app) || app.scr_hensu[SV_SHOP_KIND] != 0) return;
        FindJournalNews(app);
        if (app.journal_news_time <= 0) FindAilments(app);
        if (app.journal_news_time <= 0) return;
        app.journal_news_time--;
        DrawOnPlate(app, app.journal_news, 480, y - screen_ofy, letters, Golden);
    }

    /// <summary>Of several new quests the one of the story is named.</summary>
    void FindJournalNews(GameLib app)
    {
        var known = app.journal_known;
        app.journal_known ??= new sbyte[quest_name_tbl.Length];
        var found = -1;
        for (var place = quest_narabi_tbl.Length - 1; place >= 0; place--)
        {
            var quest = quest_narabi_tbl[place];
            var state = app.scr_flg[SF_QUEST + quest];
            if (known != null && state == QuestOpen && known[quest] == 0) found = quest;
            app.journal_known[quest] = state;
        }
        if (found < 0) return;
        TellNews(app, Say("quest.news", get_pname_chg(app, (japan ? quest_name_tbl : e_quest_name_tbl)[found])));
    }

    /// <summary>Whoever lets everybody fight by tactics never reads there what poison is: if it has lasted, he hears once what helps.</summary>
    void FindAilments(GameLib app)
    {
        var ailments = AilmentsLeft(app) & ~explained_statuses;
        if ((ailments & PoisonOrParalysisLeft) != 0) ailments &= PoisonOrParalysisLeft; // a virus has a remedy of its own, and its turn next
        if (RemedyFor(ailments) is not { } remedy) return;
        explained_statuses |= ailments;
        TellNews(app, Say("field-controls.still-ailing", ItemName(remedy)));
    }

    static void TellNews(GameLib app, string news) => (app.journal_news, app.journal_news_time) = (news, 150);
}
