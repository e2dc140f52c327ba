/*
 * Turns the written text of a piece into timed notes. Read first parses the lines into parts,
 * sections and a form, then lays the sections end to end as the form says, and last looks for
 * notes that clash. Each later stage runs only while the shared list of problems is empty. Parsing
 * stores a section's lines as tokens, and pitches are worked out in performing, once the chords,
 * the key and the minor tone are settled. Times are in beats, until Seconds turns them into
 * seconds.
 */
using System.Globalization;
using Velmoria.Content.Building;

namespace Velmoria.Content.Sound;

/// <summary>A player in a piece: the instrument, and where it sits.</summary>
public sealed record Part(string Name, string Instrument, double Volume, double Pan, double Room, int Lowest, double Echo);

/// <summary>One sounding note; time in beats, strength 0 to 1. A drum is named by its letter.</summary>
public readonly record struct Note(Part Part, double Start, double Length, int Pitch, double Strength);

/// <summary>
/// A piece of music as people write it: parts, and sections of bars in which the tokens of a bar share its length.
/// The guide is content/sound/README.md.
/// </summary>
public sealed class Score
{
    readonly Source source;
    readonly Problems problems;
    /// <summary>
    /// Changes while another piece is read, so that Fail names the piece in which the line stands.
    /// </summary>
    string file;
    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<string, Section> sections = [];
    readonly List<string> form = [];
    readonly Dictionary<string, int> formLines = [];

    public double Tempo { get; private set; } = 100;
    /// <summary>
    /// Beats in a bar. Chord starts are worked out with it when a section is finished, note starts
    /// only in Play, so it must be set before the sections.
    /// </summary>
    public int Beats { get; private set; } = 4;

    /// <summary>How much off-beats come late, as a share of a beat.</summary>
    public double Swing { get; private set; }

    /// <summary>Seconds of echo of the room.</summary>
    public double Hall { get; private set; } = 1.8;

    /// <summary>Decibels by which the piece is louder than others.</summary>
    public double Level { get; private set; }

    /// <summary>
    /// Grows while Perform runs: until a section's parts are played it is the beat on which that
    /// section begins.
    /// </summary>
    public double LengthInBeats { get; private set; }

    /// <summary>The sections in the order in which they sound, and the beat on which each begins.</summary>
    public List<(string Name, double Start)> Course { get; } = [];

    /// <summary>
    /// In order of section, then part, not of time. PlayToken keeps indices into it, so nothing may
    /// be removed or put in between during Perform.
    /// </summary>
    public List<Note> Notes { get; } = [];

    sealed class Section(int bars)
    {
        public int Bars = bars;
        public double Loud = 1;
        /// <summary>
        /// Starts count in beats from the beginning of the section, in rising order; FindLast
        /// relies on that to find the chord of a moment.
        /// </summary>
        public List<(Chord Chord, double Start)> Chords = [];
        public Dictionary<string, Line> Lines = [];
    }

    /// <summary>What a part plays in a section, or a pattern of chord tones that goes round.</summary>
    sealed record Line(int Number, bool Pattern, List<string[]> Bars, double Loud);

    /// <summary>Half tones by which everything is moved, and the tone whose major scale becomes minor; -1 for none.</summary>
    int key, minor = -1;

    Score(Source source, string file, Problems problems) => (this.source, this.file, this.problems) = (source, file, problems);

    /// <summary>
    /// A score comes back even after a failure, with notes missing, so look at problems first.
    /// Problems that were in the list before count too and keep the piece from being performed.
    /// </summary>
    public static Score Read(Source source, string file, Problems problems)
    {
        var score = new Score(source, file, problems);
        score.Parse(source.Lines(file));
        if (problems.Count == 0) score.Perform();
        if (problems.Count == 0) score.FindRubs();
        return score;
    }

    void Fail(int line, string text) => problems.Add("content/" + file, line, text);

