namespace Velmoria.Content.Scripts;

/// <summary>The story events that the game plays by itself: on which map, and at which value of which counter.</summary>
public static class StoryEvents
{
    /// <summary>Event, map, counter and value, in the order of the story.</summary>
    public static IEnumerable<(int Event, int Map, int Counter, int Value)> All =>
        table.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).SelectMany(counter =>
        {
            var words = counter.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);
            return words[1..].Select(word =>
            {
                var n = word.Split(':').Select(int.Parse).ToArray();
                return (n[1], n[2], int.Parse(words[0]), n[0]);
            });
        });

    /// <summary>Event 0 opens the game; event 13 repeats while the leaves fall, on these maps.</summary>
    public static readonly int[] Repeating = [0, 1, 2, 3, 4, 5, 7, 8, 28];
    public const int Opening = 0, OpeningMap = 5, Repeated = 13;

    // Counter, then value:event:map.
    const string table = """
        20 3:14:4 90:1:40 100:2:17 110:3:6 135:4:7 160:5:29 165:6:40;
        21 10:7:19 20:8:27 70:9:2 70:10:9 75:11:2 130:12:19 135:15:17;
        22 15:16:17 18:17:1 20:18:10 60:19:17 62:20:9 64:21:17 65:22:21 70:23:3 100:24:3 125:25:28 132:26:3 135:27:22 140:28:19 155:29:2
           170:30:2 170:31:9 172:32:2 175:32:28 185:33:21 190:34:3 195:35:5 225:36:3;
        23 12:37:5 15:38:13 25:39:16 30:40:0 55:41:14 65:42:34 70:43:37 72:44:14 75:45:31 77:46:14 82:47:31 85:48:14 95:49:31 100:51:37
           100:50:38 105:52:38 110:53:15 122:54:23 122:55:18 122:56:22 125:57:31 127:58:40 127:59:38 130:60:31 135:61:38;
        90 1:74:38;
        25 5:62:2 5:63:23 5:64:18 5:65:22 10:66:5 15:67:0 20:68:14 50:69:31 50:70:5 60:71:31 70:72:0;
        24 5:73:31 20:75:17 30:76:19 40:77:21 60:78:39;
        27 5:79:4 5:80:32 5:81:12 5:82:18 5:83:30 10:84:0 20:85:14 50:88:13 60:86:24 70:87:11 80:89:24;
        """;
}
