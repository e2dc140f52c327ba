/*
 * Runs single scenes on a ScriptDesk, which steps scripts and pages without the rest of the game's
 * loop, and checks the variables, flags and pages they leave behind. Play wraps statements in a
 * thing on map 40, touches it and steps until the scene is over; calls in a row build on each
 * other, because loading a script leaves party and gold as they were. Tests that must look at a
 * page, answer a question or set the stage between loading and touching drive the desk themselves,
 * in the order load, set variables, step, touch.
 */
using System.Globalization;
using Velmoria.Content.Building;
using Velmoria.Content.Scripts;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Script;

/// <summary>What scenes do to the world and the party, as the running game sees it afterwards.</summary>
public sealed class WorldWordsTests : IDisposable
{
    readonly ScriptDesk desk = new();
    GameLib App => desk.App;

    public WorldWordsTests()
    {
        // Comes before the settings below and gives the start that the tests count on, such as 300
        // gold and Izayoi, character 0, in the lead.
        desk.System.game_data_init(App);
        App.scr_flg[SF_SKIP_LOCK] = App.scr_flg[SF_LOG_LOCK] = 0;
        App.sys_save[6] = 2;
    }

    public void Dispose() => desk.Dispose();

    /// <summary>Plays what stands at a thing on a town map, to its end. Facilities end at once, as told.</summary>
    void Play(string statements, Action<int, int>? facility = null)
    {
        // Four more spaces put each statement under the thing, while deeper indents among the
        // statements keep their meaning.
        desk.LoadMap("map 40 test\nthing at 5,5\n" + string.Join("\n", statements.Split('\n').Select(l => "    " + l)));
        App.scr_hensu[SV_MAP_NO] = 40;
        desk.Step(20);
        // Slots below 3 aren't for the people and things of the script, so its first one stands in
        // slot 3.
        desk.Touch(3);
        for (var i = 0; i < 3000 && (App.scr_flg[SF_EVENT_RUN] != 0 || App.scr_msg_idx != -1 || App.scr_msg_wait != 0); i++)
        {
            // Nothing here carries out a move to another place, so the scene is left with its
            // request standing, for the test to read; the check at the end is passed over.
            if (App.scr_hensu[SV_TRANSFER_REQ] != 0) return;
            // Phase 2 is the scene waiting for a facility, and 1 tells it that the facility is
            // done. The callback runs in between, so what it writes is there when the scene goes
            // on.
            if (App.scr_hensu[SV_FACILITY_PHASE] == 2)
            {
                facility?.Invoke(App.scr_hensu[SV_FACILITY_KIND], App.scr_hensu[SV_EVENT_ARG]);
                App.scr_hensu[SV_FACILITY_PHASE] = 1;
            }
            // Only a page, wait 1, is confirmed. A question, wait 2, gets no answer here, so
            // scenes with one can't be played this way.
            if (App.scr_msg_wait == 1) desk.Confirm();
            else desk.Step();
        }
        // Fails a scene that was still running when its 3000 rounds were used up.
        Assert.Equal((0, -1, 0), (App.scr_flg[SF_EVENT_RUN], App.scr_msg_idx, App.scr_msg_wait));
    }

    /// <summary>
    /// A copy of the five places, taken anew at each read; -1 marks an empty one.
    /// </summary>
    short[] Party => App.scr_hensu[SV_PARTY..(SV_PARTY + 5)];

    [Fact]
    public void Nothing_is_lost_that_stands_twice_before_a_page()
    {
        // Gold adds up to 5 + 7 + 1 = 13 and coins to 3 + 4 = 7. If a second statement replaced
        // the first before the page, the sums would be 8 and 4.
        Play("gold 5\ngold 7\ncoins 3\ncoins 4\nsound door\nsound bell\nizayoi: Rich.\n    金持ちだ。\ngold 1");
        Assert.Equal(300 + 13, App.scr_hensu[SV_GOLD]);
        Assert.Equal(7, App.scr_hensu[SV_COINS]);
        App.scr_flg[SF_KEY_ITEM_CNT + 36] = 1; // the Banker's Orb
        // With the orb 60 coins count double, so 7 + 120 = 127, and the message names the doubled
        // number.
        Play("coins 60");
        Assert.Equal(127, App.scr_hensu[SV_COINS]);
        Assert.Contains("Received 120 Battle Coins.", App.scr_keep_msg);
    }

