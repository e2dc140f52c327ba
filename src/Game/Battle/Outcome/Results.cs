namespace Velmoria;

// What a won battle gives: the sums gathered from each enemy, bonuses of equipment, and the loot. Experience and skill
// points are counted into the party by the result screen.
public sealed partial class gameSystem
{
    const int MostReward = 9_999_999, MostSkillPoints = 999;
    const int FirstSeed = 39, MoomieSticker = 319;

    public void btl_pha_result_ini_set(GameLib app)
    {
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.btl_pha = BTLPHA_RESULT;
        btl_eve_work_init(app);
        AddBonuses(app);
        for (var slot = 0; slot < 6; slot++)
        {
            int character = app.scr_hensu[SV_PARTY + slot];
            if (character == -1) continue;
            if (slot < app.btl_ply_max) KeepAilments(app, slot);
            var next = SV_CHR_NEXT_EXP + 2 * character;
            if (CurrentHp(app, character) >= 1 && sint_get(app.scr_hensu, next) < 0) sint_set(app.scr_hensu, next, 0);
        }
        WarmUp(app);
        AddFinds(app);
        TakeLoot(app);
        hen_gold_add(app, app.btl_get_gold);
        hen_gold_add(app, app.btl_get_gold_bonus);
        app.genCnt = 0;
        app.result_phase = app.btlaniTime2 = 0;
        app.btl_result_flg = true;
        app.result_skill_get_time = 0;
        app.mamechisiki_idx = (short)(srnd(app) % ((japan ? result_mame_chishiki : e_result_mame_chishiki).Length / 2));
    }

    void AddBonuses(GameLib app)
    {
        const int moreExp = 9, morePoints = 10, moreGold = 11;
        long exp = Math.Min(app.btl_get_exp, MostReward), gold = Math.Min(app.btl_get_gold, MostReward), points = Math.Min(app.btl_get_skill_point, MostSkillPoints);
        long expBonus = app.btl_get_exp_bonus, goldBonus = app.btl_get_gold_bonus, pointBonus = app.btl_get_skill_point_bonus;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            var weapon = app.scr_hensu[SV_EQ_WEAPON_REC + CharacterOf(app, idx)];
            expBonus += exp * Level(weapon, moreExp) / 100;
            pointBonus += points * Level(weapon, morePoints) / 100;
            goldBonus += gold * Level(weapon, moreGold) / 100;
        }
        Cap();
        expBonus += exp * Worn(Gear.ExperienceRing) / 2;
        pointBonus += points * Worn(Gear.SPRing) / 2;
        goldBonus += gold * Worn(Gear.GoldRing) / 2;
        goldBonus += gold * Worn(Gear.VictoryDoll) / 4;
        expBonus += exp * Worn(Gear.MaidservantKatana);
        goldBonus += gold * Worn(Gear.MaidservantKatana);
        Cap();
        (app.btl_get_exp, app.btl_get_exp_bonus) = ((int)exp, (int)expBonus);
        (app.btl_get_gold, app.btl_get_gold_bonus) = ((int)gold, (int)goldBonus);
        (app.btl_get_skill_point, app.btl_get_skill_point_bonus) = ((int)points, (int)pointBonus);
        app.won = new(app.btl_get_exp, app.btl_get_exp_bonus, app.btl_get_skill_point, app.btl_get_skill_point_bonus);
        app.loop_exp_point = CountingStep(app.btl_get_exp);

        int Level(int weapon, int effect) => Math.Max(0, get_wep_param_chk(app, weapon, effect));
        int Worn(int item) => all_chr_soubi_chk(app, item, 1);

        void Cap()
        {
            expBonus = Math.Min(expBonus, MostReward);
            goldBonus = Math.Min(goldBonus, MostReward);
            pointBonus = Math.Min(pointBonus, MostSkillPoints);
        }
    }

    /// <summary>Large sums are counted in larger steps.</summary>
    static int CountingStep(int exp)
    {
        var size = exp switch { < 20 => 0, < 200 => 1, < 2_000 => 2, < 20_000 => 3, _ => 4 };
        return 8 * size * (size - 1) + 6;
    }

    /// <summary>Whoever still stands gets a twentieth of the full life back for each orb that glows like a hearth.</summary>
    void WarmUp(GameLib app)
    {
        var orbs = get_have_item_num(app, Gear.HearthOrb);
        for (var idx = 0; orbs > 0 && idx < app.btl_ply_max; idx++)
        {
            if (!IsAlive(app, idx)) continue;
            var most = app.btl_chr_hp_max[idx];
            app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = Math.Min(app.btl_chr_hp[idx] + most * orbs / 20, most);
            SetCurrentHp(app, CharacterOf(app, idx), app.btl_chr_hp[idx]);
        }
    }

    /// <summary>
    /// What lies where the fight was: a seed after every fifth victory that the orb has seen, a sticker after every sixth.
    /// The counts outlive saved games, since they stand in the settings.
    /// </summary>
    void AddFinds(GameLib app)
    {
        const int seeds = 6;
        if (get_have_item_num(app, Gear.GardenersOrb) > 0 && Counts(SYS_SPOILS, 5)) Find(FirstSeed + srnd(app) % seeds);
        if (Counts(SYS_SPOILS2, 6)) Find(MoomieSticker);

        bool Counts(int counter, int full)
        {
            ref var count = ref app.sys_save[counter];
            if (++count < full) return false;
            count = 0;
            return true;
        }

        // Enemies leave at most twelve things: there is room for these two.
        void Find(int item)
        {
            app.getItem[app.get_item_cnt] = (short)item;
            app.getItemRareLv[app.get_item_cnt] = app.getItemEmyLv[app.get_item_cnt] = 0;
            app.get_item_cnt++;
        }
    }

    void TakeLoot(GameLib app)
    {
        for (var i = 0; i < app.get_item_cnt; i++)
        {
            int item = app.getItem[i];
            if (item < 0) continue;
            if (IsWeapon(item))
            {
                var full = get_have_wep_num(app) >= weapon_capacity(app);
                app.getWepSetIdx[i] = (short)(full ? -1 : btl_wep_get(app, item, app.getItemEmyLv[i], app.getItemRareLv[i]));
                Update_Counter(app, SV_CNT_WEAPONS_DROPPED, 1);
            }
            else
            {
                var full = get_have_item_num(app, item, 0) >= ItemMost;
                app.getWepSetIdx[i] = (short)(full ? -1 : 0);
                if (!full) item_chk(app, item, 1);
            }
        }
    }

    /// <summary>1 while a level or rank still rises; with another time than -1, while a banner stands at that step.</summary>
    public int party_lvup_ani_end_chk(GameLib app, int time)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (time != -1)
            {
                if (app.lvup_ani[0][idx] == time) return 1;
            }
            else
                for (var row = 0; row < 3; row++)
                    if (app.lvup_ani[row][idx] > 0 || app.lvup_cnt[row][idx] > 0) return 1;
        return 0;
    }

    /// <summary>Mode 0: 1 when somebody learned a skill; else the number of members whose learned skills have been shown.</summary>
    public int party_skill_get_chk(GameLib app, int mode)
    {
        var done = 0;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            var learned = now_get_skill_max(app, idx);
            if (mode == 0 && learned != 0) return 1;
            if (mode != 0 && learned <= app.get_skill_tbl_idx[idx]) done++;
        }
        return done;
    }
}
