namespace Velmoria;

// The orders of a member whose turn has come: a grid of eight with the flee button beside it. Keys point first and take an order
// with the second press; a touch takes it at once.
public sealed partial class gameSystem
{
    /// <summary>Orders as the panel numbers them (selBtl). The key of an order is FirstOrderKey and its number.</summary>
    const int OrderAttack = 0, OrderSkill = 1, OrderUnison = 2, OrderRepeat = 3, OrderMagic = 4, OrderItem = 5, OrderGuard = 6, OrderAuto = 7, OrderFlee = 8;

    const int FirstOrderKey = KEY_DIR_1;
    const long OrderKeys = 0x1FFL << FirstOrderKey, RepeatKey = _KEY_DIR_10;

    /// <summary>Bits of btl_chr_flg that outlast the choice of a command: bits 12 to 14, 17, 19 to 27 and 29.</summary>
    const int KeptByChoice = 0x7 << 12 | 1 << 17 | 0x1FF << 19 | 1 << 29;

    /// <summary>Bouts of the arena without magic and without unisons.</summary>
    const int BoutWithoutMagic = 7, BoutWithoutUnison = 10;

    void order_cursor(GameLib app, int order) => sel_ctrl_sub_init(app, 2, order, 8, 4, 1);

    static int ArenaBout(GameLib app) => app.scr_flg[SF_ARENA_BATTLE] != 0 ? 3 * app.scr_hensu[SV_ARENA_CUP] + app.scr_hensu[SV_ARENA_LEVEL] : -1;

    void CommandMember(GameLib app, int actor)
    {
        if (btl_chart_draw_chk(app, 0) != 0) return;
        app.btl_auto_flg = app.btl_auto_flg_keep;
        if (!app.btl_menu_flg)
        {
            HoldBackDirections(app);
            if (!app.btl_auto_flg)
            {
                Appears(byItself: true, Unnoticed); // where each order lies is known
                app.joyTrg &= ~_KEY_DIR_SELECT; // what was pressed in this very step was meant for what was there
            }
        }
        app.btl_menu_flg = true;
        app.btl_chr_flg[actor] &= KeptByChoice;
        if ((app.btl_moji_flg & LineMustBeRead) != 0)
        {
            if (app.btlaniTime > 0) app.btlaniTime--;
            if (app.joyTrg != 0) DismissLine(app);
            if (app.btlaniTime > 0) return;
        }
        if (berserker_chk(app, actor) != 0) AttackByForce(app, actor);
        else if (app.btl_auto_flg)
        {
            ref var tactics = ref app.scr_hensu[SV_TACTICS + CharacterOf(app, actor)];
            var kept = tactics;
            auto_brain_set(app, actor);
            tactics = kept;
            app.non_pos_reset_flg = false;
        }
        else ChooseOrder(app, actor);
    }

    void DismissLine(GameLib app)
    {
        app.btlaniTime = 0;
        app.joyTrg = 0;
        app.moji_time = 1;
        btl_msg_log_clear(app);
    }

    /// <summary>The enraged strike the foremost enemy, the confused anybody in reach.</summary>
    void AttackByForce(GameLib app, int actor)
    {
        const int mostDraws = 100;
        btl_attack_dat_set(app);
        btl_target_reset(app);
        fast_tag_set(app, 1);
        var target = app.selUse + app.btl_ply_max;
        if (Has(app, actor, StatusConfusion) && app.btl_emy_max > 0)
        {
            for (var draw = 0; draw < mostDraws; draw++)
            {
                var drawn = app.btl_ply_max + srnd(app) % app.btl_emy_max;
                if (!IsAlive(app, drawn) || btl_atk_chk(app, drawn) == 0) continue;
                target = drawn;
                break;
            }
            var name = get_chr_name(app, CharacterOf(app, actor));
            SayOutcome(app, name + Say("battle.is-confused"));
            app.btl_lingers = Say("battle.struck-in-confusion", name, CureOf(app, StatusConfusion));
        }
        app.Attack_Target = target_reset(app, target, 0);
        app.selUse = Math.Max(app.Attack_Target - app.btl_ply_max, 0);
        app.Attack_Target = (short)nor_atk_tag_set(app, actor, app.Attack_Target);
    }

