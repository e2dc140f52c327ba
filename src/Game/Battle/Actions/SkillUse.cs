namespace Velmoria;

// How strong a skill is, whom a command is meant for at first, and whether it reaches an enemy behind others.
public sealed partial class gameSystem
{
    /// <summary>Value 1 of skills: meant for the user at first; for its partner in a unison.</summary>
    const int ForUser = -2, ForPartner = -8;

    /// <summary>Power of all hits together. Mode 0 rolls the hits, 1 takes the fewest, 2 the most.</summary>
    public int skl_pw_data_get(GameLib app, int skl_no, int chr_idx, int mode)
    {
        const int byHp = 40, atRandom = 112, lucky = 143, evenHp = 247, most = 2;
        var row = skill_data_tbl[skl_no];
        int hp = app.btl_chr_hp_write[chr_idx], range = row[SkillRange];
        var several = row[SkillType] is 1 or 2 || range is 6 or 8 or 11 or 13;
        var power = row[SkillPower] * (several ? skl_atk_num_get(app, skl_no, hp, app.btl_chr_sp_write[chr_idx], mode) : 1);
        return row[SkillEffect] switch
        {
            byHp => app.btl_chr_hp_max[chr_idx] == 0 ? 0 : (int)((long)power * hp / app.btl_chr_hp_max[chr_idx]),
            atRandom when mode == most => power + row[SkillValue3],
            lucky when mode == most => row[SkillValue1],
            evenHp when hp % 2 == 0 => 2 * power,
            _ => power,
        };
    }

    /// <summary>Rating of a skill's power, 1 to 11.</summary>
    public int skl_star_num_get(GameLib app, int skl_no, int pow_mode)
    {
        var steps = IsPhysical(skill_data_tbl[skl_no]) ? skl_iryoku_tbl : mag_iryoku_tbl;
        var power = skl_pw_data_get(app, skl_no, app.btl_act_que_tbl[0], pow_mode);
        var stars = 0;
        while (stars < steps.Length && power > steps[stars]) stars++;
        return stars + 1;
    }

    /// <summary>A blow; some blows count as magic.</summary>
    static bool IsPhysical(short[] skill) => skill[SkillType] is 2 or 4 && skill[SkillEffect2] != 118 && skill[SkillValue2] != -9;

    /// <summary>Puts the cursor on the usual target of the current skill: mode 0 in the party, else among the enemies.</summary>
    public void fast_tag_set(GameLib app, int mode) => fast_tag_set_sub(app, mode, 0, skill_data_tbl[app.skillIdxSta][SkillRange]);

    /// <summary>The same for any range; sel_mode other than 0 leaves the cursor and only builds the target list.</summary>
    public void fast_tag_set_sub(GameLib app, int mode, int sel_mode, int target)
    {
        btl_target_reset(app);
        app.area_check = 0;
        if (mode != 0)
        {
            if (sel_mode == 0) app.selUse = fast_area_tag_get(app, 1, 0, HitsFront(target) ? 1 : 0) - app.btl_ply_max;
            if (app.selUse < 0) app.selUse = 0;
            else app.area_check = (sbyte)Math.Max(app.btl_chr_area[app.btl_ply_max + app.selUse] - FirstEnemyArea, 0);
            skl_target_set(app, app.btl_ply_max + app.selUse, target);
            return;
        }
        if (sel_mode == 0) PointAtMember(app, target);
        var oneOnly = skill_data_tbl[app.skillIdxSta][SkillEffect] == Does.Revive || ItemUseOf(app) is UseRevives or UseRevivesToo or UseOnAnybody;
        if (oneOnly) btl_target_set(app, app.selUse);
        else skl_target_set(app, app.selUse, target);
        app.area_check = (sbyte)app.btl_chr_area[app.selUse];
    }

    void PointAtMember(GameLib app, int range)
    {
        var row = skill_data_tbl[app.skillIdxSta];
        int actor = app.btl_act_que_tbl[0], use = ItemUseOf(app);
        if (app.btl_com_dat != CommandItem && (range == RangeSelf || row[SkillValue1] == ForUser))
        {
            var partner = row[SkillValue1] == ForPartner && CharacterOf(app, actor) != 0 && app.brave_target_idx[actor] >= 0;
            app.selUse = partner ? app.brave_target_idx[actor] : actor;
            return;
        }
        var revives = app.btl_com_dat == CommandMagic && row[SkillEffect] == Does.Revive || use is UseRevives or UseRevivesToo;
        var inFront = range is 4 or 5 or 6;
        if (!Find(member => use == UseOnAnybody || (revives ? !IsAlive(app, member) : IsAlive(app, member) && (!inFront || app.btl_chr_pos[member] == 0))))
            Find(member => IsAlive(app, member));

        bool Find(Func<int, bool> suits)
        {
            for (var member = 0; member < app.btl_ply_max; member++)
            {
                if ((app.btl_chr_flg[member] & (HiddenActor | FrozenActor)) != 0 || !suits(member)) continue;
                app.selUse = member;
                return true;
            }
            return false;
        }
    }

    /// <summary>1 when the actor is in the target list.</summary>
    public int target_set_chk(GameLib app, int idx) => Array.IndexOf(app.btl_tag_set_tbl, (short)idx, 0, Math.Max((int)app.tag_set_idx_max, 0)) >= 0 ? 1 : 0;

    /// <summary>1 when the current command reaches the actor: enemies stand in the way of those behind them.</summary>
    public int btl_atk_chk(GameLib app, int tag)
    {
        if (IsParty(app, tag)) return (app.btl_chr_flg[tag] & (BlownOff | HiddenActor | FrozenActor)) == 0 ? 1 : 0;
        if (app.btl_chr_pos[tag] == 0) return 1;
        if (app.btl_com_dat == CommandAttack && atk_hani_chg_soubi_chk(app, app.btl_act_que_tbl[0], -1) is 1 or 2) return 1;
        if (app.monster_dat_tbl[tag - app.btl_ply_max][MonsterSize] == SizeGiant) return 1;
        int area = app.btl_chr_area[tag];
        if (area < 7 || area_chr_chk(app, area - 3) != 0) return 0;
        return area < 10 || area_chr_chk(app, area - 6) == 0 ? 1 : 0;
    }
}
