using System.Numerics;

namespace Engine;

/// <summary>
/// Shows one part of a model, so that the part can be moved, hidden and tapped alone. It begins where the part stands in
/// the model, and stays with it when the view gets another model; a model without such a part leaves it empty.
/// </summary>
public sealed class ModelPart : MeshDrawable
{
    private ModelView? _view;

    /// <summary>The view whose part it is; none: the one above it. The object moves below it.</summary>
    public ModelView? Of { get; set; }

    /// <summary>The part's name in the model; empty: the object's name.</summary>
    public string Part { get; set; } = "";

    private string PartName => Part.Length > 0 ? Part : Object.Name;

    internal void Attach()
    {
        Renew();
        if (_view?.Model?.Parts.FirstOrDefault(piece => piece.Name == PartName) is { } own)
            ModelAnchor.Stand(Object, own.Place);
    }

    internal override IEnumerable<MeshPiece> FindPieces() =>
        _view.Alive()?.PiecesOf(PartName).Select(piece => piece with { Place = Matrix4x4.Identity }) ?? [];

    protected override void Awake()
    {
        _view = Of ?? GetAbove<ModelView>();
        if (_view is null)
        {
            World.Log.Error($"The part \"{PartName}\" stands below no model.");
            return;
        }
        if (Of != null && Object.Parent != Of.Object)
            Object.SetParent(Of.Object);
        _view.Take(this, PartName);
    }

    protected override void OnDestroyed() => _view.Alive()?.GiveBack(this, PartName);
}
