using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>The light of a place: how strong its shades are, 0 to 1, and the colours between which the ground lies.</summary>
/// <param name="Sun">shadows thrown by things and walls</param>
/// <param name="Base">shade that lies everywhere</param>
/// <param name="Edge">further shade along walls and woods, and how many cells it reaches</param>
/// <param name="Contact">further shade at the foot of things</param>
/// <param name="OffPath">further shade on ground off the paths</param>
/// <param name="Path">warm light on paths</param>
/// <param name="Landmark">warm light around what shines</param>
/// <param name="Pool">light before windows, lamps and hearths</param>
/// <param name="Patches">how much wide patches of the ground differ</param>
/// <param name="Own">how much of its own colour the ground keeps in the shade: after sunset the sky gives it one</param>
public sealed record Sky(string Shade, string Warm, float Sun, float Base, float Edge, float Reach, float Contact, float OffPath, float Path, float Landmark, float Pool, float Patches = 0, float Own = 0.5f)
{
    static readonly Dictionary<string, Sky> skies = new()
    {
        ["day"] = new("#2E2460", "#FFEBC4", 0.42f, 0, 0.26f, 1.2f, 0.22f, 0.10f, 0.27f, 0.28f, 0, 0.26f),
        ["snow"] = new("#24408C", "#FFF3DE", 0.40f, 0, 0.24f, 1.2f, 0.20f, 0.03f, 0.24f, 0.30f, 0.16f, 0.2f),
        ["evening"] = new("#1B1466", "#FFB860", 0.38f, 0.08f, 0.42f, 1.4f, 0.26f, 0.20f, 0.15f, 0.44f, 0.62f, 0.34f, 0.25f),
        ["room"] = new("#4A1C28", "#FFDC98", 0.34f, 0.08f, 0.36f, 1.8f, 0.24f, 0, 0, 0.24f, 0.32f),
        ["cave"] = new("#1C1440", "#FFE2A4", 0.32f, 0.05f, 0.36f, 1.7f, 0.24f, 0, 0, 0.30f, 0.34f),
        ["bluehour"] = new("#14206C", "#FFB45C", 0.42f, 0.10f, 0.40f, 1.4f, 0.24f, 0.12f, 0.06f, 0.62f, 0.66f, 0.30f, 0.3f),
        ["lamplight"] = new("#24105C", "#FFB860", 0.42f, 0.16f, 0.46f, 2.2f, 0.26f, 0, 0, 0.30f, 0.56f, 0, 0.25f),
    };

    /// <summary>When only lamps give light, all else turns to the colour of the night.</summary>
    public bool IsEvening => Own < 0.5f;

    public static bool Knows(string name) => skies.ContainsKey(name);

    /// <summary>The light of an area: its own, that of its set under the open sky, or that of rooms and caves.</summary>
    public static Sky Of(Area area, TileSetSource set)
    {
        if (area.Sky.Length > 0) return skies[area.Sky];
        var ground = set.GroundNumber(area.Ground) is >= 0 and var number ? set.Grounds[number].Paint : "";
        return skies[set.IsWorld || ground is "meadow" or "sand" ? set.Sky : ground is "rock" or "earth" or "ice" ? "cave" : "room"];
    }

    public Vector3 ShadeColor { get; } = Read(Shade);
    public Vector3 WarmColor { get; } = Read(Warm);

    public static Vector3 Read(string color)
    {
        var c = SKColor.Parse(color);
        return new Vector3(c.Red, c.Green, c.Blue) / 255;
    }
}
