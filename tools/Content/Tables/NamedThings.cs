namespace Velmoria.Content.Tables;

/// <summary>Things that other rows name in English. Where several share a name, it names none of them: there #5 stands for number 5.</summary>
public sealed class NamedThings(string kind, IEnumerable<(string Name, int No)> things)
{
    readonly ILookup<string, int> numbers = things.Where(t => t.Name is { Length: > 0 }).ToLookup(t => t.Name, t => t.No);

    public bool Has(string name) => numbers.Contains(name);

    /// <summary>The number of what a cell names, or <paramref name="otherwise"/> after a mistake.</summary>
    public int Find(Row row, string column, string name, int otherwise = 0)
    {
        if (name is ['#', ..] && int.TryParse(name.AsSpan(1), out var no) && numbers.Any(same => same.Contains(no))) return no;
        var called = numbers[name].ToArray();
        if (called.Length == 1) return called[0];
        row.Error(called.Length == 0 ? $"{column}: there is no {kind} \"{name}\"" : $"{column}: several are called {name}; write {string.Join(" or ", called.Select(c => $"#{c}"))}");
        return otherwise;
    }
}
