using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

/// <summary>Small things of single scenes, each on a small sheet like that of a person with clothes of his own.</summary>
public sealed class FieldOddments : IWorkshop
{
    /// <param name="Make">the figure of one of its six steps: two for each of facing down, left and up; without one it is painted</param>
    /// <param name="FootY">where the figure's origin lies in its cell; things that stand on the ground have none of their own</param>
    /// <param name="Deep">pixels that it needs before its middle, more than a person's feet do</param>
    sealed record Oddment(string Name, int Look, Func<int, Figure?> Make, float Scale = 60, bool Turns = false, int FootY = 0, int Deep = 0)
    {
        /// <summary>Paints the steps for which there is no figure.</summary>
        public Action<SKCanvas, int, SKRect> Paint { get; init; } = Bath;

        /// <summary>A second name, for what it is when it faces elsewhere.</summary>
        public string Also { get; init; } = "";

        /// <summary>Things without a number of their own are forms of another one, which stand on its sheet in this order.</summary>
        public int Form { get; init; }
    }

    static readonly Oddment[] all =
    [
        // Three in one: facing left and right it is half a bath, facing up a suit of armour that has sat down.
        new("folded-umbrella", 251, step => step < 2 ? Folded() : step < 4 ? null : Armour(sits: true), 62, Deep: 12), new("floor-mouse", 255, Mouse, 46, true),
        new("empty-armour", 233, _ => Armour(sits: false), 62, true),
        // The hands of the great clock, in its works and on its tower. Facing down it has stopped at ten to seven, facing up it goes.
        // Facing left they are pieces of an old wall; the second one was a door once.
        new("clock-works", 253, step => step < 2 ? Hands(6.83f, 50, true) : step < 4 ? null : Hands(7, 0, false), 120, FootY: 62) { Paint = (canvas, _, place) => Masonry(canvas, place, false) },
        new("clock-dial", 254, step => step < 2 ? Hands(6.83f, 50, false) : step < 4 ? null : Hands(7, 0, false), 186, FootY: 105) { Paint = (canvas, _, place) => Masonry(canvas, place, true) },
        // A moth with a hat; facing up it is the needle of the great clock, framed.
        new("hatted-moth", 253, step => step < 4 ? SpokenThings.Moth(step, false) : SpokenThings.FramedNeedle(), 60) { Also = "framed-needle", Form = 1 },
        new("greeting-moth", 253, step => SpokenThings.Moth(step, true), 60) { Form = 2 }, new("clock-on-time", 253, _ => Hands(7, 0, false), 120, FootY: 62) { Form = 3 },
        // A loom: a row is missing, facing left it is there, facing up a grey thread runs through it.
        new("loom", 253, step => SpokenThings.Loom(step < 2 ? null : "#D8483C", step >= 4), 66) { Form = 10 },
        // On a desk, facing left at its other end; facing up a book is missing from a shelf.
        new("own-plate", 253, step => step < 2 ? SpokenThings.DeskPlate(0.34f) : step < 4 ? SpokenThings.DeskPlate(-0.42f) : null, 60) { Paint = (canvas, _, place) => SpokenThings.BookGap(canvas, place), Also = "book-gap", Form = 11 },
        new("post-cart", 253, _ => SpokenThings.PostCart(), 58, Deep: 14) { Form = 12 },
        // On the Guild's counter; facing left what lies on its shelf of lost property.
        new("tuba", 253, step => step is 2 or 3 ? SpokenThings.LeftBehind() : SpokenThings.Tuba(), 86) { Also = "left-behind", Form = 13 },
        // On a desk: moss that somebody waters; facing left a sign for those who are grateful.
        new("desk-moss", 253, step => step is 2 or 3 ? SpokenThings.ThanksSign() : SpokenThings.DeskMoss(), 60) { Also = "thanks-sign", Form = 14 },
        // On a counter; facing left a bowl of soup.
        new("loaf", 253, step => step is 2 or 3 ? ToldThings.Bowls(0, 1.12f) : SpokenThings.Loaf(), 60) { Also = "counter-soup", Form = 15 },
        new("beard-pen", 253, _ => SpokenThings.BeardPen(), 60) { Form = 16 },
        // What was left behind (SmallFinds.cs). Facing up, the bottle floats, and the letter is a cross of driftwood.
        new("green-bottle", Shared, step => step < 4 ? SmallFinds.Bottle() : null, 56, Deep: 14) { Paint = SmallFinds.Afloat, Also = "bottle-afloat", Form = 1 },
        new("letter-bottle", Shared, _ => null) { Paint = (canvas, step, place) => { if (step < 4) SmallFinds.Letter(canvas, step, place); else SmallFinds.Cross(canvas, place); }, Also = "driftwood-cross", Form = 2 },
        new("bottles-for-sale", 255, _ => SmallFinds.BottlesForSale(), 34) { Form = 9 },
        // For one of two sisters. Facing left and right its candle is out.
        new("half-cake", 255, step => ToldThings.HalfCake(step is < 2 or >= 4, step), 54) { Form = 4 },
        // For some of forty missed birthdays: three ages on each.
        new("early-lantern", 255, step => ToldThings.BirthdayLantern(step < 2 ? 10 : step < 4 ? 17 : 24), 60) { Form = 5 },
        new("middle-lantern", 255, step => ToldThings.BirthdayLantern(step < 2 ? 26 : step < 4 ? 27 : 32), 60) { Form = 6 },
        new("late-lantern", 255, step => ToldThings.BirthdayLantern(step < 2 ? 41 : step < 4 ? 45 : 49), 60) { Form = 7 },
        // A wheel of an airship; facing left some planks, facing up a hoop.
        new("airship-scrap", 255, step => ToldThings.Scrap(step / 2), 72, Deep: 24) { Form = 8 },
        // A line of them; facing left it stops, and facing up it is half of a bun.
        new("crumbs", Shared, step => step < 4 ? null : SmallFinds.HalfBun(), 46) { Paint = (canvas, step, place) => SmallFinds.Crumbs(canvas, place, step >= 2), Also = "half-bun", Form = 3 },
        new("moss-pillow", Shared, _ => null) { Paint = (canvas, step, place) => { if (step < 4) SmallFinds.Pillow(canvas, place); else SmallFinds.SmallShadow(canvas, place); }, Also = "small-shadow", Form = 4 },
        // It tumbles; facing up it has come to rest in the hand of somebody who holds it out to the left.
        new("falling-leaf", Shared, step => Leaf(new(-0.78f, 1.4f, 0), step is 0 or 2 ? 44 : -8), 34) { Form = 5 },
        // It stands by itself; facing left and right it has sunk to the ground.
        new("old-coat", Shared, step => ToldThings.Coat(step is < 2 or >= 4), 58, Deep: 14) { Form = 6 },
        // Facing down it is the cushion of the First Garden, lying as high as its chair, facing up a cup on a table; to the left and right a leaf that has stopped in the air.
        new("cushion", Shared, step => step < 2 ? Cushion() : step < 4 ? null : Cup(), 60) { Paint = HungLeaf, Also = "stopped-leaf" },
        new("pouring-pot", 255, step => ToldThings.PouringPot(step % 2), 80, Deep: 32) { Form = 1 },
        // An evening that somebody gets back: a cake with candles, facing left the rest of it, facing up a plate with a slice.
        new("birthday-cake", 255, step => step < 4 ? ToldThings.BirthdayCake(step < 2, step % 2) : ToldThings.Plate(), 54) { Form = 2 },
        new("snow-cloud", 255, ToldThings.SnowCloud, 56) { Form = 3 },
        // A hole in the ice with a boot in it, facing left with both; facing up the first half of an eight.
        new("ice-hole", 255, _ => null) { Paint = (canvas, step, place) => { if (step < 4) SpokenThings.IceHole(canvas, place, 1 + step / 2); else SpokenThings.HalfAnEight(canvas, place); }, Also = "half-an-eight", Form = 10 },
        // Facing left it is post that somebody has thrown and that came down again.
        new("sled", 255, step => step < 2 ? SpokenThings.Sled() : null, 60, Deep: 16) { Paint = (canvas, _, place) => SpokenThings.ThrownLetters(canvas, place), Also = "thrown-letters", Form = 11 },
        // On the wall of a smith who has read a lot; facing left and up it is a page at the bottom of a fountain.
        new("hung-sword", 255, step => step < 2 ? SpokenThings.HungSword() : null, 54) { Paint = (canvas, _, place) => SpokenThings.SunkenPage(canvas, place), Also = "sunken-page", Form = 12 },
        new("swan", 255, _ => null) { Paint = (canvas, step, place) => SmallFinds.Float(canvas, SpokenThings.Swan(), 66, 8, step, place), Form = 13 },
        .. Enumerable.Range(1, HeldThings.Forms).Select(form => new Oddment("held-" + form, 251, step => HeldThings.Make(form - 1, step), 46) { Form = form }),
        // On the dial of the Guild's scales: facing down it rests on nothing, facing left it trembles, facing up somebody weighs as much as two apples.
        new("scale-needle", Shared, _ => null) { Paint = (canvas, step, place) => Needle(canvas, place, step < 2 ? 0 : step < 4 ? 0.2f : 0.6f), Form = 10 },
        // Sneezed out by a whale: a piano, facing left and right a boat, facing up a propeller.
        new("beached-piano", Shared, step => step < 2 ? ToldThings.Piano() : step < 4 ? ToldThings.Boat() : ToldThings.Propeller(), 56, Deep: 12) { Also = "beached-boat", Form = 15 },
        // A grey ribbon that runs straight up; facing left a spring that is awake, facing up water in the ribbon's place.
        new("ribbon-up", Shared, step => step is 2 or 3 ? ToldThings.Spring(step) : null, 58)
        {
            Paint = (canvas, step, place) => { if (step < 2) ToldThings.RibbonUp(canvas, place); else ToldThings.WaterUp(canvas, step, place); }, Also = "spring-awake", Form = 16,
        },
        // Two cushions for a bench, facing down and up; between them a twig with new leaves.
        new("bench-cushion", Shared, step => step < 2 ? ToldThings.BenchCushion(0.12f, "#D8645C") : step < 4 ? ToldThings.NewLeaves(step) : ToldThings.BenchCushion(-0.12f, "#6E86D0"), 70, Deep: 24) { Also = "new-leaves", Form = 17 },
        // A peg with a shawl; facing left it is bare, facing up it has a scarf.
        new("peg", Shared, step => ToldThings.Peg(step < 2 ? "#A9A4BC" : step < 4 ? null : "#D8483C"), 70) { Form = 18 },
        new("statue-in-scarves", Shared, _ => ToldThings.ScarvedStatue(), 89, Deep: 6) { Form = 19 },
        // The same priestess on her way: with one sleeve, with two, and as she bows.
        new("priestess-in-one-sleeve", Shared, step => ToldThings.StoneWoman(step, 1), 84) { Form = 7 },
        new("priestess-in-two-sleeves", Shared, step => ToldThings.StoneWoman(step, 2), 84, true) { Form = 8 },
        new("bowing-priestess", Shared, step => ToldThings.StoneWoman(step, 2, true), 84, Deep: 20) { Form = 9 },
        // On tables.
        new("soup-bowl", Shared, _ => ToldThings.Bowls(0), 60) { Form = 11 },
        new("fourth-bowl", Shared, _ => ToldThings.Bowls(3), 60) { Form = 12 },
        new("white-page", Shared, _ => ToldThings.WhitePage(), 60) { Form = 13 },
        new("wedge", Shared, _ => ToldThings.Wedge(), 60) { Form = 14 },
        new("knitted-shut", Shared, _ => null) { Paint = (canvas, _, place) => ToldThings.KnittedShut(canvas, place), Form = 20 },
        new("runner-gap", Shared, _ => ToldThings.RunnerGap(), 58) { Form = 21 },
        // On the other chair of the First Garden, as high as its seat.
        new("apple", Shared, _ => Apple(), 60) { Form = 29 },
        // Letters on a low table; facing up a cup in somebody's hands.
        new("letters", 254, step => step < 4 ? Letters() : Cup(-0.72f), 60) { Also = "held-cup", Form = 1 },
        new("fallen-leaf", 254, _ => Leaf(new(0, 0.3f, 0), 12), 34) { Form = 2 },
        // It sits on an arrow of chalk, which is there when it faces left. Facing up it swims.
        new("pond-frog", 254, step => step < 2 ? Maps.DuskRooms.Frog() : step < 4 ? SpokenThings.ChalkArrow() : null, 118, Deep: 22)
        {
            Paint = (canvas, step, place) => SmallFinds.Float(canvas, Maps.DuskRooms.Frog(), 118, 18, step, place), Also = "chalk-arrow", Form = 3,
        },
        // Facing left it is a plate that somebody is proud of, on a wall.
        new("fallen-ladle", 254, step => step < 2 ? SpokenThings.Ladle() : SpokenThings.FramedPlate(), 60) { Also = "framed-plate", Form = 10 },
        new("pinned-note", 254, _ => SpokenThings.Note(), 60) { Form = 11 },
        // Facing left it is a blanket on the ground, with room for a cat.
        new("hung-photograph", 254, step => step < 2 ? SpokenThings.HungPhotograph() : SpokenThings.Blanket(), 60) { Also = "grey-blanket", Form = 12 },
        // A fount that has something to say; facing left a warm stone in its puddle, facing up in a brazier.
        new("small-fount", Shared, step => step < 2 ? SpokenThings.Fount(step) : step < 4 ? null : SpokenThings.StoneInBowl(), 76, Deep: 10) { Paint = (canvas, _, place) => SpokenThings.WarmStone(canvas, place), Also = "warm-stone", Form = 25 },
        // Somebody's friend in stone; facing left a small mimosa, facing up the print of a large boot.
        new("carved-friend", Shared, step => step < 2 ? SpokenThings.Carving() : step < 4 ? SpokenThings.Mimosa() : null, 62, Deep: 12) { Paint = (canvas, _, place) => SpokenThings.BootPrint(canvas, place), Also = "boot-print", Form = 26 },
        // Facing down it is over somebody's head, facing left under his feet.
        new("skipping-rope", Shared, _ => null) { Paint = SpokenThings.Rope, Form = 27 },
        // Facing up it is a wreath for a clock.
        new("small-stamp", Shared, step => step < 4 ? SpokenThings.Stamp() : SpokenThings.Wreath(), 62, Deep: 12) { Also = "clock-wreath", Form = 28 },
        // On the right chair of the First Garden, as high as its seat, with the hollow that a coat has left; facing up it is a letter on the tree beside it.
        new("chair-dust", 254, step => step < 4 ? null : SpokenThings.PeggedLetter(), 60) { Paint = (canvas, _, place) => SpokenThings.ChairDust(canvas, place), Also = "pegged-letter", Form = 13 },
        // From the hand of somebody to that of his neighbour.
        new("sash", 254, _ => SpokenThings.Sash(), 60) { Form = 17 },
        new("supper-bowl", 254, _ => SpokenThings.SupperBowl(false), 68) { Form = 16 }, new("covered-bowl", 254, _ => SpokenThings.SupperBowl(true), 68) { Form = 18 },
        new("watering-can", 254, _ => SpokenThings.WateringCan(), 46) { Form = 15 },
        new("open-shed", 254, step => SpokenThings.OpenShed(step >= 4), 60, FootY: 152) { Form = 14 },
    ];

