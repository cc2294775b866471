namespace Tuppets.Core;

/// <summary>The way to the services for everything that the container does not build itself.</summary>
public static class ServiceLocator
{
    // The game runs on one thread; tests run several games side by side.
    [ThreadStatic]
    private static IServiceLocator? _instance;

    // Forgets all that was looked up. A thread would keep the whole game in memory by it.
    [ThreadStatic]
    private static Action? _forget;

    public static IServiceLocator Instance
    {
        get => _instance!;
        set
        {
            if (_instance != null)
                throw new InvalidOperationException("Only one service Locator may be set!");
            Change(value);
        }
    }

    /// <summary>A service that stays the same while the game runs. It is looked up once, so this can be asked at any time.</summary>
    public static T Get<T>()
        where T : class => Kept<T>.Service ?? Find<T>();

    /// <summary>Puts another locator in place until the result is disposed: for tests, and for a program that runs several games in turn.</summary>
    public static IDisposable Use(IServiceLocator? locator)
    {
        var scope = new Scope(_instance);
        Change(locator);
        return scope;
    }

    private static void Change(IServiceLocator? locator)
    {
        _instance = locator;
        _forget?.Invoke();
        _forget = null;
    }

    private static T Find<T>()
        where T : class
    {
        Kept<T>.Service = Instance.GetService<T>() ?? throw new InvalidOperationException($"There is no service {typeof(T).Name}.");
        _forget += static () => Kept<T>.Service = null;
        return Kept<T>.Service;
    }

    private static class Kept<T>
        where T : class
    {
        [ThreadStatic]
        public static T? Service;
    }

    private sealed class Scope(IServiceLocator? previous) : IDisposable
    {
        public void Dispose() => Change(previous);
    }
}
