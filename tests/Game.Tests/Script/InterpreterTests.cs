/*
 * Runs scripts through the game's interpreter and compares what they leave behind: variables,
 * flags, cells inside the script's own bytes, and the page on show. A test turns source text into
 * bytes with ScriptDesk.Assemble, hands them to desk.Load and lets desk.Step run them until they
 * yield. Requests such as SV_EVENT_REQ are written between steps, because a script sees them only
 * when it runs again. xUnit makes a new object for each case, so no test inherits the desk of
 * another.
 */
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Script;

public sealed class InterpreterTests : IDisposable
{
    readonly ScriptDesk desk = new();

    public void Dispose() => desk.Dispose();

    /// <summary>
    /// The common half loops around variable 0: 0 yields and looks again, 3 calls the map's setup,
    /// 2 chooses by variable 3, and other values fall through to finished. Labels map 20 and talks
    /// 21 lead to nothing here; the map defines the same numbers with the real content.
    /// </summary>
    const string SampleCommon = """
        label start 0
        jump-variable = 0 0 wait
        jump-variable = 0 3 entered
        jump-variable = 0 2 touched
        goto finished
        label wait 1
        yield
        goto start
        label entered 2
        set-variable 0 0
        call map
        goto wait
        label touched 3
        set-variable 0 0
        jump-variable = 3 4 talk
        jump-variable = 3 22 story
        jump-variable = 3 1 door
        label finished 4
        set-variable 3 0
        set-variable 0 0
        set-flag 36 0
        goto wait
        label talk 5
        event-key number
        msg-number talks number
        goto finished
        label story 6
        get-variable number 278
        get-variable block 306
        msg-number-at block number
        set-variable 278 0
        goto finished
        label door 7
        warp 2
        goto finished
        cell number 0 8
        cell block 0 9
        label map 20
        return
        label talks 21
        """;

    /// <summary>
    /// Addresses count from the start of the common half. Its 176 bytes, the 37 bytes of setup and
    /// the 3-byte mark of the label put characters at 216.
    /// </summary>
    const string SampleMap = """
        label map 20
        address number characters
        set-variable 1 number
        address number events
        set-variable 15 number
        address number stories
        set-variable 306 number
        make-characters characters
        return
        label characters 22
        bytes 255 1 3 0 10 8 1 1 1 0 0 0 0 0 0 0
        bytes 255 0 0 0 0 0 0 1 1 0 0 0 0 0 0 0 241 255 1
        bytes 255 20 3 1 12 8 1 1 1 0 0 0 0 0 0 0
        bytes 255 0 0 0xD0 0 0 0 1 1 0 0 0 0 0 0 0
        bytes 230 0 3 0xD0 9 12 2 1 50 40 3 0 0 0 1 0
        bytes 254
        label events 23
        bytes 255 4 237 2 255 1 237 3 254
        label talks 21
        bytes 0x5C 0x32 0 0x48 0x65 0x6C 0x6C 0x6F 0x21 0 0x5C 0x45
        label stories 24
        bytes 0x5C 0x31 0x30 0x30 0x30 0x30 0 0x57 0x65 0x6C 0x63 0x6F 0x6D 0x65 0x2E 0 0x5C 0x45
        label end 25
        bytes 31 0 0 0
        """;

    /// <summary>
    /// A label is FF FC and its number, a reference to it FC and the number. Words have the low
    /// byte first: variable 278 is 0x116 and appears as 16 01.
    /// </summary>
    const string CommonBytes = """
        FFFC001AF70000000000FC011AF70000000300FC021AF70000000200FC0301FC04FFFC010001FC00
        FFFC0218000000001DFC1401FC01FFFC0318000000001AF70003000400FC051AF70003001600FC061AF70003000100FC07
        FFFC0418030000001800000000172400000001FC01FFFC0526FC0816FC15FC0801FC04
        FFFC061CFC0816011CFC09320125FC09FC08181601000001FC04FFFC0721020001FC04FFFC080000FFFC090000FFFC141FFFFC15
        """;

    const string MapBytes = """
        FFFC1420FC08FC1618 0100FC0820FC08FC17180F00FC0820FC08FC18183201FC0806FC161F
        FFFC16FF0103000A08010101000000000000 00FF000000000000010100000000000000F1FF01
        FF1403010C08010101000000000000 00FF0000D0000000010100000000000000E60003D0090C02013228030000000100FE
        FFFC17FF04ED02FF01ED03FEFFFC155C320048656C6C6F21005C45
        FFFC185C313030303000 57656C636F6D652E005C45FFFC191F000000
        """;

    static string Hex(string text) => string.Concat(text.Where(char.IsAsciiHexDigit));

    [Fact]
    public void A_pair_of_files_has_its_exact_bytes_and_answers_a_map_a_talk_and_a_door()
    {
        // SampleMap uses the cell number without defining it, so the labels of this half must go
        // into the second call.
        var common = ScriptDesk.Assemble(SampleCommon, null, out var labels);
        Assert.Equal(Hex(CommonBytes), Convert.ToHexString(common));
        var map = ScriptDesk.Assemble(SampleMap, labels);
        Assert.Equal(Hex(MapBytes), Convert.ToHexString(map));
        Assert.Equal((176, 179), (common.Length, map.Length));

        var app = desk.App;
        desk.Load(common, map);
        Assert.Equal(3, app.scr_idx);
        app.scr_hensu[SV_EVENT_REQ] = 3;
        desk.Step();
        Assert.Equal([0, 216, 303, 330], new[] { 0, 1, 15, 306 }.Select(i => (int)app.scr_hensu[i]));
        // The condition at the end of the second record, 241 255 1, doesn't hold, so its slot
        // stays empty. The third record, at 216 + 16 + 19 = 251, still gets slot 2 and doesn't
        // move up.
        Assert.Equal([216, 0, 251, 267], app.makFlgIdx[..4]);
        Assert.Equal([true, false, true, true], app.gchr_flg[..4].Select(f => (f & 1) != 0));

        desk.System.Scr_event_go_chk_sub(app, 2, 0);
        Assert.Equal((2, 4, 1), (app.scr_hensu[SV_EVENT_REQ], app.scr_hensu[SV_EVENT_CODE], app.scr_flg[SF_EVENT_RUN]));
        Assert.True(desk.System.Scr_lock_chk(app));
        desk.Step();
        Assert.Equal(318, app.scr_msg_idx);
        desk.Step();
        Assert.Equal("Hello!", desk.Page);
        desk.Confirm();
        Assert.False(desk.System.Scr_lock_chk(app));
    }

