using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>What the fingers do.</summary>
public enum Grip { Loose, Open, Fist, Point, Hold }

/// <summary>
/// A hand that goes to a point instead of hanging: its wrist from the middle of the head in head radii, where its fingers
/// point, and where its palm looks.
/// </summary>
public sealed record Reach(Vector3 Wrist, Vector3 Fingers, Vector3 Palm, Grip Grip);

/// <summary>Arms and hands.</summary>
public sealed partial class Person
{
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
            var forearm = Swing(swing + bend, outward * 0.55f - Of(pose.Inward, side), side);
            var wrist = elbow + forearm * body.Arm * 0.44f;
            var reach = side < 0 ? pose.Left : pose.Right;
            if (reach != null)
            {
                (elbow, wrist) = Bend(shoulder, new Vector3(0, body.Head, look.Has("capelet") ? 0.24f : 0) + reach.Wrist, side);
                forearm = Vector3.Normalize(wrist - elbow);
            }
            f.Part(side < 0 ? "arm_l" : "arm_r", r * 0.5f);
            f.Stick(shoulder, elbow, r * 1.12f, r * 0.94f, look.Word("sleeves") == "bare" ? skin : sleeve, look.Word("sleeves") == "bare" ? Finish.Skin : Finish.Cloth);
            joints[side < 0 ? "arm_l" : "arm_r"] = shoulder;
            Lower(side < 0 ? "hand_l" : "hand_r", elbow, r * 0.5f);
            var flare = look.Word("sleeves") == "wide" ? body.Fine ? 1.3f : 1.75f : 0.98f;
            f.Stick(elbow, wrist, r * (bare && body.Fine ? 0.97f : 0.94f), r * (bare ? 0.7f : flare), bare ? skin : sleeve, bare ? Finish.Skin : Finish.Cloth);
            if (body.Fine && !bare)
                for (var fold = 0; fold < 3; fold++)
                {
                    // Sleeves crease at the elbow.
                    f.Body(r * 0.12f);
                    f.Ring(elbow + forearm * r * (fold - 0.6f) * 0.8f, Vector3.Normalize(forearm + new Vector3(side * 0.3f, 0, 0.25f * (fold - 1))), r * (0.84f + fold % 2 * 0.03f), r * 0.16f, sleeve);
                }
            if (look.Word("sleeves") == "short") f.Ball(shoulder, new Vector3(r * 1.5f, r * 1.35f, r * 1.5f), sleeve);
            if (!bare)
            {
                f.Body();
                f.Drum(wrist - forearm * r * 0.55f, wrist + forearm * r * 0.3f, r * (flare + 0.1f), r * (flare + 0.16f), r * 0.12f, trim);
            }
            if (!body.Fine) Mitten(wrist, forearm, side, glove);
            else if (reach != null) Hand(wrist + forearm * body.Hand * 0.3f, reach.Fingers, reach.Palm, reach.Grip, side, glove);
            else Hand(wrist, forearm, new(-side, 0, 0.2f), Grip.Loose, side, glove);
            if (pose.Jointed && side > 0 && look.Has("weapon")) Wield(wrist + forearm * body.Hand * 0.75f);
            else if (!pose.Jointed && side < 0 && look.Has("weapon") && HasRoom) Carry(wrist);
            if (body.Fine && reach?.Grip == Grip.Hold && look.Has("holds")) Held(wrist + Vector3.Normalize(reach.Fingers) * body.Hand * 0.9f + Vector3.Normalize(reach.Palm) * body.Hand * 0.62f);
        }
    }

    /// <summary>Whoever lies has laid down his weapon, and a rod or doll needs a hand that hangs.</summary>
    bool HasRoom => pose.On != Rest.Side && pose.Arm.X < (body.Fine || look.Word("weapon") is "sword" or "katana" ? 90 : 50);

    /// <summary>Elbow and wrist of an arm that reaches for a point: the elbow gives way downwards and out.</summary>
    (Vector3 Elbow, Vector3 Wrist) Bend(Vector3 shoulder, Vector3 wrist, int side)
    {
        var half = body.Arm * 0.48f;
        var way = wrist - shoulder;
        var far = MathF.Min(way.Length(), half * 1.96f);
        var along = Vector3.Normalize(way);
        wrist = shoulder + along * far;
        var aside = new Vector3(side * 0.75f, -1, -0.1f);
        aside = Vector3.Normalize(aside - along * Vector3.Dot(aside, along));
        return (shoulder + along * far / 2 + aside * MathF.Sqrt(half * half - far * far / 4), wrist);
    }

    /// <summary>On the field a mitten with a thumb reads as a hand.</summary>
    void Mitten(Vector3 wrist, Vector3 forearm, int side, string color)
    {
        var size = body.Hand;
        var finish = color == skin ? Finish.Skin : Finish.Cloth;
        f.Body(size * 0.3f);
        var palm = wrist + forearm * size * 0.75f;
        f.Ball(palm, new Vector3(size * 0.82f, size, size * 0.86f), color, finish);
        f.Stick(palm + new Vector3(-side * size * 0.2f, size * 0.2f, size * 0.5f), palm + new Vector3(-side * size * 0.45f, -size * 0.25f, size * 0.85f), size * 0.36f, size * 0.3f, color, finish);
    }

    /// <summary>A palm, four fingers with a joint each, and a thumb.</summary>
    void Hand(Vector3 wrist, Vector3 fingers, Vector3 palm, Grip grip, int side, string color)
    {
        var s = body.Hand;
        var finish = color == skin ? Finish.Skin : Finish.Cloth;
        var along = Vector3.Normalize(fingers);
        var inner = Vector3.Normalize(palm - along * Vector3.Dot(palm, along));
        var thumb = Vector3.Cross(along, inner) * -side;
        Vector3 Knuckle(float k) => wrist + along * s * (1.02f - 0.07f * k * k) + thumb * k * s * 0.3f;
        f.Body(s * 0.3f);
        f.Stick(wrist - along * s * 0.2f, wrist + along * s * 0.35f, s * 0.4f, s * 0.4f, color, finish);
        foreach (var k in (ReadOnlySpan<float>)[1.3f, 0, -1.3f]) f.Stick(wrist + along * s * 0.3f + thumb * k * s * 0.16f, Knuckle(k), s * 0.3f, s * 0.27f, color, finish);
        for (var i = 0; i < 4; i++)
        {
            // From the forefinger to the little one.
            var k = 1.5f - i;
            var (first, second) = grip switch
            {
                Grip.Open => (8 + i * 3, 12),
                Grip.Fist => (86, 100),
                Grip.Point when i > 0 => (84, 100),
                Grip.Point => (4, 6),
                Grip.Hold => (52, 62),
                _ => (24 + i * 6, 34f),
            };
            var fan = Vector3.Normalize(along + thumb * k * (grip is Grip.Open ? 0.13f : 0.03f));
            Vector3 Turned(float degrees) => fan * MathF.Cos(degrees * MathF.PI / 180) + inner * MathF.Sin(degrees * MathF.PI / 180);
            var length = s * (i switch { 0 => 1.06f, 1 => 1.18f, 2 => 1.08f, _ => 0.84f });
            var joint = Knuckle(k) + Turned(first) * length * 0.52f;
            f.Body(s * 0.08f);
            f.Stick(Knuckle(k), joint, s * 0.215f, s * 0.2f, color, finish);
            f.Stick(joint, joint + Turned(first + second) * length * 0.48f, s * 0.2f, s * 0.155f, color, finish);
        }
        f.Body(s * 0.14f);
        var root = wrist + along * s * 0.28f + thumb * s * 0.3f;
        var (ball, tip) = grip switch
        {
            Grip.Open => (along * 0.45f + thumb * 0.42f + inner * 0.1f, along * 0.42f + thumb * 0.2f),
            Grip.Fist or Grip.Point => (along * 0.42f + thumb * 0.2f + inner * 0.5f, along * 0.24f - thumb * 0.5f + inner * 0.12f),
            Grip.Hold => (along * 0.4f + thumb * 0.28f + inner * 0.42f, along * 0.36f + inner * 0.28f),
            _ => (along * 0.5f + thumb * 0.24f + inner * 0.2f, along * 0.45f + inner * 0.05f),
        };
        f.Stick(root, root + ball * s, s * 0.26f, s * 0.22f, color, finish);
        f.Stick(root + ball * s, root + (ball + tip) * s, s * 0.22f, s * 0.165f, color, finish);
    }
}
