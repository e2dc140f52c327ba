using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Trunk and dress: the shapes of the body carry colours for necklines and panels, everything loose is laid over them.</summary>
public sealed partial class Person
{
    /// <summary>Width of the waist beside that of the shoulders.</summary>
    float Belly => look.Word("build") switch { "round" => 1.18f, "slim" => 0.74f, _ => look.Has("lady") ? 0.74f : 0.86f };

    float Waist => body.Hip + (body.Shoulder - body.Hip) * 0.32f;

    /// <summary>Depth of skirts and belts beside their width.</summary>
    float Roundness => body.Fine ? Math.Min(0.95f, body.Depth / body.ShoulderHalf * 1.34f) : 0.84f;

    void Torso()
    {
        float hip = body.Hip, shoulder = body.Shoulder, half = body.ShoulderHalf, depth = body.Depth, waist = Waist, belly = Belly;
        var flat = depth / half;
        f.Part("body", body.Fine ? 0.35f : 0.2f);
        f.Drum(new(0, hip - body.LegRadius * 0.5f, 0), new(0, waist, 0), half * 0.84f, half * belly, half * 0.22f, top).Flat(Math.Min(1, flat * 1.12f));
        f.Drum(new(0, waist - half * 0.1f, 0), new(0, shoulder + half * 0.08f, 0), half * belly, half * 0.86f, half * 0.3f, top).Flat(Math.Min(1, flat * 1.05f));
        if (body.Fine)
        {
            if (look.Has("lady")) f.Ball(new(0, shoulder - half * 0.8f, depth * 0.42f), new Vector3(half * 0.66f, half * 0.46f, depth * 0.74f), top);
            // Shoulders slope from the neck.
            foreach (var side in new[] { -1, 1 })
                f.Stick(new(side * half * 0.2f, shoulder + half * 0.12f, -0.04f), new(side * half * 0.86f, shoulder - half * 0.16f, 0), half * 0.2f, body.ArmRadius * 1.12f, top);
        }
        if (body.Fine && look.Word("top") != "armor") Folds(waist);
        Neckline(waist);
        // Where one sees it well, the bib of an apron follows the chest.
        if (body.Fine && look.Has("apron")) f.Box(new(0, waist + half * 0.3f, depth), new(half * 0.5f, half * 0.5f, depth), 0, look.Color("apron", "#F4F0E4")).Stain();
        if (look.Word("top") == "vest") f.Box(new(0, waist - half * 5, 0), new(9, half * 5 - half * 0.1f, 9), 0, legs).Stain();
        if (body.Fine)
        {
            f.Body(0.1f);
            f.Stick(new(0, shoulder - 0.1f, -0.04f), new(0, body.Head - 0.75f, 0.04f), 0.31f, 0.26f, skin, Finish.Skin);
        }
        if (body.Fine && look.Word("cloth") == "fur") Fur(waist);
        if (look.Has("skirt")) Skirt();
        if (look.Word("top") is "coat" or "robe" or "tunic") CoatTails(waist);
        f.Part("trim");
        Edges(waist);
        if (look.Word("top") == "armor") Armor(waist);
        if (look.Has("apron")) Apron(waist);
        if (look.Has("belt")) Belt(waist);
        Shoulders();
    }

    /// <summary>Shaggy tufts over chest and shoulders, the upper rows over the lower.</summary>
    void Fur(float waist)
    {
        float half = body.ShoulderHalf, top = body.Shoulder, depth = body.Depth;
        var (pale, deep) = (Tone(this.top, SkiaSharp.SKColors.White, 0.4f), Tone(this.top, new SkiaSharp.SKColor(0x60, 0x58, 0x98), 0.16f));
        for (var row = 5; row >= 0; row--)
            for (var i = -5; i <= 5; i++)
            {
                var around = (i + row % 2 * 0.5f) * 17 * MathF.PI / 180;
                float y = top - half * (0.02f + row * 0.34f), wide = half * (row == 0 ? 0.78f : 1.02f);
                var root = new Vector3(MathF.Sin(around) * wide, y, MathF.Cos(around) * depth * 1.02f);
                var outward = new Vector3(MathF.Sin(around), 0, MathF.Cos(around));
                f.Body(0.03f);
                f.Lock(root, root + outward * 0.14f + new Vector3(0, -half * 0.2f, 0), root + outward * 0.1f + new Vector3(i % 2 * 0.05f, -half * 0.56f, 0), half * 0.2f, 0.01f,
                    ((i + row + 9) % 3) switch { 0 => pale, 1 => this.top, _ => deep }, new(0, y, 0), 0.6f).Strand();
            }
    }

