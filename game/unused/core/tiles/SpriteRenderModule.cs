/*
 * Holds the sprite name, layer and state for drawing an entity; it draws nothing itself.
 */
namespace Tuppets.Core;

/// <summary>Shows an entity as a flat picture.</summary>
public class SpriteRenderModule : IRenderModule
{
    public virtual string SpriteName { get; set; } = "";

    public virtual string Layer { get; set; } = "";

    public virtual string State { get; set; } = "";

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>
    /// Throws unless a derived class overrides it, so don't ask a plain instance.
    /// </summary>
    public virtual bool HasState(string state) => throw new NotImplementedException("A sprite doesn't know its states.");
}
