namespace Velmoria.Content.Figures.Things;

/// <summary>All things that sheets show by name, each with its steps of movement.</summary>
public static class Thing
{
    static readonly Dictionary<string, Action<Figure, int>> all = Register();

    static Dictionary<string, Action<Figure, int>> Register()
    {
        var things = new Dictionary<string, Action<Figure, int>>();
        Creatures.Register(things);
        Furniture.Register(things);
        Vehicles.Register(things);
        Grounds.Register(things);
        Icons.Register(things);
        return things;
    }

    public static bool Exists(string name) => all.ContainsKey(name);

    /// <summary>Adds a thing to a figure, in its present frame.</summary>
    public static void Draw(Figure figure, string name, int step = 0) => all[name](figure, step);

    public static Figure Make(string name, int step = 0)
    {
        var figure = new Figure();
        all[name](figure, step);
        return figure;
    }
}
