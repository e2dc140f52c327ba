using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Models a person from a look, a body and a pose.</summary>
public sealed partial class Person
{
    const string fair = "#F8D2B0";
    readonly PersonLook look;
    readonly Body body;
    readonly Pose pose;
    readonly Figure f = new();
    readonly string skin, top, trim, legs;

    /// <summary>The part of a head below its middle at which the eyes lie, and the mouth below the eyes.</summary>
    public const float EyeLine = -0.14f, MouthBelowEyes = 0.47f;

    Person(PersonLook look, Body body, Pose pose)
    {
        (this.look, this.body, this.pose) = (look, body, pose);
        skin = look.Color("skin", fair);
        top = look.Color("top", "#5C78B8");
        trim = look.Color("trim", look.Color("top", "#E8DCC0", 1));
        legs = look.Color("legs", "#5A4A48");
    }

    /// <summary>The whole figure. The face is painted for the given number of pixels a unit.</summary>
    public static Figure Make(PersonLook look, Body body, Pose pose, Eyes eyes = Eyes.Calm, Mouth mouth = Mouth.Calm, bool blush = false, float facePixels = 64)
    {
        var person = new Person(look, body, pose);
        person.f.At(new Vector3(0, pose.Rise, 0), turnZ: pose.Sway);
        person.Legs();
        person.Torso();
        person.Arms();
        person.HeadAndHair(eyes, mouth, blush, facePixels);
        person.f.Back();
        return person.f;
    }

    /// <summary>Where the middle between the eyes lies.</summary>
    public static Vector3 FacePoint(Body body, Pose pose)
    {
        var f = new Figure();
        f.At(new Vector3(0, pose.Rise, 0), turnZ: pose.Sway).At(new Vector3(0, body.Head, 0), pose.HeadNod, pose.HeadTurn, pose.HeadTilt);
        return f.Where(new Vector3(0, EyeLine, 0.95f));
    }

    static Vector3 Swing(float forward, float outward, int side)
    {
        const float degree = MathF.PI / 180;
        var down = new Vector3(side * MathF.Sin(outward * degree), -MathF.Cos(outward * degree), 0);
        return Vector3.Transform(down, Matrix4x4.CreateRotationX(-forward * degree));
    }

    static float Of(Vector2 pair, int side) => side < 0 ? pair.X : pair.Y;

    void Legs()
    {
        var boots = look.Color("boots", "#5C3E30");
        var length = (body.Hip - body.Foot * 0.6f) / 2;
        foreach (var side in new[] { -1, 1 })
        {
            // A long skirt leaves room for short steps only.
            var room = look.Word("skirt") == "long" || look.Word("top") == "robe" ? 0.4f : 1;
            float swing = Of(pose.Leg, side) * room, bend = Of(pose.Knee, side) * room;
            var hip = new Vector3(side * body.HipHalf, body.Hip, 0);
            var knee = hip + Swing(swing, 2, side) * length;
            var ankle = knee + Swing(swing - bend, 1, side) * length;
            var r = body.LegRadius;
            f.Part(side < 0 ? "leg_l" : "leg_r", r * 0.5f);
            var bare = look.Word("legs") == "bare";
            f.Stick(hip, knee, r * 1.05f, r * 0.92f, bare ? skin : legs, bare ? Finish.Skin : Finish.Cloth);
            f.Stick(knee, ankle, r * 0.92f, r * 0.72f, bare ? skin : legs, bare ? Finish.Skin : Finish.Cloth);
            // The boot: shaft, foot and a darker sole, turned with the shin.
            f.Body(r * 0.35f);
            var shin = Vector3.Normalize(ankle - knee);
            var forward = Vector3.Normalize(Vector3.Cross(Vector3.UnitX, shin)) * -1;
            if (forward.Z < 0) forward = -forward;
            var high = look.Word("boots") == "high" ? 0.85f : 0.42f;
            f.Stick(ankle - shin * length * high, ankle, r * 0.98f, r * 0.86f, boots);
            var toe = ankle + forward * body.Foot * 0.62f + shin * body.Foot * 0.22f;
            f.Stick(ankle + shin * body.Foot * 0.16f, toe, body.Foot * 0.56f, body.Foot * 0.6f, boots).Squash(1.02f, 1, 0.86f);
            if (look.Word("boots") == "high") f.Ring(ankle - shin * length * high, shin, r * 0.86f, r * 0.26f, trim);
        }
    }

