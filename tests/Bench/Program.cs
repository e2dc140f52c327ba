/*
 * Runs scenes and either prints a table of their times or saves one picture of each. The scenes
 * are found by reflection, sorted by name and cut down by the arguments, while --pace and --maps
 * go off to measurements of their own. A scene gets a new platform and host, and steps are run
 * before anything is measured or taken, so its start does not count.
 */
using System.Globalization;
using Velmoria;
using Velmoria.Bench;
using Velmoria.Engine;

// Pace and TownScene print with the current culture as well; set here, it gives them a decimal
// point on every machine.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var scenes = typeof(IScene).Assembly.GetTypes().Where(t => t is { IsClass: true, IsAbstract: false } && t.IsAssignableTo(typeof(IScene)))
    .Select(t => (IScene)Activator.CreateInstance(t)!).OrderBy(s => s.Name, StringComparer.Ordinal).ToList();

string? pictures = null, only = null;
int width = 1280, height = 720, steps = 200;
var japanese = false;
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        // An option whose value is missing does not match its case and ends at the usage text, as
        // an unknown one does.
        case "--pictures" when i + 1 < args.Length: pictures = args[++i]; break;
        case "--size" when i + 2 < args.Length: (width, height) = (int.Parse(args[++i]), int.Parse(args[++i])); break;
        case "--steps" when i + 1 < args.Length: steps = int.Parse(args[++i]); break;
        // This returns while the arguments are still being read, so --ja reaches the platform only
        // when it stands before it.
        case "--pace": return Pace.Measure(NewPlatform());
        case "--maps": return Maps.Measure(NewPlatform());
        case "--ja": japanese = true; break;
        case var name when !name.StartsWith('-'): only = name; break;
        default:
            Console.Error.WriteLine("usage: bench [SCENE] [--steps N] [--size W H] [--ja] [--pictures DIR] | --pace | --maps");
            return 1;
    }
}
// The beginning of a name is enough: "field" keeps the scenes that start with it.
if (only != null) scenes.RemoveAll(s => !s.Name.StartsWith(only, StringComparison.Ordinal));

if (pictures != null)
{
    Directory.CreateDirectory(pictures);
    foreach (var scene in scenes)
    {
        var platform = NewPlatform();
        using var host = new WindowHost(platform, new SceneGame(platform, scene), scene.Name, width, height);
        for (var i = 0; i < (scene.WholeGame ? 600 : 30); i++) host.Step(i % 20 == 0);
        var file = Path.Combine(pictures, $"{scene.Name}{(japanese ? "-ja" : "")}-{width}.png");
        host.Shot(file);
        Console.WriteLine(file);
    }
    return 0;
}

// One step of the game has 33.3 ms; the last column tells how much of that the slowest steps take.
Console.WriteLine($"{"scene",-20} {"logic ms",18} {"present ms",18} {"bytes",8} {"share",7}");
Console.WriteLine($"{"",-20} {"median",9}{"99 %",9} {"median",9}{"99 %",9} {"a step",8} {"99 %",7}");
foreach (var scene in scenes) Measure(scene);
return 0;

void Measure(IScene scene)
{
    var platform = NewPlatform();
    using var host = new WindowHost(platform, new SceneGame(platform, scene), scene.Name, width, height);
    // The game itself has to come through its logos and loading first.
    for (var i = 0; i < (scene.WholeGame ? 600 : 60); i++) host.Step(i % 20 == 0);
    long bytes = 0;
    double[] logic = new double[steps], present = new double[steps], whole = new double[steps];
    for (var i = 0; i < steps; i++)
    {
        host.Step();
        logic[i] = host.LogicTime.TotalMilliseconds;
        present[i] = host.PresentTime.TotalMilliseconds;
        // Added up before the sorting, because the slowest logic and the slowest present need not
        // fall into the same step.
        whole[i] = logic[i] + present[i];
        bytes += host.LogicBytes;
    }
    Array.Sort(logic);
    Array.Sort(present);
    Array.Sort(whole);
    // Of 200 sorted steps these are the places 100 and 198, so one slower step lies above the
    // second. There has to be at least one step.
    int middle = steps / 2, slow = steps * 99 / 100;
    Console.WriteLine($"{scene.Name,-20} {logic[middle],9:0.000}{logic[slow],9:0.000} {present[middle],9:0.000}{present[slow],9:0.000} {bytes / steps,8} {whole[slow] / (1000.0 / HeadlessHost.Rate),7:0.0%}");
}

Platform NewPlatform() => new()
{
    ContentFolder = Path.GetFullPath("../../../../../artifacts/content", AppContext.BaseDirectory) + "/", PrivateFolder = Device.OpenFolder(Path.Combine(Path.GetTempPath(), "velmoria-bench")), Japanese = japanese,
    Width = width, Height = height,
};
