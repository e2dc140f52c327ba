using System.Text;

namespace Velmoria;

// Lists of quests in display order, the current quest, and party names in descriptions.
public sealed partial class gameSystem
{
    // States of a quest.
    public const int QuestOpen = 1, QuestResolved = 2, QuestAgain = 3;

    /// <summary>In display order the main quests come first; the rest are extra quests.</summary>
    const int MainQuests = 96;

    (int Start, int End) quest_range(int mode) => mode == 0 ? (0, Math.Min(MainQuests, quest_narabi_tbl.Length)) : (MainQuests, quest_narabi_tbl.Length);

    /// <summary>The story never goes back, so a main quest that is open before a resolved one is resolved too, whatever was left undone.</summary>
    void main_quests_mend(GameLib app)
    {
        var further = false;
        for (var i = Math.Min(MainQuests, quest_narabi_tbl.Length) - 1; i >= 0; i--)
        {
            ref var state = ref app.scr_flg[SF_QUEST + quest_narabi_tbl[i]];
            further |= state == QuestResolved;
            if (further && state == QuestOpen) state = QuestResolved;
        }
    }

    /// <summary>What the journal says about a quest now: its text changes as the story goes on.</summary>
    public string[] quest_text(GameLib app, int quest)
    {
        var lines = (japan ? quest_setumei_tbl : e_quest_setumei_tbl)[quest] ?? [];
        for (var i = quest_step_tbl.Length - 1; i >= 0; i--)
        {
            if (quest_step_tbl[i] is not [var of, var flag, var number, var least] || of != quest) continue;
            if ((flag != 0 ? app.scr_flg[number] : app.scr_hensu[number]) < least) continue;
            var now = (japan ? quest_step_text_tbl : e_quest_step_text_tbl)[i];
            if (lines.Length <= now.Length) return now;
            // Once somebody has been helped, nobody is sent back to him: his request stays.
            return app.scr_flg[SF_QUEST + quest] == QuestResolved ? lines : [.. lines[..2], .. now, .. lines[(2 + now.Length)..]];
        }
        return lines;
    }

    /// <summary>How one comes from here to a point of the world map.</summary>
    public string[] way_text(GameLib app, int goal)
    {
        int place = point_place_tbl[goal], map = app.scr_hensu[SV_MAP_NO];
        // Places without a mark of their own are found by that of the place through which one enters them.
        if (place == map || (map, place) is (14, 12) or (18, 26) or (23, 20) or (35 or 37, 34) or (37 or 38, 31)) return [Say("quest.here")];
        return [.. (japan ? where_tbl : e_where_tbl)[place], .. way_between_worlds(app, goal)];
    }

    /// <summary>How one comes from here to the world of a point; nothing for one of this world.</summary>
    string[] way_between_worlds(GameLib app, int goal)
    {
        int world = world_point_tbl[goal][4], map = app.scr_hensu[SV_MAP_NO];
        // These show no world map, yet their way out leads into a world.
        var here = map switch { 35 or 37 or 38 => 0, 39 => 3, _ => get_now_world(app) };
        return world < 0 || world == here ? [] : (japan ? where_tbl : e_where_tbl)[world];
    }

    /// <summary>Fills the list record with the main (0) or extra quests that have a state.</summary>
    public void set_quest_list(GameLib app, int mode)
    {
        if (mode == 0) main_quests_mend(app);
        app.have_item_list_max = 0;
        var (start, end) = quest_range(mode);
        for (var i = start; i < end; i++)
            if (app.scr_flg[SF_QUEST + quest_narabi_tbl[i]] != 0) app.have_item_list[app.have_item_list_max++] = quest_narabi_tbl[i];
    }

    /// <summary>List index of the next open quest forwards (1) or backwards (0), -1 none.</summary>
    public int get_quest_no_end_num(GameLib app, sbyte[] flg, int now_csr, int vec)
    {
        int n = app.have_item_list_max, step = vec != 0 ? 1 : n - 1;
        for (int i = 0, at = now_csr; i < n; i++)
        {
            at = (at + step) % n;
            if (app.scr_flg[SF_QUEST + app.have_item_list[at]] == QuestOpen) return at;
        }
        return -1;
    }

    /// <summary>The first open quest in display order, -1 none.</summary>
    public short get_now_quest(GameLib app, sbyte[] flg, int mode)
    {
        if (mode == 0) main_quests_mend(app);
        var (start, end) = quest_range(mode);
        for (var i = start; i < end; i++)
            if (flg[SF_QUEST + quest_narabi_tbl[i]] == QuestOpen) return quest_narabi_tbl[i];
        return -1;
    }

    /// <summary>List index on which the quest page opens: open quests first, then those to take again, then resolved ones, of the story the last; -1 none.</summary>
    public int get_top_quest_no(GameLib app)
    {
        foreach (var state in (ReadOnlySpan<int>)[QuestOpen, QuestAgain, QuestResolved])
            for (var i = 0; i < app.have_item_list_max; i++)
                if (app.scr_flg[SF_QUEST + app.have_item_list[i]] == state) return state == QuestResolved && app.show_quest == MainStory ? app.have_item_list_max - 1 : i;
        return -1;
    }

    /// <summary>Puts the heroes' current names in place of %P0 to %P3.</summary>
    public string get_quest_setumei_chg(GameLib app, string name)
    {
        if (string.IsNullOrEmpty(name) || !name.Contains("%P")) return name ?? "";
        var text = new StringBuilder();
        for (var i = 0; i < name.Length; i++)
        {
            if (i + 2 < name.Length && name[i] == '%' && name[i + 1] == 'P' && name[i + 2] is >= '0' and <= '3')
            {
                text.Append(app.ply_name_tbl[name[i + 2] - '0']);
                i += 2;
            }
            else text.Append(name[i]);
        }
        return text.ToString();
    }
}
