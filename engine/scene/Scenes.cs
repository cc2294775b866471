namespace Engine;

/// <summary>A loaded scene: its name and the objects without parents in it.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];
}

/// <summary>The scenes of a world: one that is loaded in place of the others, some that are added, and what is kept through all changes.</summary>
public sealed class Scenes
{
    private readonly World _world;
    private readonly Scene _kept = new("kept");
    private readonly List<Scene> _loaded = [];
    private string? _next;

    internal Scenes(World world)
    {
        _world = world;
        Active = new Scene("");
        _loaded.Add(Active);
    }

    /// <summary>Where new roots go.</summary>
    public Scene Active { get; private set; }

    /// <summary>Every object without a parent, kept ones first.</summary>
    public IEnumerable<SceneObject> Roots => _kept.RootList.Concat(_loaded.SelectMany(scene => scene.RootList));

    /// <summary>Replaces all scenes, at the end of this frame, by the template "Scenes/" + name.</summary>
    public void Load(string name) => _next = name;

    /// <summary>Puts another scene beside those that are there.</summary>
    public Scene Add(string name)
    {
        var before = Active;
        var scene = new Scene(name);
        _loaded.Add(scene);
        Active = scene;
        try
        {
            _world.Assets.Build("Scenes/" + name);
        }
        finally
        {
            Active = before;
        }
        return scene;
    }

    public void Remove(Scene scene)
    {
        foreach (var root in scene.RootList.ToArray())
            root.Destroy();
        if (scene != Active)
            _loaded.Remove(scene);
    }

    /// <summary>Keeps an object through all scene changes.</summary>
    public void Keep(SceneObject thing)
    {
        var root = thing.Root;
        root.OwnScene?.RootList.Remove(root);
        root.OwnScene = _kept;
        _kept.RootList.Add(root);
    }

    public T? Find<T>(bool inactiveToo = false)
        where T : class
    {
        foreach (var root in Roots)
        {
            if (root.GetBelow<T>(inactiveToo) is { } found)
                return found;
        }
        return null;
    }

    public List<T> FindAll<T>(bool inactiveToo = false)
        where T : class => [.. Roots.SelectMany(root => root.AllBelow<T>(inactiveToo))];

    /// <summary>The first active object of that name.</summary>
    public SceneObject? FindObject(string name, bool inactiveToo = false)
    {
        foreach (var root in Roots)
        {
            if (!inactiveToo && !root.ActiveInHierarchy)
                continue;
            if (root.Name == name)
                return root;
            if (root.FindBelow(name, inactiveToo) is { } found)
                return found;
        }
        return null;
    }

    internal void AddRoot(SceneObject root)
    {
        root.OwnScene = Active;
        Active.RootList.Add(root);
    }

    internal void Change()
    {
        if (_next is null)
            return;
        var name = _next;
        _next = null;
        EndAll(_loaded);
        Active = new Scene(name);
        _loaded.Add(Active);
        _world.Assets.Build("Scenes/" + name);
    }

    internal void End()
    {
        EndAll(_loaded);
        EndAll([_kept]);
    }

    private void EndAll(List<Scene> scenes)
    {
        foreach (var root in scenes.SelectMany(scene => scene.RootList).ToArray())
            root.End();
        scenes.Clear();
        _world.Frame.NoteDestroyed();
        _world.Frame.Tidy();
    }
}