    void Parse(string[] lines)
    {
        Section? section = null;
        // Lines of the current section by part, kept as text until Finish: the chords set the
        // number of bars and may stand below the parts.
        var written = new Dictionary<string, (int Line, string Text)>();
        for (var i = 0; i < lines.Length; i++)
        {
            var number = i + 1;
            // A sharp stands inside a word; a remark begins with its own #.
            var remark = lines[i].IndexOf(" #", StringComparison.Ordinal);
            // "tune f#5 # high" becomes "tune f#5". A # at the very start has no space before it
            // and needs its own test.
            var text = (lines[i].StartsWith('#') ? "" : remark < 0 ? lines[i] : lines[i][..remark]).Trim();
            if (text.Length == 0) continue;
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var rest = text[words[0].Length..].Trim();
            // Instructions are matched before part names, so a part called "hall" could never be
            // given notes.
            switch (words[0])
            {
                case "title" or "for": break;
                // Read on the spot: what the other piece sets replaces what stands above this
                // line, and lines below replace it in turn.
                case "like": Continue(number, rest); break;
                case "key": key = (int)Number(number, rest); break;
                // "a" gives 9. A word that is no tone goes on to the default case.
                case "minor" when Pitch.TryClass(rest, char.ToLowerInvariant, out minor, out _): break;
                // Lines of these parts stay in the sections; Perform passes over them because the
                // part is gone.
                case "without":
                    foreach (var name in words[1..])
                        if (!parts.Remove(name)) Fail(number, $"there is no part {name}");
                    break;
                case "tempo": Tempo = Number(number, rest); break;
                case "meter": Beats = (int)Number(number, rest); break;
                case "swing": Swing = Number(number, rest) / 100; break;
                case "level": Level = Number(number, rest); break;
                case "hall": Hall = Number(number, rest); break;
                case "part": ReadPart(number, words); break;
                case "form":
                    // An arrangement's own form replaces the one it took over instead of adding to
                    // it.
                    form.Clear();
                    form.AddRange(words[1..]);
                    foreach (var name in words[1..]) formLines[name] = number;
                    break;
                case "section":
                    // The section before must be complete first, since the new one may be "like"
                    // it.
                    Finish(section, written);
                    section = Begin(number, words);
                    break;
                case "loud" when section != null: section.Loud = Number(number, rest) / 100; break;
                // Further lines of one part are joined on: "c4 d4 |" and "e4" become "c4 d4 | e4".
                // Messages name the first line.
                default:
                    if (section == null || (words[0] != "chords" && !parts.ContainsKey(words[0])))
                        Fail(number, $"\"{words[0]}\" is neither a part nor an instruction");
                    else if (written.TryGetValue(words[0], out var earlier)) written[words[0]] = (earlier.Line, earlier.Text.TrimEnd('|', ' ') + " | " + rest);
                    else written[words[0]] = (number, rest);
                    break;
            }
        }
        // No further "section" line comes to close the last one.
        Finish(section, written);
    }

    /// <summary>Reads the piece of which this one is an arrangement: all of it holds until something else is written.</summary>
    void Continue(int line, string name)
    {
        var mine = file;
        var other = $"sound/{name}.music";
        if (other == mine || !File.Exists(source.FullPath(other)))
        {
            Fail(line, $"there is no piece {name}");
            return;
        }
        file = other;
        Parse(source.Lines(other));
        file = mine;
    }

    double Number(int line, string text)
    {
        if (double.TryParse(text, CultureInfo.InvariantCulture, out var value)) return value;
        Fail(line, $"\"{text}\" is no number");
        // Lets parsing go on, so that one run finds further problems too.
        return 1;
    }

