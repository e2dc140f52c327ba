namespace Velmoria.Engine;

/// <summary>
/// Plays nothing, but takes as long as a real device would: for runs without a window, and for machines without sound.
/// </summary>
/// <param name="told">is told what begins, and what is ended before its time: "music", "silence", "sound", "voice" or "cut off", and the name of the clip</param>
public sealed class SilentOutput(Clock clock, Action<string, string>? told = null) : SoundOutput
{
    public override MusicSource Music { get; } = new Piece(clock, told);

    public override SoundSource Effects { get; } = new Source(clock, "sound", told);

    public override SoundSource Voice { get; } = new Source(clock, "voice", told);

    sealed class Source(Clock clock, string kind, Action<string, string>? told) : SoundSource
    {
        /// <summary>The end of a sound is so soft that nobody misses it.</summary>
        const double Tail = 0.2;

        readonly List<(string Name, double End)> running = [];
        double end;

        public override float Volume { get; set; } = 1;

        public override bool Playing => clock.Seconds < end;

        public override void Play(Clip clip, double delay = 0)
        {
            end = clock.Seconds + delay + clip.Seconds;
            Tell(clip, delay);
        }

        public override void PlayOnce(Clip clip)
        {
            end = Math.Max(end, clock.Seconds + clip.Seconds);
            Tell(clip, 0);
        }

        void Tell(Clip clip, double delay)
        {
            if (told == null) return;
            running.RemoveAll(sound => sound.End < clock.Seconds);
            running.Add((clip.Name, clock.Seconds + delay + clip.Seconds));
            told(kind, clip.Name);
        }

        public override void Stop()
        {
            end = 0;
            foreach (var (name, ends) in running)
                if (ends > clock.Seconds + Tail) told?.Invoke("cut off", name);
            running.Clear();
        }

        internal override void Advance()
        {
        }
    }

    sealed class Piece(Clock clock, Action<string, string>? told) : MusicSource
    {
        double begin, length;

        public override float Volume { get; set; } = 1;

        public override bool Playing => length > 0;

        public override double Position => Playing ? (clock.Seconds - begin) % length : 0;

        public override void Play(Clip piece, double from, double fade)
        {
            (begin, length) = (clock.Seconds - from, piece.Seconds);
            told?.Invoke("music", piece.Name);
        }

        public override void Stop()
        {
            if (Playing) told?.Invoke("silence", "");
            length = 0;
        }

        internal override void Advance()
        {
        }
    }
}