    /// <summary>The picture of which all further things are forms: their numbers go from 1 to 31.</summary>
    const int Shared = 109;

    /// <summary>The number of such a picture for maps and scripts, its form in the higher byte; 0 for another name.</summary>
    public static int Look(string name) => all.FirstOrDefault(o => o.Name == name || o.Also == name && name.Length > 0) is { } one ? one.Look | one.Form << 8 : Finds.Look(name);

    /// <summary>All names with their numbers, as scripts are built with them.</summary>
    public static IEnumerable<string> Numbers() => all.SelectMany(o => (string[])[o.Name, o.Also]).Concat(Finds.Names).Select(name => $"{name} {Look(name)}");

    /// <summary>Whether it becomes something else when it turns round.</summary>
    public static bool ChangesByTurning(int look) => all.Any(o => (o.Look | o.Form << 8) == look && !o.Turns);

    public IEnumerable<Step> Plan(Source source, Problems problems) => all.GroupBy(o => o.Look).Select(sheet =>
        new Step("walker " + sheet.First().Name, [], ["Figures/Clay", "Figures/FieldCells.cs", "Figures/FieldOddments.cs", "Maps/Scenery/Weights.cs", "Maps/Scenery/DuskRooms.cs", "Figures/HeldThings.cs", "Figures/Finds", "Figures/SmallFinds.cs", "Figures/ToldThings.cs", "Figures/SpokenThings.cs", "Figures/Knitwear.cs", "Figures/Frame.cs", "Sheets/Png.cs"], bench =>
        {
            var forms = sheet.ToDictionary(o => o.Form);
            var finds = Finds.On(sheet.Key);
            FieldCells.Write(bench, sheet.Key, (canvas, step, place) =>
            {
                var (form, turn) = (step / FieldCells.Steps, step % FieldCells.Steps);
                if (forms.TryGetValue(form, out var o)) Draw(bench, o, canvas, turn, place);
                else if (finds.TryGetValue(sheet.Key | form << 8 | 4 - turn / 2 << 16, out var find))
                    Draw(bench, new(find.Name, 0, find.Make, find.Scale, Deep: find.Deep) { Paint = find.Paint! }, canvas, turn % 2, place);
            }, Math.Max(forms.Keys.Max(), finds.Keys.Select(look => look >> 8 & 255).DefaultIfEmpty().Max()));
        }));

