/*
 * Plays map scripts and single texts through the message system and checks the pages, the log, the
 * moves and the flags that come of them. Tests of whole scenes call Enter, which loads a small map
 * and lets it settle, then touch a person and confirm page by page. The others write straight into
 * the game's fields, such as scr_msg or scr_data, and call one method of the system. Both ways
 * work on the same App, so fields set by hand must be in place before the call that reads them.
 */
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Script;

public sealed class MessageTests : IDisposable
{
    readonly ScriptDesk desk = new();

    public void Dispose() => desk.Dispose();

    GameLib App => desk.App;

    /// <summary>
    /// The six steps let the map set itself up, so that a test can touch slot First as soon as this
    /// returns. A script is given without its map line, which is added here.
    /// </summary>
    void Enter(string script, bool japanese = false)
    {
        App.gamPha = 13;
        desk.LoadMap("map 5 test\n" + script, japanese);
        desk.Step(6);
    }

    const int First = 3; // slot of the first person: behind the leaders and the warp

    [Fact]
    public void Pages_answers_and_conditions_follow_each_other_and_the_player_is_free_afterwards()
    {
        // Below each English text stands its Japanese one; Enter loads with japanese false, so the
        // pages show the first. The // divides lines within one page, which desk.Page shows as a
        // slash.
        Enter("""
            thing at 5,5
                izayoi: Hello. // Second line.
                    やあ。
                : Is it late?
                    おそい？
                ask
                    - Yes | はい
                        izayoi: Then good night.
                            おやすみ。
                        set never-set
                    - No | いいえ
                        if gold >= 100
                            izayoi: Rich!
                                金持ち！
                        else
                            izayoi: Poor.
                                びんぼう。
                izayoi: Bye.
                    じゃあ。
            """);
        Assert.False(desk.System.Scr_lock_chk(App));
        List<string> Talk(int answer)
        {
            var seen = new List<string>();
            desk.Touch(First);
            // The limit of 20 rounds makes a talk that never ends fail instead of hanging. Rounds
            // that find no page yet count, too.
            for (var i = 0; i < 20 && App.scr_flg[SF_EVENT_RUN] != 0; i++)
            {
                if (desk.Page.Length == 0)
                {
                    desk.Step();
                    continue;
                }
                seen.Add(desk.Page);
                // At 2 the message waits for an answer, so the choice must be in sel_idx before
                // the confirmation.
                if (App.scr_msg_wait == 2)
                {
                    App.sel_idx = (short)answer;
                    desk.Confirm();
                    desk.Step(20);
                }
                else desk.Confirm();
            }
            return seen;
        }
        // The "(100 gold)" behind the answers comes from the condition below "No", not from the
        // purse: it stands there before the player has any gold to speak of, and "Poor." follows.
        Assert.Equal(["Hello./Second line.", "Is it late?", "Yes/No (100 gold)", "Poor.", "Bye."], Talk(1));
        sint_set(App.scr_hensu, SV_GOLD, 100);
        Assert.Equal(["Hello./Second line.", "Is it late?", "Yes/No (100 gold)", "Rich!", "Bye."], Talk(1));
        // Flag 598 is what "set never-set" writes. Only the branch of "Yes" does so, hence it is
        // still 0 after two talks that answered "No".
        Assert.Equal(0, App.scr_flg[598]);
        Assert.Equal(["Hello./Second line.", "Is it late?", "Yes/No (100 gold)", "Then good night.", "Bye."], Talk(0));
        Assert.Equal(1, App.scr_flg[598]);
        Assert.Equal(NoPlate, App.name_win_cod);
    }

    const int NoPlate = 999;

    [Fact]
    public void A_last_page_that_goes_on_by_itself_lets_the_player_walk_again()
    {
        Enter("""
            thing at 5,5
                izayoi: Hello.
                    やあ。
                page goes on
            """);
        desk.Touch(First);
        desk.Confirm();
        desk.Step(10);
        Assert.Equal((0, -1), (App.scr_msg_wait, App.scr_msg_idx));
        Assert.False(App.mov_next_flg, "a page that nobody writes still waits for those who walk");
    }

