namespace Velmoria;

// The touch panel of a battle: the orders, the targets, the question before a flight. It draws and registers keys for this step
// only; the rules read them in the next one. Dimmed orders keep their keys, so that the rules can say why they refuse.
public sealed partial class gameSystem
{
    /// <summary>
    /// Picture and place of each order's button. Two round ones lie between gauge and grid, where they hide no enemy. The third, which
    /// ends a battle, lies apart at the left edge.
    /// </summary>
    static readonly (int Pattern, int X, int Y)[] orderButtons =
        [(157, 870, 428), (100, 758, 428), (115, 646, 428), (161, 664, RoundRow), (99, 870, 316), (98, 758, 316), (158, 646, 316), (160, 592, RoundRow), (159, 10, 181)];

    const int RoundRow = 566, FirstOrderX = 634, FullScreenKey = KEY_DIR_4, PlateOfRight = 243, PlateOfLeft = 244, PlateWidth = 184, ButtonPlate = 284, OrderTile = 346, CursorArrow = 182;

    /// <summary>Draws what the state of the battle asks the player for.</summary>
    public void btl_cock_draw(GameLib app)
    {
        if ((app.cptDrw & LayerBattleResult) != 0) return;
        if (app.btl_auto_flg) DrawTakeOver(app);
        else
            switch (app.btl_pha)
            {
                case BTLPHA_ACT:
                    // The first fight explains the orders before they come.
                    if (!app.bcombo_ply_flg && !app.btl_start_mov && !IsNew(app, chart_chk_tbl[0])) DrawOrders(app);
                    break;
                case BTLPHA_ALLY_TARGET: DrawMemberTargets(app); break;
                case BTLPHA_ENEMY_TARGET: DrawEnemyTargets(app); break;
                case BTLPHA_FLEE_ASK: DrawFleeQuestion(app); break;
            }
        if (app.btl_auto_flg || (app.btl_moji_flg & QueuedMessageShows) != 0) key_whole_screen(FullScreenKey);
    }

    /// <summary>While everybody fights by tactics, the button that began it stays: it says how that ends.</summary>
    void DrawTakeOver(GameLib app)
    {
        if (app.btl_end_flg) return;
        // What the last blows did stands beside the gauge.
        int pattern = orderButtons[OrderAuto].Pattern, x = screen_ofx + 880, y = RoundRow;
        draw_menu_icon_button(app, pattern, x, y + screen_ofy, 100, FullScreenKey, 100, glow_get(), 0, 0, 0, 0);
        set_font_type2(20);
        text(app, Say("battle.take-over"), x + get_ptn_width(app, pattern) / 2, y + screen_ofy - 28, White, Centred | Outline);
    }

    // --- Orders ---

