/*
 * Builds the neck, trunk and clothing of a portrait figure from a few ellipsoids and the words and
 * colours of its look. Bust fills masses and then calls Dress, which works from the skin outwards:
 * neck and shirt, coat or plates, skirt, borders, apron, strap, belt, and last what lies on the
 * shoulders. Shell swells the ellipsoids by a garment's thickness, and Front finds points on them,
 * so both need masses to be filled first. Garments are mostly made whole and then cut or stained
 * to shape, which makes the order of calls matter within a part. Placement frames opened with At
 * are closed with Back, and Join stays as last set, so a change to either carries on into later
 * shapes.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Neck, trunk and clothes of those who talk. On the field the same features are simpler (Clothes.cs).</summary>
public sealed partial class Person
{
    /// <summary>The rounded masses of the trunk: clothes are laid onto them.</summary>
    readonly List<(Vector3 Middle, Vector3 Half)> masses = [];

    /// <summary>From the hips to the base of the neck.</summary>
    float Trunk => body.Shoulder - body.Hip;
    /// <summary>
    /// Lies 58 hundredths of the way down from shoulder to hip: with Shoulder 8.8 and Hip 5.4 it is
    /// 8.8 - 3.4 * 0.58, about 6.83. It is also the height of the middle of masses[1], so belt,
    /// skirt and apron meet the trunk there.
    /// </summary>
    float NearWaist => body.Shoulder - Trunk * 0.58f;

    /// <summary>
    /// Adds the masses in a fixed order, chest, waist, hips, and then dresses them. NearSkirt, Bib
    /// and NearBelt fetch the waist as masses[1] and the hips as masses[2], so a new mass has to go
    /// after these three. The list is only added to here, and a second call would double it.
    /// </summary>
    void Bust()
    {
        var w = body.ShoulderHalf;
        var lady = look.Has("lady");
        // Half widths of chest, waist and hips.
        var (chest, waist, hip) = look.Word("build") switch
        {
            "round" => (w * 0.96f, w * 1.12f, w * 1.1f),
            "broad" => (w * 0.94f, w * 0.84f, w * 0.84f),
            "child" => (w * 0.84f, w * 0.78f, w * 0.86f),
            _ => lady ? (w * 0.8f, w * (look.Word("build") == "old" ? 0.76f : 0.64f), w * 0.94f) : (w * 0.88f, w * 0.7f, w * 0.76f),
        };
        // A round build gets a belly of 0.24, added in full to the depth of the waist and by 0.6
        // to that of the hips. The waist also moves forward by 0.144, so the belly swells to the
        // front rather than to the back.
        float neck = body.Shoulder, tall = Trunk, depth = body.Depth, belly = look.Word("build") == "round" ? 0.24f : 0;
        masses.Add((new(0, neck - tall * 0.27f, -0.02f), new(chest, tall * 0.31f, depth)));
        masses.Add((new(0, NearWaist, belly * 0.6f), new(waist, tall * 0.32f, depth * 0.86f + belly)));
        masses.Add((new(0, neck - tall * 0.88f, 0), new(hip, tall * 0.28f, depth * 0.96f + belly * 0.6f)));
        if (lady)
            foreach (var side in new[] { -1, 1 }) masses.Add((new(side * w * 0.36f, neck - tall * 0.34f, depth * 0.6f), new(w * 0.36f, w * 0.34f, depth * 0.48f)));

        // Comes last because the garments read the finished masses; the bust of a lady must be
        // among them, or borders and folds would sink into it.
        Dress();
    }

    /// <summary>The trunk with its sloping shoulders, and as much thicker as a garment is.</summary>
    void Shell(float thick, string color, float shoulders = 0.9f, Finish finish = Finish.Cloth)
    {
        // The thickness is added to all three half sizes, so garments nest by number: skin or
        // shirt 0, coat and plates 0.07, lapels 0.11, an apron over a coat 0.14, the sword strap
        // 0.15. A new layer needs a thickness between those of its neighbours to be seen.
        foreach (var (middle, half) in masses) f.Ball(middle, half + new Vector3(thick), color, finish);
        foreach (var side in new[] { -1, 1 })
            f.Stick(new(side * 0.22f, body.Shoulder + 0.1f, -0.14f), new(side * body.ShoulderHalf * shoulders, body.Shoulder - 0.34f * shoulders, -0.06f), 0.15f + thick, body.ArmRadius * 0.98f + thick, color, finish);
    }

    /// <summary>A point on the front of the trunk, so far above its skin.</summary>
    Vector3 Front(float x, float y, float above = 0)
    {
        // The floor for points outside the masses, such as those beside the neck: they still get a
        // usable depth instead of the root of a negative number.
        var z = 0.1f;
        foreach (var (m, h) in masses)
        {
            // Solves each ellipsoid for its front surface: u and v are the offsets from its middle
            // in half sizes, and what is left of 1 gives the depth. At x 0, 0.5 below a shoulder
            // of 8.8, the default chest has v of about 0.4, rest 0.84 and z of about 0.56. The
            // foremost mass wins; thickness is not included, so callers pass it in above.
            float u = (x - m.X) / h.X, v = (y - m.Y) / h.Y, rest = 1 - u * u - v * v;
            if (rest > 0) z = MathF.Max(z, m.Z + h.Z * MathF.Sqrt(rest));
        }
        return new(x, y, z + above);
    }

    /// <summary>A band of cloth that lies along three points; a lock only leans towards the middle one.</summary>
    void Band(Vector3 from, Vector3 over, Vector3 to, float wide, float end, string color, float flat = 0.22f)
    {
        // A quadratic curve passes its midpoint at half its control point plus a quarter of each
        // end. Taking twice the middle point less half the sum of the ends therefore puts the
        // curve through it: for heights 0, 1, 0 the control is 2 and the midpoint comes out at 1.
        f.Body();
        f.Lock(from, over * 2 - (from + to) / 2, to, wide, end, color, new(0, (from.Y + to.Y) / 2, -1.6f), flat, Finish.Cloth);
    }

    /// <summary>A slender column that widens into the shoulders, with the shadow of the chin on it.</summary>
    void Neck()
    {
        // The factor for a lady multiplies whichever build was chosen, as the switch binds tighter
        // than the product: a broad lady gets 1.2 * 0.78, about 0.94.
        var thick = look.Word("build") switch { "child" => 0.8f, "broad" => 1.2f, "round" => 1.14f, _ => 1 } * (look.Has("lady") ? 0.78f : 1);
        // The column ends 0.7 below the middle of the head, above the chin at 0.9, and starts 0.25
        // below the shoulder line, so that neither end shows as a gap.
        float low = body.Shoulder, high = body.Head - 0.7f;
        // Some necklines close around it.
        var narrow = look.Word("top") == "armor" || look.Has("collar");
        f.Stick(new(0, low - 0.25f, -0.14f), new(0, high, -0.04f), 0.34f * thick, 0.3f * thick, skin, Finish.Skin);
        foreach (var side in new[] { -1, 1 })
        {
            // The slope to the shoulder, and the cord from behind the ear to the collarbones.
            f.Stick(new(side * 0.1f * thick, low + 0.4f, -0.16f), new(side * (narrow ? 0.2f : 0.62f) * thick, low - 0.06f, -0.16f), 0.2f * thick, 0.12f * thick, skin, Finish.Skin);
            // The cord needs a tighter join than the masses around it, or it would melt into the
            // neck. The 0.3 is put back at once, because the other side and the shell that Dress
            // adds next depend on it.
            f.Join = 0.08f;
            f.Stick(new(side * 0.26f * thick, high + 0.05f, 0), new(side * 0.1f, low, 0.1f), 0.07f * thick, 0.04f * thick, skin, Finish.Skin);
            f.Join = 0.3f;
        }
        // The light comes from the left: the shadow of the chin falls to the right.
        var chin = new Figure().At(new Vector3(0, body.Head, 0), pose.HeadNod, pose.HeadTurn, pose.HeadTilt).Where(new(0, -0.9f, 0.4f));
        // The chin is worked out on a spare figure with the head's own nod, turn and tilt, so the
        // shadow follows the pose. With the head straight, Head 10.32 and Shoulder 8.8, the chin
        // is at 9.42; the shadow is centred at 9.72 and reaches about 0.68 up and down. A lower
        // chin gives a shorter one.
        f.At(new(chin.X * 0.5f + 0.12f * thick, chin.Y + 0.3f, 0.2f), turnZ: -16);
        f.Ball(Vector3.Zero, new Vector3(0.46f * thick, 0.3f + (chin.Y - low) * 0.62f, 1), SkinShade(0.36f), Finish.Skin).Stain();
        f.Back();
    }

    /// <summary>
    /// Shadows on skin are drawn towards a dull red, not towards grey, and start from the person's
    /// own skin, so they suit any complexion.
    /// </summary>
    string SkinShade(float by) => Tone(skin, new SkiaSharp.SKColor(0xA0, 0x30, 0x40), by);

    /// <summary>Two strokes that run out from the hollow of the throat.</summary>
    void Collarbones()
    {
        foreach (var side in new[] { -1, 1 })
        {
            // The wedge starts broad at the throat and thins outwards; 70 degrees from upright
            // leaves it rising 20 degrees towards the shoulder.
            f.At(new(side * 0.1f, body.Shoulder - 0.22f, 0), turnZ: side * -70);
            f.Wedge(Vector3.Zero, 0.028f, 0.38f, 3, 0, SkinShade(0.3f), Finish.Skin).Stain();
            f.Back();
        }
    }

    /// <summary>Is the neck bare down to the collarbones?</summary>
    bool HasWideNeck => look.Word("top") is not ("coat" or "vest" or "kimono" or "armor") && !look.Has("collar") && !look.Has("scarf");

    void Dress()
    {
        var coat = look.Word("top") is "coat" or "vest";
        // Falls back in steps: colour 2 of the top, then its colour 1, then cream. A vest replaces
        // the result with the colour of the sleeves, since shirt and sleeves are then one garment.
        var shirt = look.Color("top", look.Color("top", "#F4EEE0", 1), 2);
        float neck = body.Shoulder, waist = NearWaist;
        f.Part("body", 0.3f);
        if (look.Word("top") == "vest") shirt = look.Color("sleeves", shirt);
        Neck();
        Shell(0, coat ? shirt : top, look.Word("sleeves") == "bare" ? 0.66f : 0.9f);
        if (!coat) Creases(top, 0);
        // Depth and half width of the opening at the neck. Armor has a depth of 0, which must not
        // reach Neckline, where the depth is a divisor; the tests for a wide neck and for a depth
        // above 0 keep it out.
        var (deep, wide) = look.Word("top") switch { "coat" or "vest" => (0.26f, 0.4f), "kimono" => (0.72f, 0.36f), "armor" => (0, 0), _ => look.Has("collar") ? (0.3f, 0.4f) : HasWideNeck ? (0.54f, 0.52f) : (0.5f, 0.46f) };
        // The border of a wide one goes on over the shoulders, where no band can lie.
        if (HasWideNeck && !look.Has("capelet")) Neckline(deep + 0.2f, wide * (1 + 0.2f / deep), trim);
        // Skin goes on after the wider border and leaves just its rim. The border keeps the same
        // slope: 0.54 by 0.52 becomes 0.74 by about 0.71, so the rim is even along both edges.
        if (deep > 0) Neckline(deep, wide, skin);
        if (HasWideNeck) Collarbones();
        if (!look.Has("skirt") && look.Word("top") is "vest" or "armor") f.Box(new(0, waist - 5.3f, 0), new(9, 5, 9), 0, legs).Stain();
        if (look.Word("top") == "kimono")
        {
            // One side is folded over the other, down to the belt.
            f.At(new Vector3(0, neck - deep, 0), turnZ: -MathF.Atan2(wide, deep) * 180 / MathF.PI);
            // The strip goes on from one edge of the neckline, turned by the same slope, about
            // 26.6 degrees for 0.36 by 0.72. Being 2 long, it ends below the waist, where a
            // kimono's broad belt covers the end. The box begins at z 0, so the back keeps its
            // colour.
            f.Box(new(0, -1, 5), new(0.12f, 1, 5), 0, trim).Stain();
            f.Back();
        }
        if (look.Word("top") == "armor") Plates();
        if (look.Word("cloth") == "fur") Shaggy();

        if (coat)
        {
            // A garment of its own over the shirt, open at the front.
            f.Part("coat", 0.3f);
            // A part of its own is opened before this, so that the cuts below open the coat and
            // spare the shirt. The vest is cut off 0.45 below the waist, while the colour of the
            // legs already starts at 0.3, so no strip of shirt appears between them.
            Shell(0.07f, top, look.Word("top") == "vest" ? 0.66f : 0.9f);
            Creases(top, 0.07f);
            f.Join = 0.03f;
            Neckline(neck - waist - 0.1f, 0.42f, top, true);
            if (look.Word("top") == "vest") f.Box(new(0, waist - 5.45f, 0), new(9, 5, 9), 0, top).Cut();
        }
        NearSkirt();
        f.Part("trim");
        // A coat's depth and width here must match the opening cut above, as the lapels are cut
        // with the same wedge; otherwise they would stand off its edge or hang over it.
        Borders(coat, coat ? neck - waist - 0.1f : deep, coat ? 0.42f : wide);
        Bib();
        if (look.Word("weapon") == "sword" && pose.Left == null && !pose.Unarmed) Baldric();
        NearBelt();
        OnShoulders();
    }

    /// <summary>Breastplate and shoulder plates over what is worn below.</summary>
    void Plates()
    {
        float w = body.ShoulderHalf, neck = body.Shoulder;
        f.Part("plates", 0.3f);
        Shell(0.07f, top, 0.62f, Finish.Metal);
        f.Join = 0.03f;
        // Makes room for the neck: the opening is 0.46 wide at its narrow end, and the thickest
        // neck, that of a broad build, has a radius of about 0.41.
        f.Drum(new(0, neck - 0.1f, -0.1f), new(0, neck + 2, -0.1f), 0.46f, 0.6f, 0, top, Finish.Metal).Cut();
        // A ridge down the middle, and a border above the belt.
        f.Drum(new(0, NearWaist - 0.3f, 0), new(0, NearWaist + 0.22f, 0), 3, 3, 0, trim, Finish.Metal).Stain();
        f.Join = 0.16f;
        f.Stick(Front(0, neck - 0.5f, 0.03f), Front(0, NearWaist, 0.06f), 0.03f, 0.07f, top, Finish.Metal);
        // The sign of whom he guards.
        f.Body();
        f.Ball(Front(0, neck - 0.62f, 0.06f), new Vector3(0.2f, 0.2f, 0.07f), "#F0C050", Finish.Metal);
        f.Ball(Front(0, neck - 0.62f, 0.12f), new Vector3(0.1f, 0.1f, 0.05f), trim, Finish.Metal);
        f.Body(0.02f);
        f.Ring(new(0, neck + 0.13f, -0.08f), new(0, 1, 0.3f), 0.49f, 0.09f, trim, Finish.Metal);
        foreach (var side in new[] { -1, 1 })
        {
            f.At(new(side * w * 0.98f, neck - 0.32f, -0.04f), turnZ: -side * 30);
            // Three plates overlap like scales: each step down sits 0.17 lower and 0.05 further
            // out, and is a little narrower. The middle one takes the trim colour, so that the
            // edges can be told apart.
            for (var i = 2; i >= 0; i--)
            {
                f.Body();
                f.Ball(new(side * i * 0.05f, -i * 0.17f, 0), new Vector3(0.4f - i * 0.01f, 0.26f, 0.44f), i == 1 ? trim : top, Finish.Metal);
            }
            f.Back();
        }
    }

    /// <summary>Fur lies in tufts over chest and shoulders, the upper ones over the lower.</summary>
    void Shaggy()
    {
        var (pale, deep) = (Tone(top, SkiaSharp.SKColors.White, 0.4f), Tone(top, new SkiaSharp.SKColor(0x60, 0x58, 0x98), 0.16f));
        for (var row = 7; row >= 0; row--)
            for (var i = -4; i <= 4; i++)
            {
                // Odd rows are shifted by half a step, so that tufts cover the gaps of the row
                // below. The height also drops with the distance from the middle, to follow the
                // slope of the shoulders.
                var x = (i + row % 2 * 0.5f) * body.ShoulderHalf * 0.25f;
                var root = Front(x, body.Shoulder - 0.05f - row * 0.28f - MathF.Abs(x) * 0.2f, 0);
                f.Body(0.03f);
                // The 9 keeps the sum above zero for i down to -4, since a remainder keeps the
                // sign in C# and -2 % 3 would miss the case for 1. The same sign is wanted in i %
                // 2: odd tufts left of the middle lean left, those on the right lean right, and
                // even ones hang straight.
                f.Lock(root, root + new Vector3(0, -0.14f, 0.18f), root + new Vector3(i % 2 * 0.06f, -0.5f, 0.08f), 0.19f, 0.01f, ((i + row + 9) % 3) switch { 0 => pale, 1 => top, _ => deep }, root with { Z = -1 }, 0.6f).Strand();
            }
    }

    /// <summary>A pointed neckline: how far it reaches down, and its half width at the neck. It colours the garment, or is cut out of it.</summary>
    void Neckline(float deep, float wide, string color, bool cut = false)
    {
        const float up = 0.5f;
        f.At(new Vector3(0, body.Shoulder + up, body.Depth * 2.5f), turnZ: 180);
        // Turned by 180 degrees, the wedge has its broad end 0.5 above the shoulder line and its
        // point at the given depth. Its width is enlarged so that it is right at the shoulder
        // line: for 0.54 by 0.52 it starts at about 1.0 and has narrowed to 0.52 there. Its depth
        // begins at z 0, so only the front is touched.
        var wedge = f.Wedge(Vector3.Zero, wide * (deep + up) / deep, deep + up, body.Depth * 2.5f, 0, color, color == skin ? Finish.Skin : Finish.Cloth);
        if (cut) wedge.Cut();
        else wedge.Stain();
        f.Back();
    }

    /// <summary>Cloth is drawn from the armpits over the chest, and gathers above the waist.</summary>
    void Creases(string color, float thick)
    {
        // Silk falls smoothly: on it every fold throws a light of its own.
        if (look.Word("top") == "armor" || look.Word("cloth") == "silk") return;
        float w = body.ShoulderHalf, neck = body.Shoulder, tall = Trunk;
        f.Join = 0.12f;
        void Crease(Vector3 from, Vector3 to, float wide) => f.Stick(from, to, wide, wide * 0.4f, color);
        foreach (var side in new[] { -1, 1 })
        {
            // Folds are sunk into the cloth, not laid on it: a radius of 0.06 set 0.03 deep stands
            // out by 0.03, while the far end, with 0.024 at 0.04 deep, vanishes below the surface.
            // The thickness must be that of the shell they belong to.
            Crease(Front(side * w * 0.78f, neck - tall * 0.24f, thick - 0.03f), Front(side * w * 0.42f, neck - tall * 0.32f, thick - 0.04f), 0.06f);
            Crease(Front(side * w * 0.76f, neck - tall * 0.3f, thick - 0.03f), Front(side * w * 0.44f, neck - tall * 0.44f, thick - 0.04f), 0.055f);
            // A round belly stretches the cloth, so the folds above the waist are left out.
            if (look.Word("build") == "round") continue;
            Crease(Front(side * w * 0.52f, NearWaist + 0.12f, thick - 0.02f), Front(side * w * 0.12f, NearWaist + 0.34f, thick - 0.04f), 0.055f);
            Crease(Front(side * w * 0.5f, NearWaist + 0.32f, thick - 0.02f), Front(side * w * 0.2f, NearWaist + 0.6f, thick - 0.04f), 0.05f);
        }
    }

    /// <summary>Collars, lapels and the borders of necklines.</summary>
    void Borders(bool coat, float deep, float wide)
    {
        float neck = body.Shoulder;
        if (look.Word("top") == "kimono")
        {
            foreach (var side in new[] { -1, 1 }) Band(new(side * 0.26f, neck + 0.3f, -0.2f), new(side * 0.38f, neck - 0.02f, 0.2f), Front(side * 0.06f, neck - deep, 0.04f), 0.14f, 0.12f, trim, 0.3f);
            return;
        }
        if (!coat)
        {
            if (deep > 0 && !HasWideNeck)
                foreach (var side in new[] { -1, 1 }) Band(new(side * wide * 0.8f, neck + 0.2f, -0.16f), Front(side * wide * 0.62f, neck - deep * 0.2f, 0.05f), Front(side * 0.02f, neck - deep, 0.03f), 0.085f, 0.05f, trim, 0.35f);
            return;
        }
        // Lapels lie on the coat, and grow broader from its button to the collar.
        f.Part("lapels", 0.3f);
        // Begins as a whole shell over the coat, from which the opening, all below its point and
        // all behind z -0.2 are cut away.
        Shell(0.11f, trim, 0.5f);
        f.Join = 0.02f;
        Neckline(deep, wide, trim, true);
        f.Box(new(0, neck - deep - 5, 0), new(9, 5, 9), 0, trim).Cut();
        f.Box(new(0, neck, -9.2f), new(9, 9, 9), 0, trim).Cut();
        foreach (var side in new[] { -1, 1 })
        {
            // Each outer edge runs up from just below the point of the opening, and all beyond it
            // is cut off. With a depth of 1.87 and a width of 0.42 it leans about 19 degrees and
            // is 0.67 from the middle at the shoulder line, which leaves a lapel 0.25 broad there
            // and almost nothing at the point.
            var lean = MathF.Atan2(wide + 0.26f, deep + 0.1f) * 180 / MathF.PI;
            f.At(new(0, neck - deep - 0.08f, 0), turnZ: -side * lean);
            f.Box(new(side * 5, 0, 0), new(5, 9, 9), 0, trim).Cut();
            f.Back();
        }
        foreach (var side in new[] { -1, 1 })
        {
            // The collar stands around the neck.
            Band(new(side * 0.2f, neck + 0.36f, -0.34f), new(side * 0.42f, neck + 0.2f, 0.02f), Front(side * 0.44f, neck - 0.3f, 0.12f), 0.17f, 0.12f, trim);
            Band(new(side * 0.26f, neck + 0.28f, -0.06f), new(side * 0.33f, neck + 0.08f, 0.26f), Front(side * 0.12f, neck - 0.3f, 0.06f), 0.11f, 0.03f, look.Word("top") == "vest" ? look.Color("sleeves", "#F4EEE0") : look.Color("top", "#F4EEE0", 2));
            for (var i = 0; i < 3; i++)
            {
                f.Body();
                // The pairs draw closer together on the way down, and the last is level with the
                // point of the opening.
                f.Ball(Front(side * (0.6f - i * 0.07f), neck - deep * (0.5f + i * 0.25f), 0.09f), new Vector3(0.07f, 0.07f, 0.045f), trim, Finish.Metal);
            }
        }
        // Where somebody has slept in moss, some stays.
        if (!look.Has("moss")) return;
        // The sideways places are negated below, so the moss lies at the viewer's left. Its 0.19
        // lifts it clear of the lapels at 0.11, and tufts larger than 0.08 take the second colour.
        f.Body(0.04f);
        foreach (var (x, y, size) in ((float, float, float)[])[(0.5f, 0.1f, 0.07f), (0.42f, 0.04f, 0.1f), (0.5f, -0.06f, 0.1f), (0.4f, -0.12f, 0.09f), (0.47f, -0.2f, 0.08f), (0.38f, -0.26f, 0.05f), (0.44f, -0.34f, 0.045f)])
            f.Ball(Front(-x, neck + y - 0.16f, 0.19f), new Vector3(size, size * 0.85f, 0.05f), look.Color("moss", "#8CB654", size > 0.08f ? 1 : 0), Finish.Wool).Rough(0.04f, 11);
    }

    /// <summary>Skirts and the long parts of coats, which fall in folds from the waist.</summary>
    void NearSkirt()
    {
        var coat = look.Word("top") == "coat";
        var tails = coat || look.Word("top") is "robe" or "tunic";
        if (!look.Has("skirt") && !tails) return;
        var color = look.Has("skirt") ? look.Color("skirt", top) : top;
        var (middle, half) = masses[1];
        // The ratio of the waist's depth to its width flattens the whole skirt, so that it fits at
        // the top and keeps that oval down to the hem. The hem is taken from the hips, 1.42 times
        // their half width and a little more.
        float above = half.X + (coat ? 0.1f : 0.05f), deep = (half.Z + 0.08f) / (half.X + 0.05f), wide = masses[2].Half.X * 1.42f + 0.1f;
        var bottom = body.Hip - (look.Word("skirt") == "short" ? 0.5f : look.Word("top") == "tunic" ? 0.4f : 1.8f);
        f.Part("skirt", 0.1f);
        f.Drum(new(0, bottom, 0), new(0, NearWaist, middle.Z), wide, above, 0.05f, color).Flat(MathF.Min(1, deep));
        // Keeps the hips covered in the skirt's colour where they might press through the drum.
        f.Ball(masses[2].Middle, masses[2].Half + new Vector3(0.07f), color);
        for (var i = 0; i < 11; i++)
        {
            var a = i * MathF.Tau / 11 + 0.2f;
            var rim = new Vector3(MathF.Sin(a) * wide, bottom, MathF.Cos(a) * wide * deep);
            // Each fold runs from the hem to the waist along the same oval, thick below and thin
            // above. Dividing by the hem's width and multiplying by the waist's moves the point
            // inwards at the same angle, and 0.98 lets it sink in at the top.
            f.Stick(rim, new Vector3(rim.X / wide * above * 0.98f, NearWaist - 0.2f, rim.Z / wide * above * 0.98f), 0.16f, 0.03f, color);
        }
        // The slit ends 0.1 below the waist. It begins in front of z 0, so the back of the coat
        // stays whole.
        if (coat && !look.Has("skirt")) f.Wedge(new(0, bottom - 0.1f, 1.4f), 0.5f, NearWaist - bottom, 1.3f, 0, color).Cut();
    }

    /// <summary>The bib of an apron with its straps, and its lower part.</summary>
    void Bib()
    {
        if (!look.Has("apron")) return;
        var color = look.Color("apron", "#F4F0E4");
        float half = body.ShoulderHalf * 0.5f, top = body.Shoulder - Trunk * 0.26f;
        // Over a coat the apron must clear the lapels, which are 0.11 thick; over other tops 0.06
        // is enough.
        var thick = look.Word("top") is "coat" or "vest" ? 0.14f : 0.06f;
        f.Part("apron", 0.3f);
        Shell(thick, color);
        f.Join = 0.02f;
        // Only its front is left.
        foreach (var side in new[] { -1, 1 }) f.Box(new(side * (half + 3), top, 0), new(3, 9, 9), 0, color).Cut();
        f.Box(new(0, top + 5, 0), new(9, 5, 9), 0, color).Cut();
        f.Box(new(0, NearWaist - 5, 0), new(9, 5, 9), 0, color).Cut();
        f.Box(new(0, top, -9), new(9, 9, 9), 0, color).Cut();
        foreach (var side in new[] { -1, 1 }) Band(Front(side * half * 0.86f, top - 0.1f, thick + 0.01f), Front(side * half * 1.1f, body.Shoulder - 0.3f, thick + 0.04f), new(side * half * 1.04f, body.Shoulder + 0.1f, -0.1f), 0.09f, 0.09f, color, 0.3f);
        var (middle, waist) = masses[1];
        // Uses the skirt's own measure for the hem with 0.36 added instead of 0.1, so that the
        // apron hangs outside a skirt. Change both together.
        float above = waist.X + 0.14f, wide = masses[2].Half.X * 1.42f + 0.36f, bottom = body.Hip - 1;
        var flat = MathF.Min(1, (waist.Z + 0.08f) / (waist.X + 0.05f) + 0.03f);
        f.Body(0.08f);
        f.Drum(new(0, bottom, 0.04f), new(0, NearWaist + 0.1f, middle.Z), wide, above, 0.04f, color).Flat(flat);
        for (var i = -2; i <= 2; i++)
        {
            float x = MathF.Sin(i * 0.34f), z = MathF.Cos(i * 0.34f) * flat;
            f.Stick(new(x * wide, bottom, z * wide), new(x * above, NearWaist - 0.15f, middle.Z + z * above), 0.12f, 0.02f, color);
        }
        f.Box(new(0, bottom, -9.1f), new(9, 9, 9), 0, color).Cut();
        f.Body();
        // The band is added after the back has been cut away, and so goes all the way round the
        // waist.
        f.Drum(new(0, NearWaist - 0.02f, middle.Z), new(0, NearWaist + 0.16f, middle.Z), above + 0.05f, above + 0.05f, 0.03f, color).Flat(MathF.Min(1, (waist.Z + 0.18f) / above));
    }

    /// <summary>The strap that holds a sword on the back.</summary>
    void Baldric()
    {
        var strap = look.Color("belt", "#7A4E2C");
        f.Part("strap", 0.3f);
        Shell(0.15f, strap);
        f.Join = 0.02f;
        f.At(new(0, body.Shoulder - 0.9f, 0), turnZ: 36);
        // The inner faces of the two boxes are 0.11 from the middle of the turned frame, which
        // leaves a slanting strap 0.22 wide that follows the trunk in front and behind.
        foreach (var side in new[] { -1, 1 }) f.Box(new(side * 9.11f, 0, 0), new(9, 9, 9), 0, strap).Cut();
        f.Back();
        f.Box(new(0, NearWaist - 9, 0), new(9, 9, 9), 0, strap).Cut();
    }

    void NearBelt()
    {
        if (!look.Has("belt")) return;
        var (middle, half) = masses[1];
        var color = look.Color("belt", "#7A4E2C");
        // This is half the height of the belt. It also widens the lower edge and pushes the buckle
        // forward, so that a broad belt still clears the skirt and its buckle does not sink in.
        var wide = look.Word("top") == "kimono" ? 0.34f : 0.13f;
        f.Body();
        // A broad one lies over the folds of the skirt.
        f.Drum(new(0, NearWaist - wide, middle.Z), new(0, NearWaist + wide, middle.Z), half.X + 0.07f + wide * 0.5f, half.X + 0.11f, 0.04f, color).Flat((half.Z + 0.12f) / (half.X + 0.12f));
        f.Body();
        f.Box(new(0, NearWaist, middle.Z + half.Z + 0.1f + wide * 0.3f), new(0.14f, 0.12f, 0.05f), 0.02f, look.Color("belt", "#F0C050", 1), Finish.Metal);
    }

    void OnShoulders()
    {
        float w = body.ShoulderHalf, neck = body.Shoulder;
        if (look.Has("collar"))
        {
            f.Body(0.05f);
            foreach (var side in new[] { -1, 1 })
                f.Lock(new(side * 0.2f, neck + 0.3f, -0.14f), new(side * 0.66f, neck + 0.08f, 0.4f), Front(side * 0.1f, neck - 0.34f, 0.08f), 0.2f, 0.08f, look.Color("collar", trim), new(0, neck - 0.4f, -1.5f), 0.24f, Finish.Cloth);
        }
        if (look.Has("capelet"))
        {
            var capelet = look.Color("capelet", trim);
            f.Part("capelet", 0.1f);
            var wide = w + body.ArmRadius + 0.16f;
            f.Drum(new(0, neck - 0.98f, 0.02f), new(0, neck + 0.16f, -0.06f), wide, 0.46f, 0.08f, capelet).Flat(0.72f);
            for (var i = -3; i <= 3; i++)
            {
                var a = i * 0.42f;
                f.Stick(new(MathF.Sin(a) * wide * 0.98f, neck - 0.92f, MathF.Cos(a) * wide * 0.7f), new(MathF.Sin(a) * wide * 0.62f, neck - 0.34f, MathF.Cos(a) * wide * 0.44f), 0.09f, 0.02f, capelet);
            }
            // It lies on the shoulders, and hides where the sleeves begin.
            f.Join = 0.3f;
            foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.36f, neck + 0.04f, -0.1f), new(side * w * 0.92f, neck - 0.4f, -0.06f), 0.18f, body.ArmRadius + 0.09f, capelet);
            // Colours the hem: the capelet ends 0.98 below the shoulder line and the colour
            // reaches up to 0.84, which gives a border 0.14 high. The radius is far larger than
            // needed, so that the folds are caught too.
            f.Drum(new(0, neck - 1.2f, 0), new(0, neck - 0.84f, 0), w * 3, w * 3, 0, look.Color("capelet", trim, 1)).Stain();
            f.Body();
            f.Ball(new(0, neck - 0.02f, 0.46f), 0.11f, "#F0C050", Finish.Metal);
        }
        if (look.Has("bow"))
        {
            var bow = look.Color("bow", "#E84858");
            var knot = Front(0, neck - 0.42f, 0.1f);
            foreach (var side in new[] { -1, 1 })
            {
                f.Body();
                f.Lock(knot, knot + new Vector3(side * 0.25f, 0.3f, 0.05f), knot + new Vector3(side * 0.52f, 0.02f, -0.06f), 0.1f, 0.2f, bow, new(0, neck, -9), 0.6f, Finish.Cloth);
                f.Lock(knot, knot + new Vector3(side * 0.08f, -0.25f, 0.04f), knot + new Vector3(side * 0.24f, -0.66f, 0), 0.1f, 0.1f, bow, new(0, neck, -9), 0.5f, Finish.Cloth);
            }
            f.Body();
            // The knot comes last and sits further forward, to hide where loops and ends begin.
            f.Ball(knot + new Vector3(0, 0, 0.05f), 0.12f, bow);
        }
        if (look.Has("pauldron"))
        {
            f.At(new(w * 0.98f, neck - 0.3f, 0), turnZ: -32);
            f.Body();
            // The rim is wider than the plate and set 0.07 lower, so it shows as a border around
            // its foot. Only the shoulder at the viewer's right has one.
            f.Ball(new(0, -0.07f, 0), new Vector3(0.44f, 0.12f, 0.46f), look.Color("pauldron", trim, 1), Finish.Metal);
            f.Body();
            f.Ball(Vector3.Zero, new Vector3(0.38f, 0.26f, 0.41f), look.Color("pauldron", "#C8D0E0"), Finish.Metal);
            f.Back();
        }
        if (look.Has("scarf"))
        {
            var scarf = look.Color("scarf", "#D84A40");
            f.Part("scarf", 0.06f);
            f.Ring(new(0, neck + 0.04f, -0.02f), new Vector3(0.1f, 1, 0.2f), 0.48f, 0.17f, scarf);
            f.Body(0.06f);
            f.Ring(new(0, neck + 0.22f, -0.02f), new Vector3(-0.12f, 1, 0.16f), 0.42f, 0.14f, scarf);
            // Its ends hang down in front, one over the other.
            for (var end = 0; end < 2; end++)
            {
                // The second end hangs 0.34 lower and lies 0.05 further out than the first. For a
                // lady the middle point is lifted by another 0.14, to carry the cloth over the
                // bust.
                float x = 0.3f + end * 0.16f, low = neck - 0.95f - end * 0.34f, bulge = look.Has("lady") ? 0.14f : 0;
                Band(new(0.24f, neck + 0.04f, 0.36f), Front(x, neck - 0.46f, 0.12f + bulge + end * 0.05f), Front(x + 0.02f, low, 0.12f + end * 0.05f), 0.2f, 0.17f, scarf, 0.3f);
            }
        }
        if (look.Has("cape"))
        {
            var cape = look.Color("cape", "#B03844");
            f.Part("cape", 0.08f);
            var wide = w + body.ArmRadius;
            f.Drum(new(0, body.Hip - 1.6f, -0.9f), new(0, neck + 0.1f, -0.3f), wide * 2.3f, 0.9f, 0.05f, cape).Flat(0.4f);
            for (var i = -5; i <= 5; i++) f.Stick(new(i * wide * 0.44f, body.Hip - 1.6f, -0.3f), new(i * 0.17f, neck - 0.2f, -0.26f), 0.2f, 0.04f, cape);
            // The box begins at z -0.06, and so takes away the front of the drum and leaves a cape
            // that hangs behind the body.
            f.Box(new(0, neck, 8.94f), new(9, 9, 9), 0, cape).Cut();
            // It is laid over both shoulders.
            foreach (var side in new[] { -1, 1 })
            {
                f.Body(0.04f);
                f.Stick(new(side * 0.4f, neck + 0.2f, -0.16f), new(side * (w + 0.02f), neck - 0.3f, -0.1f), 0.2f, body.ArmRadius + 0.14f, cape);
                // Cuts off what hangs lower than 0.42 below the shoulder line, so that only the
                // upper part of each roll stays on the shoulder. The clasp is a body of its own,
                // added after the cut.
                f.Box(new(side * 0.4f, neck - 1.1f, 0), new(2, 0.68f, 2), 0, cape).Cut();
                f.Body();
                f.Ball(Front(side * 0.52f, neck - 0.24f, 0.2f), 0.1f, look.Color("cape", "#F0C050", 2), Finish.Metal);
            }
        }
    }
}
