/*
 * Runs the monster guide as a menu, with a second menu for the map on top of it. menu_zukan_init
 * fills the drum's rows; menu_zukan_ctrl then reads the drum at each step and calls guide_row_open
 * when the row changes. That removes the old figure, sets up the monster's data in slot 0 and
 * starts genCnt, and the new figure is loaded only when this count runs out. The map uses genCnt
 * for a count of its own, so a waiting figure must be loaded before the map opens.
 */
namespace Velmoria;

// The monster guide: a drum of all monsters in sections, what the shown one is like, its figure, and where it lives.
public sealed partial class gameSystem
{
    const int GuideDrum = 0, GuideObject = 8, GuideTexture = 108;

    /// <summary>Steps without a move after which the figure is loaded.</summary>
    const int GuideQuietSteps = 5;

    // Who has the cursor (selGrp), and its buttons (selAsk).
    const int GuideList = 0, GuideButtons = 1, GuideHome = 0, GuideSearch = 1;

    /// <summary>
    /// Each monster has two bits: the even one says it was seen, the odd one is set by
    /// guide_row_open when its entry is shown. Monster 7 has bits 14 and 15.
    /// </summary>
    static bool monster_seen(GameLib app, int monster) => byte_bit_get(app.scr_flg, SF_BESTIARY, 100, 2 * monster) != 0;

    short[] guide_heads => japan ? mon_zukan_atama_tbl : e_mon_zukan_atama_tbl;

    static int guide_entry(GameLib app) => app.have_item_list[app.itemIdx];

    public void menu_zukan_init(GameLib app)
    {
        var order = japan ? mon_zukan_narabi_tbl : e_mon_zukan_narabi_tbl;
        app.have_item_list_max = (short)order.Length;
        for (var row = 0; row < order.Length; row++)
        {
            var entry = order[row];
            // Monsters not yet seen become -1 and get an empty name. Values below -1 pass through
            // unchanged, so the drum can still tell them from unseen monsters.
            app.have_item_list[row] = entry >= -1 && (entry < 0 || !monster_seen(app, entry)) ? (short)-1 : entry;
            app.menu_one_page_data[row] = app.have_item_list[row] >= 0 ? MonsterName(entry) : "";
        }
        app.itemIdx = 0;
        app.itemIdxSta = -2;
        dram_roll_init(GuideDrum, 1, 300, 262, app.have_item_list, app.menu_one_page_data, null, 300, 60, order.Length, 5, -2, 2);
        Array.Fill(app.now_monster_group_tbl, (short)-1);
        app.genCnt = 0;
        app.selGrp = GuideList;
        app.zukan_jump_flg = 0;
        guide_button(app, GuideHome);
        app.sftKeyChg = 3;
        app.sftKeyChg2 = 0;
        app.sub_cock_draw_cancel_flg = 1;
        add_menu(menu_zukan_ctrl, menu_zukan_draw, menu_zukan_ret);
    }

    void guide_button(GameLib app, int button)
    {
        // selAsk and the cursor kept by sel_ctrl are set together, or the next sel_ctrl would
        // bring back the old button.
        app.selAsk = button;
        sel_ctrl_init(app, 0, button, 2);
    }

    public void menu_zukan_ctrl(GameLib app)
    {
        // While a transition runs, input is ignored; the step that ends it only clears the flag.
        if (app.efe_draw_flg != 0)
        {
            disp_efe_ctrl(app);
            if ((app.efe_draw_flg & TransitionEnded) != 0) app.efe_draw_flg = 0;
            return;
        }
        var tapped = tapped_button(app) is 0 or 1;
        if (tapped) guide_button(app, get_sc_key_idx(app.joyTrg));
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        // The drum gets the held keys only while the list has the cursor, so that moving between
        // the buttons does not turn it.
        var row = dram_item_list_ctrl(app, GuideDrum, app.selGrp == GuideList ? app.joyCnt : 0);
        // Whoever goes on while an entry still rolls in means that one.
        if (tapped || (app.selGrp == GuideButtons ? confirmed : (app.joyTrg & _KEY_DIR_RIGHT) != 0)) row = dram_stop(GuideDrum);
        // While the drum is busy no row is opened, and a figure still waiting to be loaded is
        // dropped.
        if (drag_button_stat_chk(GuideDrum) != 0)
        {
            app.genCnt = 0;
            return;
        }
        // The drum goes round, so its row is brought back into the list: with 400 rows, 402 is row
        // 2.
        row %= app.have_item_list_max;
        // Comes before the buttons are handled, so that a press acts on the row just reached and
        // not on the one before.
        if (row != app.itemIdx) guide_row_open(app, row);
        if (tapped || confirmed && app.selGrp == GuideButtons) guide_button_pressed(app);
        else if (app.selGrp == GuideList)
        {
            if ((app.joyTrg & _KEY_DIR_RIGHT) != 0) guide_focus(app, GuideButtons);
        }
        else if ((app.joyTrg & _KEY_DIR_LEFT) != 0) guide_focus(app, GuideList);
        else app.selAsk = sel_ctrl(app);
        // A count started in this same step already drops from 5 to 4 here. At 0 the figure is
        // loaded once and the count rests.
        if (app.genCnt != 0 && --app.genCnt == 0) guide_figure_load(app);
    }

    void guide_focus(GameLib app, int part)
    {
        sound(app, SoundCursor);
        app.selGrp = part;
        if (part == GuideButtons) guide_button(app, GuideHome);
    }

