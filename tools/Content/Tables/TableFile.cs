/*
 * Gathers arrays under unique names and turns them into one binary block. ToBytes writes the four
 * bytes VTAB and the number of tables, then for each table its name, its type, and its sizes and
 * values. Text writes the strings, and Values calls itself for arrays of arrays. Nothing is
 * written before ToBytes, so the tables can be added in any order.
 */
using System.Text;

namespace Velmoria.Content.Tables;

/// <summary>Writes named arrays as the game's loader reads them: name, type as it stands in code, sizes, values.</summary>
public sealed class TableFile
{
    /// <summary>
    /// Sorted by ordinal comparison, so the bytes depend neither on the order of the Add calls nor
    /// on the culture of the machine. A second Add under the same name throws.
    /// </summary>
    readonly SortedDictionary<string, Array> tables = new(StringComparer.Ordinal);

    public void Add(string name, Array table) => tables.Add(name, table);

    public Array this[string name] => tables[name];

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write("VTAB"u8);
        writer.Write(tables.Count);
        foreach (var (name, table) in tables)
        {
            Text(writer, name);
            Text(writer, TypeName(table.GetType()));
            Values(writer, table);
        }
        return stream.ToArray();
    }

    static string TypeName(Type type)
    {
        var brackets = "";
        // Goes from the outer array inwards, which is the order C# writes brackets in: short[][]
        // gives "[]" twice, int[,] gives "[,]".
        for (; type.IsArray; type = type.GetElementType()!) brackets += "[" + new string(',', type.GetArrayRank() - 1) + "]";
        return brackets.Length == 0 ? throw new ArgumentException("a table is an array") : Type.GetTypeCode(type) switch
        {
            TypeCode.SByte => "sbyte", TypeCode.Byte => "byte", TypeCode.Int16 => "short", TypeCode.Int32 => "int",
            TypeCode.Int64 => "long", TypeCode.Single => "float", TypeCode.String => "string",
            _ => throw new ArgumentException($"no table has elements of type {type.Name}"),
        } + brackets;
    }

    static void Text(BinaryWriter writer, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        // The length counts UTF-8 bytes, not letters, and has to stand before them.
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    static void Values(BinaryWriter writer, Array table)
    {
        // One length per dimension comes before the values. Rows of a jagged array come through
        // here too, so each carries its own length and they may differ.
        for (var d = 0; d < table.Rank; d++) writer.Write(table.GetLength(d));
        switch (table)
        {
            case string[] texts:
                foreach (var text in texts) Text(writer, text);
                break;
            case { Rank: 1 } when table.GetType().GetElementType()!.IsArray:
                foreach (Array row in table) Values(writer, row);
                break;
            default:
                // Numbers are copied as they lie in memory, last index fastest: a short[2,3] gives
                // 12 bytes after its sizes 2 and 3.
                var bytes = new byte[Buffer.ByteLength(table)];
                Buffer.BlockCopy(table, 0, bytes, 0, bytes.Length);
                writer.Write(bytes);
                break;
        }
    }
}
