using System.Text;

namespace Velmoria.Content.Scripts;

// What scenes do to the world and the party: vehicles, places, guests, rules that hold for a while, arena and endings.
public sealed partial class Scene
{
    const int FirstWarpFlag = 210, FirstHouseFlag = 213, PartyKept = 597;

    /// <summary>Where each world keeps its parked ship and walking house: x and y; the second world has neither.</summary>
    static readonly int[][] shipPlaces = [[35, 36], [], [37, 38], [44, 45]], housePlaces = [[46, 47], [], [49, 50], [51, 52]];

    /// <summary>Writes a statement about the world; false when the word is another one.</summary>
    bool WorldStatement(Line line, string[] w, string rest)
    {
        switch (w[0])
        {
            case "ship" or "house" when w.Length == 3 && int.TryParse(w[1], out var world): ParkAtSea(line, w, world); return true;
            case "airship" when rest == "here":
                if (stage.Map > 3) report(line, "the airship comes to the worlds only; write \"airship MAP SPOT\"");
                waiting.Append("%F(62,2)%");
                return true;
            case "airship" when w.Length == 3 && int.TryParse(w[1], out var world): ParkAirship(line, w[2], world); return true;
            case "known" or "unknown" when w.Length is 2 or 3: OpenPlace(line, w); return true;
            case "goal" when rest == "off": waiting.Append("%H(258,-1)%"); return true;
            case "goal": waiting.Append($"%H(258,{Point(rest, 0, line)})%"); return true;
            case "next-music":
                nextMusic = line;
                waiting.Append($"%H(88,{(rest == "silence" ? 99 : Number("music", rest, line))})%");
                return true;
            case "forbid" or "allow": Rule(line, rest, w[0] == "forbid"); return true;
            case "view" when w.Length is 2 or 3: View(line, w); return true;
            case "party" when w is [_, "apart", var place]:
                var cell = stage.Spot(place, line);
                if (stage.Map <= 3) report(line, "a party stays together on the worlds");
                RunWaiting();
                waiting.Append($"%c(PART={cell.X},{cell.Y})%");
                RunWaiting();
                return true;
            case "party" when rest == "together":
                RunWaiting();
                waiting.Append("%c(MEET=0)%");
                RunWaiting();
                return true;
            case "party": ChangeParty(line, w); return true;
            case "name-entry" when w.Length == 2: EnterName(line, w[1]); return true;
            case "arena" when w.Length == 1: Arena(line); return true;
        }
        return false;
    }

    /// <summary>Codes on numbers that texts may write only after they have said so.</summary>
    static string Guarded(string codes) => $"%H(9999,1)%{codes}%H(9999,0)%";

    /// <summary>Some codes act once a page: a second one waits for a page of its own.</summary>
    void Once(string kind, string code)
    {
        if (waiting.ToString().Contains(kind, StringComparison.Ordinal)) RunWaiting();
        waiting.Append(code);
    }

    // ---- vehicles and places ----

    void ParkAtSea(Line line, string[] w, int world)
    {
        var ship = w[0] == "ship";
        if (world is not (0 or 2 or 3))
        {
            report(line, $"a {w[0]} can be on the worlds 0, 2 and 3 only");
            return;
        }
        var (x, y) = stage.Pixels(world, w[2], line);
        var place = (ship ? shipPlaces : housePlaces)[world];
        var flag = (ship ? FirstWarpFlag : FirstHouseFlag) + Math.Max(0, world - 1);
        waiting.Append($"%H({place[0]},{x})%%H({place[1]},{y})%%U({flag})%");
        var (shared, here) = ship ? (253, 54) : (95, 65);
        if (stage.Map == world) waiting.Append($"%H({shared},{x})%%H({shared + 1},{y})%%U({here})%");
    }

    void ParkAirship(Line line, string spot, int world)
    {
        if (world is < 0 or > 3)
        {
            report(line, "the airship lands on the worlds 0 to 3 only");
            return;
        }
        var (x, y) = stage.Pixels(world, spot, line);
        var point = MapScript.LandingPoints[world].MinBy(p => Math.Abs(60 * p.X - x) + Math.Abs(60 * p.Y - y));
        waiting.Append($"%H(93,{60 * point.X})%%H(94,{60 * (point.Y + 1)})%%U(58)%");
    }

