/*
 * Checks how the text of a sheet becomes packed pictures, and how its mistakes are reported. Pack
 * writes the text into a fresh temporary folder, reads it as a Manifest and then places the
 * pictures, with reading and placing adding to the same Problems. The tests look at the placed
 * entries or at the lines of that list.
 */
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Game.Tests;

public sealed class SheetTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("sheets").FullName;

    public void Dispose() => Directory.Delete(root, true);

    Manifest Pack(Problems problems, params string[] lines)
    {
        Directory.CreateDirectory(Path.Combine(root, "content"));
        File.WriteAllLines(Path.Combine(root, "content", "a.sheet"), ["sheet a_ptn first 10 size 128x128", .. lines]);
        var manifest = Manifest.Read(new Source(root), "a.sheet", problems);
        manifest.Pack(problems);
        return manifest;
    }

    [Fact]
    public void Free_pictures_lie_around_the_pinned_ones_with_room_between_them()
    {
        var problems = new Problems();
        var pictures = Pack(problems, "10-13 20x30 word", "20 40x40 word at 30,2", "21-22 20x20 word at 2,100 step 30,0").Entries;
        Assert.Empty(problems.Lines);
        Assert.Equal((30, 2), (pictures.Single(p => p.Pattern == 20).X, pictures.Single(p => p.Pattern == 20).Y));
        // The second picture of 21-22 stands one step to the right: 2 + 30 = 32.
        Assert.Equal(32, pictures.Single(p => p.Pattern == 22).X);
        // Strictly less leaves at least one free pixel between two pictures.
        foreach (var a in pictures)
            foreach (var b in pictures.Where(b => b.Pattern > a.Pattern))
                Assert.True(a.X + a.Width < b.X || b.X + b.Width < a.X || a.Y + a.Height < b.Y || b.Y + b.Height < a.Y, $"{a.Pattern} touches {b.Pattern}");
    }

    /// <summary>
    /// The sheet is 128 wide: 200 fits nowhere, and 124 + 8 = 132 passes its edge.
    /// </summary>
    [Theory]
    [InlineData("a.sheet:3: pattern 11 stands twice", "11 8x8 word", "11 8x8 word")]
    [InlineData("a.sheet:2: patterns 11 and 12 overlap", "11 8x8 word at 4,4", "12 8x8 word at 10,10")]
    [InlineData("a.sheet:2: no room left for pattern 11", "11 200x8 word")]
    [InlineData("a.sheet:2: pattern 11 lies outside the sheet", "11 8x8 word at 124,4")]
    public void Mistakes_are_told_with_their_line(string problem, params string[] lines)
    {
        var problems = new Problems();
        Pack(problems, lines);
        Assert.Contains(problem, problems.Lines);
    }
}
