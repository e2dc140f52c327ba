using Microsoft.Xna.Framework.Audio;

namespace Velmoria.Engine;

/// <summary>Plays through the machine's sound device.</summary>
public sealed class DeviceOutput : SoundOutput
{
    DeviceOutput(Clock clock)
    {
        Music = new Source(clock);
        Effects = new Source(clock);
        Voice = new Source(clock);
    }

    public override SoundSource Music { get; }

    public override SoundSource Effects { get; }

    public override SoundSource Voice { get; }

    /// <summary>Opens the sound device; without one the game is silent and otherwise the same.</summary>
    public static SoundOutput Open(Clock clock, Log log)
    {
        try
        {
            SoundEffect.MasterVolume = 1;
            using var silence = new SoundEffect(new byte[64], 44100, AudioChannels.Mono);
            using var probe = silence.CreateInstance();
            return new DeviceOutput(clock);
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException or TypeInitializationException)
        {
            log.Write("No sound device: the game is silent.");
            return new SilentOutput(clock);
        }
    }

    static SoundEffect? Loaded(Clip clip)
    {
        if (clip.Loaded is SoundEffect known) return known;
        var wave = clip.Wave;
        var made = new SoundEffect(wave.Samples, wave.Rate, wave.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo);
        clip.Loaded = made;
        return made;
    }

    sealed class Source(Clock clock) : SoundSource
    {
        /// <summary>More short sounds at once than this are not told apart; the oldest makes room.</summary>
        const int MostAtOnce = 16;

        readonly List<SoundEffectInstance> shots = [];
        SoundEffectInstance? main;
        double start;
        float volume = 1;

        public override float Volume
        {
            get => volume;
            set
            {
                volume = Math.Clamp(value, 0, 1);
                if (main != null) main.Volume = volume;
                foreach (var shot in shots) shot.Volume = volume;
            }
        }

        public override bool Playing
        {
            get
            {
                if (main != null && (start > 0 || main.State == SoundState.Playing)) return true;
                foreach (var shot in shots)
                    if (shot.State == SoundState.Playing) return true;
                return false;
            }
        }

        public override void Play(Clip clip, bool loop, double delay)
        {
            main?.Dispose();
            main = Loaded(clip)!.CreateInstance();
            main.IsLooped = loop;
            main.Volume = volume;
            start = delay > 0 ? clock.Seconds + delay : 0;
            if (delay <= 0) main.Play();
        }

        public override void PlayOnce(Clip clip)
        {
            if (shots.Count >= MostAtOnce) Drop(0);
            var shot = Loaded(clip)!.CreateInstance();
            shot.Volume = volume;
            try
            {
                shot.Play();
                shots.Add(shot);
            }
            catch (InstancePlayLimitException)
            {
                shot.Dispose();
            }
        }

        public override void Stop()
        {
            main?.Dispose();
            main = null;
            start = 0;
            while (shots.Count > 0) Drop(shots.Count - 1);
        }

        internal override void Advance()
        {
            if (start > 0 && clock.Seconds >= start)
            {
                start = 0;
                main?.Play();
            }
            for (var i = shots.Count - 1; i >= 0; i--)
                if (shots[i].State == SoundState.Stopped) Drop(i);
        }

        void Drop(int index)
        {
            shots[index].Dispose();
            shots.RemoveAt(index);
        }
    }
}
