/*
 * Describes an entity's looks by sprite name, layer and state.
 */
namespace Tuppets.Core;

public interface IRenderModule
{
    string SpriteName { get; set; }

    string Layer { get; set; }

    string State { get; set; }

    bool HasState(string state);

    /// <summary>
    /// Set by GameEntity.Renderer when the module is assigned to it.
    /// </summary>
    GameEntity Owner { get; set; }
}