    [Fact]
    public void A_party_for_a_scene_gives_back_the_one_before()
    {
        App.scr_hensu[SV_PARTY + 1] = 1;
        App.scr_hensu[SV_FORMATION + 1] = 1;
        Play("party elda alex");
        Assert.Equal([7, 4, -1, -1, -1], Party);
        Assert.Equal(60, App.image_ptn[1]);
        Play("party mireille"); // a scene within the scene does not forget whom to bring back
        Assert.Equal([5, -1, -1, -1, -1], Party);
        Play("party back");
        Assert.Equal([0, 1, -1, -1, -1], Party);
        Assert.Equal((53, 1), (App.image_ptn[1], App.scr_hensu[SV_FORMATION + 1]));
        // With no party put aside any more, going back once again changes nothing.
        Play("party back");
        Assert.Equal([0, 1, -1, -1, -1], Party);
        Play("party elda");
        // Both regular members are emptied while Elda stands alone. HP is kept in two halves, so
        // both are written.
        foreach (var c in (ReadOnlySpan<int>)[0, 1]) sint_set2(App.scr_hensu, SV_CHR_HP + c, SV_CHR_HP_HIGH + c, 0);
        Play("party back"); // only the guest had stood
        // The returning leader gets 1 HP, so that somebody stands; the second stays at 0.
        Assert.Equal((1, 0), (App.scr_hensu[SV_CHR_HP], App.scr_hensu[SV_CHR_HP + 1]));
        Play("leave izayoi"); // who led isn't seen in front any more
        Assert.Equal((1, 54), (Party[0], App.image_ptn[1]));
    }

    [Fact]
    public void Guests_come_with_all_that_they_can()
    {
        App.scr_hensu[SV_CHR_LEVEL] = 49;
        Play("join alex\n    level party\n    element light 6\n    knows Heal\n    wears Shortsword\njoin mireille\n    level 30");
        Assert.Equal([0, 4, 5, -1, -1], Party);
        // Levels are stored one lower than they are written: level 30 is 29. The party's 49 is a
        // stored value already and is taken over as it is.
        Assert.Equal((49, 29), (App.scr_hensu[SV_CHR_LEVEL + 4], App.scr_hensu[SV_CHR_LEVEL + 5]));
        Assert.Equal((0, 5), (App.scr_hensu[SV_CHR_ELEMS + 12], App.scr_hensu[SV_ELEM_LEVEL + 4]));
        // Alex is character 4 and each character has 15 words of skill bits, so his begin at 4 *
        // 15 = 60.
        Assert.Equal(1, sint_bit_get(App.scr_hensu, SV_SKILL_BITS + 60, 15, 1));
        Assert.NotEqual(-1, App.scr_hensu[SV_EQ_WEAPON + 4]);
        // The figure is worked out now, with his level and gear in place, so a guest whose HP was
        // filled too early would differ from it.
        Assert.Equal(desk.System.chr_para_get(App, 4, 8), sint_get2(App.scr_hensu, SV_CHR_HP + 4, SV_CHR_HP_HIGH + 4));
    }

    [Fact]
    public void Vehicles_places_and_rules_are_set_from_anywhere()
    {
        Play("ship 2 149,60\nairship 3 130,80\nknown 26 2\ngoal 9\nnext-music silence\nforbid battles\nforbid flight\nset solmarea-map");
        var v = App.scr_hensu;
        // The ship stays on the cell it was given, 60 units to a cell. The airship given at 130,80
        // is parked at 129,82.
        Assert.Equal((149 * 60, 60 * 60, 1), (v[37], v[38], App.scr_flg[211]));
        Assert.Equal((129 * 60, 82 * 60, 1), (v[SV_AIRSHIP_X], v[SV_AIRSHIP_Y], App.scr_flg[SF_AIRSHIP_PARKED]));
        Assert.Equal(1, sint_bit_get(v, SV_WARP_BITS, 3, 24));
        // A goal is written as a map but stored as that map's point on the world: map 9 is point
        // 5. Without a goal the value is -1.
        Assert.Equal((5, 99, 1, 1, 1), (v[SV_WORLD_DEST], v[SV_MAP_BGM], App.scr_flg[SF_ENC_OFF], v[SV_WARP_BAN], App.scr_flg[108]));
        Play("allow battles\nallow flight\ngoal off");
        Assert.Equal((0, 0, -1), (App.scr_flg[SF_ENC_OFF], v[SV_WARP_BAN], v[SV_WORLD_DEST]));
    }

