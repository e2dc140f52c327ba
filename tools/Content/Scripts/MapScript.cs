using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Compiles the script of a map: the table of the people and things that stand there, the table of what touching them
/// starts, and all conversations in one message block.
/// </summary>
public sealed class MapScript(Source source, Words words, Action<Line?, string> report, IReadOnlyDictionary<string, Line> macros)
{
    /// <summary>Labels by which the common script finds a map's tables.</summary>
    public const string Characters = "map-characters", Events = "map-events", Talk = "map-talk", Code = "map-code";

    /// <summary>Kinds of events, as the common script tells them apart.</summary>
    public const int KindWarp = 1, KindTalk = 4, KindGold = 11, KindChest = 12, KindShip = 26, KindCode = 50;

    /// <summary>Message of what happens when the party enters a map.</summary>
    public const int EnterMessage = 9000;

    /// <summary>Message of how its people are found, before the party sees them.</summary>
    const int FoundMessage = 8999;
    const int FirstMapEvent = 10000, ClosedChest = 56, SelfWarpMap = 207;

    sealed record Actor(Line Line, string Kind, byte[] Entry, byte[] When, int Slot)
    {
        public int Shop { get; set; } = -1;
    }

    readonly Dictionary<string, int> slots = [];
    readonly List<Actor> actors = [];
    readonly List<byte[]> doors = [];
    StageDirections stage = null!;

    public int Number { get; private set; } = -1;

    public void Compile(List<Line> lines, Assembler code, bool japanese)
    {
        if (lines[0].Words is not ["map", var number, ..] || !int.TryParse(number, out var map))
        {
            report(lines[0], "begins with \"map NUMBER\"");
            return;
        }
        Number = map;
        stage = new StageDirections(source, map, slots, report);
        PlaceEverybody(lines);
        stage.People = actors.Where(a => a.Kind == "person").ToLookup(a => a.Line.Words[1].Split('.')[0], a => a.Slot);
        stage.Companies = [.. actors.Where(a => a.Kind == "person" && words.People.GetValueOrDefault(a.Line.Words[1].Split('.')[0])?.Speaker < 8)
            .SelectMany(a => a.Line.Words.SkipWhile(w => w != "all-here").Skip(2).Take(1))];
        var talk = new Assembler(report); // a dry run: scenes tell which shops their people keep
        WriteScenes(lines, talk, japanese, _ => { });
        WriteCharacters(code);
        WriteEvents(code);
        code.Label(Talk);
        WriteScenes(lines, code, japanese, report2 => report(report2.Item1, report2.Item2));
        var machine = new Machine(code, report);
        foreach (var line in lines.Where(l => l.Words[0] == "code")) machine.Run(line.Children);
    }

    // ---- who stands where ----

