/*
 * Keeps a list of built instances for each template, in use and free alike, and reuses an inactive
 * one before building another. Being inactive is the only mark of a free instance, so giving one
 * back means switching it off.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.App;

public class GameObjectPool(PrefabRepository prefabRepo) : IGameObjectPool
{
    private readonly Dictionary<Template, List<SceneObject>> _pool = [];

    public SceneObject? GetPrefabInstance(Template? template)
    {
        if (template == null)
            return null;
        if (!_pool.TryGetValue(template, out var instances))
            _pool[template] = instances = [];
        // Instances destroyed elsewhere must go first, or the search below could hand one out.
        instances.RemoveAll(instance => instance.Alive() == null);
        if (instances.Find(instance => !instance.ActiveInHierarchy) is { } free)
        {
            free.SetActive(true);
            return free;
        }
        var built = template.Build();
        built.Name = template.Name;
        instances.Add(built);
        return built;
    }

    public SceneObject GetPrefabInstance(string name) => GetPrefabInstance(prefabRepo.GetEntry(name))!;

    public void ReturnPrefabInstanceToPool(SceneObject instance)
    {
        instance.SetActive(false);
        // Without a parent, only its own switch decides whether it is active.
        instance.SetParent(null, true);
    }

    public void DestroyPrefabPool(string name) => _pool.Remove(prefabRepo.GetEntry(name));
}
