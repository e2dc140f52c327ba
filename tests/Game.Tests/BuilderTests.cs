/*
 * Tests the content builder on small sources in a temporary folder: what it builds again, what it
 * takes from its cache, and what it leaves behind when a build fails. Small workshops stand in for
 * the real ones; each plans steps that write a file, count their runs or fail on purpose. A build
 * goes from content through cache to out, and since every build gets a new Builder, only the
 * folders carry anything from one to the next. The last test runs SourceChecks alone and compares
 * the mistakes it names.
 */
using Velmoria.Content.Building;

namespace Velmoria.Tests;

public sealed class BuilderTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("builder").FullName;

    public void Dispose() => Directory.Delete(root, true);

    sealed class Copies(Action ran) : IWorkshop
    {
        public IEnumerable<Step> Plan(Source source, Problems problems) =>
            source.Find("", "*.txt").Select(f => new Step(f, [f], [], bench =>
            {
                ran();
                // The step writes its file even after it has reported the bad word. It is
                // therefore the builder that must keep the result of a step with problems out of
                // the output folder.
                if (bench.Source.Lines(f)[0] == "bad") bench.Problems.Add(f, 1, "bad word");
                bench.Write("data/" + f, File.ReadAllBytes(bench.Source.FullPath(f)));
            }));
    }

    [Fact]
    public void Only_changed_sources_are_built_again_and_a_failed_build_keeps_the_last_good_files()
    {
        Directory.CreateDirectory(Path.Combine(root, "content"));
        var ran = 0;
        // Returns whether the build succeeded. The count goes up through Interlocked, so it stays
        // right even if steps run at the same time.
        bool Build(Problems problems) => new Builder(new Source(root), Path.Combine(root, "out"), Path.Combine(root, "cache"), problems, TextWriter.Null)
            .Build([new Copies(() => Interlocked.Increment(ref ran))]);
        void Set(string name, string text) => File.WriteAllText(Path.Combine(root, "content", name), text);

        Set("a.txt", "one");
        Set("b.txt", "two");
        Assert.True(Build(new()));
        Assert.True(Build(new()));
        // Two files make two runs in the first build, and the second build adds none. The change
        // to b.txt below adds one, which makes 3.
        Assert.Equal(2, ran);
        Set("b.txt", "three");
        Assert.True(Build(new()));
        Assert.Equal(3, ran);
        Assert.Equal("three", File.ReadAllText(Path.Combine(root, "out/data/b.txt")));

        // What no build has used for long makes room, what this one uses stays.
        var cache = new DirectoryInfo(Path.Combine(root, "cache"));
        // All results are made equally old, so age alone would condemn each of them. The next
        // build uses those for "one" and "three" and keeps them, while the one for "two" goes. The
        // count stays at 3, so the kept results were really used.
        foreach (var result in cache.GetDirectories()) Directory.SetLastWriteTimeUtc(result.FullName, DateTime.UtcNow.AddDays(-30));
        Assert.True(Build(new()));
        Assert.Equal((2, 3), (cache.GetDirectories().Length, ran));

        Set("b.txt", "bad");
        var problems = new Problems();
        Assert.False(Build(problems));
        Assert.Equal(["b.txt:1: bad word"], problems.Lines);
        Assert.Equal("three", File.ReadAllText(Path.Combine(root, "out/data/b.txt")));
    }

    /// <summary>What decides whether a result is old is the code that runs, not files that nobody has compiled yet.</summary>
    [Fact]
    public void The_builder_knows_the_code_it_was_compiled_from()
    {
        var tool = Path.Combine(Folders.Repository, "tools", "Content");
        var files = Directory.GetFiles(tool, "*.cs", SearchOption.AllDirectories).Select(f => Path.GetRelativePath(tool, f).Replace('\\', '/'))
            .Where(f => !f.StartsWith("bin/", StringComparison.Ordinal) && !f.StartsWith("obj/", StringComparison.Ordinal)).Order(StringComparer.Ordinal).ToArray();
        // A file directly in the tool's folder has no slash, so its first part is its own name;
        // the test for equality covers that case, and the one with the slash covers real folders.
        // Both lists must be in ordinal order.
        foreach (var folder in files.Select(f => f.Split('/')[0]).Distinct())
            Assert.Equal(files.Where(f => f == folder || f.StartsWith(folder + "/", StringComparison.Ordinal)), OwnCode.Below(folder));
        foreach (var file in files) Assert.Equal(Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(File.ReadAllBytes(Path.Combine(tool, file)))), OwnCode.HashOf(file));
    }

    /// <summary>Takes the first word of a text, and builds on it.</summary>
    sealed class Digest(Action ran) : IWorkshop
    {
        /// <summary>
        /// The first step depends on all of a.txt but counts by its result, the first word. The
        /// second names no source; it only comes after the first and reads work/word from it, so it
        /// has to run again just when that word changes.
        /// </summary>
        public IEnumerable<Step> Plan(Source source, Problems problems) =>
        [
            new Step("word", ["a.txt"], [], bench => bench.Write("work/word", System.Text.Encoding.UTF8.GetBytes(bench.Source.Lines("a.txt")[0].Split(' ')[0]))) { CountsByResult = true },
            new Step("behind", [], [], bench =>
            {
                ran();
                bench.Write("data/word", bench.Read("word", "work/word"));
            }) { After = ["word"] },
        ];
    }

    [Fact]
    public void What_is_built_on_a_digest_waits_for_another_digest()
    {
        Directory.CreateDirectory(Path.Combine(root, "content"));
        var ran = 0;
        // "one more" still gives "one", so the second step doesn't run. "two more" gives a new
        // word and the second run. "one again" returns to a word whose result is still in the
        // cache, so the count stays at 2 while the output goes back to "one".
        foreach (var (text, runs) in ((string, int)[])[("one", 1), ("one more", 1), ("two more", 2), ("one again", 2)])
        {
            File.WriteAllText(Path.Combine(root, "content", "a.txt"), text);
            Assert.True(new Builder(new Source(root), Path.Combine(root, "out"), Path.Combine(root, "cache"), new(), TextWriter.Null).Build([new Digest(() => ran++)]));
            Assert.Equal((runs, text.Split(' ')[0]), (ran, File.ReadAllText(Path.Combine(root, "out/data/word"))));
        }
    }

    sealed class Twins : IWorkshop
    {
        /// <summary>
        /// Both steps write the same path. The bytes are equal, too, and still the build must
        /// report one problem.
        /// </summary>
        public IEnumerable<Step> Plan(Source source, Problems problems) =>
            ((string[])["one", "two"]).Select(name => new Step(name, [], [], bench => bench.Write("data/a.txt", [1, 2, 3])));
    }

    sealed class Faulty(Exception fault) : IWorkshop
    {
        public IEnumerable<Step> Plan(Source source, Problems problems) => [new Step("faulty", [], [], _ => throw fault)];
    }

    /// <summary>Whatever goes wrong, and when: the files of the last good build stay, and nothing is left beside them.</summary>
    [Fact]
    public void A_build_that_fails_late_changes_nothing()
    {
        Directory.CreateDirectory(Path.Combine(root, "content"));
        File.WriteAllText(Path.Combine(root, "content", "a.txt"), "one");
        // Gives back the problems instead of the success, so that each kind of failure can be
        // compared by its text.
        List<string> Build(IWorkshop workshop)
        {
            var problems = new Problems();
            new Builder(new Source(root), Path.Combine(root, "out"), Path.Combine(root, "cache"), problems, TextWriter.Null).Build([workshop]);
            return [.. problems.Lines];
        }
        Assert.Empty(Build(new Copies(() => { })));
        Assert.Single(Build(new Twins()));
        // A Mistake is found inside an AggregateException and keeps its file and line. A missing
        // file is named relative to content, together with the step that needed it, and an
        // IOException with the code 28 is told as a full disk.
        Assert.Equal(["a.txt:7: wrong"], Build(new Faulty(new AggregateException(new Mistake("a.txt", 7, "wrong")))));
        Assert.Equal(["b.txt: is missing; faulty needs it"], Build(new Faulty(new FileNotFoundException("", Path.Combine(root, "content", "b.txt")))));
        Assert.Single(Build(new Faulty(new OverflowException())));
        Assert.Equal([$"{root}: the disk is full. What was built before stays as it is"], Build(new Faulty(new IOException("No space left on device", 28))));
        Assert.Equal("one", File.ReadAllText(Path.Combine(root, "out/data/a.txt")));
        Assert.Equal(["cache", "content", "out"], Directory.GetDirectories(root).Select(d => Path.GetFileName(d)).Order());
        // Results in the cache have names without a dot; a folder with one would be something that
        // a failed build left behind.
        Assert.DoesNotContain(Directory.GetDirectories(Path.Combine(root, "cache")), d => Path.GetFileName(d).Contains('.'));
    }

    /// <summary>
    /// Each row gives one source file, its text and the start of the one message expected. An empty
    /// message means that the text is right: the sheet has a remark and a colour of eight digits,
    /// and both must pass.
    /// </summary>
    [Theory]
    [InlineData("figures/a.people", "person a\nskin #12345G", "figures/a.people:2: #12345G is no colour")]
    [InlineData("figures/a.dyes", "bun 1 | all #F0BCZZ", "figures/a.dyes:1: #F0BCZZ is no colour")]
    [InlineData("sheets/a.sheet", "# remark\n396 52x52 inside #F0806030 #F05038", "")]
    [InlineData("sound/a.music", "title x\ntempo 0", "sound/a.music:2: tempo 0 can't be played")]
    [InlineData("tiles/a.tiles", "maps 4 41", "tiles/a.tiles:1: there is no map 41")]
    [InlineData("tiles/a.tiles", "like b.things", "tiles/a.tiles:1: there is no tiles/b.things")]
    [InlineData("scripts/004-a.script", "map 5", "scripts/004-a.script:1: the name of this file says map 4")]
    [InlineData("scripts/004-a.script", "map 4\nperson a at b\n      a: Hello", "scripts/004-a.script:3: is indented by 6 blanks")]
    [InlineData("scripts/004-a.script", "map 4\nperson a at b\n        a: Hello", "scripts/004-a.script:3: is indented by 8 blanks")]
    [InlineData("scripts/004-a.script", "map 4\nperson a at b\n\ta: Hello", "scripts/004-a.script:3: is indented with a tab")]
    [InlineData("scripts/004-a.script", "map 4\ndoor a to 40 b", "scripts/004-a.script:2: there is no map 40")]
    public void Mistakes_are_named_with_file_and_line(string file, string text, string expected)
    {
        // The other files give the checks a small world in which maps 4 and 5 exist. So "maps 4
        // 41" is blamed for 41 only, and "door a to 40 b" for map 40.
        foreach (var (name, content) in (ReadOnlySpan<(string, string)>)[("maps/004-a.map", ""), ("maps/005-a.map", ""), ("scripts/common.script", "macro a"), ("scripts/words.txt", ""), (file, text)])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(root, "content", name))!);
            File.WriteAllText(Path.Combine(root, "content", name), content);
        }
        var problems = new Problems();
        SourceChecks.Run(new Source(root), problems);
        // Single makes sure that one mistake isn't reported twice or followed by others; the end
        // of the message is left open.
        if (expected != "") Assert.StartsWith(expected, Assert.Single(problems.Lines));
        else Assert.Empty(problems.Lines);
    }
}
