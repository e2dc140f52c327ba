namespace Velmoria;

// Experience and levels. A battle books experience as pending level-ups in row 0 of lvup_cnt; the result page applies
// them one by one (ResultNews.cs). Levels count from 0.
public sealed partial class gameSystem
{
    const int LastLevel = 998;

    int ExperienceFor(int level) => level <= 97 ? ply_next_lv[level] : ply_next_lv2[Math.Min((level - 99) / 100, 8)];

    bool GainsNothing(GameLib app, int slot, int chr) => CurrentHp(app, chr) < 1 || (app.btl_chr_flg[slot] & HiddenActor) != 0;

    /// <summary>Gives experience to the member in a slot; answers the new pending level-ups.</summary>
    public int exp_dat_set(GameLib app, int i, int num)
    {
        var v = app.scr_hensu;
        int chr = v[SV_PARTY + i];
        if (GainsNothing(app, i, chr)) return 0;
        var next = SV_CHR_NEXT_EXP + 2 * chr;
        sint_add(v, next, -num);
        var gained = 0;
        while (sint_get(v, next) < 1)
        {
            if (v[SV_CHR_LEVEL + chr] + app.lvup_cnt[0][i] >= LastLevel)
            {
                sint_set(v, next, 0);
                break;
            }
            app.lvup_cnt[0][i]++;
            gained++;
            // The last level has no next one; the loop then ends it.
            var level = v[SV_CHR_LEVEL + chr] + app.lvup_cnt[0][i];
            sint_add(v, next, ExperienceFor(Math.Min(level, LastLevel - 1)));
        }
        var total = SV_CHR_TOTAL_EXP + 2 * chr;
        sint_set(v, total, (int)Math.Min((long)sint_get(v, total) + num, 999_999_999));
        return gained;
    }

    /// <summary>Everything that follows from a character's level; 2 sets the experience to the next one, 0 adds it.</summary>
    public void lvup_dat_set(GameLib app, int idx, int exp_flg)
    {
        var v = app.scr_hensu;
        int level = v[SV_CHR_LEVEL + idx];
        for (var stat = StatHp; stat <= StatSpd; stat++)
        {
            SetLayer(app, stat_base_idx, SV_CHR_HP_BASE_HIGH, idx, stat, lv_base_data_get(stat, idx, level));
            stat_add_set(app, idx, stat, 0, 1);
        }
        SetCurrentHp(app, idx, chr_para_get(app, idx, ParaMaxHp));
        v[SV_CHR_MP + idx] = (short)StatSum(app, idx, StatMp);
        var next = SV_CHR_NEXT_EXP + 2 * idx;
        if (level >= LastLevel) sint_set(v, next, 0);
        else if (exp_flg == 2) sint_set(v, next, ExperienceFor(level));
        else if (exp_flg == 0) sint_add(v, next, ExperienceFor(level));
        v[SV_CHR_BP_MAX + idx] = v[SV_CHR_BP + idx] = (short)Math.Min((level + 1) / 2 * 10 + 10, 999);
    }
}
