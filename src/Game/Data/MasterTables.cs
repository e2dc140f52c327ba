using System.Buffers.Binary;
using System.Reflection;
using System.Text;

namespace Velmoria;

/// <summary>
/// Marks a public field of <see cref="gameSystem"/> whose contents are built from content/tables.
/// The numbers are the expected sizes from outside to inside; 0 stands for any size.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TableAttribute(params int[] sizes) : Attribute
{
    public int[] Sizes { get; } = sizes;
}

// Fills the tables that writers edit: items, skills, monsters, places, persons, quests, help.
// Constant tables that nobody edits stand in code beside their subject.
public sealed partial class gameSystem
{
    /// <summary>
    /// Fills every field marked with <see cref="TableAttribute"/> from the built files of a folder.
    /// A field without data gets empty rows, so that a game without content still starts; true when all data was there.
    /// </summary>
    public bool load_master_tables(string contentFolder) => MasterTables.Fill(this, contentFolder);
}

/// <summary>Reads "tables/*.tables": a list of named arrays with their element type.</summary>
public static class MasterTables
{
    public const string Mark = "VTAB";

    static readonly (FieldInfo Field, int[] Sizes)[] Wanted = [.. typeof(gameSystem)
        .GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static)
        .Select(f => (f, f.GetCustomAttribute<TableAttribute>()?.Sizes!))
        .Where(f => f.Item2 != null)];

    static readonly Lock gate = new();
    static (string Folder, DateTime Stamp, Dictionary<string, object> Tables)? last;

    public static bool Fill(gameSystem game, string contentFolder)
    {
        var tables = Read(Path.Combine(contentFolder, "tables"));
        var missing = new List<string>();
        foreach (var (field, sizes) in Wanted)
        {
            if (!tables.TryGetValue(field.Name, out var table))
            {
                missing.Add(field.Name);
                if (field.GetValue(game) == null) field.SetValue(game, Empty(field.FieldType, sizes, 0));
                continue;
            }
            if (table.GetType() != field.FieldType)
                throw new InvalidDataException($"Table {field.Name} is {table.GetType().Name}, the game wants {field.FieldType.Name}: build the content again.");
            CheckSizes(field.Name, table, sizes, 0);
            field.SetValue(game, table);
        }
        if (missing.Count > 0) Wk.platform?.Log.Once($"{missing.Count} tables are missing in {contentFolder}, the first is {missing[0]}: build the content.");
        return missing.Count == 0;
    }

    /// <summary>All tables of a folder. They are only read while playing, so every game of a process shares them.</summary>
    static Dictionary<string, object> Read(string folder)
    {
        lock (gate)
        {
            var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.tables") : [];
            var stamp = files.Length == 0 ? default : files.Max(File.GetLastWriteTimeUtc);
            if (last is { } known && known.Folder == folder && known.Stamp == stamp) return known.Tables;
            var tables = new Dictionary<string, object>();
            foreach (var file in files)
            {
                var reader = new Reader(File.ReadAllBytes(file));
                if (reader.Text(4) != Mark) throw new InvalidDataException($"{file} is no table file: build the content again.");
                for (var n = reader.Int(); n > 0; n--)
                {
                    var name = reader.Text();
                    tables[name] = reader.Table(TypeOf(reader.Text()));
                }
            }
            last = (folder, stamp, tables);
            return tables;
        }
    }

    /// <summary>The type of a table from its name as it stands in code: "short[][]", "int[,]".</summary>
    public static Type TypeOf(string name)
    {
        var cut = name.IndexOf('[');
        var type = name[..cut] switch
        {
            "sbyte" => typeof(sbyte), "byte" => typeof(byte), "short" => typeof(short), "int" => typeof(int),
            "long" => typeof(long), "float" => typeof(float), "string" => typeof(string),
            _ => throw new InvalidDataException($"No table has elements of type {name[..cut]}."),
        };
        // Brackets read from outside to inside, types are built from inside to outside.
        foreach (var rank in name[cut..].Split(']', StringSplitOptions.RemoveEmptyEntries).Reverse())
            type = rank.Length == 1 ? type.MakeArrayType() : type.MakeArrayType(rank.Length);
        return type;
    }

    static void CheckSizes(string name, object table, int[] sizes, int depth)
    {
        if (table is not Array array || depth >= sizes.Length) return;
        for (var d = 0; d < array.Rank && depth < sizes.Length; d++, depth++)
            if (sizes[depth] != 0 && array.GetLength(d) != sizes[depth])
                throw new InvalidDataException($"Table {name} has {array.GetLength(d)} rows where the game wants {sizes[depth]}: build the content again.");
        if (array.GetType().GetElementType()!.IsArray)
            foreach (var row in array) CheckSizes(name, row, sizes, depth);
    }

    static object Empty(Type type, int[] sizes, int depth)
    {
        var element = type.GetElementType()!;
        var lengths = Enumerable.Range(depth, type.GetArrayRank()).Select(i => i < sizes.Length ? sizes[i] : 0).ToArray();
        var array = Array.CreateInstance(element, lengths);
        if (array.Rank == 1 && element == typeof(string)) Array.Fill((string[])array, "");
        if (element.IsArray)
            for (var i = 0; i < array.Length; i++) array.SetValue(Empty(element, sizes, depth + 1), i);
        return array;
    }

    ref struct Reader(byte[] bytes)
    {
        int at;

        public int Int()
        {
            var value = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at));
            at += 4;
            return value;
        }

        public string Text() => Text(Int());

        public string Text(int length)
        {
            var text = Encoding.UTF8.GetString(bytes, at, length);
            at += length;
            return text;
        }

        public object Table(Type type)
        {
            var element = type.GetElementType()!;
            if (type.GetArrayRank() == 1 && element.IsArray)
            {
                var rows = Array.CreateInstance(element, Int());
                for (var i = 0; i < rows.Length; i++) rows.SetValue(Table(element), i);
                return rows;
            }
            if (element == typeof(string) && type.GetArrayRank() == 1)
            {
                var texts = new string[Int()];
                for (var i = 0; i < texts.Length; i++) texts[i] = Text();
                return texts;
            }
            var lengths = new int[type.GetArrayRank()];
            for (var d = 0; d < lengths.Length; d++) lengths[d] = Int();
            var array = Array.CreateInstance(element, lengths);
            var size = Buffer.ByteLength(array);
            Buffer.BlockCopy(bytes, at, array, 0, size);
            at += size;
            return array;
        }
    }
}
