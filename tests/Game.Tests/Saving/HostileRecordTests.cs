/*
 * Builds two sound records, one of a new game and one rich in items, levels and quests, and spoils
 * a copy of one of them for each seed. Play loads the copy, walks, visits the menu entries, fights
 * a battle and saves into another slot, whose file is then read back and must be free of damage.
 * PlayAll collects the failures by kind, so that one run over many seeds shows them together. The
 * walls test goes its own way: it writes only map and place into a new game's record and checks
 * that the party can move.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Saving;

/// <summary>
/// Saved games full of wild numbers are played: continued, walked about with, through every menu, into a battle and out of it,
/// and saved again. Nothing may break, and what is saved then must be sound.
/// </summary>
public sealed class HostileRecordTests
{
    const int MenuEntries = 12, Slot = 3;

    static readonly byte[] settings = [1, .. new byte[255]];

    [Fact]
    public void Wild_numbers_break_nothing() => Assert.Equal("", PlayAll(0, 15, TextWriter.Null));

    /// <summary>Whoever was saved where now a wall stands, or no map at all, goes on beside it and can walk.</summary>
    [Theory]
    [InlineData(4, 0, 0)]
    [InlineData(4, 855, 1860)]
    [InlineData(4, 15000, 15000)]
    [InlineData(5, 15300, 0)]
    public void Nobody_wakes_up_in_a_wall(short map, short x, short y)
    {
        var record = MakeRecord(false);
        // Overwrites single 16-bit numbers in the file: they follow 2000 one-byte flags, hence
        // 2000 + 2 * number.
        foreach (var (number, value) in ((int, short)[])[(SV_MAP_NO, map), (SV_QSAVE_X, x), (SV_QSAVE_Y, y)]) BitConverter.GetBytes(value).CopyTo(record, 2000 + 2 * number);
        using var game = new Game(prepare: folder =>
        {
            File.WriteAllBytes(folder + "/savedata0", settings);
            File.WriteAllBytes(folder + "/savedata5", record);
        });
        game.Until(() => game.App.gamPha == GAMPHA_TITLE, 400);
        Assert.True(game.System.game_load(game.App, Slot));
        game.Until(() => game.App.gamPha == GAMPHA_FIELD, 300);
        game.Step(30);
        // Only places after a walk are noted. If right is free and left leads back, that makes
        // two; a party walled in on each side stays at one.
        var places = new HashSet<(short, short)>();
        foreach (var way in (Button[])[Button.Right, Button.Down, Button.Left, Button.Up])
        {
            Press(game, way, 20);
            places.Add((game.App.gchr_x[0], game.App.gchr_y[0]));
        }
        Assert.True(places.Count > 1, $"stands still at {places.First()}");
        // Here the saved place lies near open ground, so the party must still be within five cells
        // of 60 of it.
        if ((x, y) == (855, 1860)) Assert.Contains(places, p => Math.Abs(p.Item1 - x) + Math.Abs(p.Item2 - y) < 300);
    }

    /// <summary>Plays a record for each seed, as "dotnet Velmoria.Game.Tests.dll play-records FIRST LAST" does; what went wrong, each kind once.</summary>
    internal static string PlayAll(int first, int last, TextWriter output)
    {
        var desk = new HostileRecordTests();
        var bases = new[] { MakeRecord(false), MakeRecord(true) };
        var faults = new Dictionary<string, (int Count, int Seed, string Text)>();
        int played = 0, refused = 0;
        for (var seed = first; seed <= last; seed++)
        {
            try
            {
                // Even seeds take the new game, odd ones the rich one. The seed feeds both the
                // damage and the buttons, so its number is enough to repeat a failure.
                if (desk.Play(seed, Spoil(bases[seed % 2], new Random(seed)))) played++;
                else refused++;
            }
            catch (Exception e)
            {
                // The topmost line of the stack in the game's own source names the fault; a failed
                // assertion without such a line is known by its message.
                var place = e.StackTrace!.Split('\n').FirstOrDefault(l => l.Contains("src/Game", StringComparison.Ordinal)) ?? e.Message;
                var kind = $"{e.GetType().Name} {place.Trim()}";
                if (!faults.TryGetValue(kind, out var known)) output.WriteLine($"seed {seed}: {e}");
                // A kind not yet known comes out of TryGetValue with count 0, so its first seed is
                // noted now and kept from then on, while the text is that of the latest.
                faults[kind] = (known.Count + 1, known.Count == 0 ? seed : known.Seed, e.ToString());
            }
            if (seed % 50 == 49 || seed == last)
                output.WriteLine($"to {seed}: {played} played, {refused} refused, {faults.Values.Sum(f => f.Count)} broke, {desk.menus} menus, {desk.battles} battles, {desk.fought} to their end");
        }
        if (faults.Count == 0 && played <= refused) return $"{refused} records were refused, {played} played";
        return string.Join('\n', faults.OrderByDescending(f => f.Value.Count).Select(f => $"{f.Value.Count} x, first seed {f.Value.Seed}: {f.Value.Text}\n"));
    }

    /// <summary>
    /// Indexes of flags and words that have names in the game, found by the prefix of its
    /// constants.
    /// </summary>
    static readonly (int[] Flags, int[] Words) named = (Named("SF_"), Named("SV_"));

    /// <summary>
    /// Takes public constants only. The cast unboxes, so a constant with this prefix that is not an
    /// int would throw here.
    /// </summary>
    static int[] Named(string start) => [.. typeof(gameSystem).GetFields().Where(f => f.IsLiteral && f.Name.StartsWith(start, StringComparison.Ordinal)).Select(f => (int)f.GetRawConstantValue()!)];

    /// <summary>
    /// Plays to the title, sets up a game in memory and lets the game itself write it, so the
    /// record is sound before it is spoilt.
    /// </summary>
    static byte[] MakeRecord(bool rich)
    {
        using var game = new Game(prepare: folder => File.WriteAllBytes(folder + "/savedata0", settings));
        game.Until(() => game.App.gamPha == GAMPHA_TITLE, 400);
        var (system, app, v) = (game.System, game.App, game.App.scr_hensu);
        system.game_data_init(app);
        (app.gchr_object_x[0], app.gchr_object_y[0]) = (480, 480);
        // Without the opening scene.
        app.scr_flg[SF_EVENT] = 1;
        if (rich)
        {
            for (short i = 0; i < 4; i++)
            {
                v[SV_PARTY + i] = i;
                v[SV_CHR_LEVEL + i] = 60;
                system.lvup_dat_set(app, i, 1);
                Array.Fill(v, (short)-1, SV_SKILL_BITS + 15 * i, 9);
            }
            v[SV_STORY_STEP] = 160;
            // Items from 300 on are counted in a second row of flags: item 302 is the third flag
            // of the key items.
            for (var item = 0; item < 344; item += 2)
            {
                app.scr_flg[item < 300 ? SF_ITEM_CNT + item : SF_KEY_ITEM_CNT + item - 300] = 3;
                system.have_item_list_add(app, item);
            }
            // Weapon numbers run from 60 to 179 without leaving the range: for i = 18, 126 % 120
            // gives 6 and so weapon 66.
            for (var i = 0; i < 30; i++) system.add_have_wep_item(app, 60 + i * 7 % 120, 0, [(short)i, (short)(1 + i % 24), 40, (short)(1 + (i + 5) % 24), 35]);
            for (var monster = 0; monster < 300; monster += 2) system.mon_zukan_set(app, monster, 0);
            for (var quest = 0; quest < 134; quest++) app.scr_flg[SF_QUEST + quest] = (sbyte)(quest % 4);
        }
        Assert.Equal(10000, system.game_save(app, 0, Slot));
        return File.ReadAllBytes(game.Folder + "/savedata5");
    }

    /// <summary>Anything may be wrong but the few numbers without which a record is refused; those are wrong now and then.</summary>
    static byte[] Spoil(byte[] sound, Random chance)
    {
        static int Word(int number) => 2000 + 2 * number;
        (int First, int Length)[] needed =
        [
            (SF_DIFFICULTY, 1), (Word(SV_PARTY), 12), (Word(SV_QSAVE_X), 4), (Word(SV_MAP_NO), 4), (Word(SV_QSAVE_DIR), 2),
        ];
        // Values at the edges of bytes, of 16-bit numbers and of likely limits, besides small ones
        // that may pass as valid.
        short[] wild = [-1, 1, 2, 3, 5, 8, 20, 100, 127, 128, 255, 256, 999, 1000, 4096, 9999, 10000, 16384, 32767, -32768, -2, -100, -256];
        var spoilt = (byte[])sound.Clone();
        // Worlds, a town, the Guild, woods: each has variables of its own.
        (short Map, short X, short Y)[] places = [(4, 480, 480), (0, 5580, 5340), (4, 855, 1860), (5, 1020, 570), (15, 1275, 2280), (24, 1560, 720)];
        var place = places[chance.Next(places.Length)];
        // Written before the damage and past its guard, so even a spared record starts in one of
        // these places.
        foreach (var (number, value) in ((int, short)[])[(SV_MAP_NO, place.Map), (SV_QSAVE_X, place.X), (SV_QSAVE_Y, place.Y)])
            (spoilt[Word(number)], spoilt[Word(number) + 1]) = ((byte)value, (byte)(value >> 8));
        // Nine records in ten keep the needed numbers; in the tenth they may be hit like the
        // others and the load may be refused.
        var sparing = chance.Next(10) != 0;
        // Drops a write that touches a needed range even with one of its two bytes. A write of
        // length 1 keeps only the low byte: 256 becomes 0 and 255 reads as -1 in a signed flag.
        void write(int at, short value, int length)
        {
            if (sparing && needed.Any(n => at + length > n.First && at < n.First + n.Length)) return;
            spoilt[at] = (byte)value;
            if (length == 2) spoilt[at + 1] = (byte)(value >> 8);
        }
        short any() => chance.Next(3) == 0 ? (short)chance.Next(-32768, 32768) : wild[chance.Next(wild.Length)];
        // One record in four gets up to 2999 wrong numbers, the others at most 59, so that some
        // stay well enough to be played far.
        for (var i = chance.Next(4) == 0 ? chance.Next(1, 3000) : chance.Next(1, 60); i > 0; i--)
        {
            // Mostly numbers that the code knows by name, and those that follow them.
            if (chance.Next(4) == 0) write((chance.Next(3) == 0 ? chance.Next(2000) : named.Flags[chance.Next(named.Flags.Length)] + chance.Next(8)) % 2000, any(), 1);
            else write(Word((chance.Next(3) == 0 ? chance.Next(4000) : named.Words[chance.Next(named.Words.Length)] + chance.Next(8)) % 4000), any(), 2);
        }
        // A whole row of neighbours, as a bad sector would.
        if (chance.Next(6) == 0)
        {
            // Drawn once, so the whole row holds the same number.
            var value = any();
            // Covers up to 399 bytes and stops at the end of the record: from the last word, at
            // 9998, just one write is possible.
            for (int at = Word(chance.Next(4000)), end = Math.Min(10000, at + chance.Next(400)); at + 1 < end; at += 2) write(at, value, 2);
        }
        return spoilt;
    }

    /// <summary>How far the records came; a test that never gets into a menu or through a battle would prove nothing.</summary>
    int menus, battles, fought;

    /// <summary>
    /// False means that the game refused the record. True means that it was played, even if the
    /// journey ended before the save; what breaks comes out as an exception.
    /// </summary>
    bool Play(int seed, byte[] record)
    {
        using var game = new Game(japanese: seed % 3 == 0, prepare: folder =>
        {
            File.WriteAllBytes(folder + "/savedata0", settings);
            File.WriteAllBytes(folder + "/savedata5", record);
        });
        var app = game.App;
        var chance = new Random(seed);
        game.Until(() => app.gamPha == GAMPHA_TITLE, 400);
        if (!game.System.game_load(app, Slot)) return false;
        game.Until(() => app.gamPha == GAMPHA_FIELD, 300);
        game.Step(20);
        foreach (var way in (Button[])[Button.Right, Button.Down, Button.Left, Button.Up]) Press(game, way, 9);
        for (var entry = 0; entry < MenuEntries; entry++) Visit(game, entry, chance);
        Fight(game, chance);
        if (app.gamPha != GAMPHA_FIELD) return true; // beaten, or met by enemies on the way: nobody saves there
        if (app.btl_chr_hp.Take(app.btl_ply_max).All(hp => hp == 0)) return true; // a lost bout of the arena, whose scene heals before anybody saves
        // Saves to slot 0, that is savedata2, so that the damaged record in savedata5 can't be
        // mistaken for the new one.
        Assert.Equal(10000, game.System.game_save(app, 0, 0));
        // What was saved is read again, and nothing in it is wrong any more.
        game.System.save_item_make(app);
        Assert.True(app.sav_tmp_dat[0][0] != 0, $"can't be read again: map {app.scr_hensu[SV_MAP_NO]}, {app.scr_hensu[SV_PLACE_NO]}, at {app.scr_hensu[SV_QSAVE_X]},{app.scr_hensu[SV_QSAVE_Y]} "
            + $"facing {app.scr_hensu[SV_QSAVE_DIR]}, party {string.Join(' ', app.scr_hensu[SV_PARTY..(SV_PARTY + 6)])}, difficulty {app.scr_flg[SF_DIFFICULTY]}");
        // A record can be readable and still have numbers that were mended on reading; the log
        // would name its file then.
        if (game.Platform.Log.Lines.FirstOrDefault(line => line.StartsWith("savedata2", StringComparison.Ordinal)) is { } fault) Assert.Fail(fault);
        return true;
    }

    /// <summary>
    /// Opens the menu at one entry, presses thirty random buttons there and tries to get out again.
    /// Does nothing if an earlier visit or a step on the way has led off the field.
    /// </summary>
    void Visit(Game game, int entry, Random chance)
    {
        var app = game.App;
        if (app.gamPha != GAMPHA_FIELD) return;
        Press(game, Button.Menu, 3);
        app.selMnu = app.selNum = entry;
        Button[] buttons = [Button.A, Button.A, Button.A, Button.Right, Button.Left, Button.Down, Button.Up, Button.B];
        // Counted only if the menu did open, since the press may have met a scene or a dialogue
        // instead.
        if (app.mnuFlg != 0) menus++;
        Press(game, Button.A, 2);
        for (var i = 0; i < 30; i++) Press(game, buttons[chance.Next(buttons.Length)], 2);
        // Dialogues are answered with A, menus left with B; twelve tries at most, so a menu that
        // won't close doesn't hang the test.
        for (var i = 0; i < 12 && app.mnuFlg != 0; i++) Press(game, app.dialogFlg != 0 ? Button.A : Button.B, 2);
    }

    /// <summary>
    /// Starts a battle by setting its argument, 0 to 149, and the phase that prepares it. The
    /// battle counts as fought only if it ends on the field or in defeat within 400 presses.
    /// </summary>
    void Fight(Game game, Random chance)
    {
        var app = game.App;
        if (app.gamPha != GAMPHA_FIELD) return;
        app.scr_hensu[SV_EVENT_ARG] = (short)chance.Next(150);
        app.gamPha = GAMPHA_BTL_INI;
        game.Until(() => app.gamPha == GAMPHA_BTL, 80);
        battles++;
        for (var i = 0; i < 400 && app.gamPha != GAMPHA_FIELD && app.gamPha != GAMPHA_GAMEOVER; i++)
        {
            // A few orders by hand, then by themselves against weakened enemies.
            if (i > 12)
            {
                app.btl_auto_flg_keep = app.btl_auto_flg = true;
                // Enemies stand behind the places of the party. Those at 0 stay beaten; the others
                // are put back to 1 before each press, so healing can't draw the battle out.
                for (var enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                    if (app.btl_chr_hp[enemy] > 1) app.btl_chr_hp[enemy] = 1;
            }
            Press(game, i <= 12 && chance.Next(3) == 0 ? Button.Down : Button.A, 2);
        }
        if (app.gamPha is GAMPHA_FIELD or GAMPHA_GAMEOVER) fought++;
    }

    static void Press(Game game, Button button, int steps)
    {
        game.Platform.Input.Press(button);
        game.Step(steps);
        game.Platform.Input.Release(button);
        // The button must be seen as released before the next press, which may be the same one.
        game.Step(6);
    }
}
