/*
 * Tries codes of texts, entries of tables, instructions and walks one at a time, on a desk with
 * two people in use and no map loaded. Most tests put a text into scr_msg or bytes into scr_data,
 * call the method that reads them, and compare the fields afterwards. Set and Expect name those
 * fields in strings such as "scr_flg[590]=3" and reach them through Fields. Draw and Typed instead
 * read back the letters that a text asked to have drawn.
 */
using Velmoria.Engine;
using Velmoria.Player;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Script;

/// <summary>What texts, tables and instructions can do, though no scene of the story asks for it yet.</summary>
public sealed class RareCodeTests : IDisposable
{
    readonly ScriptDesk desk = new();
    readonly Fields fields = new(typeof(gameSystem).Assembly);

    public void Dispose() => desk.Dispose();

    GameLib App => desk.App;

    /// <summary>
    /// The texts and tables below write this number out as 5, so the two must change together.
    /// </summary>
    const int Somebody = 5;

    public RareCodeTests()
    {
        // Somebody stands at cell 20, 15, since a cell is 60 wide, and the 50 cells of the map
        // make the 3000 of scr_max_x. The places expected below are counted from these numbers.
        App.eveChrCnt = 8;
        App.gchr_flg[0] = App.gchr_flg[Somebody] = ChrFlag.InUse;
        App.gchr_x[Somebody] = App.gchr_object_x[Somebody] = 1200;
        App.gchr_y[Somebody] = App.gchr_object_y[Somebody] = 900;
        (App.scr_put_dot_size_x, App.scr_put_dot_size_y, App.map_size_x, App.map_size_y) = (960, 640, 50, 50);
        (App.scr_max_x, App.scr_max_y) = (3000, 3000);
        App.MoveChr.AsSpan().Fill(-1);
        App.move_chr_cnt = 0;
    }

    /// <summary>
    /// Names are plain text to the compiler, so a field renamed in the game shows up only when a
    /// test runs. Blanks divide the pairs, and a value can't contain one. An empty string sets
    /// nothing.
    /// </summary>
    void Set(string pairs)
    {
        foreach (var pair in pairs.Split(' ', StringSplitOptions.RemoveEmptyEntries)) fields.Write(pair.Split('=')[0], pair.Split('=')[1]);
    }

    /// <summary>Compares fields with their wanted values, written alike: a failure shows all of them.</summary>
    void Expect(string pairs) => Assert.Equal(pairs, string.Join(' ', pairs.Split(' ').Select(p => p.Split('=')[0]).Select(name => $"{name}={fields.Read(name)}")));

