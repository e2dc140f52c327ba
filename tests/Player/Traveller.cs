using System.Globalization;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// Somebody who knows the way: walks to named places of the map, talks, reads to the end, answers, and fights whatever comes.
/// It uses the keys or the mouse as a player would, and only looks at the game's state to see where it is.
/// </summary>
public sealed class Traveller(Func<Session> session, Action<string, int, int> hold, Action<float, float, int> touch, Func<Source> sources)
{
    const int NameForm = 4, Aboard = 1, Flying = 2, LandingPoint = 104, Arena = 5, Cell = 60, Liftable = 3, Block = 4, CarriesSomething = 0xC;

    /// <summary>What the soft keys say while a scene can be skipped.</summary>
    const int SkipOffered = 17;

    /// <summary>Steps that a walk, a talk or a battle may take before it counts as stuck.</summary>
    const int Patience = 20_000;

    /// <summary>Clicks for one way; whoever has not arrived then has met something that is clicked in place of the ground.</summary>
    const int Clicks = 60;

    static readonly (string Key, int X, int Y)[] ways = [("right", 1, 0), ("up", 0, -1), ("left", -1, 0), ("down", 0, 1)];

    /// <summary>Walks, reads, answers and fights with the mouse alone.</summary>
    public bool WithMouse { get; set; }

    /// <summary>Skips each scene that can be skipped.</summary>
    public bool Skips { get; set; }

    /// <summary>Steps between two presses that turn pages.</summary>
    public int BetweenPages { get; init; } = 2;

    /// <summary>The party that has to be as strong as it has become; none when a play file makes it strong.</summary>
    public FairParty? Fair { get; set; }

    internal int Read(string name) => session().Fields.Number(name);
    internal int Saved(int variable) => Read($"scr_hensu[{variable}]");
    internal int Flag(int number) => Read($"scr_flg[{number}]");
    void Step(int count) => session().Step(count);
    void press(string key) => hold(key, 2, 2);
    void tap(float x, float y) => touch(x, y, 2);

    /// <summary>Holds a direction: on the keys, or on the pad in the picture, which is there when one has asked for it.</summary>
    void Steer(string key, int steps)
    {
        const int padX = 92, padY = 468, radius = 90;
        var way = ways.First(w => w.Key == key);
        if (WithMouse && ShowPad(true)) touch(padX + way.X * radius, padY + way.Y * radius, steps);
        else hold(key, steps, 0);
    }

    /// <summary>The button at the right edge changes between the pad and clicks on the map.</summary>
    bool ShowPad(bool shown)
    {
        for (var i = 0; i < 6 && !Busy && Read($"sys_save[{SYS_CONTROL}]") >= 2 != shown; i++)
        {
            tap(1012, 468);
            Step(8);
        }
        return Read($"sys_save[{SYS_CONTROL}]") >= 2 == shown;
    }

    /// <summary>Goes on with whatever is shown.</summary>
    void GoOn()
    {
        if (Skips && InField && Read("c_menu_return[0]") == SkipOffered) tap(480, 560);
        if (WithMouse && Read("gamPha") != GAMPHA_GAMEOVER) tap(480, 560); // there a button wants to be hit
        else press("confirm");
        if (Skips) Until(() => Flag(SF_MSG_SKIP) != 2, "a skipped scene takes more than eight seconds", 240);
    }

    internal int Map => Saved(SV_MAP_NO);
    bool InField => Read("gamPha") == GAMPHA_FIELD;
    internal bool Busy => !InField || Flag(SF_EVENT_RUN) != 0 || Read("mnuFlg") != 0 || Read("scr_msg_put_cnt") != 0 || Saved(SV_FACILITY_PHASE) >= 2 || InShop;

    /// <summary>A battle that no event has called: it wants no answers.</summary>
    bool Ambushed => !InField && Flag(SF_EVENT_RUN) == 0;
    bool InShop => Saved(SV_SHOP_KIND) != 0;
    bool Carries => (Saved(SV_PLY_STATE) & CarriesSomething) != 0;
    int Leader => Read("plyIdx");
    internal (int X, int Y) Here => ((Read($"gchr_x[{Leader}]") + Cell / 2) / Cell, (Read($"gchr_y[{Leader}]") + Cell / 2) / Cell);

    /// <summary>From the start of the program to the first page of a new game, texts at once.</summary>
    public void Begin()
    {
        for (var waited = 0; Read("gamPha") != GAMPHA_NEW_GAME; waited++)
        {
            if (waited == 200) throw new PlayError("the title does not come");
            var listed = Read("gamPha") == GAMPHA_TITLE && Read("logo_cnt") == -1;
            if (WithMouse && listed)
            {
                Step(44); // a click on the picture that the list covers just then chooses nothing
                tap(480, 485);
            }
            else if (Read("gamPha") == GAMPHA_NOTICE || Read("gamPha") == GAMPHA_TITLE && waited % 2 == 0) GoOn();
            Step(8);
        }
        Step(31); // within a second it would be one press too many
        if (WithMouse) tap(590, 368);
        else press("confirm");
        Until(() => Read("gamPha") == GAMPHA_MAP_LOADING, "the new game does not begin");
        session().Fields.Write($"sys_save[{SYS_TEXT_SPEED}]", "2");
        Until(() => InField, "the new game does not begin");
    }

