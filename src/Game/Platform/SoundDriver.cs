using Velmoria.Engine;

namespace Velmoria;

/// <summary>A sound that the game knows by number: its file and its kind.</summary>
public sealed class AudioTable(string name, int flg)
{
    public const int CH_BGM = 0, CH_SE = 1, CH_SE_MAX = 3, CH_ZIN = 4;
    public const int AFLG_NULL = 0, AFLG_SE = 1, AFLG_BGM = 2, AFLG_VOI = 3;

    public string name = name;
    public int flg = flg;
}

public static class GTbl
{
    /// <summary>All sounds: 0 to 8 music, 9 to 12 jingles, 13 to 40 effects, 41 to 139 battle voices, then more effects: voices keep their numbers.</summary>
    public static AudioTable[] sample_table =
    [
        .. Enumerable.Range(1, 9).Select(i => new AudioTable($"bgm_{i:D2}", AudioTable.AFLG_BGM)),
        .. Enumerable.Range(1, 4).Select(i => new AudioTable($"jin_{i:D2}", AudioTable.AFLG_SE)),
        .. Enumerable.Range(1, 28).Select(i => new AudioTable($"se_{i:D2}", AudioTable.AFLG_SE)),
        .. Enumerable.Range(0, 99).Select(i => new AudioTable($"voi_{i:D3}", AudioTable.AFLG_VOI)),
        .. Enumerable.Range(29, 8).Select(i => new AudioTable($"se_{i:D2}", AudioTable.AFLG_SE)),
    ];
}

/// <summary>
/// Music, effects and voices over the three sources of the platform. Jingles silence the music, event voices lower it,
/// and it comes back over 30 steps. Right after the start and after a regained focus, requests wait for a few steps.
/// </summary>
public static class SndDrv
{
    const int Sounds = Def.SoundFileMax, FirstVoice = Def.SeMax, FadeSteps = 30;

    /// <summary>Name and clip of each sound, null while it is unknown or not loaded.</summary>
    public static AudioTable?[] audio_name = new AudioTable?[Sounds];
    public static Clip?[] audio_data = new Clip?[Sounds];

    /// <summary>Sound that plays on each channel, -1 none; only the music is followed.</summary>
    public static int[] play_snd_no = [-1, -1, -1, -1];

    /// <summary>Volumes of music, effects and voices, 0 to 1.</summary>
    public static float bgm_vol = 1, se_vol = 1, voice_vol = 1;

    /// <summary>Steps for which requests wait, and the music that starts afterwards (-1 none).</summary>
    public static int req_wait, resume_no = -1;

    /// <summary>Music that was asked for last, -1 none; the frame resumes it after a loss of the focus.</summary>
    public static int old_bgm_no = -1;

    /// <summary>Music clip to load again after a loss of the focus.</summary>
    public static int release_bgm_no = -1;

    /// <summary>Set while the game has lost the focus: no sound starts.</summary>
    public static int pause_flg;

    /// <summary>Music that the game chose meanwhile: -1 silence, null it didn't choose.</summary>
    static int? chosenInPause;

    /// <summary>Start (0 none) and length, in seconds, of the jingle that has silenced the music.</summary>
    public static float jingle_time_start, jingle_time_end;

    /// <summary>Second at which the last jingle has died away, whether it silenced any music or not.</summary>
    static double jingleEnds;

    public static bool JinglePlays => Now < jingleEnds;

    /// <summary>Volume to which the music comes back, 0 when it isn't lowered.</summary>
    public static float bgm_vol_bk;

    /// <summary>Second at which each sound began last.</summary>
    static readonly float[] lastBegun = new float[Sounds];

    /// <summary>Blows that fall at once ask for their sound once each: together they would only be louder.</summary>
    static bool JustBegan(int no) => Now - lastBegun[no] is >= 0 and < 0.03f;

    /// <summary>The loaded event voice.</summary>
    public static Clip? voice_data;

    /// <summary>Seconds at which the music of maps stopped, by piece.</summary>
    static readonly Dictionary<string, double> stopped = [];

    /// <summary>File of the music that plays or played last.</summary>
    static string playing = "";