    void ChooseOrder(GameLib app, int actor)
    {
        if (AimAtPressed(app, actor) || BringsPanelBack(app)) return;
        if ((app.joy & OrderKeys) != 0 && !PointByTouch(app, actor, app.joy)) return;
        if ((app.joyTrg & (_KEY_DIR_SELECT | OrderKeys)) == 0)
        {
            MoveOrderCursor(app);
            SlidePanel(app);
            return;
        }
        if (app.selBtlBk is < 0 or > OrderFlee)
        {
            app.selBtlBk = 0;
            return;
        }
        if (IsRefused(app, actor)) return;
        if ((app.joyTrg & OrderKeys) != 0 && !PointByTouch(app, actor, app.joyTrg)) return;
        if (app.btl_com_pha == 1) app.selBtlBk = OrderFlee;

        int order = app.selBtlBk;
        if (order != app.selBtl)
        {
            app.selBtl = (short)order;
            if (touch_mode == 0)
            {
                sound(app, SoundConfirm);
                return;
            }
        }
        app.semi_auto_flg = false;
        if (order == OrderAuto)
        {
            BeginAutoBattle(app);
            return;
        }
        if (order == OrderRepeat || (app.joyTrg & RepeatKey) != 0)
        {
            order = app.scr_hensu[SV_SEMI_AUTO_ACT + CharacterOf(app, actor)];
            app.selBtl = (short)order;
            if (order == OrderFlee) app.btl_com_pha = 1;
            else app.selBtlBk = (short)order;
            app.semi_auto_flg = true;
        }
        if (MayBeTaken(app, actor, order)) TakeOrder(app, actor, order);
    }

    /// <summary>Puts the cursor on the touched button; false when the member may use none but the flee button.</summary>
    bool PointByTouch(GameLib app, int actor, long keys)
    {
        app.selBtlBk = 0;
        app.btl_com_pha = 0;
        var order = 0;
        while (order < OrderFlee && (keys >> (FirstOrderKey + order) & 1) == 0) order++;
        if ((keys >> (FirstOrderKey + OrderFlee) & 1) != 0)
        {
            app.btl_com_pha = 1;
            app.selNum = 0;
            return true;
        }
        if ((app.btl_chr_flg2[actor] & IgnoresRows) != 0) return false;
        app.selBtlBk = (short)order;
        order_cursor(app, order);
        return true;
    }

    /// <summary>Touches on dimmed buttons are ignored or answered.</summary>
    bool IsRefused(GameLib app, int actor)
    {
        if ((Pressed(OrderSkill) || Pressed(OrderUnison)) && SayTooSmall(app, actor)) return true;
        if (Pressed(OrderSkill) && SayWhyNoSkill(app, actor) || Pressed(OrderUnison) && SayWhyNoUnison(app, actor)) return true;
        return ArenaBout(app) switch
        {
            BoutWithoutMagic => Pressed(OrderMagic),
            BoutWithoutUnison => Pressed(OrderUnison),
            _ => false,
        };

        bool Pressed(int order) => (app.joyTrg >> (FirstOrderKey + order) & 1) != 0;
    }

    /// <summary>True when the member has been shrunk, and the line says what that takes from him.</summary>
    bool SayTooSmall(GameLib app, int actor)
    {
        const int growthMushroom = 23;
        if ((app.btl_chr_flg2[actor] & ShrunkActor) == 0) return false;
        Hint(app, Say("battle.too-small", HelpBy(app, growthMushroom)));
        return true;
    }

    /// <summary>True when the member is a guest, who has no weapon skills, and the log says so.</summary>
    bool SayWhyNoSkill(GameLib app, int actor)
    {
        if (IsHero(CharacterOf(app, actor))) return false;
        btl_msg_log_set(app, Say("common.cannot-use"), "", 30);
        return true;
    }

    /// <summary>The step of the story at which somebody explains unisons.</summary>
    const int UnisonsBegin = 156;

    /// <summary>Unisons come with the story; guests never learn any.</summary>
    static bool UnisonsAreLocked(GameLib app, int actor) => CharacterOf(app, actor) >= Battlers || app.scr_hensu[SV_STORY_STEP] < UnisonsBegin;

