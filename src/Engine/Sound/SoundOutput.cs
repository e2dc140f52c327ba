namespace Velmoria.Engine;

/// <summary>Samples of 16 bit, the channels of a frame side by side.</summary>
public interface ISamples
{
    int Rate { get; }

    int Channels { get; }

    int Frames { get; }

    /// <summary>Frame that comes after the last one, when it plays round and round: what lies before it is heard once.</summary>
    int Again => 0;

    /// <summary>Copies what comes from a frame on; returns the number of frames, at least one but maybe fewer than wanted.</summary>
    int Read(int frame, Span<short> into);
}

/// <summary>A loaded sound.</summary>
public sealed class Clip(string name, ISamples samples)
{
    public string Name { get; } = name;

    /// <summary>Length when played once, in seconds.</summary>
    public double Seconds => (double)Samples.Frames / Samples.Rate;

    internal ISamples Samples { get; } = samples;

    /// <summary>What the device made of the samples; null until it has played once.</summary>
    internal IDisposable? Loaded { get; set; }
}

/// <summary>
/// A place from which sounds come: one main sound, and any number of short ones over it.
/// Volume counts for all of them, at once.
/// </summary>
public abstract class SoundSource
{
    /// <summary>0 silent to 1 full.</summary>
    public abstract float Volume { get; set; }

    /// <summary>True while the main sound or a short one is heard or waits for its delay.</summary>
    public abstract bool Playing { get; }

    public abstract void Play(Clip clip, double delay = 0);

    public abstract void PlayOnce(Clip clip);

    public abstract void Stop();

    /// <summary>Called once a step: delayed sounds start, ended ones are let go.</summary>
    internal abstract void Advance();
}

/// <summary>Plays one long piece round and round.</summary>
public abstract class MusicSource
{
    /// <summary>0 silent to 1 full.</summary>
    public abstract float Volume { get; set; }

    public abstract bool Playing { get; }

    /// <summary>Seconds from the beginning of the piece to what is heard now.</summary>
    public abstract double Position { get; }

    /// <summary>Plays from a moment on; "fade" is how many seconds the piece takes to come in.</summary>
    public abstract void Play(Clip piece, double from = 0, double fade = 0);

    public abstract void Stop();

    internal abstract void Advance();
}

/// <summary>The sound device with its three sources, and the clips it finds by name.</summary>
public abstract class SoundOutput
{
    public abstract MusicSource Music { get; }

    public abstract SoundSource Effects { get; }

    public abstract SoundSource Voice { get; }

    /// <summary>Loads a clip from the folder of sounds; null when it is missing or damaged.</summary>
    public Clip? Load(string folder, string name, Log log)
    {
        var packed = Path.Combine(folder, name + ".packed");
        try
        {
            ISamples? samples = File.Exists(packed) ? PackedWave.Parse(new Readable(packed)) : WaveFile.Parse(new Readable(Path.Combine(folder, name + ".wav")));
            if (samples != null) return new Clip(name, samples);
            log.Once($"sound {name}: is damaged");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log.Once($"sound {name}: {(e is FileNotFoundException or DirectoryNotFoundException ? "not found" : e.Message)}");
        }
        return null;
    }

    /// <summary>Takes a clip out of a bundle; null when it isn't in it.</summary>
    public Clip? LoadFromBundle(string path, string name, Log log)
    {
        var wave = Bundle.Read(path, name + ".wav", log) is { } bytes ? WaveFile.Parse(bytes) : null;
        return wave == null ? null : new Clip(name, wave);
    }

    /// <summary>Lets go of a clip's samples; what still sounds may end.</summary>
    public virtual void Unload(Clip clip)
    {
    }

    public virtual void Advance()
    {
        Music.Advance();
        Effects.Advance();
        Voice.Advance();
    }
}
