/*
 * Turns a text description, one statement per line, into a Model of joints, parts, clips and keys,
 * and keeps the result by name. Load asks the cache first and falls back on Find, which opens the
 * file and hands it to Read; Read cuts each line into words for a Reader, which fills one model
 * step by step. Order matters: a node must follow its parent, a part belongs to the node last
 * added, a key to the clip last added, and a size counts for the parts below it. A faulty line is
 * reported and skipped, so a model can come back incomplete.
 */
using System.Globalization;
using System.Numerics;

namespace Velmoria.Engine;

/// <summary>Finds models by name among the built content and reads them; Models.md tells their form.</summary>
public sealed class Models(string folder, Textures textures, Log log)
{
    readonly Dictionary<string, Model?> loaded = [];

    /// <summary>The model of that name; null when there is none, which the log tells once.</summary>
    public Model? Load(string name)
    {
        // A null result is kept too, so a name that failed is not looked for on disk again.
        // Callers of the same name share one Model.
        if (!loaded.TryGetValue(name, out var model)) loaded[name] = model = Find(name);
        // Stands outside the cache check, so the texture is announced at each call and not only
        // when the model is first read.
        if (model?.Texture is { } texture) textures.Expect(texture, shrinks: true);
        return model;
    }

    Model? Find(string name)
    {
        Model? model = null;
        var path = Path.Combine(folder, name + ".model");
        // The name becomes part of a path; one with two dots in a row counts as missing, whether
        // or not such a file exists.
        if (name.Contains("..", StringComparison.Ordinal) || !File.Exists(path)) log.Once($"model {name}: is missing");
        else
            try
            {
                using var text = File.OpenText(path);
                model = Read(name, text, textures.Load, fault => log.Once($"model {name}: {fault}"));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // Failed file access leaves the model null, while faults in the text go through
                // the report above and still yield a model.
                log.Once($"model {name}: {e.Message}");
            }
        return model;
    }