    /// <summary>The builder knows the number of every place, but only those on a world can be marked there.</summary>
    [Fact]
    public void Every_mark_of_the_story_can_be_seen_on_a_world()
    {
        var source = new Source(Folders.Repository);
        var words = new Words(source, new Problems());
        // Gathers the map numbers from all the game's own scripts, leaving out the lines that
        // switch the goal off.
        var goals = Directory.GetFiles(Path.Combine(Folders.Repository, "content/scripts"), "*.script").SelectMany(File.ReadLines)
            .Select(line => line.Trim().Split(' ')).Where(w => w is ["goal", not "off"]).Select(w => int.Parse(w[1], CultureInfo.InvariantCulture)).Distinct().ToList();
        // With no goals found, the check below would pass without having looked at anything.
        Assert.NotEmpty(goals);
        // The pattern asks for a position that isn't negative and a world from 0 to 3; a goal
        // whose point misses any of these is reported.
        Assert.DoesNotContain(goals, map => desk.System.world_point_tbl[words.Point(map, 0)] is not [>= 0, >= 0, _, _, >= 0 and <= 3]);
    }

    [Theory]
    [InlineData(1, 0, 4, 8)] // won: four rounds of the second cup, and the prize
    [InlineData(1, 2, 2, 0)] // lost in the second round
    [InlineData(99, 0, 0, 0)] // left without a bout
    public void A_bout_runs_its_rounds_and_pays_its_prize(int cup, int lostIn, int rounds, int seeds)
    {
        var fought = new List<int>();
        Play("use bout", (kind, argument) =>
        {
            // Kind 5 is the choice of the cup, and leaving the battle flag at 0 there, as cup 99
            // does, ends the bout before it begins. Other calls are the rounds, whose argument is
            // the battle.
            if (kind == 5)
            {
                (App.scr_hensu[SV_ARENA_CUP], App.scr_hensu[SV_ARENA_LEVEL], App.scr_flg[SF_ARENA_BATTLE]) = ((short)cup, 0, (sbyte)(cup == 99 ? 0 : 1));
                return;
            }
            fought.Add(argument);
            // The count is at least 1 here, so a lostIn of 0 means that no round is lost.
            App.scr_flg[SF_BATTLE_LOST] = (sbyte)(fought.Count == lostIn ? 1 : 0);
        });
        // Rounds follow each other from battle 204: a loss in the second gives 204 and 205, and
        // leaving gives an empty list.
        Assert.Equal(Enumerable.Range(204, rounds), fought);
        Assert.Equal(0, App.scr_flg[SF_ARENA_BATTLE]);
        // Sums up all the items, so a prize of the wrong size shows, and so does anything given to
        // somebody who lost or left.
        Assert.Equal(seeds, App.scr_flg.AsSpan(SF_ITEM_CNT, 60).ToArray().Sum(n => n));
    }

    [Fact]
    public void The_first_entry_whose_condition_holds_plays()
    {
        // More than one entry can hold, and only the first may pay. Story 3 with 500 gold meets
        // all three and ends at 501; story 2 with 100 gold meets only the last and ends at 500.
        const string map = "map 40 test\nenter when story = 3 or cleared = 1\n    gold 1\nenter when gold >= 300\n    gold 20\nenter\n    gold 400";
        (int Story, int Gold, int After)[] cases = [(3, 500, 501), (2, 500, 520), (2, 100, 500)];
        foreach (var (story, gold, after) in cases)
        {
            desk.LoadMap(map);
            (App.scr_hensu[SV_MAP_NO], App.scr_hensu[SV_STORY_STEP], App.scr_hensu[SV_GOLD]) = (40, (short)story, (short)gold);
            // The variables are set after loading and before these steps, in which the entry is
            // chosen.
            desk.Step(60);
            Assert.Equal(after, App.scr_hensu[SV_GOLD]);
        }
    }

