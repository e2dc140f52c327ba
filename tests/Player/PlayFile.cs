/*
 * Drives one game session from a script. RunLines hands a line to Do(string), which cuts it into
 * words, lets DoFairly drop or change it when a fair party plays, and otherwise gives it to the
 * big switch in Do(string[]). The session is not made until something asks for Game, so the
 * commands guarded by BeforeStart have to come earlier, or after a quit. What can't be done or
 * doesn't hold throws a PlayError, which RunLines turns into a line of output. Dispose ends the
 * session first and then removes the temporary folders under it.
 */
using System.Globalization;
using Velmoria.Content.Building;
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>Plays the game from lines of text. README.md beside this file describes the language.</summary>
public sealed class PlayFile : IDisposable
{
    /// <summary>
    /// The names a play may use for keys. Hold looks them up, also joined as in "up+confirm", and
    /// lists them when a name is unknown.
    /// </summary>
    static readonly Dictionary<string, Button> Keys = new()
    {
        ["up"] = Button.Up, ["down"] = Button.Down, ["left"] = Button.Left, ["right"] = Button.Right,
        ["confirm"] = Button.A, ["back"] = Button.B, ["menu"] = Button.Menu, ["log"] = Button.LeftShift,
        ["escape"] = Button.Escape, ["change"] = Button.LB, ["map"] = Button.X, ["save"] = Button.RB,
    };

    readonly TextWriter output;
    readonly bool window;
    /// <summary>
    /// Null before the first use of Game and again after quit. BeforeStart, Steps and Log take null
    /// to mean that no game runs.
    /// </summary>
    Session? session;
    bool japanese;
    int width = 1136, height = 640;
    /// <summary>
    /// Where the game keeps its records. It outlives the session, so a restart finds what was saved
    /// before it.
    /// </summary>
    string? folder;
    string beside = "";
    bool folderIsOurs;
    OtherWorld? world;

    internal PlayFile(TextWriter output, bool window) => (this.output, this.window) = (output, window);

    /// <summary>The same in a window, with an eye on its light; false also when the picture flashed too often.</summary>
    public static bool RunMeasured(string name, IEnumerable<string> lines, TextWriter output)
    {
        // The meter has to be there before the first line runs, because Start looks at it to
        // choose the picture size and to hook in Measure.
        using var play = new PlayFile(output, window: true) { light = new() };
        return play.RunLines(name, lines) && play.dazzled == 0;
    }

    LightMeter? light;
    /// <summary>
    /// The step of the latest picture that flashed too often, not a count; 0 means there was none.
    /// </summary>
    int dazzled;

    void Measure()
    {
        if (light!.Look(Game.Picture()) <= LightMeter.Harmless) return;
        // One place is told once.
        if (Steps > dazzled + 30) output.WriteLine($"step {Steps}, map {Traveller.Map}: more than {LightMeter.Harmless} flashes within a second");
        // Moves on with each dazzling step, told or not, so a long flicker gives one line. After
        // one at step 100, another at 120 is silent and sets 120; the next line needs a step after
        // 150.
        dazzled = Steps;
    }

    /// <summary>Runs all lines; false when one failed, which is then the last line of the output.</summary>
    public static bool Run(string name, IEnumerable<string> lines, TextWriter output, bool window = false)
    {
        using var play = new PlayFile(output, window);
        return play.RunLines(name, lines);
    }

