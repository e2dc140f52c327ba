/*
 * Plays 2000 rounds of random keys and taps against the running game. Play makes the moves; before
 * each one it calls the caller's open action, which brings up a menu or shop when none is there.
 * After each move HiddenButton looks for a button that another one covers. Play and the open
 * actions draw from the same generator, chance, so a seed fixes the whole sequence. A failure
 * lists the last 25 moves.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

/// <summary>Somebody presses and taps anything, anywhere, for a long while, in a wide window or a narrow one. Whatever is shown, each of its buttons can be touched.</summary>
public sealed class RestlessPlayerTests : MenuDesk
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3, 4, 0, 5, 7)] // one hero among all the guests
    public void No_order_of_keys_and_taps_breaks_the_menus(int seed, params int[] party)
    {
        if (seed == 2) Narrow();
        Riches();
        // Runs after Riches, which fills slots 1 to 3, so a given party replaces those heroes.
        // Without one the array is empty and nothing changes.
        for (var slot = 0; slot < party.Length; slot++) v[SV_PARTY + slot] = (short)party[slot];
        Play(seed, () =>
        {
            if (app.mnuFlg != 0) return;
            game.Press(Button.Menu);
            game.Step(6);
            app.selMnu = app.selNum = chance.Next(12);
        });
        // Whatever happened, back leads out.
        for (var i = 0; i < 30 && app.mnuFlg != 0; i++)
        {
            // An open dialog is answered with A; otherwise B goes back one screen.
            game.Press(app.dialogFlg != 0 ? Button.A : Button.B);
            game.Step(8);
        }
        Assert.Equal(0, app.mnuFlg);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Nor_shops_names_and_bouts(int seed)
    {
        if (seed == 2) Narrow();
        Riches();
        Play(seed, () =>
        {
            // In place of the talk that holds the party, and closes a shop.
            app.scr_flg[SF_EVENT_RUN] = (sbyte)(v[SV_SHOP_KIND] == 0 ? 1 : 0);
            // The && binds first: an open shop is kept in 79 of 80 rounds, and a facility that
            // runs is not disturbed. Past this line the shop is closed and the gold set anew, so
            // each visit begins with 3000.
            if (v[SV_SHOP_KIND] != 0 && chance.Next(80) > 0 || v[SV_FACILITY_PHASE] == FacilityRuns) return;
            v[SV_SHOP_KIND] = 0;
            sint_set(v, SV_GOLD, 3000);
            v[SV_EVENT_REQ] = 0;
            if (chance.Next(2) == 0)
            {
                v[SV_FACILITY_KIND] = (short)(4 + chance.Next(2));
                v[SV_EVENT_ARG] = (short)(chance.Next(3) - 1);
                v[SV_FACILITY_PHASE] = FacilityAsked;
            }
            else
            {
                v[SV_SHOP_FILTER] = (short)chance.Next(2);
                v[SV_SELL_WEAPONS] = (short)(1 + chance.Next(2));
                system.shop_menu_make(app, chance.Next(3) switch { 0 => 1, 1 => 2, _ => 7 }, chance.Next(10));
            }
            game.Step(3);
        });
    }

    /// <summary>
    /// Play replaces this before it first calls the open action. The lambdas read the field when
    /// they run, so they get the seeded one.
    /// </summary>
    Random chance = new();

    void Riches()
    {
        for (var slot = 1; slot < 4; slot++) v[SV_PARTY + slot] = (short)slot;
        v[SV_STORY_STEP] = 160;
        for (var item = 0; item < 60; item++) Hold(item, 1 + item % 4);
        for (var item = 180; item < 344; item += 3) Hold(item, 1);
        // Weapons 60 to 179. The two effects lie 5 apart in a ring of 24, so they always differ: i
        // = 20 gives 21 and 2.
        for (var i = 0; i < 30; i++) system.add_have_wep_item(app, 60 + i * 7 % 120, 0, [(short)i, (short)(1 + i % 24), 40, (short)(1 + (i + 5) % 24), 35]);
        // Every other monster only, so that the guide has gaps as well as entries.
        for (var monster = 0; monster < 300; monster += 2) system.mon_zukan_set(app, monster, 0);
        for (var quest = 0; quest < 134; quest++) app.scr_flg[SF_QUEST + quest] = (sbyte)(quest % 4);
        for (var chr = 0; chr < 4; chr++)
            for (var word = 0; word < 9; word++) v[SV_SKILL_BITS + 15 * chr + word] = -1;
    }

    void Narrow()
    {
        game.Platform.Width = 960;
        system.set_screen_size();
        game.Step();
    }

    /// <summary>Says which key lies over the middle of another one, or over a corner of a large one, and would answer for it.</summary>
    string? HiddenButton()
    {
        if (app.gamPha != GAMPHA_FIELD) return null;
        const int widened = 64, rim = 6;
        for (var key = KEY_DIR_SC_UP; key <= KEY_DIR_30; key++)
        {
            var (x, y, width, height) = Place(key);
            // An x of -1 marks a key that is not on the screen. Areas 960 wide or more lie behind
            // the buttons by design of this check and are passed over.
            if (x == -1 || width >= 960) continue;
            var points = new List<(int X, int Y)> { (x + width / 2, y + height / 2) };
            // Corners are tried only if both sides exceed 64; smaller buttons are judged by their
            // middle. A button of 200 by 80 at (100, 50) is touched at (200, 90) and, 6 inside its
            // edges, at (106, 56), (294, 56), (106, 124) and (294, 124).
            if (width > widened && height > widened)
                points.AddRange([(x + rim, y + rim), (x + width - rim, y + rim), (x + rim, y + height - rim), (x + width - rim, y + height - rim)]);
            foreach (var point in points)
                // A note that any tap closes lies over everything.
                if (system.touch_posi_key_chk(point.X, point.Y) is var found && found != key && Place(found).Width < system.screen_width)
                    return $"{point}: {found} {Place(found)} hides {key} {Place(key)}";
        }
        return null;

        (int X, int Y, int Width, int Height) Place(int key) =>
            ((int)sys_button_key[key, 4], (int)sys_button_key[key, 5], (int)sys_button_key[key, 6], (int)sys_button_key[key, 7]);
    }

    void Play(int seed, Action open)
    {
        chance = new(seed);
        var done = new Queue<string>();
        // A stands here three times and B once, so the walk goes deeper more often than it goes
        // back.
        Button[] buttons = [Button.Up, Button.Down, Button.Left, Button.Right, Button.A, Button.A, Button.A, Button.B];
        try
        {
            for (var i = 0; i < 2000; i++)
            {
                if (app.gamPha != GAMPHA_FIELD) game.Until(() => app.gamPha is GAMPHA_FIELD or GAMPHA_TITLE or GAMPHA_WORLD_MAP, 600);
                // A look at the map lasts until somebody closes it.
                if (app.gamPha == GAMPHA_WORLD_MAP)
                {
                    game.Press(Button.B);
                    game.Step(20);
                    continue;
                }
                // A walk that has quit to the title has no menus left to try and ends without a
                // failure.
                if (app.gamPha == GAMPHA_TITLE) return;
                open();
                string act;
                if (chance.Next(4) == 0)
                {
                    // The range reaches 88 beyond either side of the 960 wide layout, so that the
                    // margins of a wide window are tapped too.
                    int x = chance.Next(-88, 1048), y = chance.Next(640);
                    act = $"tap {x} {y}";
                    game.Tap(x, y);
                }
                else
                {
                    var button = buttons[chance.Next(buttons.Length)];
                    act = button.ToString();
                    game.Press(button);
                }
                done.Enqueue($"{act} -> menu {app.selMnu}, {app.mnuFlg:x}, phase {app.gamPha}, depth {system.delegate_idx}");
                if (done.Count > 25) done.Dequeue();
                // Between 0 and 3 steps, so that moves also fall into the middle of a change of
                // screens.
                game.Step(chance.Next(4));
                if (HiddenButton() == null) continue;
                // Where one screen follows another, the keys of both may be there for a moment.
                game.Step(3);
                if (HiddenButton() is { } hidden) Assert.Fail(hidden);
            }
        }
        catch (Exception fault)
        {
            Assert.Fail($"{fault}\n{string.Join('\n', done)}");
        }
    }
}
