using System.Globalization;
using SkiaSharp;
using Velmoria.Content.Building;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Other colours of a finished sheet. Greys and whites stay, so that eyes and teeth do.</summary>
static class Dye
{
    /// <summary>Steps round the colour circle that lie far apart for neighbouring numbers; every fourth is darker, every fifth paler.</summary>
    public static SKBitmap Sheet(SKBitmap sheet, int number) => Turn(sheet, number * 137.5f % 360, number % 4 == 3 ? 0.72f : 1, number % 5 == 4 ? 0.6f : 1);

    /// <summary>Its own colours, longer in the pan.</summary>
    public static SKBitmap Caramel(SKBitmap sheet) => Turn(sheet, 350, 0.9f, 1.1f);

    static SKBitmap Turn(SKBitmap sheet, float turn, float deep, float pale) => Each(sheet, colour =>
    {
        colour.ToHsv(out var h, out var s, out var v);
        return Mix(colour, SKColor.FromHsv((h + turn) % 360, Math.Min(100, s * pale), v * deep), Coloured(s));
    });

    /// <summary>Steel: grey with a hard gleam.</summary>
    public static SKBitmap Metal(SKBitmap sheet) => Each(sheet, colour =>
    {
        colour.ToHsv(out _, out _, out var v);
        var gleam = 46 + 54 * MathF.Pow(MathF.Abs(MathF.Sin(v * 0.052f)), 0.8f);
        return SKColor.FromHsv(222, 12, v < 24 ? v : gleam * (0.45f + v / 180));
    });

    public static unsafe SKBitmap Each(SKBitmap sheet, Func<SKColor, SKColor> dye)
    {
        var dyed = sheet.Copy();
        var pixels = (byte*)dyed.GetPixels();
        for (var y = 0; y < dyed.Height; y++)
            for (var x = 0; x < dyed.Width; x++)
            {
                var p = pixels + y * dyed.RowBytes + x * 4;
                if (p[3] == 0) continue;
                var color = dye(new SKColor((byte)Math.Min(255, p[0] * 255 / p[3]), (byte)Math.Min(255, p[1] * 255 / p[3]), (byte)Math.Min(255, p[2] * 255 / p[3])));
                p[0] = (byte)(color.Red * p[3] / 255);
                p[1] = (byte)(color.Green * p[3] / 255);
                p[2] = (byte)(color.Blue * p[3] / 255);
            }
        return dyed;
    }

    /// <summary>0 for grey, 1 for a colour; the border between them is soft, or shades would show as rings.</summary>
    public static float Coloured(float saturation) => Math.Clamp((saturation - 10) / 12, 0, 1);

    public static SKColor Mix(SKColor a, SKColor b, float share)
    {
        byte Part(byte x, byte y) => (byte)(x + (y - x) * share);
        return new SKColor(Part(a.Red, b.Red), Part(a.Green, b.Green), Part(a.Blue, b.Blue));
    }
}

/// <summary>A colour that somebody chose for a shape: a row of content/figures/monsters.dyes.</summary>
sealed class ChosenDye
{
    /// <summary>Hues of the undyed picture, or what has hardly any; and the paint that covers them, so many percent as bright.</summary>
    readonly record struct Coat(bool Grey, float From, float To, SKColor Paint, float Bright);

    readonly List<Coat> coats = [];

    public string Words { get; }

    /// <exception cref="FormatException">one of the words means nothing</exception>
    public ChosenDye(string words)
    {
        Words = words;
        foreach (var coat in words.Split(';', StringSplitOptions.TrimEntries))
        {
            if (coat.Split(' ') is not [var what, var paint, .. var more] || more.Length > 1 || !SKColor.TryParse(paint, out var colour)) throw new FormatException($"\"{coat}\" is no paint");
            var hues = what switch { "all" => [0, 360], "grey" => [0, 0], _ => Array.ConvertAll(what.Split(".."), Number) };
            coats.Add(new Coat(what == "grey", hues[0], hues[^1], colour, more.Length == 0 ? 1 : Number(more[0]) / 100));
        }
    }

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>All chosen colours by shape, one of those that have colours, then by number.</summary>
    public static Dictionary<string, Dictionary<int, ChosenDye>> ReadAll(Source source, Problems problems, HashSet<string> shapes)
    {
        const string file = "figures/monsters.dyes";
        var all = new Dictionary<string, Dictionary<int, ChosenDye>>();
        var line = 0;
        foreach (var text in source.Lines(file))
        {
            line++;
            if (text.Length == 0 || text[0] == '#') continue;
            try
            {
                if (text.Split('|', StringSplitOptions.TrimEntries) is not [var name, var words] || name.Split(' ') is not [var shape, var number]) throw new FormatException("a row is: SHAPE COLOUR | PAINTS");
                if (!shapes.Contains(shape)) problems.Add(file, line, $"no shape that has colours is called {shape}");
                if (!all.TryGetValue(shape, out var own)) all[shape] = own = [];
                if (int.Parse(number, CultureInfo.InvariantCulture) is not (>= 1 and <= 15 and var colour) || !own.TryAdd(colour, new ChosenDye(words))) problems.Add(file, line, $"{name}: a shape has colours 1 to 15, each once");
            }
            catch (FormatException problem)
            {
                problems.Add(file, line, problem.Message);
            }
        }
        return all;
    }

    public SKColor Of(SKColor colour)
    {
        colour.ToHsv(out var h, out var s, out var v);
        foreach (var coat in coats)
        {
            var share = coat.Grey ? Grey(h, s) * Math.Clamp((v - 12) / 14, 0, 1) : (coat.From <= coat.To ? h >= coat.From && h <= coat.To : h >= coat.From || h <= coat.To) ? Dye.Coloured(s) : 0;
            if (share > 0) return Dye.Mix(colour, Lit(coat, s, v), share);
        }
        return colour;
    }

    /// <summary>Shade is violet, on grey things above all.</summary>
    static float Grey(float hue, float saturation) => hue is > 204 and < 300 ? Math.Clamp((75 - saturation) / 12, 0, 1) : Math.Clamp((34 - saturation) / 12, 0, 1);

    /// <summary>The paint in the light that fell on what it covers.</summary>
    static SKColor Lit(Coat coat, float saturation, float value)
    {
        var light = value / (coat.Grey ? 92 : 84) * coat.Bright;
        var gleam = coat.Grey ? 0 : Math.Clamp((value - 90) / 10, 0, 1) * Math.Clamp((40 - saturation) / 30, 0, 1);
        byte Part(byte part) => (byte)Math.Clamp(part * light + (255 - part) * gleam, 0, 255);
        return new SKColor(Part(coat.Paint.Red), Part(coat.Paint.Green), Part(coat.Paint.Blue));
    }
}
