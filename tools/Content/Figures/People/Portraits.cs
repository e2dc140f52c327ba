using System.Globalization;
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures.People;

/// <summary>
/// Large portraits with their faces and mouths, and the small portraits cut from the same drawing at half size.
/// The game lays faces and mouths at fixed places, so each person is drawn with the eyes exactly there.
/// </summary>
static class Portraits
{
    /// <summary>Where the game lays faces and mouths, and the size of a head (pixels a radius) that fits there.</summary>
    sealed record Place(int FaceX, int FaceY, int MouthX, int MouthY, float Scale)
    {
        /// <summary>Raised brows and blushing cheeks begin inside the face's place.</summary>
        public float MiddleX => FaceX + 0.83f * Scale;
        public float EyeY => FaceY + 0.64f * Scale;

        /// <summary>What the faces and the mouths that are laid on may cover.</summary>
        public SKSizeI Face => new((int)(2 * (MiddleX - FaceX)), (int)(EyeY - FaceY + 0.6f * Scale));
        public SKSizeI Mouth => new((int)(MiddleX - MouthX + 0.34f * Scale), (int)(EyeY - MouthY + (Person.MouthBelowEyes + 0.3f) * Scale));
    }

    static readonly Place[] places =
    [
        new(167, 136, 211, 210, 94), new(175, 201, 228, 281, 90), new(134, 138, 185, 216, 94), new(190, 248, 244, 326, 92),
        new(115, 150, 165, 237, 94), new(185, 138, 242, 220, 95), new(261, 130, 314, 207, 95), new(157, 166, 207, 243, 92),
        new(167, 136, 211, 210, 95), new(178, 117, 214, 196, 92), new(162, 163, 210, 232, 95), new(163, 204, 185, 275, 92),
    ];

    public static (SKPointI Face, SKPointI Mouth) PlacesOf(int number) => (new(places[number].FaceX, places[number].FaceY), new(places[number].MouthX, places[number].MouthY));

    const float smallScale = 37;

    /// <summary>Face and mouth places on the small sheets of the four heroes.</summary>
    static readonly (int FaceX, int FaceY, int MouthX, int MouthY)[] smallPlaces = [(81, 70, 103, 107), (73, 60, 101, 100), (47, 58, 72, 99), (75, 76, 101, 114)];

    static Figure Model(PersonLook look, Eyes eyes, Mouth mouth, bool blush, float scale)
    {
        var (body, pose) = Seen(look, scale);
        return Person.Make(look, body, pose, eyes, mouth, blush, scale * 1.6f);
    }

    static View ViewOf(PersonLook look, float scale, float x, float y)
    {
        var (body, pose) = Seen(look, scale);
        return new View { Scale = scale, Yaw = 6, Pitch = 2, Outline = Math.Max(1.3f, scale / 52), Portrait = true }.With(Person.FacePoint(body, pose), x, y);
    }

    /// <summary>Small portraits have room for a head alone: the collar moves up to it, hands are folded below, and no hilt looks into the picture.</summary>
    static (Body Body, Pose Pose) Seen(PersonLook look, float scale)
    {
        var (body, pose) = (Body.Portrait(look), Gestures.Of(look));
        return scale > smallScale ? (body, pose) : (body with { Head = body.Head - 0.34f }, Gestures.Folded(pose));
    }

    /// <summary>A rim around each part, so that outlines do not end at its border.</summary>
    const int rim = 4;

