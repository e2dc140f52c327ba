/*
 * Runs flight from battle and keeps the state that a repeated battle starts from. btl_escape_set
 * is entered step after step for the actor at the head of the queue: the first entry marks it as
 * fled or cut off, and later ones see that mark and let RunFlight count btlaniTime down to the
 * next phase. Separately, btl_retry_data_init must have taken its copies before btl_retry writes
 * them back.
 */
using System.Numerics;

namespace Velmoria;

// Flight, and the same battle again: what a battle began with is kept until the next one begins.
public sealed partial class GameLib
{
    /// <summary>Background that an event had chosen for the battle to be fought again.</summary>
    public int mem_scr_btl_field;
}

public sealed partial class gameSystem
{
    const int FlightSteps = 24;

    public void btl_escape_set(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0];
        if ((app.btl_chr_flg[actor] & (FledActor | CutOffActor)) != 0)
        {
            RunFlight(app, actor);
            return;
        }
        if (app.btl_esc_flg) BeginFlight(app, actor);
        else
        {
            app.btlaniTime = 0;
            app.btl_chr_flg[actor] |= CutOffActor;
            btl_msg_log_set(app, "", Say("battle.cut-off-in-escape"), 30);
        }
        app.btlaniTime = (sbyte)((app.btl_chr_flg[actor] & FledActor) != 0 ? FlightSteps : app.moji_time - 1);
        app.moji_time = app.btlaniTime;
    }

    void RunFlight(GameLib app, int actor)
    {
        var fled = (app.btl_chr_flg[actor] & FledActor) != 0;
        app.btlaniTime--;
        if (fled)
        {
            // Fades at double speed: 23 steps left give 1 - 2/24, about 0.92, and 12 left give 0,
            // so the party is unseen for the second half of the flight.
            var alpha = app.btlaniTime <= 0 ? 0 : Math.Max(0, 1 - (48 - 2 * app.btlaniTime) / 24f);
            for (var idx = 0; idx < app.btl_ply_max; idx++)
                g3d_col_set_chr(app, idx, app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2], alpha, 0);
        }
        if (app.btlaniTime > 0) return;
        app.btlaniTime = 0;
        app.btl_pha = BTLPHA_LEAVE;
        // A fled actor keeps its mark, because ShowsResult reads it to pass over the result page;
        // RunLeaving takes it off at the end.
        if (fled) return;
        app.btl_pha = BTLPHA_TURN_END;
        app.btl_chr_flg[actor] &= ~(PreparedActor | CutOffActor);
    }

    void BeginFlight(GameLib app, int actor)
    {
        app.btl_mst_max = 0;
        app.get_item_cnt = 0;
        app.btl_get_exp = app.btl_get_gold = app.btl_get_exp_bonus = app.btl_get_gold_bonus = app.btl_get_skill_point_bonus = 0;
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            app.btl_chr_flg[idx] = 0;
            app.btl_chr_flg2[idx] &= LastingTraits | FloatingActor;
            if (!IsParty(app, idx)) continue;
            // Stands before the check for life and model, so the ailments of fallen members are
            // stored as well.
            KeepAilments(app, idx);
            if (!IsAlive(app, idx) || GSYS.cobj_data_obj[CharacterOf(app, idx)] is not { } model) continue;
            if (app.btl_chr_vector[idx] == 0) TurnAway(app, idx);
            btl_chr_trans_req_set(app, idx, model.WorldPosition - new Vector3(5, 0, 0), 20, 10, 0);
        }
        // Set only after the loop, which puts each actor's flags to 0 and would wipe the mark.
        app.btl_chr_flg[actor] |= FledActor;
        var name = get_chr_name(app, CharacterOf(app, actor));
        var many = app.btl_ply_max > 1;
        btl_msg_log_set(app, many ? Say("battle.name-and-party", name) : Say("battle.name-alone", name), Say("battle.party-fled"), 30);
        efe_all_reset(app);
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.battle_flg = false;
        if (srnd(app) % 100 > 49 || get_have_item_num(app, Gear.MimosaOrb) != 0) return;
        // One to three hundredths, rounded down before the wearers multiply it: 1050 gold at 3
        // gives 31, and 62 with one wearer. A purse of 33 or less loses nothing.
        var loss = GoldLostInFlight(app, srnd(app) % 3 + 1);
        if (loss == 0) return;
        btl_msg_log_set2(app, Say("battle.dropped-gold", loss), 30);
        sint_add(app.scr_hensu, SV_GOLD, -loss);
    }

    /// <summary>So many hundredths of the purse, up to three, once more for each wearer of the leaking armour.</summary>
    int GoldLostInFlight(GameLib app, int hundredths) =>
        get_have_item_num(app, Gear.MimosaOrb) != 0 ? 0 : hundredths * sint_get(app.scr_hensu, SV_GOLD) / 100 * (all_chr_soubi_chk(app, Gear.EscapeVest, 1) + 1);

    public void btl_retry_data_init(GameLib app)
    {
        // Only the leading part, as long as the copy, is kept; the live arrays must be at least
        // that long, or AsSpan throws.
        app.scr_flg.AsSpan(0, app.mem_flg_btl.Length).CopyTo(app.mem_flg_btl);
        app.scr_hensu.AsSpan(0, app.mem_hensu_btl.Length).CopyTo(app.mem_hensu_btl);
        app.btl_retry_flg = 0;
        app.mem_scr_btl_field = app.scr_btl_field;
    }

    public void btl_retry(GameLib app)
    {
        const int firstTexture = 108;
        // Overwrites what has changed in that leading part since the copy was taken; entries
        // beyond it keep their present values.
        app.mem_flg_btl.CopyTo(app.scr_flg, 0);
        app.mem_hensu_btl.CopyTo(app.scr_hensu, 0);
        app.gamPha = GAMPHA_BTL_RETRY_INI;
        app.scr_btl_field = app.mem_scr_btl_field;
        bgm_stop(app);
        app.btl_retry_flg = 1;
        for (var enemy = 0; enemy < Enemies; enemy++)
        {
            deleteSceneObjectRec(COBJ_EMY_TOP + enemy);
            deleteSceneObjectRec(COBJ_EMY_SHADOW_TOP + enemy);
            deleteTexRec(firstTexture + enemy);
        }
    }
}
