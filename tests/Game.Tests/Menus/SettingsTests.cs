/*
 * Checks the options screen: how a gamepad's buttons change roles, what the same row does for a
 * keyboard, and whether the options have words in both languages. OpenGamepadSettings walks to the
 * row with real input, and ByPad decides which of the two screens opens. The roles are then read
 * from app.sys_save, where the game keeps them.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

public sealed class SettingsTests : MenuDesk
{
    const int GamepadRow = 9;

    void OpenGamepadSettings(bool byPad)
    {
        Open(EntrySystem);
        game.Tap(885, 290);
        game.Tap(885, 290);
        game.Step(20);
        game.Platform.Input.ByPad = byPad;
        Keys(Button.Up);
        // Set after the last direction key, which would move the cursor away again; the A that
        // follows opens this row.
        app.selOpt = GamepadRow;
        app.selOptSta = 8;
        Keys(Button.A);
    }

    /// <summary>
    /// A range of an array is a copy, so the roles are read afresh at each use.
    /// </summary>
    sbyte[] Roles => app.sys_save[SYS_BUTTONS..(SYS_BUTTONS + 2)];

    /// <summary>Back leaves from each row; only a row that was chosen takes the next button.</summary>
    [Fact]
    public void A_gamepad_gives_its_buttons_other_roles()
    {
        OpenGamepadSettings(byPad: true);
        Assert.Equal(GAMPHA_PAD_CONFIG, app.gamPha);
        Keys(Button.B);
        Assert.Equal((GAMPHA_FIELD, 9, 11), (app.gamPha, Roles[0], Roles[1]));
        Keys(Button.A, Button.Down, Button.B);
        Assert.Equal((GAMPHA_FIELD, 9, 11), (app.gamPha, Roles[0], Roles[1]));
        // The first A opens the screen, the second chooses row 0, and B is then taken as its new
        // button. The two rows swap, 9 and 11 becoming 11 and 9, so no role is lost, and the
        // screen stays open.
        Keys(Button.A, Button.A, Button.B);
        Assert.Equal((GAMPHA_PAD_CONFIG, 11, 9), (app.gamPha, Roles[0], Roles[1]));
        // The host reports what each button means now.
        Assert.Equal((Button.B, Button.A), (game.Platform.Input.PadMeaning[(int)Button.A], game.Platform.Input.PadMeaning[(int)Button.B]));
        Keys(Button.A, Button.Left, Button.B); // a direction leaves the row as it was
        Assert.Equal((GAMPHA_FIELD, 11, 9), (app.gamPha, Roles[0], Roles[1]));
    }

    [Fact]
    public void The_row_under_the_cursor_takes_the_button()
    {
        OpenGamepadSettings(byPad: true);
        Keys(Button.Down, Button.A, Button.X);
        // Row 1 takes 8 from X, while row 0 keeps its 9.
        Assert.Equal((9, 8), (Roles[0], Roles[1]));
        Assert.Equal("LBR", LettersByTheArrows());
        Keys(Button.Up, Button.A, Button.RB);
        Assert.Equal("LBA", LettersByTheArrows()); // "A" turns pages now

        string LettersByTheArrows()
        {
            system.font_str_req_dict.Clear();
            system.menu_option_draw(app);
            // Letters are separate requests, so LB and RB give L, B, R, B, and Distinct drops the
            // second B. The height range picks out those beside the arrows.
            return string.Concat(system.font_str_req_dict.Values.Where(letter => letter.pen_y is > 330 and < 345).Select(letter => letter.str).Distinct());
        }
    }

    [Fact]
    public void A_keyboard_places_the_pad_and_leaves_the_gamepads_buttons_alone()
    {
        OpenGamepadSettings(byPad: false);
        Assert.Equal(GAMPHA_FIELD, app.gamPha);
        // For a keyboard the phase stays the field's and only the stack of screens grows, so going
        // back is seen in its depth.
        var screens = system.delegate_idx;
        Keys(Button.B);
        Assert.Equal((screens - 1, 9, 11), (system.delegate_idx, Roles[0], Roles[1]));
    }

    /// <summary>The lists of words stand apart from that of the options: one word left out breaks the page in one language only.</summary>
    [Fact]
    public void Each_option_has_its_words_in_both_languages()
    {
        const int volume = 101;
        foreach (int option in system.opt_dat_idx)
        {
            var count = system.opt_idx_cnt[option];
            foreach (var (names, lines, values) in ((string[], string[], string[][])[])
                [(system.opt_idx_str, system.opt_setumei_tbl, opt_dat_str), (system.e_opt_idx_str, system.e_opt_setumei_tbl, e_opt_dat_str)])
            {
                Assert.NotEqual("", names[option]);
                // Each option has three lines of explanation, and only the first must be filled.
                Assert.NotEqual("", lines[3 * option]);
                // An option with 101 values is a volume, and its values are not checked for words.
                // For the others only the first count entries have to be filled.
                if (count != volume) Assert.DoesNotContain("", values[option][..count]);
            }
        }
    }
}
