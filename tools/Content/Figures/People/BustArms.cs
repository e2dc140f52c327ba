using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Arms and hands of those who talk.</summary>
public sealed partial class Person
{
    void BustArms()
    {
        var sleeve = look.Color("sleeves", top);
        var cut = look.Word("top") == "kimono" ? "wide" : look.Word("sleeves");
        var glove = look.Color("gloves", skin);
        foreach (var side in new[] { -1, 1 })
        {
            var r = body.ArmRadius;
            var shoulder = new Vector3(side * body.ShoulderHalf * 0.92f, body.Shoulder - 0.36f, -0.06f);
            float upper = body.Arm * 0.53f, lower = body.Arm * 0.47f;
            Vector3 elbow, wrist;
            var reach = side < 0 ? pose.Left : pose.Right;
            if (reach != null) (elbow, wrist) = Bend(shoulder, Near(reach.Wrist), upper, lower, side);
            else
            {
                float swing = Of(pose.Arm, side), outward = Of(pose.Out, side);
                elbow = shoulder + Swing(swing, outward, side) * upper;
                wrist = elbow + Swing(swing + Of(pose.Elbow, side), outward * 0.55f - Of(pose.Inward, side), side) * lower;
            }
            var forearm = Vector3.Normalize(wrist - elbow);
            f.Part(side < 0 ? "arm_l" : "arm_r", r * 0.4f);
            Sleeve(shoulder, elbow, wrist, cut, sleeve);
            if (reach != null) Fingers(wrist, forearm, reach.Fingers, reach.Palm, reach.Grip, side, glove);
            else Fingers(wrist, forearm, forearm, new(-side, 0, -0.2f), Grip.Loose, side, glove);
            if (side < 0 == (look.Word("weapon") != "doll") && look.Has("weapon") && !pose.Unarmed) NearWeapon(wrist, reach);
            if (reach?.Grip == Grip.Hold && look.Has("holds"))
            {
                var at = wrist + (Vector3.Normalize(reach.Fingers) * 0.52f + Vector3.Normalize(reach.Palm) * 0.2f) * body.Hand;
                var first = f.Count;
                Held(at);
                // They were made for smaller hands.
                f.Enlarge(first, at, body.Hand * 1.7f);
            }
        }
    }

    /// <summary>An arm in its sleeve, slender at elbow and wrist.</summary>
    void Sleeve(Vector3 shoulder, Vector3 elbow, Vector3 wrist, string cut, string color)
    {
        var r = body.ArmRadius;
        Vector3 arm = Vector3.Normalize(elbow - shoulder), forearm = Vector3.Normalize(wrist - elbow);
        float upper = (elbow - shoulder).Length(), lower = (wrist - elbow).Length();
        // A bent sleeve stays filled: the joint is hardly slimmer than the arm.
        var joint = r * (0.9f - (cut is "bare" or "short" ? 0.24f : 0.14f) * MathF.Min(1, (arm - forearm).Length() / 1.4f));
        if (cut is "bare" or "short")
        {
            f.Stick(shoulder, elbow, r * 0.96f, joint, skin, Finish.Skin);
            f.Stick(elbow, elbow + forearm * lower * 0.32f, joint, r * 0.72f, skin, Finish.Skin);
            f.Stick(elbow + forearm * lower * 0.3f, wrist, r * 0.72f, r * 0.44f, skin, Finish.Skin);
            Corner(elbow, arm, forearm, r * 0.9f, skin, Finish.Skin);
            if (cut == "bare") return;
            // A short sleeve stands off the arm and is gathered by its hem.
            f.Body(0.12f);
            f.Ball(shoulder + arm * 0.02f, r * 1.1f, color);
            f.Drum(shoulder, shoulder + arm * upper * 0.44f, r * 1.1f, r * 1.2f, 0.05f, color);
            f.Body();
            f.Drum(shoulder + arm * upper * 0.4f, shoulder + arm * upper * 0.47f, r * 1.22f, r * 1.2f, 0.02f, trim);
            return;
        }
        // What hangs over the shoulders leaves no room for more.
        var full = r * (look.Has("capelet") ? 0.92f : 1.08f);
        f.Stick(shoulder, elbow, full, joint, color);
        f.Stick(shoulder + arm * upper * 0.3f, shoulder + arm * upper * 0.62f, full, full * 0.95f, color);
        Corner(elbow, arm, forearm, r, color);
        if (cut == "wide")
        {
            // It widens towards the hand and hangs; around a raised one it falls together.
            var hem = wrist + new Vector3(0, -r * 0.8f, 0);
            var flare = r * (forearm.Y > 0.5f ? 1.5f : 1.9f);
            f.Stick(elbow, elbow + forearm * lower * 0.3f, joint, r * 0.9f, color);
            f.Drum(elbow + forearm * lower * 0.14f, hem, r * 0.72f, flare, 0.03f, color);
            f.Join = 0.01f;
            var along = Vector3.Normalize(hem - elbow);
            f.Drum(hem - along * 0.5f, hem + along * 0.1f, flare * 0.64f, flare * 0.97f, 0, Tone(color, new SkiaSharp.SKColor(0x40, 0x28, 0x58), 0.35f)).Cut();
            f.Drum(hem - along * 0.17f, hem + along * 0.2f, r * 2.4f, r * 2.4f, 0, trim).Stain();
            f.Body();
            f.Stick(elbow + forearm * lower * 0.5f, wrist, r * 0.6f, r * 0.46f, skin, Finish.Skin);
            return;
        }
        Crook(elbow, arm, forearm, color);
        f.Stick(elbow, elbow + forearm * lower * 0.32f, joint, r * 0.82f, color);
        f.Stick(elbow + forearm * lower * 0.28f, wrist - forearm * 0.16f, r * 0.82f, r * 0.6f, color);
        // It creases where the arm bends, and gathers above the cuff.
        f.Join = 0.1f;
        var across = Vector3.Normalize(Vector3.Cross(arm, forearm) + new Vector3(0, 0, 0.3f));
        void Fold(Vector3 at, Vector3 along, float lean, float wide) => f.Ring(at, Vector3.Normalize(along + across * lean), r * wide, r * 0.11f, color);
        Fold(shoulder + arm * upper * 0.7f, arm, 0.7f, 0.84f);
        Fold(elbow + forearm * r * 1.5f, forearm, -0.7f, 0.77f);
        Fold(wrist - forearm * 0.42f, forearm, 0.5f, 0.65f);
        Fold(wrist - forearm * 0.28f, forearm, -0.3f, 0.64f);
        f.Body(0.02f);
        f.Drum(wrist - forearm * 0.2f, wrist + forearm * 0.05f, r * 0.74f, r * 0.82f, 0.03f, trim);
    }

