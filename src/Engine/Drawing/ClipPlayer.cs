namespace Velmoria.Engine;

public enum Wrap { Once, Loop, Hold }

/// <summary>
/// Plays the named clips of one model. Clips on a higher layer win while they play; when nothing plays,
/// the last pose stays. Unknown names do nothing.
/// </summary>
public sealed class ClipPlayer
{
    // TODO(build): move the parts of the model by the playing clips
    internal void Advance(float seconds) { }
    public bool Has(string clip) => false;
    public void Play(string clip) { }
    public void CrossFade(string clip, float seconds) { }
    /// <summary>Starts it when all other clips have ended.</summary>
    public void PlayQueued(string clip) { }
    /// <summary>Brings its weight to 1 and leaves other clips alone.</summary>
    public void Blend(string clip, float seconds) { }
    public void Rewind(string clip) { }
    public void Stop(string clip) { }
    public void StopAll() { }
    public bool IsPlaying(string clip) => false;
    /// <summary>Seconds since it started; keeps growing past the length while it loops.</summary>
    public float Time(string clip) => 0;
    public void SetTime(string clip, float seconds) { }
    public float Length(string clip) => 0;
    public Wrap WrapOf(string clip) => Wrap.Once;
    public void SetLayer(string clip, int layer) { }
    public string DefaultClip => "";
}