    /// <summary>True when the music that plays goes on another time where it stops now.</summary>
    static bool goesOn;

    /// <summary>Music that begins in a moment, and the second at which it does.</summary>
    static (Clip Piece, double At)? comes;

    /// <summary>1 once the driver runs.</summary>
    public static int init_flg;

    static SoundOutput? output;

    static string Folder => Path.Combine(Wk.platform.ContentFolder, "sounds");

    static float Now => (float)Wk.platform.Clock.Seconds;

    static SoundOutput Output => output ??= Wk.platform.Sound;

    public static void snd_init()
    {
        // A game that is started anew in the same program brings its own device.
        if (init_flg != 0 && output == Wk.platform.Sound) return;
        init_flg = 1;
        output = Wk.platform.Sound;
        Array.Fill(play_snd_no, -1);
        Array.Clear(audio_data);
        Array.Clear(audio_name);
        req_wait = 5;
        pause_flg = 0;
        chosenInPause = null;
        resume_no = old_bgm_no = release_bgm_no = -1;
        bgm_vol = se_vol = voice_vol = 1;
        voice_data = null;
        bgm_vol_bk = jingle_time_start = jingle_time_end = 0;
        jingleEnds = 0;
        comes = null;
        Array.Fill(lastBegun, -1);
        stopped.Clear();
        Arrangements.Load(Path.Combine(Folder, "arrangements.txt"));
    }

    /// <summary>Registers sounds st to ed - 1 of a table (0, 0: all) from number record_start on; voices register themselves.</summary>
    public static void snd_table_set(AudioTable[] tbl, int record_start, int st, int ed)
    {
        if (st == 0 && ed == 0) ed = tbl.Length;
        for (var i = st; i < ed && record_start < FirstVoice; i++) audio_name[record_start++] = tbl[i];
    }

    /// <summary>Loads jingles and effects, and the music that a loss of the focus has unloaded.</summary>
    public static void snd_table_trans()
    {
        for (var no = 0; no < FirstVoice; no++)
        {
            var kind = audio_name[no]?.flg ?? AudioTable.AFLG_NULL;
            if (kind == AudioTable.AFLG_SE || (kind == AudioTable.AFLG_BGM && no == release_bgm_no && chosenInPause == null)) Load(no, PieceOf(no));
            if (no == release_bgm_no) release_bgm_no = -1;
        }
        for (var no = Def.SeMax2; no < Sounds; no++)
        {
            audio_name[no] = GTbl.sample_table[no];
            Load(no, PieceOf(no));
        }
    }

    /// <summary>The file of a sound: for music the arrangement of the present place.</summary>
    static string PieceOf(int no) => audio_name[no] is not { } sound ? "" : sound.flg == AudioTable.AFLG_BGM ? Arrangements.PieceFor(sound.name) : sound.name;

    static void Load(int no, string piece)
    {
        if (audio_data[no] is { } held && held.Name != piece) Unload(no);
        if (piece != "") audio_data[no] ??= Output.Load(Folder, piece, Wk.platform.Log);
    }

    static void Unload(int no)
    {
        if (audio_data[no] is { } clip) Output.Unload(clip);
        audio_data[no] = null;
    }

    /// <summary>Unloads music, jingles and the effects before the voices (mode 0), or only notes which music is loaded.</summary>
    public static void snd_table_release(int mode)
    {
        if (mode == 0)
        {
            jingleEnds = 0;
            Output.Effects.Stop();
        }
        for (var no = 0; no < FirstVoice; no++)
        {
            if (audio_data[no] == null) continue;
            if (mode == 0) Unload(no);
            else if (audio_name[no]?.flg == AudioTable.AFLG_BGM) release_bgm_no = no;
        }
    }

    public static void snd_resume(int bgm_no, int wait)
    {
        req_wait = wait;
        resume_no = bgm_no;
    }

    public static void snd_drv_pause(int mode) => pause_flg = mode;

    /// <summary>The music that plays or is about to, -1 none.</summary>
    public static int PresentMusic => resume_no != -1 ? resume_no : old_bgm_no;

