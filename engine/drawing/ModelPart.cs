using System.Numerics;

namespace Engine;

/// <summary>Shows one part of the model above it, so that the part can be moved, hidden and tapped alone. It begins where the part stands in the model.</summary>
public sealed class ModelPart : MeshDrawable
{
    private ModelView? _model;

    /// <summary>The part's name in the model; empty: the object's name.</summary>
    public string Part { get; set; } = "";

    private string PartName => Part.Length > 0 ? Part : Object.Name;

    internal override IEnumerable<MeshPiece> FindPieces() =>
        _model?.PiecesOf(PartName).Select(piece => piece with { Place = Matrix4x4.Identity }) ?? [];

    protected override void Awake()
    {
        _model = GetAbove<ModelView>();
        if (_model?.Model is not { } model)
            return;
        if (model.Parts.FirstOrDefault(piece => piece.Name == PartName) is not { } own)
        {
            World.Log.Error($"The model {model.Path} has no part \"{PartName}\".");
            return;
        }
        _model.TakePart(PartName, true);
        ModelAnchor.Stand(Object, own.Place);
        Renew();
    }

    protected override void OnDestroyed() => _model.Alive()?.TakePart(PartName, false);
}
