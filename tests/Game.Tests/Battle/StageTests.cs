/*
 * Checks how a battle looks: which background a place on the map chooses, where bodies stand, and
 * which clip or eyelids a model shows. StageAt starts a battle from a map square and returns its
 * background. Other tests begin a numbered battle through FightTests, change a fighter by hand and
 * step the game before they read the result. The party comes first among the fighters, so its size
 * is the index of the first enemy.
 */
using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>A battle is seen where the party stands.</summary>
public class StageTests
{
    const int Meadow = 1, Woods = 3, Deck = 4, Lanterns = 10, Summit = 20, RedCave = 23, Isles = 30, Strand = 31, FrozenFall = 33;

    /// <summary>
    /// places holds groups of three: the expected stage, then x and y of a map square. One game
    /// serves all groups of a row, since StageAt starts its battle anew even while one is running.
    /// </summary>
    [Theory]
    [InlineData(0, false, Meadow, 89, 74, Woods, 183, 88, Strand, 42, 30)]
    [InlineData(1, false, FrozenFall, 120, 50)]
    [InlineData(2, false, Isles, 12, 101, Strand, 225, 85)]
    [InlineData(2, true, Deck, 100, 50)]
    [InlineData(3, false, Lanterns, 6, 37)]
    public void On_the_worlds_it_follows_the_ground(int world, bool ship, params int[] places)
    {
        using var game = new Game();
        game.ToField(world);
        if (ship) game.App.scr_flg[SF_VEHICLE] = 1;
        for (var i = 0; i < places.Length; i += 3) Assert.Equal(places[i], StageAt(game, places[i + 1], places[i + 2]));
    }

    [Fact]
    public void Granum_is_red_within_and_open_above()
    {
        using var game = new Game();
        game.ToField(25);
        var spots = MapPlaces.Of(new Source(Folders.Repository), 25);
        int at(string spot) => StageAt(game, spots[spot].X, spots[spot].Y);
        Assert.Equal((RedCave, RedCave, Summit, Summit), (at("cave.a.exit"), at("cave.c.exit"), at("cave.a"), at("cave.d.exit")));
    }

    /// <summary>Only those of the cave have places where they touch.</summary>
    [Fact]
    public void Pictures_of_a_place_show_nothing_of_each_other()
    {
        const int cave = 5;
        using var game = new Game();
        var system = game.System;
        // The index is the number of the stage, so the empty lists at 5 and 16 must stay, or the
        // later stages would move up and the exemption below would meet the wrong ones.
        short[][] places =
        [
            system.btbg00_ptn, system.btbg01_ptn, system.btbg02_ptn, system.btbg03_ptn, system.btbg04_ptn, [], system.btbg06_ptn, system.btbg07_ptn,
            system.btbg08_ptn, system.btbg09_ptn, system.btbg10_ptn, system.btbg11_ptn, system.btbg12_ptn, system.btbg13_ptn, system.btbg14_ptn, system.btbg15_ptn,
            [], .. system.btbg_later_ptn,
        ];
        for (var place = 0; place < places.Length; place++)
        {
            var pictures = places[place].Chunk(4).ToArray();
            Assert.True(pictures.Length > 0 || place is cave or cave + 11, $"place {place} has no pictures");
            // Each picture is x, y, width and height. Comparing it only with those before it
            // covers each pair once. Touching edges are allowed: a width of 100 from x 0 and a
            // picture at x 100 pass.
            for (var a = 0; a < pictures.Length; a++)
                for (var b = 0; b < a; b++)
                {
                    var (one, other) = (pictures[a], pictures[b]);
                    Assert.True(one[0] >= other[0] + other[2] || other[0] >= one[0] + one[2] || one[1] >= other[1] + other[3] || other[1] >= one[1] + one[3], $"place {place}: {a} lies on {b}");
                }
        }
    }