    /// <summary>The music to go on with after a pause that began with this one: a map or battle may have begun before the sound was back.</summary>
    public static int MusicAfterPause(int before)
    {
        var no = chosenInPause ?? before;
        chosenInPause = null;
        resume_no = -1;
        return no;
    }

    /// <summary>Once a logic step.</summary>
    public static void snd_drv_ctrl()
    {
        Output.Advance();
        if (pause_flg != 0) return;
        if (comes is { } next && Now >= next.At) Begin(next.Piece);
        if (req_wait > 0) req_wait--;
        if (req_wait != 0 || resume_no == -1) return;
        var no = resume_no;
        resume_no = -1;
        bgm_req(no);
    }

    /// <summary>Plays music no in a loop, unless it plays already. On a map it goes on where it stopped before.</summary>
    /// <param name="after">seconds of silence before it, in which something else may be chosen</param>
    public static void bgm_req(int no, double after = 0)
    {
        if (no is < 0 or >= FirstVoice) return;
        if (pause_flg != 0)
        {
            chosenInPause = no;
            return;
        }
        if (req_wait >= 1)
        {
            resume_no = no;
            return;
        }
        var piece = PieceOf(no);
        if (play_snd_no[AudioTable.CH_BGM] == no && playing == piece) return;
        se_stop(AudioTable.CH_BGM);
        play_snd_no[AudioTable.CH_BGM] = old_bgm_no = no;
        playing = piece;
        goesOn = Arrangements.OnMap;
        Load(no, piece);
        if (audio_data[no] is not { } clip) return;
        if (after > 0) comes = (clip, Now + after);
        else Begin(clip);
    }

    static void Begin(Clip piece)
    {
        const double comesBackIn = 0.5;
        comes = null;
        Output.Music.Volume = bgm_vol;
        if (JinglePlays) SilenceMusic(jingleEnds - Now);
        if (goesOn && stopped.TryGetValue(playing, out var from)) Output.Music.Play(piece, from, comesBackIn);
        else Output.Music.Play(piece);
    }

    /// <summary>Plays an effect, or on channel 3 a jingle.</summary>
    public static void se_req(int no, int ch)
    {
        if (pause_flg != 0 || req_wait > 0 || no is < 0 or >= Sounds || audio_data[no] is not { } clip) return;
        if (ch == AudioTable.CH_SE && JustBegan(no)) return;
        // Two gifts in one breath share a fanfare: begun anew, it would only seem to stumble.
        if (ch == AudioTable.CH_SE_MAX && JinglePlays && Now - lastBegun[no] < clip.Seconds / 2) return;
        lastBegun[no] = Now;

        if (ch == AudioTable.CH_SE_MAX)
        {
            jingle_time_start = jingle_time_end = 0;
            if (JinglePlays) Output.Effects.Stop();
            jingleEnds = Now + clip.Seconds;
            if (Output.Music.Playing) SilenceMusic(clip.Seconds);
        }
        Output.Effects.Volume = se_vol;
        Output.Effects.PlayOnce(clip);
    }

    /// <summary>A jingle is heard alone, in its own key.</summary>
    static void SilenceMusic(double seconds)
    {
        jingle_time_start = Now;
        jingle_time_end = (float)seconds;
        bgm_vol_bk = bgm_vol;
        Output.Music.Volume = 0;
    }

    /// <summary>Once a step: the music comes back after a jingle.</summary>
    public static void jingle_play_chk()
    {
        if (jingle_time_start == 0 || Now - jingle_time_start < jingle_time_end) return;
        if (FadeMusicIn()) jingle_time_start = jingle_time_end = 0;
    }

    /// <summary>One step of the fade; true when the music is back.</summary>
    static bool FadeMusicIn()
    {
        var volume = Output.Music.Volume + bgm_vol_bk / FadeSteps;
        // A hair below counts as there, or rounding would cost a step.
        var done = volume >= bgm_vol_bk * 0.999f;
        Output.Music.Volume = done ? bgm_vol : volume;
        if (done) bgm_vol_bk = 0;
        return done;
    }

