namespace Velmoria.Content.Tables;

/// <summary>How wide texts may be: counted in letters, since every screen draws them in cells.</summary>
public static class Texts
{
    /// <summary>Notes a text that is longer than the screens have room for.</summary>
    public static void CheckLength(Row row, string column, string text, int limit)
    {
        if (text.Length > limit) row.Error($"{column} has {text.Length} letters, {limit} fit: {text}");
    }

    /// <summary>The lines of a text, each of which has to fit.</summary>
    public static string[] Lines(Row row, string column, int count, int limit)
    {
        var lines = row.Lines(column, count);
        foreach (var line in lines) CheckLength(row, column, line, limit);
        return lines;
    }

    public static void CheckName(Row row, int english, int japanese)
    {
        CheckLength(row, "en", row["en"], english);
        CheckLength(row, "ja", row["ja"], japanese);
        if (row["en"] == "" != (row["ja"] == "")) row.Error("a name stands in one language only");
    }

    /// <summary>Two lines in both languages, checked, in the order en 0, en 1, ja 0, ja 1.</summary>
    public static (string[] English, string[] Japanese) Description(Row row, int english, int japanese)
    {
        var (en, ja) = (row.Lines("text en", 2), row.Lines("text ja", 2));
        foreach (var line in en) CheckLength(row, "text en", line, english);
        foreach (var line in ja) CheckLength(row, "text ja", line, japanese);
        if (en[0] == "" != (ja[0] == "")) row.Error("a description stands in one language only");
        return (en, ja);
    }
}
