using System.Text;
using Velmoria.Content.Building;
using Velmoria.Content.Scripts;

namespace Velmoria.Tests.Script;

/// <summary>Writers learn of each mistake with its line.</summary>
public sealed class CompilerTests
{
    /// <summary>
    /// Returns the messages of reading and of compiling together, as both write to the same
    /// Problems. The file name is left empty, so a message begins directly with its line, such as
    /// ":3:".
    /// </summary>
    static string[] Mistakes(string script)
    {
        var repository = Path.GetFullPath(Path.Combine(Game.Content, "..", ".."));
        var problems = new Problems();
        var source = new Source(repository);
        // A mistake that belongs to no line is given the number 0.
        void Report(Line? line, string text) => problems.Add("", line?.Number ?? 0, text);
        var words = new Words(source, problems);
        var lines = ScriptFile.Read("", script.Split('\n'), problems);
        // Each language is compiled in a pass of its own, because a page can be wrong in one of
        // them only, such as an English page that takes 4 lines. Assembler and dictionary are new
        // each time, so neither carries anything from one pass to the next.
        foreach (var japanese in new[] { true, false })
            new MapScript(source, words, Report, new Dictionary<string, Line>()).Compile(lines, new Assembler(Report), japanese);
        return [.. problems.Lines];
    }

    /// <summary>
    /// The statement is put in with four spaces before it, so further lines in the data bring their
    /// own indentation. An empty mistake marks a script that has to pass, and the others give only
    /// the beginning of the message.
    /// </summary>
    [Theory]
    [InlineData("izayoi: Hello.\n        やあ。", "")]
    [InlineData("izayoi: Hello.", ":3: has no Japanese text below it")]
    [InlineData("izayio: Hello.\n        やあ。", ":3: nobody is called izayio")]
    [InlineData("izayoi: A // b // c // d\n        あ", ":3: the English page takes 4 lines")]
    [InlineData("set no-such-flag", ":3: no flag is called no-such-flag")]
    [InlineData("give Cheese", ":3: no item is called Cheese")]
    [InlineData("if gold > 3\n        end", ":3: has a condition that nobody understands")]
    [InlineData("ask\n        - Yes | はい", ":3: asks nothing")]
    [InlineData("move nobody left 3", ":3: nobody on this map is called nobody")]
    [InlineData("jump over the moon", ":3: not understood")]
    [InlineData("raw %i(1,29)%", ":3: goes round the bags")]
    [InlineData("take Twig Rod", ":3: can't take a weapon")]
    [InlineData("next-music garden\n    warp 5,5", ":3: waits for another map")]
    [InlineData("next-music garden\n    warp 5 5,5", "")]
    [InlineData("izayoi: {level}! It was {best-level}.\n        {level}階。", ":3: {level} needs a page of its own")]
    [InlineData("izayoi: {level}!\n        {level}階。前は{best-level}階。", ":3: {level} needs a page of its own")]
    public void Mistakes_are_named_with_their_line(string statement, string mistake)
    {
        var found = Mistakes("map 40 test\nthing at 5,5\n    " + statement);
        // Every text starts with the empty one, so scripts without a mistake need this check of
        // their own.
        if (mistake.Length == 0) Assert.Empty(found);
        else Assert.Contains(found, f => f.StartsWith(mistake, StringComparison.Ordinal));
    }

    /// <summary>
    /// The gift always stands between two spoken pages; the cases differ in which page names it.
    /// The last value is text that must stand on the page with the fanfare.
    /// </summary>
    [Theory]
    [InlineData("It's a Heal Honey.", "Run along.", "It's a")]         // the page that hands it over
    [InlineData("It's honey.", "Run along.", "Received a Heal Honey.")] // nobody says which: the narrator does
    [InlineData("Look.", "Received some honey.", "Received some")]   // the page behind the gift
    public void A_fanfare_sounds_with_the_page_that_speaks_of_the_gift(string before, string behind, string page)
    {
        var code = Encoding.ASCII.GetString(ScriptDesk.Compile($"map 40 test\nthing at 5,5\n    izayoi: {before}\n        はい。\n    give Heal Honey\n    izayoi: {behind}\n        さあ。").Map);
        // ASCII turns the bytes of Japanese text into question marks, which leaves marks such as
        // %M310% to be found. Two pieces after splitting mean that the mark occurs exactly once.
        Assert.Equal(2, code.Split("%M310%").Length);
        // Cuts out what lies between the fanfare and the next \K, so the same words on a later
        // page don't count.
        Assert.Contains(page, code[code.IndexOf("%M310%", StringComparison.Ordinal)..].Split("\\K")[0], StringComparison.Ordinal);
    }