    /// <summary>
    /// Nested runs come through here too, by the after command. False means that the run stopped
    /// early.
    /// </summary>
    bool RunLines(string name, IEnumerable<string> lines)
    {
        var number = 0;
        beside = Path.GetDirectoryName(name) ?? "";
        foreach (var line in lines)
        {
            number++;
            try
            {
                Do(line);
            }
            catch (PlayError e) when (Traveller.Fair is { } fair)
            {
                // A way that is taken in another order breaks some lines; the chapter goes on behind them.
                output.WriteLine($"seed {fair.Seed}, {Path.GetFileName(name)}:{number}: {e.Message}");
                // With a fair party a failed line is only told and noted, and the next line runs.
                // Once the game has quit there is nothing left to play, so the run ends.
                fair.Break();
                if (HasEnded) return false;
            }
            catch (PlayError e)
            {
                var picture = Path.Combine(Path.GetTempPath(), "velmoria-failed.png");
                // Asks session and not Game, so that a failure before the first step doesn't start
                // a game just to photograph it. Without a picture the message goes without its
                // last part.
                var seen = session?.Shot(picture) == true ? $"; see {picture}" : "";
                output.WriteLine($"{name}:{number}: {e.Message} (step {Steps}){seen}");
                return false;
            }
        }
        // Written only after a run without a stop. Asking for Game starts it if no line did, which
        // also sets the folder before Replace needs it. The folder's path is taken out because a
        // temporary one is named differently in each run. A play run by after writes the file too,
        // and the outer one overwrites it at its end.
        if (Environment.GetEnvironmentVariable("VELMORIA_STATE") is { Length: > 0 } state) File.WriteAllLines(state, Game.Fields.Everything().Select(line => line.Replace(folder!, "")));
        return true;
    }

    /// <summary>
    /// The first use starts the game, with whatever language, size, folder and world are set by
    /// then. A command that must not start it has to use session instead.
    /// </summary>
    internal Session Game => session ??= Start();

    /// <summary>
    /// Keeps a folder that is already set, by data or by an earlier call, and otherwise makes a
    /// temporary one and remembers to delete it.
    /// </summary>
    string PrivateFolder()
    {
        if (folder != null) return folder;
        folderIsOurs = true;
        return folder = Directory.CreateTempSubdirectory("velmoria-").FullName;
    }

    Session Start()
    {
        // A measured run has the size of the meter, whatever a size line asked for.
        if (light != null) (width, height) = (LightMeter.Width, LightMeter.Height);
        var started = new Session(PrivateFolder(), japanese, width, height, window, world?.Folder);
        if (light != null) started.Looks = Measure;
        Soak?.Watch(started);
        return started;
    }

    /// <summary>Takes the measure of every start of the game.</summary>
    internal Soak? Soak { get; init; }

    /// <summary>
    /// Gets functions instead of values, so that it finds the present session after a restart and
    /// the present world after a world line.
    /// </summary>
    internal Traveller Traveller => traveller ??= new Traveller(() => Game, Hold, Tap, () => world?.Sources ?? ours)
    {
        // No hand turns six pages a second; seen, that would flicker.
        BetweenPages = light == null ? 2 : 10,
    };
    readonly Source ours = new(Folders.Repository);
    Traveller? traveller;

    /// <summary>
    /// Also tells whether the game has moved at all: 0 without a session.
    /// </summary>
    internal int Steps => session?.Steps ?? 0;
    internal List<string> Log => session?.Platform.Log.Lines ?? [];
    internal bool HasEnded => session is { Platform.QuitRequested: true };
    /// <summary>
    /// Finds the value behind a name in expect, until and print. Some names never reach the game's
    /// fields: music is the volume with three decimals, heap is in KiB after a full collection, and
    /// ended can be asked without starting the game.
    /// </summary>
    internal string Read(string name) =>
        name == "music" ? Game.Platform.Sound.Music.Volume.ToString("0.000", CultureInfo.InvariantCulture)
        : name == "heap" ? (GC.GetTotalMemory(true) >> 10).ToString(CultureInfo.InvariantCulture)
        : name == "ended" ? HasEnded ? "1" : "0"
        : name.StartsWith("savedata", StringComparison.Ordinal) ? ReadRecord(name) : Game.Fields.Read(name);

    /// <summary>
    /// Only the last part of the name counts, so the path stays inside the folder of this play.
    /// </summary>
    string Record(string name) => Path.Combine(folder ?? throw new PlayError("the game has not started: step first"), Path.GetFileName(name));