    int Point(string map, int door, Line line)
    {
        var point = int.TryParse(map, out var number) ? words.Point(number, door) : -1;
        if (point < 0) report(line, $"{map} has no such mark on a world map; write the number of a map");
        return point;
    }

    /// <summary>"known MAP [DOOR]": its mark appears and one can fly there.</summary>
    void OpenPlace(Line line, string[] w)
    {
        var point = Point(w[1], w.Length > 2 && int.TryParse(w[2], out var door) ? door - 1 : 0, line);
        RunWaiting();
        waiting.Append($"%c({(w[0] == "known" ? "MBIT" : "MBITCLR")}={point + 1})%");
        RunWaiting();
    }

    void Rule(Line line, string what, bool forbid)
    {
        var on = forbid ? 1 : 0;
        switch (what)
        {
            case "battles": waiting.Append(Guarded($"%F(18,{on})%")); break;
            case "flight": waiting.Append($"%H(256,{on})%"); break;
            case "saving": waiting.Append($"%H(261,{on})%"); break;
            case "exit": waiting.Append($"%H(264,{on})%"); break;
            default: report(line, "forbids or allows battles, flight, exit or saving"); break;
        }
    }

    void View(Line line, string[] w)
    {
        RunWaiting();
        waiting.Append(w.Length == 3 ? $"%X0({stage.Slot(w[1], line)},{stage.Slot(w[2], line)})%" : $"%X1({stage.Slot(w[1], line)})%");
        RunWaiting();
    }

    // ---- the party ----

    int Hero(string name, Line line)
    {
        if (words.People.TryGetValue(name, out var person) && person.Speaker < 8) return person.Speaker;
        report(line, $"{name} can't be in the party");
        return 0;
    }

    /// <summary>"party alex elda": for a scene the party is these, "party without alex": all but him; "party back" gives back the one before.</summary>
    void ChangeParty(Line line, string[] w)
    {
        if (w.Length is 1 or > 5) report(line, "is written \"party WHO...\" with one to four members, \"party without WHO...\" or \"party back\"");
        string kept = NewMark(), free = NewMark(), end = NewMark();
        RunWaiting();
        Choose([([[new Test($"FON={PartyKept}", null)]], kept)], free, line);
        var back = w.Length == 2 && w[1] == "back";
        if (!back)
        {
            code.Mark(free);
            Text($"%c(PSAV=0)%%U({PartyKept})%\\K");
            code.Mark(kept);
            var without = w.Length > 2 && w[1] == "without";
            var named = w[(without ? 2 : 1)..].Select(name => Hero(name, line)).ToList();
            var changes = (without ? named : Enumerable.Range(0, 8)).Select(c => $"COF={c}").Concat(without ? [] : named.Select(c => $"CON={c}"));
            Text($"%c({string.Join(',', changes)},CSET=8)%\\K");
        }
        else
        {
            code.Mark(kept);
            Text($"%c(PSAV=1,CSET=8)%%D({PartyKept})%\\K");
            code.Mark(free);
        }
        code.Mark(end);
    }

    /// <summary>
    /// What a new member brings, indented below "join WHO": "level party", "level N", "element light N", "knows SKILL",
    /// "wears ITEM".
    /// </summary>
    void Join(Line line, string name)
    {
        var c = Hero(name, line);
        var codes = new StringBuilder();
        var after = new StringBuilder();
        foreach (var gift in line.Children)
        {
            var w = gift.Words;
            var rest = gift.Text[w[0].Length..].Trim();
            if (gift.Text == "level party") codes.Append($"%c(LSET={c},0,0)%");
            else if (w[0] == "level" && int.TryParse(rest, out var level) && level > 0) codes.Append($"%c(LSET={c},2,{level})%");
            else if (w[0] == "knows" && words.FindSkill(rest, out var skill)) codes.Append($"%c(SKLSET={c},{skill})%");
            else if (w is ["element", var element, var rank] && Array.IndexOf(elements, element) is >= 0 and var e && int.TryParse(rank, out var n) && n > 0)
                codes.Append(Guarded($"%H({872 + 3 * c},{e})%%H({896 + c + 8 * e},{n - 1})%"));
            else if (w[0] == "wears" && words.FindItem(rest, out var category, out var index) && category is > 0 and < 4)
                after.Append($"%c(EQU_SET={c},{category},{(category == 1 ? 0x1000 : 0) + index})%");
            else report(gift, "a member has \"level party\", \"level N\", \"element light N\", \"knows SKILL\" or \"wears ITEM\"");
        }
        if (codes.Length > 0) Text(codes + "\\K");
        waiting.Append($"%c(CON={c})%");
        RunWaiting();
        if (after.Length > 0) Text(after + "\\K");
        if (line.Children.Count > 0) Text($"%c(YAD=1,{c})%\\K");
    }

