using System.Text;
using System.Text.RegularExpressions;
using Velmoria.Content.Figures;
using Velmoria.Content.Sound;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Writes one conversation as a message: its pages with speakers and portraits, questions, conditions, and everything
/// that happens in between as inline codes. Jumps go by position, so a scene costs no labels.
/// </summary>
public sealed partial class Scene(Assembler code, Words words, bool japanese, TextFit fit, Action<Line?, string> report, StageDirections stage,
    IReadOnlyDictionary<string, Line> macros)
{
    readonly Conditions conditions = new(words, report);
    static int marksMade;

    /// <summary>Codes that act with the next page.</summary>
    readonly StringBuilder waiting = new();

    /// <summary>A page with text has begun and is not ended yet.</summary>
    bool pageOpen;
    Person? speaker;

    /// <summary>Slot of whoever was spoken to, -1 in scenes that begin by themselves.</summary>
    int owner = -1;
    string face = "";
    int side = -1;
    bool facesKnown, portraitShown;

    /// <summary>A picture is held up: whoever speaks shows no face before it.</summary>
    bool pictureShown;
    int depth;

    /// <summary>
    /// Who speaks, with which face and where. Each branch begins with what held before the branching, and so does what follows
    /// all of them: that is right whichever the player saw.
    /// </summary>
    (Person? Who, string Face, int Side) Speaking
    {
        get => (speaker, face, side);
        set
        {
            (speaker, face, side) = value;
            facesKnown = false;
        }
    }

    static string NewMark() => "mark " + Interlocked.Increment(ref marksMade);

    /// <summary>Writes a numbered message that ends when its lines end. Whoever it belongs to speaks until somebody else does.</summary>
    public void Write(int number, IReadOnlyList<Line> lines, Line? owner = null)
    {
        this.owner = owner == null ? -1 : number;
        if (owner != null) ChooseSpeaker([owner.Words is ["person", var name, ..] ? name.Split('.')[0] : "narrator"], owner);
        Header(number);
        Block(lines, true);
    }

    void Header(int number)
    {
        Text("\\" + number);
        code.Byte(0);
        pageOpen = false;
        facesKnown = pictureShown = false;
        nextMusic = null;
    }

    void Text(string ascii) => code.Bytes(Encoding.ASCII.GetBytes(ascii));

    /// <summary>Writes a block. At the tail of the scene it ends the message; elsewhere the text goes on behind it.</summary>
    void Block(IReadOnlyList<Line> lines, bool tail)
    {
        var gifts = new Gifts(words, lines);
        if (TellsOfIzayoi(lines)) waiting.Append("%c(TELLS=1)%");
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            code.At(line);
            TellOf(gifts, i);
            var last = tail && i == lines.Count - 1;
            if (line.Words[0] == "if")
            {
                var branches = new List<Line> { line };
                while (i + 1 < lines.Count && lines[i + 1].Words[0] == "else") branches.Add(lines[++i]);
                last = tail && i == lines.Count - 1;
                If(branches, last);
                if (last) return;
            }
            else if (Statement(line, last))
            {
                if (i < lines.Count - 1) report(lines[i + 1], $"never happens: \"{line.Text}\" ends the scene");
                return;
            }
        }
        TellOf(gifts, lines.Count);
        if (tail) End();
    }

    /// <summary>
    /// Where the story is told Izayoi is seen, whoever leads, and from the first line on, so that nobody changes in the middle of it: where he is
    /// named; where the others step out from behind the leader; where he speaks and the story goes on; and in scenes that begin by themselves, where
    /// he speaks or the leader does something. Whoever has chosen another leader goes on chatting with people as that one.
    /// </summary>
    bool TellsOfIzayoi(IReadOnlyList<Line> lines)
    {
        // Behind a page also where only one answer or branch does so, such as the one that takes the post.
        if (lines.SkipWhile(l => !Gifts.IsSpeech(l)).SelectMany(WithChildren).Any(l => Gifts.IsSpeech(l) && l.Text.Contains("{izayoi}") || StepsOut(l)) || lines.Any(StepsOut)) return true;
        if (!lines.Any(Gifts.IsSpeech)) return false;
        var all = lines.SelectMany(WithChildren).ToList();
        var speaks = all.Any(l => l.Words[0] is "izayoi" or "izayoi:");
        return owner == -1 ? speaks || all.Any(l => l.Words is ["move" or "pose", "leader", ..])
            : speaks && all.Any(l => l.Words is ["battle", ..] || l.Words is ["set", var counter, "=", ..] && counter.StartsWith("story", StringComparison.Ordinal));
    }

    /// <summary>Whoever leads may be one of those who are seen beside the leader from now on.</summary>
    bool StepsOut(Line line) => line.Words is ["set", "all-here", "=", var group] && (group[0] == '<' || stage.Companies.Contains(group)) || line.Words is ["use", var name, ..] && macros.TryGetValue(name, out var macro) && macro.Children.Any(StepsOut);

    IEnumerable<Line> WithChildren(Line line) =>
        (line.Words is ["use", var name, ..] && macros.TryGetValue(name, out var macro) ? macro.Children : line.Children).SelectMany(WithChildren).Prepend(line);

    /// <summary>What somebody has just received is seen above his hand, in place of a balloon.</summary>
    void HoldUp(int slot, string item, Line? line)
    {
        const int heldUp = 100, stuck = 101, carried = 102;
        var picture = HeldThings.Number(item);
        if (picture == 0 && words.FindItem(item, out var category, out var index)) picture = Words.NumberOf(category, index);
        else if (picture == 0) report(line, $"no item is called {item}");
        waiting.Append($"%c(FUKI={slot},{item switch { "stamp" or "moss" => stuck, "Parcel" => carried, _ => heldUp }},-2,{picture})%");
    }

    void TellOf(Gifts gifts, int at)
    {
        var untold = gifts.Untold(at);
        if (gifts.Unheard) Sound(Sounds.Treasure);
        if (gifts.HeldUp is { } item) HoldUp(0, item, null);
        if (untold != null) Aside(untold);
    }

    /// <summary>The narrator puts in a page; whoever spoke before goes on speaking.</summary>
    void Aside(Line line)
    {
        var before = Speaking;
        Speech(line, line.Text.IndexOf(':'));
        Speaking = before;
    }

    // ---- pages ----

    void EndPage(string how = "\\K")
    {
        if (!pageOpen) return;
        Text(how);
        pageOpen = false;
    }

    /// <summary>Lets waiting codes act on a page of their own.</summary>
    void RunWaiting()
    {
        EndPage();
        if (waiting.Length > 0) Text(CodesAlone() + "\\K");
    }

    /// <summary>Takes the waiting codes for a page without words. Such a page closes at once, and its balloons with it: they get two seconds of their own.</summary>
    string CodesAlone()
    {
        var codes = Regex.Replace(waiting.ToString(), @"(FUKI=\d+,\d+),-2", "$1,60");
        waiting.Clear();
        return codes;
    }

    void End()
    {
        if (pageOpen && waiting.Length == 0)
        {
            EndPage("\\E");
            return;
        }
        EndPage();
        Text((waiting.Length == 0 ? "%C0%" : CodesAlone()) + "\\E");
    }

    /// <summary>A spoken line: "NAME [face] [left|right|middle]: English", the Japanese text indented below it.</summary>
    void Speech(Line line, int colon)
    {
        var head = line.Text[..colon].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (head.Length > 0) ChooseSpeaker(head, line);
        var english = line.Text[(colon + 1)..].Trim();
        var other = string.Concat(line.Children.Select(c => c.Text));
        if (english.Length == 0) report(line, "has no English text");
        if (other.Length == 0 || !line.Children[0].IsJapanese) report(line, "has no Japanese text below it");
        if (speaker == null) report(line, "is said by nobody: write who speaks");
        EndPage();
        var text = japanese ? other : english;
        ChooseScore(text);
        WriteSpeaker();
        WritePlaceOfSpeaker();
        if (english.Contains("zzz", StringComparison.OrdinalIgnoreCase) && PlacesOfSpeaker() is [var sleeper]) HoldUp(sleeper, "zzz", line);
        Text(waiting.ToString());
        waiting.Clear();
        var lines = fit.Break(Marked(text, line), japanese, line);
        for (var i = 0; i < lines.Count; i++)
        {
            if (i > 0) code.Byte(0);
            code.Bytes(fit.Encode(lines[i], line));
        }
        pageOpen = true;
    }

    /// <summary>Results of the damage challenge and the endless fight: best ever and this time.</summary>
    static readonly string[] scores = ["best-damage", "damage", "best-level", "level"];
    static readonly int[] scoreFlags = [201, 202, 221, 222];

    /// <summary>The one that the present page tells.</summary>
    string? score;

    /// <summary>One sign stands for all four: flags say which one, and must say so before the page is read.</summary>
    void ChooseScore(string text)
    {
        score = scores.FirstOrDefault(s => text.Contains($"{{{s}}}", StringComparison.Ordinal));
        if (score == null) return;
        for (var i = 0; i < scores.Length; i++) waiting.Append($"%F({scoreFlags[i]},{(scores[i] == score ? 1 : 0)})%");
        RunWaiting();
    }

    void ChooseSpeaker(string[] head, Line line)
    {
        if (!words.People.TryGetValue(head[0], out var person))
        {
            report(line, $"nobody is called {head[0]}; see words.txt");
            return;
        }
        if (person != speaker) (side, face) = (person.Speaker == 0 ? 1 : 2, "");
        speaker = person;
        facesKnown = false;
        foreach (var word in head[1..])
        {
            var place = Array.IndexOf(["middle", "left", "right"], word);
            if (place >= 0) side = place;
            else if (words.Faces.ContainsKey(word)) face = word;
            else report(line, $"{word} is neither a face nor a side");
        }
    }

    void WriteSpeaker()
    {
        if (facesKnown || speaker == null) return;
        facesKnown = true;
        Text($"%N{speaker.Speaker:D3}%");
        if (speaker.Portrait == 0 || pictureShown)
        {
            if (portraitShown) Text("%h300%");
            return;
        }
        portraitShown = true;
        var (eyes, mouth, blush) = words.Faces.GetValueOrDefault(face.Length == 0 ? "calm" : face, (1, 1, false));
        Text($"%l{side + (blush ? 4 : 0)}{speaker.Portrait:D2}{eyes:D2}{mouth:D2}%");
    }

    /// <summary>
    /// Tells the game in which places he stands who speaks: he and whom he speaks to turn to each other. A hero who stands nowhere is with the leader.
    /// </summary>
    void WritePlaceOfSpeaker()
    {
        if (speaker == null) return;
        var places = PlacesOfSpeaker();
        if (speaker.Speaker < 8) places.Add(210 + speaker.Speaker);
        // Nobody knows who of a crowd says it.
        if (places.Count is > 0 and <= 10) Text($"%c(SAYS={string.Join(',', places)})%");
    }

    List<int> PlacesOfSpeaker()
    {
        var places = speaker == null ? [] : stage.People[speaker.Name].ToList();
        return places.Contains(owner) ? [owner] : places;
    }

    /// <summary>Coloured words have a dark edge: some eyes tell them from white ones by that alone, and lose a red one on green without it.</summary>
    const string Edge = "%B3%", White = "%C0%%B0%";

    /// <summary>*word* is coloured, {ratona} is the name that the player gave, {item} the thing obtained last.</summary>
    string Marked(string text, Line line)
    {
        text = text.Replace('%', '％').Replace('\\', '＼');
        var result = new StringBuilder();
        var coloured = false;
        for (var i = 0; i < text.Length; i++)
        {
            var end = text[i] == '{' ? text.IndexOf('}', i) : -1;
            if (end > 0)
            {
                var name = text[(i + 1)..end];
                // Icons stand left of the pen and need room.
                if (name == "item") result.Append((japanese ? "　　" : "") + "%C7%" + Edge + "%w2%" + White);
                else if (name == "thing") result.Append("%w2%");
                else if (name == "count") result.Append("%W0%");
                else if (name == "treasure") result.Append((japanese ? "　　" : "     ") + Edge + "%b0%" + White);
                else if (name == score) result.Append("%n8A%");
                else if (Array.IndexOf(scores, name) >= 0) report(line, $"{{{name}}} needs a page of its own: a page tells one score");
                else if (words.People.TryGetValue(name, out var person) && person.Speaker < 8) result.Append($"%n{person.Speaker}A%");
                else report(line, $"{{{name}}} can't be inserted");
                i = end;
            }
            else if (text[i] == '*')
            {
                coloured = !coloured;
                result.Append(coloured ? "%C6%" + Edge : White);
            }
            else result.Append(text[i]);
        }
        return result.ToString();
    }

    // ---- branches ----

    void Jump(string mark)
    {
        EndPage();
        if (waiting.Length > 0) RunWaiting();
        Text("%j(HDE=299,0:'");
        code.PositionText(mark);
        Text(")%\\K");
    }

    /// <summary>Goes to the first mark whose condition holds, else to the last one.</summary>
    void Choose(List<(List<List<Test>> Condition, string Mark)> ways, string otherwise, Line line)
    {
        EndPage();
        Text(CodesAlone() + "%j(");
        var groups = ways.SelectMany(way => way.Condition.Select(group => (group, way.Mark))).ToList();
        for (var i = 0; i < groups.Count; i++)
        {
            Text((i > 0 ? "#" : "") + string.Join('&', groups[i].group.Select(t => t.Text)) + ":'");
            code.PositionText(groups[i].Mark, line);
        }
        Text(":'");
        code.PositionText(otherwise, line);
        Text(")%\\K");
    }

    void If(List<Line> branches, bool tail)
    {
        var ways = new List<(List<List<Test>>, string)>();
        string end = NewMark(), otherwise = end;
        var blocks = new List<(string Mark, Line Line)>();
        foreach (var branch in branches)
        {
            var mark = NewMark();
            var condition = branch.Text.StartsWith("else if ") ? branch.Text[8..] : branch.Text.StartsWith("if ") ? branch.Text[3..] : "";
            if (condition.Length > 0) ways.Add((conditions.Read(condition, branch), mark));
            else otherwise = mark;
            blocks.Add((mark, branch));
        }
        Choose(ways, otherwise, branches[0]);
        Branches(blocks, end, tail);
    }

    void Branches(List<(string Mark, Line Line)> blocks, string end, bool tail)
    {
        var before = Speaking;
        foreach (var (mark, line) in blocks)
        {
            code.Mark(mark);
            Speaking = before;
            Block(line.Children, tail);
            if (!tail) Jump(end);
        }
        code.Mark(end);
        Speaking = before;
        if (tail) End();
    }

    /// <summary>
    /// A question: the page before it stays in view, each answer "- English | Japanese" has its own lines. "ask shuffled"
    /// shows the answers in any order, "ask quickly" waits nine seconds; "from N" is where the cursor starts, "back N" what the back key says, which else says nothing.
    /// </summary>
    void Ask(Line line, bool tail)
    {
        var shop = line.Words is [_, "shop", ..];
        var how = Manner(line, first: shop ? 2 : 1);
        if (!pageOpen && !shop) report(line, "asks nothing: a spoken line must stand before it");
        if (line.Children.Count is 0 or > 3 || line.Children.Any(c => !c.Text.StartsWith("- "))) report(line, "needs one to three answers that begin with \"- \"");
        if (depth > 9) report(line, "questions are nested too deeply");
        // Where an answer costs something, the purse is shown. Whoever offers a bed for it asks in the words of the place.
        var pays = line.Children.Any(c => Price(c).Length > 0);
        var inn = pays && line.Children.Any(c => c.Children.Any(l => l.Text.StartsWith("use inn ")));
        EndPage();
        Text(waiting + (shop ? $"%c(SH_MSG={(how.Contains("\\S") ? 2 : 1)})%" : inn ? $"%H({Keeper},{speaker?.Manner ?? 0})%%c(YDPLT=1)%" : pays ? "%c(YDPLT=2)%" : ""));
        waiting.Clear();
        for (var i = 0; i < line.Children.Count; i++)
        {
            if (i > 0) code.Byte(0);
            Text("\\P");
            code.Bytes(fit.Encode(fit.OneLine(Marked(Choice(line.Children[i]), line.Children[i]), japanese, line.Children[i], japanese ? TextFit.JapaneseCells : TextFit.EnglishCells), line.Children[i]));
            Text("\\P");
        }
        code.Byte(0);
        Text(how + $"\\U{depth}");
        var end = NewMark();
        var set = depth++;
        var before = Speaking;
        for (var i = 0; i < line.Children.Count; i++)
        {
            Header(4000 + 10 * set + i);
            Speaking = before;
            if (pays) waiting.Append("%c(YDPLT=0)%");
            Block(line.Children[i].Children, tail);
            if (!tail) Jump(end);
        }
        depth--;
        code.Mark(end);
        Speaking = before;
        if (tail) End();
    }

    string Manner(Line line, int first)
    {
        var (w, how) = (line.Words, new StringBuilder());
        for (var i = first; i < w.Length; i++)
            switch (w[i])
            {
                case "shuffled": how.Append("\\R"); break;
                case "quickly": how.Append("\\T000"); break;
                case "from" or "back" when i + 1 < w.Length && int.TryParse(w[i + 1], out var answer) && answer > 0 && answer <= line.Children.Count:
                    how.Append(w[i++] == "from" ? "\\S" : "\\C").Append(answer - 1);
                    break;
                default: report(line, "is written \"ask [shuffled] [quickly] [from ANSWER] [back ANSWER]\""); break;
            }
        return how.ToString();
    }

    /// <summary>An answer says what it costs: whoever has skipped the talk before it has heard no price.</summary>
    string Choice(Line line)
    {
        var parts = line.Text[2..].Split('|', StringSplitOptions.TrimEntries);
        var price = Price(line);
        if (parts.Length == 2) return parts[japanese ? 1 : 0] + (price.Length == 0 ? "" : japanese ? $"（{Tables.Names.Wide(price)}ゴールド）" : $" ({price} gold)");
        report(line, "an answer needs both languages: \"- Yes | はい\"");
        return line.Text;
    }

    static string Price(Line answer) => answer.Children.Select(l => Costs().Match(l.Text).Groups[1].Value).FirstOrDefault(gold => gold.Length > 0, "");

    [GeneratedRegex(@"^(?:use inn|if gold >=) ([1-9]\d*)$")]
    private static partial Regex Costs();

    /// <summary>One of several blocks, by chance.</summary>
    void Chance(Line line, bool tail)
    {
        waiting.Append($"%H(257,{line.Children.Count})%");
        var blocks = line.Children.Select(c => (Mark: NewMark(), Line: c)).ToList();
        var ways = blocks.Take(blocks.Count - 1).Select((b, i) => (new List<List<Test>> { new() { new Test($"HEQ=289,{i}", null) } }, b.Mark)).ToList();
        if (ways.Count == 0) report(line, "needs several blocks that begin with \"-\"");
        Choose(ways, blocks[^1].Mark, line);
        Branches(blocks, NewMark(), tail);
    }
}