    void guide_row_open(GameLib app, int row)
    {
        app.itemIdx = row;
        // The old figure goes and the count stops before the test below, so a row without a
        // monster shows none and loads none.
        zukan_mon_img_del(app, 0);
        app.genCnt = 0;
        int monster = guide_entry(app);
        if (monster < 0) return;
        // monster_set needs the number in slot 0 first; home, looks and flags are afterwards read
        // from monster_dat_tbl[0].
        app.now_monster_group_tbl[0] = (short)monster;
        monster_set(app);
        app.genCnt = GuideQuietSteps;
        byte_bit_set(app.scr_flg, SF_BESTIARY, 100, 2 * monster + 1, 1);
    }

    /// <summary>Does the shown entry have a place on a map?</summary>
    static bool guide_home_known(GameLib app) => guide_entry(app) >= 0 && app.monster_dat_tbl[0][MonsterHome] >= 0;

    void guide_button_pressed(GameLib app)
    {
        if (app.selAsk == GuideHome)
        {
            if (!guide_home_known(app)) return;
            sound(app, SoundConfirm);
            if (app.genCnt != 0) guide_figure_load(app); // the map takes over its count
            // One is added because 0 means no jump, so a table value of 0 is stored as 1.
            app.zukan_jump_flg = (byte)(seisoku_point_tbl[app.monster_dat_tbl[0][MonsterHome], 2] + 1);
            menu_zukan_map_init(app);
            return;
        }
        sound(app, SoundConfirm);
        // Finds the first section head after the current row, which needs guide_heads in rising
        // order. With heads 0, 20 and 45, row 30 leads to 45, and row 50 runs off the end and
        // wraps to 0.
        var head = 0;
        while (head < guide_heads.Length && guide_heads[head] <= app.itemIdx) head++;
        var row = guide_heads[head % guide_heads.Length];
        // The drum is placed by an index two before the chosen row, as with the -2 at its start.
        // Row 1 of 400 would give -1 and so becomes 399.
        drag_button_idx_chk(GuideDrum, row >= 2 ? row - 2 : row - 2 + app.have_item_list_max);
        // Opened here at once; as itemIdx then equals the drum's new row, the next step does not
        // open it again.
        guide_row_open(app, row);
        app.not_flip_cnt = 1;
    }

    void guide_figure_load(GameLib app)
    {
        int monster = guide_entry(app), looks = app.monster_dat_tbl[0][MonsterLooks];
        // A negative x scale mirrors the figure for these monsters.
        zukan_mon_img_get(app, looks, 0, monster is >= 25 and <= 28 or 355 or 356 ? -1.5f : 1.5f, 1.5f, 1.5f);
        if ((app.monster_dat_tbl[0][MonsterFlags] & TraitAppears) == 0 && !IsBarrel(monster)) return;
        // These figures begin with animation 2, and animation 0 is set for when it ends.
        btl_obj_animation_req(GuideObject, emy_anime_name_tbl[2], 0, 0);
        obj_ani_end_set(app, GuideObject, emy_anime_name_tbl[0]);
    }

    public void zukan_mon_img_get(GameLib app, int img_no, int idx, float scalex, float scaley, float scalez)
    {
        // img_no packs two numbers, the low byte and the one above it: 0x0203 gives 3 and 2. A
        // negative one is passed on as -1 and 0.
        btl_mon_fbx_road(app, img_no < 0 ? -1 : img_no & 0xFF, img_no < 0 ? 0 : img_no >> 8 & 0xFF, idx, -2);
        // The greatest are shown as far away as they must be.
        const float most = 2.2f;
        // Limits the scaled height to 2.2: a figure 2.0 high at scale 1.5 would be 3.0, so the
        // factor is about 0.73 and the scale 1.1. Without a clip or a height the factor is 1.
        var smaller = GSYS.cobj_data_obj[GuideObject + idx]?.Clips?.Room is { Height: > 0 } room ? Math.Min(1, most / (room.Height * scaley)) : 1;
        M_postScale(GuideObject + idx, scalex * smaller, scaley * smaller, scalez);
    }

    public void zukan_mon_img_del(GameLib app, int idx)
    {
        deleteSceneObjectRec(GuideObject + idx);
        deleteTexRec(GuideTexture + idx);
        keep_read_tex_name_reset();
    }

    /// <summary>Number of a row's monster; the heads of the sections have none.</summary>
    public int zukan_no_get(GameLib app, int idx)
    {
        // Starts from the row counted from 1 and takes off each head up to and including it: with
        // heads at 0 and 20, row 21 is number 20.
        var number = idx + 1;
        foreach (var head in guide_heads)
            if (head <= idx) number--;
        return number;
    }

    public void menu_zukan_ret(GameLib app)
    {
        // Leaving is refused during a transition, and the flag holds back the return sound, as
        // nothing was closed.
        if (app.efe_draw_flg != 0)
        {
            menu_ret_snd_cancel_flg = 1;
            return;
        }
        app.genCnt = 0;
        app.sftKeyChg2 = 0;
        app.sub_cock_draw_cancel_flg = 0;
        zukan_mon_img_del(app, 0);
        menu_grid_cursor(app);
        kill_menu();
    }

    public void menu_zukan_map_init(GameLib app)
    {
        world_map_show_init(app);
        app.genFlg = 0;
        app.selOpt = 0;
        // Replaces the guide's count with the map's own, which menu_zukan_map_ctrl takes down to 0
        // and leaves there.
        app.genCnt = 3;
        app.not_flip_cnt = 1;
        add_menu(menu_zukan_map_ctrl, menu_zukan_draw, menu_zukan_map_ret);
    }

    public void menu_zukan_map_ctrl(GameLib app)
    {
        if (app.genCnt > 0) app.genCnt--;
    }

    public void menu_zukan_map_ret(GameLib app)
    {
        image_delete(app, WorldSheet);
        // Cleared so that the guide, which has the same counter, does not take what is left for a
        // figure waiting to be loaded.
        app.genCnt = 0;
        app.zukan_jump_flg = 0;
        kill_menu();
    }
}