    [Fact]
    public void The_ending_keeps_the_game_as_it_stands()
    {
        Play("set story-5 = 136\nending");
        Assert.Equal(10, App.scr_hensu[SV_TRANSFER_REQ]);
        // What is kept is a copy made after the scene's own change, so it has the 136 as well as
        // the mark of a cleared game.
        Assert.Equal((136, 1), (App.mem_hensu[23], App.mem_hensu[SV_CLEAR]));
    }

    [Fact]
    public void Somebody_who_has_two_reasons_to_be_there_stands_there_once()
    {
        // "And" binds tighter than "or": leaves-fall and story < 3 together are one reason,
        // cleared and evening are one each.
        const string map = "map 40 test\nperson nell at 5,5 when leaves-fall and story < 3 or cleared = 1 or evening\n    gold 1";
        // Goes through all 16 mixtures, one bit for each condition. At 13 the leaves fall, the
        // story is at 2 and the game is cleared: two reasons, yet one Nell.
        for (var all = 0; all < 16; all++)
        {
            bool Bit(int bit) => (all >> bit & 1) != 0;
            desk.LoadMap(map);
            App.scr_hensu[SV_MAP_NO] = 40;
            (App.scr_flg[83], App.scr_flg[76]) = ((sbyte)(all & 1), (sbyte)(all >> 1 & 1));
            (App.scr_hensu[SV_STORY_STEP], App.scr_hensu[SV_CLEAR]) = ((short)(Bit(2) ? 2 : 5), (short)(Bit(3) ? 1 : 0));
            desk.Step(20);
            // Counts the visible figures on cell 5,5, which is 300,300 in units; a second Nell on
            // the same cell would make it 2.
            Assert.Equal(Bit(0) && Bit(2) || Bit(3) || Bit(1) ? 1 : 0, Enumerable.Range(3, App.eveChrCnt - 3).Count(slot => (App.gchr_flg[slot] & 1) != 0 && (App.gchr_x[slot], App.gchr_y[slot]) == (300, 300)));
        }
    }

    [Fact]
    public void Whoever_sits_stands_up_to_walk()
    {
        desk.LoadMap("map 40 test\nperson elda at 5,5 lies\n    pose elda sits\n    pose leader kneels\n    elda: A cushion.\n        クッション。\n    pose leader stands\n    : Thank you.\n        どうも。");
        App.scr_hensu[SV_MAP_NO] = 40;
        desk.Step(20);
        (int, int) Forms() => (App.gchr_form[0], App.gchr_form[3]);
        // The leader's form comes first, then Elda's: 0 stands, 1 sits, 2 kneels, 3 lies.
        Assert.Equal((0, 3), Forms());
        desk.Touch(3);
        desk.Step(20);
        Assert.Equal((2, 1), Forms());
        desk.Confirm();
        desk.Step(20);
        // Only the leader was told to stand up; a pose lasts over the following pages until
        // something changes it.
        Assert.Equal((0, 1), Forms());
        // Sends Elda one cell on without a word about her pose. The desk's steps don't move
        // figures, so gchr_think is called by hand, and it makes her stand.
        App.gchr_object_x[3] += 60;
        desk.System.gchr_think(App, 3, 0);
        Assert.Equal((0, 0), Forms());
    }

    [Fact]
    public void The_leader_holds_up_what_he_receives_while_one_reads_of_it()
    {
        desk.LoadMap("map 40 test\nperson elda at 5,5\n    elda: For you.\n        どうぞ。\n    give Heal Elixir\n    narrator: Received a Heal Elixir.\n        ヒールエリクサーを手に入れた。\n    hold leader stamp\n    elda: Goodbye.\n        さようなら。");
        App.scr_hensu[SV_MAP_NO] = 40;
        desk.Step(20);
        desk.Touch(3);
        var seen = new List<string>();
        for (var page = 0; page < 3; page++)
        {
            desk.Step(60);
            // Form 100 holds up an item, whose name is looked up, and 101 is the stamp; anything
            // else counts as empty hands.
            seen.Add(App.gchr_fuk[0] switch { 100 => e_item_nam_tbl[App.held_up_item], 101 => "on his forehead", _ => "" });
            desk.Confirm();
        }
        // The gift is held up only on the page that tells of it, not on the one before, and the
        // stamp then takes its place.
        Assert.Equal(["", "Heal Elixir", "on his forehead"], seen);
    }