    /// <summary>
    /// A Japanese line is added below the page, so each page has to end with something spoken.
    /// Statements before that are written into the page with their own indentation.
    /// </summary>
    [Theory]
    [InlineData("thing at 5,5", "narrator: {izayoi} sits down.", true)]
    [InlineData("thing at 5,5", "ask\n        - Sit down | 座る\n            narrator: {izayoi} sits down.\n                はい。\n    ratona: There.", true)] // nobody changes with an answer
    [InlineData("person ratona at 0,0 when all-here = 1\nthing at 5,5", "if gold >= 5\n        set all-here = 1\n    elda: Hello.", true)] // she may lead, and steps out beside the leader
    [InlineData("person nell at 0,0 when all-here = 1\nthing at 5,5", "set all-here = 1\n    elda: Hello.", false)]
    [InlineData("event 9", "izayoi: Hello.", true)]
    [InlineData("event 9", "move leader down 1\n    elda: Hello.", true)]
    [InlineData("thing at 5,5", "set story-after = 3\n    izayoi: Hello.", true)]
    [InlineData("thing at 5,5", "set story-after = 3\n    elda: Hello.", false)]
    [InlineData("thing at 5,5", "izayoi: Hello.", false)] // whoever has chosen another leader goes on talking to people as that one
    public void Izayoi_is_in_front_where_the_story_is_told(string begins, string page, bool seen)
    {
        var code = Encoding.ASCII.GetString(ScriptDesk.Compile($"map 40 test\n{begins}\n    ratona: So!\n        ほら！\n    {page}\n        はい。").Map);
        Assert.Equal(seen, code.Contains("TELLS", StringComparison.Ordinal));
        // The mark has to come before the first spoken words, not just somewhere in the scene. If
        // those words were missing, their index would be -1 and the comparison would fail too.
        if (seen) Assert.True(code.IndexOf("TELLS", StringComparison.Ordinal) < code.IndexOf("So!", StringComparison.Ordinal));
    }

    /// <summary>
    /// A line without a name is accepted where the scene belongs to a person, here nell, but not in
    /// an event, which has nobody to take it from.
    /// </summary>
    [Fact]
    public void Somebody_speaks_in_every_scene()
    {
        Assert.Contains(":3: is said by nobody: write who speaks", Mistakes("map 40 test\nevent 1\n    : Hello.\n        やあ。"));
        Assert.Empty(Mistakes("map 40 test\nperson nell at 5,5\n    : Hello.\n        やあ。"));
    }

    [Theory]
    [InlineData("thing at 5,5 look 82 light", "")]
    [InlineData("thing at 5,5 look 82 heavy when story >= 3", "")]
    [InlineData("thing at 5,5 light", ":2: only a thing with a look")]
    [InlineData("person izayoi at 5,5 heavy", ":2: only a thing with a look")]
    [InlineData("thing at 5,5 look 82 light\n    sound push", ":2: only a thing with a look")]
    [InlineData("thing at 5,5 look 82 light floats", ":2: can be moved in one way only")]
    public void Only_plain_things_can_be_carried(string thing, string mistake)
    {
        var found = Mistakes("map 40 test\n" + thing);
        if (mistake.Length == 0) Assert.Empty(found);
        else Assert.Contains(found, f => f.StartsWith(mistake, StringComparison.Ordinal));
    }

    /// <summary>
    /// Without a look of its own in the script, bay passes; look 26 is refused because it differs
    /// from the one that goes with the portrait.
    /// </summary>
    [Fact]
    public void Whoever_has_a_portrait_looks_the_same_on_the_map()
    {
        Assert.Empty(Mistakes("map 40 test\nperson bay at 5,5"));
        Assert.Contains(Mistakes("map 40 test\nperson bay at 5,5 look 26"), f => f.StartsWith(":2: bay has a portrait, but walks about as somebody else", StringComparison.Ordinal));
    }

