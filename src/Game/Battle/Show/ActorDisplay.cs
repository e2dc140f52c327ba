/*
 * Draws one step of the battle scene: actors, the effects attached to them, enemy bars, flashes
 * and the sums of an action. btl_char_disp runs the step: OrderActors fills disp_pri_tbl, each
 * listed actor is shown through ShowMember or ShowEnemy, and the bars and flashes are drawn over
 * them. DrawActionSums is a separate entry for hits and damage. While a member strikes, MayIdle
 * calls btl_atk_snd_flg_set, which compares the clip's time with a table and raises the flags for
 * the blows. The progress of bars, flashes and floating is kept in fields between steps, so these
 * methods count on running once a step.
 */
using Velmoria.Engine;

namespace Velmoria;

// Shows all actors in a step, back to front, and times the blows by their clips.
public sealed partial class gameSystem
{
    /// <summary>How many actors disp_pri_tbl lists.</summary>
    int shown_actors;

    /// <summary>
    /// Once btl_result_flg is set, only the fading runs: no bars, flashes or countdowns. Otherwise
    /// the order matters, as later calls use the list, positions and offsets set by earlier ones.
    /// </summary>
    public void btl_char_disp(GameLib app)
    {
        OrderActors(app);
        if (app.btl_result_flg)
        {
            FadeActors(app);
            return;
        }
        draw_ofx = draw_ofy = 0;
        for (var i = 0; i < shown_actors; i++)
        {
            var idx = app.disp_pri_tbl[i];
            ShowStruck(app, idx);
            ShowActing(app, idx);
            ShowAilments(app, idx);
            if (IsParty(app, idx)) ShowMember(app, idx);
            else if (app.btl_short_cut_num < OutclassedFrom) ShowEnemy(app, idx);
            // Goes on only for an actor that reflects or returns magic and has draw time left;
            // that time then drops by one a step.
            if ((app.btl_chr_flg[idx] & ReflectsMagic) == 0 && (app.btl_chr_flg2[idx] & ReturnsMagic) == 0 || app.btl_ref_draw_time[idx] == 0) continue;
            app.trans_mode = 0;
            app.btl_ref_draw_time[idx]--;
        }
        shared_data.draw_3d_flg = 0;
        draw_req_effect(0, 0);
        for (var i = 0; i < shown_actors; i++) MoveKeptEffects(app, app.disp_pri_tbl[i]);
        // This timer stands still while a party member acts, unless a counter is running.
        if (app.btlemyTime != 0 && (!IsParty(app, app.btl_act_que_tbl[0]) || (app.other_flg & CounterRuns) != 0)) app.btlemyTime--;

        req_flush(1);
        g2d_req_init(1f);
        // Has to come before DrawEnemyBar, which reads the places stored here.
        PlaceBars(app);
        if (!app.btl_start_mov)
            for (int idx = app.btl_ply_max; idx < app.btl_chr_max; idx++) DrawEnemyBar(app, idx);
        tag_sel_draw(app);
        // The offsets were zero for the actors. They are set again before Flash, whose rectangle
        // begins at minus the same offsets.
        draw_ofx = screen_ofx;
        draw_ofy = screen_ofy;
        Flash(app);
        if (app.tag_area_draw_wait > 0) app.tag_area_draw_wait--;
    }

    /// <summary>Enemies by area, then the party.</summary>
    void OrderActors(GameLib app)
    {
        // With at most one enemy and no escape, the first enemy slot is listed whatever its area.
        // Otherwise an enemy whose area is missing from pri_tbl is not listed and so not shown.
        shown_actors = 0;
        if (app.btl_emy_max <= 1 && !app.btl_esc_flg) app.disp_pri_tbl[shown_actors++] = app.btl_ply_max;
        else
            foreach (var area in pri_tbl)
                for (int idx = app.btl_ply_max; idx < app.btl_chr_max; idx++)
                    if (app.btl_chr_area[idx] == area) app.disp_pri_tbl[shown_actors++] = idx;
        for (var idx = 0; idx < app.btl_ply_max; idx++) app.disp_pri_tbl[shown_actors++] = idx;
    }