    void Torso()
    {
        float hip = body.Hip, shoulder = body.Shoulder, half = body.ShoulderHalf, depth = body.Depth;
        var flat = depth / half;
        f.Part("body", body.Fine ? 0.35f : 0.2f);
        var waist = hip + (shoulder - hip) * 0.32f;
        var style = look.Word("top");
        var belly = Belly;
        f.Drum(new(0, hip - body.LegRadius * 0.5f, 0), new(0, waist, 0), half * 0.84f, half * belly, half * 0.22f, top).Flat(Math.Min(1, flat * 1.12f));
        f.Drum(new(0, waist - half * 0.1f, 0), new(0, shoulder + half * 0.08f, 0), half * belly, half * 0.86f, half * 0.3f, top).Flat(Math.Min(1, flat * 1.05f));
        if (body.Fine && look.Has("lady")) f.Ball(new(0, shoulder - half * 0.82f, depth * 0.42f), new Vector3(half * 0.66f, half * 0.5f, depth * 0.78f), top);
        if (body.Fine)
        {
            // Shoulders slope from the neck; the neck itself is a body of its own.
            foreach (var side in new[] { -1, 1 })
                f.Stick(new(side * half * 0.2f, shoulder + half * 0.12f, -0.04f), new(side * half * 0.86f, shoulder - half * 0.16f, 0), half * 0.2f, body.ArmRadius * 1.12f, top);
            f.Body(0.1f);
            f.Stick(new(0, shoulder - 0.1f, -0.04f), new(0, body.Head - 0.75f, 0.04f), 0.31f, 0.26f, skin, Finish.Skin);
        }

        if (look.Has("skirt")) Skirt(style);
        Clothes(style, waist, flat);
    }

    /// <summary>Width of the waist beside that of the shoulders.</summary>
    float Belly => look.Word("build") switch { "round" => 1.18f, "slim" => 0.74f, _ => look.Has("lady") ? 0.74f : 0.86f };

    void Skirt(string style)
    {
        var color = look.Color("skirt", top);
        float half = body.ShoulderHalf, hip = body.Hip;
        var length = look.Word("skirt") switch { "long" => 0.84f, "short" => 0.36f, _ => 0.58f };
        var bottom = hip * (1 - length);
        var wide = half * (look.Word("skirt") == "short" ? 1.16f : body.Fine ? 1.35f : 1.22f);
        f.Part("skirt", 0.04f);
        f.Drum(new(0, bottom, 0), new(0, hip + body.LegRadius * 0.9f, 0), wide, half * 0.8f, 0.06f, color).Flat(0.86f);
        // Folds
        for (var i = 0; i < 9; i++)
        {
            var a = i * MathF.Tau / 9 + 0.35f;
            var rim = new Vector3(MathF.Sin(a) * wide * 0.97f, bottom + 0.05f, MathF.Cos(a) * wide * 0.83f);
            f.Stick(rim, new Vector3(rim.X * 0.66f, hip, rim.Z * 0.66f), half * 0.15f, half * 0.06f, color);
        }
        if (look.Word("skirt", 1) != "plain" && look.Has("trim"))
            f.Drum(new(0, bottom - 0.1f, 0), new(0, bottom + (body.Fine ? 0.28f : 0.13f), 0), wide * 1.4f, wide * 1.4f, 0, trim).Stain();
    }

