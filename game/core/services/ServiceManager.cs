/*
 * Keeps a list of entries, each a service type with an optional key and a factory delegate. The
 * Register methods all end in RegisterHandler, which stores the delegate, and every look-up ends
 * in GetInstance, which finds the entry and runs it. A factory that builds goes through
 * BuildInstance, which resolves the constructor's parameters by GetInstance again, so dependencies
 * are built depth first. A dependency may thus be registered after the service that needs it, as
 * long as it is there before the first request. Properties are filled only when BuildUp or
 * InjectDependencies is called. Neither list is locked, so the container belongs to one thread at
 * a time.
 */
using System.Reflection;

namespace Tuppets.Core;

/// <summary>The container of all services: registrations by type and key, objects by constructor injection.</summary>
public class ServiceManager : IServiceLocator, IDependencyInjector
{
    // The order decides look-ups and the order in which LoadServices builds.
    private readonly List<ContainerEntry> _entries = [];
    /// <summary>
    /// Types whose constructor arguments are being resolved right now, outermost first;
    /// DetermineConstructorArgs uses it as a stack to notice cycles.
    /// </summary>
    private readonly List<Type> _resolving = [];

    public ServiceManager()
    {
    }

    public ServiceManager(IServiceLocatorConfig? config)
    {
        config?.ConfigureServiceLocator(this);
    }

    /// <summary>Raised for every object that the container itself has created.</summary>
    public event Action<object>? Activated;

    public virtual bool HasService<T>() => HasService<T>(null);

    public virtual bool HasService<T>(string? key) => HasService(typeof(T), key);

    public virtual T GetService<T>() => GetService<T>(null);

    /// <summary>
    /// A missing service skips the cast and gives the default, so a value type comes back as zero
    /// instead of failing on the unboxing of null.
    /// </summary>
    public virtual T GetService<T>(string? key) => GetInstance(typeof(T), key) is { } instance ? (T)instance : default!;

    /// <summary>Builds <typeparamref name="TImplementation"/> at the first request, unless the object is given.</summary>
    public virtual void RegisterSingleton<TService, TImplementation>(string? key = null, TImplementation? singleton = null)
        where TImplementation : class, TService
    {
        // The delegate captures this variable, so the object belongs to this one registration. Two
        // service types registered with the same implementation get an object each; RegisterAlias
        // makes them share one. If the constructor throws, the variable stays null and the next
        // request tries again.
        object? built = singleton;
        RegisterHandler<TService>(key, manager => built ??= manager.BuildInstance<TImplementation>());
    }

    public virtual void InjectDependencies(object instance) => BuildUp(instance);

    public virtual object ActivateInstance(Type type, object?[] args)
    {
        // DoNotWrapExceptions lets the constructor's own exception reach the caller instead of a
        // TargetInvocationException around it.
        const BindingFlags flags = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DoNotWrapExceptions;
        // The arguments have to fit the constructor chosen by SelectEligibleConstructor.
        // DetermineConstructorArgs asks the same method, so count and order agree.
        var instance = args.Length > 0
            ? SelectEligibleConstructor(type)!.Invoke(flags, null, args, null)
            : Activator.CreateInstance(type, flags, null, null, null)!;
        // Handlers run before the object is returned, so RegisterSingleton has not stored it yet
        // at this point.
        Activated?.Invoke(instance);
        return instance;
    }

    public void RegisterInstance<T>(string? key, T implementation) => RegisterHandler<T>(key, _ => implementation);

    public void RegisterPerRequest<TService, TImplementation>(string? key = null)
        where TImplementation : class, TService
        => RegisterHandler<TService>(key, manager => manager.BuildInstance<TImplementation>());

    /// <summary>Answers for <typeparamref name="TService"/> with the service registered as <typeparamref name="TImplementation"/>.</summary>
    public void RegisterAlias<TService, TImplementation>(string? key = null)
        => RegisterHandler<TService>(key, manager => manager.GetInstance(typeof(TImplementation), null));

