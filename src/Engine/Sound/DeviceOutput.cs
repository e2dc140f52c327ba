using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Audio;

namespace Velmoria.Engine;

/// <summary>Plays through the machine's sound device.</summary>
public sealed class DeviceOutput : SoundOutput
{
    readonly Source effects, voice;
    readonly List<IDisposable> unloaded = [];

    DeviceOutput(Clock clock)
    {
        Music = new Stream();
        effects = new Source(clock);
        voice = new Source(clock);
    }

    public override MusicSource Music { get; }

    public override SoundSource Effects => effects;

    public override SoundSource Voice => voice;

    public override void Unload(Clip clip)
    {
        if (clip.Loaded != null) unloaded.Add(clip.Loaded);
        clip.Loaded = null;
    }

    public override void Advance()
    {
        base.Advance();
        // Samples that go while they are heard would break the sound off.
        if (unloaded.Count == 0 || effects.Heard || voice.Heard) return;
        foreach (var samples in unloaded) samples.Dispose();
        unloaded.Clear();
    }

    /// <summary>Opens the sound device beside whatever the caller does next.</summary>
    public static Task<SoundOutput> BeginToOpen(Clock clock, Log log)
    {
        // MonoGame finds out which system this is when it is first asked, and answers wrongly to a second thread meanwhile. This asks first.
        RuntimeHelpers.RunClassConstructor(typeof(TitleContainer).TypeHandle);
        return Task.Run(() => Open(clock, log));
    }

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

    /// <summary>False when the device plays as many sounds as it can already.</summary>
    static bool Plays(SoundEffectInstance sound)
    {
        try
        {
            sound.Play();
            return true;
        }
        catch (InstancePlayLimitException)
        {
            return false;
        }
    }

    /// <summary>What a step leaves of a volume that shall fall: what ends at once sounds broken off. It is gone after half a second.</summary>
    const float Remains = 0.65f, Unheard = 0.002f;

    static void DieAway(List<SoundEffectInstance> leaving)
    {
        for (var i = leaving.Count - 1; i >= 0; i--)
        {
            leaving[i].Volume *= Remains;
            if (leaving[i].State == SoundState.Playing && leaving[i].Volume > Unheard) continue;
            leaving[i].Dispose();
            leaving.RemoveAt(i);
        }
    }

    static SoundEffect Loaded(Clip clip)
    {
        if (clip.Loaded is SoundEffect known) return known;
        var samples = new byte[clip.Samples.Frames * clip.Samples.Channels * 2];
        for (var at = 0; at < clip.Samples.Frames;) at += clip.Samples.Read(at, MemoryMarshal.Cast<byte, short>(samples.AsSpan(at * clip.Samples.Channels * 2)));
        var made = new SoundEffect(samples, clip.Samples.Rate, (AudioChannels)clip.Samples.Channels);
        clip.Loaded = made;
        return made;
    }

    /// <summary>Unpacks a piece while it plays, a few seconds ahead: enough for the longest step of the game.</summary>
    sealed class Stream : MusicSource
    {
        const int Parts = 5, Ahead = 4 * Parts;

        /// <summary>Pieces that were stopped and still die away, from what was unpacked ahead.</summary>
        readonly List<SoundEffectInstance> leaving = [];

        DynamicSoundEffectInstance? player;
        Clip? piece;
        short[] samples = [];
        byte[] bytes = [];
        float volume = 1;

        /// <summary>Frame that comes next, counted on through all rounds.</summary>
        long next;

        /// <summary>Frames since the beginning, and frames until the piece is as loud as it shall be.</summary>
        int played, fade;

        /// <summary>What plays already comes to it step by step.</summary>
        public override float Volume
        {
            get => volume;
            set => volume = Math.Clamp(value, 0, 1);
        }

        public override bool Playing => player != null;

