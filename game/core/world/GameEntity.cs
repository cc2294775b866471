using System.Threading;

namespace Tuppets.Core;

/// <summary>A thing in a park. What it is and does is up to its modules, in the order in which they were added.</summary>
public class GameEntity : IDisposable
{
    public static int InstanceCount;

    private readonly List<object> _modules = [];
    private IRenderModule _renderer = null!;
    private IEntityManager _entityManager = NullEntityManager.Instance;
    private GameEntityState _currentState = GameEntityState.Undefined;
    private bool _disposed;

    public GameEntity() => Interlocked.Increment(ref InstanceCount);

    ~GameEntity()
    {
        Dispose(false);
        Interlocked.Decrement(ref InstanceCount);
    }

    /// <summary>Where it stands. A slot of its own, not a module; none before its factory set it and after disposal.</summary>
    public ISpatialModule Spatial { get; set; } = null!;

    /// <summary>How it looks. A slot like <see cref="Spatial"/>.</summary>
    public IRenderModule Renderer
    {
        get => _renderer;
        set
        {
            _renderer = value;
            if (value != null)
                value.Owner = this;
        }
    }

    /// <summary>Never none: an entity outside any park has a manager that knows nothing.</summary>
    public IEntityManager EntityManager
    {
        get => _entityManager;
        set
        {
            var old = _entityManager;
            _entityManager = value ?? NullEntityManager.Instance;
            foreach (var listener in GetModules<IGameEntityManagerListener>())
                listener.OnNewEntityManager(old);
        }
    }

    public GameEntityState CurrentState
    {
        get => _currentState;
        set
        {
            var old = _currentState;
            _currentState = value;
            foreach (var listener in GetModules<IGameEntityStateListener>())
                listener.OnEntityStateChanged(old, value);
        }
    }

    public void AddModule(object module)
    {
        if (module is IGameEntityModule owned)
            owned.Owner = this;
        _modules.Add(module);
    }

    public bool HasModule(Type type) => _modules.Exists(type.IsInstanceOfType);

    public bool HasModule<T>() where T : class => GetModule<T>() != null;

    public T? GetModule<T>() where T : class
    {
        foreach (var module in _modules)
        {
            if (module is T found)
                return found;
        }
        return null;
    }

    public ModuleView<T> GetModules<T>() where T : class => new(_modules);

    public void RemoveModules<T>() where T : class
    {
        foreach (var module in GetModules<T>())
        {
            (module as IDisposable)?.Dispose();
            Release(module);
        }
        _modules.RemoveAll(module => module is T);
    }

    public void Dispose() => Dispose(true);

    protected virtual void Dispose(bool explicitCall)
    {
        if (_disposed)
            return;
        if (explicitCall)
        {
            foreach (var module in GetModules<IDisposable>())
                module.Dispose();
            foreach (var module in _modules)
                Release(module);
            _modules.Clear();
            EntityManager = null!;
            Spatial = null!;
            Renderer = null!;
        }
        _disposed = true;
    }

    private static void Release(object module)
    {
        if (module is IGameEntityModule owned)
            owned.Owner = null!;
    }
}
