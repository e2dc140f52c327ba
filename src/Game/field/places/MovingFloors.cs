namespace Velmoria;

// Conveyors carry, ice slides. Both act on at most two characters, the riders.
public sealed partial class GameLib
{
    /// <summary>The two riders: slot (200 none) and push in pixels per cell step.</summary>
    public short[] mov_yuka_chk_chr = [200, 200];
    public short[] mov_yuka_x = new short[2];
    public short[] mov_yuka_y = new short[2];
}

public sealed partial class gameSystem
{
    /// <summary>Empties both places and gives the first to the leader.</summary>
    public void mov_yuka_chk_init(GameLib app)
    {
        Array.Fill(app.mov_yuka_chk_chr, (short)200);
        Array.Clear(app.mov_yuka_x);
        Array.Clear(app.mov_yuka_y);
        app.mov_yuka_chk_chr[0] = (short)app.plyIdx;
    }

    /// <summary>The rider place of a character, -1 none.</summary>
    public int mov_yuka_ctrl_idx_get(GameLib app, int cidx) => Array.IndexOf(app.mov_yuka_chk_chr, (short)cidx);

    /// <summary>Makes a character a rider; -1 when both places are taken.</summary>
    public int mov_yuka_ctrl_chr_set(GameLib app, int cidx)
    {
        var place = mov_yuka_ctrl_idx_get(app, cidx);
        if (place >= 0) return place;
        place = mov_yuka_ctrl_idx_get(app, 200);
        if (place >= 0) app.mov_yuka_chk_chr[place] = (short)cidx;
        return place;
    }

    public int mov_yuka_ctrl_chr_clr(GameLib app, int cidx)
    {
        var place = mov_yuka_ctrl_idx_get(app, cidx);
        if (place < 0) return -1;
        app.mov_yuka_chk_chr[place] = 200;
        app.mov_yuka_x[place] = app.mov_yuka_y[place] = 0;
        return place;
    }
}