    /// <summary>At a bent elbow the bone lies right below the skin: it makes a corner, not a round end.</summary>
    void Corner(Vector3 elbow, Vector3 arm, Vector3 forearm, float wide, string color, Finish finish = Finish.Cloth)
    {
        var outer = arm - forearm;
        var bent = outer.Length() / 2;
        if (bent < 0.3f) return;
        var tip = wide * (finish == Finish.Skin ? 0.28f : 0.36f);
        var corner = elbow + Vector3.Normalize(outer) * wide * (0.12f + (finish == Finish.Skin ? 0.46f : 0.4f) * bent);
        f.Stick(elbow - arm * wide * 1.7f, corner, wide * 0.8f, tip, color, finish);
        f.Stick(corner, elbow + forearm * wide * 1.7f, tip, wide * 0.74f, color, finish);
    }

    /// <summary>A sleeve is pressed together inside the elbow: from there its folds run out, deep first and then to nothing.</summary>
    void Crook(Vector3 elbow, Vector3 arm, Vector3 forearm, string color)
    {
        var outer = arm - forearm;
        if (outer.Length() < 0.7f) return;
        outer = Vector3.Normalize(outer);
        var r = body.ArmRadius;
        var from = elbow - outer * r * 0.9f;
        var deep = Tone(color, new SkiaSharp.SKColor(0x30, 0x18, 0x50), 0.3f);
        foreach (var (along, far) in ((float, float)[])[(-1.1f, 1.1f), (-0.35f, 1.25f), (0.35f, 1.2f), (1.2f, 1.1f)])
        {
            var way = outer + (along < 0 ? arm * along : forearm * along);
            f.At(from, turnZ: MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI);
            f.Wedge(Vector3.Zero, r * 0.11f, r * far, r * 3, 0, deep).Stain();
            f.Back();
        }
    }

