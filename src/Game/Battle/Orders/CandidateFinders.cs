namespace Velmoria;

// Who needs what: the questions that the tactics ask. None of them draws a number of chance. Places are those in the list of skills
// or items (have_item_list); -1 means nobody or nothing.
public sealed partial class gameSystem
{
    /// <summary>
    /// Members at or below so many percent of their HP; 0 finds the fallen, but nobody who was thrown out of the fight. dat 0: how many;
    /// -1: the worst off; n: member n - 1 if it is one.
    /// </summary>
    public int hp_down_chr_get(GameLib app, int percent, int dat) => FindLow(app, app.btl_chr_hp_write, app.btl_chr_hp_max, percent, dat,
        member => (percent == 0 ? (app.btl_chr_flg[member] & HiddenActor) == 0 : app.btl_chr_hp_write[member] != 0) && (app.btl_chr_flg3[member] & NoRevival) == 0);

    static bool AnybodyToRevive(GameLib app)
    {
        for (var member = 0; member < app.btl_ply_max; member++)
            if (!IsAlive(app, member) && (app.btl_chr_flg[member] & HiddenActor) == 0) return true;
        return false;
    }

    /// <summary>The worst off, or with 0 percent the fallen, whom the caster's magic reaches; -1 for nobody.</summary>
    int WorstOffInReach(GameLib app, int percent, int caster) => FindLow(app, app.btl_chr_hp_write, app.btl_chr_hp_max, percent, -1,
        member => (percent == 0 || app.btl_chr_hp_write[member] != 0) && (app.btl_chr_flg3[member] & NoRevival) == 0 && Reaches(app, CommandMagic, caster, member));

    /// <summary>A barrier stops help as well as harm, and a mirror sends it back.</summary>
    bool Reaches(GameLib app, int command, int caster, int member) =>
        !Repels(app, member, command) && (command != CommandMagic || member == caster || (app.btl_chr_flg[member] & ReflectsMagic) == 0);

    /// <summary>False when a supporting skill can do nothing for a member: it is out of reach, or has already what the skill gives.</summary>
    bool GainsBy(GameLib app, int skill, int caster, int member)
    {
        const int highest = 50;
        var row = skill_data_tbl[skill];
        if (!Reaches(app, KindOf(row), caster, member)) return false;
        int flags = app.btl_chr_flg[member], ailments = app.btl_chr_stat[member] & CurableStatuses | app.btl_chr_flg2[member] & ShrunkActor;
        var low = sakusen_num_chg_get(app, 0, 1, caster);
        var hurt = hp_down_chr_get(app, low, member + 1) >= 0;
        // A barrier or a mirror keeps healing magic off, too.
        var nobodyHurt = hp_down_chr_get(app, low, 0) == 0;
        return Gives(row[SkillEffect]) || Gives(row[SkillEffect2]);

        bool Gives(int effect) => effect switch
        {
            -1 or KeepMonstersAway => false,
            >= Does.RaiseAgility and <= Does.RaiseMind => ChangesOf(app, effect)[member] < highest && !IsWearing(app, member, Gear.Bathrobe),
            Does.Barrier when row[SkillPower] != 0 => (flags & SkillShade) == 0,
            Does.Barrier => (flags & MagicShade) == 0 && nobodyHurt,
            Does.Reflect => (flags & ReflectsMagic) == 0 && nobodyHurt,
            Does.Speed => (flags & (FastActor | HurriedActor)) == 0,
            Does.ReviveOnce => (flags & RevivesOnce) == 0,
            Does.CureAll or Does.CureSome => ailments != 0,
            Does.CureWeakness => ailments != 0 || hurt,
            Does.HealShare or Does.HealByShare or Does.HealOrHarm => hurt,
            Does.GivePower => app.btl_chr_bp_write[member] < app.scr_hensu[SV_CHR_BP_MAX + CharacterOf(app, member)],
            _ => true,
        };
    }

