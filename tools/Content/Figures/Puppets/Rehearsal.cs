/*
 * Turns a sheet and a model text into one picture of up to fifteen clips, each at five moments.
 * Draw has Read parse the text, takes one scale from the resting size that Room finds, and calls
 * Pose for each cell. Nodes refer to parents by index, so a parent must stand before its children
 * in the text.
 */
using System.Globalization;
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures.Puppets;

/// <summary>Puts a finished model together again and draws its clips at a few moments, for people to judge.</summary>
static class Rehearsal
{
    sealed record Node(string Name, int Parent, float X, float Y, float[]? Cut, int Order);

    /// <summary>
    /// Keys holds, by joint, rows of seven numbers: time, x, y, degrees, two scales, and 1 for
    /// shown or 0 for hidden.
    /// </summary>
    sealed record Clip(string Name, float Length, Dictionary<string, List<float[]>> Keys);

    public static byte[] Draw(SKBitmap sheet, string model)
    {
        var (nodes, clips, size) = Read(model);
        const int cell = 190;
        const int times = 5;
        var shown = clips.Take(15).ToList();
        using var look = Png.Blank(times * cell * 2, Math.Max(1, (shown.Count + 1) / 2) * cell);
        look.Erase(new SKColor(0x88, 0xA8, 0x88));
        using var canvas = new SKCanvas(look);
        var room = Room(nodes, size);
        var scale = cell * 0.74f / MathF.Max(room.Width, room.Height);
        for (var i = 0; i < shown.Count; i++)
            for (var t = 0; t < times; t++)
            {
                // Two clips share a row: clip 3 at moment 2 lands at x = (5 + 2) * 190 = 1330, y =
                // 190.
                int x = (i % 2 * times + t) * cell, y = i / 2 * cell;
                canvas.Save();
                canvas.ClipRect(SKRect.Create(x, y, cell, cell));
                canvas.Translate(x + cell / 2f - room.MidX * scale, y + cell * 0.9f);
                // Model y points up and canvas y down, hence the flip; the name is drawn after
                // Restore so that it stays upright.
                canvas.Scale(scale, -scale);
                Pose(canvas, sheet, nodes, size, shown[i], shown[i].Length * t / (times - 1));
                canvas.Restore();
                if (t == 0) Letters.Draw(canvas, shown[i].Name, SKRect.Create(x + 2, y + 2, 70, 14), 1.6f, SKColors.White, SKColors.White, SKColors.Black);
            }
        canvas.Flush();
        return Png.Encode(look);
    }

    /// <summary>The room that the puppet takes at rest.</summary>
    static SKRect Room(List<Node> nodes, float size)
    {
        var room = SKRect.Empty;
        for (var i = 0; i < nodes.Count; i++)
        {
            if (nodes[i].Cut is not { } cut) continue;
            float x = 0, y = 0;
            for (var n = i; n >= 0; n = nodes[n].Parent) (x, y) = (x + nodes[n].X, y + nodes[n].Y);
            // cut[5] counts down from the picture's top, so it reaches above the joint: 60 pixels
            // high with the joint at 10 spans 50 below to 10 above.
            var box = new SKRect(x - cut[4] * size, y - (cut[3] - cut[5]) * size, x + (cut[2] - cut[4]) * size, y + cut[5] * size);
            room = room.IsEmpty ? box : SKRect.Union(room, box);
        }
        return room;
    }

    static void Pose(SKCanvas canvas, SKBitmap sheet, List<Node> nodes, float size, Clip clip, float time)
    {
        var places = new SKMatrix[nodes.Count];
        var hidden = new bool[nodes.Count];
        for (var i = 0; i < nodes.Count; i++)
        {
            var node = nodes[i];
            var key = clip.Keys.TryGetValue(node.Name, out var keys) ? At(keys, time) : [0, 0, 0, 0, 1, 1, 1];
            // A point is scaled first, then turned about the joint, then moved to its place in the
            // parent.
            var own = SKMatrix.CreateTranslation(node.X + key[1], node.Y + key[2]).PreConcat(SKMatrix.CreateRotationDegrees(key[3])).PreConcat(SKMatrix.CreateScale(key[4], key[5]));
            // Only an exact 0 hides, so a part between a hidden and a shown key is drawn. Children
            // don't inherit it.
            hidden[i] = key is [.., 0];
            places[i] = node.Parent < 0 ? own : places[node.Parent].PreConcat(own);
        }
        // The sort is stable, so lids, which share their part's order but come later in the list,
        // are drawn on top.
        foreach (var i in Enumerable.Range(0, nodes.Count).Where(i => nodes[i].Cut != null && !hidden[i]).OrderBy(i => nodes[i].Order))
        {
            var cut = nodes[i].Cut!;
            canvas.Save();
            canvas.Concat(places[i]);
            // Returns to sheet pixels with y down, so that the joint's pixel in the cut falls on
            // the node's origin.
            canvas.Scale(size, -size);
            canvas.DrawBitmap(sheet, SKRect.Create(cut[0], cut[1], cut[2], cut[3]), SKRect.Create(-cut[4], -cut[5], cut[2], cut[3]));
            canvas.Restore();
        }
    }

    /// <summary>
    /// Needs at least one key, in order of time; outside their range the nearest end holds. Between
    /// keys it goes in a straight line: from 0 degrees at 0 to 20 at 0.5, time 0.3 gives 12.
    /// </summary>
    static float[] At(List<float[]> keys, float time)
    {
        var next = keys.FindIndex(k => k[0] > time);
        if (next < 0) return keys[^1];
        if (next == 0) return keys[0];
        float[] a = keys[next - 1], b = keys[next];
        var t = (time - a[0]) / (b[0] - a[0]);
        return [.. a.Zip(b, (from, to) => from + (to - from) * t)];
    }

    /// <summary>
    /// Depends on line order: a part belongs to the last node and a key to the last clip. A parent
    /// not found, such as "-", gives -1, a root.
    /// </summary>
    static (List<Node>, List<Clip>, float) Read(string model)
    {
        var nodes = new List<Node>();
        var clips = new List<Clip>();
        var size = 1f;
        foreach (var words in model.Split('\n').Select(l => l.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(w => w.Length > 0))
        {
            float Number(int i) => float.Parse(words[i], CultureInfo.InvariantCulture);
            switch (words[0])
            {
                case "size": size = Number(1); break;
                case "node": nodes.Add(new Node(words[1], nodes.FindIndex(n => n.Name == words[2]), Number(3), Number(4), null, 0)); break;
                case "part": nodes[^1] = nodes[^1] with { Cut = [.. Enumerable.Range(1, 6).Select(Number)], Order = words.Length > 7 ? (int)Number(7) : 0 }; break;
                case "clip": clips.Add(new Clip(words[1], Number(4), [])); break;
                case "key":
                    var keys = clips[^1].Keys.TryGetValue(words[1], out var list) ? list : clips[^1].Keys[words[1]] = [];
                    bool scaled = words.Length > 7;
                    // Seven words or fewer mean no scales, even if the last is a way of easing,
                    // which isn't used here. Opacity counts only when it is written as 0.
                    keys.Add([Number(2), Number(3), Number(4), Number(5), scaled ? Number(6) : 1, scaled ? Number(7) : 1, words.Length > 8 && words[8] == "0" ? 0 : 1]);
                    break;
            }
        }
        return (nodes, clips, size);
    }
}
