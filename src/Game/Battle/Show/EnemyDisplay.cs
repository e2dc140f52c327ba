using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Where actors stand on the screen, and the bars and icons above enemies.
public sealed partial class GameLib
{
    /// <summary>Steps for which each enemy's bar still shows after a blow, and the life that it shows: it drains towards the true one.</summary>
    public sbyte[] btl_bar_time = new sbyte[6];
    public int[] btl_bar_hp = new int[6];

    /// <summary>The middle of each enemy's bar, in points of the whole screen.</summary>
    public (int X, int Y)[] btl_bar_at = new (int, int)[6];
}

public sealed partial class gameSystem
{
    /// <summary>Bars never go higher than this, so that they stay below the party's panels.</summary>
    const int HighestBar = 163;

    const int ShieldMarks = MagicShade | SkillShade | UnhurtActor | UntouchedActor, ReviveMarks = LateRevivalMark | HalfRevivalMark;

    /// <summary>Writes the foot and the centre of an actor as the camera sees its model.</summary>
    public void btl_chr_2d_pos_set(GameLib app, int idx, int obj_idx)
    {
        Vector2 seen;
        if (StandsAt(app, idx) is { } stands && gcam != null)
        {
            var place = gcam.WorldToViewport(stands);
            seen = new(place.X, place.Y);
        }
        else
        {
            var pair = Math.Min(IsParty(app, idx) ? idx : app.btl_chr_area[idx], cpos_tbl.Length / 2 - 1);
            seen = new(cpos_tbl[2 * pair], cpos_tbl[2 * pair + 1]);
        }
        app.btl_chr_cen_x[idx] = app.btl_chr_down_x[idx] = (short)(seen.X * screen_width);
        app.btl_chr_down_y[idx] = (short)((1 - seen.Y) * screen_height);
        app.btl_chr_cen_y[idx] = (short)(app.btl_chr_down_y[idx] - app.btl_chr_height[idx] / 2);
        MeasureBody(app, idx, obj_idx);
    }

    /// <summary>Shows an enemy in this step; only idx counts. The last boss is one model for all its parts.</summary>
    public void emy_draw_ptn_sub(GameLib app, int idx, int ptn, int ptn2, int x, int y, int flg, int kage_flg)
    {
        int enemy = idx - app.btl_ply_max, battle = app.scr_hensu[SV_EVENT_ARG];
        if ((app.btl_chr_flg2[idx] & FloatingActor) != 0 && battle is not (175 or FinalFight)) Bob(app, idx, COBJ_EMY_TOP + enemy, COBJ_EMY_SHADOW_TOP + enemy);
        if (battle != FinalFight || enemy == BodyOfFinalFight)
        {
            g3d_req(GSYS.cobj_data_obj[COBJ_EMY_TOP + enemy]);
            var asleep = (app.monster_dat_tbl[enemy][MonsterFlags] & TraitTreasure) != 0 && app.btl_emy_no[enemy] >= FirstBarrel && !app.kibako_open_chr_flg[enemy];
            if (!asleep) btl_emy_ani_ctrl(app, enemy, 0);
        }
        app.trans_mode = 0;
    }

    /// <summary>The life of an enemy above its head, however tall it is; x and y are the middle of the bar.</summary>
    public void emy_hp_bar_draw(GameLib app, int idx, int x, int y)
    {
        var hidden = ((app.btl_chr_flg2[idx] & HpHidden) != 0 || (app.btl_chr_flg[idx] & BlownOff) != 0) && !app.bcombo_ply_flg;
        stat_emy_hp_draw(app, hidden ? 0 : app.btl_bar_hp[idx - app.btl_ply_max], app.btl_chr_hp_max[idx], app.btl_mst_zoku[idx - app.btl_ply_max], x - 53, y, idx);
    }

    const int FirstElementIcon = 147;

