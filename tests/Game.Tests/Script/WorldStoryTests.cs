/*
 * Plays small scripts inside the whole game, which runs on a throwaway content folder where some
 * maps have their scripts replaced. Begin comes first in each test, since it fills that folder and
 * makes the game that Play and Fight drive. Play presses the confirm key until a condition holds;
 * Fight uses it to reach a battle and then forces the outcome. Tests steer the game by writing its
 * variables, such as map number and phase, and read the results from the same places.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Script;

/// <summary>Scenes that leave the field: battles, other maps and the end of the game, played on the real maps.</summary>
public sealed class WorldStoryTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("velmoria-story-").FullName + "/";
    Game game = null!;
    GameLib App => game.App;
    short[] V => App.scr_hensu;

    public void Dispose()
    {
        // The game is still null if Begin failed before making it. The recursive delete removes
        // the links themselves, not the built content behind them.
        game?.Dispose();
        Directory.Delete(content, true);
    }

    /// <summary>The built game with other scripts on some maps, in the field of the first of them.</summary>
    void Begin(params string[] scripts)
    {
        // Other folders are linked whole, but data becomes a real folder of linked files, so that
        // single maps in it can be replaced.
        foreach (var part in Directory.GetDirectories(Game.Content))
            if (Path.GetFileName(part) != "data") Directory.CreateSymbolicLink(content + Path.GetFileName(part), part);
        foreach (var file in Directory.GetFiles(Game.Content)) File.CreateSymbolicLink(content + Path.GetFileName(file), file);
        Directory.CreateDirectory(content + "data");
        foreach (var file in Directory.GetFiles(Game.Content + "data")) File.CreateSymbolicLink($"{content}data/{Path.GetFileName(file)}", file);
        foreach (var script in scripts)
        {
            // The file number is the map number plus one: "map 6 test" goes to emstr_007.bin.
            var name = $"{content}data/emstr_{int.Parse(script.Split(' ')[1]) + 1:D3}.bin";
            // The link has to go first, or the write would pass through it into the built game.
            File.Delete(name);
            File.WriteAllBytes(name, ScriptDesk.Compile(script).Map);
        }
        game = new Game(content: content);
        game.ToTitle();
        game.System.game_data_init(App);
        App.sys_save[6] = 2;
        V[SV_CHR_LEVEL] = 900;
        game.System.lvup_dat_set(App, 0, 1);
        V[SV_MAP_NO] = short.Parse(scripts[0].Split(' ')[1]);
        App.gamPha = GAMPHA_MAP_CHANGE;
        game.Until(() => App.gamPha == GAMPHA_FIELD && App.eveChrCnt > 0, 600);
    }

    /// <summary>Presses the confirm key until it is true.</summary>
    void Play(Func<bool> reached, int most = 6000)
    {
        // Each press counts as four, so 6000 allows 1500 presses. Nothing is pressed if the
        // condition holds already.
        for (var i = 0; !reached(); i += 4)
        {
            if (i >= most) Assert.Fail($"phase {App.gamPha}, battle {App.btl_pha}, map {V[SV_MAP_NO]}, page \"{string.Join('/', App.a_msg.Select(l => l.ToString()))}\", wait {App.scr_msg_wait}, facility {V[SV_FACILITY_PHASE]}/{V[SV_FACILITY_KIND]}, request {V[SV_TRANSFER_REQ]}");
            game.Press(Button.A);
        }
    }

    bool Free => App.gamPha == GAMPHA_FIELD && App.scr_flg[SF_EVENT_RUN] == 0 && App.scr_msg_idx == -1 && App.scr_msg_wait == 0 && V[SV_EVENT_REQ] == 0;

    /// <summary>Fights a battle to its end: one blow brings down the last of either side.</summary>
    void Fight(int group, bool win)
    {
        Play(() => App.gamPha == GAMPHA_BTL);
        Assert.Equal(group, V[SV_EVENT_ARG]);
        if (!win)
        {
            // A loss is forced by emptying the party's HP and jumping to the end of the turn, from
            // where the battle runs out by itself.
            Array.Fill(App.btl_chr_hp, 0, 0, App.btl_ply_max);
            App.btl_moji_flg = 0;
            App.btl_pha = BTLPHA_TURN_END;
        }
        for (var i = 0; i < 20_000 && App.gamPha == GAMPHA_BTL; i += 4)
        {
            // Done again before every press. Min leaves the fallen at 0, and a battle to be lost
            // skips this loop.
            for (var foe = (int)App.btl_ply_max; win && foe < App.btl_chr_max; foe++) App.btl_chr_hp[foe] = Math.Min(App.btl_chr_hp[foe], 1);
            if (App.battle_flg) App.btl_auto_flg_keep = true;
            game.Press(Button.A);
        }
        Assert.NotEqual(GAMPHA_BTL, App.gamPha);
    }

    [Fact]
    public void Battles_of_a_scene_go_on_with_it()
    {
        Begin("map 6 test\nenter when story = 0\n    set story = 1\n    battle 152 lesson\n    gold 7\n"
            + "    battle 158 may be lost\n    if battle-lost\n        gold 11\n    else\n        gold 1000\n"
            + "    battle 175\n    if battle-lost\n        gold 2000\n    else\n        gold 13");
        Play(() => App.gamPha == GAMPHA_BTL);
        Assert.Equal(1, App.btl_tut_flg);
        Fight(152, true);
        // Read once the first battle is over but before the scene's gold 7, which the sum at the
        // end counts.
        var gold = sint_get(V, SV_GOLD);
        Fight(158, false);
        Assert.Equal(1, App.scr_flg[SF_BATTLE_LOST]);
        Assert.Equal(0, App.btl_tut_flg);
        // Won right after a loss: if the loss were still remembered, the scene would pay 2000
        // instead of 13.
        Fight(175, true);
        Play(() => Free);
        Assert.Equal(gold + 7 + 11 + 13, sint_get(V, SV_GOLD));
    }

    [Fact]
    public void A_scene_says_who_begins_its_battle_and_what_the_party_may_do()
    {
        Begin("map 6 test\nenter when story = 0\n    set story = 1\n    battle 153 lesson\n        first enemy 2\n        next izayoi\n"
            + "        aim at izayoi\n        only at enemy 1\n        only Heal\n    gold 7");
        Play(() => App.gamPha == GAMPHA_BTL);
        Assert.Equal((2, 0), (App.btl_act_que_tbl[0], App.btl_act_que_tbl[1]));
        Assert.Equal((0, 1 << 1, 0), (App.btl_eve_target, App.btl_menu_sel_chr, App.btl_skl_use_select));
        var turns = new List<int>();
        for (var i = 0; turns.Distinct().Count() < 2 && i < 4000; i += 4)
        {
            if (App.act_chr_flg) turns.Add(App.btl_act_que_tbl[0]);
            game.Press(Button.A);
        }
        // Distinct keeps the order of first appearance, so this tells who acted first, not only
        // who acted.
        Assert.Equal([2, 0], turns.Distinct());
        Fight(153, true);
        Play(() => Free);
        // The limits of the lesson must be gone after it, or they would bind the next battle too.
        Assert.Equal((-1, 0, -1), (App.btl_skl_use_select, App.btl_menu_sel_chr, App.scr_btl_wait_idx));
    }

    [Fact]
    public void The_first_ending_offers_the_cleared_game_and_a_later_one_leads_back_to_the_field()
    {
        Begin("map 6 test\nenter when story = 0\n    set story = 1\n    set story-5 = 136\n    quest Nobody Came done\n    ending\nenter when cleared = 1\n    gold 5");
        Play(() => App.gamPha == GAMPHA_GAME_CLEAR);
        V[23] = 0; // the fields behind the ending are not what is saved
        Play(() => App.gamPha is GAMPHA_SAVE or GAMPHA_SAVE_RUN);
        Assert.Equal((136, 1, 38), (V[23], V[SV_CLEAR], V[SV_MAP_NO]));

        // Back to the start of the story with the game still cleared: the first entry holds again
        // and leads to the ending. It sets story to 1, so on the return only the second entry
        // holds and pays 5.
        V[SV_MAP_NO] = 6;
        V[SV_STORY_STEP] = 0;
        V[SV_TRANSFER_REQ] = 0;
        var gold = sint_get(V, SV_GOLD);
        App.gamPha = GAMPHA_MAP_CHANGE;
        Play(() => App.gamPha == GAMPHA_ENDING);
        Play(() => Free);
        Assert.Equal((6, gold + 5), (V[SV_MAP_NO], sint_get(V, SV_GOLD)));
        Assert.Equal(0, App.scr_flg[SF_SCREEN_FILL]);
    }

    [Fact]
    public void Vehicles_given_in_a_town_wait_on_their_world()
    {
        Begin("map 6 test\nenter\n    ship 2 149,60\n    house 2 150,61\n    airship 2 101,98\n    set solmarea-map\n    warp 2 100,100", "map 2 test\nvehicles");
        Play(() => V[SV_MAP_NO] == 2 && Free);
        Assert.Equal(2, V[SV_MAP_NAME_IDX]); // the place that was left is no longer the one that saved games name
        // A cell is 60 units wide. Ship and house keep the cell they were given; the airship given
        // at 98 lies at row 99.
        Assert.Equal((149 * 60, 60 * 60), (App.gchr_x[1], App.gchr_y[1]));
        Assert.Equal((101 * 60, 99 * 60), (App.gchr_x[2], App.gchr_y[2]));
        Assert.Equal((150 * 60, 61 * 60), (App.gchr_x[3], App.gchr_y[3]));
    }

    [Fact]
    public void One_event_repeats_as_long_as_the_leaves_fall()
    {
        const string leave = "\nenter\n    add gallery-count 1\n    if gallery-count < 4\n        warp ";
        // The maps send the party to each other until the count is 4. From map 5 the way is 5, 4,
        // 5, 4, and event 13 pays 1 on each visit, so 4 in all.
        Begin("map 4 test\nevent 13\n    gold 1" + leave + "5 10,10", "map 5 test\nevent 13\n    gold 1" + leave + "4 10,10");
        V[246] = 0;
        App.scr_flg[83] = 1;
        var gold = sint_get(V, SV_GOLD);
        V[SV_MAP_NO] = 5;
        App.gamPha = GAMPHA_MAP_CHANGE;
        game.Step(10);
        Play(() => V[246] >= 4 && Free);
        Assert.Equal(gold + 4, sint_get(V, SV_GOLD));
    }

    [Fact]
    public void An_airship_that_is_called_takes_the_party_up()
    {
        Begin("map 2 test\nvehicles\nstart 100,100\nenter when story = 0\n    set story = 1\n    airship here\n    izayoi: Up.\n        上。\n    gold 1");
        Play(() => Free && App.scr_flg[SF_VEHICLE] == 2);
        var y = App.gchr_y[0];
        // Pressed on the input itself, the key stays down for all 60 steps until it is released.
        game.Platform.Input.Press(Button.Down);
        game.Step(60);
        game.Platform.Input.Release(Button.Down);
        Assert.True(Math.Abs(App.gchr_y[0] - y) > 300, $"flew from {y} to {App.gchr_y[0]}");
    }
}