    void PlaceEverybody(List<Line> lines)
    {
        var start = lines.FirstOrDefault(l => l.Words[0] == "start");
        var (x, y) = start == null ? (8, 8) : (stage.Spot(start.Words[1], start).X, stage.Spot(start.Words[1], start).Y);
        Add(lines[0], "leader", Entry(1, 3, 0, x, y, 1, 1), []);
        if (Number <= 3 && lines.Any(l => l.Words[0] == "vehicles"))
        {
            Add(lines[0], "ship", Entry(106, 3, Standing, 0, 0, 1, 1), [253, 54]);
            Add(lines[0], "airship", Entry(107, 3, Vehicle, 0, 0, 1, 1), [253, 58]);
            Add(lines[0], "glider", Entry(36, 3, Vehicle, 0, 0, 1, 1), [253, 65]);
        }
        else Add(lines[0], "second leader", Entry(Ratona, 3, 0, 1, 1, 1, 1, weight: Middling), [241, 228, 1]);
        Add(lines[0], "warp", Entry(0, 0, Doorway, 0, 0, 1, 1), []);
        foreach (var line in lines.Where(l => l.Words[0] == "chest")) PlaceChest(line);
        foreach (var line in lines)
        {
            var w = line.Words;
            switch (w[0])
            {
                case "person" or "thing" or "step": Place(line, w); break;
                case "plate": PlacePlate(line, w); break;
                case "door": PlaceDoor(line, w); break;
                case "map" or "start" or "chest" or "event" or "enter" or "found" or "code" or "vehicles" or "macro": break;
                default: report(line, $"not understood: {line.Text}"); break;
            }
        }
        foreach (var thing in actors.Where(a => a.Kind == "thing" && a.Entry[1] == 0 && a.Entry[3] == Standing))
            // Whoever walks up to a clerk's desk means the clerk, from its ends, too.
            if (stage.Spot(thing.Line.Words[2], thing.Line) is var place && !actors.Any(a => a.Kind == "person" && Covers(a, place))) Widen(thing, place);
        if (Number <= 3 && lines.Any(l => l.Words[0] == "vehicles"))
            foreach (var point in LandingPoints[Number])
                // Only for who has an airship: it is parked somewhere, or the party is in the air.
                foreach (var when in (byte[][])[[253, 58], [241, 37, 2]]) Add(lines[0], "landing point", Entry(104, 3, Vehicle, point.X, point.Y, 1, 1), when);
        foreach (var (line, piece) in Furniture.Of(source, Number))
        {
            // Who only sits there for a scene says nothing afterwards.
            if (actors.Any(a => (a.Kind != "person" || a.When.Length == 0) && Covers(a, piece with { Width = 1 }))) continue;
            // Nobody can step up to a window over a bed, a shelf or a notice board: whoever is beside these means them.
            if (Furniture.IsWindow(piece) && actors.Any(a => a.Entry[1] == 0 && a.Entry[3] == Standing && Covers(a, piece with { Y = piece.Y + 1, Width = 1, Height = 2 }))) continue;
            Place(line, line.Words);
            Widen(actors[^1], piece);
        }
        if (actors.Count(a => a.Entry[3] is Pushed or Lifted or Bomb or Die) is > MostMoved and var moved) report(lines[0], $"{moved} things to move are too many, {MostMoved} keep their places");
        if (lines.FirstOrDefault(l => l.Words[0] == "thing" && l.Words.Contains("breaks")) is { } wall && !actors.Any(a => a.Entry[3] == Bomb)) report(wall, "only a bomb breaks it, and this map has none");
        if (actors.Count > 180) report(lines[0], $"{actors.Count} people and things are too many, 180 fit");
    }

    /// <summary>
    /// Where the airship can come down, by world. It parks one cell below. The second line of each world lies in sight of
    /// where a feather puts the party: the game's air_ship_jump_pos_tbl names the cells below these.
    /// </summary>
    public static readonly (int X, int Y)[][] LandingPoints =
    [
        [(35, 41), (56, 61), (187, 25), (156, 75),
            (132, 74), (91, 90), (130, 60), (102, 56)],
        [(37, 129), (104, 57), (196, 79), (156, 75),
            (132, 89), (140, 27), (48, 80), (199, 128)],
        [(101, 98), (210, 106), (176, 125), (71, 44), (118, 63), (175, 51), (68, 82),
            (73, 77), (167, 45), (154, 102), (107, 77)],
        [(220, 56), (71, 94),
            (125, 49), (129, 81), (179, 53)],
    ];

    void Add(Line line, string kind, byte[] entry, byte[] when) => actors.Add(new Actor(line, kind, entry, when, actors.Count));

    static byte[] Entry(int image, int facing, int type, int x, int y, int width, int height, int think = 0, int weight = 0, int mark = 0, int lowered = 0, int form = 0) =>
        [255, (byte)image, (byte)facing, (byte)type, (byte)x, (byte)y, 1, (byte)width, (byte)height, 0, (byte)lowered, (byte)think, (byte)weight, (byte)mark, 0, (byte)(form << 2)];

    /// <summary>Pixels between where people have their feet and the lower edge of their cell.</summary>
    const int ToFoot = 10;