    [Fact]
    public void A_page_types_at_the_chosen_speed_and_logs_its_speaker_once()
    {
        Enter("""
            thing at 5,5
                izayoi: 123456789012345678901234567890
                    あ
                : Two
                    い
            """);
        App.sys_save[6] = 0;
        App.ply_name_tbl[0] = "Izayoi";
        desk.System.txt_spd_chg(App);
        desk.Touch(First);
        var steps = 0;
        // The limit of 300 steps ends the loop if the page never fills; the range below then
        // reports it.
        while (App.scr_msg_put_cnt < App.scr_msg_cnt_max && steps < 300)
        {
            desk.Step();
            steps++;
        }
        Assert.InRange(steps, 115, 120); // 30 characters at four steps each, less the steps of the touch
        desk.Confirm();
        desk.Confirm();
        Assert.Equal([App.ply_name_tbl[0], "123456789012345678901234567890", "Two"], App.scr_keep_msg[..App.scr_keep_msg_idx]);
        // The name has a row of its own, marked 1, while rows of text have -1. The second page has
        // the same speaker, so no second name is logged.
        Assert.Equal([1, -1, -1], App.scr_keep_name_idx[..3]);
        // What a battle writes on the screen, step after step, is no page.
        for (var i = 0; i < 50; i++) desk.System._code_drawString2(App, "Deflected!", 0, 0, 0, 0, 0);
        // "Deflected!" has 10 letters, so four calls that added to the same line would already
        // reach 40.
        Assert.All(App.now_scr_msg, line => Assert.True(line.Length < 40));
    }

    [Fact]
    public void A_line_in_the_picture_is_logged_as_told_and_not_as_said()
    {
        Enter("thing at 5,5\n    izayoi: I'm late!\n        おくれる！");
        App.sys_save[6] = 2;
        desk.Touch(First);
        desk.Step(30);
        App.top_msg[0] = "Three evenings later";
        App.top_msg_tbl[0] = [480, 280, 0, 0, 1, 0, 1, 1];
        desk.System.top_msg_draw(App);
        Assert.Equal([App.ply_name_tbl[0], "I'm late!", "Three evenings later"], App.scr_keep_msg[..App.scr_keep_msg_idx]);
        // -2 marks the told line. It also gets no row with a name, though Izayoi's page was the
        // last one before it.
        Assert.Equal([1, -1, -2], App.scr_keep_name_idx[..3]);
    }

    /// <summary>Long scripts have addresses that look like the numbers of story events.</summary>
    [Fact]
    public void A_jump_to_an_address_ends_no_story_event()
    {
        Enter("thing at 5,5\n    izayoi: Hello.\n        やあ。");
        // The number is the same in both rounds, so only the kind of jump decides: 3, which a text
        // gets with %J('1F), leaves the event open, and 1 ends it. Kind 3 must come first, because
        // the flag stays set after the other.
        foreach (var (kind, ends) in ((sbyte, int)[])[(3, 0), (1, 1)])
        {
            App.scr_hensu[SV_MAP_EVENT] = 31;
            (App.msg_jmp_flg, App.msg_jmp_lavel, App.msg_jmp_map) = (kind, 10040, App.scr_hensu[SV_MAP_NO]);
            desk.System.msg_jmp_chk(App);
            Assert.Equal(ends, App.scr_flg[SF_EVENT + 31]);
        }
    }

    [Fact]
    public void The_log_keeps_fifty_lines()
    {
        desk.System.msg_rireki_init(App);
        for (var i = 0; i < 60; i++)
        {
            App.save_now_scr_msg[1] = $"line {i}";
            App.save_now_scr_msg[2] = " ";
            desk.System.msg_rireki_set(App);
        }
        Assert.Equal((50, "line 10", "line 59"), (App.scr_keep_msg_idx, App.scr_keep_msg[0], App.scr_keep_msg[49]));
        desk.System.rireki_init(App);
        Assert.Equal(32 * 33, App.itemIdxSta);
    }

    /// <summary>
    /// MBIT counts from 1: 5 sets 16, MBITCLR=5 takes it away, and 6 leaves 32. The gauge would
    /// reach 99 + 2 = 101 and stops at 100. A variable of -1 means that msg_if_jyoken is compared
    /// instead.
    /// </summary>
    [Theory]
    [InlineData("%H(100,5)%A(100,2)", 100, 7)]
    [InlineData("%H(40,99)%A(40,2)", SV_GIFT_GAUGE + 2, 100)] // nobody trusts more than completely
    [InlineData("%c(MBIT=5,MBITCLR=5,MBIT=6)", SV_WARP_BITS, 32)]
    [InlineData("%j(GDE=1000&FOF=590:12)", -1, -1)] // one target, and the group fails: no jump
    [InlineData("%j(FON=590:5#FOF=590:6)", -1, 0)]
    [InlineData("%c(MBIT=5", SV_WARP_BITS, 0)] // never closed
    public void Codes_act_once_a_page(string text, int variable, int value)
    {
        // One case expects 0, the value a new field has anyway; starting from -1 makes sure that
        // the code wrote it.
        App.msg_if_jyoken = -1;
        for (var pass = 0; pass < 2; pass++)
        {
            App.scr_msg[0] = text;
            desk.System.scr_msg_code_set(App);
        }
        Assert.Equal(value, variable < 0 ? App.msg_if_jyoken : App.scr_hensu[variable]);
    }

