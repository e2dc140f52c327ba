using System.Collections.Concurrent;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>
/// Ground tiles that a map has been painted with before. Painting them is most of the work on a map, and whoever moves a house or a
/// path needs nearly the same ones again. The first build of a map only marks the folder: most maps are built once.
/// </summary>
public sealed class GroundMemory
{
    readonly string? file;
    readonly bool secondTime;
    readonly Dictionary<string, byte[]> known = [];
    readonly ConcurrentDictionary<string, byte[]> used = new();
    int painted;

    public GroundMemory(string? folder)
    {
        if (folder == null) return;
        file = Path.Combine(folder, "grounds");
        secondTime = Directory.Exists(folder);
        Directory.CreateDirectory(folder);
        Directory.SetLastWriteTimeUtc(folder, DateTime.UtcNow);
        if (!File.Exists(file)) return;
        using var reader = new BinaryReader(File.OpenRead(file));
        for (var left = reader.ReadInt32(); left > 0; left--) known[reader.ReadString()] = reader.ReadBytes(reader.ReadInt32());
    }

    public SKBitmap Get(string look, Func<SKBitmap> paint)
    {
        if (known.TryGetValue(look, out var pixels))
        {
            used[look] = pixels;
            var again = Sheets.Png.Blank(GroundNoise.Size, GroundNoise.Size);
            pixels.CopyTo(again.GetPixelSpan());
            return again;
        }
        var picture = paint();
        if (secondTime) used[look] = picture.GetPixelSpan().ToArray();
        Interlocked.Increment(ref painted);
        return picture;
    }

    /// <summary>Keeps what this build has used.</summary>
    public void Save()
    {
        if (file == null || !secondTime || painted == 0) return;
        var draft = $"{file}.{Environment.ProcessId}";
        using (var writer = new BinaryWriter(File.Create(draft)))
        {
            writer.Write(used.Count);
            foreach (var (look, pixels) in used)
            {
                writer.Write(look);
                writer.Write(pixels.Length);
                writer.Write(pixels);
            }
        }
        File.Move(draft, file, true);
    }
}
