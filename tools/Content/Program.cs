using Velmoria.Content.Building;
using Velmoria.Content.DeadEnds;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Maps;
using Velmoria.Content.Sound;

// Usage: Content [repository] [--only=WORD]; builds everything below content/ into artifacts/content,
// or only the steps whose names contain the word (and what they need).
// Content --map=NNN builds one map with its script.
// Content --dead-ends builds everything and looks for places from which the story can't go on.
// Content --picture=NNN draws the whole map NNN as artifacts/look/maps/NNN.png, --picture=NNN@X,Y what the screen shows around a cell.
// Content --person=NAME,NAME draws people of content/figures as artifacts/look/person.png.
// Content --thing="RECIPE TRAITS" draws a thing of the maps as artifacts/look/thing.png; several are parted by ";".
// Content --listen=bgm_03,bgm_04 tells how loud each part of a piece is.
var repository = args.FirstOrDefault(a => !a.StartsWith('-')) ?? Folders.Repository;
var cache = Folders.CacheOf(repository);
using var manners = Courtesy.After(TimeSpan.FromSeconds(5));
if (args.FirstOrDefault(a => a.StartsWith("--thing=", StringComparison.Ordinal))?[8..] is { } wanted)
{
    return Tell(() => ThingLook.Draw(wanted, Path.Combine(repository, "artifacts", "look", "thing.png")));
}
if (args.FirstOrDefault(a => a.StartsWith("--person=", StringComparison.Ordinal))?[9..] is { } names)
{
    return Tell(() => PersonGlance.Draw(new Source(repository), names, Path.Combine(repository, "artifacts", "look", "person.png")));
}
if (args.FirstOrDefault(a => a.StartsWith("--listen=", StringComparison.Ordinal))?[9..] is { } pieces)
{
    return pieces.Split(',').Max(piece => Tell(() => Listening.To(new Source(repository), piece)));
}
var problems = new Problems();
var workshops = typeof(IWorkshop).Assembly.GetTypes()
    .Where(t => t.IsClass && !t.IsAbstract && typeof(IWorkshop).IsAssignableFrom(t) && t.GetConstructor([]) != null)
    .OrderBy(t => t.FullName, StringComparer.Ordinal)
    .Select(t => (IWorkshop)Activator.CreateInstance(t)!);
var builder = new Builder(new Source(repository), Path.Combine(repository, "artifacts", "content"), cache, problems, Console.Out)
{
    AllWorkshops = true, AtTerminal = !Console.IsOutputRedirected, SharesFiles = cache == Path.Combine(repository, "artifacts", "cache"),
};
var only = args.FirstOrDefault(a => a.StartsWith("--only=", StringComparison.Ordinal))?[7..];
if (args.FirstOrDefault(a => a.StartsWith("--map=", StringComparison.Ordinal)) is { } one) only = $"/{one[6..].PadLeft(3, '0')}-";
if (args.FirstOrDefault(a => a.StartsWith("--picture=", StringComparison.Ordinal))?[10..] is { } picture)
{
    var words = picture.Split('@', ',');
    (int, int)? screen = words.Length == 3 && int.TryParse(words[1], out var x) && int.TryParse(words[2], out var y) ? (x, y) : null;
    if (!int.TryParse(words[0], out var map) || (words.Length > 1 && screen == null))
    {
        Console.Error.WriteLine($"--picture wants the number of a map, not {picture}");
        return 1;
    }
    var look = new MapLook(map, screen);
    workshops = [new MapWorkshop(), look];
    only = look.Name;
    if (builder.Build(workshops, only))
    {
        Console.WriteLine(Path.Combine(repository, "artifacts", look.Output));
        return 0;
    }
}
else if (builder.Build(workshops, only))
{
    var gaps = Path.Combine(repository, "artifacts", "look", "gaps.txt");
    if (only == null && File.Exists(gaps)) Console.WriteLine($"{File.ReadLines(gaps).First()}: artifacts/look/gaps.txt");
    if (!args.Contains("--dead-ends")) return 0;
    var check = new DeadEndCheck(new Source(repository), Path.Combine(repository, "artifacts", "content"));
    check.Run(problems);
    Console.WriteLine($"{check.Steps} steps of the story, {check.Situations} situations on tricky maps, {problems.Count} dead ends");
    if (problems.Count == 0) return 0;
}
foreach (var line in problems.Lines) Console.Error.WriteLine(line);
Console.Error.WriteLine($"Content: {problems.Count} problems");
return 1;

// Says what a word of the command line brings, or what is wrong with it.
static int Tell(Func<string> find)
{
    try
    {
        Console.WriteLine(find());
        return 0;
    }
    catch (Exception e) when (e.GetBaseException() is ArgumentException or FormatException or IOException)
    {
        Console.Error.WriteLine(e.GetBaseException().Message);
        return 1;
    }
}
