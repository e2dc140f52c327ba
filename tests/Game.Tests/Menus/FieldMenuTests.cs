/*
 * Plays the field menu and its screens in a running game, mostly through keys and touches, and
 * compares the state before and after. Menu, Open and Keys come from MenuDesk and bring the game
 * to the wanted screen; app.mnuFlg tells which parts of the menu are open, and system.delegate_idx
 * has to fall back to 0 once it is closed. Some tests call a screen's own methods directly, to
 * reach a return or a drawing without the way there. Saves are real files in game.Folder, which
 * lets a test block a write by putting a directory in its place.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

public sealed class FieldMenuTests : MenuDesk
{
    [Fact]
    public void The_menu_slides_in_and_out_and_gives_the_player_back()
    {
        Menu();
        // At 0 the slide is over, so the B that follows meets a menu at rest.
        Assert.Equal(0, app.menu_act_time);
        game.Press(Button.B);
        game.Step(6);
        Assert.Equal(0, app.mnuFlg);
        // Walking is the proof that control is back: a cleared mnuFlg alone would not show that
        // the player obeys.
        var x = app.gchr_x[app.plyIdx];
        game.Platform.Input.Press(Button.Left);
        game.Step(20);
        game.Platform.Input.Release(Button.Left);
        Assert.NotEqual(x, app.gchr_x[app.plyIdx]);
    }

    [Fact]
    public void Every_screen_opens_and_closes_again()
    {
        foreach (var entry in (int[])[EntryStatus, EntryFormation, EntryItems, EntrySkills, EntryMemo, EntryHelp, EntryEquipment, EntryCustomise, EntryBestiary, EntrySystem])
        {
            Open(entry);
            Assert.True(system.delegate_idx > 0, $"entry {entry} did not open");
            // A screen may need several steps back, one for each level, so B is pressed until the
            // menu is gone, six times at most.
            for (var i = 0; i < 6 && app.mnuFlg != 0; i++)
            {
                game.Press(Button.B);
                game.Step(8);
            }
            Assert.Equal(0, app.mnuFlg);
            Assert.Equal(0, system.delegate_idx);
        }
    }

    /// <summary>
    /// The strip is counted as the difference between two drawings of the same menu, one with it
    /// and one without. That difference must be 0 while the save screen is open and come back with
    /// menu_save_ret.
    /// </summary>
    [Fact]
    public void The_party_under_way_does_not_stand_below_an_empty_file()
    {
        Menu();
        Assert.True(Drawn() > 0);
        system.menu_save_init(app);
        Assert.Equal(0, Drawn());
        system.menu_save_ret(app);
        Assert.True(Drawn() > 0);

        // How many pictures the strip has: mode 1 leaves it out.
        int Drawn() => Pictures(0) - Pictures(1);

        // req_cnt keeps growing over the drawings, so only its increase belongs to this one.
        int Pictures(int mode)
        {
            var first = system.req_cnt;
            system.menu_main_draw(app, mode, MenuScreen);
            return system.req_cnt - first;
        }
    }

    /// <summary>Screens that belong to a member can leave the choice of the next one open.</summary>
    [Fact]
    public void Where_a_member_is_asked_for_a_finger_chooses_and_opens()
    {
        // A second member is needed, as the finger has to choose somebody other than the one
        // shown.
        v[SV_PARTY + 1] = 1;
        Menu();
        app.show_chr_sel = 1;
        system.touch_mode = 0; // the first touch only chooses
        game.Step(3);
        Tap(KEY_DIR_1);
        Assert.Equal((1, 0), (app.show_chr, app.mnuFlg & MenuScreen));
        Tap(KEY_DIR_1);
        Assert.NotEqual(0, app.mnuFlg & MenuScreen);

        void Tap(int key)
        {
            // The table gives left, top, width and height of a button; the touch goes to its
            // middle, with the screen's offset taken off.
            game.Tap((float)sys_button_key[key, 0] + sys_button_key[key, 2] / 2 - system.screen_ofx, sys_button_key[key, 1] + sys_button_key[key, 3] / 2);
            game.Step(3);
        }
    }

    /// <summary>A menu that was opened from a battle gives its cursor back to the battle's commands.</summary>
    [Theory]
    [InlineData(EntrySystem)]
    [InlineData(EntryFormation)]
    public void The_way_back_can_lead_to_a_battle(int entry)
    {
        Open(entry);
        (app.btl_jump, app.selBtlBk) = (1, 5);
        // Both screens have a return of their own, and each has to look at btl_jump.
        if (entry == EntrySystem) system.menu_sys_ret(app);
        else system.menu_senryaku_ret(app);
        // The remembered command 5 is selected again among 8 commands, 4 to a row. btl_jump is
        // used up by this.
        Assert.Equal((0, 8, 4, 5, 80), (app.btl_jump, app.selMax, app.selXlen, app.selNum, app.sync_time));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_saved_is_loaded_at_the_same_spot(bool byTouch)
    {
        int x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx];
        Menu();
        if (byTouch)
        {
            Tap(790, 392);
            Tap(790, 392);
            Tap(775, 190);
            game.Step(10);
            Tap(480, 460);
            Tap(670, 363);
        }
        else
        {
            // Right and Down take turns until the cursor is on the system entry; the limit of 8
            // keeps a broken cursor from hanging the test.
            for (var i = 0; app.selMnu != EntrySystem && i < 8; i++) game.Press(i % 2 == 0 ? Button.Right : Button.Down);
            for (var i = 0; i < 4; i++)
            {
                game.Press(Button.A);
                game.Step(10);
            }
        }
        Assert.True(File.Exists(game.Folder + "/savedata2"), "file 1 was not written");
        Assert.Equal(10000, new FileInfo(game.Folder + "/savedata2").Length);
        Assert.Equal(10000, new FileInfo(game.Folder + "/savedata5").Length);

        // Gold and place are both changed after saving. Otherwise the comparisons at the end would
        // hold even if nothing were loaded.
        sint_set(v, SV_GOLD, 7);
        game.Press(Button.A);
        for (var i = 0; i < 6 && app.mnuFlg != 0; i++)
        {
            game.Press(Button.B);
            game.Step(8);
        }
        game.Platform.Input.Press(Button.Left);
        game.Step(30);
        game.Platform.Input.Release(Button.Left);
        Assert.NotEqual((x, y), (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]));

        Open(EntrySystem);
        // Without this step to the right, the same presses would save instead of load.
        game.Press(Button.Right);
        for (var i = 0; i < 3; i++)
        {
            game.Press(Button.A);
            game.Step(10);
        }
        game.Until(() => app.gamPha == GAMPHA_FIELD && app.mnuFlg == 0, 300);
        game.Step(10);
        // Read through app.scr_hensu and not v, so the check also holds if loading puts another
        // array in its place.
        Assert.Equal(300, sint_get(app.scr_hensu, SV_GOLD));
        Assert.Equal((x, y), (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]));
    }

    [Fact]
    public void A_save_that_cannot_be_written_is_told_and_the_game_goes_on()
    {
        // A directory of the same name makes it impossible to write the file.
        Directory.CreateDirectory(game.Folder + "/savedata2");
        Open(EntrySystem);
        for (var i = 0; i < 3; i++)
        {
            game.Press(Button.A);
            game.Step(10);
        }
        Assert.True(Directory.Exists(game.Folder + "/savedata2"));
        // The failure must leave a menu that still obeys: B has to lead out of it within eight
        // presses.
        for (var i = 0; i < 8 && app.mnuFlg != 0; i++)
        {
            game.Press(Button.B);
            game.Step(8);
        }
        Assert.Equal(0, app.mnuFlg);
    }

    /// <summary>Whoever has failed to write over another journey is asked as carefully the next time.</summary>
    [Fact]
    public void A_file_that_could_not_be_written_is_still_another_journeys()
    {
        // The file exists but v[SV_OWN_FILE] = 0 says that it is not from this journey, so writing
        // over it calls for the question.
        system.game_save(app, 3_600_000, 0);
        v[SV_OWN_FILE] = 0;
        Directory.CreateDirectory(game.Folder + "/savedata2.new"); // where the new file would go
        Open(EntrySystem);
        Keys(Button.A, Button.Left);
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Keys(Button.A);
            // Phase 26 is the question, which opens with selAsk on 1, so that a hasty A does not
            // overwrite; Left has to come first. The second round must look the same, since a
            // failed write may not mark the file as the player's own.
            Assert.Equal((0, 26, 1), (app.menu_sel, app.sys_menu_pha, app.selAsk));
            Keys(Button.Left, Button.A);
            Assert.Equal(28, app.sys_menu_pha);
            Keys(Button.A);
        }
    }

    /// <summary>
    /// Ratona leads and has 11 magic points for a spell of 8, enough for one cast. The hero behind
    /// her has 1 hit point left.
    /// </summary>
    [Fact]
    public void A_spell_heals_whom_it_is_cast_on_and_costs_only_when_it_helps()
    {
        const int ratona = 1, cost = 8, rainbowRing = 248;
        (v[SV_PARTY], v[SV_PARTY + 1]) = (ratona, 0);
        (v[SV_CHR_HP], v[SV_CHR_MP + ratona], v[SV_EQ_ACC1 + ratona]) = (1, cost + 3, rainbowRing);
        var ownMp = v[SV_CHR_MP];
        Open(EntrySkills);
        Keys(Button.A, Button.A); // Heal, on herself, who is well
        Assert.Equal((true, cost + 3), (app.dialogFlg != 0, v[SV_CHR_MP + ratona]));
        Keys(Button.A, Button.Right, Button.A);
        // The spell gives three times the caster's value 4, and the result stops at the most the
        // hero can have (value 8).
        Assert.Equal(Math.Min(1 + 3 * system.chr_para_get(app, ratona, 4), system.chr_para_get(app, 0, 8)), system.chr_para_get(app, 0, 6));
        // 11 - 8 = 3: the caster pays, not the one who is healed, and the cast is counted once.
        Assert.Equal((3, ownMp, 1), (v[SV_CHR_MP + ratona], v[SV_CHR_MP], v[SV_CNT_MAGIC]));
        // The rest pays for no second one.
        Keys(Button.A, Button.A, Button.A);
        Assert.Equal((0, 3), (app.mnuFlg & MenuSkillTarget, v[SV_CHR_MP + ratona]));
        // The way up leads to the element of the spell, whoever was healed.
        Keys(Button.Up);
        Assert.Equal((0, 0), (app.selSys, app.selGrp));
    }

    [Fact]
    public void The_spell_that_keeps_monsters_away_closes_the_menu()
    {
        const int stepItUp = 27, voidLevel = SV_ELEM_LEVEL + 16;
        (v[voidLevel], v[SV_CHR_MP]) = (98, 200);
        // The bits are counted from one, hence skill 27 is bit 28.
        sint_bit_set(v, SV_SKILL_BITS, 15, stepItUp + 1, 1);
        v[SV_CHR_STATUS] = 0x400;
        Open(EntrySkills);
        Keys(Button.A);
        // With status 0x400 the caster is refused before any question is asked.
        Assert.Equal("Izayoi cannot move due to paralysis.", app.diaSubStr);
        Keys(Button.A);
        v[SV_CHR_STATUS] = 0;
        Keys(Button.A, Button.A); // the question begins on "no"
        Assert.Equal((0, 200), (v[SV_ENC_GUARD], v[SV_CHR_MP]));
        // Right moves from no to yes. The spell costs 130, so 200 becomes 70, and the menu closes
        // by itself.
        Keys(Button.A, Button.Right, Button.A);
        Assert.Equal((0, true, 70), (app.mnuFlg, v[SV_ENC_GUARD] > 0, v[SV_CHR_MP]));
    }

    [Fact]
    public void The_play_record_turns_its_two_pages_either_way_and_leads_back()
    {
        Open(EntrySystem);
        Keys(Button.Down, Button.A);
        Assert.Equal(("Record", 0), (app.menu_title, app.selGrp));
        // With two pages either direction leads to the other one, so Left from page 0 arrives at 1
        // and Right from there at 0. The touches at the right and left edge do the same.
        foreach (var (turn, page) in ((Action, int)[])[(() => Keys(Button.Left), 1), (() => Keys(Button.Right), 0), (() => Tap(955, 270), 1), (() => Tap(5, 270), 0)])
        {
            turn();
            game.Step(10);
            // An offset of 0 shows that the page has finished sliding.
            Assert.Equal((page, 0), (app.selGrp, app.menu_pos_add_x));
        }
        Keys(Button.B);
        // The number of chests shares its counter with the question whether to return to the title.
        Assert.Equal((1, EntrySystem, 0), (system.delegate_idx, app.selMnu, app.genCnt));
    }

    [Fact]
    public void Leaving_the_options_keeps_the_volume_and_makes_the_game_follow_the_difficulty()
    {
        int difficulty = app.scr_flg[SF_DIFFICULTY], music = app.sys_save[SYS_MUSIC];
        Open(EntrySystem);
        Keys(Button.Down, Button.Right, Button.A, Button.Up, Button.Right, Button.Up, Button.A); // the last row of the second page
        // The choice is in sys_save at once, but the running game keeps its old difficulty until
        // the screen is left.
        Assert.Equal((difficulty + 1, difficulty), (app.sys_save[SYS_DIFFICULTY], app.scr_flg[SF_DIFFICULTY]));
        Keys(Button.Left, Button.Right, Button.B);
        Assert.Equal((1, EntrySystem, difficulty + 1), (system.delegate_idx, app.selMnu, app.scr_flg[SF_DIFFICULTY]));
        // Leaving also writes the settings: the volume, one step higher, is read from the file and
        // not from memory.
        Assert.Equal(music + 1, File.ReadAllBytes(game.Folder + "/savedata0")[SYS_MUSIC]);
    }

    [Theory]
    [InlineData(0, 200, 200, 1)]
    [InlineData(0, 50, 200, 0.25)]
    [InlineData(1, 150, 200, 0.75)]
    [InlineData(3, 1, 999, 0.02)] // who lives never looks dead
    [InlineData(0, 0, 200, 0)]
    [InlineData(4, 50, 100, 0.5)]
    public void A_gauge_is_as_long_as_its_share(int gauge, int value, int most, double share)
    {
        // A full gauge must have a real length, or the division below would prove nothing.
        Assert.True(Bar(most) > 50);
        Assert.Equal(share, Bar(value) / Bar(most), 0.01);

        double Bar(int filled)
        {
            var frame = system.req_cnt;
            system.stat_gage_draw(app, filled, most, 100, 100, gauge);
            // The frame is the first picture and the filling the second. If only one was added
            // there is no filling, and its length is 0; otherwise it runs from the left edge of
            // corner 0 to that of corner 2.
            return system.req_cnt == frame + 1 ? 0 : system.req_vert[frame + 1][2].X - system.req_vert[frame + 1][0].X;
        }
    }

    /// <summary>
    /// The steps give the screen time to answer before the next touch.
    /// </summary>
    void Tap(int x, int y)
    {
        game.Tap(x, y);
        game.Step(12);
    }
}
