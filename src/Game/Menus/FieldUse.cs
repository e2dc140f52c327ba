namespace Velmoria;

// Using an item from the menu on party members. The items screen prepares the panel (see the fields below);
// from then on this file moves its cursor, applies the effect, takes the item out of the bags and closes it.
public sealed partial class GameLib
{
    /// <summary>1 item on one member, 2 item without choice, 5 and 6 the same for a skill, 0 no panel.</summary>
    public sbyte item_use_mode;

    /// <summary>Party slot under the panel's cursor; without choice 0 cancel, 1 use.</summary>
    public int selUse;

    /// <summary>The item or skill being used, -1 none.</summary>
    public short use_item_num = -1;

    /// <summary>The character who casts the skill, -1 none.</summary>
    public short use_item_chr = -1;

    /// <summary>Non-zero while the panel says that nothing is left, in steps.</summary>
    public short use_item_wait_cnt;

    /// <summary>0 no choice of amount, 1 offered, 2 the cursor is on it.</summary>
    public sbyte max_use_flg;

    /// <summary>0 use one, 1 use as many as help.</summary>
    public sbyte max_use_mode;

    /// <summary>Whether an item (0) or a skill (1) keeps monsters away, also in a game that goes on.</summary>
    public byte encount_off_mode
    {
        get => (byte)scr_hensu[gameSystem.SV_ENC_GUARD_KIND];
        set => scr_hensu[gameSystem.SV_ENC_GUARD_KIND] = value;
    }
}

public sealed partial class gameSystem
{
    // Columns and bits of an item's row.
    const int ItemFlags = 0, ItemUse = 2;
    const int UsableInField = 0x10, NeverConsumed = 0x20, CannotDiscard = 0x40, UsableInBattle = 0x80;

    /// <summary>Steps for which an effect lasts that keeps monsters away or shows hidden floors, in walked cells.</summary>
    const int FieldEffectCells = 200;

    static bool item_never_goes(int[] item) => (item[ItemFlags] & (NeverConsumed | CannotDiscard)) == NeverConsumed;

