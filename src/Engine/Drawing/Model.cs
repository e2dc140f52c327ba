namespace Velmoria.Engine;

/// <summary>A model as loaded; what stands in the view are copies of it.</summary>
public sealed class Model
{
    public required string Name { get; init; }

    // TODO(build): a copy of the tree with its own clip player
    public Node Copy() => new(Name);
}

/// <summary>Finds models by name among the built content.</summary>
public sealed class Models(string folder, Textures textures, Log log)
{
    // TODO(build): read the model's file
    public Model? Load(string name) => folder == "" && textures == null && log == null ? new Model { Name = name } : null;
}