    void DrawOrders(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0];
        if (!IsParty(app, actor)) return;
        if (berserker_chk(app, actor) != 0)
        {
            app.btl_menu_move_time = 0;
            return;
        }
        if ((app.btl_chr_flg[actor] & PreparedActor) == 0) DrawOrderPanel(app, actor);
        app.btl_menu_move_time = (short)Math.Clamp(app.btl_menu_move_time + (app.btl_menu_move_set_flg ? 1 : -1), 0, 3);
    }

    void DrawOrderPanel(GameLib app, int actor)
    {
        int slide = 129 * app.btl_menu_move_time, ox = screen_ofx, oy = screen_ofy;
        set_font_type2(20);
        __setColor(app, White);
        if (app.btl_msg_log_time == 0 && app.btl_msg_log_time2 == 0 && app.btl_hint_time == 0) DrawInfoPlates(app, slide);

        draw_ptn_sub(app, ButtonPlate, ox + 630 + slide, oy + 304, 400, 400, 0);
        var pointed = app.btl_com_pha == 1 ? OrderFlee : app.btl_auto_flg_keep ? OrderAuto : app.selBtlBk;
        var underMouse = OrderUnderMouse(app, slide);
        for (var order = 0; order < orderButtons.Length; order++)
        {
            if (order == OrderFlee && !app.btl_esc_flg) continue;
            var (left, top) = PlaceOfOrder(order, slide);
            DrawOrderButton(app, order, left, top, IsDimmed(app, actor, order), order == pointed);
            // What would be repeated is always said, unless a button beside it needs the room for its name.
            if (order == pointed || order == underMouse || order == OrderRepeat && pointed != OrderAuto && underMouse != OrderAuto) NameOrder(app, order, left, top);
            if (order == OrderUnison && UnisonWait(app, actor) is not 0 and var wait)
            {
                __setColor(app, White);
                draw_kazu_str_sub(app, wait, 1, left + 24, top + 25, 1, Shadow, 12);
            }
        }
        RegisterSlideKeys(app);
    }

    /// <summary>The grid leaves to the right, the round ones below it downwards.</summary>
    (int Left, int Top) PlaceOfOrder(int order, int slide)
    {
        var (_, x, y) = orderButtons[order];
        return order == OrderFlee ? (x - screen_ofx - slide, y - screen_ofy) : y == RoundRow ? (x + screen_ofx, screen_ofy + y + slide) : (x + screen_ofx + slide, screen_ofy + y);
    }

    /// <summary>The mouse doesn't move the cursor here, but a button under it says what it is. -1 for none.</summary>
    int OrderUnderMouse(GameLib app, int slide)
    {
        if (!mouseLooks) return -1;
        var (mouseX, mouseY) = MouseNow;
        for (var order = 0; order < orderButtons.Length; order++)
        {
            var (left, top) = PlaceOfOrder(order, slide);
            int x = mouseX - screen_ofx - left, y = mouseY - screen_ofy - top, pattern = orderButtons[order].Pattern, rim = IsRound(order) ? 0 : TileRim;
            if (x >= -rim && y >= -rim && x < get_ptn_width(app, pattern) + rim && y < get_ptn_height(app, pattern) + rim) return order;
        }
        return -1;
    }

    /// <summary>Pixels by which the tile behind an order is larger than its picture: all of it is the button.</summary>
    const int TileRim = 12;

    static bool IsRound(int order) => order is OrderAuto or OrderRepeat or OrderFlee;

    void DrawOrderButton(GameLib app, int order, int x, int y, bool dimmed, bool pointed)
    {
        int brightness = dimmed ? 50 : 100, pattern = orderButtons[order].Pattern, rim = IsRound(order) ? 0 : TileRim;
        if (!pointed && rim > 0) draw_ptn_sub(app, OrderTile, x - rim, y - rim, 100, 100, 0);
        if (pointed)
        {
            // The order under the cursor stands in a frame.
            var margin = Math.Max(rim, 4);
            window_draw(app, x - margin, y - margin, get_ptn_width(app, pattern) + 2 * margin, get_ptn_height(app, pattern) + 2 * margin, WindowPattern | WindowPulse, 0, 100);
            brightness = brightness * glow_get() / 100;
        }
        draw_menu_icon_button(app, pattern, x, y, 100, FirstOrderKey + order, 100, brightness, -rim, -rim, 2 * rim, 2 * rim);
    }

    /// <summary>Writes an order's name below its button, above those of the lowest row, and beside the flee button, below which enemies stand.</summary>
    void NameOrder(GameLib app, int order, int x, int y)
    {
        var pattern = orderButtons[order].Pattern;
        int width = get_ptn_width(app, pattern), height = get_ptn_height(app, pattern);
        var name = Array.Find(charts[0].Entries, e => e.Picture == pattern)!.Name();
        if (order == OrderRepeat && app.semi_auto_msg.Length > 0) name += ": " + app.semi_auto_msg;
        __setColor(app, White);
        if (order == OrderFlee) drawString_sub(app, name, x + width + 14, y + height / 2 - 10, Outline | Strong);
        else drawString_sub(app, name, x + width / 2, orderButtons[order].Y == RoundRow ? y - 28 : y + height + 14, Centred | Outline | Strong);
    }

    static bool IsDimmed(GameLib app, int actor, int order)
    {
        var shrunk = (app.btl_chr_flg2[actor] & ShrunkActor) != 0;
        return order switch
        {
            OrderMagic => ArenaBout(app) == BoutWithoutMagic,
            OrderSkill => shrunk || !IsHero(CharacterOf(app, actor)),
            OrderUnison => shrunk || UnisonWait(app, actor) != 0 || UnisonsAreLocked(app, actor) || ArenaBout(app) == BoutWithoutUnison,
            _ => false,
        };
    }

    /// <summary>What the party's formation and the enemies' leader do.</summary>
    void DrawInfoPlates(GameLib app, int slide)
    {
        int ox = screen_ofx, y = 96 - screen_ofy;
        if (app.btl_jinkei_type > 0)
        {
            var text = (japan ? jinkei_setumei_tbl : e_jinkei_setumei_tbl)[app.btl_jinkei_type - 1];
            var zoom = PlateZoom(text);
            // A guest in front gives no bonus.
            if (text.Length > 0) draw_ptn_sub(app, PlateOfRight, ox + 960 + slide - zoom * PlateWidth / 100, y, zoom, 100, 0);
            drawString_sub(app, text, ox + 936 + slide - str_getWidth(text), y + 4, Shadow);
        }
        if (app.leader_kouka != -1) DrawPlate(app, -slide - ox, y, (japan ? emy_leader_setumei_tbl : e_emy_leader_setumei_tbl)[app.leader_kouka]);
    }

    int PlateZoom(string text) => (str_getWidth(text) * 100 + 10_000) / PlateWidth;

    void DrawPlate(GameLib app, int x, int y, string text)
    {
        if (text.Length == 0) return;
        draw_ptn_sub(app, PlateOfLeft, x, y, PlateZoom(text), 100, 0);
        drawString_sub(app, text, x + 4, y + 4, Shadow);
    }

    /// <summary>Places beside the buttons that put the panel away, and the whole screen to bring it back.</summary>
    void RegisterSlideKeys(GameLib app)
    {
        var ox = screen_ofx;
        if (app.btl_menu_move_time == 0 && !app.btl_menu_move_set_flg)
        {
            Key(26, -ox, 0, 2 * ox + 960, 300);
            Key(27, -ox, 300, 2 * ox + 633, 335);
            Key(28, 810 - ox, 520, 2 * ox + 150, 120);
        }
        else if (app.btl_menu_move_time > 2) Key(29, -ox, 0, 2 * ox + 960, 640);

        void Key(int key, int x, int y, int width, int height) => sys_key_req(key, x, y, width, height, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    // --- Targets ---

    const int TargetColumn = 112;

    /// <summary>A key around a target's picture.</summary>
    void TargetKey(int key, int x, int y) => sys_key_req(key, x, y, TargetColumn, TargetColumn, KEY_DRAW_PROC, KEY_ON_PROC);

    /// <summary>Steps after an order in which no tap aims, so that a double click means one thing.</summary>
    const int TapsWait = 10;

    /// <summary>False right after a choice in a list: the second click of a double click means its row, and nobody who stands behind that.</summary>
    static bool TapsAim(GameLib app) => app.tag_area_draw_wait == 0;

    /// <summary>The button that takes the cursor to the other side, for commands that may go both ways.</summary>
    void DrawSideSwitch(GameLib app)
    {
        const int pattern = 315, key = 27, gamepadButton = 106;
        var both = app.selBtl == OrderItem || app.selBtl == OrderMagic && skill_data_tbl[app.skillIdxSta][SkillEffect] is Does.Float or Does.Hasten;
        if (!both || tag_emy_chr_chg_chk(app) == 0) return;
        draw_ptn_sub(app, pattern, screen_ofx + 891, screen_ofy + 231, 100, 100, 0);
        if (PlaysByKeys(app))
        {
            set_font_type2(20);
            __setColor(app, White);
            drawString_sub(app, ShoulderKeys.Right, screen_ofx + 921, screen_ofy + 207, Centred | Outline);
        }
        if (TapsAim(app)) sys_key_req(key, screen_ofx + 891, screen_ofy + 231, 60, 60, KEY_DRAW_PROC, KEY_ON_PROC);
        keypad_joy_act_req(gamepadButton, 1);
    }

    void DrawMemberTargets(GameLib app)
    {
        const int portraitSize = 68;
        int members = app.btl_ply_max, ox = screen_ofx, oy = screen_ofy;
        DrawSideSwitch(app);
        // Four stand in two rows: in one row they would cover the party itself.
        int columns = members > 3 ? 2 : members, rows = members > 3 ? 2 : 1;
        draw_ptn_sub(app, ButtonPlate, ox + 956 - TargetColumn * columns, oy + 304, 138 * columns, 200 * rows, 0);
        for (var member = 0; member < members; member++)
        {
            int x = ox + 867 - TargetColumn * (columns - 1 - member % columns), y = oy + 326 + TargetColumn * (member / columns), character = CharacterOf(app, member);
            var eligible = MayBeMeant(app, member);
            var aimed = eligible && target_set_chk(app, member) != 0;
            int brightness = !eligible ? 50 : aimed ? glow_get() : 100, face = menu_bup_start_tbl[IsHero(character) ? character : 0];
            draw_ptn_sub(app, OrderTile, x - 15, y - 16, 100, 100, 0);
            if (IsHero(character)) draw_ptn_sub2(app, face, x, y, portraitSize, portraitSize, 0, 100, brightness, 0, 0, 0, 0, 0);
            else GuestPortrait(app, x, y, get_ptn_width(app, face) * portraitSize / 100, get_ptn_height(app, face) * portraitSize / 100, character, brightness);
            if (aimed) draw_ptn_sub(app, CursorArrow, x + 20, y - 26 + app.curTim2, 100, 100, 0);
            if (!eligible || !TapsAim(app)) continue;
            TargetKey(MemberKey + member, x - 23, y - 32);
            RegisterBody(app, member, SwitchedMemberKey + member);
        }
        if (TapsAim(app) && (SuitsEnemies(app) || AllAreMeant(app))) key_whole_screen(StageKey);
    }

    void DrawEnemyTargets(GameLib app)
    {
        const int emptyPlace = 314, firstNumber = 211;
        int ox = screen_ofx, oy = screen_ofy;
        DrawSideSwitch(app);
        if (attackStays)
        {
            var (_, left, top) = orderButtons[OrderAttack];
            DrawOrderButton(app, OrderAttack, left + ox, top + oy, false, true);
            set_font_type2(20);
            NameOrder(app, OrderAttack, left + ox, top + oy);
            if (TapsAim(app)) key_whole_screen(StageKey);
            return;
        }
        draw_ptn_sub(app, ButtonPlate, ox + 630, oy + 304, 400, 400, 0);
        for (var i = 0; i < b_chk_area.Length; i++)
        {
            int x = ox + 867 - TargetColumn * (i / 2), y = oy + 316 + TargetColumn * (i % 2), idx = area_emy_idx_get(app, b_chk_area[i]);
            draw_ptn_sub(app, OrderTile, x - TileRim, y - TileRim, 100, 100, 0);
            // Who holds several places has one picture, where it stands.
            if (idx < app.btl_ply_max || idx >= app.btl_chr_max || !IsAlive(app, idx) || app.btl_chr_area[idx] != b_chk_area[i]) draw_ptn_sub(app, emptyPlace, x, y, 100, 100, 0);
            else
            {
                bool reached = CommandReaches(app, idx), aimed = reached && target_set_chk(app, idx) != 0;
                DrawEnemyIcon(app, idx, x, y, 1, !reached ? 50 : aimed ? glow_get() : 100);
                if (aimed) draw_ptn_sub(app, CursorArrow, x + 20, y - 26 + app.curTim2, 100, 100, 0);
                if (TapsAim(app)) TargetKey(EnemyAreaKey + b_chk_area[i], x - 23, y - 22);
            }
            draw_ptn_sub(app, firstNumber + i, x + 40, y + 40, 100, 100, 0);
        }
        // Below all others: whoever presses somebody out of reach is told so.
        if (TapsAim(app)) key_whole_screen(StageKey);
    }

    /// <summary>Draws an enemy small, in its own colours; a barrel that still sleeps looks like a crate.</summary>
    void DrawEnemyIcon(GameLib app, int idx, int x, int y, float scale, int brightness)
    {
        const int cell = 56, metal = 16;
        var enemy = idx - app.btl_ply_max;
        var asleep = app.btl_emy_no[enemy] is >= FirstBarrel and <= 223 && !app.kibako_open_chr_flg[enemy];
        var column = app.btl_chr_img_no[idx] is >= FirstBossImage and var boss ? Math.Max(boss - FirstPart + 1, 0) : (app.btl_chr_flg2[idx] & MetalActor) != 0 ? metal : app.btl_chr_col_no[idx] % FirstSister;
        SprReqSubF(EnemyIcon + enemy, x, y, column * cell, asleep ? cell : 0, cell, cell, 0, 0, scale, scale, 0, 0, 0, 100, brightness);
    }

    /// <summary>Whether the chosen command can be aimed at an enemy where it stands.</summary>
    bool CommandReaches(GameLib app, int idx)
    {
        if (app.btl_com_dat == CommandAttack) return btl_atk_chk(app, idx) != 0;
        var standsBack = app.btl_chr_pos[idx] != 0 && app.btl_chr_size[idx] != SizeGiant;
        if (app.btl_com_dat == CommandItem) return !standsBack || item_effect_no_tbl[ChosenItem(app)][ItemRange] is not (4 or 5 or 6);
        var range = skill_data_tbl[app.skillIdxSta][SkillRange];
        return range == RangeReached ? btl_atk_chk(app, idx) != 0 : !standsBack || !HitsFront(range);
    }

    void DrawFleeQuestion(GameLib app)
    {
        var most = GoldLostInFlight(app, 3);
        sel_window_draw_sub(app, 0, 205, [Say("battle.flee-from-battle"), most > 0 ? Say("battle.flee-costs", get_str_large_num(app, most, 1)) : ""], japan ? esc_ask_str : e_esc_ask_str, null, 2,
            app.genFlg & 1, FullScreenKey, 0);
    }

    /// <summary>The ring that closes while a limit break can be chosen; a touch anywhere takes the one that is lit.</summary>
    public void btl_burst_button_draw(GameLib app, int x, int y)
    {
        const int ring = 317, radius = 68;
        int left = app.stan_button_draw_time;
        if (left == 0) return;
        fillCirclePoly2(radius, radius, x + 117, y + 71, 0, 0xFFFF00, 0xFF0000, 360 - 3 * left, 360, 0);
        draw_ptn_sub(app, ring, x, y, 100, 100, 0);
        key_whole_screen(StageKey);
        if (left > 0) app.stan_button_draw_time--;
    }
}
