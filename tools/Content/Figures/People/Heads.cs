/*
 * Builds the skull with its nose, the ears and the beard, in head radii around the middle of the
 * head, with the face towards positive z. The methods read words and colours from the look and add
 * shapes to the shared figure f. Body.Fine splits the work: a coarse head gets a few fixed balls
 * and single locks, a fine one gets face shapes, noses and layered strands. Nose and moustache
 * take their height from EyeLine, so moving the eyes moves them too, while the ears and the other
 * beards keep fixed heights.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Heads: the shape of a skull, noses, ears and beards.</summary>
public sealed partial class Person
{
    /// <summary>On the field all heads are round; a portrait tells a long face from a square one.</summary>
    void Skull()
    {
        // The coarse skull returns before the shape table and the nose, so the words for head and
        // nose change nothing here.
        if (!body.Fine)
        {
            f.Ball(new(0, 0.08f, 0), new Vector3(0.97f, 0.94f, 0.95f), skin, Finish.Skin);
            f.Ball(new(0, -0.36f, 0.13f), new Vector3(0.76f, 0.6f, 0.74f), skin, Finish.Skin);
            f.Ball(new(0, -0.82f, 0.4f), new Vector3(0.26f, 0.17f, 0.26f), skin, Finish.Skin);
            return;
        }
        // The build supplies the shape to use by default: "old" gives "sagging", which also adds
        // the jowls further down. A build that is not listed gives an empty word and so ends in
        // the last row of the table.
        var shape = look.Word("head", 0, look.Word("build") switch { "child" => "round", "old" => "sagging", "broad" => "square", "round" => "round", _ => "" });
        // Half widths of cheeks, jaw and chin, and how low the chin lies.
        var (cheek, jaw, chin, low) = shape switch
        {
            "long" => (0.74f, 0.53f, 0.13f, -0.99f),
            "square" => (0.8f, 0.64f, 0.24f, -0.93f),
            "round" => (0.83f, 0.55f, 0.08f, -0.89f),
            "pointed" => (0.76f, 0.5f, 0.05f, -0.96f),
            "sagging" => (0.8f, 0.58f, 0.14f, -0.91f),
            _ => (0.78f, 0.52f, 0.08f, -0.93f),
        };
        f.Ball(new(0, 0.2f, 0), new Vector3(0.93f, 0.82f, 0.94f), skin, Finish.Skin);
        f.Ball(new(0, -0.16f, 0.13f), new Vector3(cheek, 0.46f, 0.76f), skin, Finish.Skin);
        // Join is set before the ball it is meant for and shrinks with the pieces: the jaw is 0.37
        // high, the chin only 0.08. The last value, 0.12, also holds for the jowls and the nose.
        f.Join = 0.24f;
        f.Ball(new(0, low + 0.4f, 0.2f), new Vector3(jaw, 0.37f, 0.56f), skin, Finish.Skin);
        f.Join = 0.16f;
        // The chin ends 0.01 above low, since its middle is at low + 0.09 and its half height is
        // 0.08. For "round", low is -0.89, so the middle lies at -0.80 and the lower edge at
        // -0.88.
        f.Ball(new(0, low + 0.09f, 0.5f), new Vector3(chin, 0.08f, 0.14f), skin, Finish.Skin);
        f.Join = 0.12f;
        if (shape == "sagging")
            foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.42f, -0.62f, 0.4f), new Vector3(0.24f, 0.2f, 0.26f), skin, Finish.Skin);
        // With EyeLine at -0.14 this is -0.38; each nose below is placed relative to it.
        var nose = EyeLine - 0.24f;
        switch (look.Word("nose"))
        {
            case "bulb":
                f.Ball(new(0, nose, 0.98f), new Vector3(0.135f, 0.115f, 0.13f), skin, Finish.Skin);
                foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.11f, nose - 0.03f, 0.92f), 0.07f, skin, Finish.Skin);
                break;
            case "long":
                f.Stick(new(0, nose + 0.2f, 0.9f), new(0, nose - 0.03f, 1.08f), 0.05f, 0.075f, skin, Finish.Skin);
                break;
            case "hooked":
                f.Stick(new(0, nose + 0.22f, 0.88f), new(0, nose + 0.06f, 1.04f), 0.05f, 0.075f, skin, Finish.Skin);
                f.Stick(new(0, nose + 0.06f, 1.04f), new(0, nose - 0.07f, 1.0f), 0.075f, 0.055f, skin, Finish.Skin);
                break;
            case "snub":
                f.Ball(new(0, nose, 0.94f), new Vector3(0.085f, 0.07f, 0.1f), skin, Finish.Skin);
                break;
            default:
                // Only a hint.
                f.Stick(new(0, nose + 0.12f, 0.86f), new(0, nose - 0.01f, 0.93f), 0.03f, 0.05f, skin, Finish.Skin);
                break;
        }
    }

    /// <summary>
    /// Adds one ear a side by mirroring x with side. Long and plain ears take the skin colour, cat
    /// ears the hair colour with a pink inside; a word other than "long" or "cat" gives the plain
    /// ball.
    /// </summary>
    void Ears()
    {
        foreach (var side in new[] { -1, 1 })
        {
            f.Body(0.06f);
            if (look.Word("ears") == "long")
                f.Lock(new(side * 0.9f, -0.12f, 0), new(side * 1.35f, 0.02f, -0.1f), new(side * 1.72f, 0.34f, -0.25f), 0.17f, 0.03f, skin,
                    Vector3.Zero, 0.6f, Finish.Skin);
            else if (look.Word("ears") == "cat")
            {
                f.Lock(new(side * 0.55f, 0.75f, 0), new(side * 0.72f, 1.2f, 0), new(side * 0.8f, 1.52f, -0.05f), 0.3f, 0.05f, hair, new(0, 0.8f, -2), 0.5f);
                f.Ball(new(side * 0.7f, 1.12f, 0.14f), new Vector3(0.12f, 0.22f, 0.08f), "#F0A0A0", Finish.Skin);
            }
            else f.Ball(new(side * 0.96f, -0.14f, -0.02f), new Vector3(0.13f, 0.2f, 0.14f), skin, Finish.Skin);
        }
    }

    /// <summary>
    /// Picks the beard by its word and by body.Fine. The guarded fine cases must stand before the
    /// plain ones of the same word, or they could not be reached. A word without a case adds
    /// nothing.
    /// </summary>
    void Beard()
    {
        var color = look.Color("beard", hair);
        var (pale, deep) = (Tone(color, SkiaSharp.SKColors.White, 0.14f), Tone(color, new SkiaSharp.SKColor(0x40, 0x28, 0x58), 0.12f));
        switch (look.Word("beard"))
        {
            case "full" when body.Fine:
                // Rows of wavy strands, the upper ones over the lower; those of a row melt into each other.
                for (var row = 2; row >= 0; row--)
                {
                    // Rows 2, 1 and 0 get 5, 7 and 9 strands. The lowest row is built first, so
                    // the upper ones come after it.
                    var many = 9 - row * 2;
                    for (var i = 0; i < many; i++)
                    {
                        // Spreads the strands evenly from one side to the other: the fraction runs
                        // from -1 to 1 and is scaled to 40, 66 or 92 degrees for rows 2, 1 and 0,
                        // then turned into radians. Many must stay above 1, or this divides by
                        // zero.
                        var around = (i - (many - 1) / 2f) / ((many - 1) / 2f) * (92 - row * 26) * MathF.PI / 180;
                        // A hood covers its sides.
                        if (look.Word("hat") == "hood" && MathF.Abs(around) > 1) continue;
                        // The cosine lets the middle of a row hang 0.16 lower than its sides: in
                        // row 0 the middle root lies at -0.60, the outermost near -0.43. Odd and
                        // even strands wave by 0.06 to opposite sides.
                        float wide = 0.86f - row * 0.13f, y = -0.44f - row * 0.2f - 0.16f * MathF.Cos(around), wave = i % 2 * 0.12f - 0.06f;
                        var root = new Vector3(MathF.Sin(around) * wide, y, MathF.Cos(around) * wide * 0.92f);
                        var tip = root + new Vector3(MathF.Sin(around) * -0.2f + wave, -0.56f + i % 2 * 0.1f, -0.02f);
                        f.Body(0.05f);
                        f.Lock(root, (root + tip) / 2 + new Vector3(MathF.Sin(around) * 0.16f - wave, 0, MathF.Cos(around) * 0.2f), tip, 0.18f, 0.01f, ((i + row) % 3) switch { 0 => color, 1 => pale, _ => deep }, Vector3.Zero, 0.55f).Strand();
                    }
                }
                // A full beard includes the moustache; C# has no silent fall through, so the jump
                // is spelled out.
                goto case "moustache";
            case "full":
                f.Body(0.1f);
                // Five broad locks stand in for the rows of strands. The middle tip hangs to -1.32
                // and the outer ones end at -1.0, which rounds the beard off.
                for (var i = -2; i <= 2; i++)
                    f.Lock(Scalp(i * 28, -34, 0.93f), Scalp(i * 24, -55, 1.16f), new Vector3(i * 0.16f, -1.32f + Math.Abs(i) * 0.16f, 0.72f), 0.24f, 0.05f, color, Vector3.Zero, 0.7f);
                goto case "moustache";
            case "moustache":
                // The mouth line, -0.14 - 0.47 = -0.61; the moustache starts a little above it.
                var lip = EyeLine - MouthBelowEyes;
                foreach (var side in new[] { -1, 1 })
                {
                    f.Body(0.04f);
                    if (!body.Fine)
                    {
                        f.Lock(new(side * 0.04f, lip + 0.13f, 0.93f), new(side * 0.24f, lip + 0.16f, 0.96f), new(side * 0.42f, lip, 0.78f), 0.085f, 0.02f, color, Vector3.Zero, 0.8f);
                        continue;
                    }
                    // Each further strand ends lower and nearer the middle: the outer ends lie at
                    // 0.5, 0.4 and 0.3 to the side.
                    for (var i = 0; i < 3; i++)
                    {
                        f.Body(0.01f);
                        f.Lock(new(side * 0.02f, lip + 0.14f - i * 0.02f, 0.94f), new(side * (0.22f + i * 0.02f), lip + 0.19f - i * 0.08f, 1.04f), new(side * (0.5f - i * 0.1f), lip + 0.04f - i * 0.08f, 0.78f), 0.085f, 0.012f,
                            i switch { 0 => color, 1 => pale, _ => deep }, Vector3.Zero, 0.8f);
                    }
                }
                break;
            case "goatee" when body.Fine:
                // The middle strand hangs to -1.3 and its neighbours to -1.18, so the goatee runs
                // to a point.
                for (var i = -1; i <= 1; i++)
                {
                    f.Body(0.03f);
                    f.Lock(new(i * 0.1f, -0.76f, 0.62f), new(i * 0.14f, -0.92f, 0.84f), new(i * 0.04f, -1.3f + Math.Abs(i) * 0.12f, 0.7f), 0.13f, 0.008f, i switch { 0 => color, 1 => pale, _ => deep }, Vector3.Zero, 0.7f).Strand();
                }
                break;
            case "goatee":
                f.Body(0.05f);
                f.Lock(new(0, -0.8f, 0.66f), new(0, -1.0f, 0.8f), new(0, -1.25f, 0.72f), 0.16f, 0.03f, color, Vector3.Zero, 0.8f);
                break;
        }
    }
}