    /// <summary>Cloth gathers where the arms begin and above the waist.</summary>
    void Folds(float waist)
    {
        float half = body.ShoulderHalf, shoulder = body.Shoulder, depth = body.Depth;
        foreach (var side in new[] { -1, 1 })
            for (var i = 0; i < 2; i++)
            {
                var from = new Vector3(side * half * (0.86f - i * 0.04f), shoulder - half * (0.52f + i * 0.5f), depth * 0.55f);
                var to = new Vector3(side * half * (0.42f - i * 0.1f), from.Y - half * (0.4f + i * 0.1f), depth * 0.84f);
                f.Join = half * 0.16f;
                f.Stick(from, to, half * 0.09f, half * 0.04f, top);
            }
    }

    /// <summary>Edges of their own look well only on a flat chest without a capelet; else they are painted.</summary>
    bool Lapels => body.Fine && !look.Has("capelet") && !(look.Has("lady") && (look.Word("top") is "vest" or "coat"));

    /// <summary>How far a neckline reaches down, and how wide it opens at the neck.</summary>
    (float Deep, float Wide) Opening(float waist) => look.Word("top") switch
    {
        "coat" or "vest" => (body.Shoulder - waist + body.ShoulderHalf * 0.1f, body.ShoulderHalf * 0.46f),
        "kimono" => (body.ShoulderHalf * 0.95f, body.ShoulderHalf * 0.46f),
        "armor" => (0, 0),
        _ => (body.ShoulderHalf * (look.Has("collar") ? 0.3f : 0.52f), body.ShoulderHalf * 0.42f),
    };

    void Neckline(float waist)
    {
        var (deep, wide) = Opening(waist);
        if (deep <= 0) return;
        float half = body.ShoulderHalf, up = half * 0.34f;
        void Vee(float more, string color) => f.At(new Vector3(0, body.Shoulder + up + more, body.Depth * 1.5f), turnZ: 180)
            .Wedge(Vector3.Zero, (wide + more) * (deep + up) / deep * 1.05f, deep + up + more * 2.6f, body.Depth * 1.45f, 0, color).Stain().Done().Back();
        if (!Lapels) Vee(half * 0.13f, trim);
        if (look.Word("top") is "coat" or "vest") Vee(0, look.Color("top", look.Color("top", "#F4EEE0", 1), 2));
        else Vee(0, skin);
    }

    /// <summary>Lapels and collar bands that follow the neckline, and the buttons of coats.</summary>
    void Edges(float waist)
    {
        var (deep, wide) = Opening(waist);
        float half = body.ShoulderHalf, shoulder = body.Shoulder, depth = body.Depth;
        var coat = look.Word("top") is "coat" or "vest";
        if (Lapels && deep > 0)
            foreach (var side in new[] { -1, 1 })
            {
                f.Body();
                f.Lock(new(side * half * 0.36f, shoulder + half * 0.3f, -depth * 0.25f), new(side * wide * 1.25f, shoulder + half * 0.02f, depth * 1.5f), new(0, shoulder - deep, depth * 0.99f),
                    half * (coat ? 0.2f : 0.12f), half * 0.05f, trim, new(0, shoulder - half, -depth * 0.5f), 0.2f, Finish.Cloth);
            }
        // Where somebody has slept in moss, some stays.
        if (Lapels && look.Has("moss"))
        {
            f.Body(half * 0.05f);
            foreach (var (x, y, size) in ((float, float, float)[])[(0.56f, 0.13f, 0.1f), (0.44f, 0.1f, 0.13f), (0.54f, -0.02f, 0.13f), (0.41f, -0.06f, 0.11f), (0.49f, -0.17f, 0.11f), (0.37f, -0.2f, 0.07f), (0.45f, -0.3f, 0.06f)])
                f.Ball(new(-half * x, shoulder + half * y, depth * 1.1f), new Vector3(half * size, half * size * 0.85f, half * 0.07f), look.Color("moss", "#8CB654", size > 0.12f ? 1 : 0), Finish.Wool).Rough(0.05f, 9);
        }
        if (!coat) return;
        for (var i = 0; i < 3; i++)
            foreach (var side in new[] { -1, 1 })
            {
                f.Body();
                f.Ball(new(side * half * 0.55f, shoulder - half * (0.62f + i * 0.42f), depth * (body.Fine ? 0.9f : 0.96f)), half * 0.075f, trim, Finish.Metal);
            }
    }

