using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Sizes of a body in head radii. The same person is short and round on the field, and more than five heads tall on a portrait.</summary>
public sealed record Body
{
    public float Hip { get; init; } = 0.95f;
    public float Shoulder { get; init; } = 1.82f;
    public float Head { get; init; } = 2.86f;
    public float ShoulderHalf { get; init; } = 0.5f;
    public float HipHalf { get; init; } = 0.24f;
    public float Depth { get; init; } = 0.36f;
    public float Arm { get; init; } = 0.86f;
    public float ArmRadius { get; init; } = 0.155f;
    public float LegRadius { get; init; } = 0.2f;
    public float Hand { get; init; } = 0.17f;
    public float Foot { get; init; } = 0.25f;

    /// <summary>Fingers and small folds are modelled only where one can see them.</summary>
    public bool Fine { get; init; }

    public static Body Field(PersonLook look) => Fit(new Body(), look);

    /// <summary>Those who talk are grown up: their hands reach from chin to brow, and their shoulders are wider than their heads.</summary>
    public static Body Portrait(PersonLook look)
    {
        var lady = look.Has("lady");
        var (tall, wide, limbs) = look.Word("build") switch
        {
            "tall" => (1.07f, 1.06f, 1),
            "slim" => (1, 0.94f, 0.9f),
            "broad" => (1.03f, 1.2f, 1.26f),
            "round" => (0.95f, 1.08f, 1.14f),
            "child" => (0.72f, 0.74f, 0.78f),
            "old" => (0.93f, 0.95f, 0.9f),
            _ => (1, 1, 1f),
        };
        if (lady) (wide, limbs) = (wide * 0.86f, limbs * 0.84f);
        var child = look.Word("build") == "child";
        float hip = 5.4f * tall, shoulder = hip + 3.4f * tall;
        return new Body
        {
            Hip = hip, Shoulder = shoulder, Head = shoulder + (child ? 1.26f : lady ? 1.5f : 1.52f), ShoulderHalf = 1.23f * wide, HipHalf = 0.46f * wide, Depth = 0.63f * (wide + 1) / 2,
            Arm = 3.6f * tall, ArmRadius = 0.285f * limbs, LegRadius = 0.46f * limbs, Hand = child ? 0.74f : lady ? 0.93f : 1.02f, Foot = 0.6f, Fine = true,
        };
    }

    static Body Fit(Body body, PersonLook look)
    {
        var (tall, wide, limbs) = look.Word("build") switch
        {
            "tall" => (1.1f, 1.04f, 1),
            "slim" => (1, 0.9f, 0.88f),
            "broad" => (1.04f, 1.22f, 1.25f),
            "round" => (0.94f, 1.3f, 1.1f),
            "child" => (0.8f, 0.84f, 0.9f),
            "old" => (0.9f, 0.95f, 0.92f),
            _ => (1, 1, 1f),
        };
        var neck = body.Head - body.Shoulder;
        return body with
        {
            Hip = body.Hip * tall, Shoulder = body.Shoulder * tall, Head = body.Shoulder * tall + neck,
            ShoulderHalf = body.ShoulderHalf * wide, HipHalf = body.HipHalf * (wide + 1) / 2,
            Depth = body.Depth * (look.Word("build") is "round" ? 1.35f : 1), Arm = body.Arm * tall,
            ArmRadius = body.ArmRadius * limbs, LegRadius = body.LegRadius * limbs,
        };
    }
}

/// <summary>How the limbs stand: degrees forward (negative back), one value for each side, left of the viewer first.</summary>
public sealed record Pose
{
    public Vector2 Leg { get; init; }
    public Vector2 Knee { get; init; }
    public Vector2 Arm { get; init; } = new(4, 4);
    public Vector2 Elbow { get; init; } = new(14, 14);

    /// <summary>Degrees by which the arms stand off the body.</summary>
    public Vector2 Out { get; init; } = new(13, 13);

    /// <summary>Degrees by which the forearms turn in towards the body; negative ones turn up and away.</summary>
    public Vector2 Inward { get; init; }

    /// <summary>Hands that go somewhere, at the viewer's left and right; then the angles of that arm don't count.</summary>
    public Reach? Left { get; init; }
    public Reach? Right { get; init; }

    /// <summary>How far the eyes look to the viewer's right, in head radii.</summary>
    public float Glance { get; init; }

    /// <summary>Degrees by which the whole body turns to the viewer's right.</summary>
    public float Turn { get; init; }

    /// <summary>Knees and elbows part the limbs, and the weapon is in the hand: for puppets.</summary>
    public bool Jointed { get; init; }
    public float Rise { get; init; }

    /// <summary>Weapons have been laid down.</summary>
    public bool Unarmed { get; init; }

    /// <summary>Degrees by which the trunk bows forward.</summary>
    public float Lean { get; init; }

    /// <summary>What touches the ground.</summary>
    public Rest On { get; init; }
    public float Sway { get; init; }
    public float HeadTurn { get; init; }
    public float HeadNod { get; init; }
    public float HeadTilt { get; init; }

    public static readonly Pose Stand = new();
    public static readonly Pose Breathe = new() { Rise = 0.035f, Out = new(16, 16), Sway = 1 };
    public static readonly Pose StepLeft = new() { Leg = new(34, -30), Knee = new(8, 34), Arm = new(-34, 36), Elbow = new(12, 36), Rise = 0.03f, Sway = -2 };
    public static readonly Pose StepRight = new() { Leg = new(-30, 34), Knee = new(34, 8), Arm = new(36, -34), Elbow = new(36, 12), Rise = 0.03f, Sway = 2 };

    /// <summary>Steps so small that they also read as standing.</summary>
    public static readonly Pose MarchLeft = new() { Leg = new(14, -12), Knee = new(4, 14), Arm = new(-12, 16), Elbow = new(12, 20), Rise = 0.01f, Sway = -1.5f };
    public static readonly Pose MarchRight = new() { Leg = new(-12, 14), Knee = new(14, 4), Arm = new(16, -12), Elbow = new(20, 12), Rise = 0.03f, Sway = 1.5f };

    public static readonly Pose Sit = new() { On = Rest.Seat, Leg = new(86, 80), Knee = new(2, 12), Arm = new(26, 30), Elbow = new(30, 26), Inward = new(14, 14) };
    public static readonly Pose Kneel = new() { On = Rest.Knees, Leg = new(8, 8), Knee = new(96, 96), Arm = new(24, 24), Elbow = new(40, 40), Inward = new(26, 26), Lean = 8, HeadNod = 10 };
    public static readonly Pose Lie = new() { On = Rest.Side, Leg = new(60, 40), Knee = new(80, 90), Arm = new(40, 24), Elbow = new(80, 70), Inward = new(40, 40) };
    public static readonly Pose Raise = new() { Arm = new(24, 148), Elbow = new(116, 6), Inward = new(30, 0), Out = new(13, 26), HeadNod = -6 };
    public static readonly Pose Offer = new() { Arm = new(62, 62), Elbow = new(10, 10), Out = new(4, 4), Inward = new(10, 10), Lean = 6 };
    public static readonly Pose Bow = new() { Lean = 38, HeadNod = 14, Arm = new(-16, -16), Elbow = new(4, 4) };

    /// <summary>Asleep on one's feet.</summary>
    public static readonly Pose Doze = new() { HeadNod = 10, HeadTilt = 7, Arm = new(2, 2), Elbow = new(6, 6) };
}

/// <summary>What somebody stands, kneels, sits or lies on.</summary>
public enum Rest { Feet, Knees, Seat, Side }