    void ShowMember(GameLib app, int idx)
    {
        var character = CharacterOf(app, idx);
        btl_chr_2d_pos_set(app, idx, character);
        var model = GSYS.cobj_data_obj[character];
        if (!IsAlive(app, idx))
        {
            g3d_req(model);
            app.trans_mode = 0;
            return;
        }
        // Asked before the model is drawn, and not a mere question: MayIdle also times blows and
        // can set ply_stat_draw_flg, so it should run once a step for each living member.
        var idle = MayIdle(app, idx);
        if ((app.btl_chr_flg2[idx] & FloatingActor) != 0) Bob(app, idx, character, COBJ_SHADOW_TOP + character);
        g3d_req(model);
        if (idle) btl_chr_ani_ctrl(app, character, 0);
        if (ChoosesNow(app, idx) && app.sysTim % 20 == 0) PointAt(app, idx);
    }

    /// <summary>True while this member's orders are awaited.</summary>
    static bool ChoosesNow(GameLib app, int idx) => app.btl_act_que_tbl[0] == idx && app.btl_menu_flg && !app.btl_auto_flg
        && (app.btl_chr_flg[idx] & PreparedActor) == 0 && (app.btl_pha is BTLPHA_ACT or BTLPHA_ENEMY_TARGET);

    /// <summary>An arrow points at whoever is asked for orders.</summary>
    void PointAt(GameLib app, int idx)
    {
        const int arrow = 505, laterSlots = 50;
        var place = tag_pos_vec_get(app, idx);
        var first = shared_data.efe_req_idx_start;
        // The start index is raised for this one request and put back afterwards, so that other
        // requests still begin where they did.
        shared_data.efe_req_idx_start = laterSlots;
        effect_request(arrow, (int)(place.X * 100), (int)(place.Y * 100), (int)(place.Z * 100), idx + 1, 0, 1f, place, place);
        shared_data.efe_req_idx_start = first;
    }

    /// <summary>
    /// Tells whether the idle clip may run. Each early false leaves the model to another clip: a
    /// blow taken, a skill, a strike, guarding, an item or the end of the battle.
    /// </summary>
    bool MayIdle(GameLib app, int idx)
    {
        const int weakened = 0x9E00 | 1 << StatusHelpless;
        int flags = app.btl_chr_flg[idx], actor = app.btl_act_que_tbl[0];
        var prepared = (flags & PreparedActor) != 0;
        if (app.btl_chr_ptn_chg[idx] != -1 || dam_draw_now_chk(app, idx, 0) != 0) return false;
        if (prepared && idx == actor && app.btl_effect == ShowsSkill && (flags & StrikingActor) == 0) return false;
        if ((flags & StrikingActor) != 0)
        {
            // A striking member never idles, and this is where its blows are timed, step by step.
            btl_atk_snd_flg_set(app, idx);
            return false;
        }
        if ((flags & (GuardingActor | CounterStance | UsesItem)) != 0) return false;
        if (IsParty(app, actor) && (app.btl_chr_flg[actor] & FledActor) != 0)
        {
            app.ply_stat_draw_flg = 1;
            return false;
        }
        // A prepared member idles only if it is the one acting, act_chr_flg is set and
        // skill_eisyou_flg is not.
        if (app.btl_end_flg || prepared && (idx != actor || !app.act_chr_flg || app.skill_eisyou_flg)) return false;
        // Whole-number division: with a maximum of 99 the limit is 19, so 19 points still idle and
        // 18 do not.
        return (app.btl_chr_stat[idx] & weakened) == 0 && app.btl_chr_hp[idx] >= app.btl_chr_hp_max[idx] / 5;
    }

