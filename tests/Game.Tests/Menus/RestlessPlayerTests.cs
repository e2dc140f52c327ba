using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

/// <summary>Somebody presses and taps anything, anywhere, for a long while.</summary>
public sealed class RestlessPlayerTests : MenuDesk
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3, 4, 0, 5, 7)] // one hero among all the guests
    public void No_order_of_keys_and_taps_breaks_the_menus(int seed, params int[] party)
    {
        Riches();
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
        Riches();
        Play(seed, () =>
        {
            if (v[SV_SHOP_KIND] != 0 || v[SV_FACILITY_PHASE] == FacilityRuns) return;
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

    Random chance = new();

    void Riches()
    {
        for (var slot = 1; slot < 4; slot++) v[SV_PARTY + slot] = (short)slot;
        v[SV_STORY_STEP] = 160;
        for (var item = 0; item < 60; item++) Hold(item, 1 + item % 4);
        for (var item = 180; item < 344; item += 3) Hold(item, 1);
        for (var i = 0; i < 30; i++) system.add_have_wep_item(app, 60 + i * 7 % 120, 0, [(short)i, (short)(1 + i % 24), 40, (short)(1 + (i + 5) % 24), 35]);
        for (var monster = 0; monster < 300; monster += 2) system.mon_zukan_set(app, monster, 0);
        for (var quest = 0; quest < 134; quest++) app.scr_flg[SF_QUEST + quest] = (sbyte)(quest % 4);
        for (var chr = 0; chr < 4; chr++)
            for (var word = 0; word < 9; word++) v[SV_SKILL_BITS + 15 * chr + word] = -1;
    }

    void Play(int seed, Action open)
    {
        chance = new(seed);
        var done = new Queue<string>();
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
                if (app.gamPha == GAMPHA_TITLE) return;
                open();
                string act;
                if (chance.Next(4) == 0)
                {
                    int x = chance.Next(960), y = chance.Next(640);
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
                game.Step(chance.Next(4));
            }
        }
        catch (Exception fault)
        {
            Assert.Fail($"{fault}\n{string.Join('\n', done)}");
        }
    }
}