    static void Draw(Bench bench, Oddment o, SKCanvas canvas, int step, SKRect place)
    {
        var view = FieldCells.View(o.Scale, o.Turns ? step / 2 * 90 - (step / 2 == 1 ? 26 : 0) : 0);
        if (o.Make(step) is not { } figure)
        {
            o.Paint(canvas, step, place);
            return;
        }
        using var cell = ClayRenderer.Render(figure, o.FootY > 0 ? view with { FootY = o.FootY, Pitch = 0 } : view with { FootY = view.FootY - o.Deep });
        foreach (var side in Frame.Cut(cell, cell.Info.Rect)) bench.Problems.Add("Figures/FieldOddments.cs", 0, $"{o.Name} is cut off at its {side}: show it smaller");
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }

    /// <summary>The whole dial lies over that of the map, whose needle can't move.</summary>
    static void Needle(SKCanvas canvas, SKRect place, float turned)
    {
        var f = new Figure();
        f.At(new(0.056f, -1.16f, 0));
        Maps.Weights.Dial(f, "#C8473F", turned);
        using var cell = ClayRenderer.Render(f, FieldCells.View(120, 0) with { FootY = 34, Pitch = 32, Ground = 0 });
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }

    /// <summary>Both of its sides are the worn one.</summary>
    static Figure Cushion()
    {
        var f = new Figure();
        f.Ball(new(-0.1f, 1.5f, 0), new Vector3(0.62f, 0.2f, 0.5f), "#C8605A", Finish.Wool);
        f.Body().Ball(new(-0.1f, 1.68f, 0.12f), new Vector3(0.07f, 0.03f, 0.07f), "#F2C45A", Finish.Silk);
        return f;
    }