    /// <summary>savedata2 is the length of that record, savedata2[140] one of its bytes.</summary>
    string ReadRecord(string name)
    {
        // "savedata2[140]" splits into "savedata2", "140" and an empty end; "savedata2" stays one
        // part and so asks for the length.
        var parts = name.Split('[', ']');
        var file = Record(parts[0]);
        // A missing record is an answer and not an error, so a play can wait for a file to appear
        // with a comparison against none.
        if (!File.Exists(file)) return "none";
        var bytes = File.ReadAllBytes(file);
        if (parts.Length == 1) return bytes.Length.ToString(CultureInfo.InvariantCulture);
        var at = Whole(parts[1]);
        return at < bytes.Length ? bytes[at].ToString(CultureInfo.InvariantCulture) : throw new PlayError($"{name} goes past the end, {bytes.Length}");
    }

    /// <summary>Copies the saved games and settings of this play.</summary>
    internal void CopyData(string to)
    {
        // Needs a folder, so the game must have started or data must have named one. Files of the
        // same name in the target are replaced.
        Directory.CreateDirectory(to);
        foreach (var file in Directory.EnumerateFiles(folder!)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)), true);
    }

    void Cut(string name, int length)
    {
        var file = Record(name);
        // Checked first because OpenWrite would create the missing file.
        if (!File.Exists(file)) throw new PlayError($"there is no {name}");
        using var record = File.OpenWrite(file);
        // OpenWrite leaves the old bytes in place, so the first ones up to this length remain. A
        // greater length than the file has makes it longer.
        record.SetLength(length);
    }

    internal void Do(string line)
    {
        // The rest of a line after # is a comment, so no argument can hold that sign, nor a space.
        // Lines that are empty after this do nothing.
        var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length > 0 && Steps > 0) Traveller.Fair?.Tell(line);
        if (words.Length > 0 && !(Traveller.Fair != null && DoFairly(words))) Do(words);
    }

    /// <summary>What makes a party strong or spares it the battles is left out; true when nothing of the line remains to be done.</summary>
    bool DoFairly(string[] words)
    {
        switch (words)
        {
            // Returning true here drops the line without running it.
            case ["level", ..] or ["set", "scr_flg[18]", ..]: return true;
            case ["expect", var flag, ..] when flag.StartsWith("scr_flg", StringComparison.Ordinal): return true; // who strays may finish a quest later
            case ["set", var name, ..] when name.StartsWith("btl_chr_hp", StringComparison.Ordinal): return true;
            case ["begin"]:
                // Steps is above 0 from the second chapter on, when all chapters share one
                // session. Only the first begin really begins and sets the difficulty.
                if (Steps > 0) return true; // the chapter before goes on
                Do(words);
                Game.Fields.Write($"scr_flg[{SF_DIFFICULTY}]", Traveller.Fair!.Difficulty.ToString(CultureInfo.InvariantCulture));
                return true;
            case ["at", var map, _]:
                try
                {
                    Traveller.Fair!.Approach(Whole(map));
                }
                catch (PlayError)
                {
                    // The walk was only to meet somebody.
                }
                // The line itself still goes to Do, whether Approach got there or not.
                return false;
            case ["go" or "talk", ..]:
                Traveller.Fair!.Explore();
                // A battle at the door of a town holds the party back, and a lost one wants another talk.
                var (tries, left) = (0, Traveller.Map);
                // For go, tries counts both failures and walks held at the door. If it is held
                // each time without failing, tries becomes 1, 2 and 3 and the walk repeats; at 4
                // it stops, after four walks. A talk repeats as long as TriesAgain says so, and
                // its errors are not caught here.
                do
                    try
                    {
                        Do(words);
                    }
                    catch (PlayError) when (words[0] == "go" && ++tries < 4)
                    {
                        // Somebody stood in the way; they stroll on.
                        Game.Step(60);
                        // This second walk stands outside the try, so if it fails as well the
                        // error leaves the loop and RunLines counts the line as broken.
                        if (Traveller.Map == left) Do(words); // else it has led on after all
                    }
                while (words[0] == "talk" ? Traveller.Fair.TriesAgain : Traveller.HeldAtDoor && ++tries < 4);
                return true;
            // Has to stand before the next case, whose "press" would match these lines too.
            case ["press", _, "until", ..]: return false; // a battle on the way wants to be fought
            case ["hold" or "step" or "press", ..]: // steps that somebody has counted
                // Set only around this line: its count of steps holds only if nothing comes
                // between them.
                Game.Fields.Write($"scr_flg[{SF_ENC_OFF}]", "1");
                Do(words);
                Game.Fields.Write($"scr_flg[{SF_ENC_OFF}]", "0");
                return true;
            default: return false;
        }
    }

    /// <summary>From now on the party has to become strong by itself.</summary>
    internal FairParty WithFairParty(int seed, int difficulty) => Traveller.Fair = new FairParty(seed, Traveller, () => Game, difficulty);

    /// <summary>Plays chapters one after another with a party that has to become strong by itself, and tells how it went.</summary>
    public static Ledger RunFairly(int seed, int difficulty, IEnumerable<string> files, TextWriter output)
    {
        // One play for all files, so the session and the party go on from chapter to chapter.
        using var play = new PlayFile(output, false);
        var fair = play.WithFairParty(seed, difficulty);
        foreach (var file in files)
        {
            // Turn comes before the lines of its chapter; the empty name after the loop closes the
            // last one.
            fair.Turn(Path.GetFileNameWithoutExtension(file));
            play.RunLines(file, File.ReadLines(file));
        }
        fair.Turn("");
        return fair.Ledger;
    }

    /// <summary>The player leaves the game here, and comes back another day.</summary>
    bool breaks;

    /// <summary>
    /// Runs after go and talk once the play has said "with breaks". It restarts on the same folder,
    /// confirms twice and waits for the game to be back in phase 13; either wait throws if its
    /// phase doesn't come in time. While Traveller is busy it leaves the game alone.
    /// </summary>
    void ComeBack()
    {
        Game.Step(10);
        if (Traveller.Busy) return;
        Do(["restart"]);
        Until("gamPha", "==", "7", 200);
        Game.Step(5);
        Hold("confirm", 2, 2);
        Hold("confirm", 2, 2);
        Until("gamPha", "==", "13", 300);
        Game.Step(20);
    }

    /// <summary>
    /// The guards check the number of words, so a known command with too few or too many ends in
    /// the default case as unreadable. Commands that call this method again with other words go
    /// past DoFairly.
    /// </summary>
    void Do(string[] words)
    {
        var command = words[0];
        switch (command)
        {
            case "lang" when words is [_, "en" or "ja"]:
                BeforeStart(command);
                japanese = words[1] == "ja";
                break;
            case "size" when words.Length == 3:
                BeforeStart(command);
                (width, height) = (Whole(words[1], 1), Whole(words[2], 1));
                break;
            case "data" when words.Length == 2:
                BeforeStart(command);
                folder = Path.GetFullPath(words[1]);
                Directory.CreateDirectory(folder);
                break;
            case "saves" when words.Length == 2:
                BeforeStart(command);
                if (!Directory.Exists(words[1])) throw new PlayError($"there is no {words[1]}");
                // Works on copies, so the play can overwrite or cut its records without touching
                // the folder they came from.
                foreach (var file in Directory.EnumerateFiles(words[1], "savedata*")) File.Copy(file, Path.Combine(PrivateFolder(), Path.GetFileName(file)), true);
                break;
            case "world" when words.Length == 2:
                BeforeStart(command);
                // The earlier world has a temporary folder of its own, which would stay behind if
                // it were only replaced.
                world?.Dispose();
                world = new OtherWorld(Folders.Repository, Session.BuiltContent(), Path.Combine(Folders.Repository, "tests", words[1]));
                break;
            case "after" when words.Length == 2:
                var first = Path.Combine(beside, words[1]);
                if (!File.Exists(first)) throw new PlayError($"there is no {first}");
                // The inner run has already written its own failure; this throw makes the calling
                // line fail too, so the output names both places.
                if (!RunLines(first, File.ReadLines(first))) throw new PlayError($"{words[1]} failed");
                break;
            case "step" when words.Length == 2:
                Game.Step(Whole(words[1]));
                break;
            case "tap" when words.Length == 3:
                Tap(Number(words[1]), Number(words[2]), 2);
                break;
            case "type" when words.Length == 2:
                // A < stands for backspace: "ab<c" types a, b, backspace and c, all before the one
                // step that follows.
                foreach (var letter in words[1]) Game.Platform.Input.Type(letter == '<' ? '\b' : letter);
                Game.Step(1);
                break;
            case "point" when words.Length == 3:
                var (overX, overY) = Game.Pixel(Number(words[1]), Number(words[2]));
                Game.Platform.Input.Pointers.Hover(overX, overY);
                Game.Step(2);
                break;
            case "touch" when words.Length == 3:
                var (x, y) = Game.Pixel(Number(words[1]), Number(words[2]));
                var pointers = Game.Platform.Input.Pointers;
                // The first touch presses; further ones move the finger until it is lifted.
                // Neither touch nor lift steps the game, so step lines between them decide how
                // long a gesture takes.
                if (pointers.Count > 0 && pointers[0].Phase != PointerPhase.Ended) pointers.Move(0, x, y);
                else pointers.Press(0, x, y);
                break;
            case "lift" when words.Length == 3:
                (x, y) = Game.Pixel(Number(words[1]), Number(words[2]));
                Game.Platform.Input.Pointers.Lift(0, x, y);
                break;
            case "drag" when words.Length == 6:
                Drag(Number(words[1]), Number(words[2]), Number(words[3]), Number(words[4]), Whole(words[5], 1));
                break;
            case "hold" when words.Length == 3:
                Hold(words[1], Whole(words[2], 1), 0);
                break;
            case "press" when words.Length == 2:
                Hold(words[1], 2, 2);
                break;
            case "press" when words.Length == 7 && words[2] == "until":
                PressUntil(words[1], words[3], words[4], words[5], Whole(words[6]));
                break;
            case "until" when words.Length == 5:
                Until(words[1], words[2], words[3], Whole(words[4]));
                break;
            case "with" when words is [_, "mouse" or "keys"]:
                Traveller.WithMouse = words[1] == "mouse";
                break;
            case "with" when words is [_, "breaks"]:
                breaks = true;
                break;
            case "with" when words is [_, "boldness"]:
                Traveller.Bold = true;
                break;
            // Forgives a PlayError of the command behind it, except one whose message says "never
            // ends". That wording is therefore part of the contract with whoever throws it.
            case "try" when words.Length >= 2:
                try
                {
                    Do(words[1..]);
                }
                catch (PlayError e) when (!e.Message.Contains("never ends"))
                {
                    // Somebody stands in the way, or has gone.
                }
                break;
            case "with" when words is [_, "skips"]:
                Traveller.Skips = Traveller.WithMouse = true;
                break;
            case "begin" when words.Length == 1:
                Traveller.Begin();
                break;
            case "at" when words.Length == 3:
                Traveller.Appear(Whole(words[1]), words[2]);
                break;
            case "rule" when words.Length >= 2:
                // Arguments of a rule may be as low as -1, whereas Whole refuses negative numbers
                // by default.
                Game.Fields.Ask(words[1], [.. words[2..].Select(w => Whole(w, -1))]);
                break;
            case "level" when words.Length == 2:
                Traveller.Train(Whole(words[1], 1));
                break;
            case "go" when words.Length is 2 or 3:
                Traveller.Go(words[1]);
                if (breaks) ComeBack();
                break;
            case "talk" when words.Length == 6 && words[2] == "until":
                // Talks only if the condition doesn't hold yet, and then demands that it does.
                // This case must stand before the general talk, which would read "until" as a
                // number and fail.
                if (Compare(Read(words[3]), words[4], words[5])) break;
                Do(["talk", words[1]]);
                Do(["expect", .. words[3..]]);
                break;
            case "talk" when words.Length >= 2:
                Traveller.Talk(words[1], [.. words[2..].Select(w => Whole(w, 1))]);
                if (breaks) ComeBack();
                break;
            case "click" when words.Length is 2 or 4:
                // The two numbers are optional offsets, 0 if left out, and may be negative down to
                // -200.
                Traveller.ClickOn(words[1], words.Length == 4 ? Whole(words[2], -200) : 0, words.Length == 4 ? Whole(words[3], -200) : 0, (px, py) => Tap(px, py, 5));
                break;
            case "read":
                Traveller.Read([.. words[1..].Select(w => Whole(w, 1))]);
                break;
            case "expect" when words.Length >= 4:
                // Joined again because the value may have several words; longer gaps between them
                // have shrunk to one space.
                var value = string.Join(' ', words[3..]);
                var found = Read(words[1]);
                if (!Compare(found, words[2], value)) throw new PlayError($"expected {words[1]} {words[2]} {value}, found {found}");
                break;
            case "set" when words.Length >= 3:
                Game.Fields.Write(words[1], string.Join(' ', words[2..]));
                break;
            case "cut" when words.Length == 3:
                Cut(words[1], Whole(words[2]));
                break;
            case "pace" when words.Length == 2:
                var (took, at) = Game.Slowest(Whole(words[1], 1));
                output.WriteLine($"slowest step {took:0} ms, step {at} in phase {Read("gamPha")}");
                break;
            case "print" when words.Length == 2:
                output.WriteLine($"{words[1]} = {Read(words[1])}");
                break;
            case "shot" when words.Length == 2:
                // Only a note and no failure, so the same play runs with and without a window.
                if (!Game.Shot(words[1])) output.WriteLine($"shot {words[1]} skipped: no window");
                break;
            case "focus" when words is [_, "lost" or "back"]:
                Game.Focus(words[1] == "back");
                break;
            case "minimise" when words.Length == 1:
                Game.Minimise(true);
                break;
            case "minimise" when words.Length == 2:
                Game.Minimise(Whole(words[1], 1));
                break;
            case "quit" when words.Length == 1:
                session?.Close();
                // The next use of Game starts a new session on the same folder. Until then the
                // commands for the start are allowed again.
                session = null;
                break;
            case "restart" when words.Length == 1:
                session?.Close();
                session = Start();
                break;
            default:
                throw new PlayError($"can't read \"{string.Join(' ', words)}\"");
        }
    }

    void BeforeStart(string command)
    {
        if (session != null) throw new PlayError($"{command} must stand before the first step");
    }

    /// <summary>
    /// The finger is down for the given steps, and one more step lets the game see it lifted, so a
    /// tap of 2 takes 3 steps.
    /// </summary>
    void Tap(float x, float y, int steps)
    {
        var (px, py) = Game.Pixel(x, y);
        var pointers = Game.Platform.Input.Pointers;
        pointers.Press(0, px, py);
        Game.Step(steps);
        pointers.Lift(0, px, py);
        Game.Step(1);
    }

    void Drag(float x1, float y1, float x2, float y2, int steps)
    {
        var pointers = Game.Platform.Input.Pointers;
        var (px, py) = Game.Pixel(x1, y1);
        pointers.Press(0, px, py);
        Game.Step(1);
        // Starts at 1 because the press already stands at the first point, and ends exactly with i
        // equal to steps at the last. From 100 to 200 in 4 steps the finger goes to 125, 150, 175
        // and 200; with press and lift that is 6 steps.
        for (var i = 1; i <= steps; i++)
        {
            (px, py) = Game.Pixel(x1 + (x2 - x1) * i / steps, y1 + (y2 - y1) * i / steps);
            pointers.Move(0, px, py);
            Game.Step(1);
        }
        pointers.Lift(0, px, py);
        Game.Step(1);
    }

    void Hold(string key, int steps, int free)
    {
        // ToList looks up all keys before one is pressed, so an unknown name in "up+confirm"
        // throws without leaving another key held down.
        var buttons = key.Split('+').Select(k => Keys.TryGetValue(k, out var button) ? button : throw new PlayError($"no key {k}: {string.Join(' ', Keys.Keys)}")).ToList();
        buttons.ForEach(Game.Platform.Input.Press);
        Game.Step(steps);
        buttons.ForEach(Game.Platform.Input.Release);
        Game.Step(free);
    }

    /// <summary>Presses a key again and again, as one does who fights.</summary>
    void PressUntil(string key, string name, string comparison, string value, int most)
    {
        const int apart = 16;
        bool done() => Compare(Read(name), comparison, value);
        bool fairFight() => Traveller.Fair != null && Read("gamPha") == GAMPHA_BTL.ToString(CultureInfo.InvariantCulture);
        // A round counts as 20 steps: 4 for the key and 16 of waiting. With a most of 100 there
        // are five rounds, and the sixth check throws. A fair fight counts as 20 as well, however
        // long Traveller.Read takes over it.
        for (var steps = 0; !done(); steps += apart + 4)
        {
            if (steps >= most) throw new PlayError($"{name} {comparison} {value} did not come true in {most} steps, found {Read(name)}");
            if (fairFight()) Traveller.Read([], () => done() || !fairFight());
            else Hold(key, 2, 2);
            Game.Step(apart);
        }
    }

    void Until(string name, string op, string value, int most)
    {
        // Compares before it steps, so a condition that already holds costs nothing and a most of
        // 0 still checks once.
        for (var i = 0; !Compare(Read(name), op, value); i++)
        {
            if (i == most) throw new PlayError($"{name} {op} {value} did not come true in {most} steps, found {Read(name)}");
            Game.Step(1);
        }
    }

    static bool Compare(string found, string op, string value)
    {
        if (op is not ("==" or "!=" or "<" or "<=" or ">" or ">=")) throw new PlayError($"no comparison {op}: == != < <= > >=");
        // Compares as numbers only if both sides are numbers: "10" is above "9", and "0.500"
        // equals "0.5". Otherwise the characters decide, as with "none".
        var order = double.TryParse(found, CultureInfo.InvariantCulture, out var a) && double.TryParse(value, CultureInfo.InvariantCulture, out var b)
            ? a.CompareTo(b) : string.CompareOrdinal(found, value);
        return op switch { "==" => order == 0, "!=" => order != 0, "<" => order < 0, "<=" => order <= 0, ">" => order > 0, _ => order >= 0 };
    }

    /// <summary>
    /// Throws for anything that is no whole number or lies below least, so callers set their lower
    /// limit here and need no check of their own.
    /// </summary>
    static int Whole(string text, int least = 0) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var n) && n >= least ? n : throw new PlayError($"{text} is no number from {least}");

    static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var n) ? n : throw new PlayError($"{text} is no number");

    public void Dispose()
    {
        // The session goes first because it runs on the two folders removed after it.
        session?.Dispose();
        world?.Dispose();
        if (folderIsOurs) Directory.Delete(folder!, true);
    }
}

/// <summary>A line that can't be carried out or did not hold.</summary>
public sealed class PlayError(string message) : Exception(message);