    /// <summary>A weapon worn on the back or at the hip, or in a hand that has nothing else to do.</summary>
    void NearWeapon(Vector3 wrist, Reach? reach)
    {
        float w = body.ShoulderHalf, top = body.Shoulder;
        var color = look.Color("weapon", "#C8D0E0");
        f.Part("carried", 0.01f);
        switch (look.Word("weapon"))
        {
            case "sword":
                // Its hilt looks over the shoulder, unless a hand holds something there.
                if (reach != null) break;
                Vector3 hilt = new(-w * 0.92f, top + (look.Has("cape") ? 0.3f : 0.12f), -0.62f), down = Vector3.Normalize(new Vector3(0.5f, -1, -0.05f));
                f.Stick(hilt, hilt + down * 3, 0.15f, 0.11f, look.Color("weapon", "#7A3A34", 1));
                f.Body();
                f.Stick(hilt + new Vector3(-0.3f, -0.15f, 0), hilt + new Vector3(0.3f, 0.15f, 0), 0.075f, 0.075f, "#F0C050", Finish.Metal);
                f.Body();
                f.Stick(hilt, hilt - down * 0.62f, 0.075f, 0.07f, "#4A3030", Finish.Leather);
                f.Body();
                f.Ball(hilt - down * 0.7f, 0.115f, "#F0C050", Finish.Metal);
                break;
            case "katana":
                Vector3 guard = new(w * 0.55f, NearWaist + 0.1f, 0.75f), back = new(w * 1.1f, NearWaist - 0.9f, -1.6f), line = Vector3.Normalize(guard - back);
                f.Lock(guard, (guard + back) / 2 + new Vector3(0, 0.2f, 0), back, 0.13f, 0.1f, look.Color("weapon", "#5A2436", 1), new(0, NearWaist - 3, 0), 0.7f, Finish.Glass);
                f.Body();
                f.Drum(guard, guard + line * 0.06f, 0.2f, 0.2f, 0.01f, "#F0C050", Finish.Metal);
                f.Body();
                f.Stick(guard, guard + line * 0.8f, 0.085f, 0.085f, color);
                break;
            case "doll":
                // A little friend in the arm: round head, button eyes, two ears.
                var c = wrist + new Vector3(-0.1f, 0.5f, 0.12f);
                f.Ball(c + new Vector3(0, -0.42f, -0.02f), new Vector3(0.24f, 0.32f, 0.2f), look.Color("weapon", "#C85870", 1));
                foreach (var way in new[] { -1, 1 }) f.Stick(c + new Vector3(way * 0.16f, -0.3f, 0.06f), c + new Vector3(way * 0.34f, -0.42f, 0.16f), 0.09f, 0.08f, color);
                f.Body(0.04f);
                f.Ball(c, new Vector3(0.34f, 0.31f, 0.3f), color);
                foreach (var way in new[] { -1, 1 }) f.Ball(c + new Vector3(way * 0.22f, 0.28f, 0), 0.13f, color);
                foreach (var way in new[] { -1, 1 })
                {
                    f.Body();
                    f.Ball(c + new Vector3(way * 0.12f, 0.02f, 0.28f), 0.045f, "#241A24", Finish.Glass);
                }
                f.Body();
                f.Ball(c + new Vector3(0, -0.07f, 0.3f), new Vector3(0.05f, 0.035f, 0.03f), "#C85870");
                break;
            case "rod" when reach != null:
                var along = Vector3.Normalize(new Vector3(-0.06f, 1, 0.04f));
                var grip = wrist + (Vector3.Normalize(reach.Fingers) * 0.45f + Vector3.Normalize(reach.Palm) * 0.12f) * body.Hand;
                var head = grip + along * 1.9f;
                f.Stick(grip - along * 4, head, 0.075f, 0.085f, look.Color("weapon", "#8A5A38", 1));
                f.Body();
                f.Ring(head + along * 0.32f, Vector3.UnitZ, 0.32f, 0.08f, "#F0C050", Finish.Metal);
                f.Body();
                f.Ball(head + along * 0.32f, 0.19f, color, Finish.Glass);
                break;
        }
    }

    /// <summary>Where a hand goes: at the face it follows the head, and below the chin the size of the trunk.</summary>
    Vector3 Near(Vector3 wrist)
    {
        const float chin = -0.95f, usual = 3.15f;
        var below = Math.Clamp(chin - wrist.Y, 0, 1);
        if (wrist.Y < chin) wrist.Y = chin + (wrist.Y - chin) * (0.12f + 0.88f * MathF.Min(1, Trunk / usual));
        wrist.X *= 1 + (MathF.Min(1, body.ShoulderHalf) - 1) * below * 0.7f;
        var at = new Vector3(0, body.Head, 0) + wrist;
        // Never inside what it lies on.
        at.Z = MathF.Max(at.Z, MathF.Min(Front(at.X * 0.5f, at.Y).Z + (look.Has("capelet") ? 0.5f : 0.28f), wrist.Z + 0.5f));
        return at;
    }

