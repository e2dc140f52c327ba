namespace Velmoria;

// Shops, name entry, the arena and scripted battles that a message starts and waits for.
public sealed partial class GameLib
{
    /// <summary>Kind of the last scripted battle.</summary>
    public short bk_HenMsgGamNum;
}

public sealed partial class gameSystem
{
    // What a facility is doing, and which one it is.
    public const int FacilityEnded = 1, FacilityAsked = 2, FacilityRuns = 3;
    const int FacilityBattle = 0, FacilityShop = 1, FacilityBattle2 = 2, FacilityNameEntry = 4, FacilityArena = 5, FacilityLastBattle = 7,
        FacilityReview = 9;

    /// <summary>One step of the running facility; 0 when the field must not draw its effects in this step.</summary>
    public int msg_game_ctrl(GameLib app)
    {
        ref var phase = ref app.scr_hensu[SV_FACILITY_PHASE];
        ref var kind = ref app.scr_hensu[SV_FACILITY_KIND];
        if (phase is not (FacilityAsked or FacilityRuns)) return 1;
        var result = 1;
        if (phase == FacilityAsked)
        {
            if (kind == FacilityLastBattle)
            {
                app.map_rewrite_flg = 1;
                app.cptDrw &= ~LayerMessageWindow;
                kind = app.bk_HenMsgGamNum;
                result = 0;
            }
            else facility_start(app, kind);
            phase = FacilityRuns;
        }
        switch (kind)
        {
            case FacilityBattle or FacilityBattle2: scripted_battle_ctrl(app); break;
            case FacilityShop:
                app.sftKeyChg = 3;
                select_shop_item(app, 0);
                break;
            case FacilityNameEntry: name_input_ctrl(app); break;
            case FacilityArena: tougijyou_ctrl(app); break;
            case FacilityReview: review_jump_set(app); break;
        }
        return result;
    }

    void facility_start(GameLib app, int kind)
    {
        switch (kind)
        {
            case FacilityBattle or FacilityBattle2:
                app.map_rewrite_flg = 1;
                app.efe_draw_time = app.efe_draw_st_time = 24;
                app.efe_draw_flg = 22;
                app.efe_draw_spd = app.efe_draw_next_bg = app.efe_draw_key_wait = 0;
                app.cptDrw &= ~LayerMessageWindow;
                sound(app, 28);
                app.bk_HenMsgGamNum = (short)kind;
                break;
            case FacilityShop: shop_menu_make(app, app.scr_hensu[SV_EVENT_ARG], 0); break;
            case FacilityNameEntry:
                name_input_init(app, app.scr_hensu[SV_EVENT_ARG]);
                Appears(byItself: true);
                app.scr_hensu[SV_EVENT_ARG] = -1;
                break;
            case FacilityArena:
                app.selGrp = app.selMnu = app.selEqu = 0;
                sel_ctrl_init(app, 0, 0, arena_cups(app));
                app.sftKeyChg = 3;
                break;
        }
    }

    /// <summary>The field shatters, then the battle begins that the message prepared.</summary>
    void scripted_battle_ctrl(GameLib app)
    {
        disp_efe_ctrl(app);
        if ((app.efe_draw_flg & 0x80) != 0)
        {
            app.sftKeyChg = app.sftKeyChg2 = 0;
            app.gamPha = GAMPHA_BTL_INI;
        }
        app.cptDrw &= ~LayerMessageWindow;
    }
}
