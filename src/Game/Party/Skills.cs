namespace Velmoria;

// Magic is learned by the level of its element, weapon skills by the character's level and by use.
// Elements 0 to 2 have ten spells each; weapon skills come in families of three tiers.
public sealed partial class GameLib
{
    /// <summary>Elements in use_zoku_tbl.</summary>
    public int use_zoku_max;

    /// <summary>1: a weapon skill has grown, show it.</summary>
    public int blvup_efe_req_flg;
}

public sealed partial class gameSystem
{
    const int FirstWeaponSkill = 30, FirstHeroSkill = 150;

    /// <summary>Characters 0 to 3 are the heroes, the others guests, who have neither unisons nor weapon skills.</summary>
    const int Heroes = 4;

    static bool IsHero(int chr) => chr is >= 0 and < Heroes;

    static bool KnowsSkill(GameLib app, int chr, int skill) => sint_bit_get(app.scr_hensu, SV_SKILL_BITS + 15 * chr, 15, skill + 1) != 0;
    static void LearnSkill(GameLib app, int chr, int skill, bool known = true) => sint_bit_set(app.scr_hensu, SV_SKILL_BITS + 15 * chr, 15, skill + 1, known ? 1 : 0);

    static bool CommandsAllElements(GameLib app, int chr)
    {
        var v = app.scr_hensu;
        return v[SV_EQ_WEAPON + chr] == Gear.LanternKatana || v[SV_EQ_ACC1 + chr] == Gear.RainbowRing || v[SV_EQ_ACC2 + chr] == Gear.RainbowRing;
    }

    /// <summary>Elements that a character can use, into use_zoku_tbl.</summary>
    public void use_zoku_set(GameLib app, int chr, int mode)
    {
        app.use_zoku_max = 0;
        if (mode != 0 || CommandsAllElements(app, chr))
        {
            for (short element = 0; element < 3; element++) app.use_zoku_tbl[app.use_zoku_max++] = element;
            return;
        }
        for (var slot = 0; slot < 3; slot++)
        {
            var element = app.scr_hensu[SV_CHR_ELEMS + 3 * chr + slot];
            if (element >= 0 && Array.IndexOf(app.use_zoku_tbl, element, 0, app.use_zoku_max) < 0) app.use_zoku_tbl[app.use_zoku_max++] = element;
        }
    }

    /// <summary>
    /// Skills of a character into the window's list. Magic of the elements in zoku: 0 for the field, 1 for battle, 2 all;
    /// weapon skills: 3 all, 5 active ones; 7 the unison registrations.
    /// </summary>
    public void use_skill_list_set(GameLib app, int zoku, int chr, int mode)
    {
        app.have_item_list_max = 0;
        if (chr < 0) return;
        switch (mode)
        {
            case 0 or 1 or 2:
                ListMagic(app, zoku, chr, mode);
                break;
            case 3 or 5:
                for (var skill = FirstWeaponSkill; skill < FirstHeroSkill; skill++)
                    if (KnowsSkill(app, chr, skill) && (mode == 3 || skill_data_tbl[skill][SkillType] <= 11)) ListSkill(app, skill);
                break;
            case 7 when IsHero(chr):
                for (var n = Math.Min(6, 3 + get_have_item_num(app, 340, 0)) - 1; n >= 0; n--)
                    app.have_item_list[n] = app.scr_hensu[SV_UNISON + 6 * chr + n];
                app.have_item_list_max = (short)Math.Min(6, 3 + get_have_item_num(app, 340, 0));
                break;
        }
    }

    static void ListSkill(GameLib app, int skill) => app.have_item_list[app.have_item_list_max++] = (short)skill;

    void ListMagic(GameLib app, int zoku, int chr, int mode)
    {
        for (var element = 0; element < 3; element++)
        {
            if ((zoku >> element & 1) == 0) continue;
            var rank = CastableRank(app, chr, element);
            for (var skill = skl_st_end[element][0]; skill < skl_st_end[element][1]; skill++)
                if (KnowsSkill(app, chr, skill) && (mode == 2 || (rank >= skill_data_tbl[skill][SkillRank] && FitsPlace(skill, mode)))) ListSkill(app, skill);
        }
    }

