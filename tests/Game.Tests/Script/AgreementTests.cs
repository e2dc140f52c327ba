using System.Reflection;
using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using Velmoria.Content.Scripts;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Script;

/// <summary>Numbers that stand in two places, once where scripts are built and once where they run.</summary>
public sealed class AgreementTests
{
    /// <summary>A scene that could set the flag of a rule would do so by accident, in every saved game.</summary>
    [Fact]
    public void The_numbers_that_are_free_for_the_story_belong_to_no_rule()
    {
        var source = new Source(Folders.Repository);
        var words = new Words(source, new Problems());
        var events = source.Find("scripts", "*.script").SelectMany(source.Lines).Select(line => Regex.Match(line, @"^\s*event (\d+)")).Where(found => found.Success).Max(found => int.Parse(found.Groups[1].Value));
        var quests = words.Quests.Values.Max();
        // Of these a rule uses several in a row.
        var rows = new Dictionary<string, int>
        {
            [nameof(SF_KEPT_PARTY)] = 12, [nameof(SF_ARENA_OPEN)] = 12, [nameof(SF_TROPHY)] = 13, [nameof(SF_CHALLENGE_STEP)] = 4,
            [nameof(SF_EVENT)] = events + 1, [nameof(SF_QUEST)] = quests + 1, [nameof(SV_GIFT_GAUGE)] = 8, [nameof(SV_EVENT_BALLOON)] = 128,
        };
        var named = typeof(gameSystem).GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.IsLiteral && field.Name[..3] is "SF_" or "SV_").ToList();
        Assert.True(named.Count > 200 && words.IsFree("flag", 57) && words.IsFree("counter", 202));
        Assert.Empty(from field in named
                     from number in Enumerable.Range((int)field.GetRawConstantValue()!, rows.GetValueOrDefault(field.Name, 1))
                     where words.IsFree(field.Name[1] == 'F' ? "flag" : "counter", number)
                     select $"{field.Name} and the story share {number}");
    }

    [Fact]
    public void Each_instruction_is_read_as_long_as_it_is_written() =>
        Assert.All(Machine.Opcodes, instruction => Assert.Equal((instruction.Key, 2 * instruction.Value.Operands), (instruction.Key, OperandBytes(instruction.Value.Code))));
}