    /// <summary>What tells one dress from another: coats, aprons, belts, collars, scarves, capes.</summary>
    void Clothes(string style, float waist, float flat)
    {
        float half = body.ShoulderHalf, hip = body.Hip, shoulder = body.Shoulder, depth = body.Depth;
        var belly = Belly;
        float thin = body.Fine ? 0.06f : 0.045f;
        if (style is "coat" or "robe")
        {
            // Long skirts of the coat, open at the front.
            var bottom = style == "robe" ? hip * 0.14f : hip * (body.Fine ? 0.5f : 0.45f);
            var wide = half * (style == "robe" ? 1.2f : 1.1f);
            f.Part("skirt", 0.04f);
            f.Drum(new(0, bottom, 0), new(0, waist, 0), wide, half * (belly + 0.06f), 0.05f, top).Flat(0.84f);
            if (style == "coat") f.Wedge(new(0, bottom - 0.1f, depth), half * 0.55f, waist - bottom, half * 1.4f, 0, top).Cut();
            f.Drum(new(0, bottom - 0.1f, 0), new(0, bottom + (body.Fine ? 0.22f : 0.1f), 0), wide * 1.4f, wide * 1.4f, 0, trim).Stain();
        }
        f.Part("trim", 0);
        var front = depth * 1.04f;
        if (style is "coat" or "vest" or "tunic" or "dress" or "kimono" or "robe")
        {
            // A second skin just above the first carries the front panel, the neckline and its edges.
            f.Drum(new(0, waist - half * 0.2f, 0.012f), new(0, shoulder + half * 0.09f, 0.012f), half * belly, half * 0.86f, half * 0.3f, top).Flat(Math.Min(1, flat * 1.08f));
            if (body.Fine && look.Has("lady"))
            {
                f.Join = 0.35f;
                f.Ball(new(0, shoulder - half * 0.82f, depth * 0.44f), new Vector3(half * 0.66f, half * 0.5f, depth * 0.78f), top);
            }
            var shirt = look.Color("top", look.Color("top", "#F4EEE0", 1), 2);
            float deep = style is "coat" or "vest" ? shoulder - waist : half * (style == "kimono" ? 0.85f : 0.5f), wide = half * (style is "coat" or "vest" ? 0.42f : 0.5f);
            void Neckline(float more, string color) => f.At(new Vector3(0, shoulder + half * 0.2f + more, depth), turnZ: 180)
                .Wedge(Vector3.Zero, wide + more, deep + half * 0.2f + more * 2.6f, depth * 0.95f, 0, color).Stain().Done().Back();
            Neckline(half * 0.13f, trim);
            Neckline(0, style is "coat" or "vest" ? shirt : skin);
            if (style is "coat" or "vest")
                for (var i = 0; i < 3; i++)
                    foreach (var side in new[] { -1, 1 })
                    {
                        f.Body();
                        var y = shoulder - half * (0.55f + i * 0.42f);
                        f.Ball(new(side * half * 0.5f, y, depth * (0.93f - i * 0.02f)), half * 0.07f, trim, Finish.Metal);
                    }
        }
        else if (style == "armor")
        {
            f.Body(0.1f);
            f.Ball(new(0, (waist + shoulder) / 2 + half * 0.12f, depth * 0.14f), new Vector3(half * 0.96f, (shoulder - waist) * 0.62f, depth * 1.16f), top, Finish.Metal);
            foreach (var side in new[] { -1, 1 })
            {
                f.Body();
                f.Ball(new(side * half * 1.06f, shoulder - half * 0.12f, 0), new Vector3(half * 0.46f, half * 0.36f, half * 0.44f), top, Finish.Metal);
                f.Ball(new(side * half * 1.06f, shoulder - half * 0.44f, 0), new Vector3(half * 0.5f, half * 0.16f, half * 0.5f), trim, Finish.Metal);
            }
        }
        if (look.Has("apron"))
        {
            var apron = look.Color("apron", "#F4F0E4");
            f.Body(0.05f);
            f.Box(new(0, waist + half * 0.35f, front * 0.95f), new(half * 0.52f, half * 0.5f, thin), thin, apron);
            f.Box(new(0, (hip * 0.45f + waist) / 2, front * (look.Has("skirt") ? 1.3f : 1.18f)), new(half * 0.72f, (waist - hip * 0.45f) / 2, thin), thin, apron);
        }
        if (look.Has("belt"))
        {
            var girth = half * (belly + (style is "coat" or "robe" ? 0.14f : 0.08f));
            f.Body();
            f.Drum(new(0, waist - half * 0.24f, 0), new(0, waist + half * 0.08f, 0), girth, girth * 0.97f, 0.02f, look.Color("belt", "#7A4E2C")).Flat(Math.Min(1, flat * 1.2f));
            f.Body();
            f.Box(new(0, waist - half * 0.08f, girth * Math.Min(1, flat * 1.2f)), new(half * 0.17f, half * 0.15f, 0.03f), 0.02f, look.Color("belt", "#F0C050", 1), Finish.Metal);
        }
        if (look.Has("collar"))
        {
            f.Body(0.05f);
            f.Ring(new(0, shoulder + half * 0.1f, 0.02f), Vector3.UnitY, half * 0.5f, half * 0.17f, look.Color("collar", trim));
        }
        if (look.Has("capelet"))
        {
            var capelet = look.Color("capelet", trim);
            f.Part("capelet", 0.04f);
            f.Drum(new(0, shoulder - half * 0.8f, -0.02f), new(0, shoulder + half * 0.22f, 0), half * 1.42f, half * 0.46f, half * 0.1f, capelet).Flat(body.Fine ? 0.64f : 0.8f);
            f.Drum(new(0, shoulder - half * 1.2f, 0), new(0, shoulder - half * 0.62f, 0), half * 2, half * 2, 0, look.Color("capelet", trim, 1)).Stain();
            f.Body();
            f.Ball(new(0, shoulder + half * 0.05f, depth * 0.78f), half * 0.15f, "#F0C050", Finish.Metal);
        }
        if (look.Has("bow"))
        {
            var bow = look.Color("bow", "#E84858");
            var knot = new Vector3(0, shoulder - half * 0.1f, depth * 1.06f);
            foreach (var side in new[] { -1, 1 })
            {
                f.Body();
                f.Lock(knot, knot + new Vector3(side * half * 0.3f, half * 0.34f, 0), knot + new Vector3(side * half * 0.62f, 0, -depth * 0.1f), half * 0.1f, half * 0.24f, bow, new(0, shoulder, -9), 0.6f, Finish.Cloth);
                f.Lock(knot, knot + new Vector3(side * half * 0.1f, -half * 0.3f, 0), knot + new Vector3(side * half * 0.3f, -half * 0.72f, 0), half * 0.13f, half * 0.1f, bow, new(0, shoulder, -9), 0.5f, Finish.Cloth);
            }
            f.Body();
            f.Ball(knot + new Vector3(0, 0, half * 0.06f), half * 0.14f, bow);
        }
        if (look.Has("pauldron"))
        {
            var plate = look.Color("pauldron", "#C8D0E0");
            for (var i = 0; i < 2; i++)
            {
                f.Body();
                f.Ball(new(half * (1.02f + i * 0.1f), shoulder - half * (0.1f + i * 0.3f), 0), new Vector3(half * 0.42f, half * 0.26f, half * 0.44f), i == 0 ? plate : look.Color("pauldron", trim, 1), Finish.Metal);
            }
        }
        if (look.Has("scarf"))
        {
            var scarf = look.Color("scarf", "#D84A40");
            f.Part("scarf", 0.06f);
            f.Ring(new(0, shoulder + half * 0.16f, 0.03f), new Vector3(0, 1, 0.12f), half * 0.6f, half * 0.25f, scarf);
            f.Lock(new(half * 0.3f, shoulder + half * 0.1f, -depth * 0.8f), new(half * 0.7f, shoulder - half * 0.7f, -depth * 2.2f), new(half * 0.5f, shoulder - half * 2.1f, -depth * 2.1f),
                half * 0.26f, half * 0.2f, scarf, new(0, shoulder, 0), 0.45f, Finish.Cloth);
        }
        if (look.Has("cape"))
        {
            var cape = look.Color("cape", "#B03844");
            f.Part("cape", 0.05f);
            var bottom = hip * 0.42f;
            f.Drum(new(0, bottom, -depth * 0.55f), new(0, shoulder + half * 0.12f, -depth * 0.25f), half * 1.25f, half * 0.86f, 0.05f, cape).Flat(0.6f);
            f.Box(new(0, (bottom + shoulder) / 2, depth * 1.55f), new(half * 2, shoulder, depth * 1.75f), 0, cape).Cut();
            f.Drum(new(0, bottom - 0.1f, 0), new(0, bottom + half * 0.2f, 0), half * 3, half * 3, 0, look.Color("cape", trim, 1)).Stain();
            f.Body();
            f.Ball(new(0, shoulder - half * 0.02f, depth * 0.95f), half * 0.15f, look.Color("cape", "#F0C050", 2), Finish.Metal);
        }
    }