    /// <summary>Weights of what can be thrown, four, three and two cells far, and of what nobody lifts but a bomb breaks.</summary>
    const int Light = 1, Middling = 2, Heavy = 3, Unliftable = 10;

    /// <summary>Pictures of monsters that roam a map; no map has any, so nothing is drawn.</summary>
    const int FirstBlank = 52, LastBlank = 55;

    /// <summary>Habits: never turns; turns only when a scene moves him; has a "!" that pops up when the party comes near.</summary>
    const int NeverTurns = 3, TurnsInScenes = 4, Notices = 6;

    /// <summary>What a step can give to whoever walks over it, by its place in the game's table; the others do nothing.</summary>
    static readonly string[] PowerUps = ["", "", "speed", "", "tiredness"];

    /// <summary>Picture of the hero who leads the second half of a party, and blocks and stones of a map that a game remembers.</summary>
    const int Ratona = 3, MostMoved = 20, FirstDieFace = 93;

    /// <summary>Kind of what stands there and its way of moving, four bits each.</summary>
    const int Standing = 0x01, SteppedOn = 0x21, Floating = 0x25, Lifted = 0x31, Pushed = 0x41, Die = 0x56, Bomb = 0x57, FirstPowerUp = 0x58, Plate = 0x5D, Hint = 0x5E, Hanging = 0x5F, Vehicle = 0xB1, Doorway = 0xD0, Walking = 0x0B;