    /// <summary>Puts the party on a map as if it had come through a door.</summary>
    public void Appear(int map, string place)
    {
        const int changeMap = 6;
        var (x, y) = Place(map, place);
        // A battle that begins in this moment is fought first.
        for (var i = 0; i < 200 && InField && Read("efe_draw_flg") != 0; i++) Step(1);
        if (Ambushed) Read([]);
        var fields = session().Fields;
        // None may begin now: whoever walks through a door is not met in it.
        var undisturbed = Flag(SF_ENC_OFF);
        foreach (var (name, value) in ((string, int)[])[($"scr_flg[{SF_ENC_OFF}]", 1), ($"scr_flg[{SF_EVENT}]", 1), ($"scr_flg[{SF_EVENT_RUN}]", 0), ("worpMap", map * 4), ("worpPosX", x * Cell), ("worpPosY", y * Cell), ("worpFlg", 2), ("map_name_cancel", 1), ($"scr_hensu[{SV_TRANSFER_REQ}]", changeMap)])
            fields.Write(name, value.ToString(CultureInfo.InvariantCulture));
        Step(4);
        Until(() => InField && Map == map, $"map {map} does not open");
        fields.Write($"scr_flg[{SF_ENC_OFF}]", undisturbed.ToString(CultureInfo.InvariantCulture));
        Step(20);
    }

    /// <summary>Brings everybody in the party to a level, and back on their feet.</summary>
    public void Train(int level)
    {
        for (var slot = 0; slot < 4; slot++)
            if (Saved(SV_PARTY + slot) is >= 0 and < 8 and var who) session().Fields.Ask("SetLevel", who, 2, level);
    }

    void Until(Func<bool> done, string otherwise, int patience = 900)
    {
        for (var i = 0; !done(); i++)
        {
            if (i == patience) throw new PlayError(otherwise);
            Step(1);
        }
    }

    /// <summary>First cell of a named place, or "X,Y".</summary>
    (int X, int Y) Place(int map, string name)
    {
        if (name.Split(',') is [var x, var y] && int.TryParse(x, out var cx) && int.TryParse(y, out var cy)) return (cx, cy);
        if (!MapPlaces.Of(sources(), map).TryGetValue(name, out var spot)) throw new PlayError($"map {map} has no place {name}");
        return (spot.X + spot.Width / 2, spot.Y + spot.Height / 2);
    }

    /// <summary>The drawing of a map, with its rooms and doors.</summary>
    internal MapSource Plan(int map) => MapSource.Read(sources(), MapSource.FileOf(sources(), map) ?? throw new PlayError($"there is no map {map}"), new Problems());

    /// <summary>Walks to a place of this map; scenes on the way are read and battles fought. A door leads through.</summary>
    public void Go(string name)
    {
        var cell = Place(Map, name);
        Go(cell, MapPlaces.Of(sources(), Map).TryGetValue(name, out var spot) ? spot.Facing : Doors().TryGetValue(cell, out var door) ? Read($"worp_muki[{door}]") & 3 : 1, name);
    }

    internal void Go((int X, int Y) goal, int facing, string name)
    {
        var map = Map;
        HeldAtDoor = false;
        Walk(goal, 0);
        if (Map != map || !Doors().ContainsKey(goal)) return;
        // A door opens to whoever stands on it squarely, and walks on in its direction.
        Square(goal);
        for (var i = 0; i < 30 && !Busy && Map == map && Here == goal; i++) Steer(ways[facing].Key, 2);
        if (Ambushed) Read([]);
        Until(() => !Busy || Flag(SF_EVENT_RUN) != 0 && InField, $"the door {name} does not open");
        Step(12);
        HeldAtDoor = Map == map && !Busy && Math.Abs(Here.X - goal.X) + Math.Abs(Here.Y - goal.Y) <= 2;
        // Who came from behind goes round to its front.
        var front = (X: goal.X - ways[facing].X, Y: goal.Y - ways[facing].Y);
        if (!HeldAtDoor || !Reach().ContainsKey(front)) return;
        Walk(front, 0);
        for (var i = 0; i < 60 && !Busy && Map == map && Here != (goal.X + ways[facing].X, goal.Y + ways[facing].Y); i++) Steer(ways[facing].Key, 2);
        if (Ambushed) Read([]);
        Until(() => !Busy || Flag(SF_EVENT_RUN) != 0 && InField, $"the door {name} does not open");
        Step(12);
        HeldAtDoor = Map == map && !Busy && Math.Abs(Here.X - goal.X) + Math.Abs(Here.Y - goal.Y) <= 2;
    }

    /// <summary>From somewhere on a cell to its middle.</summary>
    void Square((int X, int Y) cell)
    {
        var map = Map;
        for (var i = 0; i < 8 && !Busy && Map == map && Here == cell; i++)
        {
            var (dx, dy) = (cell.X * Cell - Read($"gchr_x[{Leader}]"), cell.Y * Cell - Read($"gchr_y[{Leader}]"));
            if (dx == 0 && dy == 0) break;
            Steer(dx > 0 ? "right" : dx < 0 ? "left" : dy > 0 ? "down" : "up", 1);
        }
    }

    /// <summary>The last way ended at a door that did not lead on: a battle may have held the party back.</summary>
    internal bool HeldAtDoor { get; private set; }

    /// <summary>A ship is moored on this world; it has the slot of the second leader.</summary>
    internal bool HasShip => Flag(SF_VEHICLE) == Aboard || (Read("gchr_flg[1]") & 0x11) == 1;

