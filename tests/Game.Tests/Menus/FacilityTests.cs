/*
 * Leads the controllers of name entry and arena from their first state to their end by calling
 * them directly instead of letting the game run. Step hands a controller one set of freshly
 * pressed keys, Press puts the cursor on a button first, and Type strings such presses together
 * into a whole name. Progress is read from app.selGrp, and the end from v[SV_FACILITY_PHASE],
 * which the constructor puts on FacilityRuns and which has to become FacilityEnded.
 */
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

/// <summary>Name entry and arena, step by step.</summary>
public sealed class FacilityTests : NewGame
{
    public FacilityTests()
    {
        v[SV_PARTY] = 0;
        v[SV_FACILITY_PHASE] = FacilityRuns;
    }

    /// <summary>
    /// With no keys this is an idle frame. Clearing joyCnt wipes out a held direction, so a test
    /// that needs one has to call the controller itself.
    /// </summary>
    void Step(Action<GameLib> facility, long keys = 0)
    {
        app.joyCnt = 0;
        app.joyTrg = keys;
        facility(app);
        app.joyTrg = 0;
    }

    /// <summary>Presses buttons of the keypad by row and column, then stores the name.</summary>
    string Type(int page, params (int Row, int Column)[] buttons)
    {
        // The page opens with a name on offer. Button (3, 0) deletes one letter at a time, and the
        // loop ends only when the index is back at 0.
        system.name_input_init(app, 0);
        while (app.name_input_idx > 0) Press(3, 0);
        app.name_input_mode = page;
        // A negative row is no button but a pause of 20 idle frames, after which the letter in
        // hand is settled.
        foreach (var (row, column) in buttons)
            if (row < 0)
                for (var i = 0; i < 20; i++) Step(system.name_input_ctrl);
            else Press(row, column);
        // A letter that no longer fits leads to group 4, from which OK could not be pressed.
        if (app.selGrp == 4) return "full";
        Press(3, 4);
        Assert.Equal(2, app.selGrp);
        Step(system.name_input_ctrl, _KEY_DIR_SELECT); // one press too many
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        Assert.Equal(FacilityEnded, v[SV_FACILITY_PHASE]);
        return app.ply_name_tbl[0];
    }

    /// <summary>
    /// The keypad has five buttons to a row, so OK at (3, 4) is entry 3 * 5 + 4 = 19. Setting the
    /// index spares the test the way of the cursor.
    /// </summary>
    void Press(int row, int column)
    {
        app.itemIdx = row * 5 + column;
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
    }

    static (int, int)[] Often(int times, int row, int column) => [.. Enumerable.Repeat((row, column), times)];

    /// <summary>
    /// Button (0, 1) of page 0 runs through A, B, C while it is pressed again. Another button or a
    /// pause settles the letter, which gives AD and AA. The buttons of page 2 hold one digit each,
    /// so two presses write 11 at once.
    /// </summary>
    [Fact]
    public void Keys_give_their_next_letter_until_it_is_settled()
    {
        Assert.Equal("C", Type(0, Often(3, 0, 1)));
        Assert.Equal("AD", Type(0, (0, 1), (0, 2)));
        Assert.Equal("AA", Type(0, (0, 1), (-1, 0), (0, 1)));
        Assert.Equal("11", Type(2, Often(2, 0, 1)));
        Assert.Equal("A", Type(0, (0, 1), (0, 2), (3, 0)));
    }

    /// <summary>
    /// A wide letter takes the room of two narrow ones: five kana fill the ten places, and the
    /// sixth is refused just like the eleventh digit.
    /// </summary>
    [Fact]
    public void Ten_narrow_or_five_wide_letters_fill_a_name()
    {
        Assert.Equal("1111111111", Type(2, Often(10, 0, 1)));
        Assert.Equal("full", Type(2, Often(11, 0, 1)));
        (int, int)[] kana = [(0, 1), (0, 2), (0, 3), (1, 1), (1, 2)];
        Assert.Equal("あかさたな", Type(3, kana));
        Assert.Equal("full", Type(3, [.. kana, (1, 3)]));
    }

