namespace Velmoria.Engine;

/// <summary>
/// Plays nothing, but takes as long as a real device would: for runs without a window, and for machines without sound.
/// </summary>
public sealed class SilentOutput(Clock clock) : SoundOutput
{
    public override SoundSource Music { get; } = new Source(clock);

    public override SoundSource Effects { get; } = new Source(clock);

    public override SoundSource Voice { get; } = new Source(clock);

    sealed class Source(Clock clock) : SoundSource
    {
        double end;

        public override float Volume { get; set; } = 1;

        public override bool Playing => clock.Seconds < end;

        public override void Play(Clip clip, bool loop = false, double delay = 0) =>
            end = loop ? double.PositiveInfinity : clock.Seconds + delay + clip.Seconds;

        public override void PlayOnce(Clip clip) => end = Math.Max(end, clock.Seconds + clip.Seconds);

        public override void Stop() => end = 0;

        internal override void Advance()
        {
        }
    }
}