    /// <summary>
    /// Acting twice would show: %f would make 3 + 2 + 2 = 7, and FRND would turn its flag back to
    /// 1. The random codes have two values to choose from and exclude one, so their result is
    /// certain. VCHAR gives 1200 - 480 - 30 = 690. In %t the saved place 120, 180 wins over X3,Y4,
    /// as flag 27 is on, and the flag is used up. 200 marks a free place in mov_yuka_chk_chr. For
    /// B_OFF the value of flag 37 decides which flag and cells keep the place.
    /// </summary>
    [Theory]
    [InlineData("scr_flg[590]=3", "%f(590,2)", "scr_flg[590]=5")]
    [InlineData("", "%J(12)", "msg_jmp_flg=1 msg_jmp_lavel=12 msg_jmp_x=-1")]
    [InlineData("", "%R(12)", "msg_jmp_flg=2 msg_jmp_lavel=12 msg_jmp_x=-1")]
    [InlineData("", "%J('1F)", "msg_jmp_flg=3 msg_jmp_lavel=31")]
    [InlineData("", "%J(5,10,11,2,77)", "msg_jmp_map=5 msg_jmp_x=10 msg_jmp_y=11 msg_jmp_muki=2 msg_jmp_lavel=77")]
    [InlineData("battle_efe_idx=7 tefe_lock_cnt=0", "%e(0,0,0,0,3)", "tefe_lock_tbl[2]=7 tefe_lock_cnt=1")]
    [InlineData("tefe_lock_tbl[2]=7 tefe_lock_cnt=1", "%e(9999,0,0,0,3)", "tefe_lock_tbl[2]=-1 tefe_lock_cnt=0")]
    [InlineData("", "%p(100,20)", "scr_msg_user_x=100 scr_msg_user_y=20")]
    [InlineData("", "%o(3)", "scr_voice_req_flg=1")]
    [InlineData("scr_x=40 scr_y=30", "%c(VLOCK=1)", "scr_flg[13]=1 view_x=40 view_y=30")]
    [InlineData("scr_flg[13]=1", "%c(VLOCK=0)", "scr_flg[13]=0")]
    [InlineData("", "%c(VCHAR=5)", "scr_hensu[291]=5 v2_scr_x[0]=690 v2_scr_y[0]=550")] // within half a cell of the middle
    [InlineData("", "%c(VCHAR=5,1)", "scr_hensu[292]=5 v2_scr_x[1]=690")]
    [InlineData("gchr_x[0]=120 gchr_y[0]=180 gchr_muki[0]=2", "%c(SAVPOS=0)", "scr_hensu[265]=120 scr_hensu[266]=180 scr_hensu[267]=2")]
    [InlineData("scr_hensu[265]=120 scr_hensu[266]=180 scr_hensu[267]=2 scr_flg[27]=1", "%t(020,X3,Y4)", "worpMap=20 worpPosX=120 worpPosY=180 worpMuki=2 scr_flg[27]=0")]
    [InlineData("scr_flg[590]=1 chrMakChk=0", "%c(FRND=590,2,-2,1)", "scr_flg[590]=0 chrMakChk=1")] // anything but what it is
    [InlineData("scr_hensu[100]=9", "%c(HRND=100,2,0)", "scr_hensu[100]=1")] // anything but 0
    [InlineData("mov_yuka_chk_chr[0]=0 mov_yuka_chk_chr[1]=200", "%c(MYCS=5)", "mov_yuka_chk_chr[0]=0 mov_yuka_chk_chr[1]=5")]
    [InlineData("mov_yuka_chk_chr[1]=5 mov_yuka_x[1]=60", "%c(MYCC=5)", "mov_yuka_chk_chr[1]=200 mov_yuka_x[1]=0")]
    [InlineData("MoveChr[0]=5 move_chr_cnt=1 move_aft_eve=5 gchr_object_x[5]=1300 gchr_old_z[5]=3 gchr_z[5]=99", "%c(MCKL=5)",
        "MoveChr[0]=-1 move_chr_cnt=0 move_aft_eve=-1 gchr_object_x[5]=1200 gchr_old_z[5]=0 gchr_z[5]=0")]
    [InlineData("scr_flg[37]=1 gchr_x[0]=120 gchr_muki[0]=2", "%c(B_OFF=0)", "scr_flg[37]=0 scr_flg[54]=1 scr_hensu[253]=120 gchr_x[1]=120")]
    [InlineData("scr_flg[37]=2 gchr_x[0]=120 air_ship_ofy=18", "%c(B_OFF=0)", "scr_flg[37]=0 scr_flg[58]=1 scr_hensu[93]=120 air_ship_ofy=0")]
    [InlineData("scr_flg[37]=5 gchr_x[0]=120", "%c(B_OFF=0)", "scr_flg[37]=0 scr_flg[65]=1 scr_hensu[95]=120")]
    public void Codes_of_texts(string before, string text, string after)
    {
        Set(before);
        App.scr_msg[0] = text;
        for (var pass = 0; pass < 2; pass++) desk.System.scr_msg_code_set(App); // a page runs them in every step, and they act once
        Expect(after);
    }

    /// <summary>Letters of a text that is drawn from 100, 50 on: places of their pens, size, and whether they are golden.</summary>
    List<(float X, float Y, int Size, bool Golden)> Draw(string text)
    {
        var s = desk.System;
        // Clears the requests of the last drawing; without it the indexes below would count its
        // letters, too.
        s.req_init();
        s.set_font_type2(s.old_font_size = 26);
        s._code_drawString2(App, text, 100, 50, 0, 0, 0);
        return [.. Enumerable.Range(0, s.req_cnt).Select(i => s.font_str_req_dict[i]).Select(l => (l.pen_x, l.pen_y, l.size, l.col.Equals(Colour.Rgb(Golden))))];
    }

    [Fact]
    public void Codes_that_shape_a_line()
    {
        var plain = Draw("Moomie");
        var width = desk.System.str_getWidth("Moomie");
        Assert.Equal((100, 24, false), (plain[0].X, plain[0].Size, plain[0].Golden));
        App.fontHeight = 40;
        // The line break is no letter of its own, so index 3 is the m, which starts again at 100
        // and 40 lower.
        Assert.Equal((100, plain[0].Y + 40), (Draw("Moo\nmie")[3].X, Draw("Moo\nmie")[3].Y));
        // Letters come out 2 smaller than the font. %O(48) sets the size and gives 46; with a sign
        // it changes the 26 in use, so -12 gives 14 and then 12.
        Assert.Equal((46, 12), (Draw("%O(48)%Moomie")[0].Size, Draw("%O(-12)%Moomie")[0].Size));
        // 480 is the middle of a picture 960 wide; the 100 passed to Draw doesn't count here.
        Assert.Equal(480 - width / 2, Draw("%G0%Moomie")[0].X);
        Assert.Equal(Draw("%G0%Moomie")[0].X, Draw("%G0%%C3%Moomie")[0].X); // in a colour, too
        var end = Draw("Moo%B2%mie")[^1];
        Assert.Equal((plain[5].X, true), (end.X, end.Golden));
    }

