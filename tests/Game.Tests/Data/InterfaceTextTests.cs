using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Data;

public sealed partial class InterfaceTextTests
{
    [GeneratedRegex(@"Say\(""([^""]+)""")]
    private static partial Regex Asked();

    /// <summary>A key without a row would stand on the screen; a row without a reader would be translated for nobody.</summary>
    [Fact]
    public void Every_text_that_the_code_asks_for_stands_in_the_table_and_the_other_way_round()
    {
        using var game = new Game();
        var asked = Directory.GetFiles(Path.Combine(Folders.Repository, "src", "Game"), "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal))
            .SelectMany(file => Asked().Matches(File.ReadAllText(file))).Select(m => m.Groups[1].Value).Distinct().Order(StringComparer.Ordinal);
        Assert.Equal(interface_key.Order(StringComparer.Ordinal), asked);
    }
}