    /// <summary>However wide they are and however narrow the window, while orders are chosen.</summary>
    [Theory]
    [InlineData(960)]
    [InlineData(1024)]
    [InlineData(1136)]
    public void Masters_stand_inside_the_picture(int width)
    {
        const int party = 4, knot = 168, whale = 172, bather = 176, dravex = 179, guards = 199;
        using var game = FightTests.OnTheField(new Game(width), party, 99);
        var app = game.App;
        foreach (var battle in new[] { knot, whale, bather, dravex, guards })
        {
            FightTests.Begin(game, battle);
            app.btl_auto_flg_keep = app.btl_auto_flg = false;
            // Without automatic orders the battle waits once a member, an index below 4, is to
            // act, and that is the moment wanted. The chart needs a press of A, and the bound of
            // 2,000 steps turns a battle that hangs into a failure.
            for (var steps = 0; app.btl_pha != BTLPHA_ACT || !app.act_chr_flg || app.btl_act_que_tbl[0] >= party; steps++)
            {
                Assert.True(steps < 2000, $"nobody gives orders in battle {battle}: {app.btl_pha}");
                game.Step();
                if (app.btl_pha == BTLPHA_CHART) game.Press(Engine.Button.A);
            }
            game.Step(15);
            for (var enemy = party; enemy < app.btl_chr_max; enemy++)
            {
                var body = app.btl_chr_body[enemy];
                // Enemies stand on the left: a body may begin at most one unit outside the picture
                // and must end before member 0 begins.
                Assert.True(body.X >= -1 && body.Right < app.btl_chr_body[0].X, $"battle {battle}: from {body.X} to {body.Right}");
            }
        }
    }

    [Fact]
    public void Whoever_grows_is_struck_where_it_stands()
    {
        const int dravex = 179, foe = 4;
        using var game = FightTests.OnTheField(new Game(960), foe, 60);
        var app = game.App;
        FightTests.Begin(game, dravex);
        var before = Place();
        app.btl_chr_scale[foe, 0] *= 1.3f;
        Assert.Equal(before, Place());

        float Place() => game.System.emy_pos_get(app, foe, app.btl_chr_area[foe] - 4, 0);
    }

    /// <summary>Volcan rings, and somebody comes: not into his own shoes, although masters change lanes.</summary>
    [Fact]
    public void Whoever_is_called_walks_to_its_own_place()
    {
        const int volcanAgain = 162, party = 2, volcan = party, helper = party + 1, ringForStaff = 390;
        using var game = FightTests.OnTheField(party, 60);
        var app = game.App;
        FightTests.Begin(game, volcanAgain);
        for (var sergeant = helper; sergeant < app.btl_chr_max; sergeant++) game.System.btl_death_set(app, sergeant, 0);
        // The condition also steers the fight. Each time it is asked, it sets Volcan's skills to
        // the call and gives him and the party their full life back, so that nobody falls before
        // the helper appears.
        FightTests.Fight(game, () =>
        {
            Array.Fill(app.btl_emy_skill[0], (short)ringForStaff);
            for (var idx = 0; idx <= volcan; idx++) app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = app.btl_chr_hp_max[idx];
            return app.btl_chr_hp[helper] > 0;
        });
        // Single demands exactly one movement for the helper. Rows filled with 0 can't match,
        // because its index is 3.
        var move = Enumerable.Range(0, 30).Single(row => app.btl_chr_trans_req[row, 0] == helper);
        var goal = app.btl_chr_trans_reqf[move, 0];
        Assert.Equal((Place(0), Place(1), Place(2)), (goal.X, goal.Y, goal.Z));
        Assert.Equal(game.System.monster_dat_tbl2[app.btl_emy_no[1]][MonsterLevel], app.btl_emy_lv[1]); // what it leaves is as good as it is

        // The 4 taken off the area is not the size of the party, which has two members here.
        float Place(int axis) => game.System.emy_pos_get(app, helper, app.btl_chr_area[helper] - 4, axis);
    }

    /// <summary>Whoever loses magic or power by a blow staggers as well, but only lost life fells.</summary>
    [Theory]
    [InlineData(0, "death")] // life
    [InlineData(8, "dam00")] // all but the last of it
    [InlineData(1, "dam00")] // MP
    [InlineData(20, "dam00")]
    [InlineData(10, "dam00")] // power
    [InlineData(27, "dam00")]
    [InlineData(24, "")] // the price of one's own blow
    public void Who_is_hit_staggers_or_falls(int kind, string clip)
    {
        const int member = 1, more = 99;
        using var game = FightTests.OnTheField(4, 60);
        var app = game.App;
        FightTests.Begin(game, 174);
        game.Step(5);
        // Life becomes 99 / 2 = 49, less than the loss of 99, so a loss of life must kill, while
        // the same number in another kind must not.
        app.btl_chr_hp[member] = app.btl_chr_hp_write[member] = more / 2;
        game.System.dam_draw_req(app, member, -more, kind, 14, 0);
        game.System.dam_draw(app);
        var clips = GSYS.cobj_data_obj[CharacterOf(app, member)]!.Clips!;
        Assert.Equal(clip, string.Concat(new[] { "dam00", "death" }.Where(clips.IsPlaying)));
    }

