/*
 * Checks what btl_pha_result_ini_set pays after a victory, what btl_escape_set takes in a flight,
 * and how the page of a victory draws and sounds. The first tests call these methods on a GameLib
 * that the constructor has reduced to three living members without enemies. The later ones play
 * battle 14 through FightTests, step to its end, and then read the draw requests, sounds or
 * allocations.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>What a won battle gives, and what a flight costs.</summary>
public class ResultTests : IClassFixture<BuiltTables>
{
    const int HearthOrb = 334, GardenersOrb = 341, MimosaOrb = 343;

    readonly gameSystem game;
    readonly GameLib app = new();

    public ResultTests(BuiltTables built)
    {
        game = built.NewGame();
        // Zero is the number of the first member, so an empty place needs -1; a new array would
        // otherwise put member 0 into all six.
        Array.Fill(app.scr_hensu, (short)-1, SV_PARTY, 6);
        foreach (var slots in new[] { SV_EQ_WEAPON, SV_EQ_ARMOUR, SV_EQ_ACC1, SV_EQ_ACC2 }) Array.Fill(app.scr_hensu, (short)-1, slots, 8);
        for (short i = 0; i < 3; i++)
        {
            app.scr_hensu[SV_PARTY + i] = i;
            app.btl_chr_hp[i] = 10;
            sint_set2(app.scr_hensu, SV_CHR_HP + i, SV_CHR_HP_HIGH + i, 10);
        }
        // Nobody stands behind the party, so no enemy takes part in the result.
        app.btl_ply_max = app.btl_chr_max = 3;
        game.efe_all_reset(app);
    }

    /// <summary>
    /// Member 0 wears accessory 268 and member 1 holds weapon 149. With them 1,000 experience
    /// brings a bonus of 1,500 and 500 gold a bonus of 500, so the purse goes from 0 to 1,000.
    /// Skill points stop at 999. Of the two ailments only poison reaches the save, with its counter
    /// of 3.
    /// </summary>
    [Fact]
    public void Rings_and_weapons_add_their_share()
    {
        (app.btl_get_exp, app.btl_get_gold, app.btl_get_skill_point) = (1000, 500, 2000);
        app.scr_hensu[SV_EQ_ACC1] = 268;
        app.scr_hensu[SV_EQ_WEAPON + 1] = 149;
        app.btl_chr_stat[0] = 1 << StatusPoison | 1 << StatusSleep;
        app.btl_chr_stat_counter[0][1] = 3;
        game.btl_pha_result_ini_set(app);
        Assert.Equal((1500, 500, 999), (app.btl_get_exp_bonus, app.btl_get_gold_bonus, app.btl_get_skill_point));
        Assert.Equal((22, BTLPHA_RESULT), (app.loop_exp_point, app.btl_pha));
        Assert.Equal(1000, sint_get(app.scr_hensu, SV_GOLD));
        Assert.Equal((1 << StatusPoison, 3), (app.scr_hensu[SV_CHR_STATUS], app.scr_hensu[SV_CHR_KEEP_POISON]));
    }

    /// <summary>
    /// The step follows the size of the sum: 19 and 199 both give 6, while 2,000 gives 54. The last
    /// row also passes the cap, so 12,000,000 is cut to 9,999,999.
    /// </summary>
    [Theory]
    [InlineData(19, 6)]
    [InlineData(199, 6)]
    [InlineData(2_000, 54)]
    [InlineData(12_000_000, 102)]
    public void Large_sums_are_counted_in_large_steps(int exp, int step)
    {
        app.btl_get_exp = exp;
        game.btl_pha_result_ini_set(app);
        Assert.Equal((step, Math.Min(exp, 9_999_999)), (app.loop_exp_point, app.btl_get_exp));
    }

    [Fact]
    public void Seeds_and_stickers_are_found_beside_all_that_enemies_leave()
    {
        const int sticker = 319, gummy = 0;
        // With this key item held, each fifth victory must bring a seed, items 39 to 44, and each
        // sixth a sticker. Victory 30 brings both, so neither rhythm disturbs the other.
        Hold(GardenersOrb);
        var seeds = new HashSet<int>();
        for (var victory = 1; victory <= 300; victory++)
        {
            app.get_item_cnt = 12; // as many as enemies can leave
            Array.Fill(app.getItem, (short)gummy, 0, 12);
            game.btl_pha_result_ini_set(app);
            var found = app.getItem[12..app.get_item_cnt];
            Assert.Equal((victory % 5 == 0, victory % 6 == 0), (found.Any(item => item is >= 39 and <= 44), found.Contains((short)sticker)));
            seeds.UnionWith(found.Where(item => item != sticker).Select(item => (int)item));
        }
        Assert.Equal(6, seeds.Count);
        // 300 / 5 = 60 seeds and 300 / 6 = 50 stickers must have reached the bag.
        Assert.Equal((60, 50), (Enumerable.Range(39, 6).Sum(seed => game.get_have_item_num(app, seed)), game.get_have_item_num(app, sticker)));

        // 300 is a multiple of 6, so the count for stickers begins anew here. Without the orb the
        // fifth victory leaves the list empty and only the sixth adds something: victory / 6 is 0
        // up to 5, then 1.
        app.scr_flg[SF_KEY_ITEM_CNT + GardenersOrb - 300] = 0;
        for (var victory = 1; victory <= 6; victory++)
        {
            app.get_item_cnt = 0;
            game.btl_pha_result_ini_set(app);
            Assert.Equal(victory / 6, app.get_item_cnt);
        }
    }

    [Fact]
    public void Each_hearth_warms_whoever_stands()
    {
        // With a maximum of 200 the two orbs give 20 in all: 50 becomes 70, 195 stops at 200, and
        // the fallen member stays at 0.
        Array.Fill(app.btl_chr_hp_max, 200, 0, 3);
        (app.btl_chr_hp[0], app.btl_chr_hp[1], app.btl_chr_hp[2]) = (0, 50, 195);
        Hold(HearthOrb, 2);
        game.btl_pha_result_ini_set(app);
        Assert.Equal([0, 70, 200], app.btl_chr_hp[..3]);
        Assert.Equal(70, sint_get2(app.scr_hensu, SV_CHR_HP + 1, SV_CHR_HP_HIGH + 1));
    }

    /// <summary>
    /// Counts of key items begin with item 300, so item 334 lies at offset 34. A count above 127
    /// would turn negative in the cast.
    /// </summary>
    void Hold(int keyItem, int count = 1) => app.scr_flg[SF_KEY_ITEM_CNT + keyItem - 300] = (sbyte)count;

    [Fact]
    public void A_flight_gives_nothing_and_may_cost_gold()
    {
        app.scr_hensu[SV_EQ_ARMOUR] = app.scr_hensu[SV_EQ_ARMOUR + 1] = 183;
        var losses = new HashSet<int>();
        // The loss differs from flight to flight, so a hundred are run to meet all four sums. The
        // flags of member 0 are cleared before each call, or a round would begin in the state the
        // last one left.
        for (var i = 0; i < 100; i++)
        {
            sint_set(app.scr_hensu, SV_GOLD, 10_000);
            (app.btl_esc_flg, app.btl_get_exp, app.btl_chr_flg[0]) = (true, 50, 0);
            game.btl_escape_set(app);
            losses.Add(10_000 - sint_get(app.scr_hensu, SV_GOLD));
        }
        Assert.Equal([0, 300, 600, 900], losses.Order());

        Hold(MimosaOrb);
        sint_set(app.scr_hensu, SV_GOLD, 10_000);
        for (var i = 0; i < 50; i++)
        {
            (app.btl_esc_flg, app.btl_chr_flg[0]) = (true, 0);
            game.btl_escape_set(app);
        }
        Assert.Equal(10_000, sint_get(app.scr_hensu, SV_GOLD));
        Assert.Equal(0, app.btl_get_exp);
        // Now the flags are left alone, so the same flight goes on from call to call until the
        // battle is left.
        for (var step = 0; step < 24; step++) game.btl_escape_set(app);
        Assert.Equal(BTLPHA_LEAVE, app.btl_pha);
    }

    [Fact]
    public void Nobody_flees_from_the_story()
    {
        // btl_esc_flg stays false, which forbids the flight. The loop stops as soon as the phase
        // changes, and its limit of 60 keeps a phase that never does from hanging the test.
        app.btl_pha = BTLPHA_FLEE;
        app.moji_time = 3;
        for (var step = 0; step < 60 && app.btl_pha == BTLPHA_FLEE; step++) game.btl_escape_set(app);
        Assert.Equal((BTLPHA_TURN_END, 0), (app.btl_pha, app.btl_chr_flg[0]));
    }

    /// <summary>Players see this page after every fight: it is there at once, and writes nothing anew while they read.</summary>
    [Fact]
    public void The_page_of_a_victory_allocates_nothing_while_it_stands()
    {
        const int party = 4, potion = 3, rapier = 61;
        using var fight = FightTests.OnTheField(party, 20);
        var lib = fight.App;
        FightTests.Begin(fight, 14);
        (lib.btl_get_exp, lib.btl_get_skill_point, lib.get_item_cnt) = (20_000, 60, 2);
        (lib.getItem[0], lib.getItem[1]) = (potion, rapier);
        for (var enemy = party; enemy < lib.btl_chr_max; enemy++) lib.btl_chr_hp[enemy] = lib.btl_chr_hp_write[enemy] = 1;
        FightTests.Fight(fight, () => lib.btl_pha == BTLPHA_RESULT);
        fight.Step(20);
        // The bit of value 2 in result_phase tells that the spoils are open. Before each press
        // five steps must allocate nothing; the 20 steps after it give the page time to change,
        // which may allocate.
        for (var presses = 0; (lib.result_phase & 2) == 0; presses++)
        {
            Assert.True(presses < 100, "the spoils never open");
            Assert.Equal(0, Allocated(fight, 5));
            fight.Press(Engine.Button.A);
            fight.Step(20);
        }
        Assert.Equal(0, Allocated(fight, 30));
        fight.Press(Engine.Button.A);
        fight.Until(() => lib.gamPha == GAMPHA_FIELD, 300);
    }

    /// <summary>Who fell for nobody leaves neither experience nor points: the spoils open before the page has grown.</summary>
    [Fact]
    public void Spoils_are_named_when_all_enemies_went_with_a_gift()
    {
        const int party = 4, gift = 1 << 14, stickers = SF_KEY_ITEM_CNT + 19;
        using var fight = FightTests.OnTheField(party, 1);
        var lib = fight.App;
        FightTests.Begin(fight, 14);
        // Five victories are counted already, so this one is the sixth and finds a sticker, for
        // which there is no room left.
        lib.sys_save[SYS_SPOILS2] = 5;
        lib.scr_flg[stickers] = ItemMost;
        for (var enemy = party; enemy < lib.btl_chr_max; enemy++) lib.btl_chr_flg3[enemy] |= gift;
        FightTests.Fight(fight, () => lib.btl_pha == BTLPHA_RESULT);
        Assert.Equal((0, 0, 1), (lib.btl_get_exp, lib.btl_get_skill_point, lib.get_item_cnt));
        fight.Step(1);
        // With nothing to count up, one step opens the spoils without a press.
        Assert.Equal(2, lib.result_phase);
        Assert.EndsWith("is at max capacity...", fight.System.LootLine(lib, 0), StringComparison.Ordinal); // nobody carries a hundred
        fight.Step(30);
        fight.Press(Engine.Button.A);
        fight.Until(() => lib.gamPha == GAMPHA_FIELD, 300);
    }

    /// <summary>Spoils that nobody can carry, twice on each side, in the narrowest window.</summary>
    [Theory]
    [InlineData(false, 119)]
    [InlineData(true, 115)]
    public void The_page_of_a_victory_has_room_for_the_longest_names_and_numbers(bool japanese, short longest)
    {
        using var fight = FightTests.OnTheField(new Game(960, japanese: japanese), 1, 60);
        var (system, lib) = (fight.System, fight.App);
        for (var weapon = 0; weapon < 100; weapon++) system.item_chk(lib, 61, 1);
        FightTests.Begin(fight, 14);
        Array.Fill(lib.getItem, longest, 0, lib.get_item_cnt = 4);
        for (int enemy = lib.btl_ply_max; enemy < lib.btl_chr_max; enemy++) lib.btl_chr_hp[enemy] = lib.btl_chr_hp_write[enemy] = 1;
        FightTests.Fight(fight, () => lib.btl_pha == BTLPHA_RESULT);
        DrawSpoils();
        const int gauges = 155, spoils = 570, textured = 1;
        // Sorted by their left edge, the letters in the row of the gauges must not reach into
        // their right neighbour.
        var written = system.font_str_req_dict.Values.Where(letter => letter.pen_y is > gauges and < gauges + 5 && letter.col.r > 0).OrderBy(letter => letter.x).ToList();
        Assert.Equal("", string.Concat(written.Zip(written.Skip(1)).Where(pair => pair.First.r > pair.Second.x).Select(pair => pair.Second.str)));
        var letters = system.font_str_req_dict.Values.Where(letter => letter.pen_y > spoils).ToList();
        // A textured request that has no entry among the letters is a picture. Its corner 0 gives
        // the left and top edge, corner 1 the right and corner 2 the bottom; edges that only touch
        // count as apart.
        var pictures = Enumerable.Range(0, system.req_cnt).Where(i => !system.font_str_req_dict.ContainsKey(i) && (system.req_flg[i] & textured) != 0).Select(i => system.req_vert[i]).ToList();
        Assert.DoesNotContain(letters, letter => pictures.Exists(at => letter.x < at[1].X && letter.r > at[0].X && letter.y < at[2].Y && letter.b > at[0].Y));

        var small = Size();
        // What can be carried has room for larger letters, unless it is strong and has signs of four effects behind its name.
        Array.Fill(lib.getWepSetIdx, (short)0);
        (lib.scr_hensu[SV_HAVE_WEP_LIST], lib.result_phase) = ((short)(1 << 8 | longest - 60), 0);
        // The list entry set above packs 1 into the upper byte and the weapon's number, counted
        // from 60, into the lower: 119 gives 256 + 59 = 315.
        DrawSpoils();
        Assert.True(Size() > small);
        system.set_wep_param(lib, 1, WeaponPlus, 99);
        for (var slot = 0; slot < 4; slot++) system.set_wep_param(lib, 1, WeaponEffectType + slot, 1 + slot);
        lib.result_phase = 0;
        DrawSpoils();
        Assert.Equal(small, Size());

        int Size() => system.font_str_req_dict.Values.Where(letter => letter.pen_y > spoils).Max(letter => letter.size);

        // Opens the page and draws it once into emptied request lists, so that what is read
        // afterwards belongs to this drawing alone. A is pressed only before phase 2, since one
        // more press would leave the page. Member 0 gets the highest life for the sake of a long
        // number.
        void DrawSpoils()
        {
            fight.Until(() =>
            {
                if (lib.result_phase != 2) fight.Press(Engine.Button.A);
                return lib.result_phase == 2 && lib.btlaniTime == 4;
            }, 300);
            system.req_init();
            system.g2d_req_init(1);
            lib.btl_chr_hp[0] = HpCap;
            system.btl_draw_result(lib);
        }
    }

    [Fact]
    public void Levels_of_one_page_share_a_chime()
    {
        const int party = 4, chime = 25;
        var chimes = 0;
        using var fight = FightTests.OnTheField(new Game(heard: (_, clip) => chimes += clip == $"se_{chime}" ? 1 : 0), party, 1);
        var lib = fight.App;
        FightTests.Begin(fight, 14);
        lib.btl_get_exp = 2_000;
        for (var enemy = party; enemy < lib.btl_chr_max; enemy++) lib.btl_chr_hp[enemy] = lib.btl_chr_hp_write[enemy] = 1;
        FightTests.Fight(fight, () => lib.btl_pha == BTLPHA_RESULT);
        // Sounds of the fight itself don't count. Member 0 must then reach level 3 or more, so
        // that the single chime has several levels to answer for.
        chimes = 0;
        fight.Step(20);
        fight.Press(Engine.Button.A);
        fight.Step(400);
        Assert.InRange(lib.scr_hensu[SV_CHR_LEVEL], 3, 99);
        Assert.Equal(1, chimes);
    }

    [Fact]
    public void Light_runs_over_the_ribbon_of_whoever_grows()
    {
        const int party = 4, slides = 8;
        var light = Engine.Colour.Rgb(0xFFF0B0, 0);
        using var fight = FightTests.OnTheField(party, 20);
        var (system, lib) = (fight.System, fight.App);
        FightTests.Begin(fight, 14);
        for (var enemy = party; enemy < lib.btl_chr_max; enemy++) lib.btl_chr_hp[enemy] = lib.btl_chr_hp_write[enemy] = 1;
        FightTests.Fight(fight, () => lib.btl_pha == BTLPHA_RESULT);
        fight.Step(20);
        lib.lvup_cnt[0][0] = 1;
        // The light is found by a quad whose first corner has its colour at alpha 0; corner 1 is
        // the bright edge. It moves by about an eighth of the screen per step, so in step 4 it
        // must lie between three and five eighths. If no quad has that colour, the index is -1 and
        // the test ends with an exception.
        for (sbyte step = 1; step < slides; step++)
        {
            lib.lvup_ani[0][0] = step;
            system.req_init();
            system.g2d_req_init(1);
            system.btl_draw_result(lib);
            var brightest = system.req_vert[Array.FindIndex(system.req_col, corners => corners[0].Equals(light))][1].X;
            Assert.InRange(brightest, system.screen_width * (step - 1) / slides, system.screen_width * (step + 1) / slides);
        }
    }

    [Fact]
    public void An_arena_hears_its_fanfare_out()
    {
        const int party = 4;
        List<string> heard = [];
        using var fight = FightTests.OnTheField(new Game(heard: (what, clip) => heard.Add($"{what} {clip}")), party, 60);
        var lib = fight.App;
        FightTests.Begin(fight, 14);
        lib.scr_flg[SF_ARENA_BATTLE] = 1;
        for (var enemy = party; enemy < lib.btl_chr_max; enemy++) lib.btl_chr_hp[enemy] = lib.btl_chr_hp_write[enemy] = 1;
        // Fight stops at the victory, before the result. No button is pressed from here on, so the
        // arena must return to the field by itself within 400 steps.
        FightTests.Fight(fight, () => lib.btl_pha == BTLPHA_VICTORY);
        fight.Until(() => lib.gamPha == GAMPHA_FIELD, 400);
        Assert.Contains("sound jin_04", heard);
        Assert.DoesNotContain("cut off jin_04", heard);
    }

    /// <summary>
    /// Counts the bytes of the calling thread alone; work done on another thread would not show.
    /// </summary>
    static long Allocated(Game fight, int steps)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        fight.Step(steps);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
