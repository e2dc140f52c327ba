namespace Velmoria;

// A hard blow can break its target. Then the attacker goes on at once, from skill to skill, as long as its luck holds: the chain.
public sealed partial class gameSystem
{
    const int BreakEffect = 308;

    /// <summary>At the end of a skill: 1 when a break opens a chain or the running one goes on.</summary>
    public int skl_stan_chk_sub(GameLib app) => app.bcombo_ply_flg ? ChainGoesOn(app) : FindBreak(app);

    int FindBreak(GameLib app)
    {
        const int neverBreaks = 70, neverBreaksEither = 167, cannotBreak = 1 << StatusParalysis | 1 << StatusSleep;
        int actor = app.btl_act_que_tbl[0];
        // Who has fallen by its own skill leaves the queue, and the next one has struck nobody.
        if (app.skillIdxSta is >= FirstHeroSkill and <= 213 || (app.other_flg & NoAction) != 0) return 0;
        Array.Clear(app.stan_chk_flg);
        if (skill_data_tbl[app.skillIdxSta][SkillEffect] is neverBreaks or neverBreaksEither || app.ev_atk_flg || app.skl_death_set_flg
            || (app.btl_chr_stat[actor] & cannotBreak) != 0
            || (app.btl_chr_flg2[actor] & (BerserkActor | FrenziedActor | IgnoresRows)) != 0) return 0;

        var result = 0;
        for (var number = app.stan_chk_dam_idx + 1; number < app.dam_req_idx_max; number++)
        {
            app.stan_chk_dam_idx = (short)number;
            var row = app.req_dam_tbl[number];
            int target = row[HitTarget], amount = app.req_dam_tbl_num[number];
            if (result != 0 || target == -1 || !IsAlive(app, target) || row[HitKind] is RowMp or 10 || amount >= 0 || app.stan_chk_flg[target] != 0) continue;
            app.stan_chk_flg[target] = 1;
            if (skl_stan_chk(app, 0, target, -amount) == 0) continue;
            result = 1;
            RequestEffectAt(app, target, BreakEffect, 0);
            SayBlow(app, target, BlowBreaks);
            app.btl_chr_skill_tag[actor] = (sbyte)target;
        }
        return result;
    }

    int ChainGoesOn(GameLib app)
    {
        if (app.bcombo_num_idx == app.bcombo_num_max) return 0;
        int actor = app.btl_act_que_tbl[0], used = app.skillIdxSta, first = app.stan_skill_no[0], second = app.stan_skill_no[1];
        var chance = first == second || used == first ? 40 : used == second ? 60 : 0;
        if (IsWearing(app, actor, Gear.DominoStone)) chance += 20;
        if (app.brave_target_idx[actor] is >= 0 and var partner && IsWearing(app, partner, Gear.DominoStone)) chance += 20;
        if (!Rolls(app, used >= FirstHeroSkill ? 0 : chance))
        {
            app.bcombo_num_idx = app.bcombo_num_max;
            return 0;
        }
        if (app.btl_chr_skill_tag[actor] is >= 0 and var target) RequestEffectAt(app, target, BreakEffect, 0);
        return 1;
    }

    /// <summary>1 when damage dam breaks actor tag_idx: a tenth of its HP adds one percent.</summary>
    public int skl_stan_chk(GameLib app, int skl, int tag_idx, int dam)
    {
        const int breaksMore = 211;
        int actor = app.btl_act_que_tbl[0];
        var row = skill_data_tbl[app.skillIdxSta];
        var party = IsParty(app, actor);
        if (app.btl_com_dat is not (CommandSkill or CommandMagic) || chr_grp_chk(app, actor, tag_idx) != 0
            || row[SkillType] is TypeHealing or TypeSupport || party && app.btl_auto_flg) return 0;

        var manyHits = app.dam_draw_num > 1;
        long most = Math.Max(app.btl_chr_hp_max[tag_idx], 1);
        var chance = (int)Math.Min(dam / (manyHits ? 20 : 10) * 100L / most, manyHits ? 10 : 20);
        if (row[SkillEffect2] == breaksMore) chance += row[SkillValue1];
        if ((app.btl_chr_flg3[actor] & NoRevival) != 0) chance += 10;
        if (party)
        {
            if (app.scr_hensu[SV_EQ_WEAPON + CharacterOf(app, actor)] is Gear.FryingSaber or Gear.GavelRod or Gear.BackhandKatana or Gear.AlarmClockDuck) chance += 20;
            chance += 25 * ace_soubi_chk(app, actor, Gear.BreakerRing) + Math.Max(WeaponEffect(app, actor, WeaponStuns), 0);
        }
        if (IsParty(app, tag_idx)) chance = player_num_get(app) > 3 ? Math.Max(chance / 2, 1) : 0;
        else chance = Math.Max(app.btl_esc_flg ? chance : chance / 2, 1);
        app.bcombo_num_max = (sbyte)(IsParty(app, tag_idx) ? 1 : 5);
        return Rolls(app, chance) ? 1 : 0;
    }

    /// <summary>Offers two of the member's skills: one of the two best, and another one.</summary>
    public void stan_skill_set(GameLib app, int chr_idx)
    {
        const int anyHarm = 8;
        app.stan_skill_idx = 0;
        have_skill_list_data_get(app, 0, anyHarm);
        bh_item_list_sort(app, chr_idx);
        var count = app.bh_item_list_max;
        if (count < 1) return;
        app.stan_skill_no[0] = At(count >= 4 ? srnd(app) % 2 : 0);
        app.stan_skill_no[1] = At(count switch
        {
            1 => 0,
            2 => 1,
            3 => 1 + srnd(app) % 2,
            _ => 2 + srnd(app) % (count - 2),
        });
        // Only heroes have a limit break of their own; the numbers behind theirs are unisons.
        var character = CharacterOf(app, chr_idx);
        if (Rolls(app, 10 + 15 * ace_soubi_chk(app, chr_idx, Gear.OpeningRing)) && IsHero(character)) app.stan_skill_no[0] = (short)(character + FirstHeroSkill);

        short At(int order) => app.have_item_list[app.bh_item_list[order]];
    }

    /// <summary>Lists what the member can do in a chain: with mode 2 magic of the last element, with 0 of the chosen one, else everything.</summary>
    public void chr_btl_skill_list_set(GameLib app, int chr_idx, int mode)
    {
        var character = CharacterOf(app, chr_idx);
        if (mode is not (0 or 2))
        {
            use_skill_list_set(app, -1, character, 5);
            return;
        }
        use_zoku_set(app, character, 0);
        var element = skill_data_tbl[Math.Max((int)app.btl_chr_skill[app.btl_act_que_tbl[0]], 0)][SkillElement];
        for (var group = 0; mode == 2 && group < app.use_zoku_max; group++)
        {
            if (1 << app.use_zoku_tbl[group] != element) continue;
            app.selGrp = group;
            break;
        }
        use_skill_list_set(app, 1 << app.use_zoku_tbl[app.selGrp], character, 1);
    }
}