    /// <summary>Each line: instructions, and what the cell a (first 2) holds afterwards.</summary>
    [Theory]
    [InlineData("add a 5", 0xFFFF, 4)]
    [InlineData("sub a 5", 2, 0xFFFD)]
    [InlineData("mul a 512", 200, 200 * 512 & 0xFFFF)]
    [InlineData("div a 0", 7, 0)]
    [InlineData("mod a 4", 7, 3)]
    [InlineData("set-nonzero 0 a", 7, 1)]
    [InlineData("jump< a 1 over", 0xFFFF, 9)]
    [InlineData("jump> a 1 over", 0xFFFF, 0xFFFF)]
    [InlineData("get-parameter 60 a", 7, 9)]
    public void Instructions_work_on_unsigned_words(string line, int before, int after)
    {
        // A jump leaves no trace in a, so the mov behind it shows the way taken: 9 if the run came
        // past, the old value if it jumped. 0xFFFF counts as 65535, so "jump< a 1" falls through.
        var tail = line.StartsWith("jump") || line.StartsWith("get-p") ? "\nmov a 9" : "";
        desk.Load(ScriptDesk.Assemble($"label start\n{line}{tail}\nlabel over\nyield\ncell a {before}\nbytes 0 0 0 0"));
        desk.Step();
        // The cell is the last label of the script, so the last 0xFC (-4 as sbyte) belongs to its
        // mark, and the value follows the number behind it. A case whose result contains a byte
        // 0xFC would mislead this search.
        var cell = Array.LastIndexOf([.. desk.App.scr_data[..60]], (sbyte)-4, 59) + 2;
        Assert.Equal(after, desk.System.get_byte_code(desk.App, cell) | desk.System.get_byte_code(desk.App, cell + 1) << 8);
    }

    [Fact]
    public void Calls_nest_seven_deep_and_a_run_without_end_sets_the_player_free()
    {
        // Both labels mark the same place, so the script calls itself. When seven calls are
        // stacked, the next one is passed over and the run reaches set-variable.
        var app = desk.App;
        desk.Load(ScriptDesk.Assemble("label start\nlabel again\ncall again\nset-variable 210 5\nyield\nbytes 0 0 0 0"));
        desk.Step();
        Assert.Equal((7, 5), (app.ret_cnt, app.scr_hensu[210]));

        desk.Load(ScriptDesk.Assemble("label start\nyield\nlabel loop\ngoto loop\nbytes 0 0 0 0"));
        desk.Step();
        app.scr_flg[SF_EVENT_RUN] = 1;
        desk.Step();
        Assert.False(desk.System.Scr_lock_chk(app));
        Assert.Contains(desk.Game.Platform.Log.Lines, l => l.Contains("without end"));
        desk.Step(3);
    }

    /// <summary>
    /// Three parameters give 30000 + 10000 * first + 100 * second + third: 1, 2, 5 makes 40205. 4,
    /// 0, 0 makes 70000, too much for a 16-bit cell, and is kept in scr_work32. A single 3 gives
    /// 3000 plus the 7 of SV_EVENT_CHR, and without parameters the 7 stands alone.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2, 5 }, 40205, 0)] // the cell, then what is kept for the next message
    [InlineData(new[] { 4, 0, 0 }, -1, 70000)]
    [InlineData(new[] { 3 }, 3007, 0)]
    [InlineData(new int[0], 7, 0)]
    public void The_message_of_an_event_is_numbered_by_its_parameters(int[] parameters, int cell, int kept)
    {
        var app = desk.App;
        desk.Load(ScriptDesk.Assemble("label start\nevent-key a\nget-flag a 0\nyield\ncell a 0\nbytes 0 0 0 0".Replace("get-flag a 0", "set-variable 211 a")));
        app.scr_hensu[SV_EVENT_CHR] = 7;
        app.makParCnt = parameters.Length;
        parameters.CopyTo(app.makParDat, 0);
        app.scr_hensu[211] = -1;
        desk.Step();
        Assert.Equal(kept, app.scr_work32);
        if (cell >= 0) Assert.Equal(cell, (ushort)app.scr_hensu[211]);
    }

    [Fact]
    public void A_map_has_the_first_story_event_whose_conditions_hold()
    {
        // Event 84 holds first. Once its own flag is set, no event is left and 9999 comes back,
        // until flag 83 lets event 13 hold.
        var app = desk.App;
        app.scr_hensu[27] = 10;
        Assert.Equal(84, desk.System.chk_event(app, 0, 0));
        app.scr_flg[SF_EVENT + 84] = 1;
        Assert.Equal(9999, desk.System.chk_event(app, 0, 0));
        app.scr_flg[83] = 1;
        Assert.Equal(13, desk.System.chk_event(app, 0, 0));
        desk.System.flg_eve_sys_set(app, 13);
        Assert.Equal(0, app.scr_flg[SF_EVENT + 13]);
    }
}
