using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Trunk and dress of the small figures: the shapes of the body carry colours for necklines and panels, everything loose is laid over them.</summary>
public sealed partial class Person
{
    /// <summary>Width of the waist beside that of the shoulders.</summary>
    float Belly => look.Word("build") switch { "round" => 1.18f, "slim" => 0.74f, _ => look.Has("lady") ? 0.74f : 0.86f };

    float Waist => body.Hip + (body.Shoulder - body.Hip) * 0.32f;

    /// <summary>Depth of skirts and belts beside their width.</summary>
    const float roundness = 0.84f;

    void Torso()
    {
        float hip = body.Hip, shoulder = body.Shoulder, half = body.ShoulderHalf, depth = body.Depth, waist = Waist, belly = Belly;
        var flat = depth / half;
        f.Part("body", 0.2f);
        f.Drum(new(0, hip - body.LegRadius * 0.5f, 0), new(0, waist, 0), half * 0.84f, half * belly, half * 0.22f, top).Flat(Math.Min(1, flat * 1.12f));
        f.Drum(new(0, waist - half * 0.1f, 0), new(0, shoulder + half * 0.08f, 0), half * belly, half * 0.86f, half * 0.3f, top).Flat(Math.Min(1, flat * 1.05f));
        Neckline(waist);
        if (look.Word("top") == "vest") f.Box(new(0, waist - half * 5, 0), new(9, half * 5 - half * 0.1f, 9), 0, legs).Stain();
        if (look.Has("skirt")) Skirt();
        if (look.Word("top") is "coat" or "robe" or "tunic") CoatTails(waist);
        f.Part("trim");
        Buttons();
        if (look.Word("top") == "armor") Armor(waist);
        if (look.Has("apron")) Apron(waist);
        if (look.Has("belt")) Belt(waist);
        Shoulders();
    }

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
        Vee(half * 0.13f, trim);
        if (look.Word("top") is "coat" or "vest") Vee(0, look.Color("top", look.Color("top", "#F4EEE0", 1), 2));
        else Vee(0, skin);
    }

    /// <summary>The buttons of coats.</summary>
    void Buttons()
    {
        if (look.Word("top") is not ("coat" or "vest")) return;
        float half = body.ShoulderHalf;
        for (var i = 0; i < 3; i++)
            foreach (var side in new[] { -1, 1 })
            {
                f.Body();
                f.Ball(new(side * half * 0.55f, body.Shoulder - half * (0.62f + i * 0.42f), body.Depth * 0.96f), half * 0.075f, trim, Finish.Metal);
            }
    }

    void Skirt()
    {
        var color = look.Color("skirt", top);
        float half = body.ShoulderHalf, hip = body.Hip, waist = Waist;
        var length = look.Word("skirt") switch { "long" => 0.84f, "short" => 0.36f, _ => 0.58f };
        var bottom = hip * (1 - length);
        var wide = half * (look.Word("skirt") == "short" ? 1.16f : 1.22f);
        (bottom, wide) = Hem(bottom, wide);
        f.Part("skirt", 0.05f);
        f.Drum(new(0, bottom, 0), new(0, waist, 0), wide, half * (Belly + 0.03f), 0.06f, color).Flat(roundness);
        // Folds
        for (var i = 0; i < 9; i++)
        {
            var a = i * MathF.Tau / 9 + 0.35f;
            var rim = new Vector3(MathF.Sin(a) * wide * 0.97f, bottom + 0.05f, MathF.Cos(a) * wide * roundness * 0.97f);
            f.Stick(rim, new Vector3(rim.X * 0.6f, waist - half * 0.2f, rim.Z * 0.6f), half * 0.15f, half * 0.05f, color);
        }
        if (look.Word("skirt", 1) != "plain" && look.Has("trim"))
            f.Drum(new(0, bottom - 0.1f, 0), new(0, bottom + 0.13f, 0), wide * 1.4f, wide * 1.4f, 0, trim).Stain();
    }

    /// <summary>The long part of coats (open at the front) and robes.</summary>
    void CoatTails(float waist)
    {
        float half = body.ShoulderHalf, hip = body.Hip;
        var robe = look.Word("top") == "robe";
        var tunic = look.Word("top") == "tunic";
        var bottom = robe ? hip * 0.14f : tunic ? hip * 0.74f : hip * 0.45f;
        var wide = half * (robe ? 1.25f : tunic ? Belly + 0.14f : 1.14f);
        (bottom, wide) = Hem(bottom, wide);
        f.Part("skirt", 0.04f);
        f.Drum(new(0, bottom, 0), new(0, waist, 0), wide, half * (Belly + 0.04f), 0.05f, top).Flat(roundness);
        if (!robe && !tunic) f.Wedge(new(0, bottom - 0.1f, body.Depth), half * 0.55f, waist - bottom - half * 0.1f, half * 1.4f, 0, top).Cut();
        f.Drum(new(0, bottom - 0.1f, 0), new(0, bottom + 0.1f, 0), wide * 1.4f, wide * 1.4f, 0, trim).Stain();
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
        var (bottom, wide) = Hem(hip * 0.42f, half * (skirt ? 1.2f : Belly + 0.12f) + 0.05f);
        f.Body();
        f.Drum(new(0, bottom, 0), new(0, waist, 0), wide, half * (Belly + 0.08f), 0.03f, color).Flat(skirt ? roundness : Math.Min(1, roundness * 1.05f));
        foreach (var side in new[] { -1, 1 }) f.Box(new(side * half * 1.9f, hip * 0.5f, 0), new(half * 1.15f, hip, 9), 0, color).Cut();
        f.Box(new(0, hip * 0.5f, -depth * 5), new(9, hip, depth * 5), 0, color).Cut();
        f.Body();
        f.Box(new(0, waist + half * 0.36f, depth * 0.98f), new(half * 0.44f, half * 0.44f, 0.05f), 0.04f, color);
    }

    void Belt(float waist)
    {
        float half = body.ShoulderHalf, girth = half * (Belly + 0.1f);
        var round = look.Has("skirt") || look.Word("top") is "coat" or "robe" ? roundness * 1.03f : Math.Min(1, body.Depth / half * 1.3f);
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
            f.Drum(new(0, shoulder - half * 0.8f, -0.02f), new(0, shoulder + half * 0.22f, 0), half * 1.42f,
                half * 0.46f, half * 0.1f, capelet).Flat(0.8f);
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
            for (var i = 0; i < 2; i++)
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
