using System.Numerics;

namespace Engine;

/// <summary>Puts its object at a named place of a model, also when the view gets another one; a model without that place leaves it where it is.</summary>
public sealed class ModelAnchor : Component
{
    private ModelView? _view;

    /// <summary>The view whose place it is; none: the one above it. The object moves below it.</summary>
    public ModelView? Of { get; set; }

    /// <summary>The anchor's name in the model; empty: the object's name.</summary>
    public string Anchor { get; set; } = "";

    internal static void Stand(SceneObject thing, in Matrix4x4 place)
    {
        if (!Matrix4x4.Decompose(place, out var scale, out var rotation, out var position))
            return;
        thing.LocalPosition = position;
        thing.LocalRotation = rotation;
        thing.LocalScale = scale;
    }

    internal void Attach()
    {
        if (_view?.Model?.Anchors.TryGetValue(Anchor.Length > 0 ? Anchor : Object.Name, out var place) == true)
            Stand(Object, place);
    }

    protected override void Awake()
    {
        _view = Of ?? GetAbove<ModelView>();
        if (_view is null)
        {
            World.Log.Error($"The anchor \"{Object.Name}\" belongs to no model.");
            return;
        }
        if (Of != null && Object.Parent != Of.Object)
            Object.SetParent(Of.Object);
        _view.Anchored.Add(this);
        Attach();
    }

    protected override void OnDestroyed() => _view.Alive()?.Anchored.Remove(this);
}
