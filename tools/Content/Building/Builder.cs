using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Velmoria.Content.Building;

/// <summary>
/// Runs the steps of all workshops on all cores. The result of a step is kept in a folder named after the hash
/// of everything that decides it, so an unchanged step costs only that hash.
/// </summary>
public sealed class Builder(Source source, string output, string cache, Problems problems, TextWriter log)
{
    readonly ConcurrentDictionary<string, string> fileHashes = new();

    /// <summary>No step can end well any more.</summary>
    volatile bool diskIsFull;

    /// <summary>True when every workshop takes part, so that every file named in files.txt must come out.</summary>
    public bool AllWorkshops { get; init; }

    /// <summary>True when the cache belongs to this output alone: then a file in both takes its room once.</summary>
    public bool SharesFiles { get; init; }

    /// <summary>True when somebody watches the log in a terminal.</summary>
    public bool AtTerminal { get; init; }

    public bool Build(IEnumerable<IWorkshop> workshops, string? only = null)
    {
        var clock = Stopwatch.StartNew();
        SourceChecks.Run(source, problems);
        var steps = new List<Step>();
        foreach (var workshop in workshops)
            try
            {
                steps.AddRange(workshop.Plan(source, problems));
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                problems.Add(workshop.GetType().Name, e, source);
            }
        var byName = new Dictionary<string, Step>();
        foreach (var step in steps)
            if (!byName.TryAdd(step.Name, step))
                problems.Add(step.Name, 0, "two steps have this name");

        if (only != null && (steps = Needed(steps, byName, only)).Count == 0) problems.Add("content", 0, $"nothing to build has {only} in its name");

        var folders = new ConcurrentDictionary<string, string>();
        // What tells the steps behind one whether it has changed.
        var marks = new ConcurrentDictionary<string, string>();
        var made = 0;
        if (problems.Count > 0 || InOrder(steps) is not { } order) return false;
        // What is there already is no work, and tells nothing about how long the rest will take.
        foreach (var step in order)
            if (step.After.All(folders.ContainsKey) && Path.Combine(cache, Key(step, marks)) is var folder && Directory.Exists(folder)) Take(step, folder);
        order.RemoveAll(step => folders.ContainsKey(step.Name));
        using var progress = new Progress(log, AtTerminal);
        progress.Expect(order);
        using var places = new SemaphoreSlim(Environment.ProcessorCount);
        var running = new Dictionary<string, Task>();
        foreach (var step in order)
        {
            Task[] before = [.. step.After.Where(running.ContainsKey).Select(name => running[name])];
            running[step.Name] = Task.Run(() => RunAfter(step, before));
        }
        Task.WaitAll([.. running.Values]);
        progress.Dispose();

        async Task RunAfter(Step step, Task[] before)
        {
            await Task.WhenAll(before);
            // What builds on a mistake waits until it is mended; everything else tells of its own mistakes now.
            if (!step.After.All(folders.ContainsKey)) return;
            while (!diskIsFull)
            {
                await places.WaitAsync();
                try
                {
                    if (Settle(step))
                    {
                        progress.End(step);
                        return;
                    }
                }
                catch (IOException e) when (Problems.IsFullDisk(e))
                {
                    diskIsFull = true;
                    problems.Add(step.Name, e, source);
                }
                finally
                {
                    places.Release();
                }
                // Somebody else who shares the cache is making this very thing: come back for it later.
                await Task.Delay(200);
            }
        }

        bool Settle(Step step)
        {
            var folder = Path.Combine(cache, Key(step, marks));
            if (!Directory.Exists(folder))
            {
                using var mine = Reserve(folder);
                if (mine == null) return false;
                if (!Directory.Exists(folder))
                {
                    progress.Begin(step);
                    var well = Make(step, folder, folders);
                    Interlocked.Increment(ref made);
                    if (!well) return true;
                }
            }
            Take(step, folder);
            return true;
        }

        void Take(Step step, string folder)
        {
            marks[step.Name] = step.CountsByResult ? HashOfAll(folder) : Path.GetFileName(folder);
            folders[step.Name] = folder;
        }
        if (problems.Count > 0) return false;
        try
        {
            if (!Publish(steps.Select(s => folders[s.Name]), only == null)) return false;
        }
        catch (IOException e) when (Problems.IsFullDisk(e))
        {
            problems.Add(output, e, source);
            return false;
        }
        ForgetOldResults(folders.Values);
        log.WriteLine($"Content: {steps.Count} steps, {made} built, {clock.Elapsed.TotalSeconds:0.0} s");
        return true;
    }

