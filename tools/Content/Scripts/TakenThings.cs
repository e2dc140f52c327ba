namespace Velmoria.Content.Scripts;

/// <summary>What one receives no longer lies there on the page that says so.</summary>
static class TakenThings
{
    /// <summary>Looks at a thing that is there only under a condition, and at what its lines give.</summary>
    public static void Check(Line thing, string condition, Action<Line?, string> report)
    {
        var values = condition.Split(' ').ToHashSet();
        Block(thing.Children);

        void Block(IReadOnlyList<Line> lines)
        {
            foreach (var line in lines) Block(line.Children);
            for (var i = 0; i < lines.Count; i++)
            {
                if (lines[i].Words[0] != "give" || lines.Take(i).Any(l => l.Words[0] == "move" && l.Words[^1] == "hide")) continue;
                var told = false;
                foreach (var line in lines.Skip(i + 1))
                {
                    told |= Gifts.IsSpeech(line);
                    if (told && line.Words is ["set" or "clear" or "add", var value, ..] && values.Contains(value))
                        report(line, $"comes too late: what line {lines[i].Number} gives still lies there on the page that tells of it");
                }
            }
        }
    }
}