    void Arms()
    {
        var sleeve = look.Color("sleeves", top);
        var bare = look.Word("sleeves") is "bare" or "short";
        var glove = look.Color("gloves", skin);
        foreach (var side in new[] { -1, 1 })
        {
            float swing = Of(pose.Arm, side), bend = Of(pose.Elbow, side), outward = Of(pose.Out, side);
            var r = body.ArmRadius;
            var shoulder = new Vector3(side * (body.ShoulderHalf * 0.9f), body.Shoulder - r * 0.72f, 0);
            var elbow = shoulder + Swing(swing, outward, side) * body.Arm * 0.5f;
            var forearm = Swing(swing + bend, outward * 0.55f, side);
            var wrist = elbow + forearm * body.Arm * 0.44f;
            f.Part(side < 0 ? "arm_l" : "arm_r", r * 0.5f);
            f.Stick(shoulder, elbow, r * 1.12f, r * 0.94f, look.Word("sleeves") == "bare" ? skin : sleeve, look.Word("sleeves") == "bare" ? Finish.Skin : Finish.Cloth);
            var flare = look.Word("sleeves") == "wide" ? 1.75f : 0.98f;
            f.Stick(elbow, wrist, r * 0.94f, r * (bare ? 0.78f : flare), bare ? skin : sleeve, bare ? Finish.Skin : Finish.Cloth);
            if (look.Word("sleeves") == "short") f.Ball(shoulder, new Vector3(r * 1.5f, r * 1.35f, r * 1.5f), sleeve);
            if (!bare)
            {
                f.Body();
                f.Drum(wrist - forearm * r * 0.55f, wrist + forearm * r * 0.3f, r * (flare + 0.1f), r * (flare + 0.16f), r * 0.12f, trim);
            }
            Hand(wrist, forearm, side, glove);
            if (side < 0 && look.Has("weapon") && pose.Arm.X < 90) Carry(wrist);
        }
    }