    [Fact]
    public void A_page_that_is_typed_letter_by_letter_is_as_wide_as_one_drawn_at_once()
    {
        const string text = "I will little by little fill it with lilies, and then with nothing at all";
        var atOnce = Draw(text)[^1].X;
        var s = desk.System;
        var typed = Typed();
        // Only the last letter is compared, because errors in the gaps before it would add up
        // there.
        Assert.Equal(atOnce, typed[^1], 0.01f);
        Assert.Equal(typed, Typed()); // in the next step each letter still stands where it was
        Assert.Equal(s.str_getWidth("1111"), s.str_getWidth("8888")); // but numbers stand in columns
        Assert.True(s.str_getWidth("till") < s.str_getWidth("1111"));

        float[] Typed()
        {
            s.req_init();
            s._code_drawString(App, text, 0, 0, 100, 50, 0, text.Length);
            return [.. Enumerable.Range(0, s.req_cnt).Select(i => s.font_str_req_dict[i].pen_x)];
        }
    }

    /// <summary>Its page has blanks for an icon, and gold has none: it moves there, but not onto the word before.</summary>
    [Fact]
    public void Gold_that_is_found_stands_behind_the_words()
    {
        (App.scr_hensu[SV_TREASURE_COUNT], App.item_col_idx2, App.code_put_work_str[0]) = (1, -1, "3000 Gold");
        // "3000 Gold" has nine characters with its blank, so the ninth from the end is the 3. It
        // should stand one blank behind "Found", though the text has six.
        var firstDigit = Draw("Found      %B3%%w2%")[^9].X;
        Assert.Equal(100 + desk.System.str_getWidth("Found "), firstDigit, 1f);
    }

    /// <summary>Each line: bytes of an entry, what the game held before, whether the entry holds, and what it did.</summary>
    [Theory]
    [InlineData("231 0 2 3", "scr_hensu[294]=120 scr_hensu[295]=180", true, "")]
    [InlineData("231 0 2 3", "scr_hensu[294]=135 scr_hensu[295]=180", false, "")]
    [InlineData("231 1 2 3 1 1", "scr_hensu[294]=135 scr_hensu[295]=240", true, "")]
    [InlineData("231 1 2 3 1 1", "scr_hensu[294]=195 scr_hensu[295]=240", false, "")]
    [InlineData("232 0 5", "gchr_flg[5]=17 gchr_make_x[5]=60 gchr_make_y[5]=120 gchr_make_muki[5]=1", true, "gchr_flg[5]=1 gchr_x[5]=60 gchr_object_y[5]=120 gchr_muki[5]=1")]
    [InlineData("232 1 5 6", "gchr_flg[6]=1", true, "gchr_flg[5]=195 gchr_flg[6]=195")]
    [InlineData("232 2 5", "gchr_flg[5]=195", true, "gchr_flg[5]=1")]
    [InlineData("235 7 1", "scr_flg[7]=1 scr_flg[10]=3", true, "scr_flg[7]=9")]
    [InlineData("235 7 0", "scr_flg[7]=9 scr_flg[10]=3", true, "scr_flg[7]=1")]
    [InlineData("235 90 4", "", true, "scr_flg[90]=4")]
    public void Codes_of_tables(string entry, string before, bool holds, string after)
    {
        // 231 compares a place in cells: 2, 3 is 120, 180, and 135 is off. With a size of 1, 1 it
        // reaches to 180, 240, so 135 holds and 195 doesn't. 232 with 0 puts a person at the place
        // kept for him, 1 turns flags to 195 for several people, and 2 takes that back. 235
        // changes one bit of flag 7, chosen by flag 10: bit 3 makes 1 into 9.
        Set(before);
        var at = 0;
        foreach (var code in $"255 0 {entry} 254".Split(' ')) App.scr_data[at++] = (sbyte)byte.Parse(code);
        Assert.Equal(holds ? 0 : -1, desk.System.scr_action_chk_sub(App, 0, 2, 0, 0));
        // Expect can't take an empty string, unlike Set.
        if (after != "") Expect(after);
    }