    [Theory]
    [InlineData(0, "Izayoi Izayoi")]
    [InlineData(2, "Ratona Ratona")] // he isn't there
    public void Izayoi_is_seen_in_front_from_the_first_page_of_a_scene_that_tells_of_him(short second, string seen)
    {
        desk.LoadMap("map 40 test\nperson elda at 5,5\n    elda: Tea?\n        お茶は？\n    narrator: {izayoi} sits down.\n        {izayoi}は座った。");
        // Character 1 leads in both cases, and only the second place decides whether Izayoi,
        // number 0, is there.
        App.scr_hensu[SV_MAP_NO] = 40;
        (App.scr_hensu[SV_PARTY], App.scr_hensu[SV_PARTY + 1], App.scr_hensu[SV_PARTY + 2]) = (1, second, -1);
        desk.Step(20);
        desk.Touch(3);
        var leaders = new List<string>();
        for (var page = 0; page < 2; page++)
        {
            desk.Step(60);
            // Izayoi is named on the second page only, yet the flag is expected on the first, so
            // it can't be set by the page that names him.
            leaders.Add(App.izayoi_is_told_of ? "Izayoi" : "Ratona");
            desk.Confirm();
        }
        Assert.Equal(seen, string.Join(' ', leaders));
    }

    [Fact]
    public void Shuffled_answers_keep_their_lines()
    {
        var orders = new HashSet<string>();
        // Three answers have 3 * 2 * 1 = 6 orders, and all of them must turn up within 40 rounds.
        for (var i = 0; i < 40; i++)
        {
            desk.LoadMap("map 40 test\nthing at 5,5\n    izayoi: A?\n        あ？\n    ask shuffled\n        - aa | あ\n            gold 10\n        - bb | い\n            gold 20\n        - cc | う\n            gold 30");
            App.scr_hensu[SV_MAP_NO] = 40;
            desk.Step(20 + i);
            desk.Touch(3);
            desk.Confirm();
            // Waits until the question has come up, at most 60 steps, before a row is chosen.
            for (var step = 0; step < 60 && App.uin_cnt_copy == 0; step++) desk.Step();
            desk.Step(31);
            App.sel_idx = (short)(i % 3);
            var shown = App.scr_msg[i % 3];
            orders.Add(string.Concat(App.scr_msg));
            var gold = sint_get(App.scr_hensu, SV_GOLD);
            desk.Confirm();
            desk.Step(60);
            // The gold is judged by the text that stood in the chosen row, not by the row's
            // number, so an answer parted from its lines is found out.
            Assert.Equal(shown.Contains("aa") ? 10 : shown.Contains("bb") ? 20 : 30, sint_get(App.scr_hensu, SV_GOLD) - gold);
        }
        Assert.Equal(6, orders.Count);
    }

    /// <summary>Each language tells its own score, though one sign stands for all.</summary>
    [Theory]
    [InlineData(false, "1234 points.", "Level 42.")]
    [InlineData(true, "42階。", "1234点。")]
    public void Scores_of_the_last_battle_stand_in_the_talk(bool japanese, string first, string second)
    {
        (App.btl_total_dam, App.btl_toppa_klv) = (1234, 41);
        // The languages name the scores in opposite order, so a sign filled in for the wrong
        // language would put the level where the damage belongs. The level is stored one lower: 41
        // reads as 42.
        desk.LoadMap("map 40 test\nthing at 5,5\n    izayoi: {damage} points.\n        {level}階。\n    izayoi: Level {level}.\n        {damage}点。", japanese);
        App.scr_hensu[SV_MAP_NO] = 40;
        desk.Step(20);
        desk.Touch(3);
        desk.Step(10);
        Assert.Equal(first, desk.Page);
        desk.Confirm();
        desk.Step(10);
        Assert.Equal(second, desk.Page);
    }