    /// <summary>Polished on a sleeve.</summary>
    static Figure Apple()
    {
        var f = new Figure();
        f.Ball(new(0.1f, 1.52f, 0), new Vector3(0.25f, 0.23f, 0.25f), "#D8483C", Finish.Silk);
        f.Body().Drum(new(0.1f, 1.7f, 0), new(0.14f, 1.86f, 0), 0.035f, 0.03f, 0.01f, "#6E4A2E");
        f.Body().Ball(new(0.24f, 1.82f, 0), new Vector3(0.11f, 0.04f, 0.06f), "#6FA84A");
        return f;
    }

    /// <summary>The second one, for somebody whose name has gone.</summary>
    static Figure Cup(float higher = 0)
    {
        var f = new Figure();
        f.At(new(0, higher, 0));
        const string white = "#FBF6EA", line = "#C8605A";
        f.Drum(new(0, 1.1f, 0), new(0, 1.42f, 0), 0.15f, 0.2f, 0.02f, white, Finish.Silk);
        f.Drum(new(0, 1.24f, 0), new(0, 1.46f, 0), 0.12f, 0.16f, 0.01f, white).Cut();
        f.Body().Ring(new(0.22f, 1.28f, 0), Vector3.UnitZ, 0.09f, 0.03f, white, Finish.Silk);
        f.Body().Ring(new(0, 1.35f, 0), Vector3.UnitY, 0.19f, 0.016f, line);
        f.Body().Ball(new(0, 1.34f, 0), new Vector3(0.14f, 0.02f, 0.14f), "#8A5A38");
        f.Back();
        return f;
    }

