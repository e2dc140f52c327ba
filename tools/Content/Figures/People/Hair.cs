/*
 * Builds a person's head, from skull and painted face to hair, ornament and hat, out of simple
 * shapes given to f. HeadAndHair is the entry: it settles the hair colours, opens the head's
 * frame, runs the steps in order and closes the frame. Words of look pick the styles, and
 * body.Fine chooses between many thin locks and fewer broad ones. Strand, Tuft, Fall, Nape and
 * Comb lay locks between points that mostly come from Scalp. The steps share the three hair
 * colours and the counter tufts, whose value depends on the order of calls.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Hair and hats. Hair is a close cap with separate, combed locks laid over it.</summary>
public sealed partial class Person
{
    /// <summary>
    /// HeadAndHair sets light and dark from hair, so it has to come before whatever draws locks.
    /// The value given to hair here also serves as the fallback when the look names no colour.
    /// </summary>
    string hair = "#503828", light = "", dark = "";

    /// <summary>A point above the skull: degrees around the head (0 front, 90 the viewer's right), degrees up, distance from the middle.</summary>
    static Vector3 Scalp(float around, float up, float lift)
    {
        // With lift 1, angles (0, 0) land on (0, 0.03, 0.98), (90, 0) on (1, 0.03, 0), and 90 up
        // on (0, 1.05, 0). Lift scales the whole vector, the 0.03 included. Angles around may run
        // below 0 or past 180, since sine and cosine wrap; beyond 90 up, the point passes over the
        // crown to the opposite side.
        const float degree = MathF.PI / 180;
        float a = around * degree, e = up * degree;
        return new Vector3(MathF.Sin(a) * MathF.Cos(e), MathF.Sin(e) * 1.02f + 0.03f, MathF.Cos(a) * MathF.Cos(e) * 0.98f) * lift;
    }

    void HeadAndHair(Eyes eyes, Mouth mouth, bool blush, float facePixels)
    {
        // The two tones are mixed once, light with a weight of 0.16 towards white and dark with
        // 0.2 towards a deep violet. Locks drawn later read them from the fields, so this must
        // stay ahead of Cap and the steps after it.
        hair = look.Color("hair", hair);
        (light, dark) = (Tone(hair, SkiaSharp.SKColors.White, 0.16f), Tone(hair, new SkiaSharp.SKColor(0x30, 0x10, 0x48), 0.2f));
        // Until the last Back, shapes are placed relative to the middle of the head at height
        // body.Head, and they nod, turn and tilt with it. A step that opens a frame of its own has
        // to close it, or the following steps would stand askew.
        f.At(new Vector3(0, body.Head, 0), pose.HeadNod, pose.HeadTurn, pose.HeadTilt);
        f.Part("head", 0.34f);
        Skull();
        // Those who talk do it with their eyes.
        var eyeSize = !body.Fine ? 1 : facePixels < 120 ? 1.06f : 1.03f;
        // Eyes keep size 1 on a coarse body; on a fine one they grow to 1.06 while the face has
        // fewer than 120 pixels and to 1.03 from 120 up. The using block disposes of the painted
        // face once it is on the head.
        using (var face = FacePainter.Paint(look, eyes, mouth, blush, facePixels, MouthBelowEyes, pose.Glance, eyeSize, body.Fine))
            f.Paint(face, new(0, EyeLine, 0.8f), FacePainter.Size, FacePainter.Size, Finish.Skin);
        Ears();
        Cap();
        Bangs();
        Back();
        Wisps();
        Beard();
        Wear();
        f.Back();
    }

    /// <summary>
    /// Goes from text to a colour and back to text, because the shapes take their colours as
    /// strings. The result has two hex digits each for red, green and blue, and no alpha.
    /// SKColor.Parse throws on text it cannot read.
    /// </summary>
    static string Tone(string color, SkiaSharp.SKColor towards, float by)
    {
        var mixed = Sheets.Brush.Mix(SkiaSharp.SKColor.Parse(color), towards, by);
        return $"#{mixed.Red:X2}{mixed.Green:X2}{mixed.Blue:X2}";
    }

    /// <summary>
    /// Lays the close layer under the locks, so that no skin shows between those of Bangs and Back.
    /// </summary>
    void Cap()
    {
        var back = look.Word("back", 0, "short");
        // A bald head gets nothing at all. The fringe of hair around a bald crown is dropped on a
        // coarse body under a hood.
        if (back == "bald" || (back == "sides" && !body.Fine && look.Word("hat") == "hood")) return;
        f.Body(0.12f);
        if (back == "sides")
        {
            // A bald crown with hair around it.
            if (body.Fine)
            {
                // Thirteen tufts go round the back from 80 to 279 degrees and leave the face free.
                // The remainders put the tips at -24 or -33 degrees and at lifts from 1.14 to
                // 1.24, so the lower edge is not one straight line.
                for (var i = 0; i < 13; i++) Tuft(Scalp(80 + i * 16.6f, 16, 0.96f), Scalp(82 + i * 16.6f, 2, 1.34f), Scalp(84 + i * 16.6f, -24 - i % 2 * 9, 1.14f + i % 3 * 0.05f), 0.22f, Vector3.Zero, 0.5f);
                return;
            }
            f.Ring(new(0, -0.06f, -0.12f), Vector3.UnitY, 0.93f, 0.2f, hair, Finish.Hair).Rough(0.03f, 9);
            // The ring runs around the whole head, so its front part has to be cut away from the
            // face again.
            f.Ball(new(0, -0.1f, 0.95f), new Vector3(0.92f, 0.7f, 0.75f), hair, Finish.Hair).Cut();
            return;
        }
        // The order counts: first one ball around the head, then two cuts out of it. The first,
        // far forward, opens the face; the second, low down, clears the neck.
        f.Ball(new(0, 0.09f, -0.05f), new Vector3(1.07f, 1.08f, 1.05f), hair, Finish.Hair);
        f.Ball(new(0, -0.52f, 0.98f), new Vector3(1.5f, 1.15f, 0.92f), hair, Finish.Hair).Cut();
        f.Ball(new(0, -1.05f, 0.15f), new Vector3(1.3f, 0.62f, 1.5f), hair, Finish.Hair).Cut();
    }

    /// <summary>
    /// Strand asks this to flatten its bend, Bangs and Back to leave out locks that would come
    /// through the hat. Straw and chef hats count just on fine bodies. A hood is not among them;
    /// Back tests for it separately.
    /// </summary>
    bool IsCovered => look.Word("hat") is "beret" or "bandana" or "cap" or "helmet" || (body.Fine && look.Word("hat") is "straw" or "chef");

    /// <summary>One lock over the forehead or temple: from the parting, over the brow, to its tip.</summary>
    void Strand(float parting, float around, float tipAround, float tipUp, float width, float lift = 1.04f)
    {
        f.Body(0.03f);
        // The root goes 0.35 of the way from the parting to the bend, so the locks fan out from a
        // narrow line. With parting -30 and around 40 it lies at -30 + 70 * 0.35 = -5.5 degrees.
        var root = Scalp(parting + (around - parting) * 0.35f, 76, 1.0f);
        // A hat presses it down.
        var high = IsCovered ? body.Fine ? 1.08f : 0.99f : 1.42f;
        if (body.Fine)
        {
            Tuft(root, Scalp(around, 44, high), Scalp(tipAround, tipUp, lift), width, Vector3.Zero, 0.42f);
            return;
        }
        f.Lock(root, Scalp(around, 44, high), Scalp(tipAround, tipUp, lift), width, 0.022f, hair, Vector3.Zero, 0.42f, Finish.Hair);
    }

    /// <summary>A pointed lock between two narrower ones that end before it, each in a tone of its own.</summary>
    void Tuft(Vector3 root, Vector3 bend, Vector3 tip, float width, Vector3 about, float flat)
    {
        // Points sideways, at right angles both to the run of the lock and to the line from about
        // to its bend. These two must not be parallel: their cross product would be zero and
        // Normalize would give NaN. With about at zero, the side locks lie beside the middle one
        // along the skull.
        var across = Vector3.Normalize(Vector3.Cross(bend - about, tip - root));
        tufts++;
        for (var k = -1; k <= 1; k += 2)
        {
            // Multiples of 0.618 modulo 1 spread well, so neighbouring tufts differ without a
            // random source. The result lies between 0.1 and 0.32. For the first tuft, k = -1
            // gives 1.368 % 1 = 0.368 and so 0.181; k = 1 gives 0.868 and so 0.291.
            var shorter = 0.1f + (tufts * 0.618034f + k * 0.25f + 1) % 1 * 0.22f;
            var aside = across * width * k;
            f.Body(0.02f);
            // Shortening pulls the tip back along the line from bend to tip. The factors 1.015 and
            // 0.985 also set the light tip a little farther out than the dark one, so the two do
            // not end in the same layer.
            f.Lock(root * 0.99f + aside * 0.35f, bend * 0.985f + aside * 0.5f, tip * (k > 0 ? 1.015f : 0.985f) + aside * 0.72f - (tip - bend) * shorter, width * 0.62f, 0.008f, k > 0 ? light : dark, about, flat, Finish.Hair).Strand();
        }
        f.Body(0.02f);
        // The middle lock keeps its full length and almost its full width, and covers the inner
        // edges of the two beside it.
        f.Lock(root, bend, tip, width * 0.9f, 0.008f, hair, about, flat, Finish.Hair).Strand();
    }

    /// <summary>
    /// Goes up with each Tuft and is not reset here. A tuft added or left out shifts the lengths in
    /// those that follow, so a change to Cap or Bangs also alters the back hair slightly.
    /// </summary>
    int tufts;

    /// <summary>Single hairs that go their own way, others on every head.</summary>
    void Wisps()
    {
        // Heads that are bald, ringed or curly have no smooth outline for single hairs to leave,
        // and under a hat they would poke through it.
        if (!body.Fine || look.Word("back", 0, "short") is "bald" or "sides" or "curly" || look.Has("hat")) return;
        // Never another on the next build.
        var chance = new Random(look.Name.Aggregate(17, (sum, letter) => (sum * 31 + letter) & 0xFFFFFF));
        float Chance() => chance.NextSingle();
        // Number 0 is the hair over the crown and comes with a chance of 0.4. Numbers 1 to 5
        // follow in any case, odd ones on the viewer's left and even ones on the right, which
        // makes five or six.
        for (var i = Chance() < 0.4f ? 0 : 1; i < 6; i++)
        {
            // Where the outline of the head shows them: at both sides, and one over the crown.
            float side = i % 2 == 0 ? 1 : -1, around = side * (74 + Chance() * 40), up = i == 0 ? 46 + Chance() * 20 : -24 + Chance() * 50, away = 1.17f + Chance() * 0.1f;
            f.Body(0.01f);
            // The crown hair has up below 66, so its root at up + 22 stays under 90 degrees and
            // does not slip over to the other side of the head.
            f.Lock(Scalp(around, up + 22, 1.02f), Scalp(around, up + 10, away), Scalp(around + side * 4, up - 10 - Chance() * 10, away + 0.04f), 0.1f, 0.004f, i % 3 == 0 ? light : hair, Vector3.Zero, 0.5f, Finish.Hair).Strand();
        }
        if (Chance() < 0.35f)
        {
            // One stands up at the parting.
            var lean = Chance() < 0.5f ? -1 : 1;
            f.Body(0.01f);
            f.Lock(Scalp(10 * lean, 80, 1.02f), Scalp(34 * lean, 84, 1.3f), Scalp(62 * lean, 66, 1.3f), 0.1f, 0.004f, hair, Vector3.Zero, 0.6f, Finish.Hair).Strand();
        }
    }

    /// <summary>Thin pointed locks in two tones over a broad one, which end before it does; on the field they would only flicker.</summary>
    void Finer(Vector3 root, Vector3 bend, Vector3 tip, float width, Vector3 about)
    {
        // Callers pass a bend and tip slightly outside those of the broad lock, in the ponytail
        // 0.45 up and 0.95 back against 0.42 and 0.9. With the same points the thin locks would
        // sink into it.
        if (!body.Fine) return;
        var across = Vector3.Normalize(Vector3.Cross(bend - about, tip - root));
        for (var k = -1; k <= 1; k += 2)
        {
            var aside = across * width * 0.46f * k;
            f.Body(0.01f);
            f.Lock(root + aside * 0.3f, bend + aside, tip + aside * 0.5f - (tip - bend) * (k > 0 ? 0.12f : 0.2f), width * 0.42f, 0.01f, k > 0 ? light : dark, about, 0.55f, Finish.Hair).Thorn();
        }
    }

    void Bangs()
    {
        // A word without a case here draws nothing, as does "tuft" under a covering hat. Strand
        // takes the parting, the angles of bend and tip, the tip's height, the width and the lift.
        // A tip farther from the parting than its bend makes the lock sweep sideways.
        switch (look.Word("bangs"))
        {
            case "swept":
                // Parted on one side and combed across; the tips stand off the forehead.
                Strand(-30, 40, 64, -8, 0.26f, 1.12f);
                Strand(-30, 24, 44, 8, 0.27f, 1.14f);
                Strand(-30, 4, 22, 14, 0.27f, 1.14f);
                Strand(-30, -14, 0, 19, 0.2f, 1.16f);
                Strand(-30, -42, -54, 4, 0.26f, 1.1f);
                Strand(-30, -62, -78, -16, 0.24f, 1.12f);
                Strand(-30, 60, 82, -20, 0.24f, 1.14f);
                break;
            case "even":
                // Seven locks stand 15 degrees apart and their tips 16.5, so they spread a little.
                // Tip heights fall from 15 degrees in the middle to 12 at both ends, which gives
                // the edge a slight arch.
                for (var i = -3; i <= 3; i++) Strand(0, i * 15, i * 16.5f, 15 - Math.Abs(i), 0.2f, 1.03f);
                Temples(-34, 0.22f);
                break;
            case "hime":
                // A straight fringe between two long locks that frame the face.
                for (var i = -3; i <= 3; i++) Strand(0, i * 13, i * 14.5f, 15 - Math.Abs(i), 0.19f, 1.04f);
                foreach (var side in new[] { -1, 1 })
                {
                    f.Body(0.03f);
                    // Ends at a fixed point 1.02 below the middle of the head, so the lock hangs
                    // down beside the face instead of following the skull. The sign of side
                    // mirrors it.
                    f.Lock(Scalp(side * 40, 66, 1), Scalp(side * 74, 14, 1.46f), new(side * 0.84f, -1.02f, 0.46f), 0.23f, 0.06f, hair, Vector3.Zero, 0.5f);
                    Strand(0, side * 84, side * 96, -30, 0.22f);
                }
                break;
            case "parted":
                foreach (var side in new[] { -1, 1 })
                {
                    Strand(0, side * 22, side * 44, 8, 0.25f);
                    Strand(0, side * 10, side * 24, 24, 0.2f, 1.07f);
                    Strand(0, side * 46, side * 68, -12, 0.25f);
                }
                break;
            case "spiky":
                Strand(0, -50, -62, 2, 0.24f);
                Strand(0, -28, -38, 12, 0.25f, 1.1f);
                Strand(0, -8, -12, 8, 0.24f, 1.14f);
                Strand(0, 14, 14, 16, 0.24f, 1.12f);
                Strand(0, 32, 40, 9, 0.25f, 1.1f);
                Strand(0, 52, 64, -2, 0.24f);
                break;
            case "long":
                // Combed far to one side, and clear of the eyes.
                Strand(28, -8, -36, 14, 0.27f, 1.14f);
                Strand(28, -30, -62, 4, 0.27f, 1.12f);
                Strand(28, -52, -82, -20, 0.26f);
                Strand(28, 12, 2, 20, 0.2f, 1.1f);
                Strand(28, 44, 60, 0, 0.24f);
                Strand(28, 62, 76, -24, 0.22f);
                break;
            case "curly":
                for (var i = -3; i <= 3; i++)
                {
                    f.Body(0.05f);
                    // Seven balls from -54 to 54 degrees; their height drops from 34 in the middle
                    // to 22 at the ends, to follow the hairline.
                    f.Ball(Scalp(i * 18, 34 - Math.Abs(i) * 4, 1.02f), 0.25f, hair, Finish.Hair);
                }
                break;
            case "back" when body.Fine:
                // Combed up from the forehead and over the crown, in waves.
                for (var i = -4; i <= 4; i++)
                {
                    f.Body(0.03f);
                    // In C# i % 2 keeps the sign of i, so the waves are not mirrored: the bend has
                    // lift 1.67 at i = 1 but 1.53 at i = -1. i & 3 stays between 0 and 3 for
                    // negative numbers too: -1 gives 3 and dark, -3 gives 1 and light.
                    f.Lock(Scalp(i * 30 + 180, 70, 1.02f), Scalp(i * 19 + i % 2 * 6, 64, 1.6f + i % 2 * 0.07f), Scalp(i * 15 + i % 2 * 7, 33 - Math.Abs(i) * 4 + i % 2 * 4, 1.0f), 0.25f, 0.01f, (i & 3) switch { 1 => light, 3 => dark, _ => hair }, Vector3.Zero, 0.5f).Strand();
                }
                break;
            case "back":
                for (var i = -3; i <= 3; i++)
                {
                    f.Body(0.03f);
                    // Laid the opposite way from the fine version: the root is over the forehead
                    // and the end behind the crown, where i * 40 + 180 spreads the tips from 60 to
                    // 300 degrees.
                    f.Lock(Scalp(i * 17, 40, 0.99f), Scalp(i * 20, 66, 1.3f), Scalp(i * 40 + 180, 70, 1.06f), 0.2f, 0.06f, hair, Vector3.Zero, 0.45f);
                }
                break;
            case "tuft" when !IsCovered:
                f.Body();
                f.Lock(Scalp(0, 66, 1), Scalp(10, 70, 1.55f), Scalp(30, 52, 1.5f), 0.2f, 0.03f, hair, Vector3.Zero, 0.6f);
                f.Lock(Scalp(20, 70, 1), Scalp(-20, 76, 1.5f), Scalp(-40, 60, 1.42f), 0.16f, 0.03f, hair, Vector3.Zero, 0.6f);
                break;
        }
    }

    /// <summary>
    /// Fills the sides next to a fringe with two strands each, the rear one 8 degrees lower. "even"
    /// asks for -34 and gets tips at -34 and -42.
    /// </summary>
    void Temples(float tipUp, float width)
    {
        foreach (var side in new[] { -1, 1 })
        {
            Strand(0, side * 62, side * 70, tipUp, width);
            Strand(0, side * 84, side * 92, tipUp - 8, width);
        }
    }

    void Back()
    {
        // A length that is 1 unless the look gives another. It stretches long hair, ponytails and
        // twin tails; the other styles have fixed sizes.
        var length = look.Number("back", 1, 1);
        // One colour serves the ties in the hair and the ornaments further down, so a ribbon
        // matches the band of a ponytail.
        var tie = look.Color("ornament", "#E84858");
        switch (look.Word("back", 0, "short"))
        {
            // Stands first so that a hood or helmet overrules whatever style the look names. The
            // break leaves just the switch, and an ornament is still drawn afterwards.
            case var _ when look.Word("hat") is "hood" or "helmet":
                break;
            case "short":
                Comb(96, -26, 1.2f);
                // The fringe "back" already sends its own locks over the crown, and a covering hat
                // leaves no room for more.
                if (body.Fine && !look.Has("lady") && !IsCovered && look.Word("bangs") is not ("back" or "even" or "none")) Tousle();
                break;
            case "spiky":
                foreach (var (around, up, lift) in new[] { (-100, 22, 1.5f), (100, 22, 1.5f), (-135, 45, 1.52f), (135, 45, 1.52f), (180, 30, 1.58f),
                    (-70, 62, 1.42f), (70, 62, 1.42f), (180, 70, 1.48f), (-150, 2, 1.42f), (150, 2, 1.42f), (180, -14, 1.34f) })
                {
                    // Under a covering hat three spikes remain, the two at 2 degrees and the one
                    // at -14, which come out below its edge.
                    if (IsCovered && up > 10) continue;
                    f.Body(0.06f);
                    f.Lock(Scalp(around * 0.96f, up + 8, 0.86f), Scalp(around, up + 10, 1.28f), Scalp(around, up - 4, lift + 0.06f), 0.42f, 0.012f, hair, Vector3.Zero, 0.7f).Thorn();
                }
                Temples(-26, 0.2f);
                break;
            case "bob":
                // Steps of 22 degrees from 78 give ten locks, the last at 276, and they share one
                // lower edge at -0.72.
                for (var around = 78; around <= 282; around += 22) Fall(around, 1.06f, -0.72f, 0.27f);
                break;
            case "long" when body.Fine:
                for (var around = 84; around <= 276; around += 24)
                {
                    // Of the nine locks, the five from 132 to 228 degrees hang down the back; 84,
                    // 108, 252 and 276 take the other path. With length 1 the lock at 180 ends at
                    // -1.2 - 1.4 = -2.6, and the cosine shortens its neighbours towards the sides.
                    if (Math.Abs(around - 180) < 70)
                    {
                        Fall(around, 1.04f, -1.2f - length * (1.1f + 0.3f * MathF.Abs(MathF.Cos(around * MathF.PI / 180))), 0.3f);
                        continue;
                    }
                    // At the sides it comes forward over the shoulders.
                    float side = around < 180 ? 1 : -1, inner = around is 84 or 276 ? 0 : 1, bottom = -1.25f - length * (0.95f + inner * 0.2f);
                    // The foremost pair has inner 0 and with length 1 ends at -2.2; the pair
                    // behind it ends at -2.4 and farther out. The about point moves down with
                    // bottom, because a lock this long hangs well below the middle of the head.
                    Tuft(Scalp(around, 44, 0.98f), new(side * (1.28f + inner * 0.12f), bottom * 0.42f, 0.3f - inner * 0.3f), new(side * (0.72f + inner * 0.26f), bottom, 0.74f - inner * 0.12f), 0.24f, new(0, bottom * 0.4f, -0.4f), 0.5f);
                }
                break;
            case "long":
                for (var around = 84; around <= 276; around += 24) Fall(around, 1.0f, -0.9f - length * (0.7f + 0.3f * MathF.Abs(MathF.Cos(around * MathF.PI / 180))), 0.29f);
                break;
            case "ponytail" when body.Fine && !look.Has("hat"):
                // Tied high at the side, where one sees it swing.
                f.Body();
                var high = Scalp(128, 56, 1.16f);
                f.Ring(high, Vector3.Normalize(high), 0.17f, 0.085f, tie);
                for (var i = 0; i < 4; i++)
                {
                    // Four strands fan out from one knot. With length 1 the first falls 1.95 below
                    // it and the last 1.47, so the tail thins out in steps.
                    var end = high + new Vector3(0.48f + i * 0.08f, -0.95f - length * (1 - i * 0.16f), 0.05f - i * 0.1f);
                    f.Body(0.03f);
                    f.Lock(high, high + new Vector3(0.74f + i * 0.09f, 0.5f - i * 0.14f, -0.06f * i), end, 0.27f - i * 0.03f, 0.008f, i switch { 1 => light, 3 => dark, _ => hair }, new(0, 0, 0.2f), 0.6f).Leaf();
                }
                // With the hair drawn up to the knot, these short locks cover the neck and the
                // space behind the ears.
                foreach (var around in new[] { -120, -95, 95, 120, 180 }) Nape(around, -30, 1.03f, 0.2f);
                break;
            // Fine bodies with a hat come here too, since the case above turns them away. For them
            // Finer adds thin locks on top; on a coarse body it returns at once.
            case "ponytail":
                f.Body();
                var knot = Scalp(180, 34, 1.1f);
                f.Ring(knot, Vector3.Normalize(knot), 0.17f, 0.09f, tie);
                f.Body(0.05f);
                for (var i = -1; i <= 1; i++)
                {
                    f.Body(0.05f);
                    // The middle lock takes the full length and the outer two 0.8 of it, so the
                    // tail ends in a point.
                    f.Lock(knot, knot + new Vector3(i * 0.35f, 0.42f, -0.9f), knot + new Vector3(i * 0.3f, -0.9f - length * (i == 0 ? 1 : 0.8f), -0.55f), 0.34f, 0.03f, hair, new(0, 0, 0.5f), 0.75f).Leaf();
                    Finer(knot, knot + new Vector3(i * 0.37f, 0.45f, -0.95f), knot + new Vector3(i * 0.34f, -0.95f - length * (i == 0 ? 1 : 0.8f), -0.62f), 0.26f, new(0, 0, 0.5f));
                }
                foreach (var around in new[] { -120, -95, 95, 120, 180 }) Nape(around, -30, 1.03f, 0.2f);
                break;
            case "twin":
                // Near to, they hang closer, or the edge of the screen would cut them off.
                var swing = body.Fine ? 0.18f : 0;
                foreach (var side in new[] { -1, 1 })
                {
                    var root = Scalp(side * 108, 26, 1.12f);
                    f.Body();
                    f.Ring(root, Vector3.Normalize(root), 0.15f, 0.09f, tie);
                    for (var i = 0; i < 3; i++)
                    {
                        f.Body(0.05f);
                        // With each i the lock bends farther out, lower and farther back, and
                        // loses a fifth of length. On a fine body swing brings the first bend in
                        // from 0.62 to 0.44 and its tip from 0.3 to 0.192.
                        f.Lock(root, root + new Vector3(side * (0.62f - swing + i * 0.06f), 0.34f - i * 0.1f, -0.12f * i),
                            root + new Vector3(side * (0.3f - swing * 0.6f + 0.12f * i), -0.85f - length * (1 - 0.2f * i), 0.12f - 0.2f * i), 0.34f, 0.03f, hair,
                            new(0, -0.4f, 0), 0.75f).Leaf();
                        Finer(root, root + new Vector3(side * (0.67f - swing + i * 0.06f), 0.36f - i * 0.1f, 0.06f - 0.12f * i),
                            root + new Vector3(side * (0.33f - swing * 0.6f + 0.12f * i), -0.9f - length * (1 - 0.2f * i), 0.2f - 0.2f * i), 0.25f,
                            new(0, -0.4f, 0));
                    }
                }
                Nape(180, -30, 1.03f, 0.24f);
                Nape(150, -28, 1.03f, 0.24f);
                Nape(-150, -28, 1.03f, 0.24f);
                break;
            case "braid" when body.Fine:
                // Strands that cross each other, over the shoulder.
                for (var i = 0; i < 9; i++)
                {
                    // Links lean 38 degrees to alternating sides and shift by 0.09, so they seem
                    // to cross. They move forward up to i = 5 and then hang straight. The last
                    // lies at height -1.86 and depth 0.65, right above the tie at -2.04, which has
                    // to move if the count or the spacing changes.
                    f.At(new(0.74f + i % 2 * 0.09f, -0.5f - i * 0.17f, 0.4f + MathF.Min(i, 5) * 0.05f), turnZ: i % 2 == 0 ? 38 : -38);
                    f.Body(0.02f);
                    f.Ball(Vector3.Zero, new Vector3(0.12f, 0.2f, 0.14f) * (1 - i * 0.035f), (i % 3) switch { 0 => hair, 1 => light, _ => dark }, Finish.Hair);
                    f.Back();
                }
                f.Body();
                f.Ball(new(0.79f, -2.04f, 0.65f), 0.1f, tie);
                f.Body(0.02f);
                f.Lock(new(0.79f, -2.05f, 0.65f), new(0.76f, -2.2f, 0.72f), new(0.84f, -2.42f, 0.66f), 0.13f, 0.01f, hair, new(0, -2, -1), 0.8f).Leaf();
                foreach (var around in new[] { -120, -95, 95, 120, 150, 180, -150 }) Nape(around, -36, 1.05f, 0.24f);
                break;
            case "braid":
                var side2 = 0.55f;
                for (var i = 0; i < 5; i++)
                {
                    f.Body(0.03f);
                    // Balls 0.24 apart still overlap at the smallest size, 0.76, and make one
                    // rope. The tie at -1.82 sits where a sixth ball would be.
                    f.Ball(new Vector3(side2 + 0.16f, -0.62f - i * 0.24f, 0.42f + i * 0.03f) + new Vector3(i % 2 * 0.05f, 0, 0), new Vector3(0.19f, 0.17f, 0.17f) * (1 - i * 0.06f), hair, Finish.Hair);
                }
                f.Body();
                f.Ball(new(side2 + 0.18f, -1.82f, 0.56f), 0.11f, tie);
                foreach (var around in new[] { -120, -95, 95, 120, 150, 180, -150 }) Nape(around, -36, 1.05f, 0.24f);
                break;
            case "bun":
                f.Body();
                f.Ball(new(0, 0.98f, -0.42f), 0.4f, hair, Finish.Hair);
                f.Ring(new(0, 0.78f, -0.32f), new(0, 1, -0.4f), 0.24f, 0.08f, tie);
                Nape(180, -30, 1.03f, 0.22f);
                Nape(130, -28, 1.03f, 0.22f);
                Nape(-130, -28, 1.03f, 0.22f);
                break;
            case "curly" when body.Fine:
                for (var ring = 0; ring < 7; ring++)
                    for (var i = 0; i < 13; i++)
                    {
                        // Seven rings lie at 66, 48, 30, 12, -6, -24 and -42 degrees. Odd ones are
                        // turned by 9, about half the spacing of 19.7, so balls sit over gaps. The
                        // test below opens the last three rings in front of 92 and 268 degrees,
                        // and drops the first three under a covering hat.
                        float around = 62 + i * 19.7f + ring % 2 * 9, up = 66 - ring * 18;
                        // Not over the cheeks, nor over a hat.
                        if ((up < 12 && around is < 92 or > 268) || (up > 20 && IsCovered)) continue;
                        f.Body(0.06f);
                        f.Ball(Scalp(around, up, 1.08f), 0.21f + (i * 5 + ring * 3) % 4 * 0.025f, (i + ring) % 3 == 0 ? light : hair, Finish.Hair);
                    }
                // Over the crown, where the rings leave a gap.
                for (var i = 0; i < 7 && !IsCovered; i++)
                {
                    f.Body(0.06f);
                    // The rings end near 298 or 307 degrees and begin again at 62. These seven
                    // balls bridge that stretch from -66 to 66, alternately 60 and 75 degrees up.
                    f.Ball(Scalp(-66 + i * 22, 60 + i % 2 * 15, 1.1f), 0.25f, i % 3 == 0 ? light : hair, Finish.Hair);
                }
                break;
            case "curly":
                for (var ring = 0; ring < 4; ring++)
                    for (var i = 0; i < 9; i++)
                    {
                        f.Body(0.08f);
                        f.Ball(Scalp(70 + i * 27.5f, 62 - ring * 34, 1.03f), 0.32f, hair, Finish.Hair);
                    }
                break;
        }
        if (look.Word("ornament") == "ribbon" && body.Fine)
        {
            // A bow at the side of the crown: two loops and a knot.
            var knot = Scalp(34, 56, 1.2f);
            // The bow is built flat around the origin and tilted by this frame, so its two loops
            // differ just by the sign of side.
            f.At(knot, turnX: -24, turnZ: -24);
            foreach (var side in new[] { -1, 1 })
            {
                f.Body();
                f.Lock(Vector3.Zero, new(side * 0.22f, 0.16f, 0.02f), new(side * 0.42f, 0.02f, 0), 0.17f, 0.1f, tie, new(0, 0, -3), 0.45f, Finish.Cloth).Leaf();
                f.Ball(new(side * 0.25f, 0.03f, 0), new Vector3(0.19f, 0.15f, 0.08f), tie);
            }
            f.Body();
            f.Ball(new(0, 0.02f, 0.05f), new Vector3(0.085f, 0.095f, 0.08f), tie);
            f.Back();
        }
        else if (look.Word("ornament") == "ribbon")
            foreach (var side in new[] { -1, 1 })
            {
                f.Body();
                f.Lock(Scalp(12, 70, 1.14f), Scalp(12 + side * 50, 76, 1.5f), Scalp(12 + side * 88, 60, 1.34f), 0.1f, 0.2f, tie, Vector3.Zero, 0.5f, Finish.Cloth);
            }
        else if (look.Word("ornament") == "flower")
        {
            var middle = Scalp(58, 34, 1.16f);
            f.Body();
            for (var i = 0; i < 5; i++)
            {
                var a = i * MathF.Tau / 5;
                // Petals stand 72 degrees apart. Z runs against X because the skull falls away to
                // the right at 58 degrees; without it the flower would stand off the hair on one
                // side. Its heart then sits 0.08 farther out.
                f.Ball(middle + new Vector3(MathF.Cos(a) * 0.11f, MathF.Sin(a) * 0.15f, MathF.Cos(a) * -0.09f), 0.11f, tie);
            }
            f.Body();
            f.Ball(middle + Vector3.Normalize(middle) * 0.08f, 0.085f, "#FFE070");
        }
        else if (look.Word("ornament") == "circlet")
        {
            f.Body();
            // Only the front of the band shows; behind, the hair covers it.
            var over = body.Fine ? 0.13f : 0;
            // A fine head wears the band at 0.53 instead of 0.4, with the radius reduced from 1.1
            // to 1.061 as the head narrows upwards. The stone moves by the same amounts and so
            // stays on the band.
            f.Ring(new(0, 0.4f + over, 0.03f), new(0, 1, 0.14f), 1.1f - over * 0.3f, 0.04f, "#F0C858", Finish.Metal);
            f.Box(new(0, 0, -1.2f), new(2, 2, 1.6f), 0, "#F0C858").Cut();
            f.Body();
            f.Ball(new(0, 0.25f + over, 1.12f - over * 0.3f), 0.1f, tie, Finish.Glass);
        }
    }

    /// <summary>Covers the back of the head with locks from the crown that flick out at the neck.</summary>
    void Comb(float from, float tipUp, float lift)
    {
        for (var i = 0; i <= 7; i++)
        {
            // Spreads eight locks evenly and symmetrically about the back. With from at 96 the
            // step is 168 / 7 = 24 degrees, which leads from 96 to 264 and leaves the front to
            // Bangs.
            var around = from + i * (360 - 2 * from) / 7;
            if (body.Fine)
            {
                // The ends flick out, no two alike.
                Tuft(Scalp(around, 80, 0.98f), Scalp(around, 24, 1.5f), Scalp(around + (i % 2 == 0 ? 7 : -7), tipUp - i % 2 * 10 + i % 3 * 5, lift + 0.04f + i % 3 * 0.05f), 0.3f, Vector3.Zero, 0.42f);
                continue;
            }
            f.Body(0.04f);
            f.Lock(Scalp(around, 80, 0.98f), Scalp(around, 26, 1.52f), Scalp(around + (i % 2 == 0 ? 5 : -5), tipUp - i % 2 * 8, lift - i % 3 * 0.04f), 0.3f, 0.03f, hair, Vector3.Zero, 0.42f);
        }
    }

    /// <summary>Locks that stand off the crown: without them a head of short hair looks like a helmet.</summary>
    void Tousle()
    {
        for (var i = 0; i < 7; i++)
        {
            // Seven locks go from 48 to 312 degrees and leave the 96 degrees over the forehead to
            // the fringe. Roots lie 20 degrees before the bend, while tips go 16 onwards or 10
            // back, so the locks point in different directions.
            float around = 48 + i * 44, high = 1.3f + i % 3 * 0.05f;
            Tuft(Scalp(around - 20, 78, 1.0f), Scalp(around, 64, high), Scalp(around + (i % 2 == 0 ? 16 : -10), 30 - i % 3 * 7, 1.2f + i % 2 * 0.06f), 0.25f, Vector3.Zero, 0.45f);
        }
    }

    /// <summary>
    /// A short lock close to the neck, from 30 degrees above the middle of the head down to up.
    /// Styles that gather the hair in a tail, braid or bun use it to close the nape.
    /// </summary>
    void Nape(float around, float up, float lift, float width)
    {
        f.Body(0.05f);
        f.Lock(Scalp(around, 30, 0.98f), Scalp(around, 0, 1.2f), Scalp(around, up, lift), width, 0.03f, hair, Vector3.Zero, 0.5f);
    }

    /// <summary>A long lock that falls from the crown over the side or back.</summary>
    void Fall(float around, float lift, float bottom, float width)
    {
        f.Body(0.05f);
        // The tip takes X and Z from this point and its height from bottom, so the lock hangs
        // straight where a lower Scalp angle would curl it under the head. The bend sags by 0.12
        // of bottom, which is 0.086 for a bob.
        var outward = Scalp(around, 0, lift);
        if (body.Fine)
        {
            Tuft(Scalp(around, 42, 0.98f), Scalp(around, 12, 1.3f) + new Vector3(0, bottom * 0.12f, 0), new Vector3(outward.X * 0.98f, bottom, outward.Z * 0.98f), width, new(0, -0.3f, 0), 0.5f);
            return;
        }
        f.Lock(Scalp(around, 42, 0.98f), Scalp(around, 12, 1.3f) + new Vector3(0, bottom * 0.12f, 0),
            new Vector3(outward.X * 0.94f, bottom, outward.Z * 0.95f), width, 0.03f, hair, new(0, -0.3f, 0), 0.5f, Finish.Hair);
    }

    /// <summary>
    /// Draws glasses first and then at most one hat; no hat or an unknown word adds no shape. A
    /// frame opened in a branch is closed in that same branch, which the caller relies on for its
    /// own Back.
    /// </summary>
    void Wear()
    {
        if (look.Has("glasses"))
        {
            var rim = look.Color("glasses", "#3A3038");
            // Pushed up, they are goggles on the forehead.
            var up = look.Word("glasses", 1) == "up";
            // Tilting the frame back by 42 degrees lifts the whole pair onto the forehead. The
            // Back further down hangs on the same condition; if the two differed, the hat would be
            // tilted or the head's frame closed too early.
            if (up) f.At(new(0, 0.1f, 0), turnX: -42);
            foreach (var side in new[] { -1, 1 })
            {
                if (up)
                {
                    f.Body();
                    f.Ball(new(side * 0.33f, EyeLine + 0.1f, 1.1f), new Vector3(0.25f, 0.22f, 0.1f), "#A8E0F0", Finish.Glass);
                }
                f.Body();
                f.Ring(new(side * (up ? 0.33f : 0.385f), EyeLine + (up ? 0.1f : 0), up ? 1.13f : 0.95f), new Vector3(side * 0.3f, 0.03f, 1), up ? 0.25f : body.Fine ? 0.31f : 0.27f, up ? 0.07f : 0.035f, rim, Finish.Metal);
                if (!up) f.Stick(new(side * 0.66f, EyeLine + 0.05f, 0.83f), new(side * 0.97f, EyeLine + 0.08f, 0.1f), 0.03f, 0.03f, rim, Finish.Metal);
            }
            if (up) f.Ring(new(0, EyeLine + 0.1f, -0.04f), Vector3.UnitY, 1.1f, 0.06f, rim).Squash(1, 1.6f, 1);
            else f.Stick(new(-0.09f, EyeLine + 0.02f, 1.02f), new(0.09f, EyeLine + 0.02f, 1.02f), 0.032f, 0.032f, rim, Finish.Metal);
            if (up) f.Back();
        }
        var hat = look.Color("hat", "#B04A3C");
        var band = look.Color("hat", "#F0E0B0", 1);
        f.Body();
        switch (look.Word("hat"))
        {
            case "straw":
                f.Drum(new(0, 0.42f, -0.02f), new(0, 0.52f, -0.04f), body.Fine ? 1.58f : 1.75f, body.Fine ? 1.46f : 1.62f, 0.045f, hat);
                f.Body(0.1f);
                f.Ball(new(0, 0.62f, -0.04f), new Vector3(1.02f, 0.78f, 1.02f), hat);
                // The crown ball reaches down to 0.62 - 0.78 = -0.16 and would show before the
                // brow, so the part beneath the brim is taken off.
                if (body.Fine) f.Box(new(0, -1.55f, 0), new(3, 2, 3), 0, hat).Cut();
                // The drum's radius of 1.2 exceeds the crown's 1.02. Stain lets it colour the hat
                // where they overlap; as a solid shape it would stand out as a ring. The bands of
                // the other hats rest on the same idea.
                f.Drum(new(0, 0.4f, 0), new(0, 0.78f, 0), 1.2f, 1.2f, 0, band).Stain();
                break;
            case "cap" when body.Fine:
                f.At(Vector3.Zero, turnX: -14);
                f.Ball(new(0, 0.42f, -0.06f), new Vector3(1.15f, 0.78f, 1.12f), hat);
                f.Ball(new(0, -0.56f, 0), new Vector3(2, 0.86f, 2), hat).Cut();
                f.Drum(new(0, 0.2f, 0), new(0, 0.42f, 0), 1.5f, 1.5f, 0, band).Stain();
                // The tilt ends here because the button is placed in plain head coordinates and
                // the peak opens a frame with an angle of its own.
                f.Back().Body();
                f.Ball(new(0, 1.2f, 0.24f), 0.09f, band);
                f.Body(0.04f);
                f.At(new(0, 0.53f, 0.92f), turnX: 24);
                f.Ball(Vector3.Zero, new Vector3(0.86f, 0.07f, 0.6f), hat);
                f.Back();
                break;
            case "cap":
                f.Ball(new(0, 0.42f, -0.05f), new Vector3(1.12f, 0.86f, 1.1f), hat);
                f.Ball(new(0, -0.52f, 0), new Vector3(2, 0.8f, 2), hat).Cut();
                f.Body(0.05f);
                f.Ball(new(0, 0.34f, 0.98f), new Vector3(0.76f, 0.09f, 0.55f), band);
                break;
            case "beret":
                f.At(new(0.14f, 0.72f, -0.06f), turnZ: -16);
                f.Ball(Vector3.Zero, new Vector3(1.16f, 0.4f, 1.1f), hat);
                f.Body();
                f.Stick(new(0, 0.36f, 0), new(0.05f, 0.52f, 0), 0.04f, 0.05f, band);
                f.Back();
                break;
            case "wreath":
                // Leaves that follow each other around the head, and a blossom between them.
                for (var i = 0; i < 16; i++)
                {
                    var around = i * 22.5f;
                    f.Body();
                    // Sixteen steps of 22.5 degrees close the circle. A leaf spans 30 and so
                    // reaches 7.5 over the next one; blossoms go with the even leaves.
                    f.Lock(Scalp(around, 30, 1.12f), Scalp(around + 14, 36 + i % 2 * 8, 1.24f), Scalp(around + 30, 34 + i % 2 * 14, 1.2f), 0.13f, 0.01f, hat, Vector3.Zero, 0.35f, Finish.Leaf).Leaf();
                    if (i % 2 == 1) continue;
                    f.Body();
                    f.Ball(Scalp(around + 11, 33, 1.24f), 0.085f, band);
                }
                break;
            case "hood" when body.Fine:
                // It runs to a soft point behind, and closes around the neck.
                f.Join = 0.2f;
                f.Ball(new(0, 0.1f, -0.1f), new Vector3(1.14f, 1.16f, 1.12f), hat);
                f.Lock(new(0, 0.5f, -0.5f), new(0, 1.05f, -1.1f), new(0.12f, 0.35f, -1.8f), 0.6f, 0.08f, hat, new(0, 0, 0.5f), 1, Finish.Cloth);
                f.Drum(new(0, -1.62f, -0.16f), new(0, -0.3f, -0.12f), 0.86f, 1.04f, 0.1f, hat).Flat(0.9f);
                f.Join = 0.1f;
                // The opening is cut once the hood, its point and the collar are there. The rings
                // around the neck come after the cut and so stay whole.
                f.Ball(new(0, -0.14f, 1.08f), new Vector3(0.84f, 0.92f, 0.92f), hat).Cut();
                for (var i = -1; i <= 1; i++) f.Ring(new(0, -1.16f - i * 0.2f, -0.06f), new(i * 0.12f, 1, 0.3f), 0.8f, 0.1f, hat);
                break;
            case "hood":
                f.Ball(new(0, 0.1f, -0.1f), new Vector3(1.2f, 1.2f, 1.14f), hat);
                f.Ball(new(0, -0.22f, 1.1f), new Vector3(0.86f, 0.96f, 0.9f), hat).Cut();
                break;
            case "witch":
                f.Drum(new(0, 0.44f, 0), new(0, 0.54f, 0), 1.72f, 1.6f, 0.045f, hat);
                f.Body(0.14f);
                f.Lock(new(0, 0.5f, 0), new(0, 1.7f, -0.05f), new(0.55f, 1.95f, -0.25f), 1.0f, 0.08f, hat, new(0, 0, -9), 1, Finish.Cloth);
                f.Drum(new(0, 0.4f, 0), new(0, 0.76f, 0), 1.25f, 1.25f, 0, band).Stain();
                break;
            case "chef":
                var crown = body.Fine ? 1.08f : 1.24f;
                f.Drum(new(0, 0.55f, -0.05f), new(0, crown - 0.14f, -0.08f), 0.86f, 0.84f, 0.05f, hat);
                f.Body(0.12f);
                // 1.047 radians is a sixth of a turn. The drum ends 0.14 below the centres of
                // these balls, whose radius is 0.46, so they sink into it and leave no gap.
                for (var i = 0; i < 6; i++) f.Ball(new(MathF.Sin(i * 1.047f) * 0.5f, crown, MathF.Cos(i * 1.047f) * 0.5f), 0.46f, hat);
                break;
            case "helmet":
                f.Ball(new(0, 0.16f, -0.04f), new Vector3(1.16f, 1.14f, 1.14f), hat, Finish.Metal);
                f.Ball(new(0, -0.66f, 0.95f), new Vector3(0.84f, 1.06f, 0.95f), hat, Finish.Metal).Cut();
                f.Ball(new(0, -1.3f, 0), new Vector3(2, 0.8f, 2), hat, Finish.Metal).Cut();
                // The borders reuse the centres of the two cuts above with larger radii, around
                // the face 0.95 by 1.18 against 0.84 by 1.06. What remains of the metal just
                // outside an opening takes the trim colour. If a cut is moved or resized, its
                // border has to follow.
                if (body.Fine)
                {
                    // Without its borders it looks like an egg from near to.
                    f.Ball(new(0, -0.66f, 0.95f), new Vector3(0.95f, 1.18f, 1.1f), trim, Finish.Metal).Stain();
                    f.Ball(new(0, -1.3f, 0), new Vector3(2.1f, 0.92f, 2.1f), trim, Finish.Metal).Stain();
                    f.Box(new(0, 0.9f, 0.6f), new(0.1f, 0.7f, 0.8f), 0, trim, Finish.Metal).Stain();
                    foreach (var side in new[] { -1, 1 })
                    {
                        f.Body();
                        f.Ball(new(side * 0.92f, 0.2f, 0.66f), 0.1f, "#F0C050", Finish.Metal);
                    }
                }
                f.Body(0.04f);
                f.Lock(new(0, 1.16f, 0.5f), new(0, 1.56f, -0.2f), new(0, 0.9f, -1.3f), 0.15f, 0.1f, band, Vector3.Zero, 0.8f, Finish.Cloth);
                break;
            case "bandana" when body.Fine:
                // Higher over the forehead than at the nape, pulled into folds by the knot behind.
                f.At(Vector3.Zero, turnX: -24);
                f.Body(0.04f);
                f.Ball(new(0, 0.15f, 0), new Vector3(1.12f, 1.0f, 1.12f), hat);
                // Seven folds start along the brow, where i * i * 0.055 bends the line back from
                // depth 1.06 in the middle to 0.565 at the ends. Behind, they draw together
                // between -0.3 and 0.3.
                for (var i = -3; i <= 3; i++)
                    f.Lock(new(i * 0.3f, 0.34f, 1.06f - i * i * 0.055f), new(i * 0.42f, 1.5f - Math.Abs(i) * 0.14f, 0.2f), new(i * 0.1f, 0.5f, -1.1f), 0.1f, 0.05f, hat, Vector3.Zero, 0.4f, Finish.Cloth);
                f.Box(new(0, -1.74f, 0), new(3, 2, 3), 0, hat).Cut();
                f.Drum(new(0, 0.22f, 0), new(0, 0.38f, 0), 1.5f, 1.5f, 0, band).Stain();
                f.Body();
                f.Ball(new(0.98f, 0.2f, -0.52f), 0.13f, hat);
                foreach (var i in new[] { 0, 1 }) f.Lock(new(1.0f, 0.2f, -0.54f), new(1.35f, 0.24f - i * 0.2f, -0.6f), new(1.5f - i * 0.2f, -0.1f - i * 0.28f, -0.6f), 0.1f, 0.07f, hat, Vector3.Zero, 0.5f, Finish.Cloth);
                f.Back();
                break;
            case "bandana":
                f.Ball(new(0, 0.17f, -0.04f), new Vector3(1.13f, 1.07f, 1.11f), hat);
                f.Box(new(0, -1.68f, 0), new(3, 2, 3), 0, hat).Cut();
                f.Drum(new(0, 0.3f, 0), new(0, 0.46f, 0), 1.3f, 1.3f, 0, band).Stain();
                f.Body();
                f.Lock(Scalp(165, 16, 1.1f), Scalp(160, 4, 1.5f), Scalp(156, -22, 1.5f), 0.13f, 0.08f, hat, Vector3.Zero, 0.5f, Finish.Cloth);
                f.Lock(Scalp(175, 16, 1.1f), Scalp(185, 2, 1.45f), Scalp(192, -30, 1.35f), 0.13f, 0.08f, hat, Vector3.Zero, 0.5f, Finish.Cloth);
                break;
            case "crown":
                f.Drum(new(0, 0.74f, 0), new(0, 1.0f, 0), 0.78f, 0.84f, 0.04f, hat, Finish.Metal);
                for (var i = 0; i < 6; i++)
                {
                    var a = i * MathF.Tau / 6;
                    // The six points lean outwards from radius 0.8 to 0.88, and the stone at 0.9
                    // and height 1.32 sits just on the tip, which ends at 1.28.
                    f.Stick(new(MathF.Sin(a) * 0.8f, 0.95f, MathF.Cos(a) * 0.8f), new(MathF.Sin(a) * 0.88f, 1.28f, MathF.Cos(a) * 0.88f), 0.13f, 0.04f, hat, Finish.Metal);
                    f.Ball(new(MathF.Sin(a) * 0.9f, 1.32f, MathF.Cos(a) * 0.9f), 0.075f, band, Finish.Glass);
                }
                break;
            case "veil" when body.Fine:
                f.Join = 0.2f;
                f.Ball(new(0, 0.12f, -0.1f), new Vector3(1.14f, 1.13f, 1.12f), hat);
                f.Drum(new(0, -2.2f, -0.5f), new(0, 0.1f, -0.24f), 1.34f, 1.06f, 0.05f, hat).Flat(0.72f);
                f.Join = 0.12f;
                foreach (var side in new[] { -1, 1 })
                    for (var i = 0; i < 3; i++) f.Stick(new(side * (0.96f + i * 0.16f), -2.2f, 0.12f - i * 0.3f), new(side * (0.86f + i * 0.08f), -0.3f, 0.24f - i * 0.24f), 0.14f, 0.05f, hat);
                f.Join = 0.05f;
                // The ball frees the face and the box the throat below it. Both follow the folds
                // at the sides, so cloth that reaches into the opening is cut as well.
                f.Ball(new(0, -0.3f, 1.06f), new Vector3(0.86f, 1.02f, 0.94f), hat).Cut();
                f.Box(new(0, -2, 1.1f), new(0.78f, 1.5f, 1.4f), 0.2f, hat).Cut();
                f.Drum(new(0, 0.46f, 0), new(0, 0.6f, 0), 1.4f, 1.4f, 0, band).Stain();
                break;
            case "veil":
                f.Ball(new(0, 0.12f, -0.1f), new Vector3(1.16f, 1.14f, 1.14f), hat);
                f.Ball(new(0, -0.36f, 1.06f), new Vector3(0.94f, 1.1f, 0.92f), hat).Cut();
                // A new body begins after the cut, so the cloth hanging behind is not touched by
                // the opening for the face.
                f.Body(0.1f);
                f.Drum(new(0, -1.35f, -0.5f), new(0, 0.1f, -0.35f), 1.06f, 0.98f, 0.05f, hat).Flat(0.62f);
                f.Drum(new(0, 0.46f, 0), new(0, 0.6f, 0), 1.4f, 1.4f, 0, band).Stain();
                break;
        }
    }
}