    /// <summary>
    /// Lays one expression on the sheet: only what differs from the calm face, so that eyes and mouths may lie in each other's
    /// places, and no edge shows.
    /// </summary>
    static unsafe void Lay(SKCanvas canvas, Photograph photo, SKBitmap calm, PersonLook look, float scale, SKRectI at, Eyes eyes, Mouth mouth, bool blush)
    {
        using var picture = photo.Develop(Model(look, eyes, mouth, blush, scale));
        uint* pixels = (uint*)picture.GetPixels(), before = (uint*)calm.GetPixels();
        for (var i = 0; i < picture.Width * picture.Height; i++)
            if (pixels[i] == before[i]) pixels[i] = 0;
        if (Cut(pixels, picture.Width, picture.Height) > 20) throw new InvalidOperationException($"{look.Name}'s face {eyes}, {mouth} reaches beyond its place: part of the calm one would be left standing");
        picture.NotifyPixelsChanged();
        lock (canvas) canvas.DrawBitmap(picture, SKRect.Create(rim, rim, at.Width, at.Height), SKRect.Create(at.Left, at.Top, at.Width, at.Height));
    }

    /// <summary>How many pixels of a face lie on the border of its place.</summary>
    static unsafe int Cut(uint* pixels, int width, int height)
    {
        var cut = 0;
        for (var y = rim; y < height - rim; y++) cut += (pixels[y * width + rim] != 0 ? 1 : 0) + (pixels[y * width + width - rim - 1] != 0 ? 1 : 0);
        for (var x = rim; x < width - rim; x++) cut += (pixels[rim * width + x] != 0 ? 1 : 0) + (pixels[(height - rim - 1) * width + x] != 0 ? 1 : 0);
        return cut;
    }

    /// <summary>Does somebody touch the upper edge of the picture, or one of its sides above the message?</summary>
    static unsafe bool IsCutOff(SKBitmap picture)
    {
        const int message = 478;
        var pixels = (uint*)picture.GetPixels();
        for (var x = 0; x < picture.Width; x++)
            if (pixels[x] != 0) return true;
        for (var y = 0; y < message; y++)
            if (pixels[y * picture.Width] != 0 || pixels[(y + 1) * picture.Width - 1] != 0) return true;
        return false;
    }

    /// <summary>A part of a photograph with its calm face, on which other ones are laid.</summary>
    static (Photograph Photo, SKBitmap Calm) Part(Photograph whole, PersonLook look, float scale, SKRectI part)
    {
        var photo = new Photograph(whole, new SKRectI(part.Left - rim, part.Top - rim, part.Right + rim, part.Bottom + rim));
        return (photo, photo.Develop(Model(look, Eyes.Calm, Mouth.Calm, false, scale)));
    }

    /// <summary>The place of somebody on the sheet that he has, or would have.</summary>
    static Place PlaceOf(PersonLook look, int number) => number >= 0 ? places[number] : IsShort(look) ? places[ShortGuestPlace]
        : places[GuestPlace];

    /// <summary>Somebody as the game shows him above a message, with the window's edge at the foot of the picture.</summary>
    public static SKBitmap Glance(PersonLook look, int number, Eyes eyes, Mouth mouth, float size)
    {
        var place = PlaceOf(look, number);
        return ClayRenderer.Render(Model(look, eyes, mouth, false, place.Scale * size),
            ViewOf(look, place.Scale * size, place.MiddleX * size, place.EyeY * size) with { Width = (int)((number == 6 ? 620 : 510) * size), Height = (int)(470 * size) });
    }

    /// <summary>Place of faces on the sheets that share one layout, and where it is for those who are small.</summary>
    public const int GuestPlace = 8, ShortGuestPlace = 11;

    public static bool IsShort(PersonLook look) => look.Word("build") == "child";

