/*
 * Lets a party member pick a spell and starts its casting. menu_skill_init fills the element tabs
 * and the first list for a member and adds the control, draw and return methods as a menu.
 * menu_skill_ctrl looks first at taps on tabs and members, then hands the input to tabs, members
 * or rows according to selSys. A change of member rebuilds elements and list, a change of tab just
 * the list. A chosen row ends in skill_chosen, or during a battle in battle_skill_chosen.
 */
namespace Velmoria;

// Casting spells: a member, an element, a spell. In battle the same control serves the magic, skill and unison commands.
public sealed partial class gameSystem
{
    // Which part has the cursor (selSys).
    const int SkillTabs = 0, SkillRows = 1, SkillMembers = 2;

    const int SkillPage = 8, EffectWarp = 117;

    /// <summary>The battle list with element tabs (item_show_mode).</summary>
    const int ShowMagic = 2;

    /// <summary>Ailments that forbid casting.</summary>
    const int CastingAilments = 0x40400;

    public void menu_skill_init(GameLib app)
    {
        open_on_members(app);
        skill_member_open(app);
        add_menu(menu_skill_ctrl, menu_skill_draw, menu_skill_ret);
    }

    /// <summary>
    /// Rebuilds what depends on the member. The element table is filled first, because
    /// skill_element_open reads it; that method also moves selSys, so a caller that wants to keep
    /// the focus sets it afterwards.
    /// </summary>
    void skill_member_open(GameLib app)
    {
        app.selPos = OnPanels;
        app.selSubMnu = 0;
        use_zoku_set(app, shown_chr(app), 0);
        app.menu_title = "Magic";
        slide_init(app);
        skill_element_open(app, 0);
    }

    void skill_element_open(GameLib app, int tab)
    {
        app.selGrp = tab;
        app.itemIdx = app.itemIdxSta = 0;
        // The table holds bit numbers: an entry of 3 asks for the skills of mask 8. Without
        // elements there is no entry to read, so the list is emptied here.
        if (app.use_zoku_max > 0) use_skill_list_set(app, 1 << app.use_zoku_tbl[tab], shown_chr(app), app.battle_flg ? 1 : 0);
        else app.have_item_list_max = 0;
        sel_ctrl_init(app, 1, tab, app.use_zoku_max);
        if (!app.battle_flg) app.selSys = app.have_item_list_max > 0 ? SkillRows : SkillTabs;
    }

    public void menu_skill_ctrl(GameLib app)
    {
        if (app.dialogFlg != 0) return;
        var tapped = app.menu_pos_spd_x == 0 ? tapped_button(app) : -1;
        var tabs = !app.battle_flg || app.item_show_mode == ShowMagic;
        if (tabs && tapped >= 0 && tapped < Math.Min(app.use_zoku_max, RowsBelowIcons))
        {
            if (tapped != app.selGrp)
            {
                sound(app, SoundCursor);
                skill_element_open(app, tapped);
            }
            else if (app.have_item_list_max > 0) app.selSys = SkillRows;
        }
        else if (!app.battle_flg && tapped is >= 13 and < 17 && tapped - 13 < app.player_max) skill_member_change(app, tapped - 13);
        else
        {
            // True when nothing was tapped and the cursor is outside the rows. A tap that no
            // branch above took goes to the rows, and so do the keys in a battle list without
            // tabs.
            var elsewhere = tapped == -1 && (app.selSys == SkillTabs && tabs || app.selSys == SkillMembers);
            if (elsewhere && list_takes_over(app, SkillPage, RowsBelowIcons)) (elsewhere, app.selSys) = (false, SkillRows);
            if (!elsewhere) skill_rows_ctrl(app);
            else if (app.selSys == SkillTabs) skill_tabs_ctrl(app);
            else skill_members_ctrl(app);
        }
    }

    void skill_member_change(GameLib app, int slot)
    {
        if (slot == app.show_chr) return;
        sound(app, SoundCursor);
        app.show_chr = (sbyte)slot;
        skill_member_open(app);
    }

    void skill_focus(GameLib app, int part)
    {
        sound(app, SoundCursor);
        app.selSys = part;
        if (part == SkillTabs) sel_ctrl_init(app, 1, app.selGrp, app.use_zoku_max); // who chose a target had the cursor
    }

    void skill_tabs_ctrl(GameLib app)
    {
        var tab = sel_ctrl(app);
        if (tab != app.selGrp)
        {
            skill_element_open(app, tab);
            // Opening a tab may have sent the cursor to the rows; it comes back so that the next
            // left or right still changes the tab.
            app.selSys = SkillTabs;
            return;
        }
        bool up = (app.joyCnt & _KEY_DIR_UP) != 0, down = (app.joyCnt & _KEY_DIR_DOWN) != 0;
        if (!up && !down) return;
        var empty = app.have_item_list_max == 0;
        if (!app.battle_flg && (up || empty)) skill_focus(app, SkillMembers);
        else if (!empty)
        {
            skill_focus(app, SkillRows);
            // Up gets here in battle alone, since elsewhere it leads to the members. It enters the
            // list at the bottom, down at the entry where the view starts.
            app.itemIdx = up ? list_bottom(app, SkillPage, 0) : app.itemIdxSta;
        }
    }