    /// <summary>"person NAME [as OTHER] at SPOT [facing DIR] [look N] [calls] [notices] [still] [sits|kneels|lies ...] [lowered] [walks] [pushed|die|light|heavy|bomb|floats|hangs] [wide N] [when CONDITION]", the same for thing and step.</summary>
    void Place(Line line, string[] w)
    {
        var when = Array.IndexOf(w, "when");
        var head = when < 0 ? w : w[..when];
        var conditions = when < 0 ? [[]] : new Conditions(words, report).ForTable(string.Join(' ', w[(when + 1)..]), line);
        string name = w[0] == "person" && w.Length > 1 ? w[1] : "", place = "";
        var person = words.People.GetValueOrDefault(name.Split('.')[0]);
        if (w[0] == "person" && person == null) report(line, $"nobody is called {name}; see words.txt");
        int look = person?.Look ?? 0, facing = -1, wide = 0, think = 0, mark = 0, height = 0, weight = 0, lowered = 0, form = 0, type = w[0] == "step" ? SteppedOn : Standing;
        for (var i = w[0] == "person" ? 2 : 1; i < head.Length; i++)
            switch (head[i])
            {
                case "at" when i + 1 < head.Length: place = head[++i]; break;
                case "as" when i + 1 < head.Length: name = head[++i]; break;
                case "look" when i + 1 < head.Length && words.FindLook(head[i + 1], out look): i++; break;
                case "facing" when i + 1 < head.Length: facing = StageDirections.Facing(head[++i]); break;
                case "calls": mark = 120; break; // common.script keeps a "!" for this number
                case "behind" when i + 1 < head.Length && head[i + 1] == "counter":
                    (height, think) = (2, TurnsInScenes); // the counter in front belongs to the keeper, so that one can talk across it
                    i++;
                    break;
                case "wide" when i + 1 < head.Length && int.TryParse(head[i + 1], out wide): i++; break;
                case "deep" when i + 1 < head.Length && int.TryParse(head[i + 1], out height): i++; break;
                case "still": think = TurnsInScenes; break;
                case "lowered": lowered = 100 + ToFoot; break; // from 101 on the number moves only the picture
                case "notices": think = Notices; break;
                case "walks": type = Walking; break;
                case "pushed": type = Pushed; break;
                case "floats": type = Floating; break;
                case "die": (type, look) = (Die, look == 0 ? FirstDieFace : look); break;
                case "light" or "heavy": (type, weight) = (Lifted, head[i] == "light" ? Light : Heavy); break;
                case "bomb": (type, weight) = (Bomb, Middling); break;
                case "hints": type = Hint; break;
                case "hangs": type = Hanging; break;
                case "breaks": weight = Unliftable; break;
                case "gives" when i + 1 < head.Length && Array.IndexOf(PowerUps, head[i + 1]) is >= 0 and var power: (type, i) = (FirstPowerUp + power, i + 1); break;
                case var word when FieldForms.Number(word) is > 0 and var pose: form = pose; break;
                default: report(line, $"not understood: {head[i]}"); break;
            }
        if (type == Hanging && line.Children.Count > 0) report(line, "what hangs overhead is touched by nobody: its lines belong to what stands below");
        if (look >> 16 > 0)
        {
            if (facing >= 0) report(line, "has only one side: leave out where it faces");
            (look, facing, think) = (look & 0xFFFF, (look >> 16) - 1, NeverTurns);
        }
        if (think == TurnsInScenes && Finds.ChangesByTurning(look)) think = NeverTurns;
        if (place.Length == 0)
        {
            report(line, "stands nowhere: write \"at SPOT\"");
            return;
        }
        var spot = stage.Spot(place, line);
        if (facing < 0) facing = spot.Facing < 0 ? 3 : spot.Facing;
        if (w[0] == "person" && look == 0) report(line, $"{name} has no look; see words.txt");
        if (look is >= FirstBlank and <= LastBlank) report(line, $"look {look} draws nothing: one would bump into air");
        if (w[0] == "person" && person is { Portrait: >= PortraitWorkshop.FirstGuest } && look is >= 20 and <= 37 && !words.Shows(person.Portrait, look))
            report(line, $"{name} has a portrait, but walks about as somebody else: give him a line in figures/walkers.txt");
        if (weight == Unliftable && (w[0] != "thing" || look == 0)) report(line, "only a thing with a look breaks");
        else if (weight is not (0 or Unliftable) && (w[0] != "thing" || look == 0 || line.Children.Count > 0))
            report(line, $"only a thing with a look and without lines below it can be {(weight == Light ? "light" : "heavy")}: whoever touches it lifts it");
        if (w[0] == "thing" && look != 0 && when > 0) TakenThings.Check(line, string.Join(' ', w[(when + 1)..]), report);
        if (type is not (Lifted or Bomb) && weight is not (0 or Unliftable) || type != Standing && weight == Unliftable) report(line, "can be moved in one way only");
        stage.Looks[actors.Count] = look;
        if (form > 0 && !words.Poses(look)) report(line, $"{name} only stands and walks: add a line to {FieldForms.ListFile}");
        if (name.Length > 0 && !slots.TryAdd(name, conditions.Count > 1 ? StageDirections.SeveralSlots : actors.Count)) report(line, $"{name} stands here twice; write \"as OTHER-NAME\"");
        foreach (var condition in conditions) Add(line, w[0], Entry(look, facing, type, spot.X, spot.Y, Math.Max(wide, spot.Width), Math.Max(height, spot.Height), think, weight, mark, lowered, form > 0 ? form : look >> 8), condition);
    }

    /// <summary>Whoever stands before any part of a thing gets its answer, unless the script says how large it is.</summary>
    void Widen(Actor thing, Spot place)
    {
        if (thing.Line.Words.Any(word => word is "wide" or "deep")) return;
        var whole = MapPlaces.Whole(source, Number, place);
        // What is seen behind a tall thing speaks for itself.
        while (whole.Y < place.Y && actors.Any(a => a != thing && Covers(a, whole with { Height = place.Y - whole.Y }))) whole = whole with { Y = whole.Y + 1, Height = whole.Height - 1 };
        (thing.Entry[4], thing.Entry[5], thing.Entry[7], thing.Entry[8]) = ((byte)whole.X, (byte)whole.Y, (byte)whole.Width, (byte)whole.Height);
    }