    static readonly string[] elements = ["light", "shadow", "void"];

    /// <summary>The player spells the name of a hero, whatever his place in the party, or of one that he picks himself.</summary>
    void EnterName(Line line, string name)
    {
        if (name == "any")
        {
            Facility("G=4,P=-1");
            return;
        }
        var c = Hero(name, line);
        if (c > 3) report(line, $"{name} has a fixed name");
        RunWaiting();
        var end = NewMark();
        var ways = Enumerable.Range(0, 4).Select(slot => (new List<List<Test>> { new() { new Test($"HEQ={269 + slot},{c}", null) } }, NewMark())).ToList();
        Choose(ways, end, line);
        for (var slot = 0; slot < 4; slot++)
        {
            code.Mark(ways[slot].Item2);
            Facility($"G=4,P={slot}");
            Jump(end);
        }
        code.Mark(end);
    }

    // ---- arena and endings ----

    /// <summary>
    /// A bout from its choice to its last round. Afterwards arena-cup is 99 when the party left without one, and
    /// battle-lost tells how it went.
    /// </summary>
    void Arena(Line line)
    {
        Test Is(int variable, int value) => new($"HEQ={variable},{value}", null);
        string left = NewMark(), begun = NewMark(), over = NewMark();
        Facility("G=5");
        Choose([([[Is(18, 99)]], left)], begun, line);
        code.Mark(begun);
        for (var round = 0; round < 4; round++)
        {
            var name = round < 3 ? japanese ? $"{"１２３"[round]}回戦" : $"Round {round + 1}" : japanese ? "最終戦" : "The last round";
            // Between two rounds the town's tune would only be a snatch.
            Text($"%H(48,{round})%\\K%N999%{(round > 0 ? "%M099%" : "")}");
            code.Bytes(fit.Encode(japanese ? $"{name}。相手は、「%n9A%」！" : $"{name}, against the team \"%n9A%\"!", line));
            Text("\\K");
            var ways = Enumerable.Range(0, 4).Select(cup => (new List<List<Test>> { new() { Is(18, cup) } }, NewMark())).ToList();
            var next = NewMark();
            Choose(ways, over, line);
            for (var cup = 0; cup < 4; cup++)
            {
                code.Mark(ways[cup].Item2);
                Facility($"G=2,P={200 + 4 * cup + round}");
                Jump(next);
            }
            code.Mark(next);
            var won = NewMark();
            Choose([([[new Test("FON=38", null)]], over)], won, line);
            code.Mark(won);
            Text("%A(28,1)%\\K");
        }
        code.Mark(over);
        Text("%D(142)%\\K");
        Recover(line);
        code.Mark(left);
        facesKnown = false;
    }

    /// <summary>
    /// The story is over. The first time, the game is kept as it stands now, rested, for whoever saves the cleared game;
    /// later the map is entered anew.
    /// </summary>
    void Ending(Line line)
    {
        string first = NewMark(), ready = NewMark();
        RunWaiting();
        Choose([([[new Test("HEQ=90,0", null)]], first)], ready, line);
        code.Mark(first);
        Text("%c(CLRSAV=1)%\\K");
        code.Mark(ready);
        Text("%H(9999,1)%%H(6,10)%\\E");
    }
}