    void skill_members_ctrl(GameLib app)
    {
        if ((app.joyTrg & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            // A step left is written as player_max - 1 steps right, which keeps the sum from going
            // negative: in a party of four, slot 0 gives (0 + 3) % 4 = 3.
            skill_member_change(app, (app.show_chr + ((app.joyTrg & _KEY_DIR_RIGHT) != 0 ? 1 : app.player_max - 1)) % app.player_max);
            app.selSys = SkillMembers;
        }
        else if ((app.joyTrg & _KEY_DIR_DOWN) != 0 || (app.joyTrg & _KEY_DIR_UP) != 0 && app.have_item_list_max == 0) skill_focus(app, SkillTabs);
        else if ((app.joyTrg & _KEY_DIR_UP) != 0)
        {
            skill_focus(app, SkillRows);
            app.itemIdx = list_bottom(app, SkillPage, 0);
        }
    }

    void skill_rows_ctrl(GameLib app)
    {
        var answer = paged_list_ctrl(app, SkillPage / 2, RowsBelowIcons);
        switch (answer)
        {
            case ListAnswer.Tapped: app.selSys = SkillRows; break;
            case ListAnswer.Chosen:
                app.selSys = SkillRows;
                if (app.battle_flg) battle_skill_chosen(app);
                else skill_chosen(app, app.have_item_list[app.itemIdx]);
                break;
            // Must stand before the plain cases below, which would send the cursor to the members.
            // These cannot be changed in battle, so the way out is the tabs, or round the list
            // where no second tab exists.
            case ListAnswer.Above or ListAnswer.Below when app.battle_flg:
                if (app.item_show_mode == ShowMagic && app.use_zoku_max > 1) skill_focus(app, SkillTabs);
                else list_wrap(app, SkillPage, answer);
                break;
            case ListAnswer.Above: skill_focus(app, SkillTabs); break;
            case ListAnswer.Below: skill_focus(app, app.have_item_list_max > 0 ? SkillMembers : SkillTabs); break;
        }
    }

    void skill_chosen(GameLib app, int skill)
    {
        var chr = shown_chr(app);
        // A dead member is refused without a reason, an ailing one by name. Both checks precede
        // skill_use_chk, whose non-zero answer ends the choice before the confirm sound.
        if (!chr_lives(app, chr) || (app.scr_hensu[SV_CHR_STATUS + chr] & CastingAilments) != 0)
        {
            skill_refuse(app, chr_lives(app, chr) ? get_chr_name(app, chr) + Say("battle.cannot-move-due-to") : "");
            return;
        }
        if (skill_use_chk(app, chr, skill, app.scr_hensu[SV_CHR_MP + chr], 0) != 0) return;
        sound(app, SoundConfirm);
        var row = skill_data_tbl[skill];
        app.use_item_num = (short)skill;
        app.use_item_chr = (short)chr;
        app.use_item_wait_cnt = 0;
        // Either effect column may name the warp. With a power other than zero the spell goes on
        // to the choice of target instead.
        if ((row[SkillEffect] == EffectWarp || row[SkillEffect2] == EffectWarp) && row[SkillPower] == 0)
        {
            if (app.scr_hensu[SV_WARP_BAN] != 0 || app.scr_hensu[SV_MAP_NO] > 3) skill_refuse(app);
            else
            {
                app.mnuFlg |= MenuWarp;
                app.item_use_mode = 5;
                menu_item_warp_init(app, menu_skill_draw);
            }
            return;
        }
        app.joy_wait = 3;
        // Floating and healing spells of range 0 aim at one member: mode 5, with the cursor
        // running over player_max entries. The rest get mode 6 and two entries.
        var oneMember = (row[SkillEffect] == MakeFloat || row[SkillEffect2] == MakeFloat || row[SkillType] == TypeHeal) && row[SkillRange] == 0;
        app.item_use_mode = (sbyte)(oneMember ? 5 : 6);
        app.selUse = 0;
        sel_ctrl_init(app, 1, 0, oneMember ? app.player_max : 2);
        app.max_use_flg = 0;
        app.sftKeyChg2 = 0;
        app.mnuFlg |= MenuSkillTarget;
        Appears();
        app.show_chr_sel = 0;
        app.not_flip_cnt = 1;
        app.sub_cock_draw_cancel_flg = 1;
    }

    void skill_refuse(GameLib app, string why = "")
    {
        app.sftKeyChg = 0;
        menu_dialog(app, Say("skill.cannot-use"), why);
    }

    public void menu_skill_draw(GameLib app) => chr_skill_draw(app, SkillsField);

    public void menu_skill_ret(GameLib app)
    {
        app.selSys = 0;
        app.sftKeyChg2 = 0;
        app.show_chr_sel = 0;
        menu_grid_cursor(app);
        app.menu_title = "Menu";
        kill_menu();
    }
}
