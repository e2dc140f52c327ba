/*
 * Sends requests for music, effects, jingles and voices through the game and its sound driver, and
 * checks what plays, where and how loudly. The constructor writes short silent waves, sets the
 * platform, prepares the driver and then starts the game. Time passes only in Step, which moves
 * the clock and runs the driver and the game's checks, so lengths are counted in steps of a
 * thirtieth of a second. Wk, SndDrv and GSYS hold static state, which is why the constructor sets
 * up the platform and driver anew for each test.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using Velmoria.Engine;

namespace Velmoria.Tests.Sounds;

/// <summary>The real sound path on a device that plays nothing but takes its time.</summary>
public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// Ends with a slash because names are appended to it directly.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("velmoria").FullName + "/";
    readonly gameSystem game;

    GameLib App => game.gameLibWork;
    /// <summary>
    /// Looked up at each use, so it follows a test that replaces the platform.
    /// </summary>
    MusicSource Music => Wk.platform.Sound.Music;

    public SoundTests()
    {
        Directory.CreateDirectory(folder + "sounds");
        foreach (var name in (string[])["bgm_02", "bgm_04", "se_09", "jin_02", "evoi007", "voi_003"]) File.WriteAllBytes($"{folder}sounds/{name}.wav", Wave(1));
        // In map 7 the piece bgm_06 is played as bgm_04, and in battle 174 as bgm_02. The game
        // asks for it by number 5, one less than in its name.
        File.WriteAllText(folder + "sounds/arrangements.txt", "bgm_06 map7 bgm_04\nbgm_06 battle174 bgm_02\n");
        Wk.platform = new Platform { PrivateFolder = folder, ContentFolder = folder };
        SndDrv.snd_init();
        SndDrv.snd_table_set(GTbl.sample_table, 0, 0, 0);
        SndDrv.snd_table_trans();
        Wk.game_system = game = new gameSystem();
        game.game_sys_init();
        game.snd_vol_chg(App);
    }

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Makes a wave of silence, 16 bits mono at 22,050 samples a second. The variable samples
    /// counts bytes, two to a sample, so one second gives 44,100 behind the 44 of the header.
    /// </summary>
    static byte[] Wave(double seconds)
    {
        var samples = (int)(seconds * 22050) * 2;
        var file = new byte[44 + samples];
        "RIFF"u8.CopyTo(file);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        "data"u8.CopyTo(file.AsSpan(36));
        // Two neighbouring 16-bit fields are written as one number, the low half first: at 20 the
        // format 1 and one channel, at 32 two bytes a frame and 16 bits a sample.
        foreach (var (at, value) in (ReadOnlySpan<(int, int)>)[(4, 36 + samples), (16, 16), (20, 1 << 16 | 1), (24, 22050), (28, 44100), (32, 16 << 16 | 2), (40, samples)])
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
        return file;
    }

    void Step(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            // The clock moves first, so that what follows in this step already sees the new time.
            Wk.platform.Clock.Seconds += 1 / 30.0;
            SndDrv.snd_drv_ctrl();
            game.voice_play_chk();
            game.jingle_play_chk();
        }
    }

    [Fact]
    public void Requests_of_the_first_steps_wait_or_are_dropped()
    {
        game.bgm_req(App, 3);
        game.snd_req_sub(App, 21, 1);
        game.bgm_req(App, 1);
        // Music that is asked for in the first four steps begins in the fifth, and the last
        // request wins; the effect is lost. Tests that need sound at once therefore begin with
        // Step(5).
        Step(4);
        Assert.False(Music.Playing);
        Step();
        Assert.True(Music.Playing);
        Assert.Equal(1, SndDrv.play_snd_no[0]);
        Assert.False(Wk.platform.Sound.Effects.Playing);
        game.snd_req_sub(App, 21, 1);
        Assert.True(Wk.platform.Sound.Effects.Playing);
    }

    [Fact]
    public void Music_of_maps_goes_on_after_a_battle_and_that_of_battles_begins_anew()
    {
        Step(5);
        void Enter(int map)
        {
            App.scr_hensu[gameSystem.SV_MAP_NO] = (short)map;
            App.scr_hensu[gameSystem.SV_MAP_BGM] = -1;
            game.map_bgm_req_set(App);
            // A scene that begins at once can still choose another tune.
            Assert.False(Music.Playing);
            // The music starts in the eleventh step, so its position is still where it began when
            // Enter returns.
            Step(11);
            Assert.True(Music.Playing);
        }
        Enter(7);
        Assert.Equal("bgm_04", SndDrv.audio_data[5]?.Name);
        // Twelve steps of a thirtieth are the 0.4 s that are expected below.
        Step(12);
        // The second round shows that the battle's tune begins at 0 again although it has already
        // run for seven steps, and that the map's tune is kept at 0.4 once more.
        for (var battle = 0; battle < 2; battle++)
        {
            Arrangements.EnterBattle(174, 7);
            game.bgm_req(App, 5);
            Assert.Equal("bgm_02", SndDrv.audio_data[5]?.Name);
            Assert.Equal(0, Music.Position, 3);
            Step(7);
            game.bgm_stop(App);
            Enter(7);
            Assert.Equal(0.4, Music.Position, 3);
        }
        // After a loss of the focus, too.
        SndDrv.se_stop(-1);
        Step(3);
        SndDrv.bgm_req(5);
        Assert.Equal(0.4, Music.Position, 3);
    }

    [Fact]
    public void A_jingle_silences_the_music_for_its_length_and_it_comes_back_in_another_second()
    {
        Step(5);
        game.snd_req_sub(App, 10, 3);
        // No music plays yet, so the jingle leaves the volume as it is.
        Assert.Equal(0.5f, Music.Volume);
        game.bgm_req(App, 1);
        game.snd_req_sub(App, 10, 3);
        Assert.Equal(0, Music.Volume);
        Step(29);
        Assert.Equal(0, Music.Volume);
        // The jingle lasts 30 steps, and the volume climbs over the next 30. Step 45 is halfway,
        // at about 0.25, and step 61 is past the end.
        Step(16);
        Assert.InRange(Music.Volume, 0.2f, 0.3f);
        Step(16);
        Assert.Equal(0.5f, Music.Volume);
    }

    [Fact]
    public void Music_that_begins_during_a_jingle_waits_for_its_end()
    {
        Step(5);
        game.snd_req_sub(App, 10, 3);
        Step(10);
        // The music enters in step 10 of the jingle. It is still silent in step 28 and at full
        // volume in step 63, so the wait is counted from the jingle's start and not from its own.
        game.bgm_req(App, 1);
        Assert.Equal(0, Music.Volume);
        Step(18);
        Assert.Equal(0, Music.Volume);
        Step(35);
        Assert.Equal(0.5f, Music.Volume);
        // Whatever stops the jingle lets the music go on.
        game.snd_req_sub(App, 10, 3);
        game.snd_stop(App, 1);
        game.bgm_req(App, 3);
        Assert.Equal(0.5f, Music.Volume);
    }

    [Fact]
    public void What_strikes_everybody_at_once_sounds_once()
    {
        var (clock, heard) = (new Clock(), 0);
        // The output reports what it would play, and the counter takes sounds and voices. Because
        // the platform is replaced, the driver has to be set up on it again.
        Wk.platform = new Platform { PrivateFolder = folder, ContentFolder = folder, Clock = clock, OpeningSound = Task.FromResult<SoundOutput>(new SilentOutput(clock, (kind, _) => heard += kind is "sound" or "voice" ? 1 : 0)) };
        SndDrv.snd_init();
        SndDrv.snd_table_set(GTbl.sample_table, 0, 0, 0);
        SndDrv.snd_table_trans();
        Step(5);
        for (var i = 0; i < 4; i++) game.snd_req_sub(App, 21, 1);
        Assert.Equal(1, heard);
        Step();
        game.snd_req_sub(App, 21, 1);
        Assert.Equal(2, heard);
        // So does the cry of one whom seven blows hit in one step; each later blow has its own.
        for (var i = 0; i < 7; i++) game.voice_req(44);
        Step();
        game.voice_req(44);
        Assert.Equal(4, heard);
        // Two gifts in one breath have one fanfare; a later one has its own, for which the first ends.
        game.snd_req_sub(App, 10, 3);
        Step(10);
        // Ten steps after the first fanfare this one is swallowed. The next comes twenty steps
        // after the first and is heard, although the wave of 30 steps hasn't ended.
        game.snd_req_sub(App, 10, 3);
        Assert.Equal(5, heard);
        Step(10);
        game.snd_req_sub(App, 10, 3);
        Assert.Equal(6, heard);
    }

    [Fact]
    public void An_event_voice_lowers_the_music()
    {
        Step(5);
        game.bgm_req(App, 1);
        game.voice_req_trans("evoi", 7);
        // The voice lowers the music to three tenths of its 0.5.
        Assert.Equal(0.15f, Music.Volume, 4);
        // The voice ends after 30 steps, but the music stays low for about half a second more
        // before it climbs.
        Step(44);
        Assert.Equal(0.15f, Music.Volume, 4);
        Step(2);
        Assert.InRange(Music.Volume, 0.16f, 0.19f);
        Step(30);
        Assert.Equal(0.5f, Music.Volume);
        // There is no voice with this number in the folder, so nothing may be lowered.
        game.voice_req_trans("evoi", 8);
        Assert.Equal(0.5f, Music.Volume);
    }

    [Fact]
    public void Volumes_at_zero_stop_what_they_must()
    {
        Step(5);
        game.bgm_req(App, 1);
        game.snd_vol_chg_idx(App, 1, 0);
        Assert.True(Music.Playing);
        // Index 1 at zero leaves the music alone; index 0 at zero stops it.
        game.snd_vol_chg_idx(App, 0, 0);
        Assert.False(Music.Playing);
        App.sys_save[2] = 0;
        game.bgm_req(App, 3);
        Assert.False(Music.Playing);
        // The request is remembered even though nothing plays.
        Assert.Equal(3, game.shared_data.bgm_no);
    }

    [Fact]
    public void Voices_come_from_the_bundle_when_there_is_one()
    {
        Step(5);
        game.voice_req(44);
        Assert.True(Wk.platform.Sound.Voice.Playing);
        game.voi_stop(App);
        // Releases the voices already loaded, so that the next request has to look again.
        game.btl_voi_all_release();
        // The archive is complete only when entry and bundle are closed, so both end before the
        // next request.
        using (var bundle = ZipFile.Open(folder + "data03.bin", ZipArchiveMode.Create))
        using (var entry = bundle.CreateEntry("voi_004.wav").Open()) entry.Write(Wave(2));
        game.voice_req(44);
        // Voice 44 played from the folder before; once there is a bundle, that wave isn't used.
        Assert.False(Wk.platform.Sound.Voice.Playing);
        game.voice_req(45);
        // 45 steps are 1.5 s. A voice that still plays must be the bundle's of 2 s, as those in
        // the folder last 1 s.
        Step(45);
        Assert.True(Wk.platform.Sound.Voice.Playing);
        File.WriteAllText(folder + "data03.bin", "no archive");
        game.btl_voi_all_release();
        // A bundle that can't be opened mustn't throw; nothing else is checked here.
        game.voice_req(46);
    }

    [Fact]
    public void Damaged_sounds_are_missing_sounds()
    {
        var sound = Wave(0.1);
        Assert.NotNull(WaveFile.Parse(sound));
        var chance = new Random(5);
        for (var i = 0; i < 2000; i++)
        {
            var damaged = (byte[])sound.Clone();
            // 48 bytes cover the header and the first two samples. The copy is then cut at a
            // random length, and any result will do as long as Parse doesn't throw.
            for (var n = 0; n < 3; n++) damaged[chance.Next(48)] = (byte)chance.Next(256);
            WaveFile.Parse(damaged.AsSpan(0, chance.Next(damaged.Length)));
        }
    }

    [Fact]
    public void Advertisements_are_counted_and_never_hold_the_game()
    {
        GSYS.InitAds();
        Assert.False(GSYS.MapWarpRequestShowAds());
        GSYS.CreateAds();
        GSYS.UpdateAds();
        // Each pair reads the counter right after its own call, and ToArray makes the ten calls
        // happen here. The counter goes back to 0 at the tenth.
        var counts = Enumerable.Range(0, 10).Select(_ => (GSYS.MapWarpRequestShowAds(), App.sys_save[254])).ToArray();
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 0], counts.Select(c => (int)c.Item2));
        GSYS.UpdateAds();
        GSYS.UpdateAds();
        Assert.Equal(GSYS.PhaseAds.Active, GSYS.m_PhaseAds);
    }

    /// <summary>
    /// The sum stops at the counter's limit: 99,999,997 + 5 gives 99,999,999, and 50 + 12,000 gives
    /// 9,999. Counter 1012 doesn't add, for 80 and 20 stay 80.
    /// </summary>
    [Theory]
    [InlineData(1097, 99_999_997, 5, 99_999_999)]
    [InlineData(1103, 100, 2_000_000, 999_999)]
    [InlineData(1009, 50, 12_000, 9_999)]
    [InlineData(1105, 9_999, 1, 9_999)]
    [InlineData(1012, 80, 20, 80)]
    public void Play_records_stop_at_their_limits(int counter, int stored, int data, int expected)
    {
        // These two counters exceed a short, so they are written and read through sint_set and
        // sint_get.
        var wide = counter is 1097 or 1103;
        if (wide) gameSystem.sint_set(App.scr_hensu, counter, stored);
        else App.scr_hensu[counter] = (short)stored;
        game.Update_Counter(App, counter, data);
        Assert.Equal(expected, wide ? gameSystem.sint_get(App.scr_hensu, counter) : App.scr_hensu[counter]);
    }
}
