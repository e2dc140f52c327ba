namespace Velmoria;

// Draws one page of the shared list, or two while it slides: framed rows in columns, each a key for taps.
public sealed partial class gameSystem
{
    // Kinds of rows (draw_type).
    const int RowItem = 0, RowWeaponSkill = 1, RowMagic = 2, RowSkill = 3, RowEquipment = 5, RowShop = 6, RowWeapon = 9,
        RowUnison = 10, RowUnisonUse = 11, RowPartnerSkill = 12, RowPartner = 13, RowBase = 14, RowMaterial = 15, RowResult = 16;

    /// <summary>Rows below icons are the buttons from this one on: the icons are those before it.</summary>
    const int RowsBelowIcons = 5, RowKeys = KEY_DIR_0 + RowsBelowIcons;

    /// <summary>Stands for "take it off", or for the material that deletes effects.</summary>
    const int RowNone = 9999;

    /// <summary>One row as it is drawn: its place, its entry, and how it looks.</summary>
    readonly record struct ListRow(int X, int Y, int Index, int Entry, bool Greyed, bool Lit, string[] Names)
    {
        public int Alpha => Greyed ? 50 : 100;
    }

    /// <summary>
    /// Draws list from draw_idx_sta on. stop_sel 0 lights the cursor row with a pulse, 2 without, else not at all;
    /// option 0 greys what is of no use in the field, 1 in battle; rows are virtual keys from sys_key_st on (-1: none).
    /// </summary>
    public void item_list_draw2(GameLib app, int sx, int sy, int wh, int ht, int xwh, int yht, short[] list, string[] draw_str_tbl,
        int draw_idx_sta, int draw_dip_max, int list_max, int x_line, int now_sel, int stop_sel, int draw_type, int option, int sys_key_st)
    {
        var slide = app.menu_pos_add_x;
        var keys = sys_key_st >= 0 && app.dialogFlg == 0 && app.menu_pos_spd_x == 0 && !list_keys_off(app, draw_type);
        app.shadow_col = 0;
        if (slide != 0)
        {
            setClipPush();
            setClip(0, sy, 960, draw_dip_max / x_line * yht);
        }
        Page(draw_idx_sta, slide);
        if (slide != 0)
        {
            var other = app.menu_flick_jump_idx >= 0 ? app.menu_flick_jump_idx : slide > 0 ? draw_idx_sta - draw_dip_max : draw_idx_sta + draw_dip_max;
            Page(other, slide + (slide > 0 ? -SlideDistance : SlideDistance));
            setClipPop();
        }

        void Page(int start, int offset)
        {
            for (var j = 0; j < draw_dip_max; j++)
            {
                int k = start + j, x = sx + j % x_line * xwh, y = sy + j / x_line * yht;
                if (k < 0) continue;
                if (k >= list_max)
                {
                    list_empty_row(app, x + offset, y, wh, ht, draw_type);
                    continue;
                }
                var cursor = k == now_sel && stop_sel is 0 or 2 && offset == 0 && !list_cursor_hidden(app, draw_type);
                var row = new ListRow(x + offset, y, k, list[k], list_row_greyed(app, list[k], k, draw_type, option), cursor, draw_str_tbl);
                var pulse = cursor && stop_sel == 0 && !(draw_type == RowUnison && app.selOpt >= 1);
                window_draw(app, row.X, row.Y, wh, ht, pulse ? WindowPattern | WindowPulse : WindowPattern, cursor ? 4 : 0, cursor ? 100 : row.Alpha);
                __setColor(app, row.Greyed ? Grey : cursor ? Golden : White);
                list_row_content(app, row, draw_type);
                if (keys) sys_key_req(sys_key_st + j, x, y, wh, ht, KEY_DRAW_PROC, KEY_ON_PROC);
            }
        }
    }

    /// <summary>While something lies over the list its rows take no taps.</summary>
    static bool list_keys_off(GameLib app, int draw_type) => draw_type switch
    {
        RowItem or RowWeapon => (app.mnuFlg & (MenuItemTarget | MenuSkillTarget | MenuWarp | MenuDiscard | MenuGiftTarget)) != 0,
        RowWeaponSkill or RowMagic or RowSkill or RowUnisonUse => (app.mnuFlg & (MenuSkillTarget | MenuItemTarget)) != 0,
        RowUnison => app.selOpt > 0,
        RowEquipment => (app.mnuFlg & MenuEquipmentQuestion) != 0,
        RowShop => app.shop_sel_flg != 0,
        RowMaterial or RowResult => app.selSys != 0,
        _ => false,
    };

