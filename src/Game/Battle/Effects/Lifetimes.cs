using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

/// <summary>Ends a counted effect (numbers below 500), delays it as a whole, and starts its flashes and shakes.</summary>
public sealed class star2 : Behaviour
{
    const int MostStandstill = 75;

    public Particles? ps, ps2;
    public readonly Particles?[] psf = new Particles?[3];

    /// <summary>Who owns a shake: the number of living effects when this one was made.</summary>
    public readonly int pr_id;
    public float e_delay, now_time, d_time;
    public readonly float e_size;
    public bool shake_dat_set_flg;
    public readonly bool[] flush_dat_set_flg = new bool[3];
    public byte non_mov_time_cnt;
    public bool t_render_flg;

    /// <summary>Seconds after which the action goes on while the effect plays to its end; 0: it waits for the end.</summary>
    public float blow;
    bool counts = true;

    readonly gameSystem game;

    public star2(gameSystem game)
    {
        this.game = game;
        (e_size, pr_id, e_delay) = (game.req_efe_size, game.req_efe_idx, game.req_efe_delay);
    }

    protected override void Start()
    {
        ps = Owner.Particles;
        Owner.ForAll(this, static (node, me) => me.Prepare(node));
    }

    void Prepare(Node node)
    {
        if (node.Trail != null) node.Trail.Playing = e_delay == 0;
        if (node.Particles is not { } particles) return;
        if (node.Name == "shake") (ps2, shake_dat_set_flg) = (particles, true);
        else if (node.Name == "flush" && Array.IndexOf(flush_dat_set_flg, false) is >= 0 and var free) (psf[free], flush_dat_set_flg[free]) = (particles, true);
        particles.Speed = game.req_efe_speed;
        particles.StartSize *= e_size;
        if (e_delay != 0) particles.Playing = false;
    }

    protected override void AfterFrame(float seconds)
    {
        for (var i = 0; i < psf.Length; i++)
            if (flush_dat_set_flg[i] && psf[i]!.Begun) Flash(i, psf[i]!);
        if (shake_dat_set_flg && ps2!.Time != 0)
        {
            (game.cam_shake_time, game.cam_shake_flg, game.cam_shake_set_id) = (0, true, pr_id);
            shake_dat_set_flg = false;
        }
        if (ps2 is { Alive: false }) StopShake();

        if (e_delay != 0)
        {
            if (d_time >= e_delay)
            {
                Owner.ForAll(this, static (node, me) =>
                {
                    if (node.Particles != null) node.Particles.Playing = true;
                    if (node.Trail != null && !me.t_render_flg) node.Trail.Playing = true;
                });
                t_render_flg = true;
                d_time = e_delay = 0;
            }
            d_time += seconds;
            return;
        }
        if (ps != null && ps.Time != now_time) (now_time, non_mov_time_cnt) = (ps.Time, 0);
        else non_mov_time_cnt++;
        var ends = ps is not { Alive: true } || non_mov_time_cnt >= MostStandstill;
        if (counts && (ends || blow > 0 && now_time >= blow))
        {
            counts = false;
            game.req_efe_idx--;
        }
        if (!ends) return;
        StopShake();
        game.EndEffect(Owner);
    }

    void Flash(int i, Particles flash)
    {
        var colour = flash.StartColour;
        game.cam_flush_col[i] = new Vector4(colour.r, colour.g, colour.b, colour.a);
        game.cam_flush_num[i] = Math.Max((byte)flash.StartSize, (byte)1);
        game.cam_flush_tim[i] = 0;
        game.cam_flush_flg[i] = true;
        flush_dat_set_flg[i] = false;
    }

    void StopShake()
    {
        if (game.cam_shake_set_id != pr_id) return;
        (game.cam_shake_flg, game.cam_shake_set_id, game.cam_shake_time) = (false, -1, 0);
    }
}

/// <summary>A light over the surroundings. Where the picture may not flash again so soon, it lights up only whom it is about.</summary>
public sealed class Surroundings(gameSystem game) : Behaviour
{
    protected override void AfterFrame(float seconds)
    {
        if (Owner.Particles is not { Begun: true } light) return;
        if (!game.MayFlash()) light.StartSize *= 0.2f;
        Enabled = false;
    }
}

/// <summary>Ends an effect that nobody waits for.</summary>
public sealed class star3(gameSystem game) : Behaviour
{
    protected override void AfterFrame(float seconds)
    {
        if (Owner.Particles is { Alive: false }) game.EndEffect(Owner);
    }
}

/// <summary>Ends an effect of the topmost layer, and keeps it there.</summary>
public sealed class star(gameSystem game) : Behaviour
{
    protected override void Frame(float seconds)
    {
        Owner.Layer = game.end_cam_layer;
        if (Owner.Particles is { Alive: false }) Wk.platform.Stage.Remove(Owner);
    }
}