    /// <summary>The sign of an enemy's element, counted from 1; who has none has that of the void.</summary>
    static int ElementIcon(int element) => FirstElementIcon + (element == 0 ? 2 : element - 1);

    public void stat_emy_hp_draw(GameLib app, int num, int num_max, int zoku, int x, int y, int idx)
    {
        draw_ptn_sub(app, ElementIcon(zoku), x, y - 4, 27, 27, 0);
        stat_gage_draw(app, num, num_max, x + 18, y, 0);
    }

    /// <summary>Changed statistics and ailments below an enemy's bar; when there are too many they take turns.</summary>
    public void btl_stat_ptn_draw(GameLib app, int idx, int x, int y)
    {
        if (IsParty(app, idx) || !IsAlive(app, idx)) return;
        var status = app.btl_chr_stat[idx];
        int changes = st_icon_draw_num_get(app, status, 0), icons = st_icon_draw_num_get(app, status, 1);
        bool shield = (app.btl_chr_flg[idx] & ShieldMarks) != 0 || (app.btl_chr_flg2[idx] & ReturnsStrikes) != 0,
            mirror = !shield && ((app.btl_chr_flg[idx] & ReflectsMagic) != 0 || (app.btl_chr_flg2[idx] & ReturnsMagic) != 0);
        var countdown = (app.btl_chr_flg[idx] & CountdownBit) != 0;
        if (shield || mirror) icons++;
        if (countdown) icons++;
        var together = !countdown && changes < 3 && icons < 5;
        var secondHalf = app.sysTim % 60 >= 30;
        if (changes > 0 && icons == 0 || together || secondHalf) DrawChanges(app, idx, x, together && icons > 0 ? y + 25 : y);
        if (!together && secondHalf && (changes > 0 || icons == 0)) return;

        int drawn = 0, row = icons;
        for (var i = 0; i < stat_darw_list.Length; i++)
            if ((status & stat_darw_list[i]) != 0) Icon(stat_darw_icon_tbl[i]);
        if (shield) Icon(278);
        else if (mirror) Icon(279);
        if ((app.btl_chr_flg[idx] & RevivesOnce) != 0 || (app.btl_chr_flg3[idx] & ReviveMarks) != 0) Icon(280);
        if (!countdown) return;
        y += 25 * (drawn / 4) + (drawn > 0 ? 25 : 0);
        draw_ptn_sub(app, 144, x - 22, y, 40, 40, 0);
        draw_kazu_img_sub(app, app.btl_stat_chk_max_cnt[idx][StateCounter.Countdown] - app.btl_chr_stat_counter[idx][StateCounter.Countdown], 1,
            x + 5, y, 53, 53, 0, 1, 16);

        void Icon(int pattern)
        {
            draw_ptn_sub(app, pattern, x + (row > 3 ? -52 : -13 * row) + 26 * (drawn % 4), y + 25 * (drawn / 4), 40, 40, 0);
            if (++drawn % 4 == 0) row -= 4;
        }
    }

    void DrawChanges(GameLib app, int idx, int x, int y)
    {
        const int lowered = 283, raised = 282, rank = 25;
        ReadOnlySpan<short> amounts = [app.btl_chr_add_agl[idx], app.btl_chr_add_str[idx], app.btl_chr_add_def[idx], app.btl_chr_add_mnd[idx]];
        for (var statistic = 0; statistic < amounts.Length; statistic++)
        {
            if ((app.btl_chr_stat[idx] & (stat_up_flg_list[statistic] | stat_down_flg_list[statistic])) == 0) continue;
            draw_ptn_sub(app, stat_icon_list[statistic], x - 28, y, 100, 100, 0);
            draw_ptn_sub(app, Math.Abs(amounts[statistic]) / rank, x - 7, y, 59, 59, 0);
            draw_ptn_sub(app, (app.btl_chr_stat[idx] & stat_down_flg_list[statistic]) != 0 ? lowered : raised, x + 8, y, 100, 100, 0);
            y += 21;
        }
    }
}
