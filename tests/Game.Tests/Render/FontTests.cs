/*
 * Checks how Fonts searches folders for usable fonts and whether those it finds can write all the
 * texts of the game. Two tests build a folder of their own from links to installed fonts, with
 * broken files and circular links in it; the others search where the game itself would.
 */
using Velmoria.Engine;

namespace Velmoria.Tests.Render;

public sealed class FontTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-fonts-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>Gives the first installed font of these families a file name that the game doesn't know.</summary>
    void Install(string families, string name)
    {
        // fc-match prints the bare path without a line break, so its output can be the target of
        // the link as it is.
        using var match = System.Diagnostics.Process.Start(new System.Diagnostics.ProcessStartInfo("fc-match", ["-f", "%{file}", families]) { RedirectStandardOutput = true })!;
        File.CreateSymbolicLink(Path.Combine(folder, name), match.StandardOutput.ReadToEnd());
    }

    [App.LinuxFact]
    public void Any_font_that_has_the_letters_is_taken()
    {
        // Half a million zero bytes have the name of a font but not its content; the search must
        // pass over them and go on.
        File.WriteAllBytes(Path.Combine(folder, "broken.ttf"), new byte[500_000]);
        Install("DejaVu Sans Mono", "latin.ttf");
        var fonts = new Fonts(new Log(null), [folder]);
        Assert.False(fonts.HaveJapanese);
        Assert.True(Assert.Single(fonts.Found).Has('A'));

        Install(":charset=3042 967a 56f3 99c5", "unheard-of.ttf"); // あ険図駅
        fonts = new Fonts(new Log(null), [folder]);
        Assert.True(fonts.HaveJapanese);
        Assert.All("冒険Aa！", letter => Assert.Contains(fonts.Found, font => font.Has(letter)));
    }

    [App.LinuxFact]
    public void Links_of_a_font_folder_may_lead_back_to_it()
    {
        var inner = Directory.CreateDirectory(Path.Combine(folder, "more")).FullName;
        // Each link leads back to the top, so there are endless paths to latin.ttf. The search has
        // to end and still list the font once, even when it starts behind two of the links.
        foreach (var link in (string[])["a", "b", "more/c", "more/d"]) Directory.CreateSymbolicLink(Path.Combine(folder, link), folder);
        Directory.CreateSymbolicLink(Path.Combine(inner, "up"), "..");
        Install("DejaVu Sans Mono", "more/latin.ttf");
        Assert.True(Assert.Single(new Fonts(new Log(null), [folder + "/a/b"]).Found).Has('A'));
    }

    [Fact]
    public void The_fonts_have_every_letter_of_the_world()
    {
        var fonts = new Fonts(new Log(null)).Found;
        var sources = Path.GetFullPath(Path.Combine(Game.Content, "../../content"));
        var letters = Directory.GetFiles(sources + "/tables", "*.txt").Concat(Directory.GetFiles(sources + "/scripts", "*.script"))
            .SelectMany(File.ReadLines).SelectMany(line => line).Distinct();
        // Compares the missing letters with an empty text rather than a count, so a failure names
        // them. One font needn't have them all.
        Assert.Equal("", string.Concat(letters.Where(letter => !fonts.Any(font => font.Has(letter)))));
    }

    [Fact]
    public void The_dots_of_a_pause_stand_across_the_middle_of_a_whole_cell()
    {
        var font = new Fonts(new Log(null)).Found[0];
        // The single & calls both, so that both shapes are set for the lines below.
        Assert.True(font.TryGetShape('…', out var dots) & font.TryGetShape('国', out var kanji));
        Assert.Equal(kanji.Advance, dots.Advance);
        Assert.Equal(kanji.Y + kanji.Height / 2, dots.Y + dots.Height / 2, tolerance: 2);
    }
}