    /// <summary>Whether somebody or something takes up a part of a place, and doesn't only hang over it.</summary>
    static bool Covers(Actor actor, Spot place) =>
        actor.Entry is var e && e[3] != Hanging && e[4] < place.X + place.Width && e[4] + e[7] > place.X && e[5] < place.Y + place.Height && e[5] + e[8] > place.Y;

    /// <summary>"plate FLAG at SPOT": the flag is set as long as somebody or a stone is on the plate.</summary>
    void PlacePlate(Line line, string[] w)
    {
        if (w is not [_, var flag, "at", var place])
        {
            report(line, "is written \"plate FLAG at SPOT\"");
            return;
        }
        if (!words.Find("flag", flag, out var number) || number > byte.MaxValue) report(line, $"{flag} is no flag below 256, which could open something");
        var spot = stage.Spot(place, line);
        var entry = Entry(0, 3, Plate, spot.X, spot.Y, spot.Width, spot.Height);
        entry[6] = (byte)number; // in place of hit points
        Add(line, w[0], entry, []);
    }

    /// <summary>"chest N: Heal Gummy 3" or "chest N: 200 gold". Chests keep their order for ever: saved games know them by it.</summary>
    void PlaceChest(Line line)
    {
        var colon = line.Text.IndexOf(':');
        var number = actors.Count(a => a.Kind is "chest" or "gold") + 1;
        if (colon < 0 || line.Words[1].TrimEnd(':') != number.ToString())
        {
            report(line, $"is written \"chest {number}: ITEM [COUNT]\" or \"chest {number}: GOLD gold\"; they stand in order");
            return;
        }
        var spot = stage.Spot($"chest.{number}", line);
        Add(line, line.Words[^1] == "gold" ? "gold" : "chest", Entry(ClosedChest, 3, Standing, spot.X, spot.Y, 1, 1), []);
    }

    /// <summary>"door SPOT to MAP SPOT [opens PLACE] [when CONDITION]".</summary>
    void PlaceDoor(Line line, string[] w)
    {
        if (w.Length < 5 || w[2] != "to" || !int.TryParse(w[3], out var target))
        {
            report(line, "is written \"door SPOT to MAP SPOT\"");
            return;
        }
        var spot = stage.Spot(w[1], line);
        var (x, y, offsetX, offsetY, facing) = stage.Arrival(source, target, w[4], line);
        var opens = Array.IndexOf(w, "opens") is > 0 and var o && int.TryParse(w[o + 1], out var bit) ? bit : words.WarpBit(target);
        var when = Array.IndexOf(w, "when");
        byte[] entry =
        [
            230, 0, (byte)Math.Max(0, spot.Facing), Doorway, (byte)spot.X, (byte)spot.Y, (byte)spot.Width, (byte)spot.Height, (byte)x, (byte)y, (byte)facing,
            (byte)(target == Number ? SelfWarpMap : target * 4), (byte)offsetX, (byte)offsetY, (byte)(target + 1), (byte)opens,
        ];
        List<byte[]> conditions = when < 0 ? [[]] : new Conditions(words, report).ForTable(string.Join(' ', w[(when + 1)..]), line);
        doors.AddRange(conditions.Select(condition => (byte[])[.. entry, .. condition]));
    }

    void WriteCharacters(Assembler code)
    {
        code.Label(Characters);
        foreach (var actor in actors)
        {
            code.At(actor.Line);
            code.Bytes(actor.Entry);
            code.Bytes(actor.When);
        }
        foreach (var door in doors) code.Bytes(door);
        code.Byte(254);
    }

    // ---- what touching somebody starts ----

