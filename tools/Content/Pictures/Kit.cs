/*
 * Draws the building blocks of a picture on a borrowed canvas: grounds, figures, icons, windows
 * and signs. On must be called first, as it sets the Canvas and Brush that the drawing methods
 * share. Person, Thing and Monster each make a model and pass it to Figure, which renders it and
 * sets its foot on the given point, while Icon renders by itself and centres. The signs are mostly
 * paths drawn with a wide dark stroke first and the colour over it.
 */
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.Monsters;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Figures.Puppets;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Sheets;
using Velmoria.Content.Stages;

namespace Velmoria.Content.Pictures;

/// <summary>Puts together pictures of scenes and of small windows that speak no language.</summary>
sealed class Kit(Source source)
{
    /// <summary>
    /// Read when the Kit is made, before there is a canvas. Person looks names up here, and an
    /// unknown name throws.
    /// </summary>
    readonly Dictionary<string, PersonLook> people = PersonLook.ReadAll(source, new Problems());
    readonly List<Stage> stages = Stage.Read(source, "sheets/battle.stages", new Problems());

    /// <summary>
    /// Null until On has run.
    /// </summary>
    public SKCanvas Canvas { get; private set; } = null!;
    public Brush Brush { get; private set; } = null!;

    /// <summary>
    /// May be called again to move on to another canvas. The Kit doesn't dispose of the canvas, so
    /// its owner must keep it alive while drawing. The width given here also tells Place how far to
    /// repeat the ground.
    /// </summary>
    public void On(SKCanvas canvas, int width, int height) => (Canvas, Brush) = (canvas, new Brush(canvas, width, height));

    /// <summary>A place of battle as ground of the picture; zoom 1 shows 512 x 640 of it, from its top.</summary>
    public void Place(string stage, float zoom = 0.62f, float down = 40)
    {
        using var picture = Png.Blank(Backdrop.Width, Backdrop.Height);
        using (var own = new SKCanvas(picture))
        {
            // First throws when no stage has this name.
            Backdrop.Paint(own, stages.First(s => s.Name == stage), 5);
            own.Flush();
        }
        // Copies stand side by side until the width is filled, and the extra half pixel hides the
        // seam between them. A zoom of zero would never move x on. A larger down lifts the ground,
        // so its upper part is cut off.
        for (var x = 0f; x < Brush.Width; x += Backdrop.Width * zoom)
            Canvas.DrawBitmap(picture, SKRect.Create(x, -down, Backdrop.Width * zoom + 0.5f, Backdrop.Height * zoom));
    }

    public void Person(string name, float x, float foot, float scale, float yaw = 0, Pose? pose = null, Eyes eyes = Eyes.Calm, Mouth mouth = Mouth.Calm)
    {
        var look = people[name];
        Figure(Figures.People.Person.Make(look, Body.Field(look), pose ?? Pose.Stand, eyes, mouth, false, scale * 2), x, foot, scale, yaw);
    }

    public void Thing(string name, float x, float foot, float scale, float yaw = 12, int step = 0) => Figure(Figures.Things.Thing.Make(name, step), x, foot, scale, yaw);

    public void Monster(int number, float x, float foot, float scale, float yaw = -38) => Figure(Bestiary.Figure(number), x, foot, scale, yaw);

    /// <summary>
    /// The foot sits at (150, 270) in a render of 300 x 300, and the same two numbers are taken off
    /// when it is drawn. A foot at (130, 236) puts the bitmap at (-20, -34). What reaches beyond
    /// the 300 x 300 is lost. The shadow comes first so that the figure stands on it.
    /// </summary>
    void Figure(Figure figure, float x, float foot, float scale, float yaw)
    {
        Brush.Glow(x, foot - 1, scale * 0.95f, scale * 0.24f, new SKColor(0x18, 0x20, 0x30, 120), 0.5f);
        using var picture = ClayRenderer.Render(figure, new View { Width = 300, Height = 300, Scale = scale, Yaw = yaw, Pitch = 10, FootX = 150, FootY = 270, Outline = 1.4f, Samples = 3 });
        Canvas.DrawBitmap(picture, x - 150, foot - 270);
    }

    public void Icon(string name, float x, float y, float size, float glow = 0)
    {
        // Glow runs from 0 to 1 and becomes alpha: 0.8 gives 184. Much above 1.1 the product no
        // longer fits into a byte.
        if (glow > 0) Brush.Glow(x, y, size * 0.85f, size * 0.85f, new SKColor(0xFF, 0xE0, 0x70, (byte)(230 * glow)), 0.3f);
        var figure = Figures.Things.Thing.Make("icon-" + name);
        using var picture = ClayRenderer.Render(figure, Framing.Fit(figure, new View { Yaw = -16, Pitch = 10, Samples = 3, Outline = 1.4f }, (int)size, (int)size, 2));
        // Centred by the measures of the finished picture and not by the size asked for.
        Canvas.DrawBitmap(picture, x - picture.Width / 2f, y - picture.Height / 2f);
    }

