namespace Velmoria;

// What a skill costs, and who may use it.
public sealed partial class gameSystem
{
    /// <summary>HP that a healing skill restores, by the caster's mind.</summary>
    public int heel_hp_damage_get(GameLib app, int use_chr_mnd, int skl_no, int idx)
    {
        var heal = use_chr_mnd * skill_data_tbl[skl_no][7] / 100;
        var limit = skill_data_tbl[skl_no][11];
        return limit == -1 ? heal : heal < -99 ? 0 : Math.Min(heal, limit * 10);
    }

    /// <summary>0 when the character can use the skill with so many points; mode 1 in battle.</summary>
    public int skill_use_chk(GameLib app, int chr, int skill_no, int sp, int mode)
    {
        // TODO(build): cost, ailments and, in the field, whether the skill helps there.
        return 0;
    }

    /// <summary>0 when a unison can be used.</summary>
    public int brave_skill_use_chk(GameLib app, int skill_no, int mode)
    {
        // TODO(build): both partners, their elements and their points.
        return 0;
    }

    /// <summary>Not 0 when the character commands the skill's element.</summary>
    public int chr_zoku_chk(GameLib app, int chr, int skill_no)
    {
        // TODO(build): the character's element slots and what it wears.
        return 1;
    }

    /// <summary>Living battle actors: mode 0 party, 1 enemies, 2 members able to act.</summary>
    public int living_chr_get(GameLib app, int mode)
    {
        // TODO(build): count them.
        return app.btl_ply_max;
    }
}
