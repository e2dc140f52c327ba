namespace Velmoria.Engine;

/// <summary>A loaded sound.</summary>
public sealed class Clip(string name, WaveFile wave)
{
    public string Name { get; } = name;

    /// <summary>Length when played once, in seconds.</summary>
    public double Seconds => Wave.Seconds;

    internal WaveFile Wave { get; } = wave;

    /// <summary>What the device made of the samples; null until it has played once.</summary>
    internal IDisposable? Loaded { get; set; }
}

/// <summary>
/// A place from which sounds come: one main sound, looped or not, and any number of short ones over it.
/// Volume counts for all of them, at once.
/// </summary>
public abstract class SoundSource
{
    /// <summary>0 silent to 1 full.</summary>
    public abstract float Volume { get; set; }

    /// <summary>True while the main sound or a short one is heard or waits for its delay.</summary>
    public abstract bool Playing { get; }

    public abstract void Play(Clip clip, bool loop = false, double delay = 0);

    public abstract void PlayOnce(Clip clip);

    public abstract void Stop();

    /// <summary>Called once a step: delayed sounds start, ended ones are let go.</summary>
    internal abstract void Advance();
}

/// <summary>The sound device with its three sources, and the clips it finds by name.</summary>
public abstract class SoundOutput
{
    public abstract SoundSource Music { get; }

    public abstract SoundSource Effects { get; }

    public abstract SoundSource Voice { get; }

    /// <summary>Loads a clip from the folder of sounds; null when it is missing or damaged.</summary>
    public Clip? Load(string folder, string name, Log log)
    {
        var path = Path.Combine(folder, name + ".wav");
        var wave = WaveFile.Read(path, out var fault);
        if (wave == null) log.Once($"sound {name}: {fault}");
        return wave == null ? null : new Clip(name, wave);
    }

    /// <summary>Takes a clip out of a bundle; null when it isn't in it.</summary>
    public Clip? LoadFromBundle(string path, string name, Log log)
    {
        var wave = Bundle.Read(path, name + ".wav", log) is { } bytes ? WaveFile.Parse(bytes) : null;
        return wave == null ? null : new Clip(name, wave);
    }

    public void Unload(Clip clip)
    {
        clip.Loaded?.Dispose();
        clip.Loaded = null;
    }

    public void Advance()
    {
        Music.Advance();
        Effects.Advance();
        Voice.Advance();
    }
}
