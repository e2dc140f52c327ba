namespace Velmoria.Engine;

/// <summary>How a run of 2D quads is put on the picture.</summary>
public sealed class Material
{
    Material() { }

    public required string Name { get; init; }

    /// <summary>Adds its light to what lies below, instead of covering it.</summary>
    public required bool Additive { get; init; }

    public required bool Textured { get; init; }
    public Texture? Texture { get; set; }

    /// <summary>
    /// A new material by the name of its drawing rule; null for an unknown name. "db" is followed by the blending (0 covers,
    /// 1 adds), "bi" by 1 with a texture. "co" tells whether colours come from the texture or only from the corners; glyphs
    /// are white, so both come to the same here.
    /// </summary>
    public static Material? Find(string name) => name switch
    {
        "db0bi0" or "db1bi0" or "db0bi1co0" or "db1bi1co0" or "db0bi1co1" or "db1bi1co1" =>
            new Material { Name = name, Additive = name[2] == '1', Textured = name[5] == '1' },
        _ => null,
    };
}
