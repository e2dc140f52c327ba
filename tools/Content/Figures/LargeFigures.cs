/*
 * Draws the figures that need a picture of 240 by 312 pixels, three steps to a name. Render looks
 * a name up in a table whose entries build a figure and the view to see it from, has ClayRenderer
 * draw it once, and lets Swell make the steps out of that one still. The couple goes another way:
 * HandInHand draws two figures into one still before the steps are made. The views all start from
 * Standing and change what differs. Exists tells beforehand whether Render knows a name, and Joins
 * works from the name alone.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Figures.Monsters;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Figures;

/// <summary>What is too large for one cell of a sheet: two cells wide and two high, in three steps.</summary>
static class LargeFigures
{
    /// <summary>
    /// The views and Swell reckon from these, so feet and pivots move along when the size changes.
    /// Steps run from 0 to 2, and Swell squashes more with the number: a larger Steps also means a
    /// deeper last breath.
    /// </summary>
    public const int Width = 240, Height = 312, Steps = 3;

    /// <summary>The code by which they look as they do.</summary>
    public static readonly string[] Code = ["Figures/LargeFigures.cs", "Figures/LargeThings.cs", "Figures/Finds", "Figures/Things/Dravex.cs", "Figures/Monsters/Majesties.cs", "Figures/Monsters/SmallOnes.cs", "Figures/Monsters/LaterOnes.cs", "Figures/Monsters/Face.cs", "Figures/Things/Creatures.cs", "Figures/Drift.cs", "Maps/Scenery/Landmarks.cs", "Maps/Scenery/Plants.cs", .. PersonLook.Code];

    /// <summary>
    /// Functions, so that a figure is built when Render asks for it and not when the class loads.
    /// Entries that index people need that key to be there. The two halves of a wide thing build
    /// the same figure and differ in FootX alone: Half(1) puts its middle at x 240, the right edge
    /// of the left picture, and Half(0) at x 0, the left edge of the right one. Change both
    /// together, or the seam shows.
    /// </summary>
    static readonly Dictionary<string, Func<IReadOnlyDictionary<string, PersonLook>, (Figure Figure, View View)>> all = new()
    {
        ["pudding-emperor"] = _ => (Bestiary.Figure(Majesties.Emperor), Standing with { Scale = 100, FootY = Height - 28, Ground = 0.3f }),
        ["drift-left"] = _ => (Drift.Make(), Half(1) with { Scale = 104, Pitch = 12, FootY = Height - 26 }), ["drift-right"] = _ => (Drift.Make(), Half(0) with { Scale = 104, Pitch = 12, FootY = Height - 26 }),
        ["bather"] = _ => (Bestiary.Figure(Majesties.Bather), Standing with { Scale = 78, FootY = Height - 38 }),
        ["woolly-intruder"] = _ => (Bestiary.Figure(SmallOnes.Intruder), Standing with { Scale = 88, FootY = Height - 34 }),
        ["towel"] = _ => (Towel(), Standing with { Scale = 84, FootY = Height - 40, Pitch = 50, Ground = 0.25f }),
        ["signal-red"] = _ => (Signal("#F0503C", 0), Standing with { Scale = 84 }),
        ["signal-yellow"] = _ => (Signal("#FFD24A", 42), Standing with { Scale = 84 }),
        ["snowman-coated"] = _ => (Coated(), Standing with { Scale = 54, FootY = Height - 32, Pitch = 24, Ground = 0.35f }),
        ["pearl-shut"] = _ => (Clam(false), Standing with { Scale = 96, FootY = Height - 26, Pitch = 24, Ground = 0.35f }),
        ["pearl-open"] = _ => (Clam(true), Standing with { Scale = 96, FootY = Height - 26, Pitch = 24, Ground = 0.35f }),
        ["izayoi-asleep"] = people => (Sleeper(people["izayoi"]), Standing with { Scale = 34, Pitch = 14, Roll = 82 }),
        ["dravex-war-left"] = _ => (Dravex.AtWar(), Half(1)), ["dravex-war-right"] = _ => (Dravex.AtWar(), Half(0)),
        ["dravex-tram-left"] = _ => (Dravex.AsTram(), Half(1)), ["dravex-tram-right"] = _ => (Dravex.AsTram(), Half(0)),
        ["iron-hill-left"] = _ => (Dravex.AsHill(), Half(1) with { FootY = Height - 60 }), ["iron-hill-right"] = _ => (Dravex.AsHill(), Half(0) with { FootY = Height - 60 }),
        ["brolly-left"] = _ => (Brolly(), Summit with { FootX = Width, FootY = Summit.FootY + TwoRows }),
        ["brolly-right"] = _ => (Brolly(), Summit with { FootX = 0, FootY = Summit.FootY + TwoRows }),
        ["brolly-foot"] = _ => (Brolly(), Summit),
        ["tied-flower"] = _ => (LargeThings.TiedFlower(), OnMap(40, 34)), ["flower-awake"] = _ => (LargeThings.FloweringSpring(), OnMap(40, 34)),
        ["tied-altar"] = _ => (LargeThings.TiedAltar(), OnMap(16, 34)),
        ["umbrella-boat"] = _ => (Landmarks.UmbrellaBoat(new(["cloth=#4E7FC0", "patch=#E8645C"])).Figure, OnMap(24, 34)),
        ["reading-tree"] = _ => (Finds.ReadingTree(), OnMap(26, 32) with { Scale = 136, Ground = 0 }),
        ["ancient-whale"] = _ => (Bestiary.Figure(LaterOnes.AncientWhale), Standing with { Scale = 96, FootY = Height - 44 }),
        ["garden-table"] = _ => (LargeThings.Table(0), Supper), ["garden-table-laid"] = _ => (LargeThings.Table(2), Supper), ["garden-table-for-one"] = _ => (LargeThings.Table(1), Supper),
        ["ice-guardian"] = people => (Spirit(people["guardian"]), Standing with { Scale = 52 }), ["deep-guardian"] = people => (Spirit(people["deep-guardian"]), Standing with { Scale = 52 }),
        ["ribbon-round"] = _ => (LargeThings.RibbonRound(), OnMap(16, 34)),
        ["shawl-over-altar"] = _ => (LargeThings.ShawlOverAltar(), OnMap(16, 34)), ["open-knot"] = _ => (LargeThings.OpenKnot(), OnMap(12, 28)),
    };

    /// <summary>Who guards a spring, half as large again as those who come to it.</summary>
    static Figure Spirit(PersonLook look) => Person.Make(look, Body.Field(look), Pose.Stand, facePixels: 90);

    /// <summary>One half of what is four cells wide; its middle lies at the side of the picture.</summary>
    static View Half(int middle) => Standing with { Scale = 108, FootX = middle * Width, FootY = Height - 26, Pitch = 22, Ground = 0.3f };

    /// <summary>As large as something of the map that it lies on, and seen like that: see its lift and pitch.</summary>
    static View OnMap(float lift, float pitch) => Standing with { Scale = 120, FootY = Height - 2 * lift, Pitch = pitch };

    /// <summary>The umbrella on the summit is four cells wide and five high: its cloth stands in two pictures, two rows above that of its handle.</summary>
    static View Summit => Standing with { Scale = 100, FootY = Height - 34, Pitch = 4 };

    /// <summary>
    /// In pixels, and less than Height: the upper pictures of the umbrella and the lower one share
    /// a strip of 312 - 240 = 72 pixels. With it the foot of the upper two lies at 278 + 240 = 518,
    /// well below their bottom edge.
    /// </summary>
    const int TwoRows = 240;

    /// <summary>
    /// One view for the three garden tables, so that they are framed alike and one can take the
    /// place of another.
    /// </summary>
    static View Supper => Standing with { Scale = 108, FootY = Height - 40, Pitch = 26, Ground = 0.3f };

    /// <summary>
    /// Puts the foot at (120, 296), which is also the point round which Swell scales. Whatever is
    /// changed here reaches the other views through their with expressions, unless they set that
    /// value themselves.
    /// </summary>
    static View Standing => new() { Width = Width, Height = Height, FootX = Width / 2f, FootY = Height - 16, Pitch = 16, Outline = 1.5f };

    /// <summary>Sides at which a picture goes on in another one of the same figure.</summary>
    public static string[] Joins(string name) => name switch
    {
        "ribbon-round" => ["left", "right"],
        "brolly-left" => ["right", "foot"],
        "brolly-right" => ["left", "foot"],
        "brolly-foot" => ["left", "right", "top"],
        _ => name.EndsWith("-left", StringComparison.Ordinal) ? ["right"] : name.EndsWith("-right", StringComparison.Ordinal) ? ["left"] : [],
    };

    /// <summary>
    /// The couple has to be asked for separately, as it isn't in the table. For a name that fails
    /// here, the lookup in Render throws.
    /// </summary>
    public static bool Exists(string name) => name == Pair || all.ContainsKey(name);

    /// <summary>
    /// Can't be an entry of the table, since an entry gives one figure with one view, and this
    /// picture needs two of each.
    /// </summary>
    const string Pair = "hand-in-hand";

    /// <summary>She has found her husband again, and doesn't let go of him: as large as others who walk, each in the middle of a cell.</summary>
    static SKBitmap HandInHand(PersonLook she, PersonLook he)
    {
        var picture = Sheets.Png.Blank(Width, Height);
        using var canvas = new SKCanvas(picture);
        // The order is that of painting: he comes first, so she lies over him where they overlap.
        // He stands at x 168 and she at x 72. The side is 1 for her and -1 for him, and mirrors
        // their arms and heads.
        foreach (var (look, x, side) in ((PersonLook, float, int)[])[(he, 0.7f, -1), (she, 0.3f, 1)])
        {
            new Sheets.Brush(canvas, Width, Height).Glow(Width * x, Height - 14, 42, 13, new SKColor(0x18, 0x10, 0x30, 110), 0.5f);
            // The two values swap between them, so that the arm with 62 is the one towards the
            // other person and the arm with 13 hangs at the outer side.
            var reach = side > 0 ? new Vector2(13, 62) : new Vector2(62, 13);
            var body = Body.Field(look);
            // The arms are half as long again to bridge the 96 pixels between the two. The with
            // expression makes a changed copy of the body.
            var figure = Person.Make(look, body with { Arm = body.Arm * 1.5f }, new Pose { Out = reach, Elbow = new(4, 4), HeadTurn = side * 14 }, Eyes.Happy, Mouth.Happy, facePixels: 62);
            // Drawn at the full size of the picture, with the place already in FootX, so that the
            // bitmap can be laid on at 0, 0 without any shift.
            using var drawn = ClayRenderer.Render(figure, FieldCells.View(33, 0) with { Width = Width, Height = Height, FootX = Width * x, FootY = Height - 10 });
            canvas.DrawBitmap(drawn, 0, 0);
        }
        canvas.Flush();
        return picture;
    }

    /// <summary>
    /// The caller gets three separate bitmaps in the order of their steps, and has to dispose of
    /// them.
    /// </summary>
    public static SKBitmap[] Render(string name, IReadOnlyDictionary<string, PersonLook> people)
    {
        if (name == Pair)
        {
            using var pair = HandInHand(people["h-lady"], people["man"]);
            // The collection expression runs through the whole Select before the method returns,
            // so the steps are finished when the still is disposed of. Returning the lazy sequence
            // itself would draw from a dead bitmap.
            return [.. Enumerable.Range(0, Steps).Select(step => Swell(pair, step))];
        }
        var (figure, view) = all[name](people);
        // Who lies down has his middle where others have their feet.
        if (view.Roll != 0) view = view.With(new Vector3(0, 1.9f, 0), Width / 2f + 50, Height - 40);
        using var still = ClayRenderer.Render(figure, view);
        // The four names here move. The rest get step 0 three times: three equal pictures, so that
        // callers find the same number of steps for every name.
        return [.. Enumerable.Range(0, Steps).Select(step => Swell(still, name is "pudding-emperor" or "bather" or "izayoi-asleep" or "flower-awake" ? step : 0))];
    }

    /// <summary>Breathes, or wobbles: a little lower and wider with each step.</summary>
    static SKBitmap Swell(SKBitmap still, int step)
    {
        var picture = Sheets.Png.Blank(Width, Height);
        using var canvas = new SKCanvas(picture);
        // Together with the last Translate this keeps the point (120, 296) in place while the rest
        // scales round it, so the figure sinks towards its foot and doesn't slide.
        canvas.Translate(Width / 2f, Height - 16);
        // At step 2 the width is 1.024 and the height 0.964 of the still: a point 200 pixels above
        // the pivot comes down to 192.8.
        canvas.Scale(1 + 0.012f * step, 1 - 0.018f * step);
        canvas.Translate(-Width / 2f, 16 - Height);
        using var image = SKImage.FromBitmap(still);
        // The scaling shifts things by fractions of a pixel, which the cubic resampler smooths;
        // picking the nearest pixel would make edges jump between steps.
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell));
        canvas.Flush();
        return picture;
    }

    /// <summary>
    /// The pose itself is upright with bent limbs; the lying down comes from the Roll of 82 in the
    /// table entry.
    /// </summary>
    static Figure Sleeper(PersonLook look) =>
        Person.Make(look, Body.Field(look), new Pose { Arm = new(30, 20), Elbow = new(70, 60), Inward = new(40, 40), Leg = new(6, -4), Knee = new(4, 14) }, Eyes.Closed, facePixels: 62);

    /// <summary>A signal of the tram: its arm and its lamp tell how the points lie.</summary>
    static Figure Signal(string lamp, float lowered)
    {
        const string soot = "#3A2E38";
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.1f, 0), 0.22f, 0.18f, 0.03f, soot);
        f.Body().Stick(new(0, 0.05f, 0), new(0, 1.5f, 0), 0.055f, 0.045f, soot);
        // Moves the origin to the pivot of the arm and tilts it there, so the two boxes that
        // follow are measured from the pivot and turn as one. With 0 the arm is level, with 42 it
        // is tilted.
        f.At(new(0, 1.28f, 0.08f), 0, 0, -lowered);
        f.Body().Box(new(0.3f, 0, 0), new(0.3f, 0.085f, 0.02f), 0.02f, lamp);
        f.Box(new(0.46f, 0, 0), new(0.035f, 0.2f, 0.1f), 0, "#FFF8EA").Stain();
        // Ends the tilted frame; without it the lamp and its housing would swing along with the
        // arm.
        f.Back();
        f.Body().Box(new(-0.17f, 1.28f, 0.04f), new(0.12f, 0.15f, 0.08f), 0.04f, soot);
        f.Body().Ball(new(-0.17f, 1.28f, 0.13f), new Vector3(0.085f, 0.085f, 0.03f), lamp, Finish.Glow);
        return f;
    }

    /// <summary>Klaver's snowman in a coat that was made for somebody of a metre eighty-seven.</summary>
    static Figure Coated()
    {
        const string cloth = "#34507E", gold = "#F0C24E";
        // The coat is added to the finished snowman, so its measures depend on his: if he changes,
        // check that the cloth still covers him.
        var f = Things.Thing.Make("snowman");
        f.Body(0.05f);
        f.Drum(new(0, 0.02f, 0), new(0, 0.98f, 0), 0.98f, 0.72f, 0.06f, cloth);
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.5f, 0.92f, 0.02f), new(side * 1.0f, 0.42f, 0.2f), 0.22f, 0.2f, cloth);
        // Opens the coat in front. It has to follow the cloth that it cuts and come before the
        // trimmings, whose gold bands run just beside the gap, at 0.25 to 0.27 from the middle.
        f.Box(new(0, 0.4f, 0.86f), new(0.2f, 0.7f, 0.5f), 0.02f, cloth).Cut();
        f.Body();
        foreach (var side in new[] { -1, 1 })
        {
            f.Body(0.03f).Stick(new(side * 0.25f, 0.96f, 0.68f), new(side * 0.27f, 0.1f, 0.93f), 0.07f, 0.06f, gold);
            f.Body().Ball(new(side * 0.56f, 1.02f, 0.05f), new Vector3(0.2f, 0.1f, 0.22f), gold);
        }
        return f;
    }

    /// <summary>The shell of the Pearl: shut until it hears its song.</summary>
    static Figure Clam(bool open)
    {
        const string coral = "#F7B8C8", shade = "#D88CA6", lining = "#FFF1EC";
        var f = new Figure();
        for (var i = -4; i <= 4; i++)
        {
            // Nine ribs fan out from -1.2 to 1.2 radians. Open, they stand up behind, the middle
            // one reaching a height of 1.45; shut, they bend forward and down to 0.4, spread a
            // quarter wider. Odd ribs take the darker colour, on the negative side too, because
            // the remainder is compared with 0.
            var a = i * 0.3f;
            f.Body(0.03f);
            if (open) f.Stick(new(0, 0.2f, -0.15f), new(MathF.Sin(a) * 1.08f, 0.2f + MathF.Cos(a) * 1.25f, -0.3f), 0.1f, 0.2f, i % 2 == 0 ? coral : shade);
            else f.Stick(new(0, 0.78f, -0.1f), new(MathF.Sin(a * 1.25f) * 0.95f, 0.4f, 0.2f + MathF.Cos(a * 1.25f) * 0.35f), 0.2f, 0.17f, i % 2 == 0 ? coral : shade);
        }
        f.Body(0.03f).Ball(new(0, 0.18f, 0.15f), new Vector3(1.12f, 0.2f, 0.6f), shade);
        // The lower shell belongs to both states; lining and pearl are left out when shut.
        if (!open) return f;
        f.Ball(new(0, 0.28f, 0.2f), new Vector3(0.96f, 0.14f, 0.46f), lining);
        f.Body().Ball(new(0, 0.66f, 0.2f), 0.4f, "#FBF6FF", Finish.Glass);
        return f;
    }

    /// <summary>Forty years open in the rain, with its crook in the rock.</summary>
    static Figure Brolly()
    {
        string[] cloth = ["#3C3450", "#54486C", "#463C5C"];
        var f = new Figure();
        f.Body(0.1f).Ball(new(0, 0.02f, 0), new Vector3(0.9f, 0.3f, 0.5f), "#B8946C").Rough(0.05f, 5);
        f.Ball(new(0.5f, 0.04f, 0.2f), new Vector3(0.4f, 0.24f, 0.3f), "#A08060").Rough(0.04f, 6);
        f.Body().Stick(new(0, 0.2f, 0), new(0, 4.6f, 0), 0.085f, 0.075f, "#8C5C3C");
        f.Body().Ring(new(0, 1.0f, 0), Vector3.UnitY, 0.09f, 0.05f, "#F2C45A", Finish.Metal);
        for (var i = 0; i < 12; i++)
        {
            // Twelve panels, 30 degrees apart. The 0.26 is about half a panel, so the line x = 0,
            // where the left and right pictures meet, falls between panels 11 and 0 and not
            // through the middle of one.
            var a = i * MathF.Tau / 12 + 0.26f;
            Vector3 way = new(MathF.Sin(a), 0, MathF.Cos(a));
            // Runs from the top of the stick outwards and then down to the rim. Three colours go
            // evenly into twelve panels, so neighbours differ all the way round, the last and the
            // first too.
            f.Body(0.03f).Lock(new(0, 4.72f, 0), way * 1.35f + new Vector3(0, 4.7f, 0), way * 2.12f + new Vector3(0, 3.1f, 0), 0.3f, 0.56f, cloth[i % 3], new(0, 2.4f, 0), 0.16f, Finish.Cloth);
            f.Body().Ball(way * 2.2f + new Vector3(0, 2.94f, 0), 0.075f, "#C8CCD8", Finish.Metal);
        }
        f.Body().Stick(new(0, 4.7f, 0), new(0, 5.15f, 0), 0.08f, 0.03f, "#C8CCD8", Finish.Metal);
        // A patch that somebody once sewed on, and the dry leaves that fall out of it.
        f.Body().At(new(0.75f, 3.9f, 1.72f), 0, 18, -14);
        f.Box(Vector3.Zero, new(0.24f, 0.2f, 0.05f), 0.04f, "#A8504A");
        // The leaves below are placed in the measures of the whole figure, so the frame of the
        // patch has to end first.
        f.Back();
        (float X, float Y)[] leaves = [(-1.5f, 2.5f), (-0.9f, 1.7f), (0.6f, 2.3f), (0.85f, 1.2f), (-0.5f, 0.9f), (0.35f, 1.75f), (-0.35f, 2.6f)];
        foreach (var (x, y) in leaves)
            f.Body().Lock(new(x - 0.13f, y, 0.6f), new(x, y + 0.12f, 0.6f), new(x + 0.16f, y - 0.05f, 0.6f), 0.08f, 0.01f, x > 0 ? "#E8A040" : "#D0783C", new(x, y, -9), 0.3f, Finish.Leaf).Leaf();
        return f;
    }

    /// <summary>As large as a sail, hung over an edge to dry.</summary>
    static Figure Towel()
    {
        var f = new Figure();
        for (var i = 0; i < 9; i++)
        {
            // Nine strips from -0.96 to 0.96, evenly about the middle. Strips 1, 4 and 7 are red,
            // which keeps the pattern symmetrical, and every second strip lies 0.02 higher, so
            // that the cloth isn't flat.
            var x = -0.96f + i * 0.24f;
            f.Body(0.03f);
            f.Box(new(x, 0.12f + i % 2 * 0.02f, 0), new(0.13f, 0.05f, 0.62f), 0.05f, i % 3 == 1 ? "#E05A54" : "#FFF8EA");
        }
        return f;
    }
}
