using Engine;

namespace Tuppets.App;

/// <summary>A render module whose scene object can be copied.</summary>
public interface IHasPrefabInstance
{
    SceneObject? PrefabInstance { get; }
}
