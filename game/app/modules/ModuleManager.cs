/*
 * Keeps modules in order of registration, under the type argument they were registered with.
 * RegisterModule without an argument returns a known module, or else finds or creates one and
 * passes it to the other overload, which stores it and calls OnRegister. OnFinishLoading later
 * goes through them in the same order, and UnregisterAllModules in reverse.
 */
using Engine;

namespace Tuppets.App;

/// <summary>Where the publisher's modules are found, one for each interface.</summary>
public static class ModuleManager
{
    private const string HostName = "MODULES";

    /// <summary>
    /// An initializer here would run for one thread only, so the property below makes the
    /// dictionary when a thread first needs it.
    /// </summary>
    [ThreadStatic]
    private static OrderedDictionary<Type, IModule>? _modules;

    private static OrderedDictionary<Type, IModule> Modules => _modules ??= [];

    /// <summary>The first module of an interface stays.</summary>
    public static T RegisterModule<T>(T module)
        where T : class, IModule
    {
        if (Modules.TryAdd(typeof(T), module))
            module.OnRegister();
        else
            World.Current.Log.Warn($"Module cannot be registered! There is a {typeof(T).Name} already.");
        return module;
    }

    /// <summary>Finds or makes the module. One that is a component lives in the scene.</summary>
    public static T RegisterModule<T>()
        where T : class, IModule
    {
        if (GetModule<T>() is { } known)
        {
            World.Current.Log.Warn($"[Modules] - Module {typeof(T).Name} already registered!");
            return known;
        }
        // What is no component needs a public constructor without parameters, so T can't be a bare
        // interface there.
        return RegisterModule(typeof(T).IsAssignableTo(typeof(Component)) ? FindComponent<T>() : Activator.CreateInstance<T>());
    }

    public static T? GetModule<T>()
        where T : class, IModule => (T?)Modules.GetValueOrDefault(typeof(T));

    public static void UnregisterModule<T>()
        where T : class, IModule
    {
        if (!Modules.Remove(typeof(T), out var module))
            return;
        module.Dispose();
    }

    public static void UnregisterAllModules()
    {
        while (Modules.Count > 0)
        {
            // The newest goes first: A, B, C are disposed as C, B, A. Reading the count anew each
            // time allows Dispose to change the list.
            var last = Modules.GetAt(Modules.Count - 1);
            Modules.Remove(last.Key);
            last.Value.Dispose();
        }
    }

    /// <summary>The game is up and running.</summary>
    public static void OnFinishLoading()
    {
        // The copy lets a module register or remove others meanwhile; changing the dictionary
        // while it is enumerated would throw.
        foreach (var module in Modules.Values.ToArray())
            module.OnGameInitialized();
    }

    private static T FindComponent<T>()
        where T : class, IModule
    {
        var scenes = World.Current.Scenes;
        return scenes.Find<T>() ?? (T)(object)(scenes.FindObject(HostName) ?? new SceneObject(HostName)).Add(typeof(T));
    }
}
