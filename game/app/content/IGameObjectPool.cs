using Engine;

namespace Tuppets.App;

/// <summary>Hands out instances of scene templates and takes them back, so that few are built anew.</summary>
public interface IGameObjectPool
{
    /// <summary>An active instance, as its last user left it; none without a template.</summary>
    SceneObject? GetPrefabInstance(Template? template);

    /// <summary>The same by name; a name without a template is an error.</summary>
    SceneObject GetPrefabInstance(string name);

    void ReturnPrefabInstanceToPool(SceneObject instance);

    /// <summary>Forgets the instances of a template. Those in use stay where they are.</summary>
    void DestroyPrefabPool(string name);
}
