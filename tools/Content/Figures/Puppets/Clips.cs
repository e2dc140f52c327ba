using System.Globalization;
using System.Text;
using Velmoria.Content.Building;

namespace Velmoria.Content.Figures.Puppets;

/// <summary>What a pose adds to a joint: degrees, then units of the model.</summary>
readonly record struct Bend(float Angle, float X = 0, float Y = 0, float ScaleX = 1, float ScaleY = 1, float Opacity = 1);

/// <summary>Clips written as poses over time, and how they stand in a model file.</summary>
sealed class Clips
{
    sealed record Frame(float Time, Dictionary<string, Bend> Pose, string Way);

    sealed record Clip(string Name, string Head, List<Frame> Frames);

    /// <summary>Names of lids end so. In a pose this is the joint that shuts all eyes; wherever it isn't named, they are open.</summary>
    public const string Lids = "lids";

    readonly List<Clip> clips = [];

    readonly Dictionary<string, Dictionary<string, Bend>> poses = [];
    Clip? written;

    /// <summary>Begins a clip; an earlier one of this name gives way.</summary>
    public void Add(string name, int layer, string wrap, float length)
    {
        written = new Clip(name, string.Create(CultureInfo.InvariantCulture, $"clip {name} {layer} {wrap} {length}"), []);
        var earlier = clips.FindIndex(c => c.Name == name);
        if (earlier < 0) clips.Add(written);
        else clips[earlier] = written;
    }

    public void At(float time, Dictionary<string, Bend> pose, string way = "ease") => written!.Frames.Add(new Frame(time, pose, way));

    /// <summary>Every joint that moves in a clip gets a key at each of its times; joints that the puppet lacks are left out.</summary>
    public void Write(StringBuilder text, IReadOnlyCollection<string> joints)
    {
        foreach (var clip in clips)
        {
            text.Append('\n').Append(clip.Head).Append('\n');
            foreach (var lids in joints.Where(joint => joint.EndsWith(Lids, StringComparison.Ordinal)))
                foreach (var frame in clip.Frames)
                    text.Append(CultureInfo.InvariantCulture, $"key {lids} {frame.Time:0.###} 0 0 0 1 1 {(frame.Pose.ContainsKey(Lids) ? 1 : 0)}\n");
            foreach (var joint in clip.Frames.SelectMany(f => f.Pose.Keys).Distinct().Where(joints.Contains))
                foreach (var frame in clip.Frames)
                {
                    var bend = frame.Pose.GetValueOrDefault(joint, new Bend(0));
                    text.Append(CultureInfo.InvariantCulture, $"key {joint} {frame.Time:0.###} {bend.X:0.####} {bend.Y:0.####} {bend.Angle:0.#}");
                    if (bend.ScaleX != 1 || bend.ScaleY != 1 || bend.Opacity != 1) text.Append(CultureInfo.InvariantCulture, $" {bend.ScaleX:0.###} {bend.ScaleY:0.###}");
                    if (bend.Opacity != 1) text.Append(CultureInfo.InvariantCulture, $" {bend.Opacity:0.##}");
                    if (frame.Way != "ease") text.Append(' ').Append(frame.Way);
                    text.Append('\n');
                }
        }
    }

    /// <summary>A clip under a second name.</summary>
    public void Copy(string name, string newName)
    {
        var clip = clips.First(c => c.Name == name);
        clips.Add(clip with { Name = newName, Head = clip.Head.Replace("clip " + name, "clip " + newName) });
    }

    /// <summary>Adds the clips of a file. It can use the poses of those before it, and replace them.</summary>
    public Clips Read(Source source, string file, Problems problems)
    {
        var row = 0;
        foreach (var line in source.Lines(file))
        {
            row++;
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                if (words[0] == "pose") poses[words[1]] = words[2..].Select(Joint).ToDictionary(j => j.Name, j => j.Bend);
                else if (words[0] == "clip") Add(words[1], int.Parse(words[2], CultureInfo.InvariantCulture), words[3], Number(words[4]));
                else
                {
                    var pose = new Dictionary<string, Bend>(poses[words[1]]);
                    foreach (var (name, bend) in words[2..].Where(w => w.Contains(':')).Select(Joint)) pose[name] = bend;
                    At(Number(words[0]), pose, words.Length > 2 && !words[^1].Contains(':') ? words[^1] : "ease");
                }
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or KeyNotFoundException or ArgumentException)
            {
                problems.Add(file, row, "expected a pose, a clip, or a time with the name of a pose: " + e.Message);
            }
        }
        return this;
    }

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    static (string Name, Bend Bend) Joint(string word)
    {
        var parts = word.Split(':');
        return (parts[0], new Bend(Number(parts[1]), parts.Length > 2 ? Number(parts[2]) : 0, parts.Length > 3 ? Number(parts[3]) : 0));
    }
}
