/*
 * Draws the icon sheets of the monsters from their finished battle models. Plan names one step for
 * each distinct shape number and each sister, Strip loads the models and textures that the
 * matching "monster ..." step of MonsterWorkshop wrote, Read turns a model's text into placed
 * parts, and Draw fits these into one cell. That other step has to run first, which After sees to.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.Puppets;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>
/// Small pictures of all monsters, put together from their battle models: a strip for each shape, a column for each colour,
/// the last one metal. Below the barrel stands the crate for which it is taken. A body that is beaten part by part has a column for each.
/// </summary>
public sealed class MonsterIcons : IWorkshop
{
    /// <summary>
    /// Colours counts columns: p0 to p15 and the metal one make 17. MetalColour and FirstBoss
    /// repeat numbers of MonsterWorkshop and must change with them, or the textures asked for here
    /// are not the ones written there.
    /// </summary>
    const int Cell = 56, Colours = 17, MetalColour = 27, FirstBoss = 35, Crate = 19, Barrel = 20;

    /// <summary>The parts of the last master in the order of its enemies.</summary>
    static readonly string[] limbs = ["boss01_D", "boss01_E", "boss01_A", "boss01_B", "boss01_C"];

    /// <summary>
    /// Cut holds the first six numbers of a "part" line: left, top, width and height in the
    /// texture, then the joint's place within that rectangle.
    /// </summary>
    sealed record Part(string Name, float X, float Y, float[] Cut);

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        foreach (var number in Bestiary.All.Select(s => s.Number).Distinct())
        {
            var name = number < FirstBoss ? $"mon/mon{number:D2}" : $"mon/boss{number - FirstBoss:D2}";
            // Step 19 makes the barrel too and gives it no textures of its own, so its icon wears
            // mon19's colours, barrel above and crate below.
            if (number == Barrel) yield return Strip($"monster {Crate}", name, "mon/mon19", "mon/mon20", "mon/mon19");
            else yield return Strip($"monster {number}", name, name, name);
        }
        foreach (var sister in Bestiary.Sisters)
        {
            var name = $"mon/mon{sister.Of:D2}s{sister.Nth}";
            yield return Strip($"monster {sister.Name}", name, name, name);
        }
    }

    static Step Strip(string step, string name, string dress, params string[] models) => new("icon of " + name, [], ["Figures/Monsters/MonsterIcons.cs"], bench =>
    {
        var boss = name.StartsWith("mon/boss", StringComparison.Ordinal);
        var own = name == "mon/boss01" ? limbs : [];
        var columns = boss ? 1 + own.Length : Colours;
        using var sheet = Png.Blank(columns * Cell, models.Length * Cell);
        using var canvas = new SKCanvas(sheet);
        for (var row = 0; row < models.Length; row++)
        {
            var (parts, size) = Read(Encoding.UTF8.GetString(bench.Read(step, $"models/{models[row]}.model")));
            for (var column = 0; column < columns; column++)
            {
                var texture = boss ? dress : $"{dress}p{(column == Colours - 1 ? MetalColour : column)}";
                using var picture = SKBitmap.Decode(bench.Read(step, $"textures/{texture}.png"));
                // Column 0 shows the whole boss, column 3 only the limb own[2]. Draw needs at
                // least one part, as Aggregate has no seed.
                Draw(canvas, picture, boss && column > 0 ? parts.FindAll(part => part.Name == own[column - 1]) : parts, size, SKRect.Create(column * Cell + 2, row * Cell + 2, Cell - 4, Cell - 4));
            }
        }
        canvas.Flush();
        bench.Write($"textures/{name}i.png", Png.Encode(sheet));
    })
    { After = [step] };

    /// <summary>The parts of a model as it stands, from the back to the front.</summary>
    static (List<Part> Parts, float Size) Read(string model)
    {
        var nodes = new Dictionary<string, (float X, float Y)> { ["-"] = (0, 0) };
        var parts = new List<(Part Part, float Order)>();
        var (size, last, name) = (1f, (X: 0f, Y: 0f), "");
        foreach (var words in model.Split('\n').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(words => words.Length > 0))
        {
            float Number(int i) => float.Parse(words[i], CultureInfo.InvariantCulture);
            if (words[0] == "size") size = Number(1);
            else if (words[0] == "node")
            {
                // A node is placed relative to its parent, which must stand earlier in the text;
                // "-" is the root at 0, 0.
                var above = nodes[words[2]];
                name = words[1];
                nodes[name] = last = (above.X + Number(3), above.Y + Number(4));
            }
            else if (words[0] == "part" && !name.EndsWith(Clips.Lids, StringComparison.Ordinal))
                parts.Add((new Part(name, last.X, last.Y, [.. Enumerable.Range(1, 6).Select(Number)]), words.Length > 7 ? Number(7) : 0));
        }
        // The sort is stable, so parts of equal order keep their order in the file.
        return ([.. parts.OrderBy(p => p.Order).Select(p => p.Part)], size);
    }

    static void Draw(SKCanvas canvas, SKBitmap picture, List<Part> parts, float size, SKRect cell)
    {
        // Model units divided by size are texture pixels, and y is turned over because it grows
        // downwards on the canvas. With size 0.01, a joint at y 1 and Cut[5] of 30, the top is at
        // -130.
        SKRect Place(Part part) => SKRect.Create(part.X / size - part.Cut[4], -part.Y / size - part.Cut[5], part.Cut[2], part.Cut[3]);
        var room = parts.Select(Place).Aggregate(SKRect.Union);
        var scale = Math.Min(cell.Width / room.Width, cell.Height / room.Height);
        canvas.Save();
        canvas.Translate(cell.MidX - room.MidX * scale, cell.MidY - room.MidY * scale);
        canvas.Scale(scale);
        using var image = SKImage.FromBitmap(picture);
        foreach (var part in parts)
            canvas.DrawImage(image, SKRect.Create(part.Cut[0], part.Cut[1], part.Cut[2], part.Cut[3]), Place(part), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        canvas.Restore();
    }
}
