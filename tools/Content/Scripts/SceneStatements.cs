/*
 * Turns the lines of a scene that are not talk into inline codes. Block hands Statement each line
 * outside an if chain, and true comes back when nothing may follow. Many statements only append to
 * waiting, so their codes go out with the next spoken page; those that need a moment of their own
 * call RunWaiting before and after, and those that write to the message directly close the open
 * page first. What the switch does not take is offered to WorldStatement and then read as speech.
 * Shop, nextMusic and topRows outlast a single statement.
 */
using System.Text;
using Velmoria.Content.Figures;
using Velmoria.Content.Pictures;
using Velmoria.Content.Sound;

namespace Velmoria.Content.Scripts;

// What can happen in a scene besides talk. Each statement is a line that begins with its word.
public sealed partial class Scene
{
    /// <summary>Counter by which a scene asks the common script for something that texts can't do: 1 items, 2 equipment, 3 goods for coins.</summary>
    public const int AfterTalk = 249;

    /// <summary>Counter that says how the keeper speaks.</summary>
    const int Keeper = 250;

    /// <summary>Shop number that the person's event has to bring along, -1 for none.</summary>
    public int Shop { get; private set; } = -1;

    /// <summary>The last line that chose music for the next map.</summary>
    Line? nextMusic;

    /// <summary>Writes one statement; true when it ended the scene.</summary>
    bool Statement(Line line, bool tail)
    {
        var w = line.Words;
        var rest = line.Text[w[0].Length..].Trim();
        // A case whose guard fails does not stop here: "gold lots" is no number, so it passes on
        // to WorldStatement and the speech check below and is reported there as not understood.
        switch (w[0])
        {
            // Ask, Chance and UseMacro write the end themselves, but only at the tail. Elsewhere
            // their branches meet again behind them, so returning tail tells Block whether it may
            // go on.
            case "ask": Ask(line, tail); return tail;
            case "one" when rest == "of": Chance(line, tail); return tail;
            case "else": report(line, "stands without an \"if\""); return false;
            case "use": return UseMacro(line, w, tail);
            // Returns true even inside a branch that is not the tail, so Block stops there and
            // reports a line that follows.
            case "end":
                End();
                return true;
            case "set": SetValue(line, w); return false;
            case "clear": waiting.Append($"%D({Number("flag", rest, line)})%"); return false;
            // Only the counter's name is looked up; the amount goes into the code as it is
            // written.
            case "add" when w.Length == 3: waiting.Append($"%A({Number("counter", w[1], line)},{w[2]})%"); return false;
            case "give": waiting.Append($"%i({Item(rest, line)})%"); return false;
            case "take":
                if (words.FindItem(rest, out var category, out _) && category == 1) report(line, "can't take a weapon: it may be in somebody's hands");
                waiting.Append($"%I({Item(rest, line)})%");
                return false;
            case "gold" when int.TryParse(rest, out var gold): Once("%y(", $"%y({gold})%"); return false;
            case "coins" when int.TryParse(rest, out var coins): Once("%K(", $"%K({coins})%"); return false;
            case "quest" when w.Length >= 3: SetQuest(line, w); return false;
            case "music" when rest is "stop" or "back": Once("%M0", rest == "stop" ? "%M099%" : "%M098%"); return false;
            case "music": Once("%M0", $"%M0{Number("music", rest, line):D2}%"); return false;
            case "sound" when rest == "none": return false; // beside a gift, which would sound by itself
            case "sound": Sound(Number("sound", rest, line)); return false;
            case "shake": Once("%V", $"%V{(int.TryParse(rest, out var shake) ? shake : 10):D2}%"); return false;
            // Keep the form "FUKI=slot,number,-2": CodesAlone finds it by pattern and turns the -2
            // into 60 when no words follow.
            case "balloon" when w.Length == 3: waiting.Append($"%c(FUKI={stage.Slot(w[1], line)},{Number("balloon", w[2], line)},-2)%"); return false;
            case "pose" when w.Length == 3: Pose(line, w[1], w[2]); return false;
            case "hold" when w.Length > 2: HoldUp(stage.Slot(w[1], line), string.Join(' ', w[2..]), line); return false;
            case "look" when w.Length == 3:
                if (!words.FindLook(w[2], out var look)) report(line, $"nothing looks like {w[2]}");
                waiting.Append($"%c(ICH={stage.Slot(w[1], line)},{look})%");
                return false;
            case "join" or "leave" or "rest" or "tint" or "do": Command(line, w, rest); return false;
            // The first RunWaiting lets earlier codes act before anybody walks, the second gives
            // the walk a page to itself, so that the next line comes after it.
            case "move":
                RunWaiting();
                waiting.Append(stage.Move(rest, line));
                RunWaiting();
                return false;
            // All moves below the line are gathered before the second RunWaiting, so they share
            // one page; separate "move" lines would get a page each.
            case "together":
                RunWaiting();
                foreach (var move in line.Children) waiting.Append(stage.Move(move.Text.StartsWith("move ") ? move.Text[5..] : move.Text, move));
                RunWaiting();
                return false;
            case "wait":
                RunWaiting();
                waiting.Append($"%m0(W{(int.TryParse(rest, out var steps) ? steps : 30)})%");
                RunWaiting();
                return false;
            case "effect": Effect(line, w); return false;
            case "top": TopMessage(line, rest); return false;
            case "cover" when rest is "black" or "white" or "off":
                waiting.Append($"%F(59,{(rest == "black" ? 2 : rest == "white" ? 4 : 0)})%");
                return false;
            case "raw":
                if (Gifts.GoesRound(rest)) report(line, "goes round the bags: write give, take, gold or coins, which let wait what has no room");
                waiting.Append(rest);
                return false;
            case "picture":
                // From 40 on the game shows somebody's face.
                if (rest != "off" && EventPictures.Number(rest) is 0 or > 39) report(line, $"no picture is called {rest}, or 29 others stand before it, for which there is room");
                // What waited acts before the picture changes. The picture replaces any portrait,
                // so portraitShown is cleared too: otherwise WriteSpeaker would write %h300% for
                // the next speaker while the picture is up. With facesKnown false the next speaker
                // is written anew.
                RunWaiting();
                waiting.Append("%h300%").Append(rest == "off" ? "" : $"%l0{EventPictures.Number(rest):D2}0000%");
                (facesKnown, portraitShown, pictureShown) = (false, false, rest != "off");
                return false;
            // Needs an open page, because EndPage writes nothing without one; the request would be
            // lost silently. Without a page the line is reported as not understood instead.
            case "page" when pageOpen && rest is "keeps faces" or "goes on":
                EndPage(rest == "goes on" ? "\\N" : "\\B");
                return false;
            case "hide" when rest == "faces":
                EndPage();
                Text("%h300%%N999%"); // before the next speaker, who may have a face again
                facesKnown = false;
                return false;
            case "battle": Battle(line, w); return false;
            case "ending" when w.Length == 1:
                Ending(line);
                return true;
            case "shop": OpenShop(line, w); return true;
            case "warp":
                // A warp with a single word behind it stays on the present map, so music kept for
                // the next one would not begin.
                if (w.Length == 2 && nextMusic != null) report(nextMusic, "waits for another map, but the scene stays on this one: write \"music\"");
                RunWaiting();
                waiting.Append(stage.Warp(rest, line));
                End();
                return true;
        }
        if (WorldStatement(line, w, rest)) return false;
        // Whatever has a colon counts as speech, so a mistyped statement that contains one is
        // reported by ChooseSpeaker as an unknown person.
        var colon = line.Text.IndexOf(':');
        if (colon < 0) report(line, $"not understood: {line.Text}");
        else Speech(line, colon);
        return false;
    }