        public override double Position
        {
            get
            {
                if (player == null || piece == null) return 0;
                var waiting = player.PendingBufferCount * (long)(samples.Length / piece.Samples.Channels);
                return Place(piece.Samples, next - waiting) / (double)piece.Samples.Rate;
            }
        }

        static int Place(ISamples piece, long frame) =>
            (int)(frame < piece.Frames ? frame : piece.Again + (frame - piece.Again) % (piece.Frames - piece.Again));

        public override void Play(Clip clip, double from, double seconds)
        {
            Stop();
            piece = clip;
            var (rate, channels) = (clip.Samples.Rate, clip.Samples.Channels);
            samples = new short[rate / Parts * channels];
            bytes = new byte[samples.Length * 2];
            next = (int)(from * rate) % clip.Samples.Frames;
            played = 0;
            fade = (int)(seconds * rate);
            player = new DynamicSoundEffectInstance(rate, (AudioChannels)channels) { Volume = volume };
            Fill();
            if (!Plays(player)) Stop();
        }

        public override void Stop()
        {
            if (player != null) leaving.Add(player);
            player = null;
            piece = null;
        }

        internal override void Advance()
        {
            DieAway(leaving);
            var heard = SoundDevice.IsThere();
            if (player == null) return;
            player.Volume = volume + (player.Volume - volume) * Remains;
            // Without a window nobody else does this.
            FrameworkDispatcher.Update();
            // A device that has gone takes each part at once: the piece would race, and unpacking it would hold up the game.
            if (heard) Fill();
        }

        void Fill()
        {
            while (player!.PendingBufferCount < Ahead)
            {
                var (source, channels) = (piece!.Samples, piece.Samples.Channels);
                for (var at = 0; at < samples.Length;)
                {
                    var count = source.Read(Place(source, next), samples.AsSpan(at));
                    at += count * channels;
                    next += count;
                }
                for (var i = 0; played < fade && i < samples.Length; i++)
                {
                    samples[i] = (short)(samples[i] * (float)played / fade);
                    if (i % channels == channels - 1) played++;
                }
                Buffer.BlockCopy(samples, 0, bytes, 0, bytes.Length);
                player.SubmitBuffer(bytes);
            }
        }
    }

    sealed class Source(Clock clock) : SoundSource
    {
        /// <summary>More short sounds at once than this are not told apart; the oldest makes room.</summary>
        const int MostAtOnce = 16;

        readonly List<SoundEffectInstance> shots = [], leaving = [];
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

        /// <summary>Also while something that was stopped dies away.</summary>
        public bool Heard => Playing || leaving.Count > 0;

        public override void Play(Clip clip, double delay)
        {
            main?.Dispose();
            main = Loaded(clip).CreateInstance();
            main.Volume = volume;
            start = delay > 0 ? clock.Seconds + delay : 0;
            if (delay <= 0) Begin();
        }

        /// <summary>On a full device the oldest short sound makes room.</summary>
        void Begin()
        {
            if (main == null || Plays(main)) return;
            if (shots.Count > 0) Drop(0);
            if (Plays(main)) return;
            main.Dispose();
            main = null;
        }

        public override void PlayOnce(Clip clip)
        {
            if (shots.Count >= MostAtOnce) Drop(0);
            var shot = Loaded(clip).CreateInstance();
            shot.Volume = volume;
            if (Plays(shot)) shots.Add(shot);
            else shot.Dispose();
        }

        public override void Stop()
        {
            if (main != null) leaving.Add(main);
            main = null;
            start = 0;
            leaving.AddRange(shots);
            shots.Clear();
        }

        internal override void Advance()
        {
            if (start > 0 && clock.Seconds >= start)
            {
                start = 0;
                Begin();
            }
            for (var i = shots.Count - 1; i >= 0; i--)
                if (shots[i].State == SoundState.Stopped) Drop(i);
            DieAway(leaving);
        }

        void Drop(int index)
        {
            shots[index].Dispose();
            shots.RemoveAt(index);
        }
    }
}