    /// <summary>Another part of the screen has the focus.</summary>
    static bool list_cursor_hidden(GameLib app, int draw_type) => draw_type switch
    {
        RowShop => app.shop_mode == 1 && app.shop_sell_type == 0 && app.selOdr != 0 && focus_shown(app),
        RowPartnerSkill => app.selAsk == 0 && app.selEqu == 0,
        RowMaterial or RowResult => app.selOpt != 0 && focus_shown(app),
        _ => false,
    };

    void list_empty_row(GameLib app, int x, int y, int wh, int ht, int draw_type)
    {
        var locked = draw_type is RowUnison or RowUnisonUse;
        window_draw(app, x, y, wh, ht, WindowPattern, locked ? 6 : 5, locked ? 100 : 45);
        if (!locked) return;
        draw_ptn_sub(app, 259, x + 179, y + 9, 100, 100, 0);
        text(app, Say("list.locked"), x + 191, y + 44, 0xC8C0E8, CentredShadow);
    }

    bool list_row_greyed(GameLib app, int entry, int index, int draw_type, int option)
    {
        switch (draw_type)
        {
            case RowItem:
                return app.battle_flg ? !battle_item_useful(app, entry) : app.selGrp == GroupGoods && (item_dat_tbl[entry][ItemFlags] & UsableInField) == 0;
            case RowWeaponSkill or RowMagic:
                return list_skill_greyed(app, entry, draw_type, option);
            case RowSkill:
                return entry < FirstWeaponSkill && !can_cast(app, shown_chr(app), entry);
            case RowUnisonUse:
                return app.battle_flg && entry != 0 && list_unison_greyed(app, entry, index);
            case RowEquipment:
                return accessory_refused(app, entry);
            case RowShop:
                return shop_row_greyed(app, entry, index);
            case RowPartner:
                return (app.skill_gousei[0] & 0xFFF) <= 30 && chr_zoku_chk(app, entry >> 12, (entry & 0xFFF) - 1) == 0;
            default:
                return false;
        }
    }

    /// <summary>Battles that forbid certain items.</summary>
    static bool items_restricted(GameLib app) => app.scr_hensu[SV_EVENT_ARG] is 174 or 175 or 180 or 999 || app.scr_flg[SF_ARENA_BATTLE] != 0;

    /// <summary>False for what would be wasted in this battle: reviving the living, or what the battle forbids.</summary>
    bool battle_item_useful(GameLib app, int item)
    {
        var use = item_dat_tbl[item][ItemUse];
        if (use == 27 && !AnybodyToRevive(app)) return false;
        return use == 39 || (item_effect_no_tbl[item][ItemKinds] & 0x10800) == 0 || !items_restricted(app);
    }

    /// <summary>Skills that revive have nobody to help while nobody has fallen.</summary>
    bool revives_nobody(GameLib app, int skill) => skill_data_tbl[skill][SkillEffect] is 92 or 22 && !AnybodyToRevive(app);

    bool list_skill_greyed(GameLib app, int skill, int draw_type, int option)
    {
        int chr = app.scr_hensu[SV_PARTY + app.show_chr];
        if (option == 0) return skill_use_chk(app, chr, skill, app.scr_hensu[(draw_type == RowWeaponSkill ? SV_CHR_BP : SV_CHR_MP) + chr], 0) != 0;
        if (option != 1 || app.bcombo_ply_flg) return false;
        var byMagic = skill is < 30 or >= 154 and <= 213;
        var points = byMagic ? app.btl_chr_sp_write[app.show_chr] : app.btl_chr_bp_write[app.show_chr];
        return skill_use_chk(app, chr, skill, points, 1) != 0 || revives_nobody(app, skill);
    }

    bool list_unison_greyed(GameLib app, int entry, int index)
    {
        int skill = (entry & 0xFFF) - 1, owner = app.scr_hensu[SV_PARTY + app.show_chr];
        if (revives_nobody(app, skill)) return true;
        if (skill is < 154 or > 213) return false;
        int pair = app.scr_hensu[SV_UNISON_PAIR + 6 * owner + index];
        return brave_skill_use_chk(app, entry, 0) != 0 || chr_zoku_chk(app, owner, pair >> 8) == 0 || chr_zoku_chk(app, entry >> 12, pair & 0xFF) == 0;
    }
}
