using Velmoria;
using Velmoria.Engine;

string? dataFolder = null, contentFolder = null;
for (var i = 0; i < args.Length; i++)
{
    if (args[i] == "--data" && i + 1 < args.Length) dataFolder = args[++i];
    else if (args[i] == "--content" && i + 1 < args.Length) contentFolder = args[++i];
    else return Fail("usage: Velmoria [--data DIR] [--content DIR]   where saved games and the built content lie");
}
if (!Device.HasDisplay()) return Fail("Velmoria needs a display to open its window.");
contentFolder ??= FindContent();
if (contentFolder == null || !Directory.Exists(contentFolder)) return Fail("The game's content is missing. ./play builds it and starts the game.");

string privateFolder;
try
{
    privateFolder = dataFolder == null ? Device.PrivateFolder("Velmoria") : Device.OpenFolder(dataFolder);
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return Fail($"Saved games can't be kept: {e.Message}");
}

var log = Log.Begin(privateFolder + "log.txt");
log.Echo = true;
var clock = new Clock();
var platform = new Platform
{
    Clock = clock,
    Sound = DeviceOutput.Open(clock, log),
    ContentFolder = Path.GetFullPath(contentFolder).TrimEnd('/', '\\') + "/",
    PrivateFolder = privateFolder,
    Japanese = Device.SpeaksJapanese(),
    Log = log,
};
using var host = new WindowHost(platform, new GSYS(platform), "Velmoria");
host.Run();
return 0;

// Beside the program where it is installed; above it where it is built.
static string? FindContent()
{
    var beside = Path.Combine(AppContext.BaseDirectory, "content");
    if (Directory.Exists(beside)) return beside;
    for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        if (Directory.Exists(Path.Combine(folder.FullName, "artifacts", "content"))) return Path.Combine(folder.FullName, "artifacts", "content");
    return null;
}

static int Fail(string message)
{
    Console.Error.WriteLine(message);
    return 1;
}
