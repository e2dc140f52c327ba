/*
 * Plays battles through the running game. A test takes a party from OnTheField, enters a group
 * with Begin, and then steps the game itself or hands the battle to Fight, which calls the test's
 * condition again and again. Tests steer by writing straight into the app: life, phases, flags and
 * counters. Battle places hold the party first and enemies from btl_ply_max on, so with four
 * members the first enemy is 4, while tables of enemies alone start at 0.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Whole battles, from the field and back to it.</summary>
public class FightTests
{
    /// <summary>A game on the field, its party as strong as asked for.</summary>
    internal static Game OnTheField(int members, int level) => OnTheField(new Game(), members, level);

    /// <summary>
    /// Data is set up first and the party written after it, so the setup can't overwrite the
    /// members. Leaving through GAMPHA_MAP_CHANGE lets the game load map 4 itself; the method
    /// returns only once the field is reached. The caller has to dispose of the game.
    /// </summary>
    internal static Game OnTheField(Game game, int members, int level)
    {
        game.ToTitle();
        var (system, app) = (game.System, game.App);
        system.game_data_init(app);
        for (var i = 0; i < members; i++)
        {
            app.scr_hensu[SV_PARTY + i] = (short)i;
            app.scr_hensu[SV_CHR_LEVEL + i] = (short)level;
            // Comes after the level is written, since the call is told only the member and not the
            // level.
            system.lvup_dat_set(app, i, 1);
        }
        app.scr_hensu[SV_MAP_NO] = 4;
        app.gamPha = GAMPHA_MAP_CHANGE;
        game.Until(() => app.gamPha == GAMPHA_FIELD, 600);
        return game;
    }

    /// <summary>
    /// Jumps into the battle from any phase, also out of another fight. Automatic battle is on when
    /// it returns; a test that wants to give the orders, or wants nobody to act, has to clear both
    /// flags afterwards.
    /// </summary>
    internal static void Begin(Game game, int group)
    {
        game.App.scr_hensu[SV_EVENT_ARG] = (short)group;
        game.App.gamPha = GAMPHA_BTL_INI;
        game.Until(() => game.App.gamPha == GAMPHA_BTL, 60);
        game.App.btl_auto_flg_keep = game.App.btl_auto_flg = true;
    }

    /// <summary>
    /// Tells where a fight got stuck, for the message of a failing test: phase, running effect,
    /// command, actor and the counters that a step may be waiting for.
    /// </summary>
    static string Where(Game game, int group)
    {
        var app = game.App;
        return $"group {group}: state {app.btl_pha}, effect {app.btl_effect}, command {app.btl_com_dat}, skill {app.skillIdxSta}, actor {app.btl_act_que_tbl[0]}, "
            + $"message {app.moji_time}, slot {app.battle_efe_idx}, moves {app.chr_move_flg}, numbers {app.draw_dam_num_chk}, clock {app.btlaniTime}";
    }

    [Theory]
    [InlineData(174, 3)] // a master of one piece has room for a pile
    [InlineData(180, 1)] // a part of the last one has not
    public void Wounds_pile_up_only_where_there_is_room(int group, int shown)
    {
        const int foe = 4, digits = 3;
        using var game = OnTheField(4, 60);
        var (system, app) = (game.System, game.App);
        Begin(game, group);
        app.btl_auto_flg_keep = app.btl_auto_flg = false;
        game.Step(10);
        // Three hits on the same enemy, so close together that the earlier numbers are still to be
        // seen.
        for (var hit = 0; hit < 3; hit++)
        {
            system.dam_draw_req_sub(app, foe, 111, 0, 0);
            game.Step(2);
        }
        // The drawing requests are emptied first, so that req_cnt holds only what dam_draw adds: 3
        // * 3 digits where all three numbers show, 3 where only the last fits.
        system.req_init();
        system.g2d_req_init(1);
        system.dam_draw(app);
        Assert.Equal(shown * digits, system.req_cnt);
    }

    /// <summary>As the party is told before it: what she carries can be struck off her, all at once.</summary>
    [Fact]
    public void The_last_one_is_spared_once_she_carries_nothing()
    {
        const int body = 6;
        using var game = OnTheField(4, 60);
        var app = game.App;
        Begin(game, 180);
        Fight(game, () => app.btl_pha == BTLPHA_ACT);
        // Everything but the body falls at once, through the game's own method, so that what
        // follows a death follows here too.
        for (var part = (int)app.btl_ply_max; part < app.btl_chr_max; part++)
            if (part != body) game.System.btl_death_set(app, part, 0);
        // The count of turns ends the wait if no decision comes; the check of the phase then fails
        // at once instead of after the long limit of Fight.
        Fight(game, () => app.btl_pha is BTLPHA_VICTORY or BTLPHA_DEFEAT || app.btl_all_trun > 3);
        Assert.Equal(BTLPHA_VICTORY, app.btl_pha);
        // Victory must come although the body is still alive.
        Assert.True(app.btl_chr_hp[body] > 0);
    }

    [Fact]
    public void The_greatest_sum_of_damage_ends_inside_a_narrow_window()
    {
        using var game = OnTheField(new Game(960, japanese: true), 1, 60);
        Begin(game, 14);
        // Nine digits, the widest sum to be drawn.
        game.App.btl_total_dam2 = 999_999_999;
        game.System.req_init();
        game.System.g2d_req_init(1);
        game.System.DrawActionSums(game.App);
        // The lower bound shows that the sum really stands at the right edge, the upper one that
        // it ends within the 960 of the window.
        Assert.InRange(game.System.font_str_req_dict.Values.Max(letter => letter.r), 900, 960);
    }

    /// <summary>When a fight turns, the camera looks so closely at the enemy that the party stands beyond the upper right corner.</summary>
    [Fact]
    public void Words_of_who_is_out_of_the_picture_lie_on_no_panel()
    {
        const int panels = 96;
        using var game = OnTheField(new Game(960), 1, 60);
        var (system, app) = (game.System, game.App);
        Begin(game, 158);
        Fight(game, () => app.btl_pha == BTLPHA_ACT);
        // X lies beyond the window's width of 960, and the box ends at -179 + 213 = 34, above the
        // lower edge of the panels at 96. Words placed by this body alone would lie outside or on
        // a panel.
        app.btl_chr_body[0] = new(1302, -179, 107, 213);
        system.state_words[0].Add(("Winding up...", White, 9));
        system.req_init();
        system.g2d_req_init(1);
        system.dam_draw(app);
        Assert.DoesNotContain(system.font_str_req_dict.Values, letter => letter.y < panels);
    }

    [Fact]
    public void Words_beside_members_with_many_ailments_leave_each_other_room()
    {
        const int ailments = 1 << StatusPoison | 1 << StatusParalysis | 1 << StatusFatigue | 1 << StatusVirus, party = 500, row = 24;
        using var game = OnTheField(new Game(960), 4, 60);
        var (system, app) = (game.System, game.App);
        Begin(game, 158);
        Fight(game, () => app.btl_pha == BTLPHA_ACT);
        system.dam_draw(app);
        // Added to what each member has already, so other status bits stay.
        for (var member = 0; member < 4; member++) app.btl_chr_stat[member] |= ailments;
        var told = 0;
        // The game itself is not stepped: only the drawing moves the words on, and it has 60 turns
        // to show all of them.
        for (var step = 0; step < 60; step++)
        {
            system.req_init();
            system.g2d_req_init(1);
            system.dam_draw(app);
            // Each of these words begins with its only capital, so the different heights of
            // capitals right of the party's edge are the rows of words.
            float[] rows = [.. system.font_str_req_dict.Values.Where(letter => letter.x > party && char.IsUpper(letter.str)).Select(letter => letter.y).Distinct().Order()];
            told = Math.Max(told, rows.Length);
            for (var i = 1; i < rows.Length; i++) Assert.True(rows[i] - rows[i - 1] >= row, $"step {step}: {string.Join(' ', rows)}");
        }
        // Four members with four ailments have sixteen words to show, but at most eight rows stand
        // at a time. The others wait in state_words, which must be empty in the end.
        Assert.Equal(8, told);
        Assert.All(system.state_words[..4], Assert.Empty);
    }

    /// <summary>In the fullest fights there isn't always room for all.</summary>
    [Fact]
    public void Words_below_enemies_hardly_ever_hide_a_face_a_bar_or_other_words()
    {
        const int fights = 36, most = 8, barLeft = 50, barWide = 112, barHigh = 13, little = 5;
        int[] crowds = [49, 54, 75, 78, 88, 102];
        using var game = OnTheField(4, 50);
        var (system, app) = (game.System, game.App);
        var hidden = 0;
        // Each of the six crowds comes six times, as places and words differ from fight to fight.
        for (var fight = 0; fight < fights; fight++)
        {
            Begin(game, crowds[fight % crowds.Length]);
            app.btl_auto_flg_keep = app.btl_auto_flg = false;
            // Enough life that no member falls before the menu opens.
            for (var member = 0; member < 4; member++) app.btl_chr_hp_max[member] = app.btl_chr_hp[member] = app.btl_chr_hp_write[member] = 9000;
            game.Until(() =>
            {
                if (app.btl_pha == BTLPHA_CHART) game.Press(Button.A);
                return app.btl_menu_flg;
            }, 1500);
            game.Step(10);
            var words = system.wordsDrawn;
            for (int idx = app.btl_ply_max; idx < app.btl_chr_max; idx++)
            {
                var (body, (x, y)) = (app.btl_chr_body[idx], app.btl_bar_at[idx - app.btl_ply_max]);
                // The face is taken as the middle three fifths of the width and the upper two
                // fifths of the height: for a body of 100 by 200, X from 20 to 80 and Y from 0 to
                // 80.
                Box face = new(body.X + body.Width / 5, body.Y, body.Width * 3 / 5, body.Height * 2 / 5), bar = new(x - barLeft, y, barWide, barHigh);
                // A word that covers both face and bar of one enemy counts once, but again for
                // another enemy.
                hidden += words.Count(word => Hides(word, face) || Hides(word, bar));
            }
            // Compares each word only with those after it, so a pair counts once.
            for (var i = 0; i < words.Count; i++) hidden += words[(i + 1)..].Count(word => Hides(word, words[i]));
            // Leaves the unfinished battle by the way to the field, so that the next Begin starts
            // from there.
            app.gamPha = GAMPHA_MAP_CHANGE;
            app.battle_flg = false;
            game.Until(() => app.gamPha == GAMPHA_FIELD, 900);
        }
        Assert.InRange(hidden, 0, most);

        // Overlap counts only if it is more than 5 in both directions; words that merely touch or
        // graze something hide nothing.
        static bool Hides(Box word, Box other) => Math.Min(word.Right, other.Right) - Math.Max(word.X, other.X) > little
            && Math.Min(word.Bottom, other.Bottom) - Math.Max(word.Y, other.Y) > little;
    }

    [Fact]
    public void Nobody_is_asked_for_an_order_when_the_last_one_awake_has_run_away()
    {
        const int foe = 1, life = 90_000, dozesOff = 323;
        using var game = OnTheField(1, 30);
        var app = game.App;
        Begin(game, 200); // three squid
        // The two behind the first get the skill that puts them to sleep. Half of the largest int
        // is a count that is never run down here and still leaves room to add to it.
        for (int idx = foe + 1; idx < app.btl_chr_max; idx++) (app.btl_emy_skill[idx - foe][0], app.btl_act_que_time_cnt[idx]) = (dozesOff, int.MaxValue / 2);
        Fight(game, () =>
        {
            // Life is renewed only while the first is there. Without that condition its 0 would be
            // overwritten before the last line sees it.
            for (int idx = foe; idx < app.btl_chr_max && app.btl_chr_hp[foe] > 0; idx++) app.btl_chr_hp_max[idx] = app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = life;
            // It may not run before the member has had a turn.
            app.btl_ranaway_flg = app.btl_chr_turn[0] > 0;
            return app.btl_chr_hp[foe] == 0;
        });
        // Stops at whichever comes first. BTLPHA_ACT would mean that the battle goes on and asks
        // for orders although only sleepers are left.
        Fight(game, () => app.btl_pha is BTLPHA_VICTORY or BTLPHA_ACT);
        // Full life of the second shows that the victory was not won by blows.
        Assert.Equal((BTLPHA_VICTORY, life), (app.btl_pha, app.btl_chr_hp[foe + 1]));
    }

    [Fact]
    public void The_numbers_of_the_last_ones_parts_lie_apart()
    {
        const int parts = 5, digits = 4;
        using var game = OnTheField(4, 60);
        var (system, app) = (game.System, game.App);
        Begin(game, 180);
        app.btl_auto_flg_keep = app.btl_auto_flg = false;
        game.Step(10);
        for (var part = 0; part < parts; part++) system.dam_draw_req_sub(app, app.btl_ply_max + part, 2345, 0, 0);
        // Lets the numbers reach the places where they are to be read.
        game.Step(13);
        system.req_init();
        system.g2d_req_init(1);
        system.dam_draw(app);
        Assert.Equal(parts * digits, system.req_cnt);
        var quads = system.req_vert[..system.req_cnt];
        for (var a = 0; a < quads.Length; a++)
            for (var b = (a / digits + 1) * digits; b < quads.Length; b++)
                Assert.False(quads[a][0].X < quads[b][2].X && quads[b][0].X < quads[a][2].X && quads[a][0].Y < quads[b][2].Y && quads[b][0].Y < quads[a][2].Y, $"digits {a} and {b}");
    }

    /// <summary>Mere beasts, a giant, crates, a group of the story, the last boss in parts, and a challenge that ends by itself.</summary>
    [Fact]
    public void Fights_come_to_an_end_by_themselves()
    {
        using var game = OnTheField(4, 60);
        var app = game.App;
        var problems = new List<string>();
        foreach (var group in new[] { 0, 14, 99, 112, 154, 180, 189 })
        {
            Begin(game, group);
            var steps = 0;
            // Each round holds the button for two steps and lets go for eight, as a held button
            // would not be a new press. That makes 120,000 steps before a fight counts as stuck.
            for (; app.gamPha is not (GAMPHA_FIELD or GAMPHA_GAMEOVER) && steps < 12_000; steps++)
            {
                game.Platform.Input.Press(Velmoria.Engine.Button.A);
                game.Step(2);
                game.Platform.Input.Release(Velmoria.Engine.Button.A);
                game.Step(8);
                if (app.battle_flg) app.btl_auto_flg_keep = true;
            }
            // Collected instead of failing at once, so one run names all groups that got stuck.
            if (steps >= 12_000) problems.Add(Where(game, group));
            // The same game goes on to the next group: the party is healed, and the phase set to
            // the field also after a defeat or a stuck fight.
            for (var i = 0; i < 4; i++) sint_set2(app.scr_hensu, SV_CHR_HP + i, SV_CHR_HP_HIGH + i, 5000);
            app.gamPha = GAMPHA_FIELD;
        }
        Assert.Empty(problems);
    }

    /// <summary>Where the ground holds crates, some stand among the enemies and never act.</summary>
    [Fact]
    public void Crates_join_a_fight()
    {
        const int cratesHere = 53, party = 4;
        using var game = OnTheField(party, 60);
        var app = game.App;
        bool IsCrate(short monster) => monster is >= 211 and <= 216;
        // Crates come by chance, so the battle is begun anew until one is there, ten times at
        // most.
        for (var fight = 0; fight < 10 && !app.btl_emy_no.Any(IsCrate); fight++)
        {
            Array.ForEach(app.map_emy_data, column => Array.Fill(column, (sbyte)cratesHere));
            Begin(game, 146);
        }
        var crate = Array.FindIndex(app.btl_emy_no, IsCrate);
        // Agility 0 is what keeps a crate from acting. The place among the enemies needs the party
        // added to become a battle place.
        Assert.Equal((true, 0), (app.emy_taru_iwa_flg, app.btl_chr_agl[party + crate]));
        Assert.True(app.takara_item_idx[crate] >= 0);
    }

    /// <summary>Who clicks on through a defeat has not seen yet what is asked then.</summary>
    [Fact]
    public void A_click_that_hurries_a_defeat_does_not_lead_to_the_title()
    {
        using var game = OnTheField(4, 60);
        var app = game.App;
        // With one point of life each, the party falls soon.
        for (var i = 0; i < 4; i++) sint_set2(app.scr_hensu, SV_CHR_HP + i, SV_CHR_HP_HIGH + i, 1);
        Begin(game, 180);
        for (var i = 0; i < 3000 && app.gamPha != GAMPHA_GAMEOVER; i++)
        {
            if (app.battle_flg) app.btl_auto_flg_keep = true;
            game.Tap(480, 390);
        }
        // Waits until the question is open, so that the next tap meets it at its very beginning.
        game.Until(() => app.q_active == 1, 20);
        game.Tap(480, 390);
        game.Step(30);
        // The tap, on the same spot as all others, must have been ignored. The one after the
        // thirty steps counts and leads to the title.
        Assert.Equal(GAMPHA_GAMEOVER, app.gamPha);
        game.Tap(480, 390);
        game.Until(() => app.gamPha == GAMPHA_TITLE, 60);
    }

    /// <summary>At half its life a master says its line once: watched, without effects, in automatic battle; never when the same blow ends it.</summary>
    [Theory]
    [InlineData(true, false, 75)]
    [InlineData(false, false, 40)]
    [InlineData(true, true, 20)]
    [InlineData(true, true, 0)]
    public void A_fight_turns_once(bool effects, bool auto, int steps)
    {
        const int umbrella = 152, master = 4;
        using var game = OnTheField(4, 60);
        var app = game.App;
        (app.scr_hensu[SV_FACILITY_PHASE], app.scr_hensu[SV_FACILITY_KIND]) = (1, 0);
        app.sys_save[SYS_BATTLE_EFFECTS] = (sbyte)(effects ? 1 : 0);
        Begin(game, umbrella);
        app.btl_auto_flg_keep = app.btl_auto_flg = auto;
        game.Until(() => app.battle_flg, 200);
        app.btl_chr_hp_max[master] = 1_000_000;
        app.btl_chr_hp[master] = app.btl_chr_hp_write[master] = 1_000_000;
        var (spoke, lines) = (0, new HashSet<string>());
        for (var i = 0; i < 1500 && app.gamPha is not (GAMPHA_FIELD or GAMPHA_GAMEOVER); i++)
        {
            if (auto || i > 500) app.btl_auto_flg_keep = true;
            // Only while a member acts is the master's life set, to half of its 1,000,000, so that
            // the coming blow takes it below. For the row with 0 it is 1, and the blow ends the
            // fight instead; after 700 steps the others end the same way.
            if (app.btl_pha == BTLPHA_RUN && app.btl_act_que_tbl[0] < master && app.btl_chr_hp[master] > 0)
                app.btl_chr_hp[master] = app.btl_chr_hp_write[master] = steps == 0 || i > 700 ? 1 : 500_000;
            game.Step(1);
            if (app.btl_pha == BTLPHA_EVENT_ACTION && app.battle_flg)
            {
                // Counts steps and not lines: the phase must last exactly as long as the row says.
                // The set of lines shows that the same words stood there the whole time.
                spoke++;
                lines.Add(app.btl_msg_log_tbl);
            }
            else if (i % 10 == 0 && app.btl_pha is not (BTLPHA_WAIT or BTLPHA_EVENT_RULES)) game.Press(Velmoria.Engine.Button.A); // it runs steps that nobody counts
        }
        Assert.Equal(steps, spoke);
        Assert.Equal(steps == 0 ? 0 : 1, lines.Count);
        Assert.Equal(GAMPHA_FIELD, app.gamPha);
    }

    /// <summary>Whoever beats the last enemies goes on; only their fall looks like a defeat.</summary>
    [Theory]
    [InlineData(174)]
    [InlineData(175)]
    [InlineData(180)]
    public void The_last_victories_are_victories(int group)
    {
        using var game = OnTheField(4, 60);
        var app = game.App;
        (app.scr_hensu[SV_FACILITY_PHASE], app.scr_hensu[SV_FACILITY_KIND]) = (1, 0);
        Begin(game, group);
        // Each round restores the party and leaves living enemies one point, so every blow fells.
        // Those at 0 are skipped, or they would rise again.
        for (var steps = 0; app.gamPha is not (GAMPHA_FIELD or GAMPHA_GAMEOVER) && steps < 4000; steps++)
        {
            for (var idx = 0; idx < app.btl_chr_max && app.battle_flg; idx++)
                if (idx < 4) app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = 5000;
                else if (app.btl_chr_hp[idx] > 0) app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = 1;
            game.Step(2);
            if (app.battle_flg) app.btl_auto_flg_keep = true;
            if (!app.battle_flg || app.btl_pha == BTLPHA_CHART) game.Press(Velmoria.Engine.Button.A);
        }
        Assert.Equal((GAMPHA_FIELD, 0), (app.gamPha, app.scr_flg[SF_BATTLE_LOST]));
    }

    [Fact]
    public void A_lost_battle_can_be_fought_again_as_it_was()
    {
        using var game = OnTheField(4, 20);
        var app = game.App;
        // Gold and items as they are when the battle begins; the other values written further down
        // stand for what was spent in it.
        sint_set(app.scr_hensu, SV_GOLD, 500);
        app.scr_flg[SF_ITEM_CNT] = 7;
        Begin(game, 34);
        app.btl_auto_flg_keep = app.btl_auto_flg = false;
        (short[] Group, short[] Areas, int Hp) first = ([.. app.now_monster_group_tbl], [.. app.mon_set_area_tbl], app.btl_chr_hp_max[4]);
        sint_set(app.scr_hensu, SV_GOLD, 3);
        app.scr_flg[SF_ITEM_CNT] = 1;
        // Brings about the defeat: nobody of the party is alive when the turn ends, and no message
        // holds up the phase.
        Array.Fill(app.btl_chr_hp, 0, 0, 4);
        app.btl_moji_flg = 0;
        app.btl_pha = BTLPHA_TURN_END;
        game.Until(() => app.gamPha == GAMPHA_GAMEOVER, 400);
        game.Step(30);
        game.Press(Engine.Button.A); // wakes the gamepad
        game.Press(Engine.Button.A); // Retry
        game.Until(() => app.gamPha == GAMPHA_BTL, 100);
        // Compared with copies taken after Begin, since the retry writes into the same tables.
        // Group, places and life must return, and gold and items to what they were before the
        // battle.
        Assert.Equal(first.Group, app.now_monster_group_tbl);
        Assert.Equal(first.Areas, app.mon_set_area_tbl);
        Assert.Equal((first.Hp, 500, 7), (app.btl_chr_hp_max[4], sint_get(app.scr_hensu, SV_GOLD), app.scr_flg[SF_ITEM_CNT]));
    }

    [Fact]
    public void Every_damage_challenge_can_mark_one_more_milestone()
    {
        const int challenge = 189, dummy = 4;
        using var game = OnTheField(4, 60);
        var app = game.App;
        for (var attempt = 1; attempt <= 2; attempt++)
        {
            Begin(game, challenge);
            // The sum is set just short of the next blow, which makes the game look at it: 60
            // million marks the first milestone, 120 million the second.
            var before = app.btl_total_dam = 60_000_000 * attempt;
            Fight(game, () => app.btl_total_dam > before);
            // The flags outlast the battle, so the second attempt finds one and adds one.
            Assert.Equal(attempt, app.scr_flg.AsSpan(SF_CHALLENGE_STEP, 4).Count((sbyte)1));
            Assert.True(app.btl_chr_hp[dummy] > 0);
        }
    }

    /// <summary>In the gown that nobody may disturb, each call counts for ten.</summary>
    [Theory]
    [InlineData(20, 10)]
    [InlineData(0, -1)]
    public void Whoever_falls_in_the_endless_fight_has_reached_the_level_before(int level, int reached)
    {
        const int endless = 216, doNotDisturb = 237;
        using var game = OnTheField(4, 60);
        var app = game.App;
        app.scr_hensu[SV_EQ_ARMOUR] = doNotDisturb;
        Begin(game, endless);
        Array.Fill(app.btl_chr_hp, 0, 0, 4);
        (app.btl_toppa_klv, app.btl_moji_flg, app.btl_pha) = ((short)level, 0, BTLPHA_TURN_END);
        game.Until(() => app.btl_pha == BTLPHA_DEFEAT, 400);
        Assert.Equal(reached, app.btl_toppa_klv);
    }

    /// <summary>However slowly a party fells them, monsters that raise their fallen run out of thread.</summary>
    [Fact]
    public void Those_who_revive_each_other_can_be_worn_down()
    {
        const int squid = 200, lizard = 193, first = 4, mending = 328, temper = 19;
        using var game = OnTheField(4, 60);
        var app = game.App;
        (app.scr_hensu[SV_FACILITY_PHASE], app.scr_hensu[SV_FACILITY_KIND]) = (1, 0);
        Begin(game, squid);
        // The first falls to every blow; the two behind it have a lizard's temper, and outlast everybody.
        game.System.shoukan_mon_set(app, lizard);
        for (var enemy = 1; enemy < 3; enemy++)
        {
            app.btl_mst_thk[enemy] = (short)app.monster_dat_tbl_uni[temper];
            app.btl_chr_hp_max[first + enemy] = app.btl_chr_hp[first + enemy] = app.btl_chr_hp_write[first + enemy] = 1_000_000;
        }
        var mended = new HashSet<int>();
        Fight(game, () =>
        {
            // The condition is called many times within a turn, so turns are collected in a set
            // and each mending counts once.
            if (app.skillIdxSta == mending) mended.Add(app.btl_all_trun);
            if (app.btl_chr_hp[first] > 0) Assert.InRange(GSYS.cobj_data_obj[COBJ_EMY_TOP]!.Scale.X, 1, 2); // as wide as before
            // Twelve turns of the second enemy give ample time for a third mending, which must not
            // come.
            return app.btl_chr_turn[first + 1] >= 12;
        });
        Assert.Equal((2, 0), (mended.Count, app.btl_chr_hp[first]));
    }

    /// <summary>Leaves the battle to the tactics until something has come true.</summary>
    internal static void Fight(Game game, Func<bool> done) => game.Until(() =>
    {
        game.App.btl_auto_flg_keep = true;
        if (game.App.btl_pha == BTLPHA_CHART) game.Press(Engine.Button.A);
        return done();
    }, 30_000);
}