    /// <summary>Takes the moored ship of this world to the shore from which a place can be reached; false when no ship goes there.</summary>
    internal bool Sail((int X, int Y) goal)
    {
        var shore = Reach(goal);
        if (Flag(SF_VEHICLE) != Aboard)
        {
            if (!HasShip) return false;
            var ship = (X: (Read("gchr_x[1]") + Cell / 2) / Cell, Y: (Read("gchr_y[1]") + Cell / 2) / Cell);
            var reach = Reach();
            var quay = Beside(ship).Where(reach.ContainsKey).ToList();
            if (quay.Count == 0) return false;
            Walk(quay.MinBy(c => reach[c]), 0);
            Push(ship);
            if (Flag(SF_VEHICLE) != Aboard) return false;
        }
        var sea = Reach();
        var landing = sea.Keys.Where(c => c != goal && Beside(c).Any(shore.ContainsKey)).OrderBy(c => sea[c]).ToList();
        foreach (var cell in landing.Take(6))
        {
            Walk(cell, 0);
            Push(Beside(cell).First(shore.ContainsKey));
            if (Flag(SF_VEHICLE) == 0) return true;
        }
        return false;

        void Push((int X, int Y) to)
        {
            // A battle may have led away from there.
            if (ways.FirstOrDefault(w => w.X == to.X - Here.X && w.Y == to.Y - Here.Y || Math.Sign(to.X - Here.X) == w.X && Math.Sign(to.Y - Here.Y) == w.Y).Key is not { } key) return;
            press(key);
            Step(4);
            press("confirm");
            Step(60);
            if (Busy) Read([]);
        }
    }

    /// <summary>The golden rings of this world, on which the airship comes and lands; none before the party has one.</summary>
    IEnumerable<(int X, int Y)> Rings =>
        Enumerable.Range(2, Math.Max(0, Read("eveChrCnt") - 2)).Where(slot => (Read($"gchr_flg[{slot}]") & 0x11) == 1 && Read($"gchr_image_num[{slot}]") == LandingPoint).Select(slot => (Read($"gchr_x[{slot}]") / Cell, Read($"gchr_y[{slot}]") / Cell));

    /// <summary>Can the moored ship be boarded from somewhere on this ground?</summary>
    internal bool HasShipAt(int world, Dictionary<(int X, int Y), int> reach)
    {
        if (world == Map && Flag(SF_VEHICLE) == Aboard) return reach.ContainsKey(Here);
        // As the map of that world shows it.
        int at(int way) => Read($"world_ride_pos_idx_tbl[{way}][{world}]") is >= 0 and var place ? Saved(place) : -1;
        return Read($"world_ride_map_flg_idx_tbl[1][{world}]") is >= 0 and var there && Flag(there) != 0 && Beside(((at(0) + Cell / 2) / Cell, (at(1) + Cell / 2) / Cell)).Any(reach.ContainsKey);
    }

    internal bool HasRing(Dictionary<(int X, int Y), int> reach) => Map <= 3 && Rings.Any(reach.ContainsKey);

    /// <summary>Flies from the nearest ring to one from which a place can be reached; false when there is none.</summary>
    internal bool Fly((int X, int Y) goal)
    {
        var (shore, reach) = (Reach(goal), Reach());
        var (from, to) = (Rings.Where(reach.ContainsKey).OrderBy(r => reach[r]).ToList(), Rings.Where(r => shore.ContainsKey(r) && !reach.ContainsKey(r)).OrderBy(r => shore[r]).ToList());
        if (from.Count == 0 || to.Count == 0) return false;
        Walk(from[0], 0);
        Board();
        return Flag(SF_VEHICLE) == Flying && FlyTo(to[0]);
    }

    /// <summary>Whoever was left in the air comes down on the nearest ring.</summary>
    internal void Land()
    {
        if (Flag(SF_VEHICLE) == Flying && Rings.OrderBy(r => Math.Abs(r.X - Here.X) + Math.Abs(r.Y - Here.Y)).ToList() is [var ring, ..]) FlyTo(ring);
    }

    /// <summary>Steers the airship over a ring and lands there.</summary>
    bool FlyTo((int X, int Y) ring)
    {
        const int speed = 30;
        for (var i = 0; i < 20; i++)
        {
            var (dx, dy) = (ring.X * Cell - Read($"gchr_x[{Leader}]"), ring.Y * Cell - Read($"gchr_y[{Leader}]"));
            if (Math.Abs(dx) < speed && Math.Abs(dy) < speed) break;
            Steer(Math.Abs(dx) >= speed ? dx > 0 ? "right" : "left" : dy > 0 ? "down" : "up", (Math.Abs(dx) >= speed ? Math.Abs(dx) : Math.Abs(dy)) / speed);
            Step(4); // it glides on a little
        }
        Board();
        return Flag(SF_VEHICLE) == 0;
    }

    /// <summary>On a ring: into the airship, or out of it.</summary>
    void Board()
    {
        if (Flag(SF_VEHICLE) == 0) Square(Here);
        Step(5);
        press("confirm");
        Step(150);
        if (Busy) Read([]);
    }

