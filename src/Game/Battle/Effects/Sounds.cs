using Velmoria.Engine;

namespace Velmoria;

/// <summary>A sound at an object; silent until something starts it.</summary>
public sealed class AudioSource(gameSystem game) : Behaviour
{
    float left = -1;

    /// <summary>Number of the sound.</summary>
    public int Sound;
    public float Volume = 1;

    public void Begin(float delay) => left = Math.Max(delay, 0);

    protected override void Frame(float seconds)
    {
        if (left < 0 || (left -= seconds) > 0) return;
        left = -1;
        if (Volume > 0) game.snd_req_sub(game.gameLibWork, Sound, AudioTable.CH_SE);
    }
}

/// <summary>Starts the sounds of an effect, each after its own delay.</summary>
public sealed class SeWait : Behaviour
{
    const float Done = 99;

    public float[] wait = [];

    /// <summary>Delay of all sounds in seconds, 99 when there is nothing to start.</summary>
    public float pro_wait = Done;
    public float set_vol, plyspd = 1;
    int begun;

    protected override void Start() => BeginAll();

    protected override void Frame(float seconds) => BeginAll();

    void BeginAll()
    {
        if (pro_wait == Done) return;
        begun = 0;
        Owner.ForAll(this, static (node, me) =>
        {
            if (me.begun >= me.wait.Length || node.Get<AudioSource>() is not { } source) return;
            source.Volume = me.set_vol;
            source.Begin((me.pro_wait + me.wait[me.begun++]) / me.plyspd);
        });
        pro_wait = Done;
    }
}
