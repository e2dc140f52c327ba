namespace Velmoria;

// Says above the field which quest has just begun: the journal often turns its page without a word.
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
        const int steps = 150, letters = 24, y = 14;
        if (app.gamPha != GAMPHA_FIELD || app.mnuFlg != 0 || app.scr_msg_wait != 0 || Scr_lock_chk(app) || app.scr_hensu[SV_SHOP_KIND] != 0) return;
        FindJournalNews(app, steps);
        if (app.journal_news_time <= 0) return;
        app.journal_news_time--;
        DrawOnPlate(app, app.journal_news, 480, y - screen_ofy, letters, Yellow);
    }

    /// <summary>Of several new quests the one of the story is named.</summary>
    void FindJournalNews(GameLib app, short steps)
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
        app.journal_news = Say("quest.news", get_pname_chg(app, (japan ? quest_name_tbl : e_quest_name_tbl)[found]));
        app.journal_news_time = steps;
    }
}