    /// <summary>A dark window with a golden edge, as the game draws them.</summary>
    public void Window(float x, float y, float width, float height, bool marked = false)
    {
        using var box = Brush.Box(x, y, width, height, 6);
        Brush.Fill(box, new SKColor(0x2C, 0x34, 0x5C, 238), new SKColor(0x14, 0x18, 0x2C, 238));
        Brush.Stroke(box, Brush.Ink, 5);
        Brush.Stroke(box, marked ? new SKColor(0xFF, 0xE8, 0x80) : Brush.Gold, marked ? 3.2f : 2);
    }

    /// <summary>Stands for a line of writing.</summary>
    public void Line(float x, float y, float width, SKColor? color = null) => Brush.Fill(Brush.Box(x, y - 3, width, 6, 3), color ?? new SKColor(0xE0, 0xE6, 0xF8));

    /// <summary>
    /// Three boxes, each inside the last: light edge, dark trough, coloured bar. The bar has width
    /// - 5 to fill, so 168 at 0.6 gives 163 * 0.6 = 97.8. Full isn't limited here and must lie
    /// between 0 and 1.
    /// </summary>
    public void Gauge(float x, float y, float width, float full, SKColor color)
    {
        Brush.Fill(Brush.Box(x, y, width, 11, 5), new SKColor(0xC8, 0xD0, 0xE4));
        Brush.Fill(Brush.Box(x + 1.5f, y + 1.5f, width - 3, 8, 4), new SKColor(0x10, 0x10, 0x20));
        Brush.Fill(Brush.Box(x + 2.5f, y + 2.5f, (width - 5) * full, 6, 3), Brush.Mix(color, SKColors.White, 0.4f), color);
    }

    public void Word(string text, float x, float y, float width, float height, SKColor? color = null) =>
        Letters.Draw(Canvas, text, SKRect.Create(x, y, width, height), height * 0.15f, SKColors.White, color ?? new SKColor(0xFF, 0xD8, 0x70), Brush.Ink);

    public void Arrow(float x1, float y1, float x2, float y2, SKColor? color = null)
    {
        var angle = MathF.Atan2(y2 - y1, x2 - x1);
        using var line = new SKPath();
        line.MoveTo(x1, y1);
        // The shaft stops 12 before the point, so that its wide end doesn't stick out beyond the
        // head.
        line.LineTo(x2 - MathF.Cos(angle) * 12, y2 - MathF.Sin(angle) * 12);
        SKPoint Tip(float turn, float far) => new(x2 - MathF.Cos(angle + turn) * far, y2 - MathF.Sin(angle + turn) * far);
        // The head's back corners lie 24 from the point, turned by 0.5 radians to either side,
        // which makes it about 23 wide.
        using var head = Brush.Shape(x2, y2, Tip(0.5f, 24).X, Tip(0.5f, 24).Y, Tip(-0.5f, 24).X, Tip(-0.5f, 24).Y);
        // Ink for both parts comes before the colour of either, or a dark line would part shaft
        // and head.
        Brush.Stroke(line, Brush.Ink, 12);
        Brush.Stroke(head, Brush.Ink, 5);
        Brush.Stroke(line, color ?? Brush.Gold, 7);
        Brush.Fill(head, color ?? Brush.Gold);
    }

    /// <summary>The pointer of a mouse.</summary>
    public void Pointer(float x, float y)
    {
        // The given point is the tip; the rest hangs down to the right, 22 wide and 35 high.
        using var arrow = Brush.Shape(x, y, x, y + 30, x + 7, y + 23, x + 13, y + 35, x + 18, y + 32, x + 12, y + 21, x + 22, y + 21);
        Brush.Stroke(arrow, Brush.Ink, 5);
        Brush.Fill(arrow, SKColors.White);
    }

    public void Ring(float x, float y, float size)
    {
        // Ink for both ovals goes first, then gold. They are flattened to less than half their
        // width, so they seem to lie on the ground: size 30 gives radii of 30 and 13.5.
        foreach (var (color, weight) in new[] { (Brush.Ink.WithAlpha(150), 8f), (new SKColor(0xFF, 0xD2, 0x50), 4.5f) })
        {
            Brush.Stroke(Brush.Oval(x, y, size, size * 0.45f), color, weight);
            Brush.Stroke(Brush.Oval(x, y, size * 0.5f, size * 0.22f), color, weight * 0.7f);
        }
    }

    /// <summary>A speech balloon with a mark.</summary>
    public void Balloon(float x, float y, string mark)
    {
        using var bubble = Brush.Box(x - 22, y - 40, 44, 36, 15);
        using var tail = Brush.Shape(x - 7, y - 6, x + 7, y - 6, x, y + 6);
        // Joined before the stroke, or the edge would run between bubble and tail. The tail begins
        // 2 above the bubble's lower edge so that the two overlap.
        using var whole = bubble.Op(tail, SKPathOp.Union);
        Brush.Stroke(whole, Brush.Ink, 4);
        Brush.Fill(whole, SKColors.White);
        Word(mark, x - 14, y - 38, 28, 31, new SKColor(0xE8, 0x48, 0x40));
    }
}