    /// <summary>Reads a model. Lines with a fault are told and left out.</summary>
    public static Model Read(string name, TextReader text, Func<string, bool, Texture?> findTexture, Action<string> report)
    {
        var reader = new Reader(new Model { Name = name }, findTexture);
        for (var number = 1; text.ReadLine() is { } line; number++)
        {
            var comment = line.IndexOf('#', StringComparison.Ordinal);
            // A null separator splits at any white space. Blank and comment lines give no words,
            // but still count for the line number.
            var words = (comment < 0 ? line : line[..comment]).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && reader.Take(words) is { } fault) report($"line {number}: {fault}");
        }
        return reader.Model;
    }

    sealed class Reader(Model model, Func<string, bool, Texture?> findTexture)
    {
        /// <summary>
        /// Node units per pixel. Part applies it while reading, so a later size line leaves earlier
        /// parts as they are.
        /// </summary>
        float size = 0.0025f;

        public Model Model => model;

        public string? Take(string[] words)
        {
            var numbers = new float[words.Length];
            var given = 0;
            // Index of the first word that must be a number. A texture line has none, so the loop
            // below doesn't run for it.
            var from = words[0] switch { "node" => 3, "clip" => 4, "key" => 2, "texture" => words.Length, _ => 1 };
            for (var i = from; i < words.Length; i++)
            {
                if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[given]) || !float.IsFinite(numbers[given])) break;
                given++;
            }
            // A key may end in a word, so its leftover is judged further down: "key arm 0.5 1 2
            // in" has from 2 and given 3, and word 5, the last, is the way.
            var wrong = words[0] != "key" && from + given < words.Length;
            if (wrong) return $"'{words[from + given]}' is no number";
            var n = numbers.AsSpan(0, given);
            // Optional values come in whole groups: a node takes a place, then an angle, then both
            // scales, so four numbers are refused.
            return words[0] switch
            {
                "texture" when words.Length == 2 => (model.Texture = findTexture(words[1], false)) == null ? $"texture {words[1]} is missing" : null,
                "size" when given == 1 && n[0] > 0 => (size = n[0]) > 0 ? null : "",
                "node" when given is 2 or 3 or 5 => Node(words[1], words[2], n),
                "part" when given is 6 or 7 => Part(n),
                "clip" when words.Length == 5 && given == 1 && n[0] > 0 => Clip(words),
                "key" when given is 3 or 4 or 6 or 7 && from + given >= words.Length - 1 => Key(words[1], n, from + given < words.Length ? words[^1] : "ease"),
                "texture" or "size" or "node" or "part" or "clip" or "key" => $"wrong number of values for '{words[0]}'",
                _ => $"'{words[0]}' is unknown",
            };
        }

        /// <summary>
        /// Mirroring x also reverses the sense of turning, hence the negated angle: "0.5 1 30"
        /// becomes place (-0.5, 1) and angle -30.
        /// </summary>
        string? Node(string name, string parent, ReadOnlySpan<float> n)
        {
            // A parent must already be in the list and so has a lower index than its child.
            // Model.Room and Model.Copy go through the joints once and rely on that; -1 marks a
            // joint without a parent.
            var above = -1;
            if (parent != "-" && (above = Find(parent)) < 0) return $"no node '{parent}' above '{name}'";
            // The picture is seen from the side from which +x runs to the left: what the file calls right is -x.
            model.Joints.Add(new(name, above, new Vector3(-n[0], n[1], 0), n.Length > 2 ? -n[2] : 0, n.Length > 3 ? n[3] : 1, n.Length > 3 ? n[4] : 1));
            return null;
        }

        /// <summary>
        /// Of joints with the same name the first is found.
        /// </summary>
        int Find(string name) => model.Joints.FindIndex(j => j.Name == name);

        string? Part(ReadOnlySpan<float> n)
        {
            if (model.Joints.Count == 0) return "a part needs a node before it";
            var joint = model.Joints[^1];
            if (joint.Shape != null) return $"node '{joint.Name}' has a part already";
            // Mirrored like the places: the cut starts at its right edge and has a negative width.
            joint.Cut = new Box(n[0] + n[2], n[1], -n[2], n[3]);
            // The last two values are the joint's pixel within the cut, from its top left. With a
            // cut of 100 by 200, joint at 20, 40 and size 0.0025, the left edge is (20 - 100) *
            // 0.0025 = -0.2 and the bottom (40 - 200) * 0.0025 = -0.4.
            joint.Shape = new Box((n[4] - n[2]) * size, (n[5] - n[3]) * size, n[2] * size, n[3] * size);
            joint.Order = n.Length > 6 ? (int)n[6] : 0;
            return null;
        }

        string? Clip(string[] words)
        {
            if (!int.TryParse(words[2], NumberStyles.Integer, CultureInfo.InvariantCulture, out var layer)) return $"'{words[2]}' is no layer";
            if (!Enum.TryParse<Wrap>(words[3], true, out var wrap)) return $"'{words[3]}' is neither once, loop nor hold";
            // Take has already found this word to be a finite number above zero.
            model.Clips.Add(new Motion(words[1], layer, wrap, float.Parse(words[4], CultureInfo.InvariantCulture)));
            return null;
        }

        string? Key(string node, ReadOnlySpan<float> n, string wayName)
        {
            if (model.Clips.Count == 0) return "a key needs a clip before it";
            if (!Enum.TryParse<Motion.Way>(wayName, true, out var way)) return $"'{wayName}' is no way to get to a key";
            var joint = Find(node);
            if (joint < 0) return $"no node '{node}'";
            var clip = model.Clips[^1];
            var track = clip.Tracks.Find(t => t.Joint == joint);
            if (track == null) clip.Tracks.Add(track = new(joint));
            if (n[0] < 0 || n[0] > clip.Length) return "the key lies outside the clip";
            // Motion.Track.At stops at the first later key, so times must not fall. Equal times
            // are allowed and make a jump.
            if (track.Keys.Count > 0 && track.Keys[^1].Time > n[0]) return "the keys of a node must stand in rising time";
            // The way shapes the movement towards this key, not away from it. Values left out
            // change nothing: angle 0, scales and opacity 1.
            track.Keys.Add(new(n[0], new Pose(-n[1], n[2], n.Length > 3 ? -n[3] : 0, n.Length > 4 ? n[4] : 1, n.Length > 4 ? n[5] : 1, n.Length > 6 ? n[6] : 1), way));
            return null;
        }
    }
}