    /// <summary>
    /// The end character is reported as well as the value. A fraction comes as digits and their
    /// scale, so 2.25 is 2 and 25 of 100. An apostrophe reads hexadecimal and reports scale 16,
    /// while 0x reads hexadecimal but keeps 10. Text without digits gives 0.
    /// </summary>
    [Theory]
    [InlineData("12)", 12, ')', 0, 10)]
    [InlineData("'1F,", 31, ',', 0, 16)]
    [InlineData("0x1F)", 31, ')', 0, 10)]
    [InlineData("+2.25,", 2, ',', 25, 100)]
    [InlineData("abc)", 0, ')', 0, 10)]
    public void Numbers_are_read_in_every_form(string text, int value, char end, int fraction, int scale) =>
        Assert.Equal((value, end, fraction, scale), (desk.System.str_num_get(App, text, 0, ",)"), App.str_end_cod, App.str_num_dec, App.str_num_car));

    [Fact]
    public void A_move_is_read_point_by_point_and_registered_once()
    {
        App.gchr_flg[5] = 1;
        App.gchr_x[5] = App.gchr_object_x[5] = 600;
        App.gchr_y[5] = App.gchr_object_y[5] = 300;
        App.scr_put_dot_size_x = 960;
        App.scr_put_dot_size_y = 640;
        App.MoveChr.AsSpan().Fill(-1);
        App.move_chr_cnt = 0;
        // A cell is 60 wide. From 600, 300, L2 leads to 480, 300, U1.5 to 480, 210, and X3,Y2 to
        // the fixed place 180, 120. *U(590) belongs to the second point and sets flag 590 to 1
        // there, J marks the third as a jump, and the L at the end makes the move repeat.
        App.scr_msg[0] = "%m5(L2)+(U1.5,S6,*U(590))+(X3,Y2,J,D)+L..";
        desk.System.scr_msg_code_set(App);
        desk.System.scr_msg_code_set(App);
        Assert.Equal((1, 3, 1), (App.move_chr_cnt, App.move_pos_cnt[0], App.move_lop_flg[0]));
        Assert.Equal([480, 480, 180], App.move_pos_x[0][..3]);
        Assert.Equal([300, 210, 120], App.move_pos_y[0][..3]);
        Assert.Equal((590, 1, 1), (App.move_fset_para[0][1][0][0], App.move_fset_para[0][1][0][1], App.move_jmp[0][2]));
    }

    [Fact]
    public void People_come_and_go_with_the_story()
    {
        Enter("""
            person izayoi at 5,5 when story >= 3
                izayoi: Here.
                    ここ。
            """);
        Assert.Equal(0, App.gchr_flg[First] & 1);
        desk.System.scr_hensu_set(App, SV_STORY_STEP, 3);
        // chrMakChk asks for the people to be looked at again; the step then carries it out. 3 is
        // the lowest value that meets the condition.
        App.chrMakChk = true;
        desk.Step();
        Assert.Equal(1, App.gchr_flg[First] & 1);
    }

    [Fact]
    public void A_game_command_block_sets_the_facility_and_the_message_waits_for_it()
    {
        Enter("""
            thing at 5,5
                izayoi: Wait.
                    まて。
                name-entry izayoi
                izayoi: Done.
                    すんだ。
            """);
        desk.Touch(First);
        desk.Confirm();
        // 4 is the facility for entering a name, 0 stands for izayoi, and in state 5 the message
        // waits. Ten steps don't end that; only the phase, written by hand below in place of the
        // facility, lets the text go on.
        Assert.Equal((4, 0, 5), (App.scr_hensu[SV_FACILITY_KIND], App.scr_hensu[SV_EVENT_ARG], App.scr_msg_wait));
        desk.Step(10);
        Assert.Equal(5, App.scr_msg_wait);
        App.scr_hensu[SV_FACILITY_PHASE] = 1;
        desk.Step(3);
        Assert.Equal("Done.", desk.Page);
    }

