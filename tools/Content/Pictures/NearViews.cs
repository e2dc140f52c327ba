/*
 * Paints close views of single things, such as scales, a cake, old letters, a book and hands. Each
 * scene method draws from back to front on a Kit that already has its canvas, often tinting the
 * ground with Wash before the bright things are added. The four letters pass their drawing to
 * OldLetter, which supplies the paper and turns the colours to brown ink. Hand adds a jointed hand
 * to a Figure, which the scene then places with Stand. Seeds are fixed where chance is used, so
 * the pictures repeat.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Maps;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>What is too small to be seen on the ground, or is seen by one person alone: a needle, a letter, the evening in a leaf.</summary>
public sealed partial class EventPictures
{
    /// <summary>Somebody tall on the scales, whose needle rests.</summary>
    static void WeighsNothing(Kit k, Source source) => OnTheScales(k, source, 0, Eyes.Calm, Mouth.Calm);

    /// <summary>As much as an apple. Two, with the pudding.</summary>
    static void WeighsALittle(Kit k, Source source) => OnTheScales(k, source, 1.1f, Eyes.Surprised, Mouth.Happy);

    /// <summary>
    /// Shared by both weighings. Turned is handed to the second dial, and at zero no such dial is
    /// added, so the one the scales bring along is seen.
    /// </summary>
    static void OnTheScales(Kit k, Source source, float turned, Eyes eyes, Mouth mouth)
    {
        k.Place("hall", 0.9f, 90);
        k.Brush.Glow(200, 150, 300, 220, new SKColor(0xFF, 0xF0, 0xC0, 120));
        // Shadow, scales, digit and person are all placed from these three, so they move together.
        const float scale = 205, foot = 384, plate = 400;
        var scales = Weights.Scales(new Traits([])).Figure;
        if (turned > 0)
        {
            // Another dial before the one that rests.
            scales.At(new(-0.94f, 0, 0.08f));
            // The added dial stands 0.94 to the left of the middle and a little forward, to cover
            // the one behind it. The call to Back closes the move made by At.
            Weights.Dial(scales, "#C8473F", turned);
            scales.Back();
        }
        Shade(k, plate - 110, foot, 260, 26);
        Stand(k, scales, plate, foot, scale);
        // Uses the dial's own offset of -0.94 times the scale, so the digit stays by the dial when
        // the scale changes. Here x = 400 - 192.7 - 28, about 179.
        k.Word("0", plate - 0.94f * scale - 28, foot - 0.99f * scale, 22, 26, new SKColor(0xD8, 0x38, 0x38));
        // The foot is 30 higher than that of the scales, which puts the person on the plate. Drawn
        // last, to stand in front.
        Stand(k, Somebody(source, "izayoi", null, eyes, mouth), plate, foot - 30, 82, 14);
    }

    /// <summary>Seven candles and room for more, and somebody with ink on the fingers.</summary>
    static void Birthday(Kit k, Source source)
    {
        k.Place("hall", 0.9f, 90);
        // Multiplying darkens what is there already, which turns the hall to evening. Window,
        // table and cake follow after it and keep their full colours.
        Wash(k, new SKColor(0x6C, 0x48, 0x68), SKBlendMode.Multiply);
        using (var window = Brush.Box(420, 36, 128, 138, 8))
        {
            k.Brush.Solid(window, new SKColor(0x2C, 0x34, 0x6C), 3);
            k.Brush.Fill(Brush.Oval(516, 70, 13, 13), new SKColor(0xFF, 0xF4, 0xC8));
            k.Brush.Stroke(window, new SKColor(0x8C, 0x58, 0x3C), 8);
            // The bars cross in the middle of the window: 481 + 3 = 420 + 64 across, and 102 + 3 =
            // 36 + 69 down.
            k.Brush.Fill(Brush.Box(481, 36, 6, 138), new SKColor(0x8C, 0x58, 0x3C));
            k.Brush.Fill(Brush.Box(420, 102, 128, 6), new SKColor(0x8C, 0x58, 0x3C));
        }
        using (var table = Brush.Box(-10, 236, wide + 20, 220)) k.Brush.Fill(table, new SKColor(0xC8, 0x88, 0x50), new SKColor(0x8C, 0x54, 0x38));
        k.Brush.Glow(300, 190, 400, 250, new SKColor(0xFF, 0xC0, 0x60, 190));
        Stand(k, Cake(), 320, 340, 92, 0, 24);
        // A second light over the finished cake, so that the candles seem to shine on it.
        k.Brush.Glow(284, 212, 130, 70, new SKColor(0xFF, 0xE8, 0x90, 110));
        // Flour, and a song.
        var chance = new Random(8);
        // Specks fall between x 40 and 599 and between y 352 and 411. Each takes five numbers from
        // the same chance, in the order of the arguments, so swapping them scatters the flour
        // anew.
        for (var i = 0; i < 130; i++) k.Brush.Fill(Brush.Oval(40 + chance.Next(560), 352 + chance.Next(60), 1 + chance.NextSingle() * 4, 1 + chance.NextSingle() * 2), SKColors.White.WithAlpha((byte)chance.Next(60, 190)));
        // Whoever remembers it sees his own hands.
        const string sleeve = "#4E7A56", cuff = "#F0E0B0", skin = "#F4D4BC", ink = "#3C4478";
        // Both arms go into one figure. Side is -1 or 1 and mirrors each x, while Hand takes it to
        // put the thumb on the proper side. The ink reaches the fingers as the colour of their
        // tips.
        var hands = new Figure();
        foreach (var side in (int[])[-1, 1])
        {
            hands.Body().Drum(new(side * 2.7f, -0.9f, 1.2f), new(side * 2.24f, 0.04f, 0.8f), 0.56f, 0.46f, 0.05f, sleeve);
            hands.Body().Drum(new(side * 2.32f, -0.12f, 0.87f), new(side * 2.24f, 0.04f, 0.8f), 0.52f, 0.5f, 0.04f, cuff);
            Hand(hands, new(side * 2.2f, 0.1f, 0.8f), new(-side * 0.55f, 1, -0.4f), new(-side, -0.4f, 0), side, 0.46f, skin, (18, 24), ink, 0.1f);
        }
        Stand(k, hands, 320, 366, 92);
        foreach (var (x, y, turn) in ((float, float, float)[])[(84, 130, -10), (146, 76, 8), (236, 62, 12)]) Note(k, x, y, turn, new SKColor(0xFF, 0xE8, 0xB0));
    }

    /// <summary>
    /// Heights overlap on purpose: the icing begins at 0.56 while the cake below reaches 0.66, so
    /// no gap can show between them.
    /// </summary>
    static Figure Cake()
    {
        var cake = new Figure();
        cake.Drum(new(0, 0, 0), new(0, 0.06f, 0), 1.3f, 1.38f, 0.03f, "#E8ECF8", Finish.Silk);
        cake.Body(0.04f).Drum(new(0, 0.06f, 0), new(0, 0.66f, 0), 1.02f, 0.98f, 0.06f, "#C88848");
        cake.Drum(new(0, 0.56f, 0), new(0, 0.74f, 0), 1.06f, 1.0f, 0.08f, "#FFF6E4", Finish.Silk);
        // All of them on the left half.
        for (var i = 0; i < 7; i++)
        {
            // Four candles in one row and three in the next, which is shifted by 0.14. i = 3 gives
            // x = -0.78 + 0.9 = 0.12 and z = -0.3; i = 4 gives x = -0.64 and z = 0.22. They start
            // at 0.72, just below the icing's top at 0.74, so they stick in it.
            var at = new Vector3(-0.78f + i % 4 * 0.3f + i / 4 * 0.14f, 0.72f, -0.3f + i / 4 * 0.52f);
            cake.Body().Stick(at, at + new Vector3(0, 0.42f, 0), 0.05f, 0.05f, i % 2 == 0 ? "#E86070" : "#68A8E0");
            // The flame starts at 0.5 above the candle's foot, a little over its top at 0.42.
            cake.Body().Lock(at + new Vector3(0, 0.5f, 0), at + new Vector3(0, 0.58f, 0), at + new Vector3(0, 0.76f, 0), 0.075f, 0.01f, "#FFD860", new(0, 0, 9), 1, Finish.Glow);
        }
        return cake;
    }

    /// <summary>A hand in a grey glove has picked up the evening as one picks up a leaf.</summary>
    static void TakenBirthday(Kit k, Source source)
    {
        // This colour is opaque and covers the whole ground, so no Place is needed.
        Wash(k, new SKColor(0x24, 0x20, 0x38), SKBlendMode.SrcOver);
        k.Brush.Glow(300, 260, 330, 230, new SKColor(0xC8, 0x90, 0x58, 130));
        k.Canvas.Save();
        k.Canvas.Translate(290, 238);
        // From here to the last Restore the leaf is drawn in its own turned and stretched space,
        // around the point (290, 238).
        k.Canvas.RotateDegrees(196);
        k.Canvas.Scale(1.34f, 1.02f);
        using (var leaf = LeafShape())
        {
            k.Brush.Stroke(leaf, Brush.Ink, 9);
            k.Canvas.Save();
            k.Canvas.ClipPath(leaf, SKClipOperation.Intersect, true);
            // Undoes stretch and turn, in the reverse order, so the evening stands upright in the
            // leaf. The clip was set before and keeps the leaf's turned shape. Were the clip to
            // come after these two lines, it would cut an upright leaf.
            k.Canvas.Scale(1 / 1.34f, 1 / 1.02f);
            k.Canvas.RotateDegrees(-196);
            using var evening = Png.Blank(wide, high);
            using (var own = new SKCanvas(evening))
            {
                // Birthday draws on the canvas of the Kit it gets, so the small picture needs a
                // Kit of its own. Calling On with k instead would lose the canvas of the large
                // one.
                var kit = new Kit(source);
                kit.On(own, wide, high);
                Birthday(kit, source);
                own.Flush();
            }
            using var seen = SKImage.FromBitmap(evening);
            // Shrinks the evening to 0.74 and puts its point (316, 226) on the leaf's centre. The
            // mipmaps keep thin lines from breaking up at the smaller size.
            k.Canvas.DrawImage(seen, SKRect.Create(-316 * 0.74f, -226 * 0.74f, wide * 0.74f, high * 0.74f), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            k.Canvas.Restore();
            // After the Restore the leaf's own space holds again, so the golden edge follows its
            // outline. It covers the evening's cut border and leaves some of the ink of 9 around
            // it.
            k.Brush.Stroke(leaf, new SKColor(0xF4, 0xBC, 0x40), 5);
        }
        using (var stem = new SKPath())
        {
            // In the leaf's space the stem points down, but after the turn of 196 degrees it goes
            // up, to where the hand holds it.
            stem.MoveTo(0, 132);
            stem.LineTo(0, 190);
            k.Brush.Stroke(stem, new SKColor(0xB8, 0x74, 0x28), 7);
        }
        k.Canvas.Restore();
        const string glove = "#9C9CB0";
        var hand = new Figure();
        hand.Stick(new(2.3f, 2.1f, -0.3f), new(1.2f, 1.1f, 0), 0.5f, 0.44f, "#585468");
        hand.Body().Stick(new(1.25f, 1.14f, 0), new(1.02f, 0.94f, 0), 0.52f, 0.54f, "#DCDCE8");
        // Drawn in front of the stem. The wrist lies up and to the right, so sleeve and cuff run
        // off the top of the picture and the fingers reach down to the left.
        Hand(hand, new(1, 0.92f, 0), new(-1, -0.55f, 0.1f), new(0.2f, -1, 0.4f), 1, 0.72f, glove, (30, 30), finish: Finish.Cloth);
        Stand(k, hand, 316, 90, 100);
    }

    /// <summary>She drew as she wrote: for somebody who wasn't born yet, and what that one would hide.</summary>
    static void LetterToHer(Kit k, Source source) => OldLetter(k, () =>
    {
        Stand(k, Somebody(source, "ratona", null, Eyes.Happy, Mouth.Happy), 210, 350, 66, -14);
        // The cats come before the row of books, which then covers their lower part.
        for (var i = 0; i < 3; i++) Stand(k, Figures.Things.Thing.Make("cat"), 340 + i * 74, 306, 66);
        for (var i = 0; i < 9; i++)
        {
            // i * 5 % 3 runs 0, 2, 1 and so on, so the tops vary between 256, 268 and 262. The
            // same amount is taken off the height, which keeps the bottom of all books at 350.
            using var book = Brush.Box(302 + i * 27, 256 + i * 5 % 3 * 6, 25, 94 - i * 5 % 3 * 6, 3);
            k.Brush.Solid(book, i % 2 == 0 ? new SKColor(0xA0, 0xA0, 0xA0) : new SKColor(0xC8, 0xC8, 0xC8), 2.6f);
        }
    });

    /// <summary>An intruder, as a village has drawn him that saw him only asleep.</summary>
    static void Wanted(Kit k, Source source) => OldLetter(k, () =>
    {
        Stand(k, Somebody(source, "izayoi", Pose.Lie, Eyes.Closed, Mouth.Calm), 324, 318, 84, 0, 20);
        // The letters climb and grow: from 34 wide at y 150 to 58 wide at y 82.
        for (var i = 0; i < 3; i++) k.Word("Z", 300 + i * 62, 150 - i * 34, 34 + i * 12, 38 + i * 14, Brush.Ink);
        // As tall as that.
        k.Arrow(320, 352, 150, 352, Brush.Ink);
        // The second half of one measure. Two arrows start from the same point at x 320 and go
        // opposite ways, as Arrow draws a single head.
        k.Arrow(320, 352, 496, 352, Brush.Ink);
    });

    /// <summary>Two who kept the doors, back to back. One begins the song, and the other goes on.</summary>
    static void LetterOfTwo(Kit k, Source source) => OldLetter(k, () =>
    {
        foreach (var side in (int[])[-1, 1])
        {
            Door(k, 320 + side * 190, 350, 84, 190);
            // Side gives place and turn together. The left one gets a yaw of 58 and the right one
            // -58, so each looks outwards to the door on its own side.
            Stand(k, Somebody(source, side < 0 ? "guard" : "maiden", null, Eyes.Closed, Mouth.Round), 320 + side * 62, 356, 60, side * -58);
            Sword(k, 320 + side * 112, 292, side * 32);
        }
        // Half a wave of the sine makes an arch: y is 112, about 88, 78, 88 and 112, while the
        // tilt goes from -12 to 12.
        for (var i = 0; i < 5; i++) Note(k, 196 + i * 62, 112 - MathF.Sin(i * MathF.PI / 4) * 34, i * 6 - 12, Brush.Ink);
    });

    /// <summary>A vain one, which wants to be sung to.</summary>
    static void LetterOfADoor(Kit k, Source source) => OldLetter(k, () =>
    {
        // The vain door is larger than the plain ones and has a face. Singer and notes lead up to
        // it from the left.
        Door(k, 440, 354, 150, 270, true);
        Stand(k, Somebody(source, "ratona", null, Eyes.Closed, Mouth.Round), 184, 354, 52, -34);
        for (var i = 0; i < 4; i++) Note(k, 262 + i * 30, 186 - i * 16, i * 7 - 8, Brush.Ink);
    });

    /// <summary>
    /// X is the middle and foot the ground line. With vain set, the three lines on the leaf are
    /// left out and a sleeping, smiling face is drawn instead. The greys are for OldLetter, which
    /// turns them into shades of brown.
    /// </summary>
    static void Door(Kit k, float x, float foot, float width, float tall, bool vain = false)
    {
        // Brush.Box rounds all corners alike, so the box reaches half a width below the foot and
        // the clip hides that part. A door 84 wide and 190 tall is a box 232 high, of which the
        // lowest 42 are cut away.
        using var frame = Brush.Box(x - width / 2, foot - tall, width, tall + width / 2, width / 2);
        k.Canvas.Save();
        k.Canvas.ClipRect(new SKRect(0, 0, wide, foot));
        k.Brush.Solid(frame, new SKColor(0xD0, 0xD0, 0xD0), 4);
        using var inner = Brush.Box(x - width * 0.36f, foot - tall + width * 0.14f, width * 0.72f, tall + width / 2, width * 0.36f);
        k.Brush.Stroke(inner, Brush.Ink, 3);
        // Narrows the clip once more, so the lines below can run from the picture's top and still
        // end at the arch.
        k.Canvas.ClipPath(inner, SKClipOperation.Intersect, true);
        for (var i = -1; i <= 1 && !vain; i++) k.Brush.Fill(Brush.Box(x + i * width * 0.18f - 1, 0, 2, foot), Brush.Ink);
        k.Canvas.Restore();
        // The Restore before has lifted both clips, which the threshold needs: it is 12 wider than
        // the door on each side and reaches below the foot.
        k.Brush.Fill(Brush.Box(x - width / 2 - 12, foot - 2, width + 24, 4, 2), Brush.Ink);
        k.Brush.Fill(Brush.Oval(x + width * 0.25f, foot - tall * 0.36f, 6, 6), Brush.Ink);
        if (!vain) return;
        foreach (var side in (int[])[-1, 1])
        {
            using var lid = new SKPath();
            lid.MoveTo(x + side * 12, foot - tall * 0.66f);
            // The middle of the curve hangs lower than its ends, which makes a closed eye. It
            // passes its lowest point at 0.625 of the door's height, and there the lashes begin.
            lid.QuadTo(x + side * 25, foot - tall * 0.59f, x + side * 38, foot - tall * 0.66f);
            for (var i = 0; i < 3; i++)
            {
                lid.MoveTo(x + side * (19 + i * 8), foot - tall * 0.625f);
                // Lashes spread outwards: their starts are 8 apart and their ends 11.
                lid.LineTo(x + side * (20 + i * 11), foot - tall * 0.59f);
            }
            k.Brush.Stroke(lid, Brush.Ink, 3.4f);
        }
        using var smile = new SKPath();
        smile.MoveTo(x - 16, foot - tall * 0.48f);
        // The right corner is higher than the left, 0.5 against 0.48 of the height, so the smile
        // is crooked.
        smile.QuadTo(x + 4, foot - tall * 0.42f, x + 20, foot - tall * 0.5f);
        k.Brush.Stroke(smile, Brush.Ink, 3.6f);
    }

    /// <summary>Three hundred years old: what is drawn on it is brown ink by now.</summary>
    static void OldLetter(Kit k, Action draw)
    {
        // An opaque ground that hides whatever was on the canvas.
        Wash(k, new SKColor(0x6C, 0x44, 0x34), SKBlendMode.SrcOver);
        k.Brush.Glow(320, 120, 400, 260, new SKColor(0xFF, 0xB0, 0x58, 110));
        k.Canvas.Save();
        // Sheet, drawing and folds are all made after this turn, so they tilt as one. The point is
        // close to the middle of the sheet.
        k.Canvas.RotateDegrees(-1.6f, 320, 212);
        using var sheet = Brush.Box(66, 30, 508, 356, 5);
        k.Brush.Solid(sheet, new SKColor(0xF8, 0xE8, 0xC4), 3);
        k.Canvas.ClipPath(sheet, SKClipOperation.Intersect, true);
        // The matrix makes one brown scale of all colours: black becomes about (0.3, 0.16, 0.06)
        // and white stays white. As the layer is then multiplied, white leaves the paper unchanged
        // and dark parts print on it. Alpha is kept, so empty parts of the layer add nothing.
        using (var ink = new SKPaint { BlendMode = SKBlendMode.Multiply, ColorFilter = SKColorFilter.CreateColorMatrix([0.2f, 0.42f, 0.1f, 0, 0.3f, 0.24f, 0.5f, 0.12f, 0, 0.16f, 0.26f, 0.54f, 0.14f, 0, 0.06f, 0, 0, 0, 1, 0]) })
        {
            // The paint takes effect at the matching Restore, on the signature and the drawing
            // together. Draw must therefore close each Save that it opens, or the wrong state
            // would be restored here.
            k.Canvas.SaveLayer(ink);
            Signature(k, 92, 72, 76, 7, Brush.Ink);
            draw();
            k.Canvas.Restore();
        }
        // It was folded small.
        foreach (var x in (float[])[235, 405]) k.Brush.Fill(Brush.Box(x, 30, 2.4f, 356), new SKColor(0xA8, 0x84, 0x58, 90));
        // The folds are drawn after the layer is closed, so they keep their own colour and run
        // over the ink.
        k.Brush.Fill(Brush.Box(66, 207, 508, 2.4f), new SKColor(0xA8, 0x84, 0x58, 90));
        k.Canvas.Restore();
    }

    /// <summary>
    /// The given point is where blade and guard meet, and the sword turns about it. The blade goes
    /// up 90 and the grip down to 28.
    /// </summary>
    static void Sword(Kit k, float x, float y, float turn)
    {
        k.Canvas.Save();
        k.Canvas.Translate(x, y);
        k.Canvas.RotateDegrees(turn);
        using var blade = Brush.Shape(-6, 0, -6, -76, 0, -90, 6, -76, 6, 0);
        k.Brush.Solid(blade, new SKColor(0xE0, 0xE0, 0xE0), 3);
        k.Brush.Fill(Brush.Box(-17, 0, 34, 7, 3), Brush.Ink);
        k.Brush.Fill(Brush.Box(-4, 6, 8, 22, 3), Brush.Ink);
        k.Canvas.Restore();
    }

    /// <summary>
    /// The given point is the middle of the note's head. Stem and flag go up from it and tilt along
    /// with it.
    /// </summary>
    static void Note(Kit k, float x, float y, float turn, SKColor color)
    {
        k.Canvas.Save();
        k.Canvas.Translate(x, y);
        k.Canvas.RotateDegrees(turn);
        k.Brush.Fill(Brush.Oval(0, 0, 10, 8), color);
        using var stem = new SKPath();
        stem.MoveTo(8.4f, -1);
        stem.LineTo(8.4f, -40);
        stem.QuadTo(12, -28, 24, -24);
        k.Brush.Stroke(stem, color, 4);
        k.Canvas.Restore();
    }

    /// <summary>A small back with wool coming out of it, and hands that know what to do.</summary>
    static void OpenSeam(Kit k, Source source)
    {
        k.Place("hall", 0.9f, 90);
        Wash(k, new SKColor(0x88, 0x70, 0x98), SKBlendMode.Multiply);
        k.Brush.Glow(280, 230, 380, 260, new SKColor(0xFF, 0xD8, 0x98, 170));
        // A yaw of 180 shows the back. The scale is so large that legs and head lie beyond the
        // picture's edges.
        Stand(k, Somebody(source, "lulumi"), 250, 455, 250, 180, 6);
        SKColor pink = new(0xF8, 0x70, 0xA8), wool = new(0xFF, 0xFB, 0xF0);
        // Half of it is closed already.
        k.Canvas.Save();
        k.Canvas.Translate(-40, -125);
        // Moves the whole wound at once: a point (x, y) below comes to (1.16x - 40, 1.16y - 125).
        // The top of the gap, (236, 216), lands at about (234, 126).
        k.Canvas.Scale(1.16f);
        using (var gap = new SKPath())
        {
            gap.MoveTo(236, 216);
            gap.QuadTo(286, 262, 246, 316);
            gap.QuadTo(204, 264, 236, 216);
            k.Brush.Stroke(gap, Brush.Ink, 7);
            k.Brush.Fill(gap, new SKColor(0x40, 0x28, 0x50));
        }
        // Five tufts that overlap each other and the edges of the gap, so the wool seems to swell
        // out. Each has its ink and its fill before the next, which keeps their outlines apart.
        foreach (var (x, y, r) in ((float, float, float)[])[(238, 238, 16), (258, 258, 19), (234, 266, 20), (252, 284, 17), (240, 298, 12)])
        {
            k.Brush.Stroke(Brush.Oval(x, y, r, r * 0.9f), Brush.Ink, 4);
            k.Brush.Fill(Brush.Oval(x, y, r, r * 0.9f), wool);
        }
        using (var thread = new SKPath())
        {
            for (var i = 0; i < 4; i++)
            {
                // Four slanting stitches, 17 apart, below the open part: the stretch that is sewn
                // already.
                thread.MoveTo(232 + i * 2, 326 + i * 17);
                thread.LineTo(262 + i * 2, 318 + i * 17);
            }
            // Goes on from the right end of the first stitch, so the loose thread seems to leave
            // the seam there. After the shift it ends at about (452, 179), near the thick end of
            // the needle.
            thread.MoveTo(262, 318);
            thread.CubicTo(320, 290, 300, 220, 352, 214);
            thread.QuadTo(392, 206, 424, 262);
            k.Brush.Stroke(thread, Brush.Ink, 9);
            k.Brush.Stroke(thread, pink, 5);
        }
        k.Canvas.Restore();
        // Her hair hides the neck.
        foreach (var ink in (bool[])[true, false])
            for (var i = 0; i < 6; i++)
            {
                // Two rounds over the same six locks: the ink of all comes first and then the
                // fills cover it, which leaves a line around the hair as a whole but none across
                // it. The inner locks are longest, 61 against 41 at the sides.
                using var lock1 = Brush.Oval(88 + i * 65, 4 + i % 2 * 8, 40, 66 - Math.Abs(i - 2.5f) * 10);
                if (ink) k.Brush.Stroke(lock1, Brush.Ink, 7);
                else k.Brush.Fill(lock1, new SKColor(0xF8, 0x94, 0xA8), new SKColor(0xD0, 0x68, 0x98));
            }
        var hand = new Figure();
        hand.Stick(new(3.4f, 0.1f, 0.3f), new(1.5f, 1.06f, 0.4f), 0.52f, 0.42f, "#6C4C90");
        hand.Body().Stick(new(1.54f, 1.04f, 0.4f), new(1.34f, 1.15f, 0.4f), 0.5f, 0.5f, "#F4F0FF");
        Hand(hand, new(1.3f, 1.18f, 0.4f), new(-1, 0.36f, 0), new(-0.3f, -1, 0.3f), 1, 0.6f, "#F0D0B4", (30, 44));
        // The needle narrows from 0.055 to 0.02 towards the seam. Its thick end and the thread's
        // end are placed by separate numbers, so moving or scaling the hand means moving the
        // thread too.
        hand.Body().Stick(new(0.68f, 1.62f, 0.7f), new(-0.6f, 0.9f, 0.7f), 0.055f, 0.02f, "#E0E8F8", Finish.Metal);
        Stand(k, hand, 364, 385, 137);
    }

    /// <summary>On the first leaf as it lies on a desk.</summary>
    static void TwoNames(Kit k)
    {
        // These places fit the leaf that StampedLeaf lays at (280, 222). The two seeds make the
        // handwritings differ.
        Signature(k, 152, 200, 150, 3, new SKColor(0x3C, 0x34, 0x68));
        Signature(k, 146, 258, 120, 5, new SKColor(0x8C, 0x30, 0x48));
    }

    /// <summary>Two names in two hands, and the stamp of the Guild.</summary>
    static void StampedLeaf(Kit k, Source source)
    {
        Desk(k);
        k.Brush.Glow(270, 220, 330, 210, new SKColor(0xFF, 0xF0, 0xB8, 150));
        // The shadow goes below the leaf and the names on it, so the order of these three calls
        // matters.
        Shade(k, 282, 240, 260, 120);
        GoldenLeaf(k, 280, 222, 84, 1.5f);
        TwoNames(k);
        k.Canvas.Save();
        // Puts the origin in the middle of the print, so rings and umbrella can be given around
        // zero and share one tilt.
        k.Canvas.Translate(366, 232);
        k.Canvas.RotateDegrees(-14);
        // Not quite opaque, so leaf and names show through the print a little.
        var red = new SKColor(0xC8, 0x28, 0x38, 225);
        k.Brush.Stroke(Brush.Oval(0, 0, 62, 62), red, 7);
        k.Brush.Stroke(Brush.Oval(0, 0, 50, 50), red, 2.6f);
        using (var umbrella = new SKPath())
        {
            umbrella.MoveTo(-36, 4);
            umbrella.CubicTo(-32, -42, 32, -42, 36, 4);
            // Three hollows lead back from the right end to the left: 36 to 12, 12 to -12, -12 to
            // -36.
            umbrella.QuadTo(24, -7, 12, 4);
            umbrella.QuadTo(0, -7, -12, 4);
            umbrella.QuadTo(-24, -7, -36, 4);
            k.Brush.Fill(umbrella, red);
        }
        using (var stick = new SKPath())
        {
            stick.MoveTo(0, 0);
            stick.LineTo(0, 28);
            stick.QuadTo(1, 38, 10, 37);
            stick.QuadTo(16, 35, 15, 28);
            k.Brush.Stroke(stick, red, 5);
        }
        k.Canvas.Restore();
        // It has just come down, and goes up again.
        var stamp = new Figure();
        stamp.Box(new(0, 0.16f, 0), new(0.62f, 0.16f, 0.5f), 0.06f, "#C84840");
        stamp.Body().Stick(new(0, 0.3f, 0), new(0, 0.95f, 0), 0.2f, 0.17f, "#9C6840");
        stamp.Ball(new(0, 1.1f, 0), 0.34f, "#9C6840");
        stamp.Body().Stick(new(1.9f, 1.9f, 0.3f), new(1.0f, 1.36f, 0.34f), 0.44f, 0.36f, "#FFF8E8");
        stamp.Body().Stick(new(1.02f, 1.37f, 0.34f), new(0.88f, 1.28f, 0.34f), 0.42f, 0.42f, "#E0C070");
        // Sleeve and cuff above lead up to this wrist. The hand reaches left to the knob and its
        // fingers bend strongly, 52 degrees and then 62 more, to close around it.
        Hand(stamp, new(0.84f, 1.26f, 0.34f), new(-1, -0.3f, 0.1f), new(0, -1, -0.5f), 1, 0.5f, "#F8D4B4", (52, 62));
        Stand(k, stamp, 500, 176, 92, 0, 16);
    }

    /// <summary>
    /// Opaque over the whole picture, so it must be the first thing drawn. The dark joints are 84
    /// apart.
    /// </summary>
    static void Desk(Kit k)
    {
        using (var desk = Brush.Box(0, 0, wide, high)) k.Brush.Fill(desk, new SKColor(0xD8, 0x9C, 0x5C), new SKColor(0xA8, 0x68, 0x3C));
        for (var i = 0; i < 5; i++) k.Brush.Fill(Brush.Box(0, 66 + i * 84, wide, 3), new SKColor(0x7C, 0x48, 0x2C, 120));
    }

    /// <summary>The chapter on the two wardens: one of them is there, the other was cut out with a ruler. In her place lies a note, in a neat hand.</summary>
    static void CutPage(Kit k, Source source)
    {
        SKColor paper = new(0xFC, 0xF0, 0xD4), shade = new(0xD8, 0xC0, 0x98), ink = new(0x5C, 0x44, 0x50);
        Desk(k);
        k.Brush.Glow(320, 200, 380, 250, new SKColor(0xFF, 0xF0, 0xB8, 120));
        Shade(k, 326, 230, 560, 330);
        using (var cover = Brush.Box(62, 40, 516, 346, 12)) k.Brush.Solid(cover, new SKColor(0x7C, 0x4C, 0x98), 4);
        foreach (var side in (int[])[-1, 1])
            for (var leaf = 3; leaf >= 0; leaf--)
            {
                // The lowest leaf is drawn first and each one above leaves a small border of it
                // free. On the left, x falls by 4 as the width grows by 4, so the inner edge stays
                // at 320; on the right the leaves grow outwards. The top one alone has the colour
                // of paper.
                using var page = Brush.Box(side < 0 ? 78 - leaf * 4 : 320, 52 + leaf * 2, 242 + leaf * 4, 318, 4);
                k.Brush.Solid(page, leaf == 0 ? paper : shade, 2);
            }
        k.Brush.Glow(320, 211, 34, 330, new SKColor(0x60, 0x40, 0x30, 120));
        void Lines(float x, float y, int count, float width)
        {
            for (var i = 0; i < count; i++) k.Brush.Fill(Brush.Box(x, y + i * 15, width - i * 37 % 29, 4, 2), ink.WithAlpha(150));
        }
        // The two were drawn across both pages.
        void Wardens()
        {
            using (var frame = Brush.Box(104, 76, 436, 184, 4)) k.Brush.Stroke(frame, ink, 3);
            // SrcIn keeps the alpha of what is drawn and replaces its colour by the ink, so the
            // two figures become flat silhouettes.
            using var brown = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(ink, SKBlendMode.SrcIn) };
            k.Canvas.SaveLayer(brown);
            Stand(k, Somebody(source, "izayoi"), 244, 248, 38, 40);
            Stand(k, Somebody(source, "nemesis"), 362, 248, 38, -40);
            for (var i = 0; i < 4; i++)
            {
                float x = 116 + i * 20, eaves = 228 - i % 2 * 8;
                using var house = Brush.Shape(x, 250, x, eaves, x + 9, eaves - 12, x + 18, eaves, x + 18, 250);
                k.Brush.Fill(house, ink);
            }
            k.Canvas.Restore();
        }
        k.Canvas.Save();
        // The drawing is wider than a page, and this clip leaves what lies on the left one.
        // Wardens is called with the same coordinates again below, so both pieces belong to one
        // drawing.
        k.Canvas.ClipRect(new SKRect(78, 52, 318, 370));
        Wardens();
        k.Canvas.Restore();
        Lines(106, 276, 5, 186);
        // A strip is left of the next page, as straight as a ruler.
        Lines(366, 78, 18, 176);
        // Darkens the lines just written, which thus seem to lie deeper, on the page behind the
        // cut.
        using (var gap = Brush.Box(346, 53, 214, 316)) k.Brush.Fill(gap, new SKColor(0x3C, 0x2C, 0x48, 70));
        using (var strip = Brush.Box(322, 54, 25, 314)) k.Brush.Solid(strip, paper, 3);
        k.Canvas.Save();
        // Lies just inside the strip, so a narrow slice of the drawing is seen on it and the
        // strip's outline stays whole. The lines begin at 334 and are cut at 345, which leaves the
        // beginnings of words.
        k.Canvas.ClipRect(new SKRect(324, 56, 345, 366));
        Wardens();
        Lines(334, 276, 5, 60);
        k.Canvas.Restore();
        k.Canvas.Save();
        // Turns about the middle of the note, so shadow, paper and both scribbles tilt together.
        k.Canvas.RotateDegrees(-5, 452, 216);
        Shade(k, 456, 224, 190, 120);
        using (var note = Brush.Box(370, 160, 166, 112, 3)) k.Brush.Solid(note, new SKColor(0xE4, 0xE2, 0xF0), 3);
        Signature(k, 388, 204, 116, 11, new SKColor(0x5C, 0x58, 0x78));
        Signature(k, 400, 246, 90, 4, new SKColor(0x5C, 0x58, 0x78));
        k.Canvas.Restore();
    }

    /// <summary>A hand before the sun, which shines through it.</summary>
    static void ClearHand(Kit k, Source source)
    {
        k.Place("town", 0.9f, 0);
        Wash(k, new SKColor(0xFF, 0xEC, 0xB8), SKBlendMode.Multiply);
        k.Brush.Glow(366, 118, 380, 280, new SKColor(0xFF, 0xD8, 0x70, 170));
        for (var i = 0; i < 12; i++)
        {
            var a = i * MathF.Tau / 12 + 0.1f;
            // Twelve thin wedges, 30 degrees apart and about 8 degrees wide. They come before the
            // sun, which covers the point where they meet.
            using var ray = Brush.Shape(366, 118, 366 + MathF.Cos(a - 0.07f) * 500, 118 + MathF.Sin(a - 0.07f) * 500, 366 + MathF.Cos(a + 0.07f) * 500, 118 + MathF.Sin(a + 0.07f) * 500);
            k.Brush.Fill(ray, new SKColor(0xFF, 0xF4, 0xC0, 70));
        }
        k.Brush.Fill(Brush.Oval(366, 118, 66, 66), new SKColor(0xFF, 0xB8, 0x38));
        k.Brush.Fill(Brush.Oval(366, 118, 57, 57), new SKColor(0xFF, 0xFC, 0xDC));
        var hand = new Figure();
        Hand(hand, new(0, 0.9f, 0), new(0.04f, 1, 0), new(0, 0, 1), 1, 1, "#F6CFB0", (4, 6), fan: 0.2f);
        // The hand is drawn in full into a layer, which is then laid down at 96 of 255, about 38
        // percent. So sun and rays shine through it evenly, also where fingers and palm overlap.
        using (var glass = new SKPaint { Color = SKColors.White.WithAlpha(96) })
        {
            k.Canvas.SaveLayer(glass);
            Stand(k, hand, 320, 400, 112);
            k.Canvas.Restore();
        }
        // A figure of its own, as it must stay opaque while the hand is clear. Both use the same
        // place and scale, so the cuff's upper end at 0.9 meets the wrist at 0.9.
        var sleeve = new Figure();
        sleeve.Drum(new(0, -1, 0), new(0, 0.62f, 0), 0.78f, 0.58f, 0.05f, "#2F4E9E");
        sleeve.Body().Drum(new(0, 0.56f, 0), new(0, 0.9f, 0), 0.6f, 0.6f, 0.06f, "#F0C860");
        Stand(k, sleeve, 320, 400, 112, 0, 0);
    }

    /// <summary>Through a telescope: a back, and leaves that fall one by one, each with a label.</summary>
    static void FarBranch(Kit k, Source source)
    {
        Wash(k, new SKColor(0x0C, 0x0C, 0x1C), SKBlendMode.SrcOver);
        using var lens = Brush.Oval(320, 212, 186, 186);
        k.Canvas.Save();
        // Everything up to the Restore is seen through the round lens. The rim follows after it,
        // or its outer half would be cut away.
        k.Canvas.ClipPath(lens, SKClipOperation.Intersect, true);
        using (var sky = Brush.Box(0, 0, wide, high)) k.Brush.Fill(sky, new SKColor(0x28, 0x30, 0x68), new SKColor(0x84, 0x68, 0xA0));
        var chance = new Random(12);
        for (var i = 0; i < 60; i++) k.Brush.Fill(Brush.Oval(134 + chance.Next(372), 26 + chance.Next(300), 1.6f, 1.6f), SKColors.White.WithAlpha((byte)chance.Next(90, 240)));
        k.Brush.Glow(300, 190, 170, 170, new SKColor(0xFF, 0xF0, 0xC0, 90));
        using (var branch = new SKPath())
        {
            // Branch and twig are two strokes of one path, so the ink goes under both before the
            // brown and no line shows where they join.
            branch.MoveTo(560, 190);
            branch.CubicTo(460, 270, 340, 276, 120, 292);
            branch.MoveTo(420, 262);
            branch.QuadTo(360, 200, 380, 120);
            k.Brush.Stroke(branch, Brush.Ink, 36);
            k.Brush.Stroke(branch, new SKColor(0x8C, 0x60, 0x4C), 28);
        }
        foreach (var (x, y, turn) in ((float, float, float)[])[(386, 104, 30), (352, 138, -40), (410, 140, 70), (446, 214, 20), (176, 262, -20), (322, 238, 30)]) GoldenLeaf(k, x, y, turn, 0.2f);
        Stand(k, Somebody(source, "nemesis", Pose.Sit with { Arm = new(80, 80), Elbow = new(20, 20) }), 280, 280, 54, -112);
        foreach (var (x, y, turn) in ((float, float, float)[])[(206, 322, 40), (250, 366, -30), (330, 340, 80)])
        {
            GoldenLeaf(k, x, y, turn, 0.2f);
            // The label hangs at a fixed offset from its leaf and doesn't turn with it.
            k.Brush.Solid(Brush.Box(x + 12, y + 8, 20, 12, 2), new SKColor(0xFF, 0xF8, 0xE4), 1.6f);
        }
        k.Canvas.Restore();
        k.Brush.Stroke(lens, Brush.Ink, 16);
        k.Brush.Stroke(lens, Brush.DeepGold, 9);
    }

    /// <summary>A name that somebody wrote in a hurry: no letters that one could read.</summary>
    static void Signature(Kit k, float x, float y, float width, int seed, SKColor color)
    {
        // The seed is the handwriting: the same seed and width give the same scribble.
        var chance = new Random(seed);
        using var line = new SKPath();
        line.MoveTo(x, y);
        // One loop for each 17 of width, begun as long as any width is left. A width of 76 makes
        // five loops, so the line may run a little further than asked.
        for (var at = 0f; at < width; at += 17)
        {
            // About one loop in three is tall, like a letter with an upper stroke.
            float tall = chance.Next(3) == 0 ? 32 : 14;
            line.CubicTo(x + at + 12, y - tall, x + at - 2, y - tall - 4, x + at + 7, y);
            line.QuadTo(x + at + 11, y + 5, x + at + 17, y - 2);
        }
        // A last stroke swings out to the right and back below the name, to 0.3 of its width.
        line.QuadTo(x + width + 20, y + 12, x + width * 0.3f, y + 13);
        k.Brush.Stroke(line, color, 4);
    }

    /// <summary>A hand from near: where its fingers point and its palm looks, how far they bend in two joints, and what is on their tips.</summary>
    static void Hand(Figure f, Vector3 wrist, Vector3 fingers, Vector3 palm, int side, float size, string color, (float First, float Second) bent, string? tips = null, float fan = 0.05f, Finish finish = Finish.Skin)
    {
        // Fingers may have any length but zero.
        var along = Vector3.Normalize(fingers);
        // Takes from the palm's direction what runs along the fingers, so the two stand at right
        // angles. The caller can give a rough direction, but not one parallel to the fingers, as
        // nothing would be left to normalize.
        var inner = Vector3.Normalize(palm - along * Vector3.Dot(palm, along));
        // At right angles to both, and side turns it round. Fingers up, palm to the viewer's (0,
        // 0, 1) and side 1 put the thumb at about (-1, 0, 0).
        var thumb = Vector3.Cross(along, inner) * -side;
        f.Body(size * 0.3f);
        f.Stick(wrist, wrist + along * size * 0.35f, size * 0.42f, size * 0.42f, color, finish);
        // Three thick sticks spread from the wrist towards the knuckles and make the palm.
        for (var i = -1; i <= 1; i++) f.Stick(wrist + along * size * 0.3f + thumb * i * size * 0.2f, wrist + (along + thumb * i * 0.36f) * size, size * 0.3f, size * 0.28f, color, finish);
        void Finger(Vector3 from, Vector3 way, float first, float second, float length, float thick)
        {
            // Turns a finger's direction towards the palm. This is a true turn since each way is
            // made of along and thumb, which both stand at right angles to inner.
            Vector3 Turned(float degrees) => way * MathF.Cos(degrees * MathF.PI / 180) + inner * MathF.Sin(degrees * MathF.PI / 180);
            // The second bend counts from the first: (30, 30) turns the first part by 30 degrees
            // and the last by 60. The joint lies just beyond the middle, at 0.52 of the length.
            Vector3 joint = from + Turned(first) * length * 0.52f, tip = joint + Turned(first + second) * length * 0.48f;
            f.Body(size * 0.08f);
            f.Stick(from, joint, thick, thick * 0.94f, color, finish);
            f.Stick(joint, tip, thick * 0.94f, thick * 0.78f, color, finish);
            // The ball is a little thicker than the finger, so it covers the tip. Without a colour
            // for the tips none is added.
            if (tips != null) f.Ball(tip, thick * 1.05f, tips, finish).Stain();
        }
        for (var i = 0; i < 4; i++)
        {
            // K runs 1.5, 0.5, -0.5, -1.5 from the thumb's side outwards. Its square sets the
            // outer knuckles back, 0.86 against 1.0 of the size, so they lie on a curve. Its sign
            // spreads the fingers by fan.
            var k = 1.5f - i;
            Finger(wrist + (along * (1.02f - 0.07f * k * k) + thumb * k * 0.3f) * size, Vector3.Normalize(along + thumb * k * fan), bent.First + i * 3, bent.Second, size * (i switch { 0 => 1.06f, 1 => 1.18f, 2 => 1.08f, _ => 0.84f }), size * 0.2f);
        }
        // The thumb starts low on the palm, points well aside and bends less than the fingers, by
        // 0.6 and 0.4 of the two angles. Fan counts three times here: 0.05 gives a sideways share
        // of 0.65, and 0.2 gives 1.1.
        Finger(wrist + (along * 0.28f + thumb * 0.34f) * size, Vector3.Normalize(along + thumb * (0.5f + fan * 3)), bent.First * 0.6f, bent.Second * 0.4f, size * 1.16f, size * 0.22f);
    }
}
