using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Data;

public sealed partial class InterfaceTextTests
{
    [GeneratedRegex(@"\bSay(Lines)?\(""([^""]+)""")]
    private static partial Regex Asked();

    static readonly ILookup<string, bool> asked = Directory.GetFiles(Path.Combine(Folders.Repository, "src", "Game"), "*.cs", SearchOption.AllDirectories)
        .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal))
        .SelectMany(file => Asked().Matches(File.ReadAllText(file))).ToLookup(m => m.Groups[2].Value, m => m.Groups[1].Success);

    /// <summary>A key without a row would stand on the screen; a row without a reader would be translated for nobody.</summary>
    [Fact]
    public void Every_text_that_the_code_asks_for_stands_in_the_table_and_the_other_way_round()
    {
        using var game = new Game();
        Assert.Equal(interface_key.Order(StringComparer.Ordinal), asked.Select(key => key.Key).Order(StringComparer.Ordinal));
    }

    /// <summary>Screens take entries from lists by number: one that a language lacks would stop the game there.</summary>
    [Fact]
    public void Lists_are_as_long_in_both_languages()
    {
        using var game = new Game();
        static int Entries(string[] texts, string key) => texts[Array.IndexOf(interface_key, key)].Split('\n').Length;
        Assert.All(asked.Where(key => key.Contains(true)), key => Assert.Equal(Entries(interface_str, key.Key), Entries(e_interface_str, key.Key)));
    }
}
