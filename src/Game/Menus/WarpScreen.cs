/*
 * Lists the open towns of the current world and runs as a menu whose control and return handlers
 * share their state through app. While efe_draw_flg is not 0 an effect is running; otherwise
 * genFlg tells the question (1) from the drum (0). A confirmed question starts the closing effect,
 * and payment and departure wait until that has ended. warp_go then closes the menus, moors the
 * vehicles and writes the destination into the fields of a map change.
 */
namespace Velmoria;

// Choosing where a warp goes, on the world map: a drum of towns, a question, then the journey.
public sealed partial class gameSystem
{
    const int WarpDrum = 0, WarpOpens = 13, WarpCloses = 14;

    /// <summary>Opens the choice over the screen that func_draw draws.</summary>
    public void menu_item_warp_init(GameLib app, Delegate func_draw)
    {
        app.mnuMax = 0;
        foreach (var town in mini_map_town_point[get_now_world(app)])
        {
            if (!town_open(app, town)) continue;
            // Town number and name go in at the same index, so selOpt, chosen by name, later finds
            // the number here.
            app.shop_item_list[app.mnuMax] = (short)town;
            app.menu_one_page_data[app.mnuMax++] = PlaceName(town);
        }
        // With no town listed nothing is opened; the control handler relies on this, since it
        // divides by mnuMax.
        if (app.mnuMax == 0)
        {
            warp_end(app);
            menu_dialog(app, Say("common.could-not-use"));
            return;
        }
        world_map_show_init(app);
        app.genFlg = 0;
        app.selOpt = 0;
        app.genCnt = 3;
        app.not_flip_cnt = 1;
        dram_roll_init(WarpDrum, 1, 300, 262, app.shop_item_list, app.menu_one_page_data, null, 300, 60, app.mnuMax, 5, -2, 2);
        add_menu(menu_item_warp_ctrl, func_draw, menu_item_warp_ret);
    }

    /// <summary>
    /// One set bit is enough. Negative table entries are skipped, so a town that has only those
    /// stays closed.
    /// </summary>
    bool town_open(GameLib app, int town)
    {
        foreach (var bit in map_bit_tbl[town])
            if (bit >= 0 && sint_bit_get(app.scr_hensu, SV_WARP_BITS, 3, bit + 1) != 0) return true;
        return false;
    }

    static void warp_end(GameLib app)
    {
        app.mnuFlg &= ~MenuWarp;
        app.use_item_num = app.use_item_chr = -1;
        app.item_use_mode = -1;
    }

    public void menu_item_warp_ctrl(GameLib app)
    {
        // Counts down from 3: three calls pass without reading keys, and the fourth is the first
        // to move the drum.
        if (app.genCnt > 0) app.genCnt--;
        else if (app.efe_draw_flg != 0)
        {
            disp_efe_ctrl(app);
            if ((app.efe_draw_flg & TransitionEnded) == 0) return;
            // Cleared before warp_go, which sets the flag again for the opening effect.
            app.efe_draw_flg = 0;
            warp_pay(app);
            warp_go(app, app.shop_item_list[app.selOpt]);
        }
        else if (app.genFlg != 0) warp_question_ctrl(app);
        else
        {
            app.selOpt = dram_choice_ctrl(app, WarpDrum, app.joyCnt) % app.mnuMax;
            if ((app.joyTrg & _KEY_DIR_SELECT) == 0) return;
            sound(app, SoundConfirm);
            app.genFlg = 1;
            question_open(app);
        }
    }

    /// <summary>
    /// Answer 0 leads back to the drum; any other starts the closing effect. genFlg stays 1
    /// meanwhile, and warp_go resets it.
    /// </summary>
    void warp_question_ctrl(GameLib app)
    {
        if (!answer_ctrl(app)) return;
        sound(app, SoundConfirm);
        if (app.selAsk == 0)
        {
            app.genFlg = 0;
            return;
        }
        warp_effect(app, WarpCloses);
        app.sftKeyChg = 0;
    }

    static void warp_effect(GameLib app, int effect)
    {
        app.efe_draw_flg = effect;
        app.efe_draw_time = app.efe_draw_st_time = 20;
        app.efe_draw_spd = app.efe_draw_next_bg = app.efe_draw_key_wait = 0;
    }