    /// <summary>Folded small for three hundred years, on a low table; one of them lies open.</summary>
    static Figure Letters()
    {
        var f = new Figure();
        string[] paper = ["#E4CFA0", "#F2E2BC", "#FFF4D8"];
        for (var i = 0; i < paper.Length; i++)
        {
            f.At(new(-0.34f + i * 0.03f, 0.74f + i * 0.09f, 0), turnY: i * 16 - 18);
            f.Body().Box(Vector3.Zero, new(0.27f, 0.035f, 0.2f), 0.01f, paper[i]);
            f.Back();
        }
        f.Body().Ball(new(-0.27f, 0.98f, 0.03f), new Vector3(0.07f, 0.03f, 0.07f), "#D8483E");
        f.At(new(0.34f, 0.74f, 0.06f), turnY: -12);
        f.Body().Box(Vector3.Zero, new(0.27f, 0.015f, 0.36f), 0.01f, "#FFFAEC");
        for (var line = -1; line <= 1; line++) f.Box(new(0, 0.014f, line * 0.17f), new(0.18f, 0.006f, 0.022f), 0.004f, "#B8A488");
        f.Back();
        return f;
    }

    /// <summary>It hangs at the height of a face, and its shadow lies on the ground.</summary>
    static void HungLeaf(SKCanvas canvas, int step, SKRect place)
    {
        new Brush(canvas, FieldCells.Width * FieldCells.Steps, FieldCells.Height).Glow(place.MidX, place.Bottom - 14, 26, 9, new SKColor(0x18, 0x10, 0x30, 110), 0.4f);
        using var cell = ClayRenderer.Render(Leaf(new(0, 1.45f, 0), 38), FieldCells.View(58, 0) with { Ground = 0 });
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }

    public static Figure Leaf(Vector3 at, float turn)
    {
        var f = new Figure();
        const string gold = "#EFB23C", vein = "#B0702C";
        f.At(at, 24, -20, turn);
        f.Lock(new(-0.62f, 0, 0), new(0, 0.16f, 0.1f), new(0.62f, -0.04f, 0), 0.3f, 0.03f, gold, new(0, 0, 9), 0.16f, Finish.Leaf).Leaf();
        f.Body().Stick(new(-0.84f, -0.1f, 0), new(0.4f, 0.06f, 0.1f), 0.03f, 0.018f, vein);
        for (var i = -1; i <= 1; i++)
            foreach (var side in (int[])[-1, 1]) f.Stick(new(i * 0.24f, 0.06f, 0.09f), new(i * 0.24f + 0.16f, 0.05f + side * 0.17f, 0.07f), 0.016f, 0.01f, vein);
        return f.Back();
    }

    /// <summary>The two hands of a clock, around their axis; a knitting needle has stopped one as large as a room.</summary>
    static Figure Hands(float hour, int minute, bool needle)
    {
        const string ink = "#3A2A3E";
        var f = new Figure();
        Vector3 Way(float turn) => new(MathF.Sin(turn * MathF.Tau), MathF.Cos(turn * MathF.Tau), 0);
        f.Stick(Vector3.Zero, Way(hour / 12) * 0.21f, 0.034f, 0.026f, ink);
        f.Stick(Vector3.Zero, Way(minute / 60f) * 0.3f, 0.026f, 0.018f, ink);
        f.Ball(Vector3.Zero, 0.045f, "#E0AC52", Finish.Metal);
        if (!needle) return f;
        f.Body().Stick(new(-0.4f, 0.24f, 0.1f), new(0.36f, -0.3f, 0.1f), 0.034f, 0.022f, "#F4F0FF", Finish.Metal);
        f.Body().Ball(new(-0.41f, 0.25f, 0.1f), 0.075f, "#E0503C");
        return f;
    }