    void Skirt()
    {
        var color = look.Color("skirt", top);
        float half = body.ShoulderHalf, hip = body.Hip, waist = Waist;
        var length = look.Word("skirt") switch { "long" => 0.84f, "short" => 0.36f, _ => 0.58f };
        var bottom = hip * (1 - length);
        var wide = half * (look.Word("skirt") == "short" ? 1.16f : body.Fine ? 1.45f : 1.22f);
        (bottom, wide) = Hem(bottom, wide);
        f.Part("skirt", 0.05f);
        f.Drum(new(0, bottom, 0), new(0, waist, 0), wide, half * (Belly + 0.03f), 0.06f, color).Flat(Roundness);
        // Folds
        for (var i = 0; i < 9; i++)
        {
            var a = i * MathF.Tau / 9 + 0.35f;
            var rim = new Vector3(MathF.Sin(a) * wide * 0.97f, bottom + 0.05f, MathF.Cos(a) * wide * Roundness * 0.97f);
            f.Stick(rim, new Vector3(rim.X * 0.6f, waist - half * 0.2f, rim.Z * 0.6f), half * 0.15f, half * 0.05f, color);
        }
        if (look.Word("skirt", 1) != "plain" && look.Has("trim"))
            f.Drum(new(0, bottom - 0.1f, 0), new(0, bottom + (body.Fine ? 0.28f : 0.13f), 0), wide * 1.4f, wide * 1.4f, 0, trim).Stain();
    }

    /// <summary>The long part of coats (open at the front) and robes.</summary>
    void CoatTails(float waist)
    {
        float half = body.ShoulderHalf, hip = body.Hip;
        var robe = look.Word("top") == "robe";
        var tunic = look.Word("top") == "tunic";
        var bottom = robe ? hip * 0.14f : tunic ? hip * 0.74f : hip * (body.Fine ? 0.4f : 0.45f);
        var wide = half * (robe ? 1.25f : tunic ? Belly + 0.14f : 1.14f);
        (bottom, wide) = Hem(bottom, wide);
        f.Part("skirt", 0.04f);
        f.Drum(new(0, bottom, 0), new(0, waist, 0), wide, half * (Belly + 0.04f), 0.05f, top).Flat(Roundness);
        if (!robe && !tunic) f.Wedge(new(0, bottom - 0.1f, body.Depth), half * 0.55f, waist - bottom - half * 0.1f, half * 1.4f, 0, top).Cut();
        f.Drum(new(0, bottom - 0.1f, 0), new(0, bottom + (body.Fine ? 0.2f : 0.1f), 0), wide * 1.4f, wide * 1.4f, 0, trim).Stain();
    }