    /// <summary>Up to which rank somebody casts the magic of an element; -1 for an element that isn't his.</summary>
    int CastableRank(GameLib app, int chr, int element)
    {
        // A guest casts whatever he has brought along.
        if (CommandsAllElements(app, chr) || !IsHero(chr)) return 99;
        int level = app.scr_hensu[SV_ELEM_LEVEL + chr + 8 * element] + 1, rank = -1;
        for (var slot = 0; slot < 3; slot++)
            if (app.scr_hensu[SV_CHR_ELEMS + 3 * chr + slot] == element) rank = Math.Max(rank, slot == 0 ? level : Math.Min(level, ElementCap(app, chr, slot)));
        return rank;
    }

    static int ElementCap(GameLib app, int chr, int slot) => app.scr_hensu[(slot == 1 ? SV_ELEM_CAP : SV_ELEM_CAP2) + chr];

    /// <summary>Whether a spell works in the field (0) or in battle (1).</summary>
    bool FitsPlace(int skill, int mode)
    {
        var row = skill_data_tbl[skill];
        int type = row[SkillType], kind = row[SkillEffect];
        var everywhere = kind is 133 or 250 || row[SkillEffect2] is 133 or 250;
        return mode == 0 ? type is 10 or 12 ? kind != 19 : everywhere : type < 12 || (type > 12 && everywhere);
    }

    /// <summary>Element of a spell; 0 for other skills.</summary>
    public int skill_zoku_get(int skill_no) => skill_no is >= 0 and < 30 ? skill_no / 10 : 0;

    /// <summary>One use of a weapon skill: practice raises its family and replaces its tiers.</summary>
    public void bskill_exp_add(GameLib app, int idx, int skl_idx)
    {
        if (skl_idx is < FirstWeaponSkill or >= FirstHeroSkill) return;
        int chr = app.scr_hensu[SV_PARTY + idx];
        app.blvup_efe_req_flg = 0;
        var family = (skl_idx - FirstWeaponSkill) / 3;
        var first = FirstWeaponSkill + 3 * family;
        ref var level = ref app.scr_hensu[SV_BSKILL_LV + family];
        ref var practice = ref app.scr_hensu[SV_BSKILL_EXP + family];
        if (level > 97) return;
        practice += (short)(ace_soubi_chk(app, idx, Gear.DiligenceStone) != 0 ? 2 : 1);
        while (practice >= skl_next_exp_tbl[family])
        {
            practice -= skl_next_exp_tbl[family];
            level++;
            // A tier that is learned never gives way to a lower one.
            if (level >= 49 && !KnowsSkill(app, chr, first + 2)) ReplaceSkill(app, chr, first + 1);
            else if (level is >= 19 and < 49 && !KnowsSkill(app, chr, first + 1) && !KnowsSkill(app, chr, first + 2)) ReplaceSkill(app, chr, first);
            app.blvup_efe_req_flg = 1;
            if (level <= 97) continue;
            practice = 0;
            return;
        }
    }

    static void ReplaceSkill(GameLib app, int chr, int old)
    {
        LearnSkill(app, chr, old, false);
        LearnSkill(app, chr, old + 1);
        ref var stored = ref app.scr_hensu[SV_SEMI_AUTO_DAT + chr];
        if (app.scr_hensu[SV_SEMI_AUTO_ACT + chr] == 1 && stored == old) stored++;
    }

    static void NoteLearned(GameLib app, int slot, int skill)
    {
        if (slot < app.btl_get_skill.Length && Array.IndexOf(app.btl_get_skill[slot], (short)0) is >= 0 and var free)
            app.btl_get_skill[slot][free] = (short)(skill + 1);
    }