    [Fact]
    public void Who_guarded_and_is_poisoned_leaves_the_guard_for_the_next_orders()
    {
        const int member = 1, guards = 1, guard = 3, poisonLasts = 1;
        using var game = FightTests.OnTheField(4, 20);
        var app = game.App;
        FightTests.Begin(game, 14);
        app.btl_auto_flg_keep = app.btl_auto_flg = false;
        game.Step(60);
        var queue = app.btl_act_que_tbl;
        var at = Array.IndexOf(queue, (short)member);
        (queue[0], queue[at]) = (queue[at], queue[0]);
        game.System.btl_data_ini(app);
        // Guard and poison are laid on after btl_data_ini, so that nothing it resets can take them
        // away.
        app.btl_chr_flg[member] |= guards;
        app.btl_chr_stat[member] |= 1 << StatusPoison;
        game.System.stat_counter_set(app, member, poisonLasts, 5, 8);
        game.System.btl_animation_req(CharacterOf(app, member), guard, 0, 0);
        app.btl_menu_flg = false;
        app.btl_pha = BTLPHA_TURN_START;
        // Runs the turn until the menu opens for new orders; ten more steps give the next clip
        // time to take over from the guard.
        for (var i = 0; !app.btl_menu_flg && i < 90; i++) game.Step(1);
        game.Step(10);
        var clips = GSYS.cobj_data_obj[CharacterOf(app, member)]!.Clips!;
        Assert.Equal("ijyo00", string.Concat(new[] { "def00", "ijyo00" }.Where(clips.IsPlaying)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)] // a monster
    [InlineData(4, true)]
    public void Whoever_sleeps_or_dozes_has_shut_eyes(int idx, bool dozes = false)
    {
        const int dozesOff = 323;
        using var game = FightTests.OnTheField(4, 60);
        var app = game.App;
        FightTests.Begin(game, 14);
        Assert.Equal(0, Lids());
        if (dozes) app.btl_emy_skill[0][0] = dozesOff;
        else app.btl_chr_stat[idx] |= 1 << StatusSleep;
        Assert.Equal(1, Lids());
        // Only the party wakes for its victory.
        app.btl_end_flg = true;
        Assert.Equal(idx < app.btl_ply_max ? 0 : 1, Lids());
        app.btl_end_flg = false;
        // A dozer wakes by losing a point of life, a sleeper when the status is taken away.
        if (dozes) app.btl_chr_hp[idx]--;
        else app.btl_chr_stat[idx] = 0;
        Assert.Equal(0, Lids());

        // Gives the lids 20 steps to fade before it reads them: 0 is open and 1 is shut.
        // Assert.Single also demands that the model has exactly one part with such a name.
        float Lids()
        {
            game.Step(20);
            var shown = new List<float>();
            GSYS.cobj_data_obj[ModelSlot(game.App, idx)]!.ForAll(shown, static (part, all) => { if (part.Name.EndsWith("lids", StringComparison.Ordinal)) all.Add(part.Sheet!.Fade); });
            return Assert.Single(shown);
        }
    }

    /// <summary>Whoever wants to raise somebody clicks on what is seen: the fallen lie beside the place where they stood.</summary>
    [Fact]
    public void The_fallen_are_found_where_they_lie()
    {
        const int fallen = 3, dravex = 179;
        using var game = FightTests.OnTheField(4, 60);
        var app = game.App;
        FightTests.Begin(game, dravex);
        game.Step(5);
        var stood = app.btl_chr_body[fallen];
        // Life is set directly and not through btl_death_set, so the clip of the death has to be
        // requested as well.
        app.btl_chr_hp[fallen] = 0;
        game.System.btl_animation_req(CharacterOf(app, fallen), ClipDeath, 0, 3);
        game.Step(40);
        var lies = app.btl_chr_body[fallen];
        Assert.True(stood.Height > stood.Width && lies.Width > lies.Height && lies.X < stood.X, $"{stood} {lies}");
    }

    /// <summary>
    /// Puts the party on the middle of a square 60 units wide, so x 89 gives 60 * 89 + 30 = 5,370.
    /// It then asks for battle 14 and steps until the battle runs. The positions are shorts, so
    /// squares from 546 on would overflow.
    /// </summary>
    static int StageAt(Game game, int x, int y)
    {
        var app = game.App;
        (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]) = ((short)(60 * x + 30), (short)(60 * y + 30));
        app.scr_hensu[SV_EVENT_ARG] = 14;
        app.gamPha = GAMPHA_BTL_INI;
        game.Until(() => app.gamPha == GAMPHA_BTL, 900);
        return app.keep_btl_field;
    }
}