    /// <summary>The item or the caster's MP are spent once the party leaves.</summary>
    void warp_pay(GameLib app)
    {
        // In mode 1 use_item_num is an item, and one piece is removed; otherwise it is a skill and
        // use_item_chr its caster.
        if (app.item_use_mode == 1)
        {
            app.item_chk_cnt = 1;
            item_chk(app, app.use_item_num, 0);
            return;
        }
        int caster = app.use_item_chr, skill = app.use_item_num;
        ref var mp = ref app.scr_hensu[SV_CHR_MP + caster];
        // The cost is looked up by party place, but MP are stored by character, hence
        // get_party_idx. MP stop at 0: a cost of 8 with 5 left gives 0, not -3.
        mp = (short)Math.Max(mp - ace_shouhi_sp_get(app, get_party_idx(app, caster), skill_data_tbl[skill][SkillCost], skill), 0);
        Update_Counter(app, SV_CNT_MAGIC, 1);
    }

    void warp_go(GameLib app, int town)
    {
        var world = get_now_world(app);
        app.genFlg = 0;
        kill_menu_ret_all(app);
        app.mnuFlg = 0;
        app.cptDrw &= ~MenuMain;
        app.scr_hensu[SV_MENU_OPEN] = 0;
        warp_vehicles(app, town);
        shared_data.key_spr_not_draw = 0;

        app.gamPha = GAMPHA_MAP_CHANGE;
        // Table cells become positions at 60 units each: cell 12 gives 720.
        app.worpPosX = map_jump_pos_tbl[town][0] * 60;
        app.worpPosY = map_jump_pos_tbl[town][1] * 60;
        app.worpMuki = 3;
        app.scr_hensu[SV_MAP_NAME_IDX] = (short)world;
        app.worpMap = 4 * world;
        app.worpFlg = 2;
        app.scr_hensu[SV_TRANSFER_REQ] = TransferWarp;
        warp_effect(app, WarpOpens);
        app.efe_wait_pha = 3; // as behind a door
        app.map_effect_mode = 2;
    }

    /// <summary>Vehicles that this world has, or that the party rides, wait at the town.</summary>
    void warp_vehicles(GameLib app, int town)
    {
        // Read once, because the value decides all three cases below and is set to 0 at the end,
        // so that the party arrives on foot.
        var ridden = app.scr_flg[SF_VEHICLE];
        if (world_flg_ride_map_get(app, 1) != 0 || ridden == 1)
        {
            Moor(1, ship_jump_pos_tbl[town], SV_SHIP_X, SF_SHIP_DIR, SF_SHIP_PARKED);
            world_flg_ride_map_set(app, 1, 1);
            Remember(0, SV_SHIP_X, SF_SHIP_DIR);
        }
        if (app.scr_flg[SF_AIRSHIP_PARKED] != 0 || ridden is 2 or 3 or 4)
        {
            app.air_ship_addy = 0;
            app.air_ship_ofy = 0;
            Moor(2, air_ship_jump_pos_tbl[town], SV_AIRSHIP_X, SF_AIRSHIP_DIR, SF_AIRSHIP_PARKED);
        }
        if (world_flg_ride_map_get(app, 2) != 0 || ridden == 5)
        {
            app.air_ship_addy = 0;
            app.air_ship_ofy = 0;
            Moor(3, rikka_jump_pos_tbl[town], SV_VEHICLE5_X, SF_GLIDER_DIR, SF_GLIDER_PARKED);
            world_flg_ride_map_set(app, 2, 1);
            Remember(1, SV_VEHICLE5_X, SF_GLIDER_DIR);
        }
        app.scr_flg[SF_VEHICLE] = 0;
        // Coasts change; a ship that would lie out of reach comes to the shore as after loading.
        app.unseen_rides |= 1 << get_now_world(app);

        // Stores the position as gchr_x and gchr_y hold it after SetPosition; y lies in the word
        // behind x.
        void Moor(int slot, short[] cell, int saveX, int saveDirection, int parked)
        {
            SetPosition(app, slot, cell[0] * 60, cell[1] * 60);
            app.scr_hensu[saveX] = app.gchr_x[slot];
            app.scr_hensu[saveX + 1] = app.gchr_y[slot];
            app.scr_flg[saveDirection] = 3;
            app.scr_flg[parked] = 1;
        }

        // Copies the saved words into the record of the world, so it must run after Moor has
        // written them.
        void Remember(int vehicle, int saveX, int saveDirection)
        {
            world_ride_pos_set(app, vehicle, 0, app.scr_hensu[saveX]);
            world_ride_pos_set(app, vehicle, 1, app.scr_hensu[saveX + 1]);
            world_ride_pos_set(app, vehicle, 2, app.scr_flg[saveDirection]);
        }
    }

    public void menu_item_warp_ret(GameLib app)
    {
        // Once an effect runs, going back is refused; from the question it returns to the drum,
        // and only from the drum does it close the menu.
        if (app.efe_draw_flg != 0) menu_ret_snd_cancel_flg = 1;
        else if (app.genFlg != 0) app.genFlg = 0;
        else
        {
            image_delete(app, WorldSheet);
            warp_end(app);
            kill_menu();
        }
    }
}
