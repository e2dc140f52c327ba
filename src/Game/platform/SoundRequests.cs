namespace Velmoria;

// What the game asks of the sound driver, with the player's volumes applied.
public sealed partial class gameSystem
{
    /// <summary>Plays sound no: channel 1 an effect, 3 a jingle that silences the music.</summary>
    public void snd_req_sub(GameLib app, int no, int ch)
    {
        // TODO(build): play
    }

    /// <summary>Plays music no in a loop; asking for the running music changes nothing.</summary>
    public void bgm_req(GameLib app, int no)
    {
        // TODO(build): play music
    }

    public void bgm_stop(GameLib app)
    {
        // TODO(build): stop the music
    }

    public void snd_stop(GameLib app, int ch)
    {
        // TODO(build): stop a channel
    }

    public void voi_stop(GameLib app)
    {
        // TODO(build): stop the voice
    }

    /// <summary>Applies the three volumes of the system record.</summary>
    public void snd_vol_chg(GameLib app)
    {
        // TODO(build): volumes
    }

    /// <summary>Sets one volume in percent: 0 music, 1 effects, 2 voices.</summary>
    public void snd_vol_chg_idx(GameLib app, int idx, float vol)
    {
        // TODO(build): one volume
    }

    /// <summary>Plays voice no of the sample table.</summary>
    public void voice_req(int no)
    {
        // TODO(build): battle voice
    }

    /// <summary>Plays an event voice ("evoi") or the named clip name_no.</summary>
    public void voice_req_trans(string name, int no)
    {
        // TODO(build): event voice
    }

    /// <summary>Once a step: the music comes back after a jingle.</summary>
    public void jingle_play_chk()
    {
        // TODO(build): fade
    }

    /// <summary>Once a step: the music comes back after a voice.</summary>
    public void voice_play_chk()
    {
        // TODO(build): fade
    }

    /// <summary>Lets go of the voices of the last battle.</summary>
    public void btl_voi_all_release()
    {
        // TODO(build): release
    }

    /// <summary>Starts the music of the map, or the one that an event has asked for.</summary>
    public void map_bgm_req_set(GameLib app)
    {
        // TODO(build): choose by map
    }
}
