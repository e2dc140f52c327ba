/*
 * Fills a table of painters, each of which takes a brush and a sheet entry and reads its names,
 * colours or numbers from the entry's words. Nearly all of them build a figure, let ClayRenderer
 * make a bitmap of it and draw that at the picture's corner; only "throw" is drawn from plain
 * strokes. Icon serves the things whose names begin with "icon-", Face the heads that sit on
 * plates. Plates are painted first and clips set before the face, because each step paints over
 * the last.
 */
using System.Globalization;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.Monsters;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Figures.Puppets;
using Velmoria.Content.Figures.Things;

namespace Velmoria.Content.Sheets;

/// <summary>Icons that are modelled like everything else in the world and photographed small.</summary>
static class ClayPaints
{
    public static void Register(Dictionary<string, Action<Brush, Entry>> paints, Source source)
    {
        // Read once while registering; the painters of persons below keep hold of it.
        var people = PersonLook.ReadAll(source, new Problems());
        // icon NAME [turn]: the thing alone, as large as fits.
        paints["icon"] = (b, e) => Icon(b, "icon-" + e.Word(0), e.Words.Length > 1 ? float.Parse(e.Word(1), CultureInfo.InvariantCulture) : 16);
        // mark NAME: the same with a light rim, to be found on any map by any eye.
        paints["mark"] = (b, e) =>
        {
            // The filter works on the whole layer when it is restored: the icon's shape is widened
            // by 2 pixels, turned white with its alpha kept, and the icon itself (the null input)
            // is laid over it. The size of 0.88 leaves space for this rim: in 40 pixels the icon
            // gets 35.2, so 2.4 stay free on each side.
            using var white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
            using var rim = SKImageFilter.CreateColorFilter(white, SKImageFilter.CreateDilate(2, 2));
            using var rimmed = new SKPaint { ImageFilter = SKImageFilter.CreateMerge(rim, null) };
            b.Canvas.SaveLayer(rimmed);
            Icon(b, "icon-" + e.Word(0), 16, 0.88f);
            b.Canvas.Restore();
        };
        // button NAME COLOUR: the same on a round plate that asks to be pressed.
        paints["button"] = (b, e) =>
        {
            RoundPlate(b, Brush.Hex(e.Word(1)));
            Icon(b, "icon-" + e.Word(0), 16, 0.7f);
        };
        // change NAME COLOUR: the face of whoever takes over; throw COLOUR: a stone on its way.
        paints["change"] = (b, e) =>
        {
            RoundPlate(b, Brush.Hex(e.Word(1)));
            // On a square picture of 48 the plate has a radius of 21 and this clip one of 19. The
            // gold ring reaches inwards to 19.8, so the face can't cover it.
            using var inside = Brush.Oval(b.Width / 2f, b.Height / 2f, b.Width / 2f - 5, b.Height / 2f - 5);
            b.Canvas.Save();
            b.Canvas.ClipPath(inside, SKClipOperation.Intersect, true);
            Face(b, people[e.Word(0)], 0.34f);
            b.Canvas.Restore();
        };
        paints["throw"] = (b, e) =>
        {
            RoundPlate(b, Brush.Hex(e.Word(0)));
            float w = b.Width, h = b.Height;
            using var way = new SKPath();
            way.MoveTo(w * 0.24f, h * 0.7f);
            way.QuadTo(w * 0.4f, h * 0.16f, w * 0.7f, h * 0.4f);
            using var head = Brush.Shape(w * 0.82f, h * 0.52f, w * 0.78f, h * 0.28f, w * 0.6f, h * 0.46f);
            // Both dark strokes come before the light ones, or the rim of the head would cut
            // across the shaft. The rims match: (0.13 - 0.07) / 2 and half of 0.06 are both 0.03
            // of the width. The stone comes last and hides the start of the shaft.
            b.Stroke(way, Brush.Ink, w * 0.13f);
            b.Stroke(head, Brush.Ink, w * 0.06f);
            b.Stroke(way, Brush.Cream, w * 0.07f);
            b.Fill(head, Brush.Cream);
            b.Solid(Brush.Oval(w * 0.32f, h * 0.66f, w * 0.15f, h * 0.13f), new SKColor(0xA8, 0xB0, 0xC4), 2.4f);
        };
        paints["monster"] = (b, e) =>
        {
            // Index is added so that one line with a range paints monsters in a row: ten patterns
            // with the word 20 show 20 to 29.
            var figure = Bestiary.Figure(int.Parse(e.Word(0), CultureInfo.InvariantCulture) + e.Index);
            using var picture = ClayRenderer.Render(figure, Framing.Fit(figure, View(b) with { Yaw = -32, Pitch = 6 }, b.Width, b.Height, 2.5f));
            b.Canvas.DrawBitmap(picture, 0, 0);
        };
        paints["thing"] = (b, e) =>
        {
            // Takes the name as it stands, without the "icon-" that Icon's callers put in front.
            var figure = Thing.Make(e.Word(0));
            using var picture = ClayRenderer.Render(figure, Framing.Fit(figure, View(b) with { Yaw = 12, Pitch = 6 }, b.Width, b.Height, 2.5f));
            b.Canvas.DrawBitmap(picture, 0, 0);
        };
        paints["head"] = (b, e) => Head(b, people[e.Word(0)], Brush.Hex(e.Word(1)));
        // person NAME: a whole head without a plate, for bosses.
        paints["face"] = (b, e) =>
        {
            var look = people[e.Word(0)];
            var figure = Person.Make(look, Body.Field(look), Pose.Stand, facePixels: 90);
            using var picture = ClayRenderer.Render(figure, Framing.Fit(figure, View(b) with { Yaw = -20, Pitch = 4, Only = ["head"] }, b.Width, b.Height, 2.5f));
            b.Canvas.DrawBitmap(picture, 0, 0);
        };
        // badge NAME COLOUR: on a plate with rounded ends.
        paints["element"] = (b, e) =>
        {
            // The radius is half the plate's own height, which makes the ends half circles: a
            // picture 32 high has a plate of 20 and a radius of 10. The margins of 4 and 6 hold
            // the rim of 2.5.
            using var plate = Brush.Box(4, 6, b.Width - 8, b.Height - 12, b.Height / 2f - 6);
            b.Solid(plate, Brush.Hex(e.Word(1)), 2.5f);
            Icon(b, "icon-" + e.Word(0), 10, 0.86f);
        };
    }

