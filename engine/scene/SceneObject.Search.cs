namespace Engine;

// Finding components by type (base classes and interfaces count) and objects by name.
public sealed partial class SceneObject
{
    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public Component? Get(Type type) => _components.Find(type.IsInstanceOfType);

    public IEnumerable<T> GetAll<T>()
        where T : class => _components.OfType<T>();

    /// <summary>True for the other object itself, and for all that hangs below it.</summary>
    public bool IsWithin(SceneObject other) => this == other || Parent?.IsWithin(other) == true;

    /// <summary>The nearest one on its ancestors, not on itself.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var place = Parent; place != null; place = place.Parent)
        {
            if (place.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first one on itself or below, depth first.</summary>
    public T? GetBelow<T>(bool inactiveToo = false)
        where T : class
    {
        if (!inactiveToo && !ActiveInHierarchy && !IsPrototype)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children)
        {
            if (child.GetBelow<T>(inactiveToo) is { } found)
                return found;
        }
        return null;
    }

    public List<T> AllBelow<T>(bool inactiveToo = false)
        where T : class
    {
        var found = new List<T>();
        Collect(found, inactiveToo);
        return found;
    }

    /// <summary>A direct child by name, or one further down by a path of names.</summary>
    public SceneObject? Find(string path)
    {
        var place = this;
        foreach (var name in path.Split('/'))
        {
            place = place._children.Find(child => child.Name == name);
            if (place is null)
                return null;
        }
        return place;
    }

    /// <summary>The first descendant of that name, depth first.</summary>
    public SceneObject? FindBelow(string name, bool inactiveToo = true)
    {
        foreach (var child in _children)
        {
            if (!inactiveToo && !child.ActiveInHierarchy)
                continue;
            if (child.Name == name)
                return child;
            if (child.FindBelow(name, inactiveToo) is { } found)
                return found;
        }
        return null;
    }

    private void Collect<T>(List<T> found, bool inactiveToo)
        where T : class
    {
        if (!inactiveToo && !ActiveInHierarchy && !IsPrototype)
            return;
        foreach (var component in _components)
        {
            if (component is T wanted)
                found.Add(wanted);
        }
        foreach (var child in _children)
            child.Collect(found, inactiveToo);
    }
}