    /// <summary>The left half of a bath that was a floor, sunk into it, with a kerb and steam. Facing right it is the other half.</summary>
    static void Bath(SKCanvas canvas, int step, SKRect place)
    {
        canvas.Save();
        canvas.ClipRect(place);
        using var fill = new SKPaint { IsAntialias = true };
        // It goes on beyond the middle, so that the halves join.
        void Basin(float inset, float lower, SKColor color)
        {
            fill.Color = color;
            canvas.DrawRoundRect(new SKRect(place.Left + 4 + inset, place.Top + 18 + inset + lower, place.Right + 80, place.Bottom - 6 - inset), 58 - inset, 58 - inset, fill);
        }
        Basin(0, 0, new SKColor(0x5A, 0x62, 0x8C));
        Basin(2.5f, 0, new SKColor(0xF2, 0xF6, 0xFF));
        Basin(14, 0, new SKColor(0x7C, 0x88, 0xB4));
        Basin(16, 8, new SKColor(0x6C, 0xC0, 0xDC));
        Basin(20, 16, new SKColor(0x84, 0xD0, 0xE6));
        var b = new Brush(canvas, FieldCells.Width * FieldCells.Steps, FieldCells.Height);
        for (var i = 0; i < 3; i++) b.Stroke(Brush.Oval(place.Left + 46 + i * 27, place.Top + 70 + i * 41 % 52 + step % 2 * 4, 8, 2.5f), SKColors.White.WithAlpha(170), 2);
        for (var i = 0; i < 3; i++) b.Glow(place.Left + 44 + i * 30, place.Top + 40 + i * 31 % 50 - step % 2 * 7, 30, 26, SKColors.White.WithAlpha(120), 0.1f);
        canvas.Restore();
    }

    /// <summary>Old stones that fill their cell and join the wall above it. Of a door they remember the arch and the knob.</summary>
    static void Masonry(SKCanvas canvas, SKRect place, bool door)
    {
        SKColor light = new(0xA4, 0xAA, 0x86), dark = new(0x88, 0x8F, 0x6E), joint = new(0x5E, 0x64, 0x48), warm = new(0xB4, 0xA0, 0x78);
        const int row = 30, foot = FieldCells.Height;
        canvas.Save();
        canvas.Translate(place.Left, place.Top);
        canvas.ClipRect(SKRect.Create(0, 0, FieldCells.Width, foot));
        using var fill = new SKPaint { Color = joint };
        canvas.DrawRect(0, 0, FieldCells.Width, foot, fill);
        fill.IsAntialias = true;
        void Stones(int width, int high, SKColor one, SKColor other)
        {
            for (var y = 0; y < foot / high + 1; y++)
                for (var x = -1; x <= FieldCells.Width / width; x++)
                {
                    fill.Color = Brush.Mix(one, other, (x * 5 + y * 3 & 3) / 3f);
                    canvas.DrawRoundRect(x * width + y % 2 * width / 2 + 1.5f, foot - (y + 1) * high + 1.5f, width - 3, high - 3, 3, 3, fill);
                }
        }
        Stones(60, row, light, dark);
        if (door)
        {
            using var arch = new SKPath();
            arch.AddRoundRect(new SKRoundRect(SKRect.Create(24, foot - 104, 72, 150), 36, 36));
            canvas.Save();
            canvas.ClipPath(arch, antialias: true);
            fill.Color = joint;
            canvas.DrawRect(0, 0, FieldCells.Width, foot, fill);
            Stones(26, 15, warm, Brush.Mix(warm, dark, 0.6f));
            canvas.Restore();
            using var rim = new SKPaint { Color = new SKColor(0xD0, 0xCC, 0xA6), Style = SKPaintStyle.Stroke, StrokeWidth = 9, IsAntialias = true };
            canvas.DrawPath(arch, rim);
            (rim.Color, rim.StrokeWidth) = (joint, 2.5f);
            using var outer = new SKPath();
            outer.AddRoundRect(new SKRoundRect(SKRect.Create(19, foot - 109, 82, 160), 41, 41));
            canvas.DrawPath(outer, rim);
            fill.Color = joint;
            canvas.DrawCircle(81, foot - 46, 8, fill);
            fill.Color = new SKColor(0xE8, 0xC0, 0x58);
            canvas.DrawCircle(80, foot - 48, 6.5f, fill);
        }
        canvas.Restore();
    }

