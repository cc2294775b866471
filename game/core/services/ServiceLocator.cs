namespace Tuppets.Core;

/// <summary>The way to the services for everything that the container does not build itself.</summary>
public static class ServiceLocator
{
    // The game runs on one thread; tests run several games side by side.
    [ThreadStatic]
    private static IServiceLocator? _instance;

    public static IServiceLocator Instance
    {
        get => _instance!;
        set
        {
            if (_instance != null)
                throw new InvalidOperationException("Only one service Locator may be set!");
            _instance = value;
        }
    }

    /// <summary>A service that stays the same while the game runs. It is looked up once, so this can be asked at any time.</summary>
    public static T Get<T>()
        where T : class
    {
        if (Kept<T>.Service is not { } service || Kept<T>.From != _instance)
        {
            Kept<T>.Service = service = Instance.GetService<T>() ?? throw new InvalidOperationException($"There is no service {typeof(T).Name}.");
            Kept<T>.From = _instance;
        }
        return service;
    }

    /// <summary>Puts another locator in place until the result is disposed: for tests, and for a program that runs several games in turn.</summary>
    public static IDisposable Use(IServiceLocator? locator)
    {
        var scope = new Scope(_instance);
        _instance = locator;
        return scope;
    }

    private static class Kept<T>
        where T : class
    {
        [ThreadStatic]
        public static IServiceLocator? From;

        [ThreadStatic]
        public static T? Service;
    }

    private sealed class Scope(IServiceLocator? previous) : IDisposable
    {
        public void Dispose() => _instance = previous;
    }
}
