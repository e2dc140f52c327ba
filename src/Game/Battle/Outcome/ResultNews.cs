namespace Velmoria;

// The good news of the result page, one after the other: each level, rank and skill has a banner that slides in, and counts when it
// has arrived. The page draws the banners first (BattleStep.cs).
public sealed partial class gameSystem
{
    // Marks in btl_chr_flg: a level has risen, the rank of element slot 0 to 2 has risen, a skill was shown.
    const int LevelRose = 1 << 6, RankRose = 1 << 7, RanksRose = 7 << 7, SkillShown = 1 << 10;

    /// <summary>A banner slides for so many steps, and the list of the loot opens in so many.</summary>
    const int BannerSteps = 8, LootSteps = 4;

    /// <summary>Somebody grows stronger.</summary>
    const int GrowthSound = 37;

    void CountResultNews(GameLib app)
    {
        app.genCnt++;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            if (LevelRises(app, idx) && Arrived(ref app.lvup_ani[0][idx])) RaiseLevel(app, idx);
            if (RisingRank(app, idx) is >= 0 and var slot && Arrived(ref app.lvup_ani[slot][idx])) RaiseRank(app, idx, slot);
            if (LearnedSkillSlides(app, idx) && ++app.lvup_ani[0][idx] == BannerSteps)
            {
                app.lvup_ani[1][idx] = 0;
                app.btl_chr_flg[idx] |= SkillShown;
                if (app.get_skill_tbl_idx[idx] == 0) Appears(byItself: true); // the next ones come by a press
            }
        }
        // It opens by itself, just when one wants to go on: a press in the same moment would close it unread.
        if (LootOpens(app) && app.btlaniTime < LootSteps && ++app.btlaniTime == LootSteps) Appears(byItself: true);

        static bool Arrived(ref sbyte step)
        {
            if (++step <= BannerSteps) return false;
            step = 0;
            return true;
        }
    }

    static bool LevelRises(GameLib app, int idx) =>
        (app.result_phase & ResultRanks) == 0 && app.lvup_cnt[0][idx] >= 1 && (app.btl_chr_flg[idx] & HiddenActor) == 0;

    /// <summary>The element slot whose rank rises now, -1 for none: one after the other.</summary>
    static int RisingRank(GameLib app, int idx)
    {
        if ((app.result_phase & ResultRanks) == 0 || !IsAlive(app, idx)) return -1;
        for (var slot = 0; slot < 3; slot++)
            if (app.lvup_cnt[slot][idx] >= 1 && !OthersSlide(slot)) return slot;
        return -1;

        bool OthersSlide(int self)
        {
            for (var other = 0; other < 3; other++)
                if (other != self && app.lvup_ani[other][idx] != 0) return true;
            return false;
        }
    }

    bool LearnedSkillSlides(GameLib app, int idx) =>
        (app.result_phase & ResultSkills) != 0 && IsAlive(app, idx) && app.get_skill_tbl_idx[idx] < now_get_skill_max(app, idx) && app.lvup_ani[0][idx] < BannerSteps;

    bool LootOpens(GameLib app) => (app.result_phase & ResultLoot) != 0 && app.get_item_cnt >= 1 && !EffectRuns(app);

    void RaiseLevel(GameLib app, int idx)
    {
        var character = CharacterOf(app, idx);
        app.lvup_cnt[0][idx]--;
        if (!SomebodyRose(app)) snd_req_sub(app, GrowthSound, 1);
        app.btl_chr_flg[idx] |= LevelRose;
        app.scr_hensu[SV_CHR_LEVEL + character]++;
        bskill_master_chk(app, idx, 0);
        lvup_dat_set(app, character, 1);
        app.btl_chr_hp[idx] = app.btl_chr_hp_max[idx] = app.btl_chr_hp_write[idx] = CurrentHp(app, character);
        app.btl_chr_sp[idx] = app.btl_chr_sp_max[idx] = app.btl_chr_sp_write[idx] = app.scr_hensu[SV_CHR_MP + character];
    }

    /// <summary>All levels of the page share the sound of the first.</summary>
    static bool SomebodyRose(GameLib app)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if ((app.btl_chr_flg[idx] & LevelRose) != 0) return true;
        return false;
    }

    void RaiseRank(GameLib app, int idx, int slot)
    {
        var character = CharacterOf(app, idx);
        app.lvup_cnt[slot][idx]--;
        app.btl_chr_flg[idx] = app.btl_chr_flg[idx] & ~RanksRose | RankRose << slot;
        int element = app.scr_hensu[SV_CHR_ELEMS + 3 * character + slot];
        app.scr_hensu[SV_ELEM_LEVEL + character + 8 * element]++;
        magic_master_chk(app, idx, element);
    }
}
