using Engine;

namespace Tuppets.View;

/// <summary>A view of something that the player can drag out of the interface.</summary>
public interface IDragObjectDataProvider
{
    /// <summary>Follows the finger.</summary>
    Sprite? Sprite { get; }

    /// <summary>What is dragged, as the entity gets it on which it is dropped; none: it stays where it is.</summary>
    object? DragSource { get; }

    SceneObject? DragObjectPosition { get; }

    /// <summary>None: the usual options.</summary>
    DragDropControle? DragControle { get; }
}
