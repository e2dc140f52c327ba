/*
 * Builds jagged arrays, object arrays and text arrays that are filled on creation; the deeper
 * forms of Of and Texts call the shallower ones for each row.
 */
namespace Velmoria;

/// <summary>Makes arrays whose rows exist from the start, so that any row can be indexed at once.</summary>
public static class Rows
{
    public static T[][] Of<T>(int a, int b)
    {
        var rows = new T[a][];
        for (var i = 0; i < a; i++) rows[i] = new T[b];
        return rows;
    }

    public static T[][][] Of<T>(int a, int b, int c)
    {
        var rows = new T[a][][];
        for (var i = 0; i < a; i++) rows[i] = Of<T>(b, c);
        return rows;
    }

    public static T[][][][] Of<T>(int a, int b, int c, int d)
    {
        var rows = new T[a][][][];
        for (var i = 0; i < a; i++) rows[i] = Of<T>(b, c, d);
        return rows;
    }

    /// <summary>
    /// Calls the constructor anew for each place, so that places do not share one object.
    /// </summary>
    public static T[] Made<T>(int count) where T : new()
    {
        var made = new T[count];
        for (var i = 0; i < count; i++) made[i] = new T();
        return made;
    }

    /// <summary>
    /// A new string array holds null; the fill makes each text empty instead.
    /// </summary>
    public static string[] Texts(int count)
    {
        var texts = new string[count];
        Array.Fill(texts, "");
        return texts;
    }

    public static string[][] Texts(int a, int b)
    {
        var rows = new string[a][];
        for (var i = 0; i < a; i++) rows[i] = Texts(b);
        return rows;
    }
}
