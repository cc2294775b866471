namespace Engine;

/// <summary>A named place in a scene, with children and components.</summary>
public sealed partial class SceneObject : Thing
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private bool _activeSelf = true;

    public SceneObject(string name, SceneObject? parent = null)
        : this(World.Current, name, parent)
    {
    }

    internal SceneObject(World world, string name, SceneObject? parent, bool active = true, bool isPrototype = false)
        : base(world)
    {
        Name = name;
        _activeSelf = active;
        IsPrototype = isPrototype;
        Parent = parent;
        if (parent != null)
            parent._children.Add(this);
        else if (!isPrototype)
            world.Scenes.AddRoot(this);
        ActiveInHierarchy = IsActiveNow();
        ActiveSince = world.Time.RealNow;
    }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The drawing layer of this object alone.</summary>
    public string Layer { get; set; } = "Default";

    /// <summary>True while it has been switched on itself, whatever its parents are.</summary>
    public bool ActiveSelf => _activeSelf;

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>In real time; of one that isn't active, since when it has been waiting.</summary>
    public double ActiveSince { get; private set; }

    /// <summary>A pattern for copies: it never wakes and stands in no scene.</summary>
    public bool IsPrototype { get; }

    public SceneObject Root
    {
        get
        {
            var top = this;
            while (top.Parent != null)
                top = top.Parent;
            return top;
        }
    }

    /// <summary>Place among its siblings; later ones are drawn on top in the interface.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            World.TreeVersion++;
        }
    }

    internal Scene? OwnScene { get; set; }

    /// <summary>The children without the detour of an interface, for what runs over all objects in each frame.</summary>
    internal List<SceneObject> ChildList => _children;

    /// <summary>Changes whenever a component comes or goes.</summary>
    internal int ComponentsVersion { get; private set; }

    private List<SceneObject> Siblings => Parent?._children ?? OwnScene?.RootList ?? [this];

    public void SetActive(bool active)
    {
        if (_activeSelf == active || IsDestroyed)
            return;
        _activeSelf = active;
        Settle();
    }

    public void SetLayer(string layer, bool withChildren = true)
    {
        Layer = layer;
        if (!withChildren)
            return;
        foreach (var child in _children)
            child.SetLayer(layer);
    }

    /// <summary>Hangs the object below another one (none: makes it a root), at the same local place or, if asked, at the same place in the world.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (parent == Parent || IsDestroyed)
            return;
        if (parent?.IsWithin(this) == true)
            throw new ArgumentException($"{Name} can't hang below itself.");
        var (position, rotation) = (Position, Rotation);
        Siblings.Remove(this);
        OwnScene = null;
        Parent = parent;
        if (parent != null)
            parent._children.Add(this);
        else
            World.Scenes.AddRoot(this);
        InvalidatePlace();
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
        }
        World.TreeVersion++;
        Settle();
    }

    public T Add<T>()
        where T : Component => (T)Add(typeof(T));

    public Component Add(Type type)
    {
        var component = AddAsleep(type);
        component.WakeUp();
        component.Settle();
        return component;
    }

    /// <summary>Calls the operation of that name on every component of the object and its ancestors that has it.</summary>
    public void SendUp(string operation, object? argument = null)
    {
        for (var place = this; place != null; place = place.Parent)
        {
            foreach (var component in place._components.ToArray())
                Operations.Call(component, operation, argument);
        }
    }

    /// <summary>Destroys the object with its children at the end of the frame, or so many scaled seconds later.</summary>
    public void Destroy(float after = 0) => World.Destroy(this, after);

    internal Component AddAsleep(Type type)
    {
        var component = Component.Make(type, this);
        _components.Add(component);
        ComponentsVersion++;
        if (!IsPrototype)
            World.Frame.Add(component);
        World.TreeVersion++;
        return component;
    }

    internal void Forget(Component component)
    {
        _components.Remove(component);
        ComponentsVersion++;
    }

    internal void End()
    {
        if (IsDestroyed)
            return;
        foreach (var component in _components.ToArray())
            component.End();
        foreach (var child in _children.ToArray())
            child.End();
        IsDestroyed = true;
        IsBeingDestroyed = true;
        ActiveInHierarchy = false;
        Siblings.Remove(this);
        OwnScene = null;
        World.TreeVersion++;
    }

    /// <summary>Wakes what became active for the first time, then tells everybody below who was switched.</summary>
    internal void Settle()
    {
        var components = new List<Component>();
        Gather(components);
        foreach (var component in components)
            component.WakeUp();
        foreach (var component in components)
        {
            component.Settle();
            if (component.HasRoutines && !component.Object.ActiveInHierarchy)
                World.Routines.StopAll(component);
        }
    }

    private void Gather(List<Component> components)
    {
        if (ActiveInHierarchy != (ActiveInHierarchy = IsActiveNow()))
            ActiveSince = World.Time.RealNow;
        components.AddRange(_components);
        foreach (var child in _children)
            child.Gather(components);
    }

    private bool IsActiveNow() => _activeSelf && !IsDestroyed && (Parent?.ActiveInHierarchy ?? !IsPrototype);
}
