using System.Numerics;

namespace Velmoria.Content.Figures;

/// <summary>Large things of single scenes, and what is tied round things of the maps. LargeFigures gives them their places.</summary>
static class LargeThings
{
    /// <summary>A ribbon's bow around a point, with two long ends.</summary>
    static void Bow(Figure f, Vector3 at, float size)
    {
        f.At(at);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.02f);
            f.Lock(new(side * 0.04f, 0.03f, 0), new(side * size * 0.55f, size * 0.62f, 0.05f), new(side * size, size * 0.12f, 0.04f), size * 0.13f, size * 0.15f, Finds.Silk, new(0, 0, -9), 0.5f, Finish.Silk);
            f.Lock(new(side * 0.04f, -0.01f, 0.02f), new(side * size * 0.6f, -size * 0.3f, 0.1f), new(side * size, size * 0.12f, 0.04f), size * 0.13f, size * 0.15f, Finds.Silk, new(0, 0, -9), 0.5f, Finish.Silk);
            f.Body().Lock(new(side * 0.05f, -0.06f, 0.02f), new(side * size * 0.2f, -size * 0.5f, 0.12f), new(side * size * 0.62f, -size * 0.95f, 0.1f), size * 0.12f, size * 0.17f, Finds.SilkShade, new(0, 0, -9), 0.4f, Finish.Silk);
        }
        f.Body().Ball(new(0, 0.01f, 0.08f), new Vector3(size * 0.2f, size * 0.17f, size * 0.13f), Finds.Silk, Finish.Silk);
        f.Back();
    }

    /// <summary>Round the petals of the flower of ice, as it stands on its map.</summary>
    public static Figure TiedFlower()
    {
        var f = new Figure();
        f.Lock(new(-0.86f, 1.0f, 0.1f), new(0, 0.62f, 1.1f), new(0.86f, 1.0f, 0.1f), 0.07f, 0.07f, Finds.SilkShade, new(0, 0.8f, 0), 0.6f, Finish.Silk);
        Bow(f, new(0, 0.84f, 0.72f), 0.62f);
        return f;
    }

    /// <summary>A piece of the ribbon round the trunk of the tree; the next one goes on at its sides.</summary>
    public static Figure RibbonRound()
    {
        var f = new Figure();
        f.Box(new(0, 0.92f, 0), new(1.5f, 0.15f, 0.04f), 0.02f, Finds.Silk, Finish.Silk);
        foreach (var (y, color) in ((float, string)[])[(0.81f, Finds.SilkShade), (1.03f, Finds.SilkShade), (0.92f, "#E6E3F0")]) f.Box(new(0, y, 0.04f), new(1.5f, 0.022f, 0.02f), 0, color, Finish.Silk).Stain();
        return f;
    }

    /// <summary>Round what stands on an altar; from there it goes on upwards.</summary>
    public static Figure TiedAltar()
    {
        var f = new Figure();
        Bow(f, new(0, 1.0f, 0.2f), 0.56f);
        return f;
    }

    /// <summary>A shawl over an altar, tucked in like a blanket, and what sleeps under it.</summary>
    public static Figure ShawlOverAltar()
    {
        const string wool = "#A9A4BC", fringe = "#D4D0E2";
        var f = new Figure { Join = 0.12f };
        f.Box(new(0, 0.66f, 0), new(0.9f, 0.1f, 0.4f), 0.08f, wool, Finish.Wool);
        f.Ball(new(0.05f, 0.78f, -0.02f), new Vector3(0.62f, 0.26f, 0.3f), wool, Finish.Wool).Rough(0.02f, 5);
        f.Box(new(0, 0.52f, 0.36f), new(0.88f, 0.16f, 0.05f), 0.04f, wool, Finish.Wool);
        for (var i = -1; i <= 1; i++) f.Body().Lock(new(i * 0.5f - 0.14f, 0.7f, 0.42f), new(i * 0.5f, 0.98f - i * i * 0.1f, 0.3f), new(i * 0.5f + 0.16f, 0.74f, 0.4f), 0.018f, 0.018f, fringe, new(0, 0, -9), 1, Finish.Wool);
        for (var i = 0; i < 12; i++) f.Body().Stick(new(-0.83f + i * 0.151f, 0.4f, 0.42f), new(-0.83f + i * 0.151f, 0.31f, 0.43f), 0.035f, 0.025f, fringe, Finish.Wool);
        return f;
    }

    /// <summary>The same in the flower of ice, which holds a pool of it.</summary>
    public static Figure FloweringSpring()
    {
        const string water = "#5CC0F0", foam = "#F6FEFF";
        var f = new Figure { Join = 0.06f };
        f.Ball(new(0, 0.8f, 0.62f), new Vector3(0.78f, 0.1f, 0.34f), water, Finish.Glass);
        f.Body().Ring(new(0, 0.84f, 0.62f), Vector3.UnitY, 0.34f, 0.03f, foam).Squash(1.2f, 1, 0.5f);
        f.Body(0.06f).Stick(new(0, 0.82f, 0.6f), new(0, 1.86f, 0.6f), 0.12f, 0.05f, water, Finish.Glass);
        for (var i = 0; i < 6; i++)
        {
            var x = (i - 2.5f) * 0.2f;
            f.Body().Lock(new(x * 0.1f, 1.8f, 0.62f), new(x, 2.0f - MathF.Abs(x) * 0.5f, 0.66f), new(x * 1.6f, 1.45f - MathF.Abs(x) * 0.3f, 0.7f), 0.05f, 0.03f, i % 2 == 0 ? foam : water, new(0, 0, -9), 1, Finish.Glass);
            f.Body().Ball(new(x * 1.72f, 1.2f - MathF.Abs(x) * 0.35f, 0.7f), new Vector3(0.04f, 0.075f, 0.04f), foam, Finish.Glass);
        }
        return f;
    }

    /// <summary>The table of the First Garden: bare, laid for two, and with one cup taken away again.</summary>
    public static Figure Table(int cups)
    {
        const string white = "#FFFBF0", red = "#D0605A";
        var f = new Figure();
        foreach (var (x, z) in ((float, float)[])[(-0.6f, 0.3f), (0.6f, 0.3f), (-0.6f, -0.3f), (0.6f, -0.3f)]) f.Body().Stick(new(x, 0, z), new(x * 0.94f, 0.6f, z), 0.055f, 0.065f, Finds.Wood);
        f.Body().Box(new(0, 0.64f, 0), new(0.8f, 0.05f, 0.46f), 0.03f, "#C08A54");
        if (cups == 0) return f;
        f.Body().Box(new(0, 0.7f, 0), new(0.66f, 0.025f, 0.48f), 0.02f, white, Finish.Cloth);
        f.Body().Box(new(0, 0.6f, 0.49f), new(0.66f, 0.11f, 0.02f), 0.01f, white, Finish.Cloth);
        f.Body().Box(new(0, 0.52f, 0.51f), new(0.66f, 0.025f, 0.01f), 0, red);
        // Between them stands the pot with the soup.
        f.Body().Drum(new(0, 0.74f, -0.14f), new(0, 0.96f, -0.14f), 0.17f, 0.2f, 0.05f, red, Finish.Glass);
        f.Body().Ball(new(0, 0.98f, -0.14f), new Vector3(0.19f, 0.08f, 0.19f), "#E88078", Finish.Glass);
        f.Body().Ball(new(0, 1.08f, -0.14f), 0.05f, "#F2C45A", Finish.Metal);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Drum(new(side * 0.42f, 0.73f, 0.18f), new(side * 0.42f, 0.76f, 0.18f), 0.2f, 0.22f, 0.01f, "#C8DCF0", Finish.Silk);
            if (side > 0 && cups < 2) continue;
            f.Body().Drum(new(side * 0.42f, 0.78f, 0.16f), new(side * 0.42f, 1.02f, 0.16f), 0.11f, 0.15f, 0.02f, "#F6B84A", Finish.Silk);
            f.Body().Ball(new(side * 0.42f, 1.02f, 0.16f), new Vector3(0.11f, 0.02f, 0.11f), "#7A4A30");
        }
        return f;
    }

    /// <summary>The knot of the tree has come open, and what was put off until tomorrow is being written: a hollow with a light, strands of bark that hang out of it, and letters.</summary>
    public static Figure OpenKnot()
    {
        const string bark = "#B98E5C", dark = "#5E422C";
        var f = new Figure();
        f.Ball(new(0.05f, 1.25f, 0.24f), new Vector3(0.86f, 0.72f, 0.1f), dark);
        f.Body().Ball(new(0.05f, 1.24f, 0.3f), new Vector3(0.72f, 0.58f, 0.08f), "#2A1A1C");
        f.Body().Ball(new(0.05f, 1.02f, 0.36f), new Vector3(0.5f, 0.3f, 0.04f), "#F0A040", Finish.Glow);
        // What was wound so tightly hangs out of it, in curls.
        foreach (var (x, y, far, low) in ((float, float, float, float)[])[(-0.7f, 1.2f, -0.8f, 0.5f), (-0.45f, 0.8f, -0.5f, 0.34f), (0.55f, 0.8f, 0.6f, 0.36f), (0.74f, 1.2f, 0.8f, 0.55f)])
        {
            f.Body().Lock(new(x, y, 0.36f), new((x + far) / 2, (y + low) / 2 - 0.1f, 0.62f), new(far, low, 0.5f), 0.07f, 0.06f, bark, new(0, 0, -9), 0.6f);
            f.Body().Ring(new(far + (x > 0 ? -0.07f : 0.07f), low, 0.52f), Vector3.UnitZ, 0.1f, 0.045f, bark);
        }
        f.Body().Box(new(0.05f, 0.8f, 0.5f), new(0.52f, 0.05f, 0.16f), 0.02f, "#C68A54");
        f.At(new(-0.12f, 0.95f, 0.56f), -30, 0, 6);
        f.Body().Box(Vector3.Zero, new(0.24f, 0.17f, 0.015f), 0.01f, "#FFFBF0");
        for (var i = 0; i < 3; i++) f.Body().Box(new(0, 0.08f - i * 0.07f, 0.025f), new(0.17f, 0.013f, 0.01f), 0, "#8A7A9A");
        f.Back();
        f.Body().Lock(new(0.14f, 1.06f, 0.66f), new(0.2f, 1.34f, 0.64f), new(0.44f, 1.56f, 0.6f), 0.12f, 0.02f, "#F4F0FF", new(0, 0, -9), 0.3f).Leaf();
        f.Body().Stick(new(0.06f, 0.9f, 0.7f), new(0.3f, 1.42f, 0.72f), 0.02f, 0.012f, "#8C7AA8");
        for (var i = 0; i < 3; i++) f.Body().Box(new(0.4f, 0.87f + i * 0.045f, 0.54f), new(0.13f, 0.015f, 0.1f), 0.005f, i == 1 ? "#F7D9D0" : "#FFF8E6");
        return f;
    }
}