    /// <summary>Which people and things can be seen on this map, and how they look.</summary>
    internal string Looks() => string.Join(' ', Enumerable.Range(2, Math.Max(0, Read("eveChrCnt") - 2)).Where(slot => (Read($"gchr_flg[{slot}]") & 0x11) == 1)
        .Select(slot => $"{Read($"gchr_make_x[{slot}]")},{Read($"gchr_make_y[{slot}]")}:{Read($"gchr_image_num[{slot}]")}"));

    static IEnumerable<(int X, int Y)> Beside((int X, int Y) cell) => ways.Select(w => (cell.X + w.X, cell.Y + w.Y));

    /// <summary>Walks beside whoever or whatever is at a place, turns to it and speaks.</summary>
    public void Talk(string name, int[] answers)
    {
        // A click on the way may already have been one on whoever is looked for.
        onTheWay = WithMouse ? answers : [];
        var answered = Address(Place(Map, name));
        onTheWay = [];
        if (!answered) throw new PlayError($"nobody answers at {name}");
        Read(answers);
    }

    int[] onTheWay = [];

    /// <summary>Throws what is carried, wherever that leads.</summary>
    internal void LetGo()
    {
        for (var i = 0; i < 4 && Carries; i++)
        {
            press(ways[i].Key);
            press("confirm");
            Step(40);
        }
    }

    /// <summary>One click, so many points from the middle of the cell of whoever or whatever is at a place, has to be enough to be answered. press holds the button as long as a hand does.</summary>
    public void ClickOn(string name, int beside, int below, Action<float, float> press)
    {
        var (x, y) = Pixels(SomebodyNear(Place(Map, name)));
        var from = Here;
        press(x + beside - Read("scr_x") - Read("screen_ofx"), y + below - Read("scr_y") - Read("screen_ofy"));
        for (var (i, still, last) = (0, 0, (-1, -1)); still < 20 && i < 900 && !Busy; i++, Step(1))
        {
            var now = (Read($"gchr_x[{Leader}]"), Read($"gchr_y[{Leader}]"));
            still = now == last ? still + 1 : 0;
            last = now;
        }
        if (!Busy) throw new PlayError($"nobody answers a click {beside},{below} beside {name}; the way led from {from} to {Here}");
    }

    /// <summary>Middle of the cell of whoever stands nearest to a cell, which may be between two.</summary>
    (int X, int Y) Pixels((int X, int Y) cell)
    {
        for (var slot = 2; slot < Read("eveChrCnt"); slot++)
            if ((Read($"gchr_flg[{slot}]") & 0x11) == 1 && (Read($"gchr_x[{slot}]") + Cell / 2) / Cell == cell.X && (Read($"gchr_y[{slot}]") + Cell / 2) / Cell == cell.Y)
                return (Read($"gchr_x[{slot}]") + Cell / 2, Read($"gchr_y[{slot}]") + Cell / 2);
        return (cell.X * Cell + Cell / 2, cell.Y * Cell + Cell / 2);
    }

    /// <summary>False when nobody answers there.</summary>
    internal bool Address((int X, int Y) place)
    {
        var map = Map;
        for (var attempt = 0; attempt < 12; attempt++)
        {
            var goal = SomebodyNear(place);
            // Who cannot be clicked is addressed with the pad.
            var clicks = WithMouse && attempt % 4 < 3;
            Walk(goal, clicks ? 3 : 1);
            if (Ambushed) Read([]);
            if (Busy || Map != map) return true;
            if (clicks)
            {
                Click([goal]);
                if (Busy || Carries) return true;
                continue;
            }
            var (x, y) = Here;
            var (dx, dy) = (goal.X - x, goal.Y - y);
            Steer(Math.Abs(dx) > Math.Abs(dy) ? dx > 0 ? "right" : "left" : dy > 0 ? "down" : "up", 2);
            Step(4);
            if (WithMouse) tap(890, 532);
            else press("confirm");
            for (var i = 0; i < 12 && !Busy; i++) Step(1);
            if (Ambushed) Read([]);
            else if (Busy || Carries) return true;
        }
        return false;
    }

    /// <summary>Where one speaks to somebody: a counter belongs to its keeper, and a tall thing stands on its lowest cells.</summary>
    internal (int X, int Y) CellOf(int slot) => ((Read($"gchr_x[{slot}]") + Cell / 2) / Cell, (Read($"gchr_y[{slot}]") + Read($"gchr_atr_size_y[{slot}]") - Cell / 2) / Cell);

    /// <summary>People stroll: the one who stands nearest to the place, within three cells.</summary>
    (int X, int Y) SomebodyNear((int X, int Y) place)
    {
        var (best, nearest) = (place, 4);
        for (var slot = 2; slot < Read("eveChrCnt"); slot++)
        {
            if ((Read($"gchr_flg[{slot}]") & 0x11) != 1) continue;
            var at = CellOf(slot);
            var distance = Math.Abs(at.X - place.X) + Math.Abs(at.Y - place.Y);
            if (distance < nearest) (best, nearest) = (at, distance);
        }
        return best;
    }

    /// <summary>What to answer where nobody has said it.</summary>
    internal Func<int> Answer { get; set; } = () => 1;

    /// <summary>Takes part in whatever an arena offers first.</summary>
    internal bool Bold { get; set; }

    /// <summary>Questions answered so far.</summary>
    internal int Answered { get; private set; }

