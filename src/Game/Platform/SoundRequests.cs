namespace Velmoria;

// What the game asks of the sound driver, with the player's volumes applied.
public sealed partial class gameSystem
{
    static bool Audible(GameLib app, int volume) => app.sys_save[volume] != 0 && app.sys_save[SYS_MUTE] == 0;

    /// <summary>Plays sound no: channel 1 an effect, 3 a jingle that silences the music.</summary>
    public void snd_req_sub(GameLib app, int no, int ch)
    {
        if (Audible(app, ch == AudioTable.CH_BGM ? SYS_MUSIC : SYS_EFFECTS)) SndDrv.se_req(no, ch);
    }

    /// <summary>Plays music no in a loop; asking for the running music changes nothing.</summary>
    public void bgm_req(GameLib app, int no) => RequestMusic(app, no, 0);

    /// <summary>Seconds of silence before music that something else may replace at once.</summary>
    const double Breath = 0.35;

    /// <summary>The tune of the map itself waits for a breath: a scene that begins at once may want another one.</summary>
    void PlayMusicOfMap(GameLib app) => RequestMusic(app, MusicOfMap(app), Breath);

    /// <summary>A skipped scene has chosen other music, which nobody hears yet.</summary>
    bool musicIsDue;

    /// <summary>Music of a scene, -1 silence. Of one that is skipped only the last is heard: the others would be snatches.</summary>
    void ChooseMusic(GameLib app, int no)
    {
        if (Hurries(app)) (shared_data.bgm_no, musicIsDue, silentAfterBattle) = (no, true, false);
        else if (no < 0) bgm_stop(app);
        else bgm_req(app, no);
    }

    void PlayWhatIsDue(GameLib app)
    {
        if (!musicIsDue || Hurries(app)) return;
        if (shared_data.bgm_no < 0) bgm_stop(app);
        else RequestMusic(app, shared_data.bgm_no, Breath);
    }

    void RequestMusic(GameLib app, int no, double after)
    {
        silentAfterBattle = musicIsDue = false;
        if (Audible(app, SYS_MUSIC)) SndDrv.bgm_req(no, after);
        shared_data.bgm_no = no;
    }

    /// <summary>Music of the title and of the ending: no place arranges it, and it begins at its beginning.</summary>
    void PlayOutsideMusic(GameLib app, int no)
    {
        Arrangements.Leave();
        bgm_req(app, no);
    }

    public void bgm_stop(GameLib app)
    {
        silentAfterBattle = musicIsDue = false;
        SndDrv.se_stop(AudioTable.CH_BGM);
        shared_data.bgm_no = -1;
    }

    public void snd_stop(GameLib app, int ch) => SndDrv.se_stop(ch);

    public void voi_stop(GameLib app) => SndDrv.voice_stop();

    /// <summary>Applies the three volumes of the system record.</summary>
    public void snd_vol_chg(GameLib app)
    {
        shared_data.sound_main_vol = app.sys_save[SYS_MUSIC] / 100f;
        SndDrv.vol_set(app.sys_save[SYS_MUSIC] / 100f, app.sys_save[SYS_EFFECTS] / 100f, app.sys_save[SYS_VOICES] / 100f);
    }

    /// <summary>Sets one volume in percent: 0 music, 1 effects, 2 voices.</summary>
    public void snd_vol_chg_idx(GameLib app, int idx, float vol)
    {
        var part = vol / 100;
        SndDrv.vol_set(idx == 0 ? part : -1, idx == 1 ? part : -1, idx == 2 ? part : -1);
        if (vol != 0) return;
        if (idx == 2) SndDrv.voice_stop();
        if (idx == 0) SndDrv.se_stop(AudioTable.CH_BGM);
    }

    /// <summary>Plays voice no of the sample table.</summary>
    public void voice_req(int no)
    {
        if (!Audible(gameLibWork, SYS_VOICES)) return;
        if (no >= Def.SeMax)
        {
            SndDrv.voi_table_set(GTbl.sample_table, no, 1);
            SndDrv.voi_trans();
        }
        SndDrv.voice_req(no);
    }

    /// <summary>Plays an event voice ("evoi") or the named clip name_no.</summary>
    public void voice_req_trans(string name, int no)
    {
        if (!Audible(gameLibWork, SYS_VOICES)) return;
        SndDrv.voice_stop();
        if (name == "evoi")
        {
            SndDrv.LoadEventVoice($"evoi{no:D3}", BundlePath(no / 100 + 2));
            SndDrv.voice_req(-1);
        }
        else
        {
            SndDrv.voi_trans_name($"{name}_{no:D3}");
            SndDrv.voice_req(-2);
        }
    }

    // The music comes back after a jingle or a voice even if the player has muted them meanwhile: else it would stay silent.

    /// <summary>Once a step: the music comes back after a jingle.</summary>
    public void jingle_play_chk()
    {
        if (gameLibWork.sys_save[SYS_MUTE] == 0) SndDrv.jingle_play_chk();
    }

    /// <summary>Once a step: the music comes back after a voice.</summary>
    public void voice_play_chk()
    {
        if (gameLibWork.sys_save[SYS_MUTE] == 0) SndDrv.voice_play_chk();
    }

    public bool voice_isplay() => SndDrv.voice_isplaying();

    /// <summary>Lets go of the voices of the last battle.</summary>
    public void btl_voi_all_release()
    {
        for (var no = Def.SeMax; no < Def.SeMax2; no++) SndDrv.snd_dat_release(no);
    }

    /// <summary>Starts the music of the map, or the one that an event has asked for.</summary>
    public void map_bgm_req_set(GameLib app)
    {
        const int silence = 99;
        Arrangements.EnterMap(app.scr_hensu[SV_MAP_NO]);
        ref var asked = ref app.scr_hensu[SV_MAP_BGM];
        if (asked == silence) bgm_stop(app);
        else if (asked >= 0) bgm_req(app, asked);
        else PlayMusicOfMap(app);
        asked = -1;
    }

    /// <summary>A battle of a scene has ended, and nobody has said yet what is heard now.</summary>
    bool silentAfterBattle;

    void FallSilentAfterBattle(GameLib app)
    {
        bgm_stop(app);
        silentAfterBattle = true;
    }

    /// <summary>The map's music comes back with the first words after a battle, or with the end of the scene, unless the scene chose otherwise.</summary>
    void BringMusicBack(GameLib app)
    {
        if (!silentAfterBattle) return;
        var speaks = app.scr_msg_wait is Page.WaitsForKey or Page.Asks && app.scr_msg_cnt_max > 0;
        if (speaks || !Scr_lock_chk(app)) PlayMusicOfMap(app);
    }

    int MusicOfMap(GameLib app)
    {
        const int danger = 2;
        var map = app.scr_hensu[SV_MAP_NO];
        if (app.scr_flg[SF_DANGER_MUSIC] != 0 || (map == 9 && app.scr_flg[SF_QUEST + 94] == 1)) return danger;
        return map > 3 ? map_bgm_tbl[map - 4] : map == 1 ? 1 : 0;
    }
}
