/*
 * Paints the still pictures around the game's start and end: logo, title landscape, credits scene,
 * bottom line and two dark cards. Every public method draws from back to front onto the canvas it
 * is handed, at fixed pixel positions, and the class keeps no state between calls. Flat shapes go
 * straight to the canvas through a Brush, while solid things are built as a Figure, rendered to a
 * bitmap by ClayRenderer and then laid on top. Sky and Front share one frame of 1136 by 720; Front
 * paints no background, so it belongs over Sky. Scattered details come from Random with fixed
 * seeds, so adding or removing one draw shifts all later ones from the same generator.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>What one sees before the game begins.</summary>
static class Title
{
    const string cream = "#FFF4DC", leaf = "#5CB850";

    /// <summary>Katakana of the name as strokes on a square of 10.</summary>
    const string kana = "M0,3 H8 V4.5 C8,7.5 6,9.5 3,10 M4,0.8 V3 M0,3 V5 M9,0 L9.7,1.4 M10.6,-0.4 L11.3,1"
        + " M14,5.5 H19 M16.5,5.5 V10 M13.6,10 H19.4"
        + " M24,1 V5 C24,7.5 23,9 21.6,10 M27,0.6 V9.6 C28.8,9 30,7.8 30.8,6"
        + " M34,1 H41 M33,5 H42 M37.2,1 V8 C37.2,9.6 38,10 41.4,9.8"
        + " M46,0.8 V6 M52,0.8 V5 C52,7.8 50.6,9.2 48,10"
        + " M55.6,1 H63.4 C63,3 61.6,4.6 60,5.4 M59.4,3.6 V6 C59.4,8 58.4,9.2 56.6,10";

    /// <summary>Lays clay along the strokes of a path: x to the right, y down, both in units of the figure.</summary>
    static void Trace(Figure f, SKPath path, float thick, string color, float depth = 0)
    {
        // A path may hold several separate strokes, and the measure walks them one contour at a
        // time. Passing false leaves open strokes open instead of joining their ends.
        using var measure = new SKPathMeasure(path, false, 4);
        do
        {
            var length = measure.Length;
            // In a do-while loop, continue jumps to the condition, so an empty contour still moves
            // on to the next one. It also keeps a zero length out of the division below.
            if (length <= 0) continue;
            // Rounding down keeps the pieces at least 0.8 of the thickness long, unless the whole
            // stroke is shorter and becomes one piece. A stroke of 3 units at thickness 0.47 gives
            // 3 / 0.376 = 7.98, so 7 sticks of about 0.43 each.
            var pieces = Math.Max(1, (int)(length / (thick * 0.8f)));
            SKPoint Spot(float t) => measure.GetPosition(t * length, out var at) ? at : default;
            var before = Spot(0);
            f.Body();
            for (var i = 1; i <= pieces; i++)
            {
                var next = Spot(i / (float)pieces);
                // Path y runs down and figure y runs up, hence the minus signs. Each stick starts
                // where the last one ended, so the chain has no gaps on curves.
                f.Stick(new(before.X, -before.Y, depth), new(next.X, -next.Y, depth), thick, thick, color, Finish.Metal).Facing(Vector3.UnitZ).Flat(0.8f);
                before = next;
            }
        }
        while (measure.NextContour());
    }

    /// <summary>
    /// Grows one leaf from its base at the given point; the angle is in radians, counter-clockwise
    /// from the right, and the size is the distance from base to tip. The middle point is raised a
    /// little and brought forward, which bends the leaf. In Card, base (-0.9, -0.7), angle 0.72 and
    /// size 2.5 put the tip near (0.98, 0.95).
    /// </summary>
    static void Leaf(Figure f, Vector3 at, float angle, float size, string color)
    {
        var way = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
        f.Body();
        f.Lock(at, at + way * size * 0.6f + new Vector3(0, size * 0.1f, 0.1f), at + way * size, size * 0.27f, 0.02f, color, at - new Vector3(0, 0, 9), 0.4f, Finish.Leaf).Leaf();
    }

    /// <summary>
    /// Needs a canvas area of 900 by 350. The name is the same in both languages; only the line
    /// beneath it changes.
    /// </summary>
    public static void Logo(SKCanvas canvas, bool japanese)
    {
        // A soft light behind, so that the letters stand out from any sky.
        new Brush(canvas, 900, 350).Glow(450, 170, 440, 170, new SKColor(0xFF, 0xF8, 0xD8, 150), 0.2f);
        var f = new Figure();
        using (var letters = Letters.Path("VELMORIA", 3.4f, 4.6f, out var width))
        {
            // Moves the middle of the word to x = 0, because the twigs below are placed from half
            // the width and the view puts x = 0 at pixel 450.
            letters.Transform(SKMatrix.CreateTranslation(-width / 2, -2.5f));
            // The same strokes are laid twice: thick and brown at the back, then thinner and cream
            // 0.3 in front, so that a brown edge stays visible around each letter.
            Trace(f, letters, 0.47f, "#C87C28");
            Trace(f, letters, 0.33f, cream, 0.3f);
            // Twigs and leaves grow out of the name.
            var chance = new Random(12);
            // Each place gets four leaves, the last one paler. Their depth of 0.45 keeps them in
            // front of the cream letters at 0.3. The two outer pairs are measured from the ends of
            // the word and follow its width, while the other three places are fixed.
            foreach (var (x, y) in new[] { (-width / 2 - 0.2f, 2.6f), (-width / 2 + 2.0f, -1.1f), (width / 2 + 0.4f, -1.0f), (width / 2 - 1.5f, 2.9f), (0.6f, 2.9f), (-2.4f, 2.7f), (3.3f, -1.2f) })
                for (var i = 0; i < 4; i++)
                    Leaf(f, new(x + (float)chance.NextDouble() * 0.3f, y, 0.45f), (float)chance.NextDouble() * MathF.Tau,
                        0.7f + 0.35f * (float)chance.NextDouble(), i == 3 ? "#A8D858" : leaf);
            foreach (var (x, y, c) in new[] { (-width / 2 - 0.2f, 2.6f, "#F48CA8"), (width / 2 + 0.4f, -1.0f, "#FFFFFF"), (0.6f, 2.9f, "#FFD860") })
                for (var i = 0; i < 5; i++)
                {
                    // Five petals stand in a ring, as 1.257 is about a fifth of a full turn. The
                    // yellow centre is added once, with the first petal, and sits further forward
                    // at 0.86 against 0.75.
                    f.Body();
                    f.Ball(new(x + MathF.Cos(i * 1.257f) * 0.22f, y + MathF.Sin(i * 1.257f) * 0.22f, 0.75f), new Vector3(0.2f, 0.2f, 0.1f), c);
                    if (i == 0) f.Ball(new(x, y, 0.86f), 0.13f, "#F0A030");
                }
            // The scale shrinks for a long word so that its width plus 1.6 units of margin fits
            // 800 pixels. Up to a width of about 13.8 the cap of 52 holds; a width of 20 would
            // give 800 / 21.6, about 37.
            var picture = ClayRenderer.Render(f, new View { Width = 900, Height = 350, Scale = Math.Min(52, 800 / (width + 1.6f)), Pitch = 0, FootX = 450, FootY = 178, Outline = 3.4f, Samples = 2 });
            // Warmer towards the foot of the letters.
            using (var tint = new SKCanvas(picture))
            using (var shader = SKShader.CreateLinearGradient(new(0, 100), new(0, 235), [SKColors.White, new(0xFF, 0xCC, 0x68)], SKShaderTileMode.Clamp))
            using (var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Modulate }) tint.DrawRect(0, 0, 900, 350, paint);
            // The tint has to be finished before this, since it changes the pixels of the bitmap
            // itself. Modulate multiplies alpha as well, so the empty ground around the letters
            // stays clear.
            canvas.DrawBitmap(picture, 0, 0);
            picture.Dispose();
        }
        if (japanese)
        {
            using var strokes = SKPath.ParseSvgPathData(kana);
            strokes.Transform(SKMatrix.CreateScale(5.2f, 5.2f));
            // Scaling comes first, because the centre is read from the bounds of the scaled
            // strokes. One letter square of 10 is now 52 pixels high, reaching from 276 to 328.
            strokes.Transform(SKMatrix.CreateTranslation(450 - strokes.Bounds.MidX, 276));
            var b = new Brush(canvas, 900, 350);
            // The dark stroke must go under the light one: 15 against 7 leaves an edge of 4 pixels
            // on each side.
            b.Stroke(strokes, new SKColor(0x3C, 0x28, 0x48), 15);
            b.Stroke(strokes, new SKColor(0xFF, 0xF6, 0xE0), 7);
        }
        else
            Letters.Draw(canvas, "THE TREE OF LOST THINGS", new SKRect(140, 278, 760, 322), 4.6f, SKColors.White, new SKColor(0xFF, 0xEC, 0xC0), new SKColor(0x3C, 0x28, 0x48));
    }

    /// <summary>
    /// Fills a hill line down to the bottom of the brush's area. Two sine waves of different length
    /// make the crest, so it strays at most 1.4 times the waves value from the height: 500 with 34
    /// stays between about 452 and 548. The seed only shifts the waves sideways and draws nothing
    /// at random. Callers go from far ridges to near ones, as each covers what lies behind.
    /// </summary>
    static void Ridge(Brush b, float height, float waves, int seed, SKColor top, SKColor bottom)
    {
        using var ridge = new SKPath();
        ridge.MoveTo(0, b.Height);
        // The picture width of 1136 is a multiple of 8, so the last crest point falls exactly on
        // the right edge.
        for (var x = 0; x <= b.Width; x += 8)
            ridge.LineTo(x, height + MathF.Sin(x * 0.006f + seed) * waves + MathF.Sin(x * 0.017f + seed * 2.3f) * waves * 0.4f);
        ridge.LineTo(b.Width, b.Height);
        ridge.Close();
        b.Fill(ridge, top, bottom);
    }

    /// <summary>
    /// The far part of the title picture, without the near hill. The gradient ends at 620 and keeps
    /// its last colour below that.
    /// </summary>
    public static void Sky(SKCanvas canvas, Source source)
    {
        var b = new Brush(canvas, 1136, 720);
        using (var shader = SKShader.CreateLinearGradient(new(0, 0), new(0, 620),
            [new(0x3C, 0x78, 0xC8), new(0x78, 0xB4, 0xE8), new(0xD8, 0xE8, 0xF0), new(0xFF, 0xE4, 0xC0)], [0, 0.42f, 0.74f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shader }) canvas.DrawRect(0, 0, 1136, 720, paint);
        b.Glow(250, 150, 520, 420, new SKColor(0xFF, 0xF8, 0xD8, 150), 0.05f);
        Ridge(b, 500, 34, 1, new(0x9C, 0xBC, 0xDC), new(0xC8, 0xDC, 0xE8));
        Ridge(b, 545, 26, 4, new(0x78, 0xA8, 0xB8), new(0xA8, 0xCC, 0xC0));
        // The tree is painted into a layer of its own, and the filter works on the finished layer
        // at Restore. Overlapping parts are therefore tinted once, by about a quarter (66 of 255),
        // and SrcATop leaves the empty places around the tree clear.
        using (var air = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new SKColor(0xB8, 0xD8, 0xF0, 66), SKBlendMode.SrcATop) })
        {
            // Far away: a veil of air lies over it.
            canvas.SaveLayer(air);
            WorldTree.Paint(canvas, 1136, 720, 568, 598, 66, WorldTree.Spring);
            canvas.Restore();
        }
    }

    /// <summary>The hill before the tree and who stands on it: clouds pass behind them.</summary>
    public static void Front(SKCanvas canvas, Source source)
    {
        var b = new Brush(canvas, 1136, 720);
        Ridge(b, 606, 12, 2, new(0x8C, 0xC8, 0x68), new(0x5C, 0xA0, 0x50));
        var chance = new Random(8);
        for (var i = 0; i < 520; i++)
        {
            // Blades lower in the picture are nearer and so taller: about 5.3 pixels at y = 622
            // and 11.1 at 719.
            float x = chance.Next(1136), y = 622 + chance.Next(98), tall = 4 + (y - 600) * 0.06f;
            using var blade = Brush.Shape(x, y, x + 1.5f, y - tall, x + 3, y);
            b.Fill(blade, new SKColor(0x48, 0x8C, 0x44, 170));
            // Each ninth blade carries a flower. As 9 is odd, its multiples are even and odd in
            // turn, so the two colours alternate.
            if (i % 9 == 0) b.Fill(Brush.Oval(x, y - tall, 2.2f, 2.2f), i % 2 == 0 ? new SKColor(0xFF, 0xF0, 0xA0) : new SKColor(0xF8, 0xB0, 0xC8));
        }
        var people = PersonLook.ReadAll(source, new Problems());
        void Stand(string name, float x, float y, float scale, float yaw, Pose pose, Eyes eyes, Mouth mouth)
        {
            var look = people[name];
            Put(Person.Make(look, Body.Field(look), pose, eyes, mouth, false, scale * 2), x, y, scale, yaw);
        }
        // Sets a figure with its foot at (x, y). FootX and FootY in the view must equal the
        // offsets subtracted when drawing, 130 and 300, or the figure slides off its shadow. The
        // shadow comes first so that the feet cover it.
        void Put(Figure figure, float x, float y, float scale, float yaw)
        {
            b.Glow(x + 6, y - 2, scale * 1.0f, scale * 0.24f, new SKColor(0x20, 0x38, 0x30, 130), 0.4f);
            using var picture = ClayRenderer.Render(figure, new View { Width = 260, Height = 320, Scale = scale, Yaw = yaw, Pitch = 8, FootX = 130, FootY = 300, Outline = 1.9f, Samples = 3 });
            canvas.DrawBitmap(picture, x - 130, y - 300);
        }
        // Later figures cover earlier ones where their pictures overlap, so in each pair of
        // friends the one standing lower, and thus nearer, comes second.
        Stand("ratona", 268, 636, 46, -16, Pose.Breathe with { Arm = new(30, 8) }, Eyes.Happy, Mouth.Happy);
        Stand("izayoi", 172, 650, 55, -22, Pose.Stand, Eyes.Calm, Mouth.Calm);
        // A narrow window shows the picture from 88 to 1048.
        Stand("lulumi", 850, 640, 48, 18, Pose.StepLeft with { Arm = new(60, 150), Out = new(20, 24) }, Eyes.Sparkling, Mouth.Laugh);
        Stand("kazane", 930, 650, 50, 24, Pose.Stand, Eyes.Worried, Mouth.Wavy);
        Put(Thing.Make("moomie"), 1008, 643, 31, 60);

        // These leaves continue the generator used for the grass, so another number of blades
        // would move them too. They come last and may float in front of the friends.
        for (var i = 0; i < 46; i++)
        {
            float x = chance.Next(1136), y = chance.Next(600), size = 3 + chance.Next(6);
            canvas.Save();
            // Each leaf is drawn around the origin and placed by moving and turning the canvas.
            // Restore must follow in every round, or the shifts would add up.
            canvas.Translate(x, y);
            canvas.RotateDegrees(chance.Next(360));
            b.Glow(0, 0, size * 2.2f, size * 2.2f, new SKColor(0xFF, 0xF4, 0xB0, 90));
            using var falling = new SKPath();
            falling.MoveTo(-size, 0);
            falling.QuadTo(0, -size * 0.8f, size, 0);
            falling.QuadTo(0, size * 0.8f, -size, 0);
            b.Fill(falling, i % 3 == 0 ? new SKColor(0xF8, 0xD0, 0x58) : new SKColor(0x9C, 0xD8, 0x60));
            canvas.Restore();
        }
    }

    /// <summary>How much sky the ending has above the evening: the text rolls there, and the picture sinks back to the friends.</summary>
    const int SkyAbove = 432;

    /// <summary>
    /// An evening under the tree, seen from behind those who sit out the credits. In the first ending the last leaves have stopped in the air,
    /// and the place beside Lulumi is empty.
    /// </summary>
    public static void Ending(SKCanvas canvas, Source source, bool first)
    {
        // The whole picture is 1136 by 1200: 432 of sky above an evening of 768. The stars up to
        // the Translate below are counted from the very top, everything after it from the top of
        // the evening.
        var chance = new Random(15);
        using (var shader = SKShader.CreateLinearGradient(new(0, 0), new(0, SkyAbove + 660),
            [new(0x0E, 0x12, 0x34), new(0x1C, 0x22, 0x50), new(0x38, 0x36, 0x70), new(0x78, 0x50, 0x8C), new(0xE0, 0x84, 0x78), new(0xFF, 0xC8, 0x84)],
            [0, 0.24f, 0.42f, 0.62f, 0.85f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shader }) canvas.DrawRect(0, 0, 1136, SkyAbove + 768, paint);
        var night = new Brush(canvas, 1136, SkyAbove + 768);
        // A band of far stars, and near ones with a halo.
        for (var i = 0; i < 900; i++)
        {
            // Three random numbers added up gather around 1.5, so the stars lie dense along the
            // middle of the band and thin out up to 225 pixels above and below. The middle climbs
            // from (-50, 470) to (1190, 40), and the soft glows after this loop follow nearly the
            // same slope.
            float along = chance.NextSingle(), off = (chance.NextSingle() + chance.NextSingle() + chance.NextSingle() - 1.5f) * 150;
            night.Fill(Brush.Oval(along * 1240 - 50, 470 - along * 430 + off, 0.8f, 0.8f), new SKColor(0xE8, 0xE0, 0xFF, (byte)(40 + chance.Next(110))));
        }
        for (var i = 0; i < 8; i++) night.Glow(i * 170 - 40, 470 - i * 60, 190, 90, new SKColor(0xA0, 0x90, 0xE0, 26), 0.05f);
        for (var i = 0; i < 120; i++) night.Fill(Brush.Oval(chance.Next(1136), chance.Next(SkyAbove + 60), 1.2f, 1.2f), new SKColor(0xFF, 0xF8, 0xE0, (byte)(90 + chance.Next(150))));
        for (var i = 0; i < 16; i++)
        {
            float across = chance.Next(1136), y = chance.Next(SkyAbove);
            night.Glow(across, y, 9, 9, new SKColor(0xFF, 0xF0, 0xC8, 120), 0.1f);
            night.Fill(Brush.Oval(across, y, 1.9f, 1.9f), new SKColor(0xFF, 0xFA, 0xEC));
        }
        // This shift is still on the canvas when the method returns.
        canvas.Translate(0, SkyAbove);
        var b = new Brush(canvas, 1136, 768);
        b.Glow(820, 560, 560, 380, new SKColor(0xFF, 0xE0, 0x98, 190), 0.05f);
        for (var i = 0; i < 90; i++) b.Fill(Brush.Oval(chance.Next(1136), chance.Next(330), 1.1f, 1.1f), new SKColor(0xFF, 0xF8, 0xE0, (byte)(90 + chance.Next(150))));
        Ridge(b, 560, 34, 3, new(0x8C, 0x5C, 0x88), new(0xA8, 0x6C, 0x84));
        canvas.SaveLayer();
        WorldTree.Paint(canvas, 1136, 768, 340, 624, 52, WorldTree.Gold, first ? 0.16f : 1);
        canvas.Restore();
        Ridge(b, 624, 14, 1, new(0x6C, 0x78, 0x58), new(0x38, 0x44, 0x48));
        var people = PersonLook.ReadAll(source, new Problems());
        // A narrow window shows the picture from 88 to 1048, and a low one down to 704.
        foreach (var (name, x, scale) in new[] { ("izayoi", 452, 54f), ("ratona", 564, 50f), ("kazane", 676, 50f), ("lulumi", 798, 50f), ("mimosa", 934, 49f) })
        {
            // The places are fixed and not spread by the number of friends, so leaving one out
            // keeps the gap at 934. No random number is drawn in this loop, which gives the lights
            // at the end the same places in both endings.
            if (first && name == "mimosa") continue;
            var look = people[name];
            b.Glow(x - 10, 692, scale, scale * 0.24f, new SKColor(0x18, 0x14, 0x30, 150), 0.4f);
            // The yaw runs from about 175.5 on the left to 183.6 on the right, so all show their
            // backs, each turned a little differently.
            using var picture = ClayRenderer.Render(Person.Make(look, Body.Field(look), name == "lulumi" ? Pose.Breathe with { Arm = new(4, 40), Out = new(13, 50) } : Pose.Stand, facePixels: 90),
                new View { Width = 260, Height = 300, Scale = scale, Yaw = 168 + x / 60f, Pitch = 8, FootX = 130, FootY = 280, Outline = 1.9f, Light = new(0.6f, 0.5f, -0.1f) });
            // Mixes about a quarter of purple into the figure to match the evening. SrcATop keeps
            // the clear ground of the bitmap clear, where a plain tint would show a rectangle.
            using var dusk = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new SKColor(0x70, 0x38, 0x68, 60), SKBlendMode.SrcATop) };
            canvas.DrawBitmap(picture, x - 130, 696 - 280, dusk);
        }
        for (var i = 0; i < 40; i++) b.Glow(chance.Next(1136), chance.Next(680), 5, 5, new SKColor(0xFF, 0xE8, 0x90, 200), 0.2f);
    }

    /// <summary>The bottom line, left and right of the list of choices.</summary>
    public static void Line(SKCanvas canvas, bool japanese)
    {
        // Both languages keep the stretch from 320 to 620 free for the choices, and the right text
        // needs a canvas at least 920 wide.
        var ink = new SKColor(0x2C, 0x4C, 0x38, 200);
        if (japanese)
        {
            Brushwork.Write(canvas, "四つの世界と一本の木", new SKRect(20, 4, 320, 20), 1.6f, SKColors.White, ink);
            Brushwork.Write(canvas, "なくしものはきっと見つかる", new SKRect(620, 4, 920, 20), 1.6f, SKColors.White, ink);
            return;
        }
        Letters.Draw(canvas, "FOUR WORLDS AND ONE TREE", new SKRect(20, 4, 320, 21), 1.7f, SKColors.White, SKColors.White, ink);
        Letters.Draw(canvas, "NOTHING IS LOST FOR GOOD", new SKRect(620, 4, 920, 21), 1.7f, SKColors.White, SKColors.White, ink);
    }

    /// <summary>The card before the title: a leaf with a name. It follows on a black screen, so it is dark itself.</summary>
    public static void Card(SKCanvas canvas, bool japanese)
    {
        Dusk(canvas, 1136, 640);
        var f = new Figure();
        Leaf(f, new(-0.9f, -0.7f, 0), 0.72f, 2.5f, leaf);
        f.Body();
        // The pale vein runs in front of the leaf. It starts outside the leaf's base at (-0.9,
        // -0.7), so its lower end shows as a stalk, and it stops short of the tip.
        f.Lock(new(-1.2f, -1.0f, 0.1f), new(0, 0, 0.32f), new(0.7f, 0.7f, 0.2f), 0.06f, 0.02f, "#B8E890", new(0, 0, -9), 1, Finish.Leaf);
        using var picture = ClayRenderer.Render(f, new View { Width = 240, Height = 200, Scale = 78, Pitch = 0, FootX = 120, FootY = 100, Outline = 2.4f, Samples = 3 });
        // 448 plus half of 240 is 568, the middle of the picture and of the text box below.
        canvas.DrawBitmap(picture, 448, 176);
        if (japanese) Brushwork.Write(canvas, "わすれものがかり", new SKRect(318, 392, 818, 436), 5.2f, new SKColor(0xFF, 0xF0, 0xC8), Brush.Ink);
        else Letters.Draw(canvas, "LOST PROPERTY OFFICE", new SKRect(318, 392, 818, 436), 4.2f, new SKColor(0xFF, 0xF0, 0xC8), Brush.Gold, Brush.Ink);
    }

    /// <summary>
    /// Fills the whole area with opaque colour, so it has to come before anything else on the
    /// canvas. The corners of both cards lie within the radius of 700 (about 652 and 686 from the
    /// middle), so the darkest tone is only approached there.
    /// </summary>
    static void Dusk(SKCanvas canvas, int width, int height)
    {
        using var shader = SKShader.CreateRadialGradient(new(width / 2, height / 2), 700, [new(0x34, 0x48, 0x80), new(0x10, 0x12, 0x28)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, width, height, paint);
    }

    /// <summary>
    /// Needs a canvas of 1136 by 768. Figure and name share the middle at 568; the figure's foot
    /// lands at 230 + 200 = 430, which leaves 48 pixels before the text box.
    /// </summary>
    public static void Splash(SKCanvas canvas)
    {
        var b = new Brush(canvas, 1136, 768);
        Dusk(canvas, 1136, 768);
        b.Glow(568, 360, 300, 200, new SKColor(0xFF, 0xE8, 0xA0, 60));
        using var picture = ClayRenderer.Render(Thing.Make("moomie-asleep"), new View { Width = 300, Height = 240, Scale = 92, Pitch = 12, FootX = 150, FootY = 200, Outline = 2.4f, Samples = 3 });
        canvas.DrawBitmap(picture, 418, 230);
        Letters.Draw(canvas, "VELMORIA", new SKRect(398, 478, 738, 530), 5.4f, new SKColor(0xFF, 0xF0, 0xC8), Brush.Gold, Brush.Ink);
    }
}