    /// <summary>Reads, answers and fights until the party can walk again, or until something has come true. Answers count from 1; the first one where none is given.</summary>
    public void Read(int[] answers, Func<bool>? ended = null)
    {
        var next = 0;
        var calm = 0;
        var shopped = false;
        canPay = true;
        for (var steps = 0; calm < 14; steps += InField ? 6 : 20)
        {
            if (ended?.Invoke() == true) return;
            if (steps > (Fair == null ? Patience : 20 * Patience)) throw new PlayError($"this never ends: map {Map} {Here}, phase {Read("gamPha")}, facility {Saved(SV_FACILITY_KIND)}/{Saved(SV_FACILITY_PHASE)}, event {Saved(SV_SHOP_KIND)}, page {Read("scr_msg_idx")}");
            if (Bold && Read("gamPha") == GAMPHA_BTL && Read("btl_pha") == BTLPHA_ACT && (Read("btl_all_trun") > (Fair == null ? Endless / 6 : Endless) || Fair == null && Read("btl_retry_flg") != 0)) GiveUp();
            if (Fair?.Fights() == true)
            {
                Step(8);
                continue;
            }
            if (Read("gamPha") == GAMPHA_TITLE || Fair == null && !Bold && Read("gamPha") == GAMPHA_BTL && Read("btl_retry_flg") != 0) throw new PlayError("the party has fallen");
            if (Read("gamPha") == GAMPHA_SAVE_RUN)
            {
                // The game is cleared.
                Fair?.Finish();
                return;
            }
            if (!Busy)
            {
                calm++;
                Step(2);
                continue;
            }
            calm = 0;
            if (Read("gamPha") == GAMPHA_WORLD_MAP)
            {
                press("back"); // a click too many has opened the map
                continue;
            }
            KeepPage();
            if (InField && Read("scr_msg_wait") == 2 && Read("uin_cnt_copy") >= 2)
            {
                var (question, given) = (Read("scr_msg_idx"), next);
                Answered++;
                // Whoever has left a shop says so; it would open again for ever.
                var answer = shopped ? Read("uin_cnt_copy") / 2 : next < answers.Length ? Math.Min(answers[next++], Read("uin_cnt_copy") / 2) : Math.Min(Answer(), Read("uin_cnt_copy") / 2);
                if (WithMouse) tap(480, (Read("uin_cnt_copy") is 4 or 5 ? 210 : 195) + 80 * (answer - 1));
                else
                {
                    // Some questions begin on the harmless no.
                    var cursor = Read("sel_idx") + 1;
                    for (; cursor < answer; cursor++) press("down");
                    for (; cursor > answer; cursor--) press("up");
                    press("confirm");
                }
                Step(18);
                // A question that is only opening takes no click yet.
                if (Busy && InField && Read("scr_msg_wait") == 2 && Read("scr_msg_idx") == question) next = given;
                continue;
            }
            shopped |= InField && InShop;
            if (InField && (InShop || Saved(SV_FACILITY_PHASE) == 3)) LeaveFacility();
            else if (Read("gamPha") == GAMPHA_BTL && Read("btl_auto_flg") == 0 && Read("scr_btl_sakusen_lock") == 0) Fight(); // a lesson locks tactics
            else if (WithMouse && Read("gamPha") == GAMPHA_BTL && Read("btl_pha") == BTLPHA_ACT) tap(992, 462); // attack
            else if (WithMouse && Read("gamPha") == GAMPHA_BTL && Read("btl_pha") == BTLPHA_ENEMY_TARGET) TapEnemy();
            else GoOn();
            // In a battle each press means something else; it wants to be seen first.
            Step(InField ? BetweenPages : 16);
        }
        Fair?.Rest();
    }

    /// <summary>Battles that were too much for the party, and ended all the same.</summary>
    internal int GivenUp { get; private set; }

    /// <summary>Turns after which nobody believes in an end any more; who only looks for the way has less patience.</summary>
    const int Endless = 300;

    void GiveUp()
    {
        var stands = Enumerable.Range(Read("btl_ply_max"), Math.Max(0, Read("btl_chr_max") - Read("btl_ply_max"))).Where(foe => Read($"btl_chr_hp[{foe}]") > 1).ToList();
        foreach (var foe in stands) session().Fields.Write($"btl_chr_hp[{foe}]", "1");
        if (stands.Count > 0) GivenUp++;
    }

    /// <summary>Keeps a picture of each page of talk in the folder that VELMORIA_PAGES names: a chapter can be read like a comic.</summary>
    void KeepPage()
    {
        if (Read("scr_msg_put_cnt") == 0 || Environment.GetEnvironmentVariable("VELMORIA_PAGES") is not { Length: > 0 } folder) return;
        // A page is met twice: while it is written, and when it waits.
        var page = (Map, Read("scr_msg_idx"));
        if (page == keptPage) return;
        keptPage = page;
        Directory.CreateDirectory(folder);
        session().Shot(Path.Combine(folder, $"{++pages:0000}.png"));
    }

    int pages;
    (int Map, int Text) keptPage;

    /// <summary>Whoever can't pay for a bout leaves the arena.</summary>
    bool canPay = true;

