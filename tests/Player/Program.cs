using Velmoria.Player;

var file = args.FirstOrDefault(a => !a.StartsWith("--"));
if (file == null)
{
    Console.Error.WriteLine("Usage: tests/play FILE [--window]");
    return 2;
}
return PlayFile.Run(file, File.ReadAllLines(file), Console.Out, args.Contains("--window")) ? 0 : 1;
