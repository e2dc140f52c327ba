namespace Velmoria;

// What a skill costs, and who may use it.
public sealed partial class gameSystem
{
    /// <summary>HP that a healing skill restores, by the caster's mind.</summary>
    public int heel_hp_damage_get(GameLib app, int use_chr_mnd, int skl_no, int idx)
    {
        var heal = use_chr_mnd * skill_data_tbl[skl_no][SkillPower] / 100;
        var limit = skill_data_tbl[skl_no][SkillValue1];
        return limit == -1 ? heal : heal < -99 ? 0 : Math.Min(heal, limit * 10);
    }

    /// <summary>What a skill costs the member in a slot, after what it wears. A base cost of -1 means all MP.</summary>
    public int ace_shouhi_sp_get(GameLib app, int idx, int sp, int skl_idx)
    {
        var battle = app.battle_flg;
        if (sp == -1) sp = battle ? app.btl_chr_sp_write[idx] : app.scr_hensu[SV_CHR_MP + app.scr_hensu[SV_PARTY + idx]];
        static int Share(int cost, int by) => cost >= by ? cost / by : 1;
        if (skl_idx >= FirstWeaponSkill) return skl_idx < FirstHeroSkill && chr_wep_chk(app, idx, Gear.FrugalKatana) != 0 ? Share(sp, 2) : sp;
        if (ace_soubi_chk(app, idx, Gear.PrismRingBeta) + ace_soubi_chk(app, idx, Gear.PrismRingAlpha) > 0) sp += sp / 2;
        if (chr_amr_chk(app, idx, Gear.LectureRobe) != 0) sp = Share(sp, 2);
        if (ace_soubi_chk(app, idx, Gear.ThriftRingBeta) != 0) sp = Share(sp, 2);
        if (ace_soubi_chk(app, idx, Gear.ThriftRingAlpha) != 0) sp = Share(sp, 4);
        if (!battle) return sp;
        if (app.btl_jinkei_type == MagicFormation) sp = Math.Max(sp - sp / 10, 1);
        return CastsFreely(app, idx, skl_idx) ? 0 : sp;
    }

    /// <summary>Formation of four behind the priestess: spells cost a tenth less.</summary>
    const int MagicFormation = 2;

    bool CastsFreely(GameLib app, int idx, int skill)
    {
        var elements = skill_data_tbl[skill][SkillElement];
        return (app.btl_chr_flg2[idx] & CastsFree) != 0 || chr_amr_chk(app, idx, Gear.GlassCloak) != 0
            || (elements & 1) != 0 && chr_amr_chk(app, idx, Gear.SundaySuit) != 0 || (elements & 2) != 0 && chr_amr_chk(app, idx, Gear.EveningSuit) != 0;
    }

    /// <summary>0 when the character can use the skill with so many points; mode 1 in battle, 0 in the field.</summary>
    public int skill_use_chk(GameLib app, int chr, int skill_no, int sp, int mode)
    {
        if (app.btl_skl_use_select != -1 && app.btl_skl_use_select != skill_no) return 1;
        var row = skill_data_tbl[skill_no];
        var cost = ace_shouhi_sp_get(app, Math.Max(get_party_idx(app, chr), 0), row[SkillCost], skill_no);
        if (mode == 1) return cost > sp || living_chr_get(app, 0) < MembersNeeded(row) ? 1 : 0;
        if (!(row[SkillType] is 10 or 12 || row[SkillEffect] is 250 or 133 || row[SkillEffect2] is 250 or 133)) return 1;
        return chr_zoku_chk(app, chr, skill_no) == 0 ? 3 : cost > sp ? 2 : 0;
    }

    /// <summary>A skill for others needs one who still stands.</summary>
    static int MembersNeeded(short[] skill) => skill[SkillValue1] switch { NotSelf => 2, NotPair => 3, _ => 0 };

    /// <summary>0 when the acting member can use a unison of its list; the points are MP in mode 0, else BP.</summary>
    public int brave_skill_use_chk(GameLib app, int skl_no, int mode)
    {
        const int unisonsBegin = 156, cannotJoin = UnisonPartner | UnisonLeader | ShrunkActor;
        int actor = app.btl_act_que_tbl[0], skill = (skl_no & 0xFFF) - 1, other = skl_no >> 12 & 15;
        var partner = btl_narabi_idx_get2(app, other);
        if (partner < 0 || skill < 0) return 1;
        var points = mode == 0 ? app.btl_chr_sp_write : app.btl_chr_bp_write;
        if (skill_use_chk(app, CharacterOf(app, actor), skill, points[actor], 1) is not 0 and var refusal) return refusal;
        var busy = app.btl_chr_hp_write[partner] < 1 || Has(app, partner, StatusParalysis) || Has(app, partner, StatusSleep)
            || (app.btl_chr_flg2[partner] & cannotJoin) != 0 || berserker_chk(app, partner) != 0 || (app.btl_chr_flg[partner] & PreparedActor) != 0
            || app.btl_chr_vector[partner] != 0 || app.scr_hensu[SV_STORY_STEP] < unisonsBegin;
        return busy ? 1 : skill_use_chk(app, other, skill, points[partner], 1);
    }

    /// <summary>1 when the character commands the skill's element: its own at any level, the others as far as their levels reach.</summary>
    public int chr_zoku_chk(GameLib app, int chr, int skill_no)
    {
        if (CommandsAllElements(app, chr)) return 1;
        int element = skill_zoku_get(skill_no), own = app.scr_hensu[SV_CHR_ELEMS + 3 * chr];
        if (element == own) return 1;
        for (var slot = 1; slot < 3; slot++)
            if (app.scr_hensu[SV_CHR_ELEMS + 3 * chr + slot] == element
                && Math.Min((int)ElementCap(app, chr, slot), app.scr_hensu[SV_ELEM_LEVEL + chr + 8 * element] + 1) >= skill_data_tbl[skill_no][SkillRank]) return 1;
        return 0;
    }

    /// <summary>Living battle actors: mode 0 party, 1 enemies, 2 members able to act.</summary>
    public int living_chr_get(GameLib app, int mode)
    {
        var (first, end) = mode == 1 ? (app.btl_ply_max, app.btl_chr_max) : ((short)0, app.btl_ply_max);
        var living = 0;
        for (var idx = first; idx < end; idx++)
            if (IsAlive(app, idx) && (mode != 2 || (app.btl_chr_stat[idx] & UnableStatuses) == 0)) living++;
        return living;
    }
}