    void WriteEvents(Assembler code)
    {
        code.Label(Events);
        foreach (var actor in actors)
        {
            code.At(actor.Line);
            switch (actor.Kind)
            {
                case "warp": code.Bytes([255, KindWarp, 237, (byte)actor.Slot]); break;
                case "ship": code.Bytes([255, KindShip, 237, (byte)actor.Slot]); break;
                case "chest" or "gold": WriteTreasure(code, actor); break;
                case "person" or "thing" or "step" when actor.Line.Children is [{ Text: ['c', 'o', 'd', 'e', ' ', ..] } only]:
                    code.Bytes([255, KindCode, 237, (byte)actor.Slot, 236, byte.Parse(only.Words[1])]);
                    break;
                case "person" or "thing" or "step" when actor.Line.Children.Count > 0:
                    code.Bytes([255, KindTalk, 237, (byte)actor.Slot]);
                    if (actor.Shop >= 0) code.Bytes([236, (byte)actor.Shop]);
                    break;
            }
        }
        code.Byte(254);
    }

    void WriteTreasure(Assembler code, Actor actor)
    {
        var text = actor.Line.Text[(actor.Line.Text.IndexOf(':') + 1)..].Trim();
        var w = text.Split(' ');
        if (actor.Kind == "gold")
        {
            var gold = int.TryParse(w[0], out var n) ? n : 0;
            int count = 1;
            while (gold / count > 127 || gold % count != 0) count++;
            if (gold < 1 || count > 127) report(actor.Line, $"{gold} gold can't lie in a chest; try a rounder sum");
            else code.Bytes([255, KindGold, 237, (byte)actor.Slot, 236, 5, (byte)(gold / count), (byte)count]);
            return;
        }
        var amount = w.Length > 1 && int.TryParse(w[^1], out var a) ? a : 0;
        if (!words.FindItem(amount > 0 ? string.Join(' ', w[..^1]) : text, out var category, out var index)) report(actor.Line, $"no item is called {text}");
        else code.Bytes([255, KindChest, 237, (byte)actor.Slot, 236, (byte)category, (byte)index, (byte)Math.Max(amount, 1)]);
    }

    // ---- what they say ----

    void WriteScenes(List<Line> lines, Assembler code, bool japanese, Action<(Line?, string)> tell)
    {
        var fit = new TextFit((line, text) => tell((line, text)));
        Scene NewScene() => new(code, words, japanese, fit, (line, text) => tell((line, text)), stage, macros);
        foreach (var actor in actors.Where(a => a.Kind is "person" or "thing" or "step" && a.Line.Children.Count > 0))
        {
            if (actor.Line.Children[0].Text.StartsWith("code ")) continue;
            var scene = NewScene();
            scene.Write(actor.Slot, actor.Line.Children, actor.Line);
            actor.Shop = scene.Shop;
        }
        if (lines.Find(l => l.Words[0] == "found") is { } found)
        {
            if (found.Text != "found") tell((found, "is written \"found\", with an \"if\" below it"));
            NewScene().Write(FoundMessage, found.Children);
        }
        var entries = lines.Where(l => l.Words[0] == "enter").ToList();
        if (entries.Count > 0) NewScene().Write(EnterMessage, EnterScene(entries, tell));
        foreach (var line in lines)
        {
            if (line.Words[0] == "event" && line.Words.Length > 1 && int.TryParse(line.Words[1], out var number)) NewScene().Write(FirstMapEvent + number, line.Children);
        }
    }

    /// <summary>Of several "enter when CONDITION" the first one that holds plays; one without a condition stands last.</summary>
    static List<Line> EnterScene(List<Line> entries, Action<(Line?, string)> tell)
    {
        if (entries is [{ Text: "enter" } only]) return only.Children;
        var scene = new List<Line>();
        foreach (var entry in entries)
        {
            var when = entry.Text.StartsWith("enter when ") ? entry.Text[11..] : "";
            if (when.Length == 0 && entry.Text != "enter") tell((entry, "is written \"enter\" or \"enter when CONDITION\""));
            if (when.Length == 0 && entry != entries[^1]) tell((entries[^1], "never plays: give the \"enter\" before it a \"when\""));
            scene.Add(entry with { Text = when.Length == 0 ? "else" : (scene.Count > 0 ? "else if " : "if ") + when });
        }
        return scene;
    }
}