    /// <summary>Shops and the form for one's name are left as they are.</summary>
    void LeaveFacility()
    {
        const int asks = 2, tooPoor = 3;
        if (Bold && Saved(SV_FACILITY_KIND) == Arena && Read("selGrp") == tooPoor) canPay = false;
        if (Bold && Saved(SV_FACILITY_KIND) == Arena && (canPay || Read("selGrp") == tooPoor))
        {
            if (Read("selGrp") == asks) press("right"); // "Yes"
            press("confirm");
            Step(12);
            return;
        }
        if (WithMouse) tap(912, 585);
        // "Keep this name?"
        else press(Saved(SV_FACILITY_KIND) == NameForm && Read("selGrp") >= asks ? "confirm" : "back");
        Step(8);
        if (WithMouse && Saved(SV_FACILITY_KIND) == NameForm) tap(668, 363);
    }

    /// <summary>Touches the first enemy within reach, on its button or on itself.</summary>
    void TapEnemy()
    {
        const int areaKey = 15, modelKey = 24;
        for (var foe = Read("btl_ply_max"); foe < Read("btl_chr_max"); foe++)
            foreach (var key in (int[])[Read($"btl_chr_area[{foe}]") + areaKey, Read($"btl_chr_area[{foe}]") + modelKey])
            {
                if (Read($"btl_chr_hp[{foe}]") <= 0 || session().Fields.Ask("CommandReaches", foe) == 0 || Read($"sys_button_key[{key}][0]") == -1) continue;
                tap(Read($"sys_button_key[{key}][0]") - Read("screen_ofx") + Read($"sys_button_key[{key}][2]") / 2, Read($"sys_button_key[{key}][1]") - Read("screen_ofy") + Read($"sys_button_key[{key}][3]") / 2);
                return;
            }
    }

    /// <summary>Closes what is shown, and lets the party fight by its tactics.</summary>
    void Fight()
    {
        // A list may hold nothing to choose, and a click anywhere aims at nobody.
        if (Read("btl_pha") is BTLPHA_SKILL_MENU or BTLPHA_ITEM_MENU || WithMouse && Read("btl_pha") == BTLPHA_ENEMY_TARGET) press("back");
        // Whoever confirms here gives an order of his own; a fair party leaves that to its tactics.
        else if (Fair == null || Read("btl_pha") != BTLPHA_ACT) GoOn();
        Step(4);
        if (Read("gamPha") == GAMPHA_BTL && Read("btl_auto_flg") == 0) tap(624 + Read("screen_ofx"), 598);
    }

    void Walk((int X, int Y) goal, int near)
    {
        var map = Map;
        var (stuck, held, last, byKeys, clicks) = (0, 0, (-1, -1), 0, 0);
        List<(int X, int Y)> expected = [], way = [];
        for (var steps = 0; steps < Patience; steps++)
        {
            if (Busy)
            {
                Read(Ambushed ? [] : onTheWay);
                if (Map != map || Read("gamPha") == GAMPHA_SAVE_RUN) return;
            }
            var here = Here;
            // Nobody walks that far at once: a door has led on.
            if (expected.Count > 0 && expected.All(c => Math.Abs(c.X - here.X) + Math.Abs(c.Y - here.Y) > 5)) return;
            if (Math.Abs(here.X - goal.X) + Math.Abs(here.Y - goal.Y) <= near) return;
            stuck = here == last ? stuck + 1 : 0;
            last = here;
            // Who is pushed off again and again by somebody in the way is held up, too.
            held = stuck > 8 ? held + 1 : held;
            if (stuck > 60 || held > 120) throw new PlayError($"held up at {here.X},{here.Y} on the way to {goal.X},{goal.Y}");
            // A way holds until somebody stands in it.
            if (way.Count > 1 && here == way[0]) way.RemoveAt(0);
            else if (stuck > 3 || way.Count == 0 || here != expected[0])
                way = Way(here, goal, near, stuck > 20, Carried()) ?? Way(here, goal, near, stuck > 20, _ => -1)
                    ?? Way(here, goal, near, true, _ => -1) // who strolls before a door makes room for whoever pushes on
                    ?? throw new PlayError($"no way from {here.X},{here.Y} to {goal.X},{goal.Y} on map {map}");
            // What has to be pushed, and ground that moves, want a direction, not a place.
            if (WithMouse && stuck <= 2 && byKeys-- <= 0 && Met(way[0]) <= 1 && Beside(here).Contains(way[0]) && clicks++ < Clicks)
            {
                // Ground that moves may have led on from there.
                if (Click(way) == goal && near == 0) return;
                // Somebody stands before the place, and was meant instead.
                if (Busy && !Ambushed) byKeys = 12;
            }
            else if (stuck % 12 == 11 && ways[stuck / 12 % 4] is var aside && Ground()((here.X + aside.X, here.Y + aside.Y)) && !LeadsOut(here, aside.X, aside.Y)) Steer(aside.Key, 12); // a battle can end on a corner
            else Tread(here, way[0], stuck % 4 != 3);
            if (Map != map) return;
            expected = [here, .. way];
        }
        throw new PlayError($"never reaches {goal.X},{goal.Y}");
    }

    /// <summary>Is there a door within three cells, which a few blind steps that way would go through?</summary>
    bool LeadsOut((int X, int Y) here, int dx, int dy)
    {
        var doors = Doors();
        return Enumerable.Range(1, 3).Any(far => doors.ContainsKey((here.X + far * dx, here.Y + far * dy)) || doors.ContainsKey((here.X + far * dx - Math.Abs(dy), here.Y + far * dy - Math.Abs(dx))));
    }