    void ReadPart(int line, string[] words)
    {
        // Three words and then pairs make an odd number, as in "part tune flute volume 80"; so
        // words[i + 1] below always exists.
        if (words.Length < 3 || words.Length % 2 == 0)
        {
            Fail(line, "part NAME INSTRUMENT, then pairs such as volume 80");
            return;
        }
        double volume = 1, pan = 0, room = 0.25, echo = 0;
        var lowest = 60;
        for (var i = 3; i < words.Length; i += 2)
            switch (words[i])
            {
                case "volume": volume = Number(line, words[i + 1]) / 100; break;
                case "pan": pan = Number(line, words[i + 1]) / 100; break;
                case "room": room = Number(line, words[i + 1]) / 100; break;
                case "echo": echo = Number(line, words[i + 1]) / 100; break;
                case "from" when Pitch.TryNote(words[i + 1], out lowest): break;
                default: Fail(line, $"\"{words[i]} {words[i + 1]}\" says nothing about a part"); break;
            }
        if (!Orchestra.Has(words[2])) Fail(line, $"there is no instrument \"{words[2]}\"; there are {string.Join(", ", Orchestra.Names)}");
        // A part declared again replaces the earlier one whole: what isn't repeated goes back to
        // the defaults above.
        parts[words[1]] = new Part(words[1], words[2], volume, pan, room, lowest, echo);
    }

    Section Begin(int line, string[] words)
    {
        var section = new Section(0);
        if (words.Length == 4 && words[2] == "like")
        {
            // The lines are copied, so that new ones leave the model alone. The list of chords is
            // shared, which holds only because ReadChords makes a new list.
            if (!sections.TryGetValue(words[3], out var model)) Fail(line, $"there is no section {words[3]} above");
            else section = new Section(model.Bars) { Loud = model.Loud, Chords = model.Chords, Lines = new(model.Lines) };
        }
        else if (words.Length != 2) Fail(line, "section NAME, or section NAME like OTHER");
        // Stored after the lookup, so "section A like A" can build on an earlier A. Finish fills
        // this same object later.
        if (words.Length > 1) sections[words[1]] = section;
        return section;
    }

    void Finish(Section? section, Dictionary<string, (int Line, string Text)> written)
    {
        if (section == null) return;
        // Chords come first because the bars of the parts are checked against them; taking them
        // out leaves only parts for the loop.
        if (written.Remove("chords", out var chords)) ReadChords(section, chords.Line, chords.Text);
        foreach (var (name, (line, text)) in written)
        {
            // Silences a part that came along from the model section.
            if (text == "rest")
            {
                section.Lines.Remove(name);
                continue;
            }
            var loud = 1.0;
            var rest = text;
            if (rest.StartsWith('%'))
            {
                // "%80 c4 d4" plays the line at 0.8 of the section's loudness.
                var end = rest.IndexOf(' ');
                loud = Number(line, rest[1..end]) / 100;
                rest = rest[end..].Trim();
            }
            var pattern = rest.StartsWith('~');
            var bars = BarsOf(pattern ? rest[1..] : rest);
            // Play looks up plain lines by the section's bar, so the counts must agree; a pattern
            // goes round and may have any number.
            if (!pattern && bars.Count != section.Bars) Fail(line, $"{name} has {bars.Count} bars, the chords have {section.Bars}");
            section.Lines[name] = new Line(line, pattern, bars, loud);
        }
        written.Clear();
    }

    static List<string[]> BarsOf(string text)
    {
        var bars = new List<string[]>();
        foreach (var bar in text.Trim().TrimEnd('|').Split('|'))
        {
            var tokens = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // "c4 d4 | = | e4" has three bars, the first two being one shared array, so tokens
            // must not be changed in place. In the first bar "=" stays a common token.
            bars.Add(tokens is ["="] && bars.Count > 0 ? bars[^1] : tokens);
        }
        return bars;
    }

    void ReadChords(Section section, int line, string text)
    {
        var bars = BarsOf(text);
        section.Bars = bars.Count;
        // A new list, not Clear: the old one may belong to the model section as well.
        section.Chords = [];
        for (var bar = 0; bar < bars.Count; bar++)
            for (var i = 0; i < bars[bar].Length; i++)
            {
                if (bars[bar][i] == "-") continue;
                // With 4 beats, the second of two chords in the second bar starts at (1 + 1/2) * 4
                // = 6. Without the cast the fraction would be cut to 0.
                if (Chord.Parse(bars[bar][i]) is { } chord) section.Chords.Add((chord, (bar + (double)i / bars[bar].Length) * Beats));
                else Fail(line, $"\"{bars[bar][i]}\" is no chord (bar {bar + 1})");
            }
        // Later lookups take the last chord at or before a moment; without one at beat 0 they
        // would find none.
        if (section.Chords.Count == 0 || section.Chords[0].Start > 0) Fail(line, "a section begins with a chord");
    }

