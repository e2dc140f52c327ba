using System.Text;

namespace Velmoria;

// Lists of quests in display order, the current quest, and party names in descriptions.
public sealed partial class gameSystem
{
    /// <summary>Fills the list record with the main (0) or extra quests that have a state.</summary>
    public void set_quest_list(GameLib app, int mode)
    {
        // TODO(build): fill the list.
    }

    /// <summary>List index of the next open quest forwards (1) or backwards (0), -1 none.</summary>
    public int get_quest_no_end_num(GameLib app, sbyte[] flg, int now_csr, int vec)
    {
        // TODO(build): search the list.
        return -1;
    }

    /// <summary>The first open quest in display order, -1 none.</summary>
    public short get_now_quest(GameLib app, sbyte[] flg, int mode)
    {
        // TODO(build): search the quest states.
        return -1;
    }

    /// <summary>List index on which the quest page opens, -1 none.</summary>
    public int get_top_quest_no(GameLib app)
    {
        // TODO(build): search the list.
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