    /// <summary>Floating actors rise and sink; their shadows stay on the ground.</summary>
    void Bob(GameLib app, int idx, int slot, int shadow)
    {
        if (GSYS.cobj_data_obj[slot] is not { } model) return;
        var height = fuyuu_pos_ofs[app.sysTim % fuyuu_pos_ofs.Length];
        // Adds only the change since the last step, so the model does not drift: from 0.2 to 0.3
        // it moves by 0.1. The shadow below gets the full height with the sign turned.
        model.Position += new System.Numerics.Vector3(0, height - app.kp_add_fuyuu_ofs_y[idx], 0);
        if (GSYS.cobj_data_obj[shadow] is { } below) below.Position = new System.Numerics.Vector3(0, -0.1f - height, 0);
        app.kp_add_fuyuu_ofs_y[idx] = height;
    }

    /// <summary>
    /// A living enemy is drawn, a dying one too until btldeathTime runs out; one that is dead
    /// without DyingActor is not.
    /// </summary>
    void ShowEnemy(GameLib app, int idx)
    {
        var slot = ModelSlot(app, idx);
        btl_chr_2d_pos_set(app, idx, slot);
        if (IsAlive(app, idx))
        {
            if (app.btl_pha == BTLPHA_ENEMY_TARGET && TapsAim(app) && CommandReaches(app, idx)) RegisterBody(app, idx, EnemyModelKey + app.btl_chr_area[idx]);
            emy_draw_ptn_sub(app, idx, 0, 0, 0, 0, 0, 0);
        }
        else if ((app.btl_chr_flg[idx] & DyingActor) != 0)
        {
            emy_draw_ptn_sub(app, idx, 0, 0, 0, 0, 0, 0);
            if (app.btldeathTime >= 1) return;
            // Clearing the bit ends the drawing from the next step on, and the model is taken away
            // just this once.
            app.btl_chr_flg[idx] &= ~DyingActor;
            app.btldeathTime = 0;
            if (non_jaaku_mon_chk(app, idx) == 0) g3d_del_req(GSYS.cobj_data_obj[slot]);
        }
    }

    /// <summary>What a charge or a status leaves on an actor goes where its model goes.</summary>
    void MoveKeptEffects(GameLib app, int idx)
    {
        // The last boss is one model for all its parts.
        var model = PartOfBoss(app, idx) ?? GSYS.cobj_data_obj[ModelSlot(app, idx)];
        // Party effects are filed by character, enemy effects by enemy slot from 0. The charge
        // effect is removed in every step in which the actor is not prepared.
        var charge = IsParty(app, idx) ? app.btl_efe_obj_id[CharacterOf(app, idx)] : app.btl_efe_obj_id_emy[idx - app.btl_ply_max];
        if ((app.btl_chr_flg[idx] & PreparedActor) != 0) Follow(charge);
        else g3d_del_req(charge);
        if (IsParty(app, idx)) Follow(app.btl_efe_obj_id_ijou[idx]);

        void Follow(Node? effect)
        {
            if (effect == null) return;
            // Without a model the effect is still drawn, at the place it had last.
            if (model != null) effect.WorldPosition = model.WorldPosition;
            g3d_req(effect);
        }
    }

    /// <summary>A struck enemy shows its life until it has drained, and half a second longer.</summary>
    static void ShowBar(GameLib app, int idx) => app.btl_bar_time[idx - app.btl_ply_max] = 15;

