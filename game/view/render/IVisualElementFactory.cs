using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Makes the single parts of pictures.</summary>
public interface IVisualElementFactory
{
    /// <param name="visualObject">What the part hangs below.</param>
    /// <param name="resourcePack">What to load when the part's template isn't there yet; none: it is never loaded.</param>
    /// <param name="spriteName">The name of the scene template that is shown.</param>
    void CreateVisualElement(
        SceneObject visualObject, string? resourcePack, bool flipped, VisualElementDefinition element, string spriteName, string suffix, GameEntity entity);
}
