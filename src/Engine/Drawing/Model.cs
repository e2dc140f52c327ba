namespace Velmoria.Engine;

/// <summary>A model as loaded; what stands in the view are copies of it.</summary>
public sealed class Model
{
    public required string Name { get; init; }
}