    void Hand(Vector3 wrist, Vector3 forearm, int side, string color)
    {
        var size = body.Hand;
        var finish = color == skin ? Finish.Skin : Finish.Cloth;
        f.Body(size * 0.3f);
        var palm = wrist + forearm * size * 0.75f;
        if (!body.Fine)
        {
            // A mitten with a thumb reads as a hand at this size.
            f.Ball(palm, new Vector3(size * 0.82f, size, size * 0.86f), color, finish);
            f.Stick(palm + new Vector3(-side * size * 0.2f, size * 0.2f, size * 0.5f), palm + new Vector3(-side * size * 0.45f, -size * 0.25f, size * 0.85f), size * 0.36f, size * 0.3f, color, finish);
            return;
        }
        f.Ball(palm, new Vector3(size * 0.62f, size * 0.86f, size * 0.86f), color, finish);
        for (var i = 0; i < 4; i++)
        {
            // Fingers hang side by side from front to back and curl towards the leg.
            var along = (i - 1.5f) * size * 0.42f;
            var length = size * (i is 1 or 2 ? 0.95f : 0.78f);
            var knuckle = palm + forearm * size * 0.55f + new Vector3(0, 0, -along);
            var middle = knuckle + forearm * length * 0.6f;
            f.Body(size * 0.1f);
            f.Stick(knuckle, middle, size * 0.25f, size * 0.23f, color, finish);
            f.Stick(middle, middle + forearm * length * 0.5f + new Vector3(-side * size * 0.3f, 0, 0), size * 0.23f, size * 0.19f, color, finish);
        }
        f.Body(size * 0.12f);
        var root = palm + new Vector3(-side * size * 0.1f, size * 0.1f, size * 0.72f);
        f.Stick(root, root + forearm * size * 0.75f + new Vector3(-side * size * 0.1f, 0, size * 0.34f), size * 0.27f, size * 0.21f, color, finish);
    }