    [Fact]
    public void Names_can_be_typed()
    {
        system.name_input_init(app, 0);
        Step(system.name_input_ctrl);
        var input = Wk.platform.Input;
        input.Type('z'); // confirms as everywhere, until somebody writes or deletes
        input.Advance();
        Assert.Equal("", input.Typed);
        foreach (var letter in "\bz") input.Type(letter);
        input.Advance();
        Assert.Equal("\bz", input.Typed);
        // Set by hand because Step would clear it: the held direction moves the cursor, and from
        // then on z is a key again and no letter.
        app.joyCnt = _KEY_DIR_LEFT;
        system.name_input_ctrl(app);
        input.Advance();
        Step(system.name_input_ctrl);
        input.Type('z'); // for the letter of the page under the cursor
        input.Advance();
        Assert.Equal("", input.Typed);
        // Twelve deletions are more than the ten letters a name can have, so nothing of the old
        // one is left. The é and the space are dropped and the 7 is deleted again, which leaves
        // BxZoez.
        foreach (var letter in new string('\b', 12) + "Bé x7\bZoez") input.Type(letter);
        input.Advance();
        Step(system.name_input_ctrl);
        input.Advance();
        Step(system.name_input_ctrl, _KEY_DIR_SELECT); // Enter, at OK
        Step(system.name_input_ctrl, _KEY_DIR_SELECT); // one press too many
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        Assert.Equal("BxZoez", app.ply_name_tbl[0]);
    }

    /// <summary>The page opens away from OK; who wants the name that is offered gets there with the key he has in hand.</summary>
    [Fact]
    public void The_offered_name_is_taken_by_presses_and_replaced_by_writing()
    {
        var name = app.ply_name_tbl[0];
        system.name_input_init(app, 0);
        var page = app.name_input_mode;
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        // The first press only jumps to OK, entry 19, without writing a letter or turning the
        // page.
        Assert.Equal((1, page, 19), (app.selGrp, app.name_input_mode, app.itemIdx));
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        Assert.Equal(2, app.selGrp);
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        Assert.Equal(2, app.selGrp); // one press too many
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        Assert.Equal((name, FacilityEnded), (app.ply_name_tbl[0], v[SV_FACILITY_PHASE]));

        // No deletion is needed here: the first written letter replaces the whole offer, and the
        // next press already stands at OK.
        system.name_input_init(app, 0);
        Step(system.name_input_ctrl);
        foreach (var letter in "Ada") Wk.platform.Input.Type(letter);
        Wk.platform.Input.Advance();
        Step(system.name_input_ctrl);
        Wk.platform.Input.Advance();
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        Step(system.name_input_ctrl, _KEY_DIR_SELECT); // one press too many
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        Assert.Equal("Ada", app.ply_name_tbl[0]);
    }

    [Fact]
    public void Keeping_the_old_name_changes_nothing()
    {
        var name = app.ply_name_tbl[0];
        system.name_input_init(app, 0);
        // This letter must not reach ply_name_tbl, as SOFT1 and one confirmation leave with the
        // name read above.
        Press(0, 1);
        Step(system.name_input_ctrl, _KEY_DIR_SOFT1);
        Step(system.name_input_ctrl, _KEY_DIR_SELECT);
        Assert.Equal((name, FacilityEnded), (app.ply_name_tbl[0], v[SV_FACILITY_PHASE]));
    }

    /// <summary>
    /// The fee is 1000: who has exactly that much starts with 0 left, who has 999 keeps it all.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, true)]
    [InlineData(999, 999, false)]
    public void A_bout_takes_its_fee_or_is_refused(int gold, int left, bool starts)
    {
        sint_set(v, SV_GOLD, gold);
        app.selGrp = app.selEqu = app.selMnu = 0;
        system.sel_ctrl_init(app, 0, 0, 3);
        for (var i = 0; i < 3; i++) Step(system.tougijyou_ctrl, _KEY_DIR_SELECT);
        Assert.Equal(1, app.selGrp); // "Challenge this difficulty?" begins on "No"
        Step(system.tougijyou_ctrl, _KEY_DIR_SELECT);
        app.selAsk = 1;
        Step(system.tougijyou_ctrl, _KEY_DIR_SELECT);
        Assert.Equal(left, sint_get(v, SV_GOLD));
        // A start needs both the battle flag and the ended facility. A refusal stays in the arena,
        // in group 3.
        Assert.Equal(starts, app.scr_flg[SF_ARENA_BATTLE] != 0 && v[SV_FACILITY_PHASE] == FacilityEnded);
        if (!starts) Assert.Equal(3, app.selGrp);
    }
}
