/*
 * Turns names written as text into reflected fields of three live objects: the game system and its
 * gameLibWork and shared_data parts. Find splits a name into owner, field and indexes, and
 * remembers the field; Steps then walks the arrays those indexes lead through. Number, Numbers,
 * Read and Write each finish that walk in their own way, while Ask and Words call the system's
 * methods instead. The game must have started before a name or rule is first used, or PlayError is
 * thrown.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Velmoria.Player;

/// <summary>Reads and writes the game's state by name: gamPha, scr_hensu[299], monster_dat_tbl2[202][3].</summary>
public sealed partial class Fields(Assembly game)
{
    /// <summary>
    /// Static covers constants too, so they can be read by name; only Call adds non-public members.
    /// </summary>
    const BindingFlags Any = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;

    [GeneratedRegex(@"^(\w+)((\[\d+\])*)$")]
    private static partial Regex Name();

    /// <summary>A number, read without the detour over text: plays ask for some thousands of them a second.</summary>
    public int Number(string name)
    {
        var (owner, field, indexes) = Find(name);
        var value = field.GetValue(owner);
        // Steps keeps its own position, so assigning value here doesn't disturb the walk; what
        // remains is the last element. The typed cases spare GetValue for the commonest rows.
        foreach (var (array, at) in Steps(value, indexes, name))
            value = (array, at) switch
            {
                (short[] a, [var i]) => (int)a[i],
                (byte[] a, [var i]) => (int)a[i],
                (int[] a, [var i]) => a[i],
                _ => array.GetValue(at),
            };
        // Null becomes 0, and a fraction is cut towards zero: 2.9 gives 2.
        return value switch
        {
            int i => i,
            bool b => b ? 1 : 0,
            _ => (int)Convert.ToDouble(value, CultureInfo.InvariantCulture),
        };
    }

    /// <summary>All numbers of a row.</summary>
    public int[] Numbers(string name)
    {
        var (owner, field, indexes) = Find(name);
        var value = field.GetValue(owner);
        foreach (var (array, at) in Steps(value, indexes, name)) value = array.GetValue(at);
        // The indexes must stop one array short of a number. Fractions are rounded here, so 2.9
        // gives 3.
        return value is Array row ? [.. row.Cast<object>().Select(n => Convert.ToInt32(n, CultureInfo.InvariantCulture))] : throw new PlayError($"{name} is no row");
    }

    public string Read(string name)
    {
        var (owner, field, indexes) = Find(name);
        var value = field.GetValue(owner);
        foreach (var index in Steps(value, indexes, name)) value = index.Array.GetValue(index.At);
        // An array that is not indexed down to an element is only summed up, as in Int16[300].
        return value switch
        {
            null => "null",
            bool b => b ? "1" : "0",
            string or not Array and IFormattable => Convert.ToString(value, CultureInfo.InvariantCulture)!,
            Array a => $"{a.GetType().GetElementType()!.Name}[{a.Length}]",
            _ => value.ToString() ?? "",
        };
    }

    /// <summary>The whole state, a line a field: every number, text and list that is not empty.</summary>
    public IEnumerable<string> Everything() =>
        from owner in (object[])[Part(System, "gameLibWork"), Part(System, "shared_data"), System]
        from field in owner.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
        let told = Told(field.GetValue(owner))
        where told != ""
        orderby field.Name
        select field.Name + told;

    /// <summary>
    /// Builds what follows a field's name, or "" when there is nothing to tell. Zeros are left out
    /// but places are kept: 0, 5, 0, 7 becomes " 1=5 3=7", and nested lists put one place after the
    /// other.
    /// </summary>
    static string Told(object? value) => value switch
    {
        Array list => string.Concat(list.Cast<object?>().Select((v, i) => Told(v) is var told and not "" ? $" {i}{told}" : "")),
        null or "" or false => "",
        true => "=1",
        string or ValueType and IFormattable when Convert.ToString(value, CultureInfo.InvariantCulture) is var text and not "0" => $"={text}",
        _ => "",
    };

    public void Write(string name, string text)
    {
        var (owner, field, indexes) = Find(name);
        // A constant has no storage that reflection could set.
        if (field.IsLiteral) throw new PlayError($"{name} is a constant");
        // ToList finishes the walk first, so a wrong index throws before anything is changed.
        var steps = Steps(field.GetValue(owner), indexes, name).ToList();
        if (steps.Count == 0)
        {
            // An array named without indexes ends in Parse's PlayError, since text can't be
            // converted to an array.
            field.SetValue(owner, Parse(text, field.FieldType, name));
            return;
        }
        var (array, at) = steps[^1];
        // Parsing to the element type matters: SetValue would refuse an int for a short[].
        array.SetValue(Parse(text, array.GetType().GetElementType()!, name), at);
    }

    /// <summary>Asks a rule of the game that begins with the game state and takes numbers.</summary>
    public int Ask(string rule, params int[] numbers) => Convert.ToInt32(Call(rule, numbers), CultureInfo.InvariantCulture);

    /// <summary>The same for a rule that answers in words.</summary>
    public string Words(string rule, params int[] numbers) => Call(rule, numbers)?.ToString() ?? "";

    object? Call(string rule, int[] numbers)
    {
        var (system, app) = (System, Part(System, "gameLibWork"));
        // The game state counts as a parameter: a rule asked with two numbers must take three. The
        // invoker is kept, which spares searching the methods again.
        if (!rules.TryGetValue(rule, out var method))
            rules[rule] = method = MethodInvoker.Create(system.GetType().GetMethods(Any | BindingFlags.NonPublic).First(m => m.Name == rule && m.GetParameters().Length == numbers.Length + 1));
        var given = new object?[numbers.Length + 1];
        given[0] = app;
        for (var i = 0; i < numbers.Length; i++) given[i + 1] = numbers[i];
        return method.Invoke(system, given.AsSpan());
    }

    readonly Dictionary<string, MethodInvoker> rules = [];

    /// <summary>
    /// The field is looked up once, but System reads its value each time, as it is null until the
    /// game starts.
    /// </summary>
    readonly FieldInfo systemField = game.GetType("Velmoria.Wk", true)!.GetField("game_system")!;

    object System => systemField.GetValue(null)
        ?? throw new PlayError("the game has not started: step first");

    static object Parse(string text, Type type, string name)
    {
        try
        {
            // For a bool, text other than "1" or "true" means false and is no error. 70000 for a
            // short overflows and becomes a PlayError.
            return type == typeof(bool) ? text is "1" or "true" : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            throw new PlayError($"{text} does not fit {name}, a {type.Name}");
        }
    }

    /// <summary>Where names were found before. They stay: the game never replaces these three owners.</summary>
    readonly Dictionary<string, (object? Owner, FieldInfo Field)> found = [];

    (object? Owner, FieldInfo Field, int[] Indexes) Find(string name)
    {
        var bracket = name.IndexOf('[');
        var plain = bracket < 0 ? name : name[..bracket];
        // The key has no indexes, so scr_hensu[1] and scr_hensu[2] share an entry.
        if (!found.TryGetValue(plain, out var place))
        {
            if (!Name().IsMatch(name)) throw new PlayError($"{name} is no name of a field");
            var system = System;
            // The order decides: if two owners have a field of this name, the first one wins.
            var owner = ((object[])[Part(system, "gameLibWork"), Part(system, "shared_data"), system]).FirstOrDefault(o => o.GetType().GetField(plain, Any) != null)
                ?? throw new PlayError($"no field {plain}");
            var field = owner.GetType().GetField(plain, Any)!;
            found[plain] = place = (field.IsStatic ? null : owner, field);
        }
        return (place.Owner, place.Field, bracket < 0 ? [] : Indexes(name, bracket));
    }

    static int[] Indexes(string name, int bracket)
    {
        if (name[^1] != ']') throw new PlayError($"{name} is no name of a field");
        // The short way for a single index, without the regex: in scr_hensu[299] the bracket is at
        // 9 and the length 14, so three characters are parsed.
        if (name.IndexOf('[', bracket + 1) < 0 && int.TryParse(name.AsSpan(bracket + 1, name.Length - bracket - 2), out var only)) return [only];
        if (!Name().IsMatch(name)) throw new PlayError($"{name} is no name of a field");
        // Splitting [202][3] leaves empty pieces around 202 and 3, which are dropped.
        return [.. name[bracket..].Split('[', ']').Where(i => i != "").Select(int.Parse)];
    }

    static object Part(object system, string name) => system.GetType().GetField(name)!.GetValue(system)!;

    /// <summary>The arrays on the way to an element, each with its place; jagged and rectangular ones read alike.</summary>
    static IEnumerable<(Array Array, int[] At)> Steps(object? value, int[] indexes, string name)
    {
        // Each array uses up as many indexes as it has dimensions: [2][3] is one step through a
        // rectangular array, two through a jagged one.
        for (var used = 0; used < indexes.Length;)
        {
            // Too many indexes arrive at something that is no array; too few are refused only
            // within a rectangular one. A jagged array may stop early, which is how Numbers gets
            // its row.
            if (value is not Array array || array.Rank > indexes.Length - used) throw new PlayError($"{name} has the wrong number of indexes");
            var at = indexes[used..(used + array.Rank)];
            for (var i = 0; i < at.Length; i++)
                if (at[i] >= array.GetLength(i)) throw new PlayError($"{name} goes past the end, {array.GetLength(i)}");
            yield return (array, at);
            value = array.GetValue(at);
            used += array.Rank;
        }
    }
}