    /// <summary>Nell answers Bay, who spoke to the leader; Clove is still; Ratona walks with the leader, who stands for her.</summary>
    [Fact]
    public void Who_speaks_and_whom_he_speaks_to_turn_to_each_other()
    {
        Enter("""
            start 5,7
            person bay at 5,5 facing up
                bay: Nell?
                    ネル？
                nell: Yes?
                    なに？
                narrator: It is quiet.
                    静かだ。
                clove: Yes?
                    なんだい？
                ratona: Nothing.
                    なんでもありません。
                snowman: Oh.
                    ああ。
            person nell at 9,5 facing up
            person clove at 2,6 facing up still
            person snowman as far at 60,5 facing up
            """);
        App.scr_hensu[SV_PARTY + 1] = 1;
        const int right = 0, up = 1, left = 2, down = 3;
        // gchr_talk_flg is a facing for the talk only and goes before gchr_muki; -1 means there is
        // none.
        int[] Facings() => [App.gchr_muki[0], .. Enumerable.Range(First, 4).Select(slot => App.gchr_talk_flg[slot] == -1 ? App.gchr_muki[slot] : App.gchr_talk_flg[slot])];
        desk.Touch(First);
        // A row for each page: the leader, then Bay, Nell, Clove and the snowman. Bay turns from
        // the leader to Nell when she answers. The narrator moves nobody, and Clove keeps still.
        // For Ratona the leader turns left, towards Clove, who spoke before her. The snowman, 55
        // cells away, changes nothing.
        foreach (var facings in (int[][])[[up, down, up, up, up], [up, right, left, up, up], [up, right, left, up, up], [up, right, left, up, up], [left, right, left, up, up], [left, right, left, up, up]])
        {
            desk.Step(2);
            Assert.Equal(facings, Facings());
            desk.Confirm();
        }
        desk.System.gctrl_gchr_init(App);
        Assert.All(App.gchr_talk_flg, shown => Assert.Equal(-1, shown));
    }

    /// <summary>What a text can say of a battle, though the writers' words don't need all of it.</summary>
    [Fact]
    public void A_text_hands_its_settings_to_the_next_battle()
    {
        (App.scr_hensu[SV_PARTY], App.scr_hensu[SV_PARTY + 1], App.scr_hensu[SV_PARTY + 2], App.scr_hensu[SV_PARTY + 3]) = (0, 2, 1, 3);
        // 21n names a member, who is looked up in SV_PARTY: 211 is member 1, found at place 2, so
        // ND sets 1 << 2. 22n comes behind the four places, so 220 is 4 and 221 is 5. Reading
        // stops behind \K, at the full stop, which is the last character.
        var text = "G(G=2,P=14)(W=1,C=210,L=7)(W=2,D=0x10)(I=6,I=4,K=221,ND=211,OD=220,EC=213,EX=3,TK1US=9)\\K.";
        for (var i = 0; i < text.Length; i++) App.scr_data[i] = (sbyte)text[i];
        App.scr_msg_idx = 0;
        desk.System.msg_game_set(App);
        Assert.Equal((2, 14, text.Length - 1), (App.scr_hensu[SV_FACILITY_KIND], App.scr_hensu[SV_EVENT_ARG], App.scr_msg_idx));
        Assert.Equal((1, 1, 7, 2, 16), (App.scr_btl_wait_idx, App.scr_btl_wait[0], App.scr_btl_wait_label[0], App.scr_btl_wait[1], App.scr_btl_wait_dat[1]));
        Assert.Equal((1 << 4 | 1 << 6, 4, 5), (App.btl_act_ring_ico, App.selBtl, App.btl_que_chr_pos_ini[0]));
        Assert.Equal((1 << 2, 1 << 4, 3, 1 << 3, 9), (App.btl_chr_no_death, App.btl_chr_one_death, App.btl_end_chr, App.btl_skl_exe_sel, App.toki_btl_skl_use_select[1]));
    }

    /// <summary>A table asks for whole flags; of those that hold a bit for each number it asks for one, unless all must be clear.</summary>
    [Theory]
    [InlineData(253, 66, 1, true)]
    [InlineData(253, 66, 2, false)]
    [InlineData(252, 66, 2, false)]
    [InlineData(252, 66, 0, true)]
    [InlineData(253, 7, 1 << 3, true)]
    [InlineData(253, 7, 1 << 2, false)]
    [InlineData(252, 7, 1 << 2, false)]
    public void A_table_tests_flags(byte code, byte flag, sbyte value, bool holds)
    {
        byte[] table = [255, 0, code, flag, 254];
        for (var i = 0; i < table.Length; i++) App.scr_data[i] = (sbyte)table[i];
        (App.scr_flg[flag], App.scr_flg[SF_TABLE_BIT]) = (value, 3);
        Assert.Equal(holds ? 0 : -1, desk.System.scr_action_chk_sub(App, 0, 2, 0, 1));
    }
}