    void DrawEnemyBar(GameLib app, int idx)
    {
        var enemy = idx - app.btl_ply_max;
        // Both are references into app, so what is assigned here is the state for the next step.
        ref var shown = ref app.btl_bar_hp[enemy];
        ref var left = ref app.btl_bar_time[enemy];
        var life = Math.Max(app.btl_chr_hp_write[idx], 0);
        var aims = app.btl_pha is BTLPHA_ENEMY_TARGET or WatchesTargets && IsParty(app, app.btl_act_que_tbl[0]) && IsAlive(app, idx);
        // At rest the bar follows life directly. After ShowBar sets 15, the count waits until the
        // bar has reached the true life and only then runs down.
        if (left == 0) shown = life;
        else if (shown == life) left--;
        else
        {
            // Large steps first, and none so small that it takes long.
            var step = Math.Max(Math.Abs(life - shown) / 4, app.btl_chr_hp_max[idx] / 80 + 1);
            // Min and Max stop the bar exactly at life. With a maximum of 800, a fall from 800 to
            // 400 goes to 700, then 625; near the end the step is 11.
            shown = shown < life ? Math.Min(shown + step, life) : Math.Max(shown - step, life);
        }
        if (aims || left > 0)
        {
            var (x, y) = app.btl_bar_at[enemy];
            emy_hp_bar_draw(app, idx, x, y);
            if (aims) btl_stat_ptn_draw(app, idx, x + 9, y + 13);
        }
        else if (IsAlive(app, idx) && (app.btl_chr_flg[idx] & CountdownBit) != 0 && app.btl_pha is not (BTLPHA_RUN or BTLPHA_AFTERMATH or BTLPHA_ALLY_TARGET)
            && shared_data.btl_scr_ofs_x == shared_data.btl_scr_ofs_x_sub)
        {
            var turns = app.btl_stat_chk_max_cnt[idx][StateCounter.Countdown] - app.btl_chr_stat_counter[idx][StateCounter.Countdown];
            var (x, y) = app.btl_bar_at[enemy];
            draw_kazu_img_sub(app, turns, 1, x - 8 - 7 * kazu_keta_getL(turns), y, 100, 100, 0, 1, 0);
        }
    }

    /// <summary>Finds a place above each enemy's head for its bar: below the party's panels, inside the picture, and not on another one.</summary>
    void PlaceBars(GameLib app)
    {
        const int above = 14, halfBar = 60, wide = 122, high = 24;
        for (int idx = app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            // HighestBar keeps y from going too high. Each move puts the bar 24 below one that
            // covers it, always further down, so the search ends: wanting 110 beside a bar at 100
            // gives 124.
            int x = Math.Clamp((int)MiddleOf(app, idx).X, halfBar, screen_width - halfBar), y = Math.Max((int)app.btl_chr_body[idx].Y - above, HighestBar);
            while (Lower(app, idx, x, y) is { } free) y = free;
            app.btl_bar_at[idx - app.btl_ply_max] = (x, y);
        }

        // The line below a bar of the enemies before this one that would be covered; null when there is none.
        static int? Lower(GameLib app, int idx, int x, int y)
        {
            for (int other = app.btl_ply_max; other < idx; other++)
            {
                var at = app.btl_bar_at[other - app.btl_ply_max];
                // Dead enemies get a place too but do not push others away. Only enemies before
                // this one are compared, since their places are already those of this step.
                if (IsAlive(app, other) && Math.Abs(at.X - x) < wide && Math.Abs(at.Y - y) < high) return at.Y + high;
            }
            return null;
        }
    }

