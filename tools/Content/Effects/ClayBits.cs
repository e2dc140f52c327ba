/*
 * Lists the clay pictures for the effects and builds the figures that exist only for them. Each
 * entry of All is a Bit whose painting waits until Bits.Paint calls it: Made then builds a fresh
 * Figure, Bleached turns it pale if an effect is to colour it, and Show renders it with an outline
 * onto the brush. Scenery is different, as its figures are built together with the list. The
 * modelling methods work in units of their own, with x to the right, y up and z towards the
 * viewer, and Show fits the result into the picture whatever its size.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.Monsters;
using Velmoria.Content.Figures.Puppets;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Maps;
using Velmoria.Content.Sheets;
using static Velmoria.Content.Effects.Bits;
using Thing = Velmoria.Content.Figures.Things.Thing;

namespace Velmoria.Content.Effects;

/// <summary>
/// What flies about in battles and is no light: things of clay, as everywhere in this world. What also lies, walks or hangs
/// elsewhere is the same figure here.
/// </summary>
static class ClayBits
{
    /// <summary>
    /// Texts for the figures' colours, unlike the white of Bits, which is a colour of the canvas.
    /// In pale pictures only their brightness counts in the end.
    /// </summary>
    const string white = "#FFFFFF", ink = "#4A3A58", red = "#D8504A", gold = "#F2C45A";

    /// <summary>The code that decides how they look, besides this folder.</summary>
    public static readonly string[] Code =
        ["Figures/Clay", "Figures/Things", "Figures/HeldThings.cs", "Figures/Finds/Everywhere.cs", "Figures/Strollers.cs", "Figures/Monsters/SmallOnes.cs", "Figures/Puppets/Puppet.cs", "Maps/Scenery/Lands.cs", "Maps/Scenery/Temple.cs", "Maps/Scenery/Plants.cs"];

    /// <summary>
    /// Own and Kinds keep the colours of the figure, Pale gives them up, and Scenery takes a
    /// finished thing from the maps. The numbers after the method are yaw, pitch and roll in the
    /// view; what must be seen flat from the front, such as clock and page, has a pitch of 0.
    /// Bits.Place writes the places on the sheet into these same objects.
    /// </summary>
    public static readonly Bit[] All =
    [
        Own("moomie", 256, 256, f => Thing.Draw(f, "moomie"), -16), Own("first-page", 256, 256, FirstPage), Own("blanket", 256, 128, Blanket, 24, 32), Own("jaw", 256, 128, Jaw),
        Scenery("mountain", 256, 200, Lands.Mountain(new(["width=3", "stone=#8C98B4"]))),
        Own("umbrella", 192, 192, Umbrella, -16), Own("roof", 192, 192, Roof, -16), Own("curtain", 128, 192, Curtain), Own("letter", 128, 128, Held("letter")), Own("photo", 128, 128, Photo),
        Own("book", 128, 128, Icon("magic"), -16), Own("lantern", 128, 128, Held("lit lantern")), Own("cart", 128, 128, f => Strollers.Handcart(f, 0), -64),
        Own("bear", 256, 256, f => SmallOnes.Bear(new Puppet { Figure = f }), -30), Own("teddy", 192, 192, f => SmallOnes.OpenArms(new Puppet { Figure = f }), -58),
        Kinds("toy", 160, SmallOnes.Soldier, SmallOnes.Teddy, SmallOnes.Moomie, SmallOnes.Frog), Own("horse", 192, 256, Horse, -20),
        Scenery("gate", 192, 192, Temple.Gate(new(["stone=#F0E4D0", "door=#B8703C"]))), Scenery("open-gate", 192, 192, OpenGate()),
        Own("frog", 128, 128, f => SmallOnes.Frog(new Puppet { Figure = f }), -40), Own("pot", 192, 192, Pot, pitch: 26),
        Scenery("oak", 256, 256, Plants.Tree(new([]))), Own("bell", 192, 192, Bell),
        Own("bird", 64, 64, f => Thing.Draw(f, "bird")), Own("nut", 128, 128, Nut), Own("coin", 64, 64, Held("coin")),

        Pale("clock", 192, 192, Clock, pitch: 0), Pale("page", 128, 128, Page, pitch: 0), Pale("balloon", 128, 128, Balloon), Pale("rabbit", 128, 128, Rabbit), Pale("fist", 128, 128, Icons.Fist), Pale("hand", 128, 128, Hand),
        Pale("paw", 128, 128, Paw), Pale("sock", 128, 128, Sock), Pale("gear", 128, 128, Icon("system"), -16), Pale("anchor", 128, 128, Anchor), Pale("tag", 128, 128, Tag, -16),
        Pale("wing", 128, 128, Icon("float")), Pale("bag", 128, 128, Held("sack")), Pale("pillow", 128, 128, Pillow), Pale("ball", 64, 64, Ball), Pale("lamp", 128, 128, Icon("mind")), Pale("heart", 128, 128, Icon("hp"), -16), Pale("star", 128, 128, Icon("points")),
        Pale("stone", 128, 128, Stone), Pale("slab", 128, 64, f => Thing.Draw(f, "slab"), -16, 30), Pale("domino", 64, 128, Domino, -16), Pale("feather", 64, 128, Held("feather"), roll: 32),
        Pale("drip", 64, 128, Drip), Pale("tray", 128, 64, Held("plate")), Pale("bat", 128, 64, f => SmallOnes.Bat(new Puppet { Figure = f })), Pale("virus", 64, 64, Icon("virus")),
        Pale("leaf", 64, 64, Held("first leaf")), Pale("petal", 64, 64, Petal), Pale("note", 64, 64, Note), Pale("zed", 64, 64, f => Icons.Letter(f, "Z", Vector3.Zero, 1, white)), Pale("query", 64, 64, Icon("help")),
        Pale("arrow", 64, 64, f => Icons.Arrow(f, new(0, -1, 0), new(0, 1, 0), white, 0.34f)), Pale("plus", 64, 64, f => Icons.Cross(f, Vector3.Zero, 1, white)),
    ];

    /// <summary>
    /// Gives back a function and draws nothing yet, so a wrong name shows only when the picture is
    /// painted. The same holds for Held.
    /// </summary>
    static Action<Figure> Icon(string name) => f => Thing.Draw(f, "icon-" + name);

    public static Action<Figure> Held(string name) => f => HeldThings.Draw(f, name);

    /// <summary>In its own colours.</summary>
    public static Bit Own(string name, int width, int height, Action<Figure> make, float yaw = 0, float pitch = 8) =>
        new(name, width, height, true, b => Show(b, Made(make), new View { Yaw = yaw, Pitch = pitch }));

    /// <summary>On their way to the right.</summary>
    static Bit Kinds(string name, int size, params Action<Puppet>[] all) => new(name, size * all.Length, size, true, b =>
    {
        foreach (var draw in all)
        {
            // Each kind gets a brush of its own size over the same canvas, so that Show fits it
            // and chooses its outline as for a single picture: 2.75 for 160 pixels. With the brush
            // of the whole strip, 640 wide, it would be 6.5.
            Show(new Brush(b.Canvas, size, size), Made(f => draw(new Puppet { Figure = f })), new View { Yaw = -40, Pitch = 8 });
            // The moves add up, 160 at a time, to the four places side by side. They aren't taken
            // back here; Bits.Paint restores the canvas after each picture.
            b.Canvas.Translate(size, 0);
        }
    }) { Kinds = all.Length };

    /// <summary>As it stands on maps.</summary>
    static Bit Scenery(string name, int width, int height, Maps.Thing thing) =>
        new(name, width, height, true, b => Show(b, thing.Figure, new View { Pitch = 14 }));

    /// <summary>So pale that it takes the colour which an effect gives it.</summary>
    static Bit Pale(string name, int width, int height, Action<Figure> make, float yaw = 0, float pitch = 8, float roll = 0) =>
        new(name, width, height, true, b => Show(b, Bleached(Made(make)), new View { Yaw = yaw, Pitch = pitch, Roll = roll }));

    /// <summary>
    /// A new figure for each call, which also lets Bleached change it in place without touching
    /// anything that others use.
    /// </summary>
    static Figure Made(Action<Figure> make)
    {
        var figure = new Figure();
        make(figure);
        return figure;
    }

    /// <summary>As large as the picture allows, in a line that is still seen when it is small.</summary>
    public static void Show(Brush b, Figure figure, View view)
    {
        // The width of the outline in pixels: 2 for a picture of 64, 2.5 for 128 and 3.5 for 256.
        // It grows more slowly than the picture, so small ones get a line that is thick for their
        // size.
        var line = 1.5f + Math.Max(b.Width, b.Height) / 128f;
        // The outline is laid round the figure afterwards and reaches line pixels beyond it. Fit
        // is therefore given line + 2, so that the outline isn't cut off at the border.
        using var picture = ClayRenderer.Render(figure, Framing.Fit(figure, view with { Samples = 3, Outline = line / 2 }, b.Width, b.Height, line + 2));
        // SrcIn keeps the alpha of the rendered picture and replaces its colours with ink, which
        // makes a silhouette of it.
        using var filter = SKColorFilter.CreateBlendMode(Brush.Ink, SKBlendMode.SrcIn);
        using var shade = new SKPaint { ColorFilter = filter };
        // Sixteen silhouettes, shifted by line in all directions, together make an even rim. At
        // 3.5 pixels neighbouring ones are only about 1.4 apart, so no steps show. The picture
        // itself must follow, or it would be covered.
        for (var i = 0; i < 16; i++) b.Canvas.DrawBitmap(picture, line * MathF.Cos(i * MathF.Tau / 16), line * MathF.Sin(i * MathF.Tau / 16), shade);
        b.Canvas.DrawBitmap(picture, 0, 0);
    }

    /// <summary>What a figure is made of in the first place becomes white, all else as much darker as it was before.</summary>
    static Figure Bleached(Figure figure)
    {
        // The weights add up to 1, so white has a light of 1 and grey keeps its own value.
        static float Light(Vector3 color) => Vector3.Dot(color, new(0.3f, 0.59f, 0.11f));
        // A little less than white leaves room for light and shade.
        const float most = 0.94f;
        // The first clay is the measure for all others. A figure must therefore have at least one,
        // and it may not be black, since its light is the divisor. Whoever models a pale figure
        // should begin with its main material.
        var first = Light(figure.Clays[0].Color);
        // Only grey is left, and the finish stays. If the first clay has a light of 0.8, another
        // of 0.4 becomes 0.47; one that is brighter than the first is held at 0.94 like the first
        // itself.
        for (var i = 0; i < figure.Clays.Count; i++) figure.Clays[i] = (new(most * MathF.Min(1, Light(figure.Clays[i].Color) / first)), figure.Clays[i].Finish);
        return figure;
    }

    /// <summary>For a picnic, and laid for one.</summary>
    static void Blanket(Figure f)
    {
        // The box is given by its middle and half its size, as are the others here: the cloth is
        // 3.8 wide, 2.2 deep and a tenth thick.
        f.Box(Vector3.Zero, new(1.9f, 0.05f, 1.1f), 0.05f, "#FFF6EC");
        // Stripes 0.38 wide with gaps of 0.38, which leave 0.19 of white at both ends. They are
        // much higher and deeper than the cloth, so that the stain crosses it from edge to edge.
        for (var i = -2; i <= 2; i++) f.Box(new(i * 0.76f, 0, 0), new(0.19f, 1, 2), 0, "#E86070").Stain();
        for (var i = -1; i <= 1; i++) f.Box(new(0, 0, i * 0.74f), new(2, 1, 0.18f), 0, "#D8485C").Stain();
        foreach (var (x, z, what) in ((float, float, string)[])[(-1.05f, -0.2f, "bun"), (0.1f, 0.3f, "tea"), (1.1f, -0.1f, "pudding")])
        {
            // The dish is drawn about its own origin, so the origin is moved above the cloth
            // first. Back must follow each time, or the next dish would be placed relative to this
            // one.
            f.Body().At(new(x, 0.44f, z));
            HeldThings.Draw(f, what);
            f.Back();
        }
    }

    /// <summary>Of somebody who said cheese.</summary>
    static void Photo(Figure f)
    {
        f.Box(Vector3.Zero, new(0.84f, 1, 0.04f), 0.03f, white);
        // From here on each layer lies a little further forward than the last: the picture ends at
        // 0.06, the face at 0.12 and the eyes at 0.16. With equal depths they would hide in one
        // another. The picture sits high, with 0.14 of paper above it and 0.46 below.
        f.Body().Box(new(0, 0.16f, 0.03f), new(0.7f, 0.7f, 0.03f), 0.02f, "#4C9CC8");
        f.Body().Ball(new(0, 0.14f, 0.06f), new Vector3(0.54f, 0.54f, 0.06f), gold);
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.2f, 0.28f, 0.12f), new Vector3(0.08f, 0.13f, 0.04f), ink);
        f.Body().Lock(new(-0.3f, 0.04f, 0.13f), new(0, -0.38f, 0.13f), new(0.3f, 0.04f, 0.13f), 0.06f, 0.06f, ink, new(0, 0, -9), 1, Finish.Cloth);
    }

    /// <summary>Of wood, with its pole: it has always been at a gallop.</summary>
    static void Horse(Figure f)
    {
        const string coat = "#FFF6EC", mane = "#F0A8B8";
        // The pole stands in the middle of the horse, at x and z of 0, and shows above and below
        // it. It is a body of its own, so that the coat doesn't run into the metal.
        f.Body().Stick(new(0, -1.3f, 0), new(0, 1.5f, 0), 0.07f, 0.07f, gold, Finish.Metal);
        f.Body().Ball(new(0, 1.5f, 0), 0.13f, gold, Finish.Metal);
        f.Body(0.12f).Ball(Vector3.Zero, new Vector3(0.74f, 0.4f, 0.36f), coat, Finish.Silk);
        f.Stick(new(0.5f, 0.16f, 0), new(0.86f, 0.72f, 0), 0.28f, 0.2f, coat, Finish.Silk);
        f.Stick(new(0.88f, 0.8f, 0), new(1.26f, 0.6f, 0), 0.21f, 0.14f, coat, Finish.Silk);
        foreach (var side in (int[])[-1, 1])
        {
            f.Stick(new(0.84f, 0.94f, side * 0.1f), new(0.8f, 1.16f, side * 0.12f), 0.07f, 0.03f, coat, Finish.Silk);
            // The share of side in x moves the legs of one side further than those of the other:
            // the front knees are at 0.88 and 1.04. Each lower leg begins at exactly the point
            // where the upper one ends, so both lines must change together.
            f.Stick(new(0.5f, -0.2f, side * 0.2f), new(0.96f + side * 0.08f, -0.44f, side * 0.2f), 0.15f, 0.11f, coat, Finish.Silk);
            f.Stick(new(0.96f + side * 0.08f, -0.44f, side * 0.2f), new(0.86f + side * 0.12f, -0.84f, side * 0.2f), 0.11f, 0.12f, coat, Finish.Silk);
            f.Stick(new(-0.52f, -0.2f, side * 0.2f), new(-0.9f - side * 0.08f, -0.86f, side * 0.2f), 0.17f, 0.12f, coat, Finish.Silk);
            f.Body().Ball(new(1, 0.84f, side * 0.19f), 0.055f, ink, Finish.Glass);
            // The eye has begun a body of its own. The ear and legs of the other side belong to
            // the coat again and need a new one.
            f.Body(0.12f);
        }
        // Mane and tail share one body, apart from the coat, and so do the saddle's red parts from
        // its golden band.
        f.Body(0.04f).Lock(new(0.84f, 1.08f, 0), new(0.44f, 0.86f, 0), new(0.3f, 0.3f, 0), 0.16f, 0.16f, mane, new(0, 0, -9), 0.8f, Finish.Cloth);
        f.Lock(new(-0.66f, 0.14f, 0), new(-1.14f, 0.3f, 0), new(-1.2f, -0.5f, 0), 0.14f, 0.1f, mane, new(0, 0, -9), 0.8f, Finish.Cloth);
        f.Body(0.03f).Box(new(0, 0.16f, 0), new(0.3f, 0.26f, 0.4f), 0.12f, red);
        f.Body().Box(new(0, -0.06f, 0), new(0.32f, 0.05f, 0.42f), 0.04f, gold, Finish.Metal);
    }

    /// <summary>Both wings stand open, and there is light behind them.</summary>
    static Maps.Thing OpenGate()
    {
        var gate = Temple.Gate(new(["stone=#F0E4D0"]));
        // The glow fills the opening from side to side, 0.56 each way, and lies behind the hinges,
        // which are at a depth of 0.08.
        gate.Figure.Body().Box(new(0, 0.83f, 0.03f), new(0.56f, 0.83f, 0.04f), 0.01f, "#FFF0A8", Finish.Glow);
        foreach (var side in (int[])[-1, 1])
        {
            // The origin goes to the hinge before the turn, so that the wing swings about its
            // outer edge. Side gives the two wings opposite turns of 50 degrees.
            gate.Figure.At(new(side * 0.56f, 0.83f, 0.08f), turnY: side * 50);
            // The wing is 0.56 wide and shifted by half of that, so it reaches from the hinge
            // inward. Without the turn the two would meet in the middle of the gate.
            gate.Figure.Body().Box(new(-side * 0.28f, 0, 0), new(0.28f, 0.81f, 0.025f), 0.01f, "#B8703C");
            gate.Figure.Back();
        }
        return gate;
    }

    /// <summary>Enough for everyone, with a ladle in it.</summary>
    static void Pot(Figure f)
    {
        f.Body().Drum(new(0, -0.7f, 0), new(0, 0.4f, 0), 0.9f, 1, 0.14f, "#D8505C", Finish.Metal);
        // Hollows the pot from above down to 0.2. The cut comes before the soup, which is a body
        // of its own in the same space and has to stay.
        f.Drum(new(0, 0.2f, 0), new(0, 1, 0), 0.88f, 0.88f, 0, red).Cut();
        f.Body().Ring(new(0, 0.4f, 0), Vector3.UnitY, 0.96f, 0.07f, "#FFF6EC", Finish.Metal);
        // As wide as the hollow and up to 0.26, so that it hides the floor at 0.2 and stays below
        // the rim at 0.4.
        f.Body().Drum(new(0, 0.1f, 0), new(0, 0.26f, 0), 0.88f, 0.88f, 0.02f, "#F4A848", Finish.Glass);
        // The pieces have their middle at 0.27, just above the soup, and so swim half sunk. They
        // are seen only because the picture is taken from higher up than most, with a pitch of 26.
        foreach (var (x, z, color) in ((float, float, string)[])[(-0.4f, 0.3f, "#E86838"), (0.1f, 0.5f, "#78C058"), (-0.1f, -0.2f, "#E86838"), (0.46f, 0.06f, "#FFF0C0"), (-0.6f, -0.1f, "#78C058")])
            f.Body().Ball(new(x, 0.27f, z), new Vector3(0.14f, 0.07f, 0.14f), color);
        foreach (var side in (int[])[-1, 1]) f.Body().Ring(new(side * 1.08f, 0.04f, 0), Vector3.UnitZ, 0.2f, 0.07f, "#FFF6EC", Finish.Metal);
        f.Body().Stick(new(0.2f, 0.2f, -0.2f), new(0.62f, 1.3f, -0.3f), 0.07f, 0.07f, "#8A5A35");
    }

    /// <summary>For temples; its clapper hangs out.</summary>
    static void Bell(Figure f)
    {
        // The wide mouth narrows from 0.86 to 0.62, and the wall goes on from there with the same
        // radius. They overlap between -0.5 and -0.44, so that no gap opens.
        f.Body(0.05f).Drum(new(0, -0.72f, 0), new(0, -0.44f, 0), 0.86f, 0.62f, 0.04f, gold, Finish.Metal);
        f.Drum(new(0, -0.5f, 0), new(0, 0.44f, 0), 0.62f, 0.42f, 0.08f, gold, Finish.Metal);
        f.Ball(new(0, 0.46f, 0), new Vector3(0.42f, 0.24f, 0.42f), gold, Finish.Metal);
        f.Body().Ring(new(0, 0.84f, 0), Vector3.UnitZ, 0.16f, 0.06f, gold, Finish.Metal);
        // The band has a radius of 0.63 where the wall has at most 0.62, so it stands out a little
        // all round.
        f.Body().Ring(new(0, -0.36f, 0), Vector3.UnitY, 0.63f, 0.04f, "#5C9CC8", Finish.Metal);
        // The ball reaches from -0.64 to -1.04, while the bell ends at -0.72.
        f.Body().Ball(new(0, -0.84f, 0), 0.2f, "#8A5A35");
    }

    /// <summary>Velvet, with a hem of gold.</summary>
    static void Curtain(Figure f)
    {
        f.Body(0.1f);
        // Five folds, 0.36 apart and at least 0.2 thick to each side, so they overlap into one
        // cloth. In C# the remainder of -1 is -1, so the depths are 0, -0.1, 0, 0.1 and 0, which
        // gives the folds their shadows.
        for (var i = -2; i <= 2; i++) f.Stick(new(i * 0.36f, -1.4f, i % 2 * 0.1f), new(i * 0.36f, 1.5f, i % 2 * 0.1f), 0.25f, 0.2f, "#C02C48", Finish.Silk);
        // A stain and not a box of its own, so that the gold follows the folds. It colours what
        // lies between -1.64 and -1.36, the lower end of the cloth.
        f.Box(new(0, -1.5f, 0), new(2, 0.14f, 1), 0, gold).Stain();
    }

    /// <summary>Written on; what it says is too small to read.</summary>
    static void Page(Figure f) => Page(f, 5, 0);

    /// <summary>Once upon a time, with a large initial.</summary>
    static void FirstPage(Figure f)
    {
        // The four short lines begin at -0.08 and leave room for the initial, whose right edge is
        // at -0.18. Whoever makes the initial larger must also look at the number of short lines
        // and where they begin.
        Page(f, 11, 4);
        f.Body().Box(new(-0.4f, 0.62f, 0.03f), new(0.22f, 0.24f, 0.03f), 0.03f, red);
        f.Body().Ring(new(-0.4f, 0.62f, 0.07f), Vector3.UnitZ, 0.12f, 0.04f, gold, Finish.Metal);
    }

    /// <summary>With so many lines, of which the first are short because something else stands there.</summary>
    static void Page(Figure f, int lines, int afterInitial)
    {
        f.Box(Vector3.Zero, new(0.84f, 1, 0.03f), 0.03f, white);
        // The lines share a height of 1.6, from 0.8 down to -0.8, whatever their number. With 5
        // they are 0.32 apart and the first is at 0.64; with 11 they are about 0.15 apart.
        // Thickness and rounding shrink along with the distance, so they don't run together.
        var apart = 1.6f / lines;
        for (var i = 0; i < lines; i++)
        {
            // The last line ends at 0.1 instead of 0.6, as the end of a paragraph does.
            float from = i < afterInitial ? -0.08f : -0.6f, to = i == lines - 1 ? 0.1f : 0.6f;
            f.Body().Box(new((from + to) / 2, 0.8f - (i + 0.5f) * apart, 0.03f), new((to - from) / 2, apart * 0.17f, 0.02f), apart * 0.06f, "#A8A0BC");
        }
    }

    public static void Clock(Figure f)
    {
        Thing.Draw(f, "icon-clock");
        for (var i = 0; i < 12; i++)
        {
            // Sine for x and cosine for y put the first dot at the top and the next ones
            // clockwise, as hours go. Number 3 is at (0.54, 0), and every third dot is larger.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
            f.Body().Ball(new(0.54f * sin, 0.54f * cos, 0.2f), i % 3 == 0 ? 0.06f : 0.035f, ink);
        }
    }

    /// <summary>The upper one; turned over it is the lower one.</summary>
    static void Jaw(Figure f)
    {
        for (var i = -3; i <= 3; i++)
        {
            // The teeth follow an arch: the middle one begins at 0.24, the outermost at -0.03.
            float x = i * 0.33f, up = 0.24f - 0.03f * i * i;
            // Each tooth narrows from 0.22 to a point and is 0.74 long. The second from the middle
            // on either side gets 0.26 more, which makes it a fang with its tip at -0.88.
            f.Body().Drum(new(x, up, 0.1f), new(x * 0.96f, up - 0.74f - (i is 2 or -2 ? 0.26f : 0), 0.1f), 0.22f, 0.01f, 0.01f, white, Finish.Silk);
        }
        f.Body().Lock(new(-1.24f, -0.08f, 0), new(0, 0.68f, 0), new(1.24f, -0.08f, 0), 0.17f, 0.17f, "#D86C84", new(0, 0, -9), 1, Finish.Skin);
    }

    static void Paw(Figure f)
    {
        f.Body(0.06f).Ball(new(0, -0.1f, 0), new Vector3(0.9f, 0.8f, 0.5f), white, Finish.Wool);
        // Counting from -2 to 1 and adding half a step gives four toes that are even about the
        // middle: x is -0.63, -0.21, 0.21 and 0.63, and the two outer ones sit lower, at 0.42
        // instead of 0.62.
        for (var i = -2; i <= 1; i++) f.Ball(new(i * 0.42f + 0.21f, 0.72f - 0.2f * MathF.Abs(i + 0.5f), 0.1f), 0.32f, white, Finish.Wool);
        f.Body().Ball(new(0, -0.26f, 0.42f), new Vector3(0.42f, 0.32f, 0.14f), "#C87888");
        // The pads repeat the arch of the toes, a little narrower and further forward. They need a
        // loop of their own, because each begins a new body and the toes are to stay in that of
        // the paw.
        for (var i = -2; i <= 1; i++) f.Body().Ball(new(i * 0.36f + 0.18f, 0.5f - 0.2f * MathF.Abs(i + 0.5f), 0.42f), new Vector3(0.13f, 0.16f, 0.1f), "#C87888");
    }

    /// <summary>Open, its fingers to the right.</summary>
    static void Hand(Figure f)
    {
        f.Body(0.12f).Box(new(-0.2f, 0, 0), new(0.42f, 0.46f, 0.16f), 0.16f, white);
        // From top to bottom the fingertips reach about 0.72, 0.84, 0.76 and 0.64, as the
        // difference from 1.2 makes the second finger the longest. Palm, fingers and thumb are one
        // body, and only the cuff is separate.
        for (var i = 0; i < 4; i++) f.Stick(new(0.1f, 0.36f - i * 0.24f, 0), new(0.86f - 0.12f * MathF.Abs(i - 1.2f), 0.4f - i * 0.26f, 0), 0.13f, 0.12f, white);
        f.Stick(new(-0.36f, 0.3f, 0), new(0.02f, 0.86f, 0), 0.16f, 0.13f, white);
        f.Body().Drum(new(-0.66f, 0, 0), new(-1, 0, 0), 0.36f, 0.4f, 0.08f, "#7890C8");
    }

    static void Anchor(Figure f)
    {
        f.Body(0.05f).Stick(new(0, -0.8f, 0), new(0, 0.56f, 0), 0.13f, 0.1f, white, Finish.Metal);
        f.Stick(new(-0.4f, 0.36f, 0), new(0.4f, 0.36f, 0), 0.09f, 0.09f, white, Finish.Metal);
        // The lowest part of the ring is at about 0.53 and the shaft ends at 0.56, so the two are
        // joined.
        f.Ring(new(0, 0.78f, 0), Vector3.UnitZ, 0.18f, 0.075f, white, Finish.Metal);
        foreach (var side in (int[])[-1, 1])
        {
            f.Lock(new(0, -0.8f, 0), new(side * 0.66f, -0.84f, 0), new(side * 0.82f, -0.2f, 0), 0.15f, 0.09f, white, new(0, 0, -9), 1, Finish.Metal);
            // The barb begins a little before the end of the arm and goes on past it, so that the
            // arm's end is hidden inside.
            f.Drum(new(side * 0.76f, -0.36f, 0), new(side * 0.92f, 0.12f, 0), 0.24f, 0.01f, 0.01f, white, Finish.Metal).Flat(0.5f);
        }
    }

    /// <summary>A luggage label.</summary>
    static void Tag(Figure f)
    {
        f.Box(new(0, -0.24f, 0), new(0.58f, 0.76f, 0.07f), 0.03f, white);
        f.Wedge(new(0, 0.5f, 0), 0.58f, 0.48f, 0.07f, 0.03f, white);
        f.Body().Ring(new(0, 0.56f, 0.07f), Vector3.UnitZ, 0.12f, 0.05f, ink, Finish.Metal);
        // The third line is shorter and shifted to the left, so that it begins nearly where the
        // others do: at -0.38 instead of -0.4.
        for (var i = 0; i < 3; i++) f.Body().Box(new(i == 2 ? -0.12f : 0, 0.14f - i * 0.34f, 0.07f), new(i == 2 ? 0.26f : 0.4f, 0.06f, 0.03f), 0.02f, ink);
    }

    static void Domino(Figure f)
    {
        f.Box(Vector3.Zero, new(0.5f, 1, 0.14f), 0.08f, white, Finish.Silk);
        f.Body().Box(new(0, 0, 0.13f), new(0.42f, 0.04f, 0.03f), 0.01f, ink);
        // Three spots above the bar and four below. Their middles lie on the front face, at 0.14,
        // so half of each ball stands out.
        foreach (var (x, y) in ((float, float)[])[(-0.22f, 0.74f), (0.22f, 0.26f), (0, 0.5f), (-0.2f, -0.3f), (0.2f, -0.3f), (-0.2f, -0.72f), (0.2f, -0.72f)]) f.Body().Ball(new(x, y, 0.14f), 0.1f, ink);
    }

    static void Umbrella(Figure f)
    {
        // The cloth comes first and the stick is a body of its own, because the cuts in Cloth take
        // away all below 0 there and the stick runs down through that space.
        Cloth(f);
        f.Body().Stick(new(0, 1.04f, 0), new(0, -0.9f, 0), 0.06f, 0.06f, "#8A5A35");
        // The handle goes on from the point where the stick ends, so both must move together.
        f.Lock(new(0, -0.9f, 0), new(0.04f, -1.24f, 0), new(0.3f, -0.92f, 0), 0.07f, 0.07f, "#8A5A35", new(0, 0, -9), 1, Finish.Cloth);
    }

    /// <summary>Of a merry-go-round.</summary>
    static void Roof(Figure f)
    {
        Cloth(f);
        // Longer and thicker than the stick of the umbrella and without a handle. The knob above
        // hides its upper end.
        f.Body().Stick(new(0, 1.04f, 0), new(0, -1.24f, 0), 0.09f, 0.09f, "#E8B850");
        f.Ball(new(0, 1.08f, 0), 0.14f, "#F8D070");
    }

    static void Cloth(Figure f)
    {
        // Begins no body of its own but adds to the one at hand, so callers use it before anything
        // else.
        f.Ball(Vector3.Zero, new Vector3(1.2f, 0.9f, 1.2f), red);
        // Takes the lower half of the ball away, from 0 down to -2, and leaves a dome 0.9 high.
        f.Box(new(0, -1, 0), new(2, 1, 2), 0, red).Cut();
        // Four bites out of the lower edge, up to a height of 0.18. They are 0.528 apart and 0.52
        // wide, so that narrow points of cloth remain between them.
        foreach (var x in (float[])[-1.2f, -0.4f, 0.4f, 1.2f]) f.Ball(new(x * 0.66f, -0.06f, 0.9f), new Vector3(0.26f, 0.24f, 2), red).Cut();
        // Two lighter panels, coloured last. They only stain the dome and so keep the shape which
        // the cuts have given it.
        foreach (var x in (float[])[-0.52f, 0.52f]) f.Ball(new(x, 0, 0.4f), new Vector3(0.3f, 1, 2), "#F4A090").Stain();
    }

    /// <summary>Somebody says nothing.</summary>
    static void Balloon(Figure f)
    {
        f.Body(0.04f).Box(new(0, 0.16f, 0), new(1, 0.6f, 0.16f), 0.15f, white);
        // The tail grows out of the lower edge of the bubble and narrows from 0.2 to 0.02. It is
        // in the same body, so that no seam shows.
        f.Lock(new(-0.3f, -0.3f, 0), new(-0.4f, -0.6f, 0), new(-0.62f, -0.9f, 0), 0.2f, 0.02f, white, new(0, 0, -9), 0.6f, Finish.Cloth);
        for (var i = -1; i <= 1; i++) f.Body().Ball(new(i * 0.46f, 0.16f, 0.14f), 0.13f, ink);
    }

    /// <summary>As two hands make it before a lamp, with a hole for an eye.</summary>
    static void Rabbit(Figure f)
    {
        f.Body(0.1f).Ball(Vector3.Zero, new Vector3(0.66f, 0.54f, 0.3f), white);
        f.Ball(new(0.5f, -0.16f, 0), new Vector3(0.36f, 0.3f, 0.3f), white);
        f.Stick(new(-0.24f, -0.4f, 0), new(-0.4f, -1, 0), 0.36f, 0.5f, white);
        // Both ears lean back and spread towards their tips, which are at x -0.77 and -0.07. They
        // start 0.44 apart and end 0.7 apart.
        foreach (var x in (float[])[-0.42f, 0.02f]) f.Lock(new(x, 0.3f, 0), new(x - 0.06f, 0.9f, 0), new(x * 1.6f - 0.1f, 1.5f, 0), 0.2f, 0.12f, white, new(0, 0, -9), 0.6f, Finish.Cloth);
        // The drum runs from -1 to 1 in depth and so goes right through the head, which is only
        // 0.3 deep to each side. It comes last, when all that it has to pierce is there.
        f.Drum(new(0.2f, 0.14f, -1), new(0.2f, 0.14f, 1), 0.11f, 0.11f, 0, white).Cut();
    }

    static void Sock(Figure f)
    {
        f.Body(0.1f).Stick(new(0, 0.7f, 0), new(0, -0.4f, 0), 0.34f, 0.34f, white, Finish.Wool);
        f.Stick(new(0, -0.44f, 0), new(0.7f, -0.56f, 0), 0.36f, 0.3f, white, Finish.Wool);
        // The stripes stain the leg only; the cuff is added later in a body of its own and keeps
        // its even colour.
        foreach (var y in (float[])[0.3f, -0.14f]) f.Box(new(0, y, 0), new(0.5f, 0.1f, 1), 0, "#B06478").Stain();
        f.Body().Drum(new(0, 0.62f, 0), new(0, 0.98f, 0), 0.42f, 0.42f, 0.08f, "#B06478", Finish.Wool);
    }

    static void Stone(Figure f)
    {
        f.Body(0.05f).At(Vector3.Zero, 24, 30, 14).Box(Vector3.Zero, new(0.72f, 0.6f, 0.6f), 0.16f, white).Rough(0.04f, 4);
        // Back comes before the second turn, so that this block is turned from the straight
        // position and not on top of the first turn. The two blocks at different angles give the
        // stone its uneven corners.
        f.Back().At(new(0.1f, 0, 0), 50, 10, 52).Box(Vector3.Zero, new(0.66f, 0.56f, 0.6f), 0.14f, white).Rough(0.04f, 4);
        f.Back();
    }

    /// <summary>Something sticky on its way down.</summary>
    static void Drip(Figure f) => f.Stick(new(0, 1.7f, 0), new(0, -0.6f, 0), 0.06f, 0.6f, white, Finish.Glass);

    static void Pillow(Figure f)
    {
        f.Body(0.14f).Box(Vector3.Zero, new(0.8f, 0.5f, 0.2f), 0.18f, white);
        // The ball is deeper than the box, 0.42 against 0.2, and so makes the pillow bulge in the
        // middle while the box keeps it square.
        f.Ball(Vector3.Zero, new Vector3(0.86f, 0.6f, 0.42f), white);
        foreach (var side in (int[])[-1, 1])
        {
            // Side chooses between top and bottom here, and each round draws the right corner and
            // then the left one. In the last line it chooses between left and right for the
            // stripes.
            f.Stick(new(0.6f, side * 0.34f, 0), new(1, side * 0.66f, 0), 0.16f, 0.05f, white);
            f.Stick(new(-0.6f, side * 0.34f, 0), new(-1, side * 0.66f, 0), 0.16f, 0.05f, white);
            f.Box(new(side * 0.36f, 0, 0), new(0.1f, 1, 1), 0, "#D8C8DC").Stain();
        }
    }

    static void Ball(Figure f)
    {
        f.Ball(Vector3.Zero, 1, white, Finish.Silk);
        // A band across the middle, 0.36 wide, that lets one see the ball turn when an effect
        // spins it.
        f.Box(Vector3.Zero, new(0.18f, 2, 2), 0, "#D8D0E0").Stain();
    }

    static void Petal(Figure f) => f.Lock(new(0, -0.7f, 0), new(0.1f, 0, 0.2f), new(0, 0.7f, 0), 0.5f, 0.1f, white, new(0, 0, 9), 0.2f, Finish.Silk).Leaf();

    static void Note(Figure f)
    {
        f.Body(0.03f).Ball(new(-0.3f, -0.6f, 0), new Vector3(0.36f, 0.28f, 0.2f), white);
        // The stem stands inside the right edge of the head, which ends at 0.06, so that the two
        // grow together.
        f.Stick(new(0, -0.56f, 0), new(0, 0.8f, 0), 0.09f, 0.09f, white);
        f.Lock(new(0, 0.76f, 0), new(0.2f, 0.44f, 0), new(0.52f, 0.06f, 0), 0.17f, 0.06f, white, new(0, 0, -9), 0.7f, Finish.Cloth);
    }

    static void Nut(Figure f)
    {
        f.Ball(new(0, -0.1f, 0), new Vector3(0.5f, 0.62f, 0.5f), "#E8B470", Finish.Silk);
        f.Stick(new(0, -0.6f, 0), new(0, -0.84f, 0), 0.12f, 0.02f, "#E8B470", Finish.Silk);
        // The cap is a new body, so that its roughness stays off the smooth nut. It is wider, 0.64
        // against 0.5, and overhangs it all round.
        f.Body(0.04f).Ball(new(0, 0.36f, 0), new Vector3(0.64f, 0.34f, 0.64f), "#A06C40").Rough(0.03f, 12);
        f.Stick(new(0, 0.6f, 0), new(0.1f, 0.94f, 0), 0.08f, 0.07f, "#A06C40");
    }
}