    /// <summary>One cell on, first square onto the row or column that leads there, or by the help that the game gives round a corner.</summary>
    void Tread((int X, int Y) here, (int X, int Y) next, bool squarely = true)
    {
        var round = Round();
        var way = ways.First(w => round((here.X + w.X, here.Y + w.Y)) == round(next));
        var (px, py) = (Read($"gchr_x[{Leader}]"), Read($"gchr_y[{Leader}]"));
        var off = way.X != 0 ? here.Y * Cell - py : here.X * Cell - px;
        var aligned = !squarely || Math.Abs(off) < 8;
        var key = aligned ? way.Key : way.X != 0 ? off > 0 ? "down" : "up" : off > 0 ? "right" : "left";
        var ahead = way.X != 0 ? (here.X + way.X) * Cell - px : (here.Y + way.Y) * Cell - py;
        Steer(key, Math.Clamp(Math.Abs(aligned ? ahead : off) / Math.Max(1, Read($"gchr_spd[{Leader}]")), 1, 12));
    }

    /// <summary>Clicks the farthest cell of the way that can be seen, away from the buttons, and waits for the walk to end. Tells which cell was reached, if only for a moment.</summary>
    (int X, int Y)? Click(List<(int X, int Y)> way)
    {
        var (left, top) = (Read("scr_x") + Read("screen_ofx"), Read("scr_y") + Read("screen_ofy"));
        (float X, float Y) On((int X, int Y) cell) => (cell.X * Cell + Cell / 2 - left, cell.Y * Cell + Cell / 2 - top);
        // A click on the picture of a house means the house.
        bool MeansHouse((int X, int Y) c) => c != way[^1] && session().Fields.Words("Clicked", c.X * Cell + Cell / 2, c.Y * Cell + Cell / 2) != "(-1, -1)";
        bool OnSmallMap((int X, int Y) c) => Map > 3 && On(c) is { X: < 140, Y: < 130 };
        var seen = way.TakeWhile(c => On(c) is { X: > 10 and < 860, Y: > 70 and < 600 }).Where(c => !MeansHouse(c) && !OnSmallMap(c)).ToList();
        var (x, y) = On(seen.Count > 0 ? seen[^1] : way[0]);
        const int buttons = 935;
        if (x > buttons)
        {
            if (Beside(Here).Contains(way[0])) Tread(Here, way[0]);
            return null;
        }
        if (!ShowPad(false)) return null;
        tap(x, y);
        (int X, int Y)? reached = null;
        for (var (still, last) = (0, (-1, -1)); still < 8 && !Busy; Step(1))
        {
            if (Here == way[^1]) reached = Here;
            var now = (Read($"gchr_x[{Leader}]"), Read($"gchr_y[{Leader}]"));
            still = now == last ? still + 1 : 0;
            last = now;
        }
        return reached;
    }

    /// <summary>Tells whether a cell of this map can be walked on, whoever stands there.</summary>
    internal Func<(int X, int Y), bool> Ground()
    {
        int wide = Read("map_size_x"), high = Read("map_size_y"), leader = Read("plyIdx"), limit = Read("atrWlk[1]"), hole = Read("atrWlk[21]"), lastHole = Read("atrWlk[3]");
        var fields = session().Fields;
        return c => c.X >= 0 && c.Y >= 0 && c.X < wide && c.Y < high && fields.Ask("map_hit_get", leader, c.X, c.Y) is var ground && ground < limit && (ground < hole || ground > lastHole);
    }

    /// <summary>Can one walk to a door that leads out of this map?</summary>
    internal bool SeesWayOut => Reach() is var reach && Doors().Any(d => Read($"worp_para_cnt[{d.Value}]") == 4 && reach.ContainsKey(d.Key));

    /// <summary>Cells from which a step leads into a hole or onto ground that moves, each with the key of that step.</summary>
    internal List<((int X, int Y) At, string Key)> Edges()
    {
        int leader = Read("plyIdx"), hole = Read("atrWlk[21]"), lastHole = Read("atrWlk[3]");
        var (fields, carried, doors) = (session().Fields, Carried(), Doors());
        bool leadsOff((int X, int Y) c) => fields.Ask("map_hit_get", leader, c.X, c.Y) is var ground && ground >= hole && ground <= lastHole || carried(c) >= 0;
        return [.. Reach().Keys.Where(c => !doors.ContainsKey(c) && carried(c) < 0).SelectMany(c => ways.Where(w => leadsOff((c.X + w.X, c.Y + w.Y))).Select(w => (c, w.Key)))];
    }

    /// <summary>Everybody and everything that can be got at from here, with the kind; no doors.</summary>
    internal List<((int X, int Y) At, int Kind)> Things()
    {
        var (reach, doors) = (Reach(), Doors());
        return [.. Enumerable.Range(2, Math.Max(0, Read("eveChrCnt") - 2)).Where(slot => (Read($"gchr_flg[{slot}]") & 0x11) == 1 && Read($"gchr_spc[{slot}]") != SpecialKind.Hanging)
            .Select(slot => (CellOf(slot), Read($"gchr_char_type[{slot}]"))).Where(t => !doors.ContainsKey(t.Item1) && (reach.ContainsKey(t.Item1) || Beside(t.Item1).Any(reach.ContainsKey)))];
    }

