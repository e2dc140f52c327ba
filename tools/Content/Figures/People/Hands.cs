using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>What the fingers do.</summary>
public enum Grip { Loose, Open, Fist, Point, Hold }

/// <summary>
/// A hand that goes to a point instead of hanging: its wrist from the middle of the head in head radii, where its fingers
/// point, and where its palm looks.
/// </summary>
public sealed record Reach(Vector3 Wrist, Vector3 Fingers, Vector3 Palm, Grip Grip);

/// <summary>Arms and hands of the small figures.</summary>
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
            f.Part(side < 0 ? "arm_l" : "arm_r", r * 0.5f);
            f.Stick(shoulder, elbow, r * 1.12f, r * 0.94f, look.Word("sleeves") == "bare" ? skin : sleeve, look.Word("sleeves") == "bare" ? Finish.Skin : Finish.Cloth);
            joints[side < 0 ? "arm_l" : "arm_r"] = shoulder;
            Lower(side < 0 ? "hand_l" : "hand_r", elbow, r * 0.5f);
            var flare = look.Word("sleeves") == "wide" ? 1.75f : 0.98f;
            f.Stick(elbow, wrist, r * 0.94f, r * (bare ? 0.7f : flare), bare ? skin : sleeve, bare ? Finish.Skin : Finish.Cloth);
            if (look.Word("sleeves") == "short") f.Ball(shoulder, new Vector3(r * 1.5f, r * 1.35f, r * 1.5f), sleeve);
            if (!bare)
            {
                f.Body();
                f.Drum(wrist - forearm * r * 0.55f, wrist + forearm * r * 0.3f, r * (flare + 0.1f), r * (flare + 0.16f), r * 0.12f, trim);
            }
            Mitten(wrist, forearm, side, glove);
            if (pose.Jointed && side > 0 && look.Has("weapon")) Wield(wrist + forearm * body.Hand * 0.75f);
            else if (!pose.Jointed && side < 0 && look.Has("weapon") && HasRoom) Carry(wrist);
        }
    }

    /// <summary>Whoever lies has laid down his weapon, and a rod or doll needs a hand that hangs.</summary>
    bool HasRoom => pose.On != Rest.Side && pose.Arm.X < (look.Word("weapon") is "sword" or "katana" ? 90 : 50);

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
}