    /// <summary>"pose WHO sits": he does so with the next page, until he "stands", walks, or the leader's scene is over.</summary>
    void Pose(Line line, string who, string how)
    {
        var slot = stage.Slot(who, line);
        // The form stands above the low eight bits of the look: look 5 in form 2 gives 5 + 512 =
        // 517. A slot without a known look counts as look 0.
        var (look, form) = (stage.Looks.GetValueOrDefault(slot), FieldForms.Number(how));
        if (form < 0) report(line, $"{how} is none of stands, {string.Join(", ", FieldForms.Names)}");
        else if (!words.Poses(look)) report(line, $"{who} only stands and walks: add a line to {FieldForms.ListFile}");
        else waiting.Append($"%c(ICH={slot},{look | form << 8})%");
    }

    /// <summary>A page asks for one sound, an effect or a jingle: jingles have a track of their own, on which the music waits for their end.</summary>
    void Sound(int number)
    {
        // The two kinds have different prefixes, so one call to Once can't cover both: the first
        // passes no new code, the second whichever code is wanted, effect or jingle.
        const string effect = "%M1", jingle = "%M3";
        Once(effect, "");
        Once(jingle, $"{(Sounds.IsJingle(number) ? jingle : effect)}{Sounds.OnPage(number):D2}%");
    }