    /// <summary>Sheet with 47 patterns: the body, 15 faces, 15 mouths, 16 blushing faces.</summary>
    public static void Large(Bench bench, PersonLook look, int number, int sheetNumber)
    {
        var place = PlaceOf(look, number);
        var view = ViewOf(look, place.Scale, place.MiddleX, place.EyeY);
        // All who share a layout have faces of one size.
        SKSizeI faceSize = place.Face, mouthSize = place.Mouth;
        if (number is < 0 or GuestPlace)
            foreach (var other in (ReadOnlySpan<int>)[GuestPlace, ShortGuestPlace])
            {
                faceSize = new(Math.Max(faceSize.Width, places[other].Face.Width), Math.Max(faceSize.Height, places[other].Face.Height));
                mouthSize = new(Math.Max(mouthSize.Width, places[other].Mouth.Width), Math.Max(mouthSize.Height, places[other].Mouth.Height));
            }
        SKRectI face = SKRectI.Create(new(place.FaceX, place.FaceY), faceSize), mouth = SKRectI.Create(new(place.MouthX, place.MouthY), mouthSize);
        // The head of portrait 7 lies far to the right: her picture is wider, so that its middle stays where the others have it.
        var body = new SKRectI(0, 0, number == 6 ? 620 : 510, 638);
        using var sheet = Png.Blank(1024, 1664);
        using var canvas = new SKCanvas(sheet);
        var whole = new Photograph(Model(look, Eyes.Calm, Mouth.Calm, false, view.Scale), view with { Width = body.Width, Height = body.Height });
        using (var picture = whole.Develop(Model(look, Eyes.Calm, Mouth.Calm, false, view.Scale)))
        {
            if (IsCutOff(picture)) throw new InvalidOperationException($"{look.Name} reaches beyond the picture: above the message one would see a straight edge");
            canvas.DrawBitmap(picture, 1, 1);
        }
        var (faces, calmFace) = Part(whole, look, view.Scale, face);
        var (mouths, calmMouth) = Part(whole, look, view.Scale, mouth);

        // Mouths lie beside the body, faces below it and, when that is full, below the mouths.
        var spots = new SKRectI[47];
        spots[0] = SKRectI.Create(1, 1, body.Width, body.Height);
        int left = body.Width + 3, x = left, y = 2;
        void Next(int i, SKRectI part, int from, int until)
        {
            if (x + part.Width > 1022) (x, y) = (from, y + part.Height + 2);
            if (y + part.Height > until) throw new InvalidOperationException($"the faces of {look.Name} do not fit their sheet");
            spots[i] = SKRectI.Create(x, y, part.Width, part.Height);
            x += part.Width + 2;
        }
        for (var i = 16; i <= 30; i++) Next(i, mouth, left, 641);
        var free = y + mouth.Height + 2;
        (x, y) = (number == 0 ? 2 : 3, 643);
        foreach (var i in Enumerable.Range(1, 15).Concat(Enumerable.Range(31, 16)))
        {
            if (y >= 643 && x + face.Width > 1022 && y + 2 * face.Height + 2 > 1664) (x, y) = (left, free);
            Next(i, face, y >= 643 ? 2 : left, y >= 643 ? 1664 : 641);
        }
        Parallel.For(1, 47, i =>
        {
            var isMouth = i is > 15 and <= 30;
            Lay(canvas, isMouth ? mouths : faces, isMouth ? calmMouth : calmFace, look, view.Scale, spots[i], isMouth ? Eyes.Calm : (Eyes)(i <= 15 ? i : i - 31), isMouth ? (Mouth)(i - 15) : Mouth.Calm, i > 30);
        });
        calmFace.Dispose();
        calmMouth.Dispose();
        canvas.Flush();
        var png = Png.Encode(sheet);
        bench.Write($"textures/set1_{sheetNumber:D3}.png", png);
        if (sheetNumber != number) return;
        var table = new StringBuilder();
        for (var i = 0; i < spots.Length; i++)
            table.Append(CultureInfo.InvariantCulture, $"bup{number:D2}_ptn {i * 4} {spots[i].Left} {spots[i].Top} {spots[i].Width} {spots[i].Height}\n");
        bench.Write("work/sheet.png", png);
        bench.Write("work/number.txt", Encoding.UTF8.GetBytes(number.ToString(CultureInfo.InvariantCulture)));
        bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(table.ToString()));
    }

    /// <summary>Sheet with 15 patterns of a hero, all cut from one drawing at the top left, and his sleeping and his confused face.</summary>
    public static void Small(Bench bench, PersonLook look, int number)
    {
        var (faceX, faceY, mouthX, mouthY) = smallPlaces[number];
        // Small enough for a whole head in a square of 90, with the mouth where the game lays it.
        const float scale = smallScale;
        float middleX = mouthX + 0.22f * scale, eyeY = mouthY - 0.3f * scale;
        var view = ViewOf(look, scale, middleX, eyeY);
        var whole = new SKRectI(0, 0, 270, 217);
        var face = new SKRectI(faceX, faceY, (int)(2 * middleX) - faceX, (int)(eyeY + 0.56f * scale));
        var mouth = new SKRectI(mouthX, mouthY, (int)(2 * middleX) - mouthX, (int)(eyeY + (Person.MouthBelowEyes + 0.3f) * scale));
        int headX = (int)middleX, headY = (int)(eyeY - 0.16f * scale);
        SKRectI Around(int width, int height, int down) => SKRectI.Create(Math.Max(0, headX - width / 2), Math.Max(0, headY + down - height / 2), width, height);
        var crops = new Dictionary<int, SKRectI>
        {
            [0] = number == 0 ? SKRectI.Create(65, 40, 100, 90) : Around(100, 90, 4), [1] = Around(224, 97, 8), [12] = Around(150, 58, 4), [13] = whole, [14] = Around(90, 90, 2),
        };
        using var sheet = Png.Blank(512, 512);
        using var canvas = new SKCanvas(sheet);
        var photo = new Photograph(Model(look, Eyes.Calm, Mouth.Calm, false, scale), view with { Width = whole.Width, Height = whole.Height });
        using (var picture = photo.Develop(Model(look, Eyes.Calm, Mouth.Calm, false, scale))) canvas.DrawBitmap(picture, 0, 0);
        var (faces, calmFace) = Part(photo, look, scale, face);
        var (mouths, calmMouth) = Part(photo, look, scale, mouth);
        var table = new StringBuilder();
        int x = 2, y = 222;
        // Faces 1 to 3, then the fond ones for a trusting friend: calm, and 1 to 3 again.
        (Eyes, bool)[] moods = [(Eyes.Firm, false), (Eyes.Hurt, false), (Eyes.Happy, false), (Eyes.Gentle, true), (Eyes.Firm, true), (Eyes.Hurt, true), (Eyes.Happy, true)];
        for (var i = 0; i < 15; i++)
        {
            if (!crops.TryGetValue(i, out var at))
            {
                var isMouth = i >= 9;
                var part = isMouth ? mouth : face;
                if (x + part.Width > 510) (x, y) = (2, y + face.Height + 2);
                var (eyes, blush) = isMouth ? (Eyes.Calm, false) : moods[i - 2];
                at = SKRectI.Create(x, y, part.Width, part.Height);
                Lay(canvas, isMouth ? mouths : faces, isMouth ? calmMouth : calmFace, look, scale, at, eyes, isMouth ? (Mouth)(i - 8) : Mouth.Calm, blush);
                x += part.Width + 2;
            }
            table.Append(CultureInfo.InvariantCulture, $"st_bup{number:D2}_ptn {i * 4} {at.Left} {at.Top} {at.Width} {at.Height}\n");
        }
        Eyes[] ailing = [Eyes.Closed, Eyes.Dizzy];
        for (var i = 0; i < ailing.Length; i++)
        {
            if (x + face.Width > 510) (x, y) = (2, y + face.Height + 2);
            Lay(canvas, faces, calmFace, look, scale, SKRectI.Create(x, y, face.Width, face.Height), ailing[i], Mouth.Calm, false);
            table.Append(CultureInfo.InvariantCulture, $"ailing_face_ptn {(number * ailing.Length + i) * 4} {x} {y} {face.Width} {face.Height}\n");
            x += face.Width + 2;
        }
        calmFace.Dispose();
        calmMouth.Dispose();
        canvas.Flush();
        bench.Write($"textures/set1_{12 + number:D3}.png", Png.Encode(sheet));
        bench.Write("look/small-" + look.Name + ".png", Png.Encode(sheet));
        bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(table.ToString()));
    }
}
