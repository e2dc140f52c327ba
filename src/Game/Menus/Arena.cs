/*
 * Runs the arena's choice as a small state machine kept in app.selGrp: a cup, one of three levels,
 * a question, and then either the bout or a notice that gold is short. tougijyou_ctrl reads the
 * input of one step and passes it to the branch for the current state, which moves selGrp on and
 * sets the cursor up again. Both ways out, backing off from the cups and paying the fee, end in
 * arena_leave, which stores the result in the script variables.
 */
namespace Velmoria;

// The arena: a cup, a difficulty, and the fee. The event that opened it runs the bout.
public sealed partial class gameSystem
{
    // Steps of the choice (selGrp); selEqu is the cup, selMnu the difficulty.
    const int ArenaCups = 0, ArenaLevels = 1, ArenaAsk = 2, ArenaPoor = 3;

    /// <summary>Stored as the cup when the arena was left without a bout.</summary>
    const int NoCup = 99;

    /// <summary>
    /// Three bouts to a cup, so cup 2 at level 1 is bout 7; the fee, the teams and the prize are
    /// looked up by this number.
    /// </summary>
    static int arena_bout(GameLib app) => app.selEqu * 3 + app.selMnu;
    /// <summary>
    /// Bout 0 needs no flag, so there is always one bout to enter.
    /// </summary>
    static bool bout_open(GameLib app, int bout) => bout == 0 || app.scr_flg[SF_ARENA_OPEN + bout] != 0;
    static int arena_cups(GameLib app) => app.scr_flg[SF_ARENA_RANK4] != 0 ? 4 : 3;

    public void tougijyou_ctrl(GameLib app)
    {
        app.cptDrw |= LayerArena;
        var tapped = tapped_button(app);
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        var back = (app.joyTrg & _KEY_DIR_SOFT1) != 0;
        switch (app.selGrp)
        {
            case ArenaCups: arena_cups_ctrl(app, tapped, confirmed, back); break;
            case ArenaLevels: arena_levels_ctrl(app, tapped, confirmed, back); break;
            case ArenaAsk:
                // Backing out counts as an answer and skips question_ctrl; otherwise the state
                // holds until question_ctrl returns true.
                if (!back && !question_ctrl(app, tapped, confirmed)) break;
                sound(app, SoundConfirm);
                if (back || app.selAsk == 0) arena_levels_open(app, app.selMnu);
                else arena_start(app);
                break;
            case ArenaPoor:
                if (!confirmed && tapped != 0) break;
                sound(app, SoundConfirm);
                arena_levels_open(app, app.selMnu);
                app.sftKeyChg = 3;
                break;
        }
    }

    void arena_levels_open(GameLib app, int level)
    {
        app.selGrp = ArenaLevels;
        app.selMnu = level;
        sel_ctrl_init(app, 1, level, 3);
    }

    void arena_cups_ctrl(GameLib app, int tapped, bool confirmed, bool back)
    {
        if (back)
        {
            sound(app, SoundConfirm);
            arena_leave(app, NoCup);
            return;
        }
        if (tapped >= 0 && tapped < arena_cups(app))
        {
            // With touch_mode at 0 a tap on another cup only moves the cursor, and a second tap
            // confirms; with any other value the first tap confirms.
            confirmed = tapped == app.selEqu || touch_mode != 0;
            app.selEqu = tapped;
            sel_ctrl_init(app, 0, tapped, app.selMax);
            if (!confirmed) sound(app, SoundCursor);
        }
        else if (!confirmed) app.selEqu = sel_ctrl(app);
        // A cup is entered through its first level, so cup 2 asks for bout 6. Confirming a closed
        // cup does nothing and makes no sound.
        if (!confirmed || !bout_open(app, app.selEqu * 3)) return;
        sound(app, SoundConfirm);
        arena_levels_open(app, 0);
        Appears();
    }

    void arena_levels_ctrl(GameLib app, int tapped, bool confirmed, bool back)
    {
        if (back)
        {
            sound(app, SoundConfirm);
            app.selGrp = ArenaCups;
            sel_ctrl_init(app, 0, app.selEqu, arena_cups(app));
            return;
        }
        tapped = tapped_or_pointed(tapped, app.selMnu, 0, 3);
        if (tapped is >= 0 and < 3)
        {
            // A tap decides alone here: on the level under the cursor it confirms, on another it
            // only moves there, whatever touch_mode is.
            confirmed = tapped == app.selMnu;
            if (!confirmed)
            {
                sound(app, SoundCursor);
                arena_levels_open(app, tapped);
            }
        }
        else if (!confirmed) app.selMnu = sel_ctrl(app);
        if (!confirmed || !bout_open(app, arena_bout(app))) return;
        sound(app, SoundConfirm);
        question_open(app);
        app.selGrp = ArenaAsk;
    }

    void arena_start(GameLib app)
    {
        var fee = tougijyou_info_tbl[arena_bout(app), 1];
        // Checked before anything is written, so a refusal leaves gold and flags untouched. Gold
        // equal to the fee is enough.
        if (sint_get(app.scr_hensu, SV_GOLD) < fee)
        {
            app.sftKeyChg = 0;
            app.selGrp = ArenaPoor;
            return;
        }
        app.scr_hensu[SV_ARENA_LEVEL] = (short)app.selMnu;
        app.scr_hensu[SV_ARENA_ROUND] = 0;
        app.scr_flg[SF_ARENA_BATTLE] = 1;
        hen_gold_add(app, -fee);
        arena_leave(app, app.selEqu);
    }

    static void arena_leave(GameLib app, int cup)
    {
        app.scr_hensu[SV_ARENA_CUP] = (short)cup;
        app.scr_hensu[SV_FACILITY_PHASE] = FacilityEnded;
        app.scr_hensu[SV_FACILITY_KIND] = 0;
        app.not_flip_cnt = 1;
    }
}