    /// <summary>
    /// After a report 0 stands in for the number, so the caller can still complete its code and
    /// later lines are checked too.
    /// </summary>
    int Number(string kind, string name, Line line)
    {
        if (words.Find(kind, name, out var number)) return number;
        report(line, $"no {kind} is called {name}; see words.txt");
        return 0;
    }

    void SetValue(Line line, string[] w)
    {
        // Two words set a flag, four with "=" set a counter to a whole number; the count of words
        // alone decides which list the name is sought in.
        if (w.Length == 2) waiting.Append($"%U({Number("flag", w[1], line)})%");
        else if (w.Length == 4 && w[2] == "=" && int.TryParse(w[3], out var value)) waiting.Append($"%H({Number("counter", w[1], line)},{value})%");
        else report(line, "is written \"set FLAG\" or \"set COUNTER = NUMBER\"");
    }

    /// <summary>
    /// Gives "category,index,count" for both give and take. "Herb 3" is three of Herb, "Herb" is
    /// one. The last word counts as a number only if it is above zero and a name stands before it;
    /// else it belongs to the name.
    /// </summary>
    string Item(string text, Line line)
    {
        var w = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var count = w.Length > 1 && int.TryParse(w[^1], out var n) ? n : 0;
        var name = count > 0 ? string.Join(' ', w[..^1]) : text;
        if (!words.FindItem(name, out var category, out var index)) report(line, $"no item is called {name}");
        return $"{category},{index},{Math.Max(count, 1)}";
    }

    void SetQuest(Line line, string[] w)
    {
        // The place in this list is the value written, so its order must stay: "done" writes 2 to
        // flag 400 + quest. Everything between the first and last word is the title, which may
        // have spaces.
        var state = Array.IndexOf(["new", "open", "done", "again"], w[^1]);
        if (state < 0 || !words.FindQuest(string.Join(' ', w[1..^1]), out var quest)) report(line, "is written \"quest TITLE open\" or \"quest TITLE done\"");
        else waiting.Append($"%F({400 + quest},{state})%");
    }

    /// <summary>Commands that act in every step in which their page shows get a page of their own.</summary>
    void Command(Line line, string[] w, string rest)
    {
        RunWaiting();
        if (w[0] == "join" && w.Length == 2)
        {
            Join(line, w[1]);
            return;
        }
        // -1 stands for no name or an unknown one. Only speakers 0 to 7 can leave or rest; others
        // fall through the arms below to Wrong, except "leave vehicle", which has its own arm.
        var person = w.Length > 1 && words.People.TryGetValue(w[1], out var p) ? p.Speaker : -1;
        waiting.Append(w[0] switch
        {
            "leave" when person is >= 0 and < 8 => $"%c(COF={person},CSET=8)%", // another may lead now
            "rest" when person is >= 0 and < 8 => $"%c(YAD=1,{person})%",
            "rest" when w.Length == 1 => "%c(YAD=1)%",
            "tint" when rest == "off" => "%c(HALF=0,20)%",
            "tint" when w.Length == 3 => $"%c(HALF=1,0x{w[1]},{w[2]})%",
            "leave" when rest == "vehicle" => "%c(B_OFF=1)%",
            "do" => $"%c({rest})%",
            _ => Wrong(line),
        });
        RunWaiting();
    }

