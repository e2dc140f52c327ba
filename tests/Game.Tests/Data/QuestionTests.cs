/*
 * Checks the rule that every group of monsters asks something of the player and every place at
 * least three different things. Each case writes a small groups.txt with its own "asks" remark
 * into a temporary folder, runs Questions on it and compares the problems found.
 */
using Velmoria.Content.Building;
using Velmoria.Content.Tables;

namespace Velmoria.Tests.Data;

public sealed class QuestionTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("questions").FullName;

    public void Dispose() => Directory.Delete(root, true);

    /// <summary>A cave with two groups, of whom three monsters ask something, and one line in place of the remark.</summary>
    [Theory]
    [InlineData("# asks: Bat = thief; Bun = healer; Frog, Wet = hits back")]
    [InlineData("# asks: Bat = thief; Bun = healer", "3: Cave only asks thief, healer; 3 different things keep a player awake", "3: nobody in group 8 asks anything of the player: see \"asks\" in README.md")]
    [InlineData("# asks: Bat = thief; Bun = healer; Frog, Wet = rude", "4: asks: \"rude\" is none of")]
    [InlineData("# asks: Bat = thief; Bun = healer; Frog, Wet = hits back; Bear = great", "4: asks: Bear is in no group of this place")]
    [InlineData("# asks: Bat", "4: asks: write Moomie = thread, not \"Bat\"")]
    public void Each_group_asks_something_and_each_place_three_things(string remark, params string[] wanted)
    {
        Directory.CreateDirectory(Path.Combine(root, "content", "tables"));
        File.WriteAllLines(Path.Combine(root, "content", "tables", "groups.txt"), ["no | often", "", "# Cave: level 16", remark, "7 | Bat", "8 | Frog, Wet"]);
        var problems = new Problems();
        // "Frog, Wet" is one monster whose name has a comma, which is why the remark parts its
        // entries by semicolons.
        new Questions(new Source(root), problems).Check(problems, group => group == 7 ? ["Bat", "Bun"] : ["Frog, Wet"]);
        var found = problems.Lines.Select(line => line.Replace("tables/groups.txt:", "")).ToList();
        // Further problems may stand beside the wanted ones, except where none is wanted.
        Assert.All(wanted, line => Assert.Contains(found, f => f.StartsWith(line, StringComparison.Ordinal)));
        if (wanted.Length == 0) Assert.Empty(found);
    }
}