    public void RegisterHandler<T>(string? key, Func<ServiceManager, object?> handler)
        => GetOrCreateEntry(typeof(T), key).FactoryMethod = handler;

    public ContainerEntry GetOrCreateEntry(Type service, string? key)
    {
        var entry = GetEntry(service, key);
        if (entry == null)
            _entries.Add(entry = new ContainerEntry(service, key));
        return entry;
    }

    /// <summary>Without a key an entry without one is preferred, but a keyed one of the type will do.</summary>
    public ContainerEntry? GetEntry(Type? service, string? key)
    {
        // Without a type the key alone decides, and the entry registered first wins.
        if (service == null)
            return _entries.Find(entry => entry.Key == key);
        ContainerEntry? keyed = null;
        foreach (var entry in _entries)
        {
            if (entry.Service != service)
                continue;
            // An exact match ends the search, also when both keys are null.
            if (entry.Key == key)
                return entry;
            keyed ??= entry;
        }
        // With entries "x" and "y" of one type, asking without a key gives "x", the first one,
        // while asking for "z" gives null: a key that was named is never replaced by another.
        return key == null ? keyed : null;
    }

    /// <summary>
    /// Null can mean no entry, an entry without a factory or a factory that returned null, so a
    /// true HasService does not promise an object.
    /// </summary>
    public object? GetInstance(Type? service, string? key) => GetEntry(service, key)?.FactoryMethod?.Invoke(this);

    public bool HasService(Type? service, string? key) => GetEntry(service, key) != null;

    public bool HasService(string? key) => HasService(null, key);

    /// <summary>Asks every entry once for its object, which builds all singletons.</summary>
    public void LoadServices()
    {
        // A factory may register further entries while it runs. That would break a foreach,
        // whereas the index loop reads Count anew and visits the added ones too.
        for (var i = 0; i < _entries.Count; i++)
            _entries[i].FactoryMethod?.Invoke(this);
    }

    public T BuildInstance<T>() => (T)BuildInstance(typeof(T));

    public object BuildInstance(Type type) => ActivateInstance(type, DetermineConstructorArgs(type));

    public static ConstructorInfo? SelectEligibleConstructor(Type type)
    {
        // The public constructor with the most parameters wins. Reflection promises no order, so
        // the metadata token settles a tie the same way each time.
        return type.GetConstructors()
            .OrderByDescending(constructor => constructor.GetParameters().Length)
            .ThenBy(constructor => constructor.MetadataToken)
            .FirstOrDefault();
    }

    public object?[] DetermineConstructorArgs(Type type)
    {
        // If A needs B and B needs A, the stack holds A and B when A comes up again, and the
        // message ends in "A -> B -> A". A singleton that is built already never gets here,
        // because its factory returns the stored object.
        if (_resolving.Contains(type))
            throw new InvalidOperationException("Services need each other: " + string.Join(" -> ", _resolving.Append(type).Select(t => t.Name)));
        _resolving.Add(type);
        try
        {
            var parameters = SelectEligibleConstructor(type)?.GetParameters() ?? [];
            // A parameter type that nobody registered is passed as null; the constructor has to
            // cope with it.
            return Array.ConvertAll(parameters, parameter => GetInstance(parameter.ParameterType, null));
        }
        finally
        {
            // Nested calls have removed their own types by now, so the last one is this type. It
            // has to go after an exception too, or the next request for it would pass for a cycle.
            _resolving.RemoveAt(_resolving.Count - 1);
        }
    }

    /// <summary>Fills the object's public interface properties with the services registered for them.</summary>
    public void BuildUp(object instance)
    {
        foreach (var property in instance.GetType().GetProperties())
        {
            if (property is not { CanRead: true, CanWrite: true, PropertyType.IsInterface: true } || property.GetIndexParameters().Length > 0)
                continue;
            // Without a service the property keeps the value it has.
            if (GetInstance(property.PropertyType, null) is { } service)
                property.SetValue(instance, service);
        }
    }
}