    void Perform()
    {
        if (form.Count == 0) Fail(0, "\"form\" says in which order the sections are played");
        foreach (var name in form)
        {
            if (!sections.TryGetValue(name, out var section))
            {
                Fail(formLines[name], $"there is no section {name}");
                continue;
            }
            Course.Add((name, LengthInBeats));
            foreach (var (player, line) in section.Lines)
                if (parts.TryGetValue(player, out var part)) Play(part, line, section);
            // Only after the parts have played, as PlayToken adds the section's beginning to each
            // note.
            LengthInBeats += section.Bars * Beats;
        }
    }

    /// <summary>Two voices half a tone apart pass as a sigh, but for a beat or longer they sound like a wrong note. A minor key brings it about where the major had a whole tone.</summary>
    void FindRubs()
    {
        // A drum's pitch is the code of its letter, so half tones mean nothing there. The order by
        // start lets the inner loop stop at the first note that comes too late.
        var sung = Notes.Where(n => !Orchestra.IsKit(n.Part.Instrument)).OrderBy(n => n.Start).ToArray();
        for (var i = 0; i < sung.Length; i++)
            for (var j = i + 1; j < sung.Length && sung[j].Start + 1 <= sung[i].Start + sung[i].Length + 1e-6; j++)
            {
                var (one, other) = (sung[i], sung[j]);
                // The loop has made sure that the first note lasts a beat beyond the other's
                // start; with the other a beat long too, they overlap for at least one.
                if (one.Part == other.Part || Math.Abs(one.Pitch - other.Pitch) != 1 || other.Length < 1 - 1e-6) continue;
                var (name, start) = Course.FindLast(s => s.Start <= other.Start + 1e-6);
                // With 4 beats, a note on beat 13 in a section from beat 8 gives 5 / 4, cut to 1,
                // so bar 2.
                Fail(0, $"{one.Part.Name} and {other.Part.Name} rub half a tone for a beat or longer (section {name}, bar {(int)((other.Start - start) / Beats + 1e-6) + 1}, after {Seconds(other.Start):0} s)");
            }
    }

    void Play(Part part, Line line, Section section)
    {
        // Places in Notes of what sounded last. It is new for each section, so "-" can't lengthen
        // notes of the section before.
        var held = new List<int>();
        var last = ".";
        for (var bar = 0; bar < section.Bars; bar++)
        {
            var tokens = line.Bars[line.Pattern ? bar % line.Bars.Count : bar];
            // The tokens share the bar evenly: three in 4 beats last 4/3 each.
            var length = (double)Beats / tokens.Length;
            for (var i = 0; i < tokens.Length; i++)
            {
                var at = bar * Beats + i * length;
                var token = tokens[i];
                if (token != "-") last = token;
                // Drums follow no chords, so their patterns are not cut where chords change.
                if (!line.Pattern || Orchestra.IsKit(part.Instrument))
                {
                    PlayToken(part, line, section, token, at, length, held, bar);
                    continue;
                }
                // A pattern follows the chords: what is held when they change is played anew.
                for (double from = at, to; from < at + length - 1e-6; from = to)
                {
                    // Ends at the next chord or with the token, whichever is first: a token of 4
                    // beats with a change after 2 is played twice, for 2 beats each. The margin
                    // absorbs rounding of thirds.
                    to = Math.Min(section.Chords.Select(c => c.Start).Where(c => c > from + 1e-6).DefaultIfEmpty(double.MaxValue).Min(), at + length);
                    var changes = section.Chords.Any(c => Math.Abs(c.Start - from) < 1e-6);
                    // Pieces after the first begin at a change and repeat the last real token. So
                    // does "-" right on a change; elsewhere it lengthens what is held.
                    PlayToken(part, line, section, from == at && !(token == "-" && changes) ? token : last, from, to - from, held, bar);
                }
            }
        }
    }

