namespace Velmoria.Engine;

/// <summary>
/// Plays nothing, but takes as long as a real device would: for runs without a window, and for machines without sound.
/// </summary>
public sealed class SilentOutput(Clock clock) : SoundOutput
{
    public override MusicSource Music { get; } = new Piece(clock);

    public override SoundSource Effects { get; } = new Source(clock);

    public override SoundSource Voice { get; } = new Source(clock);

    sealed class Source(Clock clock) : SoundSource
    {
        double end;

        public override float Volume { get; set; } = 1;

        public override bool Playing => clock.Seconds < end;

        public override void Play(Clip clip, double delay = 0) =>
            end = clock.Seconds + delay + clip.Seconds;

        public override void PlayOnce(Clip clip) => end = Math.Max(end, clock.Seconds + clip.Seconds);

        public override void Stop() => end = 0;

        internal override void Advance()
        {
        }
    }

    sealed class Piece(Clock clock) : MusicSource
    {
        double begin, length;

        public override float Volume { get; set; } = 1;

        public override bool Playing => length > 0;

        public override double Position => Playing ? (clock.Seconds - begin) % length : 0;

        public override void Play(Clip piece, double from, double fade) => (begin, length) = (clock.Seconds - from, piece.Seconds);

        public override void Stop() => length = 0;

        internal override void Advance()
        {
        }
    }
}