    /// <summary>Hits and damage of the running action, above each other at the lower edge.</summary>
    public void DrawActionSums(GameLib app)
    {
        const int plate = 244;
        if (ChoosesCommand(app) || app.btl_end_flg) return;
        var up = 0;
        if (app.skl_combo_draw_num >= 2)
        {
            var hits = get_str_large_num(app, app.skl_combo_draw_num, 1) + "ＨＩＴ";
            set_font_type2(30);
            // The plate grows with the text: a width of 84 gives 100, one of 268 gives 200.
            draw_ptn_sub(app, plate, 585, screen_ofy + 600, (str_getWidth(hits) * 100 + 10000) / 184, 143, 0);
            __setColor(app, White);
            _drawString(hits, 589, screen_ofy + 604);
            // Lifts the damage line above the hits; without a hit line it takes the lower place
            // itself.
            up = 40;
        }
        if (app.btl_total_dam2 < 2) return;
        // The sum belongs to the hits beside it.
        var total = Math.Max(app.btl_combo_dam, app.btl_total_dam2);
        var label = Say("battle.total-damage");
        set_font_type2(japan ? 30 : 26);
        var number = get_str_large_numL(app, total, 1);
        if (!japan) label += " " + number;
        // In Japanese the number is drawn apart from the label, so half its width is added;
        // otherwise the label already contains it.
        var width = str_getWidth(label) + (japan ? str_getWidth(number) / 2 : 0);
        draw_ptn_sub(app, plate, 585, screen_ofy + 600 - up, (width * 100 + 10000) / 184, 143, 0);
        __setColor(app, White);
        _drawString(label, 589, screen_ofy + 604 - up);
        if (!japan) return;
        // Nine digits stand closer together: the last would lie outside a narrow window.
        var pitch = number.Length < 9 ? 24 : 21;
        // Both spacings start at the same x: eight digits give 763 + 24 * 7 = 931, nine give 763 +
        // 21 * 8 = 931.
        draw_kazu_str_sub(app, total, 1, 763 + pitch * (number.Length - 1), screen_ofy + 604 - up, 1, 0, pitch);
    }

    /// <summary>
    /// The sysTim of the last fill, shared by all channels, so that a flash of one holds back the
    /// others for 30 steps.
    /// </summary>
    int filled_at;

    /// <summary>Effects ask for flashes, four steps apart. Blows in a row share one.</summary>
    void Flash(GameLib app)
    {
        for (var channel = 0; channel < cam_flush_flg.Length; channel++)
        {
            if (!cam_flush_flg[channel]) continue;
            // Due at times 0, 4, 8 and so on. From time 0 a count of 2 is used up at time 4, and
            // the channel then switches off.
            if (cam_flush_tim[channel] % 4 == 0)
            {
                if (StepsSince(filled_at) > 30 && MayFlash())
                {
                    filled_at = app.sysTim;
                    var colour = cam_flush_col[channel];
                    __setColor(app, (int)(colour.X * 255) << 16 | (int)(colour.Y * 255) << 8 | (int)(colour.Z * 255));
                    _fillRect(-screen_ofx, -screen_ofy, screen_width, screen_height);
                }
                // Counts down even when the fill was held back, or a suppressed flash would keep
                // its channel running.
                cam_flush_num[channel]--;
            }
            if (cam_flush_num[channel] > 0) cam_flush_tim[channel]++;
            else cam_flush_flg[channel] = false;
        }
    }

    /// <summary>The blows of a member's attack land at fixed times of its clip, in automatic battle at half of them.</summary>
    public void btl_atk_snd_flg_set(GameLib app, int idx)
    {
        var character = CharacterOf(app, idx);
        // Characters beyond the table share its last row.
        var row = Math.Min(character, btl_atk_snd_req_tbl.GetLength(0) - 1);
        var speed = app.btl_auto_flg ? 2 : 1;
        // Without a model to watch, the blow lands at once.
        var time = GSYS.cobj_data_obj[character] == null ? float.MaxValue : obj_ani_time_get(character, anime_name_tbl[10]);
        // Column 1 is a second blow, -1 if there is none. The chk flags let each blow be reported
        // once; they are not cleared here, so a new attack needs them reset beforehand.
        if (btl_atk_snd_req_tbl[row, 1] != -1 && time >= btl_atk_snd_req_tbl[row, 1] / speed && !app.atk_hit_draw_flg_chk2)
            app.atk_hit_draw_flg2 = app.atk_hit_draw_flg_chk2 = true;
        if (!app.atk_hit_draw_flg_chk && time >= btl_atk_snd_req_tbl[row, 0] / speed) app.atk_hit_draw_flg = app.atk_hit_draw_flg_chk = true;
    }
}
