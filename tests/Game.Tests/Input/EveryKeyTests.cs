/*
 * Builds scripts for PlayFile that bring the game into a situation, press one key there and then
 * prove that the keys still do their work. A single run goes through all keys in turn, so a state
 * that one key leaves behind also fails the checks after it.
 */
using Velmoria.Player;

namespace Velmoria.Tests.Input;

/// <summary>Whatever the player does, each key may be pressed: it does its one thing or nothing, and afterwards every key works.</summary>
public sealed class EveryKeyTests
{
    static readonly string[] keys = ["confirm", "back", "menu", "log", "escape", "change", "map", "save", "up", "down", "left", "right"];

    static readonly string[] back = ["press back", "step 12"];

    /// <summary>
    /// Each line opens something, checks it and closes it again, so the list has to start and end
    /// on the field with nothing open.
    /// </summary>
    static readonly string[] everyKeyWorks =
    [
        "press menu", "step 12", "expect mnuFlg == 32", "press menu", "step 12", "expect mnuFlg == 0",
        "press log", "step 6", "expect heal_auto_pha != 0", .. back, "expect heal_auto_pha == 0",
        "press save", "step 12", "expect mnuFlg == 48", .. back, "expect mnuFlg == 0",
        "press map", "until gamPha == 41 40", "step 20", .. back, "until gamPha == 13 40", "step 20",
        "press escape", "step 4", "expect game_end_flg == 3", .. back, "expect game_end_flg == 0",
    ];

    /// <summary>
    /// The first text is the place for the at command; the others are script lines that create the
    /// situation, repeated before every key.
    /// </summary>
    [Theory]
    [InlineData("5 17,10", "go 17,10", "step 9", "tap 200 560", "step 6", "expect walk == on")]
    [InlineData("4 start", "press log", "step 6", "expect heal_auto_pha != 0")]
    [InlineData("4 start", "press menu", "step 12", "press right", "press right", "press confirm", "step 12", "expect delegate_idx == 1")]
    [InlineData("4 start", "set gamPha 11", "step 3", "expect gamPha == 12")] // while a map loads
    [InlineData("4 inn.exit", "click innkeeper", "until scr_msg_put_cnt > 0 200")]
    [InlineData("4 inn.exit", "click innkeeper", "press confirm until scr_msg_wait == 2 300", "step 10")]
    public void Works_after_every_other_key(string place, params string[] open)
    {
        var output = new StringWriter();
        string[] begin = ["begin", "read", "set scr_flg[18] 1", "set scr_flg[88] 1", "set scr_hensu[20] 5", $"at {place}", "step 40"];
        // Going back three times leaves up to three nested screens before the keys are checked.
        var lines = keys.SelectMany(key => (string[])[.. open, $"press {key}", "step 8", .. back, .. back, .. back, "read", "step 20", .. everyKeyWorks]);
        // The output of the run becomes the failure message, which tells where the script stopped.
        Assert.True(PlayFile.Run(string.Join(", ", open), begin.Concat(lines), output), output.ToString());
    }
}
