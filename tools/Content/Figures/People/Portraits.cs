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
    /// <summary>Where the game lays faces and mouths, and the size and middle of the face that fit there.</summary>
    sealed record Place(int FaceX, int FaceY, int MouthX, int MouthY, float Scale, float MiddleX)
    {
        public float EyeY => FaceY + 0.45f * Scale;
    }

    static readonly Place[] places =
    [
        new(167, 136, 211, 210, 98, 229), new(175, 201, 228, 281, 105, 246), new(134, 138, 185, 216, 104, 207), new(190, 248, 244, 326, 106, 265),
        new(115, 150, 165, 237, 116, 187), new(185, 138, 242, 220, 110, 263), new(261, 130, 314, 207, 104, 334), new(157, 166, 207, 243, 104, 227),
        new(167, 136, 211, 210, 98, 230), new(178, 117, 214, 196, 100, 234),
    ];

    public static (SKPointI Face, SKPointI Mouth) PlacesOf(int number) => (new(places[number].FaceX, places[number].FaceY), new(places[number].MouthX, places[number].MouthY));

    /// <summary>Face and mouth places on the small sheets of the four heroes.</summary>
    static readonly (int FaceX, int FaceY, int MouthX, int MouthY)[] smallPlaces = [(81, 70, 103, 107), (73, 60, 101, 100), (47, 58, 72, 99), (75, 76, 101, 114)];

    /// <summary>How a person likes to stand for a portrait. The second value of each pair is the arm at the viewer's right.</summary>
    static Pose Bearing(PersonLook look)
    {
        var stand = new Pose { HeadTurn = -8, HeadTilt = -4, Arm = new(8, -4), Elbow = new(26, 16), Out = new(12, 13), Sway = 2 };
        return look.Word("posture") switch
        {
            "hip" => stand with { Arm = new(4, -12), Elbow = new(22, 18), Out = new(14, 46), Inward = new(0, 90), HeadTilt = 6, Sway = -3.5f },
            "proud" => stand with { Arm = new(-12, -12), Elbow = new(18, 18), Out = new(46, 46), Inward = new(90, 90), HeadTilt = 4, HeadNod = -3, Sway = -2 },
            "heart" => stand with { Arm = new(6, 30), Elbow = new(24, 90), Out = new(12, 14), Inward = new(0, 50), HeadTilt = -7, Sway = 2.5f },
            "clasp" => stand with { Arm = new(20, 20), Elbow = new(60, 60), Out = new(13, 13), Inward = new(42, 42), HeadTilt = -3 },
            "wave" => stand with { Arm = new(6, 8), Elbow = new(24, 6), Out = new(12, 66), Inward = new(0, -120), HeadTilt = -9, Sway = 4 },
            "shrug" => stand with { Arm = new(14, 14), Elbow = new(46, 46), Out = new(14, 14), Inward = new(-74, -74), HeadTilt = -8, Sway = -2 },
            "think" => stand with { Arm = new(16, 34), Elbow = new(70, 112), Out = new(12, 10), Inward = new(56, 34), HeadTilt = 7, Sway = -2 },
            "crossed" => stand with { Arm = new(26, 24), Elbow = new(74, 80), Out = new(14, 14), Inward = new(66, 62), HeadTilt = 4, HeadNod = 2 },
            _ => stand,
        };
    }

    static Figure Model(PersonLook look, Eyes eyes, Mouth mouth, bool blush, float scale) =>
        Person.Make(look, Body.Portrait(look), Bearing(look), eyes, mouth, blush, scale * 1.6f);

    static View ViewOf(PersonLook look, float scale, float x, float y) =>
        new View { Scale = scale, Yaw = -9, Pitch = 2, Outline = Math.Max(1.3f, scale / 48) }.With(Person.FacePoint(Body.Portrait(look), Bearing(look)), x, y);

    /// <summary>A rim around each part, so that outlines do not end at its border.</summary>
    const int rim = 4;

    static Photograph Take(PersonLook look, View view, SKRectI part) => new(Model(look, Eyes.Calm, Mouth.Calm, false, view.Scale), view with
    {
        Width = part.Width + 2 * rim, Height = part.Height + 2 * rim, FootX = view.FootX - part.Left + rim, FootY = view.FootY - part.Top + rim,
    });

    /// <summary>Lays one expression of a photographed part on the sheet.</summary>
    static void Lay(SKCanvas canvas, Photograph photo, PersonLook look, float scale, SKRectI at, Eyes eyes, Mouth mouth, bool blush)
    {
        using var picture = photo.Develop(Model(look, eyes, mouth, blush, scale));
        lock (canvas) canvas.DrawBitmap(picture, SKRect.Create(rim, rim, at.Width, at.Height), SKRect.Create(at.Left, at.Top, at.Width, at.Height));
    }

    /// <summary>A quick look at somebody: portrait at half size, without other faces.</summary>
    public static SKBitmap Glance(PersonLook look)
    {
        const float scale = 49;
        return ClayRenderer.Render(Model(look, Eyes.Calm, Mouth.Calm, false, scale), ViewOf(look, scale, 127, 94) with { Width = 255, Height = 319 });
    }

    /// <summary>Place of faces on the sheets that share one layout.</summary>
    public const int GuestPlace = 8;

    /// <summary>Sheet with 47 patterns: the body, 15 faces, 15 mouths, 16 blushing faces.</summary>
    public static void Large(Bench bench, PersonLook look, int number, int sheetNumber)
    {
        var place = places[number];
        var view = ViewOf(look, place.Scale, place.MiddleX, place.EyeY);
        var faceWidth = (int)(2 * (place.MiddleX - place.FaceX));
        var face = new SKRectI(place.FaceX, place.FaceY, place.FaceX + faceWidth, place.FaceY + (int)(0.76f * place.Scale));
        var mouth = new SKRectI(place.MouthX, place.MouthY, (int)(2 * place.MiddleX) - place.MouthX, (int)(place.EyeY + (Person.MouthBelowEyes + 0.3f) * place.Scale));
        using var sheet = Png.Blank(1024, 1280);
        using var canvas = new SKCanvas(sheet);
        var table = new StringBuilder();
        var places47 = new (int X, int Y, SKRectI Part, Eyes Eyes, Mouth Mouth, bool Blush)[47];
        // The head of portrait 7 lies far to the right: her picture is wider, so that its middle stays where the others have it.
        places47[0] = (1, 1, new SKRectI(0, 0, number == 6 ? 620 : 510, 638), Eyes.Calm, Mouth.Calm, false);
        int x = number == 0 ? 2 : 3, y = 643;
        for (var i = 1; i < 47; i++)
        {
            var isMouth = i is > 15 and <= 30;
            var part = isMouth ? mouth : face;
            // Two of the first faces have a size of their own.
            if (i == 1 && number == 0) part = new SKRectI(face.Left, face.Top, face.Left + 120, face.Top + 36);
            if (i == 1 && number == 1) part = new SKRectI(face.Left, face.Top, face.Left + 133, face.Top + 67);
            if (y >= 643 && x + part.Width > 1022) (x, y) = (2, y + face.Height + 2);
            places47[i] = (x, y, part, isMouth ? Eyes.Calm : i == 1 && number == 0 ? Eyes.Resolved : (Eyes)(i <= 15 ? i : i - 31), isMouth ? (Mouth)(i - 15) : Mouth.Calm, i > 30);
            x += part.Width + 2;
        }
        if (y + face.Height > 1280) throw new InvalidOperationException($"the faces of {look.Name} do not fit their sheet");
        Photograph[] photos = new Photograph[3];
        Parallel.For(0, 3, i => photos[i] = Take(look, view, i == 0 ? places47[0].Part : i == 1 ? face : mouth));
        Parallel.For(0, places47.Length, i =>
        {
            var (left, top, part, eyes, lips, blush) = places47[i];
            Lay(canvas, photos[i == 0 ? 0 : i is > 15 and <= 30 ? 2 : 1], look, view.Scale, SKRectI.Create(left, top, part.Width, part.Height), eyes, lips, blush);
        });
        for (var i = 0; i < places47.Length; i++)
            table.Append(CultureInfo.InvariantCulture, $"bup{number:D2}_ptn {i * 4} {places47[i].X} {places47[i].Y} {places47[i].Part.Width} {places47[i].Part.Height}\n");
        canvas.Flush();
        var png = Png.Encode(sheet);
        bench.Write($"textures/set1_{sheetNumber:D3}.png", png);
        if (sheetNumber != number) return;
        bench.Write("work/sheet.png", png);
        bench.Write("work/number.txt", Encoding.UTF8.GetBytes(number.ToString(CultureInfo.InvariantCulture)));
        bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(table.ToString()));
    }

    /// <summary>Sheet with 15 patterns of a hero, all cut from one drawing at the top left.</summary>
    public static void Small(Bench bench, PersonLook look, int number)
    {
        var (faceX, faceY, mouthX, mouthY) = smallPlaces[number];
        // Small enough for a whole head in a square of 90, with the mouth where the game lays it.
        const float scale = 37;
        float middleX = mouthX + 0.22f * scale, eyeY = mouthY - 0.3f * scale;
        var view = ViewOf(look, scale, middleX, eyeY);
        var whole = new SKRectI(0, 0, 270, 217);
        var face = new SKRectI(faceX, faceY, (int)(2 * middleX) - faceX, (int)(eyeY + 0.31f * scale));
        var mouth = new SKRectI(mouthX, mouthY, (int)(2 * middleX) - mouthX, (int)(eyeY + (Person.MouthBelowEyes + 0.3f) * scale));
        int headX = (int)middleX, headY = (int)(eyeY - 0.16f * scale);
        SKRectI Around(int width, int height, int down) => SKRectI.Create(Math.Max(0, headX - width / 2), Math.Max(0, headY + down - height / 2), width, height);
        var crops = new Dictionary<int, SKRectI>
        {
            [0] = number == 0 ? SKRectI.Create(65, 40, 100, 90) : Around(100, 90, 4), [1] = Around(224, 97, 8), [12] = Around(150, 58, 4), [13] = whole, [14] = Around(90, 90, 2),
        };
        using var sheet = Png.Blank(512, 512);
        using var canvas = new SKCanvas(sheet);
        Lay(canvas, Take(look, view, whole), look, scale, whole, Eyes.Calm, Mouth.Calm, false);
        Photograph facePhoto = Take(look, view, face), mouthPhoto = Take(look, view, mouth);
        var table = new StringBuilder();
        int x = 2, y = 222;
        // Faces 1 to 3, then the fond ones for a trusting friend: calm, and 1 to 3 again.
        (Eyes, bool)[] faces = [(Eyes.Firm, false), (Eyes.Hurt, false), (Eyes.Happy, false), (Eyes.Gentle, true), (Eyes.Firm, true), (Eyes.Hurt, true), (Eyes.Happy, true)];
        for (var i = 0; i < 15; i++)
        {
            if (!crops.TryGetValue(i, out var at))
            {
                var isMouth = i >= 9;
                var part = isMouth ? mouth : face;
                if (x + part.Width > 510) (x, y) = (2, y + face.Height + 2);
                var (eyes, blush) = isMouth ? (Eyes.Calm, false) : faces[i - 2];
                at = SKRectI.Create(x, y, part.Width, part.Height);
                Lay(canvas, isMouth ? mouthPhoto : facePhoto, look, scale, at, eyes, isMouth ? (Mouth)(i - 8) : Mouth.Calm, blush);
                x += part.Width + 2;
            }
            table.Append(CultureInfo.InvariantCulture, $"st_bup{number:D2}_ptn {i * 4} {at.Left} {at.Top} {at.Width} {at.Height}\n");
        }
        canvas.Flush();
        bench.Write($"textures/set1_{12 + number:D3}.png", Png.Encode(sheet));
        bench.Write("look/small-" + look.Name + ".png", Png.Encode(sheet));
        bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(table.ToString()));
    }
}