    /// <summary>Teaches the weapon skills that the level allows. Mode 2: idx is a character; 0: notes them for the result.</summary>
    public void bskill_master_chk(GameLib app, int idx, int mode)
    {
        int chr = mode == 2 ? idx : app.scr_hensu[SV_PARTY + idx];
        if (chr > 3) return; // guests have no weapon skills
        var first = FirstWeaponSkill + 30 * get_wep_type(app, chr, 0);
        for (var skill = first; skill < Math.Min(first + 30, FirstHeroSkill); skill += 3)
        {
            if (app.scr_hensu[SV_CHR_LEVEL + chr] + 1 < skill_data_tbl[skill][SkillRank]) continue;
            if (KnowsSkill(app, chr, skill) || KnowsSkill(app, chr, skill + 1) || KnowsSkill(app, chr, skill + 2)) continue;
            LearnSkill(app, chr, skill);
            if (mode == 0) NoteLearned(app, idx, skill);
        }
    }

    /// <summary>Gives skill points to all elements of the member in a slot; levels wait in lvup_cnt.</summary>
    public void skl_point_dat_set(GameLib app, int i, int num)
    {
        var v = app.scr_hensu;
        int chr = v[SV_PARTY + i];
        if (GainsNothing(app, i, chr)) return;
        for (; num > 0; num--)
            for (var slot = 0; slot < 3; slot++)
            {
                int element = v[SV_CHR_ELEMS + 3 * chr + slot];
                var pending = RanksToRise(app, i, element);
                if (element < 0 || lv_up_cap_chk(app, chr, pending + v[SV_ELEM_LEVEL + chr + 8 * element] + 1, slot)) continue;
                v[SV_ELEM_POINTS + chr + 8 * element]++;
                app.lvup_cnt[slot][i] += (sbyte)(magic_lv_up_chk(app, chr, element, pending, slot) - pending);
            }
    }

    /// <summary>Pending levels of an element. A ring may hold the own one once more: then both slots raise it.</summary>
    static int RanksToRise(GameLib app, int idx, int element)
    {
        var elements = app.scr_hensu.AsSpan(SV_CHR_ELEMS + 3 * app.scr_hensu[SV_PARTY + idx], 3);
        var ranks = 0;
        for (var slot = 0; slot < 3; slot++)
            if (elements[slot] == element) ranks += app.lvup_cnt[slot][idx];
        return ranks;
    }

    /// <summary>Turns points into pending levels; points beyond the last level are lost.</summary>
    public int magic_lv_up_chk(GameLib app, int chr, int h_zoku, int cnt, int mode)
    {
        ref var points = ref app.scr_hensu[SV_ELEM_POINTS + chr + 8 * h_zoku];
        while (true)
        {
            var level = app.scr_hensu[SV_ELEM_LEVEL + chr + 8 * h_zoku] + cnt;
            if (points < ply_next_skill_lv[level]) return cnt;
            if (level + 1 > 98 || lv_up_cap_chk(app, chr, level + 1, mode)) break;
            points -= ply_next_skill_lv[level];
            cnt++;
            if (level + 2 > 98 || lv_up_cap_chk(app, chr, level + 2, mode)) break;
        }
        points = 0;
        return cnt;
    }

    /// <summary>True when a level lies beyond the cap of an element slot.</summary>
    public bool lv_up_cap_chk(GameLib app, int chr, int lv, int mode) => mode == 0 ? lv > 98 : lv >= ElementCap(app, chr, mode);

    /// <summary>Teaches the spells that an element's level allows.</summary>
    public void magic_master_chk(GameLib app, int idx, int h_zoku)
    {
        int chr = app.scr_hensu[SV_PARTY + idx];
        for (var skill = skl_st_end[h_zoku][0]; skill < skl_st_end[h_zoku][1]; skill++)
        {
            var needed = skill_data_tbl[skill][SkillRank];
            if (needed < 0 || app.scr_hensu[SV_ELEM_LEVEL + chr + 8 * h_zoku] + 1 < needed || KnowsSkill(app, chr, skill)) continue;
            LearnSkill(app, chr, skill);
            if (idx < app.btl_ply_max) NoteLearned(app, idx, skill);
        }
    }
}
