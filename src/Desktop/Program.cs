/*
 * Starts the game: reads the command line, finds the content and the folder for saved games, and
 * hands a Platform to the first screen, which WindowHost then runs. The order matters: the
 * folder's lock is tried before the log, the sound and the game are made, because without it a
 * notice takes the game's place. Failures that keep the window from opening or break out of it go
 * through Fail and give exit code 1.
 */
using Velmoria;
using Velmoria.Engine;

string? dataFolder = null, contentFolder = null;
for (var i = 0; i < args.Length; i++)
{
    // Taking the value moves i past it. An option without one, such as a last --data, falls
    // through to the usage text; of a repeated option the last counts.
    if (args[i] == "--data" && i + 1 < args.Length) dataFolder = args[++i];
    else if (args[i] == "--content" && i + 1 < args.Length) contentFolder = args[++i];
    else return Fail("usage: Velmoria [--data DIR] [--content DIR]   where saved games and the built content lie");
}
if (!Device.HasDisplay()) return Fail("Velmoria needs a display to open its window.", "画面がないため、ウィンドウを開けません。");
contentFolder ??= FindContent();
if (contentFolder == null || !Directory.Exists(contentFolder)) return Fail("The game's content is missing. Unpack the whole folder; where you build the game yourself, ./play makes it.",
    "ゲームのデータが見つかりません。フォルダを丸ごと展開してください。自分でビルドするときは、./play で作れます。");

Device.ReturnFreeMemory();
string privateFolder;
try
{
    // Has to end in a separator, since log.txt is appended to it as plain text below.
    privateFolder = dataFolder == null ? Device.PrivateFolder("Velmoria") : Device.OpenFolder(dataFolder);
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return Fail($"Saved games can't be kept: {e.Message}", "セーブデータを保存する場所が使えません。");
}

var clock = new Clock();
// Held until the program ends; null selects the notice instead of the game below.
using var folderLock = FolderLock.Take(privateFolder);
// The log belongs to the game that runs already.
var log = folderLock == null ? new Log(null) : Log.Begin(privateFolder + "log.txt");
log.Echo = true;
// ContentFolder becomes absolute and ends in one slash, whether or not DIR had one.
var platform = new Platform
{
    Clock = clock,
    OpeningSound = folderLock == null ? null : DeviceOutput.BeginToOpen(clock, log),
    ContentFolder = Path.GetFullPath(contentFolder).TrimEnd('/', '\\') + "/",
    PrivateFolder = privateFolder,
    Japanese = Device.SpeaksJapanese(),
    Log = log,
    DownloadServer = Environment.GetEnvironmentVariable("VELMORIA_DOWNLOAD_SERVER") ?? "",
};
// HaveJapanese waits for the font search, so it is asked only where Japanese is wanted. The answer
// is kept because the next line clears the flag it came from.
var lacksFont = platform.Japanese && !platform.Stage.Fonts.HaveJapanese;
if (lacksFont) platform.Japanese = false;
IGame game = folderLock == null ? Message(
    ["Velmoria is running already.", "Two games at once would overwrite each other's saved games.", "", "Press any key to leave this one."],
    ["Velmoriaはすでに起動しています。", "同時に遊ぶと、セーブデータが上書きされてしまいます。", "", "何かキーを押すと、こちらを終了します。"]) : new GSYS(platform).Prepare();
if (lacksFont && folderLock != null)
    game = new MessageScreen(platform, "No font with Japanese letters is installed, so Velmoria speaks English.",
        "To play in Japanese, install one, such as Noto Sans CJK JP or M+.", "", "Press any key to go on.") { Then = game };
try
{
    // Declared inside the try, so that the host is disposed before the catch below shows its box.
    using var host = new WindowHost(platform, game, "Velmoria");
    if (!host.CanBeSeen) return Fail("Velmoria can't reach the display to open its window. Is DISPLAY set to the right one?",
        "画面に接続できず、ウィンドウを開けません。DISPLAY の値を確かめてください。");
    host.AfterFault = _ => Message(
        ["Something went wrong, and the game has to stop.", "Your saved games are safe.", "", "What happened is written in", log.File ?? "", "",
            "Press any key to leave."],
        ["問題が発生したため、ゲームを続けられません。", "セーブデータは無事です。", "", "詳しい内容はこちらに記録しました。", log.File ?? "", "", "何かキーを押すと終了します。"]);
    host.Run();
    // AfterFault was set above, so null here means that it was cleared during the run. That, or a
    // missing lock, gives 1.
    return host.AfterFault == null || folderLock == null ? 1 : 0;
}
catch (Exception e)
{
    log.Write(e.ToString());
    return WindowHost.LacksGraphics(e)
        ? Fail("Velmoria can't draw: this machine has no OpenGL, or too old a one. A newer graphics driver brings it.",
            "OpenGL がないか古いため、画面を描けません。グラフィックスドライバーを新しくしてください。")
        : Fail("Velmoria had to stop. Your saved games are safe.", "問題が発生したため、終了しました。セーブデータは無事です。");
}

MessageScreen Message(string[] english, string[] inJapanese) => new(platform, platform.Japanese ? inJapanese : english);

// Beside the program where it is installed; above it where it is built.
static string? FindContent()
{
    var beside = Path.Combine(AppContext.BaseDirectory, "content");
    if (Directory.Exists(beside)) return beside;
    // Climbs from the program's own folder to the root: from /w/bin/x it finds
    // /w/artifacts/content.
    for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        if (Directory.Exists(Path.Combine(folder.FullName, "artifacts", "content"))) return Path.Combine(folder.FullName, "artifacts", "content");
    return null;
}

// The English stands below the Japanese: not every system has letters for both in its boxes.
static int Fail(string message, string inJapanese = "")
{
    Device.Complain("Velmoria", inJapanese != "" && Device.SpeaksJapanese() ? $"{inJapanese}\n\n{message}" : message);
    return 1;
}
