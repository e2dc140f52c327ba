namespace Velmoria;

// The one source of chance for the rules. Every launch starts from the same state, so a run can be repeated;
// the order in which numbers are drawn is part of the game.
public sealed partial class GameLib
{
    /// <summary>The generator's state: one 32-bit word in element 0 of each.</summary>
    public long[] srnd_x = [123456789], srnd_y = [362436069], srnd_z = [521288629], srnd_w = [88675123];
}

public sealed partial class gameSystem
{
    /// <summary>The next number, 0 to 2^31 - 1.</summary>
    public int srnd(GameLib app)
    {
        var x = (uint)app.srnd_x[0];
        var w = (uint)app.srnd_w[0];
        var t = x ^ (x << 11);
        app.srnd_x[0] = app.srnd_y[0];
        app.srnd_y[0] = app.srnd_z[0];
        app.srnd_z[0] = app.srnd_w[0];
        w = w ^ (w >> 19) ^ t ^ (t >> 8);
        app.srnd_w[0] = w;
        return (int)(w & 0x7FFFFFFF);
    }

    public int srnd() => srnd(gameLibWork);

    /// <summary>Spreads one number over the whole state.</summary>
    public void set_seed(GameLib app, int idx, int seed)
    {
        if (idx >= app.srnd_x.Length) return;
        static uint Mix(uint v, uint shifted) => 1812433253u * (v ^ shifted);
        var x = Mix((uint)seed, (uint)(seed >> 30));
        var y = Mix(x, x >> 30) + 1;
        var z = Mix(y, y >> 30) + 2;
        var w = Mix(z, z >> 30) + 3;
        set_seed(app, idx, x, y, z, w);
    }

    public void set_seed(GameLib app, int idx, long x, long y, long z, long w)
    {
        if (idx >= app.srnd_x.Length) return;
        (app.srnd_x[idx], app.srnd_y[idx], app.srnd_z[idx], app.srnd_w[idx]) = (x, y, z, w);
    }
}

public sealed partial class GSYS
{
    /// <summary>A small generator for looks: what it draws never changes the rules.</summary>
    public static int srnd(int num)
    {
        var r = Wk.rnd_num;
        Wk.rnd_num = unchecked(r + ((r + 9) >> 1) + 5);
        return num == 0 ? r / 3 : r / 3 % num;
    }
}