    /// <summary>Whether the current skill, cast by a member for itself or for all, does anything for anybody.</summary>
    bool AnybodyGains(GameLib app, int caster)
    {
        var forAll = skill_data_tbl[app.skillIdxSta][SkillRange] >= RangeSide;
        for (var member = 0; member < app.btl_ply_max; member++)
            if ((forAll ? zen_tag_chk(app, member) != 0 : member == caster) && GainsBy(app, app.skillIdxSta, caster, member)) return true;
        return false;
    }

    /// <summary>The same for MP, whoever lives.</summary>
    public int sp_down_chr_get(GameLib app, int percent, int dat) => FindLow(app, app.btl_chr_sp_write, app.btl_chr_sp_max, percent, dat, _ => true);

    static int FindLow(GameLib app, int[] points, int[] most, int percent, int dat, Func<int, bool> counts)
    {
        if (dat > 0) return dat <= app.btl_ply_max && IsLow(dat - 1) ? dat - 1 : -1;
        int count = 0, worst = -1, lowest = 100;
        for (var member = 0; member < app.btl_ply_max; member++)
        {
            if (!IsLow(member)) continue;
            count++;
            var share = most[member] == 0 ? 0 : (int)(100L * points[member] / most[member]);
            if (share >= lowest) continue;
            (worst, lowest) = (member, share);
        }
        return dat == 0 ? count : worst;

        bool IsLow(int member) => points[member] <= (long)percent * most[member] / 100 && counts(member);
    }

    /// <summary>The weakest healing skill that covers the target's loss, else the strongest that chr_idx2 can cast.</summary>
    public int best_heel_skill_get(GameLib app, int chr_idx, int mode, int chr_idx2)
    {
        int need = app.btl_chr_hp_max[chr_idx] - app.btl_chr_hp[chr_idx], mind = app.btl_chr_mnd[chr_idx2] + app.btl_chr_mnd2[chr_idx2], best = -1;
        foreach (var skill in hp_heel_item_tbl_num)
        {
            var place = PayableSpell(app, chr_idx2, skill);
            if (place < 0) continue;
            best = place;
            if (heel_hp_damage_get(app, mind, skill, chr_idx) >= need) break;
        }
        return best;
    }

    /// <summary>The place of a spell that the caster knows and can pay; else -1.</summary>
    int PayableSpell(GameLib app, int caster, int skill) =>
        app.bcombo_ply_flg || app.btl_chr_sp_write[caster] >= ace_shouhi_sp_get(app, caster, btl_skl_sp_get(app, skill), skill) ? have_item_list_idx_get(app, skill, 0) : -1;

    /// <summary>The smallest item that covers the target's loss of HP, or in mode 1 of MP. Items for both are kept for those who lack both.</summary>
    public int best_heel_item_get(GameLib app, int chr_idx, int mode)
    {
        const int firstForBoth = 10;
        var forHp = mode == 0;
        var need = forHp ? app.btl_chr_hp_max[chr_idx] - app.btl_chr_hp[chr_idx] : app.btl_chr_sp_max[chr_idx] - app.btl_chr_sp_write[chr_idx];
        var best = -1;
        foreach (var item in forHp ? hp_heel_item_tbl : sp_heel_item_tbl)
        {
            var place = have_item_list_idx_get(app, item, 0);
            if (place < 0) continue;
            best = place;
            var gives = forHp || item < firstForBoth ? item_effect_no_tbl[item][ItemAmount] : item_heal_hmp_add_tbl[1][item - firstForBoth];
            if (gives < need) continue;
            if (item < firstForBoth || (forHp ? sp_down_chr_get(app, 50, chr_idx + 1) : hp_down_chr_get(app, 50, chr_idx + 1)) != -1) break;
        }
        return best;
    }

    /// <summary>Finds the gravest ailment that an item of the list cures: 1 with the member in Attack_Target and the item in itemIdx, else -1.</summary>
    public int stat_abnormal_chr_get(GameLib app, int mode)
    {
        const int cureAll = 21;
        app.Attack_Target = -1;
        if (mode != 0) return -1;
        for (var ailment = 0; ailment < ijyou_tbl.Length; ailment++)
        {
            var place = have_item_list_idx_get(app, heel_item_tbl[ailment], 0);
            if (place < 0) continue;
            for (var member = 0; member < app.btl_ply_max; member++)
            {
                if ((app.btl_chr_stat[member] & ijyou_tbl[ailment]) == 0) continue;
                app.Attack_Target = (short)member;
                app.itemIdx = place;
                var others = 0;
                for (var next = ailment + 1; next < ijyou_tbl.Length; next++) others |= ijyou_tbl[next];
                if ((app.btl_chr_stat[member] & others) != 0 && have_item_list_idx_get(app, cureAll, 0) is >= 0 and var better) app.itemIdx = better;
                return 1;
            }
        }
        return -1;
    }

