/*
 * Turns a look, a body and a pose into a figure made of simple shapes. Make places the whole
 * person by the pose, adds legs, upper body and head in that order, and undoes its transforms;
 * MakeJointed builds the same person unplaced, split into parts, and returns the turning points
 * with it. The methods share the figure f, where At opens a frame that a Back must close, and the
 * dictionary joints, which the limbs fill while they are drawn. Swing turns the angles of the pose
 * into limb directions for arms and legs. Arms calls Carry for a whole figure and Wield for a
 * puppet.
 */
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

    /// <summary>
    /// Private, so that a person is made through Make or MakeJointed. Resolves the colours that
    /// several methods share and, for fine bodies, tells the figure which finish belongs to which
    /// colour.
    /// </summary>
    Person(PersonLook look, Body body, Pose pose)
    {
        (this.look, this.body, this.pose) = (look, body, pose);
        skin = look.Color("skin", fair);
        top = look.Color("top", "#5C78B8");
        // Trim without a colour of its own takes the second colour of the top, and cream if there
        // is none.
        trim = look.Color("trim", look.Color("top", "#E8DCC0", 1));
        legs = look.Color("legs", "#5A4A48");
        if (!body.Fine) return;
        // The last word counts when two of them have the same colour.
        foreach (var feature in (string[])["belt", "boots", "gloves"])
            if (look.Has(feature)) f.Make(look.Color(feature, "#5C3E30"), Finish.Leather);
        f.Make(trim, Finish.Cloth);
        f.Make(look.Color("sleeves", top), Finish.Cloth);
        if (look.Has("scarf")) f.Make(look.Color("scarf", "#D84A40"), Finish.Wool);
        // The top comes last so that its cloth wins. Sleeves without a colour share that of the
        // top: it is set to Cloth above, and a silk top then turns it to Silk.
        f.Make(top, look.Word("cloth") switch { "wool" => Finish.Wool, "silk" => Finish.Silk, "leather" => Finish.Leather, _ => Finish.Cloth });
    }

    /// <summary>The whole figure. The face is painted for the given number of pixels a unit.</summary>
    public static Figure Make(PersonLook look, Body body, Pose pose, Eyes eyes = Eyes.Calm, Mouth mouth = Mouth.Calm, bool blush = false, float facePixels = 64)
    {
        var person = new Person(look, body, pose);
        // The outer frame set next lifts the figure by Rise less Ground, so that the ground under
        // a sitting or kneeling person ends at height zero. A leaning body also moves back by Lean
        // / 90, half a unit at 45 degrees.
        var f = person.f;
        // Who lies has his head on the ground, which is higher than the rest of him.
        if (pose.On == Rest.Side) f.At(new Vector3(body.Head / 2 + 0.6f, 1.1f + pose.Rise, 0), turnZ: 97);
        else f.At(new Vector3(0, pose.Rise - person.Ground, pose.On == Rest.Seat ? -body.Hip * 0.6f : -pose.Lean / 90), turnY: pose.Turn, turnZ: pose.Sway);
        // The legs are added before the lean, so they stay upright while the upper body tips.
        person.Legs();
        // Moving to the hip, turning and moving back makes the hip the pivot; a bare turn would
        // swing the body around the origin at the ground.
        if (pose.Lean != 0) f.At(new Vector3(0, body.Hip, 0), turnX: pose.Lean).At(new Vector3(0, -body.Hip, 0));
        if (body.Fine)
        {
            person.Bust();
            person.BustArms();
        }
        else
        {
            person.Torso();
            person.Arms();
        }
        person.HeadAndHair(eyes, mouth, blush, facePixels);
        // Two frames were opened for the lean, so two are closed, under the same condition. The
        // Back after it closes the outer placement.
        if (pose.Lean != 0) f.Back().Back();
        f.Back();
        return f;
    }

    /// <summary>How high the ground lies beside the feet of somebody who stands: he sits or kneels on it.</summary>
    float Ground => pose.On switch { Rest.Seat => body.Hip - body.LegRadius, Rest.Knees => (body.Hip + body.Foot * 0.6f) / 2 - body.LegRadius, _ => 0 };

    /// <summary>Cloth that would reach below the ground lies on it, and spreads.</summary>
    (float Bottom, float Wide) Hem(float bottom, float wide) => bottom >= Ground ? (bottom, wide) : (Ground + 0.03f, wide * (1 + (Ground - bottom) * 0.5f));

    /// <summary>The same with places for the joints of a puppet, by the name of the part that turns there.</summary>
    public static (Figure Figure, Dictionary<string, Vector3> Joints) MakeJointed(PersonLook look, Body body, Pose pose, float facePixels, Eyes eyes = Eyes.Calm)
    {
        // Works on a copy of the pose marked as jointed, which makes Lower open parts and Arms
        // choose Wield over Carry. No outer frame is set, so Rise, Turn, Sway and Lean do not move
        // the parts or their joints.
        var person = new Person(look, body, pose with { Jointed = true });
        person.Legs();
        person.Torso();
        person.Arms();
        person.HeadAndHair(eyes, Mouth.Calm, false, facePixels);
        // Limb joints were recorded while the limbs were drawn; these come from the measures of
        // the body. They are entered whether or not the look has a scarf, cape or skirt, so a
        // joint does not prove that its part exists.
        person.joints["chest"] = new Vector3(0, person.Waist, 0);
        person.joints["head"] = new Vector3(0, body.Head - 0.8f, 0);
        person.joints["body"] = person.joints["skirt"] = new Vector3(0, body.Hip, 0);
        person.joints["scarf"] = person.joints["cape"] = new Vector3(0, body.Shoulder, -body.Depth * 0.6f);
        return (person.f, person.joints);
    }

    /// <summary>
    /// Turning points by part name, in the coordinates of the body. A name that is written again
    /// replaces its earlier point.
    /// </summary>
    readonly Dictionary<string, Vector3> joints = [];

    /// <summary>The lower half of a limb: a part of its own for puppets.</summary>
    void Lower(string name, Vector3 at, float join)
    {
        // The point is recorded for all figures, but only a puppet gets a new part. Otherwise the
        // shin, say, stays in the part that the leg opened.
        joints[name] = at;
        if (pose.Jointed) f.Part(name, join);
    }

    /// <summary>Where the middle between the eyes lies.</summary>
    public static Vector3 FacePoint(Body body, Pose pose)
    {
        // An empty figure serves only to chain the frames: first the placement of the body, then
        // the turn of the head around its middle.
        var f = new Figure();
        f.At(new Vector3(0, pose.Rise, 0), turnY: pose.Turn, turnZ: pose.Sway).At(new Vector3(0, body.Head, 0), pose.HeadNod, pose.HeadTurn, pose.HeadTilt);
        return f.Where(new Vector3(0, EyeLine, 0.95f));
    }

    /// <summary>
    /// Gives the direction of a limb, of length 1, from angles in degrees. It starts straight down,
    /// tips outward to its side, then turns around the x axis: 0 and 0 give (0, -1, 0), and 90
    /// forward gives (0, 0, 1), straight ahead.
    /// </summary>
    static Vector3 Swing(float forward, float outward, int side)
    {
        const float degree = MathF.PI / 180;
        var down = new Vector3(side * MathF.Sin(outward * degree), -MathF.Cos(outward * degree), 0);
        return Vector3.Transform(down, Matrix4x4.CreateRotationX(-forward * degree));
    }

    /// <summary>
    /// A pair in the pose holds side -1 in X and side 1 in Y.
    /// </summary>
    static float Of(Vector2 pair, int side) => side < 0 ? pair.X : pair.Y;

    void Legs()
    {
        var boots = look.Color("boots", "#5C3E30");
        // Thigh and shin share what is left of the hip height above the ankle, which lies 0.6 foot
        // sizes up. A hip at 5 and a foot of 1 give 2.2 each.
        var length = (body.Hip - body.Foot * 0.6f) / 2;
        foreach (var side in new[] { -1, 1 })
        {
            // A long skirt leaves room for short steps only.
            var room = look.Word("skirt") == "long" || look.Word("top") == "robe" ? 0.4f : 1;
            float swing = Of(pose.Leg, side) * room, bend = Of(pose.Knee, side) * room;
            var hip = new Vector3(side * body.HipHalf, body.Hip, 0);
            var knee = hip + Swing(swing, 2, side) * length;
            // The knee bend is subtracted, where the elbow adds its own, so the shin folds
            // backwards: swing 30 and bend 50 put it at -20, behind the vertical.
            var ankle = knee + Swing(swing - bend, 1, side) * length;
            var r = body.LegRadius;
            f.Part(side < 0 ? "leg_l" : "leg_r", r * 0.5f);
            joints[side < 0 ? "leg_l" : "leg_r"] = hip;
            var bare = look.Word("legs") == "bare";
            f.Stick(hip, knee, r * 1.05f, r * 0.92f, bare ? skin : legs, bare ? Finish.Skin : Finish.Cloth);
            Lower(side < 0 ? "shin_l" : "shin_r", knee, r * 0.5f);
            f.Stick(knee, ankle, r * 0.92f, r * 0.72f, bare ? skin : legs, bare ? Finish.Skin : Finish.Cloth);
            // The boot: shaft, foot and a darker sole, turned with the shin.
            f.Body(r * 0.35f);
            var shin = Vector3.Normalize(ankle - knee);
            // A direction square to the shin and to the x axis. For a shin straight down it is (0,
            // 0, 1). Once the shin points upwards it would turn to the back, so the next line
            // flips it and the toes keep to the front.
            var forward = Vector3.Normalize(Vector3.Cross(Vector3.UnitX, shin)) * -1;
            if (forward.Z < 0) forward = -forward;
            // The share of the shin that the shaft covers, measured up from the ankle.
            var high = look.Word("boots") == "high" ? 0.85f : 0.42f;
            f.Stick(ankle - shin * length * high, ankle, r * 0.98f, r * 0.86f, boots);
            var toe = ankle + forward * body.Foot * 0.62f + shin * body.Foot * 0.22f;
            f.Stick(ankle + shin * body.Foot * 0.16f, toe, body.Foot * 0.56f, body.Foot * 0.6f, boots).Squash(1.02f, 1, 0.86f);
            if (look.Word("boots") == "high") f.Ring(ankle - shin * length * high, shin, r * 0.86f, r * 0.26f, trim);
        }
    }

    /// <summary>A weapon worn on the back or at the hip, so that walking needs no free hand.</summary>
    void Carry(Vector3 wrist)
    {
        float half = body.ShoulderHalf, hip = body.Hip, shoulder = body.Shoulder, depth = body.Depth;
        var color = look.Color("weapon", "#C8D0E0");
        // Gets a part of its own in the middle of Arms. The next arm opens another part, so
        // nothing of it lands in this one.
        f.Part("carried", 0.01f);
        switch (look.Word("weapon"))
        {
            case "sword":
                // The tip hangs at 0.62 of the hip height but never below Ground, or the sword of
                // somebody sitting would go through the floor. It crosses the back from here up to
                // the shoulder on the other side.
                var tip = new Vector3(half * 0.9f, Math.Max(hip * 0.62f, Ground), -depth * 1.7f);
                var hilt = new Vector3(-half * 0.85f, shoulder + half * 0.4f, -depth * 1.45f);
                var along = Vector3.Normalize(hilt - tip);
                // Only the sheath shows, in the second weapon colour. Grip and pommel carry on
                // along the same line beyond the hilt.
                f.Stick(tip, hilt, half * 0.13f, half * 0.17f, look.Color("weapon", "#7A3A34", 1));
                f.Body();
                f.Box(hilt, new(half * 0.34f, half * 0.08f, half * 0.11f), 0.02f, "#F0C050", Finish.Metal).Twist(0);
                f.Stick(hilt, hilt + along * half * 0.62f, half * 0.09f, half * 0.09f, "#4A3030");
                f.Ball(hilt + along * half * 0.68f, half * 0.14f, "#F0C050", Finish.Metal);
                break;
            case "katana":
                var back = new Vector3(half * 1.05f, Math.Max(hip * 0.72f, Ground + half * 0.3f), -depth * 2.6f);
                var guard = new Vector3(half * 0.98f, hip + half * 0.55f, depth * 0.9f);
                var line = Vector3.Normalize(guard - back);
                // The middle point is raised a little above the straight line between guard and
                // end, which gives the sheath its curve.
                f.Lock(guard, (guard + back) / 2 + new Vector3(0, half * 0.14f, 0), back, half * 0.12f, half * 0.09f, look.Color("weapon", "#5A2436", 1), new(0, hip, 0), 0.7f, Finish.Glass);
                f.Body();
                f.Drum(guard - line * 0.02f, guard + line * 0.04f, half * 0.2f, half * 0.2f, 0.01f, "#F0C050", Finish.Metal);
                f.Stick(guard, guard + line * half * 0.7f, half * 0.09f, half * 0.09f, color);
                break;
            case "rod":
                var foot = new Vector3(wrist.X - half * 0.1f, Math.Max(0.05f, hip * 0.1f) + Ground, wrist.Z + body.Hand * 0.7f);
                // The height of the foot cancels out: the staff ends at body.Head - 0.25 wherever
                // it starts. A head at 6 gives 5.75, and ring and orb sit above that.
                var head = foot + new Vector3(0, body.Head + 0.1f - foot.Y - 0.35f, 0);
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

    /// <summary>The weapon in a hanging hand points forward, so that it rises with the arm.</summary>
    void Wield(Vector3 hand)
    {
        // Arms passes the middle of the palm, which becomes the joint of the weapon. As only
        // jointed poses come here, this also opens the part that the shapes below belong to.
        Lower("weapon", hand, 0);
        var color = look.Color("weapon", "#C8D0E0");
        // From here the weapon is built along its own y axis with the hand at the origin. After
        // the turn, a unit of its length goes about 0.93 forward and 0.37 up.
        f.At(hand, turnX: 68);
        switch (look.Word("weapon"))
        {
            case "sword":
                // The blade runs from 0.27 to 1.83, so it starts at the guard at 0.26 and overlaps
                // the point that begins at 1.8.
                f.Box(new(0, 1.05f, 0), new(0.045f, 0.78f, 0.13f), 0.02f, color, Finish.Metal);
                // The point needs a frame of its own; the Back after it returns to the frame of
                // the hand before guard and grip are added.
                f.At(new(0, 1.8f, 0), turnY: 90).Wedge(Vector3.Zero, 0.13f, 0.22f, 0.045f, 0.01f, color, Finish.Metal);
                f.Back().Body();
                f.Stick(new(0, 0.26f, -0.28f), new(0, 0.26f, 0.28f), 0.08f, 0.08f, "#F0C050", Finish.Metal);
                f.Body();
                f.Stick(new(0, 0.24f, 0), new(0, -0.28f, 0), 0.07f, 0.07f, look.Color("weapon", "#7A3A34", 1));
                f.Ball(new(0, -0.34f, 0), 0.11f, "#F0C050", Finish.Metal);
                break;
            case "katana":
                f.Lock(new(0, 0.2f, 0), new(0, 1.1f, 0.16f), new(0, 2.0f, -0.06f), 0.085f, 0.03f, color, new(-9, 1, 0), 0.4f, Finish.Metal);
                f.Body();
                f.Drum(new(0, 0.2f, 0), new(0, 0.27f, 0), 0.17f, 0.17f, 0.01f, "#F0C050", Finish.Metal);
                f.Body();
                f.Stick(new(0, 0.2f, 0), new(0, -0.36f, 0), 0.075f, 0.075f, look.Color("weapon", "#5A2436", 1));
                break;
            case "rod":
                f.Stick(new(0, -0.9f, 0), new(0, 1.3f, 0), 0.06f, 0.07f, look.Color("weapon", "#8A5A38", 1));
                f.Body();
                // The ring has its middle at 1.58 and a radius of 0.26, so its lower side meets
                // the staff, which ends at 1.3. The orb of 0.16 fits inside it.
                f.Ring(new(0, 1.58f, 0), Vector3.UnitX, 0.26f, 0.07f, "#F0C050", Finish.Metal);
                f.Body();
                f.Ball(new(0, 1.58f, 0), 0.16f, color, Finish.Glass);
                break;
            case "doll":
                // Takes back the 68 degrees of the hand, so that the doll sits upright while its
                // place still follows the weapon axis. It has its own Back below.
                f.At(new(0, 0.5f, 0), turnX: -68);
                f.Ball(new(0, -0.34f, 0), new Vector3(0.22f, 0.28f, 0.2f), look.Color("weapon", "#C85870", 1));
                f.Body(0.03f);
                f.Ball(Vector3.Zero, 0.29f, color);
                foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.2f, 0.27f, 0), 0.12f, color);
                f.Body();
                foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.11f, 0.02f, 0.27f), 0.05f, "#241A24", Finish.Glass);
                f.Back();
                break;
        }
        // Closes the frame of the hand for every weapon word, including one without a case.
        f.Back();
    }
}