    /// <summary>Some worlds go round: tells which cell one comes to who walks over their edge, which lies a little within the map.</summary>
    Func<(int X, int Y), (int X, int Y)> Round()
    {
        const int margin = 10;
        if (Read("scr_loop_flg") == 0) return c => c;
        int wide = Read("map_size_x") - 2 * margin, high = Read("map_size_y") - 2 * margin;
        return c => ((c.X - margin + wide) % wide + margin, (c.Y - margin + high) % high + margin);
    }

    /// <summary>Tells which way the ground of a cell carries whoever stands there: a number of ways, -1 when it lies still.</summary>
    Func<(int X, int Y), int> Carried()
    {
        var fields = session().Fields;
        var set = fields.Ask("FloorSet");
        if (set < 0 || Read($"MyukaTbl[{set}][0]") is not (>= 0 and var first)) return _ => -1;
        int last = Read($"MyukaTbl[{set}][1]"), layer = Read($"MyukaTbl[{set}][2]");
        return c => fields.Ask("map_ptn_no_get", c.X * Cell + Cell / 2, c.Y * Cell + Cell / 2, layer) is var tile && tile >= first && tile <= last ? tile - first : -1;
    }

    /// <summary>The cells to walk over, the present one not included.</summary>
    List<(int X, int Y)>? Way((int X, int Y) from, (int X, int Y) goal, int near, bool pastPeople, Func<(int X, int Y), int> carried)
    {
        var (isGround, round) = (Ground(), Round());
        var doors = Doors();
        var came = new Dictionary<(int X, int Y), (int X, int Y)> { [from] = from };
        var queue = new Queue<(int X, int Y)>([from]);
        while (queue.TryDequeue(out var at))
        {
            if (at != from && Math.Abs(at.X - goal.X) + Math.Abs(at.Y - goal.Y) <= near && (near == 0 || at != goal))
            {
                var way = new List<(int X, int Y)>();
                for (var back = at; back != from; back = came[back]) way.Insert(0, back);
                return way;
            }
            var belt = carried(at);
            for (var w = 0; w < ways.Length; w++)
            {
                var next = round((at.X + ways[w].X, at.Y + ways[w].Y));
                if (belt >= 0 && belt != w || came.ContainsKey(next)) continue;
                // The goal itself may be a door, or taken by somebody.
                if (!(near == 0 && next == goal) && (!isGround(next) || doors.ContainsKey(next) || !pastPeople && !Opens(next, ways[w].X, ways[w].Y))) continue;
                came[next] = at;
                queue.Enqueue(next);
            }
        }
        return null;
    }

    /// <summary>Is nobody on a cell, or only a stone that can be pushed on by whoever comes this way?</summary>
    internal bool Opens((int X, int Y) cell, int dx, int dy)
    {
        var met = Met(cell);
        if (met <= 1) return true;
        var (x, y) = (cell.X + dx, cell.Y + dy);
        return Read($"gchr_char_type[{met}]") == Block && session().Fields.Ask("map_hit_get", met, x, y) < Read("atrWlk[1]") && Met((x, y)) <= 1;
    }

    /// <summary>Who or what stands on a cell; up to 1 nobody who would be in the way.</summary>
    int Met((int X, int Y) cell)
    {
        var (fields, leader, x, y) = (session().Fields, Read("plyIdx"), cell.X * Cell, cell.Y * Cell);
        var met = fields.Ask("chr_hit_chk_sub", leader, x, y, 0, 0, -1);
        // What was thrown can lie between cells, and is in the way on each of them.
        return met <= 1 && fields.Ask("chr_hit_chk3", leader, x, y) is > 1 and var thrown && Read($"gchr_char_type[{thrown}]") == Liftable ? thrown : met;
    }

    /// <summary>Every cell that can be reached from here without a door, with the steps it takes; doors and people at the edge included.</summary>
    internal Dictionary<(int X, int Y), int> Reach() => Reach(Here);

    Dictionary<(int X, int Y), int> Reach((int X, int Y) from)
    {
        var (isGround, carried, round) = (Ground(), Carried(), Round());
        var doors = Doors();
        var far = new Dictionary<(int X, int Y), int> { [from] = 0 };
        var queue = new Queue<(int X, int Y)>([from]);
        while (queue.TryDequeue(out var at))
        {
            var belt = carried(at);
            for (var w = 0; w < ways.Length; w++)
            {
                var (_, dx, dy) = ways[w];
                var next = round((at.X + dx, at.Y + dy));
                if (belt >= 0 && belt != w || far.ContainsKey(next) || !isGround(next)) continue;
                far[next] = far[at] + 1;
                if (!doors.ContainsKey(next) && Opens(next, dx, dy)) queue.Enqueue(next);
            }
        }
        return far;
    }

    /// <summary>Cells that lead to another place, each with the number of its door.</summary>
    internal Dictionary<(int X, int Y), int> Doors()
    {
        var cells = new Dictionary<(int X, int Y), int>();
        for (var w = 0; w < Read("worp_chr_cnt"); w++)
            if (Read($"worp_flg[{w}]") != 0)
                for (var x = Read($"worp_x[{w}]") / Cell; x * Cell < Read($"worp_x[{w}]") + Read($"worp_atr_size_x[{w}]"); x++)
                    for (var y = Read($"worp_y[{w}]") / Cell; y * Cell < Read($"worp_y[{w}]") + Read($"worp_atr_size_y[{w}]"); y++) cells.TryAdd((x, y), w);
        return cells;
    }
}