    /// <summary>The member that lacks a support skill of the list, which itemIdx then points at.</summary>
    public int skill_all_up_kouka_tag_chk(GameLib app, int mode)
    {
        for (var support = 0; support < sup_skill_tbl.Length; support++)
        {
            var place = have_item_list_idx_get(app, sup_skill_tbl[support], 0);
            if (place < 0) continue;
            param_chr_sort_set(app, sort_mode_tbl[support]);
            var states = chk_flg_tbl[support] switch { 0 => app.btl_chr_flg, 1 => app.btl_chr_flg2, 2 => app.btl_chr_stat, _ => app.btl_chr_flg3 };
            for (var i = 0; i < app.btl_ply_max; i++)
            {
                int member = app.sort_chr_tbl[i];
                if (!IsAlive(app, member) || (states[member] & sup_chk_para_tbl[support]) != 0
                    || !GainsBy(app, sup_skill_tbl[support], app.btl_act_que_tbl[0], member)) continue;
                app.itemIdx = place;
                return member;
            }
        }
        return -1;
    }

    /// <summary>Sorts the members: mode 0 the strongest first, 1 those with the thinnest armour.</summary>
    public void param_chr_sort_set(GameLib app, int mode)
    {
        var order = app.sort_chr_tbl;
        for (var member = 0; member < app.btl_ply_max; member++)
        {
            var at = member;
            for (; at > 0 && GoesBefore(member, order[at - 1]); at--) order[at] = order[at - 1];
            order[at] = (sbyte)member;
        }

        bool GoesBefore(int one, int other) =>
            mode == 0 ? app.btl_chr_str[one] > app.btl_chr_str[other] : app.btl_chr_def[one] < app.btl_chr_def[other];
    }

    /// <summary>Not 0 when the tactics may use the skill now. It may aim at another enemy.</summary>
    public int koudou_ply_chk(GameLib app, int koudou, int tag, int chr_idx)
    {
        if (koudou is not (1 or 2 or 3)) return koudou == -1 ? 0 : 1;
        var row = skill_data_tbl[app.skillIdxSta];
        // These need a plan: stances, countdowns, flights and the like are left to the player.
        var forPlayers = row[SkillEffect] is Does.ShareOfHp or Does.CounterStance or Does.Hasten or Does.Countdown or Does.Flee or Does.CancelRaisesToo or Does.CureWeakness
            || row[SkillRange] is RangeEverybody or RangeEverybody + 1;
        if (skill_kouka_tag_chk(app, app.skillIdxSta, tag, chr_idx) != 0 || forPlayers) return 0;
        if (app.bcombo_ply_flg) return 1;
        var points = IsWeaponSkill(app.k_skl_idx) ? app.btl_chr_bp_write : app.btl_chr_sp_write;
        return points[chr_idx] >= ace_shouhi_sp_get(app, chr_idx, row[SkillCost], app.k_skl_idx) ? 1 : 0;
    }

    /// <summary>0 when the skill's status is worth using; a single target that has it gives way to one that hasn't.</summary>
    public int skill_kouka_tag_chk(GameLib app, int skl_idx, int tag, int chr_idx)
    {
        const int another = -2;
        var row = skill_data_tbl[skl_idx];
        int effect = row[SkillEffect], effect2 = row[SkillEffect2];
        if (row[SkillRange] >= RangeSide) tag = -1;
        if (!IsStatus(effect) || Lacks(effect, tag) != 0) return 0;
        if (tag == -1) return 1;
        if (Lacks(effect, another) is not -1 and var other || IsStatus(effect2) && Lacks(effect2, tag) == 0 && (other = Lacks(effect2, another)) != -1)
        {
            app.Attack_Target = (short)other;
            return 0;
        }
        return 1;

        static bool IsStatus(int effect) => effect is >= 4 and <= 15;

        int Lacks(int effect, int whom)
        {
            var (bit, counter) = effect < 8 ? (sta_dowm_flg_tbl[effect - 4], sta_dowm_tim_flg_tbl[effect - 4])
                : (sta_ijyou_flg_tbl[effect - 8], sta_ijyou_tim_flg_tbl[effect - 8]);
            return stat_ijyou_chr_num_chk(app, bit, 0, counter, whom, chr_idx);
        }
    }

