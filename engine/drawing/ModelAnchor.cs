using System.Numerics;

namespace Engine;

/// <summary>Puts its object at a named place of the model above it.</summary>
public sealed class ModelAnchor : Component
{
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

    protected override void Awake()
    {
        var name = Anchor.Length > 0 ? Anchor : Object.Name;
        if (GetAbove<ModelView>()?.Model is not { } model)
            return;
        if (model.Anchors.TryGetValue(name, out var place))
            Stand(Object, place);
        else
            World.Log.Error($"The model {model.Path} has no anchor \"{name}\".");
    }
}
