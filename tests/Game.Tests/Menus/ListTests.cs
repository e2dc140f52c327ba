/*
 * Calls the engine's list builders, text lookups and menu handlers directly instead of playing up
 * to them. A test fills the variables (v) and flags (app.scr_flg), runs a builder or a screen's
 * init method, and reads the outcome from app or from the queue of draw requests. Where keys
 * matter, they go into app.joyTrg or app.joyCnt just before the screen's ctrl method is called;
 * Turn and Press do this and clear them again. Init has to come first, because ctrl and ret work
 * on the list and cursor that it sets up.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

/// <summary>Lists, quests and overlays, without a field.</summary>
public sealed class ListTests : NewGame
{
    public ListTests()
    {
        v[SV_PARTY] = 0;
        app.player_max = 1;
    }

    [Fact]
    public void Equal_weapons_stand_in_reverse_order_of_the_bag()
    {
        // The three are alike in item and effects, so only their place in the bag can decide the
        // order.
        for (var i = 0; i < 3; i++) system.add_have_wep_item(app, 62, 0, [0]);
        system.item_list_make(app, 1);
        Assert.Equal([2, 1, 0], app.shop_item_list[..3]);
    }

    /// <summary>Golden, as the cursor's row is, means that a weapon has an effect.</summary>
    [Fact]
    public void A_weapon_without_effects_keeps_its_white_name_under_the_cursor()
    {
        system.add_have_wep_item(app, 62, 0, [0]);
        // Leaves gold as the current colour, so the name comes out white only if wep_name_draw
        // sets its own colour. The last request queued is the one examined.
        system.setColor(Golden);
        system.wep_name_draw(app, 0, 100, 100, 0, Shadow);
        Assert.Equal(Colour.White, system.font_str_req_dict[system.req_cnt - 1].col);
    }

    [Fact]
    public void The_tick_of_a_weapon_is_cut_off_where_its_page_slides_out()
    {
        const int weapons = 9;
        system.add_have_wep_item(app, 62, 0, [0]);
        (app.shop_price_list[0], app.menu_pos_add_x) = (1, -500);
        system.item_list_draw2(app, 39, 215, 430, 102, 450, 111, [0], item_nam_tbl, 0, 6, 1, 2, 0, 1, weapons, 0, -1);
        // Requests with an entry in font_str_req_dict are text and are passed over. What remains
        // are shapes, whose first corner must not lie left of the visible edge, although the page
        // is shifted by 500.
        Assert.DoesNotContain(Enumerable.Range(0, system.req_cnt), i => !system.font_str_req_dict.ContainsKey(i) && system.req_vert[i][0].X < system.screen_ofx);
    }

    [Fact]
    public void A_main_quest_left_open_behind_a_resolved_one_is_resolved()
    {
        // Quest numbers in the journal's order. The open quest at 0 precedes the resolved one at
        // 5, so building the list resolves it; the one at 6 comes later and stays open. That gives
        // 3 rows, with the open quest in row 2. get_top_quest_no answers with that row,
        // get_now_quest with the quest's own number.
        var order = system.quest_narabi_tbl;
        app.scr_flg[SF_QUEST + order[0]] = QuestOpen;
        app.scr_flg[SF_QUEST + order[5]] = QuestResolved;
        app.scr_flg[SF_QUEST + order[6]] = QuestOpen;
        system.set_quest_list(app, 0);
        Assert.Equal(QuestResolved, app.scr_flg[SF_QUEST + order[0]]);
        Assert.Equal(3, app.have_item_list_max);
        Assert.Equal(2, system.get_top_quest_no(app));
        Assert.Equal(order[6], system.get_now_quest(app, app.scr_flg, 0));
    }

    [Fact]
    public void When_all_is_told_the_journal_opens_on_the_last_page_of_the_story()
    {
        // With rows 0 to 2 resolved and none open, the last row is the one to open.
        foreach (var quest in system.quest_narabi_tbl[..3]) app.scr_flg[SF_QUEST + quest] = QuestResolved;
        system.set_quest_list(app, 0);
        Assert.Equal(2, system.get_top_quest_no(app));
    }

    [Fact]
    public void The_journal_says_what_the_last_step_that_was_reached_says()
    {
        var (main, sub) = (7, 120);
        system.e_quest_setumei_tbl[main] = ["go", "", ""];
        system.e_quest_setumei_tbl[sub] = ["who", "where", "a", "b", "c", "reward", "", ""];
        // A step holds the quest, the kind of condition, an index and the value wanted: kind 0
        // reads v, kind 1 reads scr_flg. Row i here belongs to row i of the texts below. Flag 600
        // therefore moves both quests on, while v[240] moves only quest 7.
        system.quest_step_tbl = [[7, 0, 240, 5], [7, 1, 600, 1], [120, 1, 600, 1]];
        system.e_quest_step_text_tbl = [["further", "", ""], ["nearly", "", ""], ["back", "to", "him"]];
        Assert.Equal("go", system.quest_text(app, main)[0]);
        v[240] = 5;
        Assert.Equal("further", system.quest_text(app, main)[0]);
        app.scr_flg[600] = 1;
        Assert.Equal("nearly", system.quest_text(app, main)[0]);
        Assert.Equal(["who", "where", "back", "to", "him", "reward", "", ""], system.quest_text(app, sub));
        app.scr_flg[SF_QUEST + sub] = QuestResolved;
        Assert.Equal("a", system.quest_text(app, sub)[2]);
    }

    /// <summary>The seals can be opened in any order; in the journal they are done in theirs.</summary>
    [Theory]
    [InlineData(77, 180)]
    [InlineData(78, 181)]
    public void Nobody_is_sent_back_to_a_seal_that_is_open(int quest, int opened)
    {
        app.scr_flg[SF_QUEST + quest] = QuestOpen;
        var sent = system.quest_text(app, quest);
        app.scr_flg[opened] = 1;
        Assert.NotEqual(sent, system.quest_text(app, quest));
    }

    [Theory]
    [InlineData(39, 39, false, false)] // in Dravex
    [InlineData(37, 31, false, false)] // on the ferryman's shore, below Yggdrasil
    [InlineData(18, 26, false, false)] // in the sanctum behind Velle Cave
    [InlineData(39, 30, true, false)] // Dravex stands in the world of the Gloaming Hills
    [InlineData(39, 4, true, true)]
    [InlineData(40, 31, true, true)]
    public void The_journal_explains_only_what_is_left_of_the_way(int map, int goal, bool place, bool world)
    {
        v[SV_MAP_NO] = (short)map;
        // way_text takes an index into point_place_tbl, not a place number, so the first point
        // that leads to the goal is looked up.
        var point = Enumerable.Range(0, system.point_place_tbl.Length).First(p => system.point_place_tbl[p] == goal);
        var lines = system.way_text(app, point);
        // Three answers in one comparison: already there, the place explained, the world route
        // explained. The first two exclude each other, hence !place and place.
        Assert.Equal((!place, place, world), (lines is ["You are there now."], lines[0] == e_where_tbl[goal][0], lines.Any(line => line.Contains("All temples"))));
    }

    [Fact]
    public void The_journal_jumps_to_the_next_open_quest_and_wraps_at_its_ends()
    {
        var order = system.quest_narabi_tbl;
        // Makes five rows, with 1 and 3 open. The cursor starts on 1; select goes to 3 and wraps
        // to 1, left twice goes over 0 to 4, and right wraps to 0.
        for (var i = 0; i < 5; i++) app.scr_flg[SF_QUEST + order[96 + i]] = (sbyte)(i is 1 or 3 ? QuestOpen : QuestResolved);
        system.menu_memo_init(app);
        app.selSys = app.selOpt = 1;
        system.menu_quest_init(app);
        Assert.Equal((1, 2), (app.itemIdx, app.genCnt));
        Turn(() => app.joyTrg = _KEY_DIR_SELECT);
        Assert.Equal(3, app.itemIdx);
        Turn(() => app.joyTrg = _KEY_DIR_SELECT);
        Assert.Equal(1, app.itemIdx);
        Turn(() => app.joyCnt = _KEY_DIR_LEFT);
        Turn(() => app.joyCnt = _KEY_DIR_LEFT);
        Assert.Equal(4, app.itemIdx);
        Turn(() => app.joyCnt = _KEY_DIR_RIGHT);
        Assert.Equal(0, app.itemIdx);
    }

    /// <summary>One key press and the steps of the slide that follows.</summary>
    void Turn(Action press)
    {
        app.joyCnt = app.joyTrg = 0;
        press();
        for (var i = 0; i < 15; i++)
        {
            // Only the first of the 15 calls sees the key. Were it left set, the later calls could
            // take it for further presses.
            system.menu_memo_ctrl(app);
            app.joyCnt = app.joyTrg = 0;
        }
    }

    [Fact]
    public void Looking_through_armour_changes_nothing()
    {
        app.scr_flg[SF_ITEM_CNT + 182] = 1;
        // A copy is needed, since v is the live array and would otherwise be compared with itself.
        var before = v.ToArray();
        app.selEqu = 1;
        system.soubi_list_set(app, 0, 1);
        app.itemIdx = 1;
        app.show_equ_sel = 1;
        system.soubi_param_draw(app, 6, 88, 0);
        Assert.Equal(before, v);
    }

    [Fact]
    public void Leaving_the_materials_changes_no_weapon_and_dismissing_the_result_does()
    {
        system.add_have_wep_item(app, 60, 0, [0]);
        system.add_have_wep_item(app, 61, 0, [0]);
        var before = v.ToArray();
        system.menu_custom_init(app);
        Press();
        Press();
        Press();
        // The third press has reached the materials. Going back from there must leave the
        // variables, the bag included, as they were.
        Assert.Equal(1, app.shop_all_price);
        system.menu_custom_ret(app);
        Assert.Equal((1, 0), (app.selEqu, app.selSys));
        Assert.Equal(before, v);

        Press();
        Press();
        // Chooses the answer directly, because Press sends nothing but the select key.
        app.selOpt = 1;
        Press();
        Press();
        Assert.Equal(3, app.selSys);
        // The bag counts 3 weapons while the result is on show and 2 after menu_custom_ret. Here
        // going back is a step that changes the bag, not just a way out.
        Assert.Equal(3, system.get_have_wep_num(app));
        system.menu_custom_ret(app);
        Assert.Equal(2, system.get_have_wep_num(app));
        Assert.Equal((1, 0), (app.selEqu, app.selSys));
    }

    /// <summary>
    /// One call of the handler with select newly struck. The key is cleared afterwards so that it
    /// does not reach whatever is called next.
    /// </summary>
    void Press()
    {
        app.joyCnt = 0;
        app.joyTrg = _KEY_DIR_SELECT;
        system.menu_custom_ctrl(app);
        app.joyTrg = 0;
    }

    [Fact]
    public void Two_spells_of_one_rank_become_a_unison()
    {
        v[SV_PARTY + 1] = 1;
        app.player_max = 2;
        v[SV_CHR_ELEMS] = 0;
        v[SV_ELEM_LEVEL] = 98;
        v[SV_CHR_ELEMS + 3] = 2;
        v[SV_ELEM_LEVEL + 1 + 16] = 98;
        // Sets or clears the first 30 spells of both heroes, so that nothing they began with can
        // widen the choice. Bits count from 1, hence spell + 1, and the second hero's bits start
        // 15 words further on. The first hero is left with spell 3, the second with 23 and 24.
        for (var spell = 0; spell < 30; spell++)
        {
            sint_bit_set(v, SV_SKILL_BITS, 15, spell + 1, spell == 3 ? 1 : 0);
            sint_bit_set(v, SV_SKILL_BITS + 15, 15, spell + 1, spell is 23 or 24 ? 1 : 0);
        }
        system.menu_brave_init(app);
        for (var i = 0; i < 4; i++)
        {
            // After two presses a single partner is offered. Entries run one above the spell
            // numbers, so 24 means spell 23, and spell 24 is not in the list.
            if (i == 2) Assert.Equal([0x1000 + 24], app.have_item_list[..app.have_item_list_max]);
            app.joyTrg = _KEY_DIR_SELECT;
            system.menu_brave_ctrl(app);
        }
        // The pair packs the first spell into the high byte and the second into the low one: 3 *
        // 256 + 23 = 791.
        Assert.Equal((0x1000 + 178, 3 * 256 + 23), (v[SV_UNISON], v[SV_UNISON_PAIR]));

        // Back steps through the same choices without touching the slot.
        system.menu_brave_ret(app);
        Assert.Equal((0, 0), (app.selGrp, app.itemIdx));
        system.menu_brave_ret(app);
        // The second step back leaves the screen itself, so the stack of screens is empty again.
        Assert.Equal(0, system.delegate_idx);
    }

    [Fact]
    public void The_monster_guide_numbers_monsters_and_jumps_from_section_to_section()
    {
        var heads = system.e_mon_zukan_atama_tbl;
        system.menu_zukan_init(app);
        Assert.Equal((system.e_mon_zukan_narabi_tbl.Length, -1), (app.have_item_list_max, app.have_item_list[1]));
        // Headings take up a row but get no number. Before row heads[1] + 1 lie heads[1] + 1 rows,
        // two of them headings, so its monster is number heads[1].
        Assert.Equal((1, heads[1]), (system.zukan_no_get(app, 1), system.zukan_no_get(app, heads[1] + 1)));
        for (var i = 1; i <= heads.Length; i++)
        {
            system.dram_area_set(0, 14, 210, 14, 160, 300, 362);
            app.joyCnt = 0;
            app.joyTrg = _KEY_DIR_1;
            system.menu_zukan_ctrl(app);
            // On the last round i % heads.Length is 0, so the jump from the last section must land
            // on the first.
            Assert.Equal(heads[i % heads.Length], app.itemIdx);
        }
    }

    [Fact]
    public void The_menu_beneath_a_screen_is_asked_for_again()
    {
        app.gamPha = GAMPHA_FIELD;
        app.mnuFlg = MenuMain | MenuScreen;
        system.menu_rireki_init(app);
        // While the screen's bit is among those passed in, it alone comes back; once it is gone,
        // the main menu's bit does.
        Assert.Equal(MenuScreen, system.cock_wrt(app, MenuMain | MenuScreen));
        Assert.Equal(MenuMain, system.cock_wrt(app, MenuMain));
    }
}