    /// <summary>Whether the member has put two spells together in the menu.</summary>
    static bool HasUnison(GameLib app, int actor) => app.scr_hensu.AsSpan(SV_UNISON + 6 * CharacterOf(app, actor), 6).ContainsAnyExcept((short)0);

    static bool PartyHasUnisons(GameLib app)
    {
        for (var member = 0; member < app.btl_ply_max; member++)
            if (!UnisonsAreLocked(app, member) && HasUnison(app, member)) return true;
        return false;
    }

    /// <summary>Turns until a member can begin a unison again.</summary>
    static int UnisonWait(GameLib app, int actor) => UnisonsAreLocked(app, actor) ? 0 : app.scr_hensu[SV_UNISON_WAIT + CharacterOf(app, actor)];

    /// <summary>True when the member can't begin a unison and the log says why.</summary>
    bool SayWhyNoUnison(GameLib app, int actor)
    {
        if (UnisonWait(app, actor) is not 0 and var wait) btl_msg_log_set(app, Say("battle.turns-left-to-wait") + get_str_large_num(app, wait, 1), "", 30);
        else if (UnisonsAreLocked(app, actor))
        {
            btl_msg_log_set(app, Say("battle.locked"), "", 30);
            if (IsHero(CharacterOf(app, actor))) Hint(app, Say("battle.unisons-come-later"));
        }
        else return false;
        return true;
    }

    void BeginAutoBattle(GameLib app)
    {
        app.btl_auto_flg = false;
        app.btl_auto_flg_keep = true;
        app.selBtlBk = 0;
        app.btl_auto_flg_chg_chk_flg = true;
        Appears(byItself: true);
        Hint(app, app.sys_save[SYS_GAMEPAD] == 0 ? Say("battle.auto-begins") : Say("battle.auto-begins-by-key", KeyName(app, RoleConfirm)));
        if (!app.btl_in_boss_voi_flg) voi_stop(app);
        app.ply_stat_draw_flg = 1;
    }

    /// <summary>False when a repeated or pointed order can't be carried out now.</summary>
    bool MayBeTaken(GameLib app, int actor, int order)
    {
        switch (order)
        {
            case OrderSkill when SayTooSmall(app, actor) || SayWhyNoSkill(app, actor):
            case OrderMagic when ArenaBout(app) == BoutWithoutMagic:
            case OrderUnison when SayTooSmall(app, actor) || ArenaBout(app) == BoutWithoutUnison || SayWhyNoUnison(app, actor):
                break;
            case OrderFlee when !app.btl_esc_flg:
                app.btlaniTime = 30;
                btl_msg_log_set(app, Say("battle.this-isnt-the-time"), "", 30);
                app.btl_moji_flg |= LineMustBeRead;
                app.selBtl = app.selBtlBk = 0;
                app.btl_com_pha = 0;
                order = 0;
                break;
            default:
                return true;
        }
        app.semi_auto_flg = false;
        order_cursor(app, order);
        return false;
    }

    /// <summary>The buttons as they lie on the screen; the flee button lies apart.</summary>
    static readonly int[][] orderRows = [[OrderGuard, OrderItem, OrderMagic], [OrderUnison, OrderSkill, OrderAttack], [OrderAuto, OrderRepeat]];

    void MoveOrderCursor(GameLib app)
    {
        var across = (app.joyCnt & _KEY_DIR_RIGHT) != 0 ? 1 : (app.joyCnt & _KEY_DIR_LEFT) != 0 ? -1 : 0;
        var down = across != 0 ? 0 : (app.joyCnt & _KEY_DIR_DOWN) != 0 ? 1 : (app.joyCnt & _KEY_DIR_UP) != 0 ? -1 : 0;
        var flees = app.btl_com_pha == 1;
        if (across + down == 0 || flees && down == 0) return;
        var order = NextOrder(flees ? OrderFlee : Math.Clamp((int)app.selBtlBk, OrderAttack, OrderAuto), across, down, app.btl_esc_flg);
        app.btl_com_pha = (sbyte)(order == OrderFlee ? 1 : 0);
        app.selBtlBk = (short)order;
        if (order != OrderFlee) order_cursor(app, order);
        sound(app, SoundCursor);
    }