    [Fact]
    public void An_instruction_starts_a_text_and_another_one_finds_the_next_event()
    {
        desk.Load(ScriptDesk.Assemble("label start\nmsg hello\nyield\nlabel hello\nbytes 0x48 0x69 0x21 0 0x5C 0x45"));
        desk.Step(2);
        Assert.Equal("Hi!", desk.Page);

        App.scr_msg_idx = -1;
        App.scr_msg_wait = 0;
        desk.Load(ScriptDesk.Assemble("label start\naddress a events\nget-variable b 0\nyield\nmake-event events\nyield\ncell a 0\ncell b 0\nlabel events\nbytes 255 9 241 90 1 255 8 241 90 0 254"));
        desk.Step();
        // The table has 11 bytes and ends with 254, which is -2 as sbyte, so its start lies 10
        // before that.
        var events = Array.LastIndexOf(App.scr_data, (sbyte)-2) - 10;
        App.scr_hensu[SV_MAKE_EVE_NEXT] = (short)events;
        desk.Step();
        // Entry 9 wants flag 90 to be 1 and is passed over; entry 8 wants 0 and is taken. The cell
        // then points behind both entries of five bytes, at the end mark.
        Assert.Equal((8, events + 10), (App.scr_hensu[SV_EVENT_CODE], App.scr_hensu[SV_MAKE_EVE_NEXT])); // the first one asks for a flag
    }

    [Fact]
    public void A_jump_to_a_message_of_another_map_goes_there()
    {
        App.scr_hensu[SV_MAP_NO] = 6;
        App.scr_msg[0] = "%J(5,10,11,2,77)";
        desk.System.scr_msg_code_set(App);
        desk.System.msg_jmp_chk(App);
        // Map 5 isn't the current map 6, so the jump becomes a transfer that carries message 77
        // along. Cells 10, 11 become 600, 660.
        Expect($"scr_hensu[{SV_TRANSFER_REQ}]=6 scr_hensu[{SV_MSG_JUMP_NO}]=77 worpMap=5 worpPosX=600 worpPosY=660 worpMuki=2 worpFlg=2");
    }

    [Fact]
    public void Moves_lead_out_of_the_picture_and_turn_things_over()
    {
        (App.scr_x, App.scr_y) = (600, 300);
        App.scr_msg[0] = "%m5(VR2)+(VD1)+(VL1)+(VU1.5)+(GR)+(GMU3).";
        desk.System.scr_msg_code_set(App);
        // V counts from the edges of the view, and the other coordinate stays as the point before
        // left it. To the left and upwards one cell more is added: VL1 goes 60 + 60 beyond the
        // edge, VU1.5 goes 90 + 60.
        Assert.Equal([600 + 960 + 120, 1680, 600 - 120, 480], App.move_pos_x[0][..4].Select(x => (int)x));
        Assert.Equal([900, 300 + 640 + 60, 1000, 300 - 150], App.move_pos_y[0][..4].Select(y => (int)y));
        // Turns are points of the move, too, so GR and GMU3 have indexes 4 and 5. The 3 is the
        // count of the second one.
        Assert.Equal((1, 0, 4, 3), (App.move_ang[0][4], App.move_ang_cnt[0][4], App.move_ang[0][5], App.move_ang_cnt[0][5]));
    }

    [Theory]
    [InlineData(0, 600 + 1140 - 1200)] // the picture is 1136 wide, 19 cells
    [InlineData(1, 900 - 300 + 60)]
    [InlineData(2, 1200 - 600 + 60)]
    [InlineData(3, 300 + 660 - 900)]
    public void A_walk_leads_off_the_screen_while_the_view_stays(int direction, int distance)
    {
        (App.scr_x, App.scr_y) = (600, 300);
        byte[] walk = [0x81, Somebody, (byte)direction, 0x84, 0x80];
        for (var i = 0; i < walk.Length; i++) App.scr_data[i] = (sbyte)walk[i];
        Assert.False(desk.System.chr_mov_ctrl(App, 0));
        // The first call only starts the walk. Nothing moves the field here, so the test sets this
        // flag itself before the second call works out the rest of the way.
        App.chr_mov_flg = 2; // the field step has carried out the first cell
        Assert.False(desk.System.chr_mov_ctrl(App, 0));
        // Upwards, for example, it is 900 - 300 to the edge and one cell beyond, 660. Downwards
        // the height of 640 is rounded up to 11 cells, so 60 remain. The view is locked by flag 13
        // at the place where it was.
        Expect($"chr_mov_num=5 chr_mov_dis={distance} chr_mov_spd=30 scr_flg[13]=1 view_x=600 view_y=300");
    }
}
