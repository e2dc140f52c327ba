namespace Velmoria;

// The words of the screens, from content/tables/interface.txt.
public sealed partial class gameSystem
{
    /// <summary>Keys and texts, entry by entry.</summary>
    [Table(0)] public static string[] interface_key = null!, interface_str = null!, e_interface_str = null!;

    static readonly Dictionary<string, int> interfaceRows = [];
    static string[]? interfaceRowsOf;

    /// <summary>A text of the interface in the player's language. Without content the key itself shows what is missing.</summary>
    public static string Say(string key)
    {
        if (interfaceRowsOf != interface_key)
        {
            interfaceRows.Clear();
            for (var row = 0; row < interface_key.Length; row++) interfaceRows[interface_key[row]] = row;
            interfaceRowsOf = interface_key;
        }
        return interfaceRows.TryGetValue(key, out var at) ? (japan ? interface_str : e_interface_str)[at] : key;
    }
}
