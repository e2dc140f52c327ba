/*
 * Checks the language of play files by running a few lines under the name test.play and comparing
 * the verdict and the text exactly. The lines are given in memory, so the number in a message is
 * the position in the array, counted from 1.
 */
using Velmoria.Player;

namespace Velmoria.Tests;

public sealed class PlayerTests
{
    /// <summary>
    /// Trimming removes the line end after the last message, so that expected texts can be written
    /// without it.
    /// </summary>
    static (bool Passed, string Output) Play(params string[] lines)
    {
        using var output = new StringWriter();
        return (PlayFile.Run("test.play", lines, output), output.ToString().Trim());
    }

    [Fact]
    public void Two_runs_of_one_file_give_the_same_output()
    {
        string[] lines = ["until gamPha == 79 300", "step 95", "tap 480 320", "until gamPha == 7 300", "step 50", "print srnd_w[0]", "print title_bg_x[0]", "restart", "step 3", "print gamPha"];
        var first = Play(lines);
        Assert.True(first.Passed, first.Output);
        // Both runs share one process, so this also fails if static state of the first leaks into
        // the second. The restart inside the file has to lead back to phase 0 as well.
        Assert.Equal(first, Play(lines));
        Assert.EndsWith("gamPha = 0", first.Output);
    }

    [Fact]
    public void Fields_of_every_kind_are_read_and_written_by_name()
    {
        // Only print writes anything; set and a fulfilled expect are silent. The name contains a
        // space, so the value reaches to the end of the line.
        Assert.Equal((true, "scr_hensu[299] = -7\nsel_btn_pos_tbl[0][1] = 310\nply_name_tbl[0] = Ann Bell"), Play("step 1",
            "set scr_hensu[299] -7", "print scr_hensu[299]", "print sel_btn_pos_tbl[0][1]", "set ply_name_tbl[0] Ann Bell", "print ply_name_tbl[0]",
            "expect ply_name_tbl[0] == Ann Bell"));
    }

    /// <summary>
    /// The line under test is the second, after one step, hence :2 and step 1. Only until moves on
    /// before it fails: 1 + 2 steps make step 3.
    /// </summary>
    [Theory]
    [InlineData("expect gamPha == 99", "test.play:2: expected gamPha == 99, found 0 (step 1)")]
    [InlineData("until gamPha == 99 2", "test.play:2: gamPha == 99 did not come true in 2 steps, found 0 (step 3)")]
    [InlineData("print nothing", "test.play:2: no field nothing (step 1)")]
    [InlineData("print scr_flg[2000]", "test.play:2: scr_flg[2000] goes past the end, 2000 (step 1)")]
    [InlineData("dance 3", "test.play:2: can't read \"dance 3\" (step 1)")]
    [InlineData("lang ja", "test.play:2: lang must stand before the first step (step 1)")]
    public void A_failed_line_says_where_and_why(string line, string message) =>
        Assert.Equal((false, message), Play("step 1", line));
}
