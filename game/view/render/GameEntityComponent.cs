using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Leads from a scene object to the entity that it shows.</summary>
public class GameEntityComponent : Component
{
    public GameEntity? GameEntity { get; set; }
}
