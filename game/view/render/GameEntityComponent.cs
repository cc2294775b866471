using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Leads from a scene object to the entity that it shows.</summary>
public class GameEntityComponent : Component
{
    public GameEntity? GameEntity { get; set; }

    /// <summary>The entity to which a part of the park belongs.</summary>
    public static GameEntity? EntityOf(SceneObject? place) => (place?.Get<GameEntityComponent>() ?? place?.GetAbove<GameEntityComponent>())?.GameEntity;
}