    /// <summary>
    /// Whoever is still doesn't turn to the party, but looks where a scene sends him, and goes on doing so. A leaf that hangs in the
    /// air would become a cup. Facings: 0 right, 1 up, 2 left, 3 down, -1 none.
    /// </summary>
    [Theory]
    [InlineData("nell at 5,5 facing down", 3, "3 2 1 3")]
    [InlineData("nell at 5,5 facing down still", -1, "3 2 1")]
    [InlineData("nell at 5,5 facing left still look stopped-leaf", -1, "2")]
    public void Who_is_still_turns_only_in_scenes(string who, int toTheParty, string facings)
    {
        desk.LoadMap($"map 40 test\nperson {who}\n    move nell face left\n    : Here.\n        ここ。\n    move nell face up");
        App.MoveChr.AsSpan().Fill(-1);
        App.scr_hensu[SV_MAP_NO] = 40;
        desk.Step(20);
        Assert.Equal(toTheParty, desk.System.talk_dir_chk(App, 3, 0));
        // Begins with the facing before the touch; after that only changes are added, so a turn to
        // where he looks already leaves no entry.
        var seen = new List<int> { App.gchr_muki[3] };
        desk.Touch(3);
        for (var i = 0; i < 30; i++)
        {
            if (App.scr_msg_wait == 1) desk.Confirm();
            desk.Step();
            // The desk steps scripts and pages only, so the turn a scene asks for is made here.
            desk.System.gchr_think(App, 3, 0);
            if (App.gchr_muki[3] != seen[^1]) seen.Add(App.gchr_muki[3]);
        }
        // Without "still" Nell goes left, up and then back down; with it she stays up as the scene
        // left her. The stopped leaf ignores both turns and gives a single 2.
        Assert.Equal(facings, string.Join(' ', seen));
    }

    /// <summary>Whatever stands in a branch that the player doesn't see changes nobody's face, nor who goes on speaking.</summary>
    [Theory]
    [InlineData("if story = 1\n    ratona angry: 1\n        １\n    : 1\n        １\nelse if story = 2\n    ratona: 2\n        ２\nelse\n    : 3\n        ３")]
    [InlineData("ask\n    - 1 | １\n        ratona angry: 1\n            １\n        : 1\n            １\n    - 2 | ２\n        ratona: 2\n            ２\n    - 3 | ３\n        : 3\n            ３")]
    public void A_branch_keeps_its_faces_to_itself(string branches)
    {
        string[] told = ["1 ratona angry, 1 ratona angry", "2 ratona calm", "3 nell happy"];
        var words = new Words(new Source(Folders.Repository), new Problems());
        for (var way = 1; way <= 3; way++)
        {
            // Nell speaks calmly, then happily, before the branches. The last page names neither
            // speaker nor face, so it must be happy Nell again, whichever branch was played.
            var scene = $": 0\n    ０\nnell happy: 0\n    ０\n{branches}\n: 4\n    ４";
            desk.LoadMap("map 40 test\nperson nell at 5,5\n" + string.Join("\n", scene.Split('\n').Select(l => "    " + l)));
            (App.scr_hensu[SV_MAP_NO], App.scr_hensu[SV_STORY_STEP]) = (40, (short)way);
            desk.Step(20);
            desk.Touch(3);
            var pages = new List<string>();
            for (var page = 0; page < 20 && (App.scr_msg_idx != -1 || App.scr_msg_wait != 0); page++)
            {
                desk.Step(30);
                // The same way leads through both kinds of branches: the story set above picks it
                // for "if", the chosen row for "ask". The question itself isn't noted as a page.
                if (App.scr_msg_wait == 2) App.sel_idx = (short)(way - 1);
                else
                {
                    var place = App.bup_active_pos;
                    var who = words.People.Values.First(p => p.Speaker == App.name_win_cod).Name;
                    // The game keeps no name for a face, so it is found again by the eyes and
                    // mouth of the portrait that is speaking.
                    var face = words.Faces.First(f => (f.Value.Eyes, f.Value.Mouth) == (App.face_type[place], App.mouth_type[place])).Key;
                    pages.Add($"{desk.Page} {who} {face}");
                }
                desk.Confirm();
            }
            Assert.Equal($"0 nell calm, 0 nell happy, {told[way - 1]}, 4 nell happy", string.Join(", ", pages));
        }
    }
}
