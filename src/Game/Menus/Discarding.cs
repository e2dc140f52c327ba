/*
 * Asks whether the marked weapons should go, deletes them and reports it, as a layer that the
 * MenuDiscard flag lays over the items screen. genCnt tells the two phases apart: discard_open
 * sets 0 for the question, discard_marked_weapons sets 1 for the message, and discard_ctrl and
 * discard_draw both branch on it. A nonzero entry in shop_price_list marks a row, and
 * shop_item_list gives the place in the bag that is deleted for it.
 */
namespace Velmoria;

// Throwing marked weapons away, from the items screen.
public sealed partial class gameSystem
{
    static bool discard_marked(GameLib app)
    {
        for (var i = 0; i < app.have_item_list_max; i++)
            if (app.shop_price_list[i] != 0) return true;
        return false;
    }

    void discard_open(GameLib app)
    {
        if (app.selGrp != GroupWeapons || !discard_marked(app)) return;
        sound(app, SoundConfirm);
        app.mnuFlg |= MenuDiscard;
        question_open(app);
        app.genCnt = 0;
        app.use_item_num = app.have_item_list[app.itemIdx];
    }

    void discard_ctrl(GameLib app)
    {
        // A tap counts only while none of the KeysHeld keys is down.
        var tapped = (app.joy & KeysHeld) == 0 ? get_sc_key_idx(app.joyTrg) : -1;
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (app.genCnt == 0)
        {
            if (!question_ctrl(app, tapped, confirmed)) return;
            sound(app, SoundConfirm);
            if (app.selAsk == 0) discard_close(app);
            else discard_marked_weapons(app);
        }
        else if (confirmed || tapped == 0)
        {
            sound(app, SoundConfirm);
            discard_close(app);
        }
    }

    void discard_close(GameLib app)
    {
        Appears(); // the list
        app.use_item_num = -1;
        app.mnuFlg &= ~MenuDiscard;
        app.genCnt = 0;
        // With the last weapon gone there is no row left for the cursor.
        if (app.have_item_list_max < 1) item_tabs_focus(app);
    }

    void discard_marked_weapons(GameLib app)
    {
        app.genCnt = 1;
        // The places of the others stay valid until the bag closes its gaps.
        for (var i = 0; i < app.have_item_list_max; i++)
            if (app.shop_price_list[i] != 0) del_have_wep_item_list(app, app.shop_item_list[i], 0);
        del_have_wep_item_list(app, -1, 1);
        // The old rows name places from before the gaps were closed, so the list is made anew
        // before the cursor is fitted to it.
        weapon_list_make(app);
        list_keep_cursor(app, item_page(app));
        app.item_dust_flg = 1;
    }

    void discard_draw(GameLib app)
    {
        fillRectRGB(0, 0, 960, 640, Dim);
        if (app.genCnt == 0)
        {
            menu_question_draw(app, AskDiscard, 2, app.selAsk, KEY_DIR_0);
            return;
        }
        notice_draw(app, Say("discarding.discarded"));
    }

    void discard_button_draw(GameLib app)
    {
        // While the question is open, the button passes 0 as its key and stops pulsing.
        var asking = (app.mnuFlg & MenuDiscard) != 0;
        var lit = app.item_dust_flg == 2 && app.selSys == 1 && focus_shown(app);
        draw_win_cur_area(app, 39, 20, 200, 70, lit && !asking ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, 100, asking ? 0 : DiscardButton);
        text(app, Say("discarding.discard"), 139, 42, !discard_marked(app) ? Grey : lit ? Golden : White, CentredShadow | Strong);
    }
}