    (Vector3 Elbow, Vector3 Wrist) Bend(Vector3 shoulder, Vector3 wrist, float upper, float lower, int side)
    {
        // At the viewer's right the picture ends soon, and a capelet holds the arms.
        var room = look.Has("capelet") ? 0.3f : side > 0 ? 0.45f : 0.75f;
        var way = wrist - shoulder;
        var far = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + 0.05f, (upper + lower) * 0.985f);
        var along = Vector3.Normalize(way);
        // The elbow hangs close to the trunk, closest where the hand goes out; that of a raised arm stands out, and back.
        var (outward, back) = way.Y > 1 ? (0.7f, 0.9f) : (way.X * side > 0 ? 0.3f : room, 0.25f);
        var aside = new Vector3(side * outward, -1, -back);
        aside = Vector3.Normalize(aside - along * Vector3.Dot(aside, along));
        var foot = (far * far + upper * upper - lower * lower) / (2 * far);
        return (shoulder + along * foot + aside * MathF.Sqrt(MathF.Max(0, upper * upper - foot * foot)), shoulder + along * far);
    }

    /// <summary>A palm, four fingers of three joints each, and a thumb.</summary>
    void Fingers(Vector3 wrist, Vector3 forearm, Vector3 fingers, Vector3 palm, Grip grip, int side, string color)
    {
        var s = body.Hand;
        var finish = color == skin ? Finish.Skin : Finish.Cloth;
        var along = Vector3.Normalize(fingers);
        var inner = Vector3.Normalize(palm - along * Vector3.Dot(palm, along));
        var thumb = Vector3.Cross(along, inner) * -side;
        Vector3 At(float up, float across, float deep) => wrist + (along * up + thumb * across + inner * deep) * s;
        ReadOnlySpan<float> across = [0.155f, 0.052f, -0.05f, -0.145f], up = [0.47f, 0.5f, 0.48f, 0.43f], length = [0.4f, 0.45f, 0.41f, 0.32f];
        f.Body(s * 0.1f);
        f.Stick(At(0.02f, 0, 0) - forearm * s * 0.3f, At(0.08f, 0, 0), s * 0.115f, s * 0.125f, color, finish);
        for (var i = 0; i < 4; i++) f.Stick(At(0.08f, across[i] * 0.5f, 0), At(up[i], across[i], -0.01f), s * 0.085f, s * 0.066f, color, finish);
        f.Stick(At(0.08f, 0.1f, 0.03f), At(0.3f, 0.15f, 0.05f), s * 0.1f, s * 0.07f, color, finish);
        for (var i = 0; i < 4; i++)
        {
            var (first, second, third) = grip switch
            {
                Grip.Open => (4 + i * 5, 8 + i * 3, 6f),
                Grip.Fist => (82, 98, 60),
                Grip.Point when i > 0 => (70 + i * 4, 96, 56),
                Grip.Point => (6, 10, 6),
                Grip.Hold => (46, 52, 34),
                _ => (18 + i * 8, 24 + i * 3, 14f),
            };
            var fan = Vector3.Normalize(along + thumb * (1.5f - i) * (grip is Grip.Open ? 0.075f : 0.015f));
            Vector3 Turned(float degrees) => fan * MathF.Cos(degrees * MathF.PI / 180) + inner * MathF.Sin(degrees * MathF.PI / 180);
            var l = s * length[i];
            Vector3 knuckle = At(up[i], across[i], -0.01f), a = knuckle + Turned(first) * l * 0.45f, b = a + Turned(first + second) * l * 0.31f, tip = b + Turned(first + second + third) * l * 0.24f;
            f.Body(s * 0.03f);
            f.Stick(knuckle, a, s * 0.064f, s * 0.056f, color, finish);
            f.Stick(a, b, s * 0.056f, s * 0.05f, color, finish);
            f.Stick(b, tip, s * 0.05f, s * 0.04f, color, finish);
        }
        var (ball, joint, end) = grip switch
        {
            Grip.Open => (new Vector3(0.29f, 0.25f, 0.05f), new Vector3(0.44f, 0.34f, 0.06f), new Vector3(0.56f, 0.37f, 0.07f)),
            Grip.Fist or Grip.Point => (new(0.3f, 0.2f, 0.14f), new(0.42f, 0.12f, 0.24f), new(0.46f, -0.02f, 0.26f)),
            Grip.Hold => (new(0.28f, 0.2f, 0.14f), new(0.4f, 0.2f, 0.26f), new(0.5f, 0.14f, 0.34f)),
            _ => (new Vector3(0.3f, 0.2f, 0.1f), new Vector3(0.46f, 0.22f, 0.14f), new Vector3(0.58f, 0.19f, 0.16f)),
        };
        f.Body(s * 0.05f);
        f.Stick(At(0.1f, 0.11f, 0.03f), At(ball.X, ball.Y, ball.Z), s * 0.095f, s * 0.072f, color, finish);
        f.Stick(At(ball.X, ball.Y, ball.Z), At(joint.X, joint.Y, joint.Z), s * 0.07f, s * 0.06f, color, finish);
        f.Stick(At(joint.X, joint.Y, joint.Z), At(end.X, end.Y, end.Z), s * 0.06f, s * 0.044f, color, finish);
    }
}