    /// <summary>Every step behind those that it needs; null, with a problem each, when one needs what does not come.</summary>
    List<Step>? InOrder(List<Step> steps)
    {
        var (order, placed, waiting) = (new List<Step>(), new HashSet<string>(), steps);
        while (waiting.Count > 0)
        {
            var ready = waiting.Where(step => step.After.All(placed.Contains)).ToList();
            if (ready.Count == 0)
            {
                foreach (var step in waiting)
                    problems.Add(step.Name, 0, $"waits for a step that does not come: {string.Join(", ", step.After.Where(name => !placed.Contains(name)))}");
                return null;
            }
            // The long ones first, so that at the end no core waits for another.
            order.AddRange(ready.OrderByDescending(Progress.CostOf));
            placed.UnionWith(ready.Select(step => step.Name));
            waiting = [.. waiting.Where(step => !placed.Contains(step.Name))];
        }
        return order;
    }

    FileStream? Reserve(string folder)
    {
        Directory.CreateDirectory(cache);
        try
        {
            return new FileStream(folder + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
        }
        catch (IOException e) when (!Problems.IsFullDisk(e))
        {
            return null;
        }
    }

    /// <summary>The steps whose names contain a word, those made from them, and all that come before.</summary>
    static List<Step> Needed(List<Step> steps, Dictionary<string, Step> byName, string only)
    {
        var wanted = new HashSet<string>();
        void Want(Step step)
        {
            if (wanted.Add(step.Name))
                foreach (var before in step.After)
                    if (byName.TryGetValue(before, out var other)) Want(other);
        }
        var named = steps.Where(s => s.Name.Contains(only, StringComparison.OrdinalIgnoreCase)).Select(s => s.Name).ToHashSet();
        foreach (var name in named) Want(byName[name]);
        // What is put together from them must keep in step: a sheet and its rectangles belong together.
        foreach (var step in steps.Where(s => s.After.Any(name => named.Contains(name) && !byName[name].CountsByResult))) Want(step);
        return [.. steps.Where(s => wanted.Contains(s.Name))];
    }

    /// <summary>False when the step found mistakes.</summary>
    bool Make(Step step, string folder, ConcurrentDictionary<string, string> folders)
    {
        var draft = folder + "." + Environment.ProcessId + "." + Environment.CurrentManagedThreadId;
        // Of its own: what another step found wrong says nothing about this one, nor does finding the same thing twice.
        var found = new Problems();
        try
        {
            Directory.CreateDirectory(draft);
            step.Run(new Bench(source, found, draft, folders) { Memory = step.Remembers.Length > 0 ? Path.Combine(cache, Hash(Decisive(step, step.Remembers).Append("memory"))) : null });
        }
        catch (Exception e)
        {
            diskIsFull |= e is IOException fault && Problems.IsFullDisk(fault);
            found.Add(step.Name, e, source);
        }
        problems.Add(found);
        if (found.Count > 0) Forget(new DirectoryInfo(draft));
        else if (Directory.Exists(folder)) Directory.Delete(draft, true); // another build was faster
        else Directory.Move(draft, folder);
        return found.Count == 0;
    }

    string Key(Step step, ConcurrentDictionary<string, string> marks)
    {
        var text = Decisive(step, step.Inputs);
        foreach (var after in step.After) text.Append(marks[after]).Append('\n');
        return Hash(text);
    }

    /// <summary>The step's code and these inputs, by their hashes.</summary>
    StringBuilder Decisive(Step step, string[] inputs)
    {
        var text = new StringBuilder(step.Name).Append('\n').Append(step.Recipe).Append('\n');
        foreach (var input in inputs) text.Append(input).Append(' ').Append(HashOf(source.FullPath(input))).Append('\n');
        foreach (var code in step.Code)
        {
            var files = OwnCode.Below(code).ToList();
            foreach (var file in files) text.Append(Path.GetFileName(file)).Append(' ').Append(OwnCode.HashOf(file)).Append('\n');
            if (files.Count == 0) text.Append(Path.GetFileName(code)).Append(" missing\n");
        }
        return text;
    }

    static string Hash(StringBuilder text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..32];

    string HashOf(string path) => fileHashes.GetOrAdd(path, p =>
        File.Exists(p) ? Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(p))) : "missing");

    string HashOfAll(string folder) => string.Concat(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).Select(HashOf));

    /// <summary>The game asks for files by name, and a missing one only draws nothing: files.txt names them all.</summary>
    void CheckExpected(Func<string, bool> made)
    {
        const string list = "files.txt";
        if (!File.Exists(source.FullPath(list))) return;
        var row = 0;
        foreach (var line in source.Lines(list))
        {
            row++;
            foreach (var word in line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
                foreach (var name in Spread(word))
                    if (!made(name)) problems.Add(list, row, $"nothing makes {name}{(line.IndexOf('#') is > 0 and var remark ? $" ({line[(remark + 1)..].Trim()})" : "")}");
        }
    }

    /// <summary>"a{08-10}" stands for a08, a09 and a10.</summary>
    static IEnumerable<string> Spread(string word)
    {
        int open = word.IndexOf('{'), close = word.IndexOf('}');
        if (open < 0 || close < open) return [word];
        var range = word[(open + 1)..close].Split('-');
        int from = int.Parse(range[0], CultureInfo.InvariantCulture), to = int.Parse(range[^1], CultureInfo.InvariantCulture);
        return Enumerable.Range(from, to - from + 1)
            .SelectMany(n => Spread(word[..open] + n.ToString("D" + range[0].Length, CultureInfo.InvariantCulture) + word[(close + 1)..]));
    }

    /// <summary>
    /// Results that no build has used for a week make room, and before that the oldest of more than half a gigabyte that none has used
    /// for a day; a step that needs one again makes it again.
    /// </summary>
    void ForgetOldResults(IEnumerable<string> used)
    {
        const long enough = 512 << 20;
        foreach (var folder in used) Directory.SetLastWriteTimeUtc(folder, DateTime.UtcNow);
        var kept = 0L;
        foreach (var folder in new DirectoryInfo(cache).EnumerateDirectories().Where(f => f.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-1)).OrderByDescending(f => f.LastWriteTimeUtc).ToList())
            if (folder.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-7) || kept > enough) Forget(folder);
            else kept += SizeOf(folder);
        ForgetDrafts(cache);
    }

    static long SizeOf(DirectoryInfo folder)
    {
        try
        {
            return folder.EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);
        }
        catch (IOException)
        {
            // Another build has just removed it.
            return 0;
        }
    }

    /// <summary>What builds that were stopped have left: folders with a dot in their name, an hour old.</summary>
    static void ForgetDrafts(string parent)
    {
        foreach (var folder in new DirectoryInfo(parent).EnumerateDirectories("*.*"))
            if (folder.Name.Contains('.') && folder.LastWriteTimeUtc < DateTime.UtcNow.AddHours(-1)) Forget(folder);
    }

    /// <summary>Other builds share the results, and may have removed or renamed a folder since it was listed.</summary>
    static void Forget(DirectoryInfo folder)
    {
        try
        {
            folder.Delete(true);
        }
        catch (DirectoryNotFoundException)
        {
            // Then it is gone.
        }
    }

    /// <summary>
    /// Brings the output folder in line with the results; files that no step makes any more disappear. Everything is copied
    /// beside it first and then moved in: a build that fails or is stopped leaves the last good one, or a whole new one.
    /// </summary>
    bool Publish(IEnumerable<string> folders, bool whole)
    {
        var wanted = new Dictionary<string, string>();
        foreach (var folder in folders)
            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            {
                var name = Path.GetRelativePath(folder, file).Replace('\\', '/');
                if (name.StartsWith("work/", StringComparison.Ordinal)) continue;
                if (name.StartsWith("look/", StringComparison.Ordinal)) name = "../" + name;
                if (!wanted.TryAdd(name, file)) problems.Add(name, 0, "two steps make this file");
            }
        if (whole && AllWorkshops) CheckExpected(wanted.ContainsKey);
        if (problems.Count > 0) return false;

        Directory.CreateDirectory(output);
        var arriving = $"{output.TrimEnd('/', '\\')}.{Environment.ProcessId}";
        Directory.CreateDirectory(arriving);
        try
        {
            var moves = new List<(string From, string To)>();
            foreach (var (name, file) in wanted)
            {
                var target = new FileInfo(Path.Combine(output, name));
                var origin = new FileInfo(file);
                if (target.Exists && target.Length == origin.Length && target.LastWriteTimeUtc == origin.LastWriteTimeUtc) continue;
                target.Directory!.Create();
                var copy = Path.Combine(arriving, moves.Count.ToString(CultureInfo.InvariantCulture));
                // A cache of several checkouts stays apart from what lies in each of them.
                if (SharesFiles) Twin.Make(file, copy);
                else
                {
                    origin.CopyTo(copy);
                    File.SetLastWriteTimeUtc(copy, origin.LastWriteTimeUtc);
                }
                moves.Add((copy, target.FullName));
            }
            foreach (var (from, to) in moves) File.Move(from, to, true);
        }
        finally
        {
            Directory.Delete(arriving, true);
        }
        if (whole)
            foreach (var file in Directory.EnumerateFiles(output, "*", SearchOption.AllDirectories).ToList())
                if (!wanted.ContainsKey(Path.GetRelativePath(output, file).Replace('\\', '/'))) File.Delete(file);
        ForgetDrafts(Path.GetDirectoryName(Path.GetFullPath(output))!);
        return true;
    }
}