    /// <summary>One step of the panel that asks who gets the item.</summary>
    void item_target_ctrl(GameLib app)
    {
        var answered = (app.joyTrg & (_KEY_DIR_SOFT1 | _KEY_DIR_SELECT | _KEY_DIR_1)) != 0;
        if (app.use_item_wait_cnt != 0)
        {
            if (target_quiet(app) || !answered) return;
            app.cptDrw |= LayerParty;
            item_target_close(app);
            if (app.have_item_list_max < 1) item_tabs_focus(app);
            return;
        }
        if (gift_runs(app))
        {
            gift_ctrl(app, answered);
            return;
        }

        var button = target_button(app);
        if (button is 6 or 7)
        {
            app.max_use_mode = (sbyte)(button - 6);
            sound(app, SoundConfirm);
            app.cptDrw |= LayerParty;
            return;
        }
        var tapped = button is >= 0 and < 6;
        if (tapped) sel_ctrl_init(app, 1, app.selUse = button, app.selMax);
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0) item_target_close(app);
        else if (tapped || confirmed && app.max_use_flg != 2)
        {
            if (app.item_use_mode == 1 || app.selUse == 1) item_use(app);
            else item_target_close(app);
        }
        else if (!confirmed)
        {
            item_target_cursor(app);
            return;
        }
        app.cptDrw |= LayerParty;
    }

    /// <summary>After the last piece the panel stays for a moment, so that a quick press doesn't close it unseen.</summary>
    static bool target_quiet(GameLib app) => app.use_item_wait_cnt >= 16 && --app.use_item_wait_cnt > 15;

    /// <summary>Left and right choose the member or the amount; up and down go from one to the other.</summary>
    void item_target_cursor(GameLib app)
    {
        var acrossRows = (app.joyTrg & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0;
        if (app.max_use_flg != 2)
        {
            var old = app.selUse;
            app.selUse = sel_ctrl(app);
            if (app.selUse != old || app.max_use_flg == 0 || !acrossRows) return;
            app.max_use_flg = 2;
        }
        else if (acrossRows) app.max_use_flg = 1;
        else if ((app.joyTrg & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0) app.max_use_mode = (sbyte)(app.max_use_mode == 0 ? 1 : 0);
        else return;
        sound(app, SoundCursor);
    }

    void item_target_close(GameLib app)
    {
        sound(app, SoundConfirm);
        if (app.use_item_wait_cnt != 0) AppearsAfterPresses(); // another item lies in its place
        else Appears(); // the list
        app.joyTrg = 0; // the touch that closes the panel is none on the tabs below it
        app.use_item_num = app.use_item_chr = -1;
        app.item_use_mode = 0;
        app.use_item_wait_cnt = 0;
        if ((app.mnuFlg & MenuGiftTarget) == 0) app.sftKeyChg2 = 0;
        app.mnuFlg &= ~(MenuGiftTarget | MenuItemTarget);
        efe_all_reset(app);
        app.sub_cock_draw_cancel_flg = 0;
    }

    /// <summary>Opens the dialog over the menu, with an optional second line.</summary>
    void menu_dialog(GameLib app, string line, string line2 = "")
    {
        app.dialogFlg = 2;
        app.diaSubStr = line2;
        dialog(app, line);
        app.not_flip_cnt = 1;
    }

    /// <summary>The same for what went as the player wished: whoever presses on has seen it.</summary>
    void menu_news(GameLib app, string line, string line2 = "")
    {
        menu_dialog(app, line, line2);
        Appears(unseen: Unnoticed);
    }

    void refuse(GameLib app, string line, string line2 = "")
    {
        menu_dialog(app, line, line2);
        sound(app, SoundConfirm);
    }

    void refuse_use(GameLib app) => refuse(app, Say("common.cannot-use"));
    void refuse_full(GameLib app) => refuse(app, Say("field-use.already-at-max"));

    void item_use(GameLib app)
    {
        app.joy_wait = 3;
        Appears(unseen: 4); // a double click uses one; who clicks on quickly loses none
        int item = app.use_item_num, held = item < 0 ? 0 : get_have_item_num(app, item, 1);
        if (held < 1) return;
        if (app.max_use_flg == 2) app.max_use_flg = 1;
        var row = item_dat_tbl[item];
        if ((row[ItemFlags] & UsableInField) == 0)
        {
            refuse_use(app);
            return;
        }
        int kind = row[ItemUse], most = app.max_use_mode == 1 ? held : 1, chr = app.scr_hensu[SV_PARTY + Math.Clamp(app.selUse, 0, 5)];
        switch (kind)
        {
            case 38 or 62:
                if (!item_consume(app, item, 1)) return;
                field_effect_start(app, kind == 38 ? SV_ENC_GUARD : SV_REVEAL_STEPS, kind == 38 ? EventMonstersKeptAway : EventFloorsShown);
                break;
            case 40: item_escape(app, item); break;
            case 41:
                // The answer comes first: else "used up" would shine through it.
                chests_tell(app);
                item_consume(app, item, 1);
                break;
            case 70: gift_start(app, item, chr); break;
            case 20 or 21 or 22 or 56 or 61 or 72:
                if (item_cure(app, item, kind, chr)) item_consume(app, item, 1);
                break;
            case >= 31 and <= 37 or 71:
                if (item_raise_stats(app, item, kind, chr, most) is var seeds and > 0) item_consume(app, item, seeds);
                break;
            default:
                if (item_heal(app, kind, chr, most) is var used and > 0) item_consume(app, item, used);
                break;
        }
    }

    /// <summary>Takes used pieces out of the bags and keeps the list in order; false for an item that never goes.</summary>
    bool item_consume(GameLib app, int item, int pieces)
    {
        if (item_never_goes(item_dat_tbl[item]))
        {
            menu_dialog(app, Say("field-use.cannot-discard"));
            return false;
        }
        app.item_chk_cnt = pieces;
        item_chk(app, item, 0);
        item_reset(app, 4, 2, 1);
        if (get_have_item_num(app, item, 1) < 1)
        {
            if ((app.mnuFlg & MenuGiftTarget) == 0 && app.mnuFlg != 0 && app.dialogFlg == 0) app.use_item_wait_cnt = 20;
            app.sftKeyChg2 = 0;
        }
        return true;
    }

    /// <summary>The line that says that the last piece is gone, or nothing.</summary>
    string used_up_line(GameLib app, int item, int pieces)
    {
        if (get_have_item_num(app, item, 1) - pieces >= 1) return "";
        return Say("field-use.used-up", ItemName(item));
    }

    /// <summary>Heals HP, MP or BP with up to most pieces and returns how many helped.</summary>
    int item_heal(GameLib app, int kind, int chr, int most)
    {
        var party = kind is 6 or 7 or 8 or 18 or 19;
        var used = 0;
        while (used < most)
        {
            var helped = false;
            if (!party) helped = item_heal_one(app, kind, chr);
            else
                for (var slot = 0; slot < app.player_max; slot++)
                    helped |= item_heal_one(app, kind, app.scr_hensu[SV_PARTY + slot]);
            if (!helped) break;
            used++;
        }
        if (used > 0) sound(app, SoundHeal);
        else if (kind is >= 9 and <= 13 or >= 66 and <= 69 && !chr_lives(app, chr)) refuse_use(app);
        else refuse_full(app);
        return used;
    }

    bool item_heal_one(GameLib app, int kind, int chr)
    {
        if (chr < 0 || !chr_lives(app, chr)) return false;
        return kind switch
        {
            >= 1 and <= 8 => hp_add(app, chr, item_heal_hp_add_tbl[kind - 1]),
            >= 9 and <= 13 => mp_add(app, chr, item_heal_mp_add_tbl[kind - 9]),
            >= 14 and <= 19 => hp_add(app, chr, item_heal_hmp_add_tbl[0][kind - 14]) | mp_add(app, chr, item_heal_hmp_add_tbl[1][kind - 14]),
            >= 66 and <= 69 => Raise(SV_CHR_BP + chr, item_skill_gage_add_tbl[kind - 66], app.scr_hensu[SV_CHR_BP_MAX + chr]),
            _ => false,
        };

        bool Raise(int word, int amount, int max)
        {
            if (app.scr_hensu[word] >= max) return false;
            app.scr_hensu[word] = (short)Math.Min(app.scr_hensu[word] + amount, max);
            return true;
        }
    }

    bool chr_lives(GameLib app, int chr) => chr_para_get(app, chr, 6) >= 1;

    /// <summary>Adds HP up to the maximum; false when there was no room.</summary>
    bool hp_add(GameLib app, int chr, int amount)
    {
        int hp = chr_para_get(app, chr, 6), max = chr_para_get(app, chr, 8);
        if (hp >= max) return false;
        sint_set2(app.scr_hensu, SV_CHR_HP + chr, SV_CHR_HP_HIGH + chr, Math.Min(hp + amount, max));
        return true;
    }

    bool mp_add(GameLib app, int chr, int amount)
    {
        int mp = app.scr_hensu[SV_CHR_MP + chr], max = chr_para_get(app, chr, 9);
        if (mp >= max) return false;
        app.scr_hensu[SV_CHR_MP + chr] = (short)Math.Min(mp + amount, max);
        return true;
    }

    /// <summary>Takes ailments away, or lets a member float; false when there was nothing to do.</summary>
    bool item_cure(GameLib app, int item, int kind, int chr)
    {
        ref var status = ref app.scr_hensu[SV_CHR_STATUS + chr];
        var told = kind is 20 or 56;
        switch (kind)
        {
            case 20 or 56 when (status & 0x9E00) != 0: status = (short)(kind == 20 ? 0 : status & 0x6000); break;
            case 21 when (status & 0x200) != 0: status &= ~0x200; break;
            case 22 when (status & 0x400) != 0: status &= ~0x400; break;
            case 72 when (status & 0x2000) != 0: status &= ~0x2000; break;
            case 61 when chr_lives(app, chr):
                status ^= 0x4000;
                app.scr_hensu[SV_CHR_KEEP_FLOAT + chr] = 0;
                break;
            default:
                refuse_use(app);
                return false;
        }
        sound(app, SoundEffect);
        if (told) menu_news(app, Say("field-use.abnormal-status-cured"), used_up_line(app, item, 1));
        return true;
    }

    /// <summary>Leaves the menu for the field, where an event tells what happened.</summary>
    void menu_leave_for_event(GameLib app, int code)
    {
        app.scr_hensu[SV_EVENT_REQ] = 1;
        app.scr_hensu[SV_EVENT_CODE] = (short)code;
        app.map_rewrite_flg = 1;
        kill_menu_ret_all(app);
        app.mnuFlg = 0;
        app.item_use_mode = 0;
        app.use_item_num = app.use_item_chr = -1;
        app.use_item_wait_cnt = 0;
        app.scr_hensu[SV_MENU_OPEN] = 0;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.not_flip_cnt = 2;
        shared_data.key_spr_not_draw = 0;
    }

    /// <summary>Starts an effect that lasts for a number of steps, in two words.</summary>
    void field_effect_start(GameLib app, int word, int code)
    {
        app.scr_hensu[word] = (short)(FieldEffectCells * cel_move_cnt);
        app.scr_hensu[SV_ENCOUNT_OFF_HIGH] = 0;
        if (word == SV_ENC_GUARD) app.encount_off_mode = 0;
        sound(app, SoundEffect);
        menu_leave_for_event(app, code);
    }

    void item_escape(GameLib app, int item)
    {
        var place = app.scr_hensu[SV_MAP_NAME_IDX];
        var possible = place >= 0 && place < map_escape_tbl.Length && map_escape_tbl[place][0] >= 0 && app.scr_hensu[SV_ESCAPE_LOCK] == 0;
        if (possible)
        {
            item_consume(app, item, 1);
            app.ply_atr_now_eve = app.bk_talk_id = -1;
        }
        else if (app.scr_hensu[SV_ESCAPE_LOCK] == 0) app.scr_hensu[SV_ESCAPE_LOCK] = 2;
        sound(app, SoundConfirm);
        menu_leave_for_event(app, EventEscape);
    }

    /// <summary>Tells how many chests of this place are still closed.</summary>
    void chests_tell(GameLib app)
    {
        var place = app.scr_hensu[SV_MAP_NAME_IDX];
        var left = map_item_max_get(app, place);
        var any = left > 0;
        var opened = tbx_bit_data_get(app, app.scr_hensu[SV_MAP_NO]);
        for (var chest = 0; chest < 32; chest++)
            if (app.tbox_map_idx_tbl[chest] == place && (opened >> chest & 1) != 0) left--;
        app.scr_hensu[SV_CHEST_CHECK] = (short)(!any ? 10 : left < 1 ? 20 : 30);
        if (!any) menu_news(app, Say("field-use.there-are-no-treasure"));
        else if (left < 1) menu_news(app, Say("field-use.all-treasure-chests-in"));
        else
        {
            app.code_put_work[0] = left;
            menu_news(app, left == 1 ? Say("field-use.one-unopened-chest") : Say("field-use.unopened-chests", left));
        }
        sound(app, SoundConfirm);
    }
}