    /// <summary>
    /// Returns a colour code instead of nothing, so the page of a misread command still has
    /// content.
    /// </summary>
    string Wrong(Line line)
    {
        report(line, $"not understood: {line.Text}");
        return "%C0%";
    }

    void Effect(Line line, string[] w)
    {
        RunWaiting();
        if (w.Length < 2) report(line, "names no effect");
        else
        {
            var kind = Number("effect", w[1], line);
            // The numbers behind the duration depend on the kind. The colour is written in
            // decimal: 0xFFF4D8 becomes 16774360.
            var how = kind switch
            {
                11 or 12 => "9999,9999", // circles begin or end in the middle
                17 => $"110,{0xFFF4D8}", // a pulse of warm light, not quite half covering
                _ => "0,0",
            };
            waiting.Append($"%E({kind},{(w.Length > 2 ? w[2] : "10")},{how},0)%");
        }
        RunWaiting();
    }

    /// <summary>Text in the picture: "top 120 English | Japanese", shown for so many steps.</summary>
    void TopMessage(Line line, string rest)
    {
        var space = rest.IndexOf(' ');
        var parts = space < 0 ? [] : rest[space..].Split('|', StringSplitOptions.TrimEntries);
        // Without a space there are no parts, so the first test already fails and rest[..space] is
        // not evaluated with -1.
        if (parts.Length != 2 || !int.TryParse(rest[..space], out var steps))
        {
            report(line, "is written \"top STEPS English | Japanese\"");
            return;
        }
        var text = parts[japanese ? 1 : 0];
        // Must come before Marked, which replaces a score only if it is the chosen one; the flags
        // that choose it also get their page before the text.
        ChooseScore(text);
        RunWaiting();
        // Four rows take turns, at heights 280, 328, 376 and 424 with 0, 10, 20 and 30 as the
        // sixth value, so messages that follow closely don't cover each other.
        Text($"%T(480,{280 + 48 * topRows},0,0,1,{10 * topRows},{steps})%");
        code.Bytes(fit.Encode(fit.OneLine(Marked(text, line), japanese, line, TextFit.PictureCells), line));
        Text("\\K%C0%\\K");
        topRows = (topRows + 1) % 4;
    }

    /// <summary>
    /// Row of the next picture text, 0 to 3. Header does not reset it, so the turn goes on from one
    /// message to the next.
    /// </summary>
    int topRows;

    void Battle(Line line, string[] w)
    {
        if (w.Length < 2 || !int.TryParse(w[1], out var group)) report(line, "is written \"battle GROUP [may be lost] [lesson] [hopeless] [ground N]\"");
        else
        {
            if (group is < 0 or > 218) report(line, $"there is no group {group}");
            var ground = Array.IndexOf(w, "ground");
            var hopeless = w.Contains("hopeless");
            if (hopeless && !w.Contains("lost")) report(line, "a hopeless battle needs \"may be lost\"");
            // Flag 29 is set only around the battle: it waits here, Facility sends it out before
            // the battle code, and the line behind the battle clears it.
            if (hopeless) waiting.Append(Guarded("%U(29)%"));
            // "battle 12 may be lost ground 3" gives G=2,P=12,F=3. Only the word "lost" is looked
            // for; "may be" is for the reader.
            Facility($"G={(w.Contains("lost") ? 2 : 0)},P={group}" + (w.Contains("lesson") ? ",COM=4" : "") + Terms(line, w.Contains("lesson")) + (ground > 0 ? $",F={w[ground + 1]}" : ""));
            if (hopeless) Text(Guarded("%D(29)%") + "\\K");
            if (w.Contains("lost")) Recover(line);
        }
    }