    void Armor(float waist)
    {
        float half = body.ShoulderHalf, shoulder = body.Shoulder, depth = body.Depth;
        f.Body(0.1f);
        f.Ball(new(0, (waist + shoulder) / 2 + half * 0.12f, depth * 0.14f), new Vector3(half * 0.96f, (shoulder - waist) * 0.62f, depth * 1.16f), top, Finish.Metal);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            f.Ball(new(side * half * 1.06f, shoulder - half * 0.12f, 0), new Vector3(half * 0.46f, half * 0.36f, half * 0.44f), top, Finish.Metal);
            f.Ball(new(side * half * 1.06f, shoulder - half * 0.44f, 0), new Vector3(half * 0.5f, half * 0.16f, half * 0.5f), trim, Finish.Metal);
        }
    }

    /// <summary>A bib, and a second, shorter skirt of which only the front is left.</summary>
    void Apron(float waist)
    {
        var color = look.Color("apron", "#F4F0E4");
        float half = body.ShoulderHalf, hip = body.Hip, depth = body.Depth;
        var skirt = look.Has("skirt");
        var (bottom, wide) = Hem(hip * 0.42f, half * (skirt ? body.Fine ? 1.52f : 1.2f : Belly + 0.12f) + 0.05f);
        f.Body();
        f.Drum(new(0, bottom, 0), new(0, waist, 0), wide, half * (Belly + 0.08f), 0.03f, color).Flat(skirt ? Roundness : Math.Min(1, Roundness * 1.05f));
        foreach (var side in new[] { -1, 1 }) f.Box(new(side * half * 1.9f, hip * 0.5f, 0), new(half * 1.15f, hip, 9), 0, color).Cut();
        f.Box(new(0, hip * 0.5f, -depth * 5), new(9, hip, depth * 5), 0, color).Cut();
        if (body.Fine) return;
        f.Body();
        f.Box(new(0, waist + half * 0.36f, depth * 0.98f), new(half * 0.44f, half * 0.44f, 0.05f), 0.04f, color);
    }

    void Belt(float waist)
    {
        float half = body.ShoulderHalf, girth = half * (Belly + 0.1f);
        var round = look.Has("skirt") || look.Word("top") is "coat" or "robe" ? Roundness * 1.03f : Math.Min(1, body.Depth / half * 1.3f);
        var wide = look.Word("top") == "kimono" ? 0.34f : 0.18f;
        f.Body();
        f.Drum(new(0, waist - half * wide, 0), new(0, waist + half * wide, 0), girth, girth * 0.98f, half * 0.04f, look.Color("belt", "#7A4E2C")).Flat(round);
        f.Body();
        f.Box(new(0, waist, girth * round), new(half * 0.15f, half * 0.14f, 0.04f), 0.02f, look.Color("belt", "#F0C050", 1), Finish.Metal);
    }

    /// <summary>What lies on the shoulders: collars, capelets, bows, plates, scarves and capes.</summary>
    void Shoulders()
    {
        float half = body.ShoulderHalf, hip = body.Hip, shoulder = body.Shoulder, depth = body.Depth;
        if (look.Has("collar"))
        {
            f.Body(0.05f);
            f.Ring(new(0, shoulder + half * 0.1f, 0.02f), Vector3.UnitY, half * 0.5f, half * 0.17f, look.Color("collar", trim));
        }
        if (look.Has("capelet"))
        {
            var capelet = look.Color("capelet", trim);
            f.Part("capelet", 0.04f);
            f.Drum(new(0, shoulder - half * 0.8f, -0.02f), new(0, shoulder + half * 0.22f, 0), half * (body.Fine ? 1.56f : 1.42f),
                half * (body.Fine ? 0.66f : 0.46f), half * 0.1f, capelet).Flat(body.Fine ? 0.74f : 0.8f);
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
                f.Lock(knot, knot + new Vector3(side * half * 0.3f, half * 0.34f, 0), knot + new Vector3(side * half * 0.62f, 0, -depth * 0.1f),
                    half * 0.1f, half * 0.24f, bow, new(0, shoulder, -9), 0.6f, Finish.Cloth);
                f.Lock(knot, knot + new Vector3(side * half * 0.1f, -half * 0.3f, 0), knot + new Vector3(side * half * 0.3f, -half * 0.72f, 0),
                    half * 0.13f, half * 0.1f, bow, new(0, shoulder, -9), 0.5f, Finish.Cloth);
            }
            f.Body();
            f.Ball(knot + new Vector3(0, 0, half * 0.06f), half * 0.14f, bow);
        }
        if (look.Has("pauldron"))
        {
            var plate = look.Color("pauldron", "#C8D0E0");
            if (body.Fine)
            {
                // A single plate lies over the shoulder, with a golden rim.
                f.At(new(half * 0.86f, shoulder - half * 0.16f, 0), turnZ: -24);
                f.Body();
                f.Ball(new(0, -half * 0.07f, 0), new Vector3(half * 0.45f, half * 0.12f, half * 0.5f), look.Color("pauldron", trim, 1), Finish.Metal);
                f.Body();
                f.Ball(Vector3.Zero, new Vector3(half * 0.39f, half * 0.26f, half * 0.45f), plate, Finish.Metal);
                f.Back();
            }
            for (var i = 0; i < 2 && !body.Fine; i++)
            {
                f.Body();
                f.Ball(new(half * (0.92f + i * 0.12f), shoulder - half * (0.1f + i * 0.26f), 0),
                    new Vector3(half * 0.36f, half * 0.24f, half * 0.4f), i == 0 ? plate : look.Color("pauldron", trim, 1), Finish.Metal);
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
            var (bottom, _) = Hem(hip * 0.42f, 1);
            f.Drum(new(0, bottom, -depth * 0.55f), new(0, shoulder + half * 0.12f, -depth * 0.25f), half * 1.25f, half * 0.86f, 0.05f, cape).Flat(0.6f);
            f.Box(new(0, (bottom + shoulder) / 2, depth * 1.55f), new(half * 2, shoulder, depth * 1.75f), 0, cape).Cut();
            f.Drum(new(0, bottom - 0.1f, 0), new(0, bottom + half * 0.2f, 0), half * 3, half * 3, 0, look.Color("cape", trim, 1)).Stain();
            f.Body();
            f.Ball(new(0, shoulder - half * 0.02f, depth * 0.95f), half * 0.15f, look.Color("cape", "#F0C050", 2), Finish.Metal);
        }
    }
}