    void PlayToken(Part part, Line line, Section section, string token, double at, double length, List<int> held, int bar)
    {
        if (token == "-")
        {
            foreach (var index in held) Notes[index] = Notes[index] with { Length = Notes[index].Length + length };
            return;
        }
        // Cleared before the rest returns, so that "-" after "." lengthens nothing.
        held.Clear();
        if (token == ".") return;
        // The mark stands at the end and holds for all tones: "c4+e4!" is two notes of strength 1.
        var strength = token.EndsWith('!') ? 1 : token.EndsWith('?') ? 0.5 : 0.75;
        foreach (var tone in token.TrimEnd('!', '?').Split('+'))
        {
            if (!TryPitch(part, line, section, at, tone, out var pitch))
            {
                Fail(line.Number, $"{part.Name}: \"{tone}\" can't be played (bar {bar + 1})");
                continue;
            }
            held.Add(Notes.Count);
            // Darkened works in the key as written, so the move by key comes after it: with minor
            // c and key 2, e4 goes from 64 to 63, then to 65.
            if (!Orchestra.IsKit(part.Instrument)) pitch = key + (minor < 0 ? pitch : Darkened(pitch, section.Chords.FindLast(c => c.Start <= at + 1e-6).Chord));
            Notes.Add(new Note(part, LengthInBeats + at, length, pitch, strength * section.Loud * line.Loud));
        }
    }

    /// <summary>Third, sixth and seventh of the scale go down, but not where a chord leads home with them.</summary>
    int Darkened(int pitch, Chord chord)
    {
        // Asks about the chord as written, before anything is lowered.
        bool Has(int tone) => chord.Tones[(minor + tone) % 12];
        var step = (pitch - minor + 12) % 12;
        // In c, an a stays over d7, which holds f#, and a b stays over g, which holds g and d;
        // over em the b goes down.
        return step switch
        {
            4 => pitch - 1,
            9 when !Has(6) => pitch - 1,
            11 when !Has(7) || !Has(2) => pitch - 1,
            _ => pitch,
        };
    }

    static bool TryPitch(Part part, Line line, Section section, double at, string tone, out int pitch)
    {
        pitch = 0;
        if (Orchestra.IsKit(part.Instrument))
        {
            // The letter's code serves as pitch; longer names become 0.
            pitch = tone.Length == 1 ? tone[0] : 0;
            return Drums.Has((char)pitch);
        }
        if (!line.Pattern) return Pitch.TryNote(tone, out pitch);
        // Each ' is an octave up, each comma one down: "1'" lies 12 above "1".
        var octaves = 12 * (tone.Count(c => c == '\'') - tone.Count(c => c == ','));
        var name = tone.TrimEnd('\'', ',');
        var chord = section.Chords.FindLast(c => c.Start <= at + 1e-6).Chord;
        // One sign must be left. Over a c chord from 60, "1" is 60, "3" is 67 and "4" is 72.
        if (name.Length != 1) return false;
        // b: the lowest tone that the chord names; r: its root; f: the fifth above that.
        pitch = octaves + name[0] switch
        {
            'b' => Chord.Above(part.Lowest, chord.Bass),
            'r' => Chord.Above(part.Lowest, chord.Root),
            'f' => Chord.Above(part.Lowest, (chord.Root + (chord.Tones[(chord.Root + 7) % 12] ? 7 : 6)) % 12),
            >= '1' and <= '9' => chord.ToneAbove(part.Lowest, name[0] - '0'),
            _ => -1000,
        };
        // The -1000 of an unknown letter ends up here, as does a tone moved down too far.
        return pitch > 0;
    }

    /// <summary>The moment of a beat in seconds, with the swing applied.</summary>
    public double Seconds(double beat)
    {
        var whole = Math.Floor(beat);
        var part = beat - whole;
        var off = 0.5 + Swing;
        // Stretches the first half of a beat and shortens the second, so whole beats stay in
        // place. With swing 0.1 and tempo 120, beat 2.5 becomes 2.6, which is 1.3 seconds instead
        // of 1.25.
        part = part < 0.5 ? part * 2 * off : off + (part - 0.5) * 2 * (1 - off);
        return (whole + part) * 60 / Tempo;
    }
}
