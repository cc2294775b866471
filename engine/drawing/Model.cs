using System.Numerics;

namespace Engine;

/// <summary>One piece of a model with one material.</summary>
/// <param name="Place">From the part's own space to the model's.</param>
public sealed record ModelPiece(string Name, string Material, Mesh Mesh, Matrix4x4 Place, Texture? Picture)
{
    public Bounds Bounds { get; } = Mesh.Bounds.Moved(Place);
}

/// <summary>A model from a glTF file: its visible parts, and its anchors, the named places without anything to see.</summary>
public sealed class Model : Asset
{
    public Model(IReadOnlyList<ModelPiece> parts, IReadOnlyDictionary<string, Matrix4x4> anchors)
    {
        Parts = parts;
        Anchors = anchors;
        Bounds = parts.Aggregate(Bounds.Empty, (bounds, part) => bounds.With(part.Bounds));
    }

    public IReadOnlyList<ModelPiece> Parts { get; }

    public IReadOnlyDictionary<string, Matrix4x4> Anchors { get; }

    public Bounds Bounds { get; }

    public override void Release()
    {
        foreach (var part in Parts)
        {
            part.Mesh.Release();
            part.Picture?.Release();
        }
    }
}
