/*
 * Turns the words of a person's look into a pose: where the hands go and how head and body lean.
 * Of is the way in: it lets Habit choose a posture, then strengthens the lean of the result. Habit
 * starts from one common stance and overrides parts of it, often with hand reaches kept as static
 * fields, which Other mirrors for the opposite side. Folded is a separate step for a Pose that
 * exists already. Nothing here is changed after start-up, since with makes an altered copy.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>How people stand while they talk: everybody has one habit, the word after "posture".</summary>
static class Gestures
{
    /// <summary>
    /// The wrist is a point, fingers and palm are directions. X grows to the viewer's right and Z
    /// to the front, so a hand on the chest has a Z near 0.9 and BehindHead a negative one. The
    /// directions are given roughly, (-1, 0.4, 0.1) for instance, and are not brought to unit
    /// length here.
    /// </summary>
    static Reach To(float x, float y, float z, Vector3 fingers, Vector3 palm, Grip grip) => new(new(x, y, z), fingers, palm, grip);

    /// <summary>The same hand on the other side.</summary>
    static Reach Other(Reach hand)
    {
        // Mirrors across the plane X = 0, directions as well as the wrist: Raised, at X -1.5 with
        // 0.35 in its palm, becomes 1.5 and -0.35. A grip has no side and is passed on as it is.
        static Vector3 Flip(Vector3 v) => v with { X = -v.X };
        return new(Flip(hand.Wrist), Flip(hand.Fingers), Flip(hand.Palm), hand.Grip);
    }

    // Hands are seen between chin and text. What goes far out belongs to the viewer's left: the other side may lie beyond the screen.
    static readonly Reach
        OnHeart = To(0.72f, -2.5f, 0.86f, new(-1, 0.4f, 0.1f), new(0, 0.1f, -1), Grip.Open),
        AtChin = To(0.52f, -1.86f, 0.98f, new(-0.22f, 1, 0.02f), new(-0.8f, 0, -0.5f), Grip.Point),
        OnCheek = To(0.86f, -1.5f, 0.6f, new(-0.08f, 1, 0.1f), new(-0.85f, 0, -0.5f), Grip.Open),
        Raised = To(-1.5f, -1.86f, 0.8f, new(0.08f, 1, 0), new(0.35f, 0, 1), Grip.Point),
        Fist = To(0.95f, -2.2f, 0.95f, new(-0.15f, 1, 0.1f), new(-0.75f, 0, 0.6f), Grip.Fist),
        Waving = To(-1.6f, -1.5f, 0.6f, new(-0.2f, 1, 0), new(0.1f, 0, 1), Grip.Open),
        Palm = To(1.45f, -2.3f, 0.8f, new(0.72f, 0.5f, 0.3f), new(-0.2f, 0.75f, 0.65f), Grip.Open),
        Shy = To(0.86f, -2.3f, 1.0f, new(-1, 0.35f, 0.1f), new(0, -0.2f, -1), Grip.Point),
        BehindHead = To(0.95f, -0.3f, -0.5f, new(-0.5f, 0.8f, -0.3f), new(-1, 0, 0), Grip.Open),
        AtMouth = To(-0.84f, -1.62f, 0.86f, new(0.06f, 1, 0.05f), new(1, 0, -0.5f), Grip.Open),
        Holding = To(-1.5f, -2.3f, 0.95f, new(0.35f, 0.75f, 0.2f), new(0.25f, -0.1f, 1), Grip.Hold),
        Snack = To(-1.05f, -1.7f, 1.0f, new(0.45f, 0.8f, 0.1f), new(0.5f, -0.1f, 1), Grip.Hold),
        InBeard = To(0.66f, -1.95f, 1.1f, new(-0.6f, 0.8f, 0.05f), new(-0.3f, 0, -1), Grip.Loose),
        Hugging = To(0.66f, -2.3f, 0.9f, new(-1, 0.3f, 0.2f), new(0, 0.1f, -1), Grip.Open),
        Brow = To(1.3f, -0.35f, 0.8f, new(-0.85f, 0.42f, 0.1f), new(-0.3f, -0.8f, -0.4f), Grip.Open);

    /// <summary>The same stance with nothing in the hands, which lie in each other at the waist.</summary>
    public static Pose Folded(Pose pose) => pose with
    {
        Turn = pose.Turn / 3, HeadTurn = pose.Turn == 0 ? pose.HeadTurn : -12, Unarmed = true,
        Left = To(-0.62f, -3.3f, 0.86f, new(1, -0.3f, 0.1f), new(0, 0, -1), Grip.Loose), Right = To(0.52f, -3.2f, 1.02f, new(-1, -0.25f, 0.1f), new(0, 0, -1), Grip.Loose),
    };

    /// <summary>The weight rests on one leg: shoulders slant against the head, less where somebody keeps his countenance.</summary>
    public static Pose Of(PersonLook look)
    {
        // Habit gives HeadTilt and Sway opposite signs in every case. The factors below are
        // positive, so head and shoulders go on leaning against each other; a new posture should
        // keep to that.
        var pose = Habit(look);
        var ease = look.Word("mouth") == "stern" ? 0.5f : 1;
        // Sway grows by 1.9 and HeadTilt by 1.6, or by 1.45 and 1.3 for a stern mouth. "heart"
        // with 3 and -7 ends at 5.7 and -11.2, stern at 4.35 and -9.1, so the angles written in
        // Habit are not the final ones.
        return pose with { Sway = pose.Sway * (1 + 0.9f * ease), HeadTilt = pose.HeadTilt * (1 + 0.6f * ease) };
    }

    static Pose Habit(PersonLook look)
    {
        // A posture replaces just what it names. Glance, HeadTurn and whatever else it leaves out
        // come from here, so a change here moves those postures too.
        var stand = new Pose { Glance = -0.026f, HeadTurn = -7, HeadTilt = -5, Arm = new(8, -4), Elbow = new(26, 16), Out = new(12, 13), Sway = 3 };
        // A rod stands in its hand, whatever the other one does.
        var free = look.Word("weapon") == "rod" ? stand with { Left = To(-1.5f, -2.45f, 0.7f, new(0.5f, 0.25f, 1), new(1, 0, -0.3f), Grip.Hold) } : stand;
        // The doll decides before the posture is looked at. With "holds" the left hand takes Snack
        // and one arm hugs; without it both do, the left being Hugging mirrored to X -0.66.
        if (look.Word("weapon") == "doll") return stand with { Left = look.Has("holds") ? Snack : Other(Hugging), Right = Hugging, HeadTilt = -9, Sway = 4 };
        // Cases built on free carry the rod's reach in Left, those built on stand do not. Where
        // hands overlap, their wrists differ in depth, by 0.16 in "clasp" and 0.2 in "crossed", so
        // that one lies before the other. An unknown or missing word ends in the plain stance.
        return look.Word("posture") switch
        {
            "heart" => free with { Right = OnHeart, HeadTilt = -7, Sway = 3 },
            "plan" => free with { Right = AtChin, HeadTilt = -6, HeadNod = 5, Sway = 5 },
            "think" => free with { Right = AtChin, Arm = new(20, 0), HeadTilt = 8, Sway = -4 },
            "cheek" => free with { Right = OnCheek, HeadTilt = 9, Sway = -4 },
            "cheeks" => stand with { Left = Other(OnCheek), Right = OnCheek, HeadTilt = -9, Sway = 4 },
            "lecture" => stand with { Left = Raised, HeadTilt = 8, Sway = -4 },
            "answer" => stand with { Right = Other(Raised), HeadTilt = -8, Sway = 4 },
            "fist" => free with { Right = Fist, HeadTilt = -6, HeadNod = 3, Sway = 5 },
            "clasp" => stand with { Left = Other(OnHeart) with { Wrist = new(-0.7f, -2.58f, 0.84f) }, Right = OnHeart with { Wrist = new(0.66f, -2.48f, 1.0f) }, HeadTilt = -8, Sway = 4 },
            "wave" => stand with { Left = Waving, HeadTilt = 9, Sway = -5 },
            "shrug" => stand with { Left = Other(Palm), Right = Palm, HeadTilt = -9, Sway = 4 },
            "shy" => stand with { Left = Other(Shy), Right = Shy, HeadTilt = 9, HeadNod = 7, Sway = -3 },
            "nape" => stand with { Right = BehindHead, HeadTilt = -9, Sway = 4 },
            "whisper" => stand with { Left = AtMouth, HeadTilt = -9, HeadTurn = -9, Sway = 5 },
            "hold" => stand with { Left = Holding, HeadTilt = -8, Sway = 4 },
            "snack" => stand with { Left = Snack, HeadTilt = -9, Sway = 4 },
            "beard" => stand with { Right = InBeard, HeadTilt = 7, Sway = -4 },
            "lookout" => stand with { Right = Brow, HeadTilt = 7, Sway = -4 },
            "crossed" => stand with { Left = To(0.4f, -2.88f, 0.86f, new(1, 0.3f, -0.2f), new(0, 0, -1), Grip.Loose), Right = To(-0.46f, -2.66f, 1.06f, new(-1, 0.25f, -0.15f), new(0, 0, -1), Grip.Open), HeadTilt = 5, HeadNod = 3, Sway = -3 },
            "hip" => free with { Arm = new(4, -12), Elbow = new(22, 18), Out = new(14, 46), Inward = new(0, 90), HeadTilt = 8, Sway = -4 },
            "proud" => stand with { Arm = new(-14, -14), Elbow = new(20, 20), Out = new(32, 32), Inward = new(90, 90), HeadTilt = 5, HeadNod = -5, Sway = -1.5f },
            // Half turned to go, one look over the shoulder.
            "leaving" => stand with { Turn = 34, HeadTurn = -38, Left = To(-1.7f, -1.75f, 1.15f, new(-0.1f, 1, 0.1f), new(0.4f, 0, 1), Grip.Open), Arm = new(0, -12), Elbow = new(0, 18), Out = new(0, 46), Inward = new(0, 90), HeadTilt = 7, Sway = -4 },
            _ => free,
        };
    }
}
