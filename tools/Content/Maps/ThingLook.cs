/*
 * Paints a list of orders, divided by semicolons, and lays the pictures in rows on one PNG, whose
 * path it returns. GroundPictures paints an order if it knows the first word, otherwise
 * ThingPainter does; the further words are handed on as traits.
 */
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Maps;

/// <summary>Things side by side at the size of the game, so that their author sees them within seconds.</summary>
static class ThingLook
{
    public static string Draw(string wanted, string file)
    {
        var orders = wanted.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        // Each parallel task fills only its own slot, so no lock is needed and the pictures keep
        // the order in which they were asked for.
        var pictures = new SKBitmap[orders.Length];
        Parallel.For(0, orders.Length, i =>
        {
            var words = orders[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (GroundPictures.Knows(words[0]))
            {
                pictures[i] = GroundPictures.Paint(words[0], words[1..]);
                return;
            }
            if (!ThingPainter.Knows(words[0])) throw new ArgumentException($"no recipe is called {words[0]}");
            pictures[i] = ThingPainter.Paint(ThingPainter.Make(words[0], words[1..]));
        });
        const int widest = 1560, gap = 16;
        var places = new List<SKPointI>();
        int x = gap, y = gap, deepest = 0;
        foreach (var picture in pictures)
        {
            // After pictures 700 and 800 wide, x is 1548, so a third one of 100 opens a new row
            // below the tallest so far. The test x > gap keeps an overwide picture from leaving an
            // empty row.
            if (x > gap && x + picture.Width > widest) (x, y, deepest) = (gap, y + deepest + gap, 0);
            places.Add(new(x, y));
            x += picture.Width + gap;
            deepest = Math.Max(deepest, picture.Height);
        }
        using var all = Png.Blank(pictures.Select((p, i) => places[i].X + p.Width).Max() + gap, y + deepest + gap);
        using (var canvas = new SKCanvas(all))
        {
            canvas.Clear(new SKColor(0x7C, 0xA8, 0x66));
            for (var i = 0; i < pictures.Length; i++) canvas.DrawBitmap(pictures[i], places[i].X, places[i].Y);
        }
        foreach (var picture in pictures) picture.Dispose();
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Png.Encode(all));
        return file;
    }
}