    /// <summary>
    /// Whether a state can still be given. tag from 0 on: 1 when that actor is open to it; -1: 1 when the enemies are, all of them
    /// or for the reckless any; -2: the first open enemy at whom the current skill may be aimed, or -1. mode other than 0 looks into btl_chr_flg2.
    /// </summary>
    public int stat_ijyou_chr_num_chk(GameLib app, int stat, int mode, int con_flg, int tag, int chr_idx)
    {
        var states = mode != 0 ? app.btl_chr_flg2 : app.btl_chr_stat;
        var reckless = TacticsOf(app, chr_idx) == Onslaught;
        if (tag >= 0) return IsOpen(tag) ? 1 : 0;
        var open = 0;
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            if (!IsAlive(app, idx) || !IsOpen(idx) || tag == -2 && !MayAimInstead(app, idx, blow: false)) continue;
            if (tag == -2) return idx;
            open++;
        }
        return tag == -2 ? -1 : (reckless ? open > 0 : open == app.btl_mst_max) ? 1 : 0;

        bool IsOpen(int idx) => (states[idx] & stat) == 0 || con_flg != -1 && reckless && app.btl_chr_stat_counter[idx][con_flg] >= 1;
    }

    /// <summary>Places of the list's skills of some types, last first.</summary>
    public void have_skill_list_data_get(GameLib app, int type_min, int type_max)
    {
        app.bh_item_list_max = 0;
        for (var place = app.have_item_list_max - 1; place >= 0; place--)
            if (skill_data_tbl[app.have_item_list[place]][SkillType] is var type && type >= type_min && type <= type_max)
                app.bh_item_list[app.bh_item_list_max++] = (short)place;
    }

    /// <summary>Puts the strongest of the found skills first.</summary>
    public void bh_item_list_sort(GameLib app, int chr_idx)
    {
        for (var i = 0; i < app.bh_item_list_max - 1; i++)
        {
            var power = PowerAt(i);
            for (var j = i + 1; j < app.bh_item_list_max; j++)
            {
                var other = PowerAt(j);
                if (power >= other) continue;
                (app.bh_item_list[i], app.bh_item_list[j]) = (app.bh_item_list[j], app.bh_item_list[i]);
                power = other;
            }
        }

        // A sprint on magic is worth what is left of that.
        int PowerAt(int i)
        {
            int skill = app.have_item_list[app.bh_item_list[i]], power = skl_pw_data_get(app, skill, chr_idx, 0);
            return skill_data_tbl[skill][SkillEffect] == Does.ByMp ? Div(power * app.btl_chr_sp_write[chr_idx], app.btl_chr_sp_max[chr_idx]) : power;
        }
    }

    /// <summary>MP cost of a skill by its row.</summary>
    public int btl_skl_sp_get(GameLib app, int skl_no) => skl_no < 0 ? 0 : skill_data_tbl[skl_no][SkillCost];

    /// <summary>Appends the held items below no_max whose use lies between the two numbers.</summary>
    public void btl_item_list_set(GameLib app, int no_max, int efe_min, int efe_max)
    {
        for (var i = 0; i < app.scr_hensu[SV_ITEM_ORDER_CNT]; i++)
        {
            int item = app.scr_hensu[SV_ITEM_ORDER + i];
            if (item >= 0 && item < no_max && item_dat_tbl[item][ItemUse] is var use && use >= efe_min && use <= efe_max)
                app.have_item_list[app.have_item_list_max++] = (short)item;
        }
    }
}