    /// <summary>A weapon worn on the back or at the hip, so that walking needs no free hand.</summary>
    void Carry(Vector3 wrist)
    {
        float half = body.ShoulderHalf, hip = body.Hip, shoulder = body.Shoulder, depth = body.Depth;
        var color = look.Color("weapon", "#C8D0E0");
        f.Part("carried", 0.01f);
        switch (look.Word("weapon"))
        {
            case "sword":
                var tip = new Vector3(half * 0.9f, hip * 0.62f, -depth * 1.7f);
                var hilt = new Vector3(-half * 0.85f, shoulder + half * 0.4f, -depth * 1.45f);
                var along = Vector3.Normalize(hilt - tip);
                f.Stick(tip, hilt, half * 0.13f, half * 0.17f, look.Color("weapon", "#7A3A34", 1));
                f.Body();
                f.Box(hilt, new(half * 0.34f, half * 0.08f, half * 0.11f), 0.02f, "#F0C050", Finish.Metal).Twist(0);
                f.Stick(hilt, hilt + along * half * 0.62f, half * 0.09f, half * 0.09f, "#4A3030");
                f.Ball(hilt + along * half * 0.68f, half * 0.14f, "#F0C050", Finish.Metal);
                break;
            case "katana":
                var back = new Vector3(half * 1.05f, hip * 0.72f, -depth * 2.6f);
                var guard = new Vector3(half * 0.98f, hip + half * 0.55f, depth * 0.9f);
                var line = Vector3.Normalize(guard - back);
                f.Lock(guard, (guard + back) / 2 + new Vector3(0, half * 0.14f, 0), back, half * 0.12f, half * 0.09f, look.Color("weapon", "#5A2436", 1), new(0, hip, 0), 0.7f, Finish.Glass);
                f.Body();
                f.Drum(guard - line * 0.02f, guard + line * 0.04f, half * 0.2f, half * 0.2f, 0.01f, "#F0C050", Finish.Metal);
                f.Stick(guard, guard + line * half * 0.7f, half * 0.09f, half * 0.09f, color);
                break;
            case "rod":
                var foot = new Vector3(wrist.X - half * 0.1f, Math.Max(0.05f, hip * (body.Fine ? 0.2f : 0.1f)), wrist.Z + body.Hand * 0.7f);
                var head = foot + new Vector3(0, body.Head + 0.1f - foot.Y - (body.Fine ? 0.6f : 0.35f), 0);
                f.Stick(foot, head, half * 0.085f, half * 0.1f, look.Color("weapon", "#8A5A38", 1));
                f.Body();
                f.Ring(head + new Vector3(0, half * 0.34f, 0), Vector3.UnitZ, half * 0.34f, half * 0.09f, "#F0C050", Finish.Metal);
                f.Body();
                f.Ball(head + new Vector3(0, half * 0.34f, 0), half * 0.2f, color, Finish.Glass);
                break;
            case "doll":
                // A little friend in the arm: round head, button eyes, two ears.
                var c = wrist + new Vector3(0, -body.Hand * 1.1f, body.Hand * 1.4f);
                var s = body.Hand * 1.35f;
                f.Ball(c + new Vector3(0, -s * 0.9f, 0), new Vector3(s * 0.62f, s * 0.8f, s * 0.55f), look.Color("weapon", "#C85870", 1));
                f.Body();
                f.Ball(c, s * 0.78f, color);
                f.Ball(c + new Vector3(-s * 0.5f, s * 0.72f, 0), s * 0.32f, color);
                f.Ball(c + new Vector3(s * 0.5f, s * 0.72f, 0), s * 0.32f, color);
                f.Body();
                f.Ball(c + new Vector3(-s * 0.28f, 0, s * 0.7f), s * 0.13f, "#241A24", Finish.Glass);
                f.Ball(c + new Vector3(s * 0.28f, 0, s * 0.7f), s * 0.13f, "#241A24", Finish.Glass);
                break;
        }
    }
}
