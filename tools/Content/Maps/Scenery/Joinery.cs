using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Doors, windows and what else all houses have. Traits that every family of houses knows are read here.</summary>
sealed class Joinery(Traits t, string wood, string glass = "#7CC3E8")
{
    public readonly bool Lit = t.Number("lit", 0) > 0;
    public readonly string Wood = t.Text("wood", wood), Panel = t.Text("panel", "#A5673A"), Box = t.Text("box", "#E3657F");
    readonly string glass = t.Number("lit", 0) > 0 ? "#FFD873" : t.Text("glass", glass);

    /// <summary>Some windows of a lit house are dark: somebody is asleep.</summary>
    string Pane(int number) => Lit && GroundNoise.Unit(GroundNoise.Mix((uint)number, 83)) < 0.2f ? "#5F7FB8" : glass;

    public void Door(Figure f, float x, float z, float high = 1.2f, float wide = 0.36f)
    {
        f.Body(0.01f);
        f.Box(new(x, high / 2, z), new(wide + 0.07f, high / 2 + 0.05f, 0.05f), 0.04f, Wood);
        f.Body();
        f.Box(new(x, high / 2 - 0.01f, z + 0.04f), new(wide, high / 2 - 0.01f, 0.03f), 0.03f, Panel);
        for (var i = 0; i < 2; i++) f.Box(new(x, high * (0.30f + i * 0.42f), z + 0.073f), new(wide * 0.66f, high * 0.14f, 0.008f), 0.02f, Houses.Mixed(Panel, "#2A1830", 0.25f));
        f.Body();
        f.Ball(new(x + wide * 0.72f, high * 0.5f, z + 0.1f), 0.04f, "#F2C45A", Finish.Metal);
        f.Box(new(x, 0.03f, z + 0.15f), new(wide + 0.1f, 0.035f, 0.12f), 0.02f, "#B5AA9B");
    }

    /// <summary>A window with four panes; shutters and a box of flowers when the house has their colours.</summary>
    public void Window(Figure f, float x, float y, float z, int number, float wide = 0.2f, float high = 0.24f, string shutter = "", bool flowers = false)
    {
        f.Body(0.01f);
        f.Box(new(x, y, z), new(wide + 0.045f, high + 0.045f, 0.04f), 0.02f, Wood);
        f.Body();
        var pane = Pane(number);
        f.Box(new(x, y, z + 0.03f), new(wide, high, 0.03f), 0.01f, pane, pane == "#FFD873" ? Finish.Glow : Finish.Glass);
        f.Body();
        f.Box(new(x, y, z + 0.065f), new(0.014f, high, 0.008f), 0.004f, Wood);
        f.Box(new(x, y + high * 0.2f, z + 0.065f), new(wide, 0.014f, 0.008f), 0.004f, Wood);
        if (shutter.Length > 0)
            foreach (var s in (float[])[-1, 1])
            {
                f.Body();
                f.Box(new(x + s * (wide * 1.5f + 0.05f), y, z + 0.02f), new(wide * 0.46f, high + 0.02f, 0.025f), 0.02f, shutter);
            }
        if (!flowers || Box == "none") return;
        f.Body();
        f.Box(new(x, y - high - 0.06f, z + 0.08f), new(wide + 0.07f, 0.05f, 0.06f), 0.02f, Wood);
        f.Body(0.03f);
        for (var i = 0; i < 6; i++) f.Ball(new(x + (i - 2.5f) * wide * 0.4f, y - high + 0.02f + i % 2 * 0.02f, z + 0.1f), 0.05f, i % 3 == 1 ? "#5FA84A" : Box, Finish.Leaf);
    }

    /// <summary>A board that hangs out over the street and tells the trade, when the house has one.</summary>
    public void Sign(Figure f, float x, float y, float z)
    {
        if (t.Text("sign", "") is not { Length: > 0 } trade) return;
        f.Body(0.01f);
        f.Stick(new(x, y + 0.25f, z), new(x, y + 0.25f, z + 0.32f), 0.025f, 0.025f, "#4A3A3A", Finish.Metal);
        f.Body();
        f.Box(new(x, y, z + 0.3f), new(0.22f, 0.2f, 0.03f), 0.06f, "#C58B4E");
        f.Body();
        f.Ring(new(x, y, z + 0.325f), Vector3.UnitZ, 0.16f, 0.015f, "#F2D08A");
        Houses.Emblem(f, new(x, y, z + 0.345f), trade);
    }

    /// <summary>Cloth over a shop front, in stripes.</summary>
    public static void Awning(Figure f, float x, float y, float z, float half, string cloth, string other = "#FFF6E4")
    {
        var stripes = Math.Max(3, (int)MathF.Round(half * 2 / 0.24f) | 1);
        var step = half * 2 / stripes;
        for (var i = 0; i < stripes; i++)
        {
            f.Body();
            f.At(new(x - half + (i + 0.5f) * step, y, z + 0.2f), 34);
            f.Box(new(0, 0, 0), new(step / 2 + 0.002f, 0.02f, 0.28f), 0.01f, i % 2 == 0 ? cloth : other);
            f.Ball(new(0, -0.03f, 0.28f), new Vector3(step / 2, 0.09f, 0.03f), i % 2 == 0 ? cloth : other);
            f.Back();
        }
    }

    /// <summary>
    /// The cells of a house that is high pixels tall over its door: its top row lets people walk behind it, and so do
    /// corners beyond the half width at a height, where the roof leaves them most of the cell. Lit houses get a row of light before them.
    /// </summary>
    public string[] Cells(int width, int door, float high, Func<float, float> halfAt)
    {
        var rows = (int)MathF.Ceiling(high);
        var cells = new List<string>();
        var middle = (width - 1) / 2f;
        for (var row = rows - 1; row >= 0; row--)
        {
            var half = halfAt(row + 0.15f);
            var line = new char[width];
            for (var i = 0; i < width; i++)
                line[i] = MathF.Abs(i - middle) > half + 0.4f ? 'o' : row == 0 ? i == door ? 'a' : '#' : row == 1 ? '#' : row == rows - 1 ? 'o' : 'O';
            cells.Add(new string(line));
        }
        if (Lit) cells.Add(new string('.', width));
        return [.. cells];
    }

    public (float, float, float, string)[] Pools(float left, float right)
    {
        if (!Lit) return [];
        var count = Math.Max(1, (int)((right - left) / 1.7f));
        return [.. Enumerable.Range(0, count).Select(i => (left + (right - left) * (i + 0.5f) / count, 0.25f, 1.05f, "#FFBE55"))];
    }
}