    [Fact]
    public void Long_lines_break_between_words_and_never_before_a_full_stop()
    {
        // Whatever the fitting reports fails the test at once, so all three texts have to fit
        // without complaint.
        var fit = new TextFit((_, text) => Assert.Fail(text));
        var line = new Line("", 1, "", []);
        var english = fit.Break("The quick brown fox jumps over the lazy dog and then it sits down for a cup of tea with the dog.", false, line);
        Assert.Equal(2, english.Count);
        // The lower bound of 1 rules out empty lines, the upper one lines that are too wide.
        Assert.All(english, l => Assert.InRange(l.Sum(TextFit.Cells), 1, TextFit.EnglishCells));
        // Of the 30 equal signs only 29 stay in the first line: the last one goes down with the
        // full stop, which so never begins a line.
        Assert.Equal(new string('あ', 29), fit.Break(new string('あ', 30) + "。" + new string('い', 3), true, line)[0]);
        // The two slashes force a break and vanish together with the spaces around them, while the
        // wide spaces at the beginning are kept.
        Assert.Equal(["　　%b0%を見つけた。", "よかった。"], fit.Break("　　%b0%を見つけた。 // よかった。", true, line)); // room for the icon
    }

    [Fact]
    public void The_builder_knows_the_story_events_of_the_game()
    {
        using var game = new Game();
        // Flattens the table of the game into number, map, place and third value; the map is the
        // index of its rows. Only the lower nine bits of the second value are compared, so 0x205
        // would count as 5. Repeated rows are left out, as they are compared below.
        var played = game.System.eve_field_map_tbl.SelectMany((rows, map) => rows.Where(r => r.Length == 3 && r[0] != StoryEvents.Repeated).Select(r => ((int)r[0], map, r[1] & 0x1FF, (int)r[2])));
        // Both sides are sorted, so the order of the rows in either table doesn't matter.
        Assert.Equal(played.Order(), StoryEvents.All.Order());
        // Goes through maps 0 to 40 in ascending order, and StoryEvents.Repeating has to list its
        // maps in that order too.
        Assert.Equal(StoryEvents.Repeating, Enumerable.Range(0, 41).Where(map => game.System.eve_field_map_tbl[map].Any(r => r[0] == StoryEvents.Repeated)));
    }

    /// <summary>Whoever follows the journal gets there, and no scene takes the story back.</summary>
    [Theory]
    [InlineData("tables/quest-steps.txt", "Lost Property, Please | story-end 74", "Lost Property, Please | story-end 80", "the mark moves to Klaver Village, but the journal doesn't name it")]
    [InlineData("scripts/025-granum.script", "summit look 248 when story < 20", "summit look 248 when story >= 18", "takes story back to 20 if the scene is met late")]
    public void A_story_that_would_lead_astray_is_no_story(string file, string right, string wrong, string message)
    {
        var folder = Directory.CreateTempSubdirectory("velmoria-astray-").FullName;
        try
        {
            // The folder that holds the file to be changed, "tables" or "scripts". It alone is
            // made anew; its neighbours in content are only linked.
            var parts = Path.GetDirectoryName(file)!;
            Directory.CreateDirectory(Path.Combine(folder, "content", parts));
            foreach (var part in Directory.GetFileSystemEntries(Path.Combine(Folders.Repository, "content")).Where(p => Path.GetFileName(p) != parts))
                File.CreateSymbolicLink(Path.Combine(folder, "content", Path.GetFileName(part)), part);
            // These have to be true copies: writing through a link would change the repository
            // itself.
            foreach (var text in Directory.GetFiles(Path.Combine(Folders.Repository, "content", parts))) File.Copy(text, Path.Combine(folder, "content", parts, Path.GetFileName(text)));
            var changed = Path.Combine(folder, "content", file);
            var before = File.ReadAllText(changed);
            // If the script has since been reworded, Replace would change nothing, and the test
            // would then miss the message without saying why. This names the cause.
            Assert.Contains(right, before);
            File.WriteAllText(changed, before.Replace(right, wrong));
            var source = new Source(folder);
            var problems = new Problems();
            // Words gets a Problems of its own, so what it reports isn't counted, and the check
            // must tell exactly one thing about the change.
            new StoryCheck(source, new Words(source, new Problems()), problems).Run();
            Assert.Contains(message, Assert.Single(problems.Lines));
        }
        finally
        {
            // Deleting takes away the links themselves and not the folders they point to, so the
            // content of the repository stays.
            Directory.Delete(folder, true);
        }
    }
}
