using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Builds one type of component of park objects.</summary>
public interface IComponentFactory
{
    void CreateComponent(SceneObject root, GameEntity entity, GameObjectComponentDefinition component, GameObjectComponentRef reference);
}