    /// <summary>
    /// Settings that the callers extend by "with". The outline grows with the smaller side but
    /// stays at least 1.1: a side of 92 gives 2, anything under about 50 gives 1.1.
    /// </summary>
    static View View(Brush b) => new() { Samples = 3, Outline = Math.Max(1.1f, Math.Min(b.Width, b.Height) / 46f) };

    static void RoundPlate(Brush b, SKColor color)
    {
        // The 3 pixels left free take the outer half of the dark ring, 2.5. The gold ring is drawn
        // over its middle and leaves 1.3 of dark on either side.
        var r = Math.Min(b.Width, b.Height) / 2f - 3;
        using var disc = Brush.Oval(b.Width / 2f, b.Height / 2f, r, r);
        b.Fill(disc, Brush.Mix(color, SKColors.White, 0.2f), Brush.Mix(color, Brush.Night, 0.45f));
        b.Stroke(disc, Brush.Ink, 5);
        b.Stroke(disc, Brush.Gold, 2.4f);
    }

    /// <summary>A face on a coloured plate, as large as the plate allows.</summary>
    static void Head(Brush b, PersonLook look, SKColor color)
    {
        using var plate = Brush.Box(2, 2, b.Width - 4, b.Height - 4, 7);
        b.Solid(plate, color, 1.5f);
        b.Canvas.Save();
        // Face draws a bitmap as large as the picture, so without this clip hair or chin could
        // spill over the plate's edge.
        b.Canvas.ClipPath(plate, SKClipOperation.Intersect, true);
        Face(b, look, 0.4f);
        b.Canvas.Restore();
    }

    static void Face(Brush b, PersonLook look, float size)
    {
        // One body serves both the face point and the figure, so that the view is aimed at the
        // very head that is rendered. The point goes with the middle of the width and 0.6 of the
        // height; size is a share of the height.
        var body = Body.Field(look);
        var scale = b.Height * size;
        var view = (View(b) with { Width = b.Width, Height = b.Height, Scale = scale, Yaw = 14, Pitch = 4, Only = ["head"] }).With(Person.FacePoint(body, Pose.Stand), b.Width / 2f, b.Height * 0.6f);
        using var picture = ClayRenderer.Render(Person.Make(look, body, Pose.Stand, facePixels: scale * 3), view);
        b.Canvas.DrawBitmap(picture, 0, 0);
    }

    static void Icon(Brush b, string name, float turn, float size = 1)
    {
        // Stops with the name in the message, so that a misspelt word on a sheet can be found.
        if (!Thing.Exists(name)) throw new KeyNotFoundException($"nothing is called {name}");
        // Measured by the smaller side, so an oblong picture doesn't cut the icon: 64x48 at size
        // 0.7 gives 33.6, hence a scale of about 15.3 and the least outline, 1.1.
        var room = Math.Min(b.Width, b.Height) * size;
        using var picture = ClayRenderer.Render(Thing.Make(name), new View
        {
            Width = b.Width, Height = b.Height, Scale = room * 0.455f, Yaw = -turn, Pitch = 10, Samples = 3, Outline = Math.Max(1.1f, room / 40),
        });
        b.Canvas.DrawBitmap(picture, 0, 0);
    }
}