    /// <summary>
    /// The order to which a key leads. Flee lies between the two ends of the lowest row: above its first button and below its last,
    /// so that nobody comes there on the way to another.
    /// </summary>
    static int NextOrder(int order, int across, int down, bool mayFlee)
    {
        if (order == OrderFlee) return down > 0 ? OrderAuto : OrderRepeat;
        if (mayFlee && (order == OrderAuto && down < 0 || order == OrderRepeat && down > 0)) return OrderFlee;
        var row = Array.FindIndex(orderRows, r => Array.IndexOf(r, order) >= 0);
        var column = Array.IndexOf(orderRows[row], order) + across;
        var next = orderRows[(row + down + orderRows.Length) % orderRows.Length];
        return next[across != 0 ? (column + next.Length) % next.Length : Math.Min(column, next.Length - 1)];
    }

    /// <summary>A long press beside the buttons puts the panel out of the way.</summary>
    static void SlidePanel(GameLib app)
    {
        const int longPress = 30;
        const long besideButtons = _KEY_DIR_12 | _KEY_DIR_13 | _KEY_DIR_14;
        app.btl_menu_move_set_time = (sbyte)((app.joy & besideButtons) != 0 ? Math.Min(app.btl_menu_move_set_time + 1, longPress) : 0);
        if (app.btl_menu_move_set_time >= longPress) app.btl_menu_move_set_flg = true;
    }

    /// <summary>A touch anywhere brings the panel back, and so does a key: nobody sees what its cursor points at meanwhile.</summary>
    static bool BringsPanelBack(GameLib app)
    {
        const long anywhere = _KEY_DIR_15;
        if (!app.btl_menu_move_set_flg || (app.joyTrg & (anywhere | _KEY_DIR_SELECT)) == 0 && (app.joyCnt & DEF_KEY_MOVE) == 0) return false;
        app.btl_menu_move_set_flg = false;
        return true;
    }

    void TakeOrder(GameLib app, int actor, int order)
    {
        sound(app, SoundConfirm);
        app.btlaniTime = 0;
        app.b_menu_act_time = app.b_menu_act_time_now = 0;
        attackStays = false;
        switch (order)
        {
            case OrderAttack:
                app.btl_com_dat = CommandAttack;
                app.skillIdxSta = 0;
                btl_msg_log_clear(app);
                fast_tag_set(app, 1);
                app.not_flip_cnt = 2;
                OpenFrom(app, BTLPHA_ENEMY_TARGET);
                AimWhereMeant(app);
                break;
            case OrderGuard:
                Guard(app, actor);
                break;
            case OrderFlee:
                app.btl_com_dat = CommandFlee;
                app.genFlg = (sbyte)(app.semi_auto_flg ? 0 : 1); // who is used to "Again" and presses on doesn't run from the next battle, too
                PushState(app);
                app.btl_pha = BTLPHA_FLEE_ASK;
                app.sftKeyChg = 3;
                break;
            default:
                app.btl_hint_time = 0; // the list comes to lie there
                OpenOrderList(app, actor, order);
                break;
        }
    }

    void OpenFrom(GameLib app, int state)
    {
        PushState(app);
        app.btl_pha = state;
        app.sftKeyChg = app.sftKeyChg2 = 3;
    }

    void Guard(GameLib app, int actor)
    {
        const int highest = 50;
        app.btl_hint_time = 0; // it was for whoever chose
        app.btl_chr_flg[actor] |= GuardingActor;
        semi_auto_dat_set(app, actor, OrderGuard, 0);
        btl_animation_req(CharacterOf(app, actor), ClipGuard, 0, 0);
        app.not_flip_cnt = 2;
        var strongest = true;
        for (var parameter = 0; parameter < 4; parameter++) strongest &= ChangesOf(app, parameter)[actor] == highest;
        if (IsWearing(app, actor, Gear.PatienceRing) && !strongest)
        {
            para_all_up_set(app, actor, 25, 0);
            item_kouka_msg_set(app, Gear.PatienceRing, 1);
        }
        app.btl_pha = BTLPHA_AFTERMATH;
        app.sftKeyChg = 0;
    }
}
