namespace Velmoria;

// Names of the enemies in battle texts: size and metal before the name, the level of called monsters and the leader's mark after it.
public sealed partial class GameLib
{
    /// <summary>The party may flee: no battle of the story.</summary>
    public bool btl_esc_flg;
}

public sealed partial class gameSystem
{
    const int FirstBarrel = 218, LastBarrel = 224;

    /// <summary>Appends the plain name of monster tbl_idx.</summary>
    public void one_btl_mon_name_get(GameLib app, int tbl_idx, System.Text.StringBuilder name) =>
        name.Append(MonsterName(tbl_idx));

    /// <summary>Names the enemies of a new battle, one after the other without gaps.</summary>
    public void btl_mon_name_get(GameLib app, int tbl_idx)
    {
        var name = new System.Text.StringBuilder();
        var enemy = 0;
        foreach (var monster in app.now_monster_group_tbl)
        {
            if (monster < 0) continue;
            one_btl_mon_name_get(app, monster, name.Clear());
            app.btl_mon_name[enemy++] = name.ToString();
        }
    }

    public string emy_name_get(GameLib app, int idx) => emy_name_get_sub(app, idx, 1);

    /// <summary>The name that battle texts show for actor idx; empty for the party. Mode 0 leaves out the level.</summary>
    public string emy_name_get_sub(GameLib app, int idx, int mode)
    {
        if (idx < app.btl_ply_max) return "";
        var enemy = idx - app.btl_ply_max;
        int monster = app.btl_emy_no[enemy], flags = app.btl_chr_flg2[idx];
        var name = "";
        if (app.btl_esc_flg)
        {
            if ((flags & BigActor) != 0) name = Say("battle.titan");
            else if ((flags & SmallActor) != 0) name = Say("battle.dwarf");
            if ((flags & MetalActor) != 0) name += Say("battle.metal");
        }
        var disguised = monster is >= FirstBarrel and < FirstBarrel + ObjectKinds && !app.kibako_open_chr_flg[enemy];
        name += disguised ? (japan ? hako_name_tbl : e_hako_name_tbl)[monster - FirstBarrel] : app.btl_mon_name[enemy];
        if (mode != 0 && app.scr_hensu[SV_EVENT_ARG] is 999 or 216 && monster is not (305 or 999))
            name += (japan ? "Ｌｖ" : " Ｌｖ") + get_str_large_num(app, app.btl_toppa_klv + 1, 1);
        if ((flags & LeadingActor) != 0) name += Say("battle.leader");
        return name;
    }
}