    /// <summary>Nobody is in it. It stands guard, or may rest at last: legs stretched out, the visor on its chest.</summary>
    static Figure Armour(bool sits)
    {
        const string steel = "#A8B4CC", dark = "#6C7894";
        var f = new Figure();
        var up = sits ? 0 : 0.45f;
        f.Body(0.05f).Ball(new(0, 0.5f + up, -0.1f), new Vector3(0.36f, 0.42f, 0.28f), steel, Finish.Metal);
        f.Body().Ring(new(0, 0.3f + up, -0.08f), Vector3.UnitY, 0.3f, 0.05f, dark, Finish.Metal);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.04f).Stick(new(side * 0.18f, 0.16f + up, sits ? 0.1f : -0.08f), sits ? new(side * 0.3f, 0.12f, 0.62f) : new(side * 0.2f, 0.15f, -0.05f), 0.13f, 0.11f, steel, Finish.Metal);
            f.Body().Ball(sits ? new(side * 0.32f, 0.2f, 0.7f) : new(side * 0.21f, 0.1f, 0.03f), sits ? new Vector3(0.12f, 0.2f, 0.1f) : new(0.13f, 0.1f, 0.2f), dark, Finish.Metal);
            f.Body().Ball(new(side * 0.4f, 0.72f + up, -0.05f), new Vector3(0.17f, 0.15f, 0.16f), dark, Finish.Metal);
            f.Stick(new(side * 0.42f, 0.66f + up, 0), new(side * 0.46f, 0.16f + up, 0.16f), 0.1f, 0.08f, steel, Finish.Metal);
        }
        f.Body().Ball(new(0.05f, 1.0f + up, 0.06f), new Vector3(0.25f, 0.25f, 0.25f), steel, Finish.Metal);
        f.Body().Box(new(0.06f, 0.94f + up, 0.29f), new(0.17f, 0.035f, 0.03f), 0.01f, "#2A2438");
        f.Body().Lock(new(0.03f, 1.22f + up, 0), new(-0.05f, 1.5f + up, -0.1f), new(-0.3f, 1.3f + up, -0.14f), 0.07f, 0.03f, "#D8504A", new(0, 0, 9), 0.6f, Finish.Cloth);
        return f;
    }

    static Figure Mouse(int step)
    {
        const string fur = "#A8A0AC", pink = "#F0B4B8";
        var f = new Figure { Join = 0.08f };
        f.Ball(new(0, 0.36f, -0.1f), new Vector3(0.36f, 0.34f, 0.48f), fur);
        f.Ball(new(0, 0.5f, 0.4f), new Vector3(0.27f, 0.26f, 0.32f), fur);
        f.Body().Ball(new(0, 0.46f, 0.74f), 0.06f, pink);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(side * 0.25f, 0.82f, 0.28f), new Vector3(0.2f, 0.21f, 0.07f), fur);
            f.Ball(new(side * 0.25f, 0.82f, 0.34f), new Vector3(0.13f, 0.14f, 0.05f), pink);
            f.Body().Ball(new(side * 0.14f, 0.58f, 0.64f), 0.055f, "#2A1C28");
            f.Body().Ball(new(side * 0.2f, 0.06f, 0.16f + side * (step % 2 - 0.5f) * 0.16f), new Vector3(0.1f, 0.06f, 0.13f), pink);
        }
        f.Body().Lock(new(0, 0.24f, -0.5f), new(0.3f, 0.1f, -0.9f), new(0.1f, 0.5f, -1.1f), 0.05f, 0.025f, pink, new(9, 0, 0), 1, Finish.Skin);
        return f;
    }

    /// <summary>As tall as a door, and quite at ease.</summary>
    static Figure Folded()
    {
        var f = new Figure();
        f.Ball(new(0, 0, 0), new Vector3(0.5f, 0.16f, 0.3f), "#B8946C").Rough(0.03f, 6);
        f.Body().Drum(new(0, 0.1f, 0), new(0, 0.9f, 0), 0.06f, 0.28f, 0.03f, "#3C3450");
        f.Drum(new(0, 0.9f, 0), new(0, 1.6f, 0), 0.28f, 0.1f, 0.03f, "#54486C");
        for (var i = 0; i < 4; i++) f.Body().Stick(new(-0.14f + i * 0.09f, 0.4f, 0.13f), new(-0.2f + i * 0.13f, 0.95f, 0.2f), 0.018f, 0.022f, "#2A2440");
        f.Body().Ring(new(0, 0.98f, 0), Vector3.UnitY, 0.27f, 0.035f, "#F2C45A");
        f.Body().Stick(new(0, 1.6f, 0), new(0, 1.95f, 0), 0.04f, 0.04f, "#8C5C3C");
        f.Lock(new(0, 1.95f, 0), new(0.05f, 2.2f, 0), new(0.26f, 1.98f, 0), 0.04f, 0.04f, "#8C5C3C", new(0, 0, -9), 1, Finish.Cloth);
        return f;
    }
}
