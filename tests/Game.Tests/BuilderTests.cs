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
                if (bench.Source.Lines(f)[0] == "bad") bench.Problems.Add(f, 1, "bad word");
                bench.Write("data/" + f, File.ReadAllBytes(bench.Source.FullPath(f)));
            }));
    }

    [Fact]
    public void Only_changed_sources_are_built_again_and_a_failed_build_keeps_the_last_good_files()
    {
        Directory.CreateDirectory(Path.Combine(root, "content"));
        var ran = 0;
        bool Build(Problems problems) => new Builder(new Source(root), Path.Combine(root, "out"), Path.Combine(root, "cache"), problems, TextWriter.Null)
            .Build([new Copies(() => Interlocked.Increment(ref ran))]);
        void Set(string name, string text) => File.WriteAllText(Path.Combine(root, "content", name), text);

        Set("a.txt", "one");
        Set("b.txt", "two");
        Assert.True(Build(new()));
        Assert.True(Build(new()));
        Assert.Equal(2, ran);
        Set("b.txt", "three");
        Assert.True(Build(new()));
        Assert.Equal(3, ran);
        Assert.Equal("three", File.ReadAllText(Path.Combine(root, "out/data/b.txt")));

        // What no build has used for long makes room, what this one uses stays.
        var cache = new DirectoryInfo(Path.Combine(root, "cache"));
        foreach (var result in cache.GetDirectories()) Directory.SetLastWriteTimeUtc(result.FullName, DateTime.UtcNow.AddDays(-30));
        Assert.True(Build(new()));
        Assert.Equal((2, 3), (cache.GetDirectories().Length, ran));

        Set("b.txt", "bad");
        var problems = new Problems();
        Assert.False(Build(problems));
        Assert.Equal(["b.txt:1: bad word"], problems.Lines);
        Assert.Equal("three", File.ReadAllText(Path.Combine(root, "out/data/b.txt")));
    }
}
