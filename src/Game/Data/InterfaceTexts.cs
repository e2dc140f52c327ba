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

    static readonly Dictionary<string, string[]> interfaceLines = [];

    /// <summary>The lines of a text, or the entries of a list. Each is divided once, so that a screen may ask in every step.</summary>
    public static string[] SayLines(string key)
    {
        var text = Say(key);
        if (!interfaceLines.TryGetValue(text, out var lines)) interfaceLines[text] = lines = text.Split('\n');
        return lines;
    }

    /// <summary>A text with places that the game fills: {0}, {1} and {2}.</summary>
    public static string Say(string key, object value) => string.Format(Say(key), value);
    public static string Say(string key, object value, object second) => string.Format(Say(key), value, second);
    public static string Say(string key, object value, object second, object third) => string.Format(Say(key), value, second, third);

    public static string ItemName(int item) => (japan ? item_nam_tbl : e_item_nam_tbl)[item];
    public static string SkillName(int skill) => (japan ? skill_name_tbl : e_skill_name_tbl)[skill];
    public static string MonsterName(int monster) => (japan ? monster_name_tbl : e_monster_name_tbl)[monster];
}
