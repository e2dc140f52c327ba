/*
 * Builds a numbered set of framed 640-wide PNG pictures, one build step for each entry of a table
 * that pairs a name with a drawing method. A step makes a blank bitmap, moves the origin, clips to
 * a rounded frame, lets the drawing method paint through a Kit, then strokes the frame and writes
 * the result twice. Drawing methods share no mutable state: they paint from back to front on the
 * Kit's canvas and get people from the Source. Helpers place rendered clay figures, tint, or press
 * shapes, and those that change the canvas restore it before they return. Randomness comes from
 * fixed seeds, so a scene's scattered details fall in the same places at each build.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Maps;
using Velmoria.Content.Sheets;
using Thing = Velmoria.Content.Figures.Things.Thing;

namespace Velmoria.Content.Pictures;

/// <summary>What scenes hold up before everybody in place of a portrait: a found thing, a letter, a view. Scripts say "picture NAME".</summary>
public sealed partial class EventPictures : IWorkshop
{
    /// <summary>
    /// Drawing methods work in 640 x 424. The file is 448 high, because the 24 rows of top stay
    /// blank above the picture.
    /// </summary>
    const int wide = 640, high = 424, top = 24, frame = 12;

    /// <summary>Number of the first one for texts, and of its file.</summary>
    const int first = 11, firstFile = 28;

    /// <summary>
    /// The order is part of the contract: an entry's index gives both its text number and its file
    /// number. "hollow" at index 0 is 11 and set1_028.png, "wanted" at index 28 is 39 and
    /// set1_056.png. Add new pictures at the end, since one put in between would shift the number
    /// and file of those after it.
    /// </summary>
    static readonly (string Name, Action<Kit, Source> Draw)[] all =
        [("hollow", Hollow), ("letters-in-stone", LettersInStone), ("two-lights", TwoLights), ("photograph", Photograph), ("letter", Letter), ("first-leaf", FirstLeaf),
        ("weighs-nothing", WeighsNothing), ("birthday", Birthday), ("taken-birthday", TakenBirthday), ("letter-to-her", LetterToHer), ("letter-of-two", LetterOfTwo),
        ("letter-of-a-door", LetterOfADoor), ("stamped-leaf", StampedLeaf), ("clear-hand", ClearHand), ("far-branch", FarBranch), ("cut-page", CutPage),
        ("who-is-coldest", WhoIsColdest), ("kept-warm", KeptWarm), ("coat-at-the-gate", CoatAtTheGate), ("collections", Collections),
        ("ten-thousand-corks", TenThousandCorks), ("her-laugh", HerLaugh), ("root-from-the-sky", RootFromTheSky), ("next-stop", NextStop), ("open-seam", OpenSeam),
        ("weighs-a-little", WeighsALittle), ("supper", Supper), ("stolen-ship", StolenShip), ("wanted", Wanted)];

    /// <summary>The number that texts use for a picture, 0 for another name.</summary>
    public static int Number(string name) => Array.FindIndex(all, p => p.Name == name) is >= 0 and var at ? first + at : 0;

    /// <summary>
    /// One list serves all the steps, so a path stands here even if a single picture needs it.
    /// </summary>
    static readonly string[] code = ["Pictures/EventPictures.cs", "Pictures/NearViews.cs", "Pictures/Remembered.cs", "Maps/Scenery/Weights.cs", "Maps/Scenery/Houses.cs", "Maps/Scenery/Lost.cs", "Maps/Scenery/Belongings.cs", "Maps/Scenery/Willow.cs", "Figures/Things/Dravex.cs", "Figures/Things/Vehicles.cs", "Figures/Knitwear.cs", "Pictures/Kit.cs", "Stages/Backdrop.cs", "Sheets/Brush.cs", "Sheets/Letters.cs", .. PersonLook.Code];

    /// <summary>
    /// The drawing sits in a lambda that is handed to the step, so planning itself paints nothing.
    /// Index i is captured with the entry and later names the file.
    /// </summary>
    public IEnumerable<Step> Plan(Source source, Problems problems) => all.Select((p, i) =>
        new Step("event picture " + p.Name, [.. source.Find("figures", "*.people"), "sheets/battle.stages"], code, bench =>
        {
            using var picture = Png.Blank(wide, high + top);
            using var canvas = new SKCanvas(picture);
            // After this, y = 0 is the picture's upper edge, and drawing methods need not know
            // about the blank strip.
            canvas.Translate(0, top);
            var kit = new Kit(bench.Source);
            kit.On(canvas, wide, high);
            using var edge = Brush.Box(frame, frame, wide - 2 * frame, high - 2 * frame, 10);
            // The clip holds only while the scene is painted. It has to be gone before the frame
            // is stroked, or the outer half of the strokes would be cut away.
            canvas.Save();
            canvas.ClipPath(edge, SKClipOperation.Intersect, true);
            p.Draw(kit, bench.Source);
            canvas.Restore();
            // Wide ink first, narrower gold over it: 9 against 4 leaves 2.5 of ink showing on
            // either side of the gold.
            kit.Brush.Stroke(edge, Brush.Ink, 9);
            kit.Brush.Stroke(edge, Brush.Gold, 4);
            // Drawing that is still pending must reach the bitmap before it is encoded.
            canvas.Flush();
            var png = Png.Encode(picture);
            bench.Write($"textures/set1_{firstFile + i:D3}.png", png);
            bench.Write($"look/picture-{p.Name}.png", png);
        }));

    /// <summary>
    /// Renders the figure on its own 560 square with the foot point at (280, 500), then shifts that
    /// square so the point lands on (x, foot). For x 214 and foot 352 its corner goes to (-66,
    /// -148). Whatever reaches more than 280 sideways, 500 up or 60 down from the foot point is cut
    /// off by the square.
    /// </summary>
    static void Stand(Kit k, Figure figure, float x, float foot, float scale, float yaw = 0, float pitch = 10, float roll = 0)
    {
        const int size = 560;
        using var drawn = ClayRenderer.Render(figure, new View { Width = size, Height = size, Scale = scale, Yaw = yaw, Pitch = pitch, Roll = roll, FootX = size / 2f, FootY = size - 60, Outline = 2, Samples = 3 });
        k.Canvas.DrawBitmap(drawn, x - size / 2f, foot - size + 60);
    }

    /// <summary>
    /// Reads all the looks again at each call and picks one by name, so the name must be among
    /// them. Without a pose the person stands.
    /// </summary>
    static Figure Somebody(Source source, string name, Pose? pose = null, Eyes eyes = Eyes.Calm, Mouth mouth = Mouth.Calm)
    {
        var look = PersonLook.ReadAll(source, new Problems())[name];
        return Person.Make(look, Body.Field(look), pose ?? Pose.Stand, eyes, mouth, false, 260);
    }

    /// <summary>
    /// A translucent dark glow for the ground under a figure. Call it before the figure is drawn,
    /// or it darkens the feet as well.
    /// </summary>
    static void Shade(Kit k, float x, float y, float width, float height) => k.Brush.Glow(x, y, width, height, new SKColor(0x18, 0x14, 0x30, 130), 0.4f);

    /// <summary>
    /// Covers the whole picture in the canvas's current coordinates, so call it before moving or
    /// turning the canvas. With SrcOver and an opaque colour it hides all that was there, which is
    /// why scenes use it as their first layer.
    /// </summary>
    static void Wash(Kit k, SKColor color, SKBlendMode mode)
    {
        using var paint = new SKPaint { Color = color, BlendMode = mode };
        k.Canvas.DrawRect(0, 0, wide, high, paint);
    }

    /// <summary>A bed of moss with the shape of somebody tall, and the dent of a sword.</summary>
    static void Hollow(Kit k, Source source)
    {
        k.Place("woods", 0.9f, 90);
        var (moss, deep) = MossBed(k, 320, 320, 300, 118, 900);
        // Whoever lay here has left his shape, and a pillow.
        using (var pillow = Brush.Shape(132, 276, 232, 268, 330, 274, 340, 326, 332, 378, 232, 386, 134, 376, 122, 326))
        {
            var soft = new SKColor(0xB0, 0xD8, 0x70);
            // Both strokes straddle the edge and the fill then covers their inner halves. Widths
            // 24 and 18 leave a rim of ink 3 wide around the pillow.
            k.Brush.Stroke(pillow, Brush.Ink, 24);
            k.Brush.Stroke(pillow, soft, 18);
            k.Brush.Fill(pillow, Brush.Mix(soft, SKColors.White, 0.15f), soft);
            var chance = new Random(5);
            for (var i = 0; i < 160; i++) k.Brush.Fill(Brush.Oval(126 + chance.Next(210), 272 + chance.Next(108), 3, 2), Brush.Mix(soft, i % 2 == 0 ? SKColors.White : deep, 0.25f));
        }
        // A local function, because the same sleeper is pressed into the moss twice.
        void Sleeper() => Stand(k, Somebody(source, "izayoi", Pose.Lie, Eyes.Closed, Mouth.Calm), 330, 352, 96, 0, 20);
        // The light imprint goes first and 4 lower. The dark one covers all but its lower edge,
        // and that pale rim makes the shape look sunken.
        Imprint(k, Sleeper, 4, Brush.Mix(moss, SKColors.White, 0.4f));
        Imprint(k, Sleeper, 0, Brush.Mix(deep, Brush.Ink, 0.15f));
        // Blade and guard are filled without an outline, in a shade of the moss, so they read as a
        // dent and not as a sword lying there.
        using var sword = Brush.Shape(370, 376, 528, 364, 544, 367, 528, 373, 372, 384);
        k.Brush.Fill(sword, Brush.Mix(deep, Brush.Ink, 0.25f));
        k.Brush.Fill(Brush.Box(388, 363, 8, 28, 4), Brush.Mix(deep, Brush.Ink, 0.25f));
        // He snored for years: beyond his head the ferns lie over.
        foreach (var (x, y, bent) in ((float, float, float)[])[(150, 240, 1), (92, 262, 1.1f), (46, 304, 1.2f), (566, 276, 0), (600, 392, 0), (60, 408, 0)])
        {
            var fern = new Figure();
            // Seven blades fan out from one root. With bent at 0 the middle blade ends at (0,
            // 1.2); at 1 it ends at (-1.1, 0.54), so a larger value pushes the tips to the left
            // and down. The height factor stays positive up to a bent of about 1.8.
            for (var i = -3; i <= 3; i++)
                fern.Body().Lock(Vector3.Zero, new(i * 0.16f - bent * 0.2f, 0.7f - Math.Abs(i) * 0.06f, 0.04f * i), new(i * 0.3f - bent * 1.1f, (1.2f - Math.Abs(i) * 0.14f) * (1 - bent * 0.55f), 0.1f * i), 0.1f, 0.02f, i % 2 == 0 ? "#78C058" : "#58A048", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
            Stand(k, fern, x, y, 66);
        }
        // Painted last, so that the light lies over moss, imprint and ferns alike.
        k.Brush.Glow(300, 120, 330, 240, new SKColor(0xFF, 0xF4, 0xB0, 90));
    }

    /// <summary>A hollow full of moss, where one sleeps well. Tells the colours of its light and its shade.</summary>
    static (SKColor Moss, SKColor Deep) MossBed(Kit k, float x, float y, float wide, float high, int tufts)
    {
        // In this method wide and high are the parameters, the half-axes of the bed, and hide the
        // constants for the picture's size.
        var chance = new Random(5);
        SKColor moss = new(0x5C, 0x9C, 0x48), deep = new(0x2C, 0x5C, 0x38);
        k.Brush.Fill(Brush.Oval(x, y, wide, high), Brush.Mix(moss, deep, 0.5f));
        k.Brush.Fill(Brush.Oval(x, y - 8, wide * 0.92f, high * 0.85f), moss, Brush.Mix(moss, SKColors.White, 0.18f));
        for (var i = 0; i < tufts; i++)
        {
            // The square root spreads the tufts evenly over the area. A draw of 0.25 gives half
            // the radius, which encloses just a quarter of the bed; without the root they would
            // crowd in the middle.
            double turn = chance.NextDouble() * Math.Tau, far = Math.Sqrt(chance.NextDouble());
            float size = 3 + chance.Next(6), right = (float)(Math.Cos(turn) * far) * wide * 0.94f, down = (float)(Math.Sin(turn) * far) * high * 0.865f;
            k.Brush.Fill(Brush.Oval(x + right, y - 6 + down, size, size * 0.6f), Brush.Mix(moss, i % 3 == 0 ? SKColors.White : deep, 0.1f + chance.NextSingle() * 0.18f));
        }
        return (moss, deep);
    }

    /// <summary>The shape that somebody leaves in what is soft.</summary>
    static void Imprint(Kit k, Action draw, float lower, SKColor color)
    {
        // The matrix ignores the drawn colours: the last column supplies the given colour, and
        // alpha is 0.86 of what was drawn. Only the silhouette is left.
        using var flat = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, color.Red / 255f, 0, 0, 0, 0, color.Green / 255f, 0, 0, 0, 0, color.Blue / 255f, 0, 0, 0, 0.86f, 0]) };
        // The filter works on the finished layer at Restore, so the figure with its outline turns
        // into one flat shape.
        k.Canvas.SaveLayer(flat);
        k.Canvas.Translate(0, lower);
        // Flattens to 46 percent of the height around (330, 346), a point chosen to suit a figure
        // placed at (330, 352). Someone lying elsewhere would be shifted as well as squeezed. The
        // lowering comes before the scale and so counts in full pixels.
        k.Canvas.Scale(0.86f, 0.46f, 330, 346);
        draw();
        k.Canvas.Restore();
    }

    /// <summary>A priestess of stone, and what she holds.</summary>
    static void LettersInStone(Kit k, Source source)
    {
        k.Place("snow", 0.9f, 60);
        Shade(k, 214, 388, 150, 30);
        // Each channel becomes nearly the same weighted sum of red, green and blue plus a small
        // offset, slightly more in blue. Black turns into about (0.16, 0.17, 0.2), white stays
        // almost white, and alpha is kept.
        using (var stone = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([0.22f, 0.5f, 0.1f, 0, 0.16f, 0.22f, 0.5f, 0.1f, 0, 0.17f, 0.22f, 0.5f, 0.12f, 0, 0.2f, 0, 0, 0, 1, 0]) })
        {
            // Pedestal and priestess share the layer and turn to stone together. It is restored
            // before the jumper is drawn, which therefore keeps its colours.
            k.Canvas.SaveLayer(stone);
            k.Brush.Solid(Brush.Box(96, 344, 236, 90, 8), new SKColor(0x90, 0x90, 0x94), 3);
            Stand(k, Somebody(source, "ratona", null, Eyes.Closed, Mouth.Calm), 214, 352, 92, -12);
            k.Canvas.Restore();
        }
        // She has come home in a jumper.
        var jumper = new Figure();
        Knitwear.Jumper(jumper, 0);
        string[] wool = ["#E8B648", "#D8483C", "#4E86C6"];
        foreach (var side in (int[])[-1, 1])
        {
            Vector3 shoulder = new(side * 0.25f, 0.96f, 0.03f), hand = new(side * 0.5f, side < 0 ? 0.58f : 0.46f, 0.14f);
            // Five sticks laid end to end make a sleeve, striped yellow, red, blue, yellow, red
            // from shoulder to hand.
            for (var i = 0; i < 5; i++) jumper.Body().Stick(Vector3.Lerp(shoulder, hand, i / 5f), Vector3.Lerp(shoulder, hand, (i + 1) / 5f), 0.1f, 0.1f, wool[i % 3], Finish.Wool);
        }
        // Place, foot and yaw equal those of the statue, so the jumper sits on her; only the scale
        // is its own. Move or turn both together.
        Stand(k, jumper, 214, 352, 147, -12);
        k.Brush.Solid(Brush.Box(148, 366, 132, 30, 4), new SKColor(0xD8, 0xA4, 0x50), 2);
        for (var i = 0; i < 2; i++) k.Line(164, 377 + i * 9, 100 - i * 34, new SKColor(0x80, 0x54, 0x28));
        // The pile grows from the bottom: each envelope lies 27 higher and 3 further right than
        // the last, covers part of it, and tilts the other way.
        for (var i = 0; i < 5; i++)
        {
            k.Canvas.Save();
            k.Canvas.Translate(462 + i * 3, 300 - i * 27);
            k.Canvas.RotateDegrees(i % 2 == 0 ? -7 : 5);
            Envelope(k, -96, -40, 192, 104, i % 2 == 0 ? "#F6E8C8" : "#EAD8B0");
            k.Canvas.Restore();
        }
        Snow(k);
    }

    /// <summary>
    /// Sizes follow from width and height, apart from the seal. The seal comes last, to cover the
    /// point where the two edges of the flap meet.
    /// </summary>
    static void Envelope(Kit k, float x, float y, float width, float height, string paper)
    {
        using var body = Brush.Box(x, y, width, height, 5);
        k.Brush.Solid(body, SKColor.Parse(paper), 2.4f);
        using var flap = new SKPath();
        flap.MoveTo(x + 4, y + 4);
        flap.LineTo(x + width / 2, y + height * 0.56f);
        flap.LineTo(x + width - 4, y + 4);
        k.Brush.Stroke(flap, new SKColor(0x94, 0x74, 0x50), 2.4f);
        k.Brush.Solid(Brush.Oval(x + width / 2, y + height * 0.54f, 12, 12), new SKColor(0xC8, 0x48, 0x48), 1.8f);
    }

    static void Snow(Kit k)
    {
        var chance = new Random(3);
        for (var i = 0; i < 90; i++) k.Brush.Fill(Brush.Oval(chance.Next(wide), chance.Next(high), 1.5f + chance.NextSingle() * 3, 1.5f + chance.NextSingle() * 3), SKColors.White.WithAlpha(210));
    }

    /// <summary>Twin lighthouses over the canal, at last both lit.</summary>
    static void TwoLights(Kit k, Source source)
    {
        using (var sky = Brush.Box(0, 0, wide, 300)) k.Brush.Fill(sky, new SKColor(0x24, 0x2C, 0x60), new SKColor(0xE8, 0x8C, 0x80));
        // Starts 8 above the end of the sky, so no gap can show at the horizon.
        using (var sea = Brush.Box(0, 292, wide, 140)) k.Brush.Fill(sea, new SKColor(0x3C, 0x70, 0xA0), new SKColor(0x18, 0x30, 0x58));
        // Stars and glints draw from the same sequence, so another number of stars also moves the
        // glints.
        var chance = new Random(9);
        for (var i = 0; i < 50; i++) k.Brush.Fill(Brush.Oval(chance.Next(wide), chance.Next(190), 1.4f, 1.4f), SKColors.White.WithAlpha((byte)chance.Next(90, 240)));
        for (var i = 0; i < 60; i++) k.Brush.Fill(Brush.Box(chance.Next(wide), 304 + chance.Next(110), 14 + chance.Next(40), 3, 1.5f), new SKColor(0xFF, 0xD0, 0x90, (byte)chance.Next(30, 110)));
        foreach (var side in (int[])[-1, 1])
        {
            // The tower stands at 144 or 496, but its lamp is 26 nearer the middle, because the
            // tower leans. A change of lean needs a new lamp position, for the beam and the glow
            // alike.
            float x = 320 + side * 176, lamp = 320 + side * 150;
            // The beam opens from the lamp towards the opposite side and ends 10 beyond the
            // picture's edge, so its end is never seen.
            using var beam = Brush.Shape(lamp, 112, 320 - side * 330, 20, 320 - side * 330, 176);
            k.Brush.Fill(beam, new SKColor(0xFF, 0xF0, 0xA8, 56));
            using var rock = Brush.Oval(x, 318, 122, 34);
            k.Brush.Solid(rock, side < 0 ? new SKColor(0xC0, 0x88, 0x7C) : new SKColor(0x70, 0x98, 0x9C), 3);
            using var tower = ThingPainter.Paint(ThingPainter.Make("lighthouse", side < 0 ? ["stripe=#EF7A66", "lean=-4"] : ["stripe=#2FA3A0", "lean=4"]));
            var tall = 262f;
            // Scales the painted tower to a height of 262 whatever its bitmap measures, keeps its
            // proportions, and sets its lower edge at 322, on the rock.
            k.Canvas.DrawBitmap(tower, SKRect.Create(x - tower.Width * tall / tower.Height / 2, 322 - tall, tower.Width * tall / tower.Height, tall));
            k.Brush.Glow(lamp, 108, 74, 74, new SKColor(0xFF, 0xF0, 0x9C, 235), 0.12f);
        }
    }

    /// <summary>A girl, a bench, and a doll with its mouth full: seventy-five years old, with a white rim.</summary>
    static void Photograph(Kit k, Source source)
    {
        Wash(k, new SKColor(0x5C, 0x40, 0x34), SKBlendMode.SrcOver);
        k.Canvas.Save();
        // Turns paper, print and corners by 3 degrees around (320, 206), the middle of the paper.
        // The brown ground is already painted and stays straight.
        k.Canvas.Translate(320, 206);
        k.Canvas.RotateDegrees(-3);
        k.Canvas.Translate(-320, -206);
        using var paper = Brush.Box(66, 26, 508, 360, 4);
        k.Brush.Solid(paper, new SKColor(0xF4, 0xEA, 0xD4), 2);
        using var print = Brush.Box(88, 46, 464, 296);
        // This inner Save confines the scene to the print. Its Restore must come before the
        // corners, which reach over the print's edge.
        k.Canvas.Save();
        k.Canvas.ClipPath(print, SKClipOperation.Intersect, true);
        k.Place("lanterns", 0.72f, 70);
        Stand(k, Thing.Make("lamp", 0), 504, 322, 108);
        Stand(k, Maps.Willow.Willowbench(new([])).Figure, 296, 322, 104, 0, 12);
        Stand(k, Somebody(source, "young-elda", null, Eyes.Happy, Mouth.Happy), 246, 300, 56, -10);
        Stand(k, Somebody(source, "lulumi", null, Eyes.Happy, Mouth.Round), 346, 298, 32, 12);
        // Painted flat over the finished doll, at her mouth. It does not follow her: if her place
        // or scale changes, move it too.
        using (var biscuit = Brush.Oval(340, 245, 9, 7)) k.Brush.Solid(biscuit, new SKColor(0xC8, 0x84, 0x48), 1.8f);
        // The Color blend takes hue and saturation from the brown and keeps the lightness beneath,
        // so the scene turns sepia without losing its light and shade. The thin pale layer after
        // it then lifts the darks, as in a faded print.
        using (var brown = new SKPaint { Color = new SKColor(0xD8, 0xB0, 0x80), BlendMode = SKBlendMode.Color }) k.Canvas.DrawRect(0, 0, wide, high, brown);
        using (var faded = new SKPaint { Color = new SKColor(0xF0, 0xDC, 0xB4, 56) }) k.Canvas.DrawRect(0, 0, wide, high, faded);
        k.Canvas.Restore();
        foreach (var (x, y, turn) in ((float, float, float)[])[(88, 46, 0), (552, 46, 90), (552, 342, 180), (88, 342, 270)])
        {
            k.Canvas.Save();
            k.Canvas.Translate(x, y);
            // One triangle serves all four corners: each is turned a further 90 degrees, so that
            // its right angle points outwards.
            k.Canvas.RotateDegrees(turn);
            using var corner = Brush.Shape(-8, -8, 34, -8, -8, 34);
            k.Brush.Solid(corner, new SKColor(0x84, 0x5C, 0x48), 1.6f);
            k.Canvas.Restore();
        }
        k.Canvas.Restore();
    }

    /// <summary>On a twig, by one clothes peg.</summary>
    static void Letter(Kit k, Source source)
    {
        k.Place("meadow", 0.9f, 60);
        k.Brush.Glow(330, 170, 380, 260, new SKColor(0xFF, 0xF8, 0xD0, 130));
        using var twig = new SKPath();
        // Begins and ends outside the picture, so the twig seems to go on.
        twig.MoveTo(-10, 92);
        twig.CubicTo(180, 40, 400, 96, 660, 44);
        k.Brush.Stroke(twig, Brush.Ink, 22);
        k.Brush.Stroke(twig, new SKColor(0x9C, 0x70, 0x4C), 15);
        for (var i = 0; i < 13; i++)
        {
            // Leaves alternate between the upper side (turn -1) and the lower, and the sine keeps
            // them from standing in a straight row.
            float x = 22 + i * 50, y = 70 + MathF.Sin(i * 1.7f) * 16, turn = i % 2 == 0 ? -1 : 1;
            using var leaf = new SKPath();
            leaf.MoveTo(x, y);
            leaf.QuadTo(x + 12, y + turn * 20, x + 34, y + turn * 34);
            leaf.QuadTo(x - 4, y + turn * 34, x, y);
            k.Brush.Solid(leaf, new SKColor(0x84, 0xC4, 0x60), 2);
        }
        k.Canvas.Save();
        // From here on, coordinates count from the point where the letter hangs, so sheet,
        // writing, doll and peg tilt together around it.
        k.Canvas.Translate(330, 88);
        k.Canvas.RotateDegrees(4);
        using var sheet = Brush.Box(-150, 16, 300, 262, 4);
        k.Brush.Solid(sheet, new SKColor(0xFF, 0xF8, 0xE4), 2.6f);
        // Line lengths run 232, 210, 188, 232, 210 and then 96. The last is short because the
        // doll's head sits to the right at that height.
        for (var i = 0; i < 6; i++) k.Line(-118, 76 + i * 27, i == 5 ? 96 : 232 - i % 3 * 22, new SKColor(0x6C, 0x74, 0xA8, 190));
        // A small doll, drawn by somebody who knows her well.
        k.Brush.Stroke(Brush.Oval(86, 214, 22, 20), new SKColor(0xD8, 0x68, 0x60), 3.4f);
        k.Brush.Fill(Brush.Oval(78, 212, 3, 4), new SKColor(0x50, 0x40, 0x58));
        k.Brush.Fill(Brush.Oval(94, 212, 3, 4), new SKColor(0x50, 0x40, 0x58));
        using (var dress = Brush.Shape(86, 234, 66, 264, 106, 264)) k.Brush.Stroke(dress, new SKColor(0xD8, 0x68, 0x60), 3.4f);
        // Drawn after the sheet, whose upper edge is at 16: the peg reaches from -24 to 42 and so
        // grips it from the front.
        using (var peg = Brush.Box(-11, -24, 22, 66, 6)) k.Brush.Solid(peg, new SKColor(0xE8, 0xB8, 0x70), 2.4f);
        k.Brush.Fill(Brush.Box(-12, 2, 24, 7, 2), new SKColor(0x8C, 0x90, 0xA4));
        k.Canvas.Restore();
    }

    /// <summary>The leaf with which everything began, and which never dried.</summary>
    static void FirstLeaf(Kit k, Source source)
    {
        Wash(k, new SKColor(0x2C, 0x20, 0x4C), SKBlendMode.SrcOver);
        k.Brush.Glow(320, 206, 330, 250, new SKColor(0xFF, 0xC0, 0x50, 190));
        k.Brush.Glow(320, 200, 190, 170, new SKColor(0xFF, 0xF4, 0xC0, 230), 0.1f);
        for (var i = 0; i < 16; i++)
        {
            var a = i * MathF.Tau / 16;
            // Each ray is 0.1 radians wide and 460 long. The farthest corner is about 388 away, so
            // the outer ends stay out of sight.
            using var ray = Brush.Shape(320, 204, 320 + MathF.Cos(a - 0.05f) * 460, 204 + MathF.Sin(a - 0.05f) * 460, 320 + MathF.Cos(a + 0.05f) * 460, 204 + MathF.Sin(a + 0.05f) * 460);
            k.Brush.Fill(ray, new SKColor(0xFF, 0xE8, 0xA0, 34));
        }
        GoldenLeaf(k, 320, 212, 24);
        // The names are where the Guild's stamp finds them later, on the leaf as it lies there.
        k.Canvas.Save();
        // Carries the names from one placing of the leaf to this one. It undoes a leaf at (280,
        // 222), turned by 84 and enlarged 1.5 times, and applies this one at (320, 212), turned by
        // 24. If the leaf here moves or turns, these numbers must follow.
        k.Canvas.Translate(320, 212);
        k.Canvas.RotateDegrees(24 - 84);
        k.Canvas.Scale(1 / 1.5f);
        k.Canvas.Translate(-280, -222);
        TwoNames(k);
        k.Canvas.Restore();
        var chance = new Random(4);
        for (var i = 0; i < 36; i++)
        {
            using var star = Brush.Star(chance.Next(wide), chance.Next(high), 4, 3 + chance.Next(9), 1.6f);
            k.Brush.Fill(star, new SKColor(0xFF, 0xF8, 0xD8, (byte)chance.Next(110, 250)));
        }
    }

    /// <summary>
    /// Draws around the leaf's own origin, so x and y tell where that point goes, and turn and size
    /// act around it.
    /// </summary>
    static void GoldenLeaf(Kit k, float x, float y, float turn, float size = 1)
    {
        k.Canvas.Save();
        k.Canvas.Translate(x, y);
        k.Canvas.RotateDegrees(turn);
        k.Canvas.Scale(size);
        using var leaf = LeafShape();
        k.Brush.Solid(leaf, new SKColor(0xF4, 0xBC, 0x40), 4);
        // The stalk comes before the clip, because it runs on to 176 while the blade ends at 132
        // and would be cut off. The veins come after, so that they stay within the blade.
        k.Brush.Stroke(Brush.Shape(0, 128, 0, 176), new SKColor(0xB8, 0x74, 0x28), 4);
        k.Canvas.ClipPath(leaf, SKClipOperation.Intersect, true);
        using var vein = new SKPath();
        vein.MoveTo(0, -138);
        vein.LineTo(0, 132);
        for (var i = 0; i < 5; i++)
            foreach (var side in (int[])[-1, 1])
            {
                // Five pairs of side veins branch from the midrib and end higher than they start.
                // They reach 39, 49, 49, 39 and 29 sideways, longest where the leaf is broad.
                vein.MoveTo(0, -70 + i * 38);
                vein.QuadTo(side * 30, -84 + i * 36, side * (54 - Math.Abs(i - 1.5f) * 10), -110 + i * 38);
            }
        k.Brush.Stroke(vein, new SKColor(0xB8, 0x74, 0x28), 4);
        k.Canvas.Restore();
    }

    /// <summary>
    /// Tip at (0, -156), lower end at (0, 132); the second curve mirrors the first. Each call makes
    /// a new path, which the caller has to dispose of.
    /// </summary>
    static SKPath LeafShape()
    {
        var leaf = new SKPath();
        leaf.MoveTo(0, -156);
        leaf.CubicTo(92, -96, 108, 26, 0, 132);
        leaf.CubicTo(-108, 26, -92, -96, 0, -156);
        return leaf;
    }
}
