/*
 * Saves and loads through the game's own methods and looks at both sides: the bytes on the disk
 * and the tables in memory. A second Start on the same folder stands for a restart, because it
 * builds a new game that knows only what the files hold. Slots 0 to 3 lie in savedata2 to
 * savedata5, slot 4 in savedata7, and the settings in savedata0. Much of the code damages such a
 * file by hand and checks that it is mended or refused, and that its old bytes are kept beside it
 * when the slot is written over.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Saving;

public sealed class SaveTests : IDisposable
{
    /// <summary>
    /// Each test gets an instance of its own from the runner and so a folder of its own; the
    /// closing slash is needed because file names are simply appended.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("velmoria").FullName + "/";

    public void Dispose() => Directory.Delete(folder, true);

    RecordDesk Start() => new(folder);

    [Fact]
    public void A_new_game_lies_in_its_file_as_it_should()
    {
        var desk = Start();
        desk.Begin(7);
        desk.App.scr_flg[SF_DIFFICULTY] = 1;
        Assert.Equal(10000, desk.Game.game_save(desk.App, 3_725_000, 0));
        var file = desk.Read(2);
        Assert.Equal(10000, file.Length);
        Assert.Equal(1, file[140]);
        // Numbers are little-endian 16-bit words behind 2000 one-byte flags. Offset 2538 is word
        // 269; it holds 0 and the next one -1.
        Assert.Equal([0, 0, 0xFF, 0xFF], file[2538..2542]);
        Assert.Equal([5, 0], file[2598..2600]);
        // 0x2C and 1 make 1 * 256 + 44 = 300.
        Assert.Equal([0x2C, 1, 0, 0], file[2616..2620]);
        // The played time of 3,725,000 ms is 3725 s: one hour, and 125 seconds left over.
        Assert.Equal([1, 0, 125, 0], file[2568..2572]);

        desk.Game.save_item_make(desk.App);
        var row = desk.App.sav_tmp_dat[0];
        // The list shows the same time as 1 hour and, packed into one number, 2 minutes and 5
        // seconds: 2 * 256 + 5 = 517.
        Assert.Equal([1, 5, 1, 2 << 8 | 5], row[..4]);
        Assert.Equal((0, 41), (desk.App.sav_tmp_dat[1][0], desk.App.sav_tmp_dat[1][1]));
    }

    [Fact]
    public void What_is_saved_comes_back_after_a_restart()
    {
        var desk = Start();
        desk.Begin(1234);
        desk.App.gchr_object_x[0] = 600;
        desk.App.gchr_muki[0] = 3;
        desk.Game.game_save(desk.App, 5000, 3);
        desk.Game.game_save(desk.App, 5000, 4);
        Assert.True(File.Exists(desk.File(7)));
        // Slot 3 is still the one remembered although slot 4 was saved after it; slot 4 only sets
        // a mark of its own.
        Assert.Equal((3, 1), (desk.App.sys_save[4], desk.App.sys_save[17]));

        desk = Start();
        Assert.Equal(1, desk.Game.quick_save_chk());
        Assert.True(desk.Game.game_load(desk.App, 3));
        // The last words and the last flag of the record, so a shift or a cut at either end would
        // show; -2 proves that the sign survives.
        Assert.Equal((1234, -2, -2), (desk.App.scr_hensu[3999], desk.App.scr_hensu[3998], desk.App.scr_flg[1999]));
        // The place saved is that of the leader's object on the map, not what the variables held
        // before.
        Assert.Equal((600, 3), (desk.App.scr_hensu[SV_QSAVE_X], desk.App.scr_hensu[SV_QSAVE_DIR]));
        Assert.Equal(GAMPHA_MAP_CHANGE, desk.App.gamPha);
    }

    [Fact]
    public void Chests_stay_open_on_every_map()
    {
        var desk = Start();
        desk.Begin(1);
        // Two words for each of 41 maps, 82 in all. From map 37 on they lie in the second block,
        // still counted by the map's full number: map 37 has words 74 and 75 behind its start.
        int[] chests = [.. Enumerable.Range(0, 41).Select(map => (map < 37 ? SV_TBOX_BITS : SV_TBOX_BITS_HIGH) + 2 * map).SelectMany(word => (int[])[word, word + 1])];
        foreach (var word in chests) desk.App.scr_hensu[word] = -1;
        desk.Game.game_save(desk.App, 0, 3);

        desk = Start();
        Assert.True(desk.Game.game_load(desk.App, 3));
        Assert.All(chests, word => Assert.Equal(-1, desk.App.scr_hensu[word]));
        // Chests with each bit set must not be taken for damage.
        Assert.DoesNotContain(desk.Log, line => line.Contains("damaged"));
    }

    [Fact]
    public void A_game_that_cannot_be_read_changes_nothing_and_is_kept()
    {
        var desk = Start();
        desk.Begin(1);
        desk.Game.game_save(desk.App, 0, 3);
        // 6000 of 10,000 bytes: the flags and half of the words are there, but the record is not
        // whole.
        var cut = desk.Read(5)[..6000];
        File.WriteAllBytes(desk.File(5), cut);

        desk = Start();
        desk.Begin(99);
        var phase = desk.App.gamPha;
        Assert.False(desk.Game.game_load(desk.App, 3));
        // The running game keeps both its numbers and its phase when the load is refused.
        Assert.Equal((99, phase), (desk.App.scr_hensu[3999], desk.App.gamPha));
        Assert.Equal(10000, desk.Game.game_save(desk.App, 0, 3));
        // Saving over the unreadable file first puts its bytes aside under the next free number.
        Assert.Equal(cut, File.ReadAllBytes(desk.File(5) + ".damaged1"));
        Assert.True(desk.Game.game_load(desk.App, 3));
    }

    [Fact]
    public void The_page_of_a_file_shows_a_guest_as_well_as_he_is()
    {
        const int martha = 7;
        var desk = Start();
        desk.Begin(7);
        desk.App.scr_hensu[SV_PARTY + 1] = martha;
        desk.Game.game_save(desk.App, 0, 0);
        desk.Game.save_item_make(desk.App);
        var (row, v) = (desk.App.sav_tmp_dat[0], desk.App.scr_hensu);
        Assert.InRange(row[24 + 1], 1, row[48 + 1]);
        // The row has a column for each place of the party, so + 1 is the second one, where the
        // guest stands; the variables are found by the hero's number instead.
        Assert.Equal([v[SV_CHR_HP + martha], v[SV_CHR_MP + martha], v[SV_CHR_BP + martha]], [row[24 + 1], row[32 + 1], row[105 + 1]]);
    }

    [Fact]
    public void The_page_of_a_file_calls_its_heroes_by_their_own_names()
    {
        const int ratona = 1, namedAfterHer = 30;
        var desk = Start();
        desk.Begin(7);
        desk.App.scr_hensu[SV_PARTY + 1] = ratona;
        desk.App.scr_flg[SF_QUEST + namedAfterHer] = 1;
        desk.Game.name_data_set(desk.App, "Mia", ratona);
        desk.Game.game_save(desk.App, 0, 0); // and the running journey calls her Ratona
        desk.Game.save_item_make(desk.App);
        // The list must take the name from the saved file, as the running game may hold another.
        Assert.EndsWith(" Mia", desk.Game.saved_quest_name(desk.App, 0), StringComparison.Ordinal);
    }

    /// <summary>The list tells damaged files from empty ones, and each damage is kept when its file is written over, however many there were.</summary>
    [Fact]
    public void Damaged_files_are_shown_and_none_is_lost()
    {
        var desk = Start();
        desk.Begin(1);
        var kept = new List<byte[]>();
        for (var round = 0; round < 120; round++)
        {
            desk.Game.game_save(desk.App, 0, 0);
            var bytes = desk.Read(2);
            // Too short, in nobody's hands, or with one wrong number only: the weapon of the leader.
            if (round % 3 == 0) bytes = bytes[..(round + 1)];
            else if (round % 3 == 1) bytes[2000 + 2 * SV_PARTY] = (byte)(9 + round);
            else bytes[2000 + 2 * SV_EQ_WEAPON] = (byte)(200 + round % 50);
            File.WriteAllBytes(desk.File(2), bytes);
            kept.Add(bytes);
            // After a restart the numbering must go on behind the copies that already lie there,
            // not begin again at 1.
            if (round == 3) desk = Start();
            desk.Game.save_item_make(desk.App);
            var (holdsGame, damaged) = (desk.App.sav_tmp_dat[0][0] != 0, desk.App.sav_tmp_dat[0][5] != 0);
            Assert.Equal((round % 3 == 2, round % 3 != 2), (holdsGame, damaged));
            Assert.Equal((0, 0), (desk.App.sav_tmp_dat[1][0], desk.App.sav_tmp_dat[1][5]));
            desk.Begin(1);
        }
        // Each damage is put aside only by the next save, so the last of the 120 needs one more.
        desk.Game.game_save(desk.App, 0, 0);
        for (var i = 0; i < kept.Count; i++) Assert.Equal(kept[i], File.ReadAllBytes($"{desk.File(2)}.damaged{i + 1}"));
    }

    [Fact]
    public void One_game_at_a_time_has_a_folder()
    {
        using (var first = FolderLock.Take(folder))
        {
            Assert.NotNull(first);
            // The folder is refused with null while the first lock is held, even to the same
            // process; disposing of it sets the folder free.
            Assert.Null(FolderLock.Take(folder));
        }
        using var next = FolderLock.Take(folder);
        Assert.NotNull(next);
    }

    [Theory]
    [InlineData(true, 2, 0, 7, 1)]
    [InlineData(false, 0, 1, 0, -1)] // the same hero twice
    [InlineData(false, 0, -1, 1, -1)] // a gap
    [InlineData(false, 0, 8, -1, -1)] // nobody of that number
    [InlineData(false, -1, -1, -1, -1)]
    public void Only_a_party_that_can_be_is_loaded(bool loads, params int[] party)
    {
        var desk = Start();
        desk.Begin(1);
        desk.Game.game_save(desk.App, 0, 0);
        var file = desk.Read(2);
        // Only the places given are overwritten; the remaining ones of the six keep what the new
        // game wrote.
        for (var slot = 0; slot < party.Length; slot++) BitConverter.GetBytes((short)party[slot]).CopyTo(file, 2000 + 2 * (SV_PARTY + slot));
        File.WriteAllBytes(desk.File(2), file);
        desk = Start();
        Assert.Equal(loads, desk.Game.game_load(desk.App, 0));
    }

    [Fact]
    public void Short_settings_keep_their_defaults_and_wrong_ones_are_mended()
    {
        // Less than half of the 256 bytes, so the settings from 100 on are missing and must come
        // from the defaults.
        var settings = new byte[100];
        (settings[0], settings[2], settings[25], settings[43], settings[28]) = (1, 30, 77, 200, 2);
        File.WriteAllBytes(folder + "savedata0", settings);
        var saved = Start().App.sys_save;
        // 30 and 2 are valid and stay; 77 and 200 are out of range and are replaced by 1 and 0.
        Assert.Equal((30, 1, 0, 2), (saved[2], saved[25], saved[43], saved[28]));
        Assert.Equal([9, 11, 4, 8, 10, 7, 5], saved[102..109]);
    }

    [Fact]
    public void A_first_start_is_one_without_settings()
    {
        var desk = Start();
        Assert.True(desk.App.gamIniFlg);
        // A folder in the place of the settings is no settings file either, so this still counts
        // as a first start.
        Directory.CreateDirectory(desk.File(0));
        desk.Game._initRecordStore(desk.App);
        Assert.True(desk.App.gamIniFlg);
        Directory.Delete(desk.File(0));
        desk.Game.setRecord(desk.App, 0, desk.App.sys_save, 256);
        Assert.False(Start().App.gamIniFlg);
    }

    [Fact]
    public void A_failed_write_is_told_once_and_leaves_the_old_file()
    {
        var desk = Start();
        desk.Begin(5);
        Assert.Equal(10000, desk.Game.game_save(desk.App, 0, 3));
        var before = desk.Read(5);
        // Nothing can be written where the new file would go.
        Directory.CreateDirectory(desk.File(5) + ".new");
        desk.App.gamPha = GAMPHA_FIELD;
        // Another mark than the saved 5, so a write that went through would change the file.
        desk.Begin(6);
        Assert.Equal(-1, desk.Game.game_save(desk.App, 0, 3));
        Assert.Equal(before, desk.Read(5));
        Assert.NotEqual(0, desk.App.dialogFlg);
        desk.App.dialogFlg = 0;
        // The dialogue was closed by hand, so a second failure that told of itself again would be
        // seen here.
        Assert.Equal(-1, desk.Game.game_save(desk.App, 0, 3));
        Assert.Equal(0, desk.App.dialogFlg);
        Directory.Delete(desk.File(5) + ".new");
        Assert.Equal(10000, desk.Game.game_save(desk.App, 0, 3));
    }

    /// <summary>Whatever is on the disk: no exception, nothing outside the tables, and nothing of the player's is thrown away.</summary>
    [Fact]
    public void Two_thousand_damaged_records_do_no_harm()
    {
        var desk = Start();
        desk.Begin(42);
        desk.Game.wep_work_init(desk.App);
        for (var slot = 0; slot < 4; slot++) Assert.Equal(10000, desk.Game.game_save(desk.App, 60_000, slot));
        // The index is the number of the record, so record 1, which isn't used here, gets an empty
        // place.
        var sound = Enumerable.Range(0, 6).Select(record => record == 1 ? [] : desk.Read(record)).ToArray();

        // A fixed seed makes each run meet the same damage.
        var chance = new Random(20261224);
        int loaded = 0, refused = 0;
        for (var round = 0; round < 500; round++)
        {
            // Copies of earlier rounds must go, or the one checked below would not be number 1.
            foreach (var aside in Directory.GetFiles(folder, "*.damaged*")) File.Delete(aside);
            foreach (var record in (int[])[0, 2, 4, 5]) File.WriteAllBytes(desk.File(record), Damage(sound[record], chance));
            desk = round % 50 == 0 ? Start() : desk;
            desk.Game._initRecordStore(desk.App);
            // The settings are read again because they were damaged too; on most rounds no restart
            // does it.
            desk.Game.getRecord(desk.App, 0, desk.App.sys_save, 256);
            desk.Game.save_item_make(desk.App);
            var before = desk.Read(5);
            // A mark that a refused load must leave alone.
            desk.App.scr_hensu[3999] = 4321;
            if (desk.Game.game_load(desk.App, 3))
            {
                loaded++;
                // What was accepted must have been mended: only the ranges count, not the values
                // that were saved.
                AssertPlayable(desk.App);
                continue;
            }
            refused++;
            Assert.Equal(4321, desk.App.scr_hensu[3999]);
            desk = Start();
            desk.Begin(1);
            desk.Game.game_save(desk.App, 0, 3);
            // An empty file has no bytes to lose, so no copy is asked for.
            if (before.Length > 0) Assert.Equal(before, File.ReadAllBytes(desk.File(5) + ".damaged1"));
        }
        // Both ways must be taken often enough; damage that is always refused, or never, would
        // leave one of them untested.
        Assert.True(loaded > 50 && refused > 50, $"{loaded} loaded, {refused} refused");
    }

    static byte[] Damage(byte[] sound, Random chance)
    {
        var damaged = (byte[])sound.Clone();
        switch (chance.Next(5))
        {
            case 0:
                // Cut short, possibly to nothing.
                return damaged[..chance.Next(damaged.Length)];
            case 1:
                // Flips 1 to 19 single bits, as a failing disk might.
                for (var i = chance.Next(1, 20); i > 0; i--) damaged[chance.Next(damaged.Length)] ^= (byte)(1 << chance.Next(8));
                return damaged;
            case 2:
                // The largest and smallest signed byte, -1 and 0, where range checks are most
                // easily wrong.
                ReadOnlySpan<byte> extremes = [0x7F, 0x80, 0xFF, 0];
                for (var i = chance.Next(1, 200); i > 0; i--) damaged[chance.Next(damaged.Length)] = extremes[chance.Next(4)];
                return damaged;
            case 3:
                var start = chance.Next(damaged.Length);
                // A run of random bytes from a random start, never past the end.
                chance.NextBytes(damaged.AsSpan(start, chance.Next(damaged.Length - start)));
                return damaged;
            default:
                // Too long: the record is followed by a piece of its own beginning.
                return [.. damaged, .. damaged[..chance.Next(damaged.Length)]];
        }
    }

    static void AssertPlayable(GameLib app)
    {
        var v = app.scr_hensu;
        Assert.InRange(v[SV_MAP_NO], 0, 40);
        Assert.InRange(app.scr_flg[SF_DIFFICULTY], 0, 3);
        for (var slot = 0; slot < 6; slot++) Assert.InRange(v[SV_PARTY + slot], -1, 7);
        for (var c = 0; c < 8; c++)
        {
            // -1 stands for no weapon, 179 is the last one.
            Assert.InRange(v[SV_EQ_WEAPON + c], -1, 179);
            Assert.InRange(v[SV_CHR_LEVEL + c], 0, 998);
        }
        for (var kind = 0; kind < 28; kind++)
        {
            var at = Wk.game_system!.sys_sav_tbl[kind];
            // Not every option has a place in the settings; a negative index marks one without.
            // The others must point at one of their choices, counted from 0.
            if (at >= 0) Assert.InRange(app.sys_save[at], 0, Wk.game_system.opt_idx_cnt[kind] - 1);
        }
    }
}