    /// <summary>What a scene wants of its battle, indented below it: who acts first, whom the enemies aim at, what the party may do.</summary>
    string Terms(Line battle, bool lesson)
    {
        var terms = new StringBuilder();
        foreach (var line in battle.Children)
        {
            // "only at" stands before "only", so that "at enemy 2" is taken as a target and not
            // sought as a skill. "aim at enemy 2" gives TGT=221, as enemies count from 220 and
            // members from 210. Outside a lesson "first" and "next" are reported.
            var (key, value) = line.Words switch
            {
                ["first", .. var who] when lesson => ("W=1,TOP", Fighter(who, line)),
                ["next", .. var who] when lesson => ("W=1,NXT", Fighter(who, line)),
                ["aim", "at", .. var who] => ("TGT", Fighter(who, line)),
                ["only", "at", .. var who] => ("SC", Fighter(who, line)),
                ["only", .. var name] when words.FindSkill(string.Join(' ', name), out var skill) => ("US", skill),
                _ => ("", 0),
            };
            if (key.Length == 0) report(line, "a battle has \"aim at WHO\", \"only at WHO\" and \"only SKILL\"; a lesson also \"first WHO\" and \"next WHO\"");
            terms.Append($",{key}={value}");
        }
        return terms.ToString();
    }

    /// <summary>A member by name, or "enemy N".</summary>
    int Fighter(string[] who, Line line) => who is ["enemy", var number] && int.TryParse(number, out var n) && n is >= 1 and <= 6 ? 219 + n : 210 + Hero(string.Join(' ', who), line);

    /// <summary>Whoever was beaten goes on with the scene on his feet.</summary>
    void Recover(Line line)
    {
        // Whoever is well jumps over the page that heals; the fallen pass through it and run on
        // into the same mark, so no jump is needed behind it.
        string fallen = NewMark(), well = NewMark();
        Choose([([[new Test("FON=38", null)]], fallen)], well, line);
        code.Mark(fallen);
        Text("%c(YAD=1)%\\K");
        code.Mark(well);
    }

    /// <summary>
    /// Waiting codes must act before the game leaves the conversation. Afterwards the speaker is
    /// written again with the next line, even if he is the same.
    /// </summary>
    void Facility(string settings)
    {
        RunWaiting();
        Text($"\\G({settings})\\K");
        facesKnown = false;
    }

    void OpenShop(Line line, string[] w)
    {
        // The empty first entry makes places match the values of AfterTalk, 1 items to 3 coins,
        // and lets one test turn away both it and an unknown word.
        var kind = w.Length == 3 ? Array.IndexOf(["", "items", "equipment", "coins"], w[2]) : -1;
        if (kind < 1 || !int.TryParse(w[1], out var shop)) report(line, "is written \"shop NUMBER items\", equipment or coins");
        else
        {
            if (Shop >= 0 && Shop != shop) report(line, "one person keeps one shop");
            Shop = shop;
            waiting.Append($"%H({AfterTalk},{kind})%%H({Keeper},{speaker?.Manner ?? 0})%");
        }
        // Ends the scene also after a report, since Statement returns true for every shop line.
        // End sends out the two counters.
        End();
    }

    /// <summary>"use NAME value...": the lines of "macro NAME parameter...", with the values in place.</summary>
    bool UseMacro(Line line, string[] w, bool tail)
    {
        // Both lines begin with a keyword and the macro's name, so equal word counts mean one
        // value for each parameter.
        if (w.Length < 2 || !macros.TryGetValue(w[1], out var macro) || macro.Words.Length != w.Length)
        {
            report(line, $"no macro fits {line.Text}");
            return false;
        }
        // The spread lines pass through Block like written ones, so they may hold branches,
        // questions or further macros, and at the tail they end the message.
        Block(Macro.Spread(macro, w), tail);
        return tail;
    }
}