    /// <summary>Stops channel ch (0 music, else all effects); ~ch does it even without the focus.</summary>
    public static void se_stop(int ch)
    {
        if (ch < 0) ch = ~ch;
        else if (pause_flg != 0)
        {
            if (ch == AudioTable.CH_BGM) chosenInPause = -1;
            return;
        }
        else if (req_wait >= 1)
        {
            if (ch == AudioTable.CH_BGM) resume_no = -1;
            return;
        }
        if (ch >= play_snd_no.Length) return;
        if (ch != AudioTable.CH_BGM)
        {
            jingle_time_end = 0;
            jingleEnds = 0;
            Output.Effects.Stop();
            return;
        }
        var no = play_snd_no[ch];
        if (no == -1) return;
        play_snd_no[ch] = old_bgm_no = -1;
        comes = null;
        if (goesOn && Output.Music.Playing) stopped[playing] = Output.Music.Position;
        Output.Music.Stop();
        if (audio_name[no]?.flg != AudioTable.AFLG_SE) Unload(no);
    }

    /// <summary>Volumes of music, effects and voices; a negative one stays as it is.</summary>
    public static void vol_set(float vol1, float vol2, float vol3)
    {
        if (vol1 >= 0) Output.Music.Volume = bgm_vol = vol1;
        if (vol2 >= 0) Output.Effects.Volume = se_vol = vol2;
        if (vol3 >= 0) Output.Voice.Volume = voice_vol = vol3;
    }

    /// <summary>Registers voices of the table under their own numbers.</summary>
    public static void voi_table_set(AudioTable[] tbl, int idx, int num)
    {
        for (var no = Math.Max(idx, 0); no < Math.Min(idx + num, Sounds); no++) audio_name[no] = tbl[no];
    }

    /// <summary>Loads the registered voices that are not there yet, from the player's bundle if there is one.</summary>
    public static void voi_trans()
    {
        for (var no = FirstVoice; no < Sounds; no++)
            if (audio_data[no] == null && audio_name[no] is { flg: not AudioTable.AFLG_NULL } sound)
                audio_data[no] = LoadVoice(sound.name, Wk.game_system?.get_bvoice_bundle_name());
    }

    static Clip? LoadVoice(string name, string? bundle) =>
        File.Exists(bundle) ? Output.LoadFromBundle(bundle, name, Wk.platform.Log) : Output.Load(Folder, name, Wk.platform.Log);

    public static void voi_trans_name(string name) => LoadEventVoice(name, Wk.game_system?.get_bvoice_bundle_name());

    public static void LoadEventVoice(string name, string? bundle) => voice_data = LoadVoice(name, bundle);

    /// <summary>Plays a voice: -1 the loaded event voice over lowered music, -2 the loaded one as it is, else a battle voice.</summary>
    public static void voice_req(int no)
    {
        var voice = Output.Voice;
        if (no >= 0)
        {
            if (no >= Sounds || audio_data[no] is not { } clip || JustBegan(no)) return;
            lastBegun[no] = Now;
            voice.Volume = voice_vol;
            voice.PlayOnce(clip);
            return;
        }
        if (voice_data == null) return;
        if (no == -1 && Output.Music.Playing)
        {
            bgm_vol_bk = bgm_vol;
            Output.Music.Volume = bgm_vol_bk * 30 / 100;
        }
        voice.Volume = voice_vol;
        voice.Play(voice_data, delay: no == -1 ? 0.5 : 0);
    }

    /// <summary>Once a step: the music comes back after a voice.</summary>
    public static void voice_play_chk()
    {
        if (Output.Voice.Playing) return;
        ForgetEventVoice();
        if (bgm_vol_bk != 0 && jingle_time_start == 0) FadeMusicIn();
    }

    static void ForgetEventVoice()
    {
        if (voice_data != null) Output.Unload(voice_data);
        voice_data = null;
    }

    public static void voice_stop()
    {
        Output.Voice.Stop();
        ForgetEventVoice();
    }

    public static bool voice_isplaying() => Output.Voice.Playing;

    /// <summary>Forgets a sound, name and clip.</summary>
    public static void snd_dat_release(int idx)
    {
        Unload(idx);
        audio_name[idx] = null;
    }
}
